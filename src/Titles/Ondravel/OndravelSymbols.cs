/*
 * Paints the symbols, coins, plates, piles and pigs of the Ondravel title in code. Most sprite
 * members hand Look.Get a key and a painter, and the key names what the picture depends on; Broken
 * uses no key and makes a new sprite at each call. Paint is the second way in: it picks a painter
 * by the letter of a symbol, and the theme receives it as a delegate. Bather, PigBank and Money
 * draw around the origin, so a caller moves or scales the canvas first, and painters that change
 * the canvas restore it. The colour sets at the top are shared by index.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>All that a wealthy pig takes into his bath. Everything is painted around the middle of its cell.</summary>
static class OndravelSymbols
{
    /// <summary>
    /// The dark red of outlines, eyes and captions. OndravelTheme passes it to its base as well, so
    /// a change here reaches beyond these symbols.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x4A1424);

    /// <summary>
    /// In the order of the jackpots: Plate takes a colour by place, 0 to 3, and Coin by kind - 1,
    /// with kinds from 1 to 4. Tiers[0] is thus on plate 0 and on coin 1, and a new order must suit
    /// both.
    /// </summary>
    public static readonly SKColor[] Tiers = [Palette.Of(0xE0304A), Palette.Of(0x9A4AE0), Palette.Of(0x18A878), Palette.Of(0x3A8AD8)];

    /// <summary>
    /// Each set runs from light to dark, and the painters rely on it: passed whole it shades a
    /// shape downward, while [0] serves for bright faces and [2] for lines and undersides.
    /// </summary>
    static readonly SKColor[] Gold = [Palette.Of(0xFFF4B8), Palette.Of(0xFFC83A), Palette.Of(0xB8700E)],
        Pink = [Palette.Of(0xFFD0CC), Palette.Of(0xF48A94), Palette.Of(0xB84A64)],
        Wood = [Palette.Of(0xF0C890), Palette.Of(0xC08A50), Palette.Of(0x744420)],
        Teal = [Palette.Of(0x9AF4E8), Palette.Of(0x2EC0B0), Palette.Of(0x0E6A6A)];

    public static Sprite Bank => Look.Get("Ondravel bank", static () => Painting.Small(190, static c => PigBank(c)));

    public static Sprite BankCoin => Look.Get("Ondravel bank coin", static () => Painting.Small(64, static c => Money(c, "")));

    /// <summary>What a wild symbol gives the pig.</summary>
    public static Sprite PigCoin => Look.Get("Ondravel pig coin", static () => Painting.Small(56, static canvas =>
            {
                Money(canvas, "");
                canvas.Star(0, 0, 5, 42, 19, Gold[2]);
                // Smaller by 6 and 2 units higher than the dark star beneath it, so a rim stays in
                // sight that is thicker at the foot.
                canvas.Star(0, -2, 5, 36, 16, SKColors.White);
            }));

    /// <summary>Of straw, on which things are laid out.</summary>
    public static Sprite Mat => Look.Get("Ondravel mat", static () => new Sprite(300, 200, static canvas =>
            {
                canvas.FillDown(SKRect.Create(300, 200), 14, Palette.Of(0xF0DCA0), Palette.Of(0xC8A860));
                // One straw every 7 units, at 4, 11, 18 and so on up to 298, which makes 43. They
                // are translucent, so the shading of the mat shows through.
                for (var x = 4; x < 300; x += 7)
                    canvas.Fill(SKRect.Create(x, 6, 1.4f, 188), 0, Palette.Of(0x9A7A3A).WithAlpha(90));
                canvas.Line(SKRect.Create(5, 5, 290, 190), 10, Palette.Of(0x8A3C4A), 10);
            }) { Borders = new Borders(30) });

    /// <summary>A coin of the table: closed, or with the name of its jackpot.</summary>
    public static Sprite Coin(int kind) =>
        Look.Get($"Ondravel coin {kind} {(kind > 0 ? Wording.Of($"jackpot{Name(kind)}") : "")}", () => Painting.Small(150, canvas =>
            {
                // A closed coin has no tier. It has to leave before Tiers[kind - 1], which would
                // ask for index -1 and throw.
                if (kind == 0)
                {
                    Money(canvas, "?");
                    return;
                }

                var color = Tiers[kind - 1];
                canvas.FillDown(SKRect.Create(-62, -62, 124, 124), 62, color.Lighter(0.5f), color, color.Darker(0.5f));
                canvas.GoldEdge(SKRect.Create(-61, -61, 122, 122), 61, 7);
                canvas.Star(0, -14, 5, 30, 13, Gold[1]);
                // Kinds 1, 2, 3 and 4 read the wordings jackpot0, jackpot1, jackpot3 and jackpot4.
                // The same wording is part of the sprite's key, so another language asks for
                // another sprite.
                var name = Wording.Of($"jackpot{Name(kind)}");
                canvas.LargeText(name, 0, 34, Brushes.SizeWithin(104, name, 32), Ink, SKColors.White, Palette.Of(0xFFF0B0));
            }));

    /// <summary>
    /// The place counts from 0 and is one less than the kind of the matching coin; beyond 3 Tiers
    /// throws. The round corners reach 2 + 18 = 20 units in, which is within the borders of 24.
    /// </summary>
    public static Sprite Plate(int place) => Look.Get($"Ondravel plate {place}", () => new Sprite(160, 64, canvas =>
            {
                var area = SKRect.Create(2, 2, 156, 60);
                canvas.FillDown(area, 18, Tiers[place].Lighter(0.3f), Tiers[place].Darker(0.85f), Tiers[place].Darker(0.4f));
                canvas.Fill(SKRect.Create(9, 28, 142, 27), 12, SKColors.Black.WithAlpha(105));
                canvas.GoldEdge(area, 18, 3);
            }) { Borders = new Borders(24) });

    /// <summary>What has lain in a bank.</summary>
    public static Sprite Broken(double amount) => Painting.Small(190, canvas =>
        {
            // From the top row down, so that lower coins lie in front. Row 4 has one coin at x 0
            // and y -34; row 0 has five, from x -44 to 44, at y 6. The remainder by 13, less 6,
            // gives turns from -6 to 6 degrees without chance: the top coin gets 20 % 13 - 6 = 1.
            for (var row = 4; row >= 0; row--)
            for (var i = 0; i <= 4 - row; i++)
                Lying(canvas, (i * 2 - 4 + row) * 11, 6 - row * 10, 17, (i * 7 + row * 5) % 13 - 6);
            // The jagged front comes after the coins and hides the lower ones in part, so that
            // they seem to lie inside.
            canvas.Shape(
                "M-62 12 L-50 -14 L-36 8 L-18 -8 L-2 10 L20 -6 L34 10 L52 -16 L62 14 C62 52 36 62 0 62 C-36 62 -62 52 -62 12 Z",
                Pink
            );
            // From 100,000 on there are at least six digits and a separator to fit, so the size
            // drops from 42 to 30. N0 writes no decimals and groups digits by the current culture.
            canvas.LargeText(
                $"{amount:N0}",
                0,
                44,
                amount >= 100_000 ? 30 : 42,
                Ink,
                SKColors.White,
                Palette.Of(0xFFF0A0),
                Palette.Of(0xFFB01E)
            );
        });

    /// <summary>Of coins, in four sizes.</summary>
    public static Sprite Pile(int size) => Look.Get($"Ondravel pile {size}", () => new Sprite(150, 110, canvas =>
            {
                // The seed is fixed and the rows are laid from below, so a bigger pile begins with
                // the very coins of a smaller one: size 1 has 9 + 8 = 17, and size 2 repeats them
                // and adds 7 + 6. Another draw per coin would move those that follow.
                var chance = new Random(3);
                for (var row = 0; row < size * 2; row++)
                for (var i = 0; i < 9 - row; i++)
                {
                    // Each row starts 7 units further right, half the step of 14, and 11 higher,
                    // so coins rest over the gaps below. Next leaves out its upper bound: the
                    // jitter is -3 to 3 sideways and -2 to 2 in height.
                    var (x, y) = (16 + row * 7 + i * 14 + chance.Next(-3, 4), 98 - row * 11 + chance.Next(-2, 3));
                    Lying(canvas, x, y, 13, chance.Next(-14, 15));
                }
            }));

    /// <summary>
    /// The status is in the key, so each has its own sprite, though statuses that Bather does not
    /// ask about look alike.
    /// </summary>
    public static Sprite Pig(Ondravel_Status status) => Look.Get($"Ondravel pig {status}", () => new Sprite(210, 190, canvas =>
            {
                canvas.Translate(105, 98);
                canvas.Scale(1.28f);
                // The rim gets the same painter and has to come first, or it would lie over the
                // finished pig.
                canvas.Rim(Ink, c => Bather(c, status), 2.5f);
                Bather(canvas, status);
            }) { Margin = 14 });

    /// <summary>
    /// Letters without a case of their own, such as A and Q, become clay letters, so an unknown
    /// letter does not fail here. The origin of the canvas must be the middle of the cell.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // The pig is lifted by 8 to make room for the word. Without the Restore the
                // caption would be lifted too.
                canvas.Save();
                canvas.Translate(0, -8);
                Bather(canvas, Ondravel_Status.Bath);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 62, 50, Ink, SKColors.White, Palette.Of(0xFFF0A0), Palette.Of(0xFFB01E));
                break;
            case 'S':
                PigBank(canvas);
                canvas.LargeText("FREE", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
                break;
            case 'B':
                Money(canvas, "");
                break;
            case 'D':
                Hammer(canvas);
                break;
            case 'H':
                Stack(canvas);
                break;
            case 'L':
                Tub(canvas);
                break;
            case 'P':
                Robe(canvas);
                break;
            default:
                Clay(canvas, letter);
                break;
        }
    }

    /// <summary>A stone that the brook has worn smooth, but not round: no two are alike.</summary>
    public static void Pebble(SKCanvas canvas, float x, float y, float wide, float high, SKColor color, int seed)
    {
        const int corners = 7;
        // Outline and vein follow from the seed and the size, so equal arguments give an equal
        // stone. The order of the draws counts: angle and distance for each corner, then three
        // heights for the vein.
        var chance = new Random(seed);
        var rim = new SKPoint[corners];
        for (var i = 0; i < corners; i++)
        {
            // A corner strays by less than half a step, so the corners keep their order around the
            // stone. Their distance runs from 0.98 to just under 1.24 of the half size, which
            // makes up for the curves that cut them off.
            var (sin, cos) = MathF.SinCos((i + chance.NextSingle() * 0.5f) * MathF.Tau / corners);
            var far = 0.98f + chance.NextSingle() * 0.26f;
            rim[i] = new(cos * far * wide, sin * far * high);
        }

        // Each corner only bends the edge between the middles of two sides.
        using var builder = new SKPathBuilder();
        builder.MoveTo(Middle(0));
        // Runs up to 7 itself: the last curve bends towards rim[0] and ends at Middle(0), where
        // the path began, so that Close adds no straight side.
        for (var i = 1; i <= corners; i++)
            builder.QuadTo(rim[i % corners], Middle(i % corners));
        builder.Close();
        using var path = builder.Detach();
        canvas.Save();
        canvas.Translate(x, y + 2);
        // The stroke adds 1.5 on each side and the whole lies 2 units lower, which makes a dark
        // edge that is thickest at the foot. The Translate by -2 below brings the stone itself
        // back to y.
        using (var dark = new SKPaint { IsAntialias = true, Color = Palette.Of(0x2A1C28) })
        {
            (dark.Style, dark.StrokeWidth) = (SKPaintStyle.StrokeAndFill, 3);
            canvas.DrawPath(path, dark);
        }

        canvas.Translate(0, -2);
        canvas.FillPath(path, color.Lighter(0.42f), color, color.Darker(0.62f));
        // The clip has to follow the dark edge, which reaches beyond the path; it trims the vein
        // and the shine to the stone. The vein's text is formatted invariantly because a decimal
        // comma would spoil the numbers of an SVG path.
        canvas.ClipPath(path, antialias: true);
        // A vein, and the sky on its wet back.
        canvas.Stroke(
            FormattableString.Invariant($"M{-wide} {chance.Next(-4, 9)} Q0 {chance.Next(-6, 12)} {wide} {chance.Next(-4, 9)}"),
            SKColors.White.WithAlpha(46),
            2.5f
        );
        canvas.Glow(SKRect.Create(-wide * 0.62f, -high * 0.86f, wide * 1.05f, high * 0.42f), high * 0.2f, SKColors.White.WithAlpha(105), 3);
        canvas.Restore();

        SKPoint Middle(int i) => new((rim[i].X + rim[(i + 1) % corners].X) / 2, (rim[i].Y + rim[(i + 1) % corners].Y) / 2);
    }

    /// <summary>A coin that lies or floats, seen from the side.</summary>
    public static void Lying(SKCanvas canvas, float x, float y, float size, float turn)
    {
        // The last call acts on the shape first: the circle is pressed to half its height, then
        // turned, then moved, so the oval itself tilts. With Scale called before RotateDegrees it
        // would stay level.
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(1, 0.5f);
        // The underside lies 0.34 of the size lower and shows as the coin's thickness. After the
        // halving that is 0.17, or about 2.2 units for a size of 13.
        canvas.Fill(SKRect.Create(-size, -size + size * 0.34f, size * 2, size * 2), size, Gold[2]);
        canvas.FillDown(SKRect.Create(-size, -size, size * 2, size * 2), size, Gold[0], Gold[1]);
        canvas.Line(
            SKRect.Create(-size * 0.68f, -size * 0.68f, size * 1.36f, size * 1.36f),
            size * 0.68f,
            Gold[2].WithAlpha(190),
            size * 0.14f
        );
        canvas.Restore();
    }

    /// <summary>In his tub, with a towel on his head.</summary>
    static void Bather(SKCanvas canvas, Ondravel_Status status)
    {
        // Eyes and mouth are decided apart. Sing has closed eyes and an open mouth, Bath just the
        // closed eyes, Spray and Jump just the open mouth; other statuses look ahead and smile.
        var (isBlissful, sings) = (
            status is Ondravel_Status.Bath or Ondravel_Status.Sing,
            status is Ondravel_Status.Sing or Ondravel_Status.Spray or Ondravel_Status.Jump
        );
        if (status is Ondravel_Status.Hammer)
        {
            canvas.Stroke("M44 4 L66 -44", Wood[1], 9);
            canvas.Save();
            canvas.Translate(68, -50);
            canvas.RotateDegrees(24);
            canvas.FillDown(SKRect.Create(-22, -12, 44, 26), 6, Palette.Of(0xFF8A5A), Palette.Of(0xB8301E));
            canvas.Restore();
        }

        canvas.Shape("M-44 -34 L-54 -66 L-18 -52 Z M44 -34 L54 -66 L18 -52 Z", Pink);
        canvas.Ball(0, -14, 47, Palette.Of(0xF8A0A4));
        canvas.Shape("M-30 -54 C-20 -66 20 -66 30 -54 L32 -44 C16 -52 -16 -52 -32 -44 Z", SKColors.White, Palette.Of(0xD8F0F0));
        if (isBlissful)
            canvas.Stroke("M-30 -20 q9 -9 18 0 M12 -20 q9 -9 18 0", Ink, 4);
        else
        {
            foreach (var x in (int[])[-20, 20])
            {
                canvas.Ball(x, -21, 6.5f, Ink);
                canvas.Ball(x + 2, -24, 2.2f, SKColors.White);
            }
        }

        canvas.Fill(SKRect.Create(-17, -12, 34, 23), 11, Palette.Of(0xD86A80));
        canvas.Fill(SKRect.Create(-15, -11, 30, 19), 9, Palette.Of(0xFFB8B8));
        canvas.Ball(-6, -1, 3.5f, Palette.Of(0x9A3A54));
        canvas.Ball(6, -1, 3.5f, Palette.Of(0x9A3A54));
        if (sings)
            canvas.Shape("M-10 14 C-4 12 4 12 10 14 C8 30 -8 30 -10 14 Z", Palette.Of(0x8A1C34), Palette.Of(0xF06A7A));
        else
            canvas.Stroke("M-11 16 Q0 23 11 16", Ink, 3);
        canvas.Ball(-34, -4, 8, Palette.Of(0xFF7A8A).WithAlpha(120));
        canvas.Ball(34, -4, 8, Palette.Of(0xFF7A8A).WithAlpha(120));
        // The tub comes after the head and hides the chin: the head reaches down to -14 + 47 = 33
        // and the tub begins at 22. Foam and trotters follow, since they lie over its rim.
        canvas.Shape("M-66 22 L66 22 L56 66 L-56 66 Z", Wood);
        // The staves lean inwards with the tub: the one at 42 ends at 36.12, written as 36.
        // Rounding keeps a decimal separator out of the path.
        foreach (var x in (int[])[-42, -21, 0, 21, 42])
            canvas.Stroke($"M{x} 24 L{x * 0.86f:0} 65", Wood[2], 2.2f);
        canvas.Shape("M-66 36 L66 36 L64 45 L-64 45 Z", Gold);
        using var foam = SKPath.ParseSvgPathData("M-58 20 C-30 14 30 14 58 20");
        canvas.Foam(foam, 17, SKColors.White, Palette.Of(0xC8D8EC), 4);
        canvas.Ball(-48, 18, 8, Palette.Of(0xF8A0A4));
        canvas.Ball(50, 18, 8, Palette.Of(0xF8A0A4));
    }

    static void PigBank(SKCanvas canvas)
    {
        canvas.Shape("M-44 36 L-24 36 L-26 60 L-42 60 Z M22 36 L42 36 L40 60 L24 60 Z", Pink);
        canvas.Shape("M-34 -38 L-30 -66 L-8 -48 Z", Pink);
        canvas.Stroke("M60 -4 q14 -6 8 -16 q-8 -4 -6 8", Pink[2], 5);
        canvas.Shape(
            "M-64 4 C-64 -34 -30 -50 6 -48 C44 -46 66 -22 64 8 C62 38 30 50 0 48 C-36 48 -64 36 -64 4 Z",
            Palette.Of(0xFFE0DA),
            Palette.Of(0xF48A94),
            Palette.Of(0xC04A68)
        );
        canvas.Fill(SKRect.Create(-14, -45, 38, 8), 4, Palette.Of(0x6A1C34));
        // The clip ends at y -41, the middle of a slot that runs from -45 to -37, so the lowest 7
        // units of the coin are cut off. It must be lifted before the snout and the eyes, which
        // lie below it.
        canvas.Save();
        canvas.ClipRect(SKRect.Create(-16, -80, 48, 39)); // half of it is in the slot
        canvas.FillDown(SKRect.Create(-10, -70, 36, 36), 18, Gold);
        canvas.Line(SKRect.Create(-5, -65, 26, 26), 13, Gold[2], 2.4f);
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-72, -8, 28, 30), 12, Palette.Of(0xFFC4BE), Palette.Of(0xD8607A));
        canvas.Ball(-62, 3, 3.4f, Ink);
        canvas.Ball(-62, 13, 3.4f, Ink);
        canvas.Ball(-36, -12, 6, Ink);
        canvas.Ball(-34, -14, 2.2f, SKColors.White);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(14, 8), (34, -10), (36, 18)])
            canvas.Star(x, y, 5, 12, 5, SKColors.White.WithAlpha(200));
    }

    /// <summary>
    /// An empty mark gives the coin a snout with two nostrils, and other text takes the snout's
    /// place. The mark may not be null, as its length is read.
    /// </summary>
    static void Money(SKCanvas canvas, string mark)
    {
        canvas.FillDown(SKRect.Create(-64, -64, 128, 128), 64, Gold);
        canvas.Line(SKRect.Create(-54, -54, 108, 108), 54, Gold[2], 4);
        canvas.Fill(SKRect.Create(-44, -44, 88, 88), 44, Palette.Of(0xFFD860));
        if (mark.Length > 0)
            canvas.LargeText(mark, 0, 28, 84, Gold[2], SKColors.White, Palette.Of(0xFFF4C0));
        else
        {
            canvas.Fill(SKRect.Create(-27, -18, 54, 38), 18, Gold[2]);
            canvas.Ball(-10, 1, 7, Palette.Of(0xFFF0B0));
            canvas.Ball(10, 1, 7, Palette.Of(0xFFF0B0));
        }
    }

    static void Hammer(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Translate(-5, 7);
        canvas.Scale(0.86f);
        canvas.RotateDegrees(36);
        // The handle comes first, so the head hides its top 14 units, from -30 to -16. The gold
        // bands come after the head and stand out beyond it by 6 at the ends.
        canvas.FillDown(SKRect.Create(-8, -30, 16, 104), 7, Wood);
        canvas.FillDown(SKRect.Create(-52, -66, 104, 50), 10, Palette.Of(0xFF9A7A), Palette.Of(0xD8402A), Palette.Of(0x7A1418));
        foreach (var x in (int[])[-58, 42])
            canvas.FillDown(SKRect.Create(x, -70, 16, 58), 5, Gold);
        canvas.Star(0, -41, 5, 17, 7, Gold[0]);
        canvas.Restore();
    }

    static void Stack(SKCanvas canvas)
    {
        // The middle stack is painted last and so stands in front of the other two.
        foreach (var (x, count) in (ReadOnlySpan<(int, int)>)[(-36, 4), (34, 3), (0, 7)])
            for (var i = 0; i < count; i++)
            {
                // Built from the bottom up, so each coin covers part of the one beneath. The step
                // is 14 and an edge is 10 thick, which leaves 4 units of each lower face in sight.
                // The seventh coin lies at 50 - 84 = -34.
                var y = 50 - i * 14;
                canvas.Shape($"M{x - 32} {y} a32 10 0 1 0 64 0 l0 10 a32 10 0 1 1 -64 0 Z", Gold[1], Gold[2]);
                canvas.Shape($"M{x - 32} {y} a32 10 0 1 0 64 0 a32 10 0 1 0 -64 0", Gold[0], Gold[1]);
                canvas.Stroke($"M{x - 20} {y} a20 6 0 1 0 40 0 a20 6 0 1 0 -40 0", Gold[2], 2);
            }
    }

    static void Tub(SKCanvas canvas)
    {
        // The same curve twice, 10 wide in dark and then 5 wide in light, leaves a dark outline of
        // 2.5 on both sides of the handle.
        canvas.Stroke("M-44 -20 C-40 -66 40 -66 44 -20", Wood[2], 10);
        canvas.Stroke("M-44 -20 C-40 -66 40 -66 44 -20", Wood[0], 5);
        canvas.Shape("M-62 -20 L62 -20 L48 58 L-48 58 Z", Wood);
        foreach (var x in (int[])[-40, -20, 0, 20, 40])
            canvas.Stroke($"M{x} -18 L{x * 0.8f:0} 57", Wood[2], 2.4f);
        // The hoops narrow with the tub by whole-number division: at y -2 the quotient is 0 and
        // the hoop runs from -59 to 59, at 34 it is 4 and the hoop runs from -55 to 55.
        foreach (var y in (int[])[-2, 34])
            canvas.Shape($"M{-59 + y / 7} {y} L{59 - y / 7} {y} L{57 - y / 7} {y + 11} L{-57 + y / 7} {y + 11} Z", Teal);
        canvas.Shape("M-62 -20 a62 13 0 1 0 124 0 a62 13 0 1 0 -124 0", Teal[0], Teal[1]);
        canvas.Shape(
            "M-20 -24 C-16 -44 20 -44 22 -24 L34 -30 L24 -16 C10 -8 -12 -10 -20 -24 Z",
            Palette.Of(0xFFE86A),
            Palette.Of(0xF0A01E)
        );
        canvas.Ball(8, -32, 3, Ink);
    }

    static void Robe(SKCanvas canvas)
    {
        canvas.Shape("M-24 -62 L24 -62 L72 -24 L58 8 L38 -4 L46 66 L-46 66 L-38 -4 L-58 8 L-72 -24 Z", Teal);
        canvas.Shape("M-24 -62 L0 -10 L24 -62 L12 -62 L0 -36 L-12 -62 Z", SKColors.White, Palette.Of(0xD0F0EC));
        canvas.Stroke("M0 -10 L-6 64", SKColors.White, 5);
        canvas.FillDown(SKRect.Create(-42, 4, 84, 17), 5, Palette.Of(0xFF9A9A), Palette.Of(0xC84A64));
        canvas.Stroke("M10 20 L18 50 M4 20 L2 46", Palette.Of(0xD85A74), 7);
        // Four flowers of five petals, 72 degrees apart and 6 units from the middle. The first
        // petal points right: for the first flower it is at x -20, y 40.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-26, 40), (28, 34), (-46, -18), (46, -18)])
            for (var petal = 0; petal < 5; petal++)
            {
                var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 5);
                canvas.Ball(x + cos * 6, y + sin * 6, 4.4f, Palette.Of(0xFFF0F0));
            }
    }

    /// <summary>Pressed into pink clay, and glazed.</summary>
    static void Clay(SKCanvas canvas, char letter)
    {
        var (top, foot) = Painting.ColorsOf(letter);
        canvas.Save();
        canvas.RotateDegrees(letter is 'A' or 'Q' ? -3 : 3);
        using var path = Painting.Letter(letter);
        // From wide to narrow, because each stroke covers the middle of the one before. Of the
        // widths 24, 19 and 13 there remain a dark edge of 2.5 and a middle one of 3.
        foreach (var (width, color) in (ReadOnlySpan<(float, SKColor)>)[(24, Pink[2]), (19, Pink[1]), (13, Pink[0])])
        {
            canvas.StrokePath(path, color, width);
        }

        using var shader = Brushes.Downward(path.Bounds, top, foot);
        using var fill = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, fill);
        // Clipped only now, as the clay strokes reach outside the letter and would be cut away.
        // The glaze ends at y -142 + 140 = -2, so the letter shines above that line and stays
        // plain below.
        canvas.ClipPath(path, antialias: true);
        canvas.Fill(SKRect.Create(-72, -142, 144, 140), 70, SKColors.White.WithAlpha(90));
        canvas.Restore();
    }

    /// <summary>Which of the house's names a jackpot has.</summary>
    static int Name(int kind) => kind > 2 ? kind : kind - 1;
}
