using System.Globalization;

/// <summary>
/// The calendar of a game whose servers stand elsewhere: it goes by theirs, for the player's own clock may be wrong, and may be put
/// right at any moment.
/// </summary>
public sealed class ServersTime(TimeProvider machine) : TimeProvider
{
    /// <summary>Replies say their time in whole seconds, and are on their way for a while.</summary>
    static readonly TimeSpan Tolerance = TimeSpan.FromSeconds(3);

    readonly long _mark = machine.GetTimestamp();
    DateTimeOffset _start = machine.GetUtcNow();

    public override long TimestampFrequency => machine.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => _start + machine.GetElapsedTime(_mark);

    public override long GetTimestamp() => machine.GetTimestamp();

    /// <param name="date">As a reply's header has it.</param>
    public void Hear(string? date)
    {
        if (
            DateTimeOffset.TryParseExact(date, "R", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var now)
            && now - GetUtcNow() is var ahead
            && ahead.Duration() > Tolerance
        )
            _start += ahead;
    }
}
