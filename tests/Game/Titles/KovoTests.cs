/*
 * Plays the Kovo wild reel, its frog and its screen scaling. Three of the tests go through Forest,
 * which builds a window of five reels and four rows, sets one column and the number told for it,
 * and wires small animation controllers to the reels, the frog and the root. Control goes back and
 * forth: the player starts a state, the clip of that state calls back into the player, and so on
 * until OnStop or OnPass. Seen records the acts that the frog began, and Rooted holds what has
 * been fixed in place.
 */
using System.Numerics;
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

public sealed class KovoTests
{
    /// <summary>Bamboo on the fourth reel; the rows that it covers, what the server tells, and what the frog makes of it.</summary>
    [Theory]
    [InlineData("JWWW", 1, "thunder")]
    [InlineData("JJWW", 2, "thunder")] // it had taken root while nobody saw it
    [InlineData("WWWJ", 0, "look")]
    [InlineData("WWWJ", 3, "look, shake, thunder")]
    [InlineData("JJWW", 0, "")]
    [InlineData("WWJJ", 0, "")]
    public void The_frog_sees_whether_bamboo_stands_or_hangs(string column, int told, string expected)
    {
        // Told 0, bamboo never takes root: WWWJ is looked at and left, and columns with two W pass
        // without an act. JWWW with 1 and JJWW with 2 go straight to thunder, while WWWJ with 3 is
        // looked at, shaken and then struck.
        using var forest = new Forest(column, told);
        forest.Play();
        Assert.Equal(expected, string.Join(", ", forest.Seen));
        // Thunder leaves exactly one child under Rooted; a look alone leaves none.
        Assert.Equal(expected.EndsWith("thunder", StringComparison.Ordinal) ? 1 : 0, forest.Rooted.Children.Count);

        // What has taken root is not shown again.
        forest.Seen.Clear();
        // A column that was merely looked at has not taken root, so the same look comes again.
        forest.Play();
        Assert.Equal(expected == "look" ? "look" : "", string.Join(", ", forest.Seen));
        Assert.Empty(forest.Stage.Errors);
    }

    [Fact]
    public void Bamboo_that_comes_down_takes_along_what_was_above_the_window()
    {
        using var forest = new Forest("WWWJ", 3);
        var reel = SlotsMachine.Instance.SlotModule_Reels[3];
        // Read before Play, because the reel moves down one row during it: the J drops out at the
        // bottom, the three W take rows 1 to 3 and this symbol takes row 0.
        var above = reel.WindoiwTopSymbol;
        forest.Play();
        Assert.Equal(
            [above.Rank, .. Enumerable.Repeat(SlotModule_SymbolRank.WildAll, 3)],
            reel.FrontSymbols.Select(static cell => cell.Rank)
        );
    }

    [Theory]
    [InlineData(299, "too little")]
    [InlineData(300, "Big")]
    [InlineData(1000, "Mega")]
    public void The_frog_is_as_glad_as_a_win_is_great(double win, string expected)
    {
        // 299 stays under the lower limit and ends in OnPass. 300 and 1000 are 3 and 10 times 100,
        // and a win that just reaches a limit already counts for it.
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = stage.Response });
        var told = "";
        var acts = new Controller().State("Rest");
        // State and trigger share one name, which the clip writes down as it starts. Each turn of
        // the foreach has its own act variable, so the two clips write different words.
        foreach (var act in (string[])["Big", "Mega"])
            acts.State(act, new Clip(1).At(0, _ => told += act)).On(act, to: act);
        stage.Show.Add(new StateMachine { Controller = acts });
        var frog = stage.Show.Add(new Kovo_KovoController { _MinimalBet = 3, _BetweenBet = 10 });
        frog.OnPass.Add(() => told += "too little");
        frog.KovoScorePlay(win);
        stage.Stage.Run(0.1);
        Assert.Equal(expected, told);
    }

    /// <summary>For developers, whose engine is told on this machine what stays.</summary>
    [Theory]
    [InlineData(BackendType.Dll, "0 2 0 2 0", "2 2 0 2 0")]
    [InlineData(BackendType.Server, "", "")]
    public void An_engine_is_told_which_reels_stay_wild(BackendType backend, string first, string second)
    {
        using var forest = new Forest("JWWW", 1);
        SlotsMachine.Instance._BackendType = backend;
        // A reel with a number other than 0 is passed on as 2, whatever the number was: both 1 and
        // 3 end up the same.
        Assert.Equal(first, Told(0, 1, 0, 3, 0));
        // Marks add up across calls. Reel 0 is new, reel 1 keeps its 2 although it is told 0 now,
        // and reels 2 to 4 keep theirs because the shorter list does not reach them.
        Assert.Equal(second, Told(1, 0));

        string Told(params long[] reels)
        {
            forest.Insert([.. reels]);
            // With the server backend nothing is found under the key, and the null becomes an
            // empty array, which joins to no text.
            return string.Join(' ', RandEngineProxy.Instance.CustomizedInputs.GetValueOrDefault("fg_col_wild_pos") as int[] ?? []);
        }
    }

    [Theory]
    [InlineData(720, 1280, 1)]
    [InlineData(960, 1280, 0.75)]
    [InlineData(1280, 720, 0.5625 / (1280 / 720.0) * 2)]
    [InlineData(600, 1300, 0.5625 / (600 / 1300.0) * 1.5)]
    public void The_machine_fits_a_screen_of_any_shape_however_often_it_is_turned(int width, int height, double expected)
    {
        // A canvas of 720 by 1280, a ratio of 0.5625, gives scale 1. Others get 0.5625 divided by
        // their own ratio, times the group's second factor if wider and its first if narrower. So
        // 960 by 1280 gives 0.5625 / 0.75 * 1 = 0.75, and 600 by 1300 gives 0.5625 / 0.4615 * 1.5,
        // about 1.83.
        using var stage = new Stage();
        Kovo_SlotZoneManager zone = null!;
        SceneObject canvas = null!,
            machine = null!;
        stage.Show(scene =>
        {
            canvas = scene.Child("Canvas").At(0, 0, width, height);
            machine = canvas.Child("Machine").At(40, 100, 300, 200);
            zone = canvas.Add(
                new Kovo_SlotZoneManager { canvasRect = canvas, _CanvasRatioScaleGroup = [new(1.5f, width == 960 ? 1 : 2, machine, null)] }
            );
        });
        // Repeated to show that each call works from the starting size: if scales piled up, 0.75
        // would be 0.5625 after the second call.
        zone.SetScreen();
        zone.SetScreen();
        zone.SetInfoScreen();
        Assert.Equal(expected, machine.LocalScale.X, 3);
        // The position scales with the size, so (40, 100) becomes (30, 75) at 0.75.
        Assert.Equal(new Vector2(40, 100) * (float)expected, machine.AnchoredPosition);
    }

    /// <summary>The free games' window, at rest, with the frog before it.</summary>
    sealed class Forest : IDisposable
    {
        /// <summary>
        /// Five reels of four rows make 20 cells, which is why the symbol array below has that
        /// length.
        /// </summary>
        static readonly SlotSheet Sheet = WinStage.Sheet with { Rows = 4, Lines = [] };

        readonly WinStage _stage;
        readonly Kovo_WildReelPlayer _player;

        /// <summary>
        /// The other four columns hold just J and Q, so the tested column, reel 3, is the one place
        /// where bamboo can be.
        /// </summary>
        public Forest(string column, int told)
        {
            _stage = new WinStage($"JQJQ QJQJ JQJQ {column} JQJQ", Sheet);
            var response = _stage.Response;
            response.SCRIPT_DATA_ST =
            [
                new SCRIPT_DATA_ST
                {
                    symbol = new int[20],
                    scheme = [Scheme.StartRoll],
                    sp = new()
                    {
                        ["fg_col_wild_pos"] = new List<object?> { 0L, 0L, 0L, (long)told, 0L },
                    },
                },
            ];
            var columns = _stage.Show.Child("Columns");
            // Each reel's Move clip reports its arrival halfway, at 0.05 of 0.1 seconds, and then
            // falls back to Still, ready to be started again.
            foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            {
                columns.Child($"{reel.Place}");
                reel.Owner.Add(
                    new StateMachine
                    {
                        Controller = new Controller()
                            .State("Still")
                            .State("Move", new Clip(0.1f).At(0.05f, _ => Come()))
                            .On("Move", to: "Move")
                            .AtEnd("Move", "Still"),
                    }
                );
            }

            Rooted = _stage.Show.Child("Rooted");
            var frog = _stage.Show.Child("Frog");
            // Every act reports its end to the player from within its clip. LookB also starts the
            // shake effect at once, and Thunder its own effect halfway, at 0.1 of 0.2 seconds.
            frog.Add(
                new StateMachine
                {
                    Controller = new Controller()
                        .State("Rest")
                        .State("LookA", Act("look", 0.2f, static (f, p) =>
                            {
                                f.LookAFin();
                                p.StopLookAEffect();
                            }))
                        .State(
                            "LookB",
                            Act("shake", 1, static (_, p) => p.StopLookBEffect())
                                .At<Kovo_WildReelPlayer>(0, static p => p.PlayShakeEffect())
                        )
                        .State(
                            "Thunder",
                            Act("thunder", 0.2f, static (_, p) => p.StopThunderEffect())
                                .At<Kovo_WildReelPlayer>(0.1f, static p => p.PlayThunderEffect())
                        )
                        .On("LookA", to: "LookA")
                        .On("LookB", to: "LookB")
                        .On("LookReset", to: "Rest")
                        .On("Thunder", to: "Thunder"),
                }
            );
            // The player does not exist yet while this is built. The lambda reads the field when
            // the clip runs, and by then it has been set.
            var root = _stage
                .Show.Child("Root")
                .Add(
                    new StateMachine
                    {
                        Controller = new Controller()
                            .State("Still")
                            .State("Shake", new Clip(0.1f).At(0.05f, _ => _player!.StopShakeEffect()))
                            .On("Shake", to: "Shake")
                            .On("ThunderShake", to: "Still"),
                    }
                );
            // The moving effects share one root, but fixed bamboo gets Rooted to itself, so that
            // its children can be counted. Controller and player both sit on the frog because its
            // clips look them up on the object they run on.
            _player = frog.Add(
                new Kovo_WildReelPlayer
                {
                    _Kovo = frog.Add(new Kovo_KovoController { _BetweenBet = 0, _MinimalBet = 0 }),
                    _Rank = SlotModule_SymbolRank.WildAll,
                    _Root = root,
                    _thunderRoot = columns,
                    _reelRoot = columns,
                    _shakeRoot = columns,
                    _lockWildRoot = Rooted,
                    _thunderEffectName = Effects.Sparkle,
                    _lockFrameEffectName = Effects.Sparkle,
                    _shakeEffectName = Effects.Sparkle,
                    _lockWildEffectName = Effects.Frame,
                }
            );

            void Come()
            {
                _player!.MoveReelStop();
                _player.StopReelMoveEffect();
            }

            // Writes the name at the start and calls the end at nine tenths of the length, so that
            // the call falls inside the clip: at 0.18 for an act of 0.2 seconds.
            Clip Act(string name, float seconds, Action<Kovo_KovoController, Kovo_WildReelPlayer> end) =>
                new Clip(seconds)
                    .At(0, _ => Seen.Add(name))
                    .At(seconds * 0.9f, item => end(item.Get<Kovo_KovoController>()!, item.Get<Kovo_WildReelPlayer>()!));
        }

        public List<string> Seen { get; } = [];

        public SceneObject Rooted { get; }

        public Stage Stage => _stage.Stage;

        public void Insert(List<object?> reels) =>
            _player.HackerInsert(new() { SCRIPT_DATA_ST = [new() { sp = new() { ["fg_col_wild_pos"] = reels } }] });

        /// <summary>
        /// Runs the stage until the player stops or passes, and fails if neither happens. Handlers
        /// of an earlier call stay attached but set that call's own isOver, so they cannot end a
        /// later wait.
        /// </summary>
        public void Play()
        {
            var isOver = false;
            _player.OnStop.Add(_ => isOver = true);
            _player.OnPass.Add(_ => isOver = true);
            _player.Play(_stage.Response);
            Assert.True(Stage.RunUntil(() => isOver));
        }

        public void Dispose() => _stage.Dispose();
    }
}
