/*
 * Checks the betting at tables and machines against a scene that the constructor builds anew for
 * each test: a player with 5000 chips, his stakes, a table open for bets and a bet controller.
 * Tests add further parts and drive them by calls, by pushed table data or by running the stage's
 * time. Listeners write words into _told, so its comparison checks order and number of events.
 * Proxies are shared through their static Instance, so a value set there reaches the parts that a
 * test adds. Machine() supplies an engine that answers from a delegate.
 */
using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What scenes can choose of the betting at tables and machines.</summary>
public sealed class BetFrameworkTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _told = [];
    readonly SceneObject _scene;
    readonly BetGameSelfBetController _bets;

    public BetFrameworkTests()
    {
        _scene = _stage.Show(static scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new BetGameSelfProxy { GameBetList = [100, 500], PlayerBet = 100 });
            scene.Add(new BetGameTableProxy());
            scene.Add(new BetGameSelfBetController { TotalMaxValue = 10_000 });
        });
        _bets = _scene.Get<BetGameSelfBetController>()!;
        // The tests know the player's own seat by this id and use "other" for anybody else.
        PlayerProxy.Instance.Id = "me";
        Have(5000);
        BetGameTableProxy.Instance.Status = TableStatus.bet;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_table_with_fewer_chips_than_there_is_room_for_shows_only_its_own()
    {
        var row = _scene.Child("Chips");
        for (var i = 0; i < 3; i++)
        {
            var chip = row.Child("Chip").Add(new BetGameBetItem());
            // The chip only tells whether it is wanted; hiding its object is left to the listener.
            // Without this link the third chip would stay active.
            chip._ButtonActiveEvent.To(chip.Owner, static (item, isThere) => item.Active = isThere);
        }

        var selector = row.Add(new BetGameBetCoinGroup());
        // Level 2 means the third chip, but two values follow. The level falls back to the last
        // one, 1, and the player's bet becomes its value, 500.
        PlayerProxy.Instance.BetGameSubLevel = 2;
        selector.SetBetCoinGroup([100, 500]);
        Assert.Equal([true, true, false], selector.BetGameBetItemLists.Select(static chip => chip.Owner.Active));
        Assert.Equal((1, 500), (PlayerProxy.Instance.BetGameSubLevel, BetGameSelfProxy.Instance.PlayerBet));
        // Four values for three chips: the chips at hand are shown and the value left over must do
        // no harm.
        selector.SetBetCoinGroup([100, 500, 1000, 5000]);
        Assert.All(selector.BetGameBetItemLists, static chip => Assert.True(chip.Owner.Active));
    }

    [Fact]
    public void Amounts_are_told_apart_by_the_chips_between_which_they_lie()
    {
        var group = new BetGameBetCoinGroup();
        group._ConvertConditionIndexEvent.To((index, range) => _told.Add($"{index}: {range.Min} {range.Max} {range.IgnoreMin}"));
        // A limit is the value at its index less one: MaxIndex 2 finds 100 and tells 99, MinIndex
        // 0 finds 10 and tells 9. A limit without an index is told as 0.
        group.SetConvertConditionIndexEvent(new() { ConvertConditionIndex = 1, MaxIndex = 2 }, [10, 50, 100]);
        group.SetConvertConditionIndexEvent(new() { MinIndex = 0, IgnoreMin = true }, [10, 50, 100]);
        Assert.Equal(["1: 0 99 False", "0: 9 0 True"], _told);
    }

    /// <summary>
    /// The table wants 500. _TotalMinZero excuses a stake of 0 and nothing between: 400 is too
    /// little even with it, while 500 itself is enough.
    /// </summary>
    [Theory]
    [InlineData(0, true, false)]
    [InlineData(0, false, true)]
    [InlineData(400, true, true)]
    [InlineData(500, true, false)]
    public void Who_has_staked_less_than_the_table_wants_sees_it(double total, bool mayPass, bool isTooLittle)
    {
        (_bets.TotalMinValue, _bets._TotalMinZero) = (500, mayPass);
        BetGameSelfProxy.Instance.PlayerMinBetEvent.To(isSo => _told.Add($"{isSo}"));
        BetGameSelfProxy.Instance.CheckMiniBet(total);
        Assert.Equal([$"{isTooLittle}"], _told);
    }

    [Fact]
    public void A_scene_may_draw_the_players_chips_itself()
    {
        // Without a chip chosen there is nothing to bet, and asking with null must answer false
        // and not fail.
        Assert.False(_bets.IsCanBet(null));
        _bets._IsGameSelfConversionBetChip = true;
        _bets._OnConversion.To(chips => _told.Add($"{chips.Count} places"));
        // With the conversion flag set the list goes to the scene's listener, but the player's
        // total is still counted from it.
        _bets.SetBetChipValue([new() { Index = 1, Value = 300 }]);
        Assert.Equal(["1 places"], _told);
        Assert.Equal(300, BetGameSelfProxy.Instance.PlayerTotalBet);
    }

    [Fact]
    public void A_machine_plays_so_many_rounds_without_chips_and_not_one_more()
    {
        var machine = Machine(static _ => """{"transmit": {"fish": 3}}""");
        (machine._isNotBetToPlay, machine._isNotBetMaxCount) = (true, 2);
        machine._BetModule_OnSpin.To(() => _told.Add("played"));
        machine._OnIsNotBetMaxCount.To(() => _told.Add("no more"));
        // Whoever presses again while he is told so is not heard.
        machine._OnIsNotBetMaxCount.To(machine.GameSpin);
        // The result is told before "played", so two rounds give four words. The third press is
        // over the limit of 2: it brings no result and must leave IsSpin false, or the machine
        // would stay locked.
        for (var i = 0; i < 3; i++)
            machine.GameSpin();
        Assert.Equal(["3", "played", "3", "played", "no more"], _told);
        Assert.False(machine.IsSpin);
    }

    [Fact]
    public void An_engine_on_this_machine_reads_the_stakes_and_costs_nothing()
    {
        var machine = Machine(question =>
        {
            _told.Add(question);
            return "{}";
        });
        // The machine has three main places and one side place. Indexes 0 and 2 fill the main list
        // as 100 0 50 with a 0 for the empty place, index 3 is the first side place, and the total
        // is 100 + 50 + 20 = 170.
        BetGameBetManager.Instance.Put([
            new() { Index = 0, Value = 100 },
            new() { Index = 2, Value = 50 },
            new() { Index = 3, Value = 20 },
        ]);
        machine.GameSpin();
        // The engine writes its question down before it answers, so the question is the first
        // entry and the result the second.
        var input = JsonText.ReadMap(_told[0]);
        Assert.Equal(
            (170.0, "100 0 50", "20"),
            (
                input.Number("total_bet"),
                string.Join(' ', input.List<int>("main_bet_condition")),
                $"{input.List<int>("baccarat_bet_condition")[0]}"
            )
        );
        // Asked without the machine, the backend takes the stakes as they are given and keeps them
        // as the current input. Its callback comes last, after the result has been told.
        _scene.Get<DllBetGameBackend>()!.Request([7, 0, 0], [0], isDone => _told.Add($"{isDone}"));
        Assert.Equal("True", _told[^1]);
        Assert.Equal([7, 0, 0], BetRandEngineProxy.Instance.CurrentInputData.List<int>(BetRandEngineProxy.Instance.FirstBetConditionName));
        // Without a result all the same somebody waits for one.
        Assert.Equal("nothing", _told[1]);
        Assert.Equal((5000, false), (PlayerProxy.Instance.Chip, machine.IsSpin));

        // The same chips again, by themselves, as long as he has them.
        var bets = BetGameBetManager.Instance;
        bets._OnUseAutoBet.To(() => _told.Add("again"));
        bets._OnStopAutoBet.To(() => _told.Add("too poor"));
        BetGameSelfProxy.Instance.InitialAutoBetInfo();
        bets.UseAutoBet();
        // The stakes to repeat come to 170, which 100 chips no longer cover.
        Have(100);
        bets.UseAutoBet();
        Assert.Equal(["again", "too poor"], _told[^2..]);
    }

    /// <summary>Whatever has been forgotten meanwhile. And recorded rounds end where the server is wanted again.</summary>
    [Fact]
    public void A_round_is_asked_for_once_and_may_be_a_recorded_one()
    {
        // Wanted here for its result listener, which writes the fish of the recorded round into
        // _told. The rounds themselves are requested from the server backend below.
        Machine(static _ => "{}");
        _scene.Add(new SystemProxy());
        _scene.Add(new SharedInformationProxy());
        _scene.Add(new WebRequester());
        var backend = _scene.Add(new ServerBetGameBackend { RpcRequester = _scene.Add(new RpcRequester()) });
        var storage = _scene.Add(new SlotModule.GameProxyStorage());
        backend._CallAPIEvent.To((_, _) => _told.Add("asked"));
        backend.ApiError.To(() => _told.Add("over"));
        backend.ClearSimpleData();
        // The second request comes while the first is still unanswered and is dropped, so "asked"
        // appears once. Its callback is not kept either: later a single "True" is heard.
        for (var i = 0; i < 2; i++)
            backend.Request([1], [], isDone => _told.Add($"{isDone}"));
        try
        {
            storage.SetAllSpinResultByString("""[{"spinData": {"transmit": {"fish": 3}}}]""");
            // The first call takes the one recorded round, which also answers the callback still
            // waiting. The second finds the records used up and ends in ApiError.
            backend.GetSpinAPI([1], []);
            backend.GetSpinAPI([1], []);
            Assert.Equal(["asked", "3", "True", "over"], _told);
            storage.SetAllSpinResultByString("[{}]");
        }
        finally
        {
            // Reproduce mode is static. Left on after a failed assertion, it would feed records to
            // other tests.
            SlotModule.GameProxyStorage.CloseReproduceMode();
        }

        // With the mode closed this request goes past the storage, so the record put in above is
        // still there to be taken.
        backend.GetSpinAPI([1], []);
        Assert.NotNull(storage.CallAllSpinData());
    }

    [Fact]
    public void Seats_are_marked_found_and_closed_as_a_scene_wants_it()
    {
        // Seat indexes and player numbers are crossed on purpose: the player has seat 3 and number
        // 4, the other seat 4 and number 3. A lookup that takes one for the other then finds the
        // wrong person.
        _scene.Child("Own").Add(new BetGamePlayerItem { IsObjectMySelf = true, SeatIndex = 3 });
        _scene.Child("Other").Add(new BetGamePlayerItem { SeatIndex = 4 });
        var (seats, tips) = (_scene.Add(new BetGamePlayerController()), _scene.Add(new BetGameBetTipsGroup()));
        var chip = new BetGameBetItem { ShowValue = 500 };
        seats.UpdateAllPlayerData([
            new()
            {
                Id = "me",
                Number = 4,
                BetChipList = [new() { Index = 0, Value = 300 }],
            },
            new() { Id = "other", Number = 3 },
        ]);
        // Despite their similar names the first method goes by the seat index and finds "me",
        // while the second goes by the player's number and finds "other".
        Assert.Equal(("me", "other"), (seats.GetPlayerDataByNumber(3)!.Id, seats.GetBetGamePlayerItemByNumber(3)!.Id));

        seats.ChangeAllPlayerStatusReady();
        seats.ResetPlayerStatus("other");
        Assert.Equal([true, false], seats.BetGamePlayerDatas.Select(static seat => seat.IsReady));
        // Seats can be made ready while bets are open, as above, but not in the status show: the
        // other seat stays as the reset left it.
        BetGameTableProxy.Instance.Status = TableStatus.show;
        seats.ChangeAllPlayerStatusReady();
        Assert.False(seats.BetGamePlayerDatas[1].IsReady);

        seats.BetGamePlayerDatas[1]._ButtonActiveEvent.To(isActive => _told.Add($"{isActive}"));
        seats.ButtonGroupActive(false);
        chip._PressShowValueEvent.To(value => _told.Add($"{value}"));
        chip.OnPresshowValue();
        chip._ClickShowValueEvent.To(value => _told.Add($"click {value}"));
        chip.OnClickShowValue();
        tips.UpdateSelfAllTips();
        Assert.Equal(["False", "500", "click 500"], _told);
        // The 300 that arrived with the data of the player's seat have become the bet controller's
        // own chips, marked as coming from the server.
        Assert.Equal((300, true), (_bets.SelfBetChipArray.Single().Value, _bets.IsServerBet));

        // Whoever has won is known by his uid and by his number.
        Assert.False(seats.HasPlayerBigWin());
        seats.ChangePlayerStatusWin("other");
        // A plain win is enough for HasPlayerBigWin; the status BigWin is given out only in the
        // next step.
        Assert.True(seats.HasPlayerBigWin());
        // 4 is the player's number and also the seat index of the other, so BigWin on "me" shows
        // that the number counts here.
        seats.ChangePlayerStatusBigWin(4);
        Assert.Equal((PlayerStatus.Win, PlayerStatus.BigWin), (seats.GetPlayerData("other")!.Status, seats.GetSelfPlayerData()!.Status));
        seats.BetGamePlayerDatas[1].ChangeStatus(PlayerStatus.Idle);
        Assert.False(seats.BetGamePlayerDatas[1].IsInWinStatus());

        // A kept seat stays kept.
        seats.ChangePlayerStatusReserve("other");
        seats.ResetPlayerStatus("other");
        Assert.True(seats.BetGamePlayerDatas[1].IsReserve);
    }

    /// <summary>The others see at once who lets his bets place themselves, and when he bets by hand again.</summary>
    [Fact]
    public void A_seat_is_marked_while_its_bets_place_themselves()
    {
        var seat = _scene.Child("Other").Add(new BetGamePlayerItem { SeatIndex = 2 });
        _scene.Add(new BetGamePlayerController());
        seat.SetData(new() { Id = "other" });
        seat._AutoBetEvent.To(isAutomatic => _told.Add($"{isAutomatic}"));
        var table = _scene.Add(new BetGameTableDataBaseProxy());
        foreach (var action in (string[])["autoBet", "bet"])
        {
            // Three dollar signs make {{{ }}} the mark for inserted values, so that the braces of
            // the JSON can stand as they are.
            var push = JsonText.ReadMap(
                $$$"""{"action": "{{{action}}}", "betInfo": {"uid": "other", "locArray": [0], "betArray": [100]}, "playerInfo": {"gold": 0, "chip": 900}}"""
            );
            table.UpdateRoomData(push);
            // Written after the update, so the word just before it is what the push itself has set
            // off.
            _told.Add(action);
            Assert.Equal(900, seat.playerData.Chip);
        }

        Assert.Equal("True", _told[_told.IndexOf("autoBet") - 1]);
        Assert.Equal("False", _told[^2]);
        seat.AutoBet = true;
        // The mark is set by hand first, so that its end can come from this push alone. Here the
        // uid stands under "value" and not in betInfo.
        table.UpdateRoomData(new() { ["action"] = "clearBet", ["value"] = "other" });
        Assert.Equal("False", _told[^1]);
    }

    [Theory]
    [InlineData("ready", "cancelReady")]
    [InlineData("reserve", "cancelReserve")]
    public void A_mark_that_was_taken_off_a_seat_does_not_come_back_with_its_next_bet(string mark, string end)
    {
        var seat = _scene.Child("Other").Add(new BetGamePlayerItem { SeatIndex = 2 });
        _scene.Add(new BetGamePlayerController());
        seat.SetData(new() { Id = "other" });
        var table = _scene.Add(new BetGameTableDataBaseProxy());
        table.UpdateRoomData(new() { ["action"] = mark, ["value"] = "other" });
        Assert.True(seat.IsReady || seat.IsReserve);
        table.UpdateRoomData(new() { ["action"] = end, ["value"] = "other" });
        // A bet brings fresh data to the seat, and a mark remembered elsewhere than on the seat
        // would come back with it. This push names one place by loc and bet, where others send
        // arrays.
        table.UpdateRoomData(
            JsonText.ReadMap(
                """{"action": "bet", "betInfo": {"uid": "other", "loc": 0, "bet": 100}, "playerInfo": {"gold": 0, "chip": 9}}"""
            )
        );
        Assert.False(seat.IsReady || seat.IsReserve);
    }

    /// <summary>By whichever name a scene calls a seat.</summary>
    [Fact]
    public void Stakes_are_shown_and_taken_off_seat_by_seat()
    {
        var (seat, tip) = (_scene.Child("Other").Add(new BetGamePlayerItem { SeatIndex = 2 }), new BetGameTipsItem { TipsIndex = 1 });
        _scene.Add(new BetGamePlayerController());
        seat.SetData(new() { Id = "other", BetChipList = [new() { Index = 1, Value = 1500 }] });
        _scene.Child("Layout").Add(tip);
        // A layout belongs to a seat by SeatIndex, and a tip within it to a place by TipsIndex:
        // the chip with index 1 appears on the tip with index 1 of seat 2.
        var tips = _scene.Add(
            new BetGameBetTipsGroup { _PlayerTipsLayout = [new() { SeatIndex = 2, Layout = _scene.FindObject("Layout") }] }
        );
        _stage.Step();
        // The amount is shortened for display to 1.5K, while ShowValue keeps the exact 1500. This
        // call takes the seat index, the clearing below the uid.
        tips.UpdatePlayerAllTips(2);
        Assert.Equal(("1.5K", 1500), (tip.ShowString, tip.ShowValue));
        tips.ClearPlayerAllTips("other");
        Assert.Equal(0, tip.ShowValue);

        // In the colour of the seat.
        var blue = new Sprite(1, 1, static _ => { });
        // The lookup gives null for other colours, so the tip can get the blue sprite only if the
        // seat's colour was passed on.
        tips._BasicSpriteParameter = color => color == "blue" ? blue : null;
        seat.Color = "blue";
        tips.UpdateAllPlayerTipsColor();
        Assert.Equal(("blue", blue), (tip.Color, tip.Sprite));
    }

    [Fact]
    public void Stakes_tell_whether_their_place_has_won()
    {
        var layout = _scene.Child("Own stakes");
        for (var place = 0; place < 2; place++)
            layout
                .Child($"Stake {place}")
                .Add(new BetGameTipsItem { TipsIndex = place })
                .Owner.Add(
                    new StateMachine
                    {
                        Controller = new Controller()
                            .State("Idle")
                            .State("Hit")
                            .State("NotHit")
                            .On("Stop", to: "Idle")
                            .On("Hit", to: "Hit")
                            .On("NotHit", to: "NotHit"),
                    }
                );
        (_bets._SelfTipsLayout, _bets.IsUseShineAnimator) = (new() { Layout = layout }, true);
        // The layout is set after the controller has joined the scene, so its tips are gathered by
        // hand before they can shine.
        _bets.SelfTipsLayout.Collect();
        _stage.Step();
        // Place 1 has won: its tip goes to Hit, and the others are sent to NotHit and not left
        // idle. A step follows each call because the state machines need one to change their
        // state.
        _bets.StartShineTips(1);
        _stage.Step();
        Assert.Equal(["NotHit", "Hit"], States());
        _bets.StopShineTips();
        _stage.Step();
        Assert.Equal(["Idle", "Idle"], States());

        // The names come in the order of the children, so the first belongs to place 0.
        IEnumerable<string> States() => layout.FindAll<StateMachine>().Select(static machine => machine.State().Name);
    }

    /// <summary>
    /// Enum.TryParse by itself would take "bet,settle", " bet" and "1" as values. Here a text must
    /// be a single name, in upper or lower case, and anything else ends as reset.
    /// </summary>
    [Theory]
    [InlineData("bet", TableStatus.bet)]
    [InlineData("BetEnd", TableStatus.betend)]
    [InlineData("bet,settle", TableStatus.reset)]
    [InlineData(" bet", TableStatus.reset)]
    [InlineData("1", TableStatus.reset)]
    [InlineData("", TableStatus.reset)]
    public void A_status_is_read_in_any_letters_and_nothing_else_is_one(string text, TableStatus status)
    {
        BetGameTableProxy.Instance.ChangeStatus(text);
        Assert.Equal(status, BetGameTableProxy.Instance.Status);
        BetGameTableProxy.Instance.ChangeStatus(TableStatus.prize);
        Assert.Equal(TableStatus.prize, BetGameTableProxy.Instance.Status);
    }

    /// <summary>A round has one name, however often it is told, and the clock is never below 0.</summary>
    [Fact]
    public void A_snapshot_tells_of_the_table_and_of_what_only_its_game_knows()
    {
        _scene.Add(new BetGamePlayerController());
        var (table, room) = (BetGameTableProxy.Instance, _scene.Add(new BetGameGetTableInfo { RpcRequester = new() }));
        table.TableIdEvent.To(id => _told.Add($"table {id}"));
        table.LastUpdateEvent.To(time => _told.Add($"at {time}"));
        table.RefreshSpinIdEvent.To(() => _told.Add("new"));
        table.SpinIdEvent.To(id => _told.Add(id));
        table.CountTimesEvent.To(left => _told.Add($"{left} s"));
        table.CountTimesZeroEvent.To(left => _told.Add($"{left} left"));
        room.OnExtraDataEvent.To(extra => _told.Add(extra is null ? "unreadable" : $"odds {extra.Int("odds")}"));
        room.StatusCallBacks.Add(new() { Status = "show" });
        room.StatusCallBacks[0].OnEvent.To(result => _told.Add($"fell {result.Int("ball")}"));
        // The table's clock is set 5 s short of the snapshot's: 25 becomes 20. The order of the
        // words is checked too: table, time, round and clock come before the extra data and the
        // callback for the status.
        Take(25, "show", """{"odds": 3}""");
        Assert.Equal("table t1, at 7, new, r1, 20 s, odds 3, fell 8", string.Join(", ", _told));
        Assert.Equal(("t1", "r1", 20), (table.TableId, table.SpinId, table.CountTimes));
        _told.Clear();
        // 4 - 5 is held at 0, and that is told by CountTimesZeroEvent instead of CountTimesEvent.
        // The round r1 is known already, so "new" is missing though the id is told again. A bare 3
        // is no map: the extra data are null, and listeners must expect that.
        Take(4, "SHOW", "3");
        Assert.Equal("table t1, at 7, r1, 0 left, unreadable", string.Join(", ", _told));

        void Take(int seconds, string status, string extra) =>
            room.SetSpinAPI(
                new()
                {
                    ["spinId"] = "r1",
                    ["extraData"] = JsonText.ReadMap(extra),
                    ["gameResult"] = new Dictionary<string, object?> { ["ball"] = 8 },
                    ["table"] = new Dictionary<string, object?>
                    {
                        ["tableId"] = "t1",
                        ["lastUpdate"] = 7,
                        ["status"] = status,
                        ["countTimes"] = seconds,
                    },
                }
            );
    }

    /// <summary>A free seat stays where it is.</summary>
    [Theory]
    [InlineData("by number", "0 2 5 -1")]
    [InlineData("side by side", "0 1 2 -1")]
    [InlineData("own in front", "1 3 0 -1")]
    public void Players_sit_as_the_scene_wants_it(string rule, string places)
    {
        List<BetGamePlayerItem> seats =
        [
            .. Enumerable.Range(0, 4).Select(i => _scene.Child($"Seat {i}").Add(new BetGamePlayerItem { IsObjectMySelf = i == 2 })),
        ];
        var order = _scene.Add(
            new BetGameSeatOrder
            {
                _SeatLayouts =
                [
                    .. Enumerable
                        .Range(0, 6)
                        .Select(i => new BetGameSeatOrder.SeatLayout { SeatIndex = i, Layout = _scene.Child($"Place {i}") }),
                ],
                IsFitNumber = rule == "by number",
                IsAutoFillIn = rule == "side by side",
                IsSpecialMyself = rule == "own in front",
            }
        );
        order._StartRefresh.To(() => _told.Add("starts"));
        // Zip ends with the third player, so the fourth seat gets no data and keeps its -1.
        foreach (var (seat, (id, number)) in seats.Zip([("a", 0), ("b", 2), ("me", 5)]))
            seat.SetData(new() { Id = id, Number = number });
        // Each arrival starts the ordering anew, so the places below are those after the last one.
        Assert.Equal(3, _told.Count);
        // The numbers are 0, 2 and 5. They serve as places directly, or are closed up to 0 1 2, or
        // are counted from the player's 5 around six places: 0 - 5 gives 1, 2 - 5 gives 3, and he
        // himself has 0.
        Assert.Equal(places, string.Join(' ', seats.Select(static seat => seat.SeatIndex)));
    }

    /// <summary>Where no table says when bets are open they always are.</summary>
    [Fact]
    public void Bets_are_repeated_also_without_a_table()
    {
        BetGameTableProxy.Instance.Remove();
        var auto = _scene.Add(new BetAutoButton { _AutoBetTime = 0.1f, IsHeld = static () => false });
        auto._OnAutoBetBet.To(() => _told.Add("bet"));
        auto.StartAutoBet();
        auto.CheckAutoBet("BET");
        // Three times the waiting time passes, yet one check gives one bet, and the count goes
        // from 50 to 49.
        _stage.Run(0.3);
        Assert.Equal(("bet", 49, 50, "BET"), (_told.Single(), auto.CurrentCount, auto.TotalCount, auto.ButtonSwitcherState));
        // 49 - 60 would fall below 0. Such a change is refused as a whole and not cut down to 0.
        auto.AddCurrentCount(-60);
        Assert.Equal(49, auto.CurrentCount);
    }

    /// <summary>However often the table says that bets are open. What lay there when the run began was its first bet.</summary>
    [Fact]
    public void Each_round_has_one_automatic_bet()
    {
        var (auto, table) = (_scene.Add(new AutoSpiner { AutoBetTime = 0.1f }), BetGameTableProxy.Instance);
        _stage.Step();
        (auto.isStopAtCount, auto.StopAtCount, table.SpinId) = (true, 3, "1");
        auto.OnAutoBetStart.To(() => _told.Add("start"));
        auto.OnAutoBetBet.To(() => _told.Add($"bet {table.SpinId}"));
        auto.AutoBetStateChange.To(_told.Add);
        // The spiner is tied to itself by its events: the start leads into CheckAutoBet and the
        // stop into AutoBetStop, so the run begins and ends through listeners and not through
        // calls made by the test.
        auto.OnStartAutoSpin.To(() => auto.CheckAutoBet("autobetstart"));
        auto.OnStopAutoSpin.To(auto.AutoBetStop);
        auto.StartAutoBet();
        // Round 1 is the one in which the run began and gets no new bet, but it counts. Round 2 is
        // announced twice and bet once. Round 3 is the third, which reaches StopAtCount.
        foreach (var round in (string[])["1", "2", "2", "3"])
        {
            table.SpinId = round;
            auto.CheckAutoBet("BET");
            _stage.Run(0.3);
        }

        // The words "autobet" and "bet" without a number are states. The last "bet" is the return
        // to betting by hand after the third round, not another stake.
        Assert.Equal("autobet start autobet bet 2 autobet bet 3 bet", string.Join(' ', _told));
        Assert.False(auto.isInAutoSpinState);
    }

    /// <summary>What was held down is not put there, and the place looks as always when he is back.</summary>
    [Fact]
    public void A_press_ends_when_the_player_looks_away()
    {
        // The controller of the constructor knows no _BetButtonRect. It goes, so that the one
        // built below, with its places, takes over.
        _bets.Remove();
        var (places, told) = (_scene.Child("Places"), "");
        var (press, look) = (
            places.Child("Place").Add(new LongPressEffect { _pressTimeController = TableSpot.Pace }),
            places.Child("Place's look").Add(new BetEffectCtrl())
        );
        var bets = _scene.Add(new BetGameSelfBetController { _BetButtonRect = places, TotalMaxValue = 10_000 });
        // Holding calls PressBetIndex and the end of holding calls ClickBetIndex, which lays the
        // chip. That second link is what a pause must keep from firing.
        press.OnLongClick.To(bets, static (b, _) => b.PressBetIndex(0));
        press.OnLongClickEnd.To(bets, static (b, _) => b.ClickBetIndex(0));
        bets._BetChipListEvent.To(chips => told += $"{chips.Count} ");
        look._OnSendEvent.To(word => told += $"{word} ");
        _stage.Step();
        press.OnPointerDown();
        _stage.Run(1);
        Assert.True(look.IsLongPress);
        // The pause breaks off the press: neither a chip count nor a word from the look may be
        // heard, although the pointer was never lifted.
        _stage.World.Notices.Paused.Raise();
        Assert.Equal("", told);
        _stage.World.Notices.Resumed.Raise();
        press.OnPointerUp();
        // Letting go after the return gives the look's word alone; a "1" would mean that the
        // interrupted press had laid a chip. The click that follows does lay one, so the place
        // still works.
        Assert.Equal("Send ", told);
        bets.ClickBetIndex(0);
        Assert.Equal("Send 1 Send ", told);
    }

    /// <summary>A machine counts the chips of the player's bet level, place by place.</summary>
    [Fact]
    public void Chips_are_counted_by_the_values_that_the_bet_level_has()
    {
        var machine = Machine(static _ => "{}", sideBets: 0);
        // One row of chip values for each bet level, counted from 0, so level 1 takes the second
        // row.
        BetRandEngineProxy.Instance.SetData([
            [10, 50],
            [100, 500, 1000],
        ]);
        PlayerProxy.Instance.BetLevel = 1;
        _bets._initBetArea = true;
        _bets.BetGameBetItems.Add(new());
        // Takes the row of the current level as the player's bet list and makes one area for each
        // bet item, with a counter for each value under its text as key.
        _bets.InitBetArea();
        Assert.Equal([100, 500, 1000], BetGameSelfProxy.Instance.GameBetList);
        Assert.Equal(["100", "500", "1000"], _bets.BetAreaInfos.Single().betDic.Keys);

        // And the table takes so many of the largest.
        var selector = _scene.Child("Chips").Add(new BetGameBetCoinGroup());
        selector.Owner.Child("Chip").Add(new BetGameBetItem());
        // The limit of the table is the largest chip times the magnification: 1000 × 20 = 20,000,
        // in place of the 10,000 from the constructor.
        var levels = _scene.Add(new BetBetLevelControl { betGameBetCoinGroup = selector, _BetMagnification = 20 });
        levels._OnBetArray.To(chips => _told.Add(string.Join(' ', chips)));
        levels.Initialized();
        // The selector doesn't know its buttons yet.
        Assert.Empty(_told);
        _stage.Run(0.1);
        Assert.Equal((20_000, "100 500 1000"), (_bets.TotalMaxValue, _told.Single()));

        // What doesn't fit the machine is played all the same, and written down.
        BetGameBetManager.Instance.Put([new() { Index = 0, Value = 100 }]);
        // Two values for a machine built without side places: the error names 2 against 0, and
        // both are still appended after the three main places, which gives 100 0 0 1 2.
        BetGameBetManager.Instance.BaccaratBetCondition = [1, 2];
        machine.GameSpin();
        Assert.Equal(["[BetMachine] Call API BaccaratCount Error , baccaratBetCondition Count :2 , GameParameterCount : 0"], _stage.Errors);
        Assert.Equal([100, 0, 0, 1, 2], machine.CurrentBetArray);
    }

    /// <summary>What is large depends on the stake; without one any win is.</summary>
    [Theory]
    [InlineData(500, 20, "large 500, chips 500, wash 500, end")]
    [InlineData(500, 100, "chips 500, wash 500, end")]
    [InlineData(500, 0, "large 500, chips 500, wash 500, end")]
    [InlineData(0, 0, "chips 0, end")]
    public void A_machine_celebrates_what_is_many_times_the_stake(double win, double stake, string told)
    {
        // The steps are 30 and 10 times the stake. 500 on 20 is 25 times and passes the lower one;
        // 500 on 100 is 5 times and passes none.
        var score = _scene.Add(
            new BetScorePlayer { _BigWinEffectTime = 0.1f, _BetBigWinEvent = [new() { Times = 30 }, new() { Times = 10 }] }
        );
        score._OnPass.To(() => _told.Add("pass"));
        score._OnBigWin.To(amount => _told.Add($"large {amount}"));
        score.OnPlayerChip.To(amount => _told.Add($"chips {amount}"));
        score._OnStartScoreWash.To(amount => _told.Add($"wash {amount}"));
        score._OnStop.To(() => _told.Add("end"));
        // The table is still open for bets, so there is nothing to celebrate and Play only passes.
        // The same call works once the status is celebrate.
        score.Play();
        Assert.Equal(["pass"], _told);
        _told.Clear();
        BetGameTableProxy.Instance.Status = TableStatus.celebrate;
        (score.GameTotalWin, BetGameSelfProxy.Instance.PlayerTotalBet) = (win, stake);
        score.Play();
        _stage.Run(0.3);
        Assert.Equal(told, string.Join(", ", _told));
    }

    /// <summary>And whoever hears that it is over may end the round at once.</summary>
    [Fact]
    public void A_round_ends_with_all_that_the_player_has_won()
    {
        _scene.Child("Own").Add(new BetGamePlayerItem { IsObjectMySelf = true });
        var (seats, end) = (_scene.Add(new BetGamePlayerController()), _scene.Add(new BetCelebratePlayer { _BigWinEffectTime = 0.1f }));
        seats.AddPlayer(new() { Id = "me", Number = 1 });
        // The list is read by the player's number: number 1 takes the entry 300. The jackpot is
        // matched by uid and adds 1000, so 1300 is celebrated and stored as his total.
        seats.PlayerTotalWinList = [0, 300];
        end.JackpotWinData = new("me", 1000);
        end._OnBigWin.To(amount => _told.Add($"large {amount}"));
        end._OnReady.To(() => _told.Add("ready"));
        // Stops the part from within its own event, and "ready" must still be told just once.
        end._OnReady.To(end, static e => e.StopCelebratePlayer());
        BetGameTableProxy.Instance.Status = TableStatus.celebrate;
        end.Play();
        _stage.Run(0.3);
        Assert.Equal(["large 1300", "ready"], _told);
        Assert.Equal(1300, BetGameSelfProxy.Instance.PlayerTotalWin);
    }

    /// <summary>The player reads gold and chips apart, and one sum of everybody else.</summary>
    [Theory]
    [InlineData("me", "gold 10, chips 20")]
    [InlineData("other", "all 30")]
    public void What_a_round_has_brought_is_seen_once_and_after_its_show(string uid, string told)
    {
        var seat = _scene.Child("Seat").Add(new BetGamePlayerItem { IsObjectMySelf = uid == "me" });
        seat.SetData(new() { Id = uid });
        seat._GoldEvent.To(gold => _told.Add($"gold {gold}"));
        seat._ChipEvent.To(chips => _told.Add($"chips {chips}"));
        seat._TotalValueEvent.To(all => _told.Add($"all {all}"));
        // During the celebration a seat holds new amounts back, so SetData alone tells nothing.
        BetGameTableProxy.Instance.Status = TableStatus.celebrate;
        seat.SetData(
            new()
            {
                Id = uid,
                Gold = 10,
                Chip = 20,
            }
        );
        Assert.Empty(_told);
        // The first call gives out the amounts held back, as 10 and 20 or as their sum; the second
        // finds nothing left to tell.
        seat.StartScoreWash();
        seat.StartScoreWash();
        Assert.Equal(told, string.Join(", ", _told));
    }

    /// <summary>One after the other; then the server has the word again.</summary>
    [Fact]
    public void Recorded_tables_take_the_place_of_the_servers()
    {
        var recorded = _scene.Add(new BetGameGetTalbeInfoStorage { SpinDataAssetsRoot = "nowhere" });
        var file = Path.GetTempFileName();
        try
        {
            // There is no such file, which has to end in two written errors and not in an
            // exception.
            recorded.SetAllSpinResultByAssetsRoot();
            Assert.Equal((2, "The file could not be read:"), (_stage.Errors.Count, _stage.Errors[0]));
            File.WriteAllText(file, """[{"spinId": "a"}, 3, {"spinId": "b"}]""");
            recorded.SpinDataAssetsRoot = file;
            recorded.SetAllSpinResultByAssetsRoot();
            // The 3 is no map, but it keeps its turn and replays without a spinId, and so does a
            // call after the last record.
            Assert.Equal(["a", "", "b", ""], Enumerable.Range(0, 4).Select(static _ => BetGameGetTalbeInfoStorage.Replay().Text("spinId")));
        }
        finally
        {
            // The flag is static and is switched off even if an assertion fails, so that later
            // tests don't read recorded tables.
            BetGameGetTalbeInfoStorage.isReproduceMode = false;
            File.Delete(file);
        }
    }

    /// <summary>And its engine remembers what it was in the middle of.</summary>
    [Fact]
    public void A_developer_orders_what_a_machine_brings()
    {
        Machine(static _ => """{"transmit": {"fish": 1}}""");
        var (results, engine, panel) = (BetRandEngineProxy.Instance, _scene.Get<DllBetGameBackend>()!, _scene.Child("Orders"));
        // An ordered round goes to this function of the engine and an ordinary one to
        // Rand_GetMainGameResult. The first returns the ordered number as its fish, so _told shows
        // which of them was asked.
        results.Engine["Rand_CheckMainGameResult"] = static question =>
            $$$"""{"transmit": {"fish": {{{JsonText.ReadMap(question).Int("result")}}}}}""";
        // An OtherInput has one number and, after it, a list. Without a list the number is sent,
        // as the 7 of "result"; with one the list is sent, so "cards" becomes 3 and 4, and the 0
        // is left out.
        var orders = _scene.Add(
            new BetTestBtn
            {
                dll = engine,
                obj = panel,
                _betDatas = [new("shark", new BetTestBtn.OtherInput("result", 7), new BetTestBtn.OtherInput("cards", 0, 3, 4))],
            }
        );
        // Orders are counted from 1, and 0 takes the order back: the first call below brings 7,
        // the second again the engine's usual 1. Choosing also closes the panel.
        orders.btnClick(1);
        Assert.False(panel.Active);
        engine.CallDll([100, 0, 0], [0], static _ => { });
        Assert.Equal([3, 4], (int[])results.CurrentInputData["cards"]!);
        orders.btnClick(0);
        engine.CallDll([100, 0, 0], [0], static _ => { });
        Assert.Equal(["7", "1"], _told);

        results.Engine["Rand_SaveData"] = static _ => "half a shoe";
        results.Engine["Rand_LoadData"] = kept =>
        {
            _told.Add(kept);
            return "";
        };
        // The pause fetches the engine's state through Rand_SaveData, and Load hands the same text
        // to Rand_LoadData unread.
        _stage.World.Notices.Paused.Raise();
        results.Load();
        Assert.Equal("half a shoe", _told[^1]);
    }

    [Fact]
    public void A_loop_goes_on_until_it_is_stopped()
    {
        var source = _scene.Add(new AudioSource());
        var sounds = _scene.Add(new BetAudioManager { _CustomizedAudios = [new("wheel", TableSounds.Chips, source)] });
        sounds.CheckPlayLoopCustomizedAudio("wheel");
        Assert.True(source is { IsPlaying: true, Loops: true });
        sounds.StopCustomizedAudio("wheel");
        Assert.False(source.IsPlaying);
        // A name that isn't in the list is passed over and starts no sound.
        sounds.PlayCustomizedAudio("nothing");
        Assert.False(source.IsPlaying);
    }

    static void Have(double chips) => PlayerProxy.Instance.SetPlayerAllAssets(new() { ["chip"] = chips });

    /// <summary>
    /// Adds a machine with three main places and the wanted side places, whose engine is the given
    /// delegate. Its listener writes each result into _told before anything that a test attaches
    /// later to the same event: the fish, or "nothing" for an answer without a result.
    /// </summary>
    BetMachine Machine(Func<string, string> engine, int sideBets = 1)
    {
        _scene.Add(new BetGameBetManager());
        // Proxy and machine must name the same backend type, and the engine is looked up by the
        // function's name, so the delegate has to stand under exactly this key.
        _scene
            .Add(
                new BetRandEngineProxy
                {
                    _BetBackendType = BetBackendType.Dll,
                    Engine = new() { ["Rand_GetMainGameResult"] = engine },
                }
            )
            .OnMainGameResult.To(result => _told.Add(result is null ? "nothing" : $"{result.Int("fish")}"));
        _scene.Add(new DllBetGameBackend());
        var machine = _scene.Add(
            new BetMachine { BetModuleGameParameter = new("fish", 3, sideBets), _BetBackendType = BetBackendType.Dll }
        );
        // The new parts start in this step, before a test spins the machine.
        _stage.Step();
        return machine;
    }
}
