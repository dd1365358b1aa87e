using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Two who whistle at work, a plucked bass, and brushes on a wall.</summary>
static class VompeSounds
{
    const float Beat = 60f / 134;

    static readonly Scale Mixolydian = new(-4, 0, 2, 4, 5, 7, 9, 10);

    static readonly Note Whistle = new(0, 0.4f, 0)
    {
        Breath = 0.05f,
        Attack = 0.04f,
        Decay = 0.2f,
        Volume = 0.2f,
        Sway = 0.012f,
        Release = 0.07f,
    };

    static readonly Note Pizzicato = Guitar with { Length = 0.5f, Decay = 6, Dull = 2600, Volume = 0.5f };

    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "3 5 7", "0 2 4", "-1 1 3", "3 5 7", "0 2 4", "0 2 4", "1 3 5", "-1 1 3", "0 2 4", "-1 1 3" }.Select(
            static steps => Mixolydian.Notes(steps)
        ),
    ];

    public static SlotSounds Make() =>
        Machine.Sounds(
            Mixolydian,
            Whistle with
            {
                Volume = 0.32f,
            },
            Clarinet,
            new Reverb(0.12f, 0.6f, 0.3f),
            Synth.Music("Vompe", Beat * 48, static round => Stroll(Beat, round), Loud.Music),
            FreeMusic.Of("Vompe free games", Beat * 0.9f * 48, Mixolydian, "0 1 -1 -3 2 2 -2 0 -1 -3 0 0", static round =>
                [
                    .. Stroll(Beat * 0.9f, round + 1),
                    .. Comp(Chords, ".c.c", Beat * 0.9f * 4, Bass, Accordion with { Length = 0.16f, Volume = 0.07f }),
                ]
            )
        ) with
        {
            Own = new()
            {
                ["stroke"] = Synth.Clip(
                    "stroke",
                    1.5f,
                    [
                        .. Enumerable
                            .Range(0, 5)
                            .Select(static i =>
                                Brush with
                                {
                                    Start = i * 0.25f,
                                    Length = 0.28f,
                                    Volume = 0.7f,
                                    Thin = 700 + i * 250,
                                    Attack = 0.08f,
                                }
                            ),
                        .. Synth.Tune(Mixolydian.Notes("0 2 4 5 7"), 0.25f, Whistle with { Volume = 0.25f }),
                    ],
                    Loud.Accent
                ),
                ["splash"] = Synth.Clip(
                    "splash",
                    0.5f,
                    [
                        new(0, 0.4f, 4)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.005f,
                            Decay = 10,
                            Thin = 600,
                            Dull = 5000,
                            Volume = 0.8f,
                        },
                        new(0.02f, 0.3f, 620)
                        {
                            SlideTo = 210,
                            Decay = 9,
                            Volume = 0.5f,
                        },
                    ],
                    Loud.Accent
                ),
            },
        };

    static IEnumerable<Note> Stroll(float beat, int round) =>
        [
            .. Comp(Chords, "b.f.b.fb", beat * 4, Pizzicato, Clarinet),
            .. Comp(Chords, ".c.c", beat * 4, Bass, Banjo with { Length = 0.2f, Volume = 0.08f }),
            .. Enumerable.Range(0, 48).Select(i => Brush with { Start = i * beat, Volume = i % 2 == 1 ? 0.34f : 0.14f, Length = 0.16f }),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Mixolydian.Notes("7 8 9 . 11 . 9 . 8 7 8 . . . . . 7 8 9 . 12 . 11 . 9 . 7 . . . . . 8 9 8 . 6 . 8 . 7 . . . . . . ."),
                    beat,
                    Whistle with
                    {
                        Length = beat * 0.9f,
                    }
                ),
                // The other one answers, a third lower.
                2 => Synth.Tune(
                    Mixolydian.Notes("5 6 7 . 9 . 7 . 6 5 6 . . . . . 5 6 7 . 10 . 9 . 7 . 5 . . . . . 6 7 6 . 4 . 6 . 5 . . . . . . ."),
                    beat,
                    Clarinet with
                    {
                        Length = beat * 0.8f,
                    }
                ),
                3 => Solo(Chords, Mixolydian, beat, round, Whistle with { Length = 0.25f }, octaves: 1),
                _ => [],
            },
        ];
}
