/*
 * Describes the look and sound of the forest title by handing its symbol painters, backdrop
 * picture and sound maker to PaintedTheme and overriding the colors, the hit effects and the
 * frame. The frame and the reels take a flag for the free games and answer it with cooler, bluish
 * shades. Nothing here changes once it is made.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A forest in the monsoon: wet leaves, bamboo and vines.</summary>
public sealed class KovoTheme() : PaintedTheme("Kovo", KovoSymbols.Night, KovoSymbols.Paint, KovoForest.Picture, KovoSounds.Make)
{
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['F'] = WinEffects.Leap,
            ['H'] = WinEffects.Dive,
            ['G'] = WinEffects.Shiver,
            ['U'] = WinEffects.Turn,
        };

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x3E9438),
            Sky = Palette.Of(0x12381C),
            Rays = KovoSymbols.Sun,
            Bar = Palette.Of(0x2A6A30),
            DeepBar = Palette.Of(0x0C2614),
            Panel = Palette.Of(0x2E7A38),
            DeepPanel = Palette.Of(0x12381C),
        };

    /// <summary>Four bamboos, tied with vines where they meet.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Kovo", isFreeGame, size, (canvas, area) =>
        {
            // Three shades from light to dark. The order matters: the gradients run through all
            // three, and the last one, darkened, is the ground behind the canes.
            SKColor[] cane = isFreeGame
                ? [Palette.Of(0xB8D0C0), Palette.Of(0x6A9A8A), Palette.Of(0x244A48)]
                : [Palette.Of(0xFFF4A8), Palette.Of(0xD0C04A), Palette.Of(0x6A6A1E)];
            canvas.Fill(area, 14, cane[2].Darker(0.6f));
            foreach (var x in (float[])[area.Left + 1, area.Right - 24])
                for (var y = area.Top; y < area.Bottom; y += 96)
                {
                    // The shades run sideways here, so that an upright cane looks round. The
                    // points are canvas coordinates, so each side needs its own shader.
                    using var round = SKShader.CreateLinearGradient(
                        new SKPoint(x, 0),
                        new SKPoint(x + 23, 0),
                        cane,
                        SKShaderTileMode.Clamp
                    );
                    using var paint = new SKPaint { IsAntialias = true, Shader = round };
                    // Pieces start every 96 but are 95 long, which leaves a joint of one. The last
                    // is cut at the lower edge: in a height of 600 it starts at 576 and is 24
                    // long.
                    canvas.DrawRoundRect(SKRect.Create(x, y, 23, Math.Min(95, area.Bottom - y)), 5, 5, paint);
                    canvas.FillDown(SKRect.Create(x - 1.5f, y - 3, 26, 7), 3, cane);
                }

            // Drawn after the upright canes, so these lie over them in the corners.
            foreach (var y in (float[])[area.Top + 1, area.Bottom - 24])
                for (var x = area.Left - 6; x < area.Right; x += 118)
                {
                    canvas.FillDown(SKRect.Create(x, y, Math.Min(117, area.Right + 6 - x), 23), 5, cane);
                    canvas.FillDown(SKRect.Create(x - 3, y - 1.5f, 7, 26), 3, cane[0], cane[1], cane[2]);
                }

            foreach (var x in (float[])[area.Left + 12, area.Right - 12])
            foreach (var y in (float[])[area.Top + 12, area.Bottom - 12])
            {
                // Five turns of vine, each 4 further right and 3 lower than the one before, from
                // -8, -6 to 8, 6 around the corner.
                for (var i = -2; i <= 2; i++)
                {
                    // Invariant text keeps a decimal point in the path data, where a comma of the
                    // user's culture would be read as a separator.
                    canvas.Stroke(
                        FormattableString.Invariant($"M{x - 17 + i * 4} {y + 16 + i * 3} L{x + 17 + i * 4} {y - 16 + i * 3}"),
                        Palette.Of(0x2A5A1E),
                        5
                    );
                    canvas.Stroke(
                        FormattableString.Invariant($"M{x - 17 + i * 4} {y + 15 + i * 3} L{x + 17 + i * 4} {y - 17 + i * 3}"),
                        Palette.Of(0x8AC04A),
                        2
                    );
                }

                foreach (var turn in (float[])[-40, 30, 150, 215])
                    KovoSymbols.Frond(canvas, x, y, 34, turn, isFreeGame ? Palette.Of(0x3A8A6A) : Palette.Of(0x5AB83A));
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x7AA0A8), Palette.Of(0xD8EEF0), Palette.Of(0xD8EEF0), Palette.Of(0x6A9494)]
            : [Palette.Of(0xA8CC7A), Palette.Of(0xF6FCDC), Palette.Of(0xF6FCDC), Palette.Of(0x9AC470)];
}
