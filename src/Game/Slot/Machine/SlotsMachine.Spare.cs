namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class SlotsMachine
{
    /// <summary>The symbols by the server's numbers.</summary>
    public IReadOnlyDictionary<int, SlotModule_SymbolRank> SlotModule_SymbolRankParameter => RandEngineProxy.Instance.SymbolRankParameter;

    public bool IsSymbolAttachUse => SymbolAttachParameter is not null;

    public Reel[] Reels => [.. SlotModule_Reels.OfType<Reel>()];

    public int WindowColumnCount => _SlotMachineParameter.WindowColumnCount;

    public SymbolIdentity[] SymbolIdentities => _SlotMachineParameter.SymbolIdentities;

    public SymbolIdentity[] SpecSymbolIdentities => _SlotMachineParameter.SpecSymbolIdentities;

    public Symbol[] GetWindowSymbols() => [.. SlotModule_GetWindowSymbols().OfType<Symbol>()];

    /// <summary>All reels turn.</summary>
    public bool SlotModule_IsSpin => Array.TrueForAll(SlotModule_Reels, static reel => reel.IsSpin);

    /// <summary>The window that these columns make.</summary>
    public static SlotModule_SymbolAndAttachementRank[] _SlotModule_ReelsToWindow(
        IEnumerable<SlotModule_SymbolAndAttachementRank[]> reels
    ) => [.. reels.SelectMany(static column => column)];

    /// <summary>The window's symbols that one of the out-frames shows large.</summary>
    public SlotModule_Symbol[] SlotModule_GetOutFrameWindowSymbols(int index) =>
        _SlotsMachineOutFrameInfo[index]._SlotsMachineOutFrame.GetWindowSymbols();

    /// <summary>Hides a symbol that may have left the window, or shows it again.</summary>
    public void SlotModule_SymbolTransparent(SlotModule_Symbol symbol, bool enable)
    {
        if (Array.IndexOf(SlotModule_GetWindowSymbols(), symbol) is not (>= 0 and var cell))
            return;
        symbol.Transparent = enable;
        HideInFront(cell, enable);
    }

    /// <summary>What the symbols of each reel are worth at this moment, from above the window to below it.</summary>
    public SymbolAttachStreamerInfo[] GameSymbolAttachStreamerInfo =>
        [
            .. SlotModule_Reels.Select(static reel => new SymbolAttachStreamerInfo(
                reel.OrderIndex,
                [.. reel.Symbols.Select(static symbol => symbol.AttachData?.value ?? 0)]
            )),
        ];

    /// <summary>A column's symbols in the result that is being shown, also where each cell turns by itself.</summary>
    public SlotModule_SymbolRank[] GetRowSymbolsRank(int reelIndex) =>
        [
            .. (GameProxy.Instance.ShownResponse?.WindowSymbolAndAttachementRanks ?? [])
                .Skip(reelIndex * SlotModule_WindowRowCount)
                .Take(SlotModule_WindowRowCount)
                .Select(static cell => cell.Rank),
        ];
}
