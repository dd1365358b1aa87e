namespace SlotModule;

/// <summary>While the reels turn, the sweep runs over the roofs, and one chimney after the other smokes over its reel.</summary>
public sealed class IvokantWildRow : SpinStep
{
    /// <summary>The sweep, and the smoke of a reel.</summary>
    public string EffectName = "",
        WildEffectName = "";

    /// <summary>From reel to reel, for every chimney that smokes already.</summary>
    public required float delayTime;

    /// <summary>With a reel that is hidden by its smoke.</summary>
    public readonly IntEvent _OnSmoke = new();

    readonly CellEffects _sweep = new(),
        _smoke = new();

    /// <summary>Over which the sweep runs; without it, he doesn't.</summary>
    public SceneObject? _EffectRoot2
    {
        get => _sweep.Root;
        init => _sweep.Root = value;
    }

    /// <summary>In which the smoke rises; without it, there is none.</summary>
    public SceneObject? _EffectRoot
    {
        get => _smoke.Root;
        init => _smoke.Root = value;
    }

    /// <summary>Where it rises from, reel by reel.</summary>
    public required SceneObject[] _ReelRoot { get; init; }

    public void ClearAllEffect() => _smoke.EndAll();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Wild_Row) ? Smoke(response.Columns(Scheme.Wild_Row)) : null;

    IEnumerator<Wait> Smoke(int[] wild)
    {
        if (_EffectRoot2 is { } roofs && _sweep.Take(EffectName, roofs, null) is { } run)
            _sweep.Play(run);
        yield return Wait.Until(() => _sweep.AreOver || Machine.Skip);
        var rising = 0;
        for (int column = 0, smoking = 0; column < Machine.SlotModule_WindowColumnCount; column++)
        {
            if (wild.Contains(column))
            {
                smoking++;
                var reel = column;
                if (_EffectRoot is not null && _smoke.Take(WildEffectName, _ReelRoot[reel], null) is { } smoke)
                {
                    rising++;
                    smoke.OnAnimationEnd.Add(() =>
                    {
                        rising--;
                        _OnSmoke.Raise(Machine.ReelsOf(reel)[0].OrderIndex);
                    });
                    _smoke.Play(smoke, reel);
                }
            }

            if (smoking > 0 && !Machine.Skip)
                yield return Wait.Seconds(delayTime * smoking);
        }

        // It drifts away while the other reels stop.
        yield return Wait.Until(() => !Machine.Skip ? rising == 0 || _smoke.AreOver : _sweep.PassBy() & _smoke.PassBy());
        if (!Machine.Skip)
            yield break;
        // No smoke stays over what a hurried player has won.
        _sweep.EndAll();
        _smoke.EndAll();
    }
}

/// <summary>Greets the reels that have turned wild.</summary>
public sealed class IvokantPlayer : Component
{
    /// <summary>So many wild reels are more than luck.</summary>
    public const int Many = 3;

    public string EffectName = "";

    public readonly SlotModule_SlotsResponseEvent _OnStart = new(),
        _OnStop = new();

    readonly CellEffects _effects = new();

    /// <summary>Without it, the effect is seen where this step lies.</summary>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    public required AudioClip[] GiveWildAudio { get; init; }

    public required AudioClip GiveThreeWildAudio { get; init; }

    public AudioSource? GiveWildAudioSource { get; init; }

    /// <summary>
    /// One of several sounds by chance; three wild reels have their own, but not in free games, where they come more
    /// often.
    /// </summary>
    public void PlayGiveWildAudio()
    {
        var hasMany =
            GameProxy.Instance is { IsInMainGame: true, ShownResponse: { } response } && response.Columns(Scheme.Wild_Row).Length >= Many;
        GiveWildAudioSource?.PlayOnce(hasMany ? GiveThreeWildAudio : GiveWildAudio[World.Chance.Range(0, GiveWildAudio.Length)]);
    }

    public void Play(SlotModule_SlotsResponse response) => Run(Greet(response));

    /// <summary>Greets the wild symbols, as steps for a routine.</summary>
    public IEnumerator<Wait> Greet(SlotModule_SlotsResponse response)
    {
        _OnStart.Raise(response);
        if (_effects.Take(EffectName, _EffectRoot ?? Owner, null) is { } effect)
            _effects.Play(effect);
        yield return _effects.Seen();
        _effects.EndAll();
        _OnStop.Raise(response);
    }
}

/// <summary>
/// Waits for scatters as every machine does, though with each wait the reels race faster; with three wild reels it
/// waits for all of them, and two of them stop together.
/// </summary>
public sealed class IvokantReelListenPlayer : ReelListenPlayer
{
    /// <summary>An ordinary reel has stopped.</summary>
    public readonly IntEvent _ReelStop = new();

    public required AudioSource _ThreeListenAudio { get; init; }

    public static bool hasThreeWildReel(SlotModule_SlotsResponse? response) =>
        response?.Columns(Scheme.Wild_Row).Length >= IvokantPlayer.Many;

    /// <summary>For a reel that has stopped.</summary>
    public void PlayThreeListenAudio(int index)
    {
        if (hasThreeWildReel(GameProxy.Instance.ShownResponse))
            _ThreeListenAudio.Play();
        else
            _ReelStop.Raise(index);
    }

    public override bool[] CheckReelListen(SlotModule_SlotsResponse response)
    {
        var listens = base.CheckReelListen(response);
        if (hasThreeWildReel(response))
            Array.Fill(listens, true);
        return listens;
    }

    protected override bool SpeedsUp(SlotModule_Reel reel) => true;

    /// <summary>A reel has stopped with another one, or under its smoke, and that is told in its turn.</summary>
    protected override void PassOver(SlotModule_Reel reel)
    {
        if (!IsSkipped)
            _ReelListenStop.Raise(reel.OrderIndex);
    }

    protected override void Stop(SlotModule_Reel reel)
    {
        base.Stop(reel);
        if (
            reel.OrderIndex == 1
            && SlotsMachine.Instance.ReelsInOrder is { Length: > 3 } reels
            && hasThreeWildReel(GameProxy.Instance.ShownResponse)
        )
            base.Stop(reels[3]);
    }
}

/// <summary>Tells of a reel's stop, unless the reel has turned wild.</summary>
public sealed class IvokantReelStopEven : Component
{
    public readonly SceneEvent _OnStop = new();

    SlotModule_Reel Reel => field ??= Get<SlotModule_Reel>()!;

    /// <summary>This reel is one.</summary>
    public bool hasThreeWildReel() =>
        GameProxy.Instance.ShownResponse is { SCRIPT_DATA_ST.Length: > 0 } response && response.Fills(Scheme.Wild_Row, Reel);

    public void Play()
    {
        if (!hasThreeWildReel())
            _OnStop.Raise();
    }
}
