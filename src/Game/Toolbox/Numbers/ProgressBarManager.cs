/// <summary>Shows a value against a maximum, at once or over time, and tells of every stage.</summary>
public sealed partial class ProgressBarManager : Component
{
    public enum BarPlayType
    {
        /// <summary>To a value. One below the present value means once around: the bar fills up.</summary>
        ADD_TO_FULL,

        /// <summary>By an amount. The bar begins anew each time it is full.</summary>
        ADD_CONTINUE,
        DECREASE_TO_ZERO,
    }

    public required Image _progressBar { get; init; }

    /// <summary>Moves along with the end of the bar.</summary>
    public SceneObject? _headObj { get; init; }

    /// <summary>Tells both numbers.</summary>
    public Label? Text { get; init; }

    /// <summary>How it writes them.</summary>
    public string TextFormat { get; set; } = "{0:N0} / {1:N0}";

    public float _PlayDuration { get; init; } = 0.9f;

    /// <summary>Seconds before the start is told, before the first step, after each, at the full bar and at the end.</summary>
    public float _PreStartWaitTime,
        _StartWaitTime,
        _PlayWaitTime,
        _FullWaitTime,
        _EndWaitTime;

    public readonly SceneEvent _OnPreStart = new(),
        _OnStart = new(),
        _OnPlay = new();

    /// <summary>The shown share, 0 to 1.</summary>
    public readonly FloatEvent _OnSetPercentSingle = new();

    /// <summary>Each stage in the form that its listener takes.</summary>
    public readonly IntEvent _OnBeforeFullInt = new(),
        _OnAfterFullInt = new(),
        _OnStopInt = new(),
        _OnMaxValueWithInt = new(),
        _OnCurrentValueWithInt = new();
    public readonly FloatEvent _OnBeforeFullSingle = new(),
        _OnAfterFullSingle = new(),
        _OnStopSingle = new(),
        _OnMaxValueWithSingle = new(),
        _OnCurrentValueWithSingle = new();
    public readonly DoubleEvent _OnBeforeFullDouble = new(),
        _OnAfterFullDouble = new(),
        _OnStopDouble = new(),
        _OnMaxValueWithDouble = new(),
        _OnCurrentValueWithDouble = new();

    /// <summary>A share of the maximum. Sums of small steps miss a full bar by less.</summary>
    const double Hair = 1e-9;

    readonly RoutineSlot _run;
    double _currentValue,
        _maxValue = 1;

    public ProgressBarManager() => _run = new RoutineSlot(this);

    public BarPlayType PlayType { get; set; }

    /// <summary>The share of the maximum a second for what is added; units a second for an even play.</summary>
    public float PlaySpeed { get; set; } = 1;

    /// <summary>What the last play was asked for.</summary>
    public double TargetValue { get; set; }

    public bool IsPlaying => _run.IsRunning;

    /// <summary>Setting it tells, but does not redraw.</summary>
    public double CurrentValue
    {
        get => _currentValue;
        set => Tell(_currentValue = value, _OnCurrentValueWithInt, _OnCurrentValueWithSingle, _OnCurrentValueWithDouble);
    }

    public double MaxValue
    {
        get => _maxValue;
        set => TellMax(_maxValue = value);
    }

    /// <summary>Without a time of its own, a step takes one frame.</summary>
    Wait Step => _PlayWaitTime > 0 ? Wait.Seconds(_PlayWaitTime) : Wait.Frame;

    /// <summary>Shows a value without keeping it.</summary>
    public void ProgressBarPercentProcessing(double newCurrentValue)
    {
        var share = _maxValue > 0 ? (float)Math.Clamp(newCurrentValue / _maxValue, 0, 1) : 0;
        _OnSetPercentSingle.Raise(share);
        _progressBar.FillAmount = share;
        _headObj?.LocalPosition = _headObj.LocalPosition with { X = share * _progressBar.Owner.Size.X };
        Text?.Text = string.Format(
            System.Globalization.CultureInfo.CurrentCulture,
            TextFormat,
            Math.Floor(Math.Min(newCurrentValue, _maxValue)),
            _maxValue
        );
    }

    public void ProgressBarProcessing() => ProgressBarPercentProcessing(_currentValue);

    /// <summary>Begins anew with another maximum.</summary>
    public void UpdateBarInfo(double newMaxValue = 1)
    {
        CurrentValue = 0;
        MaxValue = newMaxValue;
        ProgressBarProcessing();
    }

    public void SetValuePlay(double value) => _run.Replace(Play(value));

    public void AddValuePlay(double addValue)
    {
        PlayType = BarPlayType.ADD_CONTINUE;
        _run.Replace(Play(addValue));
    }

    public void TestCodeForFullContinue()
    {
        UpdateBarInfo(10);
        AddValuePlay(55);
    }

    /// <summary>Is there at once, whatever was under way.</summary>
    public void Set(double value)
    {
        _run.Stop();
        CurrentValue = value;
        ProgressBarProcessing();
    }

    /// <summary>Grows from what the player saw last. A hidden bar is there at once, and counts as not seen.</summary>
    /// <param name="id">Under which that is remembered.</param>
    public void Show(string id, double value, double goal)
    {
        MaxValue = goal;
        if (!Owner.ActiveInTree)
        {
            Set(value);
            return;
        }

        var seen = PlayerMemory.Of<Seen>().Values;
        // A task that begins anew has a smaller value than the last time.
        Set(Math.Min(seen.GetValueOrDefault(id), value));
        seen[id] = value;
        if (_currentValue < value)
            SetValuePlay(value);
    }

    IEnumerator<Wait> Play(double target)
    {
        TargetValue = target;
        _OnPreStart.Raise();
        if (_PreStartWaitTime > 0)
            yield return Wait.Seconds(_PreStartWaitTime);
        _OnStart.Raise();
        if (_StartWaitTime > 0)
            yield return Wait.Seconds(_StartWaitTime);
        yield return Wait.For(PlayType == BarPlayType.ADD_CONTINUE ? Add(target) : Move(target));
        yield return Wait.For(End());
    }

    /// <summary>Exact at its end, and as long as the play lasts.</summary>
    IEnumerator<Wait> Move(double target)
    {
        var rises = PlayType == BarPlayType.ADD_TO_FULL;
        var end = target > _maxValue || (rises && target < _currentValue) ? _maxValue : target;
        var origin = _currentValue;
        if (origin == end)
            yield break;
        for (double elapsed = 0; ; elapsed += Clock.Delta)
        {
            var share = _PlayDuration > 0 ? Math.Min((float)elapsed / _PlayDuration, 1) : 1;
            CurrentValue = share >= 1 ? end : origin + (end - origin) * share;
            ShowStep();
            yield return Step;
            if (share < 1)
                continue;
            if (end > 0 && (!rises || end >= _maxValue))
                yield return Wait.For(BeFull());
            yield break;
        }
    }

    IEnumerator<Wait> Add(double left)
    {
        while (left > Hair * _maxValue && _maxValue > 0 && PlaySpeed > 0)
        {
            var room = _maxValue - _currentValue;
            var step = Math.Min(Math.Min(left, PlaySpeed * Clock.Delta * _maxValue), room);
            (left, CurrentValue) = (left - step, room - step < Hair * _maxValue ? _maxValue : _currentValue + step);
            ShowStep();
            yield return Step;
            if (_currentValue < _maxValue)
                continue;
            yield return Wait.For(BeFull());
            CurrentValue = 0;
            ProgressBarProcessing();
        }
    }

    IEnumerator<Wait> PlayEvenly(double target)
    {
        TargetValue = target;
        _OnStart.Raise();
        if (_StartWaitTime > 0)
            yield return Wait.Seconds(_StartWaitTime);
        for (var goesOn = PlayType != BarPlayType.DECREASE_TO_ZERO && PlaySpeed > 0; goesOn; goesOn = _currentValue < TargetValue)
        {
            var next = _currentValue + PlaySpeed * Clock.Delta;
            var isFull = next >= _maxValue && _maxValue > 0;
            var beginsAnew = isFull && PlayType == BarPlayType.ADD_CONTINUE;
            if (beginsAnew)
                (next, TargetValue) = (0, TargetValue > _maxValue ? TargetValue - _maxValue : 0);
            CurrentValue = Math.Min(next, TargetValue);
            if (beginsAnew)
                TellAfterFull();
            ShowStep();
            yield return Step;
            if (isFull && !beginsAnew)
                TellAfterFull();
        }

        yield return Wait.For(End());
    }

    IEnumerator<Wait> BeFull()
    {
        Tell(_currentValue, _OnBeforeFullInt, _OnBeforeFullSingle, _OnBeforeFullDouble);
        if (_FullWaitTime > 0)
            yield return Wait.Seconds(_FullWaitTime);
        TellAfterFull();
    }

    IEnumerator<Wait> End()
    {
        if (_EndWaitTime > 0)
            yield return Wait.Seconds(_EndWaitTime);
        // Whoever hears of it may begin the next play.
        _run.Stop();
        Tell(TargetValue, _OnStopInt, _OnStopSingle, _OnStopDouble);
    }

    void ShowStep()
    {
        ProgressBarProcessing();
        _OnPlay.Raise();
    }

    void TellAfterFull() => Tell(_currentValue, _OnAfterFullInt, _OnAfterFullSingle, _OnAfterFullDouble);

    void TellMax(double value) => Tell(value, _OnMaxValueWithInt, _OnMaxValueWithSingle, _OnMaxValueWithDouble);

    static int Whole(double value) => (int)Math.Round(value);

    static void Tell(double value, IntEvent whole, FloatEvent single, DoubleEvent full)
    {
        whole.Raise(Whole(value));
        single.Raise((float)value);
        full.Raise(value);
    }

    sealed class Seen
    {
        public readonly Dictionary<string, double> Values = [];
    }
}
