using SlotModule;

/// <summary>A pay line of an older machine: its drawing, and the symbols that lie along it at present.</summary>
public sealed class Linelegacy : Component
{
    int[] _cells = [];

    /// <summary>From the left to the right.</summary>
    public SlotModule_Symbol[] Symbols => [.. _cells.Select(SlotsMachine.Instance.SymbolAt)];

    public void SetSymbols(int[] cells) => _cells = cells;

    /// <summary>The cells at one of its ends are these.</summary>
    public bool EndsWith(int[] cells) => new PayLine(_cells).EndsWith(cells);

    /// <summary>Lets the drawings of a machine's lines know what lies on them.</summary>
    public static Linelegacy[] Join(SceneObject[] drawings, SlotsMachine machine)
    {
        var rows = machine.SlotModule_WindowRowCount;
        return
        [
            .. drawings
                .Zip(machine.Sheet.Lines)
                .Select(drawn =>
                {
                    var line = drawn.First.Add(new Linelegacy());
                    line.SetSymbols([.. drawn.Second.Select((row, reel) => reel * rows + row - '0')]);
                    return line;
                }),
        ];
    }
}
