/*
 * Passes a number on to the listeners of each range that holds it, and writes large numbers in a
 * short form. The ranges are tried in array order and may overlap, so one number can reach several
 * listeners.
 */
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
    /// <summary>
    /// Made by the constructor only: a default value, such as an element of a newly sized array,
    /// has null here.
    /// </summary>
    public DoubleEvent OnLayout = new();

    /// <summary>
    /// IgnoreMin is asked first and wins if both are set. A lone bound is exclusive, two are
    /// inclusive: with Max 5, the number 5 holds only if neither is ignored.
    /// </summary>
    public readonly bool Holds(double value) =>
        IgnoreMin ? value < Max
        : IgnoreMax ? value > Min
        : Min <= value && value <= Max;
}

/// <summary>Tests numbers and texts against what the scene set, and shortens large numbers.</summary>
public sealed partial class SpecificDigitalConverter : Component
{
    public ConvertCondition[] _convertConditions = [];

    public ConvertCondition[] ConvertConditions
    {
        get => _convertConditions;
        set => _convertConditions = value;
    }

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
        // The listeners in the given condition are dropped for those already in place.
        _convertConditions[index] = condition with { OnLayout = _convertConditions[index].OnLayout };
    }

    /// <summary>
    /// Negative numbers take the last arm and are written in full; 2,300 with "N0" gives "2K".
    /// </summary>
    public static string Abbreviate(double value, string format) =>
        value switch
        {
            >= 1_000_000 => (value / 1_000_000).ToString(format, CultureInfo.CurrentCulture) + "M",
            >= 1_000 => (value / 1_000).ToString(format, CultureInfo.CurrentCulture) + "K",
            _ => value.ToString(format, CultureInfo.CurrentCulture),
        };
}
