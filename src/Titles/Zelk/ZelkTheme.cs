/*
 * Ties the title together: the base class gets the symbol painter, the harbour picture and the
 * sounds, and the overrides here add the colours, the frame around the reels and the reels' own
 * shades. The free games differ from the main game by the flag that Frame and ReelColors take.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A harbour by night: black water, white rails and a beam of light.</summary>
public sealed class ZelkTheme() : PaintedTheme("Zelk", ZelkSymbols.Ink, ZelkSymbols.Paint, ZelkHarbour.Picture, ZelkSounds.Make)
{
    /// <summary>
    /// Made once for each theme. Inside the initializer Palette.Of is the static method of the
    /// type, although the property has the same name.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x1E5A88),
            Sky = Palette.Of(0x0A1C30),
            Rays = Palette.Of(0xFFE08A),
            Bar = Palette.Of(0x123A5C),
            DeepBar = Palette.Of(0x061222),
            Panel = Palette.Of(0x1E4E78),
            DeepPanel = Palette.Of(0x0A1E34),
        };

    /// <summary>A ship's rail, painted white so often that it has round corners, with a rope wound round it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Zelk", isFreeGame, size, (canvas, area) =>
        {
            canvas.FillDown(area, 22, SKColors.White, Palette.Of(0xD8E6F2), Palette.Of(0x8AA6C0));
            canvas.Line(SKRect.Inflate(area, -3, -3), 19, SKColors.White, 4);
            using var way = new SKPathBuilder();
            way.AddRoundRect(new SKRoundRect(SKRect.Inflate(area, -15, -15), 12));
            using var path = way.Detach();
            canvas.StrokePath(path, Palette.Of(0x5A7A98), 4);
            foreach (var (place, at) in path.Along(11).Index())
            {
                // Nine places with rope, then 27 without: 0 to 8 are wound, 9 to 35 are bare, and
                // 36 starts the next winding.
                if (place / 9 % 4 != 0)
                    continue;
                var rope = isFreeGame ? Palette.Of(0xF0B83A) : Palette.Of(0xE0C898);
                canvas.Save();
                canvas.Translate(at.X, at.Y);
                // On the upright sides the rail is 15 inside the edge, so its distance from the
                // middle is half the width less 15. That is above the limit, and the strand is
                // turned to lie across the rail.
                if (Math.Abs(at.X - area.MidX) > area.Width / 2 - 20)
                    canvas.RotateDegrees(-90);
                // Added to the turn above, so the strands lean alike on all four sides.
                canvas.RotateDegrees(16);
                canvas.FillDown(SKRect.Create(-6.5f, -14, 13, 28), 6, rope.Darker(0.75f), rope.Lighter(0.5f), rope, rope.Darker(0.55f));
                canvas.Line(SKRect.Create(-6.5f, -14, 13, 28), 6, rope.Darker(0.36f), 1.4f);
                canvas.Restore();
            }

            // The four corner knobs come last and cover any rope that reaches there.
            foreach (var x in (float[])[area.Left + 21, area.Right - 21])
            foreach (var y in (float[])[area.Top + 21, area.Bottom - 21])
            {
                canvas.Ball(x, y, 13, Palette.Of(0xC8343E));
                canvas.Ball(x, y, 6, SKColors.White);
            }
        });

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x2E5A7A), Palette.Of(0xE8D8A0), Palette.Of(0xFFF0C0), Palette.Of(0x2E5A7A)]
            : [Palette.Of(0x8FB4D0), Palette.Of(0xD8EAF6), Palette.Of(0xD8EAF6), Palette.Of(0x6A94B8)];
}
