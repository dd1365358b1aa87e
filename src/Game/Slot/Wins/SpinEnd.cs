namespace SlotModule;

/// <summary>What follows when a spin's show is over: it is booked and paid, and the next one may come.</summary>
public sealed class SpinEnd : Component
{
    public required ServerPlatformBackend ServerPlatformBackend { get; init; }

    public readonly SceneEvent _ReadyNext = new();

    /// <summary>Free games are to be played first.</summary>
    public readonly SceneEvent _GoToFreeGames = new();

    public void End(SlotModule_SlotsResponse response)
    {
        var game = GameProxy.Instance;
        ServerPlatformBackend.SetPlayerValue();
        ServerPlatformBackend.SetPlayerCredit();
        ServerPlatformBackend.SendMarqueeSend();
        if (game.FreeGameTotalCount > 0) game.FreeGameWin += response.TotalScore;
        game.SpinEnded();
        ServerPlatformBackend.CheckPlayLvEffect();
        if (game.IsInMainGame && game.FreeGameCurrentCount > 0) _GoToFreeGames.Raise();
        else _ReadyNext.Raise();
    }

    /// <summary>There was no spin.</summary>
    public void Fail()
    {
        GameProxy.Instance.SpinEnded();
        if (AutoSpiner.IsExist()) AutoSpiner.Instance.Stop();
        _ReadyNext.Raise();
    }
}
