/// <summary>Where it is heart time, and how to get there. At the machine itself it says how many hearts each bet brings.</summary>
public sealed class HeartTimeLobby : Component
{
    const float Wide = 820,
        High = 520;

    /// <summary>The list of games, alone and below the table of hearts.</summary>
    static readonly (float Y, float High) Alone = (-56, 340),
        BelowTable = (-139, 174);

    public required Dialog Dialog { get; init; }

    public required Label About { get; init; }

    public required SceneObject Games { get; init; }

    public required Rows<HeartTimeList> List { get; init; }

    public required HeartTimeReward Reward { get; init; }

    public static void Build(ScenePlaces places)
    {
        if ((places.Board ?? places.Shelf) is not { } side)
            return;
        var (scene, managers) = (places.Scene, places.Managers);
        var proxy = scene.Child("Heart time").Add(new HeartTimeProxy { _RpcRequester = managers.Requester });
        var entrance = side.Hang("💗", "heart.short", tone: Tone.Red);
        entrance.Owner.Active = false;
        var clock = entrance.Owner.Add(
            new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToFormatMinute }
        );
        // Beside a machine it counts down only what can be won there.
        clock.TimerStringFormat.To(entrance, (e, left) => e.Tell(places.Shelf is null || proxy.IsInHeartTime ? left : ""));
        clock._OnTimeEnd.To(proxy, static p => p.StopWhatIsOver());
        clock._OnTimeEnd.To(clock, c => c.Restart(Left()));
        proxy._OnHeartTimeUIEvent.To(entrance, static (e, _) => e.Owner.Active = true);
        proxy._OnHeartTimeNotUIEvent.To(entrance, static (e, _) => e.Owner.Active = false);
        foreach (var told in (HeartTimeMainEvent[])[proxy._OnRecvEvent, proxy._OnClickEvent])
            told.To(clock, (c, _) => c.Restart(Left()));
        HeartTimeLobby? panel = null;
        proxy._OnClickEvent.To(main => (panel ??= Build(scene)).Initialize(main));
        // Whoever looks on sees it begin, and is sent nowhere once it is over.
        foreach (var told in (BoolEvent[])[proxy._OnHeartTimeUIEvent, proxy._OnHeartTimeNotUIEvent])
            told.To(_ =>
            {
                if (panel?.Dialog.Owner.Active == true)
                    panel.Initialize(proxy.HeartTimeMain);
            });
        entrance.Button.OnClick.To(proxy, static p => p.ClickInitialize());
        managers.Caller.OnOpenHeartTime.To(proxy, static p => p.ClickInitialize());
        managers.Starter.OnStart.To(proxy, static p => p.RecvInitialize());
        managers.Notices.OnHeartTimeDataEvent.To(proxy, static (p, _) => p.RecvInitialize());
        places.OnLine?.To(proxy, static p => p.RecvInitialize());

        int Left() => places.Shelf is not null && proxy.Here is { } here ? here.remaining : proxy.GetMaxWaitTime();
    }

    public void Initialize(HeartTimeMain htMain)
    {
        if (!Dialog.OpenAnswer())
            return;
        var here = HeartTimeProxy.Instance.Here;
        HeartTimeList[] others = [.. htMain.heartTimeList.Where(time => time != here)];
        About.Text = Refusals.Text(here is null ? "heart.about" : "heart.here");
        Reward.Initialize(here is not null);
        Games.Active = here is null || others.Length > 0;
        var (y, high) = here is null ? Alone : BelowTable;
        (Games.AnchoredPosition, Games.Size) = (new Vector2(0, y), new Vector2(Wide - 100, high));
        List.Show(others);
    }

    static HeartTimeLobby Build(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "heart.title", Wide, High);
        dialog.AddClose();
        var panel = dialog.Panel;
        var games = panel.Child("Games").At(0, Alone.Y, Wide - 100, Alone.High);
        var list = games.Rows<HeartTimeList>(0, 0, Wide - 100, Alone.High, 100, "heart.none", row =>
            HeartTimeGameInfo.Build(row, Wide - 140)
        );
        list.List.Owner.Parent!.Fill();
        list.Nothing.Fill();
        return dialog.Owner.Add(
            new HeartTimeLobby
            {
                Dialog = dialog,
                About = panel.Child("About").At(0, High / 2 - 106, Wide - 130, 48).Write("", Styles.Reading.Sized(18)),
                Games = games,
                List = list,
                Reward = HeartTimeReward.Build(panel),
            }
        );
    }
}

/// <summary>One game in heart time.</summary>
static class HeartTimeGameInfo
{
    public static Action<HeartTimeList> Build(SceneObject row, float width)
    {
        row.Draw(Look.Tab(false));
        var picture = row.Child("Game").At(-width / 2 + 56, 0, 84, 84).Add(new Image());
        var name = row.Child("Name").At(-60, 29, 330, 30).Write("", Styles.Left.Sized(21));
        var bar = row.Bar(Tone.Red, -60, 1, 330, 20);
        var clock = bar.Owner.Parent!.Child("Left").Fill().Write("", Styles.Text.Sized(15) with { Outline = 2 });
        var timer = clock.Owner.Add(
            new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToFormatMinute }
        );
        var most = row.Child("Most").At(-60, -27, 330, 26).Write("", Styles.Left.Sized(16).Colored(Palette.Gold));
        var go = row.Button("heart.go", Tone.Green, width / 2 - 100, 0, 170, 52);
        HeartTimeList shown = new();
        go.OnClick.To(() => GoHeartTimeGame(shown));
        timer.TimerStringFormat.To(clock, static (label, left) => label.Text = left);
        timer._OnTimerVal.To(_ => Fill());
        timer._OnTimeEnd.To(() => HeartTimeProxy.Instance.HeartTimeStop(shown));
        return time =>
        {
            shown = time;
            if (Array.Find(GameFaces.All, face => face.GameId == time.gameId) is { } face)
                picture.Sprite = HallLook.Emblem(face);
            name.Text = $"{MultilanguageManager.GetGameName(time.gameId)}  ·  {HallTypeController.GetHallType(time.room)}";
            most.Text = Refusals.Format("heart.left", time.maxDiamond, GameRatioProxy.Instance.GetRatio(time.room));
            Fill();
            timer.Restart(time.remaining);
        };

        void Fill() => bar.FillAmount = shown.remaining / (float)Math.Max(1, shown.totalSecond);
    }

    static void GoHeartTimeGame(HeartTimeList time)
    {
        if (SceneCheck.CheckIsSlotSpinningState(true))
            WindowManager.Instance.Alert(Refusals.Text("a137"));
        else
            CallerProxy.Instance.Analysis($"/machine/{time.gameId}/{time.room}");
    }
}

/// <summary>How many hearts each bet of the machine brings.</summary>
public sealed class HeartTimeReward : Component
{
    public enum eHeartRewardStatus
    {
        e3Bet,
        e4Bet,
        e5Bet,
    }

    const int BetForAHeart = 45,
        Most = 7;

    public required (SceneObject Column, Label Bet, Label Hearts)[] Columns { get; init; }

    public eHeartRewardStatus HeartRewardStatus { get; private set; }

    public static HeartTimeReward Build(SceneObject panel)
    {
        var item = panel.Child("Hearts").At(0, 36, 720, 156);
        item.Draw(Look.Well);
        return item.Add(
            new HeartTimeReward
            {
                Columns =
                [
                    .. Enumerable
                        .Range(0, Most)
                        .Select(_ =>
                        {
                            var column = item.Child("Bet").At(0, 0, 98, 140);
                            column.Emoji("💗", 0, -4, 46);
                            return (
                                column,
                                column.Child("Amount").At(0, 50, 96, 30).Write("", Styles.Golden.Sized(21)),
                                column.Child("Hearts").At(0, -48, 96, 32).Write("", Styles.Text.Sized(22))
                            );
                        }),
                ],
            }
        );
    }

    public void Initialize(bool show)
    {
        Owner.Active = show;
        if (show)
            InitRewardTable();
    }

    void InitRewardTable()
    {
        var bets = SlotModule.PayTable.Instance.SubBets;
        var shown =
            bets.Length <= Most ? bets : [.. Enumerable.Range(0, Most).Select(place => bets[place * (bets.Length - 1) / (Most - 1)])];
        if (shown.Length is >= 3 and <= 5)
            HeartRewardStatus = (eHeartRewardStatus)(shown.Length - 3);
        var ratio = Math.Max(1, GameRatioProxy.Instance.GetRatio(PlayerProxy.Instance.BetLevel));
        for (var i = 0; i < Columns.Length; i++)
        {
            var (column, bet, hearts) = Columns[i];
            column.Active = i < shown.Length;
            if (!column.Active)
                continue;
            column.AnchoredPosition = new Vector2((i - (shown.Length - 1) / 2f) * 100, 0);
            (bet.Text, hearts.Text) = ($"{shown[i]:N0}", $"{Math.Ceiling(shown[i] / ratio / BetForAHeart):N0}");
        }
    }
}
