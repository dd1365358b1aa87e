/*
 * Gives the ski hut its colours, its knitted border and the motions that some symbols make on a
 * hit, keyed by symbol letter. The constructor hands the ink, symbol painter, room picture and
 * sounds to the base class, and the overrides supply the rest. The free game swaps the red wool
 * and tan reels for blue ones.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A ski hut in the evening: logs, wool, and a stove.</summary>
public sealed class SkiHutTheme() : PaintedTheme("SkiHut", SkiHutSymbols.Ink, SkiHutSymbols.Paint, SkiHutRoom.Picture, SkiHutSounds.Make)
{
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['M'] = WinEffects.Rise,
            ['C'] = WinEffects.Swell,
            ['H'] = WinEffects.Roll,
            ['F'] = WinEffects.Swing,
        };

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xA8482A),
            Sky = Palette.Of(0x3A1E1A),
            Rays = Palette.Of(0xFFD89A),
            Bar = Palette.Of(0x7A2E2A),
            DeepBar = Palette.Of(0x2A100E),
            Panel = Palette.Of(0x8A342E),
            DeepPanel = Palette.Of(0x30120F),
        };

    /// <summary>A knitted border of red and white wool.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("SkiHut", isFreeGame, size, (canvas, area) =>
        {
            var (wool, yarn) = (isFreeGame ? Palette.Of(0x2A5AA8) : Palette.Of(0xB82430), Palette.Of(0xFFF6E8));
            canvas.Fill(area, 12, wool.Darker(0.6f));
            const float stitch = 7.4f;
            for (var row = 0; row * stitch < area.Height; row++)
            for (var column = 0; column * stitch < area.Width; column++)
            {
                var (x, y) = (area.Left + column * stitch, area.Top + row * stitch);
                // Here x and y are a stitch's upper left corner. The hole therefore stops 32 short
                // of the right and lower edges but 25 from the others: the extra 7 is the stitch
                // itself, which keeps the four bands about equally wide.
                if (x > area.Left + 25 && x < area.Right - 32 && y > area.Top + 25 && y < area.Bottom - 32)
                    continue;
                // Small crosses in the middle of the band.
                var along = y < area.Top + 26 || y > area.Bottom - 33 ? column : row;
                var across = Math.Min(
                    Math.Min(column, (int)(area.Width / stitch) - column),
                    Math.Min(row, (int)(area.Height / stitch) - row)
                );
                var color = (across == 1 && along % 5 != 2) || (across is 0 or 2 && along % 5 is not (1 or 3)) ? wool : yarn;
                // The numbers have fractions, and a culture's decimal comma would break the path,
                // hence the invariant format.
                canvas.Shape(
                    FormattableString.Invariant($"M{x} {y} l3.7 3 l3.7 -3 v4.6 l-3.7 3.4 l-3.7 -3.4 Z"),
                    color.Lighter(0.15f),
                    color.Darker(0.85f)
                );
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x8AA8DC), Palette.Of(0xE8F2FF), Palette.Of(0xE8F2FF), Palette.Of(0x7A98D0)]
            : [Palette.Of(0xC89A6A), Palette.Of(0xF8E4C4), Palette.Of(0xF8E4C4), Palette.Of(0xB88450)];
}
