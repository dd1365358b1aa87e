/*
 * Draws the pictures of Little Mary's ring on a canvas and makes the tick of its running light.
 * Each picture is asked from Look.Get under a name that holds whatever changes the drawing, such
 * as the level or the kind; a new parameter must go into the name too, or two drawings would share
 * one. The boards and the light take their size from Field, so that the light covers its board
 * exactly, and the borders take their colours from Frames.
 */
using SkiaSharp;

/// <summary>Little Mary's ring stands at a fair: striped awnings, cream boards, and lamps.</summary>
static class LittleMaryLook
{
    public static readonly Vector2 Field = new(126, 84);

    /// <summary>Up a step with every field.</summary>
    public static readonly AudioClip Tick = Synth.Clip(
        "mary tick",
        0.12f,
        [
            new(0, 0.07f, 1320)
            {
                SlideTo = 1500,
                Attack = 0.001f,
                Decay = 45,
                Volume = 0.5f,
            },
        ],
        Loud.Click
    );

    /// <summary>
    /// One pair for a VIP level, counted from 0. Borders has as many sprites as there are pairs
    /// here, and LittleMaryProxy.Border gives higher levels the last one.
    /// </summary>
    static readonly (uint Light, uint Dark)[] Frames =
    [
        (0xFFB0C8, 0xC2407A),
        (0xE8B48A, 0x9A5A2E),
        (0xF2F4FA, 0x8E98B4),
        (0xFFE590, 0xC8820E),
        (0xB8F0FF, 0x3A86C8),
        (0xE2B8FF, 0x7A2EC8),
    ];

    public static Sprite[] Borders => [.. Enumerable.Range(0, Frames.Length).Select(Border)];

    public static Sprite Board(bool isBig) => Look.Get($"mary board {isBig}", () => new Sprite(Field.X, Field.Y, canvas =>
            {
                var area = SKRect.Create(4, 4, Field.X - 8, Field.Y - 8);
                canvas.Glow(area, 14, SKColors.Black.WithAlpha(120), 5);
                canvas.FillDown(
                    area,
                    14,
                    isBig ? Palette.Of(0xFFE68A) : Palette.Of(0xFFF6E4),
                    isBig ? Palette.Of(0xF08A1C) : Palette.Of(0xF2D2A8)
                );
                canvas.Line(area, 14, isBig ? Palette.Of(0xA83A10) : Palette.Of(0xC2406A), 3);
            }) { Margin = 6 });

    /// <summary>What lies over the field where the light is.</summary>
    public static Sprite Light => Look.Get("mary light", () => new Sprite(Field.X, Field.Y, canvas =>
            {
                var area = SKRect.Create(4, 4, Field.X - 8, Field.Y - 8);
                // Five lines, 20, 17, 14, 11 and 8 wide, lie over each other; their weak yellow
                // adds up towards the edge and so looks like a glow.
                for (var width = 20; width > 6; width -= 3)
                    canvas.Line(area, 14, Palette.Of(0xFFD83A).WithAlpha(70), width);
                canvas.Line(area, 14, SKColors.White, 5);
            }) { Margin = 20 });

    /// <summary>The stall in the middle; great prizes have a sky of their own.</summary>
    public static Sprite Stall(int kind) => Look.Get($"mary stall {kind}", () => new Sprite(560, 250, canvas =>
            {
                (uint Top, uint Foot)[] skies = [(0x2B1B5E, 0x7A2E8E), (0x123A6E, 0x2E8EA8), (0x5E1B3E, 0xC2503A), (0x8E1B1B, 0xFFB43A)];
                // Kinds run from 0 to 3; another number is outside the array and throws.
                // LittleMaryAwardPerformance takes 3 for great prizes.
                var (top, foot) = skies[kind];
                var area = SKRect.Create(6, 30, 548, 214);
                canvas.Glow(area, 18, SKColors.Black.WithAlpha(140), 8);
                canvas.FillDown(area, 18, Palette.Of(top), Palette.Of(foot));
                canvas.Line(area, 18, Palette.Gold, 3);
                for (var i = 0; i < 14; i++)
                {
                    var stripe = SKRect.Create(i * 40, 4, 40, 46);
                    canvas.FillDown(
                        stripe,
                        3,
                        i % 2 == 0 ? Palette.Of(0xFF5A6E) : SKColors.White,
                        i % 2 == 0 ? Palette.Of(0xC21E3E) : Palette.Of(0xE8DCD4)
                    );
                    // The round piece reaches from 34 to 64 and the stripe ends at 50, so the
                    // lowest 14 stand out as a scallop, in the colour in which the stripe ends.
                    canvas.Fill(SKRect.Create(i * 40, 34, 40, 30), 15, i % 2 == 0 ? Palette.Of(0xC21E3E) : Palette.Of(0xE8DCD4));
                }
            }) { Margin = 10 });

    static Sprite Border(int level) => Look.Get($"mary border {level}", () => new Sprite(1088, 552, canvas =>
            {
                var area = SKRect.Create(8, 8, 1072, 536);
                var (light, dark) = (Palette.Of(Frames[level].Light), Palette.Of(Frames[level].Dark));
                canvas.Glow(area, 30, dark.WithAlpha(150), 8);
                canvas.FillDown(area, 30, light, dark);
                // Set in by 10 on each side of the area above, so that a rim in the level's
                // colours stays visible.
                canvas.FillDown(SKRect.Create(18, 18, 1052, 516), 24, Palette.Of(0x4A1E4E), Palette.Of(0x24102E));
            }) { Margin = 12 });
}
