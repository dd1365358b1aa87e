/*
 * Checks the steps that show wins by running them on a simulated stage and comparing what they
 * tell, what moves and what is paid. The constructor lays down a window with two line wins and one
 * feature win, and a test may change that response before it starts a step. Play adds the step to
 * the scene, records its end in the shared list _heard, starts it and runs the clock. The order of
 * texts in that list is therefore the order of events, and handlers for a step's other events have
 * to be attached before Play.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Steps that show several wins together, or each by itself.</summary>
public sealed class GroupPlayerTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so this list and the stage begin afresh and
    /// nothing heard in one case reaches the next.
    /// </summary>
    readonly List<string> _heard = [];
    /// <summary>
    /// The five groups are reels, and cells are counted down one reel after another: the letter S
    /// stands at 0, 6 and 12, which are the positions that the feature win below names.
    /// </summary>
    readonly WinStage _stage = new("SDD DDD SKQ KWJ SLP", WinStage.Sheet with { Attachments = [new('j', 50, SymbolKind.Jackpot)] });

    public GroupPlayerTests()
    {
        // LineIndex 3 ties the win of 40 to Lines[3], the line that the group test expects to be
        // active while symbols move and inactive afterwards.
        Response.LinePayResults = [_stage.Line(40, 1, 4, 7) with { LineIndex = 3 }, _stage.Line(10, 1, 5, 8)];
        Response.FeatureGameResult =
        [
            new()
            {
                Position = [0, 6, 12],
                LineSymbolRanks = WinStage.Ranks("SSS"),
                Prize = 200,
                Sp = [],
            },
        ];
        Response.SCRIPT_DATA_ST =
        [
            new()
            {
                scheme = [.. Enumerable.Repeat(Scheme.Score, 15)],
                symbol = new int[15],
                sp = [],
            },
        ];
    }

    SlotModule_SlotsResponse Response => _stage.Response;

    SceneObject Root => _stage.Window.Show.EffectRoot;

    /// <summary>
    /// Only direct children count, so an effect that is moved under another root drops out of this
    /// number.
    /// </summary>
    int Playing => Root.Children.Count(static effect => effect.Active);

    public void Dispose() => _stage.Dispose();

    void Play(SpinStep step, double seconds = 12)
    {
        // The step joins the scene and both of its endings are hooked before it starts, so that
        // even a step that ends at once is recorded.
        _stage.Show.Add(step);
        step._OnStop.To(_ => _heard.Add("stop"));
        step._OnPass.To(_ => _heard.Add("pass"));
        step.Play(Response);
        // A short time leaves the step in the middle of its show for the caller to look at; the
        // caller then runs the stage on by itself.
        _stage.Stage.Run(seconds);
        Assert.Empty(_stage.Stage.Errors);
    }

    [Theory]
    [InlineData(GroupPlayerType.LineResult, 5, 50)]
    [InlineData(GroupPlayerType.LineResult | GroupPlayerType.FeatureResult, 8, 250)]
    public void A_group_moves_each_symbol_once_and_pays_nothing(GroupPlayerType type, int cells, double win)
    {
        var player = new SymbolGroupEffectPlayer
        {
            _EffectRoot = Root,
            _GroupPlayerType = type,
            EffectTimes = 2,
            Lines = _stage.Window.Lines,
            _NeedShowLine = true,
        };
        player._AudioEvent.To(heard => _heard.Add($"{heard}"));
        Play(player, 0.1);
        // The lines cover 1, 4, 7 and 1, 5, 8. Cell 1 is shared and moves once, which makes 5
        // cells and not 6. The feature win adds 0, 6 and 12, which makes 8.
        Assert.Equal(cells, Playing);
        Assert.Equal(
            SlotsMachine.Instance.SymbolAt(0).Owner.Position,
            player.PlayEffect(SlotsMachine.Instance.SymbolAt(0))!.Owner.Position
        );
        Assert.True(_stage.Window.Lines[3].Active);
        _stage.Stage.Run(5);
        // The sum is told once for each of the two EffectTimes, here 40 + 10 = 50 or, with the
        // feature win, 250. Only then does the step stop.
        Assert.Equal([$"{win}", $"{win}", "stop"], _heard);
        Assert.False(_stage.Window.Lines[3].Active);
        Assert.Equal(0, Response.CurrentScore);
    }

    /// <summary>Whoever hurries from the beginning sees the group once, and to its end.</summary>
    [Theory]
    [InlineData(false, "50 all stop")]
    [InlineData(true, "pass")]
    public void A_group_is_shown_once_to_whoever_hurries_unless_it_can_be_skipped(bool canSkip, string expected)
    {
        var player = new SymbolGroupEffectPlayer
        {
            _EffectRoot = Root,
            EffectTimes = 3,
            _CanSkip = canSkip,
        };
        player._AudioEvent.To(heard => _heard.Add($"{heard}"));
        player._OnSkip.To(_ => _heard.Add("all"));
        // The hurry is set before the step starts. With _CanSkip the step then passes without
        // moving a symbol; without it, one of the three rounds is played.
        SlotsMachine.Instance.Skip = true;
        Play(player, 0.1);
        // This call does not end the round that has to be seen: the five symbols still move after
        // it, and the stop is heard only when the round is over.
        player.StopAllEffect();
        Assert.Equal(canSkip ? 0 : 5, Playing);
        _stage.Stage.Run(5);
        Assert.Equal(expected, string.Join(' ', _heard));
    }

    [Fact]
    public void Symbols_move_while_their_wins_are_framed_one_by_one()
    {
        var player = new LinePayResultsAndWinPlayer
        {
            _NoHitLineRoot = Root,
            _HitLineRoot = _stage.Show.Child("Framed"),
            chipPoolFrame = _stage.Show,
            _FrameEffectName = WinEffects.Hit,
            _GroupPlayerType = GroupPlayerType.LineResult | GroupPlayerType.FeatureResult,
        };
        player._OnLineWinPrize.To(prize => _heard.Add($"{prize}: {string.Join(' ', player.Framed)}"));
        // What this line pays was counted elsewhere.
        Response.LinePayResults = [.. Response.LinePayResults, _stage.Line(0, 2, 10, 13)];
        Play(player, 0.1);
        // Those of the first win, and their frames, lie above all others.
        Assert.Equal(5, Playing);
        Assert.Equal(6, player._HitLineRoot.Children.Count);
        _stage.Stage.Run(6);
        // The feature win comes before the lines, and the line that pays 0 is neither framed nor
        // told. Unlike the group step, this one adds to the score: 200 + 40 + 10.
        Assert.Equal(["200: 0 6 12", "40: 1 4 7", "10: 1 5 8", "stop"], _heard);
        Assert.Equal(250, Response.CurrentScore);
        Assert.Equal(0, Playing);
    }

    [Fact]
    public void Frames_can_be_cut_short_and_have_a_place_and_a_pace_of_their_own()
    {
        var player = new LinePayResultsAndWinPlayer
        {
            _NoHitLineRoot = Root,
            _HitLineRoot = _stage.Show.Child("Framed"),
            _FrameEffectRoot = _stage.Show.Child("Frames"),
            _FrameEffectName = WinEffects.Hit,
            _Speed = 2,
            _effectSize = new(90, 80),
            _AtLeastPlayWinEffectOnce = false,
            chipPoolFrame = _stage.Show.Child("Bar"),
        };
        player._OnLineWinPrize.To(prize => _heard.Add($"{prize}"));
        Play(player, 0.1);
        Assert.Equal(3, player._FrameEffectRoot.Children.Count);
        Assert.All(player._FrameEffectRoot.Children, static frame =>
            Assert.Equal((2, new(90, 80)), (frame.Get<AnimationEffect>()!.Boost, frame.Size))
        );
        // Only the first win has been told by now. Cutting the frames short drops the rest, so the
        // 10 is never heard and the stop comes within 0.2 seconds.
        player.StopAllFrameEffect();
        // Nobody waits for the symbols here.
        _stage.Stage.Run(0.2);
        Assert.Equal(["40", "stop"], _heard);
        // Cell 4 belongs to the first win, so it has both a symbol effect and a frame, each under
        // its own root. An unknown type of effect gives null.
        var symbol = SlotsMachine.Instance.SymbolAt(4);
        Assert.Equal(
            [Root, player._FrameEffectRoot, null],
            ((string[])["Win", "Frame", "None"]).Select(type => player.GetEffect(symbol, type)?.Owner.Parent)
        );
    }

    [Fact]
    public void Many_lines_are_framed_quicker()
    {
        Response.LinePayResults = [.. Enumerable.Range(0, 20).Select(line => _stage.Line(10, 1, 4, 7) with { LineIndex = line })];
        var player = new LinePayResultsAndWinPlayer
        {
            _NoHitLineRoot = Root,
            _HitLineRoot = _stage.Show,
            _FrameEffectName = WinEffects.Hit,
            chipPoolFrame = _stage.Show,
        };
        player._OnLineWinPrize.To(prize => _heard.Add($"{prize}"));
        Play(player, 6);
        // Twenty wins and the stop fit into 6 seconds, which leaves at most 0.3 seconds for a win
        // on average.
        Assert.Equal([.. Enumerable.Repeat("10", 20), "stop"], _heard);
    }

    [Fact]
    public void A_player_in_a_hurry_sees_all_wins_at_once()
    {
        var player = new LinePayResultsAndWinPlayer
        {
            _NoHitLineRoot = Root,
            _HitLineRoot = _stage.Show,
            _FrameEffectName = WinEffects.Hit,
            chipPoolFrame = _stage.Show,
        };
        player._OnLineWinPrize.To(prize => _heard.Add($"{prize}"));
        player._OnSkip.To(all => _heard.Add($"all {all}"));
        Play(player, 0.1);
        // The hurry comes while the first win is framed. The win of 10 is then not told by itself
        // but only within the sum, 40 + 10 = 50.
        SlotsMachine.Instance.Skip = true;
        _stage.Stage.Run(2);
        Assert.Equal(["40", "all 50", "stop"], _heard);
    }

    [Fact]
    public void Wins_can_be_shown_alone_until_somebody_is_in_a_hurry()
    {
        var player = new WinPlayer { _EffectRoot = Root, _IsWinPlayAlone = true };
        player._OnAloneWinEffectStart.To(place =>
        {
            _heard.Add($"{place}");
            // No end is told between two wins, so the second entry is the second start. Hurrying
            // from within that handler lets this win end and starts no third one.
            if (_heard.Count == 2)
                SlotsMachine.Instance.Skip = true;
        });
        player._OnAloneWinEffectStop.To(place => _heard.Add($"end {place}"));
        Play(player);
        Assert.Equal(["0", "0", "end 0", "stop"], _heard);
    }

    [Fact]
    public void Many_wins_are_shown_alone_all_the_same_but_quicker()
    {
        Response.FeatureGameResult = [];
        Response.LinePayResults = [.. Enumerable.Range(0, 12).Select(line => _stage.Line(10, 1, 4, 7) with { LineIndex = line })];
        var player = new WinPlayer { _EffectRoot = Root, _IsWinPlayAlone = true };
        player._OnAloneWinEffectStart.To(place => _heard.Add($"{place}"));
        Play(player, 7);
        // Without feature wins the places run from 0 to 11 in the order of the lines, and the
        // twelve together take no more than 7 seconds.
        Assert.Equal([.. Enumerable.Range(0, 12).Select(static place => $"{place}"), "stop"], _heard);
    }

    [Theory]
    [InlineData(5, "seen 1,paid 1,slotGameJp1,stop", 900)]
    [InlineData(3, "seen 3,paid 3,slotGameJp3,stop", 900)]
    [InlineData(2, ",stop", 0)]
    public void Jackpot_symbols_win_a_pool_by_their_number(int count, string heard, double score)
    {
        _stage.Show.Add(new PlayerProxy());
        Response.JackpotPayResult = new()
        {
            Score = 900,
            Position = [.. Enumerable.Range(0, 15).Select(cell => cell % 2 == 0 && cell / 2 < count ? 1 : 0)],
        };
        var player = new SlotModule_AttachPlayer
        {
            _ServerPlatformBackend = _stage.Show.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! }),
            _EffectRoot = Root,
        };
        foreach (
            var (pool, seen, paid) in ((int, SceneEvent, HighScoreAutoEvent)[])
                [
                    (1, player._gettingJackpot5, player._OnJackpot5),
                    (2, player._gettingJackpot4, player._OnJackpot4),
                    (3, player._gettingJackpot3, player._OnJackpot3),
                ]
        )
        {
            seen.To(() => _heard.Add($"seen {pool}"));
            paid.To(
                (_, _) =>
                {
                    _heard.Add($"paid {pool}");
                    // The step is ended from within the payment's own handler, and its stop is
                    // heard after the pool's Id.
                    player.Stop();
                }
            );
        }

        player._OnJackpotEvent.To(won => _heard.Add(won.Id));
        Play(player);
        Assert.Equal(heard, string.Join(',', _heard));
        player.Play(Response); // all that lay there is paid
        _stage.Stage.Run(3);
        Assert.Equal(score, Response.CurrentScore);
    }

    /// <summary>Of two scripts, the first is this step's own. What a lucky win plays is waited for in either.</summary>
    [Theory]
    [InlineData(0, SlotModule_SymbolRank.None, "start pass")]
    [InlineData(1, SlotModule_SymbolRank.None, "pass")]
    [InlineData(0, SlotModule_SymbolRank.Lucky, "start stop")]
    [InlineData(1, SlotModule_SymbolRank.Lucky, "stop")]
    public void Where_no_jackpot_lies_a_script_goes_on(int script, SlotModule_SymbolRank attachment, string heard)
    {
        (Response.SCRIPT_DATA_ST, Response.DllIndex) = ([Response.SCRIPT_DATA_ST[0], Response.SCRIPT_DATA_ST[0]], script);
        Response.WindowSymbolAndAttachementRanks[3].AttachementRank = attachment;
        var player = new SlotModule_AttachPlayer
        {
            _ServerPlatformBackend = _stage.Show.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! }),
        };
        player._OnStart.To(_ => _heard.Add("start"));
        Play(player, 1);
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Fact]
    public void Jackpots_can_be_shown_at_places_of_their_own()
    {
        _stage.Show.Add(new PlayerProxy());
        // The list ends at cell 4 and is shorter than the window. A single symbol wins no pool but
        // is still shown at its place.
        Response.JackpotPayResult = new() { Score = 900, Position = [0, 0, 0, 0, 1] };
        SceneObject[] places = [.. Enumerable.Range(0, 15).Select(cell => _stage.Show.Child($"Place {cell}"))];
        Play(
            new SlotModule_AttachPlayer
            {
                _ServerPlatformBackend = _stage.Show.Add(new ServerPlatformBackend { MarqueeRpcRequester = null! }),
                _EffectRoot = Root,
                _attachEffectRoot = places,
            },
            0.1
        );
        Assert.Equal(["Place 4"], places.Where(static place => place.Children.Any()).Select(static place => place.Name));
        Assert.Equal(0, Playing);
    }
}
