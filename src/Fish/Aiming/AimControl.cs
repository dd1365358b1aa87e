/// <summary>
/// Chooses the fish that a locked cannon aims at, keeps mark and cannon on it, and tells the others. What flies then is no
/// bullet but a ray of light.
/// </summary>
public sealed partial class AimControl : Component, ILateFrame
{
    /// <summary>What the others know of an aim.</summary>
    public sealed class FishLockSyncData
    {
        public bool isLockShow;
        public int lockFishPart,
            currentGroupIndex;
        public string lockTargetFishId = "";

        /// <summary>
        /// Leaves out the group: if the same part of the same fish is now reached through place 1
        /// and not 2, this is no change and Choose sends nothing.
        /// </summary>
        public bool IsDataChange(FishLockSyncData other) =>
            isLockShow != other.isLockShow || lockFishPart != other.lockFishPart || lockTargetFishId != other.lockTargetFishId;

        public bool IsDataChange(bool isShow, int part, string fishId, int groupIndex) =>
            isLockShow != isShow || lockFishPart != part || lockTargetFishId != fishId || currentGroupIndex != groupIndex;

        /// <summary>
        /// The group is not copied, which does no harm to the comparison above, since that does not
        /// look at it.
        /// </summary>
        public void SetData(FishLockSyncData other) => Set(other.lockTargetFishId, other.isLockShow, other.lockFishPart);

        internal void Set(string id, bool isShow, int part) => (lockTargetFishId, isLockShow, lockFishPart) = (id, isShow, part);
    }

    /// <summary>
    /// How long a ray stays visible after SetLockFirePlay.
    /// </summary>
    const double RaySeconds = 0.12;

    public StateMachine? _controlAnimator;
    public required FortShoot _fortShoot { get; init; }

    public required TargetTypeParameter _targetGroupParameter { get; init; }

    public required SceneObject _Aim { get; init; }

    /// <summary>Shows at the cannon that it locks on, and flares up with each ray.</summary>
    public required SceneObject _lockTargetFort { get; init; }

    public LockTargetControl? LockDisplay;

    /// <summary>The shot itself.</summary>
    public required Polyline Ray { get; init; }

    public readonly FishMachineAimEvent _OnAimEvent = new();
    public readonly BoolEvent _OnAimShowEvent = new();

    readonly Vector2[][] _rays = [new Vector2[2], new Vector2[2]];
    /// <summary>
    /// The first is what was last told to the others, the second what holds now; Choose announces
    /// when they differ and then makes them equal.
    /// </summary>
    FishLockSyncData _lockOriginFishData = new(),
        _lockSyncFishData = new();
    /// <summary>
    /// The part is the one another player named in his message. The group index is a place in
    /// Groups, not a group's number, and -1 means that no place is chosen.
    /// </summary>
    int _lockTargetFishPartIndex,
        _currentGroupIndex = -1;
    /// <summary>
    /// The fish last marked by order, which DetectOrderTarget passes over.
    /// </summary>
    string _tempFishID = "";
    /// <summary>
    /// Starts below zero so that no ray shines at the beginning: at time 0 the difference is
    /// already 1 second, more than RaySeconds.
    /// </summary>
    double _firedAt = -1;

    public int TargetGroupSelect { get; set; }

    public FishData? CurrentLcokFishData { get; set; }

    /// <summary>The fish that the player has picked by hand.</summary>
    public FishData? ManualHangUpLcokFishData { get; set; }

    public bool IsLockTargetOn => Locks.IsInLockStatus;

    static LockTargetManager Locks => LockTargetManager.Instance;

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    PlayController Player => _fortShoot._PlayController;

    int Seat => Player.ClientSeatIndex;

    List<int> Groups => Locks.GetSelectOrderList(Seat);

    protected override void Started() => _OnAimEvent.Raise(this);

    /// <summary>
    /// The owner's cannon chooses its fish, the others follow what they were told. Shine comes last
    /// because it draws to the mark that was moved in this same frame.
    /// </summary>
    public void LateFrame()
    {
        if (!FishMachineProxy.IsExist() || Machine.GetPlayInfoByIndex(Seat) is not { } player)
            return;
        if (player.nickName.Length == 0)
            _Aim.Active = false;
        if (Player.IsOwner)
            Choose();
        else
            Follow(player.nickName.Length > 0);
        Shine();
    }

    /// <summary>Only a group's first kind counts.</summary>
    public FishData? GetCurrentTargetData(int groupIndex) =>
        _targetGroupParameter.GetFishType(TargetGroupSelect, groupIndex) is [var type, ..] ? Machine.GetVisibleFishData(type) : null;

    /// <summary>
    /// Goes through the order from its start, and the first group with a visible fish wins. When
    /// none has one, _currentGroupIndex keeps its old value, which FollowOrder looks at afterwards.
    /// </summary>
    public FishData? FindNewTarget()
    {
        var order = Groups;
        for (var place = 0; place < order.Count; place++)
        {
            if (GetCurrentTargetData(order[place]) is not { } fish)
                continue;
            _currentGroupIndex = _lockSyncFishData.currentGroupIndex = place;
            SetTargetSprite();
            return fish;
        }

        return null;
    }

    /// <summary>A fish that comes before the present one in the order.</summary>
    public FishData? DetectOrderTarget(out bool detected)
    {
        var order = Groups;
        detected = false;
        // Only places before the present one are searched: at place 2 these are 0 and 1, at 0 or
        // -1 none. The smaller bound counts because FollowPicked may have shortened the list.
        for (var place = 0; place < Math.Min(_currentGroupIndex, order.Count); place++)
        {
            if (GetCurrentTargetData(order[place]) is not { } fish || fish.id == _tempFishID)
                continue;
            _currentGroupIndex = _lockSyncFishData.currentGroupIndex = place;
            SetTargetSprite();
            (_tempFishID, detected) = (fish.id, true);
            return fish;
        }

        return null;
    }

    /// <summary>
    /// Does nothing unless the lock is on and there is a cannon, so callers need not ask first.
    /// </summary>
    public void SetTargetSprite()
    {
        if (!IsLockTargetOn || _fortShoot.CurCannonControl is not { } cannon)
            return;
        // Without a chosen place the default one is shown; a place past the end of the order
        // resets the cannon.
        var (order, place) = (Groups, _currentGroupIndex == -1 ? Locks.DefaultGroupIndex : _currentGroupIndex);
        if (place < order.Count)
            ShowAimGroupData(order[place]);
        else
            cannon.ResetCannon();
    }

    public void ShowAimGroupData(int groupIndex) =>
        _fortShoot.CurCannonControl?.SetLockTargetSprite(Locks.GetTargetGroupSprite(groupIndex));

    /// <summary>
    /// Tells the present state again, whether or not it has changed.
    /// </summary>
    public void SyncPlayerAimTargetData() =>
        Announce(
            _lockSyncFishData.lockTargetFishId,
            _lockSyncFishData.lockFishPart,
            _lockSyncFishData.isLockShow,
            _lockSyncFishData.currentGroupIndex
        );

    public void ForceSyncLockTargetInfo() => SyncPlayerAimTargetData();

    public void SetOtherAimTarget(Dictionary<string, object?> message)
    {
        // The own seat's aim comes from Choose, and its own message coming back must not overwrite
        // it.
        if (FishMachineSeatNumberConvert.SeatIn(message) == Machine.OwnerFortIndex)
            return;
        _lockTargetFishPartIndex = message.Int("lockTargetFishPartIndex");
        if (message.Flag("lockTargetShow"))
            SetLockTargetFishData(message.Text("lockTargetFishId"));
        else
            ResetTarget();
        _Aim.Active = CurrentLcokFishData is not null;
    }

    public void SetOtherAutoFireAimTarget(Dictionary<string, object?> message)
    {
        if (FishMachineSeatNumberConvert.SeatIn(message) != Machine.OwnerFortIndex && message.Flag("lockTargetAutoFire"))
            SetOtherAutoFire();
    }

    public void SetOtherAutoFire() => _controlAnimator?.Trigger("AutoFire");

    /// <summary>
    /// Only notes the time and starts the show at the cannon; Shine draws the ray in the frames
    /// that follow.
    /// </summary>
    public void SetLockFirePlay()
    {
        _firedAt = Clock.Now;
        LockDisplay?.LockTargetFireStart();
        _controlAnimator?.Trigger("Fire");
    }

    public void SetSelfNormalFireAimTarget()
    {
        if (Player.IsOwner && CurrentLcokFishData is not null)
            _controlAnimator?.Trigger("Fire");
    }

    /// <summary>
    /// Raises the event only when the wanted state differs from the present one. The object itself
    /// is not switched here; that is left to those who listen.
    /// </summary>
    public void SetLockTargetFort(bool isLockTargetStatus)
    {
        if (_lockTargetFort.Active != isLockTargetStatus)
            _OnAimShowEvent.Raise(isLockTargetStatus);
    }

    public void SetLockTargetFishData(string fishId) => CurrentLcokFishData = Machine.GetFishDataByFishID(fishId);

    /// <summary>
    /// The mark stays as it is until the caller or the next LateFrame hides it.
    /// </summary>
    public void ResetTarget() => CurrentLcokFishData = null;

    public void ResetOtherAimTarget() => _Aim.Active = false;

    /// <summary>
    /// Two separate objects are needed: with a shared one, each change would show in both and
    /// Choose would find nothing to send.
    /// </summary>
    public void ClearLockAllData() => (_lockOriginFishData, _lockSyncFishData) = (new(), new());

    /// <summary>Its figure may swim on as another fish.</summary>
    static bool IsAlive(FishData? fish) => fish?._fishControl is { IsDead: false } control && control._fishData == fish;

    /// <summary>
    /// Stricter than IsAlive: a living fish that has swum out of view is gone for the player's own
    /// aim, and so is null.
    /// </summary>
    static bool IsGone(FishData? fish) => !IsAlive(fish) || fish is not { _fishControl.IsVisible: true };

    /// <summary>Another player's aim, as he told it last. What he sees at his edge may still be on its way into view here.</summary>
    void Follow(bool isSeated)
    {
        if (!isSeated || !IsAlive(CurrentLcokFishData))
            CurrentLcokFishData = null;
        _Aim.Active = CurrentLcokFishData is not null;
        // A part number that this fish does not have gives the whole fish as the target.
        if (CurrentLcokFishData?._fishControl is { } fish)
            Point(fish.GetAimTargetPart(_lockTargetFishPartIndex));
    }

    void Choose()
    {
        var isPlain = _fortShoot.IsNormalCurrentCannonType();
        // A picked fish goes before the order, and this case does not ask for IsLockTargetOn.
        if (Locks.IsLockTargetHandUpSelectMode && ManualHangUpLcokFishData is not null && isPlain)
            FollowPicked();
        else if (!IsLockTargetOn || !isPlain)
        {
            // LetGo announces the change itself, so the comparison below is not needed.
            LetGo();
            return;
        }
        else
            FollowOrder();

        // Runs each frame but sends only on a change: when the aim goes from part 0 to part 1, one
        // message leaves, and in the next frame both records are equal again.
        if (!_lockSyncFishData.IsDataChange(_lockOriginFishData))
            return;
        SetTargetSprite();
        SyncPlayerAimTargetData();
        _lockOriginFishData.SetData(_lockSyncFishData);
    }

    /// <summary>
    /// The picked fish is treated as the first in the order. When it is gone, that first place is
    /// removed and the count goes down by one; nothing is announced in this frame, and the next one
    /// chooses anew.
    /// </summary>
    void FollowPicked()
    {
        if (IsGone(ManualHangUpLcokFishData))
        {
            if (Groups.Count > 0)
                Groups.RemoveAt(0);
            Locks.HangupLockTargetCount--;
            ManualHangUpLcokFishData = null;
            return;
        }

        (CurrentLcokFishData, _currentGroupIndex) = (ManualHangUpLcokFishData, 0);
        Mark(CurrentLcokFishData!);
    }

    void FollowOrder()
    {
        // The present fish is kept as long as it lives and is in view, so the aim does not jump
        // between fish of equal rank.
        if (IsGone(CurrentLcokFishData))
            CurrentLcokFishData = FindNewTarget();
        // Even a good target gives way to a fish from an earlier group: aiming at place 2, a fish
        // that appears for place 0 takes over at once.
        if (DetectOrderTarget(out var detected) is { } better && detected)
            CurrentLcokFishData = better;
        if (CurrentLcokFishData is { } fish)
        {
            Mark(fish);
            // Remembered after marking, so that the next search for a better fish does not report
            // this one.
            _tempFishID = fish.id;
            return;
        }

        _Aim.Active = false;
        if (_currentGroupIndex <= 0 && Groups.Count > 0)
            SetTargetSprite();
        // Empty data differs from the last fish announced, so Choose tells the others once that
        // the aim has ended.
        _lockSyncFishData.Set("", false, 0);
    }

    void LetGo()
    {
        // Called in each frame while the lock is off, yet the mark is hidden inside, so the
        // message goes out once.
        if (_Aim.Active)
        {
            // Set before SetTargetSprite, which then shows the default group if the lock is still
            // on.
            _currentGroupIndex = -1;
            SetTargetSprite();
            CurrentLcokFishData = null;
            _Aim.Active = false;
            _lockSyncFishData.Set("", false, 0);
            SyncPlayerAimTargetData();
            // Makes both records equal, so that Choose does not announce the same end a second
            // time.
            _lockOriginFishData.SetData(_lockSyncFishData);
        }

        _currentGroupIndex = -1;
    }

    /// <summary>
    /// The fish must have its figure here. For one without parts the index is 0, which the receiver
    /// finds outside his empty list and so aims at the whole fish too.
    /// </summary>
    void Mark(FishData fish)
    {
        var part = fish._fishControl!.GetAimTargetPart(out var index);
        _Aim.Active = true;
        Point(part);
        _lockSyncFishData.Set(fish._fishControl.FishID, true, index);
    }

    /// <summary>
    /// Moves mark and cannon together, for the own seat as for the others.
    /// </summary>
    void Point(SceneObject target)
    {
        _Aim.Position = target.Position;
        Player.AimAt(new(target.Position.X, target.Position.Y));
    }

    void Shine()
    {
        var isShining = CurrentLcokFishData is not null && Clock.Now - _firedAt < RaySeconds;
        // Has to be asked before Ray.Enabled is overwritten: only the frame in which the ray goes
        // out sees it still on, so the end is reported once.
        if (Ray.Enabled && !isShining)
            LockDisplay?.LockTargetFireEnd();
        Ray.Enabled = isShining;
        if (!Ray.Enabled)
            return;
        // Two lines in turn: a line that is the same object is taken to look the same.
        var ray = _rays[Clock.Frame % 2];
        // The line takes its points as fractions of the world's size: in a world 1000 wide, a
        // muzzle at 250 becomes 0.25.
        var muzzle = _fortShoot._BulletStartRoot.Position;
        (ray[0], ray[1]) = (new Vector2(muzzle.X, muzzle.Y) / World.Size, new Vector2(_Aim.Position.X, _Aim.Position.Y) / World.Size);
        Ray.Points = ray;
    }

    void Announce(string fishId, int part, bool isShown, int group)
    {
        // All announcements pass through here, so a cannon that belongs to another player sends
        // nothing.
        if (!Player.IsOwner)
            return;
        // The names must match those that SetOtherAimTarget reads on the other side; the group is
        // sent along, but is not read there.
        var body = Machine.BodyOf(Seat);
        (body["lockTargetFishId"], body["lockTargetFishPartIndex"], body["lockTargetShow"], body["lockTargetGroupId"]) = (
            fishId,
            part,
            isShown,
            group
        );
        SocketIOManager.Instance.SendNotification("lockTargetAimData", Machine.TableId, body);
    }
}

public class FishMachineAimEvent : SceneEvent<AimControl>;
