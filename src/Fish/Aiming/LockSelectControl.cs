/// <summary>The panel in which the player says what his cannon locks on to, and in which order.</summary>
public sealed class LockSelectControl : Component
{
    /// <summary>Who chooses all is given their usual order.</summary>
    public bool _isParameterOrder = true;

    /// <summary>
    /// The pooled object of this name must carry a LockSelectItem; Init ends at the first one that
    /// does not.
    /// </summary>
    public string _prefabName = "Lock_Fish_Img_Item";

    public required SceneObject _root { get; init; }

    public required PlayersGroupControl _PlayersGroupControl { get; init; }

    /// <summary>Badges for the first, the second and so on; then from the first again.</summary>
    public Sprite[] _SpirteList = [];

    /// <summary>
    /// Confirming raises exactly one of _LockSelectOn and _LockSelectOff, and then _StartLockEvent,
    /// which comes even if no group was chosen.
    /// </summary>
    public readonly SceneEvent _StartLockEvent = new(),
        _OpenSelectGroupPanelEvent = new(),
        _LockSelectOn = new(),
        _LockSelectOff = new();

    /// <summary>
    /// Filled by Init in the order of the groups, so the item at position i has Index i.
    /// </summary>
    readonly List<LockSelectItem> _LockSelectItemList = [];
    bool _isInit;

    /// <summary>
    /// Each pass of the loop in Init overwrites this, so afterwards it holds the text of the last
    /// group built.
    /// </summary>
    public string showInfo { get; private set; } = "";

    static LockTargetManager Locks => LockTargetManager.Instance;

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    static int Own => Machine.OwnerFortIndex;

    protected override void Started() => Init();

    /// <summary>
    /// Called from Started and again whenever the panel opens; the flag lets the first call build
    /// the items and turns later ones into no-ops.
    /// </summary>
    public void Init()
    {
        if (_isInit)
            return;
        _isInit = true;
        var groups = Locks.GetCurrentTargetGroup();
        for (var i = 0; i < groups.Count; i++)
        {
            if (
                GameObjectPool.Instance.GetGameObject(_prefabName, Vector3.Zero, Quaternion.Identity, _root)?.Get<LockSelectItem>()
                is not { } item
            )
                return;
            // The position in the group list becomes the item's Index, and the same number is the
            // groupIndex that clicks hand to Locks.
            item.Init(i);
            item.SetSprite(groups[i]._sprite);
            showInfo =
                Machine._fishPlatformType == FishPlatformType.QUARVEL_SLOTS ? Wording.Of(groups[i]._lockFishInfo) : groups[i]._lockFishInfo;
            item.SetInfo(showInfo);
            item.OrderIndex = groups[i]._lockOrder;
            item._OnClickEvent.To(this, static (panel, group) => panel.ClickSelectItem(group));
            _LockSelectItemList.Add(item);
        }
    }

    public void OpenSelectGroupPanel()
    {
        _OpenSelectGroupPanelEvent.Raise();
        // Needed if the panel is opened before Started has run, as there would be no items to
        // mark.
        Init();
        // What was chosen before a line or the game was lost is chosen here, too.
        foreach (var item in _LockSelectItemList)
            if (Locks.SelectOrderList.Contains(item.Index) || Locks.TmpSelectOrderList.Contains(item.Index))
                item.ResetAlreadySelected();
        // The toggles above are set without a click, so the pending order is still as it was and
        // the badges can be read from it.
        ResetOrderNumber();
    }

    /// <summary>
    /// Locks toggles the group, then all badges are redrawn, since a removal moves the later ones
    /// up: with the order 2, 0, 3, a click on 0 leaves 2, 3, and item 3 goes from the third badge
    /// to the second.
    /// </summary>
    public void ClickSelectItem(int groupIndex)
    {
        Locks.ClickSelectItem(Own, groupIndex);
        ResetOrderNumber();
    }

    /// <summary>
    /// Appends without redrawing the badges; they keep their old state until ResetOrderNumber runs.
    /// </summary>
    public void AddSelectItem(int groupIndex) => Locks.AddSelectItem(Own, groupIndex);

    public void RemoveSelectItem(int groupIndex) => Locks.RemoveSelectItem(Own, groupIndex);

    public void ResetOrderNumber()
    {
        var order = Locks.TmpSelectOrderList;
        foreach (var item in _LockSelectItemList)
        {
            var place = order.IndexOf(item.Index);
            // A group that is not in the order has place -1 and loses its badge. With three
            // badges, place 4 gives 4 % 3 = 1, the second badge. The length check also keeps the
            // remainder from dividing by zero.
            item.SetOrderNumberSprite(place >= 0 && _SpirteList.Length > 0 ? _SpirteList[place % _SpirteList.Length] : null);
        }
    }

    public void ClickSelectAllItems()
    {
        // DoEffect clicks each item, and a click on a group already in the order would remove it,
        // so the order must be empty first.
        ClickCancelAllItems();
        foreach (var item in _LockSelectItemList)
            item.DoEffect();
        // The clicks have added the groups in panel order; this replaces it with the order of
        // OrderIndex. Items 0, 1, 2 with OrderIndex 3, 1, 2 give 1, 2, 0. Items with equal
        // OrderIndex keep their panel order.
        if (_isParameterOrder)
            Locks.TmpSelectOrderList = [.. _LockSelectItemList.OrderBy(static item => item.OrderIndex).Select(static item => item.Index)];
        // The badges drawn during the clicks show the panel order, so they must be drawn again for
        // the sorted one.
        ResetOrderNumber();
    }

    public void ClickCancelAllItems()
    {
        ClickCancel();
        Locks.ClickCancelAllItems(Own);
        ResetOrderNumber();
    }

    /// <summary>
    /// Resets just the look of the items; the pending order stays until ClickCancelAllItems clears
    /// it.
    /// </summary>
    public void ClickCancel()
    {
        foreach (var item in _LockSelectItemList)
            item.CancelEffect();
    }

    public void ClickConfirm()
    {
        // A refused confirmation leaves both orders and the lock as they were.
        if (Machine.IsPlayerHaveSpecIcon())
        {
            Refusals.Prompt("fishgame0003");
            return;
        }

        _PlayersGroupControl.SetSelectModeCurrentFishData(Own, null);
        // Must come before the check below, which reads the confirmed order. An empty pending
        // order thus ends the lock: locking is false, and the server is told so.
        Locks.ConfirmSelectItem(Own);
        var locking = Locks.PlayerLockTargetCheck(Own);
        (locking ? _LockSelectOn : _LockSelectOff).Raise();
        Machine.SyncLockTargetToServer(Own, locking);
        _StartLockEvent.Raise();
    }

    /// <summary>
    /// Empties the confirmed order but not the pending one, so the panel still shows the last
    /// choice when it is opened again.
    /// </summary>
    public void CloseLockEvent(bool needSwitchCannon)
    {
        _PlayersGroupControl.SetSelectModeCurrentFishData(Own, null);
        Locks.CloseLockEvent(Own, needSwitchCannon);
        _LockSelectOff.Raise();
        Machine.SyncLockTargetToServer(Own, false);
    }

    /// <summary>
    /// Does for any seat what ClickConfirm does for the own one, taking the seat's pending order,
    /// but without the icon check and without SyncLockTargetToServer.
    /// </summary>
    public void InitFromServer(int seat)
    {
        _PlayersGroupControl.SetSelectModeCurrentFishData(seat, null);
        Locks.ConfirmSelectItem(seat);
        (Locks.PlayerLockTargetCheck(seat) ? _LockSelectOn : _LockSelectOff).Raise();
        _StartLockEvent.Raise();
    }
}

/// <summary>One group of fish in the panel.</summary>
public sealed class LockSelectItem : Component
{
    public required Toggle _toggle { get; init; }

    /// <summary>
    /// A null sprite is passed on too; for the order number it means that the item has no place.
    /// </summary>
    public readonly SpriteEvent _OnSprite = new(),
        _OnOrderNumberSprite = new();
    public readonly IntEvent _OnClickEvent = new();
    public readonly SceneEvent _OnCancelEffectEvent = new();
    public readonly StringEvent _OnInfo = new();

    public int Index { get; private set; }

    /// <summary>
    /// The rank used when all are chosen, lowest first; it is not the place that the player's own
    /// clicks give.
    /// </summary>
    public int OrderIndex { get; set; }

    public void Init(int index) => Index = index;

    public void SetSprite(Sprite? sprite) => _OnSprite.Raise(sprite);

    public void SetInfo(string text) => _OnInfo.Raise(text);

    public void SetOrderNumberSprite(Sprite? sprite) => _OnOrderNumberSprite.Raise(sprite);

    public void ResetAlreadySelected() => _toggle.SetQuietly(true);

    /// <summary>
    /// Sets the toggle and then reports a click, which toggles the group in the pending order; the
    /// group must not be in there yet.
    /// </summary>
    public void DoEffect()
    {
        ResetAlreadySelected();
        OnClick();
    }

    /// <summary>
    /// Reports no click, so whoever calls this must clear the pending order separately.
    /// </summary>
    public void CancelEffect()
    {
        _toggle.SetQuietly(false);
        _OnCancelEffectEvent.Raise();
    }

    public void OnClick() => _OnClickEvent.Raise(Index);
}

/// <summary>The mark on a cannon that locks on.</summary>
public sealed class LockTargetControl : Component
{
    public required LockView _lockView { get; init; }

    public void LockTargetFireStart() => _lockView.LockTargetFireStart();

    public void LockTargetFireEnd() => _lockView.LockTargetFireEnd();
}

/// <summary>
/// Passes lock mode, target and firing on to whatever draws them; it keeps the mode but not the
/// target.
/// </summary>
public sealed class LockView : Component
{
    public StateMachine? _animator;
    public readonly TransformEvent _OnTargetSet = new();
    public readonly BoolEvent _OnLockTargetOn = new(),
        _OnLockTargetOff = new();

    /// <summary>
    /// Raises on every assignment, even of the same value. Each event carries the value itself, so
    /// _OnLockTargetOn gets true and _OnLockTargetOff gets false.
    /// </summary>
    public bool IsLockMode
    {
        get;
        set
        {
            field = value;
            (value ? _OnLockTargetOn : _OnLockTargetOff).Raise(value);
        }
    }

    /// <summary>
    /// The parameter stays 1 until LockTargetFireEnd sets it to 0, so the two calls belong in
    /// pairs. Without an animator both do nothing.
    /// </summary>
    public void LockTargetFireStart() => _animator?.Set("Fire", 1);

    public void LockTargetFireEnd() => _animator?.Set("Fire", 0);

    public void SetLockTarget(SceneObject target) => _OnTargetSet.Raise(target);
}
