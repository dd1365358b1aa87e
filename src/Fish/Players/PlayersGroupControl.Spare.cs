/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PlayersGroupControl
{
    /// <summary>
    /// The array is indexed directly here, so -1 does not stand for the own seat as it does in the
    /// methods that go through Of; it throws.
    /// </summary>
    public SceneObject GetPlayerObject(int index) => PlayControlListData[index].Owner;

    public void CannotClick() => WindowManager.Instance.Alert(Wording.Of("fishgame0005"));

    public void StatusLockTargetOff(int index) => Of(index)._PlayerStatusControl.UnlockTargetStatus();

    /// <summary>
    /// The seat comes from the data itself; a playerIndex of -1 reaches the own seat through Of.
    /// </summary>
    public void SpecialWeaponTurnOn(WeaponIconData data) => Of(data.playerIndex)._PlayerStatusControl.SpecialStatusChange(data);

    public void FortCannotReset(int index) => Of(index)._PlayerStatusControl.ResetCannon();

    public void LockTargetCannonReset(int playerIndex) => Of(playerIndex)._PlayerStatusControl.LockChangeResetCannon();

    /// <summary>
    /// The seat number goes on as given, without Of turning -1 into the own seat.
    /// </summary>
    public void SyncLockTargetToServer(int seatNumber, bool isLockTarget) => Machine.SyncLockTargetToServer(seatNumber, isLockTarget);

    public void SetLockTargetHangUpFishData(int seatIndex, int index) => Of(seatIndex)._AimControl.ShowAimGroupData(index);

    public void SetLockTargetFish(int seatIndex, string fishId) => Of(seatIndex)._AimControl.SetLockTargetFishData(fishId);

    public void SetLockTargetFish(string fishId)
    {
        // The pattern fails for an unknown fish, for one without a control and for one that is not
        // visible. In these cases the own seat keeps the target it had.
        if (Machine.GetFishDataByFishID(fishId) is { _fishControl.IsVisible: true } fish)
            OwnSeat._AimControl.CurrentLcokFishData = fish;
    }

    public void SelfLockTargetSpriteUpdate() => OwnSeat._AimControl.SetTargetSprite();

    /// <summary>For scenes that tell the group, too, what each seat does by itself.</summary>
    public void ScreenButtonClick() { }

    public void EventLockTarget(int seatIndex) { }

    public void StatusLockTargetOn(int index) { }

    public void FortCannotTitleReset(int index) { }

    public void ReceiveLockTargetNormalFireData(Dictionary<string, object?> body) { }
}
