namespace SlotModule;

/// <summary>What follows from a round, a while after it.</summary>
public abstract class BonusStepPlayer : Component
{
    public float _DelayTime;

    public void Play(SlotModule_BonusResponse response) => Run(Later(response));

    protected abstract void Tell(SlotModule_BonusResponse response);

    IEnumerator<Wait> Later(SlotModule_BonusResponse response)
    {
        if (_DelayTime > 0)
            yield return Wait.Seconds(_DelayTime);
        Tell(response);
    }
}

/// <summary>Says whether a round has ended the stage that is being played.</summary>
public sealed class BonusCurrentPlayer : BonusStepPlayer
{
    /// <summary>The stage goes on.</summary>
    public readonly SlotModule_BonusResponseEvent _OnRound = new();

    public readonly SlotModule_BonusResponseEvent _OnNextRound = new();

    protected override void Tell(SlotModule_BonusResponse response) =>
        (response.BonusChooseData.Exit < 1 ? _OnRound : _OnNextRound).Raise(response);
}

/// <summary>Says whether another round follows, and counts it.</summary>
public class BonusNextPlayer : BonusStepPlayer
{
    public readonly SlotModule_BonusResponseEvent _OnFinish = new(),
        _OnNext = new();

    protected override void Tell(SlotModule_BonusResponse response)
    {
        if (!GoesOn(response))
        {
            _OnFinish.Raise(response);
            return;
        }

        Count();
        _OnNext.Raise(response);
    }

    protected virtual bool GoesOn(SlotModule_BonusResponse response) => response.BonusChooseData.Next > 0;

    protected virtual void Count() => GameProxy.Instance.BonusGameCurrentCount--;
}

/// <summary>Keeps a game waiting for a show that somebody else plays.</summary>
public sealed class BonusWaitPlayer : Component
{
    public readonly SlotModule_BonusResponseEvent _OnStart = new(),
        _OnStop = new();

    readonly Hold _show = new();

    public void Play(SlotModule_BonusResponse response) => Run(Show(response));

    public void EndWait() => _show.Release();

    IEnumerator<Wait> Show(SlotModule_BonusResponse response)
    {
        yield return _show.Reach(_OnStart, response);
        _OnStop.Raise(response);
    }
}

/// <summary>Tells what a round has won, or all of them with the spin that brought them.</summary>
public sealed class BonusPayResultPlayer : Component
{
    /// <summary>With that win: in whole chips, and as it is.</summary>
    public readonly IntEvent _OnWinPrize = new();

    public readonly DoubleEvent _OnDoubleWinPrize = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    /// <summary>The bonus game of which this tells where none is named: the one that is played now, unless another is set.</summary>
    public SlotModule_BonusResponse GameResponse
    {
        get => field ?? GameProxy.Instance.SlotModule_BonusGameResponse ?? new();
        set;
    }

    public void Play() => Play(GameResponse);

    public void PlayAdd() => PlayAdd(GameResponse);

    /// <summary>All rounds, as the last one has summed them up, and the spin that brought them, in whole chips.</summary>
    public void Play(SlotModule_BonusResponse response)
    {
        var (game, won) = (GameProxy.Instance, response.BonusChooseData.TotalWin);
        (game.SlotModule_BonusGameResponse ??= response).TotalScore = won;
        var spin = game.SlotModule_Response ?? new();
        Tell(Math.Truncate(spin.TotalScore) + Math.Truncate(spin.CurrentScore) + won, response);
    }

    /// <summary>Tells what the round has won, without the spin that led to it.</summary>
    public void PlayAdd(SlotModule_BonusResponse response) => Tell(response.BonusChooseData.Win, response);

    void Tell(double win, SlotModule_BonusResponse response)
    {
        _OnWinPrize.Raise((int)win);
        _OnDoubleWinPrize.Raise(win);
        _OnStop.Raise(response);
    }
}
