/*
 * Composes the sounds of the market stall from notes: the general set, two pieces of music and a
 * few named effects. Make hands everything to Machine.Sounds and then adds the named clips in Own.
 * Both pieces are eight bars built by Morning, which lays bass, guitar and brush under a part
 * chosen by the round; the free games play it faster and add Steps. Key and Chords are shared, so
 * a change to either is heard in both pieces.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>An accordion that warms up, a plucked guitar, and a broom on the stones.</summary>
static class MarketStallSounds
{
    /// <summary>
    /// Length of one bar. Eight bars make 15.2, and the free games use 0.9 of it, 1.71 a bar and
    /// 13.68 in all. The written tunes count 48 steps of a sixth of a bar, which fills the same
    /// eight bars.
    /// </summary>
    const float Bar = 1.9f;

    /// <summary>
    /// Must stay above Chords, because static fields are set in the order they are written and
    /// Chords reads this one.
    /// </summary>
    static readonly Scale Key = Scale.Major(-2);

    /// <summary>
    /// One chord for each of the eight bars, written as scale steps counted from 0, so "0 2 4" is
    /// the triad on the first note. The last, "4 6 8", stands on the fifth and leads back to the
    /// start of the loop.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "5 7 9", "3 5 7", "4 6 8", "0 2 4", "2 4 6", "3 5 7", "4 6 8" }.Select(static steps => Key.Notes(steps)),
    ];

    /// <summary>
    /// Morning picks its part by the round modulo 4, and a remainder of 0 leaves the accompaniment
    /// alone. The free games pass round + 1, so their round 0 already has the first accordion tune.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Key,
            Guitar with
            {
                Length = 1.1f,
                Volume = 0.3f,
            },
            Accordion,
            new Reverb(0.14f, 0.5f, 0.35f),
            Synth.Music("MarketStall", Bar * 8, static round => Morning(Bar, round), Loud.Music),
            FreeMusic.Of("MarketStall free games", Bar * 0.9f * 8, Key, "1 2 -3 1 1 -2 0 0", static round =>
                [.. Morning(Bar * 0.9f, round + 1), .. Steps(Bar * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["fruit"] = Fruit("2 4 6"),
                ["second fruit"] = Fruit("3 5 7"),
                ["third fruit"] = Fruit("4 6 8"),
                ["crow"] = Synth.Clip(
                    "rooster",
                    1.1f,
                    [
                        .. new[] { (0f, 0.12f, 700f, 900f), (0.16f, 0.12f, 720, 940), (0.32f, 0.6f, 820, 620) }.Select(
                            static call => new Note(call.Item1, call.Item2, call.Item3)
                            {
                                SlideTo = call.Item4,
                                Wave = Wave.Saw,
                                Attack = 0.015f,
                                Decay = 1.5f,
                                Thin = 500,
                                Dull = 3600,
                                Volume = 0.3f,
                                Sway = 0.01f,
                            }
                        ),
                    ],
                    Loud.Accent
                ),
                ["full"] = Synth.Clip(
                    "full stall",
                    1.5f,
                    [.. Synth.Tune(Key.Rise("0 2 4 5 7"), 0.09f, Guitar), .. Chord(Key.Rise("0 2 4"), 0.5f, 0.9f, Accordion)],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// Three quick plucks over a short low tone that slides from 420 down to 240. The steps are
    /// part of the clip name, which keeps the three fruit clips distinct.
    /// </summary>
    static AudioClip Fruit(string steps) =>
        Synth.Clip(
            $"fruit rolls {steps}",
            0.5f,
            [
                .. Synth.Tune(Key.Rise(steps), 0.07f, Guitar with { Length = 0.4f }),
                new(0, 0.1f, 420)
                {
                    SlideTo = 240,
                    Attack = 0.002f,
                    Decay = 26,
                    Volume = 0.5f,
                },
            ],
            Loud.Accent
        );

    /// <summary>A musette in three.</summary>
    static IEnumerable<Note> Morning(float bar, int round) =>
        [
            .. Comp(Chords, "b.c.c.", bar, Bass with { Volume = 0.45f, Dull = 620 }, Guitar with { Length = 0.5f, Volume = 0.12f }),
            .. Enumerable.Range(0, 8).SelectMany(i => Beat("..4.3.", bar / 6, i * bar, [Brush])),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Key.Notes("4 5 4 2 . 4 5 7 5 4 . 2 3 5 7 9 . 7 8 6 4 . . . 4 5 4 2 . 0 4 6 4 2 . 1 3 5 7 5 . 3 4 . . . . ."),
                    bar / 6,
                    Accordion with
                    {
                        Length = bar / 4,
                    }
                ),
                2 => Synth.Tune(
                    Key.Notes("7 . . 9 . . 9 . 7 5 . . 7 . 5 3 . . 4 . 6 8 . . 9 . . 7 . . 6 . 4 2 . . 3 . 5 7 . 5 4 . . . . ."),
                    bar / 6,
                    Accordion with
                    {
                        Length = bar / 3,
                        Volume = 0.13f,
                    }
                ),
                3 => Solo(Chords, Key, bar / 4, round, Guitar with { Length = 0.7f, Volume = 0.16f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>
    /// Each bar is cut into six: a kick on the first sixth and claps on the third and fifth, the
    /// same places where Morning has its brush. The offset i * bar sets the pattern into each of
    /// the eight bars.
    /// </summary>
    static IEnumerable<Note> Steps(float bar) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i => (Note[])[.. Beat("6.....", bar / 6, i * bar, Kick), .. Beat("..5.5.", bar / 6, i * bar, Clap)]);
}
