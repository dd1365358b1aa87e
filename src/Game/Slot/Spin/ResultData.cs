namespace SlotModule;

/// <summary>A result as the server tells it: symbols by their numbers, and cells counted row by row.</summary>
public sealed record REEL_DATA_ST
{
    /// <summary>For each column: which strip and which of its modes, from where and to where, and how long it is.</summary>
    public int[] index = [],
        mode = [],
        start_pos = [],
        stop_pos = [],
        max_range = [];

    /// <summary>Above and below the window.</summary>
    public int[] final_top_symbol = [],
        final_bot_symbol = [];

    /// <summary>The whole window, where it is told apart from its scripts.</summary>
    public int[] symbol = [];

    /// <summary>What lies on the cells of the window; empty where nothing does.</summary>
    public int[] attach = [];

    /// <summary>A title's own notes on the whole result. What it is told of single windows stands in their scripts.</summary>
    public Dictionary<string, object?> sp = [];

    public SCRIPT_DATA_ST[] ScriptDataST = [];
}

/// <summary>One window of a spin, with what it pays. A spin may show several, one after the other.</summary>
public sealed class SCRIPT_DATA_ST
{
    public int id,
        bet_lines,
        bet_per_line,
        multi;

    /// <summary>What each cell is to do, reel by reel; one word may speak for all.</summary>
    public Scheme[] scheme = [];

    /// <summary>The server's numbers of the window's symbols, reel by reel.</summary>
    public int[] symbol = [];

    public int[] scatter_count = [];

    /// <summary>What only this title's scripts tell.</summary>
    public Dictionary<string, object?> sp = [];

    public PRIZE_DATA_ST prize = new();

    /// <summary>What the script has a cell do. One word for the whole window speaks for every cell.</summary>
    public bool Has(Scheme what, int cell) =>
        scheme.Length > 0 && (scheme[scheme.Length == 1 ? 0 : Math.Min(cell, scheme.Length - 1)] & what) != 0;
}

/// <summary>What a script pays, in the server's numbers and places.</summary>
public sealed class PRIZE_DATA_ST
{
    public ALL_PLATE_PRIZE_DATA_ST allPlate;
    public FEATURE_GAME_DATA_ST[] featureGame = [];
    public LINE_PRIZE_DATA_ST[] linePrize = [];

    public double Win => allPlate.win + featureGame.Sum(static feature => feature.win) + linePrize.Sum(static line => line.win);
}

/// <summary>A win of the whole window.</summary>
public struct ALL_PLATE_PRIZE_DATA_ST
{
    public int[] rank,
        pos;
    public double win;

    /// <summary>The kind of win; 0 is none.</summary>
    public int plateidx;

    public readonly KindOfKindResult Read() => new() { KindID = plateidx, Prize = win };
}

public struct LINE_PRIZE_DATA_ST
{
    /// <summary>The line's number.</summary>
    public int number;

    /// <summary>The symbols along the line.</summary>
    public int[] linerank;

    public int[] pos;
    public double win;

    /// <summary>The symbol that pays.</summary>
    public int rank;

    public readonly SlotModule_LinePayResult Read()
    {
        var cells = ReelTool.Transportation(pos);
        return new()
        {
            Rank = ReelTool.TransFormToSymbolRank(rank),
            LineIndex = number,
            Position = cells,
            LineCountType = PayTableProducer.CheckLineCountType(cells),
            LineSymbolRanks = ReelTool.TransFormToSymbolRank(linerank),
            Prize = win,
        };
    }
}

public struct FEATURE_GAME_DATA_ST
{
    public int times;
    public int[] rank,
        pos;
    public double win;
    public int featureIdx,
        featureGameNo;

    /// <summary>A title's own notes; no server tells them.</summary>
    public int[] spNumber;

    /// <summary>What only this title's features tell.</summary>
    public Dictionary<string, object?> sp;

    public readonly SlotModule_FeatureGameResult Read() =>
        new()
        {
            FeatureID = PayTable.KindOf(featureIdx, featureGameNo),
            FeatureGameNo = featureGameNo,
            PlayTimes = times,
            Position = ReelTool.Transportation(pos),
            LineSymbolRanks = ReelTool.TransFormToSymbolRank(rank),
            Prize = win,
            Sp = sp,
        };
}
