/*
 * Paints a woman with an umbrella, standing at a given point of the street picture. Stand lays a
 * shadow on the ground and has Paint draw her over it, in coordinates that begin at her boots,
 * with negative heights going up. Paint works from back to front and calls Umbrella and Head at
 * their places in that order. Moving a call changes what covers what.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>She waits at the stop under her umbrella, and looks whether the tram comes.</summary>
static class CityTramWoman
{
    static readonly SKColor Coat = Palette.Of(0xE0603A),
        Skin = Palette.Of(0xF8C8A0),
        Hair = Palette.Of(0x6A3418),
        Boot = Palette.Of(0xF4B82E);

    /// <summary>
    /// The foot is the height of the ground, and x the middle between her boots.
    /// </summary>
    public static void Stand(SKCanvas canvas, float x, float foot)
    {
        canvas.Glow(SKRect.Create(x - 44, foot - 6, 92, 11), 5, SKColors.Black.WithAlpha(130), 5);
        // Her highest point, the tip of the tilted umbrella, is about 245 above the foot, which
        // the reach of 256 still takes in. Compare the two when she is made taller.
        canvas.Thing(x, foot, 1, 0, CityTramSymbols.Ink, Paint, reach: 256);
    }

    /// <summary>Her boots are at the middle.</summary>
    static void Paint(SKCanvas canvas)
    {
        // First, so that coat, head and the hand that holds it cover the shaft.
        Umbrella(canvas);
        // The other arm, with a bag.
        canvas.Limb("M16 -122 C30 -106 30 -88 26 -74", 15, Coat.Darker(0.86f));
        canvas.Stroke("M18 -62 C20 -80 34 -80 36 -62", Palette.Of(0x4A2814), 3.5f);
        canvas.FillDown(SKRect.Create(11, -64, 32, 26), 6, Palette.Of(0xA8683A), Palette.Of(0x5A2E18));
        canvas.Fill(SKRect.Create(24, -58, 7, 7), 2, Palette.Of(0xFFE08A));

        // The legs begin at -58, above the hem of the coat, which is painted later and hides their
        // upper ends. The toes point left, the way she looks.
        foreach (var x in (int[])[-19, 12])
        {
            canvas.Limb($"M{x + 2} -58 V-26", 12, Palette.Of(0x3A3A5C));
            canvas.Shape(
                $"M{x - 6} -32 H{x + 10} L{x + 9} -2 H{x - 17} C{x - 18} -10 {x - 8} -12 {x - 6} -16 Z",
                Boot.Lighter(0.4f),
                Boot,
                Boot.Darker(0.6f)
            );
        }

        canvas.Shape(
            "M-17 -126 C-14 -134 14 -134 19 -126 C24 -104 24 -86 36 -46 C20 -38 -20 -38 -32 -46 C-22 -86 -20 -104 -17 -126 Z",
            Coat.Lighter(0.3f),
            Coat,
            Limbs.Shade(Coat)
        );
        canvas.Stroke("M-3 -126 C-6 -96 -8 -70 -10 -43", Limbs.Shade(Coat), 2.5f);
        // The buttons follow the seam as it leans left: x is 3 at -108, 1.2 at -78 and about 0.2
        // at -62. The wide gap after the first leaves room for the belt, from -98 to -84.
        foreach (var y in (int[])[-108, -78, -62])
            canvas.Ball(3 - (y + 108) * 0.06f, y, 3, Palette.Of(0xFFE08A));
        canvas.Shape("M-21 -98 C-8 -93 12 -93 23 -98 L24 -89 C10 -84 -10 -84 -23 -89 Z", Palette.Of(0x8A2E24), Palette.Of(0x5A1A1A));

        Head(canvas);
        canvas.Limb("M-2 -120 C6 -100 -4 -94 -26 -104", 16, Coat);
        // The hand closes around -27, -104, the point from which the umbrella is drawn. Move one
        // and the other must follow.
        canvas.FillDown(SKRect.Create(-35, -113, 15, 15), 7, Skin.Lighter(0.3f), Skin.Darker(0.85f));
    }

    /// <summary>From the side, towards the left.</summary>
    static void Head(SKCanvas canvas)
    {
        // The hair at the back comes before the face, the front hair after it, and the hat over
        // both.
        canvas.Shape(
            "M-6 -168 C12 -176 26 -160 24 -142 C24 -132 18 -128 8 -130 C0 -140 -6 -150 -6 -168 Z",
            Hair.Lighter(0.2f),
            Hair.Darker(0.7f)
        );
        canvas.Shape(
            "M-14 -166 C-18 -160 -17 -155 -18 -152 L-23 -146 C-23 -143 -20 -143 -19 -143 C-20 -138 -18 -133 -12 -132 C-6 -130 -2 -131 0 -128 L12 -130 C14 -146 12 -160 4 -168 Z",
            Skin.Lighter(0.35f),
            Skin,
            Skin.Darker(0.86f)
        );
        canvas.Fill(SKRect.Create(-14, -154, 4, 6), 2, CityTramSymbols.Ink);
        canvas.Stroke("M-16 -160 L-9 -161", Hair, 2.2f);
        canvas.Stroke("M-17 -139 C-15 -137 -13 -137 -11 -139", Palette.Of(0xC03A3A), 2.4f);
        canvas.Fill(SKRect.Create(-10, -147, 10, 7), 3.5f, Palette.Of(0xFF8A6A).WithAlpha(120));
        canvas.Shape(
            "M-14 -164 C-4 -158 6 -154 6 -140 C12 -132 22 -130 25 -140 C28 -158 16 -172 0 -171 Z",
            Hair.Lighter(0.25f),
            Hair,
            Hair.Darker(0.7f)
        );
        canvas.Shape(
            "M-20 -163 C-20 -180 12 -190 28 -176 C34 -170 30 -160 22 -160 C8 -166 -8 -166 -20 -163 Z",
            Palette.Of(0x5AD0C8),
            Palette.Of(0x1E7A88)
        );
        canvas.Stroke("M8 -184 V-189", Palette.Of(0x1E7A88), 4);
        // A scarf that blows back a little.
        canvas.Shape(
            "M12 -130 C24 -134 38 -128 44 -116 C36 -116 32 -110 30 -108 C24 -116 16 -118 10 -120 Z",
            Palette.Of(0x5AD0C8),
            Palette.Of(0x1E7A88)
        );
        // Covers the join of neck and coat as well as the root of the scarf's loose end, so it
        // comes last.
        canvas.FillDown(SKRect.Create(-17, -134, 35, 14), 7, Palette.Of(0x7AE4DC), Palette.Of(0x2A96A0));
    }

    static void Umbrella(SKCanvas canvas)
    {
        // Shift and tilt hold until Restore; without that pair the rest of her would be drawn from
        // the hand, and tilted.
        canvas.Save();
        canvas.Translate(-27, -104);
        // Turned after the shift, so the umbrella tilts about the hand. The other way round the
        // grip itself would swing to about -18, -106.
        canvas.RotateDegrees(5);
        // The shaft ends at -102, behind the panels that are painted over it.
        canvas.Stroke("M0 12 V-102", Palette.Of(0x5A3A24), 4.5f);
        canvas.Stroke("M-1 10 V-102", Palette.Of(0xE0B078), 1.6f);
        canvas.Stroke("M0 10 C0 24 14 24 14 12", Palette.Of(0x5A3A24), 5);
        (string Way, uint Color)[] panels =
        [
            ("M0 -134 C-42 -132 -66 -108 -68 -80 C-58 -90 -44 -90 -36 -82 C-34 -104 -20 -124 0 -134 Z", 0x2A7AC8),
            ("M0 -134 C-20 -124 -34 -104 -36 -82 C-26 -92 -10 -92 0 -82 Z", 0xF4F0E4),
            ("M0 -134 C20 -124 34 -104 36 -82 C26 -92 10 -92 0 -82 Z", 0x2A7AC8),
            ("M0 -134 C42 -132 66 -108 68 -80 C58 -90 44 -90 36 -82 C34 -104 20 -124 0 -134 Z", 0xF4F0E4),
        ];
        // Neighbouring panels share the same curve, at -36, 0 and 36, so a change to one edge
        // needs the same change in the next panel or a gap opens.
        foreach (var (way, color) in panels)
            canvas.Shape(way, Palette.Of(color).Lighter(0.35f), Palette.Of(color), Limbs.Shade(Palette.Of(color)));
        canvas.Stroke("M0 -134 V-141", Palette.Of(0x5A3A24), 4);
        canvas.Stroke("M-52 -98 C-46 -112 -36 -122 -24 -127", SKColors.White.WithAlpha(150), 4);
        canvas.Restore();
    }
}
