/*
 * Checks single components of many titles by hooking their events and comparing what was heard or
 * shown with what is expected. Each test seats a player with Evening.Sit, gets components out of
 * the scene with Find, and then either calls them with responses made by hand or sets Server.Wish,
 * spins and waits until the evening is ready again. The components read singletons such as
 * GameProxy.Instance and SlotsMachine.Instance, so ShownResponse has to be set before the calls
 * that show it, and a wish before its spin. Within a test, later parts go on from the state that
 * earlier ones have left.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;
using Zelk.Sheets;

namespace Zelk.Game.Tests;

/// <summary>What titles can do besides, and no scene of theirs needs at present.</summary>
public sealed class TitlePieceTests
{
    /// <summary>
    /// The lake's engine is started by hand with and without kept data, and its numbers are turned
    /// into cells and back. The second half needs no spin: it hides and shows a lantern and asks
    /// which windows are of one kind.
    /// </summary>
    [Fact]
    public void An_engine_on_this_machine_hears_what_floats_on_the_lake()
    {
        using var evening = new Evening().Sit("Elsavor");
        foreach (var (name, function) in SlotEngine.Of(ElsavorSheet.Sheet.Id))
            RandEngineProxy.Instance.Engine[name] = function;
        var (lake, heard) = (Find<Elsavor_CustomizedRandEngine>(evening), new List<string>());
        lake._OnInit.To(_ => heard.Add("new"));
        lake._OnInitLoadData.To(_ => heard.Add("kept"));
        lake._OnInitCustomizedData.To(input => heard.Add($"{input.Int("times_record")} before"));
        lake._OnCustomizedData.To(input => heard.Add($"bet {input.Int("layer_high_rank")}"));
        lake.InitRandomEngine();
        var floating = lake.CellToRisingRoll(
            new()
            {
                ["cells_fg_times"] = new List<object?> { 0, 8, 0 },
                ["cells_score"] = new List<object?> { 2 * PayTable.Instance.Bet, 0, 0 },
            }
        );
        // One number tells what floats in a cell: the amount of 2 bets has become 3, the 8 games
        // 21, and an empty cell stays 0.
        Assert.Equal([3, 21, 0], floating.List<int>("rising_roll"));
        var cells = lake.RisingRollToCell(floating);
        Assert.Equal([0, 8, 0], cells.List<int>("cells_fg_times"));
        // An amount goes in, but multiples of the bet come out: 2 × Bet was given above, and 2 is
        // read here.
        Assert.Equal([2, 0, 0], cells.List<double>("cells_score"));

        lake.GetCustomizedData(new() { ["mg_reserve"] = new Dictionary<string, object?> { ["times_record"] = 5 } });
        evening.Spin();
        evening.WaitFor("the end", () => evening.IsReady, 60);
        // What the first start, the record of 5 and the real spin have told is dropped, so that
        // the list holds just the three calls that follow.
        heard.Clear();
        // Taking over the spin tells its bet and keeps its data, so the next start finds them and
        // says "kept". Once RemoveSaveData has run, the very same start says "new". Any other
        // order of these calls changes the words.
        lake.SetSpinCustomizedData(GameProxy.Instance.SlotModule_Response!);
        lake.InitRandomEngine();
        Elsavor_CustomizedRandEngine.RemoveSaveData();
        lake.InitRandomEngine();
        Assert.Equal([$"bet {PlayerProxy.Instance.ChildBetLevel}", "kept", "new"], heard);

        var lanterns = Find<Elsavor_LanternController>(evening);
        var lantern = lanterns.CreateLantern(0);
        lantern.SetFgTimes(8);
        Assert.Equal((8, 0), (lantern.FgTimes, lantern.Score));
        lanterns.CloseWinLantern(0);
        // Closing only shrinks the lantern to 0 and doesn't take it away, so opening brings the
        // same object back at 1.
        Assert.Equal(0, lantern.Owner.LocalScale.X);
        lanterns.OpenWinLanterns(0);
        Assert.Equal(1, lantern.Owner.LocalScale.X);

        // The sky lights up for a window of one kind, and wild symbols count as any; but not for those alone.
        var numbers = RandEngineProxy.Instance.SymbolRankParameter.ToLookup(static symbol => symbol.Value, static symbol => symbol.Key);
        // Several numbers may lead to the same rank, hence the lookup; First takes one of them and
        // would throw if a rank had none.
        var (wild, king, queen) = (
            numbers[SlotModule_SymbolRank.WildAll].First(),
            numbers[SlotModule_SymbolRank.King].First(),
            numbers[SlotModule_SymbolRank.Queen].First()
        );
        // King, wild, king is full. King and queen differ, and two wilds have no kind of their
        // own. Wild before king isn't full either, so it matters here that a king leads.
        Assert.Equal(
            [true, false, false, false],
            new[] { [king, wild, king], [king, queen], [wild, king], new[] { wild, wild } }.Select(IsFull)
        );
        Assert.Empty(evening.Stage.Errors);

        // The symbols go into the second of two scripts and the first is left blank, so the check
        // has to read the later window.
        static bool IsFull(int[] symbols) =>
            Elsavor_AllPlateEffectPlayer.CheckKindOfKind(new() { SCRIPT_DATA_ST = [new(), new() { symbol = symbols }] });
    }

    /// <summary>They rise a row with each spin, and whoever hurries finds them there; above the window they are gone.</summary>
    [Fact]
    public void Lanterns_rise_out_of_the_window()
    {
        using var evening = new Evening().Sit("Elsavor");
        var (lanterns, rises) = (Find<Elsavor_LanternController>(evening), 0);
        lanterns._OnLanternUp.To(() => rises++);
        // Whatever floated there when he sat down is removed; otherwise Seen could find more than
        // the one lantern of this test.
        lanterns.DespawnLanterns();
        var (rows, reels) = (SlotsMachine.Instance.SlotModule_WindowRowCount, SlotsMachine.Instance.SlotModule_WindowColumnCount);
        // Cells are counted row by row here, so (rows − 1) × reels is the first cell of the lowest
        // row, and row × reels the same reel further up.
        var spin = new SlotModule_SlotsResponse { SCRIPT_DATA_ST = [new() { sp = Floating((rows - 1) * reels) }] };
        lanterns.SetSpinLanternItems(spin);
        // No cell has the number −1, so each further spin brings nothing new, and what is seen
        // later must be the first lantern, moved.
        spin.SCRIPT_DATA_ST = [new() { sp = Floating(-1) }];
        for (var row = rows - 1; row >= 0; row--)
        {
            evening.Stage.Run(1);
            Assert.Equal(lanterns.PlaceOf(row * reels), Assert.Single(Seen()).Owner.AnchoredPosition);
            lanterns.SetSpinLanternItems(spin);
            // On even rows the rise is cut short, on odd ones it runs by itself. Both must end at
            // the place that the next turn checks.
            if (row % 2 == 0)
                lanterns.SkipLanternUp();
            evening.Stage.Run(0.1);
            evening.Stage.SavePicture($"out/lantern-{row}.png");
        }

        evening.Stage.Run(1);
        Assert.Empty(Seen());
        // One rise belongs to the first spin and one to each turn of the loop: with 3 rows that is
        // 1 + 3 = 4. The last of them carries the lantern out of the window.
        Assert.Equal(rows + 1, rises);
        Assert.Empty(evening.Stage.Errors);

        // Only lanterns that carry games are counted, since a cell without any has FgTimes of 0.
        IEnumerable<Elsavor_LanternItem> Seen() => lanterns.Root.FindAll<Elsavor_LanternItem>().Where(static item => item.FgTimes > 0);

        Dictionary<string, object?> Floating(int cell) =>
            new()
            {
                ["cells_fg_times"] = Enumerable.Range(0, rows * reels).Select(object? (i) => i == cell ? 8 : 0).ToList(),
                ["cells_score"] = Enumerable.Repeat<object?>(0, rows * reels).ToList(),
            };
    }

    /// <summary>Amounts are paid one after the other, and games all at once. A cell can carry both.</summary>
    [Fact]
    public void Lanterns_that_were_caught_pay_in_their_order()
    {
        using var evening = new Evening().Sit("Elsavor");
        var (lanterns, heard) = (Find<Elsavor_LanternController>(evening), "");
        // The test adds a player of its own, which borrows Show from the one in the scene. Only
        // this one is hooked and played, so nothing else writes into heard.
        var prizes = lanterns.Owner.Add(
            new Elsavor_LanternPrizePayResultPlayer { Lanterns = lanterns, Show = Find<Elsavor_LanternPrizePayResultPlayer>(evening).Show }
        );
        lanterns.DespawnLanterns();
        lanterns.InitLanternItems(
            new()
            {
                ["sp"] = new Dictionary<string, object?>
                {
                    ["cells_fg_times"] = new List<object?> { 8, 0, 5 },
                },
            }
        );
        // The second call adds to the first and doesn't replace it. Cell 0 then holds 8 games and
        // 300, cell 1 holds 200 and cell 2 holds 5 games.
        lanterns.InitLanternItems(
            new()
            {
                ["cellsScore"] = new List<object?> { 300, 200 },
            }
        );
        // While a line is shown, none hangs over its symbols.
        GameProxy.Instance.ShownResponse = new() { LinePayResults = [new() { Position = [0] }] };
        lanterns.CloseAllWinLanterns();
        // Two lanterns hang in cell 0, one for its games and one for its amount, and both have to
        // shrink.
        Assert.Equal([0, 0], lanterns.FindAll(0).Select(static lantern => lantern.Owner.LocalScale.X));
        lanterns.OpenAllWinLanterns();
        prizes._OnBeforeWinEffect.To(cell => heard += $"{cell} ");
        prizes._OnWinPrize.To(prize => heard += $"pays {prize} ");
        prizes._OnAfterWinEffect.To(_ => heard += "| ");
        prizes._OnFGTimes.To(games => heard += $"{games} games");
        var (rows, king) = (SlotsMachine.Instance.SlotModule_WindowRowCount, SlotModule_SymbolRank.King);
        var spin = new SlotModule_SlotsResponse
        {
            FeatureGameResult =
            [
                new()
                {
                    // Lantern cells run along the rows, but a Position runs down the reels: cells
                    // 0, 1 and 2 of the top row are 0, rows and 2 × rows here. They are listed
                    // backwards, and yet the payment begins at 0.
                    Position = [2 * rows, rows, 0],
                    LineSymbolRanks = [king, king, king],
                    Prize = 500,
                    PlayTimes = 13,
                },
            ],
        };
        var ended = false;
        prizes._OnStop.To(_ => ended = true);
        prizes.Play(spin);
        Assert.True(evening.Stage.RunUntil(() => heard.Contains("games")));
        evening.Stage.Run(0.4);
        evening.Stage.SavePicture("out/lanterns-caught.png");
        Assert.True(evening.Stage.RunUntil(() => ended));
        // Cell 0 comes up twice because it carries both. First 300 and 200 are paid, each closed
        // by a bar; then the two cells with games are named together, and their 8 + 5 = 13 games
        // are told once.
        Assert.Equal($"0 pays 300 | {rows} pays 200 | 0 {2 * rows} 13 games", heard);
        Assert.Equal(500, spin.CurrentScore);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Jackpot pools, automatic play, a reel, the lines and a fever taken up again are tried in one
    /// sitting. The pools of his room keep what each step has written, so those steps can't change
    /// places.
    /// </summary>
    [Fact]
    public void The_bar_knows_what_the_street_has_gathered_and_whether_it_plays_by_itself()
    {
        using var evening = new Evening().Sit("Lumo38");
        var (game, jackpots, view, heard) = (
            Lumo38GameController.Instance,
            Lumo38JackpotProxy.Instance,
            Lumo38UIController.Instance,
            new List<string>()
        );
        evening.WaitFor("the street's jackpot", () => jackpots.ServerJackpotScore > 0);
        Assert.True(jackpots.ServerPreviousJackpotScore > 0);
        Assert.Equal([0, 1, 2], jackpots._JackpotItem.Select(static item => item.Index));
        game._OnAuto.To(() => heard.Add("begin"));
        game._OnAutoStop.To(() => heard.Add("end"));
        game.AutoStatus();
        GameProxy.Instance.AutoCurrentCount = 3;
        game.AutoStatus();
        // No AutoStatus follows, so the "end" has to come from the count itself when it falls to
        // 0.
        GameProxy.Instance.AutoCurrentCount = 0;
        Assert.Equal(["begin", "end"], heard);
        var reel = SlotsMachine.Instance.SlotModule_Reels[0];
        var passing = RandEngineProxy.ServerSymbolRank(Lumo38Sheet.Sheet)[..4];
        reel.PrepareSpinRanks([.. passing.Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))]);
        foreach (var _ in passing)
            reel.TurnSymbol();
        // Four ranks were laid in and the reel turned once for each; the front then shows the
        // first ReelSymbolCount of them in their order. The range would throw for a reel with more
        // than four.
        Assert.Equal(passing[..reel.ReelSymbolCount], reel.FrontSymbols.Select(static symbol => symbol.Rank));
        var (room, near) = (PlayerProxy.Instance.BetLevel, view.Owner.Child("Near"));
        // The sign climbs to the last list before it turns to the next one.
        var goal = Here(jackpots.Lumo38_NextJackpots);
        jackpots.ServerJpList([
            new Dictionary<string, object?>
            {
                ["gameId"] = jackpots.GameID,
                ["room"] = room,
                ["lumo38Jp"] = 9e9,
            },
        ]);
        evening.Stage.Run(0.1);
        Assert.Equal((9e9, goal), (jackpots.ServerJackpotScore, Here(jackpots.Lumo38_NextJackpots)));
        // 1e12 is more than the 9e9 in the pool, so the sign is held at the pool's score.
        jackpots.SetPreviousJackpot(room, 1e12);
        Assert.Equal(jackpots.ServerJackpotScore, Here(jackpots.Lumo38_CurrentJackpots));
        // 5 lies below the pool, so the sign starts there and takes 9e9 as its next goal. The
        // tolerance of 100 below leaves room for a climb that has already begun.
        jackpots.SetPreviousJackpot(room, 5);
        Assert.Equal(5, Here(jackpots.Lumo38_CurrentJackpots), 100.0);
        Assert.Equal(jackpots.ServerJackpotScore, Here(jackpots.Lumo38_NextJackpots));
        var almost = near.Add(
            new Lumo38JackpotPlayer
            {
                _JackpotDelayTime = 0,
                _JackpotEffectRoot = near,
                Signs = jackpots.Owner,
                _JackpotEffect = Lumo38JackpotPlayer.Won,
                _JackpotLoseEffect = Lumo38JackpotPlayer.Lost,
            }
        );
        almost._OnSkip.To(_ => heard.Add("near"));
        almost._OnStop.To(_ => heard.Add("won"));
        // With jpStatus set and a response that holds nothing, the player has to leave through
        // _OnSkip. "near" as the last word shows that no "won" came after it.
        game.GameData.jpStatus = true;
        almost.Play(new());
        evening.Stage.Run(1.5);
        Assert.Equal("near", heard[^1]);
        view.SetWin(50);
        view.SetWinZero();
        Assert.Equal((0, game.GameData.curFeverTimes, game.GameData.nextFeverTimes), (view.Win, game.CurFeverTimes, game.NextFeverTimes));

        // Kings that lie anywhere win a jackpot, too.
        var lines = Find<Lumo38LinePayResultPlayer>(evening);
        // The feature result lies on cells 2 and 7 without any line. The line result is ranked as
        // a king although its only symbol is wild, so the rank must decide and not the symbols.
        GameProxy.Instance.ShownResponse = new()
        {
            FeatureGameResult = [new() { Position = [2, 7], LineSymbolRanks = [SlotModule_SymbolRank.King, SlotModule_SymbolRank.King] }],
            LinePayResults =
            [
                new()
                {
                    Rank = SlotModule_SymbolRank.King,
                    LineIndex = 3,
                    Position = [1],
                    LineSymbolRanks = [SlotModule_SymbolRank.WildAll],
                },
            ],
        };
        // Both lists hold one result, at index 0. Asked for 2 and 1, the player finds none and
        // must leave lines and crowns dark.
        lines.PlayJackpotPayResult(2);
        lines.PlayJackpotPayResult(1);
        Assert.DoesNotContain(lines._Objects.Concat(lines.Lines), static shown => shown.Active);
        lines.PlayJackpotPayResult(0);
        Assert.Equal(lines.Lines[3], Assert.Single(lines.Lines, static line => line.Active));
        // The crowns stand in the order of the window's cells, so the lit ones have the same
        // numbers as the Position of the feature result.
        Assert.Equal([2, 7], lines._Objects.Index().Where(static crown => crown.Item.Active).Select(static crown => crown.Index));

        // Whoever comes back into a fever goes on with it, at its bet.
        var bells = 0;
        view._OnBell.To(left => bells = left);
        Lumo38GameProcessor.Instance._OnFeverGame.To(() => heard.Add("fever"));
        // The 3 games are looked up under the current bet, written as text. The bells that are
        // told last are 7, out of next_fever_remain and not the 9 of cur_fever_remain; and the bet
        // can't be changed while the fever runs.
        game.InitDic(
            new()
            {
                ["reel"] = JsonText.ReadMap("""{"script":[{"sp":{"cur_fever_remain":[0,0,9,0,8],"next_fever_remain":[0,0,7,0,6]}}]}"""),
                ["symbolRecord"] = new Dictionary<string, object?>
                {
                    ["betExternalInfo"] = new Dictionary<string, object?>
                    {
                        [$"{PayTable.Instance.Bet}"] = new Dictionary<string, object?> { ["nextFeverTimes"] = 3 },
                    },
                },
            }
        );
        Assert.Equal(("fever", 3, 7, false), (heard[^1], view.FeverGameTimes, bells, view._BetGroup.GroupEnable));
        Assert.Empty(evening.Stage.Errors);

        double Here(Lumo38JackpotProxy.Lumo38Jackpot[] pools) => Array.Find(pools, pool => pool.BetLevel == room).Score;
    }

    /// <summary>
    /// One sitting goes from the worth of cards on a spinning reel through scores, wild reels, a
    /// moving text and copied symbols to the count of dives. A reel has to be at rest again before
    /// the window is filled anew.
    /// </summary>
    [Fact]
    public void Cards_at_the_lido_are_worth_what_last_passed_there_and_can_be_struck_reel_by_reel()
    {
        using var evening = new Evening().Sit("Olvatrix");
        var (machine, data, scores) = (
            SlotsMachine.Instance,
            Olvatrix_MonoSingletonGameData.Instance,
            Find<Olvatrix_ScoreEffectPlayer>(evening)
        );
        var item = machine.SlotModule_Reels[1].Symbols[^1].Owner.Get<Olvatrix_SymbolRankOtherSetting>()!;
        var written = 0;
        item._SetScore.To(score => written = score);
        // The worth of all 40 places is copied once. Later, when the ribbon is drawn anew, this
        // array still has the old numbers.
        int[] strip = [.. Enumerable.Range(0, 40).Select(place => data.GetMagnification(1, 0, place, 0))];
        var card = Array.FindIndex(strip, static worth => worth > 0);
        // The item keeps as many places as its MagnificationList is long. That many calls push
        // everything older out, so the result is the same whichever entry it reads.
        for (var place = 0; place < item.MagnificationList.Count; place++)
            item.SetReelMode(1, 0, card, 0);
        item.Play(SlotModule_SymbolRank.ScatterA);
        Assert.Equal(0, written); // it lies still
        var reel = machine.SlotModule_Reels[1];
        // The reel is given what it shows already as the symbols to stop on, before it is set
        // going.
        reel.FinalSymbols = reel.FrontSymbols;
        reel.StartSpin();
        item.Play(SlotModule_SymbolRank.ScatterA);
        // The worth is told in tenths of the bet: a card of 25 at a bet of 100 is written as 100 ×
        // 25 / 10 = 250.
        Assert.Equal((int)(PayTable.Instance.Bet * strip[card] / 10), written);
        // Now places worth 0 fill the list. With no card to read, the item falls back to twice the
        // bet.
        for (var place = 0; place < item.MagnificationList.Count; place++)
            item.SetReelMode(1, 0, Array.IndexOf(strip, 0), 0);
        item.Play(SlotModule_SymbolRank.ScatterA);
        Assert.Equal((int)PayTable.Instance.Bet * 2, written); // no card has passed
        evening.Stage.Run(1);
        reel.StopSpin();
        evening.Stage.Run(2);

        // What the judges said last, one after the other.
        data.ReconnectInit(
            new()
            {
                ["symbolRecord"] = new Dictionary<string, object?>
                {
                    ["mg"] = new Dictionary<string, object?>
                    {
                        ["symbol"] = Enumerable
                            .Range(0, 15)
                            .Select(static object? (cell) => cell is 1 or 8 ? OlvatrixSheet.Sheet.NumberOf('S') : 1)
                            .ToList(),
                        ["scatterScore"] = new List<object?> { 500, 1200 },
                    },
                },
            }
        );
        // Scatters lie on cells 1 and 8, which makes two, and ScoreOf(3) gives 1200, the later of
        // their two scores.
        Assert.Equal((2, 1200), (data.ReelScatterIndex.Length, data.ScoreOf(3)));
        Assert.NotEmpty(data.LastRollResult);
        item.FinalSymbolIndex = 0;
        // Each play takes the next score: first 500, then 1200. So the last one is written, and
        // the index has gone from 0 to 2.
        item.Play(SlotModule_SymbolRank.ScatterA);
        item.Play(SlotModule_SymbolRank.ScatterA);
        Assert.Equal((1200, 2), (written, data.ScatterScoreIndex));
        item.FinalSymbolIndex = -1;

        machine.SlotModule_Initialize([.. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.ScatterA), 20)]);
        scores.PlayHitScoreByReelIndex(1);
        scores.PlayWinScoreByReelIndex(2);
        Assert.Equal(2, scores._ScoreEffectRoot.FindAll<DynamicEffect>().Count());
        GameProxy.Instance.ShownResponse = new() { FeatureGameResult = [new() { Position = [0, 4, 8], LineSymbolRanks = [] }] };
        scores.AnimationEffectStop();
        scores.PlayWinScore();
        // Three cells are won, 0, 4 and 8. The two effects from before must have gone with
        // AnimationEffectStop, or five would be counted.
        Assert.Equal(3, scores._ScoreEffectRoot.FindAll<DynamicEffect>().Count());

        var (water, lit) = (Find<Olvatrix_BlackGiveWildReelsEffect>(evening), new List<(int, int)>());
        water._OnPass.To(() => lit.Add((-1, 0)));
        water._SetReelLight.To((reel, state) => lit.Add((reel, state)));
        // No reel is known as wild yet, so this call passes, noted as (−1, 0). Later 1 and 3 are
        // known, but only 1 is among the reels 0, 1 and 2, so it is the only one lit.
        water.Play([0, 1]);
        water.AddWildReelIndex(1);
        water.AddWildReelIndex(3);
        water.Play([0, 1, 2]);
        Assert.Equal([(-1, 0), (1, Olvatrix_BlackGiveWildReelsEffect.Lit)], lit);
        water.Clear();

        var text = scores._ScoreEffectRoot.Child("Text").Add(new Olvatrix_FreeGameItemMove { _immediatelyStart = false });
        // The text goes to its start at once but stays there, since _immediatelyStart is off:
        // after half a second it is still at 10. Only StartMove takes it to 90.
        text.SetStartEnd(new Vector3(10, 0, 0), new Vector3(90, 0, 0));
        text.SetStartEnd();
        evening.Stage.Run(0.5);
        Assert.Equal(10, text.Owner.Position.X, 0.1);
        text.StartMove();
        evening.Stage.Run(1.1);
        Assert.Equal(90, text.Owner.Position.X, 0.1);

        var (reels, extra) = (machine.SlotModule_Reels, scores._ScoreEffectRoot.Child("Extra"));
        reels[0].BackSymbols = [new(SlotModule_SymbolRank.WildAll), new(SlotModule_SymbolRank.King), new(SlotModule_SymbolRank.Queen)];
        // The machine's fifth reel is used as the one outside the frame, so BackSymbolInit(0) has
        // to copy the three back symbols of reel 0 onto it.
        extra.Add(new Olvatrix_ReelStartSpinTrunSymbol { _SlotmachineOutFrame = [reels[4]] }).BackSymbolInit(0);
        Assert.Equal(reels[0].BackSymbols, reels[4].BackSymbols);
        var whole = Find<KindOfKindPayResultPlayer>(evening);
        // The check finds the player on the very object that it is added to; nobody hands it over.
        Assert.Same(whole, whole.Owner.Add(new Olvatrix_MixKindOfKindCheck())._KindOfKindPayResultPlayer);

        // The rank is changed before the ribbon is drawn, because the drawing uses it. With kings
        // on it, none of the 40 places is worth anything.
        data._Olvatrix_ReelExtraParameter.ChangeReelRankInfo(SlotModule_SymbolRank.King);
        data.SpinRandRibbon();
        Assert.All(Enumerable.Range(0, 40), place => Assert.Equal(0, data.GetMagnification(1, 0, place, 0)));

        // The next ten dives come at once where somebody has counted them already.
        var heard = new List<string>();
        (GameProxy.Instance.FreeGameTotalCount, GameProxy.Instance.FreeGameCurrentCount) = (20, 10);
        data.FreeGameTotalTimes = 20;
        // This takes the part of somebody who has counted already: the timer is called off, so
        // "fly" must never be heard.
        data._StartNextStage.To(_ => data.ShouldStartTimerFalse());
        data._StartNextStageTimer.To(_ => heard.Add("fly"));
        data._OnStop.To(() => heard.Add("dive"));
        data.CheckPlayCount();
        evening.Stage.Run(1);
        // Ten of twenty dives are over, but the explosion hasn't ended, so nothing may begin yet.
        // ExploseEffectStopTrue is what lets the next stage go on.
        Assert.Empty(heard);
        data.ExploseEffectStopTrue();
        evening.Stage.Run(2);
        Assert.Equal(["dive"], heard);
        // Whoever comes back between two rounds has all dives of the next one, however often they are counted.
        var left = new List<int>();
        data._OnFreeGameCurrentCount.To(left.Add);
        (data.FreeGameCurrentTimes, data.FreeGameCurrentTimes) = (0, 0);
        // The line above sets the same property twice. Each time 10 dives are told, so counting
        // again takes none away.
        Assert.Equal([10, 10], left);
        (GameProxy.Instance.FreeGameTotalCount, GameProxy.Instance.FreeGameCurrentCount) = (0, 0);
        var wilds = Find<Olvatrix_GiveWildCheckPlayer>(evening);
        // The routine is run by hand to see that it ends by itself within 1.1 seconds and doesn't
        // go on as a loop.
        var end = wilds.Run(wilds.StartSpinGiveWildReelEffectStopLoop())!;
        evening.Stage.Run(1.1);
        Assert.False(end.IsRunning);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The board's history is shared by all steps here: the entry of 700 written first is still
    /// counted when the next result is added and when the limit is lowered.
    /// </summary>
    [Fact]
    public void The_meadow_s_board_can_be_written_anew()
    {
        using var evening = new Evening().Sit("Yelvarn");
        var combo = YelvarnComboPlayer.Instance;
        combo.AllComboPayResult(new(0, 0, true, SlotModule_SymbolRank.None, 0, 2, 700, 1));
        var win = combo.History.Rows[0].FindObject("Win")!.Get<Label>()!;
        // The label is emptied by hand, so the 700 can only come back from what the history has
        // kept.
        win.Text = "";
        combo.SetComboLineData();
        Assert.Equal("700", win.Text);

        // A level of the ladder is as long as the board says.
        var told = new List<int>();
        combo._OnCombo.To(told.Add);
        // A level takes 5 wins, so 12 of them give 12 / 5 = 2 whole levels. The second play brings
        // the same 12 and must not be told again.
        combo._levelOrder = 5;
        foreach (var wins in (int[])[12, 12])
            combo.Play(new() { SCRIPT_DATA_ST = [new() { sp = new() { ["combo_times"] = wins } }] });
        Assert.Equal((2, 12), (combo.Level, Assert.Single(told)));

        int[] shown = [];
        combo._OnPayLine.To(cells => shown = cells);
        GameProxy.Instance.ShownResponse = new()
        {
            LinePayResults =
            [
                new()
                {
                    Rank = SlotModule_SymbolRank.King,
                    Position = [3, 8],
                    Prize = 40.5,
                },
            ],
        };
        combo.PayResult(0);
        // There is only one line, at index 0. The index 1 lies past it and must neither add an
        // entry nor change the cells shown.
        combo.PayResult(1);
        Assert.Equal([3, 8], shown);
        // The two entries are the 700 from before and this line. Its count is the number of its
        // cells, 2, and its prize of 40.5 is kept as 40.
        Assert.Equal((2, 2, 40), (combo.History.Entries.Count, combo.History.Entries[^1].count, combo.History.Entries[^1].win));
        Assert.Equal(
            Enumerable.Range(0, combo._comboLimit + 1),
            combo.History.Rows.Select(static row => row.Get<YelvarnComboItem>()!.OrderIndex)
        );
        // The board keeps one entry more than the limit, so two remain. Without that bound, two
        // further results would make it four.
        combo._comboLimit = 1;
        combo.PayResult(0);
        combo.PayResult(0);
        Assert.Equal(2, combo.History.Entries.Count);

        var (meadow, bees) = (YelvarnSameMachine.Instance, Find<YelvarnUIController>(evening));
        Assert.True(YelvarnSameMachine.IsExist());
        var flower = SlotsMachine.Instance.SymbolAt(0).Owner.Get<YelvarnSameSymbol>()!;
        flower.SymbolAndAttachementRank = new(SlotModule_SymbolRank.King);
        Assert.Equal(SlotModule_SymbolRank.King, flower.SymbolAndAttachementRank.Rank);
        // Setting the rank must also change the picture, which has to be the very sprite that the
        // machine holds for kings.
        Assert.Same(SlotsMachine.Instance.SlotModule_SymbolIdentities[SlotModule_SymbolRank.King].Sprite, flower.SymbolImage.Sprite);
        Assert.Same(meadow.EffectRoot, flower.HintRoot);
        Assert.Equal(1, meadow.FallSpeed);
        meadow.StopAllEffect();
        (bees._Max, bees.Combo) = (1, 4);
        bees.Play(2);
        evening.Stage.Run(0.1);
        Assert.Equal(("Fly", 1.7f), (bees._OnFireAni[2].State().Name, bees._OnFireAni[2].GetFloat("Boost")));

        // What the whole swarm brings joins the spin once, when it has been told.
        var (swarm, before) = (new SlotModule_SlotsResponse { SCRIPT_DATA_ST = [new() { sp = new() { ["all_combo_win"] = 1500 } }] }, -1.0);
        // The score is read within the event. As before starts at −1, the 0 shows both that the
        // event came and that the 1500 had not been added by then.
        meadow._OnAllComboWin.To(_ => before = swarm.CurrentScore);
        Find<YelvarnAllMatchPlayer>(evening).Play(swarm);
        evening.Stage.Run(0.1);
        Assert.Equal((0, 1500), (before, swarm.CurrentScore));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>A press that stops the reels doesn't take the swarm from whoever waits for it. Quick runs hurry each window.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_at_the_bee_meadow_hurries_one_window(bool isQuickRun)
    {
        using var evening = new Evening().Sit("Yelvarn");
        var hurried = new List<bool>();
        // Skip is noted each time the meadow starts, so a spin that leads through several windows
        // leaves several entries.
        YelvarnSameMachine.Instance._OnStart.To(_ => hurried.Add(SlotsMachine.Instance.Skip));
        if (isQuickRun)
            (GameProxy.Instance.AutoTotalCount, AutoSpiner.Instance.SkipType) = (1, AutoSpiner.Quick);
        evening.Server.Wish = "swarm";
        evening.Spin();
        // The press has to fall while the reels turn, for it is meant to stop them and nothing
        // after them.
        evening.WaitFor("the reels", static () => SlotsMachine.Instance.IsSpin);
        evening.Stage.Run(0.1);
        Find<SpinButton>(evening).Hurry();
        evening.WaitFor("the end", () => evening.IsReady, 120);
        // One value is left only if all starts saw the same. A spin without any start fails as
        // well, since an empty list isn't equal to one entry.
        Assert.Equal([isQuickRun], hurried.Distinct());
    }

    [Fact]
    public void A_storm_is_seen_to_rise_only_above_where_it_stood()
    {
        using var evening = new Evening().Sit("Tabrek");
        var (storm, heard) = (SlotsMachine.Instance.Owner.Child("Storm").Add(new Tabrek_BlockRankPlayer()), "");
        // Whoever hears _OnPlay has to end the wait, otherwise the storm would go on waiting for
        // its show.
        storm._OnPlay.To(_ =>
        {
            heard += "!";
            storm.EndWait();
        });
        storm._OnPass.To(_ => heard += "-");
        evening.Stage.Run(0.1);
        // The first 2 rises from nothing. The second 2 is no higher and the 1 is lower, so both
        // pass. The storm is then reset and the 0 passes too, and the last 2 rises again: "!---!".
        foreach (var rank in (int[])[2, 2, 1, 0, 2])
        {
            if (rank == 0)
                storm.ResetRank();
            storm.Play(new() { SCRIPT_DATA_ST = [new() { sp = new() { ["rank"] = rank } }] });
            evening.Stage.Run(0.1);
        }

        Assert.Equal("!---!", heard);

        // Of all that burns, only what becomes wild is told.
        var (dragon, told, wild) = (Find<Tabrek_FireDragonPlayer>(evening), new List<int>(), Array.Empty<int>());
        dragon._OnPlay.To(response => wild = response.Cells(Scheme.Wild_Rand));
        dragon._OnEffectIndex.To(told.Add);
        evening.Server.Wish = "dragon";
        evening.Spin();
        // The cells are asked for first, because right after the press the evening might still
        // look ready. They are filled only when the dragon plays.
        evening.WaitFor("the end", () => wild.Length > 0 && !GameProxy.IsInSloting && evening.IsReady, 60);
        Assert.Equal(wild.Order(), told.Order());
    }

    /// <summary>
    /// A shelf that was open is opened again, a spin with nothing to open is let through, and steps
    /// without work end at once. The case that reports an error comes last, after the errors have
    /// been checked.
    /// </summary>
    [Fact]
    public void A_shelf_opens_again_for_whoever_comes_back()
    {
        using var evening = new Evening().Sit("Darvesk");
        var (books, begun) = (Find<DarveskScatterAni>(evening), false);
        books._ReconnectAniStart.To(() => begun = true);
        // The book that has opened it need not lie there any more.
        Fill(SlotModule_SymbolRank.King);
        books.ReconnectExpend(0, 1);
        evening.Stage.Run(3);
        // The second argument is what _NowOpenIndex has to be afterwards, 1, while the animator
        // that plays is the first, at index 0.
        Assert.Equal((true, 1), (begun, DarveskRowController.Instance._NowOpenIndex));
        Assert.Equal("Opening", Find<DarveskExpendReel>(evening)._ArrExpendAnimator[0]._ExpendAnimator.State().Name);

        // Nothing is to be opened, so he may spin; and he is cheered only for what lies on an open shelf.
        Fill(SlotModule_SymbolRank.ScatterA);
        var (hint, told) = (Find<DarveskPlayHint>(evening), "");
        books._OnCanSpin.To(() => told += "spin ");
        hint._OnHint.To((count, _) => told += count);
        books.SaveResponse(
            new()
            {
                SCRIPT_DATA_ST =
                [
                    new()
                    {
                        // Both states are the same, so no shelf has to open and _OnCanSpin is due
                        // as soon as the step plays.
                        sp = new() { ["cur_state"] = 1, ["next_state"] = 1 },
                    },
                ],
            }
        );
        books.Play();
        // Scatters lie everywhere, but only reel 0 is on the open shelf. It tells 1, and reel 2
        // stays silent, which leaves "spin 1".
        hint.Play(0, SlotModule_SymbolRank.ScatterA);
        hint.Play(2, SlotModule_SymbolRank.ScatterA);
        Assert.Equal("spin 1", told);

        // Where nothing is to be opened or covered, both are done.
        ShowStep[] idle =
        [
            books.Owner.Add(new DarveskFreeGameScatterAni { _ForntAni = null! }),
            books.Owner.Add(
                new DarveskGiveWild
                {
                    GiveWildDelayTime = 0,
                    _PlaySpeed = 0,
                    _EffectData = default,
                    EffectRoot = books.Owner,
                }
            ),
        ];
        var ends = 0;
        foreach (var step in idle)
        {
            step._OnStop.To(_ => ends++);
            step.Play(new() { SCRIPT_DATA_ST = [new()] });
        }

        // No time has passed since the plays, so both steps must have stopped within the call
        // itself.
        Assert.Equal(2, ends);
        Assert.Empty(evening.Stage.Errors);

        // With no animator there is nothing to open: the start isn't told, but the end is, so
        // whoever waits can go on. The one error that it reports would spoil the check for none,
        // had this come earlier.
        var (empty, ended) = (books.Owner.Child("Empty").Add(new DarveskFreeGameExpendReel { _ArrExpendAnimator = [] }), "");
        empty._OnExtendStart.To(() => ended += "start");
        empty._OnExtendEnd.To(() => ended += "end");
        empty.PlayExtendAni(0);
        evening.Stage.Run(0.1);
        Assert.Equal("end", ended);
        Assert.Contains("_ArrExpendAnimator is null or Length = 0", Assert.Single(evening.Stage.Errors));

        // Forty symbols are handed over whatever the size of the window, all of one rank.
        static void Fill(SlotModule_SymbolRank rank) =>
            SlotsMachine.Instance.SlotModule_Initialize([.. Enumerable.Repeat(new SlotModule_SymbolAndAttachementRank(rank), 40)]);
    }

    [Fact]
    public void Tiles_lie_open_on_the_window_of_the_last_spin()
    {
        using var evening = new Evening().Sit("Trenquil");
        var (tiles, spin) = (Find<Trenquil_MahjongController>(evening), new SlotModule_SlotsResponse());
        // These are the symbols themselves and not a copy of their ranks, so the same array shows
        // later what has become of them.
        var window = SlotsMachine.Instance.SlotModule_GetWindowSymbols();
        tiles.IgnoreInit = true;
        tiles.SymbolInit([]);
        spin.WindowSymbolAndAttachementRanks =
        [
            .. window.Select(static _ => new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.King)),
        ];
        // The response has to be known before the tiles are shown, as FeatureBackShow takes the
        // ranks from it. Each cell gets one tile.
        tiles.SetResponse(spin);
        tiles.FeatureBackShow();
        Assert.All(window, static symbol => Assert.Equal(SlotModule_SymbolRank.King, symbol.Rank));
        Assert.Equal(window.Length, tiles._mahjongRoot.FindAll<AnimationEffect>().Count());
        evening.Stage.Run(0.3);
        evening.Stage.SavePicture("out/tiles.png");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>With three flowers everybody holds his breath before the last reel, unless the server says that nothing is near.</summary>
    [Fact]
    public void A_ready_hand_is_awaited_before_the_last_reel()
    {
        using var evening = new Evening().Sit("Trenquil");
        var (tiles, machine, heard) = (Find<Trenquil_MahjongController>(evening), SlotsMachine.Instance, "");
        tiles._OnListen.To(hasWon => heard += hasWon ? "won " : "missed ");
        tiles._OnFinalListenPosition.To(row => heard += $"at {row} ");
        tiles._OnAfterOpen.To(() => heard += "end");
        // The flower lies in the middle of the last reel, so the row told for a hand that wins is
        // 1.
        machine.SlotModule_Reels[^1].FinalSymbols =
        [
            new(SlotModule_SymbolRank.King),
            new(SlotModule_SymbolRank.ScatterD),
            new(SlotModule_SymbolRank.King),
        ];
        // Two flowers are too few, whatever the server says. Three with a 0 from the server aren't
        // awaited, but three without any word are. The 8 games make the last hand a won one, and
        // only then is the row of its flower told.
        foreach (
            var (flowers, hand, games, expected) in (ReadOnlySpan<(int, int?, int, string)>)
                [(2, 1, 0, "end"), (3, 0, 0, "end"), (3, null, 0, "missed end"), (3, 1, 8, "won at 1 end")]
        )
        {
            heard = "";
            tiles.SetResponse(
                new()
                {
                    WindowSymbolAndAttachementRanks =
                    [
                        .. machine
                            .SlotModule_GetWindowSymbols()
                            .Select(static _ => new SlotModule_SymbolAndAttachementRank(SlotModule_SymbolRank.King)),
                    ],
                    FeatureGameResult = [new() { PlayTimes = games }],
                    SCRIPT_DATA_ST = [new() { scatter_count = [flowers], sp = hand is null ? [] : new() { ["ready_hand"] = hand } }],
                }
            );
            tiles.SetMahjong();
            tiles.OpenMahjong();
            // IsShowing falls only after the whole show, so the events are complete when they are
            // compared.
            Assert.True(evening.Stage.RunUntil(() => !tiles.IsShowing));
            Assert.Equal(expected, heard);
        }

        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>One side is dyed quickly; whoever turns to both sides takes his time. Cells that he dyes are seen as he leaves them.</summary>
    [Theory]
    [InlineData("one side", "quick")]
    [InlineData("both sides", "slow")]
    public void A_dyer_splashes_to_his_sides(string wish, string expected)
    {
        using var evening = new Evening().Sit("Brinsada");
        var (dyer, heard, splashes) = (BrinsadaSpecialPlayer.Instance, "", false);
        // SpProcess is read at the moment of the start, which is when it has to be set already.
        dyer._OnStart.To(_ => splashes = dyer.SpProcess);
        dyer._OnOnceAudio.To(() => heard += "quick");
        dyer._OnSpAudio.To(() => heard += "slow");
        evening.Server.Wish = wish;
        evening.Spin();
        evening.WaitFor("the splash", () => heard.Length > 0);
        evening.Stage.Run(0.25);
        evening.Stage.SavePicture($"out/dyer-{expected}.png");
        // A quarter of a second into the splash some symbols have to be transparent, and none once
        // the evening is ready. One left so would be missing from the next window.
        Assert.Contains(SlotsMachine.Instance.SlotModule_GetWindowSymbols(), static symbol => symbol.Transparent);
        evening.WaitFor("the end", () => evening.IsReady);
        Assert.Equal((true, expected), (splashes, heard));
        Assert.DoesNotContain(SlotsMachine.Instance.SlotModule_GetWindowSymbols(), static symbol => symbol.Transparent);
        Assert.Equal(
            ReelTool.TransFormToSymbolRank(GameProxy.Instance.ShownResponse!.SCRIPT_DATA_ST[^1].symbol),
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank)
        );
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Marmots that come to the table leave their places empty, and are back there for the next spin.</summary>
    [Fact]
    public void No_marmot_is_seen_twice()
    {
        using var evening = new Evening().Sit("SkiHut");
        int[] awake = [];
        Find<SymbolExpandPlayer>(evening)._OnEffectEnd.To(response => awake = response.Cells(Scheme.Symbol_Expand));
        evening.Server.Wish = "marmots";
        evening.Spin();
        evening.WaitFor("the marmots", () => awake.Length > 0);
        // Hidden gives its cells in the order of the window, but the marmots may be told in any
        // other, so they are sorted first.
        Assert.Equal(awake.Order(), Hidden());
        evening.WaitFor("the end", () => evening.IsReady);
        Assert.Empty(Hidden());

        // The window is read anew at each call, so the same words serve for the middle of the show
        // and for its end.
        static IEnumerable<int> Hidden() =>
            SlotsMachine
                .Instance.SlotModule_GetWindowSymbols()
                .Index()
                .Where(static cell => cell.Item.Transparent)
                .Select(static cell => cell.Index);
    }

    /// <summary>What is shown as won is counted then, and not when the spin is over.</summary>
    [Theory]
    [InlineData("Eskoval", "oyster that pays")]
    [InlineData("Hulmaze", "cannons")]
    [InlineData("Oberlux", "casts")]
    [InlineData("Oberlux", "casts", true)]
    [InlineData("SkiHut", "marmots")]
    [InlineData("ZELKStar", "gauge")]
    [InlineData("BrisvaneHeroes", "barrel")]
    [InlineData("Tabrek", "lightning")]
    [InlineData("Tabrek", "lightning", false, true)]
    public void The_bar_counts_a_prize_while_it_is_seen(string title, string wish, bool isHurried = false, bool isInLines = false)
    {
        using var evening = new Evening().Sit(title);
        // The reply is reworded before the spin that it belongs to, and only where the lines have
        // to contain what their multipliers add.
        if (isInLines)
            evening.Server.Faults.Plan("/api/game/slot/play", Fault.Reword(TellWholeLines));
        var (bar, prize, early, told) = (ZelkPlusModuleProxy.Instance.CurrentFrame.Get<DoubleCounter>()!, 0.0, 0.0, 0.0);
        var backend = Find<ServerPlatformBackend>(evening);
        // This is the moment at which the spin's total is about to be counted. What the bar shows
        // and what the backend has added up are noted then, before the final count can make them
        // equal.
        Find<SlotModule.CommonScorePlayer>(evening).Start.To(_ => (early, told) = (bar.Value, backend.AllTotalWin));
        foreach (var pay in evening.Stage.World.Scenes.FindAll<PrizeStep>())
            pay._OnPlayerPrize.To(won => prize += won);
        // Between the first symbol that has won and the next.
        if (isHurried)
            foreach (var lines in evening.Stage.World.Scenes.FindAll<CountedLineStep>())
                lines._OnLineWinPrize.To(_ => Find<SpinButton>(evening).Hurry());
        evening.Server.Wish = wish;
        evening.Spin();
        evening.WaitFor("the end", () => evening.IsReady, 300);
        // Without this, a spin that brought no prize would pass, since 0 equals 0 in both of the
        // next lines.
        Assert.True(prize > 0);
        Assert.Equal(prize, early);
        Assert.Equal(told, early);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Each line with what its highest multiplier adds.</summary>
    static void TellWholeLines(JsonObject reply)
    {
        var script = reply["spinData"]!["reel"]!["script"]![0]!;
        // The rows are laid end to end, so that the numbers in pos can be used as an index. A line
        // that wins 20 over cells with 1, 3 and 2 becomes 20 × 3 = 60.
        int[] times = [.. script["sp"]!["wild_multi"]!.AsArray().SelectMany(static row => row!.AsArray().GetValues<int>())];
        foreach (var line in script["prize"]!["line"]!.AsArray())
            line!["win"] = line["win"]!.GetValue<long>() * line["pos"]!.AsArray().GetValues<int>().Max(cell => times[cell]);
    }

    /// <summary>Elsewhere a find may bring less than the bet. It is shown and counted, and is none of those that end the game.</summary>
    [Fact]
    public void A_small_pearl_is_no_crab()
    {
        using var evening = new Evening().Sit("Eskoval");
        evening.Server.Wish = "reef";
        evening.Spin();
        evening.WaitForScene("Eskoval_BonusGame");
        // The rewording is planned only once the bonus scene is there. Planned before the spin, it
        // would fall on the reply to the spin and not on that to the first shell.
        evening.Server.Faults.Plan("/api/game/slot/play", Fault.Reword(static reply => reply["spinData"]!["bg_script"]!["win"] = 40));
        var board = Find<PickBoard>(evening);
        evening.WaitFor("the first shell", () => board.Closed.Length < board.Items.Length, 30);
        // Either outcome ends the wait, so a wrong one is told by the next line and not by a time
        // that has run out.
        evening.WaitFor("what it held", () => evening.Sees("+40") || evening.Sees("The crab was at home"), 5);
        Assert.False(evening.Sees("The crab was at home"));
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>Who hurries has scatters counted with the lines, before the lightning strikes.</summary>
    [Fact]
    public void Lightning_pays_who_hurries_as_much_as_others()
    {
        using var evening = new Evening().Sit("Tabrek");
        var (thunder, backend) = (Find<Tabrek_ThunderPlayer>(evening), Find<ServerPlatformBackend>(evening));
        var (counted, struck) = (0.0, -1.0);
        thunder._OnPlayerPrize.To(won => counted += won);
        // What the windows pay by themselves is taken off the total, and the lightning's share
        // remains: of 900 with 600 from the scripts, 300. It has to equal the sum of the prizes
        // told. The −1 from before means that it hasn't struck.
        thunder._OnStop.To(response => struck = backend.TotalWin - response.SCRIPT_DATA_ST.Sum(static script => script.prize.Win));
        evening.Server.Wish = "lightning+free games";
        evening.Press("SPIN");
        evening.WaitFor("the reels", static () => GameProxy.IsInSloting);
        evening.Stage.Run(0.3);
        Find<SpinButton>(evening).Hurry();
        evening.WaitFor("the lightning", () => struck > 0);
        Assert.Equal(struck, counted);
    }

    /// <summary>What the first window pays is shown when its cells have changed, and they stay what they have become.</summary>
    [Theory]
    [InlineData("Tuvessa", "change and free games")]
    [InlineData("Zarupel", "both colours+free games")]
    public void Cells_that_have_changed_stay_so_while_scatters_are_paid(string title, string wish)
    {
        using var evening = new Evening().Sit(title);
        var seen = 0;
        var scatters = Find<SlotModule.ScatterPayResultsPlayer>(evening);
        // Only the first window counts, which has DllIndex 0; scatters paid in a later one would
        // prove nothing about the cells changed here.
        scatters._OnStart.To(response => seen += response.DllIndex == 0 ? 1 : 0);
        evening.Server.Wish = wish;
        evening.Spin();
        evening.WaitFor("the scatters", () => seen > 0, 60);
        evening.Stage.Run(0.3);
        // The window is compared with the last script and not the first, for that is where the
        // changed cells are written.
        Assert.Equal(
            ReelTool.TransFormToSymbolRank(GameProxy.Instance.ShownResponse!.SCRIPT_DATA_ST[^1].symbol),
            SlotsMachine.Instance.SlotModule_GetWindowSymbols().Select(static symbol => symbol.Rank)
        );
    }

    /// <summary>What leads over to games that were won runs faster for whoever presses on, and he still reads what he has won.</summary>
    [Theory]
    [InlineData("Ivokant", "free games", 2.3)]
    [InlineData("VorRishPantry", "free games", 3.5)]
    [InlineData("Sunolet", "respins", 2.1)]
    public void Whoever_hurries_is_soon_in_the_games_that_he_has_won(string title, string wish, double seconds)
    {
        using var evening = new Evening().Sit(title);
        var (clock, won, begun) = (evening.Stage.World.Clock, 0.0, 0.0);
        // Respins tell their beginning through an event of their entry. Free games have a scene of
        // their own, so their beginning is noticed in the wait below by its name.
        if (wish == "respins")
        {
            var entry = Find<HoldSpinEntry>(evening);
            entry._OnStart.To(_ => won = clock.Now);
            entry._OnBonusGameStart.To(_ => begun = clock.Now);
        }
        else
        {
            Find<FeatureGamePlayer>(evening)._OnStart.To(_ => won = clock.Now);
        }

        evening.Server.Wish = wish;
        evening.Spin();
        evening.WaitFor(
            "the games",
            () =>
            {
                // The condition does the pressing, too: each time it is asked, it hurries reels
                // that turn. IsExist comes first, because there may be no machine while one scene
                // gives way to the other.
                if (SlotsMachine.IsExist() && SlotsMachine.Instance.IsSpin)
                    Find<SpinButton>(evening).Hurry();
                evening.Stage.World.Scenes.FindAll<HighScoreEffect>().Find(static effect => effect.IsPlaying)?.Skip();
                if (evening.Scene == $"{title}_FreeGame")
                    begun = clock.Now;
                return begun > 0;
            },
            60
        );
        // At least a second must remain for reading what was won; the upper bound is each title's
        // own.
        Assert.InRange(begun - won, 1, seconds);
    }

    /// <summary>What is heard to change the reels is seen, if only for a moment, and nothing of it lies over what is paid then.</summary>
    [Theory]
    [InlineData("BellFoundry", "bell", nameof(ReelFullPlayer))]
    [InlineData("Semvara", "doors", nameof(Semvara_OpenDoorPlayer))]
    [InlineData("Tabrek", "dragon", nameof(Tabrek_FireDragonPlayer))]
    [InlineData("Traxe", "fire", nameof(Traxe_SecPlay))]
    [InlineData("Zarupel", "best change", nameof(GiveSymbolChangePlayer))]
    public void Whoever_hurries_has_a_glance_at_what_changes(string title, string wish, string name)
    {
        using var evening = new Evening().Sit(title);
        // Attributes can carry a name but no component, so the step is searched by the name of its
        // type. It has to be the exact type, not one derived from it.
        var change = evening.Stage.World.Scenes.FindAll<SpinStep>().Find(step => step.GetType().Name == name)!;
        var (clock, begun, over, seen) = (evening.Stage.World.Clock, 0.0, 0.0, new HashSet<Effect>());
        // The window that it leads to has its turn, too.
        change._OnStart.To(_ => begun = begun > 0 ? begun : clock.Now);
        // Like the start, only the first stop is kept, so the time measured is that of one show,
        // even if the step runs again.
        change._OnStop.To(_ => over = over > 0 ? over : clock.Now);
        evening.Server.Wish = wish;
        evening.Spin();
        evening.WaitFor(
            "the change",
            () =>
            {
                Find<SpinButton>(evening).Hurry();
                // Effects are gathered between 0.1 and 0.25 seconds after the start: late enough
                // for them to have begun, and before the shortest show allowed below is over.
                if (begun > 0 && over == 0 && clock.Now - begun is > 0.1 and < 0.25)
                    seen.UnionWith(Playing());
                return over > 0;
            },
            30
        );
        Assert.NotEmpty(seen);
        Assert.InRange(over - begun, 0.25, 0.5);
        // The effects are compared as objects. Others may play when the step has stopped, but none
        // of those seen during the change.
        Assert.Empty(Playing().Intersect(seen));

        IEnumerable<Effect> Playing() =>
            evening
                .Stage.World.Scenes.FindAll<AnimationEffect>()
                .Where(static effect => effect is { IsOrnament: false, Owner.ActiveInTree: true });
    }

    /// <summary>
    /// The first one found is taken. If there is none, the index throws here, so a test breaks off
    /// at its search and not later on a null.
    /// </summary>
    static T Find<T>(Evening evening)
        where T : Component => evening.Stage.World.Scenes.FindAll<T>()[0];
}
