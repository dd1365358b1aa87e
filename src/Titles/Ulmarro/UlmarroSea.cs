/*
 * Paints the two backgrounds, lit and dark, at 1280 by 720, and holds the places of the jellyfish.
 * Picture picks Lit or Dark by its flag, and both go from far water to near weed with the same
 * helpers, so the order of their calls is the depth of the scene. Ridge and Snow use seeded random
 * numbers, so a picture comes out the same each time. The title hangs its moving jellyfish from
 * the same list by which Dark paints their glow.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The sea around the boat: in its headlight, and with the lamps out, when everything glows by itself.</summary>
static class UlmarroSea
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the key, so "Ulmarro sea True" and "Ulmarro sea False" stay two
    /// pictures.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Ulmarro sea {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Dark : Lit));

    /// <summary>A whale far away, as a shadow that swims to the left.</summary>
    public static Sprite Shadow => Look.Get("Ulmarro whale", static () => new Sprite(330, 190, static canvas =>
            {
                // The whale spans about -64 to 74, so at 2.2 times its size it reaches from 19 to
                // 323 in a sprite 330 wide.
                canvas.Translate(160, 98);
                canvas.Scale(2.2f);
                // SrcIn keeps the whale's alpha and swaps its colours for this one, which makes a
                // flat shadow of the full painting.
                using var shade = SKColorFilter.CreateBlendMode(Palette.Of(0x0A3C54), SKBlendMode.SrcIn);
                using var soft = SKImageFilter.CreateBlur(1.6f, 1.6f);
                using var paint = new SKPaint { ColorFilter = shade, ImageFilter = soft };
                // The whale is put together in a layer first, and both filters act on the finished
                // layer at Restore.
                canvas.SaveLayer(paint);
                UlmarroSymbols.Diving(canvas);
                canvas.Restore();
                // Painted after the layer is closed, so the eye keeps its own colour and a sharp
                // edge. The point is the middle of the eye in Diving and has to move with it.
                canvas.Ball(-38, -4, 2, Palette.Of(0xF4A83E));
            }) { Margin = 20 });

    /// <summary>Where jellyfish float, from the middle of the screen, how large they are and how they lean.</summary>
    public static (float X, float Y, float Size, float Turn)[] Jellyfish(bool isFreeGame) =>
        isFreeGame
            ? [(-548, 160, 0.85f, 10), (552, 60, 1, -12), (-580, -60, 0.5f, -14), (490, -50, 0.45f, 16)]
            : [(556, 110, 0.62f, -8), (-566, 30, 0.4f, 12)];

    static void Lit(SKCanvas canvas)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(0x0E7A94),
            Palette.Of(0x0A5068),
            Palette.Of(0x052C3C),
            Palette.Of(0x021620)
        );
        Ridge(canvas, 430, 46, 11, Palette.Of(0x0C5468), Palette.Of(0x06303E));
        Beams(canvas);
        // This nearer ridge comes after the beams, so they shine over the far hills and go down
        // behind these.
        Ridge(canvas, 520, 70, 5, Palette.Of(0x083C4C), Palette.Of(0x031C26));
        Snow(canvas, 130, Palette.Of(0xC8FFF8), 1.7f);
        Headlight(canvas);
        Half(canvas, isFreeGame: false);
        canvas.Save();
        // Together with the scale of -1 this maps x to 1280 - x, so the weed at 22 stands at 1258
        // on the right.
        canvas.Translate(Width, 0);
        canvas.Scale(-1, 1);
        Half(canvas, isFreeGame: false);
        canvas.Restore();
    }

    static void Dark(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x041E3C), Palette.Of(0x03122A), Palette.Of(0x020814));
        foreach (
            var (x, y, reach, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [
                    (110, 240, 260, 0x1AE0D0),
                    (1170, 330, 280, 0xC03AE0),
                    (80, 560, 230, 0x3A7AFF),
                    (1200, 90, 200, 0x30F0A0),
                    (640, 60, 420, 0x1A6ACC),
                ]
        )
            new Lamp(x, y, reach, Palette.Of(color)).Paint(canvas, 78);
        Ridge(canvas, 520, 70, 5, Palette.Of(0x04182E), Palette.Of(0x020812));
        Snow(canvas, 330, Palette.Of(0x7AFFF0), 2.6f);
        Half(canvas, isFreeGame: true);
        canvas.Save();
        canvas.Translate(Width, 0);
        canvas.Scale(-1, 1);
        Half(canvas, isFreeGame: true);
        canvas.Restore();
        // The list counts from the middle with y upwards, the canvas from the top left with y
        // downwards. So (552, 60) glows at (1192, 300). The lamps come after the weed and shine
        // over it.
        foreach (var (x, y, size, _) in Jellyfish(isFreeGame: true))
            new Lamp(Width / 2 + x, Height / 2 - y, 120 * size, Palette.Of(0xFF6AD8)).Paint(canvas, 150);
    }

    /// <summary>Hills of the sea's floor.</summary>
    static void Ridge(SKCanvas canvas, float y, float height, int seed, SKColor top, SKColor foot)
    {
        // A fixed seed gives the same hills each time; another seed gives another skyline.
        var chance = new Random(seed);
        using var builder = new SKPathBuilder();
        builder.MoveTo(-20, Height);
        // The random part lies between -0.3 and 0.7 of the height: with 70, from 21 below y to 49
        // above it. The last term lifts the floor towards the sides, by 76.8 at x = 0, and leaves
        // a valley in the middle. Points run from -20 to 1332, past both edges.
        for (var x = -20f; x <= Width + 60; x += 52)
            builder.LineTo(x, y - (chance.NextSingle() - 0.3f) * height - MathF.Abs(x - Width / 2) * 0.12f);
        builder.LineTo(Width + 20, Height);
        builder.Close();
        using var path = builder.Detach();
        using var round = SKPathEffect.CreateCorner(26);
        // The colours spread over three heights from y - height on: for 520 and 70, from 450 to
        // 660.
        using var shader = Brushes.Downward(SKRect.Create(0, y - height, 1, height * 3), top, foot);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            PathEffect = round,
            Shader = shader,
        };
        canvas.DrawPath(path, paint);
    }

    static void Beams(SKCanvas canvas)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
        // The nearest foot of a beam is about 900 from this centre, so at a radius of 820 each
        // beam has faded to nothing before it ends. Clamp keeps it clear beyond that.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(Width / 2, 30),
            820,
            [Palette.Of(0xFFF2C0).WithAlpha(150), Palette.Of(0x8AF0E8).WithAlpha(60), Palette.Of(0x8AF0E8).WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            MaskFilter = soft,
            BlendMode = SKBlendMode.Plus,
        };
        // The feet are mirrored around x = 640: -60 and 60 on the left match 1340 and 1220 on the
        // right. A new beam needs its partner to keep the light even.
        foreach (var (left, right) in (ReadOnlySpan<(float, float)>)[(-420, -150), (-60, 60), (1220, 1340), (1430, 1700)])
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(Width / 2, 20);
            builder.LineTo(left, Height);
            builder.LineTo(right, Height);
            builder.Close();
            using var path = builder.Detach();
            canvas.DrawPath(path, paint);
        }
    }

    static void Headlight(SKCanvas canvas)
    {
        new Lamp(Width / 2, 44, 460, Palette.Of(0xFFF0B0)).Paint(canvas, 150);
        canvas.FillDown(SKRect.Create(Width / 2 - 20, 60, 40, 60), 0, UlmarroSymbols.Bronze);
        canvas.FillDown(SKRect.Create(Width / 2 - 62, 14, 124, 62), 24, UlmarroSymbols.Bronze);
        canvas.FillDown(SKRect.Create(Width / 2 - 48, 24, 96, 44), 20, SKColors.White, Palette.Of(0xFFF0B0), Palette.Of(0xF4A83E));
    }

    static void Snow(SKCanvas canvas, int count, SKColor color, float size)
    {
        // The same seed serves both pictures, and each flake takes its numbers in the same order,
        // so the first 130 lie at the same places in Lit and Dark. One more draw in the loop would
        // move them all.
        var chance = new Random(9);
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Plus };
        for (var i = 0; i < count; i++)
        {
            paint.Color = color.WithAlpha((byte)chance.Next(40, 200));
            canvas.DrawCircle(chance.NextSingle() * Width, chance.NextSingle() * Height, 0.6f + chance.NextSingle() * size, paint);
        }
    }

    /// <summary>Weed, corals and an old chest on the left side; near and dark.</summary>
    static void Half(SKCanvas canvas, bool isFreeGame)
    {
        SKColor leaf = isFreeGame ? Palette.Of(0x1AE8B0) : Palette.Of(0x2E9A6A),
            root = isFreeGame ? Palette.Of(0x043A4A) : Palette.Of(0x063A34);
        foreach (var (x, top, sway) in (ReadOnlySpan<(float, float, float)>)[(22, 300, 26), (52, 400, -22), (88, 470, 20), (128, 540, -14)])
        {
            canvas.Shape(
                $"M{x - 7} 720 C{x - 7 + sway} 620 {x - 7 - sway} 520 {x + sway} {top} C{x + 9 - sway} 520 {x + 15 + sway} 620 {x + 10} 720 Z",
                leaf,
                root
            );
            // Leaves sit 44 apart, and y % 88 tells one from the next, so they change sides. For
            // the first weed y = 340 gives 76 and a leaf to the left, 384 gives 32 and one to the
            // right.
            for (var y = top + 40; y < 680; y += 44)
                canvas.Shape(
                    $"M{x} {y} c{(y % 88 < 44 ? 1 : -1) * 26} -22 {(y % 88 < 44 ? 1 : -1) * 40} -8 {(y % 88 < 44 ? 1 : -1) * 44} -26 c-4 26 -22 34 {(y % 88 < 44 ? -1 : 1) * 44} 30 Z",
                    leaf,
                    root
                );
        }

        SKColor coral = isFreeGame ? Palette.Of(0xFF5AC8) : Palette.Of(0xE86A4A);
        canvas.Stroke(
            "M150 720 L150 640 M150 676 L118 628 M150 662 L182 616 M118 628 L112 596 M182 616 L196 590 M150 640 L140 606 M150 640 L162 600",
            coral.Darker(0.5f),
            15
        );
        // The same branches again, 9 wide over 15, which leaves a dark edge of 3 on each side.
        // Both path strings have to change together.
        canvas.Stroke(
            "M150 720 L150 640 M150 676 L118 628 M150 662 L182 616 M118 628 L112 596 M182 616 L196 590 M150 640 L140 606 M150 640 L162 600",
            coral,
            9
        );
    }
}
