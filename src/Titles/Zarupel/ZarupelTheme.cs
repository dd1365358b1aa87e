/*
 * Ties the title's drawings, room and sounds to the shared painted theme and adds the colours, the
 * frame and the reel shading. The base class is given the painting methods themselves, not
 * finished pictures. Frame and ReelColors pick amber or lilac by the same flag as the room, so the
 * three have to agree.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A perfumer's laboratory: amber glass, cork and a small flame.</summary>
public sealed class ZarupelTheme()
    : PaintedTheme("Zarupel", ZarupelSymbols.Ink, ZarupelSymbols.Paint, ZarupelRoom.Picture, ZarupelSounds.Make)
{
    /// <summary>
    /// Set before the base constructor runs, as initializers in a derived class are. Palette.Of
    /// means the type, although the property has the same name.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xA8640E),
            Sky = Palette.Of(0x3A1E04),
            Rays = Palette.Of(0xEABCFF),
            Bar = Palette.Of(0x6A3E10),
            DeepBar = Palette.Of(0x241204),
            Panel = Palette.Of(0x8A5214),
            DeepPanel = Palette.Of(0x2E1806),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Zarupel", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(
                area,
                18,
                isFreeGame
                    ? [Palette.Of(0xF0D0FF), Palette.Of(0xA85AE8), Palette.Of(0x5A1EA0)]
                    : [Palette.Of(0xFFD87A), Palette.Of(0xD8861A), Palette.Of(0x7A3E06)]
            );
            canvas.Line(SKRect.Inflate(area, -7, -7), 13, SKColors.White.WithAlpha(150), 4);
            canvas.Line(SKRect.Inflate(area, -1, -1), 18, Palette.Of(0x3A1A04), 2.5f);
            // One generator serves the bubbles and then the cork, so another number of bubbles
            // also moves the specks in the corners. Bubble places are fractions of the area and
            // fit a frame of another size.
            var chance = new Random(5);
            // Bubbles in the glass.
            for (var i = 0; i < 260; i++)
                canvas.Ball(
                    area.Left + chance.NextSingle() * area.Width,
                    area.Top + chance.NextSingle() * area.Height,
                    1 + chance.NextSingle() * 2.6f,
                    SKColors.White.WithAlpha(150)
                );
            // Cork squares of 46 cover the corners after the lines and bubbles. Specks lie 5 to 41
            // from a square's edge, so with a radius of 1.7 they stay inside it.
            foreach (var x in (float[])[area.Left, area.Right - 46])
            foreach (var y in (float[])[area.Top, area.Bottom - 46])
            {
                canvas.FillDown(SKRect.Create(x, y, 46, 46), 9, Palette.Of(0xF0CC98), Palette.Of(0xB8844A), Palette.Of(0x7A4E24));
                for (var i = 0; i < 14; i++)
                    canvas.Ball(x + 5 + chance.NextSingle() * 36, y + 5 + chance.NextSingle() * 36, 1.7f, Palette.Of(0x6A3E18));
            }
        });

    /// <summary>
    /// The two middle colours are equal, and the darker ones at the ends shade the rims of the
    /// reel.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xC8A0E8), Palette.Of(0xF4E4FF), Palette.Of(0xF4E4FF), Palette.Of(0xB080E0)]
            : [Palette.Of(0xD0A060), Palette.Of(0xFFF0D0), Palette.Of(0xFFF0D0), Palette.Of(0xC08A48)];
}
