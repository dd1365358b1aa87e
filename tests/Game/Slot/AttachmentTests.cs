using SlotModule;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>Small symbols that lie on others.</summary>
public sealed class AttachmentTests
{
    static readonly SlotSheet Sheet = WinStage.Sheet with
    {
        Attachments = [new('j', 50, SymbolKind.Jackpot), new('c', 7)],
        AttachmentStrip = string.Concat(Enumerable.Repeat("..c..j", 9)),
    };

    /// <summary>The server counts cells row by row, and the machine reel by reel.</summary>
    [Fact]
    public void Attachments_pass_by_with_their_symbols_and_land_where_the_result_says()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA", Sheet);
        var machine = SlotsMachine.Instance;
        var chain = new SpinChain().Add(stage.Show.Add(new WindowSymbolResult())).Add(stage.Show.Add(new SpinPlayer { Listen = stage.Show.Add(new ReelListenPlayer()) }));
        var passed = new HashSet<SlotModule_SymbolRank>();
        var response = new SlotModule_SlotsResponse { Reel = Read("""[0,50,0,0,0, 0,0,0,0,99, 7,0,0,0,255]""") };
        chain.Join(static _ => { });
        chain.Play(response);
        stage.Stage.Run(0.4);
        for (var i = 0; i < 25; i++)
        {
            stage.Stage.Run(0.02);
            passed.Add(machine.SymbolAt(12).SymbolAndAttachementRank.AttachementRank);
        }

        stage.Stage.Run(5);
        stage.Stage.SavePicture("out/slot-attachments.png");
        Assert.Equal([SlotModule_SymbolRank.None, SlotModule_SymbolRank.King, SlotModule_SymbolRank.Jackpot], passed.Order());
        Assert.Equal(response.WindowSymbolAndAttachementRanks, Enumerable.Range(0, 15).Select(cell => machine.SymbolAt(cell).SymbolAndAttachementRank));
        Assert.Equal([(2, SlotModule_SymbolRank.King), (3, SlotModule_SymbolRank.Jackpot)], response.WindowSymbolAndAttachementRanks
            .Select(static (cell, place) => (place, cell.AttachementRank)).Where(static cell => cell.AttachementRank != SlotModule_SymbolRank.None));
        Assert.Empty(stage.Stage.Errors);
    }

    [Theory]
    [InlineData("[50]")]
    [InlineData("null")]
    public void A_result_whose_attachments_do_not_fit_the_window_has_none(string attach) => Assert.Empty(Read(attach).attach);

    static REEL_DATA_ST Read(string attach) => new ResultReader(Sheet).Read(
        JsonText.ReadMap($$"""{"attach":{{attach}},"script":[{"scheme":[64],"symbol":[3,4,5,6,7,3,4,5,6,7,3,4,5,6,7]}]}""")!);
}
