/*
 * Draws chests, the key to them and cut stones out of overlapping gradients, so the order of the
 * calls decides what is seen. ChestPictures maps the levels "0" to "4" to pictures from Chest,
 * which takes its colours from ChestTiers. Chest paints either an open back with coins or, through
 * Lid, a closed lid, and then the same box in front of both. Whatever changes a drawing, such as
 * tier, state or colour, is part of the key given to Get.
 */
using SkiaSharp;

/// <summary>What players find, win and open.</summary>
public static partial class Look
{
    /// <summary>
    /// The position is the tier, and the length is the number of chests told outside: a new pair at
    /// the end adds a tier, while another order recolours the existing ones.
    /// </summary>
    static readonly (uint Wood, uint Metal)[] ChestTiers = [(0xB9744A, 0xD9A066), (0x6E88B8, 0xDDE6F2), (0xC23B52, 0xFFD75A)];

    /// <summary>How many kinds of chests there are.</summary>
    public static int Chests => ChestTiers.Length;

    /// <summary>By their level, which servers count from 1 on.</summary>
    public static SpriteParameter ChestPictures(bool isOpen) =>
        new()
        {
            SpriteList = Enumerable.Range(0, 5).ToDictionary(static level => $"{level}", level => Chest(Math.Max(0, level - 1), isOpen)),
        };

    /// <param name="tier">0 copper, 1 silver, 2 gold.</param>
    /// <param name="stands">On the ground, with a shadow at its foot. Whatever turns has none.</param>
    public static Sprite Chest(int tier, bool isOpen, bool stands = true) =>
        Get($"chest {tier} {isOpen} {stands}", () => new Sprite(180, 160, canvas =>
            {
                // Tiers out of range take the nearest one. Level "4" asks for tier 3 and gets 2,
                // the same colours as level "3"; levels "0" and "1" both come as tier 0.
                var colors = ChestTiers[Math.Clamp(tier, 0, ChestTiers.Length - 1)];
                var (wood, metal) = (Palette.Of(colors.Wood), Palette.Of(colors.Metal));
                if (stands)
                    canvas.Glow(SKRect.Create(14, 130, 152, 22), 11, SKColors.Black.WithAlpha(150), 6);
                if (isOpen)
                {
                    // Seen from within, with its rim around it.
                    canvas.FillDown(SKRect.Create(14, 2, 152, 76), 28, metal.Lighter(0.4f), metal.Darker(0.6f));
                    // Eight further in at the top and the sides but with the same foot, 78, so the
                    // metal below shows as a rim on three sides.
                    canvas.FillDown(SKRect.Create(22, 10, 136, 68), 21, wood.Darker(0.3f), wood.Darker(0.55f));
                    canvas.Line(SKRect.Create(14, 2, 152, 76), 28, SKColors.Black.WithAlpha(120), 2);
                    canvas.Glow(SKRect.Create(24, 34, 132, 56), 26, Palette.Of(0xFFE27A), 10);
                    // Coins are 26 wide but only 14 apart, so they overlap. Their tops go 56, 61,
                    // 66 and over again, which makes the heap uneven, and the box drawn later
                    // hides their lower parts.
                    for (var coin = 0; coin < 9; coin++)
                        canvas.FillDown(
                            SKRect.Create(24 + coin * 14, 56 + coin % 3 * 5, 26, 26),
                            13,
                            Palette.Of(0xFFF0A8),
                            Palette.Of(0xF4AE1C),
                            Palette.Of(0xA8620A)
                        );
                }
                else
                {
                    // The lid ends at 84 and the box begins at 76, so the box covers the seam.
                    Lid(canvas, SKRect.Create(14, 22, 152, 62), wood, metal);
                }

                // From here on both states are alike. The box has to come after the lid or the
                // coins, as it stands in front of them.
                var box = SKRect.Create(14, 76, 152, 70);
                canvas.FillDown(box, 9, wood.Lighter(0.12f), wood.Darker(0.55f));
                // Three grooves, at 52, 90 and 128, part the width of 152 into four planks of 38.
                for (var plank = 1; plank < 4; plank++)
                    canvas.Fill(SKRect.Create(14 + plank * 38, 80, 2, 62), 1, SKColors.Black.WithAlpha(60));
                // One band at each end: 146 + 20 = 166 is the right side of the box.
                foreach (var x in (ReadOnlySpan<float>)[14, 146])
                    canvas.FillDown(SKRect.Create(x, 76, 20, 70), 5, metal.Lighter(0.4f), metal.Darker(0.6f));
                canvas.FillDown(SKRect.Create(14, 76, 152, 12), 4, metal.Lighter(0.4f), metal.Darker(0.7f));
                canvas.Line(box, 9, SKColors.Black.WithAlpha(130), 2);
                // Lock and keyhole share the middle of the picture: 76 + 14 and 86 + 4 are both
                // 90. They come last, to lie on the metal strip.
                canvas.FillDown(SKRect.Create(76, 74, 28, 34), 7, metal.Lighter(0.5f), metal.Darker(0.6f));
                canvas.Fill(SKRect.Create(86, 84, 8, 14), 4, SKColors.Black.WithAlpha(190));
            }) { Margin = 6 });

    /// <summary>A key that opens a chest.</summary>
    public static Sprite KeyOfChest => Get("key of chest", static () => new Sprite(54, 54, static canvas =>
            {
                var (light, dark) = (Palette.Of(0xFFF0A8), Palette.Of(0xD98A12));
                // Turns all that follows, so the shapes below are placed as on an upright key. It
                // has to stand before them.
                canvas.RotateDegrees(-40, 27, 27);
                canvas.FillDown(SKRect.Create(22, 20, 9, 32), 4, light, dark);
                foreach (var y in (ReadOnlySpan<float>)[36, 45])
                    canvas.FillDown(SKRect.Create(28, y, 12, 6), 2, light, dark);
                // The head covers the upper end of the shaft, which begins at 20, while the head
                // reaches down to 27. The hole is dark paint on it, not an opening.
                canvas.FillDown(SKRect.Create(13, 2, 27, 25), 12, light, dark);
                canvas.Fill(SKRect.Create(21, 9, 11, 10), 5, Palette.Of(0x2A1848));
            }) { Margin = 4 });

    /// <summary>A cut stone: "blue", "red", "green".</summary>
    public static Sprite Stone(string color) => Get($"stone {color}", () => new Sprite(60, 60, canvas =>
            {
                // An unknown word does not fail but gets the last colour.
                var tone = Palette.Of(
                    color switch
                    {
                        "blue" => 0x2F8CFF,
                        "red" => 0xF0443E,
                        "green" => 0x2DB85A,
                        _ => 0xA05BFF,
                    }
                );
                (float X, float Y)[] rim = [(30, 3), (54, 18), (54, 42), (30, 57), (6, 42), (6, 18)];
                // One light for each side of the rim, in the same order, so both lists must keep
                // the same length. Above zero lightens; below, -0.38 becomes Darker(0.62).
                float[] lights = [0.12f, -0.38f, -0.5f, -0.3f, 0.3f, 0.55f];
                for (var side = 0; side < rim.Length; side++)
                {
                    // The remainder leads the last side back to the first corner: side 5 runs from
                    // (6, 18) to (30, 3).
                    var ((x, y), (nextX, nextY), light) = (rim[side], rim[(side + 1) % rim.Length], lights[side]);
                    // Each facet is a triangle from the common point (30, 28) to two neighbouring
                    // corners. The invariant form keeps a point in fractions, since a comma would
                    // part two numbers in path data.
                    canvas.Shape(
                        FormattableString.Invariant($"M30 28L{x} {y}L{nextX} {nextY}Z"),
                        light > 0 ? tone.Lighter(light) : tone.Darker(1 + light)
                    );
                }

                // After the facets, or they would cover the sparkle.
                canvas.Star(20, 18, 4, 9, 2, SKColors.White.WithAlpha(230));
            }) { Margin = 3 });

    /// <summary>
    /// Draws the closed lid within the given area, with bands at both ends and near the middle.
    /// </summary>
    static void Lid(SKCanvas canvas, SKRect area, SKColor wood, SKColor metal)
    {
        canvas.FillDown(area, 26, wood.Lighter(0.3f), wood, wood.Darker(0.7f));
        // The bands have square corners and would stick out of the lid's round ones without this
        // clip. It is lifted again before the outline, whose outer half it would otherwise cut
        // off.
        canvas.Save();
        using (var shape = new SKRoundRect(area, 26))
            canvas.ClipRoundRect(shape, antialias: true);
        foreach (var x in (ReadOnlySpan<float>)[area.Left, area.Right - 20, area.MidX - 9])
            canvas.FillDown(SKRect.Create(x, area.Top, 20, area.Height), 0, metal.Lighter(0.45f), metal.Darker(0.6f));
        canvas.Restore();
        canvas.Line(area, 26, SKColors.Black.WithAlpha(120), 2);
    }
}
