/*
 * Brings the title's parts together for PaintedTheme: the constructor passes on the ink, the
 * symbol painter, the river picture and the sounds as methods for the base to call. The overrides
 * add the palette, the colours of the reels and the frame. The frame is built from one horizontal
 * paddle, which Frame turns and places on each of the four sides.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A jade river at noon: lacquer, bamboo and a high sun.</summary>
public sealed class SunoletTheme()
    : PaintedTheme("Sunolet", SunoletSymbols.Ink, SunoletSymbols.Paint, SunoletRiver.Picture, SunoletSounds.Make)
{
    static readonly SKColor Lacquer = Palette.Of(0xD8321E),
        Deep = Palette.Of(0x6E0E12),
        Gold = Palette.Of(0xFFC83A);

    /// <summary>
    /// Built once with the theme. Within the initialiser, Palette.Of means the type, although the
    /// property bears the same name.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x3FA67E),
            Sky = Palette.Of(0x10483A),
            Rays = Palette.Of(0xFFE08A),
            Bar = Palette.Of(0x1E6A54),
            DeepBar = Palette.Of(0x07281F),
            Panel = Palette.Of(0x2E8A6C),
            DeepPanel = Palette.Of(0x0A362B),
        };

    /// <summary>
    /// The second and third colours are alike, so shading through the four stays even in the middle
    /// and darkens only towards the ends.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x9AE0C8), Palette.Of(0xE6FFF4), Palette.Of(0xE6FFF4), Palette.Of(0x5AC0A0)]
            : [Palette.Of(0xE6D9A8), Palette.Of(0xFFFBEA), Palette.Of(0xFFFBEA), Palette.Of(0xCDBE84)];

    /// <summary>Red paddles, bound with gold, their blades crossed at the corners.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Sunolet", isFreeGame, size, static (canvas, area) =>
        {
            // The wood lies beneath everything and shows wherever the paddles leave it bare.
            canvas.FillDown(area, 20, Palette.Of(0x8A4A1E), Palette.Of(0x4A2410));
            foreach (
                var (x, y, length, turn) in (ReadOnlySpan<(float, float, float, float)>)
                    [
                        (area.MidX, area.Top + 15, area.Width, 0),
                        (area.MidX, area.Bottom - 15, area.Width, 180),
                        (area.Left + 15, area.MidY, area.Height, -90),
                        (area.Right - 15, area.MidY, area.Height, 90),
                    ]
            )
            {
                canvas.Save();
                // Each paddle is centred 15 inside its edge and turned so that its upper side,
                // with the light streak, faces outwards. The upright ones take the area's height
                // as their length.
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn);
                Paddle(canvas, length);
                canvas.Restore();
            }

            foreach (var corner in area.Corners(17))
            {
                // Comes after all four paddles, so that the studs cover the places where their
                // ends cross.
                canvas.Ball(corner.X, corner.Y, 19, Palette.Of(0x8A4A0A));
                canvas.Star(corner.X, corner.Y, 12, 18, 13, Gold);
                canvas.Ball(corner.X, corner.Y, 10, Palette.Of(0xFFE68A));
            }
        });

    static void Paddle(SKCanvas canvas, float length)
    {
        // Leaves 8 free at both ends: a length of 600 gives a shaft from -292 to 292.
        var half = length / 2 - 8;
        canvas.FillDown(SKRect.Create(-half, -7, half * 2, 14), 7, Palette.Of(0xFF8A5A), Lacquer, Deep);
        canvas.Fill(SKRect.Create(-half + 8, -4.5f, half * 2 - 16, 2), 1, SKColors.White.WithAlpha(110));
        foreach (var side in (int[])[-1, 1])
        {
            canvas.Save();
            // With the origin at the shaft's end and x mirrored for the left, one path serves both
            // blades and points inwards each time.
            canvas.Translate(side * half, 0);
            canvas.Scale(side, 1);
            canvas.Shape("M-150 -5 C-120 -14 -60 -15 -16 -13 L-16 13 C-60 15 -120 14 -150 5 Z", Palette.Of(0xFF9A5A), Lacquer, Deep);
            canvas.Stroke("M-138 0 L-24 0", Gold, 2);
            canvas.Restore();
        }

        // The bands keep to the bare shaft, since the blades reach 150 in from the ends. A length
        // of 600 gets three, at -102, -28 and 46; at 386 or less there is no room and none is
        // drawn.
        for (var x = -half + 190; x < half - 180; x += 74)
        {
            canvas.FillDown(SKRect.Create(x, -9, 12, 18), 4, Palette.Of(0xFFF0B0), Gold, Palette.Of(0x9A6010));
            canvas.Fill(SKRect.Create(x + 5, -9, 1.5f, 18), 0, Palette.Of(0x9A6010));
        }
    }
}
