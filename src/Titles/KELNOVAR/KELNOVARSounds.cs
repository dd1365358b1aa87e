/*
 * Builds the sounds of one slot machine from note lists instead of recordings. Make hands the
 * shared scale, instruments and music callbacks to Machine.Sounds, then adds effects under names
 * of their own. Both pieces of music come from Beats, which lays out eight bars of four beats for
 * a given round and varies them in a cycle of four; the free games play it faster and put the
 * claps of Crowd on top. The chord tables steer organ, bass and solo alike.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>An old organ record over kick and snare, and a rope that ticks.</summary>
static class KELNOVARSounds
{
    /// <summary>
    /// Tunes, solo and the rise in "combo" follow this scale. The chord tables and the bass are
    /// written as plain numbers and don't, so another scale here means rewriting them too, or the
    /// tune parts from its chords.
    /// </summary>
    static readonly Scale Cellar = Scale.Dorian(-5);

    static readonly Note Record = Organ with { Length = 1.1f, Attack = 0.02f, Dull = 2600, Volume = 0.12f, Sway = 0.008f };

    /// <summary>
    /// One entry for each bar. Beats also parses the first number for the bass, so an entry must
    /// start with a whole number and no space: "-17 -14 -10" gives the bass -29, -29, -22 and -19.
    /// The drums are fixed at eight bars, so a longer or shorter table would run past them or stop
    /// early.
    /// </summary>
    static readonly string[] Chords =
    [
        "-17 -14 -10",
        "-17 -14 -7",
        "-12 -8 -5",
        "-15 -10 -7",
        "-17 -14 -10",
        "-19 -15 -10",
        "-12 -8 -5",
        "-18 -13 -10",
    ];

    /// <summary>
    /// Takes the place of Chords in one round of four. The last three bars are the same in both
    /// tables, so either leads back to the start in the same way.
    /// </summary>
    static readonly string[] Corner =
    [
        "-12 -8 -5",
        "-12 -8 -3",
        "-17 -14 -10",
        "-17 -14 -7",
        "-15 -10 -7",
        "-19 -15 -10",
        "-12 -8 -5",
        "-18 -13 -10",
    ];

    /// <summary>
    /// The lengths follow from the beat: 32 beats of 0.625 make 20, and 32 of 0.5625 make 18.
    /// Whoever changes a tempo must change the length with it, and give Beats and Crowd the same
    /// beat, or the claps drift. Free games pass round + 1, so their round 0 already has the bell
    /// tune.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Cellar,
            Bell with
            {
                Ratio = 2.4f,
                Bend = 0.7f,
            },
            Record,
            new Reverb(0.16f, 0.6f, 0.6f),
            Synth.Music("KELNOVAR", 20, static round => Beats(0.625f, round), Loud.Music),
            FreeMusic.Of("KELNOVAR free games", 18, Cellar, "-2 0 -1 -1 -2 3 0 0", static round =>
                [.. Beats(0.5625f, round + 1), .. Crowd(0.5625f)]
            )
        ) with
        {
            Own = new()
            {
                ["ring"] = Synth.Clip(
                    "ring",
                    1.8f,
                    Enumerable
                        .Range(0, 3)
                        .SelectMany(static i =>
                            (Note[])
                                [
                                    Bell with
                                    {
                                        Start = i * 0.16f,
                                        Length = 1.4f,
                                        Pitch = 988,
                                        Decay = 3,
                                        Volume = 0.4f,
                                    },
                                    Bell with
                                    {
                                        Start = i * 0.16f,
                                        Length = 1,
                                        Pitch = 1490,
                                        Decay = 5,
                                        Volume = 0.2f,
                                    },
                                ]
                        ),
                    Loud.Win
                ),
                ["punch"] = Synth.Clip(
                    "punch",
                    0.6f,
                    [
                        .. Beat("9", 1, 0, Kick),
                        .. Beat("8", 1, 0.01f, Snare),
                        new(0, 0.12f, 5)
                        {
                            Wave = Wave.Noise,
                            Thin = 700,
                            Dull = 3800,
                            Decay = 34,
                            Volume = 1.1f,
                        },
                    ],
                    Loud.Accent
                ),
                ["combo"] = Synth.Clip(
                    "combo",
                    1.1f,
                    [
                        .. Beat("7.7.9", 0.13f, 0, Kick),
                        .. Beat("6.7.9", 0.13f, 0.01f, Clap),
                        .. Synth.Tune(Cellar.Rise("3 4 6"), 0.26f, Record with { Length = 0.3f, Volume = 0.3f }),
                    ],
                    Loud.Win
                ),
                ["count up"] = Synth.Clip(
                    "count up",
                    0.9f,
                    [.. Beat("5555999", 0.1f, 0, Snare), .. Beat("9", 1, 0.6f, Crash)],
                    Loud.Accent
                ),
                ["count out"] = Synth.Clip("count out", 0.7f, [.. Beat("9", 1, 0, Kick), .. Beat("9", 1, 0, Crash)], Loud.Accent),
            },
        };

    /// <summary>Eight bars: the organ answers the drums, now with a tune and now alone.</summary>
    static IEnumerable<Note> Beats(float beat, int round)
    {
        // Rounds 0, 1 and 3 of each four use Chords; round 2 uses Corner and has no tune over it.
        var chords = round % 4 == 2 ? Corner : Chords;
        // Each layer has to fill its bar of four beats: eight steps of half a beat for bass, kick
        // and snare, sixteen of a quarter for the shaker. Bar i starts at i * 4 * beat, so at
        // 0.625 the fourth starts at 7.5. Bars four and eight get busier drums.
        return
        [
            .. chords.SelectMany(
                (chord, i) =>
                    (Note[])
                        [
                            .. Chord(chord, i * 4 * beat, beat * 1.4f, Record),
                            .. Chord(chord, (i * 4 + 2.5f) * beat, beat * 0.6f, Record),
                            .. Chord(chord, (i * 4 + 3.25f) * beat, beat * 0.4f, Record),
                        ]
            ),
            .. chords.SelectMany(
                (chord, i) =>
                    Synth.Tune(
                        $"{int.Parse(chord.Split(' ')[0]) - 12} . . {int.Parse(chord.Split(' ')[0]) - 12} . {int.Parse(chord.Split(' ')[0]) - 5} . {int.Parse(chord.Split(' ')[0]) - 2}",
                        beat / 2,
                        Bass with
                        {
                            Start = i * 4 * beat,
                            Length = beat * 0.8f,
                        }
                    )
            ),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(i =>
                    (Note[])
                        [
                            .. Beat(i % 4 == 3 ? "9..5.9.." : "9....9..", beat / 2, i * 4 * beat, Kick),
                            .. Beat(i % 4 == 3 ? "..9...97" : "..9...9.", beat / 2, i * 4 * beat, Snare),
                            .. Beat("6.4.6.4.6.4.6.46", beat / 4, i * 4 * beat, Shaker),
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Cellar.Notes("4 . 6 4 . 2 3 . 4 . 7 6 . 4 . . 2 . 3 4 . 6 4 . 2 . 0 . . . . ."),
                    beat,
                    Bell with
                    {
                        Length = 0.9f,
                        Volume = 0.1f,
                    }
                ),
                3 => Solo(chords, Cellar, beat, round, Record with { Length = beat * 0.5f, Volume = 0.2f }, octaves: 1),
                _ => [],
            },
        ];
    }

    /// <summary>Hands that clap along.</summary>
    static IEnumerable<Note> Crowd(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])[.. Beat("..7...7.", beat / 2, i * 4 * beat, Clap), .. Beat("...5.5..", beat / 2, i * 4 * beat, Clap)]
            );
}
