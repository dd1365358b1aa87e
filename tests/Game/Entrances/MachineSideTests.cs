using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class MachineSideTests
{
    [Fact]
    public void What_hangs_beside_a_machine_waits_for_the_end_of_a_spin()
    {
        using var evening = new Evening().Sit();
        var opened = 0;
        foreach (var side in (string[])["Left", "Right"])
            foreach (var key in (string[])["settings.codes", "settings.music", "slot.pays"])
                evening.Stage.World.Scenes.Find(side)!.Find<Entrances>()!.Hang("🎁", key, tone: Tone.Red).Button.OnClick.Add(() => opened++);
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/machine-sides.png");
        evening.Press("Music");
        Assert.Equal(1, opened);
        evening.Press("SPIN");
        evening.Press("Music");
        evening.WaitFor("let the spin finish");
        Assert.Equal(1, opened);
        Assert.Empty(evening.Stage.Errors);
    }
}
