/*
 * Builds the title's sounds out of lists of notes. Make is the way in: it returns the music of the
 * base game, the music of the free games and three clips of the title's own. Both pieces of music
 * go through Lane, which lays chords, drums and a changing melody over the same bars. Scale,
 * instruments and chords are shared static values, and each variation is a copy made by a with
 * expression, so the shared ones stay as they are. BrinsadaTitle.Build looks the clips up by their
 * keys, so a key has to change in both places.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>An oud, a reed pipe, and a goblet drum that plays maqsum.</summary>
static class BrinsadaSounds
{
    /// <summary>
    /// Seconds per beat at 121 beats a minute, about 0.496. Twelve bars of four beats give the 48
    /// beats that Make sets as the length of the music, about 23.8 seconds.
    /// </summary>
    const float Beat = 60f / 121;

    /// <summary>
    /// Has to stand before Chords: static fields are set in the order they are written, and Chords
    /// is worked out from this scale.
    /// </summary>
    static readonly Scale Phrygian = new(2, 0, 1, 4, 5, 7, 8, 10);

    static readonly Note Oud = Guitar with { Length = 0.9f, Decay = 2.6f, Dull = 3000, Volume = 0.3f };

    static readonly Note Reed = Pipes with { Breath = 0.06f, Sway = 0.011f, Attack = 0.04f, Dull = 2800, Thin = 300, Volume = 0.17f };

    /// <summary>
    /// Doum slides from 150 down to 74 as it dies away, while Tek is a burst of noise with a brief
    /// tone at 620, so the ear can tell the two strokes apart.
    /// </summary>
    static readonly Note[] Doum =

        [
            new(0, 0.35f, 150)
            {
                SlideTo = 74,
                Attack = 0.002f,
                Decay = 9,
                Volume = 0.8f,
                Release = 0.06f,
            },
        ],
        Tek =

        [
            new(0, 0.12f, 5)
            {
                Wave = Wave.Noise,
                Attack = 0.001f,
                Decay = 34,
                Thin = 1500,
                Dull = 7500,
                Volume = 0.8f,
            },
            new(0, 0.1f, 620) { Decay = 40, Volume = 0.3f },
        ];

    /// <summary>
    /// One chord for each of Lane's twelve bars, in steps of the scale and not in semitones. Each
    /// is a root with the steps 4 and 7 above it: root 3 gives 3 7 10.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 4 7", "0 4 7", "1 5 8", "0 4 7", "3 7 10", "1 5 8", "0 4 7", "0 4 7", "-1 3 6", "1 5 8", "0 4 7", "-1 3 6" }.Select(
            static steps => Phrygian.Notes(steps)
        ),
    ];

    /// <summary>
    /// The free games cut each beat to 0.9 of its length, about 134 a minute, and add a shaker on
    /// quarters of the beat. They hand round + 1 to Lane, so their melody is one turn ahead of the
    /// base game's.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Phrygian,
            Oud with
            {
                Dull = 6000,
                Volume = 0.4f,
            },
            Reed,
            new Reverb(0.22f, 0.8f, 0.4f),
            Synth.Music("Brinsada", Beat * 48, static round => Lane(Beat, round), Loud.Music),
            FreeMusic.Of("Brinsada free games", Beat * 0.9f * 48, Phrygian, "-3 3 2 -2 0 0 2 -3 2 -2 0 0", static round =>
                [
                    .. Lane(Beat * 0.9f, round + 1),
                    .. Enumerable.Range(0, 48).SelectMany(static i => Beat("6.3.", Beat * 0.9f / 4, i * Beat * 0.9f, Shaker)),
                ]
            )
        ) with
        {
            Own = new()
            {
                ["splash"] = Synth.Clip(
                    "splash",
                    0.7f,
                    [
                        new(0, 0.6f, 4)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.02f,
                            Decay = 7,
                            Thin = 500,
                            Dull = 4200,
                            Volume = 0.8f,
                        },
                        .. Synth.Tune(Phrygian.Notes("4 7"), 0.08f, Oud),
                    ],
                    Loud.Accent
                ),
                ["dye"] = Synth.Clip(
                    "dye",
                    1.3f,
                    [
                        new(0, 1, 6)
                        {
                            // Eight oud notes run over this noise, 0.08 seconds apart. The last
                            // starts at 0.56, so the reed at 0.6 enters just after the run.
                            Wave = Wave.Noise,
                            Attack = 0.05f,
                            Decay = 4,
                            Thin = 500,
                            Dull = 4200,
                            Volume = 0.7f,
                        },
                        .. Synth.Tune(Phrygian.Notes("0 1 2 3 4 5 6 7"), 0.08f, Oud),
                        .. Synth.Tune(Phrygian.Notes("7"), 0, Reed with { Start = 0.6f, Length = 0.6f }),
                    ],
                    Loud.Accent
                ),
                ["fire"] = Synth.Clip(
                    "fire",
                    0.9f,
                    [
                        new(0, 0.85f, 9)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.2f,
                            Decay = 3,
                            Thin = 700,
                            Dull = 3600,
                            Volume = 0.8f,
                            Release = 0.2f,
                        },
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// The remainder of round by 4 picks the melody: 1 is the written reed tune, 2 an oud solo, 3 a
    /// reed solo, and 0 leaves the accompaniment alone. The written tune has 48 entries, one a
    /// beat, and must keep that count to fill the twelve bars. A drum pattern has eight half beats,
    /// one bar; bars 3, 7 and 11 get the busier Tek pattern as a fill.
    /// </summary>
    static IEnumerable<Note> Lane(float beat, int round) =>
        [
            .. Comp(Chords, "b.cb.fcb", beat * 4, Oud with { Volume = 0.36f }, Oud with { Volume = 0.1f }),
            .. Enumerable
                .Range(0, 12)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat("9...7...", beat / 2, bar * beat * 4, Doum),
                            .. Beat(bar % 4 == 3 ? ".8.7.787" : ".7.7..7.", beat / 2, bar * beat * 4, Tek)
                                .Select(static note => note with { Volume = note.Volume * 0.5f }),
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Phrygian.Notes("7 . 8 9 8 7 . . 6 7 . . . . . . 9 . 10 11 10 9 8 . 7 8 7 . . . . . 11 . 10 9 8 . 9 8 7 . 6 . 7 . . ."),
                    beat,
                    Reed with
                    {
                        Length = beat * 1.15f,
                    }
                ),
                2 => Solo(Chords, Phrygian, beat, round, Oud with { Volume = 0.34f }, octaves: 1),
                3 => Solo(Chords, Phrygian, beat, round, Reed with { Length = beat * 0.6f }),
                _ => [],
            },
        ];
}
