/// <summary>The way to the quest, with the keys that are still missing.</summary>
public sealed class QuestItem : Component
{
    public enum eQuestItemState
    {
        eLevelCopper,
        eLevelSilver,
        eLevelGold,
    }

    public required Entrance Entrance { get; init; }

    /// <summary>Of the metal that the quest's chest is made of.</summary>
    public required Image Chest { get; init; }

    /// <summary>To the next quest.</summary>
    public required CountDownTimerManager Next { get; init; }

    public eQuestItemState QuestItemState
    {
        get;
        set
        {
            field = value;
            Chest.Sprite = Look.Chest((int)value, isOpen: false);
        }
    }

    public static QuestItem Hang(Entrances board, QuestSystemProxy proxy)
    {
        var entrance = board.Hang("📜", "quest.short", tone: Tone.Gold);
        var clock = new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToFormat };
        var item = entrance.Owner.Add(
            new QuestItem
            {
                Entrance = entrance,
                Chest = entrance.Button.Owner.Child("Chest").At(18, -5, 27, 24).Draw(Look.Chest(0, isOpen: false)),
                Next = entrance.Owner.Add(clock),
            }
        );
        clock.TimerStringFormat.To(entrance, static (e, left) => e.Tell(left));
        entrance.Button.OnClick.To(proxy, static p => p.ShowQuestMainUI());
        NewDay.Watch(entrance.Owner, proxy.ShowAgain);
        proxy.OnItem.To(item, static (i, quest) => i.Initialize(quest));
        NotificationProxy.Instance._ShowNotification.To(item, static (i, kind) => i.ShowGift(kind));
        return item;
    }

    public void Initialize(QuestItemData quest)
    {
        Owner.Active = quest.quest;
        if (!quest.quest)
            return;
        QuestItemState = (eQuestItemState)quest.type;
        // First there are keys to be found; who has them all waits for the next quest.
        Next.Restart(quest.needKey > 0 ? 0 : quest.refreshTime);
        Entrance.Tell(quest.needKey > 0 ? $"🔑 {quest.needKey}" : "");
        Entrance.HasNews = quest.collect;
    }

    /// <summary>The player hears of a task that is done. He may have collected it before the notice's turn came.</summary>
    public void ShowGift(int notificationClass)
    {
        if (notificationClass is NotificationProxy.QuestCompleted or NotificationProxy.QuestUnlocked)
            QuestSystemProxy.Instance.Look();
    }
}
