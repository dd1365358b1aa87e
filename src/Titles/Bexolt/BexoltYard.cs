/*
 * Paints the yard and the title's smaller pictures in code, with no image files. Each property
 * hands Look.Get a name and a painter, so every name must belong to one picture only. Paint lays
 * the large picture down from back to front, sky, hills, ground, posts and gong, and its flag
 * chooses between the misty yard and the clear one. The random numbers have a fixed seed, so the
 * same yard comes out each time.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The yard in the hills at sunrise, under mist; and when the mist has fallen.</summary>
static class BexoltYard
{
    /// <summary>
    /// Paint also holds plain numbers made for this size, such as the ground at 520 with a height
    /// of 200, so changing these two alone would tear the picture apart.
    /// </summary>
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The area is 1300 wide, a little more than the 1280 of the picture, so leaves can come from
    /// its whole width. Leaf is a property and not a field, so the order of the declarations
    /// doesn't matter here.
    /// </summary>
    public static readonly BurstStyle Leaves = new()
    {
        Sprite = Leaf,
        Size = 26,
        Life = 7,
        Speed = 70,
        Angle = -110,
        Spread = 30,
        Gravity = -14,
        Spin = 0.25f,
        Flips = true,
        Area = new Vector2(1300, 20),
        Colors = [SKColors.White, Palette.Of(0xFFC08A), Palette.Of(0xF08A6A)],
    };

    static Sprite Leaf =>
        Look.Get("Bexolt leaf", static () =>
            new Sprite(40, 24, static canvas =>
                canvas.Shape("M2 12 C10 0 28 0 38 10 C28 24 10 24 2 12 Z", Palette.Of(0xFF9A5A), Palette.Of(0xC83A2A))
            )
        );

    /// <summary>
    /// Uses the same painter as the title's picture, so a change to GoatMaster.Paint shows in both.
    /// </summary>
    public static Sprite Master =>
        Look.Get("Bexolt master", static () =>
            new Sprite(180, 240, static canvas => canvas.Thing(90, 118, 1.1f, 0, BexoltSymbols.Bark, GoatMaster.Paint))
        );

    public static Sprite Fist => Look.Get("Bexolt fist", static () => Painting.Small(90, static canvas =>
            {
                // Rim gets the painter itself and runs first, so that the hand then lies on top of
                // its own dark edge.
                canvas.Rim(BexoltSymbols.Bark, Hand);
                Hand(canvas);

                static void Hand(SKCanvas c)
                {
                    c.Ball(0, 0, 48, Palette.Of(0xF4ECDC));
                    // The path text is written with the invariant culture because SVG data needs a
                    // plain minus and a decimal point, which some cultures write otherwise.
                    foreach (var y in (float[])[-22, 0, 22])
                        c.Stroke(FormattableString.Invariant($"M8 {y} H46"), Palette.Of(0x8A7A66), 5);
                    c.FillDown(SKRect.Create(-72, -34, 34, 68), 8, Palette.Of(0xFF7A6A), BexoltSymbols.Red);
                }
            }));

    /// <summary>A hoof at the end of a leg.</summary>
    public static Sprite Hoof => Look.Get("Bexolt hoof", static () => Painting.Small(90, static canvas =>
            {
                canvas.Rim(BexoltSymbols.Bark, Leg);
                Leg(canvas);

                static void Leg(SKCanvas c)
                {
                    // The three pieces run from left to right and overlap: the sleeve ends at -22
                    // where the fur has begun at -30, and the fur ends at 32 where the hoof has
                    // begun at 20. Each later piece hides the seam.
                    c.FillDown(SKRect.Create(-72, -34, 50, 68), 10, Palette.Of(0xFF7A6A), BexoltSymbols.Red);
                    c.FillDown(SKRect.Create(-30, -25, 62, 50), 14, SKColors.White, Palette.Of(0xD8CCB8));
                    c.FillDown(SKRect.Create(20, -36, 46, 72), 14, Palette.Of(0x8A6A50), BexoltSymbols.Bark);
                    c.Stroke("M40 0 H66", Palette.Of(0xD8C8A0), 5);
                }
            }));

    /// <summary>Red lacquer around a rising sun.</summary>
    public static Sprite Gate => Look.Get("Bexolt gate", static () => new Sprite(SlotTheme.Cell.X, SlotTheme.Cell.Y, static canvas =>
            {
                // Negative values shrink a rectangle: the lacquer starts 4 inside the cell, and
                // the pale field 11 further in, 15 from the cell's edge.
                var area = SKRect.Inflate(SKRect.Create(SlotTheme.Cell.X, SlotTheme.Cell.Y), -4, -4);
                var inside = SKRect.Inflate(area, -11, -11);
                canvas.FillDown(area, 16, Palette.Of(0xFF8A70), BexoltSymbols.Red, Palette.Of(0x8A1A18));
                canvas.FillDown(inside, 9, Palette.Of(0xFFF8DC), Palette.Of(0xFFDC8A), Palette.Of(0xF0A050));
                // The clip keeps the star's long rays off the lacquer. It must be lifted before
                // the studs are painted, since they sit 9 from the lacquer's edge, outside the
                // pale field, and would be cut away.
                canvas.Save();
                using var round = new SKRoundRect(inside, 9);
                canvas.ClipRoundRect(round, antialias: true);
                canvas.Star(area.MidX, area.MidY, 14, 130, 34, SKColors.White.WithAlpha(120));
                canvas.Restore();
                canvas.Line(inside, 9, Palette.Of(0xFFE8A0), 4);
                canvas.Line(area, 16, BexoltSymbols.Bark, 3);
                foreach (var x in (float[])[area.Left + 9, area.Right - 9])
                foreach (var y in (float[])[area.Top + 9, area.Bottom - 9])
                    canvas.Ball(x, y, 5, Palette.Of(0xFFD87A));
            }));

    /// <summary>Closes around him as he gathers his strength.</summary>
    public static Sprite Ring => Look.Get("Bexolt ring", static () => new Sprite(260, 260, static canvas =>
            {
                // A corner radius of 106 on a square of 212 makes a circle. The 24 left free on
                // each side gives the glow room to spread.
                canvas.LineGlow(SKRect.Create(24, 24, 212, 212), 106, Palette.Of(0xFFB04A), 12, 8);
                canvas.Line(SKRect.Create(24, 24, 212, 212), 106, Palette.Of(0xFFF0C0), 5);
            }));

    public static Sprite Breath => Look.Get("Bexolt breath", static () => new Sprite(80, 80, static canvas =>
            {
                canvas.Glow(SKRect.Create(19, 19, 42, 42), 21, Palette.Of(0x8AF0D0), 6);
                canvas.Ball(40, 40, 17, Palette.Of(0xD8FFF0));
            }));

    /// <summary>
    /// The flag is part of the name, so the two yards are kept apart. It is also captured, which is
    /// why these painters aren't static.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Bexolt yard {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isClear)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isClear
                ? [Palette.Of(0x2A7A9A), Palette.Of(0x8AD0C8), Palette.Of(0xFFE0A0), Palette.Of(0xFFA86A)]
                : [Palette.Of(0x8AA89A), Palette.Of(0xCADCB0), Palette.Of(0xF8EAC8), Palette.Of(0xE8C8A0)]
        );
        new Lamp(1120, 250, 560, Palette.Of(0xFFC88A)).Paint(canvas, 190);
        // The disc has the same middle as the lamp above, 1062 + 58 = 1120 and 192 + 58 = 250, so
        // both must move together.
        canvas.Glow(SKRect.Create(1062, 192, 116, 116), 58, Palette.Of(0xFFF0C8), 12);
        // Hills and ground marks draw from this one sequence, so another call to Next shifts all
        // that is painted after it. The clear yard and the misty one take the same draws, which
        // keeps their hills in the same places.
        var chance = new Random(9);
        for (var row = 0; row < 4; row++)
        {
            // The rows start at 270, 336, 402 and 468, and the factor for Darker falls from 1 to
            // 0.52, so each nearer row gets its own shade.
            var (y, color) = (270 + row * 66, (isClear ? Palette.Of(0x3A7A6A) : Palette.Of(0x9AB8A0)).Darker(1 - row * 0.16f));
            // Starts before the left edge and runs past the right one, so that the random shift of
            // up to 69 leaves no bare end.
            for (var x = -80; x < Width + 80; x += 170)
            {
                var (left, high) = (x + chance.Next(70), 90 + chance.Next(110));
                canvas.Shape(
                    FormattableString.Invariant(
                        $"M{left - 130} {y + 130} C{left - 50} {y - high * 0.4f} {left - 30} {y - high} {left} {y - high} C{left + 40} {y - high} {left + 60} {y - high * 0.3f} {left + 140} {y + 130} Z"
                    ),
                    color.Lighter(0.16f),
                    color
                );
            }

            // Painted inside the loop, so each band of mist lies in front of its own row and
            // behind the next.
            if (!isClear)
                canvas.Glow(SKRect.Create(-60, y + 30, Width + 120, 46), 23, Palette.Of(0xF4F4E4).WithAlpha(190), 20);
        }

        // Covers the feet of the last hills, which reach down to 468 + 130 = 598.
        canvas.FillDown(SKRect.Create(0, 520, Width, 200), 0, Palette.Of(0xD8BC8A), Palette.Of(0x8A6A42));
        for (var i = 0; i < 150; i++)
            canvas.Fill(
                SKRect.Create(chance.Next(1280), 526 + chance.Next(190), 6 + chance.Next(24), 2.5f),
                1,
                Palette.Of(0x5E4426).WithAlpha(80)
            );
        foreach (var (x, top) in (ReadOnlySpan<(float, float)>)[(96, 470), (30, 540), (176, 556), (1190, 418), (1252, 520), (1110, 556)])
            Post(canvas, x, top);
        // Painted after the posts and at the same x as the tallest one, whose top is at 418, so
        // the gong belongs to that post.
        canvas.Thing(1190, 364, 0.62f, 0, BexoltSymbols.Bark, BexoltSymbols.Gong);
        if (!isClear)
            canvas.Glow(SKRect.Create(-80, 560, Width + 160, 54), 27, SKColors.White.WithAlpha(120), 22);
        // Darkens the top of the picture and ends at alpha 0, so no edge shows at 165.
        canvas.FillDown(
            SKRect.Create(Width, 165),
            0,
            BexoltSymbols.Bark.WithAlpha(215),
            BexoltSymbols.Bark.WithAlpha(110),
            BexoltSymbols.Bark.WithAlpha(0)
        );
    }

    static void Post(SKCanvas canvas, float x, float top)
    {
        // The post widens from 42 at its top to 48 at the picture's lower edge, whatever top it is
        // given.
        canvas.Shape(
            FormattableString.Invariant($"M{x - 21} {top} H{x + 21} L{x + 24} {Height} H{x - 24} Z"),
            Palette.Of(0xB8824E),
            Palette.Of(0x5E3A1E)
        );
        canvas.FillDown(SKRect.Create(x - 22, top - 8, 44, 16), 8, Palette.Of(0xF0CC98), Palette.Of(0xC8965E));
        // Gives four bands, at 22, 30, 38 and 46 below the top. Each is 7 high in steps of 8, so a
        // thin line of wood stays between them.
        for (var y = top + 22; y < top + 50; y += 8)
            canvas.FillDown(SKRect.Create(x - 24, y, 48, 7), 3, Palette.Of(0xF4E0B0), Palette.Of(0xA8824A));
    }
}
