/*
 * Makes the sounds of the Eskoval title: two loops of music, and short clips stored under the keys
 * the title plays them by. Make gives the instruments, a reverb and both loops to Machine.Sounds,
 * then adds the clips through a with expression. Both loops come from Calypso, which lays chords,
 * drums and a lead over the same 32 beats. Cove is the scale behind the melodies of loops and
 * clips alike.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Calypso on steel drum and ukulele; the shaker never stops.</summary>
static class EskovalSounds
{
    /// <summary>
    /// Seconds per beat at 99 beats a minute, about 0.606, so the 32-beat loop lasts about 19.4
    /// seconds. Calls written Beat(...) do not touch this constant: C# passes over a member that
    /// cannot be invoked and finds the drum method.
    /// </summary>
    const float Beat = 60f / 99;

    static readonly Scale Cove = Scale.Pentatonic(0);

    static readonly Note Ukulele = Guitar with { Length = 0.5f, Decay = 6, Dull = 9000, Thin = 300, Volume = 0.15f };

    /// <summary>
    /// One chord per bar of four beats; eight fill the 32 beats given as the loop length, so
    /// another count needs another length and other tunes.
    /// </summary>
    static readonly string[] Chords = ["0 4 7", "5 9 12", "7 11 14", "0 4 7", "-3 0 4", "2 5 9", "7 11 14", "0 4 7"];

    /// <summary>
    /// Free games shorten the beat to 0.9 of its length, and the loop length shrinks by the same
    /// factor so that the notes still fill it. Their round is moved on by one: round 0 gets the
    /// first written tune there and a solo in the base music.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Cove,
            SteelDrum with
            {
                Length = 0.8f,
            },
            Accordion with
            {
                Length = 0.9f,
                Volume = 0.14f,
            },
            new Reverb(0.22f, 0.7f, 0.25f),
            Synth.Music("Eskoval", Beat * 32, static round => Calypso(Beat, round, isBeach: false), Loud.Music),
            FreeMusic.Of("Eskoval free games", Beat * 0.9f * 32, Cove, "-2 -2 -2 -2 2 2 0 0", static round =>
                Calypso(Beat * 0.9f, round + 1, isBeach: true)
            )
        ) with
        {
            Own = new()
            {
                ["open"] = Synth.Clip(
                    "open",
                    0.9f,
                    [.. Bubbles(0, 6), .. Synth.Tune(Cove.Rise("2 4 5"), 0.08f, SteelDrum with { Start = 0.15f })],
                    Loud.Accent
                ),
                ["choose"] = Synth.Clip(
                    "choose",
                    1.1f,
                    [.. Synth.Tune(Cove.Rise("0 2 1 3 2 4"), 0.11f, Ukulele with { Volume = 0.3f }), .. Beat("4.4.4.6", 0.11f, 0, Shaker)],
                    Loud.Accent
                ),
                ["paid"] = Synth.Clip(
                    "paid",
                    1.3f,
                    [
                        .. Synth.Tune(Cove.Rise("3 4 5 6 7 8"), 0.07f, SteelDrum),
                        .. Chord(Cove.Rise("3 4 5"), 0.45f, 0.6f, Accordion).Doubled(),
                    ],
                    Loud.Win
                ),
                ["roll"] = Synth.Clip(
                    "roll",
                    0.7f,
                    [
                        .. Enumerable
                            .Range(0, 12)
                            .Select(static i => new Note(i * 0.05f, 0.07f, 1500 + i % 4 * 260)
                            {
                                Ratio = 2.4f,
                                Bend = 1,
                                Attack = 0.002f,
                                Decay = 50,
                                Volume = 0.35f,
                                Release = 0.02f,
                            }),
                    ],
                    Loud.Accent
                ),
                ["pearl"] = Synth.Clip(
                    "pearl",
                    0.6f,
                    Synth.Tune(Cove.Rise("5 7"), 0.07f, Bell with { Length = 0.5f, Volume = 0.3f }),
                    Loud.Accent
                ),
                ["crab"] = Synth.Clip(
                    "crab",
                    0.8f,
                    [.. Synth.Tune(Cove.Rise("2 1 -1"), 0.13f, Ukulele with { Volume = 0.3f }), .. Beat("7.7.9", 0.09f, 0, Clap)],
                    Loud.Accent
                ),
            },
        };

    /// <summary>
    /// Bubbles start 0.06 seconds apart but last 0.09, so neighbours overlap. Six of them from 0
    /// start between 0 and 0.30, while the pitch climbs from 420 to 870.
    /// </summary>
    static IEnumerable<Note> Bubbles(float start, int count) =>
        Enumerable
            .Range(0, count)
            .Select(i => new Note(start + i * 0.06f, 0.09f, 420 + i * 90)
            {
                SlideTo = 900 + i * 150,
                Attack = 0.006f,
                Decay = 16,
                Volume = 0.4f,
                Release = 0.03f,
            });

    static IEnumerable<Note> Calypso(float beat, int round, bool isBeach)
    {
        // A written tune has 32 steps of half a beat, so 16 beats. The empty entry means a solo
        // and comes up when round divides by four.
        string[] tunes =
        [
            "",
            "5 . 7 5 . 4 2 . 4 . 5 . . . . . 7 . 9 7 . 5 4 . 5 . . . . . . .",
            "9 . 7 . 5 7 . 5 4 . 2 . 4 . . . 5 . 4 . 2 4 . 2 0 . . . . . . .",
            "2 4 . 5 . 7 . 5 4 . 5 . . . . . 7 9 . 10 . 9 . 7 5 . . . . . . .",
        ];
        // Drum patterns have eight half-beat steps, one bar, so bar 3 starts its drums at beat 12.
        // On the beach a marimba solo joins whichever lead was chosen.
        return
        [
            .. Comp(Chords, "b.cb.cf.", beat * 4, Bass with { Length = beat * 0.8f, Dull = 600, Volume = 0.45f }, Ukulele),
            .. Enumerable
                .Range(0, Chords.Length)
                .SelectMany(bar =>
                    (Note[])[.. Beat("6.456.45", beat / 2, bar * beat * 4, Shaker), .. Beat("5..4..5.", beat / 2, bar * beat * 4, Kick)]
                ),
            .. tunes[round % 4] is { Length: > 0 } tune
                ? Twice(tune, beat)
                : Solo(Chords, Cove, beat, round * 3 + 2, SteelDrum with { Volume = 0.16f }),
            .. isBeach ? Solo(Chords, Cove, beat, round + 50, Marimba with { Volume = 0.14f }, octaves: 1) : [],
        ];

        // The second pass starts 16 beats in, which stretches a 16-beat tune over all eight bars.
        static IEnumerable<Note> Twice(string tune, float beat) =>
            Enumerable
                .Range(0, 2)
                .SelectMany(time => Synth.Tune(Cove.Notes(tune), beat / 2, SteelDrum with { Start = time * beat * 16, Volume = 0.24f }));
    }
}
