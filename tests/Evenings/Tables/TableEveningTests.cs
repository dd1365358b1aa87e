/*
 * Plays whole evenings at the card and roulette tables: a game client runs against a play server,
 * and the tests press what a player would press and read the result back. Sit leads from the lobby
 * through the hall to table 5 of a game, and WaitFor and LiveUntil then let game time pass until
 * the table reaches a step. What the client believes is read from shared singletons such as
 * BetGameTableProxy, BetGameSelfProxy and PlayerProxy, while server.House.Do and
 * AssertSameAsServer give the server's side. Wishes set the outcome, faults and clock jumps
 * disturb the line, and ComeBackAfterPowerCut goes on with a second evening at the same server.
 * Time moves when a test lets it, so the order of presses and waits is part of what is tested.
 */
using BetGameModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Players at one table, on the real server.</summary>
public sealed class TableEveningTests
{
    /// <summary>
    /// One press lays 100, so three quick ones must give 300 and leave 999,700 of a purse of
    /// 1,000,000. A press that got lost while the one before it was being answered would show here
    /// as 200 and 999,800. "Same" then has to bring back the whole set of chips in one go, also
    /// after "Clear" has emptied the table.
    /// </summary>
    [Fact]
    public void Quick_taps_all_count_and_the_same_bet_can_be_made_again_and_taken_back()
    {
        using var evening = Sit("9004", "Baccarat");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Player");
        evening.Press("Player");
        evening.Press("Tie");
        evening.Live(1);
        Assert.Equal((300, 999_700), (BetGameSelfProxy.Instance.PlayerTotalBet, PlayerProxy.Instance.PlayerScoreCredit));

        // Alone at the table the player squeezes his own cards; time opens them for him.
        WaitFor(evening, TableStatus.show);
        evening.WaitFor("Peel your cards open");
        WaitFor(evening, TableStatus.celebrate);
        // The payment needs some time to arrive after the status has changed; compared at once,
        // client and server could still differ.
        evening.Live(4);
        evening.AssertSameAsServer();
        // What the round has paid is not fixed by a wish, so the purse is read anew here and the
        // later sums are reckoned from it, not from 1,000,000.
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        WaitFor(evening, TableStatus.bet);
        evening.Press("Same");
        evening.Live(1);
        Assert.Equal((300, credit - 300), (BetGameSelfProxy.Instance.PlayerTotalBet, PlayerProxy.Instance.PlayerScoreCredit));
        evening.Press("Clear");
        evening.Live(1);
        Assert.Equal((0, credit), (BetGameSelfProxy.Instance.PlayerTotalBet, PlayerProxy.Instance.PlayerScoreCredit));
        evening.Press("Same");
        evening.Live(1);
        Assert.Equal((300, credit - 300), (BetGameSelfProxy.Instance.PlayerTotalBet, PlayerProxy.Instance.PlayerScoreCredit));
        evening.AssertSameAsServer();
    }

    /// <summary>
    /// Two papers can be asked for, but the second press has to put the first away, and the show
    /// closes whichever is open. The test reads this from the number of active TablePaper objects:
    /// one after two presses, none after Escape, none when the show begins.
    /// </summary>
    [Fact]
    public void One_paper_is_read_at_a_time_and_none_while_there_is_something_to_see()
    {
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        Press("📊");
        Press("📋");
        Assert.Single(Open());

        // A key takes effect in the next step of the stage, so Step has to follow before the
        // papers are counted.
        evening.Stage.World.Input.KeyDown(Key.Escape);
        evening.Stage.Step();
        Assert.Empty(Open());
        Press("📊");
        Assert.Single(Open());
        WaitFor(evening, TableStatus.show);
        Assert.Empty(Open());

        // These buttons are found by the name of their object, not by words on the screen, and
        // pressed at their position. If no button has that name, Find gives null and the test ends
        // with an exception at this spot.
        void Press(string sign) =>
            evening.Press(evening.Stage.World.Scenes.FindAll<Button>().Find(button => button.Owner.Name == sign)!.Owner.Position);

        // FindAll also brings papers that are put away, so being open is judged by Active.
        List<TablePaper> Open() => evening.Stage.World.Scenes.FindAll<TablePaper>().FindAll(static paper => paper.Owner.Active);
    }

    /// <summary>
    /// Notes how high the player's own face stands, fits the world to 1024 by 768, and asks for the
    /// same height to within 0.1. The step between is needed because the layout follows the new
    /// size only when the stage runs.
    /// </summary>
    [Fact]
    public void The_players_own_face_stays_in_the_bar_where_the_window_is_higher()
    {
        using var evening = Sit("9002", "Roulette");
        var face = evening.Stage.World.Scenes.FindAll<SeatLook>().Find(static seat => seat.IsOwn)!.Face.Owner;
        var height = face.Position.Y;
        evening.Stage.World.Fit(new(1024, 768));
        evening.Stage.Step();
        Assert.Equal(height, face.Position.Y, 0.1f);
    }

    /// <summary>
    /// Checks both sides of the threshold for peeling. Eight moves of (9, 14) bring the pointer
    /// (72, 112) away from the corner, about 133 units, and the card must still be shut; with up to
    /// 24 moves, (216, 336) or about 399 units, it must have opened. Whoever changes the distance
    /// needed to open a card has to stay between these two.
    /// </summary>
    [Fact]
    public void A_card_that_is_dragged_far_enough_opens()
    {
        using var evening = SitBeforeCards();
        evening.Live(0.3);
        var card = FirstCard(evening);
        // The corner is worked out once, before the press. Each later move is measured from this
        // fixed point, so it does not matter how the card bends or shifts under the pointer.
        var (corner, input) = (card.Owner.ToWorld(new(-80, -115, 0)), evening.Stage.World.Input);
        input.Press(corner.X, corner.Y);
        evening.Stage.Step();
        // Stops early when the card opens, so that opening too soon is caught by the assertion
        // after the loop and not hidden by further moves.
        for (var way = 1; way <= 8 && !card.IsOpen; way++)
        {
            input.Move(corner.X + way * 9, corner.Y + way * 14);
            evening.Stage.Step();
        }

        Assert.False(card.IsOpen);
        // Goes on from the ninth move without letting go; a release in between would end the drag
        // and start the distance again.
        for (var way = 9; way <= 24 && !card.IsOpen; way++)
        {
            input.Move(corner.X + way * 9, corner.Y + way * 14);
            evening.Stage.Step();
        }

        Assert.True(card.IsOpen);
    }

    /// <summary>
    /// Two taps on the middle bring the card to the state H0, in which it lies across. Its left
    /// edge is then grasped at x = -115 and its upper one at y = 80, where the corner of an upright
    /// card is at (-80, -115). PointName must follow the turned shape, and the edge held last must
    /// be the one the others are told of.
    /// </summary>
    [Fact]
    public void A_card_that_was_turned_is_held_at_its_own_edges_and_also_while_it_falls_back()
    {
        using var evening = SitBeforeCards();
        var card = FirstCard(evening);
        var (input, told) = (evening.Stage.World.Input, new List<string>());
        // Listens before the first touch, so that the single message expected at the end also
        // proves that neither tapping nor lifting an edge has sent one.
        card._OnOpen.To(told.Add);
        Tap(0, 0);
        Tap(0, 0);
        evening.Live(0.3);
        Assert.Equal("H0", card.RotateState);

        // This point lies outside an upright card, whose half width is about 80. It can be grasped
        // only if the places to hold have turned along with the card.
        Press(-115, 0);
        Assert.Equal(("LL", true), (card.PointName, card.MouseHasClick));
        // Lifts the edge a little, too little to open the card, so that it has something to fall
        // back from. The next press comes straight after the release, with no time in between, and
        // so meets the card while it is still falling.
        input.Move(input.Pointer.X + 60, input.Pointer.Y + 30);
        evening.Stage.Step();
        Release();
        Press(0, 80);
        Assert.Equal(("TT", true), (card.PointName, card.MouseHasClick));
        Release();
        evening.Live(0.4);
        // A touch of its middle lifts nothing, and the others still learn where it is opened.
        Tap(0, 0);
        evening.Press("Open");
        evening.Live(0.6);
        Assert.Contains("\"TT0\"", Assert.Single(told));

        void Tap(float x, float y)
        {
            Press(x, y);
            Release();
        }

        // The point is given in the card's own coordinates and converted at each press, so the
        // same numbers fit wherever the card lies at that moment.
        void Press(float x, float y)
        {
            var place = card.Owner.ToWorld(new(x, y, 0));
            input.Press(place.X, place.Y);
            evening.Stage.Step();
        }

        // Lets go where the pointer already is, so that the release adds no movement of its own
        // that could count as dragging.
        void Release()
        {
            input.Release(input.Pointer.X, input.Pointer.Y);
            evening.Stage.Step();
        }
    }

    [Theory]
    [InlineData("9002", "Roulette", "Red", TableStatus.celebrate)]
    [InlineData("9006", "NiuNiu", "Stakes", TableStatus.prize)]
    public void A_round_is_shown_and_paid(string gameId, string name, string place, TableStatus end)
    {
        // The two games finish under different names: Roulette is followed to celebrate, NiuNiu to
        // prize, which is why the last step comes in as a parameter. Besides equal books on both
        // sides, the test asks that no error was collected by the stage on the way.
        using var evening = Sit(gameId, name);
        WaitFor(evening, TableStatus.bet);
        evening.Press(place);
        evening.Live(1);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        WaitFor(evening, end);
        evening.Live(4);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Black is chosen to fit the wished 17, so a stake of 100 has to bring 200, the stake and as
    /// much again. The server's clock is then pushed 1.5 seconds ahead in the middle of the show,
    /// which leaves the client's show behind the table. If both the late show and the new status
    /// booked the win, 400 would be read.
    /// </summary>
    [Fact]
    public void A_show_that_is_late_counts_no_win_twice()
    {
        using var evening = Sit("9002", "Roulette");
        evening.Server.Wish = "17";
        WaitFor(evening, TableStatus.bet);
        evening.Press("Black");
        WaitFor(evening, TableStatus.show);
        evening.Live(1);
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(1.5));
        WaitFor(evening, TableStatus.celebrate);
        evening.Live(2);
        Assert.Equal(200, BetGameSelfProxy.Instance.PlayerTotalWin);
    }

    [Theory]
    [InlineData("9002", "Roulette", "Red")]
    [InlineData("9006", "NiuNiu", "Stakes")]
    public void Stakes_can_be_repeated_round_after_round(string gameId, string name, string place)
    {
        // Follows a run of automatic bets from its start to its end. The first loop shows that it
        // stakes 100 in every round and bears its mark, the second how it runs out, and the last
        // part that a stake laid by hand afterwards is an ordinary one, for the client and in the
        // server's books.
        using var evening = Sit(gameId, name);
        WaitFor(evening, TableStatus.bet);
        evening.Press(place);
        evening.Live(1);
        evening.Press("Auto");
        for (var round = 0; round < 2; round++)
        {
            // Leaving the betting step first is necessary: WaitFor returns at once if the status
            // already fits, and the same round would be looked at again.
            LiveUntil(evening, () => BetGameTableProxy.Instance.Status != TableStatus.bet);
            WaitFor(evening, TableStatus.bet);
            // It would be made twice.
            evening.Press("Same");
            // Long enough for the automatic bet to be made as well. With "Same" pressed before it,
            // a total of 200 would mean that both had counted.
            evening.Live(4.5);
            Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
            Assert.True(Sign().Active);
        }

        // The last round of the run; before the next one he hears that he bets by himself again.
        BetAutoButton.Instance.CurrentCount = 1;
        // The first pass waits 4.5 seconds, in which the last automatic stake is made; the second
        // waits 4.5 - 4 = 0.5 seconds, just enough for the notice to appear. The check at the head
        // of the loop runs once before the last round and once after its stake, so the notice must
        // not come before the following round begins.
        for (var round = 0; round < 2; round++)
        {
            Assert.False(evening.Sees("Automatic rounds played"));
            LiveUntil(evening, static () => BetGameTableProxy.Instance.Status != TableStatus.bet);
            WaitFor(evening, TableStatus.bet);
            evening.Live(4.5 - 4 * round);
        }

        // The notice names the full run of 50, although the test has cut it short by setting the
        // remaining count to 1.
        Assert.True(evening.Sees("Automatic rounds played: 50."));
        Assert.False(Sign().Active);
        // And nobody takes them for automatic ones.
        evening.Press(place);
        evening.Live(1);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        // Asks the server's own record of the round. The place is built from the game and table 5,
        // the table that Sit has chosen, and has to match it, or another table's round would be
        // read.
        evening.Server.House.Do(turn => Assert.Empty(TableRounds.Of(turn, new TablePlace(gameId, 0, 5)).Automatic));

        SceneObject Sign() => evening.Stage.World.Scenes.FindAll<OwnAutoMark>()[0].Mark;
    }

    /// <summary>His chips still lie there, with which fifty more would begin.</summary>
    [Fact]
    public void Who_ends_automatic_rounds_with_two_presses_begins_no_others()
    {
        // The first press stops the run and the second follows with no time between them, so it
        // must be swallowed. After 1.2 seconds the same button has to work again; the time for
        // which it is deaf must therefore stay below that.
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Red");
        evening.Live(1);
        evening.Press("Auto");
        evening.Live(0.5);
        Assert.True(BetAutoButton.Instance.isInAutoSpinState);
        // While a run goes on, the button bears the stop sign and the count that is left, so its
        // words have to be put together from the present count before it can be found.
        evening.Press($"⏹ {BetAutoButton.Instance.CurrentCount}");
        evening.Press("Auto");
        Assert.False(BetAutoButton.Instance.isInAutoSpinState);
        evening.Live(1.2);
        evening.Press("Auto");
        Assert.True(BetAutoButton.Instance.isInAutoSpinState);
    }

    [Theory]
    [InlineData("9005", "Persimol", "Big")]
    [InlineData("9006", "NiuNiu", "Stakes")]
    public void Who_takes_his_chips_back_has_none_put_down_by_themselves(string gameId, string name, string place)
    {
        // A server in a fresh directory with 14 guests gives the table company. With others still
        // thinking, "Ready" does not close the bets at once, and there is time to press "Clear"
        // after it.
        using var evening = Sit(gameId, name, Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        WaitFor(evening, TableStatus.bet);
        evening.Live(5);
        evening.Press(place);
        evening.Live(1);
        evening.Press("Auto");
        evening.Live(0.5);
        // Clear comes before the table has answered.
        evening.Press("Ready");
        evening.Press("Clear");
        evening.Live(2);
        // Clearing must undo two things together: the stake on the table and the automatic run. If
        // the run stayed on, the next round would lay the chips again.
        Assert.Equal((0, false), (BetGameSelfProxy.Instance.PlayerTotalBet, BetAutoButton.Instance.isInAutoSpinState));
        // He may want to bet by hand now, and has the time for it.
        evening.WaitFor("his word to be taken back", static () => !BetGamePlayerController.Instance.GetSelfBetGamePlayerItem()!.IsReady);
        LiveUntil(evening, static () => BetGameTableProxy.Instance.Status != TableStatus.bet);
        WaitFor(evening, TableStatus.bet);
        // Waits well into the next round, where a run that had survived would have staked. The
        // purse must be back at its full 1,000,000.
        evening.Live(5);
        Assert.Equal((0, 1_000_000), (BetGameSelfProxy.Instance.PlayerTotalBet, PlayerProxy.Instance.PlayerScoreCredit));
        evening.AssertSameAsServer();
    }

    /// <summary>The show is not played again, but its end lies there to be read.</summary>
    [Fact]
    public void Who_comes_back_when_the_cards_are_known_finds_them_open()
    {
        // After the power cut the test goes on with next, and next is what gets disposed. The
        // singletons read later then belong to the second game, which is why the helpers below can
        // be used for it unchanged.
        var evening = Sit("9004", "Baccarat");
        WaitFor(evening, TableStatus.bet);
        // Wished before the cards come: with a third card for both hands there are two times
        // three, the six that AssertOpen counts. A round with fewer cards would not show whether
        // the third ones are restored.
        evening.Server.Wish = "third cards";
        evening.Press("Player");
        WaitFor(evening, TableStatus.show);
        evening.Live(1);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Baccarat_MainGame");
        next.Live(1);
        AssertOpen();
        // Looking away and back restores the table on another path than starting the game afresh,
        // so the same end is asked for a second time.
        next.Stage.World.Notices.Paused.Raise();
        next.Stage.World.Notices.Resumed.Raise();
        next.Live(1);
        AssertOpen();
        WaitFor(next, TableStatus.bet);
        next.Live(1);
        // The restored cards must be cleared like dealt ones when the next round begins.
        Assert.DoesNotContain(Baccarat_PokerController.Instance.ShowPokers, static card => card.Owner.Active);
        next.AssertSameAsServer();
        Assert.Empty(next.Stage.Errors);

        static void AssertOpen()
        {
            // Reads the singletons at the time of the call, so it sees the present game. The
            // points on display are compared with those in the table's answer, not with fixed
            // numbers, because the wish settles how many cards there are but not what they are
            // worth.
            var (display, round) = (Baccarat_UIController.Instance, Baccarat_TimelineManager.Instance.GameResponse);
            Assert.Equal(TableStatus.show, BetGameTableProxy.Instance.Status);
            Assert.Equal(6, Baccarat_PokerController.Instance.ShowPokers.Count(static card => card.Owner.Active && card.IsPlus));
            Assert.Equal((round._player_Point, round._banker_Point), (display.CurrentPlayerPoint, display.CurrentBankerPoint));
        }
    }

    /// <param name="hasCapitals">Some servers write the steps of a round so.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_back_when_the_ball_has_fallen_finds_its_number_lit(bool hasCapitals)
    {
        // The first game is left during the show, and the second has to work out the end from the
        // table's answer alone. The wished 17 is black, so the stake of 100 must be shown as 200
        // won, and 17 must be lit without the ball having been seen.
        var evening = Sit("9002", "Roulette");
        // Rewrites the status in all answers of this call, for instance from "show" to "SHOW", for
        // the whole test. A comparison that heeds capitals would not recognise the step, and
        // neither the lit number nor the next round would be found.
        if (hasCapitals)
            evening.Server.Faults.Plan(
                "/api/game/bet/getTableInfo",
                Fault.Reword(static reply => reply["table"]!["status"] = $"{reply["table"]!["status"]}".ToUpperInvariant()),
                int.MaxValue
            );
        WaitFor(evening, TableStatus.bet);
        evening.Server.Wish = "17";
        evening.Press("Black");
        WaitFor(evening, TableStatus.show);
        evening.Live(1);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Roulette_MainGame");
        next.Live(1);
        // The spots are fetched once and used again after the round has changed. For 17 the place
        // in the list is the number itself; an order of spots that put something else there would
        // break this line.
        var spots = next.Stage.World.Scenes.FindAll<TableSpot>();
        Assert.True(spots[17].IsWinner);
        Assert.Equal(200, BetGameSelfProxy.Instance.PlayerTotalWin);
        WaitFor(next, TableStatus.bet);
        Assert.DoesNotContain(spots, static spot => spot.IsWinner);
        next.AssertSameAsServer();
    }

    [Fact]
    public void The_players_own_chips_lie_beside_those_of_others()
    {
        // Needs guests, since the test is about two sets of chips: the player's own are drawn by
        // SelfTipsLayout, the others' by BetGameBetTipsGroup. Drawn by both, a stake would lie on
        // the cloth twice.
        using var evening = Sit("9006", "NiuNiu", Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        WaitFor(evening, TableStatus.bet);
        // Others bet in the server's time: the player's own must not run ahead of it, or he would be taken for gone.
        LiveUntil(evening, static () =>
            BetGamePlayerController.Instance.BetGamePlayerDatas.Exists(static seat => !seat.IsMySelf && seat.TotalBet > 0)
        );
        // The others' first bet may have been seen when the betting step was nearly over or gone,
        // so the step is waited for again before the player stakes.
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        evening.Live(1);
        // Two questions to the same list: it holds a single tip worth 100, and this very tip is in
        // none of the layouts of the seats.
        var own = BetGameSelfBetController.Instance.SelfTipsLayout.BetGameTipsItems;
        Assert.Equal(100, Assert.Single(own).ShowValue);
        Assert.DoesNotContain(
            own[0],
            evening
                .Stage.World.Scenes.FindAll<BetGameBetTipsGroup>()
                .Single()
                ._PlayerTipsLayout.SelectMany(static seat => seat.BetGameTipsItems)
        );
        // Others still think: he is marked as ready when the table has heard it.
        evening.Press("Ready");
        evening.WaitFor("Not yet", 5);
    }

    /// <summary>His chips were on their way when the bets were closed.</summary>
    [Fact]
    public void Who_bets_too_late_reads_it_also_where_the_table_has_its_own_line()
    {
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        WaitFor(evening, TableStatus.deal);
        // Sent straight to the proxy, past the cloth, because the client already knows that the
        // table is dealing. This plays the chip that was under way when the step changed. The
        // server refuses it, and the final comparison shows that no stake was booked on either
        // side.
        BetGameSocketIOProxy.Instance.SendDataBet([new BetChip { Value = 100 }]);
        evening.WaitFor("Bets are closed.", 5);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void What_is_written_as_won_is_what_the_purse_has_more_and_the_others_less()
    {
        // Adds up what is written at the seats. The game moves chips between the players and the
        // dealer, so the labels must come to zero in each round: what one seat gains, others lose.
        using var evening = Sit("9006", "NiuNiu", Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        var (sum, labels) = (0.0, 0);
        evening.Stage.World.Scenes.FindAll<NiuNiuWinPlayer>()[0]._WinInfoEvent.Add((_, win, _) => (sum, labels) = (sum + win, labels + 1));
        var isWon = false;
        // Plays until the player has won, twelve rounds at most, as no wish decides the hand. Lost
        // rounds are checked too, and the sum runs on over all of them, which still has to give
        // zero each time.
        for (var round = 0; round < 12 && !isWon; round++)
        {
            WaitFor(evening, TableStatus.bet);
            evening.Live(1);
            // Taken before the stake is laid. PlayerTotalWin is a net sum here: a purse of
            // 1,000,000 and a loss of 100 must give 999,900, with no second deduction for the
            // stake.
            var credit = PlayerProxy.Instance.PlayerScoreCredit;
            evening.Press("Stakes");
            WaitFor(evening, TableStatus.prize);
            evening.Live(2);
            Assert.Equal(credit + BetGameSelfProxy.Instance.PlayerTotalWin, PlayerProxy.Instance.PlayerScoreCredit);
            Assert.Equal(0, sum);
            isWon = BetGameSelfProxy.Instance.PlayerTotalWin > 0;
        }

        // Guards against an empty proof: without a won round, or without labels, the sum of zero
        // would say nothing.
        Assert.True(isWon && labels > 2);
    }

    /// <summary>The cards to be dealt lie there until the last one flies, and at the end it is said what the round was.</summary>
    [Fact]
    public void A_hand_is_dealt_from_its_pile_and_its_end_is_read()
    {
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        WaitFor(evening, TableStatus.deal);
        // Without guests there are the player and the dealer, and five cards for each make the ten
        // that have to lie in the pile.
        var pile = evening.Stage.World.Scenes.FindAll<NiuNiuShowPlayer>()[0].Stack;
        evening.WaitFor("the pile", () => pile.Count(static card => card.Active) == 10);
        // The first card of the pile is the sign that dealing is over. When it goes, no other may
        // be left behind.
        LiveUntil(evening, () => !pile[0].Active);
        Assert.DoesNotContain(pile, static card => card.Active);
        LiveUntil(evening, () => evening.Sees("You win!") || evening.Sees("You lose"));
        // Ties the words to the sum: "You win!" may stand there only if the win is above zero, and
        // with any other result it must be "You lose".
        Assert.Equal(evening.Sees("You win!"), BetGameSelfProxy.Instance.PlayerTotalWin > 0);
        WaitFor(evening, TableStatus.bet);
        Assert.False(evening.Sees("You win!") || evening.Sees("You lose"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>His machine has stood still, and the table was faster.</summary>
    [Fact]
    public void Five_pictures_do_not_cover_the_next_bets()
    {
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Server.Wish = "five pictures";
        evening.Press("Stakes");
        // Noted by the event that starts the show, so that the jump of the clock falls into it and
        // not before.
        var isShown = false;
        evening.Stage.World.Scenes.FindAll<NiuNiuShowPlayer>()[0]._OnSpNiuNiuStart.Add(() => isShown = true);
        LiveUntil(evening, () => isShown);
        Assert.True(evening.Sees("FIVE PICTURES"));
        // Moves the server's clock alone. The table is at its next bets while the client is still
        // busy with the big picture, and the change of status has to take that away instead of
        // letting it play to its end.
        evening.Server.Clock.Advance(TimeSpan.FromSeconds(20));
        WaitFor(evening, TableStatus.bet);
        Assert.False(evening.Sees("FIVE PICTURES"));
    }

    /// <summary>All that the table had set aside for it is gone, and nothing comes back.</summary>
    [Fact]
    public void Who_has_lost_three_stakes_sees_it_in_his_purse()
    {
        // One stake of 100 lost threefold gives -300, and a purse of 999,700. Both are checked, as
        // the sum of the round and the purse are kept in different proxies.
        using var evening = Sit("9006", "NiuNiu", Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        WaitFor(evening, TableStatus.bet);
        evening.Server.Wish = "three stakes lost";
        evening.Press("Stakes");
        WaitFor(evening, TableStatus.prize);
        Assert.Equal(-300, BetGameSelfProxy.Instance.PlayerTotalWin); // the table has waited until all hands were compared
        // The status may come before the purse is booked, so it gets time to arrive. The assertion
        // after it is needed because LiveUntil does not fail by itself.
        LiveUntil(evening, static () => PlayerProxy.Instance.PlayerScoreCredit == 999_700);
        Assert.Equal(999_700, PlayerProxy.Instance.PlayerScoreCredit);
    }

    [Fact]
    public void A_round_without_bets_is_followed_by_one_that_begins()
    {
        // The counter is hung on after the first betting step has been entered, so that one is not
        // counted. In the 34 seconds that follow, two more have to begin: fewer would mean that a
        // table without stakes stands still, more that a step is announced twice.
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        var begun = 0;
        BetGameTableProxy.Instance.TableStatusEvents[TableStatus.bet].EnterEvent.Add(() => begun++);
        evening.Live(34);
        Assert.Equal(2, begun);
    }

    [Fact]
    public void Whom_the_player_has_blocked_is_not_heard()
    {
        // Guests are needed because somebody else has to speak. Three sentences are sent in his
        // name, before, during and after the block, and the middle one, "say.oops", must be
        // missing without the last one being lost.
        using var evening = Sit("9004", "Baccarat", Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        var seats = BetGamePlayerController.Instance.BetGamePlayerDatas;
        evening.WaitFor("company", () => seats.Exists(static seat => seat is { HasPerson: true, IsMySelf: false }));
        var (other, heard) = (seats.Find(static seat => seat is { HasPerson: true, IsMySelf: false })!, new List<string>());
        var uid = other.Id;
        other._OnCannedMsgDataEvent.Add(message => heard.Add(message.message));
        Say("say.luck");
        // Waits for the words themselves on the screen, which shows that an unblocked message gets
        // as far as the player and not just as far as the event.
        evening.WaitFor("Good luck!");
        FriendBlackProxy.Instance.AddBlackList(uid);
        Say("say.oops");
        FriendBlackProxy.Instance.RemoveBlackList(uid);
        Say("say.nice");
        Assert.Equal(["say.luck", "say.nice"], heard.Where(static message => message.StartsWith("say.", StringComparison.Ordinal)));

        // Speaks in the guest's name by pushing to the chat of this table from within the server.
        // The path names the same game and table that Sit has entered; with another one nobody
        // would hear it. The 0.6 seconds let the message arrive before the block is changed, or it
        // would be judged by the wrong state.
        void Say(string words)
        {
            evening.Server.House.Do(turn =>
                turn.Push(
                    "table/9004/0/5/chat",
                    new
                    {
                        player = uid,
                        message = words,
                        type = 1,
                    }
                )
            );
            evening.Live(0.6);
        }
    }

    [Fact]
    public void Who_greets_his_table_is_greeted_by_somebody_there()
    {
        // All seats are listened to, the player's own among them. Two greetings are expected: his
        // own and one answer. Three would mean that several guests reply at once, and one that
        // nobody does.
        using var evening = Sit("9004", "Baccarat", Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        var (seats, greeted) = (BetGamePlayerController.Instance.BetGamePlayerDatas, 0);
        evening.WaitFor("company", () => seats.Exists(static seat => seat is { HasPerson: true, IsMySelf: false }));
        foreach (var seat in seats)
            seat._OnCannedMsgDataEvent.Add(said => greeted += said.message == "say.hello" ? 1 : 0);
        evening.Stage.World.Scenes.FindAll<BetGameCannedMsg>()[0].SendCannedTextMsg("say.hello");
        // The answer does not come at once; seven seconds leave room for it and also for a second
        // one that should not come.
        evening.Live(7);
        Assert.Equal(2, greeted);
    }

    [Fact]
    public void A_power_cut_leads_back_to_the_table_with_the_stakes_on_it()
    {
        // Two things have to survive the cut: the stake of 100 on the table, which comes back from
        // the server, and the knowledge of which spot it lay on, without which "Auto" would have
        // nothing to repeat in the next round.
        var evening = Sit("9004", "Baccarat");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Banker");
        evening.Live(1);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Baccarat_MainGame");
        next.WaitFor("the stakes", static () => BetGameSelfProxy.Instance.PlayerTotalBet == 100, 10);
        next.AssertSameAsServer();
        // They can be repeated as if he had never been away.
        next.Press("Auto");
        // The show is waited for first, so that the betting step after it belongs to a new round.
        // Otherwise the 100 still lying there would be taken for a repeated stake.
        WaitFor(next, TableStatus.show);
        WaitFor(next, TableStatus.bet);
        next.Live(4.5);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    /// <summary>A tap on the other hand, and "Clear", while the first chip is still on its way.</summary>
    [Fact]
    public void What_is_tapped_while_an_answer_is_on_its_way_comes_in_its_turn()
    {
        using var evening = Sit("9004", "Baccarat");
        WaitFor(evening, TableStatus.bet);
        // Holds two answers back by 0.4 seconds, longer than the presses take, so that the later
        // ones meet a bet still under way. They have to wait their turn, neither dropped nor sent
        // alongside.
        var slow = Fault.Slow(TimeSpan.FromSeconds(0.4));
        evening.Server.Faults.Plan("/api/game/bet/bet", slow, 2);
        evening.Press("Player");
        evening.Press("Banker");
        evening.Live(2);
        // Player and Banker cannot both be held here: two presses of 100 leave 100 on the table.
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        evening.Press("Player");
        evening.Press("Clear");
        evening.Press("Tie");
        evening.Live(2);
        // Whatever lay there and the new chip on Player are swept away by "Clear", and the chip on
        // Tie, pressed after it, must outlast it. In another order the total would be 0 or 200.
        Assert.Equal((100, 999_900), (BetGameSelfProxy.Instance.PlayerTotalBet, PlayerProxy.Instance.PlayerScoreCredit));
        Assert.Equal(
            100,
            BetGameSelfBetController.Instance.SelfBetChipArray.Find(static chip => chip.Index == Zelk.Sheets.BaccaratSheet.Tie)!.Value
        );
        evening.AssertSameAsServer();

        WaitFor(evening, TableStatus.show);
        WaitFor(evening, TableStatus.bet);
        evening.Server.Faults.Plan("/api/game/bet/bet", slow, 2);
        // The last round's stake was 100 on Tie. With 100 now on Banker, "Same" brings the total
        // to 200; a second "Same" that counted again would make 300.
        evening.Press("Banker");
        evening.Press("Same");
        evening.Press("Same");
        evening.Live(2);
        Assert.Equal(200, BetGameSelfProxy.Instance.PlayerTotalBet);

        // Whoever is ready has bet all that he has put down.
        evening.Server.Faults.Plan("/api/game/bet/bet", slow, 2);
        evening.Press("Banker");
        evening.Press("Tie");
        evening.Press("Ready");
        WaitFor(evening, TableStatus.show);
        // To the 200 come 100 on Banker and 100 on Tie. If "Ready" had overtaken the held answers,
        // the table would have closed before both chips were booked and less than 400 would be
        // read.
        Assert.Equal(400, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    /// <summary>The table has told what lies on it, or begun another round, before his last bet is answered.</summary>
    [Theory]
    [InlineData("9002", "Roulette", false)]
    [InlineData("9002", "Roulette", true)]
    [InlineData("9003", "Vantrossa", false)]
    [InlineData("9003", "Vantrossa", true)]
    public void A_late_answer_counts_no_chip_twice_and_none_in_the_next_round(string gameId, string name, bool isNext)
    {
        // Holds back the answer to one bet until the table itself has spoken. With isNext false
        // that word still belongs to the same round, with true to a round in which the stake is
        // gone. The client must end with what the server has: 100 in the first case, 0 in the
        // second.
        using var evening = Sit(gameId, name);
        WaitFor(evening, TableStatus.bet);
        LiveUntil(evening, static () => BetGameTableProxy.Instance.CountTimes > 0);
        var (uid, line, before) = (PlayerProxy.Instance.Id, evening.Stage.World.Of<SlowLine>(), BetGameTableProxy.Instance.LastUpdate);
        line.Shortest = line.Longest = 9;
        // Clicked through the spot's item and not by a word on the cloth, so that the same line
        // serves both games.
        evening.Stage.World.Scenes.FindAll<TableSpot>()[1].Item.OnClickIndex();
        evening.Live(0.1);
        // The bet has left by now and keeps its long delay. Later calls get through quickly again
        // and so overtake it, which is the order this test needs.
        line.Longest = 0;
        // Proves that the server has booked the stake although the client does not know it yet.
        Assert.Equal(("bet", 100), Now());
        // Pushes the server's clock alone, second by second, until the bets are closed or, for the
        // next round, until no stake is left. The client's own time stands still meanwhile, and
        // the late answer cannot slip in.
        while (isNext ? Now().Stake > 0 : Now().Status == "bet")
            evening.Server.Clock.Advance(TimeSpan.FromSeconds(1));
        LiveUntil(evening, () => BetGameTableProxy.Instance.LastUpdate != before);
        // Without this the test could pass with an answer that came before the table's word, and
        // would prove nothing.
        Assert.True(IsOnItsWay());
        LiveUntil(evening, () => !IsOnItsWay());
        evening.Live(0.3);
        Assert.Equal(Now().Stake, BetGameSelfProxy.Instance.PlayerTotalBet);
        // In the same round the stake must have been taken from the purse exactly once, whether
        // told by the table or by the answer. In the next round the result of the last one is in
        // the purse too, so no fixed sum can be named.
        if (!isNext)
            Assert.Equal(999_900, PlayerProxy.Instance.PlayerScoreCredit);

        // A pending bet may be held in either of two classes, depending on the game, so both are
        // asked.
        bool IsOnItsWay() =>
            evening.Stage.World.Scenes.FindAll<BetGameBet>()[0].IsOnItsWay
            || evening.Stage.World.Scenes.FindAll<GameBetBetProxy>().Exists(static bet => bet.IsOnItsWay);

        (string Status, long Stake) Now()
        {
            // Filled from inside the server's turn and handed out afterwards, so that status and
            // stake are from the same moment.
            var now = ("", 0L);
            evening.Server.House.Do(turn =>
            {
                var table = TableRounds.Of(turn, new TablePlace(gameId, 0, 5));
                now = (table.Status, table.StakeOf(uid));
            });
            return now;
        }
    }

    [Fact]
    public void A_chip_flies_to_the_stakes_once()
    {
        // Looks twenty times in one second at how many chips are in the air and keeps the highest
        // number. One is right; two would mean that the press and the table's answer had each sent
        // a chip. At the end none may be left hanging.
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        var (flights, most) = (evening.Stage.World.Scenes.FindAll<ChipFlights>()[0].Owner, 0);
        evening.Press("Stakes");
        for (var i = 0; i < 20; i++)
        {
            evening.Live(0.05);
            most = Math.Max(most, flights.Children.Count(static chips => chips.Active));
        }

        Assert.Equal((1, 0), (most, flights.Children.Count(static chips => chips.Active)));
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    /// <summary>His own cards lie below it.</summary>
    [Fact]
    public void A_paper_closes_for_the_cards_also_where_no_show_is_announced()
    {
        // NiuNiu goes from bet to deal, so a paper that waited for the step show would stay open
        // over the cards. The paper is found once while it is open and then watched, not looked up
        // again.
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        evening.Press(evening.Stage.World.Scenes.FindAll<Button>().Find(static button => button.Owner.Name == "📊")!.Owner.Position);
        var paper = evening.Stage.World.Scenes.FindAll<TablePaper>().Find(static paper => paper.Owner.Active)!;
        WaitFor(evening, TableStatus.deal);
        Assert.False(paper.Owner.Active);
    }

    [Fact]
    public void Who_looks_away_from_his_cards_finds_the_table_without_a_veil()
    {
        // Begins with the request to peel on the screen. Looking away and back must remove it
        // together with its veil, since otherwise it would lie over a table that has moved on, and
        // the next round must still come with equal books.
        using var evening = SitBeforeCards();
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        evening.Live(1);
        Assert.False(evening.Sees("Peel your cards open"));
        WaitFor(evening, TableStatus.bet);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Who_looks_away_until_the_next_round_hears_of_the_last_and_can_repeat_its_stakes()
    {
        // Red and Black lie there with 100 each, so a winning colour brings 200 in all, its stake
        // and as much again. Because the player is away while this is paid, he has to read it
        // afterwards, and "Same" has to know both stakes of a round whose end he never saw.
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Red");
        evening.Press("Black");
        evening.Live(1);
        evening.Stage.World.Notices.Paused.Raise();
        var round = BetGameTableProxy.Instance.SpinId;
        // Time goes on while the game is paused, long enough for the table to reach another round.
        // The changed SpinId below confirms it.
        evening.Live(46);
        evening.Stage.World.Notices.Resumed.Raise();
        LiveUntil(evening, () => BetGameTableProxy.Instance.IsTableReady);
        Assert.NotEqual(round, BetGameTableProxy.Instance.SpinId);
        evening.WaitFor("Your round at Roulette is over: 200 chips for you.", 5);
        WaitFor(evening, TableStatus.bet);
        evening.Press("Same");
        evening.Live(1);
        Assert.Equal(200, BetGameSelfProxy.Instance.PlayerTotalBet);
        evening.AssertSameAsServer();

        // Some servers tell of it again and again.
        evening.Server.Faults.Plan(
            "/api/game/bet/getTableInfo",
            Fault.Reword(reply =>
                reply["lastWin"] ??= new System.Text.Json.Nodes.JsonObject
                {
                    ["spinId"] = round,
                    ["gameId"] = "9002",
                    ["totalBet"] = 200,
                    ["allTotalWin"] = 200,
                }
            ),
            int.MaxValue
        );
        // A further round goes by in which answers without news of their own carry the old one,
        // with the SpinId already told. The message must not appear a second time.
        WaitFor(evening, TableStatus.celebrate);
        WaitFor(evening, TableStatus.bet);
        evening.Live(2);
        Assert.False(evening.Sees("Your round at Roulette is over: 200 chips for you."));
    }

    [Theory]
    [InlineData("red", "Your round at Roulette is over: 200 chips for you.")]
    [InlineData("zero", "You lost 100 chips at Roulette.")]
    public void Who_comes_back_when_his_seat_is_gone_hears_of_his_last_round(string wish, string news)
    {
        // Three hours are far more than a seat is kept, so the way back ends in the lobby and not
        // at the table. The news has to reach him there: 100 on Red give 200 when red falls, and
        // are lost when zero does.
        var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Server.Wish = wish;
        evening.Press("Red");
        evening.Live(1);
        using var next = evening.ComeBackAfterPowerCut();
        next.Skip(TimeSpan.FromHours(3));
        next.WaitForScene("Lobby");
        next.WaitFor(news);
        next.AssertSameAsServer();
    }

    [Fact]
    public void Who_comes_back_to_his_table_after_a_round_that_has_cost_three_stakes_hears_of_it()
    {
        // After one minute the seat is still his, so he comes back to the table itself, in a later
        // round. The loss must be named in full, three times the stake of 100, not just the 100 he
        // had put down.
        var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Server.Wish = "three stakes lost";
        evening.Press("Stakes");
        evening.Live(1);
        using var next = evening.ComeBackAfterPowerCut();
        next.Skip(TimeSpan.FromMinutes(1));
        next.WaitForScene("NiuNiu_MainGame");
        next.WaitFor("You lost 300 chips at Niu-niu.");
        next.AssertSameAsServer();
    }

    [Theory]
    [InlineData("9002", "Roulette")]
    [InlineData("9003", "Vantrossa")]
    public void Whoever_the_table_has_not_heard_can_tell_it_again_that_he_is_ready(string gameId, string name)
    {
        // The first "Ready" is refused, and the client must not remember itself as ready, or the
        // second press would do nothing. He sits alone, so once the table has heard him the bets
        // have to close within three seconds.
        using var evening = Sit(gameId, name);
        WaitFor(evening, TableStatus.bet);
        evening.Server.Faults.Plan("/api/game/bet/ready", Fault.Refuse("413"));
        evening.Press("Ready");
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.Press("Ready");
        evening.WaitFor("the end of the bets", static () => BetGameTableProxy.Instance.Status != TableStatus.bet, 3);
    }

    /// <summary>Nobody is left before a closed curtain, or finds himself elsewhere without a word.</summary>
    [Theory]
    [InlineData("entry", "999", "Not tonight")]
    [InlineData("entry", "413", "This feature is resting")]
    [InlineData("getTableInfo", "413", "This feature is resting")]
    [InlineData("getTableInfo", "400", "The connection was interrupted")]
    [InlineData("getTableInfo", "", "The connection was lost")]
    public void Whoever_is_not_let_in_at_a_table_reads_why(string call, string code, string told)
    {
        // Goes to the table by hand and not with Sit, which waits for the table's scene and would
        // fail where the way in is barred.
        using var evening = new Evening().EnterLobby();
        // Where the case names a code, the call is refused with it and with the words the player
        // should read; otherwise the answer arrives garbled.
        var (path, fault) = ($"/api/game/bet/{call}", code.Length > 0 ? Fault.Refuse(code, told) : Fault.Garble);
        evening.Server.Faults.Plan(path, fault);
        CallerProxy.Instance.Analysis("/machine/9002");
        evening.WaitForScene("MachineHall_Bet");
        evening.Press(GameTables.TableRooms.NameOf("9002", 5));
        evening.WaitFor(told, 20);
        // A refused entry leads back to the lobby, and the reason must be readable there too,
        // after the change of scene. When the table's state cannot be fetched, he stays where he
        // is and may try again.
        if (call is "entry")
        {
            evening.WaitForScene("Lobby");
            evening.WaitFor(told, 5);
        }
        else
        {
            // The table's next step asks as well. He is asked once.
            evening.Server.Faults.Plan(path, fault);
            evening.Stage.World.Scenes.FindAll<BetGameGetTableInfo>()[0].GetTableInfo();
            // The second fault has to be used up before "Try again" is pressed; left over, it
            // would strike the new attempt and the table would not open.
            evening.WaitFor("the next answer", () => !evening.Server.Faults.Plans(path));
            evening.Stage.Run(0.5);
            evening.Press("Try again");
            evening.WaitForScene("Roulette_MainGame");
            // Two calls have failed, but one press must settle both. A question still open here
            // would be the second of two laid on top of each other.
            Assert.False(WindowManager.Instance.IsAsking);
        }

        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>At a server that would take a repeated call for another bet, he is not told to try again.</summary>
    [Theory]
    [InlineData(false, "The connection was lost")]
    [InlineData(true, "That may have worked all the same")]
    public void Stakes_whose_answer_was_lost_can_be_repeated(bool isElsewhere, string told)
    {
        // One stake is sent whose answer does not arrive as it should. What the player is told
        // depends on whether the server recognises repeated calls, and in both cases "Same" must
        // bring back the 100 in the next round, though its answer was never read.
        using var evening = Sit("9002", "Roulette");
        evening.Server.Faults.RepeatsCalls = isElsewhere;
        // The game hears with any answer what kind of server it is.
        evening.Stage.World.Scenes.FindAll<BetGameGetTableInfo>()[0].GetTableInfo();
        // Lets a whole round go by, so that the client has had an answer under the new setting
        // before the bet is made.
        WaitFor(evening, TableStatus.show);
        WaitFor(evening, TableStatus.bet);
        evening.Server.Faults.Plan("/api/game/bet/bet", isElsewhere ? Fault.Drop : Fault.Garble);
        evening.Press("Red");
        evening.WaitFor(told);
        evening.Press("OK");
        WaitFor(evening, TableStatus.show);
        WaitFor(evening, TableStatus.bet);
        evening.Press("Same");
        evening.Live(1);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    [Fact]
    public void Who_comes_back_in_time_lays_his_own_cards_and_sees_them_compared()
    {
        // Comes back while hands are still being laid, early enough to take part. He must get his
        // cards to choose from, and in the comparison he must not be treated like somebody who has
        // come too late.
        var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        WaitFor(evening, TableStatus.sort);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("NiuNiu_MainGame");
        next.WaitFor("Choose three cards", 5);
        WaitFor(next, TableStatus.compare);
        next.Live(1);
        Assert.False(next.Sees("Please wait for the next round"));
    }

    [Fact]
    public void Who_comes_back_when_hands_are_compared_finds_all_of_them_open()
    {
        // Returns later than in the test before, when nothing can be chosen any more. The hands
        // have to be built from the table's answer, with their plates, without the dealing that
        // normally puts them there.
        var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        WaitFor(evening, TableStatus.compare);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("NiuNiu_MainGame");
        next.Live(1);
        var hands = next.Stage.World.Scenes.FindAll<NiuNiuShowPlayer>()[0]._PlayerPokerLayout;
        // Seat numbers begin at 1 and the list of hands at 0, so seat 1 has hands[0]. The dealer
        // has a place of his own in the same list.
        var own = BetGameSelfProxy.Instance.GetSelfPlayerData()!.Number - 1;
        foreach (var hand in new[] { hands[own], hands[NiuNiuSeatInfoControl.Dealer] })
        {
            Assert.True(hand.Layout.ActiveInTree && hand.Info.Plate.ActiveInTree);
            // A card that is merely turned over would pass with its face unknown, so its value is
            // asked for as well.
            Assert.All(hand._PlayerPokerItemList, static card => Assert.True(card.isRotate && card._CurrentCardInfo.value > 0));
        }

        Assert.Empty(next.Stage.Errors);
    }

    [Fact]
    public void Who_sits_at_a_table_without_a_line_sees_that_he_waits()
    {
        // Both ways to the server have to go: the plan turns away every call, and cutting the
        // sockets ends what the table pushes. With one of them left the client would not have to
        // wait.
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Server.Faults.Plan(Faults.Any, Fault.Away, int.MaxValue);
        evening.Server.Faults.CutSockets();
        LiveUntil(evening, () => evening.Sees("One moment, please."));
        // He sees all the same how long he may still bet.
        var (sign, seconds) = (
            evening.Stage.World.Scenes.FindAll<WaitSign>()[0].Sign,
            evening.Stage.World.Scenes.FindAll<TableClock>()[0].Seconds.Owner
        );
        Assert.True(sign.Active);
        // Positions are centres, so half a width is added on one side and taken off on the other.
        // A sign at 100 with a width of 60 ends at 130, and the plate of the clock has to begin to
        // the right of that.
        Assert.True(sign.Position.X + sign.Size.X / 2 < seconds.Position.X - seconds.Parent!.Size.X / 2);
    }

    /// <summary>The cards or the wheel are gone, but what the player waits for is said.</summary>
    [Theory]
    [InlineData("9002", "Roulette", "Red", TableStatus.show)]
    [InlineData("9004", "Baccarat", "Player", TableStatus.show)]
    [InlineData("9006", "NiuNiu", "Stakes", TableStatus.compare)]
    public void Who_looks_away_during_the_show_reads_that_he_has_missed_it(string gameId, string name, string place, TableStatus show)
    {
        // The pause comes three seconds into the show, when it is well under way and cannot be
        // taken up again. The step that bears the show has another name in NiuNiu, so it is passed
        // in.
        using var evening = Sit(gameId, name);
        WaitFor(evening, TableStatus.bet);
        evening.Press(place);
        WaitFor(evening, show);
        evening.Live(3);
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        evening.WaitFor("Please wait for the next round", 5);
        // The words must come while the same show still runs at the table; after it they would be
        // of no use.
        Assert.Equal(show, BetGameTableProxy.Instance.Status);
    }

    /// <summary>What a seat shows is what lies on the cloth before it.</summary>
    [Theory]
    [InlineData("9002", "Roulette")]
    [InlineData("9003", "Vantrossa")]
    [InlineData("9004", "Baccarat")]
    [InlineData("9005", "Persimol")]
    public void Others_are_seen_with_all_that_they_have_staked(string gameId, string name)
    {
        // For every seat two figures are kept, the list of chips and the total, and they must
        // agree after several bets by others. A bet added to one of them twice, or missed in the
        // other, would show as a difference.
        using var evening = Sit(gameId, name, Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        WaitFor(evening, TableStatus.bet);
        var bets = 0;
        evening.Stage.World.Scenes.FindAll<BetGameTableDataBaseProxy>()[0].OnBet.Add(_ => bets++);
        LiveUntil(evening, () => bets >= 4);
        // LiveUntil gives up silently, and seats without bets agree at 0 = 0, so the number of
        // bets has to be confirmed first.
        Assert.True(bets >= 4);
        foreach (var seat in BetGamePlayerController.Instance.BetGamePlayerDatas)
            Assert.Equal(seat.BetChipList.Sum(static chip => chip.Value), seat.TotalBet);
    }

    /// <summary>Some servers name the players by their seats. Where the others sit is known only with the player's own seat.</summary>
    [Fact]
    public void Who_sits_down_last_finds_the_stakes_of_all_others_before_their_seats()
    {
        // Without guests the answer names the player alone, and two more are copied from his
        // entry. They get seats 0 and 1 with 100 each and stand before him in the list, he moves
        // to 2. The client therefore reads the others' stakes before it knows its own seat, by
        // which theirs are arranged.
        var server = Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName);
        server.Faults.Plan(
            "/api/game/bet/getTableInfo",
            Fault.Reword(static reply =>
            {
                var players = reply["table"]!["playerInfo"]!.AsArray();
                var own = players.Single()!;
                for (var seat = 0; seat < 2; seat++)
                {
                    var other = own.DeepClone();
                    (other["uid"], other["playerUid"], other["number"], other["bet"]![0]) = ($"{seat + 1}", $"{seat + 1}", seat, 100);
                    players.Insert(seat, other);
                }

                own["number"] = 2;
            }),
            int.MaxValue
        );
        using var evening = Sit("9002", "Roulette", server);
        LiveUntil(evening, static () => BetGameTableProxy.Instance.IsTableReady);
        var others = BetGamePlayerController.Instance.BetGamePlayerDatas.FindAll(static seat =>
            seat is { HasPerson: true, IsMySelf: false }
        );
        // The chips are looked up by SeatIndex and not by the order in the list, since the same
        // person's seat and stake must meet at the same place on the cloth.
        var tips = evening.Stage.World.Scenes.FindAll<BetGameBetTipsGroup>().Single();
        Assert.Equal(2, others.Count);
        Assert.All(others, seat =>
            Assert.Equal(
                100,
                tips._PlayerTipsLayout.Single(layout => layout.SeatIndex == seat.SeatIndex)
                    .BetGameTipsItems.Sum(static tip => tip.ShowValue)
            )
        );
    }

    /// <summary>Everybody at the table who has not won it himself gets his share, and reads his own. It belongs to what he has won.</summary>
    [Theory]
    [InlineData("9003", "Vantrossa")]
    [InlineData("9004", "Baccarat")]
    public void A_jackpot_flies_to_the_others_in_envelopes(string gameId, string name)
    {
        // The wish brings the jackpot but does not settle who wins it. The player may be the
        // winner or one of those who get an envelope, and the test has to hold for both.
        using var evening = Sit(gameId, name, Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        var jackpot = evening.Stage.World.Scenes.FindAll<BetJackpotPlayer>()[0];
        WaitFor(evening, TableStatus.bet);
        evening.Server.Wish = "jackpot";
        evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Item.OnClickIndex();
        LiveUntil(evening, () => jackpot.RedEnvelopeObject.Count > 0);
        evening.Live(1.5);
        Assert.NotEmpty(jackpot.RedEnvelopeObject);
        // The two must be opposites: if the jackpot is his own he reads no share, otherwise there
        // has to be a text with one.
        Assert.Equal(
            !jackpot.Self,
            evening.Stage.World.Scenes.FindAll<JackpotResult>().Exists(static result => result.Share!.Text.Length > 0)
        );
        WaitFor(evening, TableStatus.celebrate);
        evening.Live(2);
        var uid = PlayerProxy.Instance.Id;
        evening.Server.House.Do(turn =>
        {
            // The server keeps the ordinary win and the jackpot part apart, while the client shows
            // one sum. With 200 won and a share of 50, for example, it must read 250.
            var paid = TableRounds.Of(turn, TablePlace.Of(Seats.Of(turn, uid)!)).Paid[uid];
            Assert.True(paid.JpWin > 0);
            Assert.Equal(paid.TotalWin + paid.JpWin, BetGameSelfProxy.Instance.PlayerTotalWin);
        });
    }

    [Theory]
    [InlineData("niu-niu", "Your round at Niu-niu is over: 385 chips for you.")]
    [InlineData("", "You lost 200 chips at Niu-niu.")]
    public void Who_leaves_before_the_round_is_over_gets_his_chips_all_the_same(string wish, string news)
    {
        // Leaving frees the seat at once but not the stake, which is played to its end without
        // him. The result then has to reach him in the hall, as a change in his purse and as
        // words.
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Server.Wish = wish;
        evening.Press("Stakes");
        evening.Live(1);
        Leave(evening);
        evening.WaitFor("Your chips stay in play. What they win comes into your purse.");
        evening.Press("Just leave");
        evening.WaitForScene("MachineHall_Bet");
        var uid = PlayerProxy.Instance.Id;
        evening.Server.House.Do(turn => Assert.Null(Seats.Of(turn, uid)));
        // Three stakes are kept until it is known how much of them is lost, but only one is gone.
        Assert.Equal(999_900, PlayerProxy.Instance.PlayerScoreCredit);
        // Lets up to a minute pass until the purse moves. The loop ends quietly if it never does,
        // hence the assertion after it.
        for (var i = 0; i < 60 && PlayerProxy.Instance.PlayerScoreCredit == 999_900; i++)
            evening.Live(1);
        Assert.NotEqual(999_900, PlayerProxy.Instance.PlayerScoreCredit);
        evening.WaitFor(news, 5);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Who_still_thinks_about_leaving_when_the_round_is_paid_has_no_chips_in_play()
    {
        const string Note = "Your chips stay in play. What they win comes into your purse.";
        // The note about chips in play is true only until the round is paid. The question stays
        // open during that time, so its words have to change while it is on the screen, and the
        // button to leave must remain.
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Red");
        evening.Live(1);
        Leave(evening);
        evening.WaitFor(Note);
        WaitFor(evening, TableStatus.celebrate);
        Assert.False(evening.Sees(Note));
        Assert.True(evening.Sees("Just leave"));
    }

    [Fact]
    public void Nobody_is_marked_as_ready_any_more_when_the_bets_are_closed()
    {
        // With guests at the table more seats than his own may be marked, and all of them are
        // checked. A mark that stayed would make somebody look ready in the next round before he
        // has said so.
        using var evening = Sit("9006", "NiuNiu", Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        evening.Live(1);
        evening.Press("Ready");
        WaitFor(evening, TableStatus.deal);
        Assert.DoesNotContain(BetGamePlayerController.Instance.BetGamePlayerDatas, static seat => seat.IsReady);
    }

    [Fact]
    public void Who_leaves_while_bets_are_made_by_themselves_makes_none_on_his_way_out()
    {
        // An automatic bet must not be made from the moment the question about leaving is open
        // until the hall is reached. The purse is noted when the new round opens and compared
        // twice, once while he thinks and once after he has gone.
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Red");
        evening.Live(1);
        evening.Press("Auto");
        LiveUntil(evening, () => BetGameTableProxy.Instance.Status != TableStatus.bet);
        Leave(evening);
        WaitFor(evening, TableStatus.bet);
        var purse = PlayerProxy.Instance.PlayerScoreCredit;
        // Nor while he thinks about it.
        evening.Live(BetAutoButton.Instance._AutoBetTime + 1);
        Assert.Equal(purse, PlayerProxy.Instance.PlayerScoreCredit);
        // His seat is free, but he hears of it later than the next bet would be made.
        evening.Stage.World.Of<SlowLine>().Longest = 20;
        evening.Press("Just leave");
        evening.Live(0.5);
        // Only the call to leave keeps the long delay; what follows runs at normal speed again, so
        // the next rounds reach him while his own answer is still under way.
        evening.Stage.World.Of<SlowLine>().Longest = 0;
        // 120 steps of 0.2 seconds are 24, more than the 20 the answer may take. Each step is
        // searched for the words that he has lost his seat, since they could come and go between
        // two longer waits.
        for (var i = 0; i < 120 && evening.Stage.World.Scenes.ActiveName != "MachineHall_Bet"; i++)
        {
            evening.Live(0.2);
            Assert.False(evening.Sees("You no longer sit at this machine."));
        }

        Assert.Equal(purse, PlayerProxy.Instance.PlayerScoreCredit);
    }

    [Fact]
    public void A_cut_line_costs_no_stake()
    {
        // Cutting the sockets stops what is pushed but not the calls. The client has to find its
        // way back within the round, and the 100 must be neither forgotten nor counted again when
        // the table's state is fetched anew.
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Red");
        evening.Live(1);
        evening.Server.Faults.CutSockets();
        WaitFor(evening, TableStatus.celebrate);
        evening.Live(2);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Numbers_that_were_drawn_without_a_line_are_seen_when_it_is_back()
    {
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        evening.Server.Wish = "17";
        // Writes three finished rounds straight into the table's history, all with 17 as wished,
        // without moving the round that is being played. The client gets no word of them and can
        // learn them only by asking after the line is back.
        evening.Server.House.Do(static turn =>
        {
            var place = TablePlace.Of(Seats.Of(turn, PlayerProxy.Instance.Id)!);
            for (var round = 0; round < 3; round++)
                place.Rules.Keep(turn, place, place.Rules.DrawAsWished(turn, place, new()));
        });
        evening.Server.Faults.CutSockets();
        evening.Live(5);
        // Makes sure that the numbers were fetched during the same betting step, and not brought
        // by the end of a round.
        Assert.Equal(TableStatus.bet, BetGameTableProxy.Instance.Status);
        Assert.Equal([17, 17, 17], evening.Stage.World.Scenes.FindAll<Roulette_GameHistoryController>()[0]._CurrentHistoryList[..3]);
    }

    /// <summary>He has not heard that the last one has ended.</summary>
    [Fact]
    public void Whose_line_is_back_in_the_next_round_reads_that_he_can_bet()
    {
        using var evening = Sit("9002", "Roulette");
        WaitFor(evening, TableStatus.bet);
        // The line is cut at the very end of the betting step, so that the client's last knowledge
        // is bet and its next will be bet again. A client that reacts to a change of status alone
        // would leave the old words standing.
        LiveUntil(evening, () => evening.Sees("Last bets!"));
        var (uid, round) = (PlayerProxy.Instance.Id, BetGameTableProxy.Instance.SpinId);
        evening.Server.Faults.Plan(Faults.Any, Fault.Away, int.MaxValue);
        evening.Server.Faults.CutSockets();
        // Goes on second by second until the server takes bets in a round with another SpinId.
        // Status alone would not do, since the old round has the same one at the start.
        for (var isNext = false; !isNext; )
        {
            evening.Skip(TimeSpan.FromSeconds(1));
            evening.Server.House.Do(turn =>
                isNext = TableRounds.Of(turn, TablePlace.Of(Seats.Of(turn, uid)!)) is { Status: "bet" } table && table.SpinId != round
            );
        }

        evening.Server.Faults.Clear();
        LiveUntil(evening, () => BetGameTableProxy.Instance.SpinId != round);
        Assert.Equal(TableStatus.bet, BetGameTableProxy.Instance.Status);
        Assert.True(evening.Sees("Place your bets"));
        // The countdown must have been started afresh too: the last call for bets has to come once
        // more, with its seconds.
        LiveUntil(evening, () => evening.Sees("Last bets!"));
        Assert.True(evening.Sees("5"));
    }

    /// <summary>A table's rounds go on without him, and so does what his game asks in each of them.</summary>
    [Theory]
    [InlineData("9002", "Roulette", true)]
    [InlineData("9002", "Roulette", false)]
    [InlineData("9006", "NiuNiu", true)]
    public void Who_has_gone_away_from_a_table_gives_up_his_seat(string gameId, string name, bool waits)
    {
        // Lets game minutes pass without a single press. After 11 the game asks whether he is
        // still there, and after 5 more it gives up the seat. The guests keep rounds going all
        // that time, and what the client does in them by itself must not pass for a sign of life.
        using var evening = Sit(gameId, name, Evening.StartServer(Directory.CreateTempSubdirectory("server").FullName, guests: 14));
        var uid = PlayerProxy.Instance.Id;
        for (var minute = 0; minute < 11; minute++)
            Pass();
        Assert.True(evening.Sees("Are you still there?"));
        for (var minute = 0; minute < 5; minute++)
            Pass();
        evening.WaitFor("your seat is free for others again", 5);
        // In one case he confirms and is led to the lobby, in the other the message is left
        // standing. Neither way may the game sit down again, as the check two minutes later shows.
        if (!waits)
        {
            evening.Press("OK");
            evening.WaitForScene("Lobby");
        }

        evening.Skip(TimeSpan.FromMinutes(2));
        evening.Server.House.Do(turn => Assert.Null(Seats.Of(turn, uid)));

        // One minute in two parts: 58 seconds are skipped and the last two are lived through, so
        // that the client can act on what has come due.
        void Pass()
        {
            evening.Skip(TimeSpan.FromSeconds(58));
            evening.Live(2);
        }
    }

    /// <summary>The exit room says why, and from there he comes back to his seat. He hears of the end that he has missed.</summary>
    [Theory]
    [InlineData(TableStatus.bet, 0, "")]
    [InlineData(TableStatus.sort, 0, "")]
    [InlineData(TableStatus.sort, 60, "You lost 200 chips at Niu-niu.")]
    [InlineData(TableStatus.compare, 0, "You lost 200 chips at Niu-niu.")]
    [InlineData(TableStatus.compare, 6, "You lost 200 chips at Niu-niu.")]
    public void Who_loses_the_line_of_his_table_comes_back_to_his_stakes(TableStatus status, int seconds, string news)
    {
        // The same words are expected twice, first at the table and then in the exit room, where
        // he could otherwise not know why he is there.
        const string Lost = "The game server does not answer. Please sign in again.";
        using var evening = Sit("9006", "NiuNiu");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Stakes");
        evening.Live(0.5);
        WaitFor(evening, status);
        // Read after the wanted step is reached, since the purse may already have changed on the
        // way there.
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        evening.Server.Faults.CutSockets();
        evening.WaitFor(Lost);
        evening.Press("OK");
        evening.WaitForScene("ExitRoom");
        evening.Skip(TimeSpan.FromSeconds(seconds));
        evening.WaitFor(Lost);
        evening.Press("OK");
        evening.WaitForScene("NiuNiu_MainGame");
        // If he comes back at once, the table must be at the same step and the purse untouched;
        // after a longer stay both may rightly have moved on.
        if (seconds == 0)
            Assert.Equal((status, credit), (BetGameTableProxy.Instance.Status, PlayerProxy.Instance.PlayerScoreCredit));
        if (status == TableStatus.bet)
            Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        if (news.Length > 0)
            evening.WaitFor(news, 15);
        else
            WaitFor(evening, TableStatus.prize);
        WaitFor(evening, TableStatus.bet);
        evening.AssertSameAsServer();
        // However he came back, the one round he has played must be recorded once, neither missing
        // nor doubled by the second entry.
        Assert.Single(PlayerProxy.Instance.GameRecordDates);
    }

    [Theory]
    [InlineData("9004", "Baccarat")]
    [InlineData("9006", "NiuNiu")]
    public void A_seat_can_be_kept_and_greets_who_comes_back_to_it(string gameId, string name)
    {
        using var evening = Sit(gameId, name);
        var uid = PlayerProxy.Instance.Id;
        // The rank is written to the server's store and, in the next line, to the client's own
        // copy. The server decides whether a seat may be kept and the client whether to offer it,
        // so both have to know.
        evening.Server.House.Do(turn => turn.Store.Run($"UPDATE player SET vip = 1 WHERE uid = {uid}"));
        PlayerProxy.Instance.Vip = 1;
        Leave(evening);
        evening.Press("Keep it");
        evening.Press("OK");
        evening.WaitForScene("MachineHall_Bet");
        // A kept seat is no longer a seat he sits on: Seats.Of gives null, while HeldBy still
        // names table 5 for him.
        evening.Server.House.Do(turn =>
            Assert.Equal((null, 5), (Seats.Of(turn, uid), Seats.HeldBy(turn, uid, Zelk.Sheets.GameKind.Table)?.Number))
        );
        evening.Press(GameTables.TableRooms.NameOf(gameId, 5));
        evening.WaitForScene($"{name}_MainGame");
        evening.WaitFor("Your seat was kept for you");
    }

    [Theory]
    [InlineData("9002", "Roulette", "Red")]
    [InlineData("9006", "NiuNiu", "Stakes")]
    public void A_level_that_is_reached_at_a_table_is_told_with_what_it_brings(string gameId, string name, string spot)
    {
        // Starts five points short of the next level. The round brings ten, so five fill the level
        // and five are left, which gives level 2 with 5 points. A client that set the points to
        // zero, or kept counting from the old level, would differ.
        using var evening = Sit(gameId, name);
        evening.Server.House.Do(turn =>
            turn.Store.Run($"UPDATE player SET exp = {Player.ExpAt(1) - 5} WHERE uid = {PlayerProxy.Instance.Id}")
        );
        WaitFor(evening, TableStatus.bet);
        evening.Press(spot);
        // Both texts have to be on the screen at the same moment, the news and what comes with it.
        LiveUntil(evening, () => evening.Sees("Level up!") && evening.Sees("🪙 +20,000   💎 +1"));
        Assert.True(evening.Sees("Level up!"));
        Assert.Equal((2, 5), (PlayerProxy.Instance.Level, PlayerProxy.Instance.Exp));
        WaitFor(evening, TableStatus.bet);
        evening.AssertSameAsServer();
        // The reward is booked once: 100 before and one more now.
        Assert.Equal(101, PlayerProxy.Instance.Dimond);
    }

    /// <summary>What was said while nobody could hear it is lost.</summary>
    [Fact]
    public void A_level_that_was_reached_without_a_line_is_told_when_it_is_back()
    {
        // The level is changed in the store directly, so no message about it is sent. The client
        // has to notice the difference by itself when it fetches the player's state after the cut.
        using var evening = Sit("9002", "Roulette");
        evening.Server.House.Do(turn => turn.Store.Run($"UPDATE player SET level = 2 WHERE uid = {PlayerProxy.Instance.Id}"));
        evening.Server.Faults.CutSockets();
        LiveUntil(evening, () => evening.Sees("Level up!"));
        Assert.True(evening.Sees("Level up!"));
        Assert.Equal(2, PlayerProxy.Instance.Level);
    }

    [Fact]
    public void Whose_seat_is_gone_before_he_sits_hears_it_and_is_in_the_lobby_again()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9006");
        evening.WaitForScene("MachineHall_Bet");
        evening.Press("Table 05");
        // Watches the name of the scene, and the seat is taken away as soon as it fits, before the
        // table has been waited for any further. The client thus arrives with a seat that no
        // longer exists.
        evening.WaitFor("the way to the table", () => evening.Scene == "NiuNiu_MainGame");
        evening.Server.House.Do(static turn => Seats.Leave(turn, PlayerProxy.Instance.Id));
        evening.Press("OK");
        evening.WaitForScene("Lobby");
    }

    [Fact]
    public void A_hall_whose_tables_are_full_has_no_free_one_and_without_a_game_there_is_no_hall()
    {
        const string Full = "All machines are taken right now.";
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9006");
        evening.WaitForScene("MachineHall_Bet");
        evening.WaitFor("Table 05");
        var list = evening.Stage.World.Scenes.FindAll<TableRoomList>()[0];
        // A single table with six of six places taken, its numbers partly written as text as the
        // list's readers have to accept them.
        var table = new
        {
            tableId = "9006_1",
            betTableNumber = 1,
            playerCounts = "6",
            playerLimit = "6",
        };
        // Replaces the next answer of the list, so the hall has to be asked again in the line
        // after it. The page count "01 / 01" then shows that the new list is in place.
        evening.Server.Faults.Plan(TableRoomList.ListPath, Fault.Say(new { betTable = new[] { table } }));
        list.GetMachineList();
        evening.WaitFor("01 / 01");
        // Without the filter everything is shown. Pressing "Free seats" must empty both lists, as
        // the one table has no place left.
        Assert.Equal(list.AllRoom, list.TableRoom);
        Assert.Contains(list.AllTableRoomUI, static tile => tile is { MachineNumber: 1, MachineTableID: "9006_1" });
        evening.Press("Free seats");
        evening.WaitFor(Full);
        Assert.Empty(list.FreeRoom.Concat(list.TableRoom));
        // The words have to vanish first, or the next wait would find the old ones and prove
        // nothing about CheckFreeRoom.
        evening.WaitFor("the words to go", () => !evening.Sees(Full));
        list.CheckFreeRoom();
        evening.WaitFor(Full);
        TableRoomList.KickToBoot();
        evening.WaitForScene("ExitRoom");
    }

    /// <summary>
    /// Presses the door and no more. What is asked then, to leave or to keep the seat, is left to
    /// the caller.
    /// </summary>
    static void Leave(Evening evening) =>
        evening.Press(evening.Stage.World.Scenes.FindAll<Button>().Find(static button => button.Owner.Name == "🚪")!.Owner.Position);

    /// <summary>
    /// Walks the whole way a player would go and returns once the table's scene is there. The name
    /// has to belong to the game id, as it forms the name of the scene. It does not wait for a
    /// betting step, so callers do that themselves, and they also have to dispose of the evening.
    /// </summary>
    internal static Evening Sit(string gameId, string name, PlayServerHost? server = null)
    {
        var evening = new Evening(server: server).EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        evening.WaitForScene("MachineHall_Bet");
        evening.Press(GameTables.TableRooms.NameOf(gameId, 5));
        evening.WaitForScene($"{name}_MainGame");
        return evening;
    }

    /// <summary>His only to peel.</summary>
    static Evening SitBeforeCards()
    {
        // Waits for the request to peel and not just for the show, because the cards can be taken
        // hold of only from then on.
        var evening = Sit("9004", "Baccarat");
        WaitFor(evening, TableStatus.bet);
        evening.Press("Player");
        WaitFor(evening, TableStatus.show);
        evening.WaitFor("Peel your cards open");
        return evening;
    }

    /// <summary>
    /// Picks the first card of the player's hand. First throws if there is none, so it may be
    /// called only when the cards are on the table.
    /// </summary>
    static Paper FirstCard(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Paper>().First(static paper => paper is { Player: true, CardIndex: 0 });

    /// <summary>
    /// Returns at once if the table is already at this step. To reach the same step of the next
    /// round, another one has to be waited for in between. Unlike LiveUntil it fails when the time
    /// runs out, and names the step it was stuck at.
    /// </summary>
    static void WaitFor(Evening evening, TableStatus status)
    {
        LiveUntil(evening, () => BetGameTableProxy.Instance.Status == status);
        Assert.Equal(status, BetGameTableProxy.Instance.Status);
    }

    /// <summary>
    /// Lets time pass in steps of 0.1 seconds, 1200 at most, which makes 120 seconds of game time.
    /// The condition is tried before the first step, so nothing passes if it already holds. Running
    /// out of time is not reported: whoever depends on the result has to assert it afterwards.
    /// Something that lasts less than one step can be missed.
    /// </summary>
    static void LiveUntil(Evening evening, Func<bool> condition)
    {
        for (var i = 0; i < 1200 && !condition(); i++)
            evening.Live(0.1);
    }
}
