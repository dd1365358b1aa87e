/*
 * Lists a player's card packs and opens them one at a time. Opening takes one pack out of the
 * player's CardCase, puts three drawn cards in, and then saves both changes with a single Keep.
 * Both answers show the packs that are left through the same Describe.
 */
namespace Zelk.PlayServer;

/// <summary>Packs that turn into cards when they are opened.</summary>
static class CardPacks
{
    public const string Silver = "silver",
        Gold = "gold";

    const int CardsInPack = 3;

    [Get("/api/bag/cardPackList")]
    static object List(Call call) => new { cardPackList = Describe(call, CardCase.Of(call, call.Uid)) };

    [Post("/api/bag/cardPackUse")]
    static object Open(Call call)
    {
        var own = CardCase.Of(call, call.Uid);
        if (own.Packs.Find(one => one.Id == call.Body.Text("cardPackId")) is not { } pack)
            return call.Refuse("608.003", "card.noPack");
        if (pack.Count > 1)
            own.Packs[own.Packs.IndexOf(pack)] = pack with { Count = pack.Count - 1 };
        else
            own.Packs.Remove(pack);
        var (chance, lowest) = (call.Chance("cards"), pack.Id == Gold ? 2 : 1);
        // Next(3) gives 0 to 2, so silver packs draw levels 1 to 3 and gold ones 2 to 4.
        Card[] found = [.. Enumerable.Range(0, CardsInPack).Select(_ => Card.Draw(call, Card.FromPack, lowest + chance.Next(3)))];
        foreach (var card in found)
            own.Put(card);
        // Keep also marks the call as once, so the same request sent again normally gets this
        // answer and opens no second pack.
        own.Keep(call, call.Uid);
        return new { cardPackList = Describe(call, own), cardList = PropCards.Describe(call, found) };
    }

    static IEnumerable<object> Describe(Call call, CardCase own) =>
        own.Packs.Select(pack => new
        {
            cardPackId = pack.Id,
            title = call.Say($"card.pack.{pack.Id}"),
            count = pack.Count,
            pic = pack.Id,
            description = call.Say("card.packAbout"),
            isNew = pack.IsNew,
        });
}
