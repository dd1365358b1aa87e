/*
 * Measures the engine's step on a fish machine filled with made-up server data. Run builds the
 * scene, Fill hands it the players, five groups of twelve fish and forty bullets, and then 400
 * frames of 1/120 second are stepped. The middle time and the middle count of allocated bytes of
 * the later frames become the two results.
 */
using System.Diagnostics;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Bench;

/// <summary>A fish machine at its fullest: sixty fish, and forty bullets that look for them.</summary>
static class Shoal
{
    const int Groups = 5,
        Bullets = 40;

    public static IEnumerable<Measure> Run(Screen screen)
    {
        using var stage = new Stage();
        stage.Show(static scene =>
        {
            scene.Child("Texts").Add(new SystemProxy());
            scene.Child("Records").Add(new PlayerProxy());
            scene.Child("Objects").Add(new GameObjectPool());
            FishScene.Machine(scene);
        });
        // Must follow Show, because Fill takes the first PathProxy and PlayersGroupControl from
        // the scenes and would throw if there were none.
        Fill(stage);
        var (times, bytes) = (new List<double>(), new List<double>());
        for (var i = 0; i < 400; i++)
        {
            var (before, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            stage.World.Step(1.0 / 120, screen.Canvas);
            // Both values are read before the flush, so they cover the step alone and not the wait
            // for the graphics processor.
            var (spent, used) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - before);
            screen.Flush();
            // Drops 101 frames, numbers 0 to 100, in which the scene settles and code is compiled;
            // 299 are left.
            if (i <= 100)
                continue;
            times.Add(spent);
            bytes.Add(used);
        }

        yield return new Measure("milliseconds-in-a-frame-of-sixty-fish", Middle(times), 2);
        // A middle of 0 bears single frames that allocate: it holds as long as at least 150 of the
        // 299 allocate nothing.
        yield return new Measure("bytes-allocated-in-a-frame-of-sixty-fish", Middle(bytes), 0);
    }

    /// <summary>
    /// With 299 values this is place 149, with as many before it as after it. For an even count it
    /// is the upper of the middle two.
    /// </summary>
    static double Middle(List<double> values) => values.Order().ElementAt(values.Count / 2);

    static void Fill(Stage stage)
    {
        // The time is read once, so that startTs and currentSec of each group agree: group 2 began
        // at now - 6.6 and is 6.6 seconds old.
        var (machine, now) = (FishMachineProxy.Instance, FishMachineProxy.Now);
        machine.ReceivePlayersDataEntryInit(
            new()
            {
                ["me"] = new Dictionary<string, object?> { ["seatNumber"] = 1, ["tableId"] = "1" },
                ["playerList"] = Enumerable
                    .Range(1, FishSheet.Seats)
                    .Select(
                        static object? (seat) =>
                            new Dictionary<string, object?>
                            {
                                ["seatNumber"] = seat,
                                ["nickname"] = $"Player {seat}",
                                ["uid"] = $"{seat}",
                                ["fishCoins"] = 1e6,
                                ["betLevel"] = seat - 1,
                                ["bet"] = 10,
                                ["betWeights"] = 1,
                            }
                    )
                    .ToList(),
            }
        );
        // Even groups take one director and odd ones the other. The kinds go round the first five
        // of FishKinds.All, starting elsewhere in each group: fish 1 of group 1 gets (2 + 1) % 5 =
        // 3, fish 3 gets 0.
        var groups = Enumerable
            .Range(0, Groups)
            .ToDictionary(
                static n => $"g{n}",
                object? (n) =>
                    new Dictionary<string, object?>
                    {
                        ["directorId"] = n % 2 == 0 ? "shoal_01" : "shoal_02",
                        ["type"] = "0",
                        ["currentSec"] = 4 + n * 1.3,
                        ["startTs"] = now - 4 - n * 1.3,
                        ["fishList"] = Enumerable
                            .Range(1, 12)
                            .ToDictionary(
                                i => $"f{n}_{i}",
                                object? (i) =>
                                    new Dictionary<string, object?>
                                    {
                                        ["id"] = $"f{n}_{i}",
                                        ["type"] = FishKinds.All[(n * 2 + i) % 5].Type,
                                        ["order"] = i,
                                        ["size"] = "1",
                                        ["status"] = "active",
                                        ["fishStage"] = -1,
                                        ["growthMulti"] = -1,
                                    }
                            ),
                    }
            );
        stage
            .World.Scenes.FindAll<PathProxy>()[0]
            .ReceiveFishDirectorDataInit(
                new()
                {
                    ["currentScenario"] = new Dictionary<string, object?> { ["config"] = "NORMAL", ["bgKey"] = "ti001" },
                    ["scripts"] = groups,
                }
            );
        var players = stage.World.Scenes.FindAll<PlayersGroupControl>()[0];
        // Deals the bullets round seats 1 to 4, ten to each, and fans them out in steps of 4
        // degrees from -80 to 76.
        for (var i = 0; i < Bullets; i++)
            players.BulletShoot(
                new()
                {
                    ["seatNumber"] = i % 4 + 1,
                    ["bulletId"] = $"b{i}",
                    ["weaponType"] = "0",
                    ["playerBulletCount"] = 1,
                    ["fortAngle"] = i * 4.0 - 80,
                    ["remainFishCoins"] = 1e6,
                }
            );
        // Comes after the last shot, since FindAll can only give the colliders that are there by
        // then.
        foreach (var bullet in stage.World.Scenes.FindAll<BulletCollider>())
            bullet.isCanHitFish = false;
        foreach (var bullet in stage.World.Scenes.FindAll<BulletCollider>())
            bullet.ColliderControl(isEnable: false);
    }
}
