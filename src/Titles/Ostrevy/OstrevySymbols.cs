/*
 * Paints the reel symbols, each from a letter that Paint maps to its painter. The painters rely on
 * the canvas having its origin in the middle of the cell and stay within roughly 75 of it. They
 * build a symbol up from back to front, so the order of their calls decides what covers what, and
 * those that clip restore the canvas before they go on.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What belongs to a night at the club. Everything is painted around the middle of its cell.</summary>
static class OstrevySymbols
{
    /// <summary>
    /// Also the outline for the theme, the lobby picture and the instruments on the stage.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x0E1238);

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                Record(canvas);
                break;
            case 'S':
                Sign(canvas);
                break;
            case 'D':
                Saxophone(canvas);
                break;
            case 'H':
                canvas.Figure("💃", 0, -1, 116);
                break;
            case 'L':
                Piano(canvas);
                break;
            case 'P':
                Cocktail(canvas);
                break;
            // A letter without a case becomes a card that shows it, so a new picture symbol needs
            // its own case above.
            default:
                canvas.Card(letter, SKColors.White, Palette.Of(0xC8DCFF), Palette.Of(0x7A9AE0));
                break;
        }
    }

    static void Record(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-64, -64, 128, 128), 64, Palette.Of(0x3A3E5E), Palette.Of(0x10122A));
        // Seven grooves, from 60 down to 30; the label with its radius of 26 fits inside the last.
        for (var radius = 60; radius > 28; radius -= 5)
            canvas.Line(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, SKColors.White.WithAlpha(26), 1.2f);
        canvas.Save();
        // The rays are 90 long and would stick out of the disc, which ends at 64.
        using (var round = new SKRoundRect(SKRect.Create(-64, -64, 128, 128), 64))
            canvas.ClipRoundRect(round, antialias: true);
        canvas.Rays(0, 0, 2, 90, 0.22f, SKColors.White.WithAlpha(40));
        canvas.Restore();
        canvas.FillDown(SKRect.Create(-26, -26, 52, 52), 26, Palette.Of(0xFF5AB8), Palette.Of(0xB01880));
        canvas.Line(SKRect.Create(-61, -61, 122, 122), 61, Palette.Of(0xFF6AD0), 3);
        canvas.LargeText("WILD", 0, 20, 56, Palette.Of(0x5A0848), SKColors.White, Palette.Of(0xFFB8EC), Palette.Of(0xFF4AB8));
    }

    static void Saxophone(SKCanvas canvas)
    {
        // One path for the fill, the clip and both strokes, so that they stay in line.
        const string plate = "M-34 -62 L34 -62 L62 -34 L62 32 L34 60 L-34 60 L-62 32 L-62 -34 Z";
        canvas.Shape(plate, Palette.Of(0x4A7AFF), Palette.Of(0x2A2AA8), Palette.Of(0x1A0E5A));
        canvas.Save();
        using (var path = SKPath.ParseSvgPathData(plate))
            canvas.ClipPath(path, antialias: true);
        canvas.Rays(0, 60, 24, 150, 0.05f, Palette.Of(0x9AD0FF).WithAlpha(80));
        canvas.Restore();
        canvas.Stroke(plate, Palette.DeepGold, 8);
        // Narrower than the dark stroke beneath, of which 1.5 remains on either side.
        canvas.Stroke(plate, Palette.Gold, 5);
        canvas.Rim(Ink, static c => c.Emoji("🎷", 0, -1, 106), 2);
        canvas.Figure("🎷", 0, -1, 106);
    }

    static void Sign(SKCanvas canvas)
    {
        canvas.Star(0, 6, 5, 74, 40, Palette.Of(0xFFC22E));
        canvas.Star(0, 6, 5, 62, 33, Palette.Of(0xB01A6A));
        for (var i = 0; i < 10; i++)
        {
            // Bulbs every 36 degrees, clockwise from the top: even ones at the star's points, odd
            // ones in its notches. The first is at 0, 6 - 62 = -56; the cosine is subtracted
            // because y grows downwards.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            var reach = i % 2 == 0 ? 62 : 35;
            canvas.Ball(reach * sin, 6 - reach * cos, 5, Palette.Of(0xFFE86A));
        }

        canvas.LargeText("FREE", 0, 26, 54, Ink, SKColors.White, Palette.Of(0xFFF08A), Palette.Of(0xFFB01E));
    }

    static void Piano(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-64, -56, 128, 112), 12, Palette.Of(0x4A4E6E), Palette.Of(0x14162E));
        canvas.Fill(SKRect.Create(-56, -34, 112, 5), 2, Palette.Of(0xD8203E));
        // Keys of 21.4 at steps of 22.6 leave gaps of 1.2, and the last ends at 55.8, in line with
        // the red strip above.
        for (var i = 0; i < 5; i++)
            canvas.FillDown(SKRect.Create(-56 + i * 22.6f, -28, 21.4f, 76), 4, SKColors.White, Palette.Of(0xD0D8F0));
        // Each black key is centred on a gap, the first at -34. The third gap stays empty, like
        // that between E and F on a piano.
        for (var i = 0; i < 4; i++)
            if (i != 2)
                canvas.FillDown(SKRect.Create(-56 + 15 + i * 22.6f, -28, 14, 46), 3, Palette.Of(0x10122A), Palette.Of(0x4A4E70));
        canvas.Fill(SKRect.Create(-56, -50, 112, 7), 3, SKColors.White.WithAlpha(60));
    }

    static void Cocktail(SKCanvas canvas)
    {
        canvas.Shape(
            "M-58 -50 L58 -50 L6 8 L6 50 L34 58 L34 62 L-34 62 L-34 58 L-6 50 L-6 8 Z",
            Palette.Of(0xE0F6FF),
            Palette.Of(0x9AC8F0)
        );
        canvas.Shape("M-44 -36 L44 -36 L0 10 Z", Palette.Of(0x2EE8E0), Palette.Of(0x0A8AC0));
        canvas.Stroke("M-14 -2 L40 -64", Palette.Of(0xC88A3A), 4);
        // The stick passes x 6 at about -25, so the ball seems to be speared on it.
        canvas.Ball(6, -26, 13, Palette.Of(0xF0284A));
    }
}
