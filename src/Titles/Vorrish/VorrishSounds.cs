/*
 * Builds the sounds and music of the title as note lists, which Synth turns into clips. Chords and
 * melodies are written as scale steps and read through one shared minor scale, so they stay in one
 * key. Make is the entry point: it hands the general instruments and the two pieces of music to
 * Machine.Sounds, then adds the clips of this title under names. Both pieces come from Clockwork,
 * and the free games run it faster with Strike on top. Chord list, tune and stated length all have
 * to agree on 48 beats.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Everything ticks: a celesta over plucked strings, and a woodblock that never stops.</summary>
static class VorrishSounds
{
    /// <summary>
    /// Seconds per beat: 60 / 120 gives 0.5, so 48 beats last 24 seconds. The free games use 0.9 of
    /// it, which gives 21.6 seconds.
    /// </summary>
    const float Beat = 60f / 120;

    /// <summary>
    /// Has to stand above Chords, because static fields are set in the order of the text and Chords
    /// reads this scale while it is being set.
    /// </summary>
    static readonly Scale Minor = Scale.Minor(-8);

    static readonly Note Celesta = Bell with { Length = 0.9f, Decay = 6, Volume = 0.16f },
        Plucked = Guitar with { Length = 0.35f, Decay = 9, Dull = 4200, Volume = 0.24f };

    /// <summary>
    /// Twelve chords of four beats each fill the 48 beats. Adding or dropping one means changing
    /// the lengths in Make, the count of 12 in Clockwork and the length of Tune as well.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4",
            "0 2 4",
            "-2 0 2",
            "-3 -1 1",
            "0 2 4",
            "3 5 7",
            "-2 0 2",
            "-3 -1 1",
            "3 5 7",
            "0 2 4",
            "-2 0 2",
            "-3 -1 1",
        }.Select(static steps => Minor.Notes(steps)),
    ];

    /// <summary>
    /// 96 entries, dots included. At half a beat each they cover 48 beats, exactly the twelve
    /// chords, so an edit must keep the count.
    /// </summary>
    const string Tune =
        "4 . 2 . 4 . 7 . 6 . 4 . 2 . . . 5 . 3 . 5 . 9 . 8 . 6 . 4 . . . 4 2 4 7 6 4 2 4 5 3 5 9 8 6 4 . 7 . 9 . 7 . 4 . 5 . 3 . 1 . . . 7 5 3 5 4 2 0 2 3 1 -1 1 3 . . . 4 . 2 . 0 . . . . . . . . . . .";

    /// <summary>A small block of wood, hit high and low in turn.</summary>
    static readonly Note[] Tick =

        [
            new(0, 0.06f, 1450)
            {
                // The very short attack with a steep decay makes a dry click instead of a tone.
                // Tock differs only in being lower, slightly longer and a little slower to fade.
                Attack = 0.001f,
                Decay = 70,
                Volume = 0.4f,
            },
        ],
        Tock =

        [
            new(0, 0.07f, 1050)
            {
                Attack = 0.001f,
                Decay = 60,
                Volume = 0.4f,
            },
        ];

    /// <summary>
    /// VorrishTitle looks up the clips in Own by these names, so a renamed key must be changed
    /// there too. In the three prize clips the closing chord starts when the glitter ends: four
    /// steps of 0.07 put it at 0.28 seconds, eight at 0.56. The last of the 22 strokes of "awake"
    /// starts at 1.05 and ends at 1.21, inside its 1.3 seconds.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Minor,
            Celesta with
            {
                Volume = 0.3f,
            },
            Strings with
            {
                Length = 1,
                Attack = 0.03f,
                Release = 0.3f,
                Volume = 0.2f,
            },
            new Reverb(0.26f, 0.9f, 0.5f),
            Synth.Music("Vorrish", Beat * 48, static round => Clockwork(Beat, round), Loud.Music),
            FreeMusic.Of("Vorrish free games", Beat * 0.9f * 48, Minor, "2 -1 -3 3 -2 0 0 2 2 0 0 0", static round =>
                [.. Clockwork(Beat * 0.9f, round + 1), .. Strike(Beat * 0.9f)]
            ),
            lines: 20
        ) with
        {
            Own = new()
            {
                ["tick"] = Synth.Clip(
                    "tick",
                    0.35f,
                    [.. Instruments.Beat("9", 1, 0, Tick), .. Instruments.Beat("9", 1, 0.17f, Tock)],
                    Loud.Press
                ),
                ["drawer"] = Synth.Clip(
                    "drawer",
                    0.7f,
                    [
                        new(0, 0.5f, 4)
                        {
                            // Filtered noise makes the sliding wood. The clap comes at 0.42, just
                            // before the noise ends at 0.5, so the two sounds overlap without a
                            // gap.
                            Wave = Wave.Noise,
                            Attack = 0.1f,
                            Decay = 4,
                            Thin = 400,
                            Dull = 2400,
                            Volume = 0.8f,
                        },
                        .. Instruments.Beat("9", 1, 0.42f, Clap),
                    ],
                    Loud.Accent
                ),
                ["wings"] = Synth.Clip(
                    "wings",
                    0.6f,
                    Enumerable.Range(0, 5).Select(static i => Brush with { Start = i * 0.1f, Length = 0.09f, Thin = 700, Volume = 0.6f }),
                    Loud.Accent
                ),
                ["silver"] = Thing("3 5 4 6"),
                ["gold"] = Thing("4 6 5 7 8"),
                ["jewel"] = Thing("3 4 5 6 7 8 9 10"),
                ["awake"] = Synth.Clip(
                    "awake",
                    1.3f,
                    [
                        .. Enumerable
                            .Range(0, 22)
                            .Select(static i => new Note(i * 0.05f, 0.16f, i % 2 == 0 ? 1760 : 2090)
                            {
                                Bell = true,
                                Decay = 14,
                                Volume = 0.2f,
                            }),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>What the magpie brings glitters the longer, the more it is worth.</summary>
    static AudioClip Thing(string glitter) =>
        Synth.Clip(
            $"thing {glitter}",
            1.1f,
            [
                .. Synth.Tune(Minor.Rise(glitter), 0.07f, Celesta with { Volume = 0.3f }),
                .. Chord(Minor.Rise("3 4 5"), 0.07f * glitter.Split(' ').Length, 0.4f, Plucked),
            ],
            Loud.Win
        );

    /// <summary>
    /// The round picks what lies over the same accompaniment: 0 nothing, 1 the written tune, 2 and
    /// 3 a solo on different instruments, then again from 0. Tick and Tock have their digits on
    /// alternate sixteenths, so they never fall together, and 16 steps of a quarter beat fill one
    /// chord. The free games pass round + 1, so their round 0 already has the tune.
    /// </summary>
    static IEnumerable<Note> Clockwork(float beat, int round) =>
        [
            .. Chords.SelectMany((chord, i) => Broken(chord, i * 4 * beat, beat / 2, Plucked)),
            .. Comp(Chords, "b...f...", beat * 4, Bass with { Length = beat }, Plucked),
            .. Enumerable
                .Range(0, 12)
                .SelectMany(i =>
                    (Note[])
                        [
                            .. Instruments.Beat("5.2.3.2.5.2.3.2.", beat / 4, i * 4 * beat, Tick),
                            .. Instruments.Beat(".2.2.2.4.2.2.2.4", beat / 4, i * 4 * beat, Tock),
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Minor.Notes(Tune), beat / 2, Celesta).Raised(1),
                2 => Solo(Chords, Minor, beat, round, Plucked with { Volume = 0.26f }, octaves: 1),
                3 => Solo(Chords, Minor, beat, round, Celesta, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>The large clocks join in.</summary>
    static IEnumerable<Note> Strike(float beat) =>
        Chords.SelectMany((chord, i) => Chord(chord, i * 4 * beat, beat * 3, Gamelan with { Volume = 0.07f })).Raised(1);
}
