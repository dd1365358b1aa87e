namespace BetGameModule;

/// <summary>Calls the end of the bets, and the result: both hands' points, and who has won.</summary>
public sealed class Baccarat_AudioPlayer : MonoSingleton<Baccarat_AudioPlayer>
{
    /// <summary>Seconds between the two calls that end the bets, and after a side, its points and the winner.</summary>
    public double _betStopDelay = 0.35,
        _playerDelay = 0.22,
        _NumberDelay = 0.42,
        _WinDelay = 0.5;

    public readonly SceneEvent _BetStopEvent = new(),
        _AudioStopEvent = new(),
        _WinStopEvent = new();

    readonly RoutineSlot _call;

    public Baccarat_AudioPlayer() => _call = new RoutineSlot(this);

    public required AudioSource audioSource { get; init; }

    public AudioClip[] _BetStopAudios { get; init; } = BaccaratSounds.BetStop;

    public AudioClip[] _NumberAudios { get; init; } = BaccaratSounds.Points;

    /// <summary>For the player, the banker and a tie.</summary>
    public AudioClip[] _WinAudios { get; init; } = BaccaratSounds.Wins;

    public AudioClip _playerAudio { get; init; } = BaccaratSounds.Player;

    public AudioClip _bankerAudio { get; init; } = BaccaratSounds.Banker;

    public void PlayBetStopAudio() => _call.Replace(CallBetStop());

    /// <param name="type">"0" for the player, "1" for the banker, "2" for a tie.</param>
    public void PlayWinAudio(string type) => _call.Replace(CallWin(int.Parse(type)));

    public void StopCoro() => _call.Stop();

    protected override void Created()
    {
        base.Created();
        World.Notices.Paused.Add(StopCoro);
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(StopCoro);
        base.Destroyed();
    }

    IEnumerator<Wait> CallBetStop()
    {
        yield return Wait.For(audioSource.PlayRow((_BetStopAudios[0], _betStopDelay), (_BetStopAudios[1], 0)));
        _BetStopEvent.Raise();
    }

    IEnumerator<Wait> CallWin(int winner)
    {
        var result = Baccarat_TimelineManager.Instance.GameResponse;
        yield return Wait.For(
            audioSource.PlayRow(
                (_playerAudio, _playerDelay),
                (_NumberAudios[result._player_Point], _NumberDelay),
                (_bankerAudio, _playerDelay),
                (_NumberAudios[result._banker_Point], _NumberDelay)
            )
        );
        _AudioStopEvent.Raise();
        yield return Wait.For(audioSource.PlayRow((_WinAudios[winner], _WinDelay)));
        _WinStopEvent.Raise();
    }
}
