/*
 * Builds the clips once, in static field initialisers, from lists of notes that are handed to
 * Synth.Clip. Knuckle, Dust and Glass are templates which the clips vary through "with"; static
 * fields are set from top to bottom, so a template has to stand above the clip that reads it.
 * Squeak makes a voice from a single pitch, and VoiceOf finds it again by the pet's element.
 */
using Zelk.Sheets;
using Note = Zelk.Engine.Tone;

/// <summary>What is heard in the pets' house.</summary>
static class PetSounds
{
    /// <summary>
    /// The pitch falls from 780 to 420. Knock plays the note twice, the second time from 0.13,
    /// lower and softer; it ends at 0.13 + 0.09 = 0.22, inside the clip's 0.3.
    /// </summary>
    static readonly Note Knuckle =
            new(0, 0.09f, 780)
            {
                SlideTo = 420,
                Attack = 0.001f,
                Decay = 40,
                Volume = 0.6f,
            },
        Dust =
            new(0, 0.03f, 3)
            {
                Wave = Wave.Noise,
                Dull = 3000,
                Decay = 160,
                Volume = 0.4f,
            };

    static readonly Note Glass = new(0, 0.9f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 6,
        Volume = 0.16f,
        Release = 0.2f,
    };

    /// <summary>Somebody wants to come out of an egg.</summary>
    public static readonly AudioClip Knock = Synth.Clip(
        "egg knock",
        0.3f,
        [Knuckle, Dust, Knuckle with { Start = 0.13f, Pitch = 700, Volume = 0.45f }],
        Loud.Press
    );

    /// <summary>An egg rolls out of its machine.</summary>
    public static readonly AudioClip Plop = Synth.Clip(
        "egg plop",
        0.2f,
        [
            new(0, 0.12f, 330)
            {
                // Rising here, where the knock falls. Dust joins at 0.08, before this note ends at
                // 0.12.
                SlideTo = 760,
                Attack = 0.004f,
                Decay = 18,
                Volume = 0.6f,
            },
            Dust with
            {
                Start = 0.08f,
            },
        ],
        Loud.Press
    );

    /// <summary>A lid creaks, and what is below it glitters.</summary>
    public static readonly AudioClip Chest = Synth.Clip(
        "pet chest",
        1.4f,
        [
            new(0, 0.28f, 150)
            {
                // The creak lasts until 0.28, while the glitter starts at 0.26 and the dust at
                // 0.27, so no gap opens between them.
                Wave = Wave.Saw,
                SlideTo = 240,
                Attack = 0.05f,
                Decay = 3,
                Dull = 900,
                Volume = 0.22f,
                Sway = 0.06f,
            },
            Dust with
            {
                Start = 0.27f,
                Length = 0.08f,
            },
            .. Synth.Tune("8 12 15 20 24", 0.06f, Glass with { Start = 0.26f }),
        ],
        Loud.Accent
    );

    /// <summary>
    /// VoiceOf reads this with the indexer, which throws for an element without an entry: a new
    /// element needs its line here.
    /// </summary>
    static readonly Dictionary<string, AudioClip> Squeaks = new()
    {
        [Pets.Blue] = Squeak("blue", 1450),
        [Pets.Red] = Squeak("red", 1120),
        [Pets.Green] = Squeak("green", 1280),
    };

    /// <summary>How a pet says that it is glad, each kind in its own voice.</summary>
    public static AudioClip VoiceOf(Pet pet) => Squeaks[pet.Element];

    /// <summary>
    /// A squeak added to the dictionary comes along by itself, but a new clip with its own field
    /// has to be named here.
    /// </summary>
    public static IEnumerable<AudioClip> All => [Knock, Plop, Chest, .. Squeaks.Values];

    /// <summary>
    /// Two chirps. For 1450 the first climbs from 1450 to 2175, and the second, from 0.17 to 0.34,
    /// climbs from 1740 to 2465.
    /// </summary>
    static AudioClip Squeak(string name, float pitch) =>
        Synth.Clip(
            $"pet squeak {name}",
            0.42f,
            [
                new(0, 0.13f, pitch)
                {
                    // Everything is a multiple of the pitch, so the voices differ in height but
                    // keep the same melody.
                    SlideTo = pitch * 1.5f,
                    Attack = 0.015f,
                    Decay = 9,
                    Volume = 0.5f,
                    Ratio = 2,
                    Bend = 0.5f,
                    Breath = 0.15f,
                },
                new(0.17f, 0.17f, pitch * 1.2f)
                {
                    SlideTo = pitch * 1.7f,
                    Attack = 0.015f,
                    Decay = 8,
                    Volume = 0.5f,
                    Ratio = 2,
                    Bend = 0.5f,
                    Breath = 0.15f,
                    Sway = 0.03f,
                },
            ],
            Loud.Press
        );
}
