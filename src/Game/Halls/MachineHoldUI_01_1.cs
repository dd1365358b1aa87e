/// <summary>Offers to hold the seat that the player is leaving.</summary>
public sealed class MachineHoldUI_01_1 : Component
{
    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    /// <summary>The player wants to keep the seat.</summary>
    public readonly SceneEvent _OpenInputPassWordPanel = new();

    /// <summary>What the seat is called; a cannon has its machine's name, too.</summary>
    public readonly StringEvent _description = new(),
        _fishDescription = new();

    /// <summary>How many minutes the player's VIP level holds it.</summary>
    public readonly IntEvent _holdTime = new();

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        var vip = GameTables.VipLevels.GetVipLevel(PlayerProxy.Instance.Vip);
        var kind = (GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType;
        if (kind == GameTypeSwitch.GameType.FishGame)
            _fishDescription.Raise(SeatTexts.OfOwn());
        else if (kind is GameTypeSwitch.GameType.SlotGame or GameTypeSwitch.GameType.TableGame)
            _description.Raise(SeatTexts.OfOwn());
        _holdTime.Raise(
            kind switch
            {
                GameTypeSwitch.GameType.SlotGame => vip.HoldMachineTime,
                GameTypeSwitch.GameType.TableGame => vip.HoldTableMachineTime,
                GameTypeSwitch.GameType.FishGame => vip.HoldFishMachineTime,
                _ => 0,
            }
        );
    }

    public void ClickReserved() => _OpenInputPassWordPanel.Raise();

    public void ClosePanel() => _ClosePanel.Raise();
}
