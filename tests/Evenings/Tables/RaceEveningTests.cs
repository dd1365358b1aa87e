/*
 * Plays whole evenings at the races against a running server and compares what the player sees
 * with what the server holds. Sit leads from the lobby to the table; WaitFor and LiveUntil then
 * let the evening go on in small steps until a status or a condition is reached. Faults are
 * planned on the server ahead of the request they are to meet. Proxies such as
 * BetGameTableProxy.Instance are shared by the whole process, so after ComeBackAfterPowerCut they
 * must be read as those of the new evening.
 */
using System.Globalization;
using BetGameModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>An evening at the races, on the real server.</summary>
public sealed class RaceEveningTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_race_is_run_as_it_was_drawn_and_pays_by_the_odds_on_the_board(bool looksAway)
    {
        using var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.5);
        // The odds are read while bets are open, because the win at the end has to be reckoned
        // with those of this race and not with later ones.
        var odds = Odds(evening);
        // Every horse once: one of them wins.
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>().Take(6))
            spot.Item.OnClickIndex();
        evening.Live(1);
        Assert.Equal(600, BetGameSelfProxy.Instance.PlayerTotalBet);
        // This is planned while bets are still open, so that it meets the request for this very
        // race. The show must come to its end although an answer is lost.
        evening.Server.Faults.Plan("/api/game/bet/getResult", Fault.Drop);
        WaitFor(evening, TableStatus.show);
        var show = evening.Stage.World.Scenes.FindAll<RaceShow>()[0];
        evening.Live(12);
        if (looksAway)
        {
            // Looking away in the middle of the race must change neither its order nor its pay, so
            // both cases share the checks below.
            evening.Stage.World.Notices.Paused.Raise();
            evening.Live(2);
            evening.Stage.World.Notices.Resumed.Raise();
        }

        // The line is cut during the race. This is the one error that may be noted at the end.
        evening.Server.Faults.CutSockets();
        LiveUntil(evening, () => show.Settlement.Owner.ActiveInTree);
        // Horses are numbered from 1, the odds from 0, hence winner - 1 below. A bonus of 0 means
        // there is none and must count as 1, or the expected win would be nothing.
        var (winner, times) = (show.Race.HorseEndRankings[0], Math.Max(1, show.Race.HasBonus));
        Assert.Equal(show.Race.HorseEndRankings, show.Race.HorsePlayers.Select(static horse => horse.HorseNumber));
        // Whatever the race does to the speed of time must be undone when the settlement appears.
        Assert.Equal(1, evening.Stage.World.Clock.Scale);
        // The panel has to close by itself while the status is still show, and not only because
        // the next status clears it away.
        LiveUntil(evening, () => !show.Panel.Active);
        Assert.Equal(TableStatus.show, BetGameTableProxy.Instance.Status);
        WaitFor(evening, TableStatus.celebrate);
        evening.Live(2);
        // Only one of the six chips wins, and it is worth 100. Odds of 3.5 with a bonus of 2 would
        // give 700.
        Assert.Equal(odds[winner - 1] * 100 * times, BetGameSelfProxy.Instance.PlayerTotalWin, 0.01);
        evening.AssertSameAsServer();
        Assert.Equal(["Connection lost"], evening.Stage.Errors);
    }

    [Fact]
    public void The_chips_of_a_race_whose_end_is_told_late_do_not_come_back_for_the_next()
    {
        using var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.5);
        evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Item.OnClickIndex();
        WaitFor(evening, TableStatus.show);
        evening.Live(2);
        // The refusal is planned when the show has already begun, so the table goes through
        // celebrate without having been told the result.
        evening.Server.Faults.Plan("/api/game/bet/getResult", Fault.Refuse("259.001"));
        WaitFor(evening, TableStatus.celebrate);
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        // Both the player's own sum and the table's list of his bets must be empty, for a chip
        // left in either would show up in the new race.
        Assert.Equal((0, 0), (BetGameSelfProxy.Instance.PlayerTotalBet, BetGameProxy.Instance.SelfPlayerInfo()!.Bet.Sum()));
    }

    /// <summary>It is kept and given back by the room's own commands, one after the other.</summary>
    [Fact]
    public void A_seat_at_the_races_is_kept_and_freed_from_the_table()
    {
        using var evening = TableEveningTests.Sit("9003", "Vantrossa");
        var uid = PlayerProxy.Instance.Id;
        // The change is made in the server's own turn and before the seat is asked for. The second
        // after it gives the evening time to go on.
        evening.Server.House.Do(turn => turn.Store.Run($"UPDATE player SET vip = 1 WHERE uid = {uid}"));
        evening.Live(1);
        var (scene, requester, told) = (RoomProxy.Instance.Owner, SystemProxy.Instance._RpcRequester!, new List<string>());
        // Both commands are added to the room by hand and need its requester before they are
        // called.
        var (keep, free) = (
            scene.Add(new GameBetReserveSeatProxy { RpcRequester = requester }),
            scene.Add(new GameBetCancelReserveProxy { RpcRequester = requester })
        );
        keep._OnReserveSeat.To(() => told.Add("kept"));
        free._OnCancelReserve.To(() => told.Add("free"));
        // The request is made too early on purpose: half a second later nothing has been told, and
        // only the entry below sets it free.
        keep.GameBetReserveSeat();
        evening.Live(0.5);
        Assert.Empty(told);
        // It waits until he is known to be there.
        evening.Stage.World.Scenes.FindAll<GameBetEntryProxy>()[0].GameBetEntry();
        evening.Live(1);
        free.WaitWebRequestIsDoen = false;
        free.GameBetCancelReserve();
        evening.Live(1);
        // The order counts as well: the seat must be reported as kept before it is reported as
        // free.
        Assert.Equal(["kept", "free"], told);
    }

    [Fact]
    public void Whoever_comes_in_the_middle_of_a_race_waits_for_the_next_one()
    {
        // There is no using here, because this evening is handed over to the one that comes back
        // from it. Only that one is disposed of at the end.
        var first = Sit(new Evening());
        WaitFor(first, TableStatus.show);
        first.Live(6);
        using var next = first.ComeBackAfterPowerCut();
        next.WaitForScene("Vantrossa_MainGame");
        next.WaitFor("This race is already on its way. The next one is yours.");
        next.Live(1);
        var (late, ago) = (next.Stage.World.Scenes.FindAll<RaceShow>()[0], BetGameTableProxy.Instance.ThroughTime);
        Assert.False(late.View.IsEmpty);
        // The race is joined where it stands and not from its start. The table says how many
        // seconds have gone by; up to four more are allowed for coming in.
        Assert.InRange(late.Way.Now + late.Race.OpeningTime, ago, ago + 4);
        WaitFor(next, TableStatus.bet);
        next.Live(0.5);
        // When bets open the late show must be gone, and the chip that follows proves that the
        // newcomer can really play.
        Assert.False(next.Stage.World.Scenes.FindAll<RaceShow>()[0].Panel.Active);
        next.Stage.World.Scenes.FindAll<TableSpot>()[2].Item.OnClickIndex();
        next.Live(1);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    [Fact]
    public void A_power_cut_during_the_race_costs_no_chip()
    {
        var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        // One chip on each of the six horses makes sure that there is a win to be paid after the
        // power cut, whichever horse is first.
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>().Take(6))
            spot.Item.OnClickIndex();
        evening.Live(1);
        WaitFor(evening, TableStatus.show);
        evening.Live(15);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Vantrossa_MainGame");
        next.WaitFor("Your chips stay in play. What they win comes into your purse.");
        var settlement = next.Stage.World.Scenes.FindAll<RaceShow>()[0].Settlement;
        LiveUntil(next, () => settlement.Owner.ActiveInTree);
        next.Live(2);
        // The notice is only for the time until the end of the race, so it must have gone once the
        // settlement is there.
        Assert.False(next.Sees("Your chips stay in play. What they win comes into your purse."));
        // The settlement speaks of the winning horse alone: its stake is 100, not the 600 that
        // were bet altogether.
        Assert.Equal("100", settlement.OnlyObjcet.Stake.Text);
        WaitFor(next, TableStatus.celebrate);
        next.Live(4);
        // Six chips of 100 taken from a million leave 999,400. Anything above that means the win
        // has come into the purse.
        Assert.True(PlayerProxy.Instance.PlayerScoreCredit > 999_400);
        next.AssertSameAsServer();
    }

    [Fact]
    public void Whoever_comes_back_is_not_marked_as_betting_by_himself()
    {
        var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.5);
        evening.Press("Auto");
        evening.Stage.World.Scenes.FindAll<VantrossaAutoSpin>()[0].AddLowestAreaValue(0);
        evening.Press("Start");
        // The mark must really be set before the power goes, or the last check would hold without
        // proving anything.
        LiveUntil(evening, static () => BetGameProxy.Instance.SelfPlayerInfo()!.AutoBet);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Vantrossa_MainGame");
        // Until the table has told who sits there the player's entry is null, so it has to be
        // waited for before it is asked.
        LiveUntil(next, static () => BetGameProxy.Instance.SelfPlayerInfo() is not null);
        Assert.False(BetGameProxy.Instance.SelfPlayerInfo()!.AutoBet);
    }

    [Fact]
    public void Who_wants_automatic_bets_too_late_can_begin_with_the_next_race()
    {
        using var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.5);
        evening.Press("Auto");
        evening.Stage.World.Scenes.FindAll<VantrossaAutoSpin>()[0].AddLowestAreaValue(0);
        WaitFor(evening, TableStatus.show);
        // Bets are closed by now. The button must stay as it is, which shows that nothing has
        // begun, and the same choice must work in the next race without being made again.
        evening.Press("Start");
        evening.Live(0.5);
        Assert.True(evening.Sees("Start"));
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.5);
        evening.Press("Start");
        evening.Live(1);
        Assert.Equal((100, false), (BetGameSelfProxy.Instance.PlayerTotalBet, evening.Sees("Start")));
    }

    [Fact]
    public void Who_looks_away_just_before_his_automatic_bet_does_not_make_it_twice()
    {
        using var evening = Sit(new Evening());
        // Bets stay open, as where others still think.
        evening.Server.Faults.Plan("/api/game/bet/ready", Fault.Refuse("255.001"), int.MaxValue);
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.5);
        evening.Press("Auto");
        evening.Stage.World.Scenes.FindAll<VantrossaAutoSpin>()[0].AddLowestAreaValue(0);
        evening.Press("Start");
        // The automatic bet is tried in a race that begins after Start, so that the pause falls
        // between the opening of bets and the bet itself.
        NextRace(evening);
        evening.Live(0.5);
        evening.Stage.World.Notices.Paused.Raise();
        evening.Live(5);
        evening.Stage.World.Notices.Resumed.Raise();
        evening.Live(6);
        // The status is checked along with the sum: bets are still open, so a second bet would
        // have been possible, and 100 shows that it was not made.
        Assert.Equal((TableStatus.bet, 100), (BetGameTableProxy.Instance.Status, BetGameSelfProxy.Instance.PlayerTotalBet));
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Automatic_bets_go_where_the_odds_are_in_every_race()
    {
        using var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(0.5);
        evening.Press("Auto");
        var auto = evening.Stage.World.Scenes.FindAll<VantrossaAutoSpin>()[0];
        auto.AddLowestAreaValue(0);
        auto.AddHighestAreaValue(0);
        evening.Press("How long");
        evening.Press("10");
        evening.Press("Start");
        // The number beside the stop sign goes down with the bet and not with the end of the race:
        // 9 during the first, 8 during the second.
        for (var race = 0; race < 2; race++)
        {
            evening.Live(5);
            Assert.True(evening.Sees($"⏹ {9 - race}"));
            // The odds are read again in each race, since the place with the lowest or highest may
            // be another one.
            var (odds, own) = (Odds(evening), BetGameProxy.Instance.SelfPlayerInfo()!.Bet);
            Assert.Equal(200, BetGameSelfProxy.Instance.PlayerTotalBet);
            // Where several places share the lowest odds the first is taken, and of those that
            // share the highest, the last. IndexOf and LastIndexOf follow that rule.
            Assert.Equal(100, own[Array.IndexOf(odds, odds.Min())]);
            Assert.Equal(100, own[Array.LastIndexOf(odds, odds.Max())]);
            evening.AssertSameAsServer();
            // Bets must close before they are waited for again. Without this step WaitFor would be
            // content with the race that is still open.
            LiveUntil(evening, static () => BetGameTableProxy.Instance.Status != TableStatus.bet);
            WaitFor(evening, TableStatus.bet);
        }

        // The third race is the last, and its end is told when it has been seen.
        AutoSpiner.Instance.AddCurrentCount(-7);
        LiveUntil(evening, static () => AutoSpiner.Instance.CurrentCount == 0);
        WaitFor(evening, TableStatus.show);
        // The count is already at zero when the third bet lies, but the player must not be told
        // before he has seen that race.
        Assert.False(evening.Sees("Automatic rounds played"));
        LiveUntil(evening, () => evening.Sees("Automatic rounds played: 10."));
        Assert.Equal(200, BetGameSelfProxy.Instance.PlayerTotalBet);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Quick taps are all counted, and a press that is held fills a place up to what it takes.</summary>
    [Fact]
    public void Chips_by_hand_lie_where_they_were_put()
    {
        using var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        // The taps follow each other with no waiting in between, so a second one may come before
        // the first is answered. Three of them must make 300.
        for (var tap = 0; tap < 3; tap++)
            evening.Press(spots[2].Owner.Position);
        evening.Press("1K");
        var (pair, input) = (spots[8].Owner.Position, evening.Stage.World.Input);
        // Held down, the chip of 1,000 is laid again and again. Two fit below the limit of 2,500,
        // a third would make 3,000, so the place stops at 2,000 and says why.
        input.Press(pair.X, pair.Y);
        evening.Live(2);
        Assert.True(evening.Sees("At most 2,500 here."));
        input.Release(pair.X, pair.Y);
        evening.Live(1);
        var own = BetGameProxy.Instance.SelfPlayerInfo()!.Bet;
        Assert.Equal((300, 2000, 2300), (own[2], own[8], BetGameSelfProxy.Instance.PlayerTotalBet));
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>A tap on "Same" makes the last bets once more; who holds it has them in every race, until he taps it again.</summary>
    [Fact]
    public void The_last_bets_are_repeated_as_long_as_the_player_wants()
    {
        using var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        evening.Stage.World.Scenes.FindAll<TableSpot>()[1].Item.OnClickIndex();
        evening.Live(1);
        NextRace(evening);
        // The place of the button is kept, because it is tapped and held many times below, also by
        // Hold.
        var (same, input) = (evening.Stage.World.Scenes.Find("Button table.same")!.Position, evening.Stage.World.Input);
        // Whoever takes them back can make them again.
        evening.Press(same);
        evening.Live(1);
        evening.Press("Clear");
        evening.Live(1);
        Assert.Equal(0, BetGameSelfProxy.Instance.PlayerTotalBet);
        // Holding makes the last bets, just as a tap does, and goes on doing so in later races
        // until the tap further down.
        Hold();
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        // A chip that comes too late is no reason to end it.
        evening.Server.Faults.Plan("/api/game/bet/bet", Fault.Refuse("255.001"));
        // This chip is refused, so it is not part of what gets repeated: in the next race only the
        // 100 on place 1 may lie there.
        evening.Stage.World.Scenes.FindAll<TableSpot>()[3].Item.OnClickIndex();
        NextRace(evening);
        evening.Live(1);
        Assert.Equal((100, 100), (BetGameSelfProxy.Instance.PlayerTotalBet, BetGameProxy.Instance.SelfPlayerInfo()!.Bet[1]));
        // Whoever looks away for a moment does not find them doubled.
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        evening.Live(2);
        Assert.Equal(100, BetGameProxy.Instance.SelfPlayerInfo()!.Bet[1]);
        evening.Press(same);
        NextRace(evening);
        evening.Live(1);
        Assert.Equal(0, BetGameSelfProxy.Instance.PlayerTotalBet);
        // What he has bet himself meanwhile is not doubled by a change of mind.
        evening.Stage.World.Scenes.FindAll<TableSpot>()[2].Item.OnClickIndex();
        evening.Live(1);
        // A bet already lies on the table, so holding must not add the last ones to it. With the
        // tap that follows, the sum stays at 100.
        Hold();
        evening.Press(same);
        evening.Live(1);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);

        void Hold()
        {
            // A second and a half is long enough to count as holding; a simple Press counts as a
            // tap.
            input.Press(same.X, same.Y);
            evening.Live(1.5);
            input.Release(same.X, same.Y);
            evening.Live(1);
        }
    }

    /// <summary>On a slow line the player is ahead of the table. What he has taken back does not come again, and what he bets after that stays.</summary>
    [Fact]
    public void Bets_are_taken_back_in_the_order_of_the_taps()
    {
        using var evening = Sit(new Evening());
        WaitFor(evening, TableStatus.bet);
        evening.Live(1);
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        spots[0].Item.OnClickIndex();
        evening.Live(1);
        // Only what is bet from here on is slow. The chip on place 0 has had a second to arrive,
        // so one bet is settled and one is still on its way when everything is cleared.
        evening.Server.Faults.Plan("/api/game/bet/bet", Fault.Slow(TimeSpan.FromSeconds(0.4)));
        spots[1].Item.OnClickIndex();
        // No time passes between these three orders, so all are given before the slow answer comes
        // back. They must take effect in the order in which they were given.
        evening.Stage.World.Scenes.Find("Button table.clear")!.Get<Button>()!.Click();
        spots[2].Item.OnClickIndex();
        LiveUntil(evening, static () => BetGameProxy.Instance.SelfPlayerInfo()!.Bet[2] == 100);
        // Place 2 alone makes up the sum. If the chip on place 0 or the late one on place 1 came
        // back, it would be more than 100.
        Assert.Equal(100, BetGameProxy.Instance.SelfPlayerInfo()!.Bet.Sum());
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The others get their parts when the winner says so, and all the same when he doesn't.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_winner_of_a_jackpot_shares_it_with_the_table(bool shares)
    {
        var folder = Directory.CreateTempSubdirectory("server").FullName;
        // The server is started with 14 guests, so that there are others to share with, and with
        // the tools that the order for a jackpot below relies on.
        using var evening = Sit(new Evening(folder, Evening.StartServer(folder, guests: 14, hasTools: true)));
        WaitFor(evening, TableStatus.bet);
        evening.Live(10);
        // The jackpot is ordered for the player's own number before he makes his bet.
        evening.Stage.World.Scenes.FindAll<BetGameDebugProxy>()[0].GameDebugJP(BetGameProxy.Instance.SelfPlayerInfo()!.Number);
        evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Item.OnClickIndex();
        evening.Live(1);
        var jackpot = evening.Stage.World.Scenes.FindAll<BetJackpotPlayer>()[0];
        LiveUntil(evening, () => evening.Sees("Share it with the table"));
        // Nothing may be handed out before he has decided. If he does not press, the evening
        // simply goes on, and the sums must agree with the server in that case too.
        Assert.Empty(jackpot.RedEnvelopeObject);
        if (shares)
        {
            evening.Press("Share it with the table");
            LiveUntil(evening, () => jackpot.RedEnvelopeObject.Count > 0);
        }

        WaitFor(evening, TableStatus.celebrate);
        evening.Live(8);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Going through show makes sure that another race is meant. Waiting for bet alone would end at
    /// once while bets are open.
    /// </summary>
    static void NextRace(Evening evening)
    {
        WaitFor(evening, TableStatus.show);
        WaitFor(evening, TableStatus.bet);
    }

    /// <summary>
    /// The way in has a fixed order, and each scene must be there before something in it is
    /// pressed. The same evening is given back, so the caller can dispose of it.
    /// </summary>
    static Evening Sit(Evening evening)
    {
        evening.EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9003");
        evening.WaitForScene("MachineHall_Bet");
        evening.Press("Room 05");
        evening.WaitForScene("Vantrossa_MainGame");
        return evening;
    }

    /// <summary>
    /// Only what follows the last &gt; in a label is read as a number, so the odds must stand at
    /// its end. Where there is no such sign LastIndexOf gives -1, and the 1 added to it starts at
    /// the beginning. The position in the array is the place on the table.
    /// </summary>
    static double[] Odds(Evening evening) =>
        [
            .. evening
                .Stage.World.Scenes.FindAll<VantrossaBetController>()[0]
                .oddRoot.FindAll<Label>()
                .Select(static label => double.Parse(label.Text[(label.Text.LastIndexOf('>') + 1)..], CultureInfo.InvariantCulture)),
        ];

    static void WaitFor(Evening evening, TableStatus status)
    {
        LiveUntil(evening, () => BetGameTableProxy.Instance.Status == status);
        Assert.Equal(status, BetGameTableProxy.Instance.Status);
    }

    /// <summary>
    /// At most 1,200 steps of 0.1 are made, which is 120 seconds of the evening. If it is so
    /// already, no time passes at all. The condition is asked once more at the end, so it must be
    /// one that can be asked repeatedly without changing anything.
    /// </summary>
    static void LiveUntil(Evening evening, Func<bool> isSo)
    {
        for (var i = 0; i < 1200 && !isSo(); i++)
            evening.Live(0.1);
        Assert.True(isSo());
    }
}
