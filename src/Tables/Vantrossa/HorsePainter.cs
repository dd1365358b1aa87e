using SkiaSharp;

namespace BetGameModule;

/// <summary>
/// Draws a horse with its rider from the side. Unit is the height of its back; it stands at (0, 0) and looks to the right.
/// All shapes are made once: a frame only moves them.
/// </summary>
sealed class HorsePainter
{
    /// <summary>A limb that gets thinner, lying along the x axis.</summary>
    readonly record struct Bone(SKPath Shape, float Length)
    {
        public static Bone Of(float length, float from, float to)
        {
            using var builder = new SKPathBuilder();
            builder.AddPoly([new(0, -from), new(length, -to), new(length, to), new(0, from)], true);
            builder.AddCircle(0, 0, from);
            builder.AddCircle(length, 0, to);
            return new(builder.Detach(), length);
        }
    }

    readonly record struct Coat(SKColor Color, SKColor Dark, SKColor Mane, SKColor Sock);

    const float Thigh = 0.42f,
        Shank = 0.44f,
        Arm = 0.38f,
        Cannon = 0.41f;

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

    static readonly Bone HindUpper = Bone.Of(Thigh, .135f, .054f),
        HindLower = Bone.Of(Shank - .09f, .052f, .029f),
        ForeUpper = Bone.Of(Arm, .098f, .05f),
        ForeLower = Bone.Of(Cannon - .09f, .047f, .028f),
        Foot = Bone.Of(.075f, .03f, .032f),
        Hoof = Bone.Of(.045f, .027f, .032f),
        Ear = Bone.Of(.1f, .032f, .01f),
        Boot = Bone.Of(.23f, .035f, .045f),
        Leg = Bone.Of(.36f, .055f, .085f),
        Back = Bone.Of(.4f, .1f, .085f),
        Sleeve = Bone.Of(.2f, .05f, .038f),
        Glove = Bone.Of(.15f, .036f, .03f);

    static readonly SKPath[] Numbers = [.. Enumerable.Range(1, 6).Select(static number => Lettering($"{number}", 0.2f, 0, 0.07f))];

    readonly SKPaint _fill = new() { IsAntialias = true };
    readonly SKPaint _line = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeCap = SKStrokeCap.Round,
    };

    /// <summary>Lit from above, and dark below.</summary>
    readonly SKPaint[] _coats =
    [
        .. Coats.Select(static coat => new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(
                new(0, -1.3f),
                new(0, -.52f),
                [coat.Color.Lighter(0.22f), coat.Color, coat.Dark],
                [0, 0.45f, 1],
                SKShaderTileMode.Clamp
            ),
        }),
    ];

    static SKColor Of(uint color) => Palette.Of(color);

    /// <summary>A word as a shape, around a middle. Letters this small must be made large first, else they stand badly.</summary>
    public static SKPath Lettering(string word, float size, float x, float foot)
    {
        const float Large = 100;
        using var font = new SKFont(Fonts.Face(FontRole.Display), Large);
        using var path = font.GetTextPath(word, new SKPoint(-font.MeasureText(word) / 2, 0));
        using var builder = new SKPathBuilder();
        var place = SKMatrix.CreateScaleTranslation(size / Large, size / Large, x, foot);
        builder.AddPath(path, in place);
        return builder.Detach();
    }

    public void Draw(SKCanvas canvas, int number, in HorsePose pose)
    {
        var (coat, silk, effort) = (Coats[number - 1], Silks[number - 1], pose.Effort);
        var turn = pose.Phase * MathF.Tau;
        var (wave, late) = (MathF.Sin(turn) * effort, MathF.Sin(turn + 1.1f));
        var breath = pose.Rest == "Breathe" ? 0.02f * MathF.Sin(pose.RestShare * MathF.Tau * 2) : 0;
        var (bob, pitch) = (-0.05f * effort * (1 + late) - breath, wave * 3.6f);
        var (reach, lift) = (0.02f + 0.44f * effort, 0.36f * effort);
        var (sin, cos) = MathF.SinCos(pitch * MathF.PI / 180);
        var (shoulder, hip) = (Joint(.36f, -.74f), Joint(-.36f, -.78f));
        var kick = pose.Rest == "Kicking" ? MathF.Max(0, MathF.Sin(pose.RestShare * MathF.Tau * 3)) : 0;

        Hind(canvas, hip, new Vector2(-.31f, 0) + Step(pose.Phase + .12f, reach, lift), coat.Dark, coat.Dark);
        Fore(canvas, shoulder, new Vector2(.42f, 0) + Step(pose.Phase + .6f, reach, lift * 1.15f), coat.Dark, coat.Dark);

        canvas.Save();
        canvas.Translate(0, bob);
        canvas.RotateDegrees(pitch, 0, -.8f);
        Put(canvas, Tail, -.5f, -.93f, -70 + 74 * effort + 6 * wave, coat.Mane, 1 + 0.1f * late);
        canvas.DrawPath(Body, _coats[number - 1]);
        canvas.Save();
        canvas.RotateDegrees(-pitch * 1.5f + 8 * effort + NodOf(pose), .35f, -.9f);
        canvas.DrawPath(Neck, _coats[number - 1]);
        for (var i = 0; i < 6; i++)
            Put(
                canvas,
                Lock,
                .36f + i * .078f,
                -1.085f - i * .05f,
                (i % 2 == 0 ? 6 : -8) + 9 * effort * MathF.Sin(turn + i) - 30 * (1 - effort),
                coat.Mane,
                0.9f
            );
        canvas.DrawPath(Head, _coats[number - 1]);
        Face(canvas, coat);
        canvas.Restore();
        _fill.Color = SKColors.White.WithAlpha(34);
        canvas.DrawOval(-.02f, -.95f, .34f, .035f, _fill);
        _fill.Color = coat.Dark.WithAlpha(90);
        canvas.DrawOval(.3f, -.72f, .09f, .17f, _fill);
        canvas.Restore();

        Hind(canvas, hip, new Vector2(-.36f, 0) + Step(pose.Phase, reach, lift), coat.Color, coat.Sock);
        Fore(
            canvas,
            shoulder,
            new Vector2(.38f + .1f * kick, -.2f * kick) + Step(pose.Phase + .46f, reach, lift * 1.15f),
            coat.Color,
            coat.Sock
        );

        canvas.Save();
        canvas.Translate(0, bob);
        canvas.RotateDegrees(pitch, 0, -.8f);
        Cloth(canvas, number, silk);
        Rider(canvas, silk, .05f * wave, effort, pose.Whip);
        canvas.Restore();

        Vector2 Joint(float x, float y) => new(x * cos - (y + .8f) * sin, x * sin + (y + .8f) * cos - .8f + bob);
    }

    static float NodOf(in HorsePose pose) =>
        pose.Rest switch
        {
            "Head" => 14 * MathF.Sin(pose.RestShare * MathF.Tau * 2),
            "Kicking" => 6,
            _ => 0,
        };

    /// <summary>A hoof's way through one step: a quarter of it on the ground.</summary>
    static Vector2 Step(float phase, float reach, float lift)
    {
        const float Stands = 0.27f;
        phase -= MathF.Floor(phase);
        if (phase < Stands)
            return new(reach - 2 * reach * phase / Stands, 0);
        var share = (phase - Stands) / (1 - Stands);
        var ease = share * share * (3 - 2 * share);
        return new(
            reach * (2 * ease - 1) - 0.22f * reach * MathF.Sin(share * MathF.Tau),
            -lift * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(share, 0.8f)), 1.2f)
        );
    }

    void Hind(SKCanvas canvas, Vector2 hip, Vector2 foot, SKColor color, SKColor sock) =>
        Limb(canvas, hip, foot, HindUpper, HindLower, Shank, bends: 1, color, sock);

    void Fore(SKCanvas canvas, Vector2 shoulder, Vector2 foot, SKColor color, SKColor sock) =>
        Limb(canvas, shoulder, foot, ForeUpper, ForeLower, Cannon, bends: -1, color, sock);

    /// <summary>Two bones from the joint to the foot; the joint between them gives way to the front or to the back.</summary>
    void Limb(
        SKCanvas canvas,
        Vector2 joint,
        Vector2 foot,
        in Bone upper,
        in Bone lower,
        float lowerLength,
        float bends,
        SKColor color,
        SKColor sock
    )
    {
        var way = foot - joint;
        var length = Math.Clamp(way.Length(), 0.12f, (upper.Length + lowerLength) * 0.995f);
        way = Vector2.Normalize(way);
        foot = joint + way * length;
        var along = (upper.Length * upper.Length - lowerLength * lowerLength + length * length) / (2 * length);
        var aside = MathF.Sqrt(MathF.Max(0, upper.Length * upper.Length - along * along)) * bends;
        var knee = joint + way * along + new Vector2(way.Y, -way.X) * aside;
        var shin = Vector2.Normalize(foot - knee);
        var fetlock = foot - shin * 0.09f;
        Draw(canvas, upper, joint, knee, color);
        Draw(canvas, lower, knee, fetlock, color);
        Draw(canvas, Foot, fetlock, foot + new Vector2(.03f, -.03f), sock);
        Draw(canvas, Hoof, foot + new Vector2(.012f, -.03f), foot + new Vector2(.05f, -.012f), Of(0x1C1816));
    }

    void Draw(SKCanvas canvas, in Bone bone, Vector2 from, Vector2 to, SKColor color)
    {
        var way = to - from;
        canvas.Save();
        canvas.Translate(from.X, from.Y);
        canvas.RotateRadians(MathF.Atan2(way.Y, way.X));
        canvas.Scale(way.Length() / bone.Length, 1);
        _fill.Color = color;
        canvas.DrawPath(bone.Shape, _fill);
        canvas.Restore();
    }

    void Put(SKCanvas canvas, SKPath shape, float x, float y, float degrees, SKColor color, float scale = 1)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees);
        canvas.Scale(scale);
        _fill.Color = color;
        canvas.DrawPath(shape, _fill);
        canvas.Restore();
    }

    void Face(SKCanvas canvas, in Coat coat)
    {
        _fill.Color = coat.Dark;
        canvas.DrawCircle(1.06f, -1.03f, .05f, _fill);
        Draw(canvas, Ear, new(.74f, -1.33f), new(.7f, -1.44f), coat.Color);
        _fill.Color = Of(0x0C0A0A);
        canvas.DrawCircle(.86f, -1.24f, .024f, _fill);
        canvas.DrawCircle(1.09f, -1.06f, .012f, _fill);
        _fill.Color = SKColors.White;
        canvas.DrawCircle(.866f, -1.247f, .008f, _fill);
        (_line.Color, _line.StrokeWidth) = (Of(0x1E1614), .017f);
        canvas.DrawLine(.98f, -1.2f, .95f, -1.02f, _line);
        canvas.DrawLine(.8f, -1.34f, .84f, -1.1f, _line);
        canvas.DrawLine(.96f, -1.05f, .4f, -1.15f, _line);
    }

    void Cloth(SKCanvas canvas, int number, SKColor silk)
    {
        _fill.Color = silk.Darker(0.75f);
        canvas.DrawRoundRect(-.215f, -1.015f, .33f, .3f, .035f, .035f, _fill);
        _fill.Color = silk;
        canvas.DrawRoundRect(-.2f, -1, .3f, .27f, .03f, .03f, _fill);
        Put(canvas, Numbers[number - 1], -.05f, -.865f, 0, InkOn(number));
    }

    void Rider(SKCanvas canvas, SKColor silk, float push, float effort, float whip)
    {
        // The faster it goes, the lower he lies.
        var up = (1 - effort) * .16f;
        var (seat, neck) = (new Vector2(-.1f + push + up * .4f, -1.24f - up * .2f), new Vector2(.27f + push - up, -1.4f - up));
        Draw(canvas, Boot, new(.16f, -.78f), new(.2f, -1), Of(0x18161A));
        Draw(canvas, Leg, new(.2f, -1.02f), seat + new Vector2(0, .02f), Of(0xF6F3EC));
        Draw(canvas, Back, seat, neck, silk);
        Draw(canvas, Sleeve, seat + new Vector2(.04f, .06f), neck + new Vector2(-.05f, .07f), silk.Darker(0.82f));
        var elbow = new Vector2(.36f + push, -1.2f);
        Draw(canvas, Sleeve, neck + new Vector2(-.01f, .02f), elbow, silk);
        Draw(canvas, Glove, elbow, new(.5f + push, -1.17f), silk.Lighter(0.2f));
        if (whip > 0)
            Whip(canvas, neck, silk, whip);
        var head = neck + new Vector2(.13f, -.07f);
        _fill.Color = Of(0xEEC4A0);
        canvas.DrawCircle(head.X, head.Y, .064f, _fill);
        Put(canvas, Cap, head.X - .005f, head.Y - .012f, 4, silk);
        _fill.Color = Of(0x2A3444);
        canvas.DrawRoundRect(head.X + .012f, head.Y - .018f, .06f, .024f, .01f, .01f, _fill);
    }

    void Whip(SKCanvas canvas, Vector2 neck, SKColor silk, float seconds)
    {
        var angle = -2.4f + 1.7f * MathF.Abs(MathF.Sin(seconds * 9));
        var hand = new Vector2(.08f + .22f * MathF.Cos(angle), -1.2f + .22f * MathF.Sin(angle));
        Draw(canvas, Sleeve, neck, hand, silk);
        (_line.Color, _line.StrokeWidth) = (Of(0x141010), .018f);
        canvas.DrawLine(hand.X, hand.Y, hand.X - .4f * MathF.Cos(angle - 1), hand.Y + .4f * MathF.Sin(angle - 1), _line);
    }

    /// <summary>A closed shape of curves: its first point, and then three for each curve.</summary>
    static SKPath Smooth(params ReadOnlySpan<float> points)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0], points[1]);
        for (var i = 2; i < points.Length; i += 6)
            builder.CubicTo(points[i], points[i + 1], points[i + 2], points[i + 3], points[i + 4], points[i + 5]);
        builder.Close();
        return builder.Detach();
    }
}
