using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What a lamp, or the small machine after it, has brought.</summary>
/// <param name="Multi">In whole bets.</param>
sealed record LampPrize(long Multi, long Win);

/// <summary>A round of the light: the lamp by its place, and the small machine's window.</summary>
sealed record LampRound(string CurLamp, string[] CurRoll, LampPrize LampPrize, LampPrize RollPrize, long Win);

/// <summary>A bonus game in one piece, as the older titles want to hear it.</summary>
sealed record LampGame(int GameNo, int Times, long BgWin, LampRound[] Data);

/// <summary>Lamps in a ring around a small machine.</summary>
abstract class RingRules : ShownRules
{
    protected abstract LampRing Ring { get; }

    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Round is not LampGame game ? 0 : game.Data.Sum(round => (LampOf(round).PayOf(0) + PriceAgain(round)) * spin.Bet);

    protected SlotSymbol LampOf(LampRound round) => Ring.Lamps[int.Parse(round.CurLamp, null)];

    /// <summary>What the small machine shows, in whole bets.</summary>
    protected abstract long PriceAgain(LampRound round);

    /// <summary>
    /// What follows when the light has stopped on a lamp: the small machine's window, if it has one, and what it pays
    /// in whole bets.
    /// </summary>
    protected abstract (string[] Window, long Times) Open(SlotSymbol lamp, Random chance);

    protected sealed override (object Game, long Win) PlayBonus(SlotSpin spin, int times)
    {
        List<LampRound> rounds = [];
        for (var left = times; left > 0; left += LampOf(rounds[^1]).GamesOf(0) - 1)
            rounds.Add(Run(spin));
        var win = rounds.Sum(static round => round.Win);
        return (new LampGame(0, times, win, [.. rounds]), win);
    }

    LampRound Run(SlotSpin spin)
    {
        var place = Ring.PlaceOf(Ring.Cells[spin.Chance.Next(Ring.Cells.Length)]);
        var (pays, (window, times)) = (Ring.Lamps[place].PayOf(0), Open(Ring.Lamps[place], spin.Chance));
        return new($"{place}", window, new(pays, pays * spin.Bet), new(times, times * spin.Bet), (pays + times) * spin.Bet);
    }
}
