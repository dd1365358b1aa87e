using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The jackpot that all tables of a room fill. One of those who bet wins most of it, and the others share the rest.
/// </summary>
/// <param name="Shares">What each player gets.</param>
sealed record TableJackpot(string Winner, long Amount, Dictionary<string, long> Shares)
{
    /// <summary>What can be wished for at every table.</summary>
    public const string Wish = "jackpot";

    const double OfWinner = 0.7;

    /// <summary>Every stake goes its way into the pool, and the more one bets the nearer one is to it.</summary>
    public static TableJackpot? Draw(Turn turn, TablePlace place, Table table)
    {
        var (total, chance) = (table.Stakes.Values.Sum(static stakes => stakes.Sum()), turn.Chance("table jackpot"));
        if (total == 0 || place.Sheet.Jackpots == JackpotFamily.None)
            return null;
        Pools.Fill(turn, Jackpots.Tables, place.Room, total);
        var pool = Pools.All(turn).Find(pool => pool.Id == Jackpots.Tables && pool.Room == place.Room)!;
        if (turn.House.Wish != Wish && chance.NextDouble() >= pool.ChanceOf(total))
            return null;
        var ticket = chance.NextInt64(total);
        var winner = table.Stakes.First(pair => (ticket -= pair.Value.Sum()) < 0).Key;
        var (all, others) = ((long)pool.Amount, total - table.StakeOf(winner));
        var own = others == 0 ? all : (long)(all * OfWinner);
        var shares = table.Stakes.ToDictionary(
            static pair => pair.Key,
            pair => pair.Key == winner ? own : (all - own) * pair.Value.Sum() / others
        );
        Pools.Empty(turn, Jackpots.Tables, place.Room, Players.Find(turn, winner)!, place.Sheet, own);
        return new(winner, own, shares);
    }

    /// <summary>What goes to each seat, by its number.</summary>
    public long[] SharesBySeat(Turn turn, TablePlace place)
    {
        var shares = new long[place.Sheet.NumberOf(place.Sheet.Seats) + 1];
        foreach (var person in Sitter.Around(turn, place))
            shares[place.Sheet.NumberOf(person.Chair)] = Shares.GetValueOrDefault(person.Uid);
        return shares;
    }
}
