/*
 * Paints the two kinds of background, each 1280 by 720: the palace among the dunes and the hall of
 * mirrors. Picture and Hall each give Look.Get a key and a painter, and the painter covers the
 * canvas from the sky or wall forward, so the order of the calls decides what hides what. Tower
 * and Shadow are the repeated pieces, placed by the coordinates passed to them. The flag or number
 * in the key keeps the variants apart.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The palace in the dunes: golden in the late afternoon, and rose when the reflections step out.</summary>
static class SandevoPalace
{
    const float Width = 1280,
        Height = 720;

    public static Sprite Picture(bool isFreeGame) => Look.Get($"Sandevo palace {isFreeGame}", () => new Sprite(Width, Height, canvas =>
            {
                // The cast gives the conditional its type, since two bare collection expressions
                // have none; the second list then becomes a uint array too.
                canvas.FillDown(
                    SKRect.Create(Width, Height),
                    0,
                    [
                        .. (
                            isFreeGame ? (uint[])[0x5A2468, 0xC84A8A, 0xFF9AA8, 0xFFD8B8] : [0x6AB8D8, 0xF4D8A0, 0xF8BC6A, 0xF0A050]
                        ).Select(Palette.Of),
                    ]
                );
                // Rays, glow and disc share the centre (1130, 190): the glow starts at 1060 and is
                // 140 wide, the disc starts at 1072 and is 116 wide. Move all three together.
                canvas.Rays(1130, 190, 24, 1300, 0.06f, SKColors.White.WithAlpha(60));
                canvas.Glow(SKRect.Create(1060, 120, 140, 140), 70, Palette.Of(0xFFF8D0), 34);
                canvas.Fill(SKRect.Create(1072, 132, 116, 116), 58, Palette.Of(0xFFFBE4));
                // The u suffix is needed here: a choice made at run time between two int literals
                // is an int, which does not convert to uint by itself as a single literal does.
                canvas.Shape(
                    "M0 470 C200 410 380 470 640 440 C900 410 1080 450 1280 420 V720 H0 Z",
                    Palette.Of(isFreeGame ? 0xF08AA0u : 0xF4C078u),
                    Palette.Of(isFreeGame ? 0x9A3A6Au : 0xC87A3Au)
                );
                // The large towers come first, so the small ones overlap them. All are drawn
                // before the near dune, which buries their feet: at x = 104 its crest is near y =
                // 561, while the tower goes down to 560 + 20 * 1.15 = 583.
                foreach (
                    var (x, foot, size) in (ReadOnlySpan<(float, float, float)>)
                        [(104, 560, 1.15f), (214, 576, 0.66f), (1176, 566, 1.2f), (1070, 574, 0.64f)]
                )
                    Tower(canvas, x, foot, size, isFreeGame);
                canvas.Shape(
                    "M0 580 C180 520 420 620 640 596 C880 570 1100 540 1280 580 V720 H0 Z",
                    Palette.Of(isFreeGame ? 0xD8608Au : 0xF0B468u),
                    Palette.Of(isFreeGame ? 0x6A1E4Au : 0x9A5426u)
                );
                // Its crest is in the light, so that the towers stand behind it.
                canvas.Stroke(
                    "M0 583 C180 523 420 623 640 599 C880 573 1100 543 1280 583",
                    Palette.Of(isFreeGame ? 0xFFB4C8u : 0xFFE0A8u),
                    6
                );
                // Ripples start every 110 units from x = -20 and cycle through the heights 606,
                // 622 and 638, so that they don't form one line.
                for (var i = 0; i < 12; i++)
                    canvas.Stroke($"M{i * 110 - 20} {606 + i % 3 * 16} q50 -12 100 0", SKColors.White.WithAlpha(60), 3);
            }));

    /// <summary>The hall of mirrors, seen from its door.</summary>
    public static Sprite Hall(int number) => Look.Get($"Sandevo hall {number}", () => new Sprite(Width, Height, canvas =>
            {
                // Hall 0 is dark and has no step; higher numbers are light and get one. Halls 1
                // and 2 look alike, yet each has its own key.
                var (top, foot) = number == 0 ? (Palette.Of(0x6A2A58), Palette.Of(0x2A0E26)) : (Palette.Of(0xE88AA8), Palette.Of(0x8A3A6A));
                canvas.FillDown(SKRect.Create(Width, Height), 0, top, foot);
                canvas.Rays(640, 200, 30, 1100, 0.05f, SandevoSymbols.Ice.WithAlpha(50));
                for (var i = 0; i < 9; i++)
                {
                    // Pillars stand 155 apart, from 20 to 1260. Each arch runs from x + 6 to x +
                    // 149, which is 6 short of the next pillar, and the last one leaves the
                    // picture on the right.
                    var x = 20 + i * 155f;
                    canvas.FillDown(
                        SKRect.Create(x - 16, 60, 32, 520),
                        10,
                        Palette.Of(0xD8FAFF).WithAlpha(150),
                        SandevoSymbols.Ice.WithAlpha(90),
                        Palette.Of(0x2E9AC8).WithAlpha(150)
                    );
                    canvas.Stroke($"M{x + 6} 110 C{x + 30} 20 {x + 125} 20 {x + 149} 110", SandevoSymbols.Ice.WithAlpha(170), 7);
                }

                // The pillars go down to 580, so the floor must be painted after them to cut them
                // off at 516.
                const float floor = 516;
                canvas.FillDown(SKRect.Create(0, floor, Width, Height - floor), 0, Palette.Of(0xF8D09A), Palette.Of(0xA8643A));
                canvas.Fill(SKRect.Create(0, floor - 4, Width, 6), 0, SandevoSymbols.Ice);
                // The mirrors at the back stand on a step.
                if (number > 0)
                {
                    Shadow(canvas, 640, 536, 500);
                    canvas.FillDown(
                        SKRect.Create(170, 336, 940, 204),
                        10,
                        Palette.Of(0xF4B4CC),
                        Palette.Of(0xB05A88),
                        Palette.Of(0x7A3060)
                    );
                    canvas.FillDown(SKRect.Create(158, 328, 964, 28), 12, SandevoSymbols.Glass);
                }

                // Five shadows are centred on 640. In hall 0 they lie at 248, 444, 640, 836 and
                // 1032; elsewhere they are closer and smaller, and at y = 555 they fall on the
                // floor in front of the step, which ends at 540.
                for (var i = 0; i < 5; i++)
                    Shadow(canvas, 640 + (i - 2) * (number == 0 ? 196 : 180), number == 0 ? 546 : 555, number == 0 ? 104 : 84);
                foreach (var x in (float[])[88, 1192])
                    Shadow(canvas, x, 694, 92);
                // Darkens the corners, over everything else. It is clear up to 0.55 * 800 = 440
                // from the centre, then grows towards alpha 150; a lower corner, about 750 away,
                // gets roughly 129.
                using var edge = SKShader.CreateRadialGradient(
                    new SKPoint(640, 330),
                    800,
                    [SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(150)],
                    [0, 0.55f, 1],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = edge };
                canvas.DrawRect(0, 0, Width, Height, paint);
            }));

    static void Shadow(SKCanvas canvas, float x, float y, float reach) =>
        canvas.Glow(SKRect.Create(x - reach, y - 8, reach * 2, 18), 9, Palette.Of(0x5A2448).WithAlpha(130), 6);

    /// <summary>
    /// Drawn about its own foot at y = 0 with the tip of the dome at -366, then moved and scaled.
    /// With size 1.2 and foot 566 the dome ends near 566 - 439 = 127. Save and Restore keep that
    /// from reaching the next tower.
    /// </summary>
    static void Tower(SKCanvas canvas, float x, float foot, float size, bool isFreeGame)
    {
        SKColor clear = isFreeGame ? Palette.Of(0xFFD0E4) : Palette.Of(0xE0FBFF),
            deep = isFreeGame ? Palette.Of(0xE0609A) : Palette.Of(0x5AC4E8);
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Scale(size);
        canvas.FillDown(SKRect.Create(-50, -210, 100, 230), 4, clear.WithAlpha(235), deep.WithAlpha(225), deep.Darker(0.7f));
        canvas.Shape("M-62 -206 C-74 -290 -22 -300 0 -366 C22 -300 74 -290 62 -206 Z", clear, deep, deep.Darker(0.75f));
        canvas.Shape("M-46 -214 C-52 -280 -20 -290 -6 -330 C-16 -290 -30 -270 -28 -214 Z", SKColors.White.WithAlpha(160));
        // The gold ring hides the seam where the dome, which ends at -206, overlaps the shaft,
        // which starts at -210.
        canvas.FillDown(SKRect.Create(-64, -212, 128, 13), 5, Palette.Of(0xFFF0B8), Palette.Of(0xD8923A));
        canvas.Ball(0, -368, 9, Palette.Of(0xFFC83A));
        // Keep these numbers whole: interpolation uses the current culture, and a decimal comma
        // would split a number in the path data.
        foreach (var at in (float[])[-26, 26])
            canvas.Shape(
                $"M{at - 13} -60 V-120 C{at - 13} -150 {at + 13} -150 {at + 13} -120 V-60 Z",
                Palette.Of(0xFFF8D8),
                deep.Darker(0.62f)
            );
        canvas.Stroke("M-38 -196 V10", SKColors.White.WithAlpha(170), 7);
        canvas.Restore();
    }
}
