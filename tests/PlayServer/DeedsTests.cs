using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class DeedsTests
{
    [Fact]
    public void A_stretch_of_days_counts_each_game_once_and_free_games_apart()
    {
        var deeds = new Deeds { Days = { [7] = new(), [8] = new() } };
        deeds.Days[7].Add(new Play("1011", 0, 100, 1_000, IsFree: false));
        deeds.Days[8].Add(new Play("1011", 0, 100, 0, IsFree: false));
        deeds.Days[8].Add(new Play("1012", 0, 100, 300, IsFree: true));
        Deed[] all = [Deed.Spins, Deed.Wins, Deed.BigWins, Deed.FreeGames, Deed.Games, Deed.Bet, Deed.Won];
        Assert.Equal([2, 2, 1, 1, 2, 200, 1_300], all.Select(deed => deeds.Since(7, deed)));
        Assert.Equal([1, 1, 0, 1, 2, 100, 300], all.Select(deed => deeds.Since(8, deed)));
    }
}
