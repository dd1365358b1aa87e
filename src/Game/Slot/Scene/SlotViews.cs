namespace SlotModule;

/// <summary>Tells what the player can bet, whenever it changes.</summary>
public sealed class CreditView : Component
{
    public readonly DoubleEvent OnCredit = new();

    protected override void Started()
    {
        PlayerProxy.Instance._OnChip.To(this, static (view, _) => view.Tell());
        PlayerProxy.Instance._OnGold.To(this, static (view, _) => view.Tell());
        Tell();
    }

    void Tell() => OnCredit.Raise(PlayerProxy.Instance.PlayerScoreCredit);
}

/// <summary>Tells how the free games stand.</summary>
public sealed class FreeGamesView : Component
{
    public readonly DoubleEvent OnBet = new();

    public readonly StringEvent OnLeft = new();

    protected override void Started()
    {
        var game = GameProxy.Instance;
        game._OnFreeGameCurrentCount.To(this, static (view, _) => view.Tell());
        game._OnFreeGameTotalCount.To(this, static (view, _) => view.Tell());
        OnBet.Raise(game.FreeGameBet);
        Tell();
    }

    /// <summary>Counts games that are about to be added, one after the other.</summary>
    public void CountUp(int games, float seconds) => Run(Count(games, seconds));

    void Tell(int more = 0) =>
        OnLeft.Raise($"{GameProxy.Instance.FreeGameCurrentCount + more} / {GameProxy.Instance.FreeGameTotalCount + more}");

    IEnumerator<Wait> Count(int games, float seconds)
    {
        var total = GameProxy.Instance.FreeGameTotalCount;
        // Once they are added, they are told as they are.
        for (var more = 1; more <= games && GameProxy.Instance.FreeGameTotalCount == total; more++)
        {
            Tell(more);
            yield return Wait.Seconds(seconds / games);
        }
    }
}
