using SkiaSharp;

namespace SlotModule;

/// <summary>The dragon on its strings: for the lobby, and when it flies over the stage.</summary>
static class VelmiraPicture
{
    public static void Paint(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(VelmiraStage.Picture(true), width, height, 0.05f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-84, -84, 168, 168), 84, Palette.Of(0xFFD080).WithAlpha(200), 28);
        canvas.Stroke("M-50 -240 L-42 -26 M4 -240 L3 -56 M62 -240 L57 -18", Palette.Of(0xFFE08A), 2.4f);
        canvas.Save();
        canvas.Scale(1.25f);
        canvas.Rim(VelmiraSymbols.Ink, VelmiraSymbols.Dragon, 2.5f);
        VelmiraSymbols.Dragon(canvas);
        canvas.Restore();
        foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)[(-72, 66, -14), (78, 58, 16)])
            canvas.Thing(x, y, 0.4f, turn, VelmiraSymbols.Ink, VelmiraSymbols.Rosette);
    }

    /// <summary>With its wooden cross above it; 380 wide.</summary>
    public static void Dragon(SKCanvas canvas)
    {
        canvas.Stroke("M90 54 L96 206 M190 40 L194 166 M290 60 L296 230 M70 60 L60 300", Palette.Of(0xFFE08A), 3);
        canvas.Save();
        canvas.Translate(190, 50);
        canvas.RotateDegrees(-5);
        canvas.FillDown(SKRect.Create(-134, -11, 268, 22), 11, Palette.Of(0xF4CC98), Palette.Of(0xC88A50), Palette.Of(0x7A4420));
        canvas.FillDown(SKRect.Create(-12, -38, 24, 76), 11, Palette.Of(0xF4CC98), Palette.Of(0xC88A50), Palette.Of(0x7A4420));
        canvas.Restore();
        for (var i = 0; i < 5; i++)
        {
            var (x, y, size) = (132 - i * 25f, 262 + MathF.Sin(i * 1.3f) * 26 + i * 8, 46 - i * 6f);
            canvas.Shape(
                FormattableString.Invariant($"M{x - 8} {y - size + 4} L{x} {y - size - 20} L{x + 8} {y - size + 4} Z"),
                Palette.Of(0xF0486A),
                Palette.Of(0x8A1440)
            );
            canvas.Ball(x, y, size, Palette.Of(i % 2 == 0 ? 0x2EAA6Au : 0xF4C870u));
        }

        canvas.Translate(226, 240);
        canvas.Scale(1.55f);
        canvas.Rim(VelmiraSymbols.Ink, VelmiraSymbols.Dragon, 2);
        VelmiraSymbols.Dragon(canvas);
    }
}
