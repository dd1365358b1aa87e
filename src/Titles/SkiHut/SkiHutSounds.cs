/*
 * Builds the sounds of the ski hut title: music for the normal and the free games, and two clips
 * of its own, named "whistle" and "table". Make puts them together from notes that Landler and
 * Sleigh work out bar by bar. Both fill eight bars of the length they are given, and Chords holds
 * one chord for each of these bars.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A zither by the stove, a button accordion, and spoons on the table.</summary>
static class SkiHutSounds
{
    /// <summary>
    /// The length of a bar at normal speed. Tunes and spoons divide it into six steps of 0.27.
    /// </summary>
    const float Bar = 1.62f;

    static readonly Scale Key = Scale.Major(-5);

    static readonly Note Zither = Koto with { Length = 1.3f, Decay = 2, Volume = 0.24f };

    /// <summary>
    /// Both notes start at 0, so a stroke is a short high tone together with a burst of noise.
    /// </summary>
    static readonly Note[] Spoons =
    [
        new(0, 0.05f, 2600)
        {
            Attack = 0.001f,
            Decay = 90,
            Volume = 0.22f,
        },
        new(0, 0.03f, 8)
        {
            Wave = Wave.Noise,
            Thin = 2600,
            Decay = 130,
            Volume = 0.4f,
        },
    ];

    /// <summary>
    /// Static fields are set from top to bottom, so Key has to stay above this one. The list needs
    /// eight entries, as a round has eight bars.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "4 6 8", "4 6 8", "4 6 8", "1 3 5", "4 6 8", "0 2 4" }.Select(static steps => Key.Notes(steps)),
    ];

    /// <summary>
    /// Free games play at 0.9 of the bar's length, and the factor has to be the same for the length
    /// of the music, for Landler and for Sleigh, or they drift apart. There round + 1 moves the
    /// choice of tune on by one, so round 0 already has a melody.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Key,
            Zither,
            Accordion,
            new Reverb(0.1f, 0.35f, 0.6f),
            Synth.Music("SkiHut", Bar * 8, static round => Landler(Bar, round), Loud.Music),
            FreeMusic.Of("SkiHut free games", Bar * 0.9f * 8, Key, "-1 3 -2 1 3 1 0 0", static round =>
                [.. Landler(Bar * 0.9f, round + 1), .. Sleigh(Bar * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["whistle"] = Synth.Clip(
                    "marmots whistle",
                    0.9f,
                    [
                        new(0, 0.16f, 1900)
                        {
                            // Two rising whistles, from 0 to 0.16 and from 0.22 to 0.38. The
                            // zither is set to start at 0.4, after both.
                            SlideTo = 2500,
                            Attack = 0.01f,
                            Decay = 4,
                            Volume = 0.4f,
                        },
                        new(0.22f, 0.16f, 2000)
                        {
                            SlideTo = 2700,
                            Attack = 0.01f,
                            Decay = 4,
                            Volume = 0.4f,
                        },
                        .. Synth.Tune(Key.Rise("0 2 4"), 0.1f, Zither with { Start = 0.4f }),
                    ],
                    Loud.Accent
                ),
                ["table"] = Synth.Clip(
                    "to the table",
                    1.4f,
                    [
                        .. Synth.Tune(Key.Rise("3 4 5 6 7"), 0.1f, Zither),
                        .. Chord(Key.Rise("0 2 4"), 0.55f, 0.7f, Accordion),
                        .. Beat("6.4.6.", 0.1f, 0.5f, Spoons),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// The accompaniment runs through each round, and the remainder by 4 chooses what lies over it:
    /// nothing, a zither tune, an accordion tune or a solo. Both written tunes have 48 steps, eight
    /// bars of six, and a changed tune has to keep that number to end with the chords. Bars 4 and 8
    /// get a busier pattern of spoons.
    /// </summary>
    static IEnumerable<Note> Landler(float bar, int round) =>
        [
            .. Comp(Chords, "b.c.c.", bar, Bass with { Length = 0.4f, Volume = 0.45f }, Accordion with { Length = 0.16f, Volume = 0.07f }),
            .. Enumerable.Range(0, 8).SelectMany(i => Beat(i % 4 == 3 ? "6.4455" : "6.4.4.", bar / 6, i * bar, Spoons)),
            .. (round % 4) switch
            {
                1 => Synth
                    .Tune(
                        Key.Notes("4 . 7 . 9 . 11 . 9 . 7 . 8 . 6 . 4 . 6 . 8 . . . 8 . 10 . 8 . 7 . 5 . 3 . 6 8 6 . 4 . 7 . . . . ."),
                        bar / 6,
                        Zither
                    )
                    .Raised(1),
                2 => Synth.Tune(
                    Key.Notes("9 . . 8 7 . 4 . . . 7 . 6 . . 7 8 . 4 . . . . . 10 . . 8 6 . 5 . . 8 7 . 6 . 8 . 6 . 7 . . . . ."),
                    bar / 6,
                    Accordion with
                    {
                        Length = bar / 3,
                        Volume = 0.12f,
                    }
                ),
                3 => Solo(Chords, Key, bar / 4, round, Zither with { Volume = Zither.Volume * 0.7f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>
    /// Shaker and bell fall together on the first, third and fifth step of each bar, and i * bar
    /// sets them in their place in the round.
    /// </summary>
    static IEnumerable<Note> Sleigh(float bar) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Beat("5.3.3.", bar / 6, i * bar, Shaker),
                        .. Beat("4.3.3.", bar / 6, i * bar, [Bell with { Length = 0.2f, Pitch = 3100, Decay = 20, Volume = 0.12f }]),
                    ]
            );
}
