/*
 * Plays spins on five reels of three cells and writes the events into a list of words that is
 * compared as one line. SpinPlayer turns and stops the reels, ReelListenPlayer decides which of
 * them are waited for, and ReelStopEventManager gives hints as they stop. The constructor joins
 * them: the start of a spin calls Init, and the feature event of a reel calls ReelStop. Result has
 * to run before Play, as it hands the window to the reels. Some tests leave out the spin and call
 * the listener or the hints directly.
 */
namespace SlotModule.Tests;

/// <summary>How reels are stopped, waited for and cheered for.</summary>
public sealed class ReelStopTests : IDisposable
{
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");
    readonly List<string> _heard = [];
    readonly SpinPlayer _spin;
    readonly ReelListenPlayer _listen;
    readonly ReelStopEventManager _hints;

    public ReelStopTests()
    {
        _spin = _stage.AddSpin();
        _listen = _stage.Show.Get<ReelListenPlayer>()!;
        _hints = _stage.Show.Add(new ReelStopEventManager());
        // Init receives the response at the start of the spin, before a reel can report its stop.
        _spin.OnStart.To(_hints.Init);
        foreach (var reel in Reels)
            reel._OnFeatureEvent.To(_hints.ReelStop);
    }

    static SlotModule_Reel[] Reels => SlotsMachine.Instance.SlotModule_Reels;

    public void Dispose() => _stage.Dispose();

    /// <summary>A spin whose window is already with the reels.</summary>
    SlotModule_SlotsResponse Result(string window, int scatters = 0)
    {
        // The scatter count is taken from the caller and not counted in the window, so a case can
        // give a count that differs from the symbols shown.
        var response = new SlotModule_SlotsResponse
        {
            SCRIPT_DATA_ST =
            [
                new()
                {
                    symbol = WinStage.Numbers(window),
                    scheme = [Scheme.StartRoll],
                    scatter_count = [scatters],
                },
            ],
        };
        _stage.Show.Add(new WindowSymbolResult()).Play(response);
        return response;
    }

    /// <summary>
    /// Clears the list after the check, so a test can compare one phase after another without
    /// repeating earlier words.
    /// </summary>
    void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', _heard));
        _heard.Clear();
    }

    public static TheoryData<string, int, ListenSymbolRankStruct, int, string> Decisions
    {
        get
        {
            // Two scatters have to lie on earlier reels before a reel is waited for; each case
            // below changes one or two things about that.
            var rule = new ListenSymbolRankStruct(SlotModule_SymbolRank.ScatterA, 2);
            // In the first case the second scatter lies on reel 2, so reels 3 and 4 are waited
            // for; a given count of 1 or 0 stops that whatever the window shows. EndReelIndex 2
            // cuts the wait off after reel 2. With three reels stopping together, reel 2 belongs
            // to the group that brings the scatters, so the wait begins at 3. In the last case the
            // wild on reel 1 counts as the second scatter.
            return new()
            {
                { "SDD HHH DSD PPP AAA", 3, rule, 1, "3 4" },
                { "SDD HHH DSD PPP AAA", 1, rule, 1, "" },
                { "SDD DSD LLL PPP AAA", 2, rule with { StartReelIndex = 1, ListenContinuou = true }, 1, "2 3" },
                { "SDD DSD LLL PPP AAA", 2, rule with { EndReelIndex = 2 }, 1, "2" },
                { "SDD DSD LLL PPP AAA", 2, rule, 3, "3 4" },
                { "SDD DSD LLL PPP AAA", 0, rule with { AtLeastScatterCount = 0 }, 1, "" },
                { "SDD DWD LLL PPP AAA", 2, rule with { ExpandListenRank = [SlotModule_SymbolRank.WildAll] }, 1, "2 3 4" },
            };
        }
    }

    [Theory]
    [MemberData(nameof(Decisions))]
    public void A_reel_is_waited_for_while_a_feature_is_within_reach(
        string window,
        int scatters,
        ListenSymbolRankStruct rule,
        int together,
        string expected
    )
    {
        (_listen.ListenSymbolRankList, _listen.StopReelOnes) = ([rule], together);
        // The decision is taken from the response alone; no spin is played.
        var listens = _listen.CheckReelListen(Result(window, scatters));
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 5).Where(reel => listens[reel])));
    }

    /// <summary>
    /// A reel count of 0 sets no limit, so the scatters on reels 0, 1 and 2 give three cheers, as a
    /// limit of 4 does. A limit of 2 gives none at all, not two. A ListenReelStopCount of 0
    /// silences them too.
    /// </summary>
    [Theory, InlineData(0, 1, 3), InlineData(2, 1, 0), InlineData(4, 1, 3), InlineData(0, 0, 0)]
    public void Only_so_many_reels_are_cheered_for(int reels, int together, int cheers)
    {
        (_hints._reelCount, _spin.ListenReelStopCount) = (reels, together);
        _hints._OnHint.To((before, _) => _heard.Add($"{before}"));
        _hints.Init(Result("SDD DSD DDS PPP AAA", scatters: 3));
        for (var reel = 0; reel < 5; reel++)
            _hints.ReelStopByIndex(reel);
        Assert.Equal(cheers, _heard.Count);
    }

    /// <summary>The middle reel stops last: it may still bring the third scatter, and it comes too late for a second one.</summary>
    [Theory]
    [InlineData("SDD HHH LLL DSD AAA", "0 3 last")]
    [InlineData("SDD HHH DSD DSD AAA", "0 3 last 2")]
    [InlineData("SDD HHH DSD PPP AAA", "0 last")]
    public void Reels_are_cheered_for_as_they_stop_in_a_titles_own_order(string window, string expected)
    {
        // False sorts before true and OrderBy keeps equal items in place, so the reels stop as 0,
        // 1, 3, 4, 2.
        _spin.StopOrder = static _ => [.. Reels.OrderBy(static reel => reel.Place == 2)];
        _hints._OnHintSpecialEffect.To(reel => _heard.Add($"{reel}"));
        Reels[2].OnSpinStop.To(() => _heard.Add("last"));
        _spin.Play(Result(window, window.Count(static symbol => symbol == 'S')));
        _stage.Stage.Run(12);
        // With scatters on 0, 2 and 3, reel 2 completes the three and is cheered for after its
        // stop. With only 0 and 2 it would be the second with no reel left to turn, so nothing
        // follows "last".
        AssertHeard(expected);
    }

    [Fact]
    public void Reels_stop_in_their_order_and_race_while_they_are_waited_for()
    {
        // Both scatters are down after reel 1, so reels 2, 3 and 4 are waited for.
        var response = Result("SDD DSD LLL PPP AAA", scatters: 2);
        _listen._StopReelSpin.To(reel => _heard.Add($"stop{reel}"));
        _listen._ReelListenPlay.To(reel => _heard.Add($"wait{reel}:{Reels[reel].Boost:0.#}"));
        // Each reel gets its own sound player, which picks one of three events: boom for a reel
        // that was waited for, clack for an ordinary stop, tick for a skipped one.
        foreach (var reel in Reels)
        {
            var sound = reel.Owner.Add(new ReelStopAudioPlayer { _spinPlayer = _spin });
            reel.OnSpinStop.To(sound.Play);
            sound.ReelIndexIsListen.To(_ => _heard.Add("boom"));
            sound.ReelIndexNotSkip.To(_ => _heard.Add("clack"));
            sound.ReelIndexSkip.To(_ => _heard.Add("tick"));
        }

        _spin._OnStop.To(_ => _heard.Add("end"));
        _spin.Play(response);
        _stage.Stage.Run(12);
        AssertHeard("stop0 clack stop1 clack wait2:6.4 stop2 boom wait3:6.4 stop3 boom wait4:6.4 stop4 boom end");
        // The race at 6.4 must be over: every reel is back at 4, and AllReelListen(2) then doubles
        // that to 8.
        Assert.All(Reels, reel => Assert.Equal(4, reel.Boost));
        _spin.AllReelListen(2);
        Assert.All(Reels, reel => Assert.Equal(8, reel.Boost));

        _spin.Skip = true;
        // Skipping wins over a forced wait: no "wait" is heard, and all five reels stop before the
        // first tick.
        _listen.ForceListen();
        _spin.Play(response);
        _stage.Stage.Run(2);
        AssertHeard("stop0 stop1 stop2 stop3 stop4 tick tick tick tick tick end");
    }

    [Fact]
    public void Each_stop_is_told_after_its_pause_also_the_last()
    {
        var (clock, stopped) = (_stage.Stage.World.Clock, 0.0);
        _spin._StopSpinDuration = 0.25f;
        _listen._StopReelSpin.To(_ => stopped = clock.Now);
        // The time is compared with the latest stop, so if another reel stopped during the pause
        // the difference would start anew and give False.
        _listen._ReelListenStop.To(reel => _heard.Add($"{reel}:{clock.Now - stopped >= 0.25}"));
        _spin.Play(Result("DDD HHH LLL PPP AAA"));
        _stage.Stage.Run(5);
        AssertHeard("0:True 1:True 2:True 3:True 4:True");
    }

    /// <summary>It stops in the next spin, and sounds like any other then.</summary>
    [Fact]
    public void A_reel_that_is_held_is_not_waited_for()
    {
        var response = Result("SDD DSD LLL PPP AAA", scatters: 2);
        // Cells 0 to 8 roll, which are reels 0 to 2; reels 3 and 4 are held. The scatters on 0 and
        // 1 would have all three later reels waited for, but only reel 2 still turns.
        response.SCRIPT_DATA_ST[0].scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell < 9 ? Scheme.StartRoll : Scheme.None)];
        _spin.Play(response);
        _stage.Stage.Run(12);
        Assert.All(Reels, static reel => Assert.Equal(reel.Place == 2, reel.IsListen));
    }

    [Fact]
    public void Reels_that_are_waited_for_together_stay_together_where_somebody_else_stops_one()
    {
        (_spin.Keeps, _listen.StopReelOnes) = (static (_, reel) => reel.Place == 1, 2);
        // One scatter is enough here, so the wait can begin with the group after reel 0.
        _listen.ListenSymbolRankList = [new(SlotModule_SymbolRank.ScatterA, 1)];
        _listen._ReelListenPlay.To(reel => _heard.Add($"wait{reel}"));
        _listen._StopReelSpin.To(reel => _heard.Add($"{reel}"));
        _spin.Play(Result("SDD DDD LLL PPP AAA", scatters: 1));
        _stage.Stage.Run(12);
        // The groups stay 0 and 1, 2 and 3, then 4, although the spin leaves reel 1 alone. A wait
        // is told once for a group, under its first reel. Were reel 1 left out of the counting, 2
        // would move into the first group.
        AssertHeard("0 wait2 2 3 wait4 4");
    }

    /// <summary>Not even where every reel is to be waited for.</summary>
    [Fact]
    public void A_reel_can_be_spared_the_wait()
    {
        var response = Result("SDD DSD LLL PPP AAA", scatters: 2);
        _stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId }).SlotModule_Response = response;
        _listen.ListenSymbolRankList =
        [
            new(SlotModule_SymbolRank.ScatterA, 2) { IsStopReel = true, ReelStopSetting = new(1, 3) },
            new(SlotModule_SymbolRank.ScatterB, 2) { ScatterID = 1 },
        ];
        _listen._ReelListenPlay.To(reel => _heard.Add($"wait{reel}"));
        _listen._ReelListenStop.To(reel => _heard.Add($"{reel}"));
        _listen.ForceListen();
        _spin.Play(response);
        _stage.Stage.Run(12);
        // The setting's 1 and 3 are single reels and not a range: both stop without a wait despite
        // ForceListen, while reel 2 between them is waited for.
        AssertHeard("wait0 0 1 wait2 2 3 wait4 4");
    }

    [Fact]
    public void A_spin_waits_where_a_show_is_played_and_stops_its_reels_by_itself_if_nobody_does()
    {
        var spin = _stage
            .Show.Child("Alone")
            .Add(
                new SpinPlayer
                {
                    WaitLoopBeforeSpecialEffect = true,
                    WaitSpecialEffect = true,
                    WaitOnStopBefore = true,
                }
            );
        // The word depends on the flag at the moment of the event, so the log shows whether the
        // loop was released before the special effect began.
        spin._OnPlayLoopBeforeSpecialEffect.To(_ => _heard.Add(spin.LoopBeforeSpecailEffectIsStop ? "over" : "turning"));
        spin._OnPlaySpecialEffect.To(_ => _heard.Add(spin.LoopBeforeSpecailEffectIsStop ? "stopping" : "not over"));
        spin._OnStopBefore.To(_ => _heard.Add("still"));
        spin._OnStop.To(_ => _heard.Add("end"));
        spin.Play(Result("SDD DSD LLL PPP AAA"));
        Expect("turning", spin.StopLoopBeforeSpecailEffectStop);
        Expect("stopping", spin.StopSpecailEffectStop);
        Expect("still", spin.StopStopBeforeStop);
        Expect("end", static () => { });
        // All five stops are counted, though no listener has been attached to this player by the
        // test.
        Assert.Equal(5, spin.ReelStopCount);

        // Runs four seconds before checking and releases only then. A hold that did not work would
        // let the next word into the list and fail the comparison.
        void Expect(string expected, Action release)
        {
            _stage.Stage.Run(4);
            AssertHeard(expected);
            release();
        }
    }

    /// <summary>They are asked twice, and race once.</summary>
    [Theory]
    [InlineData(1, "start", 6.4)]
    [InlineData(2, "stop stop", 4)]
    public void Reels_race_while_enough_of_them_turn_wild(int needed, string heard, float boost)
    {
        var response = Result("DDD HHH LLL PPP AAA");
        // Only cells 0 to 2 turn wild, which makes one wild reel: enough where one is needed, too
        // few where two are.
        response.SCRIPT_DATA_ST[0].scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell < 3 ? Scheme.Wild_Row : Scheme.None)];
        var race = _stage.Show.Add(new ReelListenWildPlayer { _wildReelCount = needed });
        race._OnStart.To(_ => _heard.Add("start"));
        race._OnStop.To(_ => _heard.Add("stop"));
        _stage.Turn();
        race.Play(response);
        // The second call adds no further "start" to a race that is on. Where there are too few
        // wild reels, each call reports its stop at once.
        race.Play(response);
        _stage.Stage.Run(0.1);
        AssertHeard(heard);
        Assert.All(Reels, reel => Assert.Equal(boost, reel.Boost, 0.01f));
        _stage.Stage.Run(2);
        // A race ends by itself within these two seconds; without one there is nothing more to
        // tell.
        AssertHeard(needed == 1 ? "stop" : "");
    }

    [Fact]
    public void An_effect_between_two_steps_holds_the_spin_only_where_there_is_one()
    {
        var step = _stage.Show.Add(new SpinEffectPlayer());
        step._OnPlay.To(_ => _heard.Add("play"));
        // No expected text holds "pass", so the event would fail the test if it were raised.
        step._OnPass.To(_ => _heard.Add("pass"));
        step._OnStop.To(_ => _heard.Add("stop"));
        step.Play(_stage.Response);
        step.HasEffect = true;
        step.Play(_stage.Response);
        _stage.Stage.Run(1);
        AssertHeard("stop play");
        // Without an effect, Play told its stop unasked; with one, the stop comes only after this
        // call.
        step.EffectStop();
        _stage.Stage.Run(0.1);
        AssertHeard("stop");
    }

    /// <summary>
    /// Two scatters on reels 0 and 4 give a cheer for the first only, since after the last reel a
    /// third cannot come. The same window with a count of 2 instead of 3 loses the cheer for reel
    /// 2. A skipped spin is silent unless it wins a feature, and then all three scatters are
    /// cheered for.
    /// </summary>
    [Theory]
    [InlineData("SDD HHH LLL PPP SAA", 2, false, false, "0:0")]
    [InlineData("SDD DSD LLS PPP AAA", 3, false, false, "0:0 1:1 2:2")]
    [InlineData("SDD DSD LLS PPP AAA", 2, false, false, "0:0 1:1")]
    [InlineData("SDD DSD LLS PPP AAA", 3, true, false, "")]
    [InlineData("SDD DSD LLS PPP AAA", 3, true, true, "0:0 1:1 2:2")]
    public void Scatters_are_cheered_for_while_they_help(string window, int scatters, bool isSkipped, bool winsFeature, string expected)
    {
        var response = Result(window, scatters);
        if (winsFeature)
            response.FeatureGameResult = [new() { FeatureID = 1 }];
        _spin.Skip = isSkipped;
        _hints._OnIrregularHint.To((_, before, reel, _) => _heard.Add($"{reel}:{before}"));
        _hints.Init(response);
        foreach (var reel in Reels)
            reel.ReelStopHint = false;
        // The reels report out of order, but the hints must come as 0, 1, 2, each with the number
        // of scatters before it.
        foreach (var reel in (int[])[4, 2, 1, 3, 0])
            _hints.ReelStop(reel);
        _stage.Stage.Run(0.2);
        AssertHeard(expected);
    }

    /// <summary>Two kings and a scatter come to three, but bring neither what three kings bring nor what three scatters do.</summary>
    [Theory, InlineData("KDD DKD LLL PPP SAA", "0 1"), InlineData("KDD DKD LLL PPS AAK", "0 1 4")]
    public void Each_kind_is_cheered_for_while_it_can_still_bring_something_itself(string window, string expected)
    {
        // Adds kings as a second kind, of which three are needed, next to the kinds already there.
        _hints._scatterData = [.. _hints._scatterData, new(WinStage.Ranks("K")[0], 3)];
        _hints._OnHintSpecialEffect.To(reel => _heard.Add($"{reel}"));
        var response = Result(window, scatters: 1);
        // Replaces the single count from Result by two: one scatter and three kings.
        response.GetCurSCRIPT_DATA_ST().scatter_count = [1, 3];
        _hints.Init(response);
        for (var reel = 0; reel < 5; reel++)
            _hints.ReelStopByIndex(reel);
        // Kings on reels 0 and 1 are cheered for in both windows, and a king on reel 4 completes
        // the three. The lone scatter on reel 3 or 4 is not, since too few reels are left for two
        // more.
        AssertHeard(expected);
    }

    /// <summary>The symbol lies in the second cell of the first row: that is the first reel there, whose three cells are all cheered for.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Where_reels_lie_only_one_that_shows_the_symbol_is_cheered_for(bool isHintEffect)
    {
        (_hints._isHorizontal, _hints.IsHintEffect) = (true, isHintEffect);
        // The cell heard is 0 to 2, not the window's cell 3 where the scatter lies, and is the
        // same with and without the hint effect.
        _hints._OnIrregularHint.To((cell, _, reel, _) => _heard.Add($"{reel}:{cell}"));
        _hints.Init(Result("DDD SHH LLL PPP AAA", scatters: 1));
        for (var reel = 0; reel < 5; reel++)
            _hints.ReelStopByIndex(reel);
        AssertHeard("0:0 0:1 0:2");
    }

    [Fact]
    public void A_spin_can_wait_until_its_hints_have_been_seen()
    {
        (_spin.WaitScatterHintEnd, _spin._isSymbolImageEnable) = (true, true);
        // Cell 14 is the last of reel 4, so the scatter lands with the final stop and its hint can
        // only play after all reels are down.
        var (scatter, wasHidden, ended) = (SlotsMachine.Instance.SymbolAt(14), false, false);
        _hints.IsHintEffect = true;
        // The spin may go on only when the hint is over, which shows in the symbol being visible
        // again.
        _spin._OnStopBefore.To(_ => Assert.True(SpinPlayer.GetAnimationEffect() && !scatter.Transparent));
        _spin._OnStop.To(_ => ended = true);
        _spin.Play(Result("DDD HHH LLL PPP AAS"));
        // The symbol is hidden only for a while, so time goes in steps of 0.02 to catch it, for
        // six seconds at most. Being hidden counts only once reel 4 has stopped.
        for (var i = 0; i < 300 && !ended; i++)
        {
            _stage.Stage.Run(0.02);
            wasHidden |= scatter.Transparent && !Reels[4].IsSpin;
        }

        Assert.True(wasHidden && ended);
        Assert.Empty(_stage.Stage.Errors);
    }

    [Fact]
    public void Hints_count_only_on_the_cells_where_their_symbol_promises_something()
    {
        // Index 1 selects the second setting, which names cells 3 and 4 for ScatterA.
        var filter = _stage.Show.Add(
            new IrregularHintPlayer
            {
                _irregularHintSettings = [new(), new(new IgnoreSetting(SlotModule_SymbolRank.ScatterA, 3, 4))],
                IrregularHintIndex = 1,
            }
        );
        filter._OnHintIndex.To((cell, _) => _heard.Add($"cell{cell}"));
        filter._OnHintCount.To((count, _) => _heard.Add($"count{count}"));
        filter._OnHintReelIndex.To((reel, _) => _heard.Add($"reel{reel}"));
        filter.Play(0, 0, 0, SlotModule_SymbolRank.ScatterB);
        filter.Play(0, 0, 0, SlotModule_SymbolRank.ScatterA);
        filter.Play(1, 1, 0, SlotModule_SymbolRank.ScatterA);
        filter.Play(4, 2, 1, SlotModule_SymbolRank.ScatterA);
        // The two calls for cell 0 give one set of words. Cell 1 lies on reel 0 as well, so its
        // reel is not told again, and cell 4, named in the setting, gives nothing.
        AssertHeard("cell0 count0 reel0 cell1 count1");
    }
}
