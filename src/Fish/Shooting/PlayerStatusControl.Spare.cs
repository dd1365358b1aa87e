/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class PlayerStatusControl
{
    public string CurrentFortType { get; private set; } = "normal";

    public void SpecialStatusChange(WeaponIconData data)
    {
        if (StatusOf(data.specId) is var status && status != FortStatus.None)
            StatusChange(status, null);
        // An unknown spec leaves the cannon as it is, yet this event still goes out.
        _OnTmpScoreBoard.Raise(!IsDraw(status));
    }

    public void FortChange(string fortType, string level, int playerIndex, bool isBackToNormal)
    {
        // Going back to normal skips the comparison, and so does a seat with no earlier cannon.
        if (_cannonParameter is null || (!isBackToNormal && _preCannon is not null && !CheckOriginCannon(fortType, level)))
            return;
        (CurrentFortType, _currentLevel) = (fortType, level);
        // Mounts without StatusChange, so FortSetProcessStatus keeps its old value and FortShoot
        // goes on judging the score check by that.
        Mount(_cannonParameter.GetPrefabName(fortType, level, playerIndex), null);
    }

    /// <summary>
    /// Against normal at level 0, the same pair gives false and level 1 gives true; special counts
    /// as a change even when repeated.
    /// </summary>
    public bool CheckOriginCannon(string fortType, string level) =>
        fortType == "special" || fortType != CurrentFortType || level != _currentLevel;

    public void LockChangeResetCannon() => _curCannon?.ResetCannon();

    public void SetLockTargetCannon(int playerIndex)
    {
        if (playerIndex == Machine.OwnerFortIndex)
            _OnLockTarget.Raise(LockTargetManager.Instance.PlayerLockTargetCheck(playerIndex));
    }

    /// <summary>The cannon changes when the lock is on, by <see cref="LockTargetWeaponChange"/>.</summary>
    public void LockTargetStatus() { }

    public void UnlockTargetStatus() => _OnLockTargetOffEvent.Raise();
}
