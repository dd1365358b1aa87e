/*
 * Composes the title's music and effects as lists of notes, timed in seconds. Make hands the
 * shared builder a scale, two instruments, a reverb and two pieces of music, then adds the title's
 * own clips, keyed by name. Parade writes one round of music with a lead that changes from round
 * to round, and Turning lays broken chords over it in the free games. Both follow the same eight
 * chords and fill 32 beats.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A samba march: brass on the corners, a line of snares, and lyre bells over all.</summary>
static class PazorilSounds
{
    /// <summary>
    /// 129 beats a minute, about 0.465 s each. Calls such as Beat("9", ...) still reach the method
    /// of that name, as C# passes over a constant when a name is called.
    /// </summary>
    const float Beat = 60f / 129;

    static readonly Scale Lydian = new(-2, 0, 2, 4, 6, 7, 9, 11);

    static readonly Note Horns = Brass with { Length = 0.3f, Volume = 0.2f },
        Lyre = Bell with { Length = 0.5f, Decay = 6, Volume = 0.16f },
        Sousa =
            new(0, 0.3f, 0)
            {
                Wave = Wave.Saw,
                Attack = 0.015f,
                Opens = 0.05f,
                Decay = 2.5f,
                Dull = 620,
                Volume = 0.6f,
                Release = 0.05f,
            };

    /// <summary>
    /// One chord for each bar of four beats, so eight fill a round of 32. Static fields are set in
    /// the order they stand, so this one has to come after Lydian.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "1 3 5", "1 3 5", "0 2 4", "5 7 9", "1 3 5", "4 6 8" }.Select(static steps => Lydian.Notes(steps)),
    ];

    /// <summary>
    /// Sixty-four marks of half a beat make 32 beats; one more or less puts the tune out of step
    /// with the chords. The space that ends the first piece keeps its last dot apart from the 11.
    /// </summary>
    const string March =
        "7 . 7 8 9 . 7 . 4 . 7 . 9 . . . 8 . 8 9 10 . 8 . 5 . 8 . 10 . . . "
        + "11 . 9 . 7 . 9 . 12 . 11 . 9 . 7 . 8 . 10 . 9 . 8 . 7 . 6 . 4 . . .";

    /// <summary>
    /// A clip's length has to cover its latest note. In "jackpot" the last horn of the tune starts
    /// at 1.21 s and the last snare at 1.275 s, so the chord and crash at 1.4 s come after both,
    /// and the chord ends at 2.9 s of 3. The free games' 0.94 shortens the beat to about 0.437 s
    /// and has to be the same in the length, Parade and Turning; round + 1 puts them one lead
    /// ahead.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Lydian,
            Lyre with
            {
                Length = 1,
                Volume = 0.28f,
            },
            Horns with
            {
                Length = 0.8f,
            },
            new Reverb(0.2f, 0.9f, 0.35f),
            Synth.Music("Pazoril", Beat * 32, static round => Parade(Beat, round), Loud.Music),
            FreeMusic.Of("Pazoril free games", Beat * 0.94f * 32, Lydian, "1 2 -2 3 1 -2 0 0", static round =>
                [.. Parade(Beat * 0.94f, round + 1), .. Turning(Beat * 0.94f)]
            )
        ) with
        {
            Own = new()
            {
                ["pop"] = Synth.Clip(
                    "pop",
                    0.5f,
                    [
                        new(0, 0.05f, 4)
                        {
                            // The noise lasts 0.05 s and the bells start at 0.04 s and 0.1 s, so
                            // the first is heard before the noise is gone.
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 40,
                            Thin = 700,
                            Dull = 9000,
                            Volume = 1,
                        },
                        .. Synth.Tune(Lydian.Notes("7 11"), 0.06f, Lyre with { Start = 0.04f, Length = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["squeak"] = Synth.Clip(
                    "squeak",
                    0.35f,
                    [
                        new(0, 0.3f, 700)
                        {
                            Wave = Wave.Triangle,
                            SlideTo = 1500,
                            Ratio = 0.05f,
                            Bend = 2,
                            Attack = 0.02f,
                            Decay = 1,
                            Volume = 0.2f,
                            Release = 0.04f,
                        },
                    ],
                    Loud.Press
                ),
                ["drumroll"] = Synth.Clip("drumroll", 1.15f, [.. Beat("44455566677788899", 0.065f, 0, Snare)], Loud.Accent),
                ["burst"] = Synth.Clip(
                    "burst",
                    0.9f,
                    [
                        new(0, 0.3f, 4)
                        {
                            // Noise hits first; from 0.05 s a tone falls from 900 to 200, and with
                            // its release ends at 0.85 s, inside the clip's 0.9.
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 14,
                            Thin = 300,
                            Dull = 6000,
                            Volume = 1,
                        },
                        new(0.05f, 0.7f, 900)
                        {
                            Wave = Wave.Square,
                            SlideTo = 200,
                            Ratio = 0.04f,
                            Bend = 2,
                            Attack = 0.01f,
                            Decay = 2,
                            Dull = 3000,
                            Volume = 0.25f,
                            Release = 0.1f,
                        },
                    ],
                    Loud.Accent
                ),
                ["giant"] = Synth.Clip(
                    "giant",
                    1.3f,
                    [.. Beat("7.7.7788899", 0.09f, 0, Snare), .. Chord(Lydian.Rise("-3 0 1 2"), 0.95f, 0.3f, Horns).Doubled()],
                    Loud.Accent
                ),
                ["major"] = Synth.Clip(
                    "major",
                    2.4f,
                    [
                        new(0, 0.3f, 2500)
                        {
                            // The parts follow one another: this tone for 0.3 s, twelve snare
                            // steps up to 1.29 s, six horn notes from 1.3 s to a last one at 1.9
                            // s, and the crash at 2 s. A change to one step moves where the next
                            // part has to start.
                            Wave = Wave.Square,
                            Ratio = 0.02f,
                            Bend = 3,
                            Decay = 0,
                            Attack = 0.01f,
                            Dull = 7000,
                            Volume = 0.16f,
                            Release = 0.02f,
                        },
                        .. Beat("9.9.99.99999", 0.09f, 0.3f, Snare),
                        .. Synth.Tune(Lydian.Rise("3 4 5 6 7 8"), 0.12f, Horns with { Start = 1.3f }),
                        .. Beat("9", 1, 2, Crash),
                    ],
                    Loud.LargeWin
                ),
                ["stays"] = Synth.Clip(
                    "stays",
                    1.2f,
                    [.. Synth.Tune(Lydian.Rise("0 2 4 6 7"), 0.09f, Horns), .. Beat("9", 1, 0.5f, Crash)],
                    Loud.Win
                ),
                ["passes"] = Synth.Clip(
                    "passes",
                    1,
                    [
                        new(0, 0.8f, 520)
                        {
                            // Falls from 520 to 190 in 0.8 s, where "squeak" rises; the release of
                            // 0.1 s still fits into the second.
                            Wave = Wave.Saw,
                            SlideTo = 190,
                            Ratio = 0.03f,
                            Bend = 2,
                            Attack = 0.03f,
                            Decay = 1,
                            Dull = 1600,
                            Volume = 0.4f,
                            Release = 0.1f,
                        },
                    ],
                    Loud.Accent
                ),
                ["tick"] = Synth.Clip(
                    "tick",
                    0.2f,
                    [Lyre with { Length = 0.16f, Pitch = Synth.Note(14), Decay = 22, Release = 0.03f }],
                    Loud.Press
                ),
                ["prize"] = Synth.Clip(
                    "prize",
                    1.6f,
                    [
                        .. Synth.Tune(Lydian.Rise("3 4 5 6 7 8 9"), 0.08f, Lyre),
                        .. Chord(Lydian.Rise("0 1 2 3"), 0.6f, 0.9f, Horns with { Length = 0.9f }).Doubled(),
                    ],
                    Loud.Win
                ),
                ["jackpot"] = Synth.Clip(
                    "jackpot",
                    3,
                    [
                        .. Synth.Tune(Lydian.Rise("3 5 4 6 5 7 6 8 7 9 8 10"), 0.11f, Horns),
                        .. Beat("9999999999999999", 0.085f, 0, Snare),
                        .. Chord(Lydian.Rise("-3 0 1 2 3"), 1.4f, 1.5f, Horns with { Length = 1.5f }).Doubled(),
                        .. Beat("9", 1, 1.4f, Crash),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// Each drum pattern has to fill 128 steps of a quarter beat: 16 marks eight times, or 4 marks
    /// 32 times. Of every four rounds, 0 is accompaniment alone, 1 the march on horns, 2 the same
    /// on bells and 3 a solo over broken chords; round 5 is like 1.
    /// </summary>
    static IEnumerable<Note> Parade(float beat, int round) =>
        [
            .. Comp(Chords, "b.c.f.c.b.c.f.cc", beat * 4, Sousa, Horns with { Length = 0.14f, Volume = 0.05f }),
            .. Beat(string.Concat(Enumerable.Repeat("7..56.5.7.5.6.55", 8)), beat / 4, 0, Snare)
                .Select(static note => note with { Volume = note.Volume * 0.5f }),
            .. Beat(string.Concat(Enumerable.Repeat("8.....6.8.....67", 8)), beat / 4, 0, Tom)
                .Select(static note => note with { Volume = note.Volume * 0.6f }),
            .. Beat(string.Concat(Enumerable.Repeat("5354", 32)), beat / 4, 0, Shaker),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Lydian.Notes(March), beat / 2, Horns),
                2 => Synth.Tune(Lydian.Notes(March), beat / 2, Lyre).Raised(1),
                3 =>
                [
                    .. Solo(Chords, Lydian, beat, round, Horns with { Length = 0.24f }),
                    .. Chords.SelectMany((chord, bar) => Broken(chord, bar * 4 * beat, beat / 2, Lyre with { Volume = 0.08f })).Raised(1),
                ],
                _ => [],
            },
        ];

    /// <summary>
    /// Needs the same beat as the Parade it sounds with: bar * 4 * beat then starts each broken
    /// chord where that chord's bar starts there.
    /// </summary>
    static IEnumerable<Note> Turning(float beat) =>
        Chords.SelectMany((chord, bar) => Broken(chord, bar * 4 * beat, beat / 2, Pipes with { Length = 0.2f, Volume = 0.08f })).Raised(1);
}
