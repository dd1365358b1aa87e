/// <summary>What is seen of a seat's player.</summary>
public sealed class Player2DView : Component
{
    public required PlayController _playController { get; init; }

    public required FortShoot FortShootObj { get; init; }

    /// <summary>Whose seat it is: one's own, another's, or one that is held.</summary>
    public readonly SceneEvent _OnSelfSeatInit = new(),
        _OnOthersSeatInit = new(),
        _OnHoldSeatInit = new(),
        _OnSelfHoldSeatInit = new(),
        _OnSeatEmpty = new(),
        _OnSeatUsing = new();

    public readonly BoolEvent _ButtonActive = new();
    public readonly DoubleEvent _OnScoreDouble = new(),
        _OnScoreModifyDouble = new(),
        _OnTmpScoreDouble = new(),
        _OnUnsettingTmpScoreDouble = new(),
        _OnUnsettingTmpScoreInitDouble = new(),
        _OnUnsettingTmpScoreFinishDouble = new();
    public readonly StringEvent _OnName = new(),
        _OnRole = new(),
        _OnAvatar = new(),
        _OnCannedMsgEvent = new();
    public readonly CannedMsgDataEvent _OnCannedMsgDataEvent = new();
    public readonly IntEvent _OnBet = new();
    public readonly IntStringEvent _OnFishChangeSeatByHold = new();

    public FishMachinePlayerInfo fishMachinePlayerInfo { get; private set; } = new();

    /// <summary>
    /// Set this before IsHold, whose setter picks the look by it at once. Changing it alone raises
    /// nothing.
    /// </summary>
    public string holdUid { get; set; } = "";

    /// <summary>No password opens it.</summary>
    public bool IsShut { get; set; }

    public int SeatIndex => _playController.ClientSeatIndex;

    /// <summary>The player himself holds this seat.</summary>
    public bool IsOwner => holdUid == PlayerProxy.Instance.Id;

    public bool IsHold
    {
        get;
        set
        {
            // Setting the same value again doesn't replay the events.
            if (field == value)
                return;
            // Stored first because SetData reads it. The last info is then shown again in full, so
            // score, name and avatar are raised too and not just the look of the seat.
            field = value;
            SetData(fishMachinePlayerInfo);
        }
    }

    public void SeatInit()
    {
        // A held seat goes by who holds it, any other by whether the cannon is the player's own.
        // SetData chooses differently when the seat isn't held: between empty and in use.
        if (IsHold)
            (IsOwner ? _OnSelfHoldSeatInit : _OnHoldSeatInit).Raise();
        else
            (_playController.IsOwner ? _OnSelfSeatInit : _OnOthersSeatInit).Raise();
    }

    public void SetData(FishMachinePlayerInfo info)
    {
        // Kept so that a later change of IsHold can show the same player again.
        fishMachinePlayerInfo = info;
        if (IsHold)
            (IsOwner ? _OnSelfHoldSeatInit : _OnHoldSeatInit).Raise();
        else
            (info.nickName.Length == 0 ? _OnSeatEmpty : _OnSeatUsing).Raise();
        _OnScoreDouble.Raise(info.currentScore);
        // An empty role is not passed on, so listeners keep the former one. Name and avatar are
        // raised even when empty, which clears them for an empty seat.
        if (info.role.Length > 0)
            _OnRole.Raise(info.role);
        _OnName.Raise(info.nickName);
        _OnAvatar.Raise(info.avatarUrl);
    }

    public void UpdateScore(double goldScore) => _OnScoreModifyDouble.Raise(goldScore);

    public void BetUpdate(int bet) => _OnBet.Raise(bet);

    public void UpdateTmpScore(double score) => _OnTmpScoreDouble.Raise(score);

    public void UpdateUnsettingTmpScore(double score) => _OnUnsettingTmpScoreDouble.Raise(score);

    public void UpdateUnsettingTmpScoreInit(double score) => _OnUnsettingTmpScoreInitDouble.Raise(score);

    public void UnsettingTmpScoreFinish(double score) => _OnUnsettingTmpScoreFinishDouble.Raise(score);

    public void ButtonActive(bool active) => _ButtonActive.Raise(active);

    /// <summary>
    /// The seat's index here is turned into the server's number before it goes out with the
    /// holder's id.
    /// </summary>
    public void OnFishChangeSeatByHold() =>
        _OnFishChangeSeatByHold.Raise(FishMachineSeatNumberConvert.GetFishMachineSeatNumberToServer(SeatIndex), holdUid);

    /// <summary>What a player calls over to the others.</summary>
    public void PlayCannedMsg(CannedMsgData data)
    {
        // Only one of the two events is raised: this platform gets the whole data, the others just
        // the text.
        if (FishMachineProxy.Instance._fishPlatformType == FishPlatformType.ZELK_PLUS)
            _OnCannedMsgDataEvent.Raise(data);
        else
            _OnCannedMsgEvent.Raise(data.message);
    }

    /// <param name="angle">As the seat's own player counts it, from straight on.</param>
    public void AngleUpdate(float angle)
    {
        // Only the local angle is set, and for a direction outside 0 to 3 nothing turns.
        if (_playController.SeatDirectType is >= 0 and <= 3)
            FortShootObj._RotateRoot.Angle = angle;
    }
}

/// <summary>The figure beside a cannon.</summary>
public sealed class RoleControl : Component
{
    public required FishMachineRoleParameter _parameter { get; init; }

    public required SceneObject _RoleRoot { get; init; }

    /// <summary>By a special weapon's number.</summary>
    public SceneEvent[] _OnRoleSet = [];

    public BoolEvent[] _OnRoleShow = [];

    /// <summary>
    /// The pooled figure now shown, or null. It must go back to the pool before another takes its
    /// place.
    /// </summary>
    SceneObject? _originRole;

    public void SetRole(int index)
    {
        // The old figure leaves before the new name is looked up, so an index without a prefab
        // leaves the place empty.
        RemoveRole();
        if (_parameter.GetPrefabNameByIndex(index) is { } name)
            _originRole = GameObjectPool.Instance.GetGameObject(name, Vector3.Zero, Quaternion.Identity, _RoleRoot);
    }

    public void SetRole(string name)
    {
        // A name that isn't a number keeps the present figure, whereas an unknown number removes
        // it.
        if (int.TryParse(name, out var index))
            SetRole(index);
    }

    public void RemoveRole()
    {
        _originRole?.Despawn();
        // Forgotten after the return, so a second call can't despawn an object that the pool may
        // have given to someone else.
        _originRole = null;
    }

    public void SpecailWeaponRoleSet(string name)
    {
        // A name that isn't a number, or a number past the end of the array, raises nothing.
        if (int.TryParse(name, out var index) && index < _OnRoleSet.Length)
            _OnRoleSet[index].Raise();
    }

    public void SpecailWeaponRoleShow(string name, bool enabled)
    {
        // Checked against its own array, which may be shorter or longer than _OnRoleSet, so a
        // weapon can have one event without the other.
        if (int.TryParse(name, out var index) && index < _OnRoleShow.Length)
            _OnRoleShow[index].Raise(enabled);
    }
}
