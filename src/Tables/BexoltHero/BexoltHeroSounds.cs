/*
 * Builds the table's sounds in code, as clips made when the class is first used. Three note
 * templates, Bell, Iron and Drum, are varied with "with" expressions and handed to Synth.Clip,
 * together with a clip length and a loudness. Melodic clips run a template through Synth.Tune,
 * which spreads a written tune over time. The music is separate: Synth.Music takes Round, which
 * yields the notes of an eight-bar round chosen by its number. Static initializers run from top to
 * bottom, so the templates must stay above the clips that copy them.
 */
namespace BetGameModule;

/// <summary>Everything here is struck: anvils, bells, and a low drum of bellows.</summary>
static class BexoltHeroSounds
{
    /// <summary>
    /// Seconds: a bar of four beats lasts 2.4, a beat 0.6. Every time in the music derives from
    /// these two, so a change of Bar alters the tempo, but not the fixed note lengths.
    /// </summary>
    const float Bar = 2.4f,
        Beat = Bar / 4;

    /// <summary>
    /// Start, length and pitch come first. The pitch is left at 0 because each use goes through
    /// Synth.Tune, where the tune sets it.
    /// </summary>
    static readonly Note Bell = new(0, 1.6f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 2.6f,
        Volume = 0.45f,
        Release = 0.3f,
    };

    /// <summary>
    /// Pitch is 0 here too, but no tune supplies it: whoever copies Iron for a clip or for the
    /// music must set Pitch.
    /// </summary>
    static readonly Note Iron = new(0, 0.3f, 0)
    {
        Ratio = 2.76f,
        Bend = 2.2f,
        Attack = 0.001f,
        Decay = 16,
        Volume = 0.5f,
    };

    /// <summary>
    /// Unlike the other two it can be used as it is, since it brings its own pitch, sliding from 92
    /// down to 48.
    /// </summary>
    static readonly Note Drum = new(0, 0.5f, 92)
    {
        SlideTo = 48,
        Decay = 8,
        Volume = 0.9f,
    };

    /// <summary>
    /// One metal stroke serves many of these: a higher Pitch and a larger Decay give a short tick,
    /// lower ones a heavy blow. Wheel lays seven strokes 0.06 s apart, the last from 0.36 to 0.41
    /// s, within its 0.5 s clip; i % 2 * 90 makes their pitches alternate between 700 and 790.
    /// </summary>
    public static readonly AudioClip Tick = Synth.Clip(
            "spark runs",
            0.09f,
            // Up to thirty in a second.
            [Iron with { Length = 0.07f, Pitch = 1900, Decay = 60, Volume = 0.5f }],
            Loud.Click - 4
        ),
        Slow = Synth.Clip("spark slows", 0.3f, [Iron with { Pitch = 880, Decay = 22 }], Loud.Press),
        Heavy = Synth.Clip(
            "spark heavy",
            0.5f,
            [Iron with { Length = 0.45f, Pitch = 440, Decay = 12 }, Drum with { Volume = 0.5f }],
            Loud.ReelStop
        ),
        Land = Synth.Clip("spark lands", 1.8f, [Drum, .. Synth.Tune("-7 0 5", 0, Bell)], Loud.Accent),
        Master = Synth.Clip(
            "goat master",
            2.2f,
            [
                Drum,
                Drum with
                {
                    Start = 0.16f,
                },
                Drum with
                {
                    Start = 0.32f,
                },
                .. Synth.Tune("-12 -5 0 7 12", 0.09f, Bell with { Start = 0.35f }),
            ],
            Loud.Scatter
        ),
        Strike = Synth.Clip(
            "hammer",
            0.8f,
            [Iron with { Length = 0.7f, Pitch = 1240, Decay = 7, Volume = 0.7f }, Drum with { Length = 0.2f, Volume = 0.5f }],
            Loud.Accent
        ),
        Wheel = Synth.Clip(
            "small reels",
            0.5f,
            Enumerable
                .Range(0, 7)
                .Select(static i => Iron with { Start = i * 0.06f, Length = 0.05f, Pitch = 700 + i % 2 * 90, Decay = 70, Volume = 0.3f }),
            Loud.Press
        );

    /// <summary>One stroke for the hammer, two for the bell, three for the spark.</summary>
    public static readonly AudioClip[] Sides =
    [
        .. Enumerable
            .Range(1, 3)
            .Select(static strokes =>
                Synth.Clip(
                    $"side {strokes}",
                    0.7f,
                    Enumerable.Range(0, strokes).Select(static i => Iron with { Start = i * 0.1f, Pitch = 990 + i * 200, Decay = 14 }),
                    Loud.Accent
                )
            ),
    ];

    /// <summary>Copper rings dull, bronze full, and steel bright.</summary>
    public static readonly AudioClip[] Metals =
    [
        .. new[] { 1200f, 3200f, 11000f }.Select(
            static (dull, i) => Synth.Clip($"metal {i}", 1.2f, Synth.Tune("0 7", 0, Bell with { Dull = dull, Volume = 0.5f }), Loud.Accent)
        ),
    ];

    /// <summary>Each beast has a call of its own; the first is the goat master's.</summary>
    public static readonly AudioClip[] Beasts =
    [
        .. new[] { "0 12 0", "12 7 3 0", "12 15 19 24", "0 0 -5", "-12 -9" }.Select(
            static (call, i) => Synth.Clip($"beast {i}", 1.7f, Synth.Tune(call, 0.11f, Bell), Loud.Win)
        ),
    ];

    /// <summary>All bells at once; the more, the later in the list.</summary>
    public static readonly AudioClip[] Specials =
    [
        .. Enumerable
            .Range(0, 10)
            .Select(static kind =>
                Synth.Clip(
                    $"bells {kind}",
                    2.4f,
                    Synth.Tune("0 5 7 12 5 7 12 17 7 12 17 19", 0.1f, Bell).Take(5 + kind).Append(Drum),
                    Loud.Win
                )
            ),
    ];

    /// <summary>
    /// Eight bars make 19.2 s, and whatever Round yields has to fit that length.
    /// </summary>
    public static AudioClip Music { get; } = Synth.Music("bexolt hero", 8 * Bar, Round, Loud.Music);

    /// <summary>Hammers on the beat, a low horn, and a pipa between them.</summary>
    static IEnumerable<Note> Round(int round)
    {
        // Both the written tunes and the solo use this template, so a change is heard in each.
        var pipa = new Note(0, 0.8f, 0)
        {
            Wave = Wave.Pluck,
            Attack = 0.001f,
            Decay = 4,
            Dull = 5200,
            Thin = 200,
            Volume = 0.3f,
        };
        // A note of 2.1 s in a bar of 2.4 s leaves a short gap before the next one.
        var horn = new Note(0, 2.1f, 0)
        {
            Wave = Wave.Saw,
            Attack = 0.12f,
            Opens = 0.5f,
            Decay = 0.4f,
            Dull = 900,
            Volume = 0.16f,
            Sway = 0.004f,
            Release = 0.25f,
        };
        // Each written tune has 64 steps of half a beat, 64 * 0.3 = 19.2 s, exactly the round. A
        // step added or dropped shifts all that follows it against the drums. The empty entries
        // leave the pipa's written line out of rounds 1 and 3.
        string[] tunes =
        [
            "0 . 3 . 5 . 7 5 . . 3 . 0 . . . -2 . 0 . 3 . 5 3 . . 0 . -2 . . . "
                + "0 . 3 . 5 . 7 10 . . 12 . 10 . 7 . 5 . 3 . 5 . 3 0 . . . . . . . .",
            "",
            "12 10 7 . 10 7 5 . 7 5 3 . 5 3 0 . . . . . . . . . 12 10 7 . 10 7 5 . "
                + "3 . 5 . 7 . . . 10 . 12 . 15 . 12 . 10 . 7 . 5 . 3 . 0 . . . . . . .",
            "",
        ];
        // The remainder lets the round number grow without end: round 5 takes entry 1 again.
        foreach (var note in Synth.Tune(tunes[round % tunes.Length], Beat / 2, pipa))
            yield return note;
        // One chord for each of the eight bars. Their first tones follow the horn below, octaves
        // apart: 10 in the third bar goes with -26, which is 36 lower. Change both together.
        string[] chords = ["0 3 7", "0 3 7", "10 5", "3 7 10", "5 0", "5 0", "10 5", "0 3 7"];
        // Only the last of every four rounds has a solo, in the place of its empty tune. The 4
        // matches the number of tunes, so a tune added or removed needs this test changed too.
        if (round % 4 == 3)
            foreach (var note in Synth.Solo(chords, [0, 3, 5, 7, 10, 12, 15], Bar, round, pipa))
                yield return note;
        // Eight tones with a step of a whole bar, so the horn spans the round.
        foreach (var note in Synth.Tune("-24 -24 -26 -21 -19 -19 -26 -24", Bar, horn))
            yield return note;
        // Must run as many times as the 8 in Music's length and the eight chords.
        for (var bar = 0; bar < 8; bar++)
        {
            // On the first beat, softer than the template's 0.9 so that it stays beneath the tune.
            yield return Drum with
            {
                Start = bar * Bar,
                Volume = 0.5f,
            };
            // Second beat, 0.6 s into the bar, to one side; the stroke on the fourth beat answers
            // from the other.
            yield return Iron with
            {
                Start = bar * Bar + Beat,
                Pitch = 990,
                Volume = 0.12f,
                Pan = -0.4f,
            };
            yield return Iron with
            {
                Start = bar * Bar + 3 * Beat,
                Pitch = 740,
                Volume = 0.14f,
                Pan = 0.4f,
            };
            // Bars count from 0, so the second, fourth, sixth and eighth get this extra light
            // stroke, 3.5 * 0.6 = 2.1 s in.
            if (bar % 2 == 1)
                yield return Iron with
                {
                    Start = bar * Bar + 3.5f * Beat,
                    Pitch = 990,
                    Volume = 0.08f,
                    Pan = -0.4f,
                };
            // The bellows: noise that swells from the third beat, 1.2 s in, and lasts 1.2 s, up to
            // the end of the bar.
            yield return new(bar * Bar + 2 * Beat, Bar / 2, 3)
            {
                Wave = Wave.Noise,
                Attack = 0.5f,
                Decay = 1.4f,
                Dull = 900,
                Volume = 0.12f,
                Release = 0.4f,
            };
        }
    }
}
