/*
 * Collects the numbers, ids and switches a tester enters, and turns them into server calls for the
 * player who is logged in. Initialize fills the values from PlayerProxy and raises them to the
 * panel; the string setters then take typed text, and each rpc method reads whatever stands there
 * when it is called. Requests go out through Ask, ChangeAssets or SetLight, or straight to
 * _RpcRequester. Their replies raise _OnSuccessEvent and show a prompt in an order that differs by
 * helper, and some write the player's new state back to PlayerProxy. The other callback of each
 * request is empty, so nothing it reports is shown here.
 */
using System.Globalization;

/// <summary>What a developer gives his own player, and what he sets.</summary>
public sealed class HackerToolData
{
    /// <summary>
    /// The inc values are sent under "incData" as amounts to add, so 0 asks for no change.
    /// </summary>
    public int incLevel;
    public double incGold,
        incChip,
        incDiamond;
    /// <summary>
    /// These are sent as whole values, not as differences. setVip is filled from the player's
    /// VipExp, not from his Vip, and setPetSystemKey travels in a call of its own.
    /// </summary>
    public int setLvExp,
        setVip,
        setCredit,
        setPetSystemKey;
}

/// <summary>For a panel that takes all of it at once.</summary>
public class HackerToolDataEvent : SceneEvent<HackerToolData>;

/// <summary>Where heart time is to begin.</summary>
public sealed class HackerHeartTimeData
{
    /// <summary>
    /// 0 counts as no room chosen: HeartTimeStart sends nothing then.
    /// </summary>
    public int room;
    public string gameId = "";
}

/// <summary>
/// Held apart from HackerToolData, so what was entered here outlasts the reset in Initialize.
/// </summary>
public sealed class HackerFreeSpinItem
{
    public int room;
    public string gameId = "";
    public int count;
}

/// <summary>Asks a server with tools for whatever a tester's player needs. Any other server knows none of these calls.</summary>
public sealed class HackerToolProxy : MonoSingleton<HackerToolProxy>
{
    /// <summary>
    /// Assets serves several calls; the member beside "uid" in the body, "incData" or "setData",
    /// tells them apart.
    /// </summary>
    const string IgnoreTimeKey = "IgnoreLoadingConfigTime",
        Assets = "/hacker/asset/update",
        Lights = "/api/me/light";

    public required RpcRequester _RpcRequester { get; init; }

    public readonly IntEvent _OnLevelEvent = new(),
        _OnLevelExpEvent = new(),
        _OnVipEvent = new(),
        _OnCreditEvent = new();
    public readonly DoubleEvent _OnGoldEvent = new(),
        _OnChipEvent = new(),
        _OnDiamondEvent = new();

    /// <summary>With the phone number, which is empty whenever the panel opens.</summary>
    public readonly StringEvent _OnTelEvent = new();

    /// <summary>
    /// True from Initialize, false from Close.
    /// </summary>
    public readonly BoolEvent _OnShowEvent = new();

    /// <summary>How the panel's switches stand.</summary>
    public readonly BoolEvent _OnHeartTimeEvent = new(),
        _OnJackpot1EventEvent = new(),
        _OnJackpot2EventEvent = new(),
        _OnJackpot3EventEvent = new(),
        _OnIgnoreLoadingConfigEvent = new();

    /// <summary>With the version of the loading screen's pictures.</summary>
    public readonly StringEvent _OnLoadingConfigVersionEvent = new();
    public readonly SceneEvent _OnSuccessEvent = new(),
        _OnOpenMaryEvent = new();

    /// <summary>
    /// Initialize puts a new object here. Read it through this property each time, since a
    /// reference kept from before would no longer receive what is typed.
    /// </summary>
    public HackerToolData HackerToolData { get; private set; } = new();

    public int IncLevel
    {
        get => HackerToolData.incLevel;
        set => HackerToolData.incLevel = value;
    }

    public double IncGold
    {
        get => HackerToolData.incGold;
        set => HackerToolData.incGold = value;
    }

    public double IncChip
    {
        get => HackerToolData.incChip;
        set => HackerToolData.incChip = value;
    }

    public double IncDiamond
    {
        get => HackerToolData.incDiamond;
        set => HackerToolData.incDiamond = value;
    }

    public int SetLvExp
    {
        get => HackerToolData.setLvExp;
        set => HackerToolData.setLvExp = value;
    }

    public int SetVip
    {
        get => HackerToolData.setVip;
        set => HackerToolData.setVip = value;
    }

    public int SetCredit
    {
        get => HackerToolData.setCredit;
        set => HackerToolData.setCredit = value;
    }

    public int SetPetSystemKey
    {
        get => HackerToolData.setPetSystemKey;
        set => HackerToolData.setPetSystemKey = value;
    }

    /// <summary>
    /// Has no getter, which is why SetFreeSpinCountStr takes its fallback from the item itself.
    /// </summary>
    public int SetFreeSpinCount
    {
        set => HackerFreeSpinItem.count = value;
    }

    /// <summary>What was typed. A text that is no such number leaves the value as it was.</summary>
    public string IncLevelStr
    {
        // With 5 standing here, "12" gives 12, while "", "abc" and "1.5" leave 5, because the type
        // read is int.
        set => IncLevel = Read(value, IncLevel);
    }

    public string IncGoldStr
    {
        // Read as a double, so "1.5" is taken here, unlike in the whole-number fields.
        set => IncGold = Read(value, IncGold);
    }

    public string IncChipStr
    {
        set => IncChip = Read(value, IncChip);
    }

    public string IncDiamondStr
    {
        set => IncDiamond = Read(value, IncDiamond);
    }

    public string SetLvExpStr
    {
        set => SetLvExp = Read(value, SetLvExp);
    }

    public string SetVipStr
    {
        set => SetVip = Read(value, SetVip);
    }

    public string SetCreditStr
    {
        set => SetCredit = Read(value, SetCredit);
    }

    public string SetPetSystemKeyStr
    {
        set => SetPetSystemKey = Read(value, SetPetSystemKey);
    }

    public string SetHeartTimeRoom
    {
        // An unreadable text keeps the last room, and that is 0 as long as none was ever entered.
        set => HackerHeartTimeData.room = Read(value, HackerHeartTimeData.room);
    }

    public string SetHeartTimeGameId
    {
        set => HackerHeartTimeData.gameId = value;
    }

    public string SetFreeSpinRoom
    {
        set => HackerFreeSpinItem.room = Read(value, HackerFreeSpinItem.room);
    }

    public string SetFreeSpinGameId
    {
        set => HackerFreeSpinItem.gameId = value;
    }

    public string SetFreeSpinCountStr
    {
        set => SetFreeSpinCount = Read(value, HackerFreeSpinItem.count);
    }

    /// <summary>Heart time begins for everybody on the server: a press alone does not call it.</summary>
    public bool HeartTimeSwitch { get; set; }

    /// <summary>Which jackpot the next spin is to win, the greatest first.</summary>
    public bool JackPot1Switch { get; set; }

    public bool JackPot2Switch { get; set; }

    public bool JackPot3Switch { get; set; }

    /// <summary>
    /// One object for the life of the proxy: only its fields change, and opening the panel again
    /// does not clear them.
    /// </summary>
    public HackerHeartTimeData HackerHeartTimeData { get; } = new();

    public HackerFreeSpinItem HackerFreeSpinItem { get; } = new();

    public string Tel { get; set; } = "";

    /// <summary>The loading screen shows pictures out of their season, too. Kept for the next scenes.</summary>
    public static bool IsIgnoringTime => World.Store.GetInt(IgnoreTimeKey) == 1;

    static PlayerProxy Player => PlayerProxy.Instance;

    /// <summary>
    /// Builds the member name for the current month on each call. March gives "03", trimmed to "3",
    /// hence "vipPointMonth:m3Buy"; October stays "10", as only leading zeros go.
    /// </summary>
    static string MonthMember => $"vipPointMonth:m{UTC.GetDate(UTC.GetLocalTimeStamp(), "{0:MM}", 0).TrimStart('0')}Buy";

    /// <summary>Opens the panel, with nothing to give, and with what the player has to set.</summary>
    public void Initialize()
    {
        // Whatever is not named here starts at 0, the pet key included, so an amount given earlier
        // is not given again by mistake after reopening. The set values start from the player's
        // own, so that sending them untouched keeps what he has.
        HackerToolData = new()
        {
            setCredit = Player.Credit,
            setLvExp = Player.Exp,
            setVip = Player.VipExp,
        };
        Tel = "";
        // The numbers are raised before the panel is shown, so listeners already hold them by
        // then.
        TellPlayer();
        _OnShowEvent.Raise(true);
        TellPictures();
    }

    /// <summary>What the store asks of its shop, and what it has still to hand in, is set at the store.</summary>
    public void CallIAPServer(bool isOn) { }

    public void CleanAllProductIAP() { }

    public void Close() => _OnShowEvent.Raise(false);

    /// <summary>A page that is built while the panel is open wants to hear it, too.</summary>
    public void Tell()
    {
        // No new HackerToolData is made here, so numbers already typed survive, and _OnShowEvent
        // is not raised again.
        TellPlayer();
        TellPictures();
    }

    /// <summary>
    /// The pet key, the heart time and the free spin values have no event, so a page cannot learn
    /// them from here.
    /// </summary>
    void TellPlayer()
    {
        _OnLevelEvent.Raise(HackerToolData.incLevel);
        _OnGoldEvent.Raise(HackerToolData.incGold);
        _OnChipEvent.Raise(HackerToolData.incChip);
        _OnDiamondEvent.Raise(HackerToolData.incDiamond);
        _OnLevelExpEvent.Raise(HackerToolData.setLvExp);
        _OnVipEvent.Raise(HackerToolData.setVip);
        _OnCreditEvent.Raise(HackerToolData.setCredit);
        _OnHeartTimeEvent.Raise(HeartTimeSwitch);
        _OnJackpot1EventEvent.Raise(JackPot1Switch);
        _OnJackpot2EventEvent.Raise(JackPot2Switch);
        _OnJackpot3EventEvent.Raise(JackPot3Switch);
        _OnTelEvent.Raise(Tel);
    }

    void TellPictures()
    {
        // The version comes from the proxy in use, but the switch below comes from the store.
        _OnLoadingConfigVersionEvent.Raise(LoadingSpriteProxy.Instance.LoadingConfigSpriteParameter.Version);
        _OnIgnoreLoadingConfigEvent.Raise(IsIgnoringTime);
    }

    /// <summary>From 1 on, the first that is switched on; 0 for none.</summary>
    public int GetJackpotType() =>
        JackPot1Switch ? 1
        : JackPot2Switch ? 2
        : JackPot3Switch ? 3
        : 0;

    /// <summary>
    /// Goes by the typed number and sends no player id; rpcUnbindTel is the reverse and sends only
    /// the id.
    /// </summary>
    public void rpcTelUnbind() => Ask("/hacker/player/telUnbind", new() { ["tel"] = Tel }, "telUnbind Success !", isToldFirst: true);

    public void rpcUnbindTel() => Ask("/hacker/player/unbindTel", OfPlayer(), "unbindTel Success !", isToldFirst: true);

    public void rpcResetFirstBilling() =>
        Ask("/hacker/player/resetFirstBilling", OfPlayer(), "resetFirstBilling Success !", isToldFirst: true);

    public void HeartTimeStart()
    {
        // Room 0 is stopped before any request. Otherwise the schedule is asked for only once the
        // start has been answered, and its own prompt follows with its own reply.
        if (HackerHeartTimeData.room == 0)
            WindowManager.Instance.Prompt("HeartTimeStart Error room = 0 !");
        else
            Ask(
                "/hacker/heartTime/start",
                new() { ["room"] = HackerHeartTimeData.room, ["gameId"] = HackerHeartTimeData.gameId },
                "HeartTimeStart Success !",
                then: HeartTimeSchedule
            );
    }

    /// <summary>
    /// Bypasses Ask, so its reply shows a prompt but does not raise _OnSuccessEvent.
    /// </summary>
    public void HeartTimeSchedule() =>
        _RpcRequester.Request(
            "/schedule/heartTime",
            [],
            static _ => WindowManager.Instance.Prompt("HeartTimeSchedule Success !"),
            static _ => { }
        );

    /// <summary>
    /// The body nests the key: "uid" beside "update", which holds "petCollectionKey". Nothing of
    /// the reply is written to the player.
    /// </summary>
    public void rpcUpdatePetSystemAsset() =>
        Ask(
            "/hacker/asset/updatePlayerExtra",
            OfPlayer("update", new() { ["petCollectionKey"] = HackerToolData.setPetSystemKey }),
            "Update PetSystem Asset Success !"
        );

    public void rpcIncAssetUpdate() =>
        ChangeAssets(
            "incData",
            new()
            {
                ["lv"] = HackerToolData.incLevel,
                ["gold"] = HackerToolData.incGold,
                ["chip"] = HackerToolData.incChip,
                ["diamond"] = HackerToolData.incDiamond,
            },
            "Inc Asset Success !",
            static told =>
            {
                // The reply holds the resulting level, not the increase: 5 may be sent as "lv",
                // but what comes back replaces Level outright.
                Player.Level = told.Int("lv");
                Player.TakePurse(told);
            }
        );

    /// <summary>
    /// Three values go out and four are read back, since vip comes from the reply alone. Where the
    /// reply has no "vipExp", the player keeps the one he has.
    /// </summary>
    public void rpcSetAssetUpdate() =>
        ChangeAssets(
            "setData",
            new()
            {
                ["lvExp"] = HackerToolData.setLvExp,
                [MonthMember] = HackerToolData.setVip,
                ["credit"] = HackerToolData.setCredit,
            },
            "Set Asset Success !",
            static told =>
                (Player.Credit, Player.Exp, Player.Vip, Player.VipExp) = (
                    told.Int("credit"),
                    told.Int("lvExp"),
                    told.Int("vip"),
                    told.Int("vipExp", Player.VipExp)
                )
        );

    /// <summary>
    /// The server is given a list, here with a single set in it. No take is passed, so the player
    /// held here stays unchanged.
    /// </summary>
    public void rpcSetAssetFreeSpinItem() =>
        ChangeAssets(
            "incData",
            new()
            {
                ["freeSpinSet"] = new[]
                {
                    new Dictionary<string, object?>
                    {
                        ["gameId"] = HackerFreeSpinItem.gameId,
                        ["room"] = HackerFreeSpinItem.room,
                        ["bet"] = "max",
                        ["spin"] = HackerFreeSpinItem.count,
                    },
                },
            },
            "Set FreeSpin Success !"
        );

    /// <param name="isPaid">"Y" for a player who has bought something.</param>
    public void rpcSetAssetPaid(string isPaid) =>
        ChangeAssets("setData", new() { ["paid"] = isPaid }, "Set Paid Success !", then: () => Player.isPaid = isPaid == "Y");

    public void rpcSetRedDot(string light) => SetLight(light, isOn: true);

    public void rpcSetCloseRedDot(string light) => SetLight(light, isOn: false);

    /// <summary>
    /// Asks no server: listeners open the game, and success is reported at once.
    /// </summary>
    public void LittleMaryOpen()
    {
        _OnOpenMaryEvent.Raise();
        _OnSuccessEvent.Raise();
        WindowManager.Instance.Prompt("LittleMaryOpen Success !");
    }

    /// <inheritdoc cref="IsIgnoringTime"/>
    public static void IgnoreLoadingConfigTime(bool isOn)
    {
        // Both are needed: the proxy takes effect now, while the store is what IsIgnoringTime
        // reads later, comparing with 1.
        LoadingSpriteProxy.Instance.IgnoreTime = isOn;
        World.Store.Set(IgnoreTimeKey, isOn ? 1 : 0);
    }

    /// <summary>
    /// Invariant culture makes the point the decimal sign on every machine. An int beyond its range
    /// fails to parse and keeps the old value; for a double, "NaN" and "Infinity" do parse, and
    /// IsFinite turns them away.
    /// </summary>
    static T Read<T>(string text, T value)
        where T : struct, System.Numerics.INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number) ? number : value;

    static Dictionary<string, object?> OfPlayer() => new() { ["uid"] = Player.Id };

    /// <summary>
    /// Gives for example uid beside "incData", with the values as a map inside it.
    /// </summary>
    static Dictionary<string, object?> OfPlayer(string key, Dictionary<string, object?> values) => new(OfPlayer()) { [key] = values };

    /// <param name="isToldFirst">The tester reads of it before anybody else hears.</param>
    void Ask(string path, Dictionary<string, object?> body, string done, bool isToldFirst = false, Action? then = null) =>
        _RpcRequester.Request(
            path,
            body,
            _ =>
            {
                // The prompt is shown exactly once, either before the event and the follow-up or
                // after both.
                if (isToldFirst)
                    WindowManager.Instance.Prompt(done);
                _OnSuccessEvent.Raise();
                then?.Invoke();
                if (!isToldFirst)
                    WindowManager.Instance.Prompt(done);
            },
            static _ => { }
        );

    void ChangeAssets(
        string key,
        Dictionary<string, object?> values,
        string done,
        Action<Dictionary<string, object?>>? take = null,
        Action? then = null
    ) =>
        _RpcRequester.Request(
            Assets,
            OfPlayer(key, values),
            reply =>
            {
                // A reply without "playerInfo" ends here: no event, no follow-up and no prompt.
                if (reply.Map("playerInfo") is not { } told)
                    return;
                // The player is updated before the event, so that its listeners read the new
                // values. What is passed as then runs only after them.
                take?.Invoke(told);
                _OnSuccessEvent.Raise();
                then?.Invoke();
                WindowManager.Instance.Prompt(done);
            },
            static _ => { }
        );

    void SetLight(string light, bool isOn) =>
        _RpcRequester.Request(
            Lights,
            new() { ["name"] = light, ["value"] = isOn },
            reply =>
            {
                // Raised whatever code the reply carries; only the prompt depends on "200".
                _OnSuccessEvent.Raise();
                if (reply.Text("code") == "200")
                    WindowManager.Instance.Prompt("Set RedDot Success !");
            },
            static _ => { }
        );
}
