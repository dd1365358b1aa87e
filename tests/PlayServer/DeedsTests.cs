/*
 * Adds plays to two days of Deeds by hand and checks what Since counts from either day on, without
 * a server.
 */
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
        // Together they are one big win.
        deeds.Days[8].Add(new Play("1012", 0, 100, 300, IsFree: true, Before: 800));
        deeds.Days[8].Add(new Play("1012", 0, 100, 2_000, IsFree: true, Before: 1_100));
        Deed[] all = [Deed.Spins, Deed.Wins, Deed.BigWins, Deed.FreeGames, Deed.Games, Deed.Bet, Deed.Won];
        // Won is 1,000 + 0 + 300 + 2,000 = 3,300. Bet is only 200, since the free games cost
        // nothing. The second free game starts from 1,100, which had already counted as a big win,
        // so it adds none.
        Assert.Equal([2, 3, 2, 2, 2, 200, 3_300], all.Select(deed => deeds.Since(7, deed)));
        Assert.Equal([1, 2, 1, 2, 2, 100, 2_300], all.Select(deed => deeds.Since(8, deed)));
    }
}
