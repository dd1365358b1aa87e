/*
 * Paints the pictures of the vine garden with Skia and hands them out as sprites, which Look.Get
 * is asked for by name with a delegate that does the painting. Whole and Picture share Paint,
 * which lays the tall garden from back to front; Picture only shifts the canvas to show one screen
 * of it. Paint passes one Random with a fixed seed on to Clouds, Stem and Terrace, so the order
 * and number of draws decide where things stand. Bank and Seat use the same heaps of cloud without
 * the garden, and the leaf, beans, shoot and bed are drawn on their own.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The vine with its gardens, from the clouds up to the top floor. The screen shows a part of it, and climbs.
/// </summary>
static class GoldenVorrishGarden
{
    /// <summary>
    /// The garden is two screens high, so a view can climb by Height - Screen = 720 before it
    /// reaches the top. Step divides just that way among the floors.
    /// </summary>
    public const float Width = 1280,
        Height = 1440,
        Screen = 720;

    /// <summary>Between two floors of the view.</summary>
    public const float Step = (Height - Screen) / Zelk.Sheets.GoldenVorrishSheet.TopFloor;

    /// <summary>
    /// The name carries isFreeGame because the painting depends on it; without it both variants
    /// would ask under one name.
    /// </summary>
    public static Sprite Whole(bool isFreeGame) =>
        Look.Get($"GoldenVorrish garden {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The lowest floor, and the highest in the free games.</summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"GoldenVorrish view {isFreeGame}", () => new Sprite(Width, Screen, canvas =>
            {
                // Moves the tall picture up by 720, so that its rows 720 to 1440 fall on the
                // screen. The free games leave it in place and show rows 0 to 720, the top.
                canvas.Translate(0, isFreeGame ? 0 : Screen - Height);
                Paint(canvas, isFreeGame);
            }));

    /// <summary>Clouds that hide everything behind them, whole up to their feet.</summary>
    public static Sprite Bank => Look.Get("GoldenVorrish clouds", static () => new Sprite(Width, Screen, static canvas =>
            {
                // The fixed seed gives the same clouds whenever they are painted.
                var chance = new Random(4);
                // Seven rows, at 150, 224 and so on to 594. Each is painted over the one before,
                // so that lower clouds lie in front and hide the flat feet of those above.
                for (var y = 150f; y < 620; y += 74)
                    Clouds(canvas, chance, y, 7, 92, 255, SKColors.White, Palette.Of(0xE8D0F0));
            }));

    /// <summary>A small cloud for something to stand on.</summary>
    public static Sprite Seat => Look.Get("GoldenVorrish seat", static () => new Sprite(260, 80, static canvas =>
            {
                // Flattens the heap to 0.6 of its height. The heap's clip ends at 118 + 0.2 * 66 =
                // 131.2, which becomes about 79 and so just fits into the 80 of the sprite.
                canvas.Scale(1, 0.6f);
                Heap(canvas, 130, 118, 66, SKColors.White, Palette.Of(0xF0B0D0));
            }));

    /// <summary>
    /// A length of vine, made of one line stroked three times, each narrower than the last: the
    /// dark one stays visible as an edge, and the pale one becomes a shine along the middle.
    /// </summary>
    public static Sprite Shoot => Look.Get("GoldenVorrish shoot", static () => new Sprite(720, 52, static canvas =>
            {
                const string way = "M10 34 C120 8 200 46 330 26 C450 8 560 46 710 18";
                canvas.Stroke(way, GoldenVorrishSymbols.Vine.Darker(0.4f), 15);
                canvas.Stroke(way, GoldenVorrishSymbols.Vine, 10);
                canvas.Stroke(way, GoldenVorrishSymbols.Vine.Lighter(0.5f).WithAlpha(150), 3);
            }));

    /// <summary>A leaf with a floor's number; the one where the player is has turned to gold.</summary>
    public static Sprite Floor(bool isHere) => Look.Get($"GoldenVorrish floor {isHere}", () => new Sprite(58, 48, canvas =>
            {
                // Paint means the local function below, which hides the class's own Paint here. It
                // is handed to Rim for the outline and then called once more, so that the leaf
                // itself lies on top.
                var color = isHere ? Palette.Of(0xFFC02E) : Palette.Of(0x4A9A34);
                if (isHere)
                    canvas.Glow(SKRect.Create(3, 2, 52, 42), 22, Palette.Of(0xFFF0A0), 6);
                canvas.Rim(GoldenVorrishSymbols.Earth, Paint);
                Paint(canvas);

                void Paint(SKCanvas c) =>
                    c.Shape("M4 26 C6 6 30 0 54 8 C56 30 40 46 20 42 C10 40 4 36 4 26 Z", color.Lighter(0.5f), color, color.Darker(0.6f));
            }));

    /// <summary>
    /// Drawn about the middle of a sprite as large as a cell, as the open bean is, so that one can
    /// take the other's place without a shift.
    /// </summary>
    public static Sprite GoldenBean =>
        Look.Get("GoldenVorrish bean", static () =>
            new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
                canvas.Thing(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2, 1, 0, GoldenVorrishSymbols.Earth, static c =>
                    GoldenVorrishSymbols.Bean(c, 0, 2, 1.75f, -12, isGold: true)
                )
            )
        );

    /// <summary>Its two halves stand apart, and what it has brought is written between them.</summary>
    public static Sprite OpenBean =>
        Look.Get("GoldenVorrish open bean", static () =>
            new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
                canvas.Thing(SlotTheme.Cell.X / 2, SlotTheme.Cell.Y / 2, 1, 0, GoldenVorrishSymbols.Earth, static c =>
                {
                    // The dark inside comes first, since both halves of the shell are painted over
                    // its edges.
                    c.Shape(
                        "M-62 -14 C-40 -44 40 -52 66 -34 C72 -8 66 22 56 30 C30 42 -34 42 -56 28 C-68 14 -68 0 -62 -14 Z",
                        Palette.Of(0x4A0E3A),
                        Palette.Of(0x8A1E64),
                        Palette.Of(0xD0529A)
                    );
                    c.Save();
                    // Turns about the point where the upper half's outline begins, so that its
                    // left corner stays put while the right one, at 70, -12, rises by about 21 to
                    // -33.
                    c.RotateDegrees(-9, -66, -14); // it hangs on at the left
                    c.Shape(
                        "M-66 -14 C-72 -50 -32 -66 -8 -46 C2 -38 12 -38 22 -48 C44 -68 76 -44 70 -12 C44 -30 -38 -32 -66 -14 Z",
                        Palette.Of(0xFFF6B8),
                        Palette.Of(0xFFCC3A),
                        Palette.Of(0xC07A12)
                    );
                    // Drawn before Restore, so that the shine tilts with the half it lies on.
                    c.Stroke("M-54 -26 C-54 -42 -40 -50 -28 -48", SKColors.White.WithAlpha(210), 6);
                    c.Restore();
                    c.Shape(
                        "M-66 18 C-38 36 40 38 68 16 C70 50 34 64 2 64 C-32 64 -68 52 -66 18 Z",
                        Palette.Of(0xFFE27A),
                        Palette.Of(0xF0AC24),
                        Palette.Of(0x9A5A0A)
                    );
                    c.Stroke("M-58 27 C-32 42 34 43 60 25", Palette.Of(0xFFF8C8).WithAlpha(200), 3);
                })
            )
        );

    /// <summary>On which a golden bean lies, so that nothing of the other one is seen.</summary>
    public static Sprite Bed => Look.Get("GoldenVorrish bed", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                var area = SKRect.Create(3, 2, SlotTheme.Cell.X - 6, SlotTheme.Cell.Y - 4);
                canvas.FillDown(area, 12, Palette.Of(0xFFFDF0), Palette.Of(0xFFF2C4), Palette.Of(0xFFDF8A));
                // Runs 3 inside the edge of the bed, with the corner radius reduced from 12 to 10
                // to follow the smaller rectangle.
                canvas.Line(SKRect.Inflate(area, -3, -3), 10, Palette.Of(0xE8B84A).WithAlpha(150), 2.5f);
            }));

    /// <summary>One cloud of round heaps, flat below.</summary>
    static void Heap(SKCanvas canvas, float x, float y, float wide, SKColor top, SKColor foot)
    {
        // Cuts the discs off at 0.2 * wide below y, which makes the flat foot; above and at the
        // sides the clip leaves them room. It is not undone here, so a caller that goes on drawing
        // must save before and restore after, as Clouds does.
        canvas.ClipRect(SKRect.Create(x - wide * 2.2f, y - wide * 2, wide * 4.4f, wide * 2.2f));
        // Place, height and radius are parts of wide. The largest disc comes last and lies in
        // front of the four at its sides.
        foreach (
            var (at, up, part) in (ReadOnlySpan<(float, float, float)>)
                [(-1.35f, 0.12f, 0.5f), (1.3f, 0.1f, 0.54f), (-0.7f, 0.42f, 0.74f), (0.72f, 0.36f, 0.7f), (0, 0.66f, 0.95f)]
        )
        {
            var radius = wide * part;
            canvas.FillDown(SKRect.Create(x + at * wide - radius, y - up * wide - radius, radius * 2, radius * 2), radius, top, top, foot);
        }
    }

    /// <summary>Heaps of round clouds side by side, light on top.</summary>
    static void Clouds(SKCanvas canvas, Random chance, float y, int count, float size, byte alpha, SKColor top, SKColor foot)
    {
        // Only the alpha matters here: it is applied to a finished layer, not to single discs.
        using var thin = new SKPaint { Color = SKColors.White.WithAlpha(alpha) };
        for (var i = 0; i < count; i++)
        {
            // Gives each cloud a strip of its own, so that none bunch up: with a count of 4 a
            // strip is 320 wide, and cloud 1 gets an x from 320 up to 640. The width varies from
            // 0.7 to 1.4 times size. Each cloud takes three draws, for x, width and foot; another
            // number of them would move whatever is painted later with the same Random.
            var (x, wide) = ((i + chance.NextSingle()) * Width / count, size * (0.7f + chance.NextSingle() * 0.7f));
            var foots = y + chance.NextSingle() * size * 0.5f;
            // The layer makes a cloud thin as a whole; discs painted thin one by one would show
            // through where they overlap. Its Restore also lifts the clip that Heap has set.
            canvas.SaveLayer(thin);
            Heap(canvas, x, foots, wide, top, foot);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Paints all 1440 rows, whatever part the caller's canvas shows. What comes later covers what
    /// came before: sky, light, far clouds, stems, terraces, near clouds.
    /// </summary>
    static void Paint(SKCanvas canvas, bool isFree)
    {
        // The day begins below: gold over the clouds, and higher up what is left of the night, or the rose of the free
        // games.
        if (isFree)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0xE86A8A),
                Palette.Of(0xFFA89A),
                Palette.Of(0xB8A0E0),
                Palette.Of(0x5A9AE8),
                Palette.Of(0x3A7AD0)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x5AA8E0),
                Palette.Of(0x9AD0EC),
                Palette.Of(0xD8ECE0),
                Palette.Of(0xFFE69A),
                Palette.Of(0xFFB84A)
            );
        // Whole and Picture start from the same seed and so agree in every leaf and cloud. The
        // free games change colours and add a glow but take no other draws, so things stand in the
        // same places there; keep draws out of branches on isFree.
        var chance = new Random(12);
        new Lamp(640, Height + 40, 760, isFree ? Palette.Of(0xA8D0FF) : Palette.Of(0xFFE890)).Paint(canvas, 130);
        // Plus adds the faint beams to the sky, so they grow brighter towards the foot, where they
        // run together.
        using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 20))
        using (
            var beam = new SKPaint
            {
                Color = Palette.Of(0xFFFAD0).WithAlpha(30),
                MaskFilter = soft,
                BlendMode = SKBlendMode.Plus,
            }
        )
            for (var i = -5; i <= 5; i++)
            {
                // A wedge from a point near the bottom to an edge 110 wide at the top. For i = 2
                // it rises from x = 692 to between 1080 and 1190.
                using var path = SKPath.ParseSvgPathData(
                    FormattableString.Invariant($"M{640 + i * 26} 1420 L{640 + i * 250 - 60} 0 L{640 + i * 250 + 50} 0 Z")
                );
                canvas.DrawPath(path, beam);
            }

        for (var y = 140f; y < 1200; y += 210)
            Clouds(canvas, chance, y, 4, 34, 150, SKColors.White, isFree ? Palette.Of(0xF0A0C8) : Palette.Of(0xFFD890));
        // Both stems stand 118 from their edge of the picture, which leaves the middle free.
        Stem(canvas, chance, 118, isFree);
        Stem(canvas, chance, 1162, isFree);
        // The right terrace of a floor hangs 110 above the left one, and each pair is 262 above
        // the last. Odd floors move 24 or 20 inwards. The right kind is two ahead, so that the two
        // gardens of a floor differ.
        for (var floor = 0; floor < 5; floor++)
        {
            Terrace(canvas, chance, 40 + floor % 2 * 24, 1250 - floor * 262, floor, isFree);
            Terrace(canvas, chance, 1080 - floor % 2 * 20, 1140 - floor * 262, floor + 2, isFree);
        }

        // Opaque and painted after the stems, to hide where these end at the bottom.
        Clouds(canvas, chance, 1336, 12, 84, 255, SKColors.White, isFree ? Palette.Of(0x9AB8F0) : Palette.Of(0xFFD08A));
        Clouds(canvas, chance, 1404, 9, 100, 255, Palette.Of(0xFFFCF0), isFree ? Palette.Of(0x7A9AE0) : Palette.Of(0xFFB068));
        // Fades in over the last 60 rows, from the same or a similar colour at alpha 0 to full at
        // the bottom edge.
        canvas.FillDown(
            SKRect.Create(0, 1380, Width, 60),
            0,
            (isFree ? Palette.Of(0x9AB0E8) : Palette.Of(0xFFC47A)).WithAlpha(0),
            isFree ? Palette.Of(0x8AA4E8) : Palette.Of(0xFFC07A)
        );
    }

    /// <summary>Three strands that wind round each other.</summary>
    static void Stem(SKCanvas canvas, Random chance, float x, bool isFree)
    {
        // The strands follow one sine, 2.1 radians or about a third of a turn apart, and come
        // round again every 578 or so. They are painted whole, one over the other, so the last
        // lies in front all the way up.
        for (var strand = 0; strand < 3; strand++)
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(x + 24 * MathF.Sin(strand * 2.1f), Height);
            // Goes on to -20, so that the blunt end of the line falls outside the picture.
            for (var y = Height; y >= -20; y -= 20)
                builder.LineTo(x + 24 * MathF.Sin(strand * 2.1f + (Height - y) / 92), y);
            using var path = builder.Detach();
            var color = isFree ? Palette.Of(0x3E8A5A) : Palette.Of(0x4AA03A);
            canvas.StrokePath(path, color.Darker(0.42f), 30);
            canvas.StrokePath(path, color.Darker(0.8f + strand * 0.12f), 23);
            canvas.Save();
            canvas.Translate(-5, 0);
            canvas.StrokePath(path, color.Lighter(0.5f).WithAlpha(150), 5);
            canvas.Restore();
        }

        // The whole-number division counts the leaves: 40 / 74 is 0, 114 / 74 is 1, 188 / 74 is 2,
        // so the sides alternate. Either side takes two draws.
        for (var y = 40; y < Height; y += 74)
        {
            var toLeft = y / 74 % 2 == 0;
            GoldenVorrishSymbols.Leaf(
                canvas,
                x + (toLeft ? -18 : 18),
                y,
                0.7f + chance.NextSingle() * 0.5f,
                toLeft ? 172 + chance.Next(-26, 20) : chance.Next(-26, 20),
                isFree ? Palette.Of(0x4A9A6A) : Palette.Of(0x5AB43A)
            );
        }
    }

    /// <summary>A garden on a leaf: each has something else in its beds.</summary>
    static void Terrace(SKCanvas canvas, Random chance, float x, float y, int kind, bool isFree)
    {
        // x and y are the left tip of the leaf, which is wide across and sags to about 40 below y.
        // What grows on it is placed upwards from y.
        const float wide = 170;
        canvas.Glow(SKRect.Create(x + 6, y + 30, wide - 12, 20), 10, SKColors.Black.WithAlpha(60), 8);
        // Invariant keeps the decimal point under any culture; a decimal comma would be read in
        // path data as a gap between two numbers.
        canvas.Shape(
            FormattableString.Invariant(
                $"M{x} {y} C{x + 20} {y + 54} {x + wide - 20} {y + 54} {x + wide} {y} C{x + wide - 30} {y - 12} {x + 30} {y - 12} {x} {y} Z"
            ),
            Palette.Of(0x8AD04A),
            Palette.Of(0x3E8A2E),
            Palette.Of(0x1E4A1E)
        );
        canvas.Shape(
            FormattableString.Invariant(
                $"M{x + 14} {y - 2} C{x + 40} {y - 16} {x + wide - 40} {y - 16} {x + wide - 14} {y - 2} C{x + wide - 40} {y + 8} {x + 40} {y + 8} {x + 14} {y - 2} Z"
            ),
            Palette.Of(0xC08A4A),
            Palette.Of(0x7A4E22)
        );
        // Kinds run up to 6 here and start over after 3, so that 4 gives a house again and 6
        // tulips.
        switch (kind % 4)
        {
            case 0:
                canvas.FillDown(SKRect.Create(x + 50, y - 54, 66, 50), 3, Palette.Of(0xFFF4DC), Palette.Of(0xE0B888));
                // The roof comes after the wall, covers its upper 4 and juts out by 12 on both
                // sides.
                canvas.Shape(
                    FormattableString.Invariant($"M{x + 38} {y - 50} L{x + 83} {y - 92} L{x + 128} {y - 50} Z"),
                    Palette.Of(0xFFD87A),
                    Palette.Of(0xC08A2E)
                );
                canvas.FillDown(SKRect.Create(x + 74, y - 34, 18, 30), 8, Palette.Of(0xC0522E), Palette.Of(0x7A2A14));
                canvas.FillDown(SKRect.Create(x + 56, y - 42, 13, 13), 3, Palette.Of(0xFFFAC0), Palette.Of(0xFFB83A));
                break;
            case 1:
                for (var i = 0; i < 5; i++)
                    Pumpkin(canvas, x + 34 + i * 25, y - 11, i % 2 == 0 ? Palette.Of(0xFF8A2E) : Palette.Of(0xFFB03A));
                break;
            case 2:
                for (var i = 0; i < 7; i++)
                    Tulip(
                        canvas,
                        x + 28 + i * 19,
                        y - 4 - i % 2 * 3,
                        i % 3 == 0 ? Palette.Of(0xFF5A7A)
                            : i % 3 == 1 ? Palette.Of(0xFFD23A)
                            : Palette.Of(0xFFF0F4)
                    );

                break;
            default:
                for (var i = 0; i < 6; i++)
                {
                    canvas.FillDown(SKRect.Create(x + 20 + i * 25, y - 34, 8, 34), 3, Palette.Of(0xFFF8E8), Palette.Of(0xC8A888));
                    // A rail leads to the next post, so the sixth has none. It reaches 1 under
                    // that post, which is painted after it and hides the end.
                    if (i < 5)
                        canvas.FillDown(SKRect.Create(x + 20 + i * 25, y - 26, 26, 5), 2, Palette.Of(0xFFF8E8), Palette.Of(0xD0B090));
                }

                break;
        }

        if (isFree)
            canvas.Glow(SKRect.Create(x + 60, y - 30, 50, 24), 12, Palette.Of(0xFFE0A0).WithAlpha(110), 12);
        // Moves the shared Random on by one for each terrace. The near clouds draw from it
        // afterwards, so leaving this out would shift them.
        chance.Next();
    }

    static void Pumpkin(SKCanvas canvas, float x, float y, SKColor color)
    {
        canvas.Stroke(FormattableString.Invariant($"M{x} {y - 8} q1 -5 6 -6"), Palette.Of(0x4A7A1E), 4);
        // The outer ribs come first and the middle one last, on top. Ribs further out are shorter
        // but share one centre: at side 8 the height is 20 - 2.56 = 17.44 and the top 1.28 lower.
        // The right ribs are darker than the left, as if lit from there.
        foreach (
            var (side, wide, shade) in (ReadOnlySpan<(float, float, float)>)
                [(-8, 11, 0.72f), (8, 11, 0.66f), (-4, 11, 0.88f), (4, 11, 0.82f), (0, 9, 1)]
        )
            canvas.FillDown(
                SKRect.Create(x + side - wide / 2, y - 9.5f + MathF.Abs(side) * 0.16f, wide, 20 - MathF.Abs(side) * 0.32f),
                wide / 2,
                color.Darker(shade).Lighter(0.4f * shade),
                color.Darker(shade),
                color.Darker(shade * 0.7f)
            );
    }

    public static void Tulip(SKCanvas canvas, float x, float foot, SKColor color)
    {
        // Lets the outlines be written from the foot of the stalk at 0, 0; Restore keeps the shift
        // from the next flower.
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Stroke("M0 0 V-36", Palette.Of(0x3E7A2A), 3);
        canvas.Shape(
            "M0 0 C-12 -8 -10 -20 -8 -26 C-4 -18 0 -10 0 0 C2 -10 6 -16 9 -20 C10 -12 8 -4 0 0 Z",
            Palette.Of(0x7AC04A),
            Palette.Of(0x2E7A2A)
        );
        // Painted last, because the stalk ends at -36, inside the blossom, which begins at -32.
        canvas.Shape(
            "M-8 -50 C-11 -38 -7 -32 0 -32 C7 -32 11 -38 8 -50 L3.5 -44 L0 -53 L-3.5 -44 Z",
            color.Lighter(0.3f),
            color,
            color.Darker(0.66f)
        );
        canvas.Restore();
    }
}
