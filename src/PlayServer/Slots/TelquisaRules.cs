/*
 * Lets a lucky lamp on the ring bring a number drawn evenly from the sheet's calls, while any
 * other lamp brings 0.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Some lamps open a line, and what is said on it comes in pieces.</summary>
sealed class TelquisaRules : RingRules
{
    public override SlotSheet Sheet => TelquisaSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments)
        {
            ["open line"] = static result =>
                result.Round is LampGame game && Array.Exists(game.Data, static round => round.RollPrize.Multi > 0),
            ["more rounds"] = static result => result.Round is LampGame game && game.Data.Length > game.Times,
        };

    protected override LampRing Ring => TelquisaSheet.Ring;

    protected override (string[] Window, long Times) Open(SlotSymbol lamp, Random chance) =>
        ([], lamp.Kind == SymbolKind.Lucky ? TelquisaSheet.Calls[chance.Next(TelquisaSheet.Calls.Length)] : 0);

    /// <summary>
    /// The told number isn't worked out anew but checked: it counts only under a lucky lamp and if
    /// the calls contain it. Otherwise the price is 0.
    /// </summary>
    protected override long PriceAgain(LampRound round) =>
        LampOf(round).Kind == SymbolKind.Lucky && TelquisaSheet.Calls.Contains((int)round.RollPrize.Multi) ? round.RollPrize.Multi : 0;
}
