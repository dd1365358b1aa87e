using System.Globalization;

/// <summary>Windows to try titles with. What comes with them is for rules by which symbols change into those of a second window.</summary>
public class BrisveneBackdoor : TestPanel
{
    /// <summary>How a window changes.</summary>
    const int Mixed = 1,
        Whole = 3,
        Reels = 4;

    /// <summary>A typed symbol; without one, chance draws it.</summary>
    public string InputText { get; set; } = "";

    protected override (string, Action)[] Options =>
        [
            ("High symbols", WildRandFuction),
            ("Equal rows in pairs", ScatterRandFuction),
            ("Equal rows", RowSame),
            ("One symbol everywhere", AllSame),
            ("Low symbols", ColumnWild),
            ("Four equal reels", ColumnTwoWild),
            (ToolPage.Window, OpenEditor),
        ];

    public void WildRandFuction() => Change([0, 0, 0, 3, 4, 5, 6, 7, 8, 9, 10, 9, 8, 7, 6]);

    public void ScatterRandFuction() => Change([7, 6, 5, 6, 7, 7, 6, 5, 6, 7, 7, 6, 5, 6, 7]);

    public void RowSame() => Change([6, 6, 6, 6, 7, 5, 5, 5, 6, 7, 7, 7, 7, 6, 7]);

    public void AllSame()
    {
        var symbol = World.Chance.Pick([0, 3, 4, 5, 6, 7, 8, 9]);
        if (InputText.Length > 0 && !int.TryParse(InputText, CultureInfo.InvariantCulture, out symbol))
            Debug.LogErrorFormat("{0} is no symbol", InputText);
        else
            Both([.. Enumerable.Repeat(symbol, Cells)], Whole);
    }

    public void ColumnWild() => Change([10, 9, 8, 9, 10, 10, 9, 8, 9, 10, 10, 9, 8, 9, 10]);

    public void ColumnTwoWild() => Change([9, 9, 9, 9, 10, 8, 8, 8, 9, 10, 10, 10, 10, 9, 10]);

    public void ColumnThreeWild() => Both(Draw(static cell => cell % 5 is > 0 and < 4 ? 1 : null, Any), Reels);

    protected override void Fill(SceneObject page)
    {
        base.Fill(page);
        page.Button("Three wild reels", Tone.Indigo, -375, -4, 236, 52, 18).OnClick.To(this, static b => b.ColumnThreeWild());
        page.Field("Which symbol everywhere: 0, 3 to 14", 0, -200, 420).OnChange.To(this, static (b, text) => b.InputText = text);
    }

    /// <summary>Half of the second window is wild, and the rest as chance has it.</summary>
    void Change(int[] window) =>
        Force(window, ("second_roll", Draw(static _ => World.Chance.Range(0, 2) == 0 ? 1 : null, Any)), ("show_type", Mixed));

    void Both(int[] window, int type) => Force(window, ("second_roll", window), ("show_type", type));

    static int Any() => getRank(13);
}
