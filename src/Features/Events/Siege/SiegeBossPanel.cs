/// <summary>The boss before its gate, how much of it still stands, and who has fallen before it.</summary>
public sealed class SiegeBossPanel : MonoSingleton<SiegeBossPanel>
{
    public required PetFigure Boss { get; init; }

    public readonly SceneEvent _OpenBossPanel = new(),
        _CloseBossPanel = new();

    /// <summary>What the siege is called, and what it is about.</summary>
    public readonly StringEvent _titleEvent = new(),
        _siegeDescriptionEvent = new();

    /// <summary>Which of the bosses is stormed, of how many.</summary>
    public readonly IntEvent _roundEvent = new(),
        _totalRoundEvent = new();

    /// <summary>Who it is. What is said of him is told only where there is something to say.</summary>
    public readonly StringEvent _nameEvent = new(),
        _bossDescription1Event = new(),
        _bossDescription2Event = new();

    /// <summary>How hard the player has struck in all, and how many tickets he has.</summary>
    public readonly IntEvent _totalDamagesEvent = new(),
        _lotteryEvent = new();

    /// <summary>How much the boss can bear, and how much he still can; and that as a share.</summary>
    public readonly IntEvent _hpThresholdEvent = new(),
        _hpValueEvent = new();

    public readonly FloatEvent _bossOnFireValueEvent = new();

    /// <summary>With the page of those who have struck most, and with what the siege is about.</summary>
    public readonly StringEvent _OpenleaderboardUrlEvent = new(),
        _OpenSiegeDescriptionEvent = new();

    readonly List<SiegeStageItem> _SiegeStageItems = [];

    public static SiegeBossPanel Build(SceneObject panel)
    {
        var stage = panel.Child("Stage").At(-340, -20, 430, 480);
        stage.Draw(SiegeLook.Gate);
        // Its tail reaches far to the right.
        const float aside = -18;
        var figure = PetFigure.Build(stage, aside, -50, 250);
        var brows = stage.Child("Brows").At(aside, 6, 120, 40);
        brows.Draw(SiegeLook.Brows);
        var bar = stage.Bar(Tone.Red, 0, 168, 340, 26);
        var trough = bar.Owner.Parent!;
        // Stands in the last boss's place when he has fallen.
        var victory = stage.Emoji("🏆", 0, -40, 190);
        var boss = stage.Add(new SiegeBossPanel { Boss = figure });
        boss._OpenBossPanel.To(stage, static s => s.Active = true);
        boss._CloseBossPanel.To(stage, static s => s.Active = false);
        boss._roundEvent.To(figure, static (f, round) =>
        {
            var pet = SiegeLook.Bosses[Math.Clamp(round - 1, 0, SiegeLook.Bosses.Length - 1)];
            if (f.Pet?.Id != pet.Id)
                f.Show(pet);
        });
        boss._totalRoundEvent.To(boss, static (b, rounds) => b.LayOut(rounds));
        stage.Child("Name").At(0, 206, 390, 42).Write("", Styles.Golden.Sized(29)).Follow(boss._nameEvent);
        var words = stage.Child("Words").At(0, 128, 390, 48).Write("", Styles.Reading.Sized(16));
        boss._nameEvent.To(words, static w => w.Text = "");
        words.Follow(boss._bossDescription1Event);
        boss._bossDescription2Event.To(words, static (w, text) => w.Text = $"{w.Text}\n{text}".Trim());
        var health = trough.Child("Left").Fill().Write("", Styles.Text.Sized(16) with { Outline = 1.8f });
        health.Follow(boss._hpValueEvent, static left => $"{left:N0} / {SiegeProxy.Instance.siegeBossData.hpThreshold:N0}");
        boss._hpValueEvent.To(left => figure.Owner.Active = brows.Active = trough.Active = !(victory.Active = left <= 0));
        boss._bossOnFireValueEvent.To(bar, static (b, share) => b.FillAmount = share);
        return boss;
    }

    /// <summary>Without a line, the siege may not have been told yet.</summary>
    public void OpenLeaderboardUrl() => _OpenleaderboardUrlEvent.Raise(SiegeProxy.Instance.siegeDetail.leaderboardUrl ?? "");

    public void OpenDescriptionPanel() => _OpenSiegeDescriptionEvent.Raise(SiegeProxy.Instance.siegeDetail.description ?? "");

    public void OpenBossPanel()
    {
        _OpenBossPanel.Raise();
        ShowUI();
    }

    public void CloseBossPanel() => _CloseBossPanel.Raise();

    /// <summary>What stands on the stage stays there and is shown anew.</summary>
    public void DespawnObject() { }

    public void ShowUI()
    {
        var (detail, boss) = (SiegeProxy.Instance.siegeDetail, SiegeProxy.Instance.siegeBossData);
        _titleEvent.Raise(detail.title);
        _roundEvent.Raise(boss.round);
        _totalRoundEvent.Raise(detail.totalRound);
        foreach (var stage in _SiegeStageItems.Take(detail.totalRound))
        {
            if (stage.round == boss.round)
                stage.SetNow();
            if (stage.round > boss.round)
                stage.SetUnComplete();
            else if (stage.round < boss.round || boss.hpValue <= 0)
                stage.SetComplete();
        }

        _nameEvent.Raise(boss.name);
        if (!string.IsNullOrEmpty(boss.description1))
            _bossDescription1Event.Raise(boss.description1);
        if (!string.IsNullOrEmpty(boss.description2))
            _bossDescription2Event.Raise(boss.description2);
        _siegeDescriptionEvent.Raise(detail.description);
        _totalDamagesEvent.Raise(detail.totalDamages);
        _lotteryEvent.Raise(detail.lottery);
        _hpThresholdEvent.Raise(boss.hpThreshold);
        _hpValueEvent.Raise(boss.hpValue);
        _bossOnFireValueEvent.Raise(boss.hpValue / (float)Math.Max(1, boss.hpThreshold));
    }

    /// <summary>A mark for each boss, however many there are.</summary>
    void LayOut(int rounds)
    {
        var step = Math.Min(50, 400f / rounds);
        while (_SiegeStageItems.Count < rounds)
            _SiegeStageItems.Add(SiegeStageItem.Build(Owner, _SiegeStageItems.Count + 1));
        foreach (var stage in _SiegeStageItems)
        {
            stage.Owner.Active = stage.round <= rounds;
            stage.Owner.At((stage.round - (rounds + 1) / 2f) * step, -212, Math.Min(38, step), Math.Min(38, step));
        }
    }
}

/// <summary>One of the bosses: fallen, stormed or still to come.</summary>
public sealed class SiegeStageItem : Component
{
    public readonly SceneEvent _StageComplete = new(),
        _StageNow = new(),
        _StageUnComplete = new();

    /// <summary>Which of them it is, counted from 1.</summary>
    public required int round { get; init; }

    public static SiegeStageItem Build(SceneObject stage, int round)
    {
        var item = stage.Child("Stage").At(0, 0, 38, 38);
        var (mark, one) = (item.Add(new Image()), item.Add(new SiegeStageItem { round = round }));
        foreach (
            var (told, emoji) in ((SceneEvent, string)[])[(one._StageComplete, "🏴"), (one._StageNow, "🔥"), (one._StageUnComplete, "🔒")]
        )
            told.To(mark, m => m.Sprite = Look.Emoji(emoji, 28));
        return one;
    }

    public void SetComplete() => _StageComplete.Raise();

    public void SetNow() => _StageNow.Raise();

    public void SetUnComplete() => _StageUnComplete.Raise();
}
