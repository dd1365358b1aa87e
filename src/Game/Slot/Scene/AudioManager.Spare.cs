/*
 * Plays, stops and pauses sounds by key, at once, after a delay or again and again, from the lists
 * that the class holds. A key that isn't found makes no sound. What waits or repeats runs as a
 * routine on this component, and its handle is not kept: the stop methods here act on the source
 * alone.
 */
namespace SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public sealed partial class AudioManager
{
    public readonly List<RandomLoopAudio> _RandomLoopAudios = [];

    /// <summary>What the delayed sounds wait for.</summary>
    public float DelayTime { get; set; }

    public void PlayRandomCustomizedAudio(string key)
    {
        if (Find(_CustomizedRamdonAudios, key) is { } audio)
            audio.AudioSource.PlayOnce(World.Chance.Pick(audio.AudioClip));
    }

    public void StopRandomCustomizedAudio(string key) => Find(_CustomizedRamdonAudios, key)?.AudioSource.Stop();

    /// <summary>For as long as the scene stands.</summary>
    public void PlayRandomCustomizedLoopAudio(string key)
    {
        if (_RandomLoopAudios.Find(audio => audio.Key == key) is { } audio)
            Run(Repeat());

        IEnumerator<Wait> Repeat()
        {
            while (true)
            {
                yield return Wait.Seconds(audio.RandomTime);
                audio.AudioSource.PlayOnce(World.Chance.Pick(audio.AudioClip));
            }
        }
    }

    /// <summary>
    /// Leaves the turn as it is: stopped after clip 0 of 3, the key goes on with clip 1.
    /// </summary>
    public void StopOrderCustomizedAudio(string key) => Find(_CustomizedOrderAudios, key)?.AudioSource.Stop();

    public void PauseCustomizedAudio(string key) => Find(key)?.AudioSource.Pause();

    public void UnPauseCustomizedAudio(string key) => Find(key)?.AudioSource.Resume();

    /// <summary>
    /// DelayTime is read at the call, but the key is looked up only once the wait is over.
    /// </summary>
    public void DelayPlayCustomizedAudio(string key) => Run(Wait.Seconds(DelayTime).Then(() => PlayCustomizedAudio(key)));

    public void DelayPlayLoopCustomizedAudio(string key) => Run(Wait.Seconds(DelayTime).Then(() => PlayLoopCustomizedAudio(key)));
}
