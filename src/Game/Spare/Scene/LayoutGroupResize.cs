/// <summary>Gives a grid's container the room that its rows take.</summary>
public sealed class LayoutGroupResize : Component
{
    /// <summary>
    /// Names the side of ChildRoot that Resize sets: Horizontal its X, Vertical its Y. The other
    /// side keeps its size.
    /// </summary>
    public enum StartAxis
    {
        Horizontal,
        Vertical,
    }

    public bool ResizeOnStart = true;
    public SceneObject? ChildRoot;
    public StartAxis Axis;
    public float CellSize;
    public float SpacingSize;
    public int GridColumnCount = 1;
    public int BottomLine;

    protected override void Started()
    {
        if (ResizeOnStart)
            Resize();
    }

    public void Resize()
    {
        // Adding GridColumnCount - 1 before the integer division rounds up, so 7 children in 3
        // columns give 9 / 3 = 3 lines.
        var lines = (ChildRoot!.Children.Count + GridColumnCount - 1) / Math.Max(GridColumnCount, 1);
        // Half a gap comes before the lines and a whole one between them: 3 lines of 100 with gaps
        // of 10 take 5 + 300 + 20 = 325. BottomLine is added after the rounding.
        var size = MathF.Round(SpacingSize / 2 + CellSize * lines + SpacingSize * (lines - 1)) + BottomLine;
        ChildRoot.SizeDelta = Axis == StartAxis.Horizontal ? ChildRoot.SizeDelta with { X = size } : ChildRoot.SizeDelta with { Y = size };
    }
}
