namespace SlotModule;

/// <summary>
/// What a slot game must know after its scene has changed or the program has ended: the games that are owed, and whether the last spin was shown to its end.
/// </summary>
public sealed class GameProxy : MonoSingleton<GameProxy>, IGameInPlay, IAnnouncedGame
{
    public sealed class GameData
    {
        /// <summary>The room of the machine, and the place of the bet among the room's bets, as they were when this was kept. How they are the player's own record says.</summary>
        public int BetLevel,
            SubBetLevel;

        /// <summary>Automatic spins that are left, and all of the run.</summary>
        public int AutoCurrentCount,
            AutoTotalCount;

        public int FreeGameCurrentCount,
            FreeGameTotalCount,
            BonusGameCurrentCount,
            BonusGameTotalCount;

        /// <summary>The player was sent to the scene where he chooses his games.</summary>
        public bool GoToChooseScene;

        public AutoSpiner.RunNote AutoRun = new();

        /// <summary>A spin was asked for, and its show has not ended.</summary>
        public bool IsSpinOpen;

        /// <summary>The bet of the spin that was asked for was not the player's own.</summary>
        public bool IsSpinPaid;

        /// <summary>How much it was.</summary>
        public double SpinBet;

        /// <summary>The player is in a game that a spin has brought, or in the scene where he chooses it.</summary>
        public bool IsAway;

        public string ShownSpinId = "",
            ShownFreeSpinId = "",
            AnsweredSpinId = "";
    }

    /// <summary>The last spins. What only a title's scripts tell is not kept with them.</summary>
    public sealed class SlotModule_ResponseData
    {
        public SlotModule_SlotsResponse? Response,
            FreeGameResponse;
        public SlotModule_BonusResponse? BonusGameResponse;
    }

    /// <summary>The spins of the older titles, and the round of their wheel.</summary>
    public sealed class ResponseData
    {
        public int WheelTotalCount,
            WheelCurrentCount;
        public SlotsResponse? Response,
            FreeGameResponse;
        public WheelResponse? WheelResponse;

        /// <summary>The phase of lucky time that runs beside them. It has a record of its own.</summary>
        public LuckyTimeResponse? LuckyTimeResponse => LuckyTimeProxy.IsExist() ? LuckyTimeProxy.Instance.LuckyTimeKeepData : null;
    }

    public readonly IntEvent _OnFreeGameCurrentCount = new(),
        _OnFreeGameTotalCount = new();
    public readonly IntEvent _OnBonusGameCurrentCount = new(),
        _OnBonusGameTotalCount = new();
    public readonly IntEvent _OnAutoCurrentCount = new(),
        _OnAutoTotalCount = new();

    /// <summary>The machine begins; its records are read, or written; the player is back from games that its last spin had brought.</summary>
    public readonly SceneEvent GameProxyInitial = new(),
        GameProxyLoad = new(),
        GameProxySave = new(),
        GameProxyGameEntry = new();

    /// <summary>With what the win display begins with.</summary>
    public readonly DoubleEvent _OnTotalScore = new();

    /// <summary>Nothing is under way: the machine can be played. With the window that was seen last.</summary>
    public readonly SlotModule_SymbolAndAttachementRanksEvent _OnMainGameIdle = new(),
        SlotModule_OnFreeGameIdle = new();

    /// <summary>A spin was cut off while it was shown. It is played again.</summary>
    public SlotModule_SlotsResponseEvent OnMainGameResponse => _OnMainGameResponse;

    public readonly SlotModule_SlotsResponseEvent SlotModule_OnFreeGameResponse = new();

    /// <summary>A bonus game begins, or has already won something. With the spin that has brought it, or with its last round.</summary>
    public readonly SlotModule_SlotsResponseEvent SlotModule_OnBonusGameIdle = new();
    public readonly SlotModule_BonusResponseEvent SlotModule_OnBonusGameResponse = new();

    /// <summary>What was kept of the machine is forgotten: all of it, or that of its free games or its bonus game.</summary>
    public readonly SceneEvent CleanAllGameProxy = new(),
        CleanFreeGameResponse = new(),
        CleanBonusGameResponse = new();

    /// <summary>The player is back from a feature game, and the spin that had brought it may have others.</summary>
    public SlotModule_SlotsResponseEvent MainGameCheckOtherFeatureGame => _MainGameCheckOtherFeatureGame;

    public readonly SlotModule_SlotsResponseEvent _FreeGameCheckOtherFeatureGame = new(),
        _BonusGameCheckOtherFeatureGame = new();

    /// <summary>In seconds. Whoever still waits then may leave: the server has paid what he has won, and tells him of it.</summary>
    public const double LongestShow = 180;

    readonly SlotModule_SlotsResponseEvent _OnMainGameResponse = new(),
        _MainGameCheckOtherFeatureGame = new();

    double _lastSpin;
    string _place = "";
    bool _isBack,
        _isWaitRpcEnd;

    /// <summary>The game that this scene is for. Rounds that are played at its machine are another one meanwhile.</summary>
    SlotType _scene;

    GameData _data = new();
    readonly SlotModule_ResponseData _responses = new();
    ResponseData? _older;

    public required string GameId { get; init; }

    public LoadingData LoadingDatas { get; set; } = new();

    string Responses => $"{nameof(SlotModule_ResponseData)}_{_place}";

    string OlderResponses => $"{nameof(ResponseData)}_{_place}";

    /// <summary>Whoever comes back waits for <see cref="WaitRpcEnd"/> before the next game of the same spin.</summary>
    public bool isWaitRpc { get; set; }

    /// <summary>Off, the spins themselves are forgotten with their scene.</summary>
    public bool NeedSaveResponsePlayerPrefsUtility { get; init; } = true;

    /// <summary>The player was sent to choose his games.</summary>
    public bool GoToChooseScene
    {
        get => _data.GoToChooseScene;
        set => _data.GoToChooseScene = value;
    }

    /// <summary>Other titles keep none.</summary>
    ResponseData Older => _older ??= new();

    /// <summary>The last spins of the main game and of the free games.</summary>
    public SlotModule_SlotsResponse? SlotModule_Response
    {
        get => _responses.Response;
        set => _responses.Response = value;
    }

    public SlotModule_SlotsResponse? SlotModule_FreeGameResponse
    {
        get => _responses.FreeGameResponse;
        set => _responses.FreeGameResponse = value;
    }

    /// <summary>The bonus game that is being played.</summary>
    public SlotModule_BonusResponse? SlotModule_BonusGameResponse
    {
        get => _responses.BonusGameResponse;
        set => _responses.BonusGameResponse = value;
    }

    /// <summary>The older titles' spin that is being played.</summary>
    public SlotsResponse? Response
    {
        get => _older?.Response;
        set => Older.Response = value;
    }

    public SlotsResponse? FreeGameResponse
    {
        get => _older?.FreeGameResponse;
        set => Older.FreeGameResponse = value;
    }

    /// <summary>The round of their wheel, the rounds that are left, and all of them.</summary>
    public WheelResponse? WheelResponse
    {
        get => _older?.WheelResponse;
        set => Older.WheelResponse = value;
    }

    public int WheelCurrentCount
    {
        get => _older?.WheelCurrentCount ?? 0;
        set => Older.WheelCurrentCount = value;
    }

    public int WheelTotalCount
    {
        get => _older?.WheelTotalCount ?? 0;
        set => Older.WheelTotalCount = value;
    }

    /// <summary>The one of the game that is being played.</summary>
    public SlotModule_SlotsResponse? ShownResponse
    {
        get => IsInMainGame ? SlotModule_Response : SlotModule_FreeGameResponse;
        set
        {
            if (IsInMainGame)
                SlotModule_Response = value;
            else
                SlotModule_FreeGameResponse = value;
            if (value is not SlotsResponse older)
                return;
            if (IsInMainGame)
                Response = older;
            else
                FreeGameResponse = older;
        }
    }

    /// <summary>A spin is under way, from the press of the button to the end of its show.</summary>
    public bool HasUnresolvedSpin { get; private set; }

    /// <summary>No free or bonus game is under way.</summary>
    public bool IsInMainGame => Game == SlotType.MainGame;

    /// <summary>The game that the scene plays. Machines without reels have no others than the main one.</summary>
    public static SlotType Game => RandEngineProxy.IsExist() ? RandEngineProxy.Instance.GameSlotType : SlotType.MainGame;

    public static bool IsInSloting => IsExist() && Instance.HasUnresolvedSpin;

    public bool IsOverdue => Clock.Real - _lastSpin > LongestShow;

    public bool WasInterrupted => _data.IsSpinOpen;

    /// <summary>Somebody else has paid the last spin, at a bet that the player may never have chosen.</summary>
    public bool WasPaid => _data.IsSpinPaid;

    /// <summary>For how much the machine's last spin was asked for.</summary>
    public double SpinBet => _data.SpinBet;

    public string ShownSpinId => _data.ShownSpinId;

    /// <summary>The machine's last spin, once its answer has come.</summary>
    public string AnsweredSpinId => _data.AnsweredSpinId;

    /// <summary>The last free game that the player has seen to its end.</summary>
    public string ShownFreeSpinId => _data.ShownFreeSpinId;

    public double FreeGameBet => SlotModule_Response?.Bet ?? 0;

    /// <summary>What the main game's spin has won, together with the games that it has brought.</summary>
    public double FeatureGameWin => SlotModule_Response is { } response ? response.TotalScore + response.CurrentScore : 0;

    public int BetLevel
    {
        get => PlayerProxy.Instance.BetLevel;
        set => PlayerProxy.Instance.BetLevel = value;
    }

    public int SubBetLevel
    {
        get => PlayerProxy.Instance.ChildBetLevel;
        set => PlayerProxy.Instance.ChildBetLevel = value;
    }

    public int AutoCurrentCount
    {
        get => _data.AutoCurrentCount;
        set => Set(ref _data.AutoCurrentCount, value, _OnAutoCurrentCount);
    }

    public int AutoTotalCount
    {
        get => _data.AutoTotalCount;
        set => Set(ref _data.AutoTotalCount, value, _OnAutoTotalCount);
    }

    public AutoSpiner.RunNote AutoRun => _data.AutoRun;

    /// <summary>Free games that are left, and all of the series.</summary>
    public int FreeGameCurrentCount
    {
        get => _data.FreeGameCurrentCount;
        set => Set(ref _data.FreeGameCurrentCount, value, _OnFreeGameCurrentCount);
    }

    public int FreeGameTotalCount
    {
        get => _data.FreeGameTotalCount;
        set => Set(ref _data.FreeGameTotalCount, value, _OnFreeGameTotalCount);
    }

    /// <summary>Rounds of the bonus game that are left, and all of them.</summary>
    public int BonusGameCurrentCount
    {
        get => _data.BonusGameCurrentCount;
        set => Set(ref _data.BonusGameCurrentCount, value, _OnBonusGameCurrentCount);
    }

    public int BonusGameTotalCount
    {
        get => _data.BonusGameTotalCount;
        set => Set(ref _data.BonusGameTotalCount, value, _OnBonusGameTotalCount);
    }

    protected override void Created()
    {
        base.Created();
        _lastSpin = Clock.Real;
        _place = World.Of<ResultSource>().PlaceOf(GameId);
        World.Notices.Paused.Add(SaveData);
        LoadData();
        Load();
        _scene = Game;
        (_isBack, _data.IsAway) = (_data.IsAway, !IsInMainGame);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(SaveData);
        SaveData();
        Save();
        base.Destroyed();
    }

    public void SaveData()
    {
        GameProxySave.Raise();
        if (PlayerProxy.IsExist())
            (_data.BetLevel, _data.SubBetLevel) = (BetLevel, SubBetLevel);
        PlayerPrefsUtility.SaveData(_data, _place);
        if (!NeedSaveResponsePlayerPrefsUtility)
            return;
        PlayerPrefsUtility.SaveData(_responses, Responses);
        SaveOlder();
    }

    public void LoadData()
    {
        GameProxyLoad.Raise();
        _data = new();
        PlayerPrefsUtility.LoadDataOverwrite(_data, _place);
        if (NeedSaveResponsePlayerPrefsUtility)
            PlayerPrefsUtility.LoadDataOverwrite(_responses, Responses);
    }

    /// <summary>Keeps what the loading screen shows, and the spins of the older titles.</summary>
    public void Save()
    {
        PlayerPrefsUtility.SaveData(LoadingDatas);
        if (NeedSaveResponsePlayerPrefsUtility)
            SaveOlder();
    }

    public void Load()
    {
        PlayerPrefsUtility.LoadDataOverwrite(LoadingDatas);
        if (!NeedSaveResponsePlayerPrefsUtility)
            return;
        _older = PlayerPrefsUtility.LoadData<ResponseData>(OlderResponses);
        // The same spins, with the account of their steps. What was cleaned up doesn't come back.
        if (_responses.Response is not null && _older?.Response is { } spin)
            _responses.Response = spin;
        if (_responses.FreeGameResponse is not null && _older?.FreeGameResponse is { } free)
            _responses.FreeGameResponse = free;
    }

    /// <summary>The scene stands, and the server has said what is owed: the player goes on where he was.</summary>
    /// <param name="hasOthers">Off, all that the last spin had brought is used up.</param>
    public void SlotModule_Initialize(bool hasOthers = true)
    {
        GameProxyInitial.Raise();
        _OnAutoTotalCount.Raise(AutoTotalCount);
        _OnAutoCurrentCount.Raise(AutoCurrentCount);
        if (FreeGameCurrentCount > 0)
        {
            _OnFreeGameTotalCount.Raise(FreeGameTotalCount);
            _OnFreeGameCurrentCount.Raise(FreeGameCurrentCount);
        }

        if (BonusGameCurrentCount > 0)
        {
            _OnBonusGameCurrentCount.Raise(BonusGameCurrentCount);
            _OnBonusGameTotalCount.Raise(BonusGameTotalCount);
        }

        TellTotalScore();
        if (Game == SlotType.BonusGame)
            GoOnWithBonusGame();
        else if (Game != SlotType.None && !CheckOtherFeatureGame(hasOthers))
            GoOn(ShownResponse);
    }

    /// <summary>The machine shows what the player has won in the games from which he is back, and they what was won before them.</summary>
    public void TellTotalScore()
    {
        var isBack = _isBack && LoadingControl.IsExist() && LoadingControl.Instance.FromScene is "freegame" or "bonusgame";
        _OnTotalScore.Raise(
            Game == SlotType.None ? SlotModule_Response?.CurrentScore ?? 0
            // Its rounds are added to the spin only when it is over.
            : Game == SlotType.BonusGame && SlotModule_BonusGameResponse is { IsInFeatureGamePlayerState: true } round
                ? FeatureGameWin + round.TotalScore
            : isBack || !IsInMainGame || SlotModule_Response is { IsInFeatureGamePlayerState: true } ? FeatureGameWin
            : SlotModule_Response is { IsInSloting: true } shown ? shown.TotalScore
            : 0
        );
    }

    /// <summary>Whoever comes back need not wait any longer.</summary>
    public void WaitRpcEnd() => _isWaitRpcEnd = true;

    /// <summary>To which games the loading screen leads. Its picture stays as it was chosen.</summary>
    public void SetLoadingData(int type, int index) => LoadingDatas.PassingTypeInLoading = type;

    /// <summary>Nothing was won by the last spin.</summary>
    public void ClearScore()
    {
        if (RandEngineProxy.IsExist() && SlotModule_Response is { } response)
            (response.CurrentScore, response.TotalScore) = (0, 0);
    }

    void GoOn(SlotModule_SlotsResponse? response)
    {
        var (idle, again) = IsInMainGame
            ? (_OnMainGameIdle, _OnMainGameResponse)
            : (SlotModule_OnFreeGameIdle, SlotModule_OnFreeGameResponse);
        if (response is { IsInSloting: true } && again.IsHeard)
            again.Raise(response);
        else
            idle.Raise(response?.WindowSymbolAndAttachementRanks ?? []);
    }

    void GoOnWithBonusGame()
    {
        var main = SlotModule_Response ??= new();
        if (SlotModule_BonusGameResponse is { IsInFeatureGamePlayerState: true })
        {
            if (SlotModule_FreeGameResponse is { } free)
                free.FeatureGameResultIndex++;
            _BonusGameCheckOtherFeatureGame.Raise(main);
        }
        else if (SlotModule_BonusGameResponse is { TotalScore: > 0 } round)
            SlotModule_OnBonusGameResponse.Raise(round);
        else
            SlotModule_OnBonusGameIdle.Raise(main);
    }

    /// <summary>From now on the server may have played a spin that the player has not seen.</summary>
    /// <param name="bet">That of a spin of the main game; whatever follows from it is played for the same.</param>
    public void SpinSent(double bet = 0)
    {
        if (bet > 0)
            _data.SpinBet = bet;
        if (IsInMainGame)
            _data.AnsweredSpinId = "";
        OpenSpin(SlotsMachine.IsExist() && SlotsMachine.Instance.FreeSpin);
    }

    /// <summary>The same where the player has come back into a spin, whose name is still known.</summary>
    public void SpinTakenUp() =>
        // At another computer he may have chosen another bet.
        OpenSpin(isPaid: true);

    void OpenSpin(bool isPaid)
    {
        // What was open already goes on as it was paid.
        if (!_data.IsSpinOpen)
            _data.IsSpinPaid = isPaid;
        HasUnresolvedSpin = _data.IsSpinOpen = true;
        _lastSpin = Clock.Real;
        SaveData();
    }

    /// <summary>Not every server says later which spin it remembers.</summary>
    public void SpinAnswered(string spinId)
    {
        if (!IsInMainGame)
            return;
        _data.AnsweredSpinId = spinId;
        PlayerPrefsUtility.SaveData(_data, _place);
    }

    /// <summary>The spin's show has ended, or there was none.</summary>
    public void SpinEnded()
    {
        HasUnresolvedSpin = false;
        ShownResponse?.IsInSloting = false;
        // Free games have been seen when all that they have won has been told.
        _data.IsSpinOpen = !IsInMainGame && FreeGameTotalCount > 0;
        if (!IsInMainGame && ShownResponse is { SpinId.Length: > 0 } free)
            _data.ShownFreeSpinId = free.SpinId;
        if (!_data.IsSpinOpen && ShownResponse is { } response)
            _data.ShownSpinId = response.SpinId;
        SaveData();
    }

    /// <summary>What the machine itself plays after a spin is seen with it, and the server knows both by the last of it.</summary>
    public void SpinGoesOn(string spinId)
    {
        if (_scene == SlotType.MainGame)
            SlotModule_Response?.SpinId = spinId;
        else if (_scene == SlotType.FreeGame)
            SlotModule_FreeGameResponse?.SpinId = spinId;
    }

    /// <summary>Whoever has chosen among a spin's games has seen it. From now on the server knows it by the choice.</summary>
    public void SpinChosen(string spinId)
    {
        _data.ShownSpinId = spinId;
        SaveData();
    }

    /// <summary>There is nothing to show, but the server may have played all the same. It tells when the machine is entered again.</summary>
    public void SpinLost()
    {
        _data.IsSpinOpen = true;
        SaveData();
    }

    /// <summary>Takes up a series of free games where the server says that it stands.</summary>
    public void OweFreeGames(int left, int total, double bet, double won)
    {
        SlotModule_FreeGameResponse = null;
        var response = SlotModule_Response ??= new();
        (response.Bet, response.TotalScore, response.CurrentScore) = (bet, won, 0);
        (FreeGameTotalCount, FreeGameCurrentCount) = (total, left);
        SaveData();
    }

    public void SlotModule_CleanFreeGameResponse()
    {
        SlotModule_FreeGameResponse = null;
        GoToChooseScene = false;
        (_data.FreeGameCurrentCount, _data.FreeGameTotalCount) = (0, 0);
        CleanFreeGameResponse.Raise();
        SaveData();
    }

    public void SlotModule_CleanBonusGameResponse()
    {
        SlotModule_BonusGameResponse = null;
        GoToChooseScene = false;
        (_data.BonusGameCurrentCount, _data.BonusGameTotalCount) = (0, 0);
        CleanBonusGameResponse.Raise();
        SaveData();
    }

    /// <summary>No games are owed any more. Nobody is told, and the spins stay.</summary>
    public void SlotModule_CleanGameData()
    {
        GoToChooseScene = false;
        (_data.FreeGameCurrentCount, _data.FreeGameTotalCount) = (0, 0);
        (_data.BonusGameCurrentCount, _data.BonusGameTotalCount) = (0, 0);
    }

    /// <summary>Forgets the spins and the games that they have brought, where they don't agree with the server's.</summary>
    public void ClearAll()
    {
        SlotModule_Response = null;
        SlotModule_CleanFreeGameResponse();
        SlotModule_CleanBonusGameResponse();
        CleanAllGameProxy.Raise();
        if (GameProxyStorage.IsExist())
        {
            GameProxyStorage.Instance.CleanFreeGameProxyStorage();
            GameProxyStorage.Instance.CleanBonusGameProxyStorage();
        }

        if (RandEngineProxy.IsExist())
            RandEngineProxy.Instance.CleanRandEngineProxy();
    }

    /// <summary>The player has gone on at another computer, and seen there how the last spin has ended.</summary>
    public void GoOnFromElsewhere()
    {
        _data.IsSpinOpen = false;
        ClearAll();
    }

    /// <summary>Forgets what is kept of every machine, as if the player had never been there.</summary>
    public static void CleanAllGameData() => CleanGameData(static _ => true);

    /// <summary>Forgets what is kept of every machine but the one that is held for the player.</summary>
    public static void CleanAllGameDataWithoutPlayerGame() =>
        CleanGameData(static gameId => gameId != PlayerProxy.Instance._PlayerMachineInfo.GameId);

    /// <summary>Goes on with a spin that was left for a feature game. False where there is none.</summary>
    /// <param name="hasOthers">Off, all that it had brought is used up.</param>
    public bool CheckOtherFeatureGame(bool hasOthers)
    {
        if (ShownResponse is not { IsInFeatureGamePlayerState: true } response)
            return false;
        // Nobody leaves between two games of one spin.
        HasUnresolvedSpin = true;
        response.IsInFeatureGamePlayerState = false;
        // Games that are left go on before others begin.
        if (!IsInMainGame || (FreeGameCurrentCount < 1 && BonusGameCurrentCount < 1))
            response.FeatureGameResultIndex =
                hasOthers && response.FindOtherFeatureGame() is >= 0 and var other ? other : response.FeatureGameResult.Length;
        if (!IsInMainGame)
        {
            _FreeGameCheckOtherFeatureGame.Raise(response);
            return true;
        }

        GameProxyGameEntry.Raise();
        if (isWaitRpc && !_isWaitRpcEnd)
            Run(_GameEntryToFeatureGame());
        else
            _MainGameCheckOtherFeatureGame.Raise(response);
        return true;
    }

    IEnumerator<Wait> _GameEntryToFeatureGame()
    {
        yield return Wait.Until(() => _isWaitRpcEnd);
        if (SlotModule_Response is { } response)
            _MainGameCheckOtherFeatureGame.Raise(response);
    }

    void SaveOlder()
    {
        if (_older is not null)
            PlayerPrefsUtility.SaveData(_older, OlderResponses);
    }

    static void CleanGameData(Predicate<string> isOver)
    {
        foreach (var game in GameTables.Games.GameNameParameterInformation.Where(game => isOver(game.GameId)))
        {
            PlayerPrefsUtility.Delete(game.GameId);
            PlayerPrefsUtility.Delete($"{nameof(SlotModule_ResponseData)}_{game.GameId}");
            PlayerPrefsUtility.Delete($"{nameof(ResponseData)}_{game.GameId}");
        }
    }

    static void Set(ref int count, int value, IntEvent changed)
    {
        if (count == value)
            return;
        count = value;
        changed.Raise(value);
    }
}
