namespace SlotModule;

/// <summary>Hands the result of the current script to the reels, so that they stop on it.</summary>
public sealed class WindowSymbolResult : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var (rows, data) = (Machine.WindowRowCount, response.Reel);
        response.WindowSymbolRanks = response.CurrentScript.symbol;
        response.WindowTopSymbolRanks = data.final_top_symbol;
        response.WindowBotSymbolRanks = data.final_bot_symbol;
        foreach (var reel in Machine.SlotModule_Reels)
        {
            var first = reel.OrderIndex * rows;
            reel.FinalSymbols[0] = At(data.final_top_symbol, reel);
            for (var row = 0; row < rows; row++) reel.FinalSymbols[row + 1] = response.WindowSymbolRanks[first + row];
            reel.FinalSymbols[rows + 1] = At(data.final_bot_symbol, reel);
        }

        return null;
    }

    static SlotModule_SymbolRank At(SlotModule_SymbolRank[] ranks, SlotModule_Reel reel) =>
        reel.OrderIndex < ranks.Length ? ranks[reel.OrderIndex] : reel.Strip[0];
}
