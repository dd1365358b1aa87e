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
        var ordered = turn.House.Of<TableTools>().TakeWinner(place) is { } seat
            ? Sitter.Around(turn, place).Find(person => place.Sheet.NumberOf(person.Chair) == seat && table.StakeOf(person.Uid) > 0)?.Uid
            : null;
        if (ordered is null && turn.House.Wish != Wish && chance.NextDouble() >= pool.ChanceOf(total))
            return null;
        var ticket = chance.NextInt64(total);
        var winner = ordered ?? table.Stakes.First(pair => (ticket -= pair.Value.Sum()) < 0).Key;
        var (all, others) = ((long)pool.Amount, total - table.StakeOf(winner));
        var own = others == 0 ? all : (long)(all * OfWinner);
        var shares = table.Stakes.ToDictionary(
            static pair => pair.Key,
            pair => pair.Key == winner ? own : (all - own) * pair.Value.Sum() / others
        );
        Pools.Empty(turn, Jackpots.Tables, place.Room, Players.Find(turn, winner)!, place.Sheet, own);
        return new(winner, own, shares);
    }

    /// <summary>The winner sits there and has a button for it. Nobody waits for one who is away, or only made up.</summary>
    public bool IsSharedByWinner(Turn turn, TablePlace place) =>
        place.Sheet.WinnerShares
        && !Cast.Has(Winner)
        && Sitter.Around(turn, place).Exists(person => person.Uid == Winner && !person.IsAway);

    /// <summary>Everybody at the table sees what goes to each seat, by its number.</summary>
    public void TellShares(Turn turn, TablePlace place)
    {
        var shares = new long[place.Sheet.NumberOf(place.Sheet.Seats) + 1];
        foreach (var person in Sitter.Around(turn, place))
            shares[place.Sheet.NumberOf(person.Chair)] = Shares.GetValueOrDefault(person.Uid);
        turn.Push(place.Topic, new { action = "jpBonus", value = shares });
    }
}
