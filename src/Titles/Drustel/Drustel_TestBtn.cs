using Zelk.Sheets;

/// <summary>Windows to try the workshop with: so many locks or chests lie at the beginning, and plain symbols elsewhere.</summary>
sealed class Drustel_TestBtn : TestPanel
{
    protected override (string, Action)[] Options =>
        [
            .. Enumerable.Range(3, 3).Select(count => ($"{count} locks", (Action)(() => SetFeatureGameCount(count, 0)))),
            .. Enumerable.Range(3, 3).Select(count => ($"{count} chests", (Action)(() => SetFeatureGameCount(count, 1)))),
        ];

    public void SetFeatureGameCount(int count, int symbol) =>
        Force(Draw(cell => cell < count ? symbol : null, static () => World.Chance.Range(3, 10)), ("wild_type", 1));

    /// <summary>The two that bring games come first in this list.</summary>
    public override int NumberOf(int key) => key < 2 ? DrustelSheet.Sheet.Scatters[key] : base.NumberOf(key);
}
