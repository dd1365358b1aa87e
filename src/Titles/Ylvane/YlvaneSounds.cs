/*
 * Composes the music and the effect clips of the title from notes. Make is the way in: it hands
 * the scale, two instruments, a reverb and two pieces of music to Machine.Sounds, then adds the
 * title's own clips by name. Both pieces come from Jig, which lays accompaniment, drum, fiddle,
 * flute and wind over each other for one round of eight bars. Wind serves the clips as well as the
 * music. YlvaneTitle looks clips up by the names given here, so a renamed clip must be renamed
 * there too.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A slip jig on the fiddle, over the drum of the hills and the breath of the wind.</summary>
static class YlvaneSounds
{
    /// <summary>A third of a dotted beat; nine of them are a bar.</summary>
    const float Step = 60f / 133 / 2;

    static readonly Scale Hills = Scale.Dorian(2);

    static readonly Note Fiddle = Strings with
    {
        Length = 0.5f,
        Attack = 0.03f,
        Decay = 0.6f,
        Dull = 3600,
        Sway = 0.006f,
        Volume = 0.24f,
        Release = 0.08f,
    };

    /// <summary>
    /// One chord to a bar. Jig takes the number of drum bars from this length, but the 72 steps in
    /// Make and the repeat after four bars are written for eight, so a longer row needs those
    /// changed as well.
    /// </summary>
    static readonly string[] Chords = ["2 5 9", "0 4 7", "2 5 9", "-3 0 4", "2 5 9", "0 4 7", "-5 -1 2", "2 5 9"];

    /// <summary>
    /// Each tune has 36 places, a dot counting as one, which is four bars of nine. Jig starts the
    /// second time through after exactly four bars, so a tune with more or fewer places would
    /// overlap itself or leave a hole.
    /// </summary>
    static readonly string[] Tunes =
    [
        "4 . 5 7 . 5 4 2 0 3 . 2 1 . 3 5 3 1 4 . 5 7 . 8 9 8 7 5 4 2 1 . 2 -1 . .",
        "7 . 8 9 . 7 8 7 5 6 . 5 3 . 5 6 5 3 7 . 8 9 . 11 10 9 8 7 5 3 4 . 2 0 . .",
        "0 2 4 7 . 4 5 4 2 1 3 5 6 . 5 3 1 -1 0 2 4 7 . 9 8 7 5 4 2 1 0 . 1 -1 . .",
    ];

    /// <summary>
    /// The lengths given to the music must match what Jig fills: 72 steps of about 0.2256 s are
    /// 16.24 s. The free games shorten the step to 0.9, which gives 14.62 s, and the factor has to
    /// be the same in the length and in the call. They also ask for round + 1, so that a round 0
    /// has a fiddle tune there, while the ordinary music has only its accompaniment.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Hills,
            Koto with
            {
                Length = 0.8f,
            },
            Fiddle with
            {
                Length = 0.9f,
            },
            new Reverb(0.24f, 1, 0.35f),
            Synth.Music("Ylvane", Step * 72, static round => Jig(Step, round, isStorm: false), Loud.Music),
            FreeMusic.Of("Ylvane free games", Step * 0.9f * 72, Hills, "2 0 3 3 -2 0 0 0", static round =>
                Jig(Step * 0.9f, round + 1, isStorm: true)
            )
        ) with
        {
            Own = new()
            {
                ["gale"] = Synth.Clip(
                    "gale",
                    2,
                    [.. Wind(0, 1.8f, 0.8f), .. Synth.Tune(Hills.Rise("5 4 3 2 3 4 5 6"), 0.16f, Fiddle with { Start = 0.3f })],
                    Loud.Accent
                ),
                ["blow"] = Synth.Clip("blow", 1.3f, Wind(0, 1.2f, 0.9f), Loud.Accent),
                ["fall"] = Synth.Clip(
                    "fall",
                    1.2f,
                    [.. Beat("9.7.86.5", 0.09f, 0, Snare), .. Synth.Tune(Hills.Rise("2 3 4 5 6"), 0.08f, Koto with { Start = 0.4f })],
                    Loud.Accent
                ),
                ["stands"] = Synth.Clip(
                    "stands",
                    0.7f,
                    Synth.Tune(Hills.Notes("4 2 0"), 0.13f, Fiddle with { Length = 0.2f }),
                    Loud.Accent
                ),
                ["open"] = Synth.Clip(
                    "open",
                    0.6f,
                    [.. Beat("6.5", 0.07f, 0, Clap), .. Synth.Tune(Hills.Rise("3 5"), 0.09f, Koto with { Start = 0.12f })],
                    Loud.Accent
                ),
                ["wood"] = Synth.Clip("wood", 0.9f, [.. Beat("9.8..7", 0.08f, 0, Clap), .. Wind(0.2f, 0.6f, 0.4f)], Loud.Accent),
                ["found"] = Synth.Clip("found", 0.8f, Synth.Tune(Hills.Rise("4 6 5 7"), 0.09f, Koto), Loud.Accent),
                ["soup"] = Synth.Clip(
                    "soup",
                    1.9f,
                    [.. Synth.Tune(Hills.Rise("3 4 5 6 5 6 7 8"), 0.1f, Koto), .. Chord(Hills.Rise("3 4 5"), 0.8f, 1, Fiddle).Doubled()],
                    Loud.LargeWin
                ),
                ["howl"] = Synth.Clip(
                    "howl",
                    1.6f,
                    [
                        new(0, 1.4f, 430)
                        {
                            // The pitch climbs from 430 to 880, a little more than double, while
                            // the slow attack lets the voice swell.
                            Wave = Wave.Triangle,
                            SlideTo = 880,
                            Attack = 0.2f,
                            Decay = 0.3f,
                            Sway = 0.012f,
                            Breath = 0.15f,
                            Volume = 0.5f,
                            Release = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["yelp"] = Synth.Clip(
                    "yelp",
                    0.7f,
                    [
                        new(0, 0.5f, 520)
                        {
                            // Shorter than the howl and with a quicker attack, and it climbs less
                            // far, from 520 to 760.
                            Wave = Wave.Triangle,
                            SlideTo = 760,
                            Attack = 0.05f,
                            Decay = 0.6f,
                            Breath = 0.15f,
                            Volume = 0.5f,
                        },
                    ],
                    Loud.Accent
                ),
                ["stop"] = Synth.Clip(
                    "stop",
                    0.6f,
                    [.. Beat("8", 0.1f, 0, Clap), .. Synth.Tune(Hills.Rise("2 4"), 0.07f, Koto with { Start = 0.03f })],
                    Loud.Accent
                ),
                ["tick"] = Synth.Clip("tick", 0.12f, [Koto with { Length = 0.1f, Pitch = Synth.Note(14), Decay = 26 }], Loud.Press),
            },
        };

    /// <summary>
    /// Two bands of noise make one gust, a low one on the left and a higher one at half the volume
    /// on the right.
    /// </summary>
    static IEnumerable<Note> Wind(float start, float length, float volume) =>
        [
            new(start, length, 5)
            {
                // Attack and release are shares of the length, so a gust keeps its shape however
                // long it is. For 1.8 s this band swells for 0.72 s and the other for 1.08 s,
                // which makes the higher one come later.
                Wave = Wave.Noise,
                Attack = length * 0.4f,
                Decay = 0.3f,
                Thin = 500,
                Dull = 2600,
                Volume = volume,
                Release = length * 0.4f,
                Pan = -0.5f,
            },
            new(start, length, 7)
            {
                Wave = Wave.Noise,
                Attack = length * 0.6f,
                Decay = 0.3f,
                Thin = 900,
                Dull = 4200,
                Volume = volume * 0.5f,
                Release = length * 0.3f,
                Pan = 0.5f,
            },
        ];

    /// <summary>
    /// Picks the tunes by the round. The fiddle rests when round % 4 is 0 and otherwise plays tune
    /// round % 4 - 1 twice, at bar 0 and at bar 4. In a storm the flute adds tune (round + 1) % 3
    /// once: in round 1 the fiddle has the first tune and the flute the third, in round 5 both have
    /// the first. The wind starts at bar 0, 1 or 2 and ends by 4.4 bars at the latest.
    /// </summary>
    static IEnumerable<Note> Jig(float step, int round, bool isStorm)
    {
        // The patterns for accompaniment and drum have nine characters, one for each step of this
        // bar; a pattern of another length would no longer fit it.
        var bar = step * 9;
        return
        [
            .. Comp(
                Chords,
                "b..c..c..",
                bar,
                Bass with
                {
                    Length = step * 2.4f,
                    Dull = 600,
                    Volume = 0.4f,
                },
                Guitar with
                {
                    Length = 0.5f,
                    Decay = 4,
                    Volume = 0.1f,
                }
            ),
            .. Enumerable
                .Range(0, Chords.Length)
                .SelectMany(i => Beat(isStorm ? "735636637" : "7.4534.45", step, i * bar, Tom))
                .Select(static note => note with { Volume = note.Volume * 0.55f }),
            .. round % 4 == 0
                ? []
                : Enumerable
                    .Range(0, 2)
                    .SelectMany(time =>
                        Synth.Tune(Hills.Notes(Tunes[round % 4 - 1]), step, Fiddle with { Start = time * bar * 4, Length = step * 1.5f })
                    ),
            .. isStorm
                ? Synth.Tune(Hills.Notes(Tunes[(round + 1) % 3]), step, Flute with { Length = step * 1.4f, Volume = 0.11f }).Raised(1)
                : [],
            .. Wind(bar * (round % 3), bar * 2.4f, isStorm ? 0.09f : 0.05f),
        ];
    }
}
