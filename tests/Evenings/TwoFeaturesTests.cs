/*
 * Plays a spin that is wished to bring both a bonus game and free games, and checks what is
 * announced and played, and in which order. Win sits down, listens, makes the wish and spins;
 * Listen returns a list that goes on filling while the evening runs; WaitForMachine runs the
 * evening until the player is back at the reels, then compares him with the server. The second
 * test cuts the power in one of the two scenes and listens anew, since the old list hangs on the
 * world that is gone.
 */
using SlotModule;

namespace Zelk.Game.Tests;

/// <summary>One spin may bring a bonus game and free games.</summary>
public sealed class TwoFeaturesTests
{
    [Theory]
    [InlineData("Brisvane", "ring")]
    [InlineData("Korvi", "mail")]
    [InlineData("Pruvelle", "full jar")]
    public void Each_is_announced_and_played_once(string name, string bonus)
    {
        using var evening = Win(name, bonus, out var told);
        WaitForMachine(evening, name);
        Assert.Equal(["bonus announced", "BonusGame", "free games announced", "FreeGame"], told);
    }

    /// <summary>The power fails in one of them, and the player finds what is left.</summary>
    [Theory]
    [InlineData("BonusGame", 0.5)]
    [InlineData("BonusGame", 12)]
    [InlineData("FreeGame", 0.5)]
    [InlineData("FreeGame", 12)]
    public void What_was_cut_off_is_played_once_too(string scene, double seconds)
    {
        var first = Win("Brisvane", "ring", out _);
        first.WaitForScene($"Brisvane_{scene}");
        first.Stage.Run(seconds);
        using var evening = first.ComeBackAfterPowerCut();
        // Only what comes after the power cut is in this list, so a scene that is loaded again for
        // the rest of its game counts here once.
        var told = Listen(evening);
        WaitForMachine(evening, "Brisvane");
        Assert.Single(told, "FreeGame");
        // Cut off in the bonus game, the free games may still be announced, but once at most. Cut
        // off in the free games, they must not be announced again.
        Assert.InRange(told.Count(static what => what == "free games announced"), 0, scene == "BonusGame" ? 1 : 0);
    }

    static Evening Win(string name, string bonus, out List<string> told)
    {
        var evening = new Evening().Sit(name);
        told = Listen(evening);
        evening.Server.Wish = $"{bonus}+free games";
        evening.Spin();
        evening.WaitFor("the wish", () => evening.Server.Granted > 0, 20);
        // The wish has been granted by now. Left standing, it would also hold for later spins.
        evening.Server.Wish = null;
        return evening;
    }

    /// <summary>
    /// One quiet look is not enough: the machine must be found ready three times running, a second
    /// apart, and a look that finds it busy sets the count back to 0.
    /// </summary>
    static void WaitForMachine(Evening evening, string name)
    {
        // Between two games he is there for a moment.
        for (var stays = 0; stays < 3; stays = evening.IsReady && !GameProxy.IsInSloting ? stays + 1 : 0)
        {
            evening.WaitFor("the machine", () => evening.IsIn($"{name}_MainGame") && evening.IsReady && !GameProxy.IsInSloting);
            evening.Stage.Run(1);
        }

        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The games that are announced at the machine, and the scenes in which they are played.</summary>
    static List<string> Listen(Evening evening)
    {
        var told = new List<string>();
        Join();
        evening.Stage.World.Scenes.Loaded.Add(
            (scene, _) =>
            {
                // The last part of the name decides: "Korvi_BonusGame" is noted as "BonusGame",
                // while "Korvi_MainGame" is passed over.
                if (scene.Name.Split('_')[^1] is var game and ("BonusGame" or "FreeGame"))
                    told.Add(game);
                Join();
            }
        );
        return told;

        void Join()
        {
            // An announcement that comes while the door is open or another spin is offered is
            // noted under those words, so the comparison with the expected list fails and shows
            // what was wrong.
            foreach (var player in evening.Stage.World.Scenes.FindAll<FeatureGamePlayer>())
                if (GameProxy.Instance.IsInMainGame)
                    player._OnFeatureGameEffect.Add(response =>
                        told.Add(
                            !SceneCheck.IsPlayUnderWay ? "the door is open"
                            : SlotsMachine.Instance.Owner.Get<SpinButton>() is not { State: SpinButton.Stop } ? "another spin is offered"
                            : response.FeatureGameResult[response.FeatureGameResultIndex].FeatureID == SlotModule_FeatureGameResult.FreeGame
                                ? "free games announced"
                            : "bonus announced"
                        )
                    );
        }
    }
}
