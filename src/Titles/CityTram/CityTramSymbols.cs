/*
 * Draws the CityTram symbols around (0, 0), with Paint choosing by letter and a lettered plate
 * standing in where there is no picture. Tram is kept apart from the word WILD because
 * CityTramStreet uses the same drawing, at other sizes, for a sprite and for the background. The
 * pictures are layered by call order, the back first.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>What one sees and carries on the way to the tram.</summary>
static class CityTramSymbols
{
    /// <summary>
    /// Public because the street uses it for its outlines as well.
    /// </summary>
    public static readonly SKColor Ink = Palette.Of(0x10162C);

    static readonly SKColor Cream = Palette.Of(0xFFF4D8),
        Red = Palette.Of(0xD82A34),
        Light = Palette.Of(0xFFE88A);

    public static void Paint(SKCanvas canvas, char letter)
    {
        switch (letter)
        {
            case 'W':
                // Save and Restore keep the smaller scale to the tram, so WILD is written at full
                // size across its lower part.
                canvas.Save();
                canvas.Translate(0, -2);
                canvas.Scale(0.84f);
                Tram(canvas);
                canvas.Restore();
                canvas.LargeText("WILD", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFE8A0), Palette.Of(0xFF8A4A));
                break;
            case 'S':
                Stop(canvas);
                break;
            case 'U':
                Umbrella(canvas);
                break;
            case 'L':
                canvas.Translate(0, 3);
                StreetLamp(canvas);
                break;
            case 'B':
                Boots(canvas);
                break;
            case 'N':
                Newspaper(canvas);
                break;
            default:
                canvas.Plate(letter, Palette.Of(0xF4F6FC));
                break;
        }
    }

    /// <summary>From the front, 110 wide around the middle.</summary>
    public static void Tram(SKCanvas canvas)
    {
        canvas.Stroke("M-26 -74 L0 -58 L26 -74 M-34 -74 H34", Palette.Of(0x8A94A8), 4);
        // Giving Cream and Red twice holds both areas even and leaves the blend to the short
        // stretch between them, where the brass line is drawn later.
        canvas.Shape(
            "M-46 -50 C-40 -62 40 -62 46 -50 L54 40 C54 56 46 62 34 62 L-34 62 C-46 62 -54 56 -54 40 Z",
            Cream,
            Cream,
            Red,
            Red,
            Red.Darker(0.6f)
        );
        canvas.FillDown(SKRect.Create(-28, -52, 56, 15), 4, Palette.Of(0x1E2034), Palette.Of(0x3A3E58));
        canvas.FillDown(SKRect.Create(-9, -50, 18, 11), 2, Light);
        // The panes cover -42 to -3 and 3 to 42, which leaves a post of 6 in the middle. The
        // outline comes last, so it lies over the ends of the shine.
        foreach (var x in (int[])[-42, 3])
        {
            canvas.FillDown(SKRect.Create(x, -32, 39, 40), 7, Palette.Of(0xFFF8C8), Palette.Of(0xFFC86A), Palette.Of(0x8A5A4A));
            canvas.Stroke($"M{x + 5} -6 L{x + 22} -30", SKColors.White.WithAlpha(150), 4);
            canvas.Line(SKRect.Create(x, -32, 39, 40), 7, Ink, 3);
        }

        canvas.Stroke("M-52 16 H52", Palette.Of(0xE8B84A), 3);
        // The glow has to lie under the lamp, or it would veil it.
        canvas.Glow(SKRect.Create(-20, 20, 40, 30), 15, Light.WithAlpha(190), 8);
        canvas.Ball(0, 34, 12, Palette.Of(0xFFF0A0));
        foreach (var x in (int[])[-36, 36])
            canvas.Ball(x, 40, 6, Palette.Of(0xFFB04A));
        canvas.FillDown(SKRect.Create(-44, 56, 88, 10), 4, Palette.Of(0x5A5E70), Palette.Of(0x1E2030));
    }

    static void Stop(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-5, 14, 10, 54), 3, Palette.Of(0xB8C0D0), Palette.Of(0x5A6278));
        // Both discs have their centre at y = -28, since -74 + 46 and -65 + 37 agree, so the green
        // rim is 9 wide all round.
        canvas.FillDown(SKRect.Create(-46, -74, 92, 92), 46, Palette.Of(0x5AC87A), Palette.Of(0x12804A));
        canvas.FillDown(SKRect.Create(-37, -65, 74, 74), 37, Palette.Of(0xFFF4A0), Palette.Of(0xF8C42A));
        // Two uprights and a bar form the letter H without any font.
        canvas.Stroke("M-17 -50 V-8 M17 -50 V-8 M-17 -29 H17", Palette.Of(0x0E6A3C), 11);
        canvas.LargeText("FREE", 0, 62, 48, Ink, SKColors.White, Palette.Of(0xFFF4B0), Palette.Of(0xFFB82A));
    }

    static void Umbrella(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(12);
        // The shaft comes before the panels, which hide its upper part. The thinner, lighter
        // stroke on top makes it look round.
        canvas.Stroke("M0 -56 V46 C0 68 -26 68 -26 48", Palette.Of(0x6A3A1E), 9);
        // Slightly shorter at the hook and moved by 1, so the dark stroke still shows as an edge.
        canvas.Stroke("M-1 -56 V46 C-1 64 -25 64 -25 48", Palette.Of(0xE8A860), 4);
        (string Way, uint Color)[] panels =
        [
            ("M0 -60 C-44 -58 -68 -26 -70 6 C-60 -6 -46 -6 -38 4 C-36 -22 -22 -48 0 -60 Z", 0xF0384A),
            ("M0 -60 C-22 -48 -36 -22 -38 4 C-28 -8 -10 -8 0 4 Z", 0xFFC83A),
            ("M0 -60 C22 -48 36 -22 38 4 C28 -8 10 -8 0 4 Z", 0x3AB8E8),
            ("M0 -60 C44 -58 68 -26 70 6 C60 -6 46 -6 38 4 C36 -22 22 -48 0 -60 Z", 0x7A4AD8),
        ];
        // Neighbouring panels share their seam: the curve from (0, -60) to (-38, 4) appears in the
        // first and second with the same control points in opposite order. Change a seam in one
        // panel only and a gap or an overlap opens.
        foreach (var (way, color) in panels)
            canvas.Shape(way, Palette.Of(color).Lighter(0.4f), Palette.Of(color), Palette.Of(color).Darker(0.65f));
        canvas.Ball(0, -63, 5, Light);
        canvas.Stroke("M-52 -16 C-46 -32 -36 -42 -24 -48", SKColors.White.WithAlpha(170), 6);
        canvas.Restore();
        // The drops are painted after Restore, so they fall straight while the umbrella leans. The
        // path starts at the given point and goes on in relative steps, so one pair of numbers
        // places a drop.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-62, -58), (58, -56), (-34, 34), (46, 34)])
            canvas.Shape($"M{x} {y} q8 13 0 17 q-8 -4 0 -17 Z", Palette.Of(0xE0F4FF), Palette.Of(0x6AB0F0));
    }

    static void StreetLamp(SKCanvas canvas)
    {
        // The light comes first, so that it shines out behind the lantern instead of fogging it.
        canvas.Glow(SKRect.Create(-46, -68, 92, 80), 40, Light.WithAlpha(150), 14);
        canvas.FillDown(SKRect.Create(-5, 8, 10, 52), 2, Palette.Of(0x4A6A6A), Palette.Of(0x1A2E34));
        canvas.Shape("M-24 68 C-22 54 -10 54 -6 44 L6 44 C10 54 22 54 24 68 Z", Palette.Of(0x5A7A7A), Palette.Of(0x1A2E34));
        canvas.Shape("M-30 -42 L30 -42 L18 12 L-18 12 Z", SKColors.White, Light, Palette.Of(0xFFB03A));
        // The outer bars follow the slanted edges of the glass shape above, so the two have to be
        // changed together.
        canvas.Stroke("M-30 -42 L-18 12 M30 -42 L18 12 M-11 -42 L-7 12 M11 -42 L7 12", Palette.Of(0x24404A), 4);
        canvas.Shape("M-38 -40 L0 -68 L38 -40 Z", Palette.Of(0x6A8A8A), Palette.Of(0x1E343A));
        canvas.FillDown(SKRect.Create(-22, 10, 44, 9), 3, Palette.Of(0x5A7A7A), Palette.Of(0x1A2E34));
        canvas.Ball(0, -70, 5, Palette.Of(0xE8B84A));
    }

    static void Boots(SKCanvas canvas)
    {
        // The right boot is listed first because it stands 12 higher and further back; the left
        // one then covers part of it. The offsets are added to the path's numbers, so the canvas
        // need not be moved.
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(16, -8), (-24, 4)])
        {
            canvas.Shape(
                $"M{x - 22} {y - 54} L{x + 12} {y - 54} L{x + 14} {y + 14} C{x + 34} {y + 20} {x + 44} {y + 32} {x + 42} {y + 50} L{x - 22} {y + 50} Z",
                Palette.Of(0xFFF07A),
                Palette.Of(0xF8C020),
                Palette.Of(0xB8780A)
            );
            canvas.FillDown(SKRect.Create(x - 26, y - 60, 42, 15), 7, Palette.Of(0xFFF8B0), Palette.Of(0xE0A010));
            // The sole overlaps the boot by 4, from y + 46 to its foot at y + 50, and hides the
            // lower edge.
            canvas.FillDown(SKRect.Create(x - 25, y + 46, 69, 12), 5, Palette.Of(0x5A6A8A), Palette.Of(0x1E2844));
            canvas.Stroke($"M{x - 12} {y - 36} V{y + 20}", SKColors.White.WithAlpha(190), 6);
        }

        canvas.Stroke("M-62 66 C-40 58 40 58 64 66", Palette.Of(0x8AC8F8), 5);
    }

    static void Newspaper(SKCanvas canvas)
    {
        canvas.Save();
        canvas.RotateDegrees(-9);
        // The darker sheet lies 8 to the right and 6 below the front one, so only a strip of it
        // shows, like further pages.
        canvas.FillDown(SKRect.Create(-46, -58, 100, 118), 4, Palette.Of(0xC8C0B0), Palette.Of(0x8A8478));
        canvas.FillDown(SKRect.Create(-54, -64, 100, 118), 4, Palette.Of(0xFFFDF4), Palette.Of(0xE4DCC8));
        // Font and paint hold native memory and serve just this word, so they are released
        // straight after it. The word is centred on -4, the middle of the front sheet.
        using (var font = new SKFont(Fonts.Face(FontRole.Display), 22))
        using (var ink = new SKPaint { IsAntialias = true, Color = Ink })
            canvas.DrawText("NEWS", -4, -40, SKTextAlign.Center, font, ink);
        canvas.Stroke("M-46 -32 H38", Ink, 2.5f);
        canvas.FillDown(SKRect.Create(-46, -24, 42, 36), 2, Palette.Of(0x8AB0E0), Palette.Of(0x2A4A8A));
        canvas.Star(-25, -6, 5, 13, 5.5f, Light);
        // Five lines beside the picture, from y = -20 to 12. The last stops at 22 instead of 38,
        // as the end of a paragraph does.
        for (var i = 0; i < 5; i++)
            canvas.Stroke($"M4 {-20 + i * 8} H{(i == 4 ? 22 : 38)}", Palette.Of(0x6A6A78), 3);
        // Below the picture the text runs in two columns, with -4 to 4 left free between them. One
        // path draws both halves of a line, and only the right half of the last is shortened, to
        // 26.
        for (var i = 0; i < 4; i++)
            canvas.Stroke($"M-46 {22 + i * 8} H-4 M4 {22 + i * 8} H{(i == 3 ? 26 : 38)}", Palette.Of(0x6A6A78), 3);
        canvas.Restore();
    }
}
