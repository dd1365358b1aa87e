using Zelk.Engine;
using Zelk.PlayServer;

namespace Zelk.Game.Tests;

/// <summary>What parts of the store and of the gifts do when others ask them to, and when an answer lacks something.</summary>
public sealed class StorePartsTests
{
    [Fact]
    public void The_stores_parts_open_close_and_say_what_they_show()
    {
        using var evening = new Evening().EnterLobby();
        evening.WaitFor("Dunmora");
        evening.Press("Store");
        evening.WaitFor("US$ 10");
        var (store, below) = (Find<MainStoreUI>(), Find<MainStoreUI_UIBelow>());
        var closed = 0;
        foreach (var state in store._StateEvents)
            state.OnCloseEvent.To(() => closed++);
        store.OpenSpecialPanel("novice");
        Assert.Equal((MainStoreUI.eStoreUIState.Novice, 1), (store.CurrentState, closed));
        evening.WaitFor("Welcome pack");
        Assert.Equal(MainStoreUI_UIBelow.eMyVIPType.eNomal, below.MyVIPType);
        below._ClosePanel.To(() => closed++);
        below.ClosePanel();
        Assert.Equal(2, closed);
        var novice = Find<MainStoreUI_Novice>();
        novice.OpenInfoDetail();
        CloseDetail();
        // A pack may have a picture and no words.
        novice.Card._bannerSEvent.Raise("");
        CloseDetail();
        novice.Click();
        evening.WaitFor("Play shop");
        evening.Press("Cancel");

        // With a month card there are as many weeks as there are places.
        var weeks = new[] { 1, 2, 3 }.Select(static week => new { buy = week, date = week });
        evening.Server.Faults.Plan("/api/vip/detail", Fault.Say(new { useVipMonth = true, data = weeks }));
        store.OpenMainStoreUI("myVip");
        Assert.Equal(2, closed);
        Assert.False(evening.Sees("Welcome pack"), "one page lies over the other");
        var shown = "";
        Find<MainStoreUI_MyVIP>().OnWeeks.To(all => shown = string.Join(' ', all.Select(static week => week.Buy)));
        evening.WaitFor("the weeks", () => shown.Length > 0);
        Assert.Equal("2 3 0 0", shown);

        store.OpenSpecialPanel("deposit");
        evening.WaitFor("US$ 10");
        var more = Find<SampleItem_GiveItem>();
        more.SetNextVipLevel(2);
        more.OpenPanel();
        evening.WaitFor("What comes with it");
        more.ClosePanel();
        Assert.False(evening.Sees("What comes with it"));

        store.OpenSpecialPanel("periodPack");
        evening.Press("Ways to pay");
        evening.WaitFor("Card");
        evening.Stage.Run(1);
        var (ways, deposit) = (Find<NewStore_GetPaymentList>(), Find<NewStore_MainStoreUI_Deposit>());
        var way = ways.PaymentListLayout.FindAll<NewStore_GetPaymentList_Item>()[0];
        Assert.True(ways.IsGetPaymentList);
        Assert.Equal((deposit.SubPaymentType, deposit.PaymentType, deposit.Descname), (way.subPaymentType, way.paymentType, way.descname));
        Assert.Equal(Find<NewStore_GetCategory_Item>().CategoryId, deposit.CategoryId);
        deposit._ClosePanel.To(() => closed = 0);
        deposit.ClosePanel();
        Assert.Equal(0, closed);
        var orders = Find<NewStore_NormalStore>();
        evening.Server.Faults.Plan("/api/buy/register", Fault.Say(new { data = new Dictionary<string, string> { ["AuthCode"] = "A1" } }));
        orders._IngamePay("", 0, "");
        evening.WaitFor("the order", () => orders.AuthCode == "A1", 10);
        Assert.False(orders.SandBoxMode);
        Assert.Empty(evening.Stage.Errors);

        void CloseDetail()
        {
            evening.WaitFor("What comes with it");
            World.Current.Scenes.FindAll<Dialog>()[^1].Close();
            Assert.False(evening.Sees("What comes with it"));
        }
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
        gifts.ButtonClickOpen();
        evening.WaitFor("the player’s gold", () => told.Count == 1);
        evening.Stage.Run(1);
        request._OnMyPlayerData.To(me => told.Add($"from {me.uid}"));
        request._OnTargetPlayerData.To(target => told.Add($"to {target.uid}"));
        request._OnSendSerial.To(told.Add);
        request._OnGold.To(gold => told.Add($"left {gold}"));
        foreach (var (name, list) in new[] { (GiftRequest.LastPlayers, "last"), (GiftRequest.LogMessage, "gifts") })
        {
            request.Of(name)._OnReceive.To(() => told.Add("one"));
            request.Of(name)._OnEnd.To(() => told.Add(list));
        }

        gifts.AddGiftMessageFakeData();
        var (me, target) = (new { uid = "1", currentGold = 5 }, new { uid = "2", credit = 100 });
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
                ("initiate", new { serial = "S" }, () => request.GetSendGift("2", 1), "S"),
                ("initiate", new { serial = "S", playerData = new { gold = 7 } }, () => request.GetSendGift("2", 1), "S left 7"),
            }
        )
        {
            told.Clear();
            if (path == "initiate")
                evening.Server.Faults.Plan("/api/gift/log", Fault.Refuse("1"));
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
            evening.WaitFor(Refusals.Text(words));
            evening.Press("OK");
        }

        var sent = "";
        panel._OnGiftSend.To((uid, gold) => sent = $"{uid} {gold}");
        panel._inputField.Text = "5";
        panel.SendRequest();
        Assert.Equal("2 5", sent);

        var conditions = Find<FastCodePermissions>();
        conditions.Open(new() { giftFastCodePermissions = [new(true, "A phone"), new(false, "A name")] });
        evening.WaitFor("A name");
        conditions.Close();
        Assert.False(evening.Sees("A name"));
        GiftRequest.TestPrompt();
        evening.WaitFor("Test");
        Assert.Empty(evening.Stage.Errors);
    }

    static T Find<T>()
        where T : Component => World.Current.Scenes.FindAll<T>()[0];
}
