namespace BetGameModule;

/// <summary>Has the player's stakes repeated once in each round, a moment after the bets are opened, for whoever counts the rounds.</summary>
/// <param name="bet">The stakes are to be repeated.</param>
/// <param name="start">Those that lay there when the run began have counted as its first.</param>
/// <param name="stateChange">With "autobet" or, when the player bets by hand again, what the table is doing.</param>
sealed class AutoStakes(Component run, SceneEvent bet, SceneEvent start, StringEvent stateChange)
{
    readonly RoutineSlot _wait = new(run);

    /// <summary>Rounds that are left.</summary>
    public required Func<int> Left { get; init; }

    public required Action<int> AddCurrentCount { get; init; }

    /// <summary>Nobody may bet for the player now.</summary>
    public required Func<bool> IsHeld { get; init; }

    static TableStatus? Status => BetGameTableProxy.IsExist() ? BetGameTableProxy.Instance.Status : null;

    /// <summary>Bets are open.</summary>
    /// <param name="open">The status in which they are.</param>
    public void Repeat(TableStatus open, float seconds) => _wait.Replace(BetLater(open, seconds));

    /// <summary>The player has just begun.</summary>
    public void Begin(TableStatus open)
    {
        BetGameSelfProxy.Instance.InitialAutoBetInfo();
        if (Status != open)
            return;
        stateChange.Raise("autobet");
        start.Raise();
        AddCurrentCount(-1);
    }

    /// <summary>He bets by hand again, still in this round.</summary>
    public void End(TableStatus open)
    {
        if (Status == open)
            stateChange.Raise($"{open}");
        if (BetGameSelfBetController.IsExist())
            BetGameSelfBetController.Instance.CheckSpecialBtn();
        if (BetGameSelfProxy.IsExist())
            BetGameSelfProxy.Instance.ClearAutoBetChipList();
    }

    IEnumerator<Wait> BetLater(TableStatus open, float seconds)
    {
        stateChange.Raise("autobet");
        for (var passed = 0.0; Left() > 0 && (passed < seconds || IsHeld()); passed += World.Current.Clock.Delta)
        {
            if (Status is { } now && now != open)
                yield break;
            yield return Wait.Frame;
        }

        if (Left() < 1)
            yield break;
        bet.Raise();
        AddCurrentCount(-1);
    }
}
