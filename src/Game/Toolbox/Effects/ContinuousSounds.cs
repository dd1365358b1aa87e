public class AudioClipEvent : SceneEvent<AudioClip>;

/// <summary>Hands out sounds one after the other, each at its time.</summary>
public sealed class ContinuousSounds : Component
{
    public sealed class AudioAndSetting
    {
        public required AudioClip AudioClip;
        public float Duration;
    }

    public float _startDuration;
    public AudioAndSetting[] _audioClips = [];
    public readonly AudioClipEvent _AudioPlaying = new();

    public void PlaySound() => Run(PlayAll());

    IEnumerator<Wait> PlayAll()
    {
        yield return Wait.Seconds(_startDuration);
        foreach (var entry in _audioClips)
        {
            _AudioPlaying.Raise(entry.AudioClip);
            yield return Wait.Seconds(entry.Duration);
        }
    }
}
