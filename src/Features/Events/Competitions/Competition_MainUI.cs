using SkiaSharp;

/// <summary>The competitions: the one that is on, the next and the last, each with its games and its board.</summary>
public sealed class Competition_MainUI : Component
{
    const float Wide = 1160,
        High = 650,
        CardWide = 330,
        CardHigh = 148;

    public const string Open = "open";

    /// <summary>Events in one of these states get no card.</summary>
    public string[] NoShowCompetition = [];

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    public required Views<Competition_EventSample> Cards { get; init; }

    public required Competition_DetailPanel Detail { get; init; }

    /// <summary>Read when nothing is on, or nobody knows what is.</summary>
    public required Label Nothing { get; init; }

    /// <summary>There while the list is on its way.</summary>
    public required SceneObject LoadingWaitPanel { get; init; }

    readonly RoutineSlot _listing;

    public Competition_MainUI() => _listing = new RoutineSlot(this);

    public static void Build(ScenePlaces places)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        var events = scene
            .Child("Events")
            .Add(new GameEventProxy { _RpcRequester = managers.Requester, AudioEvent = [new("competition", CompetitionSounds.Fanfare)] });
        var dialog = Dialog.Build(scene, "competition.title", Wide, High, static d => Fill(d, d.Owner.Get<CompetitionPanel>()!));
        var panel = dialog.Owner.Add(new CompetitionPanel());
        panel._OpenPanel.To(dialog, static d => d.Open());
        panel._ClosePanel.To(dialog, static d => d.Close());
        HouseSounds.Follow(panel._OnClickAudio, events.Owner, HouseSounds.Click);
        HouseSounds.Follow(panel._OnCloseAudio, events.Owner, HouseSounds.Cancel);
        var entrance = places.Board!.Hang("🎯", "competition.short", tone: Tone.Violet);
        var icons = scene
            .Child("Event icons")
            .Add(new ActivityListController { activityInfos = [new() { _status = Open, _activityIcon = entrance.Owner }] });
        var clock = icons.Owner.Add(new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToFormat });
        clock.TimerStringFormat.To(entrance, static (e, left) => e.Tell(left));
        icons
            .activityInfos[0]
            ._event.To(clock, (c, one) =>
            {
                if (!one.isMain)
                    return;
                entrance.Tell("");
                c.RestartUntil(one.endTime);
            });
        clock._OnTimeEnd.To(events, static e => e.ResetEventList());
        // A computer that has slept meanwhile has not counted.
        NewDay.Watch(events.Owner, events.ResetEventList);
        icons.activityInfos[0]._closeLayout.To(panel, static p => p.CloseCompetitionPanel());
        entrance.Owner.Active = false;
        entrance.Button.Sound = HouseSounds.None;
        entrance.Button.OnClick.To(panel, static p => p.ClickAudio());
        entrance.Button.OnClick.To(panel, static p => p.OpenCompetitionPanel());
        managers.Caller.OnOpenCompetition.To(panel, static p => p.OpenCompetitionPanel());
        VIPOnePiecePanel.Build(places, events);
        managers.Starter.OnStart.To(events, static e => e.GetInitEventRequest());
    }

    /// <summary>The card list is made anew each time, as events come and go.</summary>
    public void OpenPanel()
    {
        _OpenPanel.Raise();
        _listing.Replace(GetProductList());
    }

    public void ClosePanel()
    {
        StopGetProductList();
        Cards.Clear();
        _ClosePanel.Raise();
    }

    public void StopGetProductList()
    {
        LoadingWaitPanel.Active = false;
        _listing.Stop();
    }

    IEnumerator<Wait> GetProductList()
    {
        var events = GameEventProxy.Instance;
        (Nothing.Text, LoadingWaitPanel.Active) = ("", !events.IsGetEventListDone);
        while (!events.IsGetEventListDone && events.IsAsking)
            yield return Wait.Frame;
        LoadingWaitPanel.Active = false;
        GameEventData[] shown = [.. GameEventProxy.Instance.GameEventDataLists.Where(one => !NoShowCompetition.Contains(one.status))];
        Cards.Show(shown, static (card, one) => card.SetValue(one));
        if (shown.Length == 0)
            Nothing.Text = Wording.Of(events.IsGetEventListDone ? "competition.none" : "notHere");
        if (shown.Length > 0)
            OpenDetailPanel(shown[0]);
        else
            Detail.CloseDetailPanel();
    }

    public void OpenDetailPanel(GameEventData data)
    {
        Detail.OpenDetailPanel(data);
        foreach (var card in Cards.InSight)
            card.Choose(card.GameEventData.eventId == data.eventId);
    }

    /// <summary>Not every competition has a beginning and an end.</summary>
    public static string WindowOf(GameEventData data)
    {
        var clock = $"{{0:{Wording.Of("dayAndClock")}}}";
        return data is { startTime: <= 0, endTime: <= 0 } ? "" : $"{Day(data.startTime)} ~ {Day(data.endTime)}";

        string Day(long time) => time > 0 ? UTC.GetDate(time, clock) : "";
    }

    static void Fill(Dialog dialog, CompetitionPanel door)
    {
        var close = dialog.AddClose();
        close.Sound = HouseSounds.None;
        close.OnClick.To(door, static p => p.CloseAudio());
        var panel = dialog.Panel;
        var (left, right, room) = (-Wide / 2 + 46 + CardWide / 2, CardWide / 2 + 8, Wide - CardWide - 110);
        var wait = panel.Child("Wait").At(left, -22, 100, 100);
        WaitPanel.BuildSmall(wait);
        wait.Active = false;
        var nothing = panel.Child("Nothing").At(0, 0, Wide - 200, 60).Write("", Styles.Text.Colored(Palette.PaleGold));
        Competition_MainUI main = null!;
        main = panel.Add(
            new Competition_MainUI
            {
                // The reward of the week has a window of its own.
                NoShowCompetition = [VipOnePieceProxy.Kind],
                Nothing = nothing,
                LoadingWaitPanel = wait,
                Cards = panel.Down(left, -22, CardWide, 3 * CardHigh + 24, 12, (item, _) =>
                {
                    var card = Competition_EventSample.Build(item, CardWide, CardHigh);
                    card._OpenDetailPanel.To(main, static (m, data) => m.OpenDetailPanel(data));
                    card._OpenEventRank.To(main, static (m, data) => m.OpenDetailPanel(data));
                    card._GoToCompetition.To(main, static (m, data) => m.Detail._GoToCompetition.Raise(data));
                    return card;
                }),
                Detail = Competition_DetailPanel.Build(panel, right, room, High),
            }
        );
        main._ClosePanel.To(main.Detail, static d => d.CloseDetailPanel());
        dialog.OnClose.To(main, static m => m.ClosePanel());
        // What was on when the lobby began may be over by now.
        dialog.OnOpen.To(GameEventProxy.Instance, static e =>
        {
            if (
                Array.Exists(e.GameEventDataLists, static one =>
                    one is { status: Open, endTime: > 0 } && UTC.IsCheckTimeOverUTCTime(one.endTime)
                )
            )
                e.ResetEventList();
            else
                e.GetEventRequest();
        });
        dialog.OnOpen.To(main, static m => m.OpenPanel());
        GameEventProxy.Instance._OnActivityListReceive.To(main, static m =>
        {
            if (m.Owner.ActiveInTree)
                m.OpenPanel();
        });
    }
}

/// <summary>One competition's card.</summary>
public sealed class Competition_EventSample : Component
{
    public required Image Ground { get; init; }

    /// <summary>The first games that compete, and how many others do.</summary>
    public required Image[] Games { get; init; }

    public required Label MoreGames { get; init; }

    /// <summary>The main event shines.</summary>
    public required SceneObject Hot { get; init; }

    public readonly StringEvent _title = new(),
        _ShowTime = new(),
        _ImgUrl = new();

    /// <summary>It has a board.</summary>
    public readonly BoolEvent _OnListBtnShow = new();

    /// <summary>What is known of its state begins anew.</summary>
    public readonly SceneEvent _OnResetStatusEvent = new();

    /// <summary>The player can take part; it is on, but not entered from here; it is still to come; it is over.</summary>
    public readonly SceneEvent _OnActivityOpen = new(),
        _OnSpecialActivityOpen = new(),
        _OnActivityPrepare = new(),
        _OnActivityClose = new();

    /// <summary>For a card of one game alone. Here all games that compete are on it.</summary>
    public readonly SceneEvent _OnPointGame = new();

    /// <summary>The ways that lead on from a card: what it is about, who leads, and taking part.</summary>
    public readonly GameEventDataEvent _OpenDetailPanel = new(),
        _OpenEventRank = new(),
        _GoToCompetition = new();

    public GameEventData GameEventData { get; private set; }

    static Sprite HotRim => Look.Get("hot competition", static () => new Sprite(60, 60, static canvas =>
            {
                canvas.Line(SKRect.Create(3, 3, 54, 54), 12, Palette.Of(0xFF7A1E).WithAlpha(130), 5);
                canvas.Line(SKRect.Create(3, 3, 54, 54), 12, Palette.PaleGold, 2);
            }) { Borders = new Borders(18) });

    public static Competition_EventSample Build(SceneObject item, float width, float height)
    {
        item.Size = new Vector2(width, height);
        var ground = item.Draw(Look.Well);
        var picture = item.Child("Picture").At(0, 0, width - 8, height - 8).Add(new Image());
        picture.Alpha = 0.3f;
        var hot = item.Child("Hot").Fill();
        hot.Draw(HotRim);
        hot.Emoji("🔥", width / 2 - 26, height / 2 - 26, 30);
        var card = item.Add(
            new Competition_EventSample
            {
                Ground = ground,
                Hot = hot,
                Games =
                [
                    .. Enumerable
                        .Range(0, 3)
                        .Select(place => item.Child("Game").At(-width / 2 + 46 + place * 66, -30, 60, 60).Add(new Image())),
                ],
                MoreGames = item.Child("More").At(-width / 2 + 178, -48, 60, 22).Write("", Styles.Amount.Sized(17) with { Outline = 2.4f }),
            }
        );
        card._ImgUrl.To(NewsLook.Show(picture, () => picture.Owner.Size));
        item.Child("Title")
            .At(0, 50, width - 36, 28)
            .Write("", Styles.Left.Sized(20).Colored(Palette.PaleGold) with { Outline = 2 })
            .Follow(card._title);
        item.Child("Time").At(0, 24, width - 36, 22).Write("", Styles.Left.Sized(14) with { Outline = 1.5f }).Follow(card._ShowTime);
        item.Add(new Button()).OnClick.To(card, static c => c.OpenDetailPanel());
        var ranks = item.Button("🏆", Tone.Indigo, width / 2 - 92, -44, 50, 38, 18);
        ranks.OnClick.To(card, static c => c.OpenEventRank());
        card._OnListBtnShow.To(ranks.Owner, static (r, hasBoard) => r.Active = hasBoard);
        var join = item.Button("▶", Tone.Green, width / 2 - 36, -44, 50, 38, 18);
        join.OnClick.To(card, static c => c.GoToCompetition());
        card._OnActivityOpen.To(join.Owner, static j => j.Active = true);
        var state = item.Child("State").At(width / 2 - 64, -10, 110, 24).Write("", Styles.Text.Sized(16) with { Outline = 1.8f });
        card._OnResetStatusEvent.To(state, (s) => (s.Text, join.Owner.Active) = ("", false));
        foreach (
            var (told, key) in ((SceneEvent, string)[])
                [
                    (card._OnActivityOpen, "open"),
                    (card._OnSpecialActivityOpen, "open"),
                    (card._OnActivityPrepare, "comingSoon"),
                    (card._OnActivityClose, "close"),
                ]
        )
            told.To(state, s => s.Text = Wording.Of($"competition.{key}"));
        return card;
    }

    public void SetValue(GameEventData data)
    {
        GameEventData = data;
        _OnResetStatusEvent.Raise();
        _title.Raise(data.title);
        _ShowTime.Raise(Competition_MainUI.WindowOf(data));
        _ImgUrl.Raise(data.imgUrl ?? "");
        _OnListBtnShow.Raise(data._GameRankDetailList is [_, ..]);
        switch (data.status)
        {
            case Competition_MainUI.Open:
                (data.joinGame ? _OnActivityOpen : _OnSpecialActivityOpen).Raise();
                break;
            case "comingSoon":
                _OnActivityPrepare.Raise();
                break;
            case "close":
                _OnActivityClose.Raise();
                break;
        }

        Hot.Active = data.isMain;
        var games = data._GameLists.GameID ?? [];
        for (var i = 0; i < Games.Length; i++)
            Games[i].Sprite = i < games.Length ? LobbyTables.Platform.Find(games[i])?.LoadingIcon : null;
        MoreGames.Text = games.Length > Games.Length ? $"+{games.Length - Games.Length}" : "";
    }

    public void OpenDetailPanel() => _OpenDetailPanel.Raise(GameEventData);

    public void OpenEventRank() => _OpenEventRank.Raise(GameEventData);

    public void GoToCompetition() => _GoToCompetition.Raise(GameEventData);

    public void Choose(bool isChosen) => Ground.Sprite = isChosen ? Look.Tab(true) : Look.Well;
}
