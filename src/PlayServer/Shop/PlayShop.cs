using System.Security.Cryptography;
using System.Text.Json;

namespace Zelk.PlayServer;

/// <param name="Told">What it brought, once it has been credited.</param>
sealed record Sale(string Id, string Token, string Uid, string Good, long At, bool IsFinished, string? Told);

/// <summary>
/// Plays the platform's shop: it names a price, sells, and hands a sale out again and again until the game has called it
/// finished. It takes no money.
/// </summary>
static class PlayShop
{
    const string Package = "com.zelk.slots";

    [Tables("PlayShop.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE sale (id TEXT PRIMARY KEY, token TEXT NOT NULL, uid TEXT NOT NULL, good TEXT NOT NULL, at INTEGER NOT NULL, isFinished INTEGER NOT NULL DEFAULT 0, told TEXT) WITHOUT ROWID",
        "CREATE INDEX saleOf ON sale (uid, at)",
    ];

    [Get("/shop/good")]
    static object Show(Call call) =>
        Goods.Find(call.Query.Text("productId")) is { } good
            ? new
            {
                good.Price,
                Goods.Currency,
                title = Packs.Find(good.Id) is { } pack ? call.Say(pack.Name) : $"{good.AllGold:N0} 🥇",
            }
            : call.Refuse("shop.2", "IAPError02");

    [Post("/shop/sell")]
    static object Sell(Call call)
    {
        if (Goods.Find(call.Body.Text("productId")) is not { } good)
            return call.Refuse("shop.2", "IAPError02");
        // Whoever sends the same order twice has bought once.
        call.IsOnce = true;
        return Describe(Sell(call, call.Uid, good));
    }

    public static string NewId(Turn turn) => $"ZS.{turn.Now}-{RandomNumberGenerator.GetHexString(8)}";

    /// <param name="id">That of an order that was announced.</param>
    public static Sale Sell(Turn turn, string uid, Good good, string? id = null)
    {
        var sale = new Sale(id ?? NewId(turn), RandomNumberGenerator.GetHexString(32), uid, good.Id, turn.Now, false, null);
        turn.Store.Run($"INSERT INTO sale (id, token, uid, good, at) VALUES ({sale.Id}, {sale.Token}, {uid}, {good.Id}, {sale.At})");
        return sale;
    }

    /// <summary>What was bought and never finished.</summary>
    [Get("/shop/open")]
    static object Open(Call call) =>
        new
        {
            sales = call.Store.All<Sale>($"SELECT * FROM sale WHERE uid = {call.Uid} AND isFinished = 0 ORDER BY at").ConvertAll(Describe),
        };

    [Post("/shop/finish")]
    static object? Finish(Call call)
    {
        Finish(call, call.Uid, call.Body.Text("transactionId"));
        return null;
    }

    public static void Finish(Turn turn, string uid, string id) =>
        turn.Store.Run($"UPDATE sale SET isFinished = 1 WHERE uid = {uid} AND id = {id}");

    public static Sale? Find(Turn turn, string id) => turn.Store.One<Sale>($"SELECT * FROM sale WHERE id = {id}");

    /// <summary>The receipt has the shape of the large stores': what was bought, as text within text, and its signature.</summary>
    static object Describe(Sale sale) =>
        new
        {
            productId = sale.Good,
            price = Goods.Find(sale.Good)?.Price ?? 0,
            currency = Goods.CurrencyCode,
            transactionId = sale.Id,
            receipt = JsonSerializer.Serialize(
                new
                {
                    Store = "GooglePlay",
                    TransactionID = sale.Id,
                    Payload = JsonSerializer.Serialize(
                        new
                        {
                            json = JsonSerializer.Serialize(
                                new
                                {
                                    orderId = sale.Id,
                                    packageName = Package,
                                    productId = sale.Good,
                                    purchaseTime = sale.At * 1000,
                                    purchaseState = 0,
                                    purchaseToken = sale.Token,
                                }
                            ),
                            signature = "play",
                        }
                    ),
                }
            ),
        };
}
