/// <summary>Tells of a blow, and of all that it has brought.</summary>
public sealed class SiegeRewardPanel : MonoSingleton<SiegeRewardPanel>
{
    public readonly SceneEvent _OpenRewardPanel = new(),
        _CloseRewardPanel = new();

    /// <summary>Nothing more is to be told of this blow.</summary>
    public readonly SceneEvent OnTold = new();

    /// <summary>How hard it was, and the group of the task that struck it.</summary>
    public readonly IntEvent _scoreEvent = new(),
        _groupIdEvent = new();

    public readonly IntEvent _lotteryEvent = new(),
        _goldEvent = new(),
        _diamondEvent = new(),
        OnChip = new();

    public readonly SpriteEvent _treasureLevelEvent = new();

    /// <param name="groupId">That of the task which was the blow.</param>
    public void OpenRewardPanel(int groupId)
    {
        var hit = SiegeProxy.Instance.hitReward;
        _OpenRewardPanel.Raise();
        _scoreEvent.Raise(hit.score);
        _lotteryEvent.Raise(hit.lottery);
        _groupIdEvent.Raise(groupId);
        hit.Tell(_treasureLevelEvent, _goldEvent, _diamondEvent, OnChip);
        OnTold.Raise();
    }

    public void CloseRewardPanel() => _CloseRewardPanel.Raise();

    /// <summary>The blow has been seen: boss and tasks stand as they are by now.</summary>
    public void ClickOK()
    {
        CloseRewardPanel();
        SiegeMainPanel.Instance.OpenMainUI();
    }
}
