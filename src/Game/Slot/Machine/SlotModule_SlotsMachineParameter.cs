using Zelk.Sheets;

namespace SlotModule;

/// <summary>A strip, as it lies around a reel. It is read from its end to its start.</summary>
public sealed record SlotModule_ReelRankMode(params SlotModule_SymbolRank[] SymbolAndAttachementRanks);

/// <summary>The strips that a reel may turn through, by mode.</summary>
public sealed record SlotModule_ReelRankInfo(params SlotModule_ReelRankMode[] _SlotModule_ReelRankMode);

/// <summary>The symbol at a place of a strip, and the place that comes next.</summary>
public readonly record struct SlotModule_ReelData(int ReelStartPos, SlotModule_SymbolRank ReelRank);

/// <summary>What a machine's reels turn through, and how its symbols look. Titles may change either while they play.</summary>
public sealed class SlotModule_SlotsMachineParameter
{
    public Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> SymbolIdentities { get; init; } = [];

    /// <summary>The effects of wins are told how many symbols have won.</summary>
    public bool IsWinCountTrigger { get; set; } = true;

    /// <summary>By reel.</summary>
    public SlotModule_ReelRankInfo[] SlotModule_MainGame_ReelRankInfos { get; set; } = [];

    /// <summary>For every game but the main one.</summary>
    public SlotModule_ReelRankInfo[] SlotModule_FreeGame_ReelRankInfos { get; set; } = [];

    public static SlotModule_SlotsMachineParameter Of(SlotSheet sheet)
    {
        var ranks = RandEngineProxy.ServerSymbolRank(sheet);
        return new()
        {
            SlotModule_MainGame_ReelRankInfos = [.. sheet.Strips.Select(ModesOf)],
            SlotModule_FreeGame_ReelRankInfos = [.. sheet.FreeStrips.Select(ModesOf)],
        };

        SlotModule_ReelRankInfo ModesOf(string first, int reel) => new([Read(first), .. sheet.Modes.Select(strips => Read(strips[reel]))]);

        SlotModule_ReelRankMode Read(string strip) => new([.. strip.Select(letter => ranks[sheet.NumberOf(letter) - 1])]);
    }
}

/// <summary>The small symbols that pass by on turning reels. All reels share one strip of them.</summary>
public sealed record SlotModule_ReelExtraParameter(SlotModule_ReelRankMode SlotModule_ReelExtra_ReelRankInfos)
{
    public SlotModule_SymbolRank GetAttachementRank(int _ReelStartPos)
    {
        var strip = SlotModule_ReelExtra_ReelRankInfos.SymbolAndAttachementRanks;
        return _ReelStartPos >= 0 && _ReelStartPos < strip.Length ? strip[_ReelStartPos] : SlotModule_SymbolRank.None;
    }
}
