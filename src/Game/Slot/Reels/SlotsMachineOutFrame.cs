namespace SlotModule;

public readonly record struct SlotsMachineOutFrameInfo(SlotsMachineOutFrame _SlotsMachineOutFrame);

/// <summary>
/// Has some symbols, or all of them, drawn larger than their cells. They reach over the edges of their reels as soon as these lie
/// still; the machine's own reels show them, so they turn, step back and hide like all others.
/// </summary>
public class SlotsMachineOutFrame : Component
{
    public SlotsMachineOutFrameInformation[] _SlotsMachineOutFrameInformation { get; init; } = [];

    /// <summary>Every symbol is drawn so, and in <see cref="_OutFrameSymbolSize"/>.</summary>
    public bool AllRankOutFrame { get; init; }

    public Vector2 _OutFrameSymbolSize { get; init; }

    /// <summary>Where what lies on the symbols has its place then.</summary>
    public Vector2 _OutFrameAttachPosBasic { get; init; }

    static SlotsMachine Machine => SlotsMachine.Instance;

    protected override void Created()
    {
        Machine._SlotsMachineOutFrameInfo.Add(new(this));
        var all = AllRankOutFrame ? Machine.SlotModule_SymbolIdentities.Keys.Select(rank => new SlotsMachineOutFrameInformation(rank, _OutFrameSymbolSize, _OutFrameAttachPosBasic)) : _SlotsMachineOutFrameInformation;
        foreach (var information in all) Machine.gameOutFrameRankInfo.TryAdd(information.gameOutFrameRank, information);
    }

    /// <summary>The large symbols that are in the window.</summary>
    public SlotModule_Symbol[] GetWindowSymbols() => Array.FindAll(Machine.SlotModule_GetWindowSymbols(), static symbol => symbol.IsLarge);

    public void BlackWindowOutSymbols(bool black)
    {
        foreach (var symbol in GetWindowSymbols()) symbol.Black = black;
    }

    /// <summary>A reel's symbols stay within its edges, however large they are, or may leave them again.</summary>
    public void OpenRectMask(int orderIndex) => Mask(orderIndex, true);

    public void CloseRectMask(int orderIndex) => Mask(orderIndex, false);

    /// <summary>Puts a reel's symbols back into their cells.</summary>
    public void CloseOutFrame(int orderIndex) => Resize(Machine.ReelsInOrder[orderIndex].GetWindowSymbols(), false);

    public void CloseAllOutFrame() => Resize(Machine.SlotModule_GetWindowSymbols(), false);

    /// <summary>Lets these leave their cells again.</summary>
    public void SlotModule_InitializeOutFrameFromSymbol(IEnumerable<SlotModule_Symbol> windowSymbols) => Resize(windowSymbols, true);

    static void Mask(int orderIndex, bool isOn)
    {
        foreach (var symbol in Machine.ReelsInOrder[orderIndex].GetWindowSymbols()) symbol.IsFree = !isOn;
    }

    static void Resize(IEnumerable<SlotModule_Symbol> symbols, bool isLarge)
    {
        foreach (var symbol in symbols)
        {
            symbol.IsSymbolCanOutFrame = isLarge;
            symbol.SetOutFrame(symbol.Rank);
        }
    }
}
