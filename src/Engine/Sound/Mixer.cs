namespace Zelk.Engine;

/// <summary>A sound that is being played.</summary>
public sealed class Voice
{
    internal readonly AudioClip Clip;
    internal readonly string Group;
    internal double At;
    double _left;

    internal Voice(AudioClip clip, string group)
    {
        Clip = clip;
        Group = group;
        _left = clip.Length;
    }

    public float Volume { get; set; } = 1;

    /// <summary>Speed and pitch; 1 as it was made.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loops { get; init; }

    public bool IsPaused { get; set; }

    /// <summary>Turns false when the clip has run out, with or without anything to hear it on.</summary>
    public bool IsPlaying => _left > 0;

    public void Stop() => _left = 0;

    internal void Pass(double seconds)
    {
        if (IsPaused || _left <= 0) return;
        _left -= seconds * Pitch;
        if (Loops && _left <= 0) _left += Clip.Length;
    }
}

/// <summary>Puts all voices together. Groups have volumes of their own, in decibels.</summary>
public sealed class Mixer
{
    readonly Lock _gate = new();
    readonly List<Voice> _voices = [];
    readonly Dictionary<string, float> _decibels = [];

    public int Playing => _voices.Count;

    public Voice Play(AudioClip clip, string group = "", float volume = 1, bool loops = false)
    {
        var voice = new Voice(clip, group) { Loops = loops, Volume = volume };
        lock (_gate) _voices.Add(voice);
        return voice;
    }

    /// <summary>0 is as loud as made, -80 is silence.</summary>
    public void SetVolume(string group, float decibels)
    {
        lock (_gate) _decibels[group] = decibels;
    }

    public float GetVolume(string group) => _decibels.GetValueOrDefault(group);

    /// <summary>Lets time pass; the clips end by it, not by the device.</summary>
    internal void Pass(double seconds)
    {
        lock (_gate)
        {
            foreach (var voice in _voices) voice.Pass(seconds);
            _voices.RemoveAll(static v => !v.IsPlaying);
        }
    }

    /// <summary>Called by the device's thread for what is to be heard next.</summary>
    public void Mix(Span<float> into)
    {
        into.Clear();
        lock (_gate)
        {
            foreach (var voice in _voices)
            {
                if (voice.IsPaused) continue;
                var decibels = _decibels.GetValueOrDefault(voice.Group);
                if (decibels > -80) Add(voice, voice.Volume * MathF.Pow(10, decibels / 20), into);
            }
        }

        foreach (ref var sample in into) sample = MathF.Tanh(sample);
    }

    static void Add(Voice voice, float volume, Span<float> into)
    {
        var samples = voice.Clip.Samples;
        foreach (ref var sample in into)
        {
            if (voice.At >= samples.Length)
            {
                if (!voice.Loops || samples.Length == 0) return;
                voice.At -= samples.Length;
            }

            sample += samples[(int)voice.At] * volume;
            voice.At += voice.Pitch;
        }
    }
}
