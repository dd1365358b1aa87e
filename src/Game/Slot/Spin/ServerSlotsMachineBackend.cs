namespace SlotModule;

/// <summary>
/// Asks the server for a spin, one at a time. Only a reply that can be shown is handed on; everything else ends in
/// <see cref="_APIError"/>.
/// </summary>
public class ServerSlotsMachineBackend : Component
{
    public required RpcRequester RpcRequester { get; init; }

    /// <summary>The whole reply, before the spin is shown.</summary>
    public readonly DictionaryEvent _APIResultBackend = new();

    /// <summary>There will be no spin; nothing was charged here.</summary>
    public readonly SceneEvent _APIError = new();

    /// <summary>After that: the server may still have played, and only its own word can tell.</summary>
    public readonly SceneEvent _OnLost = new();

    /// <summary>With what a double game has come to.</summary>
    public readonly DictionaryEvent _DoubleGameAPIResult = new();

    /// <summary>There was no double game.</summary>
    public readonly SceneEvent _CantDoubleGameResult = new();

    /// <summary>What the player chose for a feature; sent when it is 0 or more.</summary>
    public int selectType = -1,
        selectItem = -1;

    /// <summary>Cells that the next spin is to leave as they are.</summary>
    public int[] PlayerHoldPos = [];

    /// <summary>Tells the server of another game than the scene's.</summary>
    public string CustomGameType = "";

    /// <summary>Free games are asked for one by one; otherwise their results came with the spin that brought them.</summary>
    public bool InFreeGameCallAPI = true;

    public bool IsBusy { get; private set; }

    /// <summary>What the last result says of the machine's columns: the strip and its mode, from where to where the reel turns, and how long the strip is.</summary>
    public int[] ReelIndex { get; set; } = [];

    public int[] ReelMode { get; set; } = [];

    public int[] ReelStartPos { get; set; } = [];

    public int[] ReelStopPos { get; set; } = [];

    public int[] ReelMaxRange { get; set; } = [];

    /// <summary>What it lays on the cells of the window, row by row.</summary>
    public int[] OnJackpotPos { get; set; } = [];

    public SCRIPT_DATA_ST[] SCRIPT_DATA_ST { get; set; } = [];

    /// <summary>Takes whatever results the engine reads, and hands the machine its part.</summary>
    public void Join(RandEngineProxy engine, SlotsMachine machine)
    {
        engine.OnReelIndex.To(this, static (b, strips) => b.ReelIndex = strips);
        engine.OnReelMode.To(this, static (b, modes) => b.ReelMode = modes);
        engine.OnReelStartPos.To(this, static (b, places) => b.ReelStartPos = places);
        engine.OnReelStopPos.To(this, static (b, places) => b.ReelStopPos = places);
        engine.OnReelMaxRange.To(this, static (b, lengths) => b.ReelMaxRange = lengths);
        engine.OnJackpotPos.To(this, static (b, cells) => b.OnJackpotPos = cells);
        engine.OnScriptDataST.To(this, static (b, scripts) => b.SCRIPT_DATA_ST = scripts);
        engine.OnFinalTopSymbol.To(machine, static (m, symbols) => m.OnFinalTopSymbol = symbols);
        engine.OnFinalBotSymbol.To(machine, static (m, symbols) => m.OnFinalBotSymbol = symbols);
    }

    public void Request(SlotsRequest request, Action<SlotModule_SlotsResponse> done)
    {
        var response = NewResponse();
        (response.BetLevel, response.SubBetLevel, response.Bet) = (request.BetLevel, request.ChildBetLevel, request.Bet);
        if (InFreeGameCallAPI || RandEngineProxy.Instance.GameSlotType != SlotType.FreeGame)
        {
            _PlaySpin(response, done);
            return;
        }

        ClearSimpleData();
        try
        {
            GameProxyStorage.Instance.CallFreeGameData();
        }
        finally
        {
            if (SCRIPT_DATA_ST.Length == 0)
                _APIError.Raise();
        }

        done(GenerateResponse(response, SCRIPT_DATA_ST));
    }

    /// <summary>Older titles have one that keeps account of its steps.</summary>
    protected virtual SlotModule_SlotsResponse NewResponse() => new();

    /// <summary>Forgets the last result.</summary>
    public void ClearSimpleData()
    {
        ReelIndex = ReelMode = ReelStartPos = ReelStopPos = ReelMaxRange = OnJackpotPos = [];
        SCRIPT_DATA_ST = [];
    }

    /// <summary>Asks for a spin, and completes its response.</summary>
    public virtual void _PlaySpin(SlotModule_SlotsResponse response, Action<SlotModule_SlotsResponse> done) =>
        Ask(
            "gameSpin",
            Body(response.Bet),
            reply =>
            {
                var spin = SpinOf(reply);
                SetSpinAPI(spin);
                response.SpinId = spin.Text("spinId");
                return GenerateResponse(response, SCRIPT_DATA_ST);
            },
            done,
            _APIError
        );

    /// <summary>Makes a response whole with scripts and with what the last result says of the reels.</summary>
    public SlotModule_SlotsResponse GenerateResponse(SlotModule_SlotsResponse response, SCRIPT_DATA_ST[] scripts)
    {
        GenerateWindowSymbolRanksFromReelRanks();
        response.JackpotPos = OnJackpotPos.Length == scripts[0].symbol.Length ? ReelTool.TransportationVal(OnJackpotPos) : [];
        response.SCRIPT_DATA_ST = scripts;
        return response;
    }

    /// <summary>Gives the main game's response the scripts of a stored spin, to show that again.</summary>
    public void ReBuildResponse(Dictionary<string, object?> reply)
    {
        if (
            reply.Map("reel") is not { } reel
            || GameProxy.Instance.SlotModule_Response is not { } response
            || reel.GetValueOrDefault("script") is null
        )
            return;
        RandEngineProxy.Instance.SetMainGameResult(reel);
        (response.SCRIPT_DATA_ST, response.FeatureGameResultIndex) = (SCRIPT_DATA_ST, 0);
    }

    /// <summary>Says how the games that were won are to be played. The server keeps it for all of them.</summary>
    /// <param name="choice">Its place among those that the last roll tells of.</param>
    public virtual void Choose(int choice, Action done)
    {
        (selectType, CustomGameType) = (choice, "choose");
        Ask("gameSpin", Body(GameProxy.Instance.FreeGameBet), SpinOf, _ => done(), _APIError);
    }

    /// <summary>Asks for the next round of a bonus game.</summary>
    public virtual void GetSpinAPI(SlotModule_BonusResponse bonus, Action<SlotModule_BonusResponse> done) =>
        Ask(
            "gameSpin",
            Body(bonus.Bet),
            reply =>
            {
                var round = SpinOf(reply).Map("bg_script") ?? throw new FormatException("a round has no script");
                RandEngineProxy.Instance.SetBonusGameResult(round);
                (bonus.BonusChooseData, bonus.WheelResultData) = (RandEngineProxy.Instance.BonusGameResult, WheelResult.Read(round));
                return bonus;
            },
            done,
            _APIError
        );

    /// <param name="choice">What the player stakes his win on.</param>
    public void GetDoubleGameAPI(int choice) =>
        Ask(
            "doubleGameSpin",
            new(Seat()) { ["selectType"] = choice, ["hacker"] = false },
            SpinOf,
            _DoubleGameAPIResult.Raise,
            _CantDoubleGameResult
        );

    /// <summary>Ends in either, and only then may the next one come.</summary>
    protected void Ask<T>(
        string type,
        Dictionary<string, object?> body,
        Func<Dictionary<string, object?>, T> read,
        Action<T> done,
        SceneEvent failed
    )
        where T : class
    {
        if (IsBusy)
            return;
        if (!SlotsMachine.Instance.CanSpin)
        {
            failed.Raise();
            return;
        }

        IsBusy = true;
        var (result, isCertain) = (default(T), GameProxyStorage.isReproduceMode);
        if (GameProxyStorage.isReproduceMode)
        {
            try
            {
                if (GameProxyStorage.Instance.CallAllSpinData() is { } recorded)
                    Take(recorded);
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
            Finish
        );

        void Take(Dictionary<string, object?> reply)
        {
            _APIResultBackend.Raise(Account(reply));
            result = read(reply);
        }

        void Finish()
        {
            IsBusy = false;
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
            lost: static () => { }
        );

    /// <summary>A reply as the player's account reads it.</summary>
    protected virtual Dictionary<string, object?> Account(Dictionary<string, object?> reply) => reply;

    /// <summary>There was no spin that it could have paid.</summary>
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
        if (Singles.Find<IHeartTime>() is { } heart)
            body["isHeartTime"] = heart.IsHeartTime(PlayerProxy.Instance._PlayerMachineInfo.GameId, PlayerProxy.Instance.BetLevel);
        body["clientGameType"] =
            CustomGameType.Length > 0
                ? CustomGameType
                : RandEngineProxy.Instance.GameSlotType switch
                {
                    SlotType.FreeGame => "fg",
                    SlotType.BonusGame => "bg",
                    _ => "mg",
                };
        if (PlayerHoldPos.Length > 0)
            body["playerHoldPos"] = PlayerHoldPos;
        return WithPayer(body);
    }

    /// <summary>Names the card or the voucher that pays in the player's place.</summary>
    protected static Dictionary<string, object?> WithPayer(Dictionary<string, object?> body)
    {
        var payer = BetLevelAPI.IsExist() ? BetLevelAPI.Instance.PaidBy : SpinPayer.Player;
        if (payer == SpinPayer.Card && Singles.Find<ICard>() is { IsUsed: true } card)
            body["useCard"] = new Dictionary<string, object?> { ["groupId"] = card.IsUsedGroupId };
        if (payer == SpinPayer.Voucher && Singles.Find<IVouchers>()?.Payer is { } voucher)
            body["freeSpin"] = voucher;
        return body;
    }

    protected static Dictionary<string, object?> SpinOf(Dictionary<string, object?> reply) =>
        reply.Map("spinData") ?? throw new FormatException("a reply has no spin");

    /// <summary>Has the result read.</summary>
    static void SetSpinAPI(Dictionary<string, object?> spin)
    {
        var engine = RandEngineProxy.Instance;
        var reel = spin.Map("reel") ?? throw new FormatException("a spin has no reels");
        engine.SetMainGameResult(reel);
        if (spin.Map("bg_script") is { } round)
            engine.SetBonusGameResult(round);
    }

    /// <summary>Tells each reel what to turn through, as far as the server does.</summary>
    void GenerateWindowSymbolRanksFromReelRanks()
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

    static void Refuse(ErrorInfo error)
    {
        Debug.LogFormat("Code: {0} Message{1}", error.Code, error.Message);
        switch (error.Code)
        {
            case "202.003" or "202.005":
                WindowManager.Instance.Alert(Refusals.Text("NetworkReboot"), static () => CallerProxy.Instance.Analysis("/"));
                break;
            case "202.004":
                WindowManager.Instance.Alert(Refusals.Text("a155"), static () => ShortCuter.Instance.GoTo("lobby"));
                break;
            case "202.006":
                SlotsMachine.Instance.TellOutOfCredit();
                break;
            case "202.007":
                TakeVip(error);
                WindowManager.Instance.Alert(Refusals.Text("06081"));
                break;
            default:
                WindowManager.Instance.Alert(error.Message is { Length: > 0 } told ? told : Refusals.Text("CantSpin"));
                break;
        }
    }

    static void TakeVip(ErrorInfo error)
    {
        if (error.errorData is not { } data)
            return;
        if (data.ContainsKey("vip"))
            PlayerProxy.Instance.Vip = data.Int("vip");
        if (data.ContainsKey("vipExp"))
            PlayerProxy.Instance.VipExp = data.Int("vipExp");
    }
}
