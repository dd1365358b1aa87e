/*
 * Builds the giant as one scene object with drawn children and a state machine that passes from a
 * looping sleep to a single waking. Build lays the arms down first and the head over them, adds
 * three Zs, and writes both clips against these children by name, so a child's name and the name
 * in its clip must change together. The pictures come from Face and Arms, which ask Look for a
 * sprite under a key and hand the painting to Paint and Arm.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Whose pantry it is. He sleeps with his head on the table, and should go on doing so.</summary>
static class VorRishGiant
{
    /// <summary>
    /// Names both the waking state and the trigger that leads to it.
    /// </summary>
    public const string Wake = "Wake";

    const float Width = 380,
        Height = 330;

    /// <summary>So far do his fingers hang down over the board's edge.</summary>
    const float Lying = 34;

    static readonly SKColor Shirt = Palette.Of(0xD4DCF4),
        Stripe = Palette.Of(0x6A7CD0).WithAlpha(170),
        Skin = Palette.Of(0xF0AC7C);

    /// <summary>
    /// Sleeps and snores; told to, he wakes, and whoever stands on the same object hears of it. His arms lie on a board at that
    /// height.
    /// </summary>
    public static StateMachine Build(SceneObject scene, float x, float board)
    {
        var giant = scene.Child("Giant").At(x, board, Width, Height);
        // The pivot lies 34 of 330 above the lower edge, the same height at which Arms puts its
        // origin. So the board runs under his sleeves while the fingers hang below it; if only one
        // of the two moved, he would float or sink.
        giant.Pivot = new Vector2(0.5f, Lying / Height);
        giant.Child("Arms").Fill().Draw(Arms);
        giant.Child("Head").Fill().Draw(Face(isAwake: false));
        // Each Z stands higher, further right and larger than the last: 70, 104 and 138 across, in
        // sizes 26, 36 and 46.
        for (var i = 0; i < 3; i++)
            giant.Child($"Z{i}").At(70 + i * 34, 110 + i * 34, 60, 60).Write("Z", Styles.Title.Sized(26 + i * 10));
        var asleep = new Clip(3.2f, loops: true).Move("Head", Motions.Pulse(0.03f));
        var awake = new Clip(2.2f)
            .Move("Head", Motions.Frames(Face(isAwake: true)))
            .Move("Head", Motions.Slide(0, 0, 0, 46, Eases.Back), length: 0.4f)
            .Move(Motions.Shake(14, 24), 0.2f, 1.2f);
        for (var i = 0; i < 3; i++)
        {
            // The Zs appear one after another, at 0, 0.5 and 1 second, and fade together from 2.2
            // to 3.1. The clip lasts 3.2, so they are gone before it starts again and their slide
            // jumps back.
            asleep
                .Move($"Z{i}", Motions.Slide(0, -14, 12, 22, Eases.Linear))
                .Move($"Z{i}", Motions.Fade(0, 1), i * 0.5f, 0.6f)
                .Move($"Z{i}", Motions.Fade(1, 0), 2.2f, 0.9f);
            // Sleep may be left while a Z is still visible; holding it at 0 clears it for the
            // whole waking.
            awake.Move($"Z{i}", Motions.Fade(0, 0));
        }

        // No way back to Sleep is given here, so a second Wake only leads to Wake again.
        return giant.Add(
            new StateMachine
            {
                Controller = new Controller().State("Sleep", asleep).State(Wake, awake, static () => new VorRishState()).On(Wake, to: Wake),
            }
        );
    }

    /// <summary>
    /// The key contains isAwake, or both faces would share one picture. Asleep, the head is tilted
    /// by 7 degrees.
    /// </summary>
    static Sprite Face(bool isAwake) =>
        Look.Get($"VorRish giant {isAwake}", () =>
            new Sprite(Width, Height, canvas =>
                canvas.Thing(190, 150, 1.34f, isAwake ? 0 : -7, VorRishSymbols.Dark, c => Paint(c, isAwake), reach: 112)
            )
        );

    /// <summary>Shoulders in a striped nightshirt, and the arms on which he lies.</summary>
    static Sprite Arms => Look.Get("VorRish giant's arms", static () => new Sprite(Width, Height, static canvas => canvas.Thing(
                    190,
                    Height - Lying,
                    1,
                    0,
                    VorRishSymbols.Dark,
                    static c =>
                    {
                        c.Shape("M-128 -20 C-130 -130 -70 -176 0 -176 C70 -176 130 -130 128 -20 Z", Shirt, Limbs.Shade(Shirt));
                        // Seven stripes, closer together at the shoulders: the outermost runs from
                        // 67.2 at the top to 96 at the bottom. The invariant format keeps a
                        // decimal comma out of the path, where it would split one number into two.
                        for (var x = -96; x <= 96; x += 32)
                            c.Stroke(FormattableString.Invariant($"M{x * 0.7f} -170 C{x * 0.9f} -120 {x} -70 {x} -20"), Stripe, 5);
                        // The second arm is drawn over the first and lies 8 lower, so the two look
                        // crossed.
                        Arm(c, 1, -8);
                        Arm(c, -1, 0);
                    },
                    reach: 290
                )));

    /// <summary>From a shoulder across to the other elbow; the fingers hang over the edge.</summary>
    static void Arm(SKCanvas canvas, int side, float y)
    {
        canvas.Save();
        canvas.Translate(0, y);
        // Both arms use the same coordinates; a side of -1 mirrors everything up to Restore.
        canvas.Scale(side, 1);
        canvas.Limb("M112 -92 C146 -72 156 -28 118 -27 L-40 -26", 54, Shirt, -side);
        // The sleeve is 54 wide around its line at -26, so stripes reaching 22 to either side stay
        // on the cloth.
        foreach (var (x, turn) in (ReadOnlySpan<(float, float)>)[(20, 4), (54, 0), (88, -5)])
        {
            canvas.Save();
            canvas.Translate(x, -26);
            canvas.RotateDegrees(turn);
            canvas.Stroke("M0 -22 C3 -8 3 8 0 22", Stripe, 5);
            canvas.Restore();
        }

        canvas.Limb("M-58 -28 H-80", 46, Skin, -side);
        // The finger lines end at length - 18, so 8 to 16 below the origin. With half their width
        // of 17 added that is 24.5 at most, within the 34 that the picture leaves under the board.
        foreach (var (x, length) in (ReadOnlySpan<(float, float)>)[(-100, 26), (-86, 34), (-71, 34), (-57, 28)])
            canvas.Limb(FormattableString.Invariant($"M{x} -18 C{x - 4} -8 {x - 3} 0 {x} {length - 18}"), 17, Skin, -side);
        // The cuff comes last because it hides the joint between sleeve and hand.
        canvas.FillDown(SKRect.Create(-50, -54, 17, 55), 8, SKColors.White, Palette.Of(0x9AA6D8));
        canvas.Restore();
    }

    static void Paint(SKCanvas c, bool isAwake)
    {
        c.Shape(
            "M-66 -28 C-70 -76 20 -104 78 -72 C98 -62 96 -40 82 -42 C70 -56 44 -50 58 -24 Z",
            Palette.Of(0x8A9AF0),
            Palette.Of(0x4A4AA8),
            Palette.Of(0x2A2870)
        );
        c.Ball(88, -44, 13, SKColors.White);
        c.Shape(
            "M-68 -24 C-84 40 -50 74 0 74 C50 74 84 40 66 -24 C30 -44 -34 -44 -68 -24 Z",
            Palette.Of(0xFFD0A0),
            Palette.Of(0xE89A6A),
            Palette.Of(0xA85A3E)
        );
        // The brim covers the seam where cap and face meet, so it has to follow both.
        c.FillDown(SKRect.Create(-72, -40, 142, 22), 11, SKColors.White, Palette.Of(0xC8CCF0));
        foreach (var side in (int[])[-1, 1])
        {
            // Create takes the left edge, hence the same -13 on either side: the ears span -85 to
            // -59 and 59 to 85.
            c.FillDown(SKRect.Create(side * 72 - 13, -8, 26, 34), 13, Palette.Of(0xFFC494), Palette.Of(0xC87A52));
            c.Shape(
                FormattableString.Invariant(
                    $"M{side * 12} -8 C{side * 20} -18 {side * 44} -18 {side * 52} -6 C{side * 40} -10 {side * 24} -8 {side * 12} -8 Z"
                ),
                Palette.Of(0x8A4A24),
                Palette.Of(0x5A2A14)
            );
            if (isAwake)
            {
                c.FillDown(SKRect.Create(side * 32 - 15, -6, 30, 28), 14, SKColors.White, Palette.Of(0xFFE8D8));
                c.Fill(SKRect.Create(side * 32 - 6, 0, 12, 15), 6, VorRishSymbols.Dark);
            }
            else
                c.Stroke(FormattableString.Invariant($"M{side * 32 - 14} 6 q14 11 28 0"), VorRishSymbols.Dark, 5);
        }

        c.Shape("M-46 36 C-54 78 -20 96 0 96 C20 96 54 78 46 36 C24 52 -24 52 -46 36 Z", Palette.Of(0xE8823A), Palette.Of(0x9A3E14));
        if (isAwake)
            c.Shape("M-24 44 C-10 36 10 36 24 44 C22 76 -22 76 -24 44 Z", Palette.Of(0x5A0E1E), Palette.Of(0xB8303A));
        else
            c.FillDown(SKRect.Create(-11, 48, 22, 17), 8, Palette.Of(0x5A0E1E), Palette.Of(0x9A2A34));
        // The nose overlaps the top of the beard and is therefore painted last.
        c.Ball(0, 24, 20, Palette.Of(0xFF9A6A));
    }
}
