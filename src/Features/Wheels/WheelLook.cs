/*
 * Draws the layers of a wheel of fortune in code, from the coloured fields to the light over a
 * win. Each picture is asked of Look.Get under a text key, and an argument that changes the
 * picture has to be part of that key, or two pictures would share one name. Wedge and Won both
 * take their outline from Sector, so the light fits the fields it lies over. The wheel-sized
 * layers share one square and one middle, so they line up when centred on each other. Within a
 * picture, later calls paint over earlier ones.
 */
using SkiaSharp;

/// <summary>Wheels of fortune as they stand at a fair.</summary>
static class WheelLook
{
    /// <summary>
    /// Middle is both the centre of the square and the radius up to its side, 320.
    /// </summary>
    const float Wide = 640,
        Middle = Wide / 2;

    /// <summary>
    /// Has to stay even: lit and dark lamps alternate, and an odd number would put two alike side
    /// by side where the circle closes.
    /// </summary>
    const int Bulbs = 32;

    public const string Vouchers = "voucher";

    /// <summary>The fields' two colours, by the kind of wheel and what a turn costs.</summary>
    static readonly Dictionary<string, (uint One, uint Other)> Colors = new (string Kind, string Cost, uint One, uint Other)[]
    {
        ("normal", "10", 0x18A08E, 0x0E5E78),
        ("normal", "30", 0x2F78F0, 0x2A3AA8),
        ("normal", "100", 0xD8344A, 0x7E1240),
        ("entity", "10", 0xE8588E, 0x8E2E86),
        ("entity", "30", 0x8A4BE0, 0x43209A),
        ("entity", "100", 0x3A3A6E, 0x16163A),
        (Vouchers, "", 0xF08A2E, 0xB83A5E),
    }.ToDictionary(static wheel => wheel.Kind + wheel.Cost, static wheel => (wheel.One, wheel.Other));

    /// <summary>The lucky wheels' names.</summary>
    public static IEnumerable<string> Backs => Colors.Keys.Where(static name => name != Vouchers);

    /// <summary>
    /// The name is a key of Colors, kind and cost run together as in "normal10"; an unknown one
    /// throws when the picture is drawn. Colours alternate by field, so an even number of places is
    /// needed for neighbours to differ all round: with 7, fields 0 and 6 touch and are both the
    /// first colour.
    /// </summary>
    public static Sprite Back(string name, int places) => Look.Get($"wheel {name} {places}", () => new Sprite(Wide, Wide, canvas =>
            {
                var (one, other) = Colors[name];
                for (var i = 0; i < places; i++)
                    Wedge(canvas, i, places, Palette.Of(i % 2 == 0 ? one : other));
                canvas.GoldEdge(SKRect.Create(5, 5, Wide - 10, Wide - 10), Middle, 9);
                // Darkens the hub's surroundings and the rim over all fields at once. The stops
                // are shares of the radius: darkest up to 64, gone at about 134, clear until about
                // 275, then darker again towards 320.
                using var shade = SKShader.CreateRadialGradient(
                    new SKPoint(Middle, Middle),
                    Middle,
                    [SKColors.Black.WithAlpha(120), SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(70)],
                    [0.2f, 0.42f, 0.86f, 1],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = shade, IsAntialias = true };
                canvas.DrawCircle(Middle, Middle, Middle - 6, paint);
            }));

    /// <summary>The ground of a gift, over the two fields around the top. Its middle is the wheel's.</summary>
    public static Sprite Gift(int places) =>
        Look.Get($"wheel gift {places}", () => new Sprite(Wide, Wide, canvas => Wedge(canvas, 0, places, Palette.Of(0xFFC53A), 2)));

    /// <summary>Stars around the hub of the wheels that have gifts.</summary>
    public static Sprite Stars => Look.Get("wheel stars", static () => new Sprite(Wide, Wide, static canvas =>
            {
                for (var i = 0; i < 16; i++)
                {
                    // Angles run clockwise from the top, hence sine for x and minus cosine for y,
                    // which grows downwards. The half step keeps the top free: the first star
                    // stands at 11.25 degrees, the last at 348.75.
                    var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 16);
                    canvas.Star(Middle + sin * 118, Middle - cos * 118, 5, 11, 5, Palette.PaleGold);
                }
            }));

    public static Sprite Ring => Look.Get("wheel ring", static () => new Sprite(Wide, Wide, static canvas =>
            {
                var area = SKRect.Create(14, 14, Wide - 28, Wide - 28);
                // The dark glow lies 10 lower than the disc, as a shadow, and like the golden one
                // it must come before the fill that covers its middle.
                canvas.Glow(SKRect.Create(16, 26, Wide - 32, Wide - 32), Middle, SKColors.Black.WithAlpha(190), 14);
                canvas.Glow(area, Middle, Palette.Of(0xFFB43A).WithAlpha(90), 16);
                canvas.FillDown(area, Middle, Palette.Of(0xB01838), Palette.Of(0x5A0A2A));
                canvas.GoldEdge(area, Middle, 8);
            }) { Margin = 26 });

    /// <param name="lit">Which of every two lamps shines.</param>
    public static Sprite Lamps(int lit) => Look.Get($"wheel lamps {lit}", () => new Sprite(Wide, Wide, canvas =>
            {
                for (var i = 0; i < Bulbs; i++)
                {
                    var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / Bulbs);
                    // With lit 0 the lamps 0, 2 to 30 shine, with 1 the lamps 1, 3 to 31, so
                    // swapping the two pictures makes the lights run. Any other number leaves all
                    // of them dark.
                    var (x, y, shines) = (Middle + sin * 290, Middle - cos * 290, i % 2 == lit);
                    if (shines)
                        canvas.Glow(SKRect.Create(x - 9, y - 9, 18, 18), 9, Palette.Of(0xFFE27A), 6);
                    canvas.Ball(x, y, 6.5f, shines ? Palette.Of(0xFFF3C0) : Palette.Of(0xA8622A));
                }
            }) { Margin = 6 });

    public static Sprite Peg => Look.Get("wheel peg", static () => new Sprite(14, 14, static canvas => canvas.Ball(7, 7, 6, Palette.Gold)));

    /// <summary>Points down.</summary>
    public static Sprite Pointer => Look.Get("wheel pointer", static () => new Sprite(64, 78, static canvas =>
            {
                // Moves the origin into the head, so that the shape can be written around it: the
                // tip at (0, 40) lands at (32, 74) of a picture 78 high.
                canvas.Translate(32, 34);
                // Rim gets the same painter as the picture itself, so the outline follows the
                // shape when Paint changes. It goes first, to lie beneath.
                canvas.Rim(Palette.Of(0x4A2C05), Paint);
                Paint(canvas);

                static void Paint(SKCanvas c)
                {
                    c.Shape(
                        "M0 40C-6 18 -26 10 -26 -8A26 24 0 0 1 26 -8C26 10 6 18 0 40Z",
                        Palette.PaleGold,
                        Palette.Gold,
                        Palette.Of(0xB86A10)
                    );
                    c.Ball(0, -8, 13, Palette.Of(0xE8243E));
                }
            }) { Margin = 8 });

    /// <summary>The hub, which is pressed.</summary>
    public static Sprite Hub => Look.Get("wheel hub", static () => new Sprite(170, 170, static canvas =>
            {
                var area = SKRect.Create(8, 8, 154, 154);
                canvas.Glow(SKRect.Create(8, 16, 154, 154), 77, SKColors.Black.WithAlpha(190), 9);
                canvas.FillDown(area, 77, Palette.Of(0xFFB05A), Palette.Of(0xE0342E), Palette.Of(0x8E0E26));
                // A pale sheen on the upper half only, put on before the gold edge so that the
                // edge stays clear of it.
                canvas.Fill(SKRect.Create(34, 17, 102, 54), 27, SKColors.White.WithAlpha(56));
                canvas.GoldEdge(area, 77, 9);
            }) { Margin = 14 });

    /// <summary>Light over the field below the pointer, or over a gift's two.</summary>
    public static Sprite Won(int fields, int places) => Look.Get($"wheel won {fields} {places}", () => new Sprite(Wide, Wide, canvas =>
            {
                // Starting half the width before the top centres the light there: 2 fields of 12
                // run from 30 degrees left of it to 30 degrees right.
                using var path = Sector(-fields * 0.5f, fields, places);
                using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
                using var paint = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 16,
                    StrokeJoin = SKStrokeJoin.Round,
                    Color = Palette.Of(0xFFD23A),
                    MaskFilter = blur,
                };
                // The wide blurred stroke is the glow; the thin white one has to follow, or it
                // would be veiled.
                canvas.DrawPath(path, paint);
                canvas.StrokePath(path, SKColors.White, 5);
            }) { Margin = 16 });

    /// <summary>Wedges are counted against the clock; the first lies around the top.</summary>
    static void Wedge(SKCanvas canvas, int place, int places, SKColor color, int fields = 1)
    {
        // Place is negated to count against the clock, and half the width is taken off to centre
        // the wedge. Of 12 places, place 1 runs from 45 to 15 degrees left of the top.
        using var path = Sector(-place - fields / 2f, fields, places);
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(Middle, Middle),
            Middle,
            [color.Lighter(0.35f), color, color.Darker(0.72f)],
            [0.2f, 0.62f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            IsDither = true,
        };
        canvas.DrawPath(path, paint);
        canvas.StrokePath(path, Palette.Gold.WithAlpha(210), 2.5f);
    }

    /// <summary>
    /// Measures in fields, clockwise from the top, while Skia counts degrees clockwise from the
    /// right, hence the 90 taken off. As from and fields are floats, 360 / 7 is not cut to a whole
    /// number. Places must be above zero. The caller owns the path and disposes of it.
    /// </summary>
    static SKPath Sector(float from, float fields, int places)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(Middle, Middle);
        // The false lets the arc join on from the middle with a straight line, which is the first
        // side; Close draws the second.
        builder.ArcTo(SKRect.Create(7, 7, Wide - 14, Wide - 14), from * 360 / places - 90, fields * 360 / places, false);
        builder.Close();
        return builder.Detach();
    }
}
