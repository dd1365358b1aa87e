/// <summary>Counts seconds down in real time and tells of them in one of several forms.</summary>
public partial class CountDownTimerManager : Component
{
    public enum CountDownType
    {
        UseDefault,
        TransformToHour,
        TransformToMinute,
        TransformToSecond,
        TransformToFormat,
        TransformToFormatMinute,
        TransformToFormatHoursAndMinute,
        TransformBeginDay,
        TransformBeginHour,
    }

    /// <summary>
    /// Seconds that RestartUntil adds to the time left, so 10 left are counted as 13. Its range
    /// check leaves room for them, which keeps the sum within an int.
    /// </summary>
    const int Grace = 3;

    public CountDownType _CountDownType;
    /// <summary>
    /// Used with two sets of parts: Tell passes hours, minutes, seconds and tenths, ShowTextValue
    /// only the first three. A {3} therefore works in the default form but throws in
    /// TransformToFormat.
    /// </summary>
    public string _format = "{0:D2}:{1:D2}:{2:D2}";
    public string _format2 = "{0:D2}:{1:D2}";
    public Label? _timerText;

    /// <summary>Tells the time in each unit, too.</summary>
    public bool _isShareTime;

    public readonly ShareTimeData _shareTimeData = new();
    public readonly IntEvent TimerFormat = new();
    public readonly StringEvent TimerStringFormat = new();
    public readonly SceneEvent _OnPlay = new();
    public readonly SceneEvent _OnTimeEnd = new();
    public readonly SceneEvent _OnStop = new();
    public readonly SceneEvent _OnTimer = new();
    public readonly IntEvent _OnTimerVal = new();
    public readonly SceneEvent _OnTimeKill = new();

    readonly RoutineSlot _run;
    /// <summary>
    /// The length that was set. It does not shrink during a count, so CountDownTime gives the full
    /// length and not what remains.
    /// </summary>
    double _countDownTime;
    /// <summary>
    /// The length the running count measures against, copied from _countDownTime at its start.
    /// Setting it to 0 ends that count on its next pass.
    /// </summary>
    double _time;
    /// <summary>
    /// The last time told, in tenths of a second; -1 before the first.
    /// </summary>
    long _shown;

    public CountDownTimerManager() => _run = new RoutineSlot(this);

    public bool IsPass { get; private set; }

    public int CountDownTime
    {
        get => (int)_countDownTime;
        set => _countDownTime = value;
    }

    public void Play()
    {
        // A count already running is left alone, and an inactive owner or a length of 0 or less
        // starts nothing and raises nothing.
        if (_run.IsRunning || _countDownTime <= 0 || !Owner.ActiveInTree)
            return;
        IsPass = false;
        _run.Start(CountDown());
    }

    /// <summary>
    /// The fraction is cut off, so 2.9 restarts from 2 and 0.5 does not start at all.
    /// </summary>
    public void TimerStart() => Restart((int)_countDownTime);

    /// <summary>Whatever it counts now, it begins anew from there.</summary>
    public void Restart(int sec)
    {
        TimeReset(sec);
        Play();
    }

    /// <summary>
    /// To a moment of the server's, and on until it has surely passed there too. Where it is over already, or stands for one that never
    /// comes, nothing counts.
    /// </summary>
    public void RestartUntil(long timestamp) =>
        Restart(timestamp - UTC.GetUtcTimeStamp() is > 0 and < int.MaxValue - Grace and var left ? (int)left + Grace : 0);

    public void TimerStart(int sec) => TimerStart((double)sec);

    public void TimerStart(double sec)
    {
        // During a running count this only stores the length for the next one, as Play then
        // returns at once; Restart is the way to replace a running count.
        _countDownTime = sec;
        Play();
    }

    public void TimerFiveSecStart() => TimerStart(5);

    public void TimeReset(int sec)
    {
        _run.Stop();
        _countDownTime = sec;
    }

    public void TimerKill()
    {
        if (!_run.IsRunning)
            return;
        // Stopping the routine here keeps CountDown from reaching its end, so _OnTimeKill comes in
        // place of _OnStop and _OnTimeEnd.
        _run.Stop();
        _time = 0;
        IsPass = true;
        _OnTimeKill.Raise();
    }

    /// <summary>
    /// Raises both events whatever the type; a type without a text form sends "". For 7265 s,
    /// TransformToHour sends 2, TransformToMinute 121, TransformToFormat "02:01:05" and
    /// TransformToFormatMinute "121:05" with the default formats.
    /// </summary>
    public void ShowTextValue(int n)
    {
        var parts = new TimeParts(n);
        TimerFormat.Raise(
            _CountDownType switch
            {
                CountDownType.TransformToHour => n / 3600,
                CountDownType.TransformToMinute => n / 60,
                _ => n,
            }
        );
        TimerStringFormat.Raise(
            _CountDownType switch
            {
                CountDownType.TransformToFormat => TimeParts.Show(_format, parts.AllHours, parts.MinutesOfHour, parts.SecondsOfMinute),
                CountDownType.TransformToFormatMinute => TimeParts.Show(_format2, parts.AllMinutes, parts.SecondsOfMinute),
                CountDownType.TransformToFormatHoursAndMinute => TimeParts.Show(_format2, parts.AllHours, parts.MinutesOfHour),
                CountDownType.TransformBeginDay => parts.DaysAndClock,
                CountDownType.TransformBeginHour => parts.Clock,
                _ => "",
            }
        );
    }

    IEnumerator<Wait> CountDown()
    {
        _OnPlay.Raise();
        _time = _countDownTime;
        var start = Clock.Real;
        _shown = -1;
        double remaining;
        do
        {
            // Worked out from the start time rather than summed up frame by frame, so slow frames
            // add no drift. _time is read anew on each pass, which lets TimerStop and TimerPass
            // cut the count short.
            remaining = _time - (Clock.Real - start);
            if (remaining > 0)
                Tell(remaining);
            yield return Wait.Frame;
        } while (remaining > 0);

        // Frees the slot before the events are raised, because Play refuses while it is running
        // and a handler may want to start the next count.
        _run.Stop();
        if (!IsPass)
            _OnStop.Raise();
        _OnTimeEnd.Raise();
    }

    /// <summary>Shows the time whenever a figure of it may have changed.</summary>
    void Tell(double remaining)
    {
        // Cut down to tenths: 12.34 s becomes 123, and from that 12 whole seconds. The last second
        // is thus told as 0 while time still remains.
        var tenths = (long)(remaining * 10);
        if (tenths == _shown)
            return;
        var (whole, last) = ((int)(tenths / 10), (int)(_shown / 10));
        // Needed because -1 / 10 is 0 as well: a count of 0.8 s would look as if its 0 had been
        // told already. It lets the first call fill the displays, though _OnTimer and _OnTimerVal
        // still wait for a change of the whole second.
        var isFirst = _shown < 0;
        _shown = tenths;
        if (_timerText is not null && _CountDownType == CountDownType.UseDefault)
        {
            var parts = new TimeParts(remaining);
            _timerText.Text = TimeParts.Show(_format, parts.HoursOfDay, parts.MinutesOfHour, parts.SecondsOfMinute, parts.Tenths);
        }

        if (whole == last && !isFirst)
            return;
        if (_isShareTime)
            _shareTimeData.DoShareTime(whole);
        if (TimerFormat.StoredCount > 0 || TimerStringFormat.StoredCount > 0)
            ShowTextValue(whole);
        if (whole == last)
            return;
        _OnTimer.Raise();
        _OnTimerVal.Raise(whole);
    }
}

/// <summary>A remaining time in each unit.</summary>
public sealed class ShareTimeData
{
    public readonly IntEvent _OnSeconedsFormet = new(),
        _OnMinutesFormet = new(),
        _OnHoursFormet = new(),
        _OnDaysFormet = new();

    /// <summary>
    /// Each event gets the whole duration in its unit, rounded down, not the remainder beside
    /// larger units: 90061 s gives 90061, 1501, 25 and 1.
    /// </summary>
    public void DoShareTime(int n)
    {
        _OnSeconedsFormet.Raise(n);
        _OnMinutesFormet.Raise(n / 60);
        _OnHoursFormet.Raise(n / 3600);
        _OnDaysFormet.Raise(n / 86400);
    }
}

/// <summary>Passes a remaining time on only once it is short enough.</summary>
public sealed class CountDownTimerCondition : Component
{
    public int _condition;

    /// <summary>The end is passed on, too.</summary>
    public bool _stopCall;

    public readonly IntEvent _OnConditionEvent = new();

    public void ConditionEvent(int time)
    {
        // With a _condition of 10, 11 is dropped and 10 down to 1 pass; 0 passes only with
        // _stopCall.
        if (_condition >= time && (time != 0 || _stopCall))
            _OnConditionEvent.Raise(time);
    }

    /// <summary>
    /// Math.Round takes halves to the even number, so 0.5 counts as 0, the end, and 1.5 as 2.
    /// </summary>
    public void ConditionEvent(double time) => ConditionEvent((int)Math.Round(time));
}
