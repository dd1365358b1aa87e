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

    public eQuestItemState QuestItemState { get; private set; }

    public static QuestItem Hang(Entrances board, QuestSystemProxy proxy)
    {
        var entrance = board.Hang("📜", "quest.short", tone: Tone.Gold);
        var item = entrance.Owner.Add(new QuestItem { Entrance = entrance });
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
