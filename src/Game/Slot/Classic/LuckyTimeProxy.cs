/// <summary>A phase, and how far the player is in it.</summary>
public sealed class LuckyTimeResponse
{
    public LuckyTimeType Type;
    public float PlaySeconds;

    /// <summary>When the server has begun it.</summary>
    public double TimeStamp;

    public float CurrentScore,
        TargetScore;

    /// <summary>The goal that follows when this one is reached.</summary>
    public float NextTargetScore;

    /// <summary>What the last spin has won.</summary>
    public float WinScore;

    /// <summary>Diamonds that were won and not yet seen, the oldest first.</summary>
    public List<float> TicketList = [];

    public float GetPrizeTicketInThisTimeShow;
    public int gameId;

    public double Left => UTC.GetRemainTime((long)(TimeStamp + PlaySeconds), (int)PlaySeconds);

    /// <summary>The diamonds are still to be seen.</summary>
    public void Reset() =>
        (Type, PlaySeconds, TimeStamp, CurrentScore, TargetScore, NextTargetScore, WinScore, GetPrizeTicketInThisTimeShow, gameId) = (
            LuckyTimeType.None,
            0,
            0,
            0,
            0,
            0,
            0,
            0,
            -1
        );
}

/// <summary>What a phase has brought so far.</summary>
public sealed class AccumulateNum
{
    public float _totalPrizeTicketOnceGame,
        _totalGetExpOnceGame;

    public void Reset() => _totalPrizeTicketOnceGame = _totalGetExpOnceGame = 0;
}

public sealed class LuckyTimeEvent : SceneEvent<LuckyTimeResponse>;

/// <summary>Keeps the phase from scene to scene, also over the end of the program.</summary>
public sealed class LuckyTimeProxy : RecordKeeper<LuckyTimeProxy>
{
    public sealed class LuckyTimeDate
    {
        /// <summary>A phase has begun, and the player has not yet read what it has brought.</summary>
        public bool IsLuckyTime;

        /// <summary>The phase's seconds: those that are left, and all.</summary>
        public int CurrentLife,
            LimitLife;
    }

    public readonly SceneEvent _OnInitBar = new();

    public readonly BoolEvent _OnIsLuckyTime = new();

    public readonly IntEvent _OnLife = new(),
        _OnLimitLife = new();

    LuckyTimeDate _luckyTimeDate = new();

    public LuckyTimeResponse LuckyTimeKeepData { get; set; } = new();

    public AccumulateNum accumulateNum { get; set; } = new();

    public float CurrentScore
    {
        get => LuckyTimeKeepData.CurrentScore;
        set => LuckyTimeKeepData.CurrentScore = value;
    }

    public float NextTargetScore
    {
        get => LuckyTimeKeepData.NextTargetScore;
        set => LuckyTimeKeepData.NextTargetScore = value;
    }

    public float WinScore
    {
        get => LuckyTimeKeepData.WinScore;
        set => LuckyTimeKeepData.WinScore = value;
    }

    public bool IsLuckyTime
    {
        get => _luckyTimeDate.IsLuckyTime;
        set => Change(ref _luckyTimeDate.IsLuckyTime, value, _OnIsLuckyTime);
    }

    public int CurrentLife
    {
        get => _luckyTimeDate.CurrentLife;
        set => _OnLife.Raise(_luckyTimeDate.CurrentLife = value);
    }

    public int LimitLife
    {
        get => _luckyTimeDate.LimitLife;
        set => _OnLimitLife.Raise(_luckyTimeDate.LimitLife = value);
    }

    public float TotalPrizeTicketOnceGame
    {
        get => accumulateNum._totalPrizeTicketOnceGame;
        set => accumulateNum._totalPrizeTicketOnceGame = value;
    }

    public void AddLife(int value) => CurrentLife = value;

    public void AddTicketList(float ticketCount)
    {
        if (ticketCount > 0)
            LuckyTimeKeepData.TicketList.Add(ticketCount);
    }

    public void CountPrizeTicket(float thisTimePrizeTicket) => TotalPrizeTicketOnceGame += thisTimePrizeTicket;

    public void SaveDate()
    {
        PlayerPrefsUtility.SaveData(LuckyTimeKeepData);
        PlayerPrefsUtility.SaveData(_luckyTimeDate);
        PlayerPrefsUtility.SaveData(accumulateNum);
    }

    public override void _LoadData()
    {
        PlayerPrefsUtility.LoadDataOverwrite(LuckyTimeKeepData = new());
        PlayerPrefsUtility.LoadDataOverwrite(_luckyTimeDate = new());
        PlayerPrefsUtility.LoadDataOverwrite(accumulateNum = new());
        _OnIsLuckyTime.Raise(IsLuckyTime);
        _OnInitBar.Raise();
    }

    public override void _SaveData() => SaveDate();

    public override void ForgetAll() => (LuckyTimeKeepData, _luckyTimeDate, accumulateNum) = (new(), new(), new());
}

/// <summary>Lets a scene's replies into the records.</summary>
public sealed partial class LuckyTimeGetData : Component
{
    public void AddTicketList(float ticketCount) => LuckyTimeProxy.Instance.AddTicketList(ticketCount);
}
