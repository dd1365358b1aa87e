/*
 * Paints the backdrop of a town in the snow as a sprite of 1280 by 720, in two lights chosen by
 * one flag that Picture passes down to the helpers. Paint works from far to near: sky, stars,
 * hills, houses, snowy ground, lamps, firs and lanterns, then the garlands and the red board at
 * the top. Later shapes cover earlier ones, so the order of the calls is part of the picture.
 * Chance comes from generators with fixed seeds, so a repainted picture comes out the same.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The town on the calendar: early in the evening with its first doors open, and at night with every window lit.</summary>
static class SemvaraTown
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Light = Palette.Of(0xFFD87A);

    /// <summary>
    /// The flag is part of the key, so the evening and the night are held under different names and
    /// cannot be taken for each other.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Semvara town {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isNight)
    {
        // The seed is fixed and each star draws three numbers in turn: x, height and radius. The
        // 24 stars of the evening are therefore the first 24 of the 90 at night, in the same
        // places. Another draw before or inside the loop would move them.
        var chance = new Random(24);
        // The sky reaches down to 560, the hills to 600 and the ground to 720. Each overlaps the
        // one before, so no bare strip is left between them.
        canvas.FillDown(
            SKRect.Create(Width, 560),
            0,
            isNight
                ? [Palette.Of(0x0A1438), Palette.Of(0x1E2E6A), Palette.Of(0x4A4A8A)]
                : [Palette.Of(0x3A4A8A), Palette.Of(0xB06A9A), Palette.Of(0xFFB48A)]
        );
        for (var i = 0; i < (isNight ? 90 : 24); i++)
            canvas.Ball(chance.NextSingle() * Width, 66 + chance.NextSingle() * 240, 0.8f + chance.NextSingle() * 1.3f, SKColors.White);
        if (isNight)
        {
            canvas.Glow(SKRect.Create(30, 84, 90, 90), 45, Palette.Of(0xFFF8D8).WithAlpha(120), 26);
            canvas.Ball(75, 128, 30, Palette.Of(0xFFF4D0));
        }

        canvas.Shape(
            "M0 380 C120 300 220 340 330 310 C520 260 760 330 900 300 C1060 260 1180 320 1280 290 L1280 600 L0 600 Z",
            isNight ? [Palette.Of(0x5A6AA8), Palette.Of(0x2E3A6E)] : [Palette.Of(0xE8D0E8), Palette.Of(0x9A8AC0)]
        );
        // The walls end between 472 and 476, a little below the upper edge of the snowy ground.
        // They have to be painted before it, so that the snow covers their feet.
        House(canvas, 14, 322, 88, 150, Palette.Of(0xB84A4A), 1, isNight);
        House(canvas, 104, 290, 82, 184, Palette.Of(0x3A7A5A), 2, isNight);
        House(canvas, 1092, 300, 84, 176, Palette.Of(0xD89A4A), 3, isNight);
        Church(canvas, 1186, 250, isNight);
        canvas.Shape(
            "M0 470 C180 446 320 476 640 464 C960 452 1120 480 1280 456 L1280 720 L0 720 Z",
            isNight ? [Palette.Of(0xA8B8E8), Palette.Of(0x4A5A9A)] : [Palette.Of(0xFFF4F4), Palette.Of(0xA8A4D0)]
        );
        // Pools of light on the snow before the four buildings, twice as strong at night: 80
        // against 40.
        foreach (var x in (float[])[60, 146, 1134, 1226])
            new Lamp(x, 500, 100, Light).Paint(canvas, (byte)(isNight ? 80 : 40));
        Fir(canvas, 40, 470, 1.1f, isNight);
        Fir(canvas, 1250, 480, 1.2f, isNight);
        Lantern(canvas, 158, 430, isNight);
        Lantern(canvas, 1124, 430, isNight);
        Garland(canvas);
        // Moving by the width and then scaling x by -1 sends x to 1280 - x, so the bauble at 34 on
        // the left hangs at 1246 on the right. The next two calls undo this in reverse order;
        // without them the board and its snow would be painted mirrored.
        canvas.Translate(Width, 0);
        canvas.Scale(-1, 1);
        Garland(canvas);
        canvas.Scale(-1, 1);
        canvas.Translate(-Width, 0);
        canvas.FillDown(SKRect.Create(196, 60, Width - 392, 62), 8, Palette.Of(0xD83A48), Palette.Of(0x8A1424), Palette.Of(0x4E0A16));
        canvas.Shape(
            $"M190 60 L{Width - 190} 60 L{Width - 190} 72 C1000 84 940 70 860 78 C760 88 700 72 600 78 C480 86 400 70 300 80 C250 86 220 74 190 80 Z",
            SKColors.White,
            Palette.Of(0xD0E0F4)
        );
    }

    /// <summary>A paper house. Some of its windows are doors of the calendar, and stand open.</summary>
    static void House(SKCanvas canvas, float x, float y, float width, float height, SKColor color, int seed, bool isNight)
    {
        // The seed settles which windows stand open in the evening and which numbers the closed
        // ones bear, so each house needs its own.
        var chance = new Random(seed);
        canvas.FillDown(SKRect.Create(x, y, width, height), 2, color.Darker(isNight ? 0.55f : 0.9f), color.Darker(isNight ? 0.35f : 0.6f));
        canvas.Shape($"M{x - 9} {y + 6} L{x + width / 2} {y - 50} L{x + width + 9} {y + 6} Z", Palette.Of(0x7A4A4A), Palette.Of(0x3E2230));
        canvas.Shape(
            $"M{x - 12} {y + 5} L{x + width / 2} {y - 58} L{x + width + 12} {y + 5} C{x + width * 0.8f} {y - 12} {x + width * 0.66f} {y - 22} {x + width / 2} {y - 36} C{x + width * 0.3f} {y - 20} {x + width * 0.2f} {y - 10} {x - 12} {y + 5} Z",
            SKColors.White,
            Palette.Of(0xC8D4F0)
        );
        // A row is added while its top lies more than 34 above the foot of the wall, which leaves
        // at least 6 below a window of 28. With y 322 and height 150 the tops are 340, 382 and
        // 424, and 466 is too low.
        for (var (row, top) = (0, y + 18); top < y + height - 34; row++, top += 42)
        for (var column = 0; column < 2; column++)
        {
            var window = SKRect.Create(x + 11 + column * (width / 2 - 4), top, 24, 28);
            // At night nothing is drawn from chance, and the window is open. In the evening
            // Next(3) gives 0, 1 or 2, so about two in three are open.
            var isOpen = isNight || chance.Next(3) > 0;
            canvas.Fill(SKRect.Inflate(window, 2.5f, 2.5f), 3, isOpen ? Palette.Of(0x7A3A20) : Palette.Of(0xFFF2D0));
            canvas.FillDown(window, 2, isOpen ? [Palette.Of(0xFFFBD8), Light, Palette.Of(0xF09A3A)] : [color.Lighter(0.35f), color]);
            // Open windows get a leaf on either side. A closed one gets a number from 1 to 24,
            // wrapped by the remainder: with seed 3, the second row has 1 + 23 % 24 = 24 and then
            // 1 + 24 % 24 = 1.
            if (isOpen)
                canvas.Shape(
                    $"M{window.Left} {window.Top} l-6 4 l0 {window.Height} l6 -4 Z M{window.Right} {window.Top} l6 4 l0 {window.Height} l-6 -4 Z",
                    Palette.Of(0xFFE8C0),
                    Palette.Of(0xB0703A)
                );
            else
                canvas.LargeText(
                    $"{1 + (row * 2 + column + seed * 7) % 24}",
                    window.MidX,
                    window.MidY + 6,
                    15,
                    SemvaraSymbols.Ink,
                    SKColors.White
                );
        }
    }

    static void Church(SKCanvas canvas, float x, float y, bool isNight)
    {
        // The nave is an ordinary house with its middle at x + 46. The tower shares that middle
        // and is painted afterwards, down to y + 82, so it hides the ridge of the roof at y + 18.
        House(canvas, x, y + 76, 92, 150, Palette.Of(0xA8A0B8), 4, isNight);
        canvas.FillDown(SKRect.Create(x + 28, y - 40, 36, 122), 1, Palette.Of(0xC8C0D8).Darker(isNight ? 0.6f : 1), Palette.Of(0x6A6284));
        canvas.Shape($"M{x + 22} {y - 38} L{x + 46} {y - 122} L{x + 70} {y - 38} Z", Palette.Of(0x4A9A84), Palette.Of(0x1E4A4A));
        canvas.Star(x + 46, y - 128, 5, 11, 5, Light);
        canvas.FillDown(SKRect.Create(x + 37, y - 20, 18, 30), 9, Palette.Of(0xFFFBD8), Palette.Of(0xF0A03A));
    }

    static void Fir(SKCanvas canvas, float x, float y, float size, bool isNight)
    {
        canvas.Save();
        // Moving before scaling keeps the tree's origin at (x, y), and size then stretches it from
        // there. With size 1.1 and y 470 the heap at 120 lies at 602.
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Fill(SKRect.Create(-7, 92, 14, 30), 2, Palette.Of(0x5A3420));
        Heap(canvas, 0, 120, 34, isNight);
        for (var layer = 0; layer < 4; layer++)
        {
            // Each layer starts 32 lower and is 13 wider to each side: the first has its tip at
            // -46 and a half width of 26, the last 50 and 65. A layer is 54 high, so it covers the
            // foot of the one above.
            var (top, half) = (-46 + layer * 32, 26 + layer * 13);
            canvas.Shape(
                $"M0 {top} L{half} {top + 54} C{half * 0.5f} {top + 46} {-half * 0.5f} {top + 46} {-half} {top + 54} Z",
                Palette.Of(isNight ? 0x2E7A5Au : 0x3A9A6Au),
                Palette.Of(0x0E3A2A)
            );
            canvas.Stroke(
                $"M{-half + 5} {top + 50} C{-half * 0.5f} {top + 40} {half * 0.5f} {top + 40} {half - 5} {top + 50}",
                SKColors.White,
                5
            );
            // The parity of layer and side swaps the two colours: the first layer has red on the
            // left and yellow on the right, the next one the reverse.
            foreach (var side in (float[])[-0.5f, 0.4f])
                canvas.Ball(half * side, top + 36, 5.5f, Palette.Of((layer + (side > 0 ? 1 : 0)) % 2 == 0 ? 0xFF4A56u : 0xFFC83Au));
        }

        canvas.Star(0, -52, 5, 15, 7, Light);
        canvas.Restore();
    }

    /// <summary>Snow that has gathered at the foot of something.</summary>
    static void Heap(SKCanvas canvas, float x, float foot, float reach, bool isNight) =>
        canvas.Shape(
            $"M{x - reach} {foot + 6} C{x - reach / 2} {foot - 12} {x + reach / 2} {foot - 14} {x + reach} {foot + 6} C{x + reach / 2} {foot + 12} {x - reach / 2} {foot + 12} {x - reach} {foot + 6} Z",
            isNight ? [Palette.Of(0xC0CCF2), Palette.Of(0x7888C2)] : [SKColors.White, Palette.Of(0xD0C8E2)]
        );

    static void Lantern(SKCanvas canvas, float x, float y, bool isNight)
    {
        // The glow comes first, so that post and glass stand before it. Its strength is the same
        // in both lights; isNight changes just the heap of snow at the foot, 150 below y.
        new Lamp(x, y, 76, Light).Paint(canvas, 90);
        canvas.FillDown(SKRect.Create(x - 3, y + 20, 6, 130), 1, Palette.Of(0x4A4258), Palette.Of(0x1E1828));
        Heap(canvas, x, y + 150, 24, isNight);
        canvas.Shape(
            $"M{x - 13} {y - 18} L{x + 13} {y - 18} L{x + 9} {y + 20} L{x - 9} {y + 20} Z",
            Palette.Of(0xFFFDE8),
            Palette.Of(0xFFB84A)
        );
        canvas.Stroke(
            $"M{x - 13} {y - 18} L{x + 13} {y - 18} L{x + 9} {y + 20} L{x - 9} {y + 20} Z M{x} {y - 18} L{x} {y + 20}",
            Palette.Of(0x2E2438),
            3
        );
        canvas.Shape($"M{x - 17} {y - 17} L{x} {y - 36} L{x + 17} {y - 17} Z", SKColors.White, Palette.Of(0xC0CCE8));
    }

    /// <summary>A fir branch that hangs into the picture.</summary>
    static void Garland(SKCanvas canvas) =>
        SemvaraFir.Branch(
            canvas,
            "M-10 60 C50 80 110 88 196 66",
            32,
            [(34, 122, 46, 0xE03A48), (92, 138, 58, 0xFFC83A), (150, 120, 42, 0xE03A48)]
        );
}
