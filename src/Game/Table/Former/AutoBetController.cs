using BetModule;

/// <summary>
/// Makes the bets of the last round again, once or round after round, or spreads amounts over the places by what they pay.
/// </summary>
public sealed class AutoBetController : Component
{
    public enum eAutoBetController
    {
        on,
        off,
    }

    /// <summary>What is shown while bets go on by themselves, or while they don't.</summary>
    public sealed class AutoBetControllerEvent
    {
        public eAutoBetController Status = eAutoBetController.off;
        public readonly SceneEvent OnLayout = new();
    }

    public readonly record struct PosAndValue(int pos, int value);

    /// <summary>So many places at either end are of interest.</summary>
    const int Extremes = 5;

    public readonly SceneEvent _OnStart = new(),
        _OnStop = new(),
        _OnContinuousAutoBetEvent = new();
    public readonly BetInfoEvent _OnBetEvent = new(),
        _OnAutoBetEvent = new();

    /// <summary>Whether there is a last round to repeat.</summary>
    public readonly BoolEvent _OnCheckContinuousBeEvent = new();

    public readonly AutoBetControllerEvent[] _OnStateEvents = [new() { Status = eAutoBetController.on }, new()];

    readonly RoutineSlot _round;
    AutoBetControllerEvent _OnCurrentStatus;

    public AutoBetController() => (_round, _OnCurrentStatus) = (new RoutineSlot(this), _OnStateEvents[^1]);

    public bool ContinuousAutoBet { get; set; }

    /// <summary>Nobody waits for an answer to this round's bets any more.</summary>
    public bool WaitAutoBetSend { get; set; }

    /// <summary>In one round they are made once.</summary>
    public bool CanAutoBet { get; set; }

    /// <summary>The places that pay most, the highest first, and those that pay least.</summary>
    public List<int> HighestPosList { get; private set; } = [];

    public List<int> LowestPosList { get; private set; } = [];

    public List<PosAndValue> AllPosList { get; private set; } = [];

    public eAutoBetController Status
    {
        get => _OnCurrentStatus.Status;
        set => _OnCurrentStatus = Array.Find(_OnStateEvents, entry => entry.Status == value)!;
    }

    static int[] LastBet => BetGameProxy.Instance.playerData.LastBet ?? [];

    /// <summary>Another round takes bets.</summary>
    public void Play() => _round.Replace(Round());

    public void Stop() => _OnStop.Raise();

    public void AutoBet()
    {
        if (!CanAutoBet)
            return;
        int[] places = [.. Enumerable.Range(0, LastBet.Length).Where(static place => LastBet[place] > 0)];
        if (places.Length == 0 || RoomProxy.Instance.Status != $"{TableStatus.bet}")
        {
            WaitAutoBetSend = true;
            return;
        }

        CanAutoBet = WaitAutoBetSend = false;
        _OnBetEvent.Raise(BetOn(places, Array.ConvertAll(places, static place => LastBet[place])));
    }

    public void SetContinueAutoBet(bool autoBet)
    {
        ContinuousAutoBet = autoBet;
        CheckBetMask();
        if (autoBet)
            _OnContinuousAutoBetEvent.Raise();
    }

    public void CheckBetMask()
    {
        Status = ContinuousAutoBet ? eAutoBetController.on : eAutoBetController.off;
        _OnCurrentStatus.OnLayout.Raise();
    }

    public void CheckContinueBetLayout() => _OnCheckContinuousBeEvent.Raise(LastBet.Sum() > 0);

    public void CheckPosAndValue(int[] values)
    {
        AllPosList = [.. values.Select(static (value, place) => new PosAndValue(place, value)).OrderBy(static entry => entry.value)];
        LowestPosList = [.. AllPosList.Take(Extremes).Select(static entry => entry.pos)];
        HighestPosList = [.. Enumerable.Reverse(AllPosList).Take(Extremes).Select(static entry => entry.pos)];
    }

    public void AutoBetValue(int[] highestBet, int[] lowestBet)
    {
        (int Place, int Amount)[] bets =
        [
            .. HighestPosList.Zip(highestBet).Concat(LowestPosList.Zip(lowestBet)).Where(static bet => bet.Second > 0),
        ];
        _OnAutoBetEvent.Raise(BetOn([.. bets.Select(static bet => bet.Place)], [.. bets.Select(static bet => bet.Amount)]));
    }

    static BetInfo BetOn(int[] places, int[] amounts) =>
        new()
        {
            PlayerID = PlayerProxy.Instance.Id,
            locArray = places,
            betArray = amounts,
            betValueArray = [.. amounts],
        };

    IEnumerator<Wait> Round()
    {
        CanAutoBet = true;
        _OnStart.Raise();
        if (ContinuousAutoBet)
        {
            WaitAutoBetSend = false;
            AutoBet();
            yield return Wait.Until(() => WaitAutoBetSend);
            _OnContinuousAutoBetEvent.Raise();
        }

        _OnStop.Raise();
    }
}
