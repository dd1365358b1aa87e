/*
 * Makes the pantry's music and sounds out of notes instead of recordings. Make hands the house its
 * scale, instruments and two pieces of music, and adds the clips in Own, which the title and its
 * bonus parts fetch by key. Tiptoe writes one round of eight bars for both pieces, and Prize makes
 * the four win sounds. Nearly all melodies go through the one Dorian scale, so changing it changes
 * the chords, tunes and chimes together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>
/// A contrabassoon on tiptoe, a plucked fiddle and tiny bells. Every fourth bar somebody heavy turns over.
/// </summary>
static class VorRishSounds
{
    /// <summary>
    /// Seconds per beat at 78 beats a minute, about 0.77. A round of 32 beats lasts some 24.6
    /// seconds; in free games a beat is 0.9 of that, and a round about 22.2.
    /// </summary>
    const float Beat = 60f / 78;

    /// <summary>
    /// Has to stay above Chords: static fields are set in the order they are written, and Chords
    /// already calls this one.
    /// </summary>
    static readonly Scale Dorian = Scale.Dorian(1);

    /// <summary>
    /// Copies of the common instruments, so changes here don't touch the other titles.
    /// </summary>
    static readonly Note Bassoon = Clarinet with { Length = 0.26f, Dull = 900, Volume = 0.34f, Decay = 3 },
        Fiddle = Banjo with { Length = 0.6f, Dull = 5200, Decay = 5, Volume = 0.26f },
        Tiny = Bell with { Length = 0.9f, Decay = 7, Volume = 0.16f };

    /// <summary>
    /// One chord for each bar. Eight bars of four beats are the 32 beats that Make gives as the
    /// length of the music, so a longer list needs a longer round. Tiptoe picks notes 0 to 2 of
    /// each chord, so three is the least a chord may have.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "3 5 7", "0 2 4", "3 5 7", "6 8 10", "0 2 4", "4 6 8" }.Select(static steps => Dorian.Notes(steps)),
    ];

    /// <summary>
    /// The keys in Own are read through the dictionary's indexer, which throws for a missing one,
    /// so a renamed key must be renamed wherever it is fetched. Free games pass round + 1 to
    /// Tiptoe, so their round 0 has the written melody, whereas the normal music's round 0 has
    /// accompaniment alone.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Dorian,
            Fiddle with
            {
                Volume = 0.4f,
            },
            Pipes with
            {
                Dull = 1900,
                Volume = 0.16f,
            },
            new Reverb(0.22f, 0.75f, 0.5f),
            Synth.Music("VorRish", Beat * 32, static round => Tiptoe(Beat, round, isAsleep: false), Loud.Music),
            FreeMusic.Of("VorRish free games", Beat * 0.9f * 32, Dorian, "-1 0 0 0 -2 -1 0 0", static round =>
                Tiptoe(Beat * 0.9f, round + 1, isAsleep: true)
            )
        ) with
        {
            Own = new()
            {
                ["bean"] = Synth.Clip(
                    "bean",
                    0.9f,
                    [
                        .. Enumerable
                            .Range(0, 5)
                            .SelectMany(static i =>
                                Synth.Tune(Dorian.Rise($"{2 + i % 3 * 2}"), 0, Fiddle with { Start = i * 0.15f, Volume = 0.4f })
                            ),
                    ],
                    Loud.Accent
                ),
                ["vine"] = Synth.Clip(
                    "vine",
                    1.8f,
                    [
                        .. Synth.Tune(Dorian.Notes("0 1 2 3 4 5 6 7 8 9 10 11 12 13 14"), 0.1f, Fiddle with { Volume = 0.34f }),
                        .. Chord(Dorian.Rise("3 4 5"), 1.5f, 0.25f, Pipes),
                    ],
                    Loud.Win
                ),
                ["open"] = Synth.Clip(
                    "open",
                    1,
                    [
                        new(0, 0.4f, 5)
                        {
                            // The noise lasts 0.4 seconds and the bells come in at 0.3, so the two
                            // overlap a little.
                            Wave = Wave.Noise,
                            Attack = 0.1f,
                            Decay = 5,
                            Thin = 500,
                            Dull = 2600,
                            Volume = 0.7f,
                        },
                        .. Synth.Tune(Dorian.Rise("3 5 7"), 0.1f, Tiny with { Start = 0.3f, Volume = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["win 1"] = Prize(1),
                ["win 2"] = Prize(2),
                ["win 3"] = Prize(3),
                ["win 4"] = Prize(4),
                ["tick"] = Synth.Clip(
                    "tick",
                    0.3f,
                    [
                        new(0, 0.05f, 4)
                        {
                            // A click of 0.05 seconds that dies away fast. The bell on it is cut
                            // to 0.2, since Tiny's usual 0.9 wouldn't fit into a clip of 0.3.
                            Wave = Wave.Noise,
                            Decay = 90,
                            Thin = 1500,
                            Dull = 8000,
                            Volume = 0.8f,
                        },
                        .. Synth.Tune(Dorian.Rise("6"), 0, Tiny with { Length = 0.2f }),
                    ],
                    Loud.Accent
                ),
                ["snore"] = Synth.Clip(
                    "snore",
                    2.2f,
                    [
                        new(0, 1.1f, 92)
                        {
                            // A low saw for the breath in, until 1.1 seconds, then a short pause
                            // and noise from 1.2 to 2.1 for the breath out. The title's shaking
                            // begins 0.1 seconds after this clip and ends about where the breath
                            // out begins.
                            Wave = Wave.Saw,
                            Attack = 0.4f,
                            Decay = 0.6f,
                            Dull = 1300,
                            Thin = 200,
                            Sway = 0.09f,
                            Volume = 0.7f,
                            Release = 0.3f,
                        },
                        new(1.2f, 0.9f, 3)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.2f,
                            Decay = 2,
                            Thin = 700,
                            Dull = 2600,
                            Volume = 0.5f,
                            Release = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["giant"] = Synth.Clip(
                    "giant",
                    2,
                    [
                        .. Drum("5..5..5", 0.2f),
                        new(0.1f, 1.5f, 180)
                        {
                            Wave = Wave.Saw,
                            SlideTo = 290,
                            Attack = 0.1f,
                            Decay = 1,
                            Dull = 3200,
                            Thin = 420,
                            Sway = 0.04f,
                            Volume = 0.9f,
                            Release = 0.3f,
                        },
                    ],
                    Loud.LargeWin
                ),
                ["fire"] = Synth.Clip(
                    "fire",
                    1.4f,
                    [
                        new(0, 1.2f, 7)
                        {
                            // Over the noise the bassoon falls through five notes, 0.12 seconds
                            // apart, the last at 0.48.
                            Wave = Wave.Noise,
                            Attack = 0.03f,
                            Decay = 2.4f,
                            Thin = 400,
                            Dull = 3800,
                            Volume = 1,
                            Release = 0.2f,
                        },
                        .. Synth.Tune(Dorian.Notes("7 5 3 1 0"), 0.12f, Bassoon),
                    ],
                    Loud.Win
                ),
                ["run"] = Synth.Clip(
                    "run",
                    0.7f,
                    [
                        .. Enumerable
                            .Range(0, 6)
                            .Select(static i => new Note(i * 0.1f, 0.05f, 2 + i)
                            {
                                Wave = Wave.Noise,
                                Decay = 70,
                                Thin = 900,
                                Dull = 4200,
                                Volume = 0.6f,
                            }),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// A larger win is longer and climbs higher. Size 1 lasts 0.85 seconds with the bells on steps
    /// 3 to 5; size 4 lasts 1.6 with nine bells, on steps 3 to 11. The fiddle's spacing of 0 makes
    /// its three notes one chord.
    /// </summary>
    static AudioClip Prize(int size) =>
        Synth.Clip(
            $"prize {size}",
            0.6f + size * 0.25f,
            [
                .. Synth.Tune(Dorian.Rise(string.Join(' ', Enumerable.Range(3, 1 + size * 2))), 0.08f, Tiny with { Volume = 0.34f }),
                .. Synth.Tune(Dorian.Rise("3 4 5"), 0, Fiddle with { Volume = 0.3f }),
            ],
            Loud.Win
        );

    /// <summary>
    /// Both pieces share this accompaniment; isAsleep changes the drum and adds a low snore every
    /// two bars. The melody goes by round % 4: none at 0, the written tune at 1, a bassoon solo at
    /// 2, bells an octave higher at 3. The written tune has 64 steps of half a beat, which fill the
    /// 32 beats exactly.
    /// </summary>
    static IEnumerable<Note> Tiptoe(float beat, int round, bool isAsleep)
    {
        // Places are counted in bars from 0. The drums fall at i * 4 + 3, so in bars 3 and 7, the
        // last of each four. The bells play between the beats: step 2 of bar 1 starts at 4 + 2.5 =
        // 6.5 beats. They take chord notes 0, 1, 2, 0 and alternate between -0.6 and 0.6 in Pan.
        var bar = beat * 4;
        return
        [
            .. Comp(Chords, "b...f...", bar, Bassoon with { Length = beat * 0.6f }, Fiddle),
            .. Comp(Chords, "..c...c.", bar, Bass, Fiddle with { Volume = 0.12f }),
            .. Chords.SelectMany(
                (chord, i) =>
                    Enumerable
                        .Range(0, 4)
                        .Select(step =>
                            Synth
                                .Tune(
                                    chord.Split(' ')[step % 3],
                                    0,
                                    Tiny with
                                    {
                                        Start = i * bar + (step + 0.5f) * beat,
                                        Pan = step % 2 * 1.2f - 0.6f,
                                    }
                                )
                                .First()
                        )
                        .Raised(1)
            ),
            .. Enumerable.Range(0, 2).SelectMany(i => Drum(isAsleep ? "5.4" : "4.3", beat, (i * 4 + 3) * bar)),
            .. isAsleep
                ? Enumerable
                    .Range(0, 4)
                    .Select(i => new Note(i * bar * 2, bar * 0.9f, 78)
                    {
                        Wave = Wave.Saw,
                        Attack = bar * 0.4f,
                        Decay = 0.3f,
                        Dull = 900,
                        Thin = 160,
                        Sway = 0.08f,
                        Volume = 0.12f,
                        Release = 0.4f,
                    })
                : [],
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Dorian.Notes(
                        "7 . 7 . 9 8 7 . 5 . 7 . . . . . 10 . 10 . 11 10 9 . 7 . . . . . . . 10 . 12 . 11 . 10 . 8 . 10 . 9 8 7 . 9 . 7 . 5 . 6 . 7 . . . . . . ."
                    ),
                    beat / 2,
                    Fiddle with
                    {
                        Volume = 0.32f,
                    }
                ),
                2 => Solo(Chords, Dorian, beat, round, Bassoon with { Volume = 0.3f }),
                3 => Solo(Chords, Dorian, beat, round, Tiny with { Volume = 0.24f }, octaves: 1),
                _ => [],
            },
        ];
    }
}
