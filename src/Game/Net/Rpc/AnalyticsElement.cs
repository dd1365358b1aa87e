using System.Globalization;

/// <summary>A named value that goes out with an event, or the way to one.</summary>
public readonly record struct EventParameter(string ParameterName, Func<object?> Value);

/// <summary>Notes that something was seen or pressed.</summary>
public sealed class AnalyticsElement : Component
{
    public enum ControlType { TypeStart, TypeClick }

    public ControlType Control = ControlType.TypeClick;
    public string LogName = "";
    public EventParameter[] EventParameters = [];

    /// <summary>Who is to hear of it.</summary>
    public bool firebaseLog = true, fbLog;

    protected override void Shown()
    {
        if (Control == ControlType.TypeStart) SendLogEvent();
    }

    /// <summary>An event whose values are not all there is not sent.</summary>
    public void SendLogEvent()
    {
        var pairs = new List<object>();
        foreach (var (name, read) in EventParameters)
        {
            if (read() is not { } value) return;
            pairs.AddRange([name, value is IFormattable number ? number.ToString(null, CultureInfo.InvariantCulture) : $"{value}"]);
        }

        if (firebaseLog) EventJournal.Write("analytics", LogName, EventJournal.Pairs([.. pairs])!);
        if (fbLog && FacebookProxy.IsExist()) FacebookProxy.Instance.FBEvent(LogName, 0, [.. pairs]);
    }
}
