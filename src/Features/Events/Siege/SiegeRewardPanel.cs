/// <summary>Shows a blow, and when the boss has felt it, all that it has brought.</summary>
public sealed class SiegeRewardPanel : MonoSingleton<SiegeRewardPanel>
{
    /// <summary>Of quick blows, what they have brought is told together.</summary>
    readonly List<SiegeProxy.HitReward> _untold = [];

    readonly RoutineSlot _blow;

    public SiegeRewardPanel() => _blow = new RoutineSlot(this);

    public required Label Struck { get; init; }

    public required PetFigure Boss { get; init; }

    /// <summary>The boss has felt it.</summary>
    public readonly SceneEvent OnStruck = new();

    public static SiegeRewardPanel Build(SiegeBossPanel boss)
    {
        var struck = boss.Owner.Child("Struck").At(0, 70, 400, 100).Write("", Styles.Title.Sized(62));
        struck.Owner.Active = false;
        return boss.Owner.Add(new SiegeRewardPanel { Struck = struck, Boss = boss.Boss });
    }

    /// <param name="groupId">That of the task which was the blow.</param>
    public void OpenRewardPanel(int groupId)
    {
        _untold.Add(SiegeProxy.Instance.hitReward);
        _blow.Replace(Strike(_untold[^1].score, SiegeLook.WeaponOf(groupId)));
    }

    public void CloseRewardPanel() => Struck.Owner.Active = false;

    /// <summary>The blow has been seen: boss and tasks stand as they are by now.</summary>
    public void ClickOK()
    {
        CloseRewardPanel();
        OnStruck.Raise();
    }

    /// <summary>Whoever closes the window while the boss still shakes hears at once what the blow has brought.</summary>
    public void Tell()
    {
        CloseRewardPanel();
        if (_untold.Count == 0)
            return;
        ChestRewardShow
            .In(Owner.Root)
            .Show(
                Refusals.Format("siege.blow", _untold.Sum(static hit => hit.score)),
                [
                    .. ChestRewardData.Of(
                        ("chip", _untold.Sum(static hit => (double)hit.chip)),
                        ("gold", _untold.Sum(static hit => (double)hit.gold)),
                        ("diamond", _untold.Sum(static hit => (double)hit.diamond)),
                        ("ticket", _untold.Sum(static hit => (double)hit.lottery))
                    ),
                    .. _untold.SelectMany(static hit => ChestRewardData.Chest(hit.treasureLevel)),
                ]
            );
        _untold.Clear();
    }

    IEnumerator<Wait> Strike(int score, string weapon)
    {
        // Where all have fallen, nobody is left to be struck.
        if (Boss.Owner.Active)
        {
            Struck.Text = $"{weapon} −{score:N0}";
            Struck.Owner.Active = true;
            EffectPool.Instance.GetEffect(Effects.Sparkle, Boss.Owner, Boss.Owner.Parent!).Play();
            yield return Wait.For(Run(Motions.Shake(16).Over(Boss.Owner, 0.5)));
        }

        OnStruck.Raise();
        yield return Wait.Seconds(0.6);
        Tell();
    }
}
