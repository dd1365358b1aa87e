namespace SlotModule;

/// <summary>Repeats a sound.</summary>
public sealed class Jiv_FeatureGameAudioController : Component
{
    public int _audioTime;
    public float _audioPlayDuration;
    public readonly SceneEvent _OnPlay = new();

    public void Play() => Run(Repeat());

    IEnumerator<Wait> Repeat()
    {
        for (var i = 0; i < _audioTime; i++)
        {
            _OnPlay.Raise();
            yield return Wait.Seconds(_audioPlayDuration);
        }
    }
}
