namespace SlotModule;

/// <summary>Windows to try the workshop with: so many locks or chests lie at the beginning, and plain symbols elsewhere.</summary>
static class Drustel_TestBtn
{
    public static readonly TestBtn.RollData[] All =
    [
        .. Enumerable.Range(3, 3).Select(static count => new TestBtn.RollData($"{count} locks", () => SetFeatureGameCount(count, 13))),
        .. Enumerable.Range(3, 3).Select(static count => new TestBtn.RollData($"{count} chests", () => SetFeatureGameCount(count, 14))),
    ];

    public static int[] SetFeatureGameCount(int count, int symbol) =>
        TestBtn.Window(cell => cell < count ? symbol : null, static () => World.Current.Chance.Range(3, 10));
}
