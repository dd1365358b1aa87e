/// <summary>The new letter, or the new picture, as large as life.</summary>
public sealed class CollectWordGetReward : Component
{
    /// <summary>It is gone before the words pay.</summary>
    public const double Time = 0.9;

    /// <summary>0 shows letters, 1 pictures.</summary>
    public int Type { get; init; }

    /// <summary>With the new letter or picture.</summary>
    public readonly StringEvent _GotWord = new();

    /// <summary>It begins to be shown, and has been.</summary>
    public readonly SceneEvent _StartShow = new(),
        _EndShow = new();

    /// <summary>How it is shown, with a flag where more is said of the ball; then what: 1 for a new one, 2 for one that he had already.</summary>
    public readonly AnimatorCtrlInfoEvent _ShowAniEvent = new(),
        _GetTypeEvent = new();

    readonly RoutineSlot _show;

    public CollectWordGetReward() => _show = new RoutineSlot(this);

    public static CollectWordGetReward Build(SceneObject panel, int type)
    {
        var item = panel.Child("New letter").At(0, 20, 260, 260);
        item.Add(new Group { Touchable = false });
        item.Glow("Light", 420, 420, Palette.Of(0xC98A20));
        var ball = item.Child("Ball").At(0, 10, 170, 170).Add(new Image());
        item.Active = false;
        var letter = ball.Owner.Child("Letter").Fill().Write("", Styles.Golden.Sized(84));
        var word = item.Child("Word").At(0, -104, 460, 36).Write("", Styles.Text.Sized(22) with { Outline = 2.5f });
        var show = item.Add(new CollectWordGetReward { Type = type });
        show._GotWord.To(got =>
        {
            ball.Sprite = CollectWordQuestItem.Ball(isHeld: true, type == 1 ? got : "");
            letter.Text = type == 1 ? "" : got;
        });
        show._StartShow.To(item, static i =>
        {
            i.SiblingIndex = int.MaxValue;
            i.Active = true;
        });
        show._ShowAniEvent.To(word, static w => w.Text = "");
        show._ShowAniEvent.To(show, static s => s._show.Replace(s.Show()));
        word.Follow(show._GetTypeEvent, static info => Wording.Of(info.value == 1 ? "words.new" : "words.twice"));
        show._EndShow.To(item, static i => i.Active = false);
        return show;
    }

    /// <summary>As the week has it, with a letter or with a picture.</summary>
    public void CheckSpecial() => StartShow(CollectWordProxy.Instance.CurrentScrabbleType == "special" ? 1 : 0);

    /// <summary>Nothing where the other kind is asked for.</summary>
    public void StartShow(int type = 0)
    {
        if (type != Type)
            return;
        var got = CollectWordProxy.Instance.CollectRewards;
        var isSpecial = got.showContent.type == "spec";
        _GotWord.Raise(got.Key);
        _StartShow.Raise();
        _ShowAniEvent.Raise(new() { key = "Show", flag = isSpecial });
        if (isSpecial)
            _GetTypeEvent.Raise(
                new()
                {
                    key = "GetType",
                    value = got.showContent.isGet ? 1 : 2,
                    flag = true,
                }
            );
    }

    public void EndShow() => _EndShow.Raise();

    protected override void Hidden() => Owner.Active = false;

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

    /// <summary>Another bonus begins to be shown, and is.</summary>
    public readonly SceneEvent _SettingView = new(),
        _FinishSetView = new();

    /// <summary>How far it has come, of how much; and how often it has paid.</summary>
    public readonly IntEvent _OnValueEvent = new(),
        _OnThresholdEvent = new(),
        _OnReceiptTimesEvent = new();

    public readonly StringEvent _GotTitle = new(),
        _GotDescription = new();

    /// <summary>Whether it pays no more.</summary>
    public readonly BoolEvent _CheckOver = new();

    /// <summary>The quest has come nearer to its goal.</summary>
    public readonly SceneEvent _OnEffectEvent = new();

    public string GetScrabbleId => _scrabbleBonusQuest.Id;

    public static CollectWordBonusQuestItem Build(SceneObject item)
    {
        var bar = item.Bar(Tone.Violet, 0, 0, 0);
        bar.Owner.Parent!.Fill();
        var text = bar.Owner.Parent!.Child("Text").Fill().Write("", Styles.Text.Sized(17) with { Outline = 2 });
        var bonus = item.Add(new CollectWordBonusQuestItem());
        bonus._FinishSetView.To(bonus, b =>
        {
            var quest = b._scrabbleBonusQuest;
            var taken = quest.receiptTimes > 0 ? $"   ✅ ×{quest.receiptTimes}" : "";
            bar.FillAmount = quest.value / (float)Math.Max(1, quest.threshold);
            text.Text = $"{quest.Title}   {quest.value} / {quest.threshold}   {quest.Description}{taken}";
        });
        bonus._OnEffectEvent.To(item, static i => EffectPool.Instance.GetEffect(Effects.Sparkle, i, i).Play());
        return bonus;
    }

    public void SetView(CollectWordProxy.ScrabbleBonusQuest bonus)
    {
        _SettingView.Raise();
        _scrabbleBonusQuest = bonus;
        _OnValueEvent.Raise(bonus.value);
        _OnThresholdEvent.Raise(bonus.threshold);
        _GotTitle.Raise(bonus.Title);
        _GotDescription.Raise(bonus.Description);
        _OnReceiptTimesEvent.Raise(bonus.receiptTimes);
        _CheckOver.Raise(bonus.Over);
        _FinishSetView.Raise();
    }

    public void Grow(int value)
    {
        SetView(_scrabbleBonusQuest with { value = value });
        ShowGotWordEffects();
    }

    /// <summary>It is full, and pays.</summary>
    public void ClearThisQuest() => Grow(_scrabbleBonusQuest.threshold);

    public void ShowGotWordEffects() => _OnEffectEvent.Raise();
}
