namespace SlotModule;

/// <summary>Celebrates free games that were won. The way to them is taken when the spin has been paid.</summary>
public sealed class FeatureGamePlayer : SpinStep
{
    public required WinShow Show { get; init; }

    public required HighScoreEffect HighScoreEffect { get; init; }

    /// <summary>With the number of games.</summary>
    public readonly IntEvent _OnFeatureID = new();

    /// <summary>How long the symbols that brought the games are seen.</summary>
    public float ShowTime = 1.4f;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var result = Array.Find(response.FeatureGameResult, static result => result is { FeatureID: SlotModule_FeatureGameResult.FreeGame, PlayTimes: > 0 });
        return result.PlayTimes > 0 ? Celebrate(response, result) : null;
    }

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response, SlotModule_FeatureGameResult result)
    {
        var game = GameProxy.Instance;
        if (game.IsInMainGame)
        {
            game.Window = response.WindowSymbolAndAttachementRanks;
            game.BeginFreeGames(result.PlayTimes, response.Bet);
        }
        else
        {
            game.FreeGameTotalCount += result.PlayTimes;
            game.FreeGameCurrentCount += result.PlayTimes;
        }

        Show.Light(result.Position);
        _OnFeatureID.Raise(result.PlayTimes);
        yield return Wait.Seconds(ShowTime);
        HighScoreEffect.Play(result.PlayTimes, new BigWinEvent("free.won", 0, 0.8f));
        yield return Wait.Until(() => !HighScoreEffect.IsPlaying);
        Show.Clear();
    }
}
