/*
 * Paints the glasshouse backdrop of the Quilbe game, its iron frame and its lobby picture. Picture
 * asks for one of two versions, closed or open, and Paint builds it from back to front: sky,
 * stars, trees, ribs, lamps, plants and pollen. The order matters because later layers cover or
 * light up earlier ones. Random details come from generators with fixed seeds, so repainting gives
 * the same picture. The iron frame and the lobby picture reuse the same blossoms.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The glasshouse around the machine: closed at dusk, and with its roof open to a sky of rose and gold.</summary>
static class QuilbeHouse
{
    /// <summary>
    /// Paths further down write 1280 and 720 out as numbers, so changing these constants alone
    /// would not resize the house.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Quilbe house {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isOpen)
    {
        if (isOpen)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x7A4AB8),
                Palette.Of(0xFF7AA8),
                Palette.Of(0xFFC07A),
                Palette.Of(0xFFE8A8),
                Palette.Of(0x7A4A88)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x3A2E84),
                Palette.Of(0x6A5CC0),
                Palette.Of(0x9A8CE0),
                Palette.Of(0x4A3C90)
            );
        // The closed house shows more stars, while the open sky is brighter and gets fewer.
        Stars(canvas, isOpen ? 40 : 90);
        Trees(canvas, isOpen ? Palette.Of(0xB04A88) : Palette.Of(0x4A3E98));
        Ribs(canvas, isOpen);
        foreach (
            var (x, y, reach, color) in (ReadOnlySpan<(float, float, float, uint)>)
                [(90, 420, 320, 0xFF9CD0), (1190, 420, 320, 0xFFD07A), (640, 40, 420, 0xC8B8FF)]
        )
            new Lamp(x, y, reach, Palette.Of(color)).Paint(canvas, isOpen ? (byte)120 : (byte)92);
        Side(canvas, QuilbeSymbols.Pink);
        // The right side is the left one mirrored: the shift by Width and the scale of -1 send x
        // to 1280 - x, so the stem at 60 lands at 1220. Restore must follow, or the pollen would
        // be mirrored too.
        canvas.Save();
        canvas.Translate(Width, 0);
        canvas.Scale(-1, 1);
        Side(canvas, QuilbeSymbols.Gold);
        canvas.Restore();
        var chance = new Random(6);
        // Plus adds the colour to what lies beneath, so specks brighten the picture and gain where
        // they overlap.
        using var pollen = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Plus };
        for (var i = 0; i < (isOpen ? 240 : 110); i++)
        {
            // Even specks are yellow and odd ones pink, with an alpha from 50 to 209. The order of
            // the random calls is part of the picture: one more call would shift every later
            // speck.
            pollen.Color = Palette.Of(i % 2 == 0 ? 0xFFE89Au : 0xFFA8D8u).WithAlpha((byte)chance.Next(50, 210));
            canvas.DrawCircle(chance.NextSingle() * Width, chance.NextSingle() * Height, 0.8f + chance.NextSingle() * 2.2f, pollen);
        }
    }

    static void Stars(SKCanvas canvas, int count)
    {
        // Both versions use the same seed and the same calls per star, so the 40 stars of the open
        // house are the first 40 of the closed one's 90.
        var chance = new Random(2);
        for (var i = 0; i < count; i++)
            canvas.Star(
                chance.NextSingle() * Width,
                chance.NextSingle() * 260,
                4,
                1.5f + chance.NextSingle() * 4,
                1,
                SKColors.White.WithAlpha((byte)chance.Next(60, 200))
            );
    }

    /// <summary>Outside the glass.</summary>
    static void Trees(SKCanvas canvas, SKColor color)
    {
        var chance = new Random(3);
        // Trees stand 46 apart from -30 to 1304, so the row runs past both edges. A size between
        // 40 and 100 puts the top at 420 - size, for example at 360 for a size of 60, while the
        // foot stays at 560.
        for (var x = -30f; x < Width + 60; x += 46)
        {
            var size = 40 + chance.NextSingle() * 60;
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x} 560 C{x - size} {520 - size} {x - size * 0.4f} {430 - size} {x} {420 - size} C{x + size * 0.4f} {430 - size} {x + size} {520 - size} {x} 560 Z"
                ),
                color.WithAlpha(150),
                color.Darker(0.6f).WithAlpha(190)
            );
        }
    }

    static void Ribs(SKCanvas canvas, bool isOpen)
    {
        SKColor iron = Palette.Of(0xF4F2FF),
            shade = Palette.Of(0x8A80C8);
        // Thirteen ribs stand 112 apart around the middle, with feet from -32 to 1312, and lean
        // together to within 36 of x 640 at the top. The open roof leaves out -3 to 3, so three
        // remain on either side.
        for (var i = -6; i <= 6; i++)
        {
            if (isOpen && Math.Abs(i) < 4)
                continue;
            var foot = 640 + i * 112;
            var way = FormattableString.Invariant($"M{foot} 720 L{foot} 300 C{foot} 150 {640 + i * 40} 60 {640 + i * 6} 0");
            // The wide shade goes first and the narrower iron over it, which leaves an edge of 2
            // on both sides.
            canvas.Stroke(way, shade, 9);
            canvas.Stroke(way, iron, 5);
        }

        foreach (var y in (float[])[300, 430, 560])
        {
            // The bar is lit from above: iron 4 wide, raised by 1, leaves 0.5 of the shade showing
            // at the top and 2.5 below.
            canvas.Stroke($"M0 {y} L1280 {y}", shade, 7);
            canvas.Stroke($"M0 {y - 1} L1280 {y - 1}", iron, 4);
        }

        // Pale streaks on the glass, spaced by 112 like the ribs, slant 40 to the left between the
        // bars at 300 and 430.
        for (var i = 0; i < 12; i++)
            canvas.Shape(
                $"M{i * 112 - 20} 300 L{i * 112 + 30} 300 L{i * 112 - 10} 430 L{i * 112 - 60} 430 Z",
                SKColors.White.WithAlpha(26),
                SKColors.White.WithAlpha(4)
            );
    }

    /// <summary>Large leaves and a bed of flowers; near, and cut off by the edge.</summary>
    static void Side(SKCanvas canvas, SKColor[] flower)
    {
        SKColor[] leaf = [Palette.Of(0x5AD08A), Palette.Of(0x1E7A5A), Palette.Of(0x0E3A4A)];
        canvas.Stroke("M60 300 C74 350 44 400 52 480", leaf[2], 10);
        canvas.Stroke("M60 300 C74 350 44 400 52 480", leaf[0], 5);
        foreach (
            var (x, y, turn, size) in (ReadOnlySpan<(float, float, float, float)>)
                [
                    (10, 730, -14, 2.5f),
                    (40, 740, 10, 2.9f),
                    (90, 740, 32, 2.4f),
                    (10, 720, 46, 2f),
                    (130, 750, 48, 1.9f),
                    (-10, 560, 24, 1.8f),
                    (-14, 420, 62, 1.5f),
                ]
        )
        {
            // A leaf is drawn with its foot at (0, 0) and its tip at -122, so it turns and grows
            // about the foot. The leaf at (40, 740) with turn 10 and size 2.9 is about 354 long
            // and ends near (101, 392). Save and Restore keep one leaf's transform from adding to
            // the next.
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Scale(size);
            canvas.Shape("M0 0 C26 -24 30 -80 0 -122 C-30 -80 -26 -24 0 0 Z", leaf);
            canvas.Stroke(
                "M0 -4 L0 -108 M0 -30 L16 -52 M0 -30 L-16 -52 M0 -56 L14 -78 M0 -56 L-14 -78",
                Palette.Of(0xB8F8C0).WithAlpha(130),
                1.6f
            );
            canvas.Restore();
        }

        // Blossoms come after the leaves and lie on top. The first sits at the upper end of the
        // stem, and x serves as the turn as well, so the five do not look alike.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(58, 300, 0.62f), (28, 520, 0.8f), (118, 600, 0.95f), (40, 664, 0.7f), (176, 682, 0.6f)]
        )
            canvas.Thing(x, y, size, x, QuilbeSymbols.Ink, c => QuilbeSymbols.Blossom(c, flower, 8, 62, 18));
    }

    /// <summary>White iron with panes between, and a curl in each corner.</summary>
    public static void Iron(SKCanvas canvas, SKRect area)
    {
        // Fills the whole area, middle included, so what belongs inside the frame has to be drawn
        // afterwards.
        canvas.FillDown(area, 24, SKColors.White, Palette.Of(0xDCD8F8), Palette.Of(0x9A90D4));
        canvas.Line(SKRect.Inflate(area, -2, -2), 22, SKColors.White, 3);
        var pane = SKRect.Inflate(area, -10, -10);
        canvas.Line(pane, 16, Palette.Of(0x6A5CB8), 12);
        canvas.Line(pane, 16, Palette.Of(0xA8E0FF).WithAlpha(170), 9);
        // Small bars run along the top and bottom edges, 4 from either. For a width of 300 they
        // stand at 40, 102, 164 and 226 from the left; 288 is past the limit of 270.
        for (var x = area.Left + 40; x < area.Right - 30; x += 62)
            foreach (var y in (float[])[area.Top + 4, area.Bottom - 17])
                canvas.FillDown(SKRect.Create(x, y, 5, 13), 2, SKColors.White, Palette.Of(0xA8A0D8));
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (1, 0), (0, 1), (1, 1)])
        {
            canvas.Save();
            // The ball is drawn before the scale of 0.3 and keeps its radius of 19; the blossom
            // after it shrinks to fit. Left corners are pink and right ones gold, like the plants
            // in Paint.
            canvas.Translate(x == 0 ? area.Left + 17 : area.Right - 17, y == 0 ? area.Top + 17 : area.Bottom - 17);
            canvas.Ball(0, 0, 19, Palette.Of(0xE8E4FF));
            canvas.Scale(0.3f);
            QuilbeSymbols.Blossom(canvas, x == 0 ? QuilbeSymbols.Pink : QuilbeSymbols.Gold, 8, 56, 18);
            canvas.Restore();
        }
    }

    /// <summary>The title's picture for the lobby: a huge blossom that opens.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The lobby uses the open house. The golden blossom is painted over the pink one at less
        // than half its scale, so it reads as the heart of one flower.
        canvas.Cover(Picture(true), width, height, 0.05f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -86, 180, 180), 90, Palette.Of(0xFFF0B0).WithAlpha(210), 24);
        canvas.Thing(0, 8, 1.62f, 0, QuilbeSymbols.Ink, static c => QuilbeSymbols.Blossom(c, QuilbeSymbols.Pink, 9, 62, 20));
        canvas.Thing(0, 4, 0.72f, 0, QuilbeSymbols.Ink, static c => QuilbeSymbols.Blossom(c, QuilbeSymbols.Gold, 12, 60, 12));
    }
}
