using SkiaSharp;

/// <summary>The new letter, or the new picture, as large as life.</summary>
public sealed class CollectWordGetReward : Component
{
    /// <summary>It is gone before the words pay.</summary>
    public const double Time = 0.9;

    /// <summary>0 shows letters, 1 pictures.</summary>
    public int Type { get; init; }

    public required Image Ball { get; init; }

    public required Label Letter { get; init; }

    /// <summary>Whether the player had it already.</summary>
    public required Label Word { get; init; }

    readonly RoutineSlot _show;

    public CollectWordGetReward() => _show = new RoutineSlot(this);

    public static CollectWordGetReward Build(SceneObject panel, int type)
    {
        var item = panel.Child("New letter").At(0, 20, 260, 260);
        item.Add(new Group { Touchable = false });
        item.Glow("Light", 420, 420, Palette.Of(0xC98A20));
        var ball = item.Child("Ball").At(0, 10, 170, 170).Add(new Image());
        item.Active = false;
        return item.Add(
            new CollectWordGetReward
            {
                Type = type,
                Ball = ball,
                Letter = ball.Owner.Child("Letter").Fill().Write("", Styles.Golden.Sized(84)),
                Word = item.Child("Word").At(0, -104, 460, 36).Write("", Styles.Text.Sized(22) with { Outline = 2.5f }),
            }
        );
    }

    /// <summary>As the week has it, with a letter or with a picture.</summary>
    public void CheckSpecial() => StartShow(CollectWordProxy.Instance.CurrentScrabbleType == "special" ? 1 : 0);

    /// <summary>Nothing where the other kind is asked for.</summary>
    public void StartShow(int type = 0)
    {
        if (type != Type)
            return;
        var (got, isPicture) = (CollectWordProxy.Instance.CollectRewards, type == 1);
        Ball.Sprite = CollectWordQuestItem.Ball(isHeld: true, isPicture ? got.Key : "");
        Letter.Text = isPicture ? "" : got.Key;
        Word.Text = got.showContent.type == "spec" ? Refusals.Text(got.showContent.isGet ? "words.new" : "words.twice") : "";
        Owner.SiblingIndex = int.MaxValue;
        Owner.Active = true;
        _show.Replace(Show());
    }

    public void EndShow() => Owner.Active = false;

    protected override void Hidden() => EndShow();

    IEnumerator<Wait> Show()
    {
        yield return Wait.For(Run(Motions.Pop(0.3f).Over(Owner, 0.35)));
        yield return Wait.Seconds(Time - 0.4);
        EndShow();
    }
}

/// <summary>Grows with every letter, and pays when it is full.</summary>
public sealed class CollectWordBonusQuestItem : Component
{
    CollectWordProxy.ScrabbleBonusQuest _scrabbleBonusQuest;

    public required Image Bar { get; init; }

    public required Label Text { get; init; }

    public string GetScrabbleId => _scrabbleBonusQuest.Id;

    public static CollectWordBonusQuestItem Build(SceneObject item, float width)
    {
        item.Size = new Vector2(width, 30);
        var bar = item.Bar(Tone.Violet, 0, 0, width, 30);
        return item.Add(
            new CollectWordBonusQuestItem
            {
                Bar = bar,
                Text = bar.Owner.Parent!.Child("Text").Fill().Write("", Styles.Text.Sized(17) with { Outline = 2 }),
            }
        );
    }

    public void SetView(CollectWordProxy.ScrabbleBonusQuest bonus)
    {
        _scrabbleBonusQuest = bonus;
        var taken = bonus.receiptTimes > 0 ? $"   ✅ ×{bonus.receiptTimes}" : "";
        Bar.FillAmount = bonus.value / (float)Math.Max(1, bonus.threshold);
        Text.Text = $"{bonus.Title}   {bonus.value} / {bonus.threshold}   {bonus.Description}{taken}";
    }

    public void Grow(int value)
    {
        SetView(_scrabbleBonusQuest with { value = value });
        ShowGotWordEffects();
    }

    /// <summary>It is full, and pays.</summary>
    public void ClearThisQuest() => Grow(_scrabbleBonusQuest.threshold);

    public void ShowGotWordEffects() => EffectPool.Instance.GetEffect(Effects.Sparkle, Owner, Owner).Play();
}

/// <summary>A task that brings a ball. Of what kind it is can be seen.</summary>
public static class CollectWordTaskItem
{
    /// <summary>On what a kind of tasks stands.</summary>
    public sealed record TypeAndStatus(string Type, Sprite Background);

    static TypeAndStatus[] _typeAndStatuses =>
        [new("picture", Look.Get("word task picture", static () => new Sprite(60, 60, static canvas =>
                    {
                        canvas.Fill(SKRect.Create(1, 1, 58, 58), 12, Palette.Of(0x2A4A7A).WithAlpha(200));
                        canvas.Line(SKRect.Create(1, 1, 58, 58), 12, Palette.Gold.WithAlpha(120), 1.5f);
                    }) { Borders = new Borders(16) }))];

    public static TaskState SetView(CollectWordProxy.ScrabbleTask task) =>
        new(
            task.Id,
            task.Content is { Length: > 0 } content ? $"{task.Title}   {content}" : task.Title,
            (TaskStage)task.Status,
            task.Value,
            task.Threshold,
            new Reward("🧩", 1)
        )
        {
            Ground = GroundOf(task.Type),
        };

    public static void GetReward(TaskState task) => CollectWordProxy.Instance.CallCollectReward(task.Id);

    /// <summary>A task of any other kind stands on the usual ground.</summary>
    static Sprite? GroundOf(string type) => Array.Find(_typeAndStatuses, kind => kind.Type == type)?.Background;
}
