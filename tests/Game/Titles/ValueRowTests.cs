/*
 * Checks how jackpot pools get their worth and how it is shown in a row of values. Worths come
 * from the room's own settings, from lists a server sends, or from an engine on this machine;
 * between two lists they are interpolated. Show builds the scene and leaves the row in _row, so a
 * test calls it before reading the row. Most timing is driven by running the stage for a set
 * number of seconds, while LerpJackpots is given its ratio directly.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class ValueRowTests : IDisposable
{
    readonly Stage _stage = new();
    ValueRow<Random_JpItemInfomation> _row = null!;

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Builds the scene with its proxies, pay table, row of two places and player, and returns the
    /// player. The game id "own" must match the gameId of the server entries further down, and the
    /// multiplier 3 enters the fixed worths.
    /// </summary>
    Random_JackpotPlayer Show(params RandomPools<Random_JackpotPlayer, Random_JpItemInfomation>.Random_Jackpot[] pools)
    {
        Random_JackpotPlayer player = null!;
        _stage.Show(scene =>
        {
            scene.Add(new SystemProxy());
            scene.Add(new PlayerProxy());
            scene
                .Add(new PayTableProducer())
                .SetData([
                    [50, 100],
                ]);
            var look = new ValueLook("", Look.Well, Palette.Gold, Palette.Gold);
            _row = ValueRow<Random_JpItemInfomation>.Build(scene.Child("Row").At(0, 0, 600, 60), [look, look]);
            player = scene.Add(
                new Random_JackpotPlayer
                {
                    _gameID = "own",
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
        // Pool 2 moves between 10 and 20 times the 50 of the pay table, so from 500 up to but not
        // including 1000. Pool 1 is fixed at 2000 × 3 = 6000.
        Show(new(2, true, 10, 20), new(1, false, 0, 0, 2000)).SetJpBase();
        var seen = new HashSet<double>();
        for (var i = 0; i < 40; i++)
        {
            seen.Add(_row[2]!.JPScore);
            _stage.Run(1);
        }

        Assert.All(seen, static worth => Assert.InRange(worth, 500, 999));
        // Equal draws may happen, so it asks only for more than 20 different worths in 40 seconds,
        // enough to show that the pool keeps moving.
        Assert.True(seen.Count > 20);
        Assert.Equal(6000, _row[1]!.JPScore);
    }

    [Fact]
    public void What_has_no_pool_in_this_room_is_worth_nothing()
    {
        var player = Show(new(1, false, 0, 0, 2000), new(2, false, 0, 0, 900, BetLevel: 3));
        // The 700 is put there first so that the 0 below proves that the place was cleared. Pool 2
        // belongs to bet level 3, which is not the level in play, and _preSetScore does not keep
        // the old worth.
        _row.Set(2, 700);
        player._preSetScore = true;
        player.SetJpBase();
        Assert.Equal((6000, 0), (_row[1]!.JPScore, _row[2]!.JPScore));
        player.SetJPArray();
        // The 16 entries fit bet levels 0 to 3 with ids 1 to 4 each, the last being level 3, id 4.
        Assert.Equal((16, 3, 4), (player._randomJackpots.Length, player._randomJackpots[^1].BetLevel, player._randomJackpots[^1].Id));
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
        player.Response([
            new()
            {
                Id = 1,
                Score = previous,
                Default = start,
            },
        ]);
        player.Response([
            new()
            {
                Id = 1,
                Score = next,
                Default = start,
            },
        ]);
        // A rising pool goes from the previous score: 1000 + 0.25 × 100 = 1025. When the next
        // score is lower the pool was won, so it starts from the default instead: 200 + 0.5 × (300
        // - 200) = 250.
        Assert.Equal(shown, player.LerpJackpots(ratio)[0].Score);
    }

    [Fact]
    public void What_is_won_stands_in_the_place_of_the_worth_until_it_begins_anew()
    {
        Show();
        _row.Set(1, 700);
        _row.Win(1, 650);
        Assert.Equal((false, true, 650), (_row[1]!._Score.Owner.Active, _row[1]!._CurrentScore.Owner.Active, _row[1]!._CurrentScore.Value));
        // The won amount stays in view until this call, after which the ordinary score returns
        // with the new worth 100, not the earlier 700.
        _row[1]!.ClearBonusScore(100);
        _stage.Run(1);
        Assert.Equal((true, false, 100), (_row[1]!._Score.Owner.Active, _row[1]!._CurrentScore.Owner.Active, _row[1]!._Score.Value));
    }

    [Fact]
    public void A_pool_is_climbed_to_from_a_little_below_the_first_list_and_its_first_entry_counts()
    {
        var player = Show();
        player.ServerJpList([Entry(100_000, 50_000), Entry(7, 7)]);
        // With no earlier list the climb starts at 0.99 of the score, not at the default of
        // 50,000. The odd digits come from 0.99 held as a float. Single also shows that the second
        // entry, for the same game and room, added no pool.
        Assert.Equal(99000.00095367432, Assert.Single(player.LerpJackpots(0)).Score);
        Assert.Equal(100_000, player.LerpJackpots(1)[0].Score);

        static object? Entry(double score, double start) =>
            new Dictionary<string, object?>
            {
                ["jpClass"] = "gameJp",
                ["gameId"] = "own",
                ["room"] = 0,
                ["rmqvJp"] = new List<object?> { score },
                ["rmqvDefaultJp"] = new List<object?> { start },
            };
    }

    [Fact]
    public void A_title_s_pools_climb_from_where_the_player_has_left_them()
    {
        var item = Show().Owner;
        // The key ends in the game id "own". The score is saved before the player is added, so it
        // is there whenever the player looks for it.
        PlayerPrefsUtility.SaveArrayData([new TitlePool { Id = 1, Score = 99_500 }], "RibbacleJackpotown");
        var player = item.Add(
            new InGameJackpotPlayer
            {
                Row = ValueRow<InGameJpItemInfomation>.Build(item.Child("Pools"), [new("", Look.Well, Palette.Gold, Palette.Gold)]),
                _gameID = "own",
                _jPKey = "pools",
            }
        );
        player.ServerJpList([
            new Dictionary<string, object?>
            {
                ["gameId"] = "own",
                ["room"] = 0,
                ["pools"] = new List<object?> { 100_000, 7000 },
            },
        ]);
        // Pool 1 resumes at the saved 99,500. Pool 2 has nothing saved and starts at 0.99 × 7000 =
        // 6930; Floor drops the float's tiny remainder.
        Assert.Equal([99_500, 6930], player.LerpJackpots(0).Select(static pool => Math.Floor(pool.Score)));
    }

    /// <summary>Lists come quicker than they are climbed to.</summary>
    [Fact]
    public void A_newer_list_waits_until_the_last_one_has_been_reached()
    {
        Show();
        var pools = new TitlePools();
        foreach (var score in (double[])[1000, 2000])
            pools.Take([
                new()
                {
                    Id = 1,
                    Score = score,
                    Default = 500,
                },
            ]);
        Assert.Equal(990, pools.Now(1, 15));
        _stage.Run(16);
        Assert.Equal(1000, pools.Now(1, 15));
        _stage.Run(7.5);
        // The second climb is counted from the call at 16 seconds that found the first one
        // finished, so 7.5 of 15 seconds gives halfway from 1000 to 2000. Counted from second 15
        // it would be about 1567, outside the tolerance of 10.
        Assert.Equal(1500, pools.Now(1, 15), 10.0);
    }

    /// <summary>Nobody's bets fill them, so they rise by themselves; and the engine pays what is seen.</summary>
    [Fact]
    public void The_pools_of_an_engine_on_this_machine_rise_to_their_limit_and_begin_anew()
    {
        using var win = new WinStage("DDD HHH LLL PPP AAA");
        win.Show.Add(new PlayerProxy());
        var (machine, look) = (SlotsMachine.Instance, new ValueLook("", Look.Well, Palette.Gold, Palette.Gold));
        var engine = machine.Owner.Add(new DllSlotMachineBackend());
        machine._BackendType = BackendType.Dll;
        var player = win.Show.Add(
            new InGameJackpotPlayer
            {
                Row = ValueRow<InGameJpItemInfomation>.Build(win.Show.Child("Row").At(0, 0, 600, 60), [look]),
                _gameID = WinStage.Sheet.GameId,
                _jackpots = [new() { Id = 1, Default = 100 }],
                _jPMaxMagnification = [new(1, 1.03f)],
            }
        );
        win.Stage.Run(2.5);
        Assert.Equal(102, player.inGame_JpInfomations[0].JPScore);
        win.Stage.Run(9);
        // The limit is 100 × 1.03 = 103, and nine more seconds do not pass it. The engine's pool
        // must equal the shown one, as that is what it pays.
        Assert.Equal((103, 103), (player.inGame_JpInfomations[0].JPScore, engine.Pools[0]));
        player.Win(1, 103);
        win.Stage.Run(2);
        player.ClearBonusScore();
        // Clearing the win also sets the engine's pool back to the default of 100, not just the
        // row.
        Assert.Equal(100, engine.Pools[0]);
        player.SetJPArray();
        Assert.Equal((16, 3, 4), (player._jackpots.Length, player._jackpots[^1].BetLevel, player._jackpots[^1].Id));
    }
}
