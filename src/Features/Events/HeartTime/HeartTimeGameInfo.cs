/// <summary>One game in heart time: what can be won there, how long yet, and the way to it.</summary>
public sealed class HeartTimeGameInfo : ListView
{
    public required Image Picture { get; init; }

    public required Label Room { get; init; }

    public required Label Most { get; init; }

    public required Image Bar { get; init; }

    public required CountDownTimerManager Left { get; init; }

    /// <summary>With game and room, joined by an underscore.</summary>
    public readonly StringEvent _OnGotoHeartEvent = new();

    /// <summary>Its time is up.</summary>
    public readonly HeartTimeListEvent _OnHeartTimeStop = new();

    HeartTimeList _heartTimeList = new();

    public static HeartTimeGameInfo Build(SceneObject row, float width)
    {
        row.Draw(Look.Tab(false));
        var room = row.Child("Name").At(-60, 29, 330, 30).Write("", Styles.Left.Sized(21));
        var bar = row.Bar(Tone.Red, -60, 1, 330, 20);
        var clock = bar.Owner.Parent!.Child("Left").Fill().Write("", Styles.Text.Sized(15) with { Outline = 2 });
        var timer = clock.Owner.CountDown(clock);
        var info = row.Add(
            new HeartTimeGameInfo
            {
                Picture = row.Child("Game").At(-width / 2 + 56, 0, 84, 84).Add(new Image()),
                Room = room,
                Most = row.Child("Most").At(-60, -27, 330, 26).Write("", Styles.Left.Sized(16).Colored(Palette.Gold)),
                Bar = bar,
                Left = timer,
            }
        );
        row.Button("heart.go", Tone.Green, width / 2 - 100, 0, 170, 52).OnClick.To(info, static i => i.GoHeartTimeGame());
        timer._OnTimerVal.To(info, static (i, _) => i.ShowShare());
        timer._OnTimeEnd.To(info, static i => i.HeartTimeStop());
        info._OnHeartTimeStop.To(static time => HeartTimeProxy.Instance.HeartTimeStop(time));
        info._OnGotoHeartEvent.To(static place => CallerProxy.Instance.Analysis($"/machine/{place.Replace('_', '/')}"));
        return info;
    }

    public void Initialize(HeartTimeList htData)
    {
        (_heartTimeList, Owner.Active) = (htData, true);
        Most.Text = Refusals.Format("heart.left", htData.maxDiamond, GameRatioProxy.Instance.GetRatio(htData.room));
        Picture.Sprite = LobbyTables.Platform.Find(htData.gameId)?.HeartTimeImage;
        Room.Text = $"{MultilanguageManager.GetGameName(htData.gameId)}  ·  {HallTypeController.GetHallType(htData.room)}";
        ShowShare();
        Left.Restart(htData.remaining);
    }

    public void GoHeartTimeGame()
    {
        if (SceneCheck.CheckIsSlotSpinningState(true))
            WindowManager.Instance.Alert(Refusals.Text("a137"));
        else
            _OnGotoHeartEvent.Raise($"{_heartTimeList.gameId}_{_heartTimeList.room}");
    }

    public void HeartTimeStop() => _OnHeartTimeStop.Raise(_heartTimeList);

    void ShowShare() => Bar.FillAmount = _heartTimeList.remaining / (float)Math.Max(1, _heartTimeList.totalSecond);
}
