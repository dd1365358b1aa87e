namespace SlotModule;

/// <summary>Which symbols make the next reels worth waiting for.</summary>
/// <param name="AtLeastScatterCount">So many reels must show one before a reel is waited for.</param>
public sealed record ListenSymbolRankStruct(SlotModule_SymbolRank ListenSymbolRank, int AtLeastScatterCount)
{
    /// <summary>Further symbols that count with it.</summary>
    public SlotModule_SymbolRank[] ExpandListenRank { get; init; } = [];

    /// <summary>The first and the last reel that may be waited for.</summary>
    public int StartReelIndex { get; init; }

    public int EndReelIndex { get; init; } = int.MaxValue;

    /// <summary>Its place in the counts that the server tells.</summary>
    public int ScatterID { get; init; }

    /// <summary>Never more reels are waited for than the server counts symbols.</summary>
    public bool ListenContinuou { get; init; }

    /// <summary>Reels that stop without a wait in any case.</summary>
    public int[] StopReel { get; init; } = [];

    public bool Counts(SlotModule_SymbolRank rank) => rank == ListenSymbolRank || ExpandListenRank.Contains(rank);
}

/// <summary>
/// Stops the reels one after the other. While a feature is still within reach, the remaining reels race and keep the player
/// waiting.
/// </summary>
public sealed class ReelListenPlayer : Component
{
    public ListenSymbolRankStruct[] _ListenSymbolRankList = [new(SlotModule_SymbolRank.ScatterA, 2)];

    /// <summary>So many reels stop together.</summary>
    public int StopReelOnes = 1;

    /// <summary>Only the reel that is waited for races, not all that will be.</summary>
    public bool ListenReelOneSelf;

    public float _ListenDuration = 1.5f;

    /// <summary>How much faster a racing reel turns.</summary>
    public float ReelMulti = 1.6f;

    /// <summary>A reel is waited for, and has stopped.</summary>
    public readonly IntEvent _ReelListenPlay = new(), _ReelListenStop = new();

    bool _isForced;

    /// <summary>Every reel of the next spin is waited for.</summary>
    public void ForceListen() => _isForced = true;

    public IEnumerator<Wait> StopReels(SlotModule_SlotsResponse response, SpinPlayer player)
    {
        var reels = SlotsMachine.Instance.SlotModule_Reels;
        var listens = CheckReelListen(response);
        var isRacing = false;
        for (var first = 0; first < reels.Length; first += StopReelOnes)
        {
            var group = new ArraySegment<SlotModule_Reel>(reels, first, Math.Min(StopReelOnes, reels.Length - first));
            if (!group.Any(static reel => reel.IsSpin)) continue;
            yield return Wait.Until(() => group.All(static reel => reel.IsKeep || !reel.IsSpin));
            var isAwaited = listens[first] && !player.Skip;
            if (isAwaited)
            {
                if (ListenReelOneSelf || !isRacing) Race(reels, listens, first, player);
                isRacing = true;
                _ReelListenPlay.Raise(first);
                yield return Pause(_ListenDuration, player);
            }

            foreach (var reel in group) reel.StopSpin();
            if (isAwaited)
            {
                yield return Wait.Until(() => group.All(static reel => !reel.IsSpin));
                _ReelListenStop.Raise(first);
            }
            else if (!player.Skip && first + StopReelOnes < reels.Length)
            {
                yield return Pause(player.GetStopSpinDuration(first), player);
            }
        }
    }

    /// <summary>For each reel, whether it is waited for.</summary>
    public bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        var (machine, counts) = (SlotsMachine.Instance, response.GetCurSCRIPT_DATA_ST().scatter_count);
        var listens = new bool[machine.SlotModule_Reels.Length];
        if (_isForced)
        {
            _isForced = false;
            Array.Fill(listens, true);
            return listens;
        }

        foreach (var rule in _ListenSymbolRankList)
        {
            var count = rule.ScatterID < counts.Length ? counts[rule.ScatterID] : 0;
            if (count < rule.AtLeastScatterCount) continue;
            var last = rule.ListenContinuou ? Math.Min(rule.EndReelIndex, rule.StartReelIndex + count) : rule.EndReelIndex;
            var landed = 0;
            for (var reel = 0; reel < listens.Length; reel++)
            {
                if (reel >= rule.StartReelIndex && reel <= last && landed >= rule.AtLeastScatterCount && !rule.StopReel.Contains(reel)) listens[reel] = true;
                if (response.RanksOf(reel, machine.SlotModule_WindowRowCount).Any(cell => rule.Counts(cell.Rank))) landed++;
            }
        }

        return listens;
    }

    void Race(SlotModule_Reel[] reels, bool[] listens, int first, SpinPlayer player)
    {
        for (var i = first; i < reels.Length; i++)
            if (ListenReelOneSelf ? i < first + StopReelOnes : listens[i]) reels[i].Boost = player.SpinSpeed * ReelMulti;
    }

    static Wait Pause(float seconds, SpinPlayer player)
    {
        var end = Clock.Now + seconds;
        return Wait.Until(() => Clock.Now >= end || player.Skip);
    }
}
