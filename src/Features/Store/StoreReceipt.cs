/*
 * Takes apart the text of a purchase receipt, which is JSON packed in JSON: the outer text holds a
 * Payload, that one a json text, and only this holds the order. Read answers null if a layer can't
 * be read or the store is another one, and throws if the order names another package. Describe
 * turns the record into a map.
 */
using System.Globalization;

/// <summary>The receipt belongs to another program.</summary>
public sealed class ForeignReceiptException(string package) : Exception($"a receipt for {package}");

/// <summary>What the store wrote about a purchase.</summary>
public sealed record StoreReceipt(
    string OrderId,
    string PackageName,
    string ProductId,
    long PurchaseTime,
    string PurchaseState,
    string PurchaseToken
)
{
    /// <summary>
    /// The place is the order's number: 0 is "Purchased". A number without a place, such as 3, is
    /// written as "3".
    /// </summary>
    static readonly string[] States = ["Purchased", "Cancelled", "Refunded"];

    /// <summary>Null where the text is no receipt of the store that the server can ask.</summary>
    /// <exception cref="ForeignReceiptException">It was written for another program.</exception>
    public static StoreReceipt? Read(string text, string package)
    {
        if (
            !JsonText.TryRead(text, out var read)
            || read is not Dictionary<string, object?> whole
            || whole.Text("Store") != "GooglePlay"
            || !JsonText.TryRead(whole.Text("Payload"), out var inner)
            || inner is not Dictionary<string, object?> payload
            || !JsonText.TryRead(payload.Text("json"), out var last)
            || last is not Dictionary<string, object?> order
        )
            return null;
        // Thrown rather than null, so that a caller can tell a foreign receipt from an unreadable
        // one.
        if (order.Text("packageName") != package)
            throw new ForeignReceiptException(order.Text("packageName"));
        // The division drops the thousandths: 1500999 becomes 1500.
        return new(
            order.Text("orderId"),
            package,
            order.Text("productId"),
            UTC.ConvertDateTimeToTimeStamp(UTC.UnixTimeStampToDateTime(order.Long("purchaseTime") / 1000)),
            States.ElementAtOrDefault(order.Int("purchaseState")) ?? order.Int("purchaseState").ToString(CultureInfo.InvariantCulture),
            order.Text("purchaseToken")
        );
    }

    public Dictionary<string, object?> Describe() =>
        new()
        {
            ["orderId"] = OrderId,
            ["packageName"] = PackageName,
            ["productId"] = ProductId,
            ["purchaseTime"] = PurchaseTime,
            ["purchaseState"] = PurchaseState,
            ["purchaseToken"] = PurchaseToken,
        };
}
