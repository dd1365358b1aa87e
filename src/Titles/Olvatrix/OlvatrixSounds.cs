/*
 * Builds the machine's sound set from lists of notes and returns it from Make as music, free-game
 * music and named clips. Lazy writes one pass of the backing, eight bars of four beats, and its
 * round argument picks the melody on top. Make hands Lazy to the music makers as a callback and
 * fills Own, whose keys OlvatrixTitle looks up by the same strings. Bar count, pattern repeats and
 * loop length are separate numbers that must agree at 32 beats.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Lazy disco by the pool: a bright guitar off the beat, electric piano, and somebody snaps his fingers.</summary>
static class OlvatrixSounds
{
    /// <summary>
    /// Seconds for one beat at 117 beats a minute, about 0.513. Where Beat is followed by
    /// parentheses it means the imported method, since a constant can't be invoked.
    /// </summary>
    const float Beat = 60f / 117;

    /// <summary>
    /// The seventh step is 10 semitones, not the 11 of a major scale. Static fields are set from
    /// top to bottom, so this must stay above Chords, which uses it.
    /// </summary>
    static readonly Scale Mixolydian = new(1, 0, 2, 4, 5, 7, 9, 10);

    static readonly Note Chop = Guitar with { Length = 0.18f, Decay = 9, Dull = 9000, Thin = 300, Volume = 0.16f },
        Keys = ElectricPiano with { Length = 1.1f, Volume = 0.18f };

    static readonly Note[] Snap =
    [
        new(0, 0.05f, 1900)
        {
            SlideTo = 900,
            Attack = 0.001f,
            Decay = 60,
            Volume = 0.4f,
        },
        new(0.002f, 0.07f, 3)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 55,
            Thin = 1400,
            Dull = 8000,
            Volume = 0.8f,
        },
    ];

    /// <summary>
    /// One entry a bar. Each string holds three scale steps, not semitones, and Mixolydian.Notes
    /// turns them into pitches once, when the class is set up.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "-1 1 3", "-1 1 3", "3 5 7", "3 5 7", "0 2 4", "-1 1 3" }.Select(static steps =>
            Mixolydian.Notes(steps)
        ),
    ];

    /// <summary>
    /// There are 64 half-beat slots, 32 in each string, with a dot where no new note starts. At
    /// beat / 2 they last 32 beats, as long as the eight chords, so a slot added must be balanced
    /// by one taken away.
    /// </summary>
    const string Tune =
        "4 . . 5 7 . . 6 . 5 . 4 . . . . 3 . . 4 6 . . 5 . 4 . 3 . . . . "
        + "5 . . 7 9 . . 8 . 7 . 5 . . 4 . 7 . 6 . 5 . 4 . 3 . . . . . . .";

    /// <summary>
    /// The free-game beat is 0.92 of the normal one, about 127 beats a minute. Its kick has 64
    /// slots of Beat * 0.46, half that shorter beat, and so fills the same 32 beats. round + 1
    /// shifts the melody: a round of 0 has none in the normal music but gets the piano tune here.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Mixolydian,
            Vibraphone with
            {
                Length = 0.9f,
                Volume = 0.28f,
            },
            Keys,
            new Reverb(0.2f, 0.85f, 0.3f),
            Synth.Music("Olvatrix", Beat * 32, static round => Lazy(Beat, round), Loud.Music),
            FreeMusic.Of("Olvatrix free games", Beat * 0.92f * 32, Mixolydian, "2 0 1 -2 -2 3 0 0", static round =>
                [.. Lazy(Beat * 0.92f, round + 1), .. Beat(string.Concat(Enumerable.Repeat("7...7...", 8)), Beat * 0.46f, 0, Kick)]
            )
        ) with
        {
            Own = new()
            {
                ["dive"] = Synth.Clip(
                    "dive",
                    0.9f,
                    [
                        new(0, 0.4f, 1500)
                        {
                            // The tone slides from 1500 to 500 over 0.4 seconds and the noise
                            // begins at 0.4, so the splash follows the fall. It ends at 0.85,
                            // inside the 0.9 second clip.
                            Wave = Wave.Triangle,
                            SlideTo = 500,
                            Attack = 0.02f,
                            Decay = 1,
                            Volume = 0.25f,
                            Release = 0.05f,
                        },
                        new(0.4f, 0.45f, 4)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.002f,
                            Decay = 8,
                            Thin = 500,
                            Dull = 6500,
                            Volume = 0.9f,
                            Release = 0.05f,
                        },
                    ],
                    Loud.Accent
                ),
                ["water"] = Synth.Clip(
                    "water",
                    1.4f,
                    [
                        new(0, 1.2f, 3)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.5f,
                            Decay = 0.8f,
                            Thin = 400,
                            Dull = 5000,
                            Volume = 0.8f,
                            Release = 0.2f,
                        },
                        .. Synth.Tune(Mixolydian.Rise("0 1 2 3 4"), 0.12f, Keys with { Length = 0.4f }),
                    ],
                    Loud.Accent
                ),
                ["card"] = Synth.Clip(
                    "card",
                    0.6f,
                    [.. Beat("9", 1, 0, Snap), .. Synth.Tune(Mixolydian.Notes("7 9"), 0.07f, Vibraphone with { Length = 0.4f })],
                    Loud.Accent
                ),
                ["sum"] = Synth.Clip(
                    "sum",
                    1.8f,
                    [
                        .. Synth.Tune(Mixolydian.Rise("3 4 5 6 7"), 0.09f, Vibraphone),
                        .. Chord(Mixolydian.Rise("0 1 2 3"), 0.5f, 1.1f, Keys).Doubled(),
                    ],
                    Loud.Win
                ),
                ["round"] = Synth.Clip(
                    "round",
                    1.9f,
                    [
                        new(0, 0.35f, 2300)
                        {
                            Wave = Wave.Square,
                            Ratio = 0.02f,
                            Bend = 3,
                            Attack = 0.01f,
                            Decay = 0,
                            Dull = 6000,
                            Volume = 0.2f,
                            Release = 0.02f,
                        },
                        .. Synth.Tune(Mixolydian.Rise("3 4 5 6 7 8"), 0.1f, Vibraphone with { Start = 0.4f }),
                        .. Beat("9", 1, 1, Crash),
                    ],
                    Loud.Win
                ),
                ["crowd"] = Synth.Clip(
                    "crowd",
                    2.4f,
                    [
                        new(0, 2.2f, 5)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.4f,
                            Decay = 0.5f,
                            Thin = 600,
                            Dull = 3200,
                            Volume = 0.7f,
                            Release = 0.4f,
                        },
                        .. Beat("5768575867584756", 0.09f, 0.3f, Clap),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// The beat comes in as seconds, so both tempos share this. The light chops fall half a beat
    /// late: in bar 1 the first starts at 4.5 beats, about 2.31 seconds at the normal tempo. Snaps
    /// sit in slots 2 and 6 of eight half beats, the second and fourth beat of the bar. round % 4
    /// picks piano, guitar, solo or, at 0, no melody.
    /// </summary>
    static IEnumerable<Note> Lazy(float beat, int round) =>
        [
            .. Comp(Chords, "b..b..f.b.b...f.", beat * 4, Bass with { Length = beat * 0.7f, Dull = 640 }, Chop),
            .. Chords
                .SelectMany(
                    (chord, bar) =>
                        new[] { 0.5f, 1.5f, 2.5f, 3.5f }.SelectMany(late =>
                            Chord(chord, (bar * 4 + late) * beat, 0.16f, Chop with { Volume = 0.07f })
                        )
                )
                .Raised(1),
            .. Chords.SelectMany((chord, bar) => Chord(chord, bar * 4 * beat, beat * 3, Keys with { Volume = 0.05f })),
            .. Beat(string.Concat(Enumerable.Repeat("..7...7.", 8)), beat / 2, 0, Snap)
                .Select(static note => note with { Volume = note.Volume * 0.5f }),
            .. Beat(string.Concat(Enumerable.Repeat("4243", 16)), beat / 2, 0, Shaker),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Mixolydian.Notes(Tune), beat / 2, Keys with { Length = beat, Volume = 0.2f }),
                2 => Synth.Tune(Mixolydian.Notes(Tune), beat / 2, Guitar with { Length = 0.7f }).Raised(1),
                3 => Solo(Chords, Mixolydian, beat, round, Vibraphone with { Volume = 0.2f }),
                _ => [],
            },
        ];
}
