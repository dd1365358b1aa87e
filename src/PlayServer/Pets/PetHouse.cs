/*
 * Answers the game's requests about a player's pets: which rooms have something waiting, the album
 * of all pets, the contents of the bag, and the breaking down of a stack into mana stones. Each
 * handler works on the PetBag of the player who calls. Album and BreakDown change that bag and
 * must store it themselves, or the change is lost with the request.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The rooms of the pets' house, the album and the bag.</summary>
static class PetHouse
{
    /// <summary>
    /// The reply lists the rooms in this order. "bag" has no case in Tabs and falls through to
    /// false, as a new title would until it gets one.
    /// </summary>
    static readonly string[] Rooms = ["culture", "album", "explore", "treasureHunt", "lottery", "bag", "gift"];

    /// <summary>A room's status says that something waits there.</summary>
    [Get("/api/PetSystemMainUI")]
    static object Tabs(Call call) =>
        new
        {
            data = Rooms
                .Select(title => new
                {
                    title,
                    status = title switch
                    {
                        "culture" => Hatching.HasNews(call),
                        "album" => HasNewPet(call),
                        "explore" => Explore.HasNews(call),
                        "treasureHunt" => TreasureHunts.HasNews(call),
                        "lottery" => EggLottery.HasNews(call),
                        "gift" => PetGifts.HasNews(call),
                        _ => false,
                    },
                })
                .ToArray(),
        };

    [Shines("petAlbum")]
    static bool HasNewPet(Call call) =>
        call.Store.Load<PetBag>(call.Uid).Stacks.Exists(static stack => stack is { Group: PetBag.Pet, IsNew: true });

    [Get("/api/petSystem/album/petList")]
    static object Album(Call call)
    {
        var bag = PetBag.Of(call, call.Uid);
        // ToArray settles the isNew flags before HaveSeen touches the bag. Left lazy, they would
        // be worked out only when the reply is written, after that call. petNo comes from the
        // place in Pets.All: place 0 gives 001.
        var list = Pets
            .All.Select(
                (pet, place) =>
                    new
                    {
                        type = pet.Element,
                        id = pet.Id,
                        name = call.Say(pet.Name),
                        petNo = $"{place + 1:000}",
                        level = pet.Level,
                        count = bag.CountOf(pet.Id),
                        isNew = bag.Stacks.Exists(stack => stack.Id == pet.Id && stack.IsNew),
                    }
            )
            .ToArray();
        bag.HaveSeen(PetBag.Pet);
        call.Store.Save(call.Uid, bag);
        return new { typeList = list };
    }

    [Post("/api/petSystem/bag")]
    static object Bag(Call call)
    {
        var (group, sort, level) = (call.Body.Text("group"), call.Body.Text("sortType"), call.Body.Int("level"));
        // A level below 0 lets all levels through; otherwise it must match exactly. Stacks with
        // nothing at home are left out.
        var stacks = PetBag
            .Of(call, call.Uid)
            .Stacks.Where(stack => stack.Group == group && stack.AtHome > 0 && (level < 0 || stack.Level == level));
        // Sorted by "time", stacks without an expiry come last, because their Expires is 0. An
        // unknown sort falls back to the highest level first, with equal levels ordered by id.
        return new
        {
            typeList = (
                sort switch
                {
                    "time" => stacks.OrderByDescending(static stack => stack.Expires),
                    "count" => stacks.OrderByDescending(static stack => stack.AtHome),
                    _ => stacks.OrderByDescending(static stack => stack.Level).ThenBy(static stack => stack.Id, StringComparer.Ordinal),
                }
            ).Select(stack => new
            {
                type = Pets.Read(stack.Id).Element,
                id = stack.Id,
                level = stack.Level,
                count = stack.AtHome,
                mana = stack.Mana,
                uniTag = stack.Tag,
                canBreakDown = stack.Mana > 0,
                group = stack.Group,
                expiredDate = stack.Expires == 0 ? "" : $"{Seasons.ClockAt(stack.Expires):yyyy-MM-dd}",
                expireTimestamp = stack.Expires,
                hasExpired = stack.IsCold(call.Now),
            }),
            // The certain egg waits.
            displaySpecial = EggLottery.HasNews(call),
        };
    }

    [Post("/api/petSystem/breakDown")]
    static object BreakDown(Call call)
    {
        var (bag, tag, count) = (PetBag.Of(call, call.Uid), call.Body.Text("uniTag"), call.Body.Int("count"));
        // Tag, id and group must all match, so a request with a mixed-up set finds no stack and is
        // refused.
        var stack = bag.Stacks.Find(one => one.Tag == tag && one.Id == call.Body.Text("id") && one.Group == call.Body.Text("group"));
        // Take comes last in the condition, so the bag is touched only once the stack is known to
        // exist and to yield mana.
        if (stack is null || stack.Mana == 0 || !bag.Take(stack, count))
            return call.Refuse("571.001", "nest.gone");
        bag.Keep(call, call.Uid);
        // Mana is per piece: 3 pieces of a stack with Mana 5 bring 15.
        var mana = stack.Mana * count;
        call.Wallet.Give(Currency.ManaStone, mana, "breakDown");
        return new { collect = new { manaStone = mana }, assetInfo = call.Wallet.Describe() };
    }
}
