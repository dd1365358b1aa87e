namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial record SlotModule_SymbolAttachParameter
{
    /// <summary>A value that chance lays on a strip, and the highest draw that brings it.</summary>
    public readonly record struct SlotModule_SymbolAttachScoreList(int ScoreLevel, int RandRangeMin, int RandRangeMax);

    /// <summary>From what chance lays out the strips, from the least draw up to the greatest, which never comes.</summary>
    public SlotModule_SymbolAttachScoreList[] _ScoreList { get; init; } = [];

    public int RandRangeMin { get; init; }

    public int RandRangeMax { get; init; }

    /// <summary>The machine whose strips are laid out.</summary>
    public SlotModule_SlotsMachineParameter? _SlotsMachineParameter { get; init; }

    /// <summary>For whoever lays out a machine: chance gives every symbol of its strips that has a value one of its own.</summary>
    public void SymbolAttachSetReelInfo()
    {
        GameReelInfo(SlotType.MainGame);
        GameReelInfo(SlotType.FreeGame);
    }

    /// <summary>Lets chance give values to the symbols on the strips of one of the machine's games.</summary>
    public void GameReelInfo(SlotType type)
    {
        if (_SlotsMachineParameter is not { } machine)
            return;
        if (type == SlotType.MainGame)
            SlotModule_MainGame_ReelRankInfos = Array.ConvertAll(machine.SlotModule_MainGame_ReelRankInfos, Lay);
        else
            SlotModule_FreeGame_ReelRankInfos = Array.ConvertAll(machine.SlotModule_FreeGame_ReelRankInfos, Lay);

        SlotModule_SymbolAttachReelRankInfo Lay(SlotModule_ReelRankInfo strip) =>
            new([
                .. strip._SlotModule_ReelRankMode.Select(mode => new SlotModule_SymbolAttachReelRankMode([
                    .. mode.SymbolAndAttachementRanks.Select(Value),
                ])),
            ]);
    }

    public int RandScoreSet()
    {
        var drawn = World.Current.Chance.Range(RandRangeMin, RandRangeMax);
        return Array.Find(_ScoreList, level => level.RandRangeMax >= drawn).ScoreLevel;
    }

    int Value(SlotModule_SymbolRank rank) => SpRank.Contains(rank) ? RandScoreSet() : 0;

    public string GetIndexText(int value) => Find(value)?.showText ?? "";

    public Sprite? GetIndexSprite(int value) => Find(value)?.showSprite;
}
