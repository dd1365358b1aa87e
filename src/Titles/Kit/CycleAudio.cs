namespace SlotModule;

/// <summary>Plays a key's sounds in turn, so that none sounds like the one before.</summary>
public abstract class CycleAudio : Component
{
    public required CustomizedArrayAudio[] _CustomizedCycleAudio { get; init; }

    /// <summary>The one that comes next, whatever its key.</summary>
    public int AudioClipPlayIndex { get; set; }

    public void PlayCycleCustomizedAudio(string key)
    {
        if (Find(key) is not { AudioClip: { Length: > 0 } clips } entry)
            return;
        entry.AudioSource.PlayOnce(clips[AudioClipPlayIndex % clips.Length]);
        AudioClipPlayIndex = (AudioClipPlayIndex + 1) % clips.Length;
    }

    public void StopCycleCustomizedAudio(string key) => Find(key)?.AudioSource.Stop();

    CustomizedArrayAudio? Find(string key) => Array.Find(_CustomizedCycleAudio, entry => entry.Key == key);
}
