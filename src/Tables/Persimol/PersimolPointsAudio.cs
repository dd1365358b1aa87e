/// <summary>Calls out what a throw shows, whatever the order of its dice.</summary>
public sealed class PersimolPointsAudio : Component
{
    public sealed record _AudioData(string Key, AudioClip Clip);

    public required AudioSource AS { get; init; }

    public _AudioData[] AudioData { get; init; } = [];

    /// <summary>The pips that <see cref="Set"/> tries.</summary>
    public int[] Test { get; set; } = [];

    public void PlayAudio(int[] pips) => PlayAudio(string.Concat(pips.Order()));

    public void PlayAudio(string key)
    {
        AS.Clip = Array.Find(AudioData, entry => entry.Key == key)?.Clip;
        AS.Play();
    }

    public void Set() => PlayAudio(Test);
}
