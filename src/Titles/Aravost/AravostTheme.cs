/*
 * Supplies the look of one slot title: its palette, the reel colours of the main and the free
 * games, and two painted sprites, the icicles and the reel frame. The constructor hands the
 * symbols, the picture and the sounds on to the base theme. Both sprites take their irregular
 * shapes from a Random with a fixed seed, so a repaint gives the same picture, but one more or one
 * fewer random call shifts every shape after it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>A snowbound forest: green light in the sky, birch bark, and ice that sings.</summary>
public sealed class AravostTheme()
    : PaintedTheme("Aravost", AravostSymbols.Ink, AravostSymbols.Paint, AravostForest.Picture, AravostSounds.Make)
{
    public override Palette Palette { get; } =
        new()
        {
            Heart = Palette.Of(0x3A6A86),
            Sky = Palette.Of(0x1C3A50),
            Rays = AravostSymbols.Green,
            Bar = Palette.Of(0x2A5068),
            DeepBar = Palette.Of(0x0C1C2C),
            Panel = Palette.Of(0x34607A),
            DeepPanel = Palette.Of(0x122A3C),
        };

    protected override SKColor[] ReelColors(bool isFreeGame) =>
        isFreeGame
            ? [Palette.Of(0x4A3A86), Palette.Of(0x8A7AC8), Palette.Of(0x9AA8E0), Palette.Of(0x5A5AA0)]
            : [Palette.Of(0x24506A), Palette.Of(0x4E8AA6), Palette.Of(0x6AA4BA), Palette.Of(0x34647E)];

    /// <summary>Hangs from the frame into the reels.</summary>
    public static Sprite Icicles(float width) => Look.Get($"Aravost icicles {width}", () => new Sprite(width, 30, canvas =>
            {
                var chance = new Random(7);
                // Steps are 9 to 17 wide and a root reaches at most 5.5 to each side, so
                // neighbours may overlap, while the last one stays inside the right edge.
                for (var x = 5f; x < width - 6; x += 9 + chance.Next(9))
                {
                    // Lengths run from 8 to 25, which fits the sprite's height of 30.
                    var (high, wide) = (8 + chance.Next(18), 3.5f + chance.Next(3));
                    // Invariant formatting keeps the decimal point: a culture that writes 3,5
                    // would break the path.
                    canvas.Shape(
                        FormattableString.Invariant($"M{x - wide} 0 H{x + wide} L{x} {high} Z"),
                        SKColors.White,
                        Palette.Of(0xB0E4F8).WithAlpha(190)
                    );
                }
            }));

    /// <summary>Birch bark with snow on it.</summary>
    public override Sprite Frame(Vector2 size, bool isFreeGame) => Painting.Frame("Aravost", isFreeGame, size, static (canvas, area) =>
        {
            var chance = new Random(42);
            canvas.FillDown(area, 12, Palette.Of(0xFCFCF6), Palette.Of(0xE4E4DC), Palette.Of(0xC4C8C8));
            // The clip keeps the flecks inside the rounded corners. It has to be lifted again
            // before the snow, which starts 7 above the area.
            canvas.Save();
            using (var round = new SKRoundRect(area, 12))
                canvas.ClipRoundRect(round, antialias: true);
            for (var i = 0; i < 260; i++)
            {
                var (x, y) = (area.Left + chance.NextSingle() * area.Width, area.Top + chance.NextSingle() * area.Height);
                // Within 26 of the left or right edge, corners included, the bark counts as an
                // upright trunk.
                var isUpright = x - area.Left < 26 || area.Right - x < 26;
                // A length of 20 gives a fleck 20 wide on the uprights, but one 14 high on the
                // beams, so the flecks run across the wood on both.
                var (long_, thin) = (6 + chance.Next(16), 1.5f + chance.NextSingle() * 2);
                canvas.Fill(
                    isUpright ? SKRect.Create(x - long_ / 2f, y, long_, thin) : SKRect.Create(x, y - long_ / 3f, thin, long_ * 0.7f),
                    1,
                    Palette.Of(0x3A3638).WithAlpha((byte)chance.Next(90, 220))
                );
            }

            canvas.Restore();
            canvas.Line(SKRect.Inflate(area, -1.5f, -1.5f), 11, Palette.Of(0x4A4648), 3);
            // Snow lies on it.
            for (var x = area.Left + 2; x < area.Right - 36; x += 30)
                canvas.Fill(SKRect.Create(x, area.Top - 7, 38, 13 + chance.Next(6)), 8, SKColors.White);
        });
}
