/// <summary>A part of what is shot away is gathered for a weapon; this shows how far it is, and fetches it.</summary>
public sealed class RebateProxy : MonoSingleton<RebateProxy>
{
    /// <summary>What is shown while a certain weapon is gathered for.</summary>
    public sealed class RebateIconList
    {
        public string type = "";
        public SceneObject? obj;
    }

    public StateMachine? _animator;
    public SimpleWebRequester? _simpleRequester;
    public List<RebateIconList> _showTipPrefab = [];
    public BasicSpriteParameter _iconParameter = new();

    public readonly SpriteEvent _OnSpriteIcon = new();
    public readonly IntEvent _OnPlayerIndexSet = new(),
        _OnRebateUpdateInt = new(),
        _OnRebateGetSuccess = new();
    public readonly FloatEvent _OnRebateUpdateFloat = new();
    public readonly SceneEvent _OnRebateFull = new(),
        _OnRebateReset = new(),
        _OnRebateClick = new(),
        _OnCheckRebateStart = new(),
        _OnRebateAutoReceiveSettingOn = new(),
        _OnRebateAutoReceiveSettingOff = new();
    public readonly DoubleEvent _OnRebateMinBet = new(),
        _OnBetSet = new();

    /// <summary>True while the player bets too little for anything to be gathered.</summary>
    public readonly BoolEvent _OnRebateBetChecking = new();

    string _targetWeapon = "";
    /// <summary>
    /// The starting worth of 1000 holds until a message brings a "weapon" map. It keeps IsFull
    /// false and the share at 0 while nothing has been received.
    /// </summary>
    double _weaponValue = 1000,
        _rebateValue,
        _bet;
    int _autoReceiveRebate;

    /// <summary>What a developer adds by hand.</summary>
    public int ModifyAddRebateValue { get; set; }

    /// <summary>1: the weapon comes by itself.</summary>
    public int AutoReceiveRebate
    {
        get => _autoReceiveRebate;
        // The choice is written to the player's settings and to the field together. No event is
        // raised, so call RebateAutoReceiveSetting afterwards if listeners should know.
        set => _autoReceiveRebate = PlayerProxy.Instance.FishGameRebateAutoReceive = value;
    }

    /// <summary>From this bet on a part of it is gathered.</summary>
    public double MinBet { get; private set; }

    public bool IsFull => _rebateValue >= _weaponValue;

    static FishMachineProxy Machine => FishMachineProxy.Instance;

    protected override void Started()
    {
        RebateAutoReceiveSetting();
        ResetTip();
        ResetAccumulationValue();
    }

    /// <summary>
    /// Exactly 1 counts as on; any other value raises the off event.
    /// </summary>
    public void RebateAutoReceiveSetting() =>
        (_autoReceiveRebate == 1 ? _OnRebateAutoReceiveSettingOn : _OnRebateAutoReceiveSettingOff).Raise();

    public void ResetTip()
    {
        foreach (var tip in _showTipPrefab)
            tip.obj?.Active = false;
    }

    public void ResetAccumulationValue()
    {
        _OnRebateUpdateFloat.Raise(0);
        _OnRebateUpdateInt.Raise(0);
    }

    public void ReceiveInitData()
    {
        // The field is filled directly, since the value comes from the settings and need not be
        // written back through the property.
        _autoReceiveRebate = PlayerProxy.Instance.FishGameRebateAutoReceive;
        RebateAutoReceiveSetting();
        ResetTip();
        ResetAccumulationValue();
        // This comes after the resets, so that values already received replace the zeros. If the
        // bet is below MinBet, the zeros stay.
        ReceiveAccumulationRebate(false);
        _OnPlayerIndexSet.Raise(Machine.OwnerFortIndex);
        ShowTip("");
        if (_iconParameter.CheckKey(""))
            _OnSpriteIcon.Raise(_iconParameter.GetSprite(""));
    }

    public void ReceiveRebateWeapon(Dictionary<string, object?> rebateInfo) => ReceiveRebateWeaponDataUpdate(rebateInfo, false);

    public void ReceiveRebateWeaponDataUpdateInRebateInfo(Dictionary<string, object?> body)
    {
        if (body.Map("rebateInfo") is { } rebate)
            ReceiveRebateWeaponDataUpdate(rebate, false);
    }

    public void ReceiveRebateWeaponDataUpdate(Dictionary<string, object?> rebateInfo, bool isGetItem)
    {
        // A message without "weapon" keeps the former target, bets and worth, and changes just the
        // gathered value. The worth has to be set before the display is refreshed, because the
        // share is divided by it.
        if (rebateInfo.Map("weapon") is { } weapon)
            (_targetWeapon, _bet, MinBet, _weaponValue) = (
                weapon.Text("target"),
                weapon.Number("bet"),
                weapon.Number("minBet"),
                weapon.Number("value")
            );
        _rebateValue = rebateInfo.Number("value");
        // After a fetched weapon the values are stored without refreshing the display; the success
        // event follows from ReceiveRebateWeaponSuccess instead.
        if (!isGetItem)
            ReceiveAccumulationRebate(false);
    }

    public void RebateClick() => _OnRebateClick.Raise();

    public void SendRebateWeaponRequest() =>
        SocketIOManager.Instance.SendData("exc_weapon", Machine.BodyOf(Machine.OwnerFortIndex, isNamed: false));

    public void ReceiveRebateWeaponSuccess(Dictionary<string, object?> reply)
    {
        // Without "rebateInfo" nothing is stored and no success is announced.
        if (reply.Map("rebateInfo") is not { } rebate)
            return;
        ReceiveRebateWeaponDataUpdate(rebate, true);
        // Raised after the new values are stored, so a listener that reads IsFull sees the state
        // after the fetch.
        _OnRebateGetSuccess.Raise(Machine.OwnerFortIndex);
    }

    public void ReceiveRebateResultError(Dictionary<string, object?> reply) =>
        Debug.LogFormat("no weapon for the rebate: {0} {1}", reply.Text("code"), reply.Text("message"));

    public void CheckRebateSystemStart()
    {
        // The start is raised only if there is an animator and it is switched off; without one, or
        // while it is running, nothing happens.
        if (_animator is { Enabled: false })
            _OnCheckRebateStart.Raise();
    }

    public void ReceiveAccumulationRebate(bool isGetItem)
    {
        // The icon and the two bet events go out even when the bet is too low, so the player can
        // still see what could be gathered and which bet it takes.
        if (_iconParameter.CheckKey(_targetWeapon))
            _OnSpriteIcon.Raise(_iconParameter.GetSprite(_targetWeapon));
        _OnRebateMinBet.Raise(MinBet);
        _OnRebateBetChecking.Raise(_bet < MinBet);
        // Below the smallest bet the method ends here, and share, percentage and tip stay as last
        // shown. A bet equal to MinBet goes on.
        if (_bet < MinBet)
            return;
        // When full, the reset event is never raised; when not full, it is held back if an item
        // has just been fetched.
        if (IsFull)
            _OnRebateFull.Raise();
        else if (!isGetItem)
            _OnRebateReset.Raise();
        _OnBetSet.Raise(_bet);
        // With 250 of 1000 the share is 0.25 and the whole number 25. Rounding down keeps 999 of
        // 1000 at 99. Nothing caps the share: 1200 of 1000 gives 1.2 and 120.
        var share = (float)(_rebateValue / _weaponValue);
        _OnRebateUpdateFloat.Raise(share);
        _OnRebateUpdateInt.Raise((int)MathF.Floor(share * 100));
        // All tips go off first, since the target may have changed and ShowTip only switches one
        // on.
        ResetTip();
        ShowTip(_targetWeapon);
    }

    /// <summary>
    /// Text that is no whole number, or is too large for an int, sets 0 instead of keeping the
    /// former value.
    /// </summary>
    public void DebugModifyRebateValue(string text) => ModifyAddRebateValue = int.TryParse(text, out var value) ? value : 0;

    public void DebugAddRebateValue()
    {
        // With the tools off, no request is sent.
        if (!FishMachineToolSetting.AreToolsOn)
            return;
        var body = Machine.BodyOf(Machine.OwnerFortIndex, isNamed: false);
        body["value"] = ModifyAddRebateValue;
        // The answer takes the same way as any message with "rebateInfo", so the display follows
        // at once. A failed request is passed over in silence.
        _simpleRequester?.Request(
            "/api/hacker/addPlayerRebateInfo",
            "POST",
            body,
            null,
            ReceiveRebateWeaponDataUpdateInRebateInfo,
            static _ => { }
        );
    }

    /// <summary>
    /// The first entry of this type is shown; an unlisted type, or an entry without an object,
    /// shows nothing.
    /// </summary>
    void ShowTip(string type) => _showTipPrefab.Find(tip => tip.type == type)?.obj?.Active = true;
}
