/*
 * Gives the title its look: PaintedTheme receives the symbol painter, the backdrop and the sounds,
 * and this class adds palette, frame and reel colours. The frame is computed: each strand follows
 * a rounded rectangle and swings to either side of it in a sine wave, and leaves are set along the
 * top and bottom edges.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Gardens above the clouds: straw, vines and the first light.</summary>
public sealed class GoldenVorrishTheme()
    : PaintedTheme(
        "GoldenVorrish",
        GoldenVorrishSymbols.Earth,
        GoldenVorrishSymbols.Paint,
        GoldenVorrishGarden.Picture,
        GoldenVorrishSounds.Make
    )
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0xE8C050),
            Sky = Palette.Of(0x6E5418),
            Rays = GoldenVorrishSymbols.Light,
            Bar = Palette.Of(0x8A6A22),
            DeepBar = Palette.Of(0x32240A),
            Panel = Palette.Of(0x8E6E26),
            DeepPanel = Palette.Of(0x3E2E0C),
        };

    /// <summary>Two strands of vine, woven around each other, with a leaf here and there.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("GoldenVorrish", isFreeGame, size, (canvas, area) =>
        {
            var color = isFreeGame ? Palette.Of(0x5AA87A) : Palette.Of(0x7AB83A);
            canvas.Fill(area, 16, Palette.Of(0x3A2A0C));
            // Half a turn apart, so the strands always swing to opposite sides and cross where the
            // sine is 0.
            foreach (var phase in (float[])[0, MathF.PI])
            {
                using var builder = new SKPathBuilder();
                using var edge = new SKPathBuilder();
                edge.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -12, -12), 14));
                using var track = edge.Detach();
                using var measure = new SKPathMeasure(track);
                // A whole number of waves, so the strand meets itself where it closes. A track of
                // 2000 gives 27.03, thus 27.
                var turns = MathF.Round(measure.Length / 74);
                for (var at = 0f; at <= measure.Length; at += 6)
                {
                    measure.GetPositionAndTangent(at, out var place, out var along);
                    var off = 7.5f * MathF.Sin(at / measure.Length * turns * MathF.Tau + phase);
                    // The tangent turned by a right angle, (-Y, X), points across the track; a
                    // tangent of (1, 0) shifts the point straight along y by up to 7.5.
                    var point = new SKPoint(place.X - along.Y * off, place.Y + along.X * off);
                    if (at == 0)
                        builder.MoveTo(point);
                    else
                        builder.LineTo(point);
                }

                builder.Close();
                using var path = builder.Detach();
                // The dark line is 4 wider than the coloured one, leaving an edge of 2 on each
                // side.
                canvas.StrokePath(path, color.Darker(0.35f), 13);
                canvas.StrokePath(path, phase == 0 ? color : color.Lighter(0.2f), 9);
                canvas.Save();
                canvas.Translate(-1.5f, -1.5f);
                canvas.StrokePath(path, SKColors.White.WithAlpha(110), 2);
                canvas.Restore();
            }

            for (var i = 0; i < 9; i++)
            {
                // Dividing by 8 spreads nine leaves over the full width, 30 from either end. Turns
                // alternate between -60 and 90 degrees.
                GoldenVorrishSymbols.Leaf(canvas, area.Left + 30 + i * (area.Width - 60) / 8, area.Top + 10, 0.3f, i % 2 * 150 - 60, color);
                GoldenVorrishSymbols.Leaf(
                    canvas,
                    area.Left + 50 + i * (area.Width - 60) / 8,
                    area.Bottom - 10,
                    0.3f,
                    i % 2 * 150 + 20,
                    color
                );
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame ? [Palette.Of(0xF8F0FC), Palette.Of(0xF8F0FC)] : [Palette.Of(0xFFF8DC), Palette.Of(0xFFF8DC)];
}
