/// <summary>Hands out sounds one after the other, each at its time, to whatever plays them.</summary>
public sealed class ContinuousSounds : Component
{
    /// <param name="Duration">Seconds until the next.</param>
    public readonly record struct AudioAndSetting(AudioClip AudioClip, float Duration);

    /// <summary>Seconds before the first.</summary>
    public float _startDuration;
    public AudioAndSetting[] _audioClips = [];
    public readonly AudioClipEvent _AudioPlaying = new();

    public void PlaySound() => Run(PlayAll());

    IEnumerator<Wait> PlayAll()
    {
        yield return Wait.Seconds(_startDuration);
        foreach (var (clip, duration) in _audioClips)
        {
            _AudioPlaying.Raise(clip);
            yield return Wait.Seconds(duration);
        }
    }
}
