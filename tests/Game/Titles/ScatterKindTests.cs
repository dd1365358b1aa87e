/*
 * Builds whole slot scenes from altered symbol sets and checks that several kinds of scatters are
 * handled side by side. Both tests go through one helper that returns the built parts, and from
 * these they read the rules for waiting reels or the ranks shown with the lines.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

public sealed class ScatterKindTests
{
    [Fact]
    public void Reels_are_waited_for_as_long_as_any_kind_of_scatter_is_within_reach()
    {
        var (none, scatter) = (
            WinStage.Sheet.Symbols.Where(static symbol => symbol.Kind != SymbolKind.Scatter).ToArray(),
            new SlotSymbol('S', SymbolKind.Scatter, 0, 0, 0, 2)
        );
        // Without scatters there must be no rule at all. With two kinds, their order in the symbol
        // list decides: the first gets ScatterA and place 0, the second ScatterB and place 1.
        Assert.Empty(ListensTo(none));
        Assert.Equal(
            [(SlotModule_SymbolRank.ScatterA, 2, 0), (SlotModule_SymbolRank.ScatterB, 3, 1)],
            ListensTo([.. none, scatter, new('S', SymbolKind.Scatter) { Games = [0, 0, 0, 0, 1], Feature = SlotSheet.BonusGameFeature }])
        );
    }

    [Fact]
    public void Whoever_hurries_sees_all_kinds_of_scatters_with_the_lines()
    {
        using var stage = new Stage();
        var parts = Build(stage, [.. WinStage.Sheet.Symbols, new('!', SymbolKind.Scatter)]);
        Assert.True(
            parts
                .Chain.Get<LinePayResultsPlayer>()
                .ScatterSymbolRank.HasFlag(SlotModule_SymbolRank.ScatterA | SlotModule_SymbolRank.ScatterB)
        );
    }

    static (SlotModule_SymbolRank Rank, int From, int Place)[] ListensTo(SlotSymbol[] symbols)
    {
        using var stage = new Stage();
        return
        [
            .. Build(stage, symbols)
                .Listen.ListenSymbolRankList.Select(static rule => (rule.ListenSymbolRank, rule.AtLeastScatterCount, rule.ScatterID)),
        ];
    }

    static SlotParts Build(Stage stage, SlotSymbol[] symbols)
    {
        var (parts, letters) = ((SlotParts?)null, symbols.Select(static symbol => symbol.Letter).ToHashSet());
        // Strips are cut down to the letters of the given symbols, so that no reel carries a
        // letter without a symbol.
        string[] strips = [.. WinStage.Sheet.Strips.Select(strip => string.Concat(strip.Where(letters.Contains)))];
        stage.Show(scene =>
            SlotScene.Build(
                scene,
                new TrialTitle(WinStage.Sheet with { Symbols = symbols, Strips = strips, FreeStrips = strips })
                {
                    Adds = made => parts = made,
                },
                SlotType.MainGame
            )
        );
        // Relies on Adds having been called while the scene was built; otherwise this would return
        // null.
        return parts!;
    }
}
