/*
 * Composes the music of the base game and of the free games, and three clips of its own: type,
 * found and bell. Make hands instruments and music to Machine.Sounds and adds the clips to the
 * result. Both pieces rest on Watch, which writes 32 beats for a given round; the free games play
 * it faster and lay the drums of Chase over it. The tables of steps are cut to those 32 beats, so
 * their number of entries must stay as it is.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A bass that walks in half steps, a low flute that follows it, and brushes; now and then somebody types.</summary>
static class CaspiroSounds
{
    static readonly Scale Night = Scale.Minor(-6);

    static readonly Note Low = Flute with { Length = 0.9f, Dull = 2400, Breath = 0.2f, Volume = 0.26f };

    static readonly Note Walk = Bass with { Wave = Wave.Pluck, Dull = 1700, Decay = 2.4f, Volume = 0.6f };

    /// <summary>
    /// One keystroke from two notes: a burst of noise and a quieter tone that fades more slowly.
    /// </summary>
    static readonly Note[] Type =
    [
        new(0, 0.05f, 3)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 90,
            Thin = 1500,
            Dull = 7000,
            Volume = 0.6f,
        },
        new(0.004f, 0.08f, 640)
        {
            Attack = 0.001f,
            Decay = 60,
            Volume = 0.25f,
        },
    ];

    /// <summary>
    /// 32 steps, one a beat, so four fall to each chord below.
    /// </summary>
    const string Way =
        "-30 -27 -23 -24 -25 -23 -20 -21 -22 -20 -18 -19 -20 -23 -25 -31 -30 -23 -18 -20 -25 -26 -27 -28 -29 -25 -22 -23 -32 -31 -25 -29";

    /// <summary>
    /// One chord for each bar of four beats; eight bars fill the round.
    /// </summary>
    static readonly string[] Chords =
    [
        "-12 -9 -6",
        "-13 -10 -6",
        "-13 -9 -6",
        "-14 -10 -7",
        "-12 -9 -6",
        "-13 -10 -5",
        "-11 -8 -5",
        "-14 -10 -7",
    ];

    /// <summary>
    /// Each has 32 places of half a beat, dots included, and so fills 16 beats. Watch sets one
    /// after the other to fill a round.
    /// </summary>
    const string First = "-6 . . . -3 . 1 . 0 . -1 . -2 . . . . . . . 1 . 0 . -1 . -2 . -3 . . .",
        Second = "6 . 5 . 4 . 1 . . . -1 . 0 . 1 . . . -3 . -2 . -1 . -7 . . . . . . .";

    /// <summary>
    /// The length of a beat stands twice for each piece, in its total length and in the call of
    /// Watch, and both must change together: 32 * 0.5714 is about 18.3. The free games pass round +
    /// 1, so their round 0 opens with the flute tune instead of the typing.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Night,
            ElectricPiano with
            {
                Decay = 3.4f,
            },
            Brass with
            {
                Dull = 2200,
            },
            new Reverb(0.2f, 0.6f, 0.6f),
            Synth.Music("Caspiro", 32 * 0.5714f, static round => Watch(0.5714f, round), Loud.Music),
            FreeMusic.Of("Caspiro free games", 32 * 0.519f, Night, "3 -3 -3 1 3 -3 0 0", static round =>
                [.. Watch(0.519f, round + 1), .. Chase(0.519f)]
            )
        ) with
        {
            Own = new()
            {
                ["type"] = Synth.Clip("type", 0.16f, Beat("9", 1, 0, Type), Loud.Press),
                ["found"] = Synth.Clip(
                    "found",
                    0.9f,
                    [.. Synth.Tune(Night.Rise("4 5 6"), 0.08f, ElectricPiano), .. Beat("9", 1, 0.16f, Type)],
                    Loud.Scatter
                ),
                ["bell"] = Synth.Clip(
                    "bell",
                    1.2f,
                    [
                        Bell with
                        {
                            Length = 1.1f,
                            Pitch = Synth.Note(18),
                        },
                        Bell with
                        {
                            Start = 0.02f,
                            Length = 1,
                            Pitch = Synth.Note(30),
                            Volume = 0.14f,
                        },
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// Brushes fall on beats 1, 3, 5 and so on, counted from 0; cymbals mark each beat, with a
    /// swung stroke at 0.66 after the odd ones, since the even ones get volume 0. Chords enter 1.66
    /// beats into their bar. On top, the round picks flute, solo, flute with vibraphone, or typing
    /// when it divides by 4. The typing lasts 4 beats and moves by round % 3: it starts at beat 4
    /// in round 0, 12 in round 4, 20 in round 8. The bell follows 5 beats after its start.
    /// </summary>
    static IEnumerable<Note> Watch(float beat, int round) =>
        [
            .. Synth.Tune(Way, beat, Walk with { Length = beat * 1.05f }),
            .. Enumerable.Range(0, 16).Select(i => Brush with { Start = (i * 2 + 1) * beat }),
            .. Enumerable
                .Range(0, 32)
                .SelectMany(i =>
                    (Note[])
                        [
                            Cymbal with
                            {
                                Start = i * beat,
                                Volume = i % 2 == 0 ? 0.16f : 0.26f,
                            },
                            Cymbal with
                            {
                                Start = (i + 0.66f) * beat,
                                Volume = i % 2 == 0 ? 0 : 0.13f,
                            },
                        ]
                ),
            .. Chords.SelectMany(
                (chord, bar) => Chord(chord, (bar * 4 + 1.66f) * beat, beat * 0.7f, ElectricPiano with { Volume = 0.12f })
            ),
            .. (round % 4) switch
            {
                1 => [.. Synth.Tune(First, beat / 2, Low), .. Synth.Tune(Second, beat / 2, Low with { Start = 16 * beat })],
                2 => Solo(Chords, Scale.Blues(-6), beat, round, Brass with { Length = 0.3f, Dull = 1800, Volume = 0.16f }),
                3 =>
                [
                    .. Synth.Tune(Second, beat / 2, Low),
                    .. Synth.Tune(First, beat / 2, Vibraphone with { Start = 16 * beat, Volume = 0.16f }),
                ],
                _ => Beat("5.45..5.4455.5..", beat / 4, (4 + round % 3 * 8) * beat, Type)
                    .Concat(
                        Beat("9", 1, (9 + round % 3 * 8) * beat, [Bell with { Length = 0.8f, Pitch = Synth.Note(18), Volume = 0.08f }])
                    ),
            },
        ];

    /// <summary>
    /// Both patterns last one bar: 12 thirds of a beat for the snare, 8 halves for the kick, which
    /// lands on beats 0 and 2. Bar 3 starts at beat 12.
    /// </summary>
    static IEnumerable<Note> Chase(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])[.. Beat("6..5..6.5.6.", beat / 3, bar * 4 * beat, Snare), .. Beat("7...7...", beat / 2, bar * 4 * beat, Kick)]
            );
}
