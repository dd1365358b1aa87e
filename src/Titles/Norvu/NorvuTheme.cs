/*
 * Gives the Norvu slot its look: colours, reel shades, the painted frame and the symbol painter,
 * all handed to the PaintedTheme base. The base constructor receives Paint, the house picture and
 * the sounds as functions. Frame draws a dark ground, then the planks, then the ivy, so that each
 * layer covers the one before it. Plank and Leaf are local functions that draw around their own
 * origin and put the canvas back afterwards.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Violet night, and candles in pumpkins.</summary>
public sealed class NorvuTheme() : PaintedTheme("Norvu", NorvuSymbols.Night, Paint, NorvuHouse.Picture, NorvuSounds.Make)
{
    /// <summary>
    /// The property shares its name with its type; Palette.Of still reaches the static method of
    /// the type.
    /// </summary>
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x6A4088),
            Sky = NorvuSymbols.Night,
            Rays = NorvuSymbols.Candle,
            Bar = Palette.Of(0x3E2258),
            DeepBar = Palette.Of(0x140A20),
            Panel = Palette.Of(0x5A3478),
            DeepPanel = Palette.Of(0x200F30),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x6A5A90), Palette.Of(0xC8BCE0), Palette.Of(0xB8A8D8), Palette.Of(0x5A4880)]
            : [Palette.Of(0x2A1640), Palette.Of(0x6A4690), Palette.Of(0x5A3A7E), Palette.Of(0x24123A)];

    /// <summary>A crooked fence, and ivy that climbs it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Norvu", isFreeGame, size, static (canvas, whole) =>
        {
            var area = SKRect.Inflate(whole, -5, -5);
            canvas.Fill(area, 8, Palette.Of(0x1E0E16));
            // The fixed seed makes the fence come out the same at each painting. Planks and leaves
            // draw from this one sequence, so an extra draw in a plank loop also moves all the
            // ivy.
            var chance = new Random(7);
            // A step of 27 for planks 24 wide leaves gaps of about 3, through which the dark
            // ground shows.
            for (var x = area.Left; x < area.Right - 6; x += 27)
            {
                Plank(x + 13, area.Top + 12, 24, 27, chance.Next(-7, 8), isPointed: true);
                Plank(x + 13, area.Bottom - 12, 24, 27, chance.Next(-7, 8), isPointed: false);
            }

            // Side planks are 60 tall at a step of 58, so neighbours overlap by 2 and leave no
            // gap.
            for (var y = area.Top + 12; y < area.Bottom - 40; y += 58)
                foreach (var x in (float[])[area.Left + 12, area.Right - 12])
                    Plank(x, y + 29, 25, 60, chance.Next(-3, 4), isPointed: false);
            foreach (
                var (fromX, fromY, toX, toY) in (ReadOnlySpan<(float, float, float, float)>)
                    [
                        (area.Left + 10, area.Bottom, area.Left + 12, area.Top + 60),
                        (area.Left + 10, area.Bottom - 10, area.Left + 300, area.Bottom - 12),
                        (area.Right - 10, area.Bottom, area.Right - 12, area.Top + 200),
                        (area.Right - 10, area.Top + 12, area.Right - 260, area.Top + 12),
                    ]
            )
                for (var i = 0; i < 34; i++)
                {
                    // Runs from 0 to 33/34, so a vine stops just short of its end; i = 17 is
                    // halfway. Each vine gets 34 leaves, and a longer one is therefore thinner.
                    var share = i / 34f;
                    Leaf(
                        fromX + (toX - fromX) * share + chance.Next(-11, 12),
                        fromY + (toY - fromY) * share + chance.Next(-11, 12),
                        chance.Next(360),
                        8 + chance.Next(6)
                    );
                }

            void Plank(float x, float y, float width, float height, float turn, bool isPointed)
            {
                canvas.Save();
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn);
                // Half sizes put the origin in the middle of the plank, which is the point it
                // turns around.
                var (w, h) = (width / 2, height / 2);
                canvas.Shape(
                    FormattableString.Invariant($"M{-w} {-h} {(isPointed ? $"L0 {-h - 9}" : "")} L{w} {-h} L{w} {h} L{-w} {h} Z"),
                    Palette.Of(0xB88A6A),
                    Palette.Of(0x7A5040),
                    Palette.Of(0x4A2A28)
                );
                canvas.Stroke(
                    FormattableString.Invariant($"M{-w + 7} {-h + 3} L{-w + 6} {h - 3} M{w - 8} {-h + 4} L{w - 7} {h - 2}"),
                    Palette.Of(0x3A1E1C).WithAlpha(150),
                    2
                );
                canvas.Restore();
            }

            void Leaf(float x, float y, float turn, float reach)
            {
                canvas.Save();
                canvas.Translate(x, y);
                canvas.RotateDegrees(turn);
                // The outline reaches 10 from its middle, so a reach of 8 to 13 becomes a scale of
                // 0.8 to 1.3.
                canvas.Scale(reach / 10);
                canvas.Shape("M0 -10 L4 -4 L10 -4 L6 2 L7 9 L0 6 L-7 9 L-6 2 L-10 -4 L-4 -4 Z", Palette.Of(0x9AD05A), Palette.Of(0x3A7A2E));
                canvas.Restore();
            }
        });

    /// <summary>
    /// Moves before it scales, so the shift stays a full 3. Nothing is saved here: the caller's
    /// canvas keeps both changes.
    /// </summary>
    static void Paint(SKCanvas canvas, char letter)
    {
        canvas.Translate(0, 3);
        canvas.Scale(0.92f);
        NorvuSymbols.Paint(canvas, letter);
    }
}
