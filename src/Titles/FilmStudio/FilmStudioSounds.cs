/*
 * Makes the title's sounds out of notes: two pieces of music and three short clips. Make puts them
 * together, Chase writes twelve bars of accompaniment, projector noise and a melody, and Band adds
 * drums for the free games. The melody goes by round % 4: none for 0, a piano rag for 1, a
 * clarinet for 2 and a solo for 3. The free games pass round + 1, so their round 0 already has the
 * rag.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A silent film's piano in a hurry, a clarinet, and a projector that rattles.</summary>
static class FilmStudioSounds
{
    /// <summary>
    /// Seconds in a bar, so twelve bars last 17.04. Free games use nine tenths of it, 1.278, and
    /// there the total length, Chase and Band must all get the same value, or the notes no longer
    /// fit the loop.
    /// </summary>
    const float Bar = 1.42f;

    /// <summary>
    /// Must stay above Chords: static fields are set in the order they are written, and Chords
    /// reads the key while it is filled.
    /// </summary>
    static readonly Scale Key = Scale.Major(0);

    static readonly Note Piano = new(0, 0.6f, 0)
    {
        Ratio = 2,
        Bend = 0.9f,
        Attack = 0.002f,
        Decay = 6,
        Volume = 0.26f,
        Release = 0.08f,
    };

    static readonly Note[] Projector =
    [
        new(0, 0.03f, 7)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 130,
            Thin = 2400,
            Dull = 9000,
            Volume = 0.28f,
        },
    ];

    /// <summary>
    /// One chord for each of the twelve bars, to match the 12 in the music's lengths, in Chase and
    /// in Band. A longer round needs all of them changed, and the melodies too.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "1 3 5", "4 6 8", "2 4 6", "5 7 9", "1 3 5", "4 6 8", "3 5 7", "0 2 4", "1 3 5", "4 6 8" }.Select(
            static steps => Key.Notes(steps)
        ),
    ];

    /// <summary>
    /// FilmStudioTitle asks for "clap", "film" and "spot" by name when its events fire, so a
    /// renamed key still compiles and fails only in play. The rattle of "film" is 16 strokes 0.07
    /// apart, 1.12 seconds, which fits its clip of 1.3.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Key,
            Piano,
            Clarinet with
            {
                Length = 1,
            },
            new Reverb(0.1f, 0.3f, 0.4f),
            Synth.Music("FilmStudio", Bar * 12, static round => Chase(Bar, round), Loud.Music),
            FreeMusic.Of("FilmStudio free games", Bar * 0.9f * 12, Key, "0 -3 1 1 1 3 2 0 2 -2 0 0", static round =>
                [.. Chase(Bar * 0.9f, round + 1), .. Band(Bar * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["clap"] = Synth.Clip(
                    "clapperboard",
                    0.5f,
                    [
                        new(0, 0.06f, 900)
                        {
                            Attack = 0.001f,
                            Decay = 70,
                            Volume = 0.6f,
                        },
                        new(0, 0.08f, 3)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 60,
                            Thin = 800,
                            Dull = 7000,
                            Volume = 0.9f,
                        },
                        .. Synth.Tune(Key.Rise("0 4"), 0.12f, Piano with { Start = 0.1f }),
                    ],
                    Loud.Accent
                ),
                ["film"] = Synth.Clip(
                    "film runs",
                    1.3f,
                    [.. Beat("6464646464646464", 0.07f, 0, Projector), .. Synth.Tune(Key.Rise("0 1 2 3 4 5 6 7"), 0.12f, Piano)],
                    Loud.Accent
                ),
                ["spot"] = Synth.Clip("spotlight", 0.5f, [.. Synth.Tune(Key.Rise("5 7"), 0.06f, Piano)], Loud.Accent),
            },
        };

    /// <summary>Left hand, right hand: a rag.</summary>
    static IEnumerable<Note> Chase(float bar, int round) =>
        [
            .. Comp(Chords, "b.c.f.c.", bar, Bass with { Volume = 0.42f, Dull = 700 }, Piano with { Length = 0.2f, Volume = 0.12f }),
            .. Enumerable.Range(0, 12).SelectMany(i => Beat("5353535353535353", bar / 16, i * bar, Projector)),
            .. (round % 4) switch
            {
                1 => Synth
                    .Tune(
                        Key.Notes(
                            "4 7 9 . 7 9 . 4 7 9 . 7 . 6 7 . 5 8 10 . 8 10 . 5 8 10 . 8 . 7 6 . 9 . 8 9 . 11 . 9 7 . 5 7 . 9 . 7 8 . 7 8 . 10 . 8 6 . 4 6 . 8 . . 7 . 5 7 . 9 . 7 4 . 7 9 . 11 . 9 8 . 10 . 8 . 5 . 4 5 6 8 . . . ."
                        ),
                        bar / 8,
                        Piano with
                        {
                            Volume = 0.14f,
                        }
                    )
                    .Raised(1),
                2 => Synth.Tune(
                    Key.Notes(
                        "7 . . 9 . . 11 . 9 . . 7 . . 4 . 5 . . 8 . . 10 . 8 . . 6 . . 4 . 6 . . 9 . . 11 . 12 . . 9 . . 7 . 8 . . 10 . . 8 . 6 . 8 . 11 . . ."
                    ),
                    bar / 8,
                    Clarinet with
                    {
                        Length = bar / 4,
                    }
                ),
                3 => Solo(Chords, Key, bar / 4, round, Piano with { Volume = 0.14f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>
    /// In a bar of eight steps the kick falls on steps 0 and 4 and the snare on 2 and 6, so they
    /// take turns on the four beats. i * bar moves the pattern to its own bar.
    /// </summary>
    static IEnumerable<Note> Band(float bar) =>
        Enumerable
            .Range(0, 12)
            .SelectMany(i => (Note[])[.. Beat("7...6...", bar / 8, i * bar, Kick), .. Beat("..6...6.", bar / 8, i * bar, Snare)]);
}
