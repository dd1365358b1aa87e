/*
 * Paints the title's backdrop in two moods, with the kiln shut or open, and gives it out as a
 * sprite for each. Paint works from back to front: wall, window, shelves, kiln, floor, then the
 * light and, with an open kiln, the flying sparks. The shelf heights are public because
 * Selquin2Title places the jars by them.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A potter's workshop on a white morning. Ware stands on shelves on the left, and on the right is the kiln; its cracks
/// are the only warm thing. In the free games it is open, and everything white turns to orange.
/// </summary>
static class Selquin2Workshop
{
    /// <summary>
    /// The numbers in the methods below are positions in this 1280 by 720 space and don't scale
    /// with these constants.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>Where the jars stand: the upper edges of the two shelves, from the top of the screen.</summary>
    public static readonly float[] Shelves = [356, 566];

    static readonly SKColor Ember = Selquin2Symbols.Ember;

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Selquin2 workshop {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isOpen)
    {
        var wall = isOpen
            ? [Palette.Of(0xFFD8A8), Palette.Of(0xFFB070), Palette.Of(0xE87A3A)]
            : (SKColor[])[Palette.Of(0xF8FCFF), Palette.Of(0xE6F0FA), Palette.Of(0xC8D8EC)];
        canvas.FillDown(SKRect.Create(Width, Height), 0, wall);
        // Both moods draw the same numbers in the same order, so the patches lie in the same
        // places and differ just in colour. The sparks further down go on with this sequence.
        var chance = new Random(3);
        for (var i = 0; i < 90; i++)
        {
            var (x, y) = (chance.Next(1280), chance.Next(660));
            canvas.Glow(
                SKRect.Create(x, y, chance.Next(30, 120), chance.Next(14, 50)),
                12,
                (i % 2 == 0 ? SKColors.White : Palette.Of(isOpen ? 0xD86A2Eu : 0xA8C0DCu)).WithAlpha(34),
                12
            );
        }

        // The floor comes after these three and covers the foot of the kiln, which reaches down to
        // 650 while the floor begins at 636. The lamp follows last, so that its light falls on
        // everything.
        Window(canvas, isOpen);
        Ware(canvas, isOpen);
        Kiln(canvas, isOpen);
        canvas.FillDown(SKRect.Create(0, 636, Width, 90), 0, Palette.Of(0xD8C4B0), Palette.Of(0x8A7464));
        canvas.Fill(SKRect.Create(0, 636, Width, 4), 0, SKColors.White.WithAlpha(170));
        if (isOpen)
            new Lamp(1160, 270, 1100, Ember).Paint(canvas, 92);
        else
            new Lamp(1160, 270, 420, Ember).Paint(canvas, 60);
        if (!isOpen)
            return;
        for (var i = 0; i < 120; i++)
        {
            // The power draws the sparks towards the kiln at 1160: a draw of 0.5 becomes about
            // 0.38 and lands near 713, where an even spread would give 570.
            var (x, y) = (1160 - MathF.Pow(chance.NextSingle(), 1.4f) * 1180, chance.Next(40, 640));
            canvas.Glow(SKRect.Create(x, y, 5, 5), 2.5f, Palette.Of(i % 3 == 0 ? 0xFFFFF0u : 0xFFD060u), 1.3f);
        }
    }

    /// <summary>Pale, behind the machine; only its upper edge is seen.</summary>
    static void Window(SKCanvas canvas, bool isOpen)
    {
        // Panes are 148 wide and 160 apart, which leaves 12 between them.
        for (var i = 0; i < 4; i++)
        {
            var area = SKRect.Create(330 + i * 160, 50, 148, 300);
            canvas.FillDown(area, 6, isOpen ? Palette.Of(0xFFF0D0) : SKColors.White, isOpen ? Palette.Of(0xFFC890) : Palette.Of(0xD4E6F8));
            canvas.Line(area, 6, isOpen ? Palette.Of(0xC8824A) : Palette.Of(0xA8B8CC), 6);
        }
    }

    static void Ware(SKCanvas canvas, bool isOpen)
    {
        // The jars stand on these same heights, so a board moved in Shelves takes its jars along.
        foreach (var y in Shelves)
        {
            canvas.Glow(SKRect.Create(-10, y + 14, 262, 18), 6, Selquin2Symbols.Deep.WithAlpha(70), 8);
            canvas.FillDown(SKRect.Create(-10, y, 256, 17), 4, Palette.Of(0xF0DCC4), Palette.Of(0xA88A70));
            canvas.Fill(SKRect.Create(-10, y, 256, 3), 1, SKColors.White);
        }

        canvas.FillDown(SKRect.Create(234, 96, 14, 540), 4, Palette.Of(0xE4CCB4), Palette.Of(0x9A7C64));
        if (!isOpen)
            canvas.Glow(SKRect.Create(0, 100, 230, 500), 40, SKColors.White.WithAlpha(90), 40);
    }

    static void Kiln(SKCanvas canvas, bool isOpen)
    {
        canvas.Glow(SKRect.Create(1040, 100, 260, 560), 110, Selquin2Symbols.Deep.WithAlpha(90), 20);
        const string dome = "M1030 650 C1022 300 1050 96 1164 92 C1280 90 1310 300 1304 650 Z";
        canvas.Shape(dome, Palette.Of(0xF8E8DC), Palette.Of(0xD8B8A4), Palette.Of(0x9A7060));
        // Keeps the brick lines within the dome; the clip is lifted again before the cracks, so
        // their glow isn't cut.
        canvas.Save();
        using (var outline = SKPath.ParseSvgPathData(dome))
            canvas.ClipPath(outline, antialias: true);
        for (var row = 0; row < 13; row++)
        {
            var y = 128 + row * 42;
            // Half the width of the row. It grows from about 48 in the top row to 132 in row 4,
            // and from row 5 on the minimum holds it at 138.
            var half = 138 * MathF.Sqrt(Math.Min(1, (row + 0.6f) / 5));
            // Coordinates can have fractions, and a culture with a decimal comma would turn one
            // number of the path into two.
            canvas.Stroke(
                FormattableString.Invariant($"M{1164 - half} {y} Q1164 {y + 10} {1164 + half} {y}"),
                Palette.Of(0xA88070).WithAlpha(170),
                3
            );
            // Odd rows start 26 further right, half a brick of 52, as in a bonded wall. Each joint
            // is 36 long and fits between rows 42 apart.
            for (var x = 1164 - half + 20 + row % 2 * 26; x < 1164 + half; x += 52)
                canvas.Stroke(FormattableString.Invariant($"M{x} {y + 5} l0 36"), Palette.Of(0xA88070).WithAlpha(130), 2.5f);
        }

        canvas.Restore();
        using (
            var cracks = SKPath.ParseSvgPathData(
                "M1046 420 L1070 380 L1060 340 L1084 300 M1262 560 L1240 510 L1256 470 L1238 430 M1110 124 L1124 150 L1112 172 M1230 170 L1216 196 L1228 220 M1060 600 L1086 560 L1076 520"
            )
        )
            canvas.Neon(cracks, Ember, isOpen ? 6 : 4);
        // Square, and with corners of 86, half its side, so it comes out as a circle around the
        // dome's axis at 1164.
        var mouth = SKRect.Create(1078, 184, 172, 172);
        canvas.Glow(SKRect.Inflate(mouth, 10, 10), 96, Ember, isOpen ? 26 : 14);
        canvas.FillDown(SKRect.Inflate(mouth, 14, 14), 100, Palette.Of(0xE8CDBC), Palette.Of(0x8A6252));
        canvas.FillDown(
            mouth,
            86,
            isOpen ? Palette.Of(0xFFFFE0) : Palette.Of(0x7A2410),
            isOpen ? Palette.Of(0xFFC04A) : Palette.Of(0xD84A14),
            isOpen ? Palette.Of(0xFF7A1E) : Palette.Of(0xFF9A3A)
        );
    }
}
