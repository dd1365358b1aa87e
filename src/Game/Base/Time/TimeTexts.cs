using System.Globalization;

/// <summary>Writes a duration in full, from its largest unit that is not empty down to the seconds.</summary>
public sealed class TextCompleteTime : Component
{
    public string dayIndex = "time0007",
        hourIndex = "time0008",
        minIndex = "time0009",
        secIndex = "time0010";
    public readonly StringEvent OnTimeSet = new();

    public void SetCompleteTime(long seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        OnTimeSet.Raise(
            time switch
            {
                { Days: > 0 } => Wording.Format(dayIndex, time.Days, time.Hours, time.Minutes, time.Seconds),
                { Hours: > 0 } => Wording.Format(hourIndex, time.Hours, time.Minutes, time.Seconds),
                { Minutes: > 0 } => Wording.Format(minIndex, time.Minutes, time.Seconds),
                _ => Wording.Format(secIndex, time.Seconds),
            }
        );
    }
}

/// <summary>Writes what is left of a time in its largest unit. Its object's formatter takes the unit's text, and the number follows.</summary>
public sealed class TextRemainTime : Component
{
    const int Minute = 60,
        Hour = 60 * Minute,
        Day = 24 * Hour,
        Week = 7 * Day;

    public string minIndex = "time0001",
        hourIndex = "time0002",
        dayIndex = "time0003",
        weekIndex = "time0006";

    /// <summary>Never more days than these; 0 for no limit.</summary>
    public int checkDay;

    public readonly StringEvent OnTimeSet = new();
    public readonly LongEvent OnDayEvent = new(),
        OnHourEvent = new(),
        OnMinEvent = new();

    public void SetRemainTime(long seconds) => SetRemainWeekTime(seconds, false);

    /// <param name="check">Weeks count as a unit, too.</param>
    public void SetRemainWeekTime(long seconds, bool check)
    {
        if (Get<TextFormator>() is not { } formator)
            return;
        var (key, value, told) = seconds switch
        {
            >= Week when check => (weekIndex, seconds / Week, null),
            >= Day => (dayIndex, checkDay > 0 ? Math.Min(checkDay, seconds / Day) : seconds / Day, OnDayEvent),
            >= Hour => (hourIndex, seconds / Hour, OnHourEvent),
            _ => (minIndex, seconds / Minute, OnMinEvent),
        };
        formator.Format = Wording.Of(key);
        told?.Raise(value);
        OnTimeSet.Raise(value.ToString(CultureInfo.InvariantCulture));
    }
}

/// <summary>Writes how long ago something was.</summary>
public sealed class TimeTransDuration : Component
{
    static readonly (long Seconds, string Format)[] Units =
    [
        (360 * 86400, "{0}年前"),
        (30 * 86400, "{0}月前"),
        (86400, "{0}天前"),
        (3600, "{0}小時前"),
        (60, "{0}分前"),
        (1, "{0}秒前"),
    ];

    public readonly StringEvent OnSetTime = new();

    public void GetDiffTime(string timeStamp)
    {
        if (timeStamp.Length == 0)
            OnSetTime.Raise("");
        else
            GetDiffTime(long.Parse(timeStamp, CultureInfo.InvariantCulture));
    }

    public void GetDiffTime(long lastTimeStamp)
    {
        var age = UTC.GetUtcTimeStamp() - lastTimeStamp;
        var (seconds, format) = Array.Find(Units, unit => age >= unit.Seconds);
        OnSetTime.Raise(format is null ? "" : string.Format(CultureInfo.InvariantCulture, format, age / seconds));
    }
}

/// <summary>Writes the player's own time, anew with each minute.</summary>
public sealed class TextRealTime : Component, IFrame
{
    public sealed class TextRealTimeStruct
    {
        /// <summary>A text with a place for the time.</summary>
        public string format = "{0:HH:mm}";

        public readonly StringEvent OnTimeSet = new();
    }

    public TextRealTimeStruct[] textRealTimeStruct = [];

    int _minute = -1;

    public void EachFrame()
    {
        var now = Clock.Local;
        if (now.Minute == _minute)
            return;
        _minute = now.Minute;
        foreach (var text in textRealTimeStruct)
            text.OnTimeSet.Raise(string.Format(CultureInfo.CurrentCulture, text.format, now));
    }
}
