/// <summary>Spins by itself until something that the player chose happens.</summary>
public sealed class AutoSpiner : MonoSingleton<AutoSpiner>
{
    public int SkipType;
    public bool isStopAtFeatureGame;
    public bool isStopAtJpWin;
    public bool isStopAtCount;
    public int StopAtCount;
    public bool isStopAtWinTimes;
    public double StopAtWinTimes;
    public bool isStopAtLeastValue;
    public double StopAtLeastValue;
    public bool isStopAtMostValue;
    public double StopAtMostValue;

    public bool isInAutoSpinState { get; private set; }

    /// <summary>What it was set to stop at, for a report.</summary>
    public IEnumerable<(string Name, object Value)> StopSettings()
    {
        yield return (nameof(SkipType), SkipType);
        yield return (nameof(isStopAtFeatureGame), isStopAtFeatureGame);
        yield return (nameof(isStopAtJpWin), isStopAtJpWin);
        yield return (nameof(isStopAtCount), isStopAtCount);
        yield return (nameof(StopAtCount), StopAtCount);
        yield return (nameof(isStopAtWinTimes), isStopAtWinTimes);
        yield return (nameof(StopAtWinTimes), StopAtWinTimes);
        yield return (nameof(isStopAtLeastValue), isStopAtLeastValue);
        yield return (nameof(StopAtLeastValue), StopAtLeastValue);
        yield return (nameof(isStopAtMostValue), isStopAtMostValue);
        yield return (nameof(StopAtMostValue), StopAtMostValue);
    }
}
