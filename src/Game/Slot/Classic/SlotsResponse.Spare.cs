using SlotModule;

/// <summary>What no scene uses today, ready for new ones.</summary>
public partial class SlotsResponse
{
    /// <summary>The games that symbols on one pay line have brought, and those of symbols wherever they lay.</summary>
    public LineFeatureGameResult[] LineFeatureGameResults =>
        [
            .. Games()
                .Where(static game => game.Line >= 0)
                .Select(static game => new LineFeatureGameResult(
                    game.Result.Position.Min() < SlotsMachine.Instance.SlotModule_WindowRowCount,
                    game.Line,
                    game.Game,
                    new(game.Game.SymbolRank, game.Game.SymbolCount, game.Result.Prize),
                    game.Result.LineSymbolRanks
                )),
        ];

    public ScatterFeatureGameResult[] ScatterFeatureGameResults =>
        [
            .. Games()
                .Where(static game => game.Line < 0)
                .Select(static game => new ScatterFeatureGameResult(game.Game, game.Result.Position)),
        ];

    /// <summary>What has won on neighbouring reels, whatever rows it lay in. One way pays as much as any other.</summary>
    public AllWaysPayResult[] AllWaysPayResults =>
        [
            .. LinePayResults
                .Where(static win => win.LineIndex < 0)
                .Select(static win =>
                {
                    var ways = win
                        .Position.CountBy(static cell => cell / SlotsMachine.Instance.SlotModule_WindowRowCount)
                        .Aggregate(1, static (all, reel) => all * reel.Value);
                    return new AllWaysPayResult(new(win.Rank, win.LineCountType, win.Prize / ways), ways, win.Position);
                }),
        ];

    /// <summary>The games of a kind that the spin has brought. They are counted once.</summary>
    public int TakeGames(int featureId)
    {
        var games = FeatureGameResult.Where(result => result.FeatureID == featureId).Sum(static result => result.PlayTimes);
        FeatureGameResult = [.. FeatureGameResult.Where(result => result.FeatureID != featureId || result.PlayTimes == 0)];
        return games;
    }

    public bool HasSecondState(SecondProcessState state) => (SecondState & state) == state;

    public void RemoveSecondState(SecondProcessState state) => SecondState &= ~state;
}
