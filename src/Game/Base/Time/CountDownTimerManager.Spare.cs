/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class CountDownTimerManager
{
    public float CountDownTimeFloat
    {
        get => (float)_countDownTime;
        set => _countDownTime = value;
    }

    public double CountDownTimeDouble
    {
        get => _countDownTime;
        set => _countDownTime = value;
    }

    /// <summary>
    /// A long is a moment in time here, while the int, float and double overloads take seconds; the
    /// argument's type alone decides.
    /// </summary>
    public void TimerStart(long timestamp) => TimerStart((double)UTC.GetRemainTime(timestamp));

    public void TimerStart(float sec) => TimerStart((double)sec);

    public void TimerStop()
    {
        // A running CountDown reads this on its next pass, finds nothing remaining and ends with
        // its usual events.
        _time = 0;
        if (_timerText is not null && _timerText.Owner.Parent is { } parent)
            parent.Active = false;
    }

    public void TimerStopWithClose() => _time = 0;

    public void TimerPass()
    {
        _time = 0;
        // Makes CountDown skip _OnStop at its end; _OnTimeEnd is still raised.
        IsPass = true;
    }
}
