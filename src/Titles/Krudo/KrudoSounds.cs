/*
 * Writes the game's music and effects as lists of notes, which Synth turns into clips. Make hands
 * them to Machine.Sounds and adds the game's own clips by name. Works lays out eight bars of four
 * beats, with drum patterns of sixteen steps a bar, and serves both the normal music and the
 * quicker free games, where Siren is laid on top. The round number picks the lead: in each four
 * rounds one has none, one has a written tune and two have solos. Growl, Blip and Anvil are
 * templates that the parts copy and adjust.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>A machine loop with a beat missing: saw bass, struck metal, and what robots say.</summary>
static class KrudoSounds
{
    /// <summary>
    /// Seconds per beat at 127 beats a minute, about 0.472, so a loop of 32 beats lasts 15.1
    /// seconds. Beat followed by arguments is the method that reads a pattern, since C# passes over
    /// a constant where a name is called.
    /// </summary>
    const float Beat = 60f / 127;

    static readonly Scale Minor = Scale.Minor(-4);

    /// <summary>
    /// Start and pitch are zero because this is only a template. The chords of Works give it their
    /// pitches, while the wake and attack clips set Pitch and SlideTo themselves: one climbs from
    /// 82 to 330, the other sinks from 110 to 55.
    /// </summary>
    static readonly Note Growl = new(0, 0.3f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.004f,
        Decay = 5,
        Dull = 900,
        Volume = 0.5f,
        Release = 0.04f,
    };

    /// <summary>
    /// The short lead voice, also a template without start or pitch. Its decay suits 0.11 seconds;
    /// where a copy is made longer, as with 0.3 in Make or 0.22 in the tune, Decay is lowered to 5
    /// so that the added length can be heard.
    /// </summary>
    static readonly Note Blip = new(0, 0.11f, 0)
    {
        Wave = Wave.Square,
        Attack = 0.002f,
        Decay = 9,
        Dull = 5200,
        Volume = 0.2f,
        Release = 0.02f,
    };

    /// <summary>
    /// One stroke is two notes together: a tone that rings for half a second and a burst of noise
    /// of 0.05 seconds for the impact. A change to the stroke as a whole must reach both, which is
    /// why Works halves the volume by going through the notes one by one.
    /// </summary>
    static readonly Note[] Anvil =
    [
        new(0, 0.5f, 640)
        {
            Ratio = 2.76f,
            Bend = 2.2f,
            Attack = 0.001f,
            Decay = 9,
            Volume = 0.35f,
            Release = 0.1f,
        },
        new(0, 0.05f, 4)
        {
            Wave = Wave.Noise,
            Decay = 60,
            Thin = 1500,
            Volume = 0.4f,
        },
    ];

    /// <summary>
    /// One chord for each of the eight bars in Works, as steps of the scale that Minor.Notes turns
    /// into notes; steps below zero lie under the root. Comp and both solos follow this list, so
    /// its length has to stay in keeping with the bars.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 2 4", "0 2 4", "-2 0 2", "-1 1 3", "0 2 4", "0 2 4", "3 5 7", "-1 1 3" }.Select(static steps => Minor.Notes(steps)),
    ];

    /// <summary>
    /// The length given for a loop must equal what Works writes, eight bars of four beats. The free
    /// games shorten the beat to 0.9, about 0.425 seconds, and that factor has to be the same in
    /// the length, in Works and in Siren, or they drift apart. Their round + 1 puts them one lead
    /// ahead of the normal music. The belt clip lasts 1.7 seconds, like the unskipped run in
    /// KrudoStage.BeltIn, and slows down with it: the gaps between blips grow from 0.06 to 0.17
    /// seconds before the anvil strikes at 1.5.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Minor,
            Blip with
            {
                Length = 0.3f,
                Decay = 5,
                Volume = 0.3f,
            },
            Brass,
            new Reverb(0.26f, 1, 0.5f),
            Synth.Music("Krudo", Beat * 32, static round => Works(Beat, round), Loud.Music),
            FreeMusic.Of("Krudo free games", Beat * 0.9f * 32, Minor, "3 -1 -3 -1 3 0 0 0", static round =>
                [.. Works(Beat * 0.9f, round + 1), .. Siren(Beat * 0.9f)]
            )
        ) with
        {
            Own = new()
            {
                ["belt"] = Synth.Clip(
                    "belt",
                    1.7f,
                    [
                        .. Enumerable
                            .Range(0, 14)
                            .Select(static i => Blip with { Start = i * (0.06f + i * 0.0045f), Pitch = Synth.Note(Minor[i % 5 + 3]) }),
                        .. Beat("9", 1, 1.5f, Anvil),
                    ],
                    Loud.Accent
                ),
                ["laser"] = Synth.Clip(
                    "laser",
                    0.9f,
                    Enumerable
                        .Range(0, 3)
                        .Select(static i => new Note(i * 0.24f, 0.3f, 2600)
                        {
                            Wave = Wave.Saw,
                            SlideTo = 260,
                            Attack = 0.002f,
                            Decay = 7,
                            Dull = 6000,
                            Volume = 0.4f,
                            Release = 0.05f,
                        }),
                    Loud.Accent
                ),
                ["wake"] = Synth.Clip(
                    "wake",
                    1.1f,
                    [
                        .. Synth.Tune(Minor.Notes("0 4 2 7 4 9"), 0.11f, Blip),
                        Growl with
                        {
                            Pitch = 82,
                            SlideTo = 330,
                            Length = 1,
                            Decay = 0.5f,
                            Dull = 2600,
                        },
                    ],
                    Loud.Accent
                ),
                ["attack"] = Synth.Clip(
                    "attack",
                    1.9f,
                    [
                        .. Beat("..7...9.9", 0.115f, 0.4f, Anvil),
                        .. Beat("..7...9.9", 0.115f, 0.4f, Snare),
                        Growl with
                        {
                            Pitch = 110,
                            SlideTo = 55,
                            Length = 1.8f,
                            Decay = 0.8f,
                            Dull = 2400,
                        },
                        .. Beat("8", 1, 1.3f, Crash),
                    ],
                    Loud.LargeWin
                ),
                ["clank"] = Synth.Clip("clank", 0.6f, Beat("9", 1, 0, Anvil), Loud.Accent),
                ["oil"] = Synth.Clip(
                    "oil",
                    0.5f,
                    Synth.Tune(Minor.Notes("7 5 3"), 0.09f, new Note(0, 0.14f, 0) { Decay = 10, Volume = 0.5f }),
                    Loud.Accent
                ),
                ["zap"] = Synth.Clip(
                    "zap",
                    0.4f,
                    [
                        new(0, 0.35f, 1400)
                        {
                            // Slides upwards, from 1400 to 2100, where the laser falls from 2600
                            // to 260; the two stay easy to tell apart.
                            Wave = Wave.Square,
                            SlideTo = 2100,
                            Ratio = 0.13f,
                            Bend = 6,
                            Decay = 7,
                            Dull = 7000,
                            Volume = 0.4f,
                        },
                    ],
                    Loud.Accent
                ),
            },
        };

    /// <summary>Seven sixteenths where eight are expected: the press is one short in every bar.</summary>
    static IEnumerable<Note> Works(float beat, int round) =>
        [
            .. Comp(Chords, "b..bb.b.b..b.fb.", beat * 4, Growl, Brass),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat("9.....9.........", beat / 4, bar * beat * 4, Kick),
                            .. Beat("....8.......8..5", beat / 4, bar * beat * 4, Snare),
                            .. Beat(bar % 2 == 0 ? "..4...2.....5..." : "..4...2...3....7", beat / 4, bar * beat * 4, Anvil)
                                .Select(static note => note with { Volume = note.Volume * 0.5f }),
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(
                    Minor.Notes(
                        "7 . 7 9 . 7 11 . 9 . 7 5 . . . . 7 . 7 9 . 7 12 . 11 . 9 7 . . . . 5 . 5 7 . 9 5 . 7 . 9 11 . . . . 12 . 11 9 . 7 9 . 7 . 6 4 . . . ."
                    ),
                    beat / 2,
                    Blip with
                    {
                        Length = 0.22f,
                        Decay = 5,
                    }
                ),
                2 => Solo(Chords, Minor, beat, round, Brass with { Length = 0.3f, Volume = 0.16f }),
                3 => Solo(Chords, Minor, beat, round, Blip with { Length = 0.18f }, octaves: 1),
                _ => [],
            },
        ];

    /// <summary>
    /// One note a bar, rising from 520 to 700 in even bars and falling back in odd ones, so each
    /// begins at the pitch where the last ended. A note lasts 3.8 of the 4 beats, which leaves a
    /// short gap before the next. The beat passed in must be that of the music beneath, or the
    /// turns leave the bar lines.
    /// </summary>
    static IEnumerable<Note> Siren(float beat) =>
        Enumerable
            .Range(0, 8)
            .Select(i => new Note(i * beat * 4, beat * 3.8f, i % 2 == 0 ? 520 : 700)
            {
                Wave = Wave.Triangle,
                SlideTo = i % 2 == 0 ? 700 : 520,
                Attack = 0.2f,
                Decay = 0,
                Dull = 1800,
                Volume = 0.08f,
                Release = 0.2f,
            });
}
