/*
 * Makes the sounds of the game from notes, with no recordings. Make puts together the set: the
 * reel voices, the music of the normal and the free games, and a table of clips found by name.
 * Both pieces of music come from Waltz, which walks through the chords bar by bar, while Length
 * works out from the same tables how long one round lasts. Chords, Bars and Tune therefore have to
 * be changed together.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A waltz with a hiccup: each fourth bar has half a beat too many. Accordion, bass, and spoons on jars.</summary>
static class PruvelleSounds
{
    /// <summary>
    /// About 0.384, so a half beat is about 0.192. The free games multiply it by 0.9 and so play
    /// faster.
    /// </summary>
    const float Beat = 60f / 97 * 0.62f;

    /// <summary>In half beats.</summary>
    static readonly int[] Bars = [6, 6, 6, 7];

    static readonly Scale Pentatonic = Scale.Pentatonic(-9);

    /// <summary>
    /// One chord for each bar, sixteen in all, which is four runs through Bars. The first number of
    /// a chord is also the bass note, so it has to be the root that the bar should stand on.
    /// </summary>
    static readonly string[] Chords =
    [
        "-9 -5 -2",
        "-9 -5 -2",
        "-4 0 3",
        "-2 2 5",
        "-9 -5 -2",
        "-12 -9 -5",
        "-4 0 3",
        "-2 2 5",
        "-12 -9 -5",
        "-4 0 3",
        "-9 -5 -2",
        "-2 2 5",
        "-7 -4 0",
        "-12 -9 -5",
        "-4 0 3",
        "-2 2 5",
    ];

    /// <summary>
    /// The basic clink of glass. The clips and the waltz take changed copies by means of with, so a
    /// change here is heard wherever they don't set the value themselves.
    /// </summary>
    static readonly Note Jar = Vibraphone with { Length = 0.5f, Ratio = 3.5f, Bend = 0.6f, Decay = 9, Volume = 0.16f };

    /// <summary>
    /// One place for each half beat, and a dot for none. The 100 places match the 4 * (6 + 6 + 6 +
    /// 7) half beats of the round; one too many or too few shifts all that follows against the
    /// chords. The blank at the end of the first string keeps its last dot apart from the 4 that
    /// comes next.
    /// </summary>
    const string Tune =
        "5 . 6 7 . 5 4 . 5 3 . . 4 . 5 7 . 5 4 3 . . . . . 5 . 6 8 . 7 6 . 5 4 . . 3 . 4 5 . 4 2 0 . . . . . "
        + "4 . 5 7 . 5 5 . 4 5 . . 7 . 6 5 . 3 3 . 6 . . . . 6 . 7 6 . 4 4 . 5 4 . 2 4 . 5 4 . 5 6 3 . . . . .";

    /// <summary>
    /// The tempo is handed to both Length and Waltz, and the two must get the same one, or the
    /// music is cut off or ends in a gap. The free games also start one round further on.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Pentatonic,
            Jar with
            {
                Volume = 0.3f,
                Length = 1,
            },
            Accordion,
            new Reverb(0.14f, 0.6f, 0.45f),
            Synth.Music("Pruvelle", Length(Beat), static round => Waltz(Beat, round, isFree: false), Loud.Music),
            FreeMusic.Of("Pruvelle free games", Length(Beat * 0.9f), Pentatonic, "0 -1 -1 -1 2 1 -1 -2 -1 -2 -1 0 1 -2 0 0", static round =>
                Waltz(Beat * 0.9f, round + 1, isFree: true)
            )
        ) with
        {
            Own = new()
            {
                ["jar"] = Synth.Clip(
                    "jar",
                    0.5f,
                    [
                        Jar with
                        {
                            Pitch = Synth.Note(3),
                            Volume = 0.4f,
                        },
                        new(0, 0.05f, 3)
                        {
                            Wave = Wave.Noise,
                            Thin = 900,
                            Dull = 6000,
                            Decay = 90,
                            Volume = 0.5f,
                        },
                    ],
                    Loud.ReelStop
                ),
                ["full"] = Synth.Clip(
                    "full",
                    1.8f,
                    [
                        .. Synth.Tune(Pentatonic.Rise("3 4 5 6 7 8"), 0.09f, Jar with { Volume = 0.3f, Length = 0.8f }),
                        .. Chord(Pentatonic.Rise("0 1 2 3"), 0.54f, 1.1f, Accordion with { Length = 1.1f }).Doubled(),
                    ],
                    Loud.Accent
                ),
                ["wasp"] = Synth.Clip(
                    "wasp",
                    1.3f,
                    [
                        new(0, 1.2f, 420)
                        {
                            // The buzz climbs from 420 to 560, a ratio of 4 to 3, which is heard
                            // as a rise of a fourth.
                            Wave = Wave.Saw,
                            SlideTo = 560,
                            Ratio = 0.09f,
                            Bend = 3,
                            Attack = 0.2f,
                            Decay = 0.6f,
                            Thin = 300,
                            Dull = 3600,
                            Volume = 0.4f,
                            Release = 0.3f,
                        },
                    ],
                    Loud.Accent
                ),
                ["tick"] = Synth.Clip(
                    "tick",
                    0.12f,
                    [Jar with { Length = 0.1f, Pitch = Synth.Note(10), Decay = 40, Volume = 0.4f, Release = 0.03f }],
                    Loud.Press
                ),
                ["exit"] = Synth.Clip(
                    "exit",
                    0.9f,
                    Synth.Tune(Pentatonic.Notes("2 1 0"), 0.18f, Clarinet with { Length = 0.3f }),
                    Loud.Accent
                ),
                ["match"] = Synth.Clip(
                    "match",
                    0.8f,
                    Synth.Tune(Pentatonic.Notes("5 7 9"), 0.08f, Jar with { Volume = 0.35f }),
                    Loud.Accent
                ),
                ["plums"] = Synth.Clip(
                    "plums",
                    3,
                    [
                        .. Synth.Tune(Pentatonic.Rise("3 4 5 6 5 6 7 8 7 8 9"), 0.1f, Jar with { Volume = 0.3f, Length = 0.8f }),
                        .. Chord(Pentatonic.Rise("-3 0 1 2 3"), 1.1f, 1.7f, Accordion with { Length = 1.7f }).Doubled(),
                        .. Drum("7...7...9", 0.1f, 0.3f),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// Adds up the half beats of the bars and halves the sum: 100 half beats at 0.384 a beat make
    /// about 19.2.
    /// </summary>
    static float Length(float beat) => Chords.Index().Sum(chord => Bars[chord.Index % Bars.Length]) * beat / 2;

    /// <summary>
    /// Gives the notes of one round bar by bar. Within a bar they don't come in order of time; each
    /// carries its own start.
    /// </summary>
    static IEnumerable<Note> Waltz(float beat, int round, bool isFree)
    {
        var (start, half, tune) = (0f, beat / 2, Pentatonic.Notes(Tune).Split(' '));
        // place counts through the tune across all bars, so it's set up here and not in the inner
        // loop.
        for (int bar = 0, place = 0; bar < Chords.Length; bar++)
        {
            var (chord, length) = (Chords[bar], Bars[bar % Bars.Length]);
            yield return Bass with
            {
                Start = start,
                Length = beat * 1.1f,
                Pitch = Synth.Note(int.Parse(chord.Split(' ')[0]) - 12),
            };
            // The second and third beat of the waltz, at half beats 2 and 4, answer the bass on
            // the first.
            foreach (var after in (int[])[2, 4])
            foreach (var note in Chord(chord, start + after * half, beat * 0.5f, Accordion with { Volume = 0.06f }))
                yield return note;
            // Beat with arguments is the drum helper, not the constant above. Its patterns have
            // seven places to suit the long bar; in a bar of six, the filter drops the tap that
            // would fall on the first beat of the next.
            foreach (var tap in Beat(isFree ? "4243424" : "3.1.2.4", half, start, Shaker).Where(note => note.Start < start + length * half))
                yield return tap;
            if (length == 7)
                yield return Jar with
                {
                    Start = start + 6 * half,
                    Pitch = Synth.Note(15),
                }; // the hiccup
            // place moves on in the loop's head, so the continue below skips a rest without losing
            // the position in the tune.
            for (var i = 0; i < length; i++, place++)
            {
                // One round in four has no tune, only the accompaniment. A tune that is too short
                // ends in silence instead of an error.
                if (round % 4 == 0 || place >= tune.Length || tune[place] == ".")
                    continue;
                // Round 0 has been left out above, so the last case is round 1: accordion, then
                // jars, then clarinet.
                var like = (round % 4) switch
                {
                    2 => Jar with { Volume = 0.22f, Length = 0.7f },
                    3 => Clarinet with { Length = beat * 0.9f, Volume = 0.17f },
                    _ => Accordion with { Length = beat * 0.9f, Volume = 0.13f },
                };
                // Doubling the pitch lifts the jars by an octave.
                yield return like with
                {
                    Start = start + i * half,
                    Pitch = Synth.Note(int.Parse(tune[place])) * (round % 4 == 2 ? 2 : 1),
                };
                // The second voice halves the written pitch, an octave below the tune. In the jar
                // round, where the tune is doubled, they are two octaves apart.
                if (isFree)
                    yield return Clarinet with
                    {
                        Start = start + i * half,
                        Length = beat * 0.8f,
                        Pitch = Synth.Note(int.Parse(tune[place])) / 2,
                        Volume = 0.14f,
                    };
            }

            start += length * half;
        }
    }
}
