/*
 * Describes the painted pieces of a horse with its rider, and packs them on one sheet for each of
 * the six horses. Shapes are built first, each Add then reserves a box in the shared list, High
 * measures the rows, and Sheets paints every part at its place. Static fields are set in the order
 * in which they are written, so this order is a rule: the list before the first Add, a shape
 * before the part that measures it, High and Sheets after the last part. Lengths are design units,
 * with y growing downwards.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>What a horse and its rider are made of.</summary>
sealed partial class HorsePainter
{
    /// <summary>
    /// What moves as a whole. It is painted once in each horse's colours, beside the horse's other parts: a frame only moves it.
    /// </summary>
    /// <param name="Box">Around its joint.</param>
    /// <param name="Length">To the next joint, along the x axis.</param>
    /// <param name="Place">Where its box lies among the other parts.</param>
    /// <param name="Paint">With the horse's number, less one.</param>
    sealed record Part(SKRect Box, float Length, SKPoint Place, Action<SKCanvas, int> Paint);

    /// <summary>
    /// The far limbs and the lower end of the fur's shading take Dark; tail and lock take Mane; the
    /// near foot takes Sock.
    /// </summary>
    readonly record struct Coat(SKColor Color, SKColor Dark, SKColor Mane, SKColor Sock);

    /// <summary>Design units of the height of a back in the painted parts; so large is a horse near the camera.</summary>
    const float Grain = 140;

    /// <summary>How wide the parts lie, and what is left clear around each.</summary>
    const float Wide = 2.4f,
        Rim = 0.02f;

    /// <summary>
    /// Indexed by the horse's number less one, as are Silks and Numbers. The count of coats decides
    /// how many sheets there are, so the three arrays must grow together.
    /// </summary>
    static readonly Coat[] Coats =
    [
        new(Of(0x9A5428), Of(0x5E3016), Of(0x241812), Of(0x5E3016)),
        new(Of(0xD6D4D0), Of(0x97949A), Of(0xF0EEEA), Of(0x97949A)),
        new(Of(0xC26C32), Of(0x80421A), Of(0xE0A064), Of(0xF2EDE4)),
        new(Of(0x40322E), Of(0x211817), Of(0x120E0E), Of(0x211817)),
        new(Of(0xDCAE66), Of(0x9C7238), Of(0xF8EBCC), Of(0xF2EDE4)),
        new(Of(0x734428), Of(0x462818), Of(0x181210), Of(0xF2EDE4)),
    ];

    public static readonly SKColor[] Silks = [Of(0xE02430), Of(0xF6F6F2), Of(0x2A62DE), Of(0xFCCF2C), Of(0x24A04A), Of(0xF47A16)];

    /// <summary>On white and yellow numbers are dark.</summary>
    public static SKColor InkOn(int number) => number is 2 or 4 ? Of(0x16141E) : SKColors.White;

    /// <summary>
    /// Drawn in the same coordinates as Neck and Head, so the three fit together without being
    /// moved.
    /// </summary>
    static readonly SKPath Body = Smooth(
        -.5f,
        -.88f,
        -.44f,
        -1.02f,
        -.28f,
        -1.03f,
        -.12f,
        -.975f,
        .04f,
        -.935f,
        .14f,
        -.99f,
        .3f,
        -1.04f,
        .42f,
        -1.04f,
        .5f,
        -.88f,
        .47f,
        -.74f,
        .42f,
        -.6f,
        .24f,
        -.55f,
        .06f,
        -.555f,
        -.14f,
        -.57f,
        -.26f,
        -.66f,
        -.36f,
        -.62f,
        -.5f,
        -.6f,
        -.56f,
        -.74f,
        -.5f,
        -.88f
    );

    static readonly SKPath Neck = Smooth(
        .18f,
        -1.0f,
        .36f,
        -1.1f,
        .56f,
        -1.3f,
        .73f,
        -1.34f,
        .8f,
        -1.33f,
        .82f,
        -1.25f,
        .79f,
        -1.19f,
        .68f,
        -1.1f,
        .56f,
        -.92f,
        .46f,
        -.72f,
        .36f,
        -.74f,
        .2f,
        -.86f,
        .18f,
        -1.0f
    );

    static readonly SKPath Head = Smooth(
        .7f,
        -1.34f,
        .8f,
        -1.38f,
        .88f,
        -1.32f,
        .96f,
        -1.22f,
        1.06f,
        -1.12f,
        1.13f,
        -1.07f,
        1.11f,
        -1.02f,
        1.1f,
        -.97f,
        1.02f,
        -.96f,
        .97f,
        -1.0f,
        .9f,
        -1.05f,
        .8f,
        -1.06f,
        .74f,
        -1.14f,
        .68f,
        -1.2f,
        .66f,
        -1.3f,
        .7f,
        -1.34f
    );

    /// <summary>
    /// Begins at 0, 0, its root, and streams towards negative x, so that it can be turned about
    /// that point. Lock is built the same way.
    /// </summary>
    static readonly SKPath Tail = Smooth(
        0,
        0,
        -.1f,
        -.13f,
        -.3f,
        -.12f,
        -.56f,
        .02f,
        -.5f,
        .05f,
        -.42f,
        .07f,
        -.52f,
        .13f,
        -.34f,
        .12f,
        -.16f,
        .1f,
        0,
        .07f,
        .02f,
        .05f,
        .02f,
        .02f,
        0,
        0
    );

    static readonly SKPath Lock = Smooth(
        0,
        0,
        -.05f,
        -.05f,
        -.13f,
        -.06f,
        -.2f,
        -.02f,
        -.14f,
        .01f,
        -.08f,
        .04f,
        .02f,
        .05f,
        .03f,
        .04f,
        .02f,
        .01f,
        0,
        0
    );

    static readonly SKPath Cap = Smooth(
        -.1f,
        .01f,
        -.11f,
        -.07f,
        -.05f,
        -.115f,
        .01f,
        -.11f,
        .06f,
        -.105f,
        .09f,
        -.06f,
        .09f,
        0,
        .16f,
        .0f,
        .17f,
        .03f,
        .09f,
        .035f,
        .03f,
        .03f,
        -.04f,
        .03f,
        -.1f,
        .01f
    );

    /// <summary>
    /// Index 0 holds the figure 1. The middle at x -.05 is that of the blanket, which reaches from
    /// -.2 to .1.
    /// </summary>
    static readonly SKPath[] Numbers = [.. Enumerable.Range(1, 6).Select(static number => Lettering($"{number}", 0.2f, -.05f, -.795f))];

    static readonly SKPath Ear = Tapered(.117f, .032f, .01f);

    /// <summary>
    /// Grows with each Add while the fields below are set. Its order decides both where a part lies
    /// on the sheet and when it is painted.
    /// </summary>
    static readonly List<Part> Parts = [];

    /// <summary>
    /// Tight bounds follow the curve itself, not its control points, and so waste no room. Boxes
    /// given by hand must hold all that their painter draws: nothing is clipped on the sheet, so
    /// what sticks out would show up in a neighbouring part.
    /// </summary>
    static readonly Part Trunk = Add(Body.TightBounds, static (canvas, horse) => Fur(canvas, horse, Body)),
        Throat = Add(Neck.TightBounds, static (canvas, horse) => Fur(canvas, horse, Neck)),
        Face = Add(new(.38f, -1.46f, 1.14f, -.94f), PaintFace),
        Gloss = Add(new(-.36f, -.99f, .4f, -.55f), PaintGloss),
        Dock = Add(Tail, static horse => Coats[horse].Mane),
        Curl = Add(Lock, static horse => Coats[horse].Mane),
        Blanket = Add(new(-.22f, -1.02f, .12f, -.71f), PaintBlanket),
        Helmet = Add(new(-.13f, -.14f, .18f, .07f), PaintHelmet);

    /// <summary>Those on the far side lie in the shade.</summary>
    static readonly Part[] HindUppers = Pair(Thigh, .135f, .054f),
        HindLowers = Pair(Shank - .09f, .052f, .029f),
        ForeUppers = Pair(Arm, .098f, .05f),
        ForeLowers = Pair(Cannon - .09f, .047f, .028f),
        Feet = [Bone(.075f, .03f, .032f, static horse => Coats[horse].Dark), Bone(.075f, .03f, .032f, static horse => Coats[horse].Sock)];

    /// <summary>
    /// None of these comes in a near and a far kind except the sleeve, whose far one has its silk
    /// darkened.
    /// </summary>
    static readonly Part Hoof = Bone(.045f, .027f, .032f, static _ => Of(0x1C1816)),
        Boot = Bone(.23f, .035f, .045f, static _ => Of(0x18161A)),
        Leg = Bone(.36f, .055f, .085f, static _ => Of(0xF6F3EC)),
        Back = Bone(.4f, .1f, .085f, static horse => Silks[horse]),
        Sleeve = Bone(.2f, .05f, .038f, static horse => Silks[horse]),
        FarSleeve = Bone(.2f, .05f, .038f, static horse => Silks[horse].Darker(0.82f)),
        Glove = Bone(.15f, .036f, .03f, static horse => Silks[horse].Lighter(0.2f)),
        Stick = Bone(.4f, .009f, .009f, static _ => Of(0x141010));

    /// <summary>
    /// The bottom of the lowest row. A part declared after this line would not be counted, and
    /// could be cut off at the sheet's lower edge.
    /// </summary>
    static readonly float High = Parts.Max(static part => part.Place.Y + part.Box.Height);

    /// <summary>Each horse's parts.</summary>
    public static readonly Sprite[] Sheets = [.. Enumerable.Range(0, Coats.Length).Select(Sheet)];

    static SKColor Of(uint color) => Palette.Of(color);

    /// <summary>A word as a shape, around a middle. Letters this small must be made large first, else they stand badly.</summary>
    public static SKPath Lettering(string word, float size, float x, float foot)
    {
        // The glyphs are taken at size 100 and scaled down as a path: a size of 0.2 gives a factor
        // of 0.002. Starting half the word's width to the left puts its middle at x, and its
        // baseline lies on foot.
        const float Large = 100;
        using var font = new SKFont(Fonts.Face(FontRole.Display), Large);
        using var path = font.GetTextPath(word, new SKPoint(-font.MeasureText(word) / 2, 0));
        using var builder = new SKPathBuilder();
        var place = SKMatrix.CreateScaleTranslation(size / Large, size / Large, x, foot);
        builder.AddPath(path, in place);
        return builder.Detach();
    }

    /// <summary>All parts of a horse, as they lie side by side.</summary>
    static Sprite Sheet(int horse) => new(Wide * Grain, High * Grain, canvas =>
        {
            // From here on painters work in design units; the sheet is 2.4 of them wide, which
            // makes 336 in the sprite's own measure.
            canvas.Scale(Grain);
            foreach (var part in Parts)
            {
                canvas.Save();
                // Moves the part's own coordinates so that its box begins at its place. Gloss has
                // its left edge at -.38 with the rim and lies at x .8, so it is shifted by 1.18.
                canvas.Translate(part.Place.X - part.Box.Left, part.Place.Y - part.Box.Top);
                part.Paint(canvas, horse);
                canvas.Restore();
            }
        });

    /// <summary>Finds the part a place beside or below the last one.</summary>
    static Part Add(SKRect box, Action<SKCanvas, int> paint, float length = 1)
    {
        // The rim becomes part of the box, so neighbours are kept apart by .04 between their
        // contents.
        box.Inflate(Rim, Rim);
        // Rows fill from left to right. Trunk and Throat together take more than 1.6, so Face, .8
        // wide, would pass 2.4 and opens a new row at x 0, below the tallest part so far. Gloss
        // then lies beside it at x .8. A part wider than 2.4 would still stick out.
        var last = Parts.LastOrDefault();
        var place = last is null ? default : new SKPoint(last.Place.X + last.Box.Width, last.Place.Y);
        if (place.X + box.Width > Wide)
            place = new SKPoint(0, Parts.Max(static part => part.Place.Y + part.Box.Height));
        var part = new Part(box, length, place, paint);
        Parts.Add(part);
        return part;
    }

    /// <summary>
    /// The painter keeps hold of the shape, so the path must never be disposed while sheets may be
    /// painted.
    /// </summary>
    static Part Add(SKPath shape, Func<int, SKColor> color, float length = 1) =>
        Add(shape.TightBounds, (canvas, horse) => Fill(canvas, shape, color(horse)), length);

    /// <summary>
    /// Only limbs give a true length; all other parts keep the default of 1.
    /// </summary>
    static Part Bone(float length, float from, float to, Func<int, SKColor> color) => Add(Tapered(length, from, to), color, length);

    /// <summary>
    /// Index 0 is the far limb in the dark colour, index 1 the near one in the colour of the coat.
    /// Feet keeps to the same order.
    /// </summary>
    static Part[] Pair(float length, float from, float to) =>
        [Bone(length, from, to, static horse => Coats[horse].Dark), Bone(length, from, to, static horse => Coats[horse].Color)];

    static void Fill(SKCanvas canvas, SKPath shape, SKColor color)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Lit from above, and dark below.</summary>
    static void Fur(SKCanvas canvas, int horse, SKPath shape)
    {
        // The gradient is fixed to heights in the shared coordinates, not to the shape. Trunk,
        // neck and head therefore have the same tone where they meet. The plain coat colour lies
        // at y -.95, and the clamp keeps the top of the head, above -1.3, at the lightest tone.
        var coat = Coats[horse];
        using var shader = SKShader.CreateLinearGradient(
            new(0, -1.3f),
            new(0, -.52f),
            [coat.Color.Lighter(0.22f), coat.Color, coat.Dark],
            [0, 0.45f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(shape, paint);
    }

    /// <summary>
    /// What is drawn later lies on top: first the fur, then muzzle, ear, eye and nostril, and the
    /// straps last.
    /// </summary>
    static void PaintFace(SKCanvas canvas, int horse)
    {
        Fur(canvas, horse, Head);
        using var fill = new SKPaint { IsAntialias = true, Color = Coats[horse].Dark };
        canvas.DrawCircle(1.06f, -1.03f, .05f, fill);
        canvas.Save();
        canvas.Translate(.74f, -1.33f);
        // Turns the ear from lying along x to pointing up and a little back. Its tip comes to
        // about y -1.45, which is why the box begins at -1.46.
        canvas.RotateDegrees(-110);
        Fill(canvas, Ear, Coats[horse].Color);
        canvas.Restore();
        fill.Color = Of(0x0C0A0A);
        canvas.DrawCircle(.86f, -1.24f, .024f, fill);
        canvas.DrawCircle(1.09f, -1.06f, .012f, fill);
        fill.Color = SKColors.White;
        canvas.DrawCircle(.866f, -1.247f, .008f, fill);
        using var line = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeCap = SKStrokeCap.Round,
            StrokeWidth = .017f,
            Color = Of(0x1E1614),
        };
        canvas.DrawLine(.98f, -1.2f, .95f, -1.02f, line);
        canvas.DrawLine(.8f, -1.34f, .84f, -1.1f, line);
        // The rein runs back to x .4, far behind the head, and so sets the left edge of the box.
        canvas.DrawLine(.96f, -1.05f, .4f, -1.15f, line);
    }

    static void PaintGloss(SKCanvas canvas, int horse)
    {
        // Both ovals let most of the ground through, so this part has its effect only when laid
        // over the trunk, whose coordinates it uses.
        using var fill = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(34) };
        canvas.DrawOval(-.02f, -.95f, .34f, .035f, fill);
        fill.Color = Coats[horse].Dark.WithAlpha(90);
        canvas.DrawOval(.3f, -.72f, .09f, .17f, fill);
    }

    /// <summary>With the horse's number.</summary>
    static void PaintBlanket(SKCanvas canvas, int horse)
    {
        // The darker cloth is .015 larger on each side than the bright one above it, and is left
        // as a border.
        using var fill = new SKPaint { IsAntialias = true, Color = Silks[horse].Darker(0.75f) };
        canvas.DrawRoundRect(-.215f, -1.015f, .33f, .3f, .035f, .035f, fill);
        fill.Color = Silks[horse];
        canvas.DrawRoundRect(-.2f, -1, .3f, .27f, .03f, .03f, fill);
        // The index is the number less one, but InkOn asks for the number itself: horse 1 is
        // number 2, in white silk with dark ink.
        Fill(canvas, Numbers[horse], InkOn(horse + 1));
    }

    /// <summary>The rider's head.</summary>
    static void PaintHelmet(SKCanvas canvas, int horse)
    {
        // The origin is the middle of the head, so the whole part can be turned about it. The cap
        // must come after the face, which it partly covers, and the dark glass after both.
        using var fill = new SKPaint { IsAntialias = true, Color = Of(0xEEC4A0) };
        canvas.DrawCircle(0, 0, .064f, fill);
        canvas.Save();
        canvas.Translate(-.005f, -.012f);
        canvas.RotateDegrees(4);
        Fill(canvas, Cap, Silks[horse]);
        canvas.Restore();
        fill.Color = Of(0x2A3444);
        canvas.DrawRoundRect(.012f, -.018f, .06f, .024f, .01f, .01f, fill);
    }

    /// <summary>A limb that gets thinner, lying along the x axis.</summary>
    static SKPath Tapered(float length, float from, float to)
    {
        using var builder = new SKPathBuilder();
        // The circles round off both ends, so that limbs meeting at a joint show no gap when they
        // bend. They reach beyond the length, by from at the start and by to at the end, and the
        // box includes that.
        builder.AddPoly([new(0, -from), new(length, -to), new(length, to), new(0, from)], true);
        builder.AddCircle(0, 0, from);
        builder.AddCircle(length, 0, to);
        return builder.Detach();
    }

    /// <summary>A closed shape of curves: its first point, and then three for each curve.</summary>
    static SKPath Smooth(params ReadOnlySpan<float> points)
    {
        // Needs two numbers and then six for each curve: the 20 of Lock make three curves. With
        // any other count the loop reads past the end and throws. Each curve begins where the last
        // one ended.
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 6)
            builder.CubicTo(points[i], points[i + 1], points[i + 2], points[i + 3], points[i + 4], points[i + 5]);
        // The shapes here already end on their first point, so closing adds no visible edge.
        builder.Close();
        return builder.Detach();
    }
}
