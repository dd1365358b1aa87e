/// <summary>The night market: a plucked tune over a drum, and dice of bone under glass.</summary>
static class PersimolSounds
{
    /// <summary>
    /// Round and Music take their timing from it: a tune step and a drum beat are a quarter of it,
    /// 0.55, and the noise ticks lie on its eighths, 0.275 apart.
    /// </summary>
    const float Bar = 2.2f;

    /// <summary>
    /// Knocks and Shake copy this note and give it their own Pitch, so the 0 here is not heard.
    /// Static fields are set in the order they are written, so it has to stay above the clips that
    /// copy it.
    /// </summary>
    static readonly Note Knock = new(0, 0.05f, 0)
    {
        Ratio = 2.7f,
        Bend = 1.6f,
        Attack = 0.0008f,
        Decay = 85,
        Volume = 0.6f,
        Release = 0.02f,
    };

    /// <summary>
    /// Special and Call hand it to Synth.Tune, which takes the pitches from its text. It has to
    /// stay above Special and Points, whose initializers read it.
    /// </summary>
    static readonly Note Bell = new(0, 0.9f, 0)
    {
        Bell = true,
        Attack = 0.002f,
        Decay = 5,
        Volume = 0.4f,
        Release = 0.1f,
    };

    /// <summary>
    /// Eight bars come to 17.6. Round fills them with eight basses, 32 quarter-bar steps and 64
    /// eighths, so another number of bars here needs other counts there too.
    /// </summary>
    public static readonly AudioClip Music = Synth.Music("three dice", 8 * Bar, Round, Loud.Music);

    /// <summary>Dice on the plate, on the glass and on each other.</summary>
    public static readonly AudioClip[] Knocks =
    [
        .. new float[] { 1150, 1420, 1730, 2150, 2500 }.Select(static pitch =>
            Synth.Clip(
                $"die knocks {pitch}",
                0.12f,
                [
                    Knock with
                    {
                        Pitch = pitch,
                    },
                    new Note(0, 0.03f, pitch)
                    {
                        Wave = Wave.Noise,
                        Attack = 0.0005f,
                        Decay = 150,
                        Thin = 900,
                        Dull = 7000,
                        Volume = 0.5f,
                    },
                ],
                Loud.ReelStop
            )
        ),
    ];

    /// <summary>The plate jolts under the dice.</summary>
    public static readonly AudioClip Jolt = Synth.Clip(
        "plate jolts",
        0.4f,
        [
            new(0, 0.3f, 130)
            {
                SlideTo = 60,
                Attack = 0.001f,
                Decay = 14,
                Volume = 0.9f,
            },
            new(0, 0.06f, 9)
            {
                Wave = Wave.Noise,
                Decay = 50,
                Thin = 600,
                Dull = 3600,
                Volume = 2.4f,
            },
        ],
        Loud.Press
    );

    /// <summary>They rattle under the cover.</summary>
    public static readonly AudioClip Shake = Synth.Clip(
        "dice shake",
        1.9f,
        [
            .. Enumerable
                .Range(0, 34)
                .Select(static i =>
                    Knock with
                    {
                        Start = i * 0.053f + i % 3 * 0.009f,
                        Pitch = 900 + i * 377 % 1100,
                        Volume = 0.3f + i % 4 * 0.1f,
                        Dull = 3200,
                        Pan = MathF.Sin(i * 1.3f) * 0.4f,
                    }
                ),
        ],
        Loud.Press
    );

    /// <summary>
    /// Both tunes start at 0. The last of the seven bells begins at 6 × 0.09 = 0.54 and lasts 0.9;
    /// the second saw note begins at 0.3 and lasts 1.2, about 1.7 with its release. Slower steps or
    /// longer notes must still fit into the 2 of the clip.
    /// </summary>
    public static readonly AudioClip Special = Synth.Clip(
        "special dice",
        2f,
        [
            .. Synth.Tune("3 8 10 15 20 22 27", 0.09f, Bell),
            .. Synth.Tune(
                "-9 -4",
                0.3f,
                new Note(0, 1.2f, 0)
                {
                    Wave = Wave.Saw,
                    Attack = 0.1f,
                    Decay = 2,
                    Dull = 1800,
                    Volume = 0.3f,
                    Release = 0.2f,
                }
            ),
        ],
        Loud.Win
    );

    /// <summary>One for each throw, whatever the order of its dice: three notes, lower for small ones.</summary>
    public static readonly PersimolPointsAudio._AudioData[] Points =
    [
        .. from a in Enumerable.Range(1, 6) from b in Enumerable.Range(a, 7 - a) from c in Enumerable.Range(b, 7 - b) select Call(a, b, c),
    ];

    /// <summary>
    /// Expects a &lt;= b &lt;= c, as the query in Points yields them; a == c then proves that all
    /// three are equal, and the last note goes up an octave. Throw 1, 2, 5 plays "0 3 10" and is
    /// named "125"; throw 2, 2, 2 plays "3 3 15".
    /// </summary>
    static PersimolPointsAudio._AudioData Call(int a, int b, int c)
    {
        // Indexed by the face of a die, 1 to 6, so the entry at 0 only shifts the others into
        // place.
        int[] scale = [-2, 0, 3, 5, 8, 10, 12];
        return new(
            $"{a}{b}{c}",
            Synth.Clip(
                $"throw {a}{b}{c}",
                1.1f,
                Synth.Tune($"{scale[a]} {scale[b]} {scale[c] + (a == c ? 12 : 0)}", 0.11f, Bell),
                Loud.Accent
            )
        );
    }

    /// <summary>
    /// Gives the notes of one pass through the eight bars. Bass, drum and ticks are the same in
    /// each pass; the lute changes in a cycle of four: a tune, none, another tune, then a solo.
    /// </summary>
    static IEnumerable<Note> Round(int round)
    {
        // One bass for each bar, placed by its index.
        string[] basses = ["-24", "-24", "-19", "-17", "-24", "-26", "-19", "-24"];
        // Each written tune has 32 entries, dots included, and an entry takes a quarter of a bar,
        // which makes eight bars. Dropping a dot would pull all later notes forward.
        string[] tunes =
        [
            "0 . 3 5 7 . 10 7 5 3 5 . . . 3 0 . -2 0 3 . 5 3 0 -2 . 0 . . . . .",
            "",
            "12 . 10 7 5 . 7 10 12 15 12 . 10 . 7 5 . 3 5 7 . 10 7 5 3 . 0 . . . . .",
            "",
        ];
        var lute = new Note(0, 0.7f, 0)
        {
            Wave = Wave.Pluck,
            Attack = 0.002f,
            Decay = 2.4f,
            Dull = 5200,
            Volume = 0.34f,
            Release = 0.1f,
        };
        var bass = lute with { Decay = 1.4f, Dull = 1800, Volume = 0.42f };
        var drum = new Note(0, 0.3f, 92)
        {
            SlideTo = 58,
            Attack = 0.002f,
            Decay = 13,
            Volume = 0.4f,
        };
        // The bass sounds twice in a bar, at 0 and at three quarters, together with the drum on
        // beats 0 and 3. In the first bar that is at 0 and 1.65. The ticks take the odd eighths,
        // between the beats.
        return
        [
            .. basses.SelectMany(
                (note, i) =>
                    (Note[])
                        [
                            .. Synth.Tune(note, 0, bass with { Start = i * Bar, Length = Bar * 3 / 4 }), // until the next one
                            .. Synth.Tune(note, 0, bass with { Start = (i + 0.75f) * Bar }),
                        ]
            ),
            .. Enumerable.Range(0, 32).Where(static beat => beat % 4 is 0 or 3).Select(beat => drum with { Start = beat * Bar / 4 }),
            .. Enumerable
                .Range(0, 64)
                .Where(static beat => beat % 2 == 1)
                .Select(beat => new Note(beat * Bar / 8, 0.04f, beat)
                {
                    Wave = Wave.Noise,
                    Decay = 70,
                    Thin = 4200,
                    Volume = 0.1f,
                    Pan = 0.3f,
                }),
            .. Synth.Tune(tunes[round % tunes.Length], Bar / 4, lute),
            .. round % 4 == 3
                ? Synth.Solo(["0 3 7", "0 3 7", "5 0", "7 10", "0 3 7", "10 5", "5 0", "0 3 7"], [0, 3, 5, 7, 10, 12, 15], Bar, round, lute)
                : [],
        ];
    }
}
