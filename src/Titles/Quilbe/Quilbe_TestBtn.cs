namespace SlotModule;

/// <summary>Windows to try the garden with.</summary>
static class Quilbe_TestBtn
{
    public static readonly TestBtn.RollData[] All =
    [
        .. Enumerable
            .Range(3, 3)
            .Select(static count => new TestBtn.RollData($"{count} pink flowers", () => SetFeatureGameCount(count, 13))),
        .. Enumerable
            .Range(3, 3)
            .Select(static count => new TestBtn.RollData($"{count} golden flowers", () => SetFeatureGameCount(count, 14))),
        new("Three wild reels, equal around", static () => SetSkyChange(true)),
        new("Three wild reels", static () => SetSkyChange(false)),
        new("A flower of each", SetMixedScatter),
        new("Equal rows", Special),
    ];

    /// <summary>So many of a symbol lie at the beginning, and plain ones elsewhere.</summary>
    public static int[] SetFeatureGameCount(int count, int symbol) => TestBtn.Window(cell => cell < count ? symbol : null, Any);

    public static int[] SetSkyChange(bool isWhole)
    {
        var rank = World.Current.Chance.Range(3, 9);
        return TestBtn.Window(cell =>
            cell % 5 is > 0 and < 4 ? 0
            : isWhole || cell is not (9 or 14) ? rank
            : 10
        );
    }

    public static int[] SetMixedScatter() => TestBtn.Window(static cell => cell < 2 ? 13 + cell : null, Any);

    public static int[] Special() => [3, 3, 3, 4, 0, 3, 3, 3, 4, 0, 3, 3, 3, 4, 0];

    static int Any() => World.Current.Chance.Range(3, 10);
}
