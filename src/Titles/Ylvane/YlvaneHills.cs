/*
 * Paints the scenery of the title: the landscape, calm or in storm, the wolf as a figure, the
 * woven fence and the title's own picture. Picture and PaintPicture both go through Paint, whose
 * flag picks the colours and what stands on the hills; Scatter adds the flying leaves for both.
 * Houses, wolf and leaves are shapes from YlvaneSymbols, set down here at their places. Chance is
 * drawn from fixed seeds, so a picture comes out alike each time it is painted.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The hills with their farms: in the last sun, and when the wolf has come.</summary>
static class YlvaneHills
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// Raw values, made into colours where a leaf is painted. Scatter takes i % 4 and Wattle
    /// Next(4), so a fifth entry stays unused until both are changed.
    /// </summary>
    static readonly uint[] Leaves = [0xF8A030, 0xE05A1E, 0xB8301E, 0xE8C03A];

    static SKColor Ink => YlvaneSymbols.Ink;

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Ylvane hills {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>As he comes with the gale.</summary>
    public static Sprite Wolf => Look.Get("Ylvane wolf in the gale", static () => new Sprite(220, 256, static canvas =>
            {
                // The origin lies above the middle because the ruff hangs down: its lowest leaves
                // end near y 121, and 100 + 1.25 * 121 is about 251 of the 256.
                canvas.Translate(110, 100);
                canvas.Scale(1.25f);
                YlvaneSymbols.WolfInGale(canvas);
            }) { Margin = 12 });

    static void Paint(SKCanvas canvas, bool isStorm)
    {
        var chance = new Random(31);
        canvas.FillDown(
            SKRect.Create(Width, 480),
            0,
            isStorm
                ? [Palette.Of(0x2A1C3A), Palette.Of(0x5A4468), Palette.Of(0xB07A78)]
                : [Palette.Of(0x8A6A90), Palette.Of(0xD09AA8), Palette.Of(0xFFC88A)]
        );
        new Lamp(1000, 360, 560, Palette.Of(0xFFB060)).Paint(canvas, (byte)(isStorm ? 110 : 200));
        // Great ones, which hang together.
        canvas.Save();
        // Scaling enlarges the puffs, so the area is given in smaller units: Width / 2.2 is about
        // 582, and y 28 lands near 62.
        canvas.Scale(2.2f);
        if (isStorm)
            canvas.Clouds(SKRect.Create(0, 28, Width / 2.2f, 66), Palette.Of(0x6A5876), 64, 31);
        else
            canvas.Clouds(SKRect.Create(0, 28, Width / 2.2f, 44), Palette.Of(0xD4AEC4), 40, 31, below: Palette.Of(0xFFC09A));
        canvas.Restore();
        // From the far row to the near one, each covering the foot of the last. With y 400 and
        // high 90 the crest passes 400, 346, 337 and 346. The outline runs beyond the edges of the
        // picture, and its numbers are written invariantly because a decimal comma would spoil the
        // path.
        foreach (
            var (y, high, color) in (ReadOnlySpan<(float, float, uint)>)[(400, 90, 0xA8788A), (450, 100, 0x9A6A4A), (520, 80, 0x7A5A34)]
        )
            canvas.Shape(
                FormattableString.Invariant(
                    $"M-20 {y} C160 {y - high} 300 {y - high * 0.3f} 480 {y - high * 0.6f} C700 {y - high * 1.1f} 860 {y} 1040 {y - high * 0.7f} C1160 {y - high} 1240 {y - high * 0.4f} 1300 {y - high * 0.6f} V740 H-20 Z"
                ),
                Palette.Of(color).Darker(isStorm ? 0.75f : 1).Lighter(0.15f),
                Palette.Of(color).Darker(isStorm ? 0.4f : 0.6f)
            );
        // In the free games the row of houses stands there.
        if (!isStorm)
        {
            foreach (
                var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                    [(64, 400, 0.9f), (158, 470, 0.6f), (1216, 380, 0.85f), (1128, 450, 0.6f)]
            )
                canvas.Thing(x, y, size, 0, Ink, YlvaneSymbols.House);
            canvas.Thing(76, 566, 0.84f, 0, Ink, YlvaneSymbols.Mushroom);
            canvas.Thing(1204, 570, 0.8f, 0, Ink, YlvaneSymbols.Basket);
        }

        // And leaves fly past.
        if (!isStorm)
            Scatter(canvas, chance);
        // In the calm picture Scatter has already drawn from the same generator, so changing its
        // number of draws moves these lines too.
        for (var i = 0; i < 9; i++)
            canvas.Stroke(
                FormattableString.Invariant($"M{chance.Next(-60, 900)} {110 + i * 62} c120 -40 240 30 360 0 c40 -12 40 -44 8 -42"),
                SKColors.White.WithAlpha(60),
                4
            );
        canvas.FillDown(SKRect.Create(Width, 120), 0, Ink.WithAlpha(140), Ink.WithAlpha(0));
    }

    static void Scatter(SKCanvas canvas, Random chance)
    {
        for (var i = 0; i < 90; i++)
            YlvaneSymbols.Leaf(
                canvas,
                chance.Next(1280),
                chance.Next(90, 700),
                -30 + chance.Next(50),
                0.4f + chance.NextSingle() * 0.8f,
                Palette.Of(Leaves[i % 4])
            );
    }

    /// <summary>A fence woven of willow, and the leaves that hang in it.</summary>
    public static void Wattle(SKCanvas canvas, SKRect area)
    {
        var chance = new Random(3);
        canvas.FillDown(area, 16, Palette.Of(0x7A4E2E), Palette.Of(0x4A2C1A));
        // A strip is 32 wide in a step of 34, and the last is cut at the right edge. Starting i at
        // row % 2 shifts the colours by one in every second row, which makes the weave. A height
        // of 62 gives 8 rows, the last ending at 63.
        for (var row = 0; row < area.Height / 8; row++)
        for (var (x, i) = (area.Left, row % 2); x < area.Right; x += 34, i++)
            canvas.FillDown(
                SKRect.Create(x, area.Top + row * 8, Math.Min(32, area.Right - x), 7),
                3,
                i % 2 == 0 ? Palette.Of(0xD8A468) : Palette.Of(0x9A6A3E),
                i % 2 == 0 ? Palette.Of(0x9A6A3E) : Palette.Of(0x5E3A22)
            );
        for (var i = 0; i < 76; i++)
        {
            var along = chance.NextSingle();
            // The remainder deals the 76 leaves out evenly, 19 to a side, each 4 to 19 units in
            // from the edge.
            var (x, y) = (i % 4) switch
            {
                0 => (area.Left + along * area.Width, area.Top + chance.Next(4, 20)),
                1 => (area.Left + along * area.Width, area.Bottom - chance.Next(4, 20)),
                2 => (area.Left + chance.Next(4, 20), area.Top + along * area.Height),
                _ => (area.Right - chance.Next(4, 20), area.Top + along * area.Height),
            };
            YlvaneSymbols.Leaf(canvas, x, y, chance.Next(360), 0.75f, Palette.Of(Leaves[chance.Next(4)]));
        }
    }

    /// <summary>A wolf of leaves that blows at a house.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // Painted whole at its own size first and then laid over the size asked for. Paint leaves
        // the leaves out in a storm, so they are added here.
        using var storm = new Sprite(Width, Height, static canvas =>
        {
            Paint(canvas, isStorm: true);
            Scatter(canvas, new Random(31));
        });
        canvas.Cover(storm, width, height, 0.97f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -90, 180, 170), 80, YlvaneSymbols.Orange.WithAlpha(170), 28);
        canvas.Thing(-14, -24, 1.1f, 6, Ink, YlvaneSymbols.Wolf);
        // The breath lies over the wolf but under the house, which is painted after it.
        for (var i = 0; i < 4; i++)
            canvas.Stroke(FormattableString.Invariant($"M{-6 + i * 9} {38 + i * 7} c26 -12 40 12 66 0"), SKColors.White.WithAlpha(210), 4);
        canvas.Thing(62, 66, 0.6f, 12, Ink, YlvaneSymbols.House);
    }
}
