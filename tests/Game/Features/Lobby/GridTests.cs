/*
 * Checks that the lobby's grid keeps tiles just for what is in view, against a play server whose
 * game list is replaced by planned replies. One evening runs through it all: a list of 99 games is
 * scrolled and narrowed to tables, then a short list with a gap is laid out, taken down and laid
 * out again. A reply has to be planned before CallGameListAPI asks for it, and since tiles come
 * later, the test waits for them and counts afresh through Tiles.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>A lobby with far more games than are in view.</summary>
public sealed class GridTests
{
    [Fact]
    public void Of_a_hundred_games_only_those_in_view_have_a_tile()
    {
        using var evening = new Evening().EnterLobby();
        var lobby = evening.Stage.World.Scenes.FindAll<LobbyMiddleLayout>()[0];
        // Every game of the second half is a table, and the last group is one large game.
        var games = Enumerable
            .Range(0, 99)
            .Select(static i => new
            {
                id = i == 98 || i % 2 > 0 ? "1012" : "1011",
                status = "online",
                gameType = i < 50 ? 0 : 1,
                jpClass = i % 7 > 0 ? "none"
                : i < 50 ? "slotGameJp"
                : "betGameJp",
            });
        // Chunk(2) makes 49 pairs and leaves game 98 alone, and a group of one becomes the large
        // tile. Games 0 to 49 have gameType 0, games 50 to 98 have 1.
        evening.Server.Faults.Plan(
            "/api/game/list",
            Fault.Say(
                new
                {
                    game = games.Chunk(2),
                    roomInfo = new { id = 0 },
                    @event = new { pic = "" },
                }
            )
        );
        lobby.CallGameListAPI();
        evening.WaitFor("many games", () =>
            Tiles(evening) is { Length: > 2 } tiles && Array.TrueForAll(tiles, static tile => tile.CurrentGameID is "1011" or "1012")
        );
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/lobby-hundred.png");
        Assert.InRange(Tiles(evening).Length, 15, 24);
        Assert.DoesNotContain(Tiles(evening), static tile => tile.Game.IsBig);

        // The large game is the last group, so position 1 has to make its tile and 0.5 has to give
        // it up again.
        lobby.View.AcrossPosition = 1;
        evening.WaitFor("the large game at the end", () => Tiles(evening).Any(static tile => tile.Game.IsBig));
        Assert.InRange(Tiles(evening).Length, 10, 24);
        lobby.View.AcrossPosition = 0.5f;
        evening.WaitFor("the large game to be gone", () => !Tiles(evening).Any(static tile => tile.Game.IsBig));

        evening.Press("Tables");
        evening.WaitFor("the tables from their beginning", () =>
            lobby.View.AcrossPosition == 0 && Tiles(evening).All(static tile => tile.CurrentGameType == 1)
        );
        evening.Stage.Run(0.5);
        evening.Stage.SavePicture("out/lobby-tables.png");
        Assert.False(evening.Sees("Fish"));

        // A place that the server keeps free stays free.
        var game = new { id = "1011", status = "online" };
        evening.Server.Faults.Plan(
            "/api/game/list",
            Fault.Say(new { game = new object?[][] { [game, null, game], [game, game, game] }, roomInfo = new { id = 0 } })
        );
        // The new games name no gameType, so the choice of tables is lifted before they are asked
        // for.
        lobby.ShowAll();
        lobby.CallGameListAPI();
        evening.WaitFor("all but one place of two columns", () =>
            Tiles(evening)
                .GroupBy(static tile => tile.Owner.Position.Y)
                .OrderBy(static row => row.Key)
                .Select(static row => row.Count())
                .SequenceEqual([2, 1, 2])
        );
        lobby.DestroyGameEntranceRootObject();
        Assert.Empty(Tiles(evening));
        // No list is asked for here, so the five tiles have to come from the one already held.
        lobby.ResetLayout();
        Assert.Equal(5, Tiles(evening).Length);
        lobby.GoLuckyWheelScene();
        evening.WaitForScene("LuckyWheel");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// A tile that is kept but switched off does not count as one in view.
    /// </summary>
    static LobbyGameEntranceItem[] Tiles(Evening evening) =>
        [.. evening.Stage.World.Scenes.FindAll<LobbyGameEntranceItem>().Where(static tile => tile.Owner.ActiveInTree)];
}
