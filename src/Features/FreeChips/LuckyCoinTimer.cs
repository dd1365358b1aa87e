using System.Globalization;

/// <summary>Counts down to the next free chips, also while the game is closed.</summary>
public sealed class LuckyCoinTimer : Component
{
    public sealed class LuckyCoinTimerData
    {
        public float PlaySecends;

        /// <summary>When the countdown began, in Unix seconds; 0 before the first.</summary>
        public double TimeStamp;

        /// <summary>How long it takes from there.</summary>
        public float TargetSecends;
    }

    public readonly StringEvent _OnTimeChanged = new();
    public readonly SceneEvent _OnPlay = new(),
        _OnStop = new(),
        _OnNeedCountdown = new(),
        _OnNoNeedCountdown = new();

    /// <summary>With the kind of reminder and the seconds until it is due, when the game is left.</summary>
    public readonly PushDataEvent _OnPush = new();

    public readonly LuckyCoinTimerData _luckyCoinTimerData = new();
    readonly RoutineSlot _countdown;

    public LuckyCoinTimer() => _countdown = new RoutineSlot(this);

    public float TargetSecends { get; set; }

    public int ChipTimes { get; set; }

    public int ChipTotal { get; set; }

    double Now => World.Clock.Calendar.GetUtcNow().ToUnixTimeMilliseconds() / 1000.0;

    /// <summary>Goes on from where the clock stood in the last scene. One that has run out since waits for the server's word.</summary>
    public void Initialize()
    {
        PlayerPrefsUtility.LoadDataOverwrite(_luckyCoinTimerData);
        TargetSecends = _luckyCoinTimerData.TargetSecends;
        if (TargetSecends > Now - _luckyCoinTimerData.TimeStamp)
            Play();
        else
            ClearTimeStamp();
    }

    public void Play()
    {
        if (_countdown.IsRunning)
            return;
        if (_luckyCoinTimerData.TimeStamp == 0)
            (_luckyCoinTimerData.PlaySecends, _luckyCoinTimerData.TimeStamp, _luckyCoinTimerData.TargetSecends) = (
                TargetSecends,
                Now,
                TargetSecends
            );
        _countdown.Start(CountDown());
    }

    /// <summary>The server has said how long it still takes.</summary>
    public void Restart(float seconds)
    {
        TargetSecends = seconds;
        _countdown.Stop();
        ClearTimeStamp();
        Play();
    }

    public void ClearTimeStamp() => _luckyCoinTimerData.TimeStamp = 0;

    public void CheckNeedCountDown() => (_luckyCoinTimerData.PlaySecends > 0 ? _OnNeedCountdown : _OnNoNeedCountdown).Raise();

    protected override void Created() => World.Notices.Paused.Add(Remind);

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Remind);
        PlayerPrefsUtility.SaveData(_luckyCoinTimerData);
    }

    void Remind() => _OnPush.Raise(ChipTimes < ChipTotal - 1 ? "3hrGetFree" : "LuckyCoinNotice", (int)_luckyCoinTimerData.PlaySecends);

    IEnumerator<Wait> CountDown()
    {
        _OnPlay.Raise();
        var shown = -1;
        while (_luckyCoinTimerData.PlaySecends > 0)
        {
            _luckyCoinTimerData.PlaySecends = (float)Math.Max(TargetSecends - (Now - _luckyCoinTimerData.TimeStamp), 0);
            var seconds = (int)_luckyCoinTimerData.PlaySecends;
            if (seconds != shown)
                _OnTimeChanged.Raise(
                    string.Format(CultureInfo.InvariantCulture, "{0}:{1:D2}:{2:D2}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60)
                );
            shown = seconds;
            yield return Wait.Frame;
        }

        // Whoever hears it may begin the next one.
        _countdown.Stop();
        _OnStop.Raise();
    }
}
