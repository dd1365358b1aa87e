/*
 * Builds the sounds of the Bexolt title: two looping pieces of music and a set of named clips.
 * Make is the entry; it hands Machine.Sounds the scale, the instruments and two callbacks, and
 * each callback asks Yard for the notes of one round. Yard lays bass, blocks, drums and a lead
 * voice over the same eight bars of Chords. The lengths must agree: chords, tune and drum patterns
 * each fill 32 beats, which is also the length given to both pieces.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Temple blocks and a plucked lute in the mist, slow; then suddenly twice as fast.</summary>
static class BexoltSounds
{
    /// <summary>
    /// Seconds per beat at 91 beats a minute, about 0.659, so the 32 beats of the main music last
    /// about 21.1 seconds. Calls such as Beat("9", ...) still reach the imported method, because a
    /// constant can't be invoked.
    /// </summary>
    const float Beat = 60f / 91;

    /// <summary>
    /// Must stand above Chords: static fields are set from top to bottom, and Chords already reads
    /// this one. Tune and chords follow a change of scale, but the pitches given straight to
    /// Synth.Note in Make don't.
    /// </summary>
    static readonly Scale Temple = Scale.DarkPentatonic(-8);

    /// <summary>
    /// Variants made by "with", so the shared Koto and Flute keep their own settings. Further down
    /// they are varied again for a single use, such as the quieter Pipa at volume 0.1 under the
    /// broken chords.
    /// </summary>
    static readonly Note Pipa = Koto with { Length = 0.7f, Volume = 0.28f },
        DeepFlute = Flute with { Length = 1.4f, Breath = 0.2f, Volume = 0.26f };

    /// <summary>
    /// Has a fixed pitch of its own, outside the scale. The clip "other step" multiplies it by
    /// 0.75, so 620 becomes 465 and the two steps can be told apart.
    /// </summary>
    static readonly Note[] Block = [Marimba with { Length = 0.14f, Pitch = 620, Decay = 30, Volume = 0.6f, Release = 0.03f }];

    /// <summary>
    /// One chord for each bar of four beats: 8 * 4 = 32 beats. Adding or removing one also means
    /// changing the 32 in Make, the 8 repeats in Yard and the length of Tune.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "-1 1 3", "0 2 4", "1 3 5", "0 2 4", "-1 1 3", "-2 1 3" }.Select(static steps => Temple.Notes(steps)),
    ];

    /// <summary>
    /// 64 entries, dots included, played at half a beat each: 64 / 2 = 32 beats, the length of the
    /// eight chords. A dot takes up time like a number does, so dropping one would shift the rest
    /// of the tune against the bass.
    /// </summary>
    const string Tune =
        "5 . . 7 . 8 7 . 5 . 4 . . . . . 3 . 4 5 . . 7 . 5 . . . . . . . 8 . . 9 . 8 7 . 8 . 5 . . . . . 4 . 5 4 . 3 2 . 0 . . . . . . .";

    /// <summary>
    /// The free games play at 0.9 of the beat, about 0.593 seconds, and that factor has to be the
    /// same in the length and in the call to Yard, or the loop and its notes would drift apart.
    /// Their round is moved on by one, so that round 0 brings the flute tune and not the broken
    /// chords. The keys of Own are the names of the clips.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Temple,
            Pipa with
            {
                Length = 1,
            },
            Horn,
            new Reverb(0.28f, 1, 0.45f),
            Synth.Music("Bexolt", Beat * 32, static round => Yard(Beat, round, isFast: round % 4 == 3), Loud.Music),
            FreeMusic.Of("Bexolt free games", Beat * 0.9f * 32, Temple, "2 0 2 -1 -2 0 0 0", static round =>
                Yard(Beat * 0.9f, round + 1, isFast: true)
            )
        ) with
        {
            Own = new()
            {
                ["punch"] = Synth.Clip(
                    "punch",
                    0.8f,
                    [
                        .. Beat("9.8", 0.12f, 0, Tom),
                        new(0, 0.25f, 4)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 18,
                            Thin = 400,
                            Dull = 5000,
                            Volume = 1,
                        },
                        .. Beat("..9", 0.12f, 0, Block),
                    ],
                    Loud.Accent
                ),
                ["charge"] = Synth.Clip(
                    "charge",
                    0.9f,
                    [
                        new(0, 0.75f, 110)
                        {
                            // Glides from 110 up to 520 in 0.75 seconds while seven block strokes
                            // climb with it, 0.1 seconds apart, the last one at 0.6.
                            Wave = Wave.Triangle,
                            SlideTo = 520,
                            Attack = 0.2f,
                            Decay = 0.2f,
                            Volume = 0.3f,
                            Release = 0.06f,
                        },
                        .. Beat("5678999", 0.1f, 0, Block),
                    ],
                    Loud.Accent
                ),
                ["kind"] = Synth.Clip(
                    "kind",
                    4.2f,
                    [
                        Gamelan with
                        {
                            Length = 3.4f,
                            Pitch = Synth.Note(-20),
                            Volume = 0.4f,
                        },
                        .. Beat("9.9.99", 0.16f, 0, Tom),
                        .. Synth.Tune(Temple.Notes("0 2 4 5 7 9 10 12"), 0.12f, Pipa with { Start = 0.9f }),
                        .. Synth.Tune(Temple.Notes("12 . 10 . 12 . . ."), 0.2f, DeepFlute with { Start = 1.9f }),
                        Gamelan with
                        {
                            Start = 2,
                            Length = 2.2f,
                            Pitch = Synth.Note(-1),
                            Volume = 0.3f,
                        },
                    ],
                    Loud.LargeWin
                ),
                ["leap"] = Synth.Clip(
                    "leap",
                    1,
                    [
                        new(0, 0.5f, 400)
                        {
                            // The rise from 400 to 1300 is over after 0.5 seconds; snare and drum
                            // strike together at 0.55, as the landing. Move them along if the
                            // length of the rise changes.
                            Wave = Wave.Triangle,
                            SlideTo = 1300,
                            Attack = 0.05f,
                            Decay = 1,
                            Volume = 0.3f,
                            Release = 0.05f,
                        },
                        .. Beat("9", 1, 0.55f, Snare),
                        .. Beat("9", 1, 0.55f, Tom),
                    ],
                    Loud.Accent
                ),
                ["row"] = Synth.Clip(
                    "row",
                    1.1f,
                    [.. Synth.Tune(Temple.Notes("0 2 4 5 7 9"), 0.09f, Pipa), .. Beat("9", 1, 0.6f, Block)],
                    Loud.Accent
                ),
                ["breath"] = Synth.Clip(
                    "breath",
                    1.8f,
                    [
                        new(0, 1.6f, 3)
                        {
                            // Swells for 0.7 of its 1.6 seconds, with the flute sliding upwards
                            // over nearly the same time.
                            Wave = Wave.Noise,
                            Attack = 0.7f,
                            Decay = 0.6f,
                            Thin = 500,
                            Dull = 3600,
                            Volume = 0.7f,
                            Release = 0.3f,
                        },
                        DeepFlute with
                        {
                            Length = 1.5f,
                            Pitch = Synth.Note(4),
                            SlideTo = Synth.Note(11),
                        },
                    ],
                    Loud.Accent
                ),
                ["gong"] = Synth.Clip(
                    "gong",
                    2.6f,
                    [
                        Gamelan with
                        {
                            Length = 2.4f,
                            Pitch = Synth.Note(-20),
                            Volume = 0.5f,
                        },
                        Gamelan with
                        {
                            Length = 2.4f,
                            Pitch = Synth.Note(-1),
                            Volume = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["step"] = Synth.Clip("step", 0.25f, Beat("9", 1, 0, Block), Loud.Press),
                ["other step"] = Synth.Clip(
                    "other step",
                    0.25f,
                    [.. Beat("9", 1, 0, Block).Select(static note => note with { Pitch = note.Pitch * 0.75f })],
                    Loud.Press
                ),
            },
        };

    /// <summary>
    /// Gives the notes of one round of 32 beats. Being fast leaves the beat as it is: the patterns
    /// are just denser and the drum joins in. A pattern has 16 characters of a quarter beat, so one
    /// bar, and is repeated for the eight chords. Volumes are multiplied, not set, which keeps the
    /// accents within a pattern. The lead changes with round % 4: broken chords, flute tune,
    /// plucked tune, solo. Broken chords start at bar * 4 * beat, so bar 3 begins at beat 12.
    /// </summary>
    static IEnumerable<Note> Yard(float beat, int round, bool isFast) =>
        [
            .. Comp(
                Chords,
                isFast ? "b.b.f.b.b.bbf.b." : "b.......f.......",
                beat * 4,
                // What is slow rings until the next note.
                isFast ? Bass with { Length = beat, Dull = 500 } : Bass with { Length = 2 * beat, Decay = 1.8f, Dull = 500 },
                Pipa
            ),
            .. Beat(string.Concat(Enumerable.Repeat(isFast ? "7.4.6.447.4.6.66" : "7.....5...4.....", 8)), beat / 4, 0, Block)
                .Select(static note => note with { Volume = note.Volume * 0.45f }),
            .. isFast
                ? Beat(string.Concat(Enumerable.Repeat("8...5.6.8...5.77", 8)), beat / 4, 0, Tom)
                    .Select(static note => note with { Volume = note.Volume * 0.5f })
                : [],
            .. (round % 4) switch
            {
                1 => Synth.Tune(Temple.Notes(Tune), beat / 2, DeepFlute),
                2 => Synth.Tune(Temple.Notes(Tune), beat / 2, Pipa),
                3 => Solo(Chords, Temple, beat, round, Pipa, octaves: 1),
                _ => Chords.SelectMany((chord, bar) => Broken(chord, bar * 4 * beat, beat / 2, Pipa with { Volume = 0.1f })),
            },
        ];
}
