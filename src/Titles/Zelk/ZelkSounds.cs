/*
 * Makes the title's music and its own clips from one scale, one row of chords and one tune. Make
 * hands two loops to the synthesizer: Shanty alone for the main game, and Shanty with Bells at
 * nine tenths of the beat for the free games. A loop is 24 beats, and chords, drums, swell and
 * tune are each laid out to fill it, so a change to the length of one has to be made in the others
 * too.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A rolling tune of accordion and tin whistle, with the swell for a drum.</summary>
static class ZelkSounds
{
    /// <summary>Two of them, each of three steps, to a bar.</summary>
    const float Beat = 60f / 98;

    /// <summary>
    /// The chords, the tune and most clips are written as steps of this scale and move with it. It
    /// has to stay above Chords, because static fields are set in the order they are written and
    /// Chords uses it.
    /// </summary>
    static readonly Scale Major = Scale.Major(-2);

    /// <summary>
    /// A copy of Flute with other values, used for the tune, the solo and the prize clip.
    /// </summary>
    static readonly Note Whistle = Flute with { Length = 0.4f, Breath = 0.2f, Dull = 6500, Thin = 500, Volume = 0.2f };

    /// <summary>
    /// Twelve chords of two beats each make the 24 beats of a loop.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4",
            "0 2 4",
            "3 5 7",
            "-3 -1 1",
            "0 2 4",
            "-2 0 2",
            "3 5 7",
            "-3 -1 1",
            "-2 0 2",
            "3 5 7",
            "-3 -1 1",
            "0 2 4",
        }.Select(static steps => Major.Notes(steps)),
    ];

    /// <summary>
    /// 72 steps, the dots counted, at a third of a beat each: 24 beats, with six steps to a chord.
    /// A step more or less would shift the tune against the chords.
    /// </summary>
    const string Tune =
        "4 . 5 7 . 5 4 . 2 0 . . 3 . 5 7 . 8 6 . 4 1 . . 4 . 5 7 . 9 7 . 5 4 . . 5 . 3 1 . 3 -1 . 1 4 . . 7 . 9 7 . 5 5 . 3 7 . . 4 . 1 -1 . 1 0 . . . . .";

    /// <summary>
    /// The main loop lasts 24 beats of 0.612 seconds, about 14.7, and the free games' loop about
    /// 13.2. The factor 0.9 stands in the length, in Shanty and in Bells, and has to be the same in
    /// all three. With round + 1 the free games are one variation ahead: round 0 has the whistle
    /// tune, where the main game has no lead.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Major,
            Bell with
            {
                Length = 0.9f,
            },
            Accordion,
            new Reverb(0.3f, 1.1f, 0.35f),
            Synth.Music("Zelk", Beat * 24, static round => Shanty(Beat, round), Loud.Music),
            FreeMusic.Of("Zelk free games", Beat * 0.9f * 24, Major, "-2 -3 1 1 3 2 0 3 -3 -2 0 0", static round =>
                [.. Shanty(Beat * 0.9f, round + 1), .. Bells(Beat * 0.9f)]
            ),
            lines: 12
        ) with
        {
            Own = new()
            {
                ["lamp"] = Synth.Clip(
                    "lamp",
                    0.2f,
                    [
                        new(0, 0.15f, 1180)
                        {
                            Bell = true,
                            Attack = 0.002f,
                            Decay = 26,
                            Volume = 0.4f,
                        },
                    ],
                    Loud.Press
                ),
                ["horn"] = Synth.Clip(
                    "horn",
                    1.5f,
                    [
                        .. Chord(Major.Rise("-3 -1"), 0, 1.2f, Accordion with { Dull = 1800, Attack = 0.08f }),
                        .. Chord(Major.Rise("0"), 0, 1.2f, Brass with { Thin = 350, Decay = 0.2f }),
                    ],
                    Loud.Accent
                ),
                ["search"] = Synth.Clip(
                    "search",
                    1.9f,
                    [
                        .. Synth.Tune(Major.Rise("0 1 2 3 4 5 6 7"), 0.2f, Bell with { Length = 0.5f, Volume = 0.2f }),
                        .. Chord(Major.Rise("-3 0"), 0, 1.8f, Accordion with { Dull = 1400, Attack = 0.6f }),
                    ],
                    Loud.Accent
                ),
                ["prize"] = Synth.Clip(
                    "prize",
                    1,
                    [
                        .. Synth.Tune(Major.Rise("3 5 4 6"), 0.09f, Whistle),
                        .. Synth.Tune(Major.Rise("6"), 0, Bell with { Start = 0.3f, Length = 0.6f }),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// Chords, drums and swell are the same in every round, and the remainder of round by 4 picks
    /// the lead: none, whistle, accordion, then a solo. Each drum pattern has six steps of a third
    /// of a beat, so twelve of them fill the loop. The three swells last 8 beats each, 4 rising and
    /// 4 falling.
    /// </summary>
    static IEnumerable<Note> Shanty(float beat, int round) =>
        [
            .. Comp(Chords, "b.cf.c", beat * 2, Bass with { Length = beat }, Accordion with { Length = beat * 0.4f, Volume = 0.08f }),
            .. Enumerable
                .Range(0, 12)
                .SelectMany(i =>
                    (Note[])[.. Drum("6..3.2", beat / 3, i * 2 * beat), .. Instruments.Beat("..3..4", beat / 3, i * 2 * beat, Shaker)]
                ),
            .. Enumerable
                .Range(0, 3)
                .Select(i => new Note(i * 8 * beat, 8 * beat, 3)
                {
                    Wave = Wave.Noise,
                    Attack = 4 * beat,
                    Release = 4 * beat,
                    Decay = 0,
                    Thin = 300,
                    Dull = 1100,
                    Volume = 0.12f,
                }),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Major.Notes(Tune), beat / 3, Whistle with { Length = beat * 0.6f }).Raised(1),
                2 => Synth.Tune(Major.Notes(Tune), beat / 3, Accordion with { Length = beat * 0.5f, Volume = 0.13f }),
                3 => Solo(Chords, Major, beat / 2, round, Whistle, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>
    /// Chord i starts at i * 2 beats, just where Shanty changes chord, so both need the same beat.
    /// </summary>
    static IEnumerable<Note> Bells(float beat) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * 2 * beat, beat / 4, Bell with { Length = 0.5f, Volume = 0.06f })).Raised(1);
}
