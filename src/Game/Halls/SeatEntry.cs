/// <summary>
/// The way to the seats of one kind of games. A seat is asked for once at a time: it ends in the game's scene, or in words
/// why not.
/// </summary>
public abstract class SeatEntry : Component
{
    public required RpcRequester _rpcRequester { get; init; }

    public SceneObject? _LoadingWaitPanel;

    /// <summary>With the game's scene. Which one is raised goes by where the player comes from.</summary>
    public readonly StringEvent _enteringFromMachineHall = new(),
        _enteringFromLobby = new(),
        _enteringFromLuckyWheel = new(),
        _enteringFromBoot = new(),
        _enteringFromGame = new();

    /// <summary>The password was wrong.</summary>
    public readonly ErrorEvent _enteringError = new();

    /// <summary>Somebody else has the seat.</summary>
    public readonly SceneEvent OnOccupied = new();

    /// <summary>The player got no seat, whatever the reason.</summary>
    public readonly SceneEvent OnRefused = new();

    bool _IsMacEntry;

    public abstract GameTypeSwitch.GameType Kind { get; }

    /// <summary>The scene is one of a game, and so leads from game to game.</summary>
    protected virtual bool IsInGame => SceneCheck.CheckInGameType((int)Kind);

    protected static PlayerProxy Player => PlayerProxy.Instance;

    protected static PlayerProxy.PlayerMachineInfo Seat => Player._PlayerMachineInfo;

    /// <summary>Goes to any free seat of a game.</summary>
    /// <param name="info">The game's id, or the id and a room: "1011_2".</param>
    public abstract void RandomEntry(string info);

    /// <summary>Goes back to the seat at which the server still sees the player.</summary>
    public abstract void Return();

    /// <summary>Goes to the seat that is held for the player.</summary>
    public abstract void Enter(PlayerProxy.HoldMachineInfo held);

    /// <summary>Goes to a seat of the player's own game.</summary>
    /// <param name="tableId">Empty where machines are known by their numbers.</param>
    /// <param name="passWord">Of a seat that is kept for another player.</param>
    public abstract void Enter(string tableId, int number, string passWord);

    /// <summary>A seat that is held for the player, and that somebody else turns out to have, is held no longer.</summary>
    public abstract void Release(MachineCountDownTimer held);

    /// <summary>The player has a seat there already: in its hall he is told so.</summary>
    public static void ReturnTo(string gameId, int room)
    {
        if (Player.BetLevel == room && Seat.GameId == gameId)
        {
            WindowManager.Instance.Alert(Wording.Of("a0511"));
            return;
        }

        (Player.BetLevel, Seat.GameId) = (room, gameId);
        CallerProxy.Instance.Analysis($"/machine/{gameId}/{room}/a0511");
    }

    /// <param name="seatKey">Where the reply describes the seat.</param>
    /// <param name="take">Notes down what only this kind of seat has, from its description and the whole reply.</param>
    protected void Ask(
        string gameId,
        string path,
        Dictionary<string, object?> body,
        Dictionary<string, object?>? query,
        string seatKey,
        Action<Dictionary<string, object?>, Dictionary<string, object?>> take,
        Action<ErrorInfo> refuse
    )
    {
        if (_IsMacEntry || gameId.Length == 0)
            return;
        if (GameTables.Games.Find(gameId) is not { } game || !World.Scenes.Knows(game.BundleName))
        {
            Refusals.Prompt("a178");
            OnRefused.Raise();
            return;
        }

        Show(isBusy: true);
        var isSeated = false;
        _rpcRequester.Request(
            path,
            "POST",
            body,
            query,
            reply => isSeated = TakeSeat(reply, seatKey, take),
            error =>
            {
                Show(isBusy: false);
                refuse(error);
            },
            finished: () =>
            {
                if (isSeated)
                    return;
                Show(isBusy: false);
                OnRefused.Raise();
            }
        );
    }

    /// <summary>False for a seat that is nowhere in this game.</summary>
    bool TakeSeat(Dictionary<string, object?> reply, string seatKey, Action<Dictionary<string, object?>, Dictionary<string, object?>> take)
    {
        var seat = reply.Map(seatKey) ?? [];
        var gameId = seat.Text("gameId");
        if (GameTables.Games.Find(gameId) is not { } game)
        {
            World.Log.Warning($"a seat was granted in the unknown game '{gameId}'");
            WindowManager.Instance.Alert(Wording.Of("a178"));
            return false;
        }

        Seat.GameId = gameId;
        (Player.GetGameJpClassType, Player.GetGameConnectType) = (game.GameJpClass, game.GameConnectType);
        Player.GameEndPoint = reply.Text("gameEndPoint");
        if (game.GameType == (int)GameTypeSwitch.GameType.IslandJpGame)
            Seat.island = true;
        else
            Seat.LeaveIsland();
        take(seat, reply);
        GoToBundleName(gameId);
        return true;
    }

    /// <summary>The seat is there: its game's scene follows.</summary>
    public void GoToBundleName(string gameId)
    {
        Player.GetGameType = (int)Kind;
        EnteringFrom(World.Scenes.ActiveName).Raise(GameTables.Games.Find(gameId)?.BundleName ?? "");
    }

    /// <summary>A granted seat ends in another scene, which ends this component: it stays busy until then.</summary>
    void Show(bool isBusy)
    {
        _IsMacEntry = isBusy;
        _LoadingWaitPanel?.Active = isBusy;
    }

    StringEvent EnteringFrom(string scene) =>
        scene switch
        {
            "Lobby" => _enteringFromLobby,
            "LuckyWheel" => _enteringFromLuckyWheel,
            _ when scene.Contains("MachineHall") => _enteringFromMachineHall,
            "Boot" => _enteringFromBoot,
            _ when IsInGame => _enteringFromGame,
            _ => _enteringFromLobby,
        };
}
