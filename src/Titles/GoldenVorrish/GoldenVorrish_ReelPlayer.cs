namespace SlotModule;

/// <summary>
/// Stops the reels, and looks only at the rows that are seen. Beans all over the second and third reel make the fourth
/// worth waiting for.
/// </summary>
public sealed class GoldenVorrish_ReelPlayer : ReelListenPlayer
{
    const int Beans = 6,
        Awaited = 3;

    /// <summary>Which symbols are cheered for.</summary>
    public SlotModule_SymbolRank _SymbolRank = SlotModule_SymbolRank.Zero;

    /// <summary>With the place among the rows that are seen, and the symbol.</summary>
    public readonly ScatterHintEvent _OnHint = new();

    public required GoldenVorrish_SceneController _SceneController { get; init; }

    /// <summary>The reel whose symbols are being cheered for.</summary>
    public SlotModule_Reel? Hinted { get; private set; }

    static SlotsMachine Machine => SlotsMachine.Instance;

    public bool CheckNineBeans(SlotModule_SlotsResponse response) =>
        Enumerable
            .Range(0, Machine.SlotModule_ReelCount)
            .Where(static reel => reel is not (0 or 3 or 4))
            .Sum(reel => View(response.WindowSymbolAndAttachementRanks, reel).Count(static cell => cell.Rank == SlotModule_SymbolRank.Five))
        == Beans;

    public override bool[] CheckReelListen(SlotModule_SlotsResponse response) => CheckReelListen(response, CheckNineBeans(response));

    public bool[] CheckReelListen(SlotModule_SlotsResponse response, bool isNineBeans)
    {
        var listens = new bool[Machine.SlotModule_ReelCount];
        if (isNineBeans)
        {
            listens[Awaited] = true;
            return listens;
        }

        var counts = response.GetCurSCRIPT_DATA_ST().scatter_count;
        foreach (var rule in ListenSymbolRankList)
        {
            if (rule.ScatterID >= counts.Length || counts[rule.ScatterID] == 0)
                continue;
            // Symbols of one kind count together. What else counts with them, the first of their rules says.
            var (seen, kind) = (0, Array.FindAll(ListenSymbolRankList, other => other.ScatterID == rule.ScatterID));
            for (var reel = rule.StartReelIndex; reel < listens.Length && reel <= rule.EndReelIndex; reel++)
            {
                if (seen >= rule.AtLeastScatterCount && counts[rule.ScatterID] >= rule.AtLeastScatterCount)
                    listens[reel] = true;
                if (
                    View(response.WindowSymbolAndAttachementRanks, reel)
                        .Any(cell => kind[0].Counts(cell.Rank) || Array.Exists(kind, own => own.ListenSymbolRank == cell.Rank))
                )
                    seen++;
            }
        }

        return listens;
    }

    public void ReelStop(int reelOrderIndex) => Run(_ReelStop(reelOrderIndex));

    public void PlayScatterHint(int reelOrderIndex)
    {
        var reel = Machine.ReelsInOrder[reelOrderIndex];
        (Hinted, reel.ReelStopHint) = (reel, true);
        var cells = View(Machine.SlotModule_GetWindowSymbols(), reel.Place);
        for (var place = 0; place < cells.Count; place++)
            if ((cells[place].Rank & _SymbolRank) != 0)
                _OnHint.Raise(place, cells[place].Rank);
    }

    /// <summary>All that still turn race along.</summary>
    protected override Wait Await(SlotModule_Reel reel)
    {
        var seen = base.Await(reel);
        foreach (var other in Machine.SlotModule_Reels)
            if (other.IsSpin && SpeedsUp(other))
                other.Boost *= ReelMulti;
        return seen;
    }

    ArraySegment<T> View<T>(T[] cells, int reel) => GoldenVorrish_SceneController.View(cells, reel, _SceneController.CurrentFloor);

    IEnumerator<Wait> _ReelStop(int reel)
    {
        if (reel > 0 && Machine.ReelsInOrder[reel - 1] is var before)
            yield return Wait.Until(() => before.ReelStopHint);
        PlayScatterHint(reel);
    }
}
