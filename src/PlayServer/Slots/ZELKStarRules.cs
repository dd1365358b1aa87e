using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Stars that fall turn reels in the middle wild, and any game may empty a fuel gauge.</summary>
sealed class ZELKStarRules : SlotRules
{
    const int FallsOnceIn = 22, FallsInFreeGamesOnceIn = 6;

    /// <summary>What a gauge holds, and its place.</summary>
    sealed record Prize(long Score, int Type);

    public override SlotSheet Sheet => ZELKStarSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } = new(MomentsOf(ZELKStarSheet.Sheet))
    {
        ["one star"] = static result => Stars(result) == 1,
        ["three stars"] = static result => Stars(result) == 3,
        ["gauge"] = static result => result.Scripts[0].OwnWin > 0,
    };

    public override SlotResult Play(SlotSpin spin)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        var gauges = ZELKStarSheet.Gauges.Select((gauge, place) => new Prize(chance.Next(gauge.From,
            gauge.To) * spin.Bet, place + 1)).ToArray();
        var kind = Array.FindIndex(ZELKStarSheet.Gauges, gauge => chance.Next(gauge.OnceIn) == 0) + 1;
        var win = kind > 0 ? gauges[kind - 1].Score : 0;
        var script = chance.Next(isFree ? FallsInFreeGamesOnceIn : FallsOnceIn) == 0 ? Fall(spin, isFree)
            : SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        return new(script with { OwnWin = win, Sp = new() { ["prize_list"] = gauges, ["kind"] = kind, ["win"] = win,
            ["result"] = kind } });
    }

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Scripts.Sum(static script => script.Sp["kind"] is int and > 0 and var kind ? ((Prize[])script.Sp["prize_list"])[kind - 1].Score : 0);

    SlotOutcome Fall(SlotSpin spin, bool isFree)
    {
        int[] reels = [1, 2, 3];
        spin.Chance.Shuffle(reels);
        var count = spin.Chance.Next(20) switch { < 14 => 1, < 19 => 2, _ => 3 };
        int[] cells = [.. reels[..count].SelectMany(static reel => SlotMaths.Column(ZELKStarSheet.Sheet, reel))];
        var fallen = SlotMaths.Put(SlotMaths.Fall(Sheet, spin.Chance, isFree), cells, Sheet.NumberOf('W'));
        return SlotMaths.Mark(SlotMaths.Pay(Sheet, fallen, spin.Bet, isFree ? Sheet.FreeMultiplier : 1), cells, SlotReply.WildReel);
    }

    static int Stars(SlotResult result) => result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) / 3;
}
