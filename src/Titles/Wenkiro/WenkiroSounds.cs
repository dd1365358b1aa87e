/*
 * Builds the sound of the title: looping music for the base game and the free games, and short
 * clips that the title plays by name. Make is the way in. It hands the scale, the two lead
 * instruments and the music to Machine.Sounds, then adds the named clips. Both pieces of music
 * come from Dark, which layers chords, shaker, a changing solo and the water from Drips. The
 * chords fill 32 beats, and the length of the music has to agree with that.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A slow pulse in the dark: electric piano and a low reed, and water that drips into the trays.</summary>
static class WenkiroSounds
{
    /// <summary>
    /// Seconds for one beat at 70 a minute, about 0.857. A call such as Beat("9", 1, 0, Clap)
    /// doesn't mean this constant: C# passes over a member that can't be invoked and takes the
    /// method of that name.
    /// </summary>
    const float Beat = 60f / 70;

    /// <summary>Minor with a second that leans on the home note.</summary>
    static readonly Scale Phrygian = new(-5, 0, 1, 3, 5, 7, 8, 10);

    /// <summary>
    /// Base settings; each use takes a copy through "with", and what it leaves out carries over.
    /// The chords in Dark lower the piano to 0.08 but keep its length of 1.2.
    /// </summary>
    static readonly Note Piano = ElectricPiano with { Length = 1.2f, Volume = 0.2f },
        Reed = Clarinet with { Length = 1.4f, Attack = 0.08f, Volume = 0.2f };

    /// <summary>
    /// Has to stand below Phrygian, because static fields are set in the order of the text and this
    /// one reads the scale. Eight chords of four beats make 32 beats, so another chord means
    /// changing the 32 in Make and in Dark.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "1 3 5", "0 2 4", "-2 1 3", "0 2 4", "1 3 5", "-3 -1 2", "1 3 5" }.Select(static steps =>
            Phrygian.Notes(steps)
        ),
    ];

    /// <summary>
    /// The base music lasts 32 beats, about 27.4 seconds; the free games run at 0.9 of the beat,
    /// about 24.7. They also pass round + 1, so the same round number gets another solo there. The
    /// keys in Own are read by text, as in own["grow"] and own["light"] in WenkiroTitle, so a key
    /// is renamed in both places.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Phrygian,
            Piano with
            {
                Length = 0.8f,
                Volume = 0.32f,
            },
            Reed with
            {
                Length = 1.1f,
            },
            new Reverb(0.24f, 0.6f, 0.35f),
            Synth.Music("Wenkiro", Beat * 32, static round => Dark(Beat, round, isLit: false), Loud.Music),
            FreeMusic.Of("Wenkiro free games", Beat * 0.9f * 32, Phrygian, "3 -1 -2 -3 3 -2 0 0", static round =>
                Dark(Beat * 0.9f, round + 1, isLit: true)
            ),
            lines: 20
        ) with
        {
            Own = new()
            {
                ["shutter"] = Synth.Clip("shutter", 0.35f, [.. Beat("9", 1, 0, Clap), .. Beat("7", 1, 0.14f, Clap)], Loud.Accent),
                ["grow"] = Synth.Clip(
                    "grow",
                    0.9f,
                    [
                        Reed with
                        {
                            Length = 0.7f,
                            Pitch = Phrygian.Pitch,
                            SlideTo = Phrygian.Pitch * 3,
                            Decay = 0,
                            Volume = 0.35f,
                        },
                        new(0, 0.7f, 3)
                        {
                            Wave = Wave.Noise,
                            Attack = 0.4f,
                            Thin = 600,
                            Dull = 5000,
                            Decay = 2,
                            Volume = 0.4f,
                        },
                    ],
                    Loud.Accent
                ),
                ["light"] = Synth.Clip(
                    "light",
                    1.5f,
                    [
                        .. Beat("9", 1, 0, Clap),
                        .. Enumerable
                            .Range(0, 7)
                            .Select(static i => new Note(0.08f + i * 0.06f, 0.05f, 2400)
                            {
                                Wave = Wave.Noise,
                                Thin = 1500,
                                Decay = 30,
                                Volume = 0.3f,
                            }),
                        .. Chord(Phrygian.Rise("3 4 5 6"), 0.45f, 0.9f, Piano),
                    ],
                    Loud.Accent
                ),
                ["turn"] = Synth.Clip(
                    "turn print",
                    0.3f,
                    [Brush with { Length = 0.16f, Thin = 900, Volume = 0.6f }, .. Drop(0.1f, 900)],
                    Loud.Press
                ),
                ["prize"] = Synth.Clip("prize", 0.9f, Synth.Tune(Phrygian.Rise("3 5 6 7"), 0.08f, Piano with { Length = 0.5f }), Loud.Win),
                ["spoiled"] = Synth.Clip(
                    "spoiled",
                    1,
                    Synth.Tune(Phrygian.Notes("3 1 0 -3"), 0.17f, Reed with { Length = 0.35f }),
                    Loud.Accent
                ),
                ["lamp"] = Synth.Clip("lamp", 0.12f, Drop(0, 1300), Loud.Press),
            },
        };

    /// <summary>A drop that falls into a tray.</summary>
    static IEnumerable<Note> Drop(float start, float pitch) =>
        [
            new(start, 0.09f, pitch)
            {
                // Slides up to nearly twice the pitch, 900 to 1710 for instance, within 0.09
                // seconds.
                SlideTo = pitch * 1.9f,
                Attack = 0.002f,
                Decay = 34,
                Volume = 0.4f,
                Release = 0.02f,
            },
        ];

    /// <summary>
    /// Each shaker pattern has 16 signs of a quarter beat, which is one chord, and chord i starts
    /// at i * 4 beats. The solo goes by round % 4: none, reed, piano, then reed without its notes
    /// 1, 4, 7 and so on. In the light a vibraphone joins in every round.
    /// </summary>
    static IEnumerable<Note> Dark(float beat, int round, bool isLit) =>
        [
            .. Comp(Chords, "b..c..b.", beat * 4, Bass with { Length = beat * 1.4f, Volume = 0.45f }, Piano with { Volume = 0.08f }),
            .. Chords.SelectMany((_, i) => Beat(isLit ? "5.3.6.3.5.3.6.33" : "4...5...4...5.2.", beat / 4, i * 4 * beat, Shaker)),
            .. (round % 4) switch
            {
                1 => Solo(Chords, Phrygian, beat, round + 5, Reed with { Volume = 0.15f }),
                2 => Solo(Chords, Phrygian, beat, round + 9, Piano with { Volume = 0.13f }, octaves: 1),
                3 => Solo(Chords, Phrygian, beat, round + 5, Reed with { Volume = 0.15f }).Where(static (_, i) => i % 3 != 1),
                _ => [],
            },
            .. isLit ? Solo(Chords, Phrygian, beat, round + 30, Vibraphone with { Volume = 0.12f }, octaves: 1) : [],
            .. Drips(beat * 32, round),
        ];

    /// <summary>
    /// Seeded with the round, so each pass over the notes gives the same drops again.
    /// </summary>
    static IEnumerable<Note> Drips(float length, int seed)
    {
        // Every drop draws pitch, pan and then the pause, in that order; one more draw in between
        // changes all that follow.
        var chance = new Random(seed);
        // Pauses run from 0.6 to just under 2.6 seconds. Stopping 0.3 before the end leaves room
        // for the last drop.
        for (var time = 0.4f; time < length - 0.3f; time += 0.6f + chance.NextSingle() * 2)
            foreach (var note in Drop(time, 700 + chance.Next(500)))
                yield return note with
                {
                    Volume = 0.09f,
                    Pan = chance.NextSingle() * 1.4f - 0.7f,
                };
    }
}
