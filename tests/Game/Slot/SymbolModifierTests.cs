/*
 * Plays the effects that change marked cells or turn whole reels wild, and checks cells, response,
 * events and effects left on the stage. Result writes a window and its marks into the stage's one
 * response; a player is then given that response, and the stage is run for some seconds so that
 * its waits can pass. A player raises _OnPass when it has nothing to show and _OnStop when its
 * show is over. Where reels spin, a SpinPlayer starts the wild player and waits until it is
 * released by one of these events.
 */
using System.Numerics;

namespace SlotModule.Tests;

/// <summary>How marked cells change, and how reels turn wild.</summary>
public sealed class SymbolModifierTests : IDisposable
{
    /// <summary>
    /// A window is written reel by reel, three cells from top to bottom, and cells are counted the
    /// same way: reel 2, row 1 is cell 2 * 3 + 1 = 7.
    /// </summary>
    readonly WinStage _stage = new("DDD HHH LLL PPP AAA");
    readonly List<string> _heard = [];

    static SlotModule_Reel[] Reels => SlotsMachine.Instance.SlotModule_Reels;

    /// <summary>
    /// Reads what the reels really show, which may differ from the response. A rank's index in
    /// ServerSymbolRank is also the index of its symbol on the sheet, which gives the letter.
    /// </summary>
    static string Window =>
        string.Concat(
            SlotsMachine
                .Instance.SlotModule_GetWindowSymbols()
                .Select(static symbol =>
                    WinStage.Sheet.Symbols[Array.IndexOf(RandEngineProxy.ServerSymbolRank(WinStage.Sheet), symbol.Rank)].Letter
                )
        );

    public void Dispose() => _stage.Dispose();

    /// <summary>Scripts of a spin: each a window, and its marks as digits, cell by cell.</summary>
    SlotModule_SlotsResponse Result(Scheme mark, params (string Window, string Marks)[] scripts)
    {
        // The response is shared, so each call replaces the scripts of the one before, even for a
        // show that still holds it. Spaces in the marks are skipped. "0" alone gives a scheme of
        // one cell without a mark, and the cells of the first script carry StartRoll besides their
        // mark.
        _stage.Response.SCRIPT_DATA_ST =
        [
            .. scripts.Select(
                (script, place) =>
                    new SCRIPT_DATA_ST
                    {
                        symbol = WinStage.Numbers(script.Window),
                        scheme =
                        [
                            .. script
                                .Marks.Where(char.IsDigit)
                                .Select(digit => (place == 0 ? Scheme.StartRoll : 0) | (digit == '1' ? mark : 0)),
                        ],
                    }
            ),
        ];
        return _stage.Response;
    }

    /// <summary>
    /// Cells 0 (a D) and 7 (an L) are marked, and the next window has a W in both. A player without
    /// a rule of its own follows that window; a forced rank puts its own symbol there, such as the
    /// S.
    /// </summary>
    public static TheoryData<SymbolModifier, string> Changes =>
        new()
        {
            { new GiveWildPlayer(), "WDD HHH LWL PPP AAA" },
            {
                new SymbolRowPlayer { _immediatelyChanage = true },
                "WDD HHH LWL PPP AAA"
            },
            {
                new GiveSymbolChangePlayer { _isForceChangeRank = true, forceChangeRank = SlotModule_SymbolRank.ScatterA },
                "SDD HHH LSL PPP AAA"
            },
            {
                new GiveSymbolChangePlayer
                {
                    // D has two entries and becomes the wild of the second, which the next window
                    // also shows. L has just one, so it becomes an A although the window says W.
                    _SymbolChangeData =
                    [
                        new(WinStageRank('L'), WinStageRank('A'), true, ""),
                        new(WinStageRank('D'), WinStageRank('A'), true, ""),
                        new(WinStageRank('D'), SlotModule_SymbolRank.WildAll, true, ""),
                    ],
                },
                "WDD HHH LAL PPP AAA"
            },
            {
                new GiveSymbolChangePlayer
                {
                    // The list would turn L into an A, but it is ignored and the forced wild is
                    // used. Its effect name is not used either, so no effect is missing.
                    _ignoreSymbolChangeData = true,
                    _isForceChangeRank = true,
                    forceChangeRank = SlotModule_SymbolRank.WildAll,
                    _EffectName = "",
                    _SymbolChangeData = [new(WinStageRank('L'), WinStageRank('A'), true, "Nothing")],
                },
                "WDD HHH LWL PPP AAA"
            },
        };

    /// <summary>
    /// Symbol numbers start at 1 and the ranks at index 0, hence the 1 taken off.
    /// </summary>
    static SlotModule_SymbolRank WinStageRank(char letter) =>
        RandEngineProxy.ServerSymbolRank(WinStage.Sheet)[WinStage.Sheet.NumberOf(letter) - 1];

    [Theory]
    [MemberData(nameof(Changes))]
    public void Marked_cells_become_what_the_next_window_says_or_the_title_does(SymbolModifier player, string expected)
    {
        _stage.Show.Add(player);
        player.HasOtherEffect = true;
        player._OnStop.To(_ => _heard.Add("end"));
        player._OnPass.To(_ => _heard.Add("pass"));
        // A mark of 0 marks nothing, so the player passes within the call, before the stage runs
        // at all.
        player.Play(Result(0, ("DDD HHH LLL PPP AAA", "100 000 010 000 000")));
        Assert.Equal("pass", string.Join(' ', _heard));

        // The first script holds the marks and the second gives the new symbols; its own marks are
        // not needed.
        player.Play(Result(player.SchemeType, ("DDD HHH LLL PPP AAA", "100 000 010 000 000"), ("WDD HHH LWL PPP AAA", "0")));
        _stage.Stage.Run(3);
        Assert.Equal("DDDHHHLLLPPPAAA", Window); // it waits for the other show
        // With HasOtherEffect set, the change needs this call as well. Until then three seconds of
        // running leave the window as it was.
        player.OtherEffectStop();
        _stage.Stage.Run(3);
        Assert.Equal(expected.Replace(" ", "", StringComparison.Ordinal), Window);
        // Random wild symbols are only shown; what counts comes with the next script.
        Assert.Equal(
            WinStage.Ranks(player is GiveWildPlayer ? "DDD HHH LLL PPP AAA" : expected),
            _stage.Response.WindowSymbolAndAttachementRanks.Select(static cell => cell.Rank)
        );
        Assert.Equal("pass end", string.Join(' ', _heard));
        Assert.Empty(_stage.Stage.Errors);
    }

    /// <summary>
    /// Reels 1 and 2 stand side by side and share one effect for two, told at the first of them.
    /// Reels 1 and 3 are apart and get one each. Three in a row do not fit the effect for two, so
    /// each gets its own. "110" marks two of three cells and makes no wild reel.
    /// </summary>
    [Theory]
    [InlineData("000 111 111 000 000", "two:1")]
    [InlineData("000 111 000 111 000", "any:1 any:3")]
    [InlineData("000 110 000 111 000", "any:3")]
    [InlineData("111 111 111 000 000", "any:0 any:1 any:2")]
    [InlineData("000 110 000 000 000", "")]
    public void Reels_turn_wild_while_all_turn_and_the_others_stop_after_them(string marks, string expected)
    {
        var spin = AddSpinWithWildReels(Entry("any", false), Entry("two", true));
        var stops = new List<int>();
        foreach (var reel in Reels)
            reel._OnFeatureEvent.To(stops.Add);
        var response = Result(Scheme.Wild_Row, ("WWW WWW WWW WWW WWW", marks));
        _stage.Show.Add(new WindowSymbolResult()).Play(response);
        spin._OnStop.To(_ => _heard.Add("end"));
        spin.Play(response);
        _stage.Stage.Run(12);
        // Trim takes off the leading space when no reel turns wild and the end is all that is
        // heard.
        Assert.Equal($"{expected} end".Trim(), string.Join(' ', _heard));
        int[] first = [.. response.Columns(Scheme.Wild_Row)];
        // Wild reels may stop in any order among themselves, so they are sorted before the
        // comparison. The others must follow from left to right: with 1 and 3 wild, 0, 2 and 4.
        Assert.Equal(
            [.. first, .. Enumerable.Range(0, 5).Except(first)],
            [.. stops.Take(first.Length).Order(), .. stops.Skip(first.Length)]
        );

        EffectEvents Entry(string name, bool isForTwo)
        {
            // The entry for two covers a pair of neighbours; the other covers one reel and may be
            // used several times.
            var entry = new EffectEvents
            {
                _EffectName = WinEffects.Hit,
                _Count = isForTwo ? 2 : 1,
                _SpawnSingleAndMoreEffect = !isForTwo,
                _SpawnSingleEffect = isForTwo,
            };
            entry._OnStartEffectOutputIndex.To(reel => _heard.Add($"{name}:{reel}"));
            return entry;
        }
    }

    /// <summary>Each cell has a place of its own for its effect, and a second show waits for nobody. The spin may wait for the effects.</summary>
    [Theory]
    [InlineData(false, "at 0 at 7 end")]
    [InlineData(true, "at 0 0 at 7 7")]
    public void Cells_can_have_places_of_their_own_for_one_show_at_a_time(bool waits, string expected)
    {
        var layout = _stage.Show.Child("Places");
        for (var cell = 0; cell < 15; cell++)
            layout.Child($"{cell}");
        var player = _stage.Show.Add(
            new GiveWildPlayer_V2
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                Layout = layout,
                _EffectName = WinEffects.Hit,
                delayTime = 0.06f,
                _IsEffectStop = waits,
                specialDelayTime = 0.1f,
            }
        );
        player.Init();
        // The place is moved after Init, and the effect of cell 7 must still be found nearest to
        // it.
        layout.Children[7].Position += new Vector3(40, 0, 0);
        // An effect does not say which cell it belongs to, so the nearest place stands for the
        // cell.
        player._OnEveryEffectStart.To(effect =>
            _heard.Add($"at {layout.Children.Index().MinBy(place => Vector3.Distance(place.Item.Position, effect.Owner.Position)).Index}")
        );
        player._OnStopReel.To(cell => _heard.Add($"{cell}"));
        player._OnStop.To(_ => _heard.Add("end"));
        var response = Result(player.SchemeType, ("DDD HHH LLL PPP AAA", "100 000 010 000 000"), ("WDD HHH LWL PPP AAA", "0"));
        var passed = 0;
        player._OnPass.To(_ => passed++);
        player.Play(response);
        // The first show is still running. Each cell is heard once, so this second call starts no
        // effects of its own.
        player.Play(response);
        // This rewrites the scripts of the response that the running show was given. The show
        // still goes on to cells 0 and 7, so it does not need the marks any more.
        player.Play(Result(player.SchemeType, ("DDD HHH LLL PPP AAA", "0")));
        Assert.Equal(1, passed); // there is nothing to wait for
        _stage.Stage.Run(0.6);
        // Without waiting, the end is raised while effects are still seen. With it, each cell is
        // told after its effect has started, and the end is still to come.
        Assert.Equal(expected, string.Join(' ', _heard));
        Assert.Contains(_stage.Window.Show.EffectRoot.Children, static effect => effect.Active);
        // Taking the effects away must also free a spin that waits for them, so in both cases the
        // end is the last thing heard.
        player.AnimationEffectStop();
        Assert.DoesNotContain(_stage.Window.Show.EffectRoot.Children, static effect => effect.Active);
        _stage.Stage.Run(0.1);
        Assert.Equal("end", _heard[^1]);
        Assert.Empty(_stage.Stage.Errors);
    }

    [Fact]
    public void Marked_reels_are_told_before_their_cells_change()
    {
        var player = _stage.Show.Add(new SymbolRowPlayer { _EffectRoot = _stage.Window.Show.EffectRoot, delayTime = 0.1f });
        player._OnRowIndex.To(reel => _heard.Add($"reel {reel}"));
        player._OnEffectIndex.To(cell => _heard.Add($"{cell}"));
        // Cells 0, 1 and 5 are marked. Reel 0 holds two of them but is told once, and both reels
        // are told before the first cell.
        player.Play(Result(player.SchemeType, ("DDD HHH LLL PPP AAA", "110 001 000 000 000")));
        _stage.Stage.Run(1);
        Assert.Equal("reel 0 reel 1 0 1 5", string.Join(' ', _heard));
    }

    [Fact]
    public void Effects_that_are_taken_away_hold_no_spin_up()
    {
        var above = _stage.Window.Show.EffectRoot;
        var (change, grow) = (
            new GiveSymbolChangePlayer { _EffectName = WinEffects.Hit, _EffectRoot = above },
            new WildExpandPlayer { _EffectName = WinEffects.Hit, _EffectRoot = above }
        );
        // WildExpandPlayer works on a given rank; D fills the first reel, which is also the one
        // marked.
        grow.SetSymbolRank(WinStageRank('D'));
        var grown = 0;
        grow._OnExpand.To(_ => grown++);
        // Each player comes with its own way of taking effects away. After it no effect may be
        // left, and the end must be raised once, or the spin would wait for effects that are gone.
        foreach (var (player, takeAway) in ((SymbolModifier, Action)[])[(change, change.StopAllEffect), (grow, grow.DespawnAllEffect)])
        {
            _stage.Show.Add(player)._OnStop.To(_ => _heard.Add("end"));
            player.Play(Result(player.SchemeType, ("DDD HHH LLL PPP AAA", "111 000 000 000 000")));
            _stage.Stage.Run(0.4);
            Assert.Equal(3, above.Children.Count(static effect => effect.Active));
            takeAway();
            _stage.Stage.Run(0.1);
            Assert.DoesNotContain(above.Children, static effect => effect.Active);
            Assert.Equal(["end"], _heard);
            // The next player is compared with a list of its own.
            _heard.Clear();
        }

        // The first reel has three cells with effects, but its growing is told once.
        Assert.Equal(1, grown);

        // A script that changes nothing is no change.
        change.Play(Result(0, ("DDD HHH LLL PPP AAA", "111 000 000 000 000")));
        // The list still holds the cells of the last real change, as a script without marks does
        // not clear it.
        Assert.Equal([0, 1, 2], change.SymbolList);
    }

    /// <summary>The response has the new symbol when the effect has been told, and the spin goes on while the rest of it is played.</summary>
    [Fact]
    public void An_effect_can_stand_in_for_the_symbol_that_changes()
    {
        var (above, symbol) = (_stage.Window.Show.EffectRoot, SlotsMachine.Instance.SymbolAt(0));
        var change = _stage.Show.Add(
            new GiveSymbolChangePlayer
            {
                _EffectName = WinEffects.Hit,
                _EffectRoot = above,
                _isForceChangeRank = true,
                forceChangeRank = SlotModule_SymbolRank.WildAll,
                isSymbolTransparent = true,
                isChangeTiming = true,
            }
        );
        // The rank is looked at while the event is raised: the response still has the D then,
        // hence "True", and holds the wild symbol afterwards.
        change._OnEffectIndex.To(cell => _heard.Add($"{_stage.Response.WindowSymbolAndAttachementRanks[cell].Rank == WinStageRank('D')}"));
        change._OnStop.To(_ => _heard.Add("end"));
        change.Play(Result(change.SchemeType, ("DDD HHH LLL PPP AAA", "100 000 000 000 000")));
        _stage.Stage.Run(0.1);
        // The symbol is hidden as long as the effect stands in for it, or both would be seen at
        // once.
        Assert.True(symbol.Transparent);
        Assert.Equal(SlotModule_SymbolRank.WildAll, _stage.Response.WindowSymbolAndAttachementRanks[0].Rank);
        var effect = above.Find<Effect>()!;
        // The end of the animation is raised by hand, so that the test does not depend on the
        // effect's length.
        effect.OnAnimationEnd.Raise();
        _stage.Stage.Run(0.05);
        Assert.Equal(["True", "end"], _heard);
        // The symbol is seen again and the step is over, while the effect itself is still active.
        Assert.Equal((false, true), (symbol.Transparent, effect.Owner.Active));
    }

    [Fact]
    public void Effects_are_drawn_with_their_rows()
    {
        var above = _stage.Window.Show.EffectRoot;
        var notes = _stage.Show.Add(new SymbolPositionEffectPlayer { _effectName = WinEffects.Hit, _effectRoot = above });
        var layers = _stage.Show.Add(
            new ReSetSiblingIndexPlayer { _effectRoot = above, _ZorderRoot = [.. "012".Select(row => above.Child($"{row}"))] }
        );
        // The cells come out of order on purpose. The row is the remainder of cell / 3: 3 goes to
        // row 0, while 7, 1 and 4 go to row 1 and must be sorted there. Row 2 stays empty.
        foreach (var cell in (int[])[7, 1, 3, 4])
            notes.Play(cell);
        layers.changeZorder();
        Assert.Equal(
            ["3", "1 4 7", ""],
            layers._ZorderRoot.Select(static row => string.Join(' ', row.Children.Select(static effect => effect.Get<Effect>()!.Zorder)))
        );
    }

    /// <summary>They hang on all reels, or where somebody wants them.</summary>
    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 1)]
    public void Ribbons_cover_the_reels(bool haveOwnPlace, int expected)
    {
        var above = _stage.Window.Show.EffectRoot;
        // One place of its own gives one ribbon; without any, each of the five reels gets one.
        var ribbons = haveOwnPlace
            ? new AddRibbonsWildEffect
            {
                EffectName = [WinEffects.Hit],
                _EffectRoot = above,
                _ReelPos = [_stage.Show],
            }
            : new AddRibbonsWildEffect { EffectName = [WinEffects.Hit], _EffectRoot = above };
        _stage.Show.Add(ribbons)._OnStop.To(() => _heard.Add("end"));
        ribbons.WildPlay(_stage.Response);
        // The ribbons are there as soon as WildPlay returns, before the stage runs.
        Assert.Equal(expected, above.Children.Count(static effect => effect.Active));
        _stage.Stage.Run(3);
        Assert.Equal(["end"], _heard);
    }

    /// <summary>What the lines play over a covered reel leaves its symbol out, and the reel's place lies above the others.</summary>
    [Fact]
    public void A_covered_reel_lies_above_the_others_while_its_lines_are_shown()
    {
        var (places, covers) = (_stage.Show.Child("Places"), _stage.Show.Child("Covers"));
        var lines = _stage.Show.Add(
            new LinePayResultsPlayer
            {
                Show = _stage.Window.Show,
                Lines = _stage.Window.Lines,
                hasFrameAndEffectDifferent = true,
                _LinePayStruct = new() { _FrameEffectName = WinEffects.Hit },
            }
        );
        // Covers and places are listed in the order of the reels, so index 1 in either list
        // belongs to reel 1.
        var full = _stage.Show.Add(
            new ReelFullPlayer
            {
                ReelFullDuration = 0,
                Scheme = Scheme.Wild_Row,
                ReelFulls = [.. Reels.Select(reel => covers.Child($"{reel.Place}").Add(new ReelFull()))],
                ReelPos = [.. Reels.Select(reel => places.Child($"{reel.Place}"))],
            }
        );
        foreach (var cover in full.ReelFulls)
            cover.Owner.Active = false;
        _stage.Stage.Step();
        // Reel 1 is marked in full and gets covered. The line set next runs through cells 0, 3 and
        // 6, and cell 3 is the top cell of that reel.
        full.Play(Result(Scheme.Wild_Row, ("DDD HHH LLL PPP AAA", "000 111 000 000 000")));
        _stage.Response.LinePayResults = [_stage.Line(40, 0, 3, 6)];
        lines.Play(_stage.Response);
        _stage.Stage.Run(0.2);
        full.FairyHitPosX();
        // The last child lies above the others, so the place of the covered reel has to be moved
        // to the end.
        Assert.Equal("1", places.Children[^1].Name);
        // Sorted by Zorder, the hits follow the line from left to right, and the middle one, over
        // the cover, is of the other kind.
        Assert.Equal([false, true, false], lines.Hits.OrderBy(static hit => hit.Get<Effect>()!.Zorder).Select(static hit => hit.HitType));
        Assert.Empty(_stage.Stage.Errors);
    }

    [Fact]
    public void A_cover_steps_back_when_nothing_below_it_has_won()
    {
        var cover = Reels[1].Owner.Child("Cover").Add(new ReelFull());
        // All window symbols go dark, and the cover with them.
        SlotsMachine.Instance.SlotModule_BlackWindowSymbols(true);
        Assert.True(IsDim());
        // One bright symbol out of the reel's three is enough to light the cover up again.
        Reels[1].GetWindowSymbols()[2].Black = false;
        Assert.False(IsDim());
        Assert.Empty(_stage.Stage.Errors);

        bool IsDim()
        {
            // The cover follows its symbols when the stage steps, so the tint must not be read
            // before that.
            _stage.Stage.Step();
            return cover.Get<Zelk.Engine.Group>()!.Tint.Red < 1;
        }
    }

    [Fact]
    public void A_symbol_grows_by_its_own_effect_and_is_looked_at()
    {
        // The effect listed for the symbol is used before _EffectName. That one names no effect,
        // and the empty error list shows that it was not asked for.
        var player = _stage.Show.Add(
            new SymbolExpandPlayer
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _SymbolChangeData = [new(WinStageRank('H'), WinEffects.Hit)],
                _EffectName = "Nothing",
                delayTime = 2,
            }
        );
        player.SetSymbolRank(WinStageRank('H'));
        player._OnEffectIndex.To(cell => _heard.Add($"{cell}"));
        player._OnStop.To(_ => _heard.Add("end"));
        // The mark lies on cell 0, a D, but the rank set above is H. The mark makes the show run,
        // and the rank picks the cells: 3, 4 and 5.
        player.Play(Result(player.SchemeType, ("DDD HHH LLL PPP AAA", "100 000 000 000 000")));
        // Just short of the two seconds of delayTime: the cells have been told, but the end has
        // not. Half a second later it has.
        _stage.Stage.Run(1.8);
        Assert.Equal("3 4 5", string.Join(' ', _heard));
        _stage.Stage.Run(0.5);
        Assert.Equal("3 4 5 end", string.Join(' ', _heard));
        Assert.Empty(_stage.Stage.Errors);
    }

    [Fact]
    public void One_effect_can_serve_any_number_of_wild_reels()
    {
        var spin = _stage.AddSpin();
        var wild = _stage.Show.Add(
            new GiveWildReelPlayer
            {
                _EffectName = WinEffects.Hit,
                HasOtherEffect = true,
                delayTime = 0.1f,
                _EffectRoot = _stage.Window.Show.EffectRoot,
            }
        );
        wild._OnEffectStart.To(_ => _heard.Add("start"));
        wild._OnEffectEnd.To(_ => _heard.Add("end"));
        wild._StopReelSpin.To(reel => _heard.Add($"{reel}"));
        // The spin hands its wild reels to the player and waits. Without the release on _OnStop
        // below, the remaining reels would never stop.
        spin.WaitSpecialEffect = true;
        spin._OnPlaySpecialEffect.To(wild.Play);
        wild._OnStop.To(_ => spin.StopSpecailEffectStop());
        var response = Result(Scheme.Wild_Row, ("WWW WWW WWW WWW WWW", "000 111 000 111 111"));
        _stage.Show.Add(new WindowSymbolResult()).Play(response);
        spin.Play(response);
        _stage.Stage.Run(4);
        // The spin has been running for four seconds, yet no effect starts before the other show
        // is reported as over.
        Assert.Empty(_heard); // it waits for the other show
        wild.OtherEffectStop();
        _stage.Stage.Run(10);
        // Three reels are wild, but the effect starts and ends once, and then they stop from left
        // to right.
        Assert.Equal("start end 1 3 4", string.Join(' ', _heard));
        Assert.DoesNotContain(Reels, static reel => reel.IsSpin);
    }

    /// <summary>Its picture may be seen for longer. The other show may be over when this one begins.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_wild_reel_stops_when_its_effect_ends_or_already_when_that_covers_it(bool isEarly)
    {
        var above = _stage.Window.Show.EffectRoot;
        // The first kind lets its reel go before its effect has been seen to the end; the V2 kind
        // holds it until then.
        var wild = isEarly
            ? new GiveWildReelPlayer
            {
                _EffectName = WinEffects.Hit,
                HasOtherEffect = true,
                _EffectRoot = above,
            }
            : new GiveWildReelPlayer_V2 { _EffectNames = [new() { _EffectName = WinEffects.Hit, _Count = 1 }], _EffectRoot = above };
        // The other show is reported as over from within the start event, so the player must not
        // miss a report that comes this early.
        _stage.Show.Add(wild)._OnStart.To(_ => wild.OtherEffectStop());
        wild._StopReelSpin.To(reel => _heard.Add($"{reel}"));
        var response = Result(Scheme.Wild_Row, ("WWW WWW WWW WWW WWW", "000 111 000 000 000"));
        _stage.Show.Add(new WindowSymbolResult()).Play(response);
        // There is no SpinPlayer here: the reel is set spinning by hand, and the wild player alone
        // has to stop it.
        Reels[1].StartSpin();
        _stage.Stage.Run(0.5);
        wild.Play(response);
        _stage.Stage.Run(0.1);
        above.Find<Effect>()!.OnAnimationEnd.Raise();
        // The animation has just been reported as ended and the stage has not run since. The early
        // kind has let its reel go by now, the other has not.
        Assert.Equal(isEarly ? 1 : 0, _heard.Count);
        _stage.Stage.Run(3);
        // Either way the reel is told once, not again when the effect itself is over.
        Assert.Equal(["1"], _heard);
        Assert.False(Reels[1].IsSpin);
    }

    /// <summary>While they start, while the first effect runs, or when it has ended and is still seen.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(1.9)]
    public void Wild_reels_also_stop_for_a_player_who_presses_stop_and_nothing_lies_over_them(double after)
    {
        // The delay of 9 is longer than the whole test, which runs for at most 1.9 + 2 = 3.9
        // seconds, so the effect cannot be gone by running out; pressing stop has to remove it.
        var spin = AddSpinWithWildReels(
            new EffectEvents
            {
                _EffectName = WinEffects.Hit,
                _SpawnSingleAndMoreEffect = true,
                _DelayTime = 0.6f,
                _effectDelayTime = 9,
                _WaitAllStopReel = true,
            }
        );
        spin.Play(Result(Scheme.Wild_Row, ("WWW WWW WWW WWW WWW", "000 111 000 111 000")));
        _stage.Stage.Run(after);
        spin.Skip = true;
        _stage.Stage.Run(2);
        Assert.DoesNotContain(Reels, static reel => reel.IsSpin);
        Assert.DoesNotContain(_stage.Window.Show.EffectRoot.Children, static effect => effect.Active);
    }

    /// <summary>
    /// Joins a spin to a player of wild reels, in the way a title does: the spin starts the player
    /// and then waits for it.
    /// </summary>
    SpinPlayer AddSpinWithWildReels(params EffectEvents[] effects)
    {
        var spin = _stage.AddSpin();
        var wild = _stage.Show.Add(
            new GiveWildReelPlayer_V2
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _EffectNames = effects,
                CanSkipAnimation = true,
            }
        );
        spin.WaitSpecialEffect = true;
        spin._OnPlaySpecialEffect.To(wild.Play);
        wild._OnStop.To(_ => spin.StopSpecailEffectStop());
        // When no reel is wild the player passes instead of stopping. This has to release the spin
        // too, or it would wait forever.
        wild._OnPass.To(_ => spin.StopSpecailEffectStop());
        return spin;
    }

    [Fact]
    public void A_title_can_say_in_which_order_reels_stop_and_which_it_stops_itself()
    {
        var (spin, stops) = (_stage.AddSpin(), new List<int>());
        foreach (var reel in Reels)
            reel._OnFeatureEvent.To(stops.Add);
        // The reels in the order in which they are to stop, unlike StopReelOrder below, which
        // gives each reel its turn.
        spin.StopOrder = static _ => [.. new[] { 4, 0, 1, 3, 2 }.Select(static place => Reels[place])];
        // The spin leaves reel 1 alone, so it keeps turning after all the others have stopped.
        spin.Keeps = static (_, reel) => reel.Place == 1;
        var response = Result(0, ("DDD HHH LLL PPP AAA", "0"));
        _stage.Show.Add(new WindowSymbolResult()).Play(response);
        spin.Play(response);
        _stage.Stage.Run(4);
        Assert.True(Reels[1].IsSpin);
        Reels[1].StopSpin();
        _stage.Stage.Run(1);
        // The order 4, 0, 1, 3, 2 without reel 1, which comes last because it was stopped by hand.
        Assert.Equal([4, 0, 3, 2, 1], stops);

        stops.Clear();
        (spin.StopOrder, spin.Keeps) = (null, null);
        // The stage's own listen player is taken away, so that the one added next alone decides
        // the order.
        _stage.Show.Get<ReelListenPlayer>()!.Remove();
        // The list gives each reel its turn: reel 0 is third (2), reel 1 first (0), reel 2 second
        // (1), reel 3 last (4) and reel 4 fourth (3). So they stop as 1, 2, 0, 4, 3.
        var listen = _stage.Show.Add(new PachiReelListenPlayer { StopReelOrder = [2, 0, 1, 4, 3] });
        spin._OnListen.To(listen.Play);
        spin.Play(response);
        _stage.Stage.Run(4);
        Assert.Equal([1, 2, 0, 4, 3], stops);

        // A player in a hurry sees their order, too.
        stops.Clear();
        (spin.Skip, spin._StopSpinDuration, listen.StopReelOrder) = (true, 1, [2, 0, 1, 4, 3]);
        spin.Play(response);
        // The run is cut off while two reels still turn. Three have stopped, in the given order,
        // so skipping does not stop all of them at once.
        _stage.Stage.Run(2.8);
        Assert.Equal([1, 2, 0], stops);
    }

    /// <summary>The reels stop on one wild symbol, and the next script turns it into another.</summary>
    [Theory]
    [InlineData(false, "W 1")]
    [InlineData(true, "S 1")]
    public void A_wild_reels_effect_may_be_that_of_the_next_script(bool isNext, string expected)
    {
        // Each entry is tied to one rank, W or S, and with _CheckEffectRank the one that fits the
        // symbol is played. _CheckDllIndex decides which script that symbol is taken from: the one
        // the reels stop on (W) or the next (S).
        var player = _stage.Show.Add(
            new GiveWildReelPlayer_V2
            {
                _EffectRoot = _stage.Window.Show.EffectRoot,
                _CheckEffectRank = true,
                _CheckDllIndex = new(isNext),
                _EffectNames = [.. "WS".Select(Entry)],
            }
        );
        var response = Result(Scheme.Wild_Row, ("WWW HHH LLL PPP AAA", "111 000 000 000 000"), ("SSS HHH LLL PPP AAA", "0"));
        player.Play(response);
        _stage.Stage.Run(3);
        // One entry alone is heard, with a count of 1 for the single wild reel.
        Assert.Equal([expected], _heard);

        EffectEvents Entry(char letter)
        {
            var entry = new EffectEvents
            {
                _EffectName = WinEffects.Hit,
                _Count = 1,
                _EffectRank = WinStageRank(letter),
            };
            entry._OnEffectCount.To(count => _heard.Add($"{letter} {count}"));
            return entry;
        }
    }
}
