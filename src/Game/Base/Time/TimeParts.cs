/*
 * Splits a number of seconds into calendar-like parts through a TimeSpan; the All members fold
 * larger units in, the others give what is left beside them.
 */
using System.Globalization;

/// <summary>A duration taken apart for display.</summary>
public readonly record struct TimeParts(double Seconds)
{
    /// <summary>
    /// Computed only on construction: a with expression that changes Seconds copies the old span.
    /// </summary>
    readonly TimeSpan _span = TimeSpan.FromSeconds(Seconds);

    public int Days => _span.Days;

    public int HoursOfDay => _span.Hours;

    public int AllHours => _span.Days * 24 + _span.Hours;

    public int MinutesOfHour => _span.Minutes;

    public int AllMinutes => AllHours * 60 + _span.Minutes;

    public int SecondsOfMinute => _span.Seconds;

    /// <summary>
    /// One digit, 0 to 9 for positive times, cut and not rounded.
    /// </summary>
    public int Tenths => _span.Milliseconds / 100;

    public string Clock => Show("{0:D2}:{1:D2}:{2:D2}", AllHours, MinutesOfHour, SecondsOfMinute);

    public string DaysAndClock => Show("{0}:{1:D2}:{2:D2}:{3:D2}", Days, HoursOfDay, MinutesOfHour, SecondsOfMinute);

    public static string Show(string format, params object[] parts) => string.Format(CultureInfo.CurrentCulture, format, parts);
}
