/*
 * Paints the walk's pictures: the shore, the veil, the planks, the stations and the die. Each
 * member hands Look.Get a key and a painter for a sprite of fixed size, and whatever changes the
 * drawing, such as the kind or the pips, is part of the key. Within a painter the order counts,
 * for later strokes lie over earlier ones.
 */
using SkiaSharp;

/// <summary>The shore in the evening, its places, and the die.</summary>
static class WalkLook
{
    /// <summary>An evening by the sea.</summary>
    public static Sprite Shore => Look.Get("walk shore", () => new Sprite(1100, 390, canvas =>
            {
                var area = SKRect.Create(1100, 390);
                // The clip comes first, so that all that follows stays within the rounded corners.
                using (var round = new SKRoundRect(area, 16))
                    canvas.ClipRoundRect(round, antialias: true);
                canvas.FillDown(SKRect.Create(1100, 190), 0, Palette.Of(0x3B2C8F), Palette.Of(0xC0508F), Palette.Of(0xFFB26B));
                canvas.Glow(SKRect.Create(450, 90, 200, 200), 100, Palette.Of(0xFFE7A0).WithAlpha(160), 22);
                canvas.Fill(SKRect.Create(485, 125, 130, 130), 65, Palette.Of(0xFFF0C0));
                canvas.FillDown(SKRect.Create(0, 190, 1100, 100), 0, Palette.Of(0xE98A86), Palette.Of(0x3E6FB5), Palette.Of(0x2A4C93));
                // The seed is fixed, so the glints lie in the same places whenever the shore is
                // drawn.
                var chance = new Random(3);
                using var glint = new SKPaint
                {
                    IsAntialias = true,
                    StrokeWidth = 2,
                    StrokeCap = SKStrokeCap.Round,
                    Color = SKColors.White.WithAlpha(80),
                };
                for (var i = 0; i < 90; i++)
                {
                    // The height runs from 196 to just under 284: inside the sea, which begins at
                    // 190, and above the sand, which begins at 286.
                    var (x, y) = (chance.NextSingle() * 1100, 196 + chance.NextSingle() * 88);
                    canvas.DrawLine(x, y, x + 8 + chance.NextSingle() * 22, y, glint);
                }

                // Drawn after the sea, since it covers the sea's last four rows, 286 to 290.
                canvas.FillDown(SKRect.Create(0, 286, 1100, 104), 0, Palette.Of(0xF2CF92), Palette.Of(0xC98F52));
            }));

    /// <summary>Lies over a picture that is not found yet.</summary>
    public static Sprite Veil =>
        Look.Get("walk veil", () =>
            new Sprite(76, 76, static canvas => canvas.Fill(SKRect.Create(76, 76), 12, Palette.Of(0x1A1138).WithAlpha(205)))
        );

    /// <summary>The planks between two places.</summary>
    public static Sprite Planks => Look.Get("walk planks", () => new Sprite(150, 34, canvas =>
            {
                // Planks stand 15 apart and are 13.5 wide, which leaves gaps of 1.5; the last ends
                // at 148.5 of 150.
                for (var i = 0; i < 10; i++)
                    canvas.FillDown(SKRect.Create(i * 15, 0, 13.5f, 34), 3, Palette.Of(0xB97C45), Palette.Of(0x7C4A22));
                canvas.Fill(SKRect.Create(0, 2, 150, 3), 1, SKColors.White.WithAlpha(60));
            }));

    /// <summary>
    /// A kind that is not listed gets the gold colors.
    /// </summary>
    public static Sprite Station(string kind) => Look.Get($"walk station {kind}", () => new Sprite(122, 122, canvas =>
            {
                var (top, foot) = Look.Colors(
                    kind switch
                    {
                        "land" => Tone.Blue,
                        "chance" => Tone.Violet,
                        "gift" => Tone.Red,
                        "own" => Tone.Green,
                        _ => Tone.Gold,
                    }
                );
                canvas.Glow(SKRect.Create(8, 16, 106, 106), 30, SKColors.Black.WithAlpha(130), 6);
                canvas.FillDown(SKRect.Create(6, 6, 110, 110), 30, top.Lighter(0.1f), foot);
                canvas.Fill(SKRect.Create(14, 11, 94, 36), 20, SKColors.White.WithAlpha(44));
                canvas.GoldEdge(SKRect.Create(6, 6, 110, 110), 30, 4);
            }) { Margin = 10 });

    /// <summary>
    /// A single pip is red and larger, with radius 8 instead of 5.5.
    /// </summary>
    public static Sprite Die(int pips) => Look.Get($"die {pips}", () => new Sprite(64, 64, canvas =>
            {
                canvas.Glow(SKRect.Create(4, 9, 56, 54), 12, SKColors.Black.WithAlpha(150), 4);
                canvas.FillDown(SKRect.Create(4, 4, 56, 56), 12, SKColors.White, Palette.Of(0xE4DCEB));
                using var ink = new SKPaint { IsAntialias = true, Color = pips == 1 ? Palette.Of(0xD0143A) : Palette.Of(0x2A1848) };
                // Pips sit on a grid of -1 to 1 around the middle, so a step of 15 puts them at
                // 17, 32 or 47.
                foreach (var (x, y) in Pips(pips))
                    canvas.DrawCircle(32 + x * 15, 32 + y * 15, pips == 1 ? 8 : 5.5f, ink);
            }) { Margin = 6 });

    /// <summary>
    /// Whatever is not 1 to 5 gets the six pips, 0 too.
    /// </summary>
    static (int X, int Y)[] Pips(int pips) =>
        pips switch
        {
            1 => [(0, 0)],
            2 => [(-1, -1), (1, 1)],
            3 => [(-1, -1), (0, 0), (1, 1)],
            4 => [(-1, -1), (1, -1), (-1, 1), (1, 1)],
            5 => [(-1, -1), (1, -1), (-1, 1), (1, 1), (0, 0)],
            _ => [(-1, -1), (1, -1), (-1, 1), (1, 1), (-1, 0), (1, 0)],
        };
}
