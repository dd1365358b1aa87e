/*
 * Checks the pieces of one table, from the server's reply to the light that lands on the ring.
 * Each test builds a Stage, adds the pieces it needs inside Show, listens to their events and lets
 * stage time pass with Run or Step. Replies are handed over as JSON maps, and the play read from
 * them is found at BexoltHero_GameController.Instance, so a controller must be on the stage before
 * such a reply is given. The other pieces are tested without one, by the pictures, indexes and
 * events they produce.
 */
using BetGameModule;
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class BexoltHeroTests
{
    /// <summary>
    /// Few sparks have one name. One beast is called by its number, one metal by its own after the beasts', and many lamps
    /// after these.
    /// </summary>
    [Theory]
    [InlineData(4, new[] { 2, 3 }, new[] { 1, 2 }, 1, 0)]
    [InlineData(5, new[] { 2, 3 }, new[] { 1, 2 }, 2, 2)]
    [InlineData(6, new[] { 2, 3, 4, 5 }, new[] { 3, 3, 3, 3 }, 2, 7)]
    [InlineData(6, new int[0], new int[0], 2, 5)]
    [InlineData(8, new[] { 2 }, new[] { 3 }, 2, 9)]
    public void What_the_goat_master_has_done_has_a_name(int kind, int[] beasts, int[] metals, int view, int winType) =>
        Assert.Equal(
            (view, winType),
            BexoltHero_ShowPlayer.SpecialOf(
                new()
                {
                    _SpecialType = kind,
                    _OuterWildWinObj = beasts,
                    _OuterWildWinColor = metals,
                    _OuterWinObj = 1,
                    _OuterWinObjColor = 1,
                }
            )
        );

    [Fact]
    public void Reply_without_lamps_of_this_ring_is_not_shown_as_the_play_before_it()
    {
        using var stage = new Stage();
        BexoltHero_GameProbability results = null!;
        stage.Show(scene =>
        {
            scene.Add(new BexoltHero_GameController());
            results = scene.Add(new BexoltHero_GameProbability());
        });
        List<(double, int?)> won = [];
        // Reads the controller at the moment the event comes. That the pair holds position 4 shows
        // that the response is already in place when the total win is told.
        results._OnTotalWin.Add(win => won.Add((win, BexoltHero_GameController.Instance.GameResponse?._OuterWinPos)));
        // The first entry of each lamp list is the main hit, and the rest are the wild ones:
        // position 4 is the win, 9 and 12 are the wild positions, and 2, 2 their colours. The
        // total is 300 from the main part and 50 from the baccarat part, and the hit flags are
        // joined in the same order to 1, 0.
        results.SetServerMainGameResult(
            JsonText.ReadMap(
                """
                {"spinData": {"transmit": {"main": {"result": {"special_type": 1, "circle_hit_pos": [4, 9, 12], "obj_color": [0, 2, 2],
                    "obj_type": [1, 3, 4],
                    "prize_pays": [0, 8, 5]}}, "baccarat": {"result": {"prize_type": 2}}},
                    "main": {"totalBet": 20, "prize": {"hitFlag": [1], "winCondition": [300], "totalWin": 300}},
                    "baccarat": {"totalBet": 10, "prize": {"hitFlag": [0], "winCondition": [50], "totalWin": 50}}}}
                """
            )!
        );
        var response = BexoltHero_GameController.Instance.GameResponse!;
        Assert.Equal((4, 2, 350), (response._OuterWinPos, response._InnerWinObjIndex, response._TotalWin));
        Assert.Equal((350, 4), Assert.Single(won));
        Assert.Equal([9, 12], response._OuterWildWinPos);
        Assert.Equal([2, 2], response._OuterWildWinColor);
        Assert.Equal([1, 0], response._BetHitFlag);
        // Position 25 is no lamp of this ring, so the reply counts as one without a result,
        // although its lists are filled.
        const string Elsewhere = """
            "transmit": {"main": {"result": {"circle_hit_pos": [25], "obj_color": [1], "obj_type": [2], "prize_pays": [5]}}}
            """;
        foreach (var lamps in (string[])["", Elsewhere])
        {
            // The first round sends an empty spinData, the second the foreign lamp. Both must
            // clear the response left by the reply before, or that play would be shown again.
            results.SetServerMainGameResult(JsonText.ReadMap("{\"spinData\": {" + lamps + "}}")!);
            Assert.Null(BexoltHero_GameController.Instance.GameResponse);
        }
    }

    /// <summary>A part that is empty is an error, and the other one is told all the same.</summary>
    [Fact]
    public void What_the_places_pay_is_told_as_far_as_it_is_known()
    {
        using var stage = new Stage();
        BexoltHero_GameProbability results = null!;
        stage.Show(scene => results = scene.Add(new BexoltHero_GameProbability()));
        List<int[]> told = [];
        results._OnBetPaysTable.Add(told.Add);
        // Before any reply there is nothing to tell, so the call raises no event.
        results.SetNextPaysTable();
        Assert.Empty(told);
        // The filled main table is told at once, without another call of SetNextPaysTable. The
        // empty baccarat table costs one logged error and does not hold the main one back.
        results.SetServerPaysTable(JsonText.ReadMap("""{"symbolRecord": {"mainPaysTable": [24, 12], "baccaratPaysTable": []}}"""));
        Assert.Equal([24, 12], Assert.Single(told));
        Assert.Contains("[BexoltHero] SymbolRecord BaccaratPaysTable == null", Assert.Single(stage.Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void Past_plays_stand_with_the_newest_first_and_the_goat_master_among_them()
    {
        using var stage = new Stage();
        BexoltHero_HistoryController history = null!;
        stage.Show(scene => history = scene.Add(new BexoltHero_HistoryController { _HistoryParameter = new(), _HistoryCount = 2 }));
        // The server's list is turned round, so its last play comes first. Pairs are inner, then
        // outer: main 12 with bacc 1 becomes (1, 4), and main 3 without bacc becomes (0, 11).
        // Outer index 4 is the goat master, as its picture below shows.
        history.ReceiveHistoryData(JsonText.ReadMap("""{"symbolRecord": {"history": [{"main": 3}, {"main": 12, "bacc": 1}]}}"""));
        Assert.Equal([(1, 4), (0, 11)], history._CurrentHistoryList);
        // A new play goes to the front, and the list stays at _HistoryCount, here 2, so (0, 11)
        // drops out.
        history.GameSpinHistory(2, 9);
        Assert.Equal([(2, 9), (1, 4)], history._CurrentHistoryList);

        var (signs, cell, seen) = (history._HistoryParameter, new BexoltHero_HistoryRecordItem(), new List<Sprite?>());
        cell._OnInSide.Add(seen.Add);
        cell._OnOutSide.Add(seen.Add);
        cell.SetView(signs.GetInnerSprite(1, "light"), signs.GetOuterSprite(4, "black"));
        // Inner index 3 and the tone "other" have no picture. Both lookups give null, and the cell
        // passes null on to its listeners instead of keeping the earlier pictures.
        cell.SetView(signs.GetInnerSprite(3, "light"), signs.GetOuterSprite(4, "other"));
        var master = Array.Find(signs.BexoltHeroHistroyDatas, static data => data._tipsIndex == -1)!;
        Assert.Equal([signs.InnerData[1]._lightlSprite, master._blackSprite, null, null], seen);
    }

    [Fact]
    public void A_small_reel_begins_at_its_own_place_of_the_strip_and_goes_round()
    {
        using var stage = new Stage();
        // Each place gets a sprite object of its own, so IndexOf can tell by reference which one
        // the reel shows.
        Sprite[] strip = [.. Enumerable.Range(0, 5).Select(static _ => new Sprite(1, 1, static _ => { }))];
        BexoltHero_InnerReel reel = null!;
        // The 3 is the place on the strip where the reel begins. Four turns show 3 and 4, then go
        // round the end to 0 and 1.
        stage.Show(scene => reel = BexoltHero_InnerReel.Build(scene, 0, 0, 3, strip[0], strip[0], strip));
        reel.StartSpin();
        List<int> seen = [];
        for (var i = 0; i < 4; i++)
        {
            reel.TurnSymbol();
            seen.Add(Array.IndexOf(strip, reel.BackSymbols.Sprite));
        }

        Assert.Equal([3, 4, 0, 1], seen);

        var (stops, at) = (0, new List<bool>());
        reel._OnSpinStop.Add(() => stops++);
        reel.Animator.Set("Boost", 4f);
        // The symbol to land on is set while the reel still spins. Time alone does not end the
        // spin: after half a second both flags are still true, and only StopSpin lets them fall.
        reel.FinalSymbolObj = 2;
        stage.Run(0.5);
        at.AddRange([reel.IsSpin, reel.IsKeep]);
        reel.StopSpin();
        stage.Run(1);
        at.AddRange([reel.IsSpin, reel.IsKeep]);
        Assert.Equal([true, true, false, false], at);
        // The stop event has come twice by now, and the front shows the strip's place 2, as
        // FinalSymbolObj asked.
        Assert.Equal((2, strip[2]), (stops, reel.FrontSymbols));
        // The image is exchanged after Build, to show that InitialReel writes to the one
        // BackSymbols holds at that moment.
        var other = new Image();
        reel.BackSymbols = other;
        reel.InitialReel();
        Assert.Same(strip[1], other.Sprite);
    }

    /// <summary>A lamp is known by its beast, and drawn by its metal. Without one it has no picture.</summary>
    [Fact]
    public void The_lamp_on_which_the_spark_has_landed_is_shown_by_its_metal()
    {
        using var stage = new Stage();
        Sprite[] metals = [new(1, 1, static _ => { }), new(1, 1, static _ => { })];
        BexoltHero_WinItem item = null!;
        BexoltHero_GameController game = null!;
        stage.Show(scene =>
        {
            scene.Add(new StateMachine { Controller = new Controller().Parameter("Type").State("Seen") });
            item = scene.Add(new BexoltHero_WinItem { _Object = metals });
            game = scene.Add(new BexoltHero_GameController());
        });
        var seen = new List<Sprite>();
        item._OnSprite.Add(sprite => seen.Add(sprite!));
        // Metals count from 1, so 2 picks metals[1]. Metal 0 raises no sprite event, which leaves
        // a single one in the list, but the beast still reaches the state machine: Type ends at 4.
        item.SetView(2, 3);
        item.SetView(0, 4);
        Assert.Equal((metals[1], 4), (Assert.Single(seen), item.Get<StateMachine>()!.GetInt("Type")));

        var response = new BexoltHeroGameResponse();
        game._OnPlay.Add(told => Assert.Same(response, told));
        // Set beforehand so that the test can see Play clear it. Play also stores the response and
        // hands that same object to its listeners.
        game.CanPlayShow = true;
        game.Play(response);
        Assert.Equal((response, false), (game.GameResponse, game.CanPlayShow));
    }

    /// <summary>Between its stop and the word of it the light may already be put elsewhere.</summary>
    [Fact]
    public void The_spark_starts_runs_slows_down_and_lands_on_the_goat_master()
    {
        using var stage = new Stage();
        BexoltHero_WheelRunPlayer run = null!;
        stage.Show(scene =>
        {
            Effects.Build(scene, new(50, 50), static root => LampEffects.Add(root, 50, 50, default));
            // All 24 places lie on one point, since only their number matters to the run.
            var ring = scene
                .Child("Ring")
                .Add(new LampRing { Places = new System.Numerics.Vector2[24], Shining = static _ => new Sprite(1, 1, static _ => { }) });
            run = scene.Add(
                new BexoltHero_WheelRunPlayer
                {
                    _WheelGameParameter = new(),
                    Ring = ring,
                    Runner = new(ring),
                    _startGrids = [7],
                }
            );
        });
        var heard = "";
        run._OnStartRolling.Add(() => heard += "start ");
        run._OnLoopRolling.Add(() => heard += "run ");
        run._OnLastRolling.Add(() => heard += "slow ");
        run._OnEndRolling.Add(() => heard += "beast ");
        run._OnEndBexoltRolling.Add(() => heard += "master ");
        run._OnWheelStop.Add(_ => heard += "over");
        // With a single start grid, the light can begin nowhere but on 7.
        run.Initialize();
        run.Go(new() { _OuterWinPos = 4 });
        // Steps by a tenth of a second, for at most 20 seconds of stage time, and stops at the
        // landing, so that the final word has not come yet when the start index is read.
        for (var i = 0; i < 200 && !heard.Contains("master"); i++)
            stage.Run(0.1);
        // Position 4 of the reply counts from 1 and becomes index 3 on the ring. Only the goat
        // master's event is heard, not that of a beast.
        Assert.Equal((3, "start run slow master "), (run.Runner._startIndex, heard));
        // Puts the light back on 7 before _OnWheelStop has come. The event must still arrive
        // within the next second, and the light must not be moved for it.
        run.Initialize();
        Assert.Equal(7, run.Runner._startIndex);
        stage.Run(1);
        Assert.Equal("start run slow master over", heard);
    }
}
