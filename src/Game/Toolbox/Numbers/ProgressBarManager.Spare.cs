/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class ProgressBarManager
{
    /// <summary>Where the bar ends next, if that is known before it is full.</summary>
    public double NextMaxValue { get; set; } = 100;

    public int NextMaxValueInt
    {
        get => Whole(NextMaxValue);
        set => NextMaxValue = value;
    }

    /// <summary>For whoever steers the bar.</summary>
    public bool IsAverage { get; set; }

    public int CurrentValueInt
    {
        get => Whole(_currentValue);
        set => CurrentValue = value;
    }

    public int MaxValueInt
    {
        get => Whole(_maxValue);
        set => MaxValue = value;
    }

    public double MaxValueDouble
    {
        get => _maxValue;
        set => MaxValue = value;
    }

    public void SetValueDirectly() => ProgressBarProcessing();

    public void SetValueDirectly(double value) => ProgressBarPercentProcessing(value);

    public void SetPercentValueDirectly(double value) => ProgressBarPercentProcessing(value);

    public void AddCurValue(double value) => CurrentValue += value;

    public void ResetCurrentValue() => CurrentValue = 0;

    public void SetNewNextMaxValue() => TellMax(NextMaxValue);

    public void SetAddShow() => PlayType = BarPlayType.ADD_TO_FULL;

    public void SetDecreseShow() => PlayType = BarPlayType.DECREASE_TO_ZERO;

    public void AverageSpeedPlay(int value) => _run.Replace(PlayEvenly(value));

    // For developers, to see each way to play.

    public void TestCodeForFullStop()
    {
        UpdateBarInfo(10);
        SetValuePlay(10.5);
    }

    public void TestDecreaseToZero()
    {
        (MaxValue, CurrentValue) = (1000, 853);
        SetDecreseShow();
        SetValuePlay(0);
    }
}
