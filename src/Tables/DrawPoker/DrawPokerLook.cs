/*
 * Draws everything the hut shows, in code and without image files: the sprites of cards, marks and
 * slate, and the painted background. Sprites are asked for by name through Look.Get, while
 * PaintPlace paints straight onto the canvas it is given, from back to front. Cards, places and
 * marks share one size, so they lie exactly on each other. Wherever chance is used it has a fixed
 * seed, so the picture comes out alike at each painting.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>A hut in the snow, in the evening: a stove, logs, and a table on which cards have been played for a hundred years.</summary>
static class DrawPokerLook
{
    public const float CardWide = Cards.Wide * CardSize,
        CardHigh = Cards.High * CardSize;

    /// <summary>
    /// Enlarges the card measures. Width and height, faces and back all follow from it, so a change
    /// here keeps them in step; the joker's figure and the text on it have measures of their own.
    /// </summary>
    const float CardSize = 1.75f;

    public static readonly Palette Colors = new()
    {
        Heart = Palette.Of(0x8A5A34),
        Sky = Palette.Of(0x2A1A14),
        Rays = Palette.Of(0xFFC070),
        Bar = Palette.Of(0x4E3020),
        DeepBar = Palette.Of(0x20120C),
        Panel = Palette.Of(0x6E4A30),
        DeepPanel = Palette.Of(0x2A1810),
    };

    /// <summary>
    /// From light to dark, as FillDown lays them from top to bottom: each log and the slate's frame
    /// look lit from above.
    /// </summary>
    static readonly SKColor[] Log = [Palette.Of(0xB07A4A), Palette.Of(0x7A4C2A), Palette.Of(0x4A2C18)];
    static readonly SKColor Dark = Palette.Of(0x1E110B),
        Chalk = Palette.Of(0xF4F0E4);

    /// <summary>The joker, and after it the values of each suit.</summary>
    public static Sprite[] Faces =>
        [
            Joker,
            .. Enum.GetValues<Suit>()
                .SelectMany(static suit =>
                    Enumerable.Range(1, 13).Select(value => DragonTigerLook.Large(Cards.Face(suit, value), $"{suit} {value}", CardSize))
                ),
        ];

    public static Sprite CardBack => DragonTigerLook.Large(Cards.Back, "back", CardSize);

    /// <summary>A slate in a frame of larch.</summary>
    public static Sprite Slate(float width, float height) => Get($"slate {width} {height}", width, height, canvas =>
        {
            canvas.Glow(SKRect.Create(6, 12, width - 12, height - 10), 14, SKColors.Black.WithAlpha(170), 9);
            canvas.FillDown(SKRect.Create(0, 0, width, height), 14, Log);
            canvas.Line(SKRect.Create(1.5f, 1.5f, width - 3, height - 3), 13, SKColors.White.WithAlpha(60), 2);
            canvas.FillDown(SKRect.Create(10, 10, width - 20, height - 20), 7, Palette.Of(0x2A3A3A), Palette.Of(0x16211F));
            // Seeded by the width, so a slate of one size always has the same smears of chalk. The
            // ranges below need a width of at least 80 and a height of at least 26, or Next throws
            // because its lower bound passes the upper.
            var chance = new Random((int)width);
            for (var i = 0; i < 40; i++)
                canvas.Glow(
                    SKRect.Create(chance.Next(10, (int)width - 70), chance.Next(10, (int)height - 16), chance.Next(30, 110), 5),
                    3,
                    Chalk.WithAlpha(9),
                    4
                );
            canvas.LineGlow(SKRect.Create(10, 10, width - 20, height - 20), 7, SKColors.Black.WithAlpha(150), 5, 4);
        });

    /// <summary>Drawn with yellow chalk.</summary>
    public static Sprite Row => Look.Get("slate row", static () => new Sprite(40, 20, static canvas =>
            {
                // The rounded corners, inset by 1 with a radius of 4, lie within the borders of 6,
                // so they keep their shape when the row is stretched.
                canvas.Fill(SKRect.Create(0, 1, 40, 18), 4, Palette.Of(0xFFC94A).WithAlpha(120));
                canvas.Line(SKRect.Create(1, 2, 38, 16), 4, Palette.Of(0xFFE9A0), 1.5f);
            }) { Borders = new Borders(6) });

    public static Sprite Column =>
        Look.Get("slate column", static () =>
            new Sprite(20, 20, static canvas => canvas.Fill(SKRect.Create(20, 20), 0, Chalk.WithAlpha(26))) { Borders = new Borders(2) }
        );

    /// <summary>Red wax with a dragon's eye in it.</summary>
    public static Sprite Seal => Get("seal", 46, 46, static canvas =>
        {
            // Moves the origin to the middle of the 46 by 46 sprite, so all that follows is
            // measured from the centre.
            canvas.Translate(23, 23);
            for (var i = 0; i < 9; i++)
            {
                // Nine drops of wax, 40 degrees apart. Their centres lie 15 out and their radius
                // is 7, so they reach 22 and stay inside the half size of 23; the ball drawn next
                // covers their inner parts and leaves a wavy rim.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
                canvas.Fill(SKRect.Create(cos * 15 - 7, sin * 15 - 7, 14, 14), 7, Palette.Of(0x9A1420));
            }

            canvas.Ball(0, 0, 17, Palette.Of(0xD8283A));
            canvas.Line(SKRect.Create(-13, -13, 26, 26), 13, Palette.Of(0x7A0E18), 1.5f);
            canvas.Shape("M-11,0 C-5,-9 5,-9 11,0 C5,9 -5,9 -11,0 Z", Palette.PaleGold, Palette.Gold);
            canvas.Fill(SKRect.Create(-2, -6, 4, 12), 2, Palette.Of(0x5A0A12));
        });

    /// <summary>Where a card will lie.</summary>
    public static Sprite Place => Get("place", CardWide, CardHigh, static canvas =>
        {
            canvas.Fill(SKRect.Create(3, 3, CardWide - 6, CardHigh - 6), 12, SKColors.Black.WithAlpha(50));
            canvas.Line(SKRect.Create(3, 3, CardWide - 6, CardHigh - 6), 12, Palette.PaleGold.WithAlpha(80), 2);
        });

    public static Sprite CardLight => Get("card light", CardWide, CardHigh, static canvas =>
        {
            // Kept 1 inside the card, while the glow reaches beyond it into the margin that Get
            // gives each sprite.
            var area = SKRect.Create(1, 1, CardWide - 2, CardHigh - 2);
            canvas.LineGlow(area, 13, Palette.Of(0xFFC038), 9, 7);
            canvas.Line(area, 13, Palette.PaleGold, 4);
        });

    public static Sprite CardShade =>
        Get("card shade", CardWide, CardHigh, static canvas =>
            canvas.Fill(SKRect.Create(1, 1, CardWide - 2, CardHigh - 2), 13, Palette.Of(0x160C18).WithAlpha(125))
        );

    static Sprite Joker => Get("joker", CardWide, CardHigh, static canvas =>
        {
            canvas.Glow(SKRect.Create(3, 9, CardWide - 6, CardHigh - 6), 13, SKColors.Black.WithAlpha(130), 6);
            canvas.FillDown(SKRect.Create(1, 1, CardWide - 2, CardHigh - 2), 13, Palette.Of(0xFFFDF6), Palette.Of(0xEDE9E0));
            canvas.Line(SKRect.Create(10, 10, CardWide - 20, CardHigh - 20), 8, Palette.Of(0x7A3AB8).WithAlpha(150), 2);
            canvas.Save();
            // The figure is drawn around its own centre, a little below that of the card, and
            // enlarged by 1.2. Restore ends this before the text, which is placed in the measures
            // of the card.
            canvas.Translate(CardWide / 2, CardHigh / 2 + 10);
            canvas.Scale(1.2f);
            canvas.Shape("M-26,18 C-30,44 -14,58 0,58 C14,58 30,44 26,18 Z", Palette.Of(0xF8D8B4), Palette.Of(0xE0A878));
            canvas.Twice(static half =>
            {
                half.Shape("M0,22 L0,-34 C22,-62 52,-50 50,-14 C38,-30 26,-14 30,22 Z", Palette.Of(0xE23A4E), Palette.Of(0x8E1430));
                half.Ball(50, -10, 6, Palette.Gold);
                half.Fill(SKRect.Create(8, 28, 6, 8), 3, Dark);
                half.Shape("M4,58 L28,52 L34,70 L16,66 L8,76 Z", Palette.Of(0x3A8A5A), Palette.Of(0x1A4A30));
            });
            // The outline of the red horn with each x negated. It comes after the pair and so
            // covers the left one, which makes the cap half red and half blue.
            canvas.Shape("M0,22 L0,-34 C-22,-62 -52,-50 -50,-14 C-38,-30 -26,-14 -30,22 Z", Palette.Of(0x4A6AE0), Palette.Of(0x1E2E8A));
            canvas.Ball(0, -50, 6, Palette.Gold);
            canvas.Stroke("M-12,44 C-5,52 5,52 12,44", Palette.Of(0xA02830), 3);
            canvas.Restore();
            using var font = new SKFont(Fonts.Face(FontRole.Display), 18);
            using var ink = new SKPaint { IsAntialias = true, Color = Palette.Of(0x7A3AB8) };
            canvas.DrawText("JOKER", CardWide / 2, 34, SKTextAlign.Center, font, ink);
        });

    public static void PaintPlace(SKCanvas canvas)
    {
        // Eleven logs, from -28 to 412 in steps of 44. Each is 43 high, which leaves a thin gap
        // between them, and the table later covers the lowest.
        for (var y = -28; y < 420; y += 44)
        {
            canvas.FillDown(SKRect.Create(-10, y, 1300, 43), 12, Log);
            canvas.Fill(SKRect.Create(-10, y + 5, 1300, 3), 1, SKColors.White.WithAlpha(24));
        }

        Window(canvas);
        Stove(canvas);
        // The table, in the light of the stove.
        canvas.Glow(SKRect.Create(-30, 352, 1340, 60), 20, SKColors.Black.WithAlpha(160), 16);
        canvas.FillDown(SKRect.Create(-40, 366, 1360, 400), 26, Palette.Of(0xA86C3C), Palette.Of(0x744424), Palette.Of(0x3E2214));
        // The fixed seed gives the wood the same grain each time. Adding or removing a call to
        // Next shifts every streak after it.
        var chance = new Random(9);
        for (var i = 0; i < 260; i++)
        {
            var (x, y) = (chance.Next(-60, 1280), chance.Next(372, 640));
            // Dark and light streaks take turns, each faint: the alpha runs from 14 to 45 of 255.
            canvas.Fill(
                SKRect.Create(x, y, chance.Next(60, 380), 1.2f),
                0.6f,
                (i % 2 == 0 ? Dark : Palette.Of(0xFFD09A)).WithAlpha((byte)chance.Next(14, 46))
            );
        }

        // Seams between the boards, drawn over the grain so that no streak seems to cross them.
        foreach (var y in (float[])[448, 536])
            canvas.Fill(SKRect.Create(0, y, 1280, 3), 1, Dark.WithAlpha(150));
        Mug(canvas);
        // The deck: seven backs, each 3 higher than the last, with small shifts in place and angle
        // so that the edges show as a pile.
        for (var i = 0; i < 7; i++)
        {
            canvas.Save();
            canvas.Translate(1174 + i % 2, 486 - i * 3);
            canvas.RotateDegrees(14 + i % 3);
            canvas.Cover(Cards.Back, SKRect.Create(-52, -73, 104, 146));
            canvas.Restore();
        }

        // Comes last, so the light of the stove also falls on the table and the deck.
        canvas.Glow(SKRect.Create(820, 330, 520, 260), 130, Palette.Of(0xFF9A3A).WithAlpha(80), 60);
    }

    /// <summary>Hot chocolate, in a mug with a heart on it.</summary>
    static void Mug(SKCanvas canvas)
    {
        canvas.Glow(SKRect.Create(52, 500, 130, 50), 24, Dark.WithAlpha(170), 10);
        // Three threads of steam. The sign of the second number chooses the side to which a thread
        // first bends, so neighbours curve against each other.
        foreach (var (x, way) in new[] { (92f, 9f), (116f, -9f), (138f, 8f) })
            canvas.Stroke(
                $"M{x},424 C{x + way},410 {x - way},398 {x},384 C{x + way},372 {x - way},362 {x},350",
                SKColors.White.WithAlpha(46),
                5
            );
        // The handle comes before the body, which covers its left part up to x 166; drawn later,
        // it would show as a whole ring.
        canvas.Line(SKRect.Create(146, 450, 44, 54), 22, Palette.Of(0xB8322E), 11);
        canvas.FillDown(SKRect.Create(62, 428, 104, 104), 20, Palette.Of(0xE85A4A), Palette.Of(0xC0342E), Palette.Of(0x741A1E));
        canvas.FillDown(SKRect.Create(62, 420, 104, 26), 13, Palette.Of(0xF4E4D0), Palette.Of(0xC8A888));
        canvas.FillDown(SKRect.Create(70, 424, 88, 17), 8.5f, Palette.Of(0x4A2614), Palette.Of(0x7A4424));
        canvas.Mark(Suit.Heart, 112, 484, 34, Palette.Of(0xFFF0E0));
    }

    /// <summary>Blue dusk over the peaks, and snow on the sill.</summary>
    static void Window(SKCanvas canvas)
    {
        var area = SKRect.Create(24, 96, 158, 178);
        canvas.FillDown(area, 6, Palette.Of(0x1E2E66), Palette.Of(0x5A6AB0), Palette.Of(0xE0A0A8));
        canvas.Save();
        // Peaks, snow and flakes reach beyond the pane and are cut off here. The frame is drawn
        // after Restore, because half of its width lies outside the area and would be cut as well.
        canvas.ClipRect(area);
        canvas.Shape("M10,262 L62,172 L92,214 L126,158 L196,262 Z", Palette.Of(0xE8F2FF), Palette.Of(0x7A92C8));
        canvas.Shape("M0,280 L0,244 C60,226 120,252 200,232 L200,280 Z", SKColors.White, Palette.Of(0xB8CCF0));
        var chance = new Random(4);
        for (var i = 0; i < 34; i++)
            canvas.Fill(SKRect.Create(chance.Next(24, 180), chance.Next(96, 270), 3, 3), 1.5f, SKColors.White.WithAlpha(200));
        canvas.Restore();
        canvas.Line(area, 6, Palette.Of(0x5A361E), 11);
        canvas.Fill(SKRect.Create(100, 96, 6, 178), 1, Palette.Of(0x5A361E));
        canvas.Fill(SKRect.Create(24, 180, 158, 6), 1, Palette.Of(0x5A361E));
        // 10 wider than the pane on each side, and drawn last so that the snow covers the lower
        // edge of the frame.
        canvas.FillDown(SKRect.Create(14, 268, 178, 14), 6, SKColors.White, Palette.Of(0xC0D0EE));
    }

    static void Stove(SKCanvas canvas)
    {
        // The pipe begins above the picture and runs down to 130, where the body and the top
        // plate, drawn after it, hide its end.
        canvas.FillDown(SKRect.Create(1150, -10, 40, 140), 4, Palette.Of(0x4A4650), Palette.Of(0x1E1B22));
        canvas.FillDown(SKRect.Create(1070, 118, 200, 260), 18, Palette.Of(0x4E4A56), Palette.Of(0x242028));
        canvas.FillDown(SKRect.Create(1058, 108, 224, 22), 8, Palette.Of(0x6A6672), Palette.Of(0x2E2A34));
        canvas.Glow(SKRect.Create(1086, 168, 168, 120), 30, Palette.Of(0xFF7A1E).WithAlpha(190), 26);
        var door = SKRect.Create(1098, 176, 144, 100);
        canvas.FillDown(door, 16, Palette.Of(0xFFB43A), Palette.Of(0xD84A12), Palette.Of(0x5A1608));
        foreach (var (x, size) in new[] { (1122f, 0.8f), (1170f, 1.15f), (1216f, 0.75f) })
        {
            canvas.Save();
            // The origin is the foot of a flame, 2 above the lower edge of the door, so each size
            // grows upwards. The tallest, 72 times 1.15, is about 83 high and stays below the
            // door's upper edge.
            canvas.Translate(x, 274);
            canvas.Scale(size);
            canvas.Shape("M-22,0 C-30,-30 -6,-40 -6,-72 C16,-52 30,-26 20,0 Z", Palette.Of(0xFFF2B0), Palette.Of(0xFFA020));
            canvas.Restore();
        }

        canvas.Line(door, 16, Palette.Of(0x1A171E), 7);
        // The bars stand at 1127, 1156, 1185 and 1214 and are drawn after the flames, so the fire
        // burns behind them.
        for (var i = 1; i < 5; i++)
            canvas.Fill(SKRect.Create(1098 + i * 29, 178, 4, 96), 2, Palette.Of(0x1A171E));
    }

    /// <summary>
    /// The prefix keeps these names apart from others in Look, and the margin of 12 leaves room for
    /// glows and shadows beyond the edge. Row and Column go to Look directly, as they need borders
    /// instead.
    /// </summary>
    static Sprite Get(string name, float width, float height, Action<SKCanvas> paint) =>
        Look.Get($"hut {name}", () => new Sprite(width, height, paint) { Margin = 12 });
}
