using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Rules of titles whose bonus game is a light on a ring. In some of these games a treasure lies in its middle, or the
/// light finds the lucky place.
/// </summary>
abstract class WheelRules(SlotSheet sheet, WheelSheet wheel) : SlotRules<WheelRules.Ride>
{
    /// <param name="Left">How often the light may still stop on an exit.</param>
    /// <param name="FindIn">After so many more rounds that is found; -1 is never.</param>
    public sealed record Ride(int Left, long Won, int FindIn)
    {
        public Ride()
            : this(0, 0, -1) { }
    }

    readonly Ring _ring = new(sheet, wheel);

    public override SlotSheet Sheet => sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments
    {
        get
        {
            var moments = new Dictionary<string, Func<SlotResult, bool>>(base.Moments)
            {
                ["ring"] = static result => result.RoundsLeft > 0,
            };
            if (HasFind)
                moments[wheel.Treasure > 0 ? "treasure" : "lucky place"] = static result =>
                    result is { RoundsLeft: > 0, Memory: Ride { FindIn: 0 } };
            return moments;
        }
    }

    bool HasFind => wheel.Treasure > 0 || wheel.LuckyPays.Length > 0;

    public override long PriceAgain(SlotSpin spin, SlotResult result) => _ring.PriceAgain(spin, result);

    protected override SlotResult Play(SlotSpin spin, Ride ride)
    {
        if (spin.Game == SlotGame.Bonus)
        {
            var isFound = ride.FindIn == 0;
            var round = _ring.Play(
                spin,
                ride.Left,
                ride.Won,
                isFound && wheel.LuckyPays.Length > 0 ? _ring.Lucky : 0,
                isFound && wheel.Treasure > 0
            );
            return round with { Memory = new Ride(round.RoundsLeft, ride.Won + round.RoundWin, Math.Max(-1, ride.FindIn - 1)) };
        }

        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        if (Array.Find(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature) is not { } feature)
            return new(script);
        var find = HasFind && spin.Chance.Next(wheel.FindOnceIn) == 0 ? spin.Chance.Next(2) : -1;
        return new(script) { RoundsLeft = feature.Times, Memory = new Ride(feature.Times, 0, find) };
    }
}

sealed class MapescoRules() : WheelRules(MapescoSheet.Sheet, MapescoSheet.Compass);

sealed class LotraviRules() : WheelRules(LotraviSheet.Sheet, LotraviSheet.Border);

sealed class BrisvaneRules() : WheelRules(BrisvaneSheet.Sheet, BrisvaneSheet.Table);

sealed class FomarelRules() : WheelRules(FomarelSheet.Sheet, FomarelSheet.Rim);
