/*
 * Gives the title its look by handing the symbol painter, the attic picture and the sounds to
 * PaintedTheme, and by adding colours, frame and reels of its own. Frame and ReelColors both take
 * isFreeGame and turn from moonlit silver to gold with it, so the two should change together.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A clockmaker's attic at midnight: dark oak, brass and the moon.</summary>
public sealed class VorrishTheme()
    : PaintedTheme("Vorrish", VorrishSymbols.Ink, VorrishSymbols.Paint, VorrishAttic.Picture, VorrishSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x5E4C3A),
            Sky = Palette.Of(0x1C1612),
            Rays = Palette.Of(0x9CC8F0),
            Bar = Palette.Of(0x3E3024),
            DeepBar = Palette.Of(0x120D0A),
            Panel = Palette.Of(0x5A4634),
            DeepPanel = Palette.Of(0x1E1610),
        };

    /// <summary>Dark oak, with cogs at the corners that seem to turn it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Vorrish", isFreeGame, size, (canvas, area) =>
        {
            // Wood first, then seams, the bright line and the cogs, so that the cogs cover the
            // corners of the line.
            canvas.FillDown(area, 12, Palette.Of(0x9A6A40), Palette.Of(0x5A3820), Palette.Of(0x2A180C));
            // Dark seams two wide, 94 apart, make planks of the wood. With the left edge at 0 and
            // a width of 300 they stand at 40, 134 and 228.
            for (var x = area.Left + 40; x < area.Right; x += 94)
                canvas.Fill(SKRect.Create(x, area.Top + 2, 2, area.Height - 4), 0, SKColors.Black.WithAlpha(60));
            canvas.Line(SKRect.Inflate(area, -4, -4), 9, (isFreeGame ? Palette.Of(0xFFD070) : VorrishSymbols.Moon).WithAlpha(190), 2.5f);
            foreach (var x in (float[])[area.Left + 20, area.Right - 20])
            foreach (var y in (float[])[area.Top + 20, area.Bottom - 20])
                Cog(canvas, x, y, 34, isFreeGame);
            foreach (var x in (float[])[area.Left + 56, area.Right - 56])
                Cog(canvas, x, area.Top + 13, 16, isFreeGame);
        });

    /// <summary>
    /// The two equal light colours in the middle keep a broad bright band between the darker ends.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xD8A860), Palette.Of(0xFFF0C8), Palette.Of(0xFFF0C8), Palette.Of(0xB8843C)]
            : [Palette.Of(0x8A9CB4), Palette.Of(0xD8E2EE), Palette.Of(0xD8E2EE), Palette.Of(0x6E7E98)];

    /// <summary>
    /// The dark star shows as an edge because the metal one over it is 3 smaller. At size 34 the
    /// teeth reach 31 and the hole in the middle measures about 7.5.
    /// </summary>
    static void Cog(SKCanvas canvas, float x, float y, float size, bool isGold)
    {
        canvas.Star(x, y, 12, size, size * 0.78f, Palette.Of(0x4A2C0A));
        canvas.Star(x, y, 12, size - 3, size * 0.72f, isGold ? Palette.Of(0xFFD76A) : Palette.Of(0xD8A040));
        canvas.Ball(x, y, size * 0.56f, isGold ? Palette.Of(0xF0B030) : Palette.Of(0xB88030));
        canvas.Ball(x, y, size * 0.22f, VorrishSymbols.Ink);
    }
}
