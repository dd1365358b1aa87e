/// <summary>A blow as it is seen. When the boss has felt it, all that it has brought is shown; that of quick blows together.</summary>
sealed class SiegeBlow : Component
{
    static readonly string[] Things = ["chip", "gold", "diamond", "ticket"];

    readonly RoutineSlot _blow;

    /// <summary>What the player has not been shown yet.</summary>
    readonly Dictionary<string, double> _brought = [];
    readonly List<ChestRewardData> _chests = [];

    string _weapon = "";
    int _score,
        _scores;
    bool _isUntold;

    public SiegeBlow() => _blow = new RoutineSlot(this);

    public required Label Struck { get; init; }

    public required SiegeBossPanel Boss { get; init; }

    public required SiegeRewardPanel Reward { get; init; }

    public static SiegeBlow Build(SiegeBossPanel boss)
    {
        var struck = boss.Owner.Child("Struck").At(0, 70, 400, 100).Write("", Styles.Title.Sized(62));
        struck.Owner.Active = false;
        var told = boss.Owner.Add(new SiegeRewardPanel());
        var blow = boss.Owner.Add(
            new SiegeBlow
            {
                Struck = struck,
                Boss = boss,
                Reward = told,
            }
        );
        told._OpenRewardPanel.To(blow, static b => b._isUntold = true);
        told._scoreEvent.To(blow, static (b, score) => (b._score, b._scores) = (score, b._scores + score));
        told._groupIdEvent.To(blow, static (b, group) => b._weapon = SiegeLook.WeaponOf(group));
        foreach (var (thing, count) in Things.Zip((IntEvent[])[told.OnChip, told._goldEvent, told._diamondEvent, told._lotteryEvent]))
            count.To(blow, (b, more) => b._brought[thing] = b._brought.GetValueOrDefault(thing) + more);
        told._treasureLevelEvent.To(blow, static (b, chest) =>
            b._chests.AddRange(ChestRewardData.Chest(SiegeProxy.Instance.hitReward.treasureLevel))
        );
        told.OnTold.To(blow, static b =>
        {
            // He has closed the window before the answer came.
            if (!b._blow.Replace(b.Strike()))
                b.Tell();
        });
        told._CloseRewardPanel.To(struck.Owner, static s => s.Active = false);
        return blow;
    }

    /// <summary>Whoever closes the window while the boss still shakes is shown at once what the blow has brought.</summary>
    public void Leave()
    {
        Reward.CloseRewardPanel();
        Tell();
    }

    void Tell()
    {
        if (!_isUntold)
            return;
        ChestRewardShow
            .In(Owner.Root)
            .Show(
                Wording.Format("siege.blow", _scores),
                [.. ChestRewardData.Of([.. Things.Select(thing => (thing, _brought.GetValueOrDefault(thing)))]), .. _chests]
            );
        (_isUntold, _scores) = (false, 0);
        _brought.Clear();
        _chests.Clear();
    }

    IEnumerator<Wait> Strike()
    {
        // Where all have fallen, nobody is left to be struck.
        if (Boss.Boss.Owner.Active)
        {
            Struck.Text = $"{_weapon} −{_score:N0}";
            Struck.Owner.Active = true;
            EffectPool.Instance.GetEffect(Effects.Sparkle, Boss.Boss.Owner, Boss.Owner).Play();
            yield return Wait.For(Run(Motions.Shake(16).Over(Boss.Boss.Owner, 0.5)));
        }

        Boss.ShowUI();
        yield return Wait.Seconds(0.6);
        Reward.ClickOK();
        Tell();
    }
}
