/*
 * Plays whole rounds of the dice table through the client's scene and singletons, and checks dice,
 * screen, stakes and credit against the server. Tests start with Sit, which leads a fresh Evening
 * through lobby and hall to the table, and most then use WaitFor to step time until the table
 * reaches a status. Bet lays chips of 100 once the cloth is in view, and Find fetches a component
 * of the running scene. State lies in static Instance objects, so handlers must be attached before
 * the status that fires them, and components must be looked up again after a power cut.
 */
using BetGameModule;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>An evening at the dice table, on the real server.</summary>
public sealed class PersimolEveningTests
{
    /// <summary>
    /// Each place gets one press worth 100, so a bet on these four comes to 400.
    /// </summary>
    static readonly int[] Halves = [PersimolSheet.Big, PersimolSheet.Small, PersimolSheet.Odd, PersimolSheet.Even];

    /// <summary>
    /// Whatever kind of round it is, and even if one looks away: the dice lie as drawn, each throw counts once, and what is shown as won is
    /// paid.
    /// </summary>
    [Theory]
    [InlineData("one throw", "Normal")]
    [InlineData("golden dice", "WQ")]
    [InlineData("throws", "FaFaFa")]
    [InlineData("red throws", "WQFaFaFa")]
    public void A_round_is_thrown_shown_and_paid(string wish, string kind)
    {
        using var evening = Sit();
        // The wish has to reach the server before the round is drawn, so it is set before any chip
        // is laid.
        evening.Server.Wish = wish;
        Bet(evening, Halves);
        // Read after the bets are laid, so that the difference at the end is the payout alone and
        // not the stakes.
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        var (shown, isPaid, throws) = (0.0, false, 0);
        // The amount is caught when the timeline stops and compared with the credit at the end.
        // All handlers are attached before the show begins, or early signals would go uncounted.
        Find<PersimolTimeline>()._OnStop.Add(_ => shown = BetGameSelfProxy.Instance.PlayerTotalWin);
        Find<PersimolBetFly>()._OnStop.Add(() => isPaid = true);
        var dice = Find<PersimolDiceRandom>();
        // Runs at each call of the pips, while that throw still lies there. The order counts too:
        // the called pips must match the top faces in the order of Dice3D.
        Find<PersimolRecord>()
            ._OnPointAudio.Add(pips => Assert.Equal(pips, dice.Dice3D.Select(static die => DiceFaces.Top(die.LocalRotation))));
        Find<PersimolRecord>()._OnScoreSent.Add(_ => throws++);
        WaitFor(evening, TableStatus.show);
        evening.Live(9);
        // Pause and resume follow each other with no time between them, nine seconds into the
        // show. Throws must be neither lost nor counted twice by it.
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        WaitFor(evening, TableStatus.celebrate);
        Assert.True(isPaid); // the table has waited for the whole show
        evening.Live(2);

        var round = Find<WQProbability>().WQResult;
        // The signal index starts at zero, so a round of three throws must send three scores and
        // end at index 2.
        Assert.Equal((round.ResultCount, round.ResultCount - 1), (throws, Find<PersimolRecord>().CurrentSignalIndex));
        Assert.Equal(kind, round.ShowType);
        Assert.Equal(credit + shown, PlayerProxy.Instance.PlayerScoreCredit);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Who comes while the dice fly finds them lying, and who comes later only hears how it ended.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(12)]
    public void A_power_cut_leads_back_into_the_round(double seconds)
    {
        var evening = Sit();
        Bet(evening, Halves);
        WaitFor(evening, TableStatus.show);
        evening.Live(seconds);
        // From here on the returned evening is the one that is stepped, checked and disposed.
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Persimol_MainGame");
        next.Live(3);
        // Both delays must come back to the first throw, index 0. Scene and record are looked up
        // only after the new scene has loaded.
        Assert.Equal(0, Find<PersimolRecord>().CurrentSignalIndex);
        WaitFor(next, TableStatus.celebrate);
        next.Live(4);
        next.AssertSameAsServer();
        Assert.Empty(next.Stage.Errors);
    }

    /// <summary>
    /// No time is run between the last chip and the power cut beyond what Bet itself runs, so the
    /// stakes must be restored from what is already known by then.
    /// </summary>
    [Fact]
    public void Chips_that_lie_on_the_cloth_are_still_there_after_a_power_cut()
    {
        var evening = Sit();
        Bet(evening, Halves);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Persimol_MainGame");
        next.Live(1);
        // Four places at 100 make 400 in total, and seat 0, the player's own, shows 100 of it on
        // Odd.
        Assert.Equal(400, BetGameSelfProxy.Instance.PlayerTotalBet);
        Assert.Equal(100, PersimolManager.Instance.BetManager.PlayerBet[0].BetInformation[PersimolSheet.Odd].BetValue);
    }

    /// <summary>Who sits alone and needs no time must not miss the dice because they are still being shaken.</summary>
    [Fact]
    public void Bets_that_are_closed_at_once_keep_the_dice_in_view()
    {
        using var evening = Sit();
        // WaitFor returns at once if the status is already there. Passing through celebrate first
        // makes sure the next bet phase is caught at its very beginning, while the dice are still
        // being shaken.
        WaitFor(evening, TableStatus.celebrate);
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.2);
        evening.Press("Ready");
        WaitFor(evening, TableStatus.show);
        // Overwritten at each call of the pips, so the last one is judged. If no call comes it
        // stays empty and the check fails.
        var seen = "";
        Find<PersimolRecord>()._OnPointAudio.Add(_ => seen = ScreenControl.Instance.ScreenAnimator.State().Name);
        WaitFor(evening, TableStatus.celebrate);
        Assert.Equal("ScreenUp", seen);
        Assert.False(PersimolManager.Instance.TimeObject.Active);
    }

    [Fact]
    public void Who_looks_away_comes_back_to_the_dice()
    {
        using var evening = Sit();
        Bet(evening, Halves);
        WaitFor(evening, TableStatus.show);
        evening.Live(3);
        evening.Stage.World.Notices.Paused.Raise();
        // Only the server's clock moves while the player is away. The stage runs no time, so on
        // return the client is a second behind and has to catch up.
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(1));
        evening.Stage.World.Notices.Resumed.Raise();
        evening.Live(3);
        // The screen must still be up and the record at its first throw. It is down only a second
        // after celebrate begins, as checked below.
        Assert.Equal(("ScreenUp", 0), (ScreenControl.Instance.ScreenAnimator.State().Name, Find<PersimolRecord>().CurrentSignalIndex));
        WaitFor(evening, TableStatus.celebrate);
        evening.Live(1);
        Assert.Equal("ScreenDown", ScreenControl.Instance.ScreenAnimator.State().Name);
        evening.Live(3);
        evening.AssertSameAsServer();
    }

    /// <summary>What the scene seldom asks for does what it says all the same.</summary>
    [Fact]
    public void Chips_marks_and_lights_obey_without_the_server()
    {
        using var evening = Sit();
        WaitFor(evening, TableStatus.bet);
        var (manager, fly) = (PersimolManager.Instance, Find<PersimolBetFly>());
        var (panel, own, spots) = (manager.BetManager, manager.BetManager.PlayerBet[0], manager.BetManager.BetButton);
        var chips = BetGameSelfProxy.Instance.GameBetList;
        panel.BetScoreSelect(4);
        // The refused choice must leave chip 4 selected, which the sum after the loop proves. Of
        // the twelve chips laid on place 2, ten count.
        panel.BetScoreSelect(-1); // there is no such chip
        for (var chip = 0; chip < 12; chip++)
            panel.BetPointSelect(2);
        Assert.Equal(10 * chips[4], own.BetInformation[2].BetValue); // no more has room there
        panel.ImageCheck(3, 4999);
        Assert.Equal(("4.999K", ""), (own.BetInformation[3].BetText, own.BetInformation[4].BetText));
        panel.ImageCheck(3, 0);
        // Saved before AllIn overwrites each stake with 1000. Loading the record must then bring
        // back the ten chips on place 2 and nothing else, summed over all seats.
        panel.LastTimeRecordSave();
        panel.AllIn();
        Assert.All(panel.PlayerBet, static seat => Assert.All(seat.BetInformation, static stake => Assert.Equal(1000, stake.BetValue)));
        panel.LastTimeRecord();
        Assert.Equal(10 * chips[4], panel.PlayerBet.Sum(static seat => seat.BetInformation.Sum(static stake => stake.BetValue)));

        var stack = own.BetInformation[2].BetObject!.Owner;
        var place = stack.AnchoredPosition;
        foreach (var back in (Action[])[panel.BetButtonReSet, fly.ResetPosition])
        {
            // Moved away anew before each call, so that the second method cannot pass on the work
            // of the first.
            stack.AnchoredPosition = default;
            back();
            Assert.Equal(place, stack.AnchoredPosition);
        }

        panel.BetColorSet(0, 3);
        Assert.Same(panel.BetColorSprite[3], own.BetColor);
        panel.ReadyCheck();
        Assert.True(panel.Ready);
        // Three checks in all come before the clear. After an even number, a toggle would already
        // stand at false and ReadyClear would prove nothing.
        panel.ReadyCheck();
        panel.ReadyCheck();
        panel.ReadyClear();
        Assert.False(panel.Ready);

        manager.Owner.Add(new BetGameProxy());
        manager.WQProbability.Initialize();
        // Seat 0 of the proxy must carry the player's own id for its stakes to be taken as ours.
        // The read replaces and does not merge: place 5 becomes 300, and the ten chips on place 2
        // drop to 0.
        BetGameProxy.Instance._playerInfo[0].PlayerID = PlayerProxy.Instance.Id;
        BetGameProxy.Instance._playerInfo[0].Bet[5] = 300;
        panel.GetBetInfoValue();
        Assert.Equal((300, 0), (own.BetInformation[5].BetValue, own.BetInformation[2].BetValue));
        panel.Clear();

        // The panel takes one flag for each of the 17 places, here set at 1 and 5. The blinker
        // below takes the numbers of the places instead, so [3] means place 3.
        panel.PlayButtonTwinkle([.. Enumerable.Range(0, 17).Select(static spot => spot is 1 or 5 ? 1 : 0)]);
        Assert.Equal([1, 5], Lit());
        panel.BetButtonSpriteSet(1);
        Assert.Equal(17, Lit().Count());
        panel.BetButtonSpriteSet(0);
        var blink = Find<BetButtonTwinkle>();
        blink.PlayButtonTwinkle([3]);
        // Darkening does not forget the chosen places: switching on again lights place 3 alone,
        // whereas the panel's switch lights all 17. A further call adds to them, and only
        // StopAllButtonTwinkle empties the choice.
        blink.BetButtonSpriteSet(0);
        Assert.Empty(Lit());
        blink.BetButtonSpriteSet(1);
        Assert.Equal([3], Lit());
        blink.PlayButtonTwinkle([1, 5]);
        Assert.Equal([1, 3, 5], Lit());
        blink.StopAllButtonTwinkle();
        Assert.Empty(Lit());

        // A payout that has no time any more is passed over.
        var told = "";
        fly._OnStart.Add(() => told += "start ");
        fly._OnPass.Add(() => told += "pass ");
        fly._OnPassWinBetFly.Add(() => told += "over");
        fly.Play(manager.Round);
        fly.WinBetFly();
        Assert.Equal("start pass over", told);

        var board = manager.PersimolAward;
        board.UIAwardStateGet(6);
        board.UIAwardSave();
        // Cleared between saving and loading, so the single lit award can only come from the saved
        // state.
        board.UIAwardClear();
        board.UIAwardLoad();
        Assert.Equal(1, board.UIAwardState.Sum());

        blink.PlayButtonTwinkle([2]);
        // The same 0.7 seconds are run twice. With the call without arguments after the stop,
        // place 2 is still lit at the end; after the stop alone nothing is.
        blink.StopButtonTwinkle();
        blink.PlayButtonTwinkle(); // they go on after all
        evening.Live(0.7);
        Assert.Equal([2], Lit());
        blink.StopButtonTwinkle();
        evening.Live(0.7);
        Assert.Empty(Lit());

        // Evaluated when it is enumerated, so each call reads the lights as they are at that
        // moment.
        IEnumerable<int> Lit() => Enumerable.Range(0, spots.Length).Where(spot => spots[spot].IsWinner);
    }

    [Fact]
    public void Steps_of_the_show_can_be_called_one_by_one()
    {
        using var evening = Sit();
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        var (manager, told) = (PersimolManager.Instance, "");

        // With little time left nobody shakes the dice.
        var shake = manager.ShakeDice;
        shake._OnInitializationGame.Add(() => told += "new ");
        shake._ShakeDicePlay.Add(() => told += "shake ");
        shake._ShakeDiceDontPlay.Add(() => told += "late");
        // One below the threshold is enough to take the late branch. Set after the bet phase has
        // begun, just before StartBetGame reads it.
        shake.CountDownTime = shake.CheckShakeDiceTime - 1;
        shake.StartBetGame();
        evening.Live(0.1);
        Assert.Equal("new late", told);

        // Three throws were loaded: as many are seen after two more.
        var show = manager.ShowDice;
        // Loaded throws hold pips from 1, with a fourth number that is not summed, and the newest
        // comes first. HistorySet takes faces counted from 0, so [5, 5, 5] shows 18 and [0, 0, 1]
        // shows 4. Of the loaded ones only the newest, 1 + 1 + 1 = 3, stays in view.
        show.GetPersimolTenHistory(Zelk.Engine.JsonText.ReadMap("""{"dice": [[1, 1, 1, 1], [2, 2, 3, 2], [6, 6, 5, 3]]}"""));
        show.HistorySet([5, 5, 5]);
        show.HistorySet([0, 0, 1]);
        Assert.Equal(
            ["3", "18", "4"],
            show.List.Rows.Where(static row => row.Owner.Active)
                .Select(static row => row.Owner.FindObject("Sum")!.Get<Zelk.Engine.Label>()!.Text)
        );

        told = "";
        var relay = manager.Owner.Child("Relay").Add(new UniversalSupport { PersimolManager = manager });
        // Each event writes its own index, so "100" means event 1 once and then event 0 twice.
        // Case 1 is called under both screen settings because its answer depends on them.
        foreach (var (number, end) in relay._OnEnd.Index())
            end.Add(() => told += number);
        manager.ScreenMoveSet(true);
        relay.CaseSet(1);
        manager.ScreenMoveSet(false);
        relay.CaseSet(1);
        relay.CaseSet(6);
        relay.CaseSet(7);
        Assert.Equal("100", told);
        // Set to the opposite first, so that the cases are seen to change it. The table image is
        // switched on again afterwards for the rest of the test.
        manager.ShowDice.OpenEnd = false;
        relay.CaseSet(4);
        relay.CaseSet(5);
        Assert.Equal((true, false), (manager.ShowDice.OpenEnd, manager.ShowDice.Dice3DTableImage.Active));
        manager.ShowDice.Dice3DTableImage.Active = true;
        var machine = relay.Owner.Add(
            new Zelk.Engine.StateMachine { Controller = new Zelk.Engine.Controller().State("Seen").State("Gone").On("Stop", to: "Gone") }
        );
        // The stop is sent after half a second: not yet at 0.3, but done at 0.7.
        relay.BigEffectStop(0.5f);
        evening.Live(0.3);
        Assert.Equal("Seen", machine.State().Name);
        evening.Live(0.4);
        Assert.Equal("Gone", machine.State().Name);

        // Whoever has won nothing waits a second and a half.
        foreach (var play in (Action[])[manager.ShowResult.PlayJP, manager.ShowResult.PlayCelebrate])
        {
            // Declared inside the loop, so the handler left over from the first pass sets its own
            // variable and cannot end the second pass early.
            var isOver = false;
            manager.ShowResult._OnSingle.Add(() => isOver = true);
            play();
            evening.Live(1.3);
            Assert.False(isOver);
            evening.Live(0.5);
            Assert.True(isOver);
        }

        var caller = Find<PersimolPointsAudio>();
        // The clips are keyed by the pips in rising order, so 6, 1, 3 finds "136". A key without a
        // clip must empty the source and not leave the last one in it.
        caller.Test = [6, 1, 3];
        caller.Set();
        Assert.Same(caller.AudioData.Single(static entry => entry.Key == "136").Clip, caller.AS.Clip);
        caller.PlayAudio("000");
        Assert.Null(caller.AS.Clip);

        var round = new PersimolData
        {
            ResultCount = 2,
            Multi = 1,
            ShowType = "FaFaFa",
        };
        manager.Take(round);
        Assert.Equal((2, manager.FaFaFaHitFlag), (manager.WQResultCount, manager.WQFaFaFaHitFlag));
        var timeline = Find<PersimolTimeline>();
        WaitFor(evening, TableStatus.show);
        // Played and stopped once before the finish methods are called one by one, since they are
        // judged by the timeline data they leave behind.
        timeline.Play(round);
        timeline.StopPlay();
        timeline.Initialize();
        foreach (
            var finish in (Action<string>[])
                [timeline.NormalShowFinish, timeline.WQShowFinish, timeline.FaFaFaShowFinish, timeline.WQFaFaFaShowFinish]
        )
        {
            // A known signal name moves the director to that signal's time, and an unknown one to
            // 0. The known one comes first, so that the 0 is a real change.
            finish("Open2");
            Assert.Equal(
                timeline.nowTimelineData!.SignalList.Single(static signal => signal.Name == "Open2").Time,
                timeline.nowTimelineData.playableDirector.Time
            );
            finish("nowhere");
            Assert.Equal(0, timeline.nowTimelineData.playableDirector.Time);
        }

        // A show can be held back.
        var (reader, begun) = (manager.WQProbability, 0);
        reader.NormalTimelinePlay.Add(_ => begun++);
        reader.ReconnectTimelinePlay.Add(_ => begun++);
        // StartTimeline is called once only. It must wait while CanPlay is false and begin by
        // itself when that turns true, and exactly one of the two events may fire.
        reader.CanPlay = false;
        reader.StartTimeline();
        evening.Live(0.4);
        Assert.Equal(0, begun);
        reader.CanPlay = true;
        evening.Live(0.2);
        Assert.Equal(1, begun);
    }

    /// <summary>Developers order dice at the server, and draw rounds on their own machine.</summary>
    [Fact]
    public void Tools_throw_the_dice_that_are_wanted()
    {
        using var evening = Sit(Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, hasTools: true));
        Bet(evening, [PersimolSheet.Triple]);
        var manager = PersimolManager.Instance;
        HackerToolProxy.Instance.Initialize();
        evening.Press("Dice");
        evening.Stage.SavePicture("out/tools-dice.png");
        HackerToolProxy.Instance.Close();
        manager.BackDoorCase(12, 2);
        foreach (var field in manager.BackDoorInput.Take(6))
            field.Text = "4";
        manager.BackDoorCase(8);
        manager.ServerBackDoor();
        WaitFor(evening, TableStatus.celebrate);
        Assert.Equal(("WQFaFaFa", 2 * 3 * 2700), (manager.Round.ShowType, manager.PlayerTotalWin[0]));
        // Looks every half second for 6.5 seconds, so that a line shown only briefly is noticed.
        for (var i = 0; i < 13; i++)
        {
            // Not above a win like that.
            Assert.False(evening.Sees("On to the next throw!"));
            evening.Live(0.5);
        }

        evening.AssertSameAsServer();

        Bet(evening, [PersimolSheet.Triple]);
        manager.BackDoorTriggerEnable(true);
        // Their shows must not be waited for in vain.
        manager.BackDoorJPGameCheck = manager.BackDoorBigWinCheck = true;
        var (isOver, said, isLit) = (false, new HashSet<string>(), false);
        manager.ShowDice._OpenFaFaFaAward.Add(lamps => isLit = lamps.Contains(2));
        manager.ShowResult._OnNext.Add(() => isOver = true);
        // Called after the flags and handlers are set, since the round it draws starts the show
        // that they watch.
        manager.WQProbability.Call_GetMainGameResult();
        for (var i = 0; i < 300 && !isOver; i++)
        {
            // At most 300 steps of 0.2, a minute. The texts come and go, so whatever is seen is
            // gathered at each step and both must have appeared by the end.
            evening.Stage.Run(0.2);
            said.UnionWith(((string[])["JackPot", "BigWin"]).Where(evening.Sees));
        }

        Assert.Equal((true, 2, true), (isOver, said.Count, isLit));
        // Nothing has been typed into the fields since the fours above, so the locally drawn round
        // shows them again.
        Assert.Equal([4, 4, 4], manager.ShowDice.Dice3D.Select(static die => DiceFaces.Top(die.LocalRotation)));
        Assert.Empty(evening.Stage.Errors);

        // Players made for tests have a server of their own, and only some seats.
        var answers = 0;
        evening.Stage.World.Log.Written += entry =>
            answers += entry.Message.StartsWith("A test bet was answered", StringComparison.Ordinal) ? 1 : 0;
        // Three bets are tried and one answer is expected in the log. This first one goes out
        // before the test server and table are set.
        manager.GameBet(3);
        (manager.TestServer, manager.TestTable) = (new Uri(evening.Server.GateUrl).GetLeftPart(UriPartial.Authority), "5");
        manager.GameBet(1);
        manager.GameBet(3);
        evening.Live(1);
        Assert.Equal(1, answers);

        // The order matters: button 9 halts the clock, and button 10 must set it back to normal
        // pace.
        foreach (var (button, pace) in ((int, double)[])[(9, 0), (10, 1)])
        {
            manager.BackDoorCase(button);
            Assert.Equal(pace, evening.Stage.World.Clock.Scale);
        }

        manager.BackDoorCase(11);
        Assert.Equal(Enumerable.Repeat("0", 27), manager.BackDoorInput.Select(static field => field.Text));
        manager.BackDoorCase(3);
        Assert.All(manager.BetManager.PlayerBet[3].BetInformation, static stake => Assert.Equal("1K", stake.BetText));
        // A key that is not in the text gives an empty string, not null or an exception.
        Assert.Equal("", manager.WQProbability.GetJsonString("nothing", "{}"));
    }

    /// <summary>
    /// Handing in a server also switches the developer tools on. The switch is static, so it is set
    /// on each call, or the choice of an earlier test would remain. The caller has to dispose the
    /// evening.
    /// </summary>
    static Evening Sit(PlayServerHost? server = null)
    {
        var evening = new Evening(server: server);
        DeveloperTools.AreOn = server is not null;
        evening.EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{PersimolSheet.Sheet.Id}");
        evening.WaitForScene("MachineHall_Bet");
        evening.Press("Table 05");
        evening.WaitForScene("Persimol_MainGame");
        return evening;
    }

    /// <summary>The cloth comes into view when the dice have been shaken.</summary>
    static void Bet(Evening evening, int[] places)
    {
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        // Waits at most ten seconds and does not fail by itself. If the cloth never comes, the sum
        // at the end should tell.
        for (var i = 0; i < 100 && !ScreenControl.Instance.ScreenAnimator.State().Is("ScreenDown"); i++)
            evening.Live(0.1);
        evening.Live(0.5);
        // The places are used as indexes here, so the spots have to be found in the order of the
        // sheet's numbers.
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        foreach (var place in places)
            evening.Press(spots[place].Owner.Position);
        evening.Live(1);
        // Counts the whole stake of the round, so Bet may be called only once in a round and on an
        // empty cloth.
        Assert.Equal(100 * places.Length, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    /// <summary>
    /// Takes the first one found and throws if there is none. It searches the current static World,
    /// whichever evening that belongs to.
    /// </summary>
    static T Find<T>()
        where T : Zelk.Engine.Component => Zelk.Engine.Component.World.Scenes.FindAll<T>()[0];

    /// <summary>
    /// Steps 0.1 at a time for up to 120 seconds, and returns without running any time if the
    /// status is already there. The check at the end turns a timeout into a failure that names both
    /// statuses.
    /// </summary>
    static void WaitFor(Evening evening, TableStatus status)
    {
        for (var i = 0; i < 1200 && BetGameTableProxy.Instance.Status != status; i++)
            evening.Live(0.1);
        Assert.Equal(status, BetGameTableProxy.Instance.Status);
    }
}
