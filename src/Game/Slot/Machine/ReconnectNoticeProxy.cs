/// <summary>Notices a spin that is being cut off, and tells later what it has won.</summary>
public sealed class ReconnectNoticeProxy : Component
{
    /// <summary>Something is still being shown, and should be told of when the player is back.</summary>
    public readonly DisconnectedInfoEvent _OnSaveSpinInfo = new();

    /// <summary>The player has seen to its end what was being shown.</summary>
    public readonly SceneEvent _OnDelSpinInfo = new();

    public readonly DoubleEvent _OnScore = new();
    public readonly SceneEvent _OnGetEvent = new();
    public readonly SceneEvent _ONotGetEvent = new();

    public bool wheelIsRolling { get; set; }

    public double winChips { get; set; }

    public void CheckDisconnectSpinInfo(string gameid, double totalScore)
    {
        if (Singles.Find<IGameInPlay>() is { HasUnresolvedSpin: true })
            SaveSpinInfo(gameid, totalScore);
    }

    /// <summary>The server knows what was won, and by which game.</summary>
    public void SaveSpinInfo(string gameid, double totalScore) => _OnSaveSpinInfo.Raise(new());

    public void CheckDisconnectLuckyWheelInfo(double totalScore)
    {
        if (wheelIsRolling)
            _OnSaveSpinInfo.Raise(new());
    }

    public void DelReconnectSpinInfo() => _OnDelSpinInfo.Raise();

    public void SystemProxySetSpinInfo(DisconnectedInfo info)
    {
        if (SystemProxy.IsExist())
            SystemProxy.Instance.SetSpinInfo(info);
    }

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
}
