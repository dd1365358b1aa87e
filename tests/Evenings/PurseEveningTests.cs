/*
 * Checks that the purse the game shows agrees with the one the server keeps, and what a player is
 * told when his chips run short. Tests change the wallet inside Server.House.Do, behind the game's
 * back, or send calls as features do, and then compare both sides with AssertSameAsServer.
 * Faults.HidesPurse makes the server answer like an older one, so the game has to work out the
 * purse from other parts of the replies. Faults have to be planned before the call that they shall
 * change.
 */
using System.Text.Json.Nodes;
using BetGameModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class PurseEveningTests
{
    /// <summary>Calls that bring money or cost some, as features send them.</summary>
    static readonly (string Call, string Body, string Type)[] Calls =
    [
        ("/api/chip/collect", "{}", ""),
        ("/api/box/collect", """{"id":"all"}""", ""),
        ("/api/game/slot/play", """{"bet":10,"class1":"virtual"}""", "luckyWheelSpin"),
        ("/api/petSystem/lotteryRun", """{"class":"egg","type":"blue","count":1}""", ""),
        ("/api/bag/composite/make", """{"scrapIdList":[{"scrapId":"scrapLevel_0","count":6}]}""", ""),
    ];

    /// <summary>
    /// Runs the same calls against a newer and an older server. None of them handles the money in
    /// its own callback, so the purse has to be kept right by what all calls share.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whatever_moves_money_is_seen_above_the_scene_without_a_line_in_any_feature(bool isOlderServer)
    {
        using var evening = new Evening();
        evening.Server.Faults.HidesPurse = isOlderServer;
        evening.EnterLobby();
        evening.WaitFor("Dunmora");
        var (uid, last) = (PlayerProxy.Instance.Id, 0L);
        evening.Server.House.Do(turn =>
        {
            var cards = CardCase.Of(turn, uid);
            // These are the six scraps of level 0 that the last of the calls turns in.
            cards.Scraps[0] = 6;
            cards.Keep(turn, uid);
            foreach (var currency in (Currency[])[Currency.Gold, Currency.BlueStone])
                turn.WalletOf(uid).Give(currency, 100, "test");
            // Read after the gifts, so that the first call is measured against a purse that
            // already holds them.
            last = turn.WalletOf(uid).Purse["change"];
        });
        // Nobody tells an older game of what happens behind its back.
        if (isOlderServer)
            evening.Stage.World.Scenes.FindAll<GameStarter>()[0].GetUserData();
        evening.AssertSameAsServer();
        // It may speak of nothing but what was collected.
        if (isOlderServer)
            evening.Server.Faults.Plan("/api/chip/collect", Fault.Reword(static reply => reply.Remove("chip")));

        foreach (var (call, body, type) in Calls)
        {
            // Declared inside the loop, so each call waits for its own answer and not for that of
            // the one before.
            var isAnswered = false;
            SystemProxy.Instance.RpcRequester!.Request(
                call,
                "POST",
                JsonText.ReadMap(body),
                new() { ["type"] = type },
                _ => isAnswered = true,
                error => Assert.Fail($"{call}: {error.Code}")
            );
            evening.WaitFor(call, () => isAnswered);
            evening.AssertSameAsServer();
            var before = last;
            // The purse's change number has to grow with each call. Without this, a call that did
            // nothing would pass the comparison above unnoticed.
            evening.Server.House.Do(turn => last = turn.WalletOf(uid).Purse["change"]);
            Assert.True(last > before, $"{call} has moved nothing");
        }

        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void Whose_chips_are_used_up_has_none_where_the_server_leaves_out_a_zero()
    {
        using var evening = new Evening();
        evening.Server.Faults.HidesPurse = true;
        evening.EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Server.House.Do(static turn =>
        {
            var wallet = turn.WalletOf(PlayerProxy.Instance.Id);
            // Paying the whole credit brings the chips to zero. The reply planned below then lacks
            // "chip" altogether, and the game has to take that as zero rather than keep its old
            // number.
            wallet.Pay(wallet.Credit, "test");
            wallet.Give(Currency.Gold, 500, "test");
        });
        evening.Server.Faults.Plan("/api/me/profile", Fault.Reword(static reply => reply["data"]!.AsObject().Remove("chip")));
        evening.Stage.World.Scenes.FindAll<GameStarter>()[0].GetUserData();
        evening.AssertSameAsServer();
    }

    /// <summary>It was written before he got them, and nothing would have set it right.</summary>
    [Fact]
    public void An_answer_that_was_long_on_its_way_takes_back_no_chips_that_came_meanwhile()
    {
        using var evening = new Evening();
        evening.Server.Faults.HidesPurse = true;
        evening.EnterLobby();
        evening.WaitFor("Dunmora");
        evening.AssertSameAsServer();
        // The first is set when the server writes the profile, the second when the game has
        // received it. The chips are collected between the two.
        var (isWritten, isTold) = (false, false);
        // The rewording leaves the reply as it is and only marks the moment of writing. The answer
        // is then held back for a second.
        evening.Server.Faults.Plan("/api/me/profile", Fault.Reword(_ => isWritten = true) with { Wait = TimeSpan.FromSeconds(1) });
        // This answer states the new total itself: with 1,000 chips in the game and 50 collected,
        // it says 1,050.
        evening.Server.Faults.Plan(
            "/api/chip/collect",
            Fault.Reword(static reply =>
                reply["playerData"] = new JsonObject { ["chip"] = PlayerProxy.Instance.Chip + (double)reply["chip"]! }
            )
        );
        var starter = evening.Stage.World.Scenes.FindAll<GameStarter>()[0];
        starter.OnProfile.To(_ => isTold = true);
        starter.GetUserData();
        // Collecting any earlier could put the new chips into the profile too, and the late answer
        // would no longer be outdated.
        evening.WaitFor("what he had", () => isWritten);
        SystemProxy.Instance.RpcRequester!.Request("/api/chip/collect", [], null, null);
        // The comparison has to wait for the late answer, since only its arrival could set the
        // chips back.
        evening.WaitFor("the late answer", () => isTold);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Nobody_hears_over_an_open_store_that_his_chips_are_short()
    {
        const string Word = "Your chips don’t cover this bet";
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Press("Store");
        evening.Stage.Run(0.5);
        SlotModule.SlotsMachine.Instance.TellOutOfCredit();
        // Gives the notice two seconds in which it could wrongly appear over the store. Closing
        // the store then has to bring it, so it is put off and not dropped.
        evening.Stage.Run(2);
        Assert.False(evening.Sees(Word));
        // The key is held for one step of the stage, so that the game sees it pressed before it is
        // let go.
        evening.Stage.World.Input.KeyDown(Engine.Key.Escape);
        evening.Stage.Step();
        evening.Stage.World.Input.KeyUp(Engine.Key.Escape);
        evening.WaitFor(Word, 5);
    }

    [Theory]
    [InlineData("9002", "Table 05", "Roulette", "Red")]
    [InlineData("9305", "05", "DragonTiger", "Tiger")]
    [InlineData("9301", "05", "Kantivo", "OPEN UP")]
    public void Who_has_not_one_chip_left_is_led_to_free_ones(string gameId, string seat, string name, string place)
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis($"/machine/{gameId}");
        evening.Press(seat);
        evening.WaitForScene($"{name}_MainGame");
        evening.Server.House.Do(static turn =>
        {
            var purse = turn.WalletOf(PlayerProxy.Instance.Id);
            // Pays everything but 50, which the game has to treat as not one chip. The test below
            // leaves 900 and expects other words.
            purse.Pay(purse.Credit - 50, "test");
        });
        evening.WaitFor("the purse", static () => PlayerProxy.Instance.PlayerScoreCredit == 50, 10);
        // Only some of these games have a table with a status. Where there is none, the wait ends
        // at once; otherwise a running round may have to end before bets are open.
        evening.WaitFor("open bets", static () => !BetGameTableProxy.IsExist() || BetGameTableProxy.Instance.Status == TableStatus.bet, 60);
        evening.Press(place);
        evening.WaitFor("Your chips are used up.", 5);
        evening.Press("To the lobby");
        evening.WaitForScene("Lobby");
    }

    /// <summary>He still has chips, and other halls take them.</summary>
    [Fact]
    public void Who_has_too_few_chips_for_his_hall_is_not_told_that_they_are_used_up()
    {
        using var evening = new Evening().EnterLobby();
        evening.Server.House.Do(static turn =>
        {
            // The statement names no player, so every row of the table gets level 10. It runs
            // before the silver hall is entered.
            turn.Store.Run($"UPDATE player SET level = 10");
            var purse = turn.WalletOf(PlayerProxy.Instance.Id);
            purse.Pay(purse.Credit - 900, "test");
        });
        CallerProxy.Instance.Analysis("/machine/9301/1");
        evening.WaitFor("Silver Hall");
        evening.Press("05");
        evening.WaitForScene("Kantivo_MainGame");
        evening.Press("OPEN UP");
        evening.WaitFor("Your chips are too few for a bet here.", 5);
    }

    /// <summary>A table may pay in the moment in which the player is between two scenes, or without a line.</summary>
    [Fact]
    public void What_is_paid_while_nobody_listens_is_seen_as_soon_as_somebody_does()
    {
        using var evening = new Evening();
        evening.Server.Faults.HidesPurse = false;
        evening.EnterLobby();
        evening.WaitFor("Dunmora");
        evening.AssertSameAsServer();
        // The line is cut before the gold is given, so this connection can't bring the news. The
        // game has to learn of the 500 by itself once it is connected again.
        evening.Server.Faults.CutSockets();
        evening.Server.House.Do(static turn => turn.WalletOf(PlayerProxy.Instance.Id).Give(Currency.Gold, 500, "test"));
        evening.AssertSameAsServer();
    }
}
