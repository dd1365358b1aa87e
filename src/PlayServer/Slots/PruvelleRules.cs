/*
 * Plays a slot whose full jar opens a bonus game on a ring. Play sends bonus rounds to PlayRound
 * and everything else to PlaySpin. Outside free games a full jar sets the rounds and a new Shelf;
 * each round then hands what the Shelf holds to Ring and returns an updated one. In free games the
 * jar only adds games.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A full jar on the sixth reel leads to the shelf, where a light runs round; in free games it adds some.</summary>
sealed class PruvelleRules : SlotRules<PruvelleRules.Shelf>
{
    /// <summary>
    /// A type above None, less one, is the index of the pool it wins.
    /// </summary>
    const int None = 0,
        Grand = 1,
        Small = 2;

    /// <summary>The wasp shows three of four full jars, and now and then another one.</summary>
    const int HintsOf = 4,
        LiesOnceIn = 16;

    /// <param name="Left">How often the light may still stop on an exit.</param>
    public sealed record Shelf(int Left, long Won)
    {
        public Shelf()
            : this(0, 0) { }
    }

    readonly Ring _ring = new(PruvelleSheet.Sheet, PruvelleSheet.Shelf);

    public override SlotSheet Sheet => PruvelleSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["full jar"] = static result => result.RoundsLeft > 0,
            ["full jar and free games"] = static result => result is { RoundsLeft: > 0, FreeGames: > 0 },
            ["wasp"] = static result => (int)result.Scripts[0].Sp["hint"] == 1 && !result.BringsGames,
        };

    /// <summary>
    /// Only PlayRound tells a pvPrizeType, so for a spin both parts are 0.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        _ring.PriceAgain(spin, result)
        + (result.Told.TryGetValue("pvPrizeType", out var type) && (int)type > None ? spin.PoolOf(Sheet, (int)type - 1) : 0);

    protected override SlotResult Play(SlotSpin spin, Shelf shelf) =>
        spin.Game == SlotGame.Bonus ? PlayRound(spin, shelf) : PlaySpin(spin, spin.Game == SlotGame.Free);

    SlotResult PlaySpin(SlotSpin spin, bool isFree)
    {
        var (chance, script) = (spin.Chance, SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree));
        var isFull = chance.Next(isFree ? PruvelleSheet.FreeFullOnceIn : PruvelleSheet.FullOnceIn) == 0;
        // A full jar is announced three times in four, any other once in sixteen.
        var hint = isFull ? chance.Next(HintsOf) > 0 : chance.Next(LiesOnceIn) == 0;
        // A jar that is not full shows a number below FullJar, as the upper bound is exclusive.
        script = script with
        {
            Sp = new() { ["hint"] = hint ? 1 : 0, ["obj"] = isFull ? PruvelleSheet.FullJar : chance.Next(PruvelleSheet.FullJar) },
        };
        if (!isFull)
            return new(script);
        // One, two or three at 60, 30 and 10 percent outside free games.
        var games = isFree ? PruvelleSheet.AddedGames : 1 + chance.Weighted(6, 3, 1);
        // The jar stands beside the window: no cell there has brought them.
        var jar = new SlotFeature(isFree ? SlotSheet.FreeGameFeature : SlotSheet.BonusGameFeature, games, []);
        var result = new SlotResult(script with { Features = [jar, .. script.Features] });
        // The same number goes to RoundsLeft and to the Shelf. It counts exits, not rounds: Ring
        // lowers it only when the light stops on one.
        return isFree ? result : result with { RoundsLeft = games, Memory = new Shelf(games, 0) };
    }

    SlotResult PlayRound(SlotSpin spin, Shelf shelf)
    {
        // The pool is asked about only after the rare draw has come up. One in eight of those that
        // pass is Grand.
        var type =
            spin.Chance.Next(PruvelleSheet.PlumsOnceIn) > 0 || !spin.MayWinPool(Sheet) ? None
            : spin.Chance.Next(8) == 0 ? Grand
            : Small;
        var round = _ring.Play(spin, shelf.Left, shelf.Won, isTreasure: type > None);
        var jackpot = type > None ? spin.PoolOf(Sheet, type - 1) : 0;
        // The jackpot comes on top of what the ring pays. Both go into Won, which the next round
        // needs for its total and for Ring's rule on early exits.
        return round with
        {
            RoundWin = round.RoundWin + jackpot,
            PoolsWon = type > None ? [type - 1] : [],
            Told = new() { ["pvPrizeType"] = type, ["pvWin"] = jackpot },
            Memory = new Shelf(round.RoundsLeft, shelf.Won + round.RoundWin + jackpot),
        };
    }
}
