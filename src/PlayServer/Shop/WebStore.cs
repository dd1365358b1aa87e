/*
 * Sells gold on a web page that knows the player only by the ticket in its address. Ask and
 * AddressFor issue the first ticket, the latter bound to an order that the game has announced.
 * Show looks the ticket up, books a purchase if a good is named, and draws the list with links
 * that carry a fresh ticket. Tickets lie in a dictionary of the house and run out after
 * ValidSeconds.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text.Json;

namespace Zelk.PlayServer;

/// <summary>
/// The store as a page in the browser. The game leads there with a ticket that is good for one look; each page holds the
/// next. The game itself hears of a purchase by a notice.
/// </summary>
static class WebStore
{
    public const string Path = "/webstore";
    const int ValidSeconds = 600;

    /// <summary>
    /// The 0 is only a filler, since Issue sets Until for each ticket.
    /// </summary>
    [Post("/shop/ticket")]
    static object Ask(Call call) => new { ticket = Issue(call, new(call.Uid, call.Query.Text("lang"), 0)) };

    /// <summary>The counter for one order.</summary>
    public static string AddressFor(Call call, Good good, string order, string paymentType) =>
        $"{call.House.Address}{Path}?zelkToken={Issue(call, new(call.Uid, call.Query.Text("lang"), 0, order, paymentType))}&only={good.Id}";

    [Page(Path)]
    static Page Show(Call call)
    {
        // An unknown ticket, one that has run out and one whose player is not found get the same
        // page, and nothing is sold.
        if (
            !call.House.Of<Tickets>().TryGetValue(call.Query.Text("zelkToken"), out var ticket)
            || ticket.Until < call.Now
            || Players.Find(call, ticket.Uid) is not { } player
        )
            return Draw("", $"<p>{Say("web.late")}</p>");
        call.Afterwards(() => call.House.Of<Tickets>().Remove(call.Query.Text("zelkToken")));
        var told = "";
        if (Array.Find(Goods.Gold, good => good.Id == call.Query.Text("good")) is { } wanted)
        {
            var sale = PlayShop.Sell(call, player.Uid, wanted, ticket.Order);
            var bought = Purchases.Credit(call, sale, wanted, ticket.Language);
            var topic = TopicNames.OfPlayer(call, player.Uid);
            // Without an order the sale is finished here; with one it stays open for the game to
            // fetch. Result reads Order, so the push must come before Order is cleared, and the
            // clearing before Issue, or the next ticket would carry the paid order again.
            if (ticket.Order is null)
            {
                call.Push(topic, new { action = "buyInfo", data = bought });
                PlayShop.Finish(call, player.Uid, sale.Id);
            }
            else
            {
                // An order is open until the game has asked for it: if it does not hear this, it does so at its next start.
                call.Push(topic, new { action = "payResult", data = new { result = Result(ticket) } });
                ticket = ticket with { Order = null };
            }

            told = $"<p class=done>{Say("web.done")}</p>";
        }

        var next = Issue(call, ticket);
        var only = call.Query.Text("only");
        var goods = Goods
            .Gold.Where(good => only.Length == 0 || good.Id == only)
            .Select(good =>
                $"<li><a href=\"{Path}?zelkToken={next}&good={good.Id}\"><b>{good.AllGold:N0}</b> {Goods.Currency} {good.Price}</a>"
            );
        return Draw(player.Nickname, $"{told}<p>{Say("store.play")}</p><ul>{string.Concat(goods)}</ul>");

        // For an unknown token ticket is null, and the last of the house's spoken languages serves
        // instead. The text comes back encoded for HTML.
        string Say(string key) => WebUtility.HtmlEncode(Sheets.Texts.In(key, ticket?.Language ?? call.House.Of<SpokenLanguages>().Last));

        // The name is encoded here, but body goes in as it is, so its texts must be encoded
        // before, as Say does it. The no-referrer tag keeps the browser from passing on the
        // address, which holds a ticket.
        Page Draw(string name, string body) =>
            Page.OfHtml(
                $$"""
                <!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width"><meta name="referrer" content="no-referrer"><title>{{Say(
                    "store.title"
                )}}</title>
                <style>body{max-width:44em;margin:3em auto;padding:0 1em;font:18px/1.6 sans-serif;background:#160d33;color:#f3ecff}h1{color:#f5c95b}.done{color:#8ce06a}
                ul{display:grid;grid-template-columns:1fr 1fr;gap:1em;padding:0;list-style:none}a{display:block;padding:1em;border:2px solid #f5c95b;border-radius:14px;color:inherit;text-decoration:none;background:#3b2f8a}b{display:block;font-size:1.5em;color:#ffd76a}</style>
                <h1>{{Say("store.title")}}</h1><p>{{WebUtility.HtmlEncode(name)}}</p>{{body}}
                """
            );
    }

    static string Result(Ticket ticket) =>
        JsonSerializer.Serialize(
            new
            {
                returnCode = "1",
                payResult = "3",
                facTradeSeq = ticket.Order,
                paymentType = ticket.PaymentType,
            }
        );

    /// <summary>
    /// Drops what has run out, then stores the ticket under a new random name. One issued at second
    /// 1,000 gets Until 1,600 and still works in that second, but not at 1,601.
    /// </summary>
    static string Issue(Call call, Ticket ticket)
    {
        var (tickets, name) = (call.House.Of<Tickets>(), RandomNumberGenerator.GetHexString(32));
        foreach (var (old, late) in tickets.ToArray())
            if (late.Until < call.Now)
                tickets.Remove(old);
        tickets[name] = ticket with { Until = call.Now + ValidSeconds };
        return name;
    }

    sealed class Tickets : Dictionary<string, Ticket>;

    /// <param name="Order">That was announced, until it is paid.</param>
    sealed record Ticket(string Uid, string Language, long Until, string? Order = null, string PaymentType = "");
}
