/// <summary>Shows something only if it is still wanted after a while.</summary>
public sealed class DelayShow : Component
{
    public float delayTime;
    public readonly SceneEvent _OnStartEvent = new();
    public readonly SceneEvent _OnEndEvent = new();

    readonly RoutineSlot _countdown;

    public DelayShow() => _countdown = new RoutineSlot(this);

    /// <summary>
    /// A further call puts a new countdown in place of the running one, so the wait starts from
    /// zero.
    /// </summary>
    public void Initialize() => _countdown.Replace(CountDown());

    public void End()
    {
        // Raised even if the countdown is over or never began.
        _OnEndEvent.Raise();
        _countdown.Stop();
    }

    IEnumerator<Wait> CountDown()
    {
        // Even a delayTime of 0 waits one frame, since 0 <= 0 holds.
        for (double passed = 0; passed <= delayTime; passed += Clock.Delta)
            yield return Wait.Frame;
        _OnStartEvent.Raise();
    }
}
