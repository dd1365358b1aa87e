/*
 * Composes the music and the special sounds of the game out of notes, chords and drum patterns.
 * Make is the entry: it passes the scale, the instruments and two pieces of music to
 * Machine.Sounds and adds its own named clips. Both pieces come from Sway, and the free games run
 * faster and add the beat of Steps. All the music rests on one form, twelve bars of six beats, 72
 * beats in all; at 60 / 82 / 1.5, about 0.49 seconds a beat, a round lasts about 35 seconds.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A santur, rubbed glass and a hand drum, swaying in six.</summary>
static class SandevoSounds
{
    /// <summary>One of six in a bar.</summary>
    const float Beat = 60f / 82 / 1.5f;

    /// <summary>
    /// The numbers in the chord and tune strings are steps of this scale, not semitones. It must
    /// stay above Chords, because static fields are initialised in textual order and Chords calls
    /// it.
    /// </summary>
    static readonly Scale Phrygian = new(-7, 0, 1, 3, 5, 7, 8, 10);

    static readonly Note Santur = Guitar with { Length = 1.1f, Decay = 2.8f, Dull = 11000, Thin = 260, Sway = 0.003f, Volume = 0.3f };

    /// <summary>
    /// An attack of 0.22 seconds is nearly half a beat, which suits held chords; where this
    /// instrument carries a melody, a shorter Attack replaces it.
    /// </summary>
    static readonly Note Rubbed = new(0, 1.6f, 0)
    {
        Attack = 0.22f,
        Decay = 0.2f,
        Sway = 0.004f,
        Ratio = 3,
        Bend = 0.25f,
        Volume = 0.2f,
        Release = 0.4f,
    };

    /// <summary>
    /// A stroke is a list of notes that sound together. Low is one tone falling from 120 to 78;
    /// High joins a short tone, falling from 380 to 320, with an even shorter burst of noise.
    /// </summary>
    static readonly Note[] Low =

        [
            new(0, 0.35f, 120)
            {
                SlideTo = 78,
                Attack = 0.002f,
                Decay = 10,
                Volume = 0.7f,
            },
        ],
        High =

        [
            new(0, 0.12f, 380)
            {
                SlideTo = 320,
                Attack = 0.001f,
                Decay = 30,
                Volume = 0.4f,
            },
            new(0, 0.05f, 5)
            {
                Wave = Wave.Noise,
                Decay = 70,
                Thin = 900,
                Dull = 6000,
                Volume = 0.4f,
            },
        ];

    /// <summary>
    /// One chord for each of the twelve bars, turned from steps into notes once. Sway splits each
    /// at single spaces and reads places 0, 1 and 2, so a chord needs at least three notes.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "1 3 5", "0 2 4", "5 7 9", "-1 1 3", "1 3 5", "0 2 4", "0 2 4", "-2 0 2", "-1 1 3", "1 3 5" }.Select(
            static steps => Phrygian.Notes(steps)
        ),
    ];

    /// <summary>
    /// Each holds 24 places of one beat, four bars, so three of them in a row fill the 72 beats. A
    /// dot takes up a beat as well; keep the count when changing a tune.
    /// </summary>
    const string Tune = "4 . 5 4 . 3 2 . . . . . 4 . 5 7 . 5 4 . . . . .",
        Reply = "7 . 8 7 . 5 4 . 3 2 . . 3 . 2 1 . 1 0 . . . . .";

    /// <summary>
    /// The length given to each piece must match its notes: 72 beats, and for the free games the
    /// factor 0.88 stands in the length, in Sway and in Steps alike. There round + 1 puts the
    /// melodies one stage ahead of the main music. The keys of Own are the names by which the clips
    /// are found. In "princess" the seven notes start 0.09 seconds apart, the last at 0.54, so the
    /// chord at 0.6 comes in just after the run.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Phrygian,
            Santur with
            {
                Volume = 0.5f,
            },
            Rubbed with
            {
                Attack = 0.04f,
                Volume = 0.3f,
            },
            new Reverb(0.26f, 0.85f, 0.2f),
            Synth.Music("Sandevo", Beat * 72, static round => Sway(Beat, round), Loud.Music),
            FreeMusic.Of("Sandevo free games", Beat * 0.88f * 72, Phrygian, "2 0 2 -1 -3 1 1 -2 3 -1 0 0", static round =>
                [.. Sway(Beat * 0.88f, round + 1), .. Steps(Beat * 0.88f)]
            )
        ) with
        {
            Own = new()
            {
                ["grow"] = Synth.Clip(
                    "grow",
                    1.1f,
                    [
                        .. Synth.Tune(Phrygian.Rise("0 2 3 4 5 6 7 8"), 0.06f, Santur with { Length = 0.5f }),
                        Rubbed with
                        {
                            Length = 0.9f,
                            Attack = 0.1f,
                            Pitch = Phrygian.Pitch * 2,
                            SlideTo = Phrygian.Pitch * 3,
                            Volume = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["look"] = Synth.Clip(
                    "look",
                    0.9f,
                    [.. Synth.Tune(Phrygian.Rise("5 7 9"), 0.07f, Bell with { Length = 0.7f, Decay = 7 })],
                    Loud.Accent
                ),
                ["queen"] = Synth.Clip(
                    "queen",
                    1.2f,
                    [.. Synth.Tune(Phrygian.Rise("2 3 4 5"), 0.1f, Santur with { Volume = 0.45f })],
                    Loud.Scatter
                ),
                ["princess"] = Synth.Clip(
                    "princess",
                    2,
                    [
                        .. Synth.Tune(Phrygian.Rise("3 4 5 6 7 8 9"), 0.09f, Santur with { Volume = 0.45f }),
                        .. Chord(Phrygian.Rise("3 4 5 6"), 0.6f, 1.2f, Rubbed with { Attack = 0.05f, Volume = 0.25f }),
                    ],
                    Loud.LargeWin
                ),
                ["sand"] = Synth.Clip(
                    "sand",
                    1.4f,
                    [
                        new(0, 1.2f, 3)
                        {
                            // The noise carries the clip, while four falling steps, 4 3 1 0, are
                            // played over it at intervals of 0.16 seconds.
                            Wave = Wave.Noise,
                            Attack = 0.1f,
                            Decay = 2.4f,
                            Thin = 900,
                            Dull = 6000,
                            Volume = 0.6f,
                        },
                        .. Synth.Tune(Phrygian.Notes("4 3 1 0"), 0.16f, Santur),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// Lays the parts over each other, each bar starting at bar * 6 * beat. Under all rounds lie
    /// bass and chords, a broken chord in the order 0 1 2 1 2 1, a soft held chord of 5.6 beats and
    /// the drums. The remainder of round by 4 picks the melody: 0 none, 1 Tune, Reply, Tune, 2 a
    /// solo, 3 Reply, Tune, Reply on rubbed glass. Drum patterns have one character a beat, so six
    /// each.
    /// </summary>
    static IEnumerable<Note> Sway(float beat, int round) =>
        [
            .. Comp(Chords, "b..f..", beat * 6, Bass with { Length = beat * 2.6f, Dull = 700, Volume = 0.36f }, Santur),
            .. Chords
                .SelectMany(
                    (chord, bar) =>
                        Synth.Tune(
                            string.Join(' ', new[] { 0, 1, 2, 1, 2, 1 }.Select(note => chord.Split(' ')[note])),
                            beat,
                            Santur with
                            {
                                Start = bar * 6 * beat,
                                Volume = 0.12f,
                            }
                        )
                )
                .Raised(1),
            .. Chords.SelectMany((chord, bar) => Chord(chord, bar * 6 * beat, beat * 5.6f, Rubbed with { Volume = 0.035f })).Raised(1),
            .. (round % 4) switch
            {
                1 => Enumerable
                    .Range(0, 3)
                    .SelectMany(part =>
                        Synth.Tune(Phrygian.Notes(part == 1 ? Reply : Tune), beat, Santur with { Start = part * 24 * beat, Volume = 0.36f })
                    ),
                2 => Solo(Chords, Phrygian, beat * 1.5f, round, Santur with { Volume = 0.3f }, octaves: 1),
                3 => Enumerable
                    .Range(0, 3)
                    .SelectMany(part =>
                        Synth.Tune(
                            Phrygian.Notes(part == 1 ? Tune : Reply),
                            beat,
                            Rubbed with
                            {
                                Start = part * 24 * beat,
                                Length = beat * 1.8f,
                                Attack = 0.08f,
                                Volume = 0.2f,
                            }
                        )
                    )
                    .Raised(1),
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable
                .Range(0, 12)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat("8..5..", beat, bar * 6 * beat, Low),
                            .. Beat("..5.46", beat, bar * 6 * beat, High),
                            .. Beat("4.34.3", beat, bar * 6 * beat, Shaker),
                        ]
                ),
        ];

    /// <summary>
    /// Kick and clap for the same twelve bars; pass the beat that Sway gets, or the two drift
    /// apart. Beat with brackets is the imported method: a constant can't be invoked, so the one of
    /// that name here doesn't hide it.
    /// </summary>
    static IEnumerable<Note> Steps(float beat) =>
        Enumerable
            .Range(0, 12)
            .SelectMany(bar => (Note[])[.. Beat("7..6..", beat, bar * 6 * beat, Kick), .. Beat("..4..5", beat, bar * 6 * beat, Clap)]);
}
