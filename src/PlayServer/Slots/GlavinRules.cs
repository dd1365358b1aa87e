/*
 * Lets a window fall, may cover whole reels with wild or golden poles, and pays only then, so that
 * the lines count the poles. The covered cells are marked in the scheme, and Poles later reads
 * these marks to tell the moments apart.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Now and then poles fill whole reels before they stop. With a golden one among them the window pays twice.</summary>
sealed class GlavinRules : SlotRules
{
    const int PolesOnceIn = 14,
        PolesInFreeGamesOnceIn = 4,
        GoldOnceIn = 5;

    public override SlotSheet Sheet => GlavinSheet.Sheet;

    /// <summary>
    /// Three poles count even without a win; the other two need one. A golden pole is known by the
    /// multiplier of the only script.
    /// </summary>
    public override Dictionary<string, Func<SlotResult, bool>> Moments { get; } =
        new(MomentsOf(GlavinSheet.Sheet))
        {
            ["poles"] = static result => result is { Win: > 0 } && Poles(result) is 1 or 2,
            ["golden pole"] = static result => result is { Win: > 0, Scripts: [{ Times: GlavinSheet.GoldTimes }] },
            ["three poles"] = static result => Poles(result) == 3,
        };

    public override SlotResult Play(SlotSpin spin)
    {
        var (isFree, chance) = (spin.Game == SlotGame.Free, spin.Chance);
        var fallen = SlotMaths.Fall(Sheet, chance, isFree);
        // Once poles come, draws 0 to 75 give one, 76 to 97 two, and 98 or 99 three.
        var poles =
            chance.Next(isFree ? PolesInFreeGamesOnceIn : PolesOnceIn) > 0
                ? 0
                : chance.Next(100) switch
                {
                    < 76 => 1,
                    < 98 => 2,
                    _ => 3,
                };
        // Set rather than multiplied by each golden pole, so two of them pay no more than one.
        var times = 1;
        var marked = new List<int>();
        foreach (var reel in SlotMaths.DrawReels(Sheet, fallen, chance, poles))
        {
            var isGold = chance.Next(GoldOnceIn) == 0;
            var cells = SlotMaths.Column(Sheet, reel);
            fallen = SlotMaths.Put(fallen, cells, Sheet.NumberOf(isGold ? 'X' : 'W'));
            marked.AddRange(cells);
            if (isGold)
                times = GlavinSheet.GoldTimes;
        }

        return new(SlotMaths.Mark(SlotMaths.Pay(Sheet, fallen, spin.Bet, times), marked, SlotReply.WildReel));
    }

    /// <summary>
    /// Each pole marks a full column, so with three rows six marked cells make two poles.
    /// </summary>
    static int Poles(SlotResult result) =>
        result.Scripts[0].Scheme.Count(static word => (word & SlotReply.WildReel) != 0) / GlavinSheet.Sheet.Rows;
}
