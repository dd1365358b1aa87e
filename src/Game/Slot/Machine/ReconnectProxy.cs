using SlotModule;

/// <summary>
/// Finds the way back into a game by what the server remembers of its last spin: into games that are still owed, or to the
/// machine, with word of what a spin has paid that was never seen.
/// </summary>
public sealed class ReconnectProxy : MonoSingleton<ReconnectProxy>
{
    const string Main = "mg",
        Free = "fg",
        Bonus = "bg",
        ChooseFree = "chooseFg",
        ChooseBonus = "chooseBg",
        Done = "done";

    /// <summary>In this title every choice is one of free games.</summary>
    const string FreeChoiceOnly = "1027";

    public required ServerPlatformBackend ServerPlatformBackend { get; init; }

    ReconnectNoticeProxy _notice = null!;

    /// <summary>With the scene of the games that are owed.</summary>
    public readonly StringEvent GoToScene = new();

    /// <summary>With what the machine last showed; empty where it is not known.</summary>
    public readonly SceneEvent<SlotModule_SymbolAndAttachementRank[]> WindowSymbolInitial = new();

    /// <summary>
    /// For what only a title has, before the window is shown and after it. Where the last spin comes once more, they tell how things
    /// stood before it, since it changes them again; the spin itself is <see cref="ShownAgain"/>.
    /// </summary>
    public readonly DictionaryEvent LastRollEvent = new(),
        SymbolInitialLastRollEvent = new();

    /// <summary>The player has come back to choose his games.</summary>
    public readonly DictionaryEvent ReBuildResponseEvent = new();

    /// <summary>Rounds are owed that this title plays at the machine itself. Whoever hears of it plays them, and readies the machine.</summary>
    public readonly DictionaryEvent _OnBonusGameReconnect = new();

    /// <summary>Another of the games that the last spin has brought is to be played.</summary>
    public readonly SlotModule_SlotsResponseEvent OnFeatureGamePlay = new();

    /// <summary>The server is to say anew what is owed, and then the scene of the choice is opened.</summary>
    public readonly SceneEvent GameEntryEvent = new(),
        ToSceneEvent = new();

    /// <summary>The machine stands as the player left it.</summary>
    public readonly SceneEvent OnReady = new();

    /// <summary>The machine stands as the player left it, or a game that was cut off comes once more or goes on: for what a title hangs up around its reels.</summary>
    public readonly SceneEvent OnShown = new();

    /// <summary>
    /// How many rounds of a bonus game the server has long paid, and the player has not seen, and what the whole game pays. Nothing
    /// where its spin's answer has never come.
    /// </summary>
    public Func<Dictionary<string, object?>, (int Rounds, double Win)?>? Unseen { get; set; }

    /// <summary>Some titles have spins that can't be shown once more.</summary>
    public Predicate<Dictionary<string, object?>> MayPlayAgain { get; set; } = static _ => true;

    /// <summary>The last spin, or free game, was cut off, and comes once more. Its end is not to be seen before.</summary>
    public bool PlaysAgain => ShownAgain is not null;

    /// <summary>The spin, or free game, that was cut off and comes once more, as the server remembers it.</summary>
    public Dictionary<string, object?>? ShownAgain { get; private set; }

    /// <summary>The player has read what his interrupted spin has paid, or there was nothing to read.</summary>
    public bool ReconnectAlertFinish { get; private set; }

    /// <summary>The machine shows what it last did, and the player may go on to his choice.</summary>
    public bool ReConnectFinish { get; private set; }

    protected override void Created()
    {
        base.Created();
        var game = GameProxy.Instance;
        foreach (var idle in (SlotModule_SymbolAndAttachementRanksEvent[])[game._OnMainGameIdle, game.SlotModule_OnFreeGameIdle])
            idle.To(this, static (r, _) => r.Ready());
        foreach (var spin in (SlotModule_SlotsResponseEvent[])[game.SlotModule_OnBonusGameIdle, game._BonusGameCheckOtherFeatureGame])
            spin.To(this, static (r, _) => r.Ready());
        _notice = Owner.Add(new ReconnectNoticeProxy());
        _notice._OnSaveSpinInfo.To(_notice.SystemProxySetSpinInfo);
        _notice._ONotGetEvent.To(this, static r => r.Tell(Wording.Of(SceneCheck.OfRound("a041"))));
        _notice._OnScore.To(this, static (r, win) => r.Tell(Wording.Format(SceneCheck.OfRound("a042"), win.ToString("N0"))));
    }

    /// <summary>Leads a player back to the machine at which the server still sees him.</summary>
    public static void CheckReconnect(MachineEntry entry)
    {
        if (PlayerProxy.Instance is { onlineStatus.Length: > 0, GetGameType: (int)GameTypeSwitch.GameType.SlotGame })
            entry.Return();
    }

    /// <summary>Goes to the games that are owed. Without any the machine goes on here.</summary>
    /// <param name="lastRoll">Nothing where the player has not yet played.</param>
    public void GoToReconnectScene(Dictionary<string, object?>? lastRoll)
    {
        var game = GameProxy.Instance;
        if (lastRoll.Flag("isElsewhere"))
            game.GoOnFromElsewhere();
        game.SlotModule_CleanFreeGameResponse();
        game.SlotModule_CleanBonusGameResponse();
        if (lastRoll is null)
        {
            GameLastSpin([]);
            return;
        }

        OweUnseen(lastRoll);
        // After a power cut, what was stored may be older than the last free games.
        ServerPlatformBackend.FgClientCurrentCount = Counts(lastRoll, Free).Left;
        if (game.WasInterrupted)
            BetLevelAPI.Instance.SetPlayerBetLevel(lastRoll);
        game.SlotModule_Response = Rebuild(game.SlotModule_Response, lastRoll, Main);
        if (CanPlayAgain(lastRoll))
        {
            // It leads to its games by itself, since none of them was played.
            GameLastSpin(lastRoll);
            return;
        }

        var type = RebuildResponse(lastRoll, game.GameId, out var hasChooseScene);
        // The last free game is over for the server, and the player still has to see it.
        if (type == Done && game.WasInterrupted && CanPlayFreeGameAgain(lastRoll))
            type = Free;
        var goesOn = IsOnItsWay(type, lastRoll);
        var scene = goesOn ? "" : SceneOf(type, hasChooseScene, lastRoll);
        if (scene.Length == 0 && type == Bonus && _OnBonusGameReconnect.IsHeard)
        {
            if (!FeaturesOf(lastRoll, Free).Any(static feature => feature != SlotModule_FeatureGameResult.FreeGame))
            {
                GoOnAtTheMachine(lastRoll);
                return;
            }

            // The last free game has brought the rounds, and they are played where it was.
            type = Free;
            scene = SceneOf(type, hasChooseScene, lastRoll);
        }

        if (scene.Length == 0)
        {
            // He has not seen the end of the bonus game that came before the free ones, but reads now what it has paid.
            if (game.WasInterrupted && goesOn && type == Free && game.SlotModule_Response is { } known)
                (known.TotalScore, known.CurrentScore) = (lastRoll.Number("allTotalWin", 0), 0);
            GameLastSpin(lastRoll, goesOn);
            return;
        }

        // What was kept of the last spin may be the one before it.
        if (game.SlotModule_Response is { } spin)
            (spin.TotalScore, spin.CurrentScore) = (
                lastRoll.Number("allTotalWin", 0) - lastRoll.Map("bg_script").Number("total_win", 0),
                0
            );
        Owe(type, lastRoll);
        game.SpinEnded();
        game.GoToChooseScene = IsChoice(scene);
        GoToScene.Raise(scene);
    }

    /// <summary>Takes up the free games in their scene, where they were left.</summary>
    public void GoOnWithFreeGames(Dictionary<string, object?>? lastRoll)
    {
        var (game, roll) = (GameProxy.Instance, lastRoll ?? []);
        game.SlotModule_Response = Rebuild(game.SlotModule_Response, roll, Main);
        game.SlotModule_FreeGameResponse = Rebuild(game.SlotModule_FreeGameResponse, roll, Free);
        if (CanPlayFreeGameAgain(roll) && game.SlotModule_OnFreeGameResponse.IsHeard)
            PlayFreeGameAgain(roll);
        else if (Counts(roll, Bonus).Left > 0 && _OnBonusGameReconnect.IsHeard)
            GoOnAtTheMachine(roll);
        else
            GameLastSpin(roll);
    }

    /// <summary>The games are counted, and their wins summed up, as they stood before that one.</summary>
    void PlayFreeGameAgain(Dictionary<string, object?> lastRoll)
    {
        var (game, win, before) = (GameProxy.Instance, lastRoll.Number("totalWin", 0), lastRoll.Map("before") ?? []);
        ShownAgain = lastRoll;
        game.SlotModule_FreeGameResponse = Rebuild(null, before, Free);
        LastRollEvent.Raise(before);
        WindowSymbolInitial.Raise(game.ShownResponse?.WindowSymbolAndAttachementRanks ?? []);
        SymbolInitialLastRollEvent.Raise(before);
        ReconnectAlertFinish = true;
        game.SpinSent();
        var response = SlotsMachine.Instance.Backend.Recall(new(lastRoll) { ["allTotalWin"] = win });
        var added = response
            .SCRIPT_DATA_ST.SelectMany(static script => script.prize.featureGame)
            .Select(static feature => feature.Read())
            .Where(static feature => feature.FeatureID == SlotModule_FeatureGameResult.FreeGame)
            .Sum(static feature => feature.PlayTimes);
        (game.FreeGameTotalCount, game.FreeGameCurrentCount) = (game.FreeGameTotalCount - added, game.FreeGameCurrentCount - added);
        if (game.SlotModule_Response is { } main)
            main.TotalScore -= win;
        game.ShownResponse = response;
        ServerPlatformBackend.PlayAgain();
        OnShown.Raise();
        game.SlotModule_Initialize();
    }

    /// <summary>Takes up a bonus game, or the choice before any game, with the spin that has brought it and the window of its own that it may have.</summary>
    public void GoOnBesideTheMachine(Dictionary<string, object?>? lastRoll)
    {
        var (game, engine, roll) = (GameProxy.Instance, RandEngineProxy.Instance, lastRoll ?? []);
        game.SlotModule_Response = Rebuild(game.SlotModule_Response, roll, Main);
        Owe(Bonus, roll);
        var record = roll.Map("symbolRecord").Map(Bonus) ?? [];
        var window = engine.ReadWindow(record, "curRoll");
        JpToSymbolRank(record.List<int>("curRollType"), window);
        LastRollEvent.Raise(roll);
        WindowSymbolInitial.Raise(window);
        SymbolInitialLastRollEvent.Raise(roll);
        game.SlotModule_Initialize();
    }

    /// <summary>Goes to the games that the player has just chosen.</summary>
    public void GoToChosenGames(Dictionary<string, object?> lastRoll)
    {
        OweUnseen(lastRoll);
        var type = RebuildResponse(lastRoll, GameProxy.Instance.GameId, out _);
        Owe(type, lastRoll);
        GoToScene.Raise(
            SceneOf(type, false, lastRoll) is { Length: > 0 } scene ? scene : GameTables.Games.Find(GameProxy.Instance.GameId)!.BundleName
        );
    }

    /// <summary>Shows the machine as it was, and tells of a spin that was not seen to its end.</summary>
    /// <param name="goesOn">Of the games that the spin had brought, some are still to be announced and played.</param>
    public void GameLastSpin(Dictionary<string, object?> lastRoll, bool goesOn = true)
    {
        var (game, shown) = (GameProxy.Instance, lastRoll);
        ShownAgain = CanPlayAgain(lastRoll) ? lastRoll : null;
        if (PlaysAgain)
        {
            shown = lastRoll.Map("before") ?? [];
            game.SlotModule_Response = Rebuild(null, shown, Main);
        }

        LastRollEvent.Raise(shown);
        WindowSymbolInitial.Raise(game.ShownResponse?.WindowSymbolAndAttachementRanks ?? []);
        if (game.GoToChooseScene || lastRoll.GetValueOrDefault("choose") is not null)
        {
            ReConnectFinish = true;
            ReBuildResponseEvent.Raise(lastRoll);
        }

        SymbolInitialLastRollEvent.Raise(shown);
        if (PlaysAgain)
        {
            ReconnectAlertFinish = true;
            game.SpinSent();
            game.ShownResponse = SlotsMachine.Instance.Backend.Recall(lastRoll);
            ServerPlatformBackend.PlayAgain();
            OnShown.Raise();
            game.SlotModule_Initialize();
            return;
        }

        var win = ServerPlatformBackend.WinOf(lastRoll);
        ShowReconnectPanel(lastRoll);
        if (game.ShownResponse is { } response && lastRoll.Text("spinId") is { Length: > 0 } spinId)
            response.SpinId = spinId;
        var isTold = !ReconnectAlertFinish;
        game.SpinEnded();
        game.SlotModule_Initialize(goesOn);
        // The machine shows what he reads.
        if (isTold)
            game._OnTotalScore.Raise(win);
    }

    /// <summary>A game that the last spin has brought is over: the next is played, after another choice where the player came from one.</summary>
    public void ComeBackToSelectScene(SlotModule_SlotsResponse response)
    {
        if (!GameProxy.Instance.GoToChooseScene)
        {
            OnFeatureGamePlay.Raise(response);
            return;
        }

        ReConnectFinish = false;
        GameEntryEvent.Raise();
        Run(ChooseAgain());
    }

    IEnumerator<Wait> ChooseAgain()
    {
        yield return Wait.Until(() => ReConnectFinish);
        ToSceneEvent.Raise();
        ReConnectFinish = GameProxy.Instance.GoToChooseScene = false;
    }

    /// <summary>The machine's symbols for the server's numbers, which come row by row.</summary>
    public static SlotModule_SymbolAndAttachementRank[] SlotModule_TransFormToSymbolRank(int[] values) =>
        ReelTool.TransFormToSymbolRankAttachmentRank(ReelTool.TransportationVal(values));

    /// <summary>Puts on each symbol what lies on it.</summary>
    public static void JpToSymbolRank(int[] values, SlotModule_SymbolAndAttachementRank[] ranks)
    {
        for (var cell = 0; cell < ranks.Length && cell < values.Length; cell++)
            ranks[cell].AttachementRank = RandEngineProxy.Instance.AttachSymbolRankParameter.GetValueOrDefault(values[cell]);
    }

    /// <summary>Whether that is the game at the machine itself.</summary>
    public static bool IsMGString(string type) => type == Main;

    /// <summary>The player has not seen the last spin to its end, and none of the games that it has brought was played.</summary>
    bool CanPlayAgain(Dictionary<string, object?> lastRoll)
    {
        var game = GameProxy.Instance;
        if (!IsUnseen(lastRoll) || !game.OnMainGameResponse.IsHeard || lastRoll.Text("randType") != Main)
            return false;
        // Of a game that an older title has paid at once, the player may have seen a part.
        if (!IsUnderstood(lastRoll) || !MayPlayAgain(lastRoll) || lastRoll.Map("older").Has("bg") && Unseen?.Invoke(lastRoll) is not null)
            return false;
        return game.SlotModule_Response is { IsInFeatureGamePlayerState: false, SCRIPT_DATA_ST: { Length: > 0 } scripts }
            && lastRoll.Map("reel").Maps("script").Length == scripts.Length;
    }

    /// <summary>
    /// The last thing that was played is a free game that the player has not seen to its end. Where none of the games was played yet, it
    /// belongs to an earlier series, after which he has chosen once more.
    /// </summary>
    static bool CanPlayFreeGameAgain(Dictionary<string, object?> lastRoll)
    {
        if (
            lastRoll.Text("randType") != Free
            || lastRoll.Text("spinId") is not { Length: > 0 } spinId
            || spinId == GameProxy.Instance.ShownFreeSpinId
            || !IsUnderstood(lastRoll)
            || Counts(lastRoll, Free) is var (left, total) && left == total
        )
            return false;
        var (engine, told) = (RandEngineProxy.Instance, lastRoll.Map("reel").Maps("script"));
        return told.Length > 0 && Array.TrueForAll(told, script => engine.ReadWindow(script, "symbol").Length == engine.Sheet.Cells);
    }

    /// <summary>The older titles' results come in another tongue, which is told beside the scripts.</summary>
    static bool IsUnderstood(Dictionary<string, object?> lastRoll) =>
        SlotsMachine.Instance is { IsPaid: true } machine && (!machine.Sheet.IsClassic || lastRoll.Map("older") is not null);

    static bool IsUnseen(Dictionary<string, object?> lastRoll) =>
        GameProxy.Instance is { IsInMainGame: true, WasInterrupted: true } game
        && lastRoll.Text("spinId") is { Length: > 0 } spinId
        && spinId != game.ShownSpinId;

    void Ready()
    {
        OnReady.Raise();
        OnShown.Raise();
    }

    void GoOnAtTheMachine(Dictionary<string, object?> lastRoll)
    {
        var game = GameProxy.Instance;
        // The rounds add to what the spin has won before them.
        if (game.IsInMainGame)
            game._OnTotalScore.Raise(lastRoll.Number("allTotalWin", 0));
        else
            game.TellTotalScore();
        WindowSymbolInitial.Raise(game.ShownResponse?.WindowSymbolAndAttachementRanks ?? []);
        OnShown.Raise();
        _OnBonusGameReconnect.Raise(lastRoll);
    }

    /// <summary>What is to be played next: free games, a bonus game, the choice of either, the machine itself, or nothing that was left.</summary>
    public static string RebuildResponse(Dictionary<string, object?> lastRoll, string gameId, out bool hasChooseScene)
    {
        var (free, bonus) = (lastRoll.Int("fgRemainder"), lastRoll.Int("bgRemainder"));
        hasChooseScene = lastRoll.GetValueOrDefault("choose") is not null;
        foreach (var feature in FeaturesOf(lastRoll, Main))
        {
            var isFree = feature == SlotModule_FeatureGameResult.FreeGame;
            if (isFree && free > 0)
                return Free;
            if (!isFree && bonus > 0)
                return Bonus;
            if (hasChooseScene)
                return isFree || gameId == FreeChoiceOnly ? ChooseFree : ChooseBonus;
        }

        return free > 0 ? Free
            : bonus > 0 ? Bonus
            : free == 0 && bonus == 0 ? Done
            : Main;
    }

    /// <summary>Tells what a spin has paid that was never seen.</summary>
    public void ShowReconnectPanel(Dictionary<string, object?> lastRoll)
    {
        ReconnectAlertFinish = !IsUnseen(lastRoll);
        if (ReconnectAlertFinish)
            return;
        var win = ServerPlatformBackend.WinOf(lastRoll);
        ServerPlatformBackend.SetGameDataRecord(lastRoll);
        _notice.OpenReconnectNotice(Math.Floor(win));
        GameProxy.Instance.SlotModule_CleanGameData();
        ServerPlatformBackend.ClearSimpleData();
    }

    void Tell(string text) => WindowManager.Instance.Alert(text, Wording.Of("b044"), () => ReconnectAlertFinish = true);

    void OweUnseen(Dictionary<string, object?> lastRoll)
    {
        if (Unseen?.Invoke(lastRoll) is not { Rounds: > 0 } owed)
            return;
        lastRoll["bgRemainder"] = owed.Rounds;
        lastRoll["allTotalWin"] = lastRoll.Number("allTotalWin", 0) - owed.Win;
    }

    void Owe(string type, Dictionary<string, object?> lastRoll)
    {
        if (type == Free)
            OweFreeGames(lastRoll);
        if (type == Bonus)
            (GameProxy.Instance.BonusGameCurrentCount, GameProxy.Instance.BonusGameTotalCount) = Counts(lastRoll, Bonus);
    }

    void OweFreeGames(Dictionary<string, object?> lastRoll)
    {
        var game = GameProxy.Instance;
        var (left, total) = Counts(lastRoll, Free);
        game.OweFreeGames(left, total, lastRoll.Number("bet"), lastRoll.Number("allTotalWin"));
        game.SlotModule_FreeGameResponse = Rebuild(null, lastRoll, Free);
        ServerPlatformBackend.FgClientCurrentCount = left;
    }

    /// <summary>The spin that brought several games is still known here, and goes on by itself: the next of them are those that the server awaits, and none was played.</summary>
    static bool IsOnItsWay(string type, Dictionary<string, object?> lastRoll)
    {
        if (GameProxy.Instance.SlotModule_Response is not { IsInFeatureGamePlayerState: true } spin)
            return false;
        var next = spin.FindOtherFeatureGame();
        if (next < 0)
            return false;
        var (kind, (left, total)) = (spin.FeatureGameResult[next].FeatureID, Counts(lastRoll, type));
        return type switch
        {
            Free => kind == SlotModule_FeatureGameResult.FreeGame
                && left == total
                && total == spin.FeatureGameResult.Where(result => result.FeatureID == kind).Sum(static result => result.PlayTimes),
            Bonus => kind != SlotModule_FeatureGameResult.FreeGame && left == total,
            Done => false,
            _ => true,
        };
    }

    /// <summary>Empty where the game is played at the machine.</summary>
    static string SceneOf(string type, bool hasChooseScene, Dictionary<string, object?> lastRoll)
    {
        var game = GameTables.Games.Find(GameProxy.Instance.GameId)!;
        var (own, choice) = type switch
        {
            Free => (game.FreeGameBundleName, game.SelectFreeGameBundleName),
            Bonus => (BonusSceneOf(game, lastRoll), game.SelectBonusGameBundleName),
            ChooseFree => ("", game.SelectFreeGameBundleName),
            ChooseBonus => ("", game.SelectBonusGameBundleName),
            _ => ("", ""),
        };
        return own.Length > 0 || !hasChooseScene ? own : choice;
    }

    static bool IsChoice(string scene) =>
        GameTables.Games.Find(GameProxy.Instance.GameId) is { } game
        && (scene == game.SelectFreeGameBundleName || scene == game.SelectBonusGameBundleName);

    /// <summary>By the number that the player has chosen, or that was being played.</summary>
    static string BonusSceneOf(GameNameParameterInformation game, Dictionary<string, object?> lastRoll)
    {
        var played = lastRoll.Map("symbolRecord").Map(Bonus) ?? [];
        var number = lastRoll.GetValueOrDefault("selectType") is null ? played.Int("clientScene") : lastRoll.Int("selectType");
        return number < 0
            ? PayTable.Instance.SceneOf(SlotModule_FeatureGameResult.BonusGame)
            : game.BonusGameBundleInfo.Find(bonus => bonus.Game_No == number).GameBundleName ?? "";
    }

    static (int Left, int Total) Counts(Dictionary<string, object?> lastRoll, string type)
    {
        var left = Math.Max(0, lastRoll.Int($"{type}Remainder"));
        return (left, Math.Max(left, lastRoll.Int($"{type}TotalTimes")));
    }

    /// <summary>A spin as the server remembers it: its window and its scripts, with all that they tell a title.</summary>
    /// <param name="response">What is still known here of the same spin.</param>
    static SlotModule_SlotsResponse? Rebuild(SlotModule_SlotsResponse? response, Dictionary<string, object?> lastRoll, string type)
    {
        if (lastRoll.Map("symbolRecord").Map(type) is not { } record)
            return response;
        var (engine, told) = (RandEngineProxy.Instance, record.Maps("script"));
        response ??= new();
        if (engine.ReadWindow(record, "symbol") is { Length: > 0 } window)
            response.WindowSymbolAndAttachementRanks = window;
        if (told.Length == 0 || !Array.TrueForAll(told, script => engine.ReadWindow(script, "symbol").Length == engine.Sheet.Cells))
            return response;
        var scripts = engine.GetScriptData(told);
        (response.SCRIPT_DATA_ST, response.DllIndex) = (scripts, scripts.Length - 1);
        if (type == Main && response.FeatureGameResult.Length == 0)
            response.FeatureGameResult =
            [
                .. scripts.SelectMany(static script => script.prize.featureGame).Select(static feature => feature.Read()),
            ];
        return response;
    }

    /// <summary>The features that the last spin of the main game had brought, or the last free game, in their order.</summary>
    static IEnumerable<int> FeaturesOf(Dictionary<string, object?> lastRoll, string type) =>
        from script in lastRoll.Map("symbolRecord").Map(type).Maps("script")
        from feature in script.Map("prize").Maps("feature")
        select feature.Int("id");
}
