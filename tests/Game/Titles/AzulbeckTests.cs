/*
 * Checks the parts of a title in which falling stones, wins and a multiplier meet in one shared
 * data component. The constructor makes a window stage and that component, and listeners write
 * what they hear to a common list. A test usually adds the player it examines, fills the data or
 * the response, calls Play, runs the stage and compares the list. The players aren't handed the
 * data component, yet values written to it reach them, so it has to exist before they play.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>
/// xUnit makes a new instance for each test case, so stage, data and list start fresh, and Dispose
/// ends the stage afterwards.
/// </summary>
public sealed class AzulbeckTests : IDisposable
{
    readonly WinStage _stage = new("DDD AKQ KWJ HLP AKQ");
    readonly List<string> _told = [];
    readonly Azulbeck_MonoSingletonData _data;

    /// <summary>
    /// Field initializers run before this body, so AddRow can already use the stage and the list
    /// while the four rows are made.
    /// </summary>
    public AzulbeckTests() =>
        _data = _stage.Show.Add(
            new Azulbeck_MonoSingletonData
            {
                _HistoryPlayer = _stage.Show.Add(new Azulbeck_HistoryPlayer { HistoryItems = [.. Enumerable.Range(0, 4).Select(AddRow)] }),
            }
        );

    public void Dispose() => _stage.Dispose();

    Azulbeck_HistoryItem AddRow(int place)
    {
        var row = _stage.Show.Child($"Win {place}").At(0, 0, 100, 50);
        var item = row.Add(new Azulbeck_HistoryItem { _SymbolRank = [], _PerfectImage = row.Child("Clean").Add(new Image()) });
        item._SetScore.Add(win => _told.Add($"{place}: {win}"));
        return item;
    }

    /// <summary>The newest stands last, and what has no room is forgotten.</summary>
    [Fact]
    public void Whoever_comes_back_finds_his_last_wins()
    {
        _data.HistoryInit.Add(count => _told.Add($"{count} wins"));
        _data.ReconnectInit([]);
        _data.MGReconnectInit([]);
        // Maps without "symbolRecord" change nothing. With one, even an empty one, a count is
        // told, which is the "0 wins" below.
        Assert.Empty(_told);
        _data.ReconnectInit(new() { ["symbolRecord"] = new Dictionary<string, object?>() });
        // This makes six wins for four rows. The lines hold 0, 10, 20, 30 and 40, the first being
        // 0 because it has no "win", and all_plate adds 500. Lines are taken from last to first
        // and all_plate after them: 40, 30, 20, 10, 0, 500. The rows keep the last four of these.
        var script = new Dictionary<string, object?>
        {
            ["prize"] = new Dictionary<string, object?>
            {
                ["all_plate"] = new Dictionary<string, object?> { ["win"] = 500L, ["type"] = 1L },
                ["line_count"] = 5L,
                ["line"] = new List<object?>([
                    new Dictionary<string, object?>(),
                    .. Enumerable.Range(1, 4).Select(static line => new Dictionary<string, object?> { ["win"] = line * 10L }),
                ]),
            },
        };
        _data.ReconnectInit(
            new()
            {
                ["symbolRecord"] = new Dictionary<string, object?>
                {
                    ["fg"] = new Dictionary<string, object?>
                    {
                        ["finalMulti"] = 7L,
                        ["script"] = new List<object?> { script },
                    },
                },
            }
        );
        Assert.Equal("0 wins, 0: 20, 1: 10, 2: 0, 3: 500, 4 wins", string.Join(", ", _told));
        Assert.Equal(7, _data.CurrentMulti);
    }

    /// <summary>Without the otter the reels themselves say when it is over.</summary>
    [Theory]
    [InlineData(0, "the reels lie still, over")]
    [InlineData(1, "he comes, he is there, the reels lie still, over")]
    public void The_otter_comes_when_he_knows_something(int flag, string expected)
    {
        var otter = _stage.Show.Add(new Azulbeck_Teaser { HasEffect = true, _WaitFlag = 1 });
        otter._OnStart.Add(() => _told.Add("he comes"));
        otter._OnTeaserEnd.Add(() => _told.Add("he is there"));
        otter._OnStop.Add(() => _told.Add("over"));
        _data.Illusion_Flag = flag;
        otter.Play();
        _stage.Stage.Run(2);
        Assert.Equal(flag > 0, otter.IsRiding);
        // The test's own words between the events prove that "over" comes only after this point,
        // and a second "over" would fail too.
        _told.Add("the reels lie still");
        otter.EffectStop();
        otter.ReelStopEndState();
        _stage.Stage.Run(0.1);
        Assert.Equal(expected, string.Join(", ", _told));
    }

    /// <summary>
    /// In window 0 the multiplier grows by Add_Multi, 2 + 3 = 5. In window 1, or with nothing to
    /// add, no number is told, but _OnStop must still fire.
    /// </summary>
    [Theory]
    [InlineData(3, 0, "5, on")]
    [InlineData(3, 1, "on")]
    [InlineData(0, 0, "on")]
    public void The_brook_runs_faster_from_the_first_window_on(int more, int window, string expected)
    {
        var faster = _stage.Show.Add(new Azulbeck_SpecialMultiPlayer());
        faster._SetMulti.Add(times => _told.Add($"{times}"));
        faster._OnStop.Add(_ => _told.Add("on"));
        (_data.CurrentMulti, _data.Add_Multi, _stage.Response.DllIndex) = (2, more, window);
        faster.Play(_stage.Response);
        _stage.Stage.Run(1);
        Assert.Equal(expected, string.Join(", ", _told));
    }

    /// <summary>The last step shows all of it, whatever the others have left. Numbers above 224 are no windows.</summary>
    [Theory]
    [InlineData(13, 3, "333, 666, 1000, all 1000")]
    [InlineData(13, 1, "1000")]
    [InlineData(225, 3, "")]
    [InlineData(4, 3, "")]
    public void A_clean_window_is_counted_in_as_many_steps_as_it_counts(int kind, int times, string expected)
    {
        // Kind 4 fails because it isn't the player's 13. For 225 the player is given the same
        // number, so only the upper limit can turn it away, not a mismatch.
        var clean = _stage.Show.Add(new Azulbeck_PerfectEliminatePlayer { _PerfectKindOfKindID = kind == 225 ? 225 : 13 });
        // One listener serves all three events, so the amounts alone tell the steps: 1000 / 3 is
        // cut to 333, 2000 / 3 to 666, and the last gives the full 1000 rather than 999. With one
        // step the whole 1000 comes at once, and the history event stays silent.
        foreach (var step in (DoubleEvent[])[clean._OnFirstSetPerfectScore, clean._OnSecSetPerfectScore, clean._OnFinalSetPerfectScore])
            step.Add(sum => _told.Add($"{sum}"));
        clean._OnHistoryStartSetScore.Add(sum => _told.Add($"all {sum}"));
        // The test answers the player's cues in place of a scene: one flag is set a frame after
        // the start, the other as soon as the background is told to stop.
        clean._OnStart.Add(_ => clean.Run(Wait.Frame.Then(() => clean.PerfectWordStop = true)));
        clean._OnStopPerfectBackground.Add(() => clean.PerfectBackgroundClose = true);
        _data.CurrentMulti = times;
        _stage.Response.KindOfKindResult = new() { KindID = kind, Prize = 1000 };
        clean.Play(_stage.Response);
        _stage.Stage.Run(8);
        Assert.Equal(expected, string.Join(", ", _told));
    }

    /// <summary>Also where none falls beside them.</summary>
    [Fact]
    public void Stones_are_heard_when_they_begin_to_fall()
    {
        var (fall, clock, begun) = (
            _stage.Show.Add(
                new Azulbeck_FallingRankPlayer
                {
                    SymbolFallingDuration = 0,
                    _EffectRoot = _stage.Show,
                    colFallingDuration = 0.5f,
                }
            ),
            _stage.Stage.World.Clock,
            0.0
        );
        fall._OnFalling.Add(() => begun = clock.Now);
        fall._OnFallDown.Add(reel => _told.Add($"{reel} after {Math.Round(clock.Now - begun, 1)} s"));
        var symbols = WinStage.Numbers("DDD AKQ KWJ HLP AKQ");
        // Places in pos count row by row, five to a row, so 12 % 5 = 2 puts the hole in reel 2.
        // Reels 0 and 1 lose nothing but still take their turn of colFallingDuration, which makes
        // 2 * 0.5 = 1 s after _OnFalling.
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = symbols,
                scheme = new Scheme[15],
                prize = new() { linePrize = [new() { pos = [12], win = 5 }] },
            },
            new() { symbol = symbols, scheme = new Scheme[15] },
        ];
        // Index 1 is the window after the fall; the win that makes the hole stands in the script
        // before it.
        _stage.Response.DllIndex = 1;
        fall.Play(_stage.Response);
        _stage.Stage.Run(5);
        Assert.Equal(["2 after 1 s"], _told);
    }

    /// <summary>What lies on a stone falls as far as the stone. New stones bring nothing.</summary>
    [Fact]
    public void A_coin_falls_with_its_stone()
    {
        var (fall, response) = (
            _stage.Show.Add(
                new Azulbeck_FallingRankPlayer
                {
                    SymbolFallingDuration = 0,
                    colFallingDuration = 0,
                    _EffectRoot = _stage.Show,
                }
            ),
            _stage.Response
        );
        var symbols = WinStage.Numbers("DDD AKQ KWJ HLP AKQ");
        // linerank has two entries, so only the first two places of the line count, 5 and 10: rows
        // 1 and 2 of reel 0. Place 11 and the line without a win must open no holes.
        response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = symbols,
                scheme = new Scheme[15],
                prize = new()
                {
                    // Two below the first stone; the rest of the line has won nothing, and neither has the other one.
                    linePrize =
                    [
                        new()
                        {
                            pos = [5, 10, 11],
                            linerank = [3, 3],
                            win = 5,
                        },
                        new() { pos = [14] },
                    ],
                },
            },
            new() { symbol = symbols, scheme = new Scheme[15] },
        ];
        // The server counts row by row.
        fall.OnJackpotPos = [7, 0, 0, 0, 0, 0, 8, .. new int[8]];
        (response.DllIndex, response.JackpotPos) = (1, fall.OnJackpotPos);
        fall.Play(response);
        _stage.Stage.Run(5);
        // Coins go in counted by rows and come out counted by reels, three cells to each. Coin 7
        // starts in row 0 of reel 0 and falls two rows, to cell 0 * 3 + 2 = 2. Coin 8, at index 6,
        // lies in row 1 of reel 1, where nothing falls, and becomes cell 1 * 3 + 1 = 4.
        Assert.Equal([0, 0, 7, 0, 8, .. new int[10]], fall.OnJackpotPos);
        Assert.Equal(fall.OnJackpotPos, response.JackpotPos);
        Assert.Equal(2, _data.CurrentMulti);
        // The entries read as reel, starting row and rows fallen: two new stones come from -2 and
        // -1 above the window into rows 0 and 1, and the old one goes from row 0 to 2.
        Assert.Equal([new(0, -2, 2), new(0, -1, 2), new(0, 0, 2)], fall.FallingEffects);
    }

    /// <summary>A row has one wave, where it begins; single stones come one after the other, each above its cell.</summary>
    [Theory]
    [InlineData(Scheme.Wild_Row, "over 2")]
    [InlineData(Scheme.Wild_Rand, "on 2, on 5, on 8")]
    [InlineData(Scheme.Score, "")]
    public void Wild_stones_come_where_the_server_marks_them(Scheme mark, string expected)
    {
        _data._EffectRoot = CellLayoutOf(_stage.Show);
        var waves = _stage.Show.Child("Waves");
        AzulbeckGift[] gifts =
        [
            _stage.Show.Add(
                new Azulbeck_GiveHorizontal
                {
                    _EffectName = Effects.Sparkle,
                    _HorizontalEffectRoot = waves,
                    _scheme = Scheme.Wild_Row,
                }
            ),
            _stage.Show.Add(new Azulbeck_GiveWildPlayer { _EffectName = Effects.Sparkle, _scheme = Scheme.Wild_Rand }),
        ];
        _stage.Response.SCRIPT_DATA_ST =
        [
            new() { symbol = new int[15], scheme = [.. Enumerable.Range(0, 15).Select(cell => cell is 2 or 5 or 8 ? mark : Scheme.None)] },
        ];
        // Both gifts play the same response, and each must end even when its mark is missing, so
        // the count is 2 in every case.
        var ended = 0;
        var seen = new HashSet<string>();
        foreach (var gift in gifts)
        {
            gift._OnStop.Add(_ => ended++);
            gift.Play(_stage.Response);
        }

        for (var frame = 0; frame < 120; frame++)
        {
            _stage.Stage.Run(0.02);
            // Waves hang under a root of their own, so the cell is found by position, within 1
            // unit. Away from all cells the index would be -1 and the comparison would fail.
            if (waves.Find<AnimationEffect>() is { } wave)
                seen.Add($"over {Array.FindIndex(_data._EffectRoot, cell => (cell.Position - wave.Owner.Position).Length() < 1)}");
            foreach (var (cell, place) in _data._EffectRoot.Index())
                if (place.Find<AnimationEffect>() is not null)
                    seen.Add($"on {cell}");
        }

        Assert.Equal((2, expected), (ended, string.Join(", ", seen)));
    }

    /// <summary>
    /// Makes one place for each window symbol, in the same order, so that an index into the result
    /// is the cell number.
    /// </summary>
    static SceneObject[] CellLayoutOf(SceneObject show) =>
        [
            .. SlotsMachine
                .Instance.SlotModule_GetWindowSymbols()
                .Select(symbol =>
                {
                    var place = show.Child("Cell").At(0, 0, 50, 50);
                    place.Position = symbol.Owner.Position;
                    return place;
                }),
        ];

    /// <summary>Sounds go on with the next one. Silence lasts as long as any of them would.</summary>
    [Fact]
    public void The_brook_is_heard_until_somebody_stops_it()
    {
        var (source, clips) = (
            new AudioSource(),
            Enumerable.Range(0, 2).Select(static i => new AudioClip($"{i}", 1, static _ => { })).ToArray()
        );
        _stage.Show.Add(source);
        var water = _stage.Show.Add(new Azulbeck_BGMCircleAudio { _CustomizedCycleAudio = [new("brook", clips, source)] });
        // The first "brook" starts clip 1, and "silence", a key without an entry, changes nothing
        // while it sounds. After a stop, silence holds the place, so "brook" is ignored and the
        // index stays 1. After the next stop "brook" goes on and wraps round to 0.
        foreach (var key in (string[])["brook", "silence", "-", "silence", "brook", "-", "brook"])
            if (key == "-")
                water.StopAudio();
            else
            {
                water.Play(key);
                _told.Add($"{water._CustomizedCycleAudio[0].AudioIndex}");
            }

        Assert.Equal("1, 1, 1, 1, 0", string.Join(", ", _told));
    }

    /// <summary>A script that says nothing of the gauge leaves the board as it is; so does any in free games.</summary>
    [Theory]
    [InlineData(SlotType.MainGame, new[] { 2 })]
    [InlineData(SlotType.FreeGame, new int[0])]
    public void Each_script_tells_of_the_brook_anew(SlotType game, int[] shown)
    {
        RandEngineProxy.Instance.GameSlotType = game;
        var board = new List<int>();
        _data.OnBoard.Add(board.Add);
        _stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = [],
                sp = new()
                {
                    ["row_index"] = 2L,
                    ["add_multi"] = 3L,
                    ["type"] = 1L,
                },
            },
            new() { symbol = [], sp = [] },
        ];
        _data.SpDataInit(_stage.Response);
        Assert.Equal((2, 3, 1), (_data.Row_Index, _data.Add_Multi, _data.Type));
        _stage.Response.DllIndex = 1;
        // With an empty sp the three values fall back to 0 instead of keeping 2, 3 and 1. The
        // board isn't told of that 0, so in the main game it still has just the 2.
        _data.SpDataInit(_stage.Response);
        Assert.Equal((0, 0, 0), (_data.Row_Index, _data.Add_Multi, _data.Type));
        Assert.Equal(shown, board);
    }
}
