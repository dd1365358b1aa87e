/*
 * Draws the small pictures of the entrances in code: dot, menu bars, plus sign, note, ribbon,
 * plate and medal. Each asks Look.Get for its sprite by a key and hands over the drawing as a
 * function. Whatever changes a picture therefore belongs in its key, as the tone does for plates
 * and medals. Within a drawing the order counts, since later strokes cover earlier ones.
 */
using SkiaSharp;

public static class EntranceLook
{
    public static Sprite Dot => Look.Get("red dot", () => new Sprite(18, 18, canvas =>
            {
                canvas.Glow(SKRect.Create(3, 3, 12, 12), 6, Palette.Of(0xFF2040).WithAlpha(200), 3);
                canvas.FillDown(SKRect.Create(2.5f, 2.5f, 13, 13), 6.5f, Palette.Of(0xFF7A7A), Palette.Of(0xE01232));
                canvas.Line(SKRect.Create(2.5f, 2.5f, 13, 13), 6.5f, SKColors.White, 1.5f);
            }) { Margin = 4 });

    /// <summary>Three golden bars: all else.</summary>
    public static Sprite Menu => Look.Get("menu", () => new Sprite(41, 41, static canvas =>
            {
                // The bars start at 8, 18 and 28 and are 6 high, so the last ends at 34 of 41.
                for (var i = 0; i < 3; i++)
                    canvas.FillDown(SKRect.Create(6, 8 + i * 10, 29, 6), 3, Palette.PaleGold, Palette.Of(0xE8A32A));
            }));

    /// <summary>More of an amount.</summary>
    public static Sprite More => Look.Get("more", () => new Sprite(26, 26, static canvas =>
            {
                var (top, foot) = Look.Colors(Tone.Green);
                canvas.FillDown(SKRect.Create(1, 1, 24, 24), 12, top, foot);
                canvas.Line(SKRect.Create(1, 1, 24, 24), 12, Palette.Gold, 1.5f);
                // Upright and crossbar, 4 × 14 and 14 × 4, share the centre 13, 13 of the 26 wide
                // picture.
                canvas.Fill(SKRect.Create(11, 6, 4, 14), 1, SKColors.White);
                canvas.Fill(SKRect.Create(6, 11, 14, 4), 1, SKColors.White);
            }));

    public static Sprite Note =>
        Look.Get("entrance note", () =>
            new Sprite(40, 17, canvas => canvas.Fill(SKRect.Create(40, 17), 8.5f, SKColors.Black.WithAlpha(190)))
            {
                // The side borders of 9 are just wider than the corner radius of 8.5, which keeps
                // the round ends out of the middle that stretches.
                Borders = new Borders(9, 8, 9, 8),
            }
        );

    public static Sprite Ribbon => Look.Get("entrance ribbon", () => new Sprite(60, 20, canvas =>
            {
                canvas.FillDown(SKRect.Create(1, 1, 58, 18), 9, Palette.Of(0x3A1060), Palette.Of(0x180428));
                canvas.Line(SKRect.Create(1, 1, 58, 18), 9, Palette.Gold, 1.5f);
            }) { Borders = new Borders(12, 9, 12, 9) });

    public static Sprite Plate(Tone tone) => Look.Get($"entrance plate {tone}", () => new Sprite(56, 44, canvas =>
            {
                var (top, foot) = Look.Colors(tone);
                var area = SKRect.Create(2, 1, 52, 42);
                canvas.FillDown(area, 9, top.Lighter(0.1f), foot);
                canvas.Fill(SKRect.Create(5, 4, 46, 16), 6, SKColors.White.WithAlpha(30));
                canvas.GoldEdge(area, 9, 2);
            }));

    public static Sprite Medal(Tone tone) => Look.Get($"medal {tone}", () => new Sprite(78, 78, canvas =>
            {
                var (top, foot) = Look.Colors(tone);
                var area = SKRect.Create(5, 5, 68, 68);
                // The shadow lies 4 lower than the disc and is drawn first, so that only its lower
                // rim shows. A radius of 34 on a side of 68 makes both round.
                canvas.Glow(SKRect.Create(5, 9, 68, 68), 34, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(area, 34, top.Lighter(0.1f), foot);
                canvas.Fill(SKRect.Create(14, 9, 50, 26), 16, SKColors.White.WithAlpha(40));
                canvas.GoldEdge(area, 34, 4);
            }) { Margin = 10 });
}
