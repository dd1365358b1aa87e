/// <summary>
/// Takes the player to a place by its path, such as "/lobby" or "/machine/1001". Servers put such paths into mails, news and
/// banners; what is not among them leads back to the start. A way that leads through another scene is kept as commands, such
/// as "/Game/CallerProxy/CallerProxy.OpenBox()", that are run when that scene stands.
/// </summary>
public sealed class CallerProxy : MonoSingleton<CallerProxy>, IGuide
{
    const string Own = "/Game/CallerProxy/CallerProxy.",
        ShortCut = "/LoadingCanvas/ShortCuter.";

    /// <summary>All that a command can do, and how many arguments that takes. No other call can be reached by its name.</summary>
    static readonly Dictionary<string, (int Arguments, Action<CallerProxy, string[]> Run)> Commands = new()
    {
        [Own + nameof(OnOpenLobby)] = (0, static (c, _) => c.OnOpenLobby()),
        [Own + nameof(OpenEntity)] = (0, static (c, _) => c.OpenEntity()),
        [Own + nameof(OpenPetSystem)] = (0, static (c, _) => c.OpenPetSystem()),
        [Own + nameof(OpenBagSystem)] = (0, static (c, _) => c.OpenBagSystem()),
        [Own + nameof(OnGoToGambling)] = (0, static (c, _) => c.OnGoToGambling()),
        [Own + nameof(OnOpenLoudPublic)] = (0, static (c, _) => c.OnOpenLoudPublic()),
        [Own + nameof(OpenCompetition)] = (0, static (c, _) => c.OpenCompetition()),
        [Own + nameof(OpenBox)] = (0, static (c, _) => c.OpenBox()),
        [Own + nameof(OpenHeartTime)] = (0, static (c, _) => c.OpenHeartTime()),
        [Own + nameof(OpenLuckyWheel)] = (0, static (c, _) => c.OpenLuckyWheel()),
        [Own + nameof(OpenBuyChip)] = (0, static (c, _) => c.OpenBuyChip()),
        [Own + nameof(OpenPeriodPack)] = (0, static (c, _) => c.OpenPeriodPack()),
        [Own + nameof(OnOpenMachine)] = (1, static (c, a) => c.OnOpenMachine(a[0])),
        [Own + nameof(OpenEvent)] = (1, static (c, a) => c.OpenEvent(a[0])),
        [Own + nameof(WindowAlert)] = (1, static (c, a) => c.WindowAlert(a[0])),
        [Own + nameof(OnChangeHallType)] = (1, static (c, a) => c.OnChangeHallType(int.TryParse(a[0], out var room) ? room : 0)),
        [ShortCut + "GoTo"] = (1, static (c, a) => c.GoToShortCuter(a[0])),
    };

    /// <summary>What opens in the lobby only, and the command for it.</summary>
    static readonly Dictionary<string, string> InLobbyOnly = new()
    {
        ["/entity"] = nameof(OpenEntity),
        ["/entityList"] = nameof(OpenEntity),
        ["/petSystem"] = nameof(OpenPetSystem),
        ["/bagSystem"] = nameof(OpenBagSystem),
        ["/gambling"] = nameof(OnGoToGambling),
        ["/loudPublic"] = nameof(OnOpenLoudPublic),
        ["/competition"] = nameof(OpenCompetition),
        ["/box"] = nameof(OpenBox),
        ["/heartTime"] = nameof(OpenHeartTime),
    };

    /// <summary>What is still to be done once the next scene stands.</summary>
    static Queue<string> Pending => World.Of<Later>().Commands;

    public GameNameParameter GameNameParameter = GameTables.Games;
    public readonly SceneEvent OnOpenLuckyWheel = new(),
        OnOpenBuyChip = new(),
        OnOpenLobbyEvent = new(),
        OnOpenBox = new(),
        OnOpenHeartTime = new(),
        OnOpenPetSystem = new(),
        OnOpenBagSystem = new();
    public readonly SceneEvent OnOpenCompetition = new(),
        OnOpenLoudPublicEvent = new(),
        OnOpenEntity = new(),
        OnOpenPeriodPack = new(),
        OnGoToGamblingEvent = new();

    /// <summary>With the game's id.</summary>
    public readonly StringEvent OnOpenMachineEvent = new();

    /// <summary>With the name of what is on for a while.</summary>
    public readonly StringEvent OnOpenEvent = new();

    /// <summary>With the id of a game at which the player is to have a seat at once. Where nobody can give him one, he goes to its scene.</summary>
    public readonly StringEvent OnEnterGame = new();

    /// <summary>With the scene to go to behind the loading screen.</summary>
    public readonly StringEvent OnGoToShortCuter = new();

    public readonly IntEvent OnChangeHallTypeEvent = new();

    /// <summary>With the product that the platform's shop is to sell.</summary>
    public readonly StringEvent OnClickIAPBtn = new();

    /// <summary>Where developers are led to.</summary>
    public string testStr = "/machine/1001/0/a0511";

    static string Scene => World.Scenes.ActiveName;

    public void Analysis(string? path)
    {
        path = string.IsNullOrEmpty(path) ? "/" : path;
        Debug.LogFormat("To {0}", path);
        if (LeadsAway(path) && Singles.Find<IWayOut>() is { } door && door.LeaveFor(path))
            return;
        Dialog.LeadOn();
        ReceiveCommand(GetPathCommand(path));
    }

    public void TestAnalysis() => Analysis(testStr);

    /// <summary>The command that leads to a path; empty when the way has begun already.</summary>
    public string GetPathCommand(string path)
    {
        var end = path.IndexOf('/', 1);
        var (key, rest) = end < 0 ? (path, "") : (path[..end], path[(end + 1)..]);
        switch (key)
        {
            case "/lobby" when int.TryParse(rest, out var hall):
                return InLobby($"{nameof(OnChangeHallType)}({hall})");
            case "/game" when Choose(rest) is { } game:
                if (OnEnterGame.StoredCount == 0)
                    return $"{ShortCut}GoTo({game.BundleName})";
                OnEnterGame.Raise(game.GameId);
                break;
            case var _ when InLobbyOnly.TryGetValue(key, out var window):
                return InLobby($"{window}()");
            case "/event" when rest.Length > 0:
                return InLobby($"{nameof(OpenEvent)}({rest})");
            case "/buyChip":
                OpenBuyChip();
                break;
            case "/periodPack":
                OpenPeriodPack();
                break;
            case "/lobby":
                OnOpenLobby();
                break;
            case "/machine":
                OpenMachine(rest.Split('/'));
                break;
            case "/luckywheel" when Scene != "LuckyWheel":
                OpenLuckyWheel();
                break;
            case "/exitroom" when Scene != "ExitRoom":
                World.Scenes.Load("ExitRoom");
                break;
            case "/game" or "/luckywheel" or "/exitroom":
                break;
            default:
                Restart();
                break;
        }

        return "";
    }

    /// <summary>Does the first of the commands that "&amp;" joins; the others wait for the next scene.</summary>
    public void ReceiveCommand(string command)
    {
        var parts = command.Split('&');
        foreach (var later in parts.Skip(1))
            Pending.Enqueue(later);
        DoCommand(parts[0]);
    }

    public void DoCommand(string command)
    {
        if (command.Length == 0)
            return;
        Debug.LogFormat("Command {0}", command);
        var open = command.IndexOf('(');
        if (open < 0 || !command.EndsWith(')') || !Commands.TryGetValue(command[..open], out var known))
        {
            Debug.LogErrorFormat("There is no command '{0}'", command);
            return;
        }

        var arguments = command[(open + 1)..^1].Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (arguments.Length == known.Arguments)
            known.Run(this, arguments);
        else
            Debug.LogError("Param Length Error !");
    }

    /// <summary>Does what the scene before left to be done; scenes call it when they stand.</summary>
    public void Initialize()
    {
        for (var left = Pending.Count; left > 0; left--)
            DoCommand(Pending.Dequeue());
    }

    sealed class Later
    {
        public readonly Queue<string> Commands = new();
    }

    public static bool Callee() => Pending.Count > 0;

    public void WindowAlert(string key) => WindowManager.Instance.Alert(Wording.Of(key));

    /// <summary>Goes to the hall of a game.</summary>
    public void GoToMachineBundleName(string gameId)
    {
        if (gameId is "" or "0" || Choose(gameId) is null)
            return;
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (seat.Number, seat.SeatNumber, seat.TableId) = (0, 0, "");
        // The islands have one hall for all their games.
        if (seat.GameType == (int)Zelk.Sheets.GameKind.Island)
            (seat.GameId, seat.island) = (Zelk.Sheets.Islands.Game.Id, true);
        GoToShortCuter(GameNameParameter.GetMachineBundleName(seat.GameType) ?? "lobby");
    }

    public void GoToShortCuter(string scene) => OnGoToShortCuter.Raise(scene);

    public void OpenEntity() => OnOpenEntity.Raise();

    public void OpenLuckyWheel() => OnOpenLuckyWheel.Raise();

    public void OpenBuyChip() => OnOpenBuyChip.Raise();

    public void OnOpenLobby() => OnOpenLobbyEvent.Raise();

    public void OnOpenMachine(string gameId) => OnOpenMachineEvent.Raise(gameId);

    public void OnChangeHallType(int roomId) => OnChangeHallTypeEvent.Raise(roomId);

    public void OpenBox() => OnOpenBox.Raise();

    public void OpenHeartTime() => OnOpenHeartTime.Raise();

    public void OpenEvent(string name) => OnOpenEvent.Raise(name);

    public void OpenCompetition() => OnOpenCompetition.Raise();

    public void OnOpenLoudPublic() => OnOpenLoudPublicEvent.Raise();

    public void OnGoToGambling() => OnGoToGamblingEvent.Raise();

    public void OpenPetSystem() => OnOpenPetSystem.Raise();

    public void OpenBagSystem() => OnOpenBagSystem.Raise();

    public void OpenPeriodPack() => OnOpenPeriodPack.Raise();

    /// <summary>The player wants to buy something.</summary>
    public void IAPClick(string productId, string packListId) => Singles.Find<IPurchases>()?.StartBuyInit(productId, packListId);

    /// <summary>The server lets him.</summary>
    public void GoToIAPFlow(string productId) => OnClickIAPBtn.Raise(productId);

    /// <summary>Shops open where the player is, and after a restart he finds his seat again.</summary>
    bool LeadsAway(string path) =>
        path.Split('/') switch
        {
            [_, "machine" or "game", var gameId, ..] => GameNameParameter.Find(gameId) is not null,
            [_, "lobby" or "luckywheel" or "event", ..] => true,
            [_, var key, ..] => InLobbyOnly.ContainsKey($"/{key}"),
            _ => false,
        };

    /// <summary>Now in the lobby; from elsewhere the lobby is opened first.</summary>
    static string InLobby(string call) => Scene == "Lobby" ? Own + call : $"{Own}{nameof(OnOpenLobby)}()&{Own}{call}";

    /// <summary>A game's id, then perhaps its room; a third part says that the player is held elsewhere.</summary>
    void OpenMachine(string[] parts)
    {
        if (Choose(parts[0]) is null)
            return;
        if (parts.Length > 1)
            Pending.Clear();
        if (parts.Length > 2)
        {
            Pending.Enqueue($"{Own}{nameof(WindowAlert)}(a0511)");
            GoToMachineBundleName(parts[0]);
            return;
        }

        if (parts.Length == 2 && int.TryParse(parts[1], out var room))
            Pending.Enqueue($"{Own}{nameof(OnChangeHallType)}({room})");
        OnOpenMachine(parts[0]);
    }

    /// <summary>Makes a game the one that the player goes to; null for one that is not here.</summary>
    GameNameParameterInformation? Choose(string gameId)
    {
        if (GameNameParameter.Find(gameId) is not { } game)
        {
            Debug.LogErrorFormat("There is no game '{0}' to go to", gameId);
            return null;
        }

        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (seat.GameId, seat.GameType, seat.GameJpClassType, seat.GameConnectType) = (
            game.GameId,
            game.GameType,
            game.GameJpClass,
            game.GameConnectType
        );
        if (game.GameType != (int)Zelk.Sheets.GameKind.Island)
            seat.LeaveIsland();
        return game;
    }

    static void Restart()
    {
        Pending.Clear();
        SystemProxy.GotoBoot();
    }
}
