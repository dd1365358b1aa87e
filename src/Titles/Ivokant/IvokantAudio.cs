/// <summary>One of two sounds.</summary>
public sealed class IvokantAudio : Component
{
    /// <summary>
    /// Needs at least two clips: playAudio draws index 0 or 1, never a later one.
    /// </summary>
    public required AudioClip[] _audio { get; init; }

    public required AudioSource _source { get; init; }

    public void playAudio() => _source.PlayOnce(_audio[World.Chance.Range(0, 2)]);
}
