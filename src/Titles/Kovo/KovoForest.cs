/*
 * Paints the 1280 by 720 backdrop in three pictures: day, night, and the white forest of a flash.
 * Paint works from back to front: sky, light in the gap, far stalks, beams by day, near stalks,
 * pond and leaves. One Random with a fixed seed runs through these steps, so their order and the
 * number of draws in each decide where all later things stand. Day and night draw the same numbers
 * and differ only in colour and light, so the stalks keep their places when one picture replaces
 * the other.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The forest around the machine: warm rain in the afternoon, and a storm at night.</summary>
static class KovoForest
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the key, so that day and night are two entries and neither is handed out
    /// for the other.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Kovo forest {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>What a flash shows of the night: the whole forest, white.</summary>
    public static Sprite Flash => Look.Get("Kovo flash", static () => new Sprite(Width, Height, static canvas =>
            {
                canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xC8E4FF), Palette.Of(0x7A98C8), Palette.Of(0x28406A));
                // A seed and a count of its own: these stalks do not stand where those of Paint
                // do.
                Stalks(canvas, new Random(21), 17, 14, 34, Palette.Of(0xF4FAFF), 470);
                using var bolt = new SKPathBuilder();
                var chance = new Random(5);
                foreach (var side in (float[])[130, 1130])
                {
                    bolt.MoveTo(side, 80);
                    // Thirteen points, from y = 110 to 422 in steps of 26, each up to 45 to the
                    // left or right of its side's line. The fixed seed gives the same two bolts
                    // each time.
                    for (var y = 110f; y < 430; y += 26)
                        bolt.LineTo(side + (chance.NextSingle() - 0.5f) * 90, y);
                }

                using var path = bolt.Detach();
                canvas.Neon(path, Palette.Of(0xA8CCFF), 4);
            }));

    static void Paint(SKCanvas canvas, bool isNight)
    {
        if (isNight)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x0A1830),
                Palette.Of(0x1E3E5A),
                Palette.Of(0x1A4A44),
                Palette.Of(0x0A1E1A)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x2A7A3A),
                Palette.Of(0x8AC858),
                Palette.Of(0xC8E87A),
                Palette.Of(0x2E7A3A)
            );
        // Beams starts its gradient at x = 930 too, so the gap and the beams have to be moved
        // together.
        var gap = new Lamp(930, 190, 520, isNight ? Palette.Of(0x6A9AD8) : Palette.Of(0xFFF8A0));
        gap.Paint(canvas, isNight ? (byte)90 : (byte)170);
        var chance = new Random(9);
        Stalks(canvas, chance, 22, 8, 18, isNight ? Palette.Of(0x2E5A68) : Palette.Of(0x9AD06A), 520);
        // Beams takes nothing from chance; leaving it out at night therefore does not shift the
        // stalks, rings and leaves that follow.
        if (!isNight)
            Beams(canvas);
        // Broader stalks with a lower foot, 590 against 520, look nearer. They come after the
        // beams and so stand in front of them.
        Stalks(canvas, chance, 14, 18, 34, isNight ? Palette.Of(0x1E4A3E) : Palette.Of(0x5AA83E), 590);
        Pond(canvas, chance, isNight);
        Canopy(canvas, chance, isNight);
    }

    /// <summary>Light that falls through the gap in the leaves.</summary>
    static void Beams(SKCanvas canvas)
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
        // The light fades along the way it falls, from alpha 130 at the gap to nothing just above
        // the water.
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(930, 120),
            new SKPoint(520, 640),
            [Palette.Of(0xFFFCC8).WithAlpha(130), Palette.Of(0xFFFCC8).WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        // Plus adds the beam to what is already painted, so it brightens the far stalks instead of
        // covering them.
        using var paint = new SKPaint
        {
            MaskFilter = soft,
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
        };
        foreach (var (x, wide) in (ReadOnlySpan<(float, float)>)[(800, 90), (930, 60), (1060, 110)])
        {
            // A beam widens from wide to 100 + 2 * wide while it falls to the left: for 930 and 60
            // the top runs from 930 to 990 and the foot from 510 to 730.
            using var path = SKPath.ParseSvgPathData(
                FormattableString.Invariant($"M{x} 60 H{x + wide} L{x - 320 + wide * 2} 640 H{x - 420} Z")
            );
            canvas.DrawPath(path, paint);
        }
    }

    /// <summary>
    /// Places count stalks from left to right and builds each from its foot upwards, joint by
    /// joint. The number of draws depends on the height of the joints, so a change to any size here
    /// also moves what Paint draws afterwards with the same Random.
    /// </summary>
    static void Stalks(SKCanvas canvas, Random chance, int count, float least, float most, SKColor color, float foot)
    {
        for (var i = 0; i < count; i++)
        {
            // One stalk for each equal strip of the width, at a random place within it: with 22
            // stalks a strip is about 58 wide. This avoids large holes without looking regular.
            var (x, wide) = ((i + chance.NextSingle()) * Width / count, least + chance.NextSingle() * (most - least));
            var lean = (chance.NextSingle() - 0.5f) * 60;
            var tone = color.Darker(0.75f + chance.NextSingle() * 0.3f);
            // Goes up until less than 40 is left at the top, which the canopy's shade covers. The
            // step is always more than 60, so the loop ends.
            for (var y = foot + chance.Next(40); y > 40; )
            {
                // Broader stalks have longer joints. The shift grows from nothing at the foot to
                // nearly the whole lean at the top, at most 30 to either side.
                var (high, at) = (60 + wide * 1.4f + chance.Next(16), x + lean * (foot - y) / foot);
                canvas.Save();
                canvas.Translate(at, y);
                // The small turn, up to 2.7 degrees, lets the joint follow the slope that the
                // shift gives the stalk.
                canvas.RotateDegrees(lean * 0.09f);
                using (
                    var shader = SKShader.CreateLinearGradient(
                        new SKPoint(-wide / 2, 0),
                        new SKPoint(wide / 2, 0),
                        [tone.Darker(0.6f), tone.Lighter(0.35f), tone, tone.Darker(0.5f)],
                        [0, 0.3f, 0.6f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (var paint = new SKPaint { IsAntialias = true, Shader = shader })
                    canvas.DrawRoundRect(SKRect.Create(-wide / 2, -high, wide, high - 1.5f), 3, 3, paint);
                // The ring reaches from -3 to 1 and hides the gap of 1.5 that the joint leaves at
                // its lower end.
                canvas.Fill(SKRect.Create(-wide / 2 - 1.5f, -3, wide + 3, 4), 2, tone.Lighter(0.4f));
                canvas.Restore();
                // About one joint in three bears a leaf. Angles run clockwise from the right, so
                // 24 to 53 hangs down to the right and 130 to 159 down to the left.
                if (chance.Next(3) == 0)
                    KovoSymbols.Frond(
                        canvas,
                        at,
                        y - high,
                        46 + wide * 2.4f,
                        chance.Next(2) == 0 ? 24 + chance.Next(30) : 130 + chance.Next(30),
                        tone
                    );
                y -= high;
            }
        }
    }

    /// <summary>Water between the roots, and rings where drops fall.</summary>
    static void Pond(SKCanvas canvas, Random chance, bool isNight)
    {
        canvas.Shape(
            "M0 596 C220 560 380 590 640 580 C900 570 1080 600 1280 574 V720 H0 Z",
            isNight ? [Palette.Of(0x2E6A7A), Palette.Of(0x0E2E3A)] : [Palette.Of(0xA8E0A0), Palette.Of(0x2E8A6A)]
        );
        using var ring = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 2,
            Color = SKColors.White.WithAlpha(isNight ? (byte)60 : (byte)130),
        };
        // Rings are flattened to 0.28 of their width, as water seen at a low angle, with a second
        // one half as large inside.
        for (var i = 0; i < 26; i++)
        {
            var (x, y, size) = (chance.NextSingle() * Width, 600 + chance.NextSingle() * 50, 8 + chance.NextSingle() * 26);
            canvas.DrawOval(x, y, size, size * 0.28f, ring);
            canvas.DrawOval(x, y, size * 0.5f, size * 0.14f, ring);
        }

        // Pads lie near the two sides only and leave the middle free.
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(70, 606, 58), (210, 628, 36), (1190, 600, 62), (1050, 626, 38)])
        {
            var tone = isNight ? Palette.Of(0x1E5A3E) : Palette.Of(0x4AA83E);
            // Two curves make a flat oval. A control point 0.45 * size away pulls the edge three
            // quarters as far, so size 58 gives about 20 above and below the middle. Invariant
            // formatting keeps a decimal comma out of the path, where it would split a number in
            // two.
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x - size} {y} C{x - size} {y - size * 0.45f} {x + size} {y - size * 0.45f} {x + size} {y} C{x + size} {y + size * 0.45f} {x - size} {y + size * 0.45f} {x - size} {y} Z"
                ),
                tone.Lighter(0.3f),
                tone,
                tone.Darker(0.6f)
            );
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{x} {y - 2} L{x + size * 0.9f} {y - 6} M{x} {y - 2} L{x - size * 0.7f} {y - 8} M{x} {y - 2} L{x - size * 0.4f} {y + size * 0.26f} M{x} {y - 2} L{x + size * 0.5f} {y + size * 0.26f}"
                ),
                tone.Lighter(0.5f).WithAlpha(130),
                2
            );
        }
    }

    /// <summary>Large leaves close by, dark against the light.</summary>
    static void Canopy(SKCanvas canvas, Random chance, bool isNight)
    {
        var tone = isNight ? Palette.Of(0x0E3A2A) : Palette.Of(0x1E6A2A);
        foreach (var edge in (int[])[0, 1])
            for (var i = 0; i < 11; i++)
            {
                // Eleven leaves on either edge, from y = 90 to 610, rooted within 30 of the border
                // and turned about 20 or 160 degrees, so that they reach into the picture.
                var (x, y) = (edge * Width + (chance.NextSingle() - 0.5f) * 60, 90 + i * 52);
                var turn = (edge == 0 ? 20 : 160) + (chance.NextSingle() - 0.5f) * 90;
                KovoSymbols.Frond(canvas, x, y, 70 + chance.NextSingle() * 80, turn, tone.Darker(0.6f + chance.NextSingle() * 0.6f));
            }

        // The row along the top runs from x = -20 to 1314, past both borders, and hangs down at 50
        // to 130 degrees.
        for (var i = 0; i < 30; i++)
            KovoSymbols.Frond(
                canvas,
                i * 46 - 20,
                44 + chance.NextSingle() * 30,
                90 + chance.NextSingle() * 70,
                50 + chance.NextSingle() * 80,
                tone.Darker(0.5f + chance.NextSingle() * 0.6f)
            );
        // Comes last, so that the shade also hides the roots of the upper leaves.
        canvas.FillDown(SKRect.Create(Width, 120), 0, KovoSymbols.Night, KovoSymbols.Night.WithAlpha(200), KovoSymbols.Night.WithAlpha(0));
    }
}
