/*
 * Paints the backdrop of each hall in code, on a canvas of 1280 by 720. Of turns a hall number
 * into one of four paintings, hands it to Look.Get under a name, and lays a dark veil over the
 * finished picture. A painting works from back to front, so the order of its calls decides what
 * hides what. The small helpers at the end (Light, Disc, Oval, Shape and their like) do the
 * drawing for all four. Chance comes from fixed seeds, so a hall looks the same each time it is
 * painted.
 */
using SkiaSharp;

/// <summary>The halls of the bets, each a place of its own: an orangery, a frozen garden, a theatre, a cave of crystals.</summary>
public static class HallPlaces
{
    /// <summary>
    /// Heights count downward from the top. Floor is the ground line of the orangery and the
    /// theatre only: the frozen garden begins its ground at 470 and the cave at 540, and the pots
    /// of the lemon trees have fixed heights too, so a new Floor does not move them.
    /// </summary>
    const int Wide = 1280,
        High = 720,
        Floor = 590;

    /// <summary>
    /// The place in this list is the hall's number. HallSounds.OfBets keeps its clips in the same
    /// order, so a hall that is moved or added here needs the same change there.
    /// </summary>
    static readonly Action<SKCanvas>[] Paintings = [Orangery, FrozenGarden, Theatre, CrystalCave];

    /// <param name="room">The number of the hall.</param>
    public static Sprite Of(int room)
    {
        // A number out of range gets the nearest hall: -1 becomes 0, and 9 becomes 3. The name
        // below uses the clamped number, so 9 and 3 ask for the same picture.
        var place = Math.Clamp(room, 0, Paintings.Length - 1);
        return Look.Get($"hall place {place}", () => new Sprite(Wide, High, canvas =>
            {
                Paintings[place](canvas);
                // Machines and their numbers stand out before it.
                canvas.FillDown(
                    SKRect.Create(Wide, High),
                    0,
                    SKColors.Black.WithAlpha(70),
                    SKColors.Black.WithAlpha(30),
                    SKColors.Black.WithAlpha(90)
                );
            }));
    }

    static void Orangery(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(0xBFE6D0), Palette.Of(0xFFF0B8), Palette.Of(0x58B368));
        Light(canvas, 250, 150, 420, Palette.Of(0xFFF6C8));
        // Two hedges of overlapping discs, 78 apart with a radius of 62. The second row is shifted
        // by half a step (39) and sits 50 lower; painted later, it covers the feet of the first.
        // The remainder of i by 3 lifts the tops unevenly by 0, 9 or 18.
        for (var row = 0; row < 2; row++)
        for (var i = 0; i < 18; i++)
            Disc(canvas, i * 78 + row * 39, 470 + row * 50 + i % 3 * 9, 62, row == 0 ? Palette.Of(0x3F9455) : Palette.Of(0x2A7040));
        // Five arches fill the width exactly (5 * 256 = 1280), each 240 wide with 8 free on both
        // sides. They reach down to 760, below the canvas, so that their rounded lower ends are
        // not seen.
        for (var x = 0; x < Wide; x += 256)
        {
            // Glass between white iron: a lit pane, then its frame.
            var arch = SKRect.Create(x + 8, 60, 240, 700);
            canvas.Fill(arch, 120, SKColors.White.WithAlpha(26));
            canvas.Line(arch, 120, Palette.Of(0xF4FAF0), 9);
            // The inner frame lies 26 further in, and its rounding is smaller by the same 26 (120
            // - 26 = 94), which keeps both curves parallel. Change the two together.
            canvas.Line(SKRect.Inflate(arch, -26, -26), 94, Palette.Of(0xF4FAF0).WithAlpha(170), 3);
            foreach (var bar in (int[])[200, 340, 480])
                canvas.Fill(SKRect.Create(x + 8, bar, 240, 4), 2, Palette.Of(0xF4FAF0).WithAlpha(190));
            canvas.Fill(SKRect.Create(x + 126, 60, 5, 560), 2, Palette.Of(0xF4FAF0).WithAlpha(190));
        }

        // The ground comes after the arches and their middle bars, because it has to cover their
        // feet.
        canvas.FillDown(SKRect.Create(0, Floor, Wide, High - Floor), 0, Palette.Of(0xE8D9AE), Palette.Of(0xA88F5A));
        var chance = new Random(3);
        for (var i = 0; i < 500; i++)
            Disc(canvas, chance.Next(Wide), chance.Next(Floor + 4, High), 2, Palette.Of(0x7A6338).WithAlpha(90));
        foreach (var x in (int[])[44, Wide - 44])
            LemonTree(canvas, x);
    }

    /// <summary>
    /// The position is also the seed: the trees at 44 and 1236 grow differently, yet each keeps its
    /// shape from one painting to the next.
    /// </summary>
    static void LemonTree(SKCanvas canvas, float x)
    {
        canvas.Fill(SKRect.Create(x - 7, 420, 14, 200), 6, Palette.Of(0x6A4526));
        var chance = new Random((int)x);
        for (var i = 0; i < 34; i++)
            Disc(
                canvas,
                x + chance.Next(-78, 78),
                350 + chance.Next(-110, 110),
                30,
                i % 2 == 0 ? Palette.Of(0x1F6B38) : Palette.Of(0x2F8A48)
            );
        for (var i = 0; i < 11; i++)
        {
            // Despite their names these hold the middle of the lemon; the next line takes off half
            // its width and height. Lemons follow the leaves so that none is hidden by them.
            var (left, top) = (x + chance.Next(-80, 80), 350 + chance.Next(-110, 115));
            canvas.FillDown(SKRect.Create(left - 11, top - 14, 22, 28), 11, Palette.Of(0xFFF07A), Palette.Of(0xE8A818));
        }

        // The pot hides the end of the trunk, which reaches down to 620. Its rim comes last and
        // stands out by 8 on both sides.
        canvas.FillDown(SKRect.Create(x - 52, 596, 104, 92), 12, Palette.Of(0xD9764A), Palette.Of(0x7A3218));
        canvas.Fill(SKRect.Create(x - 60, 590, 120, 20), 8, Palette.Of(0xE88C5C));
    }

    static void FrozenGarden(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(0x141F3E), Palette.Of(0x3C5286), Palette.Of(0x8FA3C7));
        Stars(canvas, 70, 260);
        // The glow is see-through even at its middle, so a solid disc on the same spot gives the
        // moon its sharp edge.
        Light(canvas, 980, 130, 330, Palette.Of(0xDCE8FF));
        Disc(canvas, 980, 130, 54, Palette.Of(0xF2F8FF));
        // Hills are 330 wide but only 220 apart, so neighbours overlap by 110 and leave no gap.
        // Their heights repeat as 120, 154 and 188, and their feet stand on the line where the
        // snow begins.
        for (var i = 0; i < 7; i++)
            Hill(canvas, i * 220 - 60, 470, 330, 120 + i % 3 * 34, Palette.Of(0x5A6F9E));
        canvas.FillDown(SKRect.Create(0, 470, Wide, High - 470), 0, Palette.Of(0xC4D6F2), Palette.Of(0x7E97C4), Palette.Of(0x4A6094));
        // The moon's reflection, right below it: nine flat ovals that shrink from 62 to 22 to
        // either side and fade from 170 to 42. With more than eleven ovals the alpha would fall
        // below zero and wrap around in the cast to byte.
        for (var i = 0; i < 9; i++)
            Oval(canvas, 980 + i % 3 * 9, 486 + i * 21, 62 - i * 5, 4, SKColors.White.WithAlpha((byte)(170 - i * 16)));
        // One source of chance serves the trunks, their bark and the frost in turn. One more draw
        // anywhere changes all that is painted after it.
        var chance = new Random(8);
        for (var i = 0; i < 15; i++)
        {
            var x = i * 90 + chance.Next(-22, 22);
            var width = chance.Next(13, 24);
            canvas.FillDown(SKRect.Create(x, 0, width, 500 + i % 3 * 26), 4, Palette.Of(0xAAB8D6), Palette.Of(0xF2F6FF));
            // The distance to the next mark is drawn anew each time, so the bark has no pattern.
            // Marks cover half the trunk: the left half on even trunks, the right half on odd
            // ones.
            for (var y = 20; y < 480; y += chance.Next(26, 60))
                canvas.Fill(SKRect.Create(x + i % 2 * width / 2f, y, width / 2f, 5), 2, Palette.Of(0x2B3A5E));
        }

        foreach (var x in (int[])[150, 455, 825, 1130])
        {
            // Glow first, then the post, then the lantern, which covers the upper end of the post
            // (340 to 348).
            Light(canvas, x, 330, 120, Palette.Of(0xFFF2D0));
            canvas.Fill(SKRect.Create(x - 3, 340, 6, 220), 3, Palette.Of(0xD6DEEE));
            canvas.FillDown(SKRect.Create(x - 17, 302, 34, 46), 10, Palette.Of(0xFFFBEA), Palette.Of(0xFFD98A));
            canvas.Line(SKRect.Create(x - 17, 302, 34, 46), 10, Palette.Of(0xE8EEFA), 4);
        }

        // Frost grows from the corners of the pane.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (Wide, 0), (0, High), (Wide, High)])
            for (var i = 0; i < 26; i++)
                Fern(canvas, x, y, chance.Next(120, 250), chance.NextSingle() * MathF.Tau);
    }

    static void Theatre(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(0x6A2A12), Palette.Of(0xB4641A), Palette.Of(0x4A1A0A));
        // From the largest oval to the smallest, or the first would cover the rest. Their middle
        // lies on the upper edge, so only the lower halves show, as rings of a ceiling.
        for (var i = 5; i > 0; i--)
            Oval(canvas, Wide / 2, 0, 190 * i, 42 * i, i % 2 == 0 ? Palette.Of(0xF0A63A) : Palette.Of(0xB8541E));
        canvas.Rays(Wide / 2, 0, 24, 900, 0.03f, Palette.Of(0xFFF2C0).WithAlpha(40));
        for (var tier = 0; tier < 3; tier++)
        {
            // Tiers begin at 176, 310 and 444. The balustrade below starts 84 under each top and
            // is 40 high, so it hides the lower 36 of the boxes, which are 120 high.
            var top = 176 + tier * 134;
            for (var x = 10; x < Wide; x += 126)
            {
                canvas.FillDown(SKRect.Create(x + 8, top, 110, 120), 46, Palette.Of(0x2A0610), Palette.Of(0x7A1420));
                canvas.GoldEdge(SKRect.Create(x + 8, top, 110, 120), 46, 5);
                Light(canvas, x + 63, top + 36, 44, Palette.Of(0xFFE6A0));
                canvas.Fill(SKRect.Create(x + 56, top + 26, 14, 16), 6, Palette.Of(0xFFF8D8));
            }

            canvas.FillDown(SKRect.Create(0, top + 84, Wide, 40), 0, Palette.Of(0xFFDC8A), Palette.Of(0xC47A1E), Palette.Of(0x7A3E06));
            for (var x = 20; x < Wide; x += 42)
                canvas.Star(x, top + 104, 4, 11, 4, Palette.Of(0x8A4A0C));
        }

        // Curtains on both sides, the right one mirrored by turn. Each fold lies 24 further in,
        // overlaps the last by 6 and is 46 shorter: 640, 594, 548, 502, 456. This makes the hem
        // rise towards the stage.
        foreach (var (x, turn) in (ReadOnlySpan<(int, int)>)[(0, 1), (Wide, -1)])
            for (var fold = 0; fold < 5; fold++)
                canvas.FillDown(
                    SKRect.Create(turn > 0 ? fold * 24 - 8 : Wide - fold * 24 - 22, 0, 30, 640 - fold * 46),
                    14,
                    Palette.Of(0x8A0E1C),
                    Palette.Of(fold % 2 == 0 ? 0xC4202EU : 0x9A1424U),
                    Palette.Of(0x5A0812)
                );
        // Painted after the curtains, since the two outer folds hang lower than the floor's edge
        // at 590.
        canvas.FillDown(SKRect.Create(0, Floor, Wide, High - Floor), 0, Palette.Of(0xC88A4A), Palette.Of(0x6A3A16));
        for (var y = Floor + 16; y < High; y += 22)
            canvas.Fill(SKRect.Create(0, y, Wide, 2), 0, Palette.Of(0x4A240A).WithAlpha(120));
        for (var x = 40; x < Wide; x += 100)
        {
            Light(canvas, x, 690, 90, Palette.Of(0xFFE29A));
            // The lamps reach down to 734, past the canvas, so only their rounded tops are seen.
            canvas.FillDown(SKRect.Create(x - 24, 694, 48, 40), 22, Palette.Of(0xFFF6D0), Palette.Of(0xE8A030));
        }
    }

    static void CrystalCave(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(0x0C0626), Palette.Of(0x2E1470), Palette.Of(0x7A3ED0));
        Stars(canvas, 90, 300);
        // Houses, crystals and both rocks draw from this one source in that order, so a change to
        // the houses also reshapes all that follows.
        var chance = new Random(11);
        for (var i = 0; i < 46; i++)
        {
            var (x, high) = (i * 28 + chance.Next(8), chance.Next(60, 230));
            // A house ends at 600 whatever its height, because 80 is added to what was taken off
            // at the top. The ground from 540 on then covers its foot.
            canvas.Fill(SKRect.Create(x, 520 - high, 26, high + 80), 2, Palette.Of(0x1A0C48));
            // Three windows to a storey, 12 from one storey to the next. About two in three are
            // lit, and of those about one in four is blue; a dark window draws nothing and asks
            // for no colour.
            for (var y = 530 - high; y < 540; y += 12)
            for (var window = 0; window < 3; window++)
                if (chance.Next(3) > 0)
                    canvas.Fill(
                        SKRect.Create(x + 4 + window * 7, y, 4, 6),
                        1,
                        chance.Next(4) == 0 ? Palette.Of(0x8CF6FF) : Palette.Of(0xFFDC9A)
                    );
        }

        canvas.FillDown(SKRect.Create(0, 540, Wide, High - 540), 0, Palette.Of(0x3A1478), Palette.Of(0x12062E));
        foreach (var x in (int[])[30, 130, 350, 930, 1150, 1250])
        {
            Light(canvas, x, 520, 190, Palette.Of(0xA06BFF));
            // Five crystals fan out from x. The middle one stands straight and has the full
            // height, 190 to 449; the outer ones lose 100 of it and lean 44 away.
            for (var i = 0; i < 5; i++)
                Crystal(
                    canvas,
                    x + (i - 2) * 30,
                    660 - i % 2 * 12,
                    30 + chance.Next(20),
                    190 + chance.Next(260) - Math.Abs(i - 2) * 50,
                    (i - 2) * 22
                );
        }

        Rock(canvas, 0, 110, chance);
        Rock(canvas, High, -46, chance);
    }

    /// <summary>
    /// Three facets that meet at the tip: a dark left one, a light right one and a thin bright
    /// strip over the seam. With foot 660 and high 300 the tip is at 360 and the shoulder at 414,
    /// where the stone has done 0.8 of its lean.
    /// </summary>
    static void Crystal(SKCanvas canvas, float x, float foot, float width, float high, float lean)
    {
        var (top, shoulder) = (foot - high, foot - high * 0.82f);
        Shape(canvas, Palette.Of(0x5A2AB8), (x - width / 2, foot), (x - width / 2 + lean * 0.8f, shoulder), (x + lean, top), (x, foot));
        Shape(canvas, Palette.Of(0xA06BFF), (x, foot), (x + lean, top), (x + width / 2 + lean * 0.8f, shoulder), (x + width / 2, foot));
        Shape(
            canvas,
            Palette.Of(0x8CF6FF).WithAlpha(150),
            (x - width / 8, foot),
            (x + lean, top),
            (x + width / 8 + lean * 0.8f, shoulder),
            (x + width / 8, foot)
        );
    }

    /// <summary>A dark, ragged edge that hangs from the ceiling or rises from the ground.</summary>
    static void Rock(SKCanvas canvas, float edge, int reach, Random chance)
    {
        // The outline starts and ends on the edge itself, so closing the shape runs along it and
        // fills all between edge and teeth.
        var points = new List<(float, float)> { (0, edge) };
        // A positive reach hangs down, a negative one rises. The last factor grows from 0.4 in the
        // middle to 0.9 at the sides, which keeps the view open: with reach 110 the teeth are at
        // most 44 long in the middle and 99 at the sides.
        for (var x = 0; x <= Wide; x += 40)
            points.Add((x, edge + reach * (0.25f + chance.NextSingle() * 0.75f) * (0.4f + Math.Abs(x - Wide / 2f) / Wide)));
        points.Add((Wide, edge));
        Shape(canvas, Palette.Of(0x0A041E), [.. points]);
    }

    static void Fern(SKCanvas canvas, float x, float y, float reach, float angle)
    {
        using var line = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White.WithAlpha(120),
            StrokeWidth = 2,
            StrokeCap = SKStrokeCap.Round,
        };
        var (sin, cos) = MathF.SinCos(angle);
        canvas.DrawLine(x, y, x + reach * cos, y + reach * sin, line);
        // Pairs of twigs start at 0.3 of the stem, each turned by 0.8 radians (about 46 degrees)
        // to its side. They shorten towards the tip: with reach 200, 56 at the first pair and 20
        // at the middle of the stem.
        for (var at = 0.3f; at < 1; at += 0.1f)
        {
            var (left, top) = (x + reach * at * cos, y + reach * at * sin);
            foreach (var side in (float[])[angle - 0.8f, angle + 0.8f])
                canvas.DrawLine(
                    left,
                    top,
                    left + reach * (1 - at) * 0.4f * MathF.Cos(side),
                    top + reach * (1 - at) * 0.4f * MathF.Sin(side),
                    line
                );
        }
    }

    /// <summary>
    /// The count is also the seed, so another number of stars gives another sky and not just more
    /// of the same one.
    /// </summary>
    static void Stars(SKCanvas canvas, int count, int lowest)
    {
        var chance = new Random(count);
        for (var i = 0; i < count; i++)
            Disc(
                canvas,
                chance.Next(Wide),
                chance.Next(lowest),
                0.8f + chance.NextSingle() * 1.6f,
                SKColors.White.WithAlpha((byte)chance.Next(90, 230))
            );
    }

    static void Hill(SKCanvas canvas, float x, float foot, float width, float high, SKColor color) =>
        Shape(canvas, color, (x, foot), (x + width / 2, foot - high), (x + width, foot));

    /// <summary>
    /// The colour's own alpha is replaced by 210, 60 and 0, so a see-through colour does not make a
    /// weaker light. At reach nothing is left of it, and the circle shows no rim.
    /// </summary>
    static void Light(SKCanvas canvas, float x, float y, float reach, SKColor color)
    {
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(x, y),
            reach,
            [color.WithAlpha(210), color.WithAlpha(60), color.WithAlpha(0)],
            [0, 0.4f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        canvas.DrawCircle(x, y, reach, paint);
    }

    static void Disc(SKCanvas canvas, float x, float y, float radius, SKColor color) => Oval(canvas, x, y, radius, radius, color);

    /// <summary>
    /// Across and down are measured from the middle, as radii, so the oval is twice as wide and
    /// high.
    /// </summary>
    static void Oval(SKCanvas canvas, float x, float y, float across, float down, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawOval(x, y, across, down, paint);
    }

    /// <summary>
    /// Fills the outline through the points in their order and closes it back to the first. It
    /// needs at least one point, as the first is read without a check.
    /// </summary>
    static void Shape(SKCanvas canvas, SKColor color, params (float X, float Y)[] points)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].X, points[0].Y);
        foreach (var (x, y) in points.AsSpan(1))
            builder.LineTo(x, y);
        builder.Close();
        using var path = builder.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(path, paint);
    }
}
