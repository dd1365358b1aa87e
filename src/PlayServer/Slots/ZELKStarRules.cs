/*
 * Plays a slot with three extras: falling stars that turn middle reels wild, fuel gauges that pay
 * on top, and a rocket bonus run by a Ring. Play hands bonus rounds to Rings with any fuel win as
 * their own; other games draw the gauge first, then either Fall or an ordinary spin.
 * WheelRules.Ride carries the stops left and the sum won between rounds. What Fuel tells goes out
 * with the result, and PriceAgain reads it back.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Stars that fall turn reels in the middle wild, and any game may empty a fuel gauge; so may each round that a rocket
/// flies round the planet.
/// </summary>
sealed class ZELKStarRules : SlotRules<WheelRules.Ride>
{
    /// <summary>
    /// One chance in so many: stars fall on 1 of 22 main spins and 1 of 6 free ones, and 1 of 5
    /// rocket rounds empties a gauge.
    /// </summary>
    const int FallsOnceIn = 22,
        FallsInFreeGamesOnceIn = 6,
        FuelInRoundsOnceIn = 5;

    static readonly Ring Rings = new(ZELKStarSheet.Sheet, ZELKStarSheet.Rings);

    /// <summary>What a gauge holds, and its place.</summary>
    sealed record Prize(long Score, int Type);

    public override SlotSheet Sheet => ZELKStarSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(ZELKStarSheet.Sheet))
        {
            ["one star"] = static result => Stars(result) == 1,
            ["three stars"] = static result => Stars(result) == 3,
            ["gauge"] = static result => result.Scripts[0].OwnWin > 0,
            ["rocket"] = static result => result.RoundsLeft > 0,
        };

    public override long PriceAgain(SlotSpin spin, SlotResult result)
    {
        // Bonus rounds carry the gauges under sp in their Round, spins in the Sp of their first
        // script. Both come from Fuel, so one reading serves both.
        var told = result.Round is { } round
            ? JsonSerializer.SerializeToElement(round).GetProperty("sp")
            : JsonSerializer.SerializeToElement(result.Scripts[0].Sp);
        // Counted from 1, with 0 for no gauge, hence the kind - 1 as index.
        var kind = told.GetProperty("kind").GetInt32();
        var fuel = kind > 0 ? told.GetProperty("prize_list")[kind - 1].GetProperty(nameof(Prize.Score)).GetInt64() : 0;
        return Rings.PriceAgain(spin, result) + fuel;
    }

    protected override SlotResult Play(SlotSpin spin, WheelRules.Ride ride)
    {
        var (chance, isFree) = (spin.Chance, spin.Game == SlotGame.Free);
        if (spin.Game == SlotGame.Bonus)
        {
            // A round first draws 1 in 5, then a gauge by 20, 4 and 1 of 25, so the first is
            // emptied in 16 % of rounds, the second in 3.2 % and the third in 0.8 %.
            var round = Rings.Play(
                spin,
                ride.Left,
                ride.Won,
                own: Fuel(spin, chance.Next(FuelInRoundsOnceIn) > 0 ? 0 : 1 + chance.Weighted(20, 4, 1))
            );
            return round with { Memory = new WheelRules.Ride(round.RoundsLeft, ride.Won + round.RoundWin, -1) };
        }

        // The gauges are tried in order and the first hit ends the search; a miss gives -1, which
        // the + 1 turns into 0 for none.
        var (told, win) = Fuel(spin, Array.FindIndex(ZELKStarSheet.Gauges, gauge => chance.Next(gauge.OnceIn) == 0) + 1);
        var script =
            chance.Next(isFree ? FallsInFreeGamesOnceIn : FallsOnceIn) == 0
                ? Fall(spin, isFree)
                : SlotMaths.Spin(Sheet, chance, spin.Bet, isFree);
        // Without the bonus feature this is 0, and no rocket flies.
        var flight = Array.Find(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature)?.Times ?? 0;
        return new(script with { OwnWin = win, Sp = told }) { RoundsLeft = flight, Memory = new WheelRules.Ride(flight, 0, -1) };
    }

    /// <summary>What the gauges hold now, and the one that is emptied.</summary>
    static (Dictionary<string, object> Told, long Win) Fuel(SlotSpin spin, int kind)
    {
        // The contents are drawn anew on each call, so the win must come from this same array. The
        // upper end, To, is itself not reached.
        Prize[] gauges =
        [
            .. ZELKStarSheet.Gauges.Select((gauge, place) => new Prize(spin.Chance.Next(gauge.From, gauge.To) * spin.Bet, place + 1)),
        ];
        var win = kind > 0 ? gauges[kind - 1].Score : 0;
        return (
            new()
            {
                ["prize_list"] = gauges,
                ["kind"] = kind,
                ["win"] = win,
                ["result"] = kind,
            },
            win
        );
    }

    SlotOutcome Fall(SlotSpin spin, bool isFree)
    {
        // Numbers of the middle reels, counted from 0; shuffled, the first count of them get
        // stars.
        int[] reels = [1, 2, 3];
        spin.Chance.Shuffle(reels);
        // Of 20 equal chances, 14 give one star (70 %), 5 give two (25 %) and 1 gives three (5 %).
        var count = spin.Chance.Next(20) switch
        {
            < 14 => 1,
            < 19 => 2,
            _ => 3,
        };
        int[] cells = [.. reels[..count].SelectMany(static reel => SlotMaths.Column(ZELKStarSheet.Sheet, reel))];
        var fallen = SlotMaths.Put(SlotMaths.Fall(Sheet, spin.Chance, isFree), cells, Sheet.NumberOf('W'));
        return SlotMaths.Mark(SlotMaths.Pay(Sheet, fallen, spin.Bet, isFree ? Sheet.FreeMultiplier : 1), cells, SlotReply.WildCell);
    }

    /// <summary>
    /// Fall marks whole columns, and the division relies on three cells in each: 6 marked cells are
    /// 2 stars.
    /// </summary>
    static int Stars(SlotResult result) => result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildCell) != 0) / 3;
}
