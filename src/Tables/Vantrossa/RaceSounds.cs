/*
 * Makes the sounds of the race from notes: a few templates are copied with other starts, pitches
 * and volumes, and Synth turns the lists of them into clips. Gallop, Murmur, Cheer and March write
 * the longer lists by arithmetic instead of chance, so they come out the same each time. Static
 * fields are set from top to bottom, so the templates must stay above the clips that use them, and
 * Cheers and Friends must be set before Commentary sorts them into groups for the voice. Prepare
 * hands the clips of the race over in one go; the band's music is not among them.
 */
using BetModule;

namespace BetGameModule;

/// <summary>A summer afternoon at the races: a band on the lawn, and then hooves and the voice of the crowd.</summary>
static class RaceSounds
{
    /// <summary>
    /// A bar is 4 × 0.36 = 1.44 seconds. The music's length, the tuba, the reeds and the solo are
    /// all reckoned from these two, so a new tempo needs a change here alone.
    /// </summary>
    const float Beat = 0.36f,
        Bar = Beat * 4;

    /// <summary>
    /// The low half of a hoofbeat, falling in pitch to 52. Gallop sets another start, volume, pitch
    /// and side but leaves the end of the slide, so all horses land on the same low tone.
    /// </summary>
    static readonly Note Thud = new(0, 0.13f, 92)
    {
        SlideTo = 52,
        Attack = 0.002f,
        Decay = 26,
        Volume = 0.75f,
    };
    /// <summary>
    /// The noisy half of a hoofbeat. Gallop lays it on the same start and side as the thud, so that
    /// the two are heard as one.
    /// </summary>
    static readonly Note Turf = new(0, 0.06f, 5)
    {
        Wave = Wave.Noise,
        Attack = 0.002f,
        Decay = 60,
        Thin = 600,
        Dull = 3200,
        Volume = 2.2f,
    };
    /// <summary>
    /// The pitch of 0 is a blank, as the numbers in the tunes give the notes. Lengths are set with
    /// each tune.
    /// </summary>
    static readonly Note Bugle = new(0, 0.3f, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.02f,
        Opens = 0.05f,
        Decay = 0.6f,
        Dull = 3000,
        Volume = 0.3f,
        Sway = 0.004f,
        Release = 0.06f,
    };
    /// <summary>
    /// The breath of a crowd without single voices, used by both Murmur and Cheer.
    /// </summary>
    static readonly Note People = new(0, 1, 7)
    {
        Wave = Wave.Noise,
        Attack = 0.35f,
        Decay = 0.4f,
        Thin = 320,
        Dull = 1500,
        Volume = 0.5f,
        Release = 0.5f,
    };
    /// <summary>
    /// One person in the crowd. Whoever copies it must set a pitch, for the 0 here is a blank.
    /// </summary>
    static readonly Note Voice = new(0, 1, 0)
    {
        Wave = Wave.Saw,
        Attack = 0.25f,
        Decay = 0.8f,
        Thin = 240,
        Dull = 900,
        Volume = 0.05f,
        Sway = 0.02f,
        Breath = 0.5f,
        Release = 0.4f,
    };

    /// <summary>
    /// Eight bars make 11.52 seconds a round. March is handed over as a method and not as finished
    /// notes, so that each round can have its own tune.
    /// </summary>
    public static readonly AudioClip Music = Synth.Music("racecourse band", 8 * Bar, March, Loud.Music);

    /// <summary>The call to the post.</summary>
    public static readonly AudioClip Opening = Synth.Clip(
        "call to the post",
        2.7f,
        [
            .. Synth.Tune("-2 3 7 10 10 10 7 7 7 3 7 3 -2", 0.13f, Bugle with { Length = 0.16f }),
            .. Synth.Tune("3 7 10 15", 0.13f, Bugle with { Start = 1.75f, Length = 0.2f }),
            .. Synth.Tune("-9 -2 3", 0, Bugle with { Start = 2.14f, Length = 0.5f, Volume = 0.14f }),
        ],
        Loud.Accent
    );

    /// <summary>Six doors at once, and a bell.</summary>
    public static readonly AudioClip Gate = Synth.Clip(
        "starting gate",
        1.6f,
        [
            new(0, 0.16f, 210)
            {
                Ratio = 2.3f,
                Bend = 2.4f,
                Attack = 0.001f,
                Decay = 20,
                Volume = 0.7f,
            },
            new(0.03f, 0.2f, 6)
            {
                Wave = Wave.Noise,
                Dull = 3200,
                Decay = 22,
                Volume = 0.6f,
            },
            .. Enumerable
                .Range(0, 9)
                .Select(static i => new Note(0.1f + i * 0.07f, 0.4f, 1180)
                {
                    Bell = true,
                    Decay = 7,
                    Volume = 0.22f,
                }),
        ],
        Loud.Win
    );

    /// <summary>Three beats and a breath, six times over.</summary>
    public static readonly AudioClip Hooves = Synth.Clip("gallop", 2.04f, Gallop(), Loud.Accent, loops: true);

    /// <summary>
    /// It runs for 8 seconds because Murmur spreads its notes that far: 16 swells half a second
    /// apart, and 40 voices a fifth of a second apart.
    /// </summary>
    public static readonly AudioClip Crowd = Synth.Clip("racecourse crowd", 8, Murmur(), Loud.Music, loops: true);

    /// <summary>
    /// Two short clicks of noise 0.07 seconds apart, the second duller and softer than the first.
    /// </summary>
    public static readonly AudioClip Camera = Synth.Clip(
        "photograph at the line",
        0.5f,
        [
            new(0, 0.03f, 9)
            {
                Wave = Wave.Noise,
                Dull = 7000,
                Decay = 90,
                Volume = 0.8f,
            },
            new(0.07f, 0.05f, 9)
            {
                Wave = Wave.Noise,
                Dull = 5000,
                Decay = 70,
                Volume = 0.6f,
            },
        ],
        Loud.ReelStop
    );

    /// <summary>From a few voices to the whole stand.</summary>
    static readonly AudioClip[] Cheers =
    [
        .. Enumerable
            .Range(0, 4)
            .Select(static size => Synth.Clip($"racecourse cheer {size}", 1.4f + size * 0.7f, Cheer(size), Loud.ReelStop + size * 2)),
    ];

    /// <summary>A horse's friends in the stand shout a little higher or lower than others.</summary>
    static readonly AudioClip[] Friends =
    [
        .. Enumerable
            .Range(0, 6)
            .Select(static horse =>
                Synth.Clip(
                    $"friends of horse {horse + 1}",
                    1.3f,
                    Enumerable
                        .Range(0, 5)
                        .Select(i =>
                            Voice with
                            {
                                Start = i * 0.04f,
                                Length = 0.9f,
                                Pitch = 170 + horse * 24 + i * 61,
                                SlideTo = 210 + horse * 24 + i * 66,
                                Volume = 0.12f,
                                Pan = (i - 2) * 0.3f,
                            }
                        ),
                    Loud.ReelStop
                )
            ),
    ];

    /// <summary>What is heard below the commentary's words.</summary>
    public static VantrossaAudioParameter Commentary() =>
        new()
        {
            RaillingAudio = Plain(2, 1),
            TrackFrontAudio = Named(3),
            TrackFront2Audio = Named(3),
            TrackFrontStopTimeAudio = [.. Named(1), .. Plain(1, 1)],
            TrackCurveStartAudio = Plain(2, 0),
            TrackCurveAudio = Named(2),
            TrackCurveStopTimeAudio = Plain(2, 1),
            TrackSprintStartAudio = Plain(2, 2),
            TrackSprintAudio = Named(3),
            TrackSurpassAudio = Named(3),
            TrackSprintStopTimeAudio = [.. Named(1), .. Plain(1, 2)],
            ChampionAudio = Each(3, 3),
            RunnerUpAudio = Each(2, 1),
        };

    /// <summary>
    /// A new clip for the race has to be added to this list to be prepared with the others.
    /// </summary>
    public static void Prepare() => AudioClip.Prepare([Opening, Gate, Hooves, Crowd, Camera, .. Cheers, .. Friends]);

    /// <summary>
    /// Each group holds six clips, one for each horse in the order of their numbers, so a place in
    /// the group stands for a horse.
    /// </summary>
    static List<Audios_Array> Named(int ways) => Groups(ways, Friends);

    /// <summary>
    /// Each group holds a single clip, the same for whichever horse. The size is an index into
    /// Cheers, so it runs from 0 to 3.
    /// </summary>
    static List<Audios_Array> Plain(int ways, int size) => Groups(ways, [Cheers[size]]);

    /// <summary>
    /// The same cheer six times, so that a group can be asked by horse like those of Named, though
    /// all horses sound alike.
    /// </summary>
    static List<Audios_Array> Each(int ways, int size) => Groups(ways, [.. Enumerable.Repeat(Cheers[size], 6)]);

    /// <summary>
    /// Makes as many groups as there are ways. The spread gives each group an array of its own, so
    /// changing one leaves the others as they are; the clips in them are shared.
    /// </summary>
    static List<Audios_Array> Groups(int ways, AudioClip[] clips) =>
        [.. Enumerable.Range(0, ways).Select(_ => new Audios_Array { audios = [.. clips] })];

    /// <summary>
    /// Six horses with four strides of three beats, and two notes to a beat, make 144 notes. The
    /// four strides of 0.51 seconds fill the 2.04 seconds of the loop, so a change of the stride
    /// needs a change of the clip's length.
    /// </summary>
    static IEnumerable<Note> Gallop()
    {
        for (var horse = 0; horse < 6; horse++)
        for (var step = 0; step < 4; step++)
            foreach (var (beat, volume) in ((float, float)[])[(0, 0.6f), (0.115f, 0.8f), (0.21f, 1)])
            {
                // The last product is taken before the remainder, which gives each horse a delay
                // within one stride. Horse 5 is 0.415 seconds late, so the second beat of its
                // second stride falls at 0.51 + 0.115 + 0.415 = 1.04.
                var start = step * 0.51f + beat + horse * 0.083f % 0.51f;
                // Spreads the horses evenly from -0.55 to 0.55, with the middle between the third
                // and the fourth.
                var pan = (horse - 2.5f) * 0.22f;
                // The beats of a stride grow louder: the first has 0.75 × 0.6 = 0.45, the third
                // the full 0.75. Pitches go from 84 to 109 by horse.
                yield return Thud with
                {
                    Start = start,
                    Volume = Thud.Volume * volume,
                    Pitch = 84 + horse * 5,
                    Pan = pan,
                };
                yield return Turf with
                {
                    Start = start,
                    Volume = Turf.Volume * volume,
                    Pan = pan,
                };
            }
    }

    /// <summary>
    /// Two layers: slow swells of noise, and above them single voices.
    /// </summary>
    static IEnumerable<Note> Murmur()
    {
        // A swell lasts 1.6 seconds and the next begins after 0.5, so they overlap without a gap.
        // The sine moves the volume between 0.2 and 0.5.
        for (var i = 0; i < 16; i++)
            yield return People with
            {
                Start = i * 0.5f,
                Length = 1.6f,
                Pitch = 7 + i,
                Volume = 0.35f + 0.15f * MathF.Sin(i * 2.3f),
                Pan = MathF.Sin(i * 1.7f) * 0.6f,
            };
        // The remainders scatter the voices without chance. Voice 4 starts at 150 + 332 % 260 =
        // 222 and slides to 140 + 284 % 240 = 184; others rise.
        for (var i = 0; i < 40; i++)
            yield return Voice with
            {
                Start = i * 0.2f,
                Length = 0.7f,
                Pitch = 150 + i * 83 % 260,
                SlideTo = 140 + i * 71 % 240,
                Pan = MathF.Sin(i * 2.9f) * 0.8f,
            };
    }

    /// <summary>
    /// The size, from 0 to 3, makes a cheer longer and brighter and gives it more voices.
    /// </summary>
    static IEnumerable<Note> Cheer(int size)
    {
        // A tenth of a second less than the clip that Cheers makes for the same size: size 2 has
        // 2.7 seconds of 2.8. The two formulas belong together.
        var length = 1.3f + size * 0.7f;
        yield return People with
        {
            Length = length,
            Attack = 0.25f,
            Volume = 0.6f,
            Dull = 1700 + size * 300,
        };
        // A thinner, higher layer. It starts 0.1 later and is 0.1 shorter, so both end at the same
        // time.
        yield return People with
        {
            Start = 0.1f,
            Length = length - 0.1f,
            Pitch = 23,
            Thin = 700,
            Dull = 3000,
            Volume = 0.3f,
        };
        // From 8 voices to 32, each 0.05 seconds after the one before, so that the shout gathers.
        // Voice 2 rises from 190 + 194 = 384 to 260 + 194 = 454.
        for (var i = 0; i < 8 + size * 8; i++)
            yield return Voice with
            {
                Start = i * 0.05f,
                Length = length * 0.6f,
                Pitch = 190 + i * 97 % 330,
                SlideTo = 260 + i * 97 % 380,
                Volume = 0.07f,
                Pan = MathF.Sin(i * 2.1f) * 0.8f,
            };
    }

    /// <summary>Two-four time, with a tuba that never gets tired.</summary>
    static IEnumerable<Note> March(int round)
    {
        // Four notes of one beat each, so either fills a bar. They also name the harmony: reeds
        // and solo choose their chords by comparing a bar with Away.
        const string Home = "-21 -14 -21 -14",
            Away = "-14 -19 -14 -19";
        // One entry for each of the eight bars. The last is neither Home nor Away and so gets the
        // chord of Home, as whatever differs from Away does.
        string[] basses = [Home, Away, Away, Home, Home, Away, Away, "-21 . -21 ."];
        // Steps here are half beats of 0.18 seconds, dots counted, so 64 of them fill a round. The
        // first tune has 32 in each of its two lines.
        string[] tunes =
        [
            "3 . 3 5 7 . 3 . 10 . 8 7 5 . . . 8 . 8 7 5 . 2 . 5 . 7 5 3 . . . "
                + "3 . 3 5 7 . 10 . 15 . 14 12 10 . . . 12 10 8 7 5 . 8 . 3 . . . 3 . . .",
            "",
            "10 . . 12 10 . 7 . 8 . . 10 8 . 5 . 5 . . 7 5 . 2 . 3 5 7 5 3 . . . "
                + "10 . . 12 10 . 15 . 14 . 12 . 10 . . . 8 10 8 5 2 . 5 . 3 . . . . . . .",
            "15 . . . 14 . . . 14 . . . 10 . . . 8 . . . 7 . 5 . 3 . . . . . . .",
            "",
            "",
        ];
        var tuba = new Note(0, 0.3f, 0)
        {
            Wave = Wave.Saw,
            Attack = 0.01f,
            Decay = 4,
            Dull = 1000,
            Volume = 0.34f,
        };
        var reed = new Note(0, 0.14f, 0)
        {
            Wave = Wave.Square,
            Attack = 0.01f,
            Decay = 7,
            Dull = 1800,
            Volume = 0.09f,
        };
        var flute = new Note(0, 0.24f, 0)
        {
            Wave = Wave.Triangle,
            Attack = 0.015f,
            Decay = 3,
            Dull = 3600,
            Volume = 0.24f,
            Breath = 0.08f,
            Release = 0.05f,
        };
        // It needs no tune, so it has its number here and is copied straight to its beats.
        var drum = new Note(0, 0.07f, 3)
        {
            Wave = Wave.Noise,
            Decay = 50,
            Thin = 1400,
            Dull = 6000,
            Volume = 0.16f,
        };
        // Reeds come half a beat late, the first at 0.18 seconds, and their step of 0 lets the
        // three notes sound together as a chord. The drum has the odd beats, counted from 0. Tunes
        // go round by the remainder, so round 7 takes the second. In rounds 1 and 5 of each six
        // the flute also plays a solo over the chords of the bars, which gets the round's number
        // as well.
        return
        [
            .. basses.SelectMany((notes, bar) => Synth.Tune(notes, Beat, tuba with { Start = bar * Bar })),
            .. Enumerable
                .Range(0, 32)
                .SelectMany(beat =>
                    Synth.Tune(basses[beat / 4] == Away ? "-4 -2 2" : "-5 -2 3", 0, reed with { Start = (beat + 0.5f) * Beat })
                ),
            .. Enumerable.Range(0, 32).Where(static beat => beat % 2 == 1).Select(beat => drum with { Start = beat * Beat }),
            .. Synth.Tune(tunes[round % tunes.Length], Beat / 2, flute),
            .. round % 6 is 1 or 5
                ? Synth.Solo(
                    [.. basses.Select(static notes => notes == Away ? "-4 -2 2" : "-5 -2 3")],
                    [3, 5, 7, 8, 10, 12, 14, 15, 17],
                    Bar,
                    round,
                    flute
                )
                : [],
        ];
    }
}
