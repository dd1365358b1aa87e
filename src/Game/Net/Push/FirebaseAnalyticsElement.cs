/// <summary>Counts that something was seen or pressed, with values that are read at that moment.</summary>
public sealed class FirebaseAnalyticsElement : Component
{
    public enum ControlType
    {
        TypeStart,
        TypeClick,
    }

    const string ItemName = "item_name";

    public ControlType Control = ControlType.TypeClick;

    [EventLog(EventLogAttribute.Filter.Event)]
    public string LogName = "";

    public EventParameter[] EventParameters = [];

    protected override void Started()
    {
        if (Control == ControlType.TypeStart)
            SendLogEvent();
    }

    public void SendLogEvent()
    {
        if (Enabled)
            Send(LogName, static (parameter, _) => parameter.ParameterName);
    }

    /// <summary>Counts the same values as something else.</summary>
    public void SendTmpLogEvent(string typeName) => Send(typeName, (_, value) => value is string ? typeName : ItemName);

    /// <summary>All values or nothing: one that is not there yet would spoil the count.</summary>
    void Send(string logName, Func<EventParameter, object, string> nameOf)
    {
        var values = new Dictionary<string, object?>();
        foreach (var parameter in EventParameters)
        {
            if (parameter.ValueObject is null || parameter.Read() is not { } value)
            {
                Debug.LogFormat("{0} counts nothing: there is no {1} yet", Owner.Name, parameter.ParameterName);
                return;
            }

            values[nameOf(parameter, value)] = value;
        }

        FirebaseAnalyticsManager.SendLogEvent(logName, values);
    }
}
