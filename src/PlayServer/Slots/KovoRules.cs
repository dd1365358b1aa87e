using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// In the free games, bamboo that stands on the ground takes root: its reel is wild until they are over. Bamboo that
/// hangs one row above the ground now and then comes down to it.
/// </summary>
sealed class KovoRules : SlotRules<KovoRules.Grove>
{
    const int ComesDownOnceIn = 2;

    /// <summary>What a reel is told: it takes root where it stands, has had root before, or comes down first.</summary>
    public const int TakesRoot = 1,
        HasRoot = 2,
        ComesDown = 3;

    /// <param name="Rooted">The reels that stay wild.</param>
    public sealed record Grove(int[] Rooted)
    {
        public Grove()
            : this([]) { }
    }

    public override SlotSheet Sheet => KovoSheet.Sheet;

    protected override SlotResult Play(SlotSpin spin, Grove grove)
    {
        if (spin.Game == SlotGame.Main)
            return new(SlotMaths.Spin(Sheet, spin.Chance, spin.Bet, isFree: false)) { Memory = new Grove() };
        var (fallen, standing, hanging) = Fall(spin.Chance, grove);
        var comesDown = hanging.Length > 0 && (standing.Length > 0 || spin.Chance.Next(ComesDownOnceIn) == 0);
        int[] taking = comesDown ? [.. standing, .. hanging] : standing;
        fallen = fallen with
        {
            Sp = new()
            {
                ["fg_col_wild_pos"] = Enumerable
                    .Range(0, Sheet.Reels)
                    .Select(reel =>
                        grove.Rooted.Contains(reel) ? HasRoot
                        : standing.Contains(reel) ? TakesRoot
                        : comesDown && hanging.Contains(reel) ? ComesDown
                        : 0
                    )
                    .ToArray(),
            },
        };
        var cells = taking.SelectMany(reel => SlotMaths.Column(Sheet, reel)).ToDictionary(static cell => cell, _ => Wild);
        return SlotMaths.Change(fallen, cells, SlotReply.WildReel, window =>
            SlotMaths.Pay(Sheet, window, spin.Bet, Sheet.FreeMultiplier)
        ) with
        {
            Memory = new Grove([.. grove.Rooted, .. taking]),
        };
    }

    int Wild => Sheet.NumberOf('W');

    /// <summary>One bamboo at most hangs above the ground: the frog looks after one at a time.</summary>
    (SlotOutcome Fallen, int[] Standing, int[] Hanging) Fall(Random chance, Grove grove)
    {
        while (true)
        {
            var fallen = SlotMaths.Put(
                SlotMaths.Fall(Sheet, chance, isFree: true),
                [.. grove.Rooted.SelectMany(reel => SlotMaths.Column(Sheet, reel))],
                Wild
            );
            int[] free = [.. Enumerable.Range(0, Sheet.Reels).Except(grove.Rooted)];
            int[] standing = Array.FindAll(free, reel => IsWild(reel, 2) && IsWild(reel, 3));
            int[] hanging = Array.FindAll(free, reel => IsWild(reel, 1) && IsWild(reel, 2) && !IsWild(reel, 3));
            if (hanging.Length < 2)
                return (fallen, standing, hanging);

            bool IsWild(int reel, int row) => fallen.Window[row * Sheet.Reels + reel] == Wild;
        }
    }
}
