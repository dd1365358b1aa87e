namespace SlotModule;

/// <summary>Hands the result of the current script to the reels, so that they stop on it.</summary>
public sealed class WindowSymbolResult : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var (rows, data) = (Machine.SlotModule_WindowRowCount, response.Reel);
        var values = Machine.SymbolAttachParameter?.Read(response);
        response.WindowSymbolAndAttachementRanks =
            [.. response.GetCurSCRIPT_DATA_ST().symbol.Select((rank, cell) => new SlotModule_SymbolAndAttachementRank(rank, data.attach.ElementAtOrDefault(cell), values?[cell]))];
        response.WindowTopSymbolAndAttachementRanks = [.. data.final_top_symbol.Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))];
        response.WindowBotSymbolAndAttachementRanks = [.. data.final_bot_symbol.Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))];
        foreach (var reel in Machine.SlotModule_Reels)
        {
            reel.FinalSymbols[0] = At(data.final_top_symbol, reel);
            response.RanksOf(reel.OrderIndex, rows).CopyTo(reel.FinalSymbols, 1);
            reel.FinalSymbols[rows + 1] = At(data.final_bot_symbol, reel);
            if (reel.OrderIndex < response.ReelRanks.Length) reel.PrepareSpinRanks(response.ReelRanks[reel.OrderIndex].SymbolAndAttachementRanks);
        }

        return null;
    }

    static SlotModule_SymbolAndAttachementRank At(SlotModule_SymbolRank[] ranks, SlotModule_Reel reel) =>
        new(reel.OrderIndex < ranks.Length ? ranks[reel.OrderIndex] : reel.Strip[0].Rank);
}
