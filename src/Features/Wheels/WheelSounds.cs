/*
 * Makes the wheel's sounds out of notes: ticks, two fanfares and a looping waltz. Organ and Chime
 * are patterns that Synth.Tune turns into melodies and chords, varied with "with" for start,
 * length and volume. Static fields are set from top to bottom, so both patterns must stay above
 * the clips that are built from them.
 */
using Note = Zelk.Engine.Tone;

/// <summary>The fair: a barrel organ's waltz, pegs on leather, and bells for whoever wins.</summary>
static class WheelSounds
{
    /// <summary>
    /// Seconds of one bar of three beats, so a beat lasts 0.45 and the sixteen bars of the waltz
    /// 21.6.
    /// </summary>
    const float Bar = 1.35f;

    /// <summary>Of the waltz, two half tones below that of the house.</summary>
    public static readonly float Key = MathF.Pow(2, -2 / 12f);

    /// <summary>
    /// The pitch of 0 is only a place to fill: the tune's text brings the pitches.
    /// </summary>
    static readonly Note Organ = new(0, 0.4f, 0)
    {
        Wave = Wave.Triangle,
        Ratio = 2,
        Bend = 0.7f,
        Attack = 0.02f,
        Decay = 0.8f,
        Release = 0.08f,
        Volume = 0.2f,
        Breath = 0.12f,
        Sway = 0.004f,
    };

    static readonly Note Chime = new(0, 1.2f, 0)
    {
        Bell = true,
        Attack = 0.003f,
        Decay = 3.4f,
        Volume = 0.3f,
        Release = 0.3f,
    };

    /// <summary>
    /// Three clips that differ in pitch alone, so that a row of ticks need not sound like one
    /// repeated. Each lays a falling tone, such as 820 down to 492, over a much shorter burst of
    /// noise.
    /// </summary>
    public static readonly AudioClip[] Ticks =
    [
        .. ((float[])[820, 880, 780]).Select(
            static (pitch, i) =>
                Synth.Clip(
                    $"wheel tick {i}",
                    0.07f,
                    [
                        new(0, 0.05f, pitch)
                        {
                            SlideTo = pitch * 0.6f,
                            Attack = 0.001f,
                            Decay = 70,
                            Volume = 0.5f,
                        },
                        new(0, 0.02f, 5)
                        {
                            Wave = Wave.Noise,
                            Dull = 5200,
                            Decay = 220,
                            Volume = 0.4f,
                        },
                    ],
                    Loud.Click - 4
                )
        ),
    ];

    /// <summary>In the key of the coins that fly meanwhile.</summary>
    public static readonly AudioClip Won = Synth.Clip(
        "wheel won",
        1.8f,
        [.. Synth.Tune("8 12 15 20", 0.09f, Chime), .. Synth.Tune("-4 3 8 12", 0, Organ with { Start = 0.36f, Length = 0.9f })],
        Loud.Accent
    );

    /// <summary>
    /// Three layers: a run of bells, an organ chord from 0.9 seconds and a softer second run from
    /// 1.1. The step of 0 makes the organ's notes sound together. The last bell starts at 1.49 and
    /// lasts 1.2, so all of it ends within the 3.2 seconds.
    /// </summary>
    public static readonly AudioClip WonMuch = Synth.Clip(
        "wheel won much",
        3.2f,
        [
            .. Synth.Tune("8 12 15 20 15 20 24 27", 0.11f, Chime),
            .. Synth.Tune("-4 3 8 12 15", 0, Organ with { Start = 0.9f, Length = 1.6f, Volume = 0.26f }),
            .. Synth.Tune("32 27 32 36", 0.13f, Chime with { Start = 1.1f, Volume = 0.2f }),
        ],
        Loud.LargeWin
    );

    /// <summary>Sixteen bars in E flat; the tune changes with every round.</summary>
    public static readonly AudioClip Waltz = Synth.Music("wheel waltz", 16 * Bar, Play, Loud.Music);

    /// <summary>
    /// Yields all basses and chords first and the tune last; the notes' Start puts them in time,
    /// not their order here.
    /// </summary>
    static IEnumerable<Note> Play(int round)
    {
        // The three chords lie close together, so that no voice moves by more than two half tones
        // from home to either of the others.
        const string home = "-6 -2 1",
            seventh = "-7 -4 -1",
            fourth = "-6 -1 3";
        // One bass and one chord for each bar: both lists need sixteen entries, as many as the
        // length given to the waltz.
        int[] basses = [-18, -23, -23, -16, -23, -16, -18, -23, -13, -18, -18, -23, -16, -23, -18, -18];
        string[] chords =
        [
            home,
            home,
            seventh,
            seventh,
            seventh,
            seventh,
            home,
            home,
            fourth,
            fourth,
            home,
            home,
            seventh,
            seventh,
            home,
            home,
        ];
        // One entry for each beat, 48 in all; a dot takes up a beat without striking a new note.
        string[] tunes =
        [
            "6 10 13 18 . 13 17 . 13 11 . . 8 11 13 17 . 13 13 . 10 10 . . 11 15 18 18 . 15 13 10 13 18 . . 17 15 13 11 8 5 6 . . . . .",
            "13 12 13 18 . 13 11 10 11 17 . 11 8 7 8 13 . 8 10 9 10 18 . . 15 14 15 18 . 15 13 12 13 18 . 10 8 11 13 17 15 11 6 . . . . .",
            "18 . . 13 . . 11 . 13 17 . . 13 . . 11 . . 10 . . 18 . . 15 . . 18 . . 13 . 10 6 . . 8 . 11 5 . . 6 . . . . .",
        ];
        for (var bar = 0; bar < basses.Length; bar++)
        {
            foreach (
                var note in Synth.Tune($"{basses[bar]}", 0, Organ with { Start = bar * Bar, Length = 0.5f, Volume = 0.34f, Bend = 0.4f })
            )
                yield return note;
            // The chord falls on the second and third beat, after the bass on the first. Bar 2,
            // beat 1 starts at (2 + 1/3) * 1.35 = 3.15 seconds; the 3f keeps the fraction.
            for (var beat = 1; beat < 3; beat++)
                foreach (
                    var note in Synth.Tune(chords[bar], 0, Organ with { Start = (bar + beat / 3f) * Bar, Length = 0.2f, Volume = 0.11f })
                )
                    yield return note;
        }

        // Rounds 0, 1 and 2 take the tunes in turn and round 3 begins again; the third is played
        // by bells.
        var tune = round % tunes.Length;
        foreach (var note in Synth.Tune(tunes[tune], Bar / 3, tune == 2 ? Chime with { Volume = 0.16f } : Organ))
            yield return note;
    }
}
