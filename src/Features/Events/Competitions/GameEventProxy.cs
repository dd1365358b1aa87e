/// <summary>An event of the lobby: when it is, where it is played, and its boards.</summary>
public record struct GameEventData
{
    /// <summary>
    /// Array.Find gives a default value when no event matches, and then these are null.
    /// VipOnePiecePanel takes a null eventId for "not found".
    /// </summary>
    public string eventId,
        title,
        imgUrl,
        bgm,
        rankFeqInfo,
        status,
        type,
        gameType;
    public long startTime,
        endTime;
    public bool isMain,
        joinGame;
    public GameEventDetail _GameEventDetail;
    public GameLists _GameLists;
    /// <summary>
    /// Null only in a default value, since Read fills it even when there are no boards; hence the
    /// "?? []" where an event is looked up.
    /// </summary>
    public GameRankDetail[] _GameRankDetailList;
    public List<FishConditionData> _TableConditionList;
}

public record struct GameEventDetail(string info, string price, string imgUrl);

/// <summary>
/// Null means that the event's entry has no such list, which is not the same as an empty one.
/// </summary>
public record struct GameLists(string[]? GameID, int[]? RoomList, int[]? RatioList);

/// <summary>A board of an event, and how it is asked for.</summary>
public readonly record struct GameRankDetail(string eventId, string title, string endPont, Dictionary<string, object?>? body = null);

/// <summary>The order to load a board. "null" stands for what is not given.</summary>
public sealed class GameRankBoardTmpData
{
    public string title = "",
        eventId = "",
        activityTitle = "",
        endPoint = "",
        updateFeq = "";
}

/// <summary>A board as it was loaded, cell by cell.</summary>
public sealed class GameRankData
{
    public int _lastUpdateTime;
    /// <summary>
    /// May be empty; the number of columns is then taken from the first row of the body.
    /// </summary>
    public List<string> _gameRankDataHead = [];
    public List<GameRankDataBody> _gameRankDataBody = [];
}

public sealed class GameRankDataBody
{
    /// <summary>
    /// May hold more cells than there are columns; CompetitonBoardRankItem leaves the surplus out.
    /// </summary>
    public List<string> _gamDataBodyDetail = [];
}

/// <summary>Music by the name under which events ask for it.</summary>
public readonly record struct AudioEvent(string eventId, AudioClip EventAudio);

public class GameEventDataEvent : SceneEvent<GameEventData>;

public class GameRankDataBodyEvent : SceneEvent<GameRankDataBody>;

public class GameEventDataSelectEvent : SceneEvent<GameRankBoardTmpData>;

/// <summary>Keeps the one list of the lobby's events, and loads one board at a time.</summary>
public sealed class GameEventProxy : MonoSingleton<GameEventProxy>
{
    /// <summary>
    /// This is a text, not a null reference. Take compares with it, so a field with any other text
    /// counts as given and is raised.
    /// </summary>
    public const string NotGiven = "null";

    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>
    /// A load raises _OnGetBoardRankStart and then either _OnGetBoardRankEnd or OnNoBoard. If a
    /// newer order comes before the reply, the older one ends without either.
    /// </summary>
    public readonly SceneEvent _OnGetBoardRankStart = new(),
        _OnGetBoardRankEnd = new(),
        _OnActivityListReceive = new(),
        _OnActivityListReceiveInit = new();

    /// <summary>No board has come.</summary>
    public readonly SceneEvent OnNoBoard = new();
    public readonly StringEvent _OnSetNewSelectTitle = new(),
        _OnAvtivityTitle = new(),
        _OnAvtivityFeqSet = new(),
        _SetUpdateTime = new();
    public readonly GameRankDataBodyEvent _OnSelfSet = new();

    /// <summary>With the titles of a board's columns, and with the number of its rows.</summary>
    public readonly StringListEvent _OnHeadSet = new();

    /// <summary>
    /// Raised once GameRankDataLists holds the new board, so a listener can read the rows by index
    /// right away.
    /// </summary>
    public readonly IntEvent _OnGetBoardRankCount = new();

    public AudioEvent[] AudioEvent { get; set; } = [];

    /// <summary>In which the player chooses among an event's boards.</summary>
    public DrolListControl? _Root { get; set; }

    public AudioSource MusicAudioSource => field ??= Owner.Add(new AudioSource { Group = HouseSounds.MusicGroup, Loops = true });

    /// <summary>
    /// One Ask is kept for all requests of the list, because IsAsking reads its state.
    /// </summary>
    Ask List => field ??= new(_RpcRequester, "/api/lobby/getEventList", "GET") { Refusing = Refusing.NotAtAll };

    readonly RoutineSlot _asking;
    /// <summary>
    /// The order that was sent last. Replies are held against it by reference, so a second order
    /// for the same board also makes the first one stale.
    /// </summary>
    GameRankBoardTmpData? _board;

    public GameEventProxy() => _asking = new RoutineSlot(this);

    public GameRankData GameRankDataLists { get; private set; } = new();

    /// <summary>
    /// Replaced as a whole by each reply, and empty before the first one and after a reset.
    /// </summary>
    public GameEventData[] GameEventDataLists { get; private set; } = [];

    public bool IsGetEventListDone { get; private set; }

    /// <summary>The list is on its way.</summary>
    public bool IsAsking => _asking.IsRunning || List.IsOpen;

    /// <summary>The list may be asked for: the lobby's games are known by then.</summary>
    public bool Initial { get; set; }

    /// <summary>The lobby's games that can be played now.</summary>
    public List<string> OnlineGame { get; set; } = [];

    /// <summary>
    /// Differs from GetEventRequest only in that an empty list also raises
    /// _OnActivityListReceiveInit.
    /// </summary>
    public void GetInitEventRequest() => Ask(isFirst: true);

    public void GetEventRequest() => Ask(isFirst: false);

    /// <summary>
    /// The flag has to fall first, or Ask would do nothing. If a request is already running no
    /// second one is sent, and its reply fills the list.
    /// </summary>
    public void ResetEventList()
    {
        (IsGetEventListDone, GameEventDataLists) = (false, []);
        GetEventRequest();
    }

    public void GetEventBoardRank(GameRankBoardTmpData boardData)
    {
        _board = boardData;
        _OnGetBoardRankStart.Raise();
        // An unknown event or title is no error here: both searches fall back to default values,
        // and the request goes out with an empty body.
        var boards = Array.Find(GameEventDataLists, one => one.eventId == boardData.eventId)._GameRankDetailList ?? [];
        var board = Array.Find(boards, one => one.title == boardData.title);
        // The player may have turned to another board meanwhile.
        new Ask(_RpcRequester, $"/api/activity{boardData.endPoint}") { Refusing = Refusing.InPassing }.Send(
            new(board.body ?? []),
            reply =>
            {
                if (_board == boardData)
                    Take(reply, boardData);
            },
            failed: () =>
            {
                if (_board == boardData)
                    OnNoBoard.Raise();
            }
        );
    }

    /// <summary>Lists the boards of the event that is looked at.</summary>
    public void CreateCompetitionBoardItem()
    {
        // Called from DrolListControl.OpenList, which sets the height before and shows the list
        // after; Add runs in between for each board.
        if (_Root is not { } list)
            return;
        foreach (var board in Array.Find(GameEventDataLists, one => one.eventId == list.EventId)._GameRankDetailList ?? [])
            list.Add(board);
    }

    /// <summary>The room's own music waits meanwhile. An event without music leaves it as it is.</summary>
    public void PlayEventAudio(string key)
    {
        // An unknown key gives a null clip. Event music that is playing then stops and the room's
        // music comes back.
        var clip = Array.Find(AudioEvent, one => one.eventId == key).EventAudio;
        // The same clip plays on instead of starting over.
        if (MusicAudioSource.IsPlaying && clip == MusicAudioSource.Clip)
            return;
        // Stopping lifts the hush, which is set again below only if there is a new clip.
        StopEventAudio();
        if ((MusicAudioSource.Clip = clip) is null)
            return;
        HouseSounds.Hush(true);
        MusicAudioSource.Play();
    }

    public void StopEventAudio()
    {
        // The hush is lifted only if event music was playing, so a needless call leaves the room's
        // music alone.
        if (!MusicAudioSource.IsPlaying)
            return;
        MusicAudioSource.Stop();
        HouseSounds.Hush(false);
    }

    /// <summary>
    /// Each key under "condition" is a ratio with its own limits, and a limit that is missing
    /// counts as 0. Without "condition" the list is empty.
    /// </summary>
    public static List<FishConditionData> SetConditionRequest(Dictionary<string, object?> entry) =>
        entry.Map("condition") is not { } conditions
            ? []
            :
            [
                .. conditions.Keys.Select(ratio =>
                {
                    var one = conditions.Map(ratio);
                    return new FishConditionData(
                        ratio,
                        one.Int("account", 0),
                        one.Int("chipAndGold", 0),
                        one.Int("vip", 0),
                        one.Int("lv", 0),
                        one.Int("credit", 0)
                    );
                }),
            ];

    /// <summary>
    /// A call is dropped while a request waits or runs, and after the list has come. The first
    /// call's isFirst then holds, whatever later callers pass.
    /// </summary>
    void Ask(bool isFirst)
    {
        if (!IsGetEventListDone && !IsAsking)
            _asking.Start(WaitAndAsk(isFirst));
    }

    IEnumerator<Wait> WaitAndAsk(bool isFirst)
    {
        // A caller may therefore ask first and set Initial afterwards, as VipOnePieceProxy does.
        // Read needs OnlineGame, so the wait comes before sending.
        while (!Initial)
            yield return Wait.Frame;
        List.Send(answered: reply =>
        {
            // The list and the flag are set before the events, because listeners read the list at
            // once.
            GameEventDataLists = [.. reply.Maps("data").Select(Read)];
            IsGetEventListDone = true;
            _OnActivityListReceive.Raise();
            if (ActivityListController.IsExist())
                ActivityListController.Instance.OpenActivityIcon();
            if (isFirst && GameEventDataLists.Length == 0)
                _OnActivityListReceiveInit.Raise();
        });
    }

    /// <summary>
    /// "gameList" has three forms: missing gives null, a text of any kind gives a copy of
    /// OnlineGame as it is now, and a list is taken as it stands. Each board gets the id of its
    /// event, by which it is looked up later.
    /// </summary>
    GameEventData Read(Dictionary<string, object?> entry)
    {
        var (detail, id) = (entry.Map("detail"), entry.Text("eventId"));
        return new()
        {
            eventId = id,
            title = entry.Text("title"),
            bgm = entry.Text("bgm"),
            imgUrl = entry.Text("imgUrl"),
            rankFeqInfo = entry.Text("rankFeqInfo"),
            status = entry.Text("status"),
            type = entry.Text("type"),
            gameType = entry.Text("gameType"),
            joinGame = entry.Flag("joinGame"),
            startTime = entry.Long("startTime"),
            endTime = entry.Long("endTime"),
            isMain = entry.Text("isMain") == "1",
            _GameEventDetail = new(detail.Text("info"), detail.Text("price"), detail.Text("imgUrl")),
            _GameLists = new(
                entry.GetValueOrDefault("gameList") switch
                {
                    null => null,
                    string => [.. OnlineGame],
                    _ => entry.List<string>("gameList"),
                },
                entry.Has("roomList") ? entry.List<int>("roomList") : null,
                entry.Has("ratioList") ? entry.List<int>("ratioList") : null
            ),
            _GameRankDetailList =
            [
                .. entry
                    .Maps("rankList")
                    .Where(static board => board is { Count: > 0 })
                    .Select(board => new GameRankDetail(id, board.Text("title"), board.Text("endPoint"), board.Map("body"))),
            ],
            _TableConditionList = SetConditionRequest(entry),
        };
    }

    /// <summary>
    /// Stores the board first and then tells the listeners, since CompetitonBoardRankItem.Columns
    /// reads the stored one. A reply without "data" gives an empty board with a count of 0, and
    /// still raises the end.
    /// </summary>
    void Take(Dictionary<string, object?> reply, GameRankBoardTmpData asked)
    {
        var data = reply.Map("data");
        if (asked.activityTitle != NotGiven)
            _OnAvtivityTitle.Raise(asked.activityTitle);
        // The time is carried over from the board before when the reply has none.
        GameRankDataLists = new()
        {
            _gameRankDataHead = [.. Cells(data?.GetValueOrDefault("tHead"))],
            _gameRankDataBody =
            [
                .. data.List<object>("tBody").Select(static row => new GameRankDataBody { _gamDataBodyDetail = [.. Cells(row)] }),
            ],
            _lastUpdateTime = reply.Int("lastUpdateTime", GameRankDataLists._lastUpdateTime),
        };
        if (data.Has("tHead"))
            _OnHeadSet.Raise(GameRankDataLists._gameRankDataHead);
        // A time in the reply goes before the order's updateFeq; at most one of the two is raised.
        if (reply.Has("lastUpdateTime"))
            _SetUpdateTime.Raise(UTC.GetDate(GameRankDataLists._lastUpdateTime));
        else if (asked.updateFeq != NotGiven)
            _OnAvtivityFeqSet.Raise(asked.updateFeq);
        // Without "playerData" the player's row gets a "--" for each title: four titles give four
        // dashes, none give an empty row.
        _OnSelfSet.Raise(
            new()
            {
                _gamDataBodyDetail = reply.Has("playerData")
                    ? [.. Cells(reply["playerData"])]
                    : [.. GameRankDataLists._gameRankDataHead.Select(static _ => "--")],
            }
        );
        _OnSetNewSelectTitle.Raise(asked.title);
        _OnGetBoardRankCount.Raise(GameRankDataLists._gameRankDataBody.Count);
        _OnGetBoardRankEnd.Raise();
    }

    /// <summary>
    /// A null cell becomes an empty text instead of being left out, so later cells keep their
    /// columns. Whatever is not a list of objects, a plain text included, gives no cells.
    /// </summary>
    static IEnumerable<string> Cells(object? row) => row is IEnumerable<object?> cells ? cells.Select(static cell => $"{cell}") : [];
}
