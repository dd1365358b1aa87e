using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class YlvaneTests
{
    /// <summary>Without the ring's word chance says how loudly he howls; when he leaves, he says nothing.</summary>
    [Fact]
    public void The_wolf_howls_in_both_ways_until_he_leaves()
    {
        using var stage = new Stage();
        Ylvane_BonusBPlayer wolf = null!;
        AudioClip[] voices = [new("loud", 1, static _ => { }), new("soft", 1, static _ => { })];
        var (heard, left) = (new List<AudioClip>(), 0);
        stage.Show(scene =>
            wolf = scene.Add(
                new Ylvane_BonusBPlayer
                {
                    _WolfAnimator = Character.Build(scene.Child("Wolf"), new Clip(1, loops: true)),
                    _ReelAnimator = scene.Child("Reel").At(0, 0, 80, 80).Add(new SmallReel { Faces = 3 }),
                    _AudioClip = voices,
                    _wolfClip = voices,
                }
            )
        );
        wolf._WolfAudio.Add(heard.Add);
        wolf.OnLeave.Add(() => left++);
        for (var turn = 0; turn < 20; turn++)
        {
            wolf.WolfInnerScoreAnimation(turn % 2);
            wolf.WolfInnerScoreAnimation(turn % 2); // too soon to be heard
            stage.Run(0.6);
        }

        Assert.Equal(20, heard.Count);
        Assert.Equal(2, heard.Distinct().Count());
        wolf.WolfInnerScoreAnimation(2);
        Assert.Equal((20, 1), (heard.Count, left));
    }
}
