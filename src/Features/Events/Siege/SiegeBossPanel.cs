/// <summary>The boss before its gate, how much of it still stands, and who has fallen before it.</summary>
public sealed class SiegeBossPanel : MonoSingleton<SiegeBossPanel>
{
    public required PetFigure Boss { get; init; }

    /// <summary>Stands in the last boss's place when he has fallen.</summary>
    public required SceneObject Victory { get; init; }

    public required SceneObject Brows { get; init; }

    public required Label Name { get; init; }

    public required Label Health { get; init; }

    public required Image HealthBar { get; init; }

    /// <summary>What the server tells of the boss.</summary>
    public required Label Words { get; init; }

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
        var boss = PetFigure.Build(stage, aside, -50, 250);
        var brows = stage.Child("Brows").At(aside, 6, 120, 40);
        brows.Draw(SiegeLook.Brows);
        var health = stage.Bar(Tone.Red, 0, 168, 340, 26);
        return stage.Add(
            new SiegeBossPanel
            {
                Boss = boss,
                Brows = brows,
                Victory = stage.Emoji("🏆", 0, -40, 190),
                HealthBar = health,
                Name = stage.Child("Name").At(0, 206, 390, 42).Write("", Styles.Golden.Sized(29)),
                Health = health.Owner.Parent!.Child("Left").Fill().Write("", Styles.Text.Sized(16) with { Outline = 1.8f }),
                Words = stage.Child("Words").At(0, 128, 390, 48).Write("", Styles.Reading.Sized(16)),
            }
        );
    }

    /// <summary>Without a line, the siege may not have been told yet.</summary>
    public void OpenLeaderboardUrl() => _OpenleaderboardUrlEvent.Raise(SiegeProxy.Instance.siegeDetail.leaderboardUrl ?? "");

    public void OpenDescriptionPanel() => _OpenSiegeDescriptionEvent.Raise(SiegeProxy.Instance.siegeDetail.description ?? "");

    public void OpenBossPanel()
    {
        Owner.Active = true;
        ShowUI();
    }

    public void CloseBossPanel() => Owner.Active = false;

    public void ShowUI()
    {
        var (boss, rounds) = (SiegeProxy.Instance.siegeBossData, SiegeProxy.Instance.siegeDetail.totalRound);
        var pet = SiegeLook.Bosses[Math.Clamp(boss.round - 1, 0, SiegeLook.Bosses.Length - 1)];
        if (Boss.Pet?.Id != pet.Id)
            Boss.Show(pet);
        (Name.Text, Health.Text, HealthBar.FillAmount) = (
            boss.name,
            $"{boss.hpValue:N0} / {boss.hpThreshold:N0}",
            boss.hpValue / (float)Math.Max(1, boss.hpThreshold)
        );
        Words.Text = string.Join('\n', new[] { boss.description1, boss.description2 }.Where(static text => !string.IsNullOrEmpty(text)));
        var stands = boss.hpValue > 0;
        Boss.Owner.Active = Brows.Active = HealthBar.Owner.Parent!.Active = stands;
        Victory.Active = !stands;
        while (_SiegeStageItems.Count < rounds)
            _SiegeStageItems.Add(SiegeStageItem.Build(Owner, _SiegeStageItems.Count + 1));
        foreach (var stage in _SiegeStageItems)
        {
            stage.Owner.Active = stage.round <= rounds;
            stage.Owner.AnchoredPosition = new Vector2((stage.round - (rounds + 1) / 2f) * Math.Min(50, 400f / rounds), -212);
            if (stage.round < boss.round || (stage.round == boss.round && boss.hpValue <= 0))
                stage.SetComplete();
            else if (stage.round == boss.round)
                stage.SetNow();
            else
                stage.SetUnComplete();
        }
    }
}

/// <summary>One of the bosses: fallen, stormed or still to come.</summary>
public sealed class SiegeStageItem : Component
{
    public required Image Mark { get; init; }

    /// <summary>Which of them it is, counted from 1.</summary>
    public required int round { get; init; }

    public static SiegeStageItem Build(SceneObject stage, int round)
    {
        var item = stage.Child("Stage").At(0, 0, 38, 38);
        return item.Add(new SiegeStageItem { Mark = item.Add(new Image()), round = round });
    }

    public void SetComplete() => Show("🏴");

    public void SetNow() => Show("🔥");

    public void SetUnComplete() => Show("🔒");

    void Show(string emoji) => Mark.Sprite = Look.Emoji(emoji, 28);
}
