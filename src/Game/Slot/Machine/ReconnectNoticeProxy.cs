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

    public void CheckDisconnectSpinInfo(string gameid, double totalScore)
    {
        if (SlotModule.GameProxy.IsSpinning)
            SaveSpinInfo(gameid, totalScore);
    }

    public void SaveSpinInfo(string gameid, double totalScore) => _OnSaveSpinInfo.Raise(new DisconnectedInfo());

    public void CheckDisconnectLuckyWheelInfo(double totalScore)
    {
        if (wheelIsRolling)
            _OnSaveSpinInfo.Raise(new DisconnectedInfo());
    }

    public void DelReconnectSpinInfo() => _OnDelSpinInfo.Raise();

    public void OpenReconnectNotice(double score)
    {
        if (score <= 0)
        {
            _ONotGetEvent.Raise();
            return;
        }

        _OnScore.Raise(score);
        _OnGetEvent.Raise();
    }

    public void SystemProxySetSpinInfo(DisconnectedInfo info)
    {
        if (SystemProxy.IsExist())
            SystemProxy.Instance.SetSpinInfo(info);
    }
}
