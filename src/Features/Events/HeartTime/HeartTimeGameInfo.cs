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
