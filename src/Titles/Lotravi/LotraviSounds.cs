/*
 * Makes the music and the sound effects of this title out of notes. Make hands the scale, two
 * instruments, both pieces of music and the named clips to the sound machine. Dance writes the
 * base piece for a given round; the free games play the same dance faster, with the percussion of
 * Joust on top. Both work on a grid of 48 beats, and the length of each piece is worked out from
 * its beat, so tempo and length must be changed together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A round dance in three: recorder over the drone of a hurdy-gurdy, and a tabor.</summary>
static class LotraviSounds
{
    static readonly Scale Court = Scale.Dorian(-7);

    static readonly Note Recorder = Flute with { Length = 0.5f, Breath = 0.08f, Dull = 5200, Attack = 0.025f, Volume = 0.24f };

    /// <summary>
    /// The drone. With Decay at 0 it does not die away like the harp or the drum, and Release fades
    /// it at the end of a note. Its volume is set anew at several uses: 0.07 under the dance, 0.16
    /// where it has the tune.
    /// </summary>
    static readonly Note Gurdy = new(0, 1, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.03f,
        Decay = 0,
        Dull = 2200,
        Thin = 180,
        Volume = 0.14f,
        Sway = 0.004f,
        Release = 0.08f,
    };

    /// <summary>
    /// One stroke is two notes at once: a low tone that slides down from 170 to 120, and a shorter
    /// burst of noise for the skin.
    /// </summary>
    static readonly Note[] Tabor =
    [
        new(0, 0.25f, 170)
        {
            SlideTo = 120,
            Attack = 0.001f,
            Decay = 20,
            Volume = 0.7f,
        },
        new(0, 0.1f, 3)
        {
            Wave = Wave.Noise,
            Decay = 40,
            Thin = 900,
            Dull = 4200,
            Volume = 0.5f,
        },
    ];

    /// <summary>
    /// One chord for each bar of six beats, so the eight make up the 48 beats of a round. Each has
    /// three notes, which Dance also plays one by one.
    /// </summary>
    static readonly string[] Chords =
    [
        "-19 -12 -7",
        "-19 -12 -7",
        "-21 -14 -9",
        "-19 -12 -7",
        "-16 -9 -4",
        "-14 -9 -2",
        "-21 -14 -9",
        "-24 -17 -8",
    ];

    /// <summary>
    /// Each tune has 24 steps, dots included, and so fills half a round. Dance starts the second
    /// half at 24 beats and counts on this length.
    /// </summary>
    const string First = "5 . 8 10 . 8 7 . 5 3 . 5 7 . 8 7 5 3 5 . . 0 . .",
        Second = "12 . 10 8 . 10 12 . 13 12 . 8 10 8 7 5 . 7 4 . . . . .";

    /// <summary>
    /// The lengths follow from the beats: 48 * 0.2885 * 2 is 48 beats of 0.577, about 27.7 seconds,
    /// and the free games have 48 of 0.5244, about 25.2. The free games pass round + 1, so their
    /// round 0 already has the tune, while the base game opens with accompaniment alone. The clips
    /// in Own are looked up by their keys. In "horns" the drum's six steps of 0.13 end at 0.78,
    /// just before the chord comes in at 0.8.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Court,
            Harp with
            {
                Decay = 2.4f,
                Dull = 5200,
                Volume = 0.3f,
            },
            Gurdy with
            {
                Volume = 0.2f,
            },
            new Reverb(0.3f, 1.1f, 0.3f),
            Synth.Music("Lotravi", 48 * 0.2885f * 2, static round => Dance(0.577f, round), Loud.Music),
            FreeMusic.Of("Lotravi free games", 48 * 0.2622f * 2, Court, "1 3 3 -2 3 0 0 0", static round =>
                [.. Dance(0.5244f, round + 1), .. Joust(0.5244f)]
            )
        ) with
        {
            Own = new()
            {
                ["tick"] = Synth.Clip("tick", 0.14f, [Harp with { Length = 0.12f, Pitch = Synth.Note(17), Decay = 20 }], Loud.Press),
                ["match"] = Synth.Clip(
                    "match",
                    1,
                    [.. Synth.Tune(Court.Rise("3 4 5 6"), 0.08f, Recorder), .. Chord(Court.Rise("0 1 2"), 0.3f, 0.5f, Gurdy)],
                    Loud.Scatter
                ),
                ["snip"] = Synth.Clip(
                    "snip",
                    0.6f,
                    [
                        .. Beat(
                            "8.9",
                            0.14f,
                            0,
                            [
                                new(0, 0.1f, 5)
                                {
                                    Wave = Wave.Noise,
                                    Attack = 0.002f,
                                    Decay = 40,
                                    Thin = 2500,
                                    Dull = 12000,
                                    Volume = 0.8f,
                                },
                                new(0.01f, 0.2f, 1900)
                                {
                                    Bell = true,
                                    Decay = 30,
                                    Volume = 0.2f,
                                },
                            ]
                        ),
                    ],
                    Loud.Accent
                ),
                ["horns"] = Synth.Clip(
                    "horns",
                    1.8f,
                    [
                        .. Synth.Tune("-7 . 0 0 5 . . .", 0.16f, Brass),
                        .. Chord("-7 0 5 8", 0.8f, 0.8f, Brass with { Decay = 0.5f }).Doubled(),
                        .. Beat("7.5579", 0.13f, 0, Tabor),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// Chords and tabor play in each round, and round % 4 picks what goes above them: nothing at 0,
    /// both tunes on the recorder at 1, a harp solo at 2, and at 3 the tunes in reverse order, with
    /// the gurdy taking the second half. A chord is held for 5.9 of its 6 beats, so it lets go just
    /// before the next; the harp plays its three notes twice in that time. The tabor counts 16 bars
    /// of three beats, with a busier pattern in every fourth.
    /// </summary>
    static IEnumerable<Note> Dance(float beat, int round) =>
        [
            .. Chords.SelectMany(
                (chord, bar) =>
                    (Note[])
                        [
                            .. Chord(chord, bar * 6 * beat / 1, beat * 5.9f, Gurdy with { Volume = 0.07f }),
                            .. Synth.Tune($"{chord} {chord}", beat, Harp with { Start = bar * 6 * beat, Volume = 0.2f }),
                        ]
            ),
            .. (round % 4) switch
            {
                1 =>
                [
                    .. Synth.Tune(First, beat, Recorder with { Length = beat }),
                    .. Synth.Tune(Second, beat, Recorder with { Start = 24 * beat, Length = beat }),
                ],
                2 => Solo(Chords, Court, beat * 1.5f, round, Harp with { Volume = 0.24f }, octaves: 1),
                3 =>
                [
                    .. Synth.Tune(Second, beat, Recorder with { Length = beat }),
                    .. Synth.Tune(First, beat, Gurdy with { Start = 24 * beat, Length = beat, Volume = 0.16f }),
                ],
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable.Range(0, 16).SelectMany(bar => Beat(bar % 4 == 3 ? "7.4446" : "7.4.4.", beat / 2, bar * 3 * beat, Tabor)),
        ];

    /// <summary>
    /// Each pattern has six half beats, one bar of three. The drum takes the first beat, the clap
    /// the third, and the shaker runs between them. It must get the same beat as the Dance it is
    /// laid over, or the two drift apart.
    /// </summary>
    static IEnumerable<Note> Joust(float beat) =>
        Enumerable
            .Range(0, 16)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Drum("7.....", beat / 2, bar * 3 * beat),
                        .. Beat("..5.55", beat / 2, bar * 3 * beat, Shaker),
                        .. Beat("....6.", beat / 2, bar * 3 * beat, Clap),
                    ]
            );
}
