/*
 * Builds the title's music and effect clips out of computed notes. Make is the entry point: it
 * hands Machine.Sounds the shared scale, the instruments and two pieces of music, then fills Own
 * with clips looked up by name. Both pieces get their notes from Brook, and the free-game one
 * plays it faster with Harps laid over it. Chords, Tune and the knocks share one grid of 48 beats,
 * so a change to the length of one needs the same change in the others and in the lengths passed
 * by Make.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A brook that flows in six: water on wood, a flute, and the mill that knocks.</summary>
static class AzulbeckSounds
{
    /// <summary>
    /// One step of the six-step bar in seconds: 60 / 86 is about 0.698, and a third less gives
    /// about 0.465. Six of these last as long as four pulses at 86 a minute, and 48 of them give a
    /// piece of about 22.3 seconds.
    /// </summary>
    const float Beat = 60f / 86 / 1.5f;

    /// <summary>
    /// Must stay above Chords: static fields are set in the order they are written, and the Chords
    /// initializer already reads this one.
    /// </summary>
    static readonly Scale Valley = Scale.Pentatonic(-2);

    /// <summary>
    /// Eight chords of six beats each fill the 48 beats of the piece. The spread runs the Select at
    /// once, so the scale steps are turned into notes a single time, when the class is initialized.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 3", "1 3 5", "-2 0 2", "0 2 3", "-1 1 3", "0 2 4", "-2 0 2", "-3 -1 1" }.Select(static steps =>
            Valley.Notes(steps)
        ),
    ];

    /// <summary>
    /// Holds 48 entries, one for each beat with the dots counted, which is eight groups of six, one
    /// group to a chord. Adding or dropping an entry shifts the rest of the melody against the
    /// chords.
    /// </summary>
    const string Tune = "5 . . 7 . 6 5 . . . . . 4 . 5 7 . . 5 . . . . . 3 . . 5 . 4 3 . 2 . . . 0 . 2 3 . . 2 . . . . .";

    static readonly Note Drop = Marimba with { Length = 0.5f, Decay = 12, Volume = 0.24f };

    /// <summary>
    /// A very short tone that slides from 300 down to 190. Stone and Brook take copies through
    /// with, changing pitch or start and volume, so an edit here is heard in the reel stops and in
    /// the music.
    /// </summary>
    static readonly Note Knock = new(0, 0.1f, 300)
    {
        SlideTo = 190,
        Attack = 0.001f,
        Decay = 50,
        Volume = 0.5f,
    };

    /// <summary>
    /// The length given to each piece must be 48 times the beat given to Brook. Free games shorten
    /// the beat to 0.9, so the piece lasts about 20.1 seconds, and they pass round + 1, so that
    /// round 0 opens with the flute tune instead of the bare accompaniment. Wash and Stone count
    /// from 0 while their keys count from 1; the number given to Water is a random seed.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Valley,
            Marimba,
            Flute,
            new Reverb(0.2f, 0.6f, 0.35f),
            Synth.Music("Azulbeck", Beat * 48, static round => Brook(Beat, round), Loud.Music),
            FreeMusic.Of("Azulbeck free games", Beat * 0.9f * 48, Valley, "-2 -1 -2 -2 2 -2 0 0", static round =>
                [.. Brook(Beat * 0.9f, round + 1), .. Harps(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["wash1"] = Wash(0),
                ["wash2"] = Wash(1),
                ["wash3"] = Wash(2),
                ["wash4"] = Wash(3),
                ["stone1"] = Stone(0),
                ["stone2"] = Stone(1),
                ["stone3"] = Stone(2),
                ["otter"] = Synth.Clip(
                    "otter",
                    1.2f,
                    [
                        Splash with
                        {
                            Length = 1,
                            Decay = 3,
                            Volume = 0.6f,
                        },
                        .. Synth.Tune(Valley.Rise("6 5 7 6 8"), 0.11f, Flute with { Length = 0.2f, Breath = 0.3f }),
                    ],
                    Loud.Accent
                ),
                ["faster"] = Synth.Clip(
                    "faster",
                    1,
                    [.. Synth.Tune(Valley.Rise("0 1 2 3 4 5 6 7"), 0.07f, Drop), Splash with { Length = 0.8f, Attack = 0.4f }],
                    Loud.Accent
                ),
                ["gift"] = Synth.Clip(
                    "gift",
                    0.8f,
                    [Splash with { Volume = 0.7f }, .. Synth.Tune(Valley.Rise("3 5 7"), 0.08f, Bell)],
                    Loud.Accent
                ),
                ["clean"] = Synth.Clip(
                    "clean",
                    2.6f,
                    [
                        Splash with
                        {
                            Length = 2.2f,
                            Attack = 0.7f,
                            Decay = 1,
                            Volume = 0.7f,
                        },
                        .. Synth.Tune(Valley.Rise("0 2 3 4 5 6 7 8 9"), 0.12f, Marimba),
                        .. Chord(Valley.Rise("3 4 5 6"), 1.1f, 1.4f, Flute).Doubled(),
                    ],
                    Loud.LargeWin
                ),
                ["brook1"] = Water(1),
                ["brook2"] = Water(2),
            },
        };

    /// <summary>
    /// Each read builds a new note, and callers adjust it through with, so one clip's changes do
    /// not reach another.
    /// </summary>
    static Note Splash =>
        new(0, 0.5f, 9)
        {
            Wave = Wave.Noise,
            Attack = 0.02f,
            Decay = 7,
            Thin = 500,
            Dull = 6000,
            Volume = 0.5f,
            Release = 0.1f,
        };

    /// <summary>Stones that are carried away, higher with each fall.</summary>
    static AudioClip Wash(int place) =>
        Synth.Clip(
            $"wash {place}",
            0.7f,
            [Splash, .. Synth.Tune(Valley.Rise($"{place + 2} {place + 3} {place + 4}"), 0.07f, Drop)],
            Loud.Accent
        );

    /// <summary>
    /// Pitches are 260, 310 and 360 for places 0, 1 and 2. The slide target of 190 comes along from
    /// Knock, so a higher place also falls further. A short burst of noise at the same start gives
    /// the hit its edge.
    /// </summary>
    static AudioClip Stone(int place) =>
        Synth.Clip(
            $"stone {place}",
            0.3f,
            [
                Knock with
                {
                    Pitch = 260 + place * 50,
                },
                new(0, 0.08f, 4)
                {
                    Wave = Wave.Noise,
                    Decay = 60,
                    Thin = 900,
                    Dull = 5000,
                    Volume = 0.8f,
                },
            ],
            Loud.ReelStop
        );

    /// <summary>Runs quietly behind the music.</summary>
    static AudioClip Water(int seed)
    {
        // Drops start between 0.6 and just under 6.2 seconds and last 0.09, so the last one is
        // over before the clip ends.
        const float length = 7;
        // A fixed seed makes the same drops on each run. Each drop draws its start, pitch, slide
        // target and pan in that order, so adding or moving a draw changes the drops that follow.
        var chance = new Random(seed);
        return Synth.Clip(
            $"brook {seed}",
            length,
            [
                new(0, length, seed)
                {
                    Wave = Wave.Noise,
                    Attack = 1.2f,
                    Decay = 0,
                    Release = 1.2f,
                    Thin = 400,
                    Dull = 1800,
                    Volume = 0.3f,
                },
                .. Enumerable
                    .Range(0, 26)
                    .Select(_ => new Note(0.6f + chance.NextSingle() * 5.6f, 0.09f, 420 + chance.Next(900))
                    {
                        SlideTo = 900 + chance.Next(900),
                        Attack = 0.01f,
                        Decay = 30,
                        Volume = 0.1f,
                        Pan = chance.NextSingle() * 1.6f - 0.8f,
                    }),
            ],
            Loud.Music - 9
        );
    }

    /// <summary>
    /// Lays the accompaniment under each round and picks the lead by round % 4: 0 has none, 1 the
    /// tune on flute, 2 the tune on marimba raised by one, 3 a solo. Times are multiples of beat,
    /// so a caller changes the speed through that argument alone. The sixteen knocks come every
    /// three beats, with odd ones half a beat late and softer: 0, 3.5, 6, 9.5 and so on up to 45.5.
    /// </summary>
    static IEnumerable<Note> Brook(float beat, int round) =>
        [
            .. Comp(
                Chords,
                "b..c..",
                beat * 6,
                Bass with
                {
                    Length = beat * 2.4f,
                    Volume = 0.45f,
                },
                Flute with
                {
                    Length = beat * 2.6f,
                    Volume = 0.06f,
                    Attack = 0.12f,
                }
            ),
            .. Chords.SelectMany((chord, i) => Broken(chord, i * 6 * beat, beat * 0.75f, Drop with { Volume = 0.13f })),
            .. Enumerable
                .Range(0, 16)
                .Select(i => Knock with { Start = (i * 3 + (i % 2 == 0 ? 0 : 0.5f)) * beat, Volume = i % 2 == 0 ? 0.28f : 0.16f }),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Valley.Notes(Tune), beat, Flute with { Length = beat * 2.4f, Volume = 0.2f }),
                2 => Synth.Tune(Valley.Notes(Tune), beat, Marimba with { Volume = 0.22f }).Raised(1),
                3 => Solo(Chords, Valley, beat * 1.5f, round, Flute with { Length = beat * 1.6f, Volume = 0.17f }),
                _ => [],
            },
        ];

    /// <summary>
    /// Uses the same chord starts and the same 0.75 beat step as the broken chords in Brook, so it
    /// must be given the same beat to stay in time with them.
    /// </summary>
    static IEnumerable<Note> Harps(float beat) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * 6 * beat, beat * 0.75f, Harp with { Length = 1, Volume = 0.1f })).Raised(1);
}
