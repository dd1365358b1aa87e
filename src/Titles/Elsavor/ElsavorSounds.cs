/*
 * Builds the lake's two looping tracks and its four named clips from notes on one pentatonic
 * scale. The theme hands Make to its base as a method, and Make calls Evening for both tracks, the
 * free-games one at a shorter beat and with Bells laid over it. Evening takes the beat and the
 * round number, and the round picks the lead part, so successive loops differ while the harmony
 * stays. The clips in Own are looked up by key in ElsavorTitle.Build, so the keys must match
 * there.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A bowed fiddle over the water, a soft gong and a harp; the line rises a step with each bar.</summary>
static class ElsavorSounds
{
    /// <summary>
    /// Seconds per beat, about 0.81. Eight chords of four beats make 32 beats, so the main loop
    /// lasts about 25.9 s; at 0.9 of the beat the free games' loop lasts about 23.4 s.
    /// </summary>
    const float Beat = 60f / 74;

    /// <summary>
    /// Static fields are set in textual order and Chords reads this one, so it has to stay above
    /// it.
    /// </summary>
    static readonly Scale Lake = Scale.Pentatonic(-6);

    static readonly string[] Chords =
    [
        .. new[] { "0 2 3", "1 3 5", "2 3 5", "3 5 7", "0 2 4", "-1 1 3", "-2 0 2", "-3 -1 1" }.Select(static steps => Lake.Notes(steps)),
    ];

    /// <summary>
    /// 32 entries, dots included, to match the 32 beats of the loop; an edit must keep that count.
    /// </summary>
    const string Tune = "3 . 5 . 4 . 5 7 5 . 7 . 6 . 7 9 . . 8 7 5 . . . 4 . 5 3 2 . 0 .";

    static readonly Note Fiddle = new(0, 1.2f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.12f,
        Decay = 0.2f,
        Dull = 1900,
        Thin = 200,
        Sway = 0.009f,
        Volume = 0.17f,
        Release = 0.16f,
    };

    static readonly Note Soft = Gamelan with { Volume = 0.16f };

    public static SlotSounds Make() =>
        Machine.Sounds(
            Lake,
            Harp with
            {
                Volume = 0.34f,
            },
            Fiddle,
            new Reverb(0.3f, 0.95f, 0.5f),
            Synth.Music("Elsavor", Beat * 32, static round => Evening(Beat, round), Loud.Music),
            FreeMusic.Of("Elsavor free games", Beat * 0.9f * 32, Lake, "-2 -2 2 -2 -2 1 0 0", static round =>
                [.. Evening(Beat * 0.9f, round + 1), .. Bells(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["rise"] = Synth.Clip(
                    "rise",
                    1,
                    [
                        .. Synth.Tune(Lake.Rise("2 3 4"), 0.12f, Harp with { Length = 0.7f }),
                        new(0, 0.8f, 6)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.35f,
                            Decay = 3,
                            Thin = 700,
                            Dull = 3500,
                            Volume = 0.25f,
                            Release = 0.2f,
                        },
                    ],
                    Loud.Accent - 4
                ),
                ["lit"] = Synth.Clip(
                    "lit",
                    1.3f,
                    [.. Chord(Lake.Rise("3 4 5"), 0, 1.2f, Soft), .. Synth.Tune(Lake.Rise("3 4 5 6"), 0.1f, Harp)],
                    Loud.Accent
                ),
                ["pay"] = Synth.Clip("pay", 1, [.. Synth.Tune(Lake.Rise("5 6 8"), 0.08f, Bell with { Length = 0.8f })], Loud.Accent),
                ["sky"] = Synth.Clip(
                    "sky",
                    3,
                    [
                        .. Gong.Select(static note => note with { Volume = note.Volume * 0.8f, Length = 2.6f }),
                        .. Synth.Tune(Lake.Rise("0 1 2 3 4 5 6 7 8 9 10"), 0.15f, Harp),
                        .. Chord(Lake.Rise("3 4 5 6"), 1.4f, 1.3f, Fiddle),
                    ],
                    Loud.LargeWin
                ),
            },
        };

    /// <summary>
    /// Round 0 has no lead, 1 has the fiddle, 2 the vibraphone and 3 a solo, then round 4 begins
    /// again. The free games pass round + 1, so they open with the fiddle. Chord i starts at beat i
    /// * 4.
    /// </summary>
    static IEnumerable<Note> Evening(float beat, int round) =>
        [
            .. Comp(Chords, "b...", beat * 4, Bass with { Length = beat * 3, Volume = 0.36f }, Soft),
            .. Chords.SelectMany((chord, i) => Broken(chord, i * 4 * beat, beat / 2, Harp with { Length = 1.3f, Volume = 0.13f })),
            .. Chords.SelectMany((chord, i) => i % 2 == 0 ? Chord(chord, i * 4 * beat, beat * 6, Soft with { Volume = 0.07f }) : []),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Lake.Notes(Tune), beat, Fiddle with { Length = beat * 1.7f, Volume = 0.19f }),
                2 => Synth.Tune(Lake.Notes(Tune), beat, Vibraphone with { Length = beat * 2, Volume = 0.18f }),
                3 => Solo(Chords, Lake, beat, round, Fiddle with { Length = beat * 1.3f, Volume = 0.16f }),
                _ => [],
            },
        ];

    /// <summary>
    /// The quarter-beat offset puts the bells midway between the harp notes of Evening, which also
    /// run in half beats. Both must get the same beat or they drift apart.
    /// </summary>
    static IEnumerable<Note> Bells(float beat) =>
        Chords
            .SelectMany((chord, i) => Broken(chord, (i * 4 + 0.25f) * beat, beat / 2, Bell with { Length = 0.7f, Volume = 0.05f }))
            .Raised(1);
}
