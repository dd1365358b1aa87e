/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class SpecificDigitalConverter
{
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

    /// <summary>
    /// Worked out at each check, so a change of either number counts from the next one on.
    /// </summary>
    float Target => _targetNumber + _targetNumberOffset;

    public void SetTargetNumber(int number) => _targetNumber = number;

    public void SetTargetNumber(float number) => _targetNumber = number;

    /// <summary>
    /// The cast picks the double overload; without it this method would call itself without end.
    /// </summary>
    public void CheckNumberEqualTargetNumber(int number) => CheckNumberEqualTargetNumber((double)number);

    /// <summary>
    /// Compares exactly, with the float target widened to double: a target of 5 and an offset of 2
    /// match only 7. A match passes on _targetString, a miss the number itself.
    /// </summary>
    public void CheckNumberEqualTargetNumber(double number)
    {
        if (number == Target)
            _comfirmNumber.Raise(_targetString);
        else
            _notComfirmNumber.Raise(number);
    }

    public void CheckNumberIsZero(int number) => CheckNumberEqualTargetNumber((double)number);

    public void CheckNumberIsZero(double number) => CheckNumberEqualTargetNumber(number);

    /// <summary>
    /// Tells only while the value is below the target; at or above it nothing is raised.
    /// </summary>
    public void CheckLessTargetNumber(int value)
    {
        if (Target > value)
            _comfirmNumber.Raise(_targetString);
    }

    public void CheckStringIsTargetString(string text) => Tell(text == _checkString, text);

    /// <summary>
    /// Null counts as empty and so is confirmed; listeners then get _targetString, not the text.
    /// </summary>
    public void CheckStringIsEmpty(string? text) => Tell(string.IsNullOrEmpty(text), text ?? "");

    /// <summary>
    /// The cast leads to the double overload in the other half of the class, which asks each
    /// condition.
    /// </summary>
    public void CheckCondition(int value) => CheckCondition((double)value);

    public void CheckCondition(float value) => CheckCondition((double)value);

    public void ConvertAbbreviateNumber(int value) => ConvertAbbreviateNumber((double)value);

    public void ConvertAbbreviateNumber(float value) => ConvertAbbreviateNumber((double)value);

    public void ConvertAbbreviateNumber(double value) => _OnAbbreviateNumber.Raise(Abbreviate(value, _abbreviateFormat));

    /// <summary>
    /// Raises one of the two events: a confirmed text is replaced by _targetString, another is
    /// passed on as it came.
    /// </summary>
    void Tell(bool isConfirmed, string text)
    {
        if (isConfirmed)
            _comfirmString.Raise(_targetString);
        else
            _notComfirmString.Raise(text);
    }
}
