/*
 * Composes a slot game's music loops and named clips from note data, with times in seconds. Make
 * gathers it all: it hands Machine.Sounds the scale, the instruments and two looping pieces, then
 * fills Own with clips keyed by name. Shanty writes one round of eight bars, and Storm lays drums
 * on the same grid for the free games. Nothing is kept between rounds: the round number passed in
 * picks the melody and places the creaks.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A heavy shanty below deck: cello and mandolin, feet on planks, and timbers that creak.</summary>
static class MapescoSounds
{
    /// <summary>
    /// Solo, the free music and the Rise calls take this scale, but Call, Answer, Chords and Crew
    /// are plain numbers. A new root here would move only part of the music.
    /// </summary>
    static readonly Scale Sea = Scale.Minor(0);

    /// <summary>
    /// Start and pitch are 0 because this is a template: Tune and Chord supply the pitch. Used as a
    /// single note, as in the exit clip, it needs Pitch set by hand.
    /// </summary>
    static readonly Note Cello = new(0, 1.2f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.09f,
        Decay = 0.4f,
        Dull = 1500,
        Volume = 0.24f,
        Sway = 0.006f,
        Release = 0.2f,
    };

    static readonly Note Mandolin = Guitar with { Length = 0.6f, Decay = 6, Dull = 9000, Thin = 300, Volume = 0.3f };

    /// <summary>
    /// One step strikes both notes together: a thump that falls from 96 to 58, and a burst of noise
    /// that decays much faster and gives the attack.
    /// </summary>
    static readonly Note[] Foot =
    [
        new(0, 0.3f, 96)
        {
            SlideTo = 58,
            Attack = 0.002f,
            Decay = 15,
            Volume = 0.8f,
        },
        new(0, 0.1f, 3)
        {
            Wave = Wave.Noise,
            Decay = 50,
            Thin = 300,
            Dull = 2200,
            Volume = 0.5f,
        },
    ];

    /// <summary>
    /// One chord for each bar, so eight entries fill the 32 beats of a round; a ninth would begin
    /// where the loop ends. Shanty splits at single spaces and gives the first two numbers to the
    /// cello, so each entry needs at least two.
    /// </summary>
    static readonly string[] Chords =
    [
        "-24 -17 -9",
        "-24 -17 -12",
        "-26 -17 -10",
        "-29 -17 -13",
        "-24 -17 -9",
        "-19 -12 -9",
        "-28 -16 -12",
        "-29 -17 -13",
    ];

    /// <summary>
    /// Each has 32 steps of half a beat, four bars, so the two fill a round. They can trade places
    /// because bars 4 and 8 share a chord: the last note, 7 or -1, begins one of those bars and
    /// lies whole octaves above the chord's -17 or -13.
    /// </summary>
    const string Call = "0 . . 3 5 . 3 0 -2 . . 0 3 . . . 5 . . 7 8 . 7 5 7 . . . . . . .",
        Answer = "12 . . 10 8 . 7 5 7 . 5 3 5 . . . 3 . . 0 -2 . 0 3 -1 . . . . . . .";

    /// <summary>Sings from the chest, with an open mouth.</summary>
    static readonly Note Sailor = new(0, 0.5f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.05f,
        Decay = 0.8f,
        Thin = 180,
        Dull = 1150,
        Volume = 0.2f,
        Sway = 0.011f,
        Release = 0.12f,
    };

    /// <summary>What each of the better symbols is greeted with: the better it is, the higher the crew climbs.</summary>
    public static readonly (char Letter, string Notes)[] Crew =
    [
        ('D', "7 7 10 12 . 14"),
        ('H', "5 7 8 10 . 12"),
        ('L', "3 5 7 . 10"),
        ('P', "3 2 3 . 7"),
        ('A', "0 3 . 5"),
        ('K', "0 2 . 3"),
        ('Q', "-2 0 . 2"),
        ('J', "-5 -2 . 0"),
    ];

    /// <summary>
    /// A round lasts 8 bars of 4 beats, 32 * 0.652 or about 20.9 seconds; the length and the beat
    /// given to Shanty and Storm have to change together. The free games pass round + 1, so round 0
    /// already has a melody there. In the treasure clip twelve bells at 0.08 lead up to 0.96
    /// seconds, where brass, crash and the last drum step (10 * 0.096) meet.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Sea,
            Mandolin,
            Accordion,
            new Reverb(0.22f, 0.6f, 0.5f),
            Synth.Music("Mapesco", 8 * 4 * 0.652f, static round => Shanty(0.652f, round), Loud.Music),
            FreeMusic.Of("Mapesco free games", 8 * 4 * 0.588f, Sea, "-2 3 3 3 -2 3 0 0", static round =>
                [.. Shanty(0.588f, round + 1), .. Storm(0.588f)]
            )
        ) with
        {
            Own = new(Crew.Select(static sailor => KeyValuePair.Create($"voice {sailor.Letter}", Greet(sailor.Notes))))
            {
                ["tick"] = Synth.Clip("tick", 0.12f, [Marimba with { Length = 0.1f, Pitch = Synth.Note(12), Decay = 26 }], Loud.Press),
                ["match"] = Synth.Clip(
                    "match",
                    1,
                    [.. Synth.Tune(Sea.Rise("3 4 5 6"), 0.07f, Mandolin), .. Chord(Sea.Rise("0 1 2"), 0.28f, 0.5f, Accordion)],
                    Loud.Scatter
                ),
                ["haul"] = Synth.Clip(
                    "haul",
                    1.4f,
                    [
                        .. Synth.Tune("0 3 7 . 5", 0.16f, Accordion with { Length = 0.3f }),
                        .. Chord("-12 -5 3", 0.8f, 0.5f, Cello).Doubled(),
                        .. Beat("8.6.8.9", 0.16f, 0, Foot),
                    ],
                    Loud.Win
                ),
                ["exit"] = Synth.Clip(
                    "exit",
                    1.1f,
                    [
                        .. Synth.Tune("7 3 0 -5", 0.13f, Mandolin),
                        Cello with
                        {
                            Length = 0.9f,
                            Pitch = Synth.Note(7),
                            SlideTo = Synth.Note(-5),
                            Dull = 3600,
                            Thin = 300,
                            Volume = 0.12f,
                        },
                        Creak(0.2f, 620),
                    ],
                    Loud.Accent
                ),
                ["treasure"] = Synth.Clip(
                    "treasure",
                    3,
                    [
                        .. Synth.Tune(Sea.Rise("0 1 2 3 4 5 6 7 8 9 10 11"), 0.08f, Bell with { Length = 1.2f }),
                        .. Chord(Sea.Rise("-3 0 1 2 3 4"), 0.96f, 1.7f, Brass with { Decay = 0.4f, Release = 0.4f }).Doubled(),
                        .. Drum("6.6.7.7.8.9", 0.096f),
                        .. Beat("9", 1, 0.96f, Crash),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// The second voice sings the same notes more softly at half the pitch, an octave below. In a
    /// row of six steps the last note starts at 0.75 seconds and has died away by about 1.09,
    /// inside the clip's 1.3; a longer row needs a longer clip.
    /// </summary>
    static AudioClip Greet(string notes) =>
        Synth.Clip(
            $"greeting {notes}",
            1.3f,
            [
                .. Synth.Tune(notes, 0.15f, Sailor with { Length = 0.22f }),
                .. Synth
                    .Tune(notes, 0.15f, Sailor with { Length = 0.22f, Volume = 0.12f })
                    .Select(static note => note with { Pitch = note.Pitch / 2 }),
            ],
            Loud.Accent
        );

    /// <summary>The cello calls, the mandolin answers, and every fourth round they leave it to the crew's feet.</summary>
    static IEnumerable<Note> Shanty(float beat, int round) =>
        [
            .. Chords.SelectMany(
                (chord, bar) =>
                    (Note[])
                        [
                            .. Chord(chord.Split(' ')[0], bar * 4 * beat, beat * 1.7f, Cello with { Volume = 0.3f }),
                            .. Chord(chord.Split(' ')[1], (bar * 4 + 2) * beat, beat * 1.7f, Cello with { Volume = 0.26f }),
                            .. Strum(chord, bar * 4 * beat, beat),
                        ]
            ),
            .. (round % 4) switch
            {
                1 =>
                [
                    .. Synth.Tune(Call, beat / 2, Cello with { Length = beat * 1.1f }),
                    .. Synth.Tune(Answer, beat / 2, Mandolin with { Start = 16 * beat }),
                ],
                2 => Solo(Chords, Sea, beat, round, Mandolin with { Volume = 0.2f }),
                3 =>
                [
                    .. Synth.Tune(Answer, beat / 2, Accordion with { Length = beat * 0.6f, Volume = 0.14f }),
                    .. Synth.Tune(Call, beat / 2, Cello with { Start = 16 * beat, Length = beat * 1.1f }),
                ],
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable.Range(0, 8).SelectMany(bar => Beat(bar % 4 == 3 ? "8...6.66" : "8...6...", beat / 2, bar * 4 * beat, Foot)),
            Creak((round * 7 + 5) % 29 * beat, 310),
            Creak((round * 11 + 17) % 31 * beat, 380),
        ];

    /// <summary>
    /// The strokes fall at beats 1, 1.5, 3 and 3.5, between the cello's notes at 0 and 2. The chord
    /// is played as a very fast tune, so its three notes start 0, 14 and 28 milliseconds after the
    /// stroke.
    /// </summary>
    static IEnumerable<Note> Strum(string chord, float start, float beat) =>
        new[] { 1f, 1.5f, 3, 3.5f }
            .SelectMany(when => Synth.Tune(chord, 0.014f, Mandolin with { Start = start + when * beat, Volume = 0.13f }))
            .Raised(1);

    /// <summary>
    /// Eight characters of half a beat make one bar, and the eight bars have to match the length of
    /// Chords, since Make lays this over Shanty.
    /// </summary>
    static IEnumerable<Note> Storm(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Drum("6..4.5..", beat / 2, bar * 4 * beat),
                        .. Beat("..6...6.", beat / 2, bar * 4 * beat, Snare),
                        .. Beat("45454545", beat / 2, bar * 4 * beat, Shaker),
                    ]
            );

    /// <summary>Old wood under strain.</summary>
    static Note Creak(float start, float pitch) =>
        new(start, 0.7f, pitch)
        {
            Wave = Wave.Saw,
            SlideTo = pitch * 1.35f,
            Ratio = 0.06f,
            Bend = 7,
            Attack = 0.12f,
            Decay = 2,
            Thin = 250,
            Dull = 1500,
            Volume = 0.16f,
            Release = 0.2f,
        };
}
