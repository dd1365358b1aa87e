namespace SlotModule.Tests;

/// <summary>The reels of an older machine: what they turn through, and which of them are waited for.</summary>
public sealed class OlderReelTests
{
    /// <summary>Symbols count one by one, where newer machines count reels.</summary>
    [Theory]
    [InlineData("SSA AKQ KAJ HLP DDD", true, "1111")]
    [InlineData("SAA AKQ KAJ HLP DDD", true, "0000")]
    [InlineData("SAA AKQ SAJ HLP DDD", true, "0011")]
    [InlineData("SSA AKQ KAJ HLP DDD", false, "0000")]
    public void Reels_are_waited_for_when_enough_symbols_have_landed(string window, bool waits, string expected)
    {
        using var stage = new WinStage(window);
        var spin = stage.Show.Add(new SpinPlayer());
        var listen = stage.Show.Add(new OlderReelListenPlayer { HasListenEffect = waits });
        listen.ListenSymbolRankdData = [new(new(WinStage.Ranks("S")[0], 2))];
        Assert.Single(listen.ListenSymbolRankdData);
        foreach (var (reel, cells) in SlotsMachine.Instance.SlotModule_Reels.Zip(stage.Response.WindowSymbolAndAttachementRanks.Chunk(3)))
            reel.FinalSymbols = cells;
        stage.Response.SCRIPT_DATA_ST = [new() { scatter_count = [2], symbol = new int[15] }];
        var listens = listen.CheckReelListen(stage.Response);
        Assert.Equal(expected, string.Concat(listens.Skip(1).Select(static one => one ? '1' : '0')));
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>Where each cell turns by itself, a column's strip is shared, each cell one symbol further.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Strips_are_cut_where_the_server_has_stopped_them(bool hasCellReels)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP", WinStage.Sheet with { HasCellReels = hasCellReels });
        var length = RandEngineProxy.Instance.StripOf(1, 0).Length;
        var response = SlotsMachineBackend.GenerateWindowSymbolRanksFromReelRanks(
            new(),
            stage.Response.WindowSymbolAndAttachementRanks,
            [0, 1, 2, 3, 4],
            [4, length - 1, 0, 0, 0]
        );
        var second = hasCellReels ? response.ReelRanks[3..6] : response.ReelRanks[1..2];
        Assert.Equal(hasCellReels ? [length - 1, 0, 1] : [length - 1], second.Select(static reel => reel.Index));
        Assert.All(second, reel => Assert.Equal((1, length), (reel.Type, reel.SymbolAndAttachementRanks.Length)));
        Assert.Equal(WinStage.Ranks("D")[0], second[0].SymbolAndAttachementRanks[0].Rank);
    }
}
