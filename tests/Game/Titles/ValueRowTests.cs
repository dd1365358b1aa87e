using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class ValueRowTests : IDisposable
{
    readonly Stage _stage = new();
    ValueRow<Random_JpItemInfomation> _row = null!;

    public void Dispose() => _stage.Dispose();

    Random_JackpotPlayer Show(params RandomPools<Random_JackpotPlayer, Random_JpItemInfomation>.Random_Jackpot[] pools)
    {
        Random_JackpotPlayer player = null!;
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene
                .Add(new PayTable())
                .SetData([
                    [50, 100],
                ]);
            var look = new ValueLook("", Look.Well, Palette.Gold, Palette.Gold);
            _row = ValueRow<Random_JpItemInfomation>.Build(scene.Child("Row").At(0, 0, 600, 60), [look, look]);
            player = scene.Add(
                new Random_JackpotPlayer
                {
                    Row = _row,
                    _randomJackpots = pools,
                    _jpMultiplier = [3],
                    _delayDuration = 1,
                }
            );
        });
        return player;
    }

    [Fact]
    public void Pools_move_within_their_limits_of_the_bet_or_stay_by_the_room()
    {
        Show(new(2, true, 10, 20), new(1, false, 0, 0, 2000)).SetJpBase();
        var seen = new HashSet<double>();
        for (var i = 0; i < 40; i++)
        {
            seen.Add(_row[2]!.JPScore);
            _stage.Run(1);
        }

        Assert.All(seen, static worth => Assert.InRange(worth, 500, 999));
        Assert.True(seen.Count > 20);
        Assert.Equal(6000, _row[1]!.JPScore);
    }

    /// <param name="previous">What the server told the time before.</param>
    [Theory]
    [InlineData(1000, 1100, 200, 0.25f, 1025)]
    [InlineData(5000, 300, 200, 0.5f, 250)]
    public void Between_two_lists_a_pool_rises_and_begins_anew_when_it_was_won(
        double previous,
        double next,
        double start,
        float ratio,
        double shown
    )
    {
        var player = Show();
        player.Response([new(0, 1, previous, start)]);
        player.Response([new(0, 1, next, start)]);
        Assert.Equal(shown, player.LerpJackpots(ratio)[0].Score);
    }

    [Fact]
    public void What_is_won_stands_in_the_place_of_the_worth_until_it_begins_anew()
    {
        Show();
        _row.Set(1, 700);
        _row.Win(1, 650);
        Assert.Equal((false, true, 650), (_row[1]!._Score.Owner.Active, _row[1]!._CurrentScore.Owner.Active, _row[1]!._CurrentScore.Value));
        _row[1]!.ClearBonusScore(100);
        _stage.Run(1);
        Assert.Equal((true, false, 100), (_row[1]!._Score.Owner.Active, _row[1]!._CurrentScore.Owner.Active, _row[1]!._Score.Value));
    }
}
