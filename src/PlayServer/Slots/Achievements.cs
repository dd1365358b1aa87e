using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a player has reached at the older titles. Each is told once.</summary>
static class Achievements
{
    public sealed record Achievement(int Class1, int Ref);

    sealed record Known : IKept
    {
        public static string KeptAs => "Achievements.Known";

        public Achievement[] All { get; init; } = [];
    }

    /// <summary>What a turn has brought for the first time; nothing where that is all known.</summary>
    public static Achievement[]? Reach(Call call, SlotTurn turn, SlotSheet sheet)
    {
        var key = $"achievements {sheet.Id} {call.Uid}";
        var known = call.Store.Load<Known>(key);
        Achievement[] reached = [.. Of(turn, sheet).Except(known.All)];
        if (reached.Length == 0)
            return null;
        call.Store.Save(key, known with { All = [.. known.All, .. reached] });
        // A large win is all smaller ones, too, but nobody wants to read them all.
        var greatest = reached.Where(static one => one.Class1 == Honors.Multiple).MaxBy(static one => one.Ref);
        return [.. reached.Where(one => one.Class1 != Honors.Multiple || one == greatest)];
    }

    static IEnumerable<Achievement> Of(SlotTurn turn, SlotSheet sheet)
    {
        var (spin, result) = (turn.Spin, turn.Result);
        foreach (var script in result.Scripts)
        {
            if (script.WholeWindow is { Number: < SlotFamily.First and var kind })
                yield return new(Honors.FullWindow, Honors.WindowOf(sheet, sheet[SlotFamily.SymbolOf(kind)]));
            if (Array.Exists(script.Features, feature => feature.Cells.Length >= sheet.Reels))
                yield return new(Honors.Scatters, sheet.Reels);
        }

        // Rounds add up; a bonus game that is shown later tells of itself.
        var win = spin.Game == SlotGame.Bonus ? turn.Roll.Win : result.Win - result.RoundWin;
        foreach (var times in Honors.Multiples)
            if (win >= times * spin.Bet)
                yield return new(Honors.Multiple, times);
    }
}
