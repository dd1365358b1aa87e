using Zelk.Sheets;

/// <summary>Windows to try the laboratory with.</summary>
public sealed class ZarupelBackdoor : TestPanel
{
    /// <summary>How a window changes.</summary>
    const int Plain = 1,
        Mixed = 2;

    /// <summary>The vials, after the numbers that all titles have.</summary>
    const int Amber = 15,
        Lilac = 16;

    protected override (string, Action)[] Options =>
        [
            ("Five scatters", WildRandFuction),
            ("Three scatters", ScatterRandFuction),
            ("Three scatters apart", RowSame),
            (ToolPage.Window, OpenEditor),
            ("Reels in pairs", ColumnWild),
            ("Three equal in two rows", ColumnTwoWild),
            ("Amber wins", ColumnThreeWild),
        ];

    protected override bool HasEditor => true;

    public void WildRandFuction() => Below(13, 13, 13, 13, 13);

    /// <summary>Five scatters, for whoever looks for them here as at other titles.</summary>
    public void AllSame() => WildRandFuction();

    public void ScatterRandFuction() => Below(13, 5, 13, 13, 8);

    public void RowSame() => Below(13, 5, 5, 13, 13);

    public void ColumnWild() => Change([8, 9, 10, 9, 8, 5, 6, 7, 6, 5, 8, 9, 10, 9, 8]);

    public void ColumnTwoWild() => Change([5, 5, 5, 6, 7, 8, 9, 10, 9, 8, 6, 6, 6, 5, 7]);

    /// <summary>Vials of both colours lie there, and those that lose become the same symbol.</summary>
    public void ColumnThreeWild() =>
        Force(
            [5, Amber, Lilac, 5, 5, Amber, Lilac, 5, Amber, Amber, Lilac, Amber, 5, Lilac, Lilac],
            ("second_roll", Enumerable.Repeat(4, Cells).ToArray()),
            ("show_type", Mixed),
            ("sp_obj", ZarupelSheet.Amber)
        );

    public override int NumberOf(int key) =>
        key switch
        {
            Amber => ZarupelSheet.Amber,
            Lilac => ZarupelSheet.Lilac,
            _ => base.NumberOf(key),
        };

    void Below(params int[] top) => Force([.. top, 9, 10, 11, 10, 9, 8, 7, 6, 5, 3], ("show_type", Plain));

    void Change(int[] window) =>
        Force(
            window,
            ("second_roll", window.Select(static symbol => World.Chance.Range(0, 2) == 0 ? 13 : symbol).ToArray()),
            ("show_type", Mixed)
        );
}
