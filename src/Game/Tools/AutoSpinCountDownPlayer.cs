/// <summary>Measures how long a run of automatic spins takes.</summary>
public sealed class AutoSpinCountDownPlayer : Component
{
    double _timeStart;
    int _spins;

    /// <summary>A run goes on, and one has still to be told.</summary>
    bool _IsAuto,
        _isOpen;

    /// <summary>With the time of a whole run, its spins, and the average of one.</summary>
    public readonly StringEvent OnText = new();

    public void TimeStart()
    {
        if (_IsAuto)
            return;
        (_IsAuto, _isOpen, _timeStart, _spins) = (true, true, Clock.Now, 0);
        OnText.Raise("");
    }

    /// <summary>A spin has been shown. The last one ends after its run.</summary>
    public void TimeStop()
    {
        if (!_isOpen)
            return;
        _spins++;
        if (_IsAuto)
            return;
        _isOpen = false;
        var time = Clock.Now - _timeStart;
        OnText.Raise($"總耗時:{time:F3} 秒 , 滾動次數: {_spins} , 平均一輪時間: {time / _spins:F3} 秒 ");
    }

    public void AutoStop() => _IsAuto = false;
}
