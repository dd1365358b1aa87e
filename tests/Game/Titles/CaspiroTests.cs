/*
 * Gives a CaspiroReconnect a saved last roll and records, in order, what its three events tell.
 * Each case lists the expected words, and an empty text means that no event was raised.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class CaspiroTests
{
    /// <summary>A number that isn't found yet is -1.</summary>
    [Theory]
    [InlineData("{}", "")]
    [InlineData("""{"symbolRecord":{"bg":null}}""", "")]
    [InlineData("""{"symbolRecord":{"bg":{"innerResult":[4,4,4],"innerFlag":1}}}""", "code 4,4,4|paid True|panel 1")]
    [InlineData("""{"symbolRecord":{"bg":{"innerResult":[4,2,4],"innerFlag":1}}}""", "code 4,2,4|paid True|panel 0")]
    [InlineData("""{"symbolRecord":{"bg":{"innerResult":[4,-1,4],"innerFlag":0}}}""", "paid False")]
    [InlineData("""{"symbolRecord":{"bg":{"innerFlag":1}}}""", "paid True")]
    public void Whoever_comes_back_finds_what_he_had_of_the_code(string lastRoll, string expected)
    {
        var (memory, told) = (new CaspiroReconnect(), new List<string>());
        memory._OnReconnect.Add(code => told.Add($"code {string.Join(',', code)}"));
        memory._OnInnerPaid.Add(isPaid => told.Add($"paid {isPaid}"));
        memory._OnLeftPanelState.Add(state => told.Add($"panel {state}"));
        memory.InitState(null);
        // A code with a -1, or none, is not told and moves no panel, but the paid flag still is.
        // The complete codes 4,4,4 and 4,2,4 give panel 1 and 0.
        memory.InitState(JsonText.ReadMap(lastRoll));
        Assert.Equal(expected, string.Join('|', told));
    }
}
