/*
 * Composes the music and the effect sounds of the title out of notes, with no recorded audio. Make
 * hands Machine.Sounds two pieces of eight bars: Habanera alone for the normal game, and a faster
 * Habanera with Vapour laid over it for free games. Both methods pick their chords from the same
 * two tables by the round number, so they must be given the same round. The clips in Own are
 * fetched by key in ZarupelTitle, so a key renamed here has to be renamed there.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A habanera for oboe and nylon guitar, with a cymbal that hardly breathes.</summary>
static class ZarupelSounds
{
    static readonly Scale Minor = Scale.Minor(-3);

    /// <summary>
    /// Later uses vary these notes by with, which makes a copy, so the shared ones keep their
    /// values; Habanera, for one, sets the oboe to a volume of 0.15.
    /// </summary>
    static readonly Note Oboe =
            new(0, 1, 0)
            {
                Wave = Wave.Square,
                Attack = 0.05f,
                Opens = 0.16f,
                Decay = 0.3f,
                Dull = 2600,
                Thin = 300,
                Volume = 0.2f,
                Sway = 0.006f,
                Release = 0.12f,
            },
        Nylon = Guitar with { Length = 1.4f, Decay = 1.8f, Dull = 3400, Volume = 0.26f },
        Soft = Cymbal with { Volume = 0.16f, Length = 0.6f, Decay = 8 };

    /// <summary>
    /// One string a bar, eight bars a table. Habanera splits a string at the spaces and plays the
    /// first part on the bass and the other two on the guitar, so a string needs three parts;
    /// Vapour plays it whole.
    /// </summary>
    static readonly string[] Chords = ["-15 -8 0", "-15 -8 0", "-10 -7 2", "-15 -8 -3", "-10 -7 -1", "-15 -8 0", "-20 -8 -1", "-20 -11 -4"],
        Other = ["-12 -8 -3", "-14 -7 -2", "-10 -7 -1", "-15 -8 0", "-12 -8 0", "-10 -7 2", "-20 -8 -1", "-20 -11 -4"];

    /// <summary>
    /// The length of a piece is eight times the bar given to Habanera: 8 * 3.158 = 25.264 and 8 *
    /// 2.871 = 22.968, so change both together. The free games add one to the round, so their round
    /// 0 already has the first oboe tune. In the shake, the twelve notes alternate by three steps
    /// and climb one step after each third: 14, 17, 14, 18, 15, 18.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Minor,
            Vibraphone with
            {
                Length = 0.9f,
            },
            Oboe,
            new Reverb(0.3f, 1, 0.5f),
            Synth.Music("Zarupel", 25.264f, static round => Habanera(3.158f, round), Loud.Music),
            FreeMusic.Of("Zarupel free games", 22.968f, Minor, "0 0 2 2 3 -1 0 0", static round =>
                [.. Habanera(2.871f, round + 1), .. Vapour(2.871f, round + 1)]
            )
        ) with
        {
            Own = new()
            {
                ["shake"] = Synth.Clip(
                    "shake",
                    1.3f,
                    [
                        .. Beat("7.6.7.6.7.6.8", 0.09f, 0, Shaker),
                        .. Enumerable
                            .Range(0, 12)
                            .Select(static i =>
                                Vibraphone with
                                {
                                    Start = i * 0.09f,
                                    Length = 0.16f,
                                    Pitch = Synth.Note(14 + i % 2 * 3 + i / 3),
                                    Volume = 0.15f,
                                }
                            ),
                    ],
                    Loud.Accent
                ),
                ["drop"] = Synth.Clip(
                    "drop",
                    0.6f,
                    [
                        new(0, 0.2f, 420)
                        {
                            // The slide lasts 0.2, and the two vibraphone notes start from 0.14,
                            // so they overlap its end.
                            SlideTo = 1300,
                            Attack = 0.003f,
                            Decay = 14,
                            Volume = 0.6f,
                        },
                        .. Synth.Tune(Minor.Rise("5 7"), 0.1f, Vibraphone with { Start = 0.14f, Length = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["thread"] = Synth.Clip(
                    "thread",
                    0.9f,
                    Synth.Tune(Minor.Rise("3 4 5 6 7"), 0.07f, Nylon with { Length = 0.5f }),
                    Loud.Accent
                ),
                ["bouquet"] = Synth.Clip(
                    "bouquet",
                    2.3f,
                    [
                        .. Synth.Tune(Minor.Rise("1 2 3 4 5 6 7 8"), 0.08f, Nylon with { Length = 0.7f }).Doubled(),
                        .. Chord(Minor.Rise("0 1 2 3 4"), 0.66f, 1.4f, Oboe).Doubled(),
                        .. Drum("4.5.6.8", 0.11f),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// Places the notes of a bar at 0, 3/8, 1/2 and 3/4 of its length. Rounds repeat in fours: 0 is
    /// accompaniment alone, 1 and 2 have an oboe tune, 3 a guitar solo. A tune has 32 steps of a
    /// quarter bar and so fills the eight bars; a beat pattern has eight signs of an eighth.
    /// </summary>
    static IEnumerable<Note> Habanera(float bar, int round)
    {
        // The second oboe tune goes with the other chords, so this test and the case 2 below
        // belong together.
        var chords = round % 4 == 2 ? Other : Chords;
        return
        [
            .. chords
                .SelectMany(
                    (chord, i) =>
                        (Note[])
                            [
                                .. Chord(chord.Split(' ')[0], i * bar, bar * 0.34f, Bass with { Volume = 0.45f }),
                                .. Chord(chord.Split(' ')[1], i * bar + bar * 3 / 8, bar / 8, Nylon),
                                .. Chord(chord.Split(' ')[2], i * bar + bar / 2, bar / 4, Nylon),
                                .. Chord(chord.Split(' ')[1], i * bar + bar * 3 / 4, bar / 4, Nylon),
                            ]
                )
                .Raised(1),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => "9 . 8 7 6 . 4 . 9 . 11 9 8 . . . 12 . 11 9 8 . 6 . 4 6 8 6 5 . . .",
                    2 => "13 . 12 9 11 . 9 . 8 9 11 12 9 . . . 13 . 16 14 12 . 9 . 8 . 6 4 5 . 8 .",
                    _ => "",
                },
                bar / 4,
                Oboe with
                {
                    Length = bar * 0.24f,
                    Volume = 0.15f,
                }
            ),
            .. round % 4 == 3 ? Solo(chords, Minor, bar / 4, round, Nylon with { Volume = 0.14f }, octaves: 1) : [],
            .. Enumerable.Range(0, 8).SelectMany(i => Beat("6..5.4.4", bar / 8, i * bar, [Soft])),
        ];
    }

    /// <summary>
    /// Adds long strings, toms and a shaker. The chord test repeats the one in Habanera, and if
    /// they differed, strings and guitar would play different harmonies in round 2.
    /// </summary>
    static IEnumerable<Note> Vapour(float bar, int round) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Chord((round % 4 == 2 ? Other : Chords)[i], i * bar, bar * 0.95f, Strings with { Volume = 0.13f }).Raised(1),
                        .. Beat("7..5.5..", bar / 8, i * bar, Tom),
                        .. Beat("..3.3.3.", bar / 8, i * bar, Shaker),
                    ]
            );
}
