/*
 * Composes the music and the sounds of the game from notes, all on one scale. Make puts them
 * together: Night plays eight bars over Chords for the ordinary music, and the free games take the
 * same bars faster with the drums of Fire on top. The sounds in Own are found by name, and the
 * names of the peals come from PealOf, both when they are stored and when they are asked for.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Tubular bells over low horns, and a hammer on the anvil.</summary>
static class BellFoundrySounds
{
    const float Bar = 2.6f;

    /// <summary>
    /// The upper bound also caps the names in PealOf, so a larger one needs a longer peal in Own.
    /// </summary>
    public const int FewestBells = 2,
        MostBells = 5;

    static readonly Scale Key = Scale.Minor(-6);

    static readonly Note Tubular = Bell with { Length = 2.6f, Decay = 1.7f, Volume = 0.24f };

    /// <summary>
    /// A blow is two notes at once: a ring of half a second, and a very short burst of noise for
    /// the stroke itself.
    /// </summary>
    static readonly Note[] Anvil =
    [
        new(0, 0.5f, 1900)
        {
            Bell = true,
            Attack = 0.001f,
            Decay = 14,
            Volume = 0.2f,
        },
        new(0, 0.04f, 4)
        {
            Wave = Wave.Noise,
            Thin = 1800,
            Decay = 110,
            Volume = 0.5f,
        },
    ];

    /// <summary>
    /// One chord a bar. Night counts on eight of them, as its anvil and the length of the music do,
    /// and on three notes in each, since it takes the third for a bell.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "5 7 9", "2 4 6", "6 8 10", "0 2 4", "3 5 7", "5 7 9", "4 6 8" }.Select(static steps => Key.Notes(steps)),
    ];

    /// <summary>
    /// A free game has bars of 2.34 instead of 2.6, and the length of its music is shortened to
    /// match. It passes round + 1, so it is always one step ahead in the variations of Night: round
    /// 0 already has the tune.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Key,
            Tubular with
            {
                Length = 1.5f,
                Decay = 3,
            },
            Brass with
            {
                Length = 1,
                Dull = 2200,
            },
            new Reverb(0.34f, 0.9f, 0.3f),
            Synth.Music("BellFoundry", Bar * 8, static round => Night(Bar, round), Loud.Music),
            FreeMusic.Of("BellFoundry free games", Bar * 0.9f * 8, Key, "3 -3 3 3 3 1 0 0", static round =>
                [.. Night(Bar * 0.9f, round + 1), .. Fire(Bar * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["pour"] = Synth.Clip(
                    "bronze runs",
                    0.9f,
                    [
                        new(0, 0.8f, 5)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.1f,
                            Decay = 3,
                            Thin = 500,
                            Dull = 4200,
                            Volume = 0.5f,
                        },
                        .. Synth.Tune(Key.Rise("4 3 2 1 0"), 0.1f, Tubular with { Length = 0.5f }),
                    ],
                    Loud.Accent
                ),
                ["toll"] = Synth.Clip(
                    "great bell",
                    2.6f,
                    [
                        .. Chord(Key.Rise("-3 0 2"), 0, 2.4f, Tubular with { Volume = 0.4f }).Doubled(),
                        .. Synth.Tune(Key.Rise("4"), 0.1f, Tubular with { Start = 0.5f }),
                    ],
                    Loud.LargeWin
                ),
                [PealOf(2)] = Peal("4 7"),
                [PealOf(3)] = Peal("2 4 7"),
                [PealOf(4)] = Peal("0 2 4 7"),
                [PealOf(MostBells)] = Peal("0 2 4 7 9"),
            },
        };

    /// <summary>
    /// More bells than MostBells share the largest peal: 7 gives "peal of 5". It takes at least
    /// FewestBells, as Own holds peals from 2 to 5.
    /// </summary>
    public static string PealOf(int bells) => $"peal of {Math.Min(bells, MostBells)}";

    /// <summary>
    /// The bells enter 0.15 apart. Of five, the last starts at 0.6 and rings for 1.2, which still
    /// fits into the 1.9 of the clip.
    /// </summary>
    static AudioClip Peal(string steps) =>
        Synth.Clip($"peal {steps}", 1.9f, [.. Synth.Tune(Key.Rise(steps), 0.15f, Tubular with { Length = 1.2f })], Loud.Accent);

    /// <summary>
    /// Horns, bass, a high bell and the anvil play in every round; what comes on top goes by round
    /// % 4: nothing, a tune, broken chords, a solo. The tune has 64 steps of an eighth of a bar,
    /// which fill the eight bars exactly, so keep that count when changing it.
    /// </summary>
    static IEnumerable<Note> Night(float bar, int round) =>
        [
            .. Chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 0.95f, Horn with { Wave = Wave.Saw, Volume = 0.1f }).Raised(-1)),
            .. Comp(Chords, "b..b..f.", bar, Bass with { Volume = 0.4f }, Horn),
            .. Chords.SelectMany((chord, i) => Chord(chord.Split(' ')[2], i * bar, 2.4f, Tubular with { Volume = 0.08f })),
            .. Enumerable.Range(0, 8).SelectMany(i => Beat(i % 2 == 0 ? "...5...." : "...5..3.", bar / 8, i * bar, Anvil)),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Key.Notes(
                        "7 . 6 . 4 . . . 9 . 7 . 5 . . . 6 . 4 . 2 . 4 . 6 . . . . . . . 7 . 9 . 11 . . . 10 . 9 . 7 . 5 . 7 . 5 . 4 . 2 . 4 . . . . . . ."
                    ),
                    bar / 8,
                    Tubular with
                    {
                        Volume = 0.17f,
                    }
                ),
                2 => Chords
                    .SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Tubular with { Length = 1, Decay = 4, Volume = 0.14f }))
                    .Raised(1),
                3 => Solo(Chords, Key, bar / 4, round, Clarinet with { Length = 0.4f, Volume = 0.12f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>
    /// Eight steps in each of the eight bars; the pattern must stay eight characters long to fill a
    /// bar.
    /// </summary>
    static IEnumerable<Note> Fire(float bar) => Enumerable.Range(0, 8).SelectMany(i => Drum("5..3.4.3", bar / 8, i * bar));
}
