/*
 * Draws the pictures that go with a win: grounds for winning symbols, a ribbon, a medal, a pay
 * line's lamp and a covered card. Each property hands Get a name and a recipe, and the recipe
 * gives a Sprite its size and a callback that paints from back to front, with a shadow or glow
 * first where there is one. The names go into the same cache as those of the rest of Look, so a
 * new picture needs a name that is not yet taken there. Nothing is passed in, so each name stands
 * for one fixed picture.
 */
using SkiaSharp;

/// <summary>What a slot machine's wins are shown on.</summary>
public static partial class Look
{
    /// <summary>The golden ground on which a winning symbol steps forward.</summary>
    public static Sprite WinTile => Get("win tile", () => new Sprite(100, 100, canvas =>
            {
                var area = SKRect.Create(3, 3, 94, 94);
                canvas.Glow(area, 14, Palette.Of(0xFF8A00).WithAlpha(200), 9);
                canvas.FillDown(area, 12, Palette.Of(0xFFF0B0), Palette.Of(0xFFC24A), Palette.Of(0xFF8F1F));
                canvas.GoldEdge(area, 12, 5);
            }) { Borders = new Borders(24), Margin = 22 });

    /// <summary>Behind a symbol that steps out of its cell. It is tinted.</summary>
    public static Sprite HitTile =>
        Get("hit tile", () =>
            new Sprite(100, 100, canvas =>
                canvas.FillDown(SKRect.Create(100, 100), 12, new SKColor(112, 112, 112), new SKColor(72, 72, 72), new SKColor(34, 34, 34))
            )
            {
                // The border of 24 is twice the rounding of 12, so the round corners lie wholly
                // inside it.
                Borders = new Borders(24),
            }
        );

    /// <summary>A red ribbon with golden edges and forked ends.</summary>
    public static Sprite Ribbon => Get("ribbon", () => new Sprite(940, 170, static canvas =>
            {
                using var builder = new SKPathBuilder();
                // The middle point of each end lies 36 further in than its corners (900 against
                // 936, 40 against 4), which cuts the fork.
                builder.AddPoly([new(4, 6), new(936, 6), new(900, 85), new(936, 164), new(4, 164), new(40, 85)], true);
                using var path = builder.Detach();
                using (var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9))
                using (var shadow = new SKPaint { Color = SKColors.Black.WithAlpha(170), MaskFilter = blur })
                {
                    // Only the shadow is moved: without Restore, the fill and the edge would sink
                    // by 7 as well and cover it. Its lower side comes to 164 + 7 = 171 even before
                    // the blur, which is past the height of 170.
                    canvas.Save();
                    canvas.Translate(0, 7);
                    canvas.DrawPath(path, shadow);
                    canvas.Restore();
                }

                using var red = Brushes.Downward(SKRect.Create(940, 170), Palette.Of(0xE02A48), Palette.Of(0xA01030), Palette.Of(0x5A0620));
                using var gold = Brushes.Downward(SKRect.Create(940, 170), Palette.PaleGold, Palette.Gold, Palette.DeepGold, Palette.Gold);
                using var fill = new SKPaint
                {
                    IsAntialias = true,
                    Shader = red,
                    IsDither = true,
                };
                using var edge = new SKPaint
                {
                    IsAntialias = true,
                    Shader = gold,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 5,
                    StrokeJoin = SKStrokeJoin.Round,
                };
                canvas.DrawPath(path, fill);
                canvas.DrawPath(path, edge);
                // The same golden paint now draws thin lines, so the outline has to be drawn
                // before this. Both lines run 12 inside the ribbon's long sides (6 + 12 = 18, 164
                // - 12 = 152) and stop 10 short of the forks.
                edge.StrokeWidth = 1.5f;
                canvas.DrawLine(50, 18, 890, 18, edge);
                canvas.DrawLine(50, 152, 890, 152, edge);
            }) { Margin = 22 });

    /// <summary>A golden disc with room for a picture.</summary>
    public static Sprite Medal => Get("medal", () => new Sprite(220, 220, canvas =>
            {
                var area = SKRect.Create(10, 10, 200, 200);
                canvas.Glow(area, 100, Palette.Of(0xFFB300).WithAlpha(170), 14);
                canvas.FillDown(area, 100, Palette.Of(0xFFF6D0), Palette.Of(0xFFD46A), Palette.Of(0xE88A18));
                canvas.GoldEdge(area, 100, 12);
                // Taking 16 off each side leaves 200 - 32 = 168, and half of that is the rounding
                // of 84, so this ring is a circle like the disc.
                canvas.Line(SKRect.Inflate(area, -16, -16), 84, Palette.Of(0xB86A10).WithAlpha(150), 2);
            }) { Margin = 26 });

    /// <summary>The lamp of a pay line, to be coloured where it is used.</summary>
    public static Sprite LineLamp => Get("line lamp", static () => new Sprite(36, 28, static canvas =>
            {
                // The rounding of 12 is half the height of 24, which makes the ends fully round.
                var area = SKRect.Create(2, 2, 32, 24);
                canvas.Glow(area, 12, SKColors.White.WithAlpha(230), 6);
                canvas.FillDown(area, 12, SKColors.White, new SKColor(215, 215, 215));
                canvas.Line(area, 12, SKColors.White, 1.5f);
            }) { Margin = 14 });

    /// <summary>A covered card: nobody knows what is on the other side.</summary>
    public static Sprite Mystery => Get("mystery", () => new Sprite(150, 200, canvas =>
            {
                var area = SKRect.Create(4, 4, 142, 192);
                canvas.Glow(SKRect.Create(4, 12, 142, 192), 18, SKColors.Black.WithAlpha(150), 8);
                canvas.FillDown(area, 18, Palette.Of(0x9B5BFF), Palette.Of(0x4A1E9E), Palette.Of(0x2A0E66));
                // The clip holds the rays within the card's round corners. It is lifted again
                // before the line, the sign and the edge are drawn, or the outer part of the edge
                // would be cut off.
                canvas.Save();
                using (var round = new SKRoundRect(area, 18))
                    canvas.ClipRoundRect(round, antialias: true);
                canvas.Rays(75, 100, 12, 160, 0.12f, SKColors.White.WithAlpha(22));
                canvas.Restore();
                canvas.Line(SKRect.Inflate(area, -12, -12), 10, Palette.Gold.WithAlpha(130), 1.5f);
                canvas.GoldText("?", 75, 136, 118);
                canvas.GoldEdge(area, 18, 5);
            }) { Margin = 20 });
}
