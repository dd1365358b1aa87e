/*
 * Paints the mountain background in code, in three versions: a bright morning, a pink one with an
 * avalanche for free games, and a night one laid over the morning. All go through Paint, which
 * works from far to near, so that each hill hides the feet of what stands behind it. One seeded
 * Random is handed on to the peaks, avalanche and firs, so the number and order of draws fix the
 * picture, and an extra draw shifts everything random that comes after it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The slope with the hut: on a bright morning, and when an avalanche comes down and the peaks turn pink.</summary>
static class BrisvaneHeroesSlope
{
    const float Width = 1280,
        Height = 720;

    static readonly SKColor Rock = Palette.Of(0x5A7EA4);

    /// <summary>What rolls down in the avalanche.</summary>
    public static readonly BurstStyle Rolling = new()
    {
        Sprite = Look.Get("BrisvaneHeroes powder", static () => new Sprite(100, 100, static canvas =>
            {
                // A radius of 42 about the centre leaves 8 free on each side of the sprite of 100.
                canvas.Puff(50, 50, 42, Palette.Of(0xFFF4F6), 3);
            })),
        Colors = [SKColors.White.WithAlpha(190)],
        Size = 56,
        Life = 2.6f,
        Speed = 26,
        Angle = 90,
        Spread = 70,
        Gravity = -22,
        Spin = 0.04f,
        Area = new Vector2(230, 24),
    };

    /// <summary>
    /// Free games and pink are one switch: isFreeGame goes to Paint as isPink, and it is part of
    /// the name so that the two pictures stay apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"BrisvaneHeroes slope {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>The slope by night, with a trodden path on which the searchlight goes round.</summary>
    public static Sprite ByNight => Look.Get("BrisvaneHeroes night", static () => new Sprite(Width, Height, static canvas =>
            {
                Paint(canvas, isPink: false);
                // At alpha 245, 215 and 225 of 255 this layer lets about 4, 16 and 12 percent of
                // the day through. Stars, path and lamp come after it, or it would darken them
                // too.
                canvas.FillDown(
                    SKRect.Create(Width, Height),
                    0,
                    BrisvaneHeroesSymbols.Night.WithAlpha(245),
                    Palette.Of(0x1A3A66).WithAlpha(215),
                    BrisvaneHeroesSymbols.Night.WithAlpha(225)
                );
                // The fixed seed gives the same stars at each painting. Next leaves out its upper
                // bound, so they stay above y 300 and their alpha runs from 60 to 219.
                var chance = new Random(17);
                for (var i = 0; i < 130; i++)
                    canvas.Star(
                        chance.Next(1280),
                        chance.Next(300),
                        4,
                        1 + chance.NextSingle() * 3,
                        0.8f,
                        SKColors.White.WithAlpha((byte)chance.Next(60, 220))
                    );
                // The path spans 235 to 1045 and 75 to 645, so its centre is 640, 360, the middle
                // of the picture. The radius of 285 is half its height and makes the ends round.
                var path = SKRect.Create(235, 75, 810, 570);
                // Two strokes on one line soften the edge: the outer 13 on each side gets only
                // this one, at about 27 percent, while the middle gets both, about 45 percent
                // together.
                canvas.Line(path, 285, Palette.Of(0xD4E8F8).WithAlpha(70), 96);
                canvas.Line(path, 285, Palette.Of(0xF4FAFF).WithAlpha(60), 70);
                new Lamp(640, 380, 380, Palette.Of(0xFFE9A8)).Paint(canvas, 70);
            }));

    static void Paint(SKCanvas canvas, bool isPink)
    {
        // The peaks take their draws before the two versions part, so their outlines are the same
        // in both. The avalanche then uses 270 more, so the scattered firs and the flakes land
        // elsewhere in the pink picture.
        var chance = new Random(71);
        if (isPink)
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x4A4A9A),
                Palette.Of(0xC87AB0),
                Palette.Of(0xFFC0A0),
                Palette.Of(0xF4D8E8)
            );
        else
            canvas.FillDown(
                SKRect.Create(Width, Height),
                0,
                Palette.Of(0x2E82D0),
                Palette.Of(0x8AC8F4),
                Palette.Of(0xFFF4DC),
                Palette.Of(0xE0F0FC)
            );
        // Glow, rays and disc share this point. It has to stay on the left, because Peak and Fir
        // paint their lit or snowy side there.
        var (x, y) = (96f, 262f);
        new Lamp(x, y, 640, Palette.Of(isPink ? 0xFFA87Au : 0xFFE9A8u)).Paint(canvas, 210);
        canvas.Rays(x, y, 18, 760, 0.05f, Palette.Of(0xFFF6D8).WithAlpha(120), fades: true);
        canvas.FillDown(SKRect.Create(x - 36, y - 36, 72, 72), 36, SKColors.White, Palette.Of(0xFFF0B0));
        // Those behind are pale with distance. Of two neighbours, the lower one stands before the other.
        var (snow, shade) = isPink ? (Palette.Of(0xFFC4C0), Palette.Of(0xB08AB8)) : (Palette.Of(0xF4FAFF), Palette.Of(0xA4C6E4));
        foreach (
            var (left, top, half) in (ReadOnlySpan<(float, float, float)>)
                [(40, 176, 190), (560, 150, 260), (860, 170, 230), (1215, 150, 200), (250, 214, 170), (1060, 226, 130)]
        )
            Peak(canvas, chance, left, top, half, 470, snow, shade);
        (snow, shade) = isPink ? (Palette.Of(0xFF9AA8), Palette.Of(0x6A4A90)) : (SKColors.White, Rock);
        // The peak at 1130 with its top at 200 carries the avalanche, whose outline has fixed
        // coordinates starting at 1137, 246. Move one and the other must follow.
        foreach (
            var (left, top, half) in (ReadOnlySpan<(float, float, float)>)
                [(150, 236, 210), (1130, 200, 230), (-30, 300, 150), (420, 300, 220), (760, 290, 240), (1290, 300, 130)]
        )
            Peak(canvas, chance, left, top, half, 520, snow, shade);
        // Its place in the order matters: the snow must lie on the peaks, and the next hill must
        // cover its lower edge.
        if (isPink)
            Avalanche(canvas, chance);
        Slope(canvas, "M0 470 C240 400 520 500 760 470 C980 440 1120 450 1280 410 V720 H0 Z", isPink);
        // Arguments are evaluated from left to right, so each fir takes its x, foot and size from
        // the sequence in that order, and then four more draws inside Fir.
        for (var i = 0; i < 44; i++)
            Fir(canvas, chance, chance.NextSingle() * Width, 500 + chance.NextSingle() * 50, 17 + chance.NextSingle() * 12);
        Slope(canvas, "M0 560 C260 500 480 590 760 560 C1000 530 1120 560 1280 520 V720 H0 Z", isPink);
        Hut(canvas, isPink);
        // The two trees with a foot at 700 are partly buried by the last hill, whose edge lies
        // between 640 and 660 there.
        foreach (
            var (left, foot, size) in (ReadOnlySpan<(float, float, float)>)
                [(1216, 640, 74), (1150, 610, 50), (1270, 700, 92), (240, 600, 40), (12, 700, 66)]
        )
            Fir(canvas, chance, left, foot, size);
        Slope(canvas, "M0 660 C300 620 520 690 800 664 C1040 640 1160 670 1280 640 V720 H0 Z", isPink);
        for (var i = 0; i < 120; i++)
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * Width, 100 + chance.NextSingle() * 600, 3, 3),
                1.5f,
                SKColors.White.WithAlpha((byte)chance.Next(60, 200))
            );
        // The band ends at alpha 0, so no edge shows at y 160.
        canvas.FillDown(
            SKRect.Create(Width, 160),
            0,
            BrisvaneHeroesSymbols.Night.WithAlpha(200),
            BrisvaneHeroesSymbols.Night.WithAlpha(110),
            BrisvaneHeroesSymbols.Night.WithAlpha(0)
        );
    }

    /// <summary>A mountain with a jagged ridge. The sun stands on its left, so that the other side is blue down to the foot.</summary>
    static void Peak(SKCanvas canvas, Random chance, float x, float top, float half, float foot, SKColor snow, SKColor shade)
    {
        // Seven steps make eight levels, and each of the three lines gets one point on each level,
        // from top to foot.
        const int steps = 7;
        var (left, ridge, right) = (new SKPoint[steps + 1], new SKPoint[steps + 1], new SKPoint[steps + 1]);
        for (var i = 0; i <= steps; i++)
        {
            var down = i / (float)steps;
            // The roughness is zero on level 0, so that all three lines meet in one summit at x,
            // top. For a half width of 200 it then grows through 7.2 and 14.4 to 18 from level 3
            // on.
            var (y, rough) = (top + (foot - top) * down, half * 0.09f * MathF.Min(1, i * 0.4f));
            // A power above 1 keeps the side steep near the summit and lets it flare towards the
            // foot: halfway down it is only about 45 percent of the way out.
            left[i] = new(x - half * MathF.Pow(down, 1.15f) + Off(), y);
            // The ridge leans right by up to 0.12 of the half width, and the changing sign makes
            // it zigzag, more widely the further down it goes.
            ridge[i] = new(x + half * 0.12f * down + (i % 2 == 0 ? -1 : 1) * rough * (0.7f + down), y + Off());
            right[i] = new(x + half * MathF.Pow(down, 1.1f) + Off(), y);

            // Gives an offset of up to half the level's roughness either way. It takes a draw even
            // on level 0, where the result is zero.
            float Off() => (chance.NextSingle() - 0.5f) * rough;
        }

        // Each side goes down its outer line and back up the ridge, hence Reverse; with both lines
        // running down, the outline would cross itself. The ridge array keeps its order, which the
        // loop below relies on.
        Side([.. left, .. ridge.Reverse()], snow, snow.Darker(0.93f));
        Side([.. right, .. ridge.Reverse()], shade, shade.Lighter(0.45f));
        // Gullies in the light, and ledges with snow in the shade.
        for (var i = 1; i < steps; i++)
        {
            // The loop stops at 6 because i + 1 must still be a point of the lines, and 7 is the
            // last.
            Side(
                [ridge[i], Between(ridge[i + 1], left[i + 1], 0.5f + chance.NextSingle() * 0.2f), ridge[i + 1]],
                shade.Lighter(0.35f),
                shade.Lighter(0.6f)
            );
            // Ledges on levels 2, 4 and 6 only. With 24 draws for the outline and 6 for the
            // gullies, their 3 bring a peak to 33.
            if (i % 2 == 0)
                Side(
                    [ridge[i], Between(ridge[i], right[i], 0.55f + chance.NextSingle() * 0.3f), Between(ridge[i + 1], right[i + 1], 0.3f)],
                    shade.Lighter(0.5f),
                    shade.Lighter(0.3f)
                );
        }

        void Side(SKPoint[] corners, params SKColor[] colors)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly(corners, true);
            using var path = builder.Detach();
            canvas.FillPath(path, colors);
        }

        // Goes in a straight line: share 0 gives from, 1 gives to, and 0.3 between x 100 and 200
        // gives 130.
        static SKPoint Between(SKPoint from, SKPoint to, float share) =>
            new(from.X + (to.X - from.X) * share, from.Y + (to.Y - from.Y) * share);
    }

    static void Slope(SKCanvas canvas, string outline, bool isPink)
    {
        if (isPink)
            canvas.Shape(outline, Palette.Of(0xFFF0F0), Palette.Of(0xE8B8D0), Palette.Of(0x9A7AB8));
        else
            canvas.Shape(outline, SKColors.White, Palette.Of(0xD4E8F8), Palette.Of(0x8AB4D8));
    }

    static void Fir(SKCanvas canvas, Random chance, float x, float foot, float size)
    {
        for (var floor = 0; floor < 4; floor++)
        {
            // Floors are painted from the bottom up, each narrower by 0.12 of the size and higher
            // by 0.42. As a floor is 0.8 high, it overlaps the one below, and a fir of size 50
            // stands 103 high.
            var (half, y) = (size * (0.62f - floor * 0.12f), foot - floor * size * 0.42f);
            // Invariant formatting keeps the decimal point in every culture; a decimal comma would
            // be read as a separator in the path.
            canvas.Shape(
                FormattableString.Invariant($"M{x} {y - size * 0.8f} L{x + half} {y} L{x - half} {y} Z"),
                Palette.Of(0x3A7A6A),
                Palette.Of(0x143A44)
            );
            // Snow covers only the left part of the floor, towards the sun, and one draw sets how
            // deep the notch in its lower edge is.
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x} {y - size * 0.8f} L{x - half} {y} L{x - half * 0.3f} {y - size * 0.1f} L{x - half * 0.1f} {y - size * (0.2f + chance.NextSingle() * 0.2f)} Z"
                ),
                SKColors.White,
                Palette.Of(0xD0E8F8)
            );
        }
    }

    static void Hut(SKCanvas canvas, bool isPink)
    {
        canvas.Save();
        // From here to Restore, coordinates count from this point of the picture, so the hut can
        // be moved by these two numbers alone.
        canvas.Translate(104, 556);
        var beam = Palette.Of(0x4A2812);
        canvas.Fill(SKRect.Create(-68, -80, 136, 100), 0, beam); // what is seen between the trunks
        for (var i = 0; i < 6; i++)
        {
            // Trunks lie 16 apart but are 15.5 high, so a thin line of the dark beam shows between
            // them. The log ends at -74 and 60 are 14 wide and finish flush with the wall at 74.
            canvas.FillDown(SKRect.Create(-74, -78 + i * 16, 148, 15.5f), 7, Palette.Of(0xC88A50), Palette.Of(0x7A4822));
            foreach (var x in (int[])[-74, 60])
                canvas.FillDown(SKRect.Create(x, -78 + i * 16, 14, 15), 7, Palette.Of(0xF0C48A), Palette.Of(0xB07840));
        }

        canvas.FillDown(SKRect.Create(-22, -50, 42, 70), 4, beam);
        canvas.FillDown(SKRect.Create(-18, -46, 34, 66), 2, Palette.Of(0xF2542D), Palette.Of(0x9A2410));
        foreach (var x in (int[])[-7, 4])
            canvas.Stroke($"M{x} -45 V20", Palette.Of(0x7A1A0A).WithAlpha(150), 2);
        canvas.Ball(11, -12, 2.6f, Palette.Of(0xFFD76A));
        foreach (var x in (int[])[-60, 30])
        {
            // Glow, frame, glass and bars must come in this order, as each covers the middle of
            // the one before.
            canvas.Glow(SKRect.Create(x, -52, 28, 26), 6, Palette.Of(0xFFC85A).WithAlpha(150), 7);
            canvas.Fill(SKRect.Create(x - 3, -55, 34, 32), 3, beam);
            canvas.FillDown(SKRect.Create(x, -52, 28, 26), 1, Palette.Of(0xFFF0B0), Palette.Of(0xFFB84A));
            canvas.Stroke($"M{x + 14} -52 v26 M{x} -39 h28", beam, 3);
            canvas.FillDown(SKRect.Create(x - 5, -26, 38, 6), 3, SKColors.White, Palette.Of(0xD0E4F4));
        }

        canvas.Shape("M-100 -70 L0 -150 L100 -70 L84 -62 L0 -128 L-84 -62 Z", SKColors.White, Palette.Of(0xB8D4EC));
        canvas.Shape("M-72 -76 L0 -130 L72 -76 Z", Palette.Of(0xB0743E), Palette.Of(0x7A4822));
        canvas.FillDown(SKRect.Create(-15, -112, 30, 30), 5, SKColors.White, Palette.Of(0xE4ECF4));
        canvas.FillDown(SKRect.Create(-4, -108, 8, 22), 0, Palette.Of(0xF2542D), Palette.Of(0xD83A1E));
        canvas.FillDown(SKRect.Create(-11, -101, 22, 8), 0, Palette.Of(0xF2542D), Palette.Of(0xD83A1E));
        // Snow has drifted against its wall, and leaves the door free.
        var drift = isPink ? Palette.Of(0xFFF0F0) : SKColors.White;
        foreach (
            var heap in (string[])
                [
                    "M-128 34 C-104 28 -92 0 -66 4 C-46 8 -40 22 -16 24 C-10 34 -20 48 -60 48 C-100 48 -124 42 -128 34 Z",
                    "M128 34 C104 30 96 6 74 6 C50 8 42 22 18 24 C12 34 22 48 60 48 C100 48 124 42 128 34 Z",
                ]
        )
            canvas.Shape(heap, drift, drift, drift.WithAlpha(0));
        // Without this, the firs and the last hill that Paint adds next would be shifted along
        // with the hut.
        canvas.Restore();
    }

    /// <summary>Snow that slides down a gully, and breaks into dust where the mountain ends.</summary>
    static void Avalanche(SKCanvas canvas, Random chance)
    {
        var (snow, shade) = (Palette.Of(0xFFEEF4), Palette.Of(0xD8A8C8));
        canvas.Shape(
            "M1137 246 C1122 284 1146 306 1128 342 C1112 374 1072 400 1040 460 H1240 C1214 420 1180 392 1176 352 C1172 316 1160 282 1137 246 Z",
            SKColors.White,
            snow,
            shade.Lighter(0.4f)
        );
        foreach (
            var way in (string[])
                [
                    "M1139 268 C1130 296 1154 320 1140 352 C1130 380 1108 400 1090 440",
                    "M1146 286 C1142 312 1162 330 1154 362 C1152 390 1162 410 1176 440",
                    "M1136 330 C1128 356 1110 372 1092 400",
                ]
        )
            canvas.Stroke(way, shade.WithAlpha(120), 5);

        // The dust: pale where it is thrown up, and rolling where it is near.
        canvas.Glow(SKRect.Create(1010, 356, 270, 110), 55, snow.WithAlpha(170), 30);
        canvas.Save();
        // Only the puffs are to become half as wide again, not their spread, so x is divided by
        // 1.5 below to keep each centre where it was worked out.
        canvas.Scale(1.5f, 1);
        for (var i = 0; i < 90; i++)
        {
            // Runs from 0 to just under 1. Later puffs are lower, larger and more widely spread,
            // and lie over the earlier ones, which makes them look nearer.
            var near = i / 90f;
            var side = chance.NextSingle() * 2 - 1;
            // The squared term arches the cloud: at near 0 the middle stands at y 376 and the ends
            // at 410, give or take 7. Towards the front the arch sinks from 34 to about 12.
            var (x, y) = (1142 + side * (60 + near * 140), 410 + near * 56 - (1 - side * side) * (34 - near * 22) + chance.Next(-7, 8));
            canvas.Puff(x / 1.5f, y, 8 + near * 10 + chance.NextSingle() * 9, snow, i);
        }

        canvas.Restore();
    }
}
