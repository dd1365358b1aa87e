/*
 * Sends spins through a chain of players and checks which reels turn, in what order they stop and
 * which window they leave. A test creates its WinStage first, because the reels are then reached
 * through the shared SlotsMachine.Instance. WindowSymbolResult stands ahead of the spin in the
 * chain, so that the new window is known before the reels stop. Time passes only in Stage.Run, so
 * the checks on a spin follow a run.
 */
namespace SlotModule.Tests;

public sealed class ReSpinTests
{
    [Fact]
    public void A_second_set_of_reels_lets_each_cell_turn_by_itself()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var machine = SlotsMachine.Instance;
        machine.SlotModule_Reels = stage.Window.AddCellReels(new PlainTheme(), machine, out _);
        // The new reels are filled from the response's ranks. The check below pins the old window,
        // so KQJ at the end can only come from the spin.
        machine.SlotModule_Initialize(stage.Response.WindowSymbolAndAttachementRanks);
        Assert.Equal(WinStage.Ranks("DDD HHH LLL PPP AAA"), machine.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank));

        var ends = 0;
        new SpinChain().Add(stage.Show.Add(new WindowSymbolResult())).Add(stage.AddSpin()).Join(_ => ends++);
        stage
            .Show.Get<WindowSymbolResult>()!
            .Play(
                new SlotModule_SlotsResponse
                {
                    SCRIPT_DATA_ST = [new() { symbol = WinStage.Numbers("KQJ KQJ KQJ KQJ KQJ"), scheme = [Scheme.StartRoll] }],
                }
            );
        stage.Stage.Run(0.5);
        stage.Stage.SavePicture("out/slot-second-set.png");
        stage.Stage.Run(12);
        // Fifteen reels stop one by one, but the end of the chain must be told once.
        Assert.Equal(1, ends);
        Assert.Equal(WinStage.Ranks("KQJ KQJ KQJ KQJ KQJ"), machine.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank));
        Assert.Empty(stage.Stage.Errors);
    }

    [Fact]
    public void A_later_turn_moves_only_its_own_reels_and_says_so()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var (started, announced, ended) = (new List<int>(), 0, 0);
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel._OnSpinStart.To(started.Add);
        var again = new ReSpinCheckPlayer();
        again._OnPlay.To(_ => announced++);
        var chain = new SpinChain()
            .Add(stage.Show.Add(new WindowSymbolResult()))
            .Add(stage.Show.Add(again))
            .Add(stage.AddSpin())
            .Add(stage.Show.Add(new WindowChangePlayer()));
        chain.Join(_ => ended++);

        // DllIndex picks the script. In the second one only cells 6 to 8 roll, though reel 4
        // differs too: it must change from KKK to AAA without turning.
        var spin = new SlotModule_SlotsResponse
        {
            SCRIPT_DATA_ST = [Script("KKK KKK KKK KKK KKK", [0, 1, 2, 3, 4]), Script("KKK KKK QQQ KKK AAA", [2])],
        };
        chain.Play(spin);
        stage.Stage.Run(6);
        Assert.Equal((5, 0, 1), (started.Count, announced, ended));
        started.Clear();
        // With an effect set, the second turn is held at the check player, so no reel may start
        // until EndWait is called.
        spin.DllIndex = 1;
        again._hasEffect = true;
        chain.Play(spin);
        stage.Stage.Run(2);
        Assert.Empty(started);
        again.EndWait();
        stage.Stage.Run(6);
        Assert.Equal([2], started);
        // Both counts run over the two turns: only the second was announced, but both came to
        // their end.
        Assert.Equal((1, 2), (announced, ended));
        Assert.Equal(
            WinStage.Ranks("KKK KKK QQQ KKK AAA"),
            Enumerable.Range(0, 15).Select(static cell => SlotsMachine.Instance.SymbolAt(cell).Rank)
        );
    }

    [Fact]
    public void Where_every_cell_is_a_reel_each_turns_by_itself_in_the_order_of_the_stops()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA", WinStage.Sheet with { HasCellReels = true });
        var (machine, stopped) = (SlotsMachine.Instance, new List<int>());
        foreach (var reel in machine.SlotModule_Reels)
        {
            reel.OrderIndex = ReelTool.AntiTransportation(reel.Place);
            reel._StopSpinEvent.To(_ => stopped.Add(reel.Place));
        }

        // Only these cells take the K of the new window: cell 1 makes DDD into DKD, cell 3 makes
        // KHH and cell 8 makes LLK.
        var scheme = Enumerable.Range(0, 15).Select(static cell => cell is 1 or 3 or 8 ? Scheme.StartRoll : Scheme.None).ToArray();
        new SpinChain().Add(stage.Show.Add(new WindowSymbolResult())).Add(stage.AddSpin()).Join(static _ => { });
        stage
            .Show.Get<WindowSymbolResult>()!
            .Play(
                new SlotModule_SlotsResponse
                {
                    SCRIPT_DATA_ST = [new() { symbol = WinStage.Numbers("KKK KKK KKK KKK KKK"), scheme = scheme }],
                }
            );
        stage.Stage.Run(1);
        stage.Stage.SavePicture("out/slot-cells.png");
        stage.Stage.Run(4);
        // The order goes row by row and not by cell number: cell 3 is in the first row, cell 1 in
        // the second and cell 8 in the third.
        Assert.Equal([3, 1, 8], stopped);
        Assert.Equal(WinStage.Ranks("DKD KHH LLK PPP AAA"), machine.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank));
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>
    /// Takes reel numbers and marks their cells: cell / 3 is the reel, so [2] rolls cells 6, 7 and
    /// 8 and leaves the other twelve at None.
    /// </summary>
    static SCRIPT_DATA_ST Script(string window, int[] turning) =>
        new()
        {
            symbol = WinStage.Numbers(window),
            scheme = [.. Enumerable.Range(0, 15).Select(cell => turning.Contains(cell / 3) ? Scheme.StartRoll : Scheme.None)],
        };
}
