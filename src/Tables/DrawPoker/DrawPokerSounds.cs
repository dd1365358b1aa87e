/*
 * Synthesises the music and the effects of the poker table from four template notes, which are
 * copied and altered where they are used. Static fields are filled in the order they are written,
 * so the templates must stay above the clips: these read them at once, directly or through
 * Fanfare, and would otherwise find them unset. Round composes one pass of the music, Fanfare one
 * call for the big wins. In All, the bets run from ATA15 to ATA20 while their notes fall by three
 * from 14 to -1.
 */
namespace BetGameModule;

/// <summary>A zither by the stove, an accordion that breathes, and logs that crack.</summary>
static class DrawPokerSounds
{
    /// <summary>
    /// In seconds. Three beats make a bar of 1.38 s.
    /// </summary>
    const float Beat = 0.46f;

    /// <summary>
    /// The pitch comes with the use: Synth.Tune takes it from the tune, other places set it through
    /// Synth.Note.
    /// </summary>
    static readonly Note String = new(0, 1.6f, 0)
    {
        Wave = Wave.Pluck,
        Attack = 0.002f,
        Decay = 1.6f,
        Dull = 4200,
        Volume = 0.34f,
        Release = 0.2f,
    };
    /// <summary>
    /// It swells over 0.09 s where the string speaks within 0.002 s, which suits held notes. Its
    /// volume of 0.1 is meant for the background; the fanfare raises it to 0.34 and the award to
    /// 0.3.
    /// </summary>
    static readonly Note Reed = new(0, 1.2f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.09f,
        Decay = 0.5f,
        Dull = 1500,
        Breath = 0.15f,
        Volume = 0.1f,
        Sway = 0.004f,
        Release = 0.2f,
    };
    /// <summary>
    /// A very short burst of noise. Round scatters copies of it with their own start, volume and
    /// side.
    /// </summary>
    static readonly Note Spark = new(0, 0.05f, 1)
    {
        Wave = Wave.Noise,
        Attack = 0.001f,
        Decay = 90,
        Thin = 900,
        Dull = 5200,
        Volume = 0.22f,
    };
    static readonly Note Bell = new(0, 1.2f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 3.4f,
        Volume = 0.3f,
        Release = 0.3f,
    };

    /// <summary>
    /// 48 beats are 16 bars of three, 22.08 s. The roots and tunes in Round are written to this
    /// length and must change with it.
    /// </summary>
    public static readonly AudioClip Music = Synth.Music("draw poker", 48 * Beat, Round, Loud.Music);

    /// <summary>For the best hand, and for the others with a name.</summary>
    public static readonly AudioClip[] BigWins =
    [
        Synth.Clip(
            "poker royal",
            8.4f,
            [
                .. Fanfare(0, 0),
                .. Fanfare(2, 5),
                .. Fanfare(4, 7),
                .. Synth.Tune("12 16 19 24 28 31 36", 0.14f, Bell with { Start = 6, Length = 2 }),
            ],
            Loud.BigWins[2]
        ),
        Synth.Clip("poker named hand", 3.4f, Fanfare(0, 3), Loud.BigWins[1]),
    ];

    /// <summary>
    /// Five bells follow each other 0.07 s apart over two reed notes, which sound together because
    /// their step is 0.
    /// </summary>
    public static readonly AudioClip Award = Synth.Clip(
        "poker award",
        1.8f,
        [.. Synth.Tune("-5 2 7 11 14", 0.07f, Bell), .. Synth.Tune("-17 -10", 0, Reed with { Volume = 0.3f })],
        Loud.Win
    );

    /// <summary>The names are those under which the cards and the slate ask for them: six bets, the highest first.</summary>
    public static readonly (string, AudioClip)[] All =
    [
        ("ATA10", Synth.Clip("poker small hand", 0.7f, Synth.Tune("2 7", 0.08f, Bell), Loud.Press)),
        ("ATA11", Synth.Clip("poker good hand", 1.2f, Synth.Tune("2 7 11 14", 0.08f, Bell), Loud.Accent)),
        ("ATA14", TableSounds.Deal),
        .. Enumerable
            .Range(0, 6)
            .Select(static i =>
                ($"ATA{15 + i}", Synth.Clip($"poker bet {i}", 0.5f, [String with { Pitch = Synth.Note(14 - i * 3) }], Loud.Press))
            ),
    ];

    /// <summary>
    /// The reed climbs five notes, 0.16 s apart, and the strings enter at 5 * 0.16 = 0.8 s, just
    /// where a sixth would fall. The whole is moved by start seconds and raised by higher
    /// semitones: 5 multiplies the pitch by 2^(5/12), about 1.33, and 12 would double it.
    /// </summary>
    static IEnumerable<Note> Fanfare(float start, int higher) =>
        [
            .. Synth
                .Tune("-10 -5 -1 2 7", 0.16f, Reed with { Volume = 0.34f, Opens = 0.08f, Dull = 3200 })
                .Select(note => note with { Start = note.Start + start, Pitch = note.Pitch * MathF.Pow(2, higher / 12f) }),
            .. Synth
                .Tune("14 11 14 19 14 19 23 26", 0.13f, String)
                .Select(note => note with { Start = note.Start + start + 0.8f, Pitch = note.Pitch * MathF.Pow(2, higher / 12f) }),
        ];

    /// <summary>A slow waltz.</summary>
    static IEnumerable<Note> Round(int round)
    {
        // One root for each of the 16 bars; its index gives the start of the bar, so bar 2 begins
        // at beat 6.
        int[] roots = [-17, -17, -12, -17, -10, -10, -17, -17, -12, -12, -17, -19, -10, -10, -17, -17];
        // A written tune has 48 entries, one for each beat, with a dot where no new note begins.
        // Of every four rounds, the first and the third have one.
        string[] tunes =
        [
            "2 . 7 11 . 9 7 . 6 7 . . 9 . 6 2 . 4 7 . . . . . 12 . 11 9 . 7 11 . 9 7 . . 9 . 6 4 . 6 7 . . . . .",
            "",
            "14 . . 11 . . 12 . 9 7 . . 6 . 9 12 . 11 11 . . 7 . . 4 . 7 12 . 9 11 . 7 2 . . 6 . 4 2 . 6 7 . . . . .",
            "",
        ];
        // Seeded by the round, so a given round gets the same crackle whenever it is made.
        var chance = new Random(round + 3);
        // The root sounds on the first beat of a bar and two notes above it on the second and
        // third: root -12 in bar 2 gives 4 and 7 at beats 7 and 8. A solo joins in the last of
        // every four rounds, over chords built from the same roots. The sparks start before beat
        // 47, which keeps them clear of the end.
        return
        [
            .. roots.Select((root, bar) => String with { Start = bar * 3 * Beat, Pitch = Synth.Note(root), Dull = 900, Volume = 0.42f }),
            .. roots.SelectMany(
                static (root, bar) =>
                    new[] { 16, 19 }.SelectMany(third =>
                        Synth.Tune(
                            $"{root + third} {root + third}",
                            Beat,
                            String with
                            {
                                Start = (bar * 3 + 1) * Beat,
                                Volume = 0.14f,
                                Pan = -0.2f,
                            }
                        )
                    )
            ),
            .. Synth.Tune(tunes[round % tunes.Length], Beat, round % 2 == 0 ? String with { Pan = 0.2f } : Reed),
            .. round % 4 == 3
                ? Synth.Solo(
                    [.. roots.Select(static root => $"{root} {root + 4} {root + 7}")],
                    [2, 4, 7, 9, 11, 14, 16],
                    3 * Beat,
                    round,
                    Reed,
                    isWaltz: true
                )
                : [],
            .. roots.Select(
                (root, bar) => Reed with { Start = bar * 3 * Beat, Length = 3 * Beat, Pitch = Synth.Note(root + 12), Volume = 0.05f }
            ),
            .. Enumerable
                .Range(0, 26)
                .Select(_ =>
                    Spark with
                    {
                        Start = chance.NextSingle() * 47 * Beat,
                        Volume = 0.05f + chance.NextSingle() * 0.16f,
                        Pan = 0.5f,
                    }
                ),
        ];
    }
}
