/*
 * Tries the parts of the respin games one by one: the coin data and its server script, hints,
 * payments, jackpots, the cells that turn alone, and the return to a game that was left. Most of
 * the set-up lies in Table, which builds a scene with the proxies, the machine, its window and the
 * parts, and must exist before a test uses any Instance. A test fills Data or tells a script,
 * hooks listeners, calls a part and runs the stage's clock. Scripts list their cells row by row,
 * while the window counts them reel by reel, so the same coin has two numbers.
 */
using Zelk.Engine;
using Zelk.Sheets;

namespace SlotModule.Tests;

/// <summary>What the titles that hold coins have in common, and where they differ.</summary>
public sealed class HoldSpinTests
{
    /// <summary>
    /// Table asks for six coins. With six, the respins come from the "times" of the script, here 3;
    /// with five, or when another feature is already there, none are added.
    /// </summary>
    [Theory]
    [InlineData(5, false, 0)]
    [InlineData(6, false, 3)]
    [InlineData(6, true, 0)] // other games were won, and nothing is said of respins
    public void Enough_coins_bring_respins_though_no_feature_says_so(int coins, bool hasFeature, int respins)
    {
        using var table = new Table();
        table.Data.SpDataInit(table.Tell(roll: [.. Enumerable.Range(0, 15).Select(cell => cell < coins ? 1 : 0)], times: 3));
        var response = table.Response;
        response.WindowSymbolAndAttachementRanks =
        [
            .. Enumerable
                .Range(0, 15)
                .Select(cell => new SlotModule_SymbolAndAttachementRank(
                    cell < coins ? SlotModule_SymbolRank.Jackpot : SlotModule_SymbolRank.King
                )),
        ];
        if (hasFeature)
            response.FeatureGameResult =
            [
                new()
                {
                    FeatureID = SlotModule_FeatureGameResult.FreeGame,
                    PlayTimes = 8,
                    Position = [],
                },
            ];
        var check = table.Stage.World.Scenes.FindAll<HoldSpinAfterCheck>()[0];
        // The check only says that respins are due. TakeUpCoins, hooked to that event, is what
        // writes the feature into the response, and without it the sum below would stay 0.
        check._OnBonusGamePlay.To(HoldSpinEntry.TakeUpCoins);
        check.Play(response);
        // Sums the games of BonusGame features only, so the eight free games of the last row don't
        // count, and a response without features gives 0.
        Assert.Equal(
            respins,
            response
                .FeatureGameResult.Where(static result => result.FeatureID == SlotModule_FeatureGameResult.BonusGame)
                .Sum(static result => result.PlayTimes)
        );
    }

    /// <summary>What each of these cells is lit for: a coin, two jackpots, a green burst and the fuse, in a full window and in another.</summary>
    [Theory]
    [InlineData(new[] { 1 }, false, 5)]
    [InlineData(new[] { 1 }, true, 5 + 11)]
    [InlineData(new[] { 1, 7, 8 }, true, 5 + 11 + 2)]
    [InlineData(new[] { 7 }, true, 4 + 1)]
    public void A_full_window_pays_the_kinds_twice_that_the_title_names(int[] twice, bool isFull, int payments)
    {
        // The first five cells are of five kinds; the other ten are empty or of kind 1. In the
        // full window with kind 1 named, 15 cells are paid once and the eleven of kind 1 again,
        // which makes 26. The row writes this as 5 + 11, and the assertion adds the 10 further
        // cells. With 7 alone only 5 payments are expected, so the cells of kind 1 add nothing
        // there.
        using var table = new Table();
        table.Data.SpDataInit(table.Tell([1, 2, 5, 7, 8, .. Enumerable.Repeat(isFull ? 1 : 0, 10)]));
        var (pay, paid) = (table.Pay, 0);
        (pay.RollType, pay._LightSpeed, pay._IsAllBonusWinWaitSec) = (twice, 100, 0);
        pay._OnScorePlay.To((_, _) => paid++);
        // The payment waits until the show of the total win is reported as ended. The test reports
        // it at once.
        pay._OnTotalWinStart.To(pay, static (p, _) => p.IsTotalWinEffectStopState());
        var order = new List<string>();
        pay._AllBonusWin.To(() => order.Add("notice"));
        pay._AllBonusWinStop.To(() => order.Add("its end"));
        pay._OnStart.To(_ => order.Add("coins"));
        pay.Player(table.Response);
        table.Stage.Run(3);
        // Only a full window gets a notice, and it has to be over before the first coin is paid.
        Assert.Equal(isFull ? ["notice", "its end", "coins"] : ["coins"], order);
        Assert.Equal(payments + (isFull && twice[0] == 1 ? 10 : 0), paid);
    }

    [Theory]
    [InlineData(0, "10")]
    [InlineData(760, "15")] // at a bet of 50
    public void Cells_that_turn_alone_show_what_their_reel_has_shown(double prize, string bets)
    {
        // TakeOver hands what the big reels remember to the single cells and leaves the reels' own
        // list empty; GiveBack returns the very same list. A prize of 760 at a bet of 50 is 15.2
        // bets and is remembered as 15.
        using var table = new Table();
        table.Data.Initialized(50);
        var known = table.Reels.GameMagnificationInfo = prize > 0 ? [new(2, [0, HoldSpinData.Write(CoinSheet.Chips, prize, 50), 0])] : [];
        table.Reels.SlotModule_Reels = table.Window.AddCellReels(new PlainTheme(), SlotsMachine.Instance, out var cover);
        table.Reels.Cover = cover;
        table.Reels.TakeOver(table.Response);
        Assert.Empty(table.Reels.GameMagnificationInfo);
        // Asks for place 7 of the strip of reel 2. Without anything remembered the worth is 10
        // bets.
        Assert.Equal(double.Parse(bets), table.Data.GetMagnification(2, 0, 7));
        table.Reels.GiveBack();
        Assert.Same(known, table.Reels.GameMagnificationInfo);
        // A remembered worth is a number of bets. Read at a bet of 0.5, 5 bets are 2.5, and this
        // comes out as the whole number 2.
        table.Data.Bet = 0.5;
        Assert.Equal((CoinSheet.Chips, 2), table.Data.Read(5));
    }

    /// <summary>At a bet of 50, where it has landed: what it says, and as what it passes by again.</summary>
    [Theory]
    [InlineData(1, 750, "750", 15)]
    [InlineData(1, 760, "760", 15)]
    [InlineData(4, 0, "Maxi", 103)]
    [InlineData(8, 900, "", 0)] // a fuse brings its own worth, and doesn't pass by as something else
    [InlineData(0, 0, "", null)]
    public void A_coin_that_lands_says_what_it_pays(int roll, int prize, string said, int? remembered)
    {
        using var table = new Table();
        // The coin is in row 1 of reel 3, which is cell 1 * 5 + 3 = 8 when counted row by row.
        // That is why Roll and Prize below are filled with eight empty cells first, and why 8 is
        // passed on.
        var (coin, heard) = table.Coin(row: 1);
        (table.Data.Bet, table.Data.Roll, table.Data.Prize) = (50, [.. new int[8], roll], [.. new double[8], prize]);
        coin.OnReelStopSetFinalData(8);
        Assert.Equal(said, string.Join(' ', heard));
        // What is remembered is a number of bets, 750 / 50 = 15, or a number that stands for a
        // jackpot, such as 103 for Maxi. A fuse leaves 0. Without a coin there is no list for the
        // reel at all, hence the null.
        Assert.Equal(remembered, table.Reels.MagnificationOf(3)?[coin.SymbolIndex]);
        heard.Clear();
        coin.FinalSymbolIndex = 8;
        // Passing by as a coin repeats what was said on landing; as a king it must close the
        // display, which is heard as "nothing".
        coin.Play(SlotModule_SymbolRank.Jackpot);
        Assert.Equal(said, string.Join(' ', heard)); // whatever passes by
        coin.Play(SlotModule_SymbolRank.King);
        Assert.Equal("nothing", heard[^1]);
    }

    /// <summary>At a bet of 50, by what is remembered of the reel there.</summary>
    [Theory]
    [InlineData(5, "250")]
    [InlineData(103, "Maxi")]
    [InlineData(0, "100")] // never nothing
    [InlineData(5, "500", true)] // the cells have not turned yet
    [InlineData(5, "", false, false)]
    public void A_coin_that_passes_by_says_what_it_is_worth(int known, string said, bool isFirst = false, bool turns = true)
    {
        using var table = new Table();
        // The argument tells the player whether its respins are still to begin. While they are,
        // the remembered 5 bets are ignored and the coin says 500, which is 10 bets of 50.
        table.Jackpot.Owner.Add(new HoldSpinPlayer()).ShouldBonusGameInitState(isFirst);
        var (coin, heard) = table.Coin(row: 1);
        table.Data.Bet = 50;
        table.Data.Strips = new();
        // SetReelMode ties the symbol to reel 3 and has to come first: the next line writes into
        // the list of that reel and would fail if there were none.
        coin.SetReelMode(3, 0, 0, 0);
        // The worth is kept by the symbol's place on the strip. 5 gives 5 * 50 = 250, 103 gives
        // the jackpot's name, and 0 is replaced by 2 bets, which is 100.
        table.Reels.MagnificationOf(3)![coin.SymbolIndex] = known;
        if (turns)
            coin._Reel.StartSpin();
        // Starting the reel may already make the coin speak, so only what Play says after it is
        // kept. A coin whose reel doesn't turn says nothing.
        heard.Clear();
        coin.Play(SlotModule_SymbolRank.Jackpot);
        Assert.Equal(said, string.Join(' ', heard));
    }

    /// <summary>
    /// A free respin is asked for even with no credit. One that costs needs the whole bet, which
    /// the pay table sets to 100, so 99 is refused and 100 is enough.
    /// </summary>
    [Theory]
    [InlineData(true, 0, true)]
    [InlineData(false, 99, false)]
    [InlineData(false, 100, true)]
    public void A_respin_that_costs_is_asked_for_only_by_who_can_pay(bool isFree, double credit, bool isAsked)
    {
        using var table = new Table();
        PlayerProxy.Instance.TakePurse("chip", credit);
        PayTable.Instance.SetData([
            [100],
        ]);
        // -1 stands for "nobody was refused", as no credit in the rows is negative.
        var (asked, refused) = (false, -1.0);
        table.Reels.CanSpin = false; // the request goes no further
        // With CanSpin off, a request ends in ApiError instead of reaching a server. The event
        // therefore proves that the respin was asked for.
        SlotsMachine.Instance.Backend.ApiError.To(() => asked = true);
        table.Reels.FreeSpin = isFree;
        table.Reels._OnOutOfCoins.To(left => refused = left);
        table.Reels.SlotModule_Spin();
        Assert.Equal((isAsked, isAsked ? -1 : credit), (asked, refused));
        // The credit changes when the response arrives, by the bet that the response names: 60
        // here, not the 100 of the pay table. A free respin takes nothing.
        table.Reels.SlotModule_OnResponse(new() { Bet = 60 });
        Assert.Equal(isFree ? credit : credit - 60, PlayerProxy.Instance.PlayerScoreCredit);
    }

    /// <summary>The server may say where each column begins, or where each cell does.</summary>
    [Theory]
    [InlineData(5, 0, 39)]
    [InlineData(15, 7, 7)]
    public void A_respin_begins_anywhere_unless_each_cell_is_told_its_place(int told, int least, int most)
    {
        // Five places are meant for columns and don't fix single cells, which then begin anywhere
        // on the strip of 40, from 0 to 39. Fifteen places are taken one for one, so each cell
        // begins at 7.
        using var table = new Table();
        var cells = table.Reels;
        (cells.Strip, cells.FreeSpin) = (new SlotModule_SymbolRank[40], true);
        cells.SlotModule_Reels = table.Window.AddCellReels(new PlainTheme(), SlotsMachine.Instance, out _);
        SlotsMachine.Instance.LastResult = new() { index = [.. Enumerable.Range(0, told)], start_pos = [.. Enumerable.Repeat(7, told)] };
        cells.SlotModule_OnResponse(table.Response);
        var starts = cells.SlotModule_Reels.Select(static reel => reel.ReelStartPos).ToArray();
        Assert.All(starts, start => Assert.InRange(start, least, most));
        // Fifteen free draws out of 40 places practically never agree, so one common start means
        // that the told places were used.
        Assert.Equal(least == most, starts.Distinct().Count() == 1);
        // Cell 4 is the second of the second column. With five told it gets strip 1, by 4 / 3, and
        // with fifteen its own entry, 4.
        Assert.Equal(told == 5 ? 1 : 4, cells.SlotModule_Reels[4].ReelIndex); // the second column's strip, or its own
    }

    [Fact]
    public void Cells_that_nobody_gives_are_found_below()
    {
        // These cells are made without reels and added above the machine's own. On start they look
        // for the reels below them and find five.
        using var table = new Table();
        var (cells, isStarted) = (new HoldSpinReels(), false);
        cells._OnStart.To(() => isStarted = true);
        SlotsMachine.Instance.SlotModule_Reels[0].Owner.Parent!.Add(cells);
        table.Stage.Run(0.1);
        Assert.Equal((5, true), (cells.SlotModule_Reels.Length, isStarted));
    }

    /// <summary>The script ends with the second reel, which stays as it is.</summary>
    [Fact]
    public void Reels_that_a_script_says_nothing_of_turn()
    {
        // The scheme has only six entries. The first three make reel 0 turn, the next three hold
        // reel 1, and for reels 2 to 4 there is no entry, which counts as turning.
        using var table = new Table();
        var (spin, started) = (table.Jackpot.Owner.Add(new SpinPlayer()), new List<int>());
        spin._OutReelStartSpin.To(started.Add);
        Scheme[] scheme = [Scheme.StartRoll, Scheme.StartRoll, Scheme.StartRoll, .. new Scheme[3]];
        table.Response.SCRIPT_DATA_ST = [new() { scheme = scheme, symbol = new int[15] }];
        spin.Play(table.Response);
        table.Stage.Run(1);
        Assert.Equal([0, 2, 3, 4], started);
    }

    [Fact]
    public void A_coin_that_has_landed_shines_until_it_is_told_to_leave()
    {
        // The coin stands third in the script, which is row 0 of reel 2. In the window, counted
        // reel by reel with three cells each, the same coin is cell 2 * 3 + 0 = 6.
        using var table = new Table();
        table.Data.SpDataInit(table.Tell([0, 0, 1, .. new int[12]]));
        SlotsMachine.Instance.SlotModule_Initialize([
            .. Enumerable
                .Range(0, 15)
                .Select(static cell => new SlotModule_SymbolAndAttachementRank(
                    cell == 6 ? SlotModule_SymbolRank.Jackpot : SlotModule_SymbolRank.King
                )),
        ]);
        GameProxy.Instance.SlotModule_Response = table.Response;
        table.Response.WindowSymbolAndAttachementRanks =
        [
            .. SlotsMachine.Instance.SlotModule_GetWindowSymbols().Select(static symbol => symbol.SymbolAndAttachementRank),
        ];
        var (hints, heard, ended) = (table.Hints, 0, 0);
        hints.BonusItemAudio = [Clip("coin")];
        hints._OnAudio.To(_ => heard++);
        hints._OnEffectStop.To(() => ended++);
        hints.PlayHint(2);
        table.Stage.Run(0.1);
        // A second hint for the same reel while the coin is already there must neither sound again
        // nor put down another coin. The check that follows comes too early, since the effect is
        // still playing.
        hints.PlayHint(2);
        hints.CheckHintEffectStop();
        Assert.Equal(0, ended);
        table.Stage.Run(5);
        Assert.Equal((1, 1, 1), (heard, ended, Shining()));
        // With this type no end is awaited any more, so the check must not tell a second one.
        hints.CheckSlotType = SlotType.None; // none is awaited, and one still shines
        hints.CheckHintEffectStop();
        table.Stage.Run(0.1);
        Assert.Equal(1, ended);
        // The trigger takes the number of the script, 2. The window's number for the same cell, 6,
        // changes nothing.
        hints.HintAnimatorSetTriggerExit(6);
        Assert.False(SlotsMachine.Instance.SymbolAt(6).Black);
        hints.HintAnimatorSetTriggerExit(2);
        Assert.True(SlotsMachine.Instance.SymbolAt(6).Black);
        SlotsMachine.Instance.SymbolAt(6).Black = false;
        // The call dims the symbol under the coin again although the test has just lit it.
        hints.BlackHintEffect(false); // nobody steps forward by it
        Assert.True(SlotsMachine.Instance.SymbolAt(6).Black);
        // Taking the coins away counts as an end as well, so the event is heard a second time.
        hints.DespawnHintEffect();
        table.Stage.Run(0.1);
        Assert.Equal((0, 2), (Shining(), ended));
        SlotsMachine.Instance.SymbolAt(6).Identity!.HintEffectName = "";
        hints.ResetData();
        hints.PlayHint(2);
        table.Stage.Run(0.1);
        Assert.Equal(0, Shining());
        Assert.Empty(table.Stage.Errors);

        // Counts active coins only, because those that have been taken away may still be in the
        // tree.
        int Shining() => table.Stage.World.Scenes.FindAll<HoldSpinCoin>().Count(static coin => coin.Owner.ActiveInTree);
    }

    [Fact]
    public void Each_kind_of_coin_has_a_show_of_its_own()
    {
        // A kind with an event of its own gets the score there, and the default event is told the
        // kind as well: playing 2 with 700 adds 700 and 2, while 5 adds only itself. Playing 2
        // without a score adds 2 twice.
        using var table = new Table();
        var coin = table.Jackpot.Owner.Add(new HoldSpinCoin { Coin = new(), Value = new() });
        var told = new List<double>();
        (coin._indexAndInvokes[2] = new()).To(told.Add);
        coin._defaultEvent.To(kind => told.Add(kind));
        SlotsMachine.Instance.SymbolAt(0).Black = true;
        coin.Play(2, 700);
        coin.Play(5, 700);
        coin.Play(2);
        Assert.Equal([700, 2, 5, 2, 2], told);
        // Playing the coin also lights the symbol that had been dimmed.
        Assert.False(SlotsMachine.Instance.SymbolAt(0).Black);
    }

    /// <summary>Six coins bring respins. The fuse has a sound of its own, and all others share one.</summary>
    [Theory]
    [InlineData(SlotModule_SymbolRank.Jackpot, 1, 1, "first")]
    [InlineData(SlotModule_SymbolRank.Jackpot, 1, 5, "first second second second second")]
    [InlineData(SlotModule_SymbolRank.Jackpot, 1, 7, "first second second second second enough enough")]
    [InlineData(SlotModule_SymbolRank.Jackpot, 3, 6, "jackpot jackpot jackpot jackpot jackpot jackpot")]
    [InlineData(SlotModule_SymbolRank.Jackpot, 7, 1, "jackpot")]
    [InlineData(SlotModule_SymbolRank.ScatterA, 8, 1, "fuse")]
    public void A_coin_sounds_like_what_it_brings(SlotModule_SymbolRank rank, int roll, int coins, string sounds)
    {
        // The sound goes by the running number of the coin: the first entry for the first, the
        // last entry for the second to fifth, and BonusItem6Audio from the sixth on. Kinds 3 and 7
        // sound like a jackpot whatever their number, and a rank with an entry of its own uses
        // that one.
        var (hints, heard) = (new Kelvoro_JpItemHintPlayer(), new List<string>());
        // The hints are handed to Table, so that it puts them into the scene and sets their effect
        // root. Their ranks are set afterwards because Table overwrites them.
        using var table = new Table(hints);
        (hints.HintSymbolRank, hints._SpecialHintAudioData) = ([rank], [new(SlotModule_SymbolRank.ScatterA, Clip("fuse"))]);
        (hints.BonusItemAudio, hints.BonusItem6Audio, hints.BonusBigItemAudio) = (
            [Clip("first"), Clip("second")],
            Clip("enough"),
            Clip("jackpot")
        );
        hints._OnAudio.To(clip => heard.Add(clip.Name));
        // Cells are counted reel by reel here, so five coins fill the first reel and two cells of
        // the second.
        for (var cell = 0; cell < 15; cell++)
            SlotsMachine.Instance.SymbolAt(cell).Rank = cell < coins ? rank : SlotModule_SymbolRank.King;
        table.Data.Roll = [.. Enumerable.Repeat(roll, 15)];
        table.Data.Prize = new double[15];
        // The reels are hinted one after the other with half a second between them, since the
        // coins of earlier reels decide the sound of later ones.
        for (var reel = 0; reel < 5; reel++)
        {
            hints.PlayHint(reel);
            table.Stage.Run(0.5);
        }

        Assert.Equal(sounds, string.Join(' ', heard));
    }

    /// <summary>The fuse pays 500, other ones 50 and 30, and a green burst 100. Whoever comes back sees it without the former.</summary>
    [Fact]
    public void A_fuse_shows_its_own_worth()
    {
        // On return, the two cells of kind 8 are taken off twice: 500 - 2 * (50 + 30) = 340. On
        // landing, the cell of kind 7 is taken off twice: 500 - 2 * 100 = 300.
        var hints = new Kelvoro_JpItemHintPlayer { DiffSymbolRank = SlotModule_SymbolRank.ScatterA };
        using var table = new Table(hints);
        (hints.HintSymbolRank, hints.DiffSymbolRank) = ([SlotModule_SymbolRank.ScatterA], SlotModule_SymbolRank.ScatterA);
        SlotsMachine.Instance.SymbolAt(0).Rank = SlotModule_SymbolRank.ScatterA;
        (table.Data.Roll, table.Data.Prize) = ([1, 8, 8, 7, .. new int[11]], [500, 50, 30, 100, .. new double[11]]);
        // A first hint is needed only to get hold of the coin. The listener is hooked to its event
        // for kind 1, the roll of the first cell, and hears the later hints because they show the
        // same coin again.
        hints.PlayHint(0);
        table.Stage.Run(0.2);
        var shown = new List<double>();
        (hints.GetEffectInHint(SlotModule_SymbolRank.ScatterA).RollObject.Get<HoldSpinCoin>()!._indexAndInvokes[1] = new()).To(shown.Add);
        foreach (var hint in (Action<int>[])[hints.ReconnectPlayHint, hints.PlayHint])
        {
            // Both calls are needed before the next hint: one takes the coin away, the other
            // forgets that this reel has been hinted. Otherwise the hint would count as a
            // repetition.
            hints.DespawnHintEffect();
            hints.ResetData();
            Assert.False(hints.CheckHasEffectInHint(SlotModule_SymbolRank.ScatterA));
            hint(0);
            table.Stage.Run(0.2);
        }

        Assert.Equal([500 - 2 * 80, 500 - 2 * 100], shown);
    }

    /// <summary>The next respin has begun, and it is known what will land: whoever has come back sees it land, and not before.</summary>
    [Fact]
    public void A_cell_that_turns_again_held_nothing()
    {
        // Coins lie in window cells 0 and 3, the top cells of reels 0 and 1. Reel 1 is already
        // turning, so only the coin on reel 0 may be counted on return.
        var hints = new Kelvoro_JpItemHintPlayer();
        using var table = new Table(hints);
        hints.HintSymbolRank = [SlotModule_SymbolRank.Jackpot];
        foreach (var cell in (int[])[0, 3])
            SlotsMachine.Instance.SymbolAt(cell).Rank = SlotModule_SymbolRank.Jackpot;
        (table.Data.Roll, table.Data.Prize) = ([.. Enumerable.Repeat(1, 15)], new double[15]);
        SlotsMachine.Instance.SlotModule_Reels[1].StartSpin();
        hints.ReconnectPlayHint(0);
        hints.ReconnectPlayHint(1);
        table.Stage.Run(0.3);
        Assert.Equal(1, hints.ScatterNum);
    }

    /// <summary>Nothing lies there but the fuse.</summary>
    [Theory]
    [InlineData(null, "first over")]
    [InlineData(KelvoroRollType.EmeraldRoll, "first second over")]
    public void A_volley_is_told_of_though_there_is_nothing_to_hit(KelvoroRollType? second, string expected)
    {
        // The fuse in the first cell is hinted first, because the volley starts from the coin that
        // the hints have put there. All other rolls are 0, so there is no target.
        var hints = new Kelvoro_JpItemHintPlayer();
        using var table = new Table(hints);
        hints.HintSymbolRank = [SlotModule_SymbolRank.ScatterA];
        SlotsMachine.Instance.SymbolAt(0).Rank = SlotModule_SymbolRank.ScatterA;
        (table.Data.Roll, table.Data.Prize) = ([8, .. new int[14]], [100, .. new double[14]]);
        hints.PlayHint(0);
        table.Stage.Run(0.2);
        var volley = table.Jackpot.Owner.Add(
            new Kelvoro_SpScattersPlay
            {
                DelayShowSource = 0,
                Hints = hints,
                Lasers = table.Jackpot.Owner.Add(
                    new Kelvoro_ZlaserRootManager { Root = table.Window.Show.EffectRoot, Rocket = new(9, 9, static _ => { }) }
                ),
                _ScatterSymbolRank = SlotModule_SymbolRank.ScatterA,
                _FireRolls = KelvoroRollType.NormalRoll,
                _OherDiffFireRoll = second,
            }
        );
        var told = new List<string>();
        // The event passes false for the first volley and true for the second. The second is told
        // only if a kind has been set for it; with null it is left out, and the end follows
        // directly.
        volley._OnPlayFire.To(isSecond => told.Add(isSecond ? "second" : "first"));
        volley._OnPass.To(_ => told.Add("over"));
        volley.Play(table.Response);
        table.Stage.Run(1);
        Assert.Equal(expected, string.Join(' ', told));
    }

    /// <summary>On the third reel lie two coins of one jackpot and one of another; of those on the last nothing is told.</summary>
    [Theory]
    [InlineData(5, "")]
    [InlineData(6, "10")]
    public void A_jackpot_is_announced_once_and_only_with_enough_coins(int coins, string won)
    {
        // In the script cells 2, 7 and 12 are the three rows of reel 2, which holds two coins of
        // the same jackpot and one of another kind. The cells 0, 1 and 3 beside them bring the
        // count to five or six.
        using var table = new Table();
        var (jackpots, reels, told, hinted) = (table.Jackpots, SlotsMachine.Instance.SlotModule_Reels, new List<double>(), new List<int>());
        table.Jackpot.JPWinIndex = CoinSheet.Grand;
        table.Jackpot._SetWinScore.To(told.Add);
        jackpots._PlayHint.To(hinted.Add);
        jackpots.JpScatterRanks = [SlotModule_SymbolRank.Jackpot];
        var roll = new int[15];
        (roll[2], roll[7], roll[12]) = (CoinSheet.Grand, CoinSheet.Grand, CoinSheet.Grand + 3);
        // Takes two of the three places for a count of 5 and all three for 6. Below six coins
        // nothing is won, though the hints are given all the same.
        foreach (var beside in new[] { 0, 1, 3 }.Take(coins - 3))
            roll[beside] = CoinSheet.Chips;
        table.Data.SpDataInit(table.Tell(roll));
        reels[2].FinalSymbols = [.. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.Jackpot), 3)];
        reels[3].FinalSymbols = new SlotModule_SymbolAndAttachementRank[3];
        reels[4].FinalSymbols = reels[2].FinalSymbols;
        // Reel 3 shows no jackpot symbol and is left out of the hints. Reel 4 shows some, but its
        // cells in the script are empty, so it is hinted without a win. Reel 2 tells its 10 once,
        // not for each of its two coins.
        jackpots.CheckJPWin(3);
        jackpots.CheckJPWin(4);
        jackpots.CheckJPWin(2);
        // With no game running, asking for reel 2 again adds neither a hint nor a win.
        jackpots.CurrentGameType = SlotType.None;
        jackpots.CheckJPWin(2);
        Assert.Equal((won, "4 2"), (string.Join(' ', told), string.Join(' ', hinted)));
    }

    /// <summary>
    /// Lower and upper limit are both 100, which takes the chance out of it. The bet is rounded to
    /// a whole number first, with halves going to the even one: 2.5 gives 2 and 200, 3.5 gives 4
    /// and 400.
    /// </summary>
    [Theory]
    [InlineData(2.5, 200)]
    [InlineData(3.5, 400)]
    public void Chance_draws_a_jackpot_for_a_whole_bet(double bet, double worth)
    {
        using var table = new Table();
        table.Jackpots.Velmira_Jackpots =
        [
            new()
            {
                Id = 1,
                _IsRandom = true,
                _minNum = 100,
                _maxNum = 100,
            },
        ];
        table.Data.Bet = bet;
        table.Jackpots.SetJpBase();
        Assert.Equal(worth, table.Jackpot.JPScore);
    }

    /// <summary>Unless results are laid down beforehand. One of two plates is hidden.</summary>
    [Theory]
    [InlineData(BackendType.Dll, 1)]
    [InlineData(BackendType.Clinet, 0)]
    public void Jackpots_are_shown_from_the_start(BackendType backend, int plates)
    {
        using var table = new Table();
        // These jackpots are given no plates and have to find them below themselves. Both plates
        // carry number 2, so the visible one shows the second jackpot's bets times 50. For the
        // other backend nothing is shown at the start.
        var (place, others) = (table.Jackpot.Owner.Child("Others"), new HoldSpinJackpots());
        foreach (var isSeen in (bool[])[true, false])
        {
            var plate = ValueItem.Build<HoldSpinJackpot>(place.Child("Plate"), new("", Look.Light, Palette.Gold, Palette.Gold), 2);
            (plate.Jackpots, plate.Owner.Active) = (others, isSeen);
        }

        (SlotsMachine.Instance._BackendType, table.Data.Bet) = (backend, 50);
        // Added last, because the jackpots read plates, backend and bet when they start.
        place.Add(others);
        table.Stage.Run(0.1);
        Assert.Equal(plates, others.Velmira_JpInfomations.Count(static plate => plate.JPScore == KelvoroSheet.Coins.Jackpots[1].Bets * 50));
    }

    [Fact]
    public void A_jackpot_begins_by_chance_until_its_pool_is_known()
    {
        // First the amount is drawn: 100 to 200 times the bet of 50, so 5000 to 10000. The score
        // shown before, 1234, is kept as the one to count up from.
        using var table = new Table();
        var (item, jackpots) = (table.Jackpot, table.Jackpots);
        table.Data.Bet = 50;
        item.SetCurrentScore(1234);
        item._Score._OnValue.To(item.SetCurrentScore);
        jackpots.SetJpBase();
        Assert.InRange(item.JPScore, 100 * 50, 200 * 50);
        Assert.Equal((1234, item.JPScore), (jackpots.Velmira_Jackpots[0].PreviousScore, jackpots.Velmira_Jackpots[0].NextScore));
        // The first entry gives the game as a number and is skipped; the second gives it as text,
        // matches GameID, and sets the pool to 7000.
        jackpots.ServerJpList([
            new Dictionary<string, object?>
            {
                ["jpClass"] = "gameJp",
                ["gameId"] = 1016.0, // not by its name
                ["room"] = 0.0,
                ["rmqvJp"] = new List<object?> { 1.0 },
            },
            new Dictionary<string, object?>
            {
                ["jpClass"] = "gameJp",
                ["gameId"] = "1016",
                ["room"] = 0.0,
                ["rmqvJp"] = new List<object?> { 7000.0 },
                ["rmqvDefaultJp"] = new List<object?> { 5000.0 },
            },
        ]);
        Assert.Equal(7000, item.JPScore);
        // With a known pool neither the new bet nor SetJpBase may draw again, so the amount stays
        // 7000. PreSetScore makes the display jump there at once from 1, without waiting for the
        // count.
        table.Data.Bet = 100;
        (jackpots.PreSetScore, item._Score.Value) = (true, 1);
        jackpots.SetJpBase();
        Assert.Equal(7000, item._Score.Value);
        Assert.Equal(7000, item.JPScore);
        SlotsMachine.Instance._BackendType = BackendType.Dll; // no server is to be asked
        // PigKind says which jackpot was won. Clearing then falls back to the default of 5000 that
        // came with the pool, while the server's entry keeps its 7000.
        jackpots.PigKind = item.Index;
        jackpots.ClearBonusScore();
        Assert.Equal((5000, 7000), (item.JPScore, jackpots.Velmira_ServerJackpots[0].Score));
    }

    [Fact]
    public void A_pool_that_nothing_is_known_of_shows_what_it_begins_with_in_its_hall()
    {
        // The default is multiplied by the factor of the hall: at bet level 2 that is 100, so 5000
        // becomes 500,000.
        using var table = new Table();
        var (item, jackpots) = (table.Jackpot, table.Jackpots);
        jackpots.SetDefaults([5000]);
        (table.Data._JpMultiplier, table.Data.BetLevel) = ([1, 10, 100], 2);
        jackpots.SetJpBase();
        Assert.Equal(500_000, item.JPScore);
        item.SetCurrentScore(1234);
        // Single fails if there is no row for level 2 or more than one, so this also checks that
        // the hall has exactly one row.
        Assert.Equal(1234, jackpots.Velmira_Jackpots.Single(static row => row.BetLevel == 2).ShowScore);
        // A changed amount is put back by SetJpInfoDefult, again with the factor of the hall.
        item.JPScore = 600_000;
        jackpots.SetJpInfoDefult();
        Assert.Equal(500_000, item.JPScore);
    }

    /// <summary>Two coins of the largest jackpot lie there, and one with chips.</summary>
    [Theory]
    [InlineData(new[] { 2, 3 }, 20)]
    [InlineData(new[] { 3 }, 0)] // such coins win none
    public void A_jackpot_that_was_won_begins_anew_when_it_has_been_paid(int[] winning, double won)
    {
        // Both coins of kind 2 pay 10, so 20 is won when that kind is among the winning ones. If
        // only 3 wins, nothing is won, and clearing must leave the amount at 9000.
        using var table = new Table();
        var (item, jackpots, shown) = (table.Jackpot, table.Jackpots, 0.0);
        item.JPWinIndex = CoinSheet.Grand;
        item._SetWinScore.To(score => shown += score);
        jackpots.SetDefaults([5000]);
        jackpots._JpRollIndex = winning;
        item.JPScore = 9000;
        table.Data.SpDataInit(table.Tell([2, 1, 2, .. new int[12]]));
        jackpots.ReconnectSetJpScore();
        Assert.Equal(won, shown);
        SlotsMachine.Instance._BackendType = BackendType.Dll; // no server is to be asked
        jackpots.ClearBonusScore();
        Assert.Equal(won > 0 ? 5000 : 9000, item.JPScore);
        Assert.True(item._Score.Owner.Active);
        // After the reset the earlier win is forgotten. PigKind alone is then enough to bring the
        // amount down to 5000, also in the row where the coins won nothing.
        jackpots.ResetData();
        (item.JPScore, jackpots.PigKind) = (9000, item.Index); // whoever else says which it was
        jackpots.ClearBonusScore();
        Assert.Equal(5000, item.JPScore);
    }

    [Fact]
    public void What_passes_by_is_drawn_as_often_as_its_numbers_come()
    {
        // Each entry holds a worth and its first and last number, both included. 5 owns the
        // numbers 1 to 8 out of 0 to 9, so about 0.8 * 3000 = 2400 draws are expected, with 200 to
        // either side allowed.
        using var table = new Table();
        var sprite = new Sprite(1, 1, static _ => { });
        table.Data._ScoreList = [new(2, 0, 0), new(5, 1, 8), new(103, 9, 9)];
        table.Data._JpImageInfo = [new(JpType.Maxi, sprite)];
        var drawn = Enumerable.Range(0, 3000).Select(_ => table.Data.RandScoreSet()).CountBy(static worth => worth).ToDictionary();
        Assert.Equal([2, 5, 103], drawn.Keys.Order());
        Assert.InRange(drawn[5], 2200, 2600);
        (table.Data.RandRangeMin, table.Data.RandRangeMax) = (1, 9);
        // The limits are set to 1 and 9, and 5 is the only result. The upper limit is thus not
        // drawn itself, because number 9 would give 103.
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal(5, table.Data.RandScoreSet()));
        Assert.Same(sprite, table.Data.GetSprite(table.Data.Read(103).Roll));
        Assert.Null(table.Data.GetSprite(CoinSheet.Chips));
    }

    /// <summary>The server's sum leaves out some jackpots. Two such coins lie there, and one of another kind.</summary>
    [Theory]
    [InlineData(1000.0, new[] { 2 }, 1020)]
    [InlineData(1000.0, new int[0], 1000)]
    [InlineData(30.0, new[] { 2, 5 }, 30)] // all are in it already
    [InlineData(10.0, new[] { 2, 5 }, 30)] // the smaller one is
    [InlineData(null, new[] { 2 }, 0)] // nothing is told of a sum
    public void Jackpots_are_added_to_what_the_server_counts(double? told, int[] leftOut, double win)
    {
        // Each coin pays 10. With kind 2 left out of the server's sum, 1000 becomes 1000 + 2 * 10
        // = 1020. A sum of 30 already covers all three coins and stays, while 10 grows by the two
        // coins of kind 2 to 30.
        using var table = new Table();
        var response = table.Tell([2, 2, 5, .. new int[12]], times: 3);
        response.sp["rounds"] = 4.0;
        table.Data.SpDataInit(response);
        // The second script doesn't mention the rounds, and the 4 from the first must survive it.
        // The call without an argument reads the response from GameProxy.
        response.sp.Remove("rounds");
        if (told is not null)
            response.sp["win"] = told;
        table.Data.WinScoreRollJpId = leftOut;
        GameProxy.Instance.SlotModule_Response = response;
        table.Data.SpDataInit();
        Assert.Equal((win, 3, 4), (table.Data.win, table.Data.Times, table.Data.Rounds));
        // The response belongs to another game than the one asked for, so reading it clears
        // everything, down to an empty Roll.
        table.Data.ExitSlotType = SlotType.FreeGame; // of which there are none
        table.Data.SpDataInit();
        Assert.Equal((0, 0, 0), (table.Data.win, table.Data.Times, table.Data.Roll.Length));
    }

    /// <summary>
    /// A chance of 0 lets the game pass at once, a chance of 1 makes the herald come. If it waits,
    /// nothing is told until WaitEffectStopState is called; if not, the stop is told directly.
    /// </summary>
    [Theory]
    [InlineData(0, true, 0, 1)]
    [InlineData(1, true, 0, 0)] // waits for its end
    [InlineData(1, false, 1, 0)]
    public void A_herald_may_come_before_games(float chance, bool waits, int stops, int passes)
    {
        using var table = new Table();
        var herald = new HoldSpinHerald { DragonPlayProb = chance, WaitEffectStop = waits };
        var (came, stopped, passed) = (0, 0, 0);
        herald._OnEffectStart.To(_ => came++);
        herald._OnStop.To(_ => stopped++);
        herald._OnPass.To(_ => passed++);
        table.Jackpot.Owner.Add(herald);
        table.Response.FeatureGameResult = [new() { FeatureID = SlotModule_FeatureGameResult.FreeGame, PlayTimes = 8 }];
        herald.Play(table.Response);
        table.Stage.Run(0.2);
        Assert.Equal(((int)chance, stops, passes), (came, stopped, passed));
        herald.WaitEffectStopState();
        table.Stage.Run(0.2);
        // The late call must end a herald that waits, but must not end one a second time: in all
        // rows one end is heard in total.
        Assert.Equal(1, stopped + passed);
    }

    [Fact]
    public void The_coins_before_a_reel_decide_how_it_sounds()
    {
        // Each reel has one coin. Before reel 1 there is one, and no event is set for that number,
        // so the default gets 1. Before reel 2 there are two: the event for 2 adds 10 + 2 = 12,
        // and the default follows with 2.
        using var table = new Table();
        var tension = table.Jackpot.Owner.Add(new HoldSpinTension { CheckRank = SlotModule_SymbolRank.Jackpot });
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.FinalSymbols = [new(SlotModule_SymbolRank.Jackpot), default, default];
        var told = new List<int>();
        (tension._indexAndInvokes[2] = new()).To(reel => told.Add(10 + reel));
        tension._defaultEvent.To(told.Add);
        tension.Play(1);
        tension.Play(2);
        Assert.Equal([1, 12, 2], told);
    }

    /// <summary>
    /// The cells stop at once only if the player hurries and the stop allows it. In the other rows
    /// they stop one by one.
    /// </summary>
    [Theory]
    [InlineData(false, true, 5)]
    [InlineData(true, true, 0)]
    [InlineData(true, false, 5)]
    public void Whoever_hurries_stops_all_cells_at_once(bool hurries, bool mayHurry, int singly)
    {
        using var table = new Table();
        var turn = table.Jackpot.Owner.Add(new HoldSpinTurn { Skip = hurries });
        var stop = table.Jackpot.Owner.Add(new HoldSpinStop { _SpinPlayer = turn, CanSkipStopSpin = mayHurry });
        var (told, stopped, clock) = (new List<double>(), 0, table.Stage.World.Clock);
        stop._StopReelSpinSkip.To(_ => told.Add(clock.Now));
        stop._ReelStop.To(_ => stopped++);
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.StartSpin();
        table.Stage.Run(0.5);
        stop.Play(table.Response);
        table.Stage.Run(4);
        Assert.Equal((5, singly), (told.Count, stopped));
        // The first event is told five times in either case, so the time between the first and the
        // last shows the difference: more than 0.8 seconds one by one, less when hurried.
        Assert.Equal(singly > 0, told[^1] - told[0] > 0.8);
        Assert.False(SlotsMachine.Instance.IsSpin);
    }

    [Fact]
    public void An_engine_on_this_machine_is_told_in_how_many_parts_the_bet_falls()
    {
        // The child bet level 2 picks the entry with that number and gives the engine 30 lines.
        using var table = new Table();
        var lines = table.Jackpot.Owner.Add(new HoldSpinCustomize { Velmira_Customize = [new(0, 10), new(1, 20), new(2, 30)] });
        PlayerProxy.Instance.ChildBetLevel = 2;
        lines.SetMaxLineNum();
        Assert.Equal(30, RandEngineProxy.Instance.RandomEngine.max_line_num);
        // Without any entries an error is logged, and the engine keeps the 30 from before. The
        // assertion looks for the text of the message, so changing it breaks the test.
        table.Jackpot.Owner.Add(new HoldSpinCustomize { Velmira_Customize = [] }).SetMaxLineNum();
        Assert.Equal(30, RandEngineProxy.Instance.RandomEngine.max_line_num);
        Assert.Contains(table.Stage.Errors, static error => error.Contains("Velmira_Customize 不可為空"));
    }

    [Fact]
    public void Some_symbols_look_different_while_coins_are_held()
    {
        // While coins are held, the king's entry in the shared table is exchanged for the given
        // one, and the queen, which isn't listed, stays. Leaving brings back the picture as well
        // as the name of the win effect.
        using var table = new Table();
        var (looks, other) = (new HoldSpinLooks { Coins = [SlotModule_SymbolRank.Jackpot] }, new Sprite(1, 1, static _ => { }));
        table.Jackpot.Owner.Add(looks);
        var all = SlotsMachine.Instance.SlotModule_SymbolIdentities;
        looks.BonusGameParameter = [all[SlotModule_SymbolRank.King] with { Sprite = other, WinEffectName = "other" }];
        // The pictures are kept as values before the change, because the table itself is altered.
        var before = (King(), Queen());
        looks.ChangeToBonusGame();
        Assert.Equal((other, before.Item2, "other"), (King(), Queen(), all[SlotModule_SymbolRank.King].WinEffectName));
        looks.ExitBonusGame();
        Assert.Equal(before, (King(), Queen()));
        Assert.NotEqual("other", all[SlotModule_SymbolRank.King].WinEffectName);

        Sprite King() => all[SlotModule_SymbolRank.King].Sprite;
        Sprite Queen() => all[SlotModule_SymbolRank.Queen].Sprite;
    }

    [Fact]
    public void Large_symbols_take_along_what_lies_behind_the_window()
    {
        // The large reel must show the same symbols behind its window as reel 0, or another symbol
        // would come into view once it turns.
        using var table = new Table();
        var (reel, large) = (SlotsMachine.Instance.SlotModule_Reels[0], SlotsMachine.Instance.SlotModule_Reels[4]);
        var back = table.Jackpot.Owner.Add(new HoldSpinBackSymbols { _SlotmachineOutFrame = [large] });
        reel.BackSymbols = [new(SlotModule_SymbolRank.WildAll), new(SlotModule_SymbolRank.King), new(SlotModule_SymbolRank.Queen)];
        back.BackSymbolInit(0);
        Assert.Equal(reel.BackSymbols, large.BackSymbols);
    }

    [Fact]
    public void Other_symbols_than_coins_sparkle_once()
    {
        // Only the ranks listed as normal symbols sparkle. The reel shows two kings and a queen,
        // so two effects play.
        using var table = new Table();
        var hints = table.Jackpot.Owner.Add(
            new Sunolet_NormalHintPlayer
            {
                _HintEffectRoot = table.Window.Show.EffectRoot,
                NormalSymbolHintRank = [new(SlotModule_SymbolRank.King)],
            }
        );
        SlotsMachine.Instance.SlotModule_Reels[1].FrontSymbols =
        [
            new(SlotModule_SymbolRank.King),
            new(SlotModule_SymbolRank.Queen),
            new(SlotModule_SymbolRank.King),
        ];
        hints.HintRoot(1);
        Assert.Equal(2, Playing());
        hints.DespawnAllEffect();
        Assert.Equal(0, Playing());

        int Playing() => table.Window.Show.EffectRoot.FindAll<AnimationEffect>().Count;
    }

    [Fact]
    public void The_coin_that_comes_first_has_a_worth_too()
    {
        // The symbol above the window comes into sight first when the reel turns, so it needs its
        // worth as soon as the spin starts. A king there gets none.
        using var table = new Table();
        table.Jackpot.Owner.Add(new HoldSpinPlayer());
        var (reel, other) = (SlotsMachine.Instance.SlotModule_Reels[3], SlotsMachine.Instance.SlotModule_Reels[4]);
        (reel.WindoiwTopSymbol, other.WindoiwTopSymbol) = (new(SlotModule_SymbolRank.Jackpot), new(SlotModule_SymbolRank.King));
        reel._InternalOnSpinStart();
        other._InternalOnSpinStart();
        Assert.NotNull(reel.WindoiwTopSymbol.AttachData);
        Assert.Null(other.WindoiwTopSymbol.AttachData);

        // Also where a scene says so as the reel stops, and where coins wait out of sight.
        table.Data.Strips = new();
        var coin = reel.WindowTopSlotModuleSymbol.Owner.Get<HoldSpinValue>()!;
        coin.SetReelMode(3, 0, 0, 0);
        // -1 is passed for the symbol above the window, which has no cell in the script. A worth
        // must be remembered for it nevertheless.
        coin.OnReelStopSetFinalData(-1);
        Assert.NotEqual(0, table.Reels.MagnificationOf(3)![coin.SymbolIndex]);
        // The worth is wiped first, so the last assertion can hold only if Play sets it again.
        reel.WindowTopSlotModuleSymbol.ShowValue(null);
        coin.SymbolIndex = 0;
        coin.Play();
        Assert.NotNull(reel.WindoiwTopSymbol.AttachData);
    }

    /// <summary>The last two would take an hour each if nobody ended them.</summary>
    [Fact]
    public void A_coin_is_lit_until_its_time_is_over_or_somebody_ends_it()
    {
        // The two coins are the first two of the top row, which are cells 0 and 3 in the window's
        // count. The start is told once, the payments once for each coin.
        using var table = new Table();
        table.Data.SpDataInit(table.Tell([1, 1, .. new int[13]]));
        var (pay, first, cells) = (table.Pay, 0, new List<int>());
        // At this speed a coin would stay lit far longer than the stage runs, so the second one is
        // reached only because the first is ended by the call below.
        pay._LightSpeed = 0.0001f;
        pay._OnScoreInit.To(() => first++);
        pay._OnScorePlay.To((cell, _) => cells.Add(cell));
        pay.Play(table.Response);
        pay.IsExplodEffectStopState();
        table.Stage.Run(0.1);
        Assert.Equal((1, 2), (first, cells.Count));
        Assert.Equal([0, 3], cells);
    }

    [Fact]
    public void Music_that_goes_is_left_alone_by_other_music()
    {
        // A source rises and falls step by step to the volume of its entry, here 0.8. The quiet
        // one with 0.15 has its volume at once.
        using var table = new Table();
        var music = table.Jackpot.Owner.Add(new HoldSpinMusic { _IncreaseSpeed = 0.1f, _DecreaseSpeed = 0.1f });
        AudioSource[] sources = [.. Enumerable.Range(0, 3).Select(_ => table.Jackpot.Owner.Add(new AudioSource()))];
        music._CustomizedAudios = [new("one", sources[0], 0.8f), new("other", sources[1]), new("soft", sources[2], 0.15f)];
        music.StartCustomizedAudio("one");
        table.Stage.Run(2);
        Assert.Equal(0.8f, sources[0].Volume);
        music.StartCustomizedAudio("soft");
        Assert.Equal(0.15f, sources[2].Volume); // so little comes at once
        music.PauseCustomizedAudio("one");
        // Pausing other music right after must not interrupt the one that is fading. That it had
        // fallen below 0.75 after 0.05 seconds shows that it went on.
        music.PauseCustomizedAudio("other");
        table.Stage.Run(0.05);
        // Stops the fading where it is. After two more seconds the volume must be unchanged, and
        // the other source, whose fading never got going, is still at 1.
        music.StopPauseCoroutine();
        var left = sources[0].Volume;
        table.Stage.Run(2);
        Assert.InRange(left, 0.3f, 0.75f);
        Assert.Equal((left, 1), (sources[0].Volume, sources[1].Volume));
        // The quick pause doesn't fade: the volume is 0 before the stage runs again.
        music.QuickPauseCustomizedAudio("other");
        Assert.Equal(0, sources[1].Volume);
    }

    /// <summary>Of six respins four are left. Whoever sees them counted ends the wait.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void A_drum_adds_respins(bool hasDrum)
    {
        // Two rounds played and four left make a total of 6, told first, followed by 4. The drum
        // is a ScatterA in the last cell; without it the game passes by and nothing is told.
        using var table = new Table();
        var drum = table.Jackpot.Owner.Add(
            new Sunolet_AddBGCount
            {
                _WaitAddCountTime = 0,
                _WaitTime = 0,
                _EffectRoot = table.Window.Show.EffectRoot,
                _AddCountRank = SlotModule_SymbolRank.ScatterA,
            }
        );
        var (told, passed) = (new List<int>(), 0);
        drum._AddTotoalTime.To(told.Add);
        drum._AddCurrentTime.To(told.Add);
        drum._OnPass.To(_ => passed++);
        var response = table.Tell(new int[15], times: 4);
        response.sp["rounds"] = 2.0;
        table.Data.SpDataInit(response);
        response.WindowSymbolAndAttachementRanks =
        [
            .. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.King), 14),
            new(hasDrum ? SlotModule_SymbolRank.ScatterA : SlotModule_SymbolRank.King),
        ];
        drum.Play(response);
        // False doesn't end the wait, so with a drum nothing has passed after four seconds. The
        // call without an argument ends it, and without a drum it must not let the game pass
        // twice.
        drum.IsAddTimeFinish(false);
        table.Stage.Run(4);
        Assert.Equal((hasDrum ? 0 : 1, hasDrum ? 4 : 0), (passed, table.Data.LastTimes));
        Assert.Equal(hasDrum ? [6, 4] : [], told);
        drum.IsAddTimeFinish();
        table.Stage.Run(4);
        Assert.Equal(1, passed);
    }

    /// <summary>Two green bursts lie beside the fuse. Whoever aims at them for two reasons shoots twice.</summary>
    [Theory]
    [InlineData(KelvoroRollType.FireRoll, null, 0)]
    [InlineData(KelvoroRollType.EmeraldRoll, null, 2)]
    [InlineData(KelvoroRollType.EmeraldRoll, KelvoroRollType.EmeraldRoll, 4)]
    public void A_volley_is_over_when_every_rocket_has_hit(KelvoroRollType first, KelvoroRollType? other, int rockets)
    {
        // The cells 0 and 2 are of kind 7 and lie beside the fuse in cell 1. The kind EmeraldRoll
        // hits both, twice if it is set for both reasons, and FireRoll finds none.
        using var table = new Table();
        var (item, hits) = (table.Jackpot.Owner, 0);
        Kelvoro_FIreLookAt.AddPool(item);
        item.Add(new GameObjectPool());
        var lasers = item.Add(new Kelvoro_ZlaserRootManager { Root = table.Window.Show.EffectRoot, Rocket = new(9, 9, static _ => { }) });
        lasers._OnHit.To(_ => hits++);
        var volley = new Kelvoro_SpScattersPlay
        {
            DelayShowSource = 0,
            Lasers = lasers,
            Hints = new(),
            _FireRolls = first,
            _OtherFireRoll = other,
        };
        table.Data.Roll = [7, 8, 7, .. new int[12]];
        Assert.Equal(rockets > 0, volley.FindFireSymbolAndSet(SelfIndex: 1));
        // Without a target the volley counts as finished at once. With rockets under way the flag
        // has to stay false until the last has hit, since the game goes on by it.
        Assert.Equal(rockets == 0, lasers._IsAllFireEnd);
        table.Stage.Run(2);
        Assert.Equal((rockets, true), (hits, lasers._IsAllFireEnd));
        Assert.Empty(table.Stage.Errors);
    }

    [Fact]
    public void A_request_that_fails_is_told_by_what_is_played()
    {
        // A failed request is reported to whichever game is running. Before Play that is the
        // normal one, after Play with a respin feature it is the respins, and after BgIsStopState
        // the normal one again.
        using var table = new Table();
        var (entry, fadein, told) = (new HoldSpinEntry(), new HoldSpinFadein(), new List<string>());
        table.Jackpot.Owner.Add(entry);
        table.Jackpot.Owner.Add(fadein);
        entry._OnFreeGameControllerStop.To(() => told.Add("idle"));
        entry._OnFreeGameControllerSpinStop.To(() => told.Add("respins"));
        fadein._BackgroundInit.To(times => told.Add($"{times}"));
        fadein._OnTimer.To(() => told.Add("counted"));
        entry.StopFreeGameSpin();
        table.Response.FeatureGameResult = [new() { FeatureID = SlotModule_FeatureGameResult.BonusGame, PlayTimes = 3 }];
        entry.Play(table.Response);
        entry.StopFreeGameSpin();
        entry.BgIsStopState();
        entry.StopFreeGameSpin();
        // The number of respins is told first and the timer directly after it, within the same
        // call and without running the stage.
        fadein.Play(table.Response);
        Assert.Equal(["idle", "respins", "idle", "3", "counted"], told);
    }

    [Theory]
    [InlineData(SlotType.MainGame)]
    [InlineData(SlotType.FreeGame)]
    [InlineData(SlotType.BonusGame)] // as in free games
    public void Coins_have_a_worth_at_their_place_of_each_strip(SlotType game)
    {
        // The score list has one entry, so each coin is worth 7 wherever it lies. The worths of
        // strip 2 must then be 7 at the places of coins and 0 elsewhere, which shows that both are
        // counted alike.
        using var table = new Table();
        var machine = table.Reels.SlotModule_SlotMachineParameter;
        table.Data.Strips = new() { SpRank = [SlotModule_SymbolRank.Jackpot] };
        table.Data._ScoreList = [new(7, 0, 0)];
        table.Data.SpinRandRibbon();
        RandEngineProxy.Instance.GameSlotType = game;
        // Only the main game has strips of its own here; free games and respins are compared with
        // the same free-game strips.
        var strips = game == SlotType.MainGame ? machine.SlotModule_MainGame_ReelRankInfos : machine.SlotModule_FreeGame_ReelRankInfos;
        Assert.Equal(
            strips[2]
                ._SlotModule_ReelRankMode[0]
                .SymbolAndAttachementRanks.Select(static rank => rank == SlotModule_SymbolRank.Jackpot ? 7 : 0),
            strips[2]._SlotModule_ReelRankMode[0].SymbolAndAttachementRanks.Select((_, place) => table.Data.GetMagnification(2, 0, place))
        );
    }

    [Fact]
    public void Developers_see_respins_added_without_a_drum()
    {
        // TestAddBGtime needs neither a script nor a drum in the window. Both numbers, 7 and 4,
        // are told at once, but the game still passes only after IsAddTimeFinish.
        using var table = new Table();
        var drum = table.Jackpot.Owner.Add(
            new Sunolet_AddBGCount
            {
                _WaitAddCountTime = 0,
                _WaitTime = 0,
                _EffectRoot = table.Jackpot.Owner,
                _AddCountRank = SlotModule_SymbolRank.ScatterA,
            }
        );
        var (told, passed) = (new List<int>(), 0);
        drum._OnPass.To(_ => passed++);
        drum._AddTotoalTime.To(told.Add);
        drum._AddCurrentTime.To(told.Add);
        drum.TestAddBGtime(7, 4);
        Assert.Equal((0, 2), (passed, told.Count));
        drum.IsAddTimeFinish();
        table.Stage.Run(0.1);
        Assert.Equal(1, passed);
        Assert.Equal([7, 4], told);
    }

    [Fact]
    public void The_last_spin_says_how_many_respins_there_are()
    {
        // Play without an argument takes the response from GameProxy. Of the two features the
        // fadein must pick the respins, 3, and not the eight free games that come first.
        using var table = new Table();
        var (fadein, player) = (new HoldSpinFadein(), new HoldSpinPlayer());
        var (told, passed) = (-1, false);
        fadein._BackgroundInit.To(times => told = times);
        player._OnPass.To(response => passed = response == table.Response);
        table.Jackpot.Owner.Add(fadein);
        table.Jackpot.Owner.Add(player);
        table.Response.FeatureGameResult =
        [
            new() { FeatureID = SlotModule_FeatureGameResult.FreeGame, PlayTimes = 8 },
            new() { FeatureID = SlotModule_FeatureGameResult.BonusGame, PlayTimes = 3 },
        ];
        GameProxy.Instance.SlotModule_Response = table.Response;
        fadein.Play();
        Assert.Equal(3, told);
        // Cuts the list to the free games. Without a respin feature the player has nothing to do
        // and passes the same response on.
        table.Response.FeatureGameResult = table.Response.FeatureGameResult[..1];
        player.Play();
        Assert.True(passed);
    }

    /// <summary>A spin has won 20 on lines, three respins and free games; the coins pay 300 in the end.</summary>
    /// <param name="times">What the server says is left after each respin.</param>
    /// <param name="back">Of so many respins the player has left so many.</param>
    [Theory]
    [InlineData(new[] { 2, 1, 0 }, 0, 0, "of 3: 3", "2 1 0")]
    [InlineData(new[] { 0 }, 0, 0, "of 3: 3 0", "2")] // the window is full
    [InlineData(new[] { 2, 3, 2, 1, 0 }, 0, 0, "of 3: 3 3", "2 1 2 1 0")] // a coin has landed
    [InlineData(new[] { 1, 0 }, 2, 10, "of 10: 2", "1 0")]
    public void Respins_are_counted_and_paid(int[] times, int back, int all, string shown, string starts)
    {
        // The player counts down by itself and tells a number only when the server disagrees. In
        // the third row it begins with 2 and then 1 left; the server then says 3, so 3 is told
        // again and the count goes on with 2, 1, 0. In the last row it takes up 2 of 10.
        using var table = new Table();
        var player = new HoldSpinPlayer
        {
            ReconnectBgRemainder = back,
            ReconnectBgTotalTimes = all,
            PauseTime = 0,
        };
        table.Jackpot.Owner.Add(player);
        var (totals, told, begun, init, left) = (new List<int>(), new List<int>(), new List<int>(), "", new Queue<int>(times));
        player._SetTotalTimes.To(totals.Add);
        player._SetCurrentTimes.To(told.Add);
        // Notes how many numbers had been told and how many respins begun at that moment. "1 0"
        // means after the count was shown and before the first respin.
        player._BonusGameInit.To(() => init = $"{told.Count} {begun.Count}");
        player._OnBonusStart.To(begun.Add);
        (table.Reels.FreeSpin, table.Reels.CanSpin) = (true, false); // in the server's place:
        // The failed request stands for the answer: it takes the next number from the row and
        // reports the cells as stopped. A respin more than the row allows would throw, because the
        // queue is empty.
        SlotsMachine.Instance.Backend.ApiError.To(() =>
        {
            table.Data.Times = left.Dequeue();
            player.IsBonusSpinStopState();
        });
        table.Response.CurrentScore = 20;
        table.Response.FeatureGameResult =
        [
            new() { FeatureID = SlotModule_FeatureGameResult.FreeGame, PlayTimes = 8 },
            new() { FeatureID = SlotModule_FeatureGameResult.BonusGame, PlayTimes = 3 },
        ];
        // The 300 are set only when the coins are counted, so the final 320 shows that the win is
        // read after that and added to the 20 from the lines.
        player._OnScoreEffectPlay.To(_ => table.Data.win = 300);
        player.ShouldBonusGameInitState(true);
        player.Play(table.Response);
        table.Stage.Run(0.2);
        Assert.Equal("", init); // only when the player has seen how many there are
        // The player waits for the time display and for the score effect. Both are reported as
        // ended in each of 60 steps, 3 seconds in all, so it doesn't matter when it begins to
        // wait.
        for (var frame = 0; frame < 60; frame++)
        {
            player.IsTimeSetStopState();
            player.IsScoreEffectStopState();
            table.Stage.Run(0.05);
        }

        Assert.Equal((shown, starts), ($"of {totals[0]}: {string.Join(' ', told)}", string.Join(' ', begun)));
        Assert.Equal("1 0", init);
        // Of the two features only the free games remain. The respins have been used up and must
        // not be played again.
        Assert.Equal((320, 1, false), (table.Response.CurrentScore, table.Response.FeatureGameResult.Length, player._ShouldBonusGameInit));
    }

    /// <summary>Whichever the player opens, he gets what he has won, and sees the other numbers behind the others.</summary>
    [Fact]
    public void Behind_three_curtains_lie_one_two_and_three_respins()
    {
        // Two respins have been won. Whether the first or the last curtain is opened, the same
        // picture lies behind it, and the three places show three different pictures.
        using var table = new Table();
        var (curtains, over) = (Velmira_BonusGameTimeAddSelectPlayer.Build(table.Jackpot.Owner.Root), 0);
        curtains._OnStop.To(() => over++);
        table.Data.Added_Times = 2;
        var (first, last) = (Choose(0), Choose(2));
        Assert.Same(first[0], last[2]);
        Assert.Equal(3, first.Union(last).Count());
        curtains.Play();
        curtains.RandSelectItem();
        table.Stage.Run(8);
        // Two chosen rounds and one opened by chance make three ends. The second pick within a
        // round must not add another.
        Assert.Equal(3, over);

        Sprite[] Choose(int place)
        {
            curtains.Play();
            curtains.Board.Pick(place);
            curtains.Board.Pick(1); // too late
            table.Stage.Run(8);
            return [.. curtains.Board.Items.Select(static item => item.Owner.Get<Image>()!.Sprite!)];
        }
    }

    [Fact]
    public void A_window_told_row_by_row_is_laid_reel_by_reel()
    {
        // The numbers repeat 0 to 4 in each row, so each column holds one number. Laid reel by
        // reel, the cells 0 to 2 are 0, the cells 3 to 5 are 1, and so on, which is cell / 3.
        using var table = new Table();
        int[] numbers = [.. Enumerable.Range(0, 15).Select(static cell => cell % 5)];
        var window = HoldSpinEntry.SlotModule_TransFormToSymbolRank(numbers);
        for (var cell = 0; cell < 15; cell++)
            Assert.Equal(ReelTool.TransFormToSymbolRank(cell / 3), window[cell].Rank);
        var machine = SlotsMachine.Instance;
        Assert.Equal(window, SlotsMachine._SlotModule_ReelsToWindow(machine._SlotModule_WindowToReels(window)));
        GameProxy.Instance.SlotModule_Response = new() { WindowSymbolAndAttachementRanks = window };
        // Despite its name the method returns a reel: for 2 it gives the cells 6 to 8 of the
        // window.
        Assert.Equal(window[6..9].Select(static cell => cell.Rank), machine.GetRowSymbolsRank(2));
    }

    /// <summary>Ten free games of which four are left, and respins within them.</summary>
    [Theory]
    [InlineData(0, 0, -1)]
    [InlineData(2, 6, 4)]
    public void Only_the_numbers_of_owed_games_can_be_taken_up(int respins, int total, int left)
    {
        // Free games are rebuilt only when respins are owed within them. The total is then 10 - 4
        // = 6, with 4 left in the feature. Without respins there is no response, which the
        // comparison reads as -1.
        using var table = new Table();
        RandEngineProxy.Instance.GameSlotType = SlotType.FreeGame;
        var (entry, player) = (table.Jackpot.Owner.Add(new HoldSpinEntry()), table.Jackpot.Owner.Add(new HoldSpinPlayer()));
        entry.ReconnectInitialGameResponse(
            new()
            {
                ["bgRemainder"] = (double)respins,
                ["bgTotalTimes"] = 5.0,
                ["fgTotalTimes"] = 10.0,
                ["fgRemainder"] = 4.0,
            }
        );
        var game = GameProxy.Instance;
        Assert.Equal((total, left), (game.FreeGameTotalCount, game.SlotModule_Response?.FeatureGameResult[0].PlayTimes ?? -1));
        Assert.Equal((respins, respins > 0 ? 5 : 0), (player.ReconnectBgRemainder, player.ReconnectBgTotalTimes));
    }

    [Fact]
    public void Respins_that_are_over_are_not_counted_to_the_next_ones()
    {
        // The server still names the total of 5 although none are left. Both numbers must stay 0,
        // or the next respins would begin as if taken up in the middle.
        using var table = new Table();
        var (entry, player) = (new HoldSpinEntry(), new HoldSpinPlayer());
        table.Jackpot.Owner.Add(player);
        table.Jackpot.Owner.Add(entry);
        var lastRoll = new Dictionary<string, object?> { ["bgRemainder"] = 0.0, ["bgTotalTimes"] = 5.0 };
        entry.ReconeectInitialDictionary(lastRoll);
        Assert.Equal((0, 0, lastRoll), (player.ReconnectBgRemainder, player.ReconnectBgTotalTimes, entry.LastRollResult));
    }

    /// <summary>Two respins are owed, which no feature names, and a coin lies there or nothing that could be held; or none are, and one does.</summary>
    [Theory]
    [InlineData(2, 1, "respins 2")]
    [InlineData(2, 0, "respins passed")]
    [InlineData(0, 1, "")]
    [InlineData(0, 1, "games", true)]
    [InlineData(2, 1, "respins 2", false, "reel")]
    [InlineData(2, 1, "respins 2", false, "record")]
    [InlineData(2, 1, "respins 2", false, "round")]
    public void Whoever_comes_back_finds_what_lies_there(
        int respins,
        int coin,
        string heard,
        bool isInFreeGames = false,
        string window = "script"
    )
    {
        // The last column says where the server has put the symbols and coins: in the script, with
        // the symbols beside the script, in the record of the main game, or with symbols in that
        // record's script too. In each case the same first cell must be found.
        using var table = new Table();
        if (isInFreeGames)
            RandEngineProxy.Instance.GameSlotType = table.Data.ExitSlotType = SlotType.FreeGame;
        GameProxy.Instance.ShownResponse = table.Response;
        table.Response.IsInFeatureGamePlayerState = isInFreeGames;
        var (entry, told) = (new HoldSpinEntry(), new List<string>());
        table.Jackpot.Owner.Add(new HoldSpinPlayer());
        entry._OnBonusGameReconnectInit.To(_ => told.Add("respins"));
        entry._OnNormalGameReconnectInit.To(_ => told.Add("games"));
        entry._OnPass.To(_ => told.Add("passed"));
        entry.Fadein = table.Jackpot.Owner.Add(new HoldSpinFadein());
        entry.Fadein._BackgroundInit.To(times => told.Add($"{times}"));
        table.Jackpot.Owner.Add(entry);
        (table.Data.Roll, table.Data.Bet) = ([1, 1, 1], 10);
        // Makes the first symbol a coin, since only a coin can have its worth remembered for
        // passing by.
        table.Coin(row: 0, reel: 0);
        // Fills the first of 15 cells and leaves the rest at 0.0. The numbers are doubles, as in
        // the rest of the server's data here.
        List<object?> Cells(double value) => [value, .. Enumerable.Repeat<object?>(0.0, 14)];
        var coins = new Dictionary<string, object?>
        {
            ["roll"] = Cells(coin),
            ["prize"] = Cells(coin * 50),
            ["jp_prize"] = Cells(coin * 70),
        };
        var script = new Dictionary<string, object?> { ["sp"] = coins };
        var reel = new Dictionary<string, object?> { ["script"] = window == "record" ? null : new List<object?> { script } };
        (window == "script" ? script : reel)["symbol"] = Cells(2);
        entry.ReconeectInitialDictionary(
            new()
            {
                ["bgRemainder"] = (double)respins,
                ["bgTotalTimes"] = 3.0,
                ["reel"] = reel,
                ["randType"] = "bg",
                ["symbolRecord"] = new Dictionary<string, object?>
                {
                    ["mg"] = window switch
                    {
                        "record" => coins,
                        "round" => new() { ["script"] = new List<object?> { new Dictionary<string, object?> { ["symbol"] = Cells(1) } } },
                        _ => null,
                    },
                },
            }
        );
        Assert.Equal(heard, string.Join(' ', told));
        // Roll was set to three coins before. The returned data must replace it, also with 0 when
        // no coin lies there.
        Assert.Equal((coin, coin * 50, coin * 70), (table.Data.Roll[0], table.Data.Prize[0], table.Data.JpPrize[0]));
        // A prize of 50 at a bet of 10 is remembered as 5 bets. Without a coin no list is made for
        // the reel.
        Assert.Equal(coin > 0 ? [5] : null, table.Reels.MagnificationOf(0)?.Where(static worth => worth > 0)); // and it passes by again
    }

    /// <summary>The server remembers the machine's coins and those of free games.</summary>
    [Theory]
    [InlineData(SlotType.MainGame, 1)]
    [InlineData(SlotType.FreeGame, 2)]
    [InlineData(SlotType.BonusGame, 0)]
    public void Each_game_has_coins_of_its_own(SlotType game, int roll)
    {
        // The record is chosen by the game that is running: "mg" for the main game, "fg" for free
        // games. Respins find nothing for themselves here, and the empty Roll gives 0.
        using var table = new Table();
        var entry = table.Jackpot.Owner.Add(new HoldSpinEntry());
        table.Jackpot.Owner.Add(new HoldSpinPlayer());
        RandEngineProxy.Instance.GameSlotType = game;
        entry.ReconeectInitialDictionary(
            new()
            {
                ["symbolRecord"] = new Dictionary<string, object?> { ["mg"] = Coin(1), ["fg"] = Coin(2) },
            }
        );
        Assert.Equal(roll, table.Data.Roll.FirstOrDefault());

        static Dictionary<string, object?> Coin(double kind) => new() { ["roll"] = new List<object?> { kind } };
    }

    /// <summary>What the server knows of, and what the machine has counted.</summary>
    [Theory]
    [InlineData(2, 2, false, "")]
    [InlineData(3, 1, false, "3")] // a coin has landed
    [InlineData(0, 0, true, "")]
    public void Respins_go_on_as_the_server_counts_them(int times, int counted, bool isOver, string told)
    {
        // The counter is told only if the server's number differs from the machine's own: 3
        // against 1 is told, 2 against 2 is not. Afterwards both agree, and 0 means that the
        // respins are over.
        using var table = new Table();
        var player = table.Jackpot.Owner.Add(new HoldSpinPlayer());
        var heard = new List<int>();
        player._SetCurrentTimes.To(heard.Add);
        (table.Data.Times, table.Data.LastTimes) = (times, counted);
        Assert.Equal(isOver, player.CheckCurrentTimes());
        Assert.Equal((told, times), (string.Join(' ', heard), table.Data.LastTimes));
    }

    [Fact]
    public void The_cells_are_a_window_of_their_own()
    {
        // Each of the 15 cells is a reel with one symbol, yet rows and columns are still told as 3
        // and 5, so other parts can treat them as a normal window.
        using var table = new Table();
        var cells = table.Reels;
        cells.Strip = [SlotModule_SymbolRank.Queen];
        cells.SlotModule_Reels = table.Window.AddCellReels(new PlainTheme(), SlotsMachine.Instance, out _);
        var turn = table.Jackpot.Owner.Add(new HoldSpinTurn());
        Assert.Equal((15, 1, 3, 5), (turn.ReelCount, turn.ReelSymbolCount, turn.WindowRowCount, turn.WindowColumnCount));
        // The cells hand such questions on to the one machine. Setting Skip on them sets it there
        // as well.
        Assert.Equal((SlotsMachine.Instance.GameId, SlotsMachine.Instance._Awake), (cells.GameId, cells._Awake));
        cells.Skip = true;
        Assert.Equal((true, true, BackendType.Server), (SlotsMachine.Instance.Skip, cells.CanSpin, cells._BackendType));
        Assert.Same(SlotsMachine.Instance.SlotModule_SymbolRankParameter, cells.SlotModule_SymbolRankParameter);
        Assert.Same(SlotsMachine.Instance.SlotModule_SymbolIdentities, cells.SlotModule_SymbolIdentities);
        var drawn = 0;
        cells._SlotModule_SymbolAndAttachementRankArrayInvoke.To(window => drawn = window.Length);
        // The strip holds only queens, so the random window is known beforehand, including the
        // symbol above each cell.
        cells.SlotModule_RandomInitialize();
        Assert.Equal(15, drawn);
        Assert.All(cells.SlotModule_GetWindowSymbols(), static symbol => Assert.Equal(SlotModule_SymbolRank.Queen, symbol.Rank));
        Assert.All(cells.SlotModule_Reels, static reel => Assert.Equal(SlotModule_SymbolRank.Queen, reel.WindoiwTopSymbol.Rank));
        // Converts from reel by reel to row by row: cell 1 is row 1 of reel 0 and becomes 1 * 5 +
        // 0 = 5, and cell 3 is row 0 of reel 1 and becomes 1.
        Assert.Equal([0, 5, 10, 1, 14], new[] { 0, 1, 2, 3, 14 }.Select(table.Data.SymbolOrderVerticalToHorizontal));

        table.Response.WindowSymbolAndAttachementRanks =
        [
            .. Enumerable
                .Range(0, 15)
                .Select(static cell => new SlotModule_SymbolAndAttachementRank(ReelTool.TransFormToSymbolRank(cell % 7 + 1))),
        ];
        // The large reel has to be in the scene before the cells are laid, because it takes over
        // their symbols at that moment.
        var large = SlotsMachine.Instance.Owner.Add(new SlotsMachineOutFrame { AllRankOutFrame = true });
        cells.SlotModule_Initialize(table.Response);
        cells.SlotModule_BlackWindowSymbols(true);
        cells.SlotModule_SymbolTransparent(4, true);
        var symbols = cells.SlotModule_GetWindowSymbols();
        Assert.Equal(table.Response.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank), symbols.Select(static s => s.Rank));
        Assert.All(symbols.Index(), static cell => Assert.Equal((true, cell.Index == 4), (cell.Item.Black, cell.Item.Transparent)));
        cells.SlotModule_AllSymbolTransparent(false);
        Assert.DoesNotContain(symbols, static symbol => symbol.Transparent);
        GameProxy.Instance.SlotModule_Response = table.Response;
        Assert.Equal(symbols[6..9].Select(static symbol => symbol.Rank), HoldSpinReels.GetRowSymbolsRank(2));
        Assert.Equal(HoldSpinReels.GetRowSymbolsRank(2), large._Reels[2].FrontSymbols.Select(static cell => cell.Rank));
        Assert.False(cells.SlotModule_IsSpin);
        var started = -1;
        // The calls below are static and look for the large reels in the scene. This one passes
        // its number back, so 7 proves that it was reached.
        table.Jackpot.Owner.Add(new Frame { OnStart = place => started = place });
        HoldSpinReels.SlotModule_AllOutFrameStartSpin(7);
        HoldSpinReels.SlotModule_AllOutFrameStopSpin(7);
        HoldSpinReels.SlotModule_AllOutFrameBlackWindowOutSymbols(true);
        Assert.Equal(7, started);
        Assert.Equal(
            table.Response.WindowSymbolAndAttachementRanks,
            HoldSpinReels._SlotModule_ReelsToWindow(cells._SlotModule_WindowToReels(table.Response.WindowSymbolAndAttachementRanks))
        );
    }

    [Fact]
    public void All_lines_are_counted_in_one_go()
    {
        // Two lines pay 10 and 20 over the same three symbols, and a third pays nothing. They are
        // skipped through as one sum of 30, so _OnLineWinPrize is never raised.
        using var table = new Table();
        var lines = new HoldSpinLines
        {
            Show = table.Window.Show,
            Lines = table.Window.Lines,
            _WinEffectPlaySec = 1,
            _effectSize = new(50, 50),
        };
        var (skips, single, ended, heard) = (new List<double>(), 0, false, new List<AudioClip>());
        lines._SortDescends = new() { _SymbolAudios = [new(SlotModule_SymbolRank.King, Clip("king"))] };
        lines._OnAudio.To(heard.Add);
        lines._OnSkip.To(skips.Add);
        lines._OnLineWinPrize.To(_ => single++);
        lines._OnStop.To(_ => ended = true);
        // Both lines that pay run over the same symbols, which move once. After that each is shown by itself.
        var (ends, endsTogether) = (0, -1);
        lines._OnEndDespawnPointEvent.To(() => ends++);
        // Keeps the number of ends at the first single line only. It must be 1: the common show
        // has been cleared once before the lines are shown one by one.
        lines._OnPayLineIndex.To(_ => endsTogether = endsTogether < 0 ? ends : endsTogether);
        table.Jackpot.Owner.Add(lines);
        table.Response.LinePayResults =
        [
            .. new[] { 10, 20, 0 }.Select(static prize => new SlotModule_LinePayResult
            {
                Prize = prize,
                LineIndex = prize / 10,
                Rank = SlotModule_SymbolRank.King,
                Position = [0, 3, 6],
                LineSymbolRanks = [SlotModule_SymbolRank.King, SlotModule_SymbolRank.King, SlotModule_SymbolRank.King],
            }),
        ];
        // A scatter lies there, too, and keeps its size.
        SlotsMachine.Instance.SymbolAt(14).Rank = SlotModule_SymbolRank.ScatterA;
        foreach (var cell in (int[])[0, 3, 6])
            SlotsMachine.Instance.SymbolAt(cell).Rank = SlotModule_SymbolRank.King;
        table.Response.FeatureGameResult = [new() { Position = [14], LineSymbolRanks = [SlotModule_SymbolRank.ScatterA] }];
        GameProxy.Instance.SlotModule_Response = table.Response;
        table.Stage.Run(0.1);
        lines.Play(table.Response);
        table.Stage.Run(0.1);
        // Three effects have the set size of 50 for the kings on the lines, one for each cell and
        // not one for each line. The fourth belongs to the scatter and follows its symbol's size.
        Assert.Equal(
            [50, 50, 50, SlotsMachine.Instance.SymbolAt(14).Owner.Size.X],
            table.Window.Show.HitRoot.FindAll<AnimationEffect>().Select(static effect => effect.Owner.Size.X).Order()
        );
        Assert.Equal([false, true, true], lines.Lines[..3].Select(static line => line.Active)); // the first pays nothing
        // Single fails if the king's sound is heard twice, as it would be if each paying line
        // played it.
        Assert.Equal("king", Assert.Single(heard).Name);
        table.Stage.Run(12);
        Assert.True(ended && lines.SkipAnimation);
        Assert.Equal(1, endsTogether);
        Assert.Equal([30.0], skips);
        Assert.Equal(0, single);
        // No ChipPoolFrame is attached in this scene. The player logs that and still runs to its
        // end.
        Assert.Contains(table.Stage.Errors, static error => error.Contains("請在LinePayResultsPlayer掛上ChipPoolFrame"));
    }

    [Fact]
    public void The_cells_of_a_column_turn_one_behind_the_other()
    {
        // Each column has one start, and the cells below it begin one place earlier each time, but
        // not before 0: a start of 1 gives 1, 0, 0. Strip and mode are the same for all three
        // cells.
        using var table = new Table(reels: new Velmira_BonusGameSlotsMachine());
        var set = SlotsMachine.Instance.Owner.Add(new HoldSpinReelsSet());
        table.Reels.SlotModule_Reels = [.. Enumerable.Range(0, 15).Select(static _ => Cell())];
        (set.ReelIndex, set.ReelMode, set.ReelStartPos) = ([0, 1, 2, 3, 4], [0, 0, 1, 0, 0], [9, 9, 1, 9, 9]);
        set.ReelsDataSet();
        Assert.Equal([1, 0, 0], table.Reels.SlotModule_Reels[6..9].Select(static reel => reel.ReelStartPos));
        Assert.All(table.Reels.SlotModule_Reels[6..9], static reel => Assert.Equal((2, 1), (reel.ReelIndex, reel.ReelMode)));
        (set.GetDllWindowRank, set.OnJackpotPos, set.SCRIPT_DATA_ST) = (new SlotModule_SymbolAndAttachementRank[15], [3], [new()]);
        // Empties the starts and the window, jackpot and script data, but keeps the modes of the
        // five columns.
        set.ClearSimpleData();
        Assert.Equal((0, 5), (set.ReelStartPos.Length, set.ReelMode.Length));
        Assert.Equal(0, set.GetDllWindowRank.Length + set.OnJackpotPos.Length + set.SCRIPT_DATA_ST.Length);

        // So they do with each result.
        SlotsMachine.Instance.LastResult = new() { index = [0, 1, 2, 3, 4], start_pos = [9, 9, 8, 9, 9] };
        table.Reels.FreeSpin = true;
        table.Reels.SlotModule_OnResponse(table.Response);
        // The result's start of 8 for the third column becomes 8, 7, 6, and the next column begins
        // with its own 9.
        Assert.Equal([8, 7, 6, 9], table.Reels.SlotModule_Reels[6..10].Select(static reel => reel.ReelStartPos));

        // A bare reel without a column or symbols is enough, as only its index, mode and start are
        // read.
        static SlotModule_Reel Cell() =>
            new()
            {
                Column = null!,
                Symbols = [],
                Place = 0,
                OrderIndex = 0,
                CellHeight = 1,
            };
    }

    [Fact]
    public void Another_bet_may_let_other_coins_pass_by()
    {
        // With level 2 each Jackpot on the strips is exchanged for Lucky, so the number of one
        // kind passes to the other, and level 0 changes it back. The level also picks the bet from
        // the pay table: the third entry, 30.
        using var table = new Table();
        var strips = SlotsMachine.Instance.SlotModule_SlotMachineParameter.SlotModule_MainGame_ReelRankInfos;
        int Count(SlotModule_SymbolRank rank) =>
            strips.Sum(reel => reel._SlotModule_ReelRankMode.Sum(mode => mode.SymbolAndAttachementRanks.Count(other => other == rank)));
        table.Data.Strips = new() { SpRank = [SlotModule_SymbolRank.Jackpot, SlotModule_SymbolRank.Lucky] };
        table.Data.SubBetLevelInfo = [new(0, SlotModule_SymbolRank.Jackpot), new(2, SlotModule_SymbolRank.Lucky)];
        var (coins, level) = (Count(SlotModule_SymbolRank.Jackpot), -1);
        PayTable.Instance.SetData([
            [10, 20, 30],
        ]);
        table.Data.ChangeEFIcon.To(told => level = told);
        table.Data.SubBetLevel = 2;
        Assert.Equal((0, coins, 2), (Count(SlotModule_SymbolRank.Jackpot), Count(SlotModule_SymbolRank.Lucky), level));
        Assert.Equal(30, table.Data.Bet);
        table.Data.SubBetLevel = 0;
        Assert.Equal(coins, Count(SlotModule_SymbolRank.Jackpot));
        // Initialized sets the bet directly, even to 2.5, which the pay table doesn't contain.
        table.Data.Initialized(2.5);
        Assert.Equal(2.5, table.Data.Bet);
    }

    [Fact]
    public void The_table_of_jackpots_has_four_in_each_hall()
    {
        // Four halls with four jackpots each make 16 rows. Row 5 is in hall 5 / 4 = 1 and has the
        // number 5 % 4 + 1 = 2.
        using var table = new Table();
        table.Jackpots.SetJPArray();
        Assert.Equal(
            (16, 1, 2),
            (table.Jackpots.Velmira_Jackpots.Length, table.Jackpots.Velmira_Jackpots[5].BetLevel, table.Jackpots.Velmira_Jackpots[5].Id)
        );
        // Number 2 occurs in each hall, but only the row of the present hall, index 1, may get the
        // 700.
        table.Jackpots.SetJackPot(2, 700);
        Assert.Equal(
            [1],
            table.Jackpots.Velmira_Jackpots.Index().Where(static entry => entry.Item.Score == 700).Select(static entry => entry.Index)
        );
    }

    /// <summary>
    /// A clip of a tenth of a second that draws no sound; the tests tell clips apart by name.
    /// </summary>
    static AudioClip Clip(string name) => new(name, 0.1f, static _ => { });

    sealed class Frame : SlotsMachineOutFrame
    {
        public required Action<int> OnStart { get; init; }

        public override void StartSpin(int orderIndex) => OnStart(orderIndex);
    }

    /// <summary>A machine with the parts that are tried.</summary>
    sealed class Table : IDisposable
    {
        /// <summary>
        /// The proxies come first, since the machine and the window are built with them in place.
        /// Hints and Reels can be handed in by a test that needs a special type; they are then
        /// placed and wired like the default ones.
        /// </summary>
        public Table(HoldSpinHints? hints = null, HoldSpinReels? reels = null)
        {
            (Hints, Reels) = (hints ?? new(), reels ?? new());
            Stage.Show(scene =>
            {
                scene.Add(new SystemProxy());
                scene.Add(new PlayerProxy());
                scene.Add(new PayTableProducer());
                scene.Add(new GameProxy { GameId = "1016" });
                var engine = scene.Add(new RandEngineProxy { Sheet = KelvoroSheet.Sheet, GameSlotType = SlotType.MainGame });
                // There is no requester behind the backend, so a test has to keep requests from
                // going out, by CanSpin or by another backend type.
                var machine = scene.Add(
                    new SlotsMachine
                    {
                        Sheet = KelvoroSheet.Sheet,
                        Backend = scene.Add(new ServerSlotsMachineBackend { RpcRequester = null! }),
                        _BackendType = BackendType.Server,
                    }
                );
                var window = Window = SlotWindow.Build(scene, new PlainTheme(), machine, engine);
                Data.Coins = KelvoroSheet.Coins;
                (Data.MinBonusItemNum, Data.ExitSlotType, Data._JpMultiplier) = (6, SlotType.MainGame, [1]);
                Pay.Show = window.Show;
                (Hints.HintSymbolRank, Hints._HintEffectRoot) = ([SlotModule_SymbolRank.Jackpot], window.Show.EffectRoot);
                Hints.CheckSlotType = SlotType.MainGame;
                // The coin effect is registered under the name by which the hints ask for it;
                // without it no coin could be shown.
                Effects.Add(scene.FindObject("Effects")!, HoldSpinCoin.Name, static coin =>
                    HoldSpinCoin.Build(coin, Palette.Gold, static (picture, value) =>
                        new Kelvoro_JpHintImageSet { Coin = picture, Value = value }
                    )
                );
                var plates = scene.Child(nameof(Jackpots));
                plates.Add(Jackpots);
                Jackpot = ValueItem.Build<HoldSpinJackpot>(
                    plates.Child("Jackpot").At(0, 0, 142, 62),
                    new("", Look.Light, Palette.Gold, Palette.Gold),
                    1
                );
                // Jackpot and plate have to know each other in both directions: the plate asks its
                // Jackpots, and Jackpots writes to its listed plates.
                Jackpot.Jackpots = Jackpots;
                Jackpots.Velmira_JpInfomations = [Jackpot];
                foreach (
                    var part in (Component[])
                        [Data, Reels, Pay, Hints, new HoldSpinAfterCheck { JPWinRanks = [SlotModule_SymbolRank.Jackpot] }]
                )
                    scene.Child(part.GetType().Name).Add(part);
                Jackpots.JpScatterRanks = [SlotModule_SymbolRank.Jackpot];
                Data._JpImageInfo = HoldSpinValues.NamesOf(5);
                // Gives the symbols a HoldSpinValue, which Coin relies on below. It needs the
                // jackpot ranks and pictures, so both are set before.
                scene
                    .Add(new HoldSpinValues())
                    .AddTo(machine, [], Jackpots.JpScatterRanks, Data._JpImageInfo, static () => new HoldSpinValue());
            });
        }

        public Stage Stage { get; } = new();

        public SlotWindow Window { get; private set; } = null!;

        public HoldSpinData Data { get; } = new();

        public HoldSpinReels Reels { get; }

        public HoldSpinPay Pay { get; } = new();

        public HoldSpinHints Hints { get; }

        /// <summary>
        /// One jackpot drawn between 100 and 200 bets. GameID matches the id given to GameProxy and
        /// is what the server's pools are compared with.
        /// </summary>
        public HoldSpinJackpots Jackpots { get; } =
            new()
            {
                GameID = "1016",
                Velmira_Jackpots =
                [
                    new()
                    {
                        Id = 1,
                        _IsRandom = true,
                        _minNum = 100,
                        _maxNum = 200,
                    },
                ],
            };

        public HoldSpinJackpot Jackpot { get; private set; } = null!;

        public SlotModule_SlotsResponse Response { get; } = new() { Bet = 50 };

        /// <summary>A coin in the window, and what it says.</summary>
        public (HoldSpinValue Coin, List<string> Said) Coin(int row, int reel = 3)
        {
            // The symbol is made a coin before the listeners are hooked, so what this change may
            // say isn't in the list. Scores are noted as numbers, jackpots by the type that
            // belongs to their picture, and closing as "nothing".
            var (symbol, said) = (SlotsMachine.Instance.SlotModule_Reels[reel].GetWindowSymbols()[row], new List<string>());
            symbol.Rank = SlotModule_SymbolRank.Jackpot;
            var coin = symbol.Owner.Get<HoldSpinValue>()!;
            coin._SetScore.To(score => said.Add($"{score}"));
            coin._SetSprite.To(picture =>
            {
                if (picture is not null)
                    said.Add($"{Array.Find(Data._JpImageInfo, info => info._JpSprite == picture)._JpType}");
            });
            coin._CloseItem.To(() => said.Add("nothing"));
            return (coin, said);
        }

        /// <summary>A script that tells of these kinds, row by row; each pays 10.</summary>
        public SlotModule_SlotsResponse Tell(int[] roll, int times = 0)
        {
            // Kinds above 0 pay 10, empty cells 0, and the same list serves as prize and as
            // jackpot prize. Numbers are boxed as doubles like those in the server's dictionaries
            // above.
            List<object?> tens = [.. roll.Select(static kind => (object?)(kind > 0 ? 10.0 : 0))];
            // Only the script of the shared response is replaced. Features, bet and window set by
            // a test before stay as they are.
            Response.SCRIPT_DATA_ST =
            [
                new()
                {
                    sp = new()
                    {
                        ["roll"] = roll.Select(static kind => (object?)(double)kind).ToList(),
                        ["prize"] = tens,
                        ["jp_prize"] = tens,
                        ["times"] = (double)times,
                    },
                },
            ];
            return Response;
        }

        public void Dispose() => Stage.Dispose();
    }
}
