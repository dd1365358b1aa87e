/*
 * Checks a bonus game of doors, the playing of wins, and the controller that fetches bonus turns.
 * The door test compares door states with the place of the fire. The win tests play a response on
 * a staged window and measure, by the world's clock, the time from darkening the symbols to the
 * stop event; Watch builds the player for two of them. The controller tests feed a turn from
 * stored data or from a replaced engine function, and check that it is shown a frame later, not
 * within the call.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class VorRishTests
{
    /// <summary>A player who chose well must never see himself in the fire.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_fire_is_behind_the_chosen_door_only_at_the_end(int exit)
    {
        using var stage = new Stage();
        VorRishJackPlayer player = null!;
        StateMachine[] doors = [];
        stage.Show(scene =>
        {
            var engine = scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = SlotType.BonusGame });
            scene.Add(new GameProxy { GameId = engine.Sheet.Id });
            // The doors stand 100 apart, so a place divided by 100 gives the door's index; the
            // reading of the fire below depends on this.
            doors = [.. Enumerable.Range(0, 5).Select(place => Figure(scene.Child("Door").At(place * 100, 0)))];
            player = scene
                .Child("Jack")
                .Add(
                    new VorRishJackPlayer
                    {
                        _jackobj = scene.Child("Walker"),
                        _jackhide = Figure(scene.Child("Hidden")),
                        _fire = scene.Child("Fire"),
                        _Buttons = doors,
                        Timer = scene.Child("Timer").Write("", Styles.Text),
                    }
                );
        });
        GameProxy.Instance.SlotModule_BonusGameResponse = new() { BonusChooseData = new ChooseResult { Exit = exit } };
        // Each door is chosen twelve times in a row on the same player, so a fire that lands in
        // varying places is checked repeatedly, and doors left open by an earlier round would be
        // noticed.
        for (var chosen = 0; chosen < 5; chosen++)
        for (var time = 0; time < 12; time++)
        {
            player.ButtonIndex = chosen;
            player.OpenDoor();
            stage.Run(0.1);
            int[] open = [.. Enumerable.Range(0, 5).Where(place => doors[place].State().Is("Open"))];
            var fire = (int)player._fire.AnchoredPosition.X / 100;
            Assert.Equal(exit == 1, fire == chosen);
            // With exit 1 the fire shares the chosen door and one door is open; with exit 0 two
            // are open, the chosen one and the one with the fire. Distinct folds the first case
            // into one entry, and Order matches the ascending indexes in open.
            Assert.Equal(((int[])[chosen, fire]).Distinct().Order(), open);
        }

        static StateMachine Figure(SceneObject item) =>
            item.Add(new StateMachine { Controller = new Controller().State("DoorIdleAnimation").State("Open").On("Open", to: "Open") });
    }

    /// <summary>
    /// Five D in a line, for which Watch sets a clip of its own, hold the window for 3.5 seconds;
    /// four do not hold it at all. A scatter prize of 100 beside the line's 40 gives one second,
    /// whatever the line's length.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 3.5)]
    [InlineData(4, 0, 0)]
    [InlineData(4, 100, 1)]
    [InlineData(5, 100, 1)]
    public void Great_wins_are_looked_at_longer(int length, double scatterPrize, double seconds)
    {
        using var stage = new WinStage("DAK DAK DAK DAK DAS");
        int[] line = [0, 3, 6, 9, 12];
        stage.Response.LinePayResults = [stage.Line(40, line[..length])];
        if (scatterPrize > 0)
            stage.Response.FeatureGameResult =
            [
                new()
                {
                    Position = [14],
                    LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                    Prize = scatterPrize,
                },
            ];
        var player = Watch(stage);
        double? from = null,
            until = null;
        player._OnBlackSymbolTrue.To(() =>
        {
            from = World.Current.Clock.Now;
            // Cell 0 is the D at the head of the line and stays lit, while cell 1, an A outside
            // any win, goes dark.
            Assert.Equal([false, true], [SlotsMachine.Instance.SymbolAt(0).Black, SlotsMachine.Instance.SymbolAt(1).Black]);
        });
        player._OnStop.To(_ => until = World.Current.Clock.Now);
        player.Play(stage.Response);
        stage.Stage.Run(9);
        Assert.NotNull(until);
        // If the symbols were never darkened, from is still null and the difference becomes 0,
        // which is what the case of four without a scatter expects. The tolerance of 0.1 leaves
        // room for whole frames.
        Assert.Equal(seconds, until.Value - (from ?? until.Value), 0.1);
        Assert.DoesNotContain(Enumerable.Range(0, 15), static cell => SlotsMachine.Instance.SymbolAt(cell).Black);
    }

    /// <summary>
    /// The types are flags and can be joined; the symbol's sound then comes before the one for the
    /// bet. A prize of 0 is silent even with both flags set, although the bet clip's own number is
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(VorRishWinPlayer.WinPlayType.WinBet, 40, "bets")]
    [InlineData(VorRishWinPlayer.WinPlayType.SortDescend, 40, "thief")]
    [InlineData(VorRishWinPlayer.WinPlayType.WinBet | VorRishWinPlayer.WinPlayType.SortDescend, 40, "thief bets")]
    [InlineData(VorRishWinPlayer.WinPlayType.WinBet | VorRishWinPlayer.WinPlayType.SortDescend, 0, "")]
    public void A_win_is_heard_by_what_was_asked_for(VorRishWinPlayer.WinPlayType type, double prize, string expected)
    {
        using var stage = new WinStage("DAK DAK DAK DAK DAS");
        (stage.Response.LinePayResults, stage.Response.CurrentScore) = ([stage.Line(prize, 0, 3, 6)], prize);
        AudioClip bets = new("bets", 1, static _ => { }),
            thief = new("thief", 1, static _ => { });
        var player = stage.Show.Add(
            new VorRishWinPlayer
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                _WinPlayType = type,
                Sounds = new()
                {
                    _SortDescends = new() { _SymbolAudios = [new(WinStage.Ranks("D")[0], thief)] },
                    _WinBetAudios = [new(0, bets)],
                },
            }
        );
        var heard = new List<string>();
        // Anything other than the bets clip is noted as "thief", a null clip included.
        player._OnAudio.Add(clip => heard.Add(clip == bets ? "bets" : "thief"));
        Assert.Equal(expected.Length > 0, player.SpeaksFor(stage.Response)); // otherwise the machine does
        player.Play(stage.Response);
        stage.Stage.Run(1);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_great_win_is_left_by_whoever_has_seen_enough()
    {
        using var stage = new WinStage("DAK DAK DAK DAK DAS");
        stage.Response.LinePayResults = [stage.Line(40, 0, 3, 6, 9, 12)];
        var player = Watch(stage);
        var (from, until, told) = (0.0, 0.0, 0.0);
        player._OnWinPrize.Add(prize => told = prize);
        player._OnBlackSymbolTrue.Add(() =>
        {
            from = World.Current.Clock.Now;
            // Stopping half a second after the darkening must raise the stop event then, instead
            // of after the 3.5 seconds that five D would otherwise take.
            player.Run(Wait.Seconds(0.5).Then(player.StopAllEffect));
        });
        player._OnStop.Add(_ => until = World.Current.Clock.Now);
        player.Play(stage.Response);
        stage.Stage.Run(9);
        // The prize must be told in full even though the show was cut short. Rounding to one
        // decimal absorbs the length of a frame.
        Assert.Equal((40, 0.5), (told, Math.Round(until - from, 1)));
    }

    /// <summary>Whoever asks for it begins to wait in the same moment.</summary>
    [Fact]
    public void A_turn_that_has_come_with_the_spin_is_shown_in_the_next_frame()
    {
        using var stage = new Stage();
        VorRishBonusGameController turns = null!;
        stage.Show(scene =>
        {
            scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = SlotType.BonusGame });
            scene.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
            // The turn lies ready in storage and InBonusGameCallAPI is false below, so the
            // controller needs no backend here and null will do.
            scene.Add(new GameProxyStorage()).SetBonusGameData("""[{"win":30}]""");
            turns = scene.Add(new VorRishBonusGameController { Backend = null!, InBonusGameCallAPI = false });
        });
        var wins = new List<double>();
        turns._OnPlay.To(bonus => wins.Add(bonus.BonusChooseData.Win));
        turns.NextRoundResult(new SlotModule_BonusResponse());
        // Handlers must not run inside the call, or a caller that begins to wait just after asking
        // would miss the turn. The later check for exactly [30] also shows that it is raised only
        // once.
        Assert.Empty(wins);
        stage.Run(0.1);
        Assert.Equal([30], wins);
    }

    /// <summary>Five thieves have a sound of their own, and so have the candles.</summary>
    static VorRishWinPlayer Watch(WinStage stage) =>
        stage.Show.Add(
            new VorRishWinPlayer
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                _WinPlayType = VorRishWinPlayer.WinPlayType.SortDescend,
                BestRank = WinStage.Ranks("D")[0],
                Sounds = new()
                {
                    _SortDescends = new()
                    {
                        _SymbolAudios =
                        [
                            new(WinStage.Ranks("D")[0], new("giant", 1, static _ => { }), 5),
                            new(SlotModule_SymbolRank.ScatterA, new("candles", 1, static _ => { })),
                        ],
                        _addScatterOrderByDescend = true,
                    },
                },
            }
        );

    [Fact]
    public void A_turn_that_is_played_on_this_machine_knows_its_part_of_the_pantry()
    {
        using var win = new WinStage("DAK DAK DAK DAK DAS");
        Dictionary<string, object?> asked = [];
        var (engine, machine) = (RandEngineProxy.Instance, SlotsMachine.Instance);
        // Replaces the engine's function with one that keeps the question, so that the test can
        // see what was asked, and answers with a fixed win of 40.
        engine.Engine["Rand_GetBonusGameResult"] = question =>
        {
            asked = JsonText.ReadMap(question)!;
            return """{"bg_script": {"win": 40}}""";
        };
        (VorRishBonusGameController.BonusID, engine.GameSlotType) = (2, SlotType.BonusGame);
        machine.Owner.Add(new DllSlotMachineBackend());
        win.Show.Add(new PlayerProxy());
        win.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        var turns = win.Show.Add(new VorRishBonusGameController { Backend = machine.Backend });
        var won = 0.0;
        turns._OnResult.Add(turn => won = turn.Number("win"));
        turns.CallDll(new SlotModule_BonusResponse { Bet = 100 });
        // The result event has already come when CallDll returns, without running the stage. It
        // carries the inner bg_script map, as "win" is read from its top level.
        Assert.Equal((40, VorRishBonusGameController.BonusID), (won, asked.Int("game_no")));
        Assert.Equal("", VorRishBonusGameController.GetJsonString("Rand_Unknown", ""));

        // It is known at once, and shown in the next frame all the same.
        (machine._BackendType, turns.InBonusGameCallAPI) = (BackendType.Dll, true);
        var shown = 0.0;
        turns._OnPlay.To(bonus => shown = bonus.CurrentScore);
        turns.NextRoundResult(new SlotModule_BonusResponse { Bet = 100 });
        Assert.Equal(0, shown);
        win.Stage.Run(0.1);
        Assert.Equal(40, shown);
        turns.Initialize(new SlotModule_SlotsResponse { _ResponseType = BackendType.Clinet });
        turns.ChooseData = new ChooseResult { Win = 7 };
        // The response type follows the machine's backend, not the one in the response handed to
        // Initialize, and data set through ChooseData shows up in the current Bonus.
        Assert.Equal((BackendType.Dll, 7), (turns.Bonus._ResponseType, turns.Bonus.BonusChooseData.Win));
        GameProxy.Instance.GoToChooseScene = true;
        VorRishFeatureGameEffectPlayer.Play(win.Response);
        // Playing the feature effect uses up the request: the flag set just before is false again
        // as soon as Play returns.
        Assert.False(GameProxy.Instance.GoToChooseScene);
    }
}
