using System.Numerics;
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class ReelTests : IDisposable
{
    const SlotModule_SymbolRank None = SlotModule_SymbolRank.None,
        Coin = SlotModule_SymbolRank.Jackpot;

    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");

    static SlotsMachine Machine => SlotsMachine.Instance;

    static SlotModule_Reel Reel => Machine.SlotModule_Reels[0];

    public void Dispose() => _stage.Dispose();

    static SlotModule_SymbolAndAttachementRank[] Cells(string letters) =>
        [.. WinStage.Ranks(letters).Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))];

    /// <summary>The reel's column from above the window to below it.</summary>
    static string Shown() =>
        string.Concat(
            Reel.Symbols.Select(static symbol =>
                symbol.Rank == None
                    ? '.'
                    : WinStage.Sheet.Symbols[Array.IndexOf(RandEngineProxy.ServerSymbolRank(WinStage.Sheet), symbol.Rank)].Letter
            )
        );

    static void Turn(string strip) =>
        Machine.SlotModule_SlotMachineParameter.SlotModule_MainGame_ReelRankInfos[0] = new(
            new SlotModule_ReelRankMode(WinStage.Ranks(strip))
        );

    [Theory]
    [InlineData(0, 0, 9, 0)]
    [InlineData(0, 4, 3, 0)]
    [InlineData(5, 4, 4, 5)]
    [InlineData(99, 0, 8, 9)]
    [InlineData(-1, 99, 9, 0)]
    public void A_strip_is_read_towards_its_start_and_then_from_its_end(int from, int range, int next, int read)
    {
        Turn("DHLPAKQJWS");
        Assert.Equal(
            new SlotModule_ReelData(next, WinStage.Ranks("DHLPAKQJWS")[read]),
            RandEngineProxy.Instance.CallGetNextRoll(0, 0, from, range)
        );
    }

    [Fact]
    public void A_machine_that_nobody_has_played_lies_as_chance_has_stopped_it()
    {
        Turn("DHLPAKQJWS");
        var (seen, drawn) = (new HashSet<string>(), 0);
        Machine._SlotModule_SymbolAndAttachementRankArrayInvoke.Add(window => drawn = window.Length);
        for (var i = 0; i < 50; i++)
        {
            Machine.SlotModule_RandomInitialize();
            seen.Add(Shown()[..4]);
        }

        Assert.Equal((true, 15), (seen.Count > 5, drawn));
        Assert.All(seen, column => Assert.Contains(column, "DHLPAKQJWSDHL"));
    }

    [Theory]
    [InlineData(false, "", "KAQJL")]
    [InlineData(false, "S", "KAQJS")]
    [InlineData(true, "", "KAQJD")]
    public void The_result_comes_to_rest_in_the_window(bool isAtOnce, string below, string expected)
    {
        Turn("L");
        Reel.FinalSymbols = Cells("AQJ");
        (Reel.TopSymbol, Reel.RemainderBottonSymbol) = (Cells("K")[0], Cells(below).FirstOrDefault());
        var heard = new List<string>();
        Reel._OnLoopStop.To(_ => heard.Add("loop"));
        Reel.OnSpinStop.To(() => heard.Add($"{Reel.IsSpin} {Shown()} {Reel.Column.LocalPosition.Y}"));
        Reel._OnFeatureEvent.To(place => heard.Add($"{place}"));
        Reel.StartSpin();
        if (!isAtOnce)
            _stage.Stage.Run(0.6);
        if (isAtOnce)
            Reel.StopSpinWithoutAnimation();
        else
            Reel.StopSpin();
        Reel.StopSpin();
        _stage.Stage.Run(1);
        Assert.Equal(["loop", $"False {expected} 0", "0"], heard);
        Assert.Equal(expected, Shown());
        Assert.Equal(
            Cells("KAQJ").Select(static cell => cell.Rank),
            Reel.FinalSymbol.Prepend(Reel.TopSlotModuleSymbol).Select(static symbol => symbol.Rank)
        );
        Assert.Equal(Vector3.Zero, Reel.Column.LocalPosition);
    }

    [Fact]
    public void What_is_played_on_a_cell_stays_there_while_its_reel_turns()
    {
        var (symbol, effects) = (Machine.SymbolAt(1).Owner, new CellEffects { Root = _stage.Window.Show.EffectRoot });
        var (cell, places) = (symbol.Position, new HashSet<Vector3>());
        Reel.StartSpin();
        for (var i = 0; i < 20; i++)
        {
            _stage.Stage.Run(0.05);
            places.Add(symbol.Position);
            Assert.True(Vector3.Distance(cell, effects.Take(WinEffects.Hit, symbol, null)!.Owner.Position) < 0.01f);
        }

        Assert.True(places.Count > 10);
    }

    /// <summary>It may have lain there while the player took his time to choose. That is no fault, and its end is still to be seen.</summary>
    [Fact]
    public void An_effect_is_taken_back_only_when_somebody_has_waited_long_for_its_end()
    {
        var effects = new CellEffects { Root = _stage.Window.Show.EffectRoot };
        var effect = (AnimationEffect)effects.Take(WinEffects.Hit, Machine.SymbolAt(1).Owner, null)!;
        effect.Animator.Speed = 0;
        effects.Play(effect);
        _stage.Stage.Run(30);
        Assert.False(effects.AreOver);
        Assert.Empty(_stage.Stage.Errors);
        for (var i = 0; i < 42 && !effects.AreOver; i++)
            _stage.Stage.Run(0.5);
        Assert.True(effects.AreOver);
    }

    [Theory]
    [InlineData(0, 36)]
    [InlineData(5, 31)]
    [InlineData(90, 36)]
    [InlineData(5, 7, 3)]
    public void A_reel_can_stop_by_itself_at_its_place_but_not_too_early(int stop, int rolls, int atLeast = 30)
    {
        Reel.AtleastRollCount = atLeast;
        Turn("DHLPAKQJWSDH");
        (Reel.StopType, Reel.ReelStartPos, Reel.ReelStopPos, Reel.FinalSymbols) = (ReelStopType.CheckStopPos, 11, stop, Cells("AQJ"));
        var (places, stops) = (new List<int>(), new List<int>());
        Reel._OnTurnSymbol.To((_, _, place, _) => places.Add(place));
        Reel._StopSpinEvent.To(_ => stops.Add(Reel.reelRollCount));
        Reel.StartSpin();
        _stage.Stage.Run(4);
        Assert.Equal([rolls], stops);
        Assert.Equal(Enumerable.Range(0, rolls).Select(static step => 11 - step % 12), places);
        Assert.Equal("AQJ", Shown()[1..4]);
    }

    [Fact]
    public void A_special_reel_has_its_own_strip_and_shows_some_symbols_as_others()
    {
        var ranks = WinStage.Ranks("WKQ");
        (Reel.IsSpecialReel, Reel.InputSymbolRank) = (true, ranks[0]);
        Reel.SlotModule_SingleReelParameter = new(
            new SlotModule_SpecialReelInfo(ranks[1], ranks[1], ranks[1]),
            new SlotModule_SpecialReelInfo(ranks[0], ranks[1], ranks[2])
        )
        {
            SlotModuleReelRankInfos = [new(new SlotModule_ReelRankMode(ranks[1]))],
        };
        Assert.Equal(ranks[0], Reel._SpecialReelInfo._InputSymbolRank);
        Reel.StartSpin();
        _stage.Stage.Run(1);
        Assert.Equal("QQQQQ", Shown());
        Reel.FinalSymbols = Cells("KAW");
        Reel.StopSpin();
        _stage.Stage.Run(1);
        Assert.Equal("QAW", Shown()[1..4]);
    }

    [Fact]
    public void Large_symbols_leave_their_cells_only_where_they_may()
    {
        var (symbol, cell) = (Reel.Symbols[1], Reel.Symbols[1].Owner.Size);
        var large = new Vector2(300, 280);
        _stage.Show.Add(new SlotsMachineOutFrame { _SlotsMachineOutFrameInformation = [new(WinStage.Ranks("W")[0], large, Vector2.Zero)] });
        Vector2 SizeOf(string letter)
        {
            symbol.Rank = WinStage.Ranks(letter)[0];
            return symbol.Owner.Size;
        }

        Assert.Equal((large, cell, large), (SizeOf("W"), SizeOf("K"), SizeOf("W")));
        symbol.IsSymbolCanOutFrame = false;
        Assert.Equal(cell, SizeOf("W"));
        Machine._OriginSymbolSize = new Vector2(120, 110);
        var (coin, own) = (symbol.Attachement!, symbol.Attachement!.Owner.Size);
        coin.Rank = SlotModule_SymbolRank.Jackpot;
        Assert.Equal((new Vector2(120, 110), false, own), (SizeOf("K"), symbol.IsLarge, coin.Owner.Size));
    }

    [Fact]
    public void Large_symbols_reach_over_their_reel_only_in_the_window_and_while_it_lies_still()
    {
        var frame = _stage.Show.Add(new SlotsMachineOutFrame { AllRankOutFrame = true, _OutFrameSymbolSize = new Vector2(300, 280) });
        Machine.SlotModule_Initialize(Cells("DDDHHHLLLPPPAAA"));
        string Outside() => string.Concat(Reel.Symbols.Select(static symbol => symbol.Owner.Get<Group>()?.Layer is null ? '.' : 'O'));
        Assert.Equal((".OOO.", 15), (Outside(), Machine.SlotModule_GetOutFrameWindowSymbols(0).Length));
        Turn("L");
        Reel.FinalSymbols = Cells("AQJ");
        Reel.StartSpin();
        _stage.Stage.Run(0.6);
        Assert.Equal(".....", Outside());
        Reel.StopSpin();
        _stage.Stage.Run(1);
        Assert.Equal(".OOO.", Outside());
        frame.CloseOutFrame(0);
        Assert.Equal((".....", 12), (Outside(), frame.GetWindowSymbols().Length));
    }

    /// <summary>They turn in step with those below, however fast these are, and are gone when they lie still.</summary>
    [Fact]
    public void Large_symbols_turn_on_reels_of_their_own()
    {
        var wild = WinStage.Ranks("W")[0];
        var frame = _stage.Show.Add(
            new SlotsMachineOutFrame { _SlotsMachineOutFrameInformation = [new(wild, new(300, 280), Vector2.Zero)] }
        );
        Machine.SlotModule_Initialize(Cells("DWDHHHLLLPPPAAA"));
        var above = frame._Reels[Reel.Place];
        (Reel.FinalSymbols, Reel.Boost) = ([.. Cells("AWW").Select(static cell => cell with { AttachementRank = Coin })], 5);
        Reel.RemainderBottonSymbol = Cells("J")[0];
        Turn("WLQ");
        Reel.StartSpin();
        Assert.True(above.Owner.Active && above.Symbols[2].Rank == wild && above.Symbols[1].Rank == SlotModule_SymbolRank.None);
        for (var frames = 0; Reel.IsSpin; frames++)
        {
            if (frames == 10)
                Reel.Boost *= 1.6f;
            if (frames == 40)
                Reel.StopSpin();
            _stage.Stage.Run(1 / 60.0);
            if (!Reel.IsSpin)
                break;
            Assert.Equal(Reel.Column.LocalPosition, above.Column.LocalPosition);
            Assert.Equal(
                Reel.Symbols.Select(symbol => symbol.Rank == wild ? symbol.SymbolAndAttachementRank : default),
                above.Symbols.Select(static symbol => symbol.SymbolAndAttachementRank)
            );
        }

        Assert.False(above.Owner.Active);
        frame.isShowAllAttach = true;
        Assert.Equal(new(None, SlotModule_SymbolRank.King), frame.Accept(new(wild, SlotModule_SymbolRank.King)));
        frame.ResetReelSpeed();
        frame.ReelListenUp(Reel.OrderIndex, 2);
        frame.AllReelListenUp(2); // never twice
        Assert.Equal(10, above.Boost);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_comes_in_front_from_above_is_large_where_the_title_lets_it(bool isLarge)
    {
        var frame = _stage.Show.Add(
            new SlotsMachineOutFrame
            {
                _SlotsMachineOutFrameInformation = [new(WinStage.Ranks("W")[0], new(300, 280), Vector2.Zero)],
                runSetDesognationOutFrame = isLarge,
            }
        );
        Reel.StartSpin();
        var (above, turns) = (frame._Reels[Reel.Place].Symbols[0], 0);
        frame._Reels[Reel.Place]._OnTurnSymbol.To((_, _, _, _) => turns++);
        Assert.Equal((true, isLarge), (Reel.Symbols[0].IsSymbolCanOutFrame, above.IsSymbolCanOutFrame));
        _stage.Stage.Run(0.5);
        Assert.True(above.Roll && turns > 0);
        Reel.StopSpin();
        Assert.False(above.Roll);
        _stage.Stage.Run(1);
        frame.TurnSymbolListener(false);
        (frame.IsOutFrameTurnSymbol, turns) = (false, 0);
        Reel.StartSpin();
        _stage.Stage.Run(0.5);
        Assert.Equal((false, false, 0), (above.Roll, above.IsSymbolCanOutFrame, turns));
    }

    /// <summary>By hand, for shows of a title's own: laid anew, emptied in parts, and held within their reels.</summary>
    [Fact]
    public void What_turns_in_front_can_be_emptied_and_held()
    {
        var wild = WinStage.Ranks("W")[0];
        var frame = _stage.Show.Add(
            new SlotsMachineOutFrame { _SlotsMachineOutFrameInformation = [new(wild, new(300, 280), Vector2.Zero)], WinTransparent = true }
        );
        var above = frame._Reels[Reel.Place];
        string Front() => string.Concat(above.Symbols.Select(static symbol => symbol.Rank == None ? '.' : 'W'));
        string Result() => string.Concat(above.FinalSymbols.Select(static symbol => symbol.Rank == None ? '.' : 'W'));
        frame.SlotModule_InitializeOutFrame(Cells("WDWHHHLLLPPPAAAWDDDD"));
        Assert.Equal("WW.W.", Front());
        Machine.SlotModule_SymbolTransparent(0, true);
        Assert.True(Reel.Symbols[1].Transparent && above.Symbols[1].Transparent && !above.Symbols[3].Transparent);
        frame.CloseFrontOutFrame(Reel.OrderIndex);
        Assert.Equal(".....", Front());
        frame.SlotModule_InitializeOutFrame(Cells("WDWHHHLLLPPPAAAWDDDD"));
        frame.CloseOutFrame(Reel.OrderIndex);
        Assert.Equal(".....", Front());
        frame.SlotModule_InitializeOutFrameTopSymbol([.. Cells("WDDDD").Select(static cell => cell with { AttachementRank = cell.Rank })]);
        frame.SlotModule_InitializeOutFrameBotSymbol(Cells("DDDDD"));
        Assert.Equal((new(wild), None), (above.TopSymbol, above.RemainderBottonSymbol.Rank));
        above.FinalSymbols = Cells("WDW");
        Assert.Equal("W.W", Result());
        frame.CloseFinalOutFrame(Reel.OrderIndex);
        Assert.Equal("...", Result());

        (frame.SpinOpenMask, frame.ReelPos) = (true, [Reel.OrderIndex]);
        frame.StartSpinCheckOpenMask();
        Assert.Equal((false, true, false), (frame.SpinOpenMask, above.Mask.Clips, Reel.Symbols[1].IsFree));
        above.Boost = frame.InitialReelSpeed * 2;
        frame.CloseRectMask(Reel.OrderIndex);
        _stage.Stage.Run(0.15); // half as long as at the pace of the start
        Assert.False(above.Mask.Clips);
        Reel.Symbols[0].Rank = wild;
        Reel.Symbols[0].IsSymbolCanOutFrame = false;
        frame.ResetOutFrameRank(Reel.OrderIndex);
        Assert.True(Reel.Symbols[0].IsLarge);
        _stage.Stage.Run(0.2);
        Assert.False(Reel.Symbols[0].IsLarge);
        Machine.SlotModule_SymbolTransparent(Reel.Symbols[0], true);
        Assert.False(Reel.Symbols[0].Transparent); // not in the window
    }

    [Fact]
    public void A_symbol_takes_a_special_look_and_its_own_again()
    {
        var (rank, looks) = (WinStage.Ranks("K")[0], Machine.SlotModule_SlotMachineParameter.SymbolIdentities);
        var (own, special) = (looks[rank], looks[WinStage.Ranks("W")[0]] with { Rank = rank });
        var manager = _stage.Show.Add(
            new SymbolIdentityChangeManager
            {
                _normalParameter = new() { SymbolIdentities = new(looks) },
                _customizedParameter = Machine.SlotModule_SlotMachineParameter,
                _specialParameter = new() { SymbolIdentities = new() { [rank] = special } },
            }
        );
        manager.ChangeSymbolIdentity(rank);
        manager.ChangeSymbolIdentity(WinStage.Ranks("Q")[0]);
        Machine.SymbolAt(0).Rank = rank;
        Assert.Same(special.Sprite, Machine.SymbolAt(0).Image.Sprite);
        manager.Initialize();
        Machine.SymbolAt(0).Rank = rank;
        Assert.Same(own.Sprite, Machine.SymbolAt(0).Image.Sprite);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_lies_on_a_symbol_is_hidden_with_it_where_the_machine_says_so(bool isHidden)
    {
        (Machine.IsSameGame, Machine.AttachementSymbolTransparent) = (true, isHidden);
        var symbol = Machine.SymbolAt(0);
        symbol.SymbolAndAttachementRank = new(symbol.Rank, SlotModule_SymbolRank.Jackpot);
        symbol.Transparent = true;
        Assert.Equal(isHidden, symbol.Attachement!.Transparent);
    }

    [Fact]
    public void A_cell_tells_its_symbols_and_shows_none_that_it_does_not_know()
    {
        var (symbol, told) = (Machine.SymbolAt(0), new List<SlotModule_SymbolRank>());
        symbol._OnSetRank.To(told.Add);
        symbol.Transparent = true;
        symbol.Rank = SlotModule_SymbolRank.King;
        Assert.False(symbol.Transparent);
        symbol.Rank = SlotModule_SymbolRank.Dart;
        symbol.Transparent = false;
        Assert.True(symbol.Transparent);
        Assert.Equal([SlotModule_SymbolRank.King, SlotModule_SymbolRank.Dart, None], told);
        Assert.Equal((None, ""), (symbol.Rank, symbol.WinEffectName));

        // A look can be changed, and is seen from the symbol's next change on.
        var look = Machine.SlotModule_SymbolIdentities[SlotModule_SymbolRank.King];
        var (small, large) = (look.Sprite, look.BigSprite);
        Machine.SlotModule_SymbolIdentities[look.Rank] = new(look.Rank, small, look.RollSprite)
        {
            SkipEffectName = "skip",
            FeatureEffectName = "feature",
            AllKindEffectName = "window",
            OtherEffectName = "other",
        };
        symbol.Rank = look.Rank;
        Assert.Equal(
            ["", "", "", "skip", "feature", "window", "other"],
            [
                symbol.HitEffectName,
                symbol.WinEffectName,
                symbol.HintEffectName,
                symbol.SkipEffectName,
                symbol.FeatureEffectName,
                symbol.AllKindEffectName,
                symbol.OtherEffectName,
            ]
        );
        symbol.Roll = true;
        symbol.Rolling = true;
        Assert.True(symbol.Rolling);
        look.Sprite = look.RollSprite;
        Assert.NotSame(large, look.BigSprite);
    }
}
