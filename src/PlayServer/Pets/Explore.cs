/*
 * Turns plays into keys, keys into finds and now and then an egg, and complete sets of finds into
 * stones. Count runs for plays and hands out the keys, Open spends them and rolls what they bring,
 * and Exchange trades finds for stones of their element. Steps towards the next key and the finds
 * are kept in the player's Trip, while keys and stones lie in the wallet and eggs in the bag. A
 * method that changes the Trip must save it before it ends.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Play finds keys, keys open chests, and what lies in them makes stones.</summary>
static class Explore
{
    const int PlaysPerKey = 25,
        FindsPerKey = 3,
        EggOnceIn = 12,
        MostAtOnce = 1000;

    /// <summary>So many keys at once; 0 is all that there are.</summary>
    static readonly (int Keys, string Title)[] Ways = [(1, "explore.one"), (5, "explore.five"), (0, "explore.all")];

    /// <summary>There are keys to use.</summary>
    public static bool HasNews(Call call) => call.Wallet[Currency.PetCollectionKey] > 0;

    [CountsPlays]
    static void Count(Call call, Play play)
    {
        if (play.IsFree)
            return;
        var trip = call.Store.Load<Trip>(call.Uid);
        // The 25th step becomes a key and the count starts again at 0, so Steps as saved stays
        // between 0 and 24.
        if (++trip.Steps >= PlaysPerKey)
        {
            (trip.Steps, trip.HasNews) = (0, true);
            call.Wallet.Give(Currency.PetCollectionKey, 1, "explore");
        }

        call.Store.Save(call.Uid, trip);
    }

    [Get("/api/petSystem/explore/list")]
    static object List(Call call)
    {
        PetBag.Of(call, call.Uid);
        var trip = call.Store.Load<Trip>(call.Uid);
        // The mark is read before it is cleared, so a new key is announced by one look at the list
        // and not by the next. This makes a mere look write to the store.
        var hasNews = trip.HasNews;
        trip.HasNews = false;
        call.Store.Save(call.Uid, trip);
        return Answer(
            call,
            trip,
            ("exploreValue", trip.Steps),
            ("exploreThreshold", PlaysPerKey),
            ("exploreKeyShow", hasNews),
            ("exploreShow", HasNews(call))
        );
    }

    [Post("/api/petSystem/explore/collect")]
    static object Open(Call call)
    {
        var way = call.Body.Int("count");
        if (!Array.Exists(Ways, one => one.Keys == way))
            return call.Refuse("570.001", "explore.noKey");
        // The cap of 1000 bounds the work of one call and lets the number fit an int. Whoever
        // holds 1500 keys opens 1000 and keeps 500.
        var keys = way > 0 ? way : (int)Math.Min(MostAtOnce, call.Wallet[Currency.PetCollectionKey]);
        if (keys == 0 || !call.Wallet.Take(Currency.PetCollectionKey, keys, "explore"))
            return call.Refuse("570.001", "explore.noKey");
        var (trip, bag, chance) = (call.Store.Load<Trip>(call.Uid), PetBag.Of(call, call.Uid), call.Chance("explore"));
        var found = new Dictionary<string, int>();
        // Five keys bring 15 finds. Each rolls its element first and then one of that element's
        // finds, so the elements are equally likely however many finds they have.
        for (var i = 0; i < keys * FindsPerKey; i++)
        {
            var finds = Pets.Finds[Pets.Elements[chance.Next(3)]];
            var find = finds[chance.Next(finds.Length)];
            found[find] = found.GetValueOrDefault(find) + 1;
            trip.Finds[find] = trip.Finds.GetValueOrDefault(find) + 1;
        }

        for (var i = 0; i < keys; i++)
        {
            // Each key rolls once for an egg of level 1, and only a 0 out of 12 wins, so five keys
            // may bring several or none.
            if (chance.Next(EggOnceIn) > 0)
                continue;
            var egg = Pets.EggOf(Pets.Elements[chance.Next(3)], 1);
            bag.Put(call, PetBag.Egg, egg);
            found[egg] = found.GetValueOrDefault(egg) + 1;
        }

        bag.Keep(call, call.Uid);
        call.Store.Save(call.Uid, trip);
        return Answer(call, trip, ("reward", found.Select(static one => new { key = one.Key, value = one.Value })));
    }

    [Post("/api/petSystem/explore/exchange")]
    static object Exchange(Call call)
    {
        var (trip, element, count) = (call.Store.Load<Trip>(call.Uid), call.Body.Text("type"), call.Body.Int("amount"));
        // A stone takes one of each find of its element, so the scarcest sets the limit: held 4, 2
        // and 7 times, they make 2 stones. As count is at least 1, passing this check also means
        // that each find has an entry to subtract from.
        if (!Pets.Finds.TryGetValue(element, out var finds) || count < 1 || trip.Most(element) < count)
            return call.Refuse("570.002", "explore.tooFew");
        foreach (var find in finds)
            trip.Finds[find] -= count;
        call.Wallet.Give(StoneOf(element), count, "explore");
        call.Store.Save(call.Uid, trip);
        return Answer(call, trip);
    }

    /// <summary>
    /// Whatever is neither blue nor red counts as green, so callers check the element before they
    /// ask.
    /// </summary>
    public static Currency StoneOf(string element) =>
        element switch
        {
            Pets.Blue => Currency.BlueStone,
            Pets.Red => Currency.RedStone,
            _ => Currency.GreenStone,
        };

    static Dictionary<string, object> Answer(Call call, Trip trip, params (string Name, object Value)[] more) =>
        new(more.Select(static one => KeyValuePair.Create(one.Name, one.Value)))
        {
            ["collectMethod"] = Ways.Select(way => new { key = way.Keys, name = call.Say(way.Title) }),
            ["boxList"] = Pets.Elements.Select(element => new
            {
                type = element,
                content = Pets.Finds[element].Select(find => new { key = find, value = trip.Finds.GetValueOrDefault(find) }),
                max = trip.Most(element),
            }),
            ["assetInfo"] = call.Wallet.Describe(),
        };

    sealed record Trip : IKept
    {
        public static string KeptAs => "Explore.Trip";

        public int Steps { get; set; }

        /// <summary>A key was found since the player looked last.</summary>
        public bool HasNews { get; set; }

        public Dictionary<string, int> Finds { get; init; } = [];

        /// <summary>How many stones can be made of it.</summary>
        public int Most(string element) => Pets.Finds[element].Min(find => Finds.GetValueOrDefault(find));
    }
}
