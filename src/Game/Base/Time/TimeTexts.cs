/// <summary>Writes a duration in full, from its largest unit that is not empty down to the seconds.</summary>
public sealed class TextCompleteTime : Component
{
    const string Days = "time0007",
        Hours = "time0008",
        Minutes = "time0009",
        Seconds = "time0010";

    /// <summary>The keys of the words for what lasts so long.</summary>
    public string dayIndex = Days,
        hourIndex = Hours,
        minIndex = Minutes,
        secIndex = Seconds;

    public readonly StringEvent OnTimeSet = new();

    public static string Of(long seconds, string day = Days, string hour = Hours, string min = Minutes, string sec = Seconds) =>
        new TimeParts(seconds) switch
        {
            { Days: > 0 } time => Wording.Format(day, time.Days, time.HoursOfDay, time.MinutesOfHour, time.SecondsOfMinute),
            { HoursOfDay: > 0 } time => Wording.Format(hour, time.HoursOfDay, time.MinutesOfHour, time.SecondsOfMinute),
            { MinutesOfHour: > 0 } time => Wording.Format(min, time.MinutesOfHour, time.SecondsOfMinute),
            var time => Wording.Format(sec, time.SecondsOfMinute),
        };

    public void SetCompleteTime(long seconds) => OnTimeSet.Raise(Of(seconds, dayIndex, hourIndex, minIndex, secIndex));
}

/// <summary>Writes a duration in its largest unit alone.</summary>
public sealed class TextRemainTime : Component
{
    const int Minute = 60,
        Hour = 60 * Minute,
        Day = 24 * Hour,
        Week = 7 * Day;

    const string Weeks = "time0006",
        Days = "time0003",
        Hours = "time0002",
        Minutes = "time0001";

    static readonly (int Seconds, string Key)[] Units = [(Week, Weeks), (Day, Days), (Hour, Hours), (Minute, Minutes)];

    /// <summary>The keys of the words for each unit.</summary>
    public string minIndex = Minutes,
        hourIndex = Hours,
        dayIndex = Days,
        weekIndex = Weeks;

    /// <summary>More days than so many are not told; 0 for any number.</summary>
    public int checkDay;

    /// <summary>With the number alone. The formator of the same object has the words for it by then.</summary>
    public readonly StringEvent OnTimeSet = new();

    public readonly LongEvent OnDayEvent = new(),
        OnHourEvent = new(),
        OnMinEvent = new();

    public static string Of(long seconds)
    {
        var (amount, unit) = Count(seconds, isInWeeks: true);
        return Wording.Format(unit.Key, amount);
    }

    public void SetRemainTime(long seconds) => SetRemainTime(seconds, isInWeeks: false);

    /// <param name="check">Whether a time of a week or more is told in weeks.</param>
    public void SetRemainWeekTime(int seconds, bool check) => SetRemainTime(seconds, check);

    void SetRemainTime(long seconds, bool isInWeeks)
    {
        if (Get<TextFormator>() is not { } words)
            return;
        var (amount, unit) = Count(seconds, isInWeeks);
        if (unit.Seconds == Day && checkDay > 0)
            amount = Math.Min(amount, checkDay);
        var (key, told) = unit.Seconds switch
        {
            Day => (dayIndex, OnDayEvent),
            Hour => (hourIndex, OnHourEvent),
            Minute => (minIndex, OnMinEvent),
            _ => (weekIndex, null),
        };
        told?.Raise(amount);
        words.Format = Wording.Of(key);
        OnTimeSet.Raise($"{amount}");
    }

    static (long Amount, (int Seconds, string Key) Unit) Count(long seconds, bool isInWeeks)
    {
        seconds = Math.Max(0, seconds);
        var unit = Array.Find(Units, unit => seconds >= unit.Seconds && (isInWeeks || unit.Seconds < Week));
        if (unit.Seconds == 0)
            unit = Units[^1];
        return (seconds / unit.Seconds, unit);
    }
}

/// <summary>Writes how long ago something was.</summary>
public sealed class TimeTransDuration : Component
{
    const int Minute = 60,
        Hour = 60 * Minute,
        Day = 24 * Hour;

    static readonly (int Seconds, string Key)[] Units =
    [
        (360 * Day, "ago.year"),
        (30 * Day, "ago.month"),
        (Day, "ago.day"),
        (Hour, "ago.hour"),
        (Minute, "ago.minute"),
        (1, "ago.second"),
    ];

    public readonly StringEvent OnSetTime = new();

    /// <summary>Empty for what is just happening, or is still to come.</summary>
    public static string Ago(long seconds) =>
        Array.Find(Units, unit => seconds >= unit.Seconds) is { Key: { } key } unit ? Wording.Format(key, seconds / unit.Seconds) : "";

    static string Since(long timeStamp) => Ago(UTC.GetUtcTimeStamp() - timeStamp);

    public void GetDiffTime(long lastTimeStamp) => OnSetTime.Raise(Since(lastTimeStamp));

    /// <summary>What names no time has no text.</summary>
    public void GetDiffTime(string timeStamp) => OnSetTime.Raise(long.TryParse(timeStamp, out var time) ? Since(time) : "");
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

    int minute = -1;

    public void EachFrame()
    {
        var now = Clock.Local;
        if (now.Minute == minute)
            return;
        minute = now.Minute;
        foreach (var text in textRealTimeStruct)
            text.OnTimeSet.Raise(string.Format(Wording.Culture, text.format, now));
    }
}
