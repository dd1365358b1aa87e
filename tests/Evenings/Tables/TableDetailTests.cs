/*
 * Plays tables of the game in a test and checks what a guest would see or what the table's objects
 * then hold. Most tests sit down with TableEveningTests.Sit, may tell the server through Wish how
 * the next round should go, press places by name, and let time run with LiveUntil or Live until a
 * status is reached. What happened is read from the modules' Instance singletons, from components
 * found in the scene, and from lists that handlers fill along the way. Those handlers must be hung
 * on before the time in which their event comes, and the singletons are read after sitting down.
 * The two tests of a single card do without a server and build a bare Stage.
 */
using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What is seen around a bet: new cards, tickets, amounts and limits.</summary>
public sealed class TableDetailTests
{
    /// <summary>
    /// Follows a round in which the server was asked for a new shoe, from the end of the bets to
    /// the next time they open, and writes down the order in which the begin show tells its steps.
    /// </summary>
    [Fact]
    public void A_new_shoe_is_shown_cut_and_burnt_before_the_bets_open()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        // The wish stands before the first bets are awaited, so that it is there when the round
        // behind them is made up.
        evening.Server.Wish = "new shoe";
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        evening.Press("Player");
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.begin);
        var begin = evening.Stage.World.Scenes.FindAll<Baccarat_BeginPlayer>().Single();
        // The handlers are hung on as soon as the status is begin, since the show tells its steps
        // while LiveUntil runs on to the next bets.
        List<string> steps = [];
        begin._OnStart.To(() => steps.Add("pack"));
        // The three flags are read inside the handler, at the moment the first card goes, and not
        // when the show is over. "first card True" therefore means that start, cut and out had all
        // been passed by then.
        begin._OnDestroyStart.To(() => steps.Add($"first card {begin.IsBeginStart && begin.IsBeginCut && begin.IsBeginOut}"));
        begin._OnDestroyCardsStart.To(count => steps.Add($"{count == begin.BurnNum} unseen"));
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        // Order and number both count: a step told twice, or one left out, fails here just as a
        // wrong flag or a wrong count of burnt cards does.
        Assert.Equal(["pack", "first card True", "True unseen"], steps);
        // Nothing of it lies there any more.
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<Image>(), static image =>
            image.Owner is { Name: "Left half" or "Right half" or "Burnt card" or "Cutting card", ActiveInTree: true }
        );
    }

    /// <summary>
    /// Leaves the game and comes back twice, once during the bets and once while the new shoe is
    /// being shown, and checks which count of cards is told on return.
    /// </summary>
    [Fact]
    public void Who_comes_back_before_the_cards_reads_how_many_are_left()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        evening.Server.Wish = "new shoe";
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        evening.Press("Player");
        List<double> seen = [];
        Baccarat_UIController.Instance._CardCount.To(seen.Add);
        ComeBack();
        // Exactly one count must be told per return. It lies from 1 to 415, so below 416, the
        // residue from which the burning starts in the shoe that another test here spells out.
        Assert.InRange(Assert.Single(seen), 1, 415);

        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.begin);
        ComeBack();
        var begin = evening.Stage.World.Scenes.FindAll<Baccarat_BeginPlayer>().Single();
        // Coming back in the middle of begin keeps the status but does not start the show again.
        Assert.Equal((TableStatus.begin, false), (BetGameTableProxy.Instance.Status, begin.IsRunning));
        // The count is that of the last entry of the burn list, as if the whole burning had been
        // watched, and it is told once.
        Assert.Equal([begin.BurnSeq[^1].residue], seen);

        // Pauses and resumes the world as if the player had gone away. The list is cleared between
        // the two, so that it holds what the return told and nothing from before. The wait for
        // IsTableReady lets the table's state arrive first.
        void ComeBack()
        {
            evening.Stage.World.Notices.Paused.Raise();
            seen.Clear();
            evening.Stage.World.Notices.Resumed.Raise();
            LiveUntil(evening, static () => BetGameTableProxy.Instance.IsTableReady);
        }
    }

    /// <summary>Also where a snapshot has come between his win and its end, which no longer says that he has won.</summary>
    [Theory]
    [InlineData(PlayerStatus.Reset)]
    [InlineData(PlayerStatus.Reserve)]
    public void A_winner_shines_until_the_next_round_or_until_he_goes(PlayerStatus next)
    {
        using var evening = TableEveningTests.Sit("9002", "Roulette");
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        // The first SeatLook found is taken for the player's own seat, which the checks below rely
        // on: the wins are set by his own Id and read from this look.
        var (seats, look) = (BetGamePlayerController.Instance, evening.Stage.World.Scenes.FindAll<SeatLook>()[0]);
        var own = seats.GetSelfPlayerData()!;
        seats.ChangePlayerStatusWin(own.Id);
        // A plain win lights the glow and leaves the crown off, written here as the pair (glow,
        // crown).
        Assert.Equal((true, false), (look.Glow.Active, look.Crown.Active));
        // A large win has a mark of its own.
        seats.ChangePlayerStatusBigWin(own.Id);
        // A snapshot with Celebrate must leave both marks as they are, although it does not speak
        // of a win. If it cleared them, the winner would go dark before the round is over.
        seats.UpdatePlayerData(new PlayerData { Id = own.Id, Status = PlayerStatus.Celebrate });
        Assert.Equal((true, true), (look.Glow.Active, look.Crown.Active));
        // Both statuses given to the theory end the marks, glow and crown together.
        seats.UpdatePlayerData(new PlayerData { Id = own.Id, Status = next });
        Assert.Equal((false, false), (look.Glow.Active, look.Crown.Active));
    }

    /// <summary>
    /// Sits among 14 guests and checks what their bets show: the tickets, the number of watchers,
    /// the heap of all stakes and the sign of being ready.
    /// </summary>
    [Fact]
    public void Others_say_which_place_they_have_picked()
    {
        using var evening = TableEveningTests.Sit(
            "9004",
            "Baccarat",
            Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14)
        );
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        LiveUntil(evening, () => Tickets(evening).Count > 0);
        Assert.Contains(Tickets(evening)[0], (string[])["Player", "Banker", "Tie", "Player pair", "Banker pair"]);

        // Whoever sits there watches nobody's game but his own.
        Assert.Equal(0, BetGameTableProxy.Instance.SpectatorCounts);
        // The message goes straight into the room's data instead of coming from the server, so the
        // label can be checked for a known number.
        evening
            .Stage.World.Scenes.FindAll<BetGameTableDataBaseProxy>()[0]
            .UpdateRoomData(new() { ["action"] = "spectatorCounts", ["value"] = 3 });
        Assert.True(evening.Sees("👁 3"));

        // A scene may also show what all of them have staked as one heap.
        var tips = evening.Stage.World.Scenes.FindAll<BetGameBetTipsGroup>().Single();
        tips._isOtherPlayerBetChipToOnce = true;
        tips.UpdateAllPlayerAllTips();
        // Empty seats and the player's own are left out, since the heap is made of what the others
        // have staked.
        var others = BetGamePlayerController.Instance.BetGamePlayerDatas.FindAll(static seat =>
            seat is { HasPerson: true, IsMySelf: false }
        );
        // With the flag set, each of the others' seats shows the sum of them all and not its own
        // stake. If two others had staked 100 and 200, the tips at both seats would have to add up
        // to 300. Single also demands that a seat has one layout and no more.
        Assert.All(others, seat =>
            Assert.Equal(
                others.Sum(static other => other.TotalBet),
                tips._PlayerTipsLayout.Single(layout => layout.SeatIndex == seat.SeatIndex)
                    .BetGameTipsItems.Sum(static tip => tip.ShowValue)
            )
        );

        // Whoever needs no more time says so, and all see it.
        LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8, IsTableReady: true });
        // The bet is given a moment to arrive before the player calls himself ready. The wait
        // above asks for more than 8 on the clock, so the bets do not close in between.
        evening.Press("Tie");
        evening.Live(1);
        evening.Stage.World.Scenes.FindAll<BetGameReady>()[0].TestCallNowReady();
        LiveUntil(evening, static () => BetGamePlayerController.Instance.GetSelfBetGamePlayerItem()!.IsReady);
    }

    /// <summary>So do those at the races, with a horse's number or a pair's.</summary>
    [Fact]
    public void Who_bets_on_a_horse_says_so()
    {
        using var evening = TableEveningTests.Sit(
            "9003",
            "Vantrossa",
            Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14)
        );
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        LiveUntil(evening, () => Tickets(evening).Count > 0);
        // A ticket names either one horse, as in "🐎 3", or two joined by a dash, as in "1-2". The
        // anchors keep out any further text.
        Assert.Matches(@"^(🐎 \d|\d-\d)$", Tickets(evening)[0]);
        LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8 });
        // Spots are counted from 0 and horses from 1, so the spot at index 2 must bring a ticket
        // that reads "🐎 3".
        evening.Stage.World.Scenes.FindAll<TableSpot>()[2].Item.OnClickIndex();
        LiveUntil(evening, () => Tickets(evening).Contains("🐎 3"));

        // The table can be asked anew at any time.
        var info = evening.Stage.World.Scenes.FindAll<GameBetGetTableInfoProxy>()[0];
        info.GameBetGetTableInfo();
        // Asking makes the table unready at once, before any time has run. Without this check the
        // wait below could be met by the readiness from before the question.
        Assert.False(BetGameTableProxy.Instance.IsTableReady);
        LiveUntil(evening, () => BetGameTableProxy.Instance.IsTableReady && info.WaitWebRequestIsDoen);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Bets on the low and on the high numbers together, so that at most one of the two stakes can
    /// win, whatever the wheel brings.
    /// </summary>
    [Fact]
    public void The_players_own_chips_leap_where_they_have_won_and_step_back_where_not()
    {
        using var evening = TableEveningTests.Sit("9002", "Roulette");
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        foreach (var place in (int[])[Zelk.Sheets.RouletteSheet.Low, Zelk.Sheets.RouletteSheet.High])
            BetGameSelfBetController.Instance.ClickBetIndex(place);
        // The wait ends as soon as one stake is no longer Idle, and the check follows without
        // further time. Both stakes must therefore change in the same step; "Hit Idle" would fail.
        LiveUntil(evening, static () => Looks().Exists(static look => look != "Idle"));
        // Zero lets neither win.
        Assert.Contains(string.Join(' ', Looks()), (string[])["Hit NotHit", "NotHit Hit", "NotHit NotHit"]);

        // Names the animation state of each of the player's own stakes, in the order of the
        // layout. It is read anew at each call, since the states change while time runs.
        static List<string> Looks() =>
            BetGameSelfBetController.Instance.SelfTipsLayout.BetGameTipsItems.ConvertAll(static tip => tip.ShineAnimator!.State().Name);
    }

    /// <summary>
    /// Covers three things at the roulette table that do not follow from an ordinary round: a show
    /// without a result, a call for a number the wheel lacks, and a history that is asked for by
    /// hand.
    /// </summary>
    [Fact]
    public void A_wheel_without_a_result_stays_away_and_its_last_numbers_can_be_asked_for()
    {
        using var evening = TableEveningTests.Sit("9002", "Roulette");
        LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8 });
        var scenes = evening.Stage.World.Scenes;
        var (show, caller, calls) = (scenes.FindAll<Roulette_ShowPlayer>()[0], scenes.FindAll<Roulette_AudioPlayer>()[0], new List<bool>());
        (show.GameResponse, Roulette_GameController.Instance.CanPlayShow) = (null, true);
        // There is no result although playing is allowed, so it is the missing result alone that
        // has to keep the show from running.
        show.Play();
        evening.Live(0.1);
        Assert.False(show.IsRunning);
        caller._OnAudio.Add(call => calls.Add(call is not null));
        caller.Play(36);
        caller.Play(37);
        // A wheel ends at 36. That number brings a sound to the handler, while 37 still raises the
        // event but with null, so a listener has to reckon with null.
        Assert.Equal([true, false], calls);

        var (paper, told) = (scenes.FindAll<TablePaper>().Find(static paper => paper.Owner.Name == "History")!, 0);
        paper.Owner.Active = true;
        paper.OnOpen.Raise();
        var history = Roulette_HistoryProxy.Instance;
        // What the opening itself loads is given time to arrive before the handler is hung on, so
        // that it is not counted in told.
        evening.Live(1);
        history._HistoryDataEvent.Add(_ => told++);
        history.GetTableHistoryData();
        // The history event has to come twice after the request, and the data has to be ready as
        // well. The count is compared for equality, so a further event before readiness would let
        // the wait run out.
        LiveUntil(evening, () => told == 2 && history.IsHistoryReady);
        var numbers = paper.Owner.FindAll<Roulette_HistoryNumberItem>();
        Assert.NotEmpty(numbers);
        Assert.All(numbers, static number => Assert.NotEmpty(number.Owner.Find<Label>()!.Text));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>And whoever bets there again finds his chips in their place.</summary>
    [Fact]
    public void The_dealer_lays_what_was_won_beside_the_stake()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        var (stakes, places) = (BetGameSelfBetController.Instance.SelfTipsLayout.BetGameTipsItems, new List<System.Numerics.Vector3>());
        var (pay, won) = (evening.Stage.World.Scenes.FindAll<Baccarat_WinPlayer>()[0], 0.0);
        var chips = evening.Stage.World.Scenes.FindAll<ChipFlights>()[0].Owner;
        // The amount is read when the sound of the flying chips is raised, because the tip with
        // the winnings is looked up among the flying chips at that moment. The second round
        // overwrites the first.
        pay._OnChipFlyAudio.Add(() => won = chips.Find<BetGameTipsItem>()!.ShowValue);
        for (var round = 0; round < 2; round++)
        {
            // Asking for more than 8 on the clock makes sure that a whole stretch of bets lies
            // ahead, also in the second turn, which starts from celebrate.
            LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8 });
            evening.Server.Wish = "banker";
            evening.Press("Banker");
            evening.Live(1);
            // Noted while the chips lie as staked, before anything is paid. Comparing both rounds
            // shows whether the payment has left the stake's place shifted.
            places.Add(stakes[0].Owner.Position);
            evening.WaitFor("Last bets!", 20);
            LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.celebrate);
        }

        // 95 is what 100 wins at 0.95 to 1, the customary baccarat payment on the banker.
        Assert.Equal(95, won);
        Assert.Equal(places[0], places[1]);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Each over its own hand, and the winner's sign is gone when he has been paid.</summary>
    [Fact]
    public void A_pair_and_the_winner_are_called_over_their_hands()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8 });
        evening.Server.Wish = "pair";
        evening.Press("Tie");
        LiveUntil(evening, () => evening.Sees("PAIR!"));
        var signs = Baccarat_UIController.Instance.animators;
        var pay = evening.Stage.World.Scenes.FindAll<Baccarat_WinPlayer>()[0];
        List<string> seen = [];
        // The signs are noted when the losing stakes have been taken, for later they are hidden
        // again and could no longer be told apart from signs that were never shown.
        pay._OnLoseStop.Add(_ => seen = [.. signs.Select(static sign => sign.State().Name)]);
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.celebrate);
        evening.Live(1);
        var (player, banker) = (
            Baccarat_TimelineManager.Instance.GameResponse._player_Point,
            Baccarat_TimelineManager.Instance.GameResponse._banker_Point
        );
        // The expectation comes from the points of the round, since the wish fixes a pair but not
        // the winner. With 7 against 4 it is Shown and Hidden; with equal points both signs stay
        // Hidden.
        Assert.Equal([player > banker ? "Shown" : "Hidden", banker > player ? "Shown" : "Hidden"], seen);
        Assert.All(signs, static sign => Assert.Equal("Hidden", sign.State().Name));
    }

    /// <summary>A round can also be led by other hands than the table's.</summary>
    [Fact]
    public void Whoever_leads_a_round_at_baccarat_has_all_its_steps_at_hand()
    {
        // Calls the steps of the controller by hand, in place of the table's own statuses, and
        // notes when each is entered and left.
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        var (game, steps) = (Baccarat_GameController.Instance, new List<string>());
        foreach (var status in (TableStatus[])[TableStatus.begin, TableStatus.celebrate])
        {
            game._TableStatusEvents[status].EnterEvent.To(() => steps.Add($"{status}"));
            game._TableStatusEvents[status].ExitEvent.To(() => steps.Add($"no {status}"));
        }

        // Between the calls a little time runs, so that a step can begin. The list then shows that
        // begin was left before celebrate was entered, and that celebrate had been left by the
        // time StopCoro returned.
        game.StartBeginStatus();
        evening.Live(0.1);
        game.StartCelebrateStatus();
        evening.Live(0.1);
        game.StopCoro();
        Assert.Equal(["begin", "no begin", "celebrate", "no celebrate"], steps);
        game.SetSelfTotalBetPoint(300);
        game.SetSelfTotalWinPoint(500);
        // The totals set through the controller land in BetGameSelfProxy, where the rest of the
        // game reads them.
        Assert.Equal((300, 500), (BetGameSelfProxy.Instance.PlayerTotalBet, BetGameSelfProxy.Instance.PlayerTotalWin));

        // The cards wait while the cut card is looked at.
        var (timeline, track) = (Baccarat_TimelineManager.Instance, Baccarat_TimelineManager.Instance._PlayableDirector);
        // A time other than zero is set first, so that a pause that holds the place can be told
        // from one that rewinds to the start.
        track.Time = 0.2;
        timeline.TimelinePauseTime();
        evening.Live(0.1);
        Assert.Equal((false, 0.2), (track.IsPlaying, track.Time));
        timeline.ShowWhiteCardTipEnd();
        // The end of the tip sets the track going again from 0.2. No time has run since the call,
        // so the figure must still be exact.
        Assert.Equal((true, 0.2), (track.IsPlaying, track.Time));
        timeline.TimelineEnd();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Feeds the baccarat table with answers and calls that do not fit the moment or are
    /// incomplete, and checks that it takes from them what it can and leaves its state in order.
    /// </summary>
    [Fact]
    public void A_baccarat_table_understands_what_comes_at_an_odd_moment()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        var (game, display, left) = (Baccarat_GameController.Instance, Baccarat_UIController.Instance, 0.0);
        display._CardCount.To(count => left = count);

        // While there are bets, a result tells only of the shoe; and who comes then sees no show of it.
        var (result, begin, passed) = (Find<Baccarat_GameProbability>(), Find<Baccarat_BeginPlayer>(), 0);
        var before = result.GameResponse;
        begin._OnPass.To(() => passed++);
        result.SetGameResponse(
            JsonText.ReadMap("""{"deck":{"burn_seq":[{"residue":416},{"residue":415},{"residue":414},{"residue":0}]}}""")!
        );
        // Same compares the object itself: during the bets the stored answer is not replaced, not
        // even by an equal one.
        Assert.Same(before, result.GameResponse);
        Assert.Equal((-1, 4), (begin.BurnNum, begin.BurnSeq.Count));
        begin.Play();
        // The burn list ends with a residue of 0, yet the last count told is 414, that of the
        // entry before it. Play goes by way of _OnPass here, once.
        Assert.Equal((414, 1), (left, passed));

        // Nor is anything paid.
        var pay = Find<Baccarat_WinPlayer>();
        // The win and the sound flag are set to something on purpose. Were they at 0 and false
        // from the start, the check below could not show that the calls have cleared them.
        BetGameSelfProxy.Instance.SetPlayerTotalWin(50);
        pay.IsAudio = true;
        pay.PairPlay();
        pay.ScorePlay();
        Assert.Equal((0, false, false), (BetGameSelfProxy.Instance.PlayerTotalWin, pay.IsAudio, pay.IsRunning));

        // A hand on a card is told by its place and the card's number.
        var watch = Baccarat_WatchPlayer.Instance;
        // Starts from an empty list, so that the entries compared below come from the five
        // messages alone.
        watch.CurrentCardStatus = [];
        foreach (
            var told in (string[])
                [
                    """{"dragPoint":"RD1","open":false,"rotate":true,"processTime":12}""",
                    """{"dragPoint":"XY0","open":true}""",
                    """{"dragPoint":"RD1"}""",
                    """{"dragPoint":"R1","open":true}""",
                    """{"dragPoint":"RDx","open":true}""",
                ]
        )
            watch.SetSqueezedCard(JsonText.ReadMap(told));
        // "RD1" becomes card 1 at place 3, and "XY0" card 0 at place 0, with false for the missing
        // rotate and -1 for the missing time. The third message repeats "RD1" without further
        // fields and leaves the first entry as it was. "R1" and "RDx" do not have the form of two
        // letters and a digit and add nothing.
        BaccaratWatchCardData[] hands = [new(1, 3, false, true, 12), new(0, 0, true, false, -1)];
        Assert.Equal(hands, watch.CurrentCardStatus);

        // Among those who bet most the lowest number squeezes, wherever he sits.
        foreach (var (number, stake) in ((int, double)[])[(17, 300), (15, 300), (12, 100)])
            BetGamePlayerController.Instance.AddPlayer(
                new()
                {
                    Id = $"guest {number}",
                    Number = number,
                    BetChipList = [new() { Index = 0, Value = stake }, new() { Index = 1 }],
                }
            );
        game.CheckPlayerBanker();
        // Guests 17 and 15 both have 300 on index 0, so the lower number, 15, squeezes for the
        // player. On index 1 nobody has staked anything, which gives -1.
        Assert.Equal((15, -1), (game.PlayerIndex, game.BankerIndex));
        // The two lists are ordered differently: the values from the highest down, the infos by
        // number. Entries with 0 are filtered out, as they say nothing about the three guests.
        Assert.Equal([300, 300, 100], game.AllPlayerValue.FindAll(static value => value > 0));
        Assert.Equal([12, 15, 17], game.AllPlayerInfo.FindAll(static info => info.value > 0).ConvertAll(static info => info.number));

        // The labels do not follow the order of the limits: 1000 and 2000 change places, and so do
        // 100 and 200. These figures would look the same if they were simply sorted from high to
        // low.
        game.SetPayTableBetPosLimit([1000, 2000, 500, 100, 200]);
        Assert.Equal(
            ((int[])[2000, 1000, 500, 200, 100]).Select(static limit => $"≤ {BetGameTipsItem.UnitConversion(limit)}"),
            game._PayTableFormator.Select(static label => label.Text)
        );
        // Suit numbers outside 1 to 4 are understood too: 7 gives Spade just as 1 does.
        Assert.Equal(
            [Suit.Spade, Suit.Spade, Suit.Club],
            ((int[])[1, 7, 4]).Select(static suit => Baccarat_GameController.GetCurrentRank(suit))
        );

        T Find<T>()
            where T : Component => evening.Stage.World.Scenes.FindAll<T>()[0];
    }

    /// <summary>The cut card may come before any of the cards, and the banker's points decide whether both draw at once.</summary>
    [Fact]
    public void Each_round_at_baccarat_goes_its_own_way()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        var (timeline, display) = (Baccarat_TimelineManager.Instance, Baccarat_UIController.Instance);
        // Each row gives the place of the cut card, whether player and banker draw, the banker's
        // points, and the names of the deal track and the out track that must then be open. At 2
        // points PlayerBanker is chosen although the banker is marked as not drawing; at 7 points
        // the same flags give Player. The cut card at 3 already changes the deal, while 5 and 6
        // change the drawing.
        foreach (
            var (cut, player, banker, points, ways) in ((int, bool, bool, int, string)[])
                [
                    (3, false, false, 6, "WhiteCard3 "),
                    (0, true, true, 1, "Normal PlayerBanker"),
                    (0, true, false, 2, "Normal PlayerBanker"),
                    (5, true, true, 4, "Normal AllOutWhiteCard1"),
                    (6, true, true, 1, "Normal AllOutWhiteCard2"),
                    (0, true, false, 7, "Normal Player"),
                    (5, true, false, 7, "Normal WhiteCardPlayer"),
                    (5, false, true, 5, "Normal WhiteCardBanker"),
                    (0, false, true, 5, "Normal Banker"),
                ]
        )
        {
            // The banker's points go in through the display, as the answer built below holds none.
            // They have to be there before ShowOutCard picks its track.
            display.OnInit();
            display.ShowPokerPoint(points, "Banker");
            timeline.GameResponse = new()
            {
                _GameInfo = new()
                {
                    isWhiteCardIndex = cut,
                    isPlayerOut = player,
                    isBankerOut = banker,
                },
            };
            timeline.Initialize("Normal");
            timeline.ShowDealPlay();
            timeline.ShowOutCard();
            Assert.Equal(ways, $"{WayOf("Deal")} {WayOf("Out")}");
            // The end mutes the tracks again. Both names are then empty and the space between them
            // is left, which is why a single space is expected. A track left open would also spoil
            // the next row.
            timeline.TimelineEnd();
            Assert.Equal(" ", $"{WayOf("Deal")} {WayOf("Out")}");
        }

        // Joins the names of the open tracks in one section. If two were open at once both would
        // appear, so the comparison also proves that no second one plays along.
        string WayOf(string section) =>
            string.Join(
                ' ',
                timeline
                    .TimelineDatas[0]
                    ._TrackDatas.Single(track => track._GroupTrack == section)
                    ._ChildTracks.Where(static way => !way.ChildTrack.IsMuted)
                    .Select(static way => way.ChildTrack.Name)
            );
    }

    /// <summary>Those who bet most turn the cards, and whoever only watches sees how they do it.</summary>
    [Fact]
    public void Cards_that_others_squeeze_open_beside_them_and_come_back()
    {
        // Fourteen guests are seated so that others bet and squeeze while the player stakes
        // nothing himself.
        using var evening = TableEveningTests.Sit(
            "9004",
            "Baccarat",
            Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14)
        );
        LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8 });
        var pokers = Baccarat_PokerController.Instance;
        // Who it will be is known when nobody can bet more.
        LiveUntil(evening, static () => BetGamePlayerController.Instance.BetGamePlayerDatas.Exists(static seat => seat.TotalBet > 0));
        // Somebody has already staked, but the bets are still open, so no seat may carry the mark
        // yet.
        Assert.False(IsMarked());
        LiveUntil(evening, () => pokers.OtherPlace.Active);
        Assert.True(IsMarked());
        Assert.True(pokers.IsFlyStart && pokers.SqueezerId.Length > 0);
        // Waits for two turned cards first and for the emptied place afterwards. In the other
        // order the second wait could be met without showing that the cards had been turned.
        LiveUntil(evening, () => pokers.IsOtherRotateEnd == 2);
        LiveUntil(evening, () => !pokers.OtherPlace.Active);
        evening.Live(0.5);
        // Two is a lower bound, since cards may have been opened in other ways by now.
        Assert.True(pokers.ShowPokers.Count(static card => card.IsPlus) >= 2);

        // What has not been turned when the time is over lies open while it is paid.
        BetGameTableProxy.Instance.ChangeStatus("celebrate");
        // The status is changed by hand and checked at once. At least 4 cards must lie open, the
        // two that each hand is dealt; a third card may add to them.
        Assert.True(pokers.ShowPokers.Count(static card => card.IsPlus) >= 4);

        // They fly only as first cards or as a third one.
        pokers.Dispose();
        pokers.OtherAnimatorSetTrigger(0, "Player", "Pair");
        Assert.False(pokers.IsFlyStart);

        // A card that is held does not turn yet.
        Baccarat_WatchPlayer.Instance.CurrentCardStatus = [new(0, 3, false, false, 1)];
        pokers.OverTimeOtherOpenCard();
        Assert.True(pokers.IsCardRotate);
        // Dispose takes back the turning at once, without waiting for time to run.
        pokers.Dispose();
        Assert.False(pokers.IsCardRotate);
        Assert.Empty(evening.Stage.Errors);

        bool IsMarked() =>
            evening
                .Stage.World.Scenes.FindAll<Image>()
                .Exists(static image => image.Owner.ActiveInTree && image.Owner.Name.StartsWith("Squeezes", StringComparison.Ordinal));
    }

    /// <summary>Also what no table of the house would say.</summary>
    [Fact]
    public void A_line_that_says_little_is_understood()
    {
        using var evening = TableEveningTests.Sit("9006", "NiuNiu");
        LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8 });
        var (line, seats) = (NiuNiuSocketIOProcessor.Instance, BetGamePlayerController.Instance);
        // A held seat survives an AddNewPlayer with an empty hold list, but not an
        // UpdatePlayerInfo with one: the first adds, while the second gives the whole state, so
        // that whoever is missing from it goes.
        NiuNiuSocketIOProcessor.PlayerHold(new() { ["uid"] = "kept", ["seatNumber"] = 4 });
        line.AddNewPlayer(new() { ["playerInfo"] = null, ["holdList"] = new List<object?>() });
        Assert.NotNull(seats.GetBetGamePlayerItem("kept"));
        line.UpdatePlayerInfo(new() { ["playerInfo"] = null, ["holdList"] = new List<object?>() });
        Assert.Null(seats.GetBetGamePlayerItem("kept"));
        line.SetPrizeResult(
            new()
            {
                ["prize"] = new List<object?>
                {
                    new Dictionary<string, object?> { ["total_win"] = 300 },
                    null,
                    new Dictionary<string, object?> { ["type"] = 1 },
                    "nothing",
                },
            }
        );
        // The empty message must not wipe what the one before has brought: the 300 is still in the
        // list afterwards.
        line.SetPrizeResult([]);
        Assert.Equal([0, 300, 0], seats.PlayerTotalWinList);

        // What decides between two equal hands is the best one's last card.
        NiuNiuPokerInfo[] best = [.. Enumerable.Range(1, 5).Select(static value => new NiuNiuPokerInfo(value, 1, value))];
        // The first hand is 1 2 3 5 4 against 1 2 3 4 5 and is judged by its last card, 4 against
        // 5. The second is 5 2 3 1 5, whose last card has the value of the best one's but suit 2,
        // and that gives false.
        Assert.True(NiuNiuGameProbability.GetBetterGroupCard([best[0], best[1], best[2], best[4], best[3]], best));
        Assert.False(NiuNiuGameProbability.GetBetterGroupCard([best[4], best[1], best[2], best[0], best[4] with { suit = 2 }], best));

        // A call that is cut short has no end.
        var (calls, ends) = (NiuNiuAudioPlayer.Instance, 0);
        calls._WinAudioStopEvent.Add(() => ends++);
        calls.PlayWinAudio(NiuNiuWinType.Three);
        evening.Live(0.1);
        // The call is stopped shortly after it began, and then time runs on, so that an end event
        // that was merely delayed would still be caught.
        calls.StopCoro();
        evening.Live(1);
        Assert.Equal(0, ends);
        evening.Stage.World.Scenes.FindAll<NiuNiuWinPlayer>()[0].Play(null);

        // Who has come in its middle sees no deal, and one showdown at a time.
        var show = evening.Stage.World.Scenes.FindAll<NiuNiuShowPlayer>()[0];
        // The mark is used up by the first Play, so it holds for one deal and not for those that
        // follow.
        line.IsReconnectGame = true;
        show.Play();
        Assert.False(line.IsReconnectGame);
        var hand = NiuNiuGameProbability.SetSpinData(Enumerable.Range(1, 5).Select(static value => new NiuNiuPokerInfo(value, 1, value)));
        NiuNiuGameProbability.Instance.SetGameResponse(
            new() { ["hand_info"] = new List<object?> { new Dictionary<string, object?> { ["cur_hand"] = hand } } }
        );
        // The first showdown has to start cleanly, hence the check for no errors in between. The
        // second call comes while no time has passed, so the first is still running, and it must
        // leave one error that names PrizePlay.
        show.PrizePlay();
        Assert.Empty(evening.Stage.Errors);
        show.PrizePlay();
        Assert.Contains("PrizePlay", Assert.Single(evening.Stage.Errors));
    }

    /// <summary>
    /// Checks the order in which a card tells of itself: first that it is open, and that it has
    /// been seen only after the scene calls EffectStop.
    /// </summary>
    [Fact]
    public void An_open_card_waits_until_the_scene_has_shown_it()
    {
        using var stage = new Stage();
        Paper card = null!;
        // With _isEndEffect false the card does not finish by itself; that is what makes the
        // separate call of EffectStop necessary.
        stage.Show(scene => card = scene.Child("Card").At(0, 0, 84, 118).Add(new Paper { Player = true, _isEndEffect = false }));
        var told = new List<string>();
        card._OnOpen.Add(_ => told.Add("open"));
        card._OnStop.Add(() => told.Add("seen"));
        card.Initialization(false);
        card.CardChange("212");
        card.CardResultSet("99");
        card.OpenCard(0);
        stage.Run(1);
        // A whole stretch of time has run and "seen" is still missing, so it does not come from
        // waiting alone.
        Assert.Equal(["open"], told);
        card.EffectStop();
        stage.Run(0.1);
        Assert.Equal(["open", "seen"], told);

        // Laid out anew, it tells of itself once more.
        card.Initialization(false);
        card.OpenCard(0);
        // Opening curls the card at once. After it has been switched off and on again, a further
        // OpenCard leaves it without the curl.
        Assert.True(card.Curl);
        card.Owner.Active = false;
        card.Owner.Active = true;
        card.OpenCard(0);
        Assert.False(card.Curl);
        card.Initialization(false);
        card.Restoring();
        // After Restoring a press is not taken up: it neither curls the card nor is remembered as
        // a click.
        card.Press(new(640, 300));
        Assert.False(card.Curl || card.MouseHasClick);
    }

    /// <summary>Where the table has its own line, it says how long still, and at the end what the round was to him.</summary>
    [Fact]
    public void The_line_of_a_table_tells_the_last_bets_and_the_players_own_round()
    {
        using var evening = TableEveningTests.Sit("9006", "NiuNiu");
        var (line, own) = (NiuNiuSocketIOProcessor.Instance, new List<string>());
        line._OnSelfPlayerData.Add(told => own.Add(told.Map("playerData").Text("uid")));
        LiveUntil(evening, static () => BetGameTableProxy.Instance is { Status: TableStatus.bet, CountTimes: > 8 });
        // Before the cards are dealt there is either no answer or one without dealing data; both
        // are accepted here.
        Assert.Null(NiuNiuGameProbability.Instance.GameResponse?._PlayersDealInfo);
        evening.Press("Stakes");
        evening.WaitFor("Last bets!", 20);
        // The round's id is kept from the moment the bets close, to show below that the player's
        // own result belongs to the same round and not to the next one.
        var round = BetGameTableProxy.Instance.SpinId;
        LiveUntil(evening, () => own.Count > 0);
        // The own line has come once and carries the player's own id, so those of the others do
        // not reach this event.
        Assert.Equal([PlayerProxy.Instance.Id], own);
        Assert.Equal(round, BetGameTableProxy.Instance.SpinId);
    }

    /// <summary>The film that shows it makes room for his finger.</summary>
    [Fact]
    public void The_small_card_can_be_lifted_by_its_corner_and_slides_back()
    {
        using var stage = new Stage();
        Demo card = null!;
        stage.Show(scene =>
        {
            card = scene.Child("Card").At(0, 0, 84, 118).Add(new Demo());
            card.Owner.Add(new Demo.XEventTriggerListener());
        });
        stage.Run(0.1);
        // A drag of (-30, 40) from the origin becomes (0, 40): the pull to the left is cut to
        // nothing and the upward part stays.
        Assert.Equal(new(0, 40), card.AdjustDrag(default, new(-30, 40)));
        var before = Pixels();
        var input = stage.World.Input;
        // Measured from its middle, the card of 84 by 118 reaches 42 sideways and 59 up and down,
        // so (-30, -45) lies 12 and 14 inside a corner.
        var corner = card.Owner.ToWorld(new(-30, -45, 0));
        input.Press(corner.X, corner.Y);
        // A step lies between press and move, so that the press is handled on the card before the
        // pointer is somewhere else.
        stage.Step();
        input.Move(corner.X + 50, corner.Y + 75);
        stage.Run(0.1);
        Assert.NotEqual(before, Pixels());
        card.Play();
        input.Release(corner.X + 50, corner.Y + 75);
        stage.Run(1);
        // Compares the whole picture byte for byte, so the card must have come fully to rest; a
        // remainder of the slide would show.
        Assert.Equal(before, Pixels());

        // The pixels are copied, because the picture they belong to is disposed of when the
        // function returns.
        byte[] Pixels()
        {
            using var picture = stage.Picture();
            return picture.PeekPixels().GetPixelSpan().ToArray();
        }
    }

    /// <summary>Only what has been counted since is put down then.</summary>
    [Fact]
    public void A_press_over_the_limit_begins_anew_where_the_scene_wants_it()
    {
        using var evening = TableEveningTests.Sit("9004", "Baccarat");
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        var (bets, told) = (BetGameSelfBetController.Instance, new List<string>());
        (bets._IsBetOverLimit, bets.GameBetPosLimit) = (true, [250]);
        bets._BetOverLimit.To(place => told.Add($"over {place}"));
        bets._BetChipListEvent.To(chips => told.Add($"{chips.Count} chips"));
        // With chips of 100, two presses count 200, the third would pass the limit of 250, tells
        // "over 0" and drops the count, and the fourth begins again with one chip. The click then
        // puts down that one.
        for (var step = 0; step < 4; step++)
            bets.PressBetIndex(0);
        bets.ClickBetIndex(0);
        Assert.Equal(["over 0", "1 chips"], told);
    }

    /// <summary>
    /// Reads the place named on each ticket now to be seen. A label counts if it is called Place,
    /// is active in the tree and hangs under a Ticket, so hidden tickets are left out.
    /// </summary>
    static List<string> Tickets(Evening evening) =>
        [
            .. evening
                .Stage.World.Scenes.FindAll<Label>()
                .FindAll(static label => label.Owner is { Name: "Place", ActiveInTree: true, Parent.Name: "Ticket" })
                .Select(static label => label.Text),
        ];

    /// <summary>
    /// Lets the evening run in steps of 0.1 until the condition holds, at most 1200 steps or 120 in
    /// all. It asks before the first step, so a condition that already holds costs no time, and
    /// what comes and goes within one step can be missed. The condition is asked once more at the
    /// end and so must not change anything itself.
    /// </summary>
    static void LiveUntil(Evening evening, Func<bool> condition)
    {
        for (var i = 0; i < 1200 && !condition(); i++)
            evening.Live(0.1);
        Assert.True(condition());
    }
}
