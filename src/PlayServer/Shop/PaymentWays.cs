/*
 * Serves the store's payment menu in two steps, categories first and then the ways within one,
 * both from one fixed table. Register gives out an order number for a good and the address where
 * it is paid, but writes no sale itself. Purchases asks IsClosed before it lists goods for a way.
 */
namespace Zelk.PlayServer;

/// <summary>The ways to pay that the store offers. All of them lead to the play shop.</summary>
static class PaymentWays
{
    /// <summary>
    /// Whole division rounds down to the hour: at 7,300 seconds a closed way shows 7,200 as its
    /// start and 14,400 as its end.
    /// </summary>
    const int Hour = 3600;

    /// <summary>
    /// The menu keeps this order. A category is also the end of its title's text key, as in
    /// pay.byCard.
    /// </summary>
    static readonly (string Category, string Way, string Kind, bool IsClosed)[] Ways =
    [
        ("byCard", "pay.card", "card", false),
        ("byCard", "pay.bank", "bank", true),
        ("byPoints", "pay.points", "mc", false),
        ("byPoints", "pay.pocket", "fm", false),
    ];

    [Get("/api/buy/getPaymentCate")]
    static object Categories(Call call) =>
        new
        {
            data = Ways.Select(static way => way.Category)
                .Distinct()
                .Select(category => new { id = category, title = call.Say($"pay.{category}") }),
        };

    /// <summary>The one that is closed opens again at the next full hour but one.</summary>
    [Get("/api/buy/getPaymentList")]
    static object List(Call call) =>
        new
        {
            data = Ways.Where(way => way.Category == call.Query.Text("cateId"))
                .Select(way => new
                {
                    subPaymentType = way.Kind,
                    paymentType = way.Category,
                    name = call.Say(way.Way),
                    isMaintain = way.IsClosed,
                    maintainStartTime = way.IsClosed ? call.Now / Hour * Hour : 0,
                    maintainEndTime = way.IsClosed ? call.Now / Hour * Hour + 2 * Hour : 0,
                }),
        };

    /// <summary>
    /// A kind that is empty or not in the table counts as open.
    /// </summary>
    public static bool IsClosed(string kind) => Array.Exists(Ways, way => way.Kind == kind && way.IsClosed);

    /// <summary>An order that is to be paid elsewhere.</summary>
    [Post("/api/buy/register")]
    static object Register(Call call)
    {
        if (Goods.Find(call.Body.Text("itemCode")) is not { } good)
            return call.Refuse("062.002", "apk017");
        // The same number goes into the address and the answer, so that browser and game speak of
        // one order.
        var order = PlayShop.NewId(call);
        return new
        {
            data = new Dictionary<string, object?>
            {
                ["url"] = WebStore.AddressFor(call, good, order, call.Body.Text("paymentType")),
                ["AuthCode"] = "",
                ["FacTradeSeq"] = order,
            },
        };
    }
}
