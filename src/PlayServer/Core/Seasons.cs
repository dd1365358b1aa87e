using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A stretch of time, and the how manieth of its kind it is.</summary>
readonly record struct Season(long Number, long Begins, long Ends)
{
    public bool IsOn(long now) => now >= Begins && now < Ends;

    /// <summary>The seconds until it is over.</summary>
    public int Left(long now) => (int)Math.Clamp(Ends - now, 0, Ends - Begins);

    /// <summary>How much of it is over, from 0 to 1.</summary>
    public double Share(long now) => 1 - Left(now) / (double)(Ends - Begins);

    /// <summary>Another of its kind, so many later.</summary>
    public Season Later(int count) => new(Number + count, Begins + count * (Ends - Begins), Ends + count * (Ends - Begins));
}

/// <summary>Hearts can be won in one game of one room.</summary>
readonly record struct HeartTime(string GameId, int Room, Season Time);

/// <summary>
/// What is on, by the clock alone: whoever asks at the same moment gets the same answer, and every hour has something.
/// </summary>
static class Seasons
{
    public const string Siege = "siege",
        Words = "scrabble",
        BoardWalk = "monopoly",
        Tasks = "task";

    const int Hour = 3600,
        Day = 24 * Hour,
        Week = 7 * Day,
        HeartMinutes = 15;

    /// <summary>The hour, UTC, at which quests and tasks are renewed.</summary>
    const int NewDay = 0;

    /// <summary>Time is counted from a Thursday; weeks begin on Monday.</summary>
    const int Monday = 4 * Day;

    static readonly string[] InTurn = [Siege, Words, BoardWalk];

    public static Season DayOf(long now) => Of(now, Day, NewDay * Hour);

    public static Season WeekOf(long now) => Of(now, Week, Monday + NewDay * Hour);

    /// <summary>The competition that is open. The one before it is over, the next is coming.</summary>
    public static Season CompetitionOf(long now) => Of(now, 3 * Day, NewDay * Hour);

    /// <summary>Three theme events take turns by the week; tasks are always on.</summary>
    public static bool IsOn(string theme, long now) => theme == Tasks || InTurn[WeekOf(now).Number % InTurn.Length] == theme;

    /// <summary>Each hour begins with one in every room, another game every time.</summary>
    public static HeartTime HeartTimeOf(long now, int room = 0)
    {
        var hour = Of(now, Hour, 0);
        // It is seen on a game's tile: those on islands have none. And Mai bring no hearts.
        var slots = Array.FindAll(SlotSheets.All, static sheet => sheet is { IsOnIslands: false, IsPaidInMai: false });
        var game = (hour.Number + room * slots.Length / Rooms.All.Length) % slots.Length;
        return new HeartTime(slots[game].Id, room, hour with { Ends = hour.Begins + HeartMinutes * 60 });
    }

    /// <summary>Little Mary's visit: at noon and late in the evening, by the player's own clock. This server runs beside him.</summary>
    public static Season? MaryTimeOf(long now)
    {
        var local = DateTimeOffset.FromUnixTimeSeconds(now).ToLocalTime();
        var (begins, hours) = local.Hour >= 21 ? (21, 3) : (12, 4);
        if (local.Hour < begins || local.Hour >= begins + hours)
            return null;
        var start = now - (int)local.TimeOfDay.TotalSeconds + begins * Hour;
        return new Season(start / Hour, start, start + hours * Hour);
    }

    static Season Of(long now, long length, long start)
    {
        var number = (now - start) / length;
        return new Season(number, number * length + start, (number + 1) * length + start);
    }
}
