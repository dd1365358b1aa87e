namespace SlotModule;

/// <summary>Says in large letters what was won with the whole window. It leaves when its sound is over.</summary>
public class KindOfKindEffect : AnimationEffect
{
    const string Exit = "Exit";

    /// <summary>How long it is seen when it has no sound.</summary>
    public float TimeDuration { get; set; } = 4;

    /// <summary>Before the sound.</summary>
    public float _StartDuration;

    /// <summary>Off, it stays until it is sent away; for its next showing only.</summary>
    public bool CanSkip { get; set; } = true;

    public required AudioSource AudioSource { get; init; }

    public string KeyString { get; set; } = "";

    public double Score { get; set; }

    /// <summary>The score has been counted before: it only stands there.</summary>
    public bool IsCounted { get; set; }

    public readonly StringEvent _OnStringKey = new();

    public readonly DoubleEvent _OnScore = new();

    public readonly SceneEvent OnSkip = new();

    /// <summary>The banner is about to come.</summary>
    public readonly SceneEvent _OnStart = new();

    /// <summary>The banner has left.</summary>
    public SceneEvent OnEffectStop => OnStop;

    /// <summary>The banner has been sent away.</summary>
    public bool Skip { get; set; }

    public override void Play()
    {
        _OnStart.Raise();
        Skip = false;
        _OnStringKey.Raise(KeyString);
        if (Score >= 1)
            _OnScore.Raise(Score);
        base.Play();
        Run(Stay());
    }

    /// <summary>Whoever shows it next hears it himself, and it leaves by itself again.</summary>
    public override void OnDespawn()
    {
        CanSkip = true;
        OnSkip.RemoveAll();
        base.OnDespawn();
    }

    /// <summary>The banner has left.</summary>
    public void AnimationStop() => End();

    /// <summary>Sends it away.</summary>
    public void ExitAnimation()
    {
        Skip = true;
        Animator.Trigger(Exit);
    }

    /// <summary>Plays it as one of these effects, until all have ended. A player in a hurry sends it away.</summary>
    public Wait PlayAmong(CellEffects effects)
    {
        effects.Play(this);
        return Wait.Until(() =>
        {
            if (SlotsMachine.Instance.Skip)
                ExitAnimation();
            return effects.AreOver;
        });
    }

    protected override void Created()
    {
        base.Created();
        // With it goes its sound.
        OnStop.To(AudioSource, static source => source.Stop());
    }

    IEnumerator<Wait> Stay()
    {
        if (_StartDuration > 0)
            yield return Wait.Seconds(_StartDuration);
        AudioSource.Play();
        var end = Clock.Now + (AudioSource.Clip?.Length ?? TimeDuration);
        yield return Wait.Until(() => Skip || CanSkip && Clock.Now >= end);
        if (Skip)
            OnSkip.Raise();
        Animator.Trigger(Exit);
        CanSkip = true;
    }
}

/// <summary>Shows the banner of a win of the whole window, with the words and the sound of its kind.</summary>
public class KindOfKindEffectControl : SpinStep
{
    public string EffectName = WinEffects.Banner;

    public string KeyString { get; set; } = "slot.wholeWindow";

    public AudioClip? Clip { get; set; }

    /// <summary>What is written on it.</summary>
    public double Score { get; set; }

    /// <summary>How long it is seen when it has no sound.</summary>
    public float TimeDuration { get; set; } = 4;

    /// <summary>The prize has been counted before its banner comes.</summary>
    public bool IsCounted { get; set; }

    /// <summary>The symbol on the banner; without one, the first of the window.</summary>
    public SlotModule_SymbolRank Rank { get; set; }

    /// <summary>The player has sent it away.</summary>
    public readonly SceneEvent OnSkip = new();

    /// <summary>The banner has left.</summary>
    public readonly SceneEvent _OnEffectDespawn = new();

    readonly CellEffects _effects = new();

    /// <summary>What the banner covers.</summary>
    public required SceneObject _effectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>Shows the banner as it has been set, without a spin.</summary>
    public void Play() => Run(Show());

    public void OnDespawn() => _OnEffectDespawn.Raise();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        if (!response.KindOfKindResult.IsWon)
            return null;
        Score = response.KindOfKindResult.Prize;
        return Show();
    }

    IEnumerator<Wait> Show()
    {
        if (
            _effects.Take(
                EffectName,
                _effectRoot,
                (Machine.SlotModule_SymbolIdentities.GetValueOrDefault(Rank) ?? Machine.SymbolAt(0).Identity)?.Sprite
            )
            is not KindOfKindEffect banner
        )
            yield break;
        (banner.KeyString, banner.Score, banner.IsCounted) = (KeyString, Score, IsCounted);
        (banner.AudioSource.Clip, banner.TimeDuration) = (Clip, TimeDuration);
        banner.OnSkip.Add(OnSkip.Raise);
        banner.OnEffectStop.Add(OnDespawn);
        yield return banner.PlayAmong(_effects);
    }
}
