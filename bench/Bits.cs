/*
 * Times one burst of 3000 coins, stepped and drawn by the engine, against 3000 coins drawn singly
 * on the same canvas. Time runs either way for five flushed frames and gives the mean. Run yields
 * the quotient of the two middle times first, then the managed bytes that a burst frame allocates.
 */
using System.Diagnostics;
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Bench;

/// <summary>A rain of coins, against the same coins drawn one by one.</summary>
static class Bits
{
    const int Count = 3000;

    public static IEnumerable<Measure> Run(Screen screen)
    {
        using var stage = new Stage();
        var coin = Look.Emoji("🪙", 32);
        var style = new BurstStyle
        {
            Sprite = coin,
            Size = 40,
            Flips = true,
            Life = 1000,
            Gravity = 0,
            Speed = 0,
            Area = new(1200, 640),
        };
        stage.Show(scene => scene.Add(new Burst(style, Count))).Get<Burst>()!.Emit(Count);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };

        void AtOnce() => stage.World.Step(1.0 / 60, screen.Canvas);

        void OneByOne()
        {
            for (var i = 0; i < Count; i++)
            {
                screen.Canvas.Save();
                // Scatters the coins without chance, so each round draws the same picture: coin 34
                // lands at 1258 % 1240 = 18 and 1802 % 680 = 442.
                screen.Canvas.Translate(i * 37 % 1240, i * 53 % 680);
                screen.Canvas.RotateDegrees(i);
                coin.Draw(screen.Canvas, SKRect.Create(-20, -20, 40, 40), paint);
                screen.Canvas.Restore();
            }
        }

        double Time(Action draw)
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < 5; i++)
            {
                screen.Canvas.Clear();
                draw();
                screen.Flush();
            }

            return watch.Elapsed.TotalMilliseconds / 5;
        }

        // ToList keeps the 18 rounds left after two for warming up; without it each query below
        // would time new ones.
        var times = Enumerable.Range(0, 20).Select(_ => (AtOnce: Time(AtOnce), OneByOne: Time(OneByOne))).Skip(2).ToList();
        yield return new Measure(
            "3000-coins-at-once-to-one-by-one",
            times.Select(static t => t.AtOnce).Order().ElementAt(9) / times.Select(static t => t.OneByOne).Order().ElementAt(9),
            0.5
        );

        // One object of 24 bytes in the hundred frames would give 0.24, already past the limit of
        // 0.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            AtOnce();
        yield return new Measure("bytes-allocated-in-a-frame-of-coins", (GC.GetAllocatedBytesForCurrentThread() - before) / 100.0, 0);
    }
}
