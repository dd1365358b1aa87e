using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A foxtrot from the wireless on the desk, with the keys of the switchboard for drums.</summary>
static class TelquisaSounds
{
    const float Beat = 60f / 132;

    static readonly Scale Major = Scale.Major(1);

    static readonly Note Muted = Brass with { Length = 0.3f, Dull = 1900, Thin = 600, Sway = 0.008f, Volume = 0.34f };

    static readonly string[] Chords =
    [
        .. new[]
        {
            "0 2 4",
            "0 2 4",
            "3 5 7",
            "-3 -1 1",
            "0 2 4",
            "-2 0 2",
            "1 3 5",
            "-3 -1 1",
            "3 5 7",
            "0 2 4",
            "1 3 5",
            "-3 -1 1",
        }.Select(static steps => Major.Notes(steps)),
    ];

    const string Tune = "4 . 4 5 . 4 2 . | 0 . 2 4 . . . . | 5 . 5 7 . 5 3 . | 1 . 3 4 . . . . | 4 . 4 5 . 4 2 . | 7 . 6 5 . . . .";

    public static SlotSounds Make() =>
        Machine.Sounds(
            Major,
            Banjo with
            {
                Length = 0.5f,
            },
            Muted,
            new Reverb(0.16f, 0.6f, 0.55f),
            Synth.Music("Telquisa", Beat * 48, static round => Foxtrot(Beat, round), Loud.Music),
            FreeMusic.Of("Telquisa free games", Beat * 0.9f * 48, Major, "0 0 3 1 3 2 0 3 -3 -2 0 0", static round =>
                [.. Foxtrot(Beat * 0.9f, round + 1), .. Switches(Beat * 0.9f)]
            ),
            lines: 20
        ) with
        {
            Own = new()
            {
                ["lamp"] = Synth.Clip(
                    "lamp",
                    0.12f,
                    [
                        new(0, 0.08f, 1900)
                        {
                            Bell = true,
                            Decay = 60,
                            Volume = 0.3f,
                        },
                        new(0, 0.03f, 3)
                        {
                            Wave = Wave.Noise,
                            Thin = 900,
                            Dull = 5000,
                            Decay = 130,
                            Volume = 0.6f,
                        },
                    ],
                    Loud.Press
                ),
                ["open"] = Synth.Clip("open", 1.3f, [.. Ring(0), .. Ring(0.6f)], Loud.Accent),
                ["close"] = Synth.Clip(
                    "close",
                    0.5f,
                    [.. Beat("9.6", 0.11f, 0, Clap), .. Synth.Tune(Major.Rise("1 0"), 0.12f, Muted)],
                    Loud.Accent
                ),
                ["prize"] = Synth.Clip(
                    "prize",
                    0.9f,
                    [.. Synth.Tune(Major.Rise("3 4 5 6"), 0.08f, Banjo), .. Chord(Major.Rise("3 4 5"), 0.32f, 0.4f, Muted)],
                    Loud.Win
                ),
            },
        };

    /// <summary>Two small gongs, struck in turn by one hammer.</summary>
    static IEnumerable<Note> Ring(float start) =>
        Enumerable
            .Range(0, 12)
            .Select(i => new Note(start + i * 0.04f, 0.2f, i % 2 == 0 ? 1320 : 1560)
            {
                Bell = true,
                Decay = 12,
                Volume = 0.25f,
            });

    static IEnumerable<Note> Foxtrot(float beat, int round) =>
        [
            .. Comp(Chords, "bcfc", beat * 4, Bass with { Length = beat * 0.9f }, Banjo with { Length = beat * 0.5f, Volume = 0.13f }),
            .. Enumerable.Range(0, 48).SelectMany(i => Beat(i % 2 == 0 ? "3." : "5.", beat / 2, i * beat, Shaker)),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Major.Notes(Tune.Replace("| ", "", StringComparison.Ordinal)),
                    beat,
                    Muted with
                    {
                        Length = beat * 0.8f,
                        Volume = 0.26f,
                    }
                ),
                2 => Solo(Chords, Major, beat, round, Muted with { Length = beat * 0.6f, Volume = 0.22f }),
                3 => Solo(Chords, Major, beat, round + 4, Banjo with { Volume = 0.2f }),
                _ => [],
            },
        ];

    /// <summary>All lines are busy.</summary>
    static IEnumerable<Note> Switches(float beat) =>
        Chords.SelectMany((chord, i) => Broken(chord, i * 4 * beat, beat / 2, Vibraphone with { Length = 0.4f, Volume = 0.1f })).Raised(1);
}
