/*
 * Checks that ScoresOf deals out the values of scatter_score to the card symbols in the order of
 * their cells, and leaves null in the cells without a card.
 */
using Zelk.Sheets;

namespace SlotModule.Tests;

public sealed class OlvatrixTests
{
    /// <summary>They are told from the left, whatever rows the cards lie in.</summary>
    [Fact]
    public void Each_card_shows_the_score_of_its_reel()
    {
        var card = OlvatrixSheet.Sheet.NumberOf('S');
        int[] window = [3, 4, 5, 6, 7, card, 3, 4, 5, card, 6, 7, 3, 4, 5];
        var response = new SlotModule_SlotsResponse
        {
            SCRIPT_DATA_ST =
            [
                new()
                {
                    symbol = window,
                    sp = new()
                    {
                        ["scatter_score"] = new List<object?> { 500L, 1200L },
                    },
                },
            ],
        };
        // Index comes before the filter, so a score keeps the number of its cell: 500 stands at 5
        // and 1200 at 9, not at 0 and 1.
        var written = Olvatrix_MonoSingletonGameData
            .ScoresOf(response)
            .Index()
            .Where(static cell => cell.Item is not null)
            .Select(static cell => (cell.Index, cell.Item!.value));
        Assert.Equal([(5, 500), (9, 1200)], written);
    }
}
