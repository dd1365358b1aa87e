/*
 * Builds the title's audio as data: two pieces of background music and a set of named clips. Make
 * hands the scale, instruments and reverb to Machine.Sounds, then sets Own to the clips that the
 * title looks up by key, such as "up" and "ripe". Both pieces call Vine with a round number; it
 * lays bass, guitar and shaker under a melody that changes with the round, and adds an accordion
 * in free games. Vine always fills sixteen bars from the Chords table, so the lengths given beside
 * it have to match.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>
/// Pan pipes and a guitar in six-eight, and a shaker made of an egg. Each bar begins a step higher than the one before.
/// </summary>
static class GoldenVorrishSounds
{
    /// <summary>
    /// Seconds to a beat at 94 beats a minute, about 0.638. The 60f keeps the division from being
    /// one of whole numbers, which would give 0.
    /// </summary>
    const float Beat = 60f / 94;

    static readonly Scale Mixolydian = new(-7, 0, 2, 4, 5, 7, 9, 10);

    /// <summary>
    /// A base that is copied with changes: Make, the clips and the second melody override its
    /// volume or length, and what they leave out follows this line.
    /// </summary>
    static readonly Note Pan = Flute with { Length = 0.5f, Breath = 0.2f, Attack = 0.03f, Dull = 4200, Volume = 0.26f };

    /// <summary>
    /// Worked out once, when the class is initialised. Static fields are set in the order they are
    /// written, so Mixolydian has to stay above this one. Vine splits each entry at its spaces and
    /// reads places 0 to 2, so a chord needs at least three notes, and sixteen entries make sixteen
    /// bars.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4",
            "1 3 5",
            "2 4 6",
            "3 5 7",
            "0 2 4",
            "3 5 7",
            "6 8 10",
            "4 6 8",
            "7 9 11",
            "6 8 10",
            "5 7 9",
            "3 5 7",
            "4 6 8",
            "3 5 7",
            "1 3 5",
            "4 6 8",
        }.Select(static steps => Mixolydian.Notes(steps)),
    ];

    /// <summary>
    /// Sixteen bars of two beats are the 32 in both lengths. Free games play at nine tenths of the
    /// beat, and that factor stands both in the length and in the call to Vine; change them
    /// together, or the notes no longer fill the length.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Mixolydian,
            Pan with
            {
                Length = 0.34f,
                Volume = 0.4f,
            },
            Accordion with
            {
                Volume = 0.12f,
            },
            new Reverb(0.24f, 0.8f, 0.3f),
            Synth.Music("GoldenVorrish", Beat * 32, static round => Vine(Beat, round, isFree: false), Loud.Music),
            FreeMusic.Of("GoldenVorrish free games", Beat * 0.9f * 32, Mixolydian, "-1 1 -3 2 3 2 -3 0 2 2 1 -2 3 3 0 0", static round =>
                Vine(Beat * 0.9f, round + 1, isFree: true)
            )
        ) with
        {
            Own = new()
            {
                ["up"] = Synth.Clip(
                    "up",
                    0.9f,
                    [.. Synth.Tune(Mixolydian.Notes("0 1 2 3 4 5 6 7"), 0.08f, Pan with { Length = 0.2f })],
                    Loud.Accent
                ),
                ["down"] = Synth.Clip(
                    "down",
                    0.8f,
                    [.. Synth.Tune(Mixolydian.Notes("7 5 4 2 0"), 0.1f, Pan with { Length = 0.22f })],
                    Loud.Accent
                ),
                ["bean"] = Synth.Clip(
                    "bean",
                    0.9f,
                    [
                        .. Synth.Tune(Mixolydian.Rise("3 5 6 8"), 0.06f, Bell),
                        .. Synth.Tune(Mixolydian.Rise("3"), 0, Guitar with { Volume = 0.4f }),
                    ],
                    Loud.Win
                ),
                ["ripe"] = Synth.Clip(
                    "ripe",
                    1.6f,
                    [
                        .. Synth.Tune(Mixolydian.Rise("0 1 2 3 4 5 6 7 8"), 0.1f, Bell),
                        .. Chord(Mixolydian.Rise("0 1 2 3"), 0.9f, 0.6f, Accordion),
                    ],
                    Loud.LargeWin
                ),
                ["egg"] = Synth.Clip(
                    "egg",
                    1.2f,
                    [
                        new(0, 0.06f, 7)
                        {
                            // The bells after this noise have their start moved to 0.08, which
                            // leaves it room to be heard first.
                            Wave = Wave.Noise,
                            Decay = 60,
                            Thin = 1500,
                            Dull = 9000,
                            Volume = 0.9f,
                        },
                        .. Synth.Tune(Mixolydian.Rise("3 4 5 6 7"), 0.09f, Bell with { Start = 0.08f }),
                    ],
                    Loud.Win
                ),
                ["coin"] = Synth.Clip(
                    "coin",
                    0.3f,
                    [.. Synth.Tune(Mixolydian.Rise("6"), 0, Bell with { Length = 0.25f, Decay = 14 })],
                    Loud.Accent
                ),
                ["empty"] = Synth.Clip(
                    "empty",
                    0.8f,
                    [.. Synth.Tune(Mixolydian.Notes("4 3 1 0"), 0.15f, Clarinet with { Length = 0.16f })],
                    Loud.Accent
                ),
            },
        };

    /// <summary>Sixteen bars of six: the guitar climbs a step with each, and comes down again.</summary>
    static IEnumerable<Note> Vine(float beat, int round, bool isFree)
    {
        // Two beats make a bar and three steps a beat, hence six steps to a bar. With a beat of
        // 0.638 s, a bar lasts about 1.277 s and a step 0.213 s.
        var (bar, step) = (beat * 2, beat / 3);
        // Each digit of "012101" picks a note of the bar's chord. In bar 1 the digit at n = 3
        // starts at 1.277 + 0.638 = 1.915 s and rings for 6 - 3 = 3 steps, up to the next bar. The
        // melodies have 96 entries, six for each bar, with a dot where no note starts. Rounds 1, 2
        // and 3 of every four have one and round 0 has none; free games add 1 to the round, so
        // their round 0 takes the first melody.
        return
        [
            .. Comp(Chords, "b..f..", bar, Bass with { Length = beat * 0.9f, Dull = 520 }, Guitar),
            .. Chords.SelectMany(
                (chord, i) =>
                    "012101".Select(
                        (place, n) =>
                            Synth
                                .Tune(
                                    chord.Split(' ')[place - '0'],
                                    0,
                                    Guitar with
                                    {
                                        Start = i * bar + n * step,
                                        Length = (6 - n) * step,
                                        Volume = 0.22f,
                                    }
                                )
                                .First()
                    )
            ),
            .. Beat(string.Concat(Enumerable.Repeat("5.25.3", 16)), step, 0, Shaker),
            .. isFree ? Chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 0.95f, Accordion with { Volume = 0.06f })) : [],
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Mixolydian.Notes(
                        "7 . 8 9 . 7 8 . 9 10 . 8 9 . 10 11 . 9 10 . . . . . 11 . 10 9 . 7 10 . 9 8 . 6 8 . 7 6 . 8 7 . . . . . "
                            + "11 . 9 7 . 9 10 . 8 6 . 8 9 . 7 5 . 7 7 . . . . . 8 . 6 8 . 11 10 . 9 7 . 5 8 . 7 5 . 3 6 . 4 . . ."
                    ),
                    step,
                    Pan
                ),
                2 => Synth.Tune(
                    Mixolydian.Notes(
                        "9 . . 7 . . 10 . . 8 . . 11 . . 9 . . 12 . . . . . 14 . 12 11 . 9 12 . 10 9 . 7 10 . 8 6 . 4 7 . . . . . "
                            + "14 . . 11 . . 13 . . 10 . . 12 . . 9 . . 10 . . . . . 11 . 10 8 . 6 10 . 9 7 . 5 8 . 10 12 . 10 11 . . . . ."
                    ),
                    step,
                    Pan with
                    {
                        Volume = 0.2f,
                    }
                ),
                3 => Synth.Tune(
                    Mixolydian.Notes(
                        "0 . 2 4 . 7 1 . 3 5 . 8 2 . 4 6 . 9 3 . 5 7 . 10 4 . 7 9 . 11 3 . 5 7 . 10 6 . 8 10 . 13 11 . . . . . "
                            + "7 . 9 11 . 14 6 . 8 10 . 13 5 . 7 9 . 12 3 . 5 7 . 10 4 . 6 8 . 11 3 . 5 7 . 10 1 . 3 5 . 8 4 . . . . ."
                    ),
                    step,
                    Harp with
                    {
                        Length = beat * 1.2f,
                    }
                ),
                _ => [],
            },
        ];
    }
}
