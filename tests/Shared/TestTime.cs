using System.Diagnostics;
using System.Globalization;

namespace Zelk.Tests;

/// <summary>
/// The clock that tests find at the machine: they begin on a Wednesday evening, whenever they are run, so that none ends
/// because an hour or a week does. BEGINS="2026-12-31 23:50" has them begin at another time of the player's clock.
/// </summary>
sealed class TestTime : TimeProvider
{
    static readonly long Start = Stopwatch.GetTimestamp();
    static readonly DateTimeOffset First = DateTime.Parse(
        Environment.GetEnvironmentVariable("BEGINS") ?? "2027-03-10 19:20",
        CultureInfo.InvariantCulture
    );

    /// <summary>It goes on from one test to the next, as the real one does.</summary>
    public override DateTimeOffset GetUtcNow() => First.ToUniversalTime() + Stopwatch.GetElapsedTime(Start);
}
