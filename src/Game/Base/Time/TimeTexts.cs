/// <summary>Writes a duration in full, from its largest unit that is not empty down to the seconds.</summary>
public static class TextCompleteTime
{
    public static string Of(long seconds) =>
        new TimeParts(seconds) switch
        {
            { Days: > 0 } time => Wording.Format("time0007", time.Days, time.HoursOfDay, time.MinutesOfHour, time.SecondsOfMinute),
            { HoursOfDay: > 0 } time => Wording.Format("time0008", time.HoursOfDay, time.MinutesOfHour, time.SecondsOfMinute),
            { MinutesOfHour: > 0 } time => Wording.Format("time0009", time.MinutesOfHour, time.SecondsOfMinute),
            var time => Wording.Format("time0010", time.SecondsOfMinute),
        };
}

/// <summary>Writes a duration in its largest unit alone.</summary>
public static class TextRemainTime
{
    static readonly (long Seconds, string Key)[] Units =
    [
        (7 * 86400, "time0006"),
        (86400, "time0003"),
        (3600, "time0002"),
        (0, "time0001"),
    ];

    public static string Of(long seconds)
    {
        seconds = Math.Max(0, seconds);
        var (unit, key) = Array.Find(Units, unit => seconds >= unit.Seconds);
        return Wording.Format(key, seconds / Math.Max(60, unit));
    }
}

/// <summary>Writes how long ago something was.</summary>
public static class TimeTransDuration
{
    public static string Since(long timeStamp) => TextRemainTime.Of(UTC.GetUtcTimeStamp() - timeStamp);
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
            text.OnTimeSet.Raise(string.Format(World.Device.Culture, text.format, now));
    }
}
