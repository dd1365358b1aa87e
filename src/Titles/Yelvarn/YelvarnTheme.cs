/*
 * Gives the bee title its look: names, pictures and sounds for PaintedTheme, a green palette, a
 * honeycomb frame and the colours of the reels. The frame is painted by the delegate handed to
 * Painting.Frame, which does not itself look at isFreeGame; ReelColors does, and picks one of two
 * sets of four. Nothing here changes after construction.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A meadow full of bees, on a summer forenoon.</summary>
public sealed class YelvarnTheme()
    : PaintedTheme("Yelvarn", YelvarnSymbols.Bark, YelvarnSymbols.Paint, YelvarnMeadow.Picture, YelvarnSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xA8DA4C),
            Sky = Palette.Of(0x46741A),
            Rays = Palette.Of(0xFFE58A),
            Bar = Palette.Of(0x4E7E1E),
            DeepBar = Palette.Of(0x1E3608),
            Panel = Palette.Of(0x5E9426),
            DeepPanel = Palette.Of(0x24400C),
        };

    /// <summary>Honeycomb, some of its cells full.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Yelvarn", isFreeGame, size, (canvas, area) =>
        {
            canvas.Save();
            using var round = new SKRoundRect(area, 16);
            canvas.ClipRoundRect(round, antialias: true);
            canvas.FillDown(area, 0, Palette.Of(0xFFD85A), Palette.Of(0xE8961E), Palette.Of(0xA85A0E));
            // The fixed seed puts the full cells in the same places at each painting.
            var chance = new Random(2);
            // Odd rows start 10 further right, half the step of 20, so that the hexagons
            // interlock.
            for (var row = 0; row * 17 < area.Height + 20; row++)
            for (var x = area.Left + row % 2 * 10; x < area.Right + 12; x += 20)
                YelvarnSymbols.Hexagon(
                    canvas,
                    x,
                    area.Top + row * 17,
                    10.5f,
                    Palette.Of(0xFFF0A8),
                    chance.Next(3) == 0 ? Palette.Of(0xFFB01E) : Palette.Of(0xC87812)
                );
            // Ends the clip, so that the border drawn next is not cut at the edge.
            canvas.Restore();
            canvas.Line(SKRect.Inflate(area, -1, -1), 16, Palette.Of(0x6A3406), 4);
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF0B070), Palette.Of(0xFFE8C0), Palette.Of(0xFFE8C0), Palette.Of(0xD8888A)]
            : [Palette.Of(0xD8EEA8), Palette.Of(0xFCFFEC), Palette.Of(0xFCFFEC), Palette.Of(0xC8E48A)];
}
