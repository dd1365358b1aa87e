/*
 * Checks the way from a bonus game back to the spin: the scene change that carries the winnings
 * over, the safe that multiplies them, and the board that books what a safe adds. The tests put
 * the spin's and the bonus game's replies on a GameProxy, and the components take them from there,
 * not as arguments. So the proxy and its replies have to be set before Play or PlaySelectPrize is
 * called. Effects and state machines need stage time to move on, while scores are checked without
 * running the stage.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class DrustelTests
{
    [Fact]
    public void What_covers_the_machine_until_the_next_scene_comes_says_so_once()
    {
        using var stage = new WinStage("DAK DAK DAK DAK DAS");
        stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        // The pool behind the static Instance goes first, and the stage runs a moment, before an
        // effect of the test's own is built.
        EffectPool.Instance.Owner.Destroy();
        stage.Stage.Run(0.1);
        // Night lasts a tenth of a second and then reports its end. The check after 0.05 seconds
        // falls in the middle of it, and the one after 0.55 leaves ample time for a second, wrong
        // report.
        Effects.Build(stage.Show, new(160, 150), static root =>
            Effects.Add(root, "Night", static item =>
                item.PlayOnce(new AnimationEffect(), new Controller().State("Play", new Clip(0.1f), static () => new EffectEnd()))
            )
        );
        var change = stage.Show.Add(new Drustel_ChangeSceneEffect { _EffectRoot = stage.Show, _changeEffectName = ["Night"] });
        var told = 0;
        change._OnStop.Add(_ => told++);
        change.Play();
        stage.Stage.Run(0.05);
        Assert.Equal(0, told);
        stage.Stage.Run(0.5);
        Assert.Equal(1, told);
    }

    [Fact]
    public void What_was_won_among_the_padlocks_comes_along_with_the_spin()
    {
        using var stage = new WinStage("DAK DAK DAK DAK DAS");
        var game = stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        (game.SlotModule_Response, stage.Response.CurrentScore) = (stage.Response, 100);
        game.SlotModule_BonusGameResponse = new()
        {
            TotalScore = 70,
            BonusChooseData = new ChooseResult { TotalWin = 70, Win = 20 },
        };
        var change = stage.Show.Add(new Drustel_ChangeSceneEffect { _EffectRoot = stage.Show, _changeEffectName = [""] });
        var passed = 0;
        change._OnPass.Add(_ => passed++);
        change.AddScore(30);
        change.AddScore(40);
        change.Play();
        // The score is 100 + 30 + 40. The bonus reply's own total is 70 as well, so counting both
        // would give 240. The pass is told within Play, before the stage has run.
        Assert.Equal((1, 170), (passed, stage.Response.CurrentScore));

        var (door, opened) = (stage.Show.Child("Safe"), 0);
        // The trigger is the Selected prefix followed by the multiplier, so the door opens only if
        // the item reads the 2 from the reply.
        door.Add(
            new StateMachine
            {
                Controller = new Controller().State("Closed").State("Open").On($"{Drustel_BonusItem.Selected}2", to: "Open"),
            }
        );
        var safe = door.Add(
            new Drustel_BonusItem
            {
                _selectItemIndex = 0,
                Words = door.Write("", Styles.Text),
                Source = door.Add(new AudioSource()),
                PrizeTriggers = [],
                HasEffect = false,
            }
        );
        safe._OnStop.Add(() => opened++);
        // Multi has to be set before the safe plays, since the trigger's name depends on it.
        game.SlotModule_BonusGameResponse!.BonusChooseData.Multi = 2;
        safe.PlaySelectPrize();
        stage.Stage.Run(0.1);
        Assert.Equal((1, "Open"), (opened, door.Get<StateMachine>()!.State().Name));

        // The call is static and gets no reply handed in, yet it clears the one on the proxy. Both
        // totals go to 0, while Win keeps its 20.
        Drustel_BonusItemInit.ClearBonusGameReponse();
        var bonus = game.SlotModule_BonusGameResponse;
        Assert.Equal((0, 0, 20), (bonus.TotalScore, bonus.BonusChooseData.TotalWin, bonus.BonusChooseData.Win));
    }

    /// <summary>The server tells the multiplied sum, and the padlocks' own has been paid.</summary>
    [Theory]
    [InlineData(3, 200)]
    [InlineData(0, 300)]
    [InlineData(-1, 600)]
    public void A_safe_pays_what_it_adds(int times, double expected)
    {
        using var stage = new WinStage("DAK DAK DAK DAK DAS");
        var game = stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId });
        // Win already includes the multiplication: 300 at three times means 100 was paid before,
        // and 300 - 300 / 3 = 200 is left to add. At 0 nothing is taken off, and at -1 the same
        // sum gives 300 + 300 = 600.
        game.SlotModule_BonusGameResponse = new()
        {
            BonusChooseData = new ChooseResult { Win = 300, Multi = times },
        };
        var door = stage.Show.Child("Safe");
        var button = door.Add(new Button());
        door.Add(new StateMachine { Controller = new Controller().State("Closed") });
        var board = stage.Show.Add(
            new Drustel_ChooseGamePlayer
            {
                Items = [button],
                _Drustel_BonusItems =
                [
                    door.Add(
                        new Drustel_BonusItem
                        {
                            _selectItemIndex = 0,
                            Words = door.Write("", Styles.Text),
                            Source = door.Add(new AudioSource()),
                            PrizeTriggers = [],
                        }
                    ),
                ],
                _font = Styles.Text,
                _blackfont = Styles.Text,
                selectItemIndex = 0,
            }
        );
        board.PlaySelectPrize();
        // The win is rewritten within the call, without any stage time. The board's single safe is
        // the chosen one, so none is left among the closed.
        Assert.Equal((expected, 0), (game.SlotModule_BonusGameResponse!.BonusChooseData.Win, board.Closed.Length));
    }
}
