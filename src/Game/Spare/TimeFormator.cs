/// <summary>Turns a duration or a moment into a text.</summary>
public sealed class TimeFormator : Component
{
    public enum TimeFormatorType
    {
        TransformToBeginDay,
        TransformToBeginHour,
        TransformToBeginMinute,
        TransformToSecond,
    }

    public TimeFormatorType _Type = TimeFormatorType.TransformToSecond;
    public string _dayText = "天";
    public bool _OnlyLargestUnit;
    public string _timestampFormat = "{0:yyyy/MM/dd HH:mm}";
    public readonly StringEvent _OnFormatEvent = new();

    /// <summary>
    /// Setting it formats and raises at once; the value is not kept, so it cannot be read back.
    /// </summary>
    public int Int
    {
        set => Formator(value);
    }

    public double Double
    {
        // The cast drops the fraction: 59.9 is formatted as 59.
        set => Formator((int)value);
    }

    public void Formator(int time)
    {
        var parts = new TimeParts(time);
        // The arms are tried from the top, so each relies on those above having failed. The second
        // is reached only with _OnlyLargestUnit set: two days then give "2" followed by _dayText,
        // and a time whose Days is 0 falls to the arm that shows the clock.
        _OnFormatEvent.Raise(
            _Type switch
            {
                TimeFormatorType.TransformToBeginDay when !_OnlyLargestUnit => parts.DaysAndClock,
                TimeFormatorType.TransformToBeginDay when parts.Days > 0 => $"{parts.Days}{_dayText}",
                TimeFormatorType.TransformToBeginHour when _OnlyLargestUnit && parts.HoursOfDay > 0 => TimeParts.Show(
                    "{0:D2}",
                    parts.AllHours
                ),
                TimeFormatorType.TransformToBeginDay or TimeFormatorType.TransformToBeginHour => parts.Clock,
                _ => "",
            }
        );
    }

    /// <summary>
    /// Takes a moment, not a duration: only _timestampFormat shapes the text, while _Type and
    /// _OnlyLargestUnit play no part. It shares the event with Formator.
    /// </summary>
    public void ConvertTimestampToFormat(long timestamp) => _OnFormatEvent.Raise(UTC.GetDate(timestamp, _timestampFormat));
}
