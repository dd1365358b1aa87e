/// <summary>Turns the progress of a loading screen into a word now and then.</summary>
public sealed class LoadingPage : Component
{
    public required BootParameter _bootParameter { get; init; }

    public readonly StringEvent _OnNotice = new();

    int _curLoadingIndex;

    public void ResetLoadingInfo() => _curLoadingIndex = 0;

    public void DoNoticeByPercent(float percent)
    {
        var index = GetCurLoadingIndex(percent);
        if (index <= _curLoadingIndex)
            return;
        _curLoadingIndex = index;
        _OnNotice.Raise(GetTextByPercent(index));
    }

    /// <summary>The progress falls into one step more than there are words; a boundary belongs to the lower one.</summary>
    public int GetCurLoadingIndex(float percent)
    {
        var count = _bootParameter.GetLoadingNoticeKeyCount();
        for (var k = count; k > 0; k--)
            if (percent > k * (1f / (count + 1)))
                return k;
        return 0;
    }

    public string GetTextByPercent(int index) => _bootParameter.GetLodingNoticeByIndex(index);
}
