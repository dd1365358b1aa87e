/*
 * Plays the fish game's client without a server: replies are fed in as parsed JSON, and what the
 * managers raise or send is compared with an expected list. xUnit makes a new instance for each
 * test case, so the constructor builds a fresh scene and Dispose ends it. Many tests first call
 * Enter, which seats the player at seat 3 and Bob at seat 1, then call a Receive or Processing
 * method. Callbacks and a log listener both write to _heard, so the order across the two is
 * checked as well. Seat numbers in the JSON count from one, while the machine's seat indexes count
 * from zero.
 */
using System.Numerics;
using System.Text;
using socket.io;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>A fish machine that hears its server's words, and says its own, without any server.</summary>
public sealed class FishMachineTests : IDisposable
{
    readonly Stage _stage = new();
    /// <summary>
    /// Shared by the event callbacks and the log listener. Tests clear it between phases, or
    /// compare a slice such as _heard[1..], so an extra entry left from an earlier phase breaks
    /// later assertions.
    /// </summary>
    readonly List<string> _heard = [];
    readonly SceneObject _scene;
    readonly FishMachineProxy _machine;
    readonly SocketIOManager _line;

    /// <summary>
    /// Shows the scene before reading the two Instance properties, because the proxy and the line
    /// are created inside the scene's recipe. The log listener comes last, so nothing logged during
    /// the building reaches _heard.
    /// </summary>
    public FishMachineTests()
    {
        _scene = _stage.Show(static scene =>
        {
            Managers.Build(scene, isOnline: false);
            scene.Child("Sockets").Add(new SocketManager());
            scene.Add(new FishMachineProxy());
            scene.Add(new SocketIOManager { _normalErrorManager = scene.Add(new NormalErrorManager()) });
            scene.Add(new LockTargetManager { _targetGroupParameter = new() });
        });
        (_machine, _line) = (FishMachineProxy.Instance, SocketIOManager.Instance);
        // The same id as the uid of Ann's row in Enter, so the row at seat 3 is the player's own.
        PlayerProxy.Instance.Id = "me";
        // What is sent is written down.
        DeveloperTools.AreOn = true;
        // These five names do double duty: they are the calls to be logged when sent, and the
        // listener below uses them as its filter. A test that expects another call must add its
        // name here.
        foreach (var name in (string[])["unlock", "change_bet", "set_weights", "exc_fishCoins", "assets_preview"])
            _line.SocketIOLogApiSendDataList.Add(new() { apiName = name, isShow = true });
        _stage.World.Log.Written += entry =>
        {
            // A sent call is logged as its name followed by its JSON, as in "unlock {...}", so the
            // name is looked for at the start. Other log entries, such as errors, stay out of
            // _heard.
            if (_line.SocketIOLogApiSendDataList.Exists(row => entry.Message.StartsWith(row.apiName, StringComparison.Ordinal)))
                _heard.Add(entry.Message);
        };
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void Whoever_sits_down_hears_of_the_whole_machine_in_its_order()
    {
        // The handlers are attached before Enter, since the events are raised while the entry
        // reply is worked through. "rebate starts" is listened for but missing from the expected
        // list, so the test also holds that entering does not raise it.
        _machine._OnBetListInit.To(_ => _heard.Add("bets"));
        _machine._OnRebateDataInit.To(() => _heard.Add("rebate"));
        _machine._OnRebateStart.To(() => _heard.Add("rebate starts"));
        _machine._OnBetInit.To((seat, bet) => _heard.Add($"{seat} bets {bet.betValue}x{bet.powerCannonBet}"));
        _machine._OnDrawGameDataEvent.To(row => _heard.Add($"draw of {row.Text("nickname")}"));
        // Bob's first weapon has amount 3 with 1 fired, so 2 are held, and its total win of -5 is
        // told as 0. The second has 1 - 0 = 1 and keeps its win of 40.
        _machine._OnSpecialWeaponResponseEntry.To(held =>
            _heard.Add($"{held.clientSeatNumber} holds {held.getWPAmount}, won {held.totalWinFishCoins}")
        );
        _machine._OnScoreUpdateDouble.To((seat, score) => _heard.Add($"{seat} has {score}"));
        _machine._OnExchangerCoins.To(() => _heard.Add("exchange"));
        _machine._OnPreviewPowerCannonBet.To(bet => _heard.Add($"costs {bet}"));
        Enter();
        // The last expected entry comes from this call: the own index 2 goes out as seatNumber 3.
        _machine.UnLockFort();
        // The seats follow the order of playerList, so index 2 comes before index 0. Bob's score
        // is told after his weapons, and the final cost of 100 is the own bet of 50 times its
        // weight of 2.
        Assert.Equal(
            [
                "bets",
                "rebate",
                "2 bets 50x2",
                "2 has 500",
                "0 bets 10x1",
                "draw of Bob",
                "0 holds 2, won 0",
                "0 holds 1, won 40",
                "0 has 70",
                "exchange",
                "costs 100",
                """unlock {"tableId":"7","seatNumber":3}""",
            ],
            _heard
        );
        Assert.Equal((2, "7", "2"), (_machine.OwnerFortIndex, _machine.TableId, _machine.OwnerPlayInfo!.role));
        Assert.Equal([2], _machine.OwnerFortList);
        // The own table passes silently, while "8" gives false and opens a window. The next
        // assertion expects exactly one text, with both table ids in it.
        Assert.Equal((true, false), (_machine.CheckTableId("7"), _machine.CheckTableId("8")));
        Assert.Equal(["GameID is error !!! 7,8"], Texts());

        // A newcomer is seen with his score at once, and once more when all is told that he holds.
        _heard.Clear();
        // Seat 4 becomes index 3. The score of 9 is heard twice, once before the weapon and once
        // after it.
        _machine.ReceiveOtherPlayersEntry(
            Read(
                """{"playerInfo":{"seatNumber":4,"nickname":"Cy","fishCoins":9,"bet":10,"betWeights":1,"weaponList":[{"amount":1,"amtOfFired":0}]}}"""
            )
        );
        Assert.Equal(["3 bets 10x1", "3 has 9", "3 holds 1, won 0", "3 has 9"], _heard);
        Assert.Equal(3, _machine.GetPlayInfoByIndex(3)!.betData.betType);

        // His seat is still counted when he has gone. The own seat changes by its own entry only.
        _machine.ReceiveOtherPlayersInterrupt(new() { ["seatNumber"] = 4 });
        // Seat 3 is the player's own, so this call changes nothing: the name stays "Ann" and no
        // error is logged. The call before it empties the name at index 3 but leaves PlayerCount
        // at 3.
        _machine.ReceiveOtherPlayersInterrupt(new() { ["seatNumber"] = 3 });
        Assert.Equal((3, "", "Ann"), (_machine.PlayerCount, _machine.GetPlayInfoByIndex(3)!.nickName, _machine.OwnerPlayInfo.nickName));
        // Seat 2 is index 1, where nobody ever sat, so this is the one call here that logs an
        // error. The filter on "[ERROR]" keeps other kinds of entries out of the comparison.
        _machine.ReceiveOtherPlayersInterrupt(new() { ["seatNumber"] = 2 });
        Assert.Equal(
            ["[ERROR] ReceiveOtherPlayersExit _PlayersDic has no such seat?? check reason. playerEntryIndex:1"],
            _stage.Errors.Where(static error => error.StartsWith("[ERROR]", StringComparison.Ordinal))
        );
    }

    [Fact]
    public void What_may_be_shot_with_is_what_has_arrived()
    {
        Enter();
        var own = _machine.OwnerPlayInfo!;
        // The free score is the current score less the kept one, and not below zero: 100 - 30
        // leaves 70, while 20 - 30 gives 0 instead of -10.
        foreach (var (score, kept, free) in (ReadOnlySpan<(double, double, double)>)[(100, 100, 0), (100, 30, 70), (20, 30, 0)])
        {
            // Set directly on the object that OwnerPlayInfo returned, which shows that the machine
            // reads its score from that same object.
            own.currentScore = score;
            _machine.UpdateKeepScore(2, kept);
            Assert.Equal(free, _machine.CurrentScore());
        }

        _machine.BulletCountUpdate(2, 14);
        Assert.False(_machine.CheckBulletIsFull(2));
        // The limit lies at 15 bullets: 14 still leaves room and 15 does not. A seat of -1 counts
        // as full too, so no shot is allowed for a seat that does not exist.
        _machine.BulletCountUpdate(2, 15);
        Assert.True(_machine.CheckBulletIsFull(2) && _machine.CheckBulletIsFull(-1));
        // Index 1 is empty. The stored scores answer -1 there, but the free score answers 0, so
        // callers must not treat the two alike.
        Assert.Equal((-1, -1, 0), (_machine.PlayerCurrentScore(1), _machine.GetPlayerKeepScore(1), _machine.CurrentScore(1)));

        _machine._OnRefundSpecialWeaponCount.To(weapon => _heard.Add($"{weapon.getWPAmount} left"));
        _machine._OnExchangeFinish.To(() => _heard.Add("exchanged"));
        // An empty weaponList raises no refund event, yet the score of 60 and the bullet count of
        // 2 are taken over. Bob's reply below does raise one, with 5 - 2 = 3 left.
        _machine.ReceiveBulletRefund(Read("""{"seatNumber":3,"remainFishCoins":60,"playerBulletCount":2,"weaponList":[]}"""));
        _machine.ReceiveBulletRefund(Read("""{"seatNumber":1,"remainFishCoins":61,"weaponList":[{"amount":5,"amtOfFired":2}]}"""));
        // Replaces the 61 that the refund had just set for Bob, so the remaining coins are taken
        // as a new total and not added.
        _machine.ExchangeFishCoinResult(Read("""{"seatNumber":1,"remainFishCoins":62}"""));
        Assert.Equal(["3 left"], _heard);
        Assert.Equal((60, 2, 62), (own.currentScore, own.bulletCount, _machine.PlayerCurrentScore(0)));
        // Switching the power cannon off is sent as a weight of 1. The exchange after it sends its
        // 12,000 as the text "12000", without separators. The slice from index 1 skips the refund
        // heard earlier.
        _machine.SyncPowerCannonToServer(2, usingPowerCannon: false);
        _machine.ExchangeFishCoin("gold", 12_000);
        Assert.Equal(
            [
                """set_weights {"tableId":"7","seatNumber":3,"betWeights":1}""",
                """exc_fishCoins {"tableId":"7","seatNumber":3,"nickname":"Ann","type":"gold","fishCoins":"12000"}""",
            ],
            _heard[1..]
        );
    }

    /// <summary>
    /// The group began 13 seconds ago by the local clock, and the server differs by 3, so it should
    /// stand at 13 - 3 = 10. At 8.4 it lags by 1.6 and is moved, at 8.6 it lags by 1.4 and is left
    /// alone, and at 11 it is ahead and stays. A boss group stays even when it lags by 8.
    /// </summary>
    [Theory]
    [InlineData(8.4, false, 10)]
    [InlineData(8.6, false, 8.6)]
    [InlineData(11, false, 11)]
    [InlineData(2, true, 2)]
    public void A_group_that_lags_behind_its_server_catches_up(double time, bool isBoss, double wanted)
    {
        var way = _scene.Child("Way").Add(new TimelinePlayer { Time = time });
        _machine.SetServerTimeStampDiff(3);
        _machine.AddDirectorData(
            new()
            {
                id = "group",
                StartTS = FishMachineProxy.Now - 13,
                _directorControl = way.Owner.Add(new DirectorControl { CurrentDirector = way, IsBossDirector = isBoss }),
            }
        );
        _machine.RefreshDirector();
        Assert.Equal(wanted, way.Time, 1e-3);
    }

    [Fact]
    public void A_group_is_where_its_server_has_it_once_the_window_has_stood_still()
    {
        // The timeline is 60 seconds long, so neither 10 nor the expected 16 comes near its end.
        var way = _scene.Child("Way").Add(new TimelinePlayer { Asset = new Timeline(60), Time = 10 });
        way.Play();
        _machine.AddDirectorData(
            new()
            {
                id = "group",
                StartTS = FishMachineProxy.Now - 10,
                _directorControl = way.Owner.Add(new DirectorControl { CurrentDirector = way }),
            }
        );
        // One single step of six seconds stands for the window that stood still. The group must
        // end at 10 + 6 = 16: a shorter time would mean lost seconds, and a longer one that
        // playing and catching up were both counted.
        _stage.Step(6);
        Assert.Equal(16, way.Time, 1e-3);
    }

    [Fact]
    public void The_next_bet_is_asked_for_and_holds_when_the_server_says_so()
    {
        var bets = _scene.Add(new BetManager());
        // BetManager learns its list of bets from this event, so it must be connected before Enter
        // raises it. Without the list there would be nothing to step through.
        _machine._OnBetListInit.To(bets, static (b, extra) => b.BetListSet(extra));
        Enter();
        // The steps go round at both ends: up from 100 asks for 10, and down from 10 asks for 100.
        // 30 is not in the list, and there up asks for 10 and down for 100. From 20, up asks for
        // 50.
        foreach (var (now, isAdd) in (ReadOnlySpan<(int, int)>)[(100, 1), (10, 0), (30, 1), (30, 0), (20, 1)])
            bets.BetValueChange(2, new() { betValue = now }, isAdd);
        Assert.Equal(
            [.. new[] { 10, 100, 10, 100, 50 }.Select(static bet => $$"""change_bet {"tableId":"7","seatNumber":3,"bet":{{bet}}}""")],
            _heard
        );
        _heard.Clear();
        bets._OnBetUpdate.To((seat, bet) => _heard.Add($"{seat}: {bet.betValue} {bet.betLevel} {bet.powerCannonBet}"));
        bets._OnPowerBetUpdate.To(() => _heard.Add("cost"));
        bets._OnRebateDataSet.To(_ => _heard.Add("rebate"));
        // Without betWeights the own seat keeps its weight of 2, and 20 is found at level 1 of the
        // list. Bob's reply has no bet, so his 10 stays while his weight becomes 2. Both raise the
        // cost, but only the own seat raises the rebate, although both replies carry rebateInfo.
        bets.ReceiveBetUpdate(Read("""{"seatNumber":3,"bet":20,"rebateInfo":{}}"""));
        bets.ReceiveBetUpdate(Read("""{"seatNumber":1,"betWeights":2,"rebateInfo":{}}"""));
        Assert.Equal(["2: 20 1 2", "cost", "rebate", "0: 10 0 2", "cost"], _heard);
    }

    /// <summary>All that he pressed before the first answer was one step.</summary>
    [Fact]
    public void Who_presses_on_before_his_bet_is_answered_gets_each_step()
    {
        var bets = _scene.Add(new BetManager());
        _machine._OnBetListInit.To(bets, static (b, extra) => b.BetListSet(extra));
        Enter();
        // The first number is the bet still shown, which runs behind the bets asked for. The
        // second press still shows 10 but asks for 50, because 20 was asked for already. The last
        // shows 50 and asks for 10, counting down from the 20 asked for before it.
        foreach (var (now, isAdd) in (ReadOnlySpan<(int, int)>)[(10, 1), (10, 1), (20, 1), (50, 0), (100, 0), (50, 0)])
            bets.BetValueChange(0, new() { betValue = now }, isAdd);
        // Cuts each logged line at its first brace, so that the JSON after the call's name can be
        // read and its bet compared as a number.
        Assert.Equal([20, 50, 100, 50, 20, 10], _heard.Select(static said => (int)Read(said[said.IndexOf('{')..]).Number("bet")));
        _heard.Clear();
        // Back at his seat he has what he sees there.
        bets.BetInit(_machine.OwnerFortIndex, new() { betValue = 50 });
        // The last bet asked for was 10, so stepping on from it would give 20. The expected 100
        // proves that BetInit makes the step count from 50 again.
        bets.BetValueChange(0, new() { betValue = 50 }, 1);
        Assert.Contains("\"bet\":100", Assert.Single(_heard), StringComparison.Ordinal);
    }

    [Fact]
    public void Each_reward_of_a_shot_is_told_before_its_fish()
    {
        Enter();
        _machine._OnShootingScoreFeatureResponse.To(reward => _heard.Add($"win {reward.fishCoins}"));
        _machine._OnShootingSpecialResponse.To(reward => _heard.Add($"takes {reward.hitScoreCount}"));
        _machine._OnSpecialWeaponFeatureResponse.To(reward => _heard.Add($"weapon {reward.getWPAmount}"));
        _machine._OnMainShootingResponse.To(main => _heard.Add($"{main.fishId} {main.fishStatus}"));
        // One reply covers three cases: plain rewards on fish "a", a special reward with two
        // further fish on "b", and a reward without coins on "e".
        _machine.ReceiveShotResultNew(
            Read(
                """
                {"seatNumber":1,"playerBulletCount":3,"weaponType":"0","weaponIndex":"0","remainFishCoins":900,"fishList":[
                {"id":"a","status":"dead","featureResults":[{"actType":"0","fishCoins":5},{"actType":"1","fishCoins":-1,"gotWeapon":{"amount":4}}]},
                {"id":"b","status":"active","featureResults":[{"actType":"6","fishCoins":7,"subFishList":[{"id":"c","status":"dead"},{"id":"d","status":"dead"}]}]},
                {"id":"e","status":"active","featureResults":[{"actType":"3","fishCoins":0,"name":"Type3_成長魚"}]}]}
                """
            )
        );
        // Fish "a" is told after its own rewards, and its -1 coins are told as 0. For "b" the
        // count of its two sub-fish comes first, then these fish, then its 7 coins, and its status
        // "active" becomes "specialDead". The reward of "e" raises nothing, so just the fish is
        // heard.
        Assert.Equal(["win 5", "weapon 4", "win 0", "a dead", "takes 2", "c dead", "d dead", "win 7", "b specialDead", "e active"], _heard);
        Assert.Equal((900, 3), (_machine.PlayerCurrentScore(0), _machine.GetPlayInfoByIndex(0)!.bulletCount));
    }

    /// <summary>By it a reward's coins are found again when they have arrived.</summary>
    [Theory]
    [InlineData("0", "0", "0 net fish")]
    [InlineData("0", "1", "0 cannon got")]
    [InlineData("0", "4", "4 net new")]
    [InlineData("0", "9", "9 net new")]
    [InlineData("1", "0", "1 cannon shot")]
    [InlineData("1", "7", "7 net got")]
    [InlineData("1", "10", "10 net new")]
    [InlineData("1", "8", "1 cannon shot")]
    public void A_reward_has_the_key_of_its_kind(string weapon, string kind, string key)
    {
        // Some kinds get a freshly made GUID as their key, which differs on each run. A key that
        // parses as a GUID is therefore written as "new", and others are compared as they stand.
        _machine._OnShootingScoreFeatureResponse.To(reward =>
            _heard.Add($"{reward.checkRewardType} {reward.checkRewardId} {(Guid.TryParse(reward.checkUk, out _) ? "new" : reward.checkUk)}")
        );
        // The key is a type, an id and a unique key. For a plain hit with weapon "0" they come
        // from the specId and the fish's id, and with weapon "1" from weaponIndex and the shot's
        // uk. Kinds 1 and 7 take the uk of gotWeapon. The space between the closing braces is
        // needed, because two in a row would be read as the end of an interpolation.
        _machine.ProcessingShootBulletResult(
            Read(
                $$"""
                {"seatNumber":1,"weaponType":"{{weapon}}","weaponIndex":"cannon","uk":"shot","fishList":[
                {"id":"fish","status":"dead","featureResults":[{"actType":"{{kind}}","specId":"net","gotWeapon":{"uk":"got"} }]}]}
                """
            )
        );
        Assert.Equal([key], _heard);
    }

    [Fact]
    public void A_weapon_s_last_hit_on_a_fish_that_nobody_knows_asks_for_a_new_beginning()
    {
        Enter();
        // Makes "known" a fish that the machine has, so that "none" is the one it cannot find.
        _machine.AddFishData(new() { id = "known" });
        _machine._OnShootingSpecialResponse.To(weapon => _heard.Add($"{weapon.hitScoreCount} hits"));
        _machine._OnConnectDelay.To(() => _heard.Add("again"));
        // Two of the five rewards in this reply count as hits. Since weaponIsLast is set and
        // "none" is not known, the window about the lost connection opens too.
        _machine.ProcessingSpecialBulletResult(
            Read(
                """
                {"seatNumber":3,"weaponType":"1","weaponIsLast":1,"fishList":[{"id":"known","featureResults":[
                {"actType":"0","fishCoins":5},{"actType":"4","fishCoins":5},{"actType":"9","fishCoins":0},{"actType":"3","fishCoins":1}]},
                {"id":"none","featureResults":[{"actType":"0","fishCoins":5}]}]}
                """
            )
        );
        Assert.Equal([Wording.Of("LostConnection")], Texts());
        // Presses the window's button, which leads to _OnConnectDelay. The window's text has to be
        // checked before this.
        WindowManager.Instance.Alerts[0].Confirm();
        Assert.Equal(["2 hits", "again"], _heard);
    }

    [Fact]
    public void Events_count_what_belongs_to_fish_and_pay_at_the_machine()
    {
        Enter();
        _machine._OnCompetitionDataEventStringListDouble.To((key, sums) => _heard.Add($"{key} {string.Join('/', sums)}"));
        _machine._OnCompetitionRewardEvent.To(prize => _heard.Add($"{prize.seatNumber} wins {prize.fishCoins}"));
        // Event "c" is left out for its type, and "d" because it has no total. Type "fg_1" counts
        // like "fg". The sums are the platform's total, or 0 if it is missing, and then the own
        // total, hence "0/3" and "9/4".
        _machine.ProcessingShootExtraResult(
            Read(
                """
                {"seatNumber":3,"extra":{"competition":{"a":{"type":"fg","total":3},"b":{"type":"fg_1","total":4,"platformTotalScore":9},
                "c":{"type":"slot_fg","total":5},"d":{"type":"fg"}},"competitionResults":[{"eventId":"a","fishCoins":50}]}}
                """
            )
        );
        Assert.Equal(["a 0/3", "b 9/4", "2 wins 50"], _heard);
        // The own total of 4 is what is kept under the event's id, not the platform's 9.
        Assert.Equal(4, _machine._ActivityValueDic["b"]);
        Assert.Single(_machine._CompetitionDataList);
        // An unknown type would be easy to mix up with a fish: the empty text gives 0, just as
        // "catch_fish" does.
        foreach (var (type, wanted) in (ReadOnlySpan<(string, int)>)[("catch_fish", 0), ("rebateWeapon", 1), ("itemCard", 2), ("", 0)])
            Assert.Equal(wanted, (int)FishMachineProxy.GetItemType(type));
    }

    [Fact]
    public void Money_becomes_fish_coins_in_steps_of_its_own_size()
    {
        Enter();
        var (chips, gold, amount) = (new Toggle(), new Toggle(), new Label());
        _scene.Child("Chips").Add(chips);
        _scene.Child("Gold").Add(gold);
        _scene.Child("Amount").Add(amount);
        var exchange = _scene.Add(
            new ExchangeCoinManager
            {
                _toggleChip = chips,
                _toggleGold = gold,
                _inputGold = amount,
            }
        );
        // Writes the chosen coins back into the label, as the real panel would. ExchangeFishCoin
        // reads this text, so it must cope with the thousands separators that N0 puts in.
        exchange._OnFishCoins.To(coins => amount.Text = $"{coins:N0}");
        exchange._OnExchange.To((kind, coins) => _heard.Add($"{coins} of {kind}"));
        exchange._OnMixCoinPrompt.To(() => _heard.Add("mixed"));
        // The first proposal is 60% of the money in whole units: 12,345 gives 7,407, which is
        // 74,070 coins at a ratio of 10, and 1 gives 0. A step is a tenth of the money's leading
        // power of ten, but at least one unit: 100 for 1,000, 1,000 for 12,345 and 1 for 1. The
        // ratio turns these into 1,000, 10,000 and 10 coins.
        foreach (
            var (money, coins, more, all) in (ReadOnlySpan<(int, int, int, int)>)
                [(1000, 6000, 7000, 10_000), (1, 0, 10, 10), (12_345, 74_070, 84_070, 123_450)]
        )
        {
            exchange.ReceiveCheckCreditAccounting(
                Read($$"""{"ratio":10,"chip":{{money}},"settleChip":{{money}},"fishCoins":0,"fishChip":0}""")
            );
            Assert.Equal((coins, money - coins / 10), (exchange.TmpFishCoins, exchange.TmpChip));
            exchange.ClickIncreaseExchangeFishCoins();
            Assert.Equal(more, exchange.TmpFishCoins);
            exchange.ClickDescreaseExchangeFishCoins();
            Assert.Equal(coins, exchange.TmpFishCoins);
            exchange.ExchangeAll();
            Assert.Equal((all, 0), (exchange.TmpFishCoins, exchange.TmpChip));
        }

        // The loop has left all 123,450 coins chosen, so this first try goes through. The text set
        // next is one coin more than the money covers, and the two later tries end in windows
        // instead of exchanges.
        exchange.ExchangeFishCoin();
        amount.Text = "123,451";
        exchange.ExchangeFishCoin();
        exchange.ClickCoinEvent();
        exchange.ExchangeFishCoin();
        Assert.Equal(["123450 of chip"], _heard);
        Assert.Equal([Wording.Of("a179"), Wording.Of("a089")], Texts());
        // With both kinds of money and mix set, the prompt is raised and the proposal still comes
        // from the chips: 60 of 100, which is 600 coins.
        exchange.ReceiveCheckCreditAccounting(Read("""{"ratio":10,"settleChip":100,"settleGold":50,"fishCoins":70,"mix":true}"""));
        Assert.Equal(("mixed", 600), (_heard[^1], exchange.TmpFishCoins));
        (chips.IsOn, gold.IsOn) = (false, true);
        // With gold chosen, all of its 50 becomes 500 coins, and the chips taken for the proposal
        // go back to 100.
        exchange.ExchangeAll();
        Assert.Equal((100, 0, 500), (exchange.TmpChip, exchange.TmpGold, exchange.TmpFishCoins));
        exchange.ExchangeFishCoin();
        Assert.Equal("500 of gold", _heard[^1]);
        exchange.ExchangePanelClose();
        // One bullet is still in flight, so the first opening is refused with a window. Once the
        // count is 0, the second one asks the server. The two last entries being the unlock of the
        // closing and a single preview shows that the refused opening sent nothing.
        _machine.BulletCountUpdate(2, 1);
        exchange.ExchangePanelOpen();
        _machine.BulletCountUpdate(2, 0);
        exchange.ExchangePanelOpen();
        Assert.Equal(["""unlock {"tableId":"7","seatNumber":3}""", """assets_preview {"tableId":"7","seatNumber":3}"""], _heard[^2..]);
        Assert.Contains(Wording.Of("fishgame0006"), Texts());
    }

    [Fact]
    public void The_line_is_given_up_when_it_answers_too_late()
    {
        _stage.Utc = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);
        var now = FishMachineProxy.Now;
        _line._OnServerTimeOffset.To(offset => _heard.Add($"{offset} ahead"));
        _line._OnSocketMS.To(delay => _heard.Add($"after {delay}"));
        // A requestTs of 0 gives an offset but no delay. A delay of 3,000 ms is still accepted,
        // while 3,500 ms ends the check of the line and opens a window. That is why the status is
        // asserted before each answer and once more after the last.
        foreach (var asked in (ReadOnlySpan<double>)[0, now - 3, now - 3.5])
        {
            Assert.True(_line.IsCheckConnectStatus);
            // serverTs is in milliseconds and requestTs in seconds with three decimals. The
            // server's time is two seconds back, so each offset is 2, counted as local time less
            // server time.
            _line.SocketMS(Frame("ms", $$"""{"code":200,"data":{"serverTs":{{(now - 2) * 1000:F0}},"requestTs":"{{asked:F3}}"} }"""));
        }

        // A reply whose code is not 200 raises neither event and leaves the offset at 2.
        _line.SocketMS(Frame("ms", """{"code":500,"data":{"serverTs":1}}"""));
        Assert.Equal(["2 ahead", "2 ahead", "after 3000", "2 ahead", "after 3500"], _heard);
        Assert.Equal((2, false), (_line.ServerDifTs, _line.IsCheckConnectStatus));
        Assert.Equal([Wording.Of("fish.slow")], Texts());
    }

    /// <summary>Whichever of the line and its watcher has its turn first in the frame after it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    public void An_answer_that_has_waited_for_the_window_says_nothing_of_the_line(double later)
    {
        _line._OnServerTimeOffset.To(_ => _heard.Add("clock"));
        _line._OnSocketMS.To(delay => _heard.Add($"after {delay}"));
        var asked = FishMachineProxy.Now;
        // A single step of 8 seconds would look like a delay far beyond the 3,500 ms that is too
        // late in the test above. It must neither be reported nor open a window.
        _stage.Step(8);
        if (later > 0)
            _stage.Step(later);
        Answer();
        asked = FishMachineProxy.Now;
        _stage.Step(0.2);
        Answer();
        // Two answers give one offset and one delay, and that delay is the 0.2 seconds of the
        // later, ordinary step.
        Assert.Equal(["clock", "after 200"], _heard);
        Assert.Empty(Texts());

        // Reads the captured variable when it is called, so each answer carries the latest value
        // of asked.
        void Answer() =>
            _line.SocketMS(Frame("ms", $$"""{"code":200,"data":{"serverTs":{{asked * 1000:F0}},"requestTs":"{{asked:F3}}"} }"""));
    }

    [Fact]
    public void An_answer_goes_where_its_code_leads()
    {
        foreach (var name in (string[])["fire", "get_seat_result"])
        {
            _line.On(name)._OnDicReceiveData.To(data => _heard.Add($"data {data.Text("code")}"));
            _line.On(name)._OnReceiveError.To(reply => _heard.Add($"error {reply.Text("code")}"));
            _line.On(name)._OnReceiveEmptyData.To(_ => _heard.Add("empty"));
        }

        // Raised both for a reply that is a list and for a name that nobody has registered with
        // On.
        _line._OnSocketIOReceiveError.To(() => _heard.Add("unread"));
        _line._OnGotoExitRoom.To(text => _heard.Add($"out {text}"));
        _line._OnError500.To(text => _heard.Add($"500 {text}"));
        (string Name, string Reply, string Wanted)[] cases =
        [
            ("fire", """{"code":"200","data":{}}""", "data "),
            ("fire", """{"code":"200"}""", "empty"),
            ("fire", """{"code":"419"}""", "out ERROR"),
            ("fire", """{"code":"500","message":"x"}""", "error 500"),
            ("get_seat_result", """{"code":"500","message":"x","data":{}}""", "500 x, data "),
            ("fire", """{"code":"5512.005","data":{}}""", "data 5512.005"),
            ("fire", """{"code":"5512.005"}""", ""),
            ("fire", """{"code":"5510.003","gameToken":"new"}""", "error 5510.003"),
            ("fire", """{"data":{}}""", ""),
            ("fire", "[]", "unread"),
            ("none", """{"code":"200"}""", "unread"),
        ];
        // With code 200 the handler gets the inner data, which has no code, hence "data " with
        // nothing after it. With 5512.005 it gets the whole reply, but nothing at all if data is
        // missing. A 500 goes to the error handler of "fire", while for "get_seat_result" it
        // raises _OnError500 and then hands on the data.
        foreach (var (name, reply, wanted) in cases)
        {
            _heard.Clear();
            _line.NormalReceive(Frame(name, reply));
            Assert.Equal(wanted, string.Join(", ", _heard));
        }

        // The token came in with the 5510.003 reply, so it is stored although that reply went to
        // the error handler.
        Assert.Equal("new", _line.ZelkGameToken);

        // One's own words come back, too.
        _heard.Clear();
        // Seats the player, so that a notification from seat 3 can be recognised as his own and
        // dropped. The one from seat 1 passes, "jump" has no handler, and an empty body raises
        // nothing.
        Enter();
        _line.OnNotification("turn")._OnDicReceiveData.To(body => _heard.Add($"{body.Int("seatNumber")} turns"));
        foreach (var (word, seat) in (ReadOnlySpan<(string, int)>)[("turn", 3), ("turn", 1), ("jump", 1)])
            _line.ReceiveNotificationData(Read($$"""{"message":{"subEvent":"{{word}}","seatNumber":{{seat}} } }"""));
        _line.ReceiveNotificationData([]);
        Assert.Equal(["1 turns"], _heard);
    }

    [Theory]
    [InlineData(BuildVersion.BuildTestServerVersion, "http://127.0.0.1:2")]
    [InlineData(BuildVersion.VemkServerVersion, "http://127.0.0.1:3")]
    [InlineData((BuildVersion)5, "http://127.0.0.1:1")]
    public void Each_build_has_its_own_server(BuildVersion version, string wanted)
    {
        // Only two builds have a row. The Vemk build takes DevelopmentEndPoint instead, and the
        // value 5, which has neither, ends up with the address of the RD row.
        _line._ServerUrl =
        [
            new() { version = BuildVersion.BuildRDServerVersion, serverUrl = "http://127.0.0.1:1" },
            new() { version = BuildVersion.BuildTestServerVersion, serverUrl = "http://127.0.0.1:2" },
        ];
        (_line.DevelopmentEndPoint, _line._BuildVersion) = ("http://127.0.0.1:3", version);
        // Before Begin the address is still the development one, whatever the build. Begin is what
        // picks the server and sets the default token.
        Assert.Equal(_line.DevelopmentEndPoint, _line.ServerURL);
        _line.Begin();
        Assert.Equal((wanted, _line.DefaultToken, false), (_line.ServerURL, _line.ZelkToken, _line.IsSocketIOReady));
        _line.ConnectInterrupt();
    }

    /// <summary>
    /// The columns are the code, the format flag, the key of the wording and whether the text
    /// starts with the code. The flag decides this for 408, but not for each code: 5507.001 shows
    /// none with it, and 5503.001 shows one without it. An empty key means that no window opens.
    /// </summary>
    [Theory]
    [InlineData("408", true, "fishgame0001", true)]
    [InlineData("408", false, "fishgame0001", false)]
    [InlineData("200.003", true, "fishgame0002", true)]
    [InlineData("1008.003", true, "fishgame0004", true)]
    [InlineData("5510.001", false, "fishgame0006", false)]
    [InlineData("5507.001", true, "fishgame0003", false)]
    [InlineData("004.003", true, "BET0006", true)]
    [InlineData("5503.001", false, "fishgame0002", true)]
    [InlineData("5510.003", true, "", false)]
    public void A_refusal_is_read_in_words(string code, bool isCoded, string key, bool hasCode)
    {
        _stage.World.Scenes.Add("ExitRoom", static _ => { });
        var errors = _line._normalErrorManager!;
        errors._FishModuleErrorFormat = isCoded;
        errors._ReceiveErrorEvent = [new() { key = code }];
        // The row's key is the code under test, so its event is raised once. The empty reply sent
        // afterwards must add neither an event nor a window.
        errors._ReceiveErrorEvent[0]._OnReceiveErrorFinishDicEvent.To(reply => _heard.Add(reply.Text("code")));
        errors.ReceiveNormalSocketError(new() { ["code"] = code });
        errors.ReceiveNormalSocketError([]);
        Assert.Equal([code], _heard);
        Assert.Equal(key.Length == 0 ? [] : [(hasCode ? $"CODE:{code}, " : "") + Wording.Of(key)], Texts());
    }

    [Fact]
    public void Orders_looks_and_lightning_are_as_they_are_asked_for()
    {
        var orders = _scene.Add(new FishMachineEventSystem());
        foreach (var order in orders._OnEventList)
            order._OnEvent.To(seat => _heard.Add($"{order.name} {seat}"));
        // Called without a seat, an order passes -1 on to its handlers.
        orders.EventShoot();
        orders.EventPowerCannonOff(2);
        Assert.Equal(["Shoot -1", "PowerCannon_Shoot_Off 2"], _heard);

        _heard.Clear();
        var card = _scene.Add(
            new ButtonSelectItem { _ButtonEvents = [new(), new() { Status = ButtonSelectItem.ButtonStatus.NOTSELECTED }] }
        );
        foreach (var look in card._ButtonEvents)
            look._DoEvent.To(() => _heard.Add($"{look.Status}"));
        // There is no row for the selected state, so the INIT row stands in, as it does for the
        // undefined value 9. Setting NOTSELECTED a second time raises nothing, so four changes
        // give three entries.
        card.isSelected = true;
        card.isSelected = false;
        card.SetState(ButtonSelectItem.ButtonStatus.NOTSELECTED);
        card.SetState((ButtonSelectItem.ButtonStatus)9);
        Assert.Equal(["INIT", "NOTSELECTED", "INIT"], _heard);
        card.ShowString = "?";
        card.Initial();
        Assert.Equal("", card.ShowString);

        _heard.Clear();
        var title = _scene.Add(new CannonTitleObject());
        title._OnScorePlay[0].To(score => _heard.Add($"{score}"));
        title.SetRandPlayNormalScore(1000);
        // The score climbs to 1,000 in 20 steps of 50. The two calls beyond that must raise
        // nothing.
        for (var i = 0; i < 22; i++)
            title.ScorePlay();
        Assert.Equal([.. Enumerable.Range(1, 20).Select(static step => $"{step * 50}")], _heard);

        var line = _scene.Child("Thunder").Add(new Polyline());
        line.Owner.Add(new ThunderLine { StartPosition = _scene, EndPostion = _scene.Child("End").At(300, 0) });
        _stage.Step();
        Assert.Equal(17, line.Points.Count);
        // The middle one of the 17 points. With the clock's scale at 0 it must stay where it is,
        // although the stage takes another step.
        var before = line.Points[8];
        _stage.World.Clock.Scale = 0;
        _stage.Step();
        Assert.Equal(before, line.Points[8]);
    }

    [Fact]
    public void What_a_developer_has_chosen_is_in_force_when_he_says_so()
    {
        var tools = _scene.Add(
            new FishMachineToolProxy { _listParameter = new() { Table = [new("none", []), new("bomb", []), new("ray", ["all", "crab"])] } }
        );
        tools._OnSetSelectData.To(kinds => _heard.Add(string.Join(' ', kinds.Select(static kind => $"{kind.Key} {kind.Value}"))));
        tools.OpenFishTool();
        tools.CheckBoxEvent("crab", true);
        // Checked and unchecked again, so "whale" must not be in the selection that is told at the
        // end.
        tools.CheckBoxEvent("whale", true);
        tools.CheckBoxEvent("whale", false);
        tools.SelectAll();
        tools.ConfirmSelect();
        Assert.True(_machine.FishMachineToolSettingShowFishUsing);
        // Cancelling turns the setting off, yet the selection told last still holds "crab".
        tools.CancelSelect();
        Assert.Equal((false, "crab True"), (_machine.FishMachineToolSettingShowFishUsing, _heard[^1]));

        // Both numbers are positions: 2 is the row "ray", and 1 is "crab" within that row's own
        // list. Nothing is read from the setting until ConfirmDropDownSelect has been called.
        tools.SetTmpFeatureType(2);
        tools.SetTmpFishType(1);
        tools.ConfirmDropDownSelect();
        var setting = _machine._fishMachineToolSetting;
        Assert.Equal(
            ("ray", "crab", true),
            (setting.featureFeatureSelectString, setting.featureFishTypeSelectString, setting.featureUsing)
        );

        var told = _scene.Add(new FishMachineInfoProxy());
        // There is one event for each value, and both pass the value on. Checking the newest entry
        // in each round shows that the matching one was raised.
        told._isGoldLimitedRoomTrue.To(isGold => _heard.Add($"gold {isGold}"));
        told.isGoldLimitedRoomFalse.To(isGold => _heard.Add($"gold {isGold}"));
        foreach (var isGold in (bool[])[true, false])
        {
            told.SetFishMachineInfo(new() { isGoldLimitedRoom = isGold });
            Assert.Equal((isGold, $"gold {isGold}"), (told._fishMachineInfo.isGoldLimitedRoom, _heard[^1]));
        }
    }

    /// <summary>The player sits at the third seat, and Bob, who plays a draw, at the first.</summary>
    void Enter() =>
        _machine.ReceivePlayersDataEntryInit(
            Read(
                """
                {"extra":{"betList":[10,20,50,100]},"me":{"seatNumber":3,"tableId":"7","exchangeCoins":true,"betWeights":2,"rebateInfo":{}},
                "playerList":[{"seatNumber":3,"uid":"me","nickname":"Ann","fishCoins":500,"betLevel":1,"bet":50,"betWeights":2,"lockStatus":"0"},
                {"seatNumber":1,"uid":"bob","nickname":"Bob","fishCoins":70,"betLevel":0,"bet":10,"betWeights":1,"weaponList":[
                {"amount":3,"amtOfFired":1,"totalWinFishCoins":-5,"extra":{"type":"paipai"}},
                {"amount":1,"amtOfFired":0,"totalWinFishCoins":40,"extra":{"type":"paipai"}}]}]}
                """
            )
        );

    /// <summary>What windows say.</summary>
    string[] Texts() =>
        [
            .. _stage
                .World.Scenes.FindAll<Window>()
                .Where(static window => window.Owner.ActiveInTree)
                .Select(static window => window.Content),
        ];

    /// <summary>
    /// Fails loudly on a mistake in a test's own JSON: text that cannot be read throws a
    /// FormatException, and a list at the top level fails in the cast.
    /// </summary>
    static Dictionary<string, object?> Read(string json) =>
        JsonText.TryRead(json, out var value) ? (Dictionary<string, object?>)value! : throw new FormatException(json);

    /// <summary>
    /// Builds the frame as the line receives it: the quoted name, then the reply as quoted Base64
    /// of its UTF-8 bytes, with a closing bracket but no opening one. Base64 keeps the quotes
    /// within the JSON from ending the text early.
    /// </summary>
    static string Frame(string name, string json) => $"\"{name}\",\"{Convert.ToBase64String(Encoding.UTF8.GetBytes(json))}\"]";
}
