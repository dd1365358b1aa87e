/*
 * Moves money between players' wallets and the table, and tells the others about it. A request
 * goes through Read into pairs of place and amount; Place checks them all, takes the money, lets
 * Put enter the stakes and then calls Tell. TakeBack is the way back and relies on the Gold noted
 * by Place to return each currency as it came. A Table is never changed in place: methods keep a
 * new one through TableRounds and return it, so callers must go on with the returned table.
 */
namespace Zelk.PlayServer;

/// <summary>What lies on a table, and what may still be put there.</summary>
static class TableBets
{
    /// <summary>Takes a player's chips and puts them on the table, all in one step.</summary>
    public static Refusal? Place(Call call, TablePlace place, Table table, IReadOnlyList<(int Spot, long Amount)> stakes, bool isAuto)
    {
        if (table.Status != Table.Bet)
            return call.Refuse("255.001", "BET0003");
        var sheet = place.Sheet;
        // Sheets give their limits for a ratio of one, so each is multiplied by the room's ratio.
        var most = sheet.MostBet * place.Ratio;
        // This has to come before the limits of single places, because Refused uses the spot as an
        // index. IsImpossible casts it to uint, which makes a negative spot too large and catches
        // both ends with one comparison.
        if (stakes.Count == 0 || stakes.Any(IsImpossible))
            return call.Refuse("255.003", "BET0004");
        var sum = stakes.Sum(static stake => stake.Amount);
        // What he has already staked in this round counts too: with 800 down and a limit of 1000,
        // another 300 is refused.
        if (table.StakeOf(call.Uid) + sum > most)
            return new Refusal("255.016", string.Format(call.Say("BET0006"), most));
        // A bet may name one place twice, so amounts are summed first. Two stakes of 60 each pass
        // a limit of 100 alone, but not together.
        if (
            stakes
                .GroupBy(static stake => stake.Spot)
                .Any(spot => Refused(place, table, call.Uid, spot.Key, spot.Sum(static stake => stake.Amount)))
        )
            return call.Refuse("255.003", "BET0004");
        // Gold is read before paying, to learn afterwards how much of it was spent. A sheet with
        // Cover 1 sets nothing aside; with Cover 3, a stake of 100 sets aside another 200.
        var (gold, cover) = (call.Wallet[Currency.Gold], sum * (sheet.Cover - 1));
        if (cover > 0 && call.Wallet.Credit < sum + cover)
            return new Refusal("004.004", string.Format(call.Say("BET0036"), sheet.Cover));
        // The last thing that can refuse. Nothing has been put on the table until now, so a failed
        // payment leaves the table as it was.
        if (!call.Wallet.Pay(sum + cover, $"bet {place}"))
            return call.Refuse("255.014", "BET0021");
        // The gold spent is the difference between before and now: 500 before and 200 left notes
        // 300. TakeBack needs this sum.
        table = Put(
            call,
            place,
            table with
            {
                Cover = More(table.Cover, call.Uid, cover),
                Gold = More(table.Gold, call.Uid, gold - call.Wallet[Currency.Gold]),
            },
            call.Uid,
            stakes,
            isAuto
        );
        // Cover has left the wallet but is still the player's, so MoneyOf adds it to what the
        // others see.
        var money = table.MoneyOf(call.Uid, call.Wallet[Currency.Gold], call.Wallet[Currency.Chip]);
        Tell(call, place, call.Uid, stakes, isAuto, money.Gold, money.Chip);
        Seats.Act(call, call.Uid);
        return null;

        // Only whole chips lie on the cloth.
        bool IsImpossible((int Spot, long Amount) stake) =>
            (uint)stake.Spot >= sheet.Spots.Length
            || stake.Amount <= 0
            || stake.Amount > most
            || stake.Amount % ((long)sheet.Chips[0] * place.Ratio) != 0;
    }

    /// <summary>Whether so much more would be too much on one place.</summary>
    public static bool Refused(TablePlace place, Table table, string uid, int spot, long amount) =>
        (table.Stakes.GetValueOrDefault(uid)?[spot] ?? 0) + amount > place.Sheet.Spots[spot].Limit * place.Ratio;

    /// <summary>
    /// Neither checks limits nor takes money; the caller must have done both.
    /// </summary>
    public static Table Put(Turn turn, TablePlace place, Table table, string uid, IEnumerable<(int Spot, long Amount)> stakes, bool isAuto)
    {
        // A copy, because the old table still holds the same array and would change with it.
        // Somebody new starts with zeros, one for each place.
        long[] all = [.. table.Stakes.GetValueOrDefault(uid) ?? new long[place.Sheet.Spots.Length]];
        foreach (var (spot, amount) in stakes)
            all[spot] += amount;
        // A bet by hand removes the mark again, so only the latest bet decides.
        HashSet<string> automatic = [.. table.Automatic];
        if (isAuto)
            automatic.Add(uid);
        else
            automatic.Remove(uid);
        table = table with
        {
            Stakes = new(table.Stakes) { [uid] = all },
            Automatic = automatic,
        };
        TableRounds.Keep(turn, place, table);
        return table;
    }

    /// <summary>What a player could lose beside his stake is still his, also when he has left the table before the round's end.</summary>
    [SetsAside]
    static (long Gold, long Chip) CoverOf(Turn turn, string uid)
    {
        (long Gold, long Chip) all = default;
        // Each table adds its cover to the sum so far, split into gold and chips. Where Cover is 1
        // nothing is set aside, so those tables are skipped.
        foreach (var place in TableRounds.Awake(turn).Where(static place => place.Sheet.Cover > 1))
            all = TableRounds.Of(turn, place).MoneyOf(uid, all.Gold, all.Chip);
        return all;
    }

    /// <summary>Gives everything back as it was paid.</summary>
    public static Table TakeBack(Turn turn, TablePlace place, Table table, string uid)
    {
        // Gold is a part of stake and cover together: with 100 staked, 200 in cover and 120 of it
        // paid in gold, 120 gold and 180 chips go back.
        var (sum, gold) = (table.StakeOf(uid) + table.Cover.GetValueOrDefault(uid), table.Gold.GetValueOrDefault(uid));
        turn.WalletOf(uid).Give(Currency.Gold, gold, $"back {place}");
        turn.WalletOf(uid).Give(Currency.Chip, sum - gold, $"back {place}");
        // His entries go in all four collections. If stakes or cover stayed, a second call would
        // pay them out again.
        table = table with
        {
            Stakes = Without(table.Stakes, uid),
            Cover = Without(table.Cover, uid),
            Gold = Without(table.Gold, uid),
            Automatic = [.. table.Automatic.Where(other => other != uid)],
        };
        TableRounds.Keep(turn, place, table);
        TableLine.TellOf(turn, place, uid);
        return table;
    }

    /// <summary>All at the table see the amounts that were added.</summary>
    public static void Tell(
        Turn turn,
        TablePlace place,
        string uid,
        IEnumerable<(int Spot, long Amount)> stakes,
        bool isAuto,
        long gold,
        long chip
    )
    {
        TableLine.TellOf(turn, place, uid);
        turn.Push(
            place.Topic,
            new
            {
                action = isAuto ? "autoBet" : "bet",
                betInfo = new
                {
                    uid,
                    locArray = stakes.Select(static stake => stake.Spot),
                    betArray = stakes.Select(static stake => stake.Amount),
                },
                playerInfo = new { gold, chip },
            }
        );
    }

    /// <summary>
    /// One place and amount, or two lists, which the game writes as texts. Nothing for what makes no sense.
    /// </summary>
    public static IReadOnlyList<(int Spot, long Amount)> Read(Fields body)
    {
        // The single form counts only when no list is there; with both, the lists win.
        if (body.Has("loc") && !body.Has("locArray"))
            return [(body.Int("loc"), body.Long("bet"))];
        var (spots, amounts) = (body.List<int>("locArray"), body.List<double>("betArray"));
        // Lists of unequal length give an empty bet, which Place refuses. Amounts lose their
        // fraction here: 12.9 becomes 12.
        return spots.Length == amounts.Length ? [.. spots.Zip(amounts, static (spot, amount) => (spot, (long)amount))] : [];
    }

    /// <summary>
    /// Returns a new dictionary and leaves the old table's alone; somebody without an entry starts
    /// from zero.
    /// </summary>
    static Dictionary<string, long> More(Dictionary<string, long> all, string uid, long amount) =>
        new(all) { [uid] = all.GetValueOrDefault(uid) + amount };

    static Dictionary<string, T> Without<T>(Dictionary<string, T> all, string uid) => all.Where(pair => pair.Key != uid).ToDictionary();
}
