/*
 * Drops an ordinary window, now and then turns whole reels wild before it is paid, and marks their
 * cells so that the moments can count them afterwards.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Now and then chimneys smoke: up to three whole reels turn wild before they stop.</summary>
sealed class IvokantRules : SlotRules
{
    const int SmokesOnceIn = 13,
        SmokesInFreeGamesOnceIn = 4;

    public override SlotSheet Sheet => IvokantSheet.Sheet;

    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(IvokantSheet.Sheet))
        {
            ["smoke"] = static result => WildReels(result) is 1 or 2 && result.Win > 0,
            ["three chimneys"] = static result => WildReels(result) == 3,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        // Of 100 smokes 76 take one reel, 22 take two and 2 take three.
        var reels =
            chance.Next(isFree ? SmokesInFreeGamesOnceIn : SmokesOnceIn) > 0
                ? 0
                : chance.Next(100) switch
                {
                    < 76 => 1,
                    < 98 => 2,
                    _ => 3,
                };
        int[] cells = [.. SlotMaths.DrawReels(Sheet, fallen, chance, reels).SelectMany(reel => SlotMaths.Column(Sheet, reel))];
        // The wilds are put in before paying, so they count towards the wins.
        var paid = SlotMaths.Pay(Sheet, SlotMaths.Put(fallen, cells, Sheet.NumberOf('W')), spin.Bet, isFree ? Sheet.FreeMultiplier : 1);
        return new(SlotMaths.Mark(paid, cells, SlotReply.WildReel));
    }

    /// <summary>
    /// Whole reels are marked, so marked cells divided by rows gives reels: with 3 rows, 6 cells
    /// are 2.
    /// </summary>
    static int WildReels(SlotResult result) =>
        result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) / IvokantSheet.Sheet.Rows;
}
