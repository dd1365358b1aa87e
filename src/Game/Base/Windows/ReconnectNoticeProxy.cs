/// <summary>Tells of a spin that was interrupted, and what it won.</summary>
public sealed class ReconnectNoticeProxy : Component
{
    public readonly DisconnectedInfoEvent _OnSaveSpinInfo = new();
    public readonly SceneEvent _OnDelSpinInfo = new();
    public readonly DoubleEvent _OnScore = new();
    public readonly SceneEvent _OnGetEvent = new();
    public readonly SceneEvent _ONotGetEvent = new();

    public bool wheelIsRolling { get; set; }

    public double winChips { get; set; }

    /// <summary>
    /// Raises the save event only while the game proxy reports a running spin, so a call between
    /// spins has no effect.
    /// </summary>
    public void CheckDisconnectSpinInfo(string gameid, double totalScore)
    {
        if (SlotModule.GameProxy.IsSpinning) SaveSpinInfo(gameid, totalScore);
    }

    public void SaveSpinInfo(string gameid, double totalScore) => _OnSaveSpinInfo.Raise(new DisconnectedInfo());

    /// <summary>
    /// Relies on wheelIsRolling instead of the game proxy, so whoever turns the wheel has to set
    /// the flag and clear it again.
    /// </summary>
    public void CheckDisconnectLuckyWheelInfo(double totalScore)
    {
        if (wheelIsRolling) _OnSaveSpinInfo.Raise(new DisconnectedInfo());
    }

    public void DelReconnectSpinInfo() => _OnDelSpinInfo.Raise();

    public void OpenReconnectNotice(double score)
    {
        // Zero or less counts as nothing won: only _ONotGetEvent goes out, and _OnScore stays
        // silent.
        if (score <= 0)
        {
            _ONotGetEvent.Raise();
            return;
        }

        // The amount goes out before _OnGetEvent, so listeners to the second event can count on
        // having it.
        _OnScore.Raise(score);
        _OnGetEvent.Raise();
    }

    public void SystemProxySetSpinInfo(DisconnectedInfo info)
    {
        // Without a SystemProxy the info is dropped.
        if (SystemProxy.IsExist()) SystemProxy.Instance.SetSpinInfo(info);
    }
}

/// <summary>Turns the progress of a loading screen into a word now and then.</summary>
public sealed class LoadingPage : Component
{
    public required BootParameter _bootParameter { get; init; }

    public readonly StringEvent _OnNotice = new();

    /// <summary>
    /// The highest step announced since the last reset; 0 means none yet.
    /// </summary>
    int _curLoadingIndex;

    public void ResetLoadingInfo() => _curLoadingIndex = 0;

    public void DoNoticeByPercent(float percent)
    {
        var index = GetCurLoadingIndex(percent);
        // Progress that stands still or falls back says nothing. A jump over several steps
        // announces only the one it lands in.
        if (index <= _curLoadingIndex) return;
        _curLoadingIndex = index;
        _OnNotice.Raise(GetTextByPercent(index));
    }

    /// <summary>The progress falls into one step more than there are words; a boundary belongs to the lower one.</summary>
    public int GetCurLoadingIndex(float percent)
    {
        // With 3 words the boundaries are 0.25, 0.5 and 0.75. A percent of 0.5 fails against 0.75
        // and 0.5, passes 0.25 and gives 1; 0.8 gives 3. So percent is a share from 0 to 1, and
        // the words count from 1. With no words the loop is skipped and 0 comes back.
        var count = _bootParameter.GetLoadingNoticeKeyCount();
        for (var k = count; k > 0; k--)
            if (percent > k * (1f / (count + 1))) return k;
        return 0;
    }

    public string GetTextByPercent(int index) => _bootParameter.GetLodingNoticeByIndex(index);
}
