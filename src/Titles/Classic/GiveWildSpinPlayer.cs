using System.Diagnostics.CodeAnalysis;
using SlotModule;

/// <summary>What passes by on reels that are waited for; without it, their own strips do.</summary>
public sealed record ListenSymbolFlowParameter(params SlotModule_SymbolRank[] ListenReelRanks);

/// <summary>An effect for given reels, and how long it is seen before the next one.</summary>
public readonly record struct WildSetting(string EffectName, float WaitTime = 0);

/// <summary>
/// Reels that are given to the player turn wild while all turn, and stop before the others. One, two, and more of them have shows of
/// their own; after the last of these the other reels race.
/// </summary>
public sealed class GiveWildSpinPlayer : GiveWildReelPlayer_V2
{
    /// <summary>All of an older machine.</summary>
    const int Reels = 5;

    /// <summary>The last of each covers the reels: one by one, from three on the whole window. Those before it lead there.</summary>
    [SetsRequiredMembers]
    public GiveWildSpinPlayer(WildSetting[] one, WildSetting[] two, WildSetting[] three)
    {
        (OneWildGoEffect, TwoWildGoEffect, ThreeWildGoEffect) = (one, two, three);
        _EffectNames =
        [
            .. Enumerable
                .Range(1, Reels)
                .Select(count => new EffectEvents
                {
                    _EffectName = GoEffects(count)[^1].EffectName,
                    _Count = count,
                    _DelayTime = GoEffects(count)[^1].WaitTime,
                    _SpawnSingleEffect = count > 2,
                }),
        ];
    }

    public WildSetting[] OneWildGoEffect { get; }

    public WildSetting[] TwoWildGoEffect { get; }

    public WildSetting[] ThreeWildGoEffect { get; }

    /// <summary>Three or more are always these, where the title has settled that.</summary>
    public int[] GiveThreeUpWild = [];

    /// <summary>How many times as fast the others race, after how long, and how long until they may stop.</summary>
    public float ListenReelMulti = 1.7f,
        _speedUpTime = 0.6f,
        ThreeWildReelStopTime = 1.2f;

    /// <summary>Before the first effect.</summary>
    public float _StartSpinWildDuration;

    /// <summary>Between the stops of the reels that race; as between any others, where the title says nothing.</summary>
    public float? _threeWildListenReelStopDuration;

    /// <summary>After fewer of them, so long until the others may stop.</summary>
    public float OneWildReelStopTime,
        TwoWildReelStopTime;

    public ListenSymbolFlowParameter _listenSymbolFlowParameter { get; init; } = new();

    /// <summary>That of the reels before they began to race.</summary>
    float? _stopPause;

    SlotModule_SymbolRank[] ListenReelRanks => _listenSymbolFlowParameter.ListenReelRanks;

    /// <summary>So many reels are given.</summary>
    public readonly SceneEvent _PlayOneWildEvent = new(),
        _PlayTwoWildEvent = new(),
        _PlayThreeWildEvent = new();

    /// <summary>The race begins; and, with or without one, all reels lie still.</summary>
    public readonly SceneEvent _PlayReelListenMusic = new(),
        _StopReelListenMusic = new();

    /// <summary>With the place of each reel that races.</summary>
    public readonly IntEvent _OnRace = new();

    ListenSymbolRankStruct[] Rules => Spin?.Get<ReelListenPlayer>()?.ListenSymbolRankList ?? [];

    /// <summary>What makes the other reels worth waiting for, and how many of it do.</summary>
    public SymbolRank ListenSymbolRank => Rules.Aggregate(SymbolRank.None, static (all, rule) => all | rule.ListenSymbolRank);

    public int AtLeastScatterCount => Rules.Select(static rule => rule.AtLeastScatterCount).DefaultIfEmpty(2).Min();

    /// <summary>A scatter has come to rest on one of them, or a coin of a jackpot.</summary>
    public SceneEvent? _OnHint => (Spin as SpinPlayer)?._OnHint;

    public SceneEvent? _jackpotGetting => Spin?._AttachSymbolGet;

    /// <summary>Whoever hurries has seen enough.</summary>
    public void StopAllEffect() => ClearAllEffect();

    /// <summary>Plays one more effect over all reels.</summary>
    public void EffectSelfSpawn(string effectName) => EffectPool.Instance.GetEffect(effectName, _EffectRoot!, _EffectRoot).Play();

    protected override int[] ColumnsOf(SlotModule_SlotsResponse response) =>
        response is not SlotsResponse { DllIndex: 0, GiveWildIndices: var given } ? []
        : given.Length > 2 && GiveThreeUpWild.Length > 0 ? GiveThreeUpWild
        : given;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } reels ? Give(reels, ColumnsOf(response)) : null;

    WildSetting[] GoEffects(int count) =>
        count switch
        {
            1 => OneWildGoEffect,
            2 => TwoWildGoEffect,
            _ => ThreeWildGoEffect,
        };

    IEnumerator<Wait> Give(IEnumerator<Wait> reels, int[] columns)
    {
        var count = columns.Length;
        Spin!._OnStop.Add(End);
        if (_StartSpinWildDuration > 0)
            yield return Wait.Seconds(_StartSpinWildDuration);
        (
            count switch
            {
                1 => _PlayOneWildEvent,
                2 => _PlayTwoWildEvent,
                _ => _PlayThreeWildEvent,
            }
        ).Raise();
        foreach (var (name, wait) in GoEffects(count)[..^1])
        {
            if (count > 2)
                EffectSelfSpawn(name);
            else
                foreach (var column in columns)
                    EffectPool.Instance.GetEffect(name, Machine.ReelsOf(column)[0].Owner, _EffectRoot).Play();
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
        if (_threeWildListenReelStopDuration is { } pause)
            (_stopPause, Spin!._StopSpinDuration) = (Spin._StopSpinDuration, pause);
        foreach (var reel in others)
        {
            SlotModule_SymbolAndAttachementRank[] flow =
            [
                .. ListenReelRanks.Select(static rank => new SlotModule_SymbolAndAttachementRank(rank)),
            ];
            if (reel is Reel older)
                older.ChangeSymbolFlow(flow);
            else
                reel.PrepareSpinRanks(flow);
            _OnRace.Raise(reel.OrderIndex);
        }

        var first = Spin!.InitialReelSpeed;
        for (var time = 0f; time < _speedUpTime && !IsSkipped; time += (float)Clock.Delta)
        {
            foreach (var reel in others)
                reel.Boost = first * (1 + (ListenReelMulti - 1) * time / _speedUpTime);
            yield return Wait.Frame;
        }

        yield return Pause(ThreeWildReelStopTime);
    }

    void End(SlotModule_SlotsResponse _)
    {
        Spin!._OnStop.Remove(End);
        Spin._StopSpinDuration = _stopPause ?? Spin._StopSpinDuration;
        _stopPause = null;
        _StopReelListenMusic.Raise();
    }
}

/// <summary>
/// One reel turns wild, and lights go on that each double what the window pays; the other reels still turn.
/// </summary>
public sealed class GiveWildSpinPlayer2 : GiveWildReelPlayer_V2
{
    public float Wildx2Duration = 0.45f;

    /// <summary>Before the reel is covered.</summary>
    public float _StartSpinWildDuration
    {
        get => _afterStartDelay;
        set => _afterStartDelay = value;
    }

    public string Wildx2AnimationName = global::Effects.Sparkle;

    /// <summary>The places of the lights.</summary>
    public required SceneObject[] Wildx2Pos { get; init; }

    /// <summary>With the place of each light, from 0 on.</summary>
    public readonly IntEvent _PlayWildEvent = new();

    /// <summary>The reel comes first, and then a 1 for each light that goes on.</summary>
    public static bool IsWild(int[] given) => given.Length > 1 && given[1..].Contains(1);

    public void StopAllEffect() => ClearAllEffect();

    public void EffectSelfSpawn(int index) =>
        EffectPool.Instance.GetEffect(Wildx2AnimationName, Vector3.Zero, Quaternion.Identity, Wildx2Pos[index]).Play();

    protected override int[] ColumnsOf(SlotModule_SlotsResponse response) =>
        Given(response) is var given && IsWild(given) ? given[..1] : [];

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        base.Steps(response) is { } reel ? Double(reel, Given(response)[1..]) : null;

    static int[] Given(SlotModule_SlotsResponse response) => (response as SlotsResponse)?.GiveWildIndices2 ?? [];

    IEnumerator<Wait> Double(IEnumerator<Wait> reel, int[] doubles)
    {
        yield return Wait.For(reel);
        for (var light = 0; light < doubles.Length; light++)
        {
            if (doubles[light] == 0)
                continue;
            _PlayWildEvent.Raise(light);
            EffectSelfSpawn(light);
            if (!IsSkipped)
                yield return Pause(Wildx2Duration);
        }
    }
}
