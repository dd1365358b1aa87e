using System.Globalization;
using SlotModule;

/// <summary>
/// Finds the way back into a game by what the server remembers of its last spin: into games that are still owed, or to the
/// machine, with word of what a spin has paid that was never seen.
/// </summary>
public sealed partial class ReconnectProxy : MonoSingleton<ReconnectProxy>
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

    /// <summary>
    /// Brings the player to what the server awaits of him: his last spin once more, the games that it has brought, or the next spin.
    /// </summary>
    /// <param name="lastRoll">Nothing where the player has not yet played.</param>
    public void GoToReconnectScene(Dictionary<string, object?>? lastRoll)
    {
        TakeUp(lastRoll);
        if (lastRoll is null)
        {
            GameLastSpin([]);
            return;
        }

        if (CanPlayAgain(lastRoll))
        {
            PlayAgain(lastRoll, lastRoll.Number("allTotalWin", 0));
            return;
        }

        OweUnseen(lastRoll);
        var (type, scene) = NextOf(lastRoll);
        if (type == Bonus && PlaysRoundsHere(lastRoll))
            GoOnAtTheMachine(lastRoll);
        else if (IsOnItsWay(type, lastRoll))
            GoOnToNextGame(type, lastRoll);
        else if (scene.Length > 0)
            Leave(type, scene, lastRoll);
        else
            GameLastSpin(lastRoll, goesOn: false);
    }

    /// <summary>What is kept of the machine agrees with what the server remembers.</summary>
    void TakeUp(Dictionary<string, object?>? lastRoll)
    {
        var game = GameProxy.Instance;
        if (lastRoll.Flag("isElsewhere"))
            game.GoOnFromElsewhere();
        game.SlotModule_CleanFreeGameResponse();
        game.SlotModule_CleanBonusGameResponse();
        if (lastRoll is null)
            return;
        if (lastRoll.Text("spinId").Length == 0)
            lastRoll["spinId"] = LastAnswered(lastRoll);
        // After a power cut, what was stored may be older than the last free games.
        ServerPlatformBackend.FgClientCurrentCount = Counts(lastRoll, Free).Left;
        if (game.WasInterrupted)
            BetLevelAPI.Instance.SetPlayerBetLevel(lastRoll);
        game.SlotModule_Response = Remembered(game.SlotModule_Response, lastRoll, Main);
    }

    /// <summary>
    /// Where the server doesn't say which spin it remembers, it is the last one whose answer has come, or the bonus game to which that had led
    /// the player.
    /// </summary>
    string LastAnswered(Dictionary<string, object?> lastRoll)
    {
        var (answered, shown) = (GameProxy.Instance.AnsweredSpinId, GameProxy.Instance.ShownSpinId);
        return answered.Length > 0 && answered == shown && lastRoll.Text("randType") == Bonus && !PlaysRoundsHere(lastRoll)
            ? $"{answered} bonus"
            : answered;
    }

    void GoOnToNextGame(string type, Dictionary<string, object?> lastRoll)
    {
        // He has not seen the end of the bonus game that came before the free ones, but reads now what it has paid.
        if (type == Free && GameProxy.Instance is { WasInterrupted: true, SlotModule_Response: { } known })
            (known.TotalScore, known.CurrentScore) = (lastRoll.Number("allTotalWin", 0), 0);
        GameLastSpin(lastRoll);
    }

    void Leave(string type, string scene, Dictionary<string, object?> lastRoll)
    {
        var game = GameProxy.Instance;
        TellOfUnseen(lastRoll);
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

    /// <summary>
    /// The last spin, or round, that the machine itself plays was cut off and can't come once more, and other games come next. He reads there
    /// what it has paid.
    /// </summary>
    void TellOfUnseen(Dictionary<string, object?> lastRoll)
    {
        if (
            !IsUnseen(lastRoll)
            || !(lastRoll.Text("randType") == Main || (IsRoundHere(lastRoll) && !HasFreeGameBroughtRounds(lastRoll)))
            || PlayerProxy.Instance.IsWrittenDown(lastRoll.Text("spinId"))
        )
            return;
        WriteDown(lastRoll);
        WindowManager.Instance.TakeAlong();
    }

    bool IsRoundHere(Dictionary<string, object?> lastRoll) => lastRoll.Text("randType") == Bonus && PlaysRoundsHere(lastRoll);

    /// <summary>Takes up the free games in their scene, where they were left.</summary>
    public void GoOnWithFreeGames(Dictionary<string, object?>? lastRoll)
    {
        var (game, roll) = (GameProxy.Instance, lastRoll ?? []);
        game.SlotModule_Response = Remembered(game.SlotModule_Response, roll, Main);
        game.SlotModule_FreeGameResponse = Remembered(game.SlotModule_FreeGameResponse, roll, Free);
        if (CanPlayFreeGameAgain(roll) && game.SlotModule_OnFreeGameResponse.IsHeard)
            PlayAgain(roll, roll.Number("totalWin", 0));
        else if (Counts(roll, Bonus).Left > 0 && _OnBonusGameReconnect.IsHeard)
            GoOnAtTheMachine(roll);
        else
        {
            TellOfFreeGame(roll);
            GameLastSpin(roll);
        }
    }

    /// <summary>
    /// The last spin, or free game, comes once more. The machine stands as it did before it, and it leads to its games by itself, since
    /// none of them was played.
    /// </summary>
    void PlayAgain(Dictionary<string, object?> lastRoll, double win)
    {
        var (game, before) = (GameProxy.Instance, lastRoll.Map("before") ?? []);
        ShownAgain = lastRoll;
        game.ShownResponse = Remembered(null, before, game.IsInMainGame ? Main : Free);
        LastRollEvent.Raise(before);
        WindowSymbolInitial.Raise(game.ShownResponse?.WindowSymbolAndAttachementRanks ?? []);
        SymbolInitialLastRollEvent.Raise(before);
        ReconnectAlertFinish = true;
        game.SpinTakenUp();
        var response = SlotsMachine.Instance.Backend.Recall(new(lastRoll) { ["allTotalWin"] = win });
        if (!game.IsInMainGame)
            CountWithout(response, win);
        game.ShownResponse = response;
        ServerPlatformBackend.PlayAgain();
        OnShown.Raise();
        game.SlotModule_Initialize();
    }

    /// <summary>Free games are counted, and their wins summed up, as they stood before that one.</summary>
    static void CountWithout(SlotModule_SlotsResponse free, double win)
    {
        var game = GameProxy.Instance;
        var added = free
            .SCRIPT_DATA_ST.SelectMany(static script => script.prize.featureGame)
            .Select(static feature => feature.Read())
            .Where(static feature => feature.FeatureID == SlotModule_FeatureGameResult.FreeGame)
            .Sum(static feature => feature.PlayTimes);
        (game.FreeGameTotalCount, game.FreeGameCurrentCount) = (game.FreeGameTotalCount - added, game.FreeGameCurrentCount - added);
        if (game.SlotModule_Response is { } main)
            main.TotalScore -= win;
    }

    /// <summary>
    /// A free game was cut off and can't come once more, or went on with rounds at the machine, of which the last was cut off. He reads what
    /// they have paid while the games go on.
    /// </summary>
    void TellOfFreeGame(Dictionary<string, object?> lastRoll)
    {
        if (
            IsUnseenFreeGame(lastRoll)
            || (
                IsRoundHere(lastRoll) && HasFreeGameBroughtRounds(lastRoll) && lastRoll.Text("spinId") != GameProxy.Instance.ShownFreeSpinId
            )
        )
            WriteDown(lastRoll);
    }

    /// <summary>A game with its rounds stands in the history, and he reads what it has paid.</summary>
    void WriteDown(Dictionary<string, object?> lastRoll)
    {
        ServerPlatformBackend.SetGameDataRecord(lastRoll);
        var win = lastRoll.Number("totalWin", ServerPlatformBackend.WinOf(lastRoll));
        WindowManager.Instance.Prompt(Wording.Format("a042", win.ToString("N0")));
    }

    /// <summary>Takes up a bonus game, or the choice before any game, with the spin that has brought it and the window of its own that it may have.</summary>
    public void GoOnBesideTheMachine(Dictionary<string, object?>? lastRoll)
    {
        var (game, engine, roll) = (GameProxy.Instance, RandEngineProxy.Instance, lastRoll ?? []);
        game.SlotModule_Response = Remembered(game.SlotModule_Response, roll, Main);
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
        var game = GameProxy.Instance;
        ShownAgain = null;
        LastRollEvent.Raise(lastRoll);
        WindowSymbolInitial.Raise(game.ShownResponse?.WindowSymbolAndAttachementRanks ?? []);
        if (game.GoToChooseScene || lastRoll.GetValueOrDefault("choose") is not null)
        {
            ReConnectFinish = true;
            ReBuildResponseEvent.Raise(lastRoll);
        }

        SymbolInitialLastRollEvent.Raise(lastRoll);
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

    /// <summary>Tells what a spin has paid that was never seen.</summary>
    public void ShowReconnectPanel(Dictionary<string, object?> lastRoll)
    {
        ReconnectAlertFinish = !IsUnseen(lastRoll);
        if (ReconnectAlertFinish)
            return;
        var win = ServerPlatformBackend.WinOf(lastRoll);
        ServerPlatformBackend.SetGameDataRecord(lastRoll, WrittenOf(lastRoll));
        _notice.OpenReconnectNotice(Math.Floor(win));
        GameProxy.Instance.SlotModule_CleanGameData();
        ServerPlatformBackend.ClearSimpleData();
    }

    /// <summary>A spin that leads to a bonus game in a scene of its own stands in the history before that is played.</summary>
    double WrittenOf(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Text("randType") != Bonus || PlaysRoundsHere(lastRoll))
            return 0;
        var spin = Array.Find(PlayerProxy.Instance.GameRecordDates, static play => play.GameId == GameProxy.Instance.GameId);
        return double.TryParse(spin.Win, CultureInfo.InvariantCulture, out var win) ? win : 0;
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
        game.OweFreeGames(left, total, lastRoll.Number("bet"), lastRoll.Number("allTotalWin", 0));
        game.SlotModule_FreeGameResponse = Remembered(null, lastRoll, Free);
        ServerPlatformBackend.FgClientCurrentCount = left;
    }
}
