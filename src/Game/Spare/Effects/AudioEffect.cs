/// <summary>An effect that is heard: it begins and ends with its sound.</summary>
public sealed class AudioEffect : Effect, IFrame, IPooled
{
    AudioSource _AudioSource = null!;

    protected override void Created()
    {
        _AudioSource = Get<AudioSource>()!;
        // Marks the effect as not begun, so EachFrame tells of no end before a sound was heard.
        Status = EffectStatus.Stop;
    }

    public override void Play() => _AudioSource.Play();

    public override void Stop() => _AudioSource.Stop();

    public void OnSpawn() { }

    public void OnDespawn()
    {
        Forget();
        Status = EffectStatus.Stop;
    }

    /// <summary>
    /// Play and Stop only command the source. Beginning and end are noticed here, by watching
    /// whether it is playing.
    /// </summary>
    public void EachFrame()
    {
        if (Status != EffectStatus.Play && _AudioSource.IsPlaying)
            TellBegin();
        // A stopped effect has no end to tell, and a source still playing has not reached it. What
        // remains is a sound that began and has fallen silent.
        if (Status == EffectStatus.Stop || _AudioSource.IsPlaying)
            return;
        Status = EffectStatus.Play;
        TellEnd();
    }
}
