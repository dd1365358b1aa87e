/*
 * Paints the backdrop of the game, in one version for the normal game and one for the free games,
 * and the beetle that is added to it. Paint works from back to front, each layer covering part of
 * the one before: sky, Milky Way, far dunes, rocks, near dunes, fallen stars, and the dark
 * foreground. The order of its calls is therefore part of the picture. MilkyWay and Stars draw
 * from Random with fixed seeds, so the picture comes out the same each time; one more or one less
 * draw shifts all that follow it.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>
/// The desert below the Milky Way, whose light is all there is. In the free games the stars have sunk to the dunes.
/// </summary>
static class ScarabDesert
{
    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The flag is part of the key, so that the two versions are kept apart.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Scarab desert {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isFreeGame)
    {
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            Palette.Of(isFreeGame ? 0x2A1A60u : 0x140E2Eu),
            Palette.Of(isFreeGame ? 0x6A4AA0u : 0x4A3870u),
            Palette.Of(isFreeGame ? 0xE88AA0u : 0x8A6488u)
        );
        MilkyWay(canvas, isFreeGame ? 0.75f : 1);
        // The outlines are written in the units of Width and Height and run 10 beyond the edges,
        // so no gap shows at the border.
        Dune(
            canvas,
            "M-10 470 C140 430 250 396 400 420 C560 446 640 470 790 436 C940 402 1080 380 1290 432 L1290 730 L-10 730 Z",
            0x9A7AA8,
            0x5A4478
        );
        // The shaded side of the dune before. Its last curve runs back along that dune's crest
        // from (1290, 432) to (790, 436), so the two outlines have to be changed together.
        Dune(
            canvas,
            "M790 436 C860 470 900 540 1010 580 C1110 610 1220 600 1290 590 L1290 432 C1080 380 940 402 790 436 Z",
            0x6A4E88,
            0x4A3468
        );
        // The rocks end at 600 on the left and 640 on the right, below the crest of the next dune.
        // That dune has to come later to hide their feet.
        Rocks(canvas);
        Dune(
            canvas,
            "M-10 560 C60 520 150 484 250 500 C420 528 520 640 760 640 C940 640 1100 560 1290 540 L1290 730 L-10 730 Z",
            0xB08AA0,
            0x4E3660
        );
        // Again the shaded side: the curve from (760, 640) to (250, 500) is the crest of the dune
        // before, run backwards.
        Dune(
            canvas,
            "M250 500 C230 560 150 620 60 650 C30 660 0 664 -10 666 L-10 730 L520 730 C600 720 700 690 760 640 C520 640 420 528 250 500 Z",
            0x5E4270,
            0x2E1E48
        );
        // Ripples that climb with the slope: the first starts at (20, 556), the last at (164,
        // 500), each a little more bent than the one before.
        for (var i = 0; i < 9; i++)
            canvas.Stroke($"M{20 + i * 18} {556 - i * 7} q26 {12 + i * 2} 64 {6 + i}", SKColors.White.WithAlpha(26), 2);
        if (isFreeGame)
            Stars(canvas);
        // Near, and against the light.
        Dune(canvas, "M-10 640 C40 600 110 606 170 640 C230 676 260 712 300 730 L-10 730 Z", 0x2A1A40, 0x140A24);
        Dune(canvas, "M1290 610 C1230 590 1170 612 1120 650 C1080 684 1050 716 1010 730 L1290 730 Z", 0x2A1A40, 0x140A24);
        foreach (
            var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)
                [(38, 622, -16), (52, 618, 4), (64, 624, 20), (1212, 606, -14), (1226, 602, 6), (1240, 608, 24)]
        )
        {
            // Each blade is drawn upright with its foot near (0, 0) and turned about it. Without
            // Save and Restore the shifts and turns would add up from blade to blade.
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.Shape("M-3 4 C-4 -30 -2 -60 8 -92 C8 -60 6 -28 4 4 Z", Palette.Of(0x3A2A56), Palette.Of(0x140A24));
            canvas.Restore();
        }

        canvas.Thing(112, 556, 0.62f, 0, ScarabSymbols.Ink, static c => ScarabSymbols.Paint(c, 'P'));
    }

    /// <summary>It rolls its ball up the dune beside the machine. Where the shells lie there is no room for it.</summary>
    public static void AddBeetle(SceneObject backdrop) =>
        backdrop
            .Child("Beetle")
            .At(546, -188, 180, 160)
            .Draw(
                Look.Get("Scarab beetle", static () => new Sprite(180, 160, static canvas => Beetle(canvas, 90, 80, 0.5f)) { Margin = 14 })
            );

    /// <summary>
    /// Only the beetle follows size; the glow, the ball and its glint keep their measures. The ball
    /// is painted first, so the beetle overlaps it.
    /// </summary>
    static void Beetle(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Glow(SKRect.Create(x - 46, y - 46, 92, 92), 46, ScarabSymbols.Teal.WithAlpha(90), 20);
        canvas.Thing(x + 26, y - 14, 1, 0, ScarabSymbols.Ink, static c => c.Ball(0, 0, 30, Palette.Of(0x8A5AD0)));
        canvas.Star(x + 20, y - 24, 4, 8, 2, SKColors.White);
        canvas.Thing(x - 22, y + 8, size, 62, ScarabSymbols.Ink, static c =>
            ScarabSymbols.Beetle(c, ScarabSymbols.Teal, Palette.Of(0x0A6A6E))
        );
    }

    /// <summary>A band of light from the lower left to the upper right, with dark clouds in its middle.</summary>
    static void MilkyWay(SKCanvas canvas, float strength)
    {
        // The strength must stay between 0 and 1. The alphas go up to 254 before they are
        // multiplied, and a larger factor would overflow the cast to byte.
        var chance = new Random(12);
        canvas.Save();
        // From here to Restore, x runs along the band and y across it. The clouds reach from -760
        // to 760, because the slanted band is longer than the picture is wide.
        canvas.Translate(640, 190);
        canvas.RotateDegrees(-19);
        uint[] glows = [0x7A5AE0, 0xE06AB0, 0x3AC8C0, 0xB0A0FF, 0xFFB0A0];
        for (var i = 0; i < 46; i++)
        {
            var (x, y, size) = (chance.Next(-760, 760), Spread(chance, 46), chance.Next(50, 130));
            canvas.Glow(
                SKRect.Create(x - size, y - size * 0.35f, size * 2, size * 0.7f),
                size * 0.35f,
                Palette.Of(glows[i % glows.Length]).WithAlpha((byte)(66 * strength)),
                size * 0.4f
            );
        }

        canvas.Glow(SKRect.Create(-760, -14, 1520, 28), 14, SKColors.White.WithAlpha((byte)(110 * strength)), 24);
        // Dark clouds about 100 apart, each moved by up to 30. They come after the bright line, as
        // they are to cover parts of it.
        for (var i = 0; i < 15; i++)
        {
            var (x, size) = (-700 + i * 100 + chance.Next(-30, 30), chance.Next(30, 70));
            canvas.Glow(
                SKRect.Create(x - size, Spread(chance, 12) - 7, size * 2, 12),
                6,
                Palette.Of(0x1A1038).WithAlpha((byte)(110 * strength)),
                9
            );
        }

        canvas.Restore();
        using var paint = new SKPaint { IsAntialias = true };
        for (var i = 0; i < 1500; i++)
        {
            // Two stars in three belong to the band, the third falls anywhere down to 470.
            var near = i % 3 != 0;
            var x = chance.NextSingle() * Width;
            // The turn has been restored, so the slope is worked out here: 0.344 is the tangent of
            // the 19 degrees above. The middle of the band lies at 410 on the left edge and at -30
            // on the right. Spread moves a star at most 2.4 times its reach, here about 134.
            var y = near ? 190 - (x - 640) * 0.344f + Spread(chance, 56) : chance.NextSingle() * 470;
            // The fifth power makes large stars rare: a draw of 0.5 gives about 0.56, and only
            // draws close to 1 come near the limit of 2.4.
            var size = 0.5f + MathF.Pow(chance.NextSingle(), 5) * 1.9f;
            paint.Color = Palette.Of(glows[i % glows.Length]).Lighter(0.75f).WithAlpha((byte)(chance.Next(90, 255) * strength));
            canvas.DrawCircle(x, y, size, paint);
        }

        for (var i = 0; i < 14; i++)
            canvas.Star(
                chance.Next(1280),
                chance.Next(20, 330),
                4,
                chance.Next(5, 12),
                1.2f,
                SKColors.White.WithAlpha((byte)(220 * strength))
            );
    }

    /// <summary>Worn by the wind: an arch on the left, needles on the right.</summary>
    static void Rocks(SKCanvas canvas)
    {
        SKColor[] stone = [Palette.Of(0xD0A0A8), Palette.Of(0x8A5E80), Palette.Of(0x4A3060)];
        canvas.Shape(
            "M2 600 C4 570 6 540 6 520 C-4 430 8 330 60 300 C110 276 168 300 184 350 C198 400 190 470 196 516 L196 600 L150 600 L150 512 C150 450 148 396 120 372 C92 356 66 384 62 430 C60 470 64 496 62 520 L68 600 Z",
            stone
        );
        // The shaded inner side of the arch. It repeats curves of the outline above, so a change
        // there is needed here too; the same holds for the needles below.
        canvas.Shape(
            "M120 372 C148 396 150 450 150 512 L150 600 L196 600 L196 516 C190 470 198 400 184 350 C176 330 160 314 140 304 C150 330 140 350 120 372 Z",
            Palette.Of(0x4A3060).WithAlpha(150)
        );
        canvas.Shape(
            "M1094 640 L1096 520 C1090 440 1100 380 1122 352 C1146 376 1150 450 1152 520 L1154 640 Z M1164 640 L1166 520 C1164 410 1176 320 1206 278 C1240 320 1244 430 1240 520 L1244 640 Z",
            stone
        );
        canvas.Shape(
            "M1122 352 C1146 376 1150 450 1152 520 L1154 640 L1130 640 L1128 520 C1130 460 1130 400 1122 352 Z M1206 278 C1240 320 1244 430 1240 520 L1244 640 L1214 640 L1212 520 C1216 430 1216 340 1206 278 Z",
            Palette.Of(0x4A3060).WithAlpha(150)
        );
        for (var i = 0; i < 5; i++)
            canvas.Stroke(
                $"M{14 + i} {360 + i * 30} q20 8 44 {i * 2} M1176 {360 + i * 30} q22 8 54 2",
                Palette.Of(0x4A3060).WithAlpha(70),
                3
            );
    }

    /// <summary>They lie on the sand and light it.</summary>
    static void Stars(SKCanvas canvas)
    {
        var chance = new Random(5);
        for (var i = 0; i < 34; i++)
        {
            var (x, y) = (chance.Next(1280), chance.Next(500, 700));
            var color = i % 4 == 3 ? SKColors.White : ScarabSymbols.Colours[i % 4].Bright;
            // Stars further down are nearer and so larger: 5 at a height of 500, about 17 at 699.
            // The glow is flatter than it is wide, as light on the ground.
            var size = 5 + (y - 500) / 16f;
            canvas.Glow(SKRect.Create(x - size * 2.4f, y - size, size * 4.8f, size * 2), size, color.WithAlpha(120), size);
            canvas.Star(x, y, 5, size, size * 0.46f, color.Lighter(0.5f));
        }
    }

    static void Dune(SKCanvas canvas, string outline, uint light, uint shade) =>
        canvas.Shape(outline, Palette.Of(light), Palette.Of(shade));

    /// <summary>Mostly near 0.</summary>
    static float Spread(Random chance, float reach) =>
        (chance.NextSingle() + chance.NextSingle() + chance.NextSingle() - 1.5f) * reach * 1.6f;
}
