/*
 * Draws the pictures of the foundry table in code: lamp tiles, beasts, medals, tokens, the
 * furnace, the background and the figure of the goat master. Sprites are asked for through
 * Look.Get under a text key, so whatever changes a picture has to be part of its key. Beasts go
 * through the private Paint, which recolours an emoji to its metal, or draws the goat master's
 * head. PlaceOf and the sizes Wide and High also set the layout that the game class builds on, so
 * changing them moves the board as well as the pictures.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>A bell foundry at night: four beasts, cast in red copper, green bronze and blue steel, around the fire.</summary>
static class BexoltHeroLook
{
    /// <summary>
    /// The room one lamp takes up in the ring, not the size of its tile, which is drawn 5 smaller
    /// each way to leave a gap. The game class measures its curtain and effects in these too.
    /// </summary>
    public const float Wide = 75,
        High = 66;

    /// <summary>
    /// Eight lamps across, and four down each side between the top and bottom rows. The furnace is
    /// therefore Down + 2 = 6 lamps high, and its mouth is Across - 2 = 6 wide and 4 high.
    /// </summary>
    const int Across = 8,
        Down = 4;

    /// <summary>From the dragon on; the goat master is painted.</summary>
    static readonly string[] Beasts = ["🐉", "🦚", "🐅", "🐢"];

    /// <summary>What the bets beside the game stand for: the hammer, the bell, and a spark between them.</summary>
    static readonly (string Picture, uint Color)[] Sides = [("🔨", 0x2E62C8), ("🔔", 0xC83A2E), ("✨", 0x2E9A5A)];

    /// <summary>None, red, green and blue.</summary>
    public static readonly SKColor[] Metals = [Palette.Of(0xFFE0A0), Palette.Of(0xFF7A4A), Palette.Of(0x6AE0A0), Palette.Of(0x7AB4FF)];

    public static readonly Palette Colors = new()
    {
        Heart = Palette.Of(0x8A3A1A),
        Sky = Palette.Of(0x1A0E14),
        Rays = Palette.Of(0xFFB060),
        Bar = Palette.Of(0x4A2620),
        DeepBar = Palette.Of(0x180C10),
        Panel = Palette.Of(0x6A3A26),
        DeepPanel = Palette.Of(0x241214),
    };

    /// <param name="lamp">Counted from 1.</param>
    public static Vector2 PlaceOf(int lamp) => Shapes.OnFrame(lamp - 1, Across, Down, new Vector2(Wide, High));

    /// <summary>A beast without its metal: its colour comes from where it is shown.</summary>
    public static Sprite Cast(int beast) =>
        Look.Get($"hero cast {beast}", () => new Sprite(110, 110, canvas => Paint(canvas, beast, 0, 55, 55, 92)));

    public static Sprite Figure(int beast, int metal) => Look.Get($"hero figure {beast} {metal}", () => new Sprite(110, 110, canvas =>
            {
                // The shadow is drawn first so that the beast stands on it.
                canvas.Glow(SKRect.Create(24, 92, 62, 10), 5, SKColors.Black.WithAlpha(90), 4);
                Paint(canvas, beast, metal, 55, 53, 92);
            }));

    /// <summary>
    /// The key holds the lamp's place and not its number, so lamps with the same place share one
    /// picture. The drawing may therefore depend only on what the place tells apart; anything that
    /// differs from lamp to lamp would have to join the key.
    /// </summary>
    public static Sprite Tile(int lamp, bool isLit) =>
        Look.Get($"hero lamp {BexoltHeroSheet.PlaceOf(lamp)} {isLit}", () => new Sprite(Wide - 5, High - 5, canvas =>
            {
                var (beast, metal) = (BexoltHeroSheet.BeastOf(lamp), BexoltHeroSheet.MetalOf(lamp));
                // The sprite is 70 by 61 and the area 66 by 57, which leaves 2 on each side for
                // the strokes along the edge.
                var (area, color) = (SKRect.Create(2, 2, Wide - 9, High - 9), Metals[metal]);
                // A lit tile runs from white at the top into the full metal, an unlit one between
                // two dark shades of it.
                canvas.FillDown(
                    area,
                    10,
                    isLit ? [SKColors.White, color.Lighter(0.5f), color] : [color.Darker(0.42f), color.Darker(0.16f)]
                );
                if (isLit)
                    canvas.Line(SKRect.Inflate(area, -1, -1), 9, SKColors.White, 3.5f);
                canvas.Line(area, 10, isLit ? Palette.PaleGold : color.Darker(0.75f), 2.2f);
                // On a lit tile the beast is larger but darkened to 0.45, as it would otherwise be
                // lost against the white and bright metal behind it.
                Paint(canvas, beast, metal, area.MidX, area.MidY, isLit ? 52 : 46, isLit ? 0.45f : 1);
            }) { Margin = 6 });

    /// <summary>Around the lamp on which the spark has landed.</summary>
    public static Sprite Frame(int metal) => Look.Get($"hero frame {metal}", () => new Sprite(Wide + 6, High + 6, canvas =>
            {
                // The area is 73 by 64, centred in a sprite of 81 by 72. The three strokes go from
                // wide to narrow, each leaving the edges of the one before to be seen; in the
                // other order the widest would cover the rest.
                var area = SKRect.Create(4, 4, Wide - 2, High - 2);
                canvas.Line(area, 13, Metals[metal].Darker(0.45f), 8);
                canvas.Line(area, 13, Metals[metal], 5);
                canvas.Line(area, 13, Metals[metal].Lighter(0.6f), 1.6f);
            }) { Margin = 4 });

    /// <summary>For the row of past plays.</summary>
    public static Sprite Medal(int beast, int metal, float light) =>
        Look.Get($"hero medal {beast} {metal} {light}", () => new Sprite(42, 42, canvas =>
            {
                // The light goes through Shade for ground and rim, while the beast keeps its own
                // full light. It is part of the key, so each different value asks for a sprite of
                // its own.
                canvas.FillDown(
                    SKRect.Create(1, 1, 40, 40),
                    20,
                    Shade(Metals[metal].Darker(0.6f), light),
                    Shade(Metals[metal].Darker(0.25f), light)
                );
                canvas.Line(SKRect.Create(1.5f, 1.5f, 39, 39), 19, Shade(Metals[metal], light), 2);
                Paint(canvas, beast, metal, 21, 21, 30);
            }));

    /// <summary>
    /// Corners and picture are shares of size, so a token keeps its look when small: at 74 the
    /// emoji is about 46 high. Side must be an index into Sides, from 0 to 2, or the drawing
    /// throws.
    /// </summary>
    public static Sprite Token(int side, float light, float size = 74) =>
        Look.Get($"hero token {side} {light} {size}", () => new Sprite(size, size, canvas =>
            {
                var (picture, color) = Sides[side];
                var area = SKRect.Create(2, 2, size - 4, size - 4);
                canvas.FillDown(
                    area,
                    size * 0.18f,
                    Shade(Palette.Of(color).Lighter(0.3f), light),
                    Shade(Palette.Of(color).Darker(0.5f), light)
                );
                canvas.Line(area, size * 0.18f, Palette.PaleGold.WithAlpha(180), 2);
                canvas.Emoji(picture, size / 2, size / 2, size * 0.62f);
            }));

    /// <summary>
    /// Metals has "none" at index 0, hence the + 1: with three metals, place 4 gives 4 % 3 + 1 = 2,
    /// the green one. An SKColor turned into a number carries its alpha in the top byte; the mask
    /// takes it off, so that both branches give plain red, green and blue.
    /// </summary>
    public static uint ColorOf(int place) =>
        place < BexoltHeroSheet.Places
            ? (uint)Metals[place % BexoltHeroSheet.Metals + 1].Darker(0.5f) & 0xFFFFFF
            : Sides[place - BexoltHeroSheet.Places].Color;

    public static Sprite Master =>
        Look.Get("hero master", static () =>
            new Sprite(150, 200, static canvas => canvas.Thing(75, 98, 0.92f, 0, Palette.Of(0x3A2418), GoatMaster.Paint))
        );

    /// <summary>
    /// Glow and ball share the middle, 23 by 23, so the spark can be placed by its centre.
    /// </summary>
    public static Sprite Spark => Look.Get("hero spark", static () => new Sprite(46, 46, static canvas =>
            {
                canvas.Glow(SKRect.Create(9, 9, 28, 28), 14, Palette.Of(0xFF8A2A), 6);
                canvas.Ball(23, 23, 10, Palette.Of(0xFFE890));
            }));

    /// <summary>Iron plates with rivets, and the mouth of the furnace in their middle.</summary>
    public static Sprite Furnace =>
        Look.Get("hero furnace", static () => new Sprite(Across * Wide + 34, (Down + 2) * High + 30, static canvas =>
            {
                // The sprite is 8 * 75 + 34 = 634 by 6 * 66 + 30 = 426, and the plate fills it but
                // for 6 on each side. That is room for the full ring of lamps and a rim around it.
                var area = SKRect.Create(6, 6, Across * Wide + 22, (Down + 2) * High + 18);
                canvas.Glow(SKRect.Create(6, 18, area.Width, area.Height), 26, SKColors.Black.WithAlpha(200), 14);
                canvas.FillDown(area, 26, Palette.Of(0x6A5A56), Palette.Of(0x3A302E), Palette.Of(0x1C1616));
                canvas.Line(SKRect.Inflate(area, -2, -2), 25, Palette.Of(0xD89A5A), 4);
                // Measured from the middle of the plate: 6 * 75 - 6 = 444 by 4 * 66 - 6 = 258. The
                // 3 taken off each side keep the mouth clear of the lamps around it.
                var mouth = SKRect.Create(
                    area.MidX - (Across - 2) * Wide / 2 + 3,
                    area.MidY - Down * High / 2 + 3,
                    (Across - 2) * Wide - 6,
                    Down * High - 6
                );
                // The centre of the fire lies 10 below the mouth, so the brightest part is at the
                // bottom and the colours darken upwards. Shader and paint are released only after
                // the mouth has been drawn with them.
                using (
                    var fire = SKShader.CreateRadialGradient(
                        new SKPoint(mouth.MidX, mouth.Bottom + 10),
                        380,
                        [Palette.Of(0xFFB040), Palette.Of(0xC8421A), Palette.Of(0x4A1416), Palette.Of(0x160A10)],
                        [0, 0.28f, 0.62f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (
                    var paint = new SKPaint
                    {
                        Shader = fire,
                        IsAntialias = true,
                        IsDither = true,
                    }
                )
                    canvas.DrawRoundRect(mouth, 16, 16, paint);
                // Sparks and the floor of the mouth are held inside its rounded corners. The clip
                // has to be taken off again before the rim is drawn, or the outer half of that
                // stroke would be cut away.
                canvas.Save();
                using (var round = new SKRoundRect(mouth, 16))
                    canvas.ClipRoundRect(round, antialias: true);
                // A fixed seed, so the sparks lie in the same places each time the picture is
                // made. Each spark takes its numbers in turn, and one more call inside the loop
                // would move all that follow.
                var chance = new Random(3);
                for (var i = 0; i < 70; i++)
                    canvas.Glow(
                        SKRect.Create(chance.Next((int)mouth.Left, (int)mouth.Right), chance.Next((int)mouth.Top, (int)mouth.Bottom), 3, 3),
                        2,
                        Palette.Of(0xFFD080).WithAlpha((byte)chance.Next(60, 220)),
                        1.5f
                    );
                // Reaches 4 below the mouth, which the clip cuts off, so that no gap is left at
                // the lower edge.
                canvas.FillDown(
                    SKRect.Create(mouth.Left, mouth.Bottom - 26, mouth.Width, 30),
                    0,
                    Palette.Of(0x4A3A36),
                    Palette.Of(0x1E1616)
                );
                canvas.Restore();
                canvas.Line(mouth, 16, Palette.Of(0xD89A5A), 3);
            }) { Margin = 30 });

    /// <summary>On it he works.</summary>
    public static Sprite Anvil => Look.Get("hero anvil", static () => new Sprite(110, 70, static canvas =>
            {
                // PaintAnvil draws around its own middle, so the origin is moved to the centre of
                // the sprite first.
                canvas.Translate(55, 35);
                PaintAnvil(canvas);
            }));

    /// <summary>
    /// Paints from back to front on a ground of 1280 by 720: wall, bricks, fires, sparks, floor,
    /// bells. What comes later covers what came before, so the order is part of the picture.
    /// </summary>
    public static void PaintPlace(SKCanvas canvas)
    {
        canvas.FillDown(
            SKRect.Create(1280, 720),
            0,
            Palette.Of(0x140C18),
            Palette.Of(0x3A1C1C),
            Palette.Of(0x6A2E1A),
            Palette.Of(0x1A0E10)
        );
        // The bricks use this first and the sparks after them, so changing the number of bricks
        // also moves the sparks. A brick's alpha is 10, plus 0 to 15 by chance, plus its distance
        // from the middle divided by 40: 10 to 25 at x = 640, and 26 to 41 at x = 0.
        var chance = new Random(21);
        // Bricks, lit from the fires at both sides.
        for (var row = -3; row < 22; row++)
        for (var x = (row & 1) * -32; x < 1280; x += 64)
            canvas.Fill(
                SKRect.Create(x + 2, 68 + row * 25, 60, 22),
                3,
                Palette.Of(0xFF9050).WithAlpha((byte)(10 + chance.Next(16) + Math.Abs(x - 640) / 40))
            );
        // The two fires mirror each other about x = 640, with their middles at 30 and 1250, and
        // run partly off the picture. The block drawn after each glow hides its lower part.
        foreach (var x in (float[])[-40, 1180])
        {
            canvas.Glow(SKRect.Create(x, 470, 140, 140), 70, Palette.Of(0xFF8A2A).WithAlpha(190), 40);
            canvas.FillDown(SKRect.Create(x + 6, 560, 128, 90), 10, Palette.Of(0x4A3430), Palette.Of(0x180E0E));
        }

        // Sparks may fall as low as 640, below the edge of the floor at 618; the floor is drawn
        // next and covers those.
        for (var i = 0; i < 130; i++)
            canvas.Glow(
                SKRect.Create(chance.Next(1280), chance.Next(90, 640), 3, 3),
                2,
                Palette.Of(0xFFC060).WithAlpha((byte)chance.Next(40, 200)),
                1.5f
            );
        canvas.FillDown(SKRect.Create(0, 618, 1280, 102), 0, Palette.Of(0x2A1A18), Palette.Of(0x0E0808));
        // Below the board, bells stand to cool.
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(246, 0.58f), (182, 0.72f), (566, 0.7f)])
            canvas.Thing(x, 620 - 32 * size, size, 0, Palette.Of(0x2A1410), static bell =>
            {
                bell.Stroke("M-9 -46 C-10 -62 10 -62 9 -46", Palette.Of(0xC8803A), 6);
                bell.Shape(
                    "M0 -52 C24 -52 30 -36 31 -16 C32 6 36 18 46 30 H-46 C-36 18 -32 6 -31 -16 C-30 -36 -24 -52 0 -52 Z",
                    Palette.Of(0xFFD080),
                    Palette.Of(0xC8782E),
                    Palette.Of(0x6A3418)
                );
                bell.Stroke("M-30 -12 H30 M-32 -4 H32", Palette.Of(0x6A3418).WithAlpha(150), 2.5f);
                bell.FillDown(SKRect.Create(-48, 22, 96, 10), 5, Palette.Of(0xF0B060), Palette.Of(0x7A4420));
                bell.Stroke("M-17 -36 C-22 -24 -20 -2 -27 14", SKColors.White.WithAlpha(120), 5);
            });
    }

    /// <summary>The goat master strikes, and sparks fly.</summary>
    public static void PaintFigure(SKCanvas canvas)
    {
        // The glow lies behind everything else here; the floor then covers its lower part from y =
        // 64 on.
        canvas.Glow(SKRect.Create(-60, -20, 130, 100), 50, Palette.Of(0xFF8A2A).WithAlpha(150), 24);
        canvas.FillDown(SKRect.Create(-400, 64, 800, 500), 0, Palette.Of(0x9A6242), Palette.Of(0x3A241C), Palette.Of(0x140C0C));
        canvas.Stroke("M-400 66 H400", Palette.Of(0xE8A068), 3);
        canvas.Stroke(
            "M-400 92 H400 M-60 66 L-76 92 M30 66 L38 92 M-20 92 L-30 132 M84 92 L112 132",
            Palette.Of(0x2A1814).WithAlpha(150),
            2.5f
        );
        // Master, hammer and anvil follow in this order, so the hammer is in front of him and the
        // anvil in front of both. The sparks come last and lie over them.
        canvas.Thing(-26, -8, 0.86f, 0, Palette.Of(0x3A2418), GoatMaster.Paint);
        canvas.Emoji("🔨", 34, -30, 52);
        canvas.Thing(48, 51, 0.84f, 0, Palette.Of(0x22262E), PaintAnvil);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(60, -2), (78, 10), (30, 6), (84, -20)])
            canvas.Star(x, y, 4, 9, 3, Palette.Of(0xFFE890));
    }

    /// <summary>
    /// Works around the origin, about 50 to each side and from -26 to 28 in height, and leaves
    /// placing and scaling to the caller.
    /// </summary>
    static void PaintAnvil(SKCanvas canvas)
    {
        canvas.Shape(
            "M-50 -26 H38 L52 -18 L30 -4 H14 V10 L28 28 H-28 L-14 10 V-4 H-26 C-40 -6 -48 -14 -50 -26 Z",
            Palette.Of(0xA8B0BC),
            Palette.Of(0x4A505C),
            Palette.Of(0x22262E)
        );
        canvas.Stroke("M-46 -25 H36", Palette.Of(0xFFC880), 3);
    }

    /// <param name="light">Less than 1 where the beast stands before a bright ground.</param>
    static void Paint(SKCanvas canvas, int beast, int metal, float x, float y, float size, float light = 1)
    {
        // The goat master has no metal: for him metal and light are left aside, and his head is
        // drawn in its own colours.
        if (beast <= 1)
        {
            canvas.Save();
            canvas.Translate(x, y);
            // The head's own measure is taken as 150, so a size of 92 scales it by about 0.61.
            // Save and Restore keep this from reaching what is drawn next.
            canvas.Scale(size / 150);
            GoatMaster.Head(canvas);
            canvas.Restore();
            return;
        }

        // What was painted loses its colours, and shines as metal does.
        var color = (metal == 0 ? SKColors.White : Metals[metal]).Darker(light);
        // Makes one row of the colour matrix. The weights 0.5, 0.9 and 0.3 are the same for all
        // three channels, which reduces the emoji to its brightness, and part then tints it. They
        // add up to 1.7, and 0.12 is added on top, so light parts run into the full metal colour
        // and black ones keep a faint shine.
        float[] Row(byte part) => [0.5f * part / 255, 0.9f * part / 255, 0.3f * part / 255, 0, 0.12f * part / 255];
        // The last row passes alpha through unchanged, so the outline of the emoji stays as it
        // was.
        using var filter = SKColorFilter.CreateColorMatrix([.. Row(color.Red), .. Row(color.Green), .. Row(color.Blue), 0, 0, 0, 1, 0]);
        using var layer = new SKPaint { ColorFilter = filter };
        // The emoji is drawn into a layer, and the filter works on it as a whole when Restore lays
        // it down. The paint and its filter must live until then, which the using declarations see
        // to.
        canvas.SaveLayer(layer);
        // Beasts begins with number 2, as 1 is the goat master, so 2 to 5 are allowed here and a
        // higher one throws.
        canvas.Emoji(Beasts[beast - 2], x, y, size);
        canvas.Restore();
    }

    /// <summary>
    /// One number serves for both directions: 0.6 darkens by that factor, while 1.4 lightens by
    /// 0.4. Exactly 1 goes to Darker.
    /// </summary>
    static SKColor Shade(SKColor color, float light) => light > 1 ? color.Lighter(light - 1) : color.Darker(light);
}
