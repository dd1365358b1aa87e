/*
 * Paints the two large cloths of this title: the backdrop, by day or by night, and a bordered
 * cloth with an empty field of stars. Picture and Border each fetch a sprite by name from Look and
 * give it the painting to use. Both begin with Meadow, which builds a landscape from back to front
 * out of the castle, hills, trees, tent and unicorn; later shapes cover earlier ones, so the order
 * of calls is the depth of the scene. Positions are in a space of 1280 by 720.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// A wall hanging in a castle, in the afternoon sun from the right. In the free games its day has turned to night, and
/// gold runs through it.
/// </summary>
static class LotraviCloth
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Ink = LotraviSymbols.Ink;

    public static readonly SKColor[] Wool = [Palette.Of(0xC85A40), Palette.Of(0xF0DCA8), Palette.Of(0x2F8A88)],
        Threads = [Palette.Of(0xF4C04A), Palette.Of(0xFFF0A8), Palette.Of(0x3A4A9A)];

    /// <summary>
    /// The name holds isFreeGame, so day and night are two entries and neither can be handed out
    /// for the other.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) => Look.Get($"Lotravi cloth {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                canvas.Stitch(SKRect.Create(Width, Height), 5, c => Meadow(c, isFreeGame));
                // The machine's name is to be read before the cloth.
                if (!isFreeGame)
                    canvas.FillDown(SKRect.Create(Width, 150), 0, Ink.WithAlpha(200), Ink.WithAlpha(140), Ink.WithAlpha(0));
                var wool = isFreeGame ? Threads : Wool;
                // The braids are 26 wide and centred 14 from either side, so each reaches from 1
                // to 27 and its edge stays on the cloth.
                foreach (var x in (float[])[14, 1266])
                    canvas.Braid(x, 0, x, Height, 26, wool);
                // Comes after the stitching and the braids, so that the light falls on them too.
                Sun(canvas, isFreeGame);
            }));

    /// <summary>Plain cloth with a wide border, on which the thread runs.</summary>
    public static Sprite Border => Look.Get("Lotravi border", static () => new Sprite(Width, Height, static canvas =>
            {
                canvas.Stitch(SKRect.Create(Width, Height), 5, static c => Meadow(c, true));
                // Centred: 176 are left free at both sides and 24 above and below, where the night
                // meadow shows.
                var area = SKRect.Create(176, 24, 928, 672);
                canvas.Glow(area, 8, SKColors.Black.WithAlpha(190), 14);
                canvas.Fill(area, 4, Palette.Of(0x6A3428));
                canvas.Weave(area, 7, Palette.Of(0x8A4A38), Palette.Of(0x5A2A20));
                // Centred as well, which leaves a woven border 124 wide at the sides and 118 above
                // and below.
                var inside = SKRect.Create(300, 142, 680, 436);
                canvas.Stitch(inside, 5.5f, static c =>
                {
                    // Larger than the stitched field on all four sides, so that no stitch at the
                    // rim picks up bare canvas.
                    c.FillDown(SKRect.Create(290, 130, 700, 460), 0, Palette.Of(0x2A7A78), Palette.Of(0x174A54));
                    // Five rows of eight stars, odd rows pushed half a step to the right. Star 9
                    // is column 1 of row 1, so it stands at x 325 + 90 + 45 = 460 and y 270.
                    for (var i = 0; i < 40; i++)
                        c.Star(
                            325 + i % 8 * 90 + i / 8 % 2 * 45,
                            180 + i / 8 * 90,
                            4,
                            12,
                            5,
                            (i % 2 == 0 ? LotraviSymbols.Gold : Palette.Of(0x5AB8B0)).WithAlpha(230)
                        );
                });
                // One braid runs 8 inside the outer rim; the other is centred on the edge of the
                // starry field and hides the seam.
                foreach (var (box, width) in (ReadOnlySpan<(SKRect, float)>)[(SKRect.Inflate(area, -8, -8), 20), (inside, 16)])
                {
                    canvas.Braid(box.Left, box.Top, box.Right, box.Top, width, Threads[0], Threads[1], Wool[0]);
                    canvas.Braid(box.Left, box.Bottom, box.Right, box.Bottom, width, Threads[0], Threads[1], Wool[0]);
                    // The upright sides come after the level ones and so lie on top at the
                    // corners.
                    canvas.Braid(box.Left, box.Top, box.Left, box.Bottom, width, Threads[0], Threads[1], Wool[0]);
                    canvas.Braid(box.Right, box.Top, box.Right, box.Bottom, width, Threads[0], Threads[1], Wool[0]);
                }
            }));

    static void Meadow(SKCanvas canvas, bool isNight)
    {
        if (isNight)
            canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x14163E), Palette.Of(0x2A3A7A), Palette.Of(0x3A5A8A));
        else
            canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0xE8D8A8), Palette.Of(0xF4E8C8), Palette.Of(0xE8C890));
        canvas.Fill(SKRect.Create(1040, 60, 110, 110), 55, isNight ? Palette.Of(0xFFF0A8) : Palette.Of(0xE88A4A));
        // A disc in the dark of the sky, shifted up and to the right, covers part of the moon and
        // leaves a crescent.
        if (isNight)
            canvas.Fill(SKRect.Create(1074, 46, 96, 96), 48, Palette.Of(0x1A1E4E));
        // Twelve rays, 30 degrees apart, from 70 to 92 away from the sun's middle at 1095, 115.
        // Ray 0 points straight down, as sine gives x and cosine gives y; ray 3 points right.
        for (var i = 0; i < 12 && !isNight; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            canvas.Stroke($"M{1095 + sin * 70} {115 + cos * 70} L{1095 + sin * 92} {115 + cos * 92}", Palette.Of(0xE88A4A), 9);
        }

        // The fixed seed gives the same stars and flowers at each painting. They share one
        // sequence, so one more draw moves everything drawn later, and the flowers lie elsewhere
        // by night, after 46 stars have taken three numbers each.
        var chance = new Random(5);
        if (isNight)
            for (var i = 0; i < 46; i++)
                canvas.Star(chance.Next(1280), chance.Next(330), 4, chance.Next(8, 17), 4, LotraviSymbols.Gold);
        // Its walls end in a straight line at 470; the hills that follow cover that foot.
        Castle(canvas, isNight);
        Hill(canvas, "M-10 470 C200 400 460 420 700 452 C940 480 1120 420 1290 440 L1290 730 L-10 730 Z", isNight ? 0x1E5A6Au : 0x7AA86Au);
        Hill(canvas, "M-10 560 C260 500 520 560 760 556 C1000 550 1140 520 1290 548 L1290 730 L-10 730 Z", isNight ? 0x17465Au : 0x4E8A5Au);
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(60, 500, 1.2f), (186, 470, 0.9f), (1216, 500, 1.25f), (1090, 462, 0.9f), (420, 460, 0.7f), (850, 470, 0.75f)]
        )
            Tree(canvas, x, y, size, isNight);
        uint[] petals = [0xE0503A, 0xF4C04A, 0xFFFFFF, 0xD87AB0];
        for (var i = 0; i < 90; i++)
        {
            var (x, y) = (chance.Next(1280), chance.Next(580, 715));
            canvas.Fill(SKRect.Create(x - 6, y - 6, 13, 13), 6, Palette.Of(petals[i % 4]));
            canvas.Fill(SKRect.Create(x - 2, y + 6, 5, 11), 0, Palette.Of(isNight ? 0x2A8A7Au : 0x2E6A3Eu));
        }

        Tent(canvas, 120, 600, isNight);
        canvas.Save();
        canvas.Translate(1180, 568);
        // The negative x turns the unicorn round to look to the right. Save and Restore keep this
        // from the hill and the grass below.
        canvas.Scale(-0.84f, 0.84f);
        LotraviSymbols.Unicorn(canvas);
        canvas.Restore();
        // It looks over the nearest hill.
        Hill(canvas, "M930 730 C1000 654 1090 624 1180 624 C1230 625 1270 634 1290 640 L1290 730 Z", isNight ? 0x2A7A74u : 0x3F7A4Cu);
        // Blades on the crest of the near hill. The remainders of x vary lean and height: the
        // first goes from 1046, 662 to 1048, 625, the next leans left by 4.
        for (var x = 1046; x < 1290; x += 18)
            canvas.Stroke($"M{x} 662 L{x + x % 4 * 3 - 4} {628 - x % 5 * 3}", Palette.Of(isNight ? 0x2A7A74u : 0x3F7A4Cu), 9);
        // The rows come from i * 7 % 4, which runs 0, 3, 2, 1, so the flowers do not line up;
        // flower 1 lies at y 668 + 36 = 704.
        for (var i = 0; i < 12; i++)
            canvas.Fill(SKRect.Create(1040 + i * 20, 668 + i * 7 % 4 * 12, 12, 12), 6, Palette.Of(petals[i % 4]));
    }

    static void Castle(SKCanvas canvas, bool isNight)
    {
        var (wall, roof) = isNight ? (Palette.Of(0x5A6AA8), LotraviSymbols.Gold) : (Palette.Of(0xC8A078), Palette.Of(0xB04A38));
        // The broad wall comes first, so that the three towers stand in front of it. Each height
        // is 470 - top, which puts them on one ground line.
        foreach (
            var (x, width, top) in (ReadOnlySpan<(float, float, float)>)[(500, 280, 330), (470, 60, 230), (610, 70, 170), (750, 60, 240)]
        )
        {
            canvas.FillDown(SKRect.Create(x, top, width, 470 - top), 0, wall.Lighter(0.2f), wall);
            // Battlements 13 wide with gaps of 11. They are 14 high but start 12 above the wall,
            // so they overlap it by 2 and show no seam.
            for (var i = 0; i < width; i += 24)
                canvas.Fill(SKRect.Create(x + i, top - 12, 13, 14), 0, wall.Lighter(0.2f));
            // Only the wall, 280 wide, ends here; the towers, at most 70 wide, go on to get a
            // roof, a flag and a window.
            if (width > 100)
                continue;
            canvas.Shape($"M{x - 10} {top} L{x + width / 2} {top - 84} L{x + width + 10} {top} Z", roof, roof);
            canvas.Stroke($"M{x + width / 2} {top - 84} L{x + width / 2} {top - 116}", Ink, 5);
            canvas.Shape(
                $"M{x + width / 2} {top - 116} L{x + width / 2 + 36} {top - 104} L{x + width / 2} {top - 92} Z",
                LotraviSymbols.Teal,
                LotraviSymbols.Teal
            );
            canvas.Fill(SKRect.Create(x + width / 2 - 7, top + 30, 15, 28), 7, isNight ? Palette.Of(0xFFF0A8) : Ink);
        }
    }

    static void Hill(SKCanvas canvas, string outline, uint color) =>
        canvas.Shape(outline, Palette.Of(color).Lighter(0.2f), Palette.Of(color), Palette.Of(color).Darker(0.7f));

    static void Tree(SKCanvas canvas, float x, float y, float size, bool isNight)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(size);
        canvas.Fill(SKRect.Create(-8, -20, 16, 80), 0, Palette.Of(0x7A4A2A));
        canvas.Fill(SKRect.Create(-50, -120, 100, 112), 50, isNight ? Palette.Of(0x1A6A6A) : Palette.Of(0x2F7A58));
        // Nine fruits in three rows of three: fruit 5 is column 2 of row 1, at x 20 and y -72.
        for (var i = 0; i < 9; i++)
            canvas.Fill(
                SKRect.Create(-36 + i % 3 * 28, -104 + i / 3 * 32, 14, 14),
                7,
                isNight ? LotraviSymbols.Gold : Palette.Of(0xE0503A)
            );
        canvas.Restore();
    }

    static void Tent(SKCanvas canvas, float x, float y, bool isNight)
    {
        canvas.Shape(
            $"M{x - 84} {y - 40} L{x} {y - 130} L{x + 84} {y - 40} L{x + 70} {y + 70} L{x - 70} {y + 70} Z",
            LotraviSymbols.Linen,
            Palette.Of(0xD8C090)
        );
        // Three stripes, at -2, 0 and 2, all running to the peak. They are spaced by 34 at the
        // eaves but 29 at the ground, since the walls lean inwards.
        for (var i = -2; i <= 2; i += 2)
            canvas.Shape(
                $"M{x + i * 34 - 15} {y - 40} L{x} {y - 130} L{x + i * 34 + 15} {y - 40} L{x + i * 29 + 13} {y + 70} L{x + i * 29 - 13} {y + 70} Z",
                isNight ? Palette.Of(0x4A5AB0) : LotraviSymbols.Red,
                isNight ? Palette.Of(0x2A3A8A) : Palette.Of(0x8A2A24)
            );
        canvas.Shape($"M{x} {y - 160} L{x + 46} {y - 147} L{x} {y - 132} Z", LotraviSymbols.Gold, LotraviSymbols.Gold);
    }

    static void Sun(SKCanvas canvas, bool isNight)
    {
        // At night there are neither beams nor the shade along the top edge.
        if (isNight)
            return;
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 30);
        // Plus adds the colour to what lies beneath, so the beams can only brighten the cloth,
        // never grey it.
        using var light = new SKPaint
        {
            BlendMode = SKBlendMode.Plus,
            Color = Palette.Of(0xFFD890).WithAlpha(50),
            MaskFilter = soft,
        };
        foreach (var x in (float[])[1290, 1080])
        {
            // Each beam falls to the left and widens from 130 at the top to 260 at the foot. The
            // first begins beyond the right edge, as if the sun stood outside.
            using var beam = SKPath.ParseSvgPathData($"M{x} -20 L{x + 130} -20 L{x - 500} 740 L{x - 760} 740 Z");
            canvas.DrawPath(beam, light);
        }

        canvas.FillDown(SKRect.Create(Width, 60), 0, SKColors.Black.WithAlpha(80), SKColors.Black.WithAlpha(0));
    }
}
