/*
 * Loads each scene that SceneList names, one case per name, on an evening that has first come as
 * far as "Play now".
 */
using Zelk.App;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>No scene is left out, also none that a later title brings.</summary>
public sealed class EverySceneTests
{
    public static TheoryData<string> Names()
    {
        using var stage = new Stage();
        SceneList.AddTo(stage.World);
        return new(stage.World.Scenes.Names);
    }

    [Theory]
    [MemberData(nameof(Names))]
    public void It_can_be_built_and_none_of_its_parts_fails_at_the_start(string name)
    {
        using var evening = new Evening();
        evening.WaitFor("Play now");
        var load = evening.Stage.World.Scenes.Load(name);
        evening.WaitFor(name, () => load.IsDone);
        evening.Stage.Run(0.5);
        // The load keeps its own fault, and the stage keeps its errors, so both are looked at.
        Assert.Null(load.Fault);
        Assert.Empty(evening.Stage.Errors);
    }
}
