/*
 * Paints the island hall's pictures with Skia and gathers them in Platform and Games, the tables
 * from which the hall's components take their sprites. Each scene is layered from the back:
 * Evening lays sky, sun and sea, At sets one of the three lands on the water, and Jetty closes the
 * front. Lands are painted around their own foot at zero, with up being negative, so one painter
 * serves the bay, the cards, the near view and the lobby. Pictures asked for by name go through
 * Look.Get; the others are kept by the tables that hold them. The static fields build on each
 * other, so their order matters.
 */
using SkiaSharp;

/// <summary>A bay at sunset with its islands, each with huts on stilts along a jetty.</summary>
public static class IslandLook
{
    const int Wide = 1280,
        High = 720,
        Horizon = 330;

    /// <summary>
    /// IslandHall lays out its objects with these sizes and the sprites are painted in the same
    /// ones. Many coordinates in the painters are plain numbers made for them, so a changed size
    /// needs a look at the painting, too.
    /// </summary>
    public static readonly Vector2 Card = new(370, 226),
        Near = new(1280, 650),
        Hut = new(232, 400),
        Monitor = new(172, 124);

    /// <summary>Where the machines stand on a card, from its middle.</summary>
    public static readonly Vector2[] Huts = [new(-136, -28), new(-70, -44), new(0, -50), new(70, -44), new(136, -28)];

    static readonly SKColor Wood = Palette.Of(0x9A6A42),
        DarkWood = Palette.Of(0x4A2C1C),
        Straw = Palette.Of(0xE8B868),
        Glow = Palette.Of(0xFFD88A);

    /// <summary>
    /// The index is the place of a series in the sheet: 0 is Cove, 1 is Rock, 2 is Peak. FromAfar
    /// and FromNear look up their land by it, so a fourth series needs a fourth painter. Cove must
    /// stay first, because both give land 0 a scale of its own.
    /// </summary>
    static readonly Action<SKCanvas>[] Lands = [Cove, Rock, Peak];

    /// <summary>
    /// Must stand above Platform, which reads it while the class is being initialised; static
    /// fields are set from top to bottom. The four colours become flag1 to flag4, and the first
    /// also flies in the lobby picture.
    /// </summary>
    static readonly uint[] Flags = [0xFF5A5A, 0x3FD0C0, 0xFFC83A, 0xB07AFF];

    /// <summary>
    /// Each series from the sheet is copied with its two pictures added, so the sheet's own entries
    /// stay as they are.
    /// </summary>
    public static readonly IslandMachinePlatformParameter Platform = new()
    {
        IslandPlatformInformation =
        [
            .. Flags.Select(
                static (color, place) =>
                    new IslandMachinePlatformParameter.IslandMachinePlatformInformation($"flag{place + 1}", Flag(Palette.Of(color)))
            ),
        ],
        IslandSeriesInformation =
        [
            .. GameTables.IslandNames.IslandSeriesInformation.Select(
                static (island, place) => island with { backGroundSprite = FromAfar(place), backGroundGroupSprite = FromNear(place) }
            ),
        ],
    };

    /// <summary>
    /// Each title in the sheet must have a game face. One without would fail right here, while the
    /// class is initialised, and with it everything else in the class.
    /// </summary>
    public static readonly IslandMachineGameParameter Games = new()
    {
        IslandGameInformation =
        [
            .. Zelk
                .Sheets.Islands.Titles.Select(static title => GameFaces.Find(title.Id)!)
                .Select(static face => new IslandMachineGameParameter.IslandMachineGameInformation(
                    face.GameId,
                    HallLook.Emblem(face),
                    Screen(face)
                )),
        ],
    };

    /// <summary>
    /// Names what the scene shows at once or soon: a bay for each bet hall, two pictures for each
    /// series, and the huts. The pictures of a series may be taken as present, because Platform has
    /// filled them in.
    /// </summary>
    public static void Prepare(Preparation preparation) =>
        Sprite.Prepare([
            .. Enumerable.Range(0, GameTables.Halls._HallTypeBet.Length).Select(Bay),
            .. Platform.IslandSeriesInformation.SelectMany(static series =>
                (Sprite[])[series.backGroundSprite!, series.backGroundGroupSprite!]
            ),
            SmallHut(true),
            SmallHut(false),
            LargeHut,
        ]);

    /// <summary>The whole bay. The lanterns burn in the colour of the bet's hall, so that one always sees what one plays for.</summary>
    public static Sprite Bay(int room) => Look.Get($"island bay {room}", () => new Sprite(Wide, High, canvas =>
            {
                // Painted from back to front. The shade comes after islands, jetty and leaves, and
                // the lanterns come last, so that it does not dull the colour that tells the halls
                // apart. That colour is also why the name of the picture holds the room.
                Evening(canvas, Wide, High, Horizon, 930);
                // Land, place and scale of each island. Their feet lie at 338 to 346, a little
                // below the horizon at 330, so they stand in the water and not on its edge.
                foreach (
                    var (land, x, y, size) in (ReadOnlySpan<(int, float, float, float)>)
                        [(2, 190, 344, 0.62f), (1, 560, 338, 0.34f), (0, 1130, 346, 0.5f)]
                )
                    At(canvas, x, y, size, Lands[land]);
                // A warm haze over the first 60 below the horizon, laid across the feet of the
                // islands to bind them to the sea.
                canvas.FillDown(
                    SKRect.Create(0, Horizon, Wide, 60),
                    0,
                    Palette.Of(0xFF9A6A).WithAlpha(90),
                    Palette.Of(0xFF9A6A).WithAlpha(0)
                );
                // The top at 652 and the height of 68 add up to 720, the lower edge of the
                // picture.
                Jetty(canvas, 652, 68, Wide);
                Leaf(canvas, -20, 40, 1);
                Leaf(canvas, Wide + 20, 20, -1);
                canvas.FillDown(
                    SKRect.Create(Wide, High),
                    0,
                    SKColors.Black.WithAlpha(80),
                    SKColors.Black.WithAlpha(20),
                    SKColors.Black.WithAlpha(90)
                );
                foreach (var x in (int[])[50, 220, 390, 900])
                    Lantern(canvas, x, 716, TableHallLook.Trim(room));
            }));

    /// <summary>A hut with a lamp in its window, or with somebody before it.</summary>
    public static Sprite SmallHut(bool isFree) => Look.Get($"island hut {isFree}", () => new Sprite(62, 66, canvas =>
            {
                // The glow comes before the walls, so that it shows only around them.
                if (isFree)
                    canvas.Glow(SKRect.Create(12, 22, 38, 30), 12, Glow.WithAlpha(200), 9);
                foreach (var x in (int[])[15, 30, 45])
                    canvas.Fill(SKRect.Create(x, 46, 3.5f, 20), 1, DarkWood);
                canvas.FillDown(SKRect.Create(11, 26, 40, 24), 3, Wood, DarkWood);
                canvas.FillDown(
                    SKRect.Create(17, 30, 28, 16),
                    3,
                    isFree ? [SKColors.White, Glow] : [Palette.Of(0x5A3A6A), Palette.Of(0x2A1A3A)]
                );
                canvas.Shape("M31 4 L58 28 L4 28 Z", Straw, Palette.Of(0x9A6428));
                canvas.Stroke("M31 6 L16 26 M31 6 L31 27 M31 6 L46 26", Palette.Of(0x7A4A1C).WithAlpha(150), 1.6f);
                // A free hut is finished here; the figure below belongs to a taken one. The name
                // of the picture holds isFree, so the two are kept apart.
                if (isFree)
                    return;
                canvas.Ball(31, 37, 6, Palette.Of(0xFFC89A));
                canvas.Shape("M20 52 C20 43 42 43 42 52 Z", Palette.Of(0x5AC8FF), Palette.Of(0x1E6AC0));
            }));

    /// <summary>The hut before which the player stands; its machine's screen is put into it.</summary>
    public static Sprite LargeHut => Look.Get("island hut", static () => new Sprite(Hut.X, Hut.Y, static canvas =>
            {
                // The posts reach from 300 to the lower edge at 400. Wall and floor are painted
                // later and cover their tops.
                foreach (var x in (int[])[30, 190])
                {
                    canvas.FillDown(SKRect.Create(x, 300, 13, 100), 4, Wood, DarkWood, Palette.Of(0x2A1A2A));
                    canvas.Stroke($"M{x - 2} 340 h17 M{x - 2} 346 h17", Palette.Of(0xE8D0A0).WithAlpha(150), 2.5f);
                }

                canvas.Glow(SKRect.Create(20, 96, 192, 226), 14, SKColors.Black.WithAlpha(120), 8);
                canvas.FillDown(SKRect.Create(16, 86, 200, 232), 8, Wood.Lighter(0.2f), Wood, DarkWood);
                // Eleven seams, from 110 to 300, each slightly bent; the next would fall at 319,
                // under the floor.
                for (var y = 110; y < 316; y += 19)
                    canvas.Stroke($"M18 {y} C80 {y - 2} 150 {y + 3} 214 {y}", DarkWood.WithAlpha(120), 1.6f);
                canvas.FillDown(SKRect.Create(8, 312, 216, 14), 4, Wood.Lighter(0.35f), DarkWood);
                canvas.Shape(
                    "M116 8 C150 40 200 72 230 106 C222 116 206 110 198 116 C188 108 178 116 168 112 C158 118 146 110 136 114 C124 118 110 110 98 114 C86 118 74 110 64 114 C54 118 44 108 34 116 C26 110 10 116 2 106 C32 72 82 40 116 8 Z",
                    Palette.Of(0xFFD88A),
                    Straw,
                    Palette.Of(0x8A5420)
                );
                // Straws fan out from the ridge. The middle one, i = 7, runs straight down at 116;
                // the first runs from 84.5, 41 to 14.5, 108. Invariant is needed because the
                // numbers have fractions: a culture that writes a decimal comma would break the
                // path.
                for (var i = 0; i < 15; i++)
                    canvas.Stroke(
                        FormattableString.Invariant($"M{116 + (i - 7) * 4.5f} {20 + Math.Abs(i - 7) * 3} L{116 + (i - 7) * 14.5f} 108"),
                        Palette.Of(0x7A4A1C).WithAlpha(110),
                        1.8f
                    );
            }));

    /// <summary>The lantern string of free huts, and the cord before one that is kept.</summary>
    public static Sprite HutLight => Look.Get("island hut light", static () => new Sprite(Hut.X, 60, static canvas =>
            {
                uint[] colors = [0xFF8A6A, 0xFFE07A, 0x8CF0D8, 0xFFE07A, 0xFF8A6A];
                canvas.Stroke("M14 12 C60 34 172 34 218 12", DarkWood, 2);
                foreach (var (place, color) in colors.Index())
                {
                    // The lamps hang at 34, 75, 116, 157 and 198, even around the middle of the
                    // 232 wide hut. The inner three hang 6 lower, as the cord sags.
                    var (x, y) = (34 + place * 41, 22 + (place is 0 or 4 ? 0 : 6));
                    canvas.Glow(SKRect.Create(x - 12, y - 6, 24, 28), 12, Palette.Of(color).WithAlpha(170), 7);
                    canvas.FillDown(SKRect.Create(x - 8, y, 16, 19), 8, SKColors.White, Palette.Of(color), Palette.Of(color).Darker(0.75f));
                }
            }));

    /// <summary>For the lobby, where all islands are one game.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The caller decides the size, so places and scales are shares of width and height. A land
        // is about 302 wide: Peak at width / 620 fills nearly half the picture, Cove at width /
        // 330 about nine tenths.
        var horizon = height * 0.5f;
        Evening(canvas, width, height, horizon, width * 0.72f);
        At(canvas, width * 0.2f, horizon + 4, width / 620, Peak);
        At(canvas, width * 0.52f, horizon + height * 0.07f, width / 330, Cove);
        // The height is the width times 66 / 62, which keeps the proportions of the small hut.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(0.04f, 0.55f, 0.3f), (0.36f, 0.59f, 0.34f), (0.68f, 0.55f, 0.3f)]
        )
            canvas.Cover(SmallHut(isFree: true), SKRect.Create(width * x, height * y, width * size, width * size * 66 / 62));
        canvas.Cover(Flag(Palette.Of(Flags[0])), SKRect.Create(width * 0.46f, height * 0.52f, width * 0.12f, width * 0.15f));
    }

    /// <summary>
    /// Kept by game id, so each game has one screen however many huts show it.
    /// </summary>
    static Sprite Screen(GameFace face) => Look.Get($"island screen {face.GameId}", () => new Sprite(Monitor.X, Monitor.Y, canvas =>
            {
                var area = SKRect.Create(3, 3, Monitor.X - 6, Monitor.Y - 6);
                canvas.Save();
                using (var round = new SKRoundRect(area, 10))
                    canvas.ClipRoundRect(round, antialias: true);
                // Painted 16 percent higher than the monitor, about 144 instead of 124. What hangs
                // over at the bottom is cut off by the rounded clip.
                GamePictures.Paint(canvas, face, Monitor.X, Monitor.Y * 1.16f);
                // The clip ends before the gold edge is drawn, or it would cut away the outer half
                // of the line.
                canvas.Restore();
                canvas.GoldEdge(area, 10, 4);
            }));

    /// <summary>
    /// Made anew at each call. Platform keeps the four it asks for.
    /// </summary>
    static Sprite Flag(SKColor color) => new(40, 50, canvas =>
        {
            canvas.Fill(SKRect.Create(5, 2, 4, 46), 2, Palette.Of(0xFFE6B0));
            canvas.Shape("M9 5 C18 0 26 11 37 6 L37 27 C26 32 18 21 9 26 Z", color.Lighter(0.3f), color, color.Darker(0.7f));
            canvas.Star(22, 16, 5, 7, 3, SKColors.White.WithAlpha(230));
        });

    /// <summary>One island on a board of driftwood.</summary>
    static Sprite FromAfar(int land) => new(Card.X, Card.Y, canvas =>
        {
            var area = SKRect.Create(4, 4, Card.X - 8, Card.Y - 8);
            canvas.Glow(SKRect.Create(6, 10, Card.X - 12, Card.Y - 14), 22, SKColors.Black.WithAlpha(150), 9);
            canvas.Save();
            using (var round = new SKRoundRect(area, 20))
                canvas.ClipRoundRect(round, antialias: true);
            // The sun moves left from land to land, to 250, 190 and 130, so the cards do not look
            // alike.
            Evening(canvas, Card.X, Card.Y, 124, 250 - land * 60);
            // Cove is low and may be larger. Peak has smoke up to 172 above its foot: at 0.66 that
            // is 114 and fits under the 134 there are, at 0.9 it would be 155 and be cut off.
            At(canvas, Card.X / 2, 134, land == 0 ? 0.9f : 0.66f, Lands[land]);
            Jetty(canvas, 172, 10, Card.X);
            // From here the frame may lie over the edge of the clipped picture.
            canvas.Restore();
            canvas.Line(area, 20, DarkWood, 9);
            canvas.Line(SKRect.Inflate(area, 1, 1), 21, Wood.Lighter(0.3f), 4);
            // Three slanting strokes at each of the four corners, like a rope around the board.
            foreach (var x in (float[])[22, Card.X - 22])
            foreach (var y in (float[])[5, Card.Y - 5])
                canvas.Stroke(
                    FormattableString.Invariant($"M{x - 6} {y - 4} l5 8 M{x} {y - 4} l5 8 M{x + 6} {y - 4} l5 8"),
                    Palette.Of(0xF0E0B8),
                    3
                );
        }) { Margin = 14 };

    /// <summary>
    /// The same scene as on the card, but without a frame. The sun stands at 1040, 660 or 280. The
    /// scales follow the same rule: Peak's smoke at 1.9 reaches 327 above its foot and stays below
    /// the upper edge, which is 356 away.
    /// </summary>
    static Sprite FromNear(int land) => new(Near.X, Near.Y, canvas =>
        {
            Evening(canvas, Near.X, Near.Y, 330, 1040 - land * 380);
            At(canvas, Near.X / 2, 356, land == 0 ? 3.1f : 1.9f, Lands[land]);
            Jetty(canvas, 528, 46, Near.X);
            canvas.FillDown(SKRect.Create(0, 574, Near.X, 90), 0, Palette.Of(0x2A3A78).WithAlpha(160), Palette.Of(0x101838));
            // Darkens the top, where title and jackpots stand.
            canvas.FillDown(SKRect.Create(Near.X, 120), 0, SKColors.Black.WithAlpha(130), SKColors.Black.WithAlpha(0));
        });

    /// <summary>Sky, sun and sea.</summary>
    static void Evening(SKCanvas canvas, float width, float height, float horizon, float sun)
    {
        // The sky ends at the horizon, and sun is the middle of the sun from the left. The order
        // counts: sky, sun and clouds first, then the sea over them, then the light on the water.
        canvas.FillDown(
            SKRect.Create(width, horizon),
            0,
            Palette.Of(0x2A3A78),
            Palette.Of(0x8A4A8A),
            Palette.Of(0xFF8E5E),
            Palette.Of(0xFFD890)
        );
        var size = horizon * 0.22f;
        canvas.Glow(
            SKRect.Create(sun - size * 2, horizon - size * 2, size * 4, size * 4),
            size * 2,
            Palette.Of(0xFFE0A0).WithAlpha(120),
            size * 0.7f
        );
        // A full disc with its middle on the horizon. The sea, painted later, covers the lower
        // half and makes it a sunset.
        canvas.FillDown(SKRect.Create(sun - size, horizon - size, size * 2, size * 2), size, Palette.Of(0xFFFBE0), Palette.Of(0xFFC060));
        // Seeded with the place of the sun, so the same scene comes out the same each time.
        // Clouds, glitter and waves draw from it in turn: one more draw in an earlier loop changes
        // all that follow.
        var chance = new Random((int)sun);
        for (var i = 0; i < 9; i++)
        {
            // Clouds keep between 0.2 and 0.8 of the sky's height and are 0.1 to 0.26 of the
            // picture wide.
            var (x, y, wide) = (
                chance.NextSingle() * width,
                horizon * (0.2f + chance.NextSingle() * 0.6f),
                width * (0.1f + chance.NextSingle() * 0.16f)
            );
            canvas.Glow(
                SKRect.Create(x - wide / 2, y, wide, horizon * 0.022f),
                horizon * 0.01f,
                Palette.Of(i % 2 == 0 ? 0xFFB89AU : 0xC86A8AU).WithAlpha(150),
                horizon * 0.012f
            );
        }

        canvas.FillDown(
            SKRect.Create(0, horizon, width, height - horizon),
            0,
            Palette.Of(0xFFA878),
            Palette.Of(0x7A4E92),
            Palette.Of(0x2A3A78),
            Palette.Of(0x16204E)
        );
        // The sun's path on the water. Squaring down crowds the strokes at the horizon and spreads
        // them towards the viewer: in the bay, halfway through at i = 13, a stroke lies only 91
        // below the horizon of a sea 390 deep. Strokes also grow wider and thicker, while their
        // alpha falls from 210 to about 66.
        for (var i = 0; i < 26; i++)
        {
            var down = i / 26f;
            var (y, wide) = (
                horizon + 3 + down * down * (height - horizon) * 0.9f,
                size * (0.7f + down * 1.6f) * (0.5f + chance.NextSingle())
            );
            canvas.Fill(
                SKRect.Create(sun - wide / 2 + (chance.NextSingle() - 0.5f) * size, y, wide, 1.5f + down * 3),
                2,
                Palette.Of(0xFFE6B0).WithAlpha((byte)(210 - down * 150))
            );
        }

        // Waves over the whole sea, longer the nearer they are.
        for (var i = 0; i < 40; i++)
        {
            var down = chance.NextSingle();
            canvas.Fill(
                SKRect.Create(chance.NextSingle() * width, horizon + 6 + down * (height - horizon), width * (0.02f + down * 0.05f), 1.5f),
                1,
                Palette.Of(0x8CF0D8).WithAlpha(60)
            );
        }
    }

    /// <summary>Planks on posts from side to side.</summary>
    static void Jetty(SKCanvas canvas, float top, float high, float width)
    {
        // The posts come first, so that the planks cover their upper ends. All steps are shares of
        // high, which must be above zero, or the loops would not end.
        for (var x = high; x < width; x += high * 3)
            canvas.FillDown(SKRect.Create(x, top + high * 0.5f, high * 0.3f, high * 1.8f), 2, Wood, Palette.Of(0x2A1A2A));
        canvas.FillDown(SKRect.Create(0, top, width, high), 0, Wood.Lighter(0.35f), Wood, DarkWood);
        // The gaps between planks are at least 1 wide. On a card high is 10, and 0.04 of it would
        // be too thin to see; in the bay it gives 2.7.
        for (var x = 0f; x < width; x += high * 0.8f)
            canvas.Fill(SKRect.Create(x, top, Math.Max(1, high * 0.04f), high), 0, DarkWood.WithAlpha(150));
    }

    /// <summary>
    /// The post reaches 16 below foot. In the bay, with foot at 716, it therefore runs out of the
    /// picture and shows no end.
    /// </summary>
    static void Lantern(SKCanvas canvas, float x, float foot, SKColor color)
    {
        canvas.FillDown(SKRect.Create(x - 4, foot - 54, 8, 70), 3, DarkWood, Palette.Of(0x1E1018));
        canvas.Glow(SKRect.Create(x - 40, foot - 106, 80, 80), 40, color.WithAlpha(130), 18);
        canvas.FillDown(SKRect.Create(x - 13, foot - 84, 26, 34), 8, SKColors.White, color, color.Darker(0.7f));
        canvas.Line(SKRect.Create(x - 13, foot - 84, 26, 34), 8, DarkWood, 3);
    }

    /// <summary>A dark palm leaf that hangs into the picture.</summary>
    static void Leaf(SKCanvas canvas, float x, float y, int side)
    {
        var dark = Palette.Of(0x160E2A);
        // Fifteen leaflets along a falling curve. The last, i = 14, hangs 210 to the side and 147
        // down, close to where the stem drawn below ends, at 220 and 150. They shorten on the way,
        // and side mirrors it all.
        for (var i = 0; i < 15; i++)
        {
            var (along, drop) = (x + side * i * 15, y + i * i * 0.75f);
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{along} {drop} q{side * 26} {34 + i} {side * 8} {96 - i * 3} q{-side * 18} {-40} {-side * 18} {-92 + i * 3} Z"
                ),
                dark,
                dark.Lighter(0.1f)
            );
        }

        canvas.Stroke(FormattableString.Invariant($"M{x} {y} Q{x + side * 120} {y + 30} {x + side * 220} {y + 150}"), dark, 7);
    }

    /// <summary>
    /// Moves first and scales afterwards, so that paint sees its zero at the foot and the scale
    /// does not change the place. Rock's light at -138, painted at 338 with scale 0.34, lands at
    /// about 291. Restore keeps this from the painters that follow.
    /// </summary>
    static void At(SKCanvas canvas, float x, float foot, float size, Action<SKCanvas> paint)
    {
        canvas.Save();
        canvas.Translate(x, foot);
        canvas.Scale(size);
        paint(canvas);
        canvas.Restore();
    }

    /// <summary>Sand, a green hill and palms.</summary>
    static void Cove(SKCanvas canvas)
    {
        canvas.Shape("M-150 4 C-110 -16 -60 -14 0 -18 C70 -20 120 -14 152 4 Z", Palette.Of(0xFFE6B8), Palette.Of(0xC88A5A));
        canvas.Shape(
            "M-104 -12 C-84 -44 -46 -34 -20 -54 C14 -70 52 -40 76 -40 C96 -36 108 -20 112 -12 C50 -20 -40 -22 -104 -12 Z",
            Palette.Of(0x5AA05A),
            Palette.Of(0x1E4A4A)
        );
        // Place, height and lean of each palm. They come last and so stand before the hill.
        foreach (var (x, high, lean) in (ReadOnlySpan<(int, int, int)>)[(-74, 62, -14), (-48, 84, 12), (62, 76, 16), (92, 56, 10)])
            Palm(canvas, x, high, lean);
    }

    /// <summary>
    /// The crown is at x + lean and -high: the palm at -48 with 84 and 12 has it at -36, -84.
    /// Trunk, leaves and nuts all meet there, so lean and height must be used alike in each.
    /// </summary>
    static void Palm(SKCanvas canvas, float x, float high, float lean)
    {
        canvas.Stroke(
            FormattableString.Invariant($"M{x} -10 Q{x + lean * 0.2f} {-high * 0.6f} {x + lean} {-high}"),
            Palette.Of(0x6A4230),
            5
        );
        // Each pair is the tip of a leaf as seen from the crown; a negative drop points up. The
        // path goes out to the tip and comes back by a lower scale of the same numbers, which
        // gives the leaf its width.
        foreach (var (wide, drop) in (ReadOnlySpan<(float, float)>)[(-34, 14), (-28, -10), (-8, -22), (14, -20), (30, -6), (34, 16)])
            canvas.Shape(
                FormattableString.Invariant(
                    $"M{x + lean} {-high} q{wide * 0.5f} {drop - 14} {wide} {drop} q{-wide * 0.4f} {-6 - drop * 0.2f} {-wide} {-drop} Z"
                ),
                Palette.Of(0x6AB85A),
                Palette.Of(0x1E5A4A)
            );
        canvas.Ball(x + lean - 3, -high + 4, 3.5f, Palette.Of(0x8A5A30));
        canvas.Ball(x + lean + 4, -high + 5, 3.5f, Palette.Of(0x8A5A30));
    }

    /// <summary>Cliffs with a lighthouse, and gulls around it.</summary>
    static void Rock(SKCanvas canvas)
    {
        // The beam lies behind tower and cliffs. The tower comes before the cliffs, too, so the
        // one at 58, which is 92 high, hides its foot at -80.
        Beam(canvas);
        canvas.Shape("M48 -80 L52 -132 L66 -132 L70 -80 Z", SKColors.White, Palette.Of(0xD8C8D8));
        canvas.Shape(
            "M49 -94 L50.5 -108 L67.5 -108 L69 -94 Z M52 -120 L52.5 -131 L65.5 -131 L66 -120 Z",
            Palette.Of(0xE84A4A),
            Palette.Of(0xB02A3A)
        );
        canvas.Glow(SKRect.Create(38, -152, 42, 28), 14, Palette.Of(0xFFF0A0).WithAlpha(210), 8);
        canvas.Fill(SKRect.Create(52, -144, 14, 12), 3, Palette.Of(0xFFF8D0));
        canvas.Shape("M48 -143 L59 -154 L70 -143 Z", Palette.Of(0xB02A3A));
        // Middle, foot, width and height of each cliff. They are sorted by foot from 0 to 5, so
        // the nearer ones cover those behind. The sum with x gives each cliff a different number,
        // and 140 keeps it positive.
        foreach (
            var (x, foot, wide, high) in (ReadOnlySpan<(float, float, float, float)>)
                [
                    (-58, 0, 76, 70),
                    (58, 0, 88, 92),
                    (14, 2, 70, 56),
                    (104, 3, 66, 46),
                    (-100, 3, 62, 36),
                    (-24, 4, 72, 44),
                    (74, 5, 60, 40),
                    (-68, 5, 56, 30),
                ]
        )
            canvas.Rock(SKRect.Create(x - wide / 2, foot - high, wide, high), Palette.Of(0x74567A), (int)x + 140, sun: 1);
        using (var surf = SKPath.ParseSvgPathData("M-134 4 C-90 8 -50 1 0 5 S90 2 138 5"))
            canvas.Foam(surf, 7, Palette.Of(0xFFE8DC), Palette.Of(0xC88AA0), 1);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-40, -98), (-12, -112), (100, -104)])
            canvas.Stroke($"M{x - 9} {y - 4} q5 -5 9 2 q4 -7 9 -2", Palette.Of(0xFFF8F0), 2);
    }

    /// <summary>The lighthouse's light to both sides, until the evening swallows it.</summary>
    static void Beam(SKCanvas canvas)
    {
        var light = Palette.Of(0xFFF4C0);
        // The light fades to nothing at 180 from the lamp, while the beams end 189 to either side.
        // Their straight ends are therefore never seen; a larger radius needs longer beams.
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(59, -138),
            180,
            [light.WithAlpha(190), light.WithAlpha(80), light.WithAlpha(0)],
            SKShaderTileMode.Clamp
        );
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.5f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = shader,
            MaskFilter = soft,
        };
        using var path = SKPath.ParseSvgPathData("M59 -139 L-130 -186 L-130 -132 L59 -137 Z M59 -139 L248 -186 L248 -132 L59 -137 Z");
        canvas.DrawPath(path, paint);
    }

    /// <summary>A mountain that still glows.</summary>
    static void Peak(SKCanvas canvas)
    {
        // Smoke is painted from the farthest puff down to the crater and before the mountain, so
        // that the rim hides the lowest ones.
        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)
                [(58, -172, 18), (40, -164, 22), (56, -154, 18), (26, -152, 19), (10, -143, 16), (18, -136, 14), (2, -131, 12)]
        )
            canvas.Puff(x, y, size, Palette.Of(0x94708C), (int)x);
        canvas.Shape(
            "M-146 4 C-96 -10 -62 -70 -26 -122 L28 -122 C60 -72 96 -12 148 4 Z",
            Palette.Of(0x9A4A5A),
            Palette.Of(0x5A3468),
            Palette.Of(0x2A2450)
        );
        canvas.Glow(SKRect.Create(-24, -132, 50, 18), 9, Palette.Of(0xFFB04A).WithAlpha(220), 7);
        canvas.Shape("M-25 -122 C-14 -112 14 -112 27 -122 C16 -130 -14 -130 -25 -122 Z", Palette.Of(0xFFF0A0), Palette.Of(0xFF6A2A));
        // Each stream is drawn twice, broad and red, then narrow and bright within it. The bright
        // line of the left stream stops at -62 while the red one goes on to -26, as if it cooled
        // on the way.
        canvas.Stroke("M-6 -114 C-14 -92 2 -84 -8 -62 C-14 -48 -8 -40 -16 -26 M12 -115 C18 -98 10 -88 22 -70", Palette.Of(0xFF7A2A), 5);
        canvas.Stroke("M-6 -114 C-14 -92 2 -84 -8 -62 M12 -115 C18 -98 10 -88 22 -70", Palette.Of(0xFFE07A), 2);
        // The green comes after mountain and lava, so that it covers their lower ends.
        canvas.Shape(
            "M-150 4 C-110 -18 -70 -10 -40 -16 C0 -20 60 -8 100 -16 C124 -16 140 -6 152 4 Z",
            Palette.Of(0x3A7A5A),
            Palette.Of(0x163A42)
        );
        Palm(canvas, -96, 52, -10);
        Palm(canvas, 104, 46, 12);
    }
}
