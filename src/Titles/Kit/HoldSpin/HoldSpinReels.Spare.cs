namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class HoldSpinReels
{
    public string GameId => Machine.GameId;

    /// <summary>Off, no respin is asked for.</summary>
    public bool CanSpin
    {
        get => Machine.CanSpin;
        set => Machine.CanSpin = value;
    }

    /// <summary>The player is in a hurry.</summary>
    public bool Skip
    {
        get => Machine.Skip;
        set => Machine.Skip = value;
    }

    public IReadOnlyDictionary<int, SlotModule_SymbolRank> SlotModule_SymbolRankParameter => Machine.SlotModule_SymbolRankParameter;

    public SlotModule_SlotsMachineParameter SlotModule_SlotMachineParameter => Machine.SlotModule_SlotMachineParameter;

    public Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> SlotModule_SymbolIdentities => Machine.SlotModule_SymbolIdentities;

    public int SlotModule_WindowColumnCount => Machine.SlotModule_WindowColumnCount;

    /// <summary>Each cell turns by itself.</summary>
    public int SlotModule_ReelSymbolCount => SlotModule_Reels is [var first, ..] ? first.ReelSymbolCount : 1;

    /// <summary>All of them turn.</summary>
    public bool SlotModule_IsSpin => Array.TrueForAll(SlotModule_Reels, static reel => reel.IsSpin);

    public void SlotModule_Initialize(SlotModule_SlotsResponse response) =>
        SlotModule_Initialize([.. response.WindowSymbolAndAttachementRanks, .. response.WindowTopSymbolAndAttachementRanks]);

    public void SlotModule_RandomInitialize() => SlotModule_Initialize([]);

    public SlotModule_Symbol[] SlotModule_GetWindowSymbols() => [.. SlotModule_Reels.SelectMany(static reel => reel.GetWindowSymbols())];

    public void SlotModule_BlackWindowSymbols(bool black)
    {
        foreach (var symbol in SlotModule_GetWindowSymbols())
            symbol.Black = black;
    }

    /// <summary>Also what lies in front of it.</summary>
    public void SlotModule_SymbolTransparent(int index, bool enable)
    {
        SlotModule_GetWindowSymbols()[index].Transparent = enable;
        Machine.HideInFront(index, enable);
    }

    public void SlotModule_AllSymbolTransparent(bool enable)
    {
        foreach (var (cell, symbol) in SlotModule_GetWindowSymbols().Index())
        {
            symbol.Transparent = enable;
            Machine.HideInFront(cell, enable);
        }
    }

    /// <summary>What the machine has large symbols with starts, stops and steps back with the cells.</summary>
    public static void SlotModule_AllOutFrameStartSpin(int orderIndex) => Machine.SlotModule_AllOutFrameStartSpin(orderIndex);

    public static void SlotModule_AllOutFrameStopSpin(int orderIndex) => Machine.SlotModule_AllOutFrameStopSpin(orderIndex);

    public static void SlotModule_AllOutFrameBlackWindowOutSymbols(bool black) =>
        Machine.SlotModule_AllOutFrameBlackWindowOutSymbols(black);

    /// <summary>A column's symbols in the result that is being shown.</summary>
    public static SlotModule_SymbolRank[] GetRowSymbolsRank(int reelIndex) => Machine.GetRowSymbolsRank(reelIndex);

    /// <summary>A window's cells, each as a column of its own.</summary>
    public SlotModule_SymbolAndAttachementRank[][] _SlotModule_WindowToReels(SlotModule_SymbolAndAttachementRank[] ranks) =>
        [.. ranks.Take(SlotModule_ReelCount * SlotModule_ReelSymbolCount).Chunk(SlotModule_ReelSymbolCount)];

    public static SlotModule_SymbolAndAttachementRank[] _SlotModule_ReelsToWindow(
        IEnumerable<SlotModule_SymbolAndAttachementRank[]> reels
    ) => SlotsMachine._SlotModule_ReelsToWindow(reels);
}
