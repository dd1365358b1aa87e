using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A stretch of time, with its number among those of its kind.</summary>
readonly record struct Season(long Number, long Begins, long Ends)
{
    public bool IsOn(long now) => now >= Begins && now < Ends;

    /// <summary>The seconds until it is over.</summary>
    public int Left(long now) => (int)Math.Clamp(Ends - now, 0, Ends - Begins);

    /// <summary>How much of it is over, from 0 to 1.</summary>
    public double Share(long now) => 1 - Left(now) / (double)(Ends - Begins);

    /// <summary>Another of its kind, so many later.</summary>
    public Season Later(int count)
    {
        var (first, next) = (Seasons.DateAt(Begins), Seasons.DateAt(Ends));
        var away = count * (next - first);
        return new(Number + count, Seasons.MidnightOf(first + away), Seasons.MidnightOf(next + away));
    }
}

/// <summary>Hearts can be won in one game of one room.</summary>
readonly record struct HeartTime(string GameId, int Room, Season Time);

/// <summary>
/// What is on, by the clock alone: whoever asks at the same moment gets the same answer, and every hour has something. Days and weeks
/// begin at midnight where the player is: this server runs beside him.
/// </summary>
static class Seasons
{
    public const string Siege = "siege",
        Words = "scrabble",
        BoardWalk = "monopoly",
        Tasks = "task";

    const int Hour = 3600,
        HeartMinutes = 15;

    /// <summary>Days are counted from a Thursday; weeks begin on Monday.</summary>
    const int Monday = 4;

    static readonly string[] InTurn = [Siege, Words, BoardWalk];

    /// <summary>What the player's clock shows at that time.</summary>
    public static DateTimeOffset ClockAt(long time) => DateTimeOffset.FromUnixTimeSeconds(time).ToLocalTime();

    /// <summary>The days from 1970 until that time.</summary>
    public static long DateAt(long time) => (ClockAt(time).Date - DateTime.UnixEpoch).Days;

    /// <summary>When that day begins.</summary>
    public static long MidnightOf(long date) =>
        new DateTimeOffset(new DateTime(1970, 1, 1, 0, 0, 0, DateTimeKind.Local).AddDays(date)).ToUnixTimeSeconds();

    public static Season DayOf(long now) => Of(now, 1);

    public static Season WeekOf(long now) => Of(now, 7, Monday);

    /// <summary>The competition that is open. The one before it is over, the next is coming.</summary>
    public static Season CompetitionOf(long now) => Of(now, 3);

    /// <summary>Three theme events take turns by the week; tasks are always on.</summary>
    public static bool IsOn(string theme, long now) => theme == Tasks || InTurn[WeekOf(now).Number % InTurn.Length] == theme;

    /// <summary>Each hour of the player's clock begins with one in every room, another game every time.</summary>
    public static HeartTime HeartTimeOf(long now, int room = 0)
    {
        var begins = now - (long)ClockAt(now).TimeOfDay.TotalSeconds % Hour;
        var hour = begins / Hour;
        // It is seen on a game's tile: those on islands have none. And Mai bring no hearts.
        var slots = Array.FindAll(SlotSheets.All, static sheet => sheet is { IsOnIslands: false, IsPaidInMai: false });
        var game = (hour + room * slots.Length / Rooms.All.Length) % slots.Length;
        return new HeartTime(slots[game].Id, room, new(hour, begins, begins + HeartMinutes * 60));
    }

    /// <summary>Little Mary's visit: at noon and late in the evening.</summary>
    public static Season? MaryTimeOf(long now)
    {
        var local = ClockAt(now);
        var (begins, hours) = local.Hour >= 21 ? (21, 3) : (12, 4);
        if (local.Hour < begins || local.Hour >= begins + hours)
            return null;
        var start = now - (int)local.TimeOfDay.TotalSeconds + begins * Hour;
        return new Season(start / Hour, start, start + hours * Hour);
    }

    static Season Of(long now, int days, int first = 0)
    {
        var number = (DateAt(now) - first) / days;
        return new Season(number, MidnightOf(number * days + first), MidnightOf((number + 1) * days + first));
    }
}
