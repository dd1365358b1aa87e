/*
 * Feeds NiuNiuRules with hands written as card values and checks two things: what a stake gets
 * back, and which order of cards a player is shown. Hand builds the facts that both tests put into
 * a Result, the player under "1" and the dealer under the empty key.
 */
using System.Text.Json.Nodes;

namespace Zelk.PlayServer.Tests;

public sealed class NiuNiuTests
{
    /// <summary>What a stake of 100 brings back.</summary>
    [Theory]
    [InlineData("13 2 4 6 8", "1 3 4 7 12", 195)] // no niu on either side: the king decides, wherever it lies
    [InlineData("2 4 6 8 9", "1 3 4 7 12", 0)]
    [InlineData("13 4 6 2 3", "10 9 1 1 4", 0)] // niu 5 on both sides: the king belongs to the niu
    [InlineData("10 9 1 1 4", "13 4 6 2 3", 195)]
    public void Between_equal_hands_the_highest_card_outside_the_niu_decides(string own, string dealer, long win)
    {
        // In 13 4 6 2 3 the first three count 10 + 4 + 6 = 20 and leave 2 + 3 = 5; 10 9 1 1 4
        // leaves 1 + 4 = 5 too. The 4 outside beats the 3, and the king does not help.
        var facts = new JsonObject { ["1"] = Hand(own, own), [""] = Hand(dealer, dealer) };
        Assert.Equal(win, new NiuNiuRules().WinOf(new() { Result = new([], [], facts) }, "1", [100]));
    }

    [Theory]
    [InlineData("deal", "1 2 9 13 3")]
    [InlineData("sort", "1 2 9 13 3")]
    [InlineData("compare", "1 9 13 2 3")]
    public void Nobody_is_told_his_niu_before_he_has_looked_for_it(string status, string cards)
    {
        var table = new Table { Status = status, Result = new([], [], new JsonObject { ["1"] = Hand("1 2 9 13 3", "1 9 13 2 3") }) };
        // Chosen is filled from the start, yet the dealt order must be told until the status is
        // "compare".
        var told = new NiuNiuRules().TellOf(table, "1")!["hand"]!.AsArray();
        Assert.Equal(cards, string.Join(' ', told.Select(static card => card!["value"])));
    }

    static JsonObject Hand(string dealt, string best)
    {
        return new()
        {
            ["Dealt"] = Cards(dealt),
            ["Best"] = Cards(best),
            ["Chosen"] = Cards(best),
        };

        static JsonArray Cards(string values) =>
            [
                .. values
                    .Split(' ')
                    .Select(int.Parse)
                    .Select(static value => new JsonObject
                    {
                        ["Value"] = value,
                        ["Suit"] = 1,
                        ["Point"] = Math.Min(10, value),
                    }),
            ];
    }
}
