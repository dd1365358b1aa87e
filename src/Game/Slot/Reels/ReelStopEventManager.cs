namespace SlotModule;

/// <summary>With a count or a cell, and the symbol.</summary>
public sealed class ScatterHintEvent : SceneEvent<int, SlotModule_SymbolRank>;

public sealed class IntIntIntSymbolRankEvent : SceneEvent<int, int, int, SlotModule_SymbolRank>;

/// <summary>
/// Cheers for a promising symbol when its reel stops, as long as what it promises is within reach. The reels are looked at in
/// the order in which they are to stop, whichever does so first.
/// </summary>
public sealed class ReelStopEventManager : Component
{
    /// <summary>A symbol that is cheered for, and on how many reels it must lie to bring something.</summary>
    public sealed record ScatterData(SlotModule_SymbolRank symbolRank, int listenScatterCount)
    {
        public SlotModule_SymbolRank[] _expandRank { get; init; } = [];

        /// <summary>How many have landed in this spin.</summary>
        public int scatterCount { get; set; }

        public bool Counts(SlotModule_SymbolRank rank) => rank == symbolRank || _expandRank.Contains(rank);
    }

    public ScatterData[] _scatterData = [new(SlotModule_SymbolRank.ScatterA, 3)];

    /// <summary>So many reels are cheered for; all of them, where it is 0.</summary>
    public int _reelCount;

    /// <summary>The symbols are only told, by <see cref="_OnSpHint"/>.</summary>
    public bool _isIgnoreScatterCount;

    /// <summary>The machine's reels lie, and are counted row by row. Each cell of one that shows such a symbol is cheered for.</summary>
    public bool _isHorizontal;

    /// <summary>With how many there were before it.</summary>
    public readonly ScatterHintEvent _OnHint = new();

    /// <summary>With the reel, for each symbol.</summary>
    public readonly IntEvent _OnHintSpecialEffect = new();

    /// <summary>With the cell, how many there were before it, the reel and the symbol.</summary>
    public readonly IntIntIntSymbolRankEvent _OnIrregularHint = new();

    /// <summary>With the cell.</summary>
    public readonly ScatterHintEvent _OnSpHint = new();

    SlotModule_SlotsResponse? _response;

    /// <summary>Cheers for every such symbol, whether it still helps or not.</summary>
    public bool IsHintEffect { get; set; }

    static SlotsMachine Machine => SlotsMachine.Instance;

    SpinPlayer Spin => field ??= Get<SpinPlayer>()!;

    public void Init(SlotModule_SlotsResponse response)
    {
        _response = response;
        foreach (var kind in _scatterData)
            kind.scatterCount = 0;
    }

    public void ReelStop(int reelOrderIndex) => Run(StopInOrder(reelOrderIndex));

    /// <summary>Does not wait for the reels before it.</summary>
    public void ReelStopByIndex(int reelOrderIndex)
    {
        var reels = Machine.ReelsInOrder;
        reels[reelOrderIndex].ReelStopHint = true;
        if (reelOrderIndex >= CountOf(reels) || _response is not { } response || (Spin.Skip && !IsHintEffect && !CheckHintResults()))
            return;
        var isForced = IsHintEffect && Spin.Skip;
        foreach (var kind in _scatterData)
            if (
                isForced
                || (Shows(kind, response, reels[reelOrderIndex]) && (IsHintEffect || IsWithinReach(kind, response, reelOrderIndex)))
            )
                Hint(kind, response, reels[reelOrderIndex]);
    }

    /// <summary>The spin brings a feature game: that is cheered for even in a hurry.</summary>
    public bool CheckHintResults() =>
        _response is { } response && Array.Exists(response.FeatureGameResult, static result => result.FeatureID is > 0 and < 255);

    IEnumerator<Wait> StopInOrder(int reel)
    {
        var order = StopOrder();
        if (Array.FindIndex(order, stops => stops.OrderIndex == reel) is > 0 and var place)
            yield return Wait.Until(() => order[place - 1].ReelStopHint);
        ReelStopByIndex(reel);
    }

    /// <summary>A title may let its reels stop in another order than their own.</summary>
    SlotModule_Reel[] StopOrder() => _response is { } response && Spin.StopOrder is { } own ? own(response) : Machine.ReelsInOrder;

    int CountOf(SlotModule_Reel[] reels) => _reelCount == 0 ? reels.Length : _reelCount;

    /// <summary>Each kind counts for itself: what another one promises brings it no nearer.</summary>
    bool IsWithinReach(ScatterData kind, SlotModule_SlotsResponse response, int reel)
    {
        if (Spin.ListenReelStopCount == 0)
            return false; // none will stop
        var count = CountOf(Machine.ReelsInOrder);
        var before = StopOrder().TakeWhile(stops => stops.OrderIndex != reel).ToArray();
        var stops = (count - before.Length + Spin.ListenReelStopCount - 1) / Spin.ListenReelStopCount;
        return stops >= kind.listenScatterCount - before.Count(stopped => stopped.OrderIndex < count && Shows(kind, response, stopped));
    }

    bool Shows(ScatterData kind, SlotModule_SlotsResponse response, SlotModule_Reel reel)
    {
        var (first, count) = (reel.Place * reel.ReelSymbolCount, reel.ReelSymbolCount);
        return Enumerable
            .Range(first, count)
            .Skip(count > 1 ? Spin._invalidCount : 0)
            .Any(cell => kind.Counts(response.WindowSymbolAndAttachementRanks[CellOf(cell)].Rank));
    }

    /// <summary>Where a result has the cell of a reel.</summary>
    int CellOf(int cell) => _isHorizontal ? SymbolOrderHorizontalToVertical(cell) : cell;

    /// <summary>From a count row by row to one reel by reel, and back.</summary>
    public static int SymbolOrderHorizontalToVertical(int cell) =>
        ReelTool.Transportation(cell, Machine.SlotModule_WindowColumnCount, Machine.SlotModule_WindowRowCount);

    public static int SymbolOrderVerticalToHorizontal(int cell) =>
        ReelTool.Transportation(cell, Machine.SlotModule_WindowRowCount, Machine.SlotModule_WindowColumnCount);

    void Hint(ScatterData kind, SlotModule_SlotsResponse response, SlotModule_Reel reel)
    {
        var (symbols, counts) = (reel.GetWindowSymbols(), response.GetCurSCRIPT_DATA_ST().scatter_count);
        var most =
            IsHintEffect || _isHorizontal || symbols.Count == 1
                ? int.MaxValue
                : counts.ElementAtOrDefault(Array.IndexOf(_scatterData, kind));
        for (var row = 0; row < symbols.Count; row++)
        {
            var cell = reel.Place * symbols.Count + row;
            var rank = response.WindowSymbolAndAttachementRanks[CellOf(cell)].Rank;
            if (!_isHorizontal && !kind.Counts(rank))
                continue;
            if (_isIgnoreScatterCount && !_isHorizontal)
            {
                _OnSpHint.Raise(cell, rank);
                continue;
            }

            if (kind.scatterCount < most)
            {
                symbols[row].PlayHintEffect(hidesSymbol: Spin is { WaitScatterHintEnd: true, _isSymbolImageEnable: true });
                _OnHint.Raise(kind.scatterCount, rank);
                _OnHintSpecialEffect.Raise(reel.OrderIndex);
                _OnIrregularHint.Raise(cell, kind.scatterCount, reel.OrderIndex, rank);
            }

            kind.scatterCount++;
        }
    }
}
