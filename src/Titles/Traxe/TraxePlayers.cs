namespace SlotModule;

/// <summary>The effect of a symbol.</summary>
public readonly record struct EffectData(SlotModule_SymbolRank _Rank, string _EffectName);

/// <summary>What is heard when a reel catches fire; -1 is any that has no sound of its own.</summary>
public readonly record struct EffectAudioClipData(AudioClip _Clip, int LockingReelIndex = -1);

/// <summary>Says by its script which way a spin goes.</summary>
public sealed class Traxe_SchemeTypeCheck : Component
{
    public Scheme SchemeType = Scheme.Wild_Row;

    public readonly SlotModule_SlotsResponseEvent _OnSchemeTrue = new(),
        _OnSpinSkip = new(),
        _OnPass = new();

    public required SpinPlayer _SpinPlayer { get; init; }

    public void Play(SlotModule_SlotsResponse response) =>
        (
            response.Has(SchemeType) ? _OnSchemeTrue
            : _SpinPlayer.Skip ? _OnSpinSkip
            : _OnPass
        ).Raise(response);
}

/// <summary>
/// Sets the middle one of the wild reels on fire while all reels turn, lets it stop last, and keeps the free games that its
/// scatters bring until it has burnt.
/// </summary>
public sealed class Traxe_GiveReelSecMatch : SpinStep
{
    public Scheme SchemeType = Scheme.Wild_Row;

    public string _FireFrameName = "",
        _BigFireFrameName = "";

    readonly CellEffects _effects = new();

    /// <summary>With a spin that has gone through <see cref="FeatureGameResultDataChange"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _FeatureGameResultDataChange = new();

    /// <summary>The middle reel catches fire, and goes up in flames when it has stopped.</summary>
    public readonly SceneEvent _OnFireFrameStart = new(),
        _OnBigFireFrameStart = new();

    /// <summary>How each of its symbols burns.</summary>
    public EffectData[] _EffectData = [];

    public EffectAudioClipData[] _ClipData = [];

    /// <summary>How many times as fast the burning reel races on alone, and for how long.</summary>
    public float ListenReelBoost { get; init; } = 2.2f;

    public float ListenReelDuration { get; init; } = 3;

    /// <summary>So long all reels lie still before anything else burns.</summary>
    public float ListenReelStopDuration = 1;

    public required SpinPlayer _SpinPlayer { get; init; }

    /// <summary>What is heard of the burning reel.</summary>
    public AudioClip? Clip =>
        Array.Find(_ClipData, entry => entry.LockingReelIndex == LockingReelIndex)._Clip
        ?? Array.Find(_ClipData, static entry => entry.LockingReelIndex == -1)._Clip;

    /// <summary>Puts the flames where they belong.</summary>
    public Traxe_Wild3ChangeRoot? ChangeRoot { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>What burns when all reels lie still.</summary>
    public Traxe_SecPlay Second
    {
        get;
        set
        {
            field = value;
            value._OnStart.To(this, static (m, _) => m.Blaze());
        }
    } = null!;

    Effect? _flames;

    /// <summary>Until it has burnt down; a player in a hurry waits for no fire.</summary>
    public Wait BurntDown => Wait.Until(() => Machine.Skip || _flames is null || !_effects.Plays(_flames));

    /// <summary>Stops the reels, the burning one last.</summary>
    public Traxe_GiveWild3ReelReelStopPlayer Stops =>
        field ??= Owner.Add(
            new Traxe_GiveWild3ReelReelStopPlayer
            {
                _SpinPlayer = _SpinPlayer,
                ListenReelBoost = ListenReelBoost,
                ListenReelDuration = ListenReelDuration,
            }
        );

    public SceneEvent _OnReelListenStart => Stops._OnReelListen;

    public SceneEvent _OnReelListenStop => Stops._OnReelListenStop;

    public SlotModule_SlotsResponseEvent _OnSecStart => Second._OnStart;

    public SlotModule_SlotsResponseEvent _OnSecStop => Second._OnStop;

    public SlotModule_SlotsResponseEvent _OnSecPass => Second._OnPass;

    public void SecPlay(SlotModule_SlotsResponse response) => Second.Play(response);

    /// <summary>The burning reel's place; -1 without one.</summary>
    public int LockingReelIndex { get; private set; } = -1;

    /// <summary>The free games that are told later; none where nothing is held back.</summary>
    public SlotModule_FeatureGameResult? SaveFeatureGameResult { get; private set; }

    /// <summary>The reels as they stop: the burning one last.</summary>
    SlotModule_Reel[] StopOrder(SlotModule_SlotsResponse response)
    {
        var locking = IndexOf(response);
        return [.. Machine.ReelsInOrder.OrderBy(reel => reel.Place == locking)];
    }

    /// <summary>Puts all fires out; nobody hears that they have ended.</summary>
    public void AnimationEffectStop() => _effects.DespawnAll();

    /// <summary>For the next spin.</summary>
    public void ClearData() => (SaveFeatureGameResult, LockingReelIndex) = (null, -1);

    /// <summary>The first script's free games are told with a later one, when the fire is out, together with those of its own.</summary>
    public void FeatureGameResultDataChange(SlotModule_SlotsResponse response)
    {
        if (IndexOf(response) >= 0 && response.DllIndex == 0)
            Hold(response.FeatureGameResult);
        else if (response.DllIndex > 0 && SaveFeatureGameResult is { } held)
        {
            response.FeatureGameResult = Join(held, response.FeatureGameResult);
            SaveFeatureGameResult = null;
        }

        _FeatureGameResultDataChange.Raise(response);
    }

    void Hold(SlotModule_FeatureGameResult[] results)
    {
        for (var place = results.Length - 1; place >= 0; place--)
        {
            if (results[place] is not { FeatureID: SlotModule_FeatureGameResult.FreeGame, PlayTimes: > 0 })
                continue;
            SaveFeatureGameResult = results[place] with { Prize = 0 };
            results[place].PlayTimes = 0;
        }
    }

    static SlotModule_FeatureGameResult[] Join(SlotModule_FeatureGameResult held, SlotModule_FeatureGameResult[] results)
    {
        var own = Array.FindIndex(results, static result => result.FeatureID == SlotModule_FeatureGameResult.FreeGame);
        if (own < 0)
            return [held, .. results];
        var joined = results[own] with { PlayTimes = results[own].PlayTimes + held.PlayTimes };
        if (joined.Position.Length < held.Position.Length)
            joined = joined with { Position = held.Position, LineSymbolRanks = held.LineSymbolRanks };
        return [.. results[..own], joined, .. results[(own + 1)..]];
    }

    /// <summary>Changes the window of the spin that is shown.</summary>
    public void ChangeWindowSymbol()
    {
        if (GameProxy.Instance.ShownResponse is { } response)
            ChangeWindowSymbol(response);
    }

    /// <summary>Shows the scatters again that the fire has taken.</summary>
    public void ChangeWindowSymbol(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.FeatureGameResult.FirstOrDefault().Position ?? [])
            Machine.SymbolAt(cell).Rank = SlotModule_SymbolRank.ScatterA;
    }

    protected override void Created() => _SpinPlayer.StopOrder = StopOrder;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        LockingReelIndex = IndexOf(response);
        return LockingReelIndex < 0 ? null : Burn(response);
    }

    void Blaze()
    {
        if (ChangeRoot is null)
            return;
        _flames = EffectPool.Instance.GetEffect(_BigFireFrameName, ChangeRoot.EffectRoot, ChangeRoot.EffectRoot);
        ChangeRoot.Play(_flames);
        _OnBigFireFrameStart.Raise();
        _effects.Play(_flames);
    }

    int IndexOf(SlotModule_SlotsResponse response) => response.Columns(SchemeType) is { Length: > 0 } wild ? (int)wild.Average() : -1;

    IEnumerator<Wait> Burn(SlotModule_SlotsResponse response)
    {
        if (_effects.Take(_FireFrameName, Machine.ReelsOf(LockingReelIndex)[0].Owner, null) is { } fire)
        {
            var burns = false;
            fire.OnAnimationEnd.Add(() => burns = true);
            _OnFireFrameStart.Raise();
            _effects.Play(fire);
            yield return Wait.Until(() => burns || _effects.AreOver || Machine.Skip);
        }

        yield return Wait.For(Stops.Within(response));
        yield return Wait.Until(static () => Array.TrueForAll(Machine.SlotModule_Reels, static reel => !reel.IsSpin));
        yield return _SpinPlayer.Pause(ListenReelStopDuration);
    }
}

/// <summary>Stops all reels that turn, one after the other. The last races on for a while.</summary>
public sealed class Traxe_GiveWild3ReelReelStopPlayer : SpinStep
{
    public float ListenReelDuration = 3,
        ListenReelBoost = 2.2f;

    /// <summary>The last reel races on, and has been stopped; and each that was.</summary>
    public readonly SceneEvent _OnReelListen = new(),
        _OnReelListenStop = new(),
        _OnReelStop = new();

    public required SpinPlayer _SpinPlayer { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Stop(_SpinPlayer.ReelsToStop(response));

    IEnumerator<Wait> Stop(SlotModule_Reel[] reels)
    {
        yield return Wait.Until(() => Array.TrueForAll(reels, static reel => reel.IsKeep || !reel.IsSpin));
        reels = Array.FindAll(reels, static reel => reel.IsSpin);
        foreach (var reel in reels)
        {
            var races = reel == reels[^1] && !_SpinPlayer.Skip;
            if (races)
            {
                reel.Boost *= ListenReelBoost;
                _OnReelListen.Raise();
                yield return _SpinPlayer.Pause(ListenReelDuration);
            }

            reel.StopSpin();
            if (races)
                _OnReelListenStop.Raise();
            _OnReelStop.Raise();
            yield return _SpinPlayer.Pause(_SpinPlayer._StopSpinDuration);
        }
    }
}

/// <summary>Burns the reel that has stopped last, symbol by symbol, until it is wild.</summary>
public sealed class Traxe_SecPlay : SymbolModifier
{
    public Traxe_SecPlay() => (SchemeType, delayTime) = (Scheme.Wild_Row, 0.22f);

    public required Traxe_GiveReelSecMatch Match { get; init; }

    protected override bool IsMarked(SlotModule_SlotsResponse response) => Match.LockingReelIndex >= 0 && base.IsMarked(response);

    protected override int[] CellsOf(SlotModule_SlotsResponse response) =>
        [.. base.CellsOf(response).Where(cell => cell / Machine.SlotModule_WindowRowCount == Match.LockingReelIndex)];

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell)
    {
        var burning = Machine.SymbolAt(cell).Rank;
        return (response.Becomes(cell), Array.Find(Match._EffectData, entry => entry._Rank == burning)._EffectName ?? _EffectName);
    }

    protected override IEnumerator<Wait> Linger()
    {
        yield return Match.BurntDown;
    }
}

/// <summary>Puts an effect over the middle one of the wild reels.</summary>
public sealed class Traxe_Wild3ChangeRoot : Component
{
    readonly Hold _beforeStart = new();

    public Scheme SchemeCheck { get; init; } = Scheme.Wild_Row;

    public required SceneObject EffectRoot { get; init; }

    /// <summary>Set, it waits at <see cref="_BeforeStart"/> until <see cref="_WaitBeforeStartState"/>.</summary>
    public bool _WaitBeforeStart;

    public readonly SceneEvent _BeforeStart = new();

    public void _WaitBeforeStartState(bool State)
    {
        if (State)
            _beforeStart.Release();
    }

    public void Play(Effect? WildEffect)
    {
        if (WildEffect is null)
            return;
        if (_WaitBeforeStart)
            Run(PlaceLater(WildEffect));
        else
            Place(WildEffect);
    }

    IEnumerator<Wait> PlaceLater(Effect effect)
    {
        _beforeStart.Close(waits: true);
        _BeforeStart.Raise();
        yield return _beforeStart.Passed;
        Place(effect);
    }

    void Place(Effect effect)
    {
        if (GameProxy.Instance.ShownResponse?.Columns(SchemeCheck) is not { Length: > 0 } wild)
            return;
        effect.Owner.SetParent(EffectRoot);
        effect.Owner.Position = SlotsMachine.Instance.ReelsOf(wild[wild.Length / 2])[0].Owner.Position;
    }
}

/// <summary>The scatters lie where the script has them, also where a reel has burnt.</summary>
public sealed class Traxe_FeatureGameDataChange : FeatureGameDataChange;

/// <summary>Free games that many scatters have brought sound greater.</summary>
public sealed class Traxe_FeatureGameAudioChoose : Component
{
    /// <summary>From so many on; -1 is always.</summary>
    public int _ScatterCountCheck = -1;

    public readonly SceneEvent _PlayFeatureGameAudio = new(),
        _PlayCustomizedAudio = new();

    public void AudioChoose()
    {
        if (GameProxy.Instance.ShownResponse is { } response)
            AudioChoose(response);
    }

    public void AudioChoose(SlotModule_SlotsResponse response) =>
        (
            _ScatterCountCheck == -1 || response.FeatureGameResult.FirstOrDefault().Position?.Length >= _ScatterCountCheck
                ? _PlayFeatureGameAudio
                : _PlayCustomizedAudio
        ).Raise();
}
