/*
 * Plays a betting machine with a ring of lamps. Draw lets Run decide where the light stops and
 * which further lamps are lit, counts the lit lamps of each place, and pays the stakes by that
 * count. Run and Trains must light lamps just as often as Odds reckons, or the places no longer
 * return the same.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>The light stops at a shop, or on a tram or a star, where more lamps may follow.</summary>
sealed class LambericRules : BetMachineRules
{
    const double Special = 1.0 / LambericSheet.SpecialOnceIn;

    /// <summary>
    /// Must stand before Odds, which reads it while the static fields are set in their written
    /// order.
    /// </summary>
    static readonly int[] Paying =
    [
        .. Enumerable.Range(0, LambericSheet.Lamps).Where(static lamp => LambericSheet.SignOf(lamp) < LambericSheet.Places),
    ];

    /// <summary>
    /// A special lights any one lamp with the chance of its lit lamps over those it can reach: the
    /// whole ring for a train, only paying lamps otherwise. Shares are taken as per cent here but
    /// as weights in Run, so they must add up to 100.
    /// </summary>
    public static readonly LampOdds Odds = new(
        LambericSheet.Sheet.Spots.Select(static spot => spot.Pays / 100.0),
        [
            .. Enumerable
                .Range(0, LambericSheet.Places)
                .Select(static place =>
                    Special
                    * LambericSheet.LampsOf(place).Length
                    * LambericSheet.Specials.Sum(static run =>
                        run.Share / 100.0 * run.Lamps * run.Trains / (run.IsTrain ? LambericSheet.Lamps : Paying.Length)
                    )
                ),
        ],
        Special
    );

    public override MachineSheet Sheet => LambericSheet.Sheet;

    public override IEnumerable<string> Wishes => LambericSheet.Specials.Select(static special => special.Name);

    public override BetRound Draw(BetDesk desk, long[] stakes)
    {
        // Without a wish that names a special, null is passed and chance decides.
        var run = Run(desk.Chance("lamberic"), Array.Find(LambericSheet.Specials, special => special.Name == desk.Wish));
        int[] lit = [run.Stop, .. run.Trains.SelectMany(static train => train)];
        int[] hits = [.. stakes.Select((_, place) => lit.Count(lamp => LambericSheet.SignOf(lamp) == place))];
        // Pays is in hundredths of the stake: 50 staked on a place with Pays 500 and two lit lamps
        // wins 500.
        long[] wins = [.. stakes.Select((stake, place) => stake * hits[place] * LambericSheet.Sheet.Spots[place].Pays / 100)];
        return new(
            wins,
            new
            {
                main = new
                {
                    result = new
                    {
                        cur_lamp = PaidBy(run.Stop),
                        cur_lamp_pos = run.Stop,
                        special_type = run.Type,
                        free_lamp_times = run.Trains.Length,
                        free_lamp_count = run.Trains is [var first, ..] ? first.Length : 0,
                        free_lamp = run.Trains.Select(static train => train.Select(PaidBy)),
                        free_lamp_pos = run.Trains,
                        hit_pos = lit,
                    },
                    prize = new
                    {
                        hit_flag = hits,
                        win_condition = wins,
                        total_win = wins.Sum(),
                    },
                },
            }
        );
    }

    /// <param name="Trains">The further lamps; of a train its head first.</param>
    internal readonly record struct Lit(int Stop, int Type, int[][] Trains);

    /// <param name="wished">What must follow.</param>
    internal static Lit Run(Random chance, LampSpecial? wished = null)
    {
        // The chances of the places add up to 1 - Special, so the second draw is scaled to that
        // range.
        if (wished is null && chance.NextDouble() >= Special)
            return new(One(chance, LambericSheet.LampsOf(Odds.PlaceAt(chance.NextDouble() * (1 - Special)))), 0, []);
        var special = wished ?? LambericSheet.Specials[chance.Weighted([.. LambericSheet.Specials.Select(static run => run.Share)])];
        return new(
            LambericSheet.LampsOf(special.Type <= 2 ? LambericSheet.Places : LambericSheet.Places + 1)[0],
            special.Type,
            Trains(chance, special)
        );
    }

    static int[][] Trains(Random chance, LampSpecial special)
    {
        if (!special.IsTrain)
        {
            // A copy is shuffled, since Paying is shared by all draws. No lamp comes twice.
            int[] lamps = [.. Paying];
            chance.Shuffle(lamps);
            return [lamps[..special.Lamps]];
        }

        var head = chance.Next(LambericSheet.Lamps);
        // The cars follow at falling numbers; adding the ring's size keeps the remainder from
        // going negative.
        int[] forward = [.. Enumerable.Range(0, special.Lamps).Select(car => (head - car + LambericSheet.Lamps) % LambericSheet.Lamps)];
        if (special.Trains == 1)
            return [forward];
        // The other one comes to stand where the first does not.
        var other = head + 1 + chance.Next(LambericSheet.Lamps - 2 * special.Lamps + 1);
        return [forward, [.. Enumerable.Range(0, special.Lamps).Select(car => (other + car) % LambericSheet.Lamps)]];
    }

    /// <summary>Lamps that pay nothing have the place after the last.</summary>
    static int PaidBy(int lamp) => Math.Min(LambericSheet.SignOf(lamp), LambericSheet.Places);

    static int One(Random chance, int[] lamps) => lamps[chance.Next(lamps.Length)];
}
