/*
 * Read takes a decoded reply apart from the top down: the strips' numbers, then each script
 * through ReadScript, which passes its wins to ReadLine and ReadFeature. They share a few helpers:
 * Numbers fetches a list, Ranks looks its entries up in the table built at construction, and
 * ByReel and Cells change the order of cells. No call alters the reader, so none depends on an
 * earlier one. A result without scripts, or a window of the wrong size, ends in a FormatException.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>Turns a server's result into the machine's own terms: ranks for symbol numbers, and cells counted reel by reel.</summary>
public sealed class ResultReader(SlotSheet sheet)
{
    /// <summary>
    /// Numbers drops this value from every list it fetches, so later entries move up and lengths
    /// are counted without it.
    /// </summary>
    const int Filler = 255;

    /// <summary>
    /// Built once, while Reels and Rows are read from the sheet at each use.
    /// </summary>
    readonly SlotModule_SymbolRank[] _ranks = RanksOf(sheet);

    int Reels => sheet.Reels;

    int Rows => sheet.Rows;

    /// <exception cref="FormatException">The result lacks what every result has.</exception>
    public REEL_DATA_ST Read(Dictionary<string, object?> reel)
    {
        var scripts = JsonValueCheck.GetArray<Dictionary<string, object?>>(reel, "script");
        // An empty list is refused as well, since code such as GenerateResponse takes the first
        // script without checking.
        if (scripts is not { Length: > 0 }) throw new FormatException("a result has no script");
        return new REEL_DATA_ST
        {
            index = Numbers(reel, "index"),
            start_pos = Numbers(reel, "start_pos"),
            stop_pos = Numbers(reel, "stop_pos"),
            max_range = Numbers(reel, "reel_length"),
            final_top_symbol = Ranks(reel, "symbol_top"),
            final_bot_symbol = Ranks(reel, "symbol_bot"),
            ScriptDataST = [.. scripts.Select(ReadScript)],
        };
    }

    /// <summary>
    /// The server counts symbols from 1, so number 1 is the sheet's first; 0, negative numbers and
    /// those past the end give None.
    /// </summary>
    public SlotModule_SymbolRank RankOf(int number) => number > 0 && number <= _ranks.Length ? _ranks[number - 1] : SlotModule_SymbolRank.None;

    /// <summary>A window that the server lists row by row.</summary>
    public SlotModule_SymbolRank[] ReadWindow(Dictionary<string, object?> from, string key) => ByReel(Ranks(from, key));

    /// <summary>The rank of each symbol in the order of the sheet.</summary>
    public static SlotModule_SymbolRank[] RanksOf(SlotSheet sheet)
    {
        // Halved for each ordinary symbol only, so the sheet's order decides the ranks: Wild, A,
        // Scatter, B become WildAll, King, ScatterA, King >> 1.
        var plain = (int)SlotModule_SymbolRank.King;
        return [.. sheet.Symbols.Select(symbol =>
        {
            if (symbol.Kind == SymbolKind.Wild) return SlotModule_SymbolRank.WildAll;
            if (symbol.Kind == SymbolKind.Scatter) return SlotModule_SymbolRank.ScatterA;
            var own = (SlotModule_SymbolRank)plain;
            plain >>= 1;
            return own;
        })];
    }

    SCRIPT_DATA_ST ReadScript(Dictionary<string, object?> script)
    {
        // ByReel leaves a list of another length alone, so the check below still sees the wrong
        // count.
        var symbols = ByReel(Ranks(script, "symbol"));
        if (symbols.Length != Reels * Rows) throw new FormatException($"a window has {symbols.Length} symbols");
        var prize = JsonValueCheck.GetMap(script, "prize") ?? [];
        var whole = JsonValueCheck.GetMap(prize, "all_plate");
        return new SCRIPT_DATA_ST
        {
            scheme = [.. ByReel(Numbers(script, "scheme")).Select(static word => (Scheme)word)],
            symbol = symbols,
            scatter_count = Numbers(script, "scatter_count"),
            prize = new PRIZE_DATA_ST
            {
                allPlate = whole is null ? default : new() { KindID = JsonValueCheck.GetInt(whole, "type"), Prize = Amount(whole) },
                linePrize = [.. Maps(prize, "line").Select(ReadLine)],
                featureGame = [.. Maps(prize, "feature").Select(ReadFeature)],
            },
        };
    }

    SlotModule_LinePayResult ReadLine(Dictionary<string, object?> line) => new()
    {
        LineIndex = JsonValueCheck.GetInt(line, "number"),
        Rank = RankOf(JsonValueCheck.GetInt(line, "symbol")),
        Position = Cells(line),
        LineSymbolRanks = Ranks(line, "rank"),
        Prize = Amount(line),
    };

    SlotModule_FeatureGameResult ReadFeature(Dictionary<string, object?> feature) => new()
    {
        FeatureID = JsonValueCheck.GetInt(feature, "id"),
        PlayTimes = Math.Max(0, JsonValueCheck.GetInt(feature, "times")),
        Position = Cells(feature),
        LineSymbolRanks = Ranks(feature, "rank"),
        Prize = Amount(feature),
    };

    /// <summary>
    /// Places outside the window are dropped. With 5 reels and 3 rows, cell 11 is row 2 of column 1
    /// and becomes 2 + 1 * 3 = 5.
    /// </summary>
    int[] Cells(Dictionary<string, object?> from) =>
        [.. Numbers(from, "pos").Where(cell => cell >= 0 && cell < Reels * Rows).Select(cell => cell / Reels + cell % Reels * Rows)];

    SlotModule_SymbolRank[] Ranks(Dictionary<string, object?> from, string key) => [.. Numbers(from, key).Select(RankOf)];

    /// <summary>From the server's rows to reels. A list that is not one value for each cell stays as it is.</summary>
    T[] ByReel<T>(T[] cells) => cells.Length != Reels * Rows ? cells : [.. Enumerable.Range(0, cells.Length).Select(place => cells[place / Rows + place % Rows * Reels])];

    /// <summary>
    /// A negative win counts as 0.
    /// </summary>
    static double Amount(Dictionary<string, object?> from) => Math.Max(0, JsonValueCheck.Getdouble(from, "win"));

    static int[] Numbers(Dictionary<string, object?> from, string key) => [.. (JsonValueCheck.GetArray<int>(from, key) ?? []).Where(static number => number != Filler)];

    static Dictionary<string, object?>[] Maps(Dictionary<string, object?> from, string key) => JsonValueCheck.GetArray<Dictionary<string, object?>>(from, key) ?? [];
}
