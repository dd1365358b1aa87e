/*
 * Builds the music and effects of one slot game out of short lists of notes. Make gives
 * Machine.Sounds the scale, two instruments, a reverb and two pieces of music, then adds five
 * named clips. Both pieces come from Ride, which lays the bars of Gallop under a part that changes
 * with the round; the free games play it faster and put Lights on top. Chords and Tunes are shared
 * by both pieces, and their lengths have to agree with the 32 beats that Make gives a piece.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A bowed lyre that gallops, a log drum, and a high voice over the snow.</summary>
static class AravostSounds
{
    /// <summary>
    /// Seconds in a beat at 90 beats a minute, about 0.667. A method called Beat can still be
    /// called by its bare name below, because C# passes over a constant when a name is invoked.
    /// </summary>
    const float Beat = 60f / 90;

    /// <summary>
    /// Tunes and bell runs are turned into notes through this scale, while Gallop and Lights pass
    /// the numbers of Chords straight on. The same number therefore means different things in the
    /// two tables.
    /// </summary>
    static readonly Scale Winter = Scale.Minor(-1);

    /// <summary>
    /// A template whose start and pitch are left at 0, to be set where it is played. Each "with"
    /// below makes a changed copy, so a shorter or softer lyre there leaves this one as it is.
    /// </summary>
    static readonly Note Lyre = new(0, 0.3f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.025f,
        Decay = 1.4f,
        Dull = 3000,
        Thin = 160,
        Volume = 0.2f,
        Sway = 0.003f,
        Release = 0.09f,
    };

    /// <summary>
    /// Its attack is almost five times as long as the lyre's, so a note swells in over the gallop
    /// instead of competing with its strokes.
    /// </summary>
    static readonly Note Voice = new(0, 1, 0)
    {
        Wave = Wave.Triangle,
        Breath = 0.05f,
        Attack = 0.12f,
        Decay = 0.2f,
        Dull = 4200,
        Volume = 0.26f,
        Sway = 0.009f,
        Release = 0.3f,
    };

    /// <summary>
    /// Beat takes a list of notes for its strokes, so the single knock is wrapped in an array.
    /// </summary>
    static readonly Note[] Log =
    [
        new(0, 0.3f, 250)
        {
            // The pitch drops from 250 to 175 while the knock sounds.
            SlideTo = 175,
            Attack = 0.001f,
            Decay = 15,
            Volume = 0.7f,
            Release = 0.05f,
        },
    ];

    /// <summary>
    /// One line for each bar of four beats, and 8 bars make the 32 beats of a piece. Gallop needs
    /// all four numbers: the first is the bass, the second and third take turns on the beat, and
    /// the third and fourth follow at its half and three quarters. The first bar thus opens with
    /// -13, -6, -1 and goes on with -6, -6, -1. Lights reads bars 0 to 7 by index and fails if one
    /// is missing.
    /// </summary>
    static readonly string[] Chords =
    [
        "-25 -13 -6 -1",
        "-29 -17 -10 -5",
        "-25 -13 -6 -1",
        "-27 -15 -8 -3",
        "-20 -13 -8 -1",
        "-22 -15 -10 -3",
        "-29 -17 -10 -5",
        "-30 -18 -11 -6",
    ];

    /// <summary>
    /// Each has 32 steps of half a beat, dots included, which is 16 beats or four bars. Ride sets
    /// one at beat 0 and the other at beat 16, so a longer tune would run into the next.
    /// </summary>
    static readonly string[] Tunes =
    [
        "7 . . 8 9 . . . 11 . . 9 8 . . . 7 . . 8 9 . 8 7 6 . . . . . . .",
        "9 . . . 11 . 12 11 9 . . . 8 . . . 9 . 8 . 6 . 5 . 4 . . . . . . .",
    ];

    /// <summary>
    /// The main piece lasts 32 beats, about 21.3 seconds; at 0.9 of the beat the free games' piece
    /// lasts 19.2. Their round + 1 puts them one step ahead in Ride's cycle. In "freeze" the bells'
    /// pitch is 1500 + (i * 61 % 13) * 150, giving 1500, 2850, 2250, 1650 and so on: since 13 is
    /// prime, the 12 bells differ and seem scattered, yet are the same each time.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Winter,
            Vibraphone with
            {
                Volume = 0.36f,
                Decay = 2.4f,
            },
            Lyre with
            {
                Decay = 0.3f,
                Attack = 0.05f,
            },
            new Reverb(0.36f, 1.8f, 0.25f),
            Synth.Music("Aravost", Beat * 32, static round => Ride(Beat, round), Loud.Music),
            FreeMusic.Of("Aravost free games", Beat * 0.9f * 32, Winter, "-1 -3 3 1 -2 1 0 0", static round =>
                [.. Ride(Beat * 0.9f, round + 1), .. Lights(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["draw"] = Synth.Clip(
                    "bow is drawn",
                    0.7f,
                    [
                        new(0, 0.5f, 240)
                        {
                            // The tone climbs from 240 to 620 as the string tightens, with a
                            // slowly swelling noise beneath it.
                            Wave = Wave.Saw,
                            SlideTo = 620,
                            Attack = 0.12f,
                            Decay = 0,
                            Thin = 400,
                            Dull = 2600,
                            Volume = 0.3f,
                            Release = 0.08f,
                        },
                        new(0, 0.45f, 3)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.3f,
                            Thin = 900,
                            Dull = 3000,
                            Volume = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["shot"] = Synth.Clip(
                    "shot",
                    0.5f,
                    [
                        new(0, 0.1f, 330)
                        {
                            // The pluck comes first and the rush of air 0.02 seconds later, so the
                            // string is heard letting go before the arrow flies.
                            Wave = Wave.Pluck,
                            Decay = 14,
                            Volume = 0.8f,
                        },
                        new(0.02f, 0.3f, 8)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.02f,
                            Decay = 10,
                            Thin = 1400,
                            Dull = 7000,
                            Volume = 0.7f,
                        },
                    ],
                    Loud.Accent
                ),
                ["hit"] = Synth.Clip(
                    "ice sings",
                    1.6f,
                    [
                        new(0, 0.08f, 9)
                        {
                            // A crack of 0.08 seconds marks the blow, and the bells ring on after
                            // it.
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 50,
                            Thin = 1800,
                            Volume = 0.6f,
                        },
                        .. Synth.Tune(Winter.Rise("6 8 10 9"), 0.06f, Bell with { Length = 1.3f, Decay = 3 }),
                    ],
                    Loud.Win
                ),
                ["prize"] = Synth.Clip(
                    "prize",
                    1,
                    [.. Synth.Tune(Winter.Rise("3 5 6 8"), 0.08f, Bell with { Length = 0.6f }), .. Beat("7..7", 0.08f, 0, Log)],
                    Loud.Win
                ),
                ["freeze"] = Synth.Clip(
                    "ice grows",
                    1.2f,
                    [
                        .. Enumerable
                            .Range(0, 12)
                            .Select(static i =>
                                Bell with
                                {
                                    Start = i * 0.05f,
                                    Length = 0.4f,
                                    Decay = 12,
                                    Pitch = 1500 + i * 61 % 13 * 150,
                                    Volume = 0.14f,
                                }
                            ),
                        .. Chord(Winter.Rise("3 4 5"), 0.3f, 0.8f, Voice),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// The gallop runs through every round; the remainder by 4 picks what is laid over it. Round 0
    /// has nothing more, 1 has both tunes, 2 a solo over the chords, 3 the tunes in the other
    /// order, and round 4 begins again. Gallop is given its start in seconds, so bar 2 at the main
    /// beat starts at 2 * 4 * 0.667, about 5.33.
    /// </summary>
    static IEnumerable<Note> Ride(float beat, int round) =>
        [
            .. Chords.SelectMany((chord, bar) => Gallop(chord.Split(' '), bar * 4 * beat, beat)),
            .. (round % 4) switch
            {
                1 => [.. Melody(0, 0, beat), .. Melody(1, 16, beat)],
                2 => Solo(Chords, Winter, beat, round, Lyre with { Volume = 0.22f }, octaves: 1),
                3 => [.. Melody(1, 0, beat), .. Melody(0, 16, beat)],
                _ => (IEnumerable<Note>)[],
            },
        ];

    /// <summary>Long, short, short, over and over.</summary>
    static IEnumerable<Note> Gallop(string[] notes, float start, float beat) =>
        [
            .. Enumerable
                .Range(0, 4)
                .SelectMany(i =>
                    (Note[])
                        [
                            .. Synth.Tune(notes[1 + i % 2], 0, Lyre with { Start = start + i * beat, Length = beat * 0.45f }),
                            .. Synth.Tune(
                                notes[2],
                                0,
                                Lyre with
                                {
                                    Start = start + (i + 0.5f) * beat,
                                    Length = beat * 0.2f,
                                    Volume = 0.15f,
                                }
                            ),
                            .. Synth.Tune(
                                notes[3],
                                0,
                                Lyre with
                                {
                                    Start = start + (i + 0.75f) * beat,
                                    Length = beat * 0.2f,
                                    Volume = 0.15f,
                                }
                            ),
                        ]
                ),
            .. Synth.Tune(
                $"{notes[0]} . {notes[0]} .",
                beat,
                Bass with
                {
                    Start = start,
                    Length = beat * 1.6f,
                    Attack = 0.04f,
                    Volume = 0.45f,
                }
            ),
            .. Instruments.Beat("7.447.44", beat / 2, start, Log),
        ];

    /// <summary>
    /// Here start counts beats, not seconds as in Gallop: 16 becomes about 10.67 seconds at the
    /// main beat. A note lasts 0.9 of a beat but a step only half of one, so neighbouring notes
    /// overlap and sound sung.
    /// </summary>
    static IEnumerable<Note> Melody(int tune, float start, float beat) =>
        Synth.Tune(Winter.Notes(Tunes[tune]), beat / 2, Voice with { Start = start * beat, Length = beat * 0.9f });

    /// <summary>
    /// Goes through the same eight bars as Ride and must be given the same beat, or the two drift
    /// apart. The harp leaves out each chord's first number, which the bass already plays. Both
    /// rhythm patterns have eight steps of half a beat, exactly one bar.
    /// </summary>
    static IEnumerable<Note> Lights(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Broken(string.Join(' ', Chords[bar].Split(' ')[1..]), bar * 4 * beat, beat / 2, Harp with { Volume = 0.16f })
                            .Raised(1),
                        .. Drum("6...4.5.", beat / 2, bar * 4 * beat),
                        .. Instruments.Beat(".3.3.3.3", beat / 2, bar * 4 * beat, Shaker),
                    ]
            );
}
