namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class SlotModule_SlotsMachineParameter
{
    /// <summary>The strips as an engine has told them: by reel and mode, the symbols' numbers.</summary>
    public string MainGameReelInfoToServer { get; set; } = "";

    public string FreeGameReelInfoToServer { get; set; } = "";

    /// <summary>For whoever lays out a machine: puts the lowest of its pictures in the place of every wild symbol.</summary>
    public void RemoveAllWild()
    {
        SlotModule_MainGame_ReelRankInfos = RemoveWild(SlotModule_MainGame_ReelRankInfos);
        SlotModule_FreeGame_ReelRankInfos = RemoveWild(SlotModule_FreeGame_ReelRankInfos);
    }

    public static SlotModule_ReelRankInfo[] RemoveWild(SlotModule_ReelRankInfo[] reel) =>
        Map(reel, static rank => rank == SlotModule_SymbolRank.WildAll ? SlotModule_SymbolRank.Jack : rank);

    /// <summary>Reports every symbol on the strips that has no look.</summary>
    public void CheckAllReelRankInfos()
    {
        Check("MainGame", SlotModule_MainGame_ReelRankInfos);
        Check("FreeGame", SlotModule_FreeGame_ReelRankInfos);
        Debug.LogError("檢查彩帶完成");
    }

    /// <summary>Writes both into the log. Empty where no engine has told them.</summary>
    public string GetReelInfoString()
    {
        if (MainGameReelInfoToServer.Length == 0 || FreeGameReelInfoToServer.Length == 0)
            return "";
        var text = $$"""{"MainGame":{{MainGameReelInfoToServer}},"FreeGame":{{FreeGameReelInfoToServer}}}""";
        Debug.Log(text);
        return text;
    }

    void Check(string game, SlotModule_ReelRankInfo[] infos)
    {
        foreach (var (reel, info) in infos.Index())
        foreach (var (mode, strip) in info._SlotModule_ReelRankMode.Index())
        foreach (var (place, rank) in strip.SymbolAndAttachementRanks.Index())
            if (!SymbolIdentities.ContainsKey(rank))
                Debug.LogError($"檢查彩帶 Error Rank = {(int)rank}, {game}彩帶RankIndex : {reel}, Mode : {mode} , Position : {place} ");
    }

    static SlotModule_ReelRankInfo[] Map(SlotModule_ReelRankInfo[] infos, Func<SlotModule_SymbolRank, SlotModule_SymbolRank> change) =>
        [
            .. infos.Select(info => new SlotModule_ReelRankInfo([
                .. info._SlotModule_ReelRankMode.Select(mode => new SlotModule_ReelRankMode([
                    .. mode.SymbolAndAttachementRanks.Select(change),
                ])),
            ])),
        ];
}
