using SlotModule;

namespace Zelk.Game.Tests;

public sealed class DarveskEveningTests
{
    /// <summary>The server goes on counting the cells of every shelf that was opened, so whoever comes back must find them open.</summary>
    [Fact]
    public void Shelves_stay_open_until_the_free_games_end()
    {
        var evening = new Evening().Sit("Darvesk");
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitForScene("Darvesk_FreeGame");
        evening.WaitFor("another shelf", static () => DarveskRowController.Instance._NowOpenIndex > 1, 400);
        var open = DarveskRowController.Instance._NowOpenIndex;

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Darvesk_FreeGame");
        evening.WaitFor("the shelves", () => DarveskRowController.Instance._NowOpenIndex == open);
        evening.Stage.Run(0.1);
        var shelves = evening.Stage.World.Scenes.FindAll<DarveskFreeGameExpendReel>()[0];
        shelves.PlayExtendAni(1);
        evening.Stage.Run(0.1);
        var doors = shelves._ArrExpendAnimator;
        Assert.Equal(open, doors.Count(static door => door._ExpendAnimator.State().Name == "Gone"));
        // Cells are counted reel by reel, the shut shelves from the top.
        Assert.Equal(
            Enumerable.Range(0, 30).Where(cell => cell % 6 >= 3 - open),
            Enumerable.Range(0, 30).Where(DarveskRowController.Instance.IsOpenRow)
        );
        evening.WaitFor("the end", () => evening.IsIn("Darvesk_MainGame") && evening.IsReady, 400);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }
}
