/*
 * Composes the title's music and effects from notes in code, without recordings. Make is the way
 * in: it gets a SlotSounds from Machine.Sounds, with the main music and the free games' music, and
 * puts the title's named clips into Own. Swing writes one round of music from Chords, and the free
 * games lay Splash over it. Start times and lengths are in seconds and grow from the beat, so the
 * length given to a piece has to agree with its beat and its eight bars.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A slide guitar that is in no hurry, a ukulele, and a bass made of a wash tub.</summary>
static class OndravelSounds
{
    /// <summary>Major, with a lazy seventh.</summary>
    static readonly Scale Mixolydian = new(-9, 0, 2, 4, 5, 7, 9, 10);

    /// <summary>
    /// Patterns for notes rather than notes to be heard: Slide and TubBass have start and pitch 0,
    /// which a tune or a "with" fills in where they are used. "with" copies, so a clip that changes
    /// the length or the attack leaves these as they are for the others.
    /// </summary>
    static readonly Note Ukulele = Guitar with { Length = 0.5f, Decay = 6, Dull = 9000, Thin = 300, Volume = 0.17f },
        Slide =
            new(0, 0.7f, 0)
            {
                Wave = Wave.Saw,
                Attack = 0.06f,
                Decay = 0.8f,
                Dull = 2600,
                Volume = 0.2f,
                Sway = 0.012f,
                Release = 0.12f,
            },
        TubBass =
            new(0, 0.5f, 0)
            {
                Wave = Wave.Triangle,
                Attack = 0.01f,
                Decay = 4,
                Dull = 700,
                Volume = 0.6f,
                Sway = 0.01f,
                Release = 0.08f,
            };

    /// <summary>
    /// One entry to a bar, in semitones like the steps of the scale: the first number is for the
    /// bass, the other three are strummed together. The -33 of the first bar lies two octaves, 24
    /// semitones, below the scale's -9. There must be eight, because the tunes in Swing have 32
    /// steps and the lengths in Make count 32 beats. Solo plays over them too.
    /// </summary>
    static readonly string[] Chords =
    [
        "-33 -17 -14 -9",
        "-28 -16 -12 -9",
        "-33 -17 -14 -9",
        "-35 -19 -14 -11",
        "-28 -16 -12 -9",
        "-33 -17 -14 -9",
        "-26 -14 -11 -7",
        "-26 -14 -10 -7",
    ];

    /// <summary>
    /// Both pieces last exactly 8 bars of 4 beats: 32 * 0.566 = 18.112 and 32 * 0.51 = 16.32, so a
    /// new tempo needs a new length, or the loop gets a gap or a cut. The free games pass round +
    /// 1, and so are one step ahead in Swing's cycle of four. In "shards", i * 37 % 11 scatters the
    /// pitches without chance: 0, 4, 8, 1, 5 and so on, nine different steps of 170 from 1300 up to
    /// 3000. The last bell starts at 0.3 and ends at 0.6, within the clip's 0.7 seconds.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Mixolydian,
            Marimba,
            Accordion,
            new Reverb(0.22f, 0.7f, 0.4f),
            Synth.Music("Ondravel", 18.112f, static round => Swing(0.566f, round), Loud.Music),
            FreeMusic.Of("Ondravel free games", 16.32f, Mixolydian, "-2 -3 0 -1 1 0 0 0", static round =>
                [.. Swing(0.51f, round + 1), .. Splash(0.51f)]
            )
        ) with
        {
            Own = new()
            {
                ["coin"] = Synth.Clip(
                    "bank coin",
                    0.6f,
                    [.. Synth.Tune(Mixolydian.Rise("8 10"), 0.06f, Bell with { Length = 0.4f, Decay = 9 })],
                    Loud.Accent
                ),
                ["swell"] = Synth.Clip(
                    "swell",
                    0.9f,
                    [
                        Slide with
                        {
                            Length = 0.7f,
                            Pitch = 260,
                            SlideTo = 620,
                            Attack = 0.1f,
                        },
                        .. Synth.Tune(Mixolydian.Rise("4 5 6"), 0.08f, Marimba with { Start = 0.4f, Length = 0.4f }),
                    ],
                    Loud.Win
                ),
                ["hammer"] = Synth.Clip(
                    "hammer",
                    1.3f,
                    [
                        .. Beat("9.9.9", 0.16f, 0, Clap),
                        .. Drum("8.8.9", 0.16f),
                        .. Synth.Tune(Mixolydian.Lead("3 4 5 6"), 0.08f, Marimba with { Start = 0.75f, Length = 0.4f }),
                    ],
                    Loud.Win
                ),
                ["shards"] = Synth.Clip(
                    "shards",
                    0.7f,
                    [
                        .. Beat("7", 1, 0, Clap),
                        .. Enumerable
                            .Range(0, 9)
                            .Select(static i =>
                                Bell with
                                {
                                    Start = 0.02f + i * 0.035f,
                                    Length = 0.3f,
                                    Decay = 14,
                                    Pitch = 1300 + i * 37 % 11 * 170,
                                    Volume = 0.16f,
                                }
                            ),
                    ],
                    Loud.Accent
                ),
                ["oink"] = Synth.Clip("oink", 0.6f, [Snort(0), Snort(0.2f)], Loud.Accent),
                ["splash"] = Synth.Clip(
                    "splash",
                    0.9f,
                    [
                        .. Beat("7.5.4", 0.13f, 0, [Brush]),
                        .. new[] { 0f, 0.14f, 0.31f }.Select(static at =>
                            Slide with
                            {
                                Start = at,
                                Length = 0.12f,
                                Pitch = 620 + at * 600,
                                SlideTo = 1100 + at * 600,
                                Attack = 0.01f,
                            }
                        ),
                    ],
                    Loud.Accent
                ),
                ["song"] = Synth.Clip(
                    "song",
                    2.2f,
                    [
                        .. Synth.Tune(Mixolydian.Rise("4 5 6 8 7 8"), 0.28f, Accordion with { Length = 0.3f }),
                        .. Synth.Tune(Mixolydian.Rise("1 . 2 . 1 ."), 0.28f, Marimba with { Length = 0.4f }),
                    ],
                    Loud.Win
                ),
                ["roll"] = Synth.Clip(
                    "roll",
                    1.8f,
                    [
                        .. Drum("6.5.6.5.6.5.7", 0.12f),
                        .. Synth.Tune(Mixolydian.Rise("2 3 4 5 6 7 8"), 0.2f, Marimba with { Length = 0.3f }),
                    ],
                    Loud.Win
                ),
                ["swing"] = Synth.Clip(
                    "swing",
                    0.7f,
                    [Slide with { Length = 0.5f, Pitch = 300, SlideTo = 700, Attack = 0.05f }, Snort(0.3f)],
                    Loud.Accent
                ),
                ["found 1"] = Found(1, "2 3"),
                ["found 2"] = Found(2, "1 2 3 5"),
                ["found 3"] = Found(3, "0 1 2 3 4 6"),
                ["found 4"] = Found(4, "0 2 3 2 3 5 4 6"),
            },
        };

    /// <summary>The more was found, the further it climbs.</summary>
    static AudioClip Found(int size, string way) =>
        Synth.Clip(
            $"found {size}",
            0.7f + 0.3f * size,
            [
                .. Synth.Tune(Mixolydian.Rise(way), 0.11f, Accordion with { Length = 0.3f }),
                .. Synth.Tune(Mixolydian.Rise(way), 0.11f, Bell with { Length = 0.5f, Decay = 7 }),
            ],
            Loud.Win
        );

    /// <summary>
    /// Slides from 170 up to 300 within 0.16 seconds, roughened by breath. Only the start is left
    /// to the caller: "oink" places two at 0 and 0.2, so the second begins 0.04 seconds after the
    /// first has run its length.
    /// </summary>
    static Note Snort(float start) =>
        new(start, 0.16f, 170)
        {
            Wave = Wave.Saw,
            SlideTo = 300,
            Ratio = 0.13f,
            Bend = 5,
            Breath = 0.5f,
            Attack = 0.02f,
            Decay = 4,
            Thin = 350,
            Dull = 2400,
            Volume = 0.8f,
            Release = 0.04f,
        };

    /// <summary>Eight bars of four, with a long and a short half to every beat.</summary>
    static IEnumerable<Note> Swing(float beat, int round) =>
        [
            .. Chords.SelectMany(
                (chord, i) =>
                {
                    // Split at single spaces: a second space would give an empty entry. The first
                    // entry is parsed as a whole number below, so it cannot be a rest.
                    var notes = chord.Split(' ');
                    // The bar without its bass: "-33 -17 -14 -9" leaves "-17 -14 -9" for the
                    // ukulele.
                    var strum = string.Join(' ', notes[1..]);
                    // Bar i starts at beat i * 4. With a beat of 0.566, bar 1 has its bass at
                    // 2.264 seconds and the same note seven semitones higher, a fifth, two beats
                    // later at 3.396. The strums at 1.67 and 3.67 come about two thirds through
                    // their beats, not halfway, and that makes the swing. Brush and drum patterns
                    // have eight steps of half a beat, which is one bar.
                    return (Note[])
                        [
                            .. Synth.Tune(notes[0], 0, TubBass with { Start = i * 4 * beat }),
                            .. Synth.Tune($"{int.Parse(notes[0]) + 7}", 0, TubBass with { Start = (i * 4 + 2) * beat }),
                            .. new[] { 1f, 1.67f, 3f, 3.67f }.SelectMany(at => Chord(strum, (i * 4 + at) * beat, 0.4f, Ukulele)),
                            .. Beat("5...4...", beat / 2, i * 4 * beat, [Brush]),
                            .. Drum("4.......", beat / 2, i * 4 * beat),
                        ];
                }
            ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Mixolydian.Notes("7 . 9 . 8 7 . . 4 . 5 . 6 . . . 7 . 9 . 11 10 . . 9 . 8 . 7 . . ."),
                    beat,
                    Slide with
                    {
                        Length = beat * 1.5f,
                    }
                ),
                2 => Solo(Chords, Mixolydian, beat, round, Ukulele with { Volume = 0.3f }, octaves: 2),
                3 => Synth.Tune(
                    Mixolydian.Notes("11 . . 9 10 . 8 . 9 . . 7 8 . . . 6 . 8 . 9 . 11 . 10 . 8 . 7 . . ."),
                    beat,
                    Slide with
                    {
                        Length = beat * 1.4f,
                        Volume = 0.17f,
                    }
                ),
                _ => [],
            },
        ];

    /// <summary>
    /// Has to cover the same eight bars as Swing at the same beat, since the two are simply joined
    /// into one list of notes. Its claps fall on steps 2 and 6 of half a beat, which are beats 1
    /// and 3 counted from 0, together with the ukulele's longer strums. The marimba's four notes
    /// fill the bar, one to a beat.
    /// </summary>
    static IEnumerable<Note> Splash(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Beat("..5...5.", beat / 2, i * 4 * beat, Clap),
                        .. Beat("3.33.33.", beat / 2, i * 4 * beat, Shaker),
                        .. Synth.Tune(Mixolydian.Rise("4 5 6 5"), beat, Marimba with { Start = i * 4 * beat, Volume = 0.12f }),
                    ]
            );
}
