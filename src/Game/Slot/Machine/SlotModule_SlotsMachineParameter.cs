using Zelk.Sheets;

namespace SlotModule;

/// <summary>A strip, as it lies around a reel. It is read from its end to its start.</summary>
public sealed record SlotModule_ReelRankMode(params SlotModule_SymbolRank[] SymbolAndAttachementRanks);

/// <summary>The strips that a reel may turn through, by mode.</summary>
public sealed record SlotModule_ReelRankInfo(params SlotModule_ReelRankMode[] _SlotModule_ReelRankMode);

/// <summary>The symbol at a place of a strip, and the place that comes next.</summary>
public readonly record struct SlotModule_ReelData(int ReelStartPos, SlotModule_SymbolRank ReelRank);

/// <summary>The symbols of which only that is seen what lies on them.</summary>
public sealed record SlotModule_SameGameParameter(params SlotModule_SymbolRank[] _NotDisplaySymbolRank);

/// <summary>What a machine's reels turn through, and how its symbols look. Titles may change either while they play.</summary>
public sealed partial class SlotModule_SlotsMachineParameter
{
    public string GameId { get; set; } = "";

    /// <summary>The machine stands on an island, and fills the jackpots there.</summary>
    public bool IslandGame { get; set; }

    /// <summary>The cells of each reel's part of the window, and the reels; there may be one for each cell.</summary>
    public int ReelSymbolCount { get; init; }

    public int ReelCount { get; init; }

    public int WindowRowCount { get; init; }

    public int WindowColumnCount { get; init; }

    public Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> SymbolIdentities { get; init; } = [];

    /// <summary>The effects of wins are told how many symbols have won.</summary>
    public bool IsWinCountTrigger { get; set; } = true;

    /// <summary>So many jackpot symbols win the first pool; one less wins the second, and two less the third.</summary>
    public int JPMaxCount { get; set; } = 5;

    /// <summary>By reel.</summary>
    public SlotModule_ReelRankInfo[] SlotModule_MainGame_ReelRankInfos { get; set; } = [];

    /// <summary>For every game but the main one.</summary>
    public SlotModule_ReelRankInfo[] SlotModule_FreeGame_ReelRankInfos { get; set; } = [];

    public static SlotModule_SlotsMachineParameter Of(SlotSheet sheet)
    {
        var ranks = RandEngineProxy.ServerSymbolRank(sheet);
        return new()
        {
            GameId = sheet.GameId,
            IslandGame = sheet.IsOnIslands,
            ReelSymbolCount = sheet.HasCellReels ? 1 : sheet.Rows,
            ReelCount = sheet.HasCellReels ? sheet.Cells : sheet.Reels,
            WindowRowCount = sheet.Rows,
            WindowColumnCount = sheet.Reels,
            SlotModule_MainGame_ReelRankInfos = [.. sheet.Strips.Select(ModesOf)],
            SlotModule_FreeGame_ReelRankInfos = [.. sheet.FreeStrips.Select(ModesOf)],
        };

        SlotModule_ReelRankInfo ModesOf(string first, int reel) => new([Read(first), .. sheet.Modes.Select(strips => Read(strips[reel]))]);

        SlotModule_ReelRankMode Read(string strip) => new([.. strip.Select(letter => ranks[sheet.NumberOf(letter) - 1])]);
    }
}

/// <summary>How the small symbols look that lie on others.</summary>
public sealed class SlotModule_AttachRankParameter
{
    public IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> SymbolIdentities { get; set; } =
        new Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity>();

    /// <summary>How the small symbols look turned upright, for machines whose reels lie.</summary>
    public IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> VerticalSymbolIdentities { get; set; } =
        new Dictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity>();
}

/// <summary>The small symbols that pass by on turning reels. All reels share the first strip of them, which has a second mode for heart time.</summary>
public sealed record SlotModule_ReelExtraParameter(params SlotModule_ReelRankInfo[] SlotModule_ReelExtra_ReelRankInfos)
{
    /// <summary>Only the place counts.</summary>
    public SlotModule_SymbolRank GetAttachementRank(int _ReelIndex, int _ReelMode, int _ReelStartPos, int _ReelMaxRange)
    {
        var modes = SlotModule_ReelExtra_ReelRankInfos[0]._SlotModule_ReelRankMode;
        var strip = modes[modes.Length > 1 && IsHeartTime ? 1 : 0].SymbolAndAttachementRanks;
        return _ReelStartPos >= 0 && _ReelStartPos < strip.Length ? strip[_ReelStartPos] : SlotModule_SymbolRank.None;
    }

    static bool IsHeartTime =>
        Singles.Find<IHeartTime>() is { } heart
        && heart.IsHeartTime(PlayerProxy.Instance._PlayerMachineInfo.GameId, PlayerProxy.Instance.BetLevel);
}
