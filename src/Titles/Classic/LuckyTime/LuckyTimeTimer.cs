using SlotModule;

/// <summary>With the phase, and with the experience and the diamonds that it has brought.</summary>
public sealed class LuckyTimeOutEvent : SceneEvent<LuckyTimeResponse, float, float>;

/// <summary>With two things that may be done now.</summary>
public sealed class ActionEvent : SceneEvent<Action, Action>;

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

    /// <summary>The player could not pay a single spin of it.</summary>
    public readonly SceneEvent _OnOutofCoins = new();

    public readonly StringEvent _OnTimeChanged = new();

    /// <summary>The machine was entered with a phase that is not settled: it goes on, or it is over.</summary>
    public readonly ActionEvent _OnAction = new();

    /// <summary>The time is up, and the last spin has been shown.</summary>
    public readonly LuckyTimeOutEvent _OnTimeOutSet = new();

    readonly RoutineSlot _clock;

    public LuckyTimeTimer() => _clock = new RoutineSlot(this);

    static LuckyTimeProxy Proxy => LuckyTimeProxy.Instance;

    static LuckyTimeResponse Phase => Proxy.LuckyTimeKeepData;

    public static bool IsLuckyTime => Proxy.IsLuckyTime && Phase.Left > 0;

    /// <summary>The bar is still filling.</summary>
    public bool WaitGoalTime { get; set; }

    public string? LuckyTimeID => IsLuckyTime ? _Parameter.IdOf(Phase.Type) : null;

    public double TimeStamp => Phase.TimeStamp;

    /// <summary>The machine has been entered.</summary>
    public void Load()
    {
        if (Proxy.IsLuckyTime)
            _OnAction.Raise(() => Initialize(Phase, isTimeOut: false), () => Initialize(Phase, isTimeOut: true));
        else
            Stop();
    }

    public void Initialize(LuckyTimeResponse response, bool isTimeOut)
    {
        Proxy.LuckyTimeKeepData = response;
        _clock.Replace(isTimeOut ? End() : Count());
    }

    public void Play()
    {
        if (Proxy.IsLuckyTime)
            return;
        if (PayTable.Instance.Bet > PlayerProxy.Instance.PlayerScoreCredit)
            _OnOutofCoins.Raise();
        else
            _Backend.Request(Phase, LuckyTimeID, Response);
    }

    public void Response(LuckyTimeResponse response)
    {
        Proxy.LuckyTimeKeepData = response;
        Proxy.accumulateNum.Reset();
        Proxy.IsLuckyTime = true;
        Proxy.LimitLife = (int)response.PlaySeconds;
        Proxy.SaveDate();
        _clock.Replace(Count());
    }

    /// <summary>Another kind is to come next.</summary>
    public void ChangeType() => _Backend.Change(SetLuckyTimeInt);

    public void SetLuckyTimeInt(int luckyTimeID)
    {
        Phase.Type = _Parameter.TypeOf(luckyTimeID);
        _OnReady.Raise(Phase);
    }

    /// <summary>No phase runs. The server says when the next one may.</summary>
    public void Stop()
    {
        _OnStop.Raise();
        _Backend.AskNext((seconds, kind, price) => _clock.Replace(Rest(seconds, kind, price)));
    }

    /// <summary>Forgets the phase.</summary>
    public void ResetData()
    {
        Phase.Reset();
        Proxy.IsLuckyTime = false;
        Proxy.SaveDate();
    }

    IEnumerator<Wait> Rest(double seconds, int kind, int price)
    {
        yield return Wait.Seconds(Math.Max(1, seconds));
        _OnPrice.Raise(price);
        SetLuckyTimeInt(kind);
    }

    IEnumerator<Wait> Count()
    {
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
        yield return Wait.Until(static () => !GameProxy.IsInSloting);
        if (Phase.Type == LuckyTimeType.GoalTime)
        {
            yield return Wait.Until(() => !WaitGoalTime);
            yield return Wait.Seconds(GoalPause);
        }

        // Another game may have begun by itself, and a window may lie over the machine.
        yield return Wait.Until(static () => !GameProxy.IsInSloting && !Layers.AreOpen);

        _OnTimeOutSet.Raise(Phase, Proxy.accumulateNum._totalGetExpOnceGame, Proxy.TotalPrizeTicketOnceGame);
        ResetData();
        yield return Wait.Seconds(ResultPause);
        Stop();
    }

    void Tell(int left)
    {
        Proxy.AddLife(left);
        _OnTimeChanged.Raise($"{left / 60}:{left % 60:D2}");
    }
}
