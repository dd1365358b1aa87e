/// <summary>Gives up the player's seat and then goes where the exit was asked to lead.</summary>
public sealed class MachineExit : MonoSingleton<MachineExit>
{
    static readonly Dictionary<string, string> Refused = new()
    {
        ["871.004"] = "BET0013",
        ["871.006"] = "BET0014",
        ["871.007"] = "BET0015",
    };

    public required RpcRequester _RpcRequester { get; init; }

    public required SceneObject _LoadingWaitPanel { get; init; }

    /// <summary>The seat is given up; the destination follows.</summary>
    public readonly SceneEvent _ExitToLobbyEvent = new();

    public readonly SceneEvent _ExitToLobby = new(),
        _ExitToLuckyWheel = new(),
        _ExitToBoot = new(),
        _ExitKickToBoot = new();

    /// <summary>With the game whose hall to open.</summary>
    public readonly StringEvent _ExitToMachineHall = new();

    public readonly StringEvent _ExitToOtherGame = new();
    public readonly IntEvent _ExitToOtherNumber = new();

    /// <summary>With a machine that another player keeps. Nobody gives his own up before he knows the password.</summary>
    public readonly IntEvent OnKeptNumber = new();

    /// <summary>With the way that a link names.</summary>
    public readonly StringEvent _ExitToPath = new();

    /// <summary>Something comes first: for now the player stays.</summary>
    public readonly SceneEvent OnStay = new();

    /// <summary>A fish machine gives its seats up by itself.</summary>
    public readonly SceneEvent _ExitFishMachine = new();

    /// <summary>What a table with a line of its own wants to hear. Its answer goes to <see cref="RequestBack"/> or <see cref="SocketError"/>.</summary>
    public readonly SceneEvent<string, Dictionary<string, object?>> OnSay = new();

    public bool IsInSlotExit { get; private set; }

    public bool IsExitSucceed { get; private set; }

    /// <summary>"Game", "ChangeNumber", "MachineHall", "Lobby", "LuckyWheel", "Boot", "Kick" or "Path".</summary>
    public string Type { get; set; } = "";

    public string GoToOherGame { get; set; } = "";

    public int GoToOherNumber { get; set; } = -1;

    public string GoToPath { get; set; } = "";

    /// <summary>The machine to which the player wants to change is kept by another one.</summary>
    public bool IsNumberKept { get; set; }

    static PlayerProxy Player => PlayerProxy.Instance;

    static PlayerProxy.PlayerMachineInfo Seat => Player._PlayerMachineInfo;

    public void Exit() => Exit(Type, GoToOherGame, GoToOherNumber);

    public void Exit(string type, string goToOtherGameId) => Exit(type, goToOtherGameId, GoToOherNumber);

    public void Exit(string type, string goToOtherGameId, int goToOtherNumber)
    {
        if (IsInSlotExit)
            return;
        if (type == "ChangeNumber" && IsNumberKept)
        {
            OnStay.Raise();
            OnKeptNumber.Raise(goToOtherNumber);
            return;
        }

        Show(isBusy: true);
        (Type, GoToOherGame, GoToOherNumber) = (type, goToOtherGameId, goToOtherNumber);
        var hasLine = Player.GetGameConnectType == GameConnectType.socket;
        switch ((GameTypeSwitch.GameType)Player.GetGameType)
        {
            case GameTypeSwitch.GameType.FishGame:
                (type == "Kick" ? _ExitKickToBoot : _ExitFishMachine).Raise();
                break;
            case GameTypeSwitch.GameType.TableGame when hasLine && OnSay.StoredCount > 0:
                OnSay.Raise("table_exit", []);
                break;
            // The server frees the seat by itself: nobody waits for its answer.
            case GameTypeSwitch.GameType.TableGame when !hasLine && type == "Kick":
                _ExitKickToBoot.Raise();
                break;
            case GameTypeSwitch.GameType.TableGame when !hasLine:
                Leave("/api/table/exit", SeatAs("tableNumber"), null);
                break;
            // A lost line has given its seat up already, and a game for one has none.
            case GameTypeSwitch.GameType.TableGame or GameTypeSwitch.GameType.SingleGame:
                RequestBack([]);
                break;
            default:
                Leave("/api/slotMac/exit", null, SeatAs("slotMacNumber"));
                break;
        }
    }

    public void RequestBack(Dictionary<string, object?> reply)
    {
        IsExitSucceed = true;
        _ExitToLobbyEvent.Raise();
        var place = Seat.PlaceInHall();
        // What was said of this seat says nothing of the next.
        (Seat.Number, Seat.SeatNumber, Seat.canBeHold) = (0, 0, "");
        switch (Type)
        {
            case "Kick":
                _ExitKickToBoot.Raise();
                break;
            case "Boot":
                _ExitToBoot.Raise();
                break;
            case "LuckyWheel":
                _ExitToLuckyWheel.Raise();
                break;
            case "ChangeNumber":
                _ExitToOtherNumber.Raise(GoToOherNumber);
                break;
            case "Lobby":
                _ExitToLobby.Raise();
                break;
            case "Game":
                _ExitToOtherGame.Raise(GoToOherGame);
                break;
            case "Path":
                _ExitToPath.Raise(GoToPath);
                break;
            default:
                if (GoToOherGame.Length > 0)
                    Seat.GameId = GoToOherGame;
                else
                    Seat.LeftPlace = place;
                _ExitToMachineHall.Raise(Seat.GameId);
                break;
        }
    }

    public void SocketError(Dictionary<string, object?> reply)
    {
        Show(isBusy: false);
        switch (reply.Text("code"))
        {
            case "":
                break;
            case "5507.001":
                Stay("fishgame0003");
                break;
            case "007.001":
                Stay("BET0015");
                break;
            case "200.001":
                RpcRequester.ShowErrorAndGoToExitRoom(Wording.Of("a162"));
                break;
            default:
                RpcRequester.ShowErrorAndGoToExitRoom(Wording.Of("NetworkError"));
                break;
        }
    }

    /// <summary>A confirmed exit ends in another scene; until then no second one can begin.</summary>
    void Show(bool isBusy)
    {
        IsInSlotExit = isBusy;
        _LoadingWaitPanel.Active = isBusy;
    }

    void Stay(string why)
    {
        Refusals.Prompt(why);
        OnStay.Raise();
    }

    static Dictionary<string, object?> SeatAs(string number) =>
        new()
        {
            ["gameId"] = Seat.GameId,
            ["room"] = Player.BetLevel,
            [number] = Seat.Number,
        };

    void Leave(string path, Dictionary<string, object?>? body, Dictionary<string, object?>? query) =>
        _RpcRequester.Request(
            path,
            "POST",
            body,
            query,
            RequestBack,
            error =>
            {
                Show(isBusy: false);
                if (Refused.TryGetValue(error.Code, out var key))
                {
                    Stay(key);
                    return;
                }

                WindowManager.Instance.Alert(Wording.Of("NetworkError"), static () => CallerProxy.Instance.Analysis("/"));
                if (error.Message.Length > 0)
                    WindowManager.Instance.Prompt(error.Message);
            },
            finished: () =>
            {
                if (!IsExitSucceed)
                    Show(isBusy: false);
            },
            lost: why => WindowManager.Instance.Confirm(why.Message, Wording.Of("b011"), Wording.Of("b017"), Exit, OnStay.Raise)
        );
}
