/*
 * Follows the free games, the books and the ink of one title through real spins, whose outcome is
 * chosen beforehand by the server's Wish. Two tests cut the power and compare the shelves that
 * DarveskRowController holds afterwards with what was noted before. The other two listen to events
 * of the scene during the spin, collecting places or times, and judge them when it is over.
 * Handlers must therefore be added before the spin starts.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class DarveskEveningTests
{
    /// <summary>The server goes on counting the cells of every shelf that was opened, so whoever comes back must find them open.</summary>
    [Fact]
    public void Shelves_stay_open_until_the_free_games_end()
    {
        // The variable takes a new evening after the power cut, which a using declaration would
        // not allow. The last one is disposed of at the end.
        var evening = new Evening().Sit("Darvesk");
        evening.Server.Wish = "free games";
        evening.Press("SPIN");
        evening.WaitForScene("Darvesk_FreeGame");
        evening.WaitFor("another shelf", static () => DarveskRowController.Instance._NowOpenIndex > 1, 400);
        var (open, left) = (DarveskRowController.Instance._NowOpenIndex, GameProxy.Instance.FreeGameCurrentCount);
        // Once the count has fallen, the game that opened the shelf is over. Cut off earlier, that
        // game might be shown again and its shelf would start shut.
        evening.WaitFor("the next game", () => GameProxy.Instance.FreeGameCurrentCount < left);

        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Darvesk_FreeGame");
        evening.WaitFor("the shelves", () => DarveskRowController.Instance._NowOpenIndex == open);
        evening.Stage.Run(0.1);
        var shelves = evening.Stage.World.Scenes.FindAll<DarveskFreeGameExpendReel>()[0];
        shelves.PlayExtendAni(1);
        evening.Stage.Run(0.1);
        var doors = shelves._ArrExpendAnimator;
        // As many doors must be gone as shelves were open before the cut. The rows follow the same
        // number: with 2 open, cells whose remainder by 6 is at least 1 count as open, which makes
        // 25 of 30.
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

    /// <summary>The server tells of the shelf that the game has opened. Who sees the game once more finds it shut, and sees it open.</summary>
    [Fact]
    public void A_game_that_is_shown_once_more_opens_its_shelf_itself()
    {
        var evening = new Evening().Sit("Darvesk");
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitForScene("Darvesk_FreeGame");
        // Catches the moment when the answer already names the new shelf while the reels still
        // turn and the screen has not opened it. The cut has to fall into this gap.
        evening.WaitFor("a book", static () => SlotsMachine.Instance.IsSpin && Next() > DarveskRowController.Instance._NowOpenIndex, 400);
        var next = Next();
        evening = evening.ComeBackAfterPowerCut();
        evening.WaitForScene("Darvesk_FreeGame");
        // Half a second is enough to stand in the scene, but too short for the shelf to open
        // again, so it must still be one behind.
        evening.Stage.Run(0.5);
        Assert.Equal(next - 1, DarveskRowController.Instance._NowOpenIndex);
        evening.WaitFor("the shelf", () => DarveskRowController.Instance._NowOpenIndex == next, 20);
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();

        static int Next() => GameProxy.Instance.SlotModule_FreeGameResponse?.sp.Int("next_state") ?? 0;
    }

    [Fact]
    public void Nobody_waits_for_a_last_book_that_is_there_already()
    {
        using var evening = new Evening().Sit("Darvesk");
        var late = new List<int>();
        evening
            .Stage.World.Scenes.FindAll<ReelListenPlayer>()[0]
            ._ReelListenPlay.To(place =>
            {
                // Notes a wait at a place if a reel before it already holds a book. For place 3
                // these are the reels 0, 1 and 2, judged by the symbols they will stop on.
                if (SlotsMachine.Instance.ReelsInOrder.Take(place).Any(static reel => Array.Exists(reel.FinalSymbols, IsBook)))
                    late.Add(place);
            });
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitForScene("Darvesk_FreeGame");
        Assert.Empty(late);

        static bool IsBook(SlotModule_SymbolAndAttachementRank cell) => cell.Rank == SlotModule_SymbolRank.ScatterA;
    }

    [Fact]
    public void Ink_runs_on_from_its_blot_at_once()
    {
        using var evening = new Evening().Sit("Darvesk");
        var (ink, clock, begun, ended) = (evening.Stage.World.Scenes.FindAll<DarveskGiveWild>()[0], evening.Stage.World.Clock, 0.0, 0.0);
        ink._OnStart.To(_ => begun = clock.Now);
        // Zero stands for "not yet". The first stop after a start is kept and later ones leave it
        // alone, so further ink cannot lengthen the measured time.
        ink._OnStop.To(_ => ended = begun > 0 && ended == 0 ? clock.Now : ended);
        evening.Server.Wish = "ink";
        evening.Spin();
        evening.WaitFor("the ink", () => begun > 0, 60);
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/ink.png");
        evening.WaitFor("its end", () => ended > 0);
        // The ink may not end before its own delay has passed, nor take longer than a second.
        Assert.InRange(ended - begun, ink.GiveWildDelayTime, 1);
        evening.WaitFor("the end", () => evening.IsReady, 60);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }
}
