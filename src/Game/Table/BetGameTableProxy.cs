namespace BetGameModule;

/// <summary>The table on screen. Every change of it goes through here and is told.</summary>
public sealed class BetGameTableProxy : MonoSingleton<BetGameTableProxy>, IRoom
{
    public readonly TableData TableData = new();
    public readonly StatusEvents<TableStatus, TableStatusEvent> TableStatusEvents = new(static status => new() { Status = status });

    /// <summary>Another round has begun.</summary>
    public readonly SceneEvent RefreshSpinIdEvent = new();

    public readonly SceneEvent TablePauseEvent = new(),
        TableResumeEvent = new();
    public readonly StringEvent TableIdEvent = new(),
        TopicEvent = new(),
        ChatTopicEvent = new(),
        SpinIdEvent = new();
    public readonly LongEvent LastUpdateEvent = new(),
        ThroughTimeEvent = new(),
        ThroughTimeZeroEvent = new();
    public readonly IntEvent SpectatorCountsEvent = new(),
        CountTimesEvent = new(),
        CountTimesZeroEvent = new(),
        MaxCountTimesEvent = new();

    string tempSpinId = "";

    /// <summary>What has been answered since the table was entered or came back to the front.</summary>
    public bool IsEntryReady { get; set; }

    public bool IsTableReady { get; set; }

    public bool IsHistoryReady { get; set; }

    /// <summary>
    /// False while the first snapshot is taken over: then a show is not played, only what it has come to is shown.
    /// </summary>
    public bool IsFirstGetTableInfo { get; set; }

    /// <summary>Another one as soon as a round begins, which is a moment before its own name is known.</summary>
    public int Round { get; private set; }

    public TableStatus Status
    {
        get => TableData.Status;
        set
        {
            if (value == TableStatus.bet && Status != value)
                Round++;
            TableStatusEvents.Change(Status, value, status => TableData.Status = status, storesFirst: true);
        }
    }

    public string TableId
    {
        get => TableData.TableId;
        set => TableIdEvent.Raise(TableData.TableId = value);
    }

    public string Topic
    {
        get => TableData.Topic;
        set => TopicEvent.Raise(TableData.Topic = value);
    }

    public string ChatTopic
    {
        get => TableData.ChatTopic;
        set => ChatTopicEvent.Raise(TableData.ChatTopic = value);
    }

    public int SpectatorCounts
    {
        get => TableData.SpectatorCounts;
        set => SpectatorCountsEvent.Raise(TableData.SpectatorCounts = value);
    }

    public long LastUpdate
    {
        get;
        set => LastUpdateEvent.Raise(field = value);
    }

    /// <summary>Seconds left, as they are shown. The views count them down.</summary>
    public int CountTimes
    {
        get;
        set => ((field = value) >= 1 ? CountTimesEvent : CountTimesZeroEvent).Raise(value);
    }

    public int MaxCountTimes
    {
        get;
        set => MaxCountTimesEvent.Raise(field = value);
    }

    public long ThroughTime
    {
        get;
        set => ((field = value) >= 1 ? ThroughTimeEvent : ThroughTimeZeroEvent).Raise(value);
    }

    /// <summary>The round. With a new one the stakes of the last are gone.</summary>
    public string SpinId
    {
        get => TableData.SpinId;
        set
        {
            if (value != tempSpinId)
            {
                Round++;
                RefreshSpinIdEvent.Raise();
                BetGameSelfProxy.Instance.ClearTempBetChipList();
            }

            TableData.SpinId = tempSpinId = value;
            SpinIdEvent.Raise(value);
        }
    }

    string IRoom.Status => $"{Status}";

    bool IRoom.IsEntered => IsEntryReady;

    public void ChangeStatus(string status) => Status = GetStatus(status);

    public void ChangeStatus(TableStatus status) => Status = status;

    public static TableStatus GetStatus(string status) => StatusWords.Read<TableStatus>(status);

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(TablePauseEvent.Raise);
        World.Notices.Resumed.Add(TableResumeEvent.Raise);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(TablePauseEvent.Raise);
        World.Notices.Resumed.Remove(TableResumeEvent.Raise);
        base.Destroyed();
    }
}
