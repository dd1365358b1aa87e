/*
 * Builds the music and three extra clips of the game from lists of notes. Make bundles them, and
 * March writes the whole piece for a given beat length and round, so the normal music and the free
 * games share one score at two speeds. The piece is ten bars of five beats, and that shape recurs
 * in the length of Chords, in the ten-character patterns and in the factor 50, which have to
 * change together. Static fields are set in textual order and Chords is worked out from Phrygian,
 * so Phrygian must stay above it.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Low brass, driving strings and a thunder sheet, in a march that has a beat too many.</summary>
static class TabrekSounds
{
    /// <summary>
    /// In seconds, about 0.41, so the 50 beats of the piece last about 20.5. A call such as
    /// Beat("9", ...) below reaches a method from outside this class, because C# passes over a
    /// constant when the name is called.
    /// </summary>
    const float Beat = 60f / 146;

    /// <summary>
    /// The last seven numbers are the Phrygian mode in semitones, with its half step from 0 to 1
    /// right above the root.
    /// </summary>
    static readonly Scale Phrygian = new(-2, 0, 1, 3, 5, 7, 8, 10);

    /// <summary>
    /// A template: March changes it through a with expression, which makes a copy, so a Start or
    /// Length set there leaves this note as it is.
    /// </summary>
    static readonly Note Spiccato = new(0, 0.16f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.012f,
        Decay = 9,
        Dull = 3000,
        Thin = 200,
        Volume = 0.26f,
        Release = 0.04f,
    };

    /// <summary>
    /// Both the thunder and the storm clip strike it, so a change here is heard in both.
    /// </summary>
    static readonly Note[] Sheet =
    [
        new(0, 1.8f, 11)
        {
            Wave = Wave.Noise,
            Attack = 0.05f,
            Decay = 1.8f,
            Thin = 260,
            Dull = 1900,
            Volume = 0.7f,
            Release = 0.4f,
        },
    ];

    /// <summary>
    /// One chord for each bar, given in steps of the scale. March splits each at the spaces and
    /// picks notes by the places 0 to 2, so a chord of fewer than three would throw there.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "1 3 5", "0 2 4", "3 5 7", "-1 1 3", "0 2 4", "1 3 5", "-1 1 3", "-1 1 3" }.Select(static steps =>
            Phrygian.Notes(steps)
        ),
    ];

    /// <summary>
    /// The factor 0.9 has to agree wherever the free-game music uses it: the length comes to 45
    /// normal beats, about 18.5 seconds, and the march and the held strings are timed by the same
    /// shorter beat. Passing round + 1 puts that music one variation ahead of the normal one. The
    /// strings last 4 normal beats, within the 4.5 of a shortened bar.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Phrygian,
            Bell,
            Brass,
            new Reverb(0.34f, 1.2f, 0.45f),
            Synth.Music("Tabrek", Beat * 50, static round => March(Beat, round), Loud.Music),
            FreeMusic.Of("Tabrek free games", Beat * 0.9f * 50, Phrygian, "3 -2 -1 -1 2 0 3 -1 0 0", static round =>
                [
                    .. March(Beat * 0.9f, round + 1),
                    .. Comp(Chords, "c.........", Beat * 0.9f * 5, Bass, Strings with { Length = Beat * 4, Attack = 0.3f, Volume = 0.07f }),
                ]
            )
        ) with
        {
            Own = new()
            {
                ["thunder"] = Synth.Clip(
                    "thunder",
                    2,
                    [
                        new(0, 0.09f, 3)
                        {
                            Wave = Wave.Noise,
                            Decay = 30,
                            Thin = 1500,
                            Volume = 1,
                        },
                        .. Beat("9", 1, 0.03f, Sheet),
                        .. Beat("9.7", 0.12f, 0.05f, Snare),
                    ],
                    Loud.Win
                ),
                ["dragon"] = Synth.Clip(
                    "dragon",
                    1.9f,
                    [
                        new(0, 1.7f, 7)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.5f,
                            Decay = 1,
                            Thin = 450,
                            Dull = 3200,
                            Volume = 0.9f,
                            Release = 0.3f,
                        },
                        Brass with
                        {
                            Length = 1.3f,
                            Pitch = 82,
                            SlideTo = 58,
                            Attack = 0.1f,
                            Decay = 1.3f,
                            Dull = 1400,
                        },
                    ],
                    Loud.Roar
                ),
                ["storm"] = Synth.Clip(
                    "storm",
                    2,
                    [
                        .. Chord(Phrygian.Notes("0 4 7"), 0, 0.4f, Brass),
                        .. Chord(Phrygian.Notes("1 5 8"), 0.45f, 0.4f, Brass),
                        .. Chord(Phrygian.Notes("0 4 7 9"), 0.9f, 1, Brass),
                        .. Beat("8", 1, 0.9f, Crash),
                        .. Beat("6", 1, 0.2f, Sheet),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// The string figure reads its digits as places in the chord: 0101210121 on the notes a b c
    /// gives a b a b c b a b c b, ten half beats that fill one bar. Start then moves it to its own
    /// bar, so bar 3 begins at beat 15. The snare has a fuller pattern in bars 4 and 9, which end
    /// the two halves. The remainder of round by 4 picks the lead: none at 0, a horn tune at 1,
    /// brass at 2, strings at 3. The tune has 50 places, one for each beat.
    /// </summary>
    static IEnumerable<Note> March(float beat, int round) =>
        [
            .. Comp(Chords, "b.b.bb.b.f", beat * 5, Bass with { Length = beat * 0.7f, Dull = 800 }, Brass),
            .. Chords
                .SelectMany(
                    (chord, bar) =>
                        chord.Split(' ') is var notes
                            ? Synth.Tune(
                                string.Join(' ', "0101210121".Select(place => notes[place - '0'])),
                                beat / 2,
                                Spiccato with
                                {
                                    Start = bar * beat * 5,
                                }
                            )
                            : []
                )
                .Raised(1),
            .. Enumerable
                .Range(0, 10)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Drum("7..4.6...5"[..10], beat / 2, bar * beat * 5),
                            .. Beat(bar % 5 == 4 ? "...5..5676" : "...5....5.", beat / 2, bar * beat * 5, Snare),
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Synth
                    .Tune(
                        Phrygian.Notes(
                            "0 . 4 . 5 4 . . 3 1 0 . 4 . 7 8 . . 7 . 9 . 8 7 5 4 . 3 . 1 3 . 4 . 1 0 . . . . 4 . 5 . 7 5 . 4 3 1"
                        ),
                        beat,
                        Horn with
                        {
                            Length = beat * 1.5f,
                            Dull = 2200,
                            Volume = 0.32f,
                        }
                    )
                    .Raised(1),
                2 => Solo(Chords, Phrygian, beat * 1.25f, round, Brass with { Length = 0.3f, Volume = 0.18f }),
                3 => Solo(Chords, Phrygian, beat * 1.25f, round, Spiccato with { Length = 0.22f, Volume = 0.3f }, octaves: 1),
                _ => [],
            },
        ];
}
