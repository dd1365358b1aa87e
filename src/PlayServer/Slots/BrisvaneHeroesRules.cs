using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.BrisvaneHeroesSheet;

namespace Zelk.PlayServer;

/// <summary>
/// Where the dogs find each other, they dig out one of the barrels. The greatest of them is a jackpot. In the search by night they may find any
/// of the others.
/// </summary>
sealed class BrisvaneHeroesRules : SlotRules<BrisvaneHeroesRules.Night>
{
    const int FoundInRoundsOnceIn = 6;

    /// <summary>How often each of the barrels is found. Whoever bets less finds the jackpot less often.</summary>
    static readonly int[] Weights = [8, 2, 14, 34, 50],
        WeightsInRounds = [0, 1, 6, 24, 40];

    static readonly Ring Ring = new(BrisvaneHeroesSheet.Sheet, Search);

    /// <summary>One of them, as the game shows it.</summary>
    public sealed record Prize(long Score, int Type);

    /// <param name="Left">How many storms may still come.</param>
    /// <param name="Barrels">As the machine was told of them last; free games have others.</param>
    public sealed record Night(int Left, long Won, Prize[] Barrels)
    {
        public Night()
            : this(0, 0, []) { }
    }

    public override SlotSheet Sheet => BrisvaneHeroesSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(MomentsOf(Sheet))
        {
            ["barrel"] = static result => result.Scripts[0].OwnWin > 0 && result.PoolsWon.Length == 0,
            ["great barrel"] = static result => result.PoolsWon.Length > 0,
            ["search"] = static result => result.RoundsLeft > 0,
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        var told = result.Round is { } round
            ? JsonSerializer.SerializeToElement(round).GetProperty("sp")
            : JsonSerializer.SerializeToElement(result.Scripts[0].Sp);
        var kind = told.GetProperty("kind").GetInt32();
        var barrel = kind > 0 ? told.GetProperty("prize_list")[kind - 1].GetProperty(nameof(Prize.Score)).GetInt64() : 0;
        return Ring.PriceAgain(spin, result) + barrel;
    }

    public override Dictionary<string, object> RecordOf(string memory, Room room) =>
        Read<Night>(memory).Barrels is { Length: > 0 } barrels ? new() { ["prizeList"] = barrels } : [];

    protected override SlotResult Play(SlotSpin spin, Night night)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        Prize[] barrels =
        [
            .. Barrels.Select(
                (bets, place) =>
                    place == 0
                        ? new Prize(spin.PoolOf(Sheet, 0), 3)
                        : new Prize(bets * spin.Bet * (isFree ? FreeGameTimes : 1), isFree ? 2 : 1)
            ),
        ];
        if (spin.Game == SlotGame.Bonus)
        {
            var dug = Dig(barrels, chance.Next(FoundInRoundsOnceIn) == 0 ? chance.Weighted(WeightsInRounds) : -1);
            var round = Ring.Play(spin, night.Left, night.Won, own: dug);
            return round with { Memory = new Night(round.RoundsLeft, night.Won + round.RoundWin, barrels) };
        }

        var fallen = SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        var dogs = fallen.WholeWindow is null ? fallen.Window.Count(symbol => Sheet[symbol].Kind == SymbolKind.Wild) : 0;
        var found = dogs >= Dogs ? chance.Weighted(spin.MayWinPool(Sheet) ? Weights : [0, .. Weights[1..]]) : -1;
        var (told, win) = Dig(barrels, found, dogs);
        var storms = Array.Find(fallen.Features, static feature => feature.Id == SlotSheet.BonusGameFeature)?.Times ?? 0;
        return new(fallen with { OwnWin = win, Sp = told })
        {
            PoolsWon = found == 0 ? [0] : [],
            RoundsLeft = storms,
            Memory = new Night(storms, 0, isFree ? night.Barrels : barrels),
        };
    }

    /// <summary>Tells of all barrels, and which of them is found; -1 is none.</summary>
    static (Dictionary<string, object> Told, long Win) Dig(Prize[] barrels, int found, int dogs = 0)
    {
        var win = found < 0 ? 0 : barrels[found].Score;
        return (
            new()
            {
                ["prize_list"] = barrels,
                ["kind"] = found + 1,
                ["win"] = win,
                ["result"] = dogs,
            },
            win
        );
    }
}
