/*
 * Plays a slot that once in 60 spins, or once in 20 free games, turns one or two whole reels wild;
 * other spins go straight to SlotMaths.Spin. The cells are made wild before Pay, so that they
 * count in the win, and marked after it, so that BellsOf can count them for Moments.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Now and then bronze runs over a reel or two, and each becomes a bell.</summary>
sealed class BellFoundryRules : SlotRules
{
    const int OnceIn = 60,
        OnceInFreeGames = 20;

    public override SlotSheet Sheet => BellFoundrySheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        field ??= new(base.Moments)
        {
            ["bell"] = static result => result.Win > 0 && BellsOf(result) == 1,
            ["two bells"] = static result => result.Win > 0 && BellsOf(result) == 2,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        if (chance.Next(isFree ? OnceInFreeGames : OnceIn) > 0)
            return new(SlotMaths.Spin(Sheet, chance, spin.Bet, isFree));
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        // The weights 3 and 1 ask for one reel in three cases of four, and for two in the fourth.
        int[] cells =
        [
            .. SlotMaths.DrawReels(Sheet, fallen, chance, 1 + chance.Weighted(3, 1)).SelectMany(reel => SlotMaths.Column(Sheet, reel)),
        ];
        return new(
            SlotMaths.Mark(
                SlotMaths.Pay(Sheet, SlotMaths.Put(fallen, cells, Sheet.NumberOf('W')), spin.Bet, isFree ? Sheet.FreeMultiplier : 1),
                cells,
                SlotReply.WildReel
            )
        );
    }

    /// <summary>
    /// Reels are marked whole, so with three rows 6 marked cells would make 2 bells.
    /// </summary>
    static int BellsOf(SlotResult result) =>
        result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) / BellFoundrySheet.Sheet.Rows;
}
