using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Older titles have their bonus games decided and paid whole with the spin that brings them. The player sees them
/// later.
/// </summary>
abstract class ShownRules : SlotRules
{
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments) { ["bonus"] = static result => result.Round is not null };

    public override SlotResult Play(SlotSpin spin)
    {
        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        var times = script.Features.Sum(static feature => feature.Id == SlotSheet.BonusGameFeature ? feature.Times : 0);
        if (times == 0)
            return new(script);
        var (game, win) = PlayBonus(spin, times);
        return new(script) { Round = game, RoundWin = win };
    }

    /// <param name="times">What the scatters have said.</param>
    protected abstract (object Game, long Win) PlayBonus(SlotSpin spin, int times);
}
