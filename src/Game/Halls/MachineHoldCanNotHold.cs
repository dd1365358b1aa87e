/// <summary>Says that the seat which the player is leaving can't be held.</summary>
public sealed class MachineHoldCanNotHold : Component
{
    public readonly BoolEvent _OnOpenEvent = new();
    public readonly StringEvent _OnMessageEvent = new();

    public void OpenPanel()
    {
        _OnOpenEvent.Raise(true);
        switch ((GameTypeSwitch.GameType)PlayerProxy.Instance.GetGameType)
        {
            case GameTypeSwitch.GameType.SlotGame or GameTypeSwitch.GameType.TableGame:
                OpenSlotPanel();
                break;
            case GameTypeSwitch.GameType.FishGame:
                OpenFishPanel();
                break;
        }
    }

    /// <summary>Names a machine or a table.</summary>
    public void OpenSlotPanel() => _OnMessageEvent.Raise(SeatTexts.MachineNotHeld());

    /// <summary>Says that a cannon can't be held.</summary>
    public void OpenFishPanel()
    {
        _OnOpenEvent.Raise(true);
        _OnMessageEvent.Raise(SeatTexts.FishNotHeld());
    }

    public void Close() => _OnOpenEvent.Raise(false);
}

/// <summary>Tells the game's scene whether its seat is one of those.</summary>
public sealed class MachineHoldCtrl : Component
{
    public readonly BoolEvent _OnShowNotHoldEvent = new();

    protected override void Started() => CheckHoldType();

    public void CheckHoldType() => _OnShowNotHoldEvent.Raise(PlayerProxy.Instance._PlayerMachineInfo.canBeHold == "N");
}
