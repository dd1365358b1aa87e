namespace BetGameModule;

/// <summary>A sound by the name under which the scene asks for it.</summary>
public sealed record CustomizedAudio(string Key, AudioClip AudioClip, AudioSource AudioSource);

/// <summary>The sounds of a table. A name that it doesn't know is silent.</summary>
public class BetAudioManager : Component
{
    public required CustomizedAudio[] _CustomizedAudios { get; init; }

    public virtual void PlayCustomizedAudio(string key) => Of(key)?.AudioSource.PlayOnce(Of(key)!.AudioClip);

    public void StopCustomizedAudio(string key) => Of(key)?.AudioSource.Stop();

    public void PlayLoopCustomizedAudio(string key)
    {
        if (Of(key) is not { } sound)
            return;
        (sound.AudioSource.Loops, sound.AudioSource.Clip) = (true, sound.AudioClip);
        sound.AudioSource.Play();
    }

    /// <summary>Leaves a loop alone that plays already.</summary>
    public void CheckPlayLoopCustomizedAudio(string key)
    {
        if (Of(key) is { AudioSource.IsPlaying: false })
            PlayLoopCustomizedAudio(key);
    }

    public void StopLoopCustomizedAudio(string key)
    {
        if (Of(key) is not { } sound)
            return;
        sound.AudioSource.Stop();
        (sound.AudioSource.Loops, sound.AudioSource.Clip) = (false, null);
    }

    public void PauseCustomizedAudio(string key) => Of(key)?.AudioSource.Pause();

    public void UnPauseCustomizedAudio(string key) => Of(key)?.AudioSource.Resume();

    protected CustomizedAudio? Of(string key) => Array.Find(_CustomizedAudios, sound => sound.Key == key);
}
