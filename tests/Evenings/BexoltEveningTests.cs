/*
 * Checks the machine with the gong master, whose leaps, breath and punches change the window. Most
 * tests spin with a wish, record the events of several players in one list and compare the order
 * in which they came. The last one doesn't spin: it puts made-up responses into GameProxy and
 * calls the players directly. Boards are numbered from 0 to 14, and WildAll is the symbol that has
 * a gate around it.
 */
using System.Numerics;
using SlotModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BexoltEveningTests
{
    /// <summary>His breath turns some of the goats into gongs, and after the free games the player finds the window as he left it.</summary>
    [Theory, InlineData("punch"), InlineData("breath")]
    public void A_gate_stands_around_each_goat_and_nowhere_else(string moment)
    {
        using var evening = new Evening().Sit("Bexolt");
        evening.Server.Wish = moment;
        evening.Spin();
        evening.Stage.Run(1);
        evening.WaitFor("the end", () => evening.IsIn("Bexolt_MainGame") && evening.IsReady, 600);
        // Gives the gates time to stand in their places after the machine is ready.
        evening.Stage.Run(2);
        var gates = evening.Stage.World.Scenes.FindAll<Image>().FindAll(static image => image is { Enabled: true, Owner.Name: "Gate" });
        // Goes both ways: a WildAll symbol needs a gate closer than 5 units, and any other symbol
        // must have none there.
        Assert.All(SlotsMachine.Instance.SlotModule_GetWindowSymbols(), symbol =>
            Assert.Equal(
                symbol.Rank == SlotModule_SymbolRank.WildAll,
                gates.Exists(gate => Vector3.Distance(gate.Owner.Position, symbol.Owner.Position) < 5)
            )
        );
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>He leaps over his columns from right to left, and is on his post again.</summary>
    [Fact]
    public void The_master_leaps_to_all_his_columns_and_comes_home()
    {
        using var evening = new Evening().Sit("Bexolt");
        var scenes = evening.Stage.World.Scenes;
        // He is hidden until he leaps, so a search among visible objects would not find him.
        var leaper = SlotsMachine.Instance.Owner.Root.Find<BexoltHighPressurelegMove>(hiddenToo: true)!;
        var (furthest, returns) = (float.MinValue, 0);
        leaper._OnStop.Add(() => returns++);
        // Three events write into one list, so their order is checked along with their number.
        var (listen, heard) = (scenes.FindAll<BexoltReelListen>()[0], new List<string>());
        listen._ReelListenPlay.Add(board => heard.Add($"waits {board}"));
        listen._PlayListenAudio.Add(() => heard.Add("gong"));
        listen._ReelListenStop.Add(board => heard.Add($"stands {board}"));
        evening.Server.Wish = "three leaps";
        evening.Spin();
        evening.WaitFor("him", () => leaper.Owner.Active);
        Assert.Equal([2, 1, 0], leaper.WildReelIndex);
        evening.WaitFor("his return", () =>
        {
            // Followed at every check, because his last position would not show how far to the
            // right he has been.
            furthest = Math.Max(furthest, leaper.Owner.Position.X);
            return !leaper.Owner.Active;
        });
        Assert.True(furthest > SlotsMachine.Instance.ReelsOf(2)[0].Owner.Position.X);
        Assert.Equal(1, returns);
        var lights = scenes.FindAll<SlotWindow>()[0].Lights;
        evening.WaitFor("the outer columns", () => lights[0].Active);
        // Boards 3 to 11 lie in the columns he has turned and stay dark. Only the six outer ones
        // are still waited for.
        Assert.Equal([0, 1, 2, 12, 13, 14], lights.Index().Where(static light => light.Item.Active).Select(static light => light.Index));
        evening.WaitFor("the other boards", () => !SlotsMachine.Instance.IsSpin);
        evening.Stage.Run(0.1);
        // The waiting is announced once, with its first board, and not for each of the six.
        Assert.Equal(["waits 0", "gong", "stands 0"], heard);
        Assert.True(scenes.FindAll<BexoltAnimationPlayer>()[0].Owner.FindObject("Art")!.Active);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>One symbol on all boards is one large one, and moves as such.</summary>
    [Fact]
    public void The_large_board_stays_until_its_win_has_been_seen()
    {
        using var evening = new Evening().Sit("Bexolt");
        var (scenes, told) = (evening.Stage.World.Scenes, new List<string>());
        var row = scenes.FindAll<GiveRowSamePlayer>()[0];
        row._OnBexoltStop.Add(() => told.Add("he rests"));
        row._OnBigReelStart.Add(() => told.Add("it turns"));
        row._OnBigReelEnd.Add(() => told.Add("it has landed"));
        // Looks at the large board at the very moment the win is shown, so the list tells whether
        // it was still there.
        scenes
            .FindAll<BexoltKindOfKindPayResultPlayer>()[0]
            ._OnKindOfKindEffect.Add(_ => told.Add(row.BigReel.Owner.Active ? "it wins" : "it is gone"));
        evening.Server.Wish = "whole window";
        evening.Spin();
        evening.Stage.Run(1);
        evening.WaitFor("the end", () => evening.IsReady, 60);
        // The whole list is compared, so an event that comes twice, is missing or is out of order
        // fails.
        Assert.Equal(["he rests", "it turns", "it has landed", "it wins"], told);
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void His_hands_and_boards_follow_the_marks_of_the_window()
    {
        using var evening = new Evening().Sit("Bexolt");
        var scenes = evening.Stage.World.Scenes;
        var (hands, stops, listen) = (
            scenes.FindAll<BexoltQigongPlayer>()[0],
            scenes.FindAll<BexoltStopReel>()[0],
            scenes.FindAll<BexoltReelListen>()[0]
        );
        Mark(Scheme.Symbol_Change, 1, 6, 13);
        var pushes = 0;
        hands._OnBexoltQigong.Add(() => pushes++);
        hands.Begin();
        // The first call has already used up its own step, so this is what remains to be done.
        Assert.Equal(["B_Right", "C_Left", "End"], hands.TriggerList);
        for (var push = 0; push < 3; push++)
            hands.Begin();
        // Four calls in all bring three pushes, one for each of the three marked cells, and leave
        // the list empty.
        Assert.Equal((3, 0), (pushes, hands.TriggerList.Count));

        List<int> heard = [];
        stops.ReelIndexNotSkip.Add(heard.Add);
        Mark(Scheme.Symbol_Row, 4);
        stops.PlayReelAudio(4);
        stops.PlayReelAudio(5);
        // Board 4 is marked as part of a row and stays silent, board 5 isn't and is heard.
        Assert.Equal([5], heard);

        // The range starts at 3 and has nine numbers, so boards 3 to 11 are marked and the other
        // six are waited for.
        Mark(Scheme.Wild_Row, [.. Enumerable.Range(3, 9)]);
        Assert.Equal(
            [0, 1, 2, 12, 13, 14],
            listen.ReelListen().Index().Where(static board => board.Item).Select(static board => board.Index)
        );

        // Two gongs lie there, and a third one is on its way: the last board below the second one is waited for, too.
        Mark(Scheme.StartRoll, [.. Enumerable.Range(0, 15)]);
        // Set after Mark, which replaces the whole response.
        GameProxy.Instance.SlotModule_Response!.SCRIPT_DATA_ST[0].scatter_count = [3];
        foreach (var reel in SlotsMachine.Instance.ReelsInOrder)
            reel.FinalSymbols = [new(reel.OrderIndex is 1 or 4 ? SlotModule_SymbolRank.ScatterA : SlotModule_SymbolRank.Zero)];
        // The second gong lies on board 4, so the five boards up to it are not waited for and the
        // ten from 5 to 14 are.
        Assert.Equal([.. Enumerable.Repeat(false, 5), .. Enumerable.Repeat(true, 10)], listen.ReelListen());
        // Or only those up to the board after the last one that can bring it.
        listen.ListenSymbolRankList = [new(SlotModule_SymbolRank.ScatterA, 2) { StartReelIndex = 3, ListenContinuou = true }];
        Assert.Equal([5, 6, 7], listen.ReelListen().Index().Where(static board => board.Item).Select(static board => board.Index));

        var symbol = SlotsMachine.Instance.SymbolAt(7);
        var size = symbol.Owner.Size;
        symbol.Rank = SlotModule_SymbolRank.WildAll;
        // Made smaller first. The size after the reset must exceed the size before that, so merely
        // undoing the halving would not be enough.
        symbol.Owner.Size = size / 2;
        BexoltReelListen.ResetRank(7);
        Assert.True(symbol.Owner.Size.X > size.X);

        var gates = scenes.FindAll<BexoltOutFramPlayer>()[0];
        // Together with board 7 from above, at least two gates are due, which the checks below
        // need to tell one from all.
        SlotsMachine.Instance.SymbolAt(3).Rank = SlotModule_SymbolRank.WildAll;
        gates.PlayInEffect();
        Assert.Equal(
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Count(static s => s.Rank == SlotModule_SymbolRank.WildAll),
            GatesAfter(1)
        );

        // Only those that have made room for a win are there again after it.
        gates.HideOutFrame();
        // A result without lines brings no gate back.
        gates.HideHitOutFrame(new());
        Assert.Equal(0, GatesAfter(2));
        gates.HideHitOutFrame(new() { LinePayResults = [new() { Position = [7] }] });
        // The line runs over board 7 only, so the gate of board 3 stays away although its symbol
        // is WildAll as well.
        Assert.Equal(1, GatesAfter(2));

        // Lets the gates finish appearing or leaving before it counts those that are switched on.
        int GatesAfter(double seconds)
        {
            evening.Stage.Run(seconds);
            return scenes.FindAll<Image>().Count(static image => image is { Enabled: true, Owner.Name: "Gate" });
        }

        // Builds a response of one stage with 15 cells: the given ones get the scheme, the others
        // 0. Each call starts from nothing, so marks of an earlier step don't carry over.
        static void Mark(Scheme scheme, params int[] cells) =>
            GameProxy.Instance.SlotModule_Response = new()
            {
                SCRIPT_DATA_ST =
                [
                    new() { symbol = new int[15], scheme = [.. Enumerable.Range(0, 15).Select(cell => cells.Contains(cell) ? scheme : 0)] },
                ],
            };
    }
}
