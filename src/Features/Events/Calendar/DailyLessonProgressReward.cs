/// <summary>A prize on the month's way.</summary>
public sealed class DailyLessonProgressReward : Component
{
    const int Reached = 1,
        Collected = 2;

    /// <summary>With the diamonds that it brings; with the free turns, and what one of them costs otherwise; and with its chest.</summary>
    public readonly FloatEvent _OnDiamond = new();

    public readonly IntEvent _OnLuckyWheelType = new(),
        _OnLuckyWheelCount = new();

    public readonly StringEvent _OnTreasureType = new();

    public readonly IntEvent _OnTreasureLevel = new();

    public readonly SceneEvent _OnNotDiamond = new(),
        _OnNotLuckyWheel = new(),
        _OnNotTreasure = new();

    /// <summary>The month has too few stars for it, or enough; then with whether it has been taken.</summary>
    public readonly SceneEvent _OnNotYet = new();

    public readonly IntEvent _OnCollectStatus = new();

    public readonly StringEvent _OnDescription = new();

    /// <summary>With the place on the way, when it is taken.</summary>
    public readonly IntEvent _OnSendStep = new();

    /// <summary>It has just been taken.</summary>
    public readonly SceneEvent _OnShowGet = new();

    DailyLessonProxy.QuestReward _questReward;

    /// <param name="hasChest">Its picture is the chest that it brings, and otherwise a diamond.</param>
    public static DailyLessonProgressReward Build(SceneObject item, bool hasChest)
    {
        item.Size = new Vector2(72, 64);
        var picture = item.Child("Picture").At(0, 16, 72, 64).Draw(Look.Emoji("💎", 46));
        var amount = item.Child("Amount").At(0, -22, 104, 22).Write("", Styles.Golden.Sized(19));
        var moves = item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State("Rest")
                    .State("Ready", new Clip(0.9f, loops: true).Move("Picture", Motions.Pulse(0.16f)))
                    .State("Got", new Clip(0.6f).Move("Picture", Motions.Pop(0.5f)))
                    .AtEnd(from: "Got", to: "Rest"),
            }
        );
        var (prize, button) = (item.Add(new DailyLessonProgressReward()), item.Add(new Button()));
        var (isReady, diamonds, turns, holds, chest) = (false, "", "", "", 0);
        prize._OnDiamond.To(amount, (a, count) => a.Text = diamonds = $"💎{count:N0}");
        prize._OnNotDiamond.To(amount, a => a.Text = diamonds = "");
        prize._OnNotLuckyWheel.To(() => turns = "");
        prize._OnLuckyWheelType.To(cost => turns = Wording.Format("lesson.turns", cost));
        prize._OnLuckyWheelCount.To(count =>
        {
            amount.Text = $"{amount.Text} 🎡{count}".TrimStart();
            turns = $"🎡 {turns} ×{count}";
        });
        if (hasChest)
        {
            prize._OnNotTreasure.To(() => Show(level: 0));
            prize._OnTreasureLevel.To(Show);
        }

        prize._OnNotYet.To(() => Stand(0));
        prize._OnCollectStatus.To(Stand);
        prize._OnDescription.To(text =>
        {
            holds = string.Join("   ", ((string[])[text, diamonds, turns]).Where(static part => part.Length > 0));
            button.Enabled = isReady || holds.Length > 0;
        });
        prize._OnShowGet.To(() =>
        {
            moves.Play("Got");
            EffectPool.Instance.GetEffect(Effects.Sparkle, picture.Owner, picture.Owner).Play();
        });
        // What can't be taken yet says what it is.
        button.OnClick.To(() =>
        {
            if (isReady)
                prize.SendStep();
            else
                WindowManager.Instance.Prompt(holds);
        });
        return prize;

        void Show(int level)
        {
            chest = level;
            picture.Sprite = Look.Chest(level - 1, isOpen: false);
        }

        void Stand(int status)
        {
            isReady = status == Reached;
            moves.Play(isReady ? "Ready" : "Rest");
            picture.Alpha = status == Collected ? 0.55f : 1;
            if (status != Collected)
                return;
            amount.Text = "✔";
            if (hasChest)
                picture.Sprite = Look.Chest(chest - 1, isOpen: true);
        }
    }

    public void SetData(DailyLessonProxy.QuestReward questReward, int monthCollection)
    {
        _questReward = questReward;
        var reward = questReward.Reward;
        _OnDiamond.RaiseOr(_OnNotDiamond, reward.Diamond, reward.Diamond > 0);
        if (reward.LuckyWheelFreeCount < 1)
            _OnNotLuckyWheel.Raise();
        else
        {
            _OnLuckyWheelType.Raise(reward.LuckyWheelFreeType);
            _OnLuckyWheelCount.Raise(reward.LuckyWheelFreeCount);
        }

        if (reward.TreasureLevel < 1)
            _OnNotTreasure.Raise();
        else
        {
            _OnTreasureType.Raise(reward.TreasureType);
            _OnTreasureLevel.Raise(reward.TreasureLevel);
        }

        if (monthCollection < questReward.Threshold)
            _OnNotYet.Raise();
        else
            _OnCollectStatus.Raise(questReward.Status);
        _OnDescription.Raise(questReward.Description);
    }

    public void ShowGet() => _OnShowGet.Raise();

    public void SendStep() => _OnSendStep.Raise(_questReward.Step);
}
