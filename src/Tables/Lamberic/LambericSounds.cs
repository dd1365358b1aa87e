/*
 * Builds the table's sounds and its music from notes when the class is first used. Bell, Joint and
 * Steel are patterns that the clips copy with changes, and Clack makes the double knock of the
 * wheels for clips and music alike. Static fields are set in the order they are written, so these
 * patterns have to stand above the clips that use them. Music hands Round to Synth.Music, and
 * Round yields the notes of one pass of eight bars.
 */
namespace BetGameModule;

/// <summary>Rain on the roof, a vibraphone from some bar, and wheels that knock on every joint of the rails.</summary>
static class LambericSounds
{
    /// <summary>
    /// In seconds. An eighth lasts 0.34, so a quarter lasts 0.68, or about 88 beats a minute.
    /// </summary>
    const float Bar = 2.72f,
        Eighth = Bar / 8;

    /// <summary>
    /// The pitch is left at 0 because Bell only serves as the voice for Synth.Tune, whose text
    /// names the tones.
    /// </summary>
    static readonly Note Bell = new(0, 1.1f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 5,
        Volume = 0.4f,
        Release = 0.2f,
    };

    static readonly Note Joint = new(0, 0.09f, 150) { Decay = 40, Volume = 0.5f },
        Steel =
            new(0, 0.07f, 940)
            {
                Ratio = 2.76f,
                Bend = 1.6f,
                Attack = 0.001f,
                Decay = 50,
                Volume = 0.3f,
            };

    public static readonly AudioClip Tick = Synth.Clip(
            "lamp",
            0.1f,
            [
                new(0, 0.06f, 1250) { Decay = 50, Volume = 0.6f },
                new(0, 0.02f, 1)
                {
                    Wave = Wave.Noise,
                    Dull = 5000,
                    Decay = 160,
                    Volume = 0.4f,
                },
            ],
            Loud.Click - 4
        ),
        Slow = Synth.Clip(
            "slow lamp",
            0.25f,
            [
                new(0, 0.2f, 420)
                {
                    // The tone falls from 420 to 260 as it sounds. Tick, Slow and Heavy start ever
                    // lower and last longer: 0.06, 0.2 and 0.4 seconds for their main note.
                    SlideTo = 260,
                    Decay = 22,
                    Volume = 0.7f,
                },
                new(0, 0.04f, 1100) { Decay = 70, Volume = 0.4f },
            ],
            Loud.Press
        ),
        Heavy = Synth.Clip(
            "heavy lamp",
            0.45f,
            [
                new(0, 0.4f, 170)
                {
                    SlideTo = 70,
                    Decay = 13,
                    Volume = 0.9f,
                },
                new(0, 0.1f, 900) { Decay = 32, Volume = 0.9f },
            ],
            Loud.ReelStop
        ),
        Stop = Synth.Clip(
            "lamp stands",
            1.6f,
            [
                new(0, 0.7f, 120)
                {
                    // A low thud falls from 120 to 42 beneath four bell tones, which set in 0.02
                    // seconds later.
                    SlideTo = 42,
                    Decay = 6,
                    Volume = 1,
                },
                .. Synth.Tune("5 9 12 17", 0.06f, Bell with { Start = 0.02f, Volume = 0.35f }),
            ],
            Loud.Accent
        ),
        Score = Synth.Clip("lamp pays", 0.7f, Synth.Tune("17 24", 0.06f, Bell with { Length = 0.6f, Decay = 8 }), Loud.Accent),
        Tram = Synth.Clip(
            "tram bell",
            1.8f,
            [
                .. Synth.Tune("8 . 8 . . 8 . 8", 0.13f, Bell with { Decay = 7, Volume = 0.5f }),
                .. Enumerable.Range(0, 6).SelectMany(static i => Clack(i * 0.28f)),
            ],
            Loud.Scatter
        ),
        Wheels = Synth.Clip("tram wheels", 0.2f, Clack(0), Loud.Click),
        Leaf = Synth.Clip(
            "leaf falls",
            0.06f,
            [
                new(0, 0.04f, 1060)
                {
                    Ratio = 2.3f,
                    Bend = 1.4f,
                    Attack = 0.001f,
                    Decay = 90,
                    Volume = 0.5f,
                },
            ],
            Loud.Click
        );

    /// <summary>
    /// The length, 21.76 seconds, has to match what Round fills: eight bars, eight chords and texts
    /// of 64 eighths.
    /// </summary>
    public static AudioClip Music { get; } = Synth.Music("lamberic", 8 * Bar, Round, Loud.Music);

    /// <summary>
    /// Two knocks 0.085 seconds apart, each a dull and a steely note together. The second is lower
    /// and weaker, so the pair does not sound like one knock repeated.
    /// </summary>
    static Note[] Clack(float start) =>
        [
            Joint with
            {
                Start = start,
            },
            Steel with
            {
                Start = start,
            },
            Joint with
            {
                Start = start + 0.085f,
                Pitch = 130,
                Volume = 0.35f,
            },
            Steel with
            {
                Start = start + 0.085f,
                Pitch = 800,
                Volume = 0.2f,
            },
        ];

    static IEnumerable<Note> Round(int round)
    {
        var vibes = new Note(0, 1.5f, 0)
        {
            Attack = 0.004f,
            Decay = 2.6f,
            Volume = 0.22f,
            Sway = 0.003f,
            Release = 0.25f,
            Pan = 0.15f,
        };
        var bass = new Note(0, 0.8f, 0)
        {
            Wave = Wave.Pluck,
            Attack = 0.002f,
            Decay = 1.5f,
            Dull = 1700,
            Volume = 0.36f,
            Release = 0.1f,
        };
        // Each written tune has 64 entries, eight to a bar, parted by spaces. The space at the end
        // of a first half matters: without it the last dot and the next number would run together
        // into one entry.
        string[] tunes =
        [
            "5 . . 8 12 . 15 . . 14 . 10 . . . . 7 . . 10 14 . 12 . . . 10 . 7 . . . "
                + "5 . 8 . 12 . 17 . 15 . 14 . 10 . . . 12 . . . 8 . 7 . 4 . . . . . . .",
            "",
            "17 . 15 . 12 . . . 14 . 12 . 10 . 7 . 7 . . 8 . . 10 . 10 . . . . . . . "
                + "12 . . 8 . . 5 . 10 . . 7 . . 2 . 3 . 7 . 10 . 14 . 13 . . . 10 . . .",
            "",
        ];
        // A tone on every second eighth, so four to a bar, for the same 64 entries as the tunes.
        // It is played in every round.
        const string Walk =
            "-31 . -28 . -24 . -28 . -26 . -22 . -31 . -22 . -33 . -29 . -26 . -29 . -24 . -20 . -17 . -20 . "
            + "-31 . -28 . -24 . -28 . -26 . -22 . -31 . -28 . -33 . -29 . -26 . -29 . -24 . -20 . -26 . -29 .";
        foreach (var note in Synth.Tune(tunes[round % tunes.Length], Eighth, vibes))
            yield return note;
        string[] chords = ["5 8 12", "10 2 5", "3 7 10", "0 4 7", "5 8 12", "10 2 5", "3 7 10", "0 4 7"];
        // Rounds 3, 7, 11 and so on get a solo over the chords, one chord to a bar. The round
        // number is passed along with them.
        if (round % 4 == 3)
            foreach (var note in Synth.Solo(chords, [0, 2, 5, 7, 8, 10, 12, 14, 17], Bar, round, vibes))
                yield return note;
        foreach (var note in Synth.Tune(Walk, Eighth, bass))
            yield return note;
        // Beats are counted in eighths from 0, so 2 and 6 fall 0.68 and 2.04 seconds into the bar.
        for (var bar = 0; bar < 8; bar++)
        {
            // Brushes on the second and fourth beat, and the rain through all of it.
            foreach (var beat in (float[])[2, 6])
                yield return new(bar * Bar + beat * Eighth, 0.25f, 2)
                {
                    Wave = Wave.Noise,
                    Attack = 0.03f,
                    Decay = 14,
                    Thin = 2600,
                    Dull = 9000,
                    Volume = 0.22f,
                    Pan = -0.25f,
                };
            // One stretch of noise lasts the whole bar and swells slowly. It changes sides from
            // bar to bar, 0.4 in even ones and -0.4 in odd ones.
            yield return new(bar * Bar, Bar, 5)
            {
                Wave = Wave.Noise,
                Attack = 0.6f,
                Decay = 0.1f,
                Thin = 1400,
                Dull = 6000,
                Volume = 0.05f,
                Release = 0.6f,
                Pan = bar % 2 == 0 ? 0.4f : -0.4f,
            };
            // The wheels knock on the last eighth of every second bar, in bar 1 at 2.72 + 2.38 =
            // 5.10 seconds. Here all four notes get the same low volume, in place of the levels
            // that Clack gave them.
            if (bar % 2 == 1)
                foreach (var note in Clack(bar * Bar + 7 * Eighth))
                    yield return note with
                    {
                        Volume = 0.16f,
                    };
        }
    }
}
