/// <summary>The way to the quest, with the keys that are still missing and the time to the next one.</summary>
public sealed class QuestItem : QuestView<QuestItem.eQuestItemState, QuestItem.QuestStateEvent>
{
    public enum eQuestItemState
    {
        eLevelCopper,
        eLevelSilver,
        eLevelGold,
    }

    public sealed class QuestStateEvent : QuestStateEntry<eQuestItemState>;

    /// <summary>The keys' figure is as high as a poster's letters; a medal has room for a small one.</summary>
    const float KeyScale = 0.23f;

    /// <summary>There is a quest, or none.</summary>
    public readonly SceneEvent _OpenQuestPanel = new(),
        _CloseQuestPanel = new();

    public readonly StringEvent _OnNeedKey = new();

    /// <summary>Something can be collected.</summary>
    public readonly BoolEvent _OnShowGift = new();

    /// <summary>The time to the next quest is known; with its seconds.</summary>
    public readonly SceneEvent _OnHideMask = new();
    public readonly IntEvent _OnCountDownTimer = new();

    public required Entrance Entrance { get; init; }

    public eQuestItemState QuestItemState
    {
        get => _CurrentState.State;
        set => Enter(value);
    }

    public static QuestItem Hang(Entrances board, QuestSystemProxy proxy)
    {
        var entrance = board.Hang("📜", "quest.short", tone: Tone.Gold);
        var item = entrance.Owner.Add(new QuestItem { Entrance = entrance });
        item._OpenQuestPanel.To(entrance, static e => e.Owner.Active = true);
        item._CloseQuestPanel.To(entrance, static e => e.Owner.Active = false);
        item._OnShowGift.To(entrance, static (e, has) => e.HasNews = has);
        // Of the metal that the quest's chest is made of.
        var chest = entrance.Button.Owner.Child("Chest").At(18, -2, 27, 24).Draw(Look.Chest(0, isOpen: false));
        foreach (var entry in item._StateEvents)
            entry.OnEvent.To(chest, c => c.Sprite = Look.Chest((int)entry.State, isOpen: false));
        var keys = entrance.Button.Owner.Child("Keys").At(0, -14, 72, 15);
        keys.Draw(EntranceLook.Note);
        var words = keys.Child("Text").At(0, 0, 66 / KeyScale, 15 / KeyScale);
        words.LocalScale = new Vector3(KeyScale);
        words.Write("", Styles.Text.Sized(46) with { Marks = true }).Follow(item._OnNeedKey);
        var clock = entrance.Owner.CountDown(entrance.Note, CountDownTimerManager.CountDownType.TransformToFormat);
        item._OpenQuestPanel.To(entrance, static e => e.Tell(""));
        item._OnHideMask.To(entrance.Note.Owner.Parent!, static note => note.Active = true);
        item._OnCountDownTimer.To(clock, static (c, seconds) => c.Restart(seconds));
        entrance.Button.OnClick.To(proxy, static p => p.ShowQuestMainUI());
        NewDay.Watch(entrance.Owner, proxy.ShowAgain);
        proxy.OnItem.To(item, static (i, quest) => i.Initialize(quest));
        // Whoever has found them all has no more to look for.
        proxy.OnItem.To(keys, static (k, quest) => k.Active = quest.needKey > 0);
        NotificationProxy.Instance._ShowNotification.To(item, static (i, kind) => i.ShowGift(kind));
        return item;
    }

    public void Initialize(QuestItemData quest)
    {
        if (!quest.quest)
        {
            _CloseQuestPanel.Raise();
            return;
        }

        _OpenQuestPanel.Raise();
        QuestItemState = (eQuestItemState)quest.type;
        _OnNeedKey.Raise(Wording.Format(quest.needKey > 1 ? "quest.missing" : "quest.missing1", $"<size=67>{quest.needKey}</size>"));
        _OnShowGift.Raise(quest.collect);
        if (quest.refreshTime <= 0)
            return;
        _OnHideMask.Raise();
        _OnCountDownTimer.Raise(quest.refreshTime);
    }

    /// <summary>The player hears of a task that is done. He may have collected it before the notice's turn came.</summary>
    public void ShowGift(int notificationClass)
    {
        if (notificationClass is NotificationProxy.QuestCompleted or NotificationProxy.QuestUnlocked)
            QuestSystemProxy.Instance.Look();
    }
}
