/*
 * Composes the music and the effects of the game as lists of notes. Make hands the scale, the
 * instruments and two pieces of music to Machine.Sounds and then sets Own, whose keys other code
 * uses to ask for an effect. Waltz gives eight bars of three beats for both pieces, at different
 * speeds, and Fog adds drums and shaker to the free games. Chords, Limp, Turn and the lengths of
 * 24 beats must agree, or the loop would not close.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A waltz with a limp: an organ that trembles, a xylophone, and bones that click.</summary>
static class NorvuSounds
{
    /// <summary>
    /// The chords below are spelled from these steps: -15, -12 and -8 are -3 less an octave of
    /// twelve, plus 0, 3 and 7.
    /// </summary>
    static readonly Scale House = new(-3, 0, 1, 3, 5, 7, 8, 10);

    static readonly Note Trembling = Organ with { Length = 1.4f, Sway = 0.02f, Volume = 0.15f, Attack = 0.06f, Release = 0.2f },
        Xylophone = Marimba with { Length = 0.4f, Decay = 14, Ratio = 3, Bend = 1.2f, Volume = 0.36f };

    /// <summary>Two of them, one on each side.</summary>
    static readonly Note[] Bones =
    [
        new(0, 0.05f, 1500)
        {
            // Both clicks fall in pitch, 1500 to 1250 and 1900 to 1600, and the second starts 0.03
            // seconds after the first, so that they are heard as two bones and not as one.
            SlideTo = 1250,
            Attack = 0.001f,
            Decay = 60,
            Volume = 0.4f,
            Pan = -0.5f,
        },
        new(0.03f, 0.05f, 1900)
        {
            SlideTo = 1600,
            Attack = 0.001f,
            Decay = 60,
            Volume = 0.35f,
            Pan = 0.5f,
        },
    ];

    /// <summary>
    /// One chord for each bar. Waltz takes the first number of a chord for the bass and the whole
    /// chord for the two beats after it, so the lowest note has to stand first.
    /// </summary>
    static readonly string[] Chords =
    [
        "-15 -12 -8",
        "-14 -10 -7",
        "-15 -12 -8",
        "-17 -14 -10",
        "-15 -12 -8",
        "-10 -7 -3",
        "-14 -10 -7",
        "-17 -14 -10",
    ];

    /// <summary>
    /// Both tunes have 48 places, a dot being a rest, and a place lasts half a beat: 48 halves are
    /// the 24 beats of the eight bars. A place more or less would push the tune out of step with
    /// the chords.
    /// </summary>
    const string Limp = "9 . 7 5 . . 7 . 5 4 . . 4 . 2 0 . 2 4 . . . . . 9 . 7 5 . . 9 . 12 10 . . 9 . 7 5 . 4 2 . . . . .",
        Turn = "12 . . 10 9 . 10 . . 9 7 . 9 . . 7 5 . 7 . . . . . 12 . . 14 12 . 10 . . 9 7 . 5 . 7 9 . 5 2 . . . . .";

    /// <summary>
    /// The length given to each piece is 24 times the beat that its notes use: 12.972 seconds at
    /// 0.5405 and 11.784 at 0.491. A change of tempo must be made in both places. The free games
    /// pass round + 1, so their round 0 already has a tune, where the other piece has accompaniment
    /// alone.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            House,
            Xylophone,
            Brass with
            {
                Attack = 0.1f,
                Sway = 0.016f,
                Dull = 2000,
            },
            new Reverb(0.32f, 1.2f, 0.45f),
            Synth.Music("Norvu", 24 * 0.5405f, static round => Waltz(0.5405f, round), Loud.Music),
            FreeMusic.Of("Norvu free games", 24 * 0.491f, House, "-1 2 2 -3 -1 -1 0 0", static round =>
                [.. Waltz(0.491f, round + 1), .. Fog(0.491f)]
            )
        ) with
        {
            Own = new()
            {
                ["light"] = Synth.Clip(
                    "light",
                    1.4f,
                    [
                        .. Whisper(0, 0.5f, 1500),
                        .. Synth.Tune(House.Rise("3 5 7"), 0.09f, Xylophone with { Start = 0.2f }),
                        .. Chord(House.Rise("1 2 3"), 0.45f, 0.8f, Trembling).Doubled(),
                    ],
                    Loud.Accent
                ),
                ["knock"] = Synth.Clip(
                    "knock",
                    0.8f,
                    Beat(
                        "9.9.9",
                        0.13f,
                        0,
                        [
                            new(0, 0.15f, 520)
                            {
                                // The knock is a falling tone together with a short burst of
                                // noise. The pattern has a stroke at every second place of 0.13,
                                // so the three fall at 0, 0.26 and 0.52 seconds.
                                SlideTo = 330,
                                Attack = 0.002f,
                                Decay = 34,
                                Volume = 0.7f,
                            },
                            new(0, 0.07f, 3)
                            {
                                Wave = Wave.Noise,
                                Decay = 60,
                                Thin = 400,
                                Dull = 3200,
                                Volume = 0.9f,
                            },
                        ]
                    ),
                    Loud.Accent
                ),
                ["creak"] = Synth.Clip(
                    "creak",
                    1,
                    [
                        new(0, 0.8f, 260)
                        {
                            // A saw wave that rises from 260 to 430 while it sounds.
                            Wave = Wave.Saw,
                            SlideTo = 430,
                            Ratio = 0.05f,
                            Bend = 9,
                            Attack = 0.1f,
                            Decay = 1.4f,
                            Thin = 300,
                            Dull = 2200,
                            Volume = 0.3f,
                            Release = 0.2f,
                        },
                    ],
                    Loud.Accent
                ),
                ["treat"] = Synth.Clip(
                    "treat",
                    1.2f,
                    [.. Synth.Tune(House.Rise("3 4 5 6 7"), 0.07f, Xylophone), .. Chord(House.Rise("3 4 5"), 0.38f, 0.7f, Trembling)],
                    Loud.Win
                ),
                ["great treat"] = Synth.Clip(
                    "great treat",
                    2.2f,
                    [
                        .. Synth.Tune(House.Rise("0 1 2 3 4 5 6 7 8"), 0.07f, Xylophone),
                        .. Chord(House.Rise("0 1 2 3 4"), 0.65f, 1.3f, Brass with { Attack = 0.08f, Decay = 0.4f }).Doubled(),
                        .. Drum("6.7.8.9", 0.1f),
                    ],
                    Loud.LargeWin
                ),
                ["good night"] = Synth.Clip(
                    "good night",
                    1.9f,
                    [
                        .. Synth.Tune("9 7 5 4 2 0 -3", 0.17f, Xylophone with { Volume = 0.26f }),
                        .. Whisper(1, 0.8f, 500),
                        Flute with
                        {
                            Start = 0.9f,
                            Length = 0.8f,
                            Pitch = Synth.Note(9),
                            SlideTo = Synth.Note(-3),
                            Volume = 0.16f,
                        },
                    ],
                    Loud.Accent
                ),
                ["fog"] = Synth.Clip(
                    "fog",
                    1.9f,
                    [.. Whisper(0, 1.7f, 420), .. Synth.Tune(House.Rise("0 1 2 3 4 5"), 0.24f, Trembling with { Length = 0.6f })],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// A breath of noise that swells and sinks, used in "light", "good night" and "fog".
    /// </summary>
    static Note[] Whisper(float start, float length, float pitch) =>
        [
            new(start, length, 4)
            {
                // The times follow the length, so that the shape stays alike: half of it to rise
                // and 0.45 to die away. A length of 1.7 gives 0.85 and 0.765. The limits follow
                // the pitch in the same way: 420 sets Thin to 420 and Dull to 1260.
                Wave = Wave.Noise,
                Attack = length * 0.5f,
                Decay = 0,
                Thin = pitch,
                Dull = pitch * 3,
                Volume = 0.8f,
                Release = length * 0.45f,
            },
        ];

    /// <summary>
    /// A bar starts at bar * 3 * beat, with the bass on one and the chord on two and three. The
    /// tune depends on the round: 0 has none, 1 plays Limp, 2 plays Turn, and 3 plays both at once,
    /// after which it begins again. The bones have eight places in a bar, each three eighths of a
    /// beat, and a fuller pattern in bars 3 and 7 closes each group of four.
    /// </summary>
    static IEnumerable<Note> Waltz(float beat, int round) =>
        [
            .. Chords.SelectMany(
                (chord, bar) =>
                    (Note[])
                        [
                            .. Chord(chord.Split(' ')[0], bar * 3 * beat, beat * 1.1f, Bass with { Volume = 0.5f, Dull = 700 }),
                            // The second beat comes late: it limps.
                            .. Chord(chord, (bar * 3 + 1.12f) * beat, beat * 0.5f, Trembling with { Volume = 0.08f }).Raised(1),
                            .. Chord(chord, (bar * 3 + 2) * beat, beat * 0.5f, Trembling with { Volume = 0.07f }).Raised(1),
                        ]
            ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Limp, beat / 2, Xylophone with { Volume = 0.26f }),
                2 => Synth.Tune(Turn, beat / 2, Trembling with { Length = beat * 0.9f, Volume = 0.075f }).Doubled(),
                3 =>
                [
                    .. Synth.Tune(Turn, beat / 2, Xylophone with { Volume = 0.2f }),
                    .. Synth.Tune(Limp, beat / 2, Trembling with { Length = beat * 0.6f, Volume = 0.07f }),
                ],
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable.Range(0, 8).SelectMany(bar => Beat(bar % 4 == 3 ? "..4.4344" : "..4...3.", beat * 3 / 8, bar * 3 * beat, Bones)),
        ];

    /// <summary>
    /// Six places of half a beat fill a bar. The drum falls on the first beat and halfway through
    /// the bar, the shaker on the second and third beats, straight where the chord of the waltz is
    /// late.
    /// </summary>
    static IEnumerable<Note> Fog(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar => (Note[])[.. Drum("6..4..", beat / 2, bar * 3 * beat), .. Beat("..3.3.", beat / 2, bar * 3 * beat, Shaker)]);
}
