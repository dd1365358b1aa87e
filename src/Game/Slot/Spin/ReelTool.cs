namespace SlotModule;

/// <summary>The server names symbols by numbers and counts a window's cells row by row; the machine counts them reel by reel.</summary>
public static class ReelTool
{
    static Zelk.Sheets.SlotSheet Sheet => RandEngineProxy.Instance.Sheet;

    public static SlotModule_SymbolRank TransFormToSymbolRank(int number) =>
        RandEngineProxy.Instance.SymbolRankParameter.GetValueOrDefault(number);

    public static SlotModule_SymbolRank[] TransFormToSymbolRank(int[] numbers) => [.. numbers.Select(TransFormToSymbolRank)];

    /// <summary>Cells with nothing on their symbols.</summary>
    public static SlotModule_SymbolAndAttachementRank[] TransFormToSymbolRankAttachmentRank(int[] numbers) =>
        [.. numbers.Select(static number => new SlotModule_SymbolAndAttachementRank(TransFormToSymbolRank(number)))];

    /// <summary>The machine's cell for the server's.</summary>
    public static int Transportation(int cell) => Transportation(cell, Sheet.Reels, Sheet.Rows);

    public static int Transportation(int cell, int windowColumnCount, int windowRowCount) =>
        cell / windowColumnCount + cell % windowColumnCount * windowRowCount;

    public static int[] Transportation(int[] cells) => [.. cells.Select(Transportation)];

    /// <summary>The server's cell for the machine's.</summary>
    public static int AntiTransportation(int cell) => Transportation(cell, Sheet.Rows, Sheet.Reels);

    /// <summary>Puts a value for each cell from the server's order into the machine's.</summary>
    public static T[] TransportationVal<T>(T[] values) => TransportationVal(values, Sheet.Reels, Sheet.Rows);

    public static T[] TransportationVal<T>(T[] values, int windowColumnCount, int windowRowCount)
    {
        var ordered = new T[values.Length];
        for (var cell = 0; cell < values.Length; cell++)
            ordered[Transportation(cell, windowColumnCount, windowRowCount)] = values[cell];
        return ordered;
    }
}
