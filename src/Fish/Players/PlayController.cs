/// <summary>How fast a kind of cannon shoots, and how long its player may wait.</summary>
public sealed class FortSetting
{
    /// <summary>
    /// The key by which CurrentFortSetting finds the entry; with two of the same type the first one
    /// counts.
    /// </summary>
    public FortShoot.FortType _type;

    /// <summary>Seconds between two shots; after which one is forced; and how long before that the player is warned.</summary>
    public required float _shootWaitTime,
        _forceShootTime,
        _forceShootTipTime;

    /// <summary>
    /// In Clock.Real seconds. Both the pause between shots and the forced shot are measured from
    /// it, and each kind of cannon keeps its own.
    /// </summary>
    public double _lastShootTime;
}

/// <summary>A seat with its cannon. The player's own one follows his pointer and shoots as fast as it may.</summary>
public sealed class PlayController : Component, IFrame
{
    public enum ControlState
    {
        NormalControl,
        FireShootControl,
        LockRotationControl,
        LockTargetControl,
        WaterShootControl,
        FireLanceShootControl,
    }

    /// <summary>Seconds between two words to the others about where the cannon looks.</summary>
    const double SyncTime = 0.1;

    public required int ClientSeatIndex { get; init; }

    /// <summary>0 at the bottom; 1, 2 and 3 are turned by 180, 90 and 270 degrees.</summary>
    public required int SeatDirectType { get; init; }

    /// <summary>The part that turns.</summary>
    public required SceneObject _controlTransform { get; init; }

    public required PlayerStatusControl _PlayerStatusControl { get; init; }

    public Player2DView _Player2DControl = null!;
    public FortShoot _fortShoot = null!;
    public IconInLineController _IconInLineController = null!;
    public AimControl _AimControl = null!;
    public DrawResultControl _DrawResultControl = null!;
    public RoleControl? _RoleController;
    public PowerCannonControl? _PowerCannonControl;
    public FishGameEntryProxy? _entryProxy;
    public FortSetting[] _FortSetting = [];

    /// <summary>While one of them is open, a long press means something else.</summary>
    public List<SceneObject> checkObjList = [];

    public bool _isForceShoot = true;
    public SceneObject? RewardRoot,
        IconRoot,
        ActivityRewardRoot,
        ScreenRootCenter;
    public SceneObject[] RewardTargetRoots = [];

    public readonly IntIntEvent _OnBetChangeClick = new(),
        _OnGetItemTypeEvent = new();
    public readonly DoubleEvent _OnScoreUpdateImmediatelyDouble = new();
    public readonly SceneEvent _OnResetSpecialWeaponIconEvent = new(),
        _OnPlayerScorePlayEvent = new(),
        _OnPlayerScoreOtherPlayEvent = new(),
        OnLongClick = new(),
        OnLongClickFinish = new();
    public readonly IntEvent _OnForceShootTipTime = new();
    public readonly BoolEvent _OnForceShootTipTimeShow = new(),
        _ExchangeCoinTipShowEvent = new(),
        _YourSeatHintShowEvent = new();

    /// <summary>By <see cref="FishMachineEventEnum"/>.</summary>
    public readonly EventListData[] _EventList = EventListData.ForAll();

    /// <summary>
    /// Degrees per second for the slow turn, and the seconds a finger must stay down to count as a
    /// long press.
    /// </summary>
    public float _delayRotateSpeed = 10,
        ClickDuration = 2;

    /// <summary>
    /// The seconds held so far; the last sync by Clock.Now, shared by the fire and water weapons;
    /// and the Clock.Real moment from which the forced shot counts at the earliest.
    /// </summary>
    double totalDownTime,
        lastDelayTimeSync,
        _mountedAt;

    /// <summary>
    /// The cannon that CheckForceShoot saw last. When the current one differs, the waiting time
    /// starts again.
    /// </summary>
    CannonControl? _mounted;

    /// <summary>He sees how long his weapon still waits for him.</summary>
    bool _isWarned;

    public ControlState _controlState { get; set; }

    public Vector3 _MouseDownPos { get; set; }

    public bool isMouseDown { get; private set; }

    public string Uid { get; set; } = "";

    public PlayersGroupControl? _groupControl { get; set; }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    /// <summary>
    /// Worked out at each read, so a change of the player's seat takes effect at once.
    /// Player2DView.IsOwner asks something else: who holds the seat.
    /// </summary>
    public bool IsOwner => ClientSeatIndex == Machine.OwnerFortIndex;

    public FortShoot.FortType CurrentFortType => _fortShoot.CurrentFortType;

    /// <summary>
    /// Null when the kind of cannon has no entry. CheckWaitTime then refuses each shot, and
    /// CheckForceShoot does nothing.
    /// </summary>
    public FortSetting? CurrentFortSetting => Array.Find(_FortSetting, setting => setting._type == CurrentFortType);

    PlayerStatusControl.FortStatus Status => _PlayerStatusControl.FortSetProcessStatus;

    protected override void Started() => ResetRotation();

    /// <summary>
    /// Counts as a shot just fired, so the first real one must wait out _shootWaitTime.
    /// </summary>
    public void Init() => CurrentFortSetting?._lastShootTime = Clock.Real;

    public void SeatInit()
    {
        _Player2DControl.SeatInit();
        Warn(false);
    }

    public void SetData(int ownerIndex, FishMachinePlayerInfo info)
    {
        _Player2DControl.SetData(info);
        _OnResetSpecialWeaponIconEvent.Raise();
    }

    public void EachFrame()
    {
        // Everything below, the long press included, runs only for the player's own seat and while
        // he is connected.
        if (!FishMachineProxy.IsExist() || _entryProxy is not { IsConnect: true } || !IsOwner || Machine.OwnerPlayInfo is null)
            return;
        switch (_controlState)
        {
            case ControlState.FireShootControl:
                // Turning comes before the forced shot, so that shot finds the cannon at this
                // frame's angle.
                DelayRotateControl();
                CheckForceShoot();
                break;
            case ControlState.WaterShootControl:
                // The weapon checks its position itself, at most once in each SyncTime and not in
                // every frame.
                if (Clock.Now - lastDelayTimeSync >= SyncTime && _fortShoot.CurCannonControl?.SpecialWeaponController is { } input)
                {
                    lastDelayTimeSync = Clock.Now;
                    input.DoCheckPosition(this);
                }

                CheckForceShoot();
                break;
            default:
                CheckForceShoot();
                break;
        }

        // Steady auto fire leaves special weapons alone, except the one with free bullets.
        var (auto, isPlain) = (
            _PlayerStatusControl.IsAutoFire,
            Status is < PlayerStatusControl.FortStatus.SpecialFort or PlayerStatusControl.FortStatus.SpecialFortFreeBullet
        );
        // Only one of the two flags decides: while steady auto fire is on, the temporary one isn't
        // asked, even when a special weapon holds the fire back.
        if (auto ? isPlain : _PlayerStatusControl.IsTemporaryAutoFire)
            EventAutoShoot();
        if (isMouseDown)
            Hold();
    }

    /// <summary>A finger has come down on the sea.</summary>
    public void Press()
    {
        isMouseDown = true;
        EventShoot();
    }

    public void Release()
    {
        // A release without a press raises nothing. After a press the finish is raised even if it
        // was too short for a long click.
        if (!isMouseDown)
            return;
        (isMouseDown, totalDownTime) = (false, 0);
        OnLongClickFinish.Raise();
    }

    public void EventShoot()
    {
        // The cannon turns even when the shot is refused for coming too soon, so quick taps still
        // aim.
        DoFortRotate();
        if (CheckWaitTime())
            DoEvent(FishMachineEventEnum.Shoot);
    }

    public void EventAutoShoot()
    {
        // No turning here, unlike EventShoot: the shot goes where the cannon already points.
        if (CheckWaitTime())
            DoEvent(FishMachineEventEnum.AutoShoot);
    }

    public void EventLockTarget() => DoEvent(FishMachineEventEnum.Lock_Turn_On);

    public void EventUnlockTarget() => DoEvent(FishMachineEventEnum.Lock_Turn_Off);

    /// <summary>
    /// Listeners get 0 as the argument, not a seat number; the events belong to this seat alone.
    /// </summary>
    public void DoEvent(FishMachineEventEnum value) => _EventList[(int)value]._OnEvent.Raise(0);

    public bool CheckWaitTime()
    {
        // With a last shot at 10.0 and a wait of 0.2, a shot at 10.2 is refused and the next
        // moment after it is allowed.
        if (CurrentFortSetting is not { } setting || Clock.Real <= setting._lastShootTime + setting._shootWaitTime)
            return false;
        // A true answer uses up the wait and takes the warning away, so ask only when a shot will
        // follow.
        setting._lastShootTime = Clock.Real;
        Warn(false);
        return true;
    }

    public void SetCannonRotaion(float fortAngle)
    {
        // LockRotationControl stops only the player's own seat here. A cannon that locks its
        // rotation stops any seat.
        if (_controlState != ControlState.LockRotationControl || !IsOwner)
            if (_fortShoot.CurCannonControl is not { IsLockRotation: true })
                _Player2DControl.AngleUpdate(fortAngle);
    }

    public void OtherDelayRotate(float rotateAngle)
    {
        if (_fortShoot.CurCannonControl is not { IsLockRotation: true })
            UpdateFortAngle(rotateAngle);
    }

    public void UpdateFortAngle(float angle) => _controlTransform.Angle = angle;

    /// <summary>
    /// Unlocking goes to NormalControl whatever came before, so a fire, water or lance state is not
    /// restored.
    /// </summary>
    public void LockFortRotate(bool isLock) => _controlState = isLock ? ControlState.LockRotationControl : ControlState.NormalControl;

    public void ResetRotation() => _Player2DControl.AngleUpdate(0);

    /// <summary>What a weapon does decides how its seat turns from then on.</summary>
    public void FireFortRotateControl(PlayerStatusControl.FortStatus status)
    {
        Debug.LogFormat("[LOG] FireFortRotateControl _status:{0},{1}", status, _controlState);
        // A status that isn't listed leaves the state as it is. The fire cannon also clears its
        // target, so it stands still until the next press.
        switch (status)
        {
            case PlayerStatusControl.FortStatus.SpecialFortFireCannon:
                (_controlState, _MouseDownPos) = (ControlState.FireShootControl, Vector3.Zero);
                break;
            case PlayerStatusControl.FortStatus.SpecialFortWaterCannon:
                _controlState = ControlState.WaterShootControl;
                break;
            case PlayerStatusControl.FortStatus.SpecialFortFireLance:
                _controlState = ControlState.FireLanceShootControl;
                break;
        }
    }

    public DrawResultResponse GetDrawResponseData() => _DrawResultControl.DrawResponse;

    public void ClickBetChange(int isAdd)
    {
        // The bet stays fixed while a weapon waits in the line or the seat's status is above
        // SpecialFort.
        if (Status <= PlayerStatusControl.FortStatus.SpecialFort && _IconInLineController.WaitIconCount == 0)
            _OnBetChangeClick.Raise(ClientSeatIndex, isAdd);
    }

    public void ResetScore() => _OnScoreUpdateImmediatelyDouble.Raise(Machine.CurrentScore(ClientSeatIndex));

    public void PlayerScorePlayEvent() => _OnPlayerScorePlayEvent.Raise();

    public void PlayerScoreOtherPlayEvent() => _OnPlayerScoreOtherPlayEvent.Raise();

    public void GetItemType(int seatIndex, int type) => _OnGetItemTypeEvent.Raise(seatIndex, type);

    public void ExchangeCoinTipShowEvent(bool active)
    {
        // In other cases nothing is raised, not even to hide the tip.
        if (IsOwner && !Machine._fishMachineInfo.isGoldLimitedRoom)
            _ExchangeCoinTipShowEvent.Raise(active);
    }

    public void YourSeatHintShowEvent(bool active) => _YourSeatHintShowEvent.Raise(active);

    public void SetAutoFirePlay() => _AimControl.SetLockFirePlay();

    /// <summary>Toward a place on the screen, within the half circle before the seat.</summary>
    public void AimAt(Vector2 point) => UpdateFortAngle(AngleTo(point));

    void Hold()
    {
        // Auto fire halts the count but doesn't clear it; only Release sets it back to 0.
        if (_PlayerStatusControl.IsAutoFire)
            return;
        totalDownTime += Clock.Delta;
        // The time isn't reset once it is reached, so with a ClickDuration of 2 the long click is
        // raised in every frame from the second second until release. An open panel holds the
        // event back while the time still runs.
        if (totalDownTime < ClickDuration || checkObjList.Exists(static item => item.ActiveInTree))
            return;
        OnLongClick.Raise();
        if (_controlState == ControlState.NormalControl)
            AimAtPointer();
    }

    void DoFortRotate()
    {
        if (!IsOwner)
            return;
        var cannon = _fortShoot.CurCannonControl;
        // Under auto fire the pointer doesn't turn such a weapon, apart from the fire lance and
        // the fire cannon. With no cannon the pattern fails and the check goes on.
        if (
            cannon is { WeaponType: not 0, WeaponIndex: not 3 }
            && _PlayerStatusControl.IsAutoFire
            && Status is not (PlayerStatusControl.FortStatus.SpecialFortFireLance or PlayerStatusControl.FortStatus.SpecialFortFireCannon)
        )
            return;
        // The lock test applies to both states, and a missing cannon counts as not locked.
        if (_controlState is ControlState.NormalControl or ControlState.FireLanceShootControl && cannon is not { IsLockRotation: true })
            AimAtPointer();
    }

    /// <summary>A cannon that follows a fish is not turned away from it.</summary>
    void AimAtPointer()
    {
        if (_AimControl.CurrentLcokFishData is null)
            AimAt(World.Input.Pointer);
    }

    /// <summary>
    /// Straight on is 0, counted to the left. Seats at other edges count from their own straight on, and none looks back.
    /// </summary>
    float AngleTo(Vector2 point)
    {
        var way = point - new Vector2(_controlTransform.Position.X, _controlTransform.Position.Y);
        // A point on the pivot itself has no direction, so it counts as straight on.
        if (way.LengthSquared() < 1e-6f)
            return 0;
        // Turns the direction into the seat's own frame, where straight on is (0, 1). For type 2
        // straight on is (-1, 0) on the screen, and (way.Y, -way.X) makes (0, 1) of it.
        way = SeatDirectType switch
        {
            1 => -way,
            2 => new(way.Y, -way.X),
            3 => new(-way.Y, way.X),
            _ => way,
        };
        // A way of (1, 1) gives -45 and (-1, 1) gives 45. A point behind on the right, (1, -1),
        // would give -135 and is held at -90.
        return Math.Clamp(MathF.Atan2(-way.X, way.Y) * 180 / MathF.PI, -90, 90);
    }

    /// <summary>A heavy weapon turns slowly, and the others see it turn.</summary>
    void DelayRotateControl()
    {
        // After release the last point stays the target, and the cannon goes on turning toward it.
        if (isMouseDown)
            _MouseDownPos = new Vector3(World.Input.Pointer, 0);
        // Zero means that no target has been chosen since the weapon was taken up.
        if (_MouseDownPos.LengthSquared() < 1e-10f)
            return;
        // The angle must be on the same scale as AngleTo's -90 to 90: read as 350 instead of -10,
        // it would send the cannon the long way round.
        var (now, most) = (Signed(_controlTransform.Angle), _delayRotateSpeed * (float)Clock.Delta);
        // At speed 10 and a frame of 0.02 seconds the step is at most 0.2 degrees: from -10 toward
        // 30 the cannon reaches -9.8.
        UpdateFortAngle(now + Math.Clamp(AngleTo(new(_MouseDownPos.X, _MouseDownPos.Y)) - now, -most, most));
        if (Clock.Now - lastDelayTimeSync <= SyncTime)
            return;
        lastDelayTimeSync = Clock.Now;
        // Sent as a positive angle, so -9.8 goes out as 350.2. It is repeated while a target is
        // set, so the others also get the final angle.
        SyncPlayerDelayRotate((_controlTransform.Angle + 360) % 360);

        static float Signed(float angle) => angle > 180 ? angle - 360 : angle;
    }

    public void SyncPlayerDelayRotate(float rotateAngle)
    {
        if (!IsOwner)
            return;
        var body = Machine.BodyOf(ClientSeatIndex);
        body["rotateAngle"] = (double)rotateAngle;
        SocketIOManager.Instance.SendNotification("delayFortRotation", Machine.TableId, body);
    }

    /// <summary>Wins wait for the last shot of a special weapon: nobody may wait with it for ever.</summary>
    void CheckForceShoot()
    {
        // Leaving here keeps _mounted and the warning as they were; the time is not started again.
        if (_groupControl is not { IsPlayersReady: true } || !_isForceShoot || CurrentFortSetting is not { } setting)
            return;
        var cannon = _fortShoot.CurCannonControl;
        // In these cases no shot is due. Each such frame moves the start to now, so the count
        // begins with the last of them.
        if (
            Status < PlayerStatusControl.FortStatus.NormalPowerLockFortMax
            || Status is PlayerStatusControl.FortStatus.SpecialFortBonusGame1 or PlayerStatusControl.FortStatus.SpecialFortBonusGame2
            || cannon is { WeaponType: 1, fireAmount: 0 }
            || cannon != _mounted
        )
        {
            // Whoever gets a weapon has his whole time with it, however long ago he shot.
            (_mounted, _mountedAt) = (cannon, Clock.Real);
            if (_isWarned)
                Warn(false);
            return;
        }

        // The later moment counts: mounted at 100 with the last shot at 40, at 105 only 5 seconds
        // have gone, not 65.
        var gone = Clock.Real - Math.Max(_mountedAt, setting._lastShootTime);
        // With 20 seconds to force and 5 to warn, the warning starts just after 14. The extra
        // second makes up for the cast, which cuts 5.99 to 5, so the player sees 5 first.
        if (gone > setting._forceShootTime - setting._forceShootTipTime - 1)
        {
            _OnForceShootTipTime.Raise((int)(setting._forceShootTime - gone));
            Warn(true);
        }

        if (gone <= setting._forceShootTime)
            return;
        _fortShoot.DoFire(true);
        // DoFire is called without CheckWaitTime, so the time is set here; otherwise the next
        // frame would force another shot.
        setting._lastShootTime = Clock.Real;
        Warn(false);
    }

    /// <summary>
    /// Stores the state and raises it together, so _isWarned matches what listeners last heard.
    /// </summary>
    void Warn(bool isSeen) => _OnForceShootTipTimeShow.Raise(_isWarned = isSeen);
}
