/// <summary>What the sea sounds like: soft shots, bubbles, coins, and music for each of its places.</summary>
public sealed class FishSounds : Component
{
    /// <summary>
    /// Length of one bar in seconds. The music and every note length in Under are multiples of it,
    /// so a new value changes the tempo without breaking the fit.
    /// </summary>
    const float Bar = 2.6f;

    /// <summary>
    /// A tone that drops from 620 to 210 within 0.1 s, under a noise half as long that gives the
    /// attack its edge.
    /// </summary>
    public static readonly AudioClip Shot = Synth.Clip(
        "fish shot",
        0.16f,
        [
            new(0, 0.1f, 620)
            {
                SlideTo = 210,
                Decay = 26,
                Attack = 0.001f,
                Volume = 0.6f,
            },
            new(0, 0.05f, 2)
            {
                Wave = Wave.Noise,
                Dull = 2600,
                Decay = 90,
                Volume = 0.4f,
            },
        ],
        Loud.Click + 2
    );

    /// <summary>
    /// Five short chirps 0.035 s apart. i % 3 makes the starts run 480, 720, 960, 480, 720 and the
    /// pans -0.5, 0, 0.5, -0.5, 0, while the slide's end climbs steadily from 900 to 1380. The last
    /// ends at 0.21 s, inside the clip's 0.3.
    /// </summary>
    public static readonly AudioClip Net = Synth.Clip(
        "fish net",
        0.3f,
        [
            .. Enumerable
                .Range(0, 5)
                .Select(static i => new Note(i * 0.035f, 0.07f, 480 + i % 3 * 240)
                {
                    SlideTo = 900 + i * 120,
                    Decay = 30,
                    Volume = 0.35f,
                    Pan = (i % 3 - 1) * 0.5f,
                }),
        ],
        Loud.Click
    );

    /// <summary>The last seconds of a hunt.</summary>
    public static readonly AudioClip Tick = Synth.Clip("fish tick", 0.12f, [new(0, 0.08f, 1320) { Decay = 45, Volume = 0.5f }], Loud.Press);

    /// <summary>A fish has been caught: the dearer, the richer it sounds.</summary>
    public static readonly AudioClip[] Catches =
    [
        .. ((string[])["12 15", "12 15 20", "8 12 15 20 24", "3 8 12 15 20 24 27"]).Select(
            static (tune, size) =>
                Synth.Clip(
                    $"fish catch {size}",
                    0.9f + size * 0.3f,
                    [
                        .. Synth.Tune(
                            tune,
                            0.07f,
                            new Note(0, 0.8f + size * 0.2f, 0)
                            {
                                Bell = true,
                                Attack = 0.002f,
                                Decay = 4,
                                Volume = 0.3f,
                            }
                        ),
                        .. Enumerable
                            .Range(0, 4 + size * 5)
                            .Select(static i => new Note(0.2f + i * 0.04f, 0.12f, 2600 + i * 797 % 1900)
                            {
                                Bell = true,
                                Decay = 18,
                                Volume = 0.13f,
                                Pan = i % 5 * 0.3f - 0.6f,
                            }),
                    ],
                    Loud.Accent + size * 1.5f
                )
        ),
    ];

    /// <summary>
    /// A rising run of five notes 0.08 s apart, then three bells that take over at 0.4 s, just
    /// where a sixth note would fall. The last bell starts at 0.5 s and lasts 0.7, which fills the
    /// 1.2 s exactly, so a longer bell needs a longer clip. HasNotes knows this clip, so it is
    /// played in the music's key.
    /// </summary>
    public static readonly AudioClip Weapon = Synth.Clip(
        "fish weapon",
        1.2f,
        [
            .. Synth.Tune(
                "0 7 12 15 19",
                0.08f,
                new Note(0, 0.7f, 0)
                {
                    Wave = Wave.Saw,
                    Dull = 3200,
                    Attack = 0.01f,
                    Decay = 3,
                    Volume = 0.22f,
                }
            ),
            .. Synth.Tune(
                "24 27 31",
                0.05f,
                new Note(0.4f, 0.7f, 0)
                {
                    Bell = true,
                    Decay = 4,
                    Volume = 0.2f,
                }
            ),
        ],
        Loud.Scatter
    );

    /// <summary>
    /// Noise that swells for 0.04 s, over a low tone that sinks one octave, from 120 to 60.
    /// </summary>
    public static readonly AudioClip Fire = Synth.Clip(
        "fish fire",
        0.8f,
        [
            new(0, 0.75f, 3)
            {
                Wave = Wave.Noise,
                Dull = 1500,
                Attack = 0.04f,
                Decay = 3,
                Volume = 0.8f,
            },
            new(0, 0.6f, 120)
            {
                SlideTo = 60,
                Wave = Wave.Saw,
                Dull = 700,
                Decay = 4,
                Volume = 0.4f,
            },
        ],
        Loud.Accent
    );

    /// <summary>
    /// A rush of noise with nine bubbles in it. The product with 311, taken modulo 500, scatters
    /// their pitches without chance: 300, 611, 422, 733 and so on. Each slides up to 900, and the
    /// pans step through left, middle and right.
    /// </summary>
    public static readonly AudioClip Water = Synth.Clip(
        "fish water",
        0.8f,
        [
            new(0, 0.75f, 2)
            {
                Wave = Wave.Noise,
                Dull = 3800,
                Thin = 500,
                Attack = 0.08f,
                Decay = 2.5f,
                Volume = 0.6f,
            },
            .. Enumerable
                .Range(0, 9)
                .Select(static i => new Note(i * 0.06f, 0.09f, 300 + i * 311 % 500)
                {
                    SlideTo = 900,
                    Decay = 20,
                    Volume = 0.25f,
                    Pan = i % 3 * 0.6f - 0.6f,
                }),
        ],
        Loud.Accent
    );

    /// <summary>
    /// Four layers: a deep drop from 92 to 28, a dull rumble, a middle band, and a short bright
    /// crack that comes 0.02 s late.
    /// </summary>
    public static readonly AudioClip Boom = Synth.Clip(
        "fish boom",
        1.5f,
        [
            new(0, 1.3f, 92)
            {
                SlideTo = 28,
                Attack = 0.002f,
                Decay = 3,
                Volume = 0.9f,
            },
            new(0, 1, 3)
            {
                Wave = Wave.Noise,
                Dull = 900,
                Attack = 0.002f,
                Decay = 4,
                Volume = 0.8f,
            },
            // Small loudspeakers have nothing of what lies deeper.
            new(0, 1.1f, 5)
            {
                Wave = Wave.Noise,
                Thin = 600,
                Dull = 3200,
                Attack = 0.002f,
                Decay = 3.5f,
                Volume = 1.4f,
            },
            new(0.02f, 0.3f, 3)
            {
                Wave = Wave.Noise,
                Dull = 6000,
                Decay = 16,
                Volume = 0.4f,
            },
        ],
        Loud.Scatter
    );

    /// <summary>
    /// Twelve crackles 0.045 s apart over one falling tone. Their volume goes down from 0.7 to
    /// 0.37, and their pans jump through -0.6, -0.2, 0.2 and 0.6, so that the discharge seems to
    /// run across the sea.
    /// </summary>
    public static readonly AudioClip Thunder = Synth.Clip(
        "fish thunder",
        0.7f,
        [
            .. Enumerable
                .Range(0, 12)
                .Select(static i => new Note(i * 0.045f, 0.05f, 3)
                {
                    Wave = Wave.Noise,
                    Thin = 1800,
                    Dull = 9000,
                    Decay = 60,
                    Volume = 0.7f - i * 0.03f,
                    Pan = i % 4 * 0.4f - 0.6f,
                }),
            new(0, 0.6f, 1400)
            {
                SlideTo = 160,
                Wave = Wave.Saw,
                Dull = 4000,
                Decay = 6,
                Volume = 0.2f,
            },
        ],
        Loud.Accent
    );

    /// <summary>
    /// Three equal calls, 0.75 s apart and 0.6 s long, which leaves a gap of 0.15 s between them.
    /// The last ends at 2.1 s of the 2.4.
    /// </summary>
    public static readonly AudioClip Alarm = Synth.Clip(
        "fish alarm",
        2.4f,
        [
            .. Enumerable
                .Range(0, 3)
                .SelectMany(static i =>
                    (Note[])
                        [
                            new(i * 0.75f, 0.6f, 392)
                            {
                                // From 392 up to 554 is half an octave. The second voice stays at
                                // 98, two octaves below the start.
                                SlideTo = 554,
                                Wave = Wave.Saw,
                                Dull = 2600,
                                Attack = 0.05f,
                                Decay = 1,
                                Volume = 0.4f,
                                Release = 0.1f,
                            },
                            new(i * 0.75f, 0.6f, 98)
                            {
                                Wave = Wave.Triangle,
                                Attack = 0.03f,
                                Decay = 1,
                                Volume = 0.3f,
                                Release = 0.1f,
                            },
                        ]
                ),
        ],
        Loud.Win
    );

    /// <summary>
    /// A long swell with sixty bubbles that cross from the left (pan -1) to nearly the right
    /// (0.97). They start between 0.6 s and 4.73 s, so they lie within the noise.
    /// </summary>
    public static readonly AudioClip Surge = Synth.Clip(
        "fish wave",
        5.6f,
        [
            new(0, 5.4f, 2)
            {
                // The attack of 2.6 s and the release of 2.4 s take up nearly the whole 5.4 s.
                // Whoever shortens the note must shorten these as well.
                Wave = Wave.Noise,
                Dull = 2400,
                Thin = 180,
                Attack = 2.6f,
                Decay = 0,
                Volume = 0.6f,
                Release = 2.4f,
            },
            .. Enumerable
                .Range(0, 60)
                .Select(static i => new Note(0.6f + i * 0.07f, 0.12f, 260 + i * 211 % 700)
                {
                    SlideTo = 1100,
                    Decay = 16,
                    Volume = 0.16f,
                    Pan = i / 30f - 1,
                }),
        ],
        Loud.Accent
    );

    /// <summary>The five places: how many half tones above the first, and how their tunes run.</summary>
    static readonly (int Key, string[] Tunes)[] Places =
    [
        (0, ["12 . 15 19 . 15 . 12 . 10 . 12 . . . .", ". . 19 . 22 . 19 15 . 12 . 15 . . 10 ."]),
        (-4, ["7 . . 10 . . 12 . . 10 . . 7 . . .", "15 . . . 14 . . . 12 . . . 10 . . ."]),
        (3, ["19 15 12 . 19 15 12 . 17 14 10 . 17 14 10 .", "24 . . 22 . . 19 . . . . . 15 . . ."]),
        (-7, [". . . . 12 . . . . . . . 15 . . .", "7 . . . . . 8 . . . . . 7 . . ."]),
        (5, ["12 . 12 14 15 . . 19 . 17 15 . 14 . . .", "19 . 17 . 15 . 14 . 12 . . . 7 . . ."]),
    ];

    /// <summary>
    /// One piece for each entry of Places, in the same order, so a place's number serves as index
    /// for both. Static fields are initialised in the order they are written: Places has to stay
    /// above this one, or it would still be null here.
    /// </summary>
    static readonly AudioClip[] Music =
    [
        .. Places.Select(
            static (place, number) =>
                Synth.Music($"fish music {number}", 8 * Bar, round => Under(place.Key, place.Tunes, round), Loud.Music)
        ),
    ];

    /// <summary>
    /// One reverb for all places: Enter hands over the same one each time, and only the tuning
    /// beside it changes.
    /// </summary>
    readonly Reverb _water = new(0.3f);
    /// <summary>
    /// Set in Created; Play can't be used before that.
    /// </summary>
    AudioSource _source = null!;

    protected override void Created()
    {
        _source = Owner.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        // The sounds of shooting, catching and winning a weapon are prepared ahead. The other
        // effects and the music are not prepared here.
        foreach (var clip in (AudioClip[])[Shot, Net, .. Catches, Weapon])
            clip.Prepare();
        // The first place is number 0 without the setter ever having run, so the mixer has to be
        // told of it here.
        Enter();
    }

    /// <summary>The place whose music plays.</summary>
    public int Place
    {
        // An index into Places and Music, from 0 to 4.
        get;
        set
        {
            // Stored first, because Enter reads the key through this property. With the order
            // turned round the mixer would be tuned to the place just left.
            field = value;
            Enter();
        }
    }

    /// <summary>
    /// Only looks the clip up: it neither starts it nor changes Place. A number outside 0 to 4
    /// throws.
    /// </summary>
    public static AudioClip MusicOf(int place) => Music[place];

    /// <summary>What has notes sounds in the music's key.</summary>
    float Tuning => MathF.Pow(2, (Places[Place].Key + 18) % 12 / 12f - 0.5f);

    /// <summary>All places are in minor; the house's bells, which are in F major, ring in the major that shares its notes.</summary>
    void Enter() => World.Mixer.Enter(_water, MathF.Pow(2, (Places[Place].Key + 25) % 12 / 12f - 0.5f));

    /// <summary>
    /// For sounds that come from no special side and are not varied. Unlike PlayAnew it drops
    /// nothing when the same clip is asked for twice in a frame.
    /// </summary>
    public void Play(AudioClip clip)
    {
        // The source is shared, so its pitch is set anew for each clip; otherwise a shot after a
        // catch would keep the catch's tuning. Tuning folds the key into -6 to 5 half tones: a key
        // of -4 gives 14 % 12 = 2 and thus -4 again, while -7 gives 11 and thus +5, the same note
        // an octave higher. Keys below -18 would make the remainder negative and break this.
        _source.Pitch = HasNotes(clip) ? Tuning : 1;
        _source.PlayOnce(clip);
    }

    /// <summary>What is heard all the time never sounds quite the same, and from where it is.</summary>
    /// <param name="volume">Below 1 for what others do: of that, one in a frame is enough.</param>
    /// <param name="x">Where, from -1 at the left to 1 at the right.</param>
    public void PlayAnew(AudioClip clip, float volume, float x)
    {
        // Asked once and used twice: for whether a repeat is dropped, and for how the pitch is
        // chosen.
        var hasNotes = HasNotes(clip);
        // A repeat within the frame is dropped if it has notes or is quieter than 1. One's own
        // shots, without notes and at full volume, may pile up.
        if (!World.Mixer.IsFirst(clip) && (hasNotes || volume < 1))
            return;
        // Loudness always varies a little, pitch only for clips without notes, since a chance
        // pitch would put the others out of tune with the music. The pan reaches 0.6 at most, so
        // nothing is heard from one side alone.
        World.Mixer.Play(
            clip,
            HouseSounds.SoundGroup,
            volume * World.Chance.Range(0.8f, 1f),
            loops: false,
            hasNotes ? Tuning : World.Chance.Range(0.92f, 1.09f),
            x * 0.6f
        );
    }

    /// <summary>
    /// A new clip with a melody has to be added here, or it will be played untuned and, through
    /// PlayAnew, at a chance pitch.
    /// </summary>
    static bool HasNotes(AudioClip clip) => clip == Weapon || Catches.Contains(clip);

    /// <summary>Eight bars: a wide slow chord, a harp that runs up and down it, and now and then a tune on glass.</summary>
    static IEnumerable<Note> Under(int key, string[] tunes, int round)
    {
        // Each chord lasts two bars, so the four fill the eight. Each must have exactly four
        // notes, as Run counts on that. The bass below follows the same order, one octave under
        // each chord's first note: -24 for -12, -28 for -16.
        string[] chords = ["-12 -5 0 3", "-16 -9 -4 0", "-9 -2 3 7", "-14 -7 -2 2"];
        // The factor for the key's half tones: 0 gives 1, and -4 gives about 0.79. The tunes are
        // all written in one key and moved only at the end.
        var lift = MathF.Pow(2, key / 12f);
        // Longer than the two bars until the next chord, so that chords melt into each other: 6.24
        // s against 5.2.
        var pad = new Note(0, Bar * 2.4f, 0)
        {
            Wave = Wave.Triangle,
            Attack = 1.1f,
            Decay = 0,
            Dull = 2400,
            Volume = 0.15f,
            Sway = 0.004f,
            Release = 1.2f,
        };
        var harp = new Note(0, 1.8f, 0)
        {
            Wave = Wave.Pluck,
            Volume = 0.19f,
            Dull = 4200,
            Release = 0.3f,
        };
        var glass = new Note(0, 2.2f, 0)
        {
            Ratio = 3,
            Bend = 0.5f,
            Attack = 0.01f,
            Decay = 2,
            Volume = 0.11f,
            Release = 0.5f,
        };
        // A little shorter than its two bars, which leaves a breath of about half a second before
        // the next root.
        var bass = new Note(0, Bar * 1.8f, 0)
        {
            Attack = 0.05f,
            Decay = 0.7f,
            Volume = 0.22f,
            Release = 0.4f,
        };
        // The chord is laid twice, left and right, 0.03 s apart, which makes it wide. The harp's
        // shape shifts with chord and round: round 0 takes 0, 1, 2, 0 and round 1 takes 1, 2, 0,
        // 1. Every third round has no glass. Otherwise even rounds have the first tune in bars 1
        // to 4, odd ones the second in bars 5 to 8: sixteen steps of a quarter bar fill four bars.
        // The whole repeats after six rounds.
        return (
            (IEnumerable<Note>)
                [
                    .. chords.SelectMany((chord, i) => Synth.Tune(chord, 0, pad with { Start = i * 2 * Bar, Pan = -0.5f })),
                    .. chords.SelectMany((chord, i) => Synth.Tune(chord, 0, pad with { Start = i * 2 * Bar + 0.03f, Pan = 0.5f })),
                    .. chords.SelectMany(
                        (chord, i) =>
                            Synth.Tune(
                                string.Join(' ', Run(chord, (i + round) % 3)),
                                Bar / 8,
                                harp with
                                {
                                    Start = i * 2 * Bar,
                                    Pan = i % 2 * 0.6f - 0.3f,
                                }
                            )
                    ),
                    .. Synth.Tune("-24 -28 -21 -26", 2 * Bar, bass),
                    .. round % 3 == 2 ? [] : Synth.Tune(tunes[round % tunes.Length], Bar / 4, glass with { Start = round % 2 * 4 * Bar }),
                ]
        ).Select(note => note with { Pitch = note.Pitch * lift, SlideTo = note.SlideTo * lift });
    }

    /// <summary>
    /// Turns a chord into sixteen steps for the harp, written as Synth.Tune reads them. At an
    /// eighth of a bar each, they fill the chord's two bars.
    /// </summary>
    static IEnumerable<string> Run(string chord, int shape)
    {
        int[] notes = [.. chord.Split(' ').Select(int.Parse)];
        // Steps 0 to 3 are the chord's notes, 4 to 7 the same an octave higher, -1 is a rest.
        // Every way needs sixteen entries, or the harp stops early or runs into the next chord.
        int[] way = shape switch
        {
            0 => [0, 1, 2, 3, 4, 5, 6, 7, 6, 5, 4, 3, 2, 1, 2, 3],
            1 => [0, 2, 4, 6, 7, 6, 4, 2, 1, 3, 5, 7, 5, 3, 1, 0],
            _ => [0, -1, 3, -1, 4, -1, 5, -1, 6, -1, 5, -1, 4, -1, 3, -1],
        };
        // For "-12 -5 0 3", step 0 gives -12 + 12 = 0, and step 7 gives 3 + 24 = 27. Rests must be
        // sorted out first, since -1 % 4 is -1 and no valid index.
        return way.Select(step => step < 0 ? "." : $"{notes[step % 4] + 12 * (step / 4 + 1)}");
    }
}
