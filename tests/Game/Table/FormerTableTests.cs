/*
 * Checks the older table classes by driving them through a scene in memory. The constructor shows
 * the proxies and the two bet controllers on a Stage. Tests then feed RoomProxy with JSON, as
 * whole snapshots through Snapshot or single pushes through UpdateRoomData, or call the views
 * directly. Handlers write what they hear into _told, and the list is compared in order, so a
 * changed order of events fails as well as a missing one. Tests that need the player's own seat
 * call Snapshot first, and time passes for the components as the test steps or runs the stage.
 */
using System.Globalization;
using BetModule;
using socket.io;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>The older tables: their room, and what may be bet there.</summary>
public sealed class FormerTableTests : IDisposable
{
    readonly Stage _stage = new();
    readonly RoomProxy _room;
    readonly PlayerBetController _bets;
    readonly AutoBetController _auto;
    /// <summary>
    /// The journal of what events have said. Several handlers write to it, so exact comparisons
    /// also prove that nothing else was told in between.
    /// </summary>
    readonly List<string> _told = [];

    /// <summary>
    /// xUnit makes a new instance for each test case, so every case, also each InlineData row, gets
    /// its own stage and an empty journal.
    /// </summary>
    public FormerTableTests()
    {
        var root = _stage.Show(static scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(new BetGameProxy());
            scene.Add(new RoomProxy());
            // The limit of 1000 and the chip of 300 chosen below are the numbers behind the
            // amounts in the betting tests.
            scene.Add(new PlayerBetController { TotalMaxBet = 1000 });
            scene.Add(new AutoBetController());
        });
        // The same id as playerUid in Snapshot. That match is what lets SelfPlayerInfo find the
        // player's own seat.
        PlayerProxy.Instance.Id = "me";
        (_room, _bets, _auto) = (root.Get<RoomProxy>()!, root.Get<PlayerBetController>()!, root.Get<AutoBetController>()!);
        _bets.GetBetValue(300);
    }

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Five seconds are taken off and the rest stops at zero: 35 gives 30, 6 gives 1, and both 5
    /// and 0 give 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 0)]
    [InlineData(6, 1)]
    [InlineData(35, 30)]
    public void The_clock_on_the_screen_is_over_before_that_of_the_server(int seconds, int shown)
    {
        // Added before the snapshot, because a count that is already zero on arrival is reported
        // while the snapshot is taken in. A count above zero must report nothing.
        _room._OnTimesOverEvent.Add(() => _told.Add("over"));
        Snapshot("bet", seconds);
        Assert.Equal((shown, shown == 0 ? 1 : 0), (_room.CountTimes, _told.Count));
    }

    [Fact]
    public void Money_is_held_back_until_the_round_has_been_shown()
    {
        _room._OnCeleBratePlayerInfoEvent.Add(players => _told.Add($"{players.Length} later"));
        Snapshot("show");
        // The push carries both the new money (9 and 900) and the old (1.7 and 100). During "show"
        // the player must be given the old, with gold cut to the whole number 1, so the result
        // isn't betrayed by his purse.
        _room.UpdateRoomData(
            Map(
                """{"action": "newPlayer", "playerInfo": {"uid": "new", "status": "show", "number": 1, "gold": 9, "chip": 900, "oldGold": 1.7, "oldChip": 100}}"""
            )
        );
        var player = ConversionTools.GetPlayerData("new")!;
        Assert.Equal((1, 100, 2), (player.Gold, player.Chip, player.Index));
        // The new amount of 7777 must not reach the seat yet: it keeps the 5000 of the first
        // snapshot, while the players of this one are handed to the event for later use.
        Snapshot("celebrate", chip: 7777);
        Assert.Equal(5000, BetGameProxy.Instance.SelfPlayerInfo()!.Chip);
        Assert.Equal(["1 later"], _told);
    }

    /// <summary>Who is ready may still bet: his face is shown anew, with all that the others know of him.</summary>
    [Theory]
    [InlineData("bet", false)]
    [InlineData("autoBet", true)]
    public void A_bet_takes_money_and_no_mark(string action, bool isAutomatic)
    {
        Snapshot("bet");
        var seat = new BetGamePlayerInfo();
        // Hooked up after the snapshot, so the seat first hears of the player through the pushes
        // below.
        _room._OnPlayerInfo.Add(seat.SetPlayerInfo);
        seat._OnPlayerReadyEvent.Add(isReady => _told.Add($"{isReady}"));
        _room.UpdateRoomData(Map("""{"action": "ready", "value": "me"}"""));
        // Three dollar signs, because the JSON ends in two closing braces, which a string with two
        // would take for the end of an inserted value.
        _room.UpdateRoomData(
            Map(
                $$$"""{"action": "{{{action}}}", "betInfo": {"uid": "me", "locArray": [0], "betArray": [100]}, "playerInfo": {"gold": 0, "chip": 4900}}"""
            )
        );
        // Looks at the last entry alone: showing a player anew may report readiness more than
        // once, and what counts is how it ends. The bet has no word on readiness, so it must be
        // kept from the push before.
        Assert.Equal("True", _told[^1]);
        Assert.Equal((4900, isAutomatic), (seat.PlayerInfo!.Chip, seat.PlayerInfo.AutoBet));
    }

    /// <summary>A press that is held makes as many chips as the table takes, and no more.</summary>
    [Fact]
    public void A_long_press_ends_at_the_limit()
    {
        // 100 lies on place 1 already, so presses of 300 make 400, 700 and 1000. A fourth would
        // make 1300 and is refused, with the amount staying at 1000.
        Snapshot("bet", bet: "[0, 100]");
        _bets._OnSetPressBetEvent.Add(bet => _told.Add($"{bet.bet}"));
        _bets._OnResetPlayerBetEvent.Add(bet => _told.Add($"stays {bet.bet}"));
        _bets._OnOverTotalMaxBet.Add(() => _told.Add("full"));
        _bets._OnBet.Add(bet => _told.Add($"sent {bet.betValueArray![0]} on {bet.locArray![0]}"));
        for (var i = 0; i < 4; i++)
            _bets.PressBet(1);
        // Letting go sends what was added, not what lies there: 1000 less the 100 from the
        // snapshot is 900.
        _bets.OnBet(1, 1);
        Assert.Equal(["400", "700", "1000", "full", "stays 1000", "sent 900 on 1"], _told);
    }

    /// <summary>What lies on the places already is not counted twice.</summary>
    [Fact]
    public void One_press_bets_on_several_places()
    {
        // The 100 on place 0 counts towards the limit once. The first press adds 300 to both
        // places, 700 in all, and is let through.
        Snapshot("bet", bet: "[100, 0]");
        _bets._OnBet.Add(bet => _told.Add($"{string.Join(' ', bet.betArray!)} with {string.Join(' ', bet.betValueArray!)}"));
        _bets._OnOverTotalMaxBet.Add(() => _told.Add("full"));
        // BetCountBetIndex holds how many chips go on the place at the same position in
        // BetGroupIndex, so the second button bets 1 × 300 and 2 × 300.
        var button = new BetButton { BetGroupIndex = [0, 1], BetCountBetIndex = [1, 2] };
        button._onBetGroup.To(_bets, static (b, places) => b.OnBet(places));
        button._onBetCountGroup.To(_bets, static (b, places, counts) => b.OnBet(places, counts));
        button.OnBetGroup();
        // Makes 400 and 600, exactly 1000, which is still allowed. The press before adds nothing
        // to the sum, since no push has confirmed it.
        button.OnBetCountGroup();
        // One more per chip makes 100 + 301 + 602 = 1003. The whole group is then refused, and no
        // part of it is sent.
        _bets.GetBetValue(301);
        button.OnBetCountGroup();
        Assert.Equal(["400 300 with 300 300", "400 600 with 300 600", "full"], _told);
    }

    /// <summary>
    /// The least is 100 over all places together: 50 and 50 are enough, 50 alone is not. Having bet
    /// nothing isn't too little here, as TotalMinZero is left as it was.
    /// </summary>
    [Theory]
    [InlineData("[0, 0]", false)]
    [InlineData("[50, 0]", true)]
    [InlineData("[50, 50]", false)]
    public void Who_has_bet_less_than_the_table_wants_hears_it(string bet, bool isTooLittle)
    {
        _bets.MiniBetInt = 100;
        Snapshot("bet", bet: bet);
        _bets._OnMiniBet.Add(isSo => _told.Add($"{isSo}"));
        _bets.CheckPlayerTotalBet();
        Assert.Equal([$"{isTooLittle}"], _told);
    }

    [Fact]
    public void Amounts_go_where_most_and_least_is_paid()
    {
        // The argument is the amount for each place, the lists hold places. Lowest runs 0, 1, 3,
        // 3, with equal amounts in the order of their places, and Highest is the same list
        // backwards.
        _auto.CheckPosAndValue([3, 1, 3, 0]);
        Assert.Equal([3, 1, 0, 2], _auto.LowestPosList);
        Assert.Equal([2, 0, 1, 3], _auto.HighestPosList);
        _auto._OnAutoBetEvent.Add(bet => _told.Add($"{string.Join(' ', bet.locArray!)}: {string.Join(' ', bet.betValueArray!)}"));
        // The first array goes by HighestPosList, the second by LowestPosList: 100 at rank 0 lands
        // on place 2, 200 at rank 1 on place 1. Ranks with zero are left out, so the fifth, for
        // which there is no place, does no harm.
        _auto.AutoBetValue([100, 0, 0, 0, 0], [0, 200, 0, 0, 0]);
        Assert.Equal(["2 1: 100 200"], _told);
    }

    /// <summary>Once in each round, and only while bets are taken.</summary>
    [Fact]
    public void The_last_bets_are_made_again_round_after_round()
    {
        Snapshot("bet", bet: "[0, 200]");
        // Keeps the bets of the snapshot, 200 on place 1. This is what is bet again later.
        _bets.SaveAutoBetData();
        _auto._OnBetEvent.Add(bet => _told.Add($"bets {bet.betArray![0]} on {bet.locArray![0]}"));
        _auto._OnStop.Add(() => _told.Add("end"));
        // Without being told to continue, playing ends at once and bets nothing.
        _auto.Play();
        _auto.SetContinueAutoBet(true);
        _auto.Play();
        // Asks a second time in the same round. The journal must still hold a single bet after the
        // step.
        _auto.AutoBet();
        _stage.Step();
        Assert.Equal(["end", "bets 200 on 1"], _told);
        // Reports the bet as sent. This and the play during "show" bring two more ends but no
        // further bet, and the controller stays on for the rounds to come.
        _auto.WaitAutoBetSend = true;
        _stage.Step();
        Snapshot("show");
        _auto.Play();
        Assert.Equal(["end", "bets 200 on 1", "end", "end"], _told);
        Assert.Equal(AutoBetController.eAutoBetController.on, _auto.Status);
    }

    /// <summary>A tap presses it once. Held, it stays down until the next tap.</summary>
    [Fact]
    public void A_button_that_is_held_stays_down()
    {
        var button = new ButtonLongPress();
        _stage.Show(scene => scene.Add(button), "Button");
        button.OnClick.Add(() => _told.Add("click"));
        button.OnLongClick.Add(() => _told.Add("down"));
        // The button is told the status in which bets are taken before it is pressed.
        button.CheckTableStatus("bet");
        Press(0.2);
        // Long enough to count as held, where 0.2 seconds is still a tap. The journal then has
        // "down" in place of a click.
        Press(1.2);
        button.Auto();
        Press(0.2);
        Assert.Equal(["click", "down", "click", "click"], _told);
        Assert.False(button.LongPress);

        // The stage must run between down and up, since the length of the press is measured in its
        // time and not in that of the test.
        void Press(double seconds)
        {
            button.OnPointerDown();
            _stage.Run(seconds);
            button.OnPointerUp();
        }
    }

    [Fact]
    public void The_last_seconds_of_a_clock_are_told()
    {
        // With ReciprocalTime at 1, a count from 3 tells its last seconds at 1 and at 0, and not
        // at 3 or 2.
        var timer = new CountDownTimer { ReciprocalTime = 1, _timerText = new Label() };
        _stage.Show(scene => scene.Child("Clock").Add(timer._timerText).Owner.Add(timer), "Clock");
        timer._OnReciprocal.Add(() => _told.Add($"last {timer._timerText.Text}"));
        timer._OnStop.Add(() => _told.Add("end"));
        timer._OnPass.Add(() => _told.Add("pass"));
        // Setting the time also starts the clock; no call to Play is needed.
        timer.CountDownTime = 3;
        Assert.True(_stage.RunUntil(() => _told.Contains("end")));
        Assert.Equal(["last 1", "last 0", "end"], _told);
        timer.Play();
        // Killing a running clock is told as a pass, not as an end.
        timer.TimerKill();
        Assert.Equal("pass", _told[^1]);
    }

    /// <summary>Who is told that it is over may begin the next count at once.</summary>
    [Fact]
    public void A_clock_that_is_stopped_can_go_on_to_the_next_count()
    {
        var timer = _stage.Show(static scene => scene.Add(new CountDownTimer()), "Clock").Get<CountDownTimer>()!;
        timer._OnPlay.Add(() => _told.Add($"{timer.CountDownTime}"));
        // Sets a new time from within the stop event, so the timer must have finished with the old
        // count before it raises this. The check on the journal keeps the second count from
        // starting a third.
        timer._OnStop.Add(() =>
        {
            if (_told.Count < 2)
                timer.CountDownTime = 7;
        });
        timer.CountDownTime = 30;
        timer.TimerStop();
        Assert.True(_stage.RunUntil(() => _told.Count == 2));
        Assert.Equal(["30", "7"], _told);
    }

    [Fact]
    public void Options_are_shown_and_hidden_by_the_same_button()
    {
        // The group begins active, so the first call hides it and the second shows it again.
        var (relay, group) = (new GameInvoke(), _stage.Show(static _ => { }, "Options"));
        relay._OnCallInvoke.To(new OptionPlayer { optiongroup = group }, static o => o.OptionActive());
        relay._OnEnd.To(() => _told.Add("end"));
        relay.CallInvoke();
        Assert.False(group.Active);
        relay.CallInvoke();
        Assert.True(group.Active);
        relay.End();
        Assert.Equal(["end"], _told);
    }

    [Fact]
    public void The_panel_of_bets_does_what_its_scene_asks_for()
    {
        Snapshot("bet", bet: "[100, 0]");
        foreach (
            var (told, name) in ((SceneEvent, string)[])
                [(_bets._OnStart, "start"), (_bets._OnStartSpin, "spin"), (_bets._OnStop, "stop"), (_auto._OnStop, "no more")]
        )
            told.Add(() => _told.Add(name));
        // A bet on one place carries the new sum there, 100 + 300 = 400, and -1 as the index when
        // none is given.
        _bets._OnBet.Add(bet => _told.Add($"{bet.bet} on {bet.loc}, {bet.betIndex}"));
        _bets._OnMiniBet.Add(isTooLittle => _told.Add($"{isTooLittle}"));
        // The panel then waits for its effect. EffectStop comes before the spin, yet the journal
        // has "spin" right after "start": it doesn't count as the stop.
        _bets.WaitEffectStop = true;
        _bets.Play();
        _bets.EffectStop();
        _bets.StartSpin();
        _bets.Stop();
        _auto.Stop();
        var button = new BetButton { BetIndex = 0 };
        button._onBet.To(_bets, static (b, place) => b.OnBet(place));
        button.OnBet();
        (_bets.MiniBet, _bets.TotalMinZero) = (99.5, false);
        // The least of 99.5 is cut to 99, which the 100 from the snapshot would satisfy. "True"
        // therefore shows that the bets were cleared, and that with TotalMinZero off a sum of zero
        // is too little. The chosen chip of 300 outlives the clearing.
        _bets.WndowsClearAllBet();
        _bets.CheckPlayerTotalBet();
        Assert.Equal(["start", "spin", "stop", "no more", "400 on 0, -1", "True"], _told);
        Assert.Equal((99, 300), (_bets.MiniBetInt, BetGameProxy.Instance.playerBetValue));
    }

    [Fact]
    public void Who_has_bet_the_most_that_the_table_takes_can_be_told_so()
    {
        _stage.Show(static scene => Managers.Build(scene, isOnline: false), "Boot");
        // The controller is in no scene, so the message has to find its own way to the screen. The
        // search goes through all scenes for that reason.
        new PlayerBetController().OverTotleMax();
        _stage.Step();
        Assert.Contains(_stage.World.Scenes.FindAll<Label>(), static label => label.Text == "[Log] OverTotleMax");
    }

    /// <summary>A million has won, and the scene says how long that is looked at.</summary>
    [Fact]
    public void A_large_win_is_shown_until_the_scene_has_seen_enough()
    {
        BetGameModule.TableEffects.Build(_room.Owner);
        // Placed away from the origin, so that the later comparison proves that the effect was
        // moved to the stand and didn't just appear at zero.
        var stand = _room.Owner.Child("Stand").At(100, 0);
        var score = stand.Add(
            new BetModule.ScorePlayer
            {
                WaitEffectStop = true,
                BigwinEffectName = BetGameModule.TableEffects.BigWin,
                effectTime = 0.5f,
                _EffectRoot = _room.Owner.Child("Shows"),
            }
        );
        score._OnStop.Add(() => _told.Add("end"));
        score.GetResult = true;
        // With WaitEffectStop set, the end must not come by itself; 0.2 seconds later nothing may
        // have been told. EffectStop below lets it go on.
        score.Play();
        _stage.Run(0.2);
        Assert.Empty(_told);
        score.EffectStop();
        _stage.Run(0.2);
        Assert.Equal(["end"], _told);
        score.PlayBigWin();
        _stage.Run(0.1);
        var effect = Assert.Single(score._EffectRoot!.Children);
        Assert.Equal(stand.Position, effect.Position);

        // What the next round has overtaken doesn't stay over its table.
        _stage.Run(2);
        (score.effectTime, BetGameProxy.Instance.ListBigWinPlayer) = (60, [PlayerProxy.Instance.Id]);
        // An effect of 60 seconds can't run out during this test, so if it is gone 3 seconds after
        // the stop, the stop has removed it.
        score.Play();
        _stage.Run(0.1);
        Assert.Contains(score._EffectRoot.Children, static show => show.ActiveInTree);
        score.OnStopScorePlayer();
        _stage.Run(3);
        // Asks for none that is active rather than for no children, so an effect may remain under
        // the root as long as it is hidden.
        Assert.DoesNotContain(score._EffectRoot.Children, static show => show.ActiveInTree);
    }

    /// <summary>Also when it is told twice what it has won.</summary>
    [Fact]
    public void A_heap_of_chips_beats_and_ends_as_large_as_it_was()
    {
        var chips = _room.Owner.Child("Heap").Add(new ChipEffect());
        chips.PlayerWin();
        _stage.Run(0.3);
        Assert.True(chips.Owner.LocalScale.X > 1.2f);
        // Told again while the heap is enlarged. If the size of that moment were taken as the one
        // to return to, the heap would end larger than 1.
        chips.PlayerWin();
        _stage.Run(2);
        Assert.Equal(1, chips.Owner.LocalScale.X, 0.001);
    }

    /// <summary>Each of them once, and only what is new.</summary>
    [Fact]
    public void A_room_tells_its_views_what_has_changed()
    {
        _room._OnTopic.Add(topic => _told.Add($"topic {topic}"));
        _room._OnChatTopic.Add(topic => _told.Add($"chat {topic}"));
        _room._OnLastUpdate.Add(stamp => _told.Add($"at {stamp}"));
        _room._OnSpectatorCounts.Add(count => _told.Add($"{count} watch"));
        _room._OnUpdateBetEvent.Add(bets => _told.Add($"bets {string.Join(' ', bets)}"));
        _room._OnUpdateTotalBetEvent.Add(total => _told.Add($"total {total}"));
        _room._OnJpBonus.Add(shares => _told.Add($"shares {string.Join(' ', shares)}"));
        _room._OnSqueezedCard.Add(push => _told.Add($"card {push.Int("value")}"));
        // The same topics are set twice and may be told once.
        for (var i = 0; i < 2; i++)
            (_room.Topic, _room.ChatTopic) = ("table/1", "chat/1");
        Snapshot("bet", bet: "[100, 50]");
        foreach (
            var (action, value) in ((string, string)[])
                [("spectatorCounts", "3"), ("jpBonus", "[0, 70]"), ("squeezedCard", "12"), ("nonsense", "1")]
        )
            _room.UpdateRoomData(Map($$"""{"action": "{{action}}", "value": {{value}}}"""));
        // An empty push, like the unknown action before it, passes without an event and without an
        // exception.
        _room.UpdateRoomData(null);
        Assert.Equal(["topic table/1", "chat chat/1", "at 1", "bets 100 50", "total 150", "3 watch", "shares 0 70", "card 12"], _told);
        // The push of 3 watchers is told to the views but not stored: the property still has the 0
        // of the snapshot.
        Assert.Equal(0, _room.SpectatorCounts);
    }

    /// <summary>Also one that was another player's before.</summary>
    [Fact]
    public void A_heap_shows_whose_it_is_and_goes_to_the_bank_when_it_has_lost()
    {
        var red = new Sprite(1, 1, static _ => { });
        var chips = _room.Owner.Child("Heap").Add(new ChipEffect { ColorSprite = [red], BankerPos = new(50, 20) });
        chips.ColorSetEvent.To(mark => _told.Add(mark == red ? "red" : "nobody"));
        chips._OnMoveEnd.To(() => _told.Add("there"));
        chips.BetColorSet(new() { PlayerColor = "red" });
        // A player without a colour must clear the mark. Otherwise a heap that is used again would
        // still show the red of the player before.
        chips.BetColorSet(new());
        chips.StartMoveAnimation();
        // Two marks and the arrival make three entries.
        Assert.True(_stage.RunUntil(() => _told.Count == 3));
        Assert.Equal(["red", "nobody", "there"], _told);
        // BankerPos is given in the space of the root, so it is turned into world space before it
        // is compared.
        Assert.Equal(chips.Owner.Root.ToWorld(new(50, 20, 0)), chips.Owner.Position);
    }

    /// <summary>
    /// The port tells where the address came from: 1 to 3 are entries of the list, 4 is the
    /// player's GameEndPoint. VemkServerVersion takes the first entry although the list has one
    /// under its name. BuildZelkServerVersion has no entry, uses the GameEndPoint, and is the one
    /// version here that doesn't go by DefaultToken.
    /// </summary>
    [Theory]
    [InlineData(BuildVersion.BuildRDServerVersion, 1)]
    [InlineData(BuildVersion.BuildTestServerVersion, 2)]
    [InlineData(BuildVersion.VemkServerVersion, 1)]
    [InlineData(BuildVersion.BuildZelkServerVersion, 4)]
    public void A_table_with_a_line_of_its_own_finds_its_server(BuildVersion version, int port)
    {
        _room.Owner.Add(new SystemProxy());
        PlayerProxy.Instance.GameEndPoint = "http://127.0.0.1:4";
        var line = new BetGameSocketIOManager
        {
            _BuildVersion = version,
            _ServerUrl =
            [
                new() { version = BuildVersion.BuildRDServerVersion, serverUrl = "http://127.0.0.1:1" },
                new() { version = BuildVersion.BuildTestServerVersion, serverUrl = "http://127.0.0.1:2" },
                new() { version = BuildVersion.VemkServerVersion, serverUrl = "http://127.0.0.1:3" },
            ],
        };
        _room.Owner.Child("Line").Add(new SocketManager()).Owner.Add(line);
        _stage.Step();
        line.ConnectInterrupt();
        Assert.Equal(
            ($"http://127.0.0.1:{port}", version != BuildVersion.BuildZelkServerVersion),
            (line.serverUrl, line.ZelkToken == line.DefaultToken)
        );
    }

    /// <summary>What is known of a table, under the names by which others ask for it.</summary>
    [Fact]
    public void Table_and_room_are_known_by_all_that_a_snapshot_tells()
    {
        Snapshot("bet", bet: "[100, 0]");
        (_room.Topic, _room.ChatTopic) = ("table/1", "chat/1");
        Assert.Equal(
            ("table/1", "chat/1", "t", 1, 0),
            (_room.Topic, _room.ChatTopic, _room.TableId, _room.LastUpdate, _room.SpectatorCounts)
        );
        // These properties are other ways to the same data: what is set on the table must be found
        // in transmitData and in PlayerProxy too.
        var table = BetGameProxy.Instance;
        (table.TotalBet, table.PlayerTotalBet, table.GameEndPoint) = (700, [100, 600], "http://here");
        Assert.Equal((700, 700), (table.TotalBet, table.PlayerTotalBet!.Sum()));
        Assert.Equal((700, "http://here"), (table.transmitData.total_bet, PlayerProxy.Instance.GameEndPoint));
        Assert.Equal(table.GameEndPoint, PlayerProxy.Instance.GameEndPoint);
        // No result has come in, so the question about a prize is answered with null.
        Assert.Null(table.GetRandResultPrize(6));
        (table.RoomDataParameter.GameUrl, table.GameToken) = ("http://table", "key");
        Assert.Equal(("http://table", "key"), (table.RoomDataParameter.GameTable.gameUrl, table.RoomDataParameter.GameTable.token));
        Assert.Equal("http://table", table.RoomDataParameter.GameUrl);
    }

    [Fact]
    public void Tips_that_belong_to_a_step_of_the_round_go_with_it()
    {
        Snapshot("show");
        var item = _room.Owner.Child("Tips");
        var text = item.Add(new Label());
        var tips = new TipsController
        {
            Tips = item,
            TipsText = text,
            Parameter = new()
            {
                Table = [new("5", ["Too late"]), new("6", ["Your bets"])],
                LoopTable = [new("race", ["They run", "and run"])],
            },
        };
        _room.Owner.Add(tips);
        tips._OnWait.Add(() => _told.Add("wait"));
        tips._OnWaitEnd.Add(() => _told.Add("over"));
        tips.PlayLoopTips("race");
        _told.Add(text.Text);
        tips.NextLoopTips();
        _told.Add(text.Text);
        tips.HideTips();
        Assert.False(item.Active);
        tips.PlayerWaitNewBureau(5);
        _told.Add(text.Text);
        Assert.True(item.Active);
        // Leaving the status in which the waiting began hides the tip and tells "over".
        Snapshot("bet");
        _stage.Run(0.1);
        Assert.False(item.Active);
        Assert.Equal(["They run", "and run", "wait", "Too late", "over"], _told);

        // What the next step says itself is not taken away with it.
        Snapshot("show");
        tips.PlayerWaitNewBureau(5);
        // Added after the snapshot of "show", so it first fires on the change to "bet", the same
        // change that ends the waiting. The new tip must survive that, and the end must still be
        // told.
        _room._OnStatus.Add(_ => tips.PlayTips(6));
        Snapshot("bet");
        _stage.Run(0.1);
        Assert.Equal((true, "Your bets", "over"), (item.Active, text.Text, _told[^1]));
    }

    /// <summary>A million has no letter of its own there.</summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1500, "1.5K")]
    [InlineData(1_000_000, "1000K")]
    public void Amounts_are_written_in_thousands(int amount, string text)
    {
        var chips = new ChipEffect { ChipText = new Label() };
        _stage.Show(scene => scene.Add(chips.ChipText), "Chips");
        chips.SetText(amount);
        Assert.Equal(text, chips.ChipText.Text);
        // Called directly, it divides below a thousand too: 500 becomes 0.5K, where SetText leaves
        // 999 as it is.
        ChipEffect.UnitConversion(chips.ChipText, 500);
        Assert.Equal("0.5K", chips.ChipText.Text);
    }

    /// <summary>What developers and scenes may ask of a room by themselves.</summary>
    [Fact]
    public void A_room_says_what_it_is_told_to_say()
    {
        _room._OnTableStatus.To(_told.Add);
        _room.TestCodeUpdateRoomDataBet();
        _room.TestCodeUpdateRoomDataSettle();
        _room.TestCodeUpdateRoomDataShow();
        _room.TestCodeUpdateRoomDataJP();
        _room.TestCodeUpdateRoomDataCelebrate();
        Assert.Equal(["bet", "settle", "show", "jp", "celebrate"], _told);
        // These calls raise the event alone. No snapshot has come, so the status itself stays
        // empty.
        Assert.Equal("", _room.Status);

        _told.Clear();
        var chips = new PlatformUIController();
        chips.RoundBetCountEvent.To(bet => _told.Add($"{bet}"));
        chips.GetBetValue(500);
        chips.SetUITotalBet();
        var tips = new TipsController { Tips = _room.Owner.Child("Tips"), TipsText = new Label() };
        tips._OnWaitStartEvent.To(isWaiting => _told.Add($"{isWaiting}"));
        tips.WaitStartTip(true);
        tips.EffectStopSet(true);
        // Hidden first, so that the tip being active at the end is owed to PlayTips.
        tips.HideTips();
        tips.PlayTips();
        Assert.Equal(["500", "True"], _told);
        Assert.True(tips.EffectStop);
        Assert.True(tips.Tips.Active);
        foreach (
            var (code, language) in ((string, SystemLanguage)[])[("TW", SystemLanguage.ChineseTraditional), ("fr", SystemLanguage.English)]
        )
        {
            // A code without a language of its own here, such as "fr", falls back to English.
            tips.LanguageCode = code;
            Assert.Equal(language, tips.Language);
        }

        _room.Owner.Add(chips);
        Assert.Equal((1, 0.5f), (chips.ColorBlockMax.Color.Alpha, chips.ColorBlockMin.Color.Alpha));
        var wheel = _room.Owner.Child("Wheel");
        PieGraph.EulerAngles(wheel, 30);
        // The sign is turned round: 30 degrees for the graph are -30 for the item.
        Assert.Equal(-30, wheel.Angle, 0.001);

        // Read and written from both sides, since property and transmitData must not drift apart.
        BetGameProxy.Instance.TotalBetCondition = [100, 0];
        Assert.Equal("100 0", string.Join(' ', BetGameProxy.Instance.transmitData.total_bet_condition!));
        BetGameProxy.Instance.transmitData = new() { total_bet_condition = [0, 300] };
        Assert.Equal([0, 300], BetGameProxy.Instance.TotalBetCondition!);
        // What isn't text leaves an empty place instead of being dropped, so the entries after it
        // keep their positions.
        Assert.Equal("a,,b", string.Join(',', ConversionTools.StringDimensionalArrayData(["a", 1, "b"])));
    }

    /// <summary>So that a developer sees the wheel turn, whatever has been bet.</summary>
    [Theory]
    [InlineData(true, 50)]
    [InlineData(false, 0)]
    public void The_first_at_a_table_may_seem_to_have_bet_when_a_jackpot_falls(bool isTried, int bet)
    {
        Snapshot("bet");
        var show = _room.Owner.Add(new JackPotPlayer { HasJackPot = true });
        show.DebugSet(isTried);
        // Raised by hand in place of a whole jackpot. Without the trial the bet must stay at the 0
        // of the snapshot.
        show._OnPlay.Raise();
        Assert.Equal((bet, true), (BetGameProxy.Instance.SelfPlayerInfo()!.Bet[0], show.HasJackPot));
    }

    [Fact]
    public void Whoever_came_too_late_for_a_jackpot_is_not_shown_its_parts_with_the_next()
    {
        var show = _room.Owner.Add(new JackPotPlayer());
        show.GetShareScore([0, 500]);
        // Stopping must also empty the shares, as they would otherwise still be there when the
        // next jackpot begins.
        show.StopJackpotPlayer();
        Assert.Empty(show.ShareScore);
    }

    /// <summary>A push as text, from wherever a scene has it.</summary>
    [Fact]
    public void What_is_said_at_a_table_can_be_read_as_text()
    {
        var (table, chat) = (new BetGameDataBaseProxy(), new CannedMsgDataBaseProxy { _RpcRequester = null! });
        table._OnTableChange.To(push => _told.Add(push is null ? "nothing" : push.Text("action")));
        chat.OnCannedMsgDataEvent.To(said => _told.Add($"{said.seatNumber} {said.uid} {said.message}"));
        table.TableValueChanged("""{"action": "bet"}""");
        // Unreadable text reaches the listeners of a table as null, while the chat below drops it
        // without an event.
        table.TableValueChanged("noise");
        // Without a uid the sender stays empty, which gives the two spaces in the expected text.
        // The next message has its sender under "player" and no seat, which becomes -1.
        chat.HandleCannedMsgValueChange("""{"tableId": "t", "seatNumber": 2, "message": "0_1"}""");
        chat.HandleCannedMsgValueChange("""{"player": "me", "message": "hello", "type": 1}""");
        chat.HandleCannedMsgValueChange("noise");
        chat._OnInitial.To(() => _told.Add("joined"));
        chat.Initialize(FirebaseDatabaseProxy.DatabaseReference);
        Assert.NotNull(chat.DatabaseReference);
        _stage.Show(scene => scene.Add(chat), "Chat").Destroy();
        // The reference is let go once the destroyed item has been through a step.
        _stage.Step();
        Assert.Null(chat.DatabaseReference);
        Assert.Equal(["bet", "nothing", "2  0_1", "-1 me hello", "joined"], _told);
    }

    /// <summary>So that one word needn't wait for another's answer.</summary>
    [Fact]
    public void Words_at_a_table_go_by_the_line_that_they_are_given()
    {
        _room.Owner.Add(new SystemProxy());
        _room.Owner.Add(new SharedInformationProxy());
        var (own, other) = (Line("own"), Line("other"));
        var chat = new CannedMsgDataBaseProxy { _RpcRequester = own, _RpcRequesterPool = [other] };
        // The number picks a line from the pool; -1 means the requester of the chat itself.
        chat.GameBetCannedMsg("/api/fishTable/cannedMsg", "0_1", 0);
        chat.GameBetCannedMsg("/api/fishTable/cannedMsg", "0_1", -1);
        Assert.Equal(["other", "own"], _told);

        RpcRequester Line(string name)
        {
            var item = _room.Owner.Child(name);
            item.Add(new WebRequester());
            var line = item.Add(new RpcRequester());
            line._OnReqSendEvent.To(() => _told.Add(name));
            return line;
        }
    }

    /// <summary>Whichever function hears of the code, also none.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("Nobody")]
    [InlineData(nameof(GameServerRequest.AccountError))]
    [InlineData(nameof(GameServerRequest.GameTokenError))]
    [InlineData(nameof(GameServerRequest.PlayerInfoError))]
    [InlineData(nameof(GameServerRequest.TableInfoError))]
    [InlineData(nameof(GameServerRequest.GameEntryError))]
    [InlineData(nameof(GameServerRequest.GameReserveSeatError))]
    [InlineData(nameof(GameServerRequest.GameJoinError))]
    [InlineData(nameof(GameServerRequest.GameBetError))]
    [InlineData(nameof(GameServerRequest.GameAutoBetError))]
    [InlineData(nameof(GameServerRequest.GameClearBetError))]
    [InlineData(nameof(GameServerRequest.GameReadyError))]
    [InlineData(nameof(GameServerRequest.GameGetResutError))]
    [InlineData(nameof(GameServerRequest.GameJpShareError))]
    [InlineData(nameof(GameServerRequest.GameCancelReserveError))]
    [InlineData(nameof(GameServerRequest.GameCannedMsgError))]
    [InlineData(nameof(GameServerRequest.GameGetTableHistoryError))]
    [InlineData(nameof(GameServerRequest.GameDebugError))]
    [InlineData(nameof(GameServerRequest.HttpNotFound))]
    [InlineData(nameof(GameServerRequest.HttpInternalServerError))]
    [InlineData(nameof(GameServerRequest.RequsetTimeOut))]
    [InlineData(nameof(GameServerRequest.NotNetwork))]
    public void A_code_of_an_older_server_becomes_words(string title)
    {
        // The title names the function that hears of the code. Empty or unknown names must not
        // stop the words from being told, and code 8, which has no entry, says nothing.
        var words = new GameServerRequest { requestParameter = new() { requestMessage = [new("7", "Seven", title)] } };
        words._OnMessage.To(_told.Add);
        words.GameRequestCode("7");
        words.GameRequestCode("8");
        Assert.Equal(["Seven"], _told);
    }

    /// <summary>
    /// Chinese is told apart by region, while Spanish from Mexico is plain "es". A language that
    /// isn't known gives an empty code.
    /// </summary>
    [Theory]
    [InlineData("zh-TW", "tw")]
    [InlineData("zh-CN", "cn")]
    [InlineData("fi-FI", "fu")]
    [InlineData("nb-NO", "nn")]
    [InlineData("es-MX", "es")]
    [InlineData("sw-KE", "")]
    public void Older_servers_have_their_own_names_for_languages(string culture, string code) =>
        Assert.Equal(code, ChangeLanguaeCode.Of(new CultureInfo(culture)));

    [Fact]
    public void News_of_a_player_reach_his_seat_on_the_screen()
    {
        Snapshot("bet");
        _room.UpdateRoomData(Map("""{"action": "newPlayer", "playerInfo": {"uid": "new", "status": "", "number": 0, "color": "blue"}}"""));
        var (seats, view) = (new PlatformPlayerSorting(), new BetGamePlayerInfo());
        for (var place = 0; place < 3; place++)
        {
            // A copy for each turn: the handlers would otherwise share the loop variable and all
            // report 3.
            var seat = place;
            seats._OnPlayerInfoEvent[place].Add(player => _told.Add($"{seat} {player?.PlayerID ?? "free"}"));
            seats._OnPlayerReadyEvent[place].Add(isReady => _told.Add($"{seat} {isReady}"));
        }

        // The player's own seat comes to place 0 although its number is 2, and the newcomer with
        // number 0 is put at place 1. Places are reported free before they are filled.
        seats.PlayerSorting();
        seats.PlayerReadyOn("new");
        seats.PlayerRemove("new");
        Assert.Equal(["1 free", "2 free", "0 me", "1 new", "1 True", "1 free"], _told);

        _told.Clear();
        view._OnKeepSeatEvent.Add(isKept => _told.Add($"kept {isKept}"));
        view._OnPlayerReadyEvent.Add(isReady => _told.Add($"ready {isReady}"));
        // A reserved seat isn't shown as ready, even with Ready set. The mark for a kept seat is
        // taken off first and then put on.
        view.SetPlayerInfo(new PlayerInfo { Status = "reserve", Ready = true });
        Assert.Equal(["ready False", "kept False", "kept True"], _told);
    }

    /// <summary>Who sits down in the middle of a round enters its status, all others hear how it begins.</summary>
    [Fact]
    public void A_scene_begins_in_the_status_of_its_table()
    {
        var machine = new GameMachine();
        _stage.Show(scene => scene.Add(machine), "Machine");
        machine[TableStatus.show]!.OnEnter.Add(() => _told.Add("enter"));
        machine[TableStatus.jp]!.OnStatus.Add(() => _told.Add("begin"));
        // Waits for a status: a step without one must raise nothing. Once "show" is set, the next
        // step enters it.
        machine.GameinitializationWaitStatus();
        _stage.Step();
        Assert.Empty(_told);
        machine.GameStatus = "show";
        _stage.Step();
        machine.CheckTableStatus("jp");
        // A status without a state of its own is passed over.
        machine.CheckTableStatus("unknown");
        Assert.Equal(["enter", "begin"], _told);
    }

    /// <summary>
    /// A whole table with the player as its one guest. The bet is put in as bare JSON, so it must
    /// be an array with one amount per place. The spaces between the closing braces at the end are
    /// needed, as two together would be read as the end of an inserted value.
    /// </summary>
    void Snapshot(string status, int seconds = 20, string bet = "[0, 0]", int chip = 5000) =>
        _room.SetTableData(
            Map(
                $$"""
                {"spinId": "1", "table": {"tableId": "t", "lastUpdate": 1, "spectatorCounts": 0, "status": "{{status}}", "countTimes": {{seconds}},
                "playerInfo": [{"playerUid": "me", "color": "red", "status": "", "gold": 0, "chip": {{chip}}, "bet": {{bet}}, "number": 2, "avatar": ""} ] } }
                """
            )
        );

    static Dictionary<string, object?> Map(string json) => JsonText.ReadMap(json)!;
}
