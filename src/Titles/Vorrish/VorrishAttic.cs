/*
 * Draws the attic backdrop and the loose pieces that go with it: the rod, the cabinet's drawers
 * and the countdown clock. Each sprite is fetched through Look.Get under a key that names whatever
 * changes its picture, so a new parameter has to go into the key as well. Paint lays the backdrop
 * down from back to front and passes one light colour, silver or gold, on to Skylight and Clock,
 * so that moon, beam and clocks agree.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The attic at midnight: silver moonlight through the skylight, and gold when all clocks strike.</summary>
static class VorrishAttic
{
    const float Width = 1280,
        Height = 720;

    public static Sprite Picture(bool isFreeGame) =>
        Look.Get($"Vorrish attic {isFreeGame}", () => new Sprite(Width, Height, canvas => Paint(canvas, isFreeGame)));

    static void Paint(SKCanvas canvas, bool isGold)
    {
        var light = isGold ? Palette.Of(0xFFD070) : VorrishSymbols.Moon;
        var lamp = new Lamp(250, 150, 1250, light);
        canvas.Fill(SKRect.Create(Width, Height), 0, Palette.Of(0x120D0A));
        // Boards of the sloping roof.
        for (var i = 0; i < 24; i++)
        {
            // Boards start every 56 but are 53 wide, so a dark joint of 3 shows at the top. At the
            // foot they lie 61 apart, which makes the roof fan out.
            var x = i * 56 - 30;
            var color = Lamp.Light(Palette.Of(i % 3 == 0 ? 0x5A4630u : 0x4E3C2Au), x, 300, 0.32f, lamp);
            // Only whole numbers go into this path. A fraction would need invariant text, as in
            // Clock.
            canvas.Shape($"M{x} 0 h53 L{x + 30 + (i - 11) * 5} 720 h-50 Z", color.Lighter(0.05f), color, color.Darker(0.4f));
        }

        // Two beams that lean outwards: turn 1 takes the left one from 184–236 at the top to -6–60
        // at the foot, turn -1 takes the right one to 1214–1280, flush with the edge.
        foreach (var (x, turn) in (ReadOnlySpan<(int, int)>)[(210, 1), (1070, -1)])
            canvas.Shape($"M{x - 26} 0 h52 L{x - 180 * turn + 30} 720 h-66 Z", Palette.Of(0x8A6440), Palette.Of(0x3A2616));
        canvas.Fill(SKRect.Create(0, 92, Width, 30), 0, Palette.Of(0x3A2616));
        canvas.Fill(SKRect.Create(0, 92, Width, 6), 0, light.WithAlpha(120));
        Skylight(canvas, light, isGold);
        canvas.Shape("M34 236 L154 196 L760 720 L150 720 Z", light.WithAlpha(90), light.WithAlpha(8));
        // Painted after the moonbeam, whose shape runs on to 720, so the light ends where the
        // floor begins.
        canvas.FillDown(SKRect.Create(0, 586, Width, 140), 0, Palette.Of(isGold ? 0x8A5A28u : 0x5A4634u), Palette.Of(0x1C120A));
        // Joints spread from 76 apart at the back to 104 at the front. They lean left up to i = 8
        // and right from i = 9, as if seen from the middle of the room.
        for (var i = 0; i < 18; i++)
            canvas.Stroke($"M{i * 76} 586 L{i * 104 - 240} 720", SKColors.Black.WithAlpha(110), 3);
        // Beside the reels, and beside the drawers of the cabinet.
        Clock(canvas, 70, 346, 44, 0, light, isGold);
        Clock(canvas, 122, 440, 32, 2, light, isGold);
        Clock(canvas, 1186, 236, 52, 1, light, isGold);
        Clock(canvas, 1148, 348, 28, 4, light, isGold);
        Clock(canvas, 1226, 364, 36, 3, light, isGold);
        canvas.Thing(84, 550, 0.95f, 0, VorrishSymbols.Ink, static c => VorrishSymbols.Paint(c, 'H'));
        canvas.Thing(1196, 502, 1.05f, 0, VorrishSymbols.Ink, VorrishSymbols.Cuckoo);
        // Comes last, so that it darkens the upper 150 of everything, fading out downwards.
        canvas.FillDown(
            SKRect.Create(Width, 150),
            0,
            VorrishSymbols.Ink.WithAlpha(200),
            VorrishSymbols.Ink.WithAlpha(70),
            VorrishSymbols.Ink.WithAlpha(0)
        );
    }

    static void Skylight(SKCanvas canvas, SKColor light, bool isGold)
    {
        canvas.Shape("M18 108 L176 86 L186 250 L22 290 Z", Palette.Of(0x8A6440), Palette.Of(0x3A2616));
        // Serves as both the fill and the clip, so that the moon and its glow can't spill over the
        // frame.
        const string pane = "M30 118 L166 98 L174 240 L34 276 Z";
        canvas.Shape(pane, isGold ? [Palette.Of(0x6A3A1A), Palette.Of(0xE08A3A)] : [Palette.Of(0x0A1430), Palette.Of(0x2A4A7A)]);
        canvas.Save();
        // The canvas keeps the clip after the path is disposed; it is the restore below that ends
        // it.
        using (var path = SKPath.ParseSvgPathData(pane))
            canvas.ClipPath(path, antialias: true);
        new Lamp(104, 180, 130, light).Paint(canvas, 240);
        canvas.FillDown(SKRect.Create(62, 140, 84, 84), 42, SKColors.White, light.Lighter(0.4f), light);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(88, 164, 8), (116, 188, 11), (92, 200, 6)])
            canvas.Fill(SKRect.Create(x - size, y - size, size * 2, size * 2), size, light.Darker(0.8f).WithAlpha(110));
        canvas.Restore();
        // Crossbars run between the middles of the pane's four edges and have to be moved along
        // with it. They come after the restore and so lie over the moon.
        canvas.Stroke("M98 108 L104 258 M32 196 L170 168", Palette.Of(0x5A3E24), 7);
    }

    /// <summary>
    /// Paints a wall clock of radius size around (x, y). In gold it glows and ignores the hour,
    /// showing twelve like the others.
    /// </summary>
    static void Clock(SKCanvas canvas, float x, float y, float size, int hour, SKColor light, bool isGold)
    {
        canvas.Glow(SKRect.Create(x - size + 6, y - size + 9, size * 2, size * 2), size, SKColors.Black.WithAlpha(150), 6);
        if (isGold)
            canvas.Glow(SKRect.Create(x - size, y - size, size * 2, size * 2), size, light.WithAlpha(220), 14);
        canvas.Ball(x, y, size, Palette.Of(isGold ? 0xE8A030u : 0x8A6440u));
        canvas.FillDown(
            SKRect.Create(x - size * 0.8f, y - size * 0.8f, size * 1.6f, size * 1.6f),
            size,
            Palette.Of(0xFFF8E4),
            isGold ? Palette.Of(0xFFD890) : Palette.Of(0xA8B8CC)
        );
        for (var i = 0; i < 12; i++)
        {
            // Sine for x and minus cosine for y start at twelve and run clockwise: i = 3 gives (1,
            // 0), the mark on the right. Taking off 2 centres the dot of 4.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            canvas.Fill(SKRect.Create(x + sin * size * 0.64f - 2, y - cos * size * 0.64f - 2, 4, 4), 2, VorrishSymbols.Ink);
        }

        // The long hand points straight up, so a clock shows a full hour. Hour 3 at size 36 draws
        // the short hand 14.4 to the right.
        var (s, c) = MathF.SinCos(isGold ? 0 : hour * MathF.Tau / 12);
        canvas.Stroke(
            FormattableString.Invariant($"M{x} {y} L{x + s * size * 0.4f:0.0} {y - c * size * 0.4f:0.0}"),
            VorrishSymbols.Ink,
            size / 9
        );
        canvas.Stroke(FormattableString.Invariant($"M{x} {y} L{x:0.0} {y - size * 0.6f:0.0}"), VorrishSymbols.Ink, size / 14);
    }

    /// <summary>A rod in the wall, on which the thief waits.</summary>
    public static Sprite Rod => Look.Get("Vorrish rod", static () => new Sprite(120, 26, static canvas =>
            {
                canvas.Glow(SKRect.Create(4, 6, 112, 14), 6, SKColors.Black.WithAlpha(150), 5);
                canvas.FillDown(SKRect.Create(0, 3, 120, 12), 6, Palette.Of(0xC08A54), Palette.Of(0x7A4C28), Palette.Of(0x3A2010));
                // Rings at 14–22 and 98–106 sit equally far from both ends of the 120.
                foreach (var x in (int[])[14, 98])
                    canvas.FillDown(SKRect.Create(x, 0, 8, 18), 3, Palette.Of(0xF0C050), Palette.Of(0x8A5A14));
            }) { Margin = 8 });

    /// <summary>A drawer of the cabinet, shut or pulled out.</summary>
    public static Sprite Drawer(bool isOpen) => Look.Get($"Vorrish cabinet drawer {isOpen}", () => new Sprite(290, 190, canvas =>
            {
                canvas.FillDown(SKRect.Create(290, 190), 14, Palette.Of(0x6A4424), Palette.Of(0x2A180C));
                canvas.Fill(SKRect.Create(14, 14, 262, 162), 8, VorrishSymbols.Ink);
                if (isOpen)
                    canvas.Glow(SKRect.Create(34, 22, 222, 90), 40, Palette.Of(0xFFD040), 16);
                // Pulled out, the front is wider, lower and flatter, as if nearer, and bares the
                // glowing inside above it. Shut, it leaves a dark gap of 4 around itself in the
                // hollow.
                var face = isOpen ? SKRect.Create(6, 104, 278, 84) : SKRect.Create(18, 18, 254, 154);
                canvas.FillDown(face, 10, Palette.Of(0xD09A62), Palette.Of(0x8A5428), Palette.Of(0x4A2810));
                // The bend of the grain comes from y itself: 30 gives 2, 41 gives -3. It looks
                // irregular, yet comes out the same on every painting.
                for (var y = face.Top + 12; y < face.Bottom - 6; y += 11)
                    canvas.Stroke(
                        FormattableString.Invariant($"M{face.Left + 10} {y} q60 {y % 8 - 4} 120 0 t120 0"),
                        Palette.Of(0x3A1E0A).WithAlpha(70),
                        2
                    );
                canvas.Line(SKRect.Inflate(face, -12, -12), 6, Palette.Of(0x3A1E0A), 4);
                canvas.Line(SKRect.Inflate(face, -15, -15), 5, Palette.Of(0xF0C490).WithAlpha(130), 2);
                // Both fronts have their middle at x = 145, so the handle needs to follow only
                // their height: 95 when shut, 146 when open.
                var middle = face.MidY;
                canvas.Stroke(
                    FormattableString.Invariant($"M112 {middle - 6} C118 {middle + 20} 172 {middle + 20} 178 {middle - 6}"),
                    Palette.Of(0x7A4C10),
                    13
                );
                canvas.Stroke(
                    FormattableString.Invariant($"M112 {middle - 6} C118 {middle + 18} 172 {middle + 18} 178 {middle - 6}"),
                    Palette.Of(0xFFD76A),
                    7
                );
                foreach (var x in (float[])[112, 178])
                    canvas.Ball(x, middle - 7, 9, Palette.Of(0xE8B040));
            }));

    /// <summary>A clock that counts down: so many are left.</summary>
    public static Sprite Count(int left) => Look.Get($"Vorrish count {left}", () => new Sprite(120, 120, canvas =>
            {
                // Moves the origin to the middle of the sprite; everything below is placed around
                // it.
                canvas.Translate(60, 60);
                canvas.Ball(0, 0, 56, Palette.Of(0xE8B040));
                canvas.FillDown(SKRect.Create(-46, -46, 92, 92), 46, SKColors.White, Palette.Of(0xF6EEDC), Palette.Of(0xCFC0A0));
                for (var i = 0; i < 12; i++)
                {
                    // Twelve even marks look the same whichever way they are counted, so unlike in
                    // Clock the signs don't matter here.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                    canvas.Fill(SKRect.Create(sin * 40 - 2.5f, cos * 40 - 2.5f, 5, 5), 2.5f, VorrishSymbols.Ink);
                }

                // The number turns red for the last two: 3 is still blue, 2 is red.
                canvas.LargeText(
                    $"{left}",
                    0,
                    19,
                    52,
                    VorrishSymbols.Ink,
                    left <= 2 ? Palette.Of(0xFF5A4A) : Palette.Of(0x5A7AA8),
                    left <= 2 ? Palette.Of(0xC01E1E) : Palette.Of(0x24406A)
                );
            }));
}
