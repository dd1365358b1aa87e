/*
 * Gives the city tram game its look: the constructor hands painters, street picture and sounds to
 * the base class, and the members here add win effects, colours, the frame and the reel shades.
 * Frame and ReelColors choose other colours in a free game. Frame paints in layers, so a later
 * call covers an earlier one.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A city tram on a rainy evening: enamel, brass rails, and lights that run on the wet street.</summary>
public sealed class CityTramTheme()
    : PaintedTheme("CityTram", CityTramSymbols.Ink, CityTramSymbols.Paint, CityTramStreet.Picture, CityTramSounds.Make)
{
    protected override Dictionary<char, string> HitEffects { get; } =
        new()
        {
            ['U'] = WinEffects.Turn,
            ['L'] = WinEffects.Swell,
            ['B'] = WinEffects.Leap,
            ['N'] = WinEffects.Rise,
        };

    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x3A6AA8),
            Sky = Palette.Of(0x141C34),
            Rays = Palette.Of(0xFFE0A0),
            Bar = Palette.Of(0x2A4470),
            DeepBar = Palette.Of(0x0C1224),
            Panel = Palette.Of(0x34568A),
            DeepPanel = Palette.Of(0x101830),
        };

    /// <summary>The tram's side: red below, cream above, with a rubber edge around the windows.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("CityTram", isFreeGame, size, (canvas, area) =>
        {
            // In a free game this holds a blue-green instead; the other colours of the frame stay
            // as they are.
            var red = isFreeGame ? Palette.Of(0x1E7A6A) : Palette.Of(0xC8242E);
            canvas.FillDown(area, 16, Palette.Of(0xFFF8E4), Palette.Of(0xF0DCB4), Palette.Of(0xF0DCB4), red, red, red.Darker(0.6f));
            canvas.Fill(SKRect.Create(area.Left, area.Top + area.Height * 0.56f, area.Width, 4), 0, Palette.Of(0xE8B84A));
            canvas.Line(SKRect.Inflate(area, -2, -2), 15, Palette.Of(0x2A2430), 3);
            canvas.Line(SKRect.Inflate(area, -20, -20), 12, Palette.Of(0x1E1A28), 9);
            // Inset 17, it falls within the dark band, which is 9 wide around 20, so it must be
            // drawn after that.
            canvas.Line(SKRect.Inflate(area, -17, -17), 13, SKColors.White.WithAlpha(90), 1.4f);
            // Balls run down both sides, 48 apart: an area 300 high gets six a side, from 34 to
            // 274 below its top.
            foreach (var x in (float[])[area.Left + 10, area.Right - 10])
                for (var y = area.Top + 34; y < area.Bottom - 20; y += 48)
                    canvas.Ball(x, y, 3, Palette.Of(0xE8D8A8));
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x2E7A8A), Palette.Of(0x8AD0D0), Palette.Of(0x8AD0D0), Palette.Of(0x2A6A7A)]
            : [Palette.Of(0x24345A), Palette.Of(0x4E6C9E), Palette.Of(0x4E6C9E), Palette.Of(0x1E2C4E)];
}
