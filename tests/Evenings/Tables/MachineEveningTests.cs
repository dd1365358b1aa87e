/*
 * Plays the machines without reels from the lobby to the result, against the server that each
 * Evening brings along. Sit leads to a machine, Begin buys a map at Kantivo and Pick opens a
 * suitcase on it; the tests steer the outcome with Server.Wish and spoil single answers with
 * Server.Faults. Both have to be set before the call they are meant for, so tests that change the
 * entry answer enter the lobby first and sit down afterwards. What the player sees is read from
 * the stage and from singletons, and AssertSameAsServer compares it with the server's books.
 */
using System.Text.Json.Nodes;
using BetGameModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>Games without reels that one plays alone.</summary>
public sealed class MachineEveningTests
{
    /// <summary>
    /// Read anew at each use, so that after a power cut or a change of seat it is the machine of
    /// the present evening and not an earlier one.
    /// </summary>
    static Kantivo_MinesweeperMachine Mines => Kantivo_MinesweeperMachine.Instance;

    [Fact]
    public void An_open_map_is_still_there_after_a_power_cut()
    {
        // Not held by a using, because ComeBackAfterPowerCut hands over the evening that goes on,
        // and that one is disposed.
        var evening = Sit("9301", "Kantivo");
        evening.Server.Wish = "bag";
        Begin(evening);
        Pick(0);
        evening.WaitFor("what is in it", static () => !Mines.GetCurrentMinesItems()[0].IsClosed);
        Assert.True(Mines._serverPlayBackend!.APIReceivedSucced);
        evening.Live(1.5);
        // The win is noted before the cut, so the button after the return is checked against what
        // was won before. N0 writes it with separators, as the button does: 1250 becomes 1,250.
        var win = Kantivo_MinesweeperMachine.Instance.Manager.Map.TotalWin;
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Kantivo_MainGame");
        next.Press($"TAKE {win:N0}");
        next.WaitFor($"You take {win:N0}");
        next.AssertSameAsServer();
    }

    /// <summary>It is not there any more, and nobody has seen the mine.</summary>
    [Fact]
    public void Whose_power_fails_while_a_suitcase_ends_his_map_is_told()
    {
        var evening = Sit("9301", "Kantivo");
        evening.Server.Wish = "bag";
        Begin(evening);
        Pick(0);
        evening.WaitFor("TAKE");
        evening.Server.Wish = "mine";
        Pick(1);
        // Long enough for the pick to reach the server, and too short for the player to see the
        // mine. A longer wait would make it a loss he has seen, which is not told again.
        evening.Live(0.2);
        evening = evening.ComeBackAfterPowerCut();
        evening.Press("Your last round was interrupted. It brought no win.");
        evening.Press("OK");
        // The lost map must be in the records exactly once, although the player never saw its end.
        Assert.Single(PlayerProxy.Instance.GameRecordDates);
        // Told once, and not of what he has seen.
        evening.Server.Wish = "bag";
        Begin(evening);
        Pick(0);
        evening.WaitFor("TAKE");
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitFor("TAKE");
        // Sees looks only at the present moment, so the notice is given a second in which it could
        // appear before its absence counts.
        next.Live(1);
        Assert.False(next.Sees("Your last round was interrupted."));
    }

    /// <summary>Neither a second press nor one that comes before the end has been seen buys the next map.</summary>
    [Fact]
    public void A_map_is_taken_once_however_often_one_presses()
    {
        using var evening = Sit("9301", "Kantivo");
        evening.Server.Wish = "bag";
        Begin(evening);
        // Read after Begin, when the price of the map has already gone. What is expected at the
        // end is therefore this credit plus the win, without the price.
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        Pick(0);
        // This pick and the space key come before the first suitcase has been shown open; neither
        // may open the second one or take the map.
        Pick(1);
        evening.Stage.World.Input.KeyDown(Key.Space);
        evening.WaitFor("what is in it", static () => !Mines.GetCurrentMinesItems()[0].IsClosed);
        Assert.True(Mines.GetCurrentMinesItems()[1].IsClosed);
        evening.WaitFor("TAKE");
        // The place is kept because the text may change after the first press, while the other
        // seven presses must still land on the same spot.
        var (win, take) = (Mines.Manager.Map.TotalWin, evening.PlaceOf("TAKE")!.Value);
        for (var press = 0; press < 8; press++)
            evening.Press(take);
        evening.WaitFor($"You take {win:N0}");
        // A second payment would make this too high, and a new map bought by one of the spare
        // presses would make it too low.
        Assert.Equal(credit + win, PlayerProxy.Instance.PlayerScoreCredit);
        evening.AssertSameAsServer();
    }

    /// <summary>While the suitcase trembles, and while it is counted what was in it.</summary>
    [Theory]
    [InlineData("bag", 0.2)]
    [InlineData("bag", 0.5)]
    [InlineData("mine", 0.2)]
    [InlineData("mine", 0.6)]
    public void A_suitcase_lies_open_for_who_has_looked_away(string wish, double seconds)
    {
        using var evening = Sit("9301", "Kantivo");
        evening.Server.Wish = wish;
        Begin(evening);
        var shown = false;
        // Hooked up before the pick, so that the start of the show cannot be missed. The seconds
        // of each case are counted from that start.
        evening.Stage.World.Scenes.FindAll<Kantivo_MinesweeperPayResultPlayer>()[0]._OnPlay.Add(_ => shown = true);
        Pick(0);
        evening.WaitFor("the show", () => shown);
        evening.Stage.Run(seconds);
        // Paused and resumed without any time between them: what is tested is the interruption
        // itself, and not a long absence.
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        // A bag leaves the map open, so its win can be taken; a mine ends the map, so the next one
        // is on offer.
        evening.WaitFor(wish == "bag" ? "TAKE" : "OPEN UP");
        Assert.False(Mines.GetCurrentMinesItems()[0].IsClosed);
        evening.Server.Wish = "bag";
        // After a mine there is no open map left to pick from, so a new one is begun. The second
        // suitcase below thus belongs to the old map after a bag, and to a new one after a mine.
        if (wish == "mine")
        {
            evening.Stage.Run(1);
            Begin(evening);
        }

        Pick(1);
        evening.WaitFor("the next", static () => !Mines.GetCurrentMinesItems()[1].IsClosed);
        evening.AssertSameAsServer();
        // The open map waits for him.
        evening.Stage.Run(0.5);
        CallerProxy.Instance.Analysis("/lobby");
        evening.Press("Just leave");
        evening.WaitForScene("Lobby");
    }

    /// <summary>What is played is what lies there, whatever is pressed until the answer comes; and a refusal opens the places again.</summary>
    [Theory]
    [InlineData("9302", "Ilvasto", "CAST!")]
    [InlineData("9305", "DragonTiger", "DEAL")]
    [InlineData("9311", "Lamberic", "GO!")]
    [InlineData("9312", "BexoltHero", "GO!")]
    public void Chips_lie_as_they_are_while_an_answer_is_on_its_way(string gameId, string name, string go)
    {
        using var evening = Sit(gameId, name);
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        // Both answers come half a second late, which leaves time for the presses that try to
        // change the chips.
        var wait = TimeSpan.FromSeconds(0.5);
        evening.Press(spots[0].Owner.Position);
        // The refusal comes first, so that the second pass also proves that the same chips can be
        // played after it without being put down again.
        foreach (var isRefused in (bool[])[true, false])
        {
            evening.Server.Faults.Plan(
                "/api/game/slot/play",
                isRefused ? Fault.Refuse("999", "Not now.") with { Wait = wait } : Fault.Slow(wait)
            );
            evening.Press(go);
            evening.Press(spots[2].Owner.Position);
            // PlaceOf gives null where no such button is to be seen, and then this press is left
            // out.
            if (evening.PlaceOf("Clear") is { } clear)
                evening.Press(clear);
            // One chip of 100 was put down before the loop. Another one on the third place would
            // make it 200, and a Clear that works would make it 0.
            Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
            if (isRefused)
                evening.Press("OK");
            // A refused play goes back to bet, and a play that is only slow goes on to show.
            evening.WaitFor("what comes next", () => BetGameTableProxy.Instance.Status == (isRefused ? TableStatus.bet : TableStatus.show));
            Assert.Equal(100, BetMachine.Instance.CurrentBetArray.Sum());
        }

        evening.WaitFor("the end", () => BetGameTableProxy.Instance.Status == TableStatus.bet || evening.Sees("TAKE THE WIN"));
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Whoever_puts_on_each_place_what_it_takes_can_play()
    {
        using var evening = Sit("9305", "DragonTiger");
        // Eleven clicks with this chip ask for 110,000 on each place, and the sum below is what
        // the places have taken of it. The round must still start with that sum, so client and
        // server have to agree on the limits.
        evening.Press("10K");
        for (var chips = 0; chips < 11; chips++)
            foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
                spot.Item.OnClickIndex();
        Assert.Equal(220_000, BetGameSelfProxy.Instance.PlayerTotalBet);
        evening.Press("DEAL");
        evening.WaitFor("the cards", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
    }

    /// <summary>The smallest map has the first size, and a mine leaves nothing: both are 0.</summary>
    [Fact]
    public void Where_a_server_leaves_out_a_0_the_smallest_map_is_played_and_its_loss_is_written_down()
    {
        using var evening = new Evening().EnterLobby();
        // Planned between lobby and machine, because the entry answer is read on the way in.
        evening.Server.Faults.Plan("/api/game/slot/entry", Fault.Reword(static entry => entry["betList"]![0]!.AsObject().Remove("size")));
        Sit(evening, "9301", "Kantivo");
        Begin(evening);
        evening.Server.Wish = "mine";
        // Planned only after Begin: opening a map goes to the same address, and its answer would
        // otherwise meet this fault before the pick does.
        evening.Server.Faults.Plan(
            "/api/game/slot/KantivaPlay",
            Fault.Reword(static reply => reply["gameResult"]!["transmit"]!.AsObject().Remove("total_win"))
        );
        Pick(0);
        evening.WaitFor("OPEN UP");
        // The missing total_win has to be written down as a 0, and not be left out or keep the
        // loss from being recorded.
        Assert.Equal("0", Assert.Single(PlayerProxy.Instance.GameRecordDates).Win);
    }

    [Fact]
    public void Where_a_server_names_no_limits_a_machine_takes_ten_of_its_largest_chip()
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(static entry =>
            {
                entry.Remove("gameBetLimit");
                entry["gameBetPosLimit"] = new JsonArray();
                // The list is taken out of its wrapping object. It has to be cloned, since a
                // JsonNode that already has a parent cannot be given another one.
                entry["betList"] = entry["betList"]!["bet"]!.DeepClone();
            })
        );
        Sit(evening, "9302", "Ilvasto");
        evening.Press("10K");
        var spot = evening.Stage.World.Scenes.FindAll<TableSpot>()[0];
        for (var chips = 0; chips < 11; chips++)
            spot.Item.OnClickIndex();
        // Ten chips of 10,000 make 100,000, and the eleventh click adds nothing.
        Assert.Equal(100_000, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    [Fact]
    public void Where_a_server_tells_no_bets_a_slot_machine_has_its_own_and_not_those_of_the_last_machine()
    {
        using var evening = Sit("9302", "Ilvasto");
        // Planned while still at the first machine, so it meets the entry of the next one. Bets of
        // Ilvasto that had stayed behind would then show up in the comparison below.
        evening.Server.Faults.Plan("/api/game/slot/entry", Fault.Reword(static entry => entry.Remove("betList")));
        CallerProxy.Instance.Analysis("/lobby");
        evening.Press("Just leave");
        evening.WaitForScene("Lobby");
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        // Compared in order and number with the sheet of the machine for the first room; the cast
        // brings both sides to double.
        Assert.Equal(
            Sheets.SlotSheets.Find(SlotModule.SlotsMachine.Instance.GameId)!.BetsIn(Sheets.Rooms.All[0]).Select(static bet => (double)bet),
            SlotModule.PayTable.Instance.SubBets
        );
    }

    [Fact]
    public void A_bet_machine_pays_the_fish_in_the_net_and_takes_the_same_bet_again()
    {
        using var evening = Sit("9302", "Ilvasto");
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        // The greater win of the two rounds, kept to be compared with the medal case after both
        // have been played.
        var best = 0.0;
        for (var i = 0; i < 2; i++)
        {
            evening.Press("CAST!");
            evening.WaitFor("the net", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
            evening.WaitFor("its fish", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
            Assert.True(BetGameSelfProxy.Instance.PlayerTotalWin >= 300);
            evening.AssertSameAsServer();
            best = Math.Max(best, BetGameSelfProxy.Instance.PlayerTotalWin);
        }

        // A part of the stake that comes back is nobody's greatest win.
        var uid = PlayerProxy.Instance.Id;
        // One chip on each place makes a stake of 800. A best win of 600 is therefore expected as
        // null, and one of 1,200 as 1,200.
        evening.Server.House.Do(turn =>
            Assert.Equal(best > 800 ? (long)best : null, MedalCase.GreatestWinOf(turn, Players.Find(turn, uid)!)?.Win)
        );

        Assert.Equal(["9302", "9302"], PlayerProxy.Instance.GameRecordDates.Select(static play => play.GameId));
        // With the chips gone, the same button must bring a hint and not an empty play.
        evening.Press("Clear");
        evening.Press("CAST!");
        evening.WaitFor("Put a chip on a place first.");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>What lies on a place is known by its sum, and the server counts chips.</summary>
    [Fact]
    public void What_was_taken_back_at_a_machine_can_be_put_down_again()
    {
        using var evening = Sit("9302", "Ilvasto");
        // The division puts five chips on index 0 and two on index 1: i from 0 to 4 gives 0, and 5
        // and 6 give 1. That makes 500 and 200, so both places hold sums of several chips.
        for (var i = 0; i < 7; i++)
            BetGameSelfBetController.Instance.ClickBetIndex(i / 5);
        Play();
        evening.Press("Clear");
        Assert.Equal(0, BetGameSelfProxy.Instance.PlayerTotalBet);
        evening.Press("Same");
        // Once only: what lies there is played again anyway.
        evening.Press("Same");
        // A second Same that added its chips again would make 1,400.
        Assert.Equal(700, BetGameSelfProxy.Instance.PlayerTotalBet);
        Play();
        Assert.Equal(["700", "700"], PlayerProxy.Instance.GameRecordDates.Select(static play => play.Bet));
        evening.AssertSameAsServer();

        void Play()
        {
            // Show is awaited before bet, because the status is still bet when the button is
            // pressed and the second wait would otherwise pass at once.
            evening.Press("CAST!");
            evening.WaitFor("the net", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
            evening.WaitFor("its fish", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        }
    }

    [Fact]
    public void Whoever_plays_on_while_his_win_is_counted_reads_nothing_of_it_in_the_next_round()
    {
        using var evening = Sit("9302", "Ilvasto");
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        for (var i = 0; i < 2; i++)
        {
            // Met at once in the first pass. In the second it ends as soon as bets are open again,
            // so the press comes while the first win may still be counted up.
            evening.WaitFor("its fish", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
            evening.Press("CAST!");
            evening.WaitFor("the net", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
        }

        evening.Stage.Run(0.6);
        // Several counters may be on the stage; the one for the win is known by the name of its
        // parent. It must stand at 0 this early in the second round.
        var win = evening.Stage.World.Scenes.FindAll<DoubleCounter>().Find(static counter => counter.Owner.Parent!.Name == "slot.win")!;
        Assert.Equal(0, win.GetCurrentValue());
    }

    [Fact]
    public void Presents_count_in_what_the_next_suitcase_brings_and_an_open_map_waits()
    {
        using var evening = Sit("9301", "Kantivo");
        evening.Server.Wish = "bonus";
        Begin(evening);
        Pick(0);
        evening.WaitFor("TAKE 125");
        Assert.True(evening.Sees("141"));
        // The door is found by the name of its object and pressed where it stands, so the press
        // takes the way of a real one.
        evening.Press(evening.Stage.World.Scenes.FindAll<Button>().Find(static button => button.Owner.Name == "🚪")!.Owner.Position);
        evening.WaitFor("What you have begun waits for you in this hall.");
    }

    [Fact]
    public void Automatic_plays_go_on_until_their_number_is_up_and_take_no_other_chips()
    {
        using var evening = Sit("9302", "Ilvasto");
        var spots = evening.Stage.World.Scenes.FindAll<TableSpot>();
        foreach (var spot in spots)
            spot.Item.OnClickIndex();
        var (auto, plays, clock) = (AutoSpiner.Instance, 0, evening.Stage.World.Clock);
        // counted is when the win counter last stopped, and read is how long after that the next
        // play began. Each play overwrites read, so after the second it tells how long the first
        // win could be read.
        var (counted, read) = (0.0, 0.0);
        evening
            .Stage.World.Scenes.FindAll<DoubleCounter>()
            .Find(static counter => counter.Owner.Parent!.Name == "slot.win")!
            ._OnStop.Add(_ => counted = clock.Now);
        // Counts the plays where the machine starts them, so automatic ones are counted like those
        // by hand.
        BetMachine.Instance._BetModule_OnSpin.Add(() =>
        {
            plays++;
            read = clock.Now - counted;
        });
        evening.Press("Auto");
        evening.Press("10");
        evening.Press("Start");
        // Ten were chosen, and taking eight off leaves two to wait for. The closing message still
        // names the ten.
        auto.AddCurrentCount(-8);
        evening.WaitFor("the first play", () => plays == 1);
        // A chip put down during an automatic play must not count; the stake checked further down
        // is still 800.
        spots[0].Item.OnClickIndex();
        // Nobody leaves between two of them, or the next would be played behind his back.
        evening.WaitFor("the pause", () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        Assert.Equal(1, plays);
        evening.Press(evening.Stage.World.Scenes.FindAll<Button>().Find(static button => button.Owner.Name == "🚪")!.Owner.Position);
        Assert.True(evening.Sees("Please stop the automatic bets first."));
        evening.WaitFor("the end of the last", () => plays == 2 && BetGameTableProxy.Instance.Status == TableStatus.bet);
        evening.WaitFor("Automatic rounds played: 10.", 3);
        // Time enough for a third play to begin, if the automatic had not stopped after the
        // second.
        evening.Stage.Run(3);
        Assert.Equal((2, 800.0, false), (plays, BetGameSelfProxy.Instance.PlayerTotalBet, auto.isInAutoSpinState));
        Assert.InRange(read, 0.7, 1.5); // the first one's win, before the second began
        // Whoever takes his chips back between two plays has had enough of them.
        evening.Press("Auto");
        // No number is chosen this time. One play is let through, and the chips are taken away in
        // the pause after it.
        evening.Press("Start");
        evening.WaitFor("another pause", () => plays == 3 && BetGameTableProxy.Instance.Status == TableStatus.bet);
        evening.Press("Clear");
        evening.Stage.Run(3);
        Assert.Equal((3, 0.0, false), (plays, BetGameSelfProxy.Instance.PlayerTotalBet, auto.isInAutoSpinState));
        evening.AssertSameAsServer();
    }

    /// <summary>Only the server knows what has become of it. The player hears it, and plays on with the same chips.</summary>
    [Fact]
    public void A_play_whose_answer_is_noise_is_told_and_written_down()
    {
        using var evening = Sit("9302", "Ilvasto");
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Garble);
        evening.Press("CAST!");
        // The answer could not be read, so what the round paid has to be learned from the server
        // in another way. Only the start of the message is compared, because the sum depends on
        // the play.
        evening.WaitFor("Your last round was interrupted. It paid");
        evening.Press("OK");
        Assert.Single(PlayerProxy.Instance.GameRecordDates);
        evening.AssertSameAsServer();
        evening.Press("Same");
        evening.Press("CAST!");
        evening.WaitFor("the next play", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
        // Same must bring back the whole stake of the spoilt round, one chip on each place.
        Assert.Equal(800, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    [Fact]
    public void A_map_stands_as_the_server_knows_it_after_an_answer_that_is_noise()
    {
        using var evening = Sit("9301", "Kantivo");
        evening.Server.Wish = "bag";
        Begin(evening);
        evening.Server.Faults.Plan("/api/game/slot/KantivaPlay", Fault.Garble);
        Pick(0);
        // The button appears although the answer to the pick was noise, so the map on the screen
        // has been brought up to what the server knows.
        evening.WaitFor("TAKE");
        Assert.False(Mines.GetCurrentMinesItems()[0].IsClosed);
        Pick(1);
        evening.WaitFor("the next", static () => !Mines.GetCurrentMinesItems()[1].IsClosed);
        evening.AssertSameAsServer();
    }

    /// <summary>A room's bets may also come with their rules, or apart from those of all rooms.</summary>
    [Theory]
    [InlineData("""{"betList": {"bet": [{"bet": 300, "size": 0}, {"bet": 700, "size": 1}]}}""")]
    [InlineData("""{"gameBetList": [{"bet": 300, "size": 0}, {"bet": 700, "size": 1}]}""")]
    public void Maps_cost_what_the_bets_of_the_machine_say(string told)
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(reply =>
            {
                // Each key of the case replaces or adds one of the answer. With gameBetList the
                // usual betList stays in place, and the told bets must win over it. The values are
                // cloned because they still belong to the parsed document.
                foreach (var (key, bets) in JsonNode.Parse(told)!.AsObject())
                    reply[key] = bets!.DeepClone();
            })
        );
        Sit(evening, "9301", "Kantivo");
        Assert.Equal([new(300, 0), new BetData(700, 1)], Mines.Bets);
    }

    [Fact]
    public void A_map_that_only_the_server_knows_has_no_button_and_the_others_tell_how_large_they_are()
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.Faults.Plan(
            "/api/game/slot/entry",
            Fault.Reword(static reply =>
                reply["betList"] = JsonNode.Parse("""[{"bet": 900, "size": 7}, {"bet": 5000, "size": 3}, {"bet": 100, "size": 0}]""")
            )
        );
        Sit(evening, "9301", "Kantivo");
        evening.WaitFor("5,000   6×6   💣 9");
        Assert.True(evening.Sees("100   4×4   💣 2"));
        // Size 7 is dropped and the other two keep the order of the server, 5,000 before 100.
        Assert.Equal([new(5000, 3), new BetData(100, 0)], Mines.Bets);
        Begin(evening);
        // Begin opens the first bet left, which is size 3: 6×6 makes 36 suitcases.
        Assert.Equal(36, Mines.GetCurrentMinesItems().Length);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Where_a_server_tells_no_bets_for_maps_they_have_their_own()
    {
        using var evening = new Evening().EnterLobby();
        // Bare numbers stand where objects with bet and size are expected. None of them may get
        // through, and the machine falls back on its own four bets.
        evening.Server.Faults.Plan("/api/game/slot/entry", Fault.Reword(static reply => reply["betList"] = new JsonArray(50, 60)));
        Sit(evening, "9301", "Kantivo");
        Assert.Equal([100, 500, 1000, 5000], Mines.Bets.Select(static bet => bet.Bet));
        Begin(evening);
    }

    /// <summary>Some servers tell of it with the play that has brought it.</summary>
    [Fact]
    public void A_new_level_is_told_at_the_machine_where_it_was_reached()
    {
        using var evening = Sit("9302", "Ilvasto");
        // The level comes along with the answer to a play, and the 4321 under lvUpgrade is what
        // the machine must show as +4,321.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
                reply["playerData"] = JsonNode.Parse("""{"lv": 7, "lvExp": 1, "lvNextExp": 9, "chip": 5000, "lvUpgrade": {"chip": 4321}}""")
            )
        );
        evening.WaitFor("CAST!");
        evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Item.OnClickIndex();
        evening.Press("CAST!");
        evening.WaitFor("+4,321");
        Assert.Equal(7, PlayerProxy.Instance.Level);
    }

    [Theory]
    [InlineData("1011", "Dunmora", "SPIN")]
    [InlineData("9301", "Kantivo", "OPEN UP")]
    [InlineData("9302", "Ilvasto", "CAST!")]
    [InlineData("9306", "DrawPoker", "DEAL")]
    public void A_play_that_is_not_to_be_had_just_now_can_be_tried_again(string gameId, string name, string play)
    {
        using var evening = Sit(gameId, name);
        // Kantivo has an address of its own, which also serves the opening of a map.
        var call = name == "Kantivo" ? "/api/game/slot/KantivaPlay" : "/api/game/slot/play";
        evening.WaitFor(play);
        evening.Live(1);
        // Machines without such places give an empty list, so nothing is put down there.
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        // The root of the scene is kept and not looked up again later: if the player were sent out
        // or the scene loaded anew, this very object would be gone.
        var (machine, credit) = (evening.Stage.World.Scenes.On[0].Root, PlayerProxy.Instance.PlayerScoreCredit);
        evening.Server.Faults.Plan(call, Fault.Refuse("413"));
        evening.Press(play);
        evening.WaitFor("This feature is resting");
        evening.Press("OK");
        evening.Live(1);
        // He is still at the same machine, has paid nothing for the refused play, and no message
        // is left open.
        Assert.Equal((true, credit, 0), (machine.Exists(), PlayerProxy.Instance.PlayerScoreCredit, WindowManager.Instance.Alerts.Count));

        // Of an answer that has to be asked for twice he notices nothing.
        evening.Server.Faults.Plan(call, Fault.Cut);
        evening.Press(play);
        // A changed credit is the sign that the play has gone through, as it was unchanged after
        // the refusal.
        evening.WaitFor("the play", () => PlayerProxy.Instance.PlayerScoreCredit != credit);
        Assert.True(machine.Exists());
        Assert.Empty(evening.Stage.Errors);
    }

    [Theory]
    [InlineData("9302", "Ilvasto", "CAST!", "null")]
    [InlineData("9306", "DrawPoker", "DEAL", "null")]
    [InlineData("9302", "Ilvasto", "CAST!", "[]")]
    [InlineData("9306", "DrawPoker", "DEAL", """{"vipRule": [0, 0, 0, 0, 0, 0]}""")]
    public void A_machine_has_its_own_bets_where_a_server_tells_none(string gameId, string name, string play, string told)
    {
        using var evening = new Evening().EnterLobby();
        // For the case "null" Parse returns null, so the key is there with an empty value. That is
        // another answer than one from which the key has been removed.
        evening.Server.Faults.Plan("/api/game/slot/entry", Fault.Reword(reply => reply["betList"] = JsonNode.Parse(told)));
        Sit(evening, gameId, name);
        evening.WaitFor(play);
        evening.Live(1);
        foreach (var spot in evening.Stage.World.Scenes.FindAll<TableSpot>())
            spot.Item.OnClickIndex();
        var credit = PlayerProxy.Instance.PlayerScoreCredit;
        evening.Press(play);
        evening.WaitFor("the play", () => PlayerProxy.Instance.PlayerScoreCredit != credit);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Needs a machine at which no map is open, since only then is the button there. It returns
    /// when the map has state 1 and no play is running, so that a pick directly after it is taken;
    /// while Map is null the pattern does not match and the wait goes on.
    /// </summary>
    static void Begin(Evening evening)
    {
        evening.Press("OPEN UP");
        evening.WaitFor("a suitcase", static () => Mines.Manager.Map is { State: 1 } && !Mines.IsPlay);
    }

    /// <summary>
    /// Raises the click on the button itself, so it does not matter what lies over the suitcase.
    /// The answer comes later, and callers have to wait for what they want to see.
    /// </summary>
    static void Pick(int suitcase) => Mines.GetCurrentMinesItems()[suitcase].Owner.Get<Button>()!.OnClick.Raise();

    [Fact]
    public void The_rules_can_be_read_at_a_machine_and_make_room_for_the_play()
    {
        using var evening = Sit("9305", "DragonTiger");
        evening.Press("Dragon");
        evening.Press(evening.Stage.World.Scenes.FindAll<Button>().Find(static button => button.Owner.Name == "📋")!.Owner.Position);
        evening.Live(0.2);
        Assert.True(evening.Sees("How it is played"));
        // Pressed while the rules are open: they may not keep the player from dealing, and have to
        // be gone half a second later.
        evening.Press("DEAL");
        evening.Live(0.5);
        Assert.False(evening.Sees("How it is played"));
    }

    [Fact]
    public void Gold_at_the_mines_is_counted_when_it_has_flown_to_its_counter()
    {
        using var evening = Sit("9301", "Kantivo");
        evening.Server.Wish = "bag";
        evening.Press("OPEN UP");
        evening.Live(1);
        // Pressed by position and not through Pick, as a player would do it. The second suitcase
        // is pressed only after the counter reads 1/13, so each step of the count is seen by
        // itself.
        evening.Press(evening.Stage.World.Scenes.FindAll<Kantivo_MinesItem>()[5].Owner.Position);
        evening.WaitFor("1/13");
        evening.Press(evening.Stage.World.Scenes.FindAll<Kantivo_MinesItem>()[6].Owner.Position);
        evening.WaitFor("2/13");
    }

    internal static Evening Sit(string gameId, string name) => Sit(new Evening().EnterLobby(), gameId, name);

    /// <summary>
    /// Takes an evening that is already in the lobby, which gives tests the chance to plan faults
    /// for the entry answer. The name must be the one the scene of that machine begins with, or the
    /// last wait fails.
    /// </summary>
    internal static Evening Sit(Evening evening, string gameId, string name)
    {
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene($"{name}_MainGame");
        return evening;
    }
}
