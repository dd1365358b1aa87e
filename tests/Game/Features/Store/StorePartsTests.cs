/*
 * Drives the store, its VIP table, the ways to pay and the gifts through their own components
 * rather than mostly through the screen. Apart from the privilege row, which is built by hand,
 * components are taken from the running scenes with Find once an Evening has entered the lobby. A
 * test subscribes to their events, gathers what is raised in a list, string or counter, and
 * compares that with an expected text in which the order counts. Server answers are planned under
 * a path before the call that asks for them. Within a test the state runs on from step to step, so
 * a step that is moved or dropped changes what later ones find.
 */
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>What parts of the store and of the gifts do when others ask them to, and when an answer lacks something.</summary>
public sealed class StorePartsTests
{
    /// <summary>
    /// One long visit to the store, in which `closed` and `shown` are reused to the end. Each
    /// number expected of `closed` therefore includes what earlier steps added, up to the point
    /// where closing the deposit page sets it back to 0.
    /// </summary>
    [Fact]
    public void The_stores_parts_open_close_and_say_what_they_show()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Store");
        evening.WaitFor("US$ 10");
        var (store, below) = (Find<MainStoreUI>(), Find<MainStoreUI_UIBelow>());
        var closed = 0;
        // The same handler hangs on each page's state, so the count rises whichever page closes.
        // Going to the novice page closes just the one that was open, hence 1.
        foreach (var state in store._StateEvents)
            state.OnCloseEvent.To(() => closed++);
        store.OpenSpecialPanel("novice");
        Assert.Equal((MainStoreUI.eStoreUIState.Novice, 1), (store.CurrentState, closed));
        evening.WaitFor("Welcome pack");
        Assert.Equal(MainStoreUI_UIBelow.eMyVIPType.eNomal, below.MyVIPType);
        var strip = new List<string>();
        below._OnVip.To(level => strip.Add($"{level}"));
        foreach (var told in new[] { below._VipNowLevelText, below._VipNextLevelText })
            told.To(strip.Add);
        var player = PlayerProxy.Instance;
        (player.Vip, player.HiddenVIP6) = (6, true);
        // Emptied after the player's values are set, so that only what OpenPanel raises is
        // compared. Level 6 is hidden here: the level itself is still told as 6, but the texts
        // beside it name its neighbours, vip5 and vip7.
        strip.Clear();
        below.OpenPanel();
        Assert.Equal("6 vip5 vip7", string.Join(' ', strip));
        player.Vip = 8;
        // No panel is opened again between setting the level and this check, so MyVIPType has to
        // follow the player's level by itself.
        Assert.Equal(MainStoreUI_UIBelow.eMyVIPType.eTop, below.MyVIPType);
        (player.Vip, player.HiddenVIP6) = (0, false);
        below._ClosePanel.To(() => closed++);
        below.ClosePanel();
        // One from leaving the first page and one from the strip below, whose closing goes into
        // the same counter.
        Assert.Equal(2, closed);
        var novice = Find<MainStoreUI_Novice>();
        Assert.Equal(StorePackListProxy.ForNewcomers, novice.novicePack.type);
        novice.OpenInfoDetail();
        CloseDetail();
        // A pack may have a picture and no words.
        novice.Card._bannerSEvent.Raise("");
        CloseDetail();
        var about = new List<string>();
        novice._ContentText.To(text => about.Add($"'{text}'"));
        novice._remainingSec.To(left => about.Add($"{left} s"));
        novice._remainingAmount.To(left => about.Add($"{left} left"));
        // A pack without any data must still open its details. It also adds neither "0 s" nor "0
        // left" to the list: the only time and amount told are the 50 and the 2 of the next pack.
        novice.SetPackData(new());
        novice.OpenInfoDetail();
        CloseDetail();
        novice.SetPackData(new() { remainingSec = 50, remainingAmount = 2 });
        Assert.Equal("'', 2 left, 50 s", string.Join(", ", about));
        novice.CloseNoviceCache();
        novice.OpenPanel();
        // The wait ends when novicePack has a type again, so that Click works on a loaded pack and
        // not on the bare ones set above.
        evening.WaitFor("the pack", () => novice.novicePack.type.Length > 0);
        novice.Click();
        evening.WaitFor("Play shop");
        evening.Press("Cancel");

        // With a month card there are as many weeks as there are places.
        var weeks = new[] { 1, 2, 3 }.Select(static week => new { buy = week, date = week });
        var betting = new { vipBetGoldSubtraction = 700 };
        // The place in the array becomes the level and the number its minExp: level 0 from 0,
        // level 1 from 100, level 2 from 300. The card's total of 200 lies between the last two.
        var levels = new[] { 0, 100, 300 }.Select(static (from, vip) => new { vip, minExp = from });
        var card = new
        {
            useVipMonth = true,
            total = 200,
            data = weeks,
            vipBetInfo = betting,
            vipBarConfig = levels,
        };
        // Has to be planned before the page opens, because opening it is what asks for this path.
        evening.Server.Faults.Plan("/api/vip/detail", Fault.Say(card));
        store.OpenMainStoreUI("myVip");
        // OpenMainStoreUI changes the page without raising a state's close event here, so the
        // count stays at 2. That is why the next check looks at the screen to see that the former
        // page is gone.
        Assert.Equal(2, closed);
        Assert.False(evening.Sees("Welcome pack"), "one page lies over the other");
        var shown = "";
        Find<MainStoreUI_MyVIP>().OnWeeks.To(all => shown = string.Join(' ', all.Select(static week => week.Buy)));
        evening.WaitFor("the weeks", () => shown.Length > 0);
        // Weeks 1, 2 and 3 were sent. The first is left out, the other two move up, and zeros fill
        // the rest of the four places.
        Assert.Equal("2 3 0 0", shown);
        Assert.True(evening.Sees("700 to the next point"), "the bar of all levels hides what betting brings");

        store.OpenSpecialPanel("deposit");
        evening.WaitFor("US$ 10");
        var more = Find<SampleItem_GiveItem>();
        more.SetNextVipLevel(2);
        more.OpenPanel();
        evening.WaitFor("What comes with it");
        more.ClosePanel();
        Assert.False(evening.Sees("What comes with it"));
        // `shown` is set only by the OnWeeks handler and held "2 3 0 0" before. It can be empty
        // now only because OnWeeks was raised again with no weeks, after the VIP page was left.
        Assert.Equal("", shown);
        var spins = new List<string>();
        more._freeSpinRoom.To(spins.Add);
        more._freeSpinGameType.To(spins.Add);
        // Neither game nor room is given, so the general words are told, the hall before the
        // machine. The second object names both, and they are looked up by their text, also where
        // the room came as the number 1.
        more.SetFreeSpinObject(new() { ["count"] = 1 });
        more.ShowValue();
        more.SetFreeSpinObject(
            new()
            {
                ["count"] = 1,
                ["game"] = "1011",
                ["room"] = 1,
            }
        );
        more.ShowValue();
        var names = RecordProxy.Instance;
        Assert.Equal(["any hall", "Any machine", names.GetGameMultilanguageRoom("1"), names.GetGameMultilanguageName("1011")], spins);

        store.OpenSpecialPanel("periodPack");
        evening.Press("Ways to pay");
        evening.WaitFor("Card");
        evening.Stage.Run(1);
        var (ways, deposit) = (Find<NewStore_GetPaymentList>(), Find<NewStore_MainStoreUI_Deposit>());
        var way = ways.PaymentListLayout.FindAll<NewStore_GetPaymentList_Item>()[0];
        Assert.True(ways.IsGetPaymentList);
        // No way was pressed: the first on the list is taken by itself, and its three values are
        // handed to the deposit page.
        Assert.Equal((deposit.SubPaymentType, deposit.PaymentType, deposit.Descname), (way.subPaymentType, way.paymentType, way.descname));
        Assert.Equal(Find<NewStore_GetCategory_Item>().CategoryId, deposit.CategoryId);
        var resting = ways.PaymentListLayout.FindAll<NewStore_GetPaymentList_Item>()[1];
        // The second way is the one at rest, and the present moment has to lie between its start
        // and its end.
        Assert.Equal((false, true), (way.isMaintain, resting.isMaintain));
        Assert.InRange(UTC.GetUtcTimeStamp(), resting.MaintainStartTime, resting.MaintainEndTime);

        // The only way of a kind is opened at once, and is not asked for again.
        var steps = new List<string>();
        ways._OpenPanel.To(() => steps.Add("open"));
        ways._ClosePanel.To(() => steps.Add("close"));
        ways._FirstDescname.To(name => steps.Add($"first {name}"));
        ways._OpenSpecialStore.To((_, _, name) => steps.Add($"only {name}"));
        evening.Server.Faults.Plan("/api/buy/getPaymentList", Fault.Say(new { data = new[] { new { name = "Coins" } } }));
        ways.GetFirstPaymentType("byCoins");
        // The first call raises four steps: open, the first name, close, and the only way. The
        // second call adds just the last of these, and it is checked without waiting, so it can't
        // depend on a new answer.
        evening.WaitFor("the only way", () => steps.Count == 4);
        ways.OpenGetPaymentList("byCoins");
        Assert.Equal("open, first Coins, close, only Coins, only Coins", string.Join(", ", steps));
        // Sets the counter to 0 instead of adding to it. It stood at 2 or more, so a 0 proves that
        // the event came, and the checks below start from there.
        deposit._ClosePanel.To(() => closed = 0);
        deposit.ClosePanel();
        Assert.Equal(0, closed);
        var orders = Find<NewStore_NormalStore>();
        evening.Server.Faults.Plan("/api/buy/register", Fault.Say(new { data = new Dictionary<string, string> { ["AuthCode"] = "A1" } }));
        orders.SandBoxMode = true;
        orders._IngamePay("", 0, "");
        evening.WaitFor("the order", () => orders.AuthCode == "A1", 10);
        // The mode was switched on just before the order and is off once its answer has been
        // taken, so it holds for one order only.
        Assert.False(orders.SandBoxMode);
        // Whoever leaves before the answer comes has ordered nothing.
        evening.Server.Faults.Plan("/api/buy/register", Fault.Say(new { data = new Dictionary<string, string> { ["AuthCode"] = "A2" } }));
        orders.OpenPanel("card", "byCoins");
        orders.CallNewStorePackList("byCard", "pack");
        orders.ClosePanel();
        // Gives the answer with A2 time to arrive after the panel has closed. Without this the
        // check for A1 would prove nothing, as A2 might still be on its way.
        evening.Live(1);
        orders.PayCancel("gone");
        // OpenPanel set both kinds of payment and CallNewStorePackList replaced only PaymentType,
        // so "card" stays while "byCoins" has become "byCard".
        Assert.Equal(("A1", "card", "byCard", "gone"), (orders.AuthCode, orders.SubPaymentType, orders.PaymentType, orders.payresult));

        // A store without a page says so, and stays closed.
        var empty = new MainStoreUI { Ticket = null! };
        // Would raise the counter from 0 if the store opened after all. The check for 0 below
        // relies on this.
        empty._OpenMainStoreUI.To(() => closed++);
        empty.OpenMainStoreUI("novice");
        evening.WaitFor("This part of the store is closed.");
        empty.MainStoreUIPromt();
        evening.WaitFor("This is not open yet.");
        Assert.Equal(0, closed);

        var result = Find<MainStoreUI_BuySucceed>();
        result._vipTop.To(() => closed++);
        // Neither deposit changes the level, yet over both of them _vipTop is raised exactly once.
        // Level 8 is the one that MyVIPType calls eTop above.
        foreach (var level in new[] { 7, 8 })
        {
            result.OpenDepositSucceed(new() { beforeVip = level, vip = level });
            result.OpenBlackInfo();
            result.OKPanel();
        }

        Assert.Equal(1, closed);
        Assert.Empty(evening.Stage.Errors);

        // Closes the dialog found last and makes sure that its words are gone. If it stayed, the
        // next wait for the same words would be met by the old dialog and would prove nothing.
        void CloseDetail()
        {
            evening.WaitFor("What comes with it");
            World.Current.Scenes.FindAll<Dialog>()[^1].Close();
            Assert.False(evening.Sees("What comes with it"));
        }
    }

    /// <summary>
    /// The row has two cells, whose words land in one list, left before right. Only level 1 has
    /// values here, so the left cell mostly shows "-", but a percentage of chips starts from "0%".
    /// </summary>
    [Fact]
    public void Each_privilege_is_told_in_its_own_way()
    {
        using var evening = new Evening().EnterLobby();
        PlayerProxy.Instance.UseVipMonth = true;
        var row = new SampleItem_VipInfoItem
        {
            TitleName = [.. Enumerable.Range(0, 13).Select(static i => $"{i}")],
            _TextFormator = [new(), new()],
            _VIPLevelParameter = new()
            {
                VIPLevels =
                [
                    new(1)
                    {
                        // All numbers differ, so a tag that reads the wrong property shows up in
                        // the text. The limit of -1 is told as "no limit", and CanShowBetRate is
                        // left unset to get the "-" of something not granted.
                        HoldMachineTime = 10,
                        HoldTableMachineTime = 20,
                        HoldFishMachineTime = 30,
                        CanHoldMachineHint = true,
                        GivePresent = -1,
                        ReceivePresent = 50,
                        PresentExpense = 6,
                        FreeSpinCountMax = 7,
                        CollectChipBonusPercent = 8,
                        PetSystemSendGiftLimit = 9,
                        PetSystemGetGiftLimit = 11,
                    },
                ],
            },
        };
        var told = new List<string>();
        foreach (var cell in row._TextFormator)
            cell._OnFormat.To(told.Add);
        foreach (
            var (tag, expected) in new[]
            {
                ("RequestPoint", "- 100"),
                ("HoldSlotMachineTime", "- 10 min"),
                ("HoldTableMachineTime", "- 20 min"),
                ("HoldFishMachineTime", "- 30 min"),
                ("CanHoldMachineHint", "- 〇"),
                ("CanShowBetRate", "- -"),
                ("GivePresent", "- no limit"),
                ("ReceivePresent", "- 50"),
                ("PresentExpense", "- 6%"),
                ("GiveMary", "0% 8%"),
                ("FreeSpinCountMax", "- 7"),
                ("CollectChipBonus", "0% 8%"),
                ("PetSystemSendGiftLimit", "- 9"),
                ("PetSystemGetGiftLimit", "- 11"),
                ("Anything", ""),
            }
        )
        {
            told.Clear();
            row.SetVipInfoItem(tag);
            // The tag is compared along with the words so that a failure names the privilege. A
            // tag that isn't known yields no words.
            Assert.Equal((tag, expected), (tag, string.Join(' ', told)));
        }
    }

    /// <summary>Of the kinds, of a kind's ways, and of what is sold in one way.</summary>
    [Theory]
    [InlineData("/api/buy/getPaymentCate")]
    [InlineData("/api/buy/getPaymentList")]
    [InlineData("/api/buy/getProductList")]
    public void Where_a_list_does_not_come_the_ways_to_pay_say_so_until_it_is_there(string list)
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Store");
        evening.WaitFor("US$ 10");
        // Planned only once the store shows its goods, so that the refusal meets what "Ways to
        // pay" asks for. Nothing takes the plan back: the second visit works because one plan
        // spoils one answer.
        evening.Server.Faults.Plan(list, Fault.Refuse("413"));
        evening.Press("Ways to pay");
        evening.Press("OK");
        evening.WaitFor("This can’t be shown right now.", 10);
        evening.Press("Gold");
        evening.Press("Ways to pay");
        // Both conditions are needed: the goods must have come, and the words from the failed
        // visit must have gone.
        evening.WaitFor("the goods", () => evening.Sees("US$ 10") && !evening.Sees("This can’t be shown right now."), 10);
    }

    [Fact]
    public void What_an_answer_about_gifts_lacks_stays_as_it_was()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        PlayerProxy.Instance.TrxCondition = [];
        var (gifts, request) = (GiftProxy.Instance, Find<GiftRequest>());
        var told = new List<string>();
        request._OnGoldData.To(gold => told.Add($"gold {gold.currentAssets}"));
        // Only the gold is listened to so far, so that the wait can count to one. The other
        // handlers are added after another second of play, when what opening the page sets off has
        // had time to pass.
        gifts.ButtonClickOpen();
        evening.WaitFor("the player’s gold", () => told.Count == 1);
        evening.Stage.Run(1);
        request._OnMyPlayerData.To(me => told.Add($"from {me.uid}"));
        request._OnTargetPlayerData.To(target => told.Add($"to {target.uid}"));
        request._OnSendSerial.To(told.Add);
        request._OnGiftMessageLogCount.To(count => told.Add($"{count}"));
        request._OnGold.To(gold => told.Add($"left {gold}"));
        foreach (var (name, list) in new[] { (GiftRequest.LastPlayers, "last"), (GiftRequest.LogMessage, "gifts") })
        {
            // An entry adds "one" and the end of a list adds its name, so "one last" means a
            // single player and then the end, and "last" alone means an empty list.
            request.Of(name)._OnReceive.To(() => told.Add("one"));
            request.Of(name)._OnEnd.To(() => told.Add(list));
        }

        // From here on the list holds six messages. Answers without a list or a count must leave
        // them alone, which is why GetGiftLog tells 6 below and six are still there after the
        // loop.
        gifts.AddGiftMessageFakeData();
        var (me, target) = (new { uid = "1", currentGold = 5 }, new { uid = "2", credit = 100 });
        // Each row gives the path, the answer, the call that asks, and the words expected. With
        // only `me` in the answer GetGiftBothDataRequest tells the sender but no gold; with
        // `target` as well it tells both and then the gold.
        foreach (
            var (path, answer, ask, expected) in new (string, object, Action, string)[]
            {
                ("player", new { }, request.LookAtOwn, ""),
                ("player", new { me }, request.LookAtOwn, "gold 5"),
                ("player", new { me }, () => request.GetGiftBothDataRequest("x"), "from 1"),
                ("player", new { me, target }, () => request.GetGiftBothDataRequest("x"), "from 1 to 2 gold 5"),
                ("dl", new { }, request.GiftPlayerList, ""),
                ("dl", new { data = Array.Empty<object>() }, request.GiftPlayerList, "last"),
                ("dl", new { data = new[] { target } }, request.GiftPlayerList, "one last"),
                ("log", new { }, request.GetGiftMessage, "gifts"),
                ("log", new { }, () => request.GetGiftMessage(5), "gifts"),
                ("log", new { }, () => request.GetGiftLog(5), "6"),
                ("initiate", new { serial = "S" }, () => request.GetSendGift("2", 1), "S"),
                // The page that is open asks anew, also when the server tells nothing over the line.
                ("accept", new { }, () => request.AcceptGift("1"), "gifts"),
                ("cancel", new { }, () => request.CancelGift("1"), "gifts"),
                ("initiate", new { serial = "S", playerData = new { gold = 7 } }, () => request.GetSendGift("2", 1), "S left 7"),
            }
        )
        {
            told.Clear();
            // These three make the open page ask for its log again. After "initiate" that is
            // refused, so that only the serial and the gold are left to compare; after the others
            // an empty answer ends the list, and that is the "gifts" expected.
            if (path is "initiate" or "accept" or "cancel")
                evening.Server.Faults.Plan("/api/gift/log", path == "initiate" ? Fault.Refuse("1") : Fault.Say(new { }));
            evening.Server.Faults.Plan($"/api/gift/{path}", Fault.Say(answer));
            ask();
            evening.Stage.Run(0.5);
            Assert.Equal(expected, string.Join(' ', told));
        }

        Assert.Equal(6, gifts.GiftMessageDataList.Count);

        // Whoever sends is only asked for what he has written; what may be sent was asked before.
        var panel = Find<GiftPlayerPanel>();
        panel._inputField.Text = "";
        foreach (var (ask, words) in new[] { (panel.DoGiftCheck, "a089"), ((Action)panel.SendRequest, "a080") })
        {
            ask();
            evening.WaitFor(Wording.Of(words));
            evening.Press("OK");
        }

        var sent = "";
        panel._OnGiftSend.To((uid, gold) => sent = $"{uid} {gold}");
        panel._inputField.Text = "5";
        panel.SendRequest();
        // Nothing here names the receiver again: 2 is the uid of `target` in the answers above,
        // and 5 is what was typed.
        Assert.Equal("2 5", sent);

        var conditions = Find<FastCodePermissions>();
        conditions.Open(new() { giftFastCodePermissions = [new(true, "A phone"), new(false, "A name")] });
        evening.WaitFor("A name");
        conditions.Close();
        Assert.False(evening.Sees("A name"));

        var (proofs, answers) = (Find<GiftSelectTypeProxy>(), new List<string>());
        proofs.Initialize(new());
        proofs._OnApplyForGiftFastCodeEvent.To(() => answers.Add("set"));
        proofs._OnGoBackSelectPageEvent.To(() => answers.Add("back"));
        proofs._OnGiftFastCodePermissionsInfoEvent.To(info => answers.Add($"{info.giftFastCodePermissions.Count}"));
        foreach (
            var (code, words) in new[]
            {
                ("056.101", ""),
                ("056.102", "Tries left: 2"),
                ("056.103", Wording.Of("a168")),
                ("056.104", Wording.Of("a173")),
                ("056.105", Wording.Of("a167")),
            }
        )
        {
            // The same data goes with each code, and the code decides what is used: 056.101 opens
            // the list of conditions, 056.102 tells the 2 tries left. Empty words in the table
            // mark the code that opens the list instead of a message.
            var data = new { pwRetryTimes = 2, list = new[] { new { flag = true, message = "A phone" } } };
            evening.Server.Faults.Plan("/api/gift/code/confirm", Fault.Refuse(code, "", data));
            proofs.RpcSendFastCode("x");
            if (words.Length == 0)
            {
                evening.WaitFor("A phone");
                conditions.Close();
                continue;
            }

            evening.WaitFor(words);
            // Noted between seeing the message and pressing OK, so whatever follows a "read" was
            // raised only after the player confirmed: "set" after 056.103 and "back" after
            // 056.105, while the other two messages raise nothing.
            answers.Add("read");
            evening.Press("OK");
            evening.Stage.Run(0.5);
        }

        var asked = request.Of(GiftRequest.Code);
        asked._OnTimesCD.To(seconds => answers.Add($"{seconds}"));
        asked._OnTimesOver.To(() => answers.Add("over"));
        // Together the two refusals raise "42 over": the seconds to wait from the data, and the
        // end of the tries.
        foreach (var code in new[] { "055.017", "055.005" })
        {
            evening.Server.Faults.Plan("/api/gift/code/request", Fault.Refuse(code, "", new { secs = 42 }));
            request.GiftCodeRequest("1");
            evening.Stage.Run(0.5);
        }

        Assert.Equal("1 read read set read read back 42 over", string.Join(' ', answers));
        GiftRequest.TestPrompt();
        evening.WaitFor("Test");
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Takes the first match in the scenes and throws if there is none. A part can be found before
    /// its page is opened, as GiftRequest is above.
    /// </summary>
    static T Find<T>()
        where T : Component => World.Current.Scenes.FindAll<T>()[0];
}
