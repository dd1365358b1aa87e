using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Three flowers on the reels before the last make a ready hand. In free games the reels turn on as long as they win.
/// </summary>
sealed class TrenquilRules : SlotRules
{
    public override SlotSheet Sheet => TrenquilSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments) { ["ready hand"] = static result => (int)result.Scripts[0].Sp["ready_hand"] == 1 && result.FreeGames == 0 };

    public override SlotResult Play(SlotSpin spin)
    {
        var isFree = spin.Game == SlotGame.Free;
        List<SlotOutcome> windows = [];
        do
        {
            var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree);
            var paid = SlotMaths.Pay(Sheet, fallen, spin.Bet, Math.Min(windows.Count + 1, TrenquilSheet.MostTimes));
            windows.Add(
                paid with
                {
                    Scheme = [.. paid.Window.Select(static _ => SlotReply.Rolls)],
                    Sp = new() { ["ready_hand"] = IsReady(paid) ? 1 : 0 },
                }
            );
        } while (isFree && windows[^1].Lines.Length > 0);
        return new([.. windows]);
    }

    /// <summary>Only the last reel can still bring the fourth.</summary>
    bool IsReady(SlotOutcome outcome) =>
        Enumerable
            .Range(1, Sheet.Reels - 2)
            .All(reel =>
                Enumerable.Range(0, Sheet.Rows).Any(row => Sheet[outcome.Window[row * Sheet.Reels + reel]].Kind == SymbolKind.Scatter)
            );
}
