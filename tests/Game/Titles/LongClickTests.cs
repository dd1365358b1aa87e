/*
 * Holds a button down for a measured time and checks what comes of it, first for LongClick and
 * LongClickFreeGame, then for the bet buttons joined by BetSwithcher. Input is pressed and
 * released at one point of the screen, with the stage run in between. Handlers count or apply the
 * results, and the stage goes on after the release to show that nothing more follows.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class LongClickTests
{
    [Theory]
    [InlineData(0.4, 0, 1, 2)]
    [InlineData(0.6, 0, 1, 3)]
    [InlineData(1.2, 1, 1, 5)]
    public void A_button_that_is_held_tells_of_it_and_goes_on_clicking(double seconds, int starts, int ends, int clicks)
    {
        using var stage = new Stage();
        var (started, ended, clicked) = (0, 0, 0);
        stage.Show(scene =>
        {
            var item = scene.Child("Button").At(0, 0, 200, 200);
            item.Draw(Look.Shade);
            var button = item.Add(new Button());
            var hold = item.Add(new LongClick());
            hold._longStart.Add(() => started++);
            hold._longEnd.Add(() => ended++);
            var again = new Button();
            // This button lies away from the pressed point, so its clicks come from
            // LongClickFreeGame and not from the press itself.
            scene.Child("Other").At(500, 300, 10, 10).Add(again);
            again.OnClick.Add(() => clicked++);
            item.Add(new LongClickFreeGame { _buttonSwitcher = again });
        });
        stage.Step();
        stage.World.Input.Press(640, 360);
        stage.Run(seconds);
        stage.World.Input.Release(640, 360);
        stage.Run(1);
        // The end is told on release even when the hold was too short for a start, as at 0.4 and
        // 0.6 seconds.
        Assert.Equal((starts, ends, clicks), (started, ended, clicked));
        Assert.Empty(stage.Errors);
    }

    /// <summary>A tap is one bet. A held button runs on, adds none when it is let go, and stands still as soon as a spin begins.</summary>
    [Theory]
    [InlineData(0.1, false, 1)]
    [InlineData(0.75, false, 2)]
    [InlineData(0.75, true, 1)]
    public void A_button_that_is_held_runs_through_the_bets(double seconds, bool isSpun, int bet)
    {
        using var stage = new Stage();
        BetLevelControl bets = null!;
        stage.Show(
            scene =>
            {
                Managers.Build(scene, isOnline: false);
                scene
                    .Add(new PayTableProducer())
                    .SetData([
                        [1, 2, 3, 4, 5, 6, 7, 8],
                    ]);
                Button[] buttons = [.. Enumerable.Range(0, 3).Select(place => scene.Button("", Tone.Blue, place * 200, 0, 100))];
                bets = scene.Add(
                    new BetLevelControl
                    {
                        PlusButton = buttons[0],
                        MinusButton = buttons[1],
                        MaxBetButton = buttons[2],
                    }
                );
                buttons[0].OnClick.To(bets, static b => b.BetLevelUp());
                // The control reports the new level, and this handler applies it.
                bets.OnSubBetLevel.To(place => bets.SubBetLevel = place);
                BetSwithcher.Join(bets);
            },
            "Boot"
        );
        stage.Run(0.5);
        // Set after the stage has started up, so that the result counts from 0.
        bets.SubBetLevel = 0;
        stage.World.Input.Press(640, 360);
        // Splits the hold at 0.55 seconds, so that the lock falls between the first and the second
        // step. The remaining 0.2 seconds bring level 2 if unlocked; a locked control stays at 1.
        // A tap of 0.1 has no second part.
        stage.Run(Math.Min(seconds, 0.55));
        bets.IsLocked = isSpun;
        stage.Run(seconds - Math.Min(seconds, 0.55));
        stage.World.Input.Release(640, 360);
        stage.Run(0.5);
        Assert.Equal(bet, bets.SubBetLevel);
        Assert.Empty(stage.Errors);
    }
}
