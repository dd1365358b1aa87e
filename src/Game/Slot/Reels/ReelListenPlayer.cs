namespace SlotModule;

/// <summary>Reels that stop without a wait.</summary>
public sealed record ReelStopSet(params int[] StopReel);

/// <summary>Which symbols make the next reels worth waiting for.</summary>
/// <param name="AtLeastScatterCount">So many reels must show one before a reel is waited for.</param>
public record ListenSymbolRankStruct(SlotModule_SymbolRank ListenSymbolRank, int AtLeastScatterCount)
{
    /// <summary>Further symbols that count with it.</summary>
    public SlotModule_SymbolRank[] ExpandListenRank { get; init; } = [];

    /// <summary>The first and the last reel that may be waited for.</summary>
    public int StartReelIndex { get; init; }

    public int EndReelIndex { get; init; } = int.MaxValue;

    /// <summary>The symbol's place in the counts that the server tells.</summary>
    public int ScatterID { get; init; }

    /// <summary>Never more reels are waited for than the server counts symbols.</summary>
    public bool ListenContinuou { get; init; }

    /// <summary>While the symbols are there, nobody waits for the reels in <see cref="ReelStopSetting"/>, whatever else promises something.</summary>
    public bool IsStopReel { get; init; }

    public ReelStopSet ReelStopSetting { get; init; } = new();

    public virtual bool Counts(SlotModule_SymbolRank rank) => rank == ListenSymbolRank || ExpandListenRank.Contains(rank);

    /// <summary>How much a reel brings nearer what is waited for.</summary>
    public virtual int CountOf(IEnumerable<SlotModule_SymbolAndAttachementRank> reel) => reel.Any(cell => Counts(cell.Rank)) ? 1 : 0;
}

/// <summary>
/// Stops the reels one after the other. While a feature is still within reach, the remaining reels race and keep the player
/// waiting.
/// </summary>
public class ReelListenPlayer : Component
{
    public ListenSymbolRankStruct[] ListenSymbolRankList = [new(SlotModule_SymbolRank.ScatterA, 2)];

    /// <summary>So many reels are waited for together.</summary>
    public int StopReelOnes
    {
        get;
        set => field = Math.Max(1, value);
    } = 1;

    /// <summary>Only the reel that is waited for races, not all that will be.</summary>
    public bool ListenReelOneSelf;

    public float _ListenDuration = 1.5f;

    /// <summary>How much faster a racing reel turns.</summary>
    public float ReelMulti = 1.6f;

    /// <summary>So long a reel takes until it races.</summary>
    public float _speedUpTime;

    /// <summary>The stop of a reel that was waited for has a sound of its own.</summary>
    public bool HasListeneReelAudio = true;

    /// <summary>The stop of a reel that was waited for has its own sound only when the reel shows one of the symbols.</summary>
    public bool _SkipReelStopHasListemItem;

    /// <summary>A reel is waited for, and has stopped.</summary>
    public readonly IntEvent _ReelListenPlay = new(),
        _ReelListenStop = new();

    /// <summary>A reel is about to be stopped.</summary>
    public readonly IntEvent _StopReelSpin = new();

    /// <summary>With how many of the symbols the reel that is waited for will show, and each of them.</summary>
    public readonly ScatterHintEvent _ListenSymbolRankCount = new();

    readonly RoutineSlot _listen;
    bool _forceListen;

    public ReelListenPlayer() => _listen = new RoutineSlot(this);

    /// <summary>A player in a hurry need not wait.</summary>
    public bool CanSkipStopSpin { get; set; } = true;

    /// <summary>Which reels of the next spin are waited for, whatever it brings.</summary>
    public bool[] InputForceListen { get; set; } = [];

    protected SpinPlayer Spin => field ??= Get<SpinPlayer>()!;

    /// <summary>Reels that stop together are waited for as a whole, or not at all.</summary>
    protected virtual bool ListensByGroup => true;

    protected bool IsSkipped => Spin.Skip && CanSkipStopSpin;

    /// <summary>Between two reels that are waited for.</summary>
    protected virtual double Breath => 0;

    /// <summary>Off, what follows such a reel begins as soon as it lies still.</summary>
    protected virtual bool PausesAfterWait => true;

    /// <summary>Every reel of the next spin is waited for.</summary>
    public void ForceListen() => _forceListen = true;

    public virtual void Play(SlotModule_SlotsResponse response) =>
        _listen.Replace(Listen(Spin.ReelsToStop(response), CheckReelListen(response)));

    /// <summary>Stops these one after the other, and waits for none of them. Their order is seen by a player in a hurry, too.</summary>
    protected void Stop(SlotModule_Reel[] reels) => _listen.Replace(Listen(reels, new bool[reels.Length], keepsPace: true));

    /// <summary>Stops a reel that turns, out of its turn.</summary>
    public void StopOnReel(int index)
    {
        if (SlotsMachine.Instance.ReelsInOrder[index] is { IsKeep: true } reel)
            Stop(reel);
    }

    /// <summary>For each reel in the order of the stops, whether it is waited for.</summary>
    public virtual bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        var (counts, forced, reels) = (response.GetCurSCRIPT_DATA_ST().scatter_count, InputForceListen, Spin.ReelsToStop(response));
        var listens = new bool[reels.Length];
        if (_forceListen)
        {
            _forceListen = false;
            Array.Fill(listens, true);
            return listens;
        }

        if (forced.Length > 0)
        {
            InputForceListen = [];
            Array.Copy(forced, listens, Math.Min(forced.Length, listens.Length));
            return listens;
        }

        foreach (var kind in ListenSymbolRankList.GroupBy(static rule => rule.ScatterID).OrderBy(static kind => kind.Key))
        {
            var count = CountOf(counts, kind.Key);
            foreach (var rule in kind)
            {
                if (count < Math.Max(1, rule.AtLeastScatterCount))
                    continue;
                var last = rule.ListenContinuou ? Math.Min(rule.EndReelIndex, LastOf(rule, count)) : rule.EndReelIndex;
                var landed = 0;
                for (var reel = 0; reel < listens.Length; reel++)
                {
                    var index = reels[reel].OrderIndex;
                    if (index >= rule.StartReelIndex && index <= last && landed >= rule.AtLeastScatterCount)
                        listens[reel] = true;
                    // Symbols of one kind count together.
                    landed += kind.Max(own => own.CountOf(reels[reel].FinalSymbols.Skip(Spin._invalidCount)));
                }
            }

            for (int first = 0, together; first < listens.Length && ListensByGroup; first += together)
            {
                together = GroupFrom(reels, first);
                if (!listens[first])
                    listens.AsSpan(first, together).Clear();
            }
        }

        return listens;
    }

    /// <summary>How many symbols of a kind there will be, of all that the server has counted. Fewer than a rule asks for are not waited for.</summary>
    protected virtual int CountOf(int[] counts, int kind) => counts.ElementAtOrDefault(kind);

    /// <summary>How many of these reels are waited for together, from one of them on. Those that somebody else stops leave gaps between them.</summary>
    int GroupFrom(SlotModule_Reel[] reels, int first) =>
        reels.Skip(first).TakeWhile(reel => reel.OrderIndex / StopReelOnes == reels[first].OrderIndex / StopReelOnes).Count();

    /// <summary>The last reel that is waited for where the server counts so many symbols, and no more reels than that are to be.</summary>
    protected virtual int LastOf(ListenSymbolRankStruct rule, int count) => rule.StartReelIndex + count;

    /// <summary>Nobody waits for this reel in any case. The last of the rules decides whose symbols the result has.</summary>
    public bool _CheckReelStopBool(int index)
    {
        int[] counts =
            GameProxy.IsExist() && GameProxy.Instance.ShownResponse is { SCRIPT_DATA_ST.Length: > 0 } response
                ? response.GetCurSCRIPT_DATA_ST().scatter_count
                : [];
        return ListenSymbolRankList
                .Where(rule => counts.ElementAtOrDefault(rule.ScatterID) > 0)
                .OrderBy(static rule => rule.ScatterID)
                .LastOrDefault()
                is { IsStopReel: true, ReelStopSetting.StopReel: var spared }
            && spared.Contains(index);
    }

    IEnumerator<Wait> Listen(SlotModule_Reel[] reels, bool[] listens, bool keepsPace = false)
    {
        var isRacing = false;
        for (var place = 0; place < listens.Length; place++)
            listens[place] &= !_CheckReelStopBool(reels[place].OrderIndex);
        for (int first = 0, count; first < reels.Length; first += count)
        {
            count = listens[first] ? GroupFrom(reels, first) : 1;
            var group = new ArraySegment<SlotModule_Reel>(reels, first, count);
            if (!group.Any(static reel => reel.IsSpin))
            {
                PassOver(reels[first]);
                continue;
            }

            yield return Wait.Until(() => group.All(static reel => reel.IsKeep || !reel.IsSpin));
            var isAwaited = listens[first] && !IsSkipped;
            if (isAwaited)
            {
                if (isRacing && Breath > 0)
                    yield return Wait.Seconds(Breath);
                if (ListenReelOneSelf)
                    ReelListenUp(group);
                else
                    ReelListenUp(reels.Where((_, i) => i >= first && listens[i]));
                isRacing = true;
                yield return Await(reels[first]);
            }

            foreach (var reel in group)
                Stop(reel);
            if (!isAwaited && IsSkipped)
            {
                if (keepsPace && reels[first].StopType == ReelStopType.NormalStop)
                    yield return Wait.Seconds(Spin.GetStopSpinDuration(reels[first].OrderIndex));
                continue;
            }

            var pause = Spin.Pause(isAwaited && !PausesAfterWait ? 0 : Spin.GetStopSpinDuration(group[^1].OrderIndex));
            if (isAwaited || group.Any(static reel => reel.StopType == ReelStopType.CheckStopPos))
                yield return Wait.Until(() => group.All(static reel => !reel.IsSpin));
            yield return pause;
            foreach (var reel in group)
                _ReelListenStop.Raise(reel.OrderIndex);
        }
    }

    /// <summary>A reel lies still before its turn has come.</summary>
    protected virtual void PassOver(SlotModule_Reel reel) { }

    /// <summary>Says that a reel is waited for, and until when.</summary>
    protected virtual Wait Await(SlotModule_Reel reel)
    {
        _ReelListenPlay.Raise(reel.OrderIndex);
        var count = reel.FinalSymbols.Sum(cell => ListenSymbolRankList.Count(rule => rule.Counts(cell.Rank)));
        foreach (var rule in ListenSymbolRankList)
            _ListenSymbolRankCount.Raise(count, rule.ListenSymbolRank);
        var end = Clock.Real + _ListenDuration;
        return Wait.Until(() => Clock.Real >= end || IsSkipped);
    }

    /// <summary>Lets those of the reels that turn race.</summary>
    protected void ReelListenUp(IEnumerable<SlotModule_Reel> reels)
    {
        foreach (var reel in reels.Where(static reel => reel.IsSpin))
        {
            if (SpeedsUp(reel))
                Run(SpeedUp(reel));
            reel.IsListen =
                HasListeneReelAudio
                && (
                    !_SkipReelStopHasListemItem
                    || reel.FinalSymbols.Any(cell => Array.Exists(ListenSymbolRankList, rule => rule.ListenSymbolRank == cell.Rank))
                );
        }
    }

    /// <summary>A reel that races already keeps its pace.</summary>
    protected virtual bool SpeedsUp(SlotModule_Reel reel) => reel.Boost == Spin.InitialReelSpeed;

    IEnumerator<Wait> SpeedUp(SlotModule_Reel reel)
    {
        var first = reel.Boost;
        for (var time = 0f; time < _speedUpTime; time += (float)Clock.Delta)
        {
            reel.Boost = first * (1 + (ReelMulti - 1) * time / _speedUpTime);
            yield return Wait.Frame;
            if (!reel.IsKeep)
                yield break; // it stops at the pace that it was given for that
        }

        reel.Boost = first * ReelMulti;
    }

    protected virtual void Stop(SlotModule_Reel reel)
    {
        if (!reel.IsSpin || reel.StopType != ReelStopType.NormalStop)
            return;
        if (Spin.IsListenResetSpeed)
            reel.Boost = Spin.InitialReelSpeed;
        _StopReelSpin.Raise(reel.OrderIndex);
        StopSpin(reel);
    }

    protected virtual void StopSpin(SlotModule_Reel reel) => reel.StopSpin();
}
