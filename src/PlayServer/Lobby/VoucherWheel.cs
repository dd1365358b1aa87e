/*
 * Runs a daily wheel whose twelve fields give either chips or free spins. Enter describes the
 * plate and the time to wait, and Turn draws a field by weight, records the day and hands out the
 * prize. The record itself is what is kept for each player: the days of the last two turns, which
 * IsReady compares with today.
 */
namespace Zelk.PlayServer;

/// <summary>The small wheel that gives vouchers, a turn a day for everybody.</summary>
sealed record VoucherWheel : IKept
{
    public static string KeptAs => "VoucherWheel";

    /// <summary>
    /// In each field just one of Chips and Spins is above zero. The weights add up to 164, so 25
    /// spins come up in 2 of 164 turns. The order matters: a field's index is the id sent to the
    /// game and also picks the game for its spins.
    /// </summary>
    static readonly (long Chips, int Spins, int Weight)[] Fields =
    [
        (0, 5, 20),
        (3_000, 0, 20),
        (0, 8, 14),
        (5_000, 0, 14),
        (0, 5, 20),
        (20_000, 0, 3),
        (0, 10, 10),
        (3_000, 0, 20),
        (0, 5, 20),
        (10_000, 0, 7),
        (0, 25, 2),
        (5_000, 0, 14),
    ];

    /// <summary>Of the last turn.</summary>
    public long Day { get; init; }

    /// <summary>Of the turn before: the machine's clock may have been wrong for a while.</summary>
    public long DayBefore { get; init; }

    [Shines("voucherWheel")]
    static bool IsReady(Call call)
    {
        var (last, today) = (call.Store.Load<VoucherWheel>(call.Uid), Seasons.DayOf(call.Now).Number);
        // Say a player turns on day 105 by a clock running ahead, having turned on day 100. Once
        // the clock is back at 100, DayBefore still refuses a second turn for that day.
        return last.Day != today && last.DayBefore != today;
    }

    [Post("/api/littleMarry/entry")]
    static object Enter(Call call) =>
        new
        {
            plate = "day",
            roll = Fields.Select(
                (field, place) =>
                    new
                    {
                        type = field.Spins > 0 ? "freeSpin" : "chip",
                        gameId = field.Spins > 0 ? LittleMary.GameAt(call, place).Id : "",
                        value = field.Spins > 0 ? field.Spins : field.Chips,
                    }
            ),
            wait = IsReady(call) ? 0 : Seasons.DayOf(call.Now).Left(call.Now),
        };

    [Post("/api/littleMarry/spin")]
    static object Turn(Call call)
    {
        if (!IsReady(call))
            return call.Refuse("105.001", "voucherWheel.tomorrow");
        var place = call.Chance("voucher wheel").Weighted([.. Fields.Select(static field => field.Weight)]);
        var (chips, spins, _) = Fields[place];
        call.IsOnce = true;
        // The old record is loaded while the new one is being built, before Save replaces it, so
        // its Day moves into DayBefore.
        call.Store.Save(
            call.Uid,
            new VoucherWheel { Day = Seasons.DayOf(call.Now).Number, DayBefore = call.Store.Load<VoucherWheel>(call.Uid).Day }
        );
        // Runs for a field of spins too, with 0 chips.
        call.Wallet.Give(Currency.Chip, chips, "voucher wheel");
        if (spins == 0)
            return new
            {
                plateType = "day",
                id = $"{place}",
                chip = chips,
            };
        // Asks for the game by the same index as Enter does, so that the prize matches the plate.
        var (game, room) = (LittleMary.GameAt(call, place), LittleMary.Room(call));
        Vouchers.Give(call, call.Uid, new Voucher(room.Number, game.Id, "min", spins, spins));
        return new
        {
            plateType = "day",
            id = $"{place}",
            chip = 0,
            fs = new { gameId = game.Id, room = room.Number },
            bet = "min",
            spinCount = spins,
        };
    }
}
