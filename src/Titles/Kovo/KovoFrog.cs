/*
 * Builds the frog from separately painted parts and gives him the state machine that moves them.
 * Build hangs the parts on one figure under the names in the constants, and the clips of Acting
 * address them by the same names; a move without a name acts on the whole figure. Triggers such as
 * Thunder or LookA choose the state, and calls at set times in the clips tell Kovo_KovoController
 * and Kovo_WildReelPlayer how far the act has come. Raise drives the sticks: up until 0.3 of its
 * run, down by 0.42, then still.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>The thunder frog on his lily pad, with two sticks and a drum between his feet.</summary>
static class KovoFrog
{
    /// <summary>A stick turns around the shoulder that it hangs on.</summary>
    const string Left = "Left",
        Right = "Right",
        Head = "Head",
        Body = "Body",
        Drum = "Drum";

    /// <summary>
    /// LookA leaves the head at 12, 4, where LookB and Reset take it up, so these three change
    /// together. LookB and LookReset are bound to LookA as their start. Reset, Thunder, Big and
    /// Mega return to rest at their end; LookA and LookB do not, and wait for a trigger. The Stop
    /// calls come 0.05 s before their clip ends, as 1.2 of 1.25, so a shorter clip needs earlier
    /// calls. In Thunder a Raise over the whole clip lands at 0.42 * 1.25 = 0.525 s, close to the
    /// drum's pulse from 0.48 and the effect at 0.5.
    /// </summary>
    static readonly Controller Acting = new Controller()
        .State(
            Character.Rest,
            new Clip(3.4f, loops: true)
                .Move(Head, Motions.Slide(0, 0, 0, -3, Eases.Hump))
                .Move(Body, Motions.Pulse(0.02f))
                .Move(Left, Motions.Swing(4))
                .Move(Right, Motions.Swing(-4))
                .Move(Head, Motions.Frames([.. Enumerable.Repeat(Face(0, 0), 16), Blink]))
        )
        .State(
            "LookA",
            new Clip(0.8f)
                .Move(Head, Motions.Frames(Face(0, 1)))
                .Move(Head, Motions.Slide(0, 0, 12, 4, Eases.Back), length: 0.35f)
                .At<Kovo_KovoController>(0.75f, static frog => frog.LookAFin())
                .At<Kovo_WildReelPlayer>(0.75f, static player => player.StopLookAEffect())
        )
        .State(
            "LookB",
            new Clip(1.75f)
                .Move(Head, Motions.Frames(Face(0.8f, 1)))
                .Move(Head, Motions.Slide(12, 4, 22, 8, Eases.Back), length: 0.3f)
                .Move(Motions.Shake(3, 30))
                .Move(Left, Motions.Swing(24))
                .Move(Right, Motions.Swing(-24))
                .At<Kovo_WildReelPlayer>(0.1f, static player => player.PlayShakeEffect())
                .At<Kovo_WildReelPlayer>(1.7f, static player => player.StopLookBEffect())
        )
        .State("Reset", new Clip(0.3f).Move(Head, Motions.Frames(Face(0, 0))).Move(Head, Motions.Slide(12, 4)))
        .State(
            "Thunder",
            new Clip(1.25f)
                .Move(Head, Motions.Frames(Face(0, 0), Face(0, 0), Face(1, 0), Face(1, 0), Face(1, 0)))
                .Move(Left, Raise(150))
                .Move(Right, Raise(-150))
                .Move(Motions.Slide(0, 0, 0, 46, Eases.Hump), length: 0.5f)
                .Move(Drum, Motions.Pulse(0.3f), 0.48f, 0.35f)
                .At<Kovo_WildReelPlayer>(0.5f, static player => player.PlayThunderEffect())
                .At<Kovo_WildReelPlayer>(1.2f, static player => player.StopThunderEffect())
        )
        .State(
            "Big",
            new Clip(1.6f)
                .Move(Head, Motions.Frames(Face(1, -1), Face(1, 1)))
                .Move(Motions.Slide(0, 0, 0, 40, Eases.Hump), length: 0.8f)
                .Move(Motions.Slide(0, 0, 0, 40, Eases.Hump), 0.8f)
                .Move(Left, Motions.Swing(50))
                .Move(Right, Motions.Swing(-50))
        )
        .State(
            "Mega",
            new Clip(3.2f)
                .Move(Head, Motions.Frames(Face(1, -1), Face(1, 1), Face(1, -1), Face(1, 1)))
                .Move(Motions.Slide(0, 0, 0, 90, Eases.Hump), length: 1)
                .Move(Motions.Spin(360, Eases.InOut), length: 1)
                .Move(Motions.Slide(0, 0, 0, 50, Eases.Hump), 1, 1.1f)
                .Move(Motions.Slide(0, 0, 0, 50, Eases.Hump), 2.1f)
                .Move(Left, Raise(150), 1, 1.1f)
                .Move(Right, Raise(-150), 1, 1.1f)
                .Move(Left, Raise(150), 2.1f)
                .Move(Right, Raise(-150), 2.1f)
        )
        .On("Thunder", to: "Thunder")
        .On("LookA", to: "LookA")
        .On("Mega", to: "Mega")
        .On("Big", to: "Big")
        .On("LookB", from: "LookA", to: "LookB")
        .On("LookReset", from: "LookA", to: "Reset")
        .AtEnd("Reset", Character.Rest)
        .AtEnd("Thunder", Character.Rest)
        .AtEnd("Big", Character.Rest)
        .AtEnd("Mega", Character.Rest);

    static Sprite Blink => Look.Get("Kovo frog blinks", static () => Head_(static canvas =>
            {
                // The same shut mouth and straight look as Face(0, 0), which stands before it in
                // the resting clip, so only the eyes seem to change.
                KovoSymbols.Face(canvas, 0);
                foreach (var x in (float[])[-34, 34])
                {
                    // A lid is 38 by 40 over an eye of 36 by 38, one more on each side, so that no
                    // white shows around it.
                    canvas.FillDown(SKRect.Create(x - 19, -61, 38, 40), 19, Palette.Of(0xB8E860), Palette.Of(0x5CC43A));
                    canvas.Stroke($"M{x - 15} -38 q15 8 30 0", KovoSymbols.Night, 4);
                }
            }));

    /// <summary>The machine of his movements; his other parts are joined to the same object.</summary>
    public static StateMachine Build(SceneObject item)
    {
        // The pad hangs on the item and not on the figure, so it lies still while the frog jumps,
        // shakes or spins.
        item.Child("Pad").At(0, -96, 230, 70).Draw(Pad);
        // Places in the scene count upwards, unlike those on a canvas: the head is at 40, the drum
        // at -78, and a slide to 46 is a leap up.
        var figure = item.Child("Figure").At(0, 0);
        figure.Child(Body).At(0, -46, 170, 130).Draw(Trunk);
        figure.Child(Drum).At(0, -78, 92, 70).Draw(Skins);
        figure.Child(Head).At(0, 40, 170, 160).Draw(Face(0, 0));
        // The place given is the shoulder, because Arm paints it at the middle of its square
        // sprite; a turn of the child then swings the stick around it.
        figure.Child(Left).At(-52, -22, 190, 190).Draw(Arm(isLeft: true));
        figure.Child(Right).At(52, -22, 190, 190).Draw(Arm(isLeft: false));
        // The machine sits on the figure, the parent of the named parts, which is what the clips
        // count on. Acting is one static object handed to any frog built here, so it must not be
        // changed for a single one.
        return figure.Add(new StateMachine { Controller = Acting });
    }

    /// <summary>Up, and down onto the drum.</summary>
    static Motion Raise(float degrees) =>
        (pose, share) =>
            pose.Turn(
                degrees
                    * (
                        share < 0.3f ? Eases.Out(share / 0.3f)
                        : share < 0.42f ? 1 - (share - 0.3f) / 0.12f
                        : 0
                    )
            );

    /// <summary>
    /// Open and blinking heads share this size and middle, so the head does not jump when a clip
    /// changes its frame. The face reaches from -66 to 58 around y = 84, which leaves room for the
    /// rim.
    /// </summary>
    static Sprite Head_(Action<SKCanvas> paint) => new(170, 160, canvas => canvas.Thing(85, 84, 1, 0, KovoSymbols.Night, paint));

    /// <summary>
    /// Both numbers are in the key, because each pair of mouth and look is a picture of its own.
    /// </summary>
    static Sprite Face(float opens, float look) =>
        Look.Get($"Kovo frog {opens} {look}", () => Head_(canvas => KovoSymbols.Face(canvas, opens, look)));

    static Sprite Trunk =>
        Look.Get("Kovo frog trunk", static () =>
            new Sprite(170, 130, static canvas => canvas.Thing(85, 64, 1, 0, KovoSymbols.Night, static c =>
                {
                    SKColor[] skin = [Palette.Of(0x9AE04A), Palette.Of(0x3E9A30), Palette.Of(0x1A5A24)];
                    // The right leg is painted twice, the second time mirrored by a scale of -1;
                    // Save and Restore keep the mirror away from the body.
                    foreach (var side in (int[])[-1, 1])
                    {
                        c.Save();
                        c.Scale(side, 1);
                        c.Shape("M24 4 C62 -16 84 10 70 36 C80 40 84 52 74 54 H30 C20 40 18 20 24 4 Z", skin);
                        c.Restore();
                    }

                    // The body comes after the legs and covers their inner ends, and the pale
                    // belly lies on top of it.
                    c.Shape("M-44 -50 C-56 10 -44 50 0 52 C44 50 56 10 44 -50 Z", skin);
                    c.Shape("M-28 -40 C-36 10 -28 44 0 46 C28 44 36 10 28 -40 Z", Palette.Of(0xFFFCD0), Palette.Of(0xD8DC80));
                }))
        );

    static Sprite Skins =>
        Look.Get("Kovo drum", static () => new Sprite(92, 70, static canvas => canvas.Thing(46, 33, 0.82f, 0, KovoSymbols.Night, static c =>
                {
                    c.Shape(
                        "M-46 -20 C-52 6 -46 26 -34 38 H34 C46 26 52 6 46 -20 Z",
                        Palette.Of(0xFF9A4A),
                        Palette.Of(0xD8461E),
                        Palette.Of(0x7A1A14)
                    );
                    // Each piece starts where the one before ended, at -40, -20, 0 and 20, so the
                    // four make one unbroken zigzag up to 40.
                    for (var i = 0; i < 4; i++)
                        c.Stroke(FormattableString.Invariant($"M{-40 + i * 20} -14 l10 40 l10 -40"), Palette.Of(0xFFE8A0), 3);
                    using var skin = new SKPaint { IsAntialias = true, Color = Palette.Of(0xFFF4D0) };
                    // The oval is centred on the body's upper edge at -20 and hides its straight
                    // line, which makes the drum look round.
                    c.DrawOval(0, -20, 46, 14, skin);
                    c.Shape("M4 -31 L-15 -19 L-3 -19 L-8 -11 L15 -22 L3 -22 L10 -31 Z", Palette.Of(0xFFB01E), Palette.Of(0xE8701E));
                })));

    static Sprite Pad => Look.Get("Kovo pad", static () => new Sprite(230, 70, static canvas =>
            {
                canvas.Shape(
                    "M4 34 C4 6 226 6 226 34 C226 64 4 64 4 34 Z",
                    Palette.Of(0x9AE86A),
                    Palette.Of(0x3A9A3A),
                    Palette.Of(0x14501E)
                );
                // Veins run out from one point near the middle, 115, 32, in coordinates that count
                // from the sprite's corner.
                canvas.Stroke(
                    "M115 32 L30 22 M115 32 L200 20 M115 32 L60 52 M115 32 L176 52 M115 32 L112 12",
                    Palette.Of(0xD8FFA0).WithAlpha(150),
                    3
                );
            }));

    static Sprite Arm(bool isLeft) => Look.Get($"Kovo arm {isLeft}", () => new Sprite(190, 190, canvas =>
            {
                // Puts the shoulder at 0, 0 in the middle of the sprite; the parts of Limb are
                // measured from there.
                canvas.Translate(95, 95);
                // Limb is drawn for the left arm only, and the right one is its mirror image.
                canvas.Scale(isLeft ? 1 : -1, 1);
                // Limb is painted twice: through Rim for the dark edge, then once more in its own
                // colours over it.
                canvas.Rim(KovoSymbols.Night, Limb);
                Limb(canvas);

                static void Limb(SKCanvas c)
                {
                    // The stick comes first and the hand last, so that the fingers close over its
                    // lower end at about -10, 27.
                    c.Stroke("M-12 26 L40 52", Palette.Of(0x6A3A18), 9);
                    c.Stroke("M-12 24 L40 50", Palette.Of(0xE8B070), 3);
                    c.Ball(42, 52, 9, Palette.Of(0xFF5A3A));
                    c.Stroke("M0 0 C-18 8 -22 20 -10 28", Palette.Of(0x2E8A30), 19);
                    c.Stroke("M0 -2 C-17 7 -21 19 -10 26", Palette.Of(0x8ADA4A), 11);
                    c.Ball(-9, 27, 11, Palette.Of(0x7AD040));
                }
            }));
}
