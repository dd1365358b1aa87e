namespace BetGameModule;

/// <summary>Repeats the player's stakes round after round, a moment after the bets are opened.</summary>
public sealed class BetAutoButton : MonoSingleton<BetAutoButton>
{
    public const int Rounds = 50;

    public TableStatus _autoStatus = TableStatus.bet;
    public float _AutoBetTime = 3;

    /// <summary>Whoever is asked whether he wants to go makes no bets meanwhile.</summary>
    public Func<bool> IsHeld { get; init; } = static () => MachineGameReserved.IsAsking;

    public readonly SceneEvent _OnStartAutoSpin = new(),
        _OnStopAutoSpin = new(),
        _OnAutoBetBet = new(),
        _OnAutoBetStart = new();
    public readonly StringEvent _AutoBetStateChange = new();
    public readonly IntEvent _OnCurrentCount = new(),
        _OnTotalCount = new();

    AutoStakes Stakes =>
        field ??= new(this, _OnAutoBetBet, _OnAutoBetStart, _AutoBetStateChange)
        {
            Left = () => BetCurrentCount,
            AddCurrentCount = AddCurrentCount,
            IsHeld = IsHeld,
        };

    /// <summary>Rounds that are left, and all that were chosen.</summary>
    public int BetCurrentCount { get; set; }

    public int BetTotalCount { get; set; }

    public bool isInAutoSpinState { get; private set; }

    public string ButtonSwitcherState { get; private set; } = "";

    public int CurrentCount
    {
        get => BetCurrentCount;
        set
        {
            _OnCurrentCount.Raise(BetCurrentCount = value);
            if (value < 1 && isInAutoSpinState)
                Stop();
        }
    }

    public int TotalCount
    {
        get => BetTotalCount;
        set => _OnTotalCount.Raise(BetTotalCount = value);
    }

    public void StartAutoBet()
    {
        if (BetGameTableProxy.IsExist() && BetGameTableProxy.Instance.Status != TableStatus.bet)
            return;
        isInAutoSpinState = true;
        CurrentCount = Rounds;
        TotalCount = Rounds;
        _OnStartAutoSpin.Raise();
    }

    public void Stop()
    {
        isInAutoSpinState = false;
        CurrentCount = 0;
        TotalCount = 0;
        _OnStopAutoSpin.Raise();
    }

    public void AddCurrentCount(int Delta)
    {
        if (BetCurrentCount + Delta >= 0)
            CurrentCount += Delta;
    }

    /// <summary>The table is in another status, or the player has just begun.</summary>
    public void CheckAutoBet(string state)
    {
        ButtonSwitcherState = state;
        if (state.Equals($"{_autoStatus}", StringComparison.OrdinalIgnoreCase) && BetCurrentCount > 0)
            Stakes.Repeat(_autoStatus, _AutoBetTime);
        else if (state.Equals("autobetstart", StringComparison.OrdinalIgnoreCase))
            Stakes.Begin(_autoStatus);
    }

    /// <summary>It ends when no rounds are left, or by <see cref="Stop"/>: no status of the table does it.</summary>
    public void CheckAutoBetStop() { }

    /// <summary>The player bets by hand again, still in this round.</summary>
    public void AutoBetStop() => Stakes.End(_autoStatus);
}
