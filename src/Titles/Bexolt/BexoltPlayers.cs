using SlotModule;
using Zelk.Sheets;

/// <summary>The master punches single cells wild.</summary>
public sealed class BexoltGiveWildPlayer : SpinStep
{
    /// <summary>The mark that calls him.</summary>
    public required Scheme Scheme { get; init; }

    public required BexoltPost Post { get; init; }

    /// <summary>Between two cells, and before the first one.</summary>
    public required float DelayTime,
        DelayPlay;

    /// <summary>How he may strike; each time he chooses anew.</summary>
    public required string[] EffectName { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>With each cell that he hits.</summary>
    public readonly IntEvent OnCell = new();

    /// <summary>All cells are wild, and he rests.</summary>
    public readonly SceneEvent _OnPlayWildAudio = new();

    readonly CellEffects _effects = new();

    public void StopAllEffect()
    {
        _OnPlayWildAudio.Raise();
        _effects.EndAll();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme) ? Hit(response.Cells(Scheme.Wild_Rand)) : null;

    IEnumerator<Wait> Hit(int[] cells)
    {
        Post.Show(BexoltPost.Punch);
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

        yield return _effects.Seen();
        yield return Wait.Until(() => Post.IsOver || Machine.Skip);
        StopAllEffect();
    }
}

/// <summary>He gathers his strength, leaps from one column to the next, from right to left, and each stops wild below him.</summary>
public sealed class BexoltGiveWildReelPlayer : GiveWildReelPlayer
{
    /// <summary>Something that is seen before he leaps: to its end, or so long.</summary>
    public sealed record WildEffectBefore(string EffectName, SceneObject? _EffectRoot, bool _WaitEffectEnd = true, float _waitSeconds = 0);

    public WildEffectBefore[] WildEffectBeforePlay { get; init; } = [];

    /// <summary>A column begins to turn wild, or one of the master's leaps begins.</summary>
    public readonly SceneEvent _OnEffect = new(),
        _OnWildEffect = new();

    readonly CellEffects _before = new();

    [System.Diagnostics.CodeAnalysis.SetsRequiredMembers]
    public BexoltGiveWildReelPlayer()
    {
        CanSkipAnimation = true;
        _EffectNames![0]._OnStartEffectOutputIndex.Add(_ => _OnWildEffect.Raise());
    }

    /// <summary>His leap on a column.</summary>
    public string WildEffectName
    {
        get => _EffectName;
        set => _EffectName = value;
    }

    /// <summary>The middle of each column between the outer ones, which he never turns wild.</summary>
    public SceneObject[] _ReelRoot { get; init; } = [];

    /// <summary>Nothing is left of what was seen before.</summary>
    public void ClearBexoltEffect() => _before.EndAll();

    protected override int[] InOrder(int[] columns) => [.. columns.Reverse()];

    protected override SceneObject PlaceOf(int column) => _ReelRoot.ElementAtOrDefault(column - 1) ?? base.PlaceOf(column);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } leaps ? Prepare(leaps) : null;

    IEnumerator<Wait> Prepare(IEnumerator<Wait> leaps)
    {
        _before.Root = _EffectRoot;
        foreach (var before in WildEffectBeforePlay)
        {
            if (_before.Take(before.EffectName, before._EffectRoot ?? Owner, null) is not { } effect)
                continue;
            _before.Play(effect);
            _OnEffect.Raise();
            yield return before._WaitEffectEnd ? _before.Ended : Pause(before._waitSeconds);
        }

        yield return Wait.For(leaps);
        ClearBexoltEffect();
    }
}

/// <summary>Stops the boards on which he has had a hand, all at once.</summary>
public sealed class BexoltStopReel : Component
{
    public required Scheme Scheme { get; init; }

    /// <summary>With a board that stops without him, and is heard.</summary>
    public readonly IntEvent ReelIndexNotSkip = new();

    /// <returns>Those that have still turned.</returns>
    public int[] StopReel()
    {
        var reels = SlotsMachine.Instance.SlotModule_Reels;
        int[] cells = [.. GameProxy.Instance.ShownResponse!.Cells(Scheme).Where(cell => reels[cell].IsKeep)];
        foreach (var cell in cells)
            reels[cell].StopSpin();
        return cells;
    }

    /// <summary>A board stops. Of those that he stops, only his blow is heard.</summary>
    public void PlayReelAudio(int cell)
    {
        if (!GameProxy.Instance.ShownResponse!.Has(Scheme, cell))
            ReelIndexNotSkip.Raise(cell);
    }
}

/// <summary>One symbol on a board as large as the window. All pictures pass by in an order that chance makes.</summary>
public sealed class BigReel : BigBlock
{
    static readonly Controller Turning = new Controller()
        .State("Still")
        .State("Keep", new Clip(1, loops: true), static () => new BigReelKeepState());

    /// <summary>What has passed comes back as one of the last so many.</summary>
    const int Returns = 4;

    readonly RoutineSlot _stop;
    StateMachine _animator = null!;
    List<int> _ranks = [];
    int _last;

    /// <summary>So long the large board turns for whoever watches.</summary>
    public float _stopTime;

    public BigReel() => _stop = new RoutineSlot(this);

    /// <summary>The large board has turned long enough.</summary>
    public bool MayStop { get; private set; }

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
        _animator.Play("Keep");
        _animator.Advance(0);
    }

    /// <summary>The large board turns, and is to stop in time.</summary>
    public void StopReel()
    {
        MayStop = false;
        _stop.Replace(Wait.Seconds(_stopTime).Then(() => MayStop = true));
    }

    /// <summary>What it lands on does not pass right before, and doesn't follow.</summary>
    public IEnumerator<Wait> LandOn(SlotModule_SymbolRank rank, Tease tease)
    {
        yield return Wait.Until(() => Ranks[_last] != rank);
        yield return Wait.For(Land(rank, tease, Ranks[_ranks.Find(next => Ranks[next] != rank)]));
    }

    /// <summary>What has passed comes back, but not soon.</summary>
    public override void TurnSymbol()
    {
        _last = _ranks[0];
        _ranks.RemoveAt(0);
        _ranks.Insert(World.Chance.Range(Faces - Returns, Faces), _last);
        Enter(_last);
    }

    protected override void Created()
    {
        base.Created();
        _animator = Owner.Add(new StateMachine { Controller = Turning, RunsByItself = false });
    }

    /// <summary>With each cell, its state comes round once.</summary>
    protected override void Pass() => _animator.Advance(1);
}

/// <summary>While the large board turns: it is told that it has begun, and of every time that it has come round.</summary>
public sealed class BigReelKeepState : StateBehaviour
{
    int _turn;

    public override void Enter(StateMachine machine, StateInfo state)
    {
        _turn = 0;
        machine.Owner.Send(nameof(BigReel.StopReel));
    }

    public override void Update(StateMachine machine, StateInfo state)
    {
        if ((int)state.NormalizedTime <= _turn)
            return;
        _turn = (int)state.NormalizedTime;
        machine.Get<BigReel>()!.TurnSymbol();
    }
}

/// <summary>The master lines up one symbol: on many cells, or on all of them at once.</summary>
public sealed class GiveRowSamePlayer : SpinStep
{
    /// <summary>How long the large board is still seen when it has landed.</summary>
    const float BigReelEndTime = 2;

    /// <summary>Between his effort and what comes of it.</summary>
    public required float DelayPlay;

    /// <summary>Shines around the large board as it comes.</summary>
    public const string BigReelFrame = "BigReelFrame";

    public required BexoltPost Post { get; init; }

    /// <summary>On each cell that he lines up.</summary>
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

    /// <summary>With each board that he has stopped.</summary>
    public readonly IntEvent _OnOutFrame = new();

    /// <summary>The master has lined it up.</summary>
    public readonly SceneEvent _OnBexoltStop = new();

    readonly CellEffects _effects = new();

    public void StopAllEffect() => _effects.EndAll();

    /// <summary>The large board is gone, and the small ones are seen.</summary>
    public void StopBigReel() => BigReel.Vanish();

    /// <summary>What it covered may reach out of its board again.</summary>
    public void OpenOutFrameMask()
    {
        if (GameProxy.Instance.ShownResponse?.Has(Scheme.All_Same) is true)
            _OnRect2D.Raise(false);
    }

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
        Post.Show(BexoltPost.AllKind);
        yield return Pause(DelayPlay);
        foreach (var cell in response.Cells(Scheme.Symbol_Row))
        {
            if (_effects.Take(EffectName, Machine.SlotModule_Reels[cell].Owner, null) is { } blow)
                _effects.Play(blow, cell);
            yield return Wait.Seconds(Machine.Skip ? 0 : 0.07);
        }

        foreach (var cell in Stops.StopReel())
            _OnOutFrame.Raise(cell);
        yield return _effects.Seen();
        yield return Wait.Until(() => Post.IsOver || Machine.Skip);
        StopAllEffect();
        _OnBexoltStop.Raise();
    }

    IEnumerator<Wait> Cover(SlotModule_SlotsResponse response)
    {
        _OnRect2D.Raise(true);
        Post.Show(BexoltPost.AllKind);
        yield return Pause(DelayPlay);
        yield return Wait.Until(() => Post.IsOver || IsSkipped);
        _OnBexoltStop.Raise();
        _OnBigReelStart.Raise();
        BigReel.Begin();
        if (_effects.Take(BigReelFrame, BigReel.Owner, null) is { } frame)
            _effects.Play(frame);
        // It races, and nearly stands still before it stops.
        for (var time = 0.0; !BigReel.MayStop && !IsSkipped; time += Clock.Delta)
        {
            BigReel.Pace = 3 + 8 * Eases.Hump((float)Math.Min(1, time / BigReel._stopTime));
            yield return Wait.Frame;
        }

        foreach (var reel in Machine.SlotModule_Reels)
        {
            if (!reel.IsKeep)
                continue;
            reel.StopSpin();
            _OnOutFrame.Raise(reel.Place);
        }

        var end = Pause(BigReelEndTime, atLeast: Moment);
        yield return Wait.For(BigReel.LandOn(response.Becomes(0), Machine.Skip ? Tease.None : Tease.TooFar));
        _OnBigReelEnd.Raise();
        yield return end;
        OpenOutFrameMask();
    }
}

/// <summary>The master breathes over what has fallen, and it becomes gongs.</summary>
public sealed class GiveScatterPlayer : SymbolModifier
{
    public GiveScatterPlayer() => (ReelPause, _WaitsForEffect) = (0, true);

    /// <summary>So long the master gathers his breath.</summary>
    public float DelayPlay;

    public required BexoltPost Post { get; init; }

    /// <summary>The mark that calls him.</summary>
    public required Scheme Scheme
    {
        get => SchemeType;
        init => SchemeType = value;
    }

    /// <summary>His breath, on each cell.</summary>
    public string EffectName
    {
        get => _EffectName;
        set => _EffectName = value;
    }

    /// <summary>Between two breaths.</summary>
    public float DelayTime
    {
        get => delayTime;
        set => delayTime = value;
    }

    /// <summary>With each cell that his breath has reached: what stood around it goes.</summary>
    public readonly IntEvent _OnHideOutFrame = new();

    /// <summary>Lets each breath find its own end.</summary>
    public void StopAllEffect() => Effects.AskToEnd();

    /// <summary>Nothing is left of any.</summary>
    public void StopRootEffect() => ClearAllEffect();

    protected override int[] CellsOf(SlotModule_SlotsResponse response) => response.Cells(Scheme.Symbol_Change);

    protected override void Begin(Effect effect, int cell) => Run(Pause(DelayTime).Then(() => _OnHideOutFrame.Raise(cell)));

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } breaths ? Gather(breaths) : null;

    IEnumerator<Wait> Gather(IEnumerator<Wait> breaths)
    {
        Post.Show(BexoltPost.Qigong);
        yield return Pause(DelayPlay);
        yield return Wait.For(breaths);
        yield return Post.Ended;
    }
}

/// <summary>
/// The boards stop one by one, also those of a column that is waited for. After three leaps the others race, and stop at once.
/// </summary>
public sealed class BexoltReelListen : ReelListenPlayer
{
    const int ManyColumns = 3;

    /// <summary>Between two boards of a column that was waited for.</summary>
    const double BoardPause = 0.16;

    /// <summary>All boards stop together.</summary>
    public readonly SceneEvent _PlayListenAudio = new();

    readonly RoutineSlot _race;

    public BexoltReelListen() => (StopReelOnes, _race) = (BexoltSheet.Sheet.Rows, new RoutineSlot(this));

    /// <summary>The gong may still come on the last boards of a column.</summary>
    protected override bool ListensByGroup => false;

    /// <summary>One board more than elsewhere.</summary>
    protected override int LastOf(ListenSymbolRankStruct rule, int count) => base.LastOf(rule, count) + 1;

    /// <summary>So many columns the master turns wild in the spin that is shown.</summary>
    public static int WildRowCount => GameProxy.Instance.ShownResponse!.Columns(Scheme.Wild_Row).Length;

    /// <summary>Both outer columns are waited for at once.</summary>
    public static bool AreOuterAwaited => WildRowCount >= ManyColumns;

    /// <summary>For each board of that spin, whether it is waited for. After three leaps the outer columns are.</summary>
    public bool[] ReelListen()
    {
        var listens = CheckReelListen(GameProxy.Instance.ShownResponse!);
        if (AreOuterAwaited)
        {
            listens.AsSpan(0, StopReelOnes).Fill(true);
            listens.AsSpan(listens.Length - StopReelOnes).Fill(true);
        }

        return listens;
    }

    /// <summary>A board's symbols are as large as they may be, and what waits above them, too.</summary>
    public static void ResetRank(int orderIndex)
    {
        var reel = SlotsMachine.Instance.ReelsInOrder[orderIndex];
        reel._ResetOutFrame();
        foreach (var symbol in reel.GetWindowSymbols())
            symbol.SetOutFrame(symbol.Rank);
    }

    public override void Play(SlotModule_SlotsResponse response)
    {
        if (AreOuterAwaited)
            _race.Replace(Race([.. SlotsMachine.Instance.ReelsInOrder.Where(static reel => reel.IsSpin)]));
        else
            base.Play(response);
    }

    protected override void Stop(SlotModule_Reel reel)
    {
        if (reel.IsListen)
            Run(StopInTurn(reel));
        else
            base.Stop(reel);
    }

    IEnumerator<Wait> Race(SlotModule_Reel[] reels)
    {
        var isAwaited = reels.Length > 0 && !IsSkipped;
        if (isAwaited)
        {
            ReelListenUp(reels);
            yield return Await(reels[0]);
        }

        foreach (var reel in reels)
            base.Stop(reel);
        if (!isAwaited)
            yield break;
        _PlayListenAudio.Raise();
        yield return Wait.Until(() => Array.TrueForAll(reels, static reel => !reel.IsSpin));
        _ReelListenStop.Raise(reels[0].OrderIndex);
    }

    IEnumerator<Wait> StopInTurn(SlotModule_Reel reel)
    {
        yield return Wait.Seconds(reel.OrderIndex % StopReelOnes * BoardPause);
        base.Stop(reel);
    }
}

/// <summary>What the lines pay belongs to the win of the whole window.</summary>
public sealed class KindOfkindScore : ZELKCheckAllWordOrMix
{
    /// <summary>With every response, when that has been seen to.</summary>
    public SlotModule_SlotsResponseEvent _SlotModule_OnResponse => _OnStop;
}

/// <summary>Calls by its name what fills the window, and lets it be seen until whoever celebrates it has done so.</summary>
public sealed class BexoltKindOfKindPayResultPlayer : KindOfKindPayResultPlayer
{
    /// <summary>Single symbols are about to move, or the large one has.</summary>
    public readonly SceneEvent _OnHideWild = new(),
        _OnShowWild = new();

    /// <summary>With what the window pays.</summary>
    public readonly DoubleEvent _OnWinPrize = new();

    public BexoltKindOfKindPayResultPlayer() =>
        _OnStart.Add(response =>
        {
            if (!response.Has(Scheme.All_Same))
                _OnHideWild.Raise();
        });

    public override void PlayKindOfKindEffect(SlotModule_SlotsResponse response)
    {
        if (response.Has(Scheme.All_Same))
            _OnShowWild.Raise();
        if (response.KindOfKindResult.Prize > 0)
            _OnWinPrize.Raise(response.KindOfKindResult.Prize);
        base.PlayKindOfKindEffect(response);
    }
}
