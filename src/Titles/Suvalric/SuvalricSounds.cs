/*
 * Composes the sounds of the cabinet from notes, without recorded files. Make hands out the whole
 * set: the basic and free music, the lever, the reel stops, and further clips and loops kept under
 * their own words. The music comes from Rock, which lays riff, bass, drums and a changing lead
 * over the same eight chords, and differs between games in tempo, lead and cymbals. Blow, Blaze
 * and Throat shape the noises that clips share or vary.
 */
using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>Driving rock in the dragons' own key: a guitar that growls, brass that shouts, and a large snare.</summary>
static class SuvalricSounds
{
    /// <summary>
    /// Seconds for one beat at 156 to the minute, about 0.385. A loop lasts 32 beats, here about
    /// 12.3 seconds; the big bonus shortens the beat to 0.9 of this, about 173 to the minute. Where
    /// the same word is called with brackets, name lookup passes over this number and finds the
    /// rhythm method that the static using brings in.
    /// </summary>
    const float Beat = 60f / 156;

    /// <summary>
    /// The chords below are made from this scale while the class is initialised, and static fields
    /// are set in the order in which they are written. It therefore has to stay above them.
    /// </summary>
    static readonly Scale Phrygian = new(-8, 0, 1, 3, 5, 7, 8, 10);

    /// <summary>
    /// The guitar's timbre, from which the other guitar notes are copied using "with". Riff sets
    /// start, length, pitch and volume on its copies, so a change of wave or filter here reaches
    /// the riff, the leads and several clips at once.
    /// </summary>
    static readonly Note Power = new(0, 0.3f, 0)
    {
        Wave = Wave.Saw,
        Ratio = 1,
        Bend = 0.8f,
        Attack = 0.003f,
        Decay = 2.5f,
        Thin = 90,
        Dull = 3200,
        Volume = 0.16f,
        Release = 0.04f,
    };

    /// <summary>
    /// One chord for each of the eight bars. The texts count steps of the scale, and Notes turns
    /// them into numbers parted by spaces. Riff and the bass read just the first of these as the
    /// root, so the lowest step has to come first. Solo gets the whole chords.
    /// </summary>
    static readonly string[] Chords =
    [
        .. new[] { "0 4 7", "1 5 8", "0 4 7", "-1 3 6", "0 4 7", "1 5 8", "3 7 10", "1 5 8" }.Select(static steps => Phrygian.Notes(steps)),
    ];

    /// <summary>
    /// There are 64 places, dots included, and Rock gives each half a beat, so the tune fills the
    /// 32 beats exactly. A place added or lost would shift what follows against the chords.
    /// </summary>
    const string Tune =
        "7 . . 8 7 . 5 . 4 . 5 . 7 . . . 8 . . 9 8 . 7 . 5 . 4 . 1 . . . 7 . . 8 7 . 5 . 4 . 5 . 7 . 9 . 11 . . 10 8 . 7 . 8 . 5 . 4 . . .";

    /// <summary>
    /// The length given for each loop must be 32 times the same beat that Rock gets, or the notes
    /// and the loop would part. The big bonus and the regular one pass round + 1: for round 0 they
    /// have the brass tune already, while the basic music has no lead. The promise stays at round 0
    /// however often it repeats, which keeps it without a lead.
    /// </summary>
    public static SlotSounds Make() =>
        Machine.Sounds(
            Phrygian,
            Brass with
            {
                Length = 0.3f,
            },
            Power with
            {
                Length = 0.6f,
            },
            new Reverb(0.16f, 0.7f, 0.5f),
            Synth.Music("Suvalric", Beat * 32, static round => Rock(Beat, round, isBonus: false), Loud.Music),
            FreeMusic.Of("Suvalric big bonus", Beat * 0.9f * 32, Phrygian, "3 -2 2 -1 3 -1 0 0", static round =>
                Rock(Beat * 0.9f, round + 1, isBonus: true)
            ),
            reels: 3
        ) with
        {
            // Iron on iron, and a spring behind it.
            Press = Synth.Clip(
                "lever",
                0.5f,
                [
                    new(0, 0.3f, 190)
                    {
                        // The thud falls from 190 to 90 under a short burst of noise. The spring
                        // answers at 0.11 seconds and is over at 0.27, well inside the clip of
                        // 0.5.
                        SlideTo = 90,
                        Attack = 0.002f,
                        Decay = 18,
                        Volume = 0.3f,
                    },
                    new(0, 0.06f, 3)
                    {
                        Wave = Wave.Noise,
                        Thin = 700,
                        Dull = 4200,
                        Decay = 60,
                        Volume = 1,
                    },
                    new(0.11f, 0.16f, 640)
                    {
                        SlideTo = 420,
                        Bell = true,
                        Attack = 0.002f,
                        Decay = 26,
                        Volume = 0.3f,
                    },
                    new(0.11f, 0.04f, 4)
                    {
                        Wave = Wave.Noise,
                        Thin = 900,
                        Dull = 6000,
                        Decay = 100,
                        Volume = 0.6f,
                    },
                ],
                Loud.Press
            ),
            ReelStop = Blow(1),
            ListenStop = Blow(0.8f),
            Own = new()
            {
                ["coin"] = Synth.Clip(
                    "coin",
                    0.3f,
                    [
                        new(0, 0.24f, 2200)
                        {
                            // The second bell enters 0.03 seconds later and about a fourth higher,
                            // 2940 against 2200, so that the coin rings twice in one clip.
                            Bell = true,
                            Decay = 22,
                            Volume = 0.4f,
                        },
                        new(0.03f, 0.24f, 2940)
                        {
                            Bell = true,
                            Decay = 26,
                            Volume = 0.3f,
                        },
                    ],
                    Loud.Press
                ),
                ["fire"] = Synth.Clip(
                    "fire",
                    1.2f,
                    [Blaze(1.1f, 2600), .. Synth.Tune(Phrygian.Notes("0 1 0 -1"), 0.12f, Power with { Length = 0.2f })],
                    Loud.Accent
                ),
                ["great fire"] = Synth.Clip(
                    "great fire",
                    1.6f,
                    [
                        Blaze(1.5f, 3800),
                        .. Synth.Tune(Phrygian.Notes("7 8 7 11"), 0.12f, Brass with { Length = 0.24f }),
                        .. Drum("9.7.9", 0.12f),
                    ],
                    Loud.Win
                ),
                ["howl"] = Synth.Clip("howl", 1.5f, [Throat(1.3f, 760), Blaze(1.2f, 1600), .. Beat("9", 1, 0, Gong)], Loud.Win),
                ["reach"] = Synth.Clip(
                    "reach",
                    0.9f,
                    [.. Synth.Tune(Phrygian.Notes("7 11 7 11 7 11"), 0.07f, Bell with { Length = 0.4f })],
                    Loud.Accent
                ),
                ["order"] = Synth.Clip(
                    "order",
                    0.35f,
                    Synth.Tune(Phrygian.Notes("11 14"), 0.06f, Bell with { Length = 0.26f }),
                    Loud.Press
                ),
                ["missed"] = Synth.Clip(
                    "missed",
                    0.6f,
                    Synth.Tune(Phrygian.Notes("1 0"), 0.14f, Clarinet with { Length = 0.3f }),
                    Loud.Press
                ),
                ["bonus"] = Synth.Clip(
                    "bonus",
                    2.8f,
                    [
                        .. Synth.Tune(Phrygian.Notes("0 1 3 4 5 7 8 11"), 0.09f, Brass with { Length = 0.2f }),
                        .. Chord(Phrygian.Notes("-7 0 4 7 11"), 0.76f, 1.7f, Power with { Length = 1.7f, Decay = 0.6f, Release = 0.3f })
                            .Doubled(),
                        .. Beat("5.5.7.79", 0.095f, 0, Snare),
                        .. Beat("9", 1, 0.76f, Crash),
                        Throat(1.2f, 700) with
                        {
                            Start = 0.8f,
                        },
                    ],
                    Loud.FreeGames
                ),
                // Something is promised: the rhythm hurries, and keeps its tune to itself.
                ["promise"] = Synth.Music(
                    "Suvalric promise",
                    Beat * 0.92f * 32,
                    static _ => Rock(Beat * 0.92f, round: 0, isBonus: true),
                    Loud.Music
                ),
                ["regular"] = Synth.Music(
                    "Suvalric regular bonus",
                    Beat * 32,
                    static round => [.. Rock(Beat, round + 1, isBonus: false), .. Hats(Beat)],
                    Loud.FreeMusic
                ),
            },
        };

    /// <summary>A stop is a blow: no swing, no tail.</summary>
    static AudioClip Blow(float pitch) =>
        Synth.Clip(
            "stop",
            0.2f,
            [
                new(0, 0.14f, 260 * pitch)
                {
                    // The pitch scales both tones but not the noise between them: at 0.8 the thud
                    // slides from 208 to 88 and the bell sounds at 1080, while the click keeps its
                    // colour.
                    SlideTo = 110 * pitch,
                    Attack = 0.002f,
                    Decay = 26,
                    Volume = 0.7f,
                },
                new(0, 0.05f, 5)
                {
                    Wave = Wave.Noise,
                    Thin = 800,
                    Dull = 6500,
                    Decay = 90,
                    Volume = 1.3f,
                },
                new(0.004f, 0.1f, 1350 * pitch)
                {
                    Bell = true,
                    Decay = 45,
                    Volume = 0.16f,
                },
            ],
            Loud.ReelStop
        );

    /// <summary>
    /// The noise swells for a quarter of its length, 0.275 seconds of 1.1, before it dies away.
    /// Callers set the upper filter to suit the fire: 1600 beneath the howl, 2600 for the small
    /// fire, 3800 for the great one.
    /// </summary>
    static Note Blaze(float length, float dull) =>
        new(0, length, 9)
        {
            Wave = Wave.Noise,
            Attack = length * 0.25f,
            Decay = 2,
            Thin = 350,
            Dull = dull,
            Volume = 0.8f,
            Release = 0.15f,
        };

    /// <summary>
    /// The growl sinks to 0.6 of its first pitch, from 760 to 456 in the howl. It begins at 0
    /// unless a caller moves it: the bonus clip sets its start to 0.8, just after the chord that
    /// enters at 0.76.
    /// </summary>
    static Note Throat(float length, float pitch) =>
        new(0, length, pitch)
        {
            Wave = Wave.Saw,
            SlideTo = pitch * 0.6f,
            Ratio = 0.06f,
            Bend = 8,
            Breath = 0.35f,
            Attack = 0.08f,
            Decay = 2,
            Thin = 420,
            Dull = 2200,
            Volume = 1.4f,
            Release = 0.12f,
        };

    /// <summary>
    /// Each part has to fill eight bars of eight half beats. The bass note at bar 2, place 3 is the
    /// 19th half beat, so it starts at 9.5 beats. Drum patterns need eight signs for the same
    /// reason; bar 7 has a fuller snare that leads back to the start. The round picks the lead by
    /// its remainder of 4: brass, guitar, solo, then none. A bonus adds cymbals and a stronger last
    /// shaker stroke.
    /// </summary>
    static IEnumerable<Note> Rock(float beat, int round, bool isBonus) =>
        [
            .. Chords.SelectMany((chord, bar) => Riff(chord, bar * 4 * beat, beat)).Doubled(),
            .. Chords.SelectMany(
                (chord, bar) =>
                    Enumerable
                        .Range(0, 8)
                        .Select(i =>
                            Bass with
                            {
                                Start = (bar * 8 + i) * beat / 2,
                                Length = beat * 0.45f,
                                Pitch = Synth.Note(int.Parse(chord.Split(' ')[0]) - 12),
                            }
                        )
            ),
            .. Enumerable
                .Range(0, 8)
                .SelectMany(bar =>
                    (Note[])
                        [
                            .. Beat(bar % 2 == 0 ? "8...5.8." : "8..58...", beat / 2, bar * 4 * beat, Kick),
                            .. Beat(bar == 7 ? "..9.5579" : "..9...9.", beat / 2, bar * 4 * beat, Snare),
                            .. Beat("3232323" + (isBonus ? "5" : "2"), beat / 2, bar * 4 * beat, Shaker),
                        ]
                ),
            .. (round % 4) switch
            {
                1 => Synth.Tune(Phrygian.Notes(Tune), beat / 2, Brass with { Length = beat * 0.7f, Volume = 0.22f }),
                2 => Synth
                    .Tune(Phrygian.Notes(Tune), beat / 2, Power with { Length = beat * 0.8f, Volume = 0.2f, Sway = 0.006f })
                    .Raised(1),
                3 => Solo(Chords, Phrygian, beat, round, Power with { Length = beat * 0.5f, Volume = 0.18f, Sway = 0.006f }, octaves: 1),
                _ => [],
            },
            .. isBonus ? Hats(beat) : [],
        ];

    /// <summary>Root and fifth, chopped.</summary>
    static IEnumerable<Note> Riff(string chord, float start, float beat)
    {
        // Half beats 2 and 5 have no stroke. The strokes before them, 1 and 4, last 0.8 of a beat
        // instead of 0.4 and ring across the gap: the one at 0.5 ends at 1.3, before the next at
        // 1.5. Three notes sound together, each at 0.07 where the guitar alone has 0.16.
        var root = int.Parse(chord.Split(' ')[0]) - 12;
        foreach (var eighth in (int[])[0, 1, 3, 4, 6, 7])
        foreach (var note in (int[])[root, root + 7, root + 12])
            yield return Power with
            {
                Start = start + eighth * beat / 2,
                Length = beat * (eighth is 1 or 4 ? 0.8f : 0.4f),
                Pitch = Synth.Note(note),
                Volume = 0.07f,
            };
    }

    /// <summary>
    /// The 64 half beats cover the whole loop. The odd ones fall between the beats and are the
    /// louder, 0.18 against 0.08, which drives the rhythm on. The regular bonus adds these itself,
    /// since it calls Rock with isBonus false.
    /// </summary>
    static IEnumerable<Note> Hats(float beat) =>
        Enumerable.Range(0, 64).Select(i => Cymbal with { Start = i * beat / 2, Volume = i % 2 == 0 ? 0.08f : 0.18f });
}
