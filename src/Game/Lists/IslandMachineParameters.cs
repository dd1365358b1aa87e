/// <summary>How the games look that are played on islands.</summary>
public sealed class IslandMachineGameParameter
{
    public sealed record IslandMachineGameInformation(string gameId, Sprite? titleSprite, Sprite? monitorSprite);

    public IslandMachineGameInformation[] IslandGameInformation { get; init; } = [];

    public Sprite? GetGameTitleSprite(string gameId) => Of(gameId)?.titleSprite;

    public Sprite? GetGameMonitorSprite(string gameId) => Of(gameId)?.monitorSprite;

    IslandMachineGameInformation? Of(string gameId) => Array.Find(IslandGameInformation, game => game.gameId == gameId);
}

/// <summary>How the islands themselves look, by their kind and flag.</summary>
public sealed class IslandMachinePlatformParameter
{
    public sealed record IslandMachinePlatformInformation(string bundle, Sprite? bannerSprite);

    /// <param name="multilanguage">The key of the name; those of the jackpots there begin with it.</param>
    /// <param name="backGroundSprite">The island from afar, and <paramref name="backGroundGroupSprite"/> from its jetty.</param>
    public sealed record IslandMachineSeriesInformation(
        int series,
        string multilanguage,
        Sprite? backGroundSprite = null,
        Sprite? backGroundGroupSprite = null
    );

    public IslandMachinePlatformInformation[] IslandPlatformInformation { get; init; } = [];

    public IslandMachineSeriesInformation[] IslandSeriesInformation { get; init; } = [];

    public Sprite? GetBundleBannerSprite(string bundle) =>
        Array.Find(IslandPlatformInformation, island => island.bundle == bundle)?.bannerSprite;

    public Sprite? GetSeriesBGSprite(int series) => Of(series)?.backGroundSprite;

    public Sprite? GetSeriesGroupBGSprite(int series) => Of(series)?.backGroundGroupSprite;

    public string GetSeriesMultiLanguage(int series) => Of(series)?.multilanguage ?? "";

    IslandMachineSeriesInformation? Of(int series) => Array.Find(IslandSeriesInformation, island => island.series == series);
}
