/*
 * Checks that a scene fetched by PreLoadScene stays hidden even after GoToPreLoadScene, and that
 * the lobby gives way only once AllowSceneActivation is called.
 */
namespace Zelk.Game.Tests;

public sealed class ReadySceneTests
{
    [Fact]
    public void A_scene_that_is_ready_waits_until_it_is_let_in()
    {
        using var evening = new Evening().EnterLobby();
        var way = ShortCuter.Instance;
        way.PreLoadScene("LuckyWheel");
        evening.Stage.Run(3);
        way.GoToPreLoadScene();
        evening.Stage.Run(1);
        Assert.Equal("Lobby", evening.Scene);
        way._SceneLoad.AllowSceneActivation();
        evening.WaitForScene("LuckyWheel");
        Assert.Empty(evening.Stage.Errors);
    }
}
