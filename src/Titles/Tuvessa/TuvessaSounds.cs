/*
 * Composes the music and the effects of Tuvessa as lists of notes, which Synth turns into clips.
 * Make hands everything over: Stitches writes eight bars for both pieces of music, and Parade adds
 * drums and long chords in free games. Both pick their chords by the round, which runs in a cycle
 * of four, so they must be given the same round to stay in harmony. Needle is the single stitch
 * from which the machine and snip effects are made.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Short strings and a flute over a stitch that runs on and on.</summary>
static class TuvessaSounds
{
    static readonly Scale Major = Scale.Major(0);

    static readonly Note Short = Strings with { Length = 0.24f, Attack = 0.012f, Decay = 5, Dull = 3200, Volume = 0.3f, Release = 0.08f };

    /// <summary>
    /// One entry for each of the eight bars, written as steps of the scale. The first number of an
    /// entry is also the bass note, and Parade reads the entries by the index of the bar, so both
    /// lists need eight.
    /// </summary>
    static readonly string[] Chords = ["-12 -5 4", "-8 -5 4", "-7 0 5", "-5 -1 2", "-12 -5 4", "-3 4 9", "-10 -3 2", "-5 2 7"],
        Bridge = ["-3 0 4", "-7 0 5", "-12 -5 4", "-5 -1 7", "-3 0 4", "-10 -3 2", "-7 0 5", "-5 2 7"];

    /// <summary>
    /// The length of each piece is eight of its bars: 8 × 1.968 = 15.744 and 8 × 1.784 = 14.272
    /// seconds. Change the bar and the total together, or notes and clip no longer end at the same
    /// time. Free games pass round + 1 to both parts, which puts them one variation ahead. The
    /// machine clip sets 24 stitches 0.06 seconds apart; the last one ends at 1.44, within its 1.5
    /// seconds.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Major,
            Vibraphone,
            Strings with
            {
                Attack = 0.05f,
                Length = 1.2f,
            },
            new Reverb(0.14f, 0.6f, 0.4f),
            Synth.Music("Tuvessa", 15.744f, static round => Stitches(1.968f, round), Loud.Music),
            FreeMusic.Of("Tuvessa free games", 14.272f, Major, "-2 -1 0 -3 -2 0 0 0", static round =>
                [.. Stitches(1.784f, round + 1), .. Parade(1.784f, round + 1)]
            )
        ) with
        {
            Own = new()
            {
                ["machine"] = Synth.Clip(
                    "machine",
                    1.5f,
                    [.. Enumerable.Range(0, 24).SelectMany(static i => Needle(i * 0.06f))],
                    Loud.Accent
                ),
                ["snip"] = Synth.Clip(
                    "snip",
                    0.3f,
                    [
                        .. Needle(0),
                        .. Beat("9", 1, 0.07f, Shaker),
                        new(0.05f, 0.16f, 2600)
                        {
                            SlideTo = 3600,
                            Attack = 0.002f,
                            Decay = 26,
                            Volume = 0.4f,
                        },
                    ],
                    Loud.Accent
                ),
                ["second"] = Synth.Clip("second", 0.5f, Synth.Tune(Major.Rise("4 3 5"), 0.08f, Short with { Length = 0.3f }), Loud.Accent),
                ["queen"] = Synth.Clip(
                    "queen",
                    2.2f,
                    [
                        .. Synth.Tune(Major.Rise("0 2 4 6 7 8 9"), 0.09f, Flute with { Length = 0.3f }).Doubled(),
                        .. Chord(Major.Rise("0 1 2 3 5"), 0.66f, 1.4f, Strings with { Attack = 0.04f }).Doubled(),
                        .. Drum("5.6.7.9", 0.11f),
                    ],
                    Loud.LargeWin
                ),
                ["curtain"] = Synth.Clip(
                    "curtain",
                    2.4f,
                    [
                        .. Synth.Tune(Major.Rise("6 5 4 5 6 7 8"), 0.16f, Vibraphone),
                        .. Chord(Major.Rise("-3 0 1 2"), 1.1f, 1.2f, Strings with { Attack = 0.1f }).Doubled(),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>One stitch: the needle falls, and the wheel clicks.</summary>
    static IEnumerable<Note> Needle(float at) =>
        [
            new(at, 0.05f, 900)
            {
                // The tone falls from 900 while it dies away. The click joins at 0.03 and ends at
                // 0.06 seconds, just when the next stitch of the machine effect begins.
                SlideTo = 500,
                Attack = 0.001f,
                Decay = 70,
                Volume = 0.5f,
            },
            new(at + 0.03f, 0.03f, 3)
            {
                Wave = Wave.Noise,
                Attack = 0.001f,
                Decay = 130,
                Thin = 1800,
                Dull = 7000,
                Volume = 0.45f,
            },
        ];

    /// <summary>Eight bars in A major, of sixteen stitches each.</summary>
    static IEnumerable<Note> Stitches(float bar, int round)
    {
        // Of four rounds, the first has no melody, the second and third have a written one, and
        // the fourth has a flute solo. Only the third changes to the Bridge chords, and its melody
        // is written over them.
        var chords = round % 4 == 2 ? Bridge : Chords;
        // Both melodies have 32 places of a quarter bar, dots included, which fills the eight
        // bars; a place more or less would shift all that follows. The shaker's 16 places fill one
        // bar in the same way.
        return
        [
            .. chords.SelectMany(
                (chord, i) => (Note[])[.. Broken(chord, i * bar, bar / 16, Short), .. Broken(chord, i * bar + bar / 2, bar / 16, Short)]
            ),
            .. chords.SelectMany((chord, i) => Chord(chord.Split(' ')[0], i * bar, bar / 2.2f, Bass)),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => "16 . 12 14 12 . 9 . 11 12 14 11 12 . . . 16 . 19 16 14 . 12 . 14 12 11 9 7 . . .",
                    2 => "9 . 12 16 14 . 12 . 16 14 12 9 11 . . . 9 . 12 16 17 16 14 . 12 14 16 12 11 . 7 .",
                    _ => "",
                },
                bar / 4,
                Flute with
                {
                    Length = bar * 0.24f,
                }
            ),
            .. round % 4 == 3 ? Solo(chords, Major, bar / 4, round, Flute with { Length = bar * 0.2f }, octaves: 1) : [],
            .. Enumerable.Range(0, 8).SelectMany(i => Beat("6353635363536353", bar / 16, i * bar, Shaker)),
        ];
    }

    /// <summary>
    /// The kick falls on each quarter and once more on the last sixteenth, which leads into the
    /// next bar, and the clap on the second and fourth quarter. The chords are chosen by the same
    /// rule as in Stitches, and each lasts a tenth longer than its bar, so that one flows into the
    /// next.
    /// </summary>
    static IEnumerable<Note> Parade(float bar, int round) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Beat("7...7...7...7..4", bar / 16, i * bar, Kick),
                        .. Beat("....6.......6...", bar / 16, i * bar, Clap),
                        .. Chord((round % 4 == 2 ? Bridge : Chords)[i], i * bar, bar * 1.1f, Strings with { Volume = 0.1f }).Raised(1),
                    ]
            );
}
