/*
 * Draws a 1280 by 720 shop front as one sprite, in an evening or a night version chosen by a
 * single flag. Paint works from back to front: sky, bricks, two windows, pavement, then canopies
 * and the sign band, so each later layer covers the edges of the ones before. Both windows come
 * from one routine, the right one through a mirrored canvas. The helpers share no state but the
 * canvas, and those that move or scale it restore it before returning.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The store from the street: late on a Saturday, and with the doors closed and its windows alive.</summary>
static class MarquelleStore
{
    /// <summary>
    /// Many positions below are fixed for this size, such as the right canopy at 1080, which is
    /// 1280 less its width of 200.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the key, so the two versions never share an entry.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Marquelle store {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isNight)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isNight
                ? [Palette.Of(0x1A0A2A), Palette.Of(0x3A1A4A), Palette.Of(0x180818)]
                : [Palette.Of(0x8E5C78), Palette.Of(0xB87A90), Palette.Of(0x5A3048)]
        );
        // Odd rows start at -40, half a brick to the left, so the joints are staggered and the row
        // still reaches both edges. Each 78 by 28 brick sits in an 80 by 30 cell, leaving 2 units
        // of background as mortar.
        for (var (row, y) = (0, 60); y < 620; row++, y += 30)
        for (var x = row % 2 * -40; x < Width; x += 80)
            canvas.FillDown(
                SKRect.Create(x + 1, y + 1, 78, 28),
                2,
                isNight ? Palette.Of(0x4A2A5A) : Palette.Of(0xA87088),
                isNight ? Palette.Of(0x2A1438) : Palette.Of(0x8A5470)
            );
        // For side -1 the canvas moves to the right edge and then flips, so x becomes 1280 - x and
        // the window at 12 to 184 lands at 1096 to 1268. Only the left one gets the bear.
        foreach (var side in (float[])[1, -1])
        {
            canvas.Save();
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            Window(canvas, 12, 172, isNight, side > 0);
            canvas.Restore();
        }

        canvas.FillDown(
            SKRect.Create(0, 604, Width, 116),
            0,
            isNight ? [Palette.Of(0x5A3A7A), Palette.Of(0x1A0A28)] : [Palette.Of(0x9A7A8A), Palette.Of(0x3A1E30)]
        );
        // These pools of light follow the pavement fill, which would otherwise cover them.
        foreach (var x in (float[])[100, 1180])
            canvas.Glow(SKRect.Create(x - 90, 606, 180, 26), 13, Palette.Of(0xFFD87A).WithAlpha(130), 10);
        Canopy(canvas, 0, 200);
        Canopy(canvas, 1080, 200);
        canvas.FillDown(SKRect.Create(196, 58, Width - 392, 66), 8, Palette.Of(0xC0487A), Palette.Of(0x6A1E48), Palette.Of(0x36182C));
    }

    /// <summary>A lit shop window with a figure in it.</summary>
    static void Window(SKCanvas canvas, float x, float width, bool isNight, bool hasBear)
    {
        canvas.FillDown(SKRect.Create(x - 8, 178, width + 16, 424), 6, MarquelleSymbols.Gold);
        canvas.FillDown(SKRect.Create(x, 186, width, 408), 3, Palette.Of(0xFFF4C8), Palette.Of(0xFFC86A), Palette.Of(0xC86A4A));
        canvas.Glow(SKRect.Create(x + 20, 200, width - 40, 160), 60, SKColors.White.WithAlpha(150), 30);
        canvas.FillDown(SKRect.Create(x, 520, width, 74), 2, Palette.Of(0x9A4A6A), Palette.Of(0x4A1A38));
        Drape(canvas, x, 1);
        Drape(canvas, x + width, -1);
        // Both sit: the bear lower than the hat, and whoever dances at night a little lower still.
        Stand(canvas, x + width / 2, (hasBear ? 462 : 446) + (isNight ? 8 : 0));
        // The figure is drawn about its own origin, so it grows and tilts around the window's
        // centre at height 400. The right window is mirrored, so its tilt of 8 shows as -8 and
        // both figures lean the same way on screen.
        canvas.Save();
        canvas.Translate(x + width / 2, 400);
        canvas.Scale(isNight ? 1.22f : 1.05f);
        canvas.RotateDegrees(isNight ? (hasBear ? -8 : 8) : 0);
        canvas.Rim(MarquelleSymbols.Ink, c => MarquelleSymbols.Paint(c, hasBear ? 'H' : 'D'), 2.5f);
        MarquelleSymbols.Paint(canvas, hasBear ? 'H' : 'D');
        canvas.Restore();
        canvas.Thing(x + 36, 520, 0.5f, -6, MarquelleSymbols.Ink, MarquelleSymbols.Parcel);
        canvas.Thing(x + width - 36, 524, 0.42f, 8, MarquelleSymbols.Ink, MarquelleSymbols.Parcel);
        // The remainder scatters the heights without randomness: i = 0, 1, 2, 3 gives 230, 283,
        // 246, 299, always under 320.
        if (isNight)
            for (var i = 0; i < 7; i++)
                canvas.Star(x + 24 + i * 21, 230 + i * 53 % 90, 4, 10, 2.4f, SKColors.White);
        canvas.Shape($"M{x + 10} 590 L{x + 60} 190 L{x + 84} 190 L{x + 34} 590 Z", SKColors.White.WithAlpha(36));
    }

    /// <summary>Half a curtain, held back by a golden cord.</summary>
    static void Drape(SKCanvas canvas, float x, float side)
    {
        canvas.Save();
        canvas.Translate(x, 0);
        canvas.Scale(side, 1);
        SKColor[] velvet = [Palette.Of(0xF04A78), Palette.Of(0xB81E50), Palette.Of(0x6A0E38)];
        canvas.Shape("M0 186 H50 C50 270 38 340 14 388 H0 Z", velvet);
        canvas.Shape("M0 400 H14 C24 436 28 480 28 526 H0 Z", velvet);
        // Folds narrow in step with the cloth: a fifth would run from 50 to 14, exactly its edge,
        // so four stay inside. Invariant formatting keeps a decimal comma out of the path text.
        for (var i = 1; i < 5; i++)
        {
            canvas.Stroke(
                FormattableString.Invariant($"M{i * 10} 188 C{i * 10} 270 {i * 7.4f} 340 {i * 2.8f} 388"),
                velvet[2].WithAlpha(150),
                3.4f
            );
            canvas.Stroke(
                FormattableString.Invariant($"M{i * 2.8f} 402 C{i * 4.6f} 440 {i * 5.4f} 480 {i * 5.6f} 524"),
                velvet[2].WithAlpha(150),
                2.6f
            );
        }

        // The cord hides the gap between the upper cloth, ending at 388, and the lower, starting
        // at 400.
        canvas.FillDown(SKRect.Create(-2, 386, 20, 17), 6, MarquelleSymbols.Gold);
        canvas.Restore();
    }

    /// <summary>A small round table on one leg.</summary>
    static void Stand(SKCanvas canvas, float x, float top)
    {
        canvas.Glow(SKRect.Create(x - 40, 552, 80, 14), 7, Palette.Of(0x2A0A20).WithAlpha(150), 5);
        canvas.FillDown(SKRect.Create(x - 8, top, 16, 556 - top), 3, MarquelleSymbols.Gold);
        canvas.FillDown(SKRect.Create(x - 26, 548, 52, 12), 6, MarquelleSymbols.Gold);
        canvas.Shape(
            FormattableString.Invariant(
                $"M{x - 56} {top} C{x - 56} {top - 13} {x + 56} {top - 13} {x + 56} {top} L{x + 50} {top + 17} C{x + 40} {top + 25} {x - 40} {top + 25} {x - 50} {top + 17} Z"
            ),
            SKColors.White,
            Palette.Of(0xFFE4F0),
            Palette.Of(0xD890B0)
        );
        // The beads rise towards the ends, from top + 22 in the middle to top + 19.2, following
        // the curved rim.
        for (var i = -4; i <= 4; i++)
            canvas.Ball(x + i * 12, top + 22 - Math.Abs(i) * 0.7f, 3.4f, Palette.Of(0xFFD04A));
    }

    /// <summary>Cloth in stripes, with bulbs below.</summary>
    static void Canopy(SKCanvas canvas, float x, float width)
    {
        // A width of 200 gives stripes of 25, so the coordinates stay whole and need no decimal
        // separator.
        for (var i = 0; i < 8; i++)
            canvas.Shape(
                $"M{x + i * width / 8} 100 L{x + (i + 1) * width / 8} 100 L{x + (i + 1) * width / 8} 164 C{x + (i + 1) * width / 8} 182 {x + i * width / 8} 182 {x + i * width / 8} 164 Z",
                i % 2 == 0 ? [Palette.Of(0xE84A80), Palette.Of(0x9A1E50)] : [Palette.Of(0xFFF4E4), Palette.Of(0xD8B8B0)]
            );
        canvas.FillDown(SKRect.Create(x, 92, width, 13), 3, MarquelleSymbols.Gold);
        for (var i = 0; i < 9; i++)
        {
            canvas.Glow(SKRect.Create(x + i * width / 8.5f - 8, 90, 20, 20), 10, Palette.Of(0xFFE07A).WithAlpha(170), 7);
            canvas.Ball(x + 3 + i * width / 8.5f, 99, 5, Palette.Of(0xFFF0A0));
        }
    }
}
