/*
 * Plays evenings at the Korvi machine through an Evening, which joins the server, the stage and
 * the player in one object. A test names its wish to the server, presses SPIN and then waits for
 * conditions on live scene objects, since nothing moves on unless the stage is run. What reels,
 * symbols and lamps show is then held against the response in GameProxy. The mail round has two
 * helpers: one waits until the board takes a press, the other reads the multiplier from the
 * screen.
 */
using SlotModule;

namespace Zelk.Game.Tests;

public sealed class KorviEveningTests
{
    /// <summary>They lie over the machine's own reels while they turn; what is left there must be what was paid.</summary>
    [Fact]
    public void Two_columns_start_again_and_leave_their_result_on_the_machine()
    {
        using var evening = new Evening().Sit("Korvi");
        evening.Server.Wish = "both engines";
        evening.Press("SPIN");
        var player = evening.Stage.World.Scenes.FindAll<Korvi_ReSpinEffectPlayer>()[0];
        // The list and the response are read only after this wait, because the columns join the
        // list while the spin is under way.
        evening.WaitFor("both columns", () => player.ReReelReelPlayerList.Count == 2);
        // The second one runs upwards, so it holds what it stops on the other way round.
        var (shown, reels) = (GameProxy.Instance.SlotModule_Response!, player.ReReelReelPlayerList);
        foreach (var (reel, number) in reels.Zip(shown.sp.List<int>("reel_id")))
        {
            // The cells lie column by column, three to each, and reel ids count from 1: id 2 is
            // chunk 1, which holds cells 3 to 5.
            var column = shown.WindowSymbolAndAttachementRanks.Chunk(3).ElementAt(number - 1);
            Assert.Equal(reel.ShouldRevert ? column.Reverse() : column, reel.FinalSymbols);
            Assert.Equal((true, number - 1), (reel.IsSpin, reel.ReelIndex));
        }

        Assert.Equal([false, true], reels.Select(static reel => reel.ShouldRevert));
        // What comes in moves on through the window.
        var next = reels[0].BackSymbols;
        // The symbols behind are noted before the turn, because the turn is what brings them to
        // the front.
        reels[0].TurnSymbol();
        Assert.Equal(next, reels[0].FrontSymbols);
        // Cell 13 by columns is column 4, row 1 (4 * 3 + 1); by rows of five that is 1 * 5 + 4 =
        // 9.
        Assert.Equal(9, player.SymbolOrderVerticalToHorizontal(13)); // counted row by row
        // Only what is worth hoping for stays bright.
        Assert.All(SlotsMachine.Instance.SlotModule_GetWindowSymbols(), static symbol =>
            Assert.Equal(
                symbol.Rank is not (SlotModule_SymbolRank.WildAll or SlotModule_SymbolRank.ScatterA or SlotModule_SymbolRank.ScatterB),
                symbol.Black
            )
        );
        evening.WaitFor("the end", () => evening.IsReady);
        // Taken anew, for the earlier one was read while the columns still turned, and the window
        // must match what stands at the end.
        var response = GameProxy.Instance.SlotModule_Response!;
        Assert.Equal(
            response.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank),
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank)
        );
        var again = response.sp.List<int>("reel_id");
        // Index / 3 + 1 turns a flat cell into its reel id, so cell 7 belongs to reel 3. Between
        // the two windows a cell may differ only in a reel that has started again.
        Assert.All(response.SCRIPT_DATA_ST[0].symbol.Zip(response.SCRIPT_DATA_ST[1].symbol).Index(), cell =>
            Assert.True(cell.Item.First == cell.Item.Second || again.Contains(cell.Index / 3 + 1))
        );
        Assert.Empty(player.ReReelEffectsList);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The mail is multiplied only in the end, so whoever comes back must find what it counts, and how many sacks are left.</summary>
    [Fact]
    public void Mail_that_was_opened_still_counts_on_the_next_evening()
    {
        // No using here: the variable gets another evening after the power cut, which a using
        // variable forbids, so the last one is disposed by hand.
        var evening = new Evening().Sit("Korvi");
        evening.Server.Wish = "mail";
        evening.Press("SPIN");
        var (board, picks, times) = (WaitForTurn(evening), 0, "");
        for (var place = 0; place < 3; place++)
        {
            var closed = board.Closed.Length;
            evening.Press(board.Items[place].Owner.Position);
            // Fewer closed sacks show that the press counted, and a usable last sack that the
            // board takes the next one. Without both, a press could fall into the opening of the
            // sack before.
            evening.WaitFor("the mail", () => board.Closed.Length < closed && board.Items[^1].Usable);
            (picks, times) = (board.CurrectPlayCount, TimesOf(evening));
        }

        evening = evening.ComeBackAfterPowerCut();
        board = WaitForTurn(evening);
        // Picks and times hold what stood after the third sack, the last round of the loop.
        Assert.Equal((12, picks, times), (board.Closed.Length, board.CurrectPlayCount, TimesOf(evening)));
        evening.WaitFor("the machine", () => evening.IsIn("Korvi_MainGame") && evening.IsReady, 200);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Words that are still played out would lie over what he has won.</summary>
    [Fact]
    public void Whoever_hurries_is_not_told_to_start_the_engines()
    {
        using var evening = new Evening().Sit("Korvi");
        evening.Server.Wish = "both engines";
        evening.Press("SPIN");
        var (player, words) = (evening.Stage.World.Scenes.FindAll<Korvi_ReSpinEffectPlayer>()[0], false);
        evening.WaitFor("the reels", () => SlotsMachine.Instance.IsSpin);
        SlotsMachine.Instance.Owner.Get<SpinButton>()!.Hurry();
        evening.WaitFor("the end", () =>
        {
            // The condition is checked again and again while the stage runs, so one sight of the
            // words on the way is enough to keep the flag true.
            words |= player.FadeinEffect is not null;
            return evening.IsReady;
        });
        // This would also hold if no column had started again, which is why the next check is
        // needed beside it.
        Assert.False(words);
        Assert.Equal(1, GameProxy.Instance.SlotModule_Response!.DllIndex); // both columns have started again
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void A_light_on_its_way_lights_no_lamp_for_the_next_spin()
    {
        using var evening = new Evening().Sit("Korvi");
        var (hints, lamps) = (
            evening.Stage.World.Scenes.FindAll<Korvi_HintSpecialEffectPlayer>()[0],
            evening.Stage.World.Scenes.FindAll<Korvi_HintSpecialEffectLightPlayer>()[0]
        );
        // Set by hand, so that the hint has a scatter on the first reel whatever the machine
        // happens to show.
        SlotsMachine.Instance.ReelsInOrder[0].GetWindowSymbols()[0].Rank = SlotModule_SymbolRank.ScatterA;
        hints.Play(0);
        evening.Press("SPIN");
        evening.Stage.Run(0.7); // all reels still turn
        Assert.Equal(0, lamps.TopLightRoot.LightingCount);
    }

    /// <summary>
    /// Takes the first label that begins with the sign, and fails with a null reference if there is
    /// none, so it is for the mail round only.
    /// </summary>
    static string TimesOf(Evening evening) =>
        evening.Stage.World.Scenes.FindAll<Zelk.Engine.Label>().Find(static label => label.Text.StartsWith('×'))!.Text;

    /// <summary>
    /// The board can be looked up only once its scene is there, as the index into an empty list
    /// would throw. After that the last sack tells when presses count.
    /// </summary>
    static Korvi_BonusGamePlayer WaitForTurn(Evening evening)
    {
        evening.WaitFor("the mail sacks", () => evening.IsIn("Korvi_BonusGame"));
        var board = evening.Stage.World.Scenes.FindAll<Korvi_BonusGamePlayer>()[0];
        evening.WaitFor("the player's turn", () => board.Items[^1].Usable);
        return board;
    }
}
