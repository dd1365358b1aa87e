using SlotModule;

/// <summary>With what a round of a wheel has brought.</summary>
public sealed class WheelDataEvent : SceneEvent<WheelResult>;

/// <summary>Says where the light has stopped, and counts the exits that are left.</summary>
public sealed class RotaryPayResultPlayer : Component
{
    public readonly SlotModule_BonusResponseEvent _OnPlay = new(),
        _OnStop = new();

    /// <summary>By the symbol: an exit, the lucky one, any other. Whoever shows it calls <see cref="EndWait"/>.</summary>
    public readonly SlotModule_BonusResponseEvent _OnExit = new(),
        _OnLucky = new(),
        _OnWin = new();

    /// <summary>With what the round pays, where it has stopped on neither of the two.</summary>
    public readonly DoubleEvent _OnPrize = new();

    readonly Hold _show = new();

    public void EndWait() => _show.Release();

    public void Play(SlotModule_BonusResponse response) => Run(Show(response));

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        _OnPlay.Raise(response);
        var symbol = response.WheelResultData.OuterObj;
        var shown = _show.Reach(
            symbol switch
            {
                SlotModule_SymbolRank.Exit => _OnExit,
                SlotModule_SymbolRank.Lucky => _OnLucky,
                _ => _OnWin,
            },
            response
        );
        if (symbol is not (SlotModule_SymbolRank.Exit or SlotModule_SymbolRank.Lucky))
            _OnPrize.Raise(response.WheelResultData.Win);
        yield return shown;
        GameProxy.Instance.BonusGameCurrentCount = response.WheelResultData.Times;
        _OnStop.Raise(response);
    }
}

/// <summary>Plays round after round until no exit is left.</summary>
public class WheelGameController : BonusGameController
{
    /// <summary>A function of an engine on this machine that plays rounds.</summary>
    /// <param name="WhenCallApi">With so many exits left; -1 for all that have no function of their own.</param>
    /// <param name="CallFirst">It plays one round before all others.</param>
    public sealed record CallApiByMethodName(int WhenCallApi, string MethodName, bool CallFirst = false);

    CallApiByMethodName[] _callApiByMethodNames = [];

    /// <summary>Without any, the engine plays the rounds as it plays those of all titles.</summary>
    public CallApiByMethodName[] CallApiByMethodNames
    {
        get => _callApiByMethodNames;
        init => _callApiByMethodNames = value;
    }

    /// <summary>The first round waits for <see cref="EndWaitInit"/>, and then so many seconds.</summary>
    public bool _waitInit;

    public float _addTimesSec;

    /// <summary>The game begins, or goes on: with its bet, and the exits that are left.</summary>
    public readonly DoubleEvent _OnBet = new();

    public readonly IntEvent _OnTimes = new();

    /// <summary>With what the reels within showed last, where it goes on.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnSlotMachine = new();

    public readonly SlotModule_BonusResponseEvent _OnFinish = new();

    /// <summary>An engine on this machine is to bring what was ordered.</summary>
    public readonly SceneEvent _OnTestResult = new();

    public WheelGameController() => IsFirstApi = true;

    public void EndWaitInit() => _waitInit = false;

    public override Dictionary<string, object?>? CallDll(double bet)
    {
        if (OpenTestMode)
            _OnTestResult.Raise();
        return _callApiByMethodNames.Length == 0 || OpenTestMode
            ? base.CallDll(bet)
            : RandEngineProxy.Instance.GetResultByMethodName(NextMethod(), bet);
    }

    /// <summary>For developers: a round for a bet of 180.</summary>
    public void Test() => CallDll(180);

    string NextMethod()
    {
        if (Array.FindLast(_callApiByMethodNames, static entry => entry.CallFirst) is { } first)
        {
            _callApiByMethodNames = [.. _callApiByMethodNames.Select(static entry => entry with { CallFirst = false })];
            return first.MethodName;
        }

        var left = GameProxy.Instance.BonusGameCurrentCount;
        return (
            Array.Find(_callApiByMethodNames, entry => entry.WhenCallApi == left)
            ?? Array.Find(_callApiByMethodNames, static entry => entry.WhenCallApi == -1)
        )?.MethodName
            ?? "";
    }

    public void CheckNextResult() => CheckNextResult(Bonus);

    /// <summary>The last round has been shown.</summary>
    public void CheckNextResult(SlotModule_BonusResponse response)
    {
        if (GameProxy.Instance.BonusGameCurrentCount < 1)
            _OnFinish.Raise(response);
        else
            CallAPI(response);
    }

    protected override void Begin(SlotModule_BonusResponse response)
    {
        _OnBet.Raise(response.Bet);
        _OnTimes.Raise(GameProxy.Instance.BonusGameCurrentCount);
        if (response.WheelResultData.InnerObj is { Length: > 0 } last)
            _OnSlotMachine.Raise(
                new()
                {
                    WindowTopSymbolAndAttachementRanks = [.. last.Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))],
                }
            );
        if (_waitInit || _addTimesSec > 0)
            Run(Later());
        else
            CheckNextResult(response);

        IEnumerator<Wait> Later()
        {
            yield return Wait.Until(() => !_waitInit);
            yield return Wait.Seconds(_addTimesSec);
            CheckNextResult(response);
        }
    }

    protected override int FirstCount(int total) => total;
}
