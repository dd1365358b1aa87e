/*
 * Paints the studio's still scenery and the loose pieces that the title sets moving: the beam, the
 * clapperboard, the star and the strip of film. Picture and the sprite properties hand Look.Get a
 * name and a painter. Noon and Premiere each fill a 1280 by 720 backdrop from back to front, so
 * their calls can't freely change places, and both end with Girder. FilmStudioTitle hangs its
 * swinging beams at LampX and LampY, the same spots where Girder paints the lamps.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The set at noon, and the first night of the film.</summary>
static class FilmStudioSet
{
    /// <summary>Where the lamps hang, from the middle of the screen.</summary>
    public const int LampX = 520,
        LampY = 270;

    const float Width = 1280,
        Height = 720;

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"FilmStudio set {isFreeGame}", () => new Sprite(Width, Height, isFreeGame ? Premiere : Noon));

    public static Sprite Beam => Look.Get("FilmStudio beam", static () => new Sprite(260, 660, static canvas =>
            {
                using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 8);
                using var shader = Brushes.Downward(
                    SKRect.Create(260, 660),
                    Palette.Of(0xFFF8D8).WithAlpha(150),
                    Palette.Of(0xFFF8D8).WithAlpha(0)
                );
                using var paint = new SKPaint
                {
                    Shader = shader,
                    MaskFilter = soft,
                    IsAntialias = true,
                };
                // The cone is 24 wide at the top and 240 at the bottom, both centred on x = 130.
                // The 10 left free at either side gives the blur some room before the sprite ends.
                using var path = SKPath.ParseSvgPathData("M118 4 H142 L250 650 H10 Z");
                canvas.DrawPath(path, paint);
            }));

    public static Sprite Clapperboard => Look.Get("FilmStudio clapperboard", static () => new Sprite(330, 300, static canvas =>
            {
                // Symbols are painted round the origin, so it is moved into the sprite first. The
                // raised arm reaches about 67 units up, 148 after scaling, and so stays below the
                // top edge at 160.
                canvas.Translate(165, 160);
                canvas.Scale(2.2f);
                FilmStudioSymbols.Paint(canvas, 'W');
            }) { Margin = 12 });

    public static Sprite Star => Look.Get("FilmStudio star", static () => new Sprite(130, 130, static canvas =>
            {
                canvas.Star(65, 65, 5, 62, 27, Palette.Of(0x9A5A0A));
                canvas.Star(65, 65, 5, 55, 24, Palette.Of(0xFFD23A));
                canvas.Star(62, 60, 5, 32, 14, Palette.Of(0xFFF8C0));
            }));

    public static Vector2 Reel => new(SlotTheme.Cell.X, SlotTheme.Cell.Y * FilmStudioSheet.Sheet.Rows);

    /// <summary>Two reels long, so that it can run past.</summary>
    public static Sprite Film(bool isColour) => Look.Get($"FilmStudio film {isColour}", () => new Sprite(Reel.X, Reel.Y * 2, canvas =>
            {
                canvas.Fill(SKRect.Create(Reel.X, Reel.Y * 2), 0, Palette.Of(0x1A1620));
                // The holes lie 6 from either edge: those on the right start at Reel.X - 20 and
                // are 14 wide.
                for (var y = 8f; y < Reel.Y * 2; y += 25)
                    foreach (var x in (float[])[6, Reel.X - 20])
                        canvas.Fill(SKRect.Create(x, y, 14, 11), 3, Palette.Of(0xE8E4F0));
                string scenes = "DLMG";
                for (var i = 0; i < 8; i++)
                {
                    // Eight frames 112.5 apart take up 900, and the last ends at 7 * 112.5 + 5 +
                    // 102 = 894.5. The step is a fixed number and does not follow Reel.Y, so look
                    // at it again when the cell height or the number of rows changes.
                    var frame = SKRect.Create(26, i * 112.5f + 5, Reel.X - 52, 102);
                    canvas.FillDown(
                        frame,
                        5,
                        isColour ? [Palette.Of(0x8AD8FF), Palette.Of(0xFFE0A0)] : [Palette.Of(0xE0DCD0), Palette.Of(0x9A968C)]
                    );
                    canvas.Save();
                    // The clip is set before the origin moves, while the frame's coordinates still
                    // hold. It keeps a scene off the holes and the next frame.
                    canvas.ClipRect(frame, antialias: true);
                    canvas.Translate(Reel.X / 2, frame.MidY);
                    canvas.Scale(0.68f);
                    // The rows give red, green, blue and alpha. The weights add up to 1 for red
                    // and green but 0.93 for blue, so white becomes a slightly warm 255, 255, 237.
                    // The frame's background is painted outside the layer, which is why it brings
                    // its own grey colours.
                    using var grey = new SKPaint
                    {
                        ColorFilter = isColour
                            ? null
                            : SKColorFilter.CreateColorMatrix([
                                0.3f,
                                0.6f,
                                0.1f,
                                0,
                                0,
                                0.3f,
                                0.6f,
                                0.1f,
                                0,
                                0,
                                0.28f,
                                0.56f,
                                0.09f,
                                0,
                                0,
                                0,
                                0,
                                0,
                                1,
                                0,
                            ]),
                    };
                    // The filter works on the finished layer when that is restored, so the symbol
                    // painters need not know of it. The first Restore closes this layer, the
                    // second drops the clip and the moved origin.
                    canvas.SaveLayer(grey);
                    FilmStudioSymbols.Paint(canvas, scenes[i % scenes.Length]);
                    canvas.Restore();
                    canvas.Restore();
                }
            }));

    static void Noon(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x3A3446), Palette.Of(0x5A5068));
        // The sky is canvas on a frame, and the desert before it too.
        canvas.FillDown(SKRect.Create(110, 92, 1060, 500), 4, Palette.Of(0x3A98E0), Palette.Of(0xA8E0FF), Palette.Of(0xFFF0C8));
        new Lamp(1010, 176, 190, Palette.Of(0xFFF4B0)).Paint(canvas, 230);
        canvas.Ball(1010, 176, 34, Palette.Of(0xFFE06A));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(190, 190), (1080, 280), (150, 320)])
            canvas.Shape(
                $"M{x - 26} {y + 16} a16 16 0 0 1 3 -31 a24 24 0 0 1 42 -12 a19 19 0 0 1 34 12 a15 15 0 0 1 6 31 Z",
                SKColors.White,
                Palette.Of(0xC8E4F8)
            );
        canvas.Shape(
            "M110 470 C260 400 380 470 560 430 C760 380 960 470 1170 400 L1170 592 L110 592 Z",
            Palette.Of(0xF4C070),
            Palette.Of(0xC07A3A)
        );
        foreach (var x in (float[])[160, 1110])
            Cactus(canvas, x, 520);
        // Comes after the dunes, so that the frame covers the edges where they are cut off at 110
        // and 1170.
        canvas.Line(SKRect.Create(110, 92, 1060, 500), 4, Palette.Of(0xC8985A), 11);
        canvas.FillDown(SKRect.Create(0, 592, Width, 128), 0, Palette.Of(0x7A6A72), Palette.Of(0x332C3A));
        canvas.Stroke("M0 640 C200 600 260 690 470 650 C700 610 860 700 1280 640", Palette.Of(0x1C1622), 7);
        Camera(canvas, 70, 470);
        Girder(canvas);
    }

    static void Premiere(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(Width, Height), 0, Palette.Of(0x1A1040), Palette.Of(0x5A1E5A), Palette.Of(0xC8405A));
        // The fixed seed gives the same sky at each painting. The stars share one run of numbers,
        // so another call to chance in the loop would shift the stars that follow.
        var chance = new Random(9);
        for (var i = 0; i < 90; i++)
            canvas.Star(
                chance.Next(1280),
                chance.Next(90, 420),
                4,
                1.5f + chance.NextSingle() * 5,
                1,
                Palette.Of(0xFFF4D0).WithAlpha((byte)chance.Next(120, 240))
            );
        Curtain(canvas, SKRect.Create(40, 300, 1200, 300));
        // x has to stay a whole number, because the division must drop its remainder: 56 / 30 is 1
        // and 86 / 30 is 2, and so the two colours take turns.
        for (var x = 56; x < 1230; x += 30)
            foreach (var y in (int[])[312, 588])
                canvas.Ball(x, y, 6, Palette.Of(x / 30 % 2 == 0 ? 0xFFF4A0U : 0xFFB03AU));
        canvas.Shape("M420 720 L560 590 L720 590 L860 720 Z", Palette.Of(0xE02A44), Palette.Of(0x8A0E24));
        for (var i = 0; i < 34; i++)
        {
            // The heads stand in three rows, at 664, 652 and 640. The first is at x = -8 and the
            // last at 33 * 39 - 8 = 1279, so the crowd runs off both sides.
            var (x, y) = (i * 39f - 8, 664 - i % 3 * 12f);
            canvas.Fill(SKRect.Create(x - 14, y - 41, 28, 31), 14, Palette.Of(0x2A1630));
            canvas.Fill(SKRect.Create(x - 20, y - 12, 40, 90), 17, Palette.Of(0x2A1630));
            if (i % 7 == 2)
                canvas.Star(x + 16, y - 40, 4, 24, 4, SKColors.White);
        }

        Girder(canvas);
    }

    /// <summary>It opens when the film begins.</summary>
    static void Curtain(SKCanvas canvas, SKRect area)
    {
        // The gold edge reaches 9 past the area, so it must be painted before the clip is set.
        canvas.FillDown(SKRect.Inflate(area, 9, 9), 10, Palette.Of(0xFFE08A), Palette.Of(0xC8801E), Palette.Of(0x6A3A10));
        canvas.Save();
        canvas.ClipRect(area);
        // Folds are 26 wide but 25 apart, so that no gold shows between them. For an area from 40
        // to 1240 the last one starts at 1215 and would end at 1241, and the clip cuts it off.
        for (var x = area.Left; x < area.Right; x += 25)
        {
            canvas.FillDown(
                SKRect.Create(x, area.Top, 26, area.Height),
                0,
                Palette.Of(0xB01E3C),
                Palette.Of(0xE0304E),
                Palette.Of(0x7A1030)
            );
            canvas.FillDown(
                SKRect.Create(x, area.Top, 8, area.Height),
                4,
                Palette.Of(0x5A0A24),
                Palette.Of(0x8A1230),
                Palette.Of(0x3E0620)
            );
            canvas.FillDown(
                SKRect.Create(x + 13, area.Top, 5, area.Height),
                3,
                Palette.Of(0xF0607A).WithAlpha(150),
                Palette.Of(0xF0607A).WithAlpha(30)
            );
        }

        canvas.Restore();
    }

    /// <summary>
    /// The same path is drawn wide and dark, then narrower and light, which leaves a rim of 3.5, so
    /// change both together. Invariant keeps the decimal point, as a comma would part two numbers
    /// in path data.
    /// </summary>
    static void Cactus(SKCanvas canvas, float x, float foot)
    {
        canvas.Stroke(
            FormattableString.Invariant(
                $"M{x} {foot} V{foot - 116} M{x} {foot - 40} H{x - 30} V{foot - 82} M{x} {foot - 56} H{x + 28} V{foot - 100}"
            ),
            Palette.Of(0x1E5A3A),
            25
        );
        canvas.Stroke(
            FormattableString.Invariant(
                $"M{x} {foot} V{foot - 116} M{x} {foot - 40} H{x - 30} V{foot - 82} M{x} {foot - 56} H{x + 28} V{foot - 100}"
            ),
            Palette.Of(0x4AA85A),
            18
        );
        canvas.Stroke(FormattableString.Invariant($"M{x - 4} {foot} V{foot - 112}"), Palette.Of(0x8AD88A), 3);
    }

    /// <summary>
    /// The feet stand at 690 and 700 whatever y is, so another y stretches the legs and does not
    /// lift them off the floor.
    /// </summary>
    static void Camera(SKCanvas canvas, float x, float y)
    {
        canvas.Stroke(
            FormattableString.Invariant($"M{x} {y + 40} L{x - 50} 690 M{x} {y + 40} L{x + 4} 700 M{x} {y + 40} L{x + 54} 690"),
            Palette.Of(0x2A2230),
            10
        );
        foreach (var (left, top) in (ReadOnlySpan<(float, float)>)[(-52, -86), (4, -94)])
        {
            canvas.FillDown(SKRect.Create(x + left, y + top, 62, 62), 31, Palette.Of(0x6A6478), Palette.Of(0x26202E));
            canvas.Fill(SKRect.Create(x + left + 21, y + top + 21, 20, 20), 10, Palette.Of(0x9A94A8));
        }

        canvas.FillDown(SKRect.Create(x - 48, y - 34, 96, 72), 8, Palette.Of(0x5A5468), Palette.Of(0x1E1826));
        canvas.FillDown(SKRect.Create(x + 46, y - 18, 36, 38), 6, Palette.Of(0x8A8498), Palette.Of(0x2A2432));
        canvas.Ball(x + 82, y + 1, 15, Palette.Of(0x5AB8F0));
        canvas.Ball(x - 34, y - 20, 5, Palette.Of(0xFF4A3A));
    }

    /// <summary>Under the roof, with the lamps on it.</summary>
    static void Girder(SKCanvas canvas)
    {
        canvas.FillDown(SKRect.Create(0, 52, Width, 32), 0, Palette.Of(0x5A5468), Palette.Of(0x221C2C));
        for (var x = 0; x < Width; x += 44)
            canvas.Stroke($"M{x} 82 L{x + 22} 54 L{x + 44} 82", Palette.Of(0x8A849A), 3);
        foreach (var side in (int[])[-1, 1])
        {
            // Turns distances from the middle into painted pixels: 640 - 520 = 120 and 640 + 520 =
            // 1160, both at 360 - 270 = 90. LampY counts upwards and painting counts downwards,
            // hence the minus.
            var (x, y) = (Width / 2 + side * LampX, Height / 2 - LampY);
            canvas.FillDown(SKRect.Create(x - 27, y - 24, 54, 40), 10, Palette.Of(0x6A6480), Palette.Of(0x1E1828));
            canvas.FillDown(SKRect.Create(x - 24, y + 8, 48, 13), 6, SKColors.White, Palette.Of(0xFFE88A));
        }
    }
}
