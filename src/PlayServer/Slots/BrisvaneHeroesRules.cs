using Zelk.Sheets;
using static Zelk.Sheets.BrisvaneHeroesSheet;

namespace Zelk.PlayServer;

/// <summary>Where the dogs find each other, they dig out one of the barrels. The greatest of them is a jackpot.</summary>
sealed class BrisvaneHeroesRules : SlotRules
{
    /// <summary>How often each of the barrels is found. Whoever bets less finds the jackpot less often.</summary>
    static readonly int[] Weights = [8, 2, 14, 34, 50];

    /// <summary>One of them, as the game shows it.</summary>
    public sealed record Prize(long Score, int Type);

    public override SlotSheet Sheet => BrisvaneHeroesSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(MomentsOf(Sheet))
        {
            ["barrel"] = static result => result.Scripts[0].OwnWin > 0 && result.PoolsWon.Length == 0,
            ["great barrel"] = static result => result.PoolsWon.Length > 0,
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        var sp = result.Scripts[0].Sp;
        return (int)sp["kind"] is > 0 and var kind ? ((Prize[])sp["prize_list"])[kind - 1].Score : 0;
    }

    public override SlotResult Play(SlotSpin spin)
    {
        var isFree = spin.Game == SlotGame.Free;
        var fallen = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree);
        Prize[] barrels =
        [
            .. Barrels.Select(
                (bets, place) =>
                    place == 0
                        ? new Prize(spin.PoolOf(Sheet, 0), 3)
                        : new Prize(bets * spin.Bet * (isFree ? FreeGameTimes : 1), isFree ? 2 : 1)
            ),
        ];
        var dogs = fallen.WholeWindow is null ? fallen.Window.Count(symbol => Sheet[symbol].Kind == SymbolKind.Wild) : 0;
        var found = dogs >= Dogs ? spin.Chance.Weighted(spin.MayWinPool(Sheet) ? Weights : [0, .. Weights[1..]]) : -1;
        var win = found < 0 ? 0 : barrels[found].Score;
        return new(
            fallen with
            {
                OwnWin = win,
                Sp = new()
                {
                    ["prize_list"] = barrels,
                    ["kind"] = found + 1,
                    ["win"] = win,
                    ["result"] = dogs,
                },
            }
        )
        {
            PoolsWon = found == 0 ? [0] : [],
        };
    }
}
