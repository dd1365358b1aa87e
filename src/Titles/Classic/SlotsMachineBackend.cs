using System.Globalization;
using SlotModule;
using Zelk.Sheets;

/// <summary>Asks for the spins of an older title, and reads them as any other's.</summary>
public class SlotsMachineBackend : ServerSlotsMachineBackend
{
    /// <summary>With the whole reply, when all has been read and told.</summary>
    public readonly DictionaryEvent _gettedRequest = new();

    /// <summary>After each spin: with the title, and with what the spin has won.</summary>
    public readonly SlotDisconnectSetEvent _OnSetDisconnectedInfo = new();

    /// <summary>For a phase of lucky time: with what a spin has won, and with its bet.</summary>
    public readonly DoubleEvent _GetSpinTotalScore = new(),
        _LuckyTimeRollTime = new();

    /// <summary>With the goal, with what stood on the bar before the spin, with the diamonds of a full one, and with those that were won.</summary>
    public readonly FloatEvent _LuckyTimeGoal = new(),
        _LuckyTimeNowScore = new(),
        _LuckyTimeGift = new(),
        _LuckyTimeTicket = new();

    /// <summary>With the experience that a spin has brought to the phase.</summary>
    public readonly IntEvent _LuckyTimeLvPoint = new();

    /// <summary>How far the player is after a spin: his level, and his points in it.</summary>
    public readonly IntEvent _PlayerLv = new(),
        _PlayerLvPoint = new();

    /// <summary>A new level: with the points that it takes, and with what it has brought and where that comes from.</summary>
    public readonly IntEvent _LevelUpNextPoint = new();

    public readonly ObjectDoubleMoveEvent _LevelUpGiveChip = new();

    public readonly ObjectMoveEvent _LevelUpGiveTicket = new();

    /// <summary>What the halves of two symbols that belong together look like; none, as they are told.</summary>
    public SymbolRank LeftRank,
        RightRank;

    /// <summary>What such two turn into, where the server tells only what they were.</summary>
    public SymbolRank PairRank;

    /// <summary>What the last spin has won by the server's word, and what it has reached.</summary>
    public double ServerScore { get; set; }

    public List<NotificationInfo> NotificationInfos { get; set; } = [];

    /// <summary>What the player has after it.</summary>
    public double ServerEndPlayerChip { get; set; }

    public float ServerEndPlayerTicket { get; set; }

    /// <summary>Where the gifts of a new level come from.</summary>
    public SceneObject? _ChipLevelUpStartPos { get; set; }

    public SceneObject? _TicketLevelUpStartPos { get; set; }

    /// <summary>What runs beside the spins, if anything does.</summary>
    public LuckyTimeTimer? LuckyTimeTimer { get; set; }

    /// <summary>What is said for a reel; chance settles what isn't, or is below 0.</summary>
    public static int Settled(int[] values, int reel, int count) =>
        reel < values.Length && values[reel] >= 0 ? values[reel] : World.Current.Chance.Range(0, count);

    /// <summary>One of the machine's strips. An unknown one is the nearest that there is.</summary>
    public static ReelRank StripOf(int type) =>
        SlotsMachine.Instance.ReelRanks is var strips ? strips[Math.Clamp(type, 0, strips.Length - 1)] : default;

    /// <summary>A strip that begins after a place, with the window's symbols in front. What lies on its own stays there.</summary>
    public static ReelRank Cut(ReelRank strip, int start, IEnumerable<SymbolAndAttachementRank> window)
    {
        var ranks = strip.SymbolAndAttachementRanks;
        start = Math.Clamp(start, 0, ranks.Length - 1);
        SymbolAndAttachementRank[] cut = [.. ranks[(start + 1)..], .. ranks[..(start + 1)]];
        foreach (var (place, cell) in window.Index())
            if (place < cut.Length)
                cut[place].Rank = cell.Rank;
        return new(strip.Type, start, cut);
    }

    /// <summary>Gives a spin its strips, each cut where the server has stopped it, with its part of the window in front.</summary>
    /// <param name="types">The strips of the window's columns. Where each cell turns by itself, those of a column share one.</param>
    /// <param name="indices">Where they have stopped.</param>
    public static SlotsResponse GenerateWindowSymbolRanksFromReelRanks(
        SlotsResponse response,
        SymbolAndAttachementRank[] window,
        int[] types,
        int[] indices
    )
    {
        var machine = SlotsMachine.Instance;
        var shared = machine.WindowRowCount / machine.ReelSymbolCount;
        response.ReelRanks =
        [
            .. window
                .Chunk(machine.ReelSymbolCount)
                .Take(Math.Min(types.Length, indices.Length) * shared)
                .Select(
                    (cells, reel) =>
                    {
                        var strip = StripOf(types[reel / shared]);
                        return Cut(strip, (indices[reel / shared] + reel % shared) % strip.SymbolAndAttachementRanks.Length, cells);
                    }
                ),
        ];
        return response;
    }

    /// <summary>Lays a jackpot's coins on a spin's window.</summary>
    /// <param name="coins">By cell; a list that is not as long as the window has none.</param>
    public static SlotsResponse GenerateJackpotSymbolRanksFromReelRanks(SlotsResponse response, int[] coins)
    {
        response.JackpotPos = coins.Length == SlotsMachine.Instance.Sheet.Cells ? coins : [];
        return response;
    }

    /// <summary>The server's symbols, by their keys.</summary>
    public static SymbolAndAttachementRank[] TransFormToSymbolRank(string[] keys)
    {
        var symbols = SymbolRankParameter.Of(RandEngineProxy.Instance.Sheet);
        return [.. keys.Select(key => new SymbolAndAttachementRank(symbols.RankOf(key)))];
    }

    /// <summary>Where a list of flags says so.</summary>
    public static int[] ServerTransformToClinet(int[] flags) =>
        [.. flags.Index().Where(static flag => flag.Item == 1).Select(static flag => flag.Index)];

    /// <summary>Servers flag reels, or all cells of these.</summary>
    static int[] ReelsOf(int[] flags, int rows) =>
        flags.Length > SlotsMachine.Instance.Sheet.Reels
            ? [.. ServerTransformToClinet(flags).Select(cell => cell / rows).Distinct()]
            : ServerTransformToClinet(flags);

    /// <summary>Free games have nothing to tell before they are played.</summary>
    public static void FGSendGameProxyData(SlotsRequest request, Action<SlotsResponse?> responseHandler) => responseHandler(null);

    /// <summary>Until the server says otherwise nothing is won, and the player has what he had.</summary>
    public override void ClearSimpleData()
    {
        base.ClearSimpleData();
        (ServerScore, NotificationInfos) = (0, []);
        (ServerEndPlayerChip, ServerEndPlayerTicket) = (PlayerProxy.Instance.Chip, (float)PlayerProxy.Instance.Dimond);
    }

    public override void _PlaySpin(SlotModule_SlotsResponse response, Action<SlotModule_SlotsResponse> done) =>
        Ask(
            "game.spin",
            new(Body(response.BetLevel)) { ["subUseBet"] = $"{((SlotsResponse)response).ChildBetLevel}" },
            reply =>
            {
                var spin = Read((SlotsResponse)response, reply);
                Tell(reply);
                return spin;
            },
            spin =>
            {
                done(spin);
                _OnSetDisconnectedInfo.Raise(SlotsMachine.Instance.GameId, spin.ServerTotalScore);
            },
            _APIError
        );

    /// <summary>What a bonus game has paid with it is shown by that game.</summary>
    public override SlotModule_SlotsResponse Recall(Dictionary<string, object?> lastRoll)
    {
        var win = lastRoll.Map("older").Amount("totalWin");
        return base.Recall(new(lastRoll) { ["totalWin"] = win, ["allTotalWin"] = win });
    }

    protected override SlotModule_SlotsResponse ReadAgain(SlotModule_SlotsResponse response, Dictionary<string, object?> lastRoll) =>
        Read((SlotsResponse)response, new(lastRoll.Map("older") ?? []) { ["script"] = lastRoll.Map("reel")?["script"] });

    protected Dictionary<string, object?> Body(int betLevel)
    {
        Dictionary<string, object?> body = new() { ["gameId"] = SlotsMachine.Instance.GameId, ["useBet"] = $"{betLevel}" };
        if (LuckyTimeTimer is { } timer)
            (body["luckyId"], body["play"]) = (timer.LuckyTimeID, timer.TimeStamp.ToString(CultureInfo.InvariantCulture));
        NameVoucher(body);
        NameCard(body);
        return body;
    }

    protected override string WordsOf(ErrorInfo error) => Wording.Of("CantSpin");

    protected override SlotModule_SlotsResponse NewResponse() => new SlotsResponse();

    protected override void Send(
        string type,
        Dictionary<string, object?> body,
        RpcRequester.RpcResponse take,
        RpcRequester.RpcError refuse,
        RpcRequester.RpcError lost,
        Action finish
    ) => RpcRequester.Request(type, "POST", body, null, take, refuse, finished: finish, lost: lost);

    protected override Dictionary<string, object?>? ReplyOf(Dictionary<string, object?>? told) => told;

    /// <summary>This tongue knows no Mai, and no count of free games: there all is as it was.</summary>
    protected override Dictionary<string, object?> Account(Dictionary<string, object?> reply)
    {
        reply.TryAdd("totalBet", GameProxy.Instance.IsInMainGame ? PayTable.Instance.Bet : GameProxy.Instance.FreeGameBet);
        var (owner, game, player) = (PlayerProxy.Instance, GameProxy.Instance, reply.Map("player"));
        var won = reply.Map("fg").Whole("times");
        var stake = game.IsInMainGame && !SlotsMachine.Instance.FreeSpin ? reply.Number("totalBet") : 0;
        var type =
            game.IsInMainGame ? "mg"
            : RandEngineProxy.Instance.GameSlotType == SlotType.FreeGame ? "fg"
            : "bg";
        // Not every server names its spins, but only by its name is one written down, and known again after a power cut.
        if (type != "bg" && reply.Text("spinId").Length == 0)
            reply["spinId"] = $"{Guid.NewGuid():n}";
        var data = new Dictionary<string, object?>
        {
            ["lv"] = player.Int("lv", owner.Level),
            ["lvExp"] = player is null ? owner.Exp : player.Whole("lvPoint"),
            ["lvNextExp"] = owner.maxExp,
            ["vip"] = player.Int("vip", owner.Vip),
            ["vipExp"] = player.Int("vipExp", owner.VipExp),
            ["vipBetExp"] = 0,
            // Many servers leave out what is used up. Of gold they need not tell at all: it pays what the chips don't.
            ["chip"] = player is null ? owner.Chip : player.Amount("chip"),
            ["gold"] = player.Number("gold", owner.Gold - Math.Max(0, stake - owner.Chip)),
            ["mai"] = owner.Mai,
            ["diamond"] = player is null ? owner.Dimond : player.Amount("luckyTicket"),
        };
        if (reply.Has("freeSpinSet"))
            data["freeSpinSet"] = reply["freeSpinSet"];
        if (reply.GetValueOrDefault("viplvUpgrade") is { } risen)
            data["viplvUpgrade"] = risen;
        if (reply.Map("lvUpgrade") is { } reward)
        {
            data["lvUpgrade"] = new Dictionary<string, object?>
            {
                ["gold"] = 0,
                ["chip"] = reward.Number("chip"),
                ["diamond"] = reward.Int("ticket"),
            };
            data["lvNextExp"] = reward.Int("lvNextPoint");
        }

        return new()
        {
            ["playerData"] = data,
            ["marquee"] = reply.GetValueOrDefault("marquee"),
            ["activityList"] = reply.GetValueOrDefault("activityList"),
            ["spinData"] = new Dictionary<string, object?>
            {
                ["spinId"] = reply.Text("spinId"),
                ["randType"] = type,
                ["bet"] = reply.Number("totalBet"),
                ["canDoubleGame"] = false,
                ["jpType"] = (int)reply.Amount("jpResult"),
                ["jpWin"] = reply.Amount("jpWin"),
                ["heartValue"] = reply.Int("heartValue", 0),
                ["totalWin"] = reply.Amount("totalWin"),
                ["allTotalWin"] = reply.Amount("totalWin"),
                ["fgRemainder"] = won + (game.IsInMainGame ? 0 : game.FreeGameCurrentCount),
                ["fgTotalTimes"] = won + game.FreeGameTotalCount,
            },
        };
    }

    SlotsResponse Read(SlotsResponse response, Dictionary<string, object?> reply)
    {
        var (machine, engine) = (SlotsMachine.Instance, RandEngineProxy.Instance);
        var (rows, keys) = (machine.WindowRowCount, reply.List<string>("currentRoll"));
        if (keys.Length != machine.Sheet.Cells)
            throw new FormatException($"a window has {keys.Length} symbols");
        // Some spins stop on one window and become another.
        var (first, changes) = reply.List<string>("firstRoll") is var told && told.Length == keys.Length ? (told, true) : (keys, false);
        GenerateWindowSymbolRanksFromReelRanks(
            response,
            TransFormToSymbolRank(first),
            reply.List<int>("reelIndex"),
            reply.List<int>("reelStartPos")
        );
        (response.SpinId, response.ServerTotalScore) = (reply.Text("spinId"), ServerScore = reply.Amount("totalWin"));
        var player = reply.Map("player");
        if (player is not null)
            (ServerEndPlayerChip, ServerEndPlayerTicket) = (Math.Floor(player.Amount("chip")), (float)player.Amount("luckyTicket"));
        response.PlayerFinalScore = ServerEndPlayerChip;
        response.NotificationInfos = NotificationInfos = Achievements(reply);
        var grown = ServerTransformToClinet(reply.List<int>("wildExpandPos"));
        var halves = ServerTransformToClinet(reply.List<int>("boyGirlPos"));
        (response.BoyGirlIndices, response.GiveWildIndices, response.GiveWildIndices2) = (
            LeftOf(halves, rows),
            reply.Has("wildExpandPos") ? reply.List<int>("wildExpandPos") : ReelsOf(reply.List<int>("wildPos"), rows),
            reply.List<int>("wildDoublePos")
        );
        // Behind the darkroom's door the player chooses first, and is told of a game then.
        if (machine.GameId != WenkiroSheet.Sheet.Id && reply.Map("bg") is { } game && BonusGameProxy.IsExist())
        {
            KeepBonusGame(reply);
            PlayerProxy.Instance.HoldWin(this, game.Amount("bgWin"), () =>
                BonusGameProxy.Instance.LeftOf(machine.GameId, response.SpinId) > 0
            );
        }

        var (scripts, pairs) = (
            engine.GetScriptData(reply.Maps("script")),
            Array.FindAll(response.BoyGirlIndices, left => halves.Contains(left + rows))
        );
        if (scripts.Length == 0)
        {
            var last = NumbersOf(keys);
            if (PairRank != 0 && pairs.Length > 0)
            {
                ShowHalves(last, pairs, rows, PairRank, PairRank);
                changes = true;
            }

            var paid = WindowScript.Of(
                machine.Sheet,
                ReelTool.TransportationVal(last, machine.Sheet.Rows, machine.Sheet.Reels),
                reply.Number("totalBet"),
                response.ServerTotalScore - reply.Amount("jpWin"),
                // Each lamp that the spin has lit doubles it.
                (GameProxy.Instance.IsInMainGame ? 1 : machine.Sheet.FreeMultiplier)
                    << response.GiveWildIndices2.Skip(1).Count(static lamp => lamp == 1)
            );
            scripts = changes ? WindowScript.After(machine.Sheet, NumbersOf(first), paid, grown, reply.Amount("jpWin") > 0) : [paid];
        }

        if (LeftRank != 0)
            ShowHalves(scripts[0].symbol, pairs, rows, LeftRank, RightRank);
        if (scripts.Length > 1)
            TellChange(response, scripts, rows);
        (response.State, response.SecondState) = (
            machine._SlotMachineParameter.ProcessState,
            scripts.Length > 1 ? machine._SlotMachineParameter.SecondProcessState : SlotsResponse.SecondProcessState.None
        );
        GenerateResponse(response, new() { ScriptDataST = scripts });
        // Free games have no jackpot.
        return GameProxy.Instance.IsInMainGame
            ? GenerateJackpotSymbolRanksFromReelRanks(response, reply.List<int>("jpCurrentRoll"))
            : response;
    }

    static void ShowHalves(int[] window, int[] pairs, int rows, SymbolRank left, SymbolRank right)
    {
        var engine = RandEngineProxy.Instance;
        foreach (var cell in pairs)
            (window[cell], window[cell + rows]) = (engine.NumberOf(left), engine.NumberOf(right));
    }

    /// <summary>What the window changes into, for the steps that show how.</summary>
    static void TellChange(SlotsResponse response, SCRIPT_DATA_ST[] scripts, int rows)
    {
        var last = ReelTool.TransFormToSymbolRank(scripts[^1].symbol);
        response.FinalWindowSymbolAndAttachementRanks = [.. last.Select(static rank => new SymbolAndAttachementRank(rank))];
        response.WildPosInRow = WildsOf(ReelTool.TransFormToSymbolRank(scripts[0].symbol), rows);
        if (scripts[0].sp.Int("obj") is > 0 and var given)
            response.GiveSymbolData = new(ReelTool.TransFormToSymbolRank(given), last);
    }

    /// <summary>Of two cells side by side on neighbouring reels, the left one stands for both.</summary>
    static int[] LeftOf(int[] cells, int rows)
    {
        List<int> left = [.. cells];
        for (var place = 0; place < left.Count; place++)
            left.Remove(left[place] + rows);
        return [.. left];
    }

    /// <summary>The wild cell on each of the middle reels; -1 without one.</summary>
    static int[] WildsOf(SymbolRank[] window, int rows) =>
        [
            .. Enumerable
                .Range(1, 3)
                .Select(reel => Array.FindLastIndex(window, (reel + 1) * rows - 1, rows, static rank => rank == SymbolRank.WildAll)),
        ];

    /// <summary>0 for a key that no symbol has.</summary>
    static int[] NumbersOf(string[] keys)
    {
        var symbols = SymbolRankParameter.Of(RandEngineProxy.Instance.Sheet).ServerSymbolRank;
        return [.. keys.Select(key => Array.FindIndex(symbols, symbol => symbol.KeyString == key) + 1)];
    }

    /// <summary>What a reply brings besides the spin is told when that has been read, and the whole of it last.</summary>
    protected void Tell(Dictionary<string, object?> reply)
    {
        var owner = PlayerProxy.Instance;
        if (reply.Map("lvUpgrade") is { } reward)
        {
            var (chips, diamonds) = (Math.Floor(reward.Amount("chip")), (float)reward.Amount("ticket"));
            _LevelUpGiveChip.Raise(_ChipLevelUpStartPos ?? Owner, chips);
            _LevelUpGiveTicket.Raise(_TicketLevelUpStartPos ?? Owner, diamonds);
            _LevelUpNextPoint.Raise(reward.Int("lvNextPoint"));
            // What it has brought flies to the player when the spin has been seen.
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.LevelUp,
                    chip = $"{chips}",
                    ticket = $"{diamonds}",
                    content = $"LV {reply.Map("player").Int("lv", owner.Level)}",
                }
            );
        }

        if (reply.Map("luckyTime") is { } phase)
            // Whoever pays it: only free games are played for no bet.
            TellLuckyTime(phase, ServerScore, GameProxy.Instance.IsInMainGame ? reply.Amount("totalBet") : 0);
        if (reply.Map("player") is { } player)
        {
            _PlayerLvPoint.Raise(player.Int("lvPoint", owner.Exp));
            _PlayerLv.Raise(player.Int("lv", owner.Level));
        }

        _gettedRequest.Raise(reply);
    }

    protected virtual void TellWin(double win) => _GetSpinTotalScore.Raise(win);

    void TellLuckyTime(Dictionary<string, object?> phase, double win, double bet)
    {
        TellWin(win);
        var goal = phase.Amount("goal");
        _LuckyTimeGoal.Raise((float)goal);
        // The answer to a pick may leave out what it doesn't change.
        if (phase.Has("nowScore"))
            _LuckyTimeNowScore.Raise((float)Math.Min(goal, phase.Number("nowScore")));
        if (phase.Has("gift"))
            _LuckyTimeGift.Raise((float)phase.Number("gift"));
        if (phase.Int("lvPoint") is > 0 and var points)
            _LuckyTimeLvPoint.Raise(points);
        _LuckyTimeTicket.Raise((float)phase.Amount("ticket"));
        _LuckyTimeRollTime.Raise(bet);
    }

    protected static List<NotificationInfo> Achievements(Dictionary<string, object?> reply) =>
        [
            .. reply
                .Maps("achievement")
                .Select(static told => new NotificationInfo
                {
                    class1 = 3,
                    achiClass1 = told.Int("class1"),
                    refVal = told.Int("ref"),
                    gameid = SlotsMachine.Instance.GameId,
                }),
        ];

    /// <summary>What the reply tells of a bonus game is kept until the player has seen it.</summary>
    protected static void KeepBonusGame(Dictionary<string, object?> reply)
    {
        if (reply.Map("bg") is not { } game || !BonusGameProxy.IsExist())
            return;
        var gameId = SlotsMachine.Instance.GameId;
        BonusGameProxy.Instance.EndLamps(gameId);
        if (BonusGameNewProxy.IsExist())
            BonusGameNewProxy.Instance.SetBonusServerData(game, game.Int("gameNo", 0));
        else
            BonusGameProxy.Instance.SetBonusServerData(game, gameId);
        // A pick without a name belongs to the spin that has brought it.
        var spinId = reply.Text("spinId") is { Length: > 0 } told ? told : GameProxy.Instance.AnsweredSpinId;
        BonusGameProxy.Instance.Owe(gameId, spinId, game.Amount("bgWin"));
    }
}
