namespace SlotModule;

/// <summary>Plays a bonus game round by round: the server decides each, and a round is shown before the next one is asked for.</summary>
public sealed class BonusGameChooseDataController : Component
{
    public required ServerSlotsMachineBackend Backend { get; init; }

    /// <summary>Before the next round can be asked for.</summary>
    public float _nextRoundDelay = 0.3f;

    /// <summary>A game begins, or goes on.</summary>
    public readonly SlotModule_BonusResponseEvent _OnInit = new();

    /// <summary>With what a round has brought.</summary>
    public readonly SlotModule_BonusResponseEvent _OnPlay = new();

    /// <summary>The player may choose again.</summary>
    public readonly SlotModule_BonusResponseEvent _OnNextRound = new();

    /// <summary>A round has begun another stage.</summary>
    public readonly SlotModule_BonusResponseEvent _OnNextStage = new();

    public readonly SlotModule_BonusResponseEvent _OnFinish = new();

    int _currentState;

    public SlotModule_BonusResponse Bonus { get; private set; } = new();

    /// <summary>No round is being asked for or shown.</summary>
    public bool IsReady { get; private set; }

    /// <param name="won">What earlier rounds have brought, where the player comes back.</param>
    public void Initialize(double bet, double won)
    {
        GameProxy.Instance.SlotModule_BonusGameResponse = Bonus = new() { Bet = bet, TotalScore = won };
        _OnInit.Raise(Bonus);
        IsReady = true;
    }

    /// <summary>Asks for a round. Nothing happens while another one is under way.</summary>
    public void Play()
    {
        if (!IsReady) return;
        IsReady = false;
        Backend.GetSpinAPI(Bonus, bonus =>
        {
            (bonus.CurrentScore, bonus.TotalScore) = (bonus.BonusChooseData.Win, bonus.TotalScore + bonus.BonusChooseData.Win);
            _OnPlay.Raise(bonus);
        });
    }

    /// <summary>The round has been shown.</summary>
    public void NextRoundResult() => Run(GoOn());

    IEnumerator<Wait> GoOn()
    {
        var round = Bonus.BonusChooseData;
        if (round.State > _currentState)
        {
            _currentState = round.State;
            _OnNextStage.Raise(Bonus);
        }

        yield return Wait.Seconds(_nextRoundDelay);
        if (round.Next == 1 || round.Exit != 1)
        {
            IsReady = true;
            _OnNextRound.Raise(Bonus);
        }
        else _OnFinish.Raise(Bonus);
    }
}
