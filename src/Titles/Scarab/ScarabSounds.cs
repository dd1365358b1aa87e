/*
 * Makes the sounds of the game: the music, the free games' music, and three clips of its own. Make
 * hands instruments, reverb and music to Machine.Sounds and adds the clips under the names by
 * which ScarabBoard plays them. Both pieces come from Caravan, which lays lute, flute, strings and
 * drums over eight bars of seven beats; Feast adds claps and a shaker for the free games. The
 * round number changes what the flute plays and where the bell falls.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Seven beats to a bar, as a camel walks: a reed flute, a low lute and a frame drum.</summary>
static class ScarabSounds
{
    /// <summary>
    /// The seven steps 0 1 3 5 7 8 10 are those of the Phrygian mode, whose second note lies just a
    /// half-tone above the first.
    /// </summary>
    static readonly Scale Sand = new(-9, 0, 1, 3, 5, 7, 8, 10);

    /// <summary>
    /// A starting point only: Make and Caravan take copies with other values, and this note stays
    /// as it is.
    /// </summary>
    static readonly Note Lute = Guitar with { Length = 1.2f, Decay = 2.2f, Dull = 3200, Thin = 120, Volume = 0.3f };

    static readonly Note Reed = Flute with { Breath = 0.32f, Dull = 2800, Sway = 0.009f, Attack = 0.07f, Volume = 0.26f };

    /// <summary>
    /// One stroke of the drum is two notes at once, a tone that slides down from 118 to 84 and a
    /// short burst of noise for the skin.
    /// </summary>
    static readonly Note[] Frame =
    [
        new(0, 0.5f, 118)
        {
            SlideTo = 84,
            Attack = 0.002f,
            Decay = 9,
            Volume = 0.7f,
        },
        new(0, 0.12f, 4)
        {
            Wave = Wave.Noise,
            Attack = 0.001f,
            Decay = 40,
            Thin = 500,
            Dull = 2600,
            Volume = 0.5f,
        },
    ];

    /// <summary>
    /// One chord to a bar, eight in all. Each needs three numbers parted by single spaces, since
    /// Steps splits them there and reads the first three.
    /// </summary>
    static readonly string[] Chords =
    [
        "-33 -21 -14",
        "-33 -21 -18",
        "-32 -20 -16",
        "-33 -21 -14",
        "-28 -21 -16",
        "-26 -23 -18",
        "-32 -20 -13",
        "-34 -23 -14",
    ];

    /// <summary>
    /// Each tune has 28 steps, four bars of seven. Caravan starts the second one at beat 28, so the
    /// two together fill the eight bars in either order.
    /// </summary>
    static readonly string[] Tunes =
    [
        "-2 . -4 -6 . . . -8 . -6 -4 . . . -1 . -2 -4 -6 -8 . -9 . . . . . .",
        "3 . 1 -2 . . . 1 . -2 -4 . . . -2 . -4 -6 -4 -2 . -4 . -6 -8 . . .",
    ];

    /// <summary>
    /// The lengths follow from the beat: 8 bars of 7 are 56 beats, which makes 22.4 seconds at 0.4
    /// and 20.16 at 0.36. Whoever changes a beat or the number of bars has to change them as well.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Sand,
            Lute with
            {
                Decay = 1.6f,
                Dull = 5200,
                Volume = 0.34f,
            },
            Reed with
            {
                Decay = 0.5f,
                Wave = Wave.Square,
                Breath = 0.12f,
                Dull = 4200,
                Thin = 200,
                Volume = 0.2f,
            },
            new Reverb(0.28f, 1.1f, 0.4f),
            Synth.Music("Scarab", 22.4f, static round => Caravan(0.4f, round), Loud.Music),
            FreeMusic.Of("Scarab free games", 20.16f, Sand, "-1 1 2 -1 2 0 0 0", static round =>
                [.. Caravan(0.36f, round + 1), .. Feast(0.36f)]
            )
        ) with
        {
            Own = new()
            {
                ["turn"] = Synth.Clip(
                    "turn",
                    0.5f,
                    [
                        new(0, 0.3f, 5)
                        {
                            // The noise swells for 0.04 seconds, and the drum falls in at 0.14,
                            // after the shell has begun to move.
                            Wave = Wave.Noise,
                            Attack = 0.04f,
                            Decay = 9,
                            Thin = 900,
                            Dull = 5200,
                            Volume = 0.7f,
                        },
                        .. Beat("7", 1, 0.14f, Frame),
                    ],
                    Loud.Accent
                ),
                ["colour"] = Synth.Clip(
                    "colour",
                    1,
                    [.. Synth.Tune(Sand.Rise("3 4 5"), 0.08f, Bell with { Length = 0.9f, Volume = 0.24f })],
                    Loud.Scatter
                ),
                ["star"] = Synth.Clip(
                    "star",
                    1.6f,
                    [
                        .. Synth.Tune(Sand.Rise("9 8 7 6 5 4 3"), 0.06f, Bell with { Length = 1, Volume = 0.2f }),
                        .. Beat("8", 1, 0.44f, Frame),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>Eight bars of seven; every second time the flute is silent, or the lute makes up a tune of its own.</summary>
    static IEnumerable<Note> Caravan(float beat, int round) =>
        [
            .. Chords.SelectMany((chord, bar) => Synth.Tune(Steps(chord), beat, Lute with { Start = bar * 7 * beat })),
            .. (round % 4) switch
            {
                1 => [.. Melody(0, 0, beat), .. Melody(1, 28, beat)],
                2 => Solo(Chords, Sand, beat * 1.75f, round, Lute with { Volume = 0.2f }),
                3 => [.. Melody(1, 0, beat), .. Melody(0, 28, beat)],
                _ => (IEnumerable<Note>)[],
            },
            .. Chords.SelectMany((chord, bar) => Chord(chord, bar * 7 * beat, 7.6f * beat, Strings with { Volume = 0.05f })).Doubled(),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat(bar % 4 == 3 ? "7.4.545" : "7.4.5..", beat, bar * 7 * beat, Frame),
                            .. Beat(".3.3.33", beat, bar * 7 * beat, Shaker),
                        ]
                ),
            .. Synth.Tune("15", 1, Bell with { Start = (round * 5 + 3) % 50 * beat, Volume = 0.05f }),
        ];

    /// <summary>Two and two and three.</summary>
    static string Steps(string chord)
    {
        // "-33 -21 -14" becomes "-33 . -21 . -14 -21 -14", seven steps for the seven beats of a
        // bar.
        var notes = chord.Split(' ');
        return $"{notes[0]} . {notes[1]} . {notes[2]} {notes[1]} {notes[2]}";
    }

    /// <summary>
    /// The start is given in beats: 28 at a beat of 0.4 is 11.2 seconds. A note lasts 2.2 beats, so
    /// it sounds on through a dot and runs into its neighbour.
    /// </summary>
    static IEnumerable<Note> Melody(int tune, float start, float beat) =>
        Synth.Tune(Tunes[tune], beat, Reed with { Start = start * beat, Length = beat * 2.2f });

    /// <summary>
    /// Claps fall on the third and seventh beat. Each pattern needs seven signs, and the eight bars
    /// match those of Caravan, over which they are laid.
    /// </summary>
    static IEnumerable<Note> Feast(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar => (Note[])[.. Beat("..6...6", beat, bar * 7 * beat, Clap), .. Beat("6565656", beat, bar * 7 * beat, Shaker)]);
}
