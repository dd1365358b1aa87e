/*
 * Builds the game's music and effects out of notes. Make hands the scale, the instruments, the
 * reverb and two loops to Machine.Sounds and then fills Own with the clips that are known by name.
 * Both loops come from Mambo, which lays bass, piano and drums over the eight bars of Chords and
 * picks the lead by the round; Montuno and Riff supply the piano figure and the trumpet tunes.
 * Times are in seconds, derived from Beat, so a loop's length and its notes must use the same
 * beat.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A mambo: the piano turns its figure, the congas answer, and the trumpets cut in.</summary>
static class OstrevyPlusSounds
{
    /// <summary>
    /// At 142 beats a minute a beat lasts about 0.4225 seconds. The calls written Beat(...) are
    /// something else, a method from outside this class: a constant can't be invoked, so the name
    /// is no conflict.
    /// </summary>
    const float Beat = 60f / 142;

    /// <summary>
    /// The scale starts at -9, as the first chord does. Tunes are written in steps of this scale
    /// and chords in plain pitches, so moving one without the other sets them against each other.
    /// </summary>
    static readonly Scale Pier = Scale.Minor(-9);

    static readonly Note Piano = ElectricPiano with { Length = 0.4f, Bend = 1.7f, Decay = 6, Volume = 0.2f };

    static readonly Note Trumpet = Brass with { Length = 0.3f, Dull = 3600, Volume = 0.22f };

    /// <summary>
    /// One chord a bar, eight bars of four beats: that is the 32 in the lengths in Make. Another
    /// chord needs longer loops there, and Riff's two passes would no longer fill them.
    /// </summary>
    static readonly string[] Chords = ["-9 -6 -2", "-9 -6 -2", "-4 -1 3", "-2 2 5", "-9 -6 -2", "-4 0 3", "-2 2 5", "-2 2 5"];

    /// <summary>
    /// The free games play at 0.9 of the beat, so their loop lasts about 12.2 seconds instead of
    /// 13.5; the factor stands in both the length and the call to Mambo and must stay equal. Their
    /// round + 1 puts the lead one place ahead in its cycle of four. The fifteen notes, "note 0" to
    /// "note 14", climb the scale from step 4 to step 18.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Pier,
            Piano with
            {
                Length = 0.6f,
                Volume = 0.28f,
            },
            Trumpet with
            {
                Length = 0.7f,
            },
            new Reverb(0.2f, 0.8f, 0.3f),
            Synth.Music("OstrevyPlus", Beat * 32, static round => Mambo(Beat, round, isNight: false), Loud.Music),
            FreeMusic.Of("OstrevyPlus free games", Beat * 0.9f * 32, Pier, "2 2 0 2 2 0 0 0", static round =>
                Mambo(Beat * 0.9f, round + 1, isNight: true)
            )
        ) with
        {
            Own = new(
                Enumerable
                    .Range(0, 15)
                    .ToDictionary(
                        static place => $"note {place}",
                        static place =>
                            Synth.Clip(
                                $"note {place}",
                                0.4f,
                                [
                                    Piano with
                                    {
                                        Pitch = Synth.Note(Pier[place + 4]),
                                    },
                                    Trumpet with
                                    {
                                        Length = 0.14f,
                                        Pitch = Synth.Note(Pier[place + 4]),
                                        Volume = 0.1f,
                                    },
                                ],
                                Loud.ReelStop
                            )
                    )
            )
            {
                // The named effects join the fifteen notes in one lookup, so a new name must not
                // repeat one of theirs. In "pairs" the crash starts at 0.32 together with the
                // second chord, and the two have to move together.
                ["muted"] = Synth.Clip(
                    "muted",
                    0.25f,
                    [.. Beat("8", 1, 0, Clap), Piano with { Pitch = Synth.Note(-2), Decay = 20, Dull = 1800 }],
                    Loud.Press
                ),
                ["dance"] = Synth.Clip(
                    "dance",
                    1,
                    [.. Synth.Tune(Pier.Rise("2 3 4 5 6"), 0.09f, Trumpet), .. Beat("7.77.7.9", 0.11f, 0, Snare)],
                    Loud.Accent
                ),
                ["pairs"] = Synth.Clip(
                    "pairs",
                    1.4f,
                    [
                        .. Chord(Pier.Lead("2 3 4"), 0, 0.25f, Trumpet).Doubled(),
                        .. Chord(Pier.Rise("3 4 5 6"), 0.32f, 0.8f, Trumpet).Doubled(),
                        .. Beat("9", 1, 0.32f, Crash),
                    ],
                    Loud.LargeWin
                ),
                ["step"] = Synth.Clip("step", 0.3f, [.. Beat("9.7", 0.08f, 0, Clap)], Loud.Accent),
                ["kiss"] = Synth.Clip(
                    "kiss",
                    0.5f,
                    [
                        new(0, 0.09f, 900)
                        {
                            // The tone glides from 900 up to 2600 in its 0.09 seconds, and the
                            // burst of noise starts at 0.09, just as it ends.
                            SlideTo = 2600,
                            Attack = 0.004f,
                            Decay = 12,
                            Volume = 0.5f,
                            Release = 0.02f,
                        },
                        new(0.09f, 0.05f, 4)
                        {
                            Wave = Wave.Noise,
                            Thin = 1800,
                            Dull = 8000,
                            Decay = 60,
                            Volume = 0.5f,
                        },
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// The lead follows round % 4: a riff for 1, a solo for 2, another riff for 3 and none for 0.
    /// The solo's number comes from the round, 11 in round 2 and 31 in round 6. At night a marimba
    /// solo is added in every round, so even those without a trumpet have a lead.
    /// </summary>
    static IEnumerable<Note> Mambo(float beat, int round, bool isNight)
    {
        // The drum patterns step by half a beat, so each needs eight characters to fill a bar; a
        // longer one would run into the next.
        var bar = beat * 4;
        return
        [
            .. Comp(Chords, "b..b..f.", bar, Bass with { Length = beat * 0.9f, Dull = 650, Volume = 0.5f }, Piano),
            .. Chords.SelectMany((chord, i) => Montuno(chord, i * bar, beat / 2)),
            .. Enumerable
                .Range(0, Chords.Length)
                .SelectMany(i =>
                    (Note[])
                        [
                            .. Beat("4.45.755", beat / 2, i * bar, Snare).Select(static note => note with { Volume = note.Volume * 0.4f }),
                            .. Beat("..6...66", beat / 2, i * bar, Tom),
                            .. Beat("5.5.5.5.", beat / 2, i * bar, Shaker),
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Riff("4 . . 4 . 3 4 . 6 . . . . . . . 4 . . 4 . 3 2 . 1 . . . . . . .", beat),
                2 => Solo(Chords, Pier, beat, round * 5 + 1, Trumpet with { Volume = 0.16f }, octaves: 1),
                3 => Riff("7 . 6 . 4 . . . . . 7 . 6 4 . . 5 . 4 . 2 . . . . . 1 . 2 4 . .", beat),
                _ => [],
            },
            .. isNight ? Solo(Chords, Pier, beat, round + 70, Marimba with { Volume = 0.15f }, octaves: 1) : [],
        ];
    }

    /// <summary>The chord's notes against the beat.</summary>
    static IEnumerable<Note> Montuno(string chord, float start, float step)
    {
        // Reads "-9 -6 -2" as three numbers. Exactly one space may stand between them, since an
        // empty piece can't be parsed, and three notes are needed because the figure uses index 2.
        int[] notes = [.. chord.Split(' ').Select(int.Parse)];
        // Pairs of the step in the bar and the index in the chord; steps 2 and 5 stay silent. An
        // octave up, the chord "-9 -6 -2" gives 3, 10, 6, 10, 6, 10.
        foreach (var (at, note) in new[] { (0, 0), (1, 2), (3, 1), (4, 2), (6, 1), (7, 2) })
            yield return Piano with
            {
                Start = start + at * step,
                Pitch = Synth.Note(notes[note] + 12),
                Volume = 0.12f,
                Pan = -0.3f,
            };
    }

    /// <summary>
    /// A tune has 32 places of half a beat, which is 16 beats, and the second pass starts right
    /// there, so both together fill the eight bars.
    /// </summary>
    static IEnumerable<Note> Riff(string tune, float beat) =>
        Enumerable
            .Range(0, 2)
            .SelectMany(time =>
                Synth.Tune(Pier.Notes(tune), beat / 2, Trumpet with { Start = time * beat * 16, Length = beat * 0.5f }).Doubled()
            );
}
