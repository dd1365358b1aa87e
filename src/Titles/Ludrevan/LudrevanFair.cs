/*
 * Paints the game's backgrounds, its boards and its small picture. Picture makes one full scene of
 * 1280 by 720: Evening with tents, wagon and torches, or Stage with curtains and floor, and then
 * darkens the upper edge of either. Evening leaves its parts to Tent, Wagon and Torch, and relies
 * on their order, since later things cover the ends of earlier ones. Boards stands by itself and
 * fits its ornaments to the area it is given. PaintPicture takes the evening scene as its ground
 * and sets cards, a hat and stars before it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The wagon among the fair's tents; in the free games it has folded out into a stage, and all things float.
/// </summary>
static class LudrevanFair
{
    const float Width = 1280,
        Height = 720;

    static SKColor Ink => LudrevanSymbols.Ink;

    /// <summary>
    /// The flag is part of the name, so that the two scenes are kept apart under names of their
    /// own.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"Ludrevan fair {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                if (isFreeGame)
                    Stage(canvas);
                else
                    Evening(canvas);
                // Comes last, over either scene: the dark fades from 160 at the top to nothing at
                // y 120.
                canvas.FillDown(SKRect.Create(Width, 120), 0, Ink.WithAlpha(160), Ink.WithAlpha(0));
            }));

    static void Evening(SKCanvas canvas)
    {
        // A fixed seed gives the same stars whenever the scene is painted. They share one row of
        // numbers, so one more call to it moves all the stars that follow.
        var chance = new Random(13);
        canvas.FillDown(
            SKRect.Create(Width, 560),
            0,
            Palette.Of(0x2A0A3A),
            Palette.Of(0x7A2060),
            Palette.Of(0xE0607A),
            Palette.Of(0xFFB08A)
        );
        for (var i = 0; i < 90; i++)
            canvas.Star(
                chance.Next(1280),
                chance.Next(260),
                4,
                1.5f + chance.NextSingle() * 4,
                0.8f,
                SKColors.White.WithAlpha((byte)chance.Next(70, 220))
            );
        // Each tent is given by its left edge, the height of its eaves and its size, and is 200
        // times its size wide. The outer ones run from -40 and up to 1340, so that they are cut by
        // the picture's edges.
        foreach (
            var (x, y, size, a, b) in (ReadOnlySpan<(float, float, float, uint, uint)>)
                [
                    (-40, 430, 1, 0x7A2A5A, 0xD8A0A8),
                    (180, 400, 0.8f, 0x4A1E5A, 0xB07A9A),
                    (960, 410, 0.9f, 0x5A1E5A, 0xC08AA0),
                    (1120, 440, 1.1f, 0x8A2A50, 0xE0B0A8),
                ]
        )
            Tent(canvas, x, y, size, Palette.Of(a), Palette.Of(b));
        // The ground begins at 540, above the end of the sky at 560 and above the foot of each
        // tent, the highest being 558. It must be painted after them to hide those ends.
        canvas.FillDown(SKRect.Create(0, 540, Width, 180), 0, Palette.Of(0x6A3A4A), Palette.Of(0x2A1024));
        Wagon(canvas);
        foreach (var x in (float[])[72, 1208])
            Torch(canvas, x, 380);
        canvas.Thing(66, 622, 0.8f, -6, Ink, LudrevanSymbols.Hat);
        canvas.Thing(1206, 630, 0.72f, 6, Ink, LudrevanSymbols.Rabbit);
    }

    static void Tent(SKCanvas canvas, float x, float y, float size, SKColor dark, SKColor light)
    {
        // Eight strips run from one tip to the eaves, dark and light in turn. At size 1 and x -40
        // the tip is at x 60, and the first strip goes from -40 to -15.
        for (var i = 0; i < 8; i++)
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x + 100 * size} {y - 150 * size} L{x + i * 25 * size} {y} L{x + (i * 25 + 25) * size} {y} Z"
                ),
                i % 2 == 0 ? dark : light,
                (i % 2 == 0 ? dark : light).Darker(0.75f)
            );
        // The wall's height of 160 does not grow with the size; the ground covers its foot later.
        canvas.FillDown(SKRect.Create(x + 6 * size, y - 2, 188 * size, 160), 0, dark.Lighter(0.1f), dark.Darker(0.5f));
        canvas.Stroke(FormattableString.Invariant($"M{x + 100 * size} {y - 150 * size} v-34 l34 9 l-34 11"), light, 4);
    }

    static void Wagon(SKCanvas canvas)
    {
        canvas.Shape("M120 300 C320 210 960 210 1160 300 L1150 330 L130 330 Z", Palette.Of(0x3AA89A), Palette.Of(0x145A5E));
        canvas.FillDown(SKRect.Create(150, 326, 980, 290), 10, Palette.Of(0xD0447E), Palette.Of(0x7A1A4E), Palette.Of(0x3A0A28));
        // Boards of 49 divide the width of 980 into twenty. The last seam is at 1081, for the loop
        // stops before the right edge at 1130.
        for (var x = 150; x < 1130; x += 49)
            canvas.Stroke($"M{x} 330 V612", Ink.WithAlpha(120), 3);
        canvas.Stroke("M130 330 H1150 M150 600 H1130", Palette.Of(0xFFC844), 9);
        foreach (var x in (float[])[196, 1084])
        {
            using var builder = new SKPathBuilder();
            builder.AddCircle(x, 614, 62);
            using var wheel = builder.Detach();
            // The dark ring is wider than the golden one laid over it, which leaves a rim of 4.5
            // on both sides.
            canvas.StrokePath(wheel, Ink, 20);
            canvas.StrokePath(wheel, Palette.Of(0xFFC844), 11);
            for (var i = 0; i < 8; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
                // The ends of the spokes are fractions, such as 39.6 for the one at 45 degrees.
                // The path needs a decimal point, whatever language the machine is set to.
                canvas.Stroke(FormattableString.Invariant($"M{x} 614 L{x + cos * 56} {614 + sin * 56}"), Palette.Of(0xFFC844), 6);
            }

            canvas.Ball(x, 614, 14, Palette.Of(0xD0447E));
        }
    }

    static void Torch(SKCanvas canvas, float x, float y)
    {
        // The light is laid down first, so that post, bowl and fire stand in front of it.
        new Lamp(x, y - 40, 330, Palette.Of(0xFF8A3A)).Paint(canvas, 170, isDark: true);
        canvas.Stroke($"M{x} {y} V{y + 260}", Palette.Of(0x2A120C), 17);
        canvas.Stroke($"M{x - 3} {y} V{y + 260}", Palette.Of(0x8A5A34), 7);
        canvas.Shape($"M{x - 24} {y - 14} H{x + 24} L{x + 14} {y + 30} H{x - 14} Z", LudrevanSymbols.Gold);
        canvas.Fire(x, y - 8, 62, 96, 3);
    }

    static void Stage(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x0A2A44), Palette.Of(0x1E6A80), Palette.Of(0x3AB0A8));
        canvas.Rays(640, 330, 26, 1100, 0.06f, LudrevanSymbols.Mint.WithAlpha(60));
        canvas.FillDown(SKRect.Create(0, 590, Width, 130), 0, Palette.Of(0xB8643A), Palette.Of(0x4A1E24));
        // The gaps between the boards widen from 70 at the back to 130 in front, which makes the
        // floor seem to come nearer. The lines end at 730, just below the picture.
        for (var i = -10; i <= 10; i++)
            canvas.Stroke($"M{640 + i * 70} 590 L{640 + i * 130} 730", Ink.WithAlpha(110), 3);
        // With -1 the three steps below turn x into 1280 - x, so the left curtain is painted again
        // on the right: its cord's end at 128 comes to 1152. Restore must follow each side, or the
        // next one would be mirrored on top of it.
        foreach (var side in (float[])[1, -1])
        {
            canvas.Save();
            canvas.Translate(640, 0);
            canvas.Scale(side, 1);
            canvas.Translate(-640, 0);
            // Strips 2.6 wide at steps of 2 overlap, so no gaps show. The fold goes from 0 to 1
            // and the colour's factor from 0.3 to 1; the inner sine makes the folds uneven. The
            // lower edge rises from 620 to about 561 towards the middle.
            for (var x = 0f; x < 150; x += 2)
            {
                var fold = 0.5f + 0.5f * MathF.Sin(x * 0.2f + MathF.Sin(x * 0.05f));
                var color = Palette.Of(0xD8346E).Darker(0.3f + 0.7f * fold);
                canvas.FillDown(SKRect.Create(x - 24, 0, 2.6f, 620 - x * 0.4f), 0, color.Darker(0.6f), color, color.Darker(0.6f));
            }

            canvas.Stroke("M0 470 C60 500 110 470 128 440", Palette.Of(0xFFC844), 13);
            canvas.Restore();
        }

        foreach (
            var (x, y, turn, size, letter) in (ReadOnlySpan<(float, float, float, float, char)>)
                [(92, 360, 18, 0.62f, 'P'), (66, 536, -10, 0.7f, 'H'), (1190, 372, -14, 0.66f, 'B'), (1216, 540, 8, 0.62f, 'P')]
        )
            canvas.Thing(x, y, size, turn, Ink, c => LudrevanSymbols.Paint(c, letter));
    }

    /// <summary>Painted boards with golden scrolls.</summary>
    public static void Boards(SKCanvas canvas, SKRect area)
    {
        canvas.FillDown(area, 18, Palette.Of(0x4AC8BA), Palette.Of(0x1E8A88), Palette.Of(0x0E4A54));
        for (var x = area.Left + 30; x < area.Right - 20; x += 46)
            canvas.Stroke(
                FormattableString.Invariant($"M{x} {area.Top + 2} V{area.Top + 24} M{x} {area.Bottom - 24} V{area.Bottom - 2}"),
                Palette.Of(0x0A3A44).WithAlpha(150),
                2
            );
        canvas.Line(SKRect.Inflate(area, -4, -4), 15, Palette.Of(0xFFC844), 4);
        // Each scroll reaches 30 to both sides, so the limit of 50 leaves more than 20 free at the
        // right. In an area from 0 to 400 they stand at 64, 156, 248 and 340. The count goes with
        // x, so upper and lower balls have the same colour.
        for (var (x, i) = (area.Left + 64, 0); x < area.Right - 50; x += 92, i++)
            foreach (var y in (float[])[area.Top + 14, area.Bottom - 14])
            {
                canvas.Stroke(
                    FormattableString.Invariant(
                        $"M{x - 30} {y} C{x - 22} {y - 9} {x - 10} {y - 7} {x} {y} C{x + 10} {y + 7} {x + 22} {y + 9} {x + 30} {y}"
                    ),
                    Palette.Of(0xFFE08A),
                    3.5f
                );
                canvas.Ball(x, y, 6, i % 2 == 0 ? LudrevanSymbols.Rose : Palette.Of(0xFFF0C0));
            }

        foreach (var corner in area.Corners(17))
        {
            canvas.Ball(corner.X, corner.Y, 17, LudrevanSymbols.Rose);
            canvas.Star(corner.X, corner.Y, 5, 13, 6, Palette.Of(0xFFE08A));
        }
    }

    /// <summary>A card, half turned, between torches.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Picture(false), width, height, 0.03f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -90, 160, 180), 80, LudrevanSymbols.Mint.WithAlpha(190), 28);
        canvas.Thing(-34, 4, 1.3f, 0, Ink, static c => LudrevanSymbols.Card(c, 0, 0, -12, LudrevanSymbols.Hearts, true));
        canvas.Save();
        canvas.Translate(34, -2);
        // Thing takes one size for both directions, so the canvas itself is squeezed to make the
        // card look half turned. Restore ends this before the hat is painted.
        canvas.Scale(0.6f, 1.42f);
        canvas.Thing(0, 0, 1, 0, Ink, static c => LudrevanSymbols.Card(c, 0, 0, 6, "", false));
        canvas.Restore();
        canvas.Thing(0, 76, 0.62f, 0, Ink, LudrevanSymbols.Hat);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(66, -76, 20), (-82, -64, 15), (74, 40, 12)])
            canvas.Star(x, y, 4, size, size / 5, SKColors.White);
    }
}
