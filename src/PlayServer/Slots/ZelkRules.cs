using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Each lamp pays, and lets three small reels turn. Now and then the beam falls on the window, and what it meets
/// becomes one symbol.
/// </summary>
sealed class ZelkRules : RingRules
{
    const int BeamOnceIn = 90;

    /// <summary>From so many bets on the beam searches the whole window first.</summary>
    const int Great = 5;

    public override SlotSheet Sheet => ZelkSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments)
        {
            ["beam"] = static result => result.Scripts.Length > 1 && result.Win > 0,
            ["great beam"] = static result => result.Scripts is [{ Sp.Count: > 0 }, _],
            ["three alike"] = static result =>
                result.Round is LampGame game && Array.Exists(game.Data, static round => round.CurRoll.Distinct().Count() == 1),
        };

    protected override LampRing Ring => ZelkSheet.Ring;

    public override SlotResult Play(SlotSpin spin)
    {
        if (spin.Game != SlotGame.Main || spin.Chance.Next(BeamOnceIn) > 0)
            return base.Play(spin);
        var result = SlotMaths.WithoutLoss(Sheet, spin.Bet, () => Shine(spin));
        if (result.Win >= Great * spin.Bet)
            result.Scripts[0] = result.Scripts[0] with { Sp = new() { ["hint"] = 1 } };
        return result;
    }

    SlotResult Shine(SlotSpin spin)
    {
        // The beam comes from the left and meets no scatter there, so that something always wins.
        int[] first = [Sheet.Reels, Sheet.Reels + 1, Sheet.Reels + 2];
        SlotOutcome fallen;
        do fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree: false);
        while (
            SlotMaths.Scatters(Sheet, fallen.Window, spin.Bet).Any()
            || Array.Exists(first, cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Scatter)
        );
        var face = Sheet.NumberOf("DHLPAKQJ"[spin.Chance.Next(8)]);
        var cells = Enumerable
            .Range(0, Sheet.Cells)
            .Where(cell => Sheet[fallen.Window[cell]].Kind == SymbolKind.Plain && (first.Contains(cell) || spin.Chance.Next(8) == 0));
        return SlotMaths.Change(fallen, cells.ToDictionary(static cell => cell, _ => face), SlotReply.Becomes, changed =>
            SlotMaths.Pay(Sheet, changed, spin.Bet, 1)
        );
    }

    protected override (string[] Window, long Times) Open(SlotSymbol lamp, Random chance)
    {
        var small = Ring.Machine;
        var fallen = SlotMaths.Fall(small, chance, isFree: true);
        return (
            [.. fallen.Window.Select(static symbol => $"{symbol - 1}")],
            SlotMaths.Wins(small, fallen.Window, 1).Sum(static win => win.Amount)
        );
    }

    protected override long PriceAgain(LampRound round) =>
        Ring
            .Machine.Symbols[int.Parse(round.CurRoll[0], null)]
            .PayOf(round.CurRoll.TakeWhile(key => key == round.CurRoll[0]).Count() - Ring.Machine.Fewest);
}
