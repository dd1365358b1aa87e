using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What has won vanishes, what lay above it falls down, and the reels fill up from above, until nothing wins any more.
/// </summary>
static class Cascade
{
    const int Longest = 60;

    /// <param name="fallen">How the reels came to rest.</param>
    /// <param name="pay">Says what a window pays; what it names goes. Also told: how often symbols have fallen until then.</param>
    public static SlotOutcome[] Play(SlotSheet sheet, bool isFree, SlotOutcome fallen, Func<SlotOutcome, int, SlotOutcome> pay)
    {
        string[] strips =
        [
            .. Enumerable.Range(0, sheet.Reels).Select(reel => sheet.StripOf(reel, isFree, fallen.Modes.ElementAtOrDefault(reel))),
        ];
        var (tops, scripts, falls) = ((int[])fallen.Stops.Clone(), new List<SlotOutcome> { pay(fallen, 0) }, 0);
        while (scripts.Count < Longest && Gone(scripts[^1]) is { Count: > 0 } gone)
        {
            if (HasAbove(sheet, gone))
                falls++;
            scripts.Add(
                pay(new SlotOutcome(fallen.Stops, Drop(sheet, strips, tops, scripts[^1].Window, gone), fallen.Above, fallen.Below), falls)
            );
        }

        return [.. scripts];
    }

    /// <summary>The cells that a window has paid.</summary>
    public static HashSet<int> Gone(SlotOutcome script) =>
        [.. script.Lines.SelectMany(static win => win.Cells), .. script.Features.SelectMany(static feature => feature.Cells)];

    /// <summary>Something is left to fall: it lies above a gap.</summary>
    static bool HasAbove(SlotSheet sheet, HashSet<int> gone) =>
        gone.Any(cell => Enumerable.Range(1, cell / sheet.Reels).Any(up => !gone.Contains(cell - up * sheet.Reels)));

    static int[] Drop(SlotSheet sheet, string[] strips, int[] tops, int[] window, HashSet<int> gone)
    {
        var next = new int[window.Length];
        for (var reel = 0; reel < sheet.Reels; reel++)
        {
            var to = sheet.Rows - 1;
            for (var row = to; row >= 0; row--)
                if (!gone.Contains(row * sheet.Reels + reel))
                    next[to-- * sheet.Reels + reel] = window[row * sheet.Reels + reel];
            var strip = strips[reel];
            for (; to >= 0; to--)
            {
                tops[reel] = (tops[reel] + strip.Length - 1) % strip.Length;
                next[to * sheet.Reels + reel] = sheet.NumberOf(strip[tops[reel]]);
            }
        }

        return next;
    }
}
