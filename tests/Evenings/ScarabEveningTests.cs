/*
 * Checks that the machine Scarab copes with servers that say less than others, by rewording
 * replies before the game reads them. In the first test the reply to a turned shell lacks its id,
 * and the shell must stay open, also after a power cut. In the second the factor of the free games
 * stands directly in the script of the spin. WaitForBoard returns only when the shells can be
 * pressed, both at first and after coming back.
 */
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class ScarabEveningTests
{
    /// <summary>
    /// The server has paid what was turned over. Whoever comes back must not find it covered again. Not every server repeats
    /// which one it was.
    /// </summary>
    [Fact]
    public void Shells_lie_as_the_player_left_them()
    {
        var evening = new Evening().Sit("Scarab");
        evening.Server.Wish = "shells";
        evening.Press("SPIN");
        var board = WaitForBoard(evening);
        // Planned only once the board is there, so that it meets the reply to the turned shell and
        // not the one to the spin.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply => reply["spinData"]!["bg_script"]!.AsObject().Remove("id"))
        );
        evening.Press(board.Items[7].Owner.Position);
        evening.WaitFor("the shell", () => board.Closed.Length == 14);
        // The cut must not fall into the round itself, so the next one has to be open first.
        evening.WaitFor("the next round", () => board.Items[0].Usable);
        Assert.DoesNotContain(7, board.Closed);

        evening = evening.ComeBackAfterPowerCut();
        board = WaitForBoard(evening);
        Assert.DoesNotContain(7, board.Closed);
        Assert.Equal(14, board.Closed.Length);
        // The tally of what may still be found must have shrunk along with the shells: its counts
        // add up to the 14 that are closed.
        Assert.Equal(14, board._countAndTypes.Sum(static item => item.Count));
        Assert.Empty(evening.Stage.Errors);
        evening.Dispose();
    }

    /// <summary>Other servers tell with the spin itself how many times the free games count, or not before they are played.</summary>
    [Theory, InlineData(3), InlineData(1)]
    public void Whoever_picks_a_star_finds_what_the_spin_has_told(int told)
    {
        using var evening = new Evening().Sit("Scarab");
        evening.Server.Wish = "free games";
        // The same game is told in two replies at different depths, after a spin and on entry, so
        // both get the same change.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Reword(reply => Tell(reply["spinData"]!["reel"]!)));
        evening.Server.Faults.Plan("/api/game/slot/entry", Fault.Reword(reply => Tell(reply["lastRoll"]!["symbolRecord"]!["mg"]!)));
        evening.Spin();
        evening.WaitForScene("Scarab_FreeGame");
        var (pick, found) = (evening.Stage.World.Scenes.FindAll<ScoreTimesSelectPlayer>()[0], "");
        pick._OnGetScoreTimes.To(times => found = times);
        evening.WaitFor("the first game", static () => SlotsMachine.Instance.IsSpin, 30);
        // With 3 the event must bring the text "3". With 1 there is nothing to multiply, and the
        // text must still be empty when the first game starts.
        Assert.Equal(told > 1 ? $"{told}" : "", found);
        Assert.Empty(evening.Stage.Errors);

        // Changes the reply in place: the first window loses free_times from its "sp" part and
        // gets the factor as "multi" instead.
        void Tell(JsonNode game)
        {
            var script = game["script"]![0]!.AsObject();
            script["sp"]!.AsObject().Remove("free_times");
            script["multi"] = told;
        }
    }

    /// <summary>
    /// Used before and after the power cut. It ends when the first shell can be used, as a press
    /// before that would not be the player's turn.
    /// </summary>
    static ScarabController WaitForBoard(Evening evening)
    {
        evening.WaitFor("the shells", () => evening.Scene == "Scarab_BonusGame", 40);
        evening.WaitForScene("Scarab_BonusGame");
        var board = evening.Stage.World.Scenes.FindAll<ScarabController>()[0];
        evening.WaitFor("the player's turn", () => board.Items[0].Usable);
        return board;
    }
}
