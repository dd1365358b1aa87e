/*
 * Composes the title's music and its own sound effects from notes. Make hands two pieces to
 * Machine.Sounds, one for the normal game and a faster one for the free games, and adds the clips
 * that are looked up by name in Own. Both pieces come from Band, which lays a tune, a vibraphone
 * solo, a brass solo or nothing over the twelve bars of Blues, by the round's remainder after
 * division by 4. Bass, chords, drums and riff are timed separately, so they keep together only
 * while all of them count twelve bars of four beats.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A small band that plays the blues.</summary>
static class OstrevySounds
{
    /// <summary>
    /// The bass line, one note a beat: 48 notes for twelve bars of four. A note more or less would
    /// shift all that follow against the chords.
    /// </summary>
    const string Walk =
        "-28 -24 -21 -24 -23 -24 -26 -27 -28 -26 -24 -21 -18 -21 -24 -22 -23 -19 -16 -19 -22 -19 -16 -19 "
        + "-21 -24 -28 -26 -19 -21 -24 -27 -26 -23 -19 -23 -21 -23 -26 -29 -28 -24 -19 -27 -26 -23 -21 -29";

    /// <summary>
    /// From chord to chord the notes move only a little: F to B goes from -12 -6 -2 to -13 -7 -4.
    /// </summary>
    const string F = "-12 -6 -2",
        B = "-13 -7 -4",
        D = "-15 -9 -4",
        G = "-16 -11 -7",
        C = "-17 -11 -7";

    /// <summary>
    /// Notes makes "note 0" to "note 4" from this, and OstrevyTitle asks for the same names. The
    /// pitch is read from the name's last digit, so above 10 it would start over: "note 10" would
    /// sound like "note 0".
    /// </summary>
    public const int Reels = 5;

    static readonly Scale Blue = Scale.Blues(-4);

    /// <summary>
    /// One for each bar; the one at index i starts at beat i * 4.
    /// </summary>
    static readonly string[] Chords = [F, B, F, F, B, B, F, D, G, C, F, C];

    /// <summary>
    /// The lengths follow from the beat: 48 beats of 0.5 make 24 seconds, and 48 of 0.4 make the
    /// 19.2 of the free games. A change of tempo needs both numbers changed. Own starts out with
    /// the notes for the reels; OstrevyTitle looks up "muted", "call" and "step" by just these
    /// names.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Blue,
            Vibraphone,
            Brass,
            new Reverb(0.2f, 0.7f, 0.55f),
            Synth.Music("Ostrevy", 24, static round => Band(0.5f, round), Loud.Music),
            FreeMusic.Of("Ostrevy free games", 19.2f, Blue, "0 0 0 0 0 0 0 0 0 0 0 0", static round =>
                [.. Band(0.4f, round), .. Riff(0.4f)]
            )
        ) with
        {
            Own = new(Notes())
            {
                ["muted"] = Synth.Clip(
                    "muted",
                    0.35f,
                    [Guitar with { Length = 0.3f, Pitch = Synth.Note(-4), Decay = 14, Dull = 2000 }],
                    Loud.Accent
                ),
                ["call"] = Synth.Clip(
                    "call",
                    0.7f,
                    [.. Chord(Blue.Lead("2 3 4"), 0, 0.16f, Brass), .. Chord(Blue.Rise("1 2 3"), 0.2f, 0.4f, Brass)],
                    Loud.Win
                ),
                ["step"] = Synth.Clip("step", 0.6f, [.. Beat("9", 1, 0, Snare), Cymbal with { Length = 0.6f, Decay = 6 }], Loud.Accent),
            },
        };

    /// <summary>For each reel a higher one.</summary>
    static Dictionary<string, AudioClip> Notes() =>
        Enumerable
            .Range(0, Reels)
            .Select(static reel => $"note {reel}")
            .ToDictionary(
                static name => name,
                static name =>
                    Synth.Clip(name, 0.6f, [Vibraphone with { Length = 0.5f, Pitch = Synth.Note(Blue[name[^1] - '0' + 4]) }], Loud.Accent)
            );

    /// <summary>First the tune, then a solo for each, and a round for the bass alone.</summary>
    static IEnumerable<Note> Band(float beat, int round) =>
        (round % 4) switch
        {
            0 => [.. Blues(beat), .. Tune(beat)],
            1 => [.. Blues(beat), .. Solo(Chords, Blue, beat, round, Vibraphone with { Volume = 0.16f })],
            2 => [.. Blues(beat), .. Solo(Chords, Blue, beat, round, Brass with { Length = 0.28f, Volume = 0.17f })],
            _ => Blues(beat),
        };

    /// <summary>Twelve bars in F: bass, brushes and a few chords.</summary>
    static IEnumerable<Note> Blues(float beat) =>
        [
            .. Synth.Tune(Walk, beat, Bass with { Length = beat * 1.1f }),
            .. Chords.SelectMany(
                (chord, i) =>
                    (Note[])
                        [
                            .. Chord(chord, i * 4 * beat, beat * 1.5f, ElectricPiano),
                            .. Chord(chord, (i * 4 + 1.67f) * beat, beat, ElectricPiano),
                        ]
            ),
            .. Enumerable.Range(0, 24).Select(i => Brush with { Start = (i * 2 + 1) * beat }),
            .. Enumerable
                .Range(0, 24)
                .SelectMany(i =>
                    (Note[])
                        [
                            Cymbal with
                            {
                                Start = i * 2 * beat,
                                Volume = 0.25f,
                            },
                            Cymbal with
                            {
                                Start = (i * 2 + 1) * beat,
                                Volume = 0.35f,
                            },
                            Cymbal with
                            {
                                Start = (i * 2 + 1.67f) * beat,
                                Volume = 0.2f,
                            },
                        ]
                ),
        ];

    /// <summary>The vibraphone asks, the trumpet answers.</summary>
    static IEnumerable<Note> Tune(float beat) =>
        [
            .. Synth.Tune("3 . 5 8 . . . . 5 3 . . 3 . 5 8 . . . . 11 8", beat / 3, Vibraphone with { Volume = 0.17f }),
            .. Synth.Tune("3 . 5 8 . . . . 11 8 . . 5", beat / 3, Vibraphone with { Start = 16 * beat, Volume = 0.17f }),
            .. Synth.Tune(
                "5 . 8 10 . . . . 8 5 . . 7 . 10 13 . . . . 10 7 . . 8",
                beat / 3,
                Vibraphone with
                {
                    Start = 32 * beat,
                    Volume = 0.17f,
                }
            ),
            .. Synth.Tune("3 . 6 3 . 1 -1 . -4 . . -2 -4", beat / 3, Brass with { Start = 10 * beat, Length = beat * 0.5f, Volume = 0.2f }),
            .. Synth.Tune("8 . 6 3 . 6 . . 3 1 . 0 -3", beat / 3, Brass with { Start = 26 * beat, Length = beat * 0.5f, Volume = 0.2f }),
        ];

    /// <summary>
    /// Two short brass chords in each bar, two thirds after its third and fourth beat, in the free
    /// games only. The very last starts at 47.67 * 0.4 = 19.07 seconds and lasts 0.12, so it just
    /// ends within the 19.2.
    /// </summary>
    static IEnumerable<Note> Riff(float beat) =>
        Chords.SelectMany(
            (chord, i) =>
                (Note[])
                    [
                        .. Chord(chord, (i * 4 + 2.67f) * beat, beat * 0.3f, Brass with { Volume = 0.1f }),
                        .. Chord(chord, (i * 4 + 3.67f) * beat, beat * 0.3f, Brass with { Volume = 0.1f }),
                    ]
        );
}
