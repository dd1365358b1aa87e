/*
 * Checks the panels and rules around entering, leaving and keeping a seat, each test in a stage of
 * its own with managers built offline. What the player sits at and what is kept for him lies in
 * PlayerProxy.Instance, outside the components under test, so the tests that fill it do so after
 * the managers are built and before they call a panel. Results are read either as events gathered
 * in a list, where the order counts too, or as labels and buttons active in the tree, for which
 * the stage first has to run a moment.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>The small panels around a seat, without a server.</summary>
public sealed class SeatPanelTests
{
    [Fact]
    public void Whoever_has_given_up_his_seat_gets_the_password_panel_that_he_cant_close()
    {
        using var stage = new Stage();
        SeatDoors doors = null!;
        stage.Show(scene => doors = SeatDoors.Build(scene, Managers.Build(scene, isOnline: false)), "MachineHall_Fish");
        var fish = (FishMachineEntry)doors.Entries.Of((int)GameTypeSwitch.GameType.FishGame)!;
        var panel = stage.World.Scenes.Find("Dialog seat.reserved")!;
        // The same panel is opened twice without being closed, so the second round also shows that
        // it changes from the form with a way out to the one without.
        foreach (var must in (bool[])[false, true])
        {
            fish.MustEntrySuccess = must;
            doors.Seat.EnterMachine("101", 2, "reserve");
            stage.Run(0.5);
            // Texts and buttons of the other form may exist while hidden, so ActiveInTree decides
            // what the player sees. Exactly one of the two is expected: the way to the hall, or a
            // button that Escape presses.
            Assert.Equal(must, panel.FindAll<Label>().Exists(static label => label.Text == "To the hall" && label.Owner.ActiveInTree));
            Assert.NotEqual(must, panel.FindAll<Button>().Exists(static button => button.Key == Key.Escape && button.Owner.ActiveInTree));
        }
    }

    [Fact]
    public void Small_panels_name_the_seat_that_they_speak_of()
    {
        using var stage = new Stage();
        var (never, reminder, wrong) = (new MachineHoldCanNotHold(), new MachineHoldUI_01_5(), new MachineHoldUI_05_2());
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                foreach (var panel in (Component[])[never, reminder, wrong])
                    scene.Add(panel);
            },
            "Boot"
        );
        var (told, isNeverOpen) = (new List<string>(), false);
        // Three panels write into one list, so the final comparison checks the order of their
        // messages as well as the words.
        never._OnMessageEvent.Add(told.Add);
        never._OnOpenEvent.Add(isOpen => isNeverOpen = isOpen);
        reminder._machineNumber.Add(number => told.Add($"{number}"));
        wrong._ErrorTooMuch.Add(() => told.Add("too many"));
        wrong._TryAgain.Add(told.Add);
        var player = PlayerProxy.Instance;
        (player._PlayerMachineInfo.Number, player._PlayerMachineInfo.TableId, player._PlayerMachineInfo.SeatNumber) = (27, "104", 3);
        // The kept seat is at table 203, the one the player sits at is at table 104. They differ
        // so that a panel reading the wrong one is found out.
        player.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "7001",
                ["tableId"] = "203",
                ["seatNumber"] = 4,
            },
            2
        );
        // Kind 0 is named by the machine number, 27; kind 2 takes a different wording, whose last
        // value is the seat number, 3.
        foreach (var kind in (int[])[0, 2])
        {
            player.GetGameType = kind;
            never.OpenPanel();
            Assert.True(isNeverOpen);
            never.Close();
            Assert.False(isNeverOpen);
        }

        // Adds "203", the table of the kept seat and not the one where the player sits.
        reminder.Test();
        // With 3 of 3 tries used, opening and checking add "too many" twice between them. With 1
        // of 3 used the same two calls add one message, which speaks of 3 - 1 = 2 tries out of 3.
        foreach (var used in (int[])[3, 1])
        {
            wrong.OpenPanel(
                new ErrorInfo
                {
                    errorData = new() { ["holdRetry"] = used, ["holdRetryMax"] = 3 },
                }
            );
            wrong.CheckTooMuchPanel();
        }

        Assert.Equal(
            [Wording.Format("040271", 27), Wording.Format("040273", 0, 4, 3), "203", "too many", "too many", Wording.Format("a034", 2, 3)],
            told
        );
    }

    [Fact]
    public void A_known_table_is_reached_without_asking()
    {
        using var stage = new Stage();
        TableRoomEntry entry = null!;
        stage.Show(
            scene => entry = scene.Add(new TableRoomEntry { _rpcRequester = Managers.Build(scene, isOnline: false).Requester }),
            "Boot"
        );
        var told = "";
        entry._enteringFromBoot.Add(game => told = game);
        // The result is read straight after the call, without running the stage, so the seat must
        // be filled in and the game's bundle name told before the call returns.
        entry.ImmediatelyEntry(7, "", "9002", 1);
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        Assert.Equal((GameTables.Games.Find("9002")!.BundleName, "9002", 7, 1), (told, seat.GameId, seat.Number, seat.Room));
    }

    /// <summary>Of a cannon the room is not told, and a slot machine has no table, whatever the player sat at before.</summary>
    [Theory]
    [InlineData(GameTypeSwitch.GameType.SlotGame, "1011", "room")]
    [InlineData(GameTypeSwitch.GameType.FishGame, "2001", "tableId")]
    public void A_kept_seat_whose_time_is_up_isnt_taken_for_the_players_own(GameTypeSwitch.GameType kind, string game, string place)
    {
        using var stage = new Stage();
        MachineGameReserved reserved = null!;
        stage.Show(
            scene =>
            {
                var requester = Managers.Build(scene, isOnline: false).Requester;
                // The exit is added to the scene inside the initializer, so it is there before the
                // component that refers to it.
                reserved = scene.Add(
                    new MachineGameReserved
                    {
                        _MachineExit = scene.Add(new MachineExit { _RpcRequester = requester, _LoadingWaitPanel = scene.Child("Wait") }),
                    }
                );
            },
            "Boot"
        );
        var player = PlayerProxy.Instance;
        // Room and table are both set to 1, though the kept data below names just one of them. The
        // other is a leftover that must not spoil the comparison.
        var (seat, type) = (player._PlayerMachineInfo, (int)kind);
        (seat.GameType, seat.GameId, seat.Room, seat.TableId) = (type, game, 1, "1");
        (seat.Number, seat.SeatNumber) = kind == GameTypeSwitch.GameType.FishGame ? (0, 5) : (5, 0);
        // A seat at a fish table is kept by seatNumber and tableId, a slot machine by number and
        // room. Whatever isn't given here must not count as a difference.
        player.SetPlayerHoldData(
            new()
            {
                ["gameId"] = game,
                [kind == GameTypeSwitch.GameType.FishGame ? "seatNumber" : "number"] = 5,
                [place] = 1,
            },
            type
        );
        // The place is the same, but its time is up, so the kept seat must stay as it is. The case
        // that clears it has to come last, as nothing would be left to compare afterwards.
        reserved.IsTimeEnd = true;
        reserved.CheckSameHoldMachine();
        Assert.Equal(game, player.GetHoldMachineInfoByType(type).GameId);
        reserved.IsTimeEnd = false;
        // Both numbers go up, so one pair of lines serves both kinds: a slot machine becomes 6
        // beside the kept 5, and a fish seat likewise.
        seat.SeatNumber++;
        seat.Number++;
        reserved.CheckSameHoldMachine();
        Assert.Equal(game, player.GetHoldMachineInfoByType(type).GameId); // he sits beside it
        seat.SeatNumber--;
        seat.Number--;
        reserved.CheckSameHoldMachine();
        // Now the place matches and its time is not up: the kept entry is cleared, which shows as
        // an empty GameId.
        Assert.Equal("", player.GetHoldMachineInfoByType(type).GameId);
    }

    [Fact]
    public void Nobody_is_asked_to_exchange_a_machine_that_another_player_has_taken()
    {
        using var stage = new Stage();
        // Both are assigned within the lambda and so need a value before it; the casts give the
        // tuple its types.
        var (managers, reserved) = ((Managers)null!, (MachineGameReserved)null!);
        stage.Show(scene => reserved = SeatExit.Build(scene, managers = Managers.Build(scene, isOnline: false)), "Boot");
        var player = PlayerProxy.Instance;
        var seat = player._PlayerMachineInfo;
        (player.Vip, seat.GameId, seat.Number, seat.canBeHold) = (1, "1011", 5, "Y");
        // Machine 3 is kept while the player leaves machine 5 of the same game, which is what
        // raises the question of a change.
        player.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "1011",
                ["number"] = 3,
                ["expire"] = UTC.GetFutureTimeStamp(600),
            },
            0
        );
        reserved.ExitMachineToMachineHall();
        stage.Run(0.5);
        Assert.True(Sees("Change") && MachineGameReserved.IsAsking);
        // The notice closes the open question and also alters the next one: leaving again still
        // asks, but no longer offers the change.
        managers.Notices.CloseMachineReserved.Raise();
        stage.Run(0.5);
        // IsAsking is static, so it belongs to no single panel and must be seen to fall back
        // before the second question can prove anything.
        Assert.False(MachineGameReserved.IsAsking);
        reserved.ExitMachineToMachineHall();
        stage.Run(0.5);
        Assert.True(!Sees("Change") && MachineGameReserved.IsAsking);

        bool Sees(string word) =>
            stage.World.Scenes.FindAll<Label>().Exists(label => label.Owner.ActiveInTree && label.Text.Contains(word));
    }

    [Fact]
    public void The_list_of_kept_seats_tells_first_that_it_begins_anew()
    {
        using var stage = new Stage();
        // The layout is handed over here and must also be added to the scene, as is done below,
        // ahead of the list that uses it.
        var seats = new MachineHoldListProxy { _OnOnceLayout = new MachineHoldListLayout() };
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene.Add(seats._OnOnceLayout);
                scene.Add(seats);
            },
            "Lobby"
        );
        var told = new List<string>();
        // The handlers are attached once the scene stands, so what building it may raise is not
        // recorded.
        seats._OnInit.Add(() => told.Add("anew"));
        seats._OnInitCountDownTimer.Add(() => told.Add("until when?"));
        seats._OnMultiHold.Add(() => told.Add("several"));
        seats._OnOnceHold.Add(isOne => told.Add($"one {isOne}"));
        seats._OnNotHold.Add(() => told.Add("none"));
        // Nothing is kept yet, which gives a lone "none" without "anew".
        seats.StartMachineHold();
        foreach (var (kind, gameId) in (ReadOnlySpan<(int, string)>)[(0, "1011"), (1, "9002")])
            PlayerProxy.Instance.SetPlayerHoldData(new() { ["gameId"] = gameId }, kind);
        seats.StartMachineHold();
        // When kind 0 runs out the list tells "anew" and "one True", without asking for the end
        // time again, and the layout passes to the kind that is left.
        seats.TimeOutHoldGameType(0);
        Assert.Equal(GameTypeSwitch.GameType.TableGame, seats._OnOnceLayout.GameType);
        seats.TimeOutHoldGameType(1);
        Assert.Equal(["none", "anew", "until when?", "several", "anew", "one True", "anew", "none"], told);
    }

    [Fact]
    public void Several_kept_seats_stand_in_a_list_and_the_last_one_on_its_card()
    {
        using var stage = new Stage();
        stage.Show(scene => SeatDoors.Build(scene, Managers.Build(scene, isOnline: false), SeatDoors.LieAtFoot), "Lobby");
        // The three kept seats share one end, 600 seconds ahead, so that the last check can
        // foretell the countdown.
        var end = UTC.GetUtcTimeStamp() + 600;
        PlayerProxy.Instance.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "1011",
                ["number"] = 5,
                ["expire"] = end,
            },
            0
        );
        PlayerProxy.Instance.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "9002",
                ["number"] = 3,
                ["expire"] = end,
            },
            1
        );
        var seats = stage.World.Scenes.FindAll<MachineHoldListProxy>()[0];
        seats.StartMachineHold();
        seats.MultiPanel();
        stage.Run(0.3);
        Assert.True(Sees("Dunmora") && Sees("Roulette"));
        // The slot machine leaves the list while the table game stays, which is the last of the
        // two and must still be shown.
        seats.TimeOutHoldGameType(0);
        stage.Run(0.3);
        Assert.True(!Sees("Dunmora") && Sees("Roulette"));

        // What a shot costs says which of the halls with fish it is.
        PlayerProxy.Instance.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "2001",
                ["tableId"] = "104",
                ["tableRatio"] = 1000,
                ["seatNumber"] = 4,
                ["expire"] = end,
            },
            2
        );
        seats.StartMachineHold();
        // The fish seat is opened on the card by hand, and then another kind runs out. The card
        // must keep the player's choice instead of jumping to a different seat.
        stage.World.Scenes.FindAll<MachineHoldUI_03>()[0].OpenPanel(2);
        seats.TimeOutHoldGameType(0);
        stage.Run(0.3);
        Assert.True(Sees("bets ×1,000"), "the chosen seat has left the card when another one's time was up");
        seats.MultiPanel();
        stage.Run(0.3);
        Assert.True(!Sees("Dunmora") && Sees("Roulette"));
        // With the table game gone the fish seat is the last one, so it comes to the card without
        // being chosen.
        seats.TimeOutHoldGameType(1);
        stage.Run(0.3);
        stage.SavePicture("out/kept-fish.png");
        // "09:5" fits any rest from 09:50 to 09:59, so the check bears a few seconds' delay but
        // fails at a countdown still standing at 10:00.
        Assert.True(Sees("bets ×1,000") && Sees("09:5"));

        bool Sees(string game) =>
            stage.World.Scenes.FindAll<Label>().Exists(label => label.Owner.ActiveInTree && label.Text.Contains(game));
    }
}
