using System.Globalization;

/// <summary>Notes that something was seen or pressed.</summary>
public sealed class AnalyticsElement : Component
{
    public enum ControlType
    {
        TypeStart,
        TypeClick,
    }

    public ControlType Control = ControlType.TypeClick;

    [EventLog(EventLogAttribute.Filter.Event)]
    public string LogName = "";

    public EventParameter[] EventParameters = [];

    /// <summary>Values that the scene keeps up to date; where there are some, they go out in place of the others, with the player.</summary>
    public AnalyticsParameterCtrl[] analyticsParameterCtrl = [];

    /// <summary>Who is to hear of it.</summary>
    public bool firebaseLog = true,
        fbLog;

    /// <summary>That service counts only what is bought, and the shop tells it.</summary>
    public bool adjustLog;

    protected override void Shown()
    {
        if (Control == ControlType.TypeStart)
            SendLogEvent();
    }

    /// <summary>An event whose values are not all there is not sent.</summary>
    public void SendLogEvent()
    {
        var values = new Dictionary<string, object?>();
        foreach (var (name, value) in analyticsParameterCtrl.SelectMany(static control => control.GetEventDictionary()))
            values[name] = value;
        if (values.Count > 0)
            values["player_uid"] = PlayerProxy.Instance.Id;
        else
        {
            foreach (var parameter in EventParameters)
            {
                if (parameter.Read() is not { } value)
                    return;
                values[parameter.ParameterName] = value;
            }
        }

        if (firebaseLog)
            FirebaseAnalyticsManager.SendLogEvent(LogName, values);
        if (fbLog)
            FacebookProxy.Service.LogEvent(LogName, 0, values);
    }

    /// <summary>What developers order is not counted.</summary>
    public void DoHackerEventLog() { }

    /// <summary>The shop counts what is bought.</summary>
    public void TrackAdjustPurchaseEvent() { }

    public void TrackAdjustPurchaseEvent(Product product) { }
}

/// <summary>A value for an event, set by whatever the scene joins to it.</summary>
public sealed class AnalyticsParameterCtrl : Component
{
    public required string ParameterName { get; init; }

    public string Value { get; set; } = "None";

    /// <summary>How the log writes the value. It goes out as it is.</summary>
    public string format = "{0}";

    public Dictionary<string, object?> GetEventDictionary()
    {
        Debug.LogFormat($"{{1}}: {format}", Value, ParameterName);
        return new() { [ParameterName] = Value };
    }

    public void SetValue(object value) => Value = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
