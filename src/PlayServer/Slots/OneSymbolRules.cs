namespace Zelk.PlayServer;

/// <summary>One of the symbols hides another: all of it in the window becomes the same before anything is paid.</summary>
abstract class OneSymbolRules : SlotRules
{
    /// <summary>The first symbol that it may become. Small reels on the machine know no others than these four.</summary>
    public const int FirstResult = 4;

    /// <summary>The number of the symbol that covers what it becomes.</summary>
    protected abstract int Hidden { get; }

    /// <summary>How often it becomes each of the four.</summary>
    protected virtual int[] Weights => [2, 3, 4, 5];

    public override Dictionary<string, Func<SlotResult, bool>> Moments =>
        new(base.Moments)
        {
            ["change"] = static result => result.Scripts.Length > 1 && result.Win > 0,
            ["best change"] = result =>
                result.Scripts is [var first, var last]
                && Array.IndexOf(first.Window, Hidden) is >= 0 and var cell
                && last.Window[cell] == FirstResult,
            ["change and free games"] = static result => result.Scripts.Length > 1 && result.FreeGames > 0,
        };

    public sealed override bool Follows(SlotResult result, Fields order) =>
        base.Follows(result, order) && order.Int("sp_obj") is var wanted && (wanted <= 0 || Tells(result, wanted));

    /// <summary>Developers say what the hidden symbol becomes.</summary>
    protected virtual bool Tells(SlotResult result, int wanted) =>
        result.Scripts is [var first, var last] && last.Window[Array.IndexOf(first.Window, Hidden)] == wanted;

    public override SlotResult Play(SlotSpin spin)
    {
        var isFree = spin.Game == SlotGame.Free;
        var fallen = SlotMaths.Fall(Sheet, spin.Chance, isFree);
        var becomes = FirstResult + spin.Chance.Weighted(Weights);
        return SlotMaths.Change(
            fallen,
            SlotMaths.CellsOf(fallen.Window, Hidden).ToDictionary(static cell => cell, _ => becomes),
            SlotReply.Becomes,
            window => SlotMaths.Pay(Sheet, window, spin.Bet, isFree ? Sheet.FreeMultiplier : 1)
        );
    }

    /// <summary>
    /// Scatters bring what they bring where they fall, and the last window says whether the change is worth waiting
    /// for.
    /// </summary>
    protected static SlotResult TellEarly(SlotSpin spin, SlotResult result)
    {
        const int promising = 5,
            bluffs = 8;
        if (result.Scripts is not [var first, var last])
            return result;
        var hints = last.Win >= spin.Bet * promising || spin.Chance.Next(bluffs) == 0;
        return result with
        {
            Scripts =
            [
                first with
                {
                    Features = last.Features,
                    Times = last.Times,
                },
                last with
                {
                    Features = [],
                    Sp = new() { ["hint_flag"] = hints ? 1 : 0 },
                },
            ],
        };
    }
}
