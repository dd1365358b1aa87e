/*
 * Makes up the day's presents afresh at each request and stores only the ids of those already
 * taken. Today gives the candidates and TakenOf the record of the day; List shows what is in the
 * first and not in the second. Collect runs both again, so a present must still be due when it is
 * asked for, then notes its id and pays into the wallet. Ids begin with the number of the day, and
 * Waits relies on the house's being that number alone.
 */
using System.Globalization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>What waits in the older mailbox each day: a little from the house, a share of what friends have won, and where something is going on.</summary>
static class Presents
{
    /// <summary>
    /// The first three go into class1 of a message, the last three into click of a banner, so the
    /// shared value 0 means two different things.
    /// </summary>
    const string Tells = "0",
        OfTheHouse = "1",
        OfFriends = "2",
        Sells = "0",
        Explains = "1",
        Opens = "3";
    /// <summary>
    /// The house's own counts among the six: with it a day brings at most 2,000 + 5 × 300 = 3,500
    /// chips, without it 1,800.
    /// </summary>
    const int MostADay = 6,
        HouseChips = 2_000,
        HouseDiamonds = 1,
        FriendChips = 300;

    [Post("box.getList")]
    static object List(Call call)
    {
        var (day, taken) = (Seasons.DayOf(call.Now), TakenOf(call).Ids);
        var date = Seasons.ClockAt(day.Begins).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        var extra = Goods.Extras[0];
        // The limit shrinks with what was collected: after 2 at most 4 presents show, after 6
        // none. The news is appended behind it and stays in any case.
        return new
        {
            msg = Today(call)
                .Where(present => !taken.Contains(present.Id))
                .Take(MostADay - taken.Count)
                .Select(present => new
                {
                    id = present.Id,
                    refId = present.Id,
                    class1 = present.From is null ? OfTheHouse : OfFriends,
                    publishDate = date,
                    isTop = present.From is null ? "1" : "0",
                    title = call.Say("present.house"),
                    body = call.Say(present.From is null ? "present.houseText" : "present.friendText"),
                    pic = present.GameId,
                    from = present.From is null
                        ? null
                        : new
                        {
                            mxid = present.From.Uid,
                            present.From.Nickname,
                            pic = Players.PictureOf(call.House, present.From.Avatar),
                        },
                    collect = new { chip = $"{present.Chips}", ticket = $"{present.Diamonds}" },
                })
                .Append<object>(
                    new
                    {
                        id = "news",
                        refId = "news",
                        class1 = Tells,
                        publishDate = date,
                        isTop = "0",
                        title = call.Say("news.competition"),
                        body = call.Say("present.news"),
                        pic = "",
                        go = new { url = "", path = "/competition" },
                    }
                ),
            banner = new object[]
            {
                new
                {
                    // The value of click goes with the fields beside it: Opens with path, Explains
                    // with url and goPath, Sells with buy.
                    id = "question",
                    pic = "news/question",
                    click = Opens,
                    path = "/gambling",
                    creDate = date,
                },
                new
                {
                    id = "pets",
                    pic = "news/pets",
                    click = Explains,
                    url = PrintedPage.AddressOf(call, "pets"),
                    goPath = "/petSystem",
                    creDate = date,
                },
                new
                {
                    id = extra.Id,
                    pic = "news/pack",
                    click = Sells,
                    creDate = date,
                    buy = new { google = Offer("google"), apple = Offer("apple") },
                },
            },
        };

        object Offer(string store) =>
            new
            {
                productId = $"{extra.Id}_{store}",
                currency = Goods.Currency,
                price = $"{extra.Price}",
                chip = $"{extra.AllGold}",
                vipPoint = $"{extra.VipPoint}",
            };
    }

    [Post("box.collect")]
    static object Collect(Call call)
    {
        // Nothing the caller sends but the id counts; the amounts come from Today. The id "news"
        // is refused, as Today makes none like it.
        var (id, taken) = (call.Body.Text("id"), TakenOf(call));
        // Any of them: another friend may have won since the list was shown, and have taken this one's place there.
        if (
            taken.Ids.Count >= MostADay
            || taken.Ids.Contains(id)
            || Today(call).FirstOrDefault(present => present.Id == id) is not { } present
        )
            return call.Refuse("040.001", "mail.nothing");
        // Noted and saved before the wallet is touched: if saving throws, nothing has been given,
        // and a second request finds the id taken.
        taken.Ids.Add(id);
        call.Store.Save(call.Uid, taken);
        call.Wallet.Give(Currency.Chip, present.Chips, "present");
        if (present.Diamonds > 0)
            call.Wallet.Give(Currency.Diamond, present.Diamonds, "present");
        return new
        {
            chipTotal = call.Wallet[Currency.Chip],
            ticketTotal = call.Wallet[Currency.Diamond],
            chip = present.Chips,
            ticket = present.Diamonds,
        };
    }

    /// <summary>Whether the house's own still lies there.</summary>
    [Shines("presents")]
    static bool Waits(Call call)
    {
        // Friends' presents have no say here, so none of their days or wins need to be looked up.
        var taken = TakenOf(call);
        return !taken.Ids.Contains($"{taken.Day}");
    }

    /// <summary>Friends who play today share what they have won.</summary>
    static IEnumerable<Present> Today(Call call)
    {
        var day = Seasons.DayOf(call.Now).Number;
        // Friends of the cast share every day, others only once they have a win today. The filters
        // run only as the result is walked, so whoever asks for the house's present alone stops
        // before them.
        var friends = Friends
            .Of(call, call.Uid)
            .Where(uid => !Friends.HasBlocked(call, call.Uid, uid))
            .Where(uid => Cast.Has(uid) || Deeds.Of(call, uid).On(day, Deed.Wins) > 0)
            .Select(uid => Players.Find(call, uid)!)
            .Select(friend => new Present(
                $"{day}-{friend.Uid}",
                FriendChips,
                0,
                friend,
                Friends.StatusOf(call, friend).Split('_') is [var game, _, ..] ? game : ""
            ));
        // The house's own comes first and so is not cut off by the limit in List while a place is
        // left.
        return friends.Prepend(new Present($"{day}", HouseChips, HouseDiamonds, null, ""));
    }

    static Taken TakenOf(Call call)
    {
        var day = Seasons.DayOf(call.Now).Number;
        // Whoever has no record of this day starts with an empty one, whose Day also serves as the
        // id of the house's present.
        return IOfATime<Taken>.Of(call.Store.Load<Taken>(call.Uid), day, () => new() { Day = day });
    }

    sealed record Present(string Id, long Chips, long Diamonds, Player? From, string GameId);

    sealed record Taken : IKept, IOfATime<Taken>
    {
        public static string KeptAs => "Presents.Taken";

        public long Day { get; init; }

        public Taken? Aside { get; set; }

        long IOfATime<Taken>.Time => Day;

        public List<string> Ids { get; init; } = [];
    }
}
