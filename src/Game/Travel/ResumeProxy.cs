/// <summary>
/// Looks whether the server still answers when the game comes back to the front; from the exit room it then leads on. After the machine has
/// slept, lobby and halls begin anew: what they count down stood still meanwhile. From a game the player is called away by himself.
/// </summary>
public sealed class ResumeProxy : MonoSingleton<ResumeProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    protected override void Created()
    {
        base.Created();
        World.Notices.Resumed.Add(GetJpList);
        World.Notices.Woken.Add(BeginAnew);
    }

    protected override void Destroyed()
    {
        World.Notices.Resumed.Remove(GetJpList);
        World.Notices.Woken.Remove(BeginAnew);
        base.Destroyed();
    }

    public void GetJpList()
    {
        if (SocketDataBaseProxy.IsExist())
            SocketDataBaseProxy.Instance.Reconnect();
        _RpcRequester.Request(
            "lobby.getJpList",
            [],
            static _ =>
            {
                if (World.Scenes.ActiveName == "ExitRoom")
                    SystemProxy.GotoBoot();
            },
            static error => error.Log(),
            isQuiet: true
        );
    }

    static void BeginAnew()
    {
        var scene = World.Scenes.ActiveName;
        if (scene == "Lobby" || scene.Contains("MachineHall", StringComparison.Ordinal))
            ShortCuter.Instance.GoTo(scene);
    }
}

/// <summary>Tells the server that the player leaves the machine's game.</summary>
public sealed class GameExitRpc : Component
{
    public required RpcRequester _RpcRequester { get; init; }

    public void GameExitRequest()
    {
        if (Singles.Find<IGameInPlay>() is { } game)
            _RpcRequester.Request("game.exit", new() { ["gameId"] = game.GameId }, null, static error => error.Log(), isQuiet: true);
    }
}
