using Zelk.Sheets;

/// <summary>The meter that the spins fill. What they bring is known long before it is seen.</summary>
public sealed class LuckyTimeController : Component
{
    public required SceneObject _objStart { get; init; }

    /// <summary>With the share of the goal that is reached.</summary>
    public readonly FloatEvent _OnDoBarEffect = new();

    /// <summary>With the goal, and with what is reached of it.</summary>
    public readonly FloatEvent _OnTargetScore = new(),
        _OnCurrentScore = new();

    /// <summary>The bar is full: with the diamonds that this brings.</summary>
    public readonly FloatEvent _OnProgressFullPrize = new();

    /// <summary>With the place that diamonds come from, and how many.</summary>
    public readonly ObjectMoveEvent _OnMoveEffect = new();

    public readonly FloatEvent _OnBigWinShow = new();

    /// <summary>With the experience that a spin has brought.</summary>
    public readonly IntEvent _OnExp = new();

    /// <summary>With what a phase has brought until now, and when it is over.</summary>
    public readonly FloatEvent _OnTotalTicketOnTimeUp = new();

    public readonly StringEvent _OnTotalExpOnTimeUp = new();

    /// <summary>With the picture of the kind that comes next.</summary>
    public readonly SpriteEvent _setNextBtnImage = new();

    /// <summary>With the gold that another kind takes; or there is not so much.</summary>
    public readonly DoubleEvent _OnPenny = new();

    public readonly SceneEvent _NotEnoughPenny = new();

    static LuckyTimeProxy Proxy => LuckyTimeProxy.Instance;

    static LuckyTimeResponse Phase => Proxy.LuckyTimeKeepData;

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

    /// <summary>The first goal is set by the first bet.</summary>
    public float NextTargetScore
    {
        get => Phase.NextTargetScore;
        set
        {
            Phase.NextTargetScore = value;
            if (Goal == 0)
                UpdateNewTarget();
        }
    }

    /// <summary>How much of the goal is reached.</summary>
    public float Share => Goal > 0 ? NowScore / Goal : 0;

    /// <summary>The diamonds that are seen next.</summary>
    public float PrizeTicket => Phase.TicketList.FirstOrDefault();

    public void SetWinScore(double winscore) => Phase.WinScore = (float)winscore;

    public void AddWinScoreToNowScore()
    {
        if (Phase.Type == LuckyTimeType.GoalTime)
            NowScore = Math.Min(Goal, NowScore + Phase.WinScore);
        Phase.WinScore = 0;
    }

    /// <summary>A bet fills the bar as soon as it is taken.</summary>
    public void AddBetScoreToNowScore(double thisTimeBet)
    {
        if (Phase.Type != LuckyTimeType.RollingTime)
            return;
        NowScore = Math.Min(Goal, NowScore + (float)thisTimeBet);
        InitLuckyTimeProgressBar();
    }

    public void UpdateNewTarget()
    {
        (NowScore, Goal) = (0, NextTargetScore);
        InitLuckyTimeProgressBar();
    }

    public void InitLuckyTimeProgressBar()
    {
        _OnTargetScore.Raise(Goal);
        _OnCurrentScore.Raise(NowScore);
        _OnDoBarEffect.Raise(Share);
    }

    public void CountGetExp(int thisTimeExp)
    {
        Exp = thisTimeExp;
        Proxy.accumulateNum._totalGetExpOnceGame += thisTimeExp;
    }

    /// <summary>A spin has been seen, and now what it has done for the phase.</summary>
    public void Show()
    {
        AddWinScoreToNowScore();
        SetGoalPrizeAndNext();
        SetRollingPrizeAndNext();
        SetLevelUpPrizeAndNext();
        CheckBigWinTicket();
        SetMoveEffectData();
    }

    public void SetGoalPrizeAndNext() => ShowBar(LuckyTimeType.GoalTime);

    public void SetRollingPrizeAndNext() => ShowBar(LuckyTimeType.RollingTime);

    public void SetLevelUpPrizeAndNext()
    {
        if (Phase.Type == LuckyTimeType.LevelUpTime && Exp > 0)
            _OnExp.Raise(Exp);
        Exp = 0;
    }

    /// <summary>A great win is greeted, with its diamonds.</summary>
    public void CheckBigWinTicket()
    {
        if (Phase.Type == LuckyTimeType.BigWinTime && BigWinTicketTimes >= LuckyTimePrizes.BigWin)
            _OnBigWinShow.Raise(PrizeTicket);
        BigWinTicketTimes = 0;
    }

    /// <summary>Lets the oldest diamonds fly, or says how much the experience has become.</summary>
    public void SetMoveEffectData()
    {
        if (Phase.Type == LuckyTimeType.LevelUpTime)
            _OnTotalExpOnTimeUp.Raise(Doubled(" X 2 = "));
        if (PrizeTicket <= 0)
            return;
        _OnMoveEffect.Raise(_objStart, PrizeTicket);
        Phase.TicketList.RemoveAt(0);
    }

    public void SetLuckyTimeFinalAccumulateValue()
    {
        if (Phase.Type == LuckyTimeType.LevelUpTime)
            _OnTotalExpOnTimeUp.Raise(Doubled(" X2 = "));
        else
            _OnTotalTicketOnTimeUp.Raise(Proxy.TotalPrizeTicketOnceGame);
    }

    static string Doubled(string times)
    {
        var exp = Proxy.accumulateNum._totalGetExpOnceGame;
        return $"{exp / 2:G7}{times}{exp:G7}";
    }

    void ShowBar(LuckyTimeType kind)
    {
        if (Phase.Type != kind)
            return;
        if (PrizeTicket <= 0)
        {
            InitLuckyTimeProgressBar();
            return;
        }

        _OnProgressFullPrize.Raise(PrizeTicket);
        UpdateNewTarget();
    }

    public void SetNextGameBtnImage(LuckyTimeResponse next)
    {
        NextLuckyTimeType = next.Type;
        _setNextBtnImage.Raise(PictureOf(next.Type));
    }

    public static Sprite PictureOf(LuckyTimeType type, float size = 28) =>
        Look.Emoji(
            type switch
            {
                LuckyTimeType.BigWinTime => "🎉",
                LuckyTimeType.RollingTime => "🎲",
                LuckyTimeType.GoalTime => "🎯",
                _ => "⭐",
            },
            size
        );

    public void ChagneType(double value)
    {
        if (PlayerProxy.Instance.Gold >= value)
            _OnPenny.Raise(-value);
        else
            _NotEnoughPenny.Raise();
    }
}
