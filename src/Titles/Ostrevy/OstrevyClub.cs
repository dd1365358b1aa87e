/*
 * Paints the 1280 by 720 background behind the machine, in a quiet version and one for the free
 * games. Picture chooses between Quiet and Show, and both start with Bricks, which clears the
 * canvas and tints the wall by the lamps it is given, so nothing may be painted before it. Quiet
 * then adds the lamps' glow, neon signs and two tables; Show paints one half of a stage, mirrors
 * the canvas and paints the other half with the same methods.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The club around the machine: a quiet hour by neon light, and the show with the stage lit.</summary>
static class OstrevyClub
{
    /// <summary>
    /// Side is the middle of the strip beside the machine: x 74 on the left and 1280 - 74 = 1206 on
    /// the right.
    /// </summary>
    const float Width = 1280,
        Height = 720,
        Side = 74;

    static readonly SKColor Pink = Palette.Of(0xFF4AB0),
        Cyan = Palette.Of(0x3AD8FF),
        Amber = Palette.Of(0xFFB03A);

    /// <summary>
    /// The flag is part of the key, so that the two pictures go by different names.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Ostrevy club {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Show : Quiet));

    static void Quiet(SKCanvas canvas)
    {
        Lamp[] lamps =
        [
            new(Side, 150, 330, Pink),
            new(Side, 370, 330, Cyan),
            new(Width - Side, 150, 330, Cyan),
            new(Width - Side, 370, 330, Pink),
            new(Width / 2, 300, 640, Palette.Of(0x3A6AFF)),
        ];
        // The same lamps tint the bricks and then glow over them, so the light on the wall fits
        // the lamps.
        Bricks(canvas, lamps);
        foreach (var lamp in lamps)
            lamp.Paint(canvas, 34);
        canvas.Save();
        canvas.Translate(Side, 0);
        canvas.NeonText("JAZZ", 0, 170, 52, Pink, 3.5f);
        canvas.Neon("M-56 290 L56 290 L0 358 Z M0 358 L0 430 M-30 432 L30 432 M-15 340 L42 266", Cyan, 4);
        canvas.Neon("M-6 316 a11 11 0 1 0 22 0 a11 11 0 1 0 -22 0", Pink, 3.5f);
        Table(canvas);
        // This adds to the shift by Side above: 74 + 1280 - 148 = 1206, the middle of the right
        // strip. Signs and table are again drawn around x 0.
        canvas.Translate(Width - 2 * Side, 0);
        canvas.NeonText("CLUB", 0, 170, 52, Cyan, 3.5f);
        canvas.Neon("M-22 400 L-22 290 L50 272 L50 382 M-22 312 L50 294", Pink, 4.5f);
        const string heads = "M-22 402 a17 12 -16 1 1 -33 8 a17 12 -16 1 1 33 -8 M50 384 a17 12 -16 1 1 -33 8 a17 12 -16 1 1 33 -8";
        canvas.Shape(heads, Pink.WithAlpha(150), Pink.WithAlpha(150));
        canvas.Neon(heads, Pink, 4);
        Table(canvas);
        canvas.Restore();
    }

    static void Show(SKCanvas canvas)
    {
        Lamp[] lamps =
        [
            new(200, 200, 620, Palette.Of(0xFF4A9A)),
            new(Width - 200, 200, 620, Palette.Of(0xB04AFF)),
            new(Width / 2, 300, 700, Amber),
        ];
        Bricks(canvas, lamps);
        Half(canvas, Pink, Cyan);
        Instrument(canvas, "🥁");
        canvas.Save();
        canvas.Translate(Width, 0);
        // With the shift by Width, x now lands at 1280 - x: the instrument at 74 appears at 1206,
        // and the left half of the stage becomes the right one.
        canvas.Scale(-1, 1);
        Half(canvas, Amber, Pink);
        Instrument(canvas, "🎺");
        canvas.Restore();
    }

    static void Instrument(SKCanvas canvas, string character)
    {
        // The shadow comes first, so that the instrument stands on it.
        canvas.Glow(SKRect.Create(Side - 60, 580, 120, 14), 8, SKColors.Black.WithAlpha(150), 6);
        canvas.Thing(Side, 530, 1, 0, OstrevySymbols.Ink, c => c.Figure(character, 0, 0, 116));
    }

    /// <summary>The left side of the stage.</summary>
    static void Half(SKCanvas canvas, SKColor outer, SKColor inner)
    {
        // The curtain hangs down to 580 and the floor starts at 566, so the floor has to follow to
        // cover the hem.
        Curtain(canvas, 186);
        canvas.FillDown(SKRect.Create(0, 566, Width / 2, 160), 0, Palette.Of(0xB8642A), Palette.Of(0x4A1E1A));
        // The boards are 44 apart at the front but 36 at the back, which makes them fan out
        // towards the viewer.
        for (var i = 0; i < 17; i++)
            canvas.Stroke($"M{i * 44 - 60} 720 L{i * 36 + 10} 566", SKColors.Black.WithAlpha(70), 1.5f);
        Beam(canvas, 40, 30, 230, outer);
        Beam(canvas, 176, -30, 150, inner);
        for (var x = 10; x < 540; x += 28)
        {
            canvas.Glow(SKRect.Create(x - 7, 75, 14, 14), 7, Amber, 7);
            canvas.Ball(x, 82, 5.5f, Palette.Of(0xFFE86A));
        }
    }

    static void Bricks(SKCanvas canvas, Lamp[] lamps)
    {
        canvas.Clear(Palette.Of(0x060818));
        // The fixed seed gives the same bricks at each painting.
        var chance = new Random(3);
        // 30 rows of 24 fill the height. Odd rows start at -30, half a brick to the left, so that
        // the joints are staggered.
        for (var row = 0; row * 24 < Height; row++)
        for (var x = row % 2 * -30f; x < Width; x += 60)
        {
            // From 0.75 to below 1.15, so the largest channel stays under 98 * 1.15 = 113 and the
            // casts to byte can't overflow.
            var tone = 0.75f + chance.NextSingle() * 0.4f;
            var clay = new SKColor((byte)(70 * tone), (byte)(62 * tone), (byte)(98 * tone));
            // The light is taken once, at the brick's middle. The brick fills 57 by 21 of its 60
            // by 24, and the cleared background shows through as the joint.
            var color = Lamp.Light(clay, x + 30, row * 24 + 12, 0.2f, lamps);
            canvas.FillDown(SKRect.Create(x + 1.5f, row * 24 + 1.5f, 57, 21), 3, color.Lighter(0.06f), color.Darker(0.72f));
        }
    }

    /// <summary>A small round table with a lamp.</summary>
    static void Table(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(0, 540);
        new Lamp(0, -20, 130, Amber).Paint(canvas, 130);
        canvas.Shape("M-6 20 L6 20 L8 200 L-8 200 Z", Palette.Of(0x3A2A5A), Palette.Of(0x141030));
        canvas.Shape("M-68 20 a68 14 0 1 0 136 0 a68 14 0 1 0 -136 0", Palette.Of(0x8A4A5A), Palette.Of(0x3A1A3A));
        canvas.Shape("M-4 -10 L4 -10 L7 16 L-7 16 Z", Palette.Gold, Palette.DeepGold);
        canvas.Shape("M-16 -50 L16 -50 L30 -8 L-30 -8 Z", Palette.Of(0xFFF0B8), Palette.Of(0xFFA030));
        canvas.Restore();
    }

    static void Curtain(SKCanvas canvas, float width)
    {
        for (var x = 0f; x < width; x += 2)
        {
            // The inner sine makes the folds unevenly wide. The result lies between 0 and 1, which
            // gives Darker a value from 0.26 to 1.
            var fold = 0.5f + 0.5f * MathF.Sin(x * 0.21f + MathF.Sin(x * 0.045f));
            var color = Palette.Of(0xD01A52).Darker(0.26f + 0.74f * fold);
            // Strips are 2.5 wide at steps of 2; the overlap leaves no seams.
            canvas.FillDown(SKRect.Create(x, 0, 2.5f, 580), 0, color.Darker(0.6f), color, color.Darker(0.6f));
        }
    }

    static void Beam(SKCanvas canvas, float x, float left, float right, SKColor color)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(x - 8, 50);
        builder.LineTo(x + 8, 50);
        builder.LineTo(right, Height);
        builder.LineTo(left, Height);
        builder.Close();
        using var path = builder.Detach();
        // The light is gone at y 690, before the beam's lower edge at 720, so that edge doesn't
        // show.
        using var shader = Brushes.Downward(SKRect.Create(0, 50, 1, 640), color.WithAlpha(170), color.WithAlpha(30), color.WithAlpha(0));
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 6);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
            MaskFilter = soft,
        };
        canvas.DrawPath(path, paint);
    }
}
