namespace SlotModule;

/// <summary>A sound by its key.</summary>
public sealed record CustomizedAudio(string Key, AudioClip AudioClip, AudioSource AudioSource);

/// <summary>Several sounds of one key, for whoever plays them by chance or in turn.</summary>
public sealed record CustomizedArrayAudio(string Key, AudioClip[] AudioClip, AudioSource AudioSource)
{
    /// <summary>The next one in turn.</summary>
    public int OrderCount { get; set; }
}

/// <summary>One of several sounds, of which one is heard every so many seconds.</summary>
public sealed record RandomLoopAudio(string Key, float RandomTime, AudioSource AudioSource, AudioClip[] AudioClip);

/// <summary>A machine's sounds, by their keys or by what they tell of. What is not there makes no sound.</summary>
public sealed partial class AudioManager : Component
{
    public readonly List<CustomizedAudio> _CustomizedAudios = [];
    public readonly List<CustomizedArrayAudio> _CustomizedRamdonAudios = [],
        _CustomizedOrderAudios = [];

    readonly RoutineSlot _fade;

    public AudioManager() => _fade = new RoutineSlot(this);

    /// <summary>A fade changes the volume by so much, every so many seconds.</summary>
    public float _fadeTime = 0.1f,
        _fadeValue = 0.1f;

    /// <summary>Takes a sound up. Of several, all can be played by chance and in turn.</summary>
    public AudioSource Add(string key, string group, params AudioClip[] clips)
    {
        foreach (var clip in clips)
            clip.Prepare();
        var source = AddSource(key, group);
        _CustomizedAudios.Add(new(key, clips[0], source));
        var all = new CustomizedArrayAudio(key, clips, source);
        _CustomizedRamdonAudios.Add(all);
        _CustomizedOrderAudios.Add(all);
        return source;
    }

    public AudioSource AddSource(string name, string group) => Owner.Child(name).Add(new AudioSource { Group = group });

    /// <summary>Over whatever else sounds.</summary>
    public void PlayCustomizedAudio(string key)
    {
        if (Find(key) is { } audio)
            audio.AudioSource.PlayOnce(audio.AudioClip);
    }

    public void StopCustomizedAudio(string key) => Find(key)?.AudioSource.Stop();

    /// <summary>The key's clips in turn.</summary>
    public void PlayOrderCustomizedAudio(string key)
    {
        if (Find(_CustomizedOrderAudios, key) is not { } audio)
            return;
        audio.AudioSource.PlayOnce(audio.AudioClip[audio.OrderCount]);
        audio.OrderCount = (audio.OrderCount + 1) % audio.AudioClip.Length;
    }

    /// <summary>Goes on until it is stopped.</summary>
    public void PlayLoopCustomizedAudio(string key)
    {
        if (Find(key) is not { } audio)
            return;
        (audio.AudioSource.Loops, audio.AudioSource.Clip) = (true, audio.AudioClip);
        audio.AudioSource.Play();
    }

    public void StopLoopCustomizedAudio(string key)
    {
        if (Find(key)?.AudioSource is not { } source)
            return;
        source.Stop();
        (source.Loops, source.Clip) = (false, null);
    }

    /// <summary>Leaves a loop alone that is heard already.</summary>
    public void CheckPlayLoopCustomizedAudio(string key)
    {
        if (Find(key) is { } audio && !(audio.AudioSource.IsPlaying && audio.AudioSource.Clip?.Name == audio.AudioClip.Name))
            PlayLoopCustomizedAudio(key);
    }

    /// <summary>Takes the sound up where it was paused, or begins it.</summary>
    public void FadeInPauseCustomizedAudio(string key)
    {
        _fade.Stop();
        if (Find(key) is not { AudioClip: var clip, AudioSource: var source })
            return;
        // However loud it was paused.
        if (!source.IsPlaying)
            source.Volume = 0;
        source.Resume();
        if (!source.IsPlaying || source.Clip != clip)
        {
            (source.Clip, source.Volume) = (clip, 0);
            source.Play();
        }

        _fade.Replace(Fade(source, isIn: true));
    }

    public void FadeOutAndPauseCustomizedAudio(string key)
    {
        _fade.Stop();
        if (Find(key)?.AudioSource is { } source)
            _fade.Replace(Fade(source, isIn: false));
    }

    CustomizedAudio? Find(string key) => _CustomizedAudios.Find(audio => audio.Key == key);

    static CustomizedArrayAudio? Find(List<CustomizedArrayAudio> audios, string key) => audios.Find(audio => audio.Key == key);

    IEnumerator<Wait> Fade(AudioSource source, bool isIn)
    {
        yield return Wait.Seconds(_fadeTime);
        while (isIn ? source.Volume < 0.9f : source.Volume > 0.1f)
        {
            source.Volume += isIn ? _fadeValue : -_fadeValue;
            yield return Wait.Seconds(_fadeTime);
        }

        source.Volume = isIn ? 1 : 0;
        if (!isIn)
            source.Pause();
    }
}
