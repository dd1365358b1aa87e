namespace SlotModule;

/// <summary>A result as the server tells it, with its cells already counted reel by reel.</summary>
public sealed class REEL_DATA_ST
{
    /// <summary>For each reel: which strip and which of its modes, from where and to where, and how long it is.</summary>
    public int[] index = [], mode = [], start_pos = [], stop_pos = [], max_range = [];

    public SlotModule_SymbolRank[] final_top_symbol = [], final_bot_symbol = [];

    /// <summary>What lies on the cells of the window; empty where nothing does.</summary>
    public SlotModule_SymbolRank[] attach = [];

    /// <summary>What is shown one after the other.</summary>
    public SCRIPT_DATA_ST[] ScriptDataST = [];
}

public sealed class SCRIPT_DATA_ST
{
    public int id, bet_lines, bet_per_line, multi;
    public Scheme[] scheme = [];
    public SlotModule_SymbolRank[] symbol = [];
    public int[] scatter_count = [];

    /// <summary>What only this title's scripts tell.</summary>
    public Dictionary<string, object?> sp = [];

    public PRIZE_DATA_ST prize = new();

    /// <summary>What the script has a cell do. One word for the whole window speaks for every cell.</summary>
    public bool Has(Scheme what, int cell) => scheme.Length > 0 && (scheme[scheme.Length == 1 ? 0 : Math.Min(cell, scheme.Length - 1)] & what) != 0;
}

public sealed class PRIZE_DATA_ST
{
    public KindOfKindResult allPlate;
    public SlotModule_FeatureGameResult[] featureGame = [];
    public SlotModule_LinePayResult[] linePrize = [];
}
