/*
 * Builds the table's music and its clips from a few template notes, which Synth turns into sound.
 * Calls holds one clip for each winning place, All pairs the other clips with their names, and
 * Round writes the music one round at a time. Static fields are set from top to bottom, so the
 * template notes have to stay above the clips that are made from them.
 */
namespace BetGameModule;

/// <summary>Hammers on the anvil, and bells that are tried while they are still warm.</summary>
static class DragonTigerSounds
{
    /// <summary>
    /// One step of the music. The drums, the tunes and the length of a round are all counted in it,
    /// so changing it changes the tempo and keeps them together.
    /// </summary>
    const float Beat = 0.6f;

    /// <summary>
    /// The last value, the pitch, is 0 here and in Horn and Throat: the first two get theirs from a
    /// tune or a solo, Throat from Calls.
    /// </summary>
    static readonly Note Bell = new(0, 3, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 1.3f,
        Volume = 0.26f,
        Release = 0.4f,
    };
    static readonly Note Anvil = new(0, 0.5f, 1240)
    {
        Ratio = 2.41f,
        Bend = 2.2f,
        Attack = 0.001f,
        Decay = 16,
        Volume = 0.2f,
        Release = 0.1f,
    };
    static readonly Note Drum = new(0, 0.6f, 62)
    {
        SlideTo = 44,
        Attack = 0.002f,
        Decay = 7,
        Volume = 0.7f,
        Release = 0.1f,
    };
    static readonly Note Horn = new(0, 1.3f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.06f,
        Opens = 0.2f,
        Decay = 0.7f,
        Dull = 1300,
        Volume = 0.15f,
        Sway = 0.004f,
        Release = 0.25f,
    };
    static readonly Note Throat = new(0, 1.1f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.05f,
        Decay = 2.4f,
        Dull = 900,
        Breath = 0.5f,
        Volume = 0.6f,
        Release = 0.2f,
    };

    /// <summary>
    /// A round is 32 beats, 19.2 in all. Each line of notes in Round has 32 steps or is empty, and
    /// 16 pairs of drum beats fill the same span.
    /// </summary>
    public static readonly AudioClip Music = Synth.Music("dragon tiger", 32 * Beat, Round, Loud.Music);

    /// <summary>By the place that has won: what sounds when it is called.</summary>
    public static readonly AudioClip[] Calls =
    [
        Call("dragon wins", Throat with { Pitch = 92, SlideTo = 58 }, "-9 -2 3 10"),
        Call("tiger wins", Throat with { Pitch = 148, SlideTo = 74, Decay = 3.4f }, "-4 3 8 12"),
        Call("nobody wins", Drum with { Volume = 0.4f }, "3 10 3 10"),
    ];

    /// <summary>
    /// The shuffle is 34 short bursts of noise. The remainder by 3 makes the gaps uneven, 0.06,
    /// 0.06 and 0.036 in turn, volumes run from 0.3 to 0.5, and the sides alternate. The last burst
    /// ends at about 1.77, within the clip's 1.9.
    /// </summary>
    public static readonly (string, AudioClip)[] All =
    [
        ("red", Synth.Clip("dragon tiger red card", 2.2f, [Drum, .. Synth.Tune("-2 3", 0.3f, Bell with { Volume = 0.4f })], Loud.Accent)),
        (
            "shuffle",
            Synth.Clip(
                "dragon tiger shuffle",
                1.9f,
                Enumerable
                    .Range(0, 34)
                    .Select(static i => new Note(i * 0.052f + i % 3 * 0.008f, 0.05f, 1)
                    {
                        Wave = Wave.Noise,
                        Attack = 0.002f,
                        Decay = 60,
                        Thin = 1500,
                        Dull = 7000,
                        Volume = 0.3f + i % 5 * 0.05f,
                        Pan = i % 2 == 0 ? -0.2f : 0.2f,
                    }),
                Loud.Accent
            )
        ),
    ];

    /// <summary>
    /// Voice and drum strike together at 0, and the bells follow from 0.25 so that the voice is
    /// heard first. For a tie the voice is itself a quieter drum.
    /// </summary>
    static AudioClip Call(string name, Note voice, string tune) =>
        Synth.Clip(
            $"foundry {name}",
            2,
            [voice, Drum, .. Synth.Tune(tune, 0.08f, Bell with { Start = 0.25f, Length = 1.6f })],
            Loud.Accent
        );

    /// <summary>
    /// The round, counted from 0, chooses what is played. Horns have a tune in rounds 0 and 2, rest
    /// in 1, and give way to a solo of bells in 3; the two lines of bells take turns. From round 4
    /// the pattern begins again, though Solo is still given the full count.
    /// </summary>
    static IEnumerable<Note> Round(int round)
    {
        string[] tunes =
        [
            "-9 . . -8 . . -4 . -2 . . . . . . . -9 . . -8 . . -4 . -11 . . . . . . .",
            "",
            "3 . 4 . 3 . . 1 -2 . . . -4 . . . -2 . . . 1 . -2 . -4 . -8 . -9 . . .",
            "",
        ];
        string[] bells =
        [
            "15 . . . . . . . 8 . . . . . . . 15 . . . . . . . 4 . . . . . . .",
            "3 . . . . . 4 . . . . . 8 . . . 3 . . . . . 4 . . . . . -2 . . .",
        ];
        // Each i covers two beats: a drum on the first, an anvil on the second and a higher one
        // half a beat later. For i = 3 they fall at 3.6, 4.2 and 4.5. The drum is louder at every
        // fourth i from 0, the high anvil at every fourth from 3.
        return
        [
            .. Enumerable
                .Range(0, 16)
                .SelectMany(static i =>
                    new[]
                    {
                        Drum with
                        {
                            Start = i * 2 * Beat,
                            Volume = i % 4 == 0 ? 0.6f : 0.3f,
                        },
                        Anvil with
                        {
                            Start = (i * 2 + 1) * Beat,
                            Pan = -0.35f,
                        },
                        Anvil with
                        {
                            Start = (i * 2 + 1.5f) * Beat,
                            Pitch = 1395,
                            Volume = i % 4 == 3 ? 0.14f : 0.05f,
                            Pan = 0.35f,
                        },
                    }
                ),
            .. Synth.Tune(tunes[round % tunes.Length], Beat, Horn),
            .. round % 4 == 3
                ? Synth.Solo(
                    ["3 10", "3 10", "4 8", "4 8", "3 10", "3 10", "8 3", "4 8"],
                    [-2, 1, 3, 8, 10, 13, 15],
                    4 * Beat,
                    round,
                    Bell with
                    {
                        Volume = 0.12f,
                    }
                )
                : [],
            .. Synth.Tune(bells[round % bells.Length], Beat, Bell with { Volume = 0.12f }),
            .. Synth.Tune(
                "-33 . . . . . . . -32 . . . . . . . -33 . . . . . . . -28 . . . -32 . . .",
                Beat,
                Horn with
                {
                    Length = 4.4f,
                    Dull = 500,
                    Decay = 0.25f,
                    Volume = 0.2f,
                }
            ),
        ];
    }
}
