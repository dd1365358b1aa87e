namespace Zelk.Engine;

/// <summary>Plays sounds for its object, and falls silent with it.</summary>
public sealed class AudioSource : Component
{
    /// <summary>Those that sound over the clip.</summary>
    readonly List<Voice> _others = [];

    Voice? _voice;

    public AudioClip? Clip { get; set; }

    /// <summary>The mixer group that the sounds belong to.</summary>
    public string Group { get; set; } = "";

    public bool Loops { get; set; }

    public bool PlaysWhenShown { get; set; }

    public float Volume
    {
        get;
        set
        {
            field = value;
            if (_voice is not null)
                _voice.Volume = value;
        }
    } = 1;

    public float Pitch
    {
        get;
        set
        {
            field = value;
            if (_voice is not null)
                _voice.Pitch = value;
        }
    } = 1;

    /// <summary>Its sounds are played in the key of the room's music.</summary>
    public bool FollowsKey { get; set; }

    /// <inheritdoc cref="Voice.Pan"/>
    public float Pan { get; set; }

    /// <inheritdoc cref="Voice.Leads"/>
    public bool Leads { get; set; }

    /// <summary>What it has begun steps back behind each new sound, so that a heap of them is not much louder than one.</summary>
    public bool Heaps { get; set; }

    float InKey => FollowsKey ? Pitch * World.Mixer.Key : Pitch;

    public bool IsPlaying => _voice is { IsPlaying: true, IsPaused: false };

    /// <summary>
    /// Plays the clip from its start, this time with that share of the volume. What does not loop is heard once in a frame, and music
    /// that has just been stopped goes on.
    /// </summary>
    public void Play(float share = 1)
    {
        StopClip();
        if (Clip is null || !Enabled || !Owner.ActiveInTree || (!World.Mixer.IsFirst(Clip) && !Loops))
            return;
        _voice = World.Mixer.Play(Clip, Group, Volume * share, Loops, InKey, Pan, Leads);
    }

    /// <summary>Plays a clip over whatever else sounds, once in a frame.</summary>
    public void PlayOnce(AudioClip clip, float volume = 1)
    {
        if (!Enabled || !World.Mixer.IsFirst(clip))
            return;
        _others.RemoveAll(static voice => !voice.IsPlaying);
        if (Heaps)
            foreach (var voice in _others)
                voice.Volume *= 0.7f;
        _others.Add(World.Mixer.Play(clip, Group, Volume * volume, pitch: InKey, pan: Pan, leads: Leads));
    }

    /// <summary>Silences all that it has begun.</summary>
    public void Stop()
    {
        StopClip();
        foreach (var voice in _others)
            voice.Stop();
        _others.Clear();
    }

    public void Pause()
    {
        if (_voice is not null)
            _voice.IsPaused = true;
    }

    public void Resume()
    {
        if (_voice is not null)
            _voice.IsPaused = false;
    }

    protected internal override void Shown()
    {
        if (PlaysWhenShown)
            Play();
    }

    /// <summary>What was to be heard once is heard to its end: a button's click outlives its window.</summary>
    protected internal override void Hidden() => StopClip();

    void StopClip()
    {
        _voice?.Stop();
        _voice = null;
    }
}
