/// <summary>Shows what a collected task has brought: its key, and then the chest; or its chips.</summary>
public sealed class QuestCollectReward : Component
{
    const double KeyTime = 0.9,
        Reading = 2;

    public required QuestBoxWin Box { get; init; }

    /// <summary>From where the chips fly.</summary>
    public required SceneObject _CollectStartPos { get; init; }

    public string QuestOverEffect { get; set; } = "Quest_Completed";

    public readonly SceneEvent _OnRelodQuestPanel = new(),
        _OnQuestOver = new();

    /// <summary>With the newest key's place in the lock.</summary>
    public readonly IntEvent _OnTreasureChestKeyAnimatorEvent = new();

    /// <summary>The last key has opened the chest.</summary>
    public readonly QuestCollectRewardDataEvent _OnQuestBoxWinEvent = new();

    /// <summary>From where chips fly, and how many.</summary>
    public readonly ObjectDoubleMoveEvent _OnChip = new();

    /// <summary>Something else can be collected, or nothing any more.</summary>
    public readonly BoolEvent _OnCollectGift = new();

    public QuestCollectRewardData QuestCollectRewardData { get; private set; } = new();

    /// <summary>The last key is still turning.</summary>
    bool _isOpening;

    /// <summary>So many are still to fly.</summary>
    double _chips;

    /// <summary>The player has not seen yet all that he has won: what was in the chest, or how the chips fly.</summary>
    public bool IsShowing => _isOpening || _chips > 0 || Box.Owner.Active;

    public void CollectReward(QuestCollectRewardData data)
    {
        QuestCollectRewardData = data;
        _isOpening = data.isbox;
        if (data.key <= 0)
            _chips += data.bonusChip;
        _OnCollectGift.Raise(data.collect);
        if (Run(data.key > 0 ? TurnKey() : ShowChips()) is null)
            Leave();
    }

    public void TreasureChestKeyAnimator() =>
        _OnTreasureChestKeyAnimatorEvent.Raise(QuestCollectRewardData.key + QuestCollectRewardData.curKey - 1);

    /// <summary>Whoever closes the window meanwhile sees at once what was in the chest, or the chips that he has won.</summary>
    public void Leave()
    {
        if (_isOpening)
            CheckShowQuestBoxWin();
        FlyChips();
    }

    public void CheckShowQuestBoxWin()
    {
        _isOpening = false;
        if (QuestCollectRewardData.isbox)
            _OnQuestBoxWinEvent.Raise(QuestCollectRewardData);
        else
            _OnRelodQuestPanel.Raise();
    }

    public void CheckQuestOver()
    {
        if (QuestCollectRewardData.questOver == 1)
            Celebrate();
        else
        {
            // The chest has shown what was hidden behind it.
            NotificationProxy.Instance.Enqueue(
                new NotificationInfo
                {
                    class1 = NotificationProxy.QuestUnlocked,
                    content = QuestSystemProxy.Instance.QuestMainData.QuestHideTaskData.name,
                }
            );
            _OnRelodQuestPanel.Raise();
        }
    }

    IEnumerator<Wait> TurnKey()
    {
        TreasureChestKeyAnimator();
        yield return Wait.Seconds(KeyTime);
        CheckShowQuestBoxWin();
    }

    IEnumerator<Wait> ShowChips()
    {
        var (data, isOver) = (QuestCollectRewardData, QuestCollectRewardData.questOver == 1);
        if (!isOver)
            _OnRelodQuestPanel.Raise();
        WindowManager.Instance.PromptQuest(
            data.bonus > 1
                ? $"{data.chip:#,0.##} * <color=orange>{data.bonus} ( BONUS )</color> = {data.bonusChip:#,0.##}"
                : $"{data.bonusChip:#,0.##}"
        );
        yield return Wait.Seconds(Reading);
        FlyChips();
        yield return Wait.Seconds(Reading);
        if (isOver)
            Celebrate();
    }

    void FlyChips()
    {
        (var chips, _chips) = (_chips, 0);
        if (chips > 0)
            _OnChip.Raise(_CollectStartPos, chips);
    }

    void Celebrate()
    {
        EffectPool.Instance.GetEffect(EffectPool.Instance.Has(QuestOverEffect) ? QuestOverEffect : Effects.Confetti, Owner, Owner).Play();
        _OnQuestOver.Raise();
    }
}

/// <summary>The chest springs open.</summary>
public sealed class QuestBoxWin : Component
{
    const string Shut = "Shut",
        Open = "Open";

    public required Image Chest { get; init; }

    public required Label Amount { get; init; }

    public readonly SceneEvent _OnCheckQuestOver = new();

    /// <summary>From where chips and tickets fly, and how many.</summary>
    public readonly ObjectDoubleMoveEvent _OnChip = new();
    public readonly ObjectMoveEvent _OnTicket = new();

    public QuestCollectRewardData RewardData { get; private set; } = new();

    /// <param name="scene">Fills the screen.</param>
    /// <param name="tickets">That way lies the window in which they are bet.</param>
    public static QuestBoxWin Build(SceneObject scene, CoinFlight coins, SceneObject tickets)
    {
        var item = scene.Cover("Quest chest");
        item.Glow("Light", 760, 560, Palette.Of(0xC07A18), y: 40);
        var chest = item.Child("Box").At(0, 30, 360, 320).Draw(Look.Chest(0, false));
        var amount = item.Child("Amount").At(0, 244, 900, 90).Write("", Styles.Title.Sized(66));
        var great = item.Button("quest.great", Tone.Green, 0, -230, 250, 66).AsOnlyAnswer();
        item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .State(
                        Shut,
                        new Clip(0.9f)
                            .Move("Box", Motions.Shake(9))
                            .Move("Light", Motions.Fade(0, 0.5f))
                            .Move("Amount", Motions.Fade(0, 0))
                            .Move("Button quest.great", Motions.Fade(0, 0))
                    )
                    .State(
                        Open,
                        new Clip(0.45f)
                            .At(0, static i => i.Get<QuestBoxWin>()!.SpringOpen())
                            .Move("Box", Motions.Pop(0.8f))
                            .Move("Light", Motions.Fade(0.5f, 1))
                            .Move("Amount", Motions.Pop())
                    )
                    .AtEnd(from: Shut, to: Open),
            }
        );
        item.Active = false;
        var box = item.Add(new QuestBoxWin { Chest = chest, Amount = amount });
        great.OnClick.To(box, static b => b.ClickGreat());
        box._OnChip.To(coins, static (c, from, chips) => c.Fly(from, chips));
        box._OnTicket.To(coins, (c, from, count) => c.FlyTickets(from, tickets, (int)count));
        return box;
    }

    public void ShowQuestBoxWin(QuestCollectRewardData data)
    {
        RewardData = data;
        Chest.Sprite = Look.Chest(data.type, false).Scaled(2);
        Amount.Text = data.ticket > 0 ? $"🪙 {data.chip:N0}   🎟️ {data.ticket}" : $"🪙 {data.chip:N0}";
        Owner.Active = true;
    }

    public void ClickGreat()
    {
        if (RewardData.chip > 0)
            _OnChip.Raise(Chest.Owner, RewardData.chip);
        if (RewardData.ticket > 0)
            _OnTicket.Raise(Chest.Owner, RewardData.ticket);
        Owner.Active = false;
        _OnCheckQuestOver.Raise();
    }

    void SpringOpen()
    {
        Chest.Sprite = Look.Chest(RewardData.type, true).Scaled(2);
        EffectPool.Instance.GetEffect(Effects.CoinBurst, Chest.Owner, Chest.Owner).Play();
    }
}
