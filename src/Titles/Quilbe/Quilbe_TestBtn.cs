/// <summary>Windows to try the garden with: the beginning is settled, and plain symbols lie elsewhere.</summary>
sealed class Quilbe_TestBtn : TestPanel
{
    /// <summary>
    /// SetMixedScatter reaches the second flower as Pink + cell, so Golden has to stay one above
    /// Pink.
    /// </summary>
    const int Pink = 13,
        Golden = 14;

    protected override (string, Action)[] Options =>
        [
            .. Enumerable.Range(3, 3).Select(count => ($"{count} pink flowers", (Action)(() => SetFeatureGameCount(count, Pink)))),
            .. Enumerable.Range(3, 3).Select(count => ($"{count} golden flowers", (Action)(() => SetFeatureGameCount(count, Golden)))),
            ("Three wild reels, equal around", () => SetSkyChange(true)),
            ("Three wild reels", () => SetSkyChange(false)),
            ("A flower of each", SetMixedScatter),
            ("Equal rows", Special),
        ];

    /// <summary>
    /// Cells run along the rows, five to a row, so 3 to 5 flowers lie side by side in the first
    /// row, one to a reel. A null leaves the cell to Any.
    /// </summary>
    public void SetFeatureGameCount(int count, int symbol) => Bring(Draw(cell => cell < count ? symbol : null, Any));

    public void SetSkyChange(bool isWhole)
    {
        var rank = World.Chance.Range(3, 9);
        // Drawn once for the window, so both outer reels carry the same symbol. Without isWhole,
        // cells 9 and 14, the lower two of the last reel, become 10.
        var window = Draw(
            cell =>
                cell % 5 is > 0 and < 4 ? 0
                : isWhole || cell is not (9 or 14) ? rank
                : 10,
            Any
        );
        Force(window, ("show_type", 4));
    }

    public void SetMixedScatter() => Bring(Draw(static cell => cell < 2 ? Pink + cell : null, Any));

    public void Special() => Bring([3, 3, 3, 4, 0, 3, 3, 3, 4, 0, 3, 3, 3, 4, 0]);

    void Bring(int[] window) => Force(window, ("wild_type", 1));

    static int Any() => World.Chance.Range(3, 10);
}
