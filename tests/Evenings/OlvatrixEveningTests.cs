/*
 * Plays the Olvatrix machine through a whole Evening and looks at the sprites attached to its
 * ScatterA cards. One test words the server's reply anew so that the cards carry large amounts,
 * goes through the free games and back, and reads the window; the other fills the window by hand
 * without a spin.
 */
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class OlvatrixEveningTests
{
    [Fact]
    public void The_cards_still_say_what_they_paid_when_their_free_games_are_over()
    {
        using var evening = new Evening().Sit("Olvatrix");
        evening.Server.Wish = "free games";
        // Each amount fits an int, but three of them make 4,500,000,000, more than int.MaxValue,
        // so a sum over the cards needs a wider type.
        const int large = 1_500_000_000;
        // Planned before the spin, because the reply to that very spin has to carry the amounts.
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
                reply["spinData"]!["reel"]!["script"]![0]!["sp"]!["scatter_score"] = new JsonArray(large, large, large)
            )
        );
        evening.Spin();
        evening.WaitForScene("Olvatrix_FreeGame");
        evening.WaitFor("the end", () => evening.IsIn("Olvatrix_MainGame") && evening.IsReady, 400);
        var cards = SlotsMachine
            .Instance.SlotModule_GetWindowSymbols()
            .Where(static symbol => symbol.Rank == SlotModule_SymbolRank.ScatterA);
        Assert.Equal([true, true, true], cards.Select(static card => card.SymbolAttach!.Sprite is not null));
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Cards_that_nobody_has_spun_say_from_the_start_what_they_would_pay()
    {
        using var evening = new Evening().Sit("Olvatrix");
        var machine = SlotsMachine.Instance;
        machine.SlotModule_Initialize([.. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.ScatterA), 20)]);
        Assert.All(machine.SlotModule_GetWindowSymbols(), static card => Assert.NotNull(card.SymbolAttach!.Sprite));
    }
}
