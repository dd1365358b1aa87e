/*
 * Composes the music and effects of the title from notes made in code. Make hands Machine.Sounds
 * the scale, two instruments, an echo and two pieces of music, and then adds the title's own clips
 * under their names. Both pieces are built by Loop, which takes the length of a bar and the number
 * of the round and varies chords and melody over four rounds; the free games add the bells of
 * Sunlight. Pulse, Theremin and Pad are patterns that the other methods copy and change.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Loops of five over four, a theremin, and a kick that nobody hears outside.</summary>
static class ZELKStarSounds
{
    /// <summary>
    /// Tunes are written as steps of this scale, while the chord strings below hold pitches that go
    /// to the synthesizer without it.
    /// </summary>
    static readonly Scale Orbit = Scale.Dorian(-3);

    /// <summary>
    /// Has no pitch of its own: a copy made using "with" sets one, or the function that takes the
    /// pattern does.
    /// </summary>
    static readonly Note Pulse = new(0, 0.22f, 0)
    {
        Wave = Wave.Square,
        Attack = 0.004f,
        Decay = 9,
        Dull = 3200,
        Volume = 0.13f,
        Release = 0.04f,
    };

    /// <summary>
    /// Loop makes its notes 0.55 or 0.6 of a bar long but sets them half a bar apart, so neighbours
    /// overlap and seem to glide.
    /// </summary>
    static readonly Note Theremin = new(0, 1.4f, 0)
    {
        Attack = 0.14f,
        Decay = 0,
        Sway = 0.014f,
        Volume = 0.17f,
        Release = 0.3f,
    };

    static readonly Note Pad = Strings with { Length = 2.4f, Dull = 1500, Volume = 0.1f };

    /// <summary>
    /// One chord for each of the eight bars. Loop splits at single spaces and parses whole numbers,
    /// so a double space would throw, and so would fewer than three numbers; the first one also
    /// serves as the bass.
    /// </summary>
    static readonly string[] Chords =
    [
        "-15 -8 -5",
        "-15 -8 -5",
        "-12 -5 0",
        "-17 -10 -5",
        "-15 -8 -5",
        "-10 -3 2",
        "-12 -5 0",
        "-20 -13 -4",
    ];

    /// <summary>
    /// Needs eight chords as well, since Loop reads either list with the same index.
    /// </summary>
    static readonly string[] Far = ["-10 -3 2", "-12 -5 0", "-15 -8 -5", "-17 -10 -5", "-10 -3 2", "-8 -1 4", "-12 -5 0", "-20 -13 -4"];

    /// <summary>
    /// The lengths of the music must stay eight times the bar passed to Loop: 8 * 2.18 = 17.44 and
    /// 8 * 1.96 = 15.68. The free games pass round + 1, so that their round 0 already has a melody,
    /// which the normal music has only in round 1.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Orbit,
            Pulse with
            {
                Length = 0.5f,
                Decay = 5,
                Volume = 0.3f,
            },
            Theremin with
            {
                Attack = 0.02f,
                Wave = Wave.Saw,
                Length = 0.8f,
                Decay = 0.5f,
                Dull = 2600,
                Sway = 0.006f,
                Volume = 0.2f,
            },
            new Reverb(0.3f, 1.4f, 0.3f),
            Synth.Music("ZELKStar", 17.44f, static round => Loop(2.18f, round), Loud.Music),
            FreeMusic.Of("ZELKStar free games", 15.68f, Orbit, "-2 -1 -3 1 3 -2 0 0", static round =>
                [.. Loop(1.96f, round + 1), .. Sunlight(1.96f)]
            )
        ) with
        {
            Own = new()
            {
                ["fall"] = Synth.Clip(
                    "fall",
                    1.2f,
                    [
                        new(0, 0.8f, 2600)
                        {
                            // Glides down from 2600 for 0.8 seconds; crash and kick strike at 0.7,
                            // just before it ends.
                            SlideTo = 420,
                            Attack = 0.01f,
                            Decay = 1.5f,
                            Volume = 0.35f,
                        },
                        .. Beat("9", 1, 0.7f, Crash),
                        .. Beat("9", 1, 0.7f, Kick),
                    ],
                    Loud.Accent
                ),
                ["gauge"] = Synth.Clip(
                    "gauge",
                    1.9f,
                    [
                        .. Enumerable
                            .Range(0, 14)
                            .Select(static i => Pulse with { Start = i * 0.07f, Pitch = Synth.Note(Orbit[i]), Volume = 0.26f }),
                        .. Chord(Orbit.Rise("0 1 2 3"), 1, 0.7f, Theremin).Doubled(),
                    ],
                    Loud.LargeWin
                ),
                ["shot"] = Synth.Clip(
                    "shot",
                    0.5f,
                    [
                        new(0, 0.3f, 1800)
                        {
                            // Drops from 1800 to 300 within 0.3 seconds, while the strong decay
                            // lets it fade.
                            Wave = Wave.Square,
                            SlideTo = 300,
                            Attack = 0.002f,
                            Decay = 8,
                            Dull = 5000,
                            Volume = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["good"] = Synth.Clip(
                    "good",
                    1.3f,
                    [
                        .. Synth.Tune(Orbit.Rise("2 3 4 5 6 7"), 0.07f, Pulse with { Volume = 0.3f }),
                        .. Chord(Orbit.Rise("2 3 4"), 0.45f, 0.6f, Theremin),
                    ],
                    Loud.Win
                ),
                ["call"] = Synth.Clip(
                    "call",
                    1.4f,
                    Enumerable
                        .Range(0, 6)
                        .Select(static i =>
                            Pulse with
                            {
                                Start = i * 0.16f,
                                Pitch = Synth.Note(Orbit[i % 2 == 0 ? 11 : 14]),
                                Length = 0.12f,
                                Volume = 0.3f,
                            }
                        ),
                    Loud.Accent
                ),
                ["tick"] = Synth.Clip("tick", 0.1f, [Pulse with { Length = 0.07f, Pitch = Synth.Note(22), Decay = 30 }], Loud.Press),
                ["exit"] = Synth.Clip(
                    "exit",
                    1.1f,
                    [
                        .. Synth.Tune(Orbit.Rise("5 3 1"), 0.12f, Pulse with { Volume = 0.3f }),
                        .. Beat("9", 1, 0.36f, Kick),
                        .. Beat("8", 1, 0.36f, Snare),
                    ],
                    Loud.Accent
                ),
                ["turn"] = Synth.Clip("turn", 0.4f, Synth.Tune(Orbit.Rise("3 5"), 0.09f, Pulse with { Volume = 0.3f }), Loud.Accent),
            },
        };

    /// <summary>Eight bars; five notes go round while the drum counts four.</summary>
    static IEnumerable<Note> Loop(float bar, int round)
    {
        // Of four rounds, 0 has the plain chords, 1 and 3 add a tune of sixteen half bars, and 2
        // changes the chords.
        var chords = round % 4 == 2 ? Far : Chords;
        int[] five = [0, 2, 1, 2, 3];
        return
        [
            .. chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 1.05f, Pad)).Doubled(),
            .. Enumerable
                .Range(0, 128)
                .Select(i =>
                {
                    // Sixteen steps to a bar, so i / 16 is the bar, from 0 to 7.
                    var notes = chords[i / 16].Split(' ').Select(int.Parse).ToArray();
                    // Sixteen isn't a multiple of five, so the figure starts one place later in
                    // each bar. Place 3 means the bass an octave up, and everything is raised by
                    // another octave: step 19 is in bar 1 at place 3, which gives -15 + 12 + 12 =
                    // 9.
                    var place = five[i % 5];
                    return Pulse with
                    {
                        Start = i * bar / 16,
                        Pitch = Synth.Note((place < 3 ? notes[place] : notes[0] + 12) + 12),
                        Pan = i % 2 == 0 ? -0.4f : 0.4f,
                    };
                }),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(i => (Note[])[.. Beat("8...8...", bar / 8, i * bar, Kick), .. Beat("..4...4.", bar / 8, i * bar, Shaker)]),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Orbit.Notes("7 . 9 8 11 . . 9 7 . 4 . . . . ."), bar / 2, Theremin with { Length = bar * 0.55f }),
                3 => Synth.Tune(Orbit.Notes("11 9 . 7 8 . 4 . 7 . 5 4 . . . ."), bar / 2, Theremin with { Length = bar * 0.6f }),
                _ => [],
            },
        ];
    }

    /// <summary>
    /// Breaks the chord of each bar into steps of an eighth; its bar must equal the one given to
    /// Loop, or the bells would drift away from the drum.
    /// </summary>
    static IEnumerable<Note> Sunlight(float bar) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * bar, bar / 8, Bell with { Volume = 0.06f })).Raised(2);
}
