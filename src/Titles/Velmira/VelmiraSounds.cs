/*
 * Composes this title's music and effects as lists of notes and hands them to the shared
 * synthesiser. Make gives the music of the ordinary and the free games and two clips kept by name;
 * Medals gives the sounds of the hold-and-spin round. Gavotte lays bass, chords and drums over the
 * eight rows of Chords, then picks a tune by round % 4: fiddle for 1, harpsichord for 2, a solo
 * for 3, none for 0. Waves puts brush, claps and broken chords over the same eight bars, for the
 * free games.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A harpsichord and a fiddle, with a hand drum that limps.</summary>
static class VelmiraSounds
{
    /// <summary>
    /// The tunes are read through this scale, but Gavotte and Waves pass the rows of Chords on as
    /// they stand. A new root here therefore needs the same shift there, or tune and harmony part:
    /// -26 and -14 in the first row are the root -2 lowered by 24 and by 12.
    /// </summary>
    static readonly Scale Minor = Scale.Minor(-2);

    /// <summary>
    /// Starting points rather than finished notes: each use copies them through a with-expression
    /// and changes only what differs, so an edit here is heard wherever that value is not
    /// overridden. Gavotte, for example, sets the harpsichord to 0.13 for its chords, 0.1 for the
    /// late one and 0.22 for the tune.
    /// </summary>
    static readonly Note Harpsichord = Guitar with { Length = 0.7f, Decay = 3.4f, Dull = 15000, Thin = 420, Volume = 0.26f },
        Fiddle =
            new(0, 0.5f, 0)
            {
                Wave = Wave.Saw,
                Attack = 0.05f,
                Decay = 0.2f,
                Dull = 4200,
                Thin = 300,
                Volume = 0.2f,
                Sway = 0.009f,
                Release = 0.08f,
            };

    /// <summary>
    /// One row for each bar, its numbers parted by single spaces. Gavotte gives the first number to
    /// the bass and the whole row to the harpsichord, at beats 1, 2 and 3.2 counted from 0. Waves
    /// reads rows 0 to 7, so fewer than eight would throw, and more would make Gavotte longer than
    /// the lengths given in Make.
    /// </summary>
    static readonly string[] Chords =
    [
        "-26 -14 -11",
        "-31 -15 -12",
        "-26 -14 -11",
        "-24 -16 -12",
        "-23 -16 -11",
        "-30 -18 -14",
        "-24 -17 -12",
        "-31 -19 -15",
    ];

    /// <summary>
    /// The lengths must follow the beat: eight bars of four are 32 beats, so 32 * 0.5555 = 17.776
    /// and 32 * 0.5 = 16. Change one and the loop is cut short or ends in a gap. Waves takes the
    /// same 0.5 as its Gavotte to stay on the bars. The free games pass round + 1, so their round 0
    /// already has the fiddle's tune, where the ordinary music has only the accompaniment.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Minor,
            Harpsichord with
            {
                Length = 1,
            },
            Brass with
            {
                Dull = 3600,
            },
            new Reverb(0.2f, 0.8f, 0.5f),
            Synth.Music("Velmira", 17.776f, static round => Gavotte(0.5555f, round), Loud.Music),
            FreeMusic.Of("Velmira free games", 16, Minor, "0 1 3 -1 -2 2 0 0", static round =>
                [.. Gavotte(0.5f, round + 1), .. Waves(0.5f)]
            )
        ) with
        {
            Own = new()
            {
                ["ask"] = Synth.Clip(
                    "curtains",
                    1.5f,
                    [.. Synth.Tune(Minor.Lead("2 3 4 5 4 5 6 7"), 0.11f, Harpsichord), .. Beat("3.4.5.6.7.8.9", 0.08f, 0, Snare)],
                    Loud.Win
                ),
                ["curtain"] = Synth.Clip(
                    "curtain",
                    0.8f,
                    [
                        Brush with
                        {
                            Length = 0.5f,
                            Attack = 0.12f,
                            Decay = 5,
                            Volume = 0.6f,
                        },
                        .. Synth.Tune(Minor.Rise("3 5 7"), 0.07f, Harpsichord with { Start = 0.15f, Length = 0.5f }),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// The puppet's clip must outlast its longest part. The ten fiddle notes take 10 * 0.15 = 1.5,
    /// while the last of the 15 drum steps falls at 14 * 0.12 = 1.68, so a length of 2.3 leaves
    /// that stroke time to ring.
    /// </summary>
    public static HoldSpinSounds Medals() =>
        HoldSpinSounds.Of(
            Minor,
            Harpsichord with
            {
                Length = 0.6f,
            },
            Harpsichord with
            {
                Length = 0.25f,
                Thin = 120,
            },
            "8...5.6.8..45.6.",
            0.115f,
            Synth.Clip(
                "puppet",
                2.3f,
                [
                    .. Synth.Tune(Minor.Notes("0 2 4 7 6 4 7 9 11 14"), 0.15f, Fiddle),
                    .. Drum("6..6..7.7.8.8.9", 0.12f),
                    .. Beat("..4..4.5.5.6.7", 0.12f, 0, Clap),
                ],
                Loud.LargeWin
            )
        );

    /// <summary>Eight bars of four; it begins on the third beat, and the last one always comes a little late.</summary>
    static IEnumerable<Note> Gavotte(float beat, int round) =>
        [
            .. Chords.SelectMany(
                (chord, i) =>
                    (Note[])
                        [
                            .. Synth.Tune(chord.Split(' ')[0], 0, Bass with { Start = i * 4 * beat, Length = beat * 0.9f }),
                            .. Chord(chord, (i * 4 + 1) * beat, beat * 0.5f, Harpsichord with { Volume = 0.13f }),
                            .. Chord(chord, (i * 4 + 2) * beat, beat * 0.5f, Harpsichord with { Volume = 0.13f }),
                            .. Chord(chord, (i * 4 + 3.2f) * beat, beat * 0.4f, Harpsichord with { Volume = 0.1f }),
                            .. Drum("6.2.4..3", beat / 2, i * 4 * beat),
                            .. Beat("..3...4.", beat / 2, i * 4 * beat, Shaker),
                        ]
            ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Minor.Notes(
                        "7 . 9 8 7 . 4 . 6 . 8 7 6 . 3 . 4 5 6 7 8 . 9 . 8 . 6 . 7 . . . 9 . 11 10 9 . 7 . 8 . 10 9 8 . 6 . 7 8 7 6 5 . 6 . 7 . . . . . . ."
                    ),
                    beat / 2,
                    Fiddle with
                    {
                        Length = beat * 0.5f,
                    }
                ),
                2 => Synth.Tune(
                    Minor.Notes(
                        "14 13 11 9 11 . 7 . 13 11 10 8 10 . 6 . 11 9 7 9 11 13 14 . 13 . 10 . 11 . . . 9 11 13 11 9 . 7 . 8 10 12 10 8 . 6 . 7 9 8 6 5 . 6 . 7 . . . . . . ."
                    ),
                    beat / 2,
                    Harpsichord with
                    {
                        Volume = 0.22f,
                    }
                ),
                3 => Solo(Chords, Minor, beat, round, Fiddle with { Length = beat * 0.45f, Volume = 0.17f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>The paper sea.</summary>
    static IEnumerable<Note> Waves(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        Brush with
                        {
                            Start = i * 4 * beat,
                            Length = 3.6f * beat,
                            Attack = 1.6f * beat,
                            Decay = 1,
                            Release = beat,
                            Volume = 0.22f,
                        },
                        .. Beat("5..4..5.", beat / 2, i * 4 * beat, Clap),
                        .. Broken(Chords[i], i * 4 * beat, beat / 2, Harpsichord with { Volume = 0.1f }).Raised(2),
                    ]
            );
}
