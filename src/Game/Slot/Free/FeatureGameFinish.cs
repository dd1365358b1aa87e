namespace SlotModule;

/// <summary>Shows what all free games together have won, and closes them.</summary>
public sealed class FeatureGameFinish : Component
{
    public string Title = "free.total";
    public float _duration = 3;

    public required HighScoreEffect HighScoreEffect { get; init; }

    public readonly SceneEvent _OnFinish = new();

    readonly RoutineSlot _show;

    public FeatureGameFinish() => _show = new RoutineSlot(this);

    public void Play() => _show.Replace(Finish());

    IEnumerator<Wait> Finish()
    {
        if (GameProxy.Instance.FeatureGameWin is > 0 and var win)
        {
            HighScoreEffect.Play(win, new BigWinEvent(Title, 0, _duration));
            yield return Wait.Until(() => !HighScoreEffect.IsPlaying);
        }

        GameProxy.Instance.SlotModule_CleanFreeGameResponse();
        _OnFinish.Raise();
    }
}
