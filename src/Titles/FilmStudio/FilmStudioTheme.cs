/*
 * Joins the studio's symbols, scenery and sounds into one theme by handing their methods to
 * PaintedTheme, and adds the colours, the frame round the reels and the win effects.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A film studio at noon: a painted sky, cables, and strips of film.</summary>
public sealed class FilmStudioTheme()
    : PaintedTheme("FilmStudio", FilmStudioSymbols.Ink, FilmStudioSymbols.Paint, FilmStudioSet.Picture, FilmStudioSounds.Make)
{
    /// <summary>
    /// There is no entry for 'd', which FilmStudioTitle shows under the rank of 'D'.
    /// </summary>
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['D'] = WinEffects.Rise,
            ['L'] = WinEffects.Swing,
            ['M'] = WinEffects.Swell,
            ['G'] = WinEffects.Turn,
        };

    /// <summary>
    /// Palette.Of still reaches the type here, although the property has the same name, because C#
    /// lets such a name stand for either.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x5AA8D8),
            Sky = Palette.Of(0x3A2A4A),
            Rays = Palette.Of(0xFFF4D0),
            Bar = Palette.Of(0x44405A),
            DeepBar = Palette.Of(0x16121E),
            Panel = Palette.Of(0x4A4664),
            DeepPanel = Palette.Of(0x1A1626),
        };

    /// <summary>A strip of film with its holes.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("FilmStudio", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 8, Palette.Of(0x3E3440), Palette.Of(0x1C1620), Palette.Of(0x3E3440));
            var light = isFreeGame ? Palette.Of(0xFFE08A) : Palette.Of(0xF4F0E4);
            // Holes are 12 wide, so one that starts before Right - 16 ends before Right - 4.
            for (var x = area.Left + 8; x < area.Right - 16; x += 23.5f)
                foreach (var y in (float[])[area.Top + 5, area.Bottom - 18])
                    canvas.Fill(SKRect.Create(x, y, 12, 13), 3, light);
            // The side holes keep clear of the other rows: they start 10 below the upper one,
            // which ends at Top + 18, and end before Bottom - 22, while the lower one begins at
            // Bottom - 18.
            for (var y = area.Top + 28; y < area.Bottom - 34; y += 23.5f)
                foreach (var x in (float[])[area.Left + 5, area.Right - 18])
                    canvas.Fill(SKRect.Create(x, y, 13, 12), 3, light);
            canvas.Line(SKRect.Inflate(area, -1, -1), 8, Palette.Of(0x8A7A6A), 2);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF0B8A0), Palette.Of(0xFFF0E0), Palette.Of(0xFFF0E0), Palette.Of(0xE8A088)]
            : [Palette.Of(0xA8C8D8), Palette.Of(0xF0F8FC), Palette.Of(0xF0F8FC), Palette.Of(0x94B8CC)];
}
