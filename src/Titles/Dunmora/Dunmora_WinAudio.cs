namespace SlotModule;

/// <summary>Sounds for a win, in a small and a large version.</summary>
public sealed class Dunmora_WinAudio : Component
{
    /// <summary>With so many bets the large version begins.</summary>
    public double BetGate = 15;

    public required AudioClip SmallHitClip { get; init; }

    public required AudioClip BigHitClip { get; init; }

    public required AudioClip SmallWinClip { get; init; }

    public required AudioClip BigWinClip { get; init; }

    /// <summary>Without it, nothing is heard of the kind.</summary>
    public AudioSource? HitAudioSource { get; init; }

    public AudioSource? WinAudioSource { get; init; }

    public void PlayHitAudio(double score) => Play(HitAudioSource, score, SmallHitClip, BigHitClip);

    public void PlayWinAudio(double score) => Play(WinAudioSource, score, SmallWinClip, BigWinClip);

    public void StopHitAudio() => HitAudioSource?.Stop();

    public void StopWinAudio() => WinAudioSource?.Stop();

    void Play(AudioSource? source, double score, AudioClip small, AudioClip big)
    {
        if (source is null)
            return;
        source.Clip = score < BetGate * (GameProxy.Instance.ShownResponse?.Bet ?? 0) ? small : big;
        source.Play();
    }
}
