using Zelk.Sheets;

/// <summary>The meter that the spins fill. What they bring is known long before it is seen.</summary>
public sealed class LuckyTimeController : Component
{
    public required SceneObject _objStart { get; init; }

    /// <summary>With what is reached of the goal.</summary>
    public readonly FloatEvent _OnDoBarEffect = new();

    /// <summary>What is reached of the goal when the machine has just been entered, and nothing moves.</summary>
    public readonly FloatEvent _OnProgressBar = new();

    /// <summary>With the goal, and with what is reached of it.</summary>
    public readonly FloatEvent _OnTargetScore = new(),
        _OnCurrentScore = new(),
        _OnCurrentScoreWithoutPlay = new();

    /// <summary>With the diamonds that a full bar brings; 0 while it is not full.</summary>
    public readonly FloatEvent _OnProgressFullPrize = new();

    /// <summary>With the place that diamonds come from, and how many.</summary>
    public readonly ObjectMoveEvent _OnMoveEffect = new();

    public readonly FloatEvent _OnBigWinShow = new();

    /// <summary>With diamonds that a large win has brought, and with any that are about to fly.</summary>
    public readonly FloatEvent _OnTicket = new(),
        OnTicketSet = new();

    /// <summary>With the experience that a spin has brought.</summary>
    public readonly IntEvent _OnExp = new();

    /// <summary>With what a phase has brought until now, and when it is over.</summary>
    public readonly FloatEvent _OnTotalTicketOnTimeUp = new();

    public readonly StringEvent _OnTotalExpOnTimeUp = new();

    /// <summary>With the picture of the kind that comes next.</summary>
    public readonly SpriteEvent _setNextBtnImage = new();

    /// <summary>With the gold that another kind takes; or there is not so much.</summary>
    public readonly FloatEvent _OnPenny = new();

    public readonly SceneEvent _NotEnoughPenny = new();

    /// <summary>As what the next phase is led up to, in the order of the kinds' numbers: a goal is, like great wins.</summary>
    static readonly LuckyTimeType[] Kinds =
    [
        LuckyTimeType.BigWinTime,
        LuckyTimeType.RollingTime,
        LuckyTimeType.BigWinTime,
        LuckyTimeType.LevelUpTime,
    ];

    /// <summary>In the same order, how each is shown.</summary>
    SpriteParameter _luckyTimeNormalParameter = new();

    static LuckyTimeProxy Proxy => LuckyTimeProxy.Instance;

    static LuckyTimeResponse Phase => Proxy.LuckyTimeKeepData;

    /// <summary>The kind of phase that is shown.</summary>
    public LuckyTimeType LuckyTimeType { get; private set; }

    public LuckyTimeType NextLuckyTimeType { get; private set; }

    /// <summary>What the last spin has won, in bets.</summary>
    public double BigWinTicketTimes { get; set; }

    public int Exp { get; set; }

    public float Goal
    {
        get => Phase.TargetScore;
        set => Phase.TargetScore = value;
    }

    public float NowScore
    {
        get => Phase.CurrentScore;
        set => Phase.CurrentScore = value;
    }

    /// <summary>What the last spin has won.</summary>
    public float WinScore
    {
        get => Phase.WinScore;
        set => Phase.WinScore = value;
    }

    public float NextTargetScore
    {
        get => Phase.NextTargetScore;
        set => Phase.NextTargetScore = value;
    }

    /// <summary>How much of the goal is reached.</summary>
    public float Share => Goal > 0 ? NowScore / Goal : 0;

    /// <summary>The diamonds that are seen next.</summary>
    public float PrizeTicket
    {
        get => Phase.TicketList.FirstOrDefault();
        set => Proxy.AddTicketList(value);
    }

    /// <summary>The tickets that are seen now.</summary>
    public float PrizeTicketInThisTimeShow
    {
        get => Phase.GetPrizeTicketInThisTimeShow;
        set => Phase.GetPrizeTicketInThisTimeShow = value;
    }

    public float TotalPrizeTicketOnceGame
    {
        get => Proxy.TotalPrizeTicketOnceGame;
        set => Proxy.TotalPrizeTicketOnceGame = value;
    }

    public float TotalGetExpOnceGame
    {
        get => Proxy.accumulateNum._totalGetExpOnceGame;
        set => Proxy.accumulateNum._totalGetExpOnceGame = value;
    }

    public void Initialize(LuckyTimeResponse response) => LuckyTimeType = response.Type;

    /// <summary>No phase runs any more.</summary>
    public static void ClearKeepData() => Proxy.IsLuckyTime = false;

    /// <summary>Forgets the phase, with all that was still to be seen of it.</summary>
    public static void ClearAllKeepData() => Proxy.LuckyTimeKeepData = new();

    /// <summary>Another phase begins to count.</summary>
    public static void ResetAccumulateNum() => Proxy.accumulateNum.Reset();

    public static void ResetPrizeExpOnceGame() => ResetAccumulateNum();

    public void SetNormalSpriteParameter(SpriteParameter data) => _luckyTimeNormalParameter = data;

    public void SetWinScore(double winscore)
    {
        if (Proxy.IsLuckyTime)
            WinScore = (float)winscore;
    }

    public void AddWinScoreToNowScore()
    {
        if (Proxy.IsLuckyTime && Phase.Type == LuckyTimeType.GoalTime)
            NowScore = Math.Min(Goal, NowScore + WinScore);
    }

    /// <summary>A bet fills the bar as soon as it is taken.</summary>
    public void AddBetScoreToNowScore(double thisTimeBet)
    {
        if (Proxy.IsLuckyTime && Phase.Type == LuckyTimeType.RollingTime)
            NowScore = Math.Min(Goal, NowScore + (float)thisTimeBet);
    }

    /// <summary>The next goal is to be reached from nothing.</summary>
    public void UpdateNewTarget()
    {
        if (Proxy.IsLuckyTime)
            (NowScore, Goal) = (0, NextTargetScore);
    }

    /// <summary>The bar stands where it is.</summary>
    public void InitLuckyTimeProgressBar() => _OnProgressBar.Raise(NowScore);

    public void DoProgressEffectForGoal() => MoveBar(LuckyTimeType.GoalTime);

    public void DoProgressEffectForRolling() => MoveBar(LuckyTimeType.RollingTime);

    public void CountPrizeTicket(float thisTimePrizeTicket) => Proxy.CountPrizeTicket(thisTimePrizeTicket);

    public void CountGetExp(int thisTimeExp) => TotalGetExpOnceGame += thisTimeExp;

    /// <summary>A spin has been seen, and now what it has done for the phase.</summary>
    public void Show()
    {
        AddWinScoreToNowScore();
        SetGoalPrizeAndNext();
        SetRollingPrizeAndNext();
        if (PrizeTicket > 0 && LuckyTimeType is LuckyTimeType.GoalTime or LuckyTimeType.RollingTime)
            UpdateNewTarget();
        DoProgressEffectForGoal();
        DoProgressEffectForRolling();
        SetLevelUpPrizeAndNext();
        SetScoreTimesAndNext();
        CheckBigWinTicket();
        if (PrizeTicket > 0)
            SetGetTicket();
        if (PrizeTicket > 0 || LuckyTimeType == LuckyTimeType.LevelUpTime)
            SetMoveEffectData();
        // Each spin counts once, also where the next reply tells nothing of the phase.
        (WinScore, Exp) = (0, 0);
    }

    public void SetGoalPrizeAndNext() => ShowBar(LuckyTimeType.GoalTime, _OnCurrentScore);

    public void SetRollingPrizeAndNext() => ShowBar(LuckyTimeType.RollingTime, _OnCurrentScore);

    public void SetGoalPrizeAndNextWithoutPlay() => ShowBar(LuckyTimeType.GoalTime, _OnCurrentScoreWithoutPlay);

    public void SetRollingPrizeAndNextWithoutPlay() => ShowBar(LuckyTimeType.RollingTime, _OnCurrentScoreWithoutPlay);

    public void SetLevelUpPrizeAndNext()
    {
        if (Shows(LuckyTimeType.LevelUpTime))
            _OnExp.Raise(Exp);
    }

    public void SetScoreTimesAndNext()
    {
        if (Shows(LuckyTimeType.BigWinTime) && PrizeTicket > 0)
            _OnTicket.Raise(PrizeTicket);
    }

    public void StartBigWinTicket()
    {
        if (Shows(LuckyTimeType.BigWinTime))
            _OnBigWinShow.Raise(PrizeTicket);
    }

    /// <summary>A great win is greeted, with its diamonds. Each spin is judged once.</summary>
    public void CheckBigWinTicket()
    {
        if (BigWinTicketTimes >= LuckyTimePrizes.BigWin)
            StartBigWinTicket();
        BigWinTicketTimes = 0;
    }

    public void SetGetTicket() => OnTicketSet.Raise(PrizeTicketInThisTimeShow = PrizeTicket);

    /// <summary>Lets the oldest diamonds fly, or says how much the experience has become.</summary>
    public void SetMoveEffectData()
    {
        SetMoveEffectData(PrizeTicket);
        if (Phase.TicketList.Count > 0)
            Phase.TicketList.RemoveAt(0);
    }

    public void SetMoveEffectData(float ticketCount)
    {
        if (Shows(LuckyTimeType.LevelUpTime))
            _OnTotalExpOnTimeUp.Raise(Doubled(" X 2 = "));
        else if (Proxy.IsLuckyTime)
        {
            _OnTotalTicketOnTimeUp.Raise(TotalPrizeTicketOnceGame);
            _OnMoveEffect.Raise(_objStart, ticketCount);
        }
    }

    public void SetLuckyTimeFinalAccumulateValue()
    {
        if (Shows(LuckyTimeType.LevelUpTime))
            _OnTotalExpOnTimeUp.Raise(Doubled(" X2 = "));
        else if (Proxy.IsLuckyTime)
            _OnTotalTicketOnTimeUp.Raise(TotalPrizeTicketOnceGame);
    }

    /// <summary>Which kind comes next, by its number. One that nobody knows looks like the first.</summary>
    public void SetNextGameBtnImage(int type)
    {
        var index = type - int.Parse(LuckyTimePrizes.Kinds[0]);
        if (index >= 0 && index < Kinds.Length)
            NextLuckyTimeType = Kinds[index];
        else
            index = 0;
        _setNextBtnImage.Raise(_luckyTimeNormalParameter.GetSprite(index));
    }

    public void ChagneType(double value)
    {
        if (PlayerProxy.Instance.Gold >= value)
            _OnPenny.Raise((float)-value);
        else
            _NotEnoughPenny.Raise();
    }

    string Doubled(string times) => $"{TotalGetExpOnceGame / 2:G7}{times}{TotalGetExpOnceGame:G7}";

    bool Shows(LuckyTimeType kind) => Proxy.IsLuckyTime && LuckyTimeType == kind;

    void MoveBar(LuckyTimeType kind)
    {
        if (Shows(kind))
            _OnDoBarEffect.Raise(NowScore);
    }

    void ShowBar(LuckyTimeType kind, FloatEvent current)
    {
        if (!Shows(kind))
            return;
        _OnTargetScore.Raise(Goal);
        current.Raise(NowScore);
        _OnProgressFullPrize.Raise(PrizeTicket);
    }
}
