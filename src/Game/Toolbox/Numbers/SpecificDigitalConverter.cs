using System.Globalization;

public class ConvertConditionEvent : SceneEvent<ConvertCondition>;

public class ConvertConditionIndexEvent : SceneEvent<int, ConvertCondition>;

/// <summary>A range of numbers and who is told of one inside it.</summary>
public struct ConvertCondition()
{
    public bool IgnoreMax;
    public bool IgnoreMin;
    public double Max;
    public double Min;
    public DoubleEvent OnLayout = new();

    public readonly bool Holds(double value) =>
        IgnoreMin ? value < Max
        : IgnoreMax ? value > Min
        : Min <= value && value <= Max;
}

/// <summary>Tests numbers and texts against what the scene set, and shortens large numbers.</summary>
public sealed class SpecificDigitalConverter : Component
{
    public ConvertCondition[] _convertConditions = [];
    public float _targetNumberOffset;
    public float _targetNumber;
    public string _checkString = "";
    public string _targetString = "";
    public string _abbreviateFormat = "N0";
    public readonly StringEvent _comfirmNumber = new();
    public readonly DoubleEvent _notComfirmNumber = new();
    public readonly StringEvent _comfirmString = new();
    public readonly StringEvent _notComfirmString = new();
    public readonly StringEvent _OnAbbreviateNumber = new();

    public ConvertCondition[] ConvertConditions
    {
        get => _convertConditions;
        set => _convertConditions = value;
    }

    float Target => _targetNumber + _targetNumberOffset;

    public void SetTargetNumber(int number) => _targetNumber = number;

    public void SetTargetNumber(float number) => _targetNumber = number;

    public void CheckNumberEqualTargetNumber(int number) => CheckNumberEqualTargetNumber((double)number);

    public void CheckNumberEqualTargetNumber(double number)
    {
        if (number == Target)
            _comfirmNumber.Raise(_targetString);
        else
            _notComfirmNumber.Raise(number);
    }

    public void CheckNumberIsZero(int number) => CheckNumberEqualTargetNumber((double)number);

    public void CheckNumberIsZero(double number) => CheckNumberEqualTargetNumber(number);

    public void CheckLessTargetNumber(int value)
    {
        if (Target > value)
            _comfirmNumber.Raise(_targetString);
    }

    public void CheckStringIsTargetString(string text) => Tell(text == _checkString, text);

    public void CheckStringIsEmpty(string? text) => Tell(string.IsNullOrEmpty(text), text ?? "");

    public void CheckCondition(int value) => CheckCondition((double)value);

    public void CheckCondition(float value) => CheckCondition((double)value);

    public void CheckCondition(double value)
    {
        foreach (var condition in _convertConditions)
            if (condition.Holds(value))
                condition.OnLayout.Raise(value);
    }

    /// <summary>Changes a range; its listeners stay.</summary>
    public void ChangeConvertCondition(int index, ConvertCondition condition)
    {
        if (index < 0 || index >= _convertConditions.Length)
            return;
        _convertConditions[index] = condition with { OnLayout = _convertConditions[index].OnLayout };
    }

    public void ConvertAbbreviateNumber(int value) => ConvertAbbreviateNumber((double)value);

    public void ConvertAbbreviateNumber(float value) => ConvertAbbreviateNumber((double)value);

    public void ConvertAbbreviateNumber(double value) => _OnAbbreviateNumber.Raise(Abbreviate(value, _abbreviateFormat));

    public static string Abbreviate(double value, string format) =>
        value switch
        {
            >= 1_000_000 => (value / 1_000_000).ToString(format, CultureInfo.CurrentCulture) + "M",
            >= 1_000 => (value / 1_000).ToString(format, CultureInfo.CurrentCulture) + "K",
            _ => value.ToString(format, CultureInfo.CurrentCulture),
        };

    void Tell(bool isConfirmed, string text)
    {
        if (isConfirmed)
            _comfirmString.Raise(_targetString);
        else
            _notComfirmString.Raise(text);
    }
}

public sealed class MultipleCalculator : Component
{
    public double _multiple = 1;
    public readonly DoubleEvent _OnValue = new();

    public int MultipleInt
    {
        set => _multiple = value;
    }

    public float MultipleFloat
    {
        set => _multiple = value;
    }

    public double Multiple
    {
        set => _multiple = value;
    }

    public int Int
    {
        set => Double = value;
    }

    public float Float
    {
        set => Double = value;
    }

    public double Double
    {
        set => _OnValue.Raise(_multiple * value);
    }
}
