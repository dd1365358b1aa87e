/// <summary>One game in heart time: what can be won there, how long yet, and the way to it.</summary>
public sealed class HeartTimeGameInfo : ListView
{
    /// <summary>How many diamonds there are to win, and in which room.</summary>
    public readonly StringEvent _OnDiamondEvent = new(),
        _OnRoomEvent = new();

    public readonly SpriteEvent _OnGameIconEvent = new();

    /// <summary>With the room's number, and how many times as much bets are there.</summary>
    public readonly IntEvent _OnSelectType = new(),
        _OnRatioEvent = new();

    /// <summary>With the seconds that it lasts in all, and those that are left.</summary>
    public readonly IntEvent _OnProgressBarEvent = new(),
        _OnTimeEvent = new();

    /// <summary>With game and room, joined by an underscore.</summary>
    public readonly StringEvent _OnGotoHeartEvent = new();

    /// <summary>Its time is up.</summary>
    public readonly HeartTimeListEvent _OnHeartTimeStop = new();

    /// <summary>
    /// An empty entry stands in until Initialize, so the handlers wired in Build never meet null.
    /// </summary>
    HeartTimeList _heartTimeList = new();

    /// <summary>
    /// Wires the row once. Initialize then fills it through the events, so the same row can show
    /// one entry after another.
    /// </summary>
    public static HeartTimeGameInfo Build(SceneObject row, float width)
    {
        row.Draw(Look.Tab(false));
        var info = row.Add(new HeartTimeGameInfo());
        row.Child("Game").At(-width / 2 + 56, 0, 84, 84).Add(new Image()).Follow(info._OnGameIconEvent);
        var hall = row.Child("Hall").At(width / 2 - 218, 0, 190, 280);
        // The picture is laid out at 190 by 280 and shrunk to about 46 by 67, which fits a row 100
        // high.
        hall.LocalScale = new Vector3(0.24f);
        info._OnSelectType.To(hall.Add(new Image()), static (p, room) => p.Sprite = HallChooser.PictureOf(room));
        row.Child("Name")
            .At(-70, 29, 310, 30)
            .Write("", Styles.Left.Sized(21))
            .Follow(info._OnRoomEvent, room => $"{MultilanguageManager.GetGameName(info._heartTimeList.gameId)}  ·  {room}");
        var fill = row.Bar(Tone.Red, -70, 1, 310, 20);
        var bar = fill.Owner.Parent!.Add(new ProgressBarManager { _progressBar = fill });
        var clock = bar.Owner.Child("Left").Fill().Write("", Styles.Text.Sized(15) with { Outline = 2 });
        var timer = clock.Owner.CountDown(clock);
        info._OnProgressBarEvent.To(bar, static (b, all) => b.MaxValue = all);
        info._OnTimeEvent.To(timer, static (t, left) => t.Restart(left));
        // The bar moves at once when an entry is set, and after that with each value that the
        // timer tells.
        foreach (var told in (IntEvent[])[info._OnTimeEvent, timer._OnTimerVal])
            told.To(bar, static (b, left) => b.Set(left));
        var bets = row.Child("Bets").At(-70, -27, 310, 26);
        bets.Add(
            new RowLayout
            {
                Spacing = new(22, 0),
                Across = Align.Start,
                Down = Align.Middle,
            }
        );
        Word("Most").Follow(info._OnDiamondEvent, static most => Wording.Format("heart.most", most));
        Word("Ratio").Follow(info._OnRatioEvent, static ratio => Wording.Format("heart.bets", ratio));
        row.Button("heart.go", Tone.Green, width / 2 - 100, 0, 170, 52).OnClick.To(info, static i => i.GoHeartTimeGame());
        timer._OnTimeEnd.To(info, static i => i.HeartTimeStop());
        // The proxy takes the entry off its list and tells whether any is left, which makes an
        // open window draw its rows anew.
        info._OnHeartTimeStop.To(static time => HeartTimeProxy.Instance.HeartTimeStop(time));
        // Each underscore becomes a slash, so "abc_2" leads to "/machine/abc/2".
        info._OnGotoHeartEvent.To(static place => CallerProxy.Instance.Analysis($"/machine/{place.Replace('_', '/')}"));
        return info;

        // Starts with no width and grows with its text, so the row layout can set the words side
        // by side in any language.
        Label Word(string name)
        {
            var word = bets.Child(name).At(0, 0, 0, 26);
            word.Add(new Fitter { Width = true });
            return word.Write("", Styles.Left.Sized(16).Colored(Palette.Gold));
        }
    }

    public void Initialize(HeartTimeList htData)
    {
        (_heartTimeList, Owner.Active) = (htData, true);
        _OnDiamondEvent.Raise($"{htData.maxDiamond}");
        // A game that the platform table does not know gives a null picture.
        _OnGameIconEvent.Raise(LobbyTables.Platform.Find(htData.gameId)?.HeartTimeImage);
        // The name's handler reads gameId from _heartTimeList, so the field has to hold the new
        // entry before this is raised.
        _OnRoomEvent.Raise(HallTypeController.GetHallType(htData.room));
        _OnSelectType.Raise(htData.room);
        // The whole comes before the rest, so that the bar measures against this entry: with 300
        // seconds in all and 120 left, it is set to 120 of 300.
        _OnProgressBarEvent.Raise(htData.totalSecond);
        _OnTimeEvent.Raise(htData.remaining);
        _OnRatioEvent.Raise(GameRatioProxy.Instance.GetRatio(htData.room));
    }

    public void GoHeartTimeGame()
    {
        // While the reels spin the player gets a message and stays. Only otherwise is the way to
        // the machine raised.
        if (SceneCheck.CheckIsSlotSpinningState(true))
            WindowManager.Instance.Alert(Wording.Of("a137"));
        else
            _OnGotoHeartEvent.Raise($"{_heartTimeList.gameId}_{_heartTimeList.room}");
    }

    /// <summary>
    /// Hands over the very object that Initialize got, because the proxy removes it by reference.
    /// If a newer list has come meanwhile, nothing is removed, and the proxy still tells whether
    /// any entry is left.
    /// </summary>
    public void HeartTimeStop() => _OnHeartTimeStop.Raise(_heartTimeList);
}
