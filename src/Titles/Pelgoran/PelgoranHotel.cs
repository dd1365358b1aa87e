/*
 * Paints the scenes of the hotel title in code, back to front, so whatever is painted later covers
 * what came before. Picture chooses between Hall and Garden, and Corridor takes its colours from
 * the table of floors; both hand their drawing to Look.Get under a name that tells the variants
 * apart. PaintPicture lays the hall under a bellboy and his desk. The smaller methods draw one
 * thing at a given place, and those that move or scale the canvas restore it before they return,
 * so their callers go on in their own coordinates.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The hall of the grand hotel under its chandelier; and its roof garden, where the free games are played.</summary>
static class PelgoranHotel
{
    /// <summary>
    /// The drawings also have numbers such as 640 for the middle and 1280 for the right edge
    /// written out, so a change here alone would not move them.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = PelgoranSymbols.Ink;

    /// <summary>The walls of the four floors.</summary>
    static readonly (uint Top, uint Foot, uint Carpet)[] Floors =
    [
        (0x2A9A90, 0x0E4E54, 0xB02A58),
        (0xC85A7A, 0x6A1E44, 0x1F7A74),
        (0x5A6AC0, 0x22265E, 0xC88A2A),
        (0xE8C878, 0x8A5A2A, 0x8A1E48),
    ];

    /// <summary>
    /// The flag goes into the name as well as into the drawing. Anything else that the picture came
    /// to depend on would have to be in the name too.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"Pelgoran hotel {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                if (isFreeGame)
                    Garden(canvas);
                else
                    Hall(canvas);
            }));

    /// <summary>The title's picture for the lobby: a bellboy behind his desk, below the lift's dial.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The hall is laid in the caller's width and height. After ToFigure the numbers run to
        // both sides of a middle at 0, as the glow does from -90 to 90.
        canvas.Cover(Picture(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -80, 180, 160), 80, Palette.Of(0xFFE8A0).WithAlpha(170), 26);
        canvas.Thing(0, -10, 1, 0, Ink, static c => PelgoranSymbols.Dial(c, 94, 0.86f));
        canvas.Thing(0, 54, 0.8f, 0, Ink, PelgoranSymbols.Bellboy);
        // Comes last, so that the desk hides whatever of the bellboy reaches below 92.
        Desk(canvas, 92);
    }

    /// <summary>As wide as anybody can see, with a bell on it.</summary>
    static void Desk(SKCanvas canvas, float top)
    {
        canvas.Save();
        // From here 0 is the height of the desk's top; the bell and the edge lie a little above
        // it, with negative numbers.
        canvas.Translate(0, top);
        canvas.FillDown(SKRect.Create(-600, 0, 1200, 500), 0, Palette.Of(0xA83A62), Palette.Of(0x3A0E2A));
        // Forty panels from -585 to 585, each 22 wide in steps of 30, which leaves 8 between
        // neighbours and puts a gap in the middle.
        for (var x = -585; x < 600; x += 30)
            canvas.Line(SKRect.Create(x - 11, 20, 22, 460), 11, Palette.Of(0xF0C05A), 1.8f);
        canvas.Fill(SKRect.Create(-600, 8, 1200, 6), 0, Ink.WithAlpha(120));
        // The dark strip runs from -3 to 10 and the pale one over it from -1 to 8, so 2 of the
        // dark remain as an edge above and below.
        canvas.Fill(SKRect.Create(-600, -3, 1200, 13), 0, Ink);
        canvas.FillDown(SKRect.Create(-600, -1, 1200, 9), 0, SKColors.White, PelgoranSymbols.Cream, Palette.Of(0xD8B88A));
        canvas.Thing(-68, -2, 1, 0, Ink, static c =>
        {
            c.Shape("M-19 -4 C-18 -27 18 -27 19 -4 Z", PelgoranSymbols.Brass);
            c.FillDown(SKRect.Create(-23, -5, 46, 6), 3, PelgoranSymbols.Brass);
            c.Ball(0, -24, 4, Palette.Of(0xE8B84A));
        });
        canvas.Restore();
    }

    /// <summary>A corridor, before its doors stand in it.</summary>
    public static Sprite Corridor(int floor) => Look.Get($"Pelgoran corridor {floor}", () => new Sprite(Width, Height, canvas =>
            {
                // The floor counts from 0 to 3, as CheckFloor gives it; any other number fails
                // here with an index out of range.
                var (top, foot, carpet) = Floors[floor];
                canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(top), Palette.Of(foot));
                // The lowest row of fans ends at 572. The brass rail from 556 to 582 is painted
                // afterwards and hides that uneven end.
                Fans(canvas, Palette.Of(top).Lighter(0.3f).WithAlpha(60), 560);
                canvas.FillDown(SKRect.Create(0, 556, Width, 26), 0, PelgoranSymbols.Brass);
                canvas.FillDown(SKRect.Create(0, 582, Width, 138), 0, Palette.Of(carpet), Palette.Of(carpet).Darker(0.4f));
                // The stripes spread towards the viewer: below, each is half as far again from the
                // middle. The first goes from 0 to -320, while the ninth stays at 640.
                for (var i = 0; i < 17; i++)
                    canvas.Stroke($"M{i * 80} 582 L{640 + (i * 80 - 640) * 1.5f} 720", SKColors.White.WithAlpha(28), 4);
                canvas.FillDown(SKRect.Create(0, 0, Width, 22), 0, PelgoranSymbols.Brass);
                foreach (var x in (float[])[70, 1210])
                {
                    // The light goes first, so that the lamp stands out before it.
                    canvas.Glow(SKRect.Create(x - 110, 150, 220, 220), 110, Palette.Of(0xFFE0A0).WithAlpha(150), 40);
                    canvas.Shape($"M{x - 24} 230 L{x + 24} 230 L{x + 12} 300 L{x - 12} 300 Z", SKColors.White, Palette.Of(0xFFD890));
                    canvas.Shape($"M{x - 14} 298 L{x + 14} 298 L{x} 330 Z", PelgoranSymbols.Brass);
                }
            }));

    static void Hall(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x2AA096), Palette.Of(0x1F7A74), Palette.Of(0x0A3A42));
        Fans(canvas, Palette.Of(0xF8E8B0).WithAlpha(46), 560);
        // Both columns stand 408 from the middle at 640; one moved alone would break the symmetry.
        foreach (var x in (float[])[232, 1048])
        {
            canvas.FillDown(SKRect.Create(x - 26, 40, 52, 530), 4, Palette.Of(0xFFF4DC), Palette.Of(0xD8B88A));
            for (var i = -1; i <= 1; i++)
                canvas.Fill(SKRect.Create(x + i * 14 - 2, 66, 4, 480), 2, Palette.Of(0x9A7A50).WithAlpha(130));
            canvas.Shape(
                $"M{x - 44} 22 L{x + 44} 22 L{x + 28} 62 L{x - 28} 62 Z M{x - 30} 556 L{x + 30} 556 L{x + 40} 590 L{x - 40} 590 Z",
                PelgoranSymbols.Brass
            );
        }

        Lift(canvas, 100, 0.3f);
        Lift(canvas, 1180, 0.82f);
        // Marble in two colours, towards the middle of the hall.
        canvas.FillDown(SKRect.Create(0, 580, Width, 140), 0, Palette.Of(0xFFF0DC), Palette.Of(0xC8A890));
        for (var row = 0; row < 5; row++)
        {
            // Here near is the upper edge of a row and far the lower. Each row starts where the
            // last one ended and is 14 higher: 582 to 598, then 598 to 628. The widths join
            // likewise, as 76 below in row 0 is 62 + 14 above in row 1.
            var (near, far) = (582 + row * row * 7 + row * 9, 582 + (row + 1) * (row + 1) * 7 + (row + 1) * 9);
            // The remainder of a negative odd number is -1 in C#, not 1, so the comparison with 0
            // keeps the chequers regular on both sides of the middle.
            for (var i = -14; i < 14; i++)
                if ((i + row) % 2 == 0)
                    canvas.Shape(
                        $"M{640 + i * (62 + row * 14)} {near} L{640 + (i + 1) * (62 + row * 14)} {near} L{640 + (i + 1) * (76 + row * 14)} {far} L{640 + i * (76 + row * 14)} {far} Z",
                        Palette.Of(0x1A5A5E),
                        Palette.Of(0x0E3E46)
                    );
        }

        canvas.Thing(1222, 572, 0.66f, 0, Ink, PelgoranSymbols.HatBox);
        canvas.Save();
        canvas.Translate(58, 614);
        canvas.Scale(0.64f);
        PelgoranGuests.Stand(canvas, 1);
        canvas.Restore();
        Chandelier(canvas, 640, 90, 1.25f);
        // Clear beneath the chandelier, darker outwards. The lower corners are about 877 away from
        // the centre, so the radius of 900 takes in the whole picture. It must come after all that
        // it is to darken.
        using var shade = SKShader.CreateRadialGradient(
            new SKPoint(640, 120),
            900,
            [Palette.Of(0x06202A).WithAlpha(0), Palette.Of(0x06202A).WithAlpha(60), Palette.Of(0x041820).WithAlpha(140)],
            [0, 0.6f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shade, IsDither = true };
        canvas.DrawRect(0, 0, Width, Height, paint);
        // The machine's name is to be read before it.
        canvas.FillDown(SKRect.Create(Width, 150), 0, Ink.WithAlpha(215), Ink.WithAlpha(170), Ink.WithAlpha(0));
    }

    /// <summary>A cage of brass, and the dial above it.</summary>
    static void Lift(SKCanvas canvas, float x, float share)
    {
        // The frame is 12 wider than the opening at the left, the right and the top; both end at
        // 584, so there is no brass below.
        canvas.FillDown(SKRect.Create(x - 82, 232, 164, 352), 12, PelgoranSymbols.Brass);
        canvas.FillDown(SKRect.Create(x - 70, 244, 140, 340), 6, Palette.Of(0xFFE8B0), Palette.Of(0xE0985A), Palette.Of(0x6A2A3A));
        for (var i = 0; i < 7; i++)
            canvas.Stroke($"M{x - 60 + i * 20} 246 L{x - 60 + i * 20} 582", Palette.Of(0xA87A24), 3.5f);
        for (var i = 0; i < 9; i++)
            canvas.Stroke(
                $"M{x - 70} {262 + i * 38} L{x - 35} {243 + i * 38} L{x} {262 + i * 38} L{x + 35} {243 + i * 38} L{x + 70} {262 + i * 38}",
                Palette.Of(0xFFE08A),
                3
            );
        // The dial is drawn twice, first through Rim in ink and then plainly over it. Both need
        // the same size and share, or the hands would not agree.
        canvas.Save();
        canvas.Translate(x, 172);
        canvas.Rim(Ink, c => PelgoranSymbols.Dial(c, 62, share));
        PelgoranSymbols.Dial(canvas, 62, share);
        canvas.Restore();
    }

    static void Chandelier(SKCanvas canvas, float x, float y, float size)
    {
        // This comes before the canvas is scaled, so its measures are multiplied by size here;
        // everything after Scale is in the chandelier's own units.
        canvas.Glow(
            SKRect.Create(x - 330 * size, y - 130 * size, 660 * size, 300 * size),
            150 * size,
            Palette.Of(0xFFE8A0).WithAlpha(130),
            60
        );
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Stroke("M0 -100 L0 -30", Palette.Of(0xE8B84A), 5);
        // Half the width, the height and the number of drops of each tier. The widest and lowest
        // goes first, so that the upper ones hang over it. A tier needs at least two drops, as
        // their number less one is a divisor.
        foreach (var (width, top, drops) in (ReadOnlySpan<(float, float, int)>)[(150, 0, 25), (100, -28, 17), (54, -52, 9)])
        {
            for (var i = 0; i < drops; i++)
            {
                // Runs from -width to width: of 25 drops at 150, the first is at -150, the
                // thirteenth at 0 and the last at 150. The length follows half an ellipse, 22 at
                // the ends and 42 in the middle.
                var at = (i / (drops - 1f) * 2 - 1) * width;
                var length = 22 + 20 * MathF.Sqrt(1 - MathF.Pow(at / width, 2));
                canvas.Shape(
                    $"M{at - 4} {top} L{at + 4} {top} L{at + 3} {top + length * 0.8f} L{at} {top + length} L{at - 3} {top + length * 0.8f} Z",
                    SKColors.White,
                    Palette.Of(0xFFE8C0),
                    Palette.Of(0xF8AEC0)
                );
            }

            // Painted after its drops, to cover their upper ends.
            canvas.FillDown(SKRect.Create(-width - 4, top - 6, width * 2 + 8, 9), 4, PelgoranSymbols.Brass);
        }

        foreach (var (sx, sy) in (ReadOnlySpan<(float, float)>)[(-110, 24), (60, 40), (120, 14), (-30, -20), (10, 46)])
            canvas.Star(sx, sy, 4, 12, 1.8f, SKColors.White);
        canvas.Restore();
    }

    static void Garden(SKCanvas canvas)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(0x2A1E60),
            Palette.Of(0x8A3A80),
            Palette.Of(0xF08A8A),
            Palette.Of(0xFFD090)
        );
        // The seed is fixed, so that stars and houses come out alike at every painting. They share
        // one sequence: a number drawn more or less changes all that follows.
        var chance = new Random(3);
        for (var i = 0; i < 90; i++)
            canvas.Fill(SKRect.Create(chance.Next(1280), chance.Next(220), 2, 2), 1, SKColors.White.WithAlpha((byte)chance.Next(80, 240)));
        canvas.Ball(1100, 110, 38, Palette.Of(0xFFF0C8));
        // The paler, farther row comes first and the dark one stands before it. The loop has no
        // step of its own; x moves on by each house's width and a gap of 3.
        foreach (var (foot, color) in (ReadOnlySpan<(float, uint)>)[(470, 0x9A4A7A), (530, 0x4A2A60)])
            for (var x = -10f; x < Width; )
            {
                var (width, height) = (chance.Next(44, 92), chance.Next(70, 230));
                canvas.FillDown(SKRect.Create(x, foot - height, width, height + 90), 2, Palette.Of(color), Palette.Of(color).Lighter(0.2f));
                if (chance.Next(3) == 0)
                    canvas.Shape(
                        $"M{x + width * 0.2f} {foot - height} L{x + width * 0.5f} {foot - height - 56} L{x + width * 0.8f} {foot - height} Z",
                        Palette.Of(color)
                    );
                // Three windows across and four down: number 7 is in column 1 of row 2, so 29 to
                // the right and 62 below the roof. About one in three is lit.
                for (var i = 0; i < 12; i++)
                    if (chance.Next(3) == 0)
                        canvas.Fill(
                            SKRect.Create(x + 9 + i % 3 * 20, foot - height + 14 + i / 3 * 24, 8, 12),
                            1,
                            Palette.Of(0xFFE08A).WithAlpha(210)
                        );
                x += width + 3;
            }

        canvas.FillDown(SKRect.Create(0, 566, Width, 160), 0, Palette.Of(0xD8A0A0), Palette.Of(0x6A3A60));
        for (var x = 12; x < Width; x += 40)
            canvas.Shape(
                $"M{x - 6} 500 L{x + 6} 500 L{x + 10} 536 L{x + 6} 572 L{x - 6} 572 L{x - 10} 536 Z",
                PelgoranSymbols.Cream,
                Palette.Of(0xD0A0A8)
            );
        // The rail follows the balusters, whose tops at 500 vanish under its lower edge at 504.
        canvas.FillDown(SKRect.Create(0, 486, Width, 18), 4, PelgoranSymbols.Cream, Palette.Of(0xD8B0A8));
        Palm(canvas, 84, 616, 1.1f);
        Palm(canvas, 1200, 616, -1.1f);
        for (var i = 0; i < 2; i++)
        {
            // The curve's control points lie twice the dip below its ends, because such a curve
            // goes only half the way towards them; the wire thus sags by just the dip.
            var dip = 90 + i * 60;
            canvas.Stroke(
                $"M0 {68 + i * 25} Q320 {68 + i * 25 + dip * 2} 640 {68 + i * 25} Q960 {68 + i * 25 + dip * 2} 1280 {68 + i * 25}",
                Palette.Of(0x2A1E40),
                2.5f
            );
            for (var x = 20; x < Width; x += 48)
            {
                // The share of the way along one of the two arcs, each 640 wide. The same parabola
                // as the wire's gives the height: at x = 20 on the first wire, t is 1/32 and the
                // sag about 10.9. The start at 60 and the 8 added for the ball make up the wire's
                // 68.
                var t = x % 640 / 640f;
                var y = 60 + i * 25 + 4 * t * (1 - t) * dip;
                canvas.Glow(SKRect.Create(x - 11, y - 3, 22, 22), 11, Palette.Of(0xFFE08A).WithAlpha(190), 8);
                canvas.Ball(x, y + 8, 6, i == 0 ? Palette.Of(0xFFE08A) : PelgoranSymbols.Pink);
            }
        }
    }

    /// <summary>In a pot that stands at y.</summary>
    static void Palm(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Save();
        canvas.Translate(x, y);
        // A negative size mirrors the palm from left to right; the absolute value keeps it
        // upright.
        canvas.Scale(size, MathF.Abs(size));
        canvas.Taper(Palette.Of(0x7A4A38), (0, -50, 20), (5, -110, 14), (-2, -180, 12), (8, -246, 14));
        // A whole-number division moves the rings right by 1 after every four, along with the
        // leaning trunk.
        for (var ring = 0; ring < 13; ring++)
            canvas.Stroke($"M{-7 + ring / 4} {-66 - ring * 14} q7 5 14 0", Palette.Of(0x3E2028).WithAlpha(170), 2.4f);
        canvas.Save();
        // The crown's middle, just above the trunk's last point; the tips of the fronds are
        // counted from here.
        canvas.Translate(8, -248);
        // Those behind are darker.
        foreach (
            var (across, down, rise, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [
                    (-50, -84, 20, 0x125450),
                    (58, -80, 20, 0x125450),
                    (-62, 86, 66, 0x125450),
                    (66, 90, 66, 0x125450),
                    (-112, -26, 58, 0x1A7464),
                    (116, -20, 58, 0x1A7464),
                    (6, -96, 10, 0x1A7464),
                    (-98, 58, 82, 0x2A9A7A),
                    (102, 64, 84, 0x2A9A7A),
                    (-84, -56, 40, 0x44BC90),
                    (86, -50, 42, 0x44BC90),
                ]
        )
            Frond(canvas, new(across, down), rise, Palette.Of(color));
        canvas.Restore();
        canvas.Glow(SKRect.Create(-38, -5, 76, 9), 4, SKColors.Black.WithAlpha(110), 4);
        // The pot comes after the trunk and hides its foot, which begins at -50.
        canvas.Shape("M-38 -46 L38 -46 L28 0 L-28 0 Z", PelgoranSymbols.Rose);
        canvas.Shape("M-44 -58 L44 -58 L42 -42 L-42 -42 Z", PelgoranSymbols.Brass);
        canvas.Restore();
    }

    /// <summary>It rises from the middle, and bends down under its own leaves.</summary>
    static void Frond(SKCanvas canvas, Vector2 tip, float rise, SKColor color)
    {
        const int leaves = 24;
        // The control point of the midrib: halfway to the tip and then up, which is minus on a
        // canvas. A tip at (-50, -84) with a rise of 20 gives (-25, -62).
        var bend = tip / 2 - new Vector2(0, rise);
        using var both = new SKPathBuilder();
        for (var i = 2; i <= leaves; i++)
        {
            var share = i / (float)leaves;
            // A quadratic curve from the origin, whose first term is therefore missing. Its
            // direction follows from the derivative without the factor 2, which normalizing would
            // take out anyway.
            var at = 2 * share * (1 - share) * bend + share * share * tip;
            var along = Vector2.Normalize((1 - share) * bend + share * (tip - bend));
            // Leaves are longest, at 36, some 42 hundredths of the way out, and shrink to 10 at
            // the tip.
            var length = 10 + 26 * MathF.Sin(MathF.PI * MathF.Pow(share, 0.8f));
            foreach (var side in (int[])[-1, 1])
            {
                // They hang.
                var end = at + length * Vector2.Normalize(along * 0.9f + side * new Vector2(-along.Y, along.X) + new Vector2(0, 0.45f));
                // A leaf is 5.2 wide where it sits on the midrib, curves out to its point and
                // returns in a straight line.
                both.MoveTo((SKPoint)(at - along * 2.6f));
                both.QuadTo((SKPoint)(Vector2.Lerp(at, end, 0.6f) - along * 2), (SKPoint)end);
                both.LineTo((SKPoint)(at + along * 2.6f));
                both.Close();
            }
        }

        using var path = both.Detach();
        // All leaves are in one path and filled together, so the shades belong to the frond and
        // not to the single leaf. The midrib goes on top.
        canvas.FillPath(path, color.Lighter(0.18f), color, color.Darker(0.75f));
        // In path data a comma separates numbers, so the decimals need a point whatever the
        // system's language.
        canvas.Stroke(FormattableString.Invariant($"M0 0 Q{bend.X} {bend.Y} {tip.X} {tip.Y}"), color.Lighter(0.4f), 2);
    }

    /// <summary>The wallpaper of those years.</summary>
    static void Fans(SKCanvas canvas, SKColor color, float foot)
    {
        // Odd rows are shifted by 52, half the distance between fans, so they sit between those
        // above. Going 60 past the width lets a shifted row still begin a fan at 1300, whose left
        // part fills the right edge.
        for (var row = 0; row * 52 < foot; row++)
        for (var x = row % 2 * 52f; x < Width + 60; x += 104)
        for (var ring = 1; ring <= 3; ring++)
            canvas.Stroke($"M{x - ring * 17} {row * 52 + 52} a{ring * 17} {ring * 17} 0 0 1 {ring * 34} 0", color, 2.4f);
    }
}
