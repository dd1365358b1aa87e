using System.Globalization;

/// <summary>The name of a value that goes out with an event, and where it is read.</summary>
/// <param name="ValueProperty">The property's name; without an object, the value itself.</param>
/// <param name="ValueObject">What has the property.</param>
public readonly record struct EventParameter(
    [property: EventLog(EventLogAttribute.Filter.Parameter)] string ParameterName,
    string ValueProperty = "None",
    object? ValueObject = null
)
{
    public object? Value =>
        ValueObject is not null ? ValueObject.GetType().GetProperty(ValueProperty)?.GetValue(ValueObject)
        : ValueProperty.Length > 0 ? ValueProperty
        : "None";

    /// <summary>A text or a number, as the services take them. Null where there is none yet, or one that they can't carry.</summary>
    public object? Read()
    {
        var value = Value;
        switch (value)
        {
            case null:
                return null;
            case Enum or bool or string:
                return $"{value}";
            case short or int or long or ushort or uint:
                return Convert.ToInt64(value, CultureInfo.InvariantCulture);
            case float or double:
                return Convert.ToDouble(value, CultureInfo.InvariantCulture);
            default:
                Debug.LogErrorFormat("An event can't carry a value of the type {0}", value.GetType().Name);
                return null;
        }
    }
}
