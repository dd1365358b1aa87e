public static class SoundRow
{
    /// <summary>Plays sounds one after the other, each at its time, for whoever goes on after the last.</summary>
    /// <param name="sounds">Each with the seconds until the next.</param>
    public static IEnumerator<Wait> PlayRow(this AudioSource source, params (AudioClip AudioClip, double Duration)[] sounds)
    {
        foreach (var (clip, duration) in sounds)
        {
            source.PlayOnce(clip);
            if (duration > 0)
                yield return Wait.Seconds(duration);
        }
    }
}
