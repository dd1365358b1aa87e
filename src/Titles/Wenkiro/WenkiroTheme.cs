/*
 * Gives the title its looks: it hands the painters of symbols, room and sounds to PaintedTheme and
 * adds the palette, the frame around the reels and the colors behind them. Frame and ReelColors
 * choose between a red set for the base game and a warm, pale one for the free games.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A darkroom under one red lamp. When the light goes on, it is an ordinary room with a hundred pictures.
/// </summary>
public sealed class WenkiroTheme()
    : PaintedTheme("Wenkiro", WenkiroSymbols.Ink, WenkiroSymbols.Paint, WenkiroRoom.Picture, WenkiroSounds.Make)
{
    /// <summary>
    /// An initializer runs before the base constructor, so the palette is already there while
    /// PaintedTheme sets itself up.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x8C0C12),
            Sky = Palette.Of(0x240306),
            Rays = Palette.Of(0xFF8A7A),
            Bar = Palette.Of(0x4A0A10),
            DeepBar = Palette.Of(0x140204),
            Panel = Palette.Of(0x6A1418),
            DeepPanel = Palette.Of(0x200406),
        };

    /// <summary>The folds of a leather bellows, held by brass corners.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Wenkiro", isFreeGame, size, (canvas, area) =>
        {
            // The u makes the whole choice a uint. A bare constant would convert by itself, but a
            // choice between two int values does not.
            SKColor light = isFreeGame ? Palette.Of(0xF0C890) : Palette.Of(0xFF7A68),
                fold = Palette.Of(isFreeGame ? 0x9A5A3Cu : 0x9A1A20u);
            canvas.FillDown(area, 14, Palette.Of(0x2A0A0A), Palette.Of(0x100304));
            // Folds of 13 in steps of 15 let 2 of the dark ground show between them. In a width of
            // 300 they run from 30 to 255, and the last ends at 268.
            for (var x = area.Left + 30; x < area.Right - 30; x += 15)
                foreach (var y in (float[])[area.Top, area.Bottom - 26])
                    canvas.FillDown(SKRect.Create(x, y, 13, 26), 4, light, fold, fold.Darker(0.7f));
            for (var y = area.Top + 30; y < area.Bottom - 30; y += 15)
                foreach (var x in (float[])[area.Left, area.Right - 26])
                    canvas.FillDown(SKRect.Create(x, y, 26, 13), 4, light.Darker(0.25f), fold, fold.Darker(0.75f));
            // Painted last: the plates of 50 hide where the bands of 26 meet, and any uneven rest
            // at the ends of the rows.
            foreach (var x in (float[])[area.Left, area.Right - 50])
            foreach (var y in (float[])[area.Top, area.Bottom - 50])
            {
                canvas.FillDown(SKRect.Create(x, y, 50, 50), 12, Palette.Of(0xFFF2C0), Palette.Of(0xD8A03A), Palette.Of(0x6A420C));
                canvas.Ball(x + 25, y + 25, 7, Palette.Of(0x8A5A1A));
                // Invariant, because a path needs a point in its numbers and some cultures would
                // write a comma.
                canvas.Stroke(FormattableString.Invariant($"M{x + 21} {y + 29} L{x + 29} {y + 21}"), WenkiroSymbols.Ink, 2.5f);
            }
        });

    /// <summary>
    /// Two equal colors between darker ends keep the middle of the reel even and shade its edges.
    /// </summary>
    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xB8A890), Palette.Of(0xF8F0DE), Palette.Of(0xF8F0DE), Palette.Of(0xA08C70)]
            : [Palette.Of(0x7A2A28), Palette.Of(0xE8A89C), Palette.Of(0xE8A89C), Palette.Of(0x6A1E20)];
}
