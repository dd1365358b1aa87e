/*
 * Ties the Caspiro drawings, room and sounds to the shared painted theme and adds what is special
 * to this title: the palette, the reel colours and the frame. The constructor only passes methods
 * on, and the base decides when to call them. Frame paints through Painting.Frame and sets a Key
 * at its four corners.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Grey-green steel, old paper, and one yellow light.</summary>
public sealed class CaspiroTheme()
    : PaintedTheme("Caspiro", CaspiroSymbols.Ink, CaspiroSymbols.Paint, CaspiroRoom.Picture, CaspiroSounds.Make)
{
    /// <summary>
    /// Built once with the theme and then kept. Rays takes the yellow from CaspiroSymbols, so the
    /// rays and the lettering change together.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x6C7C68),
            Sky = Palette.Of(0x1E2622),
            Rays = CaspiroSymbols.Light,
            Bar = Palette.Of(0x3E4C44),
            DeepBar = Palette.Of(0x121816),
            Panel = Palette.Of(0x4E6054),
            DeepPanel = Palette.Of(0x1A221E),
        };

    /// <summary>
    /// The two middle stops are equal, which leaves an even tone between the darker ends. Free
    /// games swap paper for green.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x1E4A3A), Palette.Of(0x4A8A6E), Palette.Of(0x4A8A6E), Palette.Of(0x16382C)]
            : [Palette.Of(0xB0AE94), Palette.Of(0xE8E4CC), Palette.Of(0xE8E4CC), Palette.Of(0x9A9A80)];

    /// <summary>The steel of a typewriter, with a key at every corner and its type bars above.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Caspiro", isFreeGame, size, static (canvas, whole) =>
        {
            // The inset of 6 leaves room for the corner keys, which reach 4 beyond this area and
            // so stay 2 inside the whole.
            var area = SKRect.Inflate(whole, -6, -6);
            canvas.FillDown(area, 20, Palette.Of(0x9AAAA4), Palette.Of(0x5A6A66), Palette.Of(0x2E3A38), Palette.Of(0x4A5A56));
            canvas.Line(SKRect.Inflate(area, -2, -2), 18, SKColors.White.WithAlpha(130), 2);
            canvas.Line(SKRect.Inflate(area, -22, -22), 12, CaspiroSymbols.Ink, 3);
            // The bars are 14 wide in steps of 22, which leaves gaps of 8. They start at 46, clear
            // of the corner keys, and sit 6 from the upper and lower edge, outside the inner line
            // at 22.
            for (var x = area.Left + 46; x < area.Right - 40; x += 22)
                foreach (var y in (float[])[area.Top + 6, area.Bottom - 18])
                {
                    canvas.FillDown(SKRect.Create(x, y, 14, 12), 3, Palette.Of(0xE8F0EC), Palette.Of(0x6A7A76));
                    canvas.Line(SKRect.Create(x, y, 14, 12), 3, CaspiroSymbols.Ink.WithAlpha(180), 1);
                }

            var signs = "1945";
            // An even i goes left and the first two go up, so 1 and 9 stand above, 4 and 5 below.
            for (var i = 0; i < 4; i++)
                Key(canvas, i % 2 == 0 ? area.Left + 9 : area.Right - 9, i < 2 ? area.Top + 9 : area.Bottom - 9, 13, $"{signs[i]}");
        });

    /// <summary>A round key with a steel rim.</summary>
    public static void Key(SKCanvas canvas, float x, float y, float radius, string sign)
    {
        canvas.FillDown(
            SKRect.Create(x - radius, y - radius, radius * 2, radius * 2),
            radius,
            SKColors.White,
            Palette.Of(0x8A9A96),
            Palette.Of(0x3E4E4A)
        );
        canvas.FillDown(
            SKRect.Create(x - radius * 0.8f, y - radius * 0.8f, radius * 1.6f, radius * 1.6f),
            radius,
            Palette.Of(0x2E3634),
            Palette.Of(0x0E1412)
        );
        // The baseline lies 0.36 of the radius below the centre, since text is placed by its foot:
        // a radius of 13 puts it 4.68 down, which brings the sign near the middle.
        canvas.LargeText(sign, x, y + radius * 0.36f, radius, SKColors.Transparent, SKColors.White, CaspiroSymbols.Light);
    }
}
