namespace SlotModule;

/// <summary>Celebrates each feature game that was won. The way to them is taken when the spin has been paid.</summary>
public sealed class FeatureGamePlayer : SpinStep
{
    public required WinShow Show { get; init; }

    public required HighScoreEffect HighScoreEffect { get; init; }

    /// <summary>With the kind of the feature game.</summary>
    public readonly IntEvent _OnFeatureID = new();

    /// <summary>How long the symbols that brought the games are seen.</summary>
    public float ShowTime = 1.4f;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var won = Array.FindAll(response.FeatureGameResult, static result => result is { FeatureID: SlotModule_FeatureGameResult.FreeGame or SlotModule_FeatureGameResult.BonusGame, PlayTimes: > 0 });
        return won.Length > 0 ? Celebrate(response, won) : null;
    }

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response, SlotModule_FeatureGameResult[] won)
    {
        var game = GameProxy.Instance;
        if (game.IsInMainGame) game.Window = response.WindowSymbolAndAttachementRanks;
        foreach (var result in won)
        {
            var isFreeGame = result.FeatureID == SlotModule_FeatureGameResult.FreeGame;
            if (isFreeGame) OweFreeGames(result.PlayTimes, response.Bet);
            else game.BeginBonusGame(result.PlayTimes);
            Show.Light(result.Position);
            _OnFeatureID.Raise(result.FeatureID);
            yield return Wait.Seconds(ShowTime);
            HighScoreEffect.Play(result.PlayTimes, new BigWinEvent(isFreeGame ? "free.won" : "bonus.won", 0, 0.8f));
            yield return Wait.Until(() => !HighScoreEffect.IsPlaying);
            Show.Clear();
        }
    }

    static void OweFreeGames(int count, double bet)
    {
        var game = GameProxy.Instance;
        if (game.IsInMainGame)
        {
            game.BeginFreeGames(count, bet);
            return;
        }

        game.FreeGameTotalCount += count;
        game.FreeGameCurrentCount += count;
    }
}
