/// <summary>Which groups of fish each cannon locks on to, in which order, and how the player chooses them.</summary>
public sealed class LockTargetManager : MonoSingleton<LockTargetManager>
{
    /// <summary>What happens as a lock state is entered or left.</summary>
    public sealed class StateEventPair
    {
        /// <summary>
        /// Must be in upper case: the State setter compares it with the upper-case form of the
        /// wanted name.
        /// </summary>
        public required string State;
        public readonly SceneEvent OnEnterThis = new(),
            OnExitToOtherLock = new(),
            OnExitToUnlock = new();
    }

    /// <summary>A seat's groups, the first before the others.</summary>
    public readonly record struct SelectOrderData(int index, List<int> _selectOrderList);

    const string Unlocked = "UNLOCK";

    /// <summary>
    /// The State setter enters only states listed here, and that goes for UNLOCK as well.
    /// </summary>
    public StateEventPair[] _StateEvents = [];
    public required TargetTypeParameter _targetGroupParameter { get; init; }

    public readonly IntEvent _OnLockTargetOnEvent = new(),
        _OnLockTargetOffEvent = new(),
        _OnLockInitFromServer = new();
    public readonly IntFishDataEvent _OnAimFishDataSet = new();
    public readonly IntStringEvent _OnFishLockTarget = new();
    public readonly IntIntEvent _OnSelectData = new();

    /// <summary>True while nothing is chosen.</summary>
    public readonly BoolEvent _OnConfirmBtnEnable = new();

    /// <summary>
    /// The pending order of each seat, changed by clicks in the panel; ConfirmSelectItem copies it
    /// to SelectOrderDataList. In both lists the position is the seat.
    /// </summary>
    readonly List<SelectOrderData> _tmpSelectOrderDataList = [];
    readonly List<FishControl> _touched = [];
    StateEventPair _Current = new() { State = Unlocked };
    /// <summary>
    /// The last fish tapped, so that repeated taps on it are ignored.
    /// </summary>
    string _currentTargetFishID = "";
    bool _isInit;

    /// <summary>The list of groups in use.</summary>
    public int TargetGroupSelect { get; set; }

    /// <summary>
    /// A tap in this mode replaces the whole order with one group; in the hand-up mode it changes
    /// only the head. If both are on, this one wins.
    /// </summary>
    public bool IsLockTargetSelectMode { get; set; }

    public bool IsLockTargetHandUpSelectMode
    {
        get;
        // Assigning either value resets the count, so the first pick afterwards is inserted and
        // does not replace the head.
        set => (field, HangupLockTargetCount) = (value, 0);
    }

    /// <summary>How many groups at the head of the order were picked by hand.</summary>
    public int HangupLockTargetCount { get; set; }

    /// <summary>
    /// Depends on the state, not on whether any groups are chosen; an empty name counts as
    /// unlocked.
    /// </summary>
    public bool IsInLockStatus => _Current.State.Length > 0 && _Current.State.ToUpperInvariant() != Unlocked;

    /// <summary>By client seat.</summary>
    public List<SelectOrderData> SelectOrderDataList { get; set; } = [];

    public int DefaultGroupIndex => SelectOrderDataList.Count == 0 ? 0 : SelectOrderDataList[0].index;

    public List<int> SelectOrderList => GetSelectOrderList(Own);

    public List<int> TmpSelectOrderList
    {
        get => GetTmpSelectOrderList(Own);
        set
        {
            // The value may be the very list that is cleared below, since the getter hands out the
            // live one; without this copy its groups would be lost.
            int[] order = [.. value];
            var own = GetTmpSelectOrderList(Own);
            own.Clear();
            own.AddRange(order);
            CheckTmpSelectCount();
        }
    }

    public string State
    {
        get => _Current.State;
        set
        {
            var wanted = value.ToUpperInvariant();
            // The current state and unknown names are ignored without an event.
            if (wanted == _Current.State || Array.Find(_StateEvents, pair => pair.State == wanted) is not { } next)
                return;
            (wanted == Unlocked ? _Current.OnExitToUnlock : _Current.OnExitToOtherLock).Raise();
            // Set between the events: listeners to an exit still read the old State, and listeners
            // to the entry read the new one.
            _Current = next;
            _Current.OnEnterThis.Raise();
        }
    }

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    static int Own => Machine.OwnerFortIndex;

    protected override void Started() => Run(WaitForPlayers());

    public void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        // One list per seat, in seat order, because the getters below use the seat as position. A
        // second run would append the seats again, hence the flag.
        for (var seat = 0; seat < Machine.PlayerMaxCount; seat++)
        {
            _tmpSelectOrderDataList.Add(new(seat, []));
            SelectOrderDataList.Add(new(seat, []));
        }
    }

    /// <summary>
    /// Before Init, or past the last seat, this gives a new empty list: it reads as no choice, and
    /// changes to it are kept nowhere. Otherwise it is the live list.
    /// </summary>
    public List<int> GetSelectOrderList(int seat) => seat < SelectOrderDataList.Count ? SelectOrderDataList[seat]._selectOrderList : [];

    public List<int> GetTmpSelectOrderList(int seat) =>
        seat < _tmpSelectOrderDataList.Count ? _tmpSelectOrderDataList[seat]._selectOrderList : [];

    public bool PlayerLockTargetCheck(int seat) => GetSelectOrderList(seat).Count > 0;

    /// <summary>
    /// An unknown list of groups becomes an empty one, so the panel has no items and callers need
    /// no null check.
    /// </summary>
    public List<TargetTypeParameter.LockTargetGroupData> GetCurrentTargetGroup() =>
        _targetGroupParameter.GetGroupData(TargetGroupSelect) ?? [];

    public TargetTypeParameter.LockTargetGroupData GetCurrentTargetGroup(int index) => GetCurrentTargetGroup()[index];

    /// <summary>
    /// -1 stands for no group; any other index must lie within the current list.
    /// </summary>
    public Sprite? GetTargetGroupSprite(int groupIndex) => groupIndex == -1 ? null : GetCurrentTargetGroup(groupIndex)._sprite;

    public void ClickSelectItem(int seat, int groupIndex)
    {
        if (!_isInit)
            return;
        if (GetTmpSelectOrderList(seat).Contains(groupIndex))
            RemoveSelectItem(seat, groupIndex);
        else
            AddSelectItem(seat, groupIndex);
    }

    /// <summary>
    /// Appends at the end without looking for duplicates; ClickSelectItem makes that check before
    /// it calls this.
    /// </summary>
    public void AddSelectItem(int seat, int groupIndex)
    {
        GetTmpSelectOrderList(seat).Add(groupIndex);
        CheckTmpSelectCount();
    }

    public void RemoveSelectItem(int seat, int groupIndex)
    {
        GetTmpSelectOrderList(seat).Remove(groupIndex);
        CheckTmpSelectCount();
    }

    public void ClickCancelAllItems(int seat) => CancelSelectItem(seat);

    public void CancelSelectItem(int seat)
    {
        GetTmpSelectOrderList(seat).Clear();
        CheckTmpSelectCount();
    }

    /// <summary>
    /// Looks at the own seat's pending order, whichever seat was just changed.
    /// </summary>
    public void CheckTmpSelectCount() => _OnConfirmBtnEnable.Raise(TmpSelectOrderList.Count == 0);

    public void ConfirmSelectItem(int seat)
    {
        var order = GetSelectOrderList(seat);
        order.Clear();
        // The numbers are copied, not the list shared, so later clicks in the panel have no effect
        // until they are confirmed.
        order.AddRange(GetTmpSelectOrderList(seat));
        CheckCurrentTarget(seat);
        SyncPlayerLockTargetSwitch(seat, IsInLockStatus);
    }

    public void CloseLockEvent(int seat, bool needSwitchCannon)
    {
        GetSelectOrderList(seat).Clear();
        // Without the switch, the player's IsLockTarget stays as it was and no on or off event is
        // raised.
        if (needSwitchCannon)
            CheckCurrentTarget(seat);
        SyncPlayerLockTargetSwitch(seat, IsInLockStatus);
    }

    public void CheckCurrentTarget(int seat)
    {
        if (Machine.GetPlayInfoByIndex(seat) is not { } player)
            return;
        // Must be set first, as CheckCurrentTargetBySync picks its event by this flag.
        player.IsLockTarget = PlayerLockTargetCheck(seat);
        CheckCurrentTargetBySync(seat);
    }

    /// <summary>
    /// A seat without a player counts as not locked and raises the off event.
    /// </summary>
    public void CheckCurrentTargetBySync(int seat) =>
        (Machine.GetPlayInfoByIndex(seat) is { IsLockTarget: true } ? _OnLockTargetOnEvent : _OnLockTargetOffEvent).Raise(seat);

    /// <summary>The others see whether this cannon locks on.</summary>
    public void SyncPlayerLockTargetSwitch(int seat, bool isLockMode)
    {
        // Each client speaks for its own cannon, so calls for other seats send nothing.
        if (seat != Own)
            return;
        var body = Machine.BodyOf(seat);
        body["lockTargetSwitch"] = isLockMode;
        SocketIOManager.Instance.SendNotification("lockTargetSwitch", Machine.TableId, body);
    }

    /// <summary>
    /// Sends the player's own flag, where the other callers send IsInLockStatus.
    /// </summary>
    public void SyncPlayerLockTargetSwitchOn(int seat) =>
        SyncPlayerLockTargetSwitch(seat, Machine.GetPlayInfoByIndex(seat)?.IsLockTarget ?? false);

    /// <summary>
    /// Forgets the last fish, so the one tapped before can be picked again.
    /// </summary>
    public void SelectLockTargetModeOn()
    {
        if (Machine.OwnerPlayInfo is null)
            return;
        (_currentTargetFishID, IsLockTargetSelectMode) = ("", true);
        Turn(isOn: true);
    }

    public void SelectLockTargetModeOff()
    {
        if (Machine.OwnerPlayInfo is null)
            return;
        IsLockTargetSelectMode = false;
        Turn(isOn: false);
    }

    /// <summary>The player has tapped a fish: its kind is what he wants.</summary>
    public void SetNewTargetBySelectMode(int seat, string fishId)
    {
        if (fishId == _currentTargetFishID || !(IsLockTargetSelectMode || IsLockTargetHandUpSelectMode))
            return;
        if (Machine.IsPlayerHaveSpecIcon() || Machine.GetPlayInfoByIndex(seat) is null)
            return;
        // Remembered before the lookup, so a fish that belongs to no group is not looked up again
        // at the next tap.
        _currentTargetFishID = fishId;
        if (
            Machine.GetFishDataByFishID(fishId) is not { } fish
            || _targetGroupParameter.GetGroupId(TargetGroupSelect, fish.type) is not (>= 0 and var group)
        )
            return;
        var order = GetSelectOrderList(seat);
        if (IsLockTargetSelectMode)
        {
            order.Clear();
            _OnAimFishDataSet.Raise(seat, fish);
            order.Add(group);
            SyncPlayerLockTargetSwitch(seat, IsInLockStatus);
            _OnSelectData.Raise(seat, group);
            return;
        }

        _OnAimFishDataSet.Raise(seat, fish);
        // A new pick replaces the earlier one at the head and leaves the rest. From 1, 2 a pick of
        // 5 gives 5, 1, 2 with count 1; a pick of 7 then removes the 5 and gives 7, 1, 2, again
        // with count 1.
        if (HangupLockTargetCount > 0)
        {
            order.RemoveAt(0);
            HangupLockTargetCount--;
        }

        order.Insert(0, group);
        HangupLockTargetCount++;
        Machine.OwnerPlayInfo?.IsLockTarget = true;
        SyncPlayerLockTargetSwitch(seat, IsInLockStatus);
    }

    /// <summary>Looks for a fish under the pointer while one is to be picked.</summary>
    public void CheckSelectModeLockTarget()
    {
        if (IsLockTargetSelectMode || IsLockTargetHandUpSelectMode)
            GetObjectColliderByRaycast2D();
    }

    public bool GetObjectColliderByRaycast2D()
    {
        _touched.Clear();
        // Taking off half the size moves the origin from the corner to the middle: in a world of
        // 1000 by 600, a pointer at 500, 300 becomes 0, 0.
        FishWater.Here.Find(Capsule.Circle(World.Input.Pointer - World.Size / 2, 4), _touched);
        if (_touched.Count == 0)
            return false;
        // Of several fish the last one found is taken. This only announces it; the order changes
        // when SetNewTargetBySelectMode is called.
        _OnFishLockTarget.Raise(Own, _touched[^1].FishID);
        return true;
    }

    public void ClickBtnLock(string state)
    {
        if (Machine.IsPlayerHaveSpecIcon())
        {
            Refusals.Prompt("fishgame0003");
            return;
        }

        // Raised before the state changes, so the confirm button is already right when listeners
        // to the entry run.
        CheckTmpSelectCount();
        State = state;
    }

    public void LockInitFromServer(int seat) => _OnLockInitFromServer.Raise(seat);

    IEnumerator<Wait> WaitForPlayers()
    {
        // The existence check comes first, so that Machine is not read before there is one. Init
        // needs its seat count, so the order lists stay empty until then.
        yield return Wait.Until(static () => FishMachineProxy.IsExist() && Machine.PlayerCount > 0);
        Init();
    }

    void Turn(bool isOn)
    {
        Machine.OwnerPlayInfo?.IsLockTarget = isOn;
        (isOn ? _OnLockTargetOnEvent : _OnLockTargetOffEvent).Raise(Own);
    }
}
