/*
 * Plays single steps of a round at the lamp ring and checks what each writes into the
 * WheelResponse and which events it raises. A test adds the step to _stage.Show, hooks its events,
 * hands it a round and, where the step takes time, moves the clock on with Stage.Run. Assertions
 * between two runs pin down when something happens, not just that it does. xUnit builds a new
 * instance for each case, so _stage and _heard start fresh, and Dispose closes the scene
 * afterwards.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>What the steps of a round at the ring do for the small machine in it.</summary>
public sealed class WheelStepTests : IDisposable
{
    readonly WinStage _stage = new("DDD DDD AKQ KWJ HLP");
    readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_lamp_is_reckoned_only_where_its_prize_is_still_to_be_shown()
    {
        var wheel = new MaryParameter(TelquisaSheet.Ring);
        var table = _stage.Show.Add(new WheelPayTable { _maryParameter = wheel });
        // The lamp is found by its kind of prize and not by a fixed number, so the test survives
        // another order of the lamps.
        var lamp = wheel.SymbolIdentities.First(static identity => identity.Reflection.Type == ReflectionType.WinPrize);
        var round = new WheelResponse
        {
            Bet = 20,
            WindowTargetIndex = lamp.GridIndex[0],
            WheelStates = WheelResponse.WheelState.PayTable,
        };
        // With PayTable as the only state the table leaves the round alone: the score stays 0 and
        // the state stays set. With All it pays the bet times the lamp's value, and the state is
        // gone after the short run.
        table.GeneratePrizes(round);
        Assert.Equal((0, true), (round.TotalScore, round.HasState(WheelResponse.WheelState.PayTable)));
        round.WheelStates = WheelResponse.WheelState.All;
        table.GeneratePrizes(round);
        _stage.Stage.Run(0.1);
        Assert.Equal((20 * lamp.Reflection.Value, false), (round.TotalScore, round.HasState(WheelResponse.WheelState.PayTable)));
    }

    [Fact]
    public void The_light_gathers_speed_and_slows_down_to_its_lamp()
    {
        _stage.Show.Add(new GameProxy { GameId = "old" });
        var light = _stage.Show.Add(new LightRun { Places = 24 });
        var run = _stage.Show.Add(
            new WheelRunPlayer
            {
                Light = light,
                _maryParameter = new(TelquisaSheet.Ring),
                _startGrids = [20],
                _roundTimes = 0,
            }
        );
        (run._runingNextTime, run._startCount, run._lestCount, run._runningAudio) = (0.125f, 4, 3, new("tick", 0.1f, static _ => { }));
        var ticks = 0;
        run._OnRunning.To(_ => ticks++);
        run.Intialize();
        var (times, clock) = (new List<double>(), _stage.Stage.World.Clock);
        var since = clock.Now;
        // Since moves along with each place, so times holds the gap before each step and not the
        // time from the start.
        light.OnPlace.Add(_ =>
        {
            times.Add(clock.Now - since);
            since = clock.Now;
        });
        var round = new WheelResponse { WindowTargetIndex = 24 + 6 }; // the seventh lamp, whichever way it is counted
        run.Play(round);
        _stage.Stage.Run(5);
        Assert.Equal((6, 6), (light.Place, round.WindowStartIndex));
        // From place 20 to 30, which is 6 on a ring of 24, are ten steps. The first four shrink
        // from 4 * 0.125 = 0.5 down to 0.125, the middle keeps that pace, and the end grows by
        // 0.05 a step.
        double[] expected = [0.5, 0.375, 0.25, 0.125, 0.125, 0.125, 0.125, 0.125, 0.175, 0.225];
        Assert.Equal((expected.Length, expected.Length), (times.Count, ticks));
        // The tolerance of 0.035 must stay below the growth of 0.05, or a light that doesn't slow
        // down would pass too.
        Assert.All(times.Zip(expected), static time => Assert.Equal(time.Second, time.First, 0.035));

        // A wild lamp leads on from there, and the next round from its place. On so short a way the light only slows down.
        var wild = _stage.Show.Add(new FreeWheelRunPlayer { Light = light, _maryParameter = new(TelquisaSheet.Ring) });
        // This adds a third gap after the two steps from 6 to 8. It is 0 because the stop is told
        // together with the last step.
        wild._WheelStop.To(_ => times.Add(clock.Now - since));
        round.WindowFreeTargetIndex = 8;
        times.Clear();
        since = clock.Now;
        wild.Play(round);
        _stage.Stage.Run(5);
        Assert.Equal((8, 8, 8), (light.Place, round.WindowStartIndex, round.WindowFreeCurPlayingIndex));
        Assert.Equal(3, times.Count);
        Assert.All(times.Zip([0.5, 0.55, 0]), static time => Assert.Equal(time.Second, time.First, 0.035));
    }

    /// <summary>
    /// The prize of 0.5 is not told by itself, yet it counts: the total is 80 + 0.5 + 10 = 90.5,
    /// which the hurried way tells as 90.
    /// </summary>
    [Theory, InlineData(false, "80 10 paid"), InlineData(true, "all 90 paid")]
    public void Lines_pay_one_by_one_or_for_whoever_hurries_together(bool hurries, string told)
    {
        var pay = _stage.Show.Add(
            new WheelLinePayResultPlayer
            {
                Show = _stage.Window.Show,
                _MaryParameter = new(TelquisaSheet.Ring) { LinkPrizeIconPosition = [] },
            }
        );
        pay._OnLineWinPrize.To(prize => _heard.Add($"{prize}"));
        pay._OnSkip.To(prize => _heard.Add($"all {prize}"));
        pay._OnWheelStop.To(_ => _heard.Add("paid"));
        pay._OnWheelPass.To(_ => _heard.Add("none"));
        SlotsMachine.Instance.Skip = hurries;
        var round = new WheelResponse { LinePayResults = [_stage.Line(80, 0, 3), _stage.Line(0.5, 1, 4), _stage.Line(10, 2, 5)] };
        pay.Play(round);
        _stage.Stage.Run(4);
        Assert.Equal((told, 90.5), (string.Join(' ', _heard), round.TotalScore));
        // A round without paying lines takes the other way out and tells it at once, without a run
        // of the stage.
        pay.Play(new WheelResponse());
        Assert.Equal("none", _heard[^1]);
    }

    /// <summary>What its table doesn't know pays nothing; the way out is told when it has been seen.</summary>
    [Theory]
    [InlineData(SlotModule_SymbolRank.King, "400 stop", 400)]
    [InlineData(SlotModule_SymbolRank.Ten, "0 stop", 0)]
    [InlineData(SlotModule_SymbolRank.Exit, "back", 0)]
    public void A_single_cell_pays_by_its_table(SlotModule_SymbolRank shown, string told, double won)
    {
        var pay = _stage.Show.Add(new WheelSlotsWinPlayer { Show = _stage.Window.Show, _parameter = WheelSlotsMachineBackend.Pieces });
        pay._OnWinPriz.To(prize => _heard.Add($"{prize}"));
        // The Win state must already be off when the way back is told, since whoever listens may
        // go on from the state; "too early" would give a wrong order away.
        pay._OnBack.To(round => _heard.Add(((SlotsResponse)round).HasState(SlotsResponse.ProcessState.Win) ? "too early" : "back"));
        pay._OnStop.To(_ => _heard.Add("stop"));
        var round = new WheelResponse { Bet = 20, WindowSymbolAndAttachementRanks = [new(shown)] };
        pay.Play(round);
        _stage.Stage.Run(0.8);
        // After 0.8 seconds the exit must still be on view; the second run gives it time to be
        // told.
        Assert.DoesNotContain("back", _heard);
        _stage.Stage.Run(1);
        Assert.Equal((told, won), (string.Join(' ', _heard), round.TotalScore));
    }

    [Fact]
    public void A_round_waits_for_its_door_and_a_wild_lamp_for_the_light()
    {
        var door = _stage.Show.Add(new DoorController { _closePlusSecends = 0.5f });
        door._OnOpening.To(() => _heard.Add("opening"));
        door._OnOpen.To(_ => _heard.Add("open"));
        door._OnClose.To(_ => _heard.Add("closed"));
        // Close follows Open immediately, so the door itself has to keep the order. At 0.6 seconds
        // it has only opened, and by 1.1 the close has come, after the extra half second.
        door.Open(new());
        door.Close(new());
        _stage.Stage.Run(0.6);
        Assert.Equal(["opening", "open"], _heard);
        _stage.Stage.Run(0.5);
        Assert.Equal("closed", _heard[^1]);

        var wild = _stage.Show.Add(
            new FreeWheelPayResultPlayer { Window = _stage.Window.Show, _winPrizeAudio = new AudioClip("prize", 1, static _ => { }) }
        );
        wild._OnWinPrizeAudio.To(clip => _heard.Add(clip.Name));
        var round = new WheelResponse { WheelFreeTimePayResult = new(0, 0, new(ReflectionType.WinPrize, 60)) };
        wild.Play(round);
        _stage.Stage.Run(0.5);
        // Play alone pays nothing, however long it runs. The prize of 60 and its sound come only
        // after WheelStop reports that the light has arrived.
        Assert.Equal(0, round.CurrentScore);
        wild.WheelStop();
        _stage.Stage.Run(0.4);
        Assert.Equal((60, "prize"), (round.CurrentScore, _heard[^1]));
    }

    [Fact]
    public void The_ring_says_what_its_lamps_are_and_when_it_is_ready()
    {
        var ring = new MaryParameter(TelquisaSheet.Ring);
        var wheel = _stage.Show.Add(new WheelMachine { MaryParameter = ring, Backend = _stage.Show.Add(new WheelBackend()) });
        wheel._OnPass.To(_ => _heard.Add("ready"));
        wheel.Initialize(new());
        // No run of the stage comes before this, so Initialize has to raise _OnPass before it
        // returns.
        Assert.Equal(["ready"], _heard);
        Assert.Equal((ring.IndexAndPosition, ring.SymbolIdentities), (wheel.IndexAndPositions, wheel.SymbolIdentity));
        Assert.Equal((ring.LinkPrizeIconPosition, ring.RankPrizeIconPosition), (wheel.LinkPrizePositions, wheel.RankPrizePosition));
    }

    [Fact]
    public void The_small_reels_spin_for_the_round_that_is_played()
    {
        _stage.Show.Add(new GameProxy { GameId = "old" }).WheelResponse = new() { State = SlotsResponse.ProcessState.None };
        var spin = _stage.Show.Add(new WheelSpinPlayer());
        spin._OnPass.To(round => _heard.Add($"{round == GameProxy.Instance.WheelResponse}"));
        // Play takes no round here; the one passed on must be the very one that GameProxy holds.
        spin.Play();
        Assert.Equal(["True"], _heard);
    }
}
