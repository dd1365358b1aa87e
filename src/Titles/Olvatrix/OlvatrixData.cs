using Zelk.Sheets;

namespace SlotModule;

/// <summary>What the cards that pass by are worth: a multiplier for each place of every strip that has one, drawn anew now and then.</summary>
public sealed class Olvatrix_ReelExtraParameter
{
    /// <summary>By the places of a strip; 0 where no card lies.</summary>
    public readonly record struct Olvatrix_ReelRankMode(int[] Magnification);

    public readonly record struct Olvatrix_ReelRankInfo(Olvatrix_ReelRankMode[] _Olvatrix_ReelRankMode);

    public required SlotModule_SymbolRank[] SpRank { get; init; }

    public Olvatrix_ReelRankInfo[] Olvatrix_MainGame_ReelRankInfos { get; private set; } = [];

    public Olvatrix_ReelRankInfo[] Olvatrix_FreeGame_ReelRankInfos { get; private set; } = [];

    public void SetReelInfo()
    {
        var strips = SlotsMachine.Instance.SlotModule_SlotMachineParameter;
        Olvatrix_MainGame_ReelRankInfos = Draw(strips.SlotModule_MainGame_ReelRankInfos);
        Olvatrix_FreeGame_ReelRankInfos = Draw(strips.SlotModule_FreeGame_ReelRankInfos);
    }

    /// <summary>Another symbol passes by in place of the cards.</summary>
    public void ChangeReelRankInfo(SlotModule_SymbolRank rank)
    {
        var strips = SlotsMachine.Instance.SlotModule_SlotMachineParameter;
        foreach (
            var mode in strips
                .SlotModule_MainGame_ReelRankInfos.Concat(strips.SlotModule_FreeGame_ReelRankInfos)
                .SelectMany(static reel => reel._SlotModule_ReelRankMode)
        )
        foreach (var (place, other) in mode.SymbolAndAttachementRanks.Index())
            if (SpRank.Contains(other))
                mode.SymbolAndAttachementRanks[place] = rank;
    }

    /// <summary>In tenths of the bet.</summary>
    public int GetMagnification(int index, int mode, int startPos, int maxRange = 0) =>
        (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? Olvatrix_MainGame_ReelRankInfos : Olvatrix_FreeGame_ReelRankInfos)
            .ElementAtOrDefault(index)
            ._Olvatrix_ReelRankMode?.ElementAtOrDefault(mode)
            .Magnification?.ElementAtOrDefault(startPos)
        ?? 0;

    Olvatrix_ReelRankInfo[] Draw(SlotModule_ReelRankInfo[] reels) =>
        [
            .. reels.Select(reel => new Olvatrix_ReelRankInfo([
                .. reel._SlotModule_ReelRankMode.Select(mode => new Olvatrix_ReelRankMode([
                    .. mode.SymbolAndAttachementRanks.Select(rank =>
                        SpRank.Contains(rank) ? OlvatrixSheet.Scores[Olvatrix_MonoSingletonGameData.Instance.RandInt()] : 0
                    ),
                ])),
            ])),
        ];
}

/// <summary>What each place of a reel was worth when a card passed there last, from above the window.</summary>
public readonly record struct OlvatrixMagnificationInfo(int reelOrderIndex, List<int> MagnificationList);

/// <summary>Knows the scores of the cards, and which of the rounds of ten dives is on.</summary>
public sealed class Olvatrix_MonoSingletonGameData : MonoSingleton<Olvatrix_MonoSingletonGameData>
{
    const int Dives = OlvatrixSheet.Dives;

    /// <summary>So long is a new round announced, and after it the new dives are counted.</summary>
    public float _StartNextStageTimerDuration = 1.5f,
        AddTimesDuration = 3;

    public required Olvatrix_ReelExtraParameter _Olvatrix_ReelExtraParameter { get; init; }

    /// <summary>What a passing card can show, by its place among the scores.</summary>
    public int RandRangeMin,
        RandRangeMax;

    /// <summary>The player is back: the reels say what passes on them, before the scores are written anew.</summary>
    public readonly SceneEvent _InitMagnificationInfo = new();

    /// <summary>With how long new dives take to be counted.</summary>
    public readonly FloatEvent _SetTimesDuration = new();

    /// <summary>The machine plays by itself, quickly or not.</summary>
    public readonly SceneEvent _OnAutoSkip = new(),
        _OnNonAutoSpin = new();

    /// <summary>With a round that is still to come.</summary>
    public readonly IntEvent _OpenTimesIcon = new();

    /// <summary>With the next round, when it is announced and when its dives are on their way to the counter.</summary>
    public readonly IntEvent _StartNextStage = new(),
        _StartNextStageTimer = new();

    /// <summary>With the dives that are left of this round, and with those of all rounds so far.</summary>
    public readonly IntEvent _OnFreeGameCurrentCount = new(),
        _OnFreeGameTotalCount = new();

    /// <summary>The next dive may come.</summary>
    public readonly SceneEvent _OnStop = new();

    readonly Dictionary<int, SlotModule_SymbolAttachData> _looks = [];
    readonly Hold _explosion = new();
    bool _hasStages,
        _ShouldStartTimer;

    public Dictionary<string, object?> LastRollResult { get; private set; } = [];

    /// <summary>One for each reel.</summary>
    public List<OlvatrixMagnificationInfo> GameMagnificationInfo { get; } = [];

    /// <summary>What the card on each of the reels pays, from the left.</summary>
    public int[] Scatter_Score { get; private set; } = [];

    /// <summary>The reels that show one.</summary>
    public int[] ReelScatterIndex { get; private set; } = [];

    /// <summary>The next one of those scores that a symbol shows which takes them in their order.</summary>
    public int ScatterScoreIndex { get; set; }

    /// <summary>From 1 on the reels keep the player waiting.</summary>
    public int All_Plate_Hint { get; private set; } = -1;

    public int FreeGameStage { get; set; } = 1;

    public int CurrentFreeGameStage
    {
        get;
        set
        {
            field = value;
            _OnFreeGameTotalCount.Raise(value * Dives);
        }
    } = 1;

    static GameProxy Game => GameProxy.Instance;

    /// <summary>What cards are worth goes by it.</summary>
    public static double Bet =>
        RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? PayTable.Instance.Bet : GameProxy.Instance.FreeGameBet;

    public void ClearData() => (Scatter_Score, All_Plate_Hint, ScatterScoreIndex, ReelScatterIndex) = ([], -1, 0, []);

    public void SpDataInit(SlotModule_SlotsResponse response)
    {
        ClearData();
        var sp = response.sp;
        (Scatter_Score, All_Plate_Hint) = (sp.List<int>("scatter_score"), sp.Int("all_plate_hint"));
        ReelScatterIndex = ReelsWithCards(response.GetCurSCRIPT_DATA_ST());
    }

    /// <summary>What the cards of the last spin have shown, to whoever comes back.</summary>
    public void ReconnectInit(Dictionary<string, object?> lastRoll)
    {
        _InitMagnificationInfo.Raise();
        LastRollResult = lastRoll;
        var game = RandEngineProxy.Instance.GameSlotType switch
        {
            SlotType.MainGame => "mg",
            SlotType.FreeGame => "fg",
            _ => "",
        };
        if (lastRoll.Map("symbolRecord").Map(game) is { } last)
        {
            // What is not told beside the scripts stands in the last of them.
            var script = last.Maps("script").LastOrDefault();
            var reels = SlotsMachine.Instance.SlotModule_WindowColumnCount;
            if ((Told(last, "symbol") ?? Told(script, "symbol")) is { } window)
                ReelScatterIndex =
                [
                    .. window
                        .Index()
                        .Where(static cell => cell.Item == OlvatrixSheet.Sheet.NumberOf('S'))
                        .Select(cell => cell.Index % reels)
                        .Distinct()
                        .Order(),
                ];
            Scatter_Score = Told(last, "scatterScore") ?? Told(script.Map("sp"), "scatter_score") ?? Scatter_Score;
        }

        foreach (var (cell, symbol) in SlotsMachine.Instance.SlotModule_GetWindowSymbols().Index())
            symbol.Owner.Get<Olvatrix_SymbolRankOtherSetting>()!.OnReelStopSetFinalData(SymbolOrderVerticalToHorizontal(cell));

        static int[]? Told(Dictionary<string, object?>? from, string key) => from.Has(key) ? from.List<int>(key) : null;
    }

    /// <summary>From a cell counted reel by reel to the same one row by row, and back.</summary>
    public static int SymbolOrderVerticalToHorizontal(int index) => ReelStopEventManager.SymbolOrderVerticalToHorizontal(index);

    public static int SymbolOrderHorizontalToVertical(int index) => ReelStopEventManager.SymbolOrderHorizontalToVertical(index);

    /// <summary>The next number from <see cref="RandRangeMin"/> on, below <see cref="RandRangeMax"/>.</summary>
    public int RandInt() => World.Chance.Range(RandRangeMin, RandRangeMax);

    public int RandInt(int max) => World.Chance.Range(0, max);

    /// <summary>What the passing cards are worth is drawn anew.</summary>
    public void SpinRandRibbon() => _Olvatrix_ReelExtraParameter.SetReelInfo();

    public int GetMagnification(int index, int mode, int startPos, int maxRange) =>
        _Olvatrix_ReelExtraParameter.GetMagnification(index, mode, startPos, maxRange);

    public void CheckAutoSpinState()
    {
        if (AutoSpiner.Instance.SkipType == AutoSpiner.Normal)
            _OnNonAutoSpin.Raise();
        else if (AutoSpiner.Instance.SkipType == AutoSpiner.Quick)
            _OnAutoSkip.Raise();
    }

    /// <summary>What is written on the cards of a response, reel by reel.</summary>
    public static SlotModule_SymbolAttachData?[] ScoresOf(SlotModule_SlotsResponse response)
    {
        if (response.DllIndex >= response.SCRIPT_DATA_ST.Length)
            return [];
        var script = response.GetCurSCRIPT_DATA_ST();
        var (scores, reels, rows) = (script.sp.List<int>("scatter_score"), ReelsWithCards(script), OlvatrixSheet.Sheet.Rows);
        return
        [
            .. script.symbol.Select(
                (symbol, cell) =>
                    symbol == OlvatrixSheet.Sheet.NumberOf('S')
                    && scores.ElementAtOrDefault(Array.IndexOf(reels, cell / rows)) is > 0 and var score
                        ? Write(score)
                        : null
            ),
        ];
    }

    static SlotModule_SymbolAttachData Write(int score) => new(score, $"{score:N0}");

    /// <summary>How a score looks that many cards show as they pass.</summary>
    public SlotModule_SymbolAttachData LookOf(int score) => _looks.TryGetValue(score, out var known) ? known : _looks[score] = Write(score);

    /// <summary>What a reel's card pays; 0 without one.</summary>
    public int ScoreOf(int reel) =>
        Array.IndexOf(ReelScatterIndex, reel) is >= 0 and var place ? Scatter_Score.ElementAtOrDefault(place) : 0;

    /// <summary>The dives that are left. Whatever it is set to, they are counted anew.</summary>
    public int FreeGameCurrentTimes
    {
        get => Game.FreeGameCurrentCount;
        set
        {
            var left = FreeGameCurrentTimes;
            _OnFreeGameCurrentCount.Raise(
                left == FreeGameTotalTimes ? left
                : left > 0 && left % Dives == 0 && (!_hasStages || left + CurrentFreeGameStage * Dives > FreeGameTotalTimes) ? Dives
                : left % Dives
            );
            InitFreeGameStage();
        }
    }

    /// <summary>All dives of the series. Whatever it is set to, the rounds are counted anew.</summary>
    public int FreeGameTotalTimes
    {
        get => Game.FreeGameTotalCount;
        set
        {
            var before = FreeGameStage;
            FreeGameStage = FreeGameTotalTimes / Dives;
            for (var stage = before + 1; stage <= FreeGameStage && _hasStages; stage++)
                _OpenTimesIcon.Raise(stage);
        }
    }

    public void InitFreeGameStage()
    {
        if (_hasStages || Game.FreeGameTotalCount == 0)
            return;
        _hasStages = true;
        FreeGameStage = Game.FreeGameTotalCount / Dives;
        CurrentFreeGameStage = Math.Min(FreeGameStage, (Game.FreeGameTotalCount - Game.FreeGameCurrentCount) / Dives + 1);
        for (var stage = CurrentFreeGameStage + 1; stage <= FreeGameStage; stage++)
            _OpenTimesIcon.Raise(stage);
    }

    /// <summary>Before each dive: when a round is over, the next one is opened.</summary>
    public void CheckPlayCount() => Run(OpenRound());

    public void ExploseEffectStopTrue() => _explosion.Release();

    /// <summary>The dives of the next round are on their way already.</summary>
    public void ShouldStartTimerFalse() => _ShouldStartTimer = false;

    IEnumerator<Wait> OpenRound()
    {
        var left = Game.FreeGameCurrentCount;
        if (
            left > 0
            && left % Dives == 0
            && CurrentFreeGameStage < FreeGameStage
            && left + CurrentFreeGameStage * Dives == Game.FreeGameTotalCount
        )
        {
            _explosion.Close(_StartNextStageTimer.IsHeard);
            _ShouldStartTimer = true;
            _SetTimesDuration.Raise(AddTimesDuration);
            _StartNextStage.Raise(CurrentFreeGameStage + 1);
            yield return Wait.Seconds(_StartNextStageTimerDuration);
            if (_ShouldStartTimer)
                _StartNextStageTimer.Raise(CurrentFreeGameStage + 1);
            yield return _explosion.Passed;
            _OnFreeGameCurrentCount.Raise(Dives);
            yield return Wait.Seconds(AddTimesDuration);
        }

        _OnStop.Raise();
    }

    static int[] ReelsWithCards(SCRIPT_DATA_ST script) =>
        [
            .. script
                .symbol.Index()
                .Where(static cell => cell.Item == OlvatrixSheet.Sheet.NumberOf('S'))
                .Select(static cell => cell.Index / OlvatrixSheet.Sheet.Rows)
                .Distinct(),
        ];
}
