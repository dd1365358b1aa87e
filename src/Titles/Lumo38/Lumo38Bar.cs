/*
 * Paints the bar's backdrop in two versions and describes the rain. Picture asks for one sprite
 * for each state, and Paint builds it from back to front: wall, signs, street, reflection, puddles
 * and a dark band at the top. Only the colours depend on isFever; the shapes and the random
 * numbers are the same in both. Signs is drawn twice, upright and mirrored, so a change to it
 * shows in the wet street too.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The bar's window on a night of rain: with its usual tubes, and with too much current in all of them.</summary>
static class Lumo38Bar
{
    const float Width = 1280,
        Height = 720,
        Street = 566;

    /// <summary>
    /// A speed of 900 for 0.9 seconds carries a drop 810, more than the height of 720, and without
    /// gravity it falls evenly.
    /// </summary>
    public static readonly BurstStyle Rain = new()
    {
        Sprite = Drop,
        Size = 5,
        Life = 0.9f,
        Speed = 900,
        Angle = -96,
        Spread = 1.5f,
        Gravity = 0,
        Spin = 0,
        Area = new Vector2(1400, 20),
        Colors = [SKColors.White.WithAlpha(120), Palette.Of(0xA8D8FF).WithAlpha(90)],
    };

    static Sprite Drop =>
        Look.Get("Lumo38 drop", static () =>
            new Sprite(5, 44, static canvas =>
                canvas.FillDown(SKRect.Create(1, 0, 2.5f, 44), 1, SKColors.Transparent, Palette.Of(0xD8F0FF).WithAlpha(170))
            )
        );

    public static Sprite Picture(bool isFever) =>
        Look.Get($"Lumo38 bar {isFever}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFever)));

    static void Paint(SKCanvas canvas, bool isFever)
    {
        SKColor first = isFever ? Lumo38Symbols.Orange : Lumo38Symbols.Pink,
            second = isFever ? Lumo38Symbols.Red : Lumo38Symbols.Cyan,
            third = isFever ? Lumo38Symbols.Yellow : Lumo38Symbols.Violet;
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isFever ? Palette.Of(0x5A0E0A) : Palette.Of(0x2A0838),
            isFever ? Palette.Of(0x8A1A08) : Palette.Of(0x500046),
            Lumo38Symbols.Night
        );
        // The fixed seed repeats the same wall and puddles at each painting. Both draw from one
        // sequence, so another draw in the brick loop would move the puddles.
        var chance = new Random(12);
        // Odd rows begin at -24, half of the step of 48, which staggers the joints. Bricks of 46
        // by 20 leave 2 between them.
        for (var row = 0; row * 22 < Street; row++)
        for (var x = row % 2 * -24f; x < Width; x += 48)
        {
            var near = 0.5f + 0.5f * MathF.Abs(MathF.Sin((x + row * 40) / 260));
            canvas.Fill(
                SKRect.Create(x + 1, row * 22 + 1, 46, 20),
                2,
                first.Darker(0.12f * near + chance.NextSingle() * 0.03f).WithAlpha(150)
            );
        }

        Signs(canvas, first, second, third);
        canvas.FillDown(SKRect.Create(0, Street, Width, Height - Street), 0, Palette.Of(0x16041C), Palette.Of(0x30103A));
        canvas.Save();
        canvas.ClipRect(SKRect.Create(0, Street, Width, Height - Street));
        // With the flip below, y becomes 1124 - y: the sign line at 548 lands at 576, just under
        // the street's edge at 566.
        canvas.Translate(0, Street * 2 - 8);
        canvas.Scale(1, -1);
        using (var wet = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(2, 16), Color = SKColors.White.WithAlpha(150) })
        {
            canvas.SaveLayer(wet);
            Signs(canvas, first, second, third);
            canvas.Restore();
        }

        // The Restore before this one paints the blurred layer; this one takes away clip and
        // mirror, so the puddles are drawn upright.
        canvas.Restore();
        for (var i = 0; i < 46; i++)
        {
            var (x, y, size) = (chance.Next(1280), Street + 10 + chance.Next(140), 10f + chance.Next(26));
            canvas.Line(SKRect.Create(x, y, size, size * 0.26f), size, SKColors.White.WithAlpha(50), 1.4f);
        }

        canvas.FillDown(SKRect.Create(Width, 150), 0, Lumo38Symbols.Night.WithAlpha(225), Lumo38Symbols.Night.WithAlpha(0));
    }

    static void Signs(SKCanvas canvas, SKColor first, SKColor second, SKColor third)
    {
        foreach (var side in (int[])[0, 1])
        {
            var (x, color) = (side == 0 ? 18f : 962f, side == 0 ? first : second);
            using var frame = new SKPathBuilder();
            frame.AddRoundRect(new SKRoundRect(SKRect.Create(x, 110, 300, 420), 34));
            using var path = frame.Detach();
            canvas.FillPath(path, color.Darker(0.2f), color.Darker(0.1f));
            canvas.Neon(path, color, 5);
        }

        canvas.Neon("M330 96 H950", third, 5);
        canvas.Neon("M330 110 H950", second, 3);
        canvas.Neon("M340 548 H940", first, 5);
        for (var x = 356; x < 940; x += 36)
            canvas.Ball(x, 548, 4, third.Lighter(0.6f));
    }
}
