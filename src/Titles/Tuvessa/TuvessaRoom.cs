/*
 * Paints the backdrop of Tuvessa in code, as a morning scene for the base game and an evening
 * scene for free games. Picture chooses between the two, and each scene lays down its wall first
 * and then calls the helpers from back to front, so the order of the calls decides what covers
 * what. The helpers take positions on a canvas of 1280 by 720 with y running downwards, and
 * colours from the scene, so both can share them. Random details use fixed seeds and come out the
 * same at each painting.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The workroom under the roof: a sunny morning, and the evening on which the dresses are shown.</summary>
static class TuvessaRoom
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor[] Silks =
    [
        Palette.Of(0xE0568A),
        Palette.Of(0x1F9A92),
        Palette.Of(0xF0B848),
        Palette.Of(0x9A5AE0),
        Palette.Of(0x4A9AE0),
        Palette.Of(0xF08A5A),
        Palette.Of(0x7AB84A),
    ];

    /// <summary>
    /// The flag is part of the key, so that morning and evening are kept as two pictures.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Tuvessa room {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Evening : Morning));

    static void Morning(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xFFE8DC), Palette.Of(0xF8C4CE), Palette.Of(0xC8809A));
        // The stripes run down to 600 although the floor begins at 560; the floor is painted later
        // and hides their ends.
        for (var x = 0; x < Width; x += 46)
            canvas.Fill(SKRect.Create(x, 0, 2, 600), 0, Palette.Of(0xFFF4F0).WithAlpha(120));
        Skylight(canvas, Palette.Of(0x9ADCFF), Palette.Of(0xFFF8E0));
        Shelf(canvas, Width - 196, 200, 7);
        Shelf(canvas, Width - 196, 332, 3);
        Floor(canvas, Palette.Of(0xD89A6A), Palette.Of(0x7A4430));
        Form(canvas, 92, 344, Palette.Of(0x3AC8BC), Palette.Of(0x0E6A70));
        Table(canvas);
        // Each pair is the middle of a beam at its top and at its foot. Those on the left lean
        // right and those on the right lean left, so the light meets towards the middle.
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(70, 190), (170, 330), (1110, 950), (1210, 1090)])
            Beam(canvas, from, to, Palette.Of(0xFFF6D0), 74);
        Near(canvas, Palette.Of(0x4A1430));
    }

    static void Evening(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x2A0E38), Palette.Of(0x7A2A50), Palette.Of(0x3A0E30));
        Skylight(canvas, Palette.Of(0x1A1450), Palette.Of(0x5A3A8A));
        var chance = new Random(4);
        // Even stars fall between 0 and 180 and odd ones between 1100 and 1280, which keeps them
        // at the skylights on both sides; their height stays between 74 and 154, within the panes.
        for (var i = 0; i < 30; i++)
            canvas.Ball(chance.NextSingle() * 180 + i % 2 * 1100, 74 + chance.NextSingle() * 80, 1.4f, SKColors.White);
        Floor(canvas, Palette.Of(0xB0487A), Palette.Of(0x3A0E2A));
        // The curtains come after the floor, because their hems hang below its upper edge. The
        // colours mirror each other from side to side, while the last number shifts the folds so
        // that no two curtains are alike.
        Silk(canvas, 0, Silks[0], 0);
        Silk(canvas, 66, Silks[1], 1);
        Silk(canvas, Width - 130, Silks[1], 2);
        Silk(canvas, Width - 64, Silks[0], 3);
        Form(canvas, 150, 380, Palette.Of(0xFFE08A), Palette.Of(0xE0568A));
        Form(canvas, Width - 150, 330, Palette.Of(0xFFFFFF), Palette.Of(0x9A5AE0));
        Beam(canvas, 60, 150, Palette.Of(0xFFD0F0), 120);
        Beam(canvas, Width - 60, Width - 150, Palette.Of(0xD0FFF8), 120);
        // The lamps run from 20 to 1260, which leaves the same margin of 20 at both ends.
        foreach (var x in Enumerable.Range(0, 32))
            canvas.Ball(20 + x * 40, 616, 6, Palette.Of(0xFFF0B0));
    }

    /// <summary>Panes in the slope of the roof, on both sides of the beam that carries it.</summary>
    static void Skylight(SKCanvas canvas, SKColor sky, SKColor low)
    {
        // The right side is the left one mirrored: the shift by the width and the scale of -1 turn
        // x into 1280 - x, so a pane edge at 58 appears at 1222.
        foreach (var side in (float[])[1, -1])
        {
            canvas.Save();
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            canvas.Shape("M-10 40 L224 40 L196 172 L-10 172 Z", Palette.Of(0x8A4A60));
            foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-10, 58), (68, 136), (146, 212)])
            {
                // The foot of a pane is its top times 0.88, so the panes lean more the further
                // they lie from the edge: 146 to 212 becomes about 128 to 187.
                canvas.Shape($"M{from} 40 L{to} 40 L{to * 0.88f} 160 L{from * 0.88f} 160 Z", sky, low);
                canvas.Shape(
                    $"M{from + 18} 40 L{from + 38} 40 L{from * 0.88f + 22} 160 L{from * 0.88f + 4} 160 Z",
                    SKColors.White.WithAlpha(90)
                );
            }

            canvas.Restore();
        }

        // Painted after both sides, so that it covers the slanted inner ends of their frames; it
        // spans 196 to 1084.
        canvas.FillDown(SKRect.Create(196, 56, Width - 392, 70), 8, Palette.Of(0xA0506E), Palette.Of(0x5E1C40), Palette.Of(0x3E0E2A));
        for (var x = 214; x < Width - 210; x += 24)
            canvas.Stroke($"M{x} 120 l10 0", Palette.Of(0xFFE0B0).WithAlpha(150), 2);
    }

    static void Floor(SKCanvas canvas, SKColor light, SKColor dark)
    {
        canvas.FillDown(SKRect.Create(0, 560, Width, 160), 0, light, dark);
        // The boards are 70 apart at the back and 130 at the front, so they fan out from a point
        // near y 373 in the middle. The one with i = 8 is upright, and the outer ones start beyond
        // the picture to fill its corners.
        for (var i = -8; i < 24; i++)
            canvas.Stroke($"M{640 + (i - 8) * 70} 560 L{640 + (i - 8) * 130} 720", dark.WithAlpha(110), 2);
    }

    /// <summary>
    /// The seed chooses both the heights and the first colour: 7 begins with the first silk, 3 with
    /// the fourth. Each roll is 62 to 85 high and is measured up from y + 90, where the board lies,
    /// so all stand level.
    /// </summary>
    static void Shelf(SKCanvas canvas, float x, float y, int seed)
    {
        var chance = new Random(seed);
        canvas.Glow(SKRect.Create(x + 4, y + 92, 190, 18), 6, Palette.Of(0x5A1A3A).WithAlpha(120), 6);
        for (var i = 0; i < 6; i++)
        {
            var color = Silks[(i + seed) % Silks.Length];
            var height = 62 + chance.Next(24);
            canvas.FillDown(
                SKRect.Create(x + 8 + i * 31, y + 90 - height, 28, height),
                9,
                color.Lighter(0.35f),
                color,
                color.Darker(0.55f)
            );
            canvas.FillDown(
                SKRect.Create(x + 13 + i * 31, y + 90 - height + 5, 5, height - 12),
                3,
                SKColors.White.WithAlpha(110),
                SKColors.Transparent
            );
            // Two half arcs close into an oval as wide as the roll, which makes its open top. It
            // comes after the streak of light to cover the upper end of that.
            canvas.Shape($"M{x + 8 + i * 31} {y + 90 - height + 8} a14 6 0 1 0 28 0 a14 6 0 1 0 -28 0", color.Lighter(0.6f), color);
        }

        canvas.FillDown(SKRect.Create(x, y + 90, 200, 13), 3, Palette.Of(0xE8B078), Palette.Of(0x8A5030));
    }

    /// <summary>A dress on its form.</summary>
    static void Form(SKCanvas canvas, float x, float y, SKColor top, SKColor foot)
    {
        canvas.Save();
        // All shapes below are measured from a point just under the waist, from -131 at the knob
        // to 250 at the shadow. A form at y 344 thus reaches from 213 to 594.
        canvas.Translate(x, y);
        canvas.Glow(SKRect.Create(-80, 232, 160, 18), 9, SKColors.Black.WithAlpha(120), 8);
        canvas.Shape("M-4 150 L4 150 L5 240 L-5 240 Z M-34 246 C-24 232 24 232 34 246 Z", Palette.Of(0xE8B868), Palette.Of(0x7A4A20));
        canvas.Shape("M-9 -118 L9 -118 L10 -98 L-10 -98 Z", Palette.Of(0xFFE8D0), Palette.Of(0xD8A880));
        canvas.Ball(0, -122, 9, Palette.Of(0xD89A50));
        canvas.Shape(
            "M-12 -100 C-36 -94 -44 -84 -42 -64 C-34 -48 -28 -36 -26 -18 C-40 40 -76 130 -84 196 C-40 214 40 214 84 196 C76 130 40 40 26 -18 C28 -36 34 -48 42 -64 C44 -84 36 -94 12 -100 C6 -86 -6 -86 -12 -100 Z",
            top,
            top,
            foot
        );
        foreach (var way in (string[])["M-10 -10 C-18 60 -40 140 -46 200", "M0 -10 L0 206", "M10 -10 C18 60 40 140 46 200"])
            canvas.Stroke(way, foot.Darker(0.7f).WithAlpha(130), 4);
        canvas.Stroke("M-22 -8 C-30 50 -60 130 -68 190", SKColors.White.WithAlpha(110), 5);
        // The belt hides the waist at -18, where the dress is 52 wide, and stands out 2 units on
        // each side.
        canvas.FillDown(SKRect.Create(-28, -30, 56, 15), 6, Palette.Of(0xFFE04A), Palette.Of(0xE0A010));
        canvas.Restore();
    }

    static void Table(SKCanvas canvas)
    {
        // The top runs 10 units past the right edge, so only the left leg is needed.
        canvas.FillDown(SKRect.Create(Width - 210, 520, 220, 18), 4, Palette.Of(0xF0C088), Palette.Of(0x9A5A30));
        canvas.FillDown(SKRect.Create(Width - 196, 538, 14, 120), 2, Palette.Of(0xB87040), Palette.Of(0x5A2A18));
        canvas.Thing(Width - 100, 474, 1.02f, 0, TuvessaSymbols.Ink, TuvessaSymbols.Machine);
    }

    static void Silk(SKCanvas canvas, float x, SKColor color, int seed)
    {
        // Strips of 2.6 are set 2 apart, and the overlap keeps the wall from showing between them.
        // One sine value sets both shade and length, so the hem waves between 590 and 606 in step
        // with the folds.
        for (var i = 0f; i < 64; i += 2)
        {
            var fold = 0.5f + 0.5f * MathF.Sin(i * 0.24f + seed);
            var shade = color.Darker(0.35f + 0.65f * fold);
            canvas.FillDown(
                SKRect.Create(x + i, 0, 2.6f, 590 + 16 * fold),
                0,
                shade.Darker(0.6f),
                shade.Lighter(0.12f),
                shade.Darker(0.7f)
            );
        }
    }

    static void Beam(SKCanvas canvas, float from, float to, SKColor color, byte strength)
    {
        using var path = SKPath.ParseSvgPathData($"M{from - 26} 100 L{from + 26} 100 L{to + 100} 720 L{to - 100} 720 Z");
        // The light has faded out at 660, before the shape ends at 720, so no lower edge is seen.
        // The brush only changes downwards, so a width of 1 is enough.
        using var shader = Brushes.Downward(SKRect.Create(0, 100, 1, 560), color.WithAlpha(strength), color.WithAlpha(0));
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
        // Plus adds the beam to what is already painted, so it brightens the things behind it and
        // has to be drawn after them.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            BlendMode = SKBlendMode.Plus,
            MaskFilter = soft,
        };
        canvas.DrawPath(path, paint);
    }

    /// <summary>Shears and a tape, cut off by the edge.</summary>
    static void Near(SKCanvas canvas, SKColor dark)
    {
        // The same line is drawn twice, 17 wide and then 13, which leaves a dark rim of 2 on each
        // side. The path for the marks repeats it, so all three must be changed together.
        canvas.Stroke("M-20 610 C40 560 70 640 140 596 C180 570 190 610 230 622", Palette.Of(0xA87810), 17);
        canvas.Stroke("M-20 610 C40 560 70 640 140 596 C180 570 190 610 230 622", Palette.Of(0xFFE04A), 13);
        using var tape = SKPath.ParseSvgPathData("M-20 610 C40 560 70 640 140 596 C180 570 190 610 230 622");
        // Each fifth mark, beginning with the first, is 11 long instead of 6. The marks stay
        // upright and do not turn with the tape.
        foreach (var (i, place) in tape.Along(8).Index())
            canvas.Fill(SKRect.Create(place.X - 0.8f, place.Y - 6, 1.7f, i % 5 == 0 ? 11 : 6), 0, dark);
    }
}
