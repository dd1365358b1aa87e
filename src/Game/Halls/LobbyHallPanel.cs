/// <summary>Lets the player choose his hall.</summary>
public sealed class LobbyHallPanel : Component
{
    public readonly SceneEvent _OpenLobbyHallPanel = new();
    public readonly SceneEvent _CloseLobbyHallPanel = new();

    /// <summary>With the hall that the player has moved to.</summary>
    public readonly IntEvent _OnCurRatioEvent = new();

    /// <summary>Marks the player's hall, one mark for each.</summary>
    public SceneObject[] NowHallType = [];

    public void OpenLobbyHallPanel()
    {
        ShowHallTypePosition(PlayerProxy.Instance.BetLevel);
        _OpenLobbyHallPanel.Raise();
    }

    public void ChangeHallType(int hallType)
    {
        if (hallType == PlayerProxy.Instance.BetLevel) _CloseLobbyHallPanel.Raise();
        else HallManager.Instance.ChangeHallType(hallType);
    }

    public void ChangeTypeSuccess(int hallType)
    {
        _CloseLobbyHallPanel.Raise();
        _OnCurRatioEvent.Raise(hallType);
    }

    public void ShowHallTypePosition(int level)
    {
        for (var i = 0; i < NowHallType.Length; i++) NowHallType[i].Active = i == level;
    }
}
