using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A drawer is emptied, thing by thing. The last round is the way out.</summary>
sealed class VorrishRules : ShownRules
{
    public override SlotSheet Sheet => VorrishSheet.Sheet;

    public override long PriceAgain(SlotSpin spin, SlotResult result) => result.Round is Drawer drawer
        ? drawer.Data.Sum(round => round.Win == 0 ? 0 : VorrishSheet.Loot.Single(thing =>
            thing.Times * spin.Bet == round.Win).Times * spin.Bet) : 0;

    protected override (object Game, long Win) PlayBonus(SlotSpin spin, int times)
    {
        var chance = spin.Chance;
        int[] shown = [chance.Next(2, 9), chance.Next(2, 9)];
        Round[] rounds = [.. Enumerable.Range(0, times + chance.Next(3))
            .Select(_ => new Round(Draw(chance) * spin.Bet, shown)), new Round(0, shown)];
        var win = rounds.Sum(static round => round.Win);
        return (new Drawer(0, rounds.Length, win, rounds), win);
    }

    static int Draw(Random chance)
    {
        var place = chance.Next(VorrishSheet.Loot.Sum(static thing => thing.Weight));
        return VorrishSheet.Loot.First(thing => (place -= thing.Weight) < 0).Times;
    }

    /// <param name="ShowTimes">What the clocks of the other drawers had shown.</param>
    sealed record Round(long Win, int[] ShowTimes);

    sealed record Drawer(int GameNo, int Times, long BgWin, Round[] Data);
}
