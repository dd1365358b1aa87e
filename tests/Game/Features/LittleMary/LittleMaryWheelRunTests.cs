/*
 * Checks how the light runs round a wheel and how its prizes are shown. The first test builds a
 * ring of fields and prizes, counts the moves of the light until the wheel reports its stop, and
 * then sends it on from where it stands. The other two set the picture of a game and read what the
 * stall tells through its events.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class LittleMaryWheelRunTests
{
    /// <param name="skipped">Fields that each step leaves out; by twos an even ring would never bring the light to every field.</param>
    /// <param name="prizes">Fewer than fields where the server has fewer.</param>
    [Theory]
    [InlineData(24, 20, 3, 2, 0, 55)]
    [InlineData(24, 5, 5, 0, 0, 24)]
    [InlineData(25, 0, 3, 0, 1, 14)]
    [InlineData(24, 0, 3, 0, 1, 3)]
    [InlineData(24, 2, 3, 0, 0, 1)]
    [InlineData(24, 5, 3, 0, 0, 8, 10)]
    public void The_light_takes_the_whole_way_and_stands_on_its_field(
        int fields,
        int start,
        int target,
        int rounds,
        int skipped,
        int steps,
        int? prizes = null
    )
    {
        using var stage = new Stage();
        LittleMaryWheelRunPlayer run = null!;
        stage.Show(scene =>
        {
            var proxy = scene.Child("Mary").Add(new LittleMaryProxy { _rpcRequester = scene.Add(new RpcRequester()) });
            proxy._rootItem = [.. Enumerable.Range(0, fields).Select(i => new LittleMaryProxy.Root(i, scene.Child($"{i}")))];
            // The ring is as long as the list of prizes, not the list of fields: with 10 prizes
            // the way from 5 to 3 takes 8 steps, where 24 would make it 22.
            proxy._LittleMaryAwardData =
            [
                .. Enumerable.Range(0, prizes ?? fields).Select(static i => new LittleMaryAwardData { id = $"{i}", Index = i }),
            ];
            run = scene.Add(
                new LittleMaryWheelRunPlayer
                {
                    _runingNextTime = 0,
                    _stopWaitTime = 0,
                    _startGrids = [start],
                    _roundTimes = rounds,
                    _skipGridCount = skipped,
                }
            );
        });
        var (lit, isOver) = (new List<int>(), false);
        run._OnPlayPerformance.To(award => lit.Add(award.Index));
        run._WheelStop.To(_ => isOver = true);
        run.Intialize();
        // Only the id is given here, so the run has to find the place of the prize by it.
        run.Go(new() { id = $"{target}" });
        Assert.True(stage.RunUntil(() => isOver));
        // From 20 to 3 in a ring of 24 it is 7 steps, and two rounds more make 55. A light already
        // on its target goes a full round of 24. By twos, 25 fields bring it from 0 to 3 in 14
        // steps, once round and 3 further; in a ring of 24 twos would miss field 3, so it takes 3
        // single steps.
        Assert.Equal((steps, target, target), (lit.Count, lit[^1], run._startIndex));
        // Without this reset the next RunUntil would be content with the first stop. The second
        // run leaves from the target and ends on the old start, which shows that _startIndex moves
        // along.
        isOver = false;
        run.Go(new() { id = $"{start}" });
        Assert.True(stage.RunUntil(() => isOver), "the next run");
        Assert.Equal(start, run._startIndex);
    }

    /// <summary>Where another game's free spins lay before, its picture stayed.</summary>
    [Fact]
    public void Free_spins_of_a_game_that_isn_t_known_have_no_picture()
    {
        using var stage = new Stage();
        stage.Show(static scene => LittleMaryAwardItem.Build(scene, isBig: false, isChip: false));
        var (field, picture) = (stage.World.Scenes.FindAll<LittleMaryAwardItem>()[0], stage.World.Scenes.Find("Game")!.Get<Image>()!);
        // A known game has to come first: only a picture that was there can show that the unknown
        // game clears it.
        field.SetGameId(Games.Dunmora);
        Assert.NotNull(picture.Sprite);
        field.SetGameId("a new one");
        Assert.Null(picture.Sprite);
    }

    [Fact]
    public void Developers_see_free_spins_in_the_stall()
    {
        using var stage = new Stage();
        LittleMaryAwardPerformance stall = null!;
        stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            stall = LittleMaryAwardPerformance.Build(scene, 0, 0);
        });
        var told = new List<string>();
        stall._OnGameName.Add(told.Add);
        // Both events write into one list, so their order is checked too: the worth comes before
        // the name.
        stall._freeSpinValueSet.Add(worth => told.Add($"{worth}"));
        stall.Test();
        Assert.Equal(["5000", MultilanguageManager.GetGameName(Games.Dunmora)], told);
    }
}
