/*
 * Composes the machine's music and effects from notes, and hands them over as one set through
 * Make. Morning builds a round of eight bars from Chords: low strings, a bowl on each chord's
 * first note, and the two interlocking voices of Mesh. A solo joins unless the round divides by
 * four. The free games use Morning at a quicker beat and one round further on, with the drums and
 * shaker of Heat on top. The eight chords, Heat's eight bars, the four gong strokes eight beats
 * apart and the 32 beats in Make have to agree.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Tuned gongs that mesh like the teeth of two wheels, bowls that ring on, and low strings under them.</summary>
static class Selquin2Sounds
{
    /// <summary>
    /// Tunes written as scale steps go through Rise of this scale. Chords holds its pitches
    /// directly and the solos name their own scale, so a new root here has to be carried over to
    /// both by hand.
    /// </summary>
    static readonly Scale Workshop = Scale.Minor(2);

    /// <summary>
    /// Templates from which notes are made by "with": what a use does not override comes from here.
    /// Mesh, for one, sets Length and Volume of Small anew but keeps its Decay of 4.
    /// </summary>
    static readonly Note Bowl =
            new(0, 3.2f, 0)
            {
                Ratio = 2.71f,
                Bend = 0.5f,
                Attack = 0.09f,
                Decay = 0.9f,
                Volume = 0.2f,
                Sway = 0.004f,
                Release = 0.6f,
            },
        Small = Gamelan with { Length = 1.1f, Decay = 4, Volume = 0.3f },
        Low = Strings with { Length = 3.6f, Attack = 0.5f, Dull = 900, Volume = 0.24f };

    /// <summary>
    /// One chord for each bar of four beats, so eight fill the 32 beats that Make gives as length;
    /// a ninth would begin where the round ends. Mesh parses the notes and picks among the first
    /// three, so a chord needs at least three whole numbers with single spaces between them.
    /// </summary>
    static readonly string[] Chords =
    [
        "-22 -15 -10",
        "-22 -15 -10",
        "-26 -19 -14",
        "-24 -17 -12",
        "-22 -15 -10",
        "-29 -22 -17",
        "-26 -19 -14",
        "-27 -20 -15",
    ];

    /// <summary>
    /// Length and beat have to change together: 32 beats of 0.909 make 29.09, and 32 of 0.82 make
    /// 26.24. The treasures shrink with their place: the first lasts 4.6 - 0.4 = 4.2 with its chord
    /// at 1.2, the fourth 3.0 with its chord at 0.6. The climb has struck its last note by then:
    /// nine notes 0.14 apart reach 1.12, three reach 0.28.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Workshop,
            Small,
            Brass with
            {
                Attack = 0.1f,
                Dull = 1900,
                Thin = 160,
            },
            new Reverb(0.38f, 1.5f, 0.3f),
            Synth.Music("Selquin2", 32 * 0.909f, static round => Morning(0.909f, round), Loud.Music),
            FreeMusic.Of("Selquin2 free games", 32 * 0.82f, Workshop, "-1 2 -3 -3 -1 0 0 0", static round =>
                [.. Morning(0.82f, round + 1), .. Heat(0.82f)]
            )
        ) with
        {
            Own = new()
            {
                ["breath"] = Synth.Clip(
                    "breath",
                    2.2f,
                    [
                        new(0, 1.9f, 4)
                        {
                            // The noise swells for 0.7 under two saws that enter at 0.1. These
                            // start at 98 and 147 and slide to 160 and 240; both ends are
                            // multiplied by the same factor, so the interval between them holds
                            // all the way.
                            Wave = Wave.Noise,
                            Attack = 0.7f,
                            Decay = 0,
                            Thin = 350,
                            Dull = 2600,
                            Volume = 0.8f,
                            Release = 0.9f,
                        },
                        .. new[] { 1, 1.5f }.Select(static times => new Note(0.1f, 1.6f, 98 * times)
                        {
                            Wave = Wave.Saw,
                            SlideTo = 160 * times,
                            Attack = 0.5f,
                            Decay = 0.6f,
                            Thin = 240,
                            Dull = 2000,
                            Volume = 0.24f,
                            Release = 0.4f,
                        }),
                        .. Synth.Tune(Workshop.Rise("0 1 2 3 4 5"), 0.3f, Small),
                    ],
                    Loud.LargeWin
                ),
                ["glaze"] = Synth.Clip("glaze", 0.8f, Synth.Tune(Workshop.Rise("6 8"), 0.06f, Small with { Volume = 0.2f }), Loud.Press),
                ["spark"] = Synth.Clip(
                    "spark",
                    0.45f,
                    [
                        new(0, 0.3f, 700)
                        {
                            // The tone slides up from 700 to 1700 while the noise below starts
                            // with it, so both are heard as one short hiss.
                            SlideTo = 1700,
                            Attack = 0.05f,
                            Decay = 6,
                            Volume = 0.3f,
                            Release = 0.08f,
                        },
                        new(0, 0.3f, 6)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.08f,
                            Decay = 6,
                            Thin = 1800,
                            Dull = 9000,
                            Volume = 0.3f,
                            Release = 0.1f,
                        },
                    ],
                    Loud.Press
                ),
                ["lid"] = Synth.Clip(
                    "lid",
                    1.8f,
                    [.. Synth.Tune(Workshop.Rise("3 5 7 9"), 0.1f, Bell), .. Chord(Workshop.Rise("0 3 4 5"), 0.4f, 1.3f, Bowl).Doubled()],
                    Loud.LargeWin
                ),
                ["treasure 1"] = Treasure(1, "0 2 4 5 7 9 11 12 14"),
                ["treasure 2"] = Treasure(2, "0 2 4 5 7 9 11"),
                ["treasure 3"] = Treasure(3, "0 2 4 5 7"),
                ["treasure 4"] = Treasure(4, "0 2 4"),
                ["cool"] = Synth.Clip(
                    "cool",
                    1.5f,
                    [
                        .. Synth.Tune(Workshop.Rise("5 4 3 1"), 0.16f, Small),
                        new(0.3f, 1, 5)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.05f,
                            Decay = 3,
                            Thin = 2500,
                            Dull = 11000,
                            Volume = 0.3f,
                            Release = 0.2f,
                        },
                    ],
                    Loud.Accent
                ),
                ["full"] = Synth.Clip(
                    "full",
                    3.2f,
                    [
                        .. Synth.Tune(Workshop.Rise("0 1 2 3 4 5 6 7 8 9 10 11"), 0.07f, Small),
                        .. Chord(Workshop.Rise("-3 0 1 2 3 4"), 0.85f, 2, Brass with { Attack = 0.08f, Decay = 0.4f, Release = 0.5f })
                            .Doubled(),
                        .. Beat("9", 1, 0.85f, Gong),
                        .. Drum("5.6.7.8.9", 0.1f),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>The better the jar, the longer its song.</summary>
    static AudioClip Treasure(int place, string climb) =>
        Synth.Clip(
            $"treasure {place}",
            4.6f - place * 0.4f,
            [
                .. Synth.Tune(Workshop.Rise(climb), 0.14f, Bell),
                .. Synth.Tune(Workshop.Rise(climb), 0.14f, Small with { Start = 0.07f }),
                .. Chord(Workshop.Rise("-3 0 2 4"), 1.4f - place * 0.2f, 2.2f, Brass with { Attack = 0.08f, Decay = 0.4f, Release = 0.5f })
                    .Doubled(),
                .. Beat("9...7", 0.3f, 1.4f - place * 0.2f, Gong),
            ],
            Loud.LargeWin
        );

    /// <summary>One gong plays what the other leaves out.</summary>
    static IEnumerable<Note> Morning(float beat, int round) =>
        [
            .. Chords.SelectMany(
                (chord, bar) =>
                    (Note[])
                        [
                            .. Chord(chord, bar * 4 * beat, beat * 3.8f, Low),
                            .. Chord(chord.Split(' ')[0], bar * 4 * beat, 3, Bowl with { Volume = 0.3f }).Raised(1),
                            .. Mesh(chord, bar * 4 * beat, beat / 4, bar + round),
                        ]
            ),
            .. (round % 4) switch
            {
                1 => Solo(Chords, Scale.DarkPentatonic(2), beat, round, Bowl with { Length = 2.4f, Volume = 0.24f }),
                2 => Solo(Chords, Scale.DarkPentatonic(2), beat, round + 7, Small with { Length = 1.6f, Volume = 0.26f }, octaves: 1),
                3 =>
                [
                    .. Solo(Chords, Scale.DarkPentatonic(2), beat, round, Bowl with { Length = 2.4f, Volume = 0.2f }),
                    .. Solo(Chords, Scale.DarkPentatonic(2), beat, round + 3, Harp with { Volume = 0.16f }, octaves: 1),
                ],
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable.Range(0, 4).SelectMany(pair => Beat("6", 1, pair * 8 * beat, Gong)),
        ];

    /// <summary>
    /// Yields one bar of sixteen steps. The turn, bar plus round in Morning, shifts which chord
    /// note comes first: bar 0 of round 0 starts on the first note, bar 1 on the second. It must
    /// not be negative, since it goes into an index.
    /// </summary>
    static IEnumerable<Note> Mesh(string chord, float start, float step, int turn)
    {
        // Lifts the chord two octaves above the strings: "-22 -15 -10" becomes 2, 9, 14.
        var notes = chord.Split(' ').Select(static note => int.Parse(note) + 24).ToArray();
        // The patterns complement each other: ten steps on the left, six on the right, none shared
        // and none empty. A change in one needs the opposite change in the other to keep that.
        var (left, right) = ("x.xx.x.xx.x.xx.x", ".x..x.x..x.x..x.");
        // Both patterns need sixteen signs; a shorter one would be read past its end. With steps
        // of a quarter beat they fill the bar's four beats.
        for (var i = 0; i < 16; i++)
        {
            var isLeft = left[i] == 'x';
            // A step marked in neither pattern would be a rest; one marked in both would go to the
            // left alone.
            if (!isLeft && right[i] != 'x')
                continue;
            // The right voice is an octave higher, softer and on the other side. With turn 0 and
            // the notes 2, 9, 14, step 0 plays 2 on the left and step 1 plays 9 + 12 = 21 on the
            // right.
            yield return Small with
            {
                Start = start + i * step,
                Pitch = Synth.Note(notes[(i + turn) % 3] + (isLeft ? 0 : 12)),
                Length = 0.7f,
                Volume = isLeft ? 0.12f : 0.08f,
                Pan = isLeft ? -0.5f : 0.5f,
            };
        }
    }

    /// <summary>
    /// Each pattern has eight signs of half a beat, which is one bar of four beats. The drum
    /// strikes on signs 0, 3 and 6, the shaker on 2 and 6, so they meet once in a bar.
    /// </summary>
    static IEnumerable<Note> Heat(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])[.. Drum("7..5..6.", beat / 2, bar * 4 * beat), .. Beat("..3...3.", beat / 2, bar * 4 * beat, Shaker)]
            );
}
