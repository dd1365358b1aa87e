namespace SlotModule;

/// <summary>The sounds of the machine itself, which every title has in its own pitch.</summary>
static class Machine
{
    public static AudioClip Press(float pitch) => Synth.Clip("press", 0.12f,
    [
        new(0, 0.1f, pitch) { SlideTo = pitch * 0.7f, Attack = 0.002f, Decay = 45 },
        new(0, 0.03f, 1) { Wave = Wave.Noise, Dull = 2500, Decay = 140, Volume = 0.3f },
    ], peak: 0.24f);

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
        ], peak: 0.2f, loops: true);
    }

    /// <summary>A heavy wheel that falls into its place.</summary>
    public static AudioClip ReelStop(float pitch) => Synth.Clip("reel stop", 0.45f,
    [
        new(0, 0.35f, pitch) { SlideTo = pitch * 0.42f, Attack = 0.002f, Decay = 13, Volume = 0.7f },
        new(0, 0.12f, pitch * 2.6f) { SlideTo = pitch * 1.9f, Attack = 0.001f, Decay = 38, Volume = 0.6f },
        new(0, 0.09f, 5) { Wave = Wave.Noise, Dull = 2400, Decay = 60, Volume = 0.9f },
        new(0.012f, 0.2f, pitch * 9) { Bell = true, Decay = 26, Volume = 0.08f },
    ], peak: 0.65f, room: 0.15f);

    /// <summary>One for each reel, each higher than the one before.</summary>
    public static AudioClip[] Scatters(string notes, Note like) =>
        [.. Synth.Tune(notes, 0, like).Select((tone, i) => Synth.Clip($"scatter {i + 1}", 1.5f,
        [
            tone, tone with { Start = 0.07f, Pitch = tone.Pitch * 1.5f, Volume = tone.Volume * 0.7f },
            tone with { Start = 0.14f, Pitch = tone.Pitch * 2, Volume = tone.Volume * 0.8f },
        ], peak: 0.5f, room: 0.35f))];

    /// <summary>A tone that seems to rise for ever, over a heart that beats faster than the player's own.</summary>
    public static AudioClip Listen(float pitch, Note like)
    {
        const float length = 3.2f;
        return Synth.Clip("listen", length,
        [
            like with { Length = length * 3, Pitch = pitch, SlideTo = pitch * 8, Attack = length * 1.5f, Release = length * 1.5f, Decay = 0, Volume = 0.25f },
            .. Instruments.Drum("8.5.8.5.8.5.8.5.", length / 16),
        ], peak: 0.5f, room: 0.2f, loops: true);
    }
}
