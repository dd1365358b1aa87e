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

    /// <summary>Only what lies on the symbols is seen of any of them.</summary>
    public bool _isShowAllAttach { get; init; }

    /// <summary>Before a reel's symbols are held within its edges, and before they are let go.</summary>
    public float OpenRectMaskDuration,
        CloseRectMaskDuration = 0.2f;

    static SlotsMachine Machine => SlotsMachine.Instance;

    protected override void Created()
    {
        Machine._SlotsMachineOutFrameInfo.Add(new(this));
        var all = AllRankOutFrame
            ? Machine.SlotModule_SymbolIdentities.Keys.Select(rank => new SlotsMachineOutFrameInformation(
                rank,
                _OutFrameSymbolSize,
                _OutFrameAttachPosBasic
            ))
            : _SlotsMachineOutFrameInformation;
        if (_isShowAllAttach)
            (Machine.IsSameGame, Machine.NotDisplaySymbolRank) = (true, [.. Machine.SlotModule_SymbolIdentities.Keys]);
        foreach (var information in all)
            Machine.gameOutFrameRankInfo.TryAdd(information.gameOutFrameRank, information);
    }

    /// <summary>The large symbols that are in the window.</summary>
    public SlotModule_Symbol[] GetWindowSymbols() => Array.FindAll(Machine.SlotModule_GetWindowSymbols(), static symbol => symbol.IsLarge);

    public void BlackWindowOutSymbols(bool black)
    {
        foreach (var symbol in GetWindowSymbols())
            symbol.Black = black;
    }

    /// <summary>A reel's symbols stay within its edges, however large they are, or may leave them again.</summary>
    public void OpenRectMask(int orderIndex) => Run(Mask(orderIndex, true, OpenRectMaskDuration));

    public void CloseRectMask(int orderIndex) => Run(Mask(orderIndex, false, CloseRectMaskDuration));

    /// <summary>Puts a reel's symbols back into their cells.</summary>
    public void CloseOutFrame(int orderIndex) => Resize(Machine.ReelsInOrder[orderIndex].GetWindowSymbols(), false);

    public void CloseAllOutFrame() => Resize(Machine.SlotModule_GetWindowSymbols(), false);

    /// <summary>Lets these leave their cells again.</summary>
    public void SlotModule_InitializeOutFrameFromSymbol(IEnumerable<SlotModule_Symbol> windowSymbols) => Resize(windowSymbols, true);

    static IEnumerator<Wait> Mask(int orderIndex, bool isOn, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        foreach (var symbol in Machine.ReelsInOrder[orderIndex].GetWindowSymbols())
            symbol.IsFree = !isOn;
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
