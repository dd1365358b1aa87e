namespace SlotModule;

/// <summary>Hands the result of the current script to the reels, so that they stop on it.</summary>
public class WindowSymbolResult : SpinStep
{
    /// <summary>Writes the script's window into the response and into the reels' results, and nothing else.</summary>
    public static void ResetReelFinalSymbolData(SlotModule_SlotsResponse response)
    {
        var symbols = ReelTool.TransFormToSymbolRank(response.GetCurSCRIPT_DATA_ST().symbol);
        var values = Machine.SymbolAttachParameter?.Read(response, symbols);
        response.WindowSymbolAndAttachementRanks =
        [
            .. symbols.Select((rank, cell) => new SlotModule_SymbolAndAttachementRank(rank, AttachData: values?[cell])),
        ];
        SetFinalSymbols(response);
    }

    /// <summary>Lays the small symbols of the result on the window's.</summary>
    public static SlotModule_SlotsResponse SetJackpotReelInformation(SlotModule_SlotsResponse response)
    {
        var (window, attachments) = (response.WindowSymbolAndAttachementRanks, response.JackpotPos);
        for (var cell = 0; cell < window.Length && cell < attachments.Length; cell++)
            if (attachments[cell] != 0)
                window[cell].AttachementRank = RandEngineProxy.Instance.AttachSymbolRankParameter.GetValueOrDefault(attachments[cell]);
        return response;
    }

    /// <summary>Shows the response's window on the reels as they lie, and lets its large symbols leave their cells.</summary>
    public static void ChangeWindowsSymbol(SlotModule_SlotsResponse response)
    {
        OnlyChangeWindowsSymbol(response);
        InitializeOutFrames();
    }

    /// <summary>Lets the large symbols that lie in the window leave their cells.</summary>
    public static void InitializeOutFrames()
    {
        foreach (var info in Machine._SlotsMachineOutFrameInfo)
            if (info._SlotsMachineOutFrame.Owner.ActiveInTree)
                info._SlotsMachineOutFrame.SlotModule_InitializeOutFrameFromSymbol(Machine.SlotModule_GetWindowSymbols());
    }

    /// <summary>Lays the result's symbols into the window. Those that are held in their cells stay there; attachments stay, too, but for machines that show little else.</summary>
    public static void OnlyChangeWindowsSymbol(SlotModule_SlotsResponse response)
    {
        var symbols = Machine.SlotModule_GetWindowSymbols();
        for (var cell = 0; cell < symbols.Length && cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
        {
            var (rank, attachment, value) = response.WindowSymbolAndAttachementRanks[cell];
            var (symbol, isHidden) = (symbols[cell], Machine.IsHidden(rank));
            if (isHidden)
                rank = SlotModule_SymbolRank.None;
            if (symbol.Rank != rank)
                symbol.Rank = rank;
            symbol.ShowValue(value);
            if (Machine.IsSameGame && !isHidden)
                symbol.Attachement?.Rank = attachment;
        }
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (Machine.OnFinalTopSymbol.Length > 0)
            response.OnFinalTopSymbol = Machine.OnFinalTopSymbol;
        response.WindowTopSymbolAndAttachementRanks = ReelTool.TransFormToSymbolRankAttachmentRank(response.OnFinalTopSymbol);
        response.WindowBotSymbolAndAttachementRanks = ReelTool.TransFormToSymbolRankAttachmentRank(Machine.OnFinalBotSymbol);
        ResetReelFinalSymbolData(response);
        SetFinalSymbols(SetJackpotReelInformation(response));
        var (window, rows) = (response.WindowSymbolAndAttachementRanks, Machine.SlotModule_WindowRowCount);
        // What isn't told of the cells above the window is as in its first ones.
        SlotModule_SymbolAndAttachementRank[] top =
        [
            .. response.WindowTopSymbolAndAttachementRanks,
            .. window.Take(Machine.SlotModule_ReelCount),
        ];
        foreach (var reel in Machine.SlotModule_Reels)
        {
            // Above and below a reel that fills only a part of its column lie the column's other cells.
            var (column, first) = (Machine.ColumnOf(reel), reel.Place * reel.ReelSymbolCount);
            var (next, row) = (first + reel.ReelSymbolCount, first % rows);
            reel.TopSymbol = (row > 0 ? window.ElementAtOrDefault(first - 1) : top.ElementAtOrDefault(column)) with
            {
                AttachementRank = default,
            };
            reel.RemainderBottonSymbol =
                row + reel.ReelSymbolCount < rows
                    ? window.ElementAtOrDefault(next) with
                    {
                        AttachementRank = default,
                    }
                    : response.WindowBotSymbolAndAttachementRanks.ElementAtOrDefault(column);
            if (reel.Place < response.ReelRanks.Length)
                reel.PrepareSpinRanks(response.ReelRanks[reel.Place].SymbolAndAttachementRanks);
        }

        foreach (var info in Machine._SlotsMachineOutFrameInfo)
        {
            var frame = info._SlotsMachineOutFrame;
            frame.SlotModule_InitializeOutFrameTopSymbol([.. Machine.SlotModule_Reels.Select(static reel => reel.TopSymbol)]);
            frame.SlotModule_InitializeOutFrameBotSymbol([.. Machine.SlotModule_Reels.Select(static reel => reel.RemainderBottonSymbol)]);
        }

        return null;
    }

    static void SetFinalSymbols(SlotModule_SlotsResponse response)
    {
        foreach (
            var (reel, column) in Machine.SlotModule_Reels.Zip(Machine._SlotModule_WindowToReels(response.WindowSymbolAndAttachementRanks))
        )
            reel.FinalSymbols = column;
    }
}

/// <summary>Shows what a script changes of the window without turning a reel. Titles that have a show for it play that before.</summary>
public class WindowChangePlayer : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        WindowSymbolResult.ChangeWindowsSymbol(response);
        return null;
    }
}
