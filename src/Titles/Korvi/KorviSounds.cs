/*
 * Synthesises the title's audio: looped music for the base and free games, and short clips that
 * KorviTitle plays by key through Own. Make is the entry point. Morning lays out one round of 32
 * beats from Chords and, depending on the round number, adds tunes, a solo or nothing; the free
 * games run the same piece faster with the parts of Sky on top. The engine clips are assembled
 * from the note lists of Cough and Hum. Synth takes times in seconds, so lengths counted in beats
 * are multiplied by beat first.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A horn that rises through the fog, strings that tremble under it, and far below the hum of an engine.</summary>
static class KorviSounds
{
    /// <summary>
    /// Seconds per beat at 128 beats a minute: 60 / 128 = 0.46875, so a round of 32 beats lasts 15
    /// seconds. Instruments.Beat, called further down, is a separate helper that takes a pattern
    /// string.
    /// </summary>
    const float Beat = 60f / 128;

    /// <summary>
    /// After the first argument come the semitone steps of the Lydian mode, whose raised fourth is
    /// the 6. Tunes holds degrees of this scale, while Bar hands the numbers of Chords to
    /// Synth.Tune without mapping them.
    /// </summary>
    static readonly Scale Lydian = new(-4, 0, 2, 4, 6, 7, 9, 11);

    /// <summary>
    /// At 0.14 seconds a note outlasts the step of beat / 6, about 0.078 seconds, on which Bar
    /// repeats it, so neighbours overlap into a tremolo.
    /// </summary>
    static readonly Note Trembling = Strings with { Length = 0.14f, Attack = 0.03f, Release = 0.06f, Dull = 3000, Volume = 0.11f };

    static readonly Note Flugel = Horn with { Attack = 0.05f, Dull = 2600, Volume = 0.34f };

    /// <summary>
    /// One chord per bar. The first number is the bass, which Sky cuts off; the other three are the
    /// upper voices. Bar indexes them as 1 to 3 and Sky reads bars 0 to 7, so eight entries of at
    /// least four numbers are needed, parted by single spaces.
    /// </summary>
    static readonly string[] Chords =
    [
        "-28 -16 -12 -9",
        "-26 -14 -10 -7",
        "-28 -16 -12 -9",
        "-31 -19 -16 -12",
        "-33 -21 -16 -9",
        "-26 -14 -10 -5",
        "-31 -19 -14 -10",
        "-33 -17 -12 -9",
    ];

    /// <summary>
    /// Each tune has 24 steps of a third of a beat, which makes 8 beats or two bars. Morning starts
    /// one every 8 beats, so a longer line would run into the next.
    /// </summary>
    static readonly string[] Tunes =
    [
        "0 . . . 2 4 7 . . . . . 8 . 7 . 4 . 3 . . . . .",
        "4 . . 7 . . 9 . . . 8 7 6 . . 4 . . 2 . . . . .",
        "7 . . . 8 9 11 . . . . . 10 . 9 . 7 . 8 . . . . .",
        "9 . . 7 . . 4 . . . 5 6 7 . . . . . 4 . . . . .",
    ];

    /// <summary>
    /// Both music lengths must match the 32 beats that Morning fills: 15 seconds here, 13.5 at the
    /// shorter beat of the free games. Morning picks its lead by round % 4, and 0 means chords
    /// alone; the free games pass round + 1, so their round 0 already carries a tune. KorviTitle
    /// looks the clips up by the keys of Own, so a key must be renamed in both places.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Lydian,
            Vibraphone with
            {
                Volume = 0.36f,
            },
            Brass with
            {
                Decay = 0.3f,
                Attack = 0.05f,
            },
            new Reverb(0.26f, 1.2f, 0.35f),
            Synth.Music("Korvi", Beat * 32, static round => Morning(Beat, round), Loud.Music),
            FreeMusic.Of("Korvi free games", Beat * 0.9f * 32, Lydian, "-1 3 2 0 3 0 0 0", static round =>
                [.. Morning(Beat * 0.9f, round + 1), .. Sky(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["lamp"] = Synth.Clip(
                    "runway lamp",
                    0.5f,
                    [
                        .. Synth.Tune(Lydian.Rise("6"), 1, Bell with { Length = 0.4f, Decay = 9 }),
                        new(0, 0.05f, 2100) { Decay = 60, Volume = 0.3f },
                    ],
                    Loud.ReelStop
                ),
                ["runway"] = Synth.Clip(
                    "lit runway",
                    1.3f,
                    [
                        .. Synth.Tune(Lydian.Rise("3 4 5 6 7 8"), 0.06f, Bell with { Length = 0.8f }),
                        .. Chord(Lydian.Rise("3 4 5"), 0.4f, 0.8f, Flugel).Doubled(),
                    ],
                    Loud.Win
                ),
                ["pass"] = Engine("plane passes", 1.5f, 90, 210, 130),
                ["start"] = Synth.Clip(
                    "engines start",
                    2.2f,
                    [
                        .. Cough(0),
                        .. Cough(0.3f),
                        .. Cough(0.5f),
                        .. Hum(0.7f, 1.4f, 70, 190),
                        .. Synth.Tune(Lydian.Rise("3 4 5 6"), 0.1f, Flugel with { Start = 1.2f, Length = 0.5f }),
                    ],
                    Loud.Win
                ),
                ["roll"] = Synth.Clip("both engines", 3.6f, [.. Hum(0, 3.4f, 120, 215), .. Hum(0.06f, 3.3f, 124, 230)], Loud.Spin),
                ["slower"] = Synth.Clip("engine slows down", 0.6f, [.. Hum(0, 0.5f, 260, 150), .. Cough(0.3f)], Loud.Accent),
                ["sack"] = Synth.Clip(
                    "mail sack",
                    0.7f,
                    [
                        new(0, 0.25f, 4)
                        {
                            // The noise lasts 0.25 seconds and the vibraphone enters at 0.12, so
                            // its two notes rise out of the thud instead of following it.
                            Wave = Wave.Noise,
                            Attack = 0.04f,
                            Decay = 12,
                            Thin = 700,
                            Dull = 5200,
                            Volume = 0.8f,
                        },
                        .. Synth.Tune(Lydian.Rise("4 6"), 0.07f, Vibraphone with { Start = 0.12f }),
                    ],
                    Loud.Accent
                ),
                ["telegram"] = Synth.Clip(
                    "telegram",
                    1.3f,
                    [
                        .. Instruments.Beat("6.6.66..6", 0.055f, 0, Tick),
                        .. Synth.Tune(Lydian.Rise("4 6 7 9"), 0.08f, Bell with { Start = 0.5f, Length = 0.7f }),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// The telegram clip repeats this on nine steps of 0.055 seconds; the last tick falls at 0.44,
    /// just before its bells enter at 0.5.
    /// </summary>
    static Note[] Tick =>
        [
            new(0, 0.05f, 1500)
            {
                Attack = 0.001f,
                Decay = 30,
                Volume = 0.6f,
            },
        ];

    /// <summary>A cylinder that fires alone.</summary>
    static Note[] Cough(float start) =>
        [
            new(start, 0.16f, 150)
            {
                // The falling tone and the noise share one start, so they are heard as a single
                // bang. The start clip fires them at 0, 0.3 and 0.5 seconds, closer each time,
                // until Hum takes over at 0.7.
                Wave = Wave.Saw,
                SlideTo = 70,
                Decay = 14,
                Thin = 160,
                Dull = 1800,
                Volume = 0.8f,
            },
            new(start, 0.14f, 5)
            {
                Wave = Wave.Noise,
                Attack = 0.002f,
                Decay = 22,
                Thin = 500,
                Dull = 3400,
                Volume = 0.7f,
            },
        ];

    /// <summary>
    /// The second voice keeps to three times the pitch of the first at both ends of the slide.
    /// Attack and release are shares of the length, so the swell scales with it: a hum of 1.4
    /// seconds rises for 0.42.
    /// </summary>
    static Note[] Hum(float start, float length, float from, float to) =>
        [
            new(start, length, from)
            {
                Wave = Wave.Saw,
                SlideTo = to,
                Attack = length * 0.3f,
                Decay = 0,
                Thin = 260,
                Dull = 2400,
                Ratio = 0.5f,
                Bend = 2.4f,
                Volume = 0.35f,
                Release = length * 0.3f,
            },
            new(start, length, from * 3)
            {
                Wave = Wave.Square,
                SlideTo = to * 3,
                Attack = length * 0.35f,
                Decay = 0,
                Thin = 420,
                Dull = 2600,
                Volume = 0.14f,
                Release = length * 0.3f,
            },
        ];

    /// <summary>
    /// Two hums make the plane come and go, meeting at the pitch near. The second starts at 40 % of
    /// the length while the first lasts until 60 %, which hides the seam: in 1.5 seconds they
    /// overlap from 0.6 to 0.9.
    /// </summary>
    static AudioClip Engine(string name, float length, float from, float near, float to) =>
        Synth.Clip(name, length, [.. Hum(0, length * 0.6f, from, near), .. Hum(length * 0.4f, length * 0.55f, near, to)], Loud.Accent);

    /// <summary>Eight bars of four, each beat in three.</summary>
    static IEnumerable<Note> Morning(float beat, int round) =>
        [
            .. Chords.SelectMany((chord, bar) => Bar(chord, bar * 4 * beat, beat)),
            .. (round % 4) switch
            {
                1 => [.. Melody(0, 0, beat), .. Melody(1, 8, beat), .. Melody(0, 16, beat), .. Melody(3, 24, beat)],
                2 => Solo(Chords, Lydian, beat, round, Vibraphone with { Volume = 0.2f }, octaves: 1),
                3 => [.. Melody(2, 0, beat), .. Melody(1, 8, beat), .. Melody(2, 16, beat), .. Melody(3, 24, beat)],
                _ => (IEnumerable<Note>)[],
            },
        ];

    /// <summary>
    /// Here start is in seconds, whereas Melody counts its start in beats.
    /// </summary>
    static IEnumerable<Note> Bar(string chord, float start, float beat)
    {
        var notes = chord.Split(' ');
        // i / 2 % 3 plays each upper note twice and then moves on, so \"-28 -16 -12 -9\" gives -16
        // -16 -12 -12 -9 -9 and repeats. 24 steps of beat / 6 fill the four beats exactly.
        var trembling = string.Join(' ', Enumerable.Range(0, 24).Select(i => notes[1 + i / 2 % 3]));
        // The bass sounds on the first and third beat and, at 1.7 beats, ends before its next
        // note. Both drum patterns have 12 steps of a third of a beat, one bar; a change of their
        // length would shift them against the chords.
        return
        [
            .. Synth.Tune(trembling, beat / 6, Trembling with { Start = start }).Raised(1),
            .. Synth.Tune(
                $"{notes[0]} . {notes[0]} .",
                beat,
                Bass with
                {
                    Start = start,
                    Length = beat * 1.7f,
                    Attack = 0.05f,
                    Volume = 0.5f,
                }
            ),
            .. Drum("6.....3.4...", beat / 3, start),
            .. Instruments.Beat("..4..4..4..4", beat / 3, start, [Brush with { Length = 0.15f }]),
        ];
    }

    /// <summary>
    /// A note lasts 1.6 beats, though steps are a third of a beat apart, so quick notes ring into
    /// each other.
    /// </summary>
    static IEnumerable<Note> Melody(int tune, float start, float beat) =>
        Synth.Tune(Lydian.Notes(Tunes[tune]), beat / 3, Flugel with { Start = start * beat, Length = beat * 1.6f });

    /// <summary>
    /// The snare falls on steps 3 and 9 of 12, the second and fourth beat, with a pickup on the
    /// last step. The harp leaves out the bass number, which Bar already plays.
    /// </summary>
    static IEnumerable<Note> Sky(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Instruments.Beat("...6.....6.4", beat / 3, bar * 4 * beat, Snare),
                        .. Instruments.Beat("434434434434", beat / 3, bar * 4 * beat, Shaker),
                        .. Broken(string.Join(' ', Chords[bar].Split(' ')[1..]), bar * 4 * beat, beat / 2, Harp).Raised(1),
                    ]
            );
}
