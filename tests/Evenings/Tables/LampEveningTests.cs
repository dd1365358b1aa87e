/*
 * Plays the ring machines 9311 and 9312, and in one test also 9302, against a server whose result
 * is set through House.Wish. A test sits down, lays stakes, presses GO! and waits for the play to
 * end; after a win Lamberic asks whether it is to be taken or staked again, while BexoltHero
 * returns to bets by itself. WinAndBeAsked leads straight to that question. IsOver reads the table
 * status, which is bet before a play as well as after it, so the start has to be awaited before
 * the end.
 */
using BetGameModule;

namespace Zelk.Game.Tests;

/// <summary>Machines on which a light runs round a ring.</summary>
public sealed class LampEveningTests
{
    static bool IsOver => BetGameTableProxy.Instance.Status == TableStatus.bet;

    /// <summary>Whatever follows the first lamp, the player sees as much as he has won, and can stake it again.</summary>
    [Theory]
    [InlineData("many lamps", "SMALL 1–6")]
    [InlineData("train", "TAKE THE WIN")]
    [InlineData("double train", "BIG 7–12")]
    [InlineData("full star", "TAKE THE WIN")]
    public void Lamps_that_follow_are_paid_one_by_one(string wish, string answer)
    {
        using var evening = MachineEveningTests.Sit("9311", "Lamberic");
        evening.Server.House.Wish = wish;
        evening.Press("ALL");
        evening.Press("GO!");
        var shown = 0.0;
        // Adds up the shares as they are shown, lamp by lamp. By the time of the question the sum
        // must equal the whole win, so no lamp may be left out or told twice.
        LambericPayResultPlayer.Instance._OnScore.Add(share => shown += share);
        evening.WaitFor("the question", () => evening.Sees(answer));
        Assert.Equal(BetGameSelfProxy.Instance.PlayerTotalWin, shown);
        evening.Press(answer);
        evening.WaitFor("the next play", static () => IsOver);
        // What has been staked can't be staked again.
        Assert.Equal(answer == "TAKE THE WIN", evening.Stage.World.Scenes.FindAll<ServerBetGameBackend>()[0].CanDoubleGame);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>A press from before the play hastens nothing.</summary>
    [Theory]
    [InlineData("9302", "Ilvasto", "CAST!")]
    [InlineData("9311", "Lamberic", "GO!")]
    [InlineData("9312", "BexoltHero", "GO!")]
    public void Who_has_seen_enough_of_a_run_presses_space(string id, string name, string go)
    {
        using var evening = MachineEveningTests.Sit(id, name);
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        evening.Press(evening.Stage.World.Scenes.Find("Title")!.Position);
        evening.Press(go);
        evening.WaitFor("the play", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
        // After 1.8 seconds the light is still running; 0.8 seconds after the key it has come to
        // rest. The first check also proves that the press on the title was not carried over into
        // the play.
        evening.Stage.Run(1.8);
        Assert.False(Stands());
        evening.Stage.World.Input.KeyDown(Zelk.Engine.Key.Space);
        evening.Stage.Run(0.8);
        Assert.True(Stands());
        evening.WaitFor("its end", () => IsOver || evening.Sees("TAKE THE WIN"));
        Assert.Empty(evening.Stage.Errors);

        // The machines show a result in two ways: a marked place, or a light whose name contains
        // LampRing.Winner. Either counts.
        bool Stands() =>
            evening.Stage.World.Scenes.FindAll<TableSpot>().Exists(static spot => spot.IsWinner)
            || evening
                .Stage.World.Scenes.FindAll<LampRing>()
                .Exists(static ring => ring.All.Exists(static light => light.Owner.Name.Contains(LampRing.Winner)));
    }

    [Fact]
    public void The_button_for_all_places_leaves_out_those_that_are_full()
    {
        using var evening = MachineEveningTests.Sit("9311", "Lamberic");
        // Seven places take 100, the last one 200. The first press lays 100 on all eight, 800; the
        // second finds room only on the last, 900; the third finds none and leaves 900.
        BetGameSelfBetController.Instance.GameBetPosLimit = [100, 100, 100, 100, 100, 100, 100, 200];
        foreach (var sum in (double[])[800, 900, 900])
        {
            evening.Press("ALL");
            Assert.Equal(sum, BetGameSelfProxy.Instance.PlayerTotalBet);
        }

        // Held down, it says so once.
        var (panel, refused) = (LambericBetButtonController.Instance, 0);
        panel._OverTotalMaxValueEvent.Add(() => refused++);
        // PressAllBet repeats while the button is held, and the AllBet after it ends the hold, so
        // the three calls make one refusal. The next AllBet comes without a hold and is refused
        // anew.
        panel.PressAllBet();
        panel.PressAllBet();
        panel.AllBet();
        Assert.Equal(1, refused);
        panel.AllBet();
        Assert.Equal(2, refused);

        evening.WaitFor("3,200,000");
        evening.Press("GO!");
        evening.WaitFor("the play", static () => !IsOver);
    }

    [Fact]
    public void What_lies_on_one_place_can_be_taken_back_alone()
    {
        using var evening = MachineEveningTests.Sit("9311", "Lamberic");
        evening.Press("ALL");
        evening.Press("ALL");
        var crosses = evening
            .Stage.World.Scenes.FindAll<Zelk.Engine.Button>()
            .FindAll(static button => button.Owner.Name == "Button ×" && button.Owner.Parent!.Get<TableSpot>() is not null);
        evening.Press(crosses[3].Owner.Position);
        // Two presses of ALL put 200 on each of eight places, 1,600. Taking one place back leaves
        // 1,400, and its cross goes with the stake.
        Assert.Equal((1400, false), (BetGameSelfProxy.Instance.PlayerTotalBet, crosses[3].Owner.Active));
        evening.Press(evening.Stage.World.Scenes.FindAll<TableSpot>()[3].Owner.Position);
        Assert.Equal(1500, BetGameSelfProxy.Instance.PlayerTotalBet);
        evening.Press(crosses[0].Owner.Position);
        evening.Press("GO!");
        evening.WaitFor("the play", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
        // 1,300 are staked by now: 1,500 less the 200 taken from the first place. The credit is
        // read during the show, when the stake has left the purse but no win is added yet.
        Assert.Equal(998_700, PlayerProxy.Instance.PlayerScoreCredit);
        Assert.DoesNotContain(crosses, static cross => cross.Owner.Active);
    }

    /// <summary>What a place tells of its stake, counted in the largest chip.</summary>
    [Fact]
    public void Stakes_are_told_by_the_largest_chip()
    {
        using var evening = MachineEveningTests.Sit("9311", "Lamberic");
        var panel = LambericBetButtonController.Instance;
        // The largest chip, 1,000, is the unit for all that follows. After this call each of the
        // eight places has a limit of 40,000.
        evening.Stage.World.Scenes.FindAll<LambericGameProbability>()[0].BetPosInitialize([100, 500, 1000]);
        Assert.Equal(Enumerable.Repeat(40_000, 8), BetGameSelfBetController.Instance.GameBetPosLimit);
        var (stake, told) = (evening.Stage.World.Scenes.FindAll<LambericBetButtonItem>()[0], new List<double>());
        stake._OnBet.Add(told.Add);
        stake._OnSet.Add(told.Add);
        stake._OnLongCount.Add(count => told.Add(count));
        stake._OnClear.Add(() => told.Add(0));
        // 5,000 and 3,000 are told as 5 and 3; 2,500 as a whole count, 2, with the rest dropped;
        // clearing tells 0. The handlers above write into one list, so the order is checked too.
        stake.Click(new() { Index = 0, Value = 5000 });
        panel.SetBetInfoPrize(new() { Index = 0, Value = 3000 }, isClear: false);
        stake.ShowLongString(2500);
        panel.SetBetInfoPrize(new() { Index = 0 }, isClear: true);
        Assert.Equal([5, 3, 2, 0], told);
    }

    [Fact]
    public void Chips_lie_on_beasts_as_far_as_table_and_purse_allow()
    {
        using var evening = MachineEveningTests.Sit("9312", "BexoltHero");
        var (panel, bets, poor) = (BexoltHero_BetButtonController.Instance, BetGameSelfBetController.Instance, 0);
        BetMachine.Instance._OutOfCoinsEvent.Add(() => poor++);
        // Above the purse of 1,000,000, so that the two limits can be told apart: 6,000,000 fails
        // at the table's limit without a word about coins, 2,000,000 passes it and fails at the
        // purse.
        bets.TotalMaxValue = 5_000_000;
        Put(6_000_000);
        Assert.Equal((0, 0), (poor, panel._BetButtonInfos[2].Bet));
        Put(2_000_000);
        Assert.Equal((1, 0), (poor, panel._BetButtonInfos[2].Bet));
        // In a free play the purse doesn't hold the stake back, so the same 2,000,000 are laid.
        // The 0 after it changes neither the stake nor the count.
        bets.IsFreeSpin = true;
        Put(2_000_000);
        Put(0);
        Assert.Equal((1, 2_000_000), (poor, panel._BetButtonInfos[2].Bet));

        void Put(double value) => panel.SetBetChip([new() { Index = 2, Value = value }]);
    }

    [Fact]
    public void A_show_waits_until_it_may_begin_and_lets_no_other_in()
    {
        using var evening = MachineEveningTests.Sit("9312", "BexoltHero");
        var (game, show, seen) = (BexoltHero_GameController.Instance, BexoltHero_ShowPlayer.Instance, "");
        show._OnFade.Add(() => seen += "fade ");
        show._OnSpecial.Add(_ => seen += $"beast {Landed()} ");
        show._OnStop.Add(response => seen += response._OuterWinPos);
        // Waits, since CanPlayShow isn't set; the second show, started while this one is pending,
        // must be turned away. The string therefore stays empty until leave is given, and ends in
        // 5, not 9.
        game.Play(Lamp(5));
        show.Play(Lamp(9));
        evening.Live(1);
        Assert.Equal("", seen);
        game.CanPlayShow = true;
        evening.WaitFor("its end", () => !show.IsRunning);
        Assert.Equal("fade beast 2 fade 5", seen);

        // Reads from the state machine which beast is shown; the 2 expected is the _OuterWinObj
        // given by Lamp. Single also demands that there is just one such item.
        int Landed() => evening.Stage.World.Scenes.FindAll<BexoltHero_WinItem>().Single().Get<Zelk.Engine.StateMachine>()!.GetInt("Type");

        static BexoltHeroGameResponse Lamp(int lamp) =>
            new()
            {
                _OuterWinPos = lamp,
                _OuterWinObj = 2,
                _OuterWinObjColor = 1,
            };
    }

    /// <summary>The goat master's arts, each shown to its end.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("three in a row")]
    [InlineData("one metal")]
    [InlineData("all beasts")]
    public void Beasts_are_paid_and_then_worth_something_else(string? wish)
    {
        using var evening = MachineEveningTests.Sit("9312", "BexoltHero");
        evening.Server.House.Wish = wish;
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        foreach (var spot in spots)
            spot.Item.OnClickIndex();
        // ToArray fixes the values before the play. A lazy query would be read only at the
        // comparison and give the new ones twice.
        var pays = spots.Select(static spot => spot.Item.ShowString).ToArray();
        evening.Press("GO!");
        evening.WaitFor("the play", static () => !IsOver);
        evening.WaitFor("its end", static () => IsOver);
        // One beast at least, and one of the three beside them.
        Assert.True(BetGameSelfProxy.Instance.PlayerTotalWin >= 700);
        Assert.NotEqual(pays, spots.Select(static spot => spot.Item.ShowString));
        Assert.Single(evening.Stage.World.Scenes.FindAll<BexoltHero_HistoryController>()[0]._CurrentHistoryList);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The cut falls into the show, after the server has settled the play. What followed the first
    /// lamp belongs to the same record, so the list of games holds just one.
    /// </summary>
    [Theory]
    [InlineData("9311", "Lamberic", "full star")]
    [InlineData("9312", "BexoltHero", "all beasts")]
    public void Who_comes_back_after_a_power_cut_reads_what_the_lamps_have_paid(string id, string name, string wish)
    {
        var evening = MachineEveningTests.Sit(id, name);
        evening.Server.House.Wish = wish;
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        evening.Press("GO!");
        evening.WaitFor("the play", static () => !IsOver);
        evening.Live(3);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene($"{name}_MainGame");
        next.WaitFor("Your last round was interrupted. It paid");
        Assert.Single(PlayerProxy.Instance.GameRecordDates);
        next.AssertSameAsServer();
    }

    /// <summary>The window is minimised while the light runs, while lamps follow, or while places are marked.</summary>
    [Theory]
    [InlineData("9311", "Lamberic", "double train", "run")]
    [InlineData("9311", "Lamberic", "double train", "lamps")]
    [InlineData("9312", "BexoltHero", "four in a row", "run")]
    [InlineData("9312", "BexoltHero", "four in a row", "lamps")]
    [InlineData("9312", "BexoltHero", "four in a row", "marks")]
    public void Who_looks_away_finds_his_win_and_a_machine_that_plays_on(string id, string name, string wish, string moment)
    {
        using var evening = MachineEveningTests.Sit(id, name);
        evening.Server.House.Wish = wish;
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        evening.Press("GO!");
        evening.WaitFor("the play", static () => !IsOver);
        // Picks the moment to look away. A second winning lamp means that more have followed the
        // first; a filled history means that the play has already been entered there.
        evening.WaitFor(moment, () => moment switch
            {
                "run" => Lit() > 2,
                "lamps" => Lit(LampRing.Winner) > 1,
                _ => evening.Stage.World.Scenes.FindAll<BexoltHero_HistoryController>()[0]._CurrentHistoryList.Count > 0,
            });
        Assert.False(IsOver);
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        evening.WaitFor("the play's end", () => IsOver || evening.Sees("TAKE THE WIN"));
        if (!IsOver)
            evening.Press("TAKE THE WIN");
        evening.WaitFor("the next play", static () => IsOver);
        Assert.True(BetGameSelfProxy.Instance.PlayerTotalWin > 0);
        // With no such history in the scene this passes unasked. Where there is one, the
        // interruption must not have entered the play twice.
        Assert.All(evening.Stage.World.Scenes.FindAll<BexoltHero_HistoryController>(), static plays =>
            Assert.Single(plays._CurrentHistoryList)
        );
        evening.AssertSameAsServer();
        // The stakes still lie there: a second play starts without laying any.
        evening.Press("GO!");
        evening.WaitFor("the play", static () => !IsOver);
        evening.WaitFor("its end", () => IsOver || evening.Sees("TAKE THE WIN"));
        Assert.Empty(evening.Stage.Errors);

        int Lit(string light = "") =>
            evening.Stage.World.Scenes.FindAll<LampRing>()[0].All.Count(effect => effect.Owner.Name.Contains(light));
    }

    [Fact]
    public void Whoever_gets_noise_for_an_answer_to_his_guess_hears_what_it_has_brought()
    {
        using var evening = WinAndBeAsked();
        // Planned only after the win, so it is the reply to the guess that is spoiled and not the
        // one to the play.
        evening.Server.Faults.Plan("/api/game/slot/play", Zelk.PlayServer.Fault.Garble);
        evening.Press("BIG 7–12");
        evening.WaitFor("Your last round was interrupted.");
        evening.Press("OK");
        // Newest first: the guess has a record of its own, ahead of the play it followed.
        Assert.Equal(["Gamble", ""], PlayerProxy.Instance.GameRecordDates.Select(static play => play.GameType));
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Automatic_plays_begin_without_an_answer_to_the_guess()
    {
        using var evening = WinAndBeAsked();
        var plays = 0;
        // Counts from here on, so the play already made is not among the two.
        BetMachine.Instance._BetModule_OnSpin.Add(() => plays++);
        evening.Press("Auto");
        evening.Press("10");
        evening.Press("Start");
        evening.WaitFor("the second play", () => plays == 2);
        // More plays were ordered than the two awaited; stopping here keeps a further one from
        // starting while the end is awaited and the two sides are compared.
        AutoSpiner.Instance.Stop();
        evening.WaitFor("its end", () => IsOver || evening.Sees("TAKE THE WIN"));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_space_key_takes_the_win_and_goes_on()
    {
        using var evening = WinAndBeAsked();
        evening.Stage.World.Input.KeyDown(Zelk.Engine.Key.Space);
        evening.WaitFor("the next play", static () => IsOver, 5);
        // The eight stakes of 100 left 999,200, so anything above shows that the win has been paid
        // in.
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit > 999_200);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Who_doesnt_want_to_guess_may_also_go_with_his_win()
    {
        using var evening = WinAndBeAsked();
        // Leaving while the guess is open brings up another question, which Just leave answers.
        // The win must then count as taken.
        CallerProxy.Instance.Analysis("/lobby");
        evening.Press("Just leave");
        evening.WaitForScene("Lobby");
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit > 999_200);
        evening.AssertSameAsServer();
        // Sits down again in the same evening, through the overload that takes one. A win left
        // unsettled would be reported on the way in or within these two seconds.
        MachineEveningTests.Sit(evening, "9311", "Lamberic").Stage.Run(2);
        Assert.False(evening.Sees("Your last round was interrupted."));
    }

    /// <summary>
    /// Plays Lamberic with a train wished for, which wins, and stops at the open question. By then
    /// 100 lie on each of eight places and nothing has been answered. The caller disposes of the
    /// evening.
    /// </summary>
    static Evening WinAndBeAsked()
    {
        var evening = MachineEveningTests.Sit("9311", "Lamberic");
        evening.Server.House.Wish = "train";
        evening.Press("ALL");
        evening.Press("GO!");
        evening.WaitFor("the question", () => evening.Sees("TAKE THE WIN"));
        return evening;
    }
}
