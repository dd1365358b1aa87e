/// <summary>
/// Takes the player to a place by its path, such as "/lobby" or "/machine/1001". Servers put such paths into mails, news and
/// banners; what is not in the table below leads back to the start.
/// </summary>
public sealed class CallerProxy : MonoSingleton<CallerProxy>
{
    /// <summary>What is still to be done once the next scene stands.</summary>
    static readonly Queue<Action<CallerProxy>> Pending = new();

    public GameNameParameter GameNameParameter = GameTables.Games;
    public readonly SceneEvent OnOpenLuckyWheel = new(), OnOpenBuyChip = new(), OnOpenLobbyEvent = new(), OnOpenBox = new(), OnOpenPetSystem = new(), OnOpenBagSystem = new();
    public readonly SceneEvent OnOpenCompetition = new(), OnOpenLoudPublicEvent = new(), OnOpenEntity = new(), OnOpenPeriodPack = new(), OnGoToGamblingEvent = new();

    /// <summary>With the game's id.</summary>
    public readonly StringEvent OnOpenMachineEvent = new();

    /// <summary>With the scene to go to behind the loading screen.</summary>
    public readonly StringEvent OnGoToShortCuter = new();

    public readonly IntEvent OnChangeHallTypeEvent = new();

    static string Scene => World.Scenes.ActiveName;

    /// <summary>Goes where the path says.</summary>
    public void Analysis(string? path)
    {
        path = string.IsNullOrEmpty(path) ? "/" : path;
        var parts = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        switch (parts.FirstOrDefault())
        {
            case "buyChip": OnOpenBuyChip.Raise(); break;
            case "periodPack": OnOpenPeriodPack.Raise(); break;
            case "luckywheel" when Scene != "LuckyWheel": OnOpenLuckyWheel.Raise(); break;
            case "luckywheel": break;
            case "exitroom" when Scene != "ExitRoom": World.Scenes.Load("ExitRoom"); break;
            case "exitroom": break;
            case "lobby" when parts.Length == 2 && int.TryParse(parts[1], out var hall): InLobby(c => c.OnChangeHallType(hall)); break;
            case "lobby": OnOpenLobby(); break;
            case "game" when parts.Length == 2: OpenGame(parts[1]); break;
            case "machine" when parts.Length > 1: OpenMachine(parts[1..]); break;
            case "entity" or "entityList": InLobby(static c => c.OpenEntity()); break;
            case "petSystem": InLobby(static c => c.OpenPetSystem()); break;
            case "bagSystem": InLobby(static c => c.OpenBagSystem()); break;
            case "gambling": InLobby(static c => c.OnGoToGambling()); break;
            case "loudPublic": InLobby(static c => c.OnOpenLoudPublic()); break;
            case "competition": InLobby(static c => c.OpenCompetition()); break;
            case "box": InLobby(static c => c.OpenBox()); break;
            default: Restart(); break;
        }
    }

    /// <summary>Does what the scene before left to be done; scenes call it when they stand.</summary>
    public void Initialize()
    {
        for (var left = Pending.Count; left > 0; left--) Pending.Dequeue()(this);
    }

    public static bool Callee() => Pending.Count > 0;

    public void WindowAlert(string key) => WindowManager.Instance.Alert(SystemProxy.Instance.GetMultiLanguageData(key));

    /// <summary>Goes to the hall of a game.</summary>
    public void GoToMachineBundleName(string gameId)
    {
        if (gameId is "" or "0" || !Choose(gameId)) return;
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (seat.Number, seat.SeatNumber, seat.TableId) = (0, 0, "");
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

    public void OpenCompetition() => OnOpenCompetition.Raise();

    public void OnOpenLoudPublic() => OnOpenLoudPublicEvent.Raise();

    public void OnGoToGambling() => OnGoToGamblingEvent.Raise();

    public void OpenPetSystem() => OnOpenPetSystem.Raise();

    public void OpenBagSystem() => OnOpenBagSystem.Raise();

    public void OpenPeriodPack() => OnOpenPeriodPack.Raise();

    /// <summary>Now in the lobby; from elsewhere the lobby is opened first.</summary>
    void InLobby(Action<CallerProxy> action)
    {
        if (Scene != "Lobby")
        {
            Pending.Enqueue(action);
            OnOpenLobby();
            return;
        }

        action(this);
    }

    void OpenGame(string gameId)
    {
        if (Choose(gameId)) GoToShortCuter(GameNameParameter.Find(gameId)!.BundleName);
    }

    /// <summary>A game's id, then perhaps its room; a third part says that the player is held elsewhere.</summary>
    void OpenMachine(string[] parts)
    {
        if (!Choose(parts[0])) return;
        if (parts.Length > 1) Pending.Clear();
        if (parts.Length > 2)
        {
            Pending.Enqueue(static c => c.WindowAlert("a0511"));
            GoToMachineBundleName(parts[0]);
            return;
        }

        if (parts.Length == 2 && int.TryParse(parts[1], out var room)) Pending.Enqueue(c => c.OnChangeHallType(room));
        OnOpenMachine(parts[0]);
    }

    /// <summary>Makes a game the one that the player goes to; false for one that is not here.</summary>
    bool Choose(string gameId)
    {
        if (GameNameParameter.Find(gameId) is not { } game)
        {
            Debug.LogErrorFormat("There is no game '{0}' to go to", gameId);
            return false;
        }

        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        (seat.GameId, seat.GameType, seat.GameJpClassType, seat.GameConnectType) = (game.GameId, game.GameType, game.GameJpClass, game.GameConnectType);
        return true;
    }

    static void Restart()
    {
        Pending.Clear();
        ChatRoomDataBaseProxy.DestroyInstanceObject();
        FirebaseDatabaseProxy.DestroyInstanceObject();
        World.Scenes.Load("Boot");
    }
}
