/*
 * Draws the great pike and the water it lives in. The private Paint draws the fish around the
 * origin, with a skin of four colours and a flag for darkness; the hooked, passing and landed
 * sprites and the shadow all go through it, after moving or scaling the canvas to suit. Depth is a
 * scene of its own without the fish, built from light, bubbles, stones and weeds. The sprites are
 * fetched from Look under a fixed name, so two different pictures must not share one.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The great pike: in the depth, where the lamp shows little of it but its back, and landed, all gold.</summary>
static class OberluxPike
{
    /// <summary>
    /// The size of the Depth picture; the fish sprites bring their own.
    /// </summary>
    const float Width = 880,
        Height = 460;

    /// <summary>
    /// Paint reads these by position: 0 for the line along the side and the brow, 2 and 3 for the
    /// lower jaw. A skin therefore needs four colours, from back to belly.
    /// </summary>
    static readonly SKColor[] Night = [Palette.Of(0x4A8A80), Palette.Of(0x0E3A3C), Palette.Of(0x04181A), Palette.Of(0x0A2E30)],
        Gold = [Palette.Of(0xB8740E), Palette.Of(0xF0AE2A), Palette.Of(0xFFD86A), Palette.Of(0xFFF4C0)];

    /// <summary>Only its outline counts.</summary>
    public static void PaintShadow(SKCanvas canvas) => Paint(canvas, Night, isDark: true);

    /// <summary>It swims to the left, on a line that leads up.</summary>
    public static Sprite Hooked => Look.Get("Oberlux hooked pike", static () => new Sprite(620, 250, static canvas =>
            {
                canvas.Translate(310, 125);
                // The lamp is above it.
                canvas.Rim(Palette.Of(0xFFC868), static c => Paint(c, Night, isDark: true), 2.2f, reach: 300);
                // Moved down after the rim is painted, the body covers the rim's lower edge and
                // leaves the light along the back.
                canvas.Translate(0, 2.5f);
                Paint(canvas, Night, isDark: true);
                // The line ends at -304. With the moves of 125 and 2.5 that is 176.5 above the
                // sprite's top edge, which is less than the Margin of 190.
                canvas.Stroke("M-262 8 C-300 -50 -290 -170 -276 -304", Palette.Of(0xFFF0C8).WithAlpha(200), 2.2f);
            }) { Margin = 190 });

    /// <summary>One that passes by below, and is not to be told from the water.</summary>
    public static Sprite Passing => Look.Get("Oberlux passing fish", static () => new Sprite(180, 72, static canvas =>
            {
                using var dark = SKColorFilter.CreateBlendMode(Palette.Of(0x021012), SKBlendMode.SrcIn);
                using var soft = SKImageFilter.CreateBlur(2, 2);
                using var shadow = new SKPaint { ColorFilter = dark, ImageFilter = soft };
                canvas.Translate(90, 36);
                // Brings a fish of about 560 down to 168, which fits into the width of 180.
                canvas.Scale(0.3f);
                // Filters act on the finished layer, so the fish darkens and blurs as one shape;
                // on single strokes, fins and body would show through each other.
                canvas.SaveLayer(shadow);
                Paint(canvas, Night, isDark: true);
                canvas.Restore();
            }));

    public static Sprite Landed =>
        Look.Get("Oberlux great pike", static () =>
            new Sprite(640, 300, static canvas =>
                canvas.Thing(320, 150, 1.04f, 6, OberluxSymbols.Ink, static c => Paint(c, Gold, isDark: false), reach: 300)
            )
        );

    /// <summary>The lake from the side: the lamp's light from above, weeds and stones below.</summary>
    public static Sprite Depth => Look.Get("Oberlux depth", static () => new Sprite(Width, Height, static canvas =>
            {
                var area = SKRect.Create(Width, Height);
                using var frame = new SKRoundRect(area, 18);
                canvas.Save();
                // Everything up to the matching Restore is cut to the rounded corners. The border
                // is drawn after it, so the clip does not shave its edge.
                canvas.ClipRoundRect(frame, antialias: true);
                canvas.FillDown(area, 0, Palette.Of(0x3A8A84), Palette.Of(0x14484C), Palette.Of(0x061C20));
                // A blurred cone, widening from 120 at the top to 640 below. It starts at -20,
                // above the picture, so its soft upper edge stays out of sight. The brush, blur
                // and path are native objects, released as soon as the cone is drawn.
                using (var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 22))
                using (var shader = Brushes.Downward(area, OberluxSymbols.Flame.WithAlpha(150), OberluxSymbols.Flame.WithAlpha(0)))
                using (var light = new SKPaint { Shader = shader, MaskFilter = soft })
                using (var cone = SKPath.ParseSvgPathData("M380 -20 H500 L760 420 H120 Z"))
                    canvas.DrawPath(cone, light);
                // Ripples, bubbles and weeds take their numbers from this one sequence in turn, so
                // a change to an earlier loop also moves what follows.
                var chance = new Random(14);
                for (var i = 0; i < 16; i++)
                {
                    var (x, wide) = (chance.Next(880), 40 + chance.Next(90));
                    canvas.Fill(SKRect.Create(x, 7 + chance.Next(26), wide, 3), 1.5f, SKColors.White.WithAlpha((byte)chance.Next(30, 110)));
                }

                for (var i = 0; i < 26; i++)
                    Bubble(canvas, 60 + chance.Next(760), 60 + chance.Next(340), 3 + chance.NextSingle() * 7);
                canvas.Shape(
                    "M0 416 C90 392 170 420 280 410 C400 398 500 424 620 408 C720 396 800 412 880 398 V460 H0 Z",
                    Palette.Of(0x123A3A),
                    Palette.Of(0x041214)
                );
                foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(70, 40), (124, 26), (640, 30), (806, 46), (752, 28)])
                    Stone(canvas, x, 430, size);
                for (var i = 0; i < 26; i++)
                {
                    // Fifteen weeds stand on the left, from 10 to 192, and eleven on the right,
                    // from 700 to 860, which leaves the middle open.
                    var x = i < 15 ? 10 + i * 13f : 700 + (i - 15) * 16f;
                    // The factor scales the random part alone, so no weed is shorter than 70. On
                    // the left it falls from 1 to 0.3 towards the middle; on the right it grows
                    // from 0.4 to about 1.1 towards the edge.
                    var high = 70 + chance.Next(130) * (i < 15 ? 1 - i / 20f : 0.4f + (i - 15) / 14f);
                    canvas.Strand(
                        chance,
                        new Vector2(x, 446),
                        new Vector2(x + chance.Next(-20, 26), 446 - high),
                        chance.Next(-16, 17),
                        26,
                        26,
                        Palette.Of(0x0E3A34),
                        Palette.Of(0x0C3230),
                        Palette.Of(0x1A5A4E),
                        Palette.Of(0x3E8A6C)
                    );
                }

                canvas.Restore();
                canvas.Line(SKRect.Create(3, 3, Width - 6, Height - 6), 16, OberluxSymbols.Flame, 4);
            }));

    /// <summary>
    /// The size is a radius: a square twice as wide, with corners rounded by the same size, is a
    /// circle. The small white spot sits at its upper left.
    /// </summary>
    static void Bubble(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Line(SKRect.Create(x - size, y - size, size * 2, size * 2), size, Palette.Of(0xC8F4EC).WithAlpha(150), 1.6f);
        canvas.Fill(SKRect.Create(x - size * 0.5f, y - size * 0.6f, size * 0.5f, size * 0.5f), size * 0.25f, SKColors.White.WithAlpha(190));
    }

    static void Stone(SKCanvas canvas, float x, float foot, float size)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        // The outline is drawn for a size of 40, so a stone of 26 comes out at 0.65. The origin is
        // its foot, and the shape reaches a little below that.
        canvas.Scale(size / 40);
        canvas.Shape("M-44 8 L-40 -16 L-20 -34 L12 -38 L36 -18 L46 8 Z", Palette.Of(0x2E5A58), Palette.Of(0x0A2426));
        canvas.Shape("M-40 -16 L-20 -34 L12 -38 L2 -20 L-18 -12 Z", Palette.Of(0x5A8E84), Palette.Of(0x3A6A66));
        canvas.Restore();
    }

    /// <summary>About 560 long, around the middle.</summary>
    /// <param name="skin">From its back to its belly.</param>
    static void Paint(SKCanvas canvas, SKColor[] skin, bool isDark)
    {
        // Fins, mouth and eye go by the flag and not by the skin, so the two must be passed as a
        // pair: Night with true, Gold with false.
        SKColor fin = isDark ? Palette.Of(0x123E3E) : Palette.Of(0xE07A1E),
            ray = isDark ? Palette.Of(0x4A8A80).WithAlpha(150) : Palette.Of(0x9A4A10);
        // These fins come before the body, which then hides their roots.
        Fin(canvas, "M196 -20 C224 -36 250 -66 282 -78 C266 -46 260 -20 261 0 C262 22 270 50 284 76 C250 66 222 36 196 18 Z", fin);
        canvas.Stroke("M206 -12 L268 -62 M210 -4 L258 -26 M212 4 L258 20 M208 12 L268 58", ray, 3);
        Fin(canvas, "M88 -46 C104 -92 146 -104 180 -94 C172 -68 178 -42 190 -22 Z", fin);
        canvas.Stroke("M112 -52 L130 -86 M132 -48 L150 -90 M152 -42 L168 -84", ray, 3);
        Fin(canvas, "M86 44 C100 82 138 96 170 86 C160 62 166 38 180 22 Z", fin);
        canvas.Stroke("M112 50 L128 78 M132 46 L148 80", ray, 3);
        Fin(canvas, "M-30 54 C-22 82 8 96 32 92 C26 74 24 62 26 52 Z", fin);

        // The lower jaw hangs open.
        canvas.Shape("M-266 34 C-238 42 -212 48 -176 44 L-164 12 C-196 14 -236 18 -266 34 Z", skin[2], skin[3]);
        // The inside of the mouth lies over the jaw but under the body, whose lower edge forms the
        // upper lip.
        canvas.Shape("M-252 26 C-226 16 -198 12 -168 14 L-160 2 L-246 4 Z", isDark ? Palette.Of(0x020A0C) : Palette.Of(0x8A1E1E));
        const string body =
            "M-280 -4 C-246 -20 -218 -28 -192 -40 C-150 -60 -60 -66 20 -58 C100 -50 160 -34 208 -19 L208 16 C160 34 90 55 0 60 C-70 62 -130 56 -172 42 C-178 26 -172 14 -160 6 C-196 8 -240 6 -280 -4 Z";
        canvas.Shape(body, skin);
        // The same outline serves as a clip, so spots and stripes may run past the edge of the
        // body without showing outside it.
        using (var path = SKPath.ParseSvgPathData(body))
        {
            canvas.Save();
            canvas.ClipPath(path, antialias: true);
            SKColor spot = isDark ? Palette.Of(0x6AB0A0).WithAlpha(70) : Palette.Of(0xFFFAD8).WithAlpha(190);
            for (var row = 0; row < 5; row++)
            for (var x = -130 + row % 2 * 15; x < 205; x += 30)
                canvas.Fill(SKRect.Create(x - 8 + row, -46 + row * 15 + Math.Abs(x) * 0.05f, 17 - row, 6), 3, spot);
            canvas.Stroke("M-120 -4 C-20 -10 100 -6 210 -2", skin[0].WithAlpha(120), 2.5f);
            canvas.Stroke("M-136 -60 C-110 -26 -110 14 -138 48", isDark ? Palette.Of(0x020E10) : Palette.Of(0x9A5A0A), 5);
            canvas.Stroke("M-150 -52 C-126 -24 -126 12 -150 40", skin[3].WithAlpha(90), 3);
            canvas.Restore();
        }

        for (var i = 0; i < 9; i++)
        {
            // Nine teeth from -262 to -174. The upper ones shrink from 9 to 6.6 towards the back.
            // The lower ones start with the second and climb from 28.9 to 14.2, as the open jaw
            // does.
            var x = -262 + i * 11;
            // Invariant keeps the point in numbers such as 2.5; a decimal comma would be read as a
            // separator between two numbers.
            canvas.Shape(FormattableString.Invariant($"M{x} {2 + i * 0.5f} l3.4 {9 - i * 0.3f} l3.4 {-8.6f + i * 0.3f} Z"), SKColors.White);
            if (i > 0)
                canvas.Shape(FormattableString.Invariant($"M{x} {31 - i * 2.1f} l3 -8 l3.4 7 Z"), SKColors.White);
        }

        // The fin on the near side, painted after the body and a little lighter, so that it lies
        // on top.
        Fin(canvas, "M-122 28 C-118 62 -88 82 -58 78 C-68 58 -78 42 -82 30 Z", fin.Lighter(0.12f));
        canvas.Stroke("M-112 38 L-82 68 M-102 36 L-72 70", ray, 3);
        canvas.Ball(-192, -20, 13, isDark ? Palette.Of(0xFFC84A) : Palette.Of(0xFFF2B0));
        canvas.Fill(SKRect.Create(-199, -27, 12, 14), 6, OberluxSymbols.Ink);
        canvas.Fill(SKRect.Create(-197, -26, 4.5f, 4.5f), 2.2f, SKColors.White);
        // The brow comes last and crosses the top of the eye, which reaches up to -33.
        canvas.Stroke("M-212 -34 L-178 -32", skin[0].Darker(0.6f), 5);
    }

    /// <summary>
    /// Makes three shades of one colour, so a caller has to choose just the middle one.
    /// </summary>
    static void Fin(SKCanvas canvas, string outline, SKColor color) =>
        canvas.Shape(outline, color.Lighter(0.3f), color, color.Darker(0.62f));
}
