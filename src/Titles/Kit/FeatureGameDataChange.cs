namespace SlotModule;

/// <summary>Sees to it that a window shows the scatters of its script, and that a later one brings the first one's games.</summary>
public abstract class FeatureGameDataChange : Component
{
    public readonly SlotModule_SlotsResponseEvent ChangeSymbolEffect = new(),
        _ChangeFeatureResponseTimes = new();

    /// <summary>Changes the window of the spin that is shown.</summary>
    public void ChangeWindowSymbol()
    {
        if (GameProxy.Instance.ShownResponse is { } response)
            ChangeWindowSymbol(response);
    }

    public void ChangeWindowSymbol(SlotModule_SlotsResponse response)
    {
        var symbols = response.GetCurSCRIPT_DATA_ST().symbol;
        if (symbols.Length == 0)
            return;
        foreach (var (cell, number) in symbols.Index())
            if (ReelTool.TransFormToSymbolRank(number) is var rank and (SlotModule_SymbolRank.ScatterA or SlotModule_SymbolRank.ScatterB))
                response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
        ChangeSymbolEffect.Raise(response);
    }

    public void ChangeFeatureResponseTimes(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex > 0)
        {
            if (response.FeatureGameResult.Length == 0)
                response.FeatureGameResult = [new() { Position = [], LineSymbolRanks = [] }];
            (response.FeatureGameResult[0].PlayTimes, response.FeatureGameResult[0].FeatureID) = (
                response.SCRIPT_DATA_ST[0].prize.featureGame.FirstOrDefault().times,
                SlotModule_FeatureGameResult.FreeGame
            );
        }

        _ChangeFeatureResponseTimes.Raise(response);
    }
}
