/*
 * Paints the fish machine's pictures with Skia: fish, cannons, weapons, nets, treasure and the
 * sea's light and foam. When the type is initialised, Coats gives each kind its colours, Swims
 * turns these into frames through FishPainter, and Many and Faces draw on Swims, so the order of
 * those fields matters. Other pictures are asked for by property or method, which hands Look.Get a
 * key and a function that makes the sprite. Prepare sends the costly ones to Sprite.Prepare in
 * stages, while PaintPicture draws straight onto a given canvas.
 */
using SkiaSharp;

/// <summary>The fish machine's own pictures, in the manner of the kit.</summary>
public static class FishLook
{
    /// <summary>
    /// Indexed by seat, from 0 to 3, wherever a picture takes a seat's colour. Many asks for a
    /// bullet for each seat below FishSheet.Seats, so raising that count needs a colour added here,
    /// or painting such a seat throws an index error.
    /// </summary>
    public static readonly SKColor[] SeatColors = [Palette.Of(0xFF4B4B), Palette.Of(0xFFC02E), Palette.Of(0x3D8BFF), Palette.Of(0x3CCB5A)];

    /// <summary>
    /// Keyed by the kind's Type. Swims looks up each kind of FishKinds.All here without a fallback,
    /// so a kind added there without a coat throws while the type is being initialised, and then no
    /// member of this class can be used.
    /// </summary>
    static readonly Dictionary<string, FishCoat> Coats = new()
    {
        ["FISH_01"] = new(0x1E9BE8, 0xD8F6FF, 0xFF6A7A),
        ["FISH_02"] = new(0xFF7A1A, 0xFFC36A, 0xFF8A2A) { Bands = 0xFFFFFF },
        ["FISH_03"] = new(0x2440C8, 0x5A8CFF, 0xFFD83A),
        ["FISH_04"] = new(0xFFD23A, 0xFFF4B8, 0xFFAE1E)
        {
            Bands = 0x2A2140,
            BandCount = 3,
            Fins = 0.6f,
        },
        ["FISH_05"] = new(0xC23AD8, 0xFFC8F2, 0x7A2AE0) { Fins = 0.55f, Spots = true },
        ["FISH_06"] = new(0xE8B23A, 0xFFF8DC, 0xC87A1E) { Spots = true, Shape = Creatures.Puffer },
        ["FISH_07"] = new(0xFF8A5A, 0xFFE08A, 0xFF5A8A) { Shape = Creatures.Seahorse },
        ["FISH_08"] = new(0xB46BFF, 0xFFC0F0, 0x7AE8FF) { Shape = Creatures.Jellyfish },
        ["FISH_09"] = new(0xE84A6A, 0xFFC2B0, 0xFF8AA0) { Spots = true, Shape = Creatures.Octopus },
        ["FISH_10"] = new(0x3AA05A, 0xC8E08A, 0xE8F0A0) { Shape = Creatures.Turtle },
        ["FISH_11"] = new(0x4A6AB8, 0xE8F4FF, 0xBFE0FF) { Spots = true, Shape = Creatures.Ray },
        ["FISH_12"] = new(0x5A7A9A, 0xF4FAFF, 0x4A6A8A) { Shape = Creatures.Shark },
        ["FISH_13"] = new(0xFFB21A, 0xFFF6C0, 0xFF6A1A) { Fins = 0.5f, Spots = true },
        ["FISH_14"] = new(0x2A8A7A, 0xD8FFE0, 0xFFF47A) { Shape = Creatures.Eel },
        ["FISH_15"] = new(0xE0502A, 0xFFB08A, 0xFF8A5A) { Shape = Creatures.Crab },
        [FishKinds.Hunted] = new(0xF4F0FF, 0xFFE0F0, 0x7AD8F0) { Fins = 0.6f, Spots = true },
        ["BOSS_001"] = new(0xD8202E, 0xFFE08A, 0xFFB020)
        {
            Bands = 0xFFD85A,
            BandCount = 4,
            Fins = 0.5f,
            Crown = true,
        },
        ["BOSS_002"] = new(0x3A5A8A, 0xE0F0FF, 0x2A4A7A)
        {
            Crown = true,
            Spots = true,
            Shape = Creatures.Shark,
        },
        ["BOSS_004"] = new(0x8A2AC8, 0xFFB0E8, 0xFF7AD8)
        {
            Crown = true,
            Spots = true,
            Shape = Creatures.Octopus,
        },
        ["BOSS_005"] = new(0x2A4A6A, 0x8AF0D8, 0x7AFFC8)
        {
            Crown = true,
            Spots = true,
            Shape = Creatures.Angler,
        },
        ["BOSS_006"] = new(0xE0A020, 0xFFF4C0, 0xFFE07A) { Crown = true, Shape = Creatures.Whale },
    };

    /// <summary>
    /// Static fields are initialised from top to bottom, so this has to stand below Coats and above
    /// Many and Faces, which read it. Two kinds with the same Type would make ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, Sprite[]> Swims = FishKinds.All.ToDictionary(
        static kind => kind.Type,
        static kind => FishPainter.Swimming(kind, Coats[kind.Type])
    );

    /// <summary>What is seen in numbers: the fish that come in shoals, bullets, and bubbles.</summary>
    static readonly SpriteSheet Many = new([
        .. FishKinds.All.Where(static kind => kind is { Size: 0, Trigger: "" }).SelectMany(static kind => Swims[kind.Type]),
        .. from seat in Enumerable.Range(0, FishSheet.Seats)
        from level in Enumerable.Range(0, FishSheet.CannonLevels)
        from isStrong in (bool[])[false, true]
        select Bullet(seat, level, isStrong),
        Bubble,
    ]);

    /// <summary>The pictures of one stroke.</summary>
    public static Sprite[] Swim(FishKind kind) => Swims[kind.Type];

    /// <summary>
    /// A kind's face is the first frame of its stroke, the same Sprite object that Swims holds, so
    /// no second picture is made for it. Type serves as the key, and the name is built from it, as
    /// in "fish.FISH_01".
    /// </summary>
    public static readonly BasicSpriteParameter Faces = new()
    {
        Sprites =
        [
            .. FishKinds.All.Select(static kind => new BasicSpriteParameter.KeyValuesPair(
                kind.Type,
                Swims[kind.Type][0],
                $"fish.{kind.Type}"
            )),
        ],
    };

    /// <summary>Paints what swims and where before it is seen.</summary>
    public static void Prepare(Preparation preparation)
    {
        // The first batch holds one still frame of each kind, beside the seas and the light.
        // Taking frames[0] here and Skip(1) in the next batch covers each frame once between the
        // two.
        Sprite.Prepare([
            .. FishSea.All.Select(static sea => Seas.Of(sea.Key)),
            Caustics,
            .. Swims.Values.Select(static frames => frames[0]),
        ]);
        // Set between two batches, so that the first is handed over before any progress shows. The
        // later batches do not report a step of their own here.
        preparation.Progress = 0.3f;
        // Strike reads weapon.Spec at once to build its key, so Find has to know all three
        // weapons: the exclamation mark only quiets the compiler, and a null would throw here. The
        // fire cannon gets the tall jet, the other two the round whirl.
        Sprite.Prepare([
            .. Swims.Values.SelectMany(static frames => frames.Skip(1)),
            // In the middle of the hunt each of them would be a hitch.
            Wave,
            Gloom,
            .. ((string[])[FishWeapons.FireCannon, FishWeapons.WaterCannon, FishWeapons.Mine]).Select(static spec =>
                Strike(FishWeapons.Find(spec)!)
            ),
        ]);
        // The sheet comes last. It gathers the frames of kinds with Size 0 and an empty Trigger, a
        // plain and a strong bullet for each seat and level, and the bubble.
        Sprite.Prepare(Many.Sprites);
    }

    /// <summary>For the lobby's tiles: the reef, and who lives there.</summary>
    public static void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The sea fills the picture by its real width and height, so it goes down before ToFigure
        // changes the canvas. It takes the first entry of FishSea.All, which therefore must not be
        // empty.
        canvas.Cover(Seas.Of(FishSea.All[0].Key), width, height, 0.5f);
        // From here on places lie on both sides of zero, from -90 to 92, whatever the tile's size.
        // The fish and bubbles below rely on this call coming first.
        canvas.ToFigure(width, height);
        foreach (
            var (type, x, y, length) in (ReadOnlySpan<(string, float, float, float)>)
                [
                    ("FISH_03", -60, -62, 62),
                    ("FISH_05", 58, -66, 58),
                    ("FISH_01", 74, 62, 44),
                    ("FISH_01", 34, 76, 36),
                    ("FISH_02", -6, 8, 150),
                ]
        )
        {
            // Save and Restore keep each fish's shift to itself. Without them the shifts would add
            // up: the second fish would land at (-60 + 58, -62 - 66), that is (-2, -128). Later
            // entries lie over earlier ones, so the large FISH_02 comes last.
            canvas.Save();
            canvas.Translate(x, y);
            // Height follows length, so the 150 long fish is 87 high. This calls the plain fish
            // painter and not a creature's, which suits the list because none of its types sets a
            // Shape in Coats.
            FishPainter.Fish(canvas, length, length * 0.58f, Coats[type]);
            canvas.Restore();
        }

        foreach (
            var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(84, -18, 12), (92, -40, 8), (80, -54, 6), (-90, 30, 8), (-84, 10, 5)]
        )
            canvas.Line(SKRect.Create(x, y, size, size), size / 2, SKColors.White.WithAlpha(190), 1.6f);
    }

    /// <summary>A net of light as the surface throws it.</summary>
    public static Sprite Caustics => Look.Get("caustics", static () => new Sprite(1480, 420, static canvas =>
            {
                // The blur and the stroke are made once and shared by all 150 cells, with only the
                // colour changed from cell to cell. Both are disposed when the painting ends.
                using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2.4f);
                using var line = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 3,
                    MaskFilter = blur,
                };
                // A fixed seed gives the same numbers on each painting, so the net looks alike
                // whenever it is made. Adding, dropping or reordering a Next call changes each
                // cell that follows.
                var chance = new Random(5);
                for (var i = 0; i < 150; i++)
                {
                    // Next leaves out its upper bound, so x stays below 1480, y below 420 and r
                    // runs from 26 to 59. Cells close to the border are cut off by it.
                    var (x, y, r) = (chance.Next(1480), chance.Next(420), chance.Next(26, 60));
                    // Light fades with depth: alpha is 46 at the top, 23 at y = 215 and 1 at y =
                    // 419. Dividing by 430, more than the largest y, keeps the value above zero,
                    // so the cast to a byte cannot wrap around.
                    line.Color = SKColors.White.WithAlpha((byte)(46 * (1 - y / 430f)));
                    using var cell = FishPainter.Path(b =>
                    {
                        // Eight steps for seven corners: corner 7 is taken modulo 7 and lands
                        // exactly on corner 0, which closes the outline without a call to Close.
                        for (var corner = 0; corner <= 7; corner++)
                        {
                            var (sin, cos) = MathF.SinCos(corner % 7 * MathF.Tau / 7);
                            // The reach swings between 0.5 and 1.1 times r, and adding i shifts
                            // the wave so that neighbours differ in shape. The modulo is needed
                            // here too, or the last corner would miss the first. The factor 0.55
                            // below flattens each cell.
                            var reach = r * (0.8f + 0.3f * MathF.Sin(corner % 7 * 2.6f + i));
                            if (corner == 0)
                                b.MoveTo(x + cos * reach, y + sin * reach * 0.55f);
                            else
                                b.LineTo(x + cos * reach, y + sin * reach * 0.55f);
                        }
                    });
                    canvas.DrawPath(cell, line);
                }
            }));

    /// <summary>Darkens the edges of a sea in which a boss is about.</summary>
    public static Sprite Gloom => Look.Get("gloom", static () => new Sprite(640, 360, static canvas =>
            {
                // The middle stays clear out to 0.35 of the radius, 133 pixels, and then darkens.
                // A corner lies about 367 from the centre, just inside the radius of 380, so it
                // reaches an alpha of about 205 out of the final 220.
                using var shader = SKShader.CreateRadialGradient(
                    new(320, 180),
                    380,
                    [Palette.Of(0x3A0818).WithAlpha(0), Palette.Of(0x3A0818).WithAlpha(90), Palette.Of(0x5A0414).WithAlpha(220)],
                    [0.35f, 0.7f, 1],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = shader };
                canvas.DrawRect(SKRect.Create(640, 360), paint);
            }));

    /// <summary>A bank of foam, thick in the middle.</summary>
    public static Sprite Wave => Look.Get("wave of foam", static () => new Sprite(1050, 380, static canvas =>
            {
                // The band is transparent at both ends and solid between 0.14 and 0.86 of 1050,
                // which is 147 to 903. The rows of foam run from 150 to 900 and so all stand on
                // solid water.
                using (
                    var shader = SKShader.CreateLinearGradient(
                        new(0, 0),
                        new(1050, 0),
                        [
                            Palette.Of(0x8AE0F8).WithAlpha(0),
                            Palette.Of(0xA8E8FC),
                            Palette.Of(0xD0F2FF),
                            Palette.Of(0xA8E8FC),
                            Palette.Of(0x8AE0F8).WithAlpha(0),
                        ],
                        [0, 0.14f, 0.5f, 0.86f, 1],
                        SKShaderTileMode.Clamp
                    )
                )
                using (var paint = new SKPaint { Shader = shader })
                    canvas.DrawRect(SKRect.Create(1050, 380), paint);
                // Row behind row; the outermost are torn.
                for (var x = 150; x <= 900; x += 25)
                {
                    // The sideways swing of a row's curve: 46 for the first and last of the 31
                    // rows, 16 for those between. The pattern matches only while 150 and 900 are
                    // the loop's own ends, so change them together.
                    var torn = x is 150 or 900 ? 46 : 16;
                    // For x = 150 this gives "M150 -20 C196 60 104 130 150 190 S196 320 127 400".
                    // The row starts above the picture and ends below it, which hides its ends.
                    // With whole numbers throughout, no culture can put a decimal comma into the
                    // path.
                    using var row = SKPath.ParseSvgPathData(
                        $"M{x} -20 C{x + torn} 60 {x - torn} 130 {x} 190 S{x + torn} 320 {x - torn / 2} 400"
                    );
                    canvas.Foam(row, 58, SKColors.White, Palette.Of(0xA0DCF4), x);
                }
            }));

    /// <summary>
    /// A radius of 14 on a square of 28 turns the rounded rectangle into a circle, as other
    /// pictures here do with half a side. Many reads this property while the type is initialised.
    /// </summary>
    public static Sprite Bubble => Look.Get("bubble", static () => new Sprite(32, 32, static canvas =>
            {
                canvas.Fill(SKRect.Create(2, 2, 28, 28), 14, SKColors.White.WithAlpha(34));
                canvas.Line(SKRect.Create(2, 2, 28, 28), 14, SKColors.White.WithAlpha(150), 1.6f);
                canvas.Fill(SKRect.Create(8, 7, 8, 6), 3, SKColors.White.WithAlpha(200));
            }));

    public static Sprite Pearl => Look.Get("pearl", static () => new Sprite(40, 40, static canvas =>
            {
                canvas.Glow(SKRect.Create(6, 8, 28, 28), 14, SKColors.Black.WithAlpha(110), 3);
                // The gradient's centre lies up and to the left of the ball's centre at (20, 20),
                // which makes the light seem to fall from there. The far rim is about 22 away,
                // within the radius of 24, so nearly the full shade shows at the lower right.
                using var shader = SKShader.CreateRadialGradient(
                    new(16, 14),
                    24,
                    [SKColors.White, Palette.Of(0xFFE6F4), Palette.Of(0xB89AD8)],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { IsAntialias = true, Shader = shader };
                canvas.DrawCircle(20, 20, 15, paint);
                canvas.Fill(SKRect.Create(11, 10, 9, 7), 4, SKColors.White);
            }));

    /// <summary>A lump of gold out of the sand.</summary>
    public static Sprite Nugget => Look.Get("nugget", static () => new Sprite(56, 48, static canvas =>
            {
                canvas.Glow(SKRect.Create(8, 10, 40, 30), 16, Palette.Of(0xFFD050).WithAlpha(170), 7);
                using var lump = FishPainter.Path(static b =>
                {
                    b.MoveTo(9, 28);
                    b.LineTo(16, 13);
                    b.LineTo(30, 8);
                    b.LineTo(43, 14);
                    b.LineTo(48, 28);
                    b.LineTo(38, 40);
                    b.LineTo(18, 40);
                    b.Close();
                });
                using var gold = SKShader.CreateLinearGradient(
                    new(12, 8),
                    new(42, 42),
                    [Palette.PaleGold, Palette.Gold, Palette.DeepGold],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { IsAntialias = true, Shader = gold };
                canvas.DrawPath(lump, paint);
                using var edge = new SKPaint
                {
                    IsAntialias = true,
                    IsStroke = true,
                    StrokeWidth = 2,
                    StrokeJoin = SKStrokeJoin.Round,
                    Color = Palette.Of(0x7A4A08),
                };
                // The same path serves fill and outline, so both change together. The outline has
                // to follow the fill, as half of its width of 2 lies on the gold and would be
                // covered otherwise.
                canvas.DrawPath(lump, edge);
                canvas.Fill(SKRect.Create(19, 15, 12, 6), 3, SKColors.White.WithAlpha(220));
                canvas.Fill(SKRect.Create(35, 20, 5, 4), 2, SKColors.White.WithAlpha(160));
            }));

    public static Sprite Starfish => Look.Get("starfish", static () => new Sprite(56, 56, static canvas =>
            {
                canvas.Glow(SKRect.Create(12, 14, 32, 32), 16, SKColors.Black.WithAlpha(120), 5);
                using var star = FishPainter.Path(static b =>
                {
                    // Ten points, 36 degrees apart, by turns 22 and 10 from the middle at (28,
                    // 29). The quarter turn taken off points the first arm up: i = 0 gives (28,
                    // 7), and i = 1 the notch at about (34, 21).
                    for (var i = 0; i < 10; i++)
                    {
                        var (turn, reach) = (i * MathF.PI / 5 - MathF.PI / 2, i % 2 == 0 ? 22 : 10);
                        var (x, y) = (28 + reach * MathF.Cos(turn), 29 + reach * MathF.Sin(turn));
                        if (i == 0)
                            b.MoveTo(x, y);
                        else
                            b.LineTo(x, y);
                    }

                    b.Close();
                });
                using var skin = SKShader.CreateRadialGradient(
                    new(26, 24),
                    28,
                    [Palette.Of(0xFFD0A0), Palette.Of(0xFF7A4A), Palette.Of(0xC83A2A)],
                    SKShaderTileMode.Clamp
                );
                // Arms of a star are round.
                using var round = SKPathEffect.CreateCorner(7);
                // The path itself keeps its sharp corners, and it is the paint's effect that
                // rounds them as it is drawn. Another paint on the same path would show points
                // again.
                using var paint = new SKPaint
                {
                    IsAntialias = true,
                    Shader = skin,
                    PathEffect = round,
                };
                canvas.DrawPath(star, paint);
                for (var i = 0; i < 5; i++)
                {
                    // One dot on each arm, 72 degrees apart and 10 from the middle. The offsets 26
                    // and 27 are the middle less half a dot, so the first dot is centred on (28,
                    // 19).
                    var turn = i * 2 * MathF.PI / 5 - MathF.PI / 2;
                    canvas.Fill(
                        SKRect.Create(26 + 10 * MathF.Cos(turn), 27 + 10 * MathF.Sin(turn), 4, 4),
                        2,
                        SKColors.White.WithAlpha(190)
                    );
                }
            }));

    public static Sprite Chest(bool isOpen) => Look.Get($"chest {isOpen}", () => new Sprite(84, 72, canvas =>
            {
                // The glow goes down first, so that chest and lid cover its inner part and only
                // the light around them shows.
                if (isOpen)
                    canvas.Glow(SKRect.Create(10, 4, 64, 40), 20, Palette.Of(0xFFE07A), 10);
                canvas.FillDown(SKRect.Create(8, 34, 68, 34), 6, Palette.Of(0xB8682A), Palette.Of(0x5A2A0E));
                canvas.GoldEdge(SKRect.Create(8, 34, 68, 34), 6, 4);
                // A closed lid spans 14 to 38 and overlaps the body, which begins at 34. An open
                // one spans 4 to 22 and leaves a gap of 12 for the pearls. The gold edge below
                // repeats these numbers and has to change with them.
                canvas.FillDown(SKRect.Create(8, isOpen ? 4 : 14, 68, isOpen ? 18 : 24), 12, Palette.Of(0xD88A3A), Palette.Of(0x7A3A14));
                canvas.GoldEdge(SKRect.Create(8, isOpen ? 4 : 14, 68, isOpen ? 18 : 24), 12, 4);
                // Seven pearls, 8 apart and 13 wide, so each overlaps the one before. Every second
                // one sits 4 higher, at 22 instead of 26. They come after the body, whose rim they
                // cover, and before the clasp, which lies over them.
                if (isOpen)
                    for (var i = 0; i < 7; i++)
                        canvas.FillDown(SKRect.Create(14 + i * 8, 26 - i % 2 * 4, 13, 13), 7, SKColors.White, Palette.Of(0xE0B8F0));
                canvas.FillDown(SKRect.Create(34, 32, 16, 18), 4, Palette.PaleGold, Palette.DeepGold);
            }));

    public static Sprite Plinth(int seat) => Look.Get($"plinth {seat}", () => new Sprite(170, 96, canvas =>
            {
                canvas.Glow(SKRect.Create(10, 26, 150, 66), 32, SKColors.Black.WithAlpha(140), 8);
                // The body reaches down to 112 in a picture 96 high, so its lower corners and the
                // edge there are cut off and the plinth seems to stand on the bottom.
                canvas.FillDown(
                    SKRect.Create(6, 22, 158, 90),
                    44,
                    SeatColors[seat].Lighter(0.25f),
                    SeatColors[seat].Darker(0.75f),
                    SeatColors[seat].Darker(0.35f)
                );
                canvas.GoldEdge(SKRect.Create(6, 22, 158, 90), 44, 6);
                // Two discs around the same middle, (85, 50), with radii of 42 and 34. What the
                // dark one leaves of the gold one is a ring 8 wide.
                canvas.FillDown(SKRect.Create(43, 8, 84, 84), 42, Palette.PaleGold, Palette.Gold, Palette.DeepGold);
                canvas.FillDown(SKRect.Create(51, 16, 68, 68), 34, Palette.Of(0x3A2A5A), Palette.Of(0x120A24));
            }));

    /// <summary>Behind a player's name and coins.</summary>
    public static Sprite Plate(int seat) => Look.Get($"seat plate {seat}", () => new Sprite(196, 66, canvas =>
            {
                canvas.FillDown(SKRect.Create(2, 2, 192, 62), 18, Palette.Of(0x0E2448).WithAlpha(225), Palette.Of(0x061026).WithAlpha(235));
                // A strip over the top of the plate in the seat's colour, fading from an alpha of
                // 150 to 60. It lies on the dark ground but under the gold edge, which is drawn
                // last.
                canvas.FillDown(
                    SKRect.Create(6, 5, 184, 22),
                    12,
                    SeatColors[seat].WithAlpha(150),
                    SeatColors[seat].Darker(0.5f).WithAlpha(60)
                );
                canvas.GoldEdge(SKRect.Create(2, 2, 192, 62), 18, 3);
            }));

    /// <summary>Points at one's own cannon.</summary>
    public static Sprite You(bool down) => Look.Get($"you {down}", () => new Sprite(64, 52, canvas =>
            {
                // The arrow is drawn pointing down. For the other way, y becomes 52 - y, which
                // moves the tip from 48 to 4. Translate has to come before Scale: swapped, y would
                // become -(y + 52) and everything would lie above the picture.
                if (!down)
                {
                    canvas.Translate(0, 52);
                    canvas.Scale(1, -1);
                }

                using var edge = FishPainter.Line(3, Palette.Ink);
                FishPainter.Part(
                    canvas,
                    edge,
                    static b =>
                    {
                        b.MoveTo(32, 48);
                        b.LineTo(6, 22);
                        b.LineTo(20, 22);
                        b.LineTo(20, 4);
                        b.LineTo(44, 4);
                        b.LineTo(44, 22);
                        b.LineTo(58, 22);
                        b.Close();
                    },
                    SKColors.White,
                    Palette.PaleGold,
                    Palette.Gold
                );
            }));

    /// <summary>A round button of the machine.</summary>
    public static Sprite Disc(bool isOn) => Look.Get($"fish disc {isOn}", () => new Sprite(76, 76, canvas =>
            {
                // Only a lit disc glows, and the glow goes under the body. It is one unit larger
                // on each side, so without its soft rim hardly anything of it would show.
                if (isOn)
                    canvas.Glow(SKRect.Create(7, 7, 62, 62), 31, Palette.Of(0x8AFFE0), 3.5f);
                canvas.FillDown(
                    SKRect.Create(8, 8, 60, 60),
                    30,
                    isOn ? Palette.Of(0x5AE8C0) : Palette.Of(0x2A6AA8),
                    isOn ? Palette.Of(0x0E8A7A) : Palette.Of(0x0A2450)
                );
                canvas.GoldEdge(SKRect.Create(8, 8, 60, 60), 30, 4);
            }));

    /// <summary>A piece of a boss's armour.</summary>
    public static Sprite Armour => Look.Get("fish armour", static () => new Sprite(92, 92, static canvas =>
            {
                // A hexagon, alike on both sides of x = 46. The star is centred on that same line,
                // and the sheen comes last so that it lies over plate and star.
                using var edge = FishPainter.Line(3, Palette.DeepGold);
                FishPainter.Part(
                    canvas,
                    edge,
                    static b =>
                    {
                        b.MoveTo(46, 4);
                        b.LineTo(86, 26);
                        b.LineTo(78, 70);
                        b.LineTo(46, 88);
                        b.LineTo(14, 70);
                        b.LineTo(6, 26);
                        b.Close();
                    },
                    SKColors.White,
                    Palette.Gold,
                    Palette.DeepGold
                );
                canvas.Star(46, 46, 6, 22, 10, Palette.Of(0xC83A2A));
                canvas.Glow(SKRect.Create(18, 14, 36, 14), 7, SKColors.White.WithAlpha(170), 4);
            }));

    /// <summary>A cannon that looks up and turns around its middle. Each level has a longer barrel, and one more.</summary>
    public static Sprite Cannon(int seat, int level, bool isStrong = false) =>
        Look.Get($"cannon {seat} {level} {isStrong}", () => new Sprite(110, 190, canvas =>
            {
                // Length grows by 7 a level: 66 at level 0, 87 at level 3. A strong cannon gets
                // pale barrels, but its glow and hub keep the seat's colour, so one can still tell
                // whose it is.
                var (color, length) = (isStrong ? Palette.Of(0xF0E8FF) : SeatColors[seat], 66f + level * 7);
                if (isStrong)
                    canvas.Glow(SKRect.Create(22, 20, 66, 110), 30, SeatColors[seat].WithAlpha(190), 12);
                // Levels 0 and 1 both have one barrel, level 2 has two, and anything else three.
                // The middle one is listed last so that it is painted over the two beside it.
                float[] barrels = level switch
                {
                    0 or 1 => [0],
                    2 => [-13, 13],
                    _ => [-19, 19, 0],
                };
                foreach (var x in barrels)
                {
                    // A single barrel widens with the level, 30 and then 36, while several are 24
                    // each. At level 2 they cover 30 to 54 and 56 to 80. At level 3 the middle
                    // one, 43 to 67, overlaps each neighbour by 5.
                    var wide = level < 2 ? 30 + level * 6 : 24;
                    // Barrels end at y = 95, the hub's middle, so the hub hides their lower ends.
                    // The middle one at level 3 is raised by 8 and ends at 87, still beneath the
                    // hub, which begins at 66.
                    Barrel(canvas, SKRect.Create(55 + x - wide / 2f, 95 - length - (x == 0 && level == 3 ? 8 : 0), wide, length), color);
                }

                // Drawn after the barrels to cover their ends. Its middle, (55, 95), is that of
                // the 110 by 190 picture, so it stays in place when the cannon turns.
                Hub(canvas, SeatColors[seat]);
            }));

    /// <summary>The cannon of a special weapon, by the weapon's number.</summary>
    public static Sprite Special(FishWeapon weapon) => Look.Get($"special {weapon.Spec}", () => new Sprite(130, 200, canvas =>
            {
                var color = ColorOf(weapon);
                // Barrel places and Hub are laid out for a width of 110. Shifting by 10 centres
                // them in 130, with the hub's middle at x = 65.
                canvas.Translate(10, 0);
                canvas.Glow(SKRect.Create(16, 10, 78, 130), 36, color.WithAlpha(170), 14);
                switch (weapon.Spec)
                {
                    case FishWeapons.FireLance:
                        // The shaft is centred on x = 55 and begins at 24. The head comes after it
                        // and reaches down to 28 in its notch, so no gap opens between them.
                        Barrel(canvas, SKRect.Create(45, 24, 20, 76), color);
                        using (
                            var edge = new SKPaint
                            {
                                IsAntialias = true,
                                Style = SKPaintStyle.Stroke,
                                StrokeWidth = 2,
                                Color = Palette.DeepGold,
                            }
                        )
                            FishPainter.Part(
                                canvas,
                                edge,
                                static b =>
                                {
                                    b.MoveTo(55, 0);
                                    b.LineTo(72, 36);
                                    b.LineTo(55, 28);
                                    b.LineTo(38, 36);
                                    b.Close();
                                },
                                Palette.PaleGold,
                                Palette.Gold
                            );
                        break;
                    case FishWeapons.Bomb:
                        // One wide barrel with its mouth at 30. Load is a picture of the same
                        // size, made to lie over this one.
                        Barrel(canvas, SKRect.Create(26, 30, 58, 70), color);
                        break;
                    default:
                        // Any other weapon gets three barrels. The middle one is longer and
                        // lighter and is painted last, over 11 of each side barrel's 22 units.
                        Barrel(canvas, SKRect.Create(30, 22, 22, 76), color);
                        Barrel(canvas, SKRect.Create(58, 22, 22, 76), color);
                        Barrel(canvas, SKRect.Create(41, 10, 28, 88), color.Lighter(0.2f));
                        break;
                }

                // As with the common cannon, the hub follows the barrels: they end at 98 or 100,
                // and it covers everything from 66 to 124 around its middle.
                Hub(canvas, color);
            }) { Margin = 20 });

    /// <summary>The bomb in its cannon's mouth, until it flies.</summary>
    public static Sprite Load => Look.Get("special load", static () => new Sprite(130, 200, static canvas =>
            {
                // There is no shift here as in Special, so x counts from the picture's own edge:
                // 44 to 86 is centred on 65, right over the bomb's barrel. From 14 to 56 it stands
                // half out of the mouth at 30.
                canvas.FillDown(SKRect.Create(44, 14, 42, 42), 21, Palette.Of(0x7A8298), Palette.Of(0x1A1C2A));
                canvas.Star(74, 14, 6, 12, 5, Palette.Of(0xFFE07A));
            }));

    /// <summary>
    /// Special, Icon and the round form of Strike take their colour from here, so one change
    /// reaches all three. The fire cannon and the mine share a colour, and a Spec not listed gets
    /// the last one.
    /// </summary>
    public static SKColor ColorOf(FishWeapon weapon) =>
        Palette.Of(
            weapon.Spec switch
            {
                FishWeapons.FireCannon or FishWeapons.Mine => 0xFF6A2A,
                FishWeapons.WaterCannon => 0x3AC8FF,
                FishWeapons.Bomb => 0xB8B0D0,
                FishWeapons.FreeBullets => 0x5AE07A,
                FishWeapons.FireLance => 0xFFB02E,
                FishWeapons.Lightning => 0xFFF47A,
                FishWeapons.Pixiu => 0xE05AC8,
                _ => 0x9A7AFF,
            }
        );

    /// <summary>A weapon's mark, as it flies and waits.</summary>
    public static Sprite Icon(FishWeapon weapon) => Look.Get($"weapon {weapon.Spec}", () => new Sprite(72, 72, canvas =>
            {
                var color = ColorOf(weapon);
                canvas.Glow(SKRect.Create(8, 10, 56, 56), 28, SKColors.Black.WithAlpha(130), 4);
                canvas.FillDown(SKRect.Create(6, 6, 60, 60), 30, color.Lighter(0.5f), color, color.Darker(0.45f));
                canvas.GoldEdge(SKRect.Create(6, 6, 60, 60), 30, 4);
                using var edge = FishPainter.Line(1.6f, color.Darker(0.3f));
                // Marks are drawn onto the finished disc. Lightning has a colour of its own but no
                // case here, so it gets the star, like any Spec without a case.
                switch (weapon.Spec)
                {
                    case FishWeapons.FireCannon:
                        FishPainter.Part(
                            canvas,
                            edge,
                            static b =>
                            {
                                // The last curve ends where the first began, at (36, 12), so the
                                // flame is closed without a call to Close. Moving the tip means
                                // changing both lines.
                                b.MoveTo(36, 12);
                                b.CubicTo(44, 26, 56, 32, 52, 46);
                                b.CubicTo(48, 60, 24, 60, 20, 46);
                                b.CubicTo(18, 36, 28, 36, 28, 24);
                                b.CubicTo(32, 28, 36, 22, 36, 12);
                            },
                            Palette.Of(0xFFF6B0),
                            Palette.Of(0xFFB02E),
                            Palette.Of(0xE03A1A)
                        );
                        break;
                    case FishWeapons.WaterCannon:
                        FishPainter.Part(
                            canvas,
                            edge,
                            static b =>
                            {
                                b.MoveTo(36, 12);
                                b.CubicTo(48, 30, 54, 38, 54, 44);
                                b.CubicTo(54, 60, 18, 60, 18, 44);
                                b.CubicTo(18, 38, 24, 30, 36, 12);
                            },
                            SKColors.White,
                            Palette.Of(0x8AE0FF),
                            Palette.Of(0x1A7AD0)
                        );
                        break;
                    // Bomb and mine have the same mark, and only the disc behind it, coloured by
                    // ColorOf, tells them apart.
                    case FishWeapons.Bomb or FishWeapons.Mine:
                        canvas.FillDown(SKRect.Create(18, 24, 34, 34), 17, Palette.Of(0x8A92A8), Palette.Of(0x1A1C2A));
                        canvas.Fill(SKRect.Create(42, 18, 6, 12), 3, Palette.Of(0xD8B890));
                        canvas.Star(50, 16, 6, 9, 4, Palette.Of(0xFFE07A));
                        break;
                    case FishWeapons.FreeBullets:
                        // Three bullets side by side at x = 20, 32 and 44. The odd one, in the
                        // middle, hangs 5 lower.
                        for (var i = 0; i < 3; i++)
                            canvas.FillDown(
                                SKRect.Create(20 + i * 12, 20 + i % 2 * 5, 9, 30),
                                5,
                                SKColors.White,
                                Palette.Gold,
                                Palette.DeepGold
                            );
                        break;
                    case FishWeapons.FireLance:
                        FishPainter.Part(
                            canvas,
                            edge,
                            static b =>
                            {
                                b.MoveTo(54, 14);
                                b.LineTo(44, 38);
                                b.LineTo(38, 34);
                                b.LineTo(22, 56);
                                b.LineTo(17, 51);
                                b.LineTo(34, 30);
                                b.LineTo(30, 25);
                                b.Close();
                            },
                            SKColors.White,
                            Palette.Gold
                        );
                        break;
                    case FishWeapons.Pixiu:
                        // The second card lies 13 to the right and 6 lower, partly over the first.
                        // Its star moves by the same steps and so stays in the card's middle: (30,
                        // 33) on the first, (43, 39) on the second.
                        for (var i = 0; i < 2; i++)
                        {
                            canvas.FillDown(SKRect.Create(19 + i * 13, 18 + i * 6, 22, 30), 4, SKColors.White, Palette.Of(0xFFD8F4));
                            canvas.Star(30 + i * 13, 33 + i * 6, 5, 8, 4, Palette.Of(0xE05AC8));
                        }

                        break;
                    default:
                        canvas.Star(36, 36, 5, 22, 10, Palette.PaleGold);
                        break;
                }
            }));

    public static Sprite Bullet(int seat, int level, bool isStrong = false) =>
        Look.Get($"bullet {seat} {level} {isStrong}", () => new Sprite(30 + level * 4, 46 + level * 4, canvas =>
            {
                // The same sums as in the Sprite's size above, so both must change together. Level
                // 0 gives 30 by 46, level 3 gives 42 by 58.
                var (wide, tall, color) = (30 + level * 4, 46 + level * 4, SeatColors[seat]);
                canvas.Glow(
                    SKRect.Create(wide / 2f - 8, 8, 16, tall - 16),
                    8,
                    color.Lighter(isStrong ? 0.75f : 0.4f).WithAlpha(230),
                    isStrong ? 8 : 5
                );
                // The left edge moves out by one a level while the width grows by two, which keeps
                // the body centred: 9 to 21 at level 0. It takes 0.62 of the height, so the glow
                // trails out behind it.
                canvas.FillDown(
                    SKRect.Create(wide / 2f - 6 - level, 4, 12 + level * 2, tall * 0.62f),
                    7,
                    SKColors.White,
                    isStrong ? color.Lighter(0.6f) : Palette.PaleGold,
                    color
                );
            }));

    public static Sprite Net(int seat, int level) =>
        Look.Get($"net {seat} {level}", () => new Sprite(124 + level * 18, 124 + level * 18, canvas =>
            {
                // This repeats the Sprite's size: 124 at level 0, then 18 more a level. The outer
                // ring stays 8 inside the border, which leaves room for the knots of radius 4 that
                // sit on it.
                var (size, color) = (124f + level * 18, SeatColors[seat].Lighter(0.45f));
                var middle = size / 2;
                canvas.Glow(SKRect.Create(8, 8, size - 16, size - 16), middle - 8, color.WithAlpha(60), 6);
                using var line = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 2.6f,
                    Color = color,
                };
                // Rings at one, two and three thirds of the outer radius. At level 0 that radius
                // is 62 - 8 = 54, so they lie at 18, 36 and 54.
                for (var ring = 1; ring <= 3; ring++)
                    canvas.DrawCircle(middle, middle, (middle - 8) * ring / 3, line);
                // A spoke every 30 degrees. Its knot is drawn right after it and covers its end,
                // and the offset of 4 is half a knot, which centres it on the outer ring.
                for (var i = 0; i < 12; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
                    canvas.DrawLine(middle, middle, middle + cos * (middle - 8), middle + sin * (middle - 8), line);
                    canvas.Fill(SKRect.Create(middle + cos * (middle - 8) - 4, middle + sin * (middle - 8) - 4, 8, 8), 4, Palette.PaleGold);
                }
            }));

    public static Sprite Aim(int seat) => Look.Get($"aim {seat}", () => new Sprite(96, 96, canvas =>
            {
                using var line = new SKPaint
                {
                    IsAntialias = true,
                    Style = SKPaintStyle.Stroke,
                    StrokeWidth = 5,
                    Color = SeatColors[seat].Lighter(0.25f),
                    StrokeCap = SKStrokeCap.Round,
                };
                // Each arc runs from 16 to 74 degrees within its quarter, which leaves gaps of 32
                // degrees around the four main directions.
                for (var i = 0; i < 4; i++)
                    canvas.DrawArc(SKRect.Create(12, 12, 72, 72), i * 90 + 16, 58, false, line);
                for (var i = 0; i < 4; i++)
                {
                    // The hairs stand in those gaps. They run from 26 to 46 from the middle and so
                    // cross the arcs' radius of 36 without touching the arcs.
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
                    canvas.DrawLine(48 + cos * 26, 48 + sin * 26, 48 + cos * 46, 48 + sin * 46, line);
                }
            }));

    /// <summary>What a weapon leaves where it strikes: a jet of fire, a whirl of water, a blast.</summary>
    public static Sprite Strike(FishWeapon weapon) =>
        Look.Get($"strike {weapon.Spec}", () => weapon.Spec == FishWeapons.FireCannon ? new Sprite(300, 620, canvas =>
                {
                    // From the widest to the narrowest, each layer lies over the last, so the
                    // white core comes out on top. The radius and the last measure follow the
                    // width, so a new layer needs only a width and a colour.
                    foreach (
                        var (wide, color) in (ReadOnlySpan<(float, uint)>)[(240, 0xE03A1A), (170, 0xFF8A2E), (96, 0xFFE07A), (40, 0xFFFFFF)]
                    )
                        canvas.Glow(SKRect.Create(150 - wide / 2, 30, wide, 570), wide / 2, Palette.Of(color).WithAlpha(130), wide / 7);
                }) { Margin = 60 } : new Sprite(420, 420, canvas =>
                {
                    var color = ColorOf(weapon);
                    canvas.Glow(SKRect.Create(40, 40, 340, 340), 170, color.WithAlpha(130), 24);
                    using var line = new SKPaint
                    {
                        IsAntialias = true,
                        Style = SKPaintStyle.Stroke,
                        StrokeCap = SKStrokeCap.Round,
                    };
                    // The arcs grow from a reach of 40 to 180 and each starts 67 degrees after the
                    // last, which winds them into a whirl. The remainders vary sweep (90, 130,
                    // 170), width (4 to 13) and lightness in different rhythms, so the pattern
                    // does not soon repeat.
                    for (var i = 0; i < 26; i++)
                    {
                        (line.Color, line.StrokeWidth) = (color.Lighter(i % 5 * 0.18f).WithAlpha(210), 4 + i % 4 * 3);
                        var reach = 40 + i * 5.6f;
                        canvas.DrawArc(SKRect.Create(210 - reach, 210 - reach, reach * 2, reach * 2), i * 67, 90 + i % 3 * 40, false, line);
                    }
                }));

    public static Sprite Card(bool isOpen) => Look.Get($"pixiu card {isOpen}", () => new Sprite(160, 170, canvas =>
            {
                canvas.Glow(SKRect.Create(8, 10, 144, 154), 16, SKColors.Black.WithAlpha(140), 6);
                canvas.FillDown(
                    SKRect.Create(6, 6, 148, 156),
                    16,
                    isOpen
                        ? [SKColors.White, Palette.Of(0xFFF0C8), Palette.Of(0xE8C07A)]
                        : [Palette.Of(0xE05AC8), Palette.Of(0x8A2AA8), Palette.Of(0x4A1070)]
                );
                canvas.GoldEdge(SKRect.Create(6, 6, 148, 156), 16, 6);
                // Both sides share shadow, ground and edge. An open card ends here with an empty
                // face, and only a closed one goes on to the glow and stars of its back.
                if (isOpen)
                    return;
                canvas.Glow(SKRect.Create(48, 52, 64, 64), 32, Palette.Of(0xFFD0FF).WithAlpha(150), 16);
                canvas.Star(80, 84, 8, 44, 18, Palette.Gold);
                canvas.Star(80, 84, 8, 26, 10, Palette.PaleGold);
            }));

    /// <summary>Flies about the sea by itself.</summary>
    public static Sprite Lance => Look.Get("fire lance", static () => new Sprite(70, 190, static canvas =>
            {
                canvas.Glow(SKRect.Create(20, 16, 30, 150), 15, Palette.Of(0xFF8A2E).WithAlpha(210), 12);
                // The shaft is centred on x = 35 and begins at 46. The head is drawn later and
                // reaches to 48 in its notch, so it covers the shaft's upper end.
                canvas.FillDown(SKRect.Create(31, 46, 8, 130), 4, Palette.PaleGold, Palette.Of(0xE0502A));
                using var edge = FishPainter.Line(2, Palette.DeepGold);
                FishPainter.Part(
                    canvas,
                    edge,
                    static b =>
                    {
                        b.MoveTo(35, 4);
                        b.LineTo(54, 58);
                        b.LineTo(35, 48);
                        b.LineTo(16, 58);
                        b.Close();
                    },
                    SKColors.White,
                    Palette.Gold,
                    Palette.Of(0xFF6A2A)
                );
            }));

    public static Sprite Badge(int number) => Look.Get($"lock badge {number}", () => new Sprite(34, 34, canvas =>
            {
                canvas.FillDown(SKRect.Create(2, 2, 30, 30), 15, Palette.PaleGold, Palette.Gold, Palette.DeepGold);
                using var font = new SKFont(Fonts.Face(FontRole.Display), 20);
                using var paint = new SKPaint { IsAntialias = true, Color = Palette.Ink };
                // The 17 is the middle of the badge, but 24 is the line the digits stand on, not
                // their middle. A change of font size therefore needs a new value for it.
                canvas.DrawText($"{number}", 17, 24, SKTextAlign.Center, font, paint);
            }));

    static void Barrel(SKCanvas canvas, SKRect barrel, SKColor color)
    {
        // Dark at both sides with the brightest line at 0.32 of the width makes the flat shape
        // look round. The gradient runs between the barrel's own edges, so it fits any width: for
        // 30, the bright line lies about 10 from the left.
        using (
            var across = SKShader.CreateLinearGradient(
                new(barrel.Left, 0),
                new(barrel.Right, 0),
                [color.Darker(0.45f), color.Lighter(0.55f), color, color.Darker(0.4f)],
                [0, 0.32f, 0.62f, 1],
                SKShaderTileMode.Clamp
            )
        )
        using (var paint = new SKPaint { IsAntialias = true, Shader = across })
            canvas.DrawRoundRect(barrel, 7, 7, paint);
        canvas.Line(barrel, 7, Palette.Of(0x2A1405), 1.6f);
        // Both rings stand out beyond the barrel, by 4 at the mouth and by 2 further down, and so
        // they must follow its outline, which they cover.
        Ring(SKRect.Create(barrel.Left - 4, barrel.Top - 2, barrel.Width + 8, 12));
        Ring(SKRect.Create(barrel.Left - 2, barrel.Top + barrel.Height * 0.45f, barrel.Width + 4, 8));
        // The dark opening lies on the upper ring, from one above the barrel's top to four below,
        // and would vanish beneath it if drawn earlier.
        canvas.Fill(SKRect.Create(barrel.Left + 3, barrel.Top - 1, barrel.Width - 6, 5), 2, Palette.Of(0x1A0A05));

        void Ring(SKRect area)
        {
            canvas.FillDown(area, area.Height / 2, Palette.PaleGold, Palette.Gold, Palette.DeepGold);
            canvas.Line(area, area.Height / 2, Palette.Of(0x4A2C05), 1);
        }
    }

    /// <summary>
    /// The place is fixed: the discs are centred on (55, 95), and callers have to bring barrels and
    /// canvas to it. Radii of 29 and 21 leave a gold ring 8 wide. The shadow's middle lies 5 lower,
    /// so it shows below the hub.
    /// </summary>
    static void Hub(SKCanvas canvas, SKColor color)
    {
        canvas.Glow(SKRect.Create(25, 70, 60, 60), 30, SKColors.Black.WithAlpha(120), 5);
        canvas.FillDown(SKRect.Create(26, 66, 58, 58), 29, Palette.PaleGold, Palette.Gold, Palette.DeepGold);
        canvas.FillDown(SKRect.Create(34, 74, 42, 42), 21, color.Lighter(0.5f), color, color.Darker(0.5f));
        canvas.Fill(SKRect.Create(42, 78, 22, 12), 6, SKColors.White.WithAlpha(150));
    }
}
