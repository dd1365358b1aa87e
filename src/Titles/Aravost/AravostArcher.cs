/*
 * Builds the archer from child objects, two painted poses and named clips, and lets other code
 * start those clips and listen for the shot. Build assembles everything and returns the player;
 * Begin, ShootEffect and CheerAnimation then pass a clip name to the character. The events do not
 * come from those calls: moments inside the Shoot clip call back into the player, which raises
 * OnStart and later OnReset. Stand paints both poses, which differ only in the bow and the arms.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The archer beside the machine. She waits in two ways, shoots, and is glad of what was won.</summary>
public sealed class Aravost_TesrinAnimationPlayer : Component
{
    const string Act01 = "Act01",
        Act02 = "Act02",
        Shoot = "Shoot",
        WinShow = "WinShow";

    public required Character _Tesrin { get; init; }

    /// <summary>Where her arrows begin.</summary>
    public required SceneObject Hand { get; init; }

    /// <summary>She lets go, and stands there again.</summary>
    public readonly SceneEvent OnStart = new(),
        OnReset = new();

    public static Aravost_TesrinAnimationPlayer Build(SceneObject scene)
    {
        var place = scene.Child("Archer").At(-506, -92, 250, 380);
        place.Child("Snow").At(0, -168, 250, 60).Draw(Drift);
        var body = place.Child("Body").Fill();
        body.Draw(Pose(false));
        // The callbacks in the Shoot clip capture this variable while it is still null. The last
        // line of Build sets it, so Shoot must not play before then.
        Aravost_TesrinAnimationPlayer player = null!;
        // In Shoot the body slides back for 0.35 seconds and jerks the other way from 0.36, the
        // moment at which OnStart is raised; change one time and the other has to follow. OnReset
        // comes at 1.05, just inside the clip's 1.1 seconds.
        var figure = Character.Build(
            place,
            new Clip(2.6f, loops: true).Move("Body", Motions.Slide(0, 0, 0, 4, Eases.Hump)),
            (Act01, new Clip(1.6f).Move("Body", Motions.Swing(2.5f))),
            (Act02, new Clip(1.2f).Move("Body", Motions.Bounce(9))),
            (
                Shoot,
                new Clip(1.1f)
                    .Move("Body", Motions.Frames(Pose(true)))
                    .Move("Body", Motions.Slide(0, 0, -9, -4, Eases.InOut), 0, 0.35f)
                    .Move("Body", Motions.Slide(0, 0, 12, 5, Eases.Out), 0.36f, 0.12f)
                    .At(0.36f, _ => player.AnimationStart())
                    .At(1.05f, _ => player.StopShootEffect())
            ),
            (
                WinShow,
                new Clip(1.5f)
                    .Move("Body", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0, 0.75f)
                    .Move("Body", Motions.Slide(0, 0, 0, 26, Eases.Hump), 0.75f, 0.7f)
            )
        );
        (figure.Idles, figure.IdleEvery) = ([Act01, Act02], 5);
        return player = place.Add(new Aravost_TesrinAnimationPlayer { _Tesrin = figure, Hand = place.Child("Hand").At(66, 66) });
    }

    /// <summary>Does something while she waits.</summary>
    public void Begin() => _Tesrin.Act(World.Chance.Range(0, 2) == 0 ? Act01 : Act02);

    public void AnimationStart() => OnStart.Raise();

    public void ShootEffect() => _Tesrin.Act(Shoot);

    public void StopShootEffect() => OnReset.Raise();

    /// <summary>When she has done something, she waits by herself.</summary>
    public void End() { }

    public void CheerAnimation() => _Tesrin.Act(WinShow);

    /// <summary>She has been glad long enough.</summary>
    public void ResetCheerAnimation()
    {
        // Goes to rest only out of WinShow, so a shot that has meanwhile taken over is not cut
        // short.
        if (_Tesrin.Machine.State().Is(WinShow))
            ResetAnimation();
    }

    public void ResetAnimation() => _Tesrin.Machine.Play(Character.Rest);

    static Sprite Drift =>
        Look.Get("Aravost drift", static () =>
            new Sprite(250, 60, static canvas =>
                canvas.Shape("M0 60 C20 20 70 8 126 6 C186 8 232 22 250 60 Z", SKColors.White, Palette.Of(0xA8D0E0).WithAlpha(0))
            )
        );

    static Sprite Pose(bool isAiming) => Look.Get($"Aravost pose {isAiming}", () => new Sprite(250, 380, canvas =>
            {
                canvas.Translate(118, 206);
                // Boots that end at y 116 land at 206 + 116 * 1.28, about 354 of the picture's
                // 380.
                canvas.Scale(1.28f);
                canvas.Rim(AravostSymbols.Ink, c => Stand(c, isAiming), 2.4f);
                Stand(canvas, isAiming);
            }) { Margin = 40 });

    static void Stand(SKCanvas canvas, bool isAiming)
    {
        canvas.Save();
        canvas.Translate(-34, -8);
        canvas.Scale(0.72f);
        AravostSymbols.Paint(canvas, 'P');
        canvas.Restore();
        canvas.Twice(static c =>
        {
            c.Shape("M4 62 H28 L26 104 H6 Z", Palette.Of(0x6A4A3A), Palette.Of(0x3A2620));
            c.FillDown(SKRect.Create(2, 84, 28, 10), 4, AravostSymbols.Fur);
            c.Shape("M4 102 H26 C38 104 40 114 36 116 H4 Z", AravostSymbols.Wood);
        });
        // The legs begin at y 62 and the coat falls to about 81, so painting it after them hides
        // their tops.
        canvas.Shape(
            "M-24 -30 C-10 -38 10 -38 24 -30 C32 10 42 46 46 74 C20 84 -20 84 -46 74 C-42 46 -32 10 -24 -30 Z",
            AravostSymbols.Coat
        );
        canvas.FillDown(SKRect.Create(-47, 66, 94, 15), 7, AravostSymbols.Fur);
        canvas.FillDown(SKRect.Create(-5, -30, 10, 98), 3, AravostSymbols.Fur);
        canvas.FillDown(SKRect.Create(-31, 14, 62, 10), 3, AravostSymbols.Wood);
        canvas.Ball(0, 19, 6, Palette.Of(0xFFD76A));
        canvas.Save();
        canvas.Translate(0, -64);
        canvas.Scale(0.66f);
        AravostSymbols.Archer(canvas);
        canvas.Restore();
        // The bow comes before the arms so that the hands lie on it. The return keeps the lowered
        // bow and its arms out of this pose.
        if (isAiming)
        {
            canvas.Save();
            canvas.Translate(44, -50);
            canvas.RotateDegrees(-14);
            canvas.Scale(0.92f);
            AravostSymbols.Bow(canvas);
            canvas.Restore();
            Arm(canvas, "M20 -22 C34 -28 46 -38 58 -52");
            Arm(canvas, "M-20 -22 C-34 -14 -20 -8 4 -26");
            return;
        }

        // Turned and scaled, the middle of the bow lands near (77, 31), within the radius of 9
        // round the hand that ends at (70, 26).
        canvas.Save();
        canvas.Translate(58, 22);
        canvas.RotateDegrees(26);
        canvas.Scale(0.92f);
        canvas.Stroke("M-6 -72 V72", SKColors.White, 2);
        // The same curve is stroked 10 wide and then 5 wide, which leaves an edge of 2.5 on either
        // side; both strings have to stay equal.
        canvas.Stroke("M-6 -72 C10 -60 4 -48 14 -36 C26 -16 26 16 14 36 C4 48 10 60 -6 72", AravostSymbols.Wood[2], 10);
        canvas.Stroke("M-6 -72 C10 -60 4 -48 14 -36 C26 -16 26 16 14 36 C4 48 10 60 -6 72", AravostSymbols.Wood[0], 5);
        canvas.Restore();
        Arm(canvas, "M22 -22 C42 -10 56 6 70 26");
        Arm(canvas, "M-22 -22 C-44 -4 -48 18 -36 34");
    }

    static void Arm(SKCanvas canvas, string way)
    {
        // The way must run from shoulder to hand, because the hand is put on its last point.
        using var path = SKPath.ParseSvgPathData(way);
        canvas.StrokePath(path, AravostSymbols.Coat[2], 21);
        canvas.StrokePath(path, AravostSymbols.Coat[0], 15);
        canvas.Ball(path.LastPoint.X, path.LastPoint.Y, 9, AravostSymbols.Wood[1]);
    }
}
