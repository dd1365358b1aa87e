/// <summary>Plays a row of sounds four times, and the first one once more.</summary>
public sealed class ChangeReelAudio : Component
{
    const int Rounds = 4;

    /// <summary>Between two sounds.</summary>
    public float delay = 0.12f;

    public required AudioSource _audio { get; init; }

    public required AudioClip[] _audioClip { get; init; }

    public void Play() => Run(Repeat());

    IEnumerator<Wait> Repeat()
    {
        for (var i = 0; i < _audioClip.Length * Rounds; i++)
        {
            _audio.PlayOnce(_audioClip[i % _audioClip.Length]);
            yield return Wait.Seconds(delay);
        }

        _audio.PlayOnce(_audioClip[0]);
    }
}

/// <summary>Plays a sound, and again when it has been forgotten.</summary>
public class PlayEffectAudio : Component
{
    const float Pause = 2;

    public required AudioSource _audio { get; init; }

    public required AudioClip[] _audionClip { get; init; }

    /// <param name="index">Counted from 1.</param>
    public void PlayAudio(int index) => Run(Twice(_audionClip[index - 1]));

    IEnumerator<Wait> Twice(AudioClip clip)
    {
        _audio.PlayOnce(clip);
        yield return Wait.RealSeconds(Pause);
        _audio.PlayOnce(clip);
    }
}

/// <summary>Two sounds in turn.</summary>
public class SpinAudioPlayer : Component
{
    bool _isSecond;

    public required AudioSource _audio { get; init; }

    public required AudioClip[] _audionClip { get; init; }

    public void PlaySpinAudio()
    {
        _audio.PlayOnce(_audionClip[_isSecond ? 1 : 0]);
        _isSecond = !_isSecond;
    }
}
