/// <summary>Plays one sound after the other, a new one each time.</summary>
public sealed class AudioPlayInTurn : Component
{
    int _turn;

    public required AudioClip[] _audioClips { get; init; }

    public readonly AudioClipEvent _audioPlaying = new();

    public void PlayAudioInTurn()
    {
        if (_turn == _audioClips.Length)
            _turn = 0;
        _audioPlaying.Raise(_audioClips[_turn++]);
    }

    public void Reset() => _turn = 0;
}
