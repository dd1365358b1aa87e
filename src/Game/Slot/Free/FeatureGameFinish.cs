namespace SlotModule;

/// <summary>Shows what all free games together have won, and closes them.</summary>
public class FeatureGameFinish : Component
{
    /// <summary>Seconds in which the total is counted.</summary>
    const float CountTime = 3;

    public string Title = "FeatureGame Win";

    /// <summary>So long the last game is still seen.</summary>
    public float _duration = 1;

    /// <summary>Off, they close without a word.</summary>
    public bool HasBasicEffect = true;

    /// <summary>Set, the games stay open until <see cref="StopHasTransitionEffect"/>, or until their total has been seen.</summary>
    public bool HasTransitionEffect;

    public required HighScoreEffect HighScoreEffect { get; init; }

    public readonly SceneEvent _OnStart = new();

    /// <summary>With what was won, when that begins to be shown.</summary>
    public readonly DoubleEvent _OnPlayEffect = new();

    public readonly SceneEvent _OnFinish = new();

    readonly RoutineSlot _show;
    protected readonly Hold _TransitionEffectStop = new();

    public FeatureGameFinish() => _show = new RoutineSlot(this);

    public virtual void Play() => _show.Replace(Finish());

    public void StopHasTransitionEffect() => _TransitionEffectStop.Release();

    /// <summary>Shows what all games have won, with the spin that had brought them. Nothing needs no time to be counted.</summary>
    public void PlayBasicEffect()
    {
        var win = GameProxy.Instance.FeatureGameWin;
        HighScoreEffect.Play(win, new BigWinEvent(Title, 0, win > 0 ? CountTime : 0));
    }

    protected virtual IEnumerator<Wait> Announce(double win)
    {
        if (!HasBasicEffect)
            yield break;
        PlayBasicEffect();
        yield return Wait.Until(() => !HighScoreEffect.IsPlaying);
    }

    IEnumerator<Wait> Finish()
    {
        yield return Wait.For(Dialog.LetFinish());
        _OnStart.Raise();
        _TransitionEffectStop.Close(HasTransitionEffect && _OnPlayEffect.IsHeard);
        yield return Wait.Seconds(_duration);
        var win = GameProxy.Instance.FeatureGameWin;
        var total = Announce(win);
        var isShown = total.MoveNext();
        _OnPlayEffect.Raise(win);
        if (isShown)
        {
            do yield return total.Current;
            while (total.MoveNext());
            _TransitionEffectStop.Release();
        }

        yield return _TransitionEffectStop.Passed;
        GameProxy.Instance.SlotModule_CleanFreeGameResponse();
        GameProxy.Instance.SpinEnded();
        _OnFinish.Raise();
    }
}
