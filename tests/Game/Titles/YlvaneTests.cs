/*
 * Checks the gale, a short run of extra spins with a wild reel, from the server's last roll to the
 * sum at its end, and the wolf of the bonus beside it. Gale builds the scene manager that keeps
 * Total and Current, and Wind builds the controller that reads them, so tests set up a gale by
 * changing the manager. Events are gathered in a list of words, which makes their order part of
 * what is checked. Each test makes its own stage and disposes of it by using.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class YlvaneTests
{
    /// <summary>
    /// A gale blows only if the flag is 1 and spins are left; either one at 0 gives "calm" alone.
    /// Without these entries the last spin is simply told. A win of 120.5 is told as 120.
    /// </summary>
    [Theory]
    [InlineData("{}", "last spin")]
    [InlineData("""{"randType":"bg"}""", "calm, last spin")]
    [InlineData("""{"reel":{"script":[{}]}}""", "last spin")]
    [InlineData("""{"reel":{"script":[{"sp":{"mini_fg_flag":1,"times":3}}]}}""", "3 left, last spin, 3 left")]
    [InlineData("""{"reel":{"script":[{"sp":{"mini_fg_flag":0,"times":3}}]}}""", "calm")]
    [InlineData("""{"reel":{"script":[{"sp":{"mini_fg_flag":1,"times":0}}]}}""", "calm")]
    [InlineData("""{"reel":{"script":[{"sp":{"mini_fg_flag":1,"times":3}}]},"allTotalWin":120.5}""", "3 left, 120 won, last spin, 3 left")]
    public void Whoever_comes_back_hears_whether_a_gale_blows(string lastRoll, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (manager, told) = (Gale(stage.Show), new List<string>());
        manager.OnReconnect.Add(_ => told.Add("calm"));
        manager._LastRollEvent.Add(_ => told.Add("last spin"));
        manager.OnCurrent.Add(left => told.Add($"{left} left"));
        manager.OnReconnectTotalWin.Add(won => told.Add($"{won} won"));
        // The last roll has to be handed over before Initial, and the listeners hooked before
        // both, as the expected words come from the two calls together.
        manager.ServerLastrollToYlvane(JsonText.ReadMap(lastRoll)!);
        manager.Initial();
        Assert.Equal(expected, string.Join(", ", told));
    }

    /// <summary>The gale's first spin is taken off when the wild reel lies still, before the others.</summary>
    [Theory]
    [InlineData(Scheme.None, "on")]
    [InlineData(Scheme.Wild_Row, "10 left, 9 left, wild, on")]
    public void The_wild_reel_of_a_gale_stops_first(Scheme mark, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var told = new List<string>();
        var gale = Wind(stage);
        gale._OnFirstStop.Add(_ => told.Add("wild"));
        gale._OnStop.Add(_ => told.Add("on"));
        gale._MainSceneManager.OnCurrent.Add(left => told.Add($"{left} left"));
        stage.Turn();
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                // Fifteen cells, three to a reel: cell / 3 == 2 marks cells 6 to 8, the whole
                // third reel.
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(cell => cell / 3 == 2 ? mark : Scheme.None)],
                sp = new() { ["mini_fg_flag"] = mark == Scheme.None ? 0L : 1L, ["times"] = 9L },
            },
        ];
        gale._MainSceneManager.Total = mark == Scheme.None ? 8 : 0; // nobody has seen the end of the last gale
        gale._MainSceneManager.Play(stage.Response);
        // The server's 9 are the spins still to come, so the gale counts 9 + 1 = 10 with the
        // present one. In calm air the 8 left over from before must be cleared to 0.
        Assert.Equal(mark == Scheme.None ? 0 : 10, gale._MainSceneManager.Total);
        gale._SpinPlayer.Run(gale.MiniFGPlay(stage.Response));
        stage.Stage.Run(5);
        Assert.Equal(expected, string.Join(", ", told));
        // In a gale the third reel already lies still; in calm air it still turns, because the
        // routine went on without stopping it.
        Assert.Equal(mark == Scheme.None, SlotsMachine.Instance.SlotModule_Reels[2].IsSpin);
    }

    /// <summary>What a gale brings is added up until its last spin, and then forgotten; calm air brings nothing.</summary>
    [Fact]
    public void A_gale_is_added_up_to_its_end()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (gale, told) = (Wind(stage), new List<string>());
        gale._OnChip.Add(total => told.Add($"{total}"));
        gale._OnSpin.Add(_ => told.Add("another"));
        // MiniFGTotal is read inside the event, so it has to be cleared before _OnFinish is
        // raised.
        gale._OnFinish.Add(_ => told.Add($"over, {gale.MiniFGTotal}"));
        // The first spin has one left and tells 200 and "another". The second is the last, tells
        // 200 + 50 = 250 and ends. The third has no gale, so its 30 is not told.
        foreach (var (total, left, win) in (ReadOnlySpan<(int, int, double)>)[(8, 1, 200), (8, 0, 50), (0, 0, 30)])
        {
            (gale._MainSceneManager.Total, gale._MainSceneManager.Current) = (total, left);
            gale.Play(new() { CurrentScore = win });
        }

        Assert.Equal(["200", "another", "250", "over, 0", "over, 0"], told);
    }

    static Ylvane_MiniFGController Wind(WinStage stage) =>
        stage.Show.Add(
            new Ylvane_MiniFGController
            {
                Wind = stage.Show.Add(new GiveWildReelPlayer_V2 { _EffectNames = [new() { _EffectName = Effects.Sparkle, _Count = 1 }] }),
                _MiniFGReelDelatTime = 0.5f,
                _MainSceneManager = Gale(stage.Show),
                _SpinPlayer = stage.AddSpin(),
            }
        );

    static Ylvane_MainSceneManager Gale(SceneObject scene)
    {
        var clip = new Clip(0);
        // The sky and the sign share one controller, so a state missing here would be missing for
        // both.
        var sky = new Controller()
            .State(Ylvane_MainSceneManager.Light, clip)
            .State(Ylvane_MainSceneManager.Dark, clip)
            .State(Ylvane_MainSceneManager.Collect, clip);
        return scene.Add(
            new Ylvane_MainSceneManager
            {
                _sceneAni = scene.Add(new StateMachine { Controller = sky }),
                _freeSpinAni = scene.Child("Sign").Add(new StateMachine { Controller = sky }),
            }
        );
    }

    /// <summary>Without the ring's word chance says how loudly he howls; when he leaves, he says nothing.</summary>
    [Fact]
    public void The_wolf_howls_in_both_ways_until_he_leaves()
    {
        using var stage = new Stage();
        Ylvane_BonusBPlayer wolf = null!;
        AudioClip[] voices = [new("loud", 1, static _ => { }), new("soft", 1, static _ => { })];
        var (heard, left) = (new List<AudioClip>(), 0);
        // The wolf is assigned inside this callback, so nothing may use it before Show has run.
        stage.Show(scene =>
            wolf = scene.Add(
                new Ylvane_BonusBPlayer
                {
                    _WolfAnimator = Character.Build(scene.Child("Wolf"), new Clip(1, loops: true)),
                    _ReelAnimator = scene.Child("Reel").At(0, 0, 80, 80).Add(new SmallReel { Faces = 3 }),
                    _AudioClip = voices,
                    _wolfClip = voices,
                }
            )
        );
        wolf._WolfAudio.Add(heard.Add);
        wolf.OnLeave.Add(() => left++);
        for (var turn = 0; turn < 20; turn++)
        {
            wolf.WolfInnerScoreAnimation(turn % 2);
            // Forty calls give twenty howls: the second of each pair comes without any time in
            // between, while 0.6 seconds are enough for the next.
            wolf.WolfInnerScoreAnimation(turn % 2); // too soon to be heard
            stage.Run(0.6);
        }

        Assert.Equal(20, heard.Count);
        // Chance picks the voice, so one could in theory be missing. If both are equally likely,
        // that is 2 in 2^20, about one in 500,000.
        Assert.Equal(2, heard.Distinct().Count());
        // The last run has already passed, so the silence here comes from the 2 and not from
        // calling too soon.
        wolf.WolfInnerScoreAnimation(2);
        Assert.Equal((20, 1), (heard.Count, left));
    }

    /// <summary>The server counts row by row.</summary>
    [Fact]
    public void Whoever_comes_back_into_a_gale_is_told_his_window()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (manager, window) = (Gale(stage.Show), Array.Empty<SlotModule_SymbolAndAttachementRank>());
        // The listener must be hooked first, since the window is told during
        // ServerLastrollToYlvane; Initial isn't called here.
        manager._WindowSymbolInitial.Add(ranks => window = ranks);
        manager.ServerLastrollToYlvane(
            JsonText.ReadMap(
                """
                {"reel":{"script":[{"sp":{"mini_fg_flag":1,"times":3}}]},"symbolRecord":{"mg":{"symbol":[1,2,3,4,5,6,7,8,1,2,3,4,5,6,7]}}}
                """
            )!
        );
        // The rows are 1 2 3 4 5, 6 7 8 1 2 and 3 4 5 6 7, but the window goes reel by reel: 1, 6,
        // 3, and then 2 from the second reel. The 1 is added because the server's numbers start at
        // 1 and the array at 0.
        Assert.Equal(
            [1, 6, 3, 2],
            window.Take(4).Select(static cell => Array.IndexOf(RandEngineProxy.ServerSymbolRank(WinStage.Sheet), cell.Rank) + 1)
        );
    }
}
