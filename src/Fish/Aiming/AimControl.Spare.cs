/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class AimControl
{
    public FishData? GetCurrentTargetData(string lockType)
    {
        foreach (var type in _targetGroupParameter.GetFishType(TargetGroupSelect, lockType) ?? [])
            if (Machine.GetFishData(type) is { _fishControl.IsVisible: true } fish)
                return fish;
        return null;
    }

    public SceneObject? GetCurrentTarget(string lockType) => GetCurrentTargetData(lockType)?._fishControl?.Owner;

    public void SyncPlayerAimTarget(int partIndex, bool isShow)
    {
        if (CurrentLcokFishData?._fishControl is { } fish)
            Announce(fish.FishID, partIndex, isShow, _currentGroupIndex);
        else
            Announce("-1", 0, isShow, _currentGroupIndex);
    }

    /// <summary>Each shot is shown once and ends by itself.</summary>
    public void CancelOtherAutoFire() { }

    /// <summary>The server tells the others of each shot: only the aim is said to them here.</summary>
    public void SyncPlayerLockTargetNormalShoot(bool isAutoFire) { }

    public void SyncPlayerAimTargetAutoFire(int partIndex) { }

    public void SetOtherNormalFireAimTarget(Dictionary<string, object?> message) { }
}
