namespace SlotModule;

/// <summary>
/// Starts each game, judges the player's hand, and leads from one kind of game to the next. A game of the big bonus is known before
/// it starts, with a window for every way in which its reels can be stopped; the server is asked when the hand has decided, and only
/// then pays.
/// </summary>
public sealed class SuvalricGameController : MonoSingleton<SuvalricGameController>
{
    /// <summary>What is heard of a win in one kind of game.</summary>
    public readonly record struct SuvalricWinSetting(PachiSlotGameType type, WinPlayer.SortDescends sortDescends);

    /// <summary>How the reels look in one kind of game.</summary>
    public sealed record SuvalricGameParameterSetting(PachiSlotGameType type, SlotModule_SlotsMachineParameter parameter);

    /// <summary>What happens on the way from one kind of game to another.</summary>
    public readonly record struct SuvalricGameTypeInvoke(PachiSlotGameType curType, PachiSlotGameType nextType, SceneEvent invoke);

    /// <summary>No game waits for ever for its show.</summary>
    const float LongestShow = 8;

    public required PachiSlotsMachine Machine { get; init; }

    /// <summary>Its sounds differ from one kind of game to the other.</summary>
    public required WinPlayer _WinPlayer { get; init; }

    public SuvalricWinSetting[] _GameWinSetting = [];

    /// <summary>In each game the symbols shine that pay more there.</summary>
    public SuvalricGameParameterSetting[] _GameParameterSetting = [];

    public SuvalricGameTypeInvoke[] _GameTypeInvoke = [];

    public SuvalricGameTypeEvent[] _ReconnectDragonGameType = [];

    public float _CZDelayTime = 5;

    /// <summary>A game is to begin: at the player's hand, at the server, and by itself.</summary>
    public readonly SceneEvent _OnPrepareSpin = new(),
        _OnSpin = new(),
        _OnAutoSpin = new();

    /// <summary>With a game that was told before.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnResponseSpin = new();

    /// <summary>With 0 for a stop in order, 1 for a wrong first one, and 2 for a later one.</summary>
    public readonly IntSlotsResponseEvent _OnReset = new();

    /// <summary>Two high symbols stand in a line.</summary>
    public readonly SceneEvent _OnAlmostStop = new();

    public readonly SceneEvent _OnFeatureStart = new(),
        _OnCZStart = new(),
        _OnCZStop = new();

    /// <summary>
    /// With the big bonus games that are left, those that were added, and those of the regular bonus that are gone, and
    /// all.
    /// </summary>
    public readonly IntEvent _OnBBCount = new(),
        _OnCZCount = new(),
        _OnCurrent = new(),
        _OnTotalTime = new();

    /// <summary>With what the running bonus has won.</summary>
    public readonly DoubleEvent _OnBBWinCount = new();

    public readonly DictionaryEvent _OnHistory = new();

    readonly List<int> _StopIndex = [];
    Dictionary<string, object?>? _NextGameResult;

    /// <summary>What has been told of the cabinet last. Counters of which it says nothing stay as they are.</summary>
    Dictionary<string, object?> _told = [];

    /// <summary>The windows of the big bonus game: for a hand in order, for a wrong first stop, and for a later one.</summary>
    SCRIPT_DATA_ST[] _outcomes = [];

    /// <summary>The server has been asked what the hand has made of this game, and has paid it.</summary>
    bool isCallAPIStatus,
        _isPaid;

    public SuvalricGameData GameData { get; private set; } = new();

    public ServerSlotsMachineBackend SlotsMachineServerBackend => Machine.Backend;

    public PachiSlotGameType CurrentGameType { get; private set; }

    public PachiSlotGameType NextGameType { get; private set; }

    public SuvalricATType CurrentATType { get; private set; }

    public SuvalricATOrderType CurrentATOrderType { get; private set; }

    /// <summary>The next game costs nothing.</summary>
    public bool IsReplay
    {
        get => BetLevelAPI.Instance.PaidBy == SpinPayer.Title;
        set
        {
            if (value)
                BetLevelAPI.Instance.LetPay(SpinPayer.Title, "");
            else
                BetLevelAPI.Instance.Release(SpinPayer.Title);
        }
    }

    public int NextBet { get; set; }

    /// <summary>What the server has said of this game.</summary>
    public Dictionary<string, object?> GameResult { get; set; } = [];

    /// <summary>The next game of the big bonus, with all windows that it may end on.</summary>
    public SlotModule_SlotsResponse? NextResponse { get; set; }

    /// <summary>What that game pays a hand that follows the order.</summary>
    public double BonusExp { get; private set; }

    /// <summary>The order as the player has seen it.</summary>
    public int[]? ButtonHintOrder { get; set; }

    // Each is set when its show has been played.
    public bool GDProcess { get; set; }

    public bool NGProcess { get; set; }

    public bool RBProcess { get; set; }

    public bool BBProcess { get; set; }

    public bool CZProcess { get; set; }

    public bool BBCanSpinProcess { get; set; }

    public bool NGFireProcess { get; set; }

    /// <summary>For the scene alone, until the next game.</summary>
    public bool WaitLoopSpinProcess { get; set; }

    /// <summary>The last step of each game: what it leads to.</summary>
    public SuvalricStep Feature => field ??= Owner.Child("Feature").Add(new SuvalricStep { Show = FeaturePlay });

    /// <summary>With each game that has led to the next one.</summary>
    public SlotModule_SlotsResponseEvent _OnStop => Feature._OnStop;

    public static PachiSlotGameType GetGameType(int stage) =>
        stage switch
        {
            6 => PachiSlotGameType.GD,
            8 => PachiSlotGameType.BB,
            9 or 10 => PachiSlotGameType.RB,
            _ => PachiSlotGameType.NG,
        };

    public bool SameGameType() => CurrentGameType == NextGameType;

    protected override void Started() => Init();

    /// <summary>The reels look as in a normal game.</summary>
    public void Init() => SetParameter(PachiSlotGameType.NG);

    public void PrepareSpin()
    {
        if (GameProxy.Instance.AutoCurrentCount < 1)
            _OnPrepareSpin.Raise();
        else
            Spin();
    }

    /// <summary>The next game may be paid.</summary>
    public static void InitSuvalric() => SuvalricUIController.Instance.Init();

    public void AutoSpin()
    {
        _OnAutoSpin.Raise();
        SuvalricUIController.Instance.BetSpin();
        SuvalricUIController.Instance.RocketSpin();
    }

    public void Spin()
    {
        Dispose();
        TellHand();
        Machine.NextGameType = NextGameType;
        // The last game of a bonus is counted until another begins.
        if (NextGameType is PachiSlotGameType.NG or PachiSlotGameType.GD)
        {
            _OnTotalTime.Raise(0);
            _OnCurrent.Raise(0);
        }

        if (NextGameType != PachiSlotGameType.BB)
        {
            SlotsMachineServerBackend.selectType = -1;
            _OnSpin.Raise();
            return;
        }

        if (!Machine.CanPay())
            return;
        (var response, NextResponse) = (NextResponse, null);
        if (response is not { SCRIPT_DATA_ST.Length: > 0 })
        {
            // Whoever comes back to the machine is told of it anew.
            SlotsMachineServerBackend._OnLost.Raise();
            return;
        }

        Machine.Pay();
        response.SpinId = GameProxy.Instance.ShownSpinId; // until the server gives it one of its own
        _OnResponseSpin.Raise(response);
    }

    /// <summary>Forgets what belongs to one game.</summary>
    public void Dispose()
    {
        GameResult = [];
        (isCallAPIStatus, _isPaid, BBCanSpinProcess, WaitLoopSpinProcess, NGFireProcess) = (false, false, false, false, false);
        (ButtonHintOrder, CurrentATOrderType) = (null, SuvalricATOrderType.Absolutely);
        _StopIndex.Clear();
    }

    public void CheckResponse(SlotModule_SlotsResponse response)
    {
        GameData = new SuvalricGameData();
        DictionaryToGameData(response.sp);
    }

    public void DictionaryToGameData(Dictionary<string, object?>? sp)
    {
        if (sp is null)
            return;
        _told = sp;
        GameData.Take(sp);
        if (sp.Has("respin_times"))
            IsReplay = GameData.respinTimes > 0;
        if (sp.Has("cur_screen"))
            Machine.CurrentGameType = CurrentGameType = GetGameType(GameData.curScreen);
        if (sp.Has("next_bet"))
            NextBet = GameData.nextBet;
        if (sp.Has("next_screen"))
            Machine.NextGameType = NextGameType = GetGameType(GameData.nextScreen);
        if (sp.Has("button_hint_type"))
            CurrentATType = (SuvalricATType)GameData.buttonHintType;
    }

    /// <summary>A reel is about to be stopped. Its result, and that of the reels that still turn, may become another one.</summary>
    /// <param name="index">The reel's place in the order of the stops.</param>
    public void ATOrder(int index)
    {
        if (
            CurrentGameType != PachiSlotGameType.BB
            || CurrentATOrderType != SuvalricATOrderType.Absolutely
            || _StopIndex.Contains(index) // it is stopping already
        )
            return;
        _StopIndex.Add(index);
        var (response, isFirst) = (GameProxy.Instance.ShownResponse!, _StopIndex.Count == 1);
        if (GameData.buttonHintOrder.ElementAtOrDefault(index) != _StopIndex.Count)
        {
            CurrentATOrderType = isFirst ? SuvalricATOrderType.CompletelyWrong : SuvalricATOrderType.Slight;
            var hand = isFirst ? 1 : 2;
            response.SCRIPT_DATA_ST = [_outcomes[Math.Min(hand, _outcomes.Length - 1)]];
            WindowSymbolResult.ResetReelFinalSymbolData(response);
            _OnReset.Raise(hand, response);
            Ask(hand);
            return;
        }

        _OnReset.Raise(0, response);
        if (_StopIndex.Count < Machine.SlotModule_ReelCount)
            return;
        SuvalricUIController.Instance.PlayBonusExpEffect();
        Ask(0);
    }

    /// <summary>One reel lies still, and this one is about to: do they promise a line of a high symbol?</summary>
    public void ReelStopAudio(int index)
    {
        var reels = Machine.ReelsInOrder;
        if (Array.FindAll(reels, static reel => !reel.IsSpin) is not [var first] || first.OrderIndex == index)
            return;
        var (still, coming) = (first.FrontSymbols, reels[index].FinalSymbols);
        foreach (var high in (SlotModule_SymbolRank[])[SlotModule_SymbolRank.King, SlotModule_SymbolRank.Queen, SlotModule_SymbolRank.Jack])
        {
            var (from, to) = (RowOf(still, high), RowOf(coming, high));
            if (!Machine.Sheet.Lines.Any(line => line[first.Place] - '0' == from && line[reels[index].Place] - '0' == to))
                continue;
            _OnAlmostStop.Raise();
            return;
        }

        // The uppermost, unless something lies on it.
        static int RowOf(SlotModule_SymbolAndAttachementRank[] cells, SlotModule_SymbolRank rank) =>
            Array.FindIndex(cells, cell => cell.Rank == rank && cell.AttachementRank == SlotModule_SymbolRank.None);
    }

    /// <summary>Lets what is seen of a reel run on as its strip has it, down to the result that is about to enter.</summary>
    public void FollowStrip(int index)
    {
        var reel = Machine.ReelsInOrder[index];
        var (strip, result) = (RandEngineProxy.Instance.StripOf(reel.ReelIndex, reel.ReelMode), reel.FinalSymbols);
        var stop = Enumerable
            .Range(0, strip.Length)
            .FirstOrDefault(place => Enumerable.Range(0, result.Length).All(row => At(place + row) == result[row].Rank), -1);
        if (stop < 0)
            return;
        (reel.TopSymbol, reel.RemainderBottonSymbol) = (new(At(stop - 1)), new(At(stop + result.Length)));
        foreach (var (row, symbol) in reel.Symbols.Index())
            symbol.SymbolAndAttachementRank = new(At(stop + result.Length + 1 + row));

        SlotModule_SymbolRank At(int place) => strip[(place + strip.Length) % strip.Length];
    }

    /// <summary>The server has paid a game of the big bonus.</summary>
    public void TakePaid(SlotModule_SlotsResponse response)
    {
        _isPaid = true;
        GameProxy.Instance.ShownResponse!.SpinId = response.SpinId;
    }

    /// <summary>Until the server's word on the game is there. Nothing that it has won may be seen before.</summary>
    public IEnumerator<Wait> Answer()
    {
        yield return Wait.Until(() => !SlotsMachineServerBackend.IsBusy);
        if (!isCallAPIStatus || _isPaid)
            yield break;
        SlotsMachineServerBackend._OnLost.Raise(); // only the server knows now how the bonus stands
        yield return Wait.Until(static () => false);
    }

    /// <summary>The game has been shown: what it leads to.</summary>
    public IEnumerator<Wait> FeaturePlay(SlotModule_SlotsResponse response)
    {
        _OnFeatureStart.Raise();
        SetNextResult();
        if (CurrentGameType is PachiSlotGameType.GD or PachiSlotGameType.NG && Machine._BackendType == BackendType.Server)
            SetNGHistoryData();
        Count();
        CountWin();
        if (NextGameType == PachiSlotGameType.BB)
            NextFeaturePlay();
        if (!SameGameType())
        {
            SetParameter(NextGameType);
            SetWinSetting(NextGameType);
        }

        return (CurrentGameType, NextGameType) switch
        {
            (PachiSlotGameType.BB, _) when GameData.bbAddTimes > 0 => PlayCZ(),
            var (now, next) when now == next => PlayNormal(),
            (PachiSlotGameType.RB, PachiSlotGameType.BB) => PlayRBToBB(),
            (PachiSlotGameType.BB, PachiSlotGameType.RB) => PlayBBToRB(),
            (_, PachiSlotGameType.RB) => PlayRB(),
            (_, PachiSlotGameType.BB) => PlayBB(),
            (PachiSlotGameType.RB or PachiSlotGameType.BB, _) => PlayToNG(CurrentGameType),
            _ => Nothing(),
        };
    }

    public void SetNextResult()
    {
        if (GameResult.Map("spinData").Map("symbolRecord") is { } record)
            _NextGameResult = record;
    }

    public void NextFeaturePlay() => SetNextResponse(_NextGameResult);

    /// <summary>Makes the next game ready, where it was told.</summary>
    public void SetNextResponse(Dictionary<string, object?>? symbolRecord)
    {
        if (symbolRecord.Map("nextRoll") is not { } next)
            return;
        var player = PlayerProxy.Instance;
        NextResponse = SlotsMachineServerBackend.Begin(
            new(player.BetLevel, player.ChildBetLevel, PayTable.Instance.Bet),
            BackendType.Server
        );
        if (next.Has("bonusExp"))
            BonusExp = next.Number("bonusExp");
        if (next.Map("reel") is not { } reel)
            return;
        var result = RandEngineProxy.Instance.SetMainGameResult(reel);
        _outcomes = result.ScriptDataST;
        if (_outcomes.Length == 0)
            return;
        result.ScriptDataST = [_outcomes[0]];
        NextResponse = SlotsMachineServerBackend.GenerateResponse(NextResponse, result);
    }

    public void SetHistoryData(Dictionary<string, object?>? result)
    {
        if (result.Map("symbolRecord").Map("history") is { } history)
            _OnHistory.Raise(history);
    }

    public void SetNGHistoryData() => SetHistoryData(GameResult.Map("spinData"));

    public void SetParameter(PachiSlotGameType type)
    {
        if (Array.Find(_GameParameterSetting, setting => setting.type == type) is { } found)
            Machine.SlotModule_SlotMachineParameter = found.parameter;
    }

    public void SetWinSetting(PachiSlotGameType type) =>
        _WinPlayer._SortDescends = Array.Find(_GameWinSetting, setting => setting.type == type).sortDescends ?? new();

    public void StartInvoke() =>
        Array.Find(_GameTypeInvoke, way => (way.curType, way.nextType) == (CurrentGameType, NextGameType)).invoke?.Raise();

    /// <summary>The player sits down, or comes back in the middle of a bonus.</summary>
    public void ReconnectGameEntry(Dictionary<string, object?>? lastRoll)
    {
        if (lastRoll is null)
            return;
        DictionaryToGameData(Sp.Of(lastRoll));
        // If nobody has seen the game's end, it is written down only now.
        Machine.LastPrice = GameData.curBet;
        var playsAgain = ReconnectProxy.Instance.PlaysAgain;
        if (playsAgain)
        {
            // The game comes once more and stops by itself. What it has led to is seen at its end.
            Machine.NextGameType = NextGameType = CurrentGameType;
            (GameData.totalBigBonusTimes, GameData.bbAddTimes) = (0, 0);
            _OnAutoSpin.Raise();
        }
        else
        {
            SetHistoryData(lastRoll);
            SetNextResponse(lastRoll.Map("symbolRecord"));
            Count();
        }

        SetParameter(NextGameType);
        SetWinSetting(NextGameType);
        if (NextGameType == PachiSlotGameType.RB)
            CurrentGameType = GameData.totalBigBonusTimes > 0 ? PachiSlotGameType.BB : PachiSlotGameType.NG;
        if (NextGameType is PachiSlotGameType.BB or PachiSlotGameType.RB)
        {
            SuvalricAnimatorController.Instance.ReconnectRBBBProcess();
            SuvalricAnimatorController.Instance.BarRBBBType($"{NextGameType}");
            if (!playsAgain)
                CountWin();
        }

        // The lamps say where the big bonus came from, and the stage shows it come.
        if (NextGameType == PachiSlotGameType.BB)
            CurrentGameType = PachiSlotGameType.NG;

        if (
            Array.Find(_ReconnectDragonGameType, way => (way.currentType, way.nextType) == (CurrentGameType, NextGameType)) is
            { invoke: [var first, ..] }
        )
            first.invoke.Raise();
        if (!SameGameType())
            StartInvoke();
    }

    /// <summary>A game of the big bonus is told before it is played, and waits for the player's hand.</summary>
    public static bool MayPlayAgain(Dictionary<string, object?> lastRoll) =>
        GetGameType(Sp.Of(lastRoll).Int("cur_screen", 0)) != PachiSlotGameType.BB;

    /// <summary>Shows how the bonus stands. While the reels turn that would tell too much.</summary>
    void Count()
    {
        if (_told.Has("bb_add_times"))
            _OnCZCount.Raise(GameData.bbAddTimes);
        if (_told.Has("total_big_bonus_times"))
            _OnBBCount.Raise(GameData.totalBigBonusTimes - Math.Max(0, GameData.bbAddTimes));
        if (_told.Has("total_reg_bonus_rounds"))
            _OnTotalTime.Raise(GameData.totalRegBonusRounds);
        if (_told.Has("total_reg_bonus_times") && GameData.totalRegBonusRounds != 0)
            _OnCurrent.Raise(GameData.totalRegBonusTimes);
    }

    void CountWin()
    {
        if (GameData.bonusTotalWin > 0)
            _OnBBWinCount.Raise(GameData.bonusTotalWin);
    }

    void Ask(int hand)
    {
        if (isCallAPIStatus)
            return;
        isCallAPIStatus = true;
        SlotsMachineServerBackend.selectType = hand;
        TellHand();
        Machine.PachiSlotModule_Spin();
    }

    /// <summary>An engine on this machine hears how the reels were stopped.</summary>
    void TellHand() => RandEngineProxy.Instance.CustomizedInputs["pre_outcome_idx"] = (int)CurrentATOrderType;

    static IEnumerator<Wait> Nothing()
    {
        yield break;
    }

    IEnumerator<Wait> PlayNormal()
    {
        if (CurrentGameType == PachiSlotGameType.BB)
            yield return Shown(() => BBCanSpinProcess);
        if (SuvalricAnimatorController.CurScreenPlay(GameData.curScreen))
            yield return Shown(() => NGFireProcess);
    }

    IEnumerator<Wait> PlayRB()
    {
        RBProcess = false;
        StartInvoke();
        SuvalricAnimatorController.Instance.RBPlay();
        yield return Shown(() => RBProcess);
    }

    IEnumerator<Wait> PlayBB()
    {
        if (SuvalricAnimatorController.CurScreenPlay(GameData.curScreen))
            yield return Shown(() => NGFireProcess);
        (CurrentATOrderType, BBProcess) = (SuvalricATOrderType.Absolutely, false);
        StartInvoke();
        SuvalricAnimatorController.Instance.BBPlay();
        yield return Shown(() => BBProcess);
    }

    IEnumerator<Wait> PlayBBToRB()
    {
        RBProcess = false;
        StartInvoke();
        SuvalricAnimatorController.Instance.ResetBB();
        yield return Shown(() => RBProcess);
    }

    IEnumerator<Wait> PlayRBToBB()
    {
        (CurrentATOrderType, BBProcess) = (SuvalricATOrderType.Absolutely, false);
        StartInvoke();
        SuvalricAnimatorController.Instance.ResetRB();
        yield return Shown(() => BBProcess);
    }

    /// <summary>More games come to those that are left.</summary>
    IEnumerator<Wait> PlayCZ()
    {
        CZProcess = false;
        _OnCZStart.Raise();
        yield return Wait.Seconds(_CZDelayTime);
        _OnCZStop.Raise();
        yield return Shown(() => CZProcess);
    }

    IEnumerator<Wait> PlayToNG(PachiSlotGameType type)
    {
        var stage = SuvalricAnimatorController.Instance;
        stage.ResetBarEffect();
        if (type == PachiSlotGameType.RB)
            stage.ResetRB();
        else
            stage.ResetBB();
        NGProcess = false;
        StartInvoke();
        yield return Shown(() => NGProcess);
    }

    Wait Shown(Func<bool> isOver)
    {
        var latest = Clock.Now + LongestShow;
        return Wait.Until(() => isOver() || Clock.Now >= latest);
    }
}

/// <summary>A step that the cabinet plays.</summary>
public sealed class SuvalricStep : SpinStep
{
    public required Func<SlotModule_SlotsResponse, IEnumerator<Wait>?> Show { get; init; }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Show(response);
}
