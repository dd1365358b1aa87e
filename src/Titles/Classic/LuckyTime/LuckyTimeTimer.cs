using SlotModule;

/// <summary>With the phase, and with the experience and the diamonds that it has brought.</summary>
public sealed class LuckyTimeOutEvent : SceneEvent<LuckyTimeResponse, float, float>;

/// <summary>With two things that may be done now.</summary>
public sealed class ActionEvent : SceneEvent<Action, Action>;

public sealed class LuckyTimeTypeEvent : SceneEvent<LuckyTimeType>;

/// <summary>Runs a phase, or goes on with the one that is kept, and ends it when no spin is under way.</summary>
public sealed class LuckyTimeTimer : Component
{
    const double GoalPause = 1,
        ResultPause = 13;

    public required LuckyTimeParameter _Parameter { get; init; }

    public required LuckyTimeBackend _Backend { get; init; }

    /// <summary>A phase may be started. Its kind is known already.</summary>
    public readonly LuckyTimeEvent _OnReady = new();

    /// <summary>With the gold that another kind takes.</summary>
    public readonly IntEvent _OnPrice = new();

    public readonly LuckyTimeEvent _OnPlay = new();

    public readonly SceneEvent _OnStop = new();

    /// <summary>Another one is about to begin.</summary>
    public readonly SceneEvent _OnReset = new();

    /// <summary>With the phase that runs from now on; or with one that was kept, when its bar stands.</summary>
    public readonly LuckyTimeEvent _OnResponse = new(),
        _OnSetLuckyTimeType = new();

    /// <summary>The phase that was kept: with what is reached of it, and with its goal.</summary>
    public readonly FloatEvent _OnFirsetSetBarInfoCurrentScore = new(),
        _OnFirsetSetBarInfoTargetScore = new();

    /// <summary>There is something to be seen of a phase: it runs, or it has run out while the player was elsewhere.</summary>
    public readonly SceneEvent _OnShowLuckyInfoPage = new();

    /// <summary>The player wants to lose no second: the phase begins with a spin, and its panel is there.</summary>
    public readonly SceneEvent _luckySpin = new(),
        _luckySpinPanelControl = new();

    /// <summary>What happens in the panel is seen over the machine's shows; and it lies in its place again.</summary>
    public readonly SceneEvent _OnPushOrderUp = new(),
        _OnPushOrderDown = new();

    /// <summary>The player could not pay a single spin of it.</summary>
    public readonly SceneEvent _OnOutofCoins = new();

    public readonly StringEvent _OnTimeChanged = new();

    /// <summary>The machine was entered with a phase that is not settled: it goes on, or it is over.</summary>
    public readonly ActionEvent _OnAction = new();

    /// <summary>The time is up; nothing is to be seen of it any more.</summary>
    public readonly SceneEvent _OnShowTimeOut = new();

    /// <summary>The time is up, and the last spin has been shown.</summary>
    public readonly LuckyTimeOutEvent _OnTimeOutSet = new();

    readonly RoutineSlot _clock;

    /// <summary>The player has still to read what the phase has brought.</summary>
    bool _isNeedShowTimeUp;

    public LuckyTimeTimer() => _clock = new RoutineSlot(this);

    static LuckyTimeProxy Proxy => LuckyTimeProxy.Instance;

    static LuckyTimeResponse Phase => Proxy.LuckyTimeKeepData;

    public static bool IsLuckyTime
    {
        get => Proxy.IsLuckyTime && Phase.Left > 0;
        set => Proxy.IsLuckyTime = value;
    }

    /// <summary>The bar is still filling, and it is full.</summary>
    public bool WaitGoalTime { get; set; }

    public bool ProgressBarFull { get; set; }

    /// <summary>A phase begins with a spin.</summary>
    public bool IsLuckySpin { get; set; }

    /// <summary>The kind of the phase that is kept, and how long it is.</summary>
    public LuckyTimeType Type
    {
        get => Phase.Type;
        set => Phase.Type = value;
    }

    public float PlaySeconds
    {
        get => Phase.PlaySeconds;
        set => Phase.PlaySeconds = value;
    }

    public float LuckyTimeNowScore
    {
        set => Phase.CurrentScore = value;
    }

    public float LuckyTimeTargetScore
    {
        set => Phase.TargetScore = value;
    }

    public string? LuckyTimeID => IsLuckyTime ? _Parameter.IdOf(Phase.Type) : null;

    public double TimeStamp => Phase.TimeStamp;

    /// <summary>The machine has been entered. Where a spin is still to be shown, others say whether the phase goes on.</summary>
    public void Load()
    {
        if (!Proxy.IsLuckyTime)
            Stop();
        else if (GameProxy.IsInSloting)
            _OnAction.Raise(() => Initialize(Phase, isTimeOut: false), () => Initialize(Phase, isTimeOut: true));
        else
            Initialize();
    }

    /// <summary>Goes on with the phase that is kept.</summary>
    public void Initialize() => Initialize(Phase);

    /// <summary>Goes on with a phase, or says what it has brought if it has run out elsewhere.</summary>
    public void Initialize(LuckyTimeResponse response)
    {
        SetLuckyTime(response);
        InitScore();
        // One that nobody has begun waits for the player.
        if (response.TimeStamp == 0 && response.PlaySeconds == _Parameter.PlaySeconds)
            _OnReady.Raise(response);
        else
            GoOn(isTimeOut: response.Left <= 0);
    }

    public void Initialize(LuckyTimeResponse response, bool isTimeOut)
    {
        SetLuckyTime(response);
        _OnFirsetSetBarInfoCurrentScore.Raise(response.CurrentScore);
        _OnFirsetSetBarInfoTargetScore.Raise(response.TargetScore);
        _OnSetLuckyTimeType.Raise(response);
        GoOn(isTimeOut);
    }

    void GoOn(bool isTimeOut)
    {
        if (!isTimeOut)
        {
            Play();
            return;
        }

        Tell(0);
        _OnShowLuckyInfoPage.Raise();
        _clock.Replace(End());
    }

    public static void SetLuckyTime(LuckyTimeResponse response) => Proxy.LuckyTimeKeepData = response;

    /// <summary>Tells once more what runs.</summary>
    public void InitScore() => _OnResponse.Raise(Phase);

    /// <summary>Begins a phase, or goes on with the one that is held.</summary>
    public void Play()
    {
        if (TimeStamp != 0)
            _clock.Replace(Count());
        else if (PayTable.Instance.Bet > PlayerProxy.Instance.PlayerScoreCredit)
            _OnOutofCoins.Raise();
        else
        {
            _OnReset.Raise();
            _Backend.Request(Phase, _Parameter.IdOf(Type), Response);
        }
    }

    public void Response(LuckyTimeResponse response)
    {
        IsLuckyTime = true;
        SetLuckyTime(response);
        Proxy.LimitLife = (int)response.PlaySeconds;
        Proxy.SaveDate();
        if (IsLuckySpin)
        {
            _luckySpin.Raise();
            _luckySpinPanelControl.Raise();
        }

        InitScore();
        _clock.Replace(Count());
    }

    /// <summary>Any other kind is to come next.</summary>
    public void ChangeType()
    {
        var kind = (LuckyTimeType)World.Chance.Range((int)LuckyTimeType.BigWinTime, (int)LuckyTimeType.RollingTime + 1);
        if (kind == Type)
            kind = kind == LuckyTimeType.RollingTime ? LuckyTimeType.GoalTime : kind + 1;
        Initialize(
            new LuckyTimeResponse
            {
                Type = kind,
                PlaySeconds = _Parameter.PlaySeconds,
                gameId = int.Parse(SlotsMachine.Instance.GameId),
            }
        );
    }

    /// <summary>Another kind is to come next, for gold. Then the server draws it.</summary>
    public void PayForOther() => _Backend.Change(Offer);

    public void SetLuckyTimeInt(int luckyTimeID) => Type = _Parameter.TypeOf(luckyTimeID);

    /// <summary>No phase runs. The server says when the next one may.</summary>
    public void Stop()
    {
        _OnStop.Raise();
        _Backend.AskNext((seconds, kind, price) => _clock.Replace(Rest(seconds, kind, price)));
    }

    /// <summary>For developers: the phase is over now.</summary>
    public void TestTimeUp()
    {
        if (Proxy.IsLuckyTime)
            _clock.Replace(End());
    }

    /// <summary>The phase leaves the machine, and says what it has brought.</summary>
    public void CheckTimeOut()
    {
        if (_isNeedShowTimeUp)
            _OnShowTimeOut.Raise();
        CheckDoTimeUpNormal();
    }

    /// <summary>Says what the phase has brought, if that is still to be said; where it waits for something, only for those kinds.</summary>
    public void CheckDoTimeUpNormal() => TellTimeUp(Enum.GetValues<LuckyTimeType>());

    public void CheckDoTimeUp() => TellTimeUp(LuckyTimeType.LevelUpTime, LuckyTimeType.GoalTime, LuckyTimeType.BigWinTime);

    /// <summary>The win has been counted.</summary>
    public void CheckDoTimeUpScoreStop() => TellTimeUp(LuckyTimeType.LevelUpTime, LuckyTimeType.RollingTime);

    /// <summary>The bar has come to rest.</summary>
    public void CheckDoTimeUpProgressBarEnd()
    {
        if (!ProgressBarFull)
            TellTimeUp(LuckyTimeType.GoalTime);
    }

    /// <summary>Forgets the phase.</summary>
    public void ResetData()
    {
        _isNeedShowTimeUp = false;
        Phase.Reset();
        IsLuckyTime = false;
        Proxy.SaveDate();
        _OnStop.Raise();
    }

    public void PushCanvasOrderUp() => _OnPushOrderUp.Raise();

    public void PushCanvasOrderDown() => _OnPushOrderDown.Raise();

    /// <summary>Offers the kind that the server has named; where it names none, one is drawn here.</summary>
    void Offer(int luckyTimeID)
    {
        SetLuckyTimeInt(luckyTimeID);
        if (Type == LuckyTimeType.None)
        {
            ChangeType();
            return;
        }

        PlaySeconds = _Parameter.PlaySeconds;
        _OnReady.Raise(Phase);
    }

    IEnumerator<Wait> Rest(double seconds, int kind, int price)
    {
        yield return Wait.Seconds(Math.Max(1, seconds));
        _OnPrice.Raise(price);
        Offer(kind);
    }

    IEnumerator<Wait> Count()
    {
        _OnShowLuckyInfoPage.Raise();
        _OnPlay.Raise(Phase);
        while (Phase.Left is > 0 and var left)
        {
            Tell((int)left);
            yield return Wait.Seconds(0.2);
        }

        Tell(0);
        yield return Wait.For(End());
    }

    IEnumerator<Wait> End()
    {
        _isNeedShowTimeUp = true;
        yield return Wait.Until(static () => !GameProxy.IsInSloting);
        if (Phase.Type == LuckyTimeType.GoalTime)
        {
            yield return Wait.Until(() => !WaitGoalTime);
            yield return Wait.Seconds(GoalPause);
        }

        // Another game may have begun by itself, and a window may lie over the machine.
        yield return Wait.Until(static () => !GameProxy.IsInSloting && !Layers.AreOpen);

        CheckTimeOut();
        ResetData();
        yield return Wait.Seconds(ResultPause);
        Stop();
    }

    void TellTimeUp(params LuckyTimeType[] kinds)
    {
        if (!_isNeedShowTimeUp || !kinds.Contains(Phase.Type))
            return;
        _isNeedShowTimeUp = false;
        _OnTimeOutSet.Raise(Phase, Proxy.accumulateNum._totalGetExpOnceGame, Proxy.TotalPrizeTicketOnceGame);
    }

    void Tell(int left)
    {
        Proxy.AddLife(left);
        _OnTimeChanged.Raise($"{left / 60}:{left % 60:D2}");
    }
}
