/*
 * Composes the music and the special sounds of the title from notes written in code. Make hands
 * the key, two lead instruments, the echo and both pieces of music to Machine.Sounds and then sets
 * the clips gate, growl and roar as the title's own. Cave writes the eight bars that both pieces
 * rest on, and Chase adds low strings, cymbals and drums for the free games. Both take the length
 * of a bar as a parameter, so the same chords serve at two speeds.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Slow drums, low strings, and gold that rings.</summary>
static class DunmoraSounds
{
    /// <summary>
    /// Gives the key to the machine's sounds, the free games' tune and the bell solo. The chords
    /// and the horn tunes are written out as numbers of their own, so another key here would not
    /// move them along.
    /// </summary>
    static readonly Scale Minor = Scale.Minor(-7);

    /// <summary>
    /// One chord for each bar. Depths takes the place of this list in some rounds, and the drums of
    /// Cave and the 64 cymbal strokes of Chase count on eight bars, so both lists must keep eight
    /// entries.
    /// </summary>
    static readonly string[] Chords =
    [
        "-31 -24 -16",
        "-31 -24 -19",
        "-35 -23 -19",
        "-33 -26 -17",
        "-31 -24 -16",
        "-26 -19 -23",
        "-35 -23 -16",
        "-36 -24 -20",
    ];

    /// <summary>Deeper in the cave.</summary>
    static readonly string[] Depths =
    [
        "-26 -19 -11",
        "-28 -21 -12",
        "-30 -23 -14",
        "-35 -23 -19",
        "-33 -26 -17",
        "-28 -21 -12",
        "-26 -19 -23",
        "-36 -24 -20",
    ];

    /// <summary>
    /// The lengths belong to the bars: eight of 3 make 24, and eight of 2 make 16, so a bar and its
    /// total change together. The rounds go in fours. Round 0 has no horn, round 1 brings its first
    /// tune, round 2 is again without horn but over Depths, and round 3 has the second tune. The
    /// free games count one ahead, so their round 0 already has the first tune, and they stay with
    /// Chords because Chase plays those too.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Minor,
            Bell,
            Brass,
            new Reverb(0.34f, 1.25f, 0.45f),
            Synth.Music("Dunmora", 24, static round => Cave(3, round, round % 4 == 2 ? Depths : Chords), Loud.Music),
            FreeMusic.Of("Dunmora free games", 16, Minor, "2 3 -2 1 -2 -1 0 0", static round =>
                [.. Cave(2, round + 1, Chords), .. Chase(2)]
            )
        ) with
        {
            Own = new()
            {
                ["gate"] = Synth.Clip(
                    "gate",
                    2.4f,
                    [
                        .. Drum("3.3.4.4.5.5.5.6.6", 0.12f),
                        .. Beat("7", 1, 1.92f, Gong),
                        .. Beat("3.3.4.4.4455678", 0.12f, 0.06f, Snare),
                        .. Beat("7", 1, 1.92f, Crash),
                    ],
                    Loud.Win
                ),
                ["growl"] = Synth.Clip("growl", 0.5f, [.. Drum("7.5", 0.12f), Throat(0.4f, 520)], Loud.Accent),
                ["roar"] = Synth.Clip(
                    "roar",
                    1.6f,
                    [
                        Brass with
                        {
                            Start = 0,
                            Length = 1.4f,
                            Pitch = 62,
                            SlideTo = 41,
                            Attack = 0.12f,
                            Decay = 1.4f,
                            Dull = 700,
                        },
                        new(0, 1.3f, 7)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.15f,
                            Decay = 2.4f,
                            Dull = 520,
                            Volume = 0.9f,
                        },
                        Throat(1.4f, 640),
                        .. Drum("9.7.5", 0.14f),
                    ],
                    Loud.Roar
                ),
            },
        };

    /// <summary>The rattle in a dragon's voice, which small loudspeakers can play.</summary>
    static Note Throat(float length, float pitch) =>
        new(0, length, pitch)
        {
            Wave = Wave.Saw,
            SlideTo = pitch * 0.7f,
            Ratio = 0.07f,
            Bend = 9,
            Breath = 0.4f,
            Attack = 0.06f,
            Decay = 2.2f,
            Thin = 400,
            Dull = 1800,
            Volume = 2,
            Release = 0.1f,
        };

    /// <summary>
    /// Eight bars in D minor. The horn has two tunes, and every second round to itself is the cave's: drips, gold and
    /// the harp.
    /// </summary>
    static IEnumerable<Note> Cave(float bar, int round, string[] chords) =>
        [
            .. chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 1.3f, Strings)).Doubled(),
            .. chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Harp)).Raised(2),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => ". . -7 -5 -4 . -5 -9 -7 . -2 -4 -4 -7 -8 .",
                    3 => "-7 . 0 -2 1 0 -2 . 0 -4 -2 1 1 -4 -5 -8",
                    _ => "",
                },
                bar / 2,
                Horn with
                {
                    Length = bar * 0.55f,
                }
            ),
            .. Solo(chords, Minor, bar / 4, round, Bell with { Volume = 0.05f }, octaves: 1).Where((_, i) => (i + round) % 4 == 0),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(i =>
                    (Note[])[.. Drum(i % 4 == 3 ? "5..3..34" : "5..2.3..", bar / 8, i * bar), .. Beat("..4.2.4.", bar / 8, i * bar, Shaker)]
                ),
        ];

    /// <summary>What drives the free games: short low strings and light drums.</summary>
    static IEnumerable<Note> Chase(float bar) =>
        [
            .. Chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Bass with { Length = bar / 6 })).Raised(1),
            .. Enumerable.Range(0, 64).Select(i => Cymbal with { Start = i * bar / 8, Volume = i % 2 == 0 ? 0.1f : 0.2f }),
            .. Enumerable.Range(0, 8).SelectMany(i => Drum(".4..6.4.", bar / 8, i * bar)),
        ];
}
