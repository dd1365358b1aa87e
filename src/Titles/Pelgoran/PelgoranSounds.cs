/*
 * Builds the Pelgoran music and sound clips out of lists of notes. PelgoranTheme hands Make to its
 * base class, and Make passes on callbacks that turn a round number into the notes of that round.
 * Charleston lays bass, chords, drums and a changing lead over 32 beats, and the free games merge
 * in claps and kicks from Roof at a quicker beat. The chord, bass and melody strings are cut to
 * fit those 32 beats, so changing the length of one means changing the others and the lengths in
 * Make.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A Charleston: the trombone slides, the clarinet runs, and somebody rings for the bellboy.</summary>
static class PelgoranSounds
{
    /// <summary>
    /// Shared by Machine.Sounds, the free-game music and the solo. The chords, bass and melodies
    /// are written as numbers of their own and do not follow it.
    /// </summary>
    static readonly Scale Ball = Scale.Major(-8);

    static readonly Note Trombone = Brass with { Length = 0.5f, Dull = 1900, Attack = 0.03f, Volume = 0.26f };

    static readonly Note Clarinet = new(0, 0.4f, 0)
    {
        Wave = Wave.Square,
        Attack = 0.02f,
        Decay = 0.2f,
        Dull = 3200,
        Thin = 200,
        Breath = 0.04f,
        Volume = 0.14f,
        Sway = 0.005f,
        Release = 0.06f,
    };

    static readonly Note Desk = Bell with { Length = 1, Pitch = Synth.Note(28), Volume = 0.16f };

    /// <summary>
    /// One chord per four-beat bar, so the entry at index 2 starts at beat 8. Roots holds four bass
    /// numbers for each of these bars, so check both when one changes.
    /// </summary>
    static readonly string[] Chords =
    [
        "-20 -16 -13",
        "-20 -16 -13",
        "-17 -13 -10",
        "-13 -10 -7",
        "-18 -15 -8",
        "-18 -13 -10",
        "-20 -16 -13",
        "-13 -9 -6",
    ];

    const string Roots =
        "-32 -25 -32 -25 -32 -25 -28 -27 -23 -28 -23 -21 -19 -26 -19 -23 -30 -23 -30 -25 -25 -18 -25 -21 -32 -28 -25 -23 -25 -24 -25 -20";

    /// <summary>
    /// Each string has 32 steps, dots included, played at half a beat per step, which makes 16
    /// beats. Dance starts at beat 0 and Answer at beat 16, so together they fill the round.
    /// </summary>
    const string Dance = "4 . . 4 . . 1 4 8 . 4 . 1 . . . 9 . . 9 . . 6 9 11 . 9 . 6 . . .",
        Answer = "11 . 9 8 6 4 . . 9 . 8 6 4 2 . . 4 . . 8 . . 11 . 13 . . . . . . .";

    /// <summary>
    /// A beat of 0.4286 seconds is about 140 a minute and makes a round of 32 * 0.4286, or 13.7
    /// seconds; 0.3896 is about 154 a minute. Each beat value is repeated in its length and its
    /// callback, and the copies must agree or the notes no longer fit the round. The free games
    /// pass round + 1, so their round 0 opens with the Dance tune. PelgoranTitle.Build fetches
    /// desk, up and knock by these exact keys.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Ball,
            Vibraphone with
            {
                Decay = 4,
            },
            Clarinet with
            {
                Volume = 0.2f,
            },
            new Reverb(0.24f, 0.9f, 0.35f),
            Synth.Music("Pelgoran", 32 * 0.4286f, static round => Charleston(0.4286f, round), Loud.Music),
            FreeMusic.Of("Pelgoran free games", 32 * 0.3896f, Ball, "-3 -3 1 -3 -2 -3 0 0", static round =>
                [.. Charleston(0.3896f, round + 1), .. Roof(0.3896f)]
            )
        ) with
        {
            Own = new()
            {
                ["knock"] = Synth.Clip(
                    "knock",
                    0.6f,
                    Beat(
                        "7.8",
                        0.12f,
                        0,
                        [
                            Marimba with
                            {
                                Length = 0.12f,
                                Pitch = Synth.Note(3),
                                Decay = 24,
                            },
                            new(0, 0.06f, 4)
                            {
                                Wave = Wave.Noise,
                                Decay = 60,
                                Thin = 500,
                                Dull = 3000,
                                Volume = 0.5f,
                            },
                        ]
                    ),
                    Loud.Accent
                ),
                ["desk"] = Synth.Clip(
                    "desk",
                    1.1f,
                    [Desk, Desk with { Start = 0.01f, Pitch = Synth.Note(35), Volume = 0.07f }],
                    Loud.Accent
                ),
                ["up"] = Synth.Clip(
                    "up",
                    1.3f,
                    [
                        Clarinet with
                        {
                            Length = 1.1f,
                            Pitch = Synth.Note(-8),
                            SlideTo = Synth.Note(16),
                            Volume = 0.2f,
                        },
                        Desk with
                        {
                            Start = 0.95f,
                            Length = 0.3f,
                        },
                    ],
                    Loud.Scatter
                ),
                ["asleep"] = Synth.Clip(
                    "asleep",
                    1.5f,
                    [
                        Trombone with
                        {
                            Length = 0.4f,
                            Pitch = Synth.Note(4),
                        },
                        Trombone with
                        {
                            Start = 0.42f,
                            Length = 0.4f,
                            Pitch = Synth.Note(3),
                        },
                        Trombone with
                        {
                            Start = 0.84f,
                            Length = 0.6f,
                            Pitch = Synth.Note(2),
                            SlideTo = Synth.Note(-4),
                        },
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// The lead depends on round % 4, so round 5 is arranged like round 1; round 3 swaps the
    /// instruments of round 1, and round 0 has only desk bells over the band. The banjo plays at
    /// beats 0, 1.5 and 3 of a bar, and the snare pattern marks half-beat steps 0, 3 and 6, which
    /// are the same places. The Note[] casts are needed because a bare collection expression gives
    /// SelectMany no type to infer.
    /// </summary>
    static IEnumerable<Note> Charleston(float beat, int round) =>
        [
            .. Synth.Tune(Roots, beat, Bass with { Length = beat * 0.9f, Dull = 620 }),
            .. Chords
                .SelectMany(
                    (chord, bar) =>
                        (Note[])
                            [
                                .. Chord(chord, bar * 4 * beat, beat * 0.5f, Banjo with { Volume = 0.16f }),
                                .. Chord(chord, (bar * 4 + 1.5f) * beat, beat * 0.5f, Banjo with { Volume = 0.2f }),
                                .. Chord(chord, (bar * 4 + 3) * beat, beat * 0.4f, Banjo with { Volume = 0.13f }),
                            ]
                )
                .Raised(1),
            .. (round % 4) switch
            {
                1 => [.. Synth.Tune(Dance, beat / 2, Trombone), .. Synth.Tune(Answer, beat / 2, Clarinet with { Start = 16 * beat })],
                2 => Solo(Chords, Ball, beat, round, Clarinet with { Length = 0.24f }, octaves: 1),
                3 =>
                [
                    .. Synth.Tune(Dance, beat / 2, Clarinet).Raised(1),
                    .. Synth.Tune(Answer, beat / 2, Trombone with { Start = 16 * beat }),
                ],
                _ => (IEnumerable<Note>)
                    [
                        Desk with
                        {
                            Start = 7 * beat,
                            Volume = 0.08f,
                        },
                        Desk with
                        {
                            Start = 7.5f * beat,
                            Volume = 0.08f,
                        },
                        Desk with
                        {
                            Start = 23 * beat,
                            Volume = 0.08f,
                        },
                    ],
            },
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar =>
                    (Note[])[.. Beat("6..6..3.", beat / 2, bar * 4 * beat, Snare), .. Beat("5.3.5.34", beat / 2, bar * 4 * beat, Shaker)]
                ),
        ];

    /// <summary>
    /// Eight characters at half a beat each make one bar. The claps stand at steps 2 and 6, so 1
    /// and 3 beats in, and the kicks at steps 0 and 4. The beat has to match the one given to
    /// Charleston, as both end up in the same round.
    /// </summary>
    static IEnumerable<Note> Roof(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])[.. Beat("..5...6.", beat / 2, bar * 4 * beat, Clap), .. Beat("7...6...", beat / 2, bar * 4 * beat, Kick)]
            );
}
