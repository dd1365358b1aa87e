/*
 * Composes the Ivokant music and effects from notes. Make joins them into one SlotSounds, with the
 * game's own effects under string keys in Own. Both pieces of music come from Waltz, which lays a
 * melody over twelve chords of three beats each; the free games play it faster and add Bells.
 * Chords, Tune, the brush strokes and the music's length all rest on the same 36 beats, so a
 * change to one must be carried to the others.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A slow waltz on the roofs: clarinet, accordion, and the broom for a drum.</summary>
static class IvokantSounds
{
    /// <summary>
    /// Seconds for one beat at 88 a minute, about 0.68. A round of 36 beats lasts about 24.5
    /// seconds, and about 22.1 at the free games' 0.9.
    /// </summary>
    const float Beat = 60f / 88;

    /// <summary>
    /// Must stay above Chords: static fields are set in the order in which they are written, and
    /// Chords reads this one.
    /// </summary>
    static readonly Scale Dorian = Scale.Dorian(-2);

    /// <summary>
    /// One chord for each bar, in steps of the scale counted from 0; negative steps lie below it.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4",
            "3 5 7",
            "0 2 4",
            "-1 1 3",
            "0 2 4",
            "3 5 7",
            "-3 -1 1",
            "-1 1 3",
            "3 5 7",
            "0 2 4",
            "-1 1 3",
            "-3 -1 1",
        }.Select(static steps => Dorian.Notes(steps)),
    ];

    /// <summary>
    /// One entry for each beat, dots included: 36 in all, three to a chord.
    /// </summary>
    const string Tune = "4 . 5 7 . . 6 . 4 3 . . 4 . 2 3 . 4 2 . . . . . 5 . 7 9 . 8 7 . 5 4 . .";

    public static SlotSounds Make() =>
        Machine.Sounds(
            Dorian,
            Clarinet with
            {
                Length = 0.5f,
                Volume = 0.3f,
            },
            Accordion,
            new Reverb(0.24f, 0.9f, 0.4f),
            Synth.Music("Ivokant", Beat * 36, static round => Waltz(Beat, round), Loud.Music),
            FreeMusic.Of("Ivokant free games", Beat * 0.9f * 36, Dorian, "2 -1 -2 1 -2 0 -2 0 2 -3 0 0", static round =>
                [.. Waltz(Beat * 0.9f, round + 1), .. Bells(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["smoke"] = Synth.Clip(
                    "smoke",
                    1.1f,
                    [
                        new(0, 1, 3)
                        {
                            // The noise swells over 0.3 while the clarinet's four notes enter 0.12
                            // apart, the last at 0.36.
                            Wave = Wave.Noise,
                            Attack = 0.3f,
                            Decay = 2,
                            Thin = 500,
                            Dull = 3800,
                            Volume = 0.6f,
                            Release = 0.2f,
                        },
                        .. Synth.Tune(Dorian.Rise("0 1 2 3"), 0.12f, Clarinet with { Length = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["luck"] = Synth.Clip(
                    "luck",
                    1.1f,
                    [
                        .. Synth.Tune(Dorian.Rise("3 5 4 6"), 0.12f, Clarinet with { Length = 0.4f }),
                        .. Synth.Tune(Dorian.Rise("6 7"), 0.24f, Bell),
                    ],
                    Loud.Accent
                ),
                ["three"] = Synth.Clip(
                    "three",
                    2.4f,
                    [
                        .. Chord(Dorian.Lead("0 1 2"), 0, 0.5f, Accordion),
                        .. Chord(Dorian.Rise("0 1 2 3"), 0.6f, 1.6f, Accordion with { Length = 1.6f }).Doubled(),
                        .. Synth.Tune(Dorian.Rise("3 4 5 6 7 8 9"), 0.12f, Bell with { Start = 0.6f }),
                    ],
                    Loud.LargeWin
                ),
                ["broom"] = Synth.Clip("broom", 0.3f, [Brush with { Length = 0.26f, Volume = 0.8f, Thin = 700, Dull = 3200 }], Loud.Press),
                ["sweep"] = Synth.Clip(
                    "sweep",
                    0.3f,
                    [Brush with { Length = 0.26f, Volume = 0.8f, Thin = 1100, Dull = 4200, Attack = 0.1f }],
                    Loud.Press
                ),
            },
        };

    /// <summary>
    /// The brush leaves out the first beat of each bar and strikes the second harder than the
    /// third. The melody changes with the round: clarinet, accordion, then a solo whose steps of
    /// 0.75 beat fit four to a bar. Rounds divisible by four have none. The free games pass round +
    /// 1, so their round 0 already has the clarinet.
    /// </summary>
    static IEnumerable<Note> Waltz(float beat, int round) =>
        [
            .. Comp(Chords, "bcc", beat * 3, Bass with { Length = beat * 1.2f }, Accordion with { Length = beat * 0.5f, Volume = 0.07f }),
            .. Enumerable
                .Range(0, 36)
                .Where(static i => i % 3 > 0)
                .Select(i => Brush with { Start = i * beat, Volume = i % 3 == 1 ? 0.32f : 0.22f }),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Dorian.Notes(Tune), beat, Clarinet with { Length = beat * 1.6f }),
                2 => Synth.Tune(Dorian.Notes(Tune), beat, Accordion with { Length = beat * 1.2f, Volume = 0.13f }),
                3 => Solo(Chords, Dorian, beat * 0.75f, round, Clarinet with { Length = beat * 0.7f }),
                _ => [],
            },
        ];

    /// <summary>
    /// Each chord starts three beats after the last and is broken up in steps of three eighths of a
    /// beat, so eight steps fill its bar. The beat must be the one given to Waltz, or the bells
    /// drift away from it.
    /// </summary>
    static IEnumerable<Note> Bells(float beat) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * 3 * beat, beat * 3 / 8, Bell with { Length = 0.6f, Volume = 0.06f })).Raised(1);
}
