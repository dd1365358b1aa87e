/*
 * Checks that the symbols of a sheet are given ranks kind by kind, in the order in which they are
 * listed. C asks for Queen by name, so A and B, which come before it, must get King and Jack.
 */
using Zelk.Sheets;
using static SlotModule.SlotModule_SymbolRank;

namespace SlotModule.Tests;

public sealed class SymbolRankTests
{
    [Fact]
    public void Each_kind_has_its_ranks_in_order_and_a_named_one_is_nobody_elses()
    {
        // The with expression copies the sheet, so the title's own one keeps its symbols.
        var sheet = DunmoraSheet.Sheet with
        {
            Symbols =
            [
                new('A', SymbolKind.Plain),
                new('B', SymbolKind.Plain),
                new('C', SymbolKind.Plain) { Rank = "Queen" },
                new('W', SymbolKind.Wild),
                new('V', SymbolKind.Wild),
                new('S', SymbolKind.Scatter),
                new('T', SymbolKind.Scatter),
                new('U', SymbolKind.Scatter),
                new('E', SymbolKind.Exit),
            ],
        };
        Assert.Equal([King, Jack, Queen, WildAll, WildAll2, ScatterA, ScatterB, ScatterC, Exit], RandEngineProxy.ServerSymbolRank(sheet));
    }
}
