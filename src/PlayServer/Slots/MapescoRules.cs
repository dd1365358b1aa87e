using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Bottles lead to the compass. In some of its voyages the treasure lies in the middle.</summary>
sealed class MapescoRules : SlotRules<MapescoRules.Voyage>
{
    /// <param name="Left">How often the light may still stop on an exit.</param>
    /// <param name="TreasureIn">After so many more rounds the treasure is found; -1 is never.</param>
    public sealed record Voyage(int Left, long Won, int TreasureIn)
    {
        public Voyage() : this(0, 0, -1)
        {
        }
    }

    readonly Ring _ring = new(MapescoSheet.Sheet, MapescoSheet.Compass);

    public override SlotSheet Sheet => MapescoSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments => new(base.Moments)
    {
        ["compass"] = static result => result.RoundsLeft > 0,
        ["treasure"] = static result => result is { RoundsLeft: > 0, Memory: Voyage { TreasureIn: 0 } },
    };

    public override long PriceAgain(SlotSpin spin, SlotResult result) => _ring.PriceAgain(spin, result);

    protected override SlotResult Play(SlotSpin spin, Voyage voyage)
    {
        if (spin.Game == SlotGame.Bonus)
        {
            var round = _ring.Play(spin, voyage.Left, voyage.Won, isTreasure: voyage.TreasureIn == 0);
            return round with { Memory = new Voyage(round.RoundsLeft, voyage.Won + round.RoundWin, Math.Max(-1, voyage.TreasureIn - 1)) };
        }

        var script = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, spin.Game == SlotGame.Free);
        if (Array.Find(script.Features, static feature => feature.Id == SlotSheet.BonusGameFeature) is not { } bottles) return new(script);
        var treasure = spin.Chance.Next(MapescoSheet.TreasureOnceIn) == 0 ? spin.Chance.Next(2) : -1;
        return new(script) { RoundsLeft = bottles.Times, Memory = new Voyage(bottles.Times, 0, treasure) };
    }
}
