namespace SlotModule;

/// <summary>Cells of the window where a symbol promises nothing.</summary>
public sealed record IgnoreSetting(SlotModule_SymbolRank Rank, params int[] IgnoreWindowIndex);

/// <summary>A set of rules.</summary>
public sealed record IrregularHintSetting(params IgnoreSetting[] IgnoreSettings);

/// <summary>Passes on only the hints that count on this machine: those of the symbols that it knows, on all but certain cells.</summary>
public sealed class IrregularHintPlayer : Component
{
    /// <summary>With the cell, with how many there were before, and, once for each reel, with the reel.</summary>
    public readonly ScatterHintEvent _OnHintIndex = new(),
        _OnHintCount = new(),
        _OnHintReelIndex = new();

    /// <summary>Several sets of rules, of which one holds at a time.</summary>
    public required IrregularHintSetting[] _irregularHintSettings { get; init; }

    public int IrregularHintIndex { get; set; }

    /// <summary>The reel that was told last; a new spin sets it back to -1.</summary>
    public int CurrentReelIndex { get; set; } = -1;

    public void Play(int windowIndex, int hintCount, int reelIndex, SlotModule_SymbolRank rank)
    {
        if (
            Array.Find(_irregularHintSettings[IrregularHintIndex].IgnoreSettings, setting => setting.Rank == rank) is not { } rule
            || rule.IgnoreWindowIndex.Contains(windowIndex)
        )
            return;
        _OnHintIndex.Raise(windowIndex, rank);
        _OnHintCount.Raise(hintCount, rank);
        if (reelIndex == CurrentReelIndex)
            return;
        CurrentReelIndex = reelIndex;
        _OnHintReelIndex.Raise(reelIndex, rank);
    }
}
