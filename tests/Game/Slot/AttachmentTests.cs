/*
 * Checks the two things a slot symbol can carry: a small attached symbol, and a value with its
 * text or picture. WinStage supplies the machine and turns server JSON into a response;
 * WindowSymbolResult passes it on, the reels turn, and the cells are then read through SymbolAt.
 * The server lists 15 cells row by row, five to a row, while SymbolAt counts three to a reel, so
 * most expected cell numbers are converted from the JSON. Time moves only through Run, which lets
 * a test look at the reels while they turn.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>Small symbols that lie on others.</summary>
public sealed class AttachmentTests
{
    /// <summary>
    /// Code 50 lands as Jackpot and code 7 as King. The strip repeats six places nine times, so a
    /// turning reel passes both of them and also places with nothing.
    /// </summary>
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
        var chain = new SpinChain().Add(stage.Show.Add(new WindowSymbolResult())).Add(stage.AddSpin());
        var passed = new HashSet<SlotModule_SymbolRank>();
        // Index 1 is row 0 of reel 1, which is cell 1 * 3 + 0 = 3 and gets the 50. Index 10 is row
        // 2 of reel 0, cell 2, and gets the 7. The codes 99 and 255 belong to no attachment and
        // leave their cells bare.
        var response = Read("""[0,50,0,0,0, 0,0,0,0,99, 7,0,0,0,255]""");
        chain.Join(static _ => { });
        chain.Play(response);
        // Lets the reels get going first. The loop then samples cell 12, the first of the fifth
        // reel, for half a second, long enough for both attachments and an empty place to pass.
        stage.Stage.Run(0.4);
        for (var i = 0; i < 25; i++)
        {
            stage.Stage.Run(0.02);
            passed.Add(machine.SymbolAt(12).SymbolAndAttachementRank.AttachementRank);
        }

        stage.Stage.Run(5);
        stage.Stage.SavePicture("out/slot-attachments.png");
        Assert.Equal([SlotModule_SymbolRank.None, SlotModule_SymbolRank.King, SlotModule_SymbolRank.Jackpot], passed.Order());
        Assert.Equal(
            response.WindowSymbolAndAttachementRanks,
            Enumerable.Range(0, 15).Select(cell => machine.SymbolAt(cell).SymbolAndAttachementRank)
        );
        Assert.Equal(
            [(2, SlotModule_SymbolRank.King), (3, SlotModule_SymbolRank.Jackpot)],
            response
                .WindowSymbolAndAttachementRanks.Select(static (cell, place) => (place, cell.AttachementRank))
                .Where(static cell => cell.AttachementRank != SlotModule_SymbolRank.None)
        );
        Assert.Empty(stage.Stage.Errors);
    }

    [Fact]
    public void Some_machines_show_of_some_symbols_only_what_lies_on_them()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA", Sheet);
        var (machine, hidden) = (SlotsMachine.Instance, WinStage.Ranks("K"));
        (machine.IsSameGame, machine.SameGameParameter) = (true, new(hidden));
        // Pairs a symbol from the hidden list with a jackpot. Cell 4 gets this pair, while cell 3
        // keeps its own symbol under the jackpot and must be shown whole.
        var jackpot = new SlotModule_SymbolAndAttachementRank(hidden[0], SlotModule_SymbolRank.Jackpot);
        stage.Response.WindowSymbolAndAttachementRanks[3].AttachementRank = SlotModule_SymbolRank.Jackpot;
        stage.Response.WindowSymbolAndAttachementRanks[4] = jackpot;
        WindowSymbolResult.ChangeWindowsSymbol(stage.Response);
        Assert.Equal(stage.Response.WindowSymbolAndAttachementRanks[3], machine.SymbolAt(3).SymbolAndAttachementRank);
        Assert.Equal(SlotModule_SymbolRank.None, machine.SymbolAt(4).Rank);
        // Transparency set on the symbol has to reach the attachment that lies on it.
        machine.SymbolAt(3).Transparent = true;
        Assert.True(machine.SymbolAt(3).Attachement!.Transparent);

        // The same rule must hold when a reel lands by itself: the jackpot stays and the symbol
        // beneath turns to None. The one above the window comes out as None too, though it was
        // given as D.
        var reel = machine.SlotModule_Reels[0];
        (reel.FinalSymbols, reel.TopSymbol) = ([jackpot, jackpot, jackpot], new(WinStage.Ranks("D")[0]));
        reel.StartSpin();
        reel.StopSpinWithoutAnimation();
        Assert.Equal(jackpot with { Rank = SlotModule_SymbolRank.None }, machine.SymbolAt(2).SymbolAndAttachementRank);
        Assert.Equal(SlotModule_SymbolRank.None, reel.WindoiwTopSymbol.Rank);
    }

    /// <summary>The strip of what passes by with the symbols has a mark of its own for it.</summary>
    [Fact]
    public void A_mark_for_nothing_lays_nothing_on_the_symbols()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA", Sheet);
        var (reel, laid) = (SlotsMachine.Instance.SlotModule_Reels[0], new HashSet<SlotModule_SymbolRank>());
        RandEngineProxy.Instance.SlotModule_ReelExtraParameter.SlotModule_ReelExtra_ReelRankInfos[0] = new(
            new SlotModule_ReelRankMode(SlotModule_SymbolRank.Zero)
        );
        // Listens to each rank that is set instead of sampling, so a Zero that shows for a single
        // moment would be caught. The strip holds nothing but Zero, and the sole rank laid must be
        // None.
        reel.WindowTopSlotModuleSymbol.Attachement!._OnSetRank.Add(rank => laid.Add(rank));
        reel.StartSpin();
        stage.Stage.Run(0.5);
        Assert.Equal([SlotModule_SymbolRank.None], laid);
    }

    [Theory]
    [InlineData("[50]")]
    [InlineData("null")]
    public void A_result_whose_attachments_do_not_fit_the_window_has_none(string attach)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA", Sheet);
        // One entry for 15 cells, or null, is read as no attachments at all instead of throwing.
        Assert.Empty(Read(attach).JackpotPos);
    }

    [Fact]
    public void Chance_lays_a_value_on_each_coin_of_the_strips()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var machine = SlotsMachine.Instance.SlotModule_SlotMachineParameter;
        var coin = WinStage.Ranks("S")[0];
        // Place 0 of the strip is no coin and the nine after it are, hence a 0 followed by nine
        // values below.
        machine.SlotModule_MainGame_ReelRankInfos = [new(new SlotModule_ReelRankMode(WinStage.Ranks("DSSSSSSSSS")))];
        // The two score ranges, 0 to 60 and 61 to 100, leave no gap up to RandRangeMax, so each
        // draw finds either 5 or 10.
        var values = new SlotModule_SymbolAttachParameter
        {
            _SlotsMachineParameter = machine,
            SpRank = [coin],
            RandRangeMax = 100,
            _ScoreList = [new(5, 0, 60), new(10, 61, 100)],
        };
        // Draws the values once and stores them beside the strip. Both forms of GetMagnification
        // then read the stored value for place 3, so repeated questions agree.
        values.SymbolAttachSetReelInfo();
        var laid = values.SlotModule_MainGame_ReelRankInfos[0]._SlotModule_SymbolAttachReelRankMode[0].Magnification;
        Assert.Equal((0, 9), (laid[0], laid.Count(static value => value is 5 or 10)));
        Assert.Equal(
            (laid[3], laid[3]),
            (values.GetMagnification(SlotType.MainGame, 0, 0, 3, 0), values.GetMagnification(coin, 0, 0, 3)!.value)
        );

        var special = new SlotModule_SingleReelParameter(
            new SlotModule_SpecialReelInfo(coin, WinStage.Ranks("D")[0], WinStage.Ranks("H")[0])
        )
        {
            SlotModuleReelRankInfos = machine.SlotModule_MainGame_ReelRankInfos,
        };
        // The same coin is asked for at two places: at 0, where the strip has D, it becomes H; at
        // 1, where the strip has the coin itself, it stays.
        Assert.Equal(WinStage.Ranks("HS"), [special.GetTranslateRank(coin, 0, 0, 0), special.GetTranslateRank(coin, 0, 0, 1)]);
    }

    [Fact]
    public void Coins_carry_their_values_along_and_land_on_those_of_the_result()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var machine = SlotsMachine.Instance;
        // Value 101 is shown as the text GRAND. The copy for 9 has the type None, so the 9 that
        // the server sends for cell 9 must not appear, and a plain value such as 3 counts as a
        // number.
        var grand = new SlotModule_SymbolAttachData(101, "GRAND");
        var coin = WinStage.Ranks("S")[0];
        var parameter = new SlotModule_SymbolAttachParameter
        {
            SpRank = [coin],
            Magnification = [2, 5],
            SymbolAttachData = [grand, grand with { value = 9, type = SlotModule_SymbolAttachType.None }],
            SymbolAttachGameDataName = "roll",
            SymbolAttachPrizeDataName = "prize",
        };
        Assert.False(machine.IsSymbolAttachUse);
        parameter.AddTo(machine);
        Assert.True(machine.IsSymbolAttachUse);
        Assert.Equal(
            (SlotModule_SymbolAttachType.Text, SlotModule_SymbolAttachType.Number, "GRAND", null),
            (parameter.GetIndexType(101), parameter.GetIndexType(3), parameter.GetIndexText(101), parameter.GetIndexSprite(3))
        );
        // Reel 0 now has a strip of coins alone, so whichever place is passing must carry 2 or 5.
        machine.SlotModule_SlotMachineParameter.SlotModule_MainGame_ReelRankInfos[0] = new(new SlotModule_ReelRankMode(coin));

        var window = stage.Show.Add(new WindowSymbolResult());
        var spin = stage.AddSpin();
        new SpinChain().Add(window).Add(spin).Add(stage.Show.Add(new WindowChangePlayer())).Join(static _ => { });
        var response = WinStage.Receive(
            """
            {"script":[
                {"scheme":[64],"symbol":[2,2,2,2,7, 3,4,5,2,7, 3,4,5,6,7],"sp":{"roll":[1,101,0,9,0, 0,0,0,3,0, 0,0,0,0,0],"prize":[5000000000,7,0,0,0, 0,0,0,0,0, 0,0,0,0,0]}},
                {"scheme":[0],"symbol":[2,2,3,6,7, 3,4,5,2,7, 3,4,5,6,7]}]}
            """
        );
        // Playing the first link sets the joined chain going; after 0.45 seconds reel 0 is still
        // turning and shows values of the strip, not of the result.
        window.Play(response);
        stage.Stage.Run(0.45);
        Assert.True(machine.SymbolAt(1).SymbolAndAttachementRank.AttachData is { value: 2 or 5 });
        stage.Stage.Run(5);
        stage.Stage.SavePicture("out/slot-values.png");
        // From "roll": index 0 is cell 0, index 1 is cell 3 and index 8, row 1 of reel 3, is cell
        // 10. The coin in cell 6 has a 0 and shows nothing.
        AssertShown("0:1 3:101 10:3");
        Assert.Same(grand.showSprite, machine.SymbolAt(3).SymbolAttach!.Sprite);
        // The list for a reel begins with the place above the window, so 101 for the first visible
        // row stands at index 1.
        Assert.Equal([0, 101, 0, 0], machine.GameSymbolAttachStreamerInfo[1].StreamerList[..4]);

        (response.DllIndex, machine.SymbolAttachDllIndex) = (1, 0);
        // The window now comes from the second script entry, which brings no values; the separate
        // index of 0 keeps them coming from the first entry.
        window.Play(response);
        stage.Stage.Run(1);
        AssertShown("0:1 3:101 10:3");
        // A value belongs to a coin: once the cell shows another symbol its value goes.
        machine.SymbolAt(3).Rank = SlotModule_SymbolRank.WildAll;
        AssertShown("0:1 10:3");
        stage.Show.Add(new GameProxy { GameId = WinStage.Sheet.GameId }).SlotModule_Response = response;
        (machine.SymbolAt(0).Rank, machine.SymbolAt(3).Rank) = (SlotModule_SymbolRank.WildAll, coin);
        var written = new List<string>();
        foreach (var symbol in machine.SlotModule_GetWindowSymbols())
        {
            symbol.SymbolAttach!._SetNumber.Add(number => written.Add($"{number}"));
            symbol.SymbolAttach._SetString.Add(written.Add);
        }

        // Lays the values on the coins anew. Cell 3 is a coin again and gets its 101 back, while
        // cell 0 is now a wild and gets none.
        machine.AllSymbolAttachReelStop();
        AssertShown("3:101 10:3");
        // GRAND is written although a prize of 7 was sent with it; a text value keeps its text.
        // Cell 10 has a prize of 0 and so shows its own 3.
        Assert.Equal(["GRAND", "3"], written);
        // Even when data is handed over along with it, a symbol that is no coin shows no picture.
        machine.SymbolAt(3).SymbolAndAttachementRank = new(SlotModule_SymbolRank.WildAll, AttachData: grand);
        Assert.Null(machine.SymbolAt(3).SymbolAttach!.Sprite);
        // The first and last symbols of a reel lie outside the window and have no cell, which is
        // marked by -1.
        Assert.Equal([-1, 3, 4, 5, -1], machine.SlotModule_Reels[1].Symbols.Select(static symbol => symbol.SymbolAttach!.FinalSymbolIndex));
        Assert.Empty(stage.Stage.Errors);

        // Writes each cell that carries data as "cell:value" in rising order, so a value too many
        // fails as surely as a missing one.
        void AssertShown(string expected) =>
            Assert.Equal(
                expected,
                string.Join(
                    ' ',
                    Enumerable
                        .Range(0, 15)
                        .Select(cell => (cell, data: machine.SymbolAt(cell).SymbolAndAttachementRank.AttachData))
                        .Where(static shown => shown.data is not null)
                        .Select(static shown => $"{shown.cell}:{shown.data!.value}")
                )
            );
    }

    /// <summary>A coin that lands with 3 and pays 50, among others that pass by with 2.</summary>
    [Theory]
    [InlineData(true, true, false, 2, "50")]
    [InlineData(false, true, false, 0, "50")]
    [InlineData(true, false, false, 2, "50")]
    [InlineData(true, true, true, 2, "3")]
    public void A_machine_says_when_values_are_seen_and_how(bool turns, bool lands, bool isValue, int passing, string written)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var (machine, coin) = (SlotsMachine.Instance, WinStage.Ranks("S")[0]);
        // IsTurnSymbol decides whether the 2 is seen in passing, IsFinalSymbol whether the 3 is
        // seen while the reel lands, and IsValue whether the landed coin is labelled with its 3 or
        // its prize of 50.
        new SlotModule_SymbolAttachParameter
        {
            SpRank = [coin],
            Magnification = [2],
            SymbolAttachGameDataName = "roll",
            SymbolAttachPrizeDataName = "prize",
            IsTurnSymbol = turns,
            IsFinalSymbol = lands,
            IsValue = isValue,
        }.AddTo(machine);
        machine.SlotModule_SlotMachineParameter.SlotModule_MainGame_ReelRankInfos[0] = new(new SlotModule_ReelRankMode(coin));
        var response = WinStage.Receive(
            """{"script":[{"scheme":[64],"symbol":[2,3,4,5,6,2,3,4,5,6,2,3,4,5,6],"sp":{"roll":[3,0,0,0,0,3,0,0,0,0,3,0,0,0,0],"prize":[50,0,0,0,0,50,0,0,0,0,50,0,0,0,0]}}]}"""
        );
        stage.Show.Add(new WindowSymbolResult()).Play(response);
        var (reel, seen) = (machine.SlotModule_Reels[0], new HashSet<int>());
        // The reel is started and stopped by hand, so it goes on turning until StopSpin and the
        // landing can be watched step by step.
        reel.StartSpin();
        stage.Stage.Run(1);
        Assert.Equal(passing, ValueAt(0));
        reel.StopSpin();
        // The second look at IsSpin leaves out the step in which the reel comes to rest. A 3 in
        // the set was therefore seen during the landing, not after it.
        while (reel.IsSpin)
        {
            stage.Stage.Run(1 / 60.0);
            if (reel.IsSpin)
                seen.Add(ValueAt(0));
        }

        Assert.Equal(lands, seen.Contains(3));
        // At rest the value is 3 in all four cases, whatever was seen on the way.
        Assert.Equal((3, written), (ValueAt(0), machine.SymbolAt(0).SymbolAndAttachementRank.AttachData!.showText));

        int ValueAt(int cell) => machine.SymbolAt(cell).SymbolAndAttachementRank.AttachData?.value ?? 0;
    }

    [Fact]
    public void A_value_that_nobody_knows_how_to_show_is_reported()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        var coin = WinStage.Ranks("S")[0];
        // The type is set to 4 after construction. Asking for the value then gives null and leaves
        // exactly one message, instead of throwing.
        var parameter = new SlotModule_SymbolAttachParameter
        {
            SpRank = [coin],
            Magnification = [9],
            SymbolAttachData = [new SlotModule_SymbolAttachData(9, "") with { type = (SlotModule_SymbolAttachType)4 }],
        };
        Assert.Null(parameter.GetMagnification(coin, 0, 0, 0));
        Assert.Equal("SymbolAttachParameter 沒有設定好！！！", Assert.Single(stage.Stage.Errors));
    }

    /// <summary>
    /// The text goes into the JSON as it stands, so a caller may pass an array or null; the doubled
    /// braces mark the insertion and single ones are plain JSON.
    /// </summary>
    static SlotModule_SlotsResponse Read(string attach) =>
        WinStage.Receive($$"""{"attach":{{attach}},"script":[{"scheme":[64],"symbol":[3,4,5,6,7,3,4,5,6,7,3,4,5,6,7]}]}""");
}
