/*
 * Makes the music and two of the sounds of a suitcase game on a night train. Reed and Rail are
 * patterns for notes; Round copies them with other times, volumes and places to fill one round of
 * 32 beats, and Synth.Music is given Round to build the whole piece. The clips in All are found by
 * their names when the game plays them.
 */
namespace BetGameModule;

/// <summary>Wheels on rails, and a clarinet that somebody plays two compartments away.</summary>
static class KantivoSounds
{
    /// <summary>
    /// In seconds. A round of 32 beats lasts 19.84.
    /// </summary>
    const float Beat = 0.62f;

    static readonly Note Reed = new(0, 0.9f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.05f,
        Decay = 0.9f,
        Dull = 1500,
        Volume = 0.13f,
        Sway = 0.006f,
        Release = 0.15f,
    };
    /// <summary>
    /// Start, volume and pan are set anew for each knock in Round; the rest of the sound stays as
    /// it is here.
    /// </summary>
    static readonly Note Rail = new(0, 0.16f, 0)
    {
        Wave = Wave.Noise,
        Attack = 0.004f,
        Decay = 24,
        Thin = 120,
        Dull = 900,
        Volume = 0.5f,
        Release = 0.04f,
    };

    /// <summary>
    /// Round reads Reed and Rail, so these must stay above: static fields are set in text order,
    /// and they would still be null if the music were built first.
    /// </summary>
    public static readonly AudioClip Music = Synth.Music("kantivo", 32 * Beat, Round, Loud.Music);

    public static readonly (string, AudioClip)[] All =
    [
        (
            "gold",
            Synth.Clip(
                "kantivo gold",
                0.9f,
                Synth.Tune(
                    "10 15 19",
                    0.06f,
                    new(0, 0.7f, 0)
                    {
                        Bell = true,
                        Attack = 0.002f,
                        Decay = 5,
                        Volume = 0.4f,
                    }
                ),
                Loud.Accent
            )
        ),
        (
            "boom",
            Synth.Clip(
                "kantivo boom",
                1.8f,
                [
                    new(0, 1.6f, 54)
                    {
                        // This noise is the longest layer, with 1.6 of the clip's 1.8 seconds. The
                        // stones below start 0.07 seconds apart, the last at 0.77 with a volume of
                        // 0.22, so they fade out well within it.
                        Wave = Wave.Noise,
                        Attack = 0.003f,
                        Decay = 3.2f,
                        Dull = 700,
                        Volume = 0.9f,
                    },
                    new(0, 0.9f, 48)
                    {
                        Ratio = 1.3f,
                        Bend = 3,
                        Decay = 4,
                        Volume = 0.8f,
                    },
                    // Stones that come down after it.
                    .. Enumerable
                        .Range(0, 12)
                        .Select(static i => new Note(i * 0.07f, 0.12f, 3 + i)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 34,
                            Thin = 700,
                            Dull = 4200,
                            Volume = 1.1f - i * 0.08f,
                        }),
                ],
                Loud.Win
            )
        ),
    ];

    /// <summary>
    /// Gives the notes of one round: wheels and bass sound in each, and the round's number chooses
    /// what lies above them. Rounds 0 and 2 of four have a written tune, round 1 has none, and
    /// round 3 has a solo over eight chords of four beats, which fill the 32.
    /// </summary>
    static IEnumerable<Note> Round(int round)
    {
        // Each written tune has 32 steps, one for a beat, with a dot where no new note starts. A
        // changed tune must keep that count to fit the round.
        string[] tunes =
        [
            "-2 . . 3 . 5 6 . 5 3 . . -2 . . . 1 . . 5 . 8 6 . 5 . 3 . . . . .",
            "",
            "10 . 8 6 . . 5 . 6 8 . 5 3 . . . 1 . 3 5 . 1 -2 . . . . . . . . .",
            "",
        ];
        // Four knocks to a beat, in two pairs with the first of each louder. Beat 1 has them at
        // 0.62, 0.70, 1.00 and 1.09 seconds, and the side changes from beat to beat.
        return
        [
            .. Enumerable
                .Range(0, 32)
                .SelectMany(static i =>
                    new[] { 0, 0.13f, 0.62f, 0.75f }.Select(at =>
                        Rail with
                        {
                            Start = (i + at) * Beat,
                            Volume = at is 0 or 0.62f ? 0.34f : 0.2f,
                            Pan = i % 2 == 0 ? -0.2f : 0.2f,
                        }
                    )
                ),
            .. Synth.Tune(tunes[round % tunes.Length], Beat, Reed),
            .. round % 4 == 3
                ? Synth.Solo(
                    ["-2 1 5", "-2 1 5", "3 6 10", "3 6 10", "1 5 8", "1 5 8", "5 8 0", "5 8 0"],
                    [-2, 1, 3, 5, 8, 10, 13],
                    4 * Beat,
                    round,
                    Reed
                )
                : [],
            .. Synth.Tune(
                "-26 . . . . . . . -21 . . . . . . . -23 . . . . . . . -19 . . . . . . .",
                Beat,
                Reed with
                {
                    Length = 4,
                    Dull = 600,
                    Decay = 0.3f,
                }
            ),
        ];
    }
}
