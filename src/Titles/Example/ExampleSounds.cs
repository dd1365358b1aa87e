/*
 * Composes the music and the sound effects of the title out of notes. Make hands two looping
 * pieces and the common instruments to Machine.Sounds, then sets Own with four clips that
 * ExampleTitle.Build fetches by name: wipe, answer, star and bell. Lesson writes eight bars that
 * vary with the round, and Break adds drums and held chords to them for the free games. Both work
 * from the chord tables, one entry to a bar.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A toy piano, a glockenspiel, and hands that clap a game.</summary>
static class ExampleSounds
{
    /// <summary>
    /// The seven numbers from 0 to 11 are the Lydian steps in semitones: a major scale with its
    /// fourth raised from 5 to 6.
    /// </summary>
    static readonly Scale Lydian = new(3, 0, 2, 4, 6, 7, 9, 11);

    /// <summary>
    /// Toy plays the broken chords, the solo and the answer. The glockenspiel is a copy made by
    /// with, so Bell itself keeps its values.
    /// </summary>
    static readonly Note Toy =
            new(0, 0.5f, 0)
            {
                Ratio = 3.01f,
                Bend = 1.1f,
                Attack = 0.001f,
                Decay = 8,
                Volume = 0.3f,
                Release = 0.08f,
            },
        Glockenspiel = Bell with { Length = 1, Decay = 6, Volume = 0.22f };

    /// <summary>
    /// Both tables need eight entries, one for each bar, and three numbers in each, because Lesson
    /// reads the first and the third for the bass.
    /// </summary>
    static readonly string[] Chords = ["-9 -5 -2", "-7 -3 0", "-9 -5 -2", "-2 2 5", "0 3 7", "-7 -3 0", "-5 -2 2", "-2 2 5"],
        Other = ["0 3 7", "-5 -2 2", "-7 -3 0", "-2 2 5", "-9 -5 -2", "-7 -3 0", "0 3 7", "-2 2 5"];

    /// <summary>
    /// The lengths are eight bars: 8 x 2.4 = 19.2 and 8 x 2.182 = 17.456, so a new tempo means
    /// changing both numbers of a pair. The free games pass round + 1 and are thus one variation
    /// ahead. Parts of a clip have to end within its length: the fifth stroke of the wipe starts at
    /// 0.96 and ends at 1.18 of 1.3, and the last stroke of the bell ends at 1.87 of 2.2.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Lydian,
            Glockenspiel,
            Accordion with
            {
                Length = 1.1f,
                Volume = 0.12f,
            },
            new Reverb(0.16f, 0.7f, 0.3f),
            Synth.Music("Example", 19.2f, static round => Lesson(2.4f, round), Loud.Music),
            FreeMusic.Of("Example free games", 17.456f, Lydian, "0 0 3 3 -2 3 0 0", static round =>
                [.. Lesson(2.182f, round + 1), .. Break(2.182f)]
            )
        ) with
        {
            Own = new()
            {
                ["wipe"] = Synth.Clip(
                    "wipe",
                    1.3f,
                    [
                        .. Enumerable
                            .Range(0, 5)
                            .Select(static i =>
                                Brush with
                                {
                                    Start = i * 0.24f,
                                    Length = 0.22f,
                                    Attack = 0.07f,
                                    Volume = 0.6f,
                                    Thin = 700 + i % 2 * 500,
                                }
                            ),
                    ],
                    Loud.Accent
                ),
                ["answer"] = Synth.Clip("answer", 0.7f, Synth.Tune(Lydian.Rise("4 6 7"), 0.07f, Toy), Loud.Accent),
                ["star"] = Synth.Clip(
                    "star",
                    1.9f,
                    [
                        .. Synth.Tune(Lydian.Rise("0 2 4 5 6 7 8 9"), 0.08f, Glockenspiel),
                        .. Chord(Lydian.Rise("0 1 2 3"), 0.66f, 1.1f, Accordion).Doubled(),
                        .. Beat("5.5.7.9", 0.1f, 0, Clap),
                    ],
                    Loud.LargeWin
                ),
                ["bell"] = Synth.Clip(
                    "bell",
                    2.2f,
                    [
                        .. Enumerable
                            .Range(0, 14)
                            .Select(static i => Bell with { Start = i * 0.09f, Length = 0.7f, Pitch = 1320 + i % 2 * 30, Volume = 0.25f }),
                        .. Chord(Lydian.Rise("0 1 2 3"), 1.1f, 1, Accordion),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// Four rounds make a cycle: 0 has chords, bass and claps alone, 1 and 2 add a written tune,
    /// and 3 a solo. Each tune has 32 entries of a quarter bar, rests included, which fills the
    /// eight bars.
    /// </summary>
    static IEnumerable<Note> Lesson(float bar, int round)
    {
        // The tune of case 2 below belongs to this other table, so the two conditions have to
        // change together.
        var chords = round % 4 == 2 ? Other : Chords;
        return
        [
            .. chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Toy)).Raised(1),
            .. chords.SelectMany(
                (chord, i) =>
                    (Note[])
                        [
                            .. Chord(chord.Split(' ')[0], i * bar, 0.5f, Bass with { Volume = 0.4f }),
                            .. Chord(chord.Split(' ')[2], i * bar + bar / 2, 0.4f, Bass with { Volume = 0.35f }),
                        ]
            ),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => "15 12 15 12 14 12 10 . 17 14 17 14 15 14 12 . 15 12 15 19 17 15 14 12 14 17 15 14 10 . . .",
                    2 => "19 . 15 12 14 . 10 . 12 14 15 17 14 . . . 19 . 22 19 17 . 14 . 15 17 19 15 14 . 10 .",
                    _ => "",
                },
                bar / 4,
                Glockenspiel with
                {
                    Length = bar * 0.3f,
                }
            ),
            .. round % 4 == 3 ? Solo(chords, Lydian, bar / 4, round, Toy, octaves: 1) : [],
            .. Enumerable.Range(0, 8).SelectMany(i => Beat(i % 4 == 3 ? "6.6666.8" : "6.6.66.6", bar / 8, i * bar, Clap)),
        ];
    }

    /// <summary>
    /// Eight characters of bar / 8 fill one bar: the kick falls on steps 0 and 4, the shaker
    /// between them on 2, 5 and 7. The chord stops after nine tenths of the bar, which leaves a
    /// short gap before the next.
    /// </summary>
    static IEnumerable<Note> Break(float bar) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Beat("7...5...", bar / 8, i * bar, Kick),
                        .. Beat("..5..5.5", bar / 8, i * bar, Shaker),
                        .. Chord(Chords[i], i * bar, bar * 0.9f, Accordion with { Volume = 0.07f }).Raised(1),
                    ]
            );
}
