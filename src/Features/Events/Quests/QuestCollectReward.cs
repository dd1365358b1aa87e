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

    /// <summary>A key has been won.</summary>
    public readonly SceneEvent _OnKeyAnimatorEvent = new();

    /// <summary>Whether the hidden task can be pressed, and all tasks: not while a key turns, and not below the chest.</summary>
    public readonly BoolEvent _OnCheckHideTask = new(),
        _OnCheckActive = new();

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

    public QuestCollectReward() => _OnKeyAnimatorEvent.To(this, static c => c.Play(c.TurnKey()));

    /// <summary>The player has not seen yet all that he has won: what was in the chest, or how the chips fly.</summary>
    public bool IsShowing => _isOpening || _chips > 0 || Box.Owner.Active;

    public void CollectReward(QuestCollectRewardData data)
    {
        QuestCollectRewardData = data;
        _isOpening = data.isbox;
        if (data.key <= 0)
            _chips += data.bonusChip;
        _OnCollectGift.Raise(data.collect);
        if (data.key > 0)
        {
            _OnCheckHideTask.Raise(false);
            _OnKeyAnimatorEvent.Raise();
        }
        else
            Play(ShowChips());
    }

    /// <summary>For developers: the last key of a silver chest.</summary>
    public void OpenBoxEffect() =>
        CollectReward(
            new()
            {
                isbox = true,
                chip = 30_000,
                key = 1,
                ticket = 3,
                type = (int)QuestRewardInfo.eQuestRewardState.eLevelSilver,
            }
        );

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
        {
            _OnCheckActive.Raise(false);
            _OnQuestBoxWinEvent.Raise(QuestCollectRewardData);
        }
        else
        {
            _OnCheckHideTask.Raise(true);
            _OnRelodQuestPanel.Raise();
        }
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
            _OnCheckActive.Raise(true);
            _OnRelodQuestPanel.Raise();
        }
    }

    /// <summary>Nobody sees it where the window is closed.</summary>
    void Play(IEnumerator<Wait> show)
    {
        if (Run(show) is null)
            Leave();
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
        Open = "Open",
        Metal = "Chest";

    /// <summary>From where chips and tickets fly.</summary>
    public required SceneObject _CollectStartPos { get; init; }

    public readonly BoolEvent _OnShowUI = new();

    /// <summary>With the metal of the chest, and what is in it.</summary>
    public readonly IntEvent BoxImage = new();
    public readonly DoubleEvent _OnChipEvent = new();
    public readonly IntEvent _OnTicketEvent = new();

    public readonly SceneEvent _OnCheckQuestOver = new();

    /// <summary>From where chips and tickets fly, and how many.</summary>
    public readonly ObjectDoubleMoveEvent _OnChip = new();
    public readonly ObjectMoveEvent _OnTicket = new();

    /// <summary>The chest springs open.</summary>
    public readonly IntEvent BoxOpen = new();

    public QuestCollectRewardData RewardData { get; private set; } = new();

    /// <param name="scene">Fills the screen.</param>
    /// <param name="tickets">That way lies the window in which they are bet.</param>
    public static QuestBoxWin Build(SceneObject scene, CoinFlight coins, SceneObject tickets)
    {
        var item = scene.Cover("Quest chest");
        item.Glow("Light", 760, 560, Palette.Of(0xC07A18), y: 40);
        var chest = item.Child("Box").At(0, 30, 360, 320).Draw(Look.Chest(0, false));
        var amounts = item.Child("Amount").At(0, 244, 900, 90);
        amounts.Add(
            new RowLayout
            {
                Spacing = new(54, 0),
                Across = Align.Middle,
                Down = Align.Middle,
            }
        );
        var (chips, won) = (Amount("Chips"), Amount("Tickets"));
        var great = item.Button("quest.great", Tone.Green, 0, -230, 250, 66).AsOnlyAnswer();
        item.Add(
            new StateMachine
            {
                Controller = new Controller()
                    .Parameter(Metal)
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
                            .At(0, static i => i.Get<QuestBoxWin>()!.BoxOpen.Raise(i.Get<StateMachine>()!.GetInt(Metal)))
                            .Move("Box", Motions.Pop(0.8f))
                            .Move("Light", Motions.Fade(0.5f, 1))
                            .Move("Amount", Motions.Pop())
                    )
                    .AtEnd(from: Shut, to: Open),
            }
        );
        item.Active = false;
        var box = item.Add(new QuestBoxWin { _CollectStartPos = chest.Owner });
        box._OnShowUI.To(item, static (i, isShown) => i.Active = isShown);
        box.BoxImage.To(chest, static (c, metal) => c.Sprite = Look.Chest(metal, isOpen: false).Scaled(2));
        box.BoxOpen.To(chest, static (c, metal) =>
        {
            c.Sprite = Look.Chest(metal, isOpen: true).Scaled(2);
            EffectPool.Instance.GetEffect(Effects.CoinBurst, c.Owner, c.Owner).Play();
        });
        chips.Follow(box._OnChipEvent, static amount => $"🪙 {amount:N0}");
        box._OnTicketEvent.To(won, static (t, count) => (t.Owner.Active, t.Text) = (count > 0, $"🎟️ {count}"));
        great.OnClick.To(box, static b => b.ClickGreat());
        box._OnChip.To(coins, static (c, from, chips) => c.Fly(from, chips));
        box._OnTicket.To(coins, (c, from, count) => c.FlyTickets(from, tickets, (int)count));
        return box;

        Label Amount(string name)
        {
            var place = amounts.Child(name).At(0, 0, 0, 90);
            place.Add(new Fitter { Width = true });
            return place.Write("", Styles.Title.Sized(66));
        }
    }

    public void ShowQuestBoxWin(QuestCollectRewardData data)
    {
        RewardData = data;
        BoxImage.Raise(data.type);
        _OnChipEvent.Raise(data.chip);
        _OnTicketEvent.Raise(data.ticket);
        _OnShowUI.Raise(true);
        Get<StateMachine>()!.Set(Metal, data.type);
    }

    public void ClickGreat()
    {
        if (RewardData.chip > 0)
            _OnChip.Raise(_CollectStartPos, RewardData.chip);
        if (RewardData.ticket > 0)
            _OnTicket.Raise(_CollectStartPos, RewardData.ticket);
        _OnShowUI.Raise(false);
        _OnCheckQuestOver.Raise();
    }
}
