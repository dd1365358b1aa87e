/*
 * Gives the Sandevo slot its looks: the palette, the painted frame and the reel colours, while
 * symbols, backdrop and sounds are handed to PaintedTheme. The frame is painted in layers, glass
 * first, then sand, ripples, rim and corner stars, and later layers lie over earlier ones. In free
 * games frame and reels turn to pink.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Rippled glass with sand in it.</summary>
public sealed class SandevoTheme()
    : PaintedTheme("Sandevo", SandevoSymbols.Ink, SandevoSymbols.Paint, SandevoPalace.Picture, SandevoSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xF0B468),
            Sky = Palette.Of(0x5A2440),
            Rays = Palette.Of(0x7EE4F8),
            Bar = Palette.Of(0x80405E),
            DeepBar = Palette.Of(0x3E1A2C),
            Panel = Palette.Of(0x985072),
            DeepPanel = Palette.Of(0x4E2238),
        };

    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Sandevo", isFreeGame, size, (canvas, area) =>
        {
            SKColor clear = isFreeGame ? Palette.Of(0xFFE0EE) : Palette.Of(0xE8FDFF),
                deep = isFreeGame ? Palette.Of(0xE85A9A) : Palette.Of(0x4AB8E0);
            canvas.FillDown(area, 20, clear, deep, deep.Darker(0.72f));
            canvas.FillDown(
                SKRect.Create(area.Left + 6, area.Bottom - 20, area.Width - 12, 15),
                6,
                Palette.Of(0xFFDCA0),
                Palette.Of(0xC87E3A)
            );
            // The fixed seed gives the same ripples at each painting. Both loops draw from it in
            // turn, so one call more or less in the first also changes the second.
            var chance = new Random(8);
            // Each curve is as wide as the step, 13, so the ripples leave no gap along the edge.
            // Invariant formatting keeps the decimal point in the path, where a culture's comma
            // would split the number.
            for (var x = area.Left + 14; x < area.Right - 20; x += 13)
                canvas.Stroke(
                    FormattableString.Invariant($"M{x} {area.Top + 5 + chance.Next(5)} q6 {6 + chance.Next(6)} 13 0"),
                    SKColors.White.WithAlpha(170),
                    2.4f
                );
            for (var y = area.Top + 24; y < area.Bottom - 30; y += 13)
                foreach (var x in (float[])[area.Left + 6, area.Right - 18])
                    canvas.Stroke(
                        FormattableString.Invariant($"M{x + chance.Next(4)} {y} q{6 + chance.Next(5)} 6 0 13"),
                        SKColors.White.WithAlpha(160),
                        2.4f
                    );
            canvas.Line(
                SKRect.Create(area.Left + 2, area.Top + 2, area.Width - 4, area.Height - 4),
                19,
                SKColors.White.WithAlpha(220),
                2.5f
            );
            // Painted last, to cover the rim's corners: centred 15 from both edges.
            foreach (var x in (float[])[area.Left + 15, area.Right - 15])
            foreach (var y in (float[])[area.Top + 15, area.Bottom - 15])
            {
                canvas.Ball(x, y, 15, deep);
                canvas.Star(x, y, 4, 13, 5, SKColors.White.WithAlpha(220));
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0xF08AB0), Palette.Of(0xFFE8EE), Palette.Of(0xFFE8EE), Palette.Of(0xE87AA0)]
            : [Palette.Of(0xE8C08A), Palette.Of(0xFFFAEC), Palette.Of(0xFFFAEC), Palette.Of(0xE0A868)];
}
