using SlotModule;

namespace Zelk.Game.Tests;

public sealed class OlvatrixEveningTests
{
    [Fact]
    public void The_cards_still_say_what_they_paid_when_their_free_games_are_over()
    {
        using var evening = new Evening().Sit("Olvatrix");
        evening.Server.Wish = "free games";
        evening.Spin();
        evening.WaitForScene("Olvatrix_FreeGame");
        evening.WaitFor("the end", () => evening.IsIn("Olvatrix_MainGame") && evening.IsReady, 400);
        var cards = SlotsMachine
            .Instance.SlotModule_GetWindowSymbols()
            .Where(static symbol => symbol.Rank == SlotModule_SymbolRank.ScatterA);
        Assert.Equal([true, true, true], cards.Select(static card => card.SymbolAttach!.Sprite is not null));
    }
}
