/*
 * Paints the wheel, the bowl and the ball from plain shapes, each layer over the one before. The
 * wheel is drawn around its middle, with its numbers in the order of Roulette_GameParameter.Wheel,
 * which RouletteData.AngleOf also reads to find the pocket where the ball comes to lie. Wedge and
 * Ring serve the wheel alone.
 */
using SkiaSharp;

namespace BetGameModule;

static class RouletteLook
{
    const float Size = 360,
        Middle = Size / 2;

    /// <summary>The part that turns.</summary>
    public static Sprite Wheel => Look.Get("roulette wheel", static () => new Sprite(Size, Size, static canvas =>
            {
                var numbers = Roulette_GameParameter.Wheel;
                var step = 360f / numbers.Length;
                using var font = new SKFont(Fonts.Face(FontRole.Display), 17);
                using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
                using var gold = new SKPaint
                {
                    IsAntialias = true,
                    Color = Palette.Gold,
                    StrokeWidth = 1.6f,
                };
                canvas.Translate(Middle, Middle);
                for (var i = 0; i < numbers.Length; i++)
                {
                    canvas.Save();
                    // Positive degrees turn clockwise here, and the first number stands on top.
                    // AngleOf counts the same steps, as negative counter-clockwise ones; both must
                    // change together, or the ball comes to lie beside its number.
                    canvas.RotateDegrees(i * step);
                    var color = Palette.Of(Roulette_GameParameter.ColorOf(numbers[i]));
                    using (var paint = new SKPaint { IsAntialias = true, Color = color })
                    using (var wedge = Wedge(step))
                        canvas.DrawPath(wedge, paint);
                    canvas.DrawText($"{numbers[i]}", 0, -148, SKTextAlign.Center, font, white);
                    // Half a step on is the border to the next pocket. Restore then drops both
                    // turns, so that they do not add up from number to number.
                    canvas.RotateDegrees(step / 2);
                    canvas.DrawLine(0, -92, 0, -172, gold);
                    canvas.Restore();
                }

                Ring(canvas, 172, Palette.Gold, 3);
                // The pockets lie between this ring and the disc of radius 92. The shade, 40 wide
                // around 113, fills them from 93 to 133, and RouletteData.Pocket puts the ball at
                // 112, near their middle.
                Ring(canvas, 134, Palette.Gold.WithAlpha(170), 2);
                // The pockets lie lower than the numbers.
                using (
                    var shade = new SKPaint
                    {
                        IsAntialias = true,
                        Style = SKPaintStyle.Stroke,
                        StrokeWidth = 40,
                        Color = SKColors.Black.WithAlpha(70),
                    }
                )
                    canvas.DrawCircle(0, 0, 113, shade);
                canvas.FillDown(SKRect.Create(-92, -92, 184, 184), 92, Palette.Of(0x9A5A30), Palette.Of(0x3A1A0C));
                Ring(canvas, 92, Palette.Gold, 3);
                // Four turns of 90 come back to the start, so nothing has to be saved. The arms
                // look the same after each 90 degrees, which is what RouletteData.Arm counts on.
                for (var i = 0; i < 4; i++)
                {
                    canvas.RotateDegrees(90);
                    canvas.FillDown(SKRect.Create(-5, -72, 10, 62), 5, Palette.PaleGold, Palette.DeepGold);
                    canvas.Fill(SKRect.Create(-9, -80, 18, 18), 9, Palette.Gold);
                }

                canvas.FillDown(SKRect.Create(-24, -24, 48, 48), 24, Palette.PaleGold, Palette.Gold, Palette.DeepGold);
            }));

    /// <summary>The bowl around it, in which the ball runs.</summary>
    public static Sprite Rim => Look.Get("roulette rim", static () => new Sprite(432, 432, static canvas =>
            {
                canvas.Glow(SKRect.Create(8, 18, 416, 416), 208, SKColors.Black.WithAlpha(190), 16);
                canvas.FillDown(SKRect.Create(6, 6, 420, 420), 210, Palette.Of(0xA4622E), Palette.Of(0x6A3416), Palette.Of(0x2E1206));
                canvas.GoldEdge(SKRect.Create(10, 10, 412, 412), 206, 3);
                canvas.FillDown(SKRect.Create(24, 24, 384, 384), 192, Palette.Of(0x4A2410), Palette.Of(0x8A5026));
                canvas.Translate(216, 216);
                for (var i = 0; i < 8; i++)
                {
                    canvas.RotateDegrees(45);
                    canvas.Fill(SKRect.Create(-4, -196, 8, 18), 4, Palette.PaleGold);
                }
            }) { Margin = 14 });

    public static Sprite Ball => Look.Get("roulette ball", static () => new Sprite(22, 22, static canvas =>
            {
                canvas.Glow(SKRect.Create(3, 5, 17, 17), 8, SKColors.Black.WithAlpha(180), 3);
                canvas.FillDown(SKRect.Create(2, 2, 18, 18), 9, SKColors.White, Palette.Of(0xB8B8C8));
            }) { Margin = 6 });

    static SKPath Wedge(float degrees)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, 0);
        // Zero degrees points to the right in Skia, so -90 is the top: a wedge of 10 degrees runs
        // from -95 to -85. False lets a straight line join the middle to the arc.
        builder.ArcTo(SKRect.Create(-172, -172, 344, 344), -90 - degrees / 2, degrees, false);
        builder.Close();
        // The path outlives its builder and belongs to the caller, who has to dispose of it.
        return builder.Detach();
    }

    /// <summary>
    /// A corner radius of half the side rounds the square into a circle.
    /// </summary>
    static void Ring(SKCanvas canvas, float radius, SKColor color, float width) =>
        canvas.Line(SKRect.Create(-radius, -radius, radius * 2, radius * 2), radius, color, width);
}
