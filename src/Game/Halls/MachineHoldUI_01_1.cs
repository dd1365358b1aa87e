/// <summary>Offers to hold the seat that the player is leaving.</summary>
public sealed class MachineHoldUI_01_1 : Component
{
    public readonly SceneEvent _OpenPanel = new();

    /// <summary>What the seat is called.</summary>
    public readonly StringEvent _description = new();

    /// <summary>How many minutes the player's VIP level holds it.</summary>
    public readonly IntEvent _holdTime = new();

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        _description.Raise(SeatTexts.OfOwn());
        var vip = GameTables.VipLevels.GetVipLevel(PlayerProxy.Instance.Vip);
        _holdTime.Raise(
            (GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType switch
            {
                GameTypeSwitch.GameType.SlotGame => vip.HoldMachineTime,
                GameTypeSwitch.GameType.TableGame => vip.HoldTableMachineTime,
                GameTypeSwitch.GameType.FishGame => vip.HoldFishMachineTime,
                _ => 0,
            }
        );
    }
}
