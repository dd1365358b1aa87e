using SlotModule;

/// <summary>Measures how long a run of automatic spins takes.</summary>
public sealed class AutoSpinCountDownPlayer : Component
{
    /// <summary>Where the result is read.</summary>
    public Label? _AutoText { get; set; }

    /// <summary>The result is shown at all.</summary>
    public bool IsAutoTextSet { get; set; }

    double _timeStart,
        _timeEnd;

    /// <summary>Spins that are left of the run, and all of it. A run without end only grows.</summary>
    int autoCurrent,
        autoTotal;

    bool _IsAuto;

    /// <summary>The seconds of the last run.</summary>
    public double _Time { get; private set; }

    public void TimeStart()
    {
        (autoCurrent, autoTotal) = (GameProxy.Instance.AutoCurrentCount, GameProxy.Instance.AutoTotalCount);
        if (_IsAuto)
            return;
        (_IsAuto, _Time, _timeStart) = (true, 0, Clock.Now);
        ReSetAutoText();
    }

    /// <summary>A spin has been shown. The last one ends after its run, of which the machine has told.</summary>
    public void TimeStop()
    {
        var total = autoTotal;
        autoCurrent--;
        if (_IsAuto)
            return;
        _timeEnd = Clock.Now;
        _Time = _timeEnd - _timeStart;
        var spins = total - autoCurrent;
        if (total >= 1)
            SetAutoText(_Time, spins, _Time / spins);
        autoTotal = 0;
    }

    public void AutoStop() => _IsAuto = false;

    public void ReSetAutoText() => _AutoText?.Text = "";

    public void SetAutoText(double time, int count, double average)
    {
        if (IsAutoTextSet)
            _AutoText?.Text = $"總耗時:{time:F3} 秒 , 滾動次數: {count} , 平均一輪時間: {average:F3} 秒 ";
    }
}
