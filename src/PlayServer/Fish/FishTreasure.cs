/*
 * Turns what has gathered in a seat's purse into three rewards: Exchange spends Rebate on a
 * weapon, Open trades pearls for a share of Treasure, and PayPrize hands over Prize after a hunt.
 * Begin and Run drive the hunt through the table's HuntUntil and HuntSince, and Run marks the
 * seats that PayPrize then pays. Open and Exchange change the purse first, have FishPurses keep
 * it, and only then tell the table through Give. PayPrize changes the seat alone and returns the
 * sum.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// What small shares of all bets are gathered for: a weapon for who has shot long enough, a chest that pearls open, and a
/// prize at the end of each pearl hunt.
/// </summary>
static class FishTreasure
{
    public const double HuntSeconds = 60;

    /// <summary>
    /// Counted from the end of the last hunt, not its start: one that ends at 1060 lets the next
    /// begin only after 1300.
    /// </summary>
    const double HuntEvery = 240;

    /// <summary>What the game shows of it with each result.</summary>
    public static object Describe(FishSeat seat, long prize) =>
        new
        {
            competition = Counts(seat),
            competitionResults = prize == 0
                ? null
                : new[]
                {
                    new
                    {
                        eventId = FishSheet.Pearls,
                        type = FishSheet.PearlHunt,
                        playerId = seat.Uid,
                        fishCoins = prize,
                    },
                },
        };

    /// <summary>
    /// The total stops at the price of one treasure, so the shown count never passes its goal;
    /// pearls beyond that stay in the purse.
    /// </summary>
    public static Dictionary<string, object> Counts(FishSeat seat) =>
        new()
        {
            [FishSheet.Pearls] = new
            {
                type = FishSheet.PearlHunt,
                total = Math.Min(seat.Purse.Pearls, FishSheet.PearlsForTreasure),
                platformTotalScore = FishSheet.PearlsForTreasure,
            },
        };

    /// <summary>Some new seas begin with a hunt.</summary>
    /// <param name="start">When the sea is there.</param>
    public static void Begin(FishTable table, double start)
    {
        // HuntSince changes only in Run, so a hunt still going does not stop this test from
        // passing.
        if (start - table.HuntSince > HuntEvery)
            table.HuntUntil = start + HuntSeconds;
    }

    public static void Run(FishTable table, double now)
    {
        // Zero stands for no hunt. Setting it back below lets the rest run once for each hunt,
        // however often Run is called.
        if (table.HuntUntil == 0 || now < table.HuntUntil)
            return;
        (table.HuntUntil, table.HuntSince) = (0, now);
        // Only who sits here at this moment is marked; null entries are passed over.
        foreach (var seat in table.Seats)
            seat?.IsPrizeDue = true;
    }

    [Said("prop_use")]
    static object? Open(Call call)
    {
        var (table, seat) = FishTables.Of(call);
        // The pearl test also keeps the divisor below from being zero.
        if (call.Body.Text("groupId") != FishSheet.Treasure || seat.Purse.Pearls < FishSheet.PearlsForTreasure)
            return call.Refuse("5514.002", "fishgame0001");
        // Who has pearls for another one finds as much in that.
        var win = (long)(seat.Purse.Treasure / (seat.Purse.Pearls / FishSheet.PearlsForTreasure));
        (seat.Purse.Pearls, seat.Purse.Treasure) = (seat.Purse.Pearls - FishSheet.PearlsForTreasure, seat.Purse.Treasure - win);
        seat.Win(win);
        // A tenth of the win, rounded down, is shown as an entry of its own. Both entries add up
        // to win: 1,234 becomes 1,111 and 123.
        var beside = win / 10;
        var found = seat.Find(call, beside);
        FishPurses.Keep(call, seat);
        Give(
            call,
            table,
            seat,
            "itemCard",
            win,
            new
            {
                multi = (win - beside) / table.BetOf(seat),
                actType = "5",
                specId = FishSheet.Treasure,
                fishCoins = win - beside,
            },
            new
            {
                multi = 0,
                actType = $"{(int)FishAction.Beside}",
                specId = $"{found}",
                fishCoins = beside,
            }
        );
        return null;
    }

    [Said("exc_weapon")]
    static object Exchange(Call call)
    {
        var (table, seat) = FishTables.Of(call);
        var kind = FishWeapons.Find(FishSheet.RebateWeapon)!;
        // All that was gathered goes into one: what great bets have brought would else be no end of small weapons.
        var least = table.RebateBetOf(seat);
        // Rounded down to whole steps of the least bet. With a worth of 100, a least bet of 50 and
        // 12,000 gathered, 2.4 steps become 2, so the bet is 100; it costs 10,000 and 2,000 stay.
        // Less than one step gives 0 and is refused.
        var bet = (long)(seat.Purse.Rebate / (kind.Worth * least)) * least;
        if (bet == 0)
            return call.Refuse("5517.001", "fishgame0001");
        seat.Purse.Rebate -= kind.Worth * bet;
        var weapon = HeldWeapon.Make(table, kind, bet);
        seat.Purse.Weapons.Add(weapon);
        FishPurses.Keep(call, seat);
        Give(
            call,
            table,
            seat,
            "rebateWeapon",
            0,
            new
            {
                multi = 0,
                actType = $"{(int)kind.Action}",
                specId = kind.Spec,
                fishCoins = 0,
                gotWeapon = FishShots.Got(weapon, ""),
            }
        );
        return new { rebateInfo = FishShots.RebateOf(table, seat) };
    }

    /// <summary>
    /// Reads the seat's coins as they are now, so a win must be booked before the call.
    /// </summary>
    static void Give(Turn turn, FishTable table, FishSeat seat, string type, long win, params object[] items) =>
        turn.Say(
            table.Topic,
            "prop_use",
            new
            {
                seatNumber = seat.Chair,
                totalWinFishCoins = win,
                remainFishCoins = seat.Coins,
                type,
                resultList = items,
                extra = Describe(seat, prize: 0),
            }
        );

    /// <summary>Once after each hunt.</summary>
    public static long PayPrize(FishSeat seat)
    {
        // A guest gets nothing and his Prize stays, though the mark is cleared all the same. The
        // cast drops fractions, which remain in the purse: 1,234.7 pays 1,234 and leaves 0.7.
        var prize = seat.IsPrizeDue && !seat.IsGuest ? (long)seat.Purse.Prize : 0;
        seat.IsPrizeDue = false;
        seat.Purse.Prize -= prize;
        seat.Win(prize);
        return prize;
    }
}
