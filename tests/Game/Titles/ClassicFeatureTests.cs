/*
 * Checks the steps that point out which symbols have brought free games before the game changes
 * over to them. Add wires a step's end to _heard; Play then writes one free game result into the
 * shared response, plays the step and runs the stage for five seconds. A step usually stays
 * waiting after that, until a call such as PassTheFreeGameEffect says that the announcement has
 * been seen, and the tests look at what is told before and after that call.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>What an older machine shows before it leads to the games that a spin has brought.</summary>
public sealed class ClassicFeatureTests : IDisposable
{
    /// <summary>
    /// Five reels of three letters, counted down each reel: cells 0 to 2 are the first reel, 7 is
    /// the K in the middle of the third, and 10 the W in the middle of the fourth.
    /// </summary>
    readonly WinStage _stage = new("DDD DDD AKQ KWJ HLP");
    readonly List<string> _heard = [];

    public ClassicFeatureTests() => _stage.Show.Add(new GameProxy { GameId = "old" });

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(new[] { 1, 4, 7 }, "King seen free")]
    [InlineData(new[] { 4, 7, 10 }, "4 7 10 free")]
    public void Symbols_on_a_pay_line_are_shown_along_it(int[] cells, string told)
    {
        // Cells 1, 4 and 7 lie on a pay line from the first reel, so the line step names the
        // symbol and shows it. Cells 4, 7 and 10 begin on the second reel and are told one by one
        // as scatters.
        var (lines, root) = (_stage.Window.Lines, _stage.Window.Show.EffectRoot);
        var line = _stage.Show.Add(
            new LineFeatureGamePlayer { _Lines = Linelegacy.Join(lines, SlotsMachine.Instance), _EffectRoot = root }
        );
        var passed = 0;
        line._OnPass.To(_ => passed++);
        line.Play(new()); // no games have come
        // An empty response must be passed at once, or the steps behind this one would never get
        // their turn.
        Assert.Equal(1, passed);
        var features = Add(new ScatterFeatureGamePlayer { _EffectRoot = root, Lines = line });
        line._OnWinSpecialAnimation.To(_heard.Add);
        line._OnPlayFreeGameEffect.To(() => _heard.Add("seen"));
        line._OnStop.To(_ => _heard.Add("line is over"));
        features._OnPlayFreeGameEffect.To(() => _heard.Add("free"));
        Play(features, cells);
        // No stop is among the words after five seconds, since the step that showed the symbols
        // still waits to be let go.
        Assert.Equal(told, string.Join(' ', _heard));
        Assert.DoesNotContain(lines, static drawing => drawing.Active);
        // The call has to go to the step that did the showing, the line step in the first case and
        // the scatter step in the second.
        if (cells[0] == 1)
            line.PassTheFreeGameEffect();
        else
            features.PassTheFreeGameEffect();
        _stage.Stage.Run(0.1);
        Assert.Equal(cells[0] == 1 ? ["line is over", "stop"] : ["free", "stop"], _heard[^2..]);
    }

    [Theory, InlineData(new[] { 1, 4, 7 }, 1), InlineData(new[] { 7, 10, 13 }, 13)]
    public void Symbols_on_a_pay_line_move_from_its_end_on(int[] cells, int first)
    {
        var root = _stage.Show.Child("Effects");
        var line = _stage.Show.Add(
            new LineFeatureGamePlayer { _Lines = Linelegacy.Join(_stage.Window.Lines, SlotsMachine.Instance), _EffectRoot = root }
        );
        _stage.Response.FeatureGameResult =
        [
            new()
            {
                Position = cells,
                LineSymbolRanks = [],
                PlayTimes = 8,
            },
        ];
        line.Play(_stage.Response);
        // So short a run leaves the effects in place to be counted and measured.
        _stage.Stage.Run(0.05);
        Assert.Equal(3, root.Children.Count);
        // The first effect starts at the end of the line that touches an outer reel: cell 1 for 1,
        // 4, 7, but cell 13, on the last reel, for 7, 10, 13.
        Assert.Equal(SlotsMachine.Instance.SymbolAt(first).Owner.Position.X, root.Children[0].Position.X, 1.0);
    }

    [Fact]
    public void What_leads_to_the_games_may_have_been_seen_before_they_are_named()
    {
        var features = Add(new ScatterFeatureGamePlayer { _EffectRoot = _stage.Window.Show.EffectRoot });
        // The pass comes from inside the cell's own event, before the games are named. It must be
        // remembered, or the step would wait for ever.
        features._OnFeatureEffect.To(features, static (f, _) => f.PassTheFreeGameEffect());
        features._OnPlayFreeGameEffect.To(() => _heard.Add("free"));
        Play(features, [4]);
        Assert.Equal("4 free stop", string.Join(' ', _heard));
    }

    [Fact]
    public void Whoever_needs_no_time_to_name_the_games_goes_on_at_once()
    {
        var features = Add(new ScatterFeatureGamePlayer { _EffectRoot = _stage.Window.Show.EffectRoot });
        features._SymbolAudios = [new(SlotModule_SymbolRank.King, new("king", 0.1f, static _ => { }))];
        features._OnAudio.To(clip => _heard.Add(clip.Name));
        features._OnPlay.To(_ => _heard.Add("play"));
        // Letting go from within the announcement itself must work too: the step may not begin to
        // wait after the answer has already come.
        features._OnPlayFreeGameEffect.To(features, static f => f.PassTheFreeGameEffect());
        Play(features, [4]);
        Assert.Equal("king play 4 stop", string.Join(' ', _heard));
    }

    [Theory, InlineData("1", "4 stop"), InlineData("", "stop")]
    public void One_symbol_may_lead_to_the_games_when_they_have_been_named(string place, string told)
    {
        var features = Add(
            new SpecificFeatureGamePlayer
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _costumAfterEffectIndex = place,
                _costumAfterEffectName = WinEffects.Win,
            }
        );
        Play(features, [1, 4, 7]);
        // Five seconds have gone by in silence, because this step holds back its symbol until the
        // bonus effect is passed.
        Assert.Empty(_heard);
        features.PassTheFreeBonusGameEffect();
        _stage.Stage.Run(3);
        // The place is an index into Position, so "1" picks cell 4 out of 1, 4, 7. An empty text
        // picks none, and the step just stops.
        Assert.Equal(told, string.Join(' ', _heard));
    }

    T Add<T>(T features)
        where T : FeatureGamePlayer
    {
        _stage.Show.Add(features);
        features.HasChangeSceneEffect = true;
        features._OnFeatureGameEffect.To(static _ => { });
        features._OnStop.To(_ => _heard.Add("stop"));
        return features;
    }

    void Play(FeatureGamePlayer features, int[] cells)
    {
        _stage.Response.FeatureGameResult =
        [
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.FreeGame,
                Position = cells,
                LineSymbolRanks = [SlotModule_SymbolRank.King],
                PlayTimes = 8,
            },
        ];
        // The listener is added to those already there, so a second Play on the same step would
        // tell each cell twice.
        features._OnFeatureEffect.To(cell => _heard.Add($"{cell}"));
        features.Play(_stage.Response);
        _stage.Stage.Run(5);
        Assert.Empty(_stage.Stage.Errors);
    }
}
