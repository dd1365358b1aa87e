/*
 * Joins the parts of the Bexolt title into one theme. The constructor passes symbols, background
 * picture and sounds to PaintedTheme as methods to call, while the overrides supply the colors,
 * the frame and the reels. The free games differ here in the rope of the frame and the reel
 * colors.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A training yard in the hills, misty at sunrise: posts, rope and a gong.</summary>
public sealed class BexoltTheme() : PaintedTheme("Bexolt", BexoltSymbols.Bark, BexoltSymbols.Paint, BexoltYard.Picture, BexoltSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8AA07A),
            Sky = Palette.Of(0x4A3828),
            Rays = Palette.Of(0xFFE0B0),
            Bar = Palette.Of(0x6A4A30),
            DeepBar = Palette.Of(0x281A10),
            Panel = Palette.Of(0x7A5838),
            DeepPanel = Palette.Of(0x302014),
        };

    /// <summary>Four posts, held together by rope at the corners.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Bexolt", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 12, Palette.Of(0xD8A870), Palette.Of(0x9A683A), Palette.Of(0x6E4424), Palette.Of(0x9A683A));
            // Dashes of grain 15 long with gaps of 8. The remainder staggers them: with the left
            // edge at 0, x = 8, 31 and 54 give offsets of 8, 4 and 0.
            for (var x = area.Left + 8; x < area.Right; x += 23)
                canvas.Fill(SKRect.Create(x, area.Top + 6 + x % 3 * 4, 15, 2), 1, BexoltSymbols.Bark.WithAlpha(110));
            for (var x = area.Left + 8; x < area.Right; x += 23)
                canvas.Fill(SKRect.Create(x, area.Bottom - 9 - x % 3 * 4, 15, 2), 1, BexoltSymbols.Bark.WithAlpha(110));
            // Six bindings, at the corners and halfway up both sides. Five turns of 9 make 45,
            // hence the 46 and the 23 taken off.
            foreach (var x in (float[])[area.Left, area.Right - 25])
            foreach (var y in (float[])[area.Top, area.Bottom - 46, area.MidY - 23])
                for (var turn = 0; turn < 5; turn++)
                    canvas.FillDown(
                        SKRect.Create(x - 1, y + turn * 9, 27, 9),
                        4,
                        isFreeGame ? [Palette.Of(0xFF9A8A), BexoltSymbols.Red] : [Palette.Of(0xFFF0C8), Palette.Of(0xB89050)]
                    );
            // Drawn inwards by half its width of 3, so that it stays within the area.
            canvas.Line(SKRect.Inflate(area, -1.5f, -1.5f), 11, BexoltSymbols.Bark, 3);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF8C898), Palette.Of(0xFFF4E0), Palette.Of(0xFFF4E0), Palette.Of(0xF0B080)]
            : [Palette.Of(0xC8D8B0), Palette.Of(0xFAF8EA), Palette.Of(0xFAF8EA), Palette.Of(0xE0D0AC)];
}
