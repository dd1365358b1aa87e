/// <summary>What a special weapon says to the server and to the others: its shots, what it swept over, and where it strikes.</summary>
public sealed class SpecialWeaponInputController : Component
{
    /// <summary>Seconds between two words to the others about where the weapon strikes.</summary>
    const double SyncTime = 0.1;

    /// <summary>How near to the player all games take such a weapon to be.</summary>
    const float Depth = 50;

    public required PrefabNameParameter _specialWeaponParameter { get; init; }

    /// <summary>Strikes where the player points, if the weapon has one.</summary>
    public SceneObject? _SpecAtkObj;

    public CannonControl? _control;
    public GameObjectMove? _move;
    public SpecialBulletCollider? _specialBulletCollider;
    /// <summary>
    /// The shot this weapon works for, held from SetTmpResponse to RemoveTmpResponse. Without it
    /// the claims and the draw request do nothing.
    /// </summary>
    public ShotResultResponse? _response;

    /// <summary>
    /// Filled anew by each sweep. GetColliders hands out a copy, so a list already put into a
    /// message isn't changed by the next sweep.
    /// </summary>
    readonly List<object?> _collideObjectList = [];

    /// <summary>Two shots may be granted at once, and then one sweep counts for both.</summary>
    readonly List<string> _unclaimed = [];

    double lastDelayTimeSync;

    /// <summary>The player may fire.</summary>
    public bool IsCanControl { get; set; }

    /// <summary>The shot whose catch is due.</summary>
    public string CatchBulletId
    {
        get;
        set
        {
            // Setting an id also queues it, and setting "" empties the queue. After "a" and then
            // "b" the property holds "b", but both wait to be claimed.
            field = value;
            if (value.Length > 0)
                _unclaimed.Add(value);
            else
                _unclaimed.Clear();
        }
    } = "";

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    /// <summary>
    /// A cannon that was set beforehand is kept; only otherwise is it looked for on the same
    /// object.
    /// </summary>
    protected override void Created() => _control ??= Get<CannonControl>();

    public void Init()
    {
        // Puts the swept area back to its starting place and angle; a weapon without a collider
        // has nothing to put back.
        if (_specialBulletCollider is not { Owner: var area })
            return;
        (area.LocalPosition, area.Angle) = (Vector3.Zero, 0);
    }

    /// <summary>
    /// Gathers the seat, the angle and the weapon from the player's fort and goes on to the
    /// overload below. bulletId stays empty because aiming fires no shot.
    /// </summary>
    public void DoCheckPosition(PlayController playController)
    {
        var fort = playController._fortShoot;
        if (fort.CurCannonControl is not { } cannon)
            return;
        DoCheckPosition(
            new FortShoot.FortShootPlayerData
            {
                clientSeatNumber = playController.ClientSeatIndex,
                fishRoomId = Machine.TableId,
                rootRotateZ = fort._RotateRoot.Angle,
                bulletId = "",
                nickName = Machine.GetPlayInfoByIndex(playController.ClientSeatIndex)?.nickName ?? "",
                weaponType = $"{cannon.WeaponType}",
                weaponIndex = fort.GetPrefabName(cannon.WeaponIndex),
            }
        );
    }

    /// <summary>The weapon strikes where the pointer is, and moves with it.</summary>
    public void DoCheckPosition(FortShoot.FortShootPlayerData data)
    {
        if (_move is null || _SpecAtkObj is null)
            return;
        var place = new Vector3(World.Input.Pointer, 0);
        // The strike object's own state tells the first strike from a move: while it is inactive
        // the weapon is put straight to the place, afterwards it travels there.
        var isFirst = !_SpecAtkObj.Active;
        if (isFirst)
            _move.SetCurrentPos(place);
        else
            _move.SetTargetPos(place);
        // Sent from the middle of the window, not its corner: in a window of 800 by 600 the
        // pointer at (100, 50) goes out as (-300, -250). OnScreen adds half the receiver's window
        // again.
        SyncSpecWeaponPosition(isFirst, data, place.X - World.Size.X / 2, place.Y - World.Size.Y / 2, Depth);
        if (!isFirst)
            _move.Play();
    }

    public void SyncSpecWeaponPosition(bool isFirstTime, FortShoot.FortShootPlayerData data, float x, float y, float z)
    {
        // Only the player's own seat speaks. Moves closer together than SyncTime are dropped, not
        // kept for later, while a first strike goes out regardless.
        if (data.clientSeatNumber != Machine.OwnerFortIndex || (!isFirstTime && Clock.Now - lastDelayTimeSync <= SyncTime))
            return;
        // A first strike leaves the time alone, so it doesn't hold back the move that follows it.
        if (!isFirstTime)
            lastDelayTimeSync = Clock.Now;
        var body = Machine.BodyOf(data.clientSeatNumber);
        (body["weaponType"], body["weaponIndex"]) = (data.weaponType, data.weaponIndex);
        (body["targetPositionX"], body["targetPositionY"], body["targetPositionZ"]) = ((double)x, (double)y, (double)z);
        SocketIOManager.Instance.SendNotification(
            isFirstTime ? "specWeaponFirstAttack" : "specWeaponMovingToTarget",
            Machine.TableId,
            body
        );
    }

    /// <summary>
    /// The other side of a first strike: the weapon is put there without travelling, as in
    /// DoCheckPosition.
    /// </summary>
    public void OtherSpecialWeaponTargetSet(ShotResultResponse response) => _move?.SetCurrentPos(OnScreen(response));

    /// <summary>
    /// The other side of a move: the target has to be set before Play, which sets off towards it.
    /// </summary>
    public void OtherSpecialWeaponTargetPlay(ShotResultResponse response)
    {
        _move?.SetTargetPos(OnScreen(response));
        _move?.Play();
    }

    public void RequestSpecialBulletShoot(FortShoot.FortShootPlayerData data)
    {
        Fire(data, data.weaponType, data.weaponIndex);
        // Setting "" also empties the queue, so ids granted before this shot are no longer claimed
        // by it.
        CatchBulletId = "";
    }

    public void RequestSpecialShoot(FortShoot.FortShootPlayerData data)
    {
        if (IsCanControl)
            RequestSpecialShootWithoutChecking(data);
    }

    /// <summary>
    /// Skips only IsCanControl; the collider, the cannon and the player's own seat are still
    /// required.
    /// </summary>
    public void RequestSpecialShootWithoutChecking(FortShoot.FortShootPlayerData data)
    {
        if (_specialBulletCollider is null || data.clientSeatNumber != Machine.OwnerFortIndex || _control is null)
            return;
        // Type and index come from the mounted cannon, not from data, and the index is sent by its
        // original name, or as "" if it has none.
        Fire(data, $"{_control.WeaponType}", _specialWeaponParameter.GetOriginalName(_control.WeaponIndex) ?? "");
    }

    /// <summary>All fish in the weapon's area, each once.</summary>
    public List<object?> GetColliders()
    {
        _collideObjectList.Clear();
        // The seat of a cannon in play comes first, then that of the held shot, then 0. It decides
        // whose sweep this is.
        var seat = _control is { playController: not null } ? _control.GetPlayerIndex() : _response?.clientSeatNumber ?? 0;
        foreach (var fish in _specialBulletCollider?.GetHitColliderByMethod(seat) ?? [])
        {
            // Fish the machine has no data for are left out, as there would be nothing to enter
            // for them.
            if (Machine.GetFishDataByFishID(fish.FishID) is not { } data)
                continue;
            _collideObjectList.Add(FortShoot.FishEntry(data));
            // Fish react here only to the player's own weapon; a sweep for another seat just lists
            // them.
            if (seat == Machine.OwnerFortIndex)
                fish.HitFish();
        }

        return [.. _collideObjectList];
    }

    /// <summary>Claims what a mounted weapon has swept over.</summary>
    public void RequestSpecialWeaponWithSetting()
    {
        if (_response is null)
            return;
        // With nothing queued the held shot's own id is used, so at least one claim is tried.
        if (_unclaimed.Count == 0)
            _unclaimed.Add(_response.getWPBulletId);
        // Claim sweeps the area again for each id, so two ids lead to two messages, each with its
        // own list of fish.
        foreach (var shot in _unclaimed)
            Claim(_response, _response.SpecType, _response.SpecIndex, shot);
        // Emptied so that the next call doesn't claim the same ids again.
        _unclaimed.Clear();
    }

    /// <summary>Claims what went off without a cannon.</summary>
    public void RequestSpecialWeaponWithoutSetting()
    {
        if (_response is not null)
            Claim(_response, _response.actType, _response.actSpecId, _response.getWPBulletId);
    }

    /// <summary>
    /// Asks for the draw the held shot has won, and only for the player's own seat. checkUk goes
    /// along as "uk".
    /// </summary>
    public void RequestSpecialWeaponDrawWithSetting()
    {
        if (_response is not { } won || won.clientSeatNumber != Machine.OwnerFortIndex)
            return;
        var body = Machine.BodyOf(won.clientSeatNumber);
        (body["targetId"], body["specId"], body["uk"]) = (GetBonusType(), won.actSpecId, won.checkUk);
        SocketIOManager.Instance.SendData("draw", body);
    }

    /// <summary>
    /// The cannon's response names the game, provided its play controller has a draw control and
    /// the name isn't empty. In all other cases it is "bonusGame".
    /// </summary>
    public string GetBonusType() =>
        _control is { playController._DrawResultControl: not null, Response.extra: { } extra } && extra.Text("type") is { Length: > 0 } type
            ? type
            : "bonusGame";

    public void SetTmpResponse(ShotResultResponse response, RewardPlayData rewardData) => _response = response;

    public void RemoveTmpResponse() => _response = null;

    /// <summary>Players' windows differ: places are told from the middle of the sea.</summary>
    static Vector3 OnScreen(ShotResultResponse response) =>
        (response._targetPosition + new Vector3(World.Current.Size / 2, 0)) with
        {
            Z = 0,
        };

    void Claim(ShotResultResponse shot, string type, string index, string bulletId)
    {
        if (_specialBulletCollider is null)
            return;
        var caught = GetColliders();
        // Only the player's own shots are claimed. A sweep that found nothing is still sent, with
        // an empty list.
        if (shot.clientSeatNumber != Machine.OwnerFortIndex)
            return;
        var body = Machine.BodyOf(shot.clientSeatNumber);
        (body["bulletId"], body["weaponType"], body["weaponIndex"], body["fishList"]) = (bulletId, type, index, caught);
        SocketIOManager.Instance.SendData("catch_fish", body);
    }

    /// <summary>
    /// The seat is converted to the server's numbering on the way out; data keeps the client's.
    /// </summary>
    static void Fire(FortShoot.FortShootPlayerData data, string type, string index) =>
        SocketIOManager.Instance.SendData(
            "fire",
            new Dictionary<string, object?>
            {
                ["tableId"] = data.fishRoomId,
                ["seatNumber"] = FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(data.clientSeatNumber),
                ["nickname"] = data.nickName,
                ["fishCoins"] = data.betValue,
                ["weaponType"] = type,
                ["weaponIndex"] = index,
                ["fortAngle"] = (double)data.rootRotateZ,
                ["isLockTarget"] = false,
            }
        );
}

/// <summary>Whether a seat shoots with the power cannon.</summary>
public sealed class PowerCannonControl : Component
{
    public required FortShoot _fortShoot { get; init; }

    /// <summary>
    /// This and the two tests below compare by the order of the enum, so its members must stay in
    /// sequence, with Red first and Green last in each group.
    /// </summary>
    public bool IsNormalPowerCannon =>
        Status is >= PlayerStatusControl.FortStatus.NormalPowerFort_Red and <= PlayerStatusControl.FortStatus.NormalPowerFort_Green;

    /// <summary>
    /// True only at the player's own seat; another player's locked cannon shows up in IsPowerCannon
    /// alone.
    /// </summary>
    public bool IsLockPowerCannon =>
        _fortShoot._PlayController.IsOwner
        && Status
            is >= PlayerStatusControl.FortStatus.NormalPowerLockFort_Red
                and <= PlayerStatusControl.FortStatus.NormalPowerLockFort_Green;

    /// <summary>
    /// Spans both groups above, from the first plain one to the last locked one, and with them any
    /// value that stands between.
    /// </summary>
    public bool IsPowerCannon =>
        Status is >= PlayerStatusControl.FortStatus.NormalPowerFort_Red and <= PlayerStatusControl.FortStatus.NormalPowerLockFort_Green;

    PlayerStatusControl.FortStatus Status => _fortShoot._PlayController._PlayerStatusControl.FortSetProcessStatus;
}

/// <summary>The power cannon's button: twice the bet, twice the win.</summary>
public sealed class PowerCannonManager : MonoSingleton<PowerCannonManager>
{
    public readonly BoolEvent _OnPowerCannonUsingInit = new();
    public readonly SceneEvent _OnPowerCannonClickOn = new(),
        _OnPowerCannonClickOff = new();

    public int PowerBetValue { get; set; } = 2;

    public void ClickBtnPowerCannon(bool isOn)
    {
        // While the player has a special icon the click is dropped, and neither event is raised.
        if (!FishMachineProxy.Instance.IsPlayerHaveSpecIcon())
            (isOn ? _OnPowerCannonClickOn : _OnPowerCannonClickOff).Raise();
    }

    /// <summary>
    /// A bet factor of 1 means the cannon is off, 2 or more that it is on.
    /// </summary>
    public void PowerCannonInit(int powerCannonBet) => _OnPowerCannonUsingInit.Raise(powerCannonBet > 1);
}
