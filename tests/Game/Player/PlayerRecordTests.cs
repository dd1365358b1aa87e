/*
 * Checks the player's record held by PlayerProxy: purse, levels, seat, held machines and the list
 * of plays, along with the SceneCheck answers that rest on the seat. Show builds a scene with new
 * proxies, so a value found after a second Show has come through the kept record and not through
 * memory. Views are played by handlers that write what they hear into a list, which is then
 * compared in order. Tests that need a restart or a kill make their own stages on a folder.
 */
using Zelk.Engine;
using Zelk.Tests;

namespace Zelk.Game.Tests;

public sealed class PlayerRecordTests : IDisposable
{
    readonly Stage _stage = new();

    /// <summary>
    /// Starts in a game scene because entering the lobby clears the player's machine, which several
    /// tests fill in first.
    /// </summary>
    public PlayerRecordTests() => Show("Dunmora_MainGame");

    /// <summary>
    /// Looked up at each use, since every Show adds another PlayerProxy; a reference taken earlier
    /// would point at the one of the former scene.
    /// </summary>
    static PlayerProxy Player => PlayerProxy.Instance;

    public void Dispose() => _stage.Dispose();

    void Show(string name) =>
        _stage.Show(
            static scene =>
            {
                scene.Add(new SharedInformationProxy());
                scene.Add(new SystemProxy());
                scene.Add(new PlayerProxy());
            },
            name
        );

    /// <summary>
    /// With 20 chips, 50 gold and a bet of 30, the chips pay 20 and gold the other 10, leaving 0
    /// and 40. Gold has no floor: 10 chips and 5 gold end at 0 and -15. A delta of zero or above
    /// changes nothing, so this method can't be used to pay out.
    /// </summary>
    [Theory]
    [InlineData(100, 50, -30, 70, 50)]
    [InlineData(20, 50, -30, 0, 40)]
    [InlineData(10, 5, -30, 0, -15)]
    [InlineData(10, 5, 0, 10, 5)]
    [InlineData(10, 5, 30, 10, 5)]
    public void A_bet_is_paid_in_chips_first_and_the_rest_in_gold(
        double chip,
        double gold,
        double delta,
        double chipAfter,
        double goldAfter
    )
    {
        Player.TakePurse(new() { ["chip"] = chip, ["gold"] = gold });
        Player.SubtractPlayerCredit(delta);
        Assert.Equal((chipAfter, goldAfter), (Player.Chip, Player.Gold));
    }

    [Fact]
    public void Each_kind_of_message_is_waited_for_as_long_as_was_said()
    {
        var wait = Player.Owner.Add(new MessageCountDownManager());
        // No time is given here, so the default of 180 applies; a kind that was never set, like
        // "other" below, gives 0.
        wait.SetCountDownTime("link");
        wait.SetCountDownTime("change", 3600);
        Assert.Equal([180, 3600, 0], ((string[])["link", "change", "other"]).Select(wait.GetCountDownTimeInPrep));
    }

    [Fact]
    public void Views_hear_of_a_value_when_it_is_another_one()
    {
        var told = new List<string>();
        Player._OnChip.To(value => told.Add($"chip {value}"));
        Player._OnId.To(id => told.Add($"id {id}"));
        // The picture is the exception among these three: it is told at each assignment, even of
        // the same name, which is why it stands twice in the expected list.
        Player._OnPlayerPicture.To(_ => told.Add("picture"));
        for (var i = 0; i < 2; i++)
        {
            Player.TakePurse("chip", 5);
            (Player.Id, Player.Pic) = ("7", "a.png");
        }

        // An empty id raises no event, although it differs from "7".
        Player.Id = "";
        Assert.Equal(["chip 5", "id 7", "picture", "picture"], told);
    }

    [Fact]
    public void What_a_player_gains_is_added_and_told()
    {
        var told = new List<string>();
        foreach (
            var (name, changed) in ((string, IntEvent)[])
                [
                    ("level", Player._OnLevel),
                    ("exp", Player._OnExp),
                    ("vip", Player._OnVip),
                    ("points", Player._OnVipExp),
                    ("status", Player._OnChatRoomStatus),
                ]
        )
            changed.To(value => told.Add($"{name} {value}"));
        Player._OnGold.To(gold => told.Add($"gold {gold}"));
        Player._OnDimond.To(diamonds => told.Add($"diamonds {diamonds}"));
        Player._OnAccountName.To(name => told.Add($"account {name}"));
        Player._OnChatRoomNickName.To(name => told.Add($"chat {name}"));
        Player.AddLevel(2);
        Player.AddExp(30);
        Player.AddVip(1);
        Player.AddVipStatus(5);
        Player.AddGold(7);
        // Tickets are told through _OnDimond and may be fractions, hence "diamonds 0.5" in the
        // expected list.
        Player.AddTicket(0.5f);
        (Player.ChatRoomStatus, Player.ChatRoomNickname, Player.AccountName) = (1, "Annie", "ann");
        // An empty nickname is not told, so "chat Annie" stays the only chat entry.
        Player.ChatRoomNickname = "";
        // SetAccount tells the present account name once more, without a change, which makes the
        // second "account ann".
        Player.SetAccount();
        Assert.Equal(
            ["level 2", "exp 30", "vip 1", "points 5", "gold 7", "diamonds 0.5", "status 1", "chat Annie", "account ann", "account ann"],
            told
        );
        Player.TestAleadyLogin();
        Assert.True(Player.AlreadyLogin);
    }

    [Fact]
    public void The_newest_purse_counts_and_is_seen_when_the_win_has_been_shown()
    {
        Player.TakePurse(new() { ["chip"] = 10, ["gold"] = 1 });
        Assert.Equal((10, 1), (Player.Chip, Player.Gold));
        // The purses carry 50, 70 and 60 chips. Number 6 arrives after 7 and is older, so it is
        // dropped and 70 stays. The purse before the loop has no number and is taken as it comes.
        foreach (var change in new[] { 5, 7, 6 })
            Player.TakePurse(new() { ["change"] = change, ["chip"] = 10 * change });
        Assert.Equal(70, Player.Chip);

        var isShown = true;
        // While the function returns true, purses that arrive are put aside and the player goes on
        // seeing 70.
        Player.HoldPurse(() => isShown);
        Player.TakePurse(new() { ["change"] = 8, ["chip"] = 80 });
        // This 60 comes without a change number and is seen neither during the hold nor after it;
        // the numbered purse of 80 is what appears.
        Player.SetPlayerData(new() { ["chip"] = 60 });
        _stage.Run(0.1);
        Assert.Equal(70, Player.Chip);
        // The function is asked again as time runs, so the release takes effect in the following
        // Run and not at this assignment.
        isShown = false;
        _stage.Run(0.1);
        Assert.Equal(80, Player.Chip);
        Player._SaveData();
        // Taken away after the save, these chips are missing in memory but not in the record, so
        // the next scene starts with 80 and not with 0.
        Player.AddChip(-80);
        Show("Lobby");
        Assert.Equal(80, Player.Chip);
    }

    [Fact]
    public void A_win_that_is_still_to_be_seen_is_missing_in_the_purse_until_then()
    {
        var (isUnseen, isOtherUnseen) = (true, true);
        Player.HoldWin(this, 10, () => isUnseen);
        // The same owner holds again, and the 30 replaces the 10 instead of adding to it. Other
        // owners hold beside it, each with a function of its own.
        Player.HoldWin(this, 30, () => isUnseen);
        Player.HoldWin(Player, 5, () => isOtherUnseen);
        // The last argument names the currency; the holds without it count against the chips.
        Player.HoldWin(_stage, 2, () => isOtherUnseen, "mai");
        Player.TakePurse(
            new()
            {
                ["change"] = 9,
                ["chip"] = 100,
                ["mai"] = 8,
            }
        );
        // Chips: 100 less 30 and 5 gives 65. Mai: 8 less 2 gives 6. Each hold returns its amount
        // when its own function turns false, so the chips go to 95 and then to 100.
        Assert.Equal((65, 6), (Player.Chip, Player.Mai));
        isUnseen = false;
        _stage.Run(0.1);
        Assert.Equal((95, 6), (Player.Chip, Player.Mai));
        isOtherUnseen = false;
        _stage.Run(0.1);
        Assert.Equal((100, 8), (Player.Chip, Player.Mai));
    }

    /// <summary>What a reply leaves out is not lost.</summary>
    [Fact]
    public void A_reply_changes_what_it_brings()
    {
        // Chips lose their fraction, 99.9 becoming 99. Gold and vip are absent from the second
        // reply and must keep their values.
        Player.SetPlayerData(
            new()
            {
                ["chip"] = 99.9,
                ["gold"] = 7,
                ["vip"] = 6,
                ["hiddenVip6"] = " Y ",
                ["isTrx"] = false,
                ["isTrxCondition"] = new Dictionary<string, object?> { ["lv"] = 3 },
            }
        );
        // An empty condition leaves the earlier one with "lv" in place, and an empty text for the
        // global rank is read as 0. After the lower-case "y" the level does not count as hidden.
        Player.SetPlayerData(
            new()
            {
                ["hiddenVip6"] = "y",
                ["isTrx"] = true,
                ["isTrxCondition"] = new Dictionary<string, object?>(),
                ["ranking"] = new Dictionary<string, object?> { ["global"] = "", ["local"] = 4 },
            }
        );
        Assert.Equal((99, 7, 6, 1), (Player.Chip, Player.Gold, Player.Vip, Player.nextLevel));
        Assert.Equal((0, 4), (Player.GlobalRank, Player.LocalRank));
        Assert.False(Player.HiddenVIP6);
        Assert.Contains("lv", Player.TrxCondition!.Keys);
        Player.HiddenVIP6 = true;
        Assert.True(Player.HiddenVIP6);
        // HiddenVIP6 depends on the level as well as on what was set: true at vip 6, it reads
        // false at 5 without being assigned.
        Player.Vip = 5;
        Assert.False(Player.HiddenVIP6, "a level that can't be hidden is shown");
    }

    [Fact]
    public void The_next_scene_knows_the_player_but_nobody_finds_the_password_and_the_lobby_frees_the_machine()
    {
        // Records belong to a UID, so it is set before anything is written; the end of the test
        // changes it to see an empty record.
        SharedInformationProxy.Instance.UID = "7";
        // BetLevel is assigned before ChildBetLevel in what follows, because a change of BetLevel
        // puts ChildBetLevel back to 0. In the other order the 3 would be lost.
        Player.TakePurse("chip", 5);
        (Player.passWord, Player.BetLevel, Player._PlayerMachineInfo.GameId) = ("secret", 2, "1011");
        (Player.ChildBetLevel, Player._PlayerMachineInfo.canBeHold) = (3, "N");
        (Player.IsChat, Player.ChatLiteTrigger, Player._RemindRedPoint.MailPoint) = (true, false, true);
        Player._FreeSpinKeepInfo = new() { bet = "max" };
        Player._CDTimeData._CDTimeList["sms"] = 1_900_000_000_000;
        Show("MachineHall_Slot");
        // The password alone does not cross over. The machine hall keeps the game id, whereas the
        // lobby further down clears it.
        Assert.Equal((5, "", 3, "1011"), (Player.Chip, Player.passWord, Player.ChildBetLevel, Player._PlayerMachineInfo.GameId));
        Assert.Equal(1_900_000_000_000, Player._CDTimeData._CDTimeList["sms"]);
        Assert.Equal(
            (true, false, true, "max"),
            (Player.IsChat, Player.ChatLiteTrigger, Player._RemindRedPoint.MailPoint, Player._FreeSpinKeepInfo.bet)
        );
        Player.BetLevel = 1;
        Assert.Equal(0, Player.ChildBetLevel);
        Show("Lobby");
        // Entering the lobby empties the machine's id and its hold mark but keeps the bet level.
        Assert.Equal(("", "", 1), (Player._PlayerMachineInfo.GameId, Player._PlayerMachineInfo.canBeHold, Player.BetLevel));
        SharedInformationProxy.Instance.UID = "8";
        // Setting the UID does not itself swap the values in memory here, so the other player's
        // record is read by hand; it has no chips.
        Player._LoadData();
        Assert.Equal(0, Player.Chip);
    }

    [Fact]
    public void Players_of_one_device_keep_their_own_records_and_a_wipe_leaves_nothing_of_either()
    {
        // ChangeTo swaps the whole record in place: the proxy of the same scene then answers for
        // the other player, with no new Show.
        BootReloadPref.ChangeTo("7");
        Player.TakePurse("chip", 5);
        (Player.FishGameRebateAutoReceive, Player.PlayerRedDotData.box) = (1, true);
        BootReloadPref.ChangeTo("8");
        Assert.Equal((0, 0, false), (Player.Chip, Player.FishGameRebateAutoReceive, Player.PlayerRedDotData.box));
        Player.TakePurse("chip", 6);
        (SystemProxy.Instance._ZelkGameToken, SceneCheck.isSlotSpinningState) = ("token", true);
        BootReloadPref.ChangeTo("7");
        // The spinning mark was set while player 8 was in, and must not follow into the game of
        // player 7.
        Assert.Equal((5, false), (Player.Chip, SceneCheck.isSlotSpinningState));

        // The wipe removes what players own but not the identity of the device, which is compared
        // before and after.
        var device = DeviceId.Value;
        AccountWipe.Run();
        Assert.Equal(device, DeviceId.Value);
        // A new scene after the wipe makes sure that nothing lingering in the old proxies is
        // measured, then each player is looked up in turn.
        Show("Lobby");
        foreach (var uid in new[] { "7", "8" })
        {
            BootReloadPref.ChangeTo(uid);
            Assert.Equal((0, ""), (Player.Chip, SystemProxy.Instance._ZelkGameToken));
        }
    }

    [Fact]
    public void One_seat_of_each_kind_is_held()
    {
        // The second argument is the kind of seat. A reply for a kind that is already held takes
        // the place of the old one, so 1012 drives out 1011.
        Player.SetPlayerHoldData(
            new()
            {
                ["gameId"] = "1011",
                ["number"] = 7,
                ["seatNumber"] = 3,
            },
            0
        );
        // Without a "number" the seat number is used, which gives 3 for this kind.
        Player.SetPlayerHoldData(new() { ["gameId"] = "2001", ["seatNumber"] = 3 }, 1);
        Player.SetPlayerHoldData(new() { ["gameId"] = "1012", ["number"] = 8 }, 0);
        // The replaced kind moves to the end of the list, so 2001 comes first although its kind is
        // the higher one.
        Assert.Equal([("2001", 3), ("1012", 8)], Player.GetHoldMachineInfoArray().Select(static hold => (hold.GameId, hold.Number)));
        // A kind that isn't held gives an info with an empty game id, not null.
        Assert.Equal("", Player.GetHoldMachineInfoByType(2).GameId);
        Player.ClearHoldMachine(0);
        Assert.Single(Player.GetHoldMachineInfoArray());
    }

    [Fact]
    public void A_seat_is_taken_from_the_server_s_words()
    {
        // When both are sent, "tableNumber" wins over "number", so the seat is 9 and not 4. "room"
        // ends up as the bet level.
        Player.SetPlayerSlotData(
            new()
            {
                ["gameId"] = "1011",
                ["number"] = 4,
                ["tableNumber"] = 9,
                ["room"] = 2,
            }
        );
        // A null reply changes nothing and must not throw.
        Player.SetPlayerSlotData(null);
        Assert.Equal(("1011", 9, 2), (Player._PlayerMachineInfo.GameId, Player._PlayerMachineInfo.Number, Player.BetLevel));
    }

    [Fact]
    public void Every_play_is_written_down_once_and_the_oldest_give_way()
    {
        Player._recordDateLimitCount = 3;
        Player.SetPlayerSlotData(
            new()
            {
                ["gameId"] = "1011",
                ["number"] = 15,
                ["room"] = 2,
            }
        );
        // The repeated "a" is written once. With a limit of 3 the newest come first, so after "b"
        // and "c" there is room for one play with an empty id, and "a" has dropped out.
        foreach (
            var (id, kind) in new[] { ("a", "Normal"), ("a", "Normal"), ("", "Normal"), ("", "Gamble"), ("b", "FreeGame"), ("c", "Normal") }
        )
            Player.AddGameSpinRecord(id, kind, "100", "0", "0", "0", 0, saveImediately: false);
        Assert.Equal(["c", "b", ""], Player.GameRecordDates.Select(static record => record.SpinId));
        // RoomInfo is the room followed by the number, 2 and 15 giving "215".
        Assert.Equal(("215", UTC.GetUtcTimeStamp()), (Player.GameRecordDates[0].RoomInfo, Player.GameRecordDates[0].Time));
    }

    [Fact]
    public void Plays_outlive_a_killed_game_and_those_that_older_versions_kept_are_taken_over()
    {
        var folder = Directory.CreateTempSubdirectory("plays").FullName;
        // Writes the plays as one array, the older form, under the key that the record uses today.
        // They are to be read before new ones are added.
        using (new Stage(folder))
            PlayerPrefsUtility.SaveArrayData<GameRecordDate>(
                [new() { SpinId = "b", Time = 2 }, new() { SpinId = "a", Time = 1 }],
                "GameRecordData"
            );
        // The first round adds to the older form, the second to whatever the first has left. Both
        // plays must have reached the disk with the call itself, as no round closes its stage.
        foreach (var id in new[] { "c", "d" })
        {
            ComeBack();
            Player.AddGameSpinRecord(id, "Normal", "100", "0", "", "", 0, saveImediately: true);
        }

        ComeBack();
        Assert.Equal(["d", "c", "b", "a"], Player.GameRecordDates.Select(static play => play.SpinId));
        // The clearing has to survive a kill too, hence another return before looking.
        Player.ClearCache();
        ComeBack();
        Assert.Empty(Player.GameRecordDates);

        // The game before has been killed: this one finds what lay on the disk then.
        void ComeBack()
        {
            // The new folder replaces the old one, so each return builds on the state of the last.
            folder = TempFolders.AfterPowerCut(folder);
            new Stage(folder).Show(static scene => scene.Add(new PlayerProxy()));
        }
    }

    [Fact]
    public void The_file_of_plays_stays_short_however_long_the_game_runs()
    {
        var folder = Directory.CreateTempSubdirectory("plays").FullName;
        new Stage(folder).Show(static scene => scene.Add(new PlayerProxy { _recordDateLimitCount = 3 }));
        for (var play = 1; play <= 20; play++)
        {
            Player.AddGameSpinRecord($"{play}", "Normal", "100", "0", "", "", 0, saveImediately: true);
            // The store may run up to twice the limit of 3 before old lines go, but never hold
            // fewer than the plays still wanted: 2 lines at least after play 2, and 3 from then
            // on.
            Assert.InRange(World.Current.Store.GetLines("GameRecordData").Length, Math.Min(play, 3), 6);
        }
    }

    [Fact]
    public void Views_hear_where_the_player_sits()
    {
        var (seat, told) = (new PlayerMachineInfoInvoke(), new List<object>());
        seat._OnGameId.To(told.Add);
        seat._OnTableId.To(told.Add);
        // Numbers need a lambda, since a method that takes an object can't serve directly as a
        // handler of int values as it does for strings.
        foreach (var number in (IntEvent[])[seat._OnGameType, seat._OnRoom, seat._OnNumber, seat._OnSeatNumber])
            number.To(value => told.Add(value));
        var info = Player.GetPlayerMachineInfo();
        (info.GameId, info.GameType, info.Room, info.Number, info.SeatNumber, info.TableId) = ("2001", 2, 1, 7, 3, "t9");
        // Filling in the info tells nobody; this call sends all six values at once, in the order
        // of the expected list.
        seat.SetAllData();
        Assert.Equal(["2001", 2, 1, 7, 3, "t9"], told);
    }

    [Theory]
    [InlineData(0, 5, "bet", true, false)]
    [InlineData(0, 5, "settle", false, true)]
    [InlineData(1, 5, "settle", false, true)]
    [InlineData(1, 0, "settle", false, false)]
    [InlineData(1, 5, null, false, false)]
    public void A_table_takes_bets_or_plays_them_out(int gameType, int number, string? status, bool takes, bool plays)
    {
        // The info is the player's own and no copy, so what is set here is what SceneCheck reads.
        var seat = Player.GetPlayerMachineInfo();
        (seat.GameId, seat.GameType, seat.Number) = ("3001", gameType, number);
        // A null status stands for a scene without a RoomProxy, where both answers must be false.
        // They are false as well when the player has no number, even with a room in "settle".
        if (status is not null)
            _stage.World.Scenes.On[0].Root.Add(new RoomProxy()).Status = status;
        Assert.Equal((takes, plays), (SceneCheck.CheckInBetState(), SceneCheck.CheckIsBetSpinningState()));
    }

    /// <summary>
    /// Asking for -1 means any game, so the scene alone decides and an empty seat passes. For 0 the
    /// game type must match and a number is needed; for 2 a table id is enough without a number; 3
    /// fails even with everything filled in.
    /// </summary>
    [Theory]
    [InlineData("Lobby", -1, 0, 0, "", false)]
    [InlineData("MachineHall_Slot", -1, 0, 0, "", false)]
    [InlineData("Ostrevy_MainGame", -1, 0, 0, "", true)]
    [InlineData("Ostrevy_MainGame", 0, 0, 5, "", true)]
    [InlineData("Ostrevy_MainGame", 0, 0, 0, "", false)]
    [InlineData("Ostrevy_MainGame", 0, 1, 5, "", false)]
    [InlineData("Ostrevy_MainGame", 2, 2, 0, "t1", true)]
    [InlineData("Ostrevy_MainGame", 3, 3, 5, "t1", false)]
    public void Where_the_player_is(string scene, int asked, int gameType, int number, string table, bool expected)
    {
        Show(scene);
        // Fetched after Show, because the scene has just brought a new PlayerProxy with it.
        var seat = Player._PlayerMachineInfo;
        (seat.GameId, seat.GameType, seat.Number, seat.TableId) = ("1012", gameType, number, table);
        Assert.Equal(expected, SceneCheck.CheckInGameType(asked));
    }

    [Fact]
    public void What_is_known_of_a_player_is_told_and_kept()
    {
        var told = new List<string>();
        Player._OnRegType.To(way => told.Add($"by {way}"));
        Player._OnPlayerLocate.To(place => told.Add($"from {place}"));
        Player._OnUseVipMonth.To(uses => told.Add($"month {uses}"));
        Player._OnNextLevel.To(level => told.Add($"next {level}"));
        Player._OnGlobalRank.To(rank => told.Add($"world {rank}"));
        Player._OnLocalRank.To(rank => told.Add($"here {rank}"));
        (Player.RegType, Player.Locate, Player.UseVipMonth) = ("AF", "TW", true);
        (Player.nextLevel, Player.GlobalRank, Player.LocalRank) = (8, 120, 3);
        Assert.Equal(["by AF", "from TW", "month True", "next 8", "world 120", "here 3"], told);

        (Player.IsTrx, Player.LastLogin, Player.LastLogout) = (true, 50, 60);
        (Player.ChatRoomNickname, Player.ChatRoomStatus) = ("Annie", 2);
        (Player.FishGameMsg, Player.PlayerRedDotData) = ("fish/:gameId", new() { bag = true });
        Player.AddTicket(3);
        Player._SaveData();
        // These tickets come after the save. Initialize reads the record back, so FreeSpin returns
        // to 3 instead of standing at 7.
        Player.AddTicket(4);
        Player.Initialize();
        Assert.Equal((3, true, 50, 60), (Player.FreeSpin, Player.IsTrx, Player.LastLogin, Player.LastLogout));
        Assert.Equal(("Annie", 2, "fish/:gameId"), (Player.ChatRoomNickname, Player.ChatRoomStatus, Player.FishGameMsg));
        Assert.True(Player.PlayerRedDotData.bag);
    }

    [Fact]
    public void The_machine_of_the_moment_is_known_by_its_kind()
    {
        (Player.GetGameJpClassType, Player.ShowFreeSpinBook, Player.ShowStatus) = (GameJpClassType.betGameJp, true, "open");
        Assert.Equal((GameJpClassType.betGameJp, true, "open"), (Player.GetGameJpClassType, Player.ShowFreeSpinBook, Player.ShowStatus));
    }
}
