/*
 * Composes the music and the short clips of this title from a few voices in one scale. Make
 * bundles them for GlavinTheme: Quartet yields the notes of one round of 48 beats, used at full
 * tempo for the main game and faster, with an extra layer, for the free games. The clips under Own
 * are looked up by GlavinTitle with the same words, so a key has to change in both places. Voices
 * are varied with "with", which copies a note and leaves the shared one as it was.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Four voices that sing "doo", a double bass, and scissors that keep the time.</summary>
static class GlavinSounds
{
    const float Beat = 60f / 118;

    /// <summary>
    /// Has to stand above Chords, which calls it while the static fields are being set in the order
    /// they are written.
    /// </summary>
    static readonly Scale Mixolydian = new(-1, 0, 2, 4, 5, 7, 9, 10);

    static readonly Note Doo = new(0, 0.4f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.035f,
        Opens = 0.08f,
        Decay = 0.9f,
        Dull = 1150,
        Thin = 160,
        Breath = 0.02f,
        Sway = 0.006f,
        Volume = 0.24f,
        Release = 0.08f,
    };

    /// <summary>
    /// Two short bursts of noise, the second 0.055 seconds after the first and a little louder,
    /// make one snip.
    /// </summary>
    static readonly Note[] Snip =
    [
        new(0, 0.05f, 3)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 60,
            Thin = 4200,
            Dull = 14000,
            Volume = 0.6f,
        },
        new(0.055f, 0.07f, 5)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 50,
            Thin = 3200,
            Dull = 12000,
            Volume = 0.8f,
        },
    ];

    /// <summary>
    /// Twelve chords in steps of the scale. At four beats each they fill the 48 beats of a round,
    /// so adding or removing one means changing the length of both pieces of music as well.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4 6",
            "0 2 4 6",
            "3 5 7 9",
            "0 2 4 6",
            "3 5 7 9",
            "-1 1 3 5",
            "0 2 4 6",
            "5 7 9 11",
            "1 3 5 7",
            "4 6 8 10",
            "0 2 4 6",
            "4 6 8 10",
        }.Select(static steps => Mixolydian.Notes(steps)),
    ];

    /// <summary>
    /// The free games take 0.9 of each beat, about 131 beats a minute instead of 118. That factor
    /// has to be the same in the length, in Quartet and in Comp, or the layers drift apart. With
    /// round + 1 they are one step ahead in the cycle of melodies: round 0 already has the tune.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Mixolydian,
            Doo with
            {
                Dull = 2600,
                Volume = 0.3f,
            },
            Doo with
            {
                Dull = 2800,
                Thin = 260,
            },
            new Reverb(0.16f, 0.5f, 0.35f),
            Synth.Music("Glavin", Beat * 48, static round => Quartet(Beat, round), Loud.Music),
            FreeMusic.Of("Glavin free games", Beat * 0.9f * 48, Mixolydian, "0 3 -1 -1 -2 -1 -2 0 -1 -3 0 0", static round =>
                [
                    .. Quartet(Beat * 0.9f, round + 1),
                    .. Comp(Chords, ".....c.....c", Beat * 0.9f * 4, Bass, Banjo with { Length = 0.25f, Volume = 0.09f }),
                ]
            )
        ) with
        {
            Own = new()
            {
                ["snip"] = Synth.Clip("snip", 0.3f, [.. Snip.Select(static note => note with { Thin = 1800, Dull = 6000 })], Loud.Press),
                ["pole"] = Synth.Clip(
                    "pole",
                    1.2f,
                    [
                        .. Synth.Tune(Mixolydian.Rise("0 1 2 3"), 0.14f, Doo with { Dull = 2200 }),
                        .. Chord(Mixolydian.Rise("3 4 5"), 0.6f, 0.5f, Doo with { Dull = 2200 }),
                    ],
                    Loud.Accent
                ),
                ["gold"] = Synth.Clip(
                    "gold",
                    1.2f,
                    [
                        .. Synth.Tune(Mixolydian.Rise("5 6 7 8"), 0.08f, Bell),
                        .. Chord(Mixolydian.Rise("3 4 5 6"), 0.3f, 0.8f, Doo with { Dull = 2600 }),
                    ],
                    Loud.Win
                ),
                ["doo"] = Synth.Clip("doo", 0.6f, Chord(Mixolydian.Rise("2 3 4"), 0, 0.5f, Doo with { Dull = 2200 }), Loud.Accent),
                ["spin 1"] = Spin("0 2 4"),
                ["spin 2"] = Spin("4 2 5"),
                ["spin 3"] = Spin("2 4 7"),
            },
        };

    /// <summary>
    /// The steps are part of the clip's name, which keeps the three spins apart. Notes follow every
    /// 0.13 seconds, so the third starts at 0.26 and fades well within 0.7.
    /// </summary>
    static AudioClip Spin(string steps) =>
        Synth.Clip($"spin {steps}", 0.7f, Synth.Tune(Mixolydian.Notes(steps), 0.13f, Doo with { Length = 0.2f, Dull = 2000 }), Loud.Press);

    /// <summary>A shuffle: each beat falls into three, and the second of them is left out.</summary>
    static IEnumerable<Note> Quartet(float beat, int round) =>
        [
            .. Comp(Chords, "b..f..b..f.b", beat * 4, Bass with { Length = beat * 0.9f, Dull = 700 }, Doo),
            .. Comp(Chords, "..c..c......", beat * 4, Bass, Doo with { Length = beat * 0.5f, Volume = 0.07f }),
            .. Enumerable
                .Range(0, 24)
                .SelectMany(i => Snip.Select(note => note with { Start = note.Start + (i * 2 + 1) * beat, Volume = note.Volume * 0.28f })),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Mixolydian.Notes("7 . 9 8 . 7 9 . . . . . 7 . 9 10 . 9 7 . . . . . 9 . 10 11 . 10 9 . 7 8 . . 7 . . . . . . . . . . ."),
                    beat,
                    Doo with
                    {
                        Length = beat * 1.1f,
                        Dull = 1900,
                        Volume = 0.26f,
                    }
                ),
                2 => Solo(Chords, Mixolydian, beat, round, Doo with { Length = 0.26f, Dull = 2100 }, octaves: 1),
                3 => Solo(Chords, Mixolydian, beat, round, Clarinet with { Length = 0.3f }),
                _ => [],
            },
        ];
}
