using System.Globalization;

/// <summary>
/// Time stamps in seconds since 1970, as the servers use them. Halves go to the even neighbour; what no longer fits a
/// 32-bit result is an error.
/// </summary>
public static class UTC
{
    /// <summary>Seconds that the player's time may differ from that of a server elsewhere.</summary>
    const int Tolerance = 5;

    static readonly DateTime Epoch = new(1970, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static TimeProvider Calendar => World.Current.Clock.Calendar;

    static DateTime Now => Calendar.GetUtcNow().UtcDateTime;

    static DateTime LocalNow => Calendar.GetLocalNow().DateTime;

    /// <summary>The present in seconds, or in milliseconds with a type of 1.</summary>
    public static long GetUtcTimeStamp(int type = 0)
    {
        var since = Now - Epoch;
        return (long)Math.Round(type < 1 ? since.TotalSeconds : since.TotalMilliseconds);
    }

    public static int GetRemainTime(long endTimeStamp, bool isPositive = true)
    {
        var left = checked((int)(endTimeStamp - GetUtcTimeStamp()));
        return isPositive ? Math.Max(left, 0) : left;
    }

    /// <summary>
    /// For a time that outlasts the program. What lies further ahead than it ever takes is over: the machine's clock has been set
    /// back since. The server that has begun it may be a little ahead, though.
    /// </summary>
    public static int GetRemainTime(long endTimeStamp, int most) =>
        endTimeStamp - GetUtcTimeStamp() is > 0 and var left && left <= most + Tolerance ? (int)Math.Min(left, most) : 0;

    public static int GetPeriodTime(long timeStamp) => Math.Max(checked((int)(GetUtcTimeStamp() - timeStamp)), 0);

    public static string GetDate(long endTimeStamp, string format = "{0:yyyy/MM/dd HH:mm}", int type = 0)
    {
        var date = type < 1 ? Epoch.AddSeconds(endTimeStamp) : Epoch.AddMilliseconds(endTimeStamp);
        return string.Format(Wording.Culture, format, TimeZoneInfo.ConvertTimeFromUtc(date, Calendar.LocalTimeZone));
    }

    public static long GetLocalTimeStamp() => checked((int)ConvertDateTimeToTimeStamp(LocalNow));

    /// <summary>Counts the value's own date and time, whatever zone it is marked with.</summary>
    public static long ConvertDateTimeToTimeStamp(DateTime dt) => (long)Math.Round((dt - Epoch).TotalSeconds);

    public static long GetFutureTimeStamp(int addSec) => ConvertDateTimeToTimeStamp(Now.AddSeconds(addSec));

    public static long GetFutureTimeStamp(long timeStamp, int addSec) => timeStamp + addSec;

    public static bool IsCheckTimeOverUTCTime(long checkTimeStamp) => GetUtcTimeStamp() >= checkTimeStamp;

    public static DateTime UnixTimeStampToDateTime(double unixTimeStamp) => Epoch.AddSeconds(unixTimeStamp);

    public static long ConvertToTimeStamp(string? date) => ConvertDateTimeToTimeStamp(StrToConvertToDateTime(date));

    /// <summary>Compares the player's wall clock with two wall-clock texts, both included.</summary>
    public static bool CheckNowInPeriodTime(string dateStart, string DateEnd)
    {
        var now = GetLocalTimeStamp();
        return ConvertToTimeStamp(dateStart) <= now && now <= ConvertToTimeStamp(DateEnd);
    }

    public static bool CheckTimeStampInPeriodTime(long dateStart, long DateEnd)
    {
        var now = GetUtcTimeStamp();
        return dateStart <= now && now <= DateEnd;
    }

    /// <summary>Whether that much time has passed; calendar days play no part.</summary>
    public static bool CheckTimeStampNotSameDay(long checkTime, int time = 86400) => GetPeriodTime(checkTime) >= time;

    /// <param name="spanTime">By the calendar that servers write, which may not be the player's own.</param>
    public static DateTime StrToConvertToDateTime(string? spanTime) =>
        spanTime is null ? DateTime.MinValue : DateTime.Parse(spanTime, CultureInfo.InvariantCulture);

    public static long StrToConvertToTimeStamp(string? spanTime)
    {
        if (spanTime is null)
            return ConvertDateTimeToTimeStamp(DateTime.MinValue);
        var date = DateTime.Parse(spanTime, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind);
        return ConvertDateTimeToTimeStamp(
            date.Kind == DateTimeKind.Unspecified ? TimeZoneInfo.ConvertTimeToUtc(date, Calendar.LocalTimeZone) : date.ToUniversalTime()
        );
    }

    public static DateTime GetSpecTimeZoneDateTime(string timeZoneStr) =>
        TimeZoneInfo.ConvertTimeFromUtc(Now, TimeZoneInfo.FindSystemTimeZoneById(timeZoneStr));

    public static long GetSpecTimeZoneTimeStamp(string timeZoneStr) => ConvertDateTimeToTimeStamp(GetSpecTimeZoneDateTime(timeZoneStr));
}
