/*
 * Composes the title's music and effects as lists of notes for the synthesiser. Make builds the
 * common set, with Race as the main tune and Race plus Chase for the free games, while Suns builds
 * the set for the respins. Race and Chase are written in bars of six beats and know nothing of the
 * clip's length, so the beat and the length given in Make have to agree.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A large drum that gives the stroke, a zither and a bright flute.</summary>
static class SunoletSounds
{
    static readonly Scale River = Scale.Pentatonic(-5);

    /// <summary>
    /// One chord for each bar of Race, so the list has to stay at eight. The first number of each
    /// also serves alone as the bass note, so keep the lowest in front.
    /// </summary>
    static readonly string[] Chords =
    [
        "-29 -22 -17",
        "-29 -20 -17",
        "-32 -20 -17",
        "-34 -22 -18",
        "-29 -22 -17",
        "-27 -20 -15",
        "-32 -20 -17",
        "-34 -22 -18",
    ];

    /// <summary>
    /// Six beats of 0.4767 make a bar of 2.86, and six of 0.4283 make 2.57: a new tempo needs both
    /// numbers changed, or the loop no longer closes on the bar. In the drum clip, drum and clap
    /// share their strokes, and the crash at 0.82 follows the last of them at 0.8.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            River,
            Koto with
            {
                Length = 1.1f,
            },
            Flute,
            new Reverb(0.14f, 0.6f, 0.35f),
            Synth.Music("Sunolet", 8 * 2.86f, static round => Race(0.4767f, round), Loud.Music),
            FreeMusic.Of("Sunolet free games", 8 * 2.57f, River, "1 2 0 -1 1 -2 0 0", static round =>
                [.. Race(0.4283f, round), .. Chase(0.4283f)]
            )
        ) with
        {
            Own = new()
            {
                ["drum"] = Synth.Clip(
                    "race drum",
                    1.2f,
                    [
                        .. Drum("7..7..777", 0.1f),
                        .. Beat("9..9..999", 0.1f, 0, Clap),
                        .. Beat("7", 1, 0.82f, Crash),
                        .. Synth.Tune(River.Notes("5 7 9 10"), 0.08f, Koto with { Start = 0.4f, Length = 0.6f }),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// In the boat clip the last drum stroke falls at 2.0 and the flute's last note starts at 1.42,
    /// with the gong between them at 1.7, so all begin within the 2.3 of the clip.
    /// </summary>
    public static HoldSpinSounds Suns() =>
        HoldSpinSounds.Of(
            River,
            Koto with
            {
                Length = 0.7f,
            },
            Bass with
            {
                Length = 0.2f,
            },
            "8..6..8..6..8.66",
            0.11f,
            Synth.Clip(
                "boat",
                2.3f,
                [
                    .. Drum("7..5..8..6..9..8..9.9", 0.1f),
                    .. Synth.Tune(River.Notes("0 2 4 5 7 9 10 12"), 0.16f, Flute with { Start = 0.3f, Length = 0.4f }),
                    .. Beat("5", 1, 1.7f, Gong),
                ],
                Loud.LargeWin
            )
        );

    /// <summary>Eight bars of six strokes: two beats and a rest, twice.</summary>
    static IEnumerable<Note> Race(float beat, int round)
    {
        // Drum and shaker patterns have twelve characters at half a beat each, which fills exactly
        // this bar; a longer or shorter one would run over or leave a hole.
        var bar = beat * 6;
        // The rounds go in fours: accompaniment alone, flute, koto, then flute with another tune.
        // Each tune has 48 steps, eight bars of six, and comes to rest on the first beat of the
        // last bar, which leaves five beats before the loop starts over.
        return
        [
            .. Enumerable
                .Range(0, 8)
                .SelectMany(i => (Note[])[.. Drum("7.5...6.5...", beat / 2, i * bar), .. Beat("....4.....34", beat / 2, i * bar, Shaker)]),
            .. Chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Koto with { Length = 0.9f, Volume = 0.17f })).Raised(1),
            .. Chords.SelectMany((chord, i) => Synth.Tune(chord.Split(' ')[0], 0, Bass with { Start = i * bar, Length = beat * 1.6f })),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => River.Notes("5 7 . 8 7 5 4 . 5 . . . 7 8 . 10 8 7 5 . 7 . . . 5 7 . 8 10 12 10 . 8 . 7 . 5 4 . 2 4 5 5 . . . . ."),
                    3 => River.Notes(
                        "10 . 8 7 . 5 7 . . 8 . . 10 . 12 10 . 8 7 . . 5 . . 4 . 5 7 . 8 10 . . 8 . . 7 5 4 2 . 4 5 . . . . ."
                    ),
                    _ => ".",
                },
                beat,
                Flute with
                {
                    Length = beat * 0.95f,
                    Volume = 0.2f,
                }
            ),
            .. round % 4 == 2
                ? Synth.Tune(
                    River.Notes("7 8 10 8 7 5 7 5 4 5 7 . 8 7 5 4 5 . 2 4 5 7 5 . 7 8 10 12 10 8 10 8 7 5 7 . 8 7 5 4 2 4 5 . . . . ."),
                    beat,
                    Koto with
                    {
                        Volume = 0.24f,
                    }
                )
                : [],
        ];
    }

    /// <summary>The other boats' drums.</summary>
    static IEnumerable<Note> Chase(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Beat("3.44.43.44.5", beat / 2, i * beat * 6, Snare),
                        .. Synth.Tune(
                            River.Notes("5 5 7 5 5 8"),
                            beat,
                            Koto with
                            {
                                Start = i * beat * 6 + beat / 2,
                                Length = 0.3f,
                                Volume = 0.1f,
                            }
                        ),
                    ]
            );
}
