/*
 * Paints with SkiaSharp the backdrop of the works, the small sprites that go with it, and two
 * burst styles built on BurstStyles.Sparks. Each sprite is asked of Look.Get under a text key that
 * spells out its arguments, together with a callback that does the drawing, so a new argument that
 * changes the picture must go into the key too. Picture leads to Paint, which works from back to
 * front and lights wall and gears from one list of lamps. The class keeps no state that changes,
 * and shares Grease, Alarm and several shapes with KrudoSymbols.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The robot works around the machine: on the night shift, by the light of the welder; and with the alarm going.</summary>
static class KrudoHall
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// Static fields get their values in the order of the text, so Arc must stay above Welding,
    /// which reads it; below, Welding would pick up an empty colour.
    /// </summary>
    static readonly SKColor Arc = Palette.Of(0xB8E0FF),
        Wall = Palette.Of(0x6E7640);

    /// <summary>
    /// Whatever is not set here stays as in Sparks. Bolt is a property, so it may stand further
    /// down without harm.
    /// </summary>
    public static readonly BurstStyle Scrap = BurstStyles.Sparks with
    {
        Sprite = Bolt,
        Colors = [SKColors.White, Palette.Of(0xFFD8A0), Palette.Of(0xD0D8C0)],
        Size = 34,
        Life = 1.3f,
        Speed = 760,
        Gravity = -1100,
        Spin = 3,
    };

    public static readonly BurstStyle Welding = BurstStyles.Sparks with
    {
        Colors = [SKColors.White, Arc, Palette.Of(0xFFE0A0)],
        Size = 16,
        Life = 0.7f,
        Speed = 330,
        Spread = 80,
        Gravity = -700,
    };

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Krudo hall {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>
    /// Glow and core share the middle line of the 40 high sprite: 11 + 18 / 2 and 17 + 6 / 2 are
    /// both 20.
    /// </summary>
    public static Sprite Ray => Look.Get("Krudo ray", static () => new Sprite(600, 40, static canvas =>
            {
                canvas.Glow(SKRect.Create(0, 11, 600, 18), 9, KrudoSymbols.Alarm, 8);
                canvas.Fill(SKRect.Create(0, 17, 600, 6), 3, Palette.Of(0xFFE8E0));
            }));

    public static Sprite Rubber => Look.Get("Krudo belt", static () => new Sprite(472, 62, static canvas =>
            {
                // Keeps the teeth inside the belt: the first leans out to x = -8, and the last
                // starts at 462 and reaches beyond 472.
                canvas.ClipRect(SKRect.Create(472, 62));
                canvas.FillDown(SKRect.Create(472, 62), 10, Palette.Of(0x4A4E38), Palette.Of(0x1E2012), Palette.Of(0x3A3E28));
                for (var x = 0; x < 472; x += 22)
                    canvas.Shape($"M{x} 0 h11 l-8 7 h-11 Z M{x} 62 h11 l8 -7 h-11 Z", Palette.Of(0xE8C83A), Palette.Of(0xE8C83A));
            }));

    /// <summary>Steel, under which the belt runs on; this is its left end.</summary>
    public static Sprite BeltEnd => Look.Get("Krudo belt end", static () => new Sprite(26, 62, static canvas =>
            {
                canvas.ClipRect(SKRect.Create(26, 62));
                // Starts 6 left of the sprite, so the clip cuts off the rounded left corners: the
                // left side is flat, and only the right end, at x = 24, is round.
                canvas.FillDown(SKRect.Create(-6, 0, 30, 62), 7, Palette.Of(0xC8D0B0), Palette.Of(0x8A927A), Palette.Of(0x4A5240));
                canvas.Line(SKRect.Create(-6, 1, 29, 60), 7, KrudoSymbols.Grease, 2.5f);
                foreach (var y in (float[])[13, 49])
                    canvas.Ball(11, y, 4, Palette.Of(0xD8E0C4));
            }));

    public static Sprite Plate(int times) => Look.Get($"Krudo plate {times}", () => new Sprite(104, 50, canvas =>
            {
                // Twice and three times have colours of their own; every other number takes the
                // alarm's.
                var color = times switch
                {
                    2 => Palette.Of(0x4AA8D8),
                    3 => Palette.Of(0xE08A2A),
                    _ => KrudoSymbols.Alarm,
                };
                canvas.FillDown(SKRect.Create(104, 50), 8, color.Lighter(0.4f), color, color.Darker(0.5f));
                canvas.Line(SKRect.Create(2, 2, 100, 46), 7, SKColors.White.WithAlpha(150), 2);
                canvas.LargeText($"×{times}", 52, 39, 40, KrudoSymbols.Grease, SKColors.White, Palette.Of(0xFFF4C8));
            }));

    /// <summary>Tells what the works are at.</summary>
    public static Sprite Lamp(int state, bool isLit) => Look.Get($"Krudo lamp {state} {isLit}", () => new Sprite(78, 70, canvas =>
            {
                // Comes before the casing, so that only the rim of the glow shows around it.
                if (isLit)
                    canvas.Glow(SKRect.Create(2, 2, 74, 66), 14, Palette.Of(0xFFC83A).WithAlpha(230), 8);
                canvas.FillDown(SKRect.Create(5, 5, 68, 60), 12, Palette.Of(0xC8D0B0), Palette.Of(0x565E48));
                canvas.FillDown(
                    SKRect.Create(10, 10, 58, 50),
                    9,
                    isLit ? [Palette.Of(0xFFF4B0), Palette.Of(0xFFA82E)] : [Palette.Of(0x2A2E1A), Palette.Of(0x4A5038)]
                );
                canvas.Save();
                // Moves the origin to the middle of the 78 by 70 sprite, because the symbols below
                // are drawn around 0, 0.
                canvas.Translate(39, 35);
                // Unlit, Modulate multiplies each channel, so white turns into 7A8068 and darker
                // colours sink further; without a filter the colours stay as they are.
                using (
                    var dark = new SKPaint
                    {
                        ColorFilter = isLit ? null : SKColorFilter.CreateBlendMode(Palette.Of(0x7A8068), SKBlendMode.Modulate),
                    }
                )
                {
                    // The symbol goes into a layer because the filter works on the finished layer,
                    // when Restore puts it down; the paint must therefore live until then.
                    canvas.SaveLayer(SKRect.Create(-40, -40, 80, 80), dark);
                    switch (state)
                    {
                        case KrudoSheet.Belt:
                            canvas.LargeText("x?", 0, 13, 36, KrudoSymbols.Grease, SKColors.White, Palette.Of(0x8AD0F0));
                            break;
                        case KrudoSheet.Laser:
                            KrudoSymbols.Eye(canvas, 0, 0, 21);
                            break;
                        // The robot and all his attacks share the head. Scale comes first, so the
                        // shift of 4 is only 1.36 on the sprite, and the layer's Restore undoes
                        // both.
                        default:
                            canvas.Scale(0.34f);
                            canvas.Translate(0, 4);
                            KrudoSymbols.Head(canvas, isLit);
                            break;
                    }

                    canvas.Restore();
                }

                canvas.Restore();
            }));

    static Sprite Bolt =>
        Look.Get("Krudo bolt", static () =>
            new Sprite(40, 40, static canvas => KrudoSymbols.Gear(canvas, 20, 20, 18, 6, Palette.Of(0xF4F6E8), Palette.Of(0x8A9080)))
        );

    /// <summary>Yellow and black, for whoever comes too near.</summary>
    public static void Hazard(SKCanvas canvas, SKRect area, float width = 26)
    {
        // Each stripe leans right by the height of the area, so the first starts one height to the
        // left to fill the upper left corner. With height 18 and width 26 it runs from -18 at the
        // bottom to 0 at the top, and the next starts at 34. Width must be above zero, or the loop
        // would not end. The path is written invariantly, since a decimal comma would spoil its
        // numbers.
        canvas.Save();
        canvas.ClipRect(area, antialias: true);
        canvas.FillDown(area, 0, Palette.Of(0xFFE06A), Palette.Of(0xE0A81E));
        for (var x = area.Left - area.Height; x < area.Right; x += width * 2)
            canvas.Shape(
                FormattableString.Invariant($"M{x} {area.Bottom} l{area.Height} {-area.Height} h{width} l{-area.Height} {area.Height} Z"),
                Palette.Of(0x2E3020),
                KrudoSymbols.Grease
            );
        canvas.Restore();
    }

    static void Paint(SKCanvas canvas, bool isAlarm)
    {
        Lamp[] lamps = isAlarm
            ? [new(90, 120, 560, Palette.Of(0xB02438)), new(1190, 120, 560, Palette.Of(0xB02438)), new(640, 660, 560, Palette.Of(0xA0561E))]
            : [new(1170, 470, 400, Palette.Of(0x6A90A8)), new(90, 110, 480, Palette.Of(0x8A7E40)), new(640, 80, 520, Palette.Of(0x5A6638))];
        canvas.Clear(KrudoSymbols.Grease);
        for (var row = 0; row < 7; row++)
        for (var column = 0; column < 11; column++)
        {
            // Plates of 114 by 92 at steps of 118 and 96 leave seams 4 wide, where the cleared
            // ground shows. The last column and row run past the edge, to 1290 and 728, so no gap
            // is left there.
            var area = SKRect.Create(column * 118 - 4, row * 96 + 60, 114, 92);
            // The remainder gives seven shades, from 0.82 to 1.00, and neighbours in a row or
            // column always differ; column 1 in row 1 has 8 % 7 = 1, thus 0.85. The namespace is
            // spelled out because plain Lamp would mean the method above.
            var color = SlotModule.Lamp.Light(Wall.Darker(0.82f + (column * 5 + row * 3) % 7 * 0.03f), area.MidX, area.MidY, 0.3f, lamps);
            canvas.FillDown(area, 5, color.Lighter(0.07f), color, color.Darker(0.72f));
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(9, 9), (105, 9), (9, 83), (105, 83)])
                canvas.Ball(area.Left + x, area.Top + y, 3, color.Lighter(0.3f));
        }

        foreach (
            var (x, y, size, teeth) in (ReadOnlySpan<(float, float, float, int)>)
                [(30, 190, 74, 12), (132, 150, 44, 9), (1252, 540, 84, 13), (1150, 590, 46, 9)]
        )
            KrudoSymbols.Gear(
                canvas,
                x,
                y,
                size,
                teeth,
                SlotModule.Lamp.Light(Palette.Of(0xB8B890), x, y, 0.5f, lamps),
                SlotModule.Lamp.Light(Palette.Of(0x6A6E4A), x, y, 0.4f, lamps),
                Palette.Of(0x24280F)
            );
        foreach (var x in (float[])[186, 1078])
            canvas.FillDown(SKRect.Create(x, 60, 16, 560), 7, Palette.Of(0xA0A880), Palette.Of(0x4A4E2E));
        // Painted after wall, gears and pipes, so that the light falls on them all.
        foreach (var lamp in lamps)
            lamp.Paint(canvas, isAlarm ? (byte)120 : (byte)70);
        // These places match the first two alarm lamps, at 90 and 1190 by 120, and must move with
        // them. The beam comes first, so that the housing covers its source.
        if (isAlarm)
            foreach (var x in (float[])[90, 1190])
            {
                Beam(canvas, x, 120);
                canvas.FillDown(SKRect.Create(x - 24, 132, 48, 12), 4, Palette.Of(0xA8B0A8), KrudoSymbols.Grease);
                canvas.FillDown(SKRect.Create(x - 18, 96, 36, 38), 16, Palette.Of(0xFFC8C8), KrudoSymbols.Alarm, Palette.Of(0x8A0A20));
            }

        // Reaches exactly to the lower edge, 596 + 124 = 720, and comes late to hide the feet of
        // the pipes, which end at 620.
        canvas.FillDown(SKRect.Create(0, 596, Width, 124), 0, Palette.Of(0x565A3A), KrudoSymbols.Grease);
        Hazard(canvas, SKRect.Create(0, 590, Width, 18));
    }

    static void Beam(SKCanvas canvas, float x, float y)
    {
        // The furthest corner of the beam lies about 616 from the centre, so the light has all but
        // faded before the shape ends.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(x, y),
            620,
            [KrudoSymbols.Alarm.WithAlpha(130), KrudoSymbols.Alarm.WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
        // Plus adds the red to what is painted already, so the beam can only brighten the wall.
        using var paint = new SKPaint
        {
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
            MaskFilter = soft,
        };
        // Two wedges meet at the lamp, the second being the first with its signs turned, as in a
        // revolving light that shines both ways.
        using var path = SKPath.ParseSvgPathData(
            FormattableString.Invariant(
                $"M{x} {y} L{x + 560} {y + 60} L{x + 520} {y + 330} Z M{x} {y} L{x - 560} {y - 60} L{x - 520} {y - 330} Z"
            )
        );
        canvas.DrawPath(path, paint);
    }
}
