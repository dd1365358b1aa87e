/// <summary>Holds an event's hint back until reels and tables have come to rest: it would betray what they bring.</summary>
public sealed class HintHold : Component
{
    const double Pause = 0.5;

    readonly RoutineSlot _holding;

    public HintHold() => _holding = new RoutineSlot(this);

    public readonly SceneEvent OnHint = new();

    /// <summary>What comes while one is held is told with it.</summary>
    public void Show()
    {
        if (!_holding.IsRunning)
            _holding.Start(Hold());
    }

    IEnumerator<Wait> Hold()
    {
        yield return Wait.Seconds(Pause);
        if (SceneCheck.CheckIsSlotSpinningState(false) && ThemeListProxy.IsExist())
        {
            ThemeListProxy.Instance.InSpinningState = true;
            yield return Wait.Until(static () => !ThemeListProxy.Instance.InSpinningState);
        }
        else if (SceneCheck.CheckIsBetSpinningState())
            yield return Wait.Until(SceneCheck.CheckInBetState);

        OnHint.Raise();
    }
}
