/*
 * Builds the sounds of this title from notes: the music of the base game, that of the free games,
 * and a set of short clips found by name. Both pieces of music come from one generator, which
 * writes eight bars for a given bar length and picks chords and melody by the round. The free
 * games add strings and drums from a second generator, which has to be given the same bar and
 * round, or its chords would no longer fit those below it. Only constant instruments and chord
 * tables are shared, so nothing has to be set up before the one entry point is called.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A carol for handbells, with soft brass below and sleigh bells off the beat.</summary>
static class SemvaraSounds
{
    static readonly Scale Major = Scale.Major(-5);

    /// <summary>
    /// These are templates: the places that use them copy them by "with" and change only what
    /// differs there, so a change here is heard in the music and in the clips alike.
    /// </summary>
    static readonly Note Handbell = Bell with { Length = 1.8f, Decay = 2.6f, Volume = 0.26f },
        Soft = Horn with { Length = 1.2f, Attack = 0.08f, Dull = 1900, Volume = 0.2f },
        Jingle =
            new(0, 0.12f, 4200)
            {
                Bell = true,
                Attack = 0.001f,
                Decay = 26,
                Thin = 2500,
                Volume = 0.22f,
            };

    /// <summary>
    /// One chord for each of eight bars, written as pitches and not as steps of the scale. Both
    /// tables need all eight: the choir reads them by bar number and would run past the end of a
    /// shorter one.
    /// </summary>
    static readonly string[] Chords =
        ["-17 -10 -1", "-8 -5 -1", "-12 -3 0", "-10 -6 1", "-17 -10 -1", "-12 -8 -3", "-10 -3 2", "-10 -6 -1"],
        Verse = ["-8 -5 -1", "-12 -8 -3", "-17 -10 -1", "-10 -6 1", "-8 -5 -1", "-15 -10 -3", "-12 -3 0", "-10 -6 -1"];

    /// <summary>
    /// The length of each piece is eight times its bar: 8 * 2.353 = 18.824 and 8 * 2.139 = 17.112.
    /// Change both numbers together, or the notes no longer fill the piece exactly. The free games
    /// pass round + 1, so they are one step ahead in the cycle of four.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Major,
            Handbell with
            {
                Length = 1.2f,
            },
            Soft with
            {
                Length = 1.2f,
            },
            new Reverb(0.26f, 1.1f, 0.4f),
            Synth.Music("Semvara", 18.824f, static round => Carol(2.353f, round), Loud.Music),
            FreeMusic.Of("Semvara free games", 17.112f, Major, "3 -3 1 1 3 2 0 0", static round =>
                [.. Carol(2.139f, round + 1), .. Choir(2.139f, round + 1)]
            )
        ) with
        {
            Own = new()
            {
                ["bells"] = Synth.Clip(
                    "bells",
                    2.2f,
                    [.. Synth.Tune(Major.Rise("6 5 4 3 6 5 4 3 5 6 7 8"), 0.11f, Handbell), .. Beat("6.6.6.6.6.6.9", 0.11f, 0, [Jingle])],
                    Loud.Win
                ),
                ["steps"] = Synth.Clip(
                    "steps",
                    0.9f,
                    [.. Synth.Tune(Major.Rise("3 4 5 4 5 6"), 0.09f, Marimba), .. Beat("5.5.5.5", 0.09f, 0, Shaker)],
                    Loud.Accent
                ),
                ["sit"] = Synth.Clip(
                    "sit",
                    0.5f,
                    [.. Synth.Tune(Major.Rise("5 7"), 0.06f, Marimba with { Length = 0.4f }), .. Drum("5", 1)],
                    Loud.Accent
                ),
                ["slam"] = Synth.Clip(
                    "slam",
                    1.2f,
                    [
                        .. Drum("6", 1),
                        .. Beat("9", 1, 0.02f, Snare),
                        .. Beat("7", 1, 0.09f, [Jingle]),
                        .. Chord(Major.Rise("-3 0 2"), 0.04f, 0.9f, Soft with { Attack = 0.02f }),
                    ],
                    Loud.Win
                ),
                ["creak"] = Synth.Clip(
                    "creak",
                    1.1f,
                    [
                        new(0, 0.5f, 520)
                        {
                            // The tone climbs from 520 to 780, half as high again, and the
                            // handbells start at 0.35, before its 0.5 are over, so that the two
                            // overlap.
                            Wave = Wave.Saw,
                            SlideTo = 780,
                            Ratio = 0.11f,
                            Bend = 7,
                            Attack = 0.08f,
                            Decay = 1,
                            Thin = 350,
                            Dull = 2400,
                            Volume = 0.3f,
                            Release = 0.1f,
                        },
                        .. Synth.Tune(Major.Rise("3 5 7"), 0.1f, Handbell with { Start = 0.35f, Length = 0.5f }),
                    ],
                    Loud.Accent
                ),
                ["open"] = Synth.Clip(
                    "open",
                    0.6f,
                    [.. Beat("6", 1, 0, Shaker), .. Synth.Tune(Major.Rise("4 6"), 0.07f, Handbell with { Length = 0.45f })],
                    Loud.Accent
                ),
            },
        };

    static IEnumerable<Note> Carol(float bar, int round)
    {
        // The cycle has four rounds: 0 is accompaniment alone, 1 the first written tune, 2 the
        // second one over the verse's chords, and 3 a solo over the usual chords.
        var chords = round % 4 == 2 ? Verse : Chords;
        // Each written tune has 32 steps of a quarter bar, which is eight bars again. The broken
        // chords begin a sixteenth of a bar late and so fall between the eighths, while the sleigh
        // bells strike only the even ones of each bar's eight steps.
        return
        [
            .. chords.SelectMany((chord, i) => Chord(chord, i * bar, bar * 0.95f, Soft)).Doubled(),
            .. chords.SelectMany((chord, i) => Broken(chord, i * bar + bar / 16, bar / 8, Handbell with { Volume = 0.12f })).Raised(1),
            .. Synth.Tune(
                (round % 4) switch
                {
                    1 => "11 . 11 9 7 . 4 . 9 9 11 9 6 . . . 11 . 14 11 9 . 7 . 6 9 7 6 4 . . .",
                    2 => "7 7 9 11 9 . 4 . 11 9 7 4 6 . . . 7 7 9 11 16 . 14 . 12 11 9 7 6 . 11 .",
                    _ => "",
                },
                bar / 4,
                Handbell with
                {
                    Length = bar * 0.5f,
                    Volume = 0.3f,
                }
            ),
            .. round % 4 == 3 ? Solo(chords, Major, bar / 4, round, Handbell, octaves: 1) : [],
            .. Enumerable
                .Range(0, 8)
                .SelectMany(i => Beat(".5.6.5.7", bar / 8, i * bar, [Jingle, Jingle with { Pitch = 5100, Start = 0.01f }])),
        ];
    }

    /// <summary>
    /// Chooses its chords by the same rule as the carol, so the two must change together. The drum
    /// pattern strikes at the start and the middle of each bar: at 2.139 seconds a bar, at 0 and
    /// about 1.07.
    /// </summary>
    static IEnumerable<Note> Choir(float bar, int round) =>
        Enumerable
            .Range(0, 8)
            .SelectMany(i =>
                (Note[])
                    [
                        .. Chord((round % 4 == 2 ? Verse : Chords)[i], i * bar, bar * 0.95f, Strings with { Attack = 0.3f, Volume = 0.14f })
                            .Raised(1),
                        .. Drum("6...4...", bar / 8, i * bar),
                    ]
            );
}
