/*
 * Builds the game's music and its named clips out of notes. Make gives Machine.Sounds the scale,
 * the instruments, the reverb and two pieces of music, then adds the game's own clips to the
 * result under their names. Both pieces come from Parade, which writes eight bars and picks a
 * melody by the number of the round; the free games lay the drums of Flood over it. Gurgle and
 * Croak produce runs of short notes that the clips mix with tunes.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A march for very small soldiers: ocarina over marimba, and bubbles that burst on the beat.</summary>
static class FomarelSounds
{
    /// <summary>
    /// What goes through Tub, such as the Rise figures and the solo, follows this scale. The
    /// chords, the two melodies and the tunes of "exit" and "sailors" are written as plain numbers,
    /// so they have to be rewritten by hand if the scale changes.
    /// </summary>
    static readonly Scale Tub = Scale.Major(-1);

    /// <summary>
    /// A template, with start and pitch left at zero. Its users vary it through "with", which makes
    /// a changed copy, so one clip can't spoil the sound of another.
    /// </summary>
    static readonly Note Ocarina = new(0, 0.3f, 0)
    {
        Wave = Wave.Triangle,
        Attack = 0.025f,
        Decay = 0.6f,
        Breath = 0.06f,
        Dull = 3200,
        Volume = 0.3f,
        Sway = 0.006f,
        Release = 0.07f,
    };

    /// <summary>It rises and is gone.</summary>
    static readonly Note[] Bubble =

        [
            new(0, 0.07f, 420)
            {
                SlideTo = 980,
                Attack = 0.006f,
                Decay = 20,
                Volume = 0.5f,
                Release = 0.02f,
            },
        ],
        SmallBubble =

        [
            new(0, 0.05f, 900)
            {
                SlideTo = 1900,
                Attack = 0.005f,
                Decay = 26,
                Volume = 0.35f,
                Release = 0.015f,
            },
        ];

    /// <summary>
    /// One chord for each bar. Parade counts eight bars of four beats for its rhythm, and Make
    /// gives the music 32 beats, so a longer or shorter list would fall out of step with both.
    /// </summary>
    static readonly string[] Chords = ["-13 -9 -6", "-13 -9 -6", "-8 -4 -1", "-6 -2 1", "-13 -9 -6", "-16 -13 -9", "-11 -8 -4", "-6 -2 1"];

    /// <summary>
    /// Each melody has 64 entries, dots included. Played at half a beat each they fill the same 32
    /// beats as the chords, so a note added in one place must take the place of a dot.
    /// </summary>
    const string March =
            "6 . 3 . 6 . 8 . 11 . 8 . 6 . . . 4 . 8 . 11 . 8 . 6 . 10 . 1 . . . 6 . 3 . 6 . 8 . 11 . 15 . 13 . 11 . 13 . 11 . 8 . 4 . 6 . 3 . 1 . . .",
        Answer =
            "11 . . 10 11 . 15 . 11 . 6 . . . . . 8 . . 6 8 . 11 . 10 . 6 . . . . . 11 . . 10 11 . 15 . 16 . 11 . 8 . . . 13 . 11 . 10 . 8 . 6 . . . . . . .";

    /// <summary>
    /// The beat of each piece appears both in its length and in the call to Parade, and the two
    /// must agree: 32 * 0.441 is about 14.1 seconds, 32 * 0.4 is 12.8. The free games pass round +
    /// 1, so where the ordinary music would have a round without melody, they already have the
    /// march.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Tub,
            Marimba with
            {
                Volume = 0.2f,
            },
            Accordion with
            {
                Length = 0.5f,
                Attack = 0.1f,
                Volume = 0.24f,
            },
            new Reverb(0.26f, 0.45f, 0.15f),
            Synth.Music("Fomarel", 32 * 0.441f, static round => Parade(0.441f, round), Loud.Music),
            FreeMusic.Of("Fomarel free games", 32 * 0.4f, Tub, "1 -1 -3 1 1 3 0 0", static round =>
                [.. Parade(0.4f, round + 1), .. Flood(0.4f)]
            )
        ) with
        {
            Own = new()
            {
                ["tick"] = Synth.Clip("tick", 0.12f, SmallBubble, Loud.Press),
                ["match"] = Synth.Clip(
                    "match",
                    1,
                    [.. Synth.Tune(Tub.Rise("3 4 5 6"), 0.07f, Marimba), .. Chord(Tub.Rise("3 4 5"), 0.28f, 0.5f, Ocarina)],
                    Loud.Scatter
                ),
                ["exit"] = Synth.Clip(
                    "exit",
                    1.2f,
                    [.. Synth.Tune("11 8 6 3 -1", 0.12f, Ocarina with { Length = 0.2f }), .. Gurgle(0.4f, 0.7f)],
                    Loud.Accent
                ),
                ["small prize"] = Synth.Clip(
                    "small prize",
                    0.9f,
                    [.. Synth.Tune(Tub.Rise("3 5 6"), 0.08f, Marimba), .. Beat("7.5", 0.08f, 0, Bubble)],
                    Loud.Win
                ),
                ["great prize"] = Synth.Clip(
                    "great prize",
                    1.3f,
                    [
                        .. Synth.Tune(Tub.Rise("3 4 5 6 7 8"), 0.07f, Marimba),
                        .. Chord(Tub.Rise("3 4 5 6"), 0.45f, 0.7f, Ocarina with { Decay = 0.4f }).Doubled(),
                        .. Drum("7...8", 0.1f),
                    ],
                    Loud.LargeWin
                ),
                ["tap"] = Synth.Clip(
                    "tap",
                    1.7f,
                    [
                        new(0, 0.5f, 900)
                        {
                            // A squeak that climbs from 900 to 1350 in half a second. The rush of
                            // noise enters at 0.3, before the squeak has ended, and the gurgle at
                            // 0.4, so the three run into one another.
                            Wave = Wave.Saw,
                            SlideTo = 1350,
                            Attack = 0.1f,
                            Decay = 3,
                            Thin = 700,
                            Volume = 0.14f,
                        },
                        new(0.3f, 1.3f, 5)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.25f,
                            Decay = 0,
                            Thin = 500,
                            Dull = 5200,
                            Volume = 0.5f,
                            Release = 0.4f,
                        },
                        .. Gurgle(0.4f, 1.1f),
                    ],
                    Loud.Accent
                ),
                ["frogs"] = Synth.Clip(
                    "frogs",
                    1.6f,
                    [
                        .. Croak(0),
                        .. Croak(0.36f),
                        .. Croak(0.72f),
                        .. Synth.Tune(Tub.Rise("3 4 5 6"), 0.18f, Marimba with { Start = 0.3f }),
                    ],
                    Loud.LargeWin
                ),
                ["sailors"] = Synth.Clip(
                    "sailors",
                    1.6f,
                    [.. Synth.Tune("-1 . -1 3 6 . 11", 0.12f, Brass with { Length = 0.24f }), .. Beat("8.66878", 0.12f, 0, Snare)],
                    Loud.LargeWin
                ),
                ["water"] = Synth.Clip(
                    "water",
                    1.6f,
                    [
                        .. new[] { 0, 0.3f, 0.6f }.Select(static start => new Note(start, 0.3f, 5)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.01f,
                            Decay = 9,
                            Thin = 1400,
                            Dull = 9000,
                            Volume = 0.8f,
                            Release = 0.05f,
                        }),
                        .. Synth.Tune(Tub.Rise("3 4 5 6 7"), 0.15f, Marimba with { Start = 0.1f }),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// The remainder by four chooses what lies over the chords: nothing, the march, a solo, or the
    /// answer doubled by a quieter marimba raised by one. The ocarina's march notes last 0.45 of a
    /// beat in steps of 0.5, which parts them. Bars 3 and 7, counted from zero, have busier rhythms
    /// to close each half. A bar starts at bar * 4 * beat, so at 0.441 bar 3 begins at about 5.3
    /// seconds.
    /// </summary>
    static IEnumerable<Note> Parade(float beat, int round) =>
        [
            .. Comp(
                Chords,
                "b.c.f.c.",
                beat * 4,
                Marimba with
                {
                    Length = 0.5f,
                    Decay = 6,
                    Volume = 0.5f,
                },
                Marimba with
                {
                    Length = 0.3f,
                    Decay = 12,
                    Volume = 0.16f,
                }
            ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(March, beat / 2, Ocarina with { Length = beat * 0.45f }),
                2 => Solo(Chords, Tub, beat, round, Marimba with { Volume = 0.26f }, octaves: 1),
                3 =>
                [
                    .. Synth.Tune(Answer, beat / 2, Ocarina with { Length = beat * 0.5f }),
                    .. Synth.Tune(Answer, beat / 2, Marimba with { Volume = 0.13f }).Raised(1),
                ],
                _ => (IEnumerable<Note>)[],
            },
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat(bar % 4 == 3 ? "5..4.6.4" : "5...5...", beat / 2, bar * 4 * beat, Bubble),
                            .. Beat("..4...43", beat / 2, bar * 4 * beat, SmallBubble),
                            .. Beat(bar % 4 == 3 ? "..3.3.34" : "..3...3.", beat / 2, bar * 4 * beat, Snare),
                        ]
                ),
        ];

    /// <summary>
    /// The same in each round, as it takes no round number. It must be given the same beat as the
    /// Parade it accompanies, or its bars would drift from the tune.
    /// </summary>
    static IEnumerable<Note> Flood(float beat) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(bar =>
                (Note[])[.. Drum("6...5...", beat / 2, bar * 4 * beat), .. Beat("34343434", beat / 2, bar * 4 * beat, Shaker)]
            );

    static IEnumerable<Note> Gurgle(float start, float length)
    {
        // Made anew for each run through the notes, so the same bubbles come back each time.
        var chance = new Random(4);
        // Steps are between 0.05 and 0.1 while a note lasts 0.07, so some bubbles overlap and
        // others stand apart. A note may start just before length is up and sound a little past
        // it.
        for (var at = 0f; at < length; at += 0.05f + chance.NextSingle() * 0.05f)
        {
            var pitch = 300 + chance.Next(500);
            yield return new(start + at, 0.07f, pitch)
            {
                SlideTo = pitch * 1.9f,
                Attack = 0.008f,
                Decay = 14,
                Volume = 0.3f,
                Release = 0.02f,
            };
        }
    }

    /// <summary>
    /// Seven pulses of 0.03, begun 0.032 apart: the tiny gaps make the rattle, and the pitch climbs
    /// from 250 to 334. One croak is over after 0.222, so croaks 0.36 apart stay separate.
    /// </summary>
    static IEnumerable<Note> Croak(float start) =>
        Enumerable
            .Range(0, 7)
            .Select(i => new Note(start + i * 0.032f, 0.03f, 250 + i * 14)
            {
                Wave = Wave.Saw,
                Attack = 0.004f,
                Decay = 20,
                Thin = 300,
                Dull = 2600,
                Volume = 0.5f,
                Release = 0.01f,
            });
}
