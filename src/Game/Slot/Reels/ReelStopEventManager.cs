namespace SlotModule;

/// <summary>With how many there were before it, and the symbol.</summary>
public sealed class ScatterHintEvent : SceneEvent<int, SlotModule_SymbolRank>;

/// <summary>A symbol that is cheered for, and on how many reels it must lie to bring something.</summary>
public sealed record ScatterData(SlotModule_SymbolRank symbolRank, int listenScatterCount)
{
    public SlotModule_SymbolRank[] _expandRank { get; init; } = [];

    public bool Counts(SlotModule_SymbolRank rank) => rank == symbolRank || _expandRank.Contains(rank);
}

/// <summary>Cheers for a promising symbol when its reel stops, as long as what it promises is within reach.</summary>
public sealed class ReelStopEventManager : Component
{
    public ScatterData[] _scatterData = [new(SlotModule_SymbolRank.ScatterA, 3)];

    /// <summary>Cheers for every such symbol, whether it still helps or not.</summary>
    public bool IsHintEffect { get; set; }

    public readonly ScatterHintEvent _OnHint = new();

    /// <summary>With the cell, counted reel by reel.</summary>
    public readonly IntEvent _OnHintSpecialEffect = new();

    SlotModule_SlotsResponse? _response;

    public required SpinPlayer SpinPlayer { get; init; }

    public void Init(SlotModule_SlotsResponse response) => _response = response;

    public void ReelStop(int reelOrderIndex)
    {
        if (_response is null || (SpinPlayer.Skip && !IsHintEffect && !CheckHintResults(_response))) return;
        var machine = SlotsMachine.Instance;
        var (rows, left) = (machine.SlotModule_WindowRowCount, machine.SlotModule_Reels.Length - reelOrderIndex);
        foreach (var kind in _scatterData)
        {
            int reelsBefore = 0, symbolsBefore = 0;
            for (var reel = 0; reel < reelOrderIndex; reel++)
            {
                var count = _response.RanksOf(reel, rows).Count(cell => kind.Counts(cell.Rank));
                symbolsBefore += count;
                if (count > 0) reelsBefore++;
            }

            if (!IsHintEffect && left < kind.listenScatterCount - reelsBefore) continue;
            for (var cell = reelOrderIndex * rows; cell < (reelOrderIndex + 1) * rows; cell++)
            {
                var rank = _response.WindowSymbolAndAttachementRanks[cell].Rank;
                if (!kind.Counts(rank)) continue;
                _OnHint.Raise(symbolsBefore++, rank);
                _OnHintSpecialEffect.Raise(cell);
            }
        }
    }

    /// <summary>The spin brings a feature game: that is cheered for even in a hurry.</summary>
    static bool CheckHintResults(SlotModule_SlotsResponse response) => Array.Exists(response.FeatureGameResult, static result => result.FeatureID is > 0 and < 255);
}
