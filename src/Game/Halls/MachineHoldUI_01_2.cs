/// <summary>
/// Asks to hold the player's seat, with a password if he wants one. Who holds another seat of the kind already may
/// exchange it for this one.
/// </summary>
public sealed class MachineHoldUI_01_2 : Component
{
    const string Failed = "a099";

    static readonly Dictionary<string, string> Refused = new()
    {
        ["032.004"] = "a036",
        ["032.005"] = "a0361",
        ["032.011"] = "a029",
        ["033.004"] = "a036",
        ["033.005"] = "a0361",
        ["253.005"] = "BET0018",
        ["253.007"] = "BET0019",
        ["265.005"] = "BET0016",
        ["265.006"] = "BET0017",
        ["010.001"] = "BET0017",
        ["011.001"] = "BET0017",
        ["5505.001"] = "fishgame0003",
        ["5509.001"] = "fishgame0003",
        ["1005.004"] = "a036",
        ["1006.004"] = "a036",
        ["1005.005"] = "a0361",
        ["1006.005"] = "a0361",
    };

    /// <summary>After these the game has no use for the player.</summary>
    static readonly HashSet<string> Farewells =
    [
        "5505.002",
        "5509.002",
        "1005.006",
        "1005.007",
        "1005.008",
        "1005.009",
        "1005.011",
        "1005.013",
        "1006.006",
        "1006.007",
        "1006.008",
        "1006.009",
        "1006.011",
        "1006.013",
    ];

    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>On, the player is reminded before the time is up.</summary>
    public required Toggle DeadLineHint { get; init; }

    /// <summary>The player may write a password.</summary>
    public readonly BoolEvent _OnUIShowEvent = new();

    /// <summary>Whether the player may choose the reminder, and whether he is told what it takes instead.</summary>
    public readonly BoolEvent _OnHookShowEvent = new(),
        _OnTipShowEvent = new();

    /// <summary>With the seat that is held now.</summary>
    public readonly DictionaryEvent _ReservedSuccessful = new();

    /// <summary>With what is known of the seat that is held already.</summary>
    public readonly DictionaryEvent _OpenChangeMachinePanel = new();

    /// <summary>The player doesn't want to keep the seat after all.</summary>
    public readonly SceneEvent _ClickCancel = new();

    /// <summary>The player has read why his table can't be kept.</summary>
    public readonly SceneEvent _OnErrorEvent = new();

    /// <summary>For games with a line of their own: what to say on it. The answer goes to the method that is named after the question, or to <see cref="MachineSocketError"/>.</summary>
    public readonly SceneEvent<string, Dictionary<string, object?>> OnSay = new();

    /// <summary>Covers the scene until the answer is there: whoever spins meanwhile would have no seat for it.</summary>
    public SceneObject? Waiting { get; init; }

    bool _isAsking
    {
        get;
        set
        {
            field = value;
            Waiting?.Active = value;
        }
    }

    public string PassWord { get; set; } = "";

    /// <summary>"HoldMachine", or "ChangeMachine" to hold this seat in place of another.</summary>
    public string flag { get; set; } = "";

    static PlayerProxy Player => PlayerProxy.Instance;

    static PlayerProxy.PlayerMachineInfo Seat => Player._PlayerMachineInfo;

    static GameTypeSwitch.GameType Kind => (GameTypeSwitch.GameType)Player.GetGameType;

    /// <summary>The held seat in a reply.</summary>
    public static Dictionary<string, object?>? SeatIn(Dictionary<string, object?> reply) =>
        reply.Map(
            Kind switch
            {
                GameTypeSwitch.GameType.TableGame => "table",
                GameTypeSwitch.GameType.FishGame => "fishTable",
                _ => "slotMac",
            }
        );

    public void Initialize(string flag = "HoldMachine")
    {
        (PassWord, this.flag, _isAsking) = ("", flag, false);
        if (Kind == GameTypeSwitch.GameType.TableGame)
        {
            // Tables know no passwords.
            ClickReserved();
            return;
        }

        _OnUIShowEvent.Raise(true);
        var mayChoose = GameTables.VipLevels.GetVipLevel(Player.Vip).CanHoldMachineHint;
        _OnHookShowEvent.Raise(mayChoose);
        _OnTipShowEvent.Raise(!mayChoose);
        DeadLineHint.IsOn = mayChoose && Player.HoldNotice;
    }

    public void HoldSocketBetMachine(Dictionary<string, object?> reply) => TakeHold(reply, isReported: false);

    public void ExchangeSocketBetMachine(Dictionary<string, object?> reply) => TakeSeat(reply, isReported: false);

    public void HoldFishMachine(Dictionary<string, object?> reply) => TakeHold(reply, isReported: false);

    public void ExchangeFishMachine(Dictionary<string, object?> reply) => TakeSeat(reply, isReported: false);

    public void MachineSocketError(Dictionary<string, object?> reply)
    {
        _isAsking = false;
        var code = reply.Text("code");
        if (Farewells.Contains(code))
            RpcRequester.ShowErrorAndGoToExitRoom(reply.Text("message"));
        else if (code.Length > 0)
            Refusals.Prompt(Refused.GetValueOrDefault(code, Failed));
    }

    /// <summary>Asks for what the <see cref="flag"/> says.</summary>
    public void ClickReserved()
    {
        var isExchange = flag == "ChangeMachine";
        // A game for one has no seat to keep.
        if (_isAsking || !(isExchange || flag == "HoldMachine") || Kind > GameTypeSwitch.GameType.FishGame)
            return;
        _isAsking = true;
        switch (Kind)
        {
            case GameTypeSwitch.GameType.TableGame when Player.GetGameConnectType == GameConnectType.http || OnSay.StoredCount == 0:
                var type = new Dictionary<string, object?> { ["type"] = Player.Type };
                if (isExchange)
                    ChangeTable(null, type);
                else
                    HoldTable(null, type);
                break;
            case GameTypeSwitch.GameType.TableGame:
                OnSay.Raise(isExchange ? "exchange_hold" : "hold", new() { ["zelkToken"] = Token });
                break;
            case GameTypeSwitch.GameType.FishGame:
                OnSay.Raise(isExchange ? "exchange_hold" : "seat_hold", FishSeat());
                break;
            default:
                var wish = new Dictionary<string, object?> { ["pwd"] = PassWord, ["reminder"] = DeadLineHint.IsOn ? "1" : "0" };
                var machine = new Dictionary<string, object?>
                {
                    ["gameId"] = Seat.GameId,
                    ["room"] = Player.BetLevel,
                    ["slotMacNumber"] = Seat.Number,
                };
                if (isExchange)
                    ChangeMachine(wish, machine);
                else
                    HoldMachine(wish, machine);
                break;
        }
    }

    public void ClickCancel() => _ClickCancel.Raise();

    public void HoldMachine(Dictionary<string, object?>? body, Dictionary<string, object?> query) =>
        Send("/api/slotMac/hold", body, query, isExchange: false);

    public void ChangeMachine(Dictionary<string, object?>? body, Dictionary<string, object?> query) =>
        Send("/api/slotMac/exchange", body, query, isExchange: true);

    public void HoldTable(Dictionary<string, object?>? body, Dictionary<string, object?> query) =>
        Send("/api/game/bet/reserveSeat", body, query, isExchange: false, isTable: true);

    public void ChangeTable(Dictionary<string, object?>? body, Dictionary<string, object?> query) =>
        Send("/api/game/bet/exchangeReserve", body, query, isExchange: true, isTable: true);

    void TakeHold(Dictionary<string, object?> reply, bool isReported)
    {
        _isAsking = false;
        if (reply.Text("action") == "exchange")
            _OpenChangeMachinePanel.Raise(reply);
        else if (reply.Text("action") == "reserve" && SeatIn(reply) is not null)
            TakeSeat(reply, isReported);
        else
            Alert(Wording.Of(Failed));
    }

    /// <summary>Whoever has exchanged his seat has it, also where nothing more is said of it.</summary>
    void TakeSeat(Dictionary<string, object?> reply, bool isReported)
    {
        _isAsking = false;
        if (isReported)
            FacebookProxy.Instance.FBEvent(
                "fb_reserved",
                0,
                "fb_hall_type",
                Seat.Room,
                "fb_game_type",
                Seat.GameId,
                "fb_machine_index",
                Seat.Number,
                "fb_vip_level",
                Player.Vip
            );
        _ReservedSuccessful.Raise(SeatIn(reply) ?? []);
    }

    static string Token => $"Bearer {SystemProxy.Instance._ZelkToken}";

    Dictionary<string, object?> FishSeat()
    {
        var seat = new Dictionary<string, object?>
        {
            ["zelkToken"] = Token,
            ["gameId"] = int.Parse(Seat.GameId),
            ["tableId"] = int.Parse(Seat.TableId),
            ["seatNumber"] = Seat.SeatNumber,
            ["reminder"] = DeadLineHint.IsOn ? 1 : 0,
        };
        if (PassWord.Length > 0)
            seat["pwd"] = PassWord;
        return seat;
    }

    void Send(string path, Dictionary<string, object?>? body, Dictionary<string, object?> query, bool isExchange, bool isTable = false) =>
        _RpcRequester.Request(
            path,
            "POST",
            body,
            query,
            reply =>
            {
                if (isExchange)
                    TakeSeat(reply, isReported: !isTable);
                else
                    TakeHold(reply, isReported: true);
            },
            error =>
                Alert(
                    Refused.TryGetValue(error.Code, out var key) ? Wording.Of(key)
                    // Of a table the server says by itself why it can't be held.
                    : isTable && !isExchange ? error.Message
                    : Wording.Of(Failed)
                ),
            isGameToken: isTable,
            isTable ? Player.GameEndPoint : "",
            finished: () => _isAsking = false
        );

    void Alert(string text) => WindowManager.Instance.Alert(text, Kind == GameTypeSwitch.GameType.TableGame ? _OnErrorEvent.Raise : null);
}
