/*
 * Composes the music and the special sounds of the game as lists of notes. Make hands the scale,
 * the instruments and two loops to Machine.Sounds, then adds four clips under Own, which are
 * looked up by name. Forest writes both loops, each 32 beats long, in a quicker version with more
 * rain and a drum for the free games. The round number picks the leading voice and seeds the rain,
 * so a round sounds the same whenever it is made again.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A marimba of logs that plays three against two, a scraper, and rain that runs through a stick.</summary>
static class KovoSounds
{
    /// <summary>
    /// Seconds for a beat at 138 a minute, about 0.435; a loop of 32 beats lasts about 13.9 s.
    /// </summary>
    const float Beat = 60f / 138;

    /// <summary>
    /// The steps 0 2 4 5 7 9 10 are a major scale with a lowered seventh. There are seven of them,
    /// so step 7 in the tunes is the keynote an octave up.
    /// </summary>
    static readonly Scale Mixolydian = new(-2, 0, 2, 4, 5, 7, 9, 10);

    static readonly Note Log = Marimba with { Length = 0.5f, Ratio = 3, Bend = 1.2f, Decay = 11, Dull = 5200 };

    /// <summary>A frog, and he means it.</summary>
    static readonly Note Croak = new(0, 0.22f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.01f,
        Decay = 5,
        Dull = 1500,
        Thin = 220,
        Sway = 0.06f,
        Volume = 0.5f,
        Release = 0.04f,
    };

    /// <summary>
    /// Six short noises, 0.017 s apart and growing from 0.3 to 0.5 in volume, heard as one scrape
    /// of about 0.105 s. The shake repeats it every 0.11 s, so one scrape ends just before the
    /// next.
    /// </summary>
    static readonly Note[] Scraper =
    [
        .. Enumerable
            .Range(0, 6)
            .Select(static i => new Note(i * 0.017f, 0.02f, 3 + i)
            {
                Wave = Wave.Noise,
                Attack = 0.001f,
                Decay = 90,
                Thin = 1800,
                Dull = 7000,
                Volume = 0.3f + i * 0.04f,
            }),
    ];

    /// <summary>
    /// Eight chords for eight bars of four beats, which fills the 32 beats of a loop; adding or
    /// dropping one breaks that fit. Each is a string of notes with spaces between, and Forest
    /// splits it again.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "3 5 7", "0 2 4", "6 8 10", "3 5 7", "0 2 4", "4 6 8" }.Select(static steps =>
            Mixolydian.Notes(steps)
        ),
    ];

    /// <summary>
    /// The free games take the beat at 0.9 of its length, both for the loop's duration and inside
    /// Forest; the two must agree or the loop is cut or left with a hole. Their round + 1 moves the
    /// cycle of voices on by one, so where the ordinary music has no leading voice the free games
    /// have the pipes.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Mixolydian,
            Log with
            {
                Volume = 0.42f,
            },
            Pipes with
            {
                Dull = 2800,
                Volume = 0.16f,
            },
            new Reverb(0.2f, 0.6f, 0.45f),
            Synth.Music("Kovo", Beat * 32, static round => Forest(Beat, round, isStorm: false), Loud.Music),
            FreeMusic.Of("Kovo free games", Beat * 0.9f * 32, Mixolydian, "-1 -2 0 0 -2 -3 0 0", static round =>
                Forest(Beat * 0.9f, round + 1, isStorm: true)
            )
        ) with
        {
            Own = new()
            {
                ["thunder"] = Synth.Clip(
                    "thunder",
                    2.4f,
                    [
                        new(0, 0.09f, 9)
                        {
                            // The crack: 0.09 s of bright noise. Two duller rolls follow from 0.05
                            // and 0.34 s, and the later one swells more slowly, like an echo. The
                            // longest note ends at 2.25 s, within the clip's 2.4.
                            Wave = Wave.Noise,
                            Attack = 0.001f,
                            Decay = 30,
                            Thin = 900,
                            Dull = 12000,
                            Volume = 1,
                        },
                        new(0.05f, 2.2f, 4)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.02f,
                            Decay = 2.2f,
                            Thin = 120,
                            Dull = 1100,
                            Volume = 1.1f,
                            Release = 0.4f,
                        },
                        new(0.34f, 1.6f, 6)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.1f,
                            Decay = 2.6f,
                            Thin = 90,
                            Dull = 700,
                            Volume = 0.8f,
                            Release = 0.4f,
                        },
                        .. Drum("9..6..4", 0.13f),
                        .. Synth.Tune(Mixolydian.Rise("3 4 5 6"), 0.08f, Log with { Start = 0.2f }),
                    ],
                    Loud.LargeWin
                ),
                ["croak"] = Synth.Clip("croak", 0.6f, [.. Synth.Tune(Mixolydian.Rise("-1 0"), 0.2f, Croak)], Loud.Accent),
                ["shake"] = Synth.Clip(
                    "shake",
                    1.2f,
                    [
                        .. Enumerable
                            .Range(0, 9)
                            .SelectMany(static i => Scraper.Select(note => note with { Start = note.Start + i * 0.11f })),
                        .. Synth.Tune(Mixolydian.Rise("2 1 0 -1"), 0.2f, Log),
                    ],
                    Loud.Accent
                ),
                ["cheer"] = Synth.Clip(
                    "cheer",
                    0.9f,
                    [
                        .. Synth.Tune(Mixolydian.Rise("0 2 3 5"), 0.13f, Croak with { Length = 0.14f }),
                        .. Chord(Mixolydian.Rise("3 4 5"), 0.5f, 0.3f, Pipes),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// Lays bass and chords, logs, scraper and rain over each other; a storm has 130 drops instead
    /// of 70 and the drum. The voice on top goes by round % 4: none, pipes, logs, flute. Patterns
    /// in half beats need 64 steps to fill the loop, as 8 times "..4...4." does, and so does the
    /// tune of the pipes.
    /// </summary>
    static IEnumerable<Note> Forest(float beat, int round, bool isStorm)
    {
        // Six log strokes share a bar, about 0.29 s apart at the ordinary beat, and go through the
        // chord's three notes twice.
        var bar = beat * 4;
        return
        [
            .. Comp(Chords, "b...f.b.", bar, Bass with { Length = beat, Dull = 620 }, Log),
            // Three strokes of the upper log over two of the lower.
            .. Chords.SelectMany(
                (chord, i) =>
                    Enumerable
                        .Range(0, 6)
                        .Select(step =>
                            Synth.Tune(chord.Split(' ')[step % 3], 0, Log with { Start = i * bar + step * bar / 6, Volume = 0.26f }).First()
                        )
            ),
            .. Beat(string.Concat(Enumerable.Repeat("..4...4.", 8)), beat / 2, 0, Scraper),
            .. Rain(beat * 32, round, isStorm ? 130 : 70),
            .. isStorm ? Drum(string.Concat(Enumerable.Repeat("6..3..4.", 8)), beat / 2) : [],
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Mixolydian.Notes(
                        "7 . 9 . 11 . 10 9 7 . . . . . . . 10 . 9 . 7 . 9 10 11 . . . . . . . 13 . 11 . 10 . 9 7 9 . 7 . . . . . 7 . 9 . 10 . 11 . 9 . . . . . . ."
                    ),
                    beat / 2,
                    Pipes with
                    {
                        Length = beat * 0.8f,
                        Volume = 0.15f,
                    }
                ),
                2 => Solo(Chords, Mixolydian, beat, round, Log with { Volume = 0.34f }, octaves: 1),
                3 => Solo(Chords, Mixolydian, beat, round, Flute with { Length = 0.3f }, octaves: 1),
                _ => [],
            },
        ];
    }

    /// <summary>Seeds that fall through a long hollow stick.</summary>
    static IEnumerable<Note> Rain(float length, int seed, int drops)
    {
        // Drops come in no order of time. A drop lasts 0.05 s and starts at least 0.1 s before the
        // end, so none runs over the edge of the loop. The new Random for each pass makes the same
        // seed give the same rain.
        var chance = new Random(seed);
        for (var i = 0; i < drops; i++)
            yield return new(chance.NextSingle() * (length - 0.1f), 0.05f, 1 + chance.Next(9))
            {
                Wave = Wave.Noise,
                Attack = 0.002f,
                Decay = 80,
                Thin = 2600 + chance.Next(2600),
                Dull = 12000,
                Volume = 0.1f + chance.NextSingle() * 0.08f,
                Pan = chance.NextSingle() * 1.6f - 0.8f,
            };
    }
}
