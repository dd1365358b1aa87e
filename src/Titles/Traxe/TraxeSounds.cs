/*
 * Composes the music and the sounds that belong to the express. Make hands the scale, the
 * instruments and two pieces of music to Machine.Sounds, and then adds clips under names by which
 * TraxeTitle fetches them. Both pieces come from Train, which lays a lead over bass, guitar and
 * snare according to the round; the free games play it at 0.9 of the beat length and add the
 * clicks of Rails. Whistle starts its three pipes at 0.94 of their pitch, about a semitone low,
 * and lets them slide up to it.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A train beat that never lets up, a harmonica, and a guitar that slides.</summary>
static class TraxeSounds
{
    /// <summary>
    /// Seconds for one beat: 60 / 160 = 0.375. The name is also that of a method from Instruments;
    /// with brackets behind it the method is meant, without them this number.
    /// </summary>
    const float Beat = 60f / 160;

    /// <summary>
    /// Has to stand above Chords, since static fields are set in the order in which they are
    /// written and Chords reads this one.
    /// </summary>
    static readonly Scale Mixolydian = new(-5, 0, 2, 4, 5, 7, 9, 10);

    /// <summary>
    /// A starting point only: each use copies it and sets its own length, and some their own
    /// volume.
    /// </summary>
    static readonly Note Harmonica = Accordion with { Dull = 3400, Sway = 0.009f, Breath = 0.08f, Volume = 0.2f };

    static readonly Note Slide = Guitar with { Length = 0.9f, Decay = 1.2f, Dull = 4200, Volume = 0.26f };

    /// <summary>
    /// One chord for each bar of four beats, so the 12 chords fill the 48 beats that Make gives to
    /// both pieces. Adding a chord means changing that number, the bars of the snare, the tune and
    /// Rails as well.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "-1 1 3", "0 2 4", "3 5 7", "3 5 7", "0 2 4", "0 2 4", "4 6 8", "3 5 7", "0 2 4", "-1 1 3" }.Select(
            static steps => Mixolydian.Notes(steps)
        ),
    ];

    /// <summary>
    /// The base piece lasts 0.375 × 48 = 18 seconds and the free one 16.2. The beat given to Train
    /// must match the one in the length, or the music and its loop drift apart. The free games pass
    /// round + 1, so the same round has another lead there.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Mixolydian,
            Harmonica with
            {
                Length = 0.3f,
                Volume = 0.3f,
            },
            Brass,
            new Reverb(0.3f, 1.1f, 0.35f),
            Synth.Music("Traxe", Beat * 48, static round => Train(Beat, round), Loud.Music),
            FreeMusic.Of("Traxe free games", Beat * 0.9f * 48, Mixolydian, "-1 1 2 -2 0 -2 -3 -3 2 -2 0 0", static round =>
                [.. Train(Beat * 0.9f, round + 1), .. Rails(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["whistle"] = Synth.Clip("whistle", 1.2f, Whistle(0, 1.05f), Loud.Accent),
                ["express"] = Synth.Clip(
                    "express",
                    2,
                    [.. Whistle(0, 0.35f), .. Whistle(0.45f, 1.4f), .. Beat("9", 1, 0.45f, Crash)],
                    Loud.Win
                ),
                ["chuff"] = Synth.Clip(
                    "chuff",
                    0.4f,
                    [
                        new(0, 0.34f, 5)
                        {
                            // Noise like the fire below, but it is at full strength after 0.015
                            // seconds, which makes it a puff and not a roar.
                            Wave = Wave.Noise,
                            Attack = 0.015f,
                            Decay = 9,
                            Thin = 500,
                            Dull = 3600,
                            Volume = 0.9f,
                            Release = 0.06f,
                        },
                    ],
                    Loud.ReelStop
                ),
                ["fire"] = Synth.Clip(
                    "fire",
                    1.3f,
                    [
                        new(0, 1.25f, 7)
                        {
                            // The noise takes a quarter of a second to swell, while the snare
                            // notes beside it give the crackle.
                            Wave = Wave.Noise,
                            Attack = 0.25f,
                            Decay = 2,
                            Thin = 700,
                            Dull = 3600,
                            Volume = 1,
                            Release = 0.2f,
                        },
                        .. Beat("2.3.33445", 0.11f, 0, Snare),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>Three pipes that come up to their chord as the steam does.</summary>
    static Note[] Whistle(float start, float length) =>
        [
            .. Synth
                .Tune(
                    Mixolydian.Rise("4 5 6"),
                    0,
                    Pipes with
                    {
                        Start = start,
                        Length = length,
                        Volume = 0.22f,
                        Breath = 0.3f,
                        Attack = 0.07f,
                    }
                )
                .Select(static pipe => pipe with { Pitch = pipe.Pitch * 0.94f, SlideTo = pipe.Pitch }),
        ];

    /// <summary>
    /// Sixteen steps of a quarter beat fill one bar, and bars 3, 7 and 11, counted from 0, get the
    /// busier snare. The remainder of the round by 4 picks the lead: 1 is the written tune, 48
    /// beats long, 2 a sliding guitar solo, 3 a harmonica solo, and 0 leaves the train alone.
    /// </summary>
    static IEnumerable<Note> Train(float beat, int round) =>
        [
            .. Comp(Chords, "b.f.", beat * 4, Bass with { Length = beat * 1.6f }, Guitar),
            .. Comp(Chords, ".c.c.c.c", beat * 4, Bass, Guitar with { Length = beat * 0.5f, Decay = 7, Volume = 0.07f }),
            .. Enumerable
                .Range(0, 12)
                .SelectMany(bar =>
                    Beat(bar % 4 == 3 ? "4264425344646575" : "4264424642644246", beat / 4, bar * beat * 4, Snare)
                        .Select(static note => note with { Volume = note.Volume * 0.42f })
                ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Mixolydian.Notes("7 . 7 8 9 . 8 7 6 . 4 . . . . . 7 . 7 8 9 . 11 9 8 . 7 . . . . . 11 . 9 8 7 . 6 4 . . 7 . . . . ."),
                    beat,
                    Harmonica with
                    {
                        Length = beat * 1.2f,
                    }
                ),
                2 => Solo(Chords, Mixolydian, beat, round, Slide with { Volume = 0.14f })
                    .Select(static note => note with { Pitch = note.Pitch * 0.945f, SlideTo = note.Pitch }),
                3 => Solo(Chords, Mixolydian, beat, round, Harmonica with { Length = beat * 0.6f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>The joints of the rails, two and two.</summary>
    static IEnumerable<Note> Rails(float beat) =>
        Enumerable
            .Range(0, 24)
            .SelectMany(i => Beat("7.5", beat / 4, i * beat * 2, Clap))
            .Select(static note => note with { Volume = note.Volume * 0.3f });
}
