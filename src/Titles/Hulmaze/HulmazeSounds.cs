/*
 * Builds the music and the effects out of lists of notes. Make hands Machine.Sounds a scale, two
 * voices, a reverb and two pieces of music, then adds named clips, four of which HulmazeShots
 * plays by key. Both pieces come from Parade, which lays bass, organ and drums under a melody
 * picked by the number of the round. Chords, melodies and drum strings are all written to fill 32
 * beats, so a change to the length of one has to be made in the others too.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A gallop in two: steam organ, trombone with a slide too many, and the cymbal on every leap.</summary>
static class HulmazeSounds
{
    /// <summary>
    /// At 168 beats a minute one beat is about 0.357 seconds, and a round of 32 beats about 11.4.
    /// </summary>
    const float Beat = 60f / 168;

    /// <summary>
    /// Must stay above Chords: static fields are set in the order they are written, and Chords
    /// calls Ring.Notes.
    /// </summary>
    static readonly Scale Ring = Scale.Major(-3);

    static readonly Note Steam = Pipes with { Length = 0.3f, Volume = 0.15f, Sway = 0.008f },
        Trombone = Brass with { Length = 0.4f, Dull = 1800, Attack = 0.03f, Volume = 0.26f };

    /// <summary>
    /// Sixteen chords of two beats each fill the 32 beats of a round. The numbers are steps of Ring
    /// and are turned into notes just once.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4",
            "0 2 4",
            "4 6 8",
            "4 6 8",
            "4 6 8",
            "1 3 5",
            "4 6 8",
            "0 2 4",
            "0 2 4",
            "0 2 4",
            "3 5 7",
            "3 5 7",
            "1 3 5",
            "0 2 4",
            "4 6 8",
            "4 6 8",
        }.Select(static steps => Ring.Notes(steps)),
    ];

    /// <summary>
    /// Sixty-four steps of half a beat, 32 in each half, where a dot takes up a step without a new
    /// note. The space that ends the first half keeps its last dot apart from the 7 that follows.
    /// </summary>
    const string Gallop =
        "7 6 7 8 9 8 9 11 8 . 6 . 4 . . . 8 7 8 9 10 9 10 11 9 . 7 . 4 . . . "
        + "7 6 7 8 9 8 9 11 12 . 10 . 8 . . . 10 9 8 7 9 8 7 6 8 . 6 . 4 . . .";

    /// <summary>
    /// The free piece shortens the beat to 92%, about 183 a minute, and its total length by the
    /// same factor, so the notes still fill it. It passes round + 1 to Parade, which puts it one
    /// melody ahead of the ordinary piece, and claps 32 steps of a whole beat on top. The roll has
    /// 16 hits 0.05 seconds apart, 0.8 in all, which is as long as Ready waits when nobody hurries.
    /// The clips more and fewer are one slide played in opposite directions.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Ring,
            Bell with
            {
                Length = 0.8f,
            },
            Steam with
            {
                Length = 0.6f,
            },
            new Reverb(0.22f, 0.95f, 0.4f),
            Synth.Music("Hulmaze", Beat * 32, static round => Parade(Beat, round), Loud.Music),
            FreeMusic.Of("Hulmaze free games", Beat * 0.92f * 32, Ring, "1 -2 0 1 2 3 -2 -2 -1 3 -2 -1 2 -2 0 0", static round =>
                [.. Parade(Beat * 0.92f, round + 1), .. Beat("5.7.5.7.5.7.5.7.5.7.5.7.5.7.5.79", Beat * 0.92f, 0, Clap)]
            )
        ) with
        {
            Own = new()
            {
                ["roll"] = Synth.Clip("roll", 0.9f, Beat("3344455566677789", 0.05f, 0, Snare), Loud.Accent),
                ["tick"] = Synth.Clip(
                    "tick",
                    0.12f,
                    [Marimba with { Length = 0.1f, Pitch = Synth.Note(9), Decay = 32, Release = 0.03f }],
                    Loud.Click
                ),
                ["shot"] = Synth.Clip(
                    "shot",
                    0.9f,
                    [
                        new(0, 0.5f, 180)
                        {
                            // The boom drops from 180 to 48 while a burst of noise starts with it;
                            // a quieter tone enters 0.12 seconds later and climbs from 700 to
                            // 1900.
                            SlideTo = 48,
                            Attack = 0.001f,
                            Decay = 7,
                            Volume = 0.9f,
                            Release = 0.1f,
                        },
                        new(0, 0.4f, 4)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 9,
                            Dull = 5000,
                            Volume = 0.9f,
                        },
                        new(0.12f, 0.6f, 700)
                        {
                            Wave = Wave.Triangle,
                            SlideTo = 1900,
                            Attack = 0.05f,
                            Decay = 2,
                            Volume = 0.25f,
                            Release = 0.1f,
                        },
                    ],
                    Loud.Accent
                ),
                ["hit"] = Synth.Clip(
                    "hit",
                    0.9f,
                    [.. Beat("9", 1, 0, Crash), .. Synth.Tune(Ring.Rise("3 4 5 6"), 0.06f, Bell with { Length = 0.5f })],
                    Loud.Win
                ),
                ["gold"] = Synth.Clip(
                    "gold",
                    2.2f,
                    [
                        .. Beat("9", 1, 0, Crash),
                        .. Synth.Tune(Ring.Rise("3 4 5 6 7 8 9"), 0.09f, Steam),
                        .. Chord(Ring.Rise("0 1 2 3"), 0.7f, 1.3f, Trombone with { Length = 1.3f }).Doubled(),
                    ],
                    Loud.LargeWin
                ),
                ["more"] = Synth.Clip(
                    "more",
                    0.5f,
                    [Trombone with { Length = 0.3f, Pitch = Synth.Note(-3), SlideTo = Synth.Note(4) }],
                    Loud.Accent
                ),
                ["fewer"] = Synth.Clip(
                    "fewer",
                    0.5f,
                    [Trombone with { Length = 0.3f, Pitch = Synth.Note(4), SlideTo = Synth.Note(-3) }],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// Melodies go round in fours: remainder 0 has chords and drums alone, 1 the gallop on the
    /// organ, 2 a tune for trombone, 3 the gallop on bells with a solo over the first eight chords.
    /// The drum and melody strings hold 64 steps of half a beat, which makes 32 beats; a step lost
    /// in one would shift all that follows in it. For remainder 2 the cymbals fall on steps 11 and
    /// 15 of each sixteen, counted from 0, where the trombone has dots, and at a quarter of their
    /// volume.
    /// </summary>
    static IEnumerable<Note> Parade(float beat, int round) =>
        [
            .. Comp(
                Chords,
                "bcfc",
                beat * 2,
                Bass with
                {
                    Length = beat * 0.8f,
                    Dull = 700,
                },
                Steam with
                {
                    Length = beat * 0.4f,
                    Volume = 0.06f,
                }
            ),
            .. Beat("7...7...7...7...7...7...7...7...7...7...7...7...7...7...7...7...", beat / 2, 0, Kick),
            .. Beat("..5...5...5...5...5...5...5...56..5...5...5...5...5...5...5..666", beat / 2, 0, Snare),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Ring.Notes(Gallop), beat / 2, Steam),
                2 =>
                [
                    .. Synth.Tune(
                        Ring.Notes(
                            "4 . . 2 . . 0 . 1 . . . . . . . 1 . . 3 . . 1 . 2 . . . . . . . 4 . . 2 . . 0 . 3 . . . . . . . 1 . 2 . 3 . 4 . 4 . 1 . 4 . . ."
                        ),
                        beat / 2,
                        Trombone
                    ),
                    .. Beat("...........7...7...........7...7...........7...7...........7...7", beat / 2, 0, Crash)
                        .Select(static note => note with { Volume = note.Volume * 0.25f }),
                ],
                3 =>
                [
                    .. Synth.Tune(Ring.Notes(Gallop), beat / 2, Bell with { Length = 0.3f, Volume = 0.12f }).Raised(1),
                    .. Solo(Chords[..8], Ring, beat, round, Trombone with { Volume = 0.16f }),
                ],
                _ => [],
            },
        ];
}
