using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class KorviTests
{
    [Fact]
    public void Columns_stop_as_a_whole_until_one_of_them_is_mixed()
    {
        using var stage = new WinStage("DDD HHH LPL PPP AAA", WinStage.Sheet with { HasCellReels = true });
        SlotsMachine.Instance.Owner.Add(new SpinPlayer());
        var (listen, told) = (stage.Show.Add(new Korvi_ReelListenWildPlayer { _wildReelCount = 2, _reelMulti = 1.5f }), "");
        listen._OnStart.Add(_ => told += "start ");
        listen._OnOneLintenReelStart.Add(() => told += "( ");
        listen._StopReelSpin.Add(cell => told += $"{cell} ");
        listen._OnOneLintenReelStop.Add(() => told += ") ");
        listen._OnLintenReelAllStop.Add(() => told += "all ");
        listen._OnStop.Add(_ => told += "over");
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell < 6 ? Scheme.Wild_Row : Scheme.None)],
            },
        ];
        stage.Turn();
        listen.Play(stage.Response);
        stage.Stage.Run(5);
        Assert.Equal("start ( 0 1 2 ) ( 3 4 5 ) ( 6 7 8 ) 9 10 11 12 13 14 all ", told);
        listen.IsListenReelIsStopState(true);
        stage.Stage.Run(0.1);
        Assert.EndsWith("all over", told);
    }

    [Fact]
    public void No_two_planes_of_a_spin_come_in_the_same_way()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var ways = stage.Show.Add(new Korvi_RandomGiveWildPlayer { EffectIndex = [1, 2, 3], FadeinEffectRoot = stage.Show });
        for (var spin = 0; spin < 2; spin++)
        {
            int[] flown =
            [
                .. Enumerable
                    .Range(0, 4)
                    .Select(_ =>
                    {
                        var item = stage.Show.Child("Plane");
                        var controller = new Controller().State("Wait").State("Fly").When("WinCount", Compare.Equal, 9, to: "Fly");
                        item.Add(new StateMachine { Controller = controller });
                        var plane = item.Add(new AnimationEffect());
                        ways.Play(plane);
                        return plane.Animator.GetInt("WinCount");
                    }),
            ];
            Assert.Equal([1, 2, 3], flown[..3].Order());
            Assert.Equal(0, flown[3]);
            ways.ClearData();
        }
    }
}
