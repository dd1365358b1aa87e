/// <summary>Tells the server once a minute where the player is.</summary>
public sealed class HeartBeatProxy : Component, IFrame
{
    public required RpcRequester RpcRequester { get; init; }

    /// <summary>Seconds between two beats.</summary>
    public float Duration = 60;

    /// <summary>
    /// Runs up to Duration; Resume fills it and Pause empties it.
    /// </summary>
    double _timer;

    protected override void Created()
    {
        World.Notices.Paused.Add(Pause);
        World.Notices.Resumed.Add(Resume);
    }

    protected override void Started() => Resume();

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(Pause);
        World.Notices.Resumed.Remove(Resume);
    }

    public void EachFrame()
    {
        _timer += Clock.Delta;
        if (_timer < Duration)
            return;
        // The excess is dropped, not carried over: after a frame that brings 130 seconds, one beat
        // goes out, not two.
        _timer = 0;
        CallHeartBeatAPI();
    }

    public void CallHeartBeatAPI()
    {
        var seat = PlayerProxy.Instance._PlayerMachineInfo;
        // Without a game, or with a seat number below 1, he counts as in the lobby; game "x", room
        // 2, seat 5 gives "x_2_5".
        var position = seat.GameId.Length == 0 || seat.Number < 1 ? "lobby" : $"{seat.GameId}_{seat.Room}_{seat.Number}";
        RpcRequester.Request(
            "/api/heartbeat/do",
            new() { ["position"] = position },
            null,
            static error =>
            {
                if (error.Message.Length > 0)
                    WindowManager.Instance.Prompt(error.Message);
            },
            isQuiet: true
        );
    }

    void Pause() => _timer = 0;

    /// <summary>
    /// A full timer makes the next EachFrame send at once, so the server needn't wait a whole
    /// Duration after a start or a pause.
    /// </summary>
    void Resume() => _timer = Duration;
}
