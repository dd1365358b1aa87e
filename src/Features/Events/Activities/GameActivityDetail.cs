using SlotModule;

/// <summary>What an activity is about: how far it has come since the player looked last, who leads, and what there is to win.</summary>
public sealed class GameActivityDetail : Component
{
    /// <summary>A line with a bar.</summary>
    public sealed class GameActivityDetailBarInfo
    {
        public int index;
        public string threshold = "",
            value = "",
            value2 = "",
            title = "",
            type = "";
    }

    /// <summary>
    /// What a line's bar is told: its values, then that they are all; and to which value it moves from there. "Lattice" are bars of
    /// cells, "strip" those that are filled evenly.
    /// </summary>
    public sealed class GameActivityDetailBarEvent
    {
        public readonly StringEvent _OnBarTitle = new();

        public readonly FloatEvent _OnBarValue = new(),
            _OnBarMax = new();

        public readonly SceneEvent _OnLattice = new(),
            _OnStrip = new(),
            _OnLatticeDirect = new(),
            _OnStripDirect = new();

        public readonly FloatEvent _OnPlayLattice = new(),
            _OnPlayStrip = new();

        /// <summary>It is filled up, or worn down.</summary>
        public readonly SceneEvent _OnSetPlayAdd = new(),
            _OnSetPlayDecrese = new();
    }

    const float Wide = 820,
        High = 620;

    const float TableWide = Wide - 100;

    const string PlainHead = "Row_Plain_Title",
        Plain = "Row_Plain",
        PlayersHead = "Row_Players_Title",
        Players = "Row_Players",
        Lattice = "lattice",
        Strip = "strip";

    /// <summary>The rows of each kind of activity. Others have columns of one width.</summary>
    public GameActivityDetailTableParameter _gameActivityDetailTableParameter { get; set; } = new();

    /// <summary>These are worn down, not filled up.</summary>
    static readonly string[] Shrinking = ["asyncRushCity", "rushBoss", "rushCity"];

    static readonly string[] WithoutPlace = [.. Shrinking, "vipBetEvent", "fishGame", "fishGameThreshold", "fishGameDisplay"];

    string _eventId = "";

    public readonly GameActivityDetailBarEvent[] _gameActivityDetailBarEvent = [new(), new()];

    /// <summary>Something else is shown from now on.</summary>
    public readonly SceneEvent _OnOpen = new();

    public readonly StringEvent _OnTitle = new(),
        _OnInfo = new();

    /// <summary>What there is to win.</summary>
    public readonly SpriteEvent _OnTreasure = new();

    public readonly SceneEvent _OnNoTreasure = new();

    /// <summary>The player's place, or that he has none yet; then whether it is shown.</summary>
    public readonly IntEvent _OnRankSet = new();

    public readonly SceneEvent _OnRankNoSet = new();

    public readonly BoolEvent _OnRankShow = new();

    /// <summary>For a window that shows fish activities in a way of their own. Here they are told as all others.</summary>
    public readonly SceneEvent _OnReset = new();

    public readonly BoolEvent _OnFishInfoShow = new();

    public readonly SpriteEvent _OnFishActivitySprite = new();

    public required Dialog Dialog { get; init; }

    /// <summary>What there is to win, by the activity's type and its level.</summary>
    public SpriteParameter _spriteParameter { get; init; } = ActivityLook.Treasures;

    public required SceneObject Treasure { get; init; }

    /// <summary>What is stormed, in front of the treasure.</summary>
    public required SceneObject Gate { get; init; }

    public ActivityBar[] _barInfo { get; private set; } = [];

    public required SceneObject _detailRoot { get; init; }

    /// <summary>Lines without a goal are measured by the best of them.</summary>
    public float BestOfAll =>
        GameActivityProxy
            .Instance.GetGameActivityPlayer(_eventId)!
            .barDataList.Where(static bar => bar.dataType == Lattice)
            .Max(static bar => Math.Max(bar.curScore, bar.afterScore));

    public static void AtMachine(ScenePlaces places)
    {
        var (scene, starter) = (places.Scene, places.Managers.Starter);
        var (request, proxy) = Hang(places, places.Shelf!);
        scene.Find<ServerPlatformBackend>(hiddenToo: true)!.OnActivityList.To(proxy, static (p, list) => p.SetSpinActivityData(list));
        scene.Find<SpinEnd>(hiddenToo: true)!._ReadyNext.To(proxy, static p => p.ShowSpin());
        starter.OnStart.To(request, static r => r.GetGameActivityList());
    }

    /// <summary>At tables and fish machines the player's profile says what goes on, and the server is asked again after each round.</summary>
    public static void AtTable(ScenePlaces places)
    {
        var (request, proxy) = Hang(places, places.Side!);
        var starter = places.Managers.Starter;
        Dictionary<string, object?>[] told = [];
        starter.OnProfile.To(reply => told = [.. reply.Maps("activity")]);
        starter.OnStart.To(() =>
        {
            if (SceneCheck.CheckInGameType(0))
                request.GetGameActivityList();
            else
                proxy.SetGameEventDataList(told);
        });
        request.Owner.Add(new RoundWatch()).OnOver.To(request, static r => r.GetBetActivityUpdateData());
    }

    static (GameActivityRequest, GameActivityProxy) Hang(ScenePlaces places, Entrances side)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        var item = scene.Child("Activities");
        var request = item.Add(new GameActivityRequest { _RpcRequester = managers.Requester });
        var proxy = item.Add(
            new GameActivityProxy
            {
                _allPlateIconParameter = new()
                {
                    SpriteList = new()
                    {
                        ["first"] = Look.Emoji("🥇", 30),
                        ["second"] = Look.Emoji("🥈", 30),
                        ["third"] = Look.Emoji("🥉", 30),
                    },
                },
                _leftContentRoot = side,
                _rightContentRoot = side,
                OnButton = button =>
                {
                    button._OnClick.To(request, static (r, type, id, provider) => r.GetGameActivityDetail(type, id, provider));
                    button._OnWebView.To(request, static (r, type, link) => r.OpenActivityWebView(type, link));
                },
            }
        );
        proxy._OnCreate.To(proxy, static p => p.CreateActivityRightBtton());
        request._OnWebView.To(PageReader.Open);
        GameActivityDetail? detail = null;
        Action? renew = null;
        request._CreateActivityDetailItemEvent.To(
            (reply, type, id, provider) =>
            {
                Detail().SetDetailData(reply, type, id, provider);
                renew = () => request.GetGameActivityDetail(type, id, provider);
            }
        );
        request._CreateActivityDetailItemEventForTest.To(
            (reply, type, id, provider) => Detail().SetFakeDetailData(reply, type, id, provider)
        );
        request.OnUpdated.To(() =>
        {
            if (detail?.Dialog.Owner.Active == true)
                renew!();
        });
        managers.Notices.OnActivityListEvent.To(request, static r => r.UpdateGameActivityList());
        NewDay.Watch(item, request.UpdateGameActivityList);
        ActivityTools.Build(item, request, proxy);
        return (request, proxy);

        GameActivityDetail Detail() => detail ??= Build(scene, request);
    }

    /// <summary>For developers, in place of what the server says.</summary>
    public void SetFakeDetailData(Dictionary<string, object?> originResult, string type, string eventId, string provider) =>
        SetDetailData(ActivityTools.Detail(type, eventId), type, eventId, provider);

    public void SetDetailData(Dictionary<string, object?> originResult, string type, string eventId, string provider)
    {
        if (!Dialog.OpenAnswer())
            return;
        _OnOpen.Raise();
        var data = originResult.Map("data");
        _OnTitle.Raise(data.Text("title"));
        var info = GameActivityProxy.Instance.InfoOf(data.Text("eventId"));
        var lines = data.Maps("barDetail").Select((line, index) => Read(line, index, info, provider)).ToArray();
        GameActivityProxy.Instance.SetPlayerData(eventId, type, lines);
        SetBarData(eventId);
        // A line that has come since the first look has no bar, and would show that of another activity.
        for (var i = 0; i < _barInfo.Length; i++)
            _barInfo[i].Owner.Active = i < lines.Length && BarOf(i) is not null;
        _OnInfo.Raise(TextFilter.Lines(data.Text("info")));
        var (table, wearsDown) = (data.Map("list"), Shrinking.Contains(provider));
        ShowTable(table, provider);
        // Where there is a table, nothing lies on it.
        Gate.Active = wearsDown && table is null;
        (Treasure.AnchoredPosition, Treasure.Size) =
            table is not null ? (new Vector2(330, 92), new Vector2(56, 50))
            : wearsDown ? (new Vector2(240, -140), new Vector2(136, 121))
            : (new Vector2(0, -46), new Vector2(300, 267));
        if (data.Map("treasureType") is { } treasure)
            _OnTreasure.Raise(_spriteParameter.GetSprite(type, treasure.Text("level")) ?? ActivityLook.Chest(treasure.Int("level")));
        else
            _OnNoTreasure.Raise();
        PlayBarData(!wearsDown);
        ResetLayout();
    }

    /// <summary>The bars stand as they were seen last.</summary>
    public void SetBarData(string eventId)
    {
        _eventId = eventId;
        foreach (var (place, told) in _gameActivityDetailBarEvent.Index())
        {
            if (BarOf(place) is not { } bar)
                continue;
            told._OnBarTitle.Raise(bar.curTitle);
            switch (bar.dataType)
            {
                case Lattice:
                    told._OnLattice.Raise();
                    told._OnBarValue.Raise(bar.curScore);
                    told._OnLatticeDirect.Raise();
                    break;
                case Strip:
                    told._OnStrip.Raise();
                    told._OnBarMax.Raise(bar.curMaxScore);
                    told._OnBarValue.Raise(bar.curScore);
                    told._OnStripDirect.Raise();
                    break;
            }
        }
    }

    /// <summary>They move from there to what is now. Where the goal has moved on, the old one is seen to be reached first.</summary>
    /// <param name="isAddBar">They are filled up, not worn down.</param>
    public void PlayBarData(bool isAddBar)
    {
        foreach (var (place, told) in _gameActivityDetailBarEvent.Index())
        {
            if (BarOf(place) is not { isFirstPlay: false } bar)
                continue;
            switch (bar.dataType)
            {
                case Lattice:
                    told._OnPlayLattice.Raise(bar.afterScore);
                    break;
                case Strip:
                    (isAddBar ? told._OnSetPlayAdd : told._OnSetPlayDecrese).Raise();
                    told._OnPlayStrip.Raise(HasNewGoal(place) ? bar.curMaxScore : bar.afterScore);
                    break;
            }
        }
    }

    /// <summary>What a bar has moved to is what it shows from now on.</summary>
    public void UpdatePlayData(int index) => GameActivityProxy.Instance.UpdatePlayDataAfterPlay(_eventId, index);

    public void UpdateValue(int index)
    {
        if (BarOf(index) is not { } bar)
            return;
        var told = _gameActivityDetailBarEvent[index];
        told._OnBarTitle.Raise(bar.curTitle);
        told._OnBarMax.Raise(bar.curMaxScore);
        told._OnBarValue.Raise(bar.curScore);
        if (bar.dataType is Lattice or Strip)
            (bar.dataType == Lattice ? told._OnLatticeDirect : told._OnStripDirect).Raise();
    }

    /// <summary>The table fits at once.</summary>
    public void ResetLayout() => _detailRoot.Arrange();

    GameActivityDetailBarInfo Read(Dictionary<string, object?> line, int index, GameActivityProxy.GameEventInfo? info, string provider)
    {
        var bar = new GameActivityDetailBarInfo
        {
            index = index,
            title = line.Text("title"),
            type = line.Text("type"),
        };
        if (line.Has("threshold") && line.Has("value"))
            (bar.threshold, bar.value) = (line.Text("threshold"), line.Text("value"));
        else if (info is not null)
        {
            bar.value = string.Create(
                System.Globalization.CultureInfo.InvariantCulture,
                $"{provider switch
            {
                "winSpin" or "fishGame" when index == 0 => info.topScore,
                "winSpin" => info.score,
                _ => info.value,
            }}"
            );
            if (provider is "winSpin" or "fishGame")
                bar.value2 = $"{info.rank}";
        }

        TellPlace(bar, info, provider);
        return bar;
    }

    void TellPlace(GameActivityDetailBarInfo line, GameActivityProxy.GameEventInfo? info, string provider)
    {
        // Whoever has a goal of his own races nobody.
        var isShown = line.threshold is "" or "0" && info is { rank: not 0 } && !WithoutPlace.Contains(provider);
        if (isShown && info!.rank < 0)
            _OnRankNoSet.Raise();
        else if (isShown)
            _OnRankSet.Raise(info!.rank);
        _OnRankShow.Raise(isShown);
    }

    /// <summary>Null where there is none at that place.</summary>
    public GameActivityPlayer.GameActivityPlayBarData? BarOf(int index) =>
        GameActivityProxy.Instance.GetGameActivityPlayer(_eventId)?.barDataList.ElementAtOrDefault(index);

    /// <summary>What a bar goes to has moved on since the player looked last.</summary>
    public bool HasNewGoal(int index) => BarOf(index) is { afterMaxScore: >= 0 } bar && bar.afterMaxScore != bar.curMaxScore;

    void ShowTable(Dictionary<string, object?>? table, string provider)
    {
        foreach (var row in _detailRoot.FindAll<GameActivityDetailItem>())
            row.Despawn();
        if (table is null)
            return;
        var looks = _gameActivityDetailTableParameter;
        Add(looks.GetActivityDetailItemTitleName(provider) ?? PlainHead, [.. table.List<object>("head")]);
        foreach (var row in table.List<object>("body").OfType<List<object?>>())
            Add(looks.GetActivityDetailItemName(provider) ?? Plain, row);

        void Add(string template, IReadOnlyList<object?> cells) =>
            GameActivityObjectPool
                .Instance.GetGameObject(template, _detailRoot, _detailRoot)!
                .Get<GameActivityDetailItem>()!
                .SetData(cells);
    }

    static void AddTemplates(SceneObject item)
    {
        // Place, name, what counts, and the prize.
        float[] players = [0.1f, 0.44f, 0.22f, 0.24f];
        foreach (
            var (name, isHead, shares) in ((string, bool, float[])[])
                [(PlainHead, true, []), (Plain, false, []), (PlayersHead, true, players), (Players, false, players)]
        )
            item.Child(name).Add(new Pool { Template = name, Build = row => GameActivityDetailItem.Build(row, TableWide, isHead, shares) });
        item.Add(new GameActivityObjectPool());
    }

    static GameActivityDetail Build(SceneObject scene, GameActivityRequest request)
    {
        var dialog = Dialog.Build(scene, "activity.title", Wide, High);
        dialog.AddClose();
        dialog.OnClose.To(request, static r => r.ForgetDetail());
        var panel = dialog.Panel;
        AddTemplates(panel.Child("Templates"));
        var table = panel.Child("Table").At(0, -64, TableWide, 270);
        var rows = table.Child("Content").At(0, 0, TableWide, 0);
        rows.Add(
            new RowLayout
            {
                Upright = true,
                FitsHeight = true,
                Spacing = new(0, 2),
            }
        );
        table.Add(new ScrollView { Content = rows });
        var (gate, treasure) = (panel.Child("Gate").At(0, -46, 500, 310), panel.Child("Treasure").At(0, 0));
        var detail = dialog.Owner.Add(
            new GameActivityDetail
            {
                Dialog = dialog,
                _gameActivityDetailTableParameter = new()
                {
                    Table = [new("winSpin", PlayersHead, Players), new("fishGame", PlayersHead, Players)],
                },
                _detailRoot = rows,
                Gate = gate,
                Treasure = treasure,
            }
        );
        detail._barInfo =
        [
            .. Enumerable
                .Range(0, detail._gameActivityDetailBarEvent.Length)
                .Select(place => ActivityBar.Build(panel.Child("Line").At(0, 168 - place * 40, Wide - 120, 34), detail, place)),
        ];
        detail._barInfo[0].OnShare.To(gate.Add(new Image()), static (g, left) => g.Sprite = ActivityLook.Gate(left));
        detail._OnTreasure.To(treasure.Add(new Image()), static (t, chest) => (t.Owner.Active, t.Sprite) = (true, chest));
        detail._OnNoTreasure.To(treasure, static t => t.Active = false);
        panel
            .Child("Name")
            .At(0, High / 2 - 98, Wide - 160, 30)
            .Write("", Styles.Text.Sized(22).Colored(Palette.PaleGold))
            .Follow(detail._OnTitle);
        var place = panel.Child("Place").At(0, 92, Wide - 120, 28).Write("", Styles.Golden.Sized(22));
        place.Follow(detail._OnRankSet, static rank => Wording.Format("activity.place", rank));
        detail._OnRankNoSet.To(place, static p => p.Text = Wording.Of("activity.noPlace"));
        detail._OnRankShow.To(place.Owner, static (p, isShown) => p.Active = isShown);
        detail._OnOpen.To(place.Owner, static p => p.Active = false);
        detail._OnInfo.To(
            LongText.Build(panel.Child("Info").At(0, -High / 2 + 58, Wide - 84, 64), Styles.Reading.Sized(17) with { Smallest = 14 }),
            static (text, words) => text.Show(words)
        );
        return detail;
    }
}

/// <summary>Tells of the end of each round. Where there are none, at fish machines, it does so now and then.</summary>
sealed class RoundWatch : Component, IFrame
{
    const double Pause = 15;

    bool _isOn;
    double _next = Pause;

    public readonly SceneEvent OnOver = new();

    public void EachFrame()
    {
        var (wasOn, isOver) = (_isOn, SceneCheck.CheckInGameType(2) && Clock.Now >= _next);
        _isOn = SceneCheck.IsRoundShown;
        if (!isOver && (!wasOn || _isOn))
            return;
        _next = Clock.Now + Pause;
        OnOver.Raise();
    }
}
