/*
 * Paints the pictures of the table with SkiaSharp: heads, cards, shoe, tray, result marks and the
 * whole backdrop. The sprites are asked for by name through Look.Get, mostly by way of Get, so a
 * name has to hold each value that changes its picture. PaintPlace stands apart, as it draws
 * straight onto a canvas of 1280 by 720. Places are numbered 0, 1 and 2 for ColorOf and LetterOf,
 * while RoadMark takes winners counted from 1 and turns them into places. What is painted later
 * covers what came before, so the order of calls within a painter is part of the picture.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>A bell foundry at night: two heads of bronze, and the light of what is being melted.</summary>
static class DragonTigerLook
{
    /// <summary>So far from the table's middle are the two heads, between the cards and what these come from and go to.</summary>
    public const float HeadX = 306;

    /// <summary>
    /// The size of a card on this table, after scaling. The red card and the pack are measured from
    /// it too, so they follow when CardSize changes.
    /// </summary>
    public const float CardWide = Cards.Wide * CardSize,
        CardHigh = Cards.High * CardSize;

    const float CardSize = 1.5f;

    public static readonly Palette Colors = new()
    {
        Heart = Palette.Of(0x6A2A16),
        Sky = Palette.Of(0x1A0C0C),
        Rays = Palette.Of(0xFFB060),
        Bar = Palette.Of(0x42201A),
        DeepBar = Palette.Of(0x180B0B),
        Panel = Palette.Of(0x6A3420),
        DeepPanel = Palette.Of(0x240F0C),
    };

    /// <summary>
    /// Runs from light to dark, and the order counts: Whisker takes the first colour as its
    /// highlight and Pile the second for its rim, while fills use the whole run.
    /// </summary>
    static readonly SKColor[] Bronze = [Palette.Of(0xFBDD9C), Palette.Of(0xC98A3C), Palette.Of(0x6E3A16)];
    static readonly SKColor[] Shade = [Palette.Of(0x9A5A24), Palette.Of(0x4A2410)];
    static readonly SKColor Dark = Palette.Of(0x2A1208),
        Ember = Palette.Of(0xFFB02E);

    public static Sprite Dragon => Head("dragon", PaintDragon);

    public static Sprite Tiger => Head("tiger", PaintTiger);

    /// <summary>
    /// Goes by way of Large, so its name carries the scale, as in "card back × 1.5", and another
    /// size gets another name.
    /// </summary>
    public static Sprite CardBack => Large(Cards.Back, "back");

    public static Sprite RedCard => Get("red card", CardWide, CardHigh, static canvas =>
        {
            // The shadow comes first and lies 8 lower than the card, from 9 to CardHigh + 3, so
            // that it shows only beyond the card's foot once the card covers it.
            canvas.Glow(SKRect.Create(3, 9, CardWide - 6, CardHigh - 6), 12, SKColors.Black.WithAlpha(140), 6);
            canvas.FillDown(SKRect.Create(1, 1, CardWide - 2, CardHigh - 2), 13, Palette.Of(0xFF6A4E), Palette.Of(0xA8121E));
            canvas.Line(SKRect.Create(10, 10, CardWide - 20, CardHigh - 20), 8, Palette.PaleGold.WithAlpha(200), 3);
        });

    /// <summary>Half of a shoe, in one hand.</summary>
    public static Sprite Pack => Get("pack", CardWide, CardHigh, static canvas =>
        {
            // Counts down so that the deepest card is painted first and each nearer one covers it.
            // Card 9 lies at 6.3 across and 20.2 down, card 1 at 0.7 and 5.8, and the two colours
            // in turn keep the edges apart.
            for (var i = 9; i > 0; i--)
                canvas.Fill(
                    SKRect.Create(i * 0.7f, 4 + i * 1.8f, CardWide - 4, CardHigh - 20),
                    12,
                    Palette.Of(i % 2 == 0 ? 0xF4EEE2u : 0xA89C8Eu)
                );
            canvas.Cover(CardBack, SKRect.Create(0, 0, CardWide - 4, CardHigh - 16));
        });

    /// <summary>The mouth points down to the table.</summary>
    public static Sprite Shoe => Get("shoe", 170, 150, static canvas =>
        {
            canvas.Glow(SKRect.Create(10, 22, 150, 122), 16, SKColors.Black.WithAlpha(180), 9);
            canvas.FillDown(SKRect.Create(8, 6, 154, 112), 14, Palette.Of(0x5C5A66), Palette.Of(0x24222C));
            canvas.FillDown(SKRect.Create(22, 18, 126, 46), 7, Palette.Of(0x1A1820), Palette.Of(0x34323E));
            // Six card edges, each 6 higher and 1 further in on both sides: the first runs from 28
            // to 142 at a height of 58, the last from 33 to 137 at 28.
            for (var i = 0; i < 6; i++)
                canvas.FillDown(SKRect.Create(28 + i, 58 - i * 6, 114 - i * 2, 5), 2, SKColors.White, Palette.Of(0xC4B8AC));
            canvas.FillDown(SKRect.Create(8, 96, 154, 30), 9, Bronze);
            canvas.FillDown(SKRect.Create(24, 108, 122, 20), 5, Palette.Of(0x0C0A10), Palette.Of(0x2A2832));
            foreach (var x in (float[])[16, 146])
                canvas.FillDown(SKRect.Create(x, 12, 9, 9), 4.5f, Bronze);
        });

    /// <summary>Cards that are gone, in a tray of iron.</summary>
    /// <param name="height">From 0, an empty one, to 4.</param>
    public static Sprite Pile(int height) => Get($"pile {height}", 150, 150, canvas =>
        {
            canvas.Glow(SKRect.Create(12, 40, 126, 104), 12, SKColors.Black.WithAlpha(170), 8);
            canvas.FillDown(SKRect.Create(10, 34, 130, 104), 12, Palette.Of(0x3A3842), Palette.Of(0x1C1A22));
            canvas.Line(SKRect.Create(10, 34, 130, 104), 12, Bronze[1], 3);
            // Four edges for each step of height, 3.4 apart. The remainder by 3 shifts them by 0,
            // 1 or 2 so that the heap looks laid by hand.
            for (var i = 0; i < height * 4; i++)
            {
                canvas.Fill(SKRect.Create(28 + i % 3, 112 - i * 3.4f, 94, 10), 3, Palette.Of(i % 2 == 0 ? 0xF4EEE2u : 0xB9AD9Eu));
            }

            // An empty tray has no card on top, so it ends here with the iron alone.
            if (height == 0)
                return;
            // 13.6 is four edges of 3.4, so this is where the next edge would lie. For a height of
            // 2 it is 84.8, and the top card reaches from 62.8 to 92.8, over the last edge at
            // 88.2. Change both numbers together.
            var top = 112 - height * 13.6f;
            canvas.FillDown(SKRect.Create(28, top - 22, 94, 30), 6, Palette.Of(0xB0203E), Palette.Of(0x64102E));
            canvas.GoldEdge(SKRect.Create(33, top - 18, 84, 22), 4, 1.5f);
        });

    /// <summary>Lies over a side that cannot be bet on now.</summary>
    public static Sprite Cover =>
        Look.Get("foundry cover", static () =>
            new Sprite(64, 64, static canvas => canvas.Fill(SKRect.Create(2, 2, 60, 60), 12, SKColors.Black.WithAlpha(150)))
            {
                // The rounded corner ends at 2 + 12 = 14, so a border of 15 takes in all of it.
                Borders = new Borders(15),
            }
        );

    /// <summary>A result on the strip: who has won.</summary>
    public static Sprite Mark(int result)
    {
        // Looked up outside the painter because it is part of the name too: with other wording the
        // mark gets a name of its own instead of sharing the old one.
        var letter = LetterOf(result);
        return Get($"mark {result} {letter}", 30, 30, canvas => Stamp(canvas, result, letter, 15, 15, 13));
    }

    /// <summary>A mark of a road.</summary>
    /// <param name="winner">1 and 2 for the sides, 0 for neither.</param>
    /// <param name="ties">That have followed the win; none below 0 for a road on which they have places of their own.</param>
    public static Sprite RoadMark(int winner, int ties)
    {
        // Turns a road's winner into a place: 1 becomes 0, 2 becomes 1, and 0, for neither,
        // becomes 2, which has the tie's colour and "=".
        var place = winner == 0 ? 2 : winner - 1;
        var letter = LetterOf(place);
        return Get($"road {winner} {ties} {letter}", 23, 23, canvas =>
        {
            // A full disc with its letter is for roads that give ties their own places, and for a
            // tie with no win before it. Other wins are a ring, whose radius of 8.5 is half of its
            // 17, which makes it a circle.
            if (ties < 0 || winner == 0)
                Stamp(canvas, place, letter, 11.5f, 11.5f, 10);
            else
                canvas.Line(SKRect.Create(3, 3, 17, 17), 8.5f, ColorOf(winner - 1), 3);
            // Ties add a slash, and from the second on their number over it. RoadMark(1, 0) is a
            // bare ring, RoadMark(1, 1) has the slash, and RoadMark(1, 3) has the slash and a 3.
            if (ties <= 0)
                return;
            using var line = new SKPaint
            {
                IsAntialias = true,
                Color = ColorOf(2),
                StrokeWidth = 2.6f,
                StrokeCap = SKStrokeCap.Round,
            };
            canvas.DrawLine(4, 19, 19, 4, line);
            if (ties > 1)
                Word(canvas, $"{ties}", 11.5f, 11.5f, 12, Palette.Of(0x10602E));
        });
    }

    /// <summary>Painted as large as it lies there.</summary>
    public static Sprite Large(Sprite card, string name, float size = CardSize) =>
        Look.Get($"card {name} × {size}", () => card.Scaled(size));

    /// <summary>
    /// Whatever is not 0 or 1 gets the tie's green, so a wrong place shows up as a tie and not as
    /// an error.
    /// </summary>
    public static SKColor ColorOf(int place) =>
        Palette.Of(
            place switch
            {
                0 => 0xD83A26u,
                1 => 0xD8921Eu,
                _ => 0x2FA65Au,
            }
        );

    /// <summary>
    /// Painted from back to front: wall, furnace, rays, bells, table, and sparks over everything.
    /// </summary>
    public static void PaintPlace(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(1280, 720), 0, Palette.Of(0x2E1512), Palette.Of(0x4A2216), Palette.Of(0x160A0A));
        // Odd rows begin at -40, half a brick to the left, so that the joints are staggered and
        // the left edge stays filled. Twelve rows of 26 reach from 64 down to 376; the table hides
        // the rest of the wall's middle.
        for (var row = 0; row < 12; row++)
        for (var x = row % 2 * -40; x < 1280; x += 80)
            canvas.Line(SKRect.Create(x, 64 + row * 26, 80, 26), 3, Palette.Of(0x120808).WithAlpha(110), 2);
        // The mouth of the furnace, and what comes out of it.
        canvas.Glow(SKRect.Create(390, -40, 500, 330), 200, Palette.Of(0xFF7A1E).WithAlpha(170), 70);
        canvas.FillDown(SKRect.Create(500, 20, 280, 240), 130, Palette.Of(0xFFF2B0), Palette.Of(0xFFA020), Palette.Of(0xC8320A));
        canvas.Line(SKRect.Create(500, 20, 280, 240), 130, Palette.Of(0x2A1614), 20);
        canvas.Rays(640, 120, 15, 900, 5, Palette.Of(0xFFB060).WithAlpha(18));
        // Hung before the table is painted, because even the smallest bell reaches below the
        // table's upper edge at 122 and has to pass behind it.
        foreach (var (x, size) in new[] { (118f, 118f), (286f, 76f), (1010f, 84f), (1164f, 112f) })
            Bell(canvas, x, 62, size);
        Table(canvas);
        // A fixed seed puts the sparks in the same places at each painting. One more call to Next,
        // or another order of them, moves all that follow.
        var chance = new Random(11);
        for (var i = 0; i < 70; i++)
            canvas.Glow(
                SKRect.Create(chance.Next(1280), chance.Next(70, 620), 3, 3),
                1.5f,
                Ember.WithAlpha((byte)chance.Next(60, 220)),
                1.2f
            );
    }

    static Sprite Head(string name, Action<SKCanvas> paint) => Get($"{name} head", 240, 240, canvas =>
        {
            // Moves the origin to the middle of the width, 8 below the middle of the height. The
            // outlines of both heads are written around it, with x = 0 as the line down the face.
            canvas.Translate(120, 128);
            paint(canvas);
        });

    /// <summary>
    /// Puts "foundry " before each name, the same beginning that Cover writes out itself, so
    /// "cover" is taken. Shadows may pass the size given, as the red card's does by 3 even before
    /// its blur; the margin leaves room for them.
    /// </summary>
    static Sprite Get(string name, float width, float height, Action<SKCanvas> paint) =>
        Look.Get($"foundry {name}", () => new Sprite(width, height, paint) { Margin = 12 });

    /// <summary>An iron plate with a rim of bronze, and a vein of fire in its middle.</summary>
    static void Table(SKCanvas canvas)
    {
        var area = SKRect.Create(46, 122, 1188, 468);
        canvas.Glow(SKRect.Create(46, 142, 1188, 472), 46, SKColors.Black.WithAlpha(220), 22);
        canvas.FillDown(area, 46, Bronze);
        // Drawn 3 further in with a radius of 43 instead of 46, so that its corners run alongside
        // the rim's.
        canvas.Line(SKRect.Inflate(area, -3, -3), 43, SKColors.White.WithAlpha(70), 2.5f);
        // Leaves a rim of bronze 17 wide on all sides; the rivets below are placed to fit into it.
        var plate = SKRect.Inflate(area, -17, -17);
        canvas.FillDown(plate, 32, Palette.Of(0x4A2F30), Palette.Of(0x2E1D22), Palette.Of(0x1A1116));
        canvas.Save();
        // From here to Restore nothing can spill over the rim: not the grain, nor the lights, nor
        // the vein, which begins above the plate.
        using (var edge = new SKRoundRect(plate, 32))
            canvas.ClipRoundRect(edge, antialias: true);
        // Seeded for the same reason as the sparks. The specks have an alpha of only 9 out of 255,
        // so the grain comes from many of them lying over each other.
        var chance = new Random(5);
        for (var i = 0; i < 900; i++)
        {
            var size = chance.Next(8, 26);
            canvas.Fill(
                SKRect.Create(chance.Next(50, 1230), chance.Next(110, 590), size, size * 0.7f),
                size / 2f,
                (chance.Next(2) == 0 ? SKColors.Black : Palette.Of(0xFFB070)).WithAlpha(9)
            );
        }

        // One light behind each head, at 334 and 946. They are worked out from HeadX so that they
        // move with the heads.
        foreach (var (x, color) in new[] { (640 - HeadX, 0xE0401Eu), (640 + HeadX, 0xE8A020u) })
            canvas.Glow(SKRect.Create(x - 190, 150, 380, 230), 110, Palette.Of(color).WithAlpha(74), 50);
        // The same line twice, first wide and blurred as the glow, then thin and bright as the
        // metal. Both need the same x to lie on each other.
        Vein(canvas, 640, 14, Palette.Of(0xFF6A10).WithAlpha(120), 12);
        Vein(canvas, 640, 4, Palette.Of(0xFFD870), 1);
        canvas.LineGlow(plate, 32, SKColors.Black.WithAlpha(190), 12, 8);
        canvas.Restore();
        // Only after Restore, since the rivets sit on the rim, at 127 and 578, where the clip
        // would have cut them away.
        for (var i = 0; i < 14; i++)
            foreach (var y in (float[])[area.Top + 5, area.Bottom - 12])
                canvas.FillDown(SKRect.Create(94 + i * 83.5f, y, 7, 7), 3.5f, Palette.PaleGold, Palette.Of(0x5A2E10));
    }

    /// <summary>Metal that has not cooled yet. It ends above the places to bet on.</summary>
    static void Vein(SKCanvas canvas, float x, float width, SKColor color, float softness)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(x, 100);
        // Ten steps of 31 lead from 100 down to 410. The sideways sway is worked out from i and
        // not by chance, so each call gives the same bends: the first point lies about 5.2 to the
        // right, and none strays more than 11.
        for (var i = 1; i <= 10; i++)
            builder.LineTo(x + MathF.Sin(i * 2.3f) * 7 + (i % 3 - 1) * 4, 100 + i * 31);
        using var path = builder.Detach();
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            Color = color,
            StrokeJoin = SKStrokeJoin.Round,
            MaskFilter = blur,
        };
        canvas.DrawPath(path, paint);
    }

    static void Bell(SKCanvas canvas, float x, float y, float size)
    {
        // The rope is drawn before the canvas is moved and scaled, so it starts at the top of the
        // picture and is 4 wide for any bell.
        canvas.Fill(SKRect.Create(x - 2, 0, 4, y + 6), 2, Palette.Of(0x120A0A));
        canvas.Save();
        canvas.Translate(x, y);
        // The outlines are written for a size of 100. At 76 the lip, 112 wide, comes out about 85
        // wide, and its dark edge shrinks with it.
        canvas.Scale(size / 100);
        Cast(canvas, "M-12,0 C-40,6 -34,60 -50,84 L50,84 C34,60 40,6 12,0 Z", Bronze);
        Cast(canvas, "M-52,80 L52,80 L56,94 L-56,94 Z", Bronze);
        Cast(canvas, "M22,8 C34,24 34,60 46,82 L30,82 C22,60 24,24 14,6 Z", Shade);
        canvas.FillDown(SKRect.Create(-11, 90, 22, 20), 10, Shade);
        canvas.Restore();
    }

    static void PaintDragon(SKCanvas canvas)
    {
        // Horns and mane come before the face, which covers their roots. The outlines given to
        // Twice all lie at x above 0, on one side of the face.
        canvas.Twice(static canvas =>
        {
            Cast(canvas, "M22,-46 C30,-80 62,-84 76,-116 C90,-84 74,-56 48,-34 Z", Bronze);
            Cast(canvas, "M44,-34 L104,-58 L82,-26 L116,-14 L84,4 L106,32 L68,30 L74,62 L40,44 Z", Shade);
        });
        Cast(
            canvas,
            "M0,-62 C40,-62 66,-40 64,-8 C63,16 44,26 40,46 C38,74 22,92 0,92 "
                + "C-22,92 -38,74 -40,46 C-44,26 -63,16 -64,-8 C-66,-40 -40,-62 0,-62 Z",
            Bronze
        );
        canvas.Twice(static canvas =>
        {
            // Brow, eye, cheek and nostril.
            Cast(canvas, "M6,-14 C18,-34 44,-44 70,-38 C60,-22 40,-14 22,-8 Z", Shade);
            Eye(canvas, "M14,-4 C24,-18 42,-20 54,-16 C48,-2 30,6 14,-4 Z", 34, -10);
            Cast(canvas, "M26,16 C40,12 52,6 58,-4 C58,14 48,24 38,32 Z", Shade);
            Cast(canvas, "M6,46 C10,32 30,32 34,46 C30,58 12,58 6,46 Z", Bronze);
            canvas.Fill(SKRect.Create(16, 43, 11, 8), 4, Dark);
            Cast(canvas, "M12,70 L24,68 L17,90 Z", [SKColors.White, Palette.Of(0xD8C8A0)]);
            Whisker(canvas, "M32,54 C70,64 92,44 96,74 C98,92 84,96 78,86");
        });
        Cast(canvas, "M-30,66 C-12,76 12,76 30,66 C20,72 8,82 0,82 C-8,82 -20,72 -30,66 Z", [Dark, Palette.Of(0x7A1A10)]);
        // Folds of the snout. Each outline goes out along a deeper curve and comes back along a
        // shallower one, so it is thickest in the middle and pointed at both ends: the first runs
        // from -20 to 20 and is 3 thick at x = 0.
        foreach (var (y, size) in new[] { (8f, 20f), (22f, 16f), (34f, 12f) })
            Cast(
                canvas,
                $"M{-size},{y} C{-size / 2},{y + 7} {size / 2},{y + 7} {size},{y} C{size / 2},{y + 3} {-size / 2},{y + 3} {-size},{y} Z",
                Shade
            );
        // The glow and the gem share the centre 0, -39, and the glow reaches 4 further on each
        // side before its blur.
        canvas.Glow(SKRect.Create(-15, -54, 30, 30), 15, Ember.WithAlpha(190), 7);
        canvas.FillDown(SKRect.Create(-11, -50, 22, 22), 11, SKColors.White, Ember, Palette.Of(0xD8401A));
    }

    static void PaintTiger(SKCanvas canvas)
    {
        // Ears first, so that the face painted next covers their lower ends.
        canvas.Twice(static canvas =>
        {
            Cast(canvas, "M34,-54 C36,-92 74,-98 88,-72 C92,-52 82,-36 66,-28 Z", Bronze);
            Cast(canvas, "M48,-56 C52,-76 70,-78 76,-64 C78,-52 72,-44 64,-38 Z", [Dark, Palette.Of(0x7A3A1A)]);
        });
        Cast(
            canvas,
            "M0,-72 C46,-74 78,-44 80,-8 L98,12 L82,18 L92,42 L70,40 C56,72 28,88 0,88 "
                + "C-28,88 -56,72 -70,40 L-92,42 L-82,18 L-98,12 L-80,-8 C-78,-44 -46,-74 0,-72 Z",
            Bronze
        );
        // The king's sign on the brow.
        foreach (var (y, wide) in new[] { (-60f, 22f), (-46f, 17f), (-32f, 22f) })
            Cast(
                canvas,
                $"M{-wide},{y} C{-wide / 2},{y - 5} {wide / 2},{y - 5} {wide},{y} C{wide / 2},{y + 4} {-wide / 2},{y + 4} {-wide},{y} Z",
                [Dark, Dark]
            );
        // Joins the three strokes into one sign: it spans from -62 to -30, and they lie at -60,
        // -46 and -32.
        canvas.Fill(SKRect.Create(-3, -62, 6, 32), 3, Dark);
        canvas.Twice(static canvas =>
        {
            // Painted over the face but before the eyes and the muzzle, which therefore stay free
            // of stripes.
            foreach (
                var stripe in (string[])
                    [
                        "M78,-20 C62,-20 54,-14 48,-6 C58,-10 70,-10 80,-8 Z",
                        "M86,10 C70,6 60,10 52,18 C64,16 76,18 84,20 Z",
                        "M74,38 C64,30 54,30 46,36 C56,38 64,42 68,46 Z",
                        "M34,-66 C36,-54 40,-46 50,-40 C46,-50 46,-58 48,-62 Z",
                    ]
            )
                Cast(canvas, stripe, [Dark, Dark]);
            Eye(canvas, "M14,-6 C22,-24 46,-26 56,-16 C48,0 26,4 14,-6 Z", 34, -11);
            Cast(canvas, "M2,32 C8,20 34,20 38,38 C36,58 10,60 2,46 Z", [Palette.Of(0xFFF3D4), Palette.Of(0xD8A860)]);
            Cast(canvas, "M12,56 L24,54 L17,78 Z", [SKColors.White, Palette.Of(0xD8C8A0)]);
            foreach (var y in (float[])[36, 43])
                Whisker(canvas, $"M30,{y} C52,{y - 4} 74,{y - 2} 96,{y + 6}", 1.6f);
        });
        // Last and outside Twice, as it lies across the middle. It covers the upper inner corners
        // of the muzzle, which begin at x = 2.
        Cast(canvas, "M-18,14 C-8,8 8,8 18,14 C14,26 6,32 0,34 C-6,32 -14,26 -18,14 Z", [Palette.Of(0x7A2A1A), Dark]);
    }

    /// <summary>
    /// The point x, y places the glow and the pupil but not the outline, which has its own
    /// coordinates. Whoever moves one must move the other.
    /// </summary>
    static void Eye(SKCanvas canvas, string outline, float x, float y)
    {
        canvas.Glow(SKRect.Create(x - 16, y - 9, 32, 18), 9, Ember.WithAlpha(200), 6);
        Cast(canvas, outline, [Palette.Of(0xFFF6A8), Ember]);
        canvas.Fill(SKRect.Create(x - 3, y - 8, 6, 16), 3, Dark);
    }

    static void Whisker(SKCanvas canvas, string line, float width = 4)
    {
        // The dark line is 2.5 wider and lies beneath, which leaves an edge of 1.25 on each side
        // of the light one.
        canvas.Stroke(line, Dark, width + 2.5f);
        canvas.Stroke(line, Bronze[0], width);
    }

    /// <summary>Cast, with a dark edge and light from above.</summary>
    static void Cast(SKCanvas canvas, string outline, params SKColor[] colors)
    {
        // The stroke is centred on the outline, and the fill then covers its inner half, so 2.5 of
        // the dark edge remains outside. The other way round, the edge would eat into the shape.
        canvas.Stroke(outline, Dark, 5);
        canvas.Shape(outline, colors);
    }

    static void Stamp(SKCanvas canvas, int place, string letter, float x, float y, float radius)
    {
        // A radius of half the side turns the square into a disc. The letter grows with it: 16.25
        // for a radius of 13, 12.5 for one of 10.
        canvas.Fill(SKRect.Create(x - radius, y - radius, radius * 2, radius * 2), radius, ColorOf(place));
        Word(canvas, letter, x, y, radius * 1.25f, SKColors.White);
    }

    static string LetterOf(int place) =>
        place switch
        {
            0 => Wording.Of("table.dragonMark"),
            1 => Wording.Of("table.tigerMark"),
            _ => "=",
        };

    /// <summary>
    /// Centres the ink of the text, not its line height, on x, y. With a box from -9 to 0, MidY is
    /// -4.5 and the baseline goes 4.5 below y. The text must not be empty, as its first character
    /// chooses the font.
    /// </summary>
    static void Word(SKCanvas canvas, string text, float x, float y, float size, SKColor color)
    {
        using var font = new SKFont(Fonts.For(text[0], FontRole.Display), size);
        font.MeasureText(text, out var box);
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawText(text, x - box.MidX, y - box.MidY, SKTextAlign.Left, font, paint);
    }
}
