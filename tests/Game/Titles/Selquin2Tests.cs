using SlotModule;
using Zelk.Engine;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

public sealed class Selquin2Tests : IDisposable
{
    readonly SlotModule.Tests.WinStage _stage = new("DDD HHH LLL PPP AAA");

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(3, 10, 7)]
    [InlineData(10, 10, 0)] // they only begin
    public void Jars_are_filled_again_for_whoever_comes_back_into_free_games(int left, int all, int expected)
    {
        var (controller, data) = Build();
        data.ReconnectInitJpCount(
            JsonText.ReadMap(
                $$$"""{"fgRemainder":{{{left}}},"fgTotalTimes":{{{all}}},"reel":{"script":[{},{"sp":{"jp_obj_count":[0,7,0,2]}}]}}"""
            )!
        );
        Assert.Equal(expected, controller._collectItems[1].CurrentValue);
        // A jar that is none celebrates nothing.
        controller.PlayCollectWinAni(7, true);
        controller.PlayRedeemWinAni(-1, true);
    }

    [Fact]
    public void A_second_row_of_line_bets_leaves_out_the_lowest()
    {
        SlotsMachine.Instance.Owner.Add(new PlayerProxy());
        var controller = Build().Controller;
        string[] all = new string[9],
            others = new string[9];
        (controller._PayTableBet, controller._PayTableSpBet) = (Row(all), Row(others));
        controller.SetPayTableBet();
        Assert.NotNull(all[1]);
        Assert.Equal(all[1..], others[..^1]);

        static Selquin2PaytableItem Row(string[] shown)
        {
            var row = new Selquin2PaytableItem { _LineBet = [.. shown.Select(static _ => new StringEvent())] };
            foreach (var (place, told) in row._LineBet.Index())
                told.To(text => shown[place] = text);
            return row;
        }
    }

    [Fact]
    public void What_the_sheet_does_not_know_pays_nothing()
    {
        var (controller, shown) = (Build().Controller, new List<int>());
        controller._payTableItems = [new Selquin2PaytableItem { Rank = SlotModule_SymbolRank.Heart }];
        foreach (var told in (IntEvent[])[controller._payTableItems[0]._5Magnification, controller._payTableItems[0]._3Magnification])
            told.To(shown.Add);
        controller.SetPayTableMagnification();
        Assert.Equal([0, 0], shown);
    }

    /// <summary>Scripts that tell nothing are left out; an empty number is not 0.</summary>
    [Fact]
    public void A_server_tells_of_the_breath_script_by_script()
    {
        var data = Build().Data;
        data.SetSpinSpData(JsonText.ReadMap("""{"reel":{"script":[{},{"sp":{"crown_win":1200,"jp_type":""}}]}}""")!);
        var told = Assert.Single(data.SpData);
        Assert.Equal((1200, -1, 0, 0), (told.crown_win, told.jp_type, told.jp_win, told.change_pos.Length));
    }

    static (Selquin2GameController Controller, Selquin2GameData Data) Build()
    {
        var item = SlotsMachine.Instance.Owner.Child("Workshop");
        var controller = item.Add(
            new Selquin2GameController
            {
                _collectItems =
                [
                    .. Selquin2Sheet.Ware.Select(letter =>
                        Selquin2CollectItem.Build(item.Child("Jar"), letter, SlotModule_SymbolRank.King)
                    ),
                ],
                _redeemItems = [],
                _locks = [],
                _DragonBall = item.Add(new StateMachine { Controller = new Controller().State("Rest", new Clip(0)) }),
            }
        );
        return (controller, item.Add(new Selquin2GameData { Controller = controller }));
    }
}
