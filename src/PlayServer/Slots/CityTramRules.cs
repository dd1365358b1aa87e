/*
 * Spins the reels as usual and then lets GrowWilds stretch wild symbols over their reels, with
 * Runs as the chance.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A tram that stops on a reel may run over all of it.</summary>
sealed class CityTramRules : SlotRules
{
    const double Runs = 0.14;

    public override SlotSheet Sheet => CityTramSheet.Sheet;

    /// <summary>
    /// One reel has only as many cells as there are rows, so more growth marks than rows must come
    /// from at least two reels.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments)
        {
            ["tram"] = static result => result is { Scripts.Length: 2, Win: > 0 },
            ["two trams"] = static result =>
                result is { Scripts.Length: 2, Win: > 0 }
                && result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildGrows) != 0) > CityTramSheet.Sheet.Rows,
        };

    public override SlotResult Play(SlotSpin spin) =>
        SlotMaths.GrowWilds(Sheet, SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free), spin.Chance, Runs, spin.Bet);
}
