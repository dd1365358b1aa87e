/*
 * Checks the rules of the shop, its level bars, extra offers, gifts and payments. Most tests build
 * a bare Stage with just the proxies the class under test looks up, hang listeners on its events
 * and compare what was told, order included. The tests about reports enter the lobby of an Evening
 * instead, since the codes are read back from the house's store through Ask. Proxies have to be in
 * the scene before their Instance is used.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

public sealed class StoreLogicTests
{
    /// <summary>
    /// The chips lose their fraction before the bonus is added: 1000.7 and a bonus of 200.5 tell
    /// 1000 and then 1200.5. A bonus of 0 tells no second amount. Of several extras one mark is
    /// shown, free spins before a treasure and a treasure before diamonds.
    /// </summary>
    [Theory]
    [InlineData("", "chip 1000")]
    [InlineData("chipBonus 200.5", "chip 1000, without 1000, chip 1200.5")]
    [InlineData("chipBonus 0, bonusPercentage -1", "chip 1000")]
    [InlineData("treasure, diamond 5", "chip 1000, chest")]
    [InlineData("diamond 5", "chip 1000, diamonds")]
    [InlineData("freeSpin, treasure", "chip 1000, spins")]
    public void A_good_tells_what_it_brings_and_has_one_mark(string more, string expected)
    {
        using var stage = new Stage();
        var told = new List<string>();
        MainStoreUI_Despoit_Item good = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            good = scene
                .Child("Good")
                .Add(
                    new MainStoreUI_Despoit_Item
                    {
                        _VIPLevelParameter = GameTables.VipLevels,
                        FreeSpinIconObject = scene.Child("spins"),
                        TresureObject = scene.Child("chest"),
                        DimondIconObject = scene.Child("diamonds"),
                        VipIconObject = scene.Child("level"),
                    }
                );
        });
        good._chipEvent.To(value => told.Add($"chip {value}"));
        good._chipBonusEvent.To(value => told.Add($"without {value}"));
        var product = new Dictionary<string, object?>
        {
            ["productId"] = "a",
            ["price"] = 1,
            ["gold"] = 1,
            ["chip"] = 1000.7,
            ["currency"] = "US$",
            ["vipPoint"] = 1,
        };
        // A name with a number becomes that number, read alike in any culture; a bare name becomes
        // an object with a level and a count.
        foreach (var part in more.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(static part => part.Split(' ')))
            product[part[0]] =
                part.Length > 1
                    ? double.Parse(part[1], System.Globalization.CultureInfo.InvariantCulture)
                    : new Dictionary<string, object?> { ["level"] = 1, ["count"] = 1 };
        good.SetProduct(product, 0);
        // Collects each active mark, so a second one would show up as an extra word.
        foreach (var mark in new[] { good.FreeSpinIconObject, good.TresureObject, good.DimondIconObject })
            if (mark is { Active: true })
                told.Add(mark.Name);
        good._OpenDimondEvent.To(() => told.Add("asked"));
        good.OpenDimond();
        Assert.Equal($"{expected}, asked", string.Join(", ", told));
        Assert.Equal("a", good.IAPProductId);
    }

    /// <summary>
    /// The table is 300 wide in a place of 100, so there is something to scroll. From _vipLevel on,
    /// here 5, it opens at its right end, position 1; level 4 opens at the start.
    /// </summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    public void High_levels_find_the_end_of_a_table_that_is_wider_than_its_place(int vip, float position)
    {
        using var stage = new Stage();
        ScrollView view = null!;
        MainStoreUI_VIPInfo table = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            var (place, content) = (scene.Child("Place"), scene.Child("Place").Child("Table"));
            (place.Size, content.Size) = (new(100, 100), new(300, 100));
            view = place.Add(new ScrollView { Content = content, Across = true });
            table = scene.Add(
                new MainStoreUI_VIPInfo
                {
                    ShowTagArray = [],
                    VipInfoLayout = content,
                    VipInfoSample = static _ => null!,
                    NowVipHint = content.Child("Own"),
                    EachVipPlace = [.. Enumerable.Range(0, 9).Select(level => content.Child($"{level}"))],
                    ScrollLayout = view,
                    _vipLevel = 5,
                }
            );
        });
        PlayerProxy.Instance.Vip = vip;
        table.OpenPanel();
        Assert.Equal(position, view.Position.X);
    }

    /// <summary>
    /// The old level is told first, then the new one, then the window with its status, which
    /// follows the new level: 4 is eNomal, 5 eGold, 6 eBlack. Without a rise nothing is told.
    /// </summary>
    [Theory]
    [InlineData(3, 4, "3 4 eNomal")]
    [InlineData(3, 5, "3 5 eGold")]
    [InlineData(4, 6, "4 6 eBlack")]
    [InlineData(4, 4, "")]
    public void Only_a_new_level_is_celebrated_and_the_high_ones_in_their_colours(int before, int after, string expected)
    {
        var told = new List<string>();
        var show = new VipLevelUpControl
        {
            _OnStateEvents =
            [
                .. Enum.GetValues<VipLevelUpControl.eVipLevelStatus>()
                    .Select(static status => new VipLevelUpControl.VipLevelEvent { Status = status }),
            ],
        };
        show._OnOldLevel.To(level => told.Add($"{level}"));
        show._OnNewLevel.To(level => told.Add($"{level}"));
        show._OnShowUIEvent.To(_ => told.Add($"{show.VipLevelStatus}"));
        show.SetAnimationValue(new() { beforeVip = before, vip = after });
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void Bars_fill_from_one_level_or_prize_to_the_next()
    {
        using var stage = new Stage();
        Image[] levels = [],
            prizes = [];
        SceneObject scene = null!;
        stage.Show(s =>
        {
            scene = s;
            levels = [.. Enumerable.Range(0, 3).Select(_ => s.Child("Level").Add(new Image()))];
            prizes = [.. Enumerable.Range(0, 4).Select(_ => s.Child("Prize").Add(new Image()))];
        });
        var bar = new VipBarView
        {
            _progressBarManagers = [.. levels.Select(fill => scene.Child("Bar").Add(new ProgressBarManager { _progressBar = fill }))],
        };
        // The levels are given out of order on purpose of the check: with 2,500 points the first
        // bar is full, the second stands at (2,500 - 1,000) / (3,000 - 1,000) = 0.75, and the
        // third, which begins at 3,000, is empty.
        bar.SetVipBar(new(true, 2_500, [], default, [new(3, 7_000), new(0, 0), new(1, 1_000), new(2, 3_000)]));
        Assert.Equal([1, 0.75f, 0], levels.Select(static fill => fill.FillAmount));

        StoreEventRule[] rules =
        [
            new(1_000, "gold", 5, null),
            new(3_000, "chip", 5, null),
            new(6_000, "treasure", 0, new() { ["level"] = 1 }),
            new(9_000, "gold", 7, null),
        ];
        var rewards = new List<double>();
        var last = 0;
        foreach (var (i, rule) in rules.Index())
        {
            var item = new StoreEventItem { _ProgressBar = prizes[i] };
            item._RewardEvent.To(rewards.Add);
            // An item fills from the threshold before it, handed in as last, to its own. With
            // 4,500 the third gives (4,500 - 3,000) / (6,000 - 3,000) = 0.5; the results are held
            // between 0 and 1, so the earlier ones are full and the last is empty.
            item.SetData(i, null, new(0, 0, "", rules, 4_500, 2), rule, last, bigIcon: false);
            Assert.Equal((rule.threshold, rule.normalReward, rule.type), ((int)item.Threshold, (int)item.Reward, item.Type));
            last = rule.threshold;
        }

        Assert.Equal([1, 1, 0.5f, 0], prizes.Select(static fill => fill.FillAmount));
        // The treasure tells 1 although its Reward stays at the rule's 0.
        Assert.Equal([5, 5, 1, 7], rewards);
    }

    [Fact]
    public void Extra_offers_fill_the_places_that_there_are()
    {
        var (told, places) = (new List<string>(), new StoreExtraDataEvent[] { new(), new() });
        foreach (var (i, place) in places.Index())
            place.To(offer => told.Add($"{i} {offer.productId}"));
        var layout = new MainStoreExtraLayout { _OnStoreExtraDataEvents = places };
        layout._OnShowEvent.To(() => told.Add("open"));
        layout._OnCloseEvent.To(() => told.Add("closed"));
        layout.CheckShowExtraLayout(new());
        // Three offers meet two places: a and b are told with their place and c is left out. The
        // empty data before it had only closed the layout.
        layout.CheckShowExtraLayout(
            new() { listStoreExtraDatas = [.. "abc".Select(static id => new StoreExtraData { productId = $"{id}" })] }
        );
        Assert.Equal("closed, open, 0 a, 1 b", string.Join(", ", told));

        var item = new MainStoreExtraItem { _vipLevelParameter = GameTables.VipLevels };
        Assert.Equal("", item.StoreExtraData.productId);
        Sprite? icon = null;
        told.Clear();
        item._OnVipPointBonusEvent.To(points => told.Add($"{points}"));
        item._OnGoldBonusEvent.To(gold => told.Add($"{gold}"));
        item.OnVipEvent.To(sprite => icon = sprite);
        // Gold is told with its bonus, 5 + 2 = 7, and vip 30 gets the icon of the last level in
        // the table.
        item.SetExtraItemInfo(new(vipPoint: 100, gold: 5, goldBonus: 2, vip: 30));
        Assert.Equal(["100", "7"], told);
        Assert.Same(GameTables.VipLevels.VIPLevels[^1].Icon, icon);
    }

    /// <summary>
    /// Room 0 takes room0Gold, 300; another room takes gold, whose 1,200.7 is told as 1,200.
    /// </summary>
    [Theory]
    [InlineData(0, 300)]
    [InlineData(1, 1_200)]
    public void Where_nothing_but_chips_is_played_a_purchase_tells_its_chips(int room, double expected)
    {
        using var stage = new Stage();
        stage.Show(static scene =>
        {
            scene.Add(new PlayerProxy());
            scene.Add(
                new MoneyFlow
                {
                    Shop = null!,
                    _RpcRequester = null!,
                    _DelayShow = scene.Add(new DelayShow()),
                }
            );
        });
        PlayerProxy.Instance.BetLevel = room;
        var told = 0.0;
        MoneyFlow.Instance._OpenDepositSucceed.To(data => told = data.gold);
        MoneyFlow.Instance.ShowSuccessValue(new() { ["gold"] = 1_200.7, ["room0Gold"] = 300 });
        Assert.Equal(expected, told);
    }

    [Fact]
    public void The_server_hears_why_the_shop_did_not_sell()
    {
        using var evening = new Evening().EnterLobby();
        // The number 99 is added to see that a reason the code has no name for is reported too.
        var reasons = Enum.GetValues<ShopFailure>().Append((ShopFailure)99).ToArray();
        var flow = MoneyFlow.Instance;
        foreach (var reason in reasons)
        {
            flow.FaliToConnectServer(null, reason);
            // Reports are read back by id, so each gets time to arrive before the next is sent.
            evening.Stage.Run(0.3);
        }

        // What can't be read frees the way for the next purchase.
        var bad = new Product("gold1", 1, "US$") { TransactionId = "T" };
        // JSON text inside JSON text: this payload holds a json field that is itself a text and
        // names another game's package. It goes into a receipt whose Store is GooglePlay.
        var foreign = JsonText.Write(new Dictionary<string, object?> { ["json"] = """{"packageName":"another.game"}""" });
        flow.SuccedToConnectServer(bad);
        evening.Stage.Run(0.3);
        foreach (
            var receipt in new[]
            {
                "no receipt",
                JsonText.Write(new Dictionary<string, object?> { ["Store"] = "GooglePlay", ["Payload"] = foreign }),
            }
        )
        {
            // Set by hand as no real purchase is under way; TakeReceipt has to clear it before it
            // returns.
            flow.IsPurchasing = true;
            flow.TakeReceipt(bad with { Receipt = receipt });
            Assert.False(flow.IsPurchasing);
            evening.Stage.Run(0.3);
        }

        // A changed mind is nobody's concern.
        Assert.Equal(
            "IAPError01 IAPError06 IAPError02 IAPError03 IAPError07 IAPError08 IAPError04 IAPError05 IAPError05 IAPError09 IAPError10 IAPError11",
            string.Join(
                ' ',
                Ask(evening, static turn => turn.Store.All<string>($"SELECT code FROM report WHERE code LIKE 'IAP%' ORDER BY id"))
            )
        );
    }

    /// <summary>
    /// Initialize adds rows to those already there, so a second call gives 4 and not 2. Whoever
    /// fills the list anew has to call Despawn first, which empties it.
    /// </summary>
    [Fact]
    public void Frozen_purchases_are_listed_below_each_other_until_they_are_taken_away()
    {
        using var stage = new Stage();
        FrozenContent content = null!;
        stage.Show(scene =>
            content = scene.Add(
                new FrozenContent
                {
                    Rect = scene.Child("Rows"),
                    _PrefabObjectPool = scene.Child("Spare").Add(new Pool { Template = "Row", Build = FrozenDetailElement.Build }),
                }
            )
        );
        var all = new FrozenDetailMain { listFrozenDetailData = [new("1", "card", "A", 1, 5), new("2", "card", "B", 1, 5)] };
        var counts = new List<int>();
        foreach (var step in (Action[])[() => content.Initialize(all), () => content.Initialize(all), content.Despawn])
        {
            step();
            counts.Add(content.Rect.Children.Count);
        }

        Assert.Equal([2, 4, 0], counts);
    }

    [Fact]
    public void A_gift_is_found_by_its_place_in_the_list()
    {
        using var stage = new Stage();
        GiftProxy gifts = null!;
        GiftMessageItem item = null!;
        stage.Show(scene =>
        {
            gifts = scene.Add(new GiftProxy());
            item = scene.Child("Gift").Add(new GiftMessageItem());
        });
        var told = new List<string>();
        item._OnName.To(told.Add);
        item._OnIsSenderBtn.To(() => told.Add("prove"));
        item._OnIsReceiverBtn.To(() => told.Add("accept"));
        item._OnSendSuccess.To(() => told.Add("arrived"));
        item._OnKeepID.To(told.Add);
        gifts.AddGiftMessageFakeData();
        // Removing a gift moves the later ones up, so place 0 now holds Test 2. An id that isn't
        // in the list changes nothing.
        gifts.RemoveGiftMessageData("1");
        gifts.RemoveGiftMessageData("nobody's");
        // Three places are asked for but two names are told: a place without a gift leaves the
        // listeners quiet.
        foreach (var place in (int[])[0, 1, 3])
            item.GetData(place);
        gifts.AddGiftLogeFakeData();
        item.GetData(0);
        item.SelectItemID();
        Assert.Equal("Test 2, prove, Test 4, accept, Test 1, arrived, 1", string.Join(", ", told));
        gifts.ClearGiftMessageList();
        item.GetData(0);
        Assert.Equal("", item.Id);
    }

    /// <summary>
    /// The pause is 180 seconds: sent 60 seconds ago leaves 120, and 180 ago leaves none. A time
    /// that lies 60 seconds ahead gives 180 and not 240, so the wait is capped. No earlier code is
    /// passed on as -1 and frees the way.
    /// </summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData(60, 120)]
    [InlineData(180, 0)]
    [InlineData(-60, 180)]
    public void Another_code_may_be_sent_after_a_while(int? ago, int wait)
    {
        using var stage = new Stage();
        GiftProxy gifts = null!;
        stage.Show(scene => gifts = scene.Add(new GiftProxy()));
        gifts.AddGiftMessageFakeData();
        // Starts at a value that neither event gives, so a missing call can't pass for a wait of
        // 0.
        var told = -1;
        gifts._OnSetWaitSec.To(seconds => told = seconds);
        gifts._OnCanResend.To(() => told = 0);
        var sent = ago is null ? -1 : UTC.GetUtcTimeStamp() - ago.Value;
        Assert.Equal(wait == 0, gifts.UpdateLastSendTime("2", sent));
        Assert.Equal((wait, sent), (told, gifts.GiftMessageDataList[1].snsLastSendTime));
    }

    /// <summary>
    /// Four looks, two of them silent. While the window is active nothing is told; then the first
    /// page hears, then the second once the first is closed, and with both closed nobody does. The
    /// list begins with null, which has to be borne.
    /// </summary>
    [Fact]
    public void The_page_that_is_open_hears_of_a_gift_unless_one_is_being_confirmed()
    {
        using var stage = new Stage();
        GiftProxy gifts = null!;
        SceneObject window = null!;
        stage.Show(scene =>
        {
            (gifts, window) = (scene.Add(new GiftProxy()), scene.Child("Window"));
            (gifts._needStopUpdatePanel, gifts._GameObjPage) = ([window], [null, scene.Child("Open"), scene.Child("Old")]);
        });
        var told = "";
        gifts._OnMessagePageUpdate.To(() => told += "open ");
        gifts._OnLogPageUpdate.To(() => told += "old ");
        gifts.CheckPageOpen();
        window.Active = false;
        gifts.CheckPageOpen();
        gifts._GameObjPage[1]!.Active = false;
        gifts.CheckPageOpen();
        gifts._GameObjPage[2]!.Active = false;
        gifts.CheckPageOpen();
        Assert.Equal("open old ", told);
    }

    /// <summary>
    /// A returnCode of 1 with a payResult of 3 hands the order on. A payResult of 2 reports one
    /// code, a missing returnCode three at once, and a text that isn't JSON leaves sdkOBJ null and
    /// reports SDKError01.
    /// </summary>
    [Theory]
    [InlineData("""{"returnCode":"1","payResult":"3","facTradeSeq":"T7","paymentType":"card"}""", "T7 card")]
    [InlineData("""{"returnCode":"1","payResult":"2"}""", "SDKError04")]
    [InlineData("""{"payResult":"3"}""", "SDKError02, SDKError03, SDKError04")]
    [InlineData("no JSON", "SDKError01")]
    public void A_payment_service_says_how_an_order_went(string result, string expected)
    {
        using var evening = new Evening().EnterLobby();
        var told = new List<string>();
        var item = evening.Stage.World.Scenes.Find("Store")!;
        var store = item.Add(
            new NewStore_NormalStore { _RpcRequester = MoneyFlow.Instance._RpcRequester, LoadingWaitPanel = item.Child("Wait") }
        );
        store._CallNewStoreAPI.To((order, kind) => told.Add($"{order} {kind}"));
        store.PayCompleted(result);
        Assert.Equal((result, expected == "SDKError01"), (store.payresult, store.sdkOBJ is null));
        evening.Stage.Run(0.5);
        // Sorted by code, so it doesn't matter which report arrives first.
        List<string> Reported() =>
            Ask(evening, static turn => turn.Store.All<string>($"SELECT code FROM report WHERE code LIKE 'SDK%' ORDER BY code"));
        evening.WaitFor("all reports", () => told.Count + Reported().Count == expected.Split(", ").Length);
        Assert.Equal(expected, string.Join(", ", told.Concat(Reported())));
    }

    /// <summary>
    /// The level asked for is enough itself: 10 meets lv 10 and 9 doesn't. A condition without a
    /// value asks for nothing. For tel and tel24 a no is what is lacking, for frozen a yes. All
    /// that is missing comes in one event, not just the first.
    /// </summary>
    [Theory]
    [InlineData("lv 10", 10, 0, "")]
    [InlineData("lv 10", 9, 0, "lv")]
    [InlineData("vip 2, lv", 1, 1, "vip")]
    [InlineData("tel no, tel24 no, frozen yes", 1, 0, "frozen tel tel24")]
    [InlineData("tel yes, tel24 yes, frozen no", 1, 0, "")]
    public void Whoever_wants_to_give_hears_all_that_is_missing(string conditions, int level, int vip, string missing)
    {
        using var stage = new Stage();
        GiftProxy gifts = null!;
        stage.Show(scene =>
        {
            scene.Add(new PlayerProxy());
            gifts = scene.Add(new GiftProxy());
        });
        (PlayerProxy.Instance.Level, PlayerProxy.Instance.Vip) = (level, vip);
        PlayerProxy.Instance.TrxCondition = conditions
            .Split(", ")
            .Select(static one => one.Split(' '))
            .ToDictionary(
                static one => one[0],
                static one =>
                    one.ElementAtOrDefault(1) switch
                    {
                        null => null,
                        "yes" => true,
                        "no" => false,
                        var number => (object?)int.Parse(number),
                    }
            );
        var told = "";
        gifts._OnGiftQualificationsEvent.To(lacks =>
            told = string.Join(
                ' ',
                new[]
                {
                    lacks.frozen ? "frozen" : "",
                    lacks.lv ? "lv" : "",
                    lacks.vip ? "vip" : "",
                    lacks.tel ? "tel" : "",
                    lacks.tel24ok ? "tel24" : "",
                }.Where(static one => one.Length > 0)
            )
        );
        Assert.Equal(missing.Length == 0, gifts.CheckSelfQualifications());
        Assert.Equal(missing, told);
    }

    /// <summary>
    /// Do takes an action without a result, so the answer is carried out in a captured variable.
    /// This relies on Do having run the action by the time it returns; otherwise the default value
    /// would come back.
    /// </summary>
    static T Ask<T>(Evening evening, Func<PlayServer.Turn, T> question)
    {
        T answer = default!;
        evening.Server.House.Do(turn => answer = question(turn));
        return answer;
    }
}
