/*
 * Paints the background of the market stall game in two versions, early morning and noon. Picture
 * files each version under its own key, and Paint draws it from back to front: sky, light, houses,
 * paving, crates, awning and, at noon, bunting. Later shapes hide the edges of earlier ones, so
 * the order matters. Positions are fixed numbers for a canvas of 1280 by 720.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The market square before the first customers, and on the feast day at noon.</summary>
static class MarketStallSquare
{
    /// <summary>
    /// Changing these does not scale the scene, since the houses, crates, awning stripes and flags
    /// are placed by plain numbers.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the key, so the two versions do not take each other's place.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"MarketStall square {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isNoon)
    {
        canvas.FillDown(
            SKRect.Create(Width, 560),
            0,
            isNoon
                ? [Palette.Of(0x4AA8F0), Palette.Of(0xBCE8FF), Palette.Of(0xFFF4D0)]
                : [Palette.Of(0x8A9AD0), Palette.Of(0xFFB88A), Palette.Of(0xFFE6A8)]
        );
        new Lamp(isNoon ? 640 : 150, isNoon ? 90 : 330, 460, Palette.Of(0xFFE0A0)).Paint(canvas, 190);
        uint[] walls = [0xE8B090, 0xF0D8A8, 0xC8D0B8, 0xE8A8A0, 0xF4E0C0, 0xB8C8D8, 0xE8C088, 0xF0D0C0];
        // The remainder is taken after the multiplication, which staggers the roofs: the tops run
        // 200, 253, 236, 219, 202 and so on, never lower than 255. Houses 160 wide stand 164
        // apart, and walls needs a colour for each of the eight.
        for (var i = 0; i < 8; i++)
            House(canvas, i * 164 - 20, 200 + i * 53 % 70, Palette.Of(walls[i]), isNoon, i);
        // Starts at 540 while sky and houses run to 560, so the paving covers their lower edge and
        // no gap shows.
        canvas.FillDown(SKRect.Create(0, 540, Width, 180), 0, Palette.Of(0xC8B498), Palette.Of(0x7A6450));
        // A fixed seed gives the stones the same shades on each painting and in both versions.
        var chance = new Random(3);
        // Stones grow toward the viewer: row 0 has them 42 wide every 46, row 3 has them 66 wide
        // every 73. Each row starts 9 further left, so the joints do not line up.
        for (var row = 0; row < 7; row++)
        for (var x = -row * 9f; x < Width; x += 46 + row * 9)
            canvas.FillDown(
                SKRect.Create(x, 544 + row * (18 + row * 2), 42 + row * 8, 14 + row * 3),
                6,
                Palette.Of(0xD8C8AC).Darker(0.8f + chance.NextSingle() * 0.2f),
                Palette.Of(0x9A846A)
            );
        // The upper crate of each side comes before the lower one, whose fruit then overlaps the
        // upper crate's foot.
        foreach (
            var (x, y, color, kind) in (ReadOnlySpan<(float, float, uint, int)>)
                [(-16, 470, 0xE8302A, 0), (-4, 566, 0xFFA02A, 1), (1128, 470, 0x8AD05A, 2), (1116, 566, 0x8A3AC8, 3)]
        )
            Crate(canvas, x, y, Palette.Of(color), kind);
        Awning(canvas, isNoon ? Palette.Of(0xE8A020) : Palette.Of(0xD8403A));
        if (isNoon)
            Bunting(canvas);
    }

    static void House(SKCanvas canvas, float x, float top, SKColor wall, bool isNoon, int seed)
    {
        canvas.FillDown(SKRect.Create(x, top, 160, 560 - top), 0, isNoon ? wall.Lighter(0.15f) : wall.Darker(0.86f), wall.Darker(0.7f));
        // Invariant formatting keeps the decimal point in the path text; a culture that writes a
        // comma would split one number into two.
        canvas.Shape(
            FormattableString.Invariant($"M{x - 8} {top} L{x + 80} {top - 58} L{x + 168} {top} Z"),
            Palette.Of(0xC8603A),
            Palette.Of(0x7A3428)
        );
        for (var row = 0; row < 4; row++)
        for (var i = 0; i < 3; i++)
        {
            var window = SKRect.Create(x + 18 + i * 46, top + 20 + row * 70, 28, 42);
            // Scatters the lit windows without chance, and only in the morning. In house 0 the
            // first window of the top row is lit, then the second and third in the rows below, and
            // none in the last.
            var isLit = !isNoon && (seed * 5 + row * 3 + i) % 4 == 0;
            canvas.FillDown(window, 4, isLit ? [Palette.Of(0xFFF4C0), Palette.Of(0xFFC85A)] : [Palette.Of(0x6A8AA8), Palette.Of(0x3A4A6A)]);
            foreach (var side in (float[])[window.Left - 9, window.Right])
                canvas.FillDown(SKRect.Create(side, window.Top, 9, 42), 2, Palette.Of(0x5AA07A), Palette.Of(0x2A6048));
        }
    }

    /// <summary>
    /// Fruit is heaped first in rows of 7, 6 and 5, each shifted by 11, about half the spacing of
    /// 21. The slats and posts then cover the lower part of the heap, so it seems to lie inside.
    /// The kind is the remainder, 0 to 3, that picks the lighter fruits.
    /// </summary>
    static void Crate(SKCanvas canvas, float x, float y, SKColor fruit, int kind)
    {
        for (var row = 0; row < 3; row++)
        for (var i = 0; i < 7 - row; i++)
            canvas.Ball(x + 20 + row * 11 + i * 21, y - 2 - row * 13, 13, i % 4 == kind ? fruit.Lighter(0.25f) : fruit);
        canvas.Glow(SKRect.Create(x - 2, y + 62, 176, 20), 8, SKColors.Black.WithAlpha(110), 8);
        for (var slat = 0; slat < 3; slat++)
        {
            canvas.FillDown(SKRect.Create(x, y + 4 + slat * 24, 170, 21), 3, Palette.Of(0xF0C88A), Palette.Of(0xB07A3E));
            canvas.Stroke(
                FormattableString.Invariant(
                    $"M{x + 6} {y + 12 + slat * 24} C{x + 50} {y + 9 + slat * 24} {x + 110} {y + 18 + slat * 24} {x + 164} {y + 12 + slat * 24}"
                ),
                Palette.Of(0x8A5A28).WithAlpha(130),
                1.6f
            );
        }

        foreach (var post in (float[])[x + 2, x + 154])
            canvas.FillDown(SKRect.Create(post, y, 14, 80), 2, Palette.Of(0xE0B070), Palette.Of(0x8A5A28));
    }

    /// <summary>Over the whole stall, with a scalloped edge.</summary>
    static void Awning(SKCanvas canvas, SKColor color)
    {
        // Twenty stripes of 64 fill the 1280 width exactly. The second fill has rounded corners:
        // its lower ones make the scallops, while its upper ones vanish against the straight
        // stripe behind, which reaches down to 106.
        for (var i = 0; i < 20; i++)
        {
            var stripe = i % 2 == 0 ? color : Palette.Of(0xFFF6E4);
            canvas.FillDown(SKRect.Create(i * 64, 40, 64, 66), 0, stripe.Darker(0.72f), stripe);
            canvas.FillDown(SKRect.Create(i * 64, 84, 64, 46), 23, stripe, stripe.Darker(0.8f));
        }

        canvas.FillDown(SKRect.Create(0, 126, Width, 26), 0, SKColors.Black.WithAlpha(70), SKColors.Black.WithAlpha(0));
    }

    static void Bunting(SKCanvas canvas)
    {
        uint[] colors = [0xFF5A5A, 0xFFD84A, 0x4AC88A, 0x4AA0FF, 0xFF8AC0];
        canvas.Stroke("M0 170 Q320 250 640 180 Q960 250 1280 170", Palette.Of(0xFFF6E4), 3);
        for (var i = 0; i < 32; i++)
        {
            var x = i * 40 + 10f;
            // Follows the cord by a sine instead of solving its curve. The absolute value makes
            // both halves sag downward: near x 330 the flag hangs at 210, where the cord is at
            // about 212.
            var y = 174 + 36 * MathF.Abs(MathF.Sin(x / 640 * MathF.PI));
            canvas.Shape(
                FormattableString.Invariant($"M{x} {y} h26 l-13 30 Z"),
                Palette.Of(colors[i % 5]).Lighter(0.2f),
                Palette.Of(colors[i % 5])
            );
        }
    }
}
