/*
 * Paints the dyers' lane by day or evening, and the cloth and the fire that go with it. Paint
 * works from back to front, sky, far houses, side walls, doors, paving, vats and the dark strip at
 * the top, so the order of its calls decides what hides what. Door and Vat are painted about a
 * given place. The vats' places are public and counted from the middle of the screen, and Paint
 * turns them into picture coordinates. A fixed seed gives the same stones each time.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The dyers' lane around the machine at noon, with cloths across it and vats on both sides.</summary>
static class BrinsadaLane
{
    /// <summary>Where the vats stand, from the middle of the screen.</summary>
    public static readonly Vector2[] Vats = [new(-556, -176), new(548, 6)];

    const float Width = 1280,
        Height = 720;

    /// <summary>
    /// Day and evening get names of their own through the flag, so neither is handed out for the
    /// other.
    /// </summary>
    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Brinsada lane {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    /// <summary>A white cloth with the folds that its knots have left; whoever hangs it up says its colour.</summary>
    public static Sprite Cloth => Look.Get("Brinsada cloth", static () => new Sprite(110, 190, static canvas =>
            {
                const string outline = "M0 0 H110 V168 C98 180 88 160 76 174 C66 188 54 166 42 178 C30 188 14 166 0 174 Z";
                using var path = SKPath.ParseSvgPathData(outline);
                // The clip has to be set before Clear, which then whitens only the cloth and
                // leaves the rest of the picture transparent around the wavy hem.
                canvas.Save();
                canvas.ClipPath(path, antialias: true);
                canvas.Clear(SKColors.White);
                using var ring = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 5,
                    Color = Palette.Of(0xB8B0C0),
                };
                // Each knot gets rings of radius 8, 16 and 24; with a stroke of 5, a gap of 3
                // stays between them.
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(30, 44), (82, 84), (34, 132)])
                    for (var i = 1; i < 4; i++)
                        canvas.DrawCircle(x, y, i * 8, ring);
                // The shading is dark at 0 and 28 and clear at 14, and Mirror repeats it, so about
                // four folds fit the width of 110. It goes over the rings, so they sink into the
                // folds too. The shader has to live until the rectangle is drawn.
                using (
                    var folds = SKShader.CreateLinearGradient(
                        new SKPoint(0, 0),
                        new SKPoint(28, 0),
                        [SKColors.Black.WithAlpha(60), SKColors.White.WithAlpha(0), SKColors.Black.WithAlpha(60)],
                        SKShaderTileMode.Mirror
                    )
                )
                using (var paint = new SKPaint { Shader = folds })
                    canvas.DrawRect(0, 0, 110, 190, paint);
                canvas.Restore();
            }));

    public static Sprite Fire =>
        Look.Get("Brinsada fire", static () => new Sprite(150, 70, static canvas => canvas.Fire(75, 68, 130, 66, 7)) { Margin = 12 });

    static void Paint(SKCanvas canvas, bool isEvening)
    {
        // The wall colour stands for the lit left side and shade for the right one. All tones of
        // the houses and walls are derived from these two, so evening needs no second set of
        // shapes.
        SKColor wall = isEvening ? Palette.Of(0xB85A4A) : Palette.Of(0xECB060),
            shade = isEvening ? Palette.Of(0x4A1440) : Palette.Of(0x8E4A3A);
        canvas.FillDown(
            SKRect.Create(Width, Height),
            0,
            isEvening ? Palette.Of(0x5A2A7A) : Palette.Of(0x3A8AE0),
            isEvening ? Palette.Of(0xF08A5A) : Palette.Of(0xBCE4FF)
        );
        // Far houses close the lane.
        foreach (
            var (x, top, width) in (ReadOnlySpan<(float, float, float)>)[(400, 372, 130), (510, 318, 120), (612, 396, 150), (744, 340, 140)]
        )
        {
            // Neighbouring houses overlap by 18 to 20, so no sky shows between them: the first
            // ends at 530 and the second starts at 510. At 300 high they all reach below 584,
            // where the paving hides their feet.
            canvas.FillDown(SKRect.Create(x, top, width, 300), 4, wall.Lighter(0.45f), wall.Lighter(0.2f), wall.Darker(0.85f));
            for (var i = 0; i < 2; i++)
                canvas.FillDown(SKRect.Create(x + 26 + i * 46, top + 44, 20, 40), 10, shade, shade.Lighter(0.2f));
        }

        // The lane runs away behind the machine; each wall is lit on one side only.
        canvas.Shape("M0 0 H330 L420 260 V600 H0 Z", wall.Lighter(0.1f), wall, wall.Darker(0.8f));
        // Mirrors the left wall about the middle: 1280 - 330 = 950 and 1280 - 420 = 860. Change
        // both paths together to keep the lane even.
        canvas.Shape("M1280 0 H950 L860 260 V600 H1280 Z", shade.Lighter(0.25f), shade.Lighter(0.1f), shade);
        // The wall stones and then the paving draw from this one sequence. No draw depends on the
        // time of day, so both pictures have their stones in the same places.
        var chance = new Random(12);
        foreach (var (left, color) in (ReadOnlySpan<(bool, SKColor)>)[(true, wall), (false, shade)])
            for (var i = 0; i < 90; i++)
            {
                // The left wall takes x from 0 to 319 and the right one from 960 to 1279, because
                // the upper bound of Next is not included.
                var (x, y) = (left ? chance.Next(0, 320) : chance.Next(960, 1280), chance.Next(70, 590));
                canvas.Fill(
                    SKRect.Create(x, y, 16 + chance.Next(26), 5),
                    2,
                    (i % 2 == 0 ? color.Darker(0.8f) : color.Lighter(0.3f)).WithAlpha(90)
                );
            }

        Door(canvas, 26, 250, Palette.Of(0x2AA8A0));
        // Each step is 9 further left and 18 wider than the one above, so all stay centred on 78,
        // the middle of the door at 26 + 52. The first starts at 438, just above the door's foot
        // at 440, and each overlaps the next by 1.
        for (var i = 0; i < 4; i++)
            canvas.FillDown(SKRect.Create(14 - i * 9, 438 + i * 16, 128 + i * 18, 17), 3, wall.Lighter(0.5f), wall.Darker(0.72f));
        Door(canvas, 1150, 180, BrinsadaSymbols.Indigo);
        // Only the day has a sunbeam. It fades from alpha 150 at the top to 20 at the ground, and
        // the blur softens its sides.
        if (!isEvening)
        {
            using var beam = SKShader.CreateLinearGradient(
                new SKPoint(0, 70),
                new SKPoint(0, 620),
                [Palette.Of(0xFFF4C0).WithAlpha(150), Palette.Of(0xFFF4C0).WithAlpha(20)],
                SKShaderTileMode.Clamp
            );
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14);
            using var paint = new SKPaint { Shader = beam, MaskFilter = soft };
            using var path = SKPath.ParseSvgPathData("M130 60 H250 L180 620 H20 Z");
            canvas.DrawPath(path, paint);
        }

        // Starts at 584, above the lower end of the side walls at 600, so that it covers their
        // edge.
        canvas.FillDown(SKRect.Create(0, 584, Width, 136), 0, Palette.Of(0xC89A70), Palette.Of(0x5A3028));
        for (var i = 0; i < 70; i++)
            canvas.FillDown(
                SKRect.Create(chance.Next(-20, 1270), 588 + chance.Next(60), 34 + chance.Next(30), 13),
                6,
                Palette.Of(0xE0BC94),
                Palette.Of(0x9A6A4E)
            );
        // The second vat stands on a wall, above all that is written at the machine's side.
        canvas.FillDown(SKRect.Create(1070, 436, 220, 170), 4, Palette.Of(0xD8A078), Palette.Of(0x8A5038));
        // Odd rows start 22 further right, half a brick, so the joints don't line up.
        for (var row = 0; row < 5; row++)
        for (var x = 1070 + row % 2 * 22; x < Width; x += 44)
            canvas.Line(SKRect.Create(x, 446 + row * 30, 44, 30), 3, Palette.Of(0x5A3028).WithAlpha(110), 2);
        // The vats' y counts upwards and the canvas counts downwards, hence the minus: the first,
        // at (-556, -176), lands at (84, 536). The order in the array also decides the dye: madder
        // first, indigo for the other.
        foreach (var (place, vat) in Vats.Index())
            Vat(canvas, Width / 2 + vat.X, Height / 2 - vat.Y, place == 0 ? BrinsadaSymbols.Madder : BrinsadaSymbols.Indigo);
        canvas.FillDown(
            SKRect.Create(Width, 134),
            0,
            BrinsadaSymbols.Plum,
            BrinsadaSymbols.Plum.WithAlpha(200),
            BrinsadaSymbols.Plum.WithAlpha(0)
        );
        // Each rope starts where the last one ended, at multiples of 320. The curve sinks by half
        // of its control value, 13, so the lowest point is at 121.
        for (var x = 0; x < Width; x += 320)
            canvas.Stroke($"M{x} 108 q160 26 320 0", Palette.Of(0x5A3A28), 4);
    }

    static void Door(SKCanvas canvas, float x, float y, SKColor color)
    {
        // The frame is 104 wide with its foot at y + 190. The leaf painted over it is set in by 12
        // on each side, which leaves 80 for the boards.
        canvas.Shape(
            $"M{x} {y + 190} V{y + 40} C{x} {y - 14} {x + 104} {y - 14} {x + 104} {y + 40} V{y + 190} Z",
            Palette.Of(0xFFF0D0),
            Palette.Of(0xC8A078)
        );
        canvas.Shape(
            $"M{x + 12} {y + 190} V{y + 44} C{x + 14} {y + 2} {x + 90} {y + 2} {x + 92} {y + 44} V{y + 190} Z",
            color.Lighter(0.25f),
            color,
            color.Darker(0.6f)
        );
        for (var i = 1; i < 4; i++)
            canvas.Stroke($"M{x + 12 + i * 20} {y + 22} V{y + 190}", SKColors.Black.WithAlpha(60), 2.5f);
        if (y > 200) // the other one hides its star behind the cloths
            canvas.Star(x + 52, y + 76, 8, 20, 9, Palette.Of(0xFFE08A));
    }

    static void Vat(SKCanvas canvas, float x, float y, SKColor dye)
    {
        // All shapes below are drawn about the origin, so the canvas is moved to the vat's place,
        // and Restore undoes this for whatever is painted next.
        canvas.Save();
        canvas.Translate(x, y);
        // The outer stones come first, so the inner ones lie over them, and all come before the
        // vat, whose belly reaches down to 60 and hides their tops at 46. Adding 70 keeps the last
        // argument positive and different for each stone: 10, 128, 46 and 92.
        foreach (var stone in (float[])[-60, 58, -24, 22])
            canvas.Rock(SKRect.Create(stone - 24, 46, 48, 38), Palette.Of(0x9A7A64), (int)stone + 70);
        canvas.Shape(
            "M-78 -34 C-86 24 -58 60 0 60 C58 60 86 24 78 -34 Z",
            Palette.Of(0xF0A070),
            Palette.Of(0xC0603A),
            Palette.Of(0x6E2A1A)
        );
        // The rim is painted as a full oval and the smaller oval of dye on top of it, so only a
        // border of clay remains.
        canvas.Shape("M-84 -36 C-84 -58 84 -58 84 -36 C84 -18 -84 -18 -84 -36 Z", Palette.Of(0xF8B488), Palette.Of(0xA84E2E));
        canvas.Shape("M-68 -37 C-68 -50 68 -50 68 -37 C68 -25 -68 -25 -68 -37 Z", dye.Lighter(0.4f), dye);
        // Seven stars, 20 apart. Their height goes from 10 in the middle to 4 at the ends, so the
        // row bends with the round belly.
        for (var i = -3; i <= 3; i++)
            canvas.Star(i * 20, 10 - MathF.Abs(i) * 2, 4, 11, 4.5f, Palette.Of(0xFFE0A8));
        canvas.Restore();
    }
}
