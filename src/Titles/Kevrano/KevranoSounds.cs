/*
 * Composes the music and effects as lists of notes on one pentatonic scale. Make is the way in and
 * hands the normal music, the free-game music and a set of named clips to the synthesizer helpers.
 * Dance writes eight bars of twelve steps with a lead that changes by round; Herd adds drums and
 * choir chords for the free games. Both read Chords, one chord a bar, and take the step length as
 * an argument, so the same piece can run faster.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Kalimbas over a talking drum, twelve to the bar, and a choir that answers.</summary>
static class KevranoSounds
{
    /// <summary>One of twelve in a bar.</summary>
    const float Beat = 60f / 124 / 1.5f;

    /// <summary>
    /// Has to stay above Chords: static fields are set in the order of the text, and Chords already
    /// calls Sunrise.
    /// </summary>
    static readonly Scale Sunrise = Scale.Pentatonic(-3);

    /// <summary>
    /// A template: start and pitch are 0 here, and the parts that play it override start, length or
    /// volume on a copy made by "with".
    /// </summary>
    static readonly Note Kalimba = new(0, 0.9f, 0)
    {
        Ratio = 5.4f,
        Bend = 0.5f,
        Attack = 0.002f,
        Decay = 5,
        Volume = 0.3f,
        Release = 0.1f,
    };

    static readonly Note Choir = Strings with
    {
        Wave = Wave.Triangle,
        Length = 0.6f,
        Attack = 0.05f,
        Dull = 2200,
        Thin = 260,
        Sway = 0.006f,
        Release = 0.14f,
        Volume = 0.2f,
    };

    /// <summary>
    /// The two drums slide in opposite directions, 210 up to 320 and 300 down to 180. In Dance they
    /// interlock and share no step: 0, 3, 5, 8 and 10 against 2, 6 and 9.
    /// </summary>
    static readonly Note[] Talking =

        [
            new(0, 0.22f, 210)
            {
                SlideTo = 320,
                Attack = 0.002f,
                Decay = 15,
                Volume = 0.6f,
            },
        ],
        Answering =

        [
            new(0, 0.24f, 300)
            {
                SlideTo = 180,
                Attack = 0.002f,
                Decay = 13,
                Volume = 0.55f,
            },
        ];

    /// <summary>
    /// Each entry is a text of notes parted by blanks. Dance takes notes 0 to 2 of each and Herd
    /// reads bars 0 to 7, so a chord with fewer than three notes, or fewer than eight chords, would
    /// throw.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 3", "0 2 3", "1 3 4", "0 2 3", "0 2 3", "-1 1 3", "1 3 4", "0 2 3" }.Select(static steps => Sunrise.Notes(steps)),
    ];

    /// <summary>
    /// Each phrase has 24 entries with its rests, which is two bars. Dance starts a phrase every 24
    /// steps, so a longer one would run into the next.
    /// </summary>
    const string Call = "5 . 5 4 . . 3 . 4 . . . 5 . 7 5 . 4 3 . . . . .",
        Answer = "7 . 7 5 . . 4 . 5 . 4 . 3 . 4 3 . 2 0 . . . . .";

    /// <summary>
    /// Beat alone is the step length, 60 / 124 / 1.5 or about 0.323 seconds; Beat with arguments is
    /// a method from outside this class, found because a float cannot be called. The music lasts 96
    /// steps, about 31 seconds. The free games take 0.92 of that, and the factor must be the same
    /// in the length, in Dance and in Herd. Their round + 1 puts them one variant of Dance ahead.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Sunrise,
            Kalimba with
            {
                Volume = 0.5f,
            },
            Choir with
            {
                Decay = 0.2f,
                Volume = 0.28f,
            },
            new Reverb(0.14f, 0.7f, 0.45f),
            Synth.Music("Kevrano", Beat * 96, static round => Dance(Beat, round), Loud.Music),
            FreeMusic.Of("Kevrano free games", Beat * 0.92f * 96, Sunrise, "-2 1 0 -1 -2 0 0 0", static round =>
                [.. Dance(Beat * 0.92f, round + 1), .. Herd(Beat * 0.92f)]
            )
        ) with
        {
            Own = new()
            {
                ["stomp 1"] = Stomp("6.6.9", 0, 3),
                ["stomp 2"] = Stomp("7..7.9", 1, 4),
                ["stomp 3"] = Stomp("66.66.9", 2, 5),
                ["wild"] = Synth.Clip(
                    "wild",
                    0.6f,
                    [
                        new(0, 0.2f, 500)
                        {
                            // While this slides up from 500 to 900, the three kalimba notes enter
                            // at 0.06, 0.11 and 0.16, within its 0.2 seconds.
                            SlideTo = 900,
                            Attack = 0.01f,
                            Decay = 9,
                            Sway = 0.03f,
                            Volume = 0.5f,
                        },
                        .. Synth.Tune(Sunrise.Rise("5 6 7"), 0.05f, Kalimba with { Start = 0.06f, Volume = 0.4f }),
                    ],
                    Loud.Accent
                ),
                ["change"] = Synth.Clip(
                    "change",
                    0.45f,
                    [.. Beat("9", 1, 0, Talking), .. Synth.Tune(Sunrise.Rise("4 6"), 0.06f, Kalimba with { Length = 0.35f })],
                    Loud.Accent
                ),
                ["fly"] = Synth.Clip(
                    "fly",
                    1,
                    [.. Synth.Tune(Sunrise.Notes("0 1 2 3 4 5 6 7 8"), 0.07f, Kalimba with { Length = 0.4f })],
                    Loud.Accent
                ),
                ["open"] = Synth.Clip(
                    "open",
                    0.8f,
                    [
                        new(0, 0.06f, 6)
                        {
                            // The burst lasts 0.06 seconds and the kalimba run begins at 0.05, so
                            // the two overlap slightly and leave no gap.
                            Wave = Wave.Noise,
                            Decay = 70,
                            Thin = 500,
                            Dull = 6000,
                            Volume = 0.9f,
                        },
                        .. Synth.Tune(Sunrise.Rise("3 5 6 8"), 0.06f, Kalimba with { Start = 0.05f, Volume = 0.45f }),
                    ],
                    Loud.Scatter
                ),
                ["paid"] = Synth.Clip(
                    "paid",
                    1.8f,
                    [
                        .. Synth.Tune(Sunrise.Rise("0 2 3 4 5 6 7 8"), 0.09f, Kalimba with { Volume = 0.45f }),
                        .. Chord(Sunrise.Rise("3 4 5 6"), 0.7f, 1, Choir with { Volume = 0.3f }),
                        .. Beat("6.6.9", 0.12f, 0.2f, Talking),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// The talking drum trails the plain one by 0.08, half a step. In "66.66.9" the last blow falls
    /// at 6 * 0.16 = 0.96 seconds and the chord ends at 1.1, both within the clip's 1.3. The name
    /// is made from low, so each call needs its own low to get its own name.
    /// </summary>
    static AudioClip Stomp(string beats, int low, int high) =>
        Synth.Clip(
            $"stomp {low}",
            1.3f,
            [
                .. Drum(beats, 0.16f),
                .. Beat(beats, 0.16f, 0.08f, Talking),
                .. Chord(Sunrise.Rise($"{low} {high}"), 0.5f, 0.6f, Choir with { Volume = 0.3f }),
            ],
            Loud.Win
        );

    /// <summary>
    /// Bass, chords, broken chords and drums sound in each round. The broken chords pick one of a
    /// chord's three notes per step by twelve indexes, and bar 3 starts at step 36. Then round % 4
    /// chooses the lead: 1 is the choir with Call and Answer in turn, 2 a solo, 3 the kalimba
    /// calling and the choir answering, 0 none. Drum patterns have twelve characters, one a step,
    /// and must keep that length to fit the bar.
    /// </summary>
    static IEnumerable<Note> Dance(float beat, int round) =>
        [
            .. Comp(Chords, "b..f.b..f.b.", beat * 12, Bass with { Length = beat * 2, Dull = 900, Volume = 0.34f }, Kalimba),
            .. Chords
                .SelectMany(
                    (chord, bar) =>
                        Synth.Tune(
                            string.Join(' ', new[] { 0, 2, 1, 2, 0, 1, 2, 1, 0, 2, 1, 2 }.Select(note => chord.Split(' ')[note])),
                            beat,
                            Kalimba with
                            {
                                Start = bar * 12 * beat,
                                Length = 0.5f,
                                Volume = 0.13f,
                            }
                        )
                )
                .Raised(1),
            .. (round % 4) switch
            {
                1 => Enumerable
                    .Range(0, 4)
                    .SelectMany(part =>
                        Synth.Tune(
                            Sunrise.Notes(part % 2 == 0 ? Call : Answer),
                            beat,
                            Choir with
                            {
                                Start = part * 24 * beat,
                                Length = beat * 1.8f,
                                Volume = 0.2f,
                            }
                        )
                    ),
                2 => Solo(Chords, Sunrise, beat * 3, round, Kalimba with { Volume = 0.22f }, octaves: 1),
                3 => Enumerable
                    .Range(0, 4)
                    .SelectMany(part =>
                        part % 2 == 0
                            ? Synth.Tune(Sunrise.Notes(Call), beat, Kalimba with { Start = part * 24 * beat, Volume = 0.23f }).Raised(1)
                            : Synth.Tune(
                                Sunrise.Notes(Answer),
                                beat,
                                Choir with
                                {
                                    Start = part * 24 * beat,
                                    Length = beat * 1.8f,
                                    Volume = 0.2f,
                                }
                            )
                    ),
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat("7..4.5..6.4.", beat, bar * 12 * beat, Talking),
                            .. Beat("..5...4..5..", beat, bar * 12 * beat, Answering),
                            .. Beat("5.45.45.45.4", beat, bar * 12 * beat, Shaker),
                        ]
                ),
        ];

    /// <summary>
    /// Joined to Dance in the free music, so it needs the same beat to stay in time. The choir
    /// chord enters halfway through the bar and lasts four steps: in bar 2 from step 30 to 34.
    /// </summary>
    static IEnumerable<Note> Herd(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Beat("8.....6..7..", beat, bar * 12 * beat, Kick),
                        .. Beat("...6.....6.5", beat, bar * 12 * beat, Clap),
                        .. Chord(Chords[bar], (bar * 12 + 6) * beat, beat * 4, Choir with { Volume = 0.07f }).Raised(1),
                    ]
            );
}
