/*
 * Builds the machine's sounds out of scales, note templates and written patterns. Make gathers the
 * voices, the music for the base game and the free games, and a few clips of its own under their
 * keys. Both pieces come from Bossa, which lays chords, a changing lead and percussion over twelve
 * bars of four beats; Deck adds more percussion to the free games, whose beat is 8 percent
 * shorter. The patterns are written for these 48 beats, so chords, bar counts and the lengths in
 * Make have to change together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A bossa nova for a nylon guitar, a muted horn and bongos; the steamer has the last word.</summary>
static class RastoloSounds
{
    /// <summary>
    /// Seconds for one beat at 119 a minute, about 0.504. Where Beat is called with a pattern, it
    /// is a method from the static import and not this number.
    /// </summary>
    const float Beat = 60f / 119;

    /// <summary>
    /// The initializer of Chords needs this scale, and static fields are set in the order they
    /// stand, so it has to stay above Chords.
    /// </summary>
    static readonly Scale Lydian = new(-6, 0, 2, 4, 6, 7, 9, 11);

    /// <summary>
    /// Other voices are made from this one and from Muted by with, which copies: a change here
    /// reaches each of them, except in what it sets for itself.
    /// </summary>
    static readonly Note Nylon = Guitar with { Length = 0.6f, Decay = 3.4f, Dull = 3200, Volume = 0.2f };

    static readonly Note Muted = Brass with { Length = 0.5f, Attack = 0.035f, Thin = 420, Dull = 3000, Sway = 0.007f, Volume = 0.2f };

    /// <summary>
    /// Two drums whose tone slides down quickly, from 470 to 400 and from 320 to 260. The higher
    /// one also has 0.02 seconds of noise for the slap.
    /// </summary>
    static readonly Note[] High =

        [
            new(0, 0.14f, 470)
            {
                SlideTo = 400,
                Attack = 0.001f,
                Decay = 30,
                Volume = 0.5f,
            },
            new(0, 0.02f, 5)
            {
                Wave = Wave.Noise,
                Decay = 150,
                Thin = 900,
                Dull = 5000,
                Volume = 0.3f,
            },
        ],
        Low =

        [
            new(0, 0.2f, 320)
            {
                SlideTo = 260,
                Attack = 0.001f,
                Decay = 22,
                Volume = 0.55f,
            },
        ];

    /// <summary>
    /// One chord to a bar, in steps of the scale: 0 2 4 6 gives the offsets 0, 4, 7 and 11. Deck
    /// reads them by bar number, so fewer than twelve would throw.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4 6",
            "0 2 4 6",
            "1 3 5 7",
            "1 3 5 7",
            "-2 0 2 4",
            "-1 1 3 5",
            "0 2 4 6",
            "1 3 5 7",
            "-4 -2 0 2",
            "-2 0 2 4",
            "1 3 5 7",
            "-3 -1 1 4",
        }.Select(static steps => Lydian.Notes(steps)),
    ];

    /// <summary>
    /// Both phrases have 32 places of half a beat, which makes 16 beats or four bars. That is why
    /// the second phrase starts at 16 * beat.
    /// </summary>
    const string Stroll = "4 . . 6 . . 7 . 6 . 4 . . . 2 . 3 . . 5 . . 8 . 7 . . . . . . .",
        Return = "9 . . 8 . . 6 . 7 . 4 . . . . . 5 . . 4 . . 3 . 1 . . 2 . . . .";

    /// <summary>
    /// The 48 beats last about 24.2 seconds in the base game and 22.3 in the free games. There,
    /// round + 1 moves the lead on by one, so round 0 has the tune and not the accompaniment alone.
    /// In "depart" the guitar's run and the drums strike last at nearly the same moment, 1.2 and
    /// 1.22 seconds.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Lydian,
            Nylon with
            {
                Length = 0.8f,
                Volume = 0.42f,
            },
            Muted with
            {
                Decay = 0.2f,
            },
            new Reverb(0.16f, 0.55f, 0.4f),
            Synth.Music("Rastolo", Beat * 48, static round => Bossa(Beat, round), Loud.Music),
            FreeMusic.Of("Rastolo free games", Beat * 0.92f * 48, Lydian, "0 2 -3 -3 -2 1 2 -1 -3 -2 0 0", static round =>
                [.. Bossa(Beat * 0.92f, round + 1), .. Deck(Beat * 0.92f)]
            )
        ) with
        {
            Own = new()
            {
                ["stamp"] = Synth.Clip(
                    "stamp",
                    0.5f,
                    [
                        new(0, 0.14f, 180)
                        {
                            SlideTo = 90,
                            Attack = 0.001f,
                            Decay = 26,
                            Volume = 0.8f,
                        },
                        new(0, 0.1f, 3)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 50,
                            Thin = 500,
                            Dull = 4200,
                            Volume = 0.9f,
                        },
                        .. Synth.Tune(Lydian.Rise("5 6"), 0.06f, Nylon with { Length = 0.3f, Volume = 0.25f }),
                    ],
                    Loud.Accent
                ),
                ["3"] = Hoot(1),
                ["4"] = Hoot(2),
                ["5"] = Hoot(3),
                ["depart"] = Synth.Clip(
                    "depart",
                    2.4f,
                    [
                        .. Hoots(1, 1.1f),
                        .. Synth.Tune(Lydian.Rise("0 2 3 4 5 6 7 8"), 0.1f, Nylon with { Start = 0.5f, Volume = 0.4f }),
                        .. Beat("5.6.7.8.9", 0.09f, 0.5f, High),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// Hoots start 0.55 apart, so each adds as much to the clip: three need 0.5 + 1.65 = 2.15
    /// seconds. Whatever the count, 0.63 seconds remain after the last one to die away.
    /// </summary>
    static AudioClip Hoot(int count) => Synth.Clip($"hoot {count}", 0.5f + count * 0.55f, Hoots(count, 0.42f), Loud.Scatter);

    /// <summary>Two pipes that don't quite agree.</summary>
    static IEnumerable<Note> Hoots(int count, float length) =>
        Enumerable
            .Range(0, count)
            .SelectMany(i =>
                (Note[])
                    [
                        .. new[] { 1, 1.26f, 3.01f }.Select(pitch =>
                            Pipes with
                            {
                                Start = i * 0.55f,
                                Length = length,
                                Pitch = 155 * pitch,
                                Attack = 0.06f,
                                Breath = 0.14f,
                                Release = 0.12f,
                                Volume = pitch > 2 ? 0.12f : 0.3f,
                            }
                        ),
                    ]
            );

    /// <summary>
    /// The lead follows round % 4: none at 0, the tune on the horn at 1, a solo at 2, and at 3 the
    /// two phrases swapped, with the guitar first. The tune fills 32 beats, so the last four bars
    /// of rounds 1 and 3 have no lead. Percussion goes bar by bar, and eight places of beat / 2 or
    /// sixteen of beat / 4 both fill one.
    /// </summary>
    static IEnumerable<Note> Bossa(float beat, int round) =>
        [
            .. Comp(
                Chords,
                "b..cf..b",
                beat * 4,
                Bass with
                {
                    Length = beat * 1.3f,
                    Dull = 700,
                    Volume = 0.45f,
                },
                Nylon with
                {
                    Volume = 0.1f,
                }
            ),
            .. Comp(Chords, ".c.c..c.", beat * 4, Bass, Nylon with { Length = beat * 0.7f, Volume = 0.12f }),
            .. (round % 4) switch
            {
                1 =>
                [
                    .. Synth.Tune(Lydian.Notes(Stroll), beat / 2, Muted),
                    .. Synth.Tune(Lydian.Notes(Return), beat / 2, Muted with { Start = 16 * beat }),
                ],
                2 => Solo(Chords, Lydian, beat, round, Nylon with { Volume = 0.34f }, octaves: 1),
                3 =>
                [
                    .. Synth.Tune(Lydian.Notes(Return), beat / 2, Nylon with { Volume = 0.34f }).Raised(1),
                    .. Synth.Tune(Lydian.Notes(Stroll), beat / 2, Muted with { Start = 16 * beat }),
                ],
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable
                .Range(0, 12)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat("5..4.3.4", beat / 2, bar * 4 * beat, High),
                            .. Beat(bar % 2 == 0 ? "..4..5.." : "..4...56", beat / 2, bar * 4 * beat, Low),
                            .. Beat("4343434343434343", beat / 4, bar * 4 * beat, Shaker),
                        ]
                ),
        ];

    /// <summary>More hands, out on the deck.</summary>
    static IEnumerable<Note> Deck(float beat) =>
        Enumerable
            .Range(0, 12)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Beat("6...6...", beat / 2, bar * 4 * beat, Kick),
                        .. Beat("...5..5.", beat / 2, bar * 4 * beat, Clap),
                        .. Synth
                            .Tune(Chords[bar], beat / 2, SteelDrum with { Start = bar * 4 * beat, Length = 0.4f, Volume = 0.1f })
                            .Raised(1),
                    ]
            );
}
