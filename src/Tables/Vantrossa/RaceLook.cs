/*
 * Paints the still pictures of the race and hands them out as sprites, each asked of Look.Get by a
 * key and painted by a callback. The key has to hold every argument that changes the picture, or
 * two pictures would share one entry. Whatever looks scattered comes from a Random with a fixed
 * seed, so a picture turns out the same whenever it is painted, but adding or dropping a draw
 * shifts everything that is drawn after it. Prepare gathers the pictures that should be ready
 * before a race is shown.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>The pictures that a race is painted with, each drawn once: sky, hills, trees, people and the horses' marks.</summary>
static class RaceLook
{
    /// <summary>
    /// Trees counts the kinds of trees and of flower beds alike. Kinds run from 0, and the last one
    /// is caught by the default arm of the colour switches, so a further kind would repeat its
    /// colour until it gets an arm of its own.
    /// </summary>
    public const int Trees = 3,
        Poses = 2;

    /// <summary>How high the sky is painted, and how far the hills go round before they repeat.</summary>
    public const float SkyHigh = 200,
        HillsWide = 1600,
        HillsHigh = 110;

    /// <summary>
    /// Crowd picks from these by Next(Length), so a longer or shorter list recolours the people but
    /// leaves them where they stand.
    /// </summary>
    static readonly uint[] Clothes = [0xD8434E, 0xF0C24A, 0x4B7FD4, 0xF2EEE6, 0x58A866, 0xE8894A, 0x8C62C4, 0x3E5A78];

    /// <summary>
    /// Indexed by room, counted from 0, so a room beyond 3 throws until it has a colour here.
    /// </summary>
    static readonly uint[] Halls = [0x2E8A4E, 0x7C8CA6, 0xC08A1E, 0x3A78D0];

    /// <summary>The sign of a hall, with room for its name between two emblems.</summary>
    public static Sprite Hall(int room) => Look.Get($"race hall {room}", () => new Sprite(320, 38, canvas =>
            {
                // The area keeps 1 pixel free all round, because half of the 1.5 wide outline
                // falls outside it. The emblems at 28 and 292 lie equally far from the two ends of
                // the 320.
                var (emblem, color, area) = (HallChooser.EmojiOf(room), Halls[room], SKRect.Create(1, 1, 318, 36));
                canvas.FillDown(area, 18, Of(color).WithAlpha(190), Of(color).Darker(0.45f).WithAlpha(190));
                canvas.Line(area, 18, Palette.PaleGold.WithAlpha(170), 1.5f);
                canvas.Emoji(emblem, 28, 19, 24);
                canvas.Emoji(emblem, 292, 19, 24);
            }));

    /// <summary>A late summer afternoon.</summary>
    public static Sprite Sky =>
        Look.Get("race sky", static () =>
            new Sprite(4, SkyHigh, static canvas =>
                canvas.FillDown(SKRect.Create(4, SkyHigh), 0, Of(0x2F6FC8), Of(0x6FB0E8), Of(0xCBE3F0), Of(0xFFE6BC))
            )
        );

    public static Sprite Hills => Look.Get("race hills", static () => new Sprite(HillsWide, HillsHigh, static canvas =>
            {
                // The ridges go from back to front. A larger low lies further down the picture, so
                // each ridge covers the foot of the one before.
                foreach (var (low, color) in ((float, uint)[])[(44, 0x8FAFCB), (62, 0x7E9FB0), (80, 0x6C9A78)])
                {
                    using var builder = new SKPathBuilder();
                    builder.MoveTo(0, HillsHigh);
                    // Steps of 8 reach 1600 exactly, so the outline is closed at the right edge
                    // without a gap.
                    for (var x = 0; x <= HillsWide; x += 8)
                    {
                        // Whole turns, so that the right end goes on at the left one.
                        var turn = x / HillsWide * MathF.Tau;
                        // Adding low to the turn shifts the waves of each ridge, so the three do
                        // not rise and fall together.
                        builder.LineTo(
                            x,
                            low - 13 * MathF.Sin(turn * 3 + low) - 8 * MathF.Sin(turn * 7 + low * 2) - 3 * MathF.Sin(turn * 17)
                        );
                    }

                    builder.LineTo(HillsWide, HillsHigh);
                    using var hill = builder.Detach();
                    // The waves lift the outline by at most 13 + 8 + 3 = 24, so the gradient
                    // starts at low - 24, the highest point a ridge can reach.
                    using var shader = Brushes.Downward(SKRect.Create(0, low - 24, 1, 70), Of(color).Lighter(0.18f), Of(color));
                    using var paint = new SKPaint { IsAntialias = true, Shader = shader };
                    canvas.DrawPath(hill, paint);
                }

                var chance = new Random(4);
                for (var i = 0; i < 240; i++)
                {
                    var (x, size) = (chance.NextSingle() * HillsWide, 4 + chance.NextSingle() * 7);
                    // The bushes have their middle at 94 whatever their size (110 - 16), so they
                    // line up along the foot of the front ridge.
                    canvas.Fill(
                        SKRect.Create(x, HillsHigh - 16 - size, size * 1.6f, size * 2),
                        size,
                        Of(0x4E7E50).Lighter(chance.NextSingle() * 0.2f)
                    );
                }
            }));

    public static Sprite Cloud => Look.Get("race cloud", static () => new Sprite(260, 80, static canvas =>
            {
                var chance = new Random(8);
                for (var i = 0; i < 16; i++)
                {
                    // The sine is 0 at both ends and greatest in the middle, so the puffs grow
                    // from 16 to about 38 and shrink again. Their lower edge is 58 + 0.2 × size,
                    // between about 61 and 66, which gives the cloud a nearly flat base.
                    var (x, size) = (30 + i * 13, 16 + 22 * MathF.Sin(i / 15f * MathF.PI) * (0.6f + 0.4f * chance.NextSingle()));
                    canvas.Glow(SKRect.Create(x - size, 58 - size * 1.3f, size * 2, size * 1.5f), size, SKColors.White.WithAlpha(150), 5);
                }
            }) { Margin = 12 });

    public static Sprite Tree(int kind) => Look.Get($"race tree {kind}", () => new Sprite(160, 220, canvas =>
            {
                // The trunk comes first, so that the leaves hide its upper end.
                canvas.FillDown(SKRect.Create(73, 120, 14, 98), 4, Of(0x6E4C30), Of(0x4A3220));
                var (chance, leaf) = (
                    new Random(kind + 2),
                    Of(
                        kind switch
                        {
                            0 => 0x3F7A38u,
                            1 => 0x5C8E36,
                            _ => 0x2F6A44,
                        }
                    )
                );
                // Three layers from dark to light. Each is smaller than the last (24, 20, 16) and
                // moved 5 left and 10 up, so the crown looks lit from the upper left.
                for (var layer = 0; layer < 3; layer++)
                for (var i = 0; i < 20; i++)
                {
                    // The square root spreads the leaves evenly over the disc; without it they
                    // would crowd round the middle.
                    var (angle, reach) = (chance.NextSingle() * MathF.Tau, 46 * MathF.Sqrt(chance.NextSingle()));
                    var (x, y, size) = (
                        80 + reach * MathF.Cos(angle) - layer * 5,
                        84 + reach * 1.25f * MathF.Sin(angle) - layer * 10,
                        24 - layer * 4f
                    );
                    // Layer 0 takes no chance for its shade. If it did, the places of all the
                    // leaves after it would change.
                    canvas.Fill(
                        SKRect.Create(x - size, y - size, size * 2, size * 2),
                        size,
                        layer == 0 ? leaf.Darker(0.72f) : leaf.Lighter(layer * 0.12f + chance.NextSingle() * 0.08f)
                    );
                }
            }));

    public static Sprite Flowers(int kind) => Look.Get($"race flowers {kind}", () => new Sprite(120, 46, canvas =>
            {
                var chance = new Random(kind + 9);
                // The greenery goes first, so that the blossoms lie on top of it.
                for (var i = 0; i < 34; i++)
                    canvas.Fill(
                        SKRect.Create(chance.NextSingle() * 106, 18 + chance.NextSingle() * 16, 16, 14),
                        7,
                        Of(0x3E7E34).Lighter(chance.NextSingle() * 0.2f)
                    );
                for (var i = 0; i < 26; i++)
                {
                    var (x, y) = (6 + chance.NextSingle() * 106, 10 + chance.NextSingle() * 22);
                    canvas.Star(
                        x,
                        y,
                        5,
                        6,
                        3.4f,
                        Of(
                            kind switch
                            {
                                0 => 0xF0485Eu,
                                1 => 0xFFF3DA,
                                _ => 0xFFC23A,
                            }
                        )
                    );
                    // The heart of the blossom: 1.6 back from the star's middle and 3.2 wide, so
                    // it is centred there.
                    canvas.Fill(SKRect.Create(x - 1.6f, y - 1.6f, 3.2f, 3.2f), 1.6f, Of(0xFFE680));
                }
            }));

    /// <summary>A bench full of people. In the other pose others have their arms up.</summary>
    public static Sprite Crowd(int row, int pose) => Look.Get($"race crowd {row} {pose}", () => new Sprite(512, 110, canvas =>
            {
                // The seed depends on the row and not on the pose, so both poses show the same
                // people in the same clothes. For that the number of draws per person must not
                // depend on the pose either.
                var chance = new Random(row * 7 + 1);
                canvas.FillDown(SKRect.Create(0, 64, 512, 46), 0, Of(0x8A8494), Of(0x5A5468));
                for (var i = 0; i < 17; i++)
                {
                    var (x, cloth, skin) = (
                        6 + i * 30 + chance.Next(8),
                        Of(Clothes[chance.Next(Clothes.Length)]),
                        Of(
                            chance.Next(3) switch
                            {
                                0 => 0xF2CDAAu,
                                1 => 0xD9A77C,
                                _ => 0x9A6A48,
                            }
                        )
                    );
                    // Each person draws 0 or 1 and jumps in the pose of that number, so whoever
                    // has the arms up in pose 0 has them down in pose 1, and the other way round.
                    // A pose other than these would show nobody jumping.
                    var (hair, hat, jumps) = (
                        Of(
                            chance.Next(3) switch
                            {
                                0 => 0x3A2618u,
                                1 => 0x17120F,
                                _ => 0xB98A4A,
                            }
                        ),
                        chance.Next(4),
                        chance.Next(2) == pose
                    );
                    var top = 44 + chance.Next(7) - (jumps ? 9 : 0);
                    // The arms stick out at both sides of the 25 wide body, which is painted after
                    // them and covers their lower ends.
                    if (jumps)
                        foreach (var side in (float[])[-1, 20])
                            canvas.Fill(SKRect.Create(x + side, top - 20, 6, 32), 3, cloth.Darker(0.85f));
                    canvas.FillDown(SKRect.Create(x, top, 25, 66), 8, cloth.Lighter(0.1f), cloth.Darker(0.65f));
                    canvas.Fill(SKRect.Create(x + 4, top - 18, 17, 19), 8.5f, skin);
                    canvas.Fill(SKRect.Create(x + 3, top - 20, 19, 9), 5, hat == 0 ? Of(0xFBF6EA) : hair);
                    if (hat == 0)
                        canvas.Fill(SKRect.Create(x - 1, top - 13, 27, 3.5f), 1.7f, Of(0xFBF6EA));
                    // An open mouth for those who jump. It reuses the hat's number, so a person
                    // with the white hat (0) never has one.
                    if (jumps && hat == 1)
                        canvas.Fill(SKRect.Create(x + 8, top - 13 + 6, 9, 4), 2, Of(0x7A1E22));
                }
            }));

    /// <summary>A horse's number on its rider's colour.</summary>
    public static Sprite Number(int horse, float size = 44) =>
        Look.Get($"race number {horse} {size}", () => new Sprite(size, size, canvas =>
            {
                // Horses count from 1 and the silks from 0. At size 44 the outline is 1.98 wide,
                // so its outer half of 0.99 just fits into the margin of 1 pixel.
                var (silk, area) = (HorsePainter.Silks[horse - 1], SKRect.Create(1, 1, size - 2, size - 2));
                canvas.FillDown(area, size * 0.24f, silk.Lighter(0.25f), silk, silk.Darker(0.78f));
                canvas.Line(area, size * 0.24f, SKColors.White.WithAlpha(200), size * 0.045f);
                using var font = new SKFont(Fonts.Face(FontRole.Display), size * 0.68f);
                using var paint = new SKPaint { IsAntialias = true, Color = HorsePainter.InkOn(horse) };
                // The height given to DrawText is the baseline and not the middle, hence 0.74 of
                // the size: 32.56 for a sprite of 44.
                canvas.DrawText($"{horse}", size / 2, size * 0.74f, SKTextAlign.Center, font, paint);
            }));

    /// <summary>A light to shine behind a horse's number.</summary>
    public static Sprite NumberGlow(int horse) => Look.Get($"race number glow {horse}", () => new Sprite(128, 128, canvas =>
            {
                // Horse 2 shines in gold; the others shine in their own silk, lightened.
                var color = horse == 2 ? Palette.Gold : HorsePainter.Silks[horse - 1].Lighter(0.2f);
                canvas.Glow(SKRect.Create(16, 16, 96, 96), 26, color.WithAlpha(190), 13);
            }) { Margin = 20 });

    /// <summary>A horse with its rider at full gallop, as it stands on cards and tiles.</summary>
    public static Sprite Horse(int number) => Look.Get($"race horse {number}", () => new Sprite(132, 96, canvas =>
            {
                // Moves first and scales afterwards, so that 62 and 92 remain pixels. From then on
                // one unit of the painter is 54 pixels, with its origin near the lower edge.
                canvas.Translate(62, 92);
                canvas.Scale(54);
                // The pose is fixed, which is why the number alone is enough for the key.
                new HorsePainter(isStill: true).Draw(
                    canvas,
                    number,
                    new HorsePose
                    {
                        Phase = 0.36f,
                        Effort = 1,
                        Rest = "",
                    }
                );
            }) { Margin = 8 });

    public static Sprite Times(int times) =>
        Look.Get($"race times {times}", () => new Sprite(220, 150, canvas => canvas.GoldText($"×{times}", 110, 118, 130)) { Margin = 14 });

    public static void Prepare()
    {
        // Three rows of the crowd match RaceScenery.Benches, and both poses are needed because the
        // stand switches between them. Numbers are listed at their default size only; another size
        // has a key of its own. Hall signs, glows and multipliers are not in the list.
        Sprite.Prepare([
            Sky,
            Hills,
            Cloud,
            .. Enumerable.Range(0, Trees).SelectMany(static kind => new[] { Tree(kind), Flowers(kind) }),
            .. Enumerable.Range(0, 3).SelectMany(static row => new[] { Crowd(row, 0), Crowd(row, 1) }),
            .. Enumerable.Range(1, 6).SelectMany(static horse => new[] { Number(horse), Horse(horse) }),
            .. HorsePainter.Sheets,
        ]);
    }

    static SKColor Of(uint color) => Palette.Of(color);
}
