using BetGame;
using BetModule;

/// <summary>The round on the table, for all that show it, and who stands around it.</summary>
public sealed partial class PersimolManager : MonoSingleton<PersimolManager>
{
    /// <summary>What the scene shows when it is entered in the middle of a round.</summary>
    public sealed record GameTableInitSetting(TableStatus Status)
    {
        public readonly SceneEvent OnStatus = new();
    }

    readonly RoutineSlot _enter,
        _count;

    /// <summary>When the next second is over.</summary>
    double _tick;

    public PersimolManager() => (_enter, _count) = (new RoutineSlot(this), new RoutineSlot(this));

    public BetManager BetManager { get; set; } = null!;

    public ManControl ManControl { get; set; } = null!;

    public ScreenControl ScreenControl { get; set; } = null!;

    public ShakeDice ShakeDice { get; set; } = null!;

    public ShowDice ShowDice { get; set; } = null!;

    public ShowResult ShowResult { get; set; } = null!;

    public WQProbability WQProbability { get; set; } = null!;

    public PersimolAward PersimolAward { get; set; } = null!;

    public TipsController TipsController { get; set; } = null!;

    /// <summary>The betting opens only when the table has come into view.</summary>
    public bool ScreenMove { get; private set; }

    /// <summary>The seconds in which one can bet.</summary>
    public required SceneObject TimeObject { get; init; }

    public required Label _Font { get; init; }

    public int DefaultTimes { get; set; }

    public int Times { get; private set; }

    public string GameStatus { get; private set; } = "";

    public GameTableInitSetting[] GameSynchronizeEvents { get; init; } = [];

    /// <summary>The places that have won, those that have lost, and those that shall blink.</summary>
    public List<int> WinPosition { get; private set; } = [];

    public List<int> LosePosition { get; private set; } = [];

    public List<int> WinTwinklePosition { get; private set; } = [];

    public PersimolData Round { get; private set; } = new();

    public long[] PlayerTotalWin { get; private set; } = new long[PersimolData.Seats];

    public int[,] FaFaFaHitFlag => Round.FaFaFaHitFlag;

    public int ResultCount => Round.ResultCount;

    public int[] HitFlag { get; private set; } = new int[PersimolData.Places];

    public long[,] PlayerPointTotalWin => Round.PlayerPointTotalWin;

    /// <summary>A new round has nothing of the last one, whose record stays as it was told.</summary>
    public void Initialization()
    {
        BackDoorCheck = ScreenMove = false;
        (PlayerTotalWin, HitFlag) = (new long[PersimolData.Seats], new int[PersimolData.Places]);
    }

    public void Take(PersimolData round)
    {
        (Round, PlayerTotalWin, HitFlag) = (round, round.PlayerTotalWin, round.HitFlag);
        SetWinTwinklePosition();
    }

    public void ScreenMoveSet(bool value) => ScreenMove = value;

    public void StartCD()
    {
        Times = DefaultTimes;
        TimeObject.Active = true;
        _count.Replace(Count());
    }

    public void StopCD()
    {
        _count.Stop();
        TimeObject.Active = false;
        _Font.Text = $"{DefaultTimes}";
    }

    public void Countdown()
    {
        if (Times != -1)
            Times--;
        _Font.Text = $"{Times}";
        if (Times == -1)
            TimeObject.Active = false;
    }

    /// <summary>So many seconds are left: the table's own clock hangs beside this one, and both say the same.</summary>
    public void Tell(int seconds)
    {
        (DefaultTimes, Times, _tick) = (seconds, seconds + 1, Clock.Now + 1);
        Countdown();
    }

    public void CheckTableStatus(string status) => GameStatus = status;

    /// <summary>Puts the scene into the state in which the table is.</summary>
    public void TheWorld() => _enter.Replace(Enter());

    void SetWinTwinklePosition()
    {
        int[] places = ResultCount > 0 ? [.. Enumerable.Range(0, HitFlag.Length)] : [];
        WinPosition = [.. places.Where(place => HitFlag[place] == 1)];
        LosePosition = [.. places.Except(WinPosition)];
        WinTwinklePosition = [.. WinPosition];
    }

    IEnumerator<Wait> Count()
    {
        while (true)
        {
            _tick = Clock.Now + 1;
            yield return Wait.Until(() => Clock.Now >= _tick);
            Countdown();
        }
    }

    IEnumerator<Wait> Enter()
    {
        yield return Wait.Until(() => GameStatus.Length > 0);
        Array.Find(GameSynchronizeEvents, entry => $"{entry.Status}" == GameStatus)?.OnStatus.Raise();
    }
}
