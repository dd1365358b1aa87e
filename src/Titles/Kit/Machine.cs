namespace SlotModule;

/// <summary>How loud a title's sounds are, in LUFS: the same in every title, so that none shouts and wins rise above all else.</summary>
static class Loud
{
    public const float Spin = -29, Press = -26, ReelStop = -21.5f, Music = -22, FreeMusic = -20, Listen = -19, Scatter = -17, Win = -17, Count = -16, LargeWin = -14.5f, FreeGames = -13, BigWin = -12;
}

/// <summary>The sounds of the machine itself, which every title has in its own pitch.</summary>
static class Machine
{
    public static AudioClip Press(float pitch) => Synth.Clip("press", 0.12f,
    [
        new(0, 0.1f, pitch) { SlideTo = pitch * 0.7f, Attack = 0.002f, Decay = 45 },
        new(0, 0.03f, 1) { Wave = Wave.Noise, Dull = 2500, Decay = 140, Volume = 0.3f },
    ], Loud.Press);

    /// <summary>A soft purr: the belts below, and the cells that run past.</summary>
    public static AudioClip Spin(float pitch)
    {
        const float length = 1.2f;
        var belt = new Note(0, length, 3) { Wave = Wave.Noise, Dull = 260, Decay = 0, Attack = length / 2, Release = length / 2, Volume = 1.2f };
        var cell = new Note(0, 0.14f, pitch) { SlideTo = pitch * 0.8f, Attack = 0.012f, Decay = 28, Dull = 900, Volume = 0.25f };
        return Synth.Clip("spin", length,
        [
            belt, belt with { Start = length / 2, Pitch = 4 },
            .. Enumerable.Range(0, 18).Select(i => cell with { Start = i * length / 18, Volume = i % 3 == 0 ? 0.32f : 0.22f }),
        ], Loud.Spin, loops: true);
    }

    /// <summary>A heavy wheel that falls into its place.</summary>
    public static AudioClip ReelStop(float pitch) => Synth.Clip("reel stop", 0.45f,
    [
        new(0, 0.35f, pitch) { SlideTo = pitch * 0.42f, Attack = 0.002f, Decay = 16, Volume = 0.55f },
        new(0, 0.14f, pitch * 3.4f) { SlideTo = pitch * 2.3f, Attack = 0.001f, Decay = 30, Volume = 0.65f },
        // What small loudspeakers can play of it.
        new(0, 0.07f, 5) { Wave = Wave.Noise, Thin = 900, Dull = 4500, Decay = 70, Volume = 1.2f },
        new(0.012f, 0.2f, pitch * 9) { Bell = true, Decay = 26, Volume = 0.12f },
    ], Loud.ReelStop);

    /// <summary>One for each reel, each higher than the one before.</summary>
    public static AudioClip[] Scatters(string notes, Note like) =>
        [.. Synth.Tune(notes, 0, like).Select((tone, i) => Synth.Clip($"scatter {i + 1}", 1.5f,
        [
            tone, tone with { Start = 0.07f, Pitch = tone.Pitch * 1.5f, Volume = tone.Volume * 0.7f },
            tone with { Start = 0.14f, Pitch = tone.Pitch * 2, Volume = tone.Volume * 0.8f },
        ], Loud.Scatter))];

    /// <summary>A tone that seems to rise for ever, over a heart that beats faster than the player's own.</summary>
    public static AudioClip Listen(float pitch, Note like)
    {
        const float length = 3.2f;
        return Synth.Clip("listen", length,
        [
            like with { Length = length * 3, Pitch = pitch, SlideTo = pitch * 8, Attack = length * 1.5f, Release = length * 1.5f, Decay = 0, Volume = 0.25f },
            .. Instruments.Drum("8.5.8.5.8.5.8.5.", length / 16),
        ], Loud.Listen, loops: true);
    }

    /// <summary>While a large win is counted: it climbs, and waits for the fanfare.</summary>
    /// <param name="notes">Sixteen notes of the chord that leads to the fanfare's first.</param>
    public static AudioClip Count(string notes, Note like)
    {
        const float step = 0.1f;
        var coin = new Note(0, 0.25f, 0) { Bell = true, Attack = 0.001f, Decay = 18, Volume = 0.07f };
        return Synth.Clip("count", step * 16,
        [
            .. Synth.Tune(notes, step, like), .. Instruments.Raised(Synth.Tune(notes, step, coin with { Start = step / 2 }), 2),
            .. Instruments.Drum("7.4.5.4.6.4.5.57", step),
        ], Loud.Count, loops: true);
    }
}
