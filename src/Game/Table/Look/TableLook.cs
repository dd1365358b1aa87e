/*
 * Paints the scenery of a table: the room, the table itself, places to bet on, frames and plates
 * for seats, and an empty chair. The text of a TableColors record is part of the keys for Room and
 * Table, so equal colours ask for the same sprite. Table works inwards from one rectangle, with
 * Grain marking the rim and Felt laying the cloth, and each of the two clips the canvas and
 * restores it before the next step. Their random strokes come from fixed seeds, so a table looks
 * the same whenever it is drawn.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>The room around a table, its wood and its cloth.</summary>
/// <param name="Wall">Of the panelled wall, and <paramref name="Floor"/> of the carpet.</param>
/// <param name="Lamp">The light above the table; everything shines in it.</param>
/// <param name="Wood">Of the rim.</param>
/// <param name="Cloth">In the light; it is darker at its edge.</param>
public sealed record TableColors(uint Wall, uint Floor, uint Lamp, uint Wood, uint Cloth);

/// <summary>What every table is drawn with.</summary>
public static class TableLook
{
    public const float Wide = 1180,
        High = 470;

    /// <summary>
    /// Round is the corner radius at the outer edge. A line further in takes its inset off the
    /// radius as well, which keeps the curves parallel: the cloth, 30 in, has 185.
    /// </summary>
    const float Round = 215,
        Rim = 30;

    /// <summary>
    /// The order matters too: ColorOf(int) picks by position, so 0 is red and 5 is purple. A number
    /// outside that range gets the colour value 0, and an unknown name gets a grey.
    /// </summary>
    static readonly Dictionary<string, uint> SeatColors = new()
    {
        ["red"] = 0xE0404A,
        ["orange"] = 0xF08A2A,
        ["yellow"] = 0xE8C22E,
        ["green"] = 0x37A852,
        ["blue"] = 0x3C7BE8,
        ["purple"] = 0x9450D8,
    };

    /// <summary>In which a hall shows its jackpots: each has its own.</summary>
    static readonly uint[] RoomLights = [0xC06A10, 0x5A8AC8, 0xD89A10, 0x8A4AE0];

    /// <summary>
    /// A room outside the list gets the nearest end: -1 the first light, 9 the last.
    /// </summary>
    public static SKColor LightOf(int room) => Palette.Of(RoomLights[Math.Clamp(room, 0, RoomLights.Length - 1)]);

    /// <summary>Of a seat, whether it is the player's own ("redM") or not.</summary>
    public static SKColor ColorOf(string seat) => Palette.Of(SeatColors.GetValueOrDefault(seat.TrimEnd('M'), 0x808090u));

    /// <param name="number">Of a seat, as tables without a line of their own count them.</param>
    public static SKColor ColorOf(int number) => Palette.Of(SeatColors.Values.ElementAtOrDefault(number));

    /// <summary>A club in the evening: a panelled wall, a carpet, and a low lamp over the table.</summary>
    public static Sprite Room(TableColors colors) => Look.Get($"table room {colors}", () => new Sprite(1280, 720, canvas =>
            {
                var (wall, floor, lamp) = (Palette.Of(colors.Wall), Palette.Of(colors.Floor), Palette.Of(colors.Lamp));
                // Reaches to 330, a little behind the moulding and the carpet, which are painted
                // over its lower end.
                canvas.FillDown(SKRect.Create(1280, 330), 0, wall.Darker(0.5f), wall);
                // Eight panels, the first from 12 to 148 and the last from 1132 to 1268, which
                // leaves 12 free at both ends of the wall.
                for (var x = 4; x < 1280; x += 160)
                {
                    var panel = SKRect.Create(x + 8, 78, 136, 210);
                    canvas.FillDown(panel, 6, wall.Lighter(0.08f), wall.Darker(0.7f));
                    canvas.Line(panel, 6, wall.Darker(0.4f), 5);
                    canvas.Line(SKRect.Inflate(panel, -7, -7), 4, lamp.WithAlpha(70), 2);
                }

                canvas.FillDown(SKRect.Create(0, 300, 1280, 26), 0, wall.Lighter(0.25f), wall.Darker(0.4f));
                canvas.FillDown(SKRect.Create(0, 326, 1280, 394), 0, floor.Darker(0.55f), floor, floor.Darker(0.5f));
                // Odd rows start 40 further right, half the distance between stars, so the pattern
                // is staggered.
                for (var row = 0; row < 8; row++)
                for (var x = row % 2 * 40; x < 1280; x += 80)
                    canvas.Star(x, 356 + row * 50, 4, 13, 6, lamp.WithAlpha(22));
                // The two wall lamps mirror each other, 66 from either side. The glow comes first
                // and the shade last, so that the shade covers the top of its holder.
                foreach (var x in (float[])[66, 1214])
                {
                    canvas.Glow(SKRect.Create(x - 90, 70, 180, 230), 90, lamp.WithAlpha(80), 46);
                    canvas.FillDown(SKRect.Create(x - 6, 176, 12, 62), 5, Palette.Gold, Palette.DeepGold);
                    canvas.FillDown(SKRect.Create(x - 25, 128, 50, 52), 16, SKColors.White, lamp);
                    canvas.Line(SKRect.Create(x - 25, 128, 50, 52), 16, Palette.DeepGold, 2);
                }

                // Painted last, so that it tints all that is there: lamplight in the middle, faint
                // at 380 from it, then darkening towards 760. The lower corners, about 750 away,
                // are nearly at the darkest.
                using var shader = SKShader.CreateRadialGradient(
                    new SKPoint(640, 330),
                    760,
                    [lamp.WithAlpha(95), lamp.WithAlpha(26), SKColors.Black.WithAlpha(150)],
                    [0, 0.5f, 1],
                    SKShaderTileMode.Clamp
                );
                using var light = new SKPaint { Shader = shader, IsDither = true };
                canvas.DrawRect(0, 0, 1280, 720, light);
            }));

    /// <summary>Cloth in a padded rim of wood, with the shadow that the table throws.</summary>
    public static Sprite Table(TableColors colors) => Look.Get($"table {colors}", () => new Sprite(Wide, High, canvas =>
            {
                var (wood, cloth, lamp) = (Palette.Of(colors.Wood), Palette.Of(colors.Cloth), Palette.Of(colors.Lamp));
                var area = SKRect.Create(8, 6, Wide - 16, High - 16);
                // The shadow ends at 482, which is 12 below the sprite's height even before its
                // blur, so it needs the margin.
                canvas.Glow(SKRect.Create(20, 34, Wide - 40, High - 22), Round, SKColors.Black.WithAlpha(190), 18);
                canvas.FillDown(area, Round, wood.Lighter(0.34f), wood, wood.Darker(0.42f));
                // Has to follow the wood, which would cover it, and precede the edges, which lie
                // on top of it.
                Grain(canvas, area, wood);
                canvas.Line(SKRect.Inflate(area, -3, -3), Round - 3, SKColors.White.WithAlpha(60), 2.5f);
                // 24 in from the outer edge, so it runs 6 outside the cloth.
                canvas.GoldEdge(SKRect.Inflate(area, -Rim + 6, -Rim + 6), Round - Rim + 6, 3.5f);
                var felt = SKRect.Inflate(area, -Rim, -Rim);
                Felt(canvas, felt, Round - Rim, cloth, lamp);
                canvas.Line(SKRect.Inflate(felt, -13, -13), Round - Rim - 13, Palette.PaleGold.WithAlpha(105), 2);
                canvas.Line(SKRect.Inflate(felt, -18, -18), Round - Rim - 18, Palette.PaleGold.WithAlpha(50), 1);
            }) { Margin = 34 });

    /// <summary>A place to bet on, woven into the cloth. Small ones have stronger colours.</summary>
    public static Sprite Spot(SKColor color, bool isSmall) => Look.Get($"table spot {color} {isSmall}", () => new Sprite(64, 64, canvas =>
            {
                // Opacity at the upper and lower end: large places let more of the cloth through.
                var (top, foot) = isSmall ? (235, 190) : (125, 70);
                canvas.FillDown(SKRect.Create(2, 2, 60, 60), 12, color.WithAlpha((byte)top), color.WithAlpha((byte)foot));
                canvas.Line(SKRect.Create(2.5f, 2.5f, 59, 59), 11, Palette.PaleGold.WithAlpha(205), 2);
            }) { Borders = new Borders(15) });

    /// <summary>The light on a place that wins, or on which the pointer rests.</summary>
    public static Sprite SpotLight => Look.Get("table spot light", () => new Sprite(64, 64, canvas =>
            {
                // The same rectangle and corners as in Spot, and the same borders, so the light
                // fits a place stretched to the same size.
                var area = SKRect.Create(2, 2, 60, 60);
                canvas.LineGlow(area, 12, Palette.Of(0xFFD24A), 7, 6);
                canvas.FillDown(area, 12, Palette.Of(0xFFF2B0).WithAlpha(150), Palette.Of(0xFFB52E).WithAlpha(120));
                canvas.Line(area, 12, Palette.PaleGold, 3);
            }) { Borders = new Borders(15), Margin = 12 });

    /// <summary>Around a player's face, in the colour of his seat; the player himself has a broader one.</summary>
    public static Sprite SeatFrame(string seat) => Look.Get($"seat frame {seat}", () => new Sprite(84, 84, canvas =>
            {
                // "redM" gives red and a broad frame, "red" the same colour and a narrower one.
                // The key holds the whole name and keeps the two apart.
                var (color, isOwn) = (ColorOf(seat), seat.EndsWith('M'));
                var area = SKRect.Create(6, 6, 72, 72);
                canvas.LineGlow(SKRect.Create(6, 9, 72, 72), 36, SKColors.Black.WithAlpha(160), 6, 4);
                using var paint = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = isOwn ? 8 : 6,
                };
                using var shader = Brushes.Downward(area, color.Lighter(0.6f), color, color.Darker(0.5f));
                paint.Shader = shader;
                canvas.DrawOval(area, paint);
                // At radius 40, just where the player's own stroke of 8 around radius 36 ends.
                canvas.Line(SKRect.Inflate(area, 4, 4), 40, isOwn ? Palette.PaleGold : SKColors.Black.WithAlpha(120), isOwn ? 2.5f : 1.5f);
            }) { Margin = 8 });

    /// <summary>An empty chair.</summary>
    public static Sprite Chair => Look.Get("empty chair", () => new Sprite(84, 84, canvas =>
            {
                // The same circle as in SeatFrame, so a chair and a face take up equal room.
                canvas.Fill(SKRect.Create(6, 6, 72, 72), 36, SKColors.Black.WithAlpha(90));
                canvas.Line(SKRect.Create(6, 6, 72, 72), 36, Palette.PaleGold.WithAlpha(70), 2);
                canvas.Fill(SKRect.Create(30, 24, 24, 20), 6, Palette.PaleGold.WithAlpha(80));
                canvas.Fill(SKRect.Create(26, 46, 32, 7), 3, Palette.PaleGold.WithAlpha(80));
                // The legs begin at 53, exactly where the seat ends; an overlap would show, as
                // both are translucent.
                foreach (var x in (float[])[28, 52])
                    canvas.Fill(SKRect.Create(x, 53, 4, 12), 2, Palette.PaleGold.WithAlpha(80));
            }));

    /// <summary>Under a player's name and money.</summary>
    public static Sprite Plate => Look.Get("seat plate", () => new Sprite(72, 44, canvas =>
            {
                // The corners end 14 from the edge, within the borders of 16, so stretching leaves
                // them round.
                canvas.FillDown(SKRect.Create(1, 1, 70, 42), 13, Palette.Of(0x2A1A30).WithAlpha(235), Palette.Of(0x0E0714).WithAlpha(235));
                canvas.Line(SKRect.Create(1, 1, 70, 42), 13, Palette.Gold.WithAlpha(150), 1.5f);
            }) { Borders = new Borders(16) });

    static void Grain(SKCanvas canvas, SKRect area, SKColor wood)
    {
        // A clip can only be narrowed, so Restore is what frees the canvas for the edges that
        // Table draws next.
        canvas.Save();
        using (var rim = new SKRoundRect(area, Round))
            canvas.ClipRoundRect(rim, antialias: true);
        var chance = new Random(7);
        using var line = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke };
        for (var i = 0; i < 90; i++)
        {
            // Dark and light lines take turns; the upper bound is exclusive, so opacity runs from
            // 20 to 69.
            line.Color = (i % 2 == 0 ? wood.Darker(0.4f) : wood.Lighter(0.4f)).WithAlpha((byte)chance.Next(20, 70));
            line.StrokeWidth = 0.6f + chance.NextSingle();
            // Keeps the line within the rim. Its height is then varied by up to 3, so lines aren't
            // quite parallel, and the clip cuts off what leaves the table.
            var inset = chance.NextSingle() * Rim;
            canvas.DrawRoundRect(SKRect.Inflate(area, -inset, -inset + chance.NextSingle() * 3), Round - inset, Round - inset, line);
        }

        canvas.Restore();
    }

    /// <summary>Woven, and lit from above its middle.</summary>
    static void Felt(SKCanvas canvas, SKRect area, float round, SKColor cloth, SKColor lamp)
    {
        // The shadows below are drawn partly outside the cloth, and the clip keeps them off the
        // rim.
        canvas.Save();
        using (var edge = new SKRoundRect(area, round))
            canvas.ClipRoundRect(edge, antialias: true);
        using (
            var shader = SKShader.CreateRadialGradient(
                new SKPoint(area.MidX, area.Top + 120),
                area.Width * 0.6f,
                [cloth.Lighter(0.22f), cloth, cloth.Darker(0.42f)],
                [0, 0.45f, 1],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { Shader = shader, IsDither = true })
            canvas.DrawRect(area, paint);
        // Calls to chance have to keep their number and order, or the weave changes.
        var chance = new Random(3);
        using var fibre = new SKPaint { StrokeWidth = 1 };
        for (var i = 0; i < 9000; i++)
        {
            var (x, y) = (area.Left + chance.NextSingle() * area.Width, area.Top + chance.NextSingle() * area.Height);
            fibre.Color = (chance.Next(2) == 0 ? SKColors.Black : lamp).WithAlpha(14);
            // Each fibre is 3 long and rises, falls or stays level by one, as the 2 is exclusive.
            canvas.DrawLine(x, y, x + 3, y + chance.Next(-1, 2), fibre);
        }

        // Of this strip only the lowest 4 and the blur fall on the cloth, as the shade of the
        // upper rim.
        canvas.Glow(SKRect.Create(area.Left - 20, area.Top - 26, area.Width + 40, 30), 12, SKColors.Black.WithAlpha(190), 12);
        canvas.LineGlow(area, round, SKColors.Black.WithAlpha(150), 14, 8);
        canvas.Restore();
    }
}
