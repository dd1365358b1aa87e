/// <summary>The firing half of a seat: asks the server for shots, and lets those fly that it grants.</summary>
public sealed partial class FortShoot : Component
{
    public enum FortType
    {
        NormalType,
        NoLimitBulletType,
        FireShotType,
        BombType,
        SpecType,
    }

    /// <summary>A special shot, as the seat hands it to its weapon.</summary>
    public record struct FortShootPlayerData
    {
        public int clientSeatNumber;
        public string fishRoomId,
            nickName,
            bulletId;
        public int betValue,
            betLevel;
        public string weaponType,
            weaponIndex;
        public float rootRotateZ;
        public bool isForce;
    }

    /// <summary>Weapons up to this status cost what is free of the player's score.</summary>
    const PlayerStatusControl.FortStatus LastPlainStatus = PlayerStatusControl.FortStatus.NormalLockFort_Green;

    /// <summary>A cannon with this weapon never shoots by itself.</summary>
    const int SilentWeapon = 7;

    public string _BulletName = "Bullet_Normal",
        _SpecialBulletName = "Bullet_Special_FreeSpin",
        _PowerBulletName = "Bullet_PowerCannon";
    public PrefabNameParameter? _prefabNameParameter;

    public required PlayController _PlayController { get; init; }

    public required SceneObject _BulletRoot { get; init; }

    /// <summary>
    /// Requests send the angle as a number, while the granted bullet is handed this object itself
    /// when the answer comes, so the cannon may have turned in between.
    /// </summary>
    public required SceneObject _RotateRoot { get; init; }

    public required SceneObject _BulletStartRoot { get; init; }

    /// <summary>Where a sweep begins.</summary>
    public SceneObject? _FireRoot;

    public SceneObject? _TitleRoot;

    public readonly IntEvent _OnUpdateWPAmount = new();
    public readonly BoolEvent _OnLockTargetShoot = new(),
        _OnLockTargetAutoShoot = new();

    /// <summary>Too many bullets fly already.</summary>
    public readonly SceneEvent _OnTipBulletExceed = new();

    /// <summary>The whole score is still on its way.</summary>
    public readonly SceneEvent _OnShootCheckGold = new();

    public FortType CurrentFortType { get; set; }

    /// <summary>
    /// Written by the plain cannon's request; a special shot leaves it as it was.
    /// </summary>
    public float LastFireRotateZ { get; private set; }

    /// <summary>
    /// Null while the seat has no cannon. A networked DoFire then asks for nothing, and the calls
    /// passed on to the cannon do nothing.
    /// </summary>
    public CannonControl? CurCannonControl { get; private set; }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    int Seat => _PlayController.ClientSeatIndex;

    public void SetCurrentCannon(CannonControl? cannon) => CurCannonControl = cannon;

    public void DoClickFire() => DoFire(false);

    public void DoAutoFire() => DoFire(false);

    /// <summary>Asks for a shot, or says why there is none.</summary>
    /// <param name="isForce">The player has waited too long.</param>
    public void DoFire(bool isForce)
    {
        // Statuses compare by number: None, the plain cannons and the lock cannons end at 104 and
        // count as plain. Power cannons from 150 and special ones from 200 pass over the score
        // check.
        var isPlain = _PlayController._PlayerStatusControl.FortSetProcessStatus <= LastPlainStatus;
        // With CurrentScore at 0 but PlayerCurrentScore at 500, the player is told that the score
        // is still coming, and no shot is asked for. With both at 0 this check lets him pass. The
        // score comes before the bullet count, so one call raises at most one notice.
        if (isPlain && Machine.CurrentScore() == 0 && Machine.PlayerCurrentScore(Machine.OwnerFortIndex) > 0)
            _OnShootCheckGold.Raise();
        else if (Machine.CheckBulletIsFull(Seat))
            _OnTipBulletExceed.Raise();
        else if (!Machine.ISNetwork)
            LocalShotBullet(Machine.OwnerPlayInfo is { IsLockTarget: true });
        else if (Machine.GetPlayInfoByIndex(Seat) is { } player && CurCannonControl is { } cannon)
            Fire(player, cannon, isForce);
    }

    /// <summary>The plain cannon's shot.</summary>
    public void RequestNormalShoot(bool haveTarget, bool isForce)
    {
        var body = Machine.BodyOf(Seat);
        // Kept before the target is looked up, so it changes even when a missing fish stops the
        // request below.
        LastFireRotateZ = _RotateRoot.Angle;
        (body["fortAngle"], body["isLockTarget"], body["weaponType"]) = ((double)_RotateRoot.Angle, haveTarget, "0");
        // The key is left out of an unforced request, not sent as false.
        if (isForce)
            body["idle"] = true;
        if (haveTarget)
        {
            // A locked shot has to name its fish. When there is none, or it has no control, the
            // body is dropped unsent.
            if (_PlayController._AimControl.CurrentLcokFishData is not { _fishControl: not null } fish)
                return;
            body["lockFish"] = new Dictionary<string, object?> { ["fishId"] = fish.id };
        }

        SocketIOManager.Instance.SendData("fire", body);
    }

    /// <summary>
    /// Fills in the shot from the seat's state and leaves the asking to the cannon. betValue and
    /// betLevel are not set here and go along as 0. Without a cannon the record is not even built.
    /// </summary>
    public void RequestSpecialShoot(bool isForce) =>
        CurCannonControl?.CannonFireControl(
            new FortShootPlayerData
            {
                clientSeatNumber = Seat,
                fishRoomId = Machine.TableId,
                nickName = Machine.GetPlayInfoByIndex(Seat)?.nickName ?? "",
                bulletId = "",
                rootRotateZ = _RotateRoot.Angle,
                isForce = isForce,
                weaponType = $"{CurCannonControl.WeaponType}",
                weaponIndex = GetPrefabName(CurCannonControl.WeaponIndex),
            }
        );

    public void LocalShotBullet(bool isLock) => _PlayController._groupControl?.LocalNormalBulletShoot(isLock);

    public void TipBulletExceed() => _OnTipBulletExceed.Raise();

    public void DoLockFire() =>
        (_PlayController._PlayerStatusControl.IsAutoFire ? _OnLockTargetAutoShoot : _OnLockTargetShoot).Raise(
            Machine.GetPlayInfoByIndex(Seat)?.IsLockTarget ?? false
        );

    public void WeaponShoot(ShotResultResponse response)
    {
        // Who has just gone may have fired before.
        if (Machine.GetPlayInfoByIndex(response.clientSeatNumber) is null)
            return;
        // The level is that of the seat named in the response; Load writes the same seat on the
        // bullet as its owner.
        var level = Machine.CurrentBetLevel(response.clientSeatNumber);
        if (
            Load(_PlayController._PowerCannonControl is { IsPowerCannon: true } ? _PowerBulletName : _BulletName, response, level) is
            { } bullet
        )
            bullet.SetBulletData(response.bulletId, level, _RotateRoot);
    }

    public void SpecialWeaponShoot(ShotResultResponse response)
    {
        // Raised before the bullet is loaded, so the count changes even if the pool has none to
        // give.
        _OnUpdateWPAmount.Raise(response.weaponFireRemainingAmount);
        Load(_SpecialBulletName, response, 1)?.SetBulletData(response, _RotateRoot);
    }

    public void SpeacialWeaponShootWithOneShot(ShotResultResponse response) =>
        CurCannonControl?.SpeacialWeaponShootWithOneShot(response, _RotateRoot, _BulletStartRoot, this);

    public void SetCatchBulletId(ShotResultResponse response) => CurCannonControl?.SetCatchBulletId(response);

    public void CheckAmountCount(ShotResultResponse response)
    {
        // With 1 shot left nothing changes; at 0 control is switched off, and
        // RefundSpecialWeaponUseCount can switch it on again.
        if (response.weaponFireRemainingAmount < 1)
            CurCannonControl?.SetCannonControl(false);
    }

    public void RefundSpecialWeaponUseCount(ShotResultResponse response)
    {
        if (CurCannonControl is not { } cannon || response.getWPAmount <= 0)
            return;
        cannon.SetCannonControl(true);
        // Set, not added: a refund of 3 makes it 3, whatever stood there before. Amounts of 0 or
        // less have been turned away above, so they cannot switch control back on.
        cannon.fireAmount = response.getWPAmount;
        _OnUpdateWPAmount.Raise(response.getWPAmount);
    }

    /// <summary>With a target locked no bullet flies: the fish is claimed at once.</summary>
    public void WeaponLockTargetCatch(Dictionary<string, object?> reply)
    {
        // Stays empty when the reply has no lock flag; a networked claim then goes out with an
        // empty fish list.
        var caught = new List<object?>();
        if (reply.Flag("isLockTarget"))
        {
            // Locked, but the fish is gone: no claim is sent at all, unlike the empty one for an
            // unlocked reply.
            if (_PlayController._AimControl.CurrentLcokFishData is not { _fishControl: { } control } fish)
                return;
            // HitFish is called at the owner's own seat alone, while the claim below is sent for
            // other seats too.
            if (_PlayController.IsOwner)
                control.HitFish();
            caught.Add(FishEntry(fish));
        }

        if (!Machine.ISNetwork)
            return;
        SocketIOManager.Instance.SendData(
            "catch_fish",
            new Dictionary<string, object?>
            {
                ["tableId"] = reply.Text("tableId"),
                ["seatNumber"] = FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(Seat),
                ["nickname"] = reply.Text("nickname"),
                ["bulletId"] = reply.Text("bulletId"),
                ["weaponType"] = "0",
                ["weaponIndex"] = "0",
                ["fishList"] = caught,
            }
        );
    }

    public bool IsNormalCurrentCannonType() => CurCannonControl is { WeaponType: 0 };

    public string GetPrefabName(int weaponIndex) => _prefabNameParameter?.GetOriginalName(weaponIndex) ?? "";

    /// <summary>A fish as it is named in a claim.</summary>
    public static Dictionary<string, object?> FishEntry(FishData fish)
    {
        var entry = new Dictionary<string, object?>
        {
            ["scriptId"] = fish.groupId,
            ["fishId"] = fish.id,
            ["specType"] = fish.subType,
        };
        if (Machine.IsMustDead)
            Machine._fishMachineToolSetting.Mark(entry);
        return entry;
    }

    void Fire(FishMachinePlayerInfo player, CannonControl cannon, bool isForce)
    {
        // Type 0 is tested first, so the silent index holds back the other types only. Types
        // besides 0 and 1 lose the force: type 2 with index 3 asks with false, with index 7 not at
        // all. Type 1 asks when it is not waiting, its input is in control and CheckFireAmount,
        // called last, agrees.
        if (cannon.WeaponType == 0)
            RequestNormalShoot(player.IsLockTarget, isForce);
        else if (cannon.WeaponIndex == SilentWeapon)
            return;
        else if (cannon.WeaponType != 1)
            RequestSpecialShoot(false);
        else if (!cannon.SetWaitting && cannon.SpecialInputIsControl && cannon.CheckFireAmount())
            RequestSpecialShoot(isForce);
    }

    BulletCollider? Load(string template, ShotResultResponse response, int level)
    {
        // Null when the pool gives nothing or the object has no BulletCollider; nothing is
        // registered then, and the callers skip SetBulletData.
        if (GameObjectPool.Instance.GetGameObject(template, _BulletStartRoot, _BulletRoot)?.Get<BulletCollider>() is not { } bullet)
            return null;
        (bullet.OwnerId, bullet.BulletLevel) = (response.clientSeatNumber, level);
        // Owner and level are on the bullet before it is registered under its id and before Init
        // runs. SetBulletData is left to the caller and so comes after Init.
        Machine.BulletDataAdd(response.bulletId, bullet, response.clientSeatNumber);
        bullet.Init();
        return bullet;
    }
}

public class ShootPlayerDataEvent : SceneEvent<FortShoot.FortShootPlayerData>;
