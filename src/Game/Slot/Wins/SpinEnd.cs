namespace SlotModule;

/// <summary>What follows when a spin's show is over: it is paid, and the next one may come.</summary>
public sealed class SpinEnd : Component
{
    /// <summary>Time to pay. Whatever goes wrong with it keeps nobody from the next spin.</summary>
    public readonly SceneEvent _OnEnd = new();

    public readonly SceneEvent _ReadyNext = new();

    /// <summary>Free games, or a bonus game, are to be played first.</summary>
    public readonly SceneEvent _GoToFreeGames = new(), _GoToBonusGame = new();

    public void End(SlotModule_SlotsResponse response)
    {
        var game = GameProxy.Instance;
        _OnEnd.Raise();
        if (game.FreeGameTotalCount > 0) game.FreeGameWin += response.TotalScore;
        game.SpinEnded();
        if (game.IsInMainGame && game.FreeGameCurrentCount > 0) _GoToFreeGames.Raise();
        else if (game.IsInMainGame && game.BonusGameCurrentCount > 0) _GoToBonusGame.Raise();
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
