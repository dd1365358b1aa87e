/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class FortShoot
{
    readonly List<string> _collideList = [];

    public IReadOnlyList<string> CollideList => _collideList;

    public void DoClickFire(bool isForce) => DoFire(isForce);

    /// <summary>A shot that is put together already is its weapon's matter.</summary>
    public void RequestSpecialShoot(FortShootPlayerData data) { }

    public void SyncPlayerLockTargetNormalShoot() =>
        _PlayController._AimControl.SyncPlayerLockTargetNormalShoot(_PlayController._PlayerStatusControl.IsAutoFire);

    public void Capsule2DCheck()
    {
        _collideList.Clear();
        if (_FireRoot is not null && Get<AreaCollisionCheck>() is { } area)
            foreach (var fish in area.Capsule2DCollision(_FireRoot, _RotateRoot))
                _collideList.Add(fish.FishID);
    }

    public void Box2DCheck()
    {
        _collideList.Clear();
        if (Get<AreaCollisionCheck>() is { } area)
            foreach (var fish in area.Box2DDCollision(0, 0))
                _collideList.Add(fish.FishID);
    }
}
