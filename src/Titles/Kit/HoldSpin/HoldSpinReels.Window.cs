namespace SlotModule;

/// <summary>The window that the cells are. While they take the place of the machine's reels, the machine's own operations work on them, too.</summary>
public partial class HoldSpinReels
{
    /// <summary>With a window that chance has drawn.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent _SlotModule_SymbolAndAttachementRankArrayInvoke = new();

    /// <summary>It is known where the results come from.</summary>
    public SceneEvent _Awake => Machine._Awake;

    /// <summary>Where its results come from.</summary>
    public BackendType _BackendType => Machine._BackendType;

    public int SlotModule_WindowRowCount => Machine.SlotModule_WindowRowCount;

    public int SlotModule_ReelCount => SlotModule_Reels.Length;

    /// <summary>Lays a window on them, and above each what is told behind it; without that, its own symbol once more. Without a window, chance draws one.</summary>
    public void SlotModule_Initialize(SlotModule_SymbolAndAttachementRank[] windowSymbolRanks)
    {
        if (windowSymbolRanks.Length == 0)
            windowSymbolRanks = Draw();
        if (windowSymbolRanks.Length < 2 * SlotModule_ReelCount)
            windowSymbolRanks = [.. windowSymbolRanks, .. windowSymbolRanks.Take(SlotModule_ReelCount)];
        foreach (var reel in SlotModule_Reels)
        {
            reel.Initialize(
                [windowSymbolRanks.ElementAtOrDefault(reel.Place)],
                windowSymbolRanks.ElementAtOrDefault(SlotModule_ReelCount + reel.Place)
            );
            reel.BottonSymbol = default;
        }

        foreach (var info in Machine._SlotsMachineOutFrameInfo)
            info._SlotsMachineOutFrame.SlotModule_InitializeOutFrame(windowSymbolRanks);
    }

    SlotModule_SymbolAndAttachementRank[] Draw()
    {
        SlotModule_SymbolAndAttachementRank[] drawn =
        [
            .. SlotModule_Reels.Select(_ => new SlotModule_SymbolAndAttachementRank(Strip.Length > 0 ? World.Chance.Pick(Strip) : default)),
        ];
        _SlotModule_SymbolAndAttachementRankArrayInvoke.Raise(drawn);
        return drawn;
    }
}
