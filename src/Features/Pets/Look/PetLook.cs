/*
 * Paints the parts of a pet and puts them together into a still portrait. The measures and SeatOf
 * are shared with PetFigure, which places the same parts as moving objects, so a change of place
 * or layer has to be made in both. Pictures that depend on the pet are named by its id, those that
 * depend on the element by that, and the rest are common to all pets. Round and Edge give parts
 * their light and outline, and NestLook paints its eggs with them too.
 */
using SkiaSharp;
using Zelk.Sheets;

/// <summary>The parts of which pets are put together. Each is painted once, in the pet's colours.</summary>
static class PetLook
{
    /// <summary>
    /// The body's size, and where the root of the tail sits as seen from the body's middle, with y
    /// upwards.
    /// </summary>
    public const float Wide = 200,
        High = 190,
        TailX = 60,
        TailY = -62;

    /// <summary>
    /// The outlines below are drawn for these sizes in bare numbers, so a new size alone would not
    /// stretch them.
    /// </summary>
    public static readonly Vector2 EarSize = new(80, 110),
        TailSize = new(120, 120),
        PawSize = new(36, 58),
        FootSize = new(58, 34),
        EyeSize = new(46, 52),
        IrisSize = new(34, 38);

    static readonly SKColor Ink = Palette.Of(0x2B1B3F);

    /// <summary>How ears sit on the head: by how much they lean out, their place, and whether the head hides their roots.</summary>
    public static (float Lean, float Up, float Across, bool IsBehind) SeatOf(PetEars ears) =>
        ears switch
        {
            PetEars.Rabbit => (9, 150, 36, true),
            PetEars.Bear => (30, 132, 56, true),
            PetEars.Floppy => (158, 158, 66, false),
            PetEars.Horns => (14, 140, 50, true),
            PetEars.Gills => (66, 96, 78, true),
            PetEars.Tufts => (22, 134, 52, true),
            _ => (20, 130, 54, true),
        };

    /// <summary>
    /// The sign comes last and in the belly's colour, so that it lies on the fur.
    /// </summary>
    public static Sprite Body(Pet pet) => Look.Get($"pet body {pet.Id}", () => new Sprite(Wide, High, canvas =>
            {
                var color = Palette.Of(pet.Color);
                using var shape = SKPath.ParseSvgPathData(
                    "M100 8C150 8 178 44 186 98C194 152 160 184 100 184C40 184 6 152 14 98C22 44 50 8 100 8Z"
                );
                canvas.Round(shape, color, 70, 50, 175);
                canvas.Save();
                // Keeps the soft belly and gloss inside the body. The clip is lifted before Edge,
                // whose line lies half outside the shape.
                canvas.ClipPath(shape, antialias: true);
                canvas.Glow(SKRect.Create(48, 108, 104, 92), 46, Palette.Of(pet.Belly), 5);
                canvas.Glow(SKRect.Create(50, 16, 62, 30), 15, SKColors.White.WithAlpha(95), 9);
                canvas.Restore();
                canvas.Edge(shape, color);
                canvas.Shape(SignOf(pet.Element), Palette.Of(pet.Belly).WithAlpha(200));
            }) { Margin = 4 });

    /// <summary>
    /// One ear is painted, and whoever places it mirrors it for the other side. Horns keep their
    /// own colour on any pet.
    /// </summary>
    public static Sprite Ear(Pet pet) => Look.Get($"pet ear {pet.Id}", () => new Sprite(EarSize.X, EarSize.Y, canvas =>
            {
                var color = pet.Ears == PetEars.Horns ? Palette.Of(0xF4D9A0) : Palette.Of(pet.Color);
                var (outline, hollow) = EarOf(pet.Ears);
                using var shape = SKPath.ParseSvgPathData(outline);
                canvas.Round(shape, color, 30, 30, 110);
                // Horns and tufts have no hollow.
                if (hollow.Length > 0)
                    canvas.Shape(hollow, Palette.Of(0xFFB3C0).WithAlpha(215));
                canvas.Edge(shape, color);
            }) { Margin = 4 });

    public static Sprite Tail(Pet pet) => Look.Get($"pet tail {pet.Id}", () => new Sprite(TailSize.X, TailSize.Y, canvas =>
            {
                // The line starts at 10 and 100, close to the pivot of 0.08 and 0.16 that is used
                // in placing it: 9.6 from the left and 100.8 from the top. So the tail wags about
                // its root.
                var (color, width) = (Palette.Of(pet.Color), pet.Tail == PetTail.Brush ? 33 : 22);
                // A puff is a tip without a line, a curl a line without a tip, and the others have
                // both. A kind named in neither switch gets the plain line.
                var line = pet.Tail switch
                {
                    PetTail.Curl => "M10 100C70 118 108 70 76 44",
                    PetTail.Puff => "",
                    _ => "M10 100C50 112 84 92 92 48",
                };
                if (line.Length > 0)
                {
                    // The darker line beneath is 6 wider and so shows as a rim of 3 on either
                    // side, about as strong as that of Edge.
                    canvas.Stroke(line, color.Darker(0.5f), width + 6);
                    canvas.Stroke(line, color, width);
                }

                var tip = pet.Tail switch
                {
                    PetTail.Puff => "M14 85A23 23 0 1 1 60 85A23 23 0 1 1 14 85Z",
                    PetTail.Spade => "M94 12L116 52L92 46L68 54Z",
                    PetTail.Brush => "M96 8C122 30 116 56 106 66C96 56 86 66 76 56C70 40 80 20 96 8Z",
                    _ => "",
                };
                if (tip.Length == 0)
                    return;
                using var shape = SKPath.ParseSvgPathData(tip);
                canvas.Round(shape, Palette.Of(pet.Belly), 40, 30, 110);
                canvas.Edge(shape, color);
            }) { Margin = 6 });

    /// <summary>
    /// Feet are lightened more than paws, and both more than the body's own colour.
    /// </summary>
    public static Sprite Foot(Pet pet) => Limb($"pet foot {pet.Id}", FootSize, Palette.Of(pet.Color), 0.12f);

    public static Sprite Paw(Pet pet) => Limb($"pet paw {pet.Id}", PawSize, Palette.Of(pet.Color), 0.06f);

    /// <summary>
    /// The dark shape fills the whole eye, and the light one, inset by about 3, leaves it as a rim.
    /// The iris is a picture of its own, so that it can move.
    /// </summary>
    public static Sprite White => Look.Get("pet eye", static () => new Sprite(EyeSize.X, EyeSize.Y, static canvas =>
            {
                canvas.Fill(SKRect.Create(0, 0, 46, 52), 25, Ink);
                canvas.FillDown(SKRect.Create(3, 3.5f, 40, 46), 22, Palette.Of(0xE6E4F2), SKColors.White);
            }));

    public static Sprite Iris(string element) => Look.Get($"pet iris {element}", () => new Sprite(IrisSize.X, IrisSize.Y, canvas =>
            {
                // Elements other than blue and red share the last colour.
                var color = Palette.Of(
                    element switch
                    {
                        Pets.Blue => 0x2E7BE0,
                        Pets.Red => 0xB5531C,
                        _ => 0x2B8A46,
                    }
                );
                canvas.FillDown(SKRect.Create(0, 0, 34, 38), 18, Ink, color.Darker(0.7f), color.Lighter(0.25f));
                // The pupil covers the gradient's middle, and the two lights come after it so as
                // to lie on top.
                canvas.Fill(SKRect.Create(8, 8, 18, 21), 10, Ink);
                canvas.Fill(SKRect.Create(6, 4, 13, 14), 7, SKColors.White);
                canvas.Fill(SKRect.Create(21, 24, 7, 7), 3.5f, SKColors.White.WithAlpha(210));
            }));

    /// <summary>Eyes closed with pleasure.</summary>
    public static Sprite Joy =>
        Look.Get("pet joy", static () => new Sprite(48, 30, static canvas => canvas.Stroke("M5 25C14 0 34 0 43 25", Ink, 6)));

    public static Sprite Mouth(bool isOpen) => Look.Get($"pet mouth {isOpen}", () => new Sprite(44, 32, canvas =>
            {
                if (!isOpen)
                {
                    canvas.Stroke("M8 9C10 20 20 20 22 10C24 20 34 20 36 9", Ink, 4);
                    canvas.Fill(SKRect.Create(16, 2, 12, 8), 4, Ink);
                    return;
                }

                using var open = SKPath.ParseSvgPathData("M7 6C16 10 28 10 37 6C36 36 8 36 7 6Z");
                canvas.FillPath(open, Palette.Of(0xA8324A));
                canvas.Save();
                // The tongue reaches down to 37, well below the mouth, and the clip gives it the
                // mouth's curve. The lips follow once the clip is lifted.
                canvas.ClipPath(open, antialias: true);
                canvas.Fill(SKRect.Create(12, 19, 20, 18), 9, Palette.Of(0xFF8FA3));
                canvas.Restore();
                canvas.StrokePath(open, Ink, 3.5f);
            }));

    public static Sprite Cheek =>
        Look.Get("pet cheek", static () =>
            new Sprite(36, 22, static canvas => canvas.Glow(SKRect.Create(5, 4, 26, 14), 7, Palette.Of(0xFF5F86).WithAlpha(150), 3))
            {
                Margin = 6,
            }
        );

    public static Sprite Shadow =>
        Look.Get("pet shadow", static () =>
            new Sprite(180, 36, static canvas => canvas.Glow(SKRect.Create(12, 8, 156, 20), 10, SKColors.Black.WithAlpha(140), 7))
            {
                Margin = 8,
            }
        );

    /// <summary>None of a pet that this game doesn't know.</summary>
    public static Sprite? PortraitOf(string id) => Pets.Find(id) is { } pet ? Portrait(pet) : null;

    /// <summary>The whole pet as it sits, for lists.</summary>
    public static Sprite Portrait(Pet pet) => Look.Get($"pet {pet.Id}", () => new Sprite(292, 260, canvas =>
            {
                using var paint = new SKPaint { IsAntialias = true };
                var (lean, up, across, isBehind) = SeatOf(pet.Ears);
                // From here on the point 0, 0 is the body's middle. The body then covers 20 to 220
                // across and 65 to 255 down, which leaves room above for ears and on the right for
                // the tail, whose picture ends near 290 of 292.
                canvas.Translate(120, 160);
                Put(Shadow, new(180, 36), 0, -High / 2 + 4);
                Put(Tail(pet), TailSize, TailX, TailY, 0.08f, 0.16f);
                // The ears are painted once, either here under the body or at the end over
                // everything, as SeatOf tells.
                if (isBehind)
                    Ears();
                Put(Body(pet), new(Wide, High), 0, 0);
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                {
                    // The angle of 14 is the one PetFigure gives a paw at rest.
                    Put(Paw(pet), PawSize, side * 70, -26, 0.5f, 0.88f, -side * 14);
                    Put(Foot(pet), FootSize, side * 40, -High / 2 + 8);
                    Put(White, EyeSize, side * 36, 12);
                    Put(Iris(pet.Element), IrisSize, side * 36, 12);
                    Put(Cheek, new(36, 22), side * 62, -20);
                }

                Put(Mouth(false), new(44, 32), 0, -24);
                if (!isBehind)
                    Ears();

                void Ears()
                {
                    // A height in SeatOf counts from the body's foot, so half the body is taken
                    // off: a rabbit's 150 becomes 55 above the middle. The right ear is mirrored,
                    // and the signs make both lean outwards.
                    foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                        Put(Ear(pet), EarSize, side * across, up - High / 2, 0.5f, 0.06f, -side * lean, side > 0);
                }

                // As objects are placed: y runs up, angles against the clock.
                void Put(
                    Sprite part,
                    Vector2 size,
                    float x,
                    float y,
                    float pivotX = 0.5f,
                    float pivotY = 0.5f,
                    float angle = 0,
                    bool isTurned = false
                )
                {
                    canvas.Save();
                    // The canvas has y downwards and turns with the clock, so both signs are
                    // reversed. Mirroring comes after the turn and thus flips the part alone, not
                    // its place or its lean.
                    canvas.Translate(x, -y);
                    canvas.RotateDegrees(-angle);
                    if (isTurned)
                        canvas.Scale(-1, 1);
                    // Puts the pivot on the origin. As pivotY counts from below, an ear 110 high
                    // with 0.06 reaches from 103.4 above its root to 6.6 below it.
                    part.Draw(canvas, SKRect.Create(-pivotX * size.X, (pivotY - 1) * size.Y, size.X, size.Y), paint);
                    canvas.Restore();
                }
            }) { Margin = 12 });

    /// <summary>
    /// An oval for foot and paw, inset by 3 to leave room for its outline. The name has to tell
    /// apart whatever differs in size, colour or light, since it is the key.
    /// </summary>
    static Sprite Limb(string name, Vector2 size, SKColor color, float light) => Look.Get(name, () => new Sprite(size.X, size.Y, canvas =>
            {
                using var builder = new SKPathBuilder();
                builder.AddOval(SKRect.Create(3, 3, size.X - 6, size.Y - 6));
                using var shape = builder.Detach();
                canvas.Round(shape, color.Lighter(light), size.X / 3, size.Y / 4, Math.Max(size.X, size.Y));
                canvas.Edge(shape, color);
            }) { Margin = 3 });

    /// <summary>
    /// Outlines on a field of 80 by 110 with the root at the lower middle, where the pivot lies. An
    /// empty hollow means that none is painted. Kinds not listed get a shorter form of the fox's
    /// ear.
    /// </summary>
    static (string Outline, string Hollow) EarOf(PetEars ears) =>
        ears switch
        {
            PetEars.Rabbit => ("M18 56A22 52 0 1 1 62 56A22 52 0 1 1 18 56Z", "M27 60A13 40 0 1 1 53 60A13 40 0 1 1 27 60Z"),
            PetEars.Bear => ("M8 70A32 32 0 1 1 72 70A32 32 0 1 1 8 70Z", "M20 72A20 20 0 1 1 60 72A20 20 0 1 1 20 72Z"),
            PetEars.Floppy => ("M14 63A25 43 0 1 1 64 63A25 43 0 1 1 14 63Z", "M22 64A17 32 0 1 1 56 64A17 32 0 1 1 22 64Z"),
            PetEars.Horns => ("M22 106C14 66 30 44 58 36C52 60 54 80 62 106Z", ""),
            PetEars.Tufts => ("M14 106C8 70 4 50 10 30C24 48 30 50 34 34C46 54 64 74 68 106Z", ""),
            PetEars.Gills => (
                "M24 106C0 94 0 72 16 98C8 64 8 42 24 68C36 52 36 30 52 56C52 60 64 84 66 106Z",
                "M34 104C22 92 26 86 34 92C32 76 34 70 42 80C48 84 54 92 56 104Z"
            ),
            PetEars.Fox => ("M6 106C6 56 26 14 34 6C48 14 74 56 74 106Z", "M18 106C18 66 30 34 35 27C44 36 61 68 62 106Z"),
            _ => ("M6 106C6 69 26 40 34 32C48 40 74 69 74 106Z", "M18 106C18 80 30 58 35 52C44 58 61 80 62 106Z"),
        };

    /// <summary>The element's sign on the forehead: a drop, a flame, a leaf.</summary>
    static string SignOf(string element) =>
        element switch
        {
            Pets.Blue => "M100 22C108 36 116 44 100 58C84 44 92 36 100 22Z",
            Pets.Red => "M100 22C108 36 116 44 100 58C78 50 94 40 100 22Z",
            _ => "M100 22C122 34 116 54 100 58C84 44 92 36 100 22Z",
        };

    /// <summary>Fills a shape as if light fell on it from a point.</summary>
    public static void Round(this SKCanvas canvas, SKPath shape, SKColor color, float x, float y, float reach)
    {
        // The lightest tone is at the point, the colour itself at half the reach, and the darkest
        // from the full reach on, where the clamp carries it further. For the body, with a reach
        // of 175, the plain colour lies 87.5 from the light.
        using var light = SKShader.CreateRadialGradient(
            new SKPoint(x, y),
            reach,
            [color.Lighter(0.35f), color, color.Darker(0.72f)],
            [0, 0.5f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = light,
            IsDither = true,
        };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>
    /// The line is centred on the outline, so it needs a canvas that isn't clipped to the same
    /// shape.
    /// </summary>
    public static void Edge(this SKCanvas canvas, SKPath shape, SKColor color) => canvas.StrokePath(shape, color.Darker(0.5f), 3.5f);
}
