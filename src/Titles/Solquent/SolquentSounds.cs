/*
 * Composes the title's music and effects from lists of notes. Make hands the scale, the
 * instruments, two pieces of music and three named clips to Machine.Sounds. Both pieces take their
 * notes from Polka, which sets a lead that changes with the round over chords and spoons; the
 * free-game piece runs faster and adds Glitter. All of it shares one grid of 12 chords of 4 beats,
 * so the chords, the tune and the 48 beats given in Make have to change together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A polka for digging: tuba, bassoon and a pair of spoons.</summary>
static class SolquentSounds
{
    const float Beat = 60f / 116;

    /// <summary>
    /// Must stay above Chords: static fields are set in the order of the text, and Chords turns its
    /// steps into notes of this scale at once.
    /// </summary>
    static readonly Scale Major = Scale.Major(-4);

    static readonly Note Tuba = Brass with { Length = 0.32f, Dull = 900, Decay = 3, Volume = 0.4f },
        Bassoon = Clarinet with { Length = 0.3f, Wave = Wave.Saw, Dull = 1700, Volume = 0.2f };

    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4",
            "0 2 4",
            "-3 -1 1",
            "0 2 4",
            "3 5 7",
            "0 2 4",
            "-3 -1 1",
            "0 2 4",
            "3 5 7",
            "3 5 7",
            "0 2 4",
            "-3 -1 1",
        }.Select(static steps => Major.Notes(steps)),
    ];

    /// <summary>
    /// Holds 96 entries, dots included. At half a beat each they fill 48 beats, the same as the 12
    /// chords.
    /// </summary>
    const string Tune =
        "4 3 4 5 4 2 0 . 4 3 4 5 7 . 4 . 3 2 3 4 3 1 -1 . 2 1 2 3 4 . . . 5 4 5 7 9 . 7 . 4 3 4 5 7 . 4 . 3 4 3 1 -1 . 1 . 0 2 4 2 0 . . . 5 . 7 5 3 . 5 . 9 . 7 5 3 . . . 4 . 7 4 2 . 4 . 3 1 -1 1 0 . . .";

    static readonly Note[] Spoons =
    [
        new(0, 0.05f, 2300)
        {
            Attack = 0.001f,
            Decay = 80,
            Volume = 0.3f,
        },
        new(0.012f, 0.05f, 3100)
        {
            Attack = 0.001f,
            Decay = 90,
            Volume = 0.3f,
        },
    ];

    /// <summary>
    /// SolquentTitle looks up the clips in Own by the keys dig, find and prize, so a key must
    /// change in both places. The free-game beat is 0.9 of the normal one, which shortens 48 beats
    /// from about 24.8 to 22.3 seconds.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Major,
            Marimba with
            {
                Length = 0.5f,
            },
            Brass with
            {
                Dull = 2000,
            },
            new Reverb(0.14f, 0.5f, 0.75f),
            Synth.Music("Solquent", Beat * 48, static round => Polka(Beat, round), Loud.Music),
            FreeMusic.Of("Solquent free games", Beat * 0.9f * 48, Major, "0 -3 0 -2 0 0 -1 0 -3 -2 0 0", static round =>
                [.. Polka(Beat * 0.9f, round + 1), .. Glitter(Beat * 0.9f)]
            ),
            lines: 20
        ) with
        {
            Own = new()
            {
                ["dig"] = Synth.Clip(
                    "dig",
                    0.14f,
                    [
                        new(0, 0.1f, 5)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.004f,
                            Decay = 34,
                            Thin = 600,
                            Dull = 3200,
                            Volume = 0.8f,
                        },
                    ],
                    Loud.Press
                ),
                ["find"] = Synth.Clip(
                    "find",
                    0.9f,
                    [.. Synth.Tune(Major.Rise("3 4 5 6 7"), 0.06f, Bell with { Length = 0.5f })],
                    Loud.Accent
                ),
                ["prize"] = Synth.Clip(
                    "prize",
                    1.1f,
                    [.. Synth.Tune(Major.Rise("3 4 5 6"), 0.09f, Marimba), .. Chord(Major.Rise("3 4 5"), 0.4f, 0.5f, Brass)],
                    Loud.Win
                ),
            },
        };

    /// <summary>
    /// The lead goes by round % 4: 1 and 2 play Tune, 3 plays a solo and 0 leaves the accompaniment
    /// alone. Free games pass round + 1, so their round 0 already has the bassoon's tune. The spoon
    /// pattern has 16 characters of a quarter beat, one chord's length, and is laid 12 times.
    /// </summary>
    static IEnumerable<Note> Polka(float beat, int round) =>
        [
            .. Comp(Chords, "bcfc", beat * 4, Tuba, Bassoon with { Length = beat * 0.3f, Volume = 0.1f }),
            .. Enumerable.Range(0, 12).SelectMany(i => Instruments.Beat("..4...4...4..344", beat / 4, i * 4 * beat, Spoons)),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Major.Notes(Tune), beat / 2, Bassoon),
                2 => Synth.Tune(Major.Notes(Tune), beat / 2, Marimba with { Volume = 0.15f }).Raised(1),
                3 => Solo(Chords, Major, beat, round, Bassoon),
                _ => [],
            },
        ];

    /// <summary>
    /// Chord i starts at i * 4 * beat, as in Polka, so both need the same beat to stay together.
    /// </summary>
    static IEnumerable<Note> Glitter(float beat) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * 4 * beat, beat / 2, Bell with { Length = 0.5f, Volume = 0.05f })).Raised(2);
}
