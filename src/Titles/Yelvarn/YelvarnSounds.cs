/*
 * Makes the music and the short sounds of a summer meadow from notes reckoned in code. Make is the
 * way in: it hands a scale, instruments and clips to Machine.Sounds and adds named sounds of its
 * own. The three pieces of music share Forenoon, which lays chords, bass, triangle and a changing
 * tune over eight bars, and two of them add Chimes. Every time in the music is a multiple of the
 * beat passed in, so a piece keeps its shape when it is played quicker.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A summer forenoon: strings that hum, a picked guitar and a triangle.</summary>
static class YelvarnSounds
{
    /// <summary>One of twelve to a bar.</summary>
    const float Beat = 60f / 113 / 1.5f;

    /// <summary>
    /// The steps 0 2 4 6 7 9 11 make a Lydian scale, a major one with its fourth raised. It must
    /// stand above Chords, whose initializer already reads it, since static fields are set in the
    /// order they are written.
    /// </summary>
    static readonly Scale Meadow = new(-7, 0, 2, 4, 6, 7, 9, 11);

    /// <summary>
    /// One triad for each bar, in steps of the scale. Eight bars of twelve beats give the 96 beats
    /// that Make asks for, so another chord would need a longer tune, more triangle strokes and a
    /// new length there.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "1 3 5", "0 2 4", "-2 0 2", "0 2 4", "1 3 5", "-3 -1 1", "1 3 5" }.Select(static steps => Meadow.Notes(steps)),
    ];

    /// <summary>
    /// It has 48 places, dots included, and Forenoon gives each two beats, which fills the 96 beats
    /// exactly.
    /// </summary>
    const string Tune = "4 . . 5 . 6 7 . . 6 . 5 4 . . 3 . 4 2 . . . . . 5 . . 6 . 7 9 . . 8 . 6 7 . . . . . . . . . . .";

    /// <summary>
    /// Each use sets its own Volume, so loudness is tuned there and not here.
    /// </summary>
    static readonly Note Hum = Strings with { Length = 1, Attack = 0.1f, Release = 0.2f, Thin = 250, Volume = 0.1f };

    /// <summary>
    /// Forenoon sets Start, Pitch and Volume anew for each stroke, while Chimes keeps this Volume.
    /// </summary>
    static readonly Note Triangle = Bell with { Length = 0.5f, Decay = 9, Volume = 0.07f };

    /// <summary>
    /// Each piece needs the same beat in its length and in all its layers, or they drift apart. A
    /// beat is about 0.354 seconds, so the plain round lasts about 34 seconds, and the one at 0.9
    /// of the beat about 30.6.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Meadow,
            Guitar with
            {
                Length = 0.7f,
                Decay = 3,
                Volume = 0.42f,
            },
            Hum with
            {
                Volume = 0.2f,
            },
            new Reverb(0.14f, 0.5f, 0.5f),
            Synth.Music("Yelvarn", Beat * 96, static round => Forenoon(Beat, round), Loud.Music),
            FreeMusic.Of("Yelvarn free games", Beat * 0.9f * 96, Meadow, "3 3 2 0 3 0 0 0", static round =>
                [.. Forenoon(Beat * 0.9f, round + 1), .. Chimes(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["rising"] = FreeMusic.Of("Yelvarn rising", Beat * 0.84f * 96, Meadow, "0 0 2 2 3 3 0 0", static round =>
                    [.. Forenoon(Beat * 0.84f, round * 2 + 1), .. Chimes(Beat * 0.84f)]
                ),
                ["burst"] = Synth.Clip(
                    "burst",
                    0.6f,
                    [
                        new(0, 0.18f, 3)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.01f,
                            Decay = 18,
                            Thin = 700,
                            Dull = 5000,
                            Volume = 0.6f,
                        },
                        .. Synth.Tune(Meadow.Rise("3 4 6"), 0.05f, Guitar with { Length = 0.4f, Decay = 6 }),
                    ],
                    Loud.Accent
                ),
                ["fall"] = Synth.Clip(
                    "fall",
                    0.25f,
                    [
                        new(0, 0.16f, 320)
                        {
                            // The tone slides down from 320 to 190, while the shorter noise beside
                            // it starts at the same moment and marks the knock.
                            SlideTo = 190,
                            Attack = 0.002f,
                            Decay = 24,
                            Volume = 0.6f,
                        },
                        new(0, 0.05f, 7)
                        {
                            Wave = Wave.Noise,
                            Decay = 70,
                            Thin = 800,
                            Dull = 4000,
                            Volume = 0.6f,
                        },
                    ],
                    Loud.ReelStop
                ),
                ["flower"] = Synth.Clip(
                    "flower",
                    0.8f,
                    [.. Synth.Tune(Meadow.Rise("5 6 7"), 0.09f, Bell with { Length = 0.6f, Volume = 0.25f })],
                    Loud.Accent
                ),
                ["buzz1"] = Buzz(0),
                ["buzz2"] = Buzz(1),
                ["buzz3"] = Buzz(2),
                ["swarm"] = Synth.Clip(
                    "swarm",
                    3,
                    [
                        .. Enumerable.Range(0, 9).Select(static i => Bee(i * 0.12f, 2.2f, 200 + i * 21) with { Pan = i % 3 * 0.7f - 0.7f }),
                        .. Synth.Tune(Meadow.Rise("0 2 3 4 5 6 7 8 9"), 0.11f, Guitar with { Volume = 0.4f }),
                        .. Chord(Meadow.Rise("3 4 5 6"), 1.2f, 1.5f, Hum with { Volume = 0.22f }),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// The pitch climbs by three tenths on the way, from 220 to 286 for instance.
    /// </summary>
    static Note Bee(float start, float length, float pitch) =>
        new(start, length, pitch)
        {
            Wave = Wave.Saw,
            SlideTo = pitch * 1.3f,
            Attack = 0.2f,
            Decay = 0,
            Dull = 2400,
            Thin = 300,
            Sway = 0.02f,
            Release = 0.3f,
            Volume = 0.12f,
        };

    /// <summary>
    /// Two bees slightly out of tune rub against each other: 220 and 226 at level 0, 340 and 350 at
    /// level 2. The plucked notes climb along, from steps 2 3 5 to 4 5 7.
    /// </summary>
    static AudioClip Buzz(int level) =>
        Synth.Clip(
            $"buzz {level}",
            1.2f,
            [
                Bee(0, 0.9f, 220 + level * 60),
                Bee(0.06f, 0.9f, 226 + level * 62),
                .. Synth.Tune(Meadow.Rise($"{level + 2} {level + 3} {level + 5}"), 0.1f, Guitar with { Length = 0.6f, Volume = 0.36f }),
            ],
            Loud.Accent
        );

    /// <summary>
    /// The accompaniment is the same each time, and the rest of round by four picks what lies on
    /// top: nothing, the tune hummed, the tune picked, or a solo. "Rising" passes round * 2 + 1,
    /// which is odd, and so only hums or plays solos. The triangle strikes on beats 2, 5 and so on
    /// up to 95, every second stroke softer.
    /// </summary>
    static IEnumerable<Note> Forenoon(float beat, int round) =>
        [
            .. Comp(
                Chords,
                "b..c..f..c..",
                beat * 12,
                Bass with
                {
                    Length = beat * 2.4f,
                    Volume = 0.42f,
                },
                Guitar with
                {
                    Length = beat * 2,
                    Decay = 4,
                    Volume = 0.09f,
                }
            ),
            .. Chords.SelectMany((chord, i) => Broken(chord, i * 12 * beat, beat * 1.5f, Guitar with { Length = 0.7f, Volume = 0.12f })),
            .. Chords.SelectMany((chord, i) => Chord(chord, i * 12 * beat, beat * 11, Hum with { Volume = 0.035f, Attack = 0.5f })),
            .. Enumerable
                .Range(0, 32)
                .Select(i => Triangle with { Start = (i * 3 + 2) * beat, Pitch = Synth.Note(29), Volume = i % 2 == 0 ? 0.05f : 0.03f }),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Meadow.Notes(Tune), beat * 2, Hum with { Length = beat * 4, Volume = 0.13f }),
                2 => Synth.Tune(Meadow.Notes(Tune), beat * 2, Guitar with { Length = beat * 5, Volume = 0.15f }),
                3 => Solo(Chords, Meadow, beat * 3, round, Guitar with { Length = beat * 4, Volume = 0.075f }),
                _ => [],
            },
        ];

    /// <summary>
    /// Starts and steps match the broken guitar chords in Forenoon, so with the same beat the two
    /// sound together.
    /// </summary>
    static IEnumerable<Note> Chimes(float beat) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * 12 * beat, beat * 1.5f, Triangle)).Raised(1);
}
