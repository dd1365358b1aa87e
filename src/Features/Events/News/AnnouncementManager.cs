/// <summary>The announcements that the server has told of.</summary>
public sealed class AnnouncementManager : MonoSingleton<AnnouncementManager>
{
    /// <param name="type">"image", "text" or "webview".</param>
    /// <param name="color">"orange" stands out.</param>
    public record struct AnnounceInfo(
        int order_Index,
        string id,
        string title,
        string type,
        string times,
        string target,
        string image,
        string content,
        string gift,
        string memo,
        string color,
        string url,
        string urlOpenBlank
    )
    {
        /// <summary>In place of one that is not there.</summary>
        public static readonly AnnounceInfo Blank = new(0, "", "", "", "", "", "", "", "", "", "", "", "");
    }

    /// <summary>For developers: there are pages of every kind, without a word of the server.</summary>
    public bool _UseFakeData;

    public readonly SceneEvent _OnUpdateList = new();

    /// <summary>With the one whose page is shown of its own accord.</summary>
    public readonly StringEvent _OnID = new();

    /// <summary>
    /// Entries stand in order of arrival. AnnouncementRequest takes the count before adding as
    /// order_Index, so the number equals the position as long as the list is emptied before a new
    /// answer is added.
    /// </summary>
    public List<AnnounceInfo> AnnounceInfoList { get; } = [];

    public void AddAnnouneInfo(AnnounceInfo info) => AnnounceInfoList.Add(info);

    public void ResetAnnouneInfo() => AnnounceInfoList.Clear();

    public void UpdateListData() => _OnUpdateList.Raise();

    /// <summary>
    /// The first match wins where two share an id. Without a match Blank comes back, not null, so
    /// callers test for an empty id.
    /// </summary>
    public AnnounceInfo GetAnnounceInfo(string id) => AnnounceInfoList.FirstOrDefault(info => info.id == id, AnnounceInfo.Blank);

    /// <summary>
    /// A place that is not in the list, such as 0 in an empty one, raises the id of Blank, and the
    /// panel then shows no page.
    /// </summary>
    public void DoResetDefaultPanel(int resetIndex) => _OnID.Raise(GetAnnounceInfo(resetIndex).id);

    public AnnounceInfo GetAnnounceInfo(int orderId) =>
        AnnounceInfoList.FirstOrDefault(info => info.order_Index == orderId, AnnounceInfo.Blank);

    protected override void Started()
    {
        if (!_UseFakeData)
            return;
        // The made-up entries get the ids "0" to "4" and matching places. They are only stored:
        // nothing is drawn until _OnUpdateList is raised, and a real answer replaces them.
        ResetAnnouneInfo();
        foreach (var (place, type) in ((string[])["image", "text", "webview", "text", "image"]).Index())
            AddAnnouneInfo(
                AnnounceInfo.Blank with
                {
                    order_Index = place,
                    id = $"{place}",
                    title = $"{place} {type}",
                    type = type,
                    content = type,
                }
            );
    }
}

/// <summary>Asks what is announced.</summary>
public sealed class AnnouncementRequest : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public required AnnouncementManager Manager { get; init; }

    /// <summary>The list has come, and is about to be added to what is there.</summary>
    public readonly SceneEvent OnAnswer = new();

    public readonly SceneEvent _OnStart = new(),
        _OnReceive = new(),
        _OnEnd = new();

    /// <summary>
    /// Made at first use, because the requester is set by the initializer and is not there yet when
    /// fields are initialized.
    /// </summary>
    Ask Announced => field ??= new(_RpcRequester, "/api/activity/list", "GET") { Refusing = Refusing.InPassing };

    public void GetActivityList()
    {
        _OnStart.Raise();
        Announced.Send(new() { ["osType"] = "a" }, reply =>
        {
            // Without "data" the old list stays as it is, and neither _OnReceive nor _OnEnd is
            // raised.
            if (!reply.Has("data"))
                return;
            // Must come before the loop: the listener wired in AnnouncementPanel.Build empties the
            // list here. Later it would wipe the new entries, and without it their places would
            // count on from the old ones.
            OnAnswer.Raise();
            foreach (var info in reply.Maps("data"))
            {
                Manager.AddAnnouneInfo(
                    new(
                        Manager.AnnounceInfoList.Count,
                        info.Text("id"),
                        info.Text("title"),
                        info.Text("type"),
                        info.Text("times"),
                        info.Text("target"),
                        info.Text("image"),
                        info.Text("content"),
                        info.Text("gift"),
                        info.Text("memo"),
                        info.Text("buttonColor"),
                        info.Text("url"),
                        info.Text("urlOpenBlank")
                    )
                );
                _OnReceive.Raise();
            }

            // Stored before _OnEnd, so that its listeners, which redraw the list and update the
            // lights, run with the new time in place.
            PlayerProxy.Instance.LastActivityStartTime = reply.Int("lastActivityStartTime");
            _OnEnd.Raise();
        });
    }
}
