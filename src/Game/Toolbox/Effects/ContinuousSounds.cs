/// <summary>Sounds one after the other, each at its time.</summary>
public static class ContinuousSounds
{
    /// <param name="sounds">Each with the seconds until the next.</param>
    public static IEnumerator<Wait> PlaySound(this AudioSource source, params (AudioClip AudioClip, double Duration)[] sounds)
    {
        foreach (var (clip, duration) in sounds)
        {
            source.PlayOnce(clip);
            if (duration > 0)
                yield return Wait.Seconds(duration);
        }
    }
}
