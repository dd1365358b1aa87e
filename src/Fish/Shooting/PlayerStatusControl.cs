/// <summary>Which cannon a seat shows, and the change from one to the next.</summary>
public sealed partial class PlayerStatusControl : Component
{
    /// <summary>The tens are the kind, the units the seat's colour or the bet's level.</summary>
    public enum FortStatus
    {
        None = 0,
        NormalFort = 10,
        /// <summary>
        /// WeaponChangeBack reckons with these numbers: seat 2 at bet level 3 gives 11 + 20 + 3 =
        /// 34, NormalFort_Blue_Lv4. The colours must stay ten apart and in seat order.
        /// </summary>
        NormalFort_Red_Lv1 = 11,
        NormalFort_Red_Lv2,
        NormalFort_Red_Lv3,
        NormalFort_Red_Lv4,
        NormalFort_Yellow_Lv1 = 21,
        NormalFort_Yellow_Lv2,
        NormalFort_Yellow_Lv3,
        NormalFort_Yellow_Lv4,
        NormalFort_Blue_Lv1 = 31,
        NormalFort_Blue_Lv2,
        NormalFort_Blue_Lv3,
        NormalFort_Blue_Lv4,
        NormalFort_Green_Lv1 = 41,
        NormalFort_Green_Lv2,
        NormalFort_Green_Lv3,
        NormalFort_Green_Lv4,
        NormalFortMax = 45,
        /// <summary>
        /// Lock, power and power lock cannons are found as the red one plus the seat, 0 to 3, so
        /// the four colours must follow one another in this order in each kind.
        /// </summary>
        NormalLockFort = 100,
        NormalLockFort_Red,
        NormalLockFort_Yellow,
        NormalLockFort_Blue,
        NormalLockFort_Green,
        NormalLockFortMax,
        NormalPowerFort = 150,
        NormalPowerFort_Red,
        NormalPowerFort_Yellow,
        NormalPowerFort_Blue,
        NormalPowerFort_Green,
        NormalPowerFortMax,
        NormalPowerLockFort = 170,
        NormalPowerLockFort_Red,
        NormalPowerLockFort_Yellow,
        NormalPowerLockFort_Blue,
        NormalPowerLockFort_Green,
        NormalPowerLockFortMax,
        SpecialFort = 200,
        SpecialFortFireCannon,
        SpecialFortWaterCannon,
        SpecialFortBombCannon,
        SpecialFortFreeBullet,
        SpecialFortBonusGame1,
        SpecialFortBonusGame2,
        SpecialFortFireLance,
        SpecialFortMax,
    }

    /// <summary>The bomb has a name for each way of getting it.</summary>
    static readonly HashSet<string> Bombs = [FishWeapons.Bomb, .. Enumerable.Range(1, 10).Select(static way => $"Spec_011_3_{way}")];

    public CannonParameter? _cannonParameter;
    public CannonStatusParameter? _cannonStatusParameter;
    public NormalCannonLevelParameter? _cannonNormalParameter;

    public required SceneObject _cannonRoot { get; init; }

    public readonly BoolEvent _OnTmpScoreBoard = new(),
        _OnLockTarget = new(),
        _OnUseCountBoard = new();
    public readonly IntEvent _OnUseCount = new(),
        _OnStatusBetShow = new();
    public readonly DoubleEvent _OnTmpScoreDouble = new();
    public readonly SceneEvent _OnLockTargetOffEvent = new(),
        _OnPowerFortStatusEvent = new(),
        _OnNotPowerFortStatusEvent = new();

    /// <summary>
    /// The earlier cannon is kept while it fades, until the next Mount or ResetCannon removes it.
    /// </summary>
    CannonControl? _preCannon,
        _curCannon;
    string _currentLevel = "0";

    public FortStatus FortSetProcessStatus { get; private set; }

    public bool IsAutoFire { get; set; }

    public bool IsTemporaryAutoFire { get; set; }

    PlayController _playController => field ??= Get<PlayController>()!;

    int Seat => _playController.ClientSeatIndex;

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    FishMachinePlayerInfo? Player => Machine.GetPlayInfoByIndex(Seat);

    /// <summary>
    /// Type 1 holds off the lock, power and bet changes. WeaponChangeBack does not ask, and so is a
    /// way off a mounted weapon.
    /// </summary>
    bool HoldsWeapon => _curCannon is { WeaponType: 1 };

    public void StatusChange(FortStatus status, ShotResultResponse? response)
    {
        // Keeps a plain or lock cannon from being mounted twice. Power and special statuses lie
        // above 104 and mount anew even when repeated, a weapon with its new response.
        if (_curCannon is not null && FortSetProcessStatus <= FortStatus.NormalLockFort_Green && _curCannon.CannonStatusSetting == status)
            return;
        // Set before the switch, so a value that fits no case, such as 45, is still kept, and just
        // the bet is shown for it.
        FortSetProcessStatus = status;
        var bet = Player?.betData.PerShot ?? 0;
        switch (status)
        {
            case FortStatus.None:
                _OnNotPowerFortStatusEvent.Raise();
                ResetCannon();
                break;
            // The units must be 1 to 4, and the number within 11 to 44 or 101 to 104. So 23 and
            // 103 pass; 20, 45 and 100 do not.
            case var plain when (int)plain % 10 is >= 1 and <= 4 && (int)plain is > 10 and < 45 or > 100 and < 105:
                _OnNotPowerFortStatusEvent.Raise();
                FortChange(status, null);
                break;
            case > FortStatus.NormalPowerFort
            and < FortStatus.NormalPowerFortMax
            or > FortStatus.NormalPowerLockFort
            and < FortStatus.NormalPowerLockFortMax:
                _OnPowerFortStatusEvent.Raise();
                FortChange(status, null);
                break;
            case > FortStatus.SpecialFort and < FortStatus.SpecialFortMax:
                FortChange(status, response);
                // The weapon shows the bet from its response, cut at 2147483647 so that a larger
                // amount does not overflow in the cast. Without a response the player's own bet
                // stays.
                if (response is not null)
                    bet = (int)Math.Min(int.MaxValue, response.betFishCoins);
                break;
        }

        _OnStatusBetShow.Raise(bet);
    }

    /// <summary>A special weapon is mounted.</summary>
    public void SpecialStatusChange(ShotResultResponse response)
    {
        // The pattern with var fits whatever comes, so status is set for the lines below too. An
        // unknown spec leaves the cannon, but the boards are still told.
        if (StatusOf(response.actSpecId) is var status && status != FortStatus.None)
            StatusChange(status, response);
        _OnTmpScoreBoard.Raise(!IsDraw(status));
        // A bomb with amount 1 needs no count, so the board is hidden and neither score nor count
        // is raised. Free bullets show theirs even at 1.
        if (response.getWPAmount <= 1 && response.actSpecId != FishWeapons.FreeBullets)
        {
            _OnUseCountBoard.Raise(false);
            return;
        }

        _OnUseCountBoard.Raise(true);
        _OnTmpScoreDouble.Raise(response.fishCoins);
        _OnUseCount.Raise(response.getWPAmount);
    }

    public void LockTargetWeaponChange()
    {
        // For an empty seat null is compared with 1, which is false and gives the lock cannon.
        // Seat 2 gets 103, or 173 with a power bet above 1.
        if (!HoldsWeapon)
            StatusChange(
                (Player?.betData.powerCannonBet > 1 ? FortStatus.NormalPowerLockFort_Red : FortStatus.NormalLockFort_Red) + Seat,
                null
            );
    }

    public void PowerCannonChange()
    {
        if (!HoldsWeapon)
            StatusChange(
                (Player is { IsLockTarget: true } ? FortStatus.NormalPowerLockFort_Red : FortStatus.NormalPowerFort_Red) + Seat,
                null
            );
    }

    /// <summary>To the seat's own cannon.</summary>
    public void WeaponChangeBack()
    {
        var (isLocking, isStrong) = (Player is { IsLockTarget: true }, Player?.betData.powerCannonBet > 1);
        // Only the plain cannon shows a bet level here. Levels count from 0 to 3: level 4 would
        // make the units 5, for which StatusChange mounts nothing.
        StatusChange(
            (isLocking, isStrong) switch
            {
                (true, true) => FortStatus.NormalPowerLockFort_Red + Seat,
                (true, false) => FortStatus.NormalLockFort_Red + Seat,
                (false, true) => FortStatus.NormalPowerFort_Red + Seat,
                _ => FortStatus.NormalFort_Red_Lv1 + 10 * Seat + (Player?.betData.betLevel ?? 0),
            },
            null
        );
        // Raised even when StatusChange found the same cannon in place and returned early.
        _OnTmpScoreBoard.Raise(false);
        _OnTmpScoreDouble.Raise(0);
        _OnUseCountBoard.Raise(false);
    }

    public void BetChange(int level, int playerIndex)
    {
        // A mounted weapon shoots for the bet at which it was won.
        if (HoldsWeapon || Player is { IsLockTarget: true } || _playController._PowerCannonControl is { IsPowerCannon: true })
        {
            // The level is noted, but the cannon stays; WeaponChangeBack later takes the level
            // from the player's bet data.
            _currentLevel = $"{level}";
            return;
        }

        if (_cannonNormalParameter is not null)
            StatusChange(_cannonNormalParameter.GetEnumStatusName($"normalplayer{playerIndex}", $"{level}"), null);
    }

    public void CannonFire() => _curCannon?.CannonFire();

    public void ResetCannon()
    {
        // Takes the fading cannon along with the current one, since no later Mount would find it.
        foreach (var cannon in (CannonControl?[])[_curCannon, _preCannon])
        {
            cannon?.RemoveCannonTile();
            cannon?.Remove();
        }

        (_curCannon, _preCannon) = (null, null);
        // FortShoot keeps its own reference and would go on asking for shots with a cannon that is
        // gone.
        _playController._fortShoot.SetCurrentCannon(null);
    }

    public void CannotClick() => WindowManager.Instance.Alert(Wording.Of("fishgame0005"));

    public void SelfCannotClick()
    {
        if (_playController.IsOwner)
            CannotClick();
    }

    static bool IsDraw(FortStatus status) => status is FortStatus.SpecialFortBonusGame1 or FortStatus.SpecialFortBonusGame2;

    static FortStatus StatusOf(string spec) =>
        spec switch
        {
            FishWeapons.FireCannon => FortStatus.SpecialFortFireCannon,
            FishWeapons.WaterCannon => FortStatus.SpecialFortWaterCannon,
            FishWeapons.FreeBullets => FortStatus.SpecialFortFreeBullet,
            FishWeapons.Pixiu => FortStatus.SpecialFortBonusGame1,
            FishWeapons.Transformations => FortStatus.SpecialFortBonusGame2,
            FishWeapons.FireLance => FortStatus.SpecialFortFireLance,
            _ when Bombs.Contains(spec) => FortStatus.SpecialFortBombCannon,
            _ => FortStatus.None,
        };

    void FortChange(FortStatus status, ShotResultResponse? response)
    {
        if (_cannonStatusParameter is not null)
            Mount(_cannonStatusParameter.GetPrefabName(status), response);
    }

    /// <summary>The cannon that was there fades out, and goes back when the next one follows. Without a next one the seat has none.</summary>
    void Mount(string? template, ShotResultResponse? response)
    {
        // With A fading and B in place, mounting C removes A for good, lets B fade as _preCannon
        // and makes C current. A has to go first, because B takes its field.
        _preCannon?.Remove();
        _preCannon = _curCannon;
        _preCannon?.RemoveCannonTile();
        _preCannon?.CannonRemove();
        _curCannon = template is { Length: > 0 }
            ? GameObjectPool.Instance.GetGameObject(template, Vector3.Zero, Quaternion.Identity, _cannonRoot)?.Get<CannonControl>()
            : null;
        // Nothing was mounted, for want of a name, of a pooled object or of a CannonControl on it,
        // so FortShoot must forget the cannon now fading.
        if (_curCannon is null)
            _playController._fortShoot.SetCurrentCannon(null);
        _curCannon?.CannonSet(_playController, response);
    }
}

/// <summary>A jagged line of lightning, another one each frame.</summary>
public sealed class ThunderLine : Component, IFrame
{
    /// <summary>How far the middle is moved aside at first, and what is not split any more.</summary>
    public float detail = 1,
        displacement = 15;

    public SceneObject? EndPostion,
        StartPosition;
    public float yOffset;

    readonly List<Vector2> _linePosList = [];

    Polyline _lineRender => field ??= Get<Polyline>()!;

    public void SetTargetObject(SceneObject target) => EndPostion = target;

    public void EachFrame()
    {
        // While time stands still the line keeps its last shape.
        if (Clock.Scale == 0)
            return;
        _linePosList.Clear();
        var end = PlaceOf(EndPostion);
        Collect(PlaceOf(StartPosition), end, displacement);
        // Collect adds the start of each piece, so the last point has to be added here.
        _linePosList.Add(end);
        for (var i = 0; i < _linePosList.Count; i++)
            _linePosList[i] /= World.Size;
        _lineRender.Points = _linePosList;
    }

    Vector2 PlaceOf(SceneObject? item) => item.Exists() ? new(item.Position.X, item.Position.Y + yOffset) : Vector2.Zero;

    void Collect(Vector2 start, Vector2 end, float aside)
    {
        // From 15 with detail 1, the shift halves to 7.5, 3.75, 1.875 and 0.9375, where splitting
        // stops: 16 pieces, 17 points with the end. detail must be above 0, or halving does not
        // get below it.
        if (aside < detail)
        {
            _linePosList.Add(start);
            return;
        }

        var middle = (start + end) / 2 + new Vector2(Aside(), Aside());
        // The half at the start comes first, so the points stand in order along the line.
        Collect(start, middle, aside / 2);
        Collect(middle, end, aside / 2);

        float Aside() => aside * (float)(World.Chance.Unit() - 0.5);
    }
}
