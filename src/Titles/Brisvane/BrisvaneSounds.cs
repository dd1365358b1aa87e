/*
 * Turns lists of notes into the clips and music of the Brisvane title. Make is the way in: it
 * hands instruments and two pieces of music to Machine.Sounds, then sets Own to a table of clips
 * found by name. Reel lays out twelve bars of notes for one round, and War adds drums and lids on
 * top in the free games. Dice makes the numbered clips, with indexes from zero up to Pots,
 * Questions or Cheers; the cook's states pass the last two on when they ask for a random sound.
 * Instruments are varied by with, which copies, so the shared ones stay as they are.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A reel for the tavern: fiddle, lute, and whatever lids there are.</summary>
static class BrisvaneSounds
{
    /// <summary>In how many ways the kitchen knocks while the player thinks.</summary>
    public const int Pots = 6;

    /// <summary>In how many ways the cook asks, and the kitchen cheers.</summary>
    public const int Questions = 5,
        Cheers = 3;

    /// <summary>
    /// Moving this key shifts the tunes written as degrees, through Rise, Notes and Solo. Chords,
    /// Cellar and Asked are raw numbers and stay where they are, so they have to be moved by the
    /// same amount or the fiddle and the lute part ways.
    /// </summary>
    static readonly Scale Inn = Scale.Major(-9);

    /// <summary>
    /// A pattern for tunes, not a sound of its own: it goes to Synth.Tune, Solo or Machine.Sounds,
    /// and the tunes bring the pitches. Louder or duller variants are made on the spot, such as
    /// 0.17 in place of 0.2 for the solo.
    /// </summary>
    static readonly Note Fiddle = new(0, 0.3f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.025f,
        Decay = 0.5f,
        Dull = 3400,
        Thin = 220,
        Sway = 0.006f,
        Volume = 0.2f,
        Release = 0.06f,
    };

    /// <summary>
    /// Starts from the shared Guitar and overrides four values, so whatever is changed in Guitar
    /// beyond these is heard here, too. Reel breaks its chords with it.
    /// </summary>
    static readonly Note Lute = Guitar with { Length = 1, Decay = 2.2f, Dull = 4600, Volume = 0.24f };

    /// <summary>
    /// Put into clips directly, so without a Pitch in the with it sounds at its own 1250. The pots
    /// show how it is varied: pot 5 knocks 2 + 5 % 3 = 4 times, 0.13 apart, at 1750, 1810, 1870 and
    /// 1930, while pot 0 knocks twice, at 900 and 960.
    /// </summary>
    static readonly Note Lid = new(0, 0.35f, 1250)
    {
        Ratio = 2.76f,
        Bend = 2.2f,
        Attack = 0.001f,
        Decay = 13,
        Volume = 0.16f,
    };

    /// <summary>
    /// One chord for each bar of four beats, lowest number first. Reel parses the first number for
    /// the bass, which plays it 12 and then 5 lower: -21 gives -33 and -26. A first entry that is
    /// no integer makes int.Parse throw. There have to be twelve, since drums and music lengths
    /// count on twelve bars.
    /// </summary>
    static readonly string[] Chords =
    [
        "-21 -17 -14",
        "-21 -17 -14",
        "-16 -12 -9",
        "-14 -10 -7",
        "-21 -17 -14",
        "-12 -9 -5",
        "-16 -12 -9",
        "-14 -10 -7",
        "-19 -16 -12",
        "-14 -10 -7",
        "-21 -17 -14",
        "-14 -10 -7",
    ];

    /// <summary>
    /// Stands in for Chords when round % 4 is 2, a round without the fiddle. It needs the same form
    /// and the same twelve entries: with fewer, the drums would go on alone. Both lists close on
    /// -14 -10 -7, so the next round is led into in the same way.
    /// </summary>
    static readonly string[] Cellar =
    [
        "-12 -9 -5",
        "-16 -12 -9",
        "-21 -17 -14",
        "-14 -10 -7",
        "-12 -9 -5",
        "-19 -16 -12",
        "-16 -12 -9",
        "-14 -10 -7",
        "-21 -17 -14",
        "-16 -12 -9",
        "-19 -16 -12",
        "-14 -10 -7",
    ];

    /// <summary>The cook speaks: it is always a question.</summary>
    static readonly Note Cook = new(0, 0.16f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.02f,
        Decay = 2,
        Thin = 260,
        Dull = 1500,
        Volume = 0.3f,
        Sway = 0.01f,
        Release = 0.05f,
    };

    /// <summary>
    /// The place in this list becomes the name, "question 0" to "question 4", so its length has to
    /// agree with Questions. Each phrase ends on its highest number, which makes it sound asked.
    /// The longest has six notes at 0.17, about 1.02, and so fits the clip length of 1.3.
    /// </summary>
    static readonly string[] Asked = ["-12 -10 -12 -7", "-9 -9 -12 -9 -5 -2", "-14 -7", "-12 -9 -7 -2", "-7 -9 -12 -5"];

    /// <summary>
    /// The lengths of the music follow from the beat: 12 bars of 4 beats at 0.395 make 18.96, and
    /// at 0.355 they make 17.04. Change one and the other has to follow, or the bars no longer fill
    /// the piece. The throw is seven lids that slow down, sink and fade: the last, i = 6, starts at
    /// 0.54 + 0.216 = 0.756 with pitch 1480 and volume 0.16, and ends at 0.876, just inside the
    /// clip's 0.9.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Inn,
            Lute with
            {
                Length = 0.8f,
                Volume = 0.4f,
            },
            Fiddle with
            {
                Length = 0.8f,
                Dull = 2600,
            },
            new Reverb(0.15f, 0.5f, 0.5f),
            Synth.Music("Brisvane", 18.96f, static round => Reel(0.395f, round), Loud.Music),
            FreeMusic.Of("Brisvane free games", 17.04f, Inn, "0 0 -3 1 1 -2 -2 0 0 -2 0 0", static round =>
                [.. Reel(0.355f, round + 1), .. War(0.355f)]
            )
        ) with
        {
            Own = new(Dice())
            {
                ["tick"] = Synth.Clip("tick", 0.16f, [Lid with { Length = 0.14f, Pitch = 1480, Decay = 30, Volume = 0.4f }], Loud.Press),
                ["match"] = Synth.Clip(
                    "match",
                    1,
                    [.. Synth.Tune(Inn.Rise("3 4 5 6 7"), 0.08f, Fiddle), Lid with { Start = 0.4f, Volume = 0.3f }],
                    Loud.Win
                ),
                ["exit"] = Synth.Clip(
                    "exit",
                    1,
                    [.. Synth.Tune(Inn.Notes("4 2 0"), 0.16f, Fiddle), Lid with { Start = 0.5f, Pitch = 620, Volume = 0.3f }],
                    Loud.Accent
                ),
                ["throw"] = Synth.Clip(
                    "throw",
                    0.9f,
                    [
                        .. Enumerable
                            .Range(0, 7)
                            .Select(static i =>
                                Lid with
                                {
                                    Start = i * 0.09f + i * i * 0.006f,
                                    Pitch = 1900 - i * 70,
                                    Length = 0.12f,
                                    Decay = 34,
                                    Volume = 0.4f - i * 0.04f,
                                }
                            ),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>More points sound higher; the pots answer in their own ways.</summary>
    static IEnumerable<KeyValuePair<string, AudioClip>> Dice() =>
        [
            .. Enumerable
                .Range(0, 11)
                .Select(static sum =>
                    KeyValuePair.Create(
                        $"points {sum}",
                        Synth.Clip(
                            $"points {sum}",
                            0.7f,
                            [.. Synth.Tune(Inn.Rise($"{sum} {sum + 2}"), 0.12f, Lute with { Volume = 0.4f })],
                            Loud.Accent
                        )
                    )
                ),
            .. Enumerable
                .Range(0, Pots)
                .Select(static pot =>
                    KeyValuePair.Create(
                        $"pot {pot}",
                        Synth.Clip(
                            $"pot {pot}",
                            0.8f,
                            [
                                .. Enumerable
                                    .Range(0, 2 + pot % 3)
                                    .Select(i => Lid with { Start = i * 0.13f, Pitch = 900 + pot * 170 + i * 60, Volume = 0.25f }),
                            ],
                            Loud.Press
                        )
                    )
                ),
            .. Asked.Select(
                static (words, question) =>
                    KeyValuePair.Create(
                        $"question {question}",
                        Synth.Clip($"question {question}", 1.3f, Synth.Tune(words, 0.17f, Cook), Loud.Accent)
                    )
            ),
            .. Enumerable
                .Range(0, Cheers)
                .Select(static cheer =>
                    KeyValuePair.Create(
                        $"cheer {cheer}",
                        Synth.Clip(
                            $"cheer {cheer}",
                            1.6f,
                            [
                                .. Synth.Tune(
                                    Inn.Rise(
                                        cheer switch
                                        {
                                            0 => "2 4 5 7",
                                            1 => "4 3 5 7 9",
                                            _ => "0 2 4 7 . 9",
                                        }
                                    ),
                                    0.11f,
                                    Fiddle
                                ),
                                .. Chord(Inn.Rise("0 2 4"), 0.5f, 0.7f, Cook with { Volume = 0.16f }),
                                Lid with
                                {
                                    Start = 0.5f,
                                    Volume = 0.3f,
                                },
                                Lid with
                                {
                                    Start = 0.62f,
                                    Pitch = 1580,
                                    Volume = 0.25f,
                                },
                            ],
                            Loud.LargeWin
                        )
                    )
                ),
        ];

    /// <summary>Twelve quick bars; the fiddle leads in every second round.</summary>
    static IEnumerable<Note> Reel(float beat, int round)
    {
        // The remainder by four picks the round: 0 is accompaniment alone, 1 adds the written
        // tune, 2 changes to Cellar, and 3 has a solo over Chords. The free games pass round + 1
        // and so are one step ahead. The tune moves by half beats, so eight entries fill a bar and
        // 96 the round. Two lids close every second bar: for i = 1 they fall on beats 7 and 7.5,
        // counted from zero.
        var chords = round % 4 == 2 ? Cellar : Chords;
        return
        [
            .. chords.SelectMany(
                (chord, i) =>
                    (Note[])
                        [
                            .. Broken(chord, i * 4 * beat, beat / 2, Lute),
                            .. Synth.Tune(
                                $"{int.Parse(chord.Split(' ')[0]) - 12} . {int.Parse(chord.Split(' ')[0]) - 5} .",
                                beat,
                                Bass with
                                {
                                    Start = i * 4 * beat,
                                    Length = beat * 0.8f,
                                }
                            ),
                        ]
            ),
            .. Enumerable
                .Range(0, 12)
                .SelectMany(i =>
                    (Note[])
                        [
                            .. Drum("5...4...", beat / 2, i * 4 * beat),
                            .. Beat("..5...5.", beat / 2, i * 4 * beat, Shaker),
                            .. i % 2 == 0
                                ? []
                                : new[]
                                {
                                    Lid with
                                    {
                                        Start = (i * 4 + 3) * beat,
                                        Volume = 0.08f,
                                    },
                                    Lid with
                                    {
                                        Start = (i * 4 + 3.5f) * beat,
                                        Pitch = 1580,
                                        Volume = 0.06f,
                                    },
                                },
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Inn.Notes(
                        "7 8 9 7 4 5 7 . 9 10 11 9 7 8 9 . 10 9 8 7 8 6 4 . . . . . . . . . 7 8 9 7 11 9 7 . 12 11 10 9 10 9 8 . 9 7 5 4 5 7 8 . . . . . . . . . 11 10 9 8 10 9 8 7 9 8 7 6 8 6 4 6 7 9 11 14 . . . . . . . . . . . ."
                    ),
                    beat / 2,
                    Fiddle
                ),
                3 => Solo(chords, Inn, beat, round, Fiddle with { Volume = 0.17f }, octaves: 1),
                _ => [],
            },
        ];
    }

    /// <summary>All lids at once.</summary>
    static IEnumerable<Note> War(float beat) =>
        Enumerable
            .Range(0, 12)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Beat("6.3.6.36", beat / 2, i * 4 * beat, Snare).Select(static note => note with { Volume = note.Volume * 0.4f }),
                        Lid with
                        {
                            Start = (i * 4 + 1) * beat,
                            Pitch = 980,
                            Volume = 0.09f,
                        },
                    ]
            );
}
