/*
 * Builds the lights that LampRing puts on its lamps. Add registers three of them under LampRing's
 * names, each with a function that fits out a scene object: Lamp for running lights and train
 * cars, Winner for lamps that have won. Both use Lit for the picture, and each has its own
 * controller, whose states are entered by trigger or directly by name. Renaming a state or trigger
 * therefore breaks the code that plays it.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>What lights on a ring do. None of them moves for ever: a ring at rest costs nothing.</summary>
public static class LampEffects
{
    /// <summary>
    /// FadeOut and Out both end in Over, fully faded; Out takes 0.07 s, FadeOut 0.3 s. The blinking
    /// states and Once have no trigger and are played by name.
    /// </summary>
    static readonly Controller Running = new Controller()
        .State("On", new Clip(0.12f).Move(Motions.Scale(1.14f, 1)), static () => new EffectStateEnter())
        .State("FadeOut", new Clip(0.3f).Move(Motions.Fade(0.45f, 0)), static () => new EffectStateExit())
        .State("Out", new Clip(0.07f).Move(Motions.Fade(0.5f, 0)), static () => new EffectStateExit())
        .State("Over", new Clip(0).Move(Motions.Fade(0, 0)))
        .State("Loop", Blinking(1, 0.25f))
        .State("UnLoop", Blinking(0.25f, 1))
        .State("SpLoop", Blinking(1, 0.6f))
        .State("Once")
        .On("FadeOut", to: "FadeOut")
        .On("Out", to: "Out")
        .AtEnd(from: "Out", to: "Over")
        .AtEnd(from: "FadeOut", to: "Over");

    /// <summary>
    /// Win lasts 0.7 s and passes into Exit, which sends End at its start. The poses meet: Win ends
    /// at scale 1.06 and flash 0.45, where Exit begins, and Once holds Exit's last values.
    /// </summary>
    static readonly Controller Winning = new Controller()
        .State("On", new Clip(0.1f).Move("Flash", Motions.Fade(0, 0.4f)), static () => new EffectStateEnter())
        .State(
            "Win",
            new Clip(0.7f)
                .Move(Motions.Scale(1.6f, 1.06f, Eases.Bounce), length: 0.5f)
                .Move("Flash", Motions.Fade(1, 0.45f))
                .At(0, static item => item.Find<Burst>()?.Emit(22))
        )
        .State("Exit", new Clip(2).Move(Motions.Scale(1.06f, 1.06f)).Move("Flash", Motions.Fade(0.45f, 0.3f)).At(0, "End"))
        .State("Loop", Blinking(1, 0.5f))
        .State("SpLoop", Blinking(1, 0.3f))
        .State("Once", new Clip(0).Move(Motions.Scale(1.06f, 1.06f)).Move("Flash", Motions.Fade(0.3f, 0.3f)))
        .On("Win", to: "Win")
        .On("Exit", to: "Exit")
        .On("Start", to: "Loop")
        .AtEnd(from: "Win", to: "Exit")
        .AtEnd(from: "Loop", to: "Exit")
        .AtEnd(from: "SpLoop", to: "Exit");

    /// <summary>Adds the lights of a ring whose lamps are of that size.</summary>
    public static void Add(SceneObject root, float width, float height, SKColor light)
    {
        Effects.Add(root, LampRing.Light, item => Lamp(item, width, height, light));
        Effects.Add(root, LampRing.Car, item =>
        {
            Lamp(item, width, height, light);
            // The cars hang together.
            item.Child("Coupling").At(0, height * 0.42f, width + 10, 7).Draw(Look.BarFill(Tone.Gold));
            item.Child("Buffer").At(0, -height * 0.42f, width + 10, 7).Draw(Look.BarFill(Tone.Gold));
        });
        Effects.Add(root, LampRing.Winner, item => Winner(item, width, height));
    }

    /// <summary>A lamp that has won.</summary>
    public static void Winner(SceneObject item, float width, float height)
    {
        item.Glow("Flash", width * 2, height * 2, Palette.Of(0xFFB040));
        Lit(item, width, height);
        item.Child("Sparks").Add(new Burst(BurstStyles.Sparks));
        item.Add(new StateMachine { Controller = Winning });
        // Unlike in Lamp, nothing here despawns the light when it stops, so a winner stays until
        // other code removes it.
        item.Add(new AnimationEffect());
    }

    static void Lamp(SceneObject item, float width, float height, SKColor light)
    {
        item.Glow("Flash", width * 2, height * 2, light);
        Lit(item, width, height);
        item.Add(new StateMachine { Controller = Running });
        item.Add(new AnimationEffect()).OnStopEffect.To(static effect => effect.Despawn());
    }

    static void Lit(SceneObject item, float width, float height)
    {
        item.Size = new Vector2(width, height);
        // LampRing.Put sends the lamp's picture through LampItem, so each light needs one.
        item.Add(new LampItem())
            .OnSprite.To(item.Child("Lit").Fill(3, 3, 3, 3).Add(new Image()), static (image, sprite) => image.Sprite = sprite);
    }

    /// <summary>
    /// The 1.2 s fall into six parts of 0.2 s. At a share of 0.25, 1.5 is cut to 1, which is odd
    /// and gives then; a share of 1 gives 6, so the blinking ends on first.
    /// </summary>
    static Clip Blinking(float first, float then) =>
        new Clip(1.2f).Move((pose, share) => pose.Fade((int)(share * 6) % 2 == 0 ? first : then));
}
