/*
 * Paints the pictures of the dice table in code: the stall, the counter, the dish with its dome,
 * the cats and the small marks. Each property or method hands Look.Get a key and a maker, so a new
 * picture needs a key of its own. Plate, Glass and Cover share one size and one middle and take
 * their outline from Dome, which projects the dish through Camera; they therefore fit when laid
 * over one another. Prepare names the large pictures ahead of use.
 */
using SkiaSharp;

/// <summary>The fur of a cat, and what it wears.</summary>
public sealed record CatColors(uint Fur, uint Patch, uint Ear, uint Cloth, uint Trim);

/// <summary>A night market: three lucky cats with a dome of glass, between red cloth and lanterns.</summary>
static class PersimolLook
{
    public const float Wide = 1120,
        High = 410,
        CounterHigh = 156,
        Round = 185;

    /// <summary>
    /// Plate and dome are measured from the radius of the throw, so they grow and shrink with it.
    /// </summary>
    const float Radius = DiceThrow.Radius;

    /// <summary>The room for the dish and the dome above it.</summary>
    public static readonly Vector2 Dish = new(560, 400);

    /// <summary>Seen from the player's chair. The middle of the dish lies below that of its picture.</summary>
    public static readonly Camera Camera = new(new(0, 7.1f, 10.8f), Vector3.Zero, 705, new(0, 26));

    /// <summary>The dealer, and the two beside him.</summary>
    static readonly CatColors[] Cats =
    [
        new(0xFFF8EC, 0xF0A040, 0xFF9AA0, 0xC8202E, 0xFFD24A),
        new(0x3A3444, 0x5A5266, 0xE08AA0, 0x2E8A6A, 0xFFD24A),
        new(0xF2B25A, 0xFFF0D0, 0xFF9A90, 0x3A5AB8, 0xFFD24A),
    ];

    /// <summary>Behind the cats.</summary>
    public static Sprite Stall => Look.Get("dice stall", static () => new Sprite(Wide, High, static canvas =>
            {
                canvas.FillDown(SKRect.Create(Wide, High), 0, Palette.Of(0x2A0E3A), Palette.Of(0x7A1C3C), Palette.Of(0x3A0C1C));
                canvas.Glow(SKRect.Create(Wide / 2 - 300, 20, 600, 260), 130, Palette.Of(0xFFB040).WithAlpha(110), 60);
                // The fixed seed gives the same lights at every painting. Another call to chance
                // in the loop would move those that follow.
                var chance = new Random(11);
                for (var i = 0; i < 46; i++)
                {
                    var (x, y, size) = (chance.NextSingle() * Wide, chance.NextSingle() * 170, 2 + chance.NextSingle() * 5);
                    canvas.Glow(SKRect.Create(x, y, size, size), size / 2, Palette.Of(0xFFD890).WithAlpha(150), size);
                }

                Curtain(canvas, 1);
                // The right curtain is the left one mirrored about the middle, x 560. Its own seed
                // gives it another hem, and Restore must come before the lanterns, or they would
                // be mirrored too.
                canvas.Save();
                canvas.Scale(-1, 1, Wide / 2, 0);
                Curtain(canvas, 2);
                canvas.Restore();
                // Seven lanterns hang from x 190 to 928, large and low in turn with small and
                // high.
                for (var i = 0; i < 7; i++)
                    Lantern(canvas, 190 + i * 123, 20 + (i % 2 == 0 ? 26 : 6), i % 2 == 0 ? 21 : 16);
            }));

    /// <summary>On it stands the dish, and behind it the two cats beside the dealer.</summary>
    public static Sprite Counter => Look.Get("dice counter", static () => new Sprite(Wide, CounterHigh, static canvas =>
            {
                canvas.FillDown(SKRect.Create(0, 8, Wide, CounterHigh - 8), 0, Palette.Of(0xB4263A), Palette.Of(0x6A0E22));
                // The gold bar is painted after the cloth and covers its upper edge, which begins
                // at 8.
                canvas.FillDown(SKRect.Create(0, 0, Wide, 12), 3, Palette.PaleGold, Palette.Gold, Palette.DeepGold);
                for (var x = 24; x < Wide; x += 56)
                    canvas.Star(x, 38, 4, 9, 4, Palette.Gold.WithAlpha(90));
            }));

    /// <summary>A round plate of gold with red cloth in it, and the glass behind the dice.</summary>
    public static Sprite Plate => Look.Get("dice plate", static () => new Sprite(Dish.X, Dish.Y, static canvas =>
            {
                canvas.Translate(Dish.X / 2, Dish.Y / 2);
                canvas.Save();
                // From here to Restore the canvas lies flat on the table: circles come out as
                // ellipses, and radii and line widths count in the units of the throw, not in
                // pixels.
                var table = Camera.Plane(Vector3.Zero, Vector3.UnitX, Vector3.UnitZ);
                canvas.Concat(in table);
                using var paint = new SKPaint { IsAntialias = true };
                paint.Color = SKColors.Black.WithAlpha(110);
                canvas.DrawCircle(0.1f, 0.35f, Radius + 1.2f, paint);
                // The rings go from large to small, each covering the middle of the one before.
                // Gold reaches to Radius + 1 and the green cloth to Radius + 0.55, which leaves a
                // rim 0.45 wide.
                Ring(
                    Radius + 1,
                    SKShader.CreateSweepGradient(
                        default,
                        [
                            new(255, 226, 140),
                            new(150, 88, 24),
                            new(255, 214, 110),
                            new(120, 66, 16),
                            new(255, 240, 180),
                            new(150, 88, 24),
                            new(255, 226, 140),
                        ]
                    )
                );
                Ring(
                    Radius + 0.55f,
                    SKShader.CreateRadialGradient(default, Radius, [new(20, 96, 84), new(8, 46, 44)], SKShaderTileMode.Clamp)
                );
                // The same paint now draws outlines. This works only because Ring has taken its
                // shader off again, as a shader would win over the colour.
                paint.Style = SKPaintStyle.Stroke;
                (paint.StrokeWidth, paint.Color) = (0.16f, SKColors.Black.WithAlpha(120));
                canvas.DrawCircle(0, 0, Radius + 0.48f, paint);
                (paint.StrokeWidth, paint.Color) = (0.05f, new SKColor(255, 214, 120, 170));
                canvas.DrawCircle(0, 0, Radius, paint);
                canvas.DrawCircle(0, 0, 1.2f, paint);
                // Dome gives points that are already projected, so the plane must be off the
                // canvas before the glass is drawn.
                canvas.Restore();
                using var glass = Dome();
                // The glass is brightest at its two sides and almost clear between them, which
                // makes it look round and keeps the dice easy to see.
                using var shine = SKShader.CreateLinearGradient(
                    new(-210, 0),
                    new(210, 0),
                    [SKColors.White.WithAlpha(64), SKColors.White.WithAlpha(10), SKColors.White.WithAlpha(6), SKColors.White.WithAlpha(44)],
                    [0, 0.25f, 0.7f, 1],
                    SKShaderTileMode.Clamp
                );
                using var back = new SKPaint { IsAntialias = true, Shader = shine };
                canvas.DrawPath(glass, back);

                // Sets the colour to white first, because the alpha of the paint also weakens a
                // shader and the shadow before left it at 110. Ring owns the shader it is given
                // and disposes of it.
                void Ring(float radius, SKShader shader)
                {
                    (paint.Color, paint.Shader) = (SKColors.White, shader);
                    canvas.DrawCircle(0, 0, radius, paint);
                    paint.Shader = null;
                    shader.Dispose();
                }
            }) { Margin = 30 });

    /// <summary>What shines in front of the dice.</summary>
    public static Sprite Glass => Look.Get("dice glass", static () => new Sprite(Dish.X, Dish.Y, static canvas =>
            {
                canvas.Translate(Dish.X / 2, Dish.Y / 2);
                using var dome = Dome();
                // The edge is drawn before the clip is set, which would cut away the outer half of
                // its line.
                using (
                    var edge = new SKPaint
                    {
                        IsAntialias = true,
                        Style = SKPaintStyle.Stroke,
                        StrokeWidth = 2.5f,
                        Color = SKColors.White.WithAlpha(105),
                    }
                )
                    canvas.DrawPath(dome, edge);
                canvas.Save();
                // Keeps the blurred reflections from running out over the edge of the glass.
                canvas.ClipPath(dome, antialias: true);
                using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 5);
                using var light = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeCap = SKStrokeCap.Round,
                    StrokeWidth = 15,
                    Color = SKColors.White.WithAlpha(92),
                    MaskFilter = blur,
                };
                // Angles run clockwise from the right, so 196 to 238 is a long light at the upper
                // left, and 318 to 340 below is a short one at the upper right.
                canvas.DrawArc(SKRect.Create(-172, -132, 344, 330), 196, 42, false, light);
                light.StrokeWidth = 7;
                canvas.DrawArc(SKRect.Create(-172, -132, 344, 330), 318, 22, false, light);
                canvas.Restore();
                // The knob stands above the dome and would be cut off if the clip were still set.
                Knob(canvas, 1);
            }) { Margin = 10 });

    /// <summary>Hides the dice while nothing is drawn.</summary>
    public static Sprite Cover => Look.Get("dice cover", static () => new Sprite(Dish.X, Dish.Y, static canvas =>
            {
                canvas.Translate(Dish.X / 2, Dish.Y / 2);
                using var dome = Dome();
                // The brightest red stands at 0.36 of the width, near x -59, so the cover looks
                // round and lit from the left.
                using (
                    var shader = SKShader.CreateLinearGradient(
                        new(-210, 0),
                        new(210, 0),
                        [new(120, 10, 30), new(226, 44, 62), new(255, 132, 120), new(206, 30, 50), new(96, 6, 24)],
                        [0, 0.22f, 0.36f, 0.62f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (var paint = new SKPaint { IsAntialias = true, Shader = shader })
                    canvas.DrawPath(dome, paint);
                canvas.Save();
                // Holds the cat and the gold band within the outline of the cover.
                canvas.ClipPath(dome, antialias: true);
                canvas.Emoji("🐱", 0, 22, 96);
                using var band = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 13,
                    Color = Palette.Gold,
                };
                // Starting at 8 degrees and sweeping 164 clockwise, the arc follows the lower half
                // of its oval and sags like a ribbon around a round body.
                canvas.DrawArc(SKRect.Create(-216, 20, 432, 200), 8, 164, false, band);
                canvas.Restore();
                using var edge = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 3,
                    Color = Palette.DeepGold,
                };
                // Drawn after Restore so that the whole width of the line is seen, and over the
                // ends of the band.
                canvas.DrawPath(dome, edge);
                Knob(canvas, 1.3f);
            }) { Margin = 14 });

    /// <summary>Small, as it stands beside the cloth.</summary>
    public static Sprite Covered => Look.Get("dice covered", static () => new Sprite(Dish.X * 0.3f, Dish.Y * 0.3f, static canvas =>
            {
                // The plate comes first, as the cover has to stand on it. Both fill the same 168
                // by 120, so they keep their places to one another.
                foreach (var picture in (Sprite[])[Plate, Cover])
                    canvas.Cover(picture, SKRect.Create(Dish.X * 0.3f, Dish.Y * 0.3f));
            }));

    /// <summary>A label on the board below the dice.</summary>
    public static Sprite Award(int look) => Look.Get($"dice award {look}", () => new Sprite(60, 34, canvas =>
            {
                // 1 is bright gold and 2 is dark with a faint rim; other numbers give red. The key
                // holds the number, so each look has a picture of its own.
                SKColor[] colors = look switch
                {
                    1 => [Palette.Of(0xFFF2B0), Palette.Of(0xF2A01E)],
                    2 => [Palette.Of(0x3A3040), Palette.Of(0x1C1622)],
                    _ => [Palette.Of(0x8A2238), Palette.Of(0x4A0E20)],
                };
                canvas.FillDown(SKRect.Create(1, 1, 58, 32), 10, colors);
                canvas.Line(SKRect.Create(1.5f, 1.5f, 57, 31), 10, Palette.Gold.WithAlpha((byte)(look == 2 ? 90 : 230)), 2);
            }) { Borders = new Borders(14) });

    /// <summary>Up for big, down for small, and a star for three alike.</summary>
    public static Sprite Mark(string mark) => Look.Get($"dice mark {mark}", () => new Sprite(34, 34, canvas =>
            {
                // Expects "big", "small" or "triple". The colour here and the shape below are
                // chosen separately, so a new mark needs a case in both.
                var color = mark switch
                {
                    "big" => ThrowMark.Big.Color,
                    "small" => ThrowMark.Small.Color,
                    _ => ThrowMark.Triple.Color,
                };
                canvas.FillDown(SKRect.Create(1, 1, 32, 32), 16, color.Lighter(0.3f), color.Darker(0.6f));
                if (mark == "triple")
                    canvas.Star(17, 17, 5, 12, 5, SKColors.White);
                else if (mark == "big")
                    Triangle(canvas, 17, 11, 11, 21, 23, 21, SKColors.White, 3);
                else
                    Triangle(canvas, 17, 23, 11, 13, 23, 13, SKColors.White, 3);
            }));

    /// <summary>
    /// Painted from back to front on a middle line at x 75; side is -1 for the left and 1 for the
    /// right.
    /// </summary>
    public static Sprite Head(int cat) => Part(cat, "head", 150, 130, static (canvas, colors) =>
        {
            foreach (var side in (int[])[-1, 1])
            {
                // The ears come before the face, which then hides their lower corners.
                Triangle(canvas, 75 + side * 60, 4, 75 + side * 62, 62, 75 + side * 16, 34, Palette.Of(colors.Fur).Darker(0.94f));
                Triangle(canvas, 75 + side * 54, 18, 75 + side * 54, 54, 75 + side * 28, 36, Palette.Of(colors.Ear));
            }

            canvas.FillDown(SKRect.Create(8, 22, 134, 104), 52, Palette.Of(colors.Fur), Palette.Of(colors.Fur).Darker(0.86f));
            canvas.Save();
            // The patch reaches to x 154 and up to y 4, beyond the face, which ends at 142 and
            // begins at 22. The clip gives it the round corner of the head.
            using (var face = new SKRoundRect(SKRect.Create(8, 22, 134, 104), 52))
                canvas.ClipRoundRect(face, antialias: true);
            canvas.Fill(SKRect.Create(84, 4, 70, 54), 27, Palette.Of(colors.Patch));
            canvas.Restore();
            // The dark cat is known by its fur and gets light lines. If that colour is changed in
            // Cats, it must be changed here as well, or the face is drawn dark on dark.
            using var line = new SKPaint
            {
                IsAntialias = true,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = 4.5f,
                StrokeCap = SKStrokeCap.Round,
                Color = colors.Fur == 0x3A3444 ? Palette.Of(0xFFE9A0) : Palette.Of(0x3A1A20),
            };
            // Happy eyes, a small nose, and a mouth like a wave.
            foreach (var x in (float[])[44, 106])
                canvas.DrawArc(SKRect.Create(x - 12, 60, 24, 20), 195, 150, false, line);
            canvas.Fill(SKRect.Create(69, 78, 12, 9), 4.5f, Palette.Of(colors.Ear));
            line.StrokeWidth = 3.2f;
            // Two lower arcs, from x 59 to 75 and from 75 to 91, meet under the nose and form the
            // wave.
            foreach (var x in (float[])[67, 83])
                canvas.DrawArc(SKRect.Create(x - 8, 82, 16, 14), 10, 160, false, line);
            line.StrokeWidth = 1.8f;
            // Two whiskers on each side: the upper one rises outwards from 83 to 74, the lower one
            // sinks from 91 to about 93.
            foreach (var side in (int[])[-1, 1])
            foreach (var tilt in (int[])[-5, 3])
                canvas.DrawLine(75 + side * 34, 88 + tilt, 75 + side * 64, 86 + tilt * 2.4f, line);
            foreach (var x in (float[])[24, 110])
                canvas.Glow(SKRect.Create(x, 82, 18, 12), 6, Palette.Of(0xFF7A80).WithAlpha(120), 4);
        });

    public static Sprite Body(int cat) => Part(cat, "body", 170, 150, static (canvas, colors) =>
        {
            var cloth = Palette.Of(colors.Cloth);
            // The coat runs down to 196 while the picture is 150 high, so its lower edge lies
            // outside and the body seems to go on behind the counter.
            canvas.FillDown(SKRect.Create(8, 6, 154, 190), 66, cloth.Lighter(0.2f), cloth, cloth.Darker(0.6f));
            canvas.Line(SKRect.Create(8, 6, 154, 190), 66, Palette.Of(colors.Trim), 3);
            canvas.FillDown(SKRect.Create(46, 0, 78, 22), 11, Palette.Of(colors.Trim), Palette.DeepGold);
            // The bell hangs over the collar and is painted after it, and its slot after the bell.
            canvas.FillDown(SKRect.Create(74, 14, 22, 24), 11, Palette.PaleGold, Palette.DeepGold);
            canvas.Fill(SKRect.Create(83, 25, 4, 9), 2, Palette.Of(0x5A2C05));
            for (var i = 0; i < 3; i++)
                canvas.Fill(SKRect.Create(81, 54 + i * 24, 8, 8), 4, Palette.Of(colors.Trim));
        });

    public static Sprite Paw(int cat) => Part(cat, "paw", 46, 92, static (canvas, colors) =>
        {
            var cloth = Palette.Of(colors.Cloth);
            canvas.FillDown(SKRect.Create(6, 34, 34, 56), 16, cloth.Lighter(0.25f), cloth.Darker(0.75f));
            canvas.Line(SKRect.Create(6, 34, 34, 56), 16, Palette.Of(colors.Trim), 2.4f);
            // The paw reaches down to 46 and the sleeve begins at 34, so the paw has to come
            // second to cover the sleeve's upper end.
            canvas.FillDown(SKRect.Create(3, 2, 40, 44), 20, Palette.Of(colors.Fur), Palette.Of(colors.Fur).Darker(0.86f));
            foreach (var (x, y) in ((float, float)[])[(13, 10), (23, 7), (33, 10)])
                canvas.Fill(SKRect.Create(x - 3.5f, y, 7, 9), 3.5f, Palette.Of(colors.Ear));
            canvas.Fill(SKRect.Create(14, 22, 18, 13), 6.5f, Palette.Of(colors.Ear));
        });

    /// <summary>
    /// The range must match the number of entries in Cats. Covered, awards and marks are not in the
    /// list and are first made when something asks for them.
    /// </summary>
    public static void Prepare() =>
        Sprite.Prepare([
            Stall,
            Counter,
            Plate,
            Glass,
            Cover,
            .. Enumerable.Range(0, 3).SelectMany(static cat => new[] { Head(cat), Body(cat), Paw(cat) }),
            .. DiceLook.Faces,
        ]);

    /// <summary>
    /// The key joins cat and part, so that nine pictures stay apart. Cats is read only while
    /// painting, so a number outside 0 to 2 fails there and not at this call.
    /// </summary>
    static Sprite Part(int cat, string name, float width, float height, Action<SKCanvas, CatColors> paint) =>
        Look.Get($"dice cat {cat} {name}", () => new Sprite(width, height, canvas => paint(canvas, Cats[cat])) { Margin = 4 });

    /// <summary>The glass as it is seen: from the plate up to where it bends, and over the top.</summary>
    static SKPath Dome()
    {
        // The wall stands a little outside the room of the dice and inside the edge of the green
        // cloth.
        const float Wall = Radius + 0.25f;
        // Only the right side is projected, and the left is its mirror image. That holds as long
        // as the camera stands at X 0 and looks at the middle.
        var (foot, shoulder) = (Camera.See(new(Wall, 0, 0)).Point, Camera.See(new(Wall, DiceThrow.Shoulder - 0.5f, 0)).Point);
        var (top, near) = (Camera.See(new(0, DiceThrow.Shoulder + 1.5f, -1f)).Point, Camera.See(new(0, 0, Wall)).Point);
        using var builder = new SKPathBuilder();
        builder.MoveTo(-foot.X, foot.Y);
        builder.LineTo(-shoulder.X, shoulder.Y);
        // The second control point is as high as the top itself, so both halves arrive level and
        // join without a corner.
        builder.CubicTo(-shoulder.X, top.Y + 24, -shoulder.X * 0.6f, top.Y, 0, top.Y);
        builder.CubicTo(shoulder.X * 0.6f, top.Y, shoulder.X, top.Y + 24, shoulder.X, shoulder.Y);
        builder.LineTo(foot.X, foot.Y);
        // A curve whose two control points hang equally low sinks to three quarters of their
        // depth, and 0.75 * 1.33 is almost 1. With the foot at 100 and the near edge at 160, drop
        // is 79.8 and the curve reaches 159.85.
        var drop = (near.Y - foot.Y) * 1.33f;
        builder.CubicTo(foot.X, foot.Y + drop, -foot.X, foot.Y + drop, -foot.X, foot.Y);
        builder.Close();
        // The caller owns the path and has to dispose of it.
        return builder.Detach();
    }

    static void Knob(SKCanvas canvas, float size)
    {
        // The same point as the top in Dome; if one is moved, the other must follow, or the knob
        // leaves the glass.
        var top = Camera.See(new(0, DiceThrow.Shoulder + 1.5f, -1f)).Point.Y;
        canvas.FillDown(SKRect.Create(-22 * size, top - 4, 44 * size, 12), 6, Palette.PaleGold, Palette.DeepGold);
        canvas.FillDown(
            SKRect.Create(-13 * size, top - 24 * size, 26 * size, 26 * size),
            13 * size,
            Palette.PaleGold,
            Palette.Gold,
            Palette.DeepGold
        );
    }

    static void Curtain(SKCanvas canvas, int seed)
    {
        var chance = new Random(seed);
        for (var fold = 0; fold < 6; fold++)
        {
            // Folds are 44 wide but only 30 apart, so each overlaps the last by 14 and no gap
            // opens. They shorten by 22 towards the middle, give or take up to 7 pixels from
            // chance.
            var (left, width) = (-30 + fold * 30f, 44f);
            canvas.FillDown(
                SKRect.Create(left, -20, width, 300 - fold * 22 + chance.Next(8)),
                20,
                Palette.Of(0xD8283E),
                Palette.Of(fold % 2 == 0 ? 0x8A1228u : 0xA41A30u)
            );
        }
    }

    static void Lantern(SKCanvas canvas, float x, float y, float size)
    {
        using var cord = new SKPaint
        {
            IsAntialias = true,
            Color = Palette.DeepGold,
            StrokeWidth = 2,
        };
        canvas.DrawLine(x, 0, x, y, cord);
        canvas.Glow(SKRect.Create(x - size * 2, y - size, size * 4, size * 4), size * 2, Palette.Of(0xFF8A30).WithAlpha(120), size);
        canvas.FillDown(
            SKRect.Create(x - size, y, size * 2, size * 1.7f),
            size * 0.8f,
            Palette.Of(0xFF6A3A),
            Palette.Of(0xFFC060),
            Palette.Of(0xE0402A)
        );
        // The two caps are 6 high and begin 3 above the upper and lower edge of the paper, so they
        // sit across both edges.
        foreach (var top in (float[])[y - 3, y + size * 1.7f - 3])
            canvas.FillDown(SKRect.Create(x - size * 0.5f, top, size, 6), 2, Palette.PaleGold, Palette.DeepGold);
        canvas.DrawLine(x, y + size * 1.7f, x, y + size * 1.7f + 14, cord);
    }

    /// <summary>
    /// The outline is stroked in the same colour with round joins, which rounds the corners and
    /// widens the shape by half of round. With the usual 10, an ear tip at height 4 is painted up
    /// to -1.
    /// </summary>
    static void Triangle(SKCanvas canvas, float ax, float ay, float bx, float by, float cx, float cy, SKColor color, float round = 10)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(ax, ay), new(bx, by), new(cx, cy)], true);
        using var path = builder.Detach();
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = color,
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(path, paint);
    }
}
