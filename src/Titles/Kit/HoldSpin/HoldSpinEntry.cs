namespace SlotModule;

/// <summary>
/// Leads from a spin with enough coins into the respins and back, also for a player who had left in the middle of them.
/// </summary>
public class HoldSpinEntry : SpinStepSingleton<HoldSpinEntry>
{
    readonly Hold _fadeIn = new(),
        _background = new();
    bool _onReconnect;

    public HoldSpinEntry() => _background.Release();

    static HoldSpinPlayer BonusGame => HoldSpinPlayer.Instance;

    public HoldSpinFadein Fadein { get; set; } = null!;

    /// <summary>The coins are celebrated; for so many seconds, unless the player has only come back to them.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameFadeinEffect = new();

    public float _FadeinEffectTime = 1.5f;

    /// <summary>The respins are announced; they begin with <see cref="BgFadeinIsStopState"/>.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameFadein = new();

    /// <summary>The machine's reels have made place for the respins, which end with <see cref="BgIsStopState"/>; and they are back again.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameStart = new(),
        _OnBonusGameStop = new();

    /// <summary>A player has come back to respins, and it is known what lies there.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnBonusGameReconnectInit = new();

    /// <summary>Somebody has come back to other games, and no respins are owed.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnNormalGameReconnectInit = new();

    /// <summary>No respins are being played.</summary>
    public bool BgIsStop => _background.IsOver;

    /// <summary>A game could not be played, while respins are under way, or without any.</summary>
    public readonly SceneEvent _OnFreeGameControllerSpinStop = new(),
        _OnFreeGameControllerStop = new();

    /// <summary>What the server has told of the last spin to whoever has come back.</summary>
    public Dictionary<string, object?> LastRollResult { get; private set; } = [];

    /// <summary>The machine was entered, and what it plays is known.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnGameEntry = new();

    public void GameProxyFeatureGameInit(SlotModule_SlotsResponse response) => _OnGameEntry.Raise(response);

    public void BgFadeinIsStopState(bool state = true) => _fadeIn.Close(waits: !state);

    public void BgIsStopState(bool state = true) => _background.Close(waits: !state);

    public void StopFreeGameSpin() => (BgIsStop ? _OnFreeGameControllerStop : _OnFreeGameControllerSpinStop).Raise();

    /// <summary>Takes the respins up where the server says that they stand. Without any, the coins that lie there are known again.</summary>
    public void ReconeectInitialDictionary(Dictionary<string, object?> lastRoll)
    {
        LastRollResult = lastRoll;
        var (engine, game, data, all) = (RandEngineProxy.Instance, GameProxy.Instance, HoldSpinData.Instance, lastRoll.Map("symbolRecord"));
        var record = engine.GameSlotType switch
        {
            SlotType.MainGame => all.Map("mg"),
            SlotType.FreeGame => all.Map("fg"),
            _ => null,
        };
        (data.Roll, data.Prize, data.JpPrize) = ([], [], []);
        if (!TakeCounts(lastRoll))
        {
            foreach (var script in lastRoll.Map("reel").Maps("script"))
                data.Restore(script.Map("sp"));
            data.Restore(record);
            HoldSpinValues.RememberWindow();
            var hasGames = lastRoll.Int("fgTotalTimes", 0) > 0 || lastRoll.Int("bgTotalTimes", 0) > 0;
            if (hasGames && game.ShownResponse is { IsInFeatureGamePlayerState: true } shown)
                _OnNormalGameReconnectInit.Raise(shown);
            return;
        }

        var (reel, isRound) = (lastRoll.Map("reel"), lastRoll.Text("randType") == "bg");
        var brought = engine.GetScriptData(record.Maps("script") is { Length: > 0 } told ? told : reel.Maps("script"));
        // Some servers tell the last respin as any spin.
        var round = engine.GetScriptData((lastRoll.Map("bg_script") ?? (isRound ? reel : null)).Maps("script"));
        var response = new SlotModule_SlotsResponse
        {
            Bet = lastRoll.Number("bet"),
            SpinId = lastRoll.Text("spinId"),
            SCRIPT_DATA_ST =
                round.Length > 0 ? round
                : brought.Length > 0 ? brought
                : [new()],
            FeatureGameResult = [.. brought.SelectMany(static script => script.prize.featureGame).Select(static feature => feature.Read())],
        };
        // Some tell the window only beside the scripts.
        if (response.GetCurSCRIPT_DATA_ST() is { symbol.Length: 0 } last && reel is not null)
            last.symbol = engine.ReadCells<int>(reel, "symbol");
        if (!game.IsInMainGame)
            TakeUpFreeGame(response, brought);
        game.ShownResponse = response;
        data.SpDataInit();
        data.Restore(record);
        if (isRound)
            data.Restore(all.Map("bg").Map("current"));
        HoldSpinValues.RememberWindow();
        WindowSymbolResult.ResetReelFinalSymbolData(response);
        // Where nothing lies, there is nothing to hold.
        _onReconnect = data.CoinCount > 0;
        if (!_onReconnect)
            response.FeatureGameResult = Array.FindAll(response.FeatureGameResult, static result => !IsBonus(result));
        else if (!Array.Exists(response.FeatureGameResult, IsBonus))
            TakeUpCoins(response);
        foreach (ref var result in response.FeatureGameResult.AsSpan())
            if (IsBonus(result))
                result.PlayTimes = BonusGame.ReconnectBgRemainder;
        game.SpinTakenUp();
        _OnBonusGameReconnectInit.Raise(response);
        Play(response);
    }

    /// <summary>Takes up only how many respins and free games there are.</summary>
    public void ReconnectInitialGameResponse(Dictionary<string, object?> lastRoll)
    {
        if (!TakeCounts(lastRoll))
            return;
        var game = GameProxy.Instance;
        var response = game.ShownResponse ?? new();
        response.FeatureGameResult = [new() { Position = [], LineSymbolRanks = [] }];
        game.ShownResponse = response;
        if (game.IsInMainGame)
            return;
        var (all, left) = (lastRoll.Int("fgTotalTimes", 0), lastRoll.Int("fgRemainder", 0));
        (game.FreeGameCurrentCount, game.FreeGameTotalCount, response.IsInFeatureGamePlayerState) = (0, all - left, true);
        (game.SlotModule_Response ??= new()).FeatureGameResult =
        [
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.FreeGame,
                PlayTimes = left,
                Position = [],
                LineSymbolRanks = [],
            },
        ];
    }

    /// <summary>Of respins that are over, the next ones are to know nothing: false, and only their end is noted.</summary>
    bool TakeCounts(Dictionary<string, object?> lastRoll)
    {
        var left = lastRoll.Int("bgRemainder", 0);
        BonusGame.ReconnectBgRemainder = lastRoll.Int("bgRemainder", BonusGame.ReconnectBgRemainder);
        if (left > 0)
            BonusGame.ReconnectBgTotalTimes = lastRoll.Int("bgTotalTimes", BonusGame.ReconnectBgTotalTimes);
        return left > 0;
    }

    /// <summary>The machine's symbols for the server's numbers, which come row by row.</summary>
    public static SlotModule_SymbolAndAttachementRank[] SlotModule_TransFormToSymbolRank(int[] numbers) =>
        ReconnectProxy.SlotModule_TransFormToSymbolRank(numbers);

    /// <summary>The series has counted what this game has brought before the respins: its own win, and further games.</summary>
    static void TakeUpFreeGame(SlotModule_SlotsResponse response, SCRIPT_DATA_ST[] scripts)
    {
        response.FeatureGameResult = Array.FindAll(response.FeatureGameResult, static result => IsBonus(result));
        GameProxy
            .Instance
            .SlotModule_Response
            ?.TotalScore -= scripts.Sum(static script =>
                script.prize.allPlate.win
                + script.prize.linePrize.Sum(static line => line.win)
                + script.prize.featureGame.Sum(static feature => feature.win)
            );
    }

    /// <summary>The coins bring respins, though the result names none.</summary>
    public static void TakeUpCoins(SlotModule_SlotsResponse response)
    {
        int[] coins =
        [
            .. Enumerable.Range(0, HoldSpinData.Instance.Roll.Length).Where(static cell => HoldSpinData.Instance.At(cell).Roll > 0),
        ];
        response.FeatureGameResult =
        [
            .. response.FeatureGameResult,
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.BonusGame,
                PlayTimes = HoldSpinData.Instance.Times,
                Position = coins,
                LineSymbolRanks = [.. coins.Select(cell => response.WindowSymbolAndAttachementRanks[cell].Rank)],
                Sp = [],
            },
        ];
    }

    static bool IsBonus(SlotModule_FeatureGameResult result) => result.FeatureID == SlotModule_FeatureGameResult.BonusGame;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, IsBonus) ? Enter(response) : null;

    IEnumerator<Wait> Enter(SlotModule_SlotsResponse response)
    {
        BgIsStopState(false);
        _OnBonusGameFadeinEffect.Raise(response);
        if (!_onReconnect)
        {
            yield return Pause(_FadeinEffectTime, Moment);
            yield return _fadeIn.Reach(_OnBonusGameFadein, response, waits: true);
        }

        Fadein.Play(response);
        BonusGame.CurrentResponse = response;
        BonusGame.BonusGameIntoInit();
        var end = _background.Reach(_OnBonusGameStart, response);
        if (_onReconnect)
        {
            for (var cell = 0; cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
                HoldSpinHints.Instance.ReconnectPlayHint(cell);
            HoldSpinValues.RememberWindow();
        }

        _onReconnect = false;
        yield return end;
        BonusGame.BonusGameExit();
        _OnBonusGameStop.Raise(response);
    }
}
