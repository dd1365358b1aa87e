/*
 * Paints the night bay behind the machine in two states, quiet and in full show, and lets bursts
 * open over it while the scene runs. Picture and PaintStill both go through Paint, which builds
 * the view from far to near: sky, stars, shore, water, then a barge on either side. AddBursts
 * hangs a KelvoroSky in the scene with one burst object for each entry of Colors, and its endless
 * coroutine moves, fires and fades them in turn. Burst draws a standing burst, both for still
 * pictures and for the rays that flash up in the moving sky.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The bay around the machine: before the great show, and in the middle of it.</summary>
static class KelvoroBay
{
    public const float Width = 1280,
        Height = 720;

    /// <summary>
    /// The waterline, counted from the top. The shore stands on it, and the reflections start 5
    /// below it.
    /// </summary>
    const float Water = 470;

    /// <summary>
    /// Burst tuples and KelvoroPicture pick from here by index, up to 4, so a new order recolours
    /// them and a shorter array breaks them.
    /// </summary>
    public static readonly SKColor[] Colors =
    [
        Palette.Of(0xFF6A2A),
        Palette.Of(0x4AF08A),
        Palette.Of(0xFFD84A),
        Palette.Of(0xFF5AB0),
        Palette.Of(0x5AB8FF),
    ];

    public static Sprite Picture(bool isShow) =>
        Look.Get($"Kelvoro bay {isShow}", () => new Sprite(Width, Height, canvas => Paint(canvas, isShow)));

    /// <summary>Of the bursts, which go up there all the time, a picture for the lobby has a few that stand.</summary>
    public static void PaintStill(SKCanvas canvas)
    {
        Paint(canvas, isShow: false);
        foreach (var burst in Before)
            Burst(canvas, burst.X, burst.Y, burst.Reach, Colors[burst.Color]);
    }

    /// <summary>
    /// Paint also takes its quiet reflections from this list, so each standing burst hangs above
    /// its own light on the water.
    /// </summary>
    static (float X, float Y, float Reach, int Color)[] Before => [(104, 210, 84, 1), (1176, 250, 92, 0), (640, 92, 54, 2)];

    /// <param name="pause">Between two bursts, in seconds.</param>
    public static void AddBursts(SceneObject scene, float pause)
    {
        var sky = scene.Child("Sky").Fill();
        sky.SiblingIndex = 1;
        // Rays hands back the burst it was given, not the new child, so the particles are added to
        // the burst object itself and the rays move along with it.
        sky.Add(
            new KelvoroSky
            {
                Pause = pause,
                Bursts =
                [
                    .. Colors.Select(color =>
                        Rays(sky.Child("Burst").At(0, 0), color)
                            .Add(
                                new Burst(
                                    new BurstStyle
                                    {
                                        Sprite = Look.Twinkle,
                                        Colors = [color, color.Lighter(0.5f)],
                                        Size = 18,
                                        Life = 1.7f,
                                        Speed = 190,
                                        Gravity = -55,
                                        Drag = 0.7f,
                                        IsLight = true,
                                    }
                                )
                            )
                    ),
                ],
            }
        );
    }

    /// <summary>What a burst leaves in the sky for a moment.</summary>
    static SceneObject Rays(SceneObject burst, SKColor color)
    {
        // KelvoroSky looks this child up by its name. It stays unseen, at Alpha 0, until its burst
        // is fired. A reach of 94 just fits the picture: the glow goes 94 × 1.7 = 159.8 far, and
        // the edge is 160 from the middle.
        var rays = burst.Child("Rays").At(0, 0, 320, 320);
        rays.Draw(Look.Get($"Kelvoro rays {color}", () => new Sprite(320, 320, canvas => Burst(canvas, 160, 160, 94, color)))).Alpha = 0;
        return burst;
    }

    /// <summary>A burst as it stands in a picture: rays that fade from their tips inwards.</summary>
    public static void Burst(SKCanvas canvas, float x, float y, float reach, SKColor color, float strength = 1)
    {
        // Strength belongs between 0 and 1: the brightest dot below has alpha 220 × strength,
        // which stops fitting into a byte at about 1.16.
        new Lamp(x, y, reach * 1.7f, color).Paint(canvas, (byte)(80 * strength));
        using var paint = new SKPaint
        {
            IsAntialias = true,
            BlendMode = SKBlendMode.Plus,
            StrokeCap = SKStrokeCap.Round,
        };
        // Three rings of 26 rays, going out to 1, 0.73 and 0.46 of the reach. Each ring is turned
        // by 0.37 of a step against the one before, so the rays do not lie on top of each other.
        for (var ring = 0; ring < 3; ring++)
        for (var i = 0; i < 26; i++)
        {
            var (sin, cos) = MathF.SinCos((i + ring * 0.37f) * MathF.Tau / 26);
            var far = reach * (1 - ring * 0.27f);
            for (var dot = 0; dot < 7; dot++)
            {
                // Seven dots between 0.4 and 1.0 of the ray, growing and brightening outwards. The
                // squared term lets the tips sag: with a reach of 100 the last dot hangs 36 × 0.16
                // = 5.76 lower and has a radius of 2.8.
                var at = far * (0.4f + dot * 0.1f);
                paint.Color = color.Lighter(dot == 6 ? 0.7f : 0.1f).WithAlpha((byte)(strength * (40 + dot * 30)));
                canvas.DrawCircle(x + cos * at, y + sin * at + dot * dot * reach * 0.0016f, 0.7f + dot * reach * 0.0035f, paint);
            }
        }
    }

    static void Paint(SKCanvas canvas, bool isShow)
    {
        // The fixed seed gives the same sky at every painting. Quiet and show draw equally many
        // numbers before the water, so their stars and shore lights agree; one more draw in
        // between shifts all that follow.
        var chance = new Random(44);
        canvas.FillDown(
            SKRect.Create(Width, Water + 4),
            0,
            Palette.Of(0x02060E),
            Palette.Of(isShow ? 0x1A1A5Au : 0x06202Cu),
            Palette.Of(isShow ? 0x5A2A6Au : 0x0E5A4Au)
        );
        using (var star = new SKPaint { IsAntialias = true })
            for (var i = 0; i < 240; i++)
            {
                star.Color = SKColors.White.WithAlpha((byte)chance.Next(40, 200));
                canvas.DrawCircle(chance.NextSingle() * Width, chance.NextSingle() * 400, 0.5f + chance.NextSingle(), star);
            }

        // Their light on the water.
        (float X, float Y, float Reach, int Color)[] bursts = isShow
            ?
            [
                (96, 190, 104, 0),
                (190, 330, 70, 1),
                (36, 372, 74, 3),
                (330, 96, 80, 4),
                (640, 84, 96, 2),
                (940, 98, 84, 1),
                (1180, 196, 108, 4),
                (1090, 330, 72, 0),
                (1246, 362, 76, 2),
            ]
            : Before;

        // Far: the other shore, with its lights.
        canvas.Shape(
            $"M0 {Water} L0 424 C80 400 150 430 230 412 C330 388 420 436 520 420 C700 392 860 440 980 414 C1090 396 1180 430 1280 404 L1280 {Water} Z",
            Palette.Of(0x0A2A2A),
            Palette.Of(0x020C0C)
        );
        for (var i = 0; i < 130; i++)
            canvas.Ball(chance.NextSingle() * Width, 430 + chance.NextSingle() * 36, 1.4f, Palette.Of(i % 4 == 0 ? 0xFFF0C0u : 0xFFB050u));

        // The water doubles it all.
        canvas.FillDown(
            SKRect.Create(0, Water, Width, Height - Water),
            0,
            Palette.Of(isShow ? 0x2A2058u : 0x0A4038u),
            Palette.Of(0x020A10)
        );
        using var shine = new SKPaint { BlendMode = SKBlendMode.Plus };
        foreach (var (x, _, reach, color) in bursts)
            for (var i = 0; i < 34; i++)
            {
                // 34 strips, 7 apart, run from 475 to 706 and so stay above the lower edge. They
                // narrow and fade with depth: the last has alpha 115 - 99 = 16, and from a
                // fortieth strip on the value would be negative and wrap round in the byte.
                var y = Water + 5 + i * 7;
                var wide = reach * (0.3f + chance.NextSingle() * 0.8f) * (1 - i / 50f);
                shine.Color = Colors[color].WithAlpha((byte)(115 - i * 3));
                canvas.DrawRect(SKRect.Create(x - wide / 2 + chance.Next(-14, 14), y, wide, 2.4f), shine);
            }

        // One barge serves both sides: for -1 the origin moves to the right edge and x is
        // mirrored, so that the barge's 214 comes to lie at 1280 - 214 = 1066.
        foreach (var side in (int[])[1, -1])
        {
            canvas.Save();
            if (side < 0)
                canvas.Translate(Width, 0);
            canvas.Scale(side, 1);
            Barge(canvas);
            canvas.Restore();
        }
    }

    /// <summary>Near: the barge's end, with what is still to be lit.</summary>
    static void Barge(SKCanvas canvas)
    {
        canvas.Shape("M-10 588 L214 600 L196 720 L-10 720 Z", Palette.Of(0x4A2E1C), Palette.Of(0x120804));
        canvas.Stroke("M-10 588 L214 600", Palette.Of(0x8A6038), 7);
        foreach (var (x, height, turn) in (ReadOnlySpan<(int, int, int)>)[(34, 96, -7), (74, 74, 3), (112, 104, 8), (158, 66, -3)])
        {
            canvas.Save();
            // The origin goes to the foot of the tube before turning, so it leans from where it
            // stands on the deck.
            canvas.Translate(x, 596);
            canvas.RotateDegrees(turn);
            canvas.FillDown(SKRect.Create(-14, -height, 28, height), 4, Palette.Of(0x5A4A5A), Palette.Of(0x1A1018));
            canvas.Shape($"M-13 {-height - 4} a13 5 0 1 0 26 0 a13 5 0 1 0 -26 0", Palette.Of(0xFF9A4A), Palette.Of(0x4A1408));
            canvas.Fill(SKRect.Create(-14, -height / 2, 28, 6), 0, Palette.Of(0xC8A060));
            canvas.Restore();
        }

        new Lamp(112, 480, 90, Palette.Of(0xFF8A3A)).Paint(canvas, 90);
    }
}

/// <summary>Lets one burst after the other open beside the machine.</summary>
public sealed class KelvoroSky : Component
{
    /// <summary>
    /// Needs at least one entry, since Burn takes the remainder by its length.
    /// </summary>
    public required Burst[] Bursts { get; init; }

    /// <summary>
    /// The middle of the wait, in seconds: a Pause of 2 gives anything from 1.2 to 2.8.
    /// </summary>
    public required float Pause { get; init; }

    protected override void Started() => Run(Burn());

    IEnumerator<Wait> Burn()
    {
        for (var place = 0; ; place++)
        {
            yield return Wait.Seconds(World.Chance.Range(Pause * 0.6f, Pause * 1.4f));
            var burst = Bursts[place % Bursts.Length];
            // Left and right take turns. With five bursts, an odd number, a colour also changes
            // sides: the first goes left at place 0 and right at place 5.
            burst.Owner.AnchoredPosition = new((place % 2 == 0 ? -1 : 1) * World.Chance.Range(470f, 610f), World.Chance.Range(30f, 230f));
            burst.Emit(46);
            // Runs beside this loop, which goes straight on to its next wait. The rays take 0.5 +
            // 0.9 = 1.4 seconds, so very short pauses would call a burst again while it still
            // fades.
            Run(Open(burst.Owner.FindObject("Rays")!));
        }
    }

    static IEnumerator<Wait> Open(SceneObject rays)
    {
        // Undoes the zero that the building or the last fade has left; without it the growing rays
        // would stay unseen.
        rays.Get<Image>()!.Alpha = 1;
        yield return Wait.For(Motions.Scale(0.15f, 1, Eases.Out).Over(rays, 0.5));
        yield return Wait.For(Motions.Fade(1, 0).Over(rays, 0.9));
    }
}
