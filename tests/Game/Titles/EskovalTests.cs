/*
 * Checks three feature shows of one game, each on a stage of its own: a check that adds instant
 * pay to the score, a choice of boxes, and a show that turns symbols wild. Each component gets a
 * hand-made SlotModule_SlotsResponse and is judged by what it writes back, the texts it shows or
 * the events it raises. The latter two spread their work over stage time, so the runs between
 * calls are part of what is tested.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class EskovalTests
{
    /// <summary>What an oyster pays at once comes to the win; what holds games pays nothing.</summary>
    [Theory, InlineData(5, 600), InlineData(0, 100), InlineData(-1, 100), InlineData(null, 100)]
    public void An_oyster_that_pays_at_once_adds_to_the_win(int? bets, double expected)
    {
        using var stage = new Stage();
        Eskoval_FeatureSpPrizeCheck check = null!;
        stage.Show(scene => check = scene.Add(new Eskoval_FeatureSpPrizeCheck()));
        // A value of 5 pays 5 × 100 on top of the 100 already won, which makes 600. Zero and -1
        // add nothing, and for null the key is left out altogether instead of holding a null.
        var response = new SlotModule_SlotsResponse
        {
            Bet = 100,
            CurrentScore = 100,
            FeatureGameResult = [new() { Sp = bets is null ? [] : new() { ["instant_pays_bet"] = bets } }],
        };
        check.Check(response);
        Assert.Equal(expected, response.CurrentScore);
    }

    /// <summary>The box that was opened has the game that was won; the others share the rest in their order.</summary>
    [Theory]
    [InlineData(3, 0, "C A B")]
    [InlineData(1, 1, "B A C")]
    [InlineData(2, 2, "A C B")]
    public void Whichever_box_is_opened_the_game_that_was_won_is_in_it(int number, int box, string expected)
    {
        using var stage = new Stage();
        Eskoval_SelectBonus select = null!;
        var key = "";
        stage.Show(scene =>
            select = scene.Add(
                new Eskoval_SelectBonus
                {
                    _texts = [.. Enumerable.Range(0, 3).Select(_ => scene.Child("Text").Add(new Label()))],
                    _idAndMultiLanguageKeys = [new(1, "a", "A"), new(2, "b", "B"), new(3, "c", "C")],
                }
            )
        );
        // The event tells the entry's second value, such as "a", while the boxes show the third,
        // "A".
        select._OnSelectedMultiKey.Add(told => key = told);
        select.Play(
            new SlotModule_SlotsResponse
            {
                FeatureGameResult =
                [
                    new()
                    {
                        // The game's number is matched with the ids, which begin at 1, while boxes
                        // are counted from 0. For game 1 in box 1, A goes to the middle, and B and
                        // C fill boxes 0 and 2 in that order.
                        FeatureID = 2,
                        FeatureGameNo = number,
                        Sp = [],
                    },
                ],
            }
        );
        stage.Run(0.1);
        // The box is chosen after Play, once the stage has run, and the texts need another run to
        // follow.
        select.SelectIndex = box;
        stage.Run(0.1);
        Assert.Equal((expected, "abc"[number - 1].ToString()), (string.Join(' ', select._texts.Select(static text => text.Text)), key));
    }

    /// <summary>While it is shown, nobody can begin it anew.</summary>
    [Fact]
    public void Pearls_are_pointed_at_once_and_then_change_together()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var wilds = stage.Show.Add(
            new Eskoval_GiveWildPlayer
            {
                _EffectRoot = stage.Show,
                _layout = stage.Show.Child("Cells"),
                _hintEffectName = Effects.Sparkle,
                _changeEffectName = Effects.Sparkle,
                _delayTime = 0.18f,
                _lastDelayTime = 1,
                HasOtherEffect = true,
            }
        );
        var (hints, ends, passes) = (0, 0, 0);
        wilds._OnPass.Add(_ => passes++);
        wilds._OnEffectSpawn.Add(() => hints++);
        wilds._OnStop.Add(_ => ends++);
        // Two marked cells and thirteen with the default scheme make up the fifteen of the symbol
        // list, and two hints are expected from them.
        stage.Response.SCRIPT_DATA_ST =
        [
            new() { symbol = WinStage.Numbers("DDD AKQ KWJ HLP AKQ"), scheme = [Scheme.Wild_Rand, Scheme.Wild_Rand, .. new Scheme[13]] },
        ];
        wilds.Play(stage.Response);
        stage.Stage.Run(0.5);
        Assert.Equal(0, hints); // another show comes first
        wilds.OtherEffectStop();
        stage.Stage.Run(0.3);
        // This call must change nothing: a show begun anew would point at the two cells again and
        // raise the hints above 2.
        wilds.Play(stage.Response);
        wilds.Play(new() { SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = new Scheme[15] }] });
        Assert.Equal(1, passes); // there is nothing to turn
        stage.Stage.Run(0.7);
        // One second has passed since the other effect stopped. Both hints fit in at 0.18 seconds
        // apart, but the closing delay of a whole second after them has not run out yet.
        Assert.Equal((2, 0), (hints, ends));
        stage.Stage.Run(4);
        Assert.Equal((2, 1), (hints, ends));
    }
}
