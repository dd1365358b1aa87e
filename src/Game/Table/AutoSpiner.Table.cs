using BetGameModule;

/// <summary>At a table it repeats the player's stakes, once in each round and a moment after the bets are opened.</summary>
public sealed partial class AutoSpiner
{
    /// <summary>When bets are made, and how many seconds after that has begun.</summary>
    public TableStatus autoStatus = TableStatus.bet;

    public float AutoBetTime = 3;

    /// <summary>The stakes are to be repeated; those that lay there when the run began have counted as its first.</summary>
    public readonly SceneEvent OnAutoBetBet = new(),
        OnAutoBetStart = new();

    /// <summary>The run has ended while bets are open: the player, who was ready by himself, no longer is.</summary>
    public readonly SceneEvent OnCancelReady = new();

    /// <summary>With "autobet" or, when the player bets by hand again, what the table is doing.</summary>
    public readonly StringEvent AutoBetStateChange = new();

    /// <summary>The round that has had its bet. A table may say twice that bets are open.</summary>
    string _currentSpinId = "";

    AutoStakes Stakes =>
        field ??= new(this, OnAutoBetBet, OnAutoBetStart, AutoBetStateChange)
        {
            Left = () => CurrentCount,
            AddCurrentCount = AddCurrentCount,
            // Whoever is buying, or is asked whether he wants to go, makes no bets meanwhile.
            IsHeld = static () => IsBuying || MachineGameReserved.IsAsking,
        };

    /// <summary>The table is in another status, or the player has just begun.</summary>
    public void CheckAutoBet(string state)
    {
        ButtonSwitcherState = state;
        var round = BetGameTableProxy.IsExist() ? BetGameTableProxy.Instance.SpinId : "";
        if (
            state.Equals($"{autoStatus}", StringComparison.OrdinalIgnoreCase)
            && CurrentCount > 0
            && (_currentSpinId.Length == 0 || _currentSpinId != round)
        )
        {
            _currentSpinId = round;
            Stakes.Repeat(autoStatus, AutoBetTime);
        }
        else if (state.Equals("autobetstart", StringComparison.OrdinalIgnoreCase))
        {
            _currentSpinId = round;
            Stakes.Begin(autoStatus);
        }
    }

    /// <summary>The player bets by hand again, still in this round.</summary>
    public void AutoBetStop()
    {
        var isReady =
            !BetGamePlayerController.IsExist() || BetGamePlayerController.Instance.GetSelfBetGamePlayerItem() is { IsReady: true };
        if (Singles.Find<IRoom>() is { Status: "bet" } && isReady)
            OnCancelReady.Raise();
        Stakes.End(autoStatus);
    }
}
