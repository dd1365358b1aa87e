namespace SlotModule;

/// <summary>A machine's sounds, by their keys or by what they tell of. What is not there makes no sound.</summary>
public sealed partial class AudioManager : Component
{
    sealed record CustomizedAudio(AudioSource Source, AudioClip[] Clips)
    {
        /// <summary>The next clip to play in turn.</summary>
        public int OrderCount;
    }

    readonly Dictionary<string, CustomizedAudio> _audios = [];
    readonly RoutineSlot _fade;

    public AudioManager() => _fade = new RoutineSlot(this);

    /// <summary>What the delayed sounds wait for.</summary>
    public float DelayTime { get; set; }

    /// <summary>A fade changes the volume by so much, every so many seconds.</summary>
    public float _fadeTime = 0.1f,
        _fadeValue = 0.1f;

    public AudioSource Add(string key, string group, params AudioClip[] clips)
    {
        foreach (var clip in clips)
            clip.Prepare();
        var source = AddSource(key, group);
        _audios.Add(key, new CustomizedAudio(source, clips));
        return source;
    }

    public AudioSource AddSource(string name, string group) => Owner.Child(name).Add(new AudioSource { Group = group });

    /// <summary>Over whatever else sounds.</summary>
    public void PlayCustomizedAudio(string key)
    {
        if (Find(key) is { } audio)
            audio.Source.PlayOnce(audio.Clips[0]);
    }

    public void StopCustomizedAudio(string key) => Find(key)?.Source.Stop();

    public void PlayRandomCustomizedAudio(string key)
    {
        if (Find(key) is { } audio)
            audio.Source.PlayOnce(World.Chance.Pick(audio.Clips));
    }

    public void StopRandomCustomizedAudio(string key) => StopCustomizedAudio(key);

    /// <summary>One of the key's clips every so many seconds, for as long as the scene stands.</summary>
    public void PlayRandomCustomizedLoopAudio(string key, float seconds)
    {
        if (Find(key) is not null)
            Run(Repeat());

        IEnumerator<Wait> Repeat()
        {
            while (true)
            {
                yield return Wait.Seconds(seconds);
                PlayRandomCustomizedAudio(key);
            }
        }
    }

    /// <summary>The key's clips in turn.</summary>
    public void PlayOrderCustomizedAudio(string key)
    {
        if (Find(key) is not { } audio)
            return;
        audio.Source.PlayOnce(audio.Clips[audio.OrderCount]);
        audio.OrderCount = (audio.OrderCount + 1) % audio.Clips.Length;
    }

    public void StopOrderCustomizedAudio(string key) => StopCustomizedAudio(key);

    /// <summary>Goes on until it is stopped.</summary>
    public void PlayLoopCustomizedAudio(string key)
    {
        if (Find(key) is not { } audio)
            return;
        (audio.Source.Loops, audio.Source.Clip) = (true, audio.Clips[0]);
        audio.Source.Play();
    }

    public void StopLoopCustomizedAudio(string key)
    {
        if (Find(key)?.Source is not { } source)
            return;
        source.Stop();
        (source.Loops, source.Clip) = (false, null);
    }

    public void CheckPlayLoopCustomizedAudio(string key)
    {
        if (Find(key) is { Source.IsPlaying: false })
            PlayLoopCustomizedAudio(key);
    }

    public void PauseCustomizedAudio(string key) => Find(key)?.Source.Pause();

    public void UnPauseCustomizedAudio(string key) => Find(key)?.Source.Resume();

    public void DelayPlayCustomizedAudio(string key) => Run(Wait.Seconds(DelayTime).Then(() => PlayCustomizedAudio(key)));

    public void DelayPlayLoopCustomizedAudio(string key) => Run(Wait.Seconds(DelayTime).Then(() => PlayLoopCustomizedAudio(key)));

    /// <summary>Takes the sound up where it was paused, or begins it.</summary>
    public void FadeInPauseCustomizedAudio(string key)
    {
        _fade.Stop();
        if (Find(key) is not { Source: var source, Clips: var clips })
            return;
        source.Resume();
        if (!source.IsPlaying)
        {
            (source.Clip, source.Volume) = (clips[0], 0);
            source.Play();
        }

        _fade.Replace(Fade(source, _fadeValue));
    }

    public void FadeOutAndPauseCustomizedAudio(string key)
    {
        _fade.Stop();
        if (Find(key)?.Source is { } source)
            _fade.Replace(Fade(source, -_fadeValue));
    }

    CustomizedAudio? Find(string key) => _audios.GetValueOrDefault(key);

    IEnumerator<Wait> Fade(AudioSource source, float step)
    {
        var end = step > 0 ? 1 : 0;
        while (source.Volume != end)
        {
            yield return Wait.Seconds(_fadeTime);
            source.Volume = MathF.Abs(end - source.Volume) <= MathF.Abs(step) * 1.01f ? end : source.Volume + step;
        }

        if (end == 0)
            source.Pause();
    }
}
