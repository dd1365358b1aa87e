namespace SlotModule;

/// <summary>
/// The free games that a spin brings are told with its first window, in which cells are still to change. They are celebrated
/// with the last one.
/// </summary>
public class TuvessaAndZarupelChangeResponse : Component
{
    public readonly SlotModule_SlotsResponseEvent _OnStop = new();

    /// <summary>
    /// Adds it to a machine: <see cref="TablePlay"/> before what is paid is laid out, and <see cref="WinPlay"/> after
    /// it. The steps that change cells are there already.
    /// </summary>
    public void Join(SlotParts parts)
    {
        var (before, after) = (new ResponseStep(TablePlay), new ResponseStep(WinPlay));
        parts.Chain.Before<PayTableProducer>(Owner.Add(before));
        parts.Chain.After<PayTableProducer>(Owner.Add(after));
        parts.Chain.Before<WindowChangePlayer>(Owner.Add(new ResponseStep(Keep)));
    }

    /// <summary>What the first window pays is shown when its cells have changed, and they stay so.</summary>
    static void Keep(SlotModule_SlotsResponse response)
    {
        if (!response.HasMoreScripts)
            return;
        for (var cell = 0; cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
            response.WindowSymbolAndAttachementRanks[cell].Rank = response.Becomes(cell);
    }

    public void TablePlay(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 0 && Brings(response))
            ChangeResponse(response);
        else
            _OnStop.Raise(response);
    }

    public void WinPlay(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex == 1 && Brings(response))
            SetPosAndRank(response);
        else
            _OnStop.Raise(response);
    }

    /// <summary>The games go over to the second window; what their symbols pay stays with the first.</summary>
    public void ChangeResponse(SlotModule_SlotsResponse response)
    {
        var (first, second) = (response.SCRIPT_DATA_ST[0], response.SCRIPT_DATA_ST[1]);
        ref var feature = ref first.prize.featureGame[0];
        second.prize.featureGame =
        [
            new()
            {
                times = feature.times,
                featureIdx = feature.featureIdx,
                pos = new int[3],
                rank = new int[3],
                sp = [],
            },
        ];
        // A window that pays nothing by itself would not be looked at.
        second.scheme = [.. second.scheme.Select(static word => word | Scheme.Score)];
        feature.times = 0;
        _OnStop.Raise(response);
    }

    /// <summary>The second window shows which symbols have brought the games.</summary>
    public void SetPosAndRank(SlotModule_SlotsResponse response)
    {
        var feature = response.SCRIPT_DATA_ST[0].prize.featureGame[0];
        ref var moved = ref response.SCRIPT_DATA_ST[1].prize.featureGame[0];
        (moved.pos, moved.rank) = (feature.pos, feature.rank);
        if (response.FeatureGameResult.Length > 0)
            (response.FeatureGameResult[0].Position, response.FeatureGameResult[0].LineSymbolRanks) = (
                ReelTool.Transportation(feature.pos),
                ReelTool.TransFormToSymbolRank(feature.rank)
            );
        _OnStop.Raise(response);
    }

    static bool Brings(SlotModule_SlotsResponse response) =>
        response.SCRIPT_DATA_ST.Length > 1 && response.SCRIPT_DATA_ST[0].prize.featureGame.Length > 0;
}
