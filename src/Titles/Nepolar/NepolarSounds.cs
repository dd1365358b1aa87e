/*
 * Composes the music and the sound effects of this game from note lists. Make hands a scale, two
 * instruments and two pieces of music to Machine.Sounds, then adds four clips of its own by name.
 * Dance writes twelve bars for a given round and serves both pieces; Crowd adds snare and brass
 * for the free games only. Chords, tunes and solos are given as steps of one shared scale, so they
 * stay in the same key.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A twist: a twangy guitar, a cheap organ, and everybody claps.</summary>
static class NepolarSounds
{
    /// <summary>
    /// Seconds per beat, 0.4 at 150 beats a minute. A bar has four beats, so twelve bars make 48
    /// beats or 19.2 seconds.
    /// </summary>
    const float Beat = 60f / 150;

    /// <summary>
    /// Changing the scale moves chords, tunes and jingles together. Notes given a plain number,
    /// such as the slide in "scoop", stay where they are.
    /// </summary>
    static readonly Scale Twist = Scale.Major(2);

    static readonly Note Twang = Guitar with { Length = 0.7f, Decay = 2.6f, Dull = 9000, Thin = 240, Sway = 0.006f, Volume = 0.36f };

    static readonly Note Cheap = Organ with { Ratio = 3, Bend = 0.8f, Sway = 0.009f, Volume = 0.1f };

    /// <summary>Twelve bars, as everybody knows them.</summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "0 2 4", "0 2 4", "3 5 7", "3 5 7", "0 2 4", "0 2 4", "4 6 8", "3 5 7", "0 2 4", "4 6 8" }.Select(
            static steps => Twist.Notes(steps)
        ),
    ];

    /// <summary>
    /// Each has 32 entries of half a beat, which is four bars. Dance sets three of them end to end
    /// to fill twelve bars, so a tune of another length would overlap or leave a hole.
    /// </summary>
    const string Riff = "0 . 2 4 5 4 2 . 0 . 2 4 5 . 7 . 7 . 5 4 5 4 2 . 0 . . 2 4 . . .",
        Call = "7 7 . 5 7 . 9 . 7 . 5 . 4 . . . 7 7 . 5 7 . 9 . 11 . 9 . 7 . . .";

    /// <summary>
    /// The free game music takes 0.92 of the beat, about 17.7 seconds a round. That factor has to
    /// be the same in the length, in Dance and in Crowd, or the layers drift apart. Passing round +
    /// 1 puts its melody one step ahead of the normal music in the cycle.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Twist,
            Twang with
            {
                Volume = 0.5f,
            },
            Cheap with
            {
                Volume = 0.16f,
            },
            new Reverb(0.14f, 0.4f, 0.35f),
            Synth.Music("Nepolar", Beat * 48, static round => Dance(Beat, round), Loud.Music),
            FreeMusic.Of("Nepolar free games", Beat * 0.92f * 48, Twist, "-1 -3 -3 -2 0 -3 3 0 -3 -2 0 0", static round =>
                [.. Dance(Beat * 0.92f, round + 1), .. Crowd(Beat * 0.92f)]
            ),
            reels: 3
        ) with
        {
            Own = new()
            {
                ["party"] = Synth.Clip(
                    "party",
                    1.7f,
                    [
                        .. Synth.Tune(Twist.Rise("0 1 2 3 4 5 6"), 0.08f, Twang),
                        .. Beat("9.9.9", 0.12f, 0.6f, Clap),
                        .. Chord(Twist.Rise("3 4 5 6"), 0.6f, 0.9f, Cheap with { Volume = 0.2f }),
                    ],
                    Loud.LargeWin
                ),
                ["scoop"] = Synth.Clip(
                    "scoop",
                    0.5f,
                    [
                        new(0, 0.16f, 260)
                        {
                            // The pitch rises from 260 to 620 within 0.16 seconds, and the bells
                            // enter halfway through at 0.08.
                            SlideTo = 620,
                            Attack = 0.004f,
                            Decay = 16,
                            Volume = 0.7f,
                        },
                        .. Synth.Tune(Twist.Rise("5 6"), 0.07f, Bell with { Start = 0.08f, Length = 0.3f, Decay = 12, Volume = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["cap"] = Synth.Clip(
                    "cap",
                    0.6f,
                    [
                        new(0, 0.03f, 7)
                        {
                            // A burst of 0.03 seconds makes the click. The first bell starts at
                            // 0.02, before it is over, so the two run together.
                            Wave = Wave.Noise,
                            Decay = 120,
                            Thin = 900,
                            Dull = 9000,
                            Volume = 0.9f,
                        },
                        .. Synth.Tune(Twist.Rise("6 7 8"), 0.05f, Bell with { Start = 0.02f, Length = 0.35f, Decay = 14, Volume = 0.35f }),
                    ],
                    Loud.Accent
                ),
                ["fill"] = Synth.Clip(
                    "fill",
                    1.2f,
                    [
                        .. Enumerable
                            .Range(0, 12)
                            .Select(static i => new Note(i * 0.075f, 0.1f, 280 + i * 50)
                            {
                                SlideTo = 360 + i * 60,
                                Attack = 0.003f,
                                Decay = 26,
                                Volume = 0.5f,
                            }),
                        .. Synth.Tune(Twist.Rise("3 4 5 6 7"), 0.06f, Twang with { Start = 0.8f }),
                    ],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// Chords and drums play in every round, while the lead changes in a cycle of four: none, the
    /// riff with the call in the middle, an organ solo, a guitar solo. Round 5 leaves 1 and so
    /// plays the riff. The drum patterns have eight steps of half a beat, which fill one bar, and
    /// bar * 4 * beat is the start of that bar.
    /// </summary>
    static IEnumerable<Note> Dance(float beat, int round) =>
        [
            .. Comp(Chords, "b.bff.fb", beat * 4, Bass with { Length = beat * 0.5f, Dull = 800, Volume = 0.42f }, Cheap),
            .. Comp(Chords, "..c...c.", beat * 4, Bass, Cheap with { Length = beat * 0.3f }),
            .. (round % 4) switch
            {
                1 => Enumerable
                    .Range(0, 3)
                    .SelectMany(part =>
                        Synth.Tune(Twist.Notes(part == 1 ? Call : Riff), beat / 2, Twang with { Start = part * 16 * beat })
                    ),
                2 => Solo(Chords, Twist, beat, round, Cheap with { Length = 0.26f, Volume = 0.22f }, octaves: 1),
                3 => Solo(Chords, Twist, beat, round, Twang, octaves: 1),
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable
                .Range(0, 12)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat("7...7...", beat / 2, bar * 4 * beat, Kick),
                            .. Beat("..7...7.", beat / 2, bar * 4 * beat, Clap),
                            .. Beat("45454545", beat / 2, bar * 4 * beat, Shaker),
                        ]
                ),
        ];

    /// <summary>
    /// Each brass chord enters one and a half beats into its bar; bar 2 gives beat 9.5. Chords is
    /// indexed by bar, so it needs at least twelve entries.
    /// </summary>
    static IEnumerable<Note> Crowd(float beat) =>
        Enumerable
            .Range(0, 12)
            .SelectMany(bar =>
                (Note[])
                    [
                        .. Beat("..6.66..", beat / 2, bar * 4 * beat, Snare),
                        .. Chord(Chords[bar], (bar * 4 + 1.5f) * beat, beat * 0.6f, Brass with { Volume = 0.1f }).Raised(1),
                    ]
            );
}
