/*
 * Checks parts of one title, each on a stage of its own: what the storage keeps, which way a
 * result is passed on, how hit targets pay, how the archer's show ends and what a target reports.
 * Apart from the storage test, they hang listeners on a component's events, start it through Play
 * or by setting its data, and compare the collected words with an expected sequence. Game type and
 * Skip live in shared instances, not in the component, so they are set before the part that reads
 * them starts.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class AravostTests
{
    /// <summary>A machine of which the server remembers nothing hangs up what hung there last; a spin that tells of no targets leaves none.</summary>
    [Theory]
    [InlineData("special_prize_row", true)]
    [InlineData("scatter_score", false)]
    public void The_targets_are_kept_on_the_device(string told, bool areKept)
    {
        using var stage = new Stage();
        Aravost_SpDataStorage storage = null!;
        stage.Show(scene => storage = scene.Add(new Aravost_SpDataStorage()));
        Assert.Null(storage._SpDicData);
        storage.SpinSetData(
            new()
            {
                SCRIPT_DATA_ST =
                [
                    new()
                    {
                        sp = new()
                        {
                            [told] = new List<object?> { 1, 2 },
                        },
                    },
                ],
            }
        );
        storage.SaveSpData();
        storage.LoadSpData();
        // Saving and loading gives back "special_prize_row" but not "scatter_score". Data that is
        // null counts as not kept, since a null comparison with true is false.
        Assert.Equal(areKept, storage._SpDicData?.ContainsKey(told) == true);
        storage.SetSpDataResult(new() { ["sp"] = new Dictionary<string, object?> { ["a"] = 1 } });
        Assert.Equal("""{"a":1}""", storage._SpData._JsonData);
        // A result without "sp" replaces the earlier JSON with the text "null" instead of leaving
        // {"a":1} in place.
        storage.SetSpDataResult([]);
        Assert.Equal("null", storage._SpData._JsonData);
    }

    /// <summary>What marks a cell is told beside whether it pays.</summary>
    [Theory]
    [InlineData(new[] { Scheme.StartRoll }, true)]
    [InlineData(new[] { Scheme.StartRoll, Scheme.StartRoll | Scheme.Symbol_Change }, false)]
    [InlineData(new[] { Scheme.Score, Scheme.Wild_Rand }, false)]
    [InlineData(new[] { Scheme.Score, Scheme.Score | Scheme.Symbol_Change }, true)]
    public void A_feature_that_is_to_come_keeps_the_window_as_it_is(Scheme[] scheme, bool isPlain)
    {
        using var stage = new Stage();
        // Both listeners append to one string, so a result reported both ways would read
        // "plainfeature" and fail.
        var (result, told) = (new Aravost_ResultPlayer(), "");
        stage.Show(scene => scene.Add(result));
        result.OnPlay.Add(_ => told += "plain");
        result.OnPass.Add(_ => told += "feature");
        // Flags are judged in combination: Symbol_Change beside StartRoll makes a feature, while
        // beside Score the result stays plain.
        result.Play(new() { SCRIPT_DATA_ST = [new() { scheme = scheme, symbol = [1, 2] }] });
        Assert.Equal(isPlain ? "plain" : "feature", told);
    }

    /// <summary>From the last reel to the first: whoever hurries gets all prizes in one sum, and what holds none brings what else it has.</summary>
    [Theory]
    [InlineData(SlotType.MainGame, "skip, feature 3, feature 1, prize 70, feature 2, won, stop")]
    [InlineData(SlotType.FreeGame, "skip, feature 3, feature 1, prize 70, wilds, one, one, closed 2, left, stop")]
    public void What_the_arrows_have_hit_comes_down(SlotType game, string expected)
    {
        using var stage = new WinStage("HHH LDL DHD DPP AAA");
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = stage.Response });
        (RandEngineProxy.Instance.GameSlotType, SlotsMachine.Instance.Skip) = (game, true);
        // No spin comes before Play, so the symbols in front are entered as the final ones too,
        // and both views of the window agree.
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.FinalSymbols = reel.FrontSymbols;
        var row = stage.Show.Add(
            new Aravost_SpecialReelPlayer
            {
                _Symbols = [.. Enumerable.Range(0, 6).Select(_ => Aravost_SpecialSymbol.Build(stage.Show, 0, 100))],
                ReelCount = 5,
                BetCount = 6,
            }
        );
        // Target 2 gets a third value, "reach", which is also the name of the SpecialEffects entry
        // for Wild_Expand. The free game case needs that match to bring its wilds on reel 2.
        foreach (var (place, target) in row._Symbols.Index())
            target.Data = place == 2 ? new(0, 8, "reach") : new(1, 5);
        var (above, told) = (stage.Window.Show.EffectRoot, new List<string>());
        var prizes = stage.Show.Add(
            new Aravost_FeaturePayResultPlayer
            {
                _SpecialReelPlayer = row,
                _EffectRoot = above,
                Show = stage.Window.Show,
                _SpecialEffectRoot = above,
                _SpecialIceEffectWildRoot = above,
                _SpecialEffectWildRoot = above,
                _rank = WinStage.Ranks("D")[0],
                _lightDownEffectName = [],
                _effectName = Effects.PopText,
                IsSpecialEffect = game == SlotType.FreeGame,
                SpecialEffects = [new("ice", Scheme.Symbol_Change, "", ""), new("reach", Scheme.Wild_Expand, Effects.Sparkle)],
            }
        );
        prizes.OnSkipPrizeStart.Add(() => told.Add("skip"));
        prizes.OnFeature.Add(reel => told.Add($"feature {reel}"));
        prizes.OnFeaturePrize.Add(prize => told.Add($"prize {prize}"));
        prizes.OnSpecialEffectStart.Add(() => told.Add("wilds"));
        prizes.OnSpecialEffectSkip.Add(() => told.Add("one"));
        prizes._SpecialCloseOutSymbol.Add(reel => told.Add($"closed {reel}"));
        prizes._SymbolAndAttachementRanksEvent.Add(_ => told.Add("left"));
        prizes.OnFeatureEffect.Add(() => told.Add("won"));
        prizes._OnStop.Add(_ => told.Add("stop"));
        var symbols = WinStage.Numbers("HHH LDL DHD DPP AAA");
        // D stands on reels 1, 2 and 3, and scatter_score gives them 50, 0 and 20. From last to
        // first, reels 3 and 1 come with their scores, and because Skip is set they are paid as
        // one prize of 20 + 50 = 70. Reel 2 has no score and follows after that. The marks count
        // cells reel by reel, three to each, so cell / 3 == 2 picks cells 6, 7 and 8.
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = symbols,
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell / 3 == 2 ? Scheme.Wild_Expand : Scheme.StartRoll)],
                sp = JsonText.ReadMap("""{"scatter_score":[0,50,0,20,0]}""")!,
            },
            new() { symbol = symbols, scheme = new Scheme[15] },
        ];
        prizes.Play(stage.Response);
        stage.Stage.Run(4);
        Assert.Equal(expected, string.Join(", ", told));
        // The scores are booked once: adding them per reel and again as a sum would give 140.
        Assert.Equal(70, stage.Response.CurrentScore);
    }

    /// <summary>Whoever stopped the reels by hand was in a hurry for them; he ends her show by pressing once more.</summary>
    [Fact]
    public void The_archer_shoots_for_whoever_hurries_and_rests_when_he_presses_again()
    {
        using var stage = new WinStage("HHH LDL HHH HPP AAA");
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = stage.Response });
        (RandEngineProxy.Instance.GameSlotType, SlotsMachine.Instance.Skip) = (SlotType.MainGame, true);
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.FinalSymbols = reel.FrontSymbols;
        var arrows = stage.Show.Add(
            new Aravost_FeatureEffectPlayer
            {
                _SpecialReelPlayer = stage.Show.Add(
                    new Aravost_SpecialReelPlayer
                    {
                        _Symbols = [.. Enumerable.Range(0, 6).Select(_ => Aravost_SpecialSymbol.Build(stage.Show, 0, 100))],
                        ReelCount = 5,
                        BetCount = 6,
                    }
                ),
                _EffectRoot = stage.Window.Show.EffectRoot,
                _effectName = Effects.Sparkle,
                Hand = stage.Show,
                _rank = WinStage.Ranks("D")[0],
            }
        );
        var told = new List<string>();
        arrows._OnFeatureSpecial.Add(() => told.Add("draws"));
        arrows._OnSpecialSkip.Add(() => told.Add("rests"));
        arrows._OnStop.Add(_ => told.Add("stop"));
        // Skip is already true here, as after reels stopped by hand. That must not cut the show
        // short, so a second later only "draws" has been told.
        arrows.Play(stage.Response);
        stage.Stage.Run(0.5);
        arrows.ShootStart();
        stage.Stage.Run(0.5);
        Assert.Equal(["draws"], told);
        // Set again while she shoots, Skip does end the show: "rests" has to come before "stop",
        // both within half a second.
        SlotsMachine.Instance.Skip = true;
        stage.Stage.Run(0.5);
        Assert.Equal(["draws", "rests", "stop"], told);
    }

    /// <summary>Kinds that a target doesn't know are told without a name, and what is neither a prize nor an award isn't told at all.</summary>
    [Theory]
    [InlineData(SlotType.MainGame, 1, "prize 5")]
    [InlineData(SlotType.MainGame, 0, "kind: games 5")]
    [InlineData(SlotType.MainGame, 2, "")]
    [InlineData(SlotType.FreeGame, 1, "free prize 5")]
    [InlineData(SlotType.FreeGame, 0, "wild:")]
    [InlineData(SlotType.BonusGame, 0, "")]
    public void A_target_tells_what_it_holds(SlotType game, int choose, string expected)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        RandEngineProxy.Instance.GameSlotType = game;
        var (target, told) = (Aravost_SpecialSymbol.Build(stage.Show, 0, 100), new List<string>());
        target.BetEvent.Add(prize => told.Add($"prize {prize}"));
        target.FreeBetEvent.Add(prize => told.Add($"free prize {prize}"));
        target.FreeGameEvent.Add(name => told.Add($"kind:{name}"));
        target.FreeEvent.Add(games => told.Add($"games {games}"));
        target.WildKindEvent.Add(name => told.Add($"wild:{name}"));
        // Setting Data reports at once, as no time runs before the check, so the game type and the
        // listeners must be in place first. With 0 in the main game two events fire: the kind has
        // an empty name, and the joining space turns "kind:" and "games 5" into "kind: games 5".
        target.Data = new(choose, 5);
        Assert.Equal(expected, string.Join(' ', told));
    }
}
