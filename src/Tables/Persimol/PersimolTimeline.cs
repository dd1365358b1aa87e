using BetGameModule;

/// <summary>Shows a round on a timeline of its kind, and another for the throws that are listed beside it.</summary>
public sealed class PersimolTimeline : ShowStep
{
    /// <summary>A show does not wait longer for a history that fails to come.</summary>
    const double Patience = 3;

    public readonly record struct SignalStruct(string Name, double Time);

    public sealed record TimelineData(string TimeLineName, CueTrack playableDirector, CueGroup[] GroupTrack, SignalStruct[] SignalList);

    /// <summary>Somebody comes late: the last throw that has been opened, counted from 0.</summary>
    public readonly IntEvent OnReconnectSignalIndex = new();

    public readonly SceneEvent OnReconnect = new();

    /// <summary>The round that will be shown; then the pages of what it has brought; then its end.</summary>
    public readonly PersimolDataEvent SendWQD = new(),
        SendRT1 = new(),
        SendRT2 = new(),
        _OnStop = new();

    public TimelineData[] TimelineDatas { get; set; } = [];

    public PersimolData WQResult { get; private set; } = new();

    public TimelineData? nowTimelineData { get; private set; }

    public TimelineData? RecordTimelineData { get; private set; }

    public bool isPlaying { get; private set; }

    static long OwnWin
    {
        set => BetGameSelfProxy.Instance.PlayerTotalWin = value;
    }

    IEnumerable<CueTrack> Directors =>
        new[] { nowTimelineData, RecordTimelineData }.OfType<TimelineData>().Select(static timeline => timeline.playableDirector);

    public void Play(PersimolData record) => Begin(record, Start());

    /// <summary>Goes on from the last throw that has been opened; nothing is shown where all has been seen.</summary>
    public void ReconnectPlay(PersimolData record) => Begin(record, Return());

    public void Stop()
    {
        if (isPlaying)
            TimelineEnd();
    }

    /// <summary>Leaves the show without a word: its time is over.</summary>
    public void StopPlay()
    {
        StopCoro();
        TimelineStop();
    }

    /// <summary>To a signal; one that is not there lies at the start.</summary>
    public void Jump(string name) => TimelineReset(Array.Find(nowTimelineData?.SignalList ?? [], signal => signal.Name == name).Time);

    public void NormalShowFinish(string name) => Jump(name);

    public void WQShowFinish(string name) => Jump(name);

    public void FaFaFaShowFinish(string name) => Jump(name);

    public void WQFaFaFaShowFinish(string name) => Jump(name);

    /// <summary>The timeline has room for nine throws; a round with fewer goes on to its result.</summary>
    public void FaFaFaFinishCheck()
    {
        if (
            WQResult.ResultCount > 1
            && nowTimelineData is { } now
            && now.SignalList[WQResult.ResultCount - 1].Time <= now.playableDirector.Time
        )
            Jump("FaFaFaResult");
    }

    public void ResultTableSet(bool second) => (second ? SendRT2 : SendRT1).Raise(WQResult);

    public void ResultTableFinishCheck()
    {
        if (WQResult.AwardHit.Count(static hits => hits > 0) > Zelk.Sheets.PersimolPace.Page)
            ResultTableSet(true);
        else
            Stop();
    }

    public void Initialize()
    {
        nowTimelineData = Array.Find(TimelineDatas, data => data.TimeLineName == WQResult.ShowType);
        RecordTimelineData = Array.Find(TimelineDatas, static data => data.TimeLineName == "Record");
    }

    /// <summary>Lets be heard what belongs to this kind of round, to its outcome, and to its throws.</summary>
    public void TrackControl()
    {
        foreach (var group in RecordTimelineData?.GroupTrack ?? [])
        {
            group.IsMuted = false;
            foreach (var below in group.Below)
                below.IsMuted = true;
        }

        if (Array.Find(nowTimelineData?.GroupTrack ?? [], group => group.Name == WQResult.ShowType) is { } show)
        {
            show.IsMuted = false;
            foreach (var below in show.Below)
                below.IsMuted = below.Name is "Win" or "Lose" && below.Name != WQResult.WinType;
        }

        if (WQResult.ResultCount < 2)
            return;
        var name = WQResult.Multi > 1 ? "WQFaFaFaRecord" : "FaFaFaRecord";
        if (Array.Find(RecordTimelineData?.GroupTrack ?? [], group => group.Name == name) is not { } record)
            return;
        for (var i = 0; i < record.Below.Count; i++)
            record.Below[i].IsMuted = i >= WQResult.ResultCount;
    }

    public void TimelinePlay()
    {
        foreach (var director in Directors)
            director.Play();
        isPlaying = true;
    }

    public void TimelineStop()
    {
        foreach (var director in Directors)
            director.Stop();
        isPlaying = false;
    }

    public void TimelineReset(double time)
    {
        foreach (var director in Directors)
            director.Time = time;
    }

    /// <summary>What is muted is so at once, also while the timelines run.</summary>
    public void TimelineRebuildGraph() { }

    public void TimelineEnd()
    {
        if (BetGameSelfProxy.Instance.GetSelfPlayerData() is { Number: >= 0 and < PersimolData.Seats } own)
            OwnWin = WQResult.PlayerTotalWin[own.Number];
        StopPlay();
        _OnStop.Raise(WQResult);
    }

    void Begin(PersimolData record, IEnumerator<Wait> show)
    {
        StopPlay();
        WQResult = record;
        SendWQD.Raise(record);
        if (Table.Status == TableStatus.show)
            Show.Start(show);
        else
            TimelineEnd();
    }

    Wait HistoryReady()
    {
        var end = Clock.Now + Patience;
        return Wait.Until(() => Table.IsHistoryReady || Clock.Now > end);
    }

    IEnumerator<Wait> Start()
    {
        yield return HistoryReady();
        OwnWin = 0;
        Initialize();
        TrackControl();
        TimelineReset(0);
        TimelinePlay();
    }

    IEnumerator<Wait> Return()
    {
        yield return HistoryReady();
        OwnWin = 0;
        Initialize();
        OnReconnect.Raise();
        var signals = nowTimelineData!.SignalList;
        if (signals[^1].Time <= WQResult.Time)
        {
            TimelineStop();
            OnReconnectSignalIndex.Raise(WQResult.ResultCount - 1);
            _OnStop.Raise(WQResult);
            yield break;
        }

        // A round of fewer throws has gone on to its result where others open more.
        var opened = signals.Take(WQResult.ResultCount).LastOrDefault(signal => signal.Time < WQResult.Time);
        if (opened.Name is { } name)
            OnReconnectSignalIndex.Raise(int.Parse(name.Replace("Open", ""), System.Globalization.CultureInfo.InvariantCulture) - 1);
        TrackControl();
        TimelineReset(opened.Name is null ? WQResult.Time : opened.Time);
        TimelinePlay();
    }
}
