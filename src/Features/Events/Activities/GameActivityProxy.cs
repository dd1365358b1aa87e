/// <summary>What goes on beside the machine while somebody plays, and the buttons that show it.</summary>
public sealed class GameActivityProxy : MonoSingleton<GameActivityProxy>, IActivities
{
    /// <summary>
    /// One object is shared by the proxy's list and the button, and is changed in place; the button
    /// shows a change when Refresh hands it over again.
    /// </summary>
    public sealed class GameEventInfo
    {
        public string type = "",
            eventId = "",
            provider = "",
            link = "";
        public int display,
            threshold,
            rank;
        public double value,
            score,
            topScore;
    }

    const string FishGame = "fishGame";

    /// <summary>For table cells that name a picture.</summary>
    public SpriteParameter? _allPlateIconParameter;

    public GameActivityPlayer _gameActivityPlayer = new();

    /// <summary>Kinds that get no button when a scene begins.</summary>
    public string[] NoShowActivity = [];

    public readonly SceneEvent _OnCreate = new(),
        _OnHaveActivityShow = new(),
        _OnNoActivityShow = new(),
        _OnLeftEvent = new();

    /// <summary>With what has begun and what is over: the types by id.</summary>
    public readonly DictionaryStringEvent _OnActivityOn = new(),
        _OnActivityOff = new();

    /// <summary>
    /// An info may have no button, such as one whose provider is in NoShowActivity when the scene
    /// begins. Code that looks here by id must allow for finding nothing.
    /// </summary>
    readonly List<GameActivityItem> _GameActivityItemList = [];
    List<GameEventInfo> _GameEventInfoList = [];
    /// <summary>
    /// Waits here from SetSpinActivityData until ShowSpin.
    /// </summary>
    Dictionary<string, object?>[] _spin = [];

    public required Entrances _leftContentRoot { get; init; }

    public required Entrances _rightContentRoot { get; init; }

    /// <summary>For developers: what goes on is made up, and the server isn't asked.</summary>
    public bool IsDebugTest { get; set; }

    /// <summary>Joins a new button to whoever opens it.</summary>
    public required Action<GameActivityItem> OnButton { get; init; }

    /// <summary>
    /// Replaces the list and tells _OnCreate, but makes no buttons itself; CreateActivityRightBtton
    /// does that from the list stored here.
    /// </summary>
    public void SetGameEventDataList(IEnumerable<Dictionary<string, object?>> listData)
    {
        _GameEventInfoList = [.. listData.Select(Read)];
        _OnCreate.Raise();
    }

    /// <summary>
    /// Add doesn't look for a button that is already there, so this belongs on an empty row of
    /// buttons, as after ResetData.
    /// </summary>
    public void CreateActivityRightBtton()
    {
        GameEventInfo[] shown = [.. _GameEventInfoList.Where(info => !NoShowActivity.Contains(info.provider))];
        foreach (var info in shown)
            Add(info).ActivitOpenPlay();
        // This looks at the whole list, including infos that NoShowActivity has kept from getting
        // a button.
        if (_GameEventInfoList.Exists(static info => info.display == 1))
            _OnLeftEvent.Raise();
        (shown.Length > 0 ? _OnHaveActivityShow : _OnNoActivityShow).Raise();
    }

    /// <summary>The server has another list: what is new comes, what is over goes.</summary>
    public void CheckGameEventDataList(IEnumerable<Dictionary<string, object?>> listData)
    {
        // Old and new are compared by id. With 1 and 2 before and 2 and 3 now, 1 goes, 3 comes,
        // and the refresh at the end brings 2 up to date, even if its type has changed.
        List<GameEventInfo> now = [.. listData.Select(Read)];
        var off = TypesOf(_GameEventInfoList.Where(old => !now.Exists(one => one.eventId == old.eventId)));
        var on = TypesOf(now.Where(one => !_GameEventInfoList.Exists(old => old.eventId == one.eventId)));
        // Listeners hear this while the old button is still in the list, so they can ask for its
        // position.
        _OnActivityOff.Raise(off);
        ActivityOff(off);
        // The new list must be in place before ActivityOn, which looks up its infos there, and
        // after ActivityOff, which still works on the old one.
        _GameEventInfoList = now;
        _OnActivityOn.Raise(on);
        ActivityOn(on);
        foreach (var info in now)
            Refresh(info);
    }

    public void SetFakeGameEventDataList()
    {
        ResetData();
        SetGameEventDataList(ActivityTools.First);
    }

    public void SetFakeGameEventDataList2() => CheckGameEventDataList(ActivityTools.Next);

    /// <summary>What the spin has moved that turns now. It is shown when the reels have told it: a gate that shakes before they stop would betray a win.</summary>
    public void SetSpinActivityData(Dictionary<string, object?>[] dataList)
    {
        // Results of an earlier spin that are still waiting are shown first, or the new ones would
        // overwrite them.
        ShowSpin();
        // Without buttons there is nothing to show, so the data is dropped and the infos keep
        // their values.
        _spin = _GameActivityItemList.Count > 0 ? dataList : [];
    }

    /// <summary>One of them has a new score.</summary>
    public void SetSpinActivityData(string eventId, double score)
    {
        // An unknown id is ignored. The threshold becomes 0, so the button loses its bar and its
        // note shows the rank, or nothing if there is none.
        if (InfoOf(eventId) is not { } info)
            return;
        (info.threshold, info.score, info.value) = (0, 0, score);
        Refresh(info);
    }

    /// <summary>
    /// Needs at least two scores: the first is the top score, the second the present one. [900,
    /// 120] sets topScore to 900 and value to 120.
    /// </summary>
    public void SetSpinActivityData(string eventId, IReadOnlyList<double> scores)
    {
        if (InfoOf(eventId) is { } info)
            info.topScore = scores[0];
        SetSpinActivityData(eventId, scores[1]);
    }

    /// <summary>
    /// The waiting data is taken out before it is worked through, so a second call finds nothing to
    /// do.
    /// </summary>
    public void ShowSpin()
    {
        (var spin, _spin) = (_spin, []);
        foreach (var entry in spin)
        {
            // An entry without data, or for an activity no longer in the list, is passed over.
            if (entry.Map("data") is not { } data || InfoOf(entry.Text("eventId")) is not { } info)
                continue;
            (info.value, info.threshold, info.score) = (0, 0, 0);
            // Take writes just the fields that are sent, so the three zeroed before it don't keep
            // old numbers: data with a value of 30 and no threshold ends without a bar. topScore
            // isn't zeroed and survives.
            Take(info, data);
            // The rank stands beside data, not in it. If it isn't sent, the old one stays.
            if (entry.Has("rank"))
                info.rank = entry.Int("rank");
            Refresh(info);
        }
    }

    public GameEventInfo? InfoOf(string eventId) => _GameEventInfoList.Find(one => one.eventId == eventId);

    /// <summary>
    /// Null while the activity has no button.
    /// </summary>
    public SceneObject? GetItemButtonPosition(string eventId, string eventType) =>
        _GameActivityItemList.Find(item => item.EventId == eventId)?.Owner;

    /// <summary>
    /// The buttons go at once, without their closing clip. Spin data may still be waiting, but
    /// ShowSpin passes over ids it no longer finds.
    /// </summary>
    public void ResetData()
    {
        foreach (var item in _GameActivityItemList)
            item.Despawn();
        _GameActivityItemList.Clear();
        _GameEventInfoList.Clear();
    }

    /// <summary>
    /// Reaches the buttons that are there now; one added later isn't touched.
    /// </summary>
    public void EnterActiveButtonGroup(bool active)
    {
        foreach (var item in _GameActivityItemList)
            item.EnterButtonActive(active);
    }

    /// <summary>Shows the buttons, or hides them.</summary>
    public void SetLayoutScale(bool isOpen)
    {
        foreach (var item in _GameActivityItemList)
            item.Owner.LocalScale = isOpen ? Vector3.One : Vector3.Zero;
    }

    public void SetPlayerData(string eventId, string type, IReadOnlyList<GameActivityDetail.GameActivityDetailBarInfo> listInfo) =>
        _gameActivityPlayer.SetActivityData(eventId, listInfo);

    public void SetPlayerData(string eventId, IReadOnlyList<float> listInfo) => _gameActivityPlayer.SetActivityData(eventId, listInfo);

    public GameActivityPlayer.GameActivityPlayData? GetGameActivityPlayer(string eventId) =>
        _gameActivityPlayer._activityPlayData.GetValueOrDefault(eventId);

    public void UpdatePlayDataAfterPlay(string eventId, int index) => _gameActivityPlayer.UpdatePlayValueAfterPlay(eventId, index);

    /// <summary>
    /// Turns an entry from the server into an info. Without data it stops early, so rank, link and
    /// the numbers keep their defaults.
    /// </summary>
    static GameEventInfo Read(Dictionary<string, object?> entry)
    {
        var info = new GameEventInfo
        {
            type = entry.Text("type"),
            eventId = entry.Text("eventId"),
            provider = entry.Text("provider"),
        };
        if (entry.Has("display"))
            info.display = entry.Int("display");
        if (entry.Map("data") is not { } data)
            return info;
        if (entry.Has("rank"))
            info.rank = entry.Int("rank");
        info.link = data.Text("link");
        Take(info, data);
        // For this provider the sent value counts as the top score, replacing one that Take may
        // have read, and the present value begins at 0. A value of 500 gives topScore 500 and
        // value 0.
        if (info.provider == FishGame)
            (info.topScore, info.value) = (data.Number("value"), 0);
        return info;
    }

    /// <summary>
    /// A missing key leaves its field alone. The caller decides what that means: Read begins with a
    /// fresh info, ShowSpin sets zeros first.
    /// </summary>
    static void Take(GameEventInfo info, Dictionary<string, object?> data)
    {
        if (data.Has("value"))
            info.value = data.Number("value");
        if (data.Has("threshold"))
            info.threshold = data.Int("threshold");
        if (data.Has("score"))
            info.score = data.Number("score");
        if (data.Has("topScore"))
            info.topScore = data.Number("topScore");
    }

    /// <summary>
    /// ToDictionary throws on a repeated key, so the first info of an id wins. It also runs the
    /// query at once, so changing the lists afterwards doesn't alter the result.
    /// </summary>
    static Dictionary<string, string> TypesOf(IEnumerable<GameEventInfo> infos) =>
        infos.DistinctBy(static info => info.eventId).ToDictionary(static info => info.eventId, static info => info.type);

    /// <summary>
    /// Id and type must both match an info in the current list, otherwise no button comes.
    /// NoShowActivity isn't asked here.
    /// </summary>
    public void ActivityOn(Dictionary<string, string> dic)
    {
        foreach (var (id, type) in dic)
            if (_GameEventInfoList.Find(info => info.eventId == id && info.type == type) is { } info)
                Add(info).ActivityStartPlay();
    }

    public void ActivityOff(Dictionary<string, string> dic)
    {
        foreach (var (id, type) in dic)
        {
            if (_GameActivityItemList.Find(item => item.EventId == id && item.EventType == type) is not { } gone)
                continue;
            // The button leaves the list before its closing clip plays, so Refresh and the other
            // lookups can't reach one that is about to be destroyed.
            _GameActivityItemList.Remove(gone);
            _GameEventInfoList.RemoveAll(info => info.eventId == id && info.type == type);
            gone.ActivityEndPlay();
        }
    }

    /// <summary>
    /// A display of 0 hangs on the right, other values on the left. The button is joined through
    /// OnButton before the caller starts its clip.
    /// </summary>
    GameActivityItem Add(GameEventInfo info)
    {
        var item = GameActivityItem.Hang(info.display == 0 ? _rightContentRoot : _leftContentRoot, info);
        // Where both groups hang in one line, the left one begins it.
        if (info.display != 0 && _leftContentRoot == _rightContentRoot)
            item.Owner.SiblingIndex = 0;
        OnButton(item);
        _GameActivityItemList.Add(item);
        return item;
    }

    /// <summary>
    /// An info without a button is left alone. With the same type the button takes the new data;
    /// otherwise it is replaced.
    /// </summary>
    void Refresh(GameEventInfo info)
    {
        if (_GameActivityItemList.Find(item => item.EventId == info.eventId) is not { } item)
            return;
        if (item.EventType == info.type)
        {
            item.SetItmData(info);
            return;
        }

        // What has turned into something else has another picture and another name, in the same place.
        var place = item.Owner.SiblingIndex;
        // The old button leaves the list first, so a search by id finds the new one. Its place is
        // set last because Add may have moved the new button to the front.
        _GameActivityItemList.Remove(item);
        item.Despawn();
        Add(info).Owner.SiblingIndex = place;
    }
}
