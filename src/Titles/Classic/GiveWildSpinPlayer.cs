using System.Diagnostics.CodeAnalysis;
using SlotModule;

/// <summary>What passes by on reels that are waited for.</summary>
public sealed class ListenSymbolFlowParameter
{
    public SlotModule_SymbolAndAttachementRank[] ListenReelRanks { get; set; } = [];
}

/// <summary>An effect for given reels, and how long it is seen before the next one.</summary>
public readonly record struct WildSetting(string EffectName, float WaitTime = 0);

/// <summary>Gives reels to the player while all of an older machine's turn.</summary>
public abstract partial class GivenReelPlayer : GiveWildReelPlayer_V2
{
    /// <summary>Before the first effect.</summary>
    public float _StartSpinWildDuration;

    /// <summary>After a single wild reel, until the others may stop.</summary>
    public float OneWildReelStopTime;

    /// <summary>Where the effects of single reels are played; without one, on the reel itself.</summary>
    public SceneObject[] WildReelFrameRoot = [];

    /// <summary>All reels lie still, whether one was waited for or not.</summary>
    public readonly SceneEvent _StopReelListenMusic = new();

    public float _StopSpinDuration
    {
        get => Spin!._StopSpinDuration;
        set => Spin!._StopSpinDuration = value;
    }

    protected SpinPlayer? Older => Spin as SpinPlayer;

    protected ReelListenPlayer? Listen => Spin?.Get<ReelListenPlayer>();

    /// <summary>Nothing is being shown, or whoever hurries has seen enough of it. What he has pressed before doesn't count: he is to see it.</summary>
    bool _skipAnimation = true;

    protected override bool IsSkipped => _skipAnimation;

    /// <summary>Whoever hurries has seen enough: the reels stop without any pause.</summary>
    public void StopAllEffect()
    {
        if (_skipAnimation)
            return;
        _skipAnimation = true;
        TakeBackAll();
    }

    /// <summary>Nothing that was played over the reels is seen any longer, whoever has asked for it.</summary>
    protected void TakeBackAll()
    {
        ClearAllEffect();
        foreach (var effect in _EffectRoot?.FindAll<AnimationEffect>() ?? [])
            if (effect.Owner.Parent == _EffectRoot)
                effect.Owner.Despawn();
    }

    protected override bool BeginTogether => true;

    protected override bool StopsEarly => true;

    protected override SceneObject PlaceOf(int column) => WildReelFrameRoot.ElementAtOrDefault(column) ?? base.PlaceOf(column);

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (base.Steps(response) is not { } reels)
            return null;
        Spin!._OnStopBefore.Add(Still);
        Spin._OnStop.Add(End);
        return Show(Give(reels, response));
    }

    /// <summary>The window rests in silence.</summary>
    protected virtual void Still(SlotModule_SlotsResponse response)
    {
        Spin!._OnStopBefore.Remove(Still);
        _StopReelListenMusic.Raise();
    }

    IEnumerator<Wait> Show(IEnumerator<Wait> give)
    {
        if (_StartSpinWildDuration > 0)
            yield return Wait.Seconds(_StartSpinWildDuration);
        _skipAnimation = false;
        yield return Wait.For(give);
        _skipAnimation = true;
    }

    /// <summary>How so many reels are covered, or more.</summary>
    protected void Cover(WildSetting by, int fewest, int most)
    {
        foreach (var entry in _EffectNames)
            if (entry._Count >= fewest && entry._Count <= most)
                (entry._EffectName, entry._DelayTime) = by;
    }

    /// <param name="reels">Covers the given reels, and stops them.</param>
    protected abstract IEnumerator<Wait> Give(IEnumerator<Wait> reels, SlotModule_SlotsResponse response);

    /// <summary>The spin is over.</summary>
    protected virtual void End(SlotModule_SlotsResponse response) => Spin!._OnStop.Remove(End);
}

/// <summary>
/// Reels that are given to the player turn wild while all turn, and stop before the others. One, two, and more of them have shows of
/// their own; after the last of these the other reels race.
/// </summary>
public sealed class GiveWildSpinPlayer : GivenReelPlayer
{
    /// <summary>All of an older machine.</summary>
    const int Reels = 5;

    /// <summary>So long does the window rest after a race.</summary>
    const float Rest = 0.5f;

    [SetsRequiredMembers]
    public GiveWildSpinPlayer() =>
        _EffectNames = [
            .. Enumerable
                .Range(1, Reels)
                .Select(static count => new EffectEvents
                {
                    _Count = count,
                    _SpawnSingleEffect = count > 2,
                    // What covers the whole window would hide the race.
                    _WaitAllStopReel = count <= 2,
                }),
        ];

    /// <summary>The last of each covers the reels: one by one, from three on the whole window. Those before it lead there.</summary>
    public WildSetting[] OneWildGoEffect
    {
        get;
        set => Cover((field = value)[^1], 1, 1);
    } = [];

    public WildSetting[] TwoWildGoEffect
    {
        get;
        set => Cover((field = value)[^1], 2, 2);
    } = [];

    public WildSetting[] ThreeWildGoEffect
    {
        get;
        set => Cover((field = value)[^1], 3, Reels);
    } = [];

    /// <summary>Three or more are always these, where the title has settled that.</summary>
    public int[] GiveThreeUpWild = [];

    /// <summary>How many times as fast the others race, after how long, and how long they race until they may stop.</summary>
    public float ListenReelMulti = 1.7f,
        _speedUpTime = 0.6f,
        ThreeWildReelStopTime = 1.8f;

    /// <summary>Between the stops of the reels that race; as between any others, where the title says nothing.</summary>
    public float? _threeWildListenReelStopDuration;

    /// <summary>After two of them, so long until the others may stop.</summary>
    public float TwoWildReelStopTime;

    /// <summary>The reels that race show the symbols of <see cref="_listenSymbolFlowParameter"/>, and not those of their own strips.</summary>
    public bool _listenNeedChangeSymbolFlow;

    public ListenSymbolFlowParameter _listenSymbolFlowParameter { get; init; } = new();

    /// <inheritdoc cref="SpinPlayer._ReelStopAudioPlayer"/>
    public ReelStopAudioPlayer? _ReelStopAudioPlayer
    {
        get => Older?._ReelStopAudioPlayer;
        set => Older!._ReelStopAudioPlayer = value;
    }

    /// <summary>The pause between the stops before the reels began to race, and before the window did.</summary>
    float? _stopPause,
        _finalPause;

    /// <summary>So many reels are given.</summary>
    public readonly SceneEvent _PlayOneWildEvent = new(),
        _PlayTwoWildEvent = new(),
        _PlayThreeWildEvent = new();

    /// <summary>The race begins, or one of the other reels is waited for.</summary>
    public readonly SceneEvent _PlayReelListenMusic = new();

    /// <summary>With the place of each reel that races.</summary>
    public readonly IntEvent _OnRace = new();

    /// <summary>Plays one more effect over all reels.</summary>
    public void EffectSelfSpawn(string effectName) => EffectPool.Instance.GetEffect(effectName, _EffectRoot!, _EffectRoot).Play();

    protected override int[] ColumnsOf(SlotModule_SlotsResponse response) =>
        response is not SlotsResponse { DllIndex: 0, GiveWildIndices: var given } || response.Has(Scheme.Wild_Expand) ? []
        : given.Length > 2 && GiveThreeUpWild.Length > 0 ? GiveThreeUpWild
        : given;

    WildSetting[] GoEffects(int count) =>
        count switch
        {
            1 => OneWildGoEffect,
            2 => TwoWildGoEffect,
            _ => ThreeWildGoEffect,
        };

    protected override IEnumerator<Wait> Give(IEnumerator<Wait> reels, SlotModule_SlotsResponse response)
    {
        var columns = ColumnsOf(response);
        var count = columns.Length;
        Older?._ReelListenMusic.Add(_PlayReelListenMusic.Raise);
        (
            count switch
            {
                1 => _PlayOneWildEvent,
                2 => _PlayTwoWildEvent,
                _ => _PlayThreeWildEvent,
            }
        ).Raise();
        foreach (var (name, wait) in GoEffects(count).SkipLast(1))
        {
            if (count > 2)
                EffectSelfSpawn(name);
            else
                foreach (var column in columns)
                    EffectPool.Instance.GetEffect(name, PlaceOf(column), _EffectRoot).Play();
            yield return Pause(wait);
        }

        yield return Wait.For(reels);
        if (count < 3)
            yield return Pause(count == 1 ? OneWildReelStopTime : TwoWildReelStopTime);
        if (count > 2)
            yield return Wait.For(Race(Array.FindAll(Machine.SlotModule_Reels, static reel => reel.IsSpin)));
    }

    IEnumerator<Wait> Race(SlotModule_Reel[] others)
    {
        _PlayReelListenMusic.Raise();
        _finalPause = Spin!._FinalDuration;
        Spin._FinalDuration += Rest;
        if (_threeWildListenReelStopDuration is { } pause)
            (_stopPause, Spin!._StopSpinDuration) = (Spin._StopSpinDuration, pause);
        foreach (var reel in others)
        {
            if (_listenNeedChangeSymbolFlow && !IsSkipped && reel is Reel older)
                older.ChangeSymbolFlow(_listenSymbolFlowParameter.ListenReelRanks);
            _OnRace.Raise(reel.OrderIndex);
        }

        Run(SpeedUp(others));
        yield return Pause(ThreeWildReelStopTime);
    }

    /// <summary>Until they may stop they gain speed.</summary>
    IEnumerator<Wait> SpeedUp(SlotModule_Reel[] others)
    {
        var first = Spin!.InitialReelSpeed;
        for (var time = 0f; time < _speedUpTime && !IsSkipped; time += (float)Clock.Delta)
        {
            foreach (var reel in others)
                reel.Boost = first * (1 + (ListenReelMulti - 1) * time / _speedUpTime);
            yield return Wait.Frame;
        }

        if (!IsSkipped)
            foreach (var reel in others)
                reel.Boost = first * ListenReelMulti;
    }

    /// <summary>After a race the window rests, and what has announced it is gone before the wins are shown.</summary>
    protected override void Still(SlotModule_SlotsResponse response)
    {
        base.Still(response);
        if (_finalPause is not null)
            Run(Wait.Seconds(Rest).Then(TakeBackAll));
    }

    protected override void End(SlotModule_SlotsResponse response)
    {
        _StopSpinDuration = _stopPause ?? _StopSpinDuration;
        Spin!._FinalDuration = _finalPause ?? Spin._FinalDuration;
        _stopPause = _finalPause = null;
        Older?._ReelListenMusic.Remove(_PlayReelListenMusic.Raise);
        base.End(response);
    }
}

/// <summary>
/// Lights go on that each double what the window pays, and one reel turns wild; the other reels still turn.
/// </summary>
public sealed class GiveWildSpinPlayer2 : GivenReelPlayer
{
    [SetsRequiredMembers]
    public GiveWildSpinPlayer2() => _EffectNames = [new() { _Count = 1, _WaitAllStopReel = true }];

    /// <summary>The first covers the reel.</summary>
    public WildSetting[] OneWildGoEffect
    {
        get;
        set => Cover((field = value)[0], 1, 1);
    } = [];

    public string Wildx2AnimationName = global::Effects.Sparkle;

    /// <summary>The places of the lights.</summary>
    public SceneObject[] Wildx2Pos { get; init; } = [];

    /// <summary>With the place of each light, from 0 on.</summary>
    public readonly IntEvent _PlayWildEvent = new();

    /// <summary>One of the other reels is waited for.</summary>
    public SceneEvent? _PlayReelListenMusic => Older?._ReelListenMusic;

    /// <summary>How many times as fast it turns then, and after how long.</summary>
    public float ListenReelMulti
    {
        get => Listen!.ReelMulti;
        set => Listen!.ReelMulti = value;
    }

    public float _speedUpTime
    {
        get => Listen!._speedUpTime;
        set => Listen!._speedUpTime = value;
    }

    /// <summary>The reel comes first, and then a 1 for each light that goes on.</summary>
    public static bool IsWild(int[] given) => given.Length > 1 && given[1..].Contains(1);

    public void EffectSelfSpawn(int index) =>
        EffectPool.Instance.GetEffect(Wildx2AnimationName, Vector3.Zero, Quaternion.Identity, Wildx2Pos[index]).Play();

    protected override int[] ColumnsOf(SlotModule_SlotsResponse response) =>
        Given(response) is var given && IsWild(given) ? given[..1] : [];

    static int[] Given(SlotModule_SlotsResponse response) => (response as SlotsResponse)?.GiveWildIndices2 ?? [];

    protected override IEnumerator<Wait> Give(IEnumerator<Wait> reels, SlotModule_SlotsResponse response)
    {
        foreach (var (light, isOn) in Given(response)[1..].Index())
        {
            if (isOn == 0)
                continue;
            _PlayWildEvent.Raise(light);
            // Only a 1 doubles.
            if (isOn == 1)
                EffectSelfSpawn(light);
        }

        yield return Wait.For(reels);
        yield return Pause(OneWildReelStopTime);
    }
}
