/*
 * Composes the music and sound effects of the Quilbe game from notes. Make is the way in and hands
 * back the usual machine sounds plus those this game looks up by key. House writes eight bars of
 * harp, glass and sometimes a tune, and the free games lay a choir from the second Open over it.
 * Chord tables hold plain pitch numbers, while tunes hold steps of Dusk, so changing the scale
 * moves the tunes but leaves the chords where they are.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A harp and wineglasses that open chord by chord, in three.</summary>
static class QuilbeSounds
{
    /// <summary>
    /// The steps 0 2 4 6 7 9 11 form a Lydian scale, a major scale with a raised fourth.
    /// </summary>
    static readonly Scale Dusk = new(-8, 0, 2, 4, 6, 7, 9, 11);

    /// <summary>
    /// Glass and Choir are patterns: callers copy them using with and change single values, so an
    /// edit here reaches each sound that does not override it.
    /// </summary>
    static readonly Note Glass = new(0, 2.4f, 0)
    {
        Attack = 0.12f,
        Decay = 0.6f,
        Ratio = 2,
        Bend = 0.25f,
        Sway = 0.004f,
        Volume = 0.16f,
        Release = 0.8f,
    };

    static readonly Note Choir = new(0, 2.4f, 0)
    {
        Wave = Wave.Triangle,
        Attack = 0.35f,
        Decay = 0.1f,
        Breath = 0.07f,
        Sway = 0.007f,
        Dull = 2100,
        Volume = 0.15f,
        Release = 0.7f,
    };

    /// <summary>
    /// One entry per bar, three pitches from low to high. Open reads the first three, so a shorter
    /// entry would fail there.
    /// </summary>
    static readonly string[] Chords =
    [
        "-20 -13 -4",
        "-18 -11 -6",
        "-20 -13 -4",
        "-15 -8 -1",
        "-23 -11 -4",
        "-18 -11 -2",
        "-22 -13 -6",
        "-13 -9 -2",
    ];

    /// <summary>
    /// It has eight bars like Chords, so a round lasts equally long with either, and both end on
    /// the same chord, which lets either lead into the other.
    /// </summary>
    static readonly string[] Night =
    [
        "-23 -11 -4",
        "-18 -11 -2",
        "-20 -13 -8",
        "-15 -8 -1",
        "-22 -13 -6",
        "-18 -11 -6",
        "-20 -13 -4",
        "-13 -9 -2",
    ];

    /// <summary>
    /// Track lengths follow from eight bars: 8 times 2.5 is 20 seconds and 8 times 2.25 is 18, so
    /// change bar and length together. The free music passes round + 1 to both voices, so round 0
    /// already has a tune there. Kinds starts the sound of each letter at its index: J plays steps
    /// 0 1 2 4, and D, at index 7, plays 7 8 9 11. In "garden" the choir enters at 1, just as the
    /// harp's run of ten notes ends.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Dusk,
            Glass with
            {
                Length = 1.2f,
                Attack = 0.01f,
                Decay = 3,
                Volume = 0.3f,
            },
            Choir with
            {
                Attack = 0.04f,
            },
            new Reverb(0.36f, 1.3f, 0.35f),
            Synth.Music("Quilbe", 20, static round => House(2.5f, round), Loud.Music),
            FreeMusic.Of("Quilbe free games", 18, Dusk, "0 0 3 -2 -2 3 0 0", static round =>
                [.. House(2.25f, round + 1), .. Open(2.25f, round + 1)]
            )
        ) with
        {
            Own = new(Kinds())
            {
                ["up"] = Synth.Clip(
                    "up",
                    0.8f,
                    Synth.Tune(Dusk.Rise("3 4 5 6"), 0.06f, Harp with { Length = 0.6f, Volume = 0.35f }),
                    Loud.Accent
                ),
                ["down"] = Synth.Clip(
                    "down",
                    0.8f,
                    Synth.Tune(Dusk.Rise("7 6 5 4"), 0.06f, Glass with { Length = 0.6f, Attack = 0.005f, Decay = 5, Volume = 0.3f }),
                    Loud.Accent
                ),
                ["wake"] = Synth.Clip(
                    "wake",
                    1.8f,
                    [
                        .. Synth.Tune(Dusk.Rise("0 1 2 3 4 5 6 7 8"), 0.07f, Harp with { Volume = 0.3f }),
                        .. Chord(Dusk.Rise("0 1 2 3"), 0.5f, 1, Choir).Doubled(),
                    ],
                    Loud.Win
                ),
                ["sky"] = Synth.Clip(
                    "sky",
                    2.6f,
                    [.. Chord(Dusk.Rise("-3 0 1 2 3 4"), 0, 2.1f, Choir).Doubled(), .. Synth.Tune(Dusk.Rise("3 5 7 9 8 10"), 0.22f, Glass)],
                    Loud.LargeWin
                ),
                ["bloom"] = Synth.Clip("bloom", 1.6f, Chord(Dusk.Rise("0 1 2 3 4"), 0, 1.2f, Choir).Doubled(), Loud.Accent),
                ["garden"] = Synth.Clip(
                    "garden",
                    2.8f,
                    [
                        .. Synth.Tune(Dusk.Rise("0 2 4 5 7 9 8 7 9 11"), 0.12f, Harp with { Length = 0.9f, Volume = 0.3f }),
                        .. Chord(Dusk.Rise("0 1 2 3 4 5"), 1, 1.6f, Choir).Doubled(),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>For a window full of one kind: the better it is, the higher it begins.</summary>
    static IEnumerable<KeyValuePair<string, AudioClip>> Kinds() =>
        "JQKAPLHD"
            .Index()
            .Select(static kind =>
                KeyValuePair.Create(
                    $"kind {kind.Item}",
                    Synth.Clip(
                        $"kind {kind.Item}",
                        1,
                        Synth.Tune(
                            Dusk.Rise($"{kind.Index} {kind.Index + 1} {kind.Index + 2} {kind.Index + 4}"),
                            0.1f,
                            Glass with
                            {
                                Length = 0.7f,
                                Attack = 0.005f,
                                Decay = 4,
                                Volume = 0.3f,
                            }
                        ),
                        Loud.Accent
                    )
                )
            );

    /// <summary>
    /// Eight bars of six: the harp opens each chord, the glasses hold it, and every second round there is a tune.
    /// </summary>
    static IEnumerable<Note> House(float bar, int round)
    {
        // Rounds repeat in fours: 0 has Chords without a tune, 1 Chords with the first tune, 2
        // Night without a tune, 3 Chords with the second. A tune has 24 places of a third of a
        // bar, which makes exactly eight bars; keep that count when editing, dots included. Glass
        // chords last 1.1 bars, so they overlap the next chord slightly.
        var chords = round % 4 == 2 ? Night : Chords;
        return
        [
            .. chords.SelectMany((chord, i) => Open(chord, i * bar, bar / 6)),
            .. chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 1.1f, Glass with { Volume = 0.07f }).Raised(1)).Doubled(),
            .. round % 2 == 0
                ? []
                : Synth.Tune(
                    Dusk.Notes(
                        round % 4 == 1
                            ? "7 . 9 8 . 7 4 . 5 . . . 9 . 11 9 . 8 7 . . . . ."
                            : "11 . 9 . 8 9 7 . . 4 . . 8 . 7 . 5 4 5 . . . . ."
                    ),
                    bar / 3,
                    Choir with
                    {
                        Length = bar * 0.5f,
                    }
                ),
        ];
    }

    /// <summary>A chord's notes upwards, each a little softer.</summary>
    static IEnumerable<Note> Open(string chord, float start, float step)
    {
        var notes = chord.Split(' ').Select(int.Parse).ToArray();
        // Three chord notes are followed by the upper two an octave up and the middle one two
        // octaves up. "-20 -13 -4" gives -20 -13 -4 -1 8 11, and the line below raises them by 12.
        // House passes a sixth of a bar as step, so the six notes fill the bar, with volume
        // falling from 0.22 to 0.12.
        int[] way = [notes[0], notes[1], notes[2], notes[1] + 12, notes[2] + 12, notes[1] + 24];
        return way.Select((note, i) => Harp with { Start = start + i * step, Pitch = Synth.Note(note + 12), Volume = 0.22f - i * 0.02f });
    }

    /// <summary>
    /// The choir picks its chords by the same test as House. The two must agree, since they sound
    /// together in the free games with the same bar and round.
    /// </summary>
    static IEnumerable<Note> Open(float bar, int round) =>
        (round % 4 == 2 ? Night : Chords)
            .SelectMany((chord, i) => Chord(chord, i * bar, bar, Choir with { Volume = 0.1f }))
            .Raised(1)
            .Doubled();
}
