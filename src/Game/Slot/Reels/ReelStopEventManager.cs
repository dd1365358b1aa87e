namespace SlotModule;

/// <summary>Cheers for a scatter when its reel stops, as long as the free games are within reach.</summary>
public sealed class ReelStopEventManager : Component
{
    public int listenScatterCount = 3;

    /// <summary>With how many there were before it.</summary>
    public readonly IntEvent _OnHint = new();

    /// <summary>With the cell, counted reel by reel.</summary>
    public readonly IntEvent _OnHintSpecialEffect = new();

    SlotModule_SlotsResponse? _response;
    int _reelsWithScatter, _scatterCount;

    public void Init(SlotModule_SlotsResponse response) => (_response, _reelsWithScatter, _scatterCount) = (response, 0, 0);

    public void ReelStop(int reelOrderIndex)
    {
        if (_response is null) return;
        var machine = SlotsMachine.Instance;
        var (rows, left) = (machine.WindowRowCount, machine.SlotModule_Reels.Length - reelOrderIndex);
        var isReachable = left >= listenScatterCount - _reelsWithScatter;
        var had = _scatterCount;
        for (var cell = reelOrderIndex * rows; cell < (reelOrderIndex + 1) * rows; cell++)
        {
            if ((_response.WindowSymbolRanks[cell] & SlotModule_SymbolRank.ScatterA) == 0) continue;
            if (isReachable)
            {
                _OnHint.Raise(_scatterCount);
                _OnHintSpecialEffect.Raise(cell);
            }

            _scatterCount++;
        }

        if (_scatterCount > had) _reelsWithScatter++;
    }
}
