/*
 * Checks which picture the lobby shows when the server names one, both on the tiles and in the
 * large place where praised games and events alternate. Both tests plan a game list with one
 * address that the play server answers and one at a port where no picture is to be had, then ask
 * for the list and let time pass. A picture that can't be fetched must leave the game's own in
 * view.
 */
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class HeroTests
{
    /// <summary>One that the game has not painted itself is fetched. Where there is none, and until it has come, the game's own is seen.</summary>
    [Fact]
    public void The_server_can_give_a_game_another_picture()
    {
        using var evening = new Evening().EnterLobby();
        var lobby = evening.Stage.World.Scenes.FindAll<LobbyMiddleLayout>()[0];
        // The three games share one id and differ in this address alone: one that can be fetched,
        // one that can't, and none. The third tile therefore shows the game's own picture, against
        // which the others are compared.
        string[] bundles = [new Uri(new Uri(Servers.GateUrl), "/faces/3.png").AbsoluteUri, "http://localhost:1/none.png", ""];
        evening.Server.Faults.Plan(
            "/api/game/list",
            Fault.Say(
                new
                {
                    game = bundles.Select(static bundle =>
                        new[]
                        {
                            new
                            {
                                id = "1011",
                                status = "online",
                                info = new { bundle },
                            },
                        }
                    ),
                    roomInfo = new { id = 0 },
                    @event = new { pic = "" },
                }
            )
        );
        lobby.CallGameListAPI();
        evening.WaitFor("the list", () => Pictures().Length == 3);
        evening.WaitFor("the picture", () => Pictures()[0] != Pictures()[2]);
        // The second picture gets a further second to fail, so that equality is not found merely
        // because its fetch is still under way.
        evening.Stage.Run(1);
        Assert.Equal(Pictures()[2], Pictures()[1]);

        // Looked up anew at each call, since a sprite changes when its picture arrives. Sorting by
        // X makes an index here match the game's place in the list.
        Zelk.Engine.Sprite?[] Pictures() =>
            [
                .. evening
                    .Stage.World.Scenes.FindAll<LobbyGameEntranceItem>()
                    .Where(static tile => tile.Owner.ActiveInTree)
                    .OrderBy(static tile => tile.Owner.Position.X)
                    .Select(static tile => tile.Get<Zelk.Engine.Image>()!.Sprite),
            ];
    }

    [Fact]
    public void Pictures_of_events_take_turns_with_the_praised_games()
    {
        using var evening = new Evening().EnterLobby();
        var lobby = evening.Stage.World.Scenes.FindAll<LobbyMiddleLayout>()[0];
        var face = new Uri(new Uri(Servers.GateUrl), "/faces/3.png").AbsoluteUri;
        evening.Server.Faults.Plan(
            "/api/game/list",
            Fault.Say(
                new
                {
                    game = new[] { new[] { new { id = "1011", status = "online" } } },
                    roomInfo = new { id = 0 },
                    @event = new { pic = "", pics = new[] { "http://localhost:1/none.png", face } },
                }
            )
        );
        lobby.CallGameListAPI();
        var opened = 0;
        lobby._OpenLobbyEventPanel.Add(() => opened++);
        evening.WaitFor("the only game", () => lobby.OnlineGame.Count() == 1);
        // The first picture is not there: its turn stays the game's.
        evening.Stage.Run(12);
        Assert.True(evening.Sees("Try your luck"));
        // Only the second event picture can be fetched, so the game's words vanish when its turn
        // comes, and the press below then has to open the event rather than the game.
        evening.WaitFor("the event", () => !evening.Sees("Try your luck"), seconds: 25);
        evening.Stage.Run(0.6);
        evening.Stage.SavePicture("out/lobby-event.png");
        evening.Press(evening.Stage.World.Scenes.Find("Hot")!.Find<Zelk.Engine.Image>()!.Owner.Position);
        Assert.Equal(1, opened);
        evening.WaitFor("Try your luck", seconds: 12);
        Assert.Empty(evening.Stage.Errors);
    }
}
