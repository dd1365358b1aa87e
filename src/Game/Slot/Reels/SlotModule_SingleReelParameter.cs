namespace SlotModule;

/// <summary>On a reel with this input symbol, one symbol of the strip stands for another.</summary>
public readonly record struct SlotModule_SpecialReelInfo(
    SlotModule_SymbolRank InputSymbolRank,
    SlotModule_SymbolRank InputReelRank,
    SlotModule_SymbolRank OutputSymbolRank
);

/// <summary>What a reel has for itself alone: symbols that it shows as others, and its own strips.</summary>
public sealed record SlotModule_SingleReelParameter(params SlotModule_SpecialReelInfo[] _SlotModuleSpecialReelInfos)
{
    /// <summary>Without any, the reel turns through those of its machine.</summary>
    public SlotModule_ReelRankInfo[] SlotModuleReelRankInfos { get; init; } = [];

    public SlotModule_SymbolRank GetTranslateRank(SlotModule_SymbolRank symbolRank, SlotModule_SymbolRank reelRank)
    {
        foreach (var info in _SlotModuleSpecialReelInfos)
            if (info.InputSymbolRank == symbolRank && info.InputReelRank == reelRank)
                return info.OutputSymbolRank;
        return reelRank;
    }

    /// <summary>What is shown in place of the symbol that lies there on the reel's own strips.</summary>
    public SlotModule_SymbolRank GetTranslateRank(SlotModule_SymbolRank symbolRank, int index, int mode, int startpos) =>
        GetTranslateRank(symbolRank, SlotModuleReelRankInfos[index]._SlotModule_ReelRankMode[mode].SymbolAndAttachementRanks[startpos]);
}
