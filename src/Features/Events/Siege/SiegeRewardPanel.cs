/// <summary>Shows a blow and what it brings, before the boss's new strength is seen.</summary>
public sealed class SiegeRewardPanel : Component
{
    public required Label Struck { get; init; }

    public required PetFigure Boss { get; init; }

    public required CoinFlight Coins { get; init; }

    /// <summary>The boss has felt it.</summary>
    public readonly SceneEvent OnStruck = new();

    public static SiegeRewardPanel Build(SiegeBossPanel boss, CoinFlight coins)
    {
        var struck = boss.Owner.Child("Struck").At(0, 70, 400, 100).Write("", Styles.Title.Sized(62));
        struck.Owner.Active = false;
        return boss.Owner.Add(
            new SiegeRewardPanel
            {
                Struck = struck,
                Boss = boss.Boss,
                Coins = coins,
            }
        );
    }

    public void OpenRewardPanel() => Run(Strike());

    public void CloseRewardPanel() => Struck.Owner.Active = false;

    IEnumerator<Wait> Strike()
    {
        var hit = SiegeProxy.Instance.hitReward;
        // Where all have fallen, nobody is left to be struck.
        if (Boss.Owner.Active)
        {
            Struck.Text = $"−{hit.score:N0}";
            Struck.Owner.Active = true;
            EffectPool.Instance.GetEffect(Effects.Sparkle, Boss.Owner, Boss.Owner.Parent!).Play();
            yield return Wait.For(Run(Motions.Shake(16).Over(Boss.Owner, 0.5)));
        }

        OnStruck.Raise();
        yield return Wait.Seconds(0.6);
        // One number after the other, for they stand in the same place.
        CloseRewardPanel();
        if (hit.chip > 0)
            Coins.Fly(Struck.Owner, hit.chip);
    }
}
