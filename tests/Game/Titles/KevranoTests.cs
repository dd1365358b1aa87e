/*
 * Checks how the Kevrano special players behave on a test stage: wild reels and cells, changing
 * symbols, calabashes, hidden symbols, line wins and sounds. A typical test builds a stage, adds
 * the component it checks, subscribes listeners that write words into `told`, fills the stage's
 * response and starts the component. The stage then runs for some seconds or until a condition
 * holds, and the words or the state of the reels are compared. Components share state through
 * Kevrano_SpecialPlayerData and SlotsMachine.Instance rather than through arguments, so AddData
 * has to come before a player that reads the data is started.
 */
using System.Numerics;
using Zelk.Engine;

namespace SlotModule.Tests;

/// <summary>
/// Cells are numbered reel by reel, three to a reel: cell / 3 is the reel and cell % 3 the row, so
/// cell 7 is the middle of reel 2. The window strings list the reels in the same order. By default
/// xUnit runs the tests of one class one after another, which matters because the instances are
/// static.
/// </summary>
public sealed class KevranoTests
{
    /// <summary>The server counts row by row, and the machine reel by reel.</summary>
    [Theory, InlineData(1, 3), InlineData(5, 1), InlineData(14, 14)]
    public void Every_cell_has_a_number_for_the_server_and_one_for_the_machine(int server, int machine)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // A server row has five cells, so server cell 1 is row 0 on reel 1, and the machine calls
        // it 1 * 3 + 0 = 3. Server cell 5 begins row 1 on reel 0 and becomes 1.
        Assert.Equal(machine, Kevrano_SpecialPlayerData.SymbolOrderHorizontalToVertical(server));
        Assert.Equal(server, Kevrano_SpecialPlayerData.SymbolOrderVerticalToHorizontal(machine));
    }

    /// <summary>The first window is as the reels have stopped.</summary>
    [Theory]
    [InlineData(0, true, true, false, "none")]
    [InlineData(1, true, true, false, "both")]
    [InlineData(1, true, false, false, "reels")]
    [InlineData(1, false, true, true, "cells")]
    [InlineData(1, false, false, true, "animals")]
    [InlineData(1, false, false, false, "none")]
    public void One_dance_says_how_it_has_left_the_window(int script, bool reels, bool cells, bool animals, string expected)
    {
        // With script 0 the answer is "none" although both wild flags are set, so the flags count
        // only for a later window.
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (data, router, told) = (AddData(stage), stage.Show.Add(new Kevrano_CheckChangeWindowSymbol()), "");
        (data.HavePlayWildReel, data.HavePlayWildSymbol, data.HavePlayRankChange) = (reels, cells, animals);
        // The listeners append, so a router that raised two events, or one of them twice, would
        // leave a longer string and fail the comparison.
        router._GiveWildReelChangeWindowSymbol.Add(_ => told += "reels");
        router._GiveWildSymbolChangeWindowSymbol.Add(_ => told += "cells");
        router._GiveWildSymbolAndReelChangeSymbol.Add(_ => told += "both");
        router._SymbolRankChangeStop.Add(_ => told += "animals");
        router._OnPass.Add(_ => told += "none");
        stage.Response.DllIndex = script;
        router.Play(stage.Response);
        Assert.Equal(expected, told);
    }

    /// <summary>
    /// Four wild reels do not pass when reel 2 is missing between them, and two neighbours are too
    /// few.
    /// </summary>
    [Theory]
    [InlineData("1 2 3", true)]
    [InlineData("0 1 3 4", false)]
    [InlineData("2 3", false)]
    public void Three_wild_reels_side_by_side_are_one(string reels, bool expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var data = AddData(stage);
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                // The three cells of a reel share one value of cell / 3, so a reel is wild from
                // top to bottom or not at all. "1 2 3" marks cells 3 to 11.
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(cell => reels.Contains($"{cell / 3}") ? Scheme.Wild_Row : Scheme.None)],
            },
        ];
        // The check is static and is not handed the data component. It finds the one added above
        // and leaves its result there.
        Kevrano_SpecialPlayerCheck.CheckGiveWildReelContinuous(stage.Response);
        Assert.Equal(expected, data.PlayWildReelIsContinuous);
    }

    /// <summary>Chance says which of both dances comes first; the other reels are stopped after both.</summary>
    [Theory]
    [InlineData(1, "cells")]
    [InlineData(2, "reels end")]
    [InlineData(3, "cells reels end")]
    [InlineData(4, "")]
    public void Each_dance_waits_for_what_it_brings(int dance, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // AddData sets ShouldPlayWildSymbol, so it is cleared below to begin with no dance of the
        // cells pending.
        var (data, check, told, isOver) = (
            AddData(stage),
            stage.Show.Add(new Kevrano_SpecialPlayerCheck { _AfterAnimalDanceWaitForSec = 0 }),
            new List<string>(),
            false
        );
        (data.ShouldPlayWildSymbol, data.Show_Type) = (false, dance);
        // The listener takes the part of the real player: it clears the flag 0.3 seconds later,
        // which is how the check learns that this dance is over.
        check._OnPlayWildReel.Add(_ =>
        {
            told.Add("reels");
            check.Run(Wait.Seconds(0.3).Then(() => data.ShouldPlayWildReel = false));
        });
        check._OnPlayWildSymbol.Add(_ =>
        {
            told.Add("cells");
            check.Run(Wait.Seconds(0.3).Then(() => data.ShouldPlayWildSymbol = false));
        });
        // Reports at once that no reel is listening any more, so the check can go on to its end.
        check._CheckPlayWildSymbolEnd.Add(_ =>
        {
            told.Add("end");
            check.IsReelListenRollingState(false);
        });
        // Either event counts as the end, and which of them came is not checked.
        foreach (var end in (SlotModule_SlotsResponseEvent[])[check._OnStop, check._OnPass])
            end.Add(_ => isOver = true);
        stage.Response.SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = new Scheme[15] }];
        check.SpecialPlayerCheck(stage.Response);
        Assert.True(stage.Stage.RunUntil(() => isOver));
        // Dance 3 may begin with either part, so the words are sorted into a fixed order first:
        // "reels cells end" is compared as "cells reels end".
        Assert.Equal(expected, string.Join(' ', told.Order(Comparer<string>.Create(static (a, b) => Place(a) - Place(b)))));
        // Sorting hides the real order, so the part of it that is not left to chance is checked
        // here: when both dances were played, "end" came last. Lists with fewer than three words
        // pass by their count.
        Assert.True(told.Count < 3 || told[^1] == "end");

        static int Place(string word) => Array.IndexOf(["cells", "reels", "end"], word);
    }

    /// <summary>Single cells, and the whole window; any other size is none.</summary>
    [Fact]
    public void Symbols_are_hidden_and_shown_cell_by_cell_or_all_at_once()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var frame = stage.Show.Add(new SlotsMachineOutFrame { AllRankOutFrame = true, _OutFrameSymbolSize = new Vector2(300, 280) });
        Kevrano_HideWindowSymbol.SetSymbolScaleZero(4);
        Assert.Equal([4], Hidden());
        // Cell 4 is reel 4 / 3 = 1 and row 4 % 3 = 1, hence the two indexes.
        Assert.Equal(Vector3.Zero, frame._Reels[1].GetWindowSymbols()[1].Owner.LocalScale); // what turns in front, too
        Kevrano_HideWindowSymbol.SetSymbolScaleOne(4);
        Assert.Empty(Hidden());
        // Hides the whole window and makes cell 7 transparent as well, so there are two things to
        // undo below.
        Kevrano_HideWindowSymbol.SetWindowSymbolScale(0);
        SlotsMachine.Instance.SlotModule_SymbolTransparent(7, true);
        // Had 2 been taken as a scale, no cell would be at zero any longer and the count would be
        // 0 instead of 15.
        Kevrano_HideWindowSymbol.WinPlayerSetWindowSymbolScale(2);
        Assert.Equal(15, Hidden().Length);
        Kevrano_HideWindowSymbol.WinPlayerSetWindowSymbolScale(1);
        Assert.Empty(Hidden());
        // Transparency is separate from scale, so a cell of full size could still be see-through;
        // it has to be taken back as well.
        Assert.False(SlotsMachine.Instance.SymbolAt(7).Transparent);

        static int[] Hidden() =>
            [.. Enumerable.Range(0, 15).Where(static cell => SlotsMachine.Instance.SymbolAt(cell).Owner.LocalScale == Vector3.Zero)];
    }

    /// <summary>Only a spin whose free games have been played, and which has not ended, is told of.</summary>
    [Theory]
    [InlineData(true, 0, "end")]
    [InlineData(true, 3, "")]
    [InlineData(true, -1, "")]
    [InlineData(false, 0, "")]
    public void Whoever_comes_back_after_his_free_games_goes_on_with_their_spin(bool isOpen, int left, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        stage.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_Response = new() { IsInFeatureGamePlayerState = isOpen },
            }
        );
        var (bonus, told) = (
            stage.Show.Add(new Kevrano_BonusGamePlayer { _BonusItemEffectName = "", BonusGameItemRoot = stage.Show.Child("Mat") }),
            ""
        );
        bonus._ReConnectToFeatureGameResult.Add(_ => told += "end");
        bonus._ReConnectToBonusGame.Add(_ => told += "calabashes");
        // The numbers are boxed as long, and `left` is cast to match, because unboxing to long
        // fails on a boxed int. With bgRemainder at 0, "calabashes" must not be told.
        Dictionary<string, object?> lastRoll = new() { ["bgRemainder"] = 0L, ["fgTotalTimes"] = 10L };
        // For -1 the key is left out altogether, so a missing fgRemainder has to be told apart
        // from one that has reached 0.
        if (left >= 0)
            lastRoll["fgRemainder"] = (long)left;
        bonus.BonusGameReConnectCheck(lastRoll);
        Assert.Equal(expected, told);
    }

    [Fact]
    public void A_calabash_flies_from_one_thing_to_another()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // The mat lies away from its parent's origin, while start and end are not on the mat. A
        // flight that mixed up the two coordinate systems would land beside its goal.
        var mat = stage.Show.Child("Mat").At(40, 20, 100, 100);
        var flight = mat.Child("Calabash").Add(new Kevrano_BonusGameItemMove());
        var (start, end) = (stage.Show.Child("Start").At(-200, 0), stage.Show.Child("End").At(100, 50));
        flight.SetStartEnd(start, end);
        Assert.Equal(start.Position.X, flight.Owner.Position.X, 1.0);
        // The flight has to be over within 1.1 seconds. Rounding below allows for a remaining
        // fraction.
        stage.Stage.Run(1.1);
        Assert.Equal((end.Position.X, end.Position.Y), (MathF.Round(flight.Owner.Position.X), MathF.Round(flight.Owner.Position.Y)));
        (flight._startPosObj, flight._endPosObj, flight.Owner.Active) = (end, start, false);
        // The ends were swapped directly in the fields, without SetStartEnd, so switching the
        // object on must itself begin a new flight with them.
        flight.Owner.Active = true;
        stage.Stage.Run(1.1);
        Assert.Equal(start.Position.X, flight.Owner.Position.X, 1.0); // and back, when it is shown again
    }

    /// <summary>Quickly at first and slower towards the end. What was in the others is told before it is seen.</summary>
    [Fact]
    public void What_is_in_a_calabash_is_counted_in_three_steps()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (item, told) = (stage.Show.Child("Calabash"), new List<string>());
        // Build puts the component onto the plain object, so it can be fetched only afterwards.
        Kevrano_BonusGameItem.Build(item);
        var calabash = item.Get<Kevrano_BonusGameItem>()!;
        calabash.Close();
        calabash._OnSelect.Add(amount => told.Add($"{amount}"));
        // Reads the counter at the moment the count stops, which shows that the full amount has
        // been reached by then.
        calabash._OnSelectScoreSetStop.Add(() => told.Add($"all {calabash.Counter.Value}"));
        calabash._PlaySelect(1000);
        stage.Stage.Run(3);
        // For 1000 the steps add 500, 400 and 100, and the sum so far is told at each of them.
        Assert.Equal("500, 900, 1000, all 1000", string.Join(", ", told));
        // Closing lets the same calabash be used for the other case: PlayNonSelect takes the 200
        // but keeps the counter hidden, and ShowNonSelectScore brings it out.
        calabash.Close();
        calabash.PlayNonSelect(200);
        Assert.False(calabash.Counter.Owner.Active);
        calabash.ShowNonSelectScore();
        Assert.Equal((true, 200), (calabash.Counter.Owner.Active, calabash.Counter.Value));
    }

    [Fact]
    public void Reels_beside_wild_ones_can_be_stopped_without_suspense()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // The duration and both counts are 0, so there is nothing to wait for, yet the reels that
        // are not wild must still be stopped.
        var listen = stage.Show.Add(
            new Kevrano_ReelListenWildPlayer
            {
                _ListenDuration = 0,
                _reelMulti = 0,
                _wildReelCount = 0,
                _SpinPlayer = stage.Show.Add(new SpinPlayer()),
                _EffectRoot = stage.Show.Child("Flock").Add(new Kevrano_Wild3ChangeRoot { _BigReelImage = stage.Show.Draw(Look.Light) }),
            }
        );
        stage.Turn();
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell < 6 ? Scheme.Wild_Row : Scheme.None)],
            },
        ];
        Assert.True(listen.hasWildReel(stage.Response));
        // Runs the stopping routine on its own, without going through Play.
        listen.Run(listen.Kevrano_ReelStop(stage.Response));
        stage.Stage.Run(4);
        // Cells 0 to 5 make reels 0 and 1 wild. The routine stops 2, 3 and 4 and leaves the wild
        // ones turning.
        Assert.Equal([0, 1], SlotsMachine.Instance.SlotModule_Reels.Where(static reel => reel.IsSpin).Select(static reel => reel.Place));
    }

    /// <summary>Nothing goes on before its light has gone out.</summary>
    [Fact]
    public void The_flock_shines_until_the_reels_beside_it_stand()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var (item, told) = (stage.Show.Child("Flock"), new List<string>());
        // Shine loops and has no end of its own, whereas Rest runs once for 0.25 seconds, so the
        // end of Rest marks the moment the light is out.
        var light = item.Add(
            new StateMachine { Controller = new Controller().State("Shine", new Clip(0.6f, loops: true)).State("Rest", new Clip(0.25f)) }
        );
        var listen = stage.Show.Add(
            new Kevrano_ReelListenWildPlayer
            {
                _ListenDuration = 0,
                _SpinPlayer = stage.Show.Add(new SpinPlayer()),
                _EffectRoot = item.Add(new Kevrano_Wild3ChangeRoot { _BigReelImage = stage.Show.Draw(Look.Light) }),
                _wildReelCount = 3,
                _reelMulti = 2,
            }
        );
        listen._BeforeListenReelStop.Add(_ => told.Add("listen"));
        listen._OnReelStop.Add(place => told.Add($"{place}"));
        listen._AfterWildListenReelStop.Add(_ => told.Add("heard"));
        // NormalizedTime reaches 1 when the clip has run through once. "Rest False" would mean
        // that the effect was reported as over while the light was still fading.
        listen._OnEffectStop.Add(() => told.Add($"{light.State().Name} {light.State().NormalizedTime >= 1}"));
        listen._OnStop.Add(_ => told.Add("stop"));
        stage.Turn();
        // The wild reels are stopped by hand, as the player is expected to stop only 3 and 4
        // beside them.
        foreach (var wild in SlotsMachine.Instance.SlotModule_Reels[..3])
            wild.StopSpin();
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell < 9 ? Scheme.Wild_Row : Scheme.None)],
            },
        ];
        listen.Play(stage.Response);
        Assert.True(stage.Stage.RunUntil(() => told.Contains("stop")));
        Assert.Equal("listen, 3, heard, 4, heard, Rest True, stop", string.Join(", ", told));
    }

    /// <summary>Symbol by symbol as the reel turns; at once where it stops early, or where the show is over.</summary>
    [Fact]
    public void What_was_hidden_below_the_flock_comes_back()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        AddData(stage);
        var spin = stage.Show.Add(new SpinPlayer());
        var flock = stage.Show.Child("Flock").Add(new Kevrano_Wild3ChangeRoot { _BigReelImage = stage.Show.Draw(Look.Light) });
        var reels = stage.Show.Add(new Kevrano_HideWindowSymbol { Flock = flock, _SpinPlayer = spin });
        reels.Play(1);
        stage.Stage.Run(1);
        // A reel has five symbols though the window shows three, so those outside the window are
        // hidden too.
        Assert.Equal((5, 0), (Hidden(1), Hidden(2)));
        reels.OnSpinStopSetSymbolScaleOne(1);
        reels.TurnSymbolSetSymbolToScaleOne(1);
        Assert.Equal(5, Hidden(1)); // nobody has counted yet
        // From this count on, each turn gives back one symbol, so 5 become 4. The stop that
        // follows changes nothing, because Skip is not set.
        reels.ScaleZeroSymbolNum();
        reels.TurnSymbolSetSymbolToScaleOne(1);
        reels.OnSpinStopSetSymbolScaleOne(1);
        Assert.Equal(4, Hidden(1));
        // A reel that is stopped early does not turn far enough to bring back the other four one
        // by one, so with Skip the stop itself has to show them all.
        spin.Skip = true;
        reels.OnSpinStopSetSymbolScaleOne(1);
        Assert.Equal(0, Hidden(1));
        reels.Play(3);
        stage.Stage.Run(1);
        Assert.Equal(5, Hidden(3));
        // Reel 3 was hidden but never counted, and still comes back. The list must end empty, or a
        // reel would be carried over into what follows.
        reels.ResetSymbol();
        Assert.Equal((0, 0), (Hidden(3), reels.ReelIndexList.Count));

        static int Hidden(int reel) =>
            SlotsMachine.Instance.SlotModule_Reels[reel].Symbols.Count(static symbol => symbol.Owner.LocalScale == Vector3.Zero);
    }

    /// <summary>The server tells the window row by row, and what the spin has won before them.</summary>
    [Fact]
    public void Calabashes_lie_again_where_they_lay()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var game = stage.Show.Add(
            new GameProxy
            {
                GameId = "",
                SlotModule_Response = new() { CurrentScore = 20 },
            }
        );
        var bonus = stage.Show.Add(new Kevrano_BonusGamePlayer { _BonusItemEffectName = "", BonusGameItemRoot = stage.Show.Child("Mat") });
        var cells = Array.Empty<int>();
        bonus._ReConnectToBonusGame.Add(spin => cells = spin.FeatureGameResult[0].Position);
        var calabash = (long)Zelk.Sheets.KevranoSheet.Sheet.NumberOf('B');
        // With bgRemainder at 1 the calabash event is raised, and its listener keeps the positions
        // for the comparison.
        bonus.BonusGameReConnectCheck(
            new()
            {
                ["bgRemainder"] = 1L,
                ["totalWin"] = 300L,
                ["mgSymbol"] = new List<object?>(Enumerable.Range(0, 15).Select(cell => (object?)(cell is 1 or 5 or 14 ? calabash : 1L))),
            }
        );
        // Server cells 1, 5 and 14 become 3, 1 and 14. They keep the order in which the server
        // lists them and are not sorted.
        Assert.Equal([3, 1, 14], cells);
        // totalWin replaces the earlier 20; adding it would give 320.
        Assert.Equal(300, game.SlotModule_Response!.CurrentScore);
    }

    [Fact]
    public void Wild_cells_without_a_place_for_their_feathers_are_given_all_the_same()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var image = AddData(stage).ListSymbolImage[4];
        // No _EffectRoot is set. The player has to log that once and uncover the image
        // nevertheless.
        var wilds = stage.Show.Add(new Kevrano_GiveWildSymbolPlayer { _EffectNames = Effects.Sparkle });
        var scheme = new Scheme[15];
        scheme[4] = Scheme.Wild_Rand;
        stage.Response.SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = scheme }];
        wilds.Play(stage.Response);
        stage.Stage.Run(1);
        Assert.True(image.Active);
        Assert.Equal(["EffectRoot is empty"], stage.Stage.Errors);
        wilds.CloseImage(1);
        Assert.True(image.Active); // the spin has given none
        // Instance is the component that AddData made, so the flag reaches the player, and from
        // now on CloseImage does switch the image off.
        Kevrano_SpecialPlayerData.Instance.HavePlayWildSymbol = true;
        wilds.CloseImage(1);
        Assert.False(image.Active);
    }

    /// <summary>The effect comes first, and uncovers the symbol a while later.</summary>
    [Fact]
    public void A_wild_symbol_may_keep_the_player_waiting()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        var image = AddData(stage).ListSymbolImage[0];
        var wilds = stage.Show.Add(
            new Kevrano_GiveWildSymbolPlayer
            {
                _EffectNames = Effects.Sparkle,
                _EffectRoot = stage.Show,
                _WaitForSecOpenBackGround = 1,
            }
        );
        stage.Response.SCRIPT_DATA_ST = [new() { symbol = new int[15], scheme = [Scheme.Wild_Rand, .. new Scheme[14]] }];
        wilds.Play(stage.Response);
        // Looks shortly before and shortly after the one second of _WaitForSecOpenBackGround:
        // still covered at 0.9, uncovered at 1.1.
        stage.Stage.Run(0.9);
        Assert.False(image.Active);
        stage.Stage.Run(0.2);
        Assert.True(image.Active);
    }

    /// <summary>It stops below them, unseen, while the others turn on; a reel with two of them does, too.</summary>
    [Fact]
    public void A_reel_that_wild_cells_fill_stops_below_them()
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        AddData(stage);
        var wilds = stage.Show.Add(new Kevrano_GiveWildSymbolPlayer { _EffectNames = Effects.Sparkle, _EffectRoot = stage.Show });
        var told = "";
        // Reading the list inside the listener pins the moment: it holds one entry then, not one
        // for each of the five wild cells.
        wilds._OnEffectStartAfter.Add(reel => told += $"{reel} will be full, {wilds.listeffects.Count}; ");
        // By the time this event is raised, all symbols of the reel must already be shrunk,
        // including those outside the window.
        wilds._OnEffectStartAfterStopReel.Add(reel =>
            told += $"{reel} is, hidden: {SlotsMachine.Instance.SlotModule_Reels[reel].Symbols.All(static s => s.Owner.LocalScale.X == 0)}"
        );
        stage.Turn();
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                // Cells 3 to 7 fill reel 1, but only two rows of reel 2, which therefore must not
                // be told of.
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell is >= 3 and < 8 ? Scheme.Wild_Rand : Scheme.None)],
            },
        ];
        wilds.Play(stage.Response);
        stage.Stage.Run(3);
        Assert.Equal("1 will be full, 1; 1 is, hidden: True", told);
        Assert.Equal(
            [0, 2, 3, 4],
            SlotsMachine.Instance.SlotModule_Reels.Where(static reel => reel.IsSpin).Select(static reel => reel.Place)
        );
    }

    /// <summary>The cells are hidden when their symbols go, and each is seen again when the animal comes to it.</summary>
    [Theory]
    [InlineData(false, "begin, hidden, end")]
    [InlineData(true, "dance D, begin, hidden, 4 comes, 7 comes, end")]
    public void An_animal_takes_the_marked_cells_when_it_has_danced(bool isMarked, string expected)
    {
        using var stage = new WinStage("DDD AKQ KWJ HLP AKQ");
        // The look for rank D carries the name of its dance, and _OnStartPlayDanceEffect hands
        // that name to the list.
        var (data, told, dragon) = (
            AddData(stage, new([], [], [new(WinStage.Ranks("D")[0], "dance D")])),
            new List<string>(),
            WinStage.Numbers("D")[0]
        );
        var change = stage.Show.Add(
            new Kevrano_RankChangeEffectPlayer
            {
                _EffectRoot = stage.Show,
                _DanceEffectRoot = stage.Show.Child("Floor"),
                WaitAnimalEffectTime = 1,
            }
        );
        change._OnStartPlayDanceEffect.Add(told.Add);
        change._OnStart.Add(_ => told.Add("begin"));
        change._OnEffectStart.Add(() => told.Add("hidden"));
        change.OnCome.Add(cell => told.Add($"{cell} comes"));
        change._OnStop.Add(_ => told.Add("end"));
        // Both windows share this scheme. The second is filled with D, yet only the marked cells
        // may take their new symbol from it.
        var scheme = new Scheme[15];
        if (isMarked)
            scheme[4] = scheme[7] = Scheme.Symbol_Change;
        stage.Response.SCRIPT_DATA_ST =
        [
            new() { symbol = new int[15], scheme = scheme },
            new() { symbol = [.. Enumerable.Repeat(dragon, 15)], scheme = scheme },
        ];
        data.Show_Type = Zelk.Sheets.KevranoSheet.Changes;
        change.Play(stage.Response);
        stage.Stage.Run(0.5);
        // If this call started everything anew, the words would appear twice in the list.
        change.Play(stage.Response); // it goes on as it began
        stage.Stage.Run(5);
        Assert.Equal(expected, string.Join(", ", told));
        // Cell 7 shows W at first, so finding D there proves the change, and not finding it proves
        // that an unmarked cell was left alone.
        Assert.Equal(isMarked, SlotsMachine.Instance.SymbolAt(7).Rank == WinStage.Ranks("D")[0]);
        Assert.Empty(change.EffectsList);
    }

    /// <summary>The flock moves for them, also when a later window has won.</summary>
    [Theory, InlineData(false, 3), InlineData(true, 1)]
    public void Nothing_is_played_below_a_flock_that_lies_over_several_reels(bool isContinuous, int expected)
    {
        using var stage = new WinStage("DDD AAA AAA DAA AKQ");
        // The flag is set by hand and no check for neighbouring reels is run, so two wild reels
        // are enough here.
        AddData(stage).PlayWildReelIsContinuous = isContinuous;
        var lines = stage.Show.Add(
            new Kevrano_LinePayResultPlayer
            {
                Show = stage.Window.Show,
                Lines = [],
                _EffectRoot = stage.Show,
            }
        );
        stage.Response.SCRIPT_DATA_ST =
        [
            new()
            {
                // Reels 1 and 2 are marked as wild in window 0 only, while the win below belongs
                // to window 1, so the player cannot rely on the winning window's own scheme.
                symbol = new int[15],
                scheme = [.. Enumerable.Range(0, 15).Select(static cell => cell is >= 3 and < 9 ? Scheme.Wild_Row : Scheme.None)],
            },
            new() { symbol = new int[15], scheme = new Scheme[15] },
        ];
        (stage.Response.DllIndex, stage.Response.LinePayResults) = (1, [stage.Line(100, 0, 3, 6)]);
        lines.Play(stage.Response);
        // The line runs over cells 0, 3 and 6. Under a joined flock 3 and 6 are left out and only
        // cell 0 gets an effect; otherwise all three do.
        Assert.Equal(expected, stage.Show.FindAll<AnimationEffect>().Count);
    }

    /// <summary>Whatever the key, and without a gap where one has fewer of them.</summary>
    [Fact]
    public void Sounds_of_a_key_are_played_in_turn()
    {
        using var stage = new Stage();
        // Filled in by the callback below, which has to run before the loop uses it.
        Kevrano_RandAudio sounds = null!;
        stage.Show(scene =>
        {
            var (clip, source) = (HouseSounds.Click, scene.Add(new AudioSource()));
            sounds = scene.Add(
                new Kevrano_RandAudio { _CustomizedCycleAudio = [new("three", [clip, clip, clip], source), new("one", [clip], source)] }
            );
        });
        var next = new List<int>();
        foreach (var key in (string[])["three", "unknown", "three", "three", "three", "one"])
        {
            sounds.PlayCycleCustomizedAudio(key);
            next.Add(sounds.AudioClipPlayIndex);
        }

        // Stopping a key that does not exist must not throw.
        sounds.StopCycleCustomizedAudio("unknown");
        // The index names the clip that comes next and is shared by the keys. "three" moves it to
        // 1, "unknown" leaves it there, and three more calls give 2, 0 and 1. "one" then finds 1,
        // beyond its only clip, and must wrap round to 0.
        Assert.Equal([1, 1, 2, 0, 1, 0], next);
    }

    /// <summary>
    /// Adds the shared data component, with empty looks unless some are given. It needs a stage
    /// that already exists, and returns the component so that a test can change its flags.
    /// </summary>
    static Kevrano_SpecialPlayerData AddData(WinStage stage, Kevrano_SymbolChangeRankParameter? looks = null)
    {
        // One object for each cell serves as both its place and its image, so its index in either
        // list is the machine's cell number.
        SceneObject[] cells = [.. Enumerable.Range(0, 15).Select(cell => stage.Show.Child($"Wild {cell}"))];
        // Switched off at the start, so an active image later on means that a player has uncovered
        // it.
        foreach (var cell in cells)
            cell.Active = false;
        return stage.Show.Add(
            new Kevrano_SpecialPlayerData
            {
                SymbolRankChangeParameter = looks ?? new([], [], []),
                ListSymbolRectTransform = cells,
                ListSymbolImage = cells,
                ShouldPlayWildSymbol = true,
            }
        );
    }
}
