/*
 * Settles one round of a lamp machine: stakes on the main places go by the lamps that get lit,
 * side bets by a weighted draw of their own. Draw loads the kept Memory, lets Run light the lamps,
 * multiplies stakes by hits and pays, then saves a freshly shuffled pay table. PaysOf and RecordOf
 * read the same Memory, so the table shown beforehand is the one the next Draw settles with.
 * OddsOf puts the chances into numbers, and Run uses it to choose where an ordinary spark lands.
 */
using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>
/// The spark lands on a beast, or on the goat master, who lights more of them. The bets beside it have a draw of their own.
/// </summary>
sealed class BexoltHeroRules : BetMachineRules
{
    const double Special = 1.0 / BexoltHeroSheet.SpecialOnceIn;

    const int MostHistory = 12;

    /// <summary>How often a lamp is lit by the goat master in one play.</summary>
    static readonly double Lit =
        Special
        * BexoltHeroSheet.Specials.Sum(static special =>
            special.Share
            / 100.0
            * special.Type switch
            {
                5 => 1.0 / BexoltHeroSheet.Beasts,
                6 => 1.0 / BexoltHeroSheet.Metals,
                _ => (double)special.Lamps / BexoltHeroSheet.Paying.Length,
            }
        );

    /// <summary>
    /// Expected number of lamps the goat master lights in one play, place by place: at 0.01 for
    /// each lamp, a place with 4 lamps gets 0.04. It must stay below Lit, since static fields are
    /// initialised in textual order.
    /// </summary>
    static readonly double[] Further = [.. Enumerable.Range(0, BexoltHeroSheet.Places).Select(static place => Lit * LampsOf(place).Length)];

    public override MachineSheet Sheet => BexoltHeroSheet.Sheet;

    public override IEnumerable<string> Wishes => BexoltHeroSheet.Specials.Select(static special => special.Name);

    public static LampOdds OddsOf(int[] pays) => new(pays.Select(static pay => (double)pay), Further, Special);

    public override BetRound Draw(BetDesk desk, long[] stakes)
    {
        var (chance, memory) = (desk.Chance("bexolt hero"), MemoryOf(desk));
        var run = Run(chance, memory.Pays, Array.Find(BexoltHeroSheet.Specials, special => special.Name == desk.Wish));
        var side = chance.Weighted(BexoltHeroSheet.SideShares);
        // Lamps are counted, not just noticed, so three lit lamps on one place pay it three times:
        // a stake of 10 at a pay of 5 wins 150. Side bets follow the main places, and stakes must
        // come in that order.
        int[] hits =
        [
            .. Enumerable.Range(0, BexoltHeroSheet.Places).Select(place => run.Lamps.Count(lamp => BexoltHeroSheet.PlaceOf(lamp) == place)),
            .. Enumerable.Range(0, BexoltHeroSheet.SideBets).Select(place => place == side ? 1 : 0),
        ];
        int[] pays = [.. memory.Pays, .. BexoltHeroSheet.SidePays];
        long[] wins = [.. stakes.Select((stake, place) => stake * hits[place] * pays[place])];
        // The new table is kept only for the next play; the reply below still reads the old
        // memory, whose pays decided this one. Eleven earlier results and the new one keep the
        // history at twelve.
        desk.Save(
            new Memory
            {
                Pays = Shuffled(chance),
                History =
                [
                    .. memory.History.TakeLast(MostHistory - 1),
                    new(BexoltHeroSheet.PlaceOf(run.Lamps[0]) is >= 0 and var main ? main : BexoltHeroSheet.Places, side),
                ],
            }
        );
        return new(
            wins,
            new
            {
                main = new
                {
                    pays_table = memory.Pays,
                    result = new
                    {
                        special_type = run.Type,
                        circle_hit_count = run.Lamps.Length,
                        circle_hit_pos = run.Lamps,
                        circle_hit_order = Enumerable.Range(1, run.Lamps.Length),
                        obj_color = run.Lamps.Select(BexoltHeroSheet.MetalOf),
                        obj_type = run.Lamps.Select(BexoltHeroSheet.BeastOf),
                        prize_type = run.Lamps.Select(BexoltHeroSheet.PlaceOf),
                        prize_pays = run.Lamps.Select(lamp => BexoltHeroSheet.PlaceOf(lamp) is >= 0 and var place ? memory.Pays[place] : 0),
                    },
                },
                baccarat = new { pays_table = BexoltHeroSheet.SidePays, result = new { prize_type = side } },
            }
        )
        {
            Beside = new() { ["main"] = Settle(..BexoltHeroSheet.Places), ["baccarat"] = Settle(BexoltHeroSheet.Places..) },
            Prize = new { main = Plainly(..BexoltHeroSheet.Places), baccarat = Plainly(BexoltHeroSheet.Places..) },
        };

        // Tells the same figures as Settle under other member names, so a change to one usually
        // belongs in both.
        object Plainly(Range places) =>
            new
            {
                total_bet = stakes[places].Sum(),
                prize = new
                {
                    hit_flag = hits[places],
                    win_condition = wins[places],
                    total_win = wins[places].Sum(),
                },
            };

        object Settle(Range places) =>
            new
            {
                totalBet = stakes[places].Sum(),
                prize = new
                {
                    hitFlag = hits[places],
                    winCondition = wins[places],
                    totalWin = wins[places].Sum(),
                },
            };
    }

    public override object PaysOf(BetDesk desk) =>
        new { main = new { pays_table = MemoryOf(desk).Pays }, baccarat = new { pays_table = BexoltHeroSheet.SidePays } };

    public override object? RecordOf(BetDesk desk)
    {
        var memory = MemoryOf(desk);
        return new
        {
            mainPaysTable = memory.Pays,
            baccaratPaysTable = BexoltHeroSheet.SidePays,
            history = memory.History,
        };
    }

    /// <param name="Lamps">Those that are lit, counted from 1; first the one where the spark has landed.</param>
    internal readonly record struct Sparks(int Type, int[] Lamps);

    /// <param name="wished">What the goat master must do.</param>
    internal static Sparks Run(Random chance, int[] pays, HeroSpecial? wished = null)
    {
        // A wish skips the first roll and goes straight to the goat master. The second roll is
        // scaled to the share that remains once Special is taken away.
        if (wished is null && chance.NextDouble() >= Special)
            return new(0, [Pick(LampsOf(OddsOf(pays).PlaceAt(chance.NextDouble() * (1 - Special))))]);
        var special = wished
            ?? BexoltHeroSheet.Specials[chance.Weighted([.. BexoltHeroSheet.Specials.Select(static known => known.Share)])];
        // The goat master's own lamp has to come first, because Draw takes the landing place for
        // the history from Lamps[0].
        return new(special.Type, [Pick(BexoltHeroSheet.Master), .. Further(special)]);

        int Pick(int[] lamps) => lamps[chance.Next(lamps.Length)];

        IEnumerable<int> Further(HeroSpecial special)
        {
            int[] lamps = [.. BexoltHeroSheet.Paying];
            // A beast runs from 2 to Beasts + 1 and a metal from 1 to Metals, to match the values
            // that BeastOf and MetalOf are compared with below.
            var (beast, metal, first) = (
                chance.Next(BexoltHeroSheet.Beasts) + 2,
                chance.Next(BexoltHeroSheet.Metals) + 1,
                chance.Next(lamps.Length)
            );
            // Only the copy is shuffled, so the order of the sheet stays as it is; taking the
            // first few then picks no position twice.
            if (special.Type is 1 or 7)
                chance.Shuffle(lamps);
            // Neighbours wrap round the end: with 24 paying lamps, a first of 23 and 3 lamps to
            // light, the positions are 23, 0 and 1.
            return special.Type switch
            {
                1 or 7 => lamps[..special.Lamps],
                5 => lamps.Where(lamp => BexoltHeroSheet.BeastOf(lamp) == beast),
                6 => lamps.Where(lamp => BexoltHeroSheet.MetalOf(lamp) == metal),
                // Side by side, though the goat master may stand between them.
                _ => Enumerable.Range(first, special.Lamps).Select(lamp => lamps[lamp % lamps.Length]),
            };
        }
    }

    static int[] LampsOf(int place) => [.. BexoltHeroSheet.Paying.Where(lamp => BexoltHeroSheet.PlaceOf(lamp) == place)];

    /// <summary>
    /// Empty Pays mean that no table has been dealt yet. The first one is saved at once, or PaysOf
    /// and the Draw after it would each shuffle their own.
    /// </summary>
    static Memory MemoryOf(BetDesk desk)
    {
        var memory = desk.Load<Memory>();
        if (memory.Pays.Length > 0)
            return memory;
        memory = new() { Pays = Shuffled(desk.Chance("bexolt hero")) };
        desk.Save(memory);
        return memory;
    }

    static int[] Shuffled(Random chance)
    {
        // Copied because Shuffle works in place and the sheet's array is shared.
        int[] pays = [.. BexoltHeroSheet.Pays];
        chance.Shuffle(pays);
        return pays;
    }

    /// <param name="Main">The place that the spark has hit; one past the last for the goat master.</param>
    sealed record Past(int Main, int Bacc);

    sealed record Memory : IKept
    {
        public static string KeptAs => "BexoltHeroRules.Memory";

        /// <summary>What the places pay in the next play.</summary>
        public int[] Pays { get; init; } = [];

        /// <summary>The newest last.</summary>
        public Past[] History { get; init; } = [];
    }
}
