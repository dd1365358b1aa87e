/// <summary>Counts that a scene was opened or a button pressed, with values read at that moment.</summary>
public sealed class FirebaseAnalyticsElement : Component
{
    public enum ControlType { TypeStart, TypeClick }

    /// <summary>A value's name, and where it is read.</summary>
    public readonly record struct EventParameter(string ParameterName, Func<object?> Value);

    public ControlType Type = ControlType.TypeClick;
    public string LogName = "";
    public EventParameter[] EventParameters = [];

    protected override void Started()
    {
        if (Type == ControlType.TypeStart) SendLogEvent();
    }

    /// <summary>Sends all or nothing: a value that is not there yet would spoil the count.</summary>
    public void SendLogEvent()
    {
        if (!Enabled) return;
        var values = new Dictionary<string, object?>();
        foreach (var (name, read) in EventParameters)
        {
            if (read() is not { } value) return;
            values[name] = value is Enum or bool or string or short or ushort or int or uint or long or float or double
                ? value
                : throw new ArgumentException($"{name} of {LogName} can't be counted: it is {value.GetType().Name}");
        }

        FirebaseAnalyticsManager.SendLogEvent(LogName, values);
    }
}
