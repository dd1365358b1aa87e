/*
 * Leads the client through the halls of a play server: seats are taken, kept under a password,
 * exchanged, refused and left, and lists must follow what happens meanwhile. Many tests use
 * EnterHall, Sit and Leave in that order; others open a hall through CallerProxy or call its lists
 * and entries directly. Answers are bent with Faults.Plan, which sets the next one for a path, and
 * players are changed by SetPlayer, which writes into the database in _folder, so the server has
 * to be started there. Results are read from the words on the screen and from PlayerProxy, whose
 * static instance belongs to the client that runs at the moment.
 */
using Microsoft.Data.Sqlite;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Players take, hold, exchange and leave seats, on the real server.</summary>
public sealed class HallEveningTests
{
    /// <summary>
    /// The scenes between which Sit and Leave move: both wait for theirs before they press
    /// anything.
    /// </summary>
    const string Hall = "MachineHall_Slot",
        Game = "Dunmora_MainGame";

    /// <summary>
    /// xUnit makes a new instance for each test and for each row of a theory, so each has an empty
    /// folder. Change looks for the server's database here.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("seats").FullName;

    [Fact]
    public void Who_was_away_for_too_long_reads_why_his_machine_is_gone_and_comes_back()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        Sit(evening, "03");
        // The clock jumps instead of running through sixteen minutes; the server's message comes
        // while the next line waits.
        evening.Stage.Utc += TimeSpan.FromMinutes(16);
        evening.WaitFor("your seat is free for others again");
        Look(evening, "away");
        evening.Press(Key.Enter);
        evening.WaitForScene("Lobby");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Who_looks_at_a_table_sees_who_sits_there_and_whether_there_is_a_seat()
    {
        // The guests are needed because somebody has to sit at a table for the test to find.
        using var evening = new Evening(server: Evening.StartServer(_folder, guests: 14)).EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9004");
        evening.WaitForScene("MachineHall_Bet");
        var list = evening.Stage.World.Scenes.FindAll<TableRoomList>().Single();
        evening.WaitFor("somebody at a table", () => list.AllRoom.Any(static table => table.playerCounts is not "0"));
        list.SelectMachine(1);
        var detail = evening.Stage.World.Scenes.FindAll<TableRoomHistoryController>().Single();
        // The buttons lead left and right. Table 1 is the first, so only the way right is open,
        // and a direct call to the left must leave the number at 1 as well.
        Assert.Equal([false, true], detail.ChangeButton.Select(static button => button.Usable));
        detail.TableRoomChange(right: false);
        Assert.Equal(1, detail.TableNumber);
        // Goes right until somebody sits at the table. It relies on the wait above having seen
        // such a table, for past the last one there would be nothing to read.
        for (var table = 1; list.GetMachine(table)!.playerCounts == "0"; table++)
            detail.TableRoomChange(right: true);
        // The seats shown and the number in the list arrive separately, so both are read anew at
        // each try until they agree.
        evening.WaitFor("its players", () => Sitting() > 0 && $"{Sitting()}" == list.GetMachine(detail.TableNumber)!.playerCounts);
        evening.Stage.Run(0.5);
        Look(evening, "table");
        // What was drawn there is not seen at the next table.
        Assert.True(evening.Sees("Roads of this shoe"));
        detail.GetTableRoomDetail();
        // Asked without a step in between: the old drawing must go when the question is sent, not
        // when its answer arrives.
        Assert.False(evening.Sees("Roads of this shoe"));
        evening.WaitFor("Roads of this shoe");

        // The first message is for the next table and must change nothing; otherwise "full" would
        // be told twice. The second brings the sixth player of 6 to this table and tells "full",
        // the third leaves 5 and tells "free".
        List<string> told = [];
        detail._TableRoomFull.Add(() => told.Add("full"));
        detail._TableRoomNotFull.Add(() => told.Add("free"));
        Push(detail.TableNumber + 1, "6", "in");
        Push(detail.TableNumber, "6", "in");
        Assert.True(detail.Seats[5].Owner.Active);
        Push(detail.TableNumber, "5", "out");
        Assert.False(detail.Seats[5].Owner.Active);
        Assert.Equal(["full", "free"], told);

        // Both refusals carry the level 20, but only the second one's words use it.
        foreach (var (code, words) in ((string, string)[])[("034.010", "You already have a seat"), ("027.001", "You need level 20")])
        {
            evening.Server.Faults.Plan("/api/table/detail", Fault.Refuse(code, data: new { lvThreshold = 20 }));
            detail.GetTableRoomDetail();
            evening.WaitFor(words);
            evening.Press("OK");
        }

        // The window is closed while the refusal is still on its way, so the late answer must not
        // open a message over the hall.
        evening.Server.Faults.Plan("/api/table/detail", Fault.Refuse("034.010"));
        detail.GetTableRoomDetail();
        detail.Close();
        Assert.False(detail.Owner.ActiveInTree);
        // The plan must be used up and no answer expected any more. Before that, the missing
        // message would prove nothing.
        evening.WaitFor("the answer", () =>
            !evening.Server.Faults.Plans("/api/table/detail") && !evening.Stage.World.MainThread.IsExpecting
        );
        evening.Stage.Run(0.5);
        Assert.False(evening.Sees("You already have a seat"));

        // Notes the length of the list at the moment of the event. A single (0, 0) shows that the
        // list was already empty when its listeners heard of it, and that they heard once.
        List<(int, int)> counts = [];
        list._SendTableCount.Add(count => counts.Add((count, list.AllRoom.Count)));
        evening.Server.Faults.Plan(TableRoomList.ListPath, Fault.Say(new { table = Array.Empty<object>() }));
        list.GetMachineList();
        evening.WaitFor("an empty hall", () => counts.Count > 0);
        Assert.Equal([(0, 0)], counts);
        Assert.Empty(evening.Stage.Errors);

        int Sitting() => detail.Seats.Count(static seat => seat.Owner.Active);

        // Hands the window a message as if it had come from the server. The limit stays at "6", so
        // the number of players alone decides whether the table is full.
        void Push(int table, string players, string action) =>
            detail.RealTimeTableRoomValueChanged(
                new()
                {
                    tableInfonumber = table,
                    playerInfonumber = 5,
                    playerCounts = players,
                    PlayerLimit = "6",
                    action = action,
                }
            );
    }

    /// <summary>Nothing that a server has to say stands between a player and his seat: the largest button is there at once, and enter presses it.</summary>
    [Theory]
    [InlineData("1011")]
    [InlineData("8xxx")]
    [InlineData("9301")]
    [InlineData("9002")]
    [InlineData("2001")]
    public void Whoever_has_chosen_a_seat_finds_the_way_in_before_him_at_once(string gameId)
    {
        using var evening = new Evening { SitsDown = false }.EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        // The scene's name depends on the kind of game, so only its beginning is compared.
        evening.WaitFor("the hall", () => evening.Scene.StartsWith("MachineHall", StringComparison.Ordinal) && evening.IsIn(evening.Scene));
        evening.WaitFor("01 / ");
        // The line is slowed only after the hall has been filled. A single step follows the choice
        // of the seat, so the button must not depend on an answer.
        evening.Stage.World.Of<SlowLine>().Longest = 3;
        // Each kind of hall has its own list, and two of them need a group before the place: the
        // island "island1" and the fish table "1". The place chosen is 2 in all cases, which the
        // end of the test relies on.
        switch (gameId)
        {
            case "8xxx":
                Find<IslandMachineList>(evening).OpenMachineInfoUI("island1");
                Find<IslandMachineGroup>(evening).OpenMachineInfoUI("", 2);
                break;
            case "9002":
                Find<TableRoomList>(evening).SelectMachine(2);
                break;
            case "2001":
                Find<FishMachineList>(evening).OpenMachineInfoUI("1", 2);
                break;
            default:
                Find<MachineList>(evening).SelectMachine(2);
                break;
        }

        evening.Stage.Step();
        // Takes the button with the greatest area in an open dialog: 200 by 60 makes 12,000 and
        // beats 100 by 100 with 10,000. MaxBy gives null when no button fits, and the next line
        // would throw.
        var enter = evening
            .Stage.World.Scenes.FindAll<Button>()
            .Where(static button => button.Owner.ActiveInTree && button.Owner.FindUp<Dialog>() is not null)
            .MaxBy(static button => button.Owner.Size.X * button.Owner.Size.Y)!;
        Assert.Equal(("Sit down", true), (enter.TextOf().Text, enter.Usable));
        evening.Press(Key.Enter);
        evening.WaitFor("the machine", () => evening.Scene.EndsWith("_MainGame", StringComparison.Ordinal));
        // The place is stored in different ways: fish tables have it in SeatNumber, an island
        // derives it from the game that stands there, and other halls use Number.
        Assert.Equal(
            2,
            gameId == "2001" ? PlayerProxy.Instance._PlayerMachineInfo.SeatNumber : SeatOf(PlayerProxy.Instance._PlayerMachineInfo)
        );
        Assert.Empty(evening.Stage.Errors);

        static int SeatOf(PlayerProxy.PlayerMachineInfo seat) => seat.island ? Islands.All[0].PlaceOf(seat.GameId) : seat.Number;
    }

    /// <summary>Tables have the same numbers in all halls.</summary>
    [Fact]
    public void Who_goes_back_to_his_table_in_another_hall_sits_down_there()
    {
        using var evening = new Evening(server: Evening.StartServer(_folder)).EnterLobby();
        // High enough that neither level nor VIP keeps him out of the better hall.
        SetPlayer("level = 200, vip = 5");
        // He comes from the lobby without having chosen a hall, so the BetLevel of 1 checked below
        // has to come from Room.
        Find<TableRoomEntry>(evening)
            .Enter(
                new PlayerProxy.HoldMachineInfo
                {
                    GameId = "9002",
                    Number = 3,
                    Room = 1,
                }
            );
        evening.WaitForScene("Roulette_MainGame");
        Assert.Equal((3, 1), (PlayerProxy.Instance._PlayerMachineInfo.Number, PlayerProxy.Instance.BetLevel));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Nobody_is_asked_for_the_password_of_a_seat_that_is_kept_without_one()
    {
        var server = Evening.StartServer(_folder);
        server.House.Do(static turn =>
        {
            // Another player takes machine 3, has it kept for 600 beyond the present time and
            // leaves, all before the client enters. The order matters: only a seat that he has can
            // be found by Seats.Of and kept.
            const string Other = "9";
            Seats.Take(turn, Other, Games.Find(Games.Dunmora)!, 0, 3);
            Seats.Hold(turn, Seats.Of(turn, Other)!, turn.Now + 600, password: null, remind: false);
            Seats.Leave(turn, Other);
        });
        using var evening = EnterHall(server, vip: 0);
        evening.Press("03");
        // The press on the tile must end in this refusal; a password window would ask for
        // something that nobody has set.
        evening.WaitFor("This machine is kept for another player.");
        Assert.False(evening.Sees("Please enter the password of this seat."));
    }

    /// <summary>
    /// Alice, with VIP 1, keeps machine 3, exchanges it for 5 and finally leaves 5 kept under the
    /// password "open". Bob, with VIP 0, then needs that password, and learns that he cannot keep a
    /// machine himself.
    /// </summary>
    [Fact]
    public void A_held_seat_waits_for_its_player_and_opens_to_who_knows_the_password()
    {
        var server = Evening.StartServer(_folder);
        using (var alice = EnterHall(server, vip: 1))
        {
            Sit(alice, "03");
            Leave(alice);
            Look(alice, "leaving");
            Assert.True(alice.Sees("Machine 3"));
            // The first "Keep it" answers the question at the door, the second confirms the window
            // for the password and sends it.
            alice.Press("Keep it");
            Look(alice, "password");
            alice.Write("Password", "open");
            alice.Press("Keep it");
            alice.WaitFor("Your seat is kept for 10 minutes.");
            Look(alice, "kept");
            alice.Press(Key.Enter);
            alice.WaitForScene(Hall);
            alice.WaitFor("My seat");
            Look(alice, "hall-mine");
            alice.Press("Back to my seat");
            alice.WaitForScene(Game);

            // This time no password is written, so the two presses follow each other directly.
            Leave(alice);
            alice.Press("Keep it");
            alice.Press("Keep it");
            alice.Press("OK");
            // Machine 3 is still kept while she plays at 5. The door therefore names the kept one,
            // and "Change" moves the hold to 5.
            Sit(alice, "05");
            Leave(alice);
            alice.WaitFor("Garden Hall · Machine 3");
            Look(alice, "reminder");
            alice.Press("Change");
            alice.Write("Password", "open");
            alice.Press("Keep it");
            alice.Press("OK");
            alice.WaitForScene(Hall);
            alice.WaitFor("My seat");

            Sit(alice, "07");
            // As if the seat had been kept from another device meanwhile.
            PlayerProxy.Instance.ClearHoldMachine(0);
            // The client has forgotten the hold and offers to keep 7 like a first seat. The server
            // still knows of machine 5, and its answer brings the window for the exchange.
            Leave(alice);
            alice.Press("Keep it");
            alice.Press("Keep it");
            alice.WaitFor("Garden Hall · Machine 5");
            Look(alice, "exchange");
            // Gives up machine 7 only. The hold on 5 has to remain, because Bob tries to get in
            // there.
            alice.Press("Just leave");
            alice.WaitForScene(Hall);
            alice.WaitFor("My seat");
            Assert.Empty(alice.Stage.Errors);
            // Her client has to end before Bob's begins, since both would use the same static
            // instances such as PlayerProxy. The server runs on and keeps her seat.
            alice.Stage.Dispose();

            using var bob = EnterHall(server, vip: 0);
            bob.Press("05");
            Look(bob, "reserved");
            bob.Write("Password", "shut");
            bob.Press("Enter");
            // One of three tries has failed, so 3 - 1 = 2 are left.
            bob.WaitFor("Tries left: 2 of 3");
            Look(bob, "wrong");
            bob.Press("OK");
            // The next try is written at once.
            bob.Stage.World.Input.Type("open");
            bob.Stage.Step();
            bob.Press("Enter");
            bob.WaitForScene(Game);
            Leave(bob);
            Look(bob, "needs-vip");
            bob.Press("To the store");
            bob.WaitFor("No money is ever taken.");
            Look(bob, "to-store");
            // Closing the store leaves him at his machine, so he can go to the door a second time.
            Find<MainStoreUI>(bob).CloseMainStoreUI();
            Leave(bob);
            bob.Press("Just leave");
            Sit(bob, "10");
            Leave(bob);
            Look(bob, "cannot-hold");
            Assert.True(bob.Sees("Machine 10 cannot be kept."));
            // Only the wrong password may leave an error, with the same 2 and 3 that he has read.
            Assert.Equal([Wording.Format("a034", 2, 3)], bob.Stage.Errors);
        }
    }

    /// <summary>The answer may take its time, and the window that asked can be closed before.</summary>
    [Fact]
    public void Nobody_spins_while_his_seat_is_being_kept()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 1);
        Sit(evening, "03");
        Leave(evening);
        evening.Press("Keep it");
        // Slowed just before the press that sends the request, so that the keeping is still under
        // way when the keys are tried.
        evening.Stage.World.Of<SlowLine>().Longest = 3;
        evening.Press("Keep it");
        var input = evening.Stage.World.Input;
        // Each key is held and released for 0.1 seconds, so the game sees both changes while the
        // answer is outstanding. Neither key may start a spin.
        foreach (var key in (Key[])[Key.Escape, Key.Space])
        {
            input.KeyDown(key);
            evening.Stage.Run(0.1);
            input.KeyUp(key);
            evening.Stage.Run(0.1);
        }

        Assert.False(GameProxy.IsInSloting);
        evening.WaitFor("Your seat is kept for 10 minutes.");
        evening.Press("OK");
        evening.WaitForScene(Hall);
    }

    /// <summary>
    /// Plans one answer at a time for the way to a machine and reads what the player is told. Where
    /// HasButton is false, the words must go by themselves; otherwise OK closes them. The numbers
    /// follow the data: 1 of 3 tries used leaves "2 of 3".
    /// </summary>
    [Fact]
    public void Every_refusal_is_told_and_leaves_the_way_free()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        var faults = evening.Server.Faults;
        (Fault Fault, string Told, bool HasButton)[] cases =
        [
            (Fault.Refuse("034.004"), "This machine does not exist.", false),
            (Fault.Refuse("034.006"), "Someone is playing here.", false),
            (Fault.Refuse("034.007"), "This machine is kept for another player.", false),
            (Fault.Refuse("034.008", data: new { holdRetry = 1, holdRetryMax = 3 }), "Tries left: 2 of 3", true),
            (Fault.Refuse("034.009", data: new { holdRetry = 3, holdRetryMax = 3 }), "Too many wrong passwords.", true),
            (Fault.Refuse("034.010"), "You already have a seat at another machine.", true),
            (Fault.Refuse("034.013"), "This game is resting.", false),
            (Fault.Refuse("027.001", data: new { lvThreshold = 12 }), "You need level 12 for this.", true),
            (Fault.Refuse("027.009"), "This hall is full.", true),
            (Fault.Refuse("027.011", data: new { msg = "Closed for a party" }), "Closed for a party", true),
            (Fault.Refuse("420", "Not today"), "Not today", true),
            (Fault.Refuse("413"), "This feature is resting.", true),
            (
                Fault.Say(
                    new
                    {
                        slotMac = new
                        {
                            gameId = "77",
                            room = 0,
                            number = 3,
                        },
                    }
                ),
                "This game is resting.",
                true
            ),
        ];
        // Each message must have gone before the next answer is planned. Two cases share the words
        // "This game is resting.", and one left standing could pass for the other.
        foreach (var (fault, told, hasButton) in cases)
        {
            faults.Plan("/api/slotMac/entry", fault);
            evening.Press("Play now");
            evening.WaitFor(told);
            if (hasButton)
                evening.Press("OK");
            evening.WaitFor($"'{told}' to go", () => !evening.Sees(told));
        }

        // Nothing is planned any more, so the same button must now lead to the machine: no refusal
        // may have left the entry blocked.
        evening.Press("Play now");
        evening.WaitForScene(Game);
        // Somebody who looks for a password leaves a trace.
        Assert.Equal([Wording.Format("a034", 2, 3)], evening.Stage.Errors);
    }

    [Fact]
    public void However_often_it_is_pressed_a_seat_is_taken_and_left_once()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        // Both calls come without a step between them, and the first one wins: machine 7 and not
        // one chosen by chance, and further down the lobby and not the hall.
        Assert.Equal(
            1,
            Sent(() =>
            {
                Find<MachineEntry>(evening).Entry(7, "");
                Find<MachineEntry>(evening).RandomEntry("1011_0");
            })
        );
        evening.WaitForScene(Game);
        Assert.Equal(7, PlayerProxy.Instance._PlayerMachineInfo.Number);
        Assert.Equal(
            1,
            Sent(() =>
            {
                MachineExit.Instance.Exit("Lobby", "");
                MachineExit.Instance.Exit("MachineHall", "");
            })
        );
        evening.WaitForScene("Lobby");

        // Counts the requests that leave while the action runs; later ones are not in the result.
        // Each call adds a listener with its own counter, so the second count begins at 0.
        int Sent(Action action)
        {
            var sent = 0;
            Find<RpcRequester>(evening)._OnReqSendEvent.Add(() => sent++);
            action();
            return sent;
        }
    }

    /// <summary>What the hall has heard of its guests must come to what a new look at it shows.</summary>
    [Theory]
    [InlineData("9002", "Roulette_MainGame")]
    [InlineData("2001", "CoralBay_MainGame")]
    public void A_seat_that_is_named_is_taken_without_its_hall(string gameId, string scene)
    {
        using var evening = new Evening().EnterLobby();
        // This is the player's own seat and not a copy made here: what is written into it below is
        // used by the entry, and the result is read from it at the end.
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        // The fish entry takes only the chair as its argument, so game and table have to be in the
        // seat before it is called. The table entry chooses a place by itself.
        if (gameId == "9002")
            Find<TableRoomEntry>(evening).RandomEntry(gameId, 0);
        else
        {
            (seat.GameId, seat.TableId) = (gameId, "2");
            Find<FishMachineEntry>(evening).Entry(3);
        }

        evening.WaitForScene(scene);
        Assert.Equal((gameId, "Y"), (seat.GameId, seat.canBeHold));
        if (gameId == "2001")
            Assert.Equal(("2", 3), (seat.TableId, seat.SeatNumber));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_hall_follows_its_guests()
    {
        using var evening = EnterHall(Evening.StartServer(_folder, guests: 14), vip: 0);
        var list = Find<MachineList>(evening);
        // One try lets the server's clock go on by 40 times 4, that is 160 seconds, and compares
        // three views: before, after the live messages, and after a new list. It counts only if
        // something has changed and the last two agree; otherwise the next try begins.
        evening.WaitFor("an evening that the hall has followed", () =>
        {
            var first = Seen();
            for (var i = 0; i < 40; i++)
                evening.Server.Clock.Advance(TimeSpan.FromSeconds(4));
            // The condition is never true, so this runs for the whole 0.4 and gives the messages
            // time to arrive.
            evening.Stage.RunUntil(static () => false, 0.4);
            var live = Seen();
            var isBack = false;
            // The listener is there before the list is asked for, so the answer cannot be missed.
            Find<RpcRequester>(evening)._OnReqBackEvent.Add(() => isBack = true);
            list.GetMachineList();
            evening.WaitFor("the list", () => isBack);
            return live != first && live == Seen();
        });
        Look(evening, "hall-guests");
        Assert.Empty(evening.Stage.Errors);

        // Writes all machines with number, status and player, then the free ones in their order,
        // so a wrong order among the free ones is noticed too.
        string Seen() =>
            string.Join(' ', list.AllMachine.Select(static m => $"{m.Number}:{m.Status}:{m.Uid}"))
            + " free "
            + string.Join(' ', list.FreeMachine.Select(static m => m.Number));
    }

    [Fact]
    public void A_hall_that_was_out_of_reach_is_looked_at_again()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        // Written past the server, so no message tells the hall of it. It can learn of this seat
        // only by asking for the list again once the line has been cut.
        Change(
            "INSERT INTO seat (kind, gameId, room, number, chair, holder, heldUntil) VALUES ('Slot', '1011', 0, 6, 0, 'somebody', 9999999999)"
        );
        evening.Server.Faults.CutSockets();
        evening.WaitFor("Held");

        evening.Server.Faults.Plan("/api/slotMac/list", Fault.Refuse("034.013"));
        Find<MachineList>(evening).GetMachineList();
        evening.WaitFor("This game is resting.");
        Look(evening, "hall-closed");
        // The refusal was planned for one answer only, so the second question gets the true list.
        evening.Press("Try again");
        evening.WaitFor("01 / 04");
    }

    [Fact]
    public void A_closed_hall_has_no_fish_machines_whatever_price_is_chosen()
    {
        using var evening = new Evening(server: Evening.StartServer(_folder)).EnterLobby();
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        var list = Find<FishMachineList>(evening);
        // There must be machines first; otherwise an empty list at the end would say nothing.
        evening.WaitFor("the machines", () => list.nowTableList.Count > 0);
        evening.Server.Faults.Plan("/api/fishTable/list", Fault.Refuse("034.013"));
        list.GetMachineList();
        evening.WaitFor("This game is resting.");
        // Choosing a price must not bring back the machines that were listed before the hall
        // closed.
        list.ClickRatioIndex(1);
        Assert.Empty(list.nowTableList);
    }

    /// <summary>They are known before their hall lists them anew.</summary>
    [Fact]
    public void Fish_machines_of_another_price_stay_in_sight_while_their_hall_opens()
    {
        using var evening = new Evening(server: Evening.StartServer(_folder)).EnterLobby();
        SetPlayer("level = 10");
        CallerProxy.Instance.Analysis("/machine/2001");
        evening.WaitForScene("MachineHall_Fish");
        var list = Find<FishMachineList>(evening);
        evening.WaitFor("the machines", () => list.nowTableList.Count > 0);
        // Keeps the smallest number of pages that was told while the hall changed. A list emptied
        // in between would bring it below the 3 expected.
        var (fewest, isListed) = (int.MaxValue, false);
        list.OnPage.Add((_, pages) => fewest = Math.Min(fewest, pages));
        list._OnResetPageEvent.Add(_ => isListed = true);
        evening.Press("×10");
        evening.WaitFor("the other hall", () => isListed);
        Assert.Equal((1, 10, 3), (PlayerProxy.Instance.BetLevel, list.currentRatio, fewest));
        // Those that are not for him yet he may look at, and reads for whom they are.
        evening.Press("×1,000");
        evening.Stage.Run(1);
        // Looking does not move him: BetLevel stays at 1, where ×10 has brought him, and only the
        // price shown goes to 1000. The refusal comes when he wants to sit down.
        Assert.Equal((1, 1000, true), (PlayerProxy.Instance.BetLevel, list.currentRatio, list._vipLimit!.Active));
        list.OpenMachineInfoUI("301", 1);
        evening.Press("Sit down");
        evening.WaitFor("You need VIP 3 and level 50");
    }

    /// <summary>
    /// There are 40 machines with ten to a page, and at first all of them are free. Each message
    /// below changes the number of free ones and with it the number of pages; the player should
    /// stay as near as possible to the page he was on.
    /// </summary>
    [Fact]
    public void Pages_keep_up_with_the_free_seats()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        var list = Find<MachineList>(evening);
        evening.Press("Free seats");
        // Pages are counted from 0 here, so 3 is the fourth, with machines 31 to 40. The win at 35
        // is therefore in sight.
        list._scrollRect.GoTo(3);
        evening.WaitFor("04 / 04");
        evening.WaitFor("the page", () => !list._scrollRect.IsTurning);
        Win(35);
        Look(evening, "win");
        Assert.True(Plays());
        // With 1 to 10 taken, 30 are left on three pages. The fourth page no longer exists, so he
        // must land on the third, which still ends with 40.
        for (var number = 1; number <= 10; number++)
            Tell(number, "playing", "in");
        evening.WaitFor("03 / 03");
        Assert.True(evening.Sees("40"));
        // Who leaves does not always free his machine: 4 is reserved and stays out, 5 comes back.
        // That makes 31 free ones and a fourth page again, while he stays on the third.
        Tell(4, "reserve", "out");
        Tell(5, "free", "out");
        evening.WaitFor("03 / 04");
        Assert.Equal([5, 11, 12], list.FreeMachine.Take(3).Select(static m => m.Number));
        // Lets the first burst end. Machine 5 is on the first page and out of sight, so its win
        // must not be shown.
        evening.Stage.Run(3);
        Win(5);
        Assert.False(Plays());

        // Who looks at a machine that is taken meanwhile goes on to the next free one.
        list.SelectMachine(5);
        Tell(5, "playing", "in");
        var info = Find<MachineInfoUI>(evening);
        info.MachineIndexChange(1);
        evening.WaitFor("Machine 11");
        info.ClosePanel();
        evening.Stage.Run(1);

        // With no free machine the count reads 00 / 00. The view of all machines must still have
        // its four pages.
        for (var number = 1; number <= 40; number++)
            Tell(number, "playing", "in");
        evening.WaitFor("00 / 00");
        evening.Press("All");
        evening.WaitFor("01 / 04");
        evening.Press("Free seats");
        evening.WaitFor("All machines are taken right now.");
        Assert.Empty(evening.Stage.Errors);

        void Tell(int number, string status, string action) =>
            list.RealTimeSlotMachineValueChanged(
                new SlotMachines
                {
                    Number = number,
                    Status = status,
                    Action = action,
                }
            );
        void Win(int number) => Tell(number, "playing", "win");
        bool Plays() => evening.Stage.World.Scenes.FindAll<Burst>().Exists(static burst => burst.Owner.ActiveInTree);
    }

    [Fact]
    public void Who_is_good_enough_moves_to_a_better_hall()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        evening.Press("Garden Hall");
        Look(evening, "halls");
        evening.Press("Silver Hall");
        evening.WaitFor("You need level 10 for this.");
        evening.Press("OK");
        // The client is not told of the new level, yet the next press succeeds, as the server
        // decides about it.
        SetPlayer("level = 10");
        // The slow answer opens a gap in which he already belongs to the new hall but has no list
        // of it. Machines of the old hall must not be seen in that time.
        evening.Server.Faults.Plan("/api/slotMac/list", Fault.Slow(TimeSpan.FromSeconds(1)));
        evening.Press("Silver Hall");
        evening.WaitFor("the hall", static () => PlayerProxy.Instance.BetLevel == 1);
        Assert.False(evening.Sees("04"), "machines of the hall that the player has left");
        evening.WaitFor("the hall's name", () =>
            !evening.Sees("Golden Hall") && evening.Sees("Silver Hall") && evening.Sees("Bets from 1,000")
        );
        evening.WaitFor("01 / 04");
        var air = evening.Stage.World.Scenes.Find("Air")!.Get<AudioSource>()!;
        Assert.Equal((HallSounds.Of(1), true), (air.Clip, air.IsPlaying));
        Sit(evening, "04");
        Assert.Equal((1, 4), (PlayerProxy.Instance.BetLevel, PlayerProxy.Instance._PlayerMachineInfo.Number));
    }

    [Fact]
    public void A_player_takes_his_game_into_another_hall()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        Sit(evening, "08");
        // The highest bet serves as a mark: as long as it reads 2000, neither the refusal nor the
        // failed exit has set his machine back.
        evening.Press("MAX");
        Assert.Equal(2000, PayTable.Instance.Bet);
        evening.Press("Garden Hall");
        evening.WaitFor("Silver Hall");
        evening.Press("Silver Hall");
        evening.WaitFor("level 10");
        evening.Press("OK");

        SetPlayer("level = 10");
        evening.Press("Silver Hall");
        evening.WaitFor("Just leave");
        // The question alone must not move him; he still has machine 8 in hall 0.
        Assert.Equal((0, 8), (PlayerProxy.Instance.BetLevel, PlayerProxy.Instance._PlayerMachineInfo.Number));
        // The exit fails once. He has to stay at his machine with his bet and may try again.
        evening.Server.Faults.Plan("/api/slotMac/exit", Fault.Refuse("400"));
        evening.Press("Just leave");
        evening.WaitFor("Try again");
        Assert.Equal(2000, PayTable.Instance.Bet);
        evening.Press("Try again");
        // Between the two machines there may be no pay table, so its existence is asked first.
        // Bets that begin with 1000 show that the new hall's table is there.
        evening.WaitFor("the other machine", static () => PayTable.IsExist() && PayTable.Instance.SubBets is [1000, ..], 20);
        evening.WaitForScene(Game);
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.SlotModule_IsSpin);
        Look(evening, "other-hall");
        Assert.Equal(1, PlayerProxy.Instance._PlayerMachineInfo.Room);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_player_who_was_cut_off_comes_back_to_his_machine()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        Sit(evening, "08");
        // The client ends without leaving the machine, while the server runs on and still has him
        // sitting there. The next evening takes the same folder and server, and so is the same
        // player.
        evening.Stage.Dispose();
        using var next = new Evening(evening.Folder, evening.Server);
        next.WaitForScene(Game);
        Assert.Equal(8, PlayerProxy.Instance._PlayerMachineInfo.Number);
        Assert.Empty(next.Stage.Errors);
    }

    [Fact]
    public void Who_comes_back_to_a_game_that_is_closed_now_reads_so_in_the_lobby()
    {
        using var evening = EnterHall(Evening.StartServer(_folder), vip: 0);
        Sit(evening, "08");
        evening.Stage.Dispose();
        // Planned between the two clients, so it meets the new one's attempt to get back to
        // machine 8.
        evening.Server.Faults.Plan("/api/slotMac/entry", Fault.Refuse("034.013"));
        using var next = new Evening(evening.Folder, evening.Server);
        next.WaitForScene("Lobby");
        Assert.True(next.Sees("This game is resting."));
    }

    /// <summary>
    /// Takes the first one found and throws if there is none, so the scene that holds it has to be
    /// loaded before.
    /// </summary>
    static T Find<T>(Evening evening)
        where T : class => evening.Stage.World.Scenes.FindAll<T>()[0];

    /// <summary>
    /// The order matters: the player's row has to exist before it can be changed, and the hall
    /// should be entered with the new VIP. The server must be one started in _folder. "01 / 04"
    /// shows that the machines are listed.
    /// </summary>
    Evening EnterHall(PlayServerHost server, int vip)
    {
        var evening = new Evening(server: server).EnterLobby();
        SetPlayer($"vip = {vip}");
        evening.EnterHall();
        evening.WaitFor("01 / 04");
        return evening;
    }

    /// <summary>
    /// The number is written as on the tile, with two digits. The pause after the list has come
    /// lets the tiles settle before one is pressed.
    /// </summary>
    static void Sit(Evening evening, string number)
    {
        evening.WaitForScene(Hall);
        evening.WaitFor("01 / 04");
        evening.Stage.Run(0.7);
        evening.Press(number);
        evening.WaitForScene(Game);
    }

    /// <summary>By the machine's own door.</summary>
    static void Leave(Evening evening)
    {
        // Goes only as far as the window at the door. Whether the seat is kept, exchanged or given
        // up is left to the caller.
        evening.WaitForScene(Game);
        evening.Press(Find<CheckStateMahcine>(evening).Owner.Position);
        evening.Stage.Run(0.5);
    }

    /// <summary>It takes long to become what these players have to be.</summary>
    void SetPlayer(string values) => Change($"UPDATE player SET {values}");

    /// <summary>
    /// Writes with a connection of its own while the server may be running. Statements from
    /// SetPlayer have no WHERE and so change all rows of the table. Without pooling the file is let
    /// go as soon as the connection is disposed.
    /// </summary>
    void Change(string statement)
    {
        using var file = new SqliteConnection($"Data Source={Path.Combine(_folder, "playserver.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = statement;
        command.ExecuteNonQuery();
    }

    /// <summary>
    /// Waits a little longer than is needed for a single step, so that windows have come to rest in
    /// the picture; nothing compares it afterwards.
    /// </summary>
    static void Look(Evening evening, string name)
    {
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture($"out/seat-{name}.png");
    }
}
