/*
 * Checks the scene controller that moves a window of a few rows over reels of twelve, and the
 * players that depend on the floor it stands on. The test framework makes a new object for each
 * case, so the constructor builds a fresh stage and hooks the view's events, and Dispose takes the
 * stage down again. The listeners write one word per event into _told, and Told joins them for the
 * comparison. Tell rewrites the features and the script of the shared response and has to be
 * called before the play that reads them.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>The tall reels, of which three rows are seen.</summary>
public sealed class GoldenVorrishTests : IDisposable
{
    /// <summary>
    /// Three seen rows out of twelve leave the floors 0 to 9, which is why 9 is the top in the rows
    /// below.
    /// </summary>
    const int Rows = 12;

    readonly WinStage _stage;
    readonly GoldenVorrish_SceneController _view;
    readonly List<string> _told = [];

    public GoldenVorrishTests()
    {
        // The window is filled with 60 times the same symbol, five reels of twelve, so that no
        // symbol stands out unless a test puts it there.
        _stage = new WinStage(
            string.Concat(Enumerable.Repeat('J', 5 * Rows)),
            WinStage.Sheet with
            {
                Rows = Rows,
                Seen = GoldenVorrish_SceneController.Seen,
                Lines = [],
            }
        );
        _stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = _stage.Response });
        _stage.Show.Add(new StateMachine { Controller = new Controller().State("Still") });
        _view = _stage.Show.Add(new GoldenVorrish_SceneController { _SymbolRoot = _stage.Show.Child("Edges"), _ReconnectDelayTime = 0 });
        _view._OnPass.Add(_ => _told.Add("pass"));
        _view._OnStart.Add(() => _told.Add("move"));
        _view._OnResetAudio.Add(() => _told.Add("ground"));
        _view._OnStop.Add(() => _told.Add("stop"));
        _view._LastRollEvent.Add(_ => _told.Add("nothing"));
        _view._BetLevelEvent.Add(_ => _told.Add("bet"));
        _view._WindowSymbolInitial.Add(window => _told.Add($"{window.Length} cells"));
        _view._OnReconnectStart.Add(() => _told.Add("back"));
        _view.OnReconnectTotalWin.Add(won => _told.Add($"won {won}"));
        _view._OnReconnect.Add(() => _told.Add("ready"));
        // Lets the new components start before a test calls them.
        _stage.Stage.Run(0.1);
    }

    string Told => string.Join(", ", _told);

    public void Dispose() => _stage.Dispose();

    /// <summary>Whoever leaves for other games is not kept waiting by a long way.</summary>
    [Theory]
    [InlineData(2, 2, false, "pass", 2)]
    [InlineData(2, -1, false, "pass", 2)]
    [InlineData(0, 3, false, "move", 3)]
    [InlineData(5, 0, false, "move, ground", 0)]
    [InlineData(1, 0, true, "move, ground", 0)]
    [InlineData(5, 0, true, "pass", 5)]
    public void A_spin_leads_to_the_floor_that_it_tells(int from, int told, bool bringsGames, string expected, int floor)
    {
        // A floor of -1 tells no floor at all, and the view stays where it is. With games, a way
        // of one floor is still walked, from 1 to 0, while five floors are passed over and the
        // view keeps its place.
        Tell(told, bringsGames ? 8 : 0);
        (_stage.Response.TotalScore, _stage.Response.CurrentScore, _view.CurrentFloor) = (30, 4, from);
        _view.Play(_stage.Response);
        Assert.Equal((expected, floor), (Told, _view.CurrentFloor));
        // When games follow, the total is moved into the score of this spin: 30 and 4 become 0 and
        // 34. Without games both stay as they were.
        Assert.Equal(bringsGames ? (0, 34) : (30, 4), (_stage.Response.TotalScore, _stage.Response.CurrentScore));
    }

    /// <summary>Down by one with each; added games lead up again, at most to the top.</summary>
    [Theory]
    [InlineData(4, 0, "move, stop", 3)]
    [InlineData(0, 0, "move", 9)]
    [InlineData(2, 3, "move, move, stop", 4)]
    [InlineData(4, 5, "move, stop", 9)]
    [InlineData(6, 8, "move", 9)]
    public void Free_games_lead_down_the_vine(int from, int added, string expected, int floor)
    {
        GameProxy.Instance.FreeGameCurrentCount = 5;
        Tell(1, added);
        _view.CurrentFloor = from;
        // The view doesn't know when its movement has ended until OnStop is called. This listener
        // calls it after each start, so a way of two parts gets two calls. From the ground the way
        // leads to the top, from 0 to 9, and no stop is told.
        _view._OnStart.Add(() => _view.Run(Wait.Seconds(0.2).Then(_view.OnStop))); // so long takes the way
        _view.FreePlay(_stage.Response);
        _stage.Stage.Run(3);
        Assert.Equal((expected, floor), (Told, _view.CurrentFloor));
    }

    /// <summary>
    /// In the main game the kept number is the floor itself. In free games it counts the steps down
    /// from the top: 3 gives 9 - 3 = 6, 9 gives 0, and without a record the view stands at 9. The
    /// events of a return are told only for a main game that was left above the ground.
    /// </summary>
    [Theory]
    [InlineData(SlotType.MainGame, "rollState", 0, "nothing", 0)]
    [InlineData(SlotType.MainGame, "rollState", 3, "back, won 70, bet, 0 cells, ready", 3)]
    [InlineData(SlotType.MainGame, null, 0, "bet, 0 cells", 0)]
    [InlineData(SlotType.FreeGame, "stateIdx", 3, "", 6)]
    [InlineData(SlotType.FreeGame, "stateIdx", 9, "", 0)]
    [InlineData(SlotType.FreeGame, null, 0, "", 9)]
    [InlineData(SlotType.BonusGame, "rollState", 3, "", 0)]
    public void Whoever_comes_back_stands_where_he_had_climbed_to(SlotType game, string? key, long kept, string expected, int floor)
    {
        RandEngineProxy.Instance.GameSlotType = game;
        _view.ReconnectPlay(
            new()
            {
                ["allTotalWin"] = 70L,
                ["symbolRecord"] = key is null
                    ? null
                    : new Dictionary<string, object?> { ["sp"] = new Dictionary<string, object?> { [key] = kept } },
            }
        );
        _stage.Stage.Run(0.2);
        Assert.Equal((expected, floor), (Told, _view.CurrentFloor));
    }

    /// <summary>A climb begins on the ground, and what its spins have won is counted together.</summary>
    [Fact]
    public void A_climb_is_counted_until_it_ends()
    {
        // The first spin goes from 2 to 3 without a climb having begun, so it is over at once and
        // its 20 isn't counted. The spin from 0 to 2 begins one, and the next goes on: 20 + 20 =
        // 40. A climb ends with added games or on the ground, which the last two spins show.
        var games = _stage.Show.Add(new GoldenVorrish_MiniFGController { _SceneController = _view });
        games._OnSpin.Add(_ => _told.Add("again"));
        games._OnStop.Add(_ => _told.Add("over"));
        _stage.Response.CurrentScore = 20;
        Play(2, 3);
        Play(0, 2);
        Play(2, 3);
        games.SetTotalScore(_stage.Response);
        Assert.Equal(40, _stage.Response.TotalScore);
        Play(3, 4, added: 8);
        Play(3, 0);
        Assert.Equal("over, again, again, over, over", Told);

        void Play(int from, int to, int added = 0)
        {
            Tell(to, added);
            _view.CurrentFloor = from;
            games.Play(_stage.Response);
        }
    }

    /// <summary>Six beans in the middle make the fourth reel worth waiting for; what lies on other floors doesn't count.</summary>
    [Theory]
    [InlineData(2, 6, true)]
    [InlineData(2, 5, false)]
    [InlineData(3, 6, false)]
    public void Beans_in_the_middle_let_the_player_hope(int floor, int beans, bool expected)
    {
        _view.CurrentFloor = 2;
        var reels = _stage.Show.Add(new GoldenVorrish_ReelPlayer { _SceneController = _view });
        var cells = _stage.Response.WindowSymbolAndAttachementRanks;
        // Floors are counted from the bottom of the reel. For floor 2, bean 0 lies at 1 * 12 + 12
        // - 3 - 2 + 0 = 19, and bean 3 at 31, so six beans fill three rows of the second and third
        // reel. Laid for floor 3 instead, only two of the three rows on each reel are within the
        // view's window.
        for (var bean = 0; bean < beans; bean++)
            cells[(1 + bean / 3) * Rows + Rows - GoldenVorrish_SceneController.Seen - floor + bean % 3] = new(SlotModule_SymbolRank.Five);
        Tell(0, 0);
        Assert.Equal(expected, reels.CheckNineBeans(_stage.Response));
        Assert.Equal([false, false, false, expected, false], reels.CheckReelListen(_stage.Response));
    }

    /// <summary>Whichever stops first.</summary>
    [Fact]
    public void Reels_are_cheered_for_in_their_order()
    {
        var reels = _stage.Show.Add(new GoldenVorrish_ReelPlayer { _SceneController = _view, _SymbolRank = WinStage.Ranks("J")[0] });
        reels._OnHint.Add((place, _) => _told.Add($"{reels.Hinted!.Place}/{place}"));
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.ReelStopHint = false; // a spin has begun
        // The second reel stops first and must stay silent. When the first has stopped too, both
        // are told, three places each, from left to right.
        reels.ReelStop(1);
        _stage.Stage.Run(0.1);
        Assert.Empty(_told);
        reels.ReelStop(0);
        _stage.Stage.Run(0.1);
        Assert.Equal("0/0, 0/1, 0/2, 1/0, 1/1, 1/2", Told);
    }

    /// <summary>The dance before the beans turn to gold is not yet their game.</summary>
    [Theory]
    [InlineData(0, 0, "dance, over")]
    [InlineData(0, 8, "dance, game, over")]
    [InlineData(1, 0, "game, over")]
    [InlineData(2, 0, "pass")]
    public void Beans_dance_before_they_turn_to_gold(int script, int games, string expected)
    {
        var beans = _stage.Show.Add(
            new GoldenVorrish_SpecialGamePlayer
            {
                _EffectDelayTime = 0,
                _EffectTimes = 0,
                _StartDelayTime = 0,
                _StopDelayTime = 0,
                _beansCount = 0,
                _EffectRoot = _stage.Show.Child("Beans"),
                _GoldEffectRoot = _stage.Show.Child("Gold"),
            }
        );
        beans._OnEffectStart.Add(() => _told.Add("dance"));
        beans._OnStart.Add(_ => _told.Add("game"));
        beans._OnStop.Add(_ => _told.Add("over"));
        beans._OnPass.Add(_ => _told.Add("pass"));
        Tell(0, games);
        // The three scripts are alike, so the outcome depends only on DllIndex, which says which
        // of them is being played.
        _stage.Response.SCRIPT_DATA_ST =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(static _ => new SCRIPT_DATA_ST
                {
                    symbol = new int[5 * Rows],
                    scheme = new Scheme[5 * Rows],
                    sp = new()
                    {
                        ["scatter_count"] = 9L,
                        ["beans_count"] = 2L,
                        ["beans_real_win"] = 50L,
                        ["beans_win"] = 5L,
                    },
                }),
        ];
        _stage.Response.DllIndex = script;
        beans.Play(_stage.Response);
        _stage.Stage.Run(3);
        Assert.Equal(expected, Told);
        var told = beans._SpecialGameInfo;
        // The numbers of beans are taken over only when their game really begins. After a mere
        // dance the info still holds its default values.
        Assert.Equal(
            expected.Contains("game") ? (2, 50, 5) : default((int, double, double)),
            (told.beans_Count, told.beans_Real_Win, told.beans_Win)
        );
    }

    /// <summary>
    /// Replaces features and script of the shared response. Zero games leave no feature, and a
    /// negative floor leaves sp without "roll_state", which differs from telling floor 0.
    /// </summary>
    void Tell(int floor, int games)
    {
        _stage.Response.FeatureGameResult = games > 0 ? [new() { PlayTimes = games, FeatureID = 1 }] : [];
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[5 * Rows],
                scheme = new Scheme[5 * Rows],
                sp = floor < 0 ? [] : new() { ["roll_state"] = (long)floor },
            },
        ];
    }
}
