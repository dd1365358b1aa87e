/*
 * Plays two evenings on the same folder and server, to check that the second reaches the lobby
 * without the presses which the first one needed.
 */
namespace Zelk.Game.Tests;

public sealed class FirstEveningTests
{
    [Fact]
    public void A_new_player_gets_to_the_lobby_with_two_presses_and_the_next_time_with_none()
    {
        using (var first = new Evening())
        {
            first.Press("Play now");
            first.Press("I agree");
            first.WaitForScene("Lobby");
            first.WaitFor("Dunmora");
            first.WaitFor("1,000,000");
            first.Stage.Run(1);
            first.Stage.SavePicture("out/lobby.png");
            Assert.Empty(first.Stage.Errors);
            // The first stage ends before the second evening begins, while the folder and the
            // server that both share stay in use.
            first.Stage.Dispose();

            using var second = new Evening(first.Folder, first.Server);
            second.WaitForScene("Lobby");
            second.WaitFor("Dunmora");
            Assert.Empty(second.Stage.Errors);
        }
    }
}
