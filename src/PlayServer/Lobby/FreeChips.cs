/*
 * Pays free chips on a timer in a round of five collections and one coin pick. Collect and PickUp
 * share one stored record: Times says which of the two is due, Last when the wait began. Both
 * refuse before anything is paid, then pay, then save the new state. WaitOf is the common gate,
 * and the VIP bonus is added to either sum.
 */
namespace Zelk.PlayServer;

/// <summary>
/// Chips for nothing, every few minutes. After so many times one of five coins may be turned over, and then it begins anew.
/// </summary>
sealed record FreeChips : IKept
{
    public static string KeptAs => "FreeChips";

    /// <summary>Collects before the coins, and these.</summary>
    public const int Cycle = 6;

    public const int Interval = 4 * 60;

    /// <summary>Who can't pay a single bet any more waits no longer than this.</summary>
    public const int ShortInterval = 60;

    const long Base = 5_000;

    static readonly long[] Coins = [10_000, 20_000, 30_000, 50_000, 100_000];

    /// <summary>
    /// Runs from 0 to 5: Collect is open below 5, PickUp only at 5.
    /// </summary>
    public int Times { get; init; }

    /// <summary>When chips were last collected.</summary>
    public long Last { get; init; }

    public static FreeChips Of(Call call) => call.Store.Load<FreeChips>(call.Uid);

    /// <summary>
    /// Worked out anew at each call, so the wait changes with the purse: with Last at 1,000 it ends
    /// at 1,060 for a broke player, else at 1,240.
    /// </summary>
    public int WaitOf(Call call) => (int)call.Left(Last + (LuckyPenny.IsBroke(call) ? ShortInterval : Interval), Interval);

    [Post("/api/chip/collect"), Post("lobby.collectChip")]
    static object Collect(Call call)
    {
        var free = Of(call);
        if (free.WaitOf(call) > 0)
            return call.Refuse("029.001", "a028");
        if (free.Times == Cycle - 1)
            return call.Refuse("029.003", "a0271");
        var chips = WithBonus(call, Base);
        call.Wallet.Give(Currency.Chip, chips, "free chips");
        free = new() { Times = free.Times + 1, Last = call.Now };
        call.Store.Save(call.Uid, free);
        return new
        {
            getChipTotal = Cycle,
            getChipSec = free.WaitOf(call),
            getChipTimes = free.Times,
            chipTotal = chips,
            baseChip = Base,
            useVipMonth = Packs.HasMonthCard(call, call.Uid),
            vip = call.Player.Vip,
            chip = call.Wallet[Currency.Chip],
        };
    }

    [Post("lobby.pickUpLuckyCoin")]
    static object PickUp(Call call)
    {
        var free = Of(call);
        if (free.Times != Cycle - 1)
            return call.Refuse("029.002", "a027");
        if (free.WaitOf(call) > 0)
            return call.Refuse("029.001", "a028");
        // The choice counts from 1; 0, 6 or no number is refused before the coins are drawn.
        if (!int.TryParse(call.Body.Text("choice"), out var choice) || choice < 1 || choice > Coins.Length)
            return call.Refuse("029.002", "a027");
        // Shuffle reorders in place, so it gets a copy; Coins is shared by all calls.
        var coins = Coins.ToArray();
        call.Chance("lucky coin").Shuffle(coins);
        var found = coins[choice - 1];
        var chips = WithBonus(call, found);
        call.Wallet.Give(Currency.Chip, chips, "lucky coin");
        // Times is left at 0 here, which opens the next round.
        call.Store.Save(call.Uid, new FreeChips { Last = call.Now });
        return new
        {
            result = coins.Select(static coin => $"{coin:N0}"),
            chipTotal = chips,
            chipDefault = found,
            chipBonus = BonusOf(call),
            vip = call.Player.Vip,
            chip = call.Wallet[Currency.Chip],
        };
    }

    static double BonusOf(Call call) => call.Player.Vip * 0.1;

    /// <summary>
    /// The cast drops fractions of a chip. At VIP 2 the base of 5,000 becomes 6,000.
    /// </summary>
    static long WithBonus(Call call, long chips) => chips + (long)(chips * BonusOf(call));
}
