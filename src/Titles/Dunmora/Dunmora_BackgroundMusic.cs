/// <summary>Music with a beginning and an end: what lies between is repeated for as long as it is wanted.</summary>
public sealed class Dunmora_BackgroundMusic : Component
{
    public required AudioSource _AudioManager { get; init; }

    public required AudioClip _StartClip { get; init; }

    public required AudioClip _LoopClip { get; init; }

    public required AudioClip _EndClip { get; init; }

    bool _isEnding;

    /// <summary>Fades out into the last clip; not before the first has played.</summary>
    public void EndMusic() => _isEnding = true;

    public void PlayClip(AudioClip clip)
    {
        _AudioManager.Clip = clip;
        _AudioManager.Play();
    }

    protected override void Started() => Run(Play());

    IEnumerator<Wait> Play()
    {
        (_isEnding, _AudioManager.Loops) = (false, false);
        PlayClip(_StartClip);
        _LoopClip.Prepare();
        yield return Wait.Seconds(_StartClip.Length);
        _AudioManager.Loops = true;
        PlayClip(_LoopClip);
        yield return Wait.Until(() => _isEnding);
        while (_AudioManager.Volume > 0)
        {
            yield return Wait.Frame;
            _AudioManager.Volume = Math.Max(0, _AudioManager.Volume - (float)Clock.Delta);
        }

        (_AudioManager.Volume, _AudioManager.Loops) = (1, false);
        PlayClip(_EndClip);
    }
}
