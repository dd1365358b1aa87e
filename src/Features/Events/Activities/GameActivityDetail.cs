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

    /// <summary>Where such a line is shown.</summary>
    /// <param name="Cells">Lies over the bar where it is one of cells.</param>
    public sealed record BarLine(SceneObject Owner, Label Title, Image Bar, SceneObject Cells, Label Value);

    const float Wide = 820,
        High = 620;

    const float TableWide = Wide - 100;

    const int BarLines = 2;

    const string PlainHead = "Row_Plain_Title",
        Plain = "Row_Plain",
        PlayersHead = "Row_Players_Title",
        Players = "Row_Players",
        Lattice = "lattice";

    /// <summary>The rows of each kind of activity. Others have columns of one width.</summary>
    public GameActivityDetailTableParameter _gameActivityDetailTableParameter { get; set; } = new();

    /// <summary>These are worn down, not filled up.</summary>
    static readonly string[] Shrinking = ["asyncRushCity", "rushBoss", "rushCity"];

    static readonly string[] WithoutPlace = [.. Shrinking, "vipBetEvent", "fishGame", "fishGameThreshold", "fishGameDisplay"];

    readonly RoutineSlot[] _plays;
    string _eventId = "";
    bool _wearsDown;

    public GameActivityDetail() => _plays = [.. Enumerable.Range(0, BarLines).Select(_ => new RoutineSlot(this))];

    public required Dialog Dialog { get; init; }

    public required Label Title { get; init; }

    public required Label Info { get; init; }

    public required Label Rank { get; init; }

    public required Image Treasure { get; init; }

    /// <summary>What is stormed, in front of the treasure.</summary>
    public required Image Gate { get; init; }

    public required BarLine[] _barInfo { get; init; }

    public required SceneObject _detailRoot { get; init; }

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
                (detail ??= Build(scene, request)).SetDetailData(reply, type, id, provider);
                renew = () => request.GetGameActivityDetail(type, id, provider);
            }
        );
        request.OnUpdated.To(() =>
        {
            if (detail?.Dialog.Owner.Active == true)
                renew!();
        });
        managers.Notices.OnActivityListEvent.To(request, static r => r.UpdateGameActivityList());
        NewDay.Watch(item, request.UpdateGameActivityList);
        return (request, proxy);
    }

    public void SetDetailData(Dictionary<string, object?> originResult, string type, string eventId, string provider)
    {
        if (!Dialog.OpenAnswer())
            return;
        var data = originResult.Map("data");
        Title.Text = data.Text("title");
        var info = GameActivityProxy.Instance.InfoOf(data.Text("eventId"));
        var lines = data.Maps("barDetail").Select((line, index) => Read(line, index, info, provider)).ToArray();
        // Whoever has a goal of his own races nobody.
        var hasGoal = lines is [.., { threshold: not ("" or "0") }];
        Rank.Text =
            info is null || info.rank == 0 || hasGoal || WithoutPlace.Contains(provider) ? ""
            : info.rank < 0 ? Refusals.Text("activity.noPlace")
            : Refusals.Format("activity.place", info.rank);
        GameActivityProxy.Instance.SetPlayerData(eventId, type, lines);
        _wearsDown = Shrinking.Contains(provider);
        SetBarData(eventId);
        // A line that has come since the first look has no bar, and would show that of another activity.
        for (var i = 0; i < _barInfo.Length; i++)
            _barInfo[i].Owner.Active = i < lines.Length && BarOf(i) is not null;
        Info.Text = TextFilter.Lines(data.Text("info"));
        var table = data.Map("list");
        ShowTable(table, provider);
        Treasure.Owner.Active = data.Map("treasureType") is not null;
        Treasure.Sprite = ActivityLook.Treasure(type, Math.Max(0, data.Map("treasureType").Int("level")));
        // Where there is a table, nothing lies on it.
        Gate.Owner.Active = _wearsDown && table is null;
        (Treasure.Owner.AnchoredPosition, Treasure.Owner.Size) =
            table is not null ? (new Vector2(330, 92), new Vector2(56, 50))
            : _wearsDown ? (new Vector2(240, -140), new Vector2(136, 121))
            : (new Vector2(0, -46), new Vector2(300, 267));
        PlayBarData(!_wearsDown);
        ResetLayout();
    }

    /// <summary>The bars stand as they were seen last.</summary>
    public void SetBarData(string eventId)
    {
        _eventId = eventId;
        for (var place = 0; place < _barInfo.Length; place++)
            UpdateValue(place);
    }

    /// <summary>They move from there to what is now.</summary>
    /// <param name="isAddBar">They are filled up, not worn down.</param>
    public void PlayBarData(bool isAddBar)
    {
        for (var place = 0; place < _barInfo.Length; place++)
        {
            _plays[place].Stop();
            if (BarOf(place) is { isFirstPlay: false } bar)
                _plays[place].Start(Play(place, bar, isAddBar));
        }
    }

    /// <summary>What a bar has moved to is what it shows from now on.</summary>
    public void UpdatePlayData(int index) => GameActivityProxy.Instance.UpdatePlayDataAfterPlay(_eventId, index);

    public void UpdateValue(int index)
    {
        if (BarOf(index) is { } bar)
            Put(index, bar, bar.curScore);
    }

    /// <summary>The table fits at once.</summary>
    public void ResetLayout() => _detailRoot.Arrange();

    static GameActivityDetailBarInfo Read(
        Dictionary<string, object?> line,
        int index,
        GameActivityProxy.GameEventInfo? info,
        string provider
    )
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

        return bar;
    }

    GameActivityPlayer.GameActivityPlayBarData? BarOf(int index) =>
        GameActivityProxy.Instance.GetGameActivityPlayer(_eventId)?.barDataList.ElementAtOrDefault(index);

    IEnumerator<Wait> Play(int index, GameActivityPlayer.GameActivityPlayBarData bar, bool isAddBar)
    {
        yield return Wait.Seconds(0.4);
        var isNext = bar.dataType != Lattice && bar.afterMaxScore >= 0 && bar.afterMaxScore != bar.curMaxScore;
        // Where the goal has moved on, the old one is seen to be reached first.
        var (from, to) = (
            bar.curScore,
            !isNext ? bar.afterScore
            : isAddBar ? bar.curMaxScore
            : 0
        );
        var move = Motions.Over(from == to ? 0 : 0.8, share => Put(index, bar, from + (to - from) * share));
        while (move.MoveNext())
            yield return move.Current;
        UpdatePlayData(index);
        UpdateValue(index);
    }

    void Put(int index, GameActivityPlayer.GameActivityPlayBarData bar, float score)
    {
        var (line, most) = (_barInfo[index], bar.curMaxScore);
        line.Title.Text = bar.curTitle;
        line.Cells.Active = bar.dataType == Lattice;
        var full = most > 0 || !line.Cells.Active ? most : BestOf(_eventId);
        line.Bar.Owner.Parent!.Active = full > 0;
        var part = score / Math.Max(1, full);
        line.Bar.FillAmount = line.Cells.Active ? MathF.Ceiling(part * ActivityLook.Cells) / ActivityLook.Cells : part;
        line.Value.Text = most > 0 ? $"{score:N0} / {most:N0}" : $"{score:N0}";
        if (_wearsDown && index == 0)
            Gate.Sprite = ActivityLook.Gate(score / Math.Max(1, most));
    }

    /// <summary>Lines without a goal are measured by the best of them.</summary>
    static float BestOf(string eventId) =>
        GameActivityProxy
            .Instance.GetGameActivityPlayer(eventId)!
            .barDataList.Where(static bar => bar.dataType == Lattice)
            .Max(static bar => Math.Max(bar.curScore, bar.afterScore));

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
        var lines = Enumerable
            .Range(0, BarLines)
            .Select(place =>
            {
                var line = panel.Child("Line").At(0, 168 - place * 40, Wide - 120, 34);
                var title = line.Child("Title").Fill(0, 0, 420, 0).Write("", Styles.Left.Sized(19));
                var bar = line.Bar(Tone.Green, 140, 0, 380, 24);
                var cells = bar.Owner.Parent!.Child("Cells").Fill();
                cells.Draw(ActivityLook.Lattice);
                return new BarLine(
                    line,
                    title,
                    bar,
                    cells,
                    line.Child("Value").At(140, 0, 380, 30).Write("", Styles.Text.Sized(17) with { Outline = 2 })
                );
            })
            .ToArray();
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
        return dialog.Owner.Add(
            new GameActivityDetail
            {
                Dialog = dialog,
                _gameActivityDetailTableParameter = new()
                {
                    Table = [new("winSpin", PlayersHead, Players), new("fishGame", PlayersHead, Players)],
                },
                _barInfo = lines,
                _detailRoot = rows,
                Title = panel.Child("Name").At(0, High / 2 - 98, Wide - 160, 30).Write("", Styles.Text.Sized(22).Colored(Palette.PaleGold)),
                Rank = panel.Child("Place").At(0, 92, Wide - 120, 28).Write("", Styles.Golden.Sized(22)),
                Gate = panel.Child("Gate").At(0, -46, 500, 310).Add(new Image()),
                Treasure = panel.Child("Treasure").At(0, 0).Add(new Image()),
                Info = panel.Child("Info").At(0, -High / 2 + 58, Wide - 110, 64).Write("", Styles.Reading.Sized(17)),
            }
        );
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
