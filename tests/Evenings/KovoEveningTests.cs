using System.Numerics;
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class KovoEveningTests
{
    /// <summary>Bamboo that has taken root is worth much: whoever comes back must find it, and on a screen that stands as before.</summary>
    [Fact]
    public void Rooted_bamboo_and_an_upright_screen_outlast_a_change_of_scene()
    {
        var evening = new Evening().Sit("Kovo");
        Zone(evening).ScreenPortrait();
        evening.WaitFor("the turn", () => evening.Stage.World.Size == new Vector2(720, 1280));
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitForScene("Kovo_FreeGame");
        Assert.Equal(new Vector2(720, 1280), evening.Stage.World.Size);
        evening.WaitFor("bamboo that takes root", () => Rooted(evening) > 0, 120);
        evening.WaitFor("the next game", () => GameProxy.Instance.SlotModule_FreeGameResponse is { DllIndex: 0 });
        var rooted = Rooted(evening);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Kovo_FreeGame");
        Assert.InRange(Rooted(evening), rooted, 4);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    static Kovo_SlotZoneManager Zone(Evening evening) => evening.Stage.World.Scenes.FindAll<Kovo_SlotZoneManager>()[0];

    static int Rooted(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Kovo_WildReelPlayer>() is [var player] ? player._lockWildRoot.Children.Count : 0;
}
