/// <summary>Plays a row of sounds four times, and the first one once more.</summary>
public sealed class ChangeReelAudio : Component
{
    const int Rounds = 4;

    /// <summary>Between two sounds.</summary>
    public required float delay;

    public required AudioSource _audio { get; init; }

    public required AudioClip[] _audioClip { get; init; }

    public void Play() =>
        Run(
            _audio.PlayRow([
                .. Enumerable.Range(0, _audioClip.Length * Rounds + 1).Select(i => (_audioClip[i % _audioClip.Length], (double)delay)),
            ])
        );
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

/// <summary>Plays its sounds in turn.</summary>
public class SpinAudioPlayer : Component
{
    /// <summary>Which of them is next.</summary>
    public int audioindex { get; private set; }

    public required AudioSource _audio { get; init; }

    public required AudioClip[] _audionClip { get; init; }

    public void PlaySpinAudio()
    {
        _audio.PlayOnce(_audionClip[audioindex]);
        audioindex = (audioindex + 1) % _audionClip.Length;
    }
}
