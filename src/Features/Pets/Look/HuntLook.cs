/*
 * Paints the scenes and small marks of the pet pages in code. Each scene goes through Stage, which
 * clips the painter to a rounded area and then draws a golden edge; the marks go straight to
 * Look.Get. Look.Get is given a name with each picture, so two different pictures must not share
 * one. Every painter works from back to front, and a change of the order hides things. Scattered
 * details come from Random with a fixed seed, so they keep their places whenever a picture is
 * painted again.
 */
using SkiaSharp;

/// <summary>Where pets are at home, and where they look for treasures.</summary>
static class HuntLook
{
    /// <summary>A sunny hill, on which the chosen pet sits.</summary>
    public static Sprite Garden => Stage("pet garden", 440, 456, static canvas =>
        {
            // The sky covers the whole 440 by 456, so it has to come first.
            canvas.FillDown(SKRect.Create(440, 456), 0, Palette.Of(0x6FC3F7), Palette.Of(0xD6F1FF), Palette.Of(0xFFF3CF));
            // The rays start at 350, 78, which is also the middle of the glow below: 310 + 40 and
            // 38 + 40. Move both together.
            canvas.Rays(350, 78, 14, 420, 0.07f, SKColors.White.WithAlpha(60));
            canvas.Glow(SKRect.Create(310, 38, 80, 80), 40, Palette.Of(0xFFF2A8), 8);
            Clouds(canvas, (46, 96), (196, 60));
            // The hills reach far past the left, right and lower edges, so only their round tops
            // are seen. The second is nearer and covers part of the first.
            canvas.Fill(SKRect.Create(-120, 290, 430, 400), 200, Palette.Of(0x8FD16B));
            canvas.Fill(SKRect.Create(120, 312, 540, 420), 210, Palette.Of(0x6DBB55));
            // Scatters the flowers between 356 and 452, just above the lower edge at 456.
            Flowers(canvas, 440, 356, 96, 30);
        });

    /// <summary>A cave with a glow in its middle, for chests.</summary>
    public static Sprite Cave => Stage("pet cave", 406, 456, static canvas =>
        {
            canvas.FillDown(SKRect.Create(406, 456), 0, Palette.Of(0x3B2A6B), Palette.Of(0x1D1240));
            canvas.Glow(SKRect.Create(70, 110, 266, 210), 105, Palette.Of(0xFF9E3D).WithAlpha(130), 44);
            // Rock that hangs from the upper edge, its longest tip at 128; the next shape is the
            // floor.
            canvas.Shape(
                "M0 0L406 0L406 70L372 128L350 60L306 96L280 40L214 74L170 34L128 92L96 48L52 118L30 62L0 110Z",
                Palette.Of(0x241650),
                Palette.Of(0x1A0F3C)
            );
            canvas.Shape(
                "M0 318C80 286 140 330 214 306C290 284 340 322 406 300L406 456L0 456Z",
                Palette.Of(0x6B4A8E),
                Palette.Of(0x2C1B57)
            );
            // Each crystal has a place, a scale and a colour. The path is drawn about 0, 0 and
            // moved there: at 84, 318 with scale 0.7 the tip at 10, -60 lands on 91, 276.
            foreach (
                var (x, y, size, color) in (ReadOnlySpan<(float, float, float, uint)>)
                    [(44, 300, 1f, 0x5AC8FF), (84, 318, 0.7f, 0x8FE08A), (366, 290, 1.1f, 0xFF7AB8), (330, 312, 0.7f, 0xFFC25A)]
            )
            {
                // Without Save and Restore, the shift and scale of one crystal would add to those
                // of the next.
                canvas.Save();
                canvas.Translate(x, y);
                canvas.Scale(size);
                canvas.Glow(SKRect.Create(-30, -50, 60, 70), 30, Palette.Of(color).WithAlpha(110), 12);
                canvas.Shape(
                    "M-16 10L-20 -16L-8 -46L2 -18L10 -60L22 -14L18 10Z",
                    Palette.Of(color).Lighter(0.55f),
                    Palette.Of(color).Darker(0.6f)
                );
                canvas.Restore();
            }
        });

    /// <summary>The country of a hunt, by the name under which the server tells of it.</summary>
    public static Sprite Country(string name) =>
        Stage(
            $"hunt {name}",
            348,
            290,
            name switch
            {
                "reef" => Reef,
                "volcano" => Volcano,
                _ => Meadow,
            }
        );

    /// <summary>Somebody is on the way.</summary>
    public static Sprite Steps => Look.Get("hunt steps", static () => new Sprite(34, 34, static canvas =>
            {
                // A disc of radius 16 about 17, 17, which is also where the paw is centred.
                canvas.Fill(SKRect.Create(1, 1, 32, 32), 16, Palette.PaleGold);
                canvas.Emoji("🐾", 17, 17, 20);
            }));

    /// <summary>A free place: a dashed ring with a plus.</summary>
    public static Sprite FreeSeat => Look.Get("hunt seat", static () => new Sprite(84, 84, static canvas =>
            {
                canvas.Fill(SKRect.Create(3, 3, 78, 78), 39, SKColors.Black.WithAlpha(90));
                // Dashes of 12 with gaps of 8. The ring is about 232 long, so the pattern of 20
                // does not come out even where it closes.
                using var dashes = SKPathEffect.CreateDash([12, 8], 0);
                // A width of 4 on a radius of 37 reaches from 35 to 39, so the ring ends exactly
                // at the edge of the dark disc.
                using var ring = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 4,
                    Color = Palette.PaleGold,
                    PathEffect = dashes,
                };
                canvas.DrawCircle(42, 42, 37, ring);
                canvas.Stroke("M42 26L42 58M26 42L58 42", Palette.PaleGold, 8);
            }));

    static void Meadow(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(348, 290), 0, Palette.Of(0x5DB7F2), Palette.Of(0xCDEEFF), Palette.Of(0xFFF3CF));
        Clouds(canvas, (30, 50), (210, 34));
        // Three hills from far to near, each darker than the one before and partly covering it.
        canvas.Fill(SKRect.Create(-80, 150, 300, 300), 150, Palette.Of(0xA5DA78));
        canvas.Fill(SKRect.Create(110, 164, 380, 300), 150, Palette.Of(0x82C862));
        canvas.Fill(SKRect.Create(-60, 214, 500, 300), 140, Palette.Of(0x66B04E));
        canvas.Fill(SKRect.Create(268, 92, 12, 84), 3, Palette.Of(0xF7E8CF));
        canvas.Shape("M256 176L262 112L286 112L292 176Z", Palette.Of(0xFFF6E4), Palette.Of(0xD9B98C));
        canvas.Shape("M258 112L274 94L290 112Z", Palette.Of(0xD9564A));
        // Four wings a quarter turn apart, at 24, 114, 204 and 294 degrees. They turn about 274,
        // 112, where the roof meets the tower, so the mill and this point must move together.
        for (var wing = 0; wing < 4; wing++)
        {
            canvas.Save();
            canvas.Translate(274, 112);
            canvas.RotateDegrees(24 + wing * 90);
            canvas.Fill(SKRect.Create(-4, -54, 15, 50), 3, SKColors.White.WithAlpha(230));
            canvas.Fill(SKRect.Create(-2, -56, 4, 56), 1, Palette.Of(0x8A5A34));
            canvas.Restore();
        }

        // Places the flowers between 236 and 286, on the nearest hill and within the height of
        // 290.
        Flowers(canvas, 348, 236, 50, 26);
    }

    static void Reef(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(348, 290), 0, Palette.Of(0x46D0E8), Palette.Of(0x1877C4), Palette.Of(0x0C3C86));
        // Beams of light that widen downwards and fade to nothing; the sand is painted over their
        // lower ends.
        canvas.Shape(
            "M60 0L110 0L40 290L-60 290ZM170 0L200 0L200 290L120 290ZM260 0L320 0L400 290L300 290Z",
            SKColors.White.WithAlpha(60),
            SKColors.White.WithAlpha(0)
        );
        canvas.Shape("M0 226C70 200 130 236 200 220C260 206 300 230 348 212L348 290L0 290Z", Palette.Of(0xF2D9A0), Palette.Of(0xB98E58));
        // Each coral has a foot, a scale and a colour, and all share one path that grows upwards
        // from 0, 0.
        foreach (
            var (x, y, size, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [(34, 232, 1, 0xFF6F91), (70, 238, 0.7f, 0xFFB54A), (308, 226, 1.1f, 0xB980FF), (268, 234, 0.7f, 0xFF7A5C)]
        )
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(size);
            // The same path twice: the dark stroke of 13 lies under the bright one of 8, which
            // leaves a rim of 2.5 on each side. Both paths have to stay equal.
            canvas.Stroke(
                "M0 0L0 -40M0 -16L-20 -44M0 -22L20 -52M-12 -33L-26 -34M12 -40L26 -38M0 -40L-6 -62M0 -40L8 -66",
                Palette.Of(color).Darker(0.7f),
                13
            );
            canvas.Stroke(
                "M0 0L0 -40M0 -16L-20 -44M0 -22L20 -52M-12 -33L-26 -34M12 -40L26 -38M0 -40L-6 -62M0 -40L8 -66",
                Palette.Of(color),
                8
            );
            canvas.Restore();
        }

        // The size also picks the fish: only the one of 30 is above 25 and gets the first picture.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(120, 66, 30), (228, 98, 24), (66, 122, 22)])
            canvas.Emoji(size > 25 ? "🐠" : "🐟", x, y, size);
        var chance = new Random(2);
        // Bubbles are 8 wide and start left of 340, so none crosses the right edge at 348; they
        // end above 208, over the sand.
        for (var bubble = 0; bubble < 22; bubble++)
            canvas.Line(SKRect.Create(chance.NextSingle() * 340, chance.NextSingle() * 200, 8, 8), 4, SKColors.White.WithAlpha(150), 1.5f);
    }

    static void Volcano(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(348, 290), 0, Palette.Of(0x2C1440), Palette.Of(0x8A2B4C), Palette.Of(0xFF8A3C));
        // Painted before the mountain, which covers its lower part, so the light seems to rise out
        // of the crater.
        canvas.Glow(SKRect.Create(104, 20, 140, 110), 55, Palette.Of(0xFFB03A).WithAlpha(190), 24);
        canvas.Shape("M20 250L138 84C150 92 160 82 174 88C186 82 200 94 210 84L330 250Z", Palette.Of(0x6A3550), Palette.Of(0x2B1530));
        // Begins with the same curve as the crater's rim in the shape above, so the lava meets it
        // without a gap. Change both or neither.
        canvas.Shape(
            "M138 84C150 92 160 82 174 88C186 82 200 94 210 84L224 104C212 120 214 152 200 176C196 140 186 126 180 112C174 140 178 180 160 214C162 170 154 140 148 122C142 130 138 142 128 150C132 128 128 112 126 102Z",
            Palette.Of(0xFFE08A),
            Palette.Of(0xF2541B)
        );
        // Smoke is centred on x and lies a third of its size above y: 120, 24 with 70 starts at 85
        // and about 0.7. Its height is 0.7 of its width.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(120, 24, 70), (164, 8, 84), (212, 26, 64), (186, -14, 90)])
            canvas.Glow(SKRect.Create(x - size / 2, y - size / 3, size, size * 0.7f), size / 3, Palette.Of(0x55304F).WithAlpha(220), 7);
        var chance = new Random(6);
        // Each spark takes three numbers from the same sequence, so one more call in the loop
        // would move all that follow.
        for (var spark = 0; spark < 34; spark++)
            canvas.Star(
                60 + chance.NextSingle() * 230,
                20 + chance.NextSingle() * 150,
                4,
                2 + chance.NextSingle() * 4,
                1.5f,
                Palette.Of(0xFFD27A)
            );
        // The ground comes after the mountain and hides its straight foot at 250.
        canvas.Shape("M0 230C60 212 120 244 190 228C250 214 300 240 348 222L348 290L0 290Z", Palette.Of(0x4A2440), Palette.Of(0x1E0D22));
        canvas.Stroke("M10 262C70 250 110 274 170 262M210 268C260 256 300 272 344 258", Palette.Of(0xFF7A2A), 4);
    }

    /// <summary>
    /// The painter gets the full size and need not care for the corners, as the clip cuts them off.
    /// </summary>
    static Sprite Stage(string name, float width, float height, Action<SKCanvas> paint) =>
        Look.Get(name, () => new Sprite(width, height, canvas =>
            {
                // Set in by 2, so that the line of 3, which reaches 1.5 beyond this edge, still
                // fits into the picture.
                var area = SKRect.Create(2, 2, width - 4, height - 4);
                canvas.Save();
                using (var round = new SKRoundRect(area, 20))
                    canvas.ClipRoundRect(round, antialias: true);
                paint(canvas);
                // Lifts the clip before the edge is drawn; with it, the outer half of the golden
                // line would be cut away.
                canvas.Restore();
                canvas.Line(area, 20, Palette.Gold, 3);
            }) { Margin = 3 });

    /// <summary>
    /// Each cloud is three puffs, 24 apart and 50 wide, so it is 98 wide in all. The middle puff
    /// sits 12 higher than the others.
    /// </summary>
    static void Clouds(SKCanvas canvas, params (float X, float Y)[] places)
    {
        foreach (var (x, y) in places)
            for (var puff = 0; puff < 3; puff++)
                canvas.Glow(SKRect.Create(x + puff * 24, y - (puff == 1 ? 12 : 0), 50, 32), 16, SKColors.White.WithAlpha(220), 3);
    }

    static void Flowers(SKCanvas canvas, float width, float top, float height, int count)
    {
        // A new sequence with the same seed for each call, so a picture keeps its flowers. Two
        // calls with the same count differ only in how the pattern is stretched.
        var chance = new Random(5);
        // Even flowers are white and odd ones yellow. Each takes two numbers, first across and
        // then down.
        for (var i = 0; i < count; i++)
            canvas.Star(
                chance.NextSingle() * width,
                top + chance.NextSingle() * height,
                5,
                7,
                3,
                Palette.Of(i % 2 == 0 ? 0xFFFFFFu : 0xFFE27Au)
            );
    }
}
