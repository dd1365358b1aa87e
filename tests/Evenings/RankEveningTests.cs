/*
 * Looks at the ranking pages of the lobby, once with a server of fourteen guests and once with
 * planned answers whose texts are known. In the first test wins are handed to the evening with
 * Count instead of being spun, and the player's place is read before and after the large one.
 * Board and Own search the scene anew at each call, so they can be polled while pages change and
 * answers are on their way.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class RankEveningTests
{
    [Fact]
    public void An_evenings_wins_move_the_player_up_and_every_board_has_people_on_it()
    {
        using var evening = new Evening(
            server: Evening.StartServer(Directory.CreateTempSubdirectory("ranks").FullName, guests: 14)
        ).EnterLobby();
        // An afternoon: in the first minutes of a day hardly anybody has won yet.
        evening.SkipToTomorrow(TimeSpan.FromHours(15));
        evening.Press("Ranks");
        evening.WaitFor("Won this week");
        // Nothing has been counted for the player yet, so there must be no line of his own.
        Assert.Null(Own(evening));
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Run(0.5);

        evening.Count(new Play("1011", 0, 100, 90_000, IsFree: false));
        evening.Press("Ranks");
        evening.WaitFor("the own place", () => Own(evening) is not null);
        // Kept as a number before the larger win is counted, since a later call of Own finds the
        // new place.
        var before = Own(evening)!.Rank;
        evening.Count(new Play("1011", 0, 100, 5_000_000_000, IsFree: false));
        evening.Press("Spins today");
        evening.Press("Won this week");
        evening.WaitFor("the first place", () => Own(evening)?.Rank == 1);
        // Had the first win already led to place 1, waiting for the first place above would have
        // proved nothing.
        Assert.True(before > 1);
        foreach (var page in (string[])["Won this week", "Spins today", "Richest", "Country", "Jackpots"])
        {
            evening.Press(page);
            // The records come some time after the press, so they are polled; the first one is
            // only read when at least four are there.
            evening.WaitFor($"people on the board {page}", () => Board(evening)?.Rows.Records.Count > 3);
            Assert.NotEmpty(Board(evening)!.Rows.Records[0].Uid);
            evening.Stage.Run(0.6);
            evening.Stage.SavePicture($"out/rank-{page.Replace(" ", "")}.png");
        }

        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_ranking_of_jackpots_says_where_and_when_each_was_won()
    {
        using var evening = new Evening().EnterLobby();
        var won = new
        {
            rank = 1,
            nickname = "Mira",
            gameId = Zelk.Sheets.Games.Dunmora,
            room = 1,
            jpClass = 2,
            jpWin = 5_000_000,
            createTime = 1_760_000_000,
        };
        // The answer is planned before the page is opened, because opening it sends the request.
        evening.Server.Faults.Plan("/api/rank/getDetail", Fault.Say(new { selfRank = 0, data = new[] { won } }));
        evening.Press("Ranks");
        evening.WaitFor("5,000,000");
        // The expected text stops after the month. The time given lies more than eight days into
        // its month by UTC, so the month is the same in every time zone, while the day may differ.
        Assert.True(evening.Sees("Dunmora  ·  Silver Hall  ·  JP 2  ·  2025/10/"));
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture("out/rank-notes.png");

        // Another ranks by the levels that were won, and the player has a place there.
        evening.Server.Faults.Plan(
            "/api/rank/getDetail",
            Fault.Say(
                new
                {
                    selfRank = 2,
                    selfValue = 12.9,
                    valueType = "lvInc",
                    data = new[]
                    {
                        new
                        {
                            rank = 1,
                            nickname = "Tom",
                            lvInc = 1300,
                        },
                    },
                }
            )
        );
        evening.Press("Spins today");
        // The value 12.9 has to be cut down: rounded up it would read 13 and this wait would fail.
        // The 1300 of the other player gets its thousands separator.
        evening.WaitFor("⬆️ 12");
        Assert.True(evening.Sees("⬆️ 1,300"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Boards that are hidden are passed over, and of several visible ones the last counts. The
    /// result is null as long as none is shown.
    /// </summary>
    static RankBoard? Board(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<RankBoard>().LastOrDefault(static board => board.Owner.ActiveInTree);

    /// <summary>
    /// Two things must hold: the board shows its own line, and its records have one with the
    /// player's id. While either is missing the result is null, which lets callers wait for it.
    /// </summary>
    static RankLine? Own(Evening evening) =>
        Board(evening) is { Own.Active: true } board
            ? board.Rows.Records.FirstOrDefault(static line => line.Uid == PlayerProxy.Instance.Id)
            : null;
}
