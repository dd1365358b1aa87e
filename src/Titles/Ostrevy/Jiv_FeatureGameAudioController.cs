/*
 * Raises _OnPlay _audioTime times and waits _audioPlayDuration seconds after each, the last
 * included; the sound itself comes from whoever listens.
 */
namespace SlotModule;

/// <summary>Repeats a sound.</summary>
public class Jiv_FeatureGameAudioController : Component
{
    public int _audioTime;
    public float _audioPlayDuration;
    public readonly SceneEvent _OnPlay = new();

    public virtual void Play() => Run(Repeat());

    protected IEnumerator<Wait> Repeat()
    {
        // A count of 0 or less raises nothing.
        for (var i = 0; i < _audioTime; i++)
        {
            _OnPlay.Raise();
            yield return Wait.Seconds(_audioPlayDuration);
        }
    }
}
