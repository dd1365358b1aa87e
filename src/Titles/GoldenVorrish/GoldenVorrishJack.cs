/*
 * Lays out and paints a small figure on a leaf. Build sets up the leaf, a body sprite and one
 * loose arm, then hands the item to Character.Build with a resting loop and two named clips. The
 * painting methods serve twice: Figure and Limb fill the separate sprites that Build moves, and
 * Whole joins them into one still picture.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The boy who has climbed up here, on a leaf that goes with him.</summary>
static class GoldenVorrishJack
{
    public const string Action = "Action",
        Climb = "Climb";

    /// <summary>
    /// The clip loops, so the boy's rise of 5 uses a hump easing, which brings him back to his
    /// first height before the next turn.
    /// </summary>
    static readonly Clip Resting = new Clip(3, loops: true)
        .Move("Boy", Motions.Slide(0, 0, 0, 5, Eases.Hump))
        .Move("Arm", Motions.Swing(5))
        .Move("Leaf", Motions.Swing(1.5f));

    public static Character Build(SceneObject item)
    {
        item.Child("Leaf").At(10, -100, Leaf.Size.X, Leaf.Size.Y).Draw(Leaf);
        var boy = item.Child("Boy").At(0, 0);
        boy.Child("Body").At(0, -20, 170, 200).Draw(Body);
        // The shoulder must meet the body. The body's middle is at -20 and the arm's at -14, so
        // the arm sits 6 higher; Whole has the same offset as -6, since canvas heights grow
        // downwards.
        boy.Child("Arm").At(38, -14, 150, 150).Draw(Arm);
        return Character.Build(
            item,
            Resting,
            (Action, new Clip(1.5f).Move("Arm", Wave).Move("Boy", Motions.Slide(0, 0, 0, 26, Eases.Hump), length: 0.6f)),
            (
                Climb,
                new Clip(1.1f)
                    .Move("Arm", Wave)
                    .Move("Boy", Motions.Slide(0, 0, 0, 20, Eases.Hump), length: 0.4f)
                    .Move("Boy", Motions.Slide(0, 0, 0, 14, Eases.Hump), 0.45f, 0.4f)
            )
        );
    }

    /// <summary>
    /// The first part lifts the arm to 135 degrees by share 0.2, holds it until 0.8 and lowers it
    /// again; the sine adds a quick shake of up to 14. At share 0.1 that is 67.5 plus about 2
    /// degrees.
    /// </summary>
    static void Wave(Pose pose, float share) => pose.Turn(135 * MathF.Min(1, MathF.Min(share, 1 - share) * 5) + 14 * MathF.Sin(share * 30));

    public static void Head(SKCanvas c)
    {
        c.Shape("M-30 -10 C-36 26 -18 40 0 40 C18 40 36 26 30 -10 Z", Palette.Of(0xFFE0BC), Palette.Of(0xF0B088));
        foreach (var x in (float[])[-13, 13])
        {
            c.Fill(SKRect.Create(x - 5, 2, 10, 13), 5, GoldenVorrishSymbols.Earth);
            c.Fill(SKRect.Create(x - 2.5f, 4, 4, 4), 2, SKColors.White);
            c.Fill(SKRect.Create(x * 1.5f - 6, 16, 12, 8), 4, Palette.Of(0xFF8A6A).WithAlpha(130));
        }

        c.Shape("M-12 22 C-4 27 6 27 13 21 C10 34 -8 34 -12 22 Z", Palette.Of(0x8A1E2A), Palette.Of(0xE0605A));
        c.Shape(
            "M-34 4 C-40 -22 -20 -30 0 -30 C20 -30 40 -22 34 4 C26 -8 14 -12 8 -4 C-2 -14 -20 -10 -34 4 Z",
            Palette.Of(0xFFA040),
            Palette.Of(0xD0601E)
        );
        c.Shape("M-60 -14 C-24 -32 24 -32 60 -14 C44 -2 -44 -2 -60 -14 Z", Palette.Of(0xFFF2B0), Palette.Of(0xD8A23A));
        c.Shape("M-28 -18 C-26 -50 26 -50 28 -18 C12 -26 -12 -26 -28 -18 Z", Palette.Of(0xFFF2B0), Palette.Of(0xE0AE48));
        c.Stroke("M-28 -20 C-10 -27 10 -27 28 -20", Palette.Of(0x3E9A34), 6);
    }

    /// <summary>From his hat to his shoes, about 190 high.</summary>
    public static void Whole(SKCanvas canvas)
    {
        Figure(canvas);
        canvas.Save();
        canvas.Translate(38, -6);
        Limb(canvas);
        canvas.Restore();
    }

    static Sprite Body =>
        Look.Get("GoldenVorrish boy", static () =>
            new Sprite(170, 200, static canvas => canvas.Thing(85, 100, 1, 0, GoldenVorrishSymbols.Earth, Figure))
        );

    /// <summary>
    /// Leaves out the arm that waves, because Build moves it as its own item. A caller that wants
    /// the complete boy has to draw Limb as well.
    /// </summary>
    static void Figure(SKCanvas c)
    {
        foreach (var side in (int[])[-1, 1])
        {
            // One leg and shoe are drawn twice, mirrored by the scale of -1. Without the Restore
            // that scale would stay on, and both legs would land on the left.
            c.Save();
            c.Scale(side, 1);
            c.Shape("M2 38 C30 34 44 44 42 66 L44 82 H22 L20 64 H2 Z", Palette.Of(0x6A8AC8), Palette.Of(0x34508A));
            c.Shape("M18 78 H50 C58 92 46 94 18 92 Z", Palette.Of(0xA86A34), Palette.Of(0x5A3014));
            c.Restore();
        }

        c.Shape("M-34 -2 C-38 30 -34 50 0 52 C34 50 38 30 34 -2 C20 -12 -20 -12 -34 -2 Z", Palette.Of(0x7AD05A), Palette.Of(0x2E8A34));
        c.Stroke("M-33 34 C-10 42 10 42 33 34", Palette.Of(0x6A3A18), 7);
        c.Shape("M-32 4 C-56 14 -58 30 -44 40 L-34 30 Z", Palette.Of(0x6AC04E), Palette.Of(0x2A7A30));
        c.Ball(-42, 40, 9, Palette.Of(0xFFD0A8));
        c.Save();
        c.Translate(0, -46);
        Head(c);
        c.Restore();
    }

    static Sprite Arm => Look.Get("GoldenVorrish arm", static () => new Sprite(150, 150, static canvas =>
            {
                // Puts the shoulder end of the limb in the middle of the sprite, so that the arm
                // turns about the shoulder.
                canvas.Translate(75, 75);
                canvas.Rim(GoldenVorrishSymbols.Earth, Limb);
                Limb(canvas);
            }));

    static void Limb(SKCanvas c)
    {
        // The dark stroke is 17 wide and the light one over it 9, which leaves an edge of about 4
        // on each side.
        c.Stroke("M-6 -2 C8 8 12 22 8 36", Palette.Of(0x2A7A30), 17);
        c.Stroke("M-7 -3 C7 7 10 21 7 34", Palette.Of(0x7AD05A), 9);
        c.Ball(8, 42, 10, Palette.Of(0xFFD0A8));
    }

    static Sprite Leaf => Look.Get("GoldenVorrish leaf", static () => new Sprite(230, 130, static canvas =>
            {
                canvas.Scale(1, 0.74f); // seen from the side
                GoldenVorrishSymbols.Leaf(canvas, 8, 98, 2.1f, 0, Palette.Of(0x5AB43A));
            }));
}
