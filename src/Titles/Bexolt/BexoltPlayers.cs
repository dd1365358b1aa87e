using Zelk.Sheets;

namespace SlotModule;

/// <summary>He punches single cells wild.</summary>
public sealed class BexoltGiveWildPlayer : SpinStep
{
    public float DelayTime = 0.2f,
        DelayPlay = 0.35f;

    /// <summary>How he may strike; each time he chooses anew.</summary>
    public required string[] EffectName { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>With each cell that he hits.</summary>
    public readonly IntEvent OnCell = new();

    readonly CellEffects _effects = new();

    public void StopAllEffect() => _effects.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Cells(Scheme.Wild_Rand) is { Length: > 0 } cells ? Hit(cells) : null;

    IEnumerator<Wait> Hit(int[] cells)
    {
        yield return Wait.Seconds(DelayPlay);
        foreach (var cell in cells)
        {
            if (_effects.Take(World.Chance.Pick(EffectName), Machine.SlotModule_Reels[cell].Owner, null) is { } blow)
                _effects.Play(blow, cell);
            OnCell.Raise(cell);
            yield return Wait.Seconds(Machine.Skip ? 0.05f : DelayTime);
            // It stands as he has left it, while the others still turn.
            if (Machine.SlotModule_Reels[cell] is { IsKeep: true } reel)
                reel.StopSpin();
        }

        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        StopAllEffect();
    }
}

/// <summary>He gathers his strength, leaps from one column to the next, from right to left, and each stops wild below him.</summary>
public sealed class BexoltGiveWildReelPlayer : GiveWildReelPlayer_V2
{
    /// <summary>Something that is seen before he leaps: to its end, or so long.</summary>
    public sealed record WildEffectBefore(string EffectName, SceneObject _EffectRoot, bool _WaitEffectEnd = true, float _waitSeconds = 0);

    public WildEffectBefore[] WildEffectBeforePlay { get; init; } = [];

    /// <summary>One of them begins.</summary>
    public readonly SceneEvent _OnEffect = new();

    protected override int[] InOrder(int[] columns) => [.. columns.Reverse()];

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } leaps ? Prepare(leaps) : null;

    IEnumerator<Wait> Prepare(IEnumerator<Wait> leaps)
    {
        foreach (var before in WildEffectBeforePlay)
        {
            if (Effects.Take(before.EffectName, before._EffectRoot, null) is not { } effect)
                continue;
            Effects.Play(effect);
            _OnEffect.Raise();
            yield return before._WaitEffectEnd ? Effects.Ended : Pause(before._waitSeconds);
        }

        yield return Wait.For(leaps);
    }
}

/// <summary>Stops the boards on which he has had a hand, all at once.</summary>
public sealed class BexoltStopReel : Component
{
    public required Scheme Scheme { get; init; }

    static SlotsMachine Machine => SlotsMachine.Instance;

    public void StopReel()
    {
        foreach (var cell in GameProxy.Instance.ShownResponse!.Cells(Scheme))
            if (Machine.SlotModule_Reels[cell] is { IsKeep: true } reel)
                reel.StopSpin();
    }

    /// <summary>A board stops. Of those that he stops, only his blow is heard.</summary>
    public void PlayReelAudio(int cell) =>
        Machine
            .SlotModule_Reels[cell]
            .Get<ReelStopAudioPlayer>()
            ?.Enabled = !GameProxy.Instance.ShownResponse!.Cells(Scheme).Contains(cell);
}

/// <summary>One symbol on a board as large as the window. All pictures pass by in an order that chance makes.</summary>
public sealed class BigReel : BigBlock
{
    List<int> _ranks = [];
    int _last;

    /// <summary>So many of the numbers below a total, each once.</summary>
    public static int[] GetRandomNotRepeat(int total, int count)
    {
        int[] all = [.. Enumerable.Range(0, total)];
        World.Current.Chance.Shuffle<int>(all);
        return all[..count];
    }

    public void Begin()
    {
        _ranks = [.. GetRandomNotRepeat(Faces, Faces)];
        Cover(0);
    }

    /// <summary>What it lands on does not pass right before, and doesn't follow.</summary>
    public IEnumerator<Wait> StopReel(SlotModule_SymbolRank rank, Tease tease)
    {
        yield return Wait.Until(() => Ranks[_last] != rank);
        yield return Wait.For(Land(rank, tease, Ranks[_ranks.Find(next => Ranks[next] != rank)]));
    }

    /// <summary>What has passed comes back, but not soon.</summary>
    protected override void TurnSymbol()
    {
        _last = _ranks[0];
        _ranks.RemoveAt(0);
        _ranks.Insert(World.Chance.Range(Faces / 2, Faces), _last);
        Enter(_last);
    }
}

/// <summary>He lines up one symbol: on many cells, or on all of them at once.</summary>
public sealed class GiveRowSamePlayer : SpinStep
{
    public float DelayPlay = 0.6f,
        BigReelTime = 6,
        BigReelEndTime = 2;

    public required string EffectName { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>Covers the whole window.</summary>
    public required BigReel BigReel { get; init; }

    /// <summary>For the boards that he lines up.</summary>
    public required BexoltStopReel Stops { get; init; }

    public readonly SceneEvent _OnBigReelStart = new(),
        _OnBigReelEnd = new();

    /// <summary>Nothing may reach out of its board while the large one covers them.</summary>
    public readonly BoolEvent _OnRect2D = new();

    readonly CellEffects _effects = new();

    protected override void Created()
    {
        var big = BigReel;
        foreach (var reel in Machine.SlotModule_Reels)
            reel._OnSpinStart.To(big, static (b, _) => b.Leave());
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Symbol_Row) ? LineUp(response)
        : response.Has(Scheme.All_Same) ? Cover(response)
        : null;

    IEnumerator<Wait> LineUp(SlotModule_SlotsResponse response)
    {
        yield return Pause(DelayPlay);
        foreach (var cell in response.Cells(Scheme.Symbol_Row))
        {
            if (_effects.Take(EffectName, Machine.SlotModule_Reels[cell].Owner, null) is { } blow)
                _effects.Play(blow, cell);
            yield return Wait.Seconds(Machine.Skip ? 0 : 0.07);
        }

        Stops.StopReel();
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
    }

    IEnumerator<Wait> Cover(SlotModule_SlotsResponse response)
    {
        yield return Pause(DelayPlay);
        _OnRect2D.Raise(true);
        _OnBigReelStart.Raise();
        BigReel.Begin();
        // It races, and nearly stands still before it stops.
        for (var time = 0.0; time < BigReelTime && !IsSkipped; time += Clock.Delta)
        {
            BigReel.Pace = 3 + 8 * Eases.Hump((float)(time / BigReelTime));
            yield return Wait.Frame;
        }

        foreach (var reel in Machine.SlotModule_Reels)
            if (reel.IsKeep)
                reel.StopSpin();
        var end = Pause(BigReelEndTime, atLeast: Moment);
        yield return Wait.For(BigReel.StopReel(response.Becomes(0), Machine.Skip ? Tease.None : Tease.TooFar));
        _OnBigReelEnd.Raise();
        yield return end;
        _OnRect2D.Raise(false);
    }
}

/// <summary>He breathes over what has fallen, and it becomes gongs.</summary>
public sealed class GiveScatterPlayer : SymbolModifier
{
    public GiveScatterPlayer() => (SchemeType, delayTime, ReelPause, _WaitsForEffect) = (Scheme.Symbol_Change, 0.3f, 0, true);
}

/// <summary>The boards stop one by one, also those of a column that is waited for. After three leaps all others stop at once.</summary>
public sealed class BexoltReelListen : ReelListenPlayer
{
    const int ManyColumns = 3;

    /// <summary>Between two boards of a column that was waited for.</summary>
    const double BoardPause = 0.16;

    /// <summary>All boards stop together.</summary>
    public readonly SceneEvent _PlayListenAudio = new();

    public BexoltReelListen() => StopReelOnes = BexoltSheet.Sheet.Rows;

    public override void Play(SlotModule_SlotsResponse response)
    {
        if (response.Columns(Scheme.Wild_Row).Length < ManyColumns)
        {
            base.Play(response);
            return;
        }

        foreach (var reel in SlotsMachine.Instance.ReelsInOrder)
            Stop(reel);
        _PlayListenAudio.Raise();
    }

    protected override void Stop(SlotModule_Reel reel)
    {
        if (reel.IsListen)
            Run(StopInTurn(reel));
        else
            base.Stop(reel);
    }

    IEnumerator<Wait> StopInTurn(SlotModule_Reel reel)
    {
        yield return Wait.Seconds(reel.OrderIndex % StopReelOnes * BoardPause);
        base.Stop(reel);
    }
}

/// <summary>What the lines pay belongs to the win of the whole window.</summary>
public sealed class KindOfkindScore : ZELKCheckAllWordOrMix;

/// <summary>Leads one symbol on the large board along another way than a window of single ones.</summary>
public sealed class BexoltJackPotControl : SpinStep
{
    public bool CheckPlayAllSame { get; private set; }

    /// <summary>The large board has won, and its win has been seen.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnAllSameStart = new(),
        _OnAllSameStop = new();

    public readonly SlotModule_SlotsResponseEvent _OnKindOfKindStart = new(),
        _OnKindOfKindStop = new();

    /// <summary>The window's win is about to be shown.</summary>
    public void KindOfKindPlay(SlotModule_SlotsResponse response) =>
        (CheckPlayAllSame ? _OnKindOfKindStart : _OnKindOfKindStop).Raise(response);

    /// <summary>It has been shown.</summary>
    public void OnStop(SlotModule_SlotsResponse response)
    {
        if (CheckPlayAllSame)
            _OnAllSameStop.Raise(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        CheckPlayAllSame = response.KindOfKindResult.IsWon && response.Has(Scheme.All_Same);
        if (CheckPlayAllSame)
            _OnAllSameStart.Raise(response);
        return null;
    }
}

/// <summary>Calls by its name what fills the window, and lets it be seen until whoever celebrates it has done so.</summary>
public sealed class BexoltKindOfKindPayResultPlayer : KindOfKindPayResultPlayer
{
    /// <summary>By kind, the keys of the names.</summary>
    public IReadOnlyDictionary<int, string> KindOfKindTable { get; init; } = new Dictionary<int, string>();

    public required AudioClip KindOfKindClip { get; init; }

    /// <summary>Somebody celebrates the prize, and says with <see cref="StopEffect"/> that he has done so.</summary>
    public bool HasKindOfKindEffect { get; init; }

    public readonly StringEvent _KindStringEvent = new();

    public readonly AudioClipEvent _AudioEvent = new();

    /// <summary>Single symbols are about to move, or the large one has.</summary>
    public readonly SceneEvent _OnHideWild = new(),
        _OnShowWild = new();

    /// <summary>With what the window pays.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    /// <summary>The symbols have moved; now it is celebrated.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnKindOfKindEffect = new();

    readonly Hold _effect = new();

    public void StopEffect() => _effect.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } moves ? Celebrate(response, moves) : null;

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response, IEnumerator<Wait> moves)
    {
        var isOne = response.Has(Scheme.All_Same);
        if (!isOne)
            _OnHideWild.Raise();
        yield return Wait.For(moves);
        if (isOne)
            _OnShowWild.Raise();
        _OnWinPrize.Raise(response.KindOfKindResult.Prize);
        if (KindOfKindTable.TryGetValue(response.KindOfKindResult.KindID, out var name))
            _KindStringEvent.Raise(name);
        _AudioEvent.Raise(KindOfKindClip);
        yield return _effect.Reach(_OnKindOfKindEffect, response, HasKindOfKindEffect && !Machine.Skip);
    }
}
