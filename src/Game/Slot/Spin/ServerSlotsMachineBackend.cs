namespace SlotModule;

/// <summary>
/// Asks the server for a spin, one at a time. Only a reply that can be shown is handed on; everything else ends in
/// <see cref="ApiError"/>.
/// </summary>
public class ServerSlotsMachineBackend : ResultBackend
{
    public required RpcRequester RpcRequester { get; init; }

    /// <summary>With a spin that is about to be asked for.</summary>
    public readonly SlotModule_SlotsResponseEvent _CallAPIEvent = new();

    /// <summary>The whole reply, before the spin is shown.</summary>
    public readonly DictionaryEvent _APIResultBackend = new();

    /// <summary>The spin that was asked for will not come; nothing was charged here.</summary>
    public SceneEvent ApiError => _APIError;

    protected readonly SceneEvent _APIError = new();

    /// <summary>After that: the server may still have played, and only its own word can tell.</summary>
    public readonly SceneEvent _OnLost = new();

    /// <summary>With what a double game has come to.</summary>
    public readonly DictionaryEvent _DoubleGameAPIResult = new();

    /// <summary>The double game that was asked for was not played.</summary>
    public readonly SceneEvent _CantDoubleGameResult = new();

    /// <summary>Knows whether the last win may be staked, where any may.</summary>
    public ServerPlatformBackend? _ServerPlatformBackend;

    /// <summary>What the player chose for a feature; sent when it is 0 or more.</summary>
    public int selectType = -1,
        selectItem = -1;

    /// <summary>Cells that the next spin is to leave as they are.</summary>
    public int[] PlayerHoldPos = [];

    /// <summary>Tells the server of another game than the scene's.</summary>
    public string CustomGameType = "";

    /// <summary>Free games are asked for one by one; otherwise their results came with the spin that brought them.</summary>
    public bool InFreeGameCallAPI;

    public bool IsBusy { get; private set; }

    /// <summary>How the last question has gone: it has its answer, a good one, and that is the whole of it.</summary>
    public bool IsGetAPIDone { get; set; }

    public bool APIReceivedSucced { get; set; }

    public Dictionary<string, object?>? APIResult { get; set; }

    public override void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done)
    {
        if (!MayAsk(_APIError))
            return;
        ClearSimpleData();
        var response = Begin(request, SlotsMachine.Instance._BackendType);
        var game = GameProxy.Game;
        if (InFreeGameCallAPI || game == SlotType.MainGame)
        {
            _CallAPIEvent.Raise(response);
            _PlaySpin(response, done);
            return;
        }

        if (game != SlotType.FreeGame)
        {
            // Rounds of a bonus game are asked for by themselves. Nobody is left waiting for this one.
            _APIError.Raise();
            return;
        }

        if (!GameProxyStorage.IsExist())
        {
            Debug.LogError("請在FreeGame場景上,掛上GameProxyStorage");
            _APIError.Raise();
            return;
        }

        REEL_DATA_ST? result = null;
        try
        {
            result = GameProxyStorage.Instance.CallFreeGameData();
        }
        finally
        {
            if (result is null)
                _APIError.Raise();
        }

        _APIResultBackend.Raise(AccountOf(result));
        done(GenerateResponse(response, result));
    }

    /// <summary>What the player's account hears of a free game that has come with the spin before it.</summary>
    static Dictionary<string, object?> AccountOf(REEL_DATA_ST result)
    {
        var (game, win) = (GameProxy.Instance, result.ScriptDataST.Sum(static script => script.prize.Win));
        var added = result.ScriptDataST.Sum(static script => script.prize.featureGame.Sum(static feature => feature.times));
        return new()
        {
            ["spinData"] = new Dictionary<string, object?>
            {
                ["randType"] = "fg",
                ["bet"] = game.FreeGameBet,
                ["totalWin"] = win,
                ["allTotalWin"] = win,
                ["fgRemainder"] = game.FreeGameCurrentCount + added,
                ["fgTotalTimes"] = game.FreeGameTotalCount + added,
            },
        };
    }

    /// <summary>What a spin begins with, whoever brings its result.</summary>
    public SlotModule_SlotsResponse Begin(SlotsRequest request, BackendType source)
    {
        var response = NewResponse();
        (response.BetLevel, response.SubBetLevel, response.Bet) = (request.BetLevel, request.ChildBetLevel, request.Bet);
        (response._ResponseType, response.IsInSloting) = (source, true);
        return response;
    }

    /// <summary>Older titles have one that keeps account of its steps.</summary>
    protected virtual SlotModule_SlotsResponse NewResponse() => new();

    /// <summary>Asks for a spin, and completes its response.</summary>
    public virtual void _PlaySpin(SlotModule_SlotsResponse response, Action<SlotModule_SlotsResponse> done) =>
        Ask(
            "gameSpin",
            Body(response.Bet),
            reply =>
            {
                var spin = SpinOf(reply);
                var result = ReelsOf(spin);
                response.SpinId = spin.Text("spinId");
                // A title's own free spins are played for the bet that has brought them, whatever the hall offers.
                if (spin.Number("bet") is > 0 and var played)
                    response.Bet = played;
                return GenerateResponse(response, result);
            },
            done,
            _APIError
        );

    /// <summary>Makes a response whole, and tells the machine what its reels are to turn through.</summary>
    public SlotModule_SlotsResponse GenerateResponse(SlotModule_SlotsResponse response, REEL_DATA_ST result)
    {
        response.JackpotPos = result.attach.Length == result.ScriptDataST[0].symbol.Length ? ReelTool.TransportationVal(result.attach) : [];
        response.SCRIPT_DATA_ST = result.ScriptDataST;
        SlotsMachine.Instance.LastResult = result with { attach = response.JackpotPos };
        TellEdges(result);
        GenerateWindowSymbolRanksFromReelRanks();
        return response;
    }

    /// <summary>Makes a spin that was not seen to its end out of what the server remembers of it. Nothing is asked, or paid, again.</summary>
    public virtual SlotModule_SlotsResponse Recall(Dictionary<string, object?> lastRoll)
    {
        var player = PlayerProxy.Instance;
        var response = Begin(new(player.BetLevel, player.ChildBetLevel, lastRoll.Number("bet", 0)), BackendType.Server);
        response.SpinId = lastRoll.Text("spinId");
        if (SlotsMachine.Instance.Sheet.IsPaidInMai)
            lastRoll = new(lastRoll) { ["totalMai"] = lastRoll.Number("allTotalWin", 0) };
        // It was taken long ago, and can't be staked any more.
        _APIResultBackend.Raise(new() { ["canDoubleGame"] = 0, ["spinData"] = lastRoll });
        return ReadAgain(response, lastRoll);
    }

    protected virtual SlotModule_SlotsResponse ReadAgain(SlotModule_SlotsResponse response, Dictionary<string, object?> lastRoll) =>
        GenerateResponse(response, ReelsOf(lastRoll));

    /// <summary>Gives the main game's response the scripts of a stored spin, to show that again.</summary>
    public void ReBuildResponse(Dictionary<string, object?> reply)
    {
        if (
            reply.Map("reel") is not { } reel
            || GameProxy.Instance.SlotModule_Response is not { } response
            || reel.GetValueOrDefault("script") is null
        )
            return;
        var result = RandEngineProxy.Instance.SetMainGameResult(reel);
        TellEdges(result);
        (response.SCRIPT_DATA_ST, response.FeatureGameResultIndex) = (result.ScriptDataST, 0);
    }

    /// <summary>Says how the games that were won are to be played. The server keeps it for all of them.</summary>
    /// <param name="choice">Its place among those that the last roll tells of.</param>
    public virtual void Choose(int choice, Action done)
    {
        (selectType, CustomGameType) = (choice, "choose");
        Ask(
            "gameSpin",
            Body(GameProxy.Instance.FreeGameBet),
            SpinOf,
            spin =>
            {
                GameProxy.Instance.SpinChosen(spin.Text("spinId"));
                done();
            },
            _APIError
        );
    }

    /// <summary>Asks for a spin that no machine shows. Whoever wants it hears of it by the events of <see cref="RandEngineProxy"/>.</summary>
    /// <param name="response">With its bet; without one, with that of the last spin.</param>
    public void GetSpinAPI(SlotModule_SlotsResponse? response = null) =>
        GetSpinAPI(response?.BetLevel ?? GameProxy.Instance.BetLevel, response?.Bet ?? GameProxy.Instance.FreeGameBet);

    /// <param name="betLevel">The server knows the room by the player's seat.</param>
    public void GetSpinAPI(double betLevel, double bet) =>
        Ask(
            "gameSpin",
            Body(bet),
            reply =>
            {
                if (SetSpinAPI(LaterSpinOf(reply)) is { } result)
                    SlotsMachine.Instance.LastResult = result;
                return reply;
            },
            static _ => { },
            _APIError
        );

    /// <summary>Asks for the next round of a bonus game.</summary>
    /// <param name="callDll">Has an engine on this machine play it, where the title has functions of its own for it.</param>
    public virtual void GetSpinAPI(
        SlotModule_BonusResponse bonus,
        Action<SlotModule_BonusResponse> done,
        Func<double, Dictionary<string, object?>?>? callDll = null
    ) =>
        Ask(
            "gameSpin",
            Body(bonus.Bet),
            reply =>
            {
                var round = RoundOf(reply);
                (bonus.BonusChooseData, bonus.WheelResultData) = (
                    RandEngineProxy.Instance.SetBonusGameResult(round),
                    WheelResult.Read(round)
                );
                return bonus;
            },
            done,
            _APIError,
            callDll
        );

    /// <summary>Asks for a bonus game's next round, where it turns the reels. It takes no bet.</summary>
    public void Respin(double bet, Action<SlotModule_SlotsResponse> done)
    {
        if (!MayAsk(_APIError))
            return;
        var player = PlayerProxy.Instance;
        var response = new SlotModule_SlotsResponse
        {
            BetLevel = player.BetLevel,
            SubBetLevel = player.ChildBetLevel,
            Bet = bet,
            _ResponseType = SlotsMachine.Instance._BackendType,
            IsInSloting = true,
        };
        _CallAPIEvent.Raise(response);
        Ask(
            "gameSpin",
            Body(bet),
            reply =>
                GenerateResponse(
                    response,
                    RandEngineProxy.Instance.SetBonusGameResult(RoundOf(reply)).Reels ?? throw new FormatException("a round has no window")
                ),
            done,
            _APIError
        );
    }

    /// <param name="choice">What the player stakes his win on; without it, what he chose last.</param>
    public void GetDoubleGameAPI(int? choice = null)
    {
        if (!MayAsk(_APIError))
            return;
        if (_ServerPlatformBackend is not { CanDoubleGame: true })
            ShowCanNotDoubleGameAlert();
        else
            Ask(
                "doubleGameSpin",
                new(Seat()) { ["selectType"] = choice ?? selectType, ["hacker"] = false },
                SpinOf,
                _DoubleGameAPIResult.Raise,
                _CantDoubleGameResult
            );
    }

    public void ShowCanNotDoubleGameAlert() => WindowManager.Instance.Alert(Wording.Of("a139"), CanNotDoubleGame);

    public void CanNotDoubleGame() => _CantDoubleGameResult.Raise();

    /// <summary>Forgets how the last question has gone, and what it has brought. The strips stay as long as they were.</summary>
    public override void ClearSimpleData()
    {
        SlotsMachine.Instance.LastResult = new() { max_range = ReelMaxRange };
        (IsGetAPIDone, APIReceivedSucced, APIResult) = (false, false, null);
    }

    /// <summary>One question at a time, and none while the machine is held.</summary>
    bool MayAsk(SceneEvent failed)
    {
        if (IsBusy)
            return false;
        var may = SlotsMachine.Instance.CanSpin;
        if (!may)
            failed.Raise();
        return may;
    }

    /// <summary>Ends in either, and only then may the next one come.</summary>
    protected void Ask<T>(
        string type,
        Dictionary<string, object?> body,
        Func<Dictionary<string, object?>, T> read,
        Action<T> done,
        SceneEvent failed,
        Func<double, Dictionary<string, object?>?>? callDll = null
    )
        where T : class
    {
        if (!MayAsk(failed))
            return;
        IsBusy = true;
        // What the last spin has told stays until the next one.
        (IsGetAPIDone, APIReceivedSucced, APIResult) = (false, false, null);
        var hasServer = !GameProxyStorage.isReproduceMode && SlotsMachine.Instance.IsPaid;
        var (result, isCertain) = (default(T), !hasServer);
        if (!hasServer)
        {
            try
            {
                if (
                    (
                        GameProxyStorage.isReproduceMode
                            ? GameProxyStorage.Instance.CallAllSpinData()
                            : ReplyOf(SlotsMachine.Instance._DllBackend?.Answer(type, body, callDll))
                    ) is
                    { } told
                )
                    Take(told);
            }
            finally
            {
                Finish();
            }

            return;
        }

        Send(
            type,
            body,
            Take,
            error =>
            {
                isCertain = true;
                HandCardBack();
                Refuse(error);
            },
            why =>
            {
                isCertain = why.Code.Length > 0;
                if (isCertain)
                    WindowManager.Instance.Alert(why.Message);
            },
            Finish
        );

        void Take(Dictionary<string, object?> reply)
        {
            _APIResultBackend.Raise(APIResult = Account(reply));
            result = read(reply);
        }

        void Finish()
        {
            (IsBusy, IsGetAPIDone, APIReceivedSucced) = (false, true, result is not null);
            PlayerHoldPos = [];
            if (result is not null)
            {
                done(result);
                return;
            }

            HandCardBack();
            failed.Raise();
            if (!isCertain)
                _OnLost.Raise();
        }
    }

    protected virtual void Send(
        string type,
        Dictionary<string, object?> body,
        RpcRequester.RpcResponse take,
        RpcRequester.RpcError refuse,
        RpcRequester.RpcError lost,
        Action finish
    ) =>
        RpcRequester.Request(
            "/api/game/slot/play",
            "POST",
            body,
            new() { ["type"] = type },
            take,
            refuse,
            isGameToken: true,
            gameUri: PlayerProxy.Instance.GameEndPoint,
            finished: finish,
            lost: lost
        );

    /// <summary>What an engine on this machine has told, in the place where the server's reply has it.</summary>
    protected virtual Dictionary<string, object?>? ReplyOf(Dictionary<string, object?>? told) =>
        told is null ? null : new() { ["spinData"] = told };

    /// <summary>A reply as the player's account reads it.</summary>
    protected virtual Dictionary<string, object?> Account(Dictionary<string, object?> reply) => reply;

    /// <summary>Gives back a card for which no spin was played.</summary>
    static void HandCardBack() => Singles.Find<ICard>()?.UsedCard();

    static Dictionary<string, object?> Seat()
    {
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        return new()
        {
            ["gameId"] = SlotsMachine.Instance.GameId,
            ["room"] = seat.Room,
            ["slotMacNumber"] = seat.Number,
        };
    }

    protected Dictionary<string, object?> Body(double bet)
    {
        var body = Seat();
        if (AutoSpiner.IsExist())
            body["autoSpin"] = AutoSpiner.Instance.isInAutoSpinState;
        body["bet"] = bet;
        if (selectType >= 0)
            body["selectType"] = selectType;
        if (selectItem >= 0)
            body["selectItem"] = selectItem;
        body["hacker"] = false;
        body["clientGameType"] =
            CustomGameType.Length > 0
                ? CustomGameType
                : GameProxy.Game switch
                {
                    SlotType.FreeGame => "fg",
                    SlotType.BonusGame => "bg",
                    _ => "mg",
                };
        NameVoucher(body);
        if (Singles.Find<IHeartTime>() is { } heart)
            body["isHeartTime"] = heart.IsHeartTime(PlayerProxy.Instance._PlayerMachineInfo.GameId, PlayerProxy.Instance.BetLevel);
        if (PlayerHoldPos.Length > 0)
            body["playerHoldPos"] = PlayerHoldPos;
        NameCard(body);
        return body;
    }

    /// <summary>What pays in the player's place: a voucher, or a card.</summary>
    protected static void NameVoucher(Dictionary<string, object?> body)
    {
        if (Payer == SpinPayer.Voucher && Singles.Find<IVouchers>()?.Payer is { } voucher)
            body["freeSpin"] = voucher;
    }

    protected static void NameCard(Dictionary<string, object?> body)
    {
        if (Payer == SpinPayer.Card && Singles.Find<ICard>() is { IsUsed: true } card)
            body["useCard"] = new Dictionary<string, object?> { ["groupId"] = card.IsUsedGroupId };
    }

    static SpinPayer Payer => BetLevelAPI.IsExist() ? BetLevelAPI.Instance.PaidBy : SpinPayer.Player;

    protected static Dictionary<string, object?> SpinOf(Dictionary<string, object?> reply) =>
        reply.Map("spinData") ?? throw new FormatException("a reply has no spin");

    /// <summary>Servers tell a round as such, or as a spin's reels.</summary>
    static Dictionary<string, object?> RoundOf(Dictionary<string, object?> reply)
    {
        var spin = LaterSpinOf(reply);
        return spin.Map("bg_script") ?? spin.Map("reel") ?? throw new FormatException("a round has no script");
    }

    static Dictionary<string, object?> LaterSpinOf(Dictionary<string, object?> reply)
    {
        var spin = SpinOf(reply);
        GameProxy.Instance.SpinGoesOn(spin.Text("spinId"));
        return spin;
    }

    /// <summary>Reads a result as the game that is being played has it. A round that came with it and turns the reels too takes its place.</summary>
    /// <returns>Nothing where no reels turn.</returns>
    public static REEL_DATA_ST? SetSpinAPI(Dictionary<string, object?> spin)
    {
        var engine = RandEngineProxy.Instance;
        var result = (engine.GameSlotType, spin.Map("reel")) switch
        {
            (SlotType.MainGame, { } reel) => engine.SetMainGameResult(reel),
            (SlotType.FreeGame, { } reel) => engine.SetFreeGameResult(reel),
            (SlotType.BonusGame, { } reel) => engine.SetBonusGameResult(reel).Reels,
            _ => null,
        };
        return spin.Map("bg_script") is { } round ? engine.SetBonusGameResult(round).Reels ?? result : result;
    }

    static REEL_DATA_ST ReelsOf(Dictionary<string, object?> spin) => SetSpinAPI(spin) ?? throw new FormatException("a spin has no reels");

    /// <summary>Tells the machine what lies above and below its window.</summary>
    static void TellEdges(REEL_DATA_ST result)
    {
        var machine = SlotsMachine.Instance;
        (machine.OnFinalTopSymbol, machine.OnFinalBotSymbol) = (result.final_top_symbol, result.final_bot_symbol);
    }

    /// <summary>Tells each reel what to turn through, as far as the server does.</summary>
    public void GenerateWindowSymbolRanksFromReelRanks()
    {
        var machine = SlotsMachine.Instance;
        foreach (var reel in machine.SlotModule_Reels)
        {
            var (column, row) = (machine.ColumnOf(reel), reel.Place * reel.ReelSymbolCount % machine.SlotModule_WindowRowCount);
            if (column >= ReelStartPos.Length)
                continue;
            (reel.ReelIndex, reel.ReelMode) = (column < ReelIndex.Length ? ReelIndex[column] : column, ReelMode.ElementAtOrDefault(column));
            (reel.ReelStartPos, reel.ReelStopPos) = (
                Math.Max(0, ReelStartPos[column] - row),
                Math.Max(0, ReelStopPos.ElementAtOrDefault(column) - row)
            );
            reel.ReelMaxRange = ReelMaxRange.ElementAtOrDefault(column);
        }
    }

    /// <summary>What the player reads of a refusal that leads nowhere.</summary>
    protected virtual string WordsOf(ErrorInfo error) => error.Message is { Length: > 0 } told ? told : Wording.Of("CantSpin");

    void Refuse(ErrorInfo error)
    {
        Debug.LogFormat("Code: {0} Message{1}", error.Code, error.Message);
        switch (error.Code)
        {
            case "202.003" or "202.005":
                WindowManager.Instance.Alert(Wording.Of("NetworkReboot"), static () => CallerProxy.Instance.Analysis("/"));
                break;
            case "202.004":
                WindowManager.Instance.Alert(Wording.Of("a155"), static () => ShortCuter.Instance.GoTo("lobby"));
                break;
            case "202.006":
                WindowManager.Instance.Alert(Wording.Of(SlotsMachine.Instance.RefusedCredit));
                break;
            case "202.007":
                TakeVip(error);
                WindowManager.Instance.Alert(Wording.Of("06081"));
                break;
            default:
                WindowManager.Instance.Alert(WordsOf(error));
                break;
        }
    }

    /// <summary>What the player may do has changed, and the refusal says how.</summary>
    internal static void TakeVip(ErrorInfo error)
    {
        if (error.errorData is not { } data)
            return;
        if (data.ContainsKey("vip"))
            PlayerProxy.Instance.Vip = data.Int("vip");
        if (data.ContainsKey("vipExp"))
            PlayerProxy.Instance.VipExp = data.Int("vipExp");
    }
}
