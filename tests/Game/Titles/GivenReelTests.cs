/*
 * Drives the players that turn whole reels wild: GiveWildSpinPlayer and GiveWildSpinPlayer2, which
 * act during a spin, and WildPlayControl, which plays on a finished response. A test builds a
 * WinStage, adds the player to its scene, hooks listeners that write words, reels or clock times
 * into local lists, and only then starts the play, because an event raised earlier would be
 * missed. The stage's own clock is then run for some seconds, and the lists are compared with the
 * expected text. The machine is reached through SlotsMachine.Instance, so the stage must exist
 * before it is touched.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>Reels that an older machine gives to the player.</summary>
public sealed class GivenReelTests
{
    /// <summary>
    /// The columns are the reels named in the response, the reels in GiveThreeUpWild, what is
    /// heard, and which reels race. In the last row 0 2 4 are given, but GiveThreeUpWild holds 1 2
    /// 3, so these stop first and 0 and 4 are left to race.
    /// </summary>
    [Theory]
    [InlineData("1", "", "one 1", "")]
    [InlineData("1 3", "", "two 1 3", "")]
    [InlineData("0 2 4", "", "three 0 2 4", "1 3")]
    [InlineData("0 2 4", "1 2 3", "three 1 2 3", "0 4")]
    public void Given_reels_stop_first_and_from_three_on_the_others_race(string given, string always, string told, string races)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        var (spin, heard, racing) = (stage.AddSpin(), new List<string>(), new List<int>());
        spin.WaitSpecialEffect = true;
        var moles = stage.Show.Add(
            new GiveWildSpinPlayer
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                OneWildGoEffect = [new(WinEffects.Hit)],
                TwoWildGoEffect = [new(Effects.Sparkle, 0.3f), new(WinEffects.Hit)],
                ThreeWildGoEffect = [new(WinEffects.Hit)],
                _speedUpTime = 0, // they race at once
                GiveThreeUpWild = Numbers(always),
            }
        );
        moles._PlayOneWildEvent.To(() => heard.Add("one"));
        moles._PlayTwoWildEvent.To(() => heard.Add("two"));
        moles._PlayThreeWildEvent.To(() => heard.Add("three"));
        moles._StopReelSpin.To(reel => heard.Add($"{reel}"));
        moles._OnRace.To(racing.Add);
        // Counts how often the end of the listening music is told. It must come out as 1 in each
        // row, also for one or two reels, where nothing races.
        var ends = 0;
        moles._StopReelListenMusic.To(() => ends++);
        (moles._StartSpinWildDuration, moles._threeWildListenReelStopDuration) = (0.1f, 0.5f);
        Assert.Equal((SlotModule_SymbolRank.ScatterA, 2), (moles.ListenSymbolRank, moles.AtLeastScatterCount));
        Assert.Same(spin._AttachSymbolGet, moles._jackpotGetting);
        var fastest = 0f;
        // The speed has to be read at the moment of _OnStop, while the reels still turn; after the
        // spin it would say nothing about the race. The highest Boost exceeds InitialReelSpeed
        // only in the rows where reels race.
        moles._OnStop.To(_ => fastest = SlotsMachine.Instance.SlotModule_Reels.Max(static reel => reel.Boost));
        spin._OnPlaySpecialEffect.To(moles.Play);
        // WaitSpecialEffect makes the spin wait for StopSpecailEffectStop. Both possible ends
        // release it, so that a show that passes doesn't leave the reels turning until the stage's
        // time is up.
        foreach (var end in (SlotModule_SlotsResponseEvent[])[moles._OnStop, moles._OnPass])
            end.To(_ => spin.StopSpecailEffectStop());
        spin.Play(
            new SlotsResponse
            {
                GiveWildIndices = Numbers(given),
                SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll], symbol = new int[15] }],
            }
        );
        stage.Stage.Run(10);
        // The first sort puts the reel numbers in order whatever order they stopped in. The second
        // sort is stable and moves words before digits, so "0", "2", "4" and "three" become "three
        // 0 2 4".
        Assert.Equal(told, string.Join(' ', heard.Order().OrderBy(static word => char.IsDigit(word[0]))));
        Assert.Equal(races, string.Join(' ', racing));
        Assert.Equal(races.Length > 0, fastest > spin.InitialReelSpeed);
        // The stop duration is compared with that of a fresh SpinPlayer: whatever the show does to
        // the spin's timing must be undone when it ends.
        Assert.Equal((1, new SpinPlayer()._StopSpinDuration), (ends, spin._StopSpinDuration));
        Assert.DoesNotContain(SlotsMachine.Instance.SlotModule_Reels, static reel => reel.IsSpin);
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>
    /// The show of two begins on both at once. After that of three the others race so long, however soon they are at their pace, and the
    /// window rests in silence.
    /// </summary>
    [Theory, InlineData("1 3", 0.3f, "0 0", 0.3), InlineData("0 2 4", 0.1f, "0 1", 0.8), InlineData("0 2 4", 0.6f, "0 1", 0.8)]
    public void Given_reels_have_their_time(string given, float speedUp, string told, double rest)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        var (spin, times) = (stage.AddSpin(), new List<double>());
        spin.WaitSpecialEffect = true;
        var moles = stage.Show.Add(
            new GiveWildSpinPlayer
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                TwoWildGoEffect = [new(WinEffects.Hit, 0.5f)],
                ThreeWildGoEffect = [new(WinEffects.Hit)],
                _speedUpTime = speedUp,
                ThreeWildReelStopTime = 1,
            }
        );
        moles._EffectNames[1]._OnStartEffect.To(_ => times.Add(World.Current.Clock.Now));
        moles._PlayReelListenMusic.To(() => times.Add(World.Current.Clock.Now));
        // Takes the stop time only when one time has been noted so far, so that a pair that is
        // already complete stays as it is. For three reels the pair is the start of the race music
        // and this stop. They lie 1 second apart, as ThreeWildReelStopTime says, whether
        // _speedUpTime is 0.1 or 0.6.
        moles._OnStop.To(_ =>
        {
            if (times.Count == 1)
                times.Add(World.Current.Clock.Now);
        });
        // The time between the end of the music and the end of the whole spin is the rest that the
        // last column of the theory names: 0.3 seconds after two reels, 0.8 after three.
        var (silent, over) = (0.0, 0.0);
        moles._StopReelListenMusic.To(() => silent = World.Current.Clock.Now);
        spin._OnStop.To(_ => over = World.Current.Clock.Now);
        moles._OnStop.To(_ => spin.StopSpecailEffectStop());
        spin._OnPlaySpecialEffect.To(moles.Play);
        spin.Play(
            new SlotsResponse
            {
                GiveWildIndices = Numbers(given),
                SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll], symbol = new int[15] }],
            }
        );
        var lingers = false;
        // An effect that is spawned just as the show stops tells whether the spin waits for it.
        // After the short rest it is still under the effect root when the spin ends, after the
        // long one it is gone.
        moles._OnStop.To(moles, static (m, _) => m.EffectSelfSpawn(Effects.Confetti));
        spin._OnStop.To(_ => lingers = moles._EffectRoot!.FindAll<AnimationEffect>().Count > 0);
        stage.Stage.Run(8);
        Assert.Equal((rest, rest < 0.5), (Math.Round(over - silent, 1), lingers));
        Assert.Equal(told, string.Join(' ', times.Select(time => Math.Round(time - times[0], 1))));
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>The lights go on before the reel turns wild. Without one there is nothing to give.</summary>
    [Theory]
    [InlineData("2 1 0 1", "light 0, light 2, reel 2, still", "Frame 2")]
    [InlineData("2 0 0 0", "pass", "")]
    public void Lights_go_on_before_their_reel_is_given(string given, string told, string at)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        // The prefix global:: takes the SpinPlayer of the global namespace, whatever the enclosing
        // SlotModule namespace may hold under that name.
        var (spin, listen, heard) = (
            stage.Show.Add(new global::SpinPlayer { WaitSpecialEffect = true }),
            stage.Show.Add(new OlderReelListenPlayer()),
            new List<string>()
        );
        spin._OnListen.To(listen.Play);
        SceneObject[] frames = [.. Enumerable.Range(0, 5).Select(reel => stage.Show.Child($"Frame {reel}").At(reel * 50, 0, 40, 40))];
        var lamps = stage.Show.Add(
            new GiveWildSpinPlayer2
            {
                OneWildGoEffect = [new(WinEffects.Hit)],
                Wildx2Pos = frames,
                WildReelFrameRoot = frames,
            }
        );
        // The lamps keep no settings of their own for these: what is set on them is read back from
        // their neighbours in the scene, this count from the listen player's first entry, and the
        // durations, counts and events below from the spin player. Both neighbours therefore have
        // to be in the scene before.
        lamps.AtLeastScatterCount = 4;
        Assert.Equal(4, listen.ListenSymbolRankList[0].AtLeastScatterCount);
        (lamps._StartSpinDuration, lamps._StopSpinDuration, lamps._ListenDuration, lamps.ListenReelStopCount) = (0.01f, 0.1f, 0.2f, 2);
        (lamps.ListenReelMulti, lamps._speedUpTime) = (3, 0.4f);
        Assert.Equal((0.01f, 0.1f, 2), (spin._StartSpinDuration, spin._StopSpinDuration, spin.ListenReelStopCount));
        Assert.Equal((0.2f, 3, 0.4f), (spin._ListenDuration, spin.ReelMulti, spin._speedUpTime));
        Assert.Equal((spin._OnHint, spin._ReelListenMusic), (lamps._OnHint, lamps._PlayReelListenMusic));
        lamps._PlayWildEvent.To(light => heard.Add($"light {light}"));
        lamps._StopReelSpin.To(reel => heard.Add($"reel {reel}"));
        lamps._StopReelListenMusic.To(() => heard.Add("still"));
        lamps._OnPass.To(_ => heard.Add("pass"));
        var covered = "";
        // Each effect overwrites the name, so the last one started counts. In the first row that
        // is the frame of reel 2, the reel that is given.
        lamps._EffectNames[0]._OnStartEffect.To(effect => covered = effect.Owner.Parent!.Name);
        spin._OnPlaySpecialEffect.To(lamps.Play);
        foreach (var end in (SlotModule_SlotsResponseEvent[])[lamps._OnStop, lamps._OnPass])
            end.To(_ => spin.StopSpecailEffectStop());
        spin.Play(
            new SlotsResponse
            {
                GiveWildIndices2 = Numbers(given),
                SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll], symbol = new int[15] }],
            }
        );
        stage.Stage.Run(10);
        Assert.Equal((told, at), (string.Join(", ", heard), covered));
        Assert.DoesNotContain(SlotsMachine.Instance.SlotModule_Reels, static reel => reel.IsSpin);
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>Whoever has seen enough waits neither for the other lights nor for the reels. What he pressed before that doesn't count.</summary>
    [Theory, InlineData(false, 0), InlineData(true, 1)]
    public void Given_reels_need_not_be_seen(bool hasSeenEnough, int stops)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        var spin = stage.AddSpin();
        spin.WaitSpecialEffect = true;
        // The first entry lasts 5 seconds and the stage runs for only 4. _OnStop can therefore be
        // heard in time only if StopAllEffect cuts the show short while it is playing.
        var moles = stage.Show.Add(new GiveWildSpinPlayer { OneWildGoEffect = [new(Effects.Sparkle, 5), new(WinEffects.Hit)] });
        var ended = 0;
        moles._OnStop.To(_ => ended++);
        if (hasSeenEnough)
            moles._PlayOneWildEvent.To(moles, static m => m.StopAllEffect());
        spin.Skip = true;
        moles.StopAllEffect(); // nothing is shown yet
        spin._OnPlaySpecialEffect.To(moles.Play);
        spin.Play(
            new SlotsResponse { GiveWildIndices = [1], SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll], symbol = new int[15] }] }
        );
        stage.Stage.Run(4);
        Assert.Equal(stops, ended);
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>Two of them grow one by one; three are shown together, unless somebody wants it otherwise.</summary>
    [Theory]
    [InlineData("", "pass", "few", "pass")]
    [InlineData("", "pass", "wide change stop", "pass", 3)]
    [InlineData("1 3", "1 3 change stop", "few", "1 3 change stop")]
    [InlineData("1 2 3", "wide change stop", "wide change stop", "1 2 3 change stop")]
    public void Wild_reels_grow_one_by_one_or_together(string wild, string shown, string together, string oneByOne, int others = 0)
    {
        using var stage = new WinStage("DDD WDD DWD DDW HLP");
        // The effects "grow" and "wide" have to come from the pool that is built below, so the
        // stage's own pool goes first. The short run lets the scene drop it before the new one is
        // added.
        EffectPool.Instance.Owner.Destroy();
        stage.Stage.Run(0.1);
        Effects.Build(stage.Show, new(160, 150), static root =>
        {
            foreach (var name in (string[])["grow", "wide"])
                Effects.Add(root, name, static item =>
                {
                    item.Add(new SymbolPicture { Image = item.Child("Symbol").Add(new Image()) });
                    // The clip lasts 0.3 seconds but reports its end at 0.2, which is what the
                    // control waits for before it goes on.
                    item.PlayOnce(
                        new AnimationEffect(),
                        Effects.Once(new Clip(0.3f).At<AnimationEffect>(0.2f, static e => e.AnimationEnd()))
                    );
                });
        });
        var (heard, rows) = (new List<string>(), 3);
        var grow = stage.Show.Add(
            new WildPlayControl
            {
                _EffectRoot = stage.Window.Show.EffectRoot,
                _ExpandEffectName = ["grow", "grow", "grow"],
                _AllWideEffectName = "wide",
            }
        );
        grow._OnReel.To(reel => heard.Add($"{reel}"));
        grow._OnAllWildPlay.To(_ => heard.Add("wide"));
        grow._OnContinue.To(_ => heard.Add("few"));
        grow._OnChange.To(_ => heard.Add("change"));
        grow._OnStop.To(_ => heard.Add("stop"));
        grow._OnPass.To(_ => heard.Add("pass"));
        var reels = Numbers(wild);
        // Here GiveWildIndices holds a 0 or 1 for each reel, not reel numbers: "1 3" becomes 0 1 0
        // 1 0. The second list holds as many ones as the row asks for; three of them are enough
        // for AllWildPlay to show the wide effect though no reel is wild.
        var spin = new SlotsResponse
        {
            GiveWildIndices = [.. Enumerable.Range(0, 5).Select(reel => reels.Contains(reel) ? 1 : 0)],
            GiveWildIndices2 = [.. Enumerable.Repeat(1, others)],
            WildPosInRow = [3, 7, 11],
            SCRIPT_DATA_ST =
            [
                new()
                {
                    // Cells run reel by reel, three to a reel, so cell / 3 is the reel: cells 3, 4
                    // and 5 belong to reel 1.
                    scheme = [.. Enumerable.Range(0, 15).Select(cell => reels.Contains(cell / rows) ? Scheme.Wild_Expand : 0)],
                    symbol = new int[15],
                },
                new() { symbol = WinStage.Numbers("DDD WWW WWW WWW HLP") },
            ],
        };
        // The same response goes through four entry points. Play chooses by itself between one by
        // one and together, AllWildPlay only shows the wide effect or says that there are too few,
        // WildPlay goes reel by reel in any case, and WildStop merely ends.
        foreach (
            var (play, told) in ((Action<SlotModule_SlotsResponse>, string)[])
                [(grow.Play, shown), (grow.AllWildPlay, together), (grow.WildPlay, oneByOne), (grow.WildStop, "stop")]
        )
        {
            heard.Clear();
            // The window is laid anew before each round, since the round before may have turned
            // symbols wild.
            SlotsMachine.Instance.SlotModule_Initialize(stage.Response.WindowSymbolAndAttachementRanks);
            play(spin);
            stage.Stage.Run(4);
            Assert.Equal(told, string.Join(' ', heard));
        }

        // Whoever hurries sees them, too.
        heard.Clear();
        // Skip is set on the machine, yet after a tenth of a second the effects must still be
        // running.
        SlotsMachine.Instance.Skip = true;
        grow.Play(spin);
        stage.Stage.Run(0.1);
        Assert.DoesNotContain("stop", heard);
        stage.Stage.Run(4);

        // Those that were given while all turned have been seen by then.
        heard.Clear();
        // The response names three given reels, but its script has StartRoll in all 15 cells and
        // no Wild_Expand, so there is nothing left to grow and only _OnPass is heard.
        grow.Play(
            new SlotsResponse
            {
                GiveWildIndices = [1, 2, 3],
                SCRIPT_DATA_ST = [new() { scheme = [.. Enumerable.Repeat(Scheme.StartRoll, 15)], symbol = new int[15] }],
            }
        );
        stage.Stage.Run(1);
        Assert.Equal(["pass"], heard);
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>
    /// Turns "1 3" into the array 1, 3. Empty entries are dropped before parsing, so a text without
    /// numbers gives an empty array where int.Parse would throw.
    /// </summary>
    static int[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}
