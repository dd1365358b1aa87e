/*
 * Paints the title's symbols as shapes around the point 0, 0. Paint is the way in for the reels:
 * it picks a picture by its letter, and a letter without one goes to Twigs. The public painters
 * are also used one by one by YlvaneHills and YlvaneTitle, which move, turn and scale the canvas
 * themselves. Shapes are laid from back to front, so the order of the calls decides what covers
 * what. Where chance is used the seed is fixed, so a symbol looks the same whenever it is painted.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What the gale finds on the hills. Everything is painted around the middle of its cell.</summary>
static class YlvaneSymbols
{
    public static readonly SKColor Ink = Palette.Of(0x2A1220),
        Orange = Palette.Of(0xF07828);

    /// <summary>
    /// The order within a row matters. Wolf uses the first three of Autumn as its shading,
    /// WolfInGale draws from those three and Twigs from the first four, so the fifth, a brown,
    /// shows up only among the leaves on the wolf's head. Straw and Wood run from light to dark,
    /// and single entries are taken by index for edges and lines.
    /// </summary>
    static readonly SKColor[] Autumn =
        [Palette.Of(0xF8A030), Palette.Of(0xE05A1E), Palette.Of(0xB8301E), Palette.Of(0xE8C03A), Palette.Of(0x9A4A1E)],
        Straw = [Palette.Of(0xFFE49A), Palette.Of(0xD8A048), Palette.Of(0x8A5A24)],
        Wood = [Palette.Of(0xC89060), Palette.Of(0x7A4A2A)],
        Dress = [Palette.Of(0x7AB8A8), Palette.Of(0x2E6A68)];

    /// <summary>
    /// Leaves the canvas scaled after 'D', so a caller that goes on painting has to save and
    /// restore around it.
    /// </summary>
    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Wolf(canvas);
                // The word comes after the picture, so that it lies over the lower part of it.
                Word(canvas, "WILD");
                break;
            case 'S':
                Cock(canvas);
                Word(canvas, "FREE");
                break;
            case 'B':
                Basket(canvas);
                break;
            case 'D':
                // Her dress reaches down to y 78; scaled, it ends near 73.
                canvas.Scale(0.94f);
                Girl(canvas);
                break;
            case 'H':
                Pot(canvas);
                break;
            case 'L':
                House(canvas);
                break;
            case 'P':
                Mushroom(canvas);
                break;
            default:
                Twigs(canvas, letter);
                break;
        }
    }

    static void Word(SKCanvas canvas, string word) =>
        canvas.LargeText(word, 0, 62, 46, Ink, SKColors.White, Palette.Of(0xFFF0C0), Palette.Of(0xFFA84A));

    /// <summary>
    /// Moves first, then turns, then scales, so the leaf turns about its own middle and size does
    /// not shift its place. At size 1 it reaches from -18, the end of the stem, to 16, the tip. The
    /// canvas is handed back as it was.
    /// </summary>
    public static void Leaf(SKCanvas canvas, float x, float y, float turn, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(size);
        canvas.Shape("M-14 0 C-8 -11 8 -11 16 0 C8 11 -8 11 -14 0 Z", color.Lighter(0.25f), color);
        canvas.Stroke("M-18 0 L12 0", color.Darker(0.6f), 1.8f);
        canvas.Restore();
    }

    /// <summary>A head that is nothing but leaves, and two eyes.</summary>
    public static void Wolf(SKCanvas canvas)
    {
        // One outline for two uses: it is filled as the ground, and then it cuts off the leaves at
        // the same edge.
        const string head =
            "M-62 -66 L-30 -42 C-12 -50 12 -50 30 -42 L62 -66 C64 -36 60 -16 50 -2 C56 10 48 20 38 24 C28 44 14 58 0 60 C-14 58 -28 44 -38 24 C-48 20 -56 10 -50 -2 C-60 -16 -64 -36 -62 -66 Z";
        canvas.Shape(head, Autumn[0], Autumn[1], Autumn[2]);
        // The clip has to end before the face is painted, or it would hold for everything after
        // it. The path itself may go as soon as the clip is set.
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(head))
            canvas.ClipPath(path, antialias: true);
        // The 74 leaves go from the top downwards in steps of 1.75, from y -68 to 59.75, close to
        // the chin at 60. Each lies over the ones above it like a shingle, and a turn of 60 to 119
        // degrees lets them hang.
        var chance = new Random(7);
        for (var i = 0; i < 74; i++)
            Leaf(
                canvas,
                chance.Next(-66, 66),
                -68 + i * 1.75f,
                60 + chance.Next(60),
                0.8f + chance.NextSingle() * 0.4f,
                Autumn[chance.Next(Autumn.Length)]
            );
        canvas.Restore();
        // Only the eye at positive x is described; Twice gives the other side its own.
        canvas.Twice(static c =>
        {
            c.Shape("M10 -14 L38 -24 C38 -8 24 0 12 -4 Z", Palette.Of(0xFFF8B0), Palette.Of(0xFFD23A));
            c.Ball(24, -12, 5, Ink);
        });
        canvas.Shape("M-14 26 C-8 20 8 20 14 26 C10 38 -10 38 -14 26 Z", Palette.Of(0x5A2A2A), Ink);
    }

    /// <summary>The same head with all the leaves that the gale drives after it: ruff, neck and chest.</summary>
    public static void WolfInGale(SKCanvas canvas)
    {
        var chance = new Random(19);
        // From the outermost to the nearest, so that they lie over each other like fur.
        for (var i = 0; i < 300; i++)
        {
            // The share of the reach, far, falls from 1 for the first leaf to about 0.45 for the
            // last. As y grows downwards, a negative sine is above the middle: about two fifths of
            // the directions are passed over, so some 180 of the 300 leaves are painted.
            var (turn, far) = (chance.NextSingle() * MathF.Tau, 1 - i / 300f * 0.55f);
            var (sin, cos) = MathF.SinCos(turn);
            // None above the ears, and long ones below the chin.
            if (sin < -0.3f)
                continue;
            // To the sides a leaf sits 60 to 66 units out, straight below 92 to 98. The turn given
            // to Leaf follows the same angle, so the tips point outwards, give or take 24 degrees.
            var reach = 60 + 32 * MathF.Max(0, sin) + 6 * chance.NextSingle();
            Leaf(
                canvas,
                cos * reach * far * 0.95f,
                6 + sin * reach * far,
                turn * 180 / MathF.PI + chance.Next(-24, 24),
                0.55f + chance.NextSingle() * 0.4f,
                Autumn[chance.Next(3)].Darker(0.5f + 0.4f * far)
            );
        }

        canvas.Save();
        // The head goes on last and a little smaller, so that the ring of leaves shows around it,
        // with a rim of ink to set it off.
        canvas.Scale(0.86f);
        canvas.Rim(Ink, Wolf);
        Wolf(canvas);
        canvas.Restore();
    }

    static void Cock(SKCanvas canvas)
    {
        SKColor[] copper = [Palette.Of(0x9AF0D0), Palette.Of(0x3AA890), Palette.Of(0x14605E)];
        // Post and crossbar come first, since the bird has to stand in front of them.
        canvas.Stroke("M0 20 L0 66 M-40 40 L40 40", Palette.Of(0x5A4A4A), 7);
        canvas.Shape("M40 30 L58 40 L40 50 Z", copper);
        canvas.Shape(
            "M-52 8 C-74 -14 -66 -52 -40 -58 C-46 -36 -30 -18 -14 -18 C4 -18 10 -34 14 -50 C18 -66 40 -68 46 -50 L62 -42 L46 -36 C44 -6 26 22 -4 22 C-26 22 -42 18 -52 8 Z",
            copper
        );
        canvas.Shape(
            "M16 -60 C14 -76 24 -76 26 -68 C28 -80 40 -78 40 -66 C46 -70 50 -62 44 -54 Z",
            Palette.Of(0xFF7A5A),
            Palette.Of(0xC02A2A)
        );
        canvas.Ball(34, -50, 4, Ink);
        canvas.Stroke("M-42 -6 C-26 8 0 8 14 -6 M-56 -20 C-44 -2 -34 2 -24 2", Palette.Of(0x0E4A4A), 4);
    }

    public static void Basket(SKCanvas canvas)
    {
        // The same curve is stroked 13 wide in dark wood and 7 wide in straw, which leaves an edge
        // of 3 on each side.
        canvas.Stroke("M-46 0 C-46 -74 46 -74 46 0", Wood[1], 13);
        canvas.Stroke("M-46 0 C-46 -74 46 -74 46 0", Straw[0], 7);
        canvas.Shape("M-50 -4 C-40 -30 40 -30 50 -4 Z", SKColors.White, Palette.Of(0xF0A8A0));
        for (var i = -3; i < 4; i++)
            canvas.Stroke($"M{i * 13} -24 L{i * 15} -4", Palette.Of(0xD8403A), 5);
        canvas.Shape("M-60 -6 L60 -6 L46 56 C30 64 -30 64 -46 56 Z", Straw);
        // The weave narrows as the basket does: each row is drawn in by 6 percent, so the
        // outermost patch is 50 from the middle in row 0 and 41 in row 3. Odd rows are shifted by
        // 5, and the colours alternate like a chessboard.
        for (var row = 0; row < 4; row++)
        for (var i = -4; i < 5; i++)
            canvas.Fill(
                SKRect.Create(i * 12.5f * (1 - row * 0.06f) - 5 + row % 2 * 5, row * 14 - 1, 9, 9),
                3,
                (i + row) % 2 == 0 ? Palette.Of(0xB87A34) : Palette.Of(0xFFF0B8)
            );
        // The brim covers the upper ends of the weave and the lower edge of the cloth.
        canvas.FillDown(SKRect.Create(-64, -12, 128, 13), 6, Straw);
    }

    public static void Girl(SKCanvas canvas)
    {
        canvas.Shape("M-54 78 C-52 48 -24 42 0 42 C24 42 52 48 54 78 Z", Dress);
        GirlHead(canvas);
    }

    /// <summary>From her kerchief to her boots.</summary>
    public static void WholeGirl(SKCanvas canvas)
    {
        // Legs and boots come before the dress: they start at y 150, under its hem, so no gap can
        // show. The sign of side mirrors them, and the toes point outwards.
        foreach (var side in (float[])[-1, 1])
        {
            canvas.Limb($"M{side * 16} 150 V184", 13, Palette.Of(0xFFF0DC));
            canvas.Limb($"M{side * 16} 184 V192 H{side * 23}", 14, Wood[1]);
        }

        canvas.Shape(
            "M-24 44 C-30 64 -24 80 -22 92 C-40 112 -50 136 -54 164 C-20 174 20 174 54 164 C50 136 40 112 22 92 C24 80 30 64 24 44 Z",
            Dress
        );
        canvas.Shape(
            "M-18 92 C-28 112 -30 132 -31 156 C-12 162 12 162 31 156 C30 132 28 112 18 92 Z",
            SKColors.White,
            Palette.Of(0xE8D4C0)
        );
        canvas.Stroke("M-30 147 C-12 153 12 153 30 147", Palette.Of(0xE05A4A), 4);
        canvas.Stroke("M-22 91 Q0 97 22 91", Palette.Of(0xFF7A6A), 6);
        canvas.Twice(static c =>
        {
            c.Limb("M25 56 C42 70 44 86 34 100", 15, Palette.Of(0x6AAA9C));
            c.Ball(33, 105, 8, Palette.Of(0xFFD0A8));
        });
        // The head goes on last because the kerchief ends at y 46, just over the top of the dress
        // at 44. Girl and WholeGirl share it at the same place and size.
        GirlHead(canvas);
    }

    /// <summary>
    /// Kerchief, face and hair are laid over each other in that order; the hair has to come after
    /// the face to cover the forehead.
    /// </summary>
    static void GirlHead(SKCanvas canvas)
    {
        SKColor[] skin = [Palette.Of(0xFFE0C0), Palette.Of(0xF0A880)],
            cloth = [Palette.Of(0xFF7A6A), Palette.Of(0xD02A3A), Palette.Of(0x7A1230)];
        canvas.Shape("M0 -70 C44 -70 52 -30 44 4 C40 24 26 40 0 46 C-26 40 -40 24 -44 4 C-52 -30 -44 -70 0 -70 Z", cloth);
        canvas.Shape("M-30 -22 C-24 -46 24 -46 30 -22 C34 10 18 32 0 32 C-18 32 -34 10 -30 -22 Z", skin);
        canvas.Shape(
            "M-32 -16 C-30 -48 30 -48 32 -16 C18 -30 4 -32 -4 -34 C-14 -30 -24 -26 -32 -16 Z",
            Palette.Of(0xF0B04A),
            Palette.Of(0xB8701E)
        );
        // White dots, set where the kerchief is left uncovered by the face.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-34, -40), (0, -58), (34, -40), (-40, -8), (40, -8)])
            canvas.Ball(x, y, 4, SKColors.White);
        canvas.Twice(static c =>
        {
            c.Ball(12, -4, 5, Ink);
            c.Ball(10.5f, -6, 1.8f, SKColors.White);
            c.Ball(20, 8, 6, Palette.Of(0xFF8A7A).WithAlpha(150));
            c.Shape("M0 42 L26 34 L22 56 Z", Palette.Of(0xFF7A6A), Palette.Of(0xB01E34));
        });
        canvas.Stroke("M-8 14 C-3 20 3 20 8 14", Palette.Of(0xA03A3A), 3.5f);
    }

    public static void Pot(SKCanvas canvas)
    {
        SKColor[] iron = [Palette.Of(0x8A8498), Palette.Of(0x4A4258), Palette.Of(0x1E1828)];
        canvas.Stroke("M-46 -16 C-44 -60 44 -60 46 -16", iron[0], 5);
        // The fire is painted before the pot, which then hides the upper part of the flames.
        canvas.Fire(0, 74, 96, 34, 4);
        canvas.Shape("M-56 -14 L56 -14 C68 24 44 58 0 58 C-44 58 -68 24 -56 -14 Z", iron);
        // Two half arcs make a full ellipse. This one is 58 by 13 and the soup 50 by 10 about the
        // same middle, which leaves a rim 8 wide at the sides and 3 at front and back.
        canvas.Shape("M-58 -14 a58 13 0 1 0 116 0 a58 13 0 1 0 -116 0", iron[0], iron[1]);
        canvas.Shape("M-50 -14 a50 10 0 1 0 100 0 a50 10 0 1 0 -100 0", Palette.Of(0xFFC85A), Palette.Of(0xE8782A));
        canvas.Ball(-20, -16, 7, Palette.Of(0xF0502A));
        canvas.Ball(14, -13, 6, Palette.Of(0x8AC84A));
        // The values are whole, so plain interpolation writes no decimal sign; a fraction here
        // would need the invariant form used elsewhere.
        foreach (var x in (float[])[-20, 4, 26])
            canvas.Stroke($"M{x} -30 C{x - 9} -42 {x + 9} -50 {x} -64", SKColors.White.WithAlpha(200), 5);
        canvas.Glow(SKRect.Create(-42, 4, 10, 28), 5, SKColors.White.WithAlpha(110), 4);
    }

    public static void House(SKCanvas canvas)
    {
        // The chimney is first, so that the thatch painted later hides its foot. Walls, beams,
        // door and windows follow, and the roof covers their upper edges.
        canvas.FillDown(SKRect.Create(26, -66, 17, 38), 2, Palette.Of(0xB87A6A), Palette.Of(0x6A3A34));
        canvas.FillDown(SKRect.Create(-46, -2, 92, 66), 3, Palette.Of(0xFFF8E4), Palette.Of(0xD8B890));
        canvas.Stroke("M-44 0 V64 M44 0 V64 M-46 26 H46", Wood[1], 6);
        canvas.FillDown(SKRect.Create(-14, 22, 28, 42), 4, Wood);
        foreach (var x in (float[])[-38, 20])
            canvas.FillDown(SKRect.Create(x, 6, 17, 15), 2, Palette.Of(0xFFF0A0), Palette.Of(0xFFB03A));
        canvas.Shape(
            "M-70 10 C-52 -18 -30 -50 0 -68 C30 -50 52 -18 70 10 C56 18 46 6 34 12 C20 20 8 6 -4 12 C-18 20 -28 6 -40 12 C-50 18 -60 16 -70 10 Z",
            Straw
        );
        // Eleven straws fan out from the ridge: the outermost go from x 15 at the top to 55 at the
        // eaves.
        for (var i = -5; i < 6; i++)
            canvas.Stroke(FormattableString.Invariant($"M{i * 3} -56 L{i * 11} 4"), Straw[2].WithAlpha(130), 2.5f);
    }

    public static void Mushroom(SKCanvas canvas)
    {
        canvas.Shape("M-20 -6 C-16 24 -30 50 -26 64 C-14 72 14 72 26 64 C30 50 16 24 20 -6 Z", SKColors.White, Palette.Of(0xE8D0B0));
        canvas.Shape(
            "M-68 2 C-66 -46 -34 -70 0 -70 C34 -70 66 -46 68 2 C40 20 -40 20 -68 2 Z",
            Palette.Of(0xFF8A5A),
            Palette.Of(0xD83A22),
            Palette.Of(0x8A1A1A)
        );
        // The pale underside lies over the lower edge of the cap and the top of the stem, and
        // joins the two.
        canvas.Shape("M-62 4 C-36 16 36 16 62 4 C40 -6 -40 -6 -62 4 Z", Palette.Of(0xFFE8C8), Palette.Of(0xC89A70));
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(-30, -34, 11), (8, -50, 12), (36, -26, 9), (-4, -22, 8), (-50, -12, 6)]
        )
            canvas.Ball(x, y, size, SKColors.White);
    }

    /// <summary>A letter of twigs, tied together, with two leaves left on it.</summary>
    static void Twigs(SKCanvas canvas, char letter)
    {
        // Serves the letters for which Paint has no picture. The outline is stroked 15 wide in
        // dark brown and 9 wide in light brown, then filled with the letter's own two colours.
        var (top, foot) = Painting.ColorsOf(letter);
        using var path = Painting.Letter(letter);
        canvas.StrokePath(path, Palette.Of(0x5A3420), 15);
        canvas.StrokePath(path, Palette.Of(0xB8824E), 9);
        canvas.FillPath(path, top, foot);
        // The letter is the seed, so each has ties of its own that stay the same at every
        // painting.
        var chance = new Random(letter);
        foreach (var place in path.Along(17))
            canvas.Stroke(
                FormattableString.Invariant($"M{place.X - 5} {place.Y + chance.Next(-5, 6)} L{place.X + 5} {place.Y + chance.Next(-5, 6)}"),
                Palette.Of(0xF0D0A0),
                3
            );
        // The leaves hang on the real edge of the letter, upper right and lower left. Their
        // colours are neighbours in the row and so differ: 'A' is 65, which gives entries 1 and 2.
        var edge = path.TightBounds;
        Leaf(canvas, edge.Right + 2, edge.Top + 4, -30, 0.9f, Autumn[letter % 4]);
        Leaf(canvas, edge.Left - 2, edge.Bottom - 4, 150, 0.8f, Autumn[(letter + 1) % 4]);
    }
}
