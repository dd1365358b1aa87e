/*
 * Paints the backdrops of the bonus in a space of 1280 by 720: water at several depths, a beach
 * for free games, and besides them a pearly frame and a small picture for a tile of any size.
 * Picture and Ground fetch their sprites under a key, which must name whatever the painting
 * depends on. Water and Beach do the painting, with Wreck and Pool as their parts. Random is
 * seeded with fixed numbers, so a draw added or moved shifts everything drawn from chance after
 * it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The ground of the cove, and the beach that it becomes when the tide goes out.</summary>
static class EskovalCove
{
    /// <summary>
    /// The paths below hold these bounds as plain numbers, many running 20 units past them, so a
    /// change here alone does not move the shapes.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    static SKColor Ink => EskovalSymbols.Ink;

    public static Sprite Picture(bool isFreeGame) => Look.Get($"Eskoval cove {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                if (isFreeGame)
                    Beach(canvas);
                else
                    Water(canvas, depth: 0);
                // Laid last, so that it darkens the top of either ground alike.
                canvas.FillDown(SKRect.Create(Width, 120), 0, Ink.WithAlpha(130), Ink.WithAlpha(0));
            }));

    /// <summary>Where a dive leads: the deeper, the darker, and the more lies there.</summary>
    public static Sprite Ground(int depth) =>
        Look.Get($"Eskoval ground {depth}", () => new Sprite(Width, Height, canvas => Water(canvas, depth)));

    /// <summary>
    /// Depth has to stay within 0 to 4. The waves have an alpha of 110 - depth * 25, which is 35 at
    /// depth 3 and 10 at depth 4; at 5 it would be -15, and an unchecked cast to byte turns that
    /// into 241.
    /// </summary>
    static void Water(SKCanvas canvas, int depth)
    {
        var chance = new Random(3 + depth);
        // Depths 0 and 1 share their colours and differ only by the seed and the strength of rays
        // and waves.
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            depth switch
            {
                0 or 1 => [Palette.Of(0xC8FFF4), Palette.Of(0x4AE0D0), Palette.Of(0x12A0A8), Palette.Of(0x0A6A78)],
                2 => [Palette.Of(0x7AE8E8), Palette.Of(0x1E9AB8), Palette.Of(0x0E5A8A), Palette.Of(0x0A3A66)],
                _ => [Palette.Of(0x2A8AB0), Palette.Of(0x124A80), Palette.Of(0x0C2A58), Palette.Of(0x081838)],
            }
        );
        canvas.Rays(700, -160, 15, 1050, 0.05f, SKColors.White.WithAlpha((byte)(90 - depth * 16)));
        for (var i = 0; i < 26; i++)
        {
            var (x, y) = (chance.Next(1280), 10 + chance.Next(90));
            canvas.Stroke($"M{x} {y} q22 -12 44 0 t44 0", SKColors.White.WithAlpha((byte)(110 - depth * 25)), 4);
        }

        var rock = Palette.Of(depth > 2 ? 0x163056u : 0x1A7A88u);
        canvas.Shape(
            "M-20 730 L-20 300 C40 250 60 330 110 340 C170 350 160 470 220 520 C290 580 330 640 420 730 Z",
            rock.Lighter(0.3f),
            rock.Darker(0.5f)
        );
        canvas.Shape(
            "M1300 730 L1300 260 C1240 240 1220 330 1180 360 C1130 390 1150 480 1090 540 C1020 600 980 650 900 730 Z",
            rock.Lighter(0.25f),
            rock.Darker(0.45f)
        );
        canvas.Shape(
            "M-20 640 C200 590 420 650 640 626 C880 600 1080 660 1300 616 V740 H-20 Z",
            depth > 2 ? [Palette.Of(0x6A7AA0), Palette.Of(0x2A3A66)] : [Palette.Of(0xFFF0C0), Palette.Of(0xC8B078)]
        );
        // After the sand, so that the hull lies on it, and before the plants and bubbles, which
        // stand in front.
        if (depth > 2)
            Wreck(canvas);
        foreach (
            var (x, y, size, letter) in (ReadOnlySpan<(float, float, float, char)>)
                [(70, 560, 1.1f, 'P'), (1206, 540, 1.25f, 'P'), (146, 664, 0.5f, 'L'), (1130, 668, 0.56f, 'L'), (1190, 660, 0.5f, 'S')]
        )
            canvas.Thing(x, y, size, 0, Ink, c => EskovalSymbols.Paint(c, letter));
        for (var i = 0; i < 30; i++)
        {
            // Even bubbles keep to the left, 0 to 189, and odd ones to the right, 1100 to 1279, so
            // the middle stays free.
            var x = i % 2 == 0 ? chance.Next(0, 190) : chance.Next(1100, 1280);
            canvas.Ball(x, chance.Next(120, 600), 2 + chance.NextSingle() * 7, Palette.Of(0xD8FFFC).WithAlpha(200));
        }

        for (var i = 0; i < 11; i++)
        {
            // No chance here, so the fish are at the same places at each depth: the first at (40,
            // 190), the second at (1142, 213).
            var (x, y) = (i % 2 == 0 ? 40 + i * 12 : 1130 + i * 12, 190 + i * 23);
            canvas.Shape(
                $"M{x} {y} c10 -10 26 -10 36 0 l12 -8 v16 l-12 -8 c-10 10 -26 10 -36 0 Z",
                Palette.Of(i % 3 == 0 ? 0xFFE04Au : 0xFF8A5Au),
                Palette.Of(0xE05A4A)
            );
        }
    }

    static void Wreck(SKCanvas canvas)
    {
        canvas.Shape("M200 640 C300 420 420 360 900 340 L960 620 C700 600 420 640 200 640 Z", Palette.Of(0x5A4A5A), Palette.Of(0x1E1E3A));
        // The ribs start higher from left to right but all end at 630: the first runs from (300,
        // 500) to (350, 630), the last from (840, 368) to (878, 630).
        for (var i = 0; i < 7; i++)
            canvas.Stroke(
                $"M{300 + i * 90} {500 - i * 22} C{330 + i * 90} {560 - i * 8} {340 + i * 90} 600 {350 + i * 88} 630",
                Palette.Of(0x2A2440),
                12
            );
        canvas.Stroke("M640 350 L560 120 M560 180 L720 210", Palette.Of(0x4A3A4A), 16);
    }

    static void Beach(SKCanvas canvas)
    {
        var chance = new Random(9);
        // Sky, sea and sand overlap so that no bare strip shows: the sky ends at 300, the sea
        // spans 270 to 340, and the edge of the sand stays above 340.
        canvas.FillDown(SKRect.Create(Width, 300), 0, Palette.Of(0x3AB8E8), Palette.Of(0xB8F0F8));
        new Lamp(660, 40, 480, Palette.Of(0xFFF0B0)).Paint(canvas, 190);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(90, 170, 1), (1140, 140, 1.2f), (300, 110, 0.7f)])
            canvas.Clouds(SKRect.Create(x - 80 * size, y - 18, 160 * size, 30), Palette.Of(0xF4FCFF), 9, (int)x, dims: 0);
        canvas.FillDown(SKRect.Create(0, 270, Width, 70), 0, Palette.Of(0x14A0B0), Palette.Of(0x6AE8DC));
        canvas.Shape(
            "M-20 330 C220 300 420 344 640 324 C880 300 1060 340 1300 316 V740 H-20 Z",
            Palette.Of(0xFFF4CC),
            Palette.Of(0xF8D898),
            Palette.Of(0xC89A5A)
        );
        // The same curve as the upper edge of the sand; the two must change together.
        canvas.Stroke("M-20 330 C220 300 420 344 640 324 C880 300 1060 340 1300 316", SKColors.White, 8);
        for (var i = 0; i < 12; i++)
        {
            var (x, y) = (i % 2 == 0 ? chance.Next(-10, 150) : chance.Next(1110, 1240), 380 + i * 27);
            // A negative width mirrors the pool. The sign changes after every two pools, and as
            // sides alternate too, neighbours on one side face opposite ways. Sizes grow from 0.75
            // to 1.245 towards the front.
            Pool(canvas, x + 45, y + 11, (i % 4 < 2 ? 1 : -1) * (0.75f + i * 0.045f), 0.75f + i * 0.045f);
        }

        for (var i = 0; i < 22; i++)
        {
            // Rows go from 366 down to 702 while the scale grows from 0.24 to 0.618, so nearer
            // shells are larger and cover those behind.
            var y = 366 + i * 16;
            var x = i % 2 == 0 ? chance.Next(10, 170) : chance.Next(1110, 1270);
            canvas.Thing(
                x,
                y,
                0.24f + i * 0.018f,
                chance.Next(-24, 24),
                Ink,
                i % 3 == 1 ? static c => EskovalSymbols.Open(c, static s => EskovalSymbols.Pearl(s, 0, 8, 17)) : EskovalSymbols.Closed
            );
        }
    }

    /// <summary>Water that the tide has left between the ripples of the sand.</summary>
    static void Pool(SKCanvas canvas, float x, float y, float wide, float high)
    {
        const string shore =
            "M-54 2 C-50 -8 -34 -6 -22 -9 C-8 -13 2 -8 14 -10 C30 -13 52 -8 56 0 C58 7 42 8 32 8 C20 8 16 14 2 14 C-12 14 -14 9 -28 10 C-42 11 -56 9 -54 2 Z";
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(wide, high);
        // The water is painted over both strokes, so only their outer halves remain, as a wet rim.
        canvas.Stroke(shore, Palette.Of(0xC8985A).WithAlpha(110), 11);
        canvas.Stroke(shore, Palette.Of(0xB8844A).WithAlpha(150), 5);
        canvas.Shape(shore, Palette.Of(0x3AA8B8), Palette.Of(0x7AE0DC), Palette.Of(0xC8F8F0));
        canvas.Stroke("M-34 0 C-26 -3 -18 -3 -8 -1 M8 4 C18 1 28 2 38 0 M-4 -5 C4 -7 12 -6 18 -5", SKColors.White.WithAlpha(170), 1.8f);
        canvas.Restore();
    }

    /// <summary>Plates of mother-of-pearl within a rope.</summary>
    public static void Pearly(SKCanvas canvas, SKRect area)
    {
        var chance = new Random(2);
        canvas.FillDown(area, 24, EskovalSymbols.Nacre);
        SKColor[] shine = [Palette.Of(0xFFC8E0), Palette.Of(0xB8F4E8), Palette.Of(0xD0C8FF), Palette.Of(0xFFF0C8)];
        for (var i = 0; i < 130; i++)
        {
            // A patch is at most 59 by 23, so the margins of 60 and 26 keep it within the area. An
            // area smaller than these margins would make the offsets negative.
            var (x, y) = (area.Left + chance.NextSingle() * (area.Width - 60), area.Top + chance.NextSingle() * (area.Height - 26));
            canvas.Glow(SKRect.Create(x, y, 30 + chance.Next(30), 10 + chance.Next(14)), 8, shine[i % shine.Length].WithAlpha(150), 5);
        }

        using var builder = new SKPathBuilder();
        builder.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -5, -5), 20));
        // The path belongs to this method and has to live until the beads have been set along it.
        using var rope = builder.Detach();
        canvas.StrokePath(rope, Palette.Of(0x7A5A34), 11);
        foreach (var place in rope.Along(13))
            canvas.Ball(place.X, place.Y, 6, Palette.Of(0xF0D09A));
        foreach (var corner in area.Corners(17))
            EskovalSymbols.Pearl(canvas, corner.X, corner.Y, 15);
    }

    /// <summary>An oyster ajar, with light inside.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The backdrop is measured from the full width and height, so it comes before ToFigure;
        // what follows is placed around zero.
        canvas.Cover(Picture(false), width, height, 0.03f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-92, -90, 184, 180), 90, Palette.Of(0xFFF4D8).WithAlpha(220), 28);
        canvas.Rays(0, 6, 14, 130, 0.08f, SKColors.White.WithAlpha(120));
        canvas.Thing(0, 4, 1.42f, 0, Ink, static c => EskovalSymbols.Open(c, static s => EskovalSymbols.Pearl(s, 0, 4, 22)));
    }
}
