/*
 * Leads one guard through a series of shows on a single stage and checks after each which of the
 * large symbols on cells 0, 1, 2 and 8 are still large. The guard is given no cells of its own:
 * the symbols are read from the shared SlotsMachine.Instance, which is initialized before the
 * guard is added. Each section starts from the state that the one before has restored, so their
 * order matters.
 */
using System.Numerics;
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class NoFlawTests
{
    /// <summary>After a hint for a moment; after a win as long as its effects are seen, and after a feature as long as its own are.</summary>
    [Fact]
    public void Large_symbols_keep_to_their_cells_while_something_is_played_on_them()
    {
        using var stage = new WinStage("DDD HHH LLD PPP AAA");
        stage.Show.Add(new GameProxy { GameId = "", SlotModule_Response = stage.Response });
        var large = WinStage.Ranks("D")[0];
        stage.Show.Add(new SlotsMachineOutFrame { _SlotsMachineOutFrameInformation = [new(large, new Vector2(300, 280), Vector2.Zero)] });
        SlotsMachine.Instance.SlotModule_Initialize(stage.Response.WindowSymbolAndAttachementRanks);
        var (wins, features) = (stage.Show.Child("Wins"), stage.Show.Child("Features"));
        var guard = stage.Show.Add(
            new Semvara_NoFlawPlayer
            {
                _rank = large,
                _WinRoot = wins,
                _FeatureRoot = features,
            }
        );
        Assert.Equal([0, 1, 2, 8], Large());

        // These are reels, not cells: reel 0 gives up cells 0 to 2, while reel 1 has nothing large
        // to give up. By 0.4 seconds the size is back without a further call.
        guard.CheckHintSymbol(0);
        guard.CheckHintSymbol(1);
        stage.Stage.Run(0.2);
        Assert.Equal([8], Large());
        stage.Stage.Run(0.2);
        Assert.Equal([0, 1, 2, 8], Large());

        guard.WinPlayerToReelIndex(); // nothing was won
        Assert.Equal([0, 1, 2, 8], Large());
        stage.Response.FeatureGameResult = [new() { Prize = 5, Position = [0] }];
        var effect = EffectPool.Instance.GetEffect(Effects.Sparkle, stage.Show, wins);
        // A win takes the size from all of them, cell 8 too, although the result names cell 0
        // alone. It lasts as long as the effect under Wins lives.
        guard.WinPlayerToReelIndex();
        stage.Stage.Run(1);
        Assert.Empty(Large());
        effect.Despawn();
        stage.Stage.Run(0.1);
        Assert.Equal([0, 1, 2, 8], Large());

        effect = EffectPool.Instance.GetEffect(Effects.Sparkle, stage.Show, features);
        // This call takes a cell: 7 / 3 = 2, so reel 2 gives up cell 8 and reel 0 stays large.
        guard.ChangeSymbolIndexToReelIndex(7);
        stage.Stage.Run(1);
        Assert.Equal([0, 1, 2], Large());
        effect.Despawn();
        stage.Stage.Run(0.1);
        Assert.Equal([0, 1, 2, 8], Large());

        // Of two shows on one reel, each keeps its own symbols.
        effect = EffectPool.Instance.GetEffect(Effects.Sparkle, stage.Show, features);
        guard.ChangeSymbolIndexToReelIndex(7);
        SlotsMachine.Instance.SymbolAt(7).Rank = large;
        // The feature already holds cell 8 small, so the hint on the same reel takes cell 7 and
        // may give back no more than that when it ends.
        guard.CheckHintSymbol(2);
        stage.Stage.Run(0.5);
        Assert.Equal([0, 1, 2, 7], Large());
        effect.Despawn();
        stage.Stage.Run(0.1);
        Assert.Equal([0, 1, 2, 7, 8], Large());

        static int[] Large() => [.. Enumerable.Range(0, 15).Where(static cell => SlotsMachine.Instance.SymbolAt(cell).IsLarge)];
    }
}
