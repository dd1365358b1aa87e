/*
 * Plays slot machines through the server's HTTP interface and checks the replies for money, owed
 * free games, choices, re-entry and doubling. A test makes its own GameClient on Host, signs in
 * with Play and takes a seat through /api/slotMac/entry; without the seat a spin is refused. Where
 * a rare outcome is needed at once, Host.Wish is set just before the spin; other tests spin until
 * it comes, up to a limit.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SlotPlayTests : ServerTest
{
    /// <summary>
    /// Spin names room 0 and machine 3 as well, so the two must change together. Tests of other
    /// games exchange only the 1011.
    /// </summary>
    const string Seat = "gameId=1011&room=0&slotMacNumber=3";

    /// <summary>
    /// The caller has to follow what is owed: a paid spin is refused while free games wait, and a
    /// free one while there are none to play.
    /// </summary>
    static Task<JsonElement> Spin(GameClient game, long bet, bool isFree = false, string gameId = "1011") =>
        game.Post(
            "/api/game/slot/play",
            new
            {
                gameId,
                room = 0,
                slotMacNumber = 3,
                bet,
                clientGameType = isFree ? "fg" : "mg",
            },
            "type=gameSpin"
        );

    [Fact]
    public async Task Bets_and_wins_go_through_the_wallet_and_free_games_are_owed_until_they_are_played()
    {
        using var game = new GameClient(Host);
        await game.Play();
        Assert.Equal("202.004", (await Spin(game, 100)).Code());
        await game.Post("/api/slotMac/entry", new { pwd = "" }, Seat);
        Assert.Equal("202.003", (await Spin(game, 150)).Code());

        // The expected balance is counted here apart from the server and begins with the 1,000,000
        // chips of a new player.
        var (chips, free, hadFree) = (1_000_000L, 0, false);
        // Ends when one series of free games has been played out. The limit keeps the loop finite,
        // and the check of hadFree below fails a run in which no free games came.
        for (var spin = 0; spin < 1500 && !(hadFree && free == 0); spin++)
        {
            if (free > 0 && !hadFree)
            {
                // The refused spin is not counted in chips, so a stake taken for it would show at
                // the next comparison.
                Assert.Equal("202.005", (await Spin(game, 100)).Code());
                Assert.Equal(
                    $"{free}",
                    (await game.Post("/api/game/slot/entry", new { hacker = false }, "type=gameSpin")).Text("lastRoll.fgRemainder")
                );
                hadFree = true;
            }

            var reply = await Spin(game, 100, isFree: free > 0);
            Assert.Equal("200", reply.Code());
            if (free > 0)
            {
                // Its answer got lost, and the game asks again.
                game.Last--;
                // The repeat must bring the same spin, not the next one. If a win were paid again,
                // the next balance would be too high.
                Assert.Equal(reply.Text("spinData"), (await Spin(game, 100, isFree: true)).Text("spinData"));
            }

            var reward = reply.GetProperty("playerData").TryGetProperty("lvUpgrade", out var gift)
                ? gift.GetProperty("chip").GetInt64()
                : 0;
            // With a win of 250 and no gift, a paid spin adds 150 and a free one 250. Here free
            // still holds the count from before this spin, so it may only be renewed afterwards.
            chips += reply.GetProperty("spinData").GetProperty("allTotalWin").GetInt64() + reward - (free > 0 ? 0 : 100);
            free = reply.GetProperty("spinData").GetProperty("fgRemainder").GetInt32();
            Assert.Equal($"{chips}", reply.Text("playerData.chip"));
        }

        Assert.True(hadFree);
    }

    [Fact]
    public async Task The_greatest_win_is_a_spins_total_with_all_its_free_games()
    {
        using var game = new GameClient(Host);
        var uid = await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, Seat);
        Host.Wish = "free games";
        var (total, best, free) = (0L, 0L, 0);
        do
        {
            var spin = (await Spin(game, 100, isFree: free > 0)).GetProperty("spinData");
            var win = spin.GetProperty("allTotalWin").GetInt64();
            (total, best, free) = (total + win, Math.Max(best, win), spin.GetProperty("fgRemainder").GetInt32());
        } while (free > 0);

        // Sum and best differ only if two or more spins have won, and only then can the next check
        // tell which of them is kept.
        Assert.True(total > best);
        Assert.Equal($"{total}", (await game.Get("/api/achievement/getDetail", $"uid={uid}")).Text("data.bestValue.topScore.score"));
    }

    [Fact]
    public async Task A_choice_comes_before_its_games_and_holds_for_all_of_them()
    {
        using var trial = new TrialRules(SlotSheets.Find(Games.Dunmora)!).Join();
        using var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, Seat);
        Host.Wish = TrialRules.Choice;
        Assert.Equal("0", (await Spin(game, 100)).Text("spinData.fgRemainder"));
        Assert.Equal("202.005", (await Spin(game, 100, isFree: true)).Code());
        // Two choices are offered, numbered 0 and 1, so 2 is refused. The refusals must leave the
        // offer open, as the entry shows next.
        Assert.Equal("202.005", (await Choose(2)).Code());
        var choices = (await game.Post("/api/game/slot/entry", new { hacker = false }, "type=gameSpin"))
            .GetProperty("lastRoll")
            .GetProperty("choose");
        Assert.Equal("""[{"games":3,"times":5},{"games":6,"times":2}]""", choices.GetRawText());

        Assert.Equal("6", (await Choose(1)).Text("spinData.fgRemainder"));
        Assert.Equal("202.005", (await Choose(0)).Code());
        // Choice 1 has brought six games at times 2. This free game sends selectType 0, which
        // would mean times 5, and must still be counted with 2.
        var free = await game.Post(
            "/api/game/slot/play",
            new
            {
                gameId = "1011",
                bet = 100,
                clientGameType = "fg",
                selectType = 0,
            },
            "type=gameSpin"
        );
        Assert.Equal("2", free.GetProperty("spinData").GetProperty("reel").GetProperty("script")[0].Text("multi"));

        Task<JsonElement> Choose(int choice) =>
            game.Post(
                "/api/game/slot/play",
                new
                {
                    gameId = "1011",
                    bet = 100,
                    clientGameType = "choose",
                    selectType = choice,
                },
                "type=gameSpin"
            );
    }

    [Fact]
    public async Task Whoever_comes_back_hears_what_only_the_title_has_told()
    {
        using var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, Seat.Replace("1011", OndravelSheet.Sheet.Id));
        Host.Wish = "bank";
        var spin = (await Spin(game, 100, gameId: OndravelSheet.Sheet.Id)).GetProperty("spinData");
        var last = (await game.Post("/api/game/slot/entry", new { hacker = false }, "type=gameSpin")).GetProperty("lastRoll");
        Assert.NotEqual("0", spin.Text("extraOutPut.moneybox.win"));
        foreach (var told in (string[])["extraOutPut", "gameSpecial", "rmqvPrizeType", "rmqvWin", "rmqvJpSignIndex"])
            Assert.Equal(spin.Text(told), last.Text(told));
    }

    [Fact]
    public async Task Only_the_last_win_is_staked_and_at_most_five_times()
    {
        using var game = new GameClient(Host);
        await game.Play();
        await game.Post("/api/slotMac/entry", new { pwd = "" }, Seat.Replace("1011", Games.Ostrevy));
        Assert.Equal("205.002", (await Double()).Code());

        var (chips, inARow) = (0L, 0);
        var drawn = new List<int>();
        for (var spin = 0; spin < 2000 && inARow < 5; spin++)
        {
            var reply = await Spin(game, 100, gameId: Games.Ostrevy);
            // Free games are not counted here: a refused paid spin is simply sent again as a free
            // one.
            if (reply.Code() != "200")
                reply = await Spin(game, 100, isFree: true, gameId: Games.Ostrevy);
            // The server's flag alone ends the series, so a sixth doubling would be counted too
            // and fail the check for 5.
            for (inARow = 0; reply.GetProperty("spinData").GetProperty("canDoubleGame").GetBoolean(); inARow++)
            {
                // The balance before the doubling. A stake of 300 must move it by 300 up or down,
                // as the win is 600 or 0.
                chips = long.Parse(reply.Text("playerData.chip"));
                reply = await Double();
                var (stake, win) = (
                    reply.GetProperty("spinData").GetProperty("bet").GetInt64(),
                    reply.GetProperty("spinData").GetProperty("win").GetInt64()
                );
                Assert.True(win == 0 || win == stake * 2);
                drawn.Add(reply.GetProperty("spinData").GetProperty("type").GetInt32());
                Assert.Equal($"{chips + win - stake}", reply.Text("playerData.chip"));
            }

            if (inARow > 0)
                Assert.Equal("205.002", (await Double()).Code());
        }

        Assert.Equal(5, inARow);
        var entry = await game.Post("/api/game/slot/entry", new { }, "type=gameSpin");
        Assert.Equal(drawn.TakeLast(10), entry.GetProperty("doubleGameInfo").EnumerateArray().Select(static colour => colour.GetInt32()));

        Task<JsonElement> Double() =>
            game.Post("/api/game/slot/play", new { gameId = Games.Ostrevy, selectType = 0 }, "type=doubleGameSpin");
    }
}
