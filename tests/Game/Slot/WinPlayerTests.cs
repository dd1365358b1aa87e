/*
 * Plays the steps that show a spin's wins on a small stage and checks what they tell, draw and
 * count. A test fills Response with results, hands a step to Add, calls Play and then moves time
 * on with Stage.Run. What the steps report goes into one shared list, _heard, which AssertHeard
 * compares and then empties, so the order of Play, Run and AssertHeard is part of what is tested.
 * Haste is played by SlotsMachine.Instance.Skip or by StopAllEffect. Cells are numbered reel by
 * reel, three to a reel, so cell 7 is the second cell of the third reel.
 */
using System.Numerics;
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>
/// xUnit makes a new instance for each test case, data rows included, so the list and the stage
/// start afresh and Dispose runs after the case.
/// </summary>
public sealed class WinPlayerTests : IDisposable
{
    /// <summary>
    /// Holds texts in the order in which the events came. Steps, counters and the tests' own
    /// handlers write to it, so a handler that is added to a test also changes the text that
    /// AssertHeard must expect.
    /// </summary>
    readonly List<string> _heard = [];
    /// <summary>
    /// Five groups stand for the five reels, and their letters for the cells 0 to 14: here 0 to 5
    /// are D, 6 is A and 10 is W. The cell numbers in the tests depend on this text. The field is
    /// not readonly because two tests put another window in its place.
    /// </summary>
    WinStage _stage = new("DDD DDD AKQ KWJ HLP");

    /// <summary>
    /// Read through the field at each use, so a test that has replaced _stage fills the results of
    /// the new stage and not those of the disposed one.
    /// </summary>
    SlotModule_SlotsResponse Response => _stage.Response;

    SceneObject Root => _stage.Window.Show.EffectRoot;

    /// <summary>
    /// A lazy query over the direct children of the root: it is evaluated anew at each use and
    /// gives the effects that are active at that moment. An effect that has ended is inactive and
    /// drops out.
    /// </summary>
    IEnumerable<SceneObject> Playing => Root.Children.Where(static effect => effect.Active);

    /// <summary>
    /// Disposes the stage that the field holds at the end; a test that replaces the stage has to
    /// dispose the earlier one itself.
    /// </summary>
    public void Dispose() => _stage.Dispose();

    /// <summary>Notes how the step ends.</summary>
    T Add<T>(T step)
        where T : ShowStep
    {
        // The step joins the show and gets its listeners before the test calls Play, because some
        // steps end within Play itself and their "stop" would otherwise be missed.
        _stage.Show.Add(step);
        step._OnStop.To(_ => _heard.Add("stop"));
        step._OnPass.To(_ => _heard.Add("pass"));
        return step;
    }

    /// <summary>
    /// Compares everything noted since the last check, joined by blanks, with the expected text.
    /// Order and number both count, so a step that ends twice fails here with a second "stop".
    /// </summary>
    void AssertHeard(string expected)
    {
        Assert.Equal(expected, string.Join(' ', _heard));
        // Without this the next check would also see the events that have been compared already.
        _heard.Clear();
    }

    [Fact]
    public void Symbols_move_in_their_turns_once_for_all_wins_that_cross_them()
    {
        // Both lines cross cells 1 and 6. The cells are taken in the order in which the lines
        // first name them, each once: 1, 4 and 6 from the first line, then only 3 from the second.
        Response.LinePayResults = [_stage.Line(40, 1, 4, 6), _stage.Line(10, 1, 3, 6)];
        // The special entry lets the symbol of cell 6 move only in the turns 0 and 2 of the three.
        // So the expected text has 1 4 6 3, then 1 4 3 without it, then 1 4 6 3 again.
        var player = Add(
            new WinPlayer
            {
                _EffectRoot = Root,
                _PlayEffectTimes = 3,
                _isSymbolImageEnable = true,
                _specialEffectAndTimes = [new(Response.WindowSymbolAndAttachementRanks[6].Rank, 0, 2)],
            }
        );
        player._OnPlayEffectIndex.To(cell => _heard.Add($"{cell}"));
        player.Play(Response);
        _stage.Stage.Run(1);
        // While an effect stands in for the symbol, the image on the reel is switched off; it has
        // to be back once the step has stopped.
        Assert.False(SlotsMachine.Instance.SymbolAt(1).Image.Enabled);
        _stage.Stage.Run(6);
        AssertHeard("1 4 6 3 1 4 3 1 4 6 3 stop");
        Assert.True(SlotsMachine.Instance.SymbolAt(1).Image.Enabled);

        // With the whole window shown, all 15 cells are told in the first turn, whatever the lines
        // hold.
        player.ShowAllPlate();
        player.Play(Response);
        _stage.Stage.Run(0.2);
        Assert.Equal(15, _heard.Count);
        player.StopAllEffect();
        // The second call must do nothing: the last two notes are then cell 14 and a single
        // "stop", where a step that ended twice would leave two stops.
        player.StopAllEffect();
        _stage.Stage.Run(0.1);
        Assert.Equal(["14", "stop"], _heard[^2..]);
        Assert.Empty(Playing);
    }

    /// <summary>Two reels of the same row: there is room for small amounts, and not for large ones.</summary>
    [Theory]
    [InlineData(150, 2)]
    [InlineData(18_000_000, 1)]
    public void No_amount_is_written_over_another(double prize, int seen)
    {
        // Cells 4 and 7 are the second cells of neighbouring reels. With 150 both amounts stay, so
        // two effects are active; with 18,000,000 the second needs the room of the first, which
        // has to go.
        _stage.Window.Show.ShowPrize([4], prize);
        _stage.Stage.Run(0.1);
        _stage.Window.Show.ShowPrize([7], prize);
        _stage.Stage.Run(0.1);
        Assert.Equal(seen, Playing.Count());
    }

    [Fact]
    public void Effects_are_as_large_as_their_reel_wants_them()
    {
        Response.LinePayResults = [_stage.Line(40, 1, 4, 8)];
        // The entries go by reel: reel 0 gets twice the size and reel 2 half of it. Reel 1 has no
        // entry and keeps the size 1, so the cells 1, 4 and 8 give 2, 1 and 0.5.
        var sizes = new SlotModule_EffectScaleManager(new(0, new Vector3(2)), new(2, new Vector3(0.5f)));
        var player = Add(
            new WinPlayer
            {
                _EffectRoot = Root,
                _EffectScaleManager = sizes,
                _ChangeScaleWithSymbol = true,
            }
        );
        player.Play(Response);
        Assert.Equal([2, 1, 0.5f], Playing.Select(static effect => effect.LocalScale.X));
        _stage.Stage.Run(5);
        // The same step plays again with the switch off. All sizes must be 1, which also shows
        // that no scale of the earlier show is left on an effect.
        player._ChangeScaleWithSymbol = false;
        player.Play(Response);
        Assert.Equal([1, 1, 1], Playing.Select(static effect => effect.LocalScale.X));
    }

    /// <summary>
    /// Two quiet steps count their wins and end without showing anything, and a later WinPlayer in
    /// the same chain shows the symbols of both. The chain starts each step when the one before it
    /// has ended.
    /// </summary>
    [Fact]
    public void What_one_step_counts_another_may_show()
    {
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
        Response.FeatureGameResult =
        [
            new()
            {
                Position = [7],
                LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                Prize = 200,
            },
        ];
        var (lines, scatters) = (
            Add(
                new LinePayResultsPlayer
                {
                    Show = _stage.Window.Show,
                    Lines = _stage.Window.Lines,
                    IsQuiet = true,
                }
            ),
            Add(new ScatterPayResultsPlayer { Show = _stage.Window.Show, IsQuiet = true })
        );
        var player = Add(new WinPlayer { _EffectRoot = Root });
        new SpinChain().Add(lines).Add(scatters).Add(player).Join(response => _heard.Add($"{response.CurrentScore}"));
        lines.Play(Response);
        // Both quiet steps end within Play, before any time has run. The four active effects are
        // then the line's cells 0, 3 and 6 and the scatter's cell 7.
        AssertHeard("stop stop");
        Assert.Equal(4, Playing.Count());
        _stage.Stage.Run(3);
        // 40 for the line and 200 for the scatter. The final callback of the chain comes after the
        // last step's "stop".
        AssertHeard("stop 240");

        // That one spares whoever hurries, who still sees for a moment what has won.
        Assert.Empty(Playing);
        SlotsMachine.Instance.Skip = true;
        lines.Play(Response);
        _stage.Stage.Run(0.3);
        Assert.NotEmpty(Playing);
        _stage.Stage.Run(1.5);
        // The response is played a second time without being cleaned, so its score goes on from
        // 240 to 480. The three stops are those of the two quiet steps and the player.
        AssertHeard("stop stop stop 480");
    }

    /// <summary>
    /// A scatter result without a prize is reported through _OnPlay, and the step ends within Play;
    /// no time has to run and no effect is started.
    /// </summary>
    [Fact]
    public void Scatters_that_only_bring_games_are_told_and_not_shown()
    {
        Response.FeatureGameResult = [new() { Position = [7], LineSymbolRanks = [SlotModule_SymbolRank.ScatterA] }];
        var scatters = Add(new ScatterPayResultsPlayer { Show = _stage.Window.Show });
        scatters._OnPlay.To(_ => _heard.Add("play"));
        scatters.Play(Response);
        AssertHeard("play stop");
        Assert.Empty(Playing);
    }

    /// <summary>With the lines or, where these leave them out, after them.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Whoever_hurries_sees_scatters_that_pay_once(bool areSeenWithLines)
    {
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
        Response.FeatureGameResult =
        [
            new()
            {
                Position = [7],
                LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                Prize = 200,
            },
        ];
        var scatters = Add(
            new ScatterPayResultsPlayer
            {
                Show = _stage.Window.Show,
                _EffectRoot = Root,
                _disregardRank = true,
                SeenWithLines = areSeenWithLines,
            }
        );
        SlotsMachine.Instance.Skip = true;
        scatters.Play(Response);
        // Nothing has run since Play, so this tells who shows the scatter. If it is seen with the
        // lines, this step leaves it out; otherwise it must show it itself, even to a player in a
        // hurry.
        Assert.Equal(areSeenWithLines, !Playing.Any());
        _stage.Stage.Run(2);
        AssertHeard("stop");
        // The prize is counted once in both cases, whether or not this step shows the symbols.
        Assert.Equal(200, Response.CurrentScore);
    }

    /// <summary>What is seen together is heard once, and the bar takes back nothing that it has counted before.</summary>
    [Fact]
    public void Whoever_hurries_sees_lines_and_scatters_counted_in_one_go()
    {
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
        Response.FeatureGameResult =
        [
            new()
            {
                Position = [7],
                LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                Prize = 200,
            },
        ];
        // Score and counter begin at the same 500, so the sum at the end shows whether the bar has
        // gone on from there: 500 + 40 + 200 = 740.
        Response.CurrentScore = 500;
        _stage.Show.Add(new GameProxy { GameId = "lines" });
        var bar = _stage.Show.Child("Bar");
        var counter = bar.Add(new DoubleCounter { Value = 500 });
        var scatters = Add(new ScatterPayResultsPlayer { Show = _stage.Window.Show });
        // Through Scatters the line step knows the scatter step and can take its prize into its
        // own sum. chipPoolFrame is the object that carries the counter.
        var lines = Add(
            new LinePayResultsPlayer
            {
                Show = _stage.Window.Show,
                Lines = _stage.Window.Lines,
                Scatters = scatters,
                chipPoolFrame = bar,
            }
        );
        foreach (var step in (PrizeStep[])[lines, scatters])
            step._OnPlayerPrize.To(prize => _heard.Add($"{prize}"));
        lines._OnSkip.To(all => counter.PlayAdd(all, seconds: 0.3));
        SlotsMachine.Instance.Skip = true;
        lines.Play(Response);
        // Play must leave the value as it is at first; only while time runs does the counter climb
        // to the new sum.
        Assert.Equal(500, counter.GetCurrentValue());
        _stage.Stage.Run(2);
        Assert.Equal(740, counter.GetCurrentValue());
        // The scatter step still has its turn, but its prize is in the sum already. It must end
        // without a second prize event and without raising the score, so 240 is heard once and 740
        // stays.
        scatters.Play(Response);
        _stage.Stage.Run(0.1);
        AssertHeard("240 stop stop");
        Assert.Equal(740, Response.CurrentScore);
    }

    [Theory]
    [InlineData(false, "0 1 2 3 4 stop", "4")]
    [InlineData(true, "0 1 2 3 4 stop", "0 1 2 3 4")]
    public void Lines_are_shown_one_by_one(bool staysDrawn, string told, string last)
    {
        Response.LinePayResults =
        [
            _stage.Line(40, 0, 3, 6),
            _stage.Line(50, 1, 4, 7),
            _stage.Line(10, 2, 5, 8),
            _stage.Line(4, 0, 4, 8),
            _stage.Line(6, 2, 4, 6),
        ];
        // Each result gets a line number of its own, so that the index that is told can be
        // compared with the line that is drawn.
        for (var line = 0; line < 5; line++)
            Response.LinePayResults[line].LineIndex = line;
        var (show, lines) = (_stage.Window.Show, _stage.Window.Lines);
        LineStep player = staysDrawn
            ? Add(
                new LineOnlyPayResultsPlayer
                {
                    Show = show,
                    Lines = lines,
                    ShowLineTime = 1,
                    DelayTime = 1,
                }
            )
            : Add(new LinePayResultsPlayer { Show = show, Lines = lines });
        var drawn = "";
        // The handler overwrites its snapshot at each line, so after the show it holds what was
        // drawn at the last one. Looking at the lines only afterwards would show none, as they are
        // all taken away at the end.
        player._OnPayLineIndex.To(index =>
        {
            _heard.Add($"{index}");
            drawn = string.Join(' ', Enumerable.Range(0, lines.Length).Where(line => lines[line].Active));
        });
        player.Play(Response);
        _stage.Stage.Run(1.6);
        _stage.Stage.SavePicture($"out/lines-{staysDrawn}.png");
        // After 1.6 seconds two lines have been told, so they do come one after the other and not
        // all at once.
        Assert.Equal(2, _heard.Count);
        _stage.Stage.Run(6);
        AssertHeard(told);
        Assert.Equal(last, drawn);
        // 40 + 50 + 10 + 4 + 6: all lines are paid, whichever of the two steps shows them.
        Assert.Equal(110, Response.CurrentScore);
        Assert.DoesNotContain(lines, static line => line.Active);
    }

    /// <summary>The bar counts line by line, until somebody is in a hurry; then it begins anew and adds all.</summary>
    [Fact]
    public void Each_line_is_counted_alone_until_the_rest_is_shown_at_once()
    {
        // The second line pays nothing and is left out, which is why the count is told as 3 and
        // not as 4.
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6), _stage.Line(0, 1, 4, 7), _stage.Line(10, 2, 5, 8), _stage.Line(6, 0, 4, 8)];
        Response.FeatureGameResult = [new() { Position = [12], LineSymbolRanks = [SlotModule_SymbolRank.ScatterA] }];
        Response.TotalScore = 500;
        _stage.Show.Add(new GameProxy { GameId = "lines" });
        var frame = _stage.Show.Child("Frame");
        var counter = frame.Add(new DoubleCounter());
        var player = Add(
            new LinePayResultsPlayer
            {
                Show = _stage.Window.Show,
                Lines = _stage.Window.Lines,
                chipPoolFrame = frame,
                UnnecessaryEffectPos = [3],
                hasFrameAndEffectDifferent = true,
                _LinePayStruct = new() { _FrameEffectName = WinEffects.Hit, _IsShareOneFrameEffect = true },
            }
        );
        player._OnLineWinPrize.To(prize => _heard.Add($"{prize}"));
        player._OnPayFeatureIndex.To(place => _heard.Add($"feature {place}"));
        player._OnPayLineCount.To(count => _heard.Add($"of {count}"));
        // Notes the counter's value at the moment of the skip. It must be back at the total of 500
        // by then, so that adding all at once, 40 + 10 + 6 = 56, does not count the first two
        // lines twice.
        player._OnSkip.To(all => _heard.Add($"{counter.Value} and {all}"));
        player.Play(Response);
        _stage.Stage.Run(0.2);
        // One frame for the line, and the prize.
        Assert.Equal(2, Playing.Count());
        // The line covers the cells 0, 3 and 6, but cell 3 is listed as unnecessary, so two
        // symbols move.
        Assert.Equal(2, player.Hits.Count());
        _stage.Stage.Run(1.2);
        SlotsMachine.Instance.Skip = true;
        _stage.Stage.Run(2);
        // By 1.4 seconds the lines of 40 and 10 have been counted alone. Then the skip adds all
        // three in one sum, and the feature, which has no prize, is told only in this common show.
        AssertHeard("40 of 3 10 of 3 500 and 56 feature 0 of 3 stop");
        Assert.Empty(Playing);
        // The list of left-out cells holds for one show only; the step empties it, so it must be
        // filled again before the next Play.
        Assert.Empty(player.UnnecessaryEffectPos);
    }

    /// <summary>Then neither lines nor coins on their way to the bar take any more time; and of each line the last symbol and its frame are heard.</summary>
    [Fact]
    public void Who_has_seen_enough_of_single_lines_sees_all_at_once()
    {
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6), _stage.Line(10, 1, 4, 7)];
        _stage.Show.Add(new GameProxy { GameId = "lines" });
        var frame = _stage.Show.Child("Frame");
        // A coin on its way to the bar, taken from the pool and played by hand. The skip must put
        // it away too, as the check of its owner shows.
        var coin = EffectPool.Instance.GetEffect(Effects.Sparkle, frame, frame);
        var player = Add(
            new LinePayResultsPlayer
            {
                Show = _stage.Window.Show,
                Lines = _stage.Window.Lines,
                chipPoolFrame = frame,
                hasFrameAndEffectDifferent = true,
            }
        );
        var ends = 0;
        player._OnSkip.To(all => _heard.Add($"{all}"));
        player.Play(Response);
        _stage.Stage.Run(0.2);
        coin.Play();
        _stage.Stage.Run(0.1);
        player.StopAllEffect();
        // Asking twice must not skip or end twice: the sum of 50 and "stop" are each heard once.
        player.StopAllEffect();
        _stage.Stage.Run(0.1);
        Assert.False(coin.Owner.Active);
        // Listening starts only after the skip, so nothing of the single-line part is counted. Two
        // lines with one symbol and one frame each make the 4 that is expected.
        player._OnEndDespawnPointEvent.To(() => ends++);
        _stage.Stage.Run(5);
        AssertHeard("50 stop");
        Assert.Equal(4, ends);
    }

    /// <summary>
    /// ShowTime is 0.2 seconds, yet the step has not ended after 0.7, because its symbols are still
    /// moving. It ends with them, within the second after that.
    /// </summary>
    [Fact]
    public void Lines_that_are_always_shown_at_once_wait_for_their_symbols()
    {
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
        _stage.Show.Add(new GameProxy { GameId = "lines" });
        Add(
                new LinePayResultsPlayer
                {
                    Show = _stage.Window.Show,
                    Lines = _stage.Window.Lines,
                    AllLinePlayAtSameTime = true,
                    ShowTime = 0.2f,
                }
            )
            .Play(Response);
        _stage.Stage.Run(0.7);
        Assert.Empty(_heard);
        _stage.Stage.Run(1);
        AssertHeard("stop");
    }

    /// <summary>Every symbol of the sheet has an effect of its own, and the scene knows it.</summary>
    [Fact]
    public void Symbols_step_out_of_their_cells_in_their_own_ways()
    {
        var looks = SlotsMachine.Instance.SlotModule_SymbolIdentities.Values.ToArray();
        Assert.All(looks, static look => Assert.True(EffectPool.Instance.Has(look.HitEffectName)));
        // Looks at the symbols of the sheet: their effects must exist in the pool, and at least
        // eight different names must be among them, so that one shared effect for all would fail.
        Assert.True(looks.Select(static look => look.HitEffectName).Distinct().Count() >= 8);
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6, 9, 12), _stage.Line(90, 1, 4, 7, 10, 13)];
        Add(new LinePayResultsPlayer { Show = _stage.Window.Show, Lines = _stage.Window.Lines }).Play(Response);
        // Saves six pictures, 0.32 seconds apart, for somebody to look at. Nothing is asserted
        // about them.
        for (var picture = 0; picture < 6; picture++)
        {
            _stage.Stage.Run(0.32);
            _stage.Stage.SavePicture($"out/line-{picture}.png");
        }
    }

    /// <summary>
    /// Skip works in two places. Set during a show, it ends the step within 0.05 seconds although
    /// five turns were asked for; set before Play, it ends the step within the call, so "stop" is
    /// heard with no time run.
    /// </summary>
    [Fact]
    public void A_player_who_hurries_ends_the_show_at_once()
    {
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
        var player = Add(new WinPlayer { _PlayEffectTimes = 5 });
        player.Play(Response);
        _stage.Stage.Run(0.5);
        SlotsMachine.Instance.Skip = true;
        _stage.Stage.Run(0.05);
        AssertHeard("stop");
        player.Play(Response);
        AssertHeard("stop");
    }

    /// <summary>
    /// A reel counts if all its cells hold the symbol and a winning cell lies on it; neighbouring
    /// reels of that kind form a run, and a run turns large only if its length is among the lengths
    /// given. In the first row, reels 0 and 1 and reels 3 and 4 give two symbols of width 2, and
    /// cell 6 is left. In the second row reel 1 has no winning cell, so reel 0 stands alone and
    /// cell 0 is left. In the third the run is 3 long, and 2 does not fit it.
    /// </summary>
    [Theory]
    [InlineData("DDD DDD AKQ DDD DDD", "0 3 9 12 6", "2", "", "", "6", "2 2")]
    [InlineData("DDD DDD AKQ DDD DDD", "0 9 12", "2", "", "", "0", "2")]
    [InlineData("DDD DDD DDD AKQ HLP", "0 3 6 9", "2", "", "", "0 3 6 9", "")]
    [InlineData("DDD DDD DDD AKQ HLP", "0 3 6 9", "1 3", "", "1 0 1 1 1", "3 9", "1 1")]
    [InlineData("DDD DDD DDD DDD DDD", "0 3 6 7 9 12", "2", "2 0 2", "", "6 7", "2 2")]
    [InlineData("DDD DDD DDD DDD DDD", "0 3 6 9 12", "5", "", "", "", "5")]
    [InlineData("DDK DDD AKQ KWJ HLP", "0 3", "1", "", "", "0", "1")]
    public void Reels_full_of_one_symbol_show_it_once_and_large(
        string window,
        string cells,
        string lengths,
        string division,
        string taking,
        string left,
        string widths
    )
    {
        // The stage of the field is disposed here because Dispose will only see the new one. Root
        // is read after the change and so belongs to the new window.
        _stage.Dispose();
        _stage = new WinStage(window);
        // The division 2 0 2 makes two symbols of width 2 and leaves the middle reel, so cells 6
        // and 7 stay. The list 1 0 1 1 1 refuses reel 1, which breaks the run of three into two
        // single reels and leaves cell 3.
        var player = _stage.Show.Add(
            new BigSymbolWinPlayer
            {
                _EffectRoot = Root,
                _SetAllOfKind = Numbers(division),
                IsBigSymbolEffect = Numbers(taking),
                _BigSymbolGroups =
                [
                    new(WinStage.Ranks("D")[0], [.. Numbers(lengths).Select(static length => new ReelCountType(length, WinEffects.Big))]),
                ],
            }
        );
        // Play works on the caller's own list and removes the cells that it shows large; what
        // remains is for others to show. OutputSymbolsList must be that same list and not a copy.
        var list = Numbers(cells).ToList();
        player.Play(Response, list);
        Assert.Equal(left, string.Join(' ', list));
        Assert.Same(list, player.OutputSymbolsList);
        Assert.Equal(widths.Length > 0, player.isInState);
        // Widths are measured in cells: a symbol over two reels is about twice as wide as
        // SlotTheme.Cell.X, and rounding absorbs the small difference.
        Assert.Equal(widths, string.Join(' ', Playing.Select(static effect => MathF.Round(effect.Size.X / SlotTheme.Cell.X))));
        _stage.Stage.Run(4);
        Assert.False(player.isInState);
        // This answer rests on a large-symbol step being among the Specials, not on whether it is
        // playing: isInState was false just before. Only the property is read, so Show may be null
        // here.
        Assert.True(new KindOfKindPayResultPlayer { Show = null!, Specials = [player] }.hasBigSymbolState);
        player.ResetBigSymbol();
        Assert.Empty(player.IsBigSymbolEffect);
        Assert.Empty(_stage.Stage.Errors);

        static int[] Numbers(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
    }

    /// <summary>That one moves longer than all others.</summary>
    [Fact]
    public void No_cell_is_empty_beside_a_large_symbol()
    {
        _stage.Dispose();
        // Only reel 0 is full of D, so it becomes the large symbol, while the cells 3 and 6 are
        // ordinary winners on mixed reels.
        _stage = new WinStage("DDD DKQ DLP AKQ HLP");
        Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
        var large = new BigSymbolWinPlayer
        {
            _EffectRoot = Root,
            _BigSymbolGroups = [new(WinStage.Ranks("D")[0], new ReelCountType(1, WinEffects.Big))],
        };
        var player = Add(
            new WinPlayer
            {
                _EffectRoot = Root,
                _isSymbolImageEnable = true,
                Specials = [_stage.Show.Add(large)],
            }
        );
        player.Play(Response);
        _stage.Stage.Run(1);
        Assert.False(SlotsMachine.Instance.SymbolAt(3).Image.Enabled);
        // Waits until only the large symbol is left. The image of cell 3 must be on the reel again
        // by then, although the step as a whole still runs; otherwise that cell would stay empty
        // until the end.
        _stage.Stage.RunUntil(() => Playing.Count() == 1, 5);
        _stage.Stage.Run(0.1);
        Assert.True(large.isInState && SlotsMachine.Instance.SymbolAt(3).Image.Enabled);
        _stage.Stage.Run(5);
        // The step waits for the large symbol as well and then ends once.
        AssertHeard("stop");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Overlapping_effects_lie_in_one_order_and_the_rest_is_left_to_others(bool rises)
    {
        // The first cell is a D, which the step arranges. Cell 7 holds another symbol, which it
        // must leave in the list.
        var (dragon, other) = (Response.WindowSymbolAndAttachementRanks[0].Rank, 7);
        var special = _stage.Show.Add(
            new ArrangementWinPlayer
            {
                _EffectRoot = Root,
                Ranks = [dragon],
                _IsSetSiblingEffect = rises,
            }
        );
        List<int> cells = [4, 0, other];
        special.Play(Response, cells);
        // The new list is built after the first Play has removed 4 and 0, so it is 1, 7, 7. The
        // first show still runs, and this second call takes nothing, not even cell 1, which is a D
        // too.
        special.Play(Response, cells = [1, other, .. cells]);
        Assert.Equal([1, other, other], cells);
        Assert.Same(cells, special.SymbolsList);
        // By their places among all such symbols, from the first or from the last on.
        Assert.Equal(rises ? [0, 4] : [1, 5], Playing.Select(static effect => effect.Get<Effect>()!.Zorder));

        Response.LinePayResults = [_stage.Line(40, 2, other)];
        var player = Add(new WinPlayer { _EffectRoot = Root, Specials = [special] });
        // The two properties tell by the kind of the special steps which sort the player has: an
        // arrangement here, and no large symbol.
        Assert.Equal((false, true), (player.hasBigSymbolState, player.hasArrangementSymbolState));
        player.Play(Response);
        _stage.Stage.Run(5);
        AssertHeard("stop");
    }

    /// <summary>What moves is heard. Wins that are shown one by one have no common beginning.</summary>
    [Theory]
    [InlineData(0, false, 5, "start any", "stop")]
    [InlineData(0.3f, false, 5, "", "start any stop")]
    [InlineData(0, true, 5, "alone any", "stop")]
    [InlineData(0, false, 0, "start stop", "")]
    public void A_win_begins_when_it_is_seen(float wait, bool isAlone, double prize, string first, string then)
    {
        Response.FeatureGameResult =
        [
            new()
            {
                Position = [7],
                LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                Prize = prize,
            },
        ];
        // Sound and start event come together. With no wait they are heard within Play, with 0.3
        // seconds only once time runs. A player that shows its wins alone reports _OnAloneStart
        // instead of _OnStart. A scatter that pays nothing starts and stops within Play, without a
        // sound.
        var player = Add(
            new WinPlayer
            {
                _EffectRoot = Root,
                _BeforeStartWaitForSec = wait,
                _IsWinPlayAlone = isAlone,
                Sounds = new() { _DefaultClip = new("any", 0.1f, static _ => { }) },
            }
        );
        player._OnStart.To(_ => _heard.Add("start"));
        player._OnAloneStart.To(_ => _heard.Add("alone"));
        player._OnAudio.To(clip => _heard.Add(clip.Name));
        player.Play(Response);
        AssertHeard(first);
        _stage.Stage.Run(5);
        AssertHeard(then);
    }

    /// <summary>Whatever a server sends and a scene lacks, the spin goes on, and only once.</summary>
    [Fact]
    public void Every_show_ends_once_with_odd_data_too()
    {
        const SlotModule_SymbolRank unknown = SlotModule_SymbolRank.Dart;
        // Each entry spoils the response in its own way: nothing at all, a line without cells, a
        // rank that the window does not show, a feature that pays and brings games, kinds with a
        // bet of zero or unusual numbers, and a total far above the bet.
        Action<SlotModule_SlotsResponse>[] odds =
        [
            static _ => { },
            static r => r.LinePayResults = [new() { Position = [], LineSymbolRanks = [] }],
            static r => r.LinePayResults = [new() { Position = [1, 2, 3], LineSymbolRanks = [unknown] }],
            static r =>
                r.FeatureGameResult = [
                    new()
                    {
                        Position = [4],
                        LineSymbolRanks = [SlotModule_SymbolRank.ScatterA],
                        Prize = 5,
                        PlayTimes = 8,
                    },
                ],
            static r => (r.Bet, r.KindOfKindResult) = (0, new() { KindID = 254 }),
            static r => r.KindOfKindResult = new() { KindID = 255, Prize = 9 },
            static r => (r.Bet, r.TotalScore) = (100, 50_000),
        ];
        var hit = Add(new KindOfKindHitPlayer());
        var mixed = Add(new KindOfKindEffectControl { _effectRoot = Root, EffectName = "Nothing" });
        ShowStep[] steps =
        [
            Add(new ScorePlayer()),
            Add(new FeatureGamePlayer { _hasOtherEffect = true, HasChangeSceneEffect = true }),
            Add(new WinPlayer { _regardlessFeaturePlay = true }),
            hit,
            mixed,
            Add(new KindOfKindEffectControl { _effectRoot = Root }),
            Add(
                new AllKindTypeSwitcher
                {
                    _kindIdAndTypes = [new(254, AllKindType.MixedKind)],
                    NormalAllKind = _stage.Show.Add(new KindOfKindHitPlayer()),
                    MixedKind = _stage.Show.Add(new KindOfKindHitPlayer()),
                }
            ),
        ];
        foreach (var odd in odds)
        {
            foreach (var step in steps)
            {
                // Cleaned before each step, as the steps before it may have changed the response;
                // then the same oddity is applied again.
                Response.CleanData();
                odd(Response);
                step.Play(Response);
                _stage.Stage.Run(8);
                // One entry, be it "stop" or "pass": none would mean that the spin hangs, two that
                // it would go on twice.
                Assert.Single(_heard);
                _heard.Clear();
            }
        }
    }

    /// <summary>
    /// The kind picks the show: 3 goes to one, 14 to the other, and 5 is listed nowhere, so no show
    /// starts and the response stays as it is.
    /// </summary>
    [Fact]
    public void A_win_of_the_whole_window_goes_to_the_show_for_its_kind_and_counts_the_lines_once()
    {
        var (one, family) = (Add(new KindOfKindHitPlayer()), Add(new KindOfKindHitPlayer()));
        one._OnStart.To(_ => _heard.Add("one"));
        family._OnStart.To(_ => _heard.Add("family"));
        var switcher = _stage.Show.Add(
            new AllKindTypeSwitcher
            {
                _kindIdAndTypes = [new(3, AllKindType.NormalAllKind), new(14, AllKindType.MixedKind)],
                _typeAndSettings = [new(AllKindType.MixedKind, LinePayAndKindOfKindPay: true, PlayLinePayResultState: true)],
                NormalAllKind = one,
                MixedKind = family,
            }
        );
        // For kind 14 the setting adds the line to the window's prize, 100 + 40 = 140, and empties
        // the line results so that no later step pays them again. Kind 3 has no such setting and
        // keeps 100 and its line.
        foreach (var kind in new[] { 3, 14, 5 })
        {
            Response.KindOfKindResult = new() { KindID = kind, Prize = 100 };
            Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
            switcher.Play(Response);
            _stage.Stage.Run(2);
            _heard.Add($"{Response.KindOfKindResult.Prize}+{Response.LinePayResults.Length}");
        }

        AssertHeard("one stop 100+1 family stop 140+0 100+1");

        // The lines may have been counted before.
        foreach (var show in (Action<SlotModule_SlotsResponse>[])[switcher.CheckAllKindRoot, switcher.CheckAllKindPrizeSetting])
        {
            Response.KindOfKindResult = new() { KindID = 14, Prize = 100 };
            Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
            show(Response);
            _stage.Stage.Run(2);
            _heard.Add($"{Response.KindOfKindResult.Prize}");
        }

        AssertHeard("family stop 100 family stop 140");
    }

    /// <summary>In every turn, or in the first only; and nothing any more for whoever has seen enough.</summary>
    [Theory]
    [InlineData(EffectTimeType.ManyTime, false, "kind five base kind base kind base stop")]
    [InlineData(EffectTimeType.OneTime, false, "kind five base stop")]
    [InlineData(EffectTimeType.ManyTime, true, "kind five base enough stop")]
    public void A_whole_window_has_a_sound_for_its_kind_its_longest_line_and_all(EffectTimeType times, bool isEnough, string expected)
    {
        // The line below has five ranks, which makes the longest line five and picks the clip
        // listed under 5.
        Response.KindOfKindResult = new() { KindID = 3, Prize = 100 };
        Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                prize = new() { linePrize = [new() { linerank = new int[5] }] },
            },
        ];
        // In a turn the clips come in the order kind, line, all. The one for the line is set to
        // play once, so later turns have only "kind" and "base", and OneTime leaves the turns
        // after the first without sound.
        var player = Add(
            new KindOfKindPayResultPlayer
            {
                Show = _stage.Window.Show,
                PlayWinEffect = true,
                WaitWinEffect = true,
                PlayEffectTime = 3,
                _EffectTimeType = times,
                _KindOfKindType = KindOfKindType.SymbolAudios | KindOfKindType.LineType | KindOfKindType.BaseAudio,
                _SymbolAudios = [new(3, Clip("kind"))],
                _LineTypeAudios = [new(5, Clip("five"))],
                _lineTypeAudioPlayOnce = true,
                _BaseTypeAudio = Clip("base"),
            }
        );
        player._OnAudio.To(clip => _heard.Add(clip.Name));
        player._OnSkip.To(() => _heard.Add("enough"));
        player.Play(Response);
        _stage.Stage.Run(0.5);
        if (isEnough)
            player.StopAllEffect();
        // If the player has seen enough after half a second, the first turn has sounded already;
        // then come "enough" and "stop", and no sound of the turns 2 and 3.
        _stage.Stage.Run(10);
        AssertHeard(expected);

        static AudioClip Clip(string name) => new(name, 1, static _ => { });
    }

    [Theory]
    [InlineData(3, true, "fruit 4 s own ")]
    [InlineData(5, true, "any ")]
    [InlineData(3, false, "berries 4 s own ")]
    [InlineData(5, false, "any ")]
    public void A_whole_window_is_called_out_by_its_kind_and_celebrated(int kind, bool isOwn, string expected)
    {
        // The common table knows only kind 3. The player's own table comes first, so kind 3 is
        // "fruit" there, and "berries" if the own table is empty. Kind 5 is in neither, and only
        // the general clip is called.
        PayTable.Instance.SlotModule_Parameter.KindOfKindTable = [new(3, "berries")];
        Response.KindOfKindResult = new() { KindID = kind, Prize = 100 };
        var (called, player) = (
            "",
            Add(
                new KindOfKindPayResultPlayer
                {
                    Show = _stage.Window.Show,
                    KindOfKindTable = isOwn ? new Dictionary<int, string> { [3] = "fruit" } : new Dictionary<int, string>(),
                    _MixerAudios = [new(3, new("own", 1, static _ => { }))],
                    KindOfKindClip = new("any", 1, static _ => { }),
                    HasKindOfKindEffect = true,
                }
            )
        );
        player._KindStringEvent.To(key => called += $"{key} ");
        player._DurationEvent.To(seconds => called += $"{seconds} s ");
        player._AudioEvent.To(clip => called += $"{clip.Name} ");
        player._OnKindOfKindEffect.To(_ => _heard.Add("party"));
        player.Play(Response);
        _stage.Stage.Run(20);
        Assert.Equal(expected, called);
        // Twenty seconds have passed and no "stop" is heard: once the effect is asked for, the
        // step waits until StopEffect is called.
        AssertHeard("party");
        player.StopEffect();
        _stage.Stage.Run(0.1);
        AssertHeard("stop");
    }

    /// <summary>
    /// The last number is the second at which the banner is gone; 0 means that it is still there
    /// when the loop gives up at ten seconds. Sent away at 2, it leaves by about 2.4. Leaving by
    /// itself, it stays through its start of 1 second and the sound of 2.5, and is gone at about
    /// 3.8.
    /// </summary>
    [Theory]
    [InlineData(true, false, 3.8)]
    [InlineData(false, false, 0)]
    [InlineData(false, true, 2.4)]
    public void The_banner_leaves_with_its_sound_or_when_it_is_sent_away(bool leavesByItself, bool isSentAway, double leaves)
    {
        var banner = (KindOfKindEffect)EffectPool.Instance.GetEffect(WinEffects.Banner, Root, Root);
        (banner.CanSkip, banner._StartDuration, banner.Score, banner.AudioSource.Clip) = (
            leavesByItself,
            1,
            500,
            new AudioClip("fanfare", 2.5f, static _ => { })
        );
        banner.Play();
        _stage.Stage.Run(2);
        if (isSentAway)
            banner.ExitAnimation();
        var time = 2.0;
        // Time moves in steps of 0.1, so the moment is only known that closely; the tolerance of
        // 0.25 in the check allows for it.
        for (; time < 10 && banner.Owner.Active; time += 0.1)
            _stage.Stage.Run(0.1);
        Assert.Equal(leaves > 0 ? leaves : 10, time, 0.25);
        // The banner may be inactive by now, so hidden labels are searched too.
        Assert.Contains(banner.Owner.FindAll<Label>(hiddenToo: true), static label => label.Text == "500");
    }

    [Fact]
    public void Scatters_without_any_paying_line_are_shown_with_the_line_that_they_form()
    {
        const int number = 2;
        var line = PayTable.Instance.SlotModule_PayLine[number].Position;
        // A line is found if the cells begin with its positions in order. A further cell at the
        // end does no harm, while one in front or a missing last one gives -1.
        Assert.Equal(number, LineStep.CheckLineIndex([.. line, 0]));
        Assert.Equal(-1, LineStep.CheckLineIndex([0, .. line]));
        Assert.Equal(-1, LineStep.CheckLineIndex(line[..^1]));
        Response.FeatureGameResult =
        [
            new()
            {
                Position = line,
                LineSymbolRanks = [.. line.Select(static _ => SlotModule_SymbolRank.ScatterA)],
                Prize = 50,
            },
        ];
        var player = Add(
            new LinePayResultsPlayer
            {
                Show = _stage.Window.Show,
                Lines = _stage.Window.Lines,
                _scatterPlayLine = true,
                ScatterSymbolRank = (SlotModule_SymbolRank)int.MaxValue,
            }
        );
        player._OnPlayAllHitResponse.To(_ => _heard.Add("all"));
        player.Play(Response);
        _stage.Stage.Run(0.1);
        Assert.True(_stage.Window.Lines[number].Active);
        _stage.Stage.Run(5);
        AssertHeard("all stop");
        Assert.False(_stage.Window.Lines[number].Active);
        // The step draws the scatters' line but does not count their prize of 50.
        Assert.Equal(0, Response.CurrentScore);
    }

    /// <summary>
    /// The bar counts the window when its symbols have moved, unless nobody waits for them. Whoever hurries sees them for a moment.
    /// </summary>
    [Theory]
    [InlineData(true, true, "sound", "paid stop")]
    [InlineData(true, true, "sound", "paid stop", true)]
    [InlineData(true, false, "sound paid stop", "")]
    [InlineData(false, true, "paid stop", "")]
    public void A_whole_window_is_paid_when_its_symbols_have_moved(bool moves, bool waits, string first, string then, bool hurries = false)
    {
        SlotsMachine.Instance.Skip = hurries;
        Response.KindOfKindResult = new() { KindID = 3, Prize = 100 };
        // The sound marks the start of the movement. When the step waits, only that is heard after
        // 0.1 seconds, and payment and end follow later, also with Skip set. When it does not
        // wait, all three come at once, and without movement there is no sound.
        var player = Add(
            new KindOfKindPayResultPlayer
            {
                Show = _stage.Window.Show,
                PlayWinEffect = moves,
                WaitWinEffect = waits,
                _KindOfKindType = 0,
                _SymbolsKindOfKindAudio = new("sound", 1, static _ => { }),
            }
        );
        player._OnAudio.To(clip => _heard.Add(clip.Name));
        player._OnPlayerPrize.To(_ => _heard.Add("paid"));
        player.Play(Response);
        _stage.Stage.Run(0.1);
        AssertHeard(first);
        _stage.Stage.Run(8);
        AssertHeard(then);
        Assert.Equal(100, Response.CurrentScore);
    }

    /// <summary>A symbol that moves in some of the turns only is no reason to wait; here there is no other.</summary>
    [Theory, InlineData(false, ""), InlineData(true, "stop")]
    public void The_turn_of_a_whole_window_is_as_long_as_that_of_its_steady_symbols(bool isExtra, string expected)
    {
        using var window = new WinStage("DDD DDD DDD DDD DDD");
        window.Response.KindOfKindResult = new() { KindID = 3, Prize = 100 };
        // The window holds nothing but D. If D is listed as special for turn 0 only, no steady
        // symbol is left to wait for, and the step has ended after 0.2 seconds; otherwise it is
        // still running.
        var player = new KindOfKindPayResultPlayer
        {
            Show = window.Window.Show,
            PlayWinEffect = true,
            WaitWinEffect = true,
            _specialEffectAndTimes = isExtra ? [new(window.Response.WindowSymbolAndAttachementRanks[0].Rank, 0)] : [],
        };
        // Added by hand, because Add would put the step into the show of _stage and not of this
        // window.
        window.Show.Add(player)._OnStop.To(_ => _heard.Add("stop"));
        player.Play(window.Response);
        window.Stage.Run(0.2);
        AssertHeard(expected);
        Assert.Equal(16, window.Window.Show.EffectRoot.Children.Count(static effect => effect.Active)); // and the paper
    }

    /// <summary>In each turn; and on their reels they stay what they are.</summary>
    [Fact]
    public void Wild_symbols_dance_as_what_fills_the_window()
    {
        using var window = new WinStage("WDD DDD DDD DDD DDD");
        // The kind is that of D, which fills the window but for the wild symbol in cell 0.
        window.Response.KindOfKindResult = new() { KindID = SlotFamily.KindOf(WinStage.Sheet.NumberOf('D')), Prize = 100 };
        var (player, seen) = (
            new KindOfKindPayResultPlayer
            {
                Show = window.Window.Show,
                PlayWinEffect = true,
                PlayEffectTime = 2,
                _WildAnimaNeedChange = true,
                _KindOfKindType = 0,
                _SymbolsKindOfKindAudio = new("turn", 1, static _ => { }),
            },
            new List<int>()
        );
        var dancing = window.Window.Show.EffectRoot;
        // The sound comes once a turn, so it serves as the moment to look. One distinct picture
        // among all that dance means that the wild symbol looks like the others, and the two
        // entries prove it for both turns.
        player._OnAudio.To(_ =>
            seen.Add(dancing.FindAll<SymbolPicture>().Select(static picture => picture.Image.Sprite).Distinct().Count())
        );
        window.Show.Add(player).Play(window.Response);
        window.Stage.Run(2);
        Assert.Equal([1, 1], seen);
        // This reads the machine of the second stage, as cell 0 of the first holds a D. Only the
        // dancing picture changes; the rank on the reel stays wild.
        Assert.Equal(SlotModule_SymbolRank.WildAll, SlotsMachine.Instance.SymbolAt(0).Rank);
    }

    /// <summary>
    /// Play without a response takes the amount from Score. When the banner is gone only
    /// _OnEffectDespawn is raised; no "stop" is heard, since there is no spin to go on.
    /// </summary>
    [Fact]
    public void A_banner_can_be_shown_without_a_spin()
    {
        var control = Add(new KindOfKindEffectControl { _effectRoot = Root, Score = 500 });
        control._OnEffectDespawn.To(() => _heard.Add("gone"));
        control.Play();
        _stage.Stage.Run(2);
        Assert.Contains(Root.FindAll<Label>(), static label => label.Text == "500");
        _stage.Stage.Run(8);
        AssertHeard("gone");
    }

    /// <summary>Where symbols may speak, one without a sound is heard as all others are, and not by what it pays.</summary>
    [Theory]
    [InlineData(WinPlayer.WinPlayType.WinBet, "x10")]
    [InlineData(WinPlayer.WinPlayType.WinBet | WinPlayer.WinPlayType.SortDescend, "any")]
    public void A_symbol_that_has_grown_is_heard_by_itself_or_by_what_it_pays(WinPlayer.WinPlayType type, string expected)
    {
        static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });
        Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                scheme = [Scheme.Symbol_Expand],
                sp = new() { ["obj"] = WinStage.Sheet.NumberOf('D'), ["win"] = 3000 },
            },
        ];
        // With WinBet alone the win picks the clip from the steps 1, 10 and 50, here the middle
        // one. With SortDescend as well the symbol's own clip is looked for; only the scatter has
        // one, so D gets the default clip and the win is not asked.
        var player = Add(
            new SymbolWinPlayer
            {
                _EffectRoot = Root,
                _ChangeScaleWithSymbol = true,
                _WinPlayType = type,
                _EffectScaleManager = new(new SlotModule_EffectScaleManager.EffectScaleInfo(0, new Vector3(2))),
                Sounds = new()
                {
                    _WinBetAudios = [new(1, Clip("x1")), new(10, Clip("x10")), new(50, Clip("x50"))],
                    _SortDescends = new() { _SymbolAudios = [new(SlotModule_SymbolRank.ScatterA, Clip("scatter"))] },
                    _DefaultClip = Clip("any"),
                },
            }
        );
        player._OnAudio.To(clip => _heard.Add(clip.Name));
        player.Play(Response);
        Assert.Equal(7, Playing.Count()); // the wild one among them
        // The scale entry is for reel 0, whose three cells are all D. The other three D on reel 1
        // and the wild one in cell 10 keep their size.
        Assert.Equal(3, Playing.Count(static effect => effect.LocalScale.X == 2)); // those of the first reel
        _stage.Stage.Run(5);
        AssertHeard($"{expected} stop");
    }
}
