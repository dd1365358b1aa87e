/// <summary>The competitions: the one that is on, the next and the last, each with its games and its board.</summary>
public sealed class Competition_MainUI : Component
{
    const float Wide = 1160,
        High = 650,
        CardWide = 330,
        CardHigh = 148;

    const string Open = "open";

    /// <summary>What is no competition has a window of its own.</summary>
    public string[] NoShowCompetition = [VipOnePieceProxy.Kind];

    public required Competition_EventSample[] Cards { get; init; }

    public required Competition_DetailPanel Detail { get; init; }

    public static void Build(ScenePlaces places)
    {
        var (scene, managers) = (places.Scene, places.Managers);
        var events = scene.Child("Events").Add(new GameEventProxy { _RpcRequester = managers.Requester });
        var dialog = Dialog.Build(scene, "competition.title", Wide, High, static d => Fill(d));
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
        icons.activityInfos[0]._closeLayout.To(dialog, static d => d.Close());
        entrance.Owner.Active = false;
        entrance.Button.OnClick.To(dialog, static d => d.Open());
        managers.Caller.OnOpenCompetition.To(dialog, static d => d.Open());
        VIPOnePiecePanel.Build(places, events);
        managers.Starter.OnStart.To(events, static e => e.GetInitEventRequest());
    }

    /// <summary>The card list is made anew each time, as events come and go.</summary>
    public void OpenPanel()
    {
        GameEventData[] shown = [.. GameEventProxy.Instance.GameEventDataLists.Where(one => !NoShowCompetition.Contains(one.type))];
        for (var i = 0; i < Cards.Length; i++)
        {
            Cards[i].Owner.Active = i < shown.Length;
            if (i < shown.Length)
                Cards[i].SetValue(shown[i]);
        }

        if (shown.Length > 0)
            OpenDetailPanel(shown[0]);
    }

    public void OpenDetailPanel(GameEventData data)
    {
        Detail.OpenDetailPanel(data);
        foreach (var card in Cards)
            card.Choose(card.GameEventData.eventId == data.eventId);
    }

    public static string WindowOf(GameEventData data) => $"{UTC.GetDate(data.startTime)} ~ {UTC.GetDate(data.endTime)}";

    static void Fill(Dialog dialog)
    {
        dialog.AddClose();
        var panel = dialog.Panel;
        var (left, right, room) = (-Wide / 2 + 46 + CardWide / 2, CardWide / 2 + 8, Wide - CardWide - 110);
        Competition_MainUI main = null!;
        main = panel.Add(
            new Competition_MainUI
            {
                Cards =
                [
                    .. Enumerable
                        .Range(0, 3)
                        .Select(place =>
                            Competition_EventSample.Build(panel, left, 138 - place * (CardHigh + 12), CardWide, CardHigh, data =>
                                main.OpenDetailPanel(data)
                            )
                        ),
                ],
                Detail = Competition_DetailPanel.Build(panel, right, room, High),
            }
        );
        dialog.OnClose.To(main.Detail, static d => d.CloseDetailPanel());
        dialog.OnOpen.To(main, static m => m.OpenPanel());
        // What was on when the lobby began may be over by now.
        dialog.OnOpen.To(GameEventProxy.Instance, static e =>
        {
            if (Array.Exists(e.GameEventDataLists, static one => one.status == Open && UTC.GetRemainTime(one.endTime) == 0))
                e.ResetEventList();
            else
                e.GetEventRequest();
        });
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

    public required Label Title { get; init; }

    public required Label ShowTime { get; init; }

    public required Label State { get; init; }

    public required Image[] Games { get; init; }

    public GameEventData GameEventData { get; private set; }

    public static Competition_EventSample Build(SceneObject panel, float x, float y, float width, float height, Action<GameEventData> open)
    {
        var item = panel.Child("Card").At(x, y, width, height);
        var card = item.Add(
            new Competition_EventSample
            {
                Ground = item.Draw(Look.Well),
                Title = item.Child("Title")
                    .At(0, 50, width - 36, 28)
                    .Write("", Styles.Left.Sized(20).Colored(Palette.PaleGold) with { Outline = 2 }),
                ShowTime = item.Child("Time").At(0, 24, width - 36, 22).Write("", Styles.Left.Sized(14) with { Outline = 1.5f }),
                State = item.Child("State").At(width / 2 - 66, -34, 110, 26).Write("", Styles.Text.Sized(16) with { Outline = 1.8f }),
                Games =
                [
                    .. Enumerable
                        .Range(0, 3)
                        .Select(place => item.Child("Game").At(-width / 2 + 46 + place * 66, -30, 60, 60).Add(new Image())),
                ],
            }
        );
        item.Add(new Button()).OnClick.To(() => open(card.GameEventData));
        return card;
    }

    public void SetValue(GameEventData data)
    {
        GameEventData = data;
        (Title.Text, ShowTime.Text) = (data.title, Competition_MainUI.WindowOf(data));
        State.Text = data.status is "open" or "comingSoon" or "close" ? Refusals.Text($"competition.{data.status}") : "";
        for (var i = 0; i < Games.Length; i++)
            Games[i].Sprite =
                data._GameLists.GameID is { } games && i < games.Length && GameFaces.Find(games[i]) is { } face
                    ? HallLook.Emblem(face)
                    : null;
    }

    public void Choose(bool isChosen) => Ground.Sprite = isChosen ? Look.Tab(true) : Look.Well;
}
