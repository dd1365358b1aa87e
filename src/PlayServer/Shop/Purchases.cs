/*
 * Lists the goods, checks whether one may be bought, and turns a sale into gold, diamonds, mail
 * and VIP points. Verify takes a receipt or an order number, and both ways end in Credit. Credit
 * calls Give only while the sale has no told text; Give writes that text as its last step, and
 * later calls read it back instead of paying again. Being finished is a separate mark, which takes
 * a sale off the shop's open list.
 */
using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>What a purchase brought, as the game hears of it.</summary>
sealed record Bought
{
    public int Price { get; init; }

    public int VipPoint { get; init; }

    public long Gold { get; init; }

    public long Diamond { get; init; }

    public bool IsPack { get; init; }

    /// <summary>
    /// Stored as a text key and put into the player's language at each answer.
    /// </summary>
    public string PackName { get; init; } = "";

    /// <summary>
    /// Filled only for a pack of the newcomers' type.
    /// </summary>
    public string EventName { get; init; } = "";

    /// <summary>More of it lies in the mailbox.</summary>
    public bool HasMail { get; init; }

    /// <summary>
    /// True if the player was not yet marked as paid before this sale. It is stored, so a repeated
    /// answer still says so.
    /// </summary>
    public bool FirstBilling { get; init; }

    public string PaymentType { get; init; } = "";

    public int BeforeVip { get; init; }

    /// <summary>
    /// Read after the points of this purchase were added; BeforeVip is from before, so the two
    /// differ when the level rose.
    /// </summary>
    public int Vip { get; init; }

    public int VipBonusPercent { get; init; }

    /// <summary>What the player has by now: sums would count twice.</summary>
    public object? PlayerAsset { get; init; }

    /// <summary>
    /// Like PlayerAsset, left unset by Give and filled in by Credit each time.
    /// </summary>
    public int VipExp { get; init; }
}

/// <summary>The way from a sale to the player's wallet. A receipt is good for one credit, whenever and however often it comes.</summary>
static class Purchases
{
    const string Newcomer = "新手",
        Purchased = "Purchased";

    /// <summary>
    /// The vip of each good is the level that its points would lead to from where the player stands
    /// now. For gold4 that is 100 points more, and its bonus is 1,150,000 * 15 / 100 = 172,500
    /// gold. Packs are not in this answer; they have a list of their own.
    /// </summary>
    [Get("/api/buy/getProductList")]
    static object List(Call call) =>
        PaymentWays.IsClosed(call.Query.Text("subPaymentType"))
            ? call.Refuse("061.001", "pay.closed")
            : new
            {
                data = Goods.Gold.Select(good => new
                {
                    productId = good.Id,
                    itemCode = good.Id,
                    good.Price,
                    Goods.Currency,
                    good.Gold,
                    good.GoldBonus,
                    bonusPercentage = good.Percent,
                    good.Diamond,
                    good.VipPoint,
                    isHot = good.IsHot ? "Y" : "N",
                    vip = Vip.LevelAt(call.Player.VipExp + good.VipPoint),
                    freeSpin = good.Voucher is { } voucher ? new { count = voucher.Total, room = voucher.Room } : null,
                    treasure = good.Chest == 0
                        ? null
                        : new
                        {
                            level = good.Chest,
                            title = call.Say("letter.chest"),
                            content = call.Say("letter.chestText"),
                        },
                }),
                extraData = new
                {
                    sessionId = $"{call.Uid}-{call.Now}",
                    productList = Goods.Extras.Select(good => new
                    {
                        productId = good.Id,
                        good.Price,
                        Goods.Currency,
                        good.Gold,
                        good.GoldBonus,
                        bonusPercentage = good.Percent,
                        good.VipPoint,
                        vipPointBonus = 0,
                        vip = Vip.LevelAt(call.Player.VipExp + good.VipPoint),
                    }),
                },
            };

    /// <summary>
    /// Null lets the purchase go on. Only packs can run out, by time or by number; other goods need
    /// just to exist.
    /// </summary>
    [Post("/api/buy/init")]
    static object? Begin(Call call)
    {
        var id = call.Body.Text("productId");
        if (Goods.Find(id) is null)
            return call.Refuse("070.001", "IAPError04");
        return Packs.Find(id) is { } pack && !Packs.IsOffered(call, pack) ? call.Refuse("070.002", "IAPError04") : null;
    }

    /// <summary>A receipt is good even where the offer has ended meanwhile.</summary>
    [Post("/api/buy/verification")]
    static object Verify(Call call)
    {
        // With an order number the receipt is not looked at.
        if (call.Body.Text("facTradeSeq") is { Length: > 0 } order)
            return VerifyOrder(call, order);
        var receipt = call.Body.Map("receipt");
        // Token and good must both match the shop's own row. The four failures share one refusal.
        if (
            PlayShop.Find(call, call.Body.Text("transactionId")) is not { } sale
            || sale.Token != receipt.Text("purchaseToken")
            || sale.Good != receipt.Text("productId")
            || Goods.Find(sale.Good) is not { } good
        )
            return call.Refuse("062.002", "apk017");
        if (sale.Uid != call.Uid)
            return call.Refuse("062.010", "apk020");
        if (receipt.Text("purchaseState") != Purchased)
            return call.Refuse("062.005", "apk018");
        // Only this way stops at a finished sale. VerifyOrder finishes the sale itself and must
        // still answer when it is asked again.
        if (sale.IsFinished)
            return call.Refuse("062.006", "apk019");
        return Credit(call, sale, good, call.Query.Text("lang"));
    }

    /// <summary>One that was paid at the counter in the browser.</summary>
    static object VerifyOrder(Call call, string order)
    {
        // Another player's order is refused just like an unknown one, while Verify has a code of
        // its own for that.
        if (PlayShop.Find(call, order) is not { } sale || sale.Uid != call.Uid || Goods.Find(sale.Good) is not { } good)
            return call.Refuse("062.002", "apk017");
        // No receipt follows for the game to finish, so it is done here. Doing it again changes
        // nothing.
        PlayShop.Finish(call, call.Uid, order);
        return Credit(call, sale, good, call.Query.Text("lang"));
    }

    /// <summary>The game may not have heard the first answer. It is told the same again, and what the player has by now.</summary>
    public static Bought Credit(Turn turn, Sale sale, Good good, string language)
    {
        // The text must be read with the same options that Give wrote it with.
        var bought = sale.Told is null ? Give(turn, sale, good) : JsonSerializer.Deserialize<Bought>(sale.Told, Json.Options)!;
        return bought with
        {
            PackName = Sheets.Texts.In(bought.PackName, language),
            VipExp = Players.Find(turn, sale.Uid)!.VipExp,
            PlayerAsset = turn.WalletOf(sale.Uid).Describe(),
        };
    }

    static Bought Give(Turn turn, Sale sale, Good good)
    {
        // The player is read before anything changes, since FirstBilling and BeforeVip depend on
        // it.
        var (before, wallet, pack) = (Players.Find(turn, sale.Uid)!, turn.WalletOf(sale.Uid), Packs.Find(good.Id));
        wallet.Give(Currency.Gold, good.AllGold, "bought");
        wallet.Give(Currency.Diamond, good.Diamond, "bought");
        turn.Store.Run($"UPDATE player SET paid = 1 WHERE uid = {sale.Uid}");
        // The wallet already has the whole amount; this only notes the frozen half, bonus
        // included. For gold3 that is 605,000 / 2 = 302,500.
        FrozenGold.Add(turn, sale, good.AllGold / 2);
        if (good.Chest > 0)
            Goods.SendChest(turn, sale.Uid, good.Chest);
        if (good.Voucher is not null)
            Mails.Send(turn, sale.Uid, new Letter("13017", "voucher.bought") { Voucher = good.Voucher });
        // The later parts begin tomorrow. packWeek brings its 40 diamonds now, then 30 on each of
        // the next three days.
        if (pack is not null)
            Packs.Begin(turn, sale, pack);
        Vip.Gain(turn, sale.Uid, good.VipPoint, Vip.ByBuying);
        var hasPrize = StoreEvents.Reward(turn, sale.Uid, good.VipPoint);
        // Has to come after the gain above, or the answer would show the old level.
        var level = Players.Find(turn, sale.Uid)!.Vip;
        var bought = new Bought
        {
            Price = good.Price,
            VipPoint = good.VipPoint,
            Gold = good.AllGold,
            Diamond = good.Diamond,
            IsPack = pack is not null,
            PackName = pack?.Name ?? "",
            EventName = pack?.Type == Packs.ForNewcomers ? Newcomer : "",
            HasMail = good.Chest > 0 || good.Voucher is not null || hasPrize,
            FirstBilling = !before.Paid,
            PaymentType = "play",
            BeforeVip = before.Vip,
            Vip = level,
            VipBonusPercent = Vip.BonusAt(level),
        };
        // From here on the sale counts as credited. A new field of Bought takes its default when
        // an older text is read.
        turn.Store.Run($"UPDATE sale SET told = {JsonSerializer.Serialize(bought, Json.Options)} WHERE id = {sale.Id}");
        return bought;
    }

    /// <summary>
    /// Only credited sales, newest first. Price and gold come from the goods as they are now, so
    /// changing a good changes its past entries, and removing it hides them.
    /// </summary>
    [Get("/api/player/paymentLog")]
    static object Log(Call call) =>
        new
        {
            data = call
                .Store.All<Sale>($"SELECT * FROM sale WHERE uid = {call.Uid} AND told IS NOT NULL ORDER BY at DESC")
                .Select(static sale => (Sale: sale, Good: Goods.Find(sale.Good)))
                .Where(static bought => bought.Good is not null)
                .Select(bought => new
                {
                    osType = call.Say("shop.title"),
                    dromelTradeSeq = bought.Sale.Id,
                    price = bought.Good!.Price,
                    currency = Goods.Currency,
                    gold = bought.Good.AllGold,
                    time = bought.Sale.At,
                }),
        };
}
