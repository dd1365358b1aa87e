/*
 * Draws the pictures of the table in code: the lamp tiles, the street beneath them, the board with
 * its leaves, the backdrop and the tram. Sprites come from Look.Get, which is given a name and a
 * painter, while PaintPlace and PaintFigure draw straight onto a canvas that the caller brings. A
 * sign's number is its index in Signs, and it has to follow the order of Ranks in
 * LambericWheelGameParameter, which asks for a picture by the same number. Every painter works
 * from back to front, so moving a step changes what covers what.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>A tram line through a city in the evening rain: every lamp is the lit sign of a shop, and all else is wet.</summary>
static class LambericLook
{
    /// <summary>
    /// The cell that one lamp takes up. Tiles, Street and Board derive their sizes from it: a tile
    /// is 6 smaller each way, 98 by 77, which leaves a gap between neighbours.
    /// </summary>
    public const float Wide = 104,
        High = 83;

    /// <summary>
    /// Street covers 10 by 4 cells and Board the 8 by 2 inside them, so Down counts only the rows
    /// between the top and the bottom one. The 4 in Street is written out and has to change along
    /// with Down.
    /// </summary>
    const int Across = 10,
        Down = 2;

    /// <summary>By the place to bet on; then the tram and the star.</summary>
    static readonly (string Picture, uint Top, uint Foot)[] Signs =
    [
        ("🎻", 0xFFB45A, 0x7A2E0E),
        ("🎩", 0xB6A4FF, 0x2E2272),
        ("🌹", 0xFF8CA6, 0x86143E),
        ("🥨", 0xA6EC8E, 0x1E5A2A),
        ("☕", 0x7CEBDA, 0x0C5450),
        ("📰", 0xE2ECF8, 0x3A4C66),
        ("☔", 0x86CCFF, 0x124882),
        ("🎫", 0xFFE276, 0x86600E),
        ("🚋", 0xFFFFFF, 0x1E7A5E),
        ("🌟", 0xFFFFFF, 0xB04A9A),
    ];

    public static readonly Palette Colors = new()
    {
        Heart = Palette.Of(0x2E5A6A),
        Sky = Palette.Of(0x101A30),
        Rays = Palette.Of(0xFFC878),
        Bar = Palette.Of(0x1E4A44),
        DeepBar = Palette.Of(0x0A1C20),
        Panel = Palette.Of(0x2A6258),
        DeepPanel = Palette.Of(0x0E2A2C),
    };

    public static Sprite Sign(int sign) => Look.Emoji(Signs[sign].Picture, 96, shadow: true);

    /// <summary>
    /// The darker of the sign's two colours, as a plain number that has not gone through
    /// Palette.Of.
    /// </summary>
    public static uint ColorOf(int sign) => Signs[sign].Foot;

    public static Vector2 PlaceOf(int lamp) => Shapes.OnFrame(lamp, Across, Down, new Vector2(Wide, High));

    /// <summary>
    /// The name holds both arguments, as in "lamberic 3 True", so the lit and the dark tile of a
    /// sign are told apart. Anything else that the drawing comes to depend on belongs in the name
    /// too.
    /// </summary>
    public static Sprite Tile(int sign, bool isLit) => Look.Get($"lamberic {sign} {isLit}", () => new Sprite(Wide - 6, High - 6, canvas =>
            {
                var (picture, top, foot) = Signs[sign];
                var area = SKRect.Create(2, 2, Wide - 10, High - 10);
                canvas.FillDown(
                    area,
                    12,
                    isLit
                        ? [SKColors.White, Palette.Of(top).Lighter(0.45f), Palette.Of(top)]
                        : [Palette.Of(foot).Lighter(0.1f), Palette.Of(foot).Darker(0.45f)]
                );
                // A lit tile gets a white inner edge; a dark one only a faint gloss along its top,
                // 34 of 255 in strength.
                if (isLit)
                    canvas.Line(SKRect.Inflate(area, -1, -1), 11, SKColors.White, 4);
                else
                    canvas.Fill(SKRect.Create(area.Left + 5, area.Top + 4, area.Width - 10, 17), 8, SKColors.White.WithAlpha(34));
                canvas.Line(area, 12, isLit ? Palette.PaleGold : Palette.Of(0xC8A060), 2.5f);
                canvas.Emoji(picture, area.MidX, area.MidY + 1, isLit ? 58 : 50);
            }) { Margin = 6 });

    /// <summary>The line's track runs under the signs, set into wet stones. Inside hangs the board of the next tram.</summary>
    public static Sprite Street => Look.Get("lamberic street", () => new Sprite(Across * Wide + 44, 4 * High + 34, canvas =>
            {
                // 1072 by 354 within a sprite of 1084 by 366, which leaves 6 free on each side.
                var area = SKRect.Create(6, 6, Across * Wide + 32, 4 * High + 22);
                canvas.Glow(SKRect.Create(6, 18, area.Width, area.Height), 30, SKColors.Black.WithAlpha(190), 14);
                canvas.FillDown(area, 30, Palette.Of(0x2E8A74), Palette.Of(0x1A5A50), Palette.Of(0x0C302E));
                canvas.Line(SKRect.Inflate(area, -3, -3), 28, Palette.Of(0xFFE8C0), 5);
                var stones = SKRect.Inflate(area, -9, -9);
                canvas.FillDown(stones, 24, Palette.Of(0x2A3242), Palette.Of(0x161C2A));
                // The stones run over the edge, so they are clipped to the rounded area. Restore
                // has to come before the rails, or the clip would hold for them as well.
                canvas.Save();
                using (var round = new SKRoundRect(stones, 24))
                    canvas.ClipRoundRect(round, antialias: true);
                // The fixed seed gives the same stones each time the street is drawn.
                var chance = new Random(5);
                // Stones of 23 by 11 on steps of 25 and 13 leave joints of 2. Odd rows begin 12
                // further left, about half a stone, so the upright joints do not line up.
                for (var row = 0; row * 13 < area.Height; row++)
                for (var x = row % 2 * -12; x < area.Width; x += 25)
                    canvas.Fill(SKRect.Create(8 + x, 8 + row * 13, 23, 11), 4, Palette.Of(0x9AB4D8).WithAlpha((byte)chance.Next(8, 34)));
                canvas.Restore();
                // Two rails go all the way round.
                foreach (var inset in (float[])[34, 74])
                {
                    // The dark, wide line goes first and the bright, narrow one on top, which
                    // leaves a shadow on both sides of the rail. The factor 0.82 keeps the inset
                    // close to the proportions of a cell, 83 to 104.
                    canvas.Line(SKRect.Inflate(area, -inset, -inset * 0.82f), 30, SKColors.Black.WithAlpha(150), 7);
                    canvas.Line(SKRect.Inflate(area, -inset, -inset * 0.82f), 30, Palette.Of(0xC2D0E0), 2.5f);
                }
            }) { Margin = 30 });

    public static Sprite Board => Look.Get("lamberic board", () => new Sprite((Across - 2) * Wide - 10, Down * High - 8, canvas =>
            {
                var area = SKRect.Create(4, 4, (Across - 2) * Wide - 18, Down * High - 16);
                canvas.FillDown(area, 16, Palette.Of(0x1C1712), Palette.Of(0x0A0806));
                canvas.Save();
                using (var round = new SKRoundRect(area, 16))
                    canvas.ClipRoundRect(round, antialias: true);
                // Faint bulbs stand every 8 in both directions, 101 across and 18 down. The grid
                // ignores the round corners, which is why the clip is set before it.
                using (var bulb = new SKPaint { IsAntialias = true, Color = Palette.Of(0xFFA630).WithAlpha(20) })
                    for (var y = 12f; y < area.Bottom; y += 8)
                    for (var x = 12f; x < area.Right; x += 8)
                        canvas.DrawCircle(x, y, 2.4f, bulb);
                canvas.Restore();
                canvas.Fill(SKRect.Create(14, 8, area.Width - 20, 30), 12, SKColors.White.WithAlpha(12));
                canvas.GoldEdge(area, 16, 4);
            }));

    /// <summary>A leaf of the board, on which a tram's number falls into place.</summary>
    public static Sprite Leaf => Look.Get("lamberic leaf", () => new Sprite(104, 76, canvas =>
            {
                canvas.FillDown(SKRect.Create(2, 2, 100, 36), 8, Palette.Of(0x4A4640), Palette.Of(0x2A2824));
                canvas.FillDown(SKRect.Create(2, 38, 100, 36), 8, Palette.Of(0x38342E), Palette.Of(0x1A1814));
                // The seam where the two halves meet at 38; drawn after them, or they would cover
                // it.
                canvas.Fill(SKRect.Create(0, 37, 104, 2.5f), 0, SKColors.Black);
                canvas.Line(SKRect.Create(2, 2, 100, 72), 8, Palette.Of(0xC8A060), 2);
            }));

    public static void PaintPlace(SKCanvas canvas)
    {
        canvas.FillDown(
            SKRect.Create(1280, 720),
            0,
            Palette.Of(0x0E1430),
            Palette.Of(0x34386A),
            Palette.Of(0xB0626A),
            Palette.Of(0x2A2436),
            Palette.Of(0x0C0E18)
        );
        // One seeded sequence feeds the houses, the windows, the reflections and the rain. A call
        // to Next added or removed anywhere shifts everything that is drawn after it.
        var chance = new Random(11);
        // The second row is drawn over the first and has wider houses: 112 against 68, as each is
        // 6 narrower than its step. Both rows end at 470, where the street begins.
        foreach (var (step, low, high, color) in (ReadOnlySpan<(int, int, int, uint)>)[(74, 170, 300, 0x2C3058), (118, 90, 330, 0x141832)])
            for (var x = -20; x < 1280; x += step)
            {
                var top = chance.Next(low, high);
                canvas.Fill(SKRect.Create(x, top, step - 6, 470 - top), 3, Palette.Of(color));
                // A gable 26 high that juts out a little on both sides. The first x is -24, and
                // the invariant culture keeps its minus sign in the form that path data needs.
                canvas.Shape(
                    FormattableString.Invariant($"M{x - 4} {top} L{x + step / 2 - 3} {top - 26} L{x + step - 2} {top} Z"),
                    Palette.Of(color).Lighter(0.08f),
                    Palette.Of(color)
                );
                // A step of 74 has room for two windows side by side, one of 118 for four. Next(3)
                // > 0 lights two out of three on average.
                for (var y = top + 14; y < 440; y += 30)
                for (var window = x + 10; window < x + step - 20; window += 22)
                    if (chance.Next(3) > 0)
                        canvas.Fill(SKRect.Create(window, y, 11, 17), 2, Palette.Of(0xFFC860).WithAlpha((byte)chance.Next(60, 220)));
            }

        // The street throws every light back, long and trembling.
        canvas.FillDown(SKRect.Create(0, 470, 1280, 250), 0, Palette.Of(0x2E3450), Palette.Of(0x0A0C16));
        for (var i = 0; i < 90; i++)
            canvas.Glow(
                SKRect.Create(chance.Next(1280), chance.Next(470, 560), chance.Next(3, 12), chance.Next(40, 150)),
                4,
                Palette
                    .Of(
                        i % 4 == 0 ? 0x60E0C0u
                        : i % 4 == 1 ? 0xFF6A7Au
                        : 0xFFC060
                    )
                    .WithAlpha((byte)chance.Next(20, 80)),
                4
            );
        foreach (var x in (float[])[44, 1236])
        {
            canvas.Glow(SKRect.Create(x - 80, 90, 160, 160), 80, Palette.Of(0xFFD890).WithAlpha(120), 36);
            canvas.FillDown(SKRect.Create(x - 4, 170, 8, 420), 3, Palette.Of(0x4A5A60), Palette.Of(0x141A20));
            canvas.Ball(x, 164, 18, Palette.Of(0xFFE8B0));
        }

        // Two wires across the whole width; the curves sag to about 90 and 113 in the middle.
        canvas.Stroke("M0 60 C400 100 880 100 1280 60 M0 82 C400 124 880 124 1280 82", Palette.Of(0x0A0C18), 2);
        using var rain = new SKPaint { IsAntialias = true, StrokeWidth = 1.4f };
        for (var i = 0; i < 460; i++)
        {
            // Drops slant to the left, up to 8.8 for a length of 40, so some start beyond the
            // right edge at 1280 to keep that side from staying bare.
            var (x, y, length) = (chance.Next(1320), chance.Next(720), chance.Next(12, 40));
            rain.Color = Palette.Of(0xCFE4FF).WithAlpha((byte)chance.Next(20, 80));
            canvas.DrawLine(x, y, x - length * 0.22f, y + length, rain);
        }
    }

    /// <summary>The tram comes round the corner, all its windows lit.</summary>
    public static void PaintFigure(SKCanvas canvas)
    {
        // The wet street that it stands on, with its rails and its light.
        canvas.FillDown(SKRect.Create(-400, 58, 800, 500), 0, Palette.Of(0x2E3654), Palette.Of(0x161A2E), Palette.Of(0x0A0C18));
        // All is drawn around the point 0, 0, so the caller has to place the canvas first. The
        // rails widen from 46 to 150 on each side as they come nearer, and start under the wheels
        // at -46 and 46.
        canvas.Stroke("M-46 62 L-150 400 M46 62 L150 400", Palette.Of(0x8A9AB8), 4);
        // The same three positions as the windows further down; 8 more centres a reflection of 26
        // under a window of 42. Change both lists together.
        foreach (var x in (float[])[-70, -22, 26])
            canvas.Glow(SKRect.Create(x + 8, 76, 26, 90), 12, Palette.Of(0xFFC860).WithAlpha(90), 7);
        canvas.Glow(SKRect.Create(-70, -40, 140, 100), 40, Palette.Of(0xFFC860).WithAlpha(110), 20);
        canvas.Stroke("M-10 -62 L14 -84 L-26 -84", Palette.Of(0x0E1A1C), 5);
        canvas.Shape("M-78 -52 C-60 -66 60 -66 78 -52 L82 42 H-82 Z", Palette.Of(0x4AB49A), Palette.Of(0x1E6A5A), Palette.Of(0x0E3A34));
        canvas.FillDown(SKRect.Create(-82, 4, 164, 12), 0, Palette.Of(0xFFF0D0), Palette.Of(0xD8B070));
        foreach (var x in (float[])[-70, -22, 26])
            canvas.FillDown(SKRect.Create(x, -44, 42, 42), 6, Palette.Of(0xFFF6C8), Palette.Of(0xFFB640));
        canvas.Ball(-62, 28, 10, Palette.Of(0xFFF4C0));
        canvas.Ball(62, 28, 10, Palette.Of(0xFFF4C0));
        canvas.FillDown(SKRect.Create(-88, 42, 176, 12), 5, Palette.Of(0x3A4450), Palette.Of(0x10141C));
        foreach (var x in (float[])[-46, 46])
            canvas.Ball(x, 58, 13, Palette.Of(0x4A5460));
    }
}
