using System.Globalization;

/// <summary>The calendar of a game whose servers stand elsewhere: it goes by theirs, for the player's own clock may be wrong.</summary>
public sealed class ServersTime(TimeProvider machine) : TimeProvider
{
    /// <summary>Replies say their time in whole seconds, and are on their way for a while.</summary>
    static readonly TimeSpan Tolerance = TimeSpan.FromSeconds(3);

    TimeSpan _ahead;

    public override long TimestampFrequency => machine.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => machine.GetUtcNow() + _ahead;

    public override long GetTimestamp() => machine.GetTimestamp();

    /// <param name="date">As a reply's header has it.</param>
    public void Hear(string? date)
    {
        if (
            DateTimeOffset.TryParseExact(date, "R", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var now)
            && (now - GetUtcNow()).Duration() > Tolerance
        )
            _ahead = now - machine.GetUtcNow();
    }
}
