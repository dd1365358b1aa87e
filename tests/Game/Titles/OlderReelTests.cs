/*
 * Checks an older machine from the spin to the payment: which reels are waited for, when a spin
 * starts, how a full window pays, and how strips are chosen and cut. A window is written as five
 * groups of three letters, one group a reel, and most state is reached through shared instances
 * such as SlotsMachine.Instance and RandEngineProxy.Instance, which the stage sets up first. Reels
 * are given their final symbols before a player is asked about them. Players are then started with
 * Play and, where time matters, followed by running the stage.
 */
using Zelk.Engine;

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
    [InlineData("SSA AKQ KAJ HLP DDD", true, "0111", 2)]
    [InlineData("SHA AKQ KAJ HLP DDD", true, "1111", 1, "SH")]
    [InlineData("AAA AKQ SSJ HLP DDD", true, "00000001111111", 1, "S", true)]
    [InlineData("AAA AKQ KAJ SSP DDD", true, "00000000000000", 1, "S", true)] // too few cells are left
    public void Reels_are_waited_for_when_enough_symbols_have_landed(
        string window,
        bool waits,
        string expected,
        int together = 1,
        string kinds = "S",
        bool byCell = false
    )
    {
        // With byCell each of the 15 cells is a reel. In AAA AKQ SSJ the second S lies on cell 7,
        // so cells 8 to 14 are waited for; the first cell is left out of the text, which gives
        // seven zeros and seven ones.
        using var stage = new WinStage(window, WinStage.Sheet with { HasCellReels = byCell });
        // With two reels stopping together, reel 1 comes to rest along with reel 0 and its two S.
        // Waiting can then begin at reel 2, hence 0111 instead of 1111.
        stage.Show.Add(new SpinPlayer { ListenReelStopCount = together });
        var listen = stage.Show.Add(new OlderReelListenPlayer { HasListenEffect = waits });
        // Ranks are flags, so several kinds are joined by OR into one entry with one count of 2.
        // With SH, one S and one H on the first reel are enough.
        listen.ListenSymbolRankdData = [new(new(WinStage.Ranks(kinds).Aggregate(static (all, rank) => all | rank), 2))];
        Assert.Single(listen.ListenSymbolRankdData);
        // Takes the symbols reel by reel through RanksOf, which suits columns and single cells
        // alike.
        foreach (var reel in SlotsMachine.Instance.SlotModule_Reels)
            reel.FinalSymbols = [.. stage.Response.RanksOf(reel)];
        stage.Response.SCRIPT_DATA_ST = [new() { scatter_count = [window.Count(static symbol => symbol == 'S')], symbol = new int[15] }];
        var listens = listen.CheckReelListen(stage.Response);
        // The first reel is skipped because it is not part of the expected text, which starts with
        // the second.
        Assert.Equal(expected, string.Concat(listens.Skip(1).Select(static one => one ? '1' : '0')));
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>Two scatters lie on the first reel, so that the player waits for each of the others.</summary>
    [Theory, InlineData(true, 4), InlineData(false, 0)]
    public void An_older_machine_says_what_has_come_to_rest_and_what_it_waits_for(bool waits, int awaited)
    {
        using var stage = new WinStage("SSA AKQ KAJ HLP DDD");
        // The prefix matters: without it the name would first be looked up in SlotModule.Tests and
        // SlotModule, and only then outside all namespaces.
        var (spin, listen) = (stage.Show.Add(new global::SpinPlayer()), stage.Show.Add(new OlderReelListenPlayer()));
        spin._OnListen.To(listen.Play);
        (spin.HasListenEffect, spin._ListenDuration, spin.ReelMulti, spin._speedUpTime) = (waits, 0.1f, 2, 0.05f);
        spin.ListenSymbolRankdData = [new(new(WinStage.Ranks("S")[0], 2))];
        // The delay of 2 seconds is what the gaps between the waiting sounds are measured against
        // at the end. The two sound events stay null.
        spin._ReelStopAudioPlayer = stage.Show.Add(
            new global::ReelStopAudioPlayer
            {
                _spinPlayer = spin,
                _OnStopAudio = null!,
                _OnSkipAudio = null!,
                delaySec = 2,
            }
        );
        var (hints, times, clock) = (0, new List<double>(), stage.Stage.World.Clock);
        spin._OnHint.To(() => hints++);
        spin._ReelListenMusic.To(() => times.Add(clock.Now));
        // The 15 cells are cut into threes and paired with the five reels in their order, so each
        // reel gets its own column.
        foreach (var (reel, cells) in SlotsMachine.Instance.SlotModule_Reels.Zip(stage.Response.WindowSymbolAndAttachementRanks.Chunk(3)))
            reel.FinalSymbols = cells;
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                scheme = [Scheme.StartRoll],
                scatter_count = [2],
                symbol = new int[15],
            },
        ];
        spin.Play(stage.Response);
        stage.Stage.Run(15);
        // Both scatters are hinted at, though they share a reel and whether or not the reels are
        // waited for. The waiting sound comes once for each of the four other reels, or never.
        Assert.Equal((2u, 2, awaited), (spin.ListenSymbolRankdData[0].ScatterCount, hints, times.Count));
        // Four times make three gaps. Where nothing is waited for there are no pairs, and the
        // check passes on the empty list.
        Assert.All(times.Zip(times.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 2)); // each stop is heard first
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>The reels wait for another show, and nobody hears of their start before it.</summary>
    [Fact]
    public void A_spin_begins_after_what_is_shown_first()
    {
        using var stage = new WinStage("SSA AKQ KAJ HLP DDD");
        // StartEffectStop is false, so Play alone does not let the reels go; StopStartEffect does
        // so later.
        var (spin, starts) = (stage.Show.Add(new global::SpinPlayer { StartEffectStop = false }), 0);
        stage.Show.Add(new OlderReelListenPlayer());
        spin._OnStart.To(_ => starts++);
        stage.Response.SCRIPT_DATA_ST = [new() { scheme = [Scheme.StartRoll], symbol = new int[15] }];
        spin.Play(stage.Response);
        stage.Stage.Run(0.5);
        Assert.Equal(0, starts);
        spin.StopStartEffect();
        stage.Stage.Run(0.5);
        Assert.Equal(1, starts);
    }

    /// <summary>Somebody says what was won, and the spin waits for him; a window that is no such win goes on at once.</summary>
    [Theory, InlineData(0, "stop"), InlineData(500, "sound 500 stop")]
    public void A_window_of_symbols_that_belong_together_is_paid_as_a_whole(double prize, string told)
    {
        // All five reels show the same three symbols of one family, so the whole window belongs
        // together. Whether it pays is decided by the KindOfKindResult set further down.
        using var stage = new WinStage("DAK DAK DAK DAK DAK", WinStage.Sheet with { Families = [new("DAK", "slot.wholeWindow", 5)] });
        stage.Show.Add(new GameProxy { GameId = "old" });
        var whole = stage.Show.Add(
            new MixedKindPayResultsPlayer { Show = stage.Window.Show, ProcessState = SlotsResponse.ProcessState.MixedKindResult }
        );
        var (heard, spin) = (new List<string>(), new SlotsResponse { Bet = 100, SCRIPT_DATA_ST = [new()] });
        spin.WindowSymbolAndAttachementRanks = stage.Response.WindowSymbolAndAttachementRanks;
        whole._OnAudio.To(() => heard.Add("sound"));
        whole._OnWinPrize.To(win => heard.Add($"{win}"));
        // Ends the effect from the listener's side as soon as it is announced. Without a call to
        // Stop the player would go on waiting.
        whole._OnAllOfKindEffect.To(whole, static (w, _) => w.Stop());
        whole._OnStop.To(_ => heard.Add("stop"));
        // A prize of 0 comes with kind 0, and then neither the sound nor a win is told, just the
        // stop. A prize of 500 comes with the first family.
        spin.KindOfKindResult = new() { KindID = prize > 0 ? Zelk.Sheets.SlotFamily.First : 0, Prize = prize };
        whole.Play(spin);
        stage.Stage.Run(4);
        Assert.Equal((told, prize), (string.Join(' ', heard), spin.CurrentScore));
        Assert.Empty(stage.Stage.Errors);
    }

    /// <summary>No symbol could be struck.</summary>
    [Fact]
    public void A_whole_window_without_a_symbol_is_only_counted()
    {
        using var stage = new WinStage("DDD DDD DDD DDD DDD");
        stage.Show.Add(new GameProxy { GameId = "old" });
        var (whole, heard) = (stage.Show.Add(new AllOfAKindPayResultPlayer { Show = stage.Window.Show }), new List<string>());
        whole._OnWinPrize.To(win => heard.Add($"{win}"));
        whole._OnStop.To(_ => heard.Add("stop"));
        // The kind is made from a symbol number one beyond the table, so it leads to rank 0, while
        // the prize of 500 is kept.
        SlotsResponse spin = new()
        {
            KindOfKindResult = new() { KindID = Zelk.Sheets.SlotFamily.KindOf(WinStage.Sheet.Symbols.Length + 1), Prize = 500 },
        };
        Assert.Equal((0, 500), ((int)spin.AllOfAKindPayResult.AllOfAKindPrize.SymbolRank, spin.AllOfAKindPayResult.AllOfAKindPrize.Prize));
        whole.Play(spin);
        // The stage has not been run, so the stop comes within Play itself. The 500 goes into the
        // score although no win is told.
        Assert.Equal(("stop", 500), (string.Join(' ', heard), spin.CurrentScore));
    }

    /// <summary>Its steps are all to be done where nobody has said which.</summary>
    [Fact]
    public void An_older_machine_says_what_it_is_made_of()
    {
        using var stage = new Stage();
        OlderMachine machine = null!;
        stage.Show(scene =>
        {
            // The machine and the engine get the same sheet and are complete before
            // SlotWindow.Build puts them together. The backend has no requester, as nothing is
            // requested here.
            scene.Add(new SystemProxy());
            var engine = scene.Add(new RandEngineProxy { Sheet = WinStage.Sheet, GameSlotType = SlotType.MainGame });
            machine = scene.Add(
                new OlderMachine { Sheet = WinStage.Sheet, Backend = scene.Add(new SlotsMachineBackend { RpcRequester = null! }) }
            );
            SlotWindow.Build(scene, new PlainTheme(), machine, engine);
        });
        // Five reels of three symbols give a window of three rows and five columns; the last two
        // numbers are in that order.
        Assert.Equal((5, 3, 3, 5), (machine.ReelCount, machine.ReelSymbolCount, machine.WindowRowCount, machine.WindowColumnCount));
        Assert.Equal(machine.SlotModule_Reels, machine.Reels);
        Assert.Equal(machine.SlotModule_GetWindowSymbols(), machine.GetWindowSymbols());
        // Symbols that are not plain must stand in both lists as equal entries, since Intersect
        // compares them by equality.
        Assert.Equal(
            WinStage.Sheet.Symbols.Count(static symbol => symbol.Kind != Zelk.Sheets.SymbolKind.Plain),
            machine.SymbolIdentities.Intersect(machine.SpecSymbolIdentities).Count()
        );
        // Reel 4 must carry the same strip as the engine holds for it, in the same order.
        Assert.Equal(
            RandEngineProxy.Instance.StripOf(4, 0),
            machine.ReelRanks[4].SymbolAndAttachementRanks.Select(static cell => cell.Rank)
        );

        // Ranks can be combined by OR, so the second and third of these wilds are the first one
        // with another flag added.
        Assert.Equal(SlotModule_SymbolRank.WildAll2, SlotModule_SymbolRank.WildAll | SlotModule_SymbolRank.Nothing);
        Assert.Equal(SlotModule_SymbolRank.WildAll3, SlotModule_SymbolRank.WildAll | SlotModule_SymbolRank.Nothing2);

        var parameter = machine._SlotMachineParameter;
        Assert.Equal(WinStage.Sheet.GameId, parameter.GameId);
        (parameter._ProcessState, parameter.ReelRanks) = (-1, [new(7, 0, [new(SlotModule_SymbolRank.King)])]);
        // The -1 has all bits set and reads as All; the field behind it then holds 2047, which is
        // bits 0 to 10.
        Assert.Equal((SlotsResponse.ProcessState.All, 2047), (parameter.ProcessState, parameter._ProcessState));
        // The list was replaced by a single strip of type 7. Reel 3 has no entry of its own there
        // and still gets this one.
        Assert.Equal(7, SlotsMachineBackend.StripOf(3).Type);
    }

    /// <summary>A small machine's reels have strips of their own, unless somebody says otherwise.</summary>
    [Fact]
    public void Strips_and_their_places_may_be_settled()
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP");
        var backend = stage.Show.Add(
            new WheelSlotsMachineBackend
            {
                MaryParameter = new(Zelk.Sheets.TelquisaSheet.Ring),
                _Types = [3],
                _Indices = [4],
            }
        );
        var strips = backend.GenerateWindowSymbolRanksFromReelRanks(new(), stage.Response.WindowSymbolAndAttachementRanks).ReelRanks;
        // One type and one index are given, so they settle reel 0 alone. Reel 1 has no entry and
        // keeps the strip of its own number, 1.
        Assert.Equal((3, 4, 1), (strips[0].Type, strips[0].Index, strips[1].Type));

        SlotsResponse? window = null;
        // Here -1 leaves a value open: reel 0 has a fixed index but no fixed type, reel 1 the
        // reverse. The answer has to come before Request returns, since window is read right after
        // it.
        stage
            .Show.Add(
                new BonusSlotMachineBackend
                {
                    RpcRequester = null!,
                    _Types = [-1, 2],
                    _Indices = [4, -1],
                }
            )
            .Request(new(0, 0, 20), response => window = (SlotsResponse)response);
        Assert.Equal((4, 2, 20), (window!.ReelRanks[0].Index, window.ReelRanks[1].Type, window.Bet));
        // The window is cut from the strips: the first three symbols on the strip of reel 1 are
        // cells 3 to 5.
        Assert.Equal(window.ReelRanks[1].SymbolAndAttachementRanks[..3], window.WindowSymbolAndAttachementRanks[3..6]);
    }

    /// <summary>Where each cell turns by itself, a column's strip is shared, each cell one symbol further.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Strips_are_cut_where_the_server_has_stopped_them(bool hasCellReels)
    {
        using var stage = new WinStage("DDD DDD AKQ KWJ HLP", WinStage.Sheet with { HasCellReels = hasCellReels });
        var length = RandEngineProxy.Instance.StripOf(1, 0).Length;
        // The first array names the strip of each column, the second where it has stopped. Column
        // 1 stops on the last symbol of its strip, so that going one further has to wrap round.
        var response = SlotsMachineBackend.GenerateWindowSymbolRanksFromReelRanks(
            new(),
            stage.Response.WindowSymbolAndAttachementRanks,
            [0, 1, 2, 3, 4],
            [4, length - 1, 0, 0, 0]
        );
        // Column 1 is a single reel where columns turn, and reels 3 to 5 where each cell turns by
        // itself.
        var second = hasCellReels ? response.ReelRanks[3..6] : response.ReelRanks[1..2];
        // From the last place the cells go on to length - 1, then 0, then 1.
        Assert.Equal(hasCellReels ? [length - 1, 0, 1] : [length - 1], second.Select(static reel => reel.Index));
        // Whatever its index, each of these reels keeps the whole strip of column 1, with no
        // symbol lost or added.
        Assert.All(second, reel => Assert.Equal((1, length), (reel.Type, reel.SymbolAndAttachementRanks.Length)));
        // The strip is turned to begin at the stop and takes its symbol from the window, here the
        // D of cell 3.
        Assert.Equal(WinStage.Ranks("D")[0], second[0].SymbolAndAttachementRanks[0].Rank);
    }
}
