/// <summary>Asks for a seat at a slot machine, notes it down, and says which game's scene to go to.</summary>
public sealed class MachineEntry : Component
{
    const int AnyMachine = -1;

    public required RpcRequester _rpcRequester { get; init; }

    public SceneObject? _LoadingWaitPanel;

    /// <summary>With the game's scene. Which one is raised goes by where the player comes from.</summary>
    public readonly StringEvent _enteringFromMachineHall = new(), _enteringFromLobby = new(), _enteringFromLuckyWheel = new(), _enteringFromBoot = new(), _enteringFromGame = new();

    /// <summary>The password was wrong.</summary>
    public readonly ErrorEvent _enteringError = new();

    /// <summary>Somebody else has the machine: its game, room and number.</summary>
    public readonly StringIntIntEvent _occupiedEvent = new();

    /// <summary>The player got no seat, whatever the reason.</summary>
    public readonly SceneEvent OnRefused = new();

    bool _IsMacEntry;

    static PlayerProxy Player => PlayerProxy.Instance;

    static PlayerProxy.PlayerMachineInfo Seat => Player._PlayerMachineInfo;

    /// <summary>Takes any free machine.</summary>
    /// <param name="info">A game's id, or the id and a room: "1011_2".</param>
    public void RandomEntry(string info)
    {
        if (info.Split('_') is [var gameId, var room, ..]) RandomEntry(gameId, int.Parse(room));
        else RandomEntry(info, Seat.Room);
    }

    public void RandomEntry(string gameID, int betLevel) => Entry(AnyMachine, "", gameID, betLevel);

    /// <summary>Goes back to the machine at which the server still sees the player.</summary>
    public void Return()
    {
        if (Player.onlineStatus.Split('_') is [var gameId, var room, var number]) Entry(int.Parse(number), "", gameId, int.Parse(room));
        else OnRefused.Raise();
    }

    /// <param name="machineIndex">The machine's number.</param>
    /// <param name="passWord">Of a machine that is kept for another player.</param>
    /// <param name="gameID">By default the player's own game, as the room is.</param>
    /// <param name="betLevel">The room.</param>
    public void Entry(int machineIndex, string passWord, string gameID = "", int? betLevel = null)
    {
        var (gameId, room) = (gameID.Length > 0 ? gameID : Seat.GameId, betLevel ?? Seat.Room);
        if (_IsMacEntry || gameId.Length == 0) return;
        if (GameTables.Games.Find(gameId) is not { } game || !World.Scenes.Knows(game.BundleName))
        {
            Refusals.Prompt("a178");
            OnRefused.Raise();
            return;
        }

        Show(isBusy: true);
        var query = new Dictionary<string, object?> { ["gameId"] = gameId, ["room"] = room };
        if (machineIndex != AnyMachine) query["slotMacNumber"] = machineIndex;
        var isBack = Player.onlineStatus is not ("" or "lobby" or "offline");
        var isSeated = false;
        _rpcRequester.Request("/api/slotMac/entry", "POST", new() { ["pwd"] = passWord, ["reconnect"] = isBack }, query, reply => isSeated = TakeSeat(reply), error =>
        {
            Show(isBusy: false);
            Refuse(error, gameId, room, machineIndex);
        }, finished: () =>
        {
            if (isSeated) return;
            Show(isBusy: false);
            OnRefused.Raise();
        });
    }

    /// <summary>A granted seat ends in another scene, which ends this component: it stays busy until then.</summary>
    void Show(bool isBusy)
    {
        _IsMacEntry = isBusy;
        _LoadingWaitPanel?.Active = isBusy;
    }

    /// <summary>False for a seat that is nowhere in this game.</summary>
    bool TakeSeat(Dictionary<string, object?> reply)
    {
        var machine = JsonValueCheck.GetMap(reply, "slotMac") ?? [];
        var gameId = JsonValueCheck.GetString(machine, "gameId");
        if (GameTables.Games.Find(gameId) is not { } game)
        {
            World.Log.Warning($"a seat was granted in the unknown game '{gameId}'");
            WindowManager.Instance.Alert(Refusals.Text("a178"));
            return false;
        }

        Seat.Number = JsonValueCheck.GetInt(machine, "number");
        Player.BetLevel = JsonValueCheck.GetInt(machine, "room");
        Seat.GameId = gameId;
        Player.GameEndPoint = JsonValueCheck.GetString(reply, "gameEndPoint");
        Player.ShowFreeSpinBook = JsonValueCheck.GetBool(reply, "showFreeSpinBook");
        Seat.canBeHold = JsonValueCheck.GetString(machine, "canBeHold") is { Length: > 0 } can ? can : "Y";
        (Seat.GameJpClassType, Seat.GameConnectType) = (game.GameJpClass, game.GameConnectType);
        Player.GetGameType = (int)GameTypeSwitch.GameType.SlotGame;
        EnteringFrom(World.Scenes.ActiveName).Raise(game.BundleName);
        return true;
    }

    StringEvent EnteringFrom(string scene) => scene switch
    {
        "Lobby" => _enteringFromLobby,
        "LuckyWheel" => _enteringFromLuckyWheel,
        _ when scene.Contains("MachineHall") => _enteringFromMachineHall,
        "Boot" => _enteringFromBoot,
        _ when SceneCheck.CheckInGameType(0) => _enteringFromGame,
        _ => _enteringFromLobby,
    };

    void Refuse(ErrorInfo error, string gameId, int room, int number)
    {
        switch (error.Code)
        {
            case "034.004": Refusals.Prompt("a036"); break;
            case "034.006" or "034.007":
                _occupiedEvent.Raise(gameId, room, number);
                Refusals.Prompt(error.Code == "034.006" ? "a029" : "a0291");
                break;
            case "034.008" or "034.009": _enteringError.Raise(error); break;
            case "034.010": ReturnTo(gameId, room); break;
            case "034.011" or "034.012": RpcRequester.ShowErrorAndGoToExitRoom("NetworkRetry", isGoToBoot: true); break;
            case "034.013": Refusals.Prompt("a178"); break;
            case "420" or "870.012": WindowManager.Instance.Alert(error.Message); break;
            default:
                if (Refusals.OfHall(error, room) is { Length: > 0 } text) WindowManager.Instance.Alert(text);
                break;
        }
    }

    /// <summary>The player has a seat there already: in its hall he is told so.</summary>
    static void ReturnTo(string gameId, int room)
    {
        if (Player.BetLevel == room && Seat.GameId == gameId)
        {
            WindowManager.Instance.Alert(Refusals.Text("a0511"));
            return;
        }

        (Player.BetLevel, Seat.GameId) = (room, gameId);
        CallerProxy.Instance.Analysis($"/machine/{gameId}/{room}/a0511");
    }
}
