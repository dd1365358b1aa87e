/*
 * Builds the sounds of one title out of notes reckoned in code. Make hands the scale, two
 * instruments, a reverb and two pieces of music to Machine.Sounds, and then adds the title's own
 * clips by name. Both pieces come from Beguine, which turns a bar length and a round number into
 * eight bars of notes; the free games play it faster and lay Windows over it. Chords and note
 * models are shared, so changing one is heard in several places.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A beguine for strings and bass clarinet, and somebody at a typewriter.</summary>
static class MarquelleSounds
{
    /// <summary>
    /// The effects, the solo and the free music take their notes from this scale. The chords and
    /// melodies below are written out as plain numbers and do not pass through it, so another key
    /// here means rewriting them too.
    /// </summary>
    static readonly Scale Dorian = Scale.Dorian(4);

    /// <summary>
    /// Models to copy: whoever plays them gives the time and length, or changes single values by
    /// "with". Key is a burst of noise with a very short attack and a fast decay, which makes it a
    /// click instead of a tone.
    /// </summary>
    static readonly Note Clarinet =
            new(0, 0.9f, 0)
            {
                Wave = Wave.Square,
                Attack = 0.04f,
                Opens = 0.2f,
                Decay = 0.4f,
                Dull = 1500,
                Volume = 0.22f,
                Sway = 0.004f,
                Release = 0.1f,
            },
        Sweet = Strings with { Attack = 0.14f, Length = 1.6f, Volume = 0.15f, Dull = 2600 },
        Key =
            new(0, 0.03f, 6)
            {
                Wave = Wave.Noise,
                Attack = 0.001f,
                Decay = 110,
                Thin = 1600,
                Dull = 6500,
                Volume = 0.6f,
            };

    /// <summary>
    /// Eight chords for eight bars, each written as three numbers from the lowest up. Beguine
    /// splits them at the spaces and uses all three, so a chord with fewer would fail there.
    /// </summary>
    static readonly string[] Chords = ["-8 -1 4", "-8 -1 4", "-10 -2 2", "-10 -2 2", "-3 1 9", "-3 0 9", "-8 -1 4", "-5 -1 2"],
        Other = ["-3 1 4", "-7 -3 2", "-8 -1 4", "-10 -2 5", "-3 1 4", "-5 2 7", "-10 -3 2", "-5 -1 2"];

    /// <summary>
    /// The length of each piece has to match its bars: 8 × 2.087 = 16.696 and 8 × 1.897 = 15.176.
    /// Whoever changes a tempo must change both numbers, or the loop cuts the last bar or leaves a
    /// gap. The free games pass round + 1, so they are one step ahead in the cycle of four. The
    /// keys of Own are the names by which clips are fetched, and the three rolls take the steps 0,
    /// 2 and 4, each higher and thinner than the one before.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Dorian,
            Vibraphone with
            {
                Length = 0.9f,
            },
            Sweet with
            {
                Length = 1.2f,
                Attack = 0.04f,
            },
            new Reverb(0.24f, 1.1f, 0.4f),
            Synth.Music("Marquelle", 16.696f, static round => Beguine(2.087f, round), Loud.Music),
            FreeMusic.Of("Marquelle free games", 15.176f, Dorian, "2 -2 -3 1 -2 -3 0 0", static round =>
                [.. Beguine(1.897f, round + 1), .. Windows(1.897f)]
            )
        ) with
        {
            Own = new()
            {
                ["paper"] = Synth.Clip(
                    "paper",
                    0.8f,
                    [
                        .. Enumerable
                            .Range(0, 9)
                            .Select(static i => Brush with { Start = i * 0.06f, Length = 0.14f, Thin = 1800 + i * 260, Volume = 0.5f }),
                        .. Synth.Tune(Dorian.Rise("4 5 7"), 0.08f, Vibraphone with { Start = 0.35f, Length = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["register"] = Synth.Clip(
                    "register",
                    1.4f,
                    [
                        .. Beat("6.6.6", 0.07f, 0, [Key]),
                        .. Enumerable
                            .Range(0, 3)
                            .Select(static i =>
                                Bell with
                                {
                                    Start = 0.38f + i * 0.02f,
                                    Length = 0.9f,
                                    Pitch = 1760 + i * 440,
                                    Volume = 0.34f,
                                }
                            ),
                        .. Drum("..7", 0.16f),
                    ],
                    Loud.Win
                ),
                ["roll 1"] = Roll(0),
                ["roll 2"] = Roll(2),
                ["roll 3"] = Roll(4),
                ["parcel"] = Synth.Clip(
                    "parcel",
                    0.9f,
                    [.. Drum("7", 0.16f), .. Synth.Tune(Dorian.Rise("0 4 7"), 0.04f, Vibraphone with { Start = 0.05f, Length = 0.6f })],
                    Loud.Accent
                ),
                ["digit"] = Synth.Clip(
                    "digit",
                    0.6f,
                    [.. Beat("7575757575", 0.05f, 0, [Key, new(0, 0.04f, 900) { Decay = 60, Volume = 0.25f }])],
                    Loud.Accent
                ),
                ["paid"] = Synth.Clip(
                    "paid",
                    2.1f,
                    [
                        .. Synth.Tune(Dorian.Rise("3 4 5 6 7 8 9"), 0.07f, Vibraphone),
                        .. Chord(Dorian.Rise("0 1 2 3 5"), 0.52f, 1.3f, Sweet with { Attack = 0.03f }).Doubled(),
                        .. Beat("7", 1, 0.5f, Crash),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>One symbol of the large parcel passes by.</summary>
    static AudioClip Roll(int step) =>
        Synth.Clip(
            $"roll {step}",
            0.2f,
            [
                Brush with
                {
                    Length = 0.1f,
                    Thin = 2200 + step * 300,
                    Volume = 0.4f,
                },
                .. Synth.Tune(Dorian.Rise($"{step}"), 0.1f, Vibraphone with { Length = 0.14f }),
            ],
            Loud.ReelStop
        );

    /// <summary>
    /// Writes eight bars for one round, where bar is the length of a bar. The rounds repeat in
    /// fours: 0 is accompaniment alone, 1 and 2 have a written melody each, and 3 has a solo on the
    /// vibraphone.
    /// </summary>
    static IEnumerable<Note> Beguine(float bar, int round)
    {
        // The second melody is written over the other chords, so this test and the melody's case 2
        // belong together.
        var chords = round % 4 == 2 ? Other : Chords;
        // The clarinet breaks each chord into low, middle, high and middle, at 0, 3/8, 1/2 and 3/4
        // of the bar; with a bar of 2.087 that is about 0, 0.78, 1.04 and 1.57. A melody has 32
        // places of a quarter bar each and so fills the eight bars exactly; a place more or less
        // would shift it against the chords. The typewriter runs in sixteenths and changes to its
        // busier pattern in the fourth and the eighth bar.
        return
        [
            .. chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 0.98f, Sweet)).Doubled(),
            .. chords.SelectMany(
                (chord, i) =>
                    (Note[])
                        [
                            .. Chord(chord.Split(' ')[0], i * bar, bar / 3, Clarinet),
                            .. Chord(chord.Split(' ')[1], i * bar + bar * 3 / 8, bar / 8, Clarinet),
                            .. Chord(chord.Split(' ')[2], i * bar + bar / 2, bar / 4, Clarinet),
                            .. Chord(chord.Split(' ')[1], i * bar + bar * 3 / 4, bar / 5, Clarinet),
                        ]
            ),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => "16 . . 14 16 18 16 . 14 . . 11 14 16 14 . 13 . 16 . 12 . 9 . 11 . 14 . 11 . . .",
                    2 => "21 . 20 16 18 . 14 . 16 . 14 11 14 . . . 21 . 20 16 19 . 14 . 14 16 18 14 11 . 14 .",
                    _ => "",
                },
                bar / 4,
                Sweet with
                {
                    Length = bar * 0.3f,
                    Attack = 0.05f,
                    Volume = 0.26f,
                }
            ),
            .. round % 4 == 3 ? Solo(chords, Dorian, bar / 4, round, Vibraphone with { Volume = 0.17f }, octaves: 1) : [],
            .. Enumerable.Range(0, 8).SelectMany(i => Beat(i % 4 == 3 ? "5.454.4545454.7" : "5..45.4.5..45.4.", bar / 16, i * bar, [Key])),
        ];
    }

    /// <summary>
    /// Adds drum, shaker and broken chords to the free games, on a grid of eight steps to the bar.
    /// It must be given the same bar length as the Beguine it is laid over, or the two drift apart.
    /// Chords is read by the number of the bar, so it needs at least eight entries.
    /// </summary>
    static IEnumerable<Note> Windows(float bar) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Beat("7..4..6.", bar / 8, i * bar, Kick),
                        .. Beat("..5..5.5", bar / 8, i * bar, Shaker),
                        .. Broken(Chords[i], i * bar, bar / 8, Vibraphone with { Volume = 0.1f }).Raised(1),
                    ]
            );
}
