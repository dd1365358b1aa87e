namespace SlotModule;

/// <summary>Two sounds for lines that take turns from spin to spin.</summary>
public sealed class LineTurnAudios : Component
{
    /// <summary>The second one comes next.</summary>
    public bool lineMusicType;

    public required AudioSource AudioSource { get; init; }

    public required AudioClip[] LineAudioClip { get; init; }

    public void Play()
    {
        AudioSource.Stop();
        if (GameProxy.Instance.ShownResponse is not { LinePayResults: not null })
            return;
        AudioSource.PlayOnce(LineAudioClip[lineMusicType ? 1 : 0]);
        lineMusicType = !lineMusicType;
    }

    public void ResetLineCount() => lineMusicType = false;
}
