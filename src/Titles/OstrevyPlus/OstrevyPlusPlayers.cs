namespace SlotModule;

/// <summary>A note for each cell that stops; those that turn on have none.</summary>
public sealed class OstrevyPlusReelListenAudioController : Jiv_ReelListenAudioController
{
    public OstrevyPlusReelListenAudioController() => Silent = Scheme.Wild_Row | Scheme.Wild_Rand;
}

/// <summary>Plays a feature's sounds, but never twice at a time.</summary>
public sealed class OstrevyPlusFeatureAudioPlayer : Jiv_FeatureGameAudioController
{
    readonly RoutineSlot _running;

    public OstrevyPlusFeatureAudioPlayer() => _running = new RoutineSlot(this);

    public override void Play() => _running.Start(Repeat());
}

/// <summary>
/// Cells that are to be wild turn on when all others stand. Columns are danced over, and may turn into pairs; then
/// single cells
/// are stepped on. At the end all of them stop.
/// </summary>
public sealed class OstrevyPlusSpecialWildPlayer : SpinStep
{
    readonly Hold _OtherEffectStop = new();
    readonly CellEffects _effects = new();

    /// <summary>Effects that have still something to show.</summary>
    int _running;

    /// <summary>What marks cells that turn on.</summary>
    public Scheme _SchemeType = Scheme.Wild_Row;

    /// <summary>By the number of wild columns.</summary>
    public required EffectEvents[] _EffectNames { get; init; }

    public required string _WildRandEffectName { get; init; }

    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>Holds a place for each cell, above which single cells are stepped on.</summary>
    public required SceneObject Layout { get; init; }

    SceneObject[] _rectLayouts = [];

    /// <summary>Before columns are danced over, before and after they become pairs, and before single cells.</summary>
    public required float _WildRandAniDelayTime,
        _WildToDoubleAniDelayTime,
        _WildDoubleAniDelayTime,
        _WildSingleAniDelayTime;

    /// <summary>From one single cell to the next.</summary>
    public float StepTime;

    /// <summary>Three columns or more are wild.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnMaxSpeaial = new();

    public readonly SlotModule_SlotsResponseEvent _OnWildAniPlay = new(),
        _OnWildX2AniPlay = new(),
        _OnSingleWildAniPlay = new(),
        _OnAnimationEnd = new();

    /// <summary>With each single cell that is stepped on.</summary>
    public readonly IntEvent OnStep = new();

    /// <summary>All have shown what they had; for whoever hurries, faster.</summary>
    Wait Danced =>
        Wait.Until(() =>
        {
            if (Machine.Skip)
                _effects.Hurry();
            return _running == 0 || _effects.AreOver;
        });

    public void OtherEffectStop() => _OtherEffectStop.Release();

    public void ClearAllEffect() => _effects.EndAll();

    /// <summary>Nothing of what was danced is left, and nobody hears of it.</summary>
    public void AnimationEffectStop() => _effects.DespawnAll();

    /// <summary>The reels stand where they will stand.</summary>
    public void Init()
    {
        if (_rectLayouts.Length == 0)
            _rectLayouts = CellLayout.Lay(Layout);
    }

    /// <summary>Stops those of them that turn.</summary>
    public static void StopReel(IEnumerable<SlotModule_Reel> reels)
    {
        foreach (var reel in reels)
            if (reel.IsKeep)
                reel.StopSpin();
    }

    /// <summary>Stops all, in the order of the stops.</summary>
    public static void StopAllReel()
    {
        foreach (var reel in Machine.ReelsInOrder)
            reel.StopSpin();
    }

    /// <summary>Reels that were just told to stop turn on.</summary>
    public static void StopReelAnimation() => GiveWildReelPlayer_V2.StopReelAnimation();

    /// <summary>The cell turns on when its turn to stop has come.</summary>
    public bool Keeps(SlotModule_SlotsResponse response, SlotModule_Reel reel) => response.Has(_SchemeType, reel.Place);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => response.Has(_SchemeType) ? Show(response) : null;

    IEnumerator<Wait> Show(SlotModule_SlotsResponse response)
    {
        _running = 0;
        var kept = Array.FindAll(Machine.SlotModule_Reels, reel => Keeps(response, reel));
        var others = Machine.SlotModule_Reels.Except(kept).ToArray();
        yield return Wait.Until(() => Array.TrueForAll(others, static reel => !reel.IsSpin));
        if (response.Columns(Scheme.Wild_Row) is { Length: > 0 } columns)
            yield return Wait.For(ShowColumns(response, columns));
        if (response.Cells(Scheme.Wild_Rand) is { Length: > 0 } cells)
            yield return Wait.For(ShowCells(response, cells));
        foreach (var reel in kept)
        {
            response.WindowSymbolAndAttachementRanks[reel.Place].Rank = response.Becomes(reel.Place);
            reel.FinalSymbols = [response.WindowSymbolAndAttachementRanks[reel.Place]];
        }

        yield return Wait.Until(() =>
        {
            StopReel(kept); // one that has only just started can't be stopped yet
            return Array.TrueForAll(kept, static reel => !reel.IsSpin);
        });
        AnimationEffectStop();
    }

    IEnumerator<Wait> ShowColumns(SlotModule_SlotsResponse response, int[] columns)
    {
        if (columns.Length >= 3)
            _OnMaxSpeaial.Raise(response);
        var entry = Array.Find(_EffectNames, entry => entry._Count == columns.Length) ?? _EffectNames[^1];
        _OtherEffectStop.Close(entry._WaitOtherEffect);
        entry._OnEffectStart.Raise(response);
        yield return _OtherEffectStop.Passed;
        _OnWildAniPlay.Raise(response);
        yield return Pause(_WildRandAniDelayTime);
        var pairs = new List<AnimationEffect>();
        foreach (var column in columns)
        {
            yield return Pause(entry._DelayEffect);
            var (first, rows) = (column * Machine.SlotModule_WindowRowCount, Machine.SlotModule_WindowRowCount);
            if (Take(entry._EffectName, first) is not { } effect)
                continue;
            effect.OnAnimationEnd.Add(() => _OnAnimationEnd.Raise(response));
            if (Enumerable.Range(first, rows).All(cell => response.Becomes(cell) == SlotModule_SymbolRank.WildAll2))
                pairs.Add(effect);
            yield return Pause(entry._DelayTime);
        }

        yield return Danced;
        if (pairs.Count > 0)
        {
            yield return Pause(_WildToDoubleAniDelayTime);
            _OnWildX2AniPlay.Raise(response);
            yield return Pause(_WildDoubleAniDelayTime);
            foreach (var effect in pairs)
            {
                _running++;
                effect.Animator.Trigger("Wild2");
            }

            yield return Danced;
        }

        entry._OnEffectStop.Raise(response);
    }

    IEnumerator<Wait> ShowCells(SlotModule_SlotsResponse response, int[] cells)
    {
        _OnSingleWildAniPlay.Raise(response);
        yield return Pause(_WildSingleAniDelayTime);
        foreach (var cell in cells)
        {
            OnStep.Raise(cell);
            Take(_WildRandEffectName, cell, row: cell % Machine.SlotModule_WindowRowCount + 1);
            if (StepTime > 0)
                yield return Pause(StepTime);
        }

        yield return Danced;
    }

    /// <summary>
    /// An effect stays until the cell below it stands, and says by its animation's end that it has been seen.
    /// </summary>
    /// <param name="row">Counted from 1, for a single cell.</param>
    AnimationEffect? Take(string name, int cell, int row = 0)
    {
        Init();
        if (_effects.Take(name, _rectLayouts[cell], null) is not AnimationEffect effect)
            return null;
        _running++;
        effect.OnAnimationEnd.Add(() => _running = Math.Max(0, _running - 1));
        if (row > 0)
            effect.Animator.Set("Pos", row);
        _effects.Play(effect, cell);
        return effect;
    }
}

/// <summary>Cells become kisses, as soon as the dancer has blown them there.</summary>
public sealed class OstrevyPlusChangeScatterPlayer : SymbolModifier
{
    /// <summary>With the cells that change.</summary>
    public readonly IntArrEvent _OnChangeList = new();

    /// <summary>All cells have begun to change, or there are wild columns; and whether or not, it has been told.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnChange = new(),
        _OnWildStop = new();

    /// <summary>The script that marks the cells, and the one with which they change.</summary>
    public int _ResponseIndex,
        _DllIndex;

    public OstrevyPlusChangeScatterPlayer()
    {
        (SchemeType, _EffectName, delayTime, ReelPause) = (Scheme.Symbol_Change, "", 0, 0);
        _OnEffectEnd.Add(_OnChange.Raise);
    }

    public Effect? PlayEffect(SceneObject target) => PlayEffect(_EffectName, target);

    public void StopOtherEffect() => OtherEffectStop();

    public void WildPlay(SlotModule_SlotsResponse response)
    {
        if (Marked(response, Scheme.Wild_Row).Length > 0)
            _OnChange.Raise(response);
        _OnWildStop.Raise(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } change ? Announce(response, change) : null;

    protected override bool IsMarked(SlotModule_SlotsResponse response) => CellsOf(response).Length > 0;

    protected override int[] CellsOf(SlotModule_SlotsResponse response) => Marked(response, SchemeType);

    /// <summary>Everybody knows that cells change; now they are told.</summary>
    IEnumerator<Wait> Announce(SlotModule_SlotsResponse response, IEnumerator<Wait> change)
    {
        _OnChangeList.Raise(CellsOf(response));
        yield return Wait.For(change);
    }

    int[] Marked(SlotModule_SlotsResponse response, Scheme mark) =>
        response.DllIndex == _DllIndex ? response.Cells(mark, _ResponseIndex) : [];
}

/// <summary>The dancer: what she does by herself, for the columns, and when she blows kisses.</summary>
public sealed class OstrevyPlusPerformer : Component
{
    public const string Idle = "Sta",
        Kiss = "Sp1",
        Dance = "Sp2";

    const int Poses = 3;

    readonly Hold _blown = new();

    public required string _KissEffectName { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    public required Character _actor { get; init; }

    /// <summary>A kiss leaves her hand, and all of them have arrived.</summary>
    public readonly SceneEvent _OnKiss = new(),
        _OnKissStop = new();

    public void ChangeScatterPlay(int[] cells) => Run(Blow(cells));

    /// <summary>She is where the kisses leave her.</summary>
    public void StopScatterPlay() => _blown.Release();

    /// <summary>No kiss flies any more.</summary>
    public void StopAllEffect()
    {
        foreach (var kiss in _EffectRoot.FindAll<AnimationEffect>().ToArray())
            kiss.Despawn();
    }

    public void RandStaPlay() => _actor.Act($"{Idle}{World.Chance.Range(0, Poses)}");

    public void JivSpTypePlay(int index) => _actor.Act(index == 1 ? Kiss : Dance);

    IEnumerator<Wait> Blow(int[] cells)
    {
        var (pause, flight) = SlotsMachine.Instance.Skip ? (0.06f, 0.35f) : (0.18f, 0.75f);
        _blown.Close(waits: true);
        JivSpTypePlay(1);
        yield return _blown.Passed;
        var flying = new Underway();
        foreach (var cell in cells)
        {
            _OnKiss.Raise();
            Run(Fly(cell, flying.Begin()));
            yield return Wait.Seconds(pause);
        }

        yield return flying.AllOver;
        _OnKissStop.Raise();

        IEnumerator<Wait> Fly(int cell, Action landed)
        {
            yield return Wait.For(Flight.Play(_KissEffectName, Owner, SlotsMachine.Instance.SymbolAt(cell).Owner, _EffectRoot, flight, 90));
            landed();
        }
    }
}
