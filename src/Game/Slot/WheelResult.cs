using SlotModule;

/// <summary>
/// What one round of a bonus wheel has brought: a light runs around the outer ring, while the reels of the inner one turn.
/// </summary>
public struct WheelResult
{
    /// <summary>For each cell of the inner ring: its symbol, and what kind of cell it is.</summary>
    public SlotModule_SymbolRank[] InnerObj;

    public int[] InnerResults,
        InnerObjType;

    /// <summary>The cells that have won by themselves, and what they pay.</summary>
    public int[] InnerPos;

    public double InnerWin;

    /// <summary>The inner cells with the symbol of the outer ring.</summary>
    public int[] OuterInnerSamePos;

    /// <summary>For each light that a wild symbol adds: the same cells, its symbol, and what it pays.</summary>
    public int[][] OuterWildInnerSamePos;

    public SlotModule_SymbolRank[] OuterWildObj;
    public double[] OuterWildWin;

    /// <summary>Where the light stops.</summary>
    public SlotModule_SymbolRank OuterObj;

    public int OuterResult,
        PrizeType;
    public double OuterWin;

    /// <summary>Rounds that are left.</summary>
    public int Times;

    public double Win;

    /// <summary>What only this title's rounds tell.</summary>
    public Dictionary<string, object?> sp;

    /// <param name="inner">The symbols of the inner ring by the server's numbers; null for the machine's own.</param>
    /// <param name="outer">The same for the outer ring.</param>
    public static WheelResult Read(
        Dictionary<string, object?> round,
        IReadOnlyDictionary<int, SlotModule_SymbolRank>? inner = null,
        IReadOnlyDictionary<int, SlotModule_SymbolRank>? outer = null
    )
    {
        inner ??= RandEngineProxy.Instance.SymbolRankParameter;
        outer ??= RandEngineProxy.Instance.SymbolRankParameter;
        int[][] matches = [];
        if (round.GetValueOrDefault("outer_wild_inner_same_pos") is List<object?> lists)
            DimensionalArrayTool.DimensionalArrayData(lists, ref matches);
        return new()
        {
            InnerObj = Ranks("inner_obj", inner),
            InnerResults = Numbers("inner_result"),
            InnerObjType = Numbers("inner_obj_type"),
            InnerPos = Numbers("inner_pos"),
            InnerWin = Amount("inner_win"),
            OuterInnerSamePos = Numbers("outer_inner_same_pos"),
            OuterWildInnerSamePos = matches,
            OuterWildObj = Ranks("outer_wild_obj", outer),
            OuterWildWin = round.List<double>("outer_wild_win"),
            // Some servers count the ring's wild symbol before all others.
            OuterObj = outer.GetValueOrDefault(
                Number("outer_obj"),
                round.Has("outer_obj") && Number("outer_obj") == 0 ? SlotModule_SymbolRank.WildAll : default
            ),
            OuterResult = Number("outer_result"),
            PrizeType = Number("prize_type"),
            // Some titles tell apart what the light wins with the inner ring from all that the outer one has brought.
            OuterWin = Amount(round.Has("outer_inner_same_win") ? "outer_inner_same_win" : "outer_win"),
            Times = Number("times"),
            Win = Amount("win"),
            sp = round.Map("sp") ?? [],
        };

        int Number(string key) => round.Int(key, 0);

        double Amount(string key) => Math.Max(0, round.Number(key));

        int[] Numbers(string key) => round.List<int>(key);

        SlotModule_SymbolRank[] Ranks(string key, IReadOnlyDictionary<int, SlotModule_SymbolRank> symbols) =>
            [.. Numbers(key).Select(number => symbols.GetValueOrDefault(number))];
    }
}
