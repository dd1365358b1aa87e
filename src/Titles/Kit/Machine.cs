using static SlotModule.Instruments;

namespace SlotModule;

/// <summary>The sounds of the machine itself, which every title has in its own key.</summary>
static class Machine
{
    /// <summary>
    /// All sounds of a title. What it wants to say in other words it replaces: <c>Machine.Sounds(…) with { Win = …
    /// }</c>.
    /// </summary>
    /// <param name="lead">Plays scatters, wins and counts; something that rings.</param>
    /// <param name="choir">Plays the chords that resolve them; something that holds.</param>
    /// <param name="lines">Of an older machine: its lines and its bonus game speak for themselves.</param>
    public static SlotSounds Sounds(
        Scale scale,
        Note lead,
        Note choir,
        Reverb room,
        AudioClip music,
        AudioClip freeMusic,
        int reels = 5,
        int lines = 0
    ) =>
        new()
        {
            Lines = Lines(scale, lead, lines),
            BonusGame = lines > 0 ? BonusGame(scale, lead, choir) : null,
            Press = Press(scale.Pitch * 2),
            Spin = Spin(scale.Pitch / 2),
            ReelStop = ReelStop(scale.Pitch / 2),
            ListenStop = ReelStop(scale.Pitch / 3),
            Listen = Listen(scale.Pitch / 4, choir),
            Scatters = Scatters(scale.Rise(string.Join(' ', Enumerable.Range(3, reels))), lead),
            Win = Synth.Clip("win", 1.1f, Synth.Tune(scale.Rise("3 4 5 6"), 0.09f, lead), Loud.Win),
            LargeWin = Synth.Clip(
                "large win",
                2.1f,
                [
                    .. Synth.Tune(scale.Rise("3 4 5 6 5 6 7 8"), 0.1f, lead),
                    .. Chord(scale.Rise("-3 0 1 2"), 0.8f, 1.1f, choir).Doubled(),
                    .. Drum("6.......9", 0.1f),
                ],
                Loud.LargeWin
            ),
            Count = Count(scale.Lead("3 4 5 6 4 5 6 7 5 6 7 8 6 7 8 9"), lead),
            BigWins = [.. Loud.BigWins.Select((_, rank) => Fanfare(scale, rank, lead, choir))],
            FreeGames = Synth.Clip(
                "free games",
                2.8f,
                [
                    .. Synth.Tune(scale.Rise("-2 -1 0 1 2 3 4 5 6 7 8 9"), 0.07f, lead),
                    .. Chord(scale.Rise("-6 -3 0 1 2 3"), 0.84f, 1.6f, choir).Doubled(),
                    .. Drum("4.5.6.7.9", 0.105f),
                ],
                Loud.FreeGames
            ),
            Room = room,
            Key = scale.HouseKey,
            Music = music,
            FreeMusic = freeMusic,
        };

    /// <summary>Two notes of the home chord for each pay line: whatever lines follow each other make a tune.</summary>
    public static AudioClip[] Lines(Scale scale, Note like, int count)
    {
        AudioClip[] calls =
        [
            .. Enumerable
                .Range(2, 7)
                .Select(place => Synth.Clip($"line {place}", 0.8f, Synth.Tune(scale.Rise($"{place} {place + 1}"), 0.08f, like), Loud.Win)),
        ];
        return [.. Enumerable.Range(0, count).Select(line => calls[line * 3 % calls.Length])];
    }

    /// <summary>Runs down and up again, and leaves open what comes.</summary>
    public static AudioClip BonusGame(Scale scale, Note lead, Note choir) =>
        Synth.Clip(
            "bonus game",
            2.8f,
            [
                .. Synth.Tune(scale.Rise("9 7 8 6 7 5 6 4 5 6 7 8"), 0.08f, lead),
                .. Chord(scale.Lead("-3 0 1 2 3"), 0.96f, 1.5f, choir).Doubled(),
                .. Drum("6..6..8.9", 0.12f),
            ],
            Loud.FreeGames
        );

    public static AudioClip Press(float pitch) =>
        Synth.Clip(
            "press",
            0.12f,
            [
                new(0, 0.1f, pitch)
                {
                    SlideTo = pitch * 0.7f,
                    Attack = 0.002f,
                    Decay = 45,
                },
                new(0, 0.03f, 1)
                {
                    Wave = Wave.Noise,
                    Dull = 2500,
                    Decay = 140,
                    Volume = 0.3f,
                },
            ],
            Loud.Press
        );

    /// <summary>A soft purr: the belts below, and the cells that run past.</summary>
    public static AudioClip Spin(float pitch)
    {
        const float length = 1.2f;
        var belt = new Note(0, length, 3)
        {
            Wave = Wave.Noise,
            Dull = 260,
            Decay = 0,
            Attack = length / 2,
            Release = length / 2,
            Volume = 1.2f,
        };
        var cell = new Note(0, 0.14f, pitch * 3)
        {
            SlideTo = pitch * 2.4f,
            Attack = 0.012f,
            Decay = 28,
            Dull = 1800,
            Volume = 0.25f,
        };
        return Synth.Clip(
            "spin",
            length,
            [
                belt,
                belt with
                {
                    Start = length / 2,
                    Pitch = 4,
                },
                .. Enumerable.Range(0, 18).Select(i => cell with { Start = i * length / 18, Volume = i % 3 == 0 ? 0.32f : 0.22f }),
            ],
            Loud.Spin,
            loops: true
        );
    }

    /// <summary>A heavy wheel that falls into its place.</summary>
    public static AudioClip ReelStop(float pitch) =>
        Synth.Clip(
            "reel stop",
            0.45f,
            [
                new(0, 0.35f, pitch)
                {
                    SlideTo = pitch * 0.42f,
                    Attack = 0.002f,
                    Decay = 16,
                    Volume = 0.42f,
                },
                new(0, 0.14f, pitch * 4)
                {
                    SlideTo = pitch * 3,
                    Attack = 0.001f,
                    Decay = 26,
                    Volume = 0.75f,
                },
                // What small loudspeakers can play of it.
                new(0, 0.07f, 5)
                {
                    Wave = Wave.Noise,
                    Thin = 900,
                    Dull = 4500,
                    Decay = 70,
                    Volume = 1.7f,
                },
                new(0.012f, 0.2f, pitch * 9)
                {
                    Bell = true,
                    Decay = 26,
                    Volume = 0.12f,
                },
            ],
            Loud.ReelStop
        );

    /// <summary>One for each reel, each higher than the one before.</summary>
    public static AudioClip[] Scatters(string notes, Note like) =>
        [
            .. Synth
                .Tune(notes, 0, like)
                .Select(
                    (tone, i) =>
                        Synth.Clip(
                            $"scatter {i + 1}",
                            1.5f,
                            [
                                tone,
                                tone with
                                {
                                    Start = 0.07f,
                                    Pitch = tone.Pitch * 1.5f,
                                    Volume = tone.Volume * 0.7f,
                                },
                                tone with
                                {
                                    Start = 0.14f,
                                    Pitch = tone.Pitch * 2,
                                    Volume = tone.Volume * 0.8f,
                                },
                            ],
                            Loud.Scatter
                        )
                ),
        ];

    /// <summary>A tone that seems to rise for ever, over a heart that beats faster than the player's own.</summary>
    public static AudioClip Listen(float pitch, Note like)
    {
        const float length = 3.2f;
        return Synth.Clip(
            "listen",
            length,
            [
                like with
                {
                    Length = length * 3,
                    Pitch = pitch,
                    SlideTo = pitch * 8,
                    Attack = length * 1.5f,
                    Release = length * 1.5f,
                    Decay = 0,
                    Opens = 0,
                    Volume = 0.25f,
                },
                like with
                {
                    Length = length * 3,
                    Pitch = pitch * 6,
                    SlideTo = pitch * 24,
                    Attack = length * 1.5f,
                    Release = length * 1.5f,
                    Decay = 0,
                    Opens = 0,
                    Dull = 4000,
                    Volume = 0.22f,
                },
                .. Drum("8.5.8.5.8.5.8.5.", length / 16),
            ],
            Loud.Listen,
            loops: true
        );
    }

    /// <summary>While a large win is counted: it climbs, and waits for the fanfare.</summary>
    /// <param name="notes">Sixteen notes of the chord that leads to the fanfare's first.</param>
    public static AudioClip Count(string notes, Note like)
    {
        const float step = 0.1f;
        var coin = new Note(0, 0.25f, 0)
        {
            Bell = true,
            Attack = 0.001f,
            Decay = 18,
            Volume = 0.07f,
        };
        return Synth.Clip(
            "count",
            step * 16,
            [
                .. Synth.Tune(notes, step, like),
                .. Synth.Tune(notes, step, coin with { Start = step / 2 }).Raised(2),
                .. Drum("7.4.5.4.6.4.5.57", step),
            ],
            Loud.Count,
            loops: true
        );
    }

    /// <summary>Resolves the count. The greater the win, the longer the way home and the larger the chord at its end.</summary>
    /// <param name="rank">0 is BIG, 3 is EPIC.</param>
    public static AudioClip Fanfare(Scale scale, int rank, Note lead, Note choir)
    {
        const float beat = 0.26f;
        var way = rank + 1;
        float home = way * beat,
            held = 1.5f + rank * 0.5f;
        string[] calls = [scale.Rise("-1 0 1"), scale.Rise("0 1 2"), scale.Lead("0 1 2"), scale.Lead("1 2 3")];
        return Synth.Clip(
            $"big win {way}",
            home + held + 0.4f,
            [
                .. calls[^way..].SelectMany((chord, i) => Chord(chord, i * beat, beat * 0.8f, choir)),
                .. Chord(scale.Rise("-6 -3 0 1 2 3 4 5 6"[..^(2 * (3 - rank))]), home, held, choir with { Decay = 0.5f, Release = 0.5f })
                    .Doubled(),
                .. Synth.Tune(scale.Rise(string.Join(' ', Enumerable.Range(3, 5 + 2 * rank))), 0.08f, lead with { Start = home }),
                .. Enumerable.Range(0, way).SelectMany(i => Drum("6.7", beat / 3, i * beat)),
                .. Drum("7", 1, home),
                .. Beat(rank == 0 ? "5" : "9", 1, home, Crash),
                .. Drum(string.Concat(Enumerable.Repeat("6..7.8..", rank)), held / (8 * Math.Max(1, rank)), home + 0.2f),
            ],
            Loud.BigWins[rank]
        );
    }
}
