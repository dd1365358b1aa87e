/*
 * Paints the garden and its tunnels in code and hands them out as sprites, which Look.Get files
 * under a name. Picture gives the backdrop for the upper or the deep garden, Earth a strip before
 * or after digging, and Colony and Shaft the pictures that fill the window or a reel. They share
 * the helpers for stones and the symbol painters for moles and mounds. Random numbers come from
 * fixed seeds, so a picture turns out the same whenever it is painted; a draw added or moved
 * changes whatever is drawn from the same generator after it. Things painted later cover earlier
 * ones, so the order of calls matters.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The garden, cut open: beds in the noon sun above, earth and tunnels below; deeper down crystals glow between the
/// roots.
/// </summary>
static class SolquentGarden
{
    /// <summary>
    /// Paint and its helpers also write these measures out as plain numbers, such as V720 or the
    /// tunnel at 1184, which is 1280 - 96. Change them together.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// Crystals picks with i % 4, so the number of colours and that divisor belong together.
    /// </summary>
    static readonly SKColor[] Glass = [Palette.Of(0x5AF0C0), Palette.Of(0xB07AFF), Palette.Of(0x5AC8FF), Palette.Of(0xFFB84A)];

    /// <summary>
    /// The flag is part of the name, so the upper and the deep garden are kept apart.
    /// </summary>
    public static Sprite Picture(bool isDeep) =>
        Look.Get($"Solquent garden {isDeep}", () => new Sprite(Width, Height, canvas => Paint(canvas, isDeep)));

    /// <summary>The title's picture for the lobby: one of the moles in his tunnel.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // So near that the beds end above him.
        var size = Picture(false).Size * (1.16f * Math.Max(width / Width, height / Height));
        // The larger of the two ratios makes the picture cover both directions, and 1.16 adds some
        // overhang. The lower edge stays put, so the surplus height is lost at the top: at 1280 by
        // 720 the sprite becomes about 1485 by 835 and starts at -61, -115.
        canvas.Cover(Picture(false), SKRect.Create((width - size.X) * 0.3f, height - size.Y, size.X, size.Y));
        canvas.ToFigure(width, height);
        // Tunnel, mole, mound: the mound comes last to hide the mole's lower part.
        Tunnel(canvas, 0, 10);
        canvas.Thing(0, 10, 1.16f, 0, SolquentSymbols.Ink, SolquentSymbols.Mole);
        canvas.Thing(0, 78, 1.3f, 0, SolquentSymbols.Ink, Foliage.Mound);
    }

    static void Paint(SKCanvas canvas, bool isDeep)
    {
        // One generator serves the whole picture and is handed on to the helpers, so the layers'
        // waves also decide where the stones and roots fall.
        var chance = new Random(6);
        if (isDeep)
            canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x5A3820), Palette.Of(0x3A2434), Palette.Of(0x1A1430));
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0xB07A48),
                Palette.Of(0x8E5E38),
                Palette.Of(0x5A3620),
                Palette.Of(0x3A2212)
            );
        // The layers start at 190, 282 and so on to 650, and each reaches down to the bottom edge.
        // Their thin black adds up, so the earth darkens with depth. The wave ends at 1290, just
        // past the right edge.
        for (var layer = 0; layer < 6; layer++)
        {
            var y = 190 + layer * 92;
            canvas.Shape(
                $"M0 {y} q160 {chance.Next(-34, 34)} 320 0 t320 {chance.Next(-20, 20)} t320 0 t330 6 V720 H0 Z",
                SKColors.Black.WithAlpha(30),
                SKColors.Black.WithAlpha(14)
            );
        }

        // Stones take the colours in turn, so naming the dark brown twice makes two of three
        // stones dark.
        Pebbles(canvas, chance, 170, SKRect.Create(0, 160, 1280, 560), 15, isDeep ? [0x5A4660] : [0xC49A68, 0x7A5030, 0x7A5030]);

        for (var i = 0; i < 20; i++)
        {
            var (x, y) = (chance.Next(1280), 130 + chance.Next(90));
            var (bend, reach) = (chance.Next(-70, 70), 120 + chance.Next(320));
            // A root swings to one side and back: with bend 60 and reach 300 it is pulled 60 right
            // at a third of its depth, 60 left at two thirds, and ends 30 right and 300 down.
            canvas.Stroke(
                $"M{x} {y} c{bend} {reach / 3} {-bend} {reach * 2 / 3} {bend / 2} {reach}",
                Palette.Of(isDeep ? 0x8A7AA0u : 0xE0C494u),
                4 + chance.Next(5)
            );
            // A thinner side root leaves at half the depth, in the same example 15 right and 150
            // down.
            canvas.Stroke(
                $"M{x + bend / 4} {y + reach / 2} q{bend} 20 {bend + 20} {reach / 4}",
                Palette.Of(isDeep ? 0x8A7AA0u : 0xE0C494u),
                3
            );
        }

        if (isDeep)
            Crystals(canvas, chance);
        else
        {
            // The tunnels must be dug before the moles are set in them, and the mounds, 50 below
            // the moles, close the front.
            Tunnel(canvas, 96, 330);
            Tunnel(canvas, 1184, 342);
            Beds(canvas, chance);
            canvas.Thing(96, 340, 0.86f, -6, SolquentSymbols.Ink, SolquentSymbols.Mole);
            canvas.Thing(1184, 354, 0.86f, 8, SolquentSymbols.Ink, SolquentSymbols.Mole);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(96, 390), (1184, 404)])
                canvas.Thing(x, y, 0.96f, 0, SolquentSymbols.Ink, Foliage.Mound);
        }

        // Painted last, so that the shade also lies over roots, stones and crystals near the
        // bottom.
        canvas.FillDown(SKRect.Create(0, 600, Width, 120), 0, SolquentSymbols.Ink.WithAlpha(0), SolquentSymbols.Ink.WithAlpha(190));
    }

    static void Tunnel(SKCanvas canvas, float x, float y)
    {
        // The point given is the tunnel's middle. The light earth reaches 12 further than the dark
        // hole at the sides, 10 above and 8 below, and so remains as a rim; the lamp's light goes
        // on top.
        canvas.Fill(SKRect.Create(x - 112, y - 88, 224, 176), 84, Palette.Of(0xA87444));
        canvas.FillDown(SKRect.Create(x - 100, y - 78, 200, 158), 76, Palette.Of(0x1A0E08), Palette.Of(0x3E2412));
        new Lamp(x, y - 40, 130, Palette.Of(0xFFE06A)).Paint(canvas, 190);
    }

    /// <summary>Grass, rows of vegetables and the sky above the cut.</summary>
    static void Beds(SKCanvas canvas, Random chance)
    {
        canvas.FillDown(SKRect.Create(Width, 120), 0, Palette.Of(0x6AC0F0), Palette.Of(0xD0F0FF));
        canvas.Shape(
            "M0 120 q320 -30 640 -6 t640 4 V166 q-320 16 -640 4 t-640 6 Z",
            Palette.Of(0xB8F05A),
            Palette.Of(0x4A9A2A),
            Palette.Of(0x2A5A16)
        );
        // The odd step makes x even and odd by turns (6, 21, 36), and the colour test turns that
        // into light and dark blades. An even step would leave one colour.
        for (var x = 6; x < Width; x += 15)
            canvas.Stroke(
                $"M{x} 124 q{chance.Next(-8, 8)} -14 {chance.Next(-10, 10)} -22",
                Palette.Of(x % 2 == 0 ? 0x8AE03Au : 0x4AA02Au),
                5
            );
        // Fourteen plants stand from 46 to 1242. Saving and restoring keeps the shift and scale of
        // one from adding to the next.
        for (var x = 46; x < Width; x += 92)
        {
            canvas.Save();
            canvas.Translate(x, 148);
            canvas.Scale(0.62f);
            canvas.Rim(SolquentSymbols.Ink, SolquentSymbols.Turnip);
            SolquentSymbols.Turnip(canvas);
            canvas.Restore();
        }
    }

    static void Crystals(SKCanvas canvas, Random chance)
    {
        for (var i = 0; i < 34; i++)
        {
            // Even numbers go to the left edge and odd ones to the right, which leaves the middle
            // free between 220 and 1060. As the colour follows the same number, the left side gets
            // the first and third colours of Glass and the right side the second and fourth.
            var (x, y, size) = (i % 2 == 0 ? chance.Next(0, 220) : chance.Next(1060, 1280), 130 + chance.Next(500), 14 + chance.Next(30));
            var color = Glass[i % 4];
            // The glow is laid before the canvas is moved, so it needs the crystal's full
            // position, while the shapes below are drawn around 0, 0.
            canvas.Glow(SKRect.Create(x - size, y - size, size * 2, size * 2), size, color.WithAlpha(120), size * 0.6f);
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(chance.Next(-50, 50));
            // For size 30 the tip is 30 above the middle, the widest part 15 to either side at 10
            // above, and the foot 10 to either side at 30 below.
            canvas.Shape(
                $"M0 {-size} L{size / 2} {-size / 3} L{size / 3} {size} L{-size / 3} {size} L{-size / 2} {-size / 3} Z",
                color.Lighter(0.6f),
                color,
                color.Darker(0.4f)
            );
            // A thin white over the left part makes it look like a lit facet.
            canvas.Shape(
                $"M0 {-size} L{size / 6} {-size / 4} L0 {size} L{-size / 3} {size} L{-size / 2} {-size / 3} Z",
                SKColors.White.WithAlpha(90)
            );
            canvas.Restore();
        }
    }

    /// <summary>Stones of all sizes lie in the earth as they fell.</summary>
    static void Pebbles(SKCanvas canvas, Random chance, int count, SKRect area, float largest, params uint[] colors)
    {
        for (var i = 0; i < count; i++)
        {
            // Squaring the random number favours small stones. Sizes run from a fifth of the
            // largest up to nearly all of it: with largest 15, a draw of 0.5 gives 15 × 0.4 = 6.
            // This is half the stone's width.
            var size = largest * (0.2f + 0.8f * MathF.Pow(chance.NextSingle(), 2));
            canvas.Save();
            // The area holds the stones' middles, so a stone at its edge sticks out by up to its
            // own size.
            canvas.Translate(area.Left + chance.NextSingle() * area.Width, area.Top + chance.NextSingle() * area.Height);
            canvas.RotateDegrees(chance.Next(-40, 40));
            // At least one colour must be passed, as the remainder by zero would throw.
            canvas.Rock(SKRect.Create(-size, -size * 0.7f, size * 2, size * 1.4f), Palette.Of(colors[i % colors.Length]), i);
            canvas.Restore();
        }
    }

    /// <summary>Firm earth in which a tunnel will be dug, and the tunnel.</summary>
    public static Sprite Earth(bool isDug) => Look.Get($"Solquent earth {isDug}", () => new Sprite(790, 112, canvas =>
            {
                var chance = new Random(9);
                if (isDug)
                {
                    canvas.FillDown(SKRect.Create(790, 112), 50, Palette.Of(0x140A06), Palette.Of(0x3A2010), Palette.Of(0x5A3418));
                    // The floor's stones vary by remainders of x instead of by chance: at 20 the
                    // stone is 16 wide and starts at 90, at 37 it is 17 wide and starts at 92.
                    for (var x = 20; x < 780; x += 17)
                        canvas.Rock(SKRect.Create(x - 8, 90 + x % 5, 16 + x % 4, 13), Palette.Of(0x8A5E36), x);
                    return;
                }

                canvas.FillDown(SKRect.Create(790, 112), 50, Palette.Of(0xC08A54), Palette.Of(0x8A5A30), Palette.Of(0x5A3418));
                canvas.Line(SKRect.Create(3, 3, 784, 106), 48, Palette.Of(0x3A2010), 5);
                // The area keeps 24 from the ends and 16 from the upper and lower edges, which
                // leaves room for stones that reach 9 from their middle.
                Pebbles(canvas, chance, 90, SKRect.Create(24, 16, 740, 80), 9, 0xA87444, 0x6A4222);
            }));

    /// <summary>The whole colony in its tunnels, as large as the window.</summary>
    public static Sprite Colony(Vector2 size) => Look.Get("Solquent colony", () => new Sprite(size.X, size.Y, canvas =>
            {
                canvas.ClipRect(SKRect.Create(size.X, size.Y)); // the tunnels go on
                canvas.FillDown(SKRect.Create(size.X, size.Y), 8, Palette.Of(0x9A683E), Palette.Of(0x5A3A20), Palette.Of(0x2E1A0E));
                var chance = new Random(12);
                Pebbles(canvas, chance, 240, SKRect.Create(size.X, size.Y), 9, 0xB08858, 0x6A4628, 0x6A4628);
                // Three tunnels run at a sixth, a half and five sixths of the height. Each starts
                // 60 before the left edge and ends 60 after the right one, so the stroke's ends
                // lie outside the picture.
                for (var way = 0; way < 3; way++)
                    canvas.Stroke(
                        FormattableString.Invariant(
                            $"M-60 {size.Y * (way + 0.5f) / 3} q{size.X / 4} {(way - 1) * 90 + 50} {size.X / 2} 0 t{size.X / 2 + 120} 0"
                        ),
                        Palette.Of(0x1E1008),
                        112
                    );
                for (var mole = 0; mole < 11; mole++)
                {
                    // Eleven moles spread evenly from 70 to 70 before the right edge, and
                    // neighbours never share a tunnel: the rows go 0, 2, 1 and repeat. Odd moles
                    // sit 8 lower and even ones 8 higher. Mole 1, for example, is in the lowest
                    // tunnel, 8 below its middle.
                    var (x, y) = (70 + (size.X - 140) * mole / 10, size.Y * (mole * 2 % 3 + 0.5f) / 3 + mole % 2 * 16 - 8);
                    new Lamp(x, y - 30, 90, Palette.Of(0xFFE06A)).Paint(canvas, 120);
                    canvas.Thing(x, y, 0.92f, mole % 3 * 10 - 10, SolquentSymbols.Ink, SolquentSymbols.Mole);
                    canvas.Thing(x, y + 50, 0.84f, 0, SolquentSymbols.Ink, Foliage.Mound);
                }
            }));

    /// <summary>A shaft as high as a reel, with a mole in each of its bends.</summary>
    public static Sprite Shaft(Vector2 size) => Look.Get("Solquent shaft", () => new Sprite(size.X, size.Y, canvas =>
            {
                canvas.ClipRect(SKRect.Create(size.X, size.Y));
                canvas.FillDown(SKRect.Create(size.X, size.Y), 8, Palette.Of(0x8E5E38), Palette.Of(0x5A3A20), Palette.Of(0x3A2212));
                var chance = new Random(3);
                Pebbles(canvas, chance, 60, SKRect.Create(size.X, size.Y), 7, 0xB08858, 0x6A4628, 0x6A4628);
                // The two control points pull to opposite sides, which bends the shaft once to the
                // left and once to the right between the middle of the bottom and the middle of
                // the top.
                canvas.Stroke(
                    FormattableString.Invariant(
                        $"M{size.X / 2} {size.Y} C20 {size.Y * 0.7f} {size.X - 20} {size.Y * 0.35f} {size.X / 2} 0"
                    ),
                    Palette.Of(0x22120A),
                    104
                );
                for (var row = 0; row < 3; row++)
                {
                    // The moles keep to the middle line at a sixth, a half and five sixths of the
                    // height, less 4, and lean by -6, 6 and -6 degrees.
                    var y = size.Y * (row + 0.5f) / 3 - 4;
                    canvas.Thing(size.X / 2, y, 0.86f, row % 2 * 12 - 6, SolquentSymbols.Ink, SolquentSymbols.Mole);
                    canvas.Thing(size.X / 2, y + 46, 0.84f, 0, SolquentSymbols.Ink, Foliage.Mound);
                }
            }));
}
