using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// Free games go in rounds, each with gloves that the player chooses. Bells that ring in them are kept: each is a
/// further round.
/// </summary>
sealed class KELNOVARRules : SlotRules<KELNOVARRules.Corner>
{
    /// <summary>By which a round that was won within a round is told.</summary>
    const int Hit = 3;

    /// <summary>Once in so many games with a glove it adds some.</summary>
    const int AddsOnceIn = 9,
        AddsAtMost = 3;

    /// <summary>The games of this round that are left, and the bells that were kept.</summary>
    public sealed record Corner(int Left, int Hits)
    {
        public Corner()
            : this(0, 0) { }
    }

    static readonly object[] Offers = [.. KELNOVARSheet.Choices.Select(static gloves => new { games = gloves.Games })];

    public override SlotSheet Sheet => KELNOVARSheet.Sheet;

    protected override SlotResult Play(SlotSpin spin, Corner corner)
    {
        switch (spin.Game)
        {
            case SlotGame.Choice:
                var games = KELNOVARSheet.Choices[spin.SelectType].Games;
                return new() { ChosenGames = games, Memory = corner with { Left = games } };
            case SlotGame.Free:
                return Box(spin, corner);
            default:
                var outcome = SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree: false);
                return new(outcome with { Sp = Tell() }) { Choices = outcome.Features.Length > 0 ? Offers : [], Memory = new Corner() };
        }
    }

    SlotResult Box(SlotSpin spin, Corner corner)
    {
        var (gloves, fallen) = (KELNOVARSheet.Choices[spin.SelectType], SlotMaths.Fall(Sheet, spin.Chance, isFree: true));
        var glove = Array.LastIndexOf(fallen.Window, Sheet.NumberOf('W'));
        var times = glove < 0 ? 1 : gloves.Times[spin.Chance.Next(gloves.Times.Length)];
        var added = glove >= 0 && spin.Chance.Next(AddsOnceIn) == 0 ? 1 + spin.Chance.Next(AddsAtMost) : 0;
        var paid = SlotMaths.Pay(Sheet, fallen, spin.Bet, times);
        var (left, hits) = (corner.Left - 1 + added, corner.Hits + paid.Features.Length);
        List<SlotFeature> features = [.. paid.Features.Select(static bells => bells with { Id = Hit })];
        if (added > 0)
            features.Add(new(SlotSheet.FreeGameFeature, added, [glove]));
        var goesOn = left == 0 && hits > 0;
        return new(paid with { Features = [.. features], Sp = Tell(hits, spin.SelectType + 1, times, added) })
        {
            Choices = goesOn ? Offers : [],
            Memory = new Corner(left, goesOn ? hits - 1 : hits),
        };
    }

    static Dictionary<string, object> Tell(int hits = 0, int gloves = 0, int times = 1, int added = 0) =>
        new()
        {
            ["hit_times"] = hits,
            ["wild_index"] = gloves,
            ["wild_multi"] = times,
            ["wild_times"] = added,
        };
}
