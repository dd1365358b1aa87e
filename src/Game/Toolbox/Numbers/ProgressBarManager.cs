/// <summary>Shows a value against a maximum, at once or over time, and tells of every stage.</summary>
public sealed class ProgressBarManager : Component
{
    public enum BarPlayType
    {
        ADD_TO_FULL,
        ADD_CONTINUE,
        DECREASE_TO_ZERO,
    }

    public SceneObject? _progressBar;
    public SceneObject? _headObj;
    public float _PlayDuration = 1;
    public readonly SceneEvent _OnPreStart = new();
    public readonly SceneEvent _OnStart = new();
    public readonly SceneEvent _OnPlay = new();

    /// <summary>The shown share, 0 to 1.</summary>
    public readonly FloatEvent _OnSetPercentSingle = new();

    public readonly IntEvent _OnBeforeFullInt = new();
    public readonly FloatEvent _OnBeforeFullSingle = new();
    public readonly DoubleEvent _OnBeforeFullDouble = new();
    public readonly IntEvent _OnAfterFullInt = new();
    public readonly FloatEvent _OnAfterFullSingle = new();
    public readonly DoubleEvent _OnAfterFullDouble = new();
    public readonly IntEvent _OnStopInt = new();
    public readonly FloatEvent _OnStopSingle = new();
    public readonly DoubleEvent _OnStopDouble = new();
    public readonly IntEvent _OnMaxValueWithInt = new();
    public readonly FloatEvent _OnMaxValueWithSingle = new();
    public readonly DoubleEvent _OnMaxValueWithDouble = new();
    public readonly IntEvent _OnCurrentValueWithInt = new();
    public readonly FloatEvent _OnCurrentValueWithSingle = new();
    public readonly DoubleEvent _OnCurrentValueWithDouble = new();
    public float _PreStartWaitTime;
    public float _StartWaitTime;
    public float _PlayWaitTime;
    public float _FullWaitTime;
    public float _EndWaitTime;

    readonly RoutineSlot _run;
    float _currentValue;
    float _maxValue;

    public ProgressBarManager() => _run = new RoutineSlot(this);

    public BarPlayType PlayType { get; set; }

    /// <summary>Share of the maximum a second for a continued play; units a second for an even one.</summary>
    public float PlaySpeed { get; set; } = 1;

    public float TargetValue { get; set; }

    public float NextMaxValue { get; set; } = 100;

    public int NextMaxValueInt
    {
        get => Whole(NextMaxValue);
        set => NextMaxValue = value;
    }

    public bool IsAverage { get; set; }

    /// <summary>Setting it tells, but does not redraw.</summary>
    public float CurrentValue
    {
        get => _currentValue;
        set
        {
            _currentValue = value;
            Tell(value, _OnCurrentValueWithInt, _OnCurrentValueWithSingle, _OnCurrentValueWithDouble);
        }
    }

    public int CurrentValueInt
    {
        get => Whole(_currentValue);
        set => CurrentValue = value;
    }

    public float MaxValue
    {
        get => _maxValue;
        set
        {
            _maxValue = value;
            TellMax(value);
        }
    }

    public double MaxValueDouble
    {
        get => _maxValue;
        set => MaxValue = (float)value;
    }

    public int MaxValueInt
    {
        get => Whole(_maxValue);
        set => MaxValue = value;
    }

    public void ProgressBarProcessing() => ProgressBarPercentProcessing(_currentValue);

    public void ProgressBarPercentProcessing(int newCurrentValue) => ProgressBarPercentProcessing((float)newCurrentValue);

    public void ProgressBarPercentProcessing(float newCurrentValue)
    {
        var share = Share(newCurrentValue);
        _OnSetPercentSingle.Raise(share);
        if (_progressBar?.Get<Image>() is not { } image)
            return;
        image.FillAmount = share;
        if (_headObj is not null)
            _headObj.LocalPosition = _headObj.LocalPosition with { X = share * _progressBar.Size.X };
    }

    public void SetValueDirectly() => ProgressBarProcessing();

    public void SetValueDirectly(int value) => ProgressBarPercentProcessing((float)value);

    public void SetValueDirectly(float value) => ProgressBarPercentProcessing(value);

    public void SetValueDirectly(double value) => ProgressBarPercentProcessing((float)value);

    public void SetPercentValueDirectly(int value) => ProgressBarPercentProcessing((float)value);

    public void SetPercentValueDirectly(float value) => ProgressBarPercentProcessing(value);

    public void SetPercentValueDirectly(double value) => ProgressBarPercentProcessing((float)value);

    public void AddCurValue(float value) => CurrentValue += value;

    public void ResetCurrentValue() => CurrentValue = 0;

    public void UpdateBarInfo() => UpdateBarInfo(1);

    public void UpdateBarInfo(float newMaxValue)
    {
        CurrentValue = 0;
        MaxValue = newMaxValue;
        ProgressBarPercentProcessing(0f);
    }

    public void SetNewNextMaxValue() => TellMax(NextMaxValue);

    public void SetAddShow() => PlayType = BarPlayType.ADD_TO_FULL;

    public void SetDecreseShow() => PlayType = BarPlayType.DECREASE_TO_ZERO;

    public void SetValuePlay(int value) => SetValuePlay((float)value);

    public void SetValuePlay(double value) => SetValuePlay((float)value);

    public void SetValuePlay(float value) => _run.Replace(Play(value));

    /// <summary>Adds an amount; the bar starts anew each time it is full.</summary>
    public void AddValuePlay(float addValue)
    {
        PlayType = BarPlayType.ADD_CONTINUE;
        _run.Replace(Play(addValue));
    }

    public void AverageSpeedPlay(int value) => _run.Replace(PlayEvenly(value));

    IEnumerator<Wait> Play(float target)
    {
        TargetValue = target;
        _OnPreStart.Raise();
        yield return Wait.Seconds(_PreStartWaitTime);
        _OnStart.Raise();
        yield return Wait.Seconds(_StartWaitTime);
        yield return Wait.For(PlayType == BarPlayType.ADD_CONTINUE ? Add(target) : Move(target));
        yield return Wait.Seconds(_EndWaitTime);
        Tell(TargetValue, _OnStopInt, _OnStopSingle, _OnStopDouble);
        yield return Wait.Frame;
    }

    /// <summary>From the value to the target in the play's duration, exact at its end.</summary>
    IEnumerator<Wait> Move(float target)
    {
        var rises = PlayType == BarPlayType.ADD_TO_FULL;
        // Rising to less than there is means once around: the bar fills up.
        var end = target > _maxValue || (rises && target < _currentValue) ? _maxValue : target;
        var origin = _currentValue;
        if (origin == end)
            yield break;
        for (double elapsed = 0; ; elapsed += Clock.Delta)
        {
            var share = _PlayDuration > 0 ? Math.Min((float)elapsed / _PlayDuration, 1) : 1;
            _currentValue = share >= 1 ? end : origin + (end - origin) * share;
            ShowStep();
            yield return StepPause;
            var isFull = rises ? _currentValue >= _maxValue && _maxValue > 0 : _currentValue <= end && end > 0;
            if (isFull)
                yield return Wait.For(PauseAtFull());
            if (share >= 1)
                yield break;
        }
    }

    IEnumerator<Wait> Add(float left)
    {
        while (left > 0 && _maxValue > 0 && PlaySpeed > 0)
        {
            var step = Math.Min(left, PlaySpeed * (float)Clock.Delta * _maxValue);
            left -= step;
            _currentValue += step;
            if (_currentValue > _maxValue)
            {
                left += _currentValue - _maxValue;
                _currentValue = _maxValue;
            }

            ShowStep();
            yield return StepPause;
            if (_currentValue >= _maxValue)
            {
                yield return Wait.For(PauseAtFull());
                _currentValue = 0;
                ProgressBarProcessing();
            }
        }
    }

    IEnumerator<Wait> PlayEvenly(float target)
    {
        TargetValue = target;
        _OnStart.Raise();
        yield return Wait.Seconds(_StartWaitTime);
        for (var goesOn = PlayType != BarPlayType.DECREASE_TO_ZERO && PlaySpeed > 0; goesOn; goesOn = _currentValue < TargetValue)
        {
            _currentValue += PlaySpeed * (float)Clock.Delta;
            if (_currentValue >= _maxValue && _maxValue > 0)
            {
                if (PlayType == BarPlayType.ADD_CONTINUE)
                {
                    _currentValue = 0;
                    if (TargetValue >= _maxValue)
                        TargetValue -= _maxValue;
                }

                Tell(_currentValue, _OnAfterFullInt, _OnAfterFullSingle, _OnAfterFullDouble);
            }

            _currentValue = Math.Min(_currentValue, TargetValue);
            ShowStep();
            yield return StepPause;
        }

        yield return Wait.Seconds(_EndWaitTime);
        _run.Stop();
        Tell(TargetValue, _OnStopInt, _OnStopSingle, _OnStopDouble);
    }

    IEnumerator<Wait> PauseAtFull()
    {
        Tell(_currentValue, _OnBeforeFullInt, _OnBeforeFullSingle, _OnBeforeFullDouble);
        yield return Wait.Seconds(_FullWaitTime);
        Tell(_currentValue, _OnAfterFullInt, _OnAfterFullSingle, _OnAfterFullDouble);
    }

    void ShowStep()
    {
        ProgressBarProcessing();
        _OnPlay.Raise();
    }

    /// <summary>Without a time of its own, a step takes one frame.</summary>
    Wait StepPause => _PlayWaitTime > 0 ? Wait.Seconds(_PlayWaitTime) : Wait.Frame;

    void TellMax(float value) => Tell(value, _OnMaxValueWithInt, _OnMaxValueWithSingle, _OnMaxValueWithDouble);

    float Share(float value) => _maxValue == 0 ? 0 : value / _maxValue;

    static int Whole(float value) => (int)MathF.Round(value);

    static void Tell(float value, IntEvent whole, FloatEvent single, DoubleEvent full)
    {
        whole.Raise(Whole(value));
        single.Raise(value);
        full.Raise(value);
    }
}
