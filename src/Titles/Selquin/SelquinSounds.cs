/*
 * Builds the music and effects of one slot game out of lists of notes. Make is the way in: it
 * hands Machine.Sounds the scale, the instruments and two pieces of music, then adds clips keyed
 * by name. Dance writes eight bars of accompaniment, melody and drums for a given beat and round,
 * and Blaze writes eight bars of extra percussion to lay over them. Festivity cuts both short for
 * a closing stroke, while Roar, Whoosh and Shout turn a few numbers into layered notes. The static
 * fields are only read, so the methods depend on no order of calls.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Festival drums, a bamboo flute and a plucked lute; and somebody always shouts.</summary>
static class SelquinSounds
{
    /// <summary>
    /// The solo in Dance uses a pentatonic scale built on the same -5. Moving one means moving the
    /// other, and also Chords, Call and Reply, which are plain numbers.
    /// </summary>
    static readonly Scale Festival = Scale.Minor(-5);

    /// <summary>
    /// Callers adapt these through with, which yields a changed copy, so Length = beat * 0.6f in
    /// Dance leaves the field as it is.
    /// </summary>
    static readonly Note Bamboo =
            Flute with
            {
                Length = 0.4f,
                Breath = 0.22f,
                Dull = 5200,
                Attack = 0.02f,
                Decay = 0.5f,
                Volume = 0.3f,
                Sway = 0.01f,
            },
        Lute = Banjo with { Length = 0.6f, Decay = 7, Dull = 9000, Volume = 0.34f };

    /// <summary>The large drum, its rim, and a shout.</summary>
    static readonly Note[] Don =

        [
            new(0, 0.6f, 118)
            {
                // The pitch drops from 118 to 62, almost an octave, within one stroke, which gives
                // the drum its thud. The noise beside it lasts 0.1 seconds against 0.6 and only
                // marks the hit.
                SlideTo = 62,
                Attack = 0.002f,
                Decay = 9,
                Volume = 0.8f,
                Release = 0.1f,
            },
            new(0, 0.1f, 3)
            {
                Wave = Wave.Noise,
                Decay = 45,
                Thin = 250,
                Dull = 2600,
                Volume = 0.8f,
            },
        ],
        Ka =

        [
            new(0, 0.08f, 900)
            {
                // A small fall and a life of 0.08 seconds make a dry click that stays apart from
                // the low drum when Dance plays both in one bar.
                SlideTo = 760,
                Attack = 0.001f,
                Decay = 48,
                Volume = 0.4f,
            },
            new(0, 0.05f, 5)
            {
                Wave = Wave.Noise,
                Decay = 80,
                Thin = 1400,
                Dull = 9000,
                Volume = 0.5f,
            },
        ],
        Hey =

        [
            Shout(0, 262, 0.3f),
            Shout(0.012f, 330, 0.22f),
            Shout(0.02f, 208, 0.26f),
            new(0, 0.09f, 4)
            {
                Wave = Wave.Noise,
                Attack = 0.01f,
                Decay = 30,
                Thin = 900,
                Dull = 5000,
                Volume = 0.35f,
            },
        ];

    /// <summary>
    /// Dance gives Comp four beats per entry, so the eight entries fill the 32 beats that Make
    /// counts on. In each entry the second and third numbers lie 7 and 12 above the first.
    /// </summary>
    static readonly string[] Chords =
    [
        "-17 -10 -5",
        "-17 -10 -5",
        "-19 -12 -7",
        "-17 -10 -5",
        "-14 -7 -2",
        "-19 -12 -7",
        "-21 -14 -9",
        "-22 -15 -10",
    ];

    /// <summary>
    /// Both lines have 64 places of half a beat, dots included, which makes eight bars. Keep that
    /// count, since one round of Dance plays them together. They go to Synth.Tune without
    /// Festival.Rise, so the scale is not applied to them here.
    /// </summary>
    const string Call =
            "7 . 7 5 7 . 10 . 12 . 10 7 5 . . . 5 . 3 5 7 . 5 3 0 . . . . . . . 10 . 10 12 10 . 7 . 5 . 7 5 3 . . . 3 . 0 3 5 . 3 0 2 . . . . . . .",
        Reply =
            "12 . . . 10 12 . 7 . . 10 . 7 . . . 5 . . 7 10 . 7 . 7 . . . . . . . 14 . . . 12 14 . 10 . . 12 . 10 . . . 7 . . 10 12 . 10 7 6 . . . . . . .";

    /// <summary>
    /// Each piece lasts 32 beats: about 14.8 seconds at 0.4615, and 13.4 at the faster 0.4195 of
    /// the free games. The beat stands both in the length and in the call of Dance, and the two
    /// must change together. Free games add one to the round, so at round 0 they have the Call
    /// while the ordinary music has no melody.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Festival,
            Lute,
            Brass with
            {
                Attack = 0.08f,
                Dull = 2200,
            },
            new Reverb(0.2f, 0.9f, 0.5f),
            Synth.Music("Selquin", 32 * 0.4615f, static round => Dance(0.4615f, round), Loud.Music),
            FreeMusic.Of("Selquin free games", 32 * 0.4195f, Festival, "1 1 -1 2 3 -1 0 0", static round =>
                [.. Dance(0.4195f, round + 1), .. Blaze(0.4195f)]
            )
        ) with
        {
            Own = new()
            {
                ["spark"] = Synth.Clip("spark", 0.5f, Whoosh(0, 0.4f, 900, 2400), Loud.Press),
                ["ember"] = Synth.Clip("ember", 0.7f, [.. Whoosh(0, 0.5f, 2400, 600), .. Beat("...5", 0.12f, 0, Ka)], Loud.Accent),
                ["land"] = Synth.Clip(
                    "land",
                    0.7f,
                    [.. Beat("8", 1, 0, Don), .. Synth.Tune(Festival.Rise("5 6"), 0.05f, Lute)],
                    Loud.Accent
                ),
                ["leap"] = Synth.Clip(
                    "leap",
                    1,
                    [.. Synth.Tune(Festival.Rise("2 3 4 5 6 7"), 0.05f, Bamboo with { Length = 0.12f }), .. Whoosh(0.1f, 0.6f, 700, 3000)],
                    Loud.Scatter
                ),
                ["red dragon"] = Roar("red dragon", 150, "0 1 2 3"),
                ["blue dragon"] = Roar("blue dragon", 190, "1 2 3 4"),
                ["gold dragon"] = Roar("gold dragon", 230, "2 3 4 5"),
                ["swarm"] = Synth.Clip(
                    "swarm",
                    3.2f,
                    [
                        .. Beat("5.6.7.8.9.9.9999", 0.14f, 0, Don),
                        .. Beat("........5.6.7.8.", 0.14f, 0, Ka),
                        .. Synth.Tune(Festival.Rise("0 1 2 3 4 5 6 7"), 0.28f, Bamboo with { Length = 0.3f }),
                        .. Beat("9", 1, 2.3f, Hey),
                    ],
                    Loud.LargeWin
                ),
                ["whole window"] = Festivity("whole window", bars: 4),
                ["whole window of dragons"] = Festivity("whole window of dragons", bars: 8),
                ["tick"] = Synth.Clip("tick", 0.09f, Beat("7", 1, 0, Ka), Loud.Press),
                ["counted"] = Synth.Clip(
                    "counted",
                    1.1f,
                    [.. Beat("9.9", 0.12f, 0, Don), .. Beat("..9", 0.12f, 0, Hey), .. Chord(Festival.Rise("2 3 4 5"), 0.24f, 0.7f, Lute)],
                    Loud.Win
                ),
            },
        };

    /// <summary>Everybody joins in the dance, until the last stroke and a shout.</summary>
    static AudioClip Festivity(string name, int bars)
    {
        // Dance and Blaze fill eight bars whatever the argument says, so the filter drops what
        // starts from the last stroke on. With 4 bars the clip lasts 16 beats, 7.1 seconds, and
        // the stroke falls two beats before the end, at 6.2, which leaves the chord time to ring.
        // The 0.01 margin also catches a note due exactly on the stroke that rounding puts a hair
        // early.
        const float beat = 4 / 9f;
        var last = (bars * 4 - 2) * beat;
        return Synth.Clip(
            name,
            bars * 4 * beat,
            [
                .. Dance(beat, 3).Concat(Blaze(beat)).Where(note => note.Start < last - 0.01f),
                .. Beat("9", 1, last, Don),
                .. Beat("9", 1, last, Hey),
                .. Chord(Festival.Rise("0 2 4 7"), last, 0.8f, Lute),
            ],
            Loud.LargeWin
        );
    }

    /// <summary>
    /// One voice, falling to 0.72 of its pitch, so 262 ends near 189. Hey starts three of them at
    /// 0, 12 and 20 milliseconds, which sounds like several people and not like one chord.
    /// </summary>
    static Note Shout(float start, float pitch, float volume) =>
        new(start, 0.24f, pitch)
        {
            Wave = Wave.Saw,
            SlideTo = pitch * 0.72f,
            Attack = 0.015f,
            Decay = 7,
            Thin = 420,
            Dull = 1900,
            Volume = volume,
            Release = 0.05f,
        };

    /// <summary>
    /// Only the tone moves towards the second pitch; the noise is set by the first alone, with Thin
    /// 900 and Dull 2700 for the spark. A second pitch below the first gives a falling sound, as in
    /// the ember.
    /// </summary>
    static Note[] Whoosh(float start, float length, float from, float to) =>
        [
            new(start, length, 3)
            {
                // Attack and Release are shares of the length, so the swell keeps its shape when
                // stretched: 0.4 seconds gives 0.2 and 0.18.
                Wave = Wave.Noise,
                Attack = length * 0.5f,
                Decay = 0,
                Thin = from,
                Dull = from * 3,
                Volume = 0.8f,
                Release = length * 0.45f,
            },
            new(start, length, from)
            {
                SlideTo = to,
                Attack = length * 0.4f,
                Decay = 2,
                Volume = 0.12f,
                Release = length * 0.4f,
            },
        ];

    /// <summary>
    /// At pitch 150 the three voices start at 150, about 152 and 226.5, and each ends at 0.6 of its
    /// own start, so the intervals hold on the way down. The first two lie close enough to beat
    /// against each other, which roughens the growl.
    /// </summary>
    static AudioClip Roar(string name, float pitch, string chord) =>
        Synth.Clip(
            name,
            2,
            [
                .. new[] { 1, 1.013f, 1.51f }.Select(times => new Note(0, 1.3f, pitch * times)
                {
                    Wave = Wave.Saw,
                    SlideTo = pitch * times * 0.6f,
                    Ratio = 0.19f,
                    Bend = 4,
                    Attack = 0.1f,
                    Decay = 1.4f,
                    Thin = 280,
                    Dull = 2400,
                    Volume = 0.3f,
                    Release = 0.3f,
                }),
                .. Beat("9..8.9", 0.13f, 0, Don),
                .. Synth.Tune(Festival.Rise(chord), 0.09f, Lute with { Start = 0.5f }).Raised(1),
                .. Chord(Festival.Rise(chord), 0.9f, 0.8f, Bamboo with { Decay = 0.3f }),
            ],
            Loud.LargeWin
        );

    /// <summary>
    /// The remainder of round by 4 picks the melody: 1 the Call, 2 a solo, 3 the Reply over a quiet
    /// Call, 0 none; so round 5 has the Call again. The solo gets the full round, so 2 and 6 pass
    /// different numbers. A drum pattern has 8 places of half a beat, exactly one bar; a longer one
    /// would run into the next. Bars 3 and 7, counted from 0, carry the fill and the shout.
    /// </summary>
    static IEnumerable<Note> Dance(float beat, int round) =>
        [
            .. Comp(
                Chords,
                "b..cb.c.",
                beat * 4,
                Lute with
                {
                    Length = 1,
                    Decay = 3,
                    Dull = 2600,
                    Thin = 0,
                    Volume = 0.5f,
                },
                Lute with
                {
                    Volume = 0.13f,
                }
            ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Call, beat / 2, Bamboo with { Length = beat * 0.6f }),
                2 => Solo(Chords, Scale.DarkPentatonic(-5), beat, round, Lute with { Volume = 0.28f }, octaves: 1),
                3 =>
                [
                    .. Synth.Tune(Reply, beat / 2, Bamboo with { Length = beat * 0.8f }),
                    .. Synth.Tune(Call, beat / 2, Lute with { Volume = 0.16f }),
                ],
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat(bar % 4 == 3 ? "8.8.8888" : "8..8.8..", beat / 2, bar * 4 * beat, Don),
                            .. Beat(bar % 2 == 0 ? "..5.5.55" : "..5.5.5.", beat / 2, bar * 4 * beat, Ka),
                            .. Beat(bar % 4 == 3 ? "......7." : "........", beat / 2, bar * 4 * beat, Hey),
                        ]
                ),
        ];

    /// <summary>
    /// Sixteen quarter beats fill a bar. They are turned down to 0.35 on copies, so they shimmer
    /// beneath the dance and Ka keeps its volume for other callers. The second shout of bars 3 and
    /// 7 meets the one from Dance.
    /// </summary>
    static IEnumerable<Note> Blaze(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Beat("6666666666666666", beat / 4, bar * 4 * beat, Ka)
                            .Select(static note => note with { Volume = note.Volume * 0.35f }),
                        .. Drum("7.......", beat / 2, bar * 4 * beat),
                        .. Beat(bar % 2 == 1 ? "....6.6." : "........", beat / 2, bar * 4 * beat, Hey),
                    ]
            );
}
