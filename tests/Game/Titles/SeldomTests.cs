using SkiaSharp;
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>What scenes seldom ask of the titles' pieces.</summary>
public sealed class SeldomTests : IDisposable
{
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");

    public SeldomTests()
    {
        _stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        GameProxy.Instance.SlotModule_Response = _stage.Response;
    }

    SceneObject Above => _stage.Window.Show.EffectRoot;

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Free_games_stay_open_until_another_show_is_over()
    {
        var finish = _stage.Show.Add(
            new BrisvaneFeatureGameFinish
            {
                HighScoreEffect = HighScoreEffect.Build(_stage.Show),
                HasBasicEffect = false,
                HasTransitionEffect = true,
            }
        );
        var (shown, over) = (0, 0);
        finish._OnPlayEffect.To(_ => shown++);
        finish._OnFinish.To(() => over++);
        finish.Play();
        _stage.Stage.Run(1);
        Assert.Equal((1, 0), (shown, over));
        finish.StopHasTransitionEffect();
        _stage.Stage.Run(0.1);
        Assert.Equal((1, 1), (shown, over));
    }

    [Fact]
    public void Line_sounds_take_turns_until_they_begin_anew()
    {
        AudioClip[] clips = [new("first", 0.05f, static _ => { }), new("second", 0.05f, static _ => { })];
        var lines = _stage.Show.Add(new LineTurnAudios { AudioSource = _stage.Show.Add(new AudioSource()), LineAudioClip = clips });
        _stage.Response.LinePayResults = [_stage.Line(50, 0, 3, 6)];
        Assert.Equal("first second first", Heard(3));
        lines.ResetLineCount();
        Assert.Equal("first", Heard(1));

        string Heard(int times) =>
            string.Join(
                ' ',
                Enumerable
                    .Range(0, times)
                    .Select(_ =>
                    {
                        _stage.Stage.Run(0.2);
                        lines.Play();
                        return Array.Find(clips, clip => !_stage.Stage.World.Mixer.IsFirst(clip))?.Name;
                    })
            );
    }

    [Fact]
    public void Shells_lie_closed_again_for_another_game()
    {
        var board = _stage.Show.Add(
            new ScarabController([1, 1])
            {
                Items = [.. Enumerable.Range(0, 2).Select(_ => _stage.Show.Child("Shell").Draw(Look.Mystery).Owner.Add(new Button()))],
                Face = static _ => Look.Light,
                AutomaticAfter = 0,
            }
        );
        var back = 0;
        board._OnTurnBack.To(() => back++);
        board.UsedItem(1);
        board.SetUsedIndex(0);
        _stage.Stage.Run(1);
        Assert.Equal((1, 1), (board.FoundOf(1), board.Closed.Length));
        board.AllTurnBack(Look.Mystery);
        Assert.Equal((0, 2, 1), (board.FoundOf(1), board.Closed.Length, back));
    }

    [Fact]
    public void Nothing_burns_a_second_time_where_no_reel_is_wild()
    {
        var match = _stage.Show.Add(new Traxe_GiveReelSecMatch { _EffectRoot = Above });
        match.Second = _stage.Show.Add(new Traxe_SecPlay { Match = match, _EffectRoot = Above });
        var told = "";
        match._OnSecStart.To(_ => told += "start");
        match._OnSecPass.To(_ => told += "pass");
        _stage.Response.SCRIPT_DATA_ST = [new() { scheme = new Scheme[15], symbol = new int[15] }];
        match.SecPlay(_stage.Response);
        Assert.Equal("pass", told);
    }

    [Fact]
    public void Stars_fall_on_each_reel_once()
    {
        var stars = _stage.Show.Add(
            new ZELKStarGiveWildInRandom
            {
                _EffectNames = [new() { _EffectName = WinEffects.Win }],
                _EffectRoot = Above,
                _ReelRectTransfrom = [1, 2, 3],
            }
        );
        var fallen = 0;
        stars._AnimationLister.To(() => fallen++);
        stars.RandomInit();
        for (var i = 0; i < 5; i++)
            stars.ShowWild();
        Assert.Equal(3, fallen);
        Assert.Equal(
            3,
            Above.Children.Where(static item => item.Active).Select(static item => MathF.Round(item.Position.X)).Distinct().Count()
        );
    }

    [Fact]
    public void Breath_rides_along_with_the_dragons_until_it_is_taken_back()
    {
        var king = WinStage.Ranks("D")[0];
        EffectPool.Instance.Owner.Destroy();
        _stage.Stage.Run(0.1);
        Effects.Build(_stage.Show, new(160, 150), static root => Effects.Add(root, "Breath", static item =>
            {
                item.Add(new SQN_Symbols { Light = item.Child("Light").Add(new Image()), Color = SKColors.Red });
                item.PlayOnce(new AnimationEffect(), Effects.Once(new Clip(9)));
            }));
        var breath = _stage.Show.Add(
            new Textureoverride
            {
                _TextureName = new() { [king] = "Breath" },
                _EffectRoot = Above,
            }
        );
        breath.OverrideSymbol();
        var symbols = SlotsMachine.Instance.SlotModule_Reels[0].GetWindowSymbols();
        Assert.Equal([0, 1, 2], symbols.Select(static symbol => symbol.Owner.Find<SQN_Symbols>()!.Order));
        breath.ClearSymbol();
        Assert.All(symbols, static symbol => Assert.Null(symbol.Owner.Find<SQN_Symbols>()));
    }

    [Fact]
    public void No_spark_is_under_way_to_the_ember()
    {
        var fires = _stage.Show.Add(new Selquin2FirePlayer { _EffectRoot = Above, _EndRoot = Above });
        var told = 0;
        fires._OnFireEffectStop.To(() => told++);
        fires.CheckEffectRoot();
        _stage.Stage.Run(0.1);
        Assert.Equal(1, told);
    }
}
