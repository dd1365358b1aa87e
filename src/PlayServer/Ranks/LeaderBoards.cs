using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Who has most, in the whole house and in a country, and who has won the jackpots.</summary>
static class LeaderBoards
{
    const int Shown = 100,
        HeroesAtTheStart = 24,
        Day = 86_400,
        SpentAfter = 30 * Day;

    /// <summary>Amounts are told in thousands.</summary>
    const int Unit = 1000;

    /// <summary>Of the made-up players. Some are neighbours of whoever asks, wherever that is.</summary>
    static readonly string?[] Countries = [null, "ES", "JP", null, "FR", "CN", "DE", "ES", "IT", "SE"];

    [Tables("LeaderBoards.Tables")]
    static readonly string[] Tables =
    [
        "CREATE TABLE jackpotHero (id INTEGER PRIMARY KEY, uid TEXT NOT NULL, gameId TEXT NOT NULL, win INTEGER NOT NULL, at INTEGER NOT NULL)",
        "ALTER TABLE jackpotHero ADD COLUMN pool TEXT NOT NULL DEFAULT ''",
        "ALTER TABLE jackpotHero ADD COLUMN room INTEGER NOT NULL DEFAULT 0",
    ];

    public static void Remember(Turn turn, string uid, string gameId, long win, string pool, int room)
    {
        InventPast(turn);
        Remember(turn, uid, gameId, win, pool, room, turn.Now);
    }

    /// <summary>All jackpots that he has won.</summary>
    public static List<Pot> JackpotsOf(Turn turn, string uid)
    {
        InventPast(turn);
        return turn.Store.All<Pot>($"SELECT pool, room, gameId, win FROM jackpotHero WHERE uid = {uid}");
    }

    [Post("leaderBoard.chip")]
    static object Chips(Call call)
    {
        // Who names no country is at home in the whole house.
        var country = call.Body.Text("countryCode") is { Length: 2 } named ? named.ToUpperInvariant() : "";
        var (house, local) = (Richest(call, null), Richest(call, country.Length > 0 ? country : null));
        return new
        {
            ranking = new Dictionary<string, object>
            {
                ["global"] = Place(house.PlaceOf(call.Uid)),
                ["local"] = Place(local.PlaceOf(call.Uid)),
            },
            board = (call.Body.Text("type") == "l" ? local : house).First(Shown, (place, player, amount) => new
                {
                    player.Uid,
                    countryCode = CountryOf(player, country),
                    pic = Players.PictureOf(call.House, player.Avatar),
                    nickname = player.Nickname,
                    chip = amount / Unit,
                    ranking = place,
                }),
        };
    }

    /// <summary>Among all players of the house, from 1 on.</summary>
    public static int PlaceOf(Turn turn, string uid) => Richest(turn, null).PlaceOf(uid);

    static Standings Richest(Turn turn, string? within)
    {
        var won = Unspent(turn);
        return Standings.Of(
            turn,
            player => turn.WalletOf(player.Uid).Credit,
            member =>
                within is null || CountryOf(member, within) == within ? Saved(member, turn.Now) + won.GetValueOrDefault(member.Uid) : 0
        );
    }

    /// <summary>Those of the cast win every day. If it all stayed with them, no real player would ever keep up.</summary>
    static Dictionary<string, long> Unspent(Turn turn) => JackpotsSince(turn, turn.Now - SpentAfter);

    /// <summary>What the jackpots have brought since then, player by player.</summary>
    public static Dictionary<string, long> JackpotsSince(Turn turn, long time)
    {
        InventPast(turn);
        return turn
            .Store.All<Hero>($"SELECT uid, gameId, SUM(win) AS win, at FROM jackpotHero WHERE at >= {time} GROUP BY uid")
            .ToDictionary(static hero => hero.Uid, static hero => hero.Win);
    }

    [Post("leaderBoard.jp")]
    static object Jackpots(Call call)
    {
        InventPast(call);
        var heroes = call
            .Store.All<Hero>($"SELECT uid, gameId, win, at FROM jackpotHero ORDER BY win DESC, id LIMIT {Shown}")
            .Select(hero => (Hero: hero, Player: Players.Find(call, hero.Uid)))
            .Where(static row => row.Player is not null)
            .ToList();
        var best = call.Store.One<long>($"SELECT COALESCE(MAX(win), 0) FROM jackpotHero WHERE uid = {call.Uid}");
        // Also of whoever stands below the last that is shown.
        var own = call.Store.One<int>(
            $"""
            SELECT COUNT(*) FROM jackpotHero, (SELECT win AS best, id AS mine FROM jackpotHero WHERE uid = {call.Uid} ORDER BY win DESC, id LIMIT 1)
            WHERE win > best OR win = best AND id <= mine
            """
        );
        return new
        {
            player = new { jpBestWin = best / Unit, ranking = Place(own) },
            board = heroes.Select(
                (row, place) =>
                    new
                    {
                        row.Player!.Uid,
                        countryCode = HomeOf(call, row.Player!),
                        pic = Players.PictureOf(call.House, row.Player!.Avatar),
                        name = Players.NameOf(call, row.Player),
                        win = row.Hero.Win / Unit,
                        rank = place + 1,
                        gameId = row.Hero.GameId,
                        time = row.Hero.At * 1000,
                    }
            ),
        };
    }

    /// <summary>An empty text is no place.</summary>
    static string Place(int place) => place > 0 ? $"{place}" : "";

    /// <summary>As the one who asks is told it.</summary>
    public static string HomeOf(Call call, Player player) => CountryOf(player, Cast.Has(player.Uid) ? call.Player.Locate : player.Locate);

    /// <summary>Real players are at home where they ask from.</summary>
    static string CountryOf(Player player, string asked) =>
        (Cast.Has(player.Uid) ? Countries[int.Parse(player.Uid) % Countries.Length] : null) ?? asked;

    /// <summary>What a made-up player has. A jackpot that everybody heard of is seen in his purse.</summary>
    public static long WealthOf(Turn turn, Player member) => Saved(member, turn.Now) + Unspent(turn).GetValueOrDefault(member.Uid);

    /// <summary>They play on while the real players sleep, and never fall far.</summary>
    static long Saved(Player member, long now)
    {
        var chance = House.ChanceOf(int.Parse(member.Uid), "wealth");
        var wealth = 60_000 * Math.Pow(10, 3.2 * chance.NextDouble());
        return (long)(wealth * (1 + 0.2 * Math.Sin(now / (double)Day * (0.3 + chance.NextDouble()))));
    }

    /// <summary>The house was open before the first real player came.</summary>
    static void InventPast(Turn turn)
    {
        if (turn.House.Options.Guests == 0 || turn.Store.One<bool>($"SELECT EXISTS (SELECT * FROM jackpotHero)"))
            return;
        var chance = turn.Chance("heroes");
        for (var i = 0; i < HeroesAtTheStart; i++)
        {
            var place = chance.Next(Sheets.Jackpots.Slots.Length);
            Remember(
                turn,
                Cast.All[chance.Next(Cast.All.Length)].Uid,
                SlotSheets.All[chance.Next(SlotSheets.All.Length)].Id,
                (long)(Sheets.Jackpots.Slots[place].Start * (1 + chance.NextDouble())),
                Sheets.Jackpots.IdOf(place),
                0,
                turn.Now - chance.Next(60 * Day)
            );
        }
    }

    static void Remember(Turn turn, string uid, string gameId, long win, string pool, int room, long at) =>
        turn.Store.Run($"INSERT INTO jackpotHero (uid, gameId, win, pool, room, at) VALUES ({uid}, {gameId}, {win}, {pool}, {room}, {at})");

    /// <param name="Pool">Empty for one that was won before this was written down.</param>
    public sealed record Pot(string Pool, int Room, string GameId, long Win);

    sealed record Hero(string Uid, string GameId, long Win, long At);
}
