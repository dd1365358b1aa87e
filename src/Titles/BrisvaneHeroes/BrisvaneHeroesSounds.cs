/*
 * Writes the title's sounds as notes: looped music for main and free games, and short clips for
 * single moments. Make is the way in; it hands scale, instruments and music to Machine.Sounds and
 * then adds the clips by name in Own. March supplies the notes of both loops, at a quicker beat
 * for free games, where Roar lays noise beneath. Tune and chords are written as steps of one
 * scale, so another scale moves them together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>An alphorn over a hopeful march, with cowbells from the other side of the valley.</summary>
static class BrisvaneHeroesSounds
{
    /// <summary>
    /// Seconds for one beat at 112 a minute, about 0.536. Where Beat is called with arguments, the
    /// drum method from Instruments is meant, as a constant cannot be invoked.
    /// </summary>
    const float Beat = 60f / 112;

    /// <summary>
    /// Must stand above Chords, whose initialiser uses it: static fields are set in the order in
    /// which they are written.
    /// </summary>
    static readonly Scale Peak = Scale.Major(-6);

    /// <summary>
    /// Eight chords of one bar each, four beats to a bar, give the 32 beats that Make uses as the
    /// length of the music.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "3 5 7", "0 2 4", "1 4 6", "0 2 4", "3 5 7", "1 4 6", "0 2 4" }.Select(static steps => Peak.Notes(steps)),
    ];

    /// <summary>
    /// Holds 64 entries, each half a beat long, so it fills the same 32 beats as the chords. Keep
    /// that count when changing the tune.
    /// </summary>
    const string Tune =
        "4 . 4 5 4 . 2 . 5 . 7 . 5 . . . 4 . 4 5 7 . 9 . 8 . . . . . . . 9 . 9 8 7 . 4 . 5 . 7 . 9 . . . 8 . 6 . 4 . 6 . 7 . . . . . . .";

    static readonly Note Alphorn = Horn with { Length = 0.9f, Attack = 0.06f, Dull = 2200, Volume = 0.26f },
        Cow =
            new(0, 0.4f, 0)
            {
                Ratio = 1.48f,
                Bend = 1.4f,
                Attack = 0.001f,
                Decay = 11,
                Volume = 0.22f,
                Release = 0.08f,
            };

    /// <summary>
    /// The free games' beat is 0.88 as long, about 127 a minute, and the factor must be the same in
    /// the length, March and Roar or the loop no longer closes. There round + 1 makes round 0 start
    /// with the alphorn tune instead of the bare backing. Roar fills the 32 beats with four swells,
    /// each 7 beats and a release of 1. In Own, the keys step, match and storm are read by
    /// BrisvaneHeroesSearch.Look and must keep their names.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Peak,
            Cow with
            {
                Volume = 0.34f,
            },
            Alphorn,
            new Reverb(0.24f, 0.85f, 0.5f),
            Synth.Music("BrisvaneHeroes", Beat * 32, static round => March(Beat, round), Loud.Music),
            FreeMusic.Of("BrisvaneHeroes free games", Beat * 0.88f * 32, Peak, "2 2 3 3 2 0 0 0", static round =>
                [.. March(Beat * 0.88f, round + 1), .. Roar(Beat * 0.88f)]
            )
        ) with
        {
            Own = new()
            {
                ["bark"] = Synth.Clip("bark", 0.7f, [.. Woof(0), .. Woof(0.24f)], Loud.Accent),
                ["dig"] = Synth.Clip(
                    "dig",
                    0.8f,
                    [
                        .. Enumerable
                            .Range(0, 5)
                            .Select(static i => new Note(i * 0.11f, 0.1f, 4)
                            {
                                Wave = Wave.Noise,
                                Attack = 0.02f,
                                Decay = 22,
                                Thin = 700,
                                Dull = 4200,
                                Volume = 0.6f,
                            }),
                    ],
                    Loud.Accent
                ),
                ["open"] = Synth.Clip(
                    "open",
                    1.6f,
                    [
                        .. Beat("9", 1, 0, Snare),
                        .. Synth.Tune(Peak.Rise("2 3 4 5 6"), 0.09f, Bell with { Length = 0.9f }),
                        .. Chord(Peak.Rise("3 4 5"), 0.2f, 1.1f, Alphorn),
                    ],
                    Loud.Win
                ),
                ["step"] = Synth.Clip("step", 0.1f, [Cow with { Length = 0.08f, Pitch = Synth.Note(Peak[9]), Decay = 34 }], Loud.Press),
                ["match"] = Synth.Clip("match", 0.6f, Synth.Tune(Peak.Rise("2 4 6"), 0.08f, Cow with { Length = 0.3f }), Loud.Accent),
                ["storm"] = Synth.Clip(
                    "storm",
                    1.2f,
                    [
                        new(0, 0.9f, 3)
                        {
                            // The noise lasts 0.9 seconds, and the three falling alphorn notes
                            // start at 0, 0.16 and 0.32, so they are over by about 0.62 while it
                            // still blows.
                            Wave = Wave.Noise,
                            Attack = 0.3f,
                            Decay = 2,
                            Thin = 500,
                            Dull = 2600,
                            Volume = 0.5f,
                        },
                        .. Synth.Tune(Peak.Rise("4 2 0"), 0.16f, Alphorn with { Length = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["great"] = Synth.Clip(
                    "great",
                    3.2f,
                    [
                        .. Synth.Tune(Peak.Rise("0 2 3 4 5 6 7 8"), 0.13f, Alphorn with { Length = 0.4f }),
                        .. Chord(Peak.Rise("2 3 4 5"), 1.1f, 1.9f, Alphorn),
                        .. Beat("7.7.7.79.7.9", 0.11f, 0, Snare),
                        .. Beat("9", 1, 1.1f, Crash),
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// One bark is a tone sliding from 250 down to 130 with a shorter burst of noise on top. It is
    /// over after 0.16 and a release of 0.05, so the second bark of the clip, at 0.24, does not run
    /// into it.
    /// </summary>
    static IEnumerable<Note> Woof(float start) =>
        [
            new(start, 0.16f, 250)
            {
                Wave = Wave.Saw,
                SlideTo = 130,
                Attack = 0.012f,
                Decay = 12,
                Dull = 1500,
                Volume = 0.7f,
                Release = 0.05f,
            },
            new(start, 0.12f, 5)
            {
                Wave = Wave.Noise,
                Attack = 0.01f,
                Decay = 24,
                Thin = 300,
                Dull = 1900,
                Volume = 0.5f,
            },
        ];

    /// <summary>
    /// Everything is timed from beat, so one change of it moves all voices together. Drums play
    /// eight half beats to a bar, with a fuller pattern in bars 3 and 7, and their volume is
    /// multiplied rather than set, which keeps the accents. Bells enter half a beat into each bar
    /// and change sides from bar to bar. The remainder of round by 4 picks the lead: 1 alphorn, 2
    /// flute, 3 a solo, and 0 the backing alone.
    /// </summary>
    static IEnumerable<Note> March(float beat, int round) =>
        [
            .. Comp(
                Chords,
                "b.c.f.c.",
                beat * 4,
                Bass with
                {
                    Length = beat * 0.8f,
                    Volume = 0.42f,
                },
                Brass with
                {
                    Length = beat * 0.35f,
                    Dull = 1500,
                    Volume = 0.07f,
                }
            ),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar => Beat(bar % 4 == 3 ? "6.3.6363" : "6..36.3.", beat / 2, bar * 4 * beat, Snare))
                .Select(static note => note with { Volume = note.Volume * 0.3f }),
            .. Chords
                .SelectMany(
                    (chord, i) => Broken(chord, (i * 4 + 0.5f) * beat, beat, Cow with { Volume = 0.05f, Pan = i % 2 - 0.5f }).Take(3)
                )
                .Raised(1),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Peak.Notes(Tune), beat / 2, Alphorn with { Length = beat * 0.95f, Volume = 0.18f }),
                2 => Synth.Tune(Peak.Notes(Tune), beat / 2, Flute with { Length = beat * 0.8f, Volume = 0.14f }).Raised(1),
                3 => Solo(Chords, Peak, beat, round, Alphorn with { Length = beat * 0.8f, Volume = 0.2f }),
                _ => [],
            },
        ];

    /// <summary>The snow comes down.</summary>
    static IEnumerable<Note> Roar(float beat) =>
        Enumerable
            .Range(0, 4)
            .Select(i => new Note(i * 8 * beat, beat * 7, 2)
            {
                Wave = Wave.Noise,
                Attack = beat * 3,
                Decay = 0,
                Dull = 420,
                Volume = 0.14f,
                Release = beat,
            });
}
