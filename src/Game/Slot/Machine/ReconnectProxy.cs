using SlotModule;

/// <summary>
/// Finds the way back into a game by what the server remembers of its last spin: into games that are still owed, or to the
/// machine, with word of what a spin has paid that was never seen.
/// </summary>
public sealed class ReconnectProxy : MonoSingleton<ReconnectProxy>
{
    public required ServerPlatformBackend ServerPlatformBackend { get; init; }

    /// <summary>Free games, or a bonus game, are to be played.</summary>
    public readonly SceneEvent GoToFreeGames = new(), GoToBonusGame = new();

    /// <summary>The machine stands as the player left it.</summary>
    public readonly SceneEvent OnReady = new();

    /// <param name="lastRoll">Nothing where the player has not yet played.</param>
    public void GameLastSpin(Dictionary<string, object?>? lastRoll)
    {
        var game = GameProxy.Instance;
        if (game.WasInterrupted && lastRoll is not null) BetLevelAPI.Instance.SetPlayerBetLevel(lastRoll);
        var record = lastRoll is null ? null : JsonValueCheck.GetMap(lastRoll, "symbolRecord");
        if (record is not null && JsonValueCheck.GetMap(record, "mg") is { } main)
            (game.SlotModule_Response ??= new()).WindowSymbolAndAttachementRanks = RandEngineProxy.Instance.ReadWindow(main, "symbol");
        if (lastRoll is not null && JsonValueCheck.GetInt(lastRoll, "fgRemainder") is > 0 and var left)
        {
            game.OweFreeGames(left, Math.Max(left, JsonValueCheck.GetInt(lastRoll, "fgTotalTimes")), JsonValueCheck.Getdouble(lastRoll, "bet"), JsonValueCheck.Getdouble(lastRoll, "allTotalWin"));
            game.SpinEnded();
            ServerPlatformBackend.FgClientCurrentCount = left;
            GoToFreeGames.Raise();
            return;
        }

        game.SlotModule_CleanFreeGameResponse();
        game.SlotModule_CleanBonusGameResponse();
        SlotsMachine.Instance.SlotModule_Initialize(game.SlotModule_Response?.WindowSymbolAndAttachementRanks ?? []);
        var isOnItsWay = game.SlotModule_Response is { IsInFeatureGamePlayerState: true } spin && spin.FindOtherFeatureGame() >= 0;
        if (!isOnItsWay && lastRoll is not null && PayTable.Instance.SceneOf(SlotModule_FeatureGameResult.BonusGame).Length > 0 && JsonValueCheck.GetInt(lastRoll, "bgRemainder") is > 0 and var rounds)
        {
            (game.BonusGameCurrentCount, game.BonusGameTotalCount) = (rounds, Math.Max(rounds, JsonValueCheck.GetInt(lastRoll, "bgTotalTimes")));
            game.SpinEnded();
            GoToBonusGame.Raise();
            return;
        }

        if (game.WasInterrupted && lastRoll is not null) ShowReconnectPanel(lastRoll);
        game.SpinEnded();
        if (!game.CheckOtherFeatureGame()) OnReady.Raise();
    }

    /// <summary>A spin that the server has played and the player has not seen to its end.</summary>
    void ShowReconnectPanel(Dictionary<string, object?> lastRoll)
    {
        var spinId = JsonValueCheck.GetString(lastRoll, "spinId");
        if (spinId.Length == 0 || spinId == GameProxy.Instance.ShownSpinId) return;
        var (win, bet) = (JsonValueCheck.Getdouble(lastRoll, "allTotalWin"), JsonValueCheck.Getdouble(lastRoll, "bet"));
        if (ServerPlatformBackend.SpinId == spinId) ServerPlatformBackend.SetGameDataRecord(win, bet);
        WindowManager.Instance.Alert(win < 1 ? Refusals.Text("a041") : Refusals.Format("a042", win.ToString("N0")), Refusals.Text("b044"));
        ServerPlatformBackend.ClearSimpleData();
    }
}
