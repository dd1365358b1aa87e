/*
 * Clicks a button and starts music in a scene with HouseSounds, and reads the mixer's count: the
 * press has ended after 0.2 of stage time, while the music still plays after 60.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class HouseSoundTests
{
    [Fact]
    public void Buttons_answer_a_press_and_rooms_have_music()
    {
        using var stage = new Stage();
        var scene = stage.Show(static scene =>
        {
            scene.Add(new HouseSounds());
            scene.Button("Press me", global::Tone.Green, 0, 0, 200);
        });
        scene.Find<Button>()!.Click();
        Assert.Equal(1, stage.World.Mixer.Playing);
        stage.Run(0.2);
        Assert.Equal(0, stage.World.Mixer.Playing);
        HouseSounds.PlayMusic(scene);
        stage.Run(60);
        Assert.Equal(1, stage.World.Mixer.Playing);
    }
}
