/*
 * Draws what the siege looks like: the boss pets, the weapon that stands for a group of tasks, and
 * two pictures painted in code. Gate and Brows each hand Look.Get a name and a static drawing
 * function, which captures nothing, so a picture depends on the constants here alone.
 * SiegeTaskItem asks WeaponOf for the sign that it shows beside a task.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>The gate that is stormed, and who holds it.</summary>
static class SiegeLook
{
    /// <summary>Pets that have gone wrong.</summary>
    public static readonly Pet[] Bosses =
    [
        new("boss1", Pets.Green, 1, 0x6B8F3A, 0xDDE8A8, PetEars.Horns, PetTail.Spade),
        new("boss2", Pets.Blue, 1, 0x4A5FA8, 0xC9D6FF, PetEars.Gills, PetTail.Spade),
        new("boss3", Pets.Red, 1, 0xA8432F, 0xFFD0A0, PetEars.Tufts, PetTail.Spade),
        new("boss4", Pets.Blue, 1, 0x6B3A8F, 0xE3C6FF, PetEars.Horns, PetTail.Brush),
        new("boss5", Pets.Red, 1, 0x3A3048, 0xFF9A6B, PetEars.Horns, PetTail.Spade),
    ];

    /// <summary>
    /// WeaponOf takes the remainder by the length, so group 5 gets entry 1, the bow. A negative
    /// group is raised to 0 first, because its remainder could be negative and fall outside the
    /// array.
    /// </summary>
    static readonly string[] Weapons = ["⚔️", "🏹", "💣", "🔥"];

    /// <summary>Each group of tasks strikes with its own.</summary>
    public static string WeaponOf(int group) => Weapons[Math.Max(0, group) % Weapons.Length];

    /// <summary>
    /// Painted from back to front: sky, glow, towers, ground, sparks. Each step covers the ones
    /// before it, so their order matters.
    /// </summary>
    public static Sprite Gate => Look.Get("siege gate", () => new Sprite(430, 480, static canvas =>
            {
                var area = SKRect.Create(430, 480);
                // The clip holds for all that is drawn after it, which is what rounds the corners
                // of the whole picture.
                using (var round = new SKRoundRect(area, 18))
                    canvas.ClipRoundRect(round, antialias: true);
                canvas.FillDown(area, 0, Palette.Of(0x1B1140), Palette.Of(0x6A2348), Palette.Of(0xE0642F));
                canvas.Glow(SKRect.Create(85, 150, 260, 260), 130, Palette.Of(0xFFB04A).WithAlpha(170), 40);
                var stone = Palette.Of(0x2C2340);
                // Each tower is given as left edge, width and top. The left one starts 20 before
                // the picture and the right one ends at 460 of 430, so both are cut off by its
                // sides.
                foreach (var (x, wide, top) in (ReadOnlySpan<(float, float, float)>)[(-20, 120, 120), (330, 130, 90)])
                {
                    canvas.FillDown(SKRect.Create(x, top, wide, 400), 4, stone.Lighter(0.2f), stone);
                    // Battlements stand 34 apart and reach 4 into the wall, as they start 22 above
                    // its top and are 26 high.
                    for (var i = 0; i < 4; i++)
                        canvas.Fill(SKRect.Create(x + i * 34, top - 22, 22, 26), 3, stone.Lighter(0.2f));
                    // Joints between the stones, in six rows of three, with each odd row pushed 18
                    // to the right. For i = 4 that is column 1 of row 1: 60 from the left and 56
                    // below the top.
                    for (var i = 0; i < 18; i++)
                        canvas.Fill(
                            SKRect.Create(x + i % 3 * 42 + i / 3 % 2 * 18, top + 14 + i / 3 * 42, 36, 3),
                            1,
                            SKColors.Black.WithAlpha(90)
                        );
                    canvas.Fill(SKRect.Create(x + wide / 2 - 11, top + 50, 22, 40), 11, Palette.Of(0xFFC35A));
                }

                // Covers the feet of the towers, which run on below the picture.
                canvas.FillDown(SKRect.Create(0, 366, 430, 114), 0, Palette.Of(0x3A2232), Palette.Of(0x160C1E));
                // The seed is fixed, so the sparks lie in the same places each time the gate is
                // drawn.
                var chance = new Random(8);
                for (var i = 0; i < 50; i++)
                    canvas.Glow(SKRect.Create(chance.NextSingle() * 430, 90 + chance.NextSingle() * 300, 4, 4), 2, Palette.Of(0xFFD27A), 1);
            }));

    /// <summary>Brows that mean no good, for a pet's face.</summary>
    public static Sprite Brows => Look.Get("siege brows", () => new Sprite(120, 40, static canvas =>
            {
                using var line = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 9,
                    StrokeCap = SKStrokeCap.Round,
                    Color = Palette.Of(0x1A0E1E),
                };
                // Both strokes fall towards the middle and mirror each other about x = 60, so a
                // change to one needs the same in the other.
                canvas.DrawLine(12, 9, 48, 29, line);
                canvas.DrawLine(108, 9, 72, 29, line);
            }));
}
