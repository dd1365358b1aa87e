/*
 * Draws the scenery in code, in pixels of a 1280 by 720 canvas: the wall behind the machine in two
 * moods, the long table, flying plates, a copper surface and the lobby picture. Paint builds the
 * wall from the back to the front and hands the same lamps to the bricks and shelves, which take
 * their colour from them, and at the end lays the lamps' own glow over the scene. What looks
 * random comes from fixed seeds, so each drawing comes out the same again. The helpers share no
 * changing state; they work only on the canvas they get.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The kitchen around the machine: busy by the hearth, and in open war, when plates fly and all ovens glow.</summary>
static class BrisvaneKitchen
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Fire = Palette.Of(0xFF9A3A);

    static SKColor Ink => BrisvaneSymbols.Ink;

    /// <summary>Thrown up from below, and down again.</summary>
    public static readonly BurstStyle Plates = new()
    {
        Sprite = Plate,
        Size = 92,
        Life = 4,
        Speed = 900,
        Spread = 8,
        Spin = 0.6f,
        Area = new Vector2(1240, 20),
    };

    /// <summary>
    /// The flag is part of the name as well as of the drawing, so the calm and the wild kitchen are
    /// told apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Brisvane kitchen {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The long table of the bonus game.</summary>
    public static Sprite Table => Look.Get("Brisvane table", static () => new Sprite(Width, Height, static canvas =>
            {
                canvas.Clear(Palette.Of(0x2A0E06));
                // Nine rows of 80 fill the height of 720. Each board is only 78 high, so the dark
                // ground shows as a seam of two pixels.
                for (var row = 0; row < 9; row++)
                {
                    var tone = Palette.Of(row % 2 == 0 ? 0x9A5228u : 0x8C4822u);
                    canvas.FillDown(SKRect.Create(0, row * 80 + 1, Width, 78), 0, tone.Lighter(0.1f), tone, tone.Darker(0.7f));
                    // The remainders shift the grain from board to board. Row 3 with i = 4 starts
                    // at x = 920 + 111 % 90 = 941 and y = 240 + 22 + 36 % 30 = 268.
                    for (var i = 0; i < 6; i++)
                        canvas.Stroke(
                            FormattableString.Invariant($"M{i * 230 + row * 37 % 90} {row * 80 + 22 + i * 9 % 30} q60 -8 150 2"),
                            tone.Darker(0.6f).WithAlpha(120),
                            2
                        );
                }

                canvas.Glow(SKRect.Create(250, 190, 780, 350), 175, Palette.Of(0xFFE8B0).WithAlpha(60), 40);
                canvas.FillDown(SKRect.Create(306, 214, 668, 300), 150, Palette.Of(0xD8403A), Palette.Of(0x8A1A1E));
                // Twelve pixels inside the cloth on all sides, with a radius smaller by the same
                // twelve, so the line keeps parallel to the round ends.
                canvas.Line(SKRect.Create(318, 226, 644, 276), 138, Palette.Of(0xFFF0D0), 4);
                new Lamp(640, 350, 760, Fire).Paint(canvas, 60);
            }));

    /// <summary>
    /// The order matters: what is drawn later covers what came before, and only what precedes the
    /// lamps' glow is tinted by it.
    /// </summary>
    static void Paint(SKCanvas canvas, bool isWar)
    {
        // The lamps at 1190 and 90 belong to the hearths at 1178 and 92; a hearth that is moved
        // needs its lamp moved too. The calm kitchen has no left hearth, and so no lamp there.
        Lamp[] lamps = isWar
            ? [new(1190, 480, 700, Fire), new(90, 480, 600, Palette.Of(0xFF7A2A)), new(640, 120, 700, Palette.Of(0xFFC060))]
            : [new(1190, 480, 780, Fire), new(640, 100, 560, Palette.Of(0xFFD090))];
        // One number is drawn per brick and in the same order in both moods, so a brick keeps its
        // tone and only the light on it changes.
        var chance = new Random(4);
        canvas.Clear(Palette.Of(0x1C0804));
        // Odd rows start at -40, half a brick further left, which gives the bond of the wall.
        for (var row = 0; row * 40 < Height; row++)
        for (var x = row % 2 * -40f; x < Width; x += 80)
        {
            // From 0.8 to just under 1.1, so the strongest channel reaches at most 195 and fits a
            // byte.
            var tone = 0.8f + chance.NextSingle() * 0.3f;
            var color = Lamp.Light(
                new SKColor((byte)(178 * tone), (byte)(122 * tone), (byte)(84 * tone)),
                x + 40,
                row * 40 + 20,
                0.2f,
                lamps
            );
            // A brick of 77 by 37 in a cell of 80 by 40 leaves joints of three pixels in the
            // ground colour.
            canvas.FillDown(SKRect.Create(x + 1.5f, row * 40 + 1.5f, 77, 37), 6, color.Lighter(0.07f), color.Darker(0.76f));
        }

        Shelf(canvas, 0, 236, 176, lamps);
        // In war the left hearth takes this place, with its mantelpiece at 374.
        if (!isWar)
            Shelf(canvas, 0, 396, 176, lamps);
        Shelf(canvas, 1110, 206, 170, lamps);
        Hearth(canvas, 1178, isWar);
        if (isWar)
            Hearth(canvas, 92, true);
        else
        {
            canvas.Thing(96, 560, 1.5f, 0, Ink, static c => BrisvaneSymbols.Dome(c, steams: false));
            // Each pair is a column's offset and its number of puffs. A puff rises by 6, widens by
            // 0.8 and moves left by 0.4, so that its middle stays put but for the sine's sway.
            // Opacity falls from 92 to nearly nothing: with 21 puffs the last has 4.
            foreach (var (side, high) in (ReadOnlySpan<(int, int)>)[(-46, 15), (4, 21), (50, 17)])
                for (var i = 0; i < high; i++)
                    canvas.Glow(
                        SKRect.Create(
                            92 + side + 8 * MathF.Sin(i * 0.42f + side) - i * 0.4f,
                            500 - Math.Abs(side) * -0.3f - i * 6,
                            7 + i * 0.8f,
                            9
                        ),
                        5,
                        SKColors.White.WithAlpha((byte)(92 * (1 - i / (float)high))),
                        4
                    );
            // Reaches to 728, so the lower round corners fall outside the picture.
            canvas.FillDown(SKRect.Create(0, 618, 210, 110), 8, Palette.Of(0xA86A34), Palette.Of(0x4A2410));
        }

        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(44, 86, 0.9f), (128, 96, 0.72f), (1150, 70, 0.7f), (1232, 84, 0.9f)]
        )
            Pan(canvas, x, y, size);
        foreach (var lamp in lamps)
            lamp.Paint(canvas, isWar ? (byte)76 : (byte)58);
        // The machine's name is to be read before the wall.
        canvas.FillDown(SKRect.Create(Width, 150), 0, Ink.WithAlpha(210), Ink.WithAlpha(160), Ink.WithAlpha(0));
        // What follows is for war only, and comes after glow and shade so that neither dims it.
        if (!isWar)
            return;
        // On the mantelpieces.
        canvas.Thing(92, 335, 0.62f, 0, Ink, BrisvaneSymbols.Ladle);
        canvas.Thing(1184, 360, 0.62f, 38, Ink, BrisvaneSymbols.Pin);
    }

    /// <summary>
    /// The jars stand with their feet at y, which is also the top of the board.
    /// </summary>
    static void Shelf(SKCanvas canvas, float x, float y, float width, Lamp[] lamps)
    {
        // Seeded by the height: shelves at the same y get the same colours and heights. Colour is
        // drawn before height for each jar, and swapping the two would change the whole row.
        var chance = new Random((int)y);
        // A width of 176 from x = 0 gives four jars, at 24, 66, 108 and 150.
        for (var at = x + 24; at < x + width - 12; at += 42)
        {
            var color = Palette.Of((uint)new[] { 0xD8E0E4, 0x5A9AC0, 0xE8B04A, 0xC84A3A, 0x6AA85A }[chance.Next(5)]);
            color = Lamp.Light(color, at, y, 0.45f, lamps);
            var height = 34 + chance.Next(26);
            canvas.FillDown(SKRect.Create(at - 15, y - height, 30, height), 7, color.Lighter(0.25f), color, color.Darker(0.5f));
            canvas.FillDown(SKRect.Create(at - 12, y - height - 7, 24, 9), 3, Palette.Of(0xD8A868), Palette.Of(0x7A4A20));
        }

        canvas.FillDown(SKRect.Create(x, y, width, 13), 3, Palette.Of(0xB87A40), Palette.Of(0x4A2410));
    }

    static void Pan(SKCanvas canvas, float x, float y, float size) => canvas.Thing(x, y, size, 0, Ink, static c =>
        {
            // The handle goes first, so that the pan covers its lower end.
            c.Stroke("M0 -80 L0 -30", Palette.Of(0x5A2A14), 9);
            c.FillDown(SKRect.Create(-40, -34, 80, 80), 40, BrisvaneSymbols.Copper);
            c.FillDown(SKRect.Create(-30, -24, 60, 60), 30, Palette.Of(0x9A4420), Palette.Of(0xF09A5A));
            c.Glow(SKRect.Create(-20, -16, 18, 12), 6, SKColors.White.WithAlpha(170), 4);
        });

    /// <summary>
    /// Plates reads this while the static fields are being set, in the order they are written. As a
    /// property it is ready by then; a field at this place would still be null.
    /// </summary>
    static Sprite Plate =>
        Look.Get("Brisvane plate", static () => new Sprite(140, 70, static canvas => canvas.Thing(70, 35, 1, 0, Ink, static c =>
                {
                    c.Shape("M-62 0 a62 26 0 1 0 124 0 a62 26 0 1 0 -124 0", SKColors.White, Palette.Of(0xB8C8D8));
                    c.Shape("M-40 -1 a40 14 0 1 0 80 0 a40 14 0 1 0 -80 0", Palette.Of(0xD8E4F0), SKColors.White);
                    c.Stroke("M-52 0 a52 20 0 1 0 104 0 a52 20 0 1 0 -104 0", Palette.Of(0x5A86C0), 3);
                })));

    /// <summary>
    /// Centred on x, with fixed heights. Every Save needs its Restore, or the shift would carry
    /// over to what Paint draws next.
    /// </summary>
    static void Hearth(SKCanvas canvas, float x, bool isWild)
    {
        canvas.Save();
        canvas.Translate(x, 0);
        canvas.FillDown(SKRect.Create(-104, 384, 208, 350), 14, Palette.Of(0x9A5A3A), Palette.Of(0x4A2014));
        canvas.FillDown(SKRect.Create(-116, 374, 232, 26), 6, Palette.Of(0xD88A52), Palette.Of(0x6A3018));
        canvas.Shape("M-76 690 L-76 500 C-76 410 76 410 76 500 L76 690 Z", Palette.Of(0x2A0A04), Palette.Of(0x7A2408));
        canvas.Glow(SKRect.Create(-60, 520, 120, 160), 50, Fire, 22);
        canvas.Save();
        canvas.Translate(0, 600);
        // Scales about the point just set, so wild flames grow around (0, 600).
        canvas.Scale(isWild ? 1.45f : 1.1f);
        DunmoraSymbols.Flames(canvas);
        canvas.Restore();
        foreach (var turn in (float[])[-12, 9])
        {
            // Saved for each log, as otherwise the second would add its shift and turn to those of
            // the first.
            canvas.Save();
            canvas.Translate(0, 668);
            canvas.RotateDegrees(turn);
            canvas.FillDown(SKRect.Create(-62, -10, 124, 20), 10, Palette.Of(0x9A5A2A), Palette.Of(0x3A1A0A));
            canvas.Restore();
        }

        canvas.Restore();
    }

    /// <summary>Hammered copper with rivets, as the pans are made.</summary>
    public static void Copper(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 26, Palette.Of(0xFFC08A), Palette.Of(0xD8703A), Palette.Of(0xF09A5E), Palette.Of(0x8A3A18));
        var chance = new Random(2);
        for (var i = 0; i < 900; i++)
        {
            var (x, y) = (area.Left + chance.NextSingle() * area.Width, area.Top + chance.NextSingle() * area.Height);
            // Dents are kept to a rim 36 wide; throws that land further in are dropped, so far
            // fewer than 900 are drawn.
            if (x > area.Left + 36 && x < area.Right - 36 && y > area.Top + 36 && y < area.Bottom - 36)
                continue;
            canvas.Glow(SKRect.Create(x, y, 8, 7), 4, (i % 2 == 0 ? SKColors.White : Palette.Of(0x6A2A10)).WithAlpha(70), 1.5f);
        }

        canvas.Line(SKRect.Inflate(area, -2, -2), 24, Palette.Of(0xFFE4C0), 3);
        canvas.Line(SKRect.Inflate(area, -27, -27), 12, Palette.Of(0x6A2A10), 4);
        // Thirteen rivets for a width of 636: the step is 50, from 18 to 618. The area must be
        // wider than 36, or the step is not positive and the loop does not end.
        for (var x = area.Left + 18; x < area.Right; x += (area.Width - 36) / 12)
            foreach (var y in (float[])[area.Top + 15, area.Bottom - 15])
                canvas.Ball(x, y, 5.5f, Palette.Of(0xFFD8A0));
        foreach (var y in (float[])[0.27f, 0.5f, 0.73f])
        foreach (var x in (float[])[area.Left + 15, area.Right - 15])
            canvas.Ball(x, area.Top + area.Height * y, 5.5f, Palette.Of(0xFFD8A0));
    }

    /// <summary>The title's picture for the lobby: ladle and rolling pin, crossed over a pot.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.05f);
        // From here on all is placed around (0, 0), whatever the width and height asked for.
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -80, 180, 170), 85, Palette.Of(0xFFD070).WithAlpha(190), 24);
        canvas.Table(82, Palette.Of(0xB87A46));
        canvas.Thing(-14, -26, 1.15f, -12, Ink, BrisvaneSymbols.Pin);
        canvas.Thing(16, -30, 1.15f, 14, Ink, BrisvaneSymbols.Ladle);
        // Comes after pin and ladle, so that the pot hides their lower ends and they seem to stand
        // behind it.
        canvas.Thing(0, 48, 1, 0, Ink, static c =>
        {
            c.Stroke("M-72 -6 C-92 -6 -92 20 -70 20 M72 -6 C92 -6 92 20 70 20", Palette.Of(0x8A3A16), 9);
            c.Shape("M-72 -20 L72 -20 L64 34 C60 52 -60 52 -64 34 Z", BrisvaneSymbols.Copper);
            c.Shape("M-76 -20 a76 16 0 1 0 152 0 a76 16 0 1 0 -152 0", Palette.Of(0xFFE0B8), Palette.Of(0xA85224));
            c.Shape("M-64 -20 a64 10 0 1 0 128 0 a64 10 0 1 0 -128 0", Palette.Of(0xFFB02E), Palette.Of(0xC8500E));
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-36, -20), (-8, -16), (24, -22), (44, -18)])
                c.Ball(x, y, 6, Palette.Of(0x6AC04A));
        });
    }
}
