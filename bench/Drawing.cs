/*
 * Builds one picture twice, as scene objects that the engine steps and as plain canvas calls, and
 * compares the time of both. ByHand and ByEngine share the sprites and the angle, which Time
 * raises by one degree after each frame. Run times them in turns, then counts what the engine
 * allocates, and yields both results at the end.
 */
using System.Diagnostics;
using SkiaSharp;
using Zelk.Engine;

namespace Zelk.Bench;

/// <summary>500 turning pictures and 60 texts: what the engine adds to the same draws made by hand.</summary>
static class Drawing
{
    const int Pictures = 500,
        Texts = 60;

    public static IEnumerable<Measure> Run(Screen screen)
    {
        using var stage = new Stage();
        var sprites = "🐉🏮🧧🐲🪙🦋".EnumerateRunes().Select(static r => Look.Emoji(r.ToString(), 48)).ToArray();
        var turning = new List<SceneObject>();
        stage.Show(scene =>
        {
            for (var i = 0; i < Pictures; i++)
            {
                var item = scene.Child("Picture").At(i * 37 % 1240 - 620, i * 53 % 680 - 340, 60, 60);
                item.Draw(sprites[i % sprites.Length]);
                turning.Add(item);
            }

            for (var i = 0; i < Texts; i++)
                scene.Child("Text").At(i % 6 * 200 - 500, i / 6 * 60 - 300, 180, 30).Write($"Player {i * 7919}");
        });

        // Laid out once, outside the timing, so ByHand pays only for drawing. The words must stay
        // the same as those written into the scene.
        var layouts = Enumerable
            .Range(0, Texts)
            .Select(static i => TextLayout.Create($"Player {i * 7919}", Styles.Text, 180, 30))
            .ToArray();
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        float angle = 0;

        void ByHand()
        {
            var canvas = screen.Canvas;
            for (var i = 0; i < Pictures; i++)
            {
                canvas.Save();
                // The scene counts from its middle with y upwards, the canvas from its top left
                // corner with y downwards; hence 640 + x, 360 - y and the negated angle.
                canvas.Translate(640 + i * 37 % 1240 - 620, 360 - (i * 53 % 680 - 340));
                canvas.RotateDegrees(-angle);
                sprites[i % sprites.Length].Draw(canvas, SKRect.Create(-30, -30, 60, 60), paint);
                canvas.Restore();
            }

            for (var i = 0; i < Texts; i++)
            {
                canvas.Save();
                // Moves from the middle of a 180 by 30 box to its corner: text 7 stands at (-300,
                // -240) in the scene, so its corner is at (250, 585) here.
                canvas.Translate(640 + i % 6 * 200 - 590, 360 - (i / 6 * 60 - 300) - 15);
                layouts[i].Draw(canvas, 1);
                canvas.Restore();
            }
        }

        void ByEngine()
        {
            foreach (var item in turning)
                item.Angle = angle;
            stage.World.Step(1.0 / 60, screen.Canvas);
        }

        double Time(Action draw)
        {
            var watch = Stopwatch.StartNew();
            for (var i = 0; i < 10; i++, angle += 1)
            {
                screen.Canvas.Clear();
                draw();
                screen.Flush();
            }

            return watch.Elapsed.TotalMilliseconds / 10;
        }

        var byHand = new List<double>();
        var byEngine = new List<double>();
        // Taking turns lets a slow spell of the machine fall on both lists.
        for (var i = 0; i < 25; i++)
        {
            byHand.Add(Time(ByHand));
            byEngine.Add(Time(ByEngine));
        }

        // The angle stands still in these hundred frames, since only Time raises it.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            ByEngine();
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        screen.Flush();

        yield return new Measure("drawing-through-the-engine-to-by-hand", Middle(byEngine) / Middle(byHand), 1.3);
        yield return new Measure("bytes-allocated-in-a-steady-frame", allocated / 100.0, 0);
    }

    /// <summary>
    /// The 13th of 25 sorted times, so a few slow first rounds don't move it. An empty list throws.
    /// </summary>
    static double Middle(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
