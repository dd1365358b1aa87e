/// <summary>Keeps something shut until the player has reached a level or a VIP level. What has opened stays open.</summary>
public sealed class LockManager : Component
{
    public enum LockCheckType
    {
        VipCheck,
        LevelCheck,

        /// <summary>Either of the two is enough.</summary>
        BothCheck,
    }

    public LockCheckType checkType = LockCheckType.LevelCheck;
    public int _unLockVip;
    public readonly SceneEvent _lock = new(),
        _unLockEvent = new();

    /// <summary>Something that the lock goes by has become known, or has changed.</summary>
    public readonly SceneEvent _checkEvent = new();

    /// <summary>With the text on the lock.</summary>
    public readonly StringEvent _OnLockLevel = new();

    int? _vip,
        _level,
        _unLockLevel;

    public LockManager() => _checkEvent.To(LockChk);

    public void SetLevel(int level)
    {
        _level = level;
        _checkEvent.Raise();
    }

    public void SetVip(int vip)
    {
        _vip = vip;
        _checkEvent.Raise();
    }

    public void SetUnLevel(int level)
    {
        _unLockLevel = level;
        _OnLockLevel.Raise($"Lv {level}");
        _checkEvent.Raise();
    }

    public void LockChk()
    {
        var (byLevel, byVip) = (_level >= _unLockLevel, _vip >= _unLockVip);
        var (isKnown, isOpen) = checkType switch
        {
            LockCheckType.LevelCheck => (_level.HasValue && _unLockLevel.HasValue, byLevel),
            LockCheckType.VipCheck => (_vip.HasValue && _level.HasValue, byVip),
            _ => (_vip.HasValue && _level.HasValue && _unLockLevel.HasValue, byLevel || byVip),
        };
        if (!isKnown)
            return;
        (isOpen ? _unLockEvent : _lock).Raise();
        if (isOpen)
            Owner.Active = false;
    }
}
