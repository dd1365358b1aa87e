namespace SlotModule;

/// <summary>A bonus game in which the player chooses before each round, perhaps in several stages.</summary>
public sealed class BonusGameChooseDataController : BonusGameController
{
    /// <summary>After the game's beginning, and before the player may choose again.</summary>
    public float _initDelay,
        _nextRoundDelay = 1;

    /// <summary>Off, the rounds follow each other by themselves.</summary>
    public required bool _waitBeforeCallApi;

    /// <summary>The player may choose. <see cref="Play"/> then asks for the round.</summary>
    public readonly SlotModule_BonusResponseEvent _OnWaitBeforeCallAPI = new();

    /// <inheritdoc cref="BonusGameController._GetBonusSpinAPI"/>
    public SlotModule_BonusResponseEvent _OnGetBonusSpinAPI => _GetBonusSpinAPI;

    public readonly SlotModule_BonusResponseEvent _OnNextRound = new();

    /// <summary>The last round has led to another stage. Whoever shows it calls <see cref="BonusGameController.NextRoundResult()"/> once more.</summary>
    public readonly SlotModule_BonusResponseEvent _OnNextStage = new();

    public readonly SlotModule_BonusResponseEvent _OnFinish = new();

    readonly RoutineSlot _round;

    /// <summary>The highest stage so far.</summary>
    public int _currentState;

    public BonusGameChooseDataController() => _round = new RoutineSlot(this);

    /// <summary>It is the player's turn to choose.</summary>
    public bool IsReady { get; private set; }

    /// <summary>The player has chosen. Nothing happens when it is not his turn.</summary>
    public void Play() => EndWait();

    /// <inheritdoc cref="Play"/>
    public void EndWait() => IsReady = false;

    public override void NextRoundResult(SlotModule_BonusResponse response) => _round.Replace(Round(response));

    protected override void Begin(SlotModule_BonusResponse response) => _round.Replace(First(response));

    IEnumerator<Wait> First(SlotModule_BonusResponse response)
    {
        if (_initDelay > 0)
            yield return Wait.Seconds(_initDelay);
        yield return Wait.For(Round(response));
    }

    IEnumerator<Wait> Round(SlotModule_BonusResponse response)
    {
        var last = response.BonusChooseData;
        response.CurrentScore = 0;
        if (last.State > _currentState)
        {
            _currentState = last.State;
            _OnNextStage.Raise(response);
            yield break;
        }

        if (last.Next == 1)
        {
            _OnNextRound.Raise(response);
            yield return Wait.Seconds(_nextRoundDelay);
        }
        else if (last.Exit == 1)
        {
            _OnFinish.Raise(response);
            yield break;
        }

        if (_waitBeforeCallApi)
        {
            IsReady = true;
            _OnWaitBeforeCallAPI.Raise(response);
            yield return Wait.Until(() => !IsReady);
        }

        CallAPI(response);
    }
}
