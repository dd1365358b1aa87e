using System.Text.Json.Serialization;
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A fish that swims. Some grow under fire, and bosses lose their armour piece by piece.</summary>
sealed record SeaFish(string Id, FishKind Kind, int Order, FishGroup Group)
{
    /// <summary>-1 for a kind that has none.</summary>
    public int Stage { get; set; } = Kind.Grows.Length > 0 ? 0 : -1;

    public int Cracks { get; set; }

    /// <summary>A developer has asked for its end.</summary>
    public bool IsDoomed { get; set; }

    public int Pays => Kind.PaysAt(Stage);
}

/// <summary>Fish that swim one way together.</summary>
sealed record FishGroup(string Id, FishPath Path, double Since)
{
    public List<SeaFish> Fish { get; } = [];

    public double Until => Since + Path.Seconds;

    public bool IsBoss => Fish.Exists(static fish => fish.Kind.IsBoss);
}

/// <summary>A shot that is on its way: what it cost, and what it is worth.</summary>
sealed record Bullet(string Id, long Cost, long Bet, double At, HeldWeapon? Weapon = null)
{
    /// <summary>A part of its cost is gathered for a weapon.</summary>
    public bool FeedsRebate { get; init; }
}

/// <summary>A special weapon that a seat has won, at the bet of the shot that won it.</summary>
sealed class HeldWeapon
{
    public required string Uk { get; init; }

    public required string Spec { get; init; }

    public required long Bet { get; init; }

    public int Fired { get; set; }

    public int Caught { get; set; }

    /// <summary>In fish coins.</summary>
    public long Won { get; set; }

    /// <summary>In bets: what a sweeping weapon has yet to bring.</summary>
    public double Left { get; set; }

    /// <summary>What a draw in stages still holds, stage by stage.</summary>
    public long[] Stages { get; set; } = [];

    [JsonIgnore]
    public FishWeapon Kind => FishWeapons.Find(Spec)!;

    [JsonIgnore]
    public int Catches => Kind.Shots * Kind.CatchesPerShot;

    public static HeldWeapon Make(FishTable table, FishWeapon kind, long bet) =>
        new()
        {
            Uk = table.NewId("w"),
            Spec = kind.Spec,
            Bet = bet,
            Left = kind.Worth,
        };
}

/// <summary>A weapon that was won and not handed over yet, at the bet of the shot that has won it.</summary>
sealed record OwedWeapon(string Spec, long Bet);

/// <summary>Who plays at one of a machine's cannons.</summary>
sealed class FishSeat(string uid, string nickname, string avatar, int chair)
{
    public string Uid => uid;

    public string Nickname => nickname;

    public string Avatar => avatar;

    /// <summary>The seat's number, from 1 on.</summary>
    public int Chair => chair;

    public bool IsGuest { get; init; }

    /// <summary>When a made-up player goes.</summary>
    public long Until { get; set; }

    public required FishPurse Purse { get; init; }

    /// <summary>What the store knows of.</summary>
    public long Kept { get; set; }

    public long Coins
    {
        get => Purse.Coins;
        set => Purse.Coins = value;
    }

    public bool IsLocking => Purse.LockFish.Length > 0;

    /// <summary>A pearl hunt has ended, and the next result brings its prize.</summary>
    public bool IsPrizeDue { get; set; }

    public Dictionary<string, Bullet> Bullets { get; } = [];

    /// <summary>A large win that the game may still tell all players of.</summary>
    public long Praise { get; set; }

    /// <summary>Who is paid in gold finds gold, also where he shoots with chips.</summary>
    /// <returns>Which item it was.</returns>
    public int Find(Turn turn, long coins)
    {
        if (IsGuest || (Purse.From == Currency.Chip && turn.WalletOf(uid).WinsIn != Currency.Gold))
            return FishSheet.Starfish;
        if (Purse.From == Currency.Chip)
            Purse.Nuggets += coins;
        return FishSheet.Nugget;
    }

    public void Win(long coins)
    {
        Coins += coins;
        Purse.Stay.Best = Math.Max(Purse.Stay.Best, coins);
    }
}

/// <summary>What a player has at fish machines. Coins in flight count as his.</summary>
sealed class FishPurse
{
    public long Coins { get; set; }

    /// <summary>What the coins were bought with, and what they become again.</summary>
    public Currency From { get; set; } = Currency.Chip;

    /// <summary>
    /// Coins out of nuggets that fish have dropped, while the others were bought with chips. They become gold again, and are the
    /// last to be shot away.
    /// </summary>
    public long Nuggets { get; set; }

    /// <summary>Where the bet was chosen.</summary>
    public int Room { get; set; }

    /// <summary>In the first room; others multiply it.</summary>
    public int Bet { get; set; } = FishSheet.CoralBay.Bets[0];

    /// <summary>2 for the power cannon.</summary>
    public int Weight { get; set; } = 1;

    /// <summary>The groups of fish that the cannon follows, in their order; none while it doesn't.</summary>
    public int[] LockFish { get; set; } = [];

    /// <summary>Gathered for a weapon, for a treasure and for a prize, in fish coins.</summary>
    public double Rebate { get; set; }

    public double Treasure { get; set; }

    public double Prize { get; set; }

    public int Pearls { get; set; }

    public List<HeldWeapon> Weapons { get; set; } = [];

    /// <summary>Weapons that were won by shots which killed nothing. The next kill brings the first of them.</summary>
    public List<OwedWeapon> Owed { get; set; } = [];

    /// <summary>What has happened since the player sat down.</summary>
    public FishStay Stay { get; set; } = new();

    /// <summary>How many of so many coins become gold again.</summary>
    public long GoldIn(long coins) => From == Currency.Gold ? coins : Math.Min(Nuggets, coins);

    public long CoinsAndBullets(FishSeat seat) => Coins + seat.Bullets.Values.Sum(static bullet => bullet.Cost);
}

/// <summary>A fish machine as it stands: who plays, and what swims. The sea lives only while somebody plays.</summary>
sealed class FishTable(FishGame game, int room, int number)
{
    int _last;

    public FishGame Game => game;

    public int Room => room;

    public int Number => number;

    public int Id => room * 100 + number;

    public string Topic => $"fishmachine/{game.Id}/{Id}";

    public long Ratio => Rooms.All[room].Ratio;

    /// <summary>Cannons here are loaded from gold alone.</summary>
    public bool TakesOnlyGold => number % 4 == 0;

    public FishSeat?[] Seats { get; } = new FishSeat?[FishSheet.Seats];

    public Dictionary<string, FishGroup> Groups { get; } = [];

    public Dictionary<string, SeaFish> Fish { get; } = [];

    /// <summary>"NORMAL", "BOSS", "EXIT" or "TRANSITION".</summary>
    public string Scenario { get; set; } = "NORMAL";

    public double ScenarioSince { get; set; }

    public FishSea Sea { get; set; } = FishSea.All[number % FishSea.All.Length];

    /// <summary>While pearls can be found; otherwise 0, and when the last hunt ended.</summary>
    public double HuntUntil { get; set; }

    public double HuntSince { get; set; }

    /// <summary>What has been shot since the room's jackpot was last filled, and how much lay in it then.</summary>
    public long Shot { get; set; }

    public double Jackpot { get; set; }

    /// <summary>Shots of made-up players that will land, and on which fish.</summary>
    public List<(double At, FishSeat Seat, Bullet Bullet, string Fish)> Landing { get; } = [];

    /// <summary>Who has just left a cannon here, and when.</summary>
    public Dictionary<string, long> Left { get; } = [];

    public bool HasPlayers => Array.Exists(Seats, static seat => seat is { IsGuest: false });

    public FishSeat? SeatOf(string uid) => Array.Find(Seats, seat => seat?.Uid == uid);

    public long BetOf(FishSeat seat) => seat.Purse.Bet * Ratio * seat.Purse.Weight;

    /// <summary>The least that a gathered weapon shoots for is the player's own bet: a small one would come with every few great shots.</summary>
    public long RebateBetOf(FishSeat seat) => Math.Max(FishSheet.LeastRebateBet, seat.Purse.Bet) * Ratio;

    public string NewId(string kind) => $"{kind}{Id}_{++_last}";

    public void Remove(SeaFish fish) => Fish.Remove(fish.Id);

    public void Remove(FishGroup group)
    {
        Groups.Remove(group.Id);
        foreach (var fish in group.Fish)
            Fish.Remove(fish.Id);
    }
}

/// <summary>All fish machines.</summary>
sealed class FishTables : ICompany
{
    readonly Dictionary<(string, int, int), FishTable> _all = [];

    public IEnumerable<FishTable> All => _all.Values;

    public IEnumerable<FishTable> Awake => _all.Values.Where(static table => table.HasPlayers);

    public FishTable At(FishGame game, int room, int number) =>
        _all.TryGetValue((game.Id, room, number), out var table)
            ? table
            : _all[(game.Id, room, number)] = new FishTable(game, room, number);

    public FishTable? At(Seat place) => Games.Find(place.GameId) is FishGame game ? At(game, place.Room, place.Number) : null;

    /// <summary>The cannon of a made-up player beside a real one, as the lobby tells it.</summary>
    public string? PlaceOf(string uid) =>
        (
            from table in Awake
            where table.SeatOf(uid) is { IsGuest: true }
            select $"{table.Game.Id}_{table.Id}_{table.SeatOf(uid)!.Chair}"
        ).FirstOrDefault();

    /// <summary>The machine and the cannon at which a player sits.</summary>
    public static (FishTable Table, FishSeat Seat) Of(Call call)
    {
        if (
            Seats.Of(call, call.Uid, GameKind.Fish) is not { } place
            || call.House.Of<FishTables>().At(place) is not { } table
            || table.SeatOf(call.Uid) is not { } seat
        )
            throw call.Refuse("5501.002", "fishgame0002");
        FishPurses.Guard(call, table, seat);
        return (table, seat);
    }

    /// <summary>The cannon that a call is for: the player's own. Developers may shoot with those of made-up players, too.</summary>
    public static (FishTable Table, FishSeat Seat) Controlled(Call call)
    {
        var (table, own) = Of(call);
        return call.House.Options.HasTools && table.Seats.ElementAtOrDefault(call.Body.Int("seatNumber") - 1) is { IsGuest: true } other
            ? (table, other)
            : (table, own);
    }
}
