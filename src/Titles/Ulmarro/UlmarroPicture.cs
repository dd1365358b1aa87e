/*
 * Paints the lobby picture from back to front: the enlarged sea, then a bronze porthole with
 * rivets, and at last the eye behind its glass. Paint sets the place and the round clip, and Eye
 * fills what the clip leaves open. The porthole's coordinates all lie around the origin, so it
 * counts on ToFigure having run first.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The title's picture for the lobby: somebody very large looks in.</summary>
static class UlmarroPicture
{
    public static void Paint(SKCanvas canvas, float width, float height)
    {
        // Without the boat's headlight: cut off in a corner, it looked like an empty badge.
        canvas.Save();
        // Growing from the bottom left corner pushes 1 - 1/1.14, about 12 percent, off the top and
        // off the right side.
        canvas.Scale(1.14f, 1.14f, 0, height);
        canvas.Cover(UlmarroSea.Picture(false), width, height, 0.06f);
        canvas.Restore();
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-98, -98, 196, 196), 98, SKColors.Black.WithAlpha(150), 12);
        canvas.FillDown(SKRect.Create(-96, -96, 192, 192), 96, [.. UlmarroSymbols.Bronze.Select(static color => color.Darker(0.45f))]);
        canvas.FillDown(SKRect.Create(-93, -93, 186, 186), 93, [.. UlmarroSymbols.Bronze, Palette.Of(0xD88A34)]);
        canvas.Line(SKRect.Create(-73, -73, 146, 146), 73, Palette.Of(0x5A2E0C), 4);
        for (var i = 0; i < 12; i++)
        {
            // The half step puts the first rivet at 15 degrees, at (79.2, 21.2). Radius 82 runs
            // between the ring at 73 and the rim at 93.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 6);
            canvas.Ball(82 * cos, 82 * sin, 6.5f, Palette.Of(0xFFE0A0));
        }

        canvas.Save();
        using (var glass = new SKRoundRect(SKRect.Create(-71, -71, 142, 142), 71))
            canvas.ClipRoundRect(glass, antialias: true);
        Eye(canvas);
        canvas.Restore();
        canvas.Stroke("M-58 -22 C-52 -44 -36 -56 -16 -62", SKColors.White.WithAlpha(190), 7);
    }

    static void Eye(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(-80, -80, 160, 160), 0, Palette.Of(0x6AB4F0), Palette.Of(0x2A62C0), Palette.Of(0x0E2460));
        // The water lines run from x = -80 to 80, past the clip's radius of 71, so their ends stay
        // out of sight.
        for (var i = 0; i < 6; i++)
            canvas.Stroke(
                $"M-80 {34 + i * 11} C-30 {22 + i * 12} 30 {28 + i * 12} 80 {46 + i * 11}",
                Palette.Of(0xB8DCFF).WithAlpha(120),
                3.5f
            );
        for (var i = 0; i < 3; i++)
            canvas.Stroke(
                $"M{-56 - i * 5} {-8 - i * 12} C-34 {-46 - i * 9} 30 {-48 - i * 9} {56 + i * 5} {-4 - i * 12}",
                Palette.Of(0x12306E).WithAlpha(150),
                4
            );
        canvas.Shape("M-54 0 C-34 -40 34 -40 54 2 C34 34 -34 34 -54 0 Z", Palette.Of(0x0A1C48), Palette.Of(0x1A3A80));
        canvas.Shape("M-46 0 C-28 -32 28 -32 46 2 C28 27 -28 27 -46 0 Z", Palette.Of(0xFFFDF0), Palette.Of(0xD8E4F0));
        canvas.Ball(-2, -2, 25, Palette.Of(0xF4A83E));
        canvas.Ball(-2, -2, 13, Palette.Of(0x04101E));
        canvas.Ball(-10, -11, 6, SKColors.White);
        canvas.Ball(6, 6, 2.6f, SKColors.White);
    }
}
