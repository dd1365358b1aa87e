/*
 * Composes the title's music and hold-and-spin sounds as lists of notes. Make builds the general
 * set with two looping pieces, both resting on Orbit, which layers organ chords, the harp from
 * Circle and a chime tune chosen by round. The free-game piece is faster and adds Pulse for drums
 * and bass. Chords drives the harmony, harp and bass alike, so the parts change together. Planets
 * is a separate set for the hold-and-spin game.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Glass chimes over a small organ, and a harp that goes round and round.</summary>
static class OrbiselSounds
{
    /// <summary>Major, with a fourth that looks upwards.</summary>
    static readonly Scale Sky = new(2, 0, 2, 4, 6, 7, 9, 11);

    static readonly Note Chime = Bell with { Length = 1.6f, Volume = 0.2f };

    /// <summary>
    /// One chord for each of the eight bars, lowest note first, three notes parted by single
    /// spaces. Circle picks notes by place and Pulse takes the first as its bass, so keep that
    /// form.
    /// </summary>
    static readonly string[] Chords =
    [
        "-22 -15 -6",
        "-20 -13 -4",
        "-22 -15 -6",
        "-25 -18 -10",
        "-27 -15 -11",
        "-20 -16 -8",
        "-22 -18 -10",
        "-29 -17 -13",
    ];

    public static SlotSounds Make() =>
        Machine.Sounds(
            Sky,
            Bell,
            Organ,
            new Reverb(0.42f, 1.5f, 0.25f),
            Synth.Music("Orbisel", 33.104f, static round => Orbit(4.138f, round), Loud.Music),
            FreeMusic.Of("Orbisel free games", 29.76f, Sky, "-2 -3 3 -1 2 2 0 0", static round =>
                [.. Orbit(3.72f, round + 1), .. Pulse(3.72f)]
            )
        );

    public static HoldSpinSounds Planets() =>
        HoldSpinSounds.Of(
            Sky,
            Chime with
            {
                Length = 0.6f,
            },
            Harp with
            {
                Length = 0.35f,
                Volume = 0.3f,
            },
            "7.....5.....5.4.",
            0.12f,
            Synth.Clip(
                "comet",
                2.4f,
                [
                    Strings with
                    {
                        Length = 2,
                        Pitch = 1500,
                        SlideTo = 260,
                        Attack = 0.3f,
                        Dull = 4500,
                        Volume = 0.3f,
                        Release = 0.3f,
                    },
                    .. Synth.Tune(Sky.Rise("9 8 7 6 5 4 3 2"), 0.13f, Chime with { Start = 0.4f, Length = 0.8f }),
                    .. Drum("5", 1, 1.5f),
                ],
                Loud.LargeWin
            )
        );

    /// <summary>Eight bars of twelve eighths. The harp circles, the chimes have the tune.</summary>
    static IEnumerable<Note> Orbit(float bar, int round)
    {
        var eighth = bar / 12;
        return
        [
            .. Chords
                .SelectMany((chord, i) => Chord(chord, i * bar, bar * 0.98f, Organ with { Attack = 0.25f, Release = 0.4f, Volume = 0.07f }))
                .Doubled(),
            .. Chords.SelectMany((chord, i) => Circle(chord, i * bar, eighth)).Raised(1),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => Sky.Notes("7 . 8 9 . . 11 . 10 9 . . 8 . 9 10 . . 7 . . . . . 6 . 7 8 . . 10 . 9 7 . . 8 . . 6 . . 7 . . . . ."),
                    2 => Sky.Notes(
                        "11 . . 10 . 9 10 . . 7 . . 9 . . 8 . 7 8 . . 4 . . 6 . 7 8 . 9 10 . 11 12 . . 11 . . 9 . . 7 . . . . ."
                    ),
                    3 => Sky.Notes("4 . . 7 . . 8 . . 11 . . 10 . . 9 . . 7 . . . . . 3 . . 6 . . 8 . . 10 . . 9 . . 8 . . 7 . . . . ."),
                    _ => ".",
                },
                eighth * 2,
                Chime
            ),
        ];
    }

    static IEnumerable<Note> Circle(string chord, float start, float step)
    {
        var notes = chord.Split(' ');
        return Synth.Tune(
            string.Join(' ', "012210012210".Select(place => notes[place - '0'])),
            step,
            Harp with
            {
                Start = start,
                Volume = 0.16f,
            }
        );
    }

    static IEnumerable<Note> Pulse(float bar) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Drum("6.....4..3..", bar / 12, i * bar),
                        .. Beat("..3..3..3..4", bar / 12, i * bar, Shaker),
                        .. Synth.Tune(Chords[i].Split(' ')[0], 0, Bass with { Start = i * bar, Length = bar / 3 }),
                    ]
            );
}
