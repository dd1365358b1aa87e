/*
 * Plays the two-card table against a play server whose results can be wished for, and checks
 * status, stakes, roads and credit. Most tests go through Sit, which ends at the table, and Bet,
 * which lays stakes; then DEAL is pressed and the table status is followed from bet to show and
 * back to bet. The others put a few components on a bare Stage and feed them replies by hand. Much
 * is reached through static Instance properties, so an Evening or a Stage must stand before they
 * are asked.
 */
using System.Text.Json.Nodes;
using BetGameModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>A card for the dragon, and one for the tiger.</summary>
public sealed class DragonTigerTests
{
    [Fact]
    public void A_shoe_ends_with_its_red_card_and_the_same_stakes_lie_there_for_the_next()
    {
        using var evening = Sit();
        var stakes = 0;
        // Added before the first stake, so that each accepted one is counted: of three presses the
        // one on place 1 is turned down because place 0 is taken, which leaves 2 stakes of 100.
        DragonTiger_BetButtonController.Instance._OnHasBet.Add(() => stakes++);
        Bet(evening, 0, 1, 2);
        // Nobody bets on both sides.
        Assert.Equal(2, stakes);
        Assert.Equal(200, BetGameSelfProxy.Instance.PlayerTotalBet);
        var seen = new List<int>();
        DragonTiger_UIController.Instance._OnCard.Add(seen.Add);
        foreach (var wish in (string[])["tie", "new shoe", "tie"])
        {
            evening.Server.Wish = wish;
            // Emptied for each round, so that seen[0] is this round's first count. The count
            // doesn't rise while cards leave the shoe; a fresh shoe makes the last one higher than
            // the first.
            seen.Clear();
            evening.Press("DEAL");
            // The status can still be bet right after the press, so waiting for bet alone might be
            // over at once; show has to be seen first.
            evening.WaitFor("the cards", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
            evening.WaitFor("the end", static () => BetGameTableProxy.Instance.Status == TableStatus.bet, 60);
            Assert.Equal(wish == "new shoe", seen[^1] > seen[0]);
            Assert.Equal(200, BetGameSelfBetController.Instance.SelfTipsLayout.BetGameTipsItems.Sum(static stake => stake.ShowValue));
            evening.AssertSameAsServer();
        }

        var roads = evening.Stage.World.Scenes.FindAll<DragonTiger_HistoryProxy>()[0];
        // A tie is kept as 0 here. Three rounds were played, but the end of the shoe dropped what
        // came before, so only the third is left.
        Assert.Equal([0], roads._GameDataList);
        // Servers that don't tell what has been leave it as it is.
        roads.ReceiveSpinHistoryData([]);
        Assert.True(roads._HistoryItems[0].Owner.ActiveInTree);
        evening.Press("Clear");
        Bet(evening, 1);
        Assert.Equal(100, BetGameSelfProxy.Instance.PlayerTotalBet);
        var refused = 0;
        BetMachine.Instance._OutOfCoinsEvent.Add(() => refused++);
        BetChip tooMuch = new() { Index = 1, Value = 2_000_000 };
        var bets = BetGameSelfBetController.Instance;
        bets.SetGameBetAreaBetArray(tooMuch);
        DragonTiger_BetButtonController.Instance.SetBetChip([tooMuch]);
        Assert.Equal((1, 100), (refused, BetGameSelfProxy.Instance.PlayerTotalBet));
        Assert.Equal(0, bets.BetAreaInfos[1].betDic["2000000"]);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The reply to the round is reworded to carry two past results along with the end of the shoe.
    /// They belong to the old shoe, so the roads must be empty once bets open again.
    /// </summary>
    [Fact]
    public void The_next_shoe_has_empty_roads_also_where_the_server_tells_the_last_one_with_the_round_that_ended_it()
    {
        using var evening = Sit();
        evening.Server.Faults.Plan(
            "/api/game/slot/play",
            Fault.Reword(static reply =>
                reply["spinData"]!["symbolRecord"] = JsonNode.Parse("""{"history": [{"result": 0}, {"result": 1}]}""")
            )
        );
        evening.Server.Wish = "new shoe";
        Bet(evening, 0);
        evening.Press("DEAL");
        evening.WaitFor("the cards", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
        evening.WaitFor("the end", static () => BetGameTableProxy.Instance.Status == TableStatus.bet, 60);
        Assert.Empty(evening.Stage.World.Scenes.FindAll<DragonTiger_HistoryProxy>()[0]._GameDataList);
    }

    [Fact]
    public void A_power_cut_between_the_cards_costs_nothing()
    {
        var evening = Sit();
        evening.Server.Wish = "tie";
        Bet(evening, 2);
        evening.Press("DEAL");
        evening.Live(1.2);
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("DragonTiger_MainGame");
        // 1,000,000 at the start, less the stake of 100, plus 1,200 for the tie, makes 1,001,100.
        Assert.Equal(1_001_100, PlayerProxy.Instance.PlayerScoreCredit);
        next.AssertSameAsServer();
    }

    /// <summary>While the cards are dealt, while chips fly, and while the next shoe is shuffled.</summary>
    [Theory]
    [InlineData("tie", 1)]
    [InlineData("tie", 3.9)]
    [InlineData("new shoe", 2)]
    [InlineData("new shoe", 9)]
    public void Who_looks_elsewhere_finds_his_money_and_a_table_that_takes_bets(string wish, double seconds)
    {
        using var evening = Sit();
        evening.Server.Wish = wish;
        Bet(evening, 2);
        evening.Press("DEAL");
        evening.Live(seconds);
        // Guards the chosen times: if the round were already over at this moment, the interruption
        // below would test nothing.
        Assert.Equal(TableStatus.show, BetGameTableProxy.Instance.Status);
        evening.Stage.World.Notices.Paused.Raise();
        evening.Stage.World.Notices.Resumed.Raise();
        evening.WaitFor("the bets", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        evening.AssertSameAsServer();
        evening.Live(1);
        Assert.DoesNotContain(evening.Stage.World.Scenes.FindAll<DragonTiger_CardItem>(), static card => card.Owner.ActiveInTree);
        // The strip tells of the round, too.
        var newest = evening.Stage.World.Scenes.FindAll<DragonTiger_HistoryProxy>()[0]._HistoryItems[0];
        // A tie leaves its mark in the first place of the strip. A round that ended the shoe
        // leaves none, since the roads start anew.
        Assert.Equal(wish == "tie", newest.Owner.ActiveInTree);
        if (wish == "tie")
            Assert.Same(DragonTiger_HistoryParameter.GetGameSprite(2), newest.Get<Image>()!.Sprite);
        evening.Server.Wish = null;
        evening.Press("DEAL");
        evening.WaitFor("the cards", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
        evening.WaitFor("the end", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        evening.AssertSameAsServer();
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>The last round must not be shown again as if it were the new one.</summary>
    [Fact]
    public void A_reply_that_says_nothing_opens_the_bets_again()
    {
        using var evening = Sit();
        var game = DragonTiger_GameController.Instance;
        var next = 0;
        // Stands for the previous round. The empty reply below must displace it, so that Play
        // finds nothing to show and raises _OnNext once instead.
        game.SetGameResponse(new());
        game._OnNext.Add(_ => next++);
        evening.Stage.World.Scenes.FindAll<DragonTiger_GameProbability>()[0].SetServerMainGameResult([]);
        game.Play();
        Assert.Equal(1, next);
    }

    /// <summary>A red card that only follows the round's own ends the next round's shoe.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, false)]
    public void A_shoe_ends_where_its_red_card_is_dealt(int red, bool ends)
    {
        using var stage = new Stage();
        DragonTiger_GameProbability result = null!;
        stage.Show(scene =>
        {
            scene.Add(new DragonTiger_GameController { _PayTable = scene });
            result = scene.Add(new DragonTiger_GameProbability());
        });
        // CARDS is replaced by four cards, numbered from 0, of which the first 3 belong to the
        // round, as round_num says. A belong of 4 marks the red card: at 1 it is inside the round
        // and ends the shoe, at 3 it lies just behind and doesn't. All four stay in round_seq
        // either way.
        const string Reply = """{"spinData": {"transmit": {"poker_info": {"round_num": 3, "round_seq": [CARDS]}}}}""";
        var cards = string.Join(',', Enumerable.Range(0, 4).Select(card => $"{{\"belong\": {(card == red ? 4 : 1)}}}"));
        result.SetServerMainGameResult(JsonText.ReadMap(Reply.Replace("CARDS", cards, StringComparison.Ordinal))!);
        var response = DragonTiger_GameController.Instance.GameResponse!;
        Assert.Equal((ends, 4), (response._IsShuffling, response.pokerInfo.round_seq.Count));
    }

    /// <summary>The shoe's mouth is empty between them, and another shoe that comes meanwhile is not shown.</summary>
    [Fact]
    public void A_new_shoe_puts_its_first_cards_away_one_by_one()
    {
        using var evening = Sit();
        var (display, shuffle) = (DragonTiger_UIController.Instance, evening.Stage.World.Scenes.FindAll<DragonTiger_ShufflingPlayer>()[0]);
        var (left, shown) = (new List<string>(), new List<DragonTigerShuffleResponse>());
        display._OnCard.Add(count => left.Add($"{count} {display._Card.State().Name}"));
        shuffle._OnStop.Add(shown.Add);
        var shoe = Burning(415, 414, 413);
        shuffle.Play(shoe);
        // Comes while the first shoe is still playing, so it is dropped with a logged error: the
        // single one expected at the end.
        shuffle.Play(Burning(9));
        evening.WaitFor("the shoe", () => shown.Count > 0, 30);
        Assert.Same(shoe, shown[0]);
        Assert.Equal(["415 Idle", "414 Idle", "413 Idle"], left.Distinct());
        Assert.Contains("[DragonTiger] ShufflingPlayer Coroutine != null", Assert.Single(evening.Stage.Errors), StringComparison.Ordinal);

        static DragonTigerShuffleResponse Burning(params int[] residues) =>
            new()
            {
                pokerInfo = new()
                {
                    burn_num = residues.Length,
                    burn_seq = [.. residues.Select(static residue => new BET_POKER_CARD_DATA(1, 1, 1, BET_POKER_CARD_DATA.Burnt, residue))],
                },
            };
    }

    /// <summary>Eight wins, eight of the other side, one more: each run turns where the paper or the run before ends.</summary>
    [Fact]
    public void The_big_road_turns_as_on_paper()
    {
        using var stage = new Stage();
        DragonTiger_HistoryProxy? roads = null;
        stage.Show(scene => roads = scene.Add(new DragonTiger_HistoryProxy { _HistoryCount = 0, _HistoryLayout = scene }));
        foreach (var result in (int[])[.. Enumerable.Repeat(0, 8), .. Enumerable.Repeat(1, 8), 0])
            roads!.AddHistroyData(result);
        string[] grid = [];
        // Draws the grid as text, one string per column and one sign per row: the first result is
        // a, the second b, and a dot is an empty cell. It has to be added before OpenHistoryPanel,
        // which raises the event.
        roads!._OnDrawBigRoad.Add(() =>
            grid = [
                .. roads._DataOrderGroupList.Select(static column =>
                    string.Concat(
                        Enumerable
                            .Range(0, 6)
                            .Select(row => column._DataIndexOrderDic.TryGetValue(row, out var mark) ? (char)('a' + mark) : '.')
                    )
                ),
            ]
        );
        roads.OpenHistoryPanel();
        // The first run fills column 0 with a to f and turns right along the bottom with g and h.
        // The second starts column 1 with i, but finds g in row 5, so it turns after m and goes on
        // with n, o and p in row 4. The last result, q, opens column 2 at the top, above cells
        // that the turned runs already use.
        Assert.Equal(["abcdef", "ijklmg", "q...nh", "....o.", "....p.", "......"], grid);

        roads.HistoryInit();
        foreach (var result in (int[])[2, 2, 0, 2, 1])
            roads.AddHistroyData(result);
        // Ties get no entry of their own but are counted on a win: the two before the first win
        // and the one after it give (1, 3), then the other side follows as (2, 0).
        Assert.Equal([new(1, 3), new(2, 0)], roads.GetBigRoadList());
        // Replaces what was there. Result 0 is kept as 1 and a tie, 2, as 0; the entry without a
        // result is left out instead of being read as 0.
        roads.ReceiveHistoryData(JsonText.ReadMap("""{"history": [{"result": 0}, {}, {"result": 2}]}""")!);
        Assert.Equal([1, 0], roads._GameDataList);
    }

    /// <summary>Whoever lets a round wait says when it may be seen.</summary>
    [Fact]
    public void A_round_can_wait_until_it_may_be_seen()
    {
        using var stage = new Stage();
        DragonTiger_GameController game = null!;
        stage.Show(scene => game = scene.Add(new DragonTiger_GameController { _PayTable = scene }));
        var shown = 0;
        game._OnPlay.Add(_ => shown++);
        game.CanPlayShow = true;
        // With leave given beforehand the round is shown at once, and the leave is used up:
        // CanPlayShow falls back to false.
        game.Play(new DragonTigerGameResponse());
        Assert.Equal((1, false), (shown, game.CanPlayShow));
        game.PlayWhenAllowed();
        stage.Run(0.5);
        Assert.Equal(1, shown);
        game.CanPlayShow = true;
        stage.Step();
        Assert.Equal((2, false), (shown, game.CanPlayShow));
    }

    /// <summary>Neither a shuffle that a developer looks at nor his roads get into the way of the next round.</summary>
    [Fact]
    public void Developers_look_at_a_shuffle_and_at_roads_and_play_on()
    {
        using var evening = Sit(hasTools: true);
        foreach (var wanted in (string[])["A shuffle", "Roads with every turn"])
        {
            HackerToolProxy.Instance.Initialize();
            // The window grows to its size first.
            evening.Stage.Run(0.5);
            evening.Press("Table");
            evening.Press(wanted);
        }

        evening.WaitFor("86");
        evening.Stage.World.Input.KeyDown(Key.Escape);
        // From here on an ordinary round, to show that neither look left the table busy or an
        // error behind.
        Bet(evening, 0);
        evening.Press("DEAL");
        evening.WaitFor("the round", static () => BetGameTableProxy.Instance.Status == TableStatus.show);
        evening.WaitFor("its end", static () => BetGameTableProxy.Instance.Status == TableStatus.bet);
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// The stake of 100 returns 1,200 on a tie, enough for the celebration. While its words stand
    /// there the table must not yet take bets.
    /// </summary>
    [Fact]
    public void A_win_of_many_stakes_is_celebrated_before_the_next_deal()
    {
        using var evening = Sit();
        evening.Server.House.Wish = "tie";
        Bet(evening, 2);
        evening.Press("DEAL");
        evening.WaitFor("BIG WIN", 15);
        Assert.NotEqual(TableStatus.bet, BetGameTableProxy.Instance.Status);
        evening.WaitFor("the next deal", static () => BetGameTableProxy.Instance.Status == TableStatus.bet, 5);
    }

    /// <summary>
    /// Goes from the lobby to machine 9305, takes place 05 in the hall and returns once the table's
    /// scene is open. The developer switch is static, so it is set on each call, also to false,
    /// lest one test's choice reach the next. The caller disposes of the evening.
    /// </summary>
    static Evening Sit(bool hasTools = false)
    {
        var evening = new Evening();
        DeveloperTools.AreOn = hasTools;
        evening.EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9305");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("DragonTiger_MainGame");
        return evening;
    }

    /// <summary>
    /// Presses places by their index: 0 and 1 are the two sides, 2 is the tie, and each accepted
    /// press lays 100. The short run after a press lets it take effect before the next one.
    /// </summary>
    static void Bet(Evening evening, params int[] places)
    {
        foreach (var place in places)
        {
            var spot = evening.Stage.World.Scenes.FindAll<TableSpot>()[place];
            evening.Press(spot.Owner.Position);
            evening.Stage.Run(0.2);
        }
    }
}
