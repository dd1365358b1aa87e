/*
 * Plays a machine without memory, where each spin is one window. Play first decides whether wilds
 * come, and then draws reels, single cells or both, puts wild symbols there and only then pays the
 * lines. After that it draws a score for each card in the window and pays their sum when there are
 * enough cards. The marks in Scheme and the values in Sp tell the client what happened, and
 * Moments and PriceAgain read the same ones.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Every card has a score, and enough of them pay it. Now and then divers leap onto single cells, or water rises over whole reels:
/// what they reach is wild when the reels stop.
/// </summary>
sealed class OlvatrixRules : SlotRules
{
    const int WildsOnceIn = 17,
        WildsInFreeGamesOnceIn = 5;

    /// <summary>
    /// Chances in percent, one for each place in the sheet's Scores; the two lists must stay
    /// equally long and in the same order.
    /// </summary>
    static readonly int[] ScoreWeights = [22, 28, 18, 15, 10, 5, 2];

    public override SlotSheet Sheet => OlvatrixSheet.Sheet;

    /// <summary>
    /// The hint is unboxed as an int, so Play has to store it as one and with each spin.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new([
            new("divers", static result => Has(result, SlotReply.WildCell) && !Has(result, SlotReply.WildReel) && result.Win > 0),
            new("water", static result => Has(result, SlotReply.WildReel) && !Has(result, SlotReply.WildCell) && result.Win > 0),
            new("divers and water", static result => Has(result, SlotReply.WildReel) && Has(result, SlotReply.WildCell)),
            new("much water", static result => (int)result.Scripts[0].Sp["all_plate_hint"] > 0),
            .. MomentsOf(OlvatrixSheet.Sheet),
            new("two rounds", static result => result.FreeGames == 2 * OlvatrixSheet.Dives),
        ]);

    /// <summary>
    /// Scores are told even when they are too few to pay, so the number of cards is checked here
    /// just as Play does for OwnWin.
    /// </summary>
    public override long PriceAgain(SlotSpin spin, SlotResult result) =>
        result.Scripts[0].Sp["scatter_score"] is long[] { Length: >= OlvatrixSheet.Cards } scores ? scores.Sum() : 0;

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var hasWilds = chance.Next(isFree ? WildsInFreeGamesOnceIn : WildsOnceIn) == 0;
        // With wilds on the way the window only falls and isn't paid yet, because the lines depend
        // on where the wilds land.
        var fallen = hasWilds ? SlotMaths.Fall(Sheet, chance, isFree) : SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        int[] reels = [],
            cells = [];
        if (hasWilds)
        {
            // Of ten cases, 0 to 4 bring divers, 5 to 8 water and 9 both. Water takes two reels
            // once in five, otherwise one.
            var kind = chance.Next(10);
            if (kind >= 5)
                reels = SlotMaths.DrawReels(Sheet, fallen, chance, chance.Next(5) == 0 ? 2 : 1);
            // Comes after the reels, since divers have to keep off those under water.
            if (kind is < 5 or 9)
                cells = DrawCells(fallen, reels, chance);
        }

        // If neither divers nor water found a cell, an ordinary spin takes the place of the unpaid
        // fall.
        int[] covered = [.. reels.SelectMany(reel => SlotMaths.Column(Sheet, reel))];
        var paid =
            !hasWilds ? fallen
            : covered.Length + cells.Length == 0 ? SlotMaths.Spin(Sheet, chance, spin.Bet, isFree)
            : SlotMaths.Pay(Sheet, SlotMaths.Put(fallen, [.. covered, .. cells], Sheet.NumberOf('W')), spin.Bet, 1);
        // Scores count in tenths of the bet: one of 15 at a bet of 20 is worth 30.
        long[] scores =
        [
            .. SlotMaths
                .CellsOf(paid.Window, Sheet.NumberOf('S'))
                .Select(_ => OlvatrixSheet.Scores[chance.Weighted(ScoreWeights)] * spin.Bet / 10),
        ];
        // Without wilds the scheme stays empty and Has finds no mark. Otherwise all cells roll,
        // and the wild ones carry the mark of what reached them.
        return new(
            paid with
            {
                Scheme =
                    covered.Length + cells.Length == 0
                        ? []
                        :
                        [
                            .. paid.Window.Select(
                                (_, cell) =>
                                    SlotReply.Rolls
                                    | (
                                        covered.Contains(cell) ? SlotReply.WildReel
                                        : cells.Contains(cell) ? SlotReply.WildCell
                                        : 0
                                    )
                            ),
                        ],
                Sp = new() { ["scatter_score"] = scores, ["all_plate_hint"] = reels.Length > 1 ? 1 : 0 },
                OwnWin = scores.Length >= OlvatrixSheet.Cards ? scores.Sum() : 0,
            }
        );
    }

    /// <summary>Two to four, neither on cards nor under water.</summary>
    int[] DrawCells(SlotOutcome fallen, int[] reels, Random chance)
    {
        // The first reel is left out as well. Keeping off the water means that no cell is reached
        // by both.
        int[] free =
        [
            .. Enumerable
                .Range(0, Sheet.Cells)
                .Where(cell =>
                    cell % Sheet.Reels > 0 && !reels.Contains(cell % Sheet.Reels) && Sheet[fallen.Window[cell]].Kind != SymbolKind.Scatter
                ),
        ];
        chance.Shuffle(free);
        // The upper bound of Next is exclusive. Where fewer cells are free than drawn, Take gives
        // just those, possibly none.
        return [.. free.Take(chance.Next(2, 5))];
    }

    static bool Has(SlotResult result, int mark) => Array.Exists(result.Scripts[0].Scheme, word => (word & mark) != 0);
}
