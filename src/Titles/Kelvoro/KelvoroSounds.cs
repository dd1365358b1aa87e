/*
 * Composes the music and effects of the game from notes made in code. March lays bass, brass,
 * drums and rockets over eight chords and changes its melody with the round; Show adds bells,
 * drums and crackling on top for the free games. Whistle and Crackle are the building blocks of
 * the rockets, both in the music and in the clips. Make and Bursts gather the results for the
 * machine and for the respins. Note times are in seconds, so the given lengths have to agree with
 * the beats.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A grand march for brass, kettledrums and a piccolo, with a rocket in every fourth bar.</summary>
static class KelvoroSounds
{
    /// <summary>
    /// The chords below are written out as numbers and do not follow this scale: another key here
    /// means moving them as well. Their first root, -31, is this -7 two octaves down.
    /// </summary>
    static readonly Scale Major = Scale.Major(-7);

    static readonly Note Piccolo = Flute with { Length = 0.3f, Dull = 7000, Volume = 0.17f };

    /// <summary>
    /// One chord to a bar. The first number goes to the bass and the others to the brass, so each
    /// entry needs a leading root, with single spaces between.
    /// </summary>
    static readonly string[] Chords =
    [
        "-31 -19 -15 -12",
        "-24 -17 -12 -8",
        "-26 -17 -14 -10",
        "-24 -20 -15 -12",
        "-31 -19 -15 -12",
        "-22 -15 -10 -7",
        "-29 -17 -14 -10",
        "-24 -20 -15 -12",
    ];

    /// <summary>
    /// Eight bars of four beats are 32 beats, and both lengths come from that: 32 × 0.416667 =
    /// 13.3333 and 32 × 0.375 = 12. Change a beat only together with its length, or the loop cuts
    /// off or gapes. The free games pass round + 1, so their round 0 already has the brass melody.
    /// Clips have to outlast their notes too: the last whistle of the volley starts at 0.48 and
    /// ends at 1.08, within 1.1.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Major,
            Bell,
            Brass,
            new Reverb(0.26f, 1.3f, 0.3f),
            Synth.Music("Kelvoro", 13.3333f, static round => March(0.416667f, round), Loud.Music),
            FreeMusic.Of("Kelvoro free games", 12, Major, "3 -1 -1 1 3 -3 0 0", static round =>
                [.. March(0.375f, round + 1), .. Show(0.375f)]
            )
        ) with
        {
            Own = new()
            {
                ["volley"] = Synth.Clip(
                    "volley",
                    1.1f,
                    [.. Enumerable.Range(0, 4).SelectMany(static i => Whistle(i * 0.16f, 0.6f)), .. Drum("7.7.7.7", 0.08f)],
                    Loud.Win
                ),
                ["burst"] = Synth.Clip("burst", 0.9f, Crackle(0, 1), Loud.Accent),
                ["fuse"] = Synth.Clip(
                    "fuse",
                    1.2f,
                    [.. Whistle(0, 0.9f), .. Synth.Tune(Major.Rise("3 5 7"), 0.14f, Bell with { Length = 0.6f })],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// In the dragon clip the bang comes at 0.9, while the whistle still sounds until 1. The seven
    /// bells start at 0.95 in steps of 0.08, so the last one begins at 1.43 and rings out at 2.13,
    /// inside the 2.4 seconds.
    /// </summary>
    public static HoldSpinSounds Bursts() =>
        HoldSpinSounds.Of(
            Major,
            Bell with
            {
                Length = 0.6f,
            },
            Brass with
            {
                Length = 0.18f,
                Dull = 1500,
            },
            "9..59.5.9..59.67",
            0.105f,
            Synth.Clip(
                "fire dragon",
                2.4f,
                [
                    .. Whistle(0, 1),
                    .. Crackle(0.9f, 1),
                    .. Chord(Major.Rise("-3 0 1 2"), 0.9f, 1.1f, Brass).Doubled(),
                    .. Synth.Tune(Major.Rise("3 4 5 6 7 8 9"), 0.08f, Bell with { Start = 0.95f, Length = 0.7f }),
                ],
                Loud.LargeWin
            )
        );

    /// <summary>
    /// In each bar the bass has the first beat and, seven half tones higher, the third; the brass
    /// answers on the second and fourth. Patterns of eight half beats fill a bar. The rockets climb
    /// from beats 12 and 28, in the fourth and eighth bar, and burst half a beat after the whistle
    /// ends. Rounds 1, 2 and 3 of four bring brass, piccolo and a solo, the remaining one the
    /// accompaniment alone. A written melody needs 64 places, rests included, to fill the 32 beats.
    /// </summary>
    static IEnumerable<Note> March(float beat, int round) =>
        [
            .. Chords.SelectMany(
                (chord, i) =>
                    (Note[])
                        [
                            .. Synth.Tune(chord.Split(' ')[0], 0, Bass with { Start = i * 4 * beat, Length = beat * 0.8f }),
                            .. Synth.Tune(
                                $"{int.Parse(chord.Split(' ')[0]) + 7}",
                                0,
                                Bass with
                                {
                                    Start = (i * 4 + 2) * beat,
                                    Length = beat * 0.8f,
                                }
                            ),
                            .. Chord(
                                string.Join(' ', chord.Split(' ')[1..]),
                                (i * 4 + 1) * beat,
                                beat * 0.35f,
                                Brass with
                                {
                                    Volume = 0.12f,
                                }
                            ),
                            .. Chord(
                                string.Join(' ', chord.Split(' ')[1..]),
                                (i * 4 + 3) * beat,
                                beat * 0.35f,
                                Brass with
                                {
                                    Volume = 0.12f,
                                }
                            ),
                            .. Drum("7...6...", beat / 2, i * 4 * beat),
                            .. Beat("4.344.34", beat / 2, i * 4 * beat, Snare),
                        ]
            ),
            .. Whistle(12 * beat, beat * 2),
            .. Crackle(14.5f * beat, 0.35f),
            .. Whistle(28 * beat, beat * 2),
            .. Crackle(30.5f * beat, 0.35f),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Major.Notes(
                        "7 . . 7 9 . 11 . 12 . 11 . 9 . . . 8 . . 8 10 . 12 . 11 . 9 . 7 . . . 7 . . 7 9 . 11 . 14 . 12 . 10 . . . 11 . 10 9 8 . 6 . 7 . . . . . . ."
                    ),
                    beat / 2,
                    Brass with
                    {
                        Length = beat * 0.55f,
                        Volume = 0.2f,
                    }
                ),
                2 => Synth.Tune(
                    Major.Notes(
                        "14 16 18 16 14 . 11 . 15 17 19 17 15 . 12 . 16 18 17 16 15 14 13 12 14 . 11 . 14 . . . 14 16 18 16 14 . 11 . 17 19 17 15 14 . 12 . 13 15 14 13 12 11 10 12 14 . . . . . . ."
                    ),
                    beat / 2,
                    Piccolo
                ),
                3 => Solo(Chords, Major, beat, round, Brass with { Length = beat * 0.4f, Volume = 0.17f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>The sky fills.</summary>
    static IEnumerable<Note> Show(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. i % 2 == 1 ? Crackle(i * 4 * beat, 0.3f) : [],
                        .. Synth.Tune(
                            Major.Rise("3 5 4 6 5 7 6 8"),
                            beat / 2,
                            Bell with
                            {
                                Start = i * 4 * beat,
                                Length = 0.4f,
                                Volume = 0.05f,
                            }
                        ),
                        .. Drum(".4.4.4.5", beat / 2, i * 4 * beat),
                    ]
            );

    /// <summary>A rocket climbs.</summary>
    static Note[] Whistle(float start, float length) =>
        [
            new(start, length, 700)
            {
                // The tone glides up from 700 while the noise below, with the same start and
                // length, hisses along. Attack is a share of the length, so short and long rockets
                // swell alike: 0.18 seconds of 0.6.
                SlideTo = 2600,
                Attack = length * 0.3f,
                Decay = 0.4f,
                Volume = 0.08f,
                Release = 0.06f,
                Sway = 0.01f,
            },
            new(start, length, 3)
            {
                Wave = Wave.Noise,
                Attack = length * 0.4f,
                Decay = 0.6f,
                Thin = 2000,
                Dull = 9000,
                Volume = 0.14f,
                Release = 0.06f,
            },
        ];

    /// <summary>
    /// A low thump, then 14 short pops of noise. The remainder by 3 makes their gaps uneven, about
    /// 0.057, 0.057 and 0.021 seconds. Each pop is weaker than the last, from 0.9 down to 0.25 of
    /// the volume; at a nineteenth the factor would reach zero. All is over about 0.69 seconds
    /// after the start.
    /// </summary>
    static Note[] Crackle(float start, float volume) =>
        [
            new(start, 0.3f, 150)
            {
                // Falling from 150 to 50 is what makes this a thud and not a tone.
                SlideTo = 50,
                Attack = 0.002f,
                Decay = 12,
                Volume = 0.7f * volume,
            },
            .. Enumerable
                .Range(0, 14)
                .Select(i => new Note(start + 0.04f + i * 0.045f + i % 3 * 0.012f, 0.05f, 5 + i)
                {
                    Wave = Wave.Noise,
                    Attack = 0.001f,
                    Decay = 70,
                    Thin = 1600,
                    Dull = 11000,
                    Volume = volume * (0.9f - i * 0.05f),
                }),
        ];
}
