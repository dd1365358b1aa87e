/*
 * Checks responses that keep their open steps as flags, and the tables and reels that go with
 * them. In a SpinChain a player takes the step named by its ProcessState, clears that flag and
 * lets the response go on to the next; another test clears and asks the flags directly. The rest
 * carry responses into a second scene, recall a spin from dictionaries, build pay tables from a
 * sheet or drive a single Reel by hand. The static import lets the steps of ProcessState stand
 * bare, while WheelState and SecondProcessState share some of those names and are written out.
 */
using Zelk.Engine;
using static SlotsResponse.ProcessState;

namespace SlotModule.Tests;

/// <summary>Spins that bring their own strips and keep account of their steps.</summary>
public sealed class OldTitleTests
{
    [Fact]
    public void A_spin_turns_through_its_own_strips_and_takes_only_the_steps_that_are_left()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        const string letters = "KKK KKK KKK QQQ AAA";
        var response = new SlotsResponse
        {
            State = Spin | LinePayResults | Score,
            ReelRanks =
            [
                .. Enumerable.Range(0, 5).Select(reel => new SlotModule_ReelRank(0, 0, Cells($"{new string("KKKQA"[reel], 3)}WS"))),
            ],
            SCRIPT_DATA_ST =
            [
                new()
                {
                    symbol = WinStage.Numbers(letters),
                    scheme = [Scheme.StartRoll | Scheme.Score],
                    prize = new()
                    {
                        linePrize =
                        [
                            new()
                            {
                                pos = [0, 1, 2],
                                linerank = [],
                                win = 40,
                            },
                        ],
                        featureGame =
                        [
                            new()
                            {
                                pos = [5],
                                rank = [],
                                win = 5,
                            },
                        ],
                    },
                },
            ],
        };
        // The passing symbols go into a set, since the same few come by many times.
        var (passed, left, ended) = (new HashSet<SlotModule_SymbolRank>(), new List<SlotsResponse.ProcessState>(), 0);
        var spin = stage.AddSpin(Spin);
        var lines = stage.Show.Add(
            new LinePayResultsPlayer
            {
                Show = stage.Window.Show,
                Lines = stage.Window.Lines,
                ProcessState = LinePayResults,
            }
        );
        // The flag of this player is missing from State, so it adds nothing: the featureGame win
        // of 5 is left out and the score ends at 40, not 45.
        var scatters = stage.Show.Add(new ScatterPayResultsPlayer { Show = stage.Window.Show, ProcessState = ScatterPayResults });
        // The state is noted after the step has cleared its own flag. The reels leave
        // LinePayResults | Score, the lines leave Score, and that one stays open, as no player in
        // the chain takes it.
        spin._OnStop.To(_ => left.Add(response.State));
        lines._OnStop.To(_ => left.Add(response.State));
        var chain = new SpinChain()
            .Add(stage.Show.Add(new WindowSymbolResult()))
            .Add(stage.Show.Add(new PayTableProducer()))
            .Add(spin)
            .Add(lines)
            .Add(scatters);
        chain.Join(_ => ended++);
        chain.Play(response);
        // The samples start when the reels have been turning for a while, and cover 25 × 0.02 =
        // 0.5 seconds.
        stage.Stage.Run(0.6);
        for (var i = 0; i < 25; i++)
        {
            stage.Stage.Run(0.02);
            // Cells are counted down the reels, three to a reel, so 12 is the top cell of the
            // fifth. That reel's strip is AAAWS, so A, W and S are what may pass there.
            passed.Add(SlotsMachine.Instance.SymbolAt(12).Rank);
        }

        // Long enough for the reels to stop and for the whole chain to finish.
        stage.Stage.Run(8);
        Assert.Equal(WinStage.Ranks("ASW").Order(), passed.Order());
        Assert.Equal(WinStage.Ranks(letters), Enumerable.Range(0, 15).Select(static cell => SlotsMachine.Instance.SymbolAt(cell).Rank));
        Assert.Equal([LinePayResults | Score, Score], left);
        Assert.Equal((1, 40), (ended, response.CurrentScore));
        Assert.Empty(stage.Stage.Errors);
    }

    [Fact]
    public void A_spin_and_a_round_go_on_in_the_next_scene_with_what_they_have_left()
    {
        using var stage = new Stage();
        stage.Show(static scene => scene.Add(new GameProxy { GameId = "old" }));
        (GameProxy.Instance.Response, GameProxy.Instance.WheelCurrentCount) = (new() { State = Score, CurrentScore = 40 }, 2);
        GameProxy.Instance.WheelResponse = new() { WheelStates = WheelResponse.WheelState.OnPrize, WindowTargetIndex = 7 };
        // A new proxy with the same GameId takes up what the first one was given.
        stage.Show(static scene => scene.Add(new GameProxy { GameId = "old" }), "Next");
        var game = GameProxy.Instance;
        Assert.Equal((Score, 40, 2), (game.Response!.State, game.Response.CurrentScore, game.WheelCurrentCount));
        Assert.Equal((WheelResponse.WheelState.OnPrize, 7), (game.WheelResponse!.WheelStates, game.WheelResponse.WindowTargetIndex));
        // A response that was never set stays null and does not come back as an empty one.
        Assert.Null(game.FreeGameResponse);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_spin_that_was_cleaned_up_is_not_there_in_the_next_scene(bool isCleaned)
    {
        using var stage = new Stage();
        stage.Show(static scene => scene.Add(new GameProxy { GameId = "old" }));
        GameProxy.Instance.ShownResponse = new SlotsResponse { CurrentScore = 40 };
        if (isCleaned)
            GameProxy.Instance.ClearAll();
        stage.Show(static scene => scene.Add(new GameProxy { GameId = "old" }), "Next");
        // What was set as ShownResponse comes back through SlotModule_Response, still a
        // SlotsResponse. After ClearAll there is nothing to cast, and the score is null with it.
        Assert.Equal(isCleaned ? null : 40, (GameProxy.Instance.SlotModule_Response as SlotsResponse)?.CurrentScore);
    }

    [Fact]
    public void An_account_of_several_steps_is_open_only_while_all_of_them_are()
    {
        // A new round starts with all its steps open, in each of its accounts.
        var round = new WheelResponse();
        round.RemoveState(WheelResponse.WheelState.OnPrize);
        round.RemoveState(Win | Score);
        // Win is closed already. Closing it twice must leave it closed, which merely toggling the
        // flag would not do.
        round.RemoveState(Win);
        Assert.Equal((All & ~(Win | Score), SlotsResponse.SecondProcessState.All), (round.SlotStates, round.SecondState));
        // Spin is open and Win is not, so asking for both gives false.
        Assert.False(round.HasState(Spin | Win));
        Assert.False(round.HasState(WheelResponse.WheelState.OnPrize | WheelResponse.WheelState.Score));
        // WheelState.Score is still open although ProcessState.Score was removed, because the two
        // accounts are kept apart.
        Assert.True(
            round.HasState(Spin | SlotsResponse.ProcessState.PayTable)
                && round.HasSecondState(SlotsResponse.SecondProcessState.Spin | SlotsResponse.SecondProcessState.Win)
                && round.HasState(WheelResponse.WheelState.Score)
        );
        round.RemoveSecondState(SlotsResponse.SecondProcessState.Win);
        Assert.False(round.HasSecondState(SlotsResponse.SecondProcessState.Win));
        // Nothing is told before free games are played.
        SlotsMachineBackend.FGSendGameProxyData(new(0, 0, 1), response => Assert.Null(response));
    }

    [Theory, InlineData(SlotType.MainGame, 2), InlineData(SlotType.FreeGame, 0)]
    public void Coins_of_a_jackpot_lie_on_the_reels_of_the_main_game_only(SlotType game, int expected)
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        stage.Show.Add(new PlayerProxy());
        stage.Show.Add(new GameProxy { GameId = "old" });
        // Set before Recall, since the type of game decides whether the coins are taken over.
        RandEngineProxy.Instance.GameSlotType = game;
        // Fifteen cells with a coin on 1 and on 5, which sum to 2 in the main game. The same data
        // give 0 in a free game.
        List<object?> coins = [.. Enumerable.Range(0, 15).Select(static cell => (object?)(cell is 1 or 5 ? 1 : 0))];
        var spin = stage
            .Show.Add(new SlotsMachineBackend { RpcRequester = null! })
            .Recall(
                new()
                {
                    ["older"] = new Dictionary<string, object?>
                    {
                        ["currentRoll"] = Enumerable.Repeat((object?)"2", 15).ToList(),
                        ["jpCurrentRoll"] = coins,
                    },
                }
            );
        Assert.Equal(expected, spin.JackpotPos.Sum());
        // The sum would also fit coins on the wrong cells, so the pattern pins them to 1 and 5.
        Assert.True(expected == 0 || spin.JackpotPos is [_, 1, _, _, _, 1, ..]);
    }

    /// <summary>The darkroom's games are told when the player has chosen one.</summary>
    [Theory, InlineData("1001", 1), InlineData("1009", 0)]
    public void A_spin_brings_a_whole_bonus_game_unless_that_is_chosen_first(string game, int times)
    {
        // A copy of the sheet with another Id, so that the two cases differ in nothing but the
        // game's id.
        using var stage = new WinStage("DDD HHH LLL PPP AAA", WinStage.Sheet with { Id = game });
        stage.Show.Add(new PlayerProxy());
        stage.Show.Add(new GameProxy { GameId = game });
        var games = stage.Show.Add(new BonusGameProxy());
        stage
            .Show.Add(new SlotsMachineBackend { RpcRequester = null! })
            .Recall(
                new()
                {
                    ["older"] = new Dictionary<string, object?>
                    {
                        ["currentRoll"] = Enumerable.Repeat((object?)"2", 15).ToList(),
                        ["bg"] = new Dictionary<string, object?> { ["times"] = 1 },
                    },
                }
            );
        // The recalled spin carries a "bg" entry with times 1. Game 1001 takes it over, while 1009
        // stays at 0.
        Assert.Equal(times, games.Lamps(game)!.times);
    }

    [Fact]
    public void An_older_machine_s_table_says_what_its_sheet_pays()
    {
        var sheet = WinStage.Sheet;
        var (table, keys) = (PayTableParameter.Of(sheet), SymbolRankParameter.Of(sheet));
        var (best, scatter) = (sheet.Symbols[2], sheet.Scatters[0]);
        // The prizes of a symbol end with its longest line, so the last entry for key "2" must
        // equal the last pay of Symbols[2].
        Assert.Equal(best.Pays[^1], table.LinePrizes.Last(prize => prize.SymbolRank == keys.RankOf("2")).Prize);
        Assert.Equal(sheet.Reels, table.LinePrizes.Max(static prize => prize.Count));
        var games = table.ScatterFeatureGames[0];
        // Keys count the symbols from 0, as Symbols does, while the numbers in Scatters are one
        // higher; hence scatter - 1.
        Assert.Equal(
            (FeatureGame.FeatureGameType.FreeGame, keys.RankOf($"{scatter - 1}"), sheet[scatter].GamesOf(games.SymbolCount)),
            (games.Type, games.SymbolRank, games.FratureGameCount)
        );
        // A key that the sheet does not know, such as "x", gives None and no exception.
        Assert.Equal((sheet.Lines.Length, SlotModule_SymbolRank.None), (table.PayLines.Length, keys.RankOf("x")));
        var bets = new PayTableProducer();
        // Without a parameter the producer offers an empty list and not null. With one it hands
        // out the table's own list.
        Assert.Empty(bets.Bets);
        bets._Parameter = table;
        Assert.Same(table.Bets, bets.Bets);
    }

    /// <summary>Two cells on the first reel, one on the second and two on the third are four ways.</summary>
    [Fact]
    public void Equal_symbols_on_neighbouring_reels_pay_in_as_many_ways_as_there_are()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        // Cells 0 and 2 are on the first reel, 4 on the second, 6 and 7 on the third, so there are
        // 2 × 1 × 2 = 4 ways. The 200 is for all of them together, and one way pays 200 / 4 = 50.
        var win = stage.Line(200, 0, 2, 4, 6, 7) with { LineIndex = -1 };
        // LineIndex -1 marks a win paid by ways. The second win keeps the index of a line and is
        // left out, so a single entry remains.
        var ways = Assert.Single(new SlotsResponse { LinePayResults = [win, stage.Line(9, 0, 3)] }.AllWaysPayResults);
        Assert.Equal((4, 50), (ways.Multiple, ways.PayPrize.Prize));
        Assert.Equal(win.Position, ways.SymbolIndices);
    }

    /// <summary>Places of the strip are counted from its end, around and around. It starts from its foot, and stops on its head.</summary>
    [Fact]
    public void An_older_reel_reads_its_strip_from_any_place()
    {
        using var stage = new WinStage("DDD HHH LLL PPP AAA");
        // The new reel borrows the symbols of the stage's first reel and turns those.
        var own = SlotsMachine.Instance.SlotModule_Reels[0];
        var reel = stage.Show.Add(
            new Reel
            {
                Column = own.Column,
                Place = 0,
                OrderIndex = 0,
                CellHeight = own.CellHeight,
                Symbols = own.Symbols,
            }
        );
        reel.Initialize(Cells("DHLPA"));
        // Place 0 is the A at the strip's end, so the window reads L, P, A downwards, and the
        // symbol below it comes around to D.
        Assert.Equal([.. Cells("LPA"), .. Cells("D")], [.. reel.FrontSymbols, reel.BottonSymbol]);
        // Places run from the end towards the head: 4 is D, 5 goes around to A, 6 is P.
        Assert.Equal(Cells("DAP"), reel.GetSegmentRanks(4));
        // On a strip of five, 12 is two full rounds and 2 more.
        reel.SegmentIndex = 12;
        Assert.Equal(2, reel.SegmentIndex);
        // The two new symbols replace D and H at the head, and the strip keeps its length.
        reel.ChangeSymbolFlow(Cells("KQ"));
        Assert.Equal(Cells("KQLPA"), reel.SymbolAndAttachementRanks);
        reel.TurnSymbol();
        Assert.Equal((2, Cells("Q")[0]), (reel.SegmentIndex, reel.WindoiwTopSymbol));
        // Seven is more than the strip's five symbols, so the count has to go around its end.
        reel.TurnSymbol(7);
        Assert.Equal(Cells("KQL"), reel.BackSymbols);

        reel.StartSpin();
        stage.Stage.Run(0.5);
        reel.StopReelDownTop();
        stage.Stage.Run(1);
        // The middle three of the five symbols show the strip's head, K, Q, L. One more lies at
        // either end.
        Assert.Equal(
            [.. Cells("Q"), .. Cells("KQL"), .. Cells("Q")],
            reel.Symbols.Select(static symbol => symbol.SymbolAndAttachementRank)
        );
        Assert.Equal((false, 1), (reel.IsSpin, reel.SegmentIndex));
    }

    /// <summary>
    /// Makes one cell for a letter, with nothing but its rank given. Ranks passes over spaces, so
    /// "KKK KKK KKK QQQ AAA" stands for 15 cells.
    /// </summary>
    static SlotModule_SymbolAndAttachementRank[] Cells(string letters) =>
        [.. WinStage.Ranks(letters).Select(static rank => new SlotModule_SymbolAndAttachementRank(rank))];
}
