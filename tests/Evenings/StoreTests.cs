/*
 * Buys in the store as a player would and checks that the gold comes once, whatever happens on the
 * way. Order brings an evening to the play shop's question, and the tests go on from there with
 * Buy or Cancel; others start a purchase through CallerProxy or at the browser's counter.
 * Server.Faults spoils chosen calls and must be planned before the press that makes them.
 * ComeBackAfterPowerCut ends the game in mid-purchase and gives the evening that follows, where an
 * unfinished sale is offered again. The proxies are static, so they speak for the evening that
 * runs at the time.
 */
using System.Threading.Tasks;
using BetGameModule;
using SlotModule;
using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

public sealed class StoreTests
{
    /// <summary>
    /// The gold that both the "US$ 10" button and the id "gold4" bring. The waits for "+1,322,500"
    /// spell out the same number, so they have to change together with it.
    /// </summary>
    const double Bought = 1_322_500;

    [Fact]
    public void A_purchase_is_made_only_after_a_yes_and_brings_what_it_says()
    {
        using var evening = Order("US$ 10");
        evening.Press("Cancel");
        // Leaves time for a credit that should not come, as the check right after the press would
        // prove little.
        evening.Stage.Run(3);
        Assert.Equal(0, PlayerProxy.Instance.Gold);
        evening.Press("US$ 10");
        evening.Press("Buy");
        evening.WaitFor("+1,322,500");
        // Gold, points and level are already in place when the result is shown, before anybody
        // presses OK. The 100 points are enough for level 1.
        Assert.Equal((Bought, 100, 1), (PlayerProxy.Instance.Gold, PlayerProxy.Instance.VipExp, PlayerProxy.Instance.Vip));
        Look(evening, "result");
        evening.Press("OK");
        // The new level has a window of its own that follows the result. Only when both are closed
        // may the flow count as ended, which IsOpen shows.
        evening.WaitFor("New VIP level!");
        Look(evening, "level", 2);
        evening.Press("OK");
        evening.Stage.Run(1);
        Assert.False(MoneyFlowInit.Instance.IsOpen);
        evening.AssertSameAsServer();
        evening.Stage.World.Scenes.FindAll<MainStoreUI>()[0].CloseMainStoreUI();
        // The same purchase must be found again in the profile, with its gold and its price.
        evening.Stage.World.Scenes.FindAll<PlayerProfilePanel>()[0].OpenPanel();
        evening.Press("Purchases");
        evening.WaitFor("+1,322,500");
        Assert.True(evening.Sees("US$ 10"));
        Look(evening, "bought");
        evening.Press("Diamonds");
        evening.WaitFor("Gift or purchase");
        Look(evening, "diamonds");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public void The_shop_asks_once_however_often_its_slow_answer_was_asked_for()
    {
        using var evening = new Evening().EnterLobby();
        // Half a second of delay keeps the first answer away long enough for the second press to
        // fall before it.
        evening.Server.Faults.Plan("/shop/good", Fault.Slow(TimeSpan.FromSeconds(0.5)));
        var asked = 0;
        CallerProxy.Instance.OnClickIAPBtn.To(_ => asked++);
        // Four presses in two rounds must give two answers: one after the first round, two after
        // the second. So the second press of a pair is dropped, and the first of the next pair is
        // taken again.
        for (var press = 1; press <= 2; press++)
        {
            // A second press meanwhile was a slip of the hand.
            CallerProxy.Instance.IAPClick(Goods.Gold[0].Id, "");
            CallerProxy.Instance.IAPClick(Goods.Gold[0].Id, "");
            evening.WaitFor("the server's yes", () => asked == press);
        }

        evening.Server.Faults.Plan("/shop/sell", Fault.Slow(TimeSpan.FromSeconds(0.5)));
        evening.Press("Buy");
        // 0.1 seconds is well within the delay of 0.5, so the sale is still under way here. After
        // one more second its answer is in.
        evening.Stage.Run(0.1);
        Assert.True(evening.Stage.World.Scenes.Find("Wait")!.Active, "what is on its way could be bought again");
        evening.Stage.Run(1);
        Assert.False(evening.Stage.World.Scenes.FindAll<WaitSign>()[0].Sign.Active, "two signs say that he waits");
        Assert.False(evening.Sees("Play shop"));
    }

    [Theory]
    [InlineData("Take it")]
    [InlineData("Later", "Store")]
    public void What_the_game_did_not_live_to_see_is_offered_at_the_next_start_and_credited_once(params string[] presses)
    {
        using var evening = Order("US$ 10");
        var isSold = false;
        // Hooked before Buy, so that the power cut comes after the sale but before the gold, which
        // the next check finds still at 0.
        MoneyFlow.Instance.Shop.OnSold.To(_ => isSold = true);
        evening.Press("Buy");
        evening.WaitFor("the sale", () => isSold);
        Assert.Equal(0, PlayerProxy.Instance.Gold);

        using var later = evening.ComeBackAfterPowerCut();
        // Putting it off credits nothing and must not lose the offer either, since the next
        // evening finds it again.
        later.Press("Later");
        later.Stage.Run(3);
        Assert.Equal(0, PlayerProxy.Instance.Gold);

        using var next = later.ComeBackAfterPowerCut();
        // The first case takes the offer. The second puts it off once more, and opening the store
        // must then bring the gold without another question.
        Array.ForEach(presses, press => next.Press(press));
        next.WaitFor("+1,322,500");
        Assert.Equal(Bought, PlayerProxy.Instance.Gold);
        next.Stage.Run(1);

        // A third return shows that the sale is closed: no new offer within four seconds, and the
        // gold is still credited once.
        using var last = next.ComeBackAfterPowerCut();
        last.WaitForScene("Lobby");
        last.Stage.Run(4);
        Assert.False(last.Sees("Take it"));
        Assert.Equal(Bought, PlayerProxy.Instance.Gold);
    }

    [Theory]
    [InlineData("/shop/sell")]
    [InlineData("/api/buy/verification")]
    [InlineData("/shop/finish")]
    public void Whichever_answer_gets_lost_the_gold_comes_and_comes_once(string call)
    {
        using var evening = Order("US$ 10");
        // Planned after Order, so that only the purchase itself is disturbed and not the way to
        // it.
        evening.Server.Faults.Plan(call, Fault.Garble);
        evening.Press("Buy");
        evening.WaitFor("+1,322,500");
        evening.AssertSameAsServer();
        // Catches both ways to fail: 0 if the gold was lost, 2,645,000 if trying again credited it
        // twice.
        Assert.Equal(Bought, PlayerProxy.Instance.Gold);
    }

    /// <summary>Neither the sale's answer nor the question for it comes through: he would buy the same again.</summary>
    [Fact]
    public void Who_never_heard_of_his_purchase_finds_it_when_he_comes_back_to_the_store()
    {
        using var evening = Order("US$ 10");
        evening.Server.Faults.Plan("/shop/sell", Fault.Garble);
        evening.Server.Faults.Plan("/shop/open", Fault.Refuse("1"));
        evening.Press("Buy");
        evening.WaitFor("The shop can’t be reached right now.");
        evening.Press("OK");
        // The store is closed and opened in the same evening, without a new start, and that alone
        // has to lead to the offer.
        evening.Stage.World.Scenes.FindAll<MainStoreUI>()[0].CloseMainStoreUI();
        evening.Press("Store");
        evening.Press("Take it");
        evening.WaitFor("+1,322,500");
        evening.AssertSameAsServer();
    }

    [Fact]
    public void A_purchase_during_a_spin_waits_for_its_end_and_nothing_of_either_is_lost()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Spin();
        // The reels must be turning before the purchase begins, or the test would show nothing
        // about waiting for them.
        evening.WaitFor("the spin", static () => GameProxy.IsInSloting);
        CallerProxy.Instance.IAPClick("gold4", "");
        evening.Press("Buy");
        evening.WaitFor("the sale", static () => MoneyFlow.Instance.IsBusy);
        evening.Stage.Run(0.1);
        // Fails only if the reels turn and the wait sign covers them. If the spin has ended by
        // now, the sign may be there.
        Assert.False(GameProxy.IsInSloting && evening.Stage.World.Scenes.Find("Wait")!.Active, "the player sees his spin");
        evening.WaitFor("+1,322,500");
        // The result is already on show here, so this proves that it was held back until the spin
        // was over.
        Assert.False(GameProxy.IsInSloting);
        evening.Press("OK");
        evening.AssertSameAsServer();
        Assert.Equal(Bought, PlayerProxy.Instance.Gold);
    }

    [Fact]
    public void A_second_purchase_does_not_cover_what_the_first_has_brought()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Spin();
        CallerProxy.Instance.IAPClick("gold4", "");
        evening.Press("Buy");
        evening.WaitFor("the sale", static () => MoneyFlow.Instance.IsBusy);
        // Asked while the first sale is still busy. Its Buy is pressed only when the first result
        // is on the screen.
        CallerProxy.Instance.IAPClick("gold4", "");
        evening.WaitFor("+1,322,500");
        evening.Press("Buy");
        // Five seconds let the second sale come through behind the first result, which is still
        // open. The windows must then come in turn: first result, level, second result.
        evening.Stage.Run(5);
        evening.Press("OK");
        evening.Press("OK"); // the new VIP level
        evening.WaitFor("+1,322,500");
        evening.Press("OK");
        evening.WaitFor("the end", static () => !MoneyFlowInit.Instance.IsOpen);
        // Two purchases of 1,322,500 make 2,645,000, so neither may be swallowed by the other.
        Assert.Equal(2 * Bought, PlayerProxy.Instance.Gold);
        evening.AssertSameAsServer();
    }

    /// <summary>
    /// Blocks until the page is there, so that plain tests can use it. An answer without a success
    /// status throws and fails the test.
    /// </summary>
    static string Browse(Uri page)
    {
        using var http = new HttpClient();
        return http.GetStringAsync(page).GetAwaiter().GetResult();
    }

    /// <summary>The player pays at the counter in the browser, and the game may end before it hears of that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_order_that_is_paid_in_the_browser_is_told_once(bool isGameGone)
    {
        // Not a using declaration, since the variable may be given another evening below. It is
        // disposed by hand at the end.
        var evening = new Evening().EnterLobby();
        var orders = evening.Stage.World.Scenes.FindAll<NewStore_NormalStore>()[0];
        var page = "";
        // The counter's address arrives through this event, so the hook must be in place before
        // the order is made. It is kept in a local and outlives the game that asked for it.
        orders.OnPage.To(address => page = address);
        orders.PaymentType = "byCard";
        orders._IngamePay("gold4", 0, "");
        evening.WaitFor("the counter", () => page.Length > 0);
        if (isGameGone)
            evening = evening.ComeBackAfterPowerCut();
        var counter = new Uri(page);
        // The inner call fetches the counter's page, the outer one follows its first link. From
        // href="pay?n=1" the two splits leave pay?n=1, which is then resolved against the
        // counter's own address.
        Browse(new(counter, Browse(counter).Split("href=\"")[1].Split('"')[0]));
        // A game that is still running hears of the payment by itself. One that was started anew
        // has to offer it first.
        if (isGameGone)
        {
            evening.WaitForScene("Lobby");
            evening.Press("Take it");
        }

        evening.WaitFor("+1,322,500");
        evening.Press("OK");
        evening.Press("OK"); // the new VIP level
        // Time for a second telling, which would show up as more gold than was bought.
        evening.Stage.Run(5);
        Assert.Equal(Bought, PlayerProxy.Instance.Gold);
        // Nothing may stay open at the shop either, or the same order would be offered at a later
        // start.
        evening.Server.House.Do(static turn => Assert.Equal(0, turn.Store.One<int>($"SELECT COUNT(*) FROM sale WHERE isFinished = 0")));
        evening.AssertSameAsServer();
        evening.Dispose();
    }

    [Fact]
    public void Gold_that_is_credited_while_the_reels_turn_is_seen_after_them()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Spin();
        // Chooses the moment when the game holds the spin's answer and the reels may still turn,
        // so that the credit falls in between.
        evening.WaitFor("the server's answer", static () => GameProxy.Instance.ShownResponse is not null);
        evening.Server.House.Do(static turn =>
        {
            var uid = PlayerProxy.Instance.Id;
            // The wallet and the points change on the server alone. The push after them is what
            // tells the running game.
            turn.WalletOf(uid).Give(Currency.Gold, 1_000, "test");
            Vip.Gain(turn, uid, 50, Vip.ByBuying);
            turn.Push(TopicNames.OfPlayer(turn, uid), new { action = "buyInfo", data = new { gold = 1_000 } });
        });
        // Both must hold at once: the pushed gold has arrived and the reels stand still.
        evening.WaitFor("the gold", static () => PlayerProxy.Instance.Gold == 1_000 && !GameProxy.IsInSloting);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Automatic_spins_pause_for_a_purchase_and_go_on_after_it()
    {
        using var evening = new Evening().Sit();
        evening.WaitFor("the machine", () => evening.IsReady);
        // Without this the automatic spins could end by their own count, and the pause would prove
        // nothing.
        AutoSpiner.Instance.isStopAtCount = false;
        AutoSpiner.Instance.StartAutoSpin();
        evening.WaitFor("a spin", static () => GameProxy.IsInSloting);
        CallerProxy.Instance.IAPClick("gold4", "");
        evening.Press("Buy");
        evening.WaitFor("+1,322,500");
        // While the result stays open no new spin may begin, even with automatic spins still on.
        evening.Stage.Run(5);
        Assert.False(GameProxy.IsInSloting);
        evening.Press("OK");
        evening.WaitFor("New VIP level!");
        evening.Press("OK");
        evening.WaitFor("the next spin", static () => GameProxy.IsInSloting);
        // Stopped and played out before the comparison, because a spin under way could still
        // change what the two sides hold.
        AutoSpiner.Instance.Stop();
        evening.WaitFor("its end", () => evening.IsReady);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void Automatic_bets_pause_for_a_purchase_too()
    {
        using var evening = new Evening().EnterLobby();
        CallerProxy.Instance.Analysis("/machine/9302");
        evening.WaitForScene("MachineHall_Slot");
        evening.Press("05");
        evening.WaitForScene("Ilvasto_MainGame");
        evening.WaitFor("CAST!");
        // A spot is chosen before the automatic bets start, so that they have something to bet on.
        evening.Stage.World.Scenes.FindAll<TableSpot>()[0].Item.OnClickIndex();
        AutoSpiner.Instance.isStopAtCount = false;
        AutoSpiner.Instance.StartAutoSpin();
        evening.WaitFor("a round", static () => SceneCheck.IsRoundShown);
        CallerProxy.Instance.IAPClick("gold4", "");
        evening.Press("Buy");
        evening.WaitFor("+1,322,500");
        // One OK is for the result, the other for the new VIP level. The next round may come only
        // after both.
        evening.Press("OK");
        evening.Press("OK");
        evening.WaitFor("the next round", static () => SceneCheck.IsRoundShown);
        AutoSpiner.Instance.Stop();
        evening.WaitFor("its end", static () => !SceneCheck.IsRoundShown);
        evening.AssertSameAsServer();
    }

    [Fact]
    public void What_a_pack_still_brings_comes_by_mail_and_a_level_can_be_reached_by_playing()
    {
        using var evening = Order("US$ 1");
        // The first price only served to open the store. The pack is bought from another page.
        evening.Press("Cancel");
        evening.Press("Packs");
        evening.Press("US$ 15");
        evening.Press("Buy");
        evening.WaitFor("+1,000,000");
        evening.Press("OK");
        evening.WaitFor("New VIP level!");
        evening.Press("OK");
        evening.Stage.Run(1);
        evening.Press("My VIP");
        evening.WaitFor("This week");
        Look(evening, "month card");
        evening.Server.House.Do(static turn =>
        {
            // Points and bets are set just short of what is needed, so that the single spin below
            // reaches level 2. They are written straight into the store, since playing that far
            // would take too long.
            turn.Store.Run($"UPDATE player SET vipExp = 499 WHERE uid = {PlayerProxy.Instance.Id}");
            turn.Store.Run($"INSERT INTO record VALUES ({PlayerProxy.Instance.Id}, 'Vip.Betting', '{{\"bet\":19999}}')");
        });
        // A few minutes later it may be another day.
        var now = evening.Server.Clock.Now;
        // Moves the clock to one minute past the end of the current day: with three hours left it
        // goes on by three hours and one minute.
        evening.Server.Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(Seasons.DayOf(now.ToUnixTimeSeconds()).Ends + 60) - now);
        evening.Stage.World.Scenes.FindAll<MainStoreUI>()[0].CloseMainStoreUI();
        evening.EnterHall().Press("05");
        evening.WaitForScene("Dunmora_MainGame");
        evening.WaitFor("the machine", () => evening.IsReady);
        evening.Spin();
        evening.WaitFor("New VIP level!");
        Assert.Equal(2, PlayerProxy.Instance.Vip);
        evening.WaitFor("the machine", () => evening.IsReady);
        // One day has turned since the purchase, so there is exactly one letter. It must not have
        // come twice.
        Assert.Equal(1, Letters());
        // Whoever stays past midnight finds the next day's. At a machine his seat would be given away.
        CallerProxy.Instance.Analysis("/lobby");
        evening.Press("Just leave");
        evening.WaitForScene("Lobby");
        evening.Skip(TimeSpan.FromDays(1));
        evening.WaitFor("the next letter", () => Letters() == 2);

        int Letters()
        {
            var count = 0;
            // Counts in the server's mail table by the letter's text, so it doesn't matter whether
            // the game has shown the mail yet.
            evening.Server.House.Do(turn => count = turn.Store.One<int>($"SELECT COUNT(*) FROM mail WHERE letter LIKE '%letter.pack%'"));
            return count;
        }
    }

    [Fact]
    public void New_players_find_their_pack_on_the_lobbys_board_until_they_have_it()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        // Looks anew at every call, as the entrance may be made or removed meanwhile. It gives
        // null where there is none.
        Entrance? Medal() => evening.Stage.World.Scenes.FindAll<Entrance>().Find(static entrance => entrance.Owner.Name == "To pack.short");
        evening.WaitFor("the medal", () => Medal() is { Owner.ActiveInTree: true });
        Look(evening, "medal");
        evening.Press("Pack");
        evening.WaitFor("US$ 2");
        evening.Stage.World.Scenes.FindAll<MainStoreUI_Period_Item>()[0].OpenInfoDetail();
        evening.WaitFor("What comes with it");
        Look(evening, "pack");
        // The details lie over the store and are closed by their owner's name before the price is
        // pressed. If they weren't open, Find would give null and the test would stop here.
        evening
            .Stage.World.Scenes.FindAll<Dialog>()
            .Find(static dialog => dialog.Owner is { Name: "Dialog store.more", Active: true })!
            .Close();
        evening.Press("US$ 2");
        evening.Press("Buy");
        evening.WaitFor("+600,000");
        evening.Press("OK");
        // Satisfied by a medal that is hidden as well as by one that no longer exists.
        evening.WaitFor("the medal to go", () => Medal() is not { Owner.ActiveInTree: true });
        Assert.Empty(evening.Stage.Errors);
    }

    /// <summary>
    /// Three of the refusals are final, so nothing is offered at the next start. Only 062.099
    /// leaves the purchase open, and its words say so.
    /// </summary>
    [Theory]
    [InlineData("/api/buy/init", "070.002", "This is not on offer any more.", false)]
    [InlineData("/shop/sell", "shop.2", "Something went wrong in the shop. Please try again.", false)]
    [InlineData("/api/buy/verification", "062.010", "This purchase belongs to another player.", false)]
    [InlineData("/api/buy/verification", "062.099", "It is kept, and tried again at the next start.(062.099)", true)]
    public void A_refusal_is_told_and_only_a_last_word_ends_the_purchase(string call, string code, string words, bool isKept)
    {
        using var evening = Order("US$ 1");
        evening.Press("Cancel");
        // Planned after Cancel, because Order presses a price as well and would run into the
        // refusal itself.
        evening.Server.Faults.Plan(call, Fault.Refuse(code));
        evening.Press("US$ 10");
        // A refusal at init comes before the play shop asks anything, so in that case there is no
        // Buy to press.
        if (call != "/api/buy/init")
            evening.Press("Buy");
        evening.WaitFor(words);
        evening.Press("OK");
        Assert.False(MoneyFlowInit.Instance.IsOpen);
        evening.Stage.Run(1);
        // The next start is where the difference shows: a kept purchase is offered with "Take it",
        // an ended one is not.
        using var next = evening.ComeBackAfterPowerCut();
        next.WaitForScene("Lobby");
        next.Stage.Run(2);
        Assert.Equal(isKept, next.Sees("Take it"));
    }

    [Fact]
    public void The_stores_pages_show_what_they_have()
    {
        using var evening = Order("US$ 1");
        evening.Press("Cancel");
        Look(evening, "gold");
        evening.Press("First purchase?");
        evening.WaitFor("Welcome pack");
        Assert.False(evening.Sees("US$ 100"), "one page lies over the other");
        // Brings in 500 points by betting at once, so that the page "My VIP" has reason to say
        // that playing can bring no more this week.
        evening.Server.House.Do(static turn => Vip.Gain(turn, PlayerProxy.Instance.Id, 500, Vip.ByBetting));
        foreach (
            var (page, word) in new[]
            {
                ("Packs", "Welcome pack"),
                ("My VIP", "Playing has brought all it can this week."),
                ("VIP levels", "Points needed"),
                ("Ways to pay", "Card"),
            }
        )
        {
            evening.Press(page);
            evening.WaitFor(word);
            Look(evening, page);
        }

        evening.Press("Bank transfer");
        evening.WaitFor("is resting from");
        // The page must have its list before the clock moves on. Only then is the price on the
        // screen out of date, and the server has to refuse the press.
        var isListed = false;
        StorePackListProxy.Instance.OnList.To(() => isListed = true);
        evening.Press("Packs");
        evening.WaitFor("the packs", () => isListed);
        evening.Server.Clock.Advance(TimeSpan.FromDays(3));
        evening.Press("US$ 2");
        evening.WaitFor("This is not on offer any more.");
        Assert.Empty(evening.Stage.Errors);
    }

    [Fact]
    public async Task What_is_bought_in_the_browser_is_told_in_the_game_and_its_page_works_once()
    {
        using var evening = Order("US$ 1");
        evening.Press("Cancel");
        evening.Press("Ways to pay");
        evening.Press("US$ 10");
        evening.WaitFor("Your browser shows the checkout.");
        using var browser = new HttpClient();
        var address = new Uri(evening.Stage.World.Device.OpenedLinks[^1]);
        // The address must not carry the token that the player signs in with.
        Assert.DoesNotContain(SystemProxy.Instance._ZelkToken, address.Query, StringComparison.Ordinal);
        // The first fetch uses the page up, so its text is kept here. The second fetch gets only
        // the notice that it has run out.
        var page = await browser.GetStringAsync(address);
        Assert.Contains("run out", await browser.GetStringAsync(address), StringComparison.Ordinal);
        // Takes what stands between the quotes of the first link. It is resolved against the
        // page's address below.
        var order = page.Split("href=\"")[1].Split('"')[0];
        Assert.Contains("Done.", await browser.GetStringAsync(new Uri(address, order)), StringComparison.Ordinal);
        evening.WaitFor("+1,322,500");
        evening.WaitFor("the gold", static () => PlayerProxy.Instance.Gold == Bought);
        evening.Press("OK");

        // The next week has no event, and the news take its place.
        evening.WaitFor("New VIP level!");
        evening.Press("OK");
        evening.Stage.Run(1);
        evening.Server.Clock.Advance(TimeSpan.FromDays(7));
        // Moving the server's clock doesn't change the list the game already has, so it is reset
        // before the page is opened again.
        StoreEventProxy.Instance.ResetEventList();
        evening.Press("Gold");
        evening.WaitFor("news", HasNews);
        Look(evening, "news");
        // Whoever follows them, into his mail perhaps, finds them still there when he is back.
        evening.Stage.World.Scenes.FindAll<StoreBanner>()[0]._CallerProxyCallBack.Raise();
        evening.Stage.Run(0.2);
        Assert.True(HasNews());
        Assert.Empty(evening.Stage.Errors);

        // Either headline will do, as the banner may show one or the other when it is looked at.
        bool HasNews() => evening.Sees("This week’s packs") || evening.Sees("Prizes come by mail");
    }

    /// <summary>What the player signs in with goes only to those who know no tickets. They have no play shop either.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_stores_page_in_the_browser_knows_the_player_on_older_servers_too(bool isOlderServer)
    {
        using var evening = new Evening();
        // Set before the lobby is entered, so that the game meets the older server from its first
        // calls on.
        evening.Server.Faults.HidesPurse = isOlderServer;
        // Both shop calls are answered with 404 up to 99 times, so that the play shop stays away
        // for the whole test and not just for one try.
        if (isOlderServer)
            Array.ForEach(["/shop/open", "/shop/good"], path => evening.Server.Faults.Plan(path, Fault.Status(404), times: 99));
        evening.EnterLobby();
        evening.Press("Store");
        evening.Press("US$ 10");
        // Without a play shop the price leads to a notice that can only be confirmed. With one it
        // leads to the usual question.
        evening.Press(isOlderServer ? "OK" : "Cancel");
        evening.Press("Ways to pay");
        evening.Press("In the browser");
        evening.WaitFor("Your browser shows the checkout.");
        // Works in both directions: the token must end the address on an older server and must not
        // on a newer one.
        Assert.Equal(
            isOlderServer,
            evening.Stage.World.Device.OpenedLinks[^1].EndsWith($"?zelkToken={SystemProxy.Instance._ZelkToken}", StringComparison.Ordinal)
        );
    }

    [Fact]
    public void Developers_can_end_a_purchase_and_look_at_what_no_player_can_order()
    {
        using var evening = Order("US$ 10");
        var flow = MoneyFlow.Instance;
        var isSold = false;
        flow.Shop.OnSold.To(_ => isSold = true);
        // Halts the purchase between the sale and the server's check. The sale stays open, one
        // transaction is pending, and no gold comes.
        flow.CallIAPServer = false;
        evening.Press("Buy");
        evening.WaitFor("the sale", () => isSold && !flow.IsBusy);
        Assert.Equal(1, Open());
        Assert.Equal((1, true, false), (MoneyFlow.PendingtransactionID.Count, flow.clickOK, flow.clickCancel));
        // The pending list is empty at once, while the sale's end has to travel to the server.
        // That is why one is checked directly and the other waited for.
        flow.CleanAllProductIAP();
        Assert.Empty(MoneyFlow.PendingtransactionID);
        evening.WaitFor("its end", () => Open() == 0);
        Assert.Equal(0, PlayerProxy.Instance.Gold);

        // Shows the windows for a result and a new level without a purchase. Gold and level must
        // still agree with the server afterwards.
        flow.ShowSuccessValue();
        evening.WaitFor("+10,000");
        evening.Press("OK");
        evening.WaitFor("New VIP level!");
        evening.Press("OK");
        evening.AssertSameAsServer();

        evening.Stage.Run(1);
        StoreEventProxy.Instance.Test();
        var icons = 0;
        // Hooked before the banner is raised, so that none of the four icons is missed.
        Only<StoreEventPanel>()._IconEvent.To(_ => icons++);
        Only<MainStoreUI_Despoit>()._ShowStoreEventBanner.Raise();
        evening.WaitFor("1,500");
        Assert.Equal(4, icons);
        Look(evening, "event");
        evening.Press("My VIP");
        evening.WaitFor("This week");
        Only<MainStoreUI_MyVIP>().Test();
        evening.WaitFor("222");
        Only<MainStoreUI_MyVIP>().DespawnObject();
        Assert.False(evening.Sees("222"));
        evening.Press("VIP levels");
        evening.WaitFor("Points needed");
        var row = Only<SampleItem_VipInfoItem>();
        var told = new List<string>();
        // Formatted texts and whole numbers come through two different events. One list takes
        // both, so their order can be checked as well.
        row._TextFormator[0]._OnFormat.To(told.Add);
        row._IntEvent[0].To(value => told.Add($"{value}"));
        // 0 is shown as "-", -1 as "no limit" and 1234 as "1,234". In the calls after the loop an
        // empty text also gives "-", and "30" with "minute" gives "30 min".
        foreach (var value in (int[])[0, -1, 1_234])
            row.SetNormalValue(0, value);
        row.SetStringFormatValue(0, "", "minute");
        row.SetStringFormatValue(0, "30", "minute");
        row.SetYesOrNot(0, true);
        row.SetFreeSpinLevel(0, 7);
        Assert.Equal("- | no limit | 1,234 | - | 30 min | 〇 | 7", string.Join(" | ", told));
        Assert.Empty(evening.Stage.Errors);

        int Open()
        {
            var count = 0;
            evening.Server.House.Do(turn => count = turn.Store.One<int>($"SELECT COUNT(*) FROM sale WHERE isFinished = 0"));
            return count;
        }

        // Takes the first one found and throws if the scene has none, which stops the test at the
        // spot.
        T Only<T>()
            where T : Component => evening.Stage.World.Scenes.FindAll<T>()[0];
    }

    [Fact]
    public void A_way_to_pay_is_chosen_for_the_player_or_by_him()
    {
        using var evening = Order("US$ 1");
        evening.Press("Cancel");
        evening.Press("Ways to pay");
        evening.WaitFor("Card");
        evening.Stage.Run(1);
        var (kinds, ways) = (
            evening.Stage.World.Scenes.FindAll<NewStore_GetCategory>()[0],
            evening.Stage.World.Scenes.FindAll<NewStore_GetPaymentList>()[0]
        );
        var kind = evening.Stage.World.Scenes.FindAll<NewStore_GetCategory_Item>()[0].CategoryId;
        var told = new List<string>();
        ways._OpenPanel.To(() => told.Add("open"));
        ways._ClosePanel.To(() => told.Add("close"));
        ways._FirstDescname.To(told.Add);
        // No time passes on the stage between these calls and the check, so the panel must answer
        // within the calls, from what the page already has.
        ways.GetFirstPaymentType(kind);
        ways.OpenGetPaymentList(kind);
        kinds.CloseGetPaymentList();
        Assert.Equal("open, Card, close, open, Bank transfer, close", string.Join(", ", told));

        // Where no answer comes, the page doesn't show what another kind sells, and asks again when it is opened anew.
        evening.Press("Points");
        evening.WaitFor("Points account");
        evening.Press("Cards and banks");
        evening.WaitFor("US$ 10");
        evening.Server.Faults.Plan("/api/buy/getPaymentList", Fault.Refuse("099.001"));
        // This kind's list is refused. The wait panel going away is the sign that the refusal has
        // arrived, and the goods of the kind shown before must be gone by then.
        ways.GetFirstPaymentType("byCoins");
        evening.WaitFor("the refusal", () => !ways.LoadingWaitPanel.Active);
        Assert.False(evening.Sees("US$ 10"));
        evening.Press("Packs");
        evening.Press("Ways to pay");
        evening.WaitFor("US$ 10");

        // Whoever presses what is shown keeps it; whoever comes back sees it again.
        evening.Press("Card");
        evening.WaitFor("US$ 100");
        var goods = evening.Stage.World.Scenes.FindAll<NewStore_ProductList>()[0];
        var asked = 0;
        // Counts how often the product list is set up. Pressing the chosen card again leaves it at
        // 0, and coming back to the page raises it to 1.
        goods._Initial.To(() => asked++);
        evening.Press("Card");
        Assert.Equal(0, asked);
        evening.Press("My VIP");
        evening.Press("Ways to pay");
        evening.WaitFor("US$ 100");
        Assert.Equal(1, asked);

        // A way doesn't rest for longer than it says.
        evening.Press("Bank transfer");
        evening.WaitFor("is resting");
        evening.Press("My VIP");
        // Three hours are enough for the rest to be over, and the page has to find that out when
        // it is opened anew.
        evening.Skip(TimeSpan.FromHours(3));
        evening.Press("Ways to pay");
        evening.WaitFor("US$ 100");

        // An empty list is a proper answer and no refusal, so the player reads that this part is
        // closed.
        evening.Server.Faults.Plan("/api/buy/getPaymentList", Fault.Say(new { data = Array.Empty<object>() }));
        ways.GetFirstPaymentType("byNothing");
        evening.WaitFor("This part of the store is closed.");

        // An account needs its password, too.
        evening.Press("Points");
        evening.Write("Account", "me");
        // Pressed with an account but no password, which must be caught before anything is paid
        // in.
        evening.Press("Pay in");
        evening.WaitFor("Please fill in this field.");
        evening.Press("OK");
        evening.Write("Password", "cheese");
        evening.Press("Pay in");
        evening.WaitFor("Nobody takes money here.");

        // An order whose answer nobody waits for any more is told at another time.
        evening.Server.Faults.Plan("/api/buy/verification", Fault.Slow(TimeSpan.FromSeconds(0.5)));
        var orders = evening.Stage.World.Scenes.FindAll<NewStore_MoneyFlow>()[0];
        orders.BuyVerification("none", "card");
        Assert.True(orders.LoadingWaitPanel.Active);
        orders.StopConfirmServerResult();
        Assert.False(orders.LoadingWaitPanel.Active);
        evening.Stage.Run(2);
        Assert.False(evening.Sees("OK"));
    }

    [Fact]
    public void However_much_a_server_sells_the_player_can_reach_it_all()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        var spins = new { count = 5, game = "1011" };
        // Fourteen goods with prices from EUR 1 to EUR 14, more than the page can show at once.
        // Only the first has free spins, and the same one is sent again as the extra offer.
        var goods = Enumerable
            .Range(1, 14)
            .Select(i => new
            {
                productId = $"good{i}",
                price = i,
                currency = "EUR",
                gold = i,
                freeSpin = i == 1 ? spins : null,
            });
        var extraData = new { productList = goods.Take(1) };
        evening.Server.Faults.Plan("/api/buy/getProductList", Fault.Say(new { data = goods, extraData }));
        // Prices run from EUR 100 to EUR 500, so that no pack is mistaken for one of the goods.
        // The first is of another type than the other four.
        var packs = Enumerable
            .Range(1, 5)
            .Select(static i => new
            {
                id = $"pack{i}",
                productId = "p",
                type = i == 1 ? "newer" : "period",
                price = i * 100,
                currency = "EUR",
            });
        evening.Server.Faults.Plan("/api/pack/list", Fault.Say(new { packList = packs }));
        // Both answers are planned before the store is opened, as that is when it may begin to ask
        // for them.
        evening.Press("Store");
        evening.WaitFor("EUR 14");
        Assert.True(evening.Sees(RecordProxy.Instance.GetGameMultilanguageName("1011")), "nobody says where the free spins are");
        Assert.Single(evening.Stage.World.Scenes.FindAll<MainStoreExtraItem>(), static offer => offer.Owner.ActiveInTree);
        Reach("EUR 14");
        Look(evening, "many");
        evening.Press("Packs");
        evening.WaitFor("EUR 500");
        Reach("EUR 500");
        Look(evening, "packs-many");
        Assert.Empty(evening.Stage.Errors);

        void Reach(string price)
        {
            evening.Stage.Run(0.5);
            // Single throws unless exactly one label has this price, so a pack or good shown twice
            // is noticed too.
            var label = evening.Stage.World.Scenes.FindAll<Label>().Single(label => label.Text == price);
            var view = label.Owner.FindUp<ScrollView>()!;
            // The label has to be out of view first. If everything had room, scrolling would prove
            // nothing.
            Assert.False(IsIn(view, label), $"there is room for {price}");
            // Goes to the far end: 1 along x for a view that scrolls across, 0 along y for one
            // that scrolls down.
            view.Position = view.Across ? new(1, 0) : new(0, 0);
            evening.Stage.Run(0.2);
            Assert.True(IsIn(view, label), $"{price} can't be reached");
        }

        static bool IsIn(ScrollView view, Label label)
        {
            // Brings the label into the view's own coordinates. The rectangle holds its corner in
            // X and Y and its size in Z and W: from X = -200 with Z = 400, a place at 150 is in
            // and one at 230 is not. Only the label's position counts, not its width.
            var (place, room) = (view.Owner.ToLocal(label.Owner.Position), view.Owner.Rect);
            return place.X > room.X && place.X < room.X + room.Z && place.Y > room.Y && place.Y < room.Y + room.W;
        }
    }

    /// <summary>
    /// Enters the lobby, opens the store, presses the price and returns when the play shop asks.
    /// Nothing is bought yet, and the caller owns the evening and has to dispose of it.
    /// </summary>
    static Evening Order(string price)
    {
        var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Store");
        evening.Press(price);
        evening.WaitFor("Play shop");
        return evening;
    }

    /// <summary>
    /// Lets the stage run before the picture is taken, so that windows can finish opening. A caller
    /// whose window needs longer passes its own time.
    /// </summary>
    static void Look(Evening evening, string name, double seconds = 1.2)
    {
        evening.Stage.Run(seconds);
        evening.Stage.SavePicture($"out/store-{name}.png");
    }
}
