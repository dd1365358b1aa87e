using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>Fish coins: bought at the machine, kept while the player is away for a moment, and changed back when he leaves.</summary>
static class FishPurses
{
    /// <summary>What lies on the disk. Shots in flight are paid back, and those of weapons can be fired again.</summary>
    sealed record Stored : IKept
    {
        public static string KeptAs => "FishPurses.Stored";

        public FishPurse Purse { get; init; } = new();
    }

    public static FishPurse Load(Turn turn, string uid) => turn.Store.Load<Stored>(uid).Purse;

    /// <summary>
    /// Coins move in memory first. When the step is not kept, their player has what lies on the disk again, as after a new start
    /// of the server.
    /// </summary>
    public static void Guard(Turn turn, FishTable table, FishSeat seat)
    {
        if (!seat.IsGuest)
            turn.WhenUndone(later =>
            {
                var again = table.Seats[seat.Chair - 1] = FishLine.Sit(later, table, seat.Uid, seat.Chair);
                FishShots.TellRefund(later, table, again, seat.Bullets.Values);
            });
    }

    public static void Keep(Turn turn, FishSeat seat)
    {
        if (seat.IsGuest)
            return;
        var coins = seat.Coins;
        seat.Purse.Coins = seat.Purse.CoinsAndBullets(seat);
        turn.Store.Save(seat.Uid, new Stored { Purse = seat.Purse });
        seat.Purse.Coins = coins;
        seat.Kept = MarkOf(seat);
    }

    /// <summary>Another one when coins have moved, a shot has landed, or a weapon has been won or used.</summary>
    static long MarkOf(FishSeat seat) =>
        HashCode.Combine(
            seat.Coins,
            seat.Bullets.Count,
            seat.Purse.Owed.Count,
            seat.Purse.Weapons.Count,
            seat.Purse.Weapons.Sum(static weapon => weapon.Fired),
            seat.Purse.Weapons.Sum(static weapon => weapon.Caught)
        );

    /// <summary>Shots come too fast to wait for the disk each time.</summary>
    [Every(1)]
    public static void KeepAll(Turn turn)
    {
        foreach (var table in turn.House.Of<FishTables>().Awake)
        {
            foreach (var seat in table.Seats)
                if (seat is { IsGuest: false } && seat.Kept != MarkOf(seat))
                {
                    Guard(turn, table, seat);
                    Keep(turn, seat);
                }

            FillJackpot(turn, table);
        }
    }

    /// <summary>A part of every shot goes there.</summary>
    public static void FillJackpot(Turn turn, FishTable table) =>
        (table.Jackpot, table.Shot) = (Pools.Fill(turn, Jackpots.FishMachines, table.Room, table.Shot), 0);

    /// <summary>
    /// Brings a player's coins to a number that he wants, all from one purse: what he had becomes what it was before, first.
    /// </summary>
    public static bool Exchange(Turn turn, FishSeat seat, Currency currency, long wanted)
    {
        var wallet = turn.WalletOf(seat.Uid);
        var (gold, chips) = MoneyOf(seat.Purse, seat.Coins);
        var there = wallet[currency] + (currency == Currency.Gold ? gold : chips);
        if (wanted <= 0 || there < wanted / FishSheet.CoinsPerChip)
            return false;
        GiveBack(wallet, gold, chips);
        wallet.Take(currency, wanted / FishSheet.CoinsPerChip, "fish coins");
        seat.Purse.Stay.Bought += wanted - seat.Coins;
        (seat.Coins, seat.Purse.From, seat.Purse.Nuggets) = (wanted, currency, 0);
        Keep(turn, seat);
        return true;
    }

    /// <summary>What coins become again, without a coin too few.</summary>
    static (long Gold, long Chips) MoneyOf(FishPurse purse, long coins)
    {
        var (money, gold) = (coins / FishSheet.CoinsPerChip, purse.GoldIn(coins) / FishSheet.CoinsPerChip);
        return (gold, money - gold);
    }

    static void GiveBack(Wallet wallet, long gold, long chips)
    {
        if (gold > 0)
            wallet.Give(Currency.Gold, gold, "fish coins");
        if (chips > 0)
            wallet.Give(Currency.Chip, chips, "fish coins");
    }

    /// <summary>Coins become money again when their player leaves, and so does what his weapons are worth.</summary>
    public static void Settle(Turn turn, FishTable table, string uid)
    {
        var seat = table.SeatOf(uid);
        if (seat is not null)
            Guard(turn, table, seat);
        var purse = seat?.Purse ?? Load(turn, uid);
        var coins = (seat is null ? purse.Coins : purse.CoinsAndBullets(seat)) + purse.Weapons.Sum(FishDraws.ValueOf);
        var (gold, chips) = MoneyOf(purse, coins);
        GiveBack(turn.WalletOf(uid), gold, chips);
        // What is still on its way costs nothing.
        foreach (var bullet in seat is null ? [] : seat.Bullets.Values.ToArray())
            purse.Stay.TakeBack(bullet);
        FishLog.Note(turn, table, uid, purse.Stay, coins);
        // What has been gathered waits for the next visit.
        (purse.Coins, purse.Nuggets, purse.Weapons, purse.Stay, purse.LockFish) = (0, 0, [], new(), []);
        turn.Store.Save(uid, new Stored { Purse = purse });
        if (seat is null)
            return;
        table.Seats[seat.Chair - 1] = null;
        table.Left[uid] = turn.Now;
        turn.Say(
            table.Topic,
            "leave",
            new
            {
                seatNumber = seat.Chair,
                bulletList = seat.Bullets.Keys,
                holdList = FishHall.Held(turn, table),
            }
        );
    }
}
