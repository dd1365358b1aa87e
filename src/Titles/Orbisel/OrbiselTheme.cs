/*
 * Ties Orbisel's painters, sounds and colours into one theme. The constructor hands the ink and
 * the methods for symbols, background and sounds to PaintedTheme, which can call them when it
 * needs them. The overrides supply the rest: the palette, the reel gradients and the painted frame
 * around the reels.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>An observatory on a clear night: violet dark, and brass that shines from within.</summary>
public sealed class OrbiselTheme()
    : PaintedTheme("Orbisel", OrbiselSymbols.Ink, OrbiselSymbols.Paint, OrbiselDome.Picture, OrbiselSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x4A38A8),
            Sky = Palette.Of(0x120C30),
            Rays = Palette.Of(0xFFD890),
            Bar = Palette.Of(0x2E2270),
            DeepBar = Palette.Of(0x0C0822),
            Panel = Palette.Of(0x3E3090),
            DeepPanel = Palette.Of(0x151038),
        };

    /// <summary>
    /// The two equal middle colours keep the centre of the reel even, with shading only towards the
    /// ends. Free games use deeper tones.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x8A80D8), Palette.Of(0xC8C4F8), Palette.Of(0xC8C4F8), Palette.Of(0x6A5AC0)]
            : [Palette.Of(0xB0A8DC), Palette.Of(0xE8E6FC), Palette.Of(0xE8E6FC), Palette.Of(0x9088C8)];

    /// <summary>The ring of an old instrument, with its degrees.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Orbisel", isFreeGame, size, static (canvas, area) =>
        {
            canvas.FillDown(area, 26, OrbiselSymbols.Brass);
            canvas.Line(SKRect.Inflate(area, -5, -5), 22, Palette.Of(0x6A3E08), 2.5f);
            canvas.Line(SKRect.Inflate(area, -25, -25), 12, Palette.Of(0xFFF0B8), 2);
            // Marks start 46 in from the corner because the studs, centred 20 in with points of
            // 24, reach 44. The number is the count of steps of 8: Left + 86 gives 5, a middle
            // mark, and Left + 126 gives 10, a long one.
            for (var x = area.Left + 46; x < area.Right - 44; x += 8)
                Degree(x, (int)((x - area.Left - 46) / 8), false);
            for (var y = area.Top + 46; y < area.Bottom - 44; y += 8)
                Degree(y, (int)((y - area.Top - 46) / 8), true);
            foreach (
                var (x, y) in (ReadOnlySpan<(float, float)>)
                    [
                        (area.Left + 20, area.Top + 20),
                        (area.Right - 20, area.Top + 20),
                        (area.Left + 20, area.Bottom - 20),
                        (area.Right - 20, area.Bottom - 20),
                    ]
            )
            {
                canvas.Star(x, y, 14, 24, 19, Palette.Of(0x7A4A0C));
                // Smaller and raised by one, so the dark star beneath shows as an edge that is
                // thicker below.
                canvas.Star(x, y - 1, 14, 22, 17.5f, Palette.Of(0xF0B850));
                canvas.Ball(x, y, 13, Palette.Of(0x3E5AE0));
                canvas.Star(x, y, 4, 11, 2.4f, Palette.Of(0xFFF6D0));
            }

            // Draws one mark on both facing edges, each growing inwards from 7. The longest ends
            // at 22, short of the thin line at 25. For a side, at is a y and the mark lies flat;
            // otherwise it is an x and the mark stands upright.
            void Degree(float at, int number, bool isSide)
            {
                var (length, color) = (
                    number % 10 == 0 ? 15
                    : number % 5 == 0 ? 11
                    : 6,
                    Palette.Of(0x4A2806)
                );
                if (isSide)
                {
                    canvas.Fill(SKRect.Create(area.Left + 7, at, length, 1.7f), 0, color);
                    canvas.Fill(SKRect.Create(area.Right - 7 - length, at, length, 1.7f), 0, color);
                }
                else
                {
                    canvas.Fill(SKRect.Create(at, area.Top + 7, 1.7f, length), 0, color);
                    canvas.Fill(SKRect.Create(at, area.Bottom - 7 - length, 1.7f, length), 0, color);
                }
            }
        });
}
