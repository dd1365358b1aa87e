/*
 * Checks that what a player gathers over several spins belongs to the bet it was gathered at. For
 * each title a table holds the wish that brings it and a function that reads the amount from the
 * scene; the one test spins until there is something, then changes the bet back and forth, before
 * and after a power cut.
 */
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BetChangeEveningTests
{
    /// <summary>
    /// Every reader gives zero when nothing was gathered. Ondravel's bank starts at status 1, hence
    /// the subtraction, and Lumo38 knows only shown or not, as 1 or 0.
    /// </summary>
    static readonly Dictionary<string, (string Wish, Func<Evening, int> Gathered)> Titles = new()
    {
        ["Lumo38"] = ("fever", static evening => evening.Stage.World.Scenes.On[^1].Root.FindObject("Run")!.Active ? 1 : 0),
        ["Ondravel"] = ("bank coin", static evening => Only<Ondravel_PigBankAniPlayer>(evening).Status - 1),
        ["Tabrek"] = ("storm rises", static evening => Only<Tabrek_Collect>(evening).CollectCount),
        ["Yelvarn"] = ("flowers", static evening => Only<YelvarnComboPlayer>(evening)._collectItems.Sum(static basket => basket.Count)),
    };

    /// <summary>
    /// Taken from the table, so a title added there is tested without further change.
    /// </summary>
    public static readonly TheoryData<string> Names = [.. Titles.Keys];

    /// <summary>The server keeps it for each bet, so the machine shows what belongs to the chosen one.</summary>
    [Theory, MemberData(nameof(Names))]
    public void What_was_gathered_is_seen_at_its_own_bet_only(string title)
    {
        var (wish, gathered) = Titles[title];
        var evening = new Evening().Sit(title);
        evening.Server.Wish = wish;
        for (var spin = 0; gathered(evening) == 0; spin++)
        {
            // Ends the loop with a clear message if the wish never fills anything.
            Assert.True(spin < 30, "nothing was gathered");
            evening.Spin();
            evening.WaitFor("the end of the spin", () => evening.IsReady);
        }

        var (own, bet) = (gathered(evening), BetLevelAPI.Instance.SubBetLevel);
        BetLevelAPI.Instance.BetSet(bet + 1);
        Assert.Equal(0, gathered(evening));
        BetLevelAPI.Instance.BetSet(bet);
        Assert.Equal(own, gathered(evening));

        // The cut comes at the other bet, so the amount can't simply be what was last on show.
        BetLevelAPI.Instance.BetSet(bet + 1);
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitFor("the machine", () => evening.IsIn($"{title}_MainGame") && evening.IsReady, 400);
        BetLevelAPI.Instance.BetSet(bet);
        Assert.Equal(own, gathered(evening));
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>
    /// Fails when the scene holds none or more than one, so a reader never picks one of several by
    /// chance.
    /// </summary>
    static T Only<T>(Evening evening)
        where T : Component => Assert.Single(evening.Stage.World.Scenes.FindAll<T>());
}
