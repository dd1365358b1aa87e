/// <summary>How far a bullet's net reaches, by its level, in units of the paths' own world.</summary>
public record struct NetColliderInfo(int bulletLevel, float netRadius);

/// <summary>Flies straight, bounces off the edges, and opens its net at the first fish.</summary>
public class BulletCollider : Component, ILateFrame
{
    /// <summary>With the bullet that has met something.</summary>
    public sealed class RectTransformEvent : SceneEvent<SceneObject>;

    const float Thickness = 9;

    /// <summary>Off, the bullet only bounces.</summary>
    public bool isCanHitFish = true;

    /// <summary>Its catches are those of a special weapon.</summary>
    public bool isSpecialFreeSpin;

    public Image? _bulletImage;
    public BulletsParameter? _bulletParameter;

    /// <summary>Where the net is seen.</summary>
    public SceneObject? _bulletRoot;

    /// <summary>By the bullet's level.</summary>
    public NetColliderInfo[] _NetColliderInfo = [];

    public readonly SceneEvent _OnCollsionHappened = new(),
        _OnInit = new(),
        _OnNet = new();
    public readonly RectTransformEvent _OnBoundaryCollisionHappened = new();

    /// <summary>In units of the paths' own world, a second.</summary>
    public float _speed = 10;

    Vector2 _Vec2Velocity;
    bool _isOpen;

    public int OwnerId { get; set; } = -1;

    public string BulletId { get; private set; } = "";

    public int BulletLevel { get; set; } = -1;

    public bool isHit { get; private set; }

    public Vector2 Vec3Right { get; private set; }

    public float RotZ { get; private set; }

    public string _WeaponType { get; private set; } = "0";

    public string _WeaponIndex { get; private set; } = "0";

    AreaCollisionCheck _areaCollisionCheck => field ??= Get<AreaCollisionCheck>() ?? Owner.Add(new AreaCollisionCheck());

    protected override void Shown()
    {
        _isOpen = isCanHitFish;
        _OnInit.Raise();
    }

    public void Init()
    {
        isHit = false;
        if (_bulletImage is not null)
        {
            if (_bulletParameter?.GetBulletSprite(OwnerId, BulletLevel) is { } sprite)
            {
                _bulletImage.Sprite = sprite;
                _bulletImage.SetNativeSize();
            }

            _bulletImage.Enabled = true;
        }

        _isOpen = isCanHitFish;
    }

    public void SetBulletData(string bulletId, int bulletLevel, SceneObject rootTrans)
    {
        var up = Vector3.Transform(Vector3.UnitY, rootTrans.Rotation);
        (isHit, BulletId, BulletLevel, _WeaponType, _WeaponIndex) = (false, bulletId, bulletLevel, "0", "0");
        (Vec3Right, RotZ) = (Vector2.Normalize(new Vector2(up.X, up.Y)), rootTrans.Angle);
        _Vec2Velocity = Vec3Right * _speed * FishSheet.Unit;
        Face();
    }

    public void SetBulletData(ShotResultResponse response, SceneObject rootTrans)
    {
        SetBulletData(response.bulletId, 1, rootTrans);
        (_WeaponType, _WeaponIndex) = (response.SpecType, response.SpecIndex);
    }

    public void ResetBulletData() => _Vec2Velocity = Vec3Right * _speed * FishSheet.Unit;

    public void ColliderControl(bool isEnable) => _isOpen = isEnable;

    public void ColliderControlTrue() => ColliderControl(true);

    public void ColliderControlFalse() => ColliderControl(false);

    public void ContinueMove() => (isHit, _isOpen) = (false, isCanHitFish);

    /// <summary>After all fish have moved, so that nothing is missed between two frames.</summary>
    public void LateFrame()
    {
        if (isHit)
            return;
        var before = new Vector2(Owner.LocalPosition.X, Owner.LocalPosition.Y);
        var place = before + _Vec2Velocity * (float)Clock.Delta;
        if (MathF.Abs(place.X) > FishSheet.Half.X && place.X * _Vec2Velocity.X > 0)
            AngleReflect(new(-1, 1));
        if (MathF.Abs(place.Y) > FishSheet.Half.Y && place.Y * _Vec2Velocity.Y > 0)
            AngleReflect(new(1, -1));
        Owner.LocalPosition = new Vector3(Vector2.Clamp(place, -FishSheet.Half, FishSheet.Half), 0);
        if (_isOpen && FishWater.Here.Touches(new Capsule(before, place, Thickness)))
            Hit();
    }

    /// <summary>The bullet is gone, and what it held is shown.</summary>
    public void NormalNetPlay()
    {
        _OnNet.Raise();
        isHit = true;
        var name = _bulletParameter?.GetNetName(OwnerId, BulletLevel) is { Length: > 0 } net ? net : "Net01_1";
        if (EffectPool.Instance.Has(name))
            EffectPool.Instance.GetEffect(name, Owner, _bulletRoot).Play();
        DestroyObject();
    }

    public void DestroyObject()
    {
        Debug.Log("bullet DestroyObject");
        _isOpen = false;
        if (FishMachineProxy.IsExist())
            FishMachineProxy.Instance.RemoveBulletData(BulletId, OwnerId);
        GoHome();
    }

    protected virtual void GoHome() => Owner.Despawn();

    void AngleReflect(Vector2 side)
    {
        _OnBoundaryCollisionHappened.Raise(Owner);
        _Vec2Velocity *= side;
        Face();
    }

    /// <summary>How far one way is turned from another, in degrees to the left.</summary>
    public static float GetAngle(Vector2 dir, Vector2 to)
    {
        var angle = MathF.Atan2(to.X * dir.Y - to.Y * dir.X, Vector2.Dot(dir, to)) * 180 / MathF.PI;
        return angle < 0 ? angle + 360 : angle;
    }

    void Face() => Owner.Angle = GetAngle(_Vec2Velocity, Vector2.UnitY);

    void Hit()
    {
        _isOpen = false;
        var radius =
            BulletLevel < 0 || _NetColliderInfo.Length == 0
                ? -1
                : _NetColliderInfo[Math.Min(BulletLevel, _NetColliderInfo.Length - 1)].netRadius;
        var machine = FishMachineProxy.Instance;
        if (OwnerId == machine.OwnerFortIndex)
        {
            var caught = new List<object?>();
            foreach (var fish in _areaCollisionCheck.Circle2DCollision(radius))
            {
                if (machine.GetFishDataByFishID(fish.FishID) is not { } data)
                    continue;
                fish.HitFish();
                caught.Add(FortShoot.FishEntry(data));
            }

            _OnCollsionHappened.Raise();
            var body = machine.BodyOf(OwnerId);
            (body["bulletId"], body["weaponType"], body["weaponIndex"]) = (
                BulletId,
                isSpecialFreeSpin ? _WeaponType : "0",
                isSpecialFreeSpin ? _WeaponIndex : "0"
            );
            body["fishList"] = caught;
            SocketIOManager.Instance.SendData("catch_fish", body);
        }

        NormalNetPlay();
    }
}

/// <summary>A cannon's own bullet, which goes back to its cannon.</summary>
public sealed class DontDestroyBulletCollider : BulletCollider
{
    protected override void GoHome() => Owner.Active = false;
}

/// <summary>The area that a special weapon sweeps.</summary>
public sealed class SpecialBulletCollider : Component
{
    /// <summary>What a weapon's area looks like.</summary>
    public const int Sweep = 0,
        Screen = 1,
        Circle = 2;

    public int _specialType,
        _weaponIndex;
    public Image? _bulletImage;
    public PlayersGroupControl? _playersGroupControl;
    public readonly SceneEvent _OnInit = new(),
        _OnNet = new();

    public string BulletId { get; private set; } = "";

    /// <summary>In units of the paths' own world.</summary>
    public float FinalRadius { get; set; }

    bool _isOpen = true;

    AreaCollisionCheck _areaCollisionCheck => field ??= Get<AreaCollisionCheck>() ?? Owner.Add(new AreaCollisionCheck());

    protected override void Shown()
    {
        _isOpen = true;
        _OnInit.Raise();
    }

    public void Init()
    {
        _bulletImage?.Enabled = true;
        _bulletImage?.SetNativeSize();
    }

    public void SetBulletData(FortShoot fortShoot, string bulletId, int specialWeaponType, int weaponIndex) =>
        (BulletId, _specialType, _weaponIndex) = (bulletId, specialWeaponType, weaponIndex);

    public void NormalNetPlay()
    {
        _OnNet.Raise();
        DestroyObject();
    }

    public void DestroyObject()
    {
        ColliderControl(false);
        Owner.Despawn();
    }

    /// <summary>Closed, nothing is touched.</summary>
    public void ColliderControl(bool isEnable) => _isOpen = isEnable;

    public void ColliderControlTrue() => ColliderControl(true);

    public void ColliderControlFalse() => ColliderControl(false);

    public IReadOnlyList<FishControl> GetHitColliderByMethod(int playerIndex) =>
        (_specialType, _weaponIndex) switch
        {
            _ when !_isOpen => [],
            (1, Circle) when _playersGroupControl is not null => _areaCollisionCheck.Circle2DCollision(FinalRadius),
            (1 or 2, Screen) => _areaCollisionCheck.Box2DDCollision(0, 1),
            (1 or 2, Sweep) when _playersGroupControl?.PlayControlListData[playerIndex]._fortShoot is { } fort =>
                _areaCollisionCheck.Capsule2DCollision(fort._BulletStartRoot, fort._RotateRoot),
            _ => [],
        };
}
