/*
 * Makes the music and sounds of the CityTram title. Make hands the scale, the instruments and two
 * pieces of music to Machine.Sounds and adds two tram clips under names of their own. Both pieces
 * come from Evening, which lays accompaniment and brushes under a melody that changes with the
 * round; free games play it faster with Rails on top. The form is eight bars throughout, so
 * Chords, the lengths in Make, the ranges in Evening and Rails and the written tune have to change
 * together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>An electric piano in the rain, brushes, and a muted horn from somewhere.</summary>
static class CityTramSounds
{
    const float Bar = 2.7f;

    /// <summary>
    /// Must stay above Chords, whose initializer uses it: static fields are set in the order they
    /// are written.
    /// </summary>
    static readonly Scale Key = Scale.Dorian(-7);

    static readonly Note Muted = Brass with { Length = 0.7f, Dull = 1700, Thin = 420, Volume = 0.22f };

    static readonly string[] Chords =
    [
        .. new[] { "0 2 4 6", "3 5 7 9", "0 2 4 6", "3 5 7 9", "5 7 9 11", "1 3 5 7", "4 6 8 10", "4 6 8 10" }.Select(static steps =>
            Key.Notes(steps)
        ),
    ];

    public static SlotSounds Make() =>
        Machine.Sounds(
            Key,
            ElectricPiano,
            Brass with
            {
                Length = 0.8f,
                Dull = 2400,
            },
            new Reverb(0.26f, 0.7f, 0.45f),
            Synth.Music("CityTram", Bar * 8, static round => Evening(Bar, round), Loud.Music),
            FreeMusic.Of("CityTram free games", Bar * 0.9f * 8, Key, "-2 -1 -2 -1 3 3 0 0", static round =>
                [.. Evening(Bar * 0.9f, round + 1), .. Rails(Bar * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["bell"] = Synth.Clip(
                    "tram bell",
                    0.9f,
                    [
                        .. new[] { 0, 0.18f }.Select(static start => Bell with { Start = start, Pitch = 1250, Length = 0.6f, Decay = 7 }),
                        new(0, 0.8f, 4)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.2f,
                            Decay = 2,
                            Thin = 500,
                            Dull = 2600,
                            Volume = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["pass"] = Synth.Clip(
                    "tram passes",
                    1.9f,
                    [
                        .. Enumerable
                            .Range(0, 3)
                            .Select(static i => Bell with { Start = i * 0.2f, Pitch = 1250, Length = 0.6f, Decay = 7 }),
                        .. Drum("65....65....65....", 0.1f),
                        new(0, 1.8f, 6)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.7f,
                            Decay = 1,
                            Thin = 400,
                            Dull = 2600,
                            Volume = 0.5f,
                        },
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// A bar has twelve steps, four groups of three. The first pattern strikes on steps 0, 3, 6, 8
    /// and 10 and the second on 2 and 7, so the two never meet.
    /// </summary>
    static IEnumerable<Note> Evening(float bar, int round) =>
        [
            .. Comp(Chords, "b..b..f.b.f.", bar, Bass with { Length = bar / 7, Dull = 560, Volume = 0.45f }, ElectricPiano),
            .. Comp(Chords, "..c....c....", bar, Bass, ElectricPiano with { Length = bar / 4, Volume = 0.09f }),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(i => Beat("4.34.34.34.3", bar / 12, i * bar, [Brush with { Length = 0.14f, Volume = 0.2f }])),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Key.Notes("7 . . 9 . 8 7 . 4 . . . 5 . . 7 . 5 3 . . . . . 4 . . 6 . 7 9 . 11 . . . 10 . 9 . 7 . 9 . . . . ."),
                    bar / 6,
                    Muted
                ),
                2 => Solo(Chords, Key, bar / 4, round, ElectricPiano with { Length = 0.7f, Volume = 0.14f }, octaves: 1),
                3 => Solo(Chords, Key, bar / 4, round, Muted with { Length = 0.4f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>Two wheels over every joint.</summary>
    static IEnumerable<Note> Rails(float bar) => Enumerable.Range(0, 8).SelectMany(i => Drum("65....54....", bar / 12, i * bar));
}
