/// <summary>Lets the player choose his hall, and says which one he is in.</summary>
public sealed class LobbyHallPanel : Component
{
    public HallTypeBetParameter _HallTypeBetParameter = GameTables.Halls;

    /// <summary>Say the lowest bet, one for each hall.</summary>
    public TextFormator[] _TextFormator = [];

    /// <summary>Tell each hall its number.</summary>
    public IntEvent[] _OnRatioEvent = [];

    public readonly SceneEvent _OpenLobbyHallPanel = new();
    public readonly SceneEvent _CloseLobbyHallPanel = new();

    /// <summary>With the lowest bet of the player's hall.</summary>
    public readonly DoubleEvent _OnBetLevel = new();

    /// <summary>With the number of the player's hall.</summary>
    public readonly DoubleEvent _OnCurRatioEvent = new();

    /// <summary>Marks the player's hall, one mark for each.</summary>
    public SceneObject[] NowHallType = [];

    public void OpenLobbyHallPanel()
    {
        for (var i = 0; i < _TextFormator.Length; i++)
            _TextFormator[i].Double = _HallTypeBetParameter._HallTypeBet[i].AtLeastBet;
        SetHallRatio();
        ShowHallTypePosition(PlayerProxy.Instance.BetLevel);
        _OpenLobbyHallPanel.Raise();
    }

    public void SetHallRatio()
    {
        foreach (var (hall, told) in _OnRatioEvent.Index())
            told.Raise(hall);
    }

    public void CloseLobbyHallPanel() => _CloseLobbyHallPanel.Raise();

    public void ChangeHallType(int hallType)
    {
        if (hallType == PlayerProxy.Instance.BetLevel)
            CloseLobbyHallPanel();
        else
        {
            // What happens in the old hall is no news any more. Who stays there hears of it again.
            if (SlotMachineDataBaseProxy.IsExist())
                SlotMachineDataBaseProxy.Instance.DestroySlotMachineTopic();
            HallManager.Instance.ChangeHallType(hallType);
        }
    }

    public void ChangeTypeSuccess(int hallType)
    {
        UpdateBetLevel(hallType);
        UpdateCurRatio(hallType);
    }

    public void UpdateBetLevel(int hallType) => _OnBetLevel.Raise(_HallTypeBetParameter.GetHallTypeBet(hallType).AtLeastBet);

    public void UpdateCurRatio(int hallType) => _OnCurRatioEvent.Raise(hallType);

    public void ShowHallTypePosition(int level)
    {
        for (var i = 0; i < NowHallType.Length; i++)
            NowHallType[i].Active = i == level;
    }
}
