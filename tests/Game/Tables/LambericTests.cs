/*
 * Checks three players of one table: the double game after a win, the lights on the ring, and the
 * sharing out of a win among the lamps that two trains reach. Each test puts its player on a
 * Stage, calls it directly and lets time pass between the calls. What the player shows or pays is
 * read from its events or from the state machines of the lights.
 */
using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class LambericTests
{
    /// <summary>The side that is shown is the player's own when he has won, and the other one when he has not.</summary>
    [Theory]
    [InlineData(LambericDoubleGamePlayer.Big, 1, "big", 1000)]
    [InlineData(LambericDoubleGamePlayer.Big, 0, "small", 0)]
    [InlineData(LambericDoubleGamePlayer.Small, 1, "small", 1000)]
    [InlineData(LambericDoubleGamePlayer.Small, 0, "big", 0)]
    [InlineData(LambericDoubleGamePlayer.Take, 0, "", 500)]
    public void A_guess_doubles_the_win_or_loses_it(int choice, int result, string shown, double kept)
    {
        using var stage = new Stage();
        LambericDoubleGamePlayer game = null!;
        stage.Show(scene =>
        {
            scene.Add(new AutoSpiner());
            scene.Add(new BetMachine { BetModuleGameParameter = new("9311", 8), _BetBackendType = BetBackendType.Client });
            game = scene.Add(new LambericDoubleGamePlayer());
        });
        var (seen, scores) = ("", new List<double>());
        game._OnBig.Add(() => seen += "big");
        game._OnSmall.Add(() => seen += "small");
        game._OnScore.Add(scores.Add);
        // Puts 500 at stake. A right guess scores 1000 and a wrong one 0. Take asks for no guess,
        // shows no side and keeps the 500.
        game.Play(new() { _PrizeData = new([], [], 500) });
        if (choice != LambericDoubleGamePlayer.Take)
            game.GetDoubleGameResult(choice);
        (game.IsChoose, game.IsClick) = (choice, true);
        stage.Run(0.1);
        // Take is sent result 0 as well, and its 500 must not be lost by that.
        game.ServerDoubleGameResult(new() { ["result"] = result });
        stage.Run(2.5);
        (game.IsShow, game.IsScore) = (true, true);
        // The test raises the flags itself between the runs, and the score must then come exactly
        // once.
        stage.Run(1);
        Assert.Equal((shown, kept), (seen, Assert.Single(scores)));
    }

    [Fact]
    public void Lights_on_the_ring_blink_by_their_places_and_stand_still_again()
    {
        using var stage = new Stage();
        LambericWheelRunPlayer run = null!;
        stage.Show(scene =>
        {
            Effects.Build(scene, new(50, 50), static root => LampEffects.Add(root, 50, 50, default));
            var ring = scene
                .Child("Ring")
                .Add(new LampRing { Places = new System.Numerics.Vector2[24], Shining = static _ => new Sprite(1, 1, static _ => { }) });
            run = scene.Add(
                new LambericWheelRunPlayer
                {
                    _WheelGameParameter = new(),
                    Ring = ring,
                    Runner = new(ring),
                    _startTrainGrids = [7],
                }
            );
        });
        run.Initialize(1);
        run.Ring.Put(3, LampRing.Winner);
        // Zorder carries the place of a light, and the ring lists its lights in the order they
        // were put: the start light on 7, then the winner on 3.
        Assert.Equal([7, 3], run.Ring.All.Select(static light => light.Zorder));
        // The list [1] starts the second light, the one on place 3, and leaves the first alone.
        // The next call goes by place, so 7 finds the first light.
        run.PlayLoopWheelItemAnimation([1]);
        Assert.Equal([false, true], Are("Loop"));
        run.PlayCurrenSpWheelItemAnimation(7);
        Assert.Equal([true, false], Are("SpLoop"));
        run.StopWheelItemAnimation();
        Assert.Equal([true, true], Are("Once"));

        bool[] Are(string state)
        {
            // A change of state is read only after a step of the stage, which lets the state
            // machines take it up.
            stage.Step();
            return [.. run.Ring.All.Select(light => light.Get<StateMachine>()!.State().Is(state))];
        }
    }

    /// <summary>The second train is paid from its end. What is left over when a win is shared is not shown.</summary>
    [Fact]
    public void A_lamp_that_two_trains_have_reached_pays_once()
    {
        using var stage = new Stage();
        LambericPayResultPlayer prize = null!;
        stage.Show(scene => prize = scene.Add(new LambericPayResultPlayer { _WheelGameParameter = new() }));
        List<double> shares = [];
        prize._OnScore.Add(shares.Add);
        // Read from its end, the second train visits places 5 and 4, just as the first does. Place
        // 5 shows symbol 7, whose 100 is shared by 3 hits, so it pays 33. Place 4 shows symbol 0
        // with one hit and pays its 80. Each place pays once, though both trains reach it.
        prize.Run(
            prize._DoubleTrainPayResult(
                new()
                {
                    _ResultData = new()
                    {
                        free_lamp_count = 2,
                        free_lamp =
                        [
                            [7, 0],
                            [0, 7],
                        ],
                        free_lamp_pos =
                        [
                            [5, 4],
                            [4, 5],
                        ],
                    },
                    _PrizeData = new([1, 0, 0, 0, 0, 0, 0, 3], [80, 0, 0, 0, 0, 0, 0, 100], 180),
                },
                []
            )
        );
        stage.Run(2);
        Assert.Equal([33, 80], shares);
    }
}
