/*
 * Paints small flags with SkiaSharp from a table of stripe colours and optional marks, keyed by
 * two-letter country code. Of makes the code uniform and asks Look.Get for the sprite under a key
 * built from it. The painting clips the canvas to rounded corners, lets Paint lay the stripes and
 * then the mark, and draws the edge last; a code that isn't in the table is written on a plain
 * ground instead. The marks are put together from the small shape helpers at the end, where later
 * shapes cover earlier ones.
 */
using SkiaSharp;

/// <summary>Flags as the house paints them: small, and known by their colours. A country without one stands as its two letters.</summary>
static class FlagLook
{
    /// <summary>
    /// The marks are written in fixed numbers for a canvas of 30 by 20, with its middle at 15, 10.
    /// Other sizes here would move the stripes and the edge, but not the marks.
    /// </summary>
    public const float Wide = 30,
        High = 20;

    /// <summary>Stripes from above, or with "|" from the left, and a mark on them.</summary>
    static readonly Dictionary<string, (string Stripes, Action<SKCanvas>? Mark)> Flags = new()
    {
        ["AR"] = ("74ACDF FFFFFF 74ACDF", static c => Disc(c, 15, 2.6f, 0xF6B40E)),
        ["AT"] = ("ED2939 FFFFFF ED2939", null),
        ["AU"] = ("00247D", static c => Union(c, 0xFFFFFF)),
        ["BE"] = ("|2D2926 FAE042 ED2939", null),
        ["BR"] = ("009C3B", static c =>
        {
            // The diamond has to come before the disc, which lies on its middle.
            c.Shape("M15 3 L27 10 L15 17 L3 10 Z", Palette.Of(0xFFDF00));
            Disc(c, 15, 4, 0x002776);
        }),
        ["CA"] = ("|FF0000 FFFFFF FFFFFF FF0000", static c => Star(c, 15, 10, 5, 0xFF0000)),
        ["CH"] = ("DA291C", static c => Cross(c, 15, 5, 0xFFFFFF)),
        ["CL"] = ("FFFFFF D52B1E", static c => Canton(c, 0x0039A6, 10)),
        ["CN"] = ("DE2910", static c => Star(c, 7, 7, 4.5f, 0xFFDE00)),
        ["CO"] = ("FCD116 FCD116 003893 CE1126", null),
        ["CZ"] = ("FFFFFF D7141A", static c => c.Shape("M0 0 L14 10 L0 20 Z", Palette.Of(0x11457E))),
        ["DE"] = ("2D2926 DD0000 FFCE00", null),
        ["DK"] = ("C8102E", static c => Cross(c, 11, 20, 0xFFFFFF)),
        ["ES"] = ("AA151B F1BF00 F1BF00 AA151B", null),
        ["FI"] = ("FFFFFF", static c => Cross(c, 11, 20, 0x002F6C)),
        ["FR"] = ("|002654 FFFFFF CE1126", null),
        ["GB"] = ("012169", static c =>
        {
            // The white bars are 4.8 thick and the red ones 2.8 on the same middle, which leaves 1
            // of white on either side. Red must therefore come second.
            Cross(c, 15, 20, 0xFFFFFF);
            c.Fill(SKRect.Create(13.6f, 0, 2.8f, 20), 0, Palette.Of(0xC8102E));
            c.Fill(SKRect.Create(0, 8.6f, 30, 2.8f), 0, Palette.Of(0xC8102E));
        }),
        ["HK"] = ("DE2910", static c => Star(c, 15, 10, 6, 0xFFFFFF)),
        ["ID"] = ("CE1126 FFFFFF", null),
        ["IE"] = ("|169B62 FFFFFF FF883E", null),
        ["IN"] = ("FF9933 FFFFFF 138808", static c => Disc(c, 15, 2.6f, 0x000080)),
        ["IT"] = ("|009246 FFFFFF CE2B37", null),
        ["JP"] = ("FFFFFF", static c => Disc(c, 15, 6, 0xBC002D)),
        ["KR"] = ("FFFFFF", static c =>
        {
            // The whole disc is painted in the first colour, then its lower half is covered: the
            // arc runs from 10, 10 to 20, 10 by way of the bottom.
            Disc(c, 15, 5, 0xCD2E3A);
            c.Shape("M10 10 A5 5 0 0 0 20 10 Z", Palette.Of(0x0047A0));
        }),
        ["MO"] = ("00785E", static c => Star(c, 15, 10, 5, 0xFFFFFF)),
        ["MX"] = ("|006847 FFFFFF CE1126", static c => Disc(c, 15, 2.4f, 0x8A5A2A)),
        ["MY"] = ("CC0001 FFFFFF CC0001 FFFFFF CC0001 FFFFFF", static c =>
        {
            // Six stripes are 20 / 6 high each, so a canton of 10 covers exactly the upper three
            // in the left half.
            Canton(c, 0x010066, 10);
            Disc(c, 8, 3, 0xFFCC00, 5);
        }),
        ["NL"] = ("AE1C28 FFFFFF 21468B", null),
        ["NO"] = ("BA0C2F", static c => Cross(c, 11, 20, 0x00205B)),
        ["NZ"] = ("00247D", static c => Union(c, 0xCC142B)),
        ["PE"] = ("|D91023 FFFFFF D91023", null),
        ["PH"] = ("0038A8 CE1126", static c => c.Shape("M0 0 L14 10 L0 20 Z", Palette.Of(0xFFFFFF))),
        ["PL"] = ("FFFFFF DC143C", null),
        ["PT"] = ("|006600 FF0000 FF0000", static c => Disc(c, 11, 3.4f, 0xFFCC00)),
        ["RO"] = ("|002B7F FCD116 CE1126", null),
        ["RU"] = ("FFFFFF 0039A6 D52B1E", null),
        ["SE"] = ("006AA7", static c => Cross(c, 11, 20, 0xFECC00)),
        ["SG"] = ("ED2939 FFFFFF", static c => Disc(c, 7, 3, 0xFFFFFF, 5)),
        ["TH"] = ("A51931 F4F5F8 2D2A4A 2D2A4A F4F5F8 A51931", null),
        ["TR"] = ("E30A17", static c =>
        {
            // A crescent made of two discs: the second has the colour of the ground and sits 1.6
            // further right, so it leaves a sickle that is 2.6 thick at the left and open at the
            // right.
            Disc(c, 12, 5, 0xFFFFFF);
            Disc(c, 13.6f, 4, 0xE30A17);
            Star(c, 20, 10, 2.6f, 0xFFFFFF);
        }),
        ["TW"] = ("FE0000", static c =>
        {
            // The disc's middle, 7.5, 5, is that of the canton, which is 15 by 10.
            Canton(c, 0x000095, 10);
            Disc(c, 7.5f, 3, 0xFFFFFF, 5);
        }),
        ["UA"] = ("0057B7 FFD700", null),
        ["US"] = ("B22234 FFFFFF B22234 FFFFFF B22234 FFFFFF B22234", static c => Canton(c, 0x3C3B6E, 11.4f)),
        ["VN"] = ("DA251D", static c => Star(c, 15, 10, 6, 0xFFFF00)),
    };

    public static Sprite Of(string country)
    {
        // "de" becomes "DE", so both spellings share one key. Any other length, the empty text
        // included, becomes "?", which isn't in the table and is therefore written out.
        var code = country.Length == 2 ? country.ToUpperInvariant() : "?";
        return Look.Get($"flag {code}", () => new Sprite(Wide, High, canvas =>
            {
                // The clip has to be set before anything is painted, as it only holds for what
                // follows. It also cuts off stripes that run over the border.
                using (var edge = new SKRoundRect(SKRect.Create(Wide, High), 3))
                    canvas.ClipRoundRect(edge, antialias: true);
                if (Flags.TryGetValue(code, out var flag))
                    Paint(canvas, flag.Stripes, flag.Mark);
                else
                {
                    canvas.Fill(SKRect.Create(Wide, High), 0, Palette.Of(0x57479F));
                    canvas.NeonText(code, Wide / 2, High / 2 + 4, 11, SKColors.White, 0);
                }

                // Comes last, so that neither stripes nor marks cover it.
                canvas.Line(SKRect.Create(0.5f, 0.5f, Wide - 1, High - 1), 3, SKColors.Black.WithAlpha(90), 1);
            }));
    }

    static void Paint(SKCanvas canvas, string stripes, Action<SKCanvas>? mark)
    {
        // Needs at least one character. The "|" is taken off before the split, since it couldn't
        // be read as part of a hexadecimal number.
        var isUpright = stripes[0] == '|';
        // Parts are equally wide, so a colour that is named twice makes a broader stripe: of four
        // parts on a height of 20, two alike fill 10.
        var colors = stripes.TrimStart('|').Split(' ');
        foreach (var (place, color) in colors.Index())
        {
            var paint = Palette.Of(Convert.ToUInt32(color, 16));
            // Three upright colours begin at 0, 10 and 20 and are 10.5 wide. The extra half hides
            // the seam, and the next stripe covers it again.
            if (isUpright)
                canvas.Fill(SKRect.Create(Wide * place / colors.Length, 0, Wide / colors.Length + 0.5f, High), 0, paint);
            else
                canvas.Fill(SKRect.Create(0, High * place / colors.Length, Wide, High / colors.Length + 0.5f), 0, paint);
        }

        mark?.Invoke(canvas);
    }

    /// <summary>
    /// A square whose corners are rounded by half its side is a circle. Without a y it sits at half
    /// the flag's height.
    /// </summary>
    static void Disc(SKCanvas canvas, float x, float radius, uint color, float y = 10) =>
        canvas.Fill(SKRect.Create(x - radius, y - radius, 2 * radius, 2 * radius), radius, Palette.Of(color));

    /// <summary>
    /// Begins in the upper left corner and covers half the width. A height of 11.4 takes in about
    /// four of seven stripes, as 4 * 20 / 7 is 11.43.
    /// </summary>
    static void Canton(SKCanvas canvas, uint color, float high) => canvas.Fill(SKRect.Create(0, 0, 15, high), 0, Palette.Of(color));

    /// <summary>Upright at x; its arms reach so far.</summary>
    static void Cross(SKCanvas canvas, float x, float reach, uint color)
    {
        // Both bars are 4.8 thick, and the lying one is centred on 10. A reach of 5 at x 15 gives
        // arms from 10 to 20 across and 5 to 15 down; a reach of 20 is cut to the whole flag.
        canvas.Fill(SKRect.Create(x - 2.4f, Math.Max(0, 10 - reach), 4.8f, Math.Min(20, 2 * reach)), 0, Palette.Of(color));
        canvas.Fill(SKRect.Create(Math.Max(0, x - reach), 7.6f, Math.Min(30, 2 * reach), 4.8f), 0, Palette.Of(color));
    }

    static void Union(SKCanvas canvas, uint stars)
    {
        // A plain white cross with its middle at 7, 5 fills the upper left, and the five stars
        // keep clear of it.
        canvas.Fill(SKRect.Create(5.5f, 0, 3, 10), 0, SKColors.White);
        canvas.Fill(SKRect.Create(0, 3.5f, 14, 3), 0, SKColors.White);
        foreach (var (x, y) in ((float, float)[])[(22, 4), (19, 9), (25, 9), (22, 15), (7, 15)])
            Star(canvas, x, y, 2, stars);
    }

    static void Star(SKCanvas canvas, float x, float y, float radius, uint color)
    {
        // Ten points, 36 degrees apart, take turns between the full radius and 0.42 of it. The
        // first points up, as y grows downwards: for radius 5 at 15, 10 it is 15, 5, and the next
        // is about 16.23, 8.3.
        var outline = string.Join(
            " L",
            Enumerable
                .Range(0, 10)
                .Select(point =>
                {
                    var (angle, reach) = (point * MathF.PI / 5 - MathF.PI / 2, point % 2 == 0 ? radius : radius * 0.42f);
                    // The path needs a point as decimal sign; in a culture that writes a comma the
                    // numbers would be read wrongly.
                    return FormattableString.Invariant($"{x + MathF.Cos(angle) * reach:0.##} {y + MathF.Sin(angle) * reach:0.##}");
                })
        );
        canvas.Shape($"M{outline} Z", Palette.Of(color));
    }
}
