/// <summary>A prize on the way through a store event.</summary>
public readonly record struct StoreEventRule(int threshold, string type, int normalReward, Dictionary<string, object?>? treasureReward);

/// <summary>A while in which purchases lead up a ladder of prizes.</summary>
/// <param name="score">How far the player is, counted as the thresholds are.</param>
/// <param name="level">How many of them he has reached.</param>
public readonly record struct StoreEventData(
    long startTime,
    long endTime,
    string title,
    StoreEventRule[] _StoreEventRule,
    int score,
    int level
)
{
    /// <summary>
    /// Compared with the clock at each reading, so an event begins and ends without a new answer
    /// from the server.
    /// </summary>
    public bool IsOn => UTC.CheckTimeStampInPeriodTime(startTime, endTime);
}

public class StoreEventDataEvent : SceneEvent<StoreEventData>;

/// <summary>Knows the store's event, if there is one.</summary>
public sealed class StoreEventProxy : MonoSingleton<StoreEventProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    /// <summary>
    /// Made at first use, because _RpcRequester is set only after the constructor has run.
    /// </summary>
    Ask Events => field ??= new(_RpcRequester, "/api/buy/getEvent", "GET") { Refusing = Refusing.NotAtAll };

    public StoreEventData[]? StoreEventDataList { get; private set; }

    /// <summary>
    /// Tells that asking is over, not that there is an event: it becomes true without an answer
    /// too. StoreEventPanel waits for this and then looks at the list, which may still be null.
    /// </summary>
    public bool IsGetEventListDone { get; private set; }

    public void GetEventRequest()
    {
        // Without an answer there is no event, and nobody waits for one.
        if (!IsGetEventListDone)
            Events.Send([], Take, ended: () => IsGetEventListDone = true);
    }

    /// <summary>
    /// The flag has to be cleared before asking, since GetEventRequest does nothing while it is
    /// set.
    /// </summary>
    public void ResetEventList()
    {
        (IsGetEventListDone, StoreEventDataList) = (false, null);
        GetEventRequest();
    }

    /// <summary>For developers: an event with a prize of each kind, of which the first is reached.</summary>
    public void Test()
    {
        var now = UTC.GetUtcTimeStamp();
        // With a score of 1500 and level 1 the first row is full, the second stands at (1500 -
        // 1000) / (3000 - 1000) = 0.25, and 1500 are missing to its prize.
        StoreEventRule[] prizes =
        [
            new(1_000, "gold", 5_000, null),
            new(3_000, "chip", 20_000, null),
            new(6_000, "diamond", 10, null),
            new(10_000, "treasure", 0, new() { ["level"] = 1 }),
        ];
        (StoreEventDataList, IsGetEventListDone) = ([new(now, now + 3_600, "Test", prizes, 1_500, 1)], true);
    }

    /// <summary>
    /// A reply without "data" leaves the list as it was, which is null after a reset. One event is
    /// all a reply can bring, so the list gets a single entry.
    /// </summary>
    void Take(Dictionary<string, object?> reply)
    {
        if (reply.Map("data") is not { } data)
            return;
        StoreEventDataList =
        [
            new(
                data.Long("startTime"),
                data.Long("endTime"),
                data.Text("title"),
                [.. data.Maps("bonus").Select(Read)],
                data.Int("score"),
                data.Int("level")
            ),
        ];
    }

    /// <summary>
    /// The server puts either a number or a map under "reward". A number, such as 5000, becomes
    /// normalReward with no treasure; a map is kept as the treasure and normalReward is 0.
    /// </summary>
    static StoreEventRule Read(Dictionary<string, object?> rule)
    {
        var treasure = rule.Map("reward");
        return new(rule.Int("threshold"), rule.Text("type"), treasure is null ? rule.Int("reward") : 0, treasure);
    }
}

/// <summary>Shows the event that is on, with a row for each prize.</summary>
public sealed class StoreEventPanel : Component
{
    public required SceneObject ProgressBarLayout { get; init; }

    public required Pool _PrefabObjectPool { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    /// <summary>What stands for each kind of prize; treasures by their level.</summary>
    public required Sprite GoldIcon { get; init; }

    public required Sprite ChipIcon { get; init; }

    public required Sprite DimondIcon { get; init; }

    public required Sprite[] TresureIcon { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();
    public readonly StringEvent _StoreTitle = new();
    public readonly SpriteEvent _IconEvent = new();

    /// <summary>With what is missing to the next prize.</summary>
    public readonly IntEvent _PlayerScore = new();

    readonly RoutineSlot _Coroutine;

    /// <summary>
    /// The slot needs its owner, and a field initializer cannot use this.
    /// </summary>
    public StoreEventPanel() => _Coroutine = new RoutineSlot(this);

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        _Coroutine.Replace(Open());
    }

    /// <summary>
    /// The waiting routine is stopped first, or a late answer would fill the closed panel with
    /// rows.
    /// </summary>
    public void ClosePanel()
    {
        StopGetProductList();
        DespawnObject();
        _ClosePanel.Raise();
    }

    /// <summary>
    /// The wait panel is hidden here by hand, because a stopped routine no longer reaches its own
    /// line that does so.
    /// </summary>
    public void StopGetProductList()
    {
        LoadingWaitPanel.Active = false;
        _Coroutine.Stop();
    }

    public void DespawnObject() => ProgressBarLayout.DespawnRows();

    /// <summary>
    /// Draws the first event that is on now. If there is none, or no list at all, the panel closes
    /// itself. Old rows are returned before new ones are spawned, so it can be called again while
    /// rows are showing.
    /// </summary>
    public void ShowValue()
    {
        var shown = Array.FindIndex(StoreEventProxy.Instance.StoreEventDataList ?? [], static data => data.IsOn);
        if (shown < 0)
        {
            ClosePanel();
            return;
        }

        DespawnObject();
        var data = StoreEventProxy.Instance.StoreEventDataList![shown];
        _StoreTitle.Raise(data.title);
        foreach (var (i, rule) in data._StoreEventRule.Index())
        {
            // Level counts the prizes reached, so as an index from 0 it points at the next one.
            // When all are reached no row matches, and _PlayerScore is not raised.
            if (i == data.level)
                _PlayerScore.Raise(rule.threshold - data.score);
            var icon = IconOf(rule);
            if (icon is not null)
                _IconEvent.Raise(icon);
            // Each row also gets the threshold before its own, 0 for the first, since its bar
            // measures only the stretch between the two. The last row is the big one.
            _PrefabObjectPool
                .Spawn(ProgressBarLayout)
                .Get<StoreEventItem>()!
                .SetData(
                    i,
                    icon,
                    data,
                    rule,
                    i == 0 ? 0 : data._StoreEventRule[i - 1].threshold,
                    bigIcon: i == data._StoreEventRule.Length - 1
                );
        }
    }

    IEnumerator<Wait> Open()
    {
        LoadingWaitPanel.Active = true;
        yield return Wait.Until(static () => StoreEventProxy.Instance.IsGetEventListDone);
        LoadingWaitPanel.Active = false;
        ShowValue();
    }

    /// <summary>
    /// A treasure's level is forced into the array: with three pictures, level 5 takes index 2 and
    /// a negative one index 0. There must be at least one picture, as Math.Clamp throws when the
    /// maximum is -1. An unknown type gives null, and its row is spawned all the same.
    /// </summary>
    Sprite? IconOf(StoreEventRule rule) =>
        rule.type switch
        {
            "gold" => GoldIcon,
            "chip" => ChipIcon,
            "diamond" => DimondIcon,
            "treasure" => TresureIcon[Math.Clamp(rule.treasureReward.Int("level"), 0, TresureIcon.Length - 1)],
            _ => null,
        };
}

/// <summary>One prize of an event, and how far the player is on his way to it.</summary>
public sealed class StoreEventItem : Component
{
    public required Image _ProgressBar { get; init; }

    public readonly DoubleEvent _ThresholdEvent = new(),
        _RewardEvent = new();
    public readonly SpriteEvent _SpriteEvent = new(),
        _InvokeSprite = new();
    public readonly DictionaryEvent _OpenTreasureEvent = new();

    /// <summary>Whether it is the last and largest prize.</summary>
    public readonly BoolEvent OnBig = new();

    Dictionary<string, object?>? TreasureObject;
    Sprite? Icon;

    public double Threshold { get; private set; }

    public double Reward { get; private set; }

    public string Type { get; private set; } = "";

    public void SetData(int index, Sprite? icon, StoreEventData data, StoreEventRule rule, int lastGate, bool bigIcon)
    {
        (Threshold, Reward, Type) = (rule.threshold, rule.normalReward, rule.type);
        _ThresholdEvent.Raise(Threshold);
        OnBig.Raise(bigIcon);
        if (icon is not null)
            _SpriteEvent.Raise(Icon = icon);
        TreasureObject = Type == "treasure" ? rule.treasureReward : null;
        // Treasures carry a normalReward of 0, so they are shown as one piece.
        _RewardEvent.Raise(Type == "treasure" ? 1 : Reward);
        // Rows before the level are full and those after it empty; only the row at the level is
        // measured. From 1000 to 3000, a score of 1500 gives 0.25. Math.Max prevents a division by
        // zero when two thresholds are equal, and the clamp keeps a score outside the stretch
        // within the bar.
        _ProgressBar.FillAmount =
            index < data.level ? 1
            : index > data.level ? 0
            : Math.Clamp((data.score - lastGate) / (float)Math.Max(1, rule.threshold - lastGate), 0, 1);
    }

    /// <summary>
    /// Does nothing on rows whose prize is not a treasure, as SetData leaves TreasureObject null
    /// for them.
    /// </summary>
    public void OpenTreasure()
    {
        if (TreasureObject is null)
            return;
        _OpenTreasureEvent.Raise(TreasureObject);
        _InvokeSprite.Raise(Icon!);
    }
}

/// <summary>The news beside the goods: any of them that has a picture for the store. Whoever has never bought anything sees what is for him.</summary>
public sealed class StoreBanner : Component
{
    public required Sprite FirstDepositDefault { get; init; }

    public required Sprite NormalDepositDefault { get; init; }

    public required SceneObject LoadingWaitPanel { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new(),
        _CallerProxyCallBack = new();
    public readonly SpriteEvent _DefalutImage = new();
    public readonly StringEvent _BannerImage = new(),
        OnWords = new();

    readonly RoutineSlot _Coroutine;
    NewsListData _NewsListData = new();

    public StoreBanner() => _Coroutine = new RoutineSlot(this);

    /// <summary>
    /// An earlier wait is stopped and its news forgotten before anything is shown. A paying player
    /// sees the normal picture until news has come; for others the first deposit picture replaces
    /// it at once and no news is awaited.
    /// </summary>
    public void OpenPanel()
    {
        _OpenPanel.Raise();
        StopGetNewsList();
        _NewsListData = new();
        _DefalutImage.Raise(NormalDepositDefault);
        if (PlayerProxy.Instance.isPaid)
            _Coroutine.Start(Open());
        else
            _DefalutImage.Raise(FirstDepositDefault);
    }

    public void ClosePanel()
    {
        StopGetNewsList();
        _ClosePanel.Raise();
    }

    public void StopGetNewsList()
    {
        LoadingWaitPanel.Active = false;
        _Coroutine.Stop();
    }

    /// <summary>
    /// Follows the news now on show, or the blank entry set by OpenPanel while there is none. The
    /// caller hears of it only if ClickButton returns true.
    /// </summary>
    public void Click()
    {
        if (NewsListProxy.Instance.ClickButton(_NewsListData))
            _CallerProxyCallBack.Raise();
    }

    IEnumerator<Wait> Open()
    {
        // Looks again at each frame instead of using Wait.Until, since the wait panel has to
        // follow IsAsking in the meantime.
        while (!NewsListProxy.Instance.IsGetEventListDone)
        {
            // A list that was refused may still come when it is asked for again.
            LoadingWaitPanel.Active = NewsListProxy.Instance.IsAsking;
            yield return Wait.Frame;
        }

        LoadingWaitPanel.Active = false;
        if (NewsListProxy.Instance.GetEventData("Store") is not { Length: > 0 } news)
        {
            _DefalutImage.Raise(NormalDepositDefault);
            yield break;
        }

        // One piece of news is picked by chance and kept, so that Click acts on the same one whose
        // picture and words are shown.
        _NewsListData = World.Chance.Pick(news);
        _BannerImage.Raise(_NewsListData.picStore);
        OnWords.Raise(_NewsListData.lineMessage);
    }
}
