/*
 * Registers three effects in a pool: the word before the start, the multiple and the call of the
 * first two horses. Add gives each a builder that creates its children and then starts a
 * controller on them. The clips find those children by name, so "Words", "Light", "Times", "First"
 * and "Second" must be the same in both. The multiple and the call report their end through
 * AnimationEffect and then stay in a looping state.
 */
namespace BetGameModule;

/// <summary>What stands over a race for a moment: the multiple that it pays, the word before the start, the first two.</summary>
static class RaceEffects
{
    public const string Ready = "RaceReady",
        Bonus = "RaceBonus",
        Call = "RaceCall";

    /// <summary>A multiple stays in the corner once it has been seen large.</summary>
    static readonly Clip Corner = new Clip(1.4f, loops: true)
        .Move("Times", Motions.Slide(520, 196, 520, 196))
        .Move("Times", Motions.Scale(0.42f, 0.42f))
        .Move("Light", Motions.Fade(0, 0))
        .Move("Glow", Motions.Fade(0, 0));

    /// <summary>
    /// The words pop up within 0.35 seconds and hold. The whole item fades from 1.2 to 1.5, just as
    /// the clip ends.
    /// </summary>
    static readonly Controller Reading = Effects.Once(
        new Clip(1.5f)
            .Move("Words", Motions.Pop(0.2f), length: 0.35f)
            .Move("Light", Motions.Scale(0.4f, 1.1f), length: 0.5f)
            .Move(Motions.Fade(1, 0), 1.2f, 0.3f)
    );

    /// <summary>
    /// Invisible in "Off" until one of the two triggers comes. Growing ends at the scale and
    /// position that Corner holds, so a change to one needs the same in the other, or the number
    /// jumps on entering "Stay".
    /// </summary>
    static readonly Controller Multiplying = new Controller()
        .State("Off", new Clip(0).Move(Motions.Fade(0, 0)))
        .State("Times", Growing(2.6f, 0.07f), static () => new EffectStateEnter())
        .State("Five", Growing(2.9f, 0.16f), static () => new EffectStateEnter())
        .State("Stay", Corner)
        .On("Start_x2_x4", from: "Off", to: "Times")
        .On("Start_x5", from: "Off", to: "Five")
        .AtEnd(from: "Times", to: "Stay")
        .AtEnd(from: "Five", to: "Stay");

    /// <summary>
    /// The first horse pops up from 0 to 0.4 seconds, the second from 0.5 to 0.9. AnimationEnd is
    /// called at 2.35, shortly before the clip gives way to "Stay", where the first goes on
    /// pulsing.
    /// </summary>
    static readonly Controller Calling = new Controller()
        .State(
            "Call",
            new Clip(2.4f)
                .Move("First", Motions.Pop(), length: 0.4f)
                .Move("Second", Motions.Pop(), 0.5f, 0.4f)
                .At<AnimationEffect>(2.35f, static effect => effect.AnimationEnd()),
            static () => new EffectStateEnter()
        )
        .State("Stay", new Clip(1.6f, loops: true).Move("First", Motions.Pulse(0.04f)))
        .AtEnd(from: "Call", to: "Stay");

    public static void Add(SceneObject pool)
    {
        Effects.Add(pool, Ready, static item =>
        {
            item.Fill();
            item.Glow("Light", 900, 360, Palette.Of(0xA85A08));
            item.Child("Words").At(0, 20, 900, 130).Write("", Styles.Title.Sized(100)).Speak("race.ready");
            item.PlayOnce(new AnimationEffect(), Reading);
        });
        Effects.Add(pool, Bonus, static item =>
        {
            item.Fill();
            item.Glow("Light", 900, 500, Palette.Of(0xC06A10));
            var times = item.Child("Times").At(0, 10, 220, 150);
            var glow = times.Child("Glow").Fill().Add(new Image { IsLight = true, Alpha = 0.5f });
            // The sprites run from the multiple 2 to 5, so index 0 holds 2 and index 3 holds 5.
            item.Add(
                new VantrossaBonus
                {
                    Bs_Times = times.Child("Number").Fill().Add(new Image()),
                    Bs_Times_Glow = glow,
                    sprites = [.. Enumerable.Range(2, 4).Select(RaceLook.Times)],
                }
            );
            item.PlayOnce(new AnimationEffect(), Multiplying);
        });
        Effects.Add(pool, Call, static item =>
        {
            item.Fill();
            var (first, second) = (Place(item, "First", "race.first", -80, 104), Place(item, "Second", "race.second", 80, 86));
            // Both sprite arrays begin with horse 1, so a horse's pictures lie at its number less
            // one.
            item.Add(
                new VantrossaCall
                {
                    FirstImage = first.Number,
                    FirstGlowImage = first.Glow,
                    SecondImage = second.Number,
                    SecondGlowImage = second.Glow,
                    RankingSprite = [.. Enumerable.Range(1, 6).Select(static horse => RaceLook.Number(horse, 110))],
                    RankingGlowSprite = [.. Enumerable.Range(1, 6).Select(RaceLook.NumberGlow)],
                }
            );
            item.PlayOnce(new AnimationEffect(), Calling);
        });
    }

    /// <summary>
    /// Times near the end are counted back from length. With 2.6 the pulses fill 0.6 to 1.8, the
    /// light fades from 2.0 to 2.5, the number shrinks into the corner from 2.1 to 2.55, and
    /// AnimationEnd is called at 2.56. A length under 2.3 would start the shrinking while the
    /// second pulse still runs.
    /// </summary>
    static Clip Growing(float length, float beat) =>
        new Clip(length)
            .Move("Times", Motions.Pop(), length: 0.45f)
            .Move("Times", Motions.Pulse(beat), 0.6f, 0.6f)
            .Move("Times", Motions.Pulse(beat), 1.2f, 0.6f)
            .Move("Light", Motions.Scale(0.3f, 1.1f), length: 0.6f)
            .Move("Times", Motions.Scale(1, 0.42f), length - 0.5f, 0.45f)
            .Move("Times", Motions.Slide(0, 0, 520, 196), length - 0.5f, 0.45f)
            .Move("Light", Motions.Fade(1, 0), length - 0.6f, 0.5f)
            .At<AnimationEffect>(length - 0.04f, static effect => effect.AnimationEnd());

    /// <summary>
    /// Makes one place of the call and returns its two images, which are still without sprites; the
    /// caller gives them to VantrossaCall.
    /// </summary>
    static (Image Number, Image Glow) Place(SceneObject item, string name, string key, float x, float size)
    {
        var place = item.Child(name).At(x, 200, size, size);
        // The glow is 1.7 times as wide as the number, so it shows all round it: about 177 for a
        // number of 104.
        var glow = place.Child("Glow").At(0, 0, size * 1.7f, size * 1.7f).Add(new Image { IsLight = true });
        var number = place.Child("Number").Fill().Add(new Image());
        // The crowd behind it has all colours.
        var words = place.Child("Place").At(0, -size / 2 - 17, 92, 32);
        words.Draw(TableLook.Plate);
        words.Child("Words").Fill().Write("", Styles.Golden.Sized(22)).Speak(key);
        return (number, glow);
    }
}
