/*
 * Runs one countdown at a time in the _run slot, writes the seconds to a label and raises events
 * on the way. Setting CountDownTime or calling Play begins it. Count copies the length into _time,
 * and TimerStop and TimerPass end it by zeroing that copy, which the routine notices at its next
 * wake-up. Running out or TimerStop leads to _OnStop, a pass to _OnPass instead.
 */
using SkiaSharp;

namespace BetModule;

/// <summary>Counts a table's seconds down, in real time. The last of them look different.</summary>
public sealed class CountDownTimer : Component
{
    const float Larger = 5;

    public bool ChangeTextEffect;

    /// <summary>How long the last stretch is.</summary>
    public int ReciprocalTime;

    public SKColor TextColor;
    public Label? _timerText;

    /// <summary>With the seconds that are left.</summary>
    public string _format = "{0}";

    public readonly SceneEvent _OnPlay = new(),
        _OnStop = new(),
        _OnTimer = new(),
        _OnPass = new(),
        _OnReciprocal = new();

    readonly RoutineSlot _run;
    TextStyle? _plain;
    int _time;

    public CountDownTimer() => _run = new RoutineSlot(this);

    public bool IsPass { get; private set; }

    public int CountDownTime
    {
        get;
        // While a count runs, a new value is stored but Play returns at once, so the count keeps
        // its old length. TimeReset stops the slot first, so its value takes effect.
        set
        {
            field = value;
            Play();
        }
    }

    public void Play()
    {
        if (CountDownTime <= 0 || _run.IsRunning)
            return;
        IsPass = false;
        _run.Start(Count());
    }

    public void TimerStop()
    {
        _time = 0;
        _timerText?.Text = "";
    }

    public void TimerPass()
    {
        _time = 0;
        _timerText?.Text = "";
        LookPlain();
        IsPass = true;
        _OnPass.Raise();
    }

    public void TimerKill()
    {
        if (!_run.IsRunning)
            return;
        _run.Stop();
        TimerPass();
    }

    public void TimeReset(int seconds)
    {
        _run.Stop();
        LookPlain();
        CountDownTime = seconds;
    }

    protected override void Started() => _plain = _timerText?.Style;

    IEnumerator<Wait> Count()
    {
        _OnPlay.Raise();
        _time = CountDownTime;
        var (start, minute, left) = (Clock.Real, 0, _time);
        while (left >= 0)
        {
            yield return Wait.RealSeconds(1);
            // Taken from the clock, so late wake-ups do not add up. From 3, the label shows 2, 1
            // and 0, and the end comes with -1, about four seconds after the start.
            left = _time - (int)(Clock.Real - start);
            if (left < 0)
                break;
            Tell(left);
            var step = left % 60 - minute;
            if (step == 0)
                continue;
            _OnTimer.Raise();
            minute = step < 0 ? 0 : left % 60;
        }

        // Whoever hears of the end may begin anew.
        _run.Stop();
        if (!IsPass)
            _OnStop.Raise();
        LookPlain();
    }

    void Tell(int left)
    {
        if (_timerText is null)
            return;
        _timerText.Text = string.Format(_format, left);
        if (left > ReciprocalTime)
            return;
        // Built from the kept plain style, so the size grows by 5 once and not again with every
        // tick.
        if (ChangeTextEffect && _plain is { } plain)
            _timerText.Style = plain with { Color = TextColor, Size = plain.Size + Larger };
        _OnReciprocal.Raise();
    }

    void LookPlain()
    {
        if (_plain is { } plain)
            _timerText?.Style = plain;
    }
}
