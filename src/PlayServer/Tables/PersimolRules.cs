/*
 * Draws rounds of three dice with one multiplier, works out what they pay, and remembers past
 * throws for each table. Draw takes its dice from an accepted order or from chance, and Make turns
 * them into a Drawn whose Facts hold the dice and multiplier; the later steps read them back with
 * ThrowsOf and TimesOf. Keep lays the round on top of the stored Throws, and History reads that
 * record, stepping back one round while the dice are still being shown. Both go through Past,
 * which fills an empty table first.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Zelk.Sheets;
using static Zelk.Sheets.PersimolSheet;

namespace Zelk.PlayServer;

/// <summary>Three dice, thrown once or several times.</summary>
sealed class PersimolRules : TableRules
{
    /// <summary>
    /// The counters of rare rounds stop at 999. Shown is the number of throws told, and also the
    /// number made up for a table without a past.
    /// </summary>
    const int Remembered = 1000,
        Shown = 30;

    /// <summary>The chance of each kind of dice, and of so many throws.</summary>
    public static readonly (int Times, double Share)[] Kinds = [(1, 0.875), (Red, 0.1), (Gold, 0.025)];

    /// <summary>
    /// The shares add up to one, as Pick needs. The first entry is also its fallback, so the
    /// commonest case belongs there.
    /// </summary>
    public static readonly (int Throws, double Share)[] Lengths =
    [
        (1, 0.95),
        (2, 0.026),
        (3, 0.012),
        (4, 0.006),
        (5, 0.003),
        (6, 0.0015),
        (7, 0.0008),
        (8, 0.0004),
        (MostThrows, 0.0003),
    ];

    public override TableSheet Sheet => PersimolSheet.Sheet;

    /// <summary>
    /// Several can hold at once: nine plain throws are both "throws" and "nine throws". A plain
    /// round of two throws is none of these unless it has a triple.
    /// </summary>
    public override Dictionary<string, Func<Drawn, bool>> Moments { get; } =
        new()
        {
            ["one throw"] = static drawn => TimesOf(drawn) == 1 && ThrowsOf(drawn).Count == 1,
            ["triple"] = static drawn => ThrowsOf(drawn).Exists(IsTriple),
            ["red dice"] = static drawn => TimesOf(drawn) == Red && ThrowsOf(drawn).Count == 1,
            ["golden dice"] = static drawn => TimesOf(drawn) == Gold && ThrowsOf(drawn).Count == 1,
            ["throws"] = static drawn => TimesOf(drawn) == 1 && ThrowsOf(drawn).Count > 2,
            ["red throws"] = static drawn => TimesOf(drawn) == Red && ThrowsOf(drawn).Count > 1,
            ["nine throws"] = static drawn => ThrowsOf(drawn).Count == MostThrows,
        };

    /// <summary>The newest throw first, its three dice and their multiplier; and how many rounds had what is rare.</summary>
    sealed record Throws : IKept
    {
        public static string KeptAs => "PersimolRules.Throws";

        public List<int[]> Dice { get; init; } = [];

        /// <summary>Rounds since the last triple, the last golden dice, and the last round of several throws.</summary>
        public int NoTriple { get; init; }

        public int NoGold { get; init; }

        public int NoChain { get; init; }

        /// <summary>What was there before the last round: as long as that is shown, nobody may read its end.</summary>
        public Throws? Before { get; init; }

        /// <summary>
        /// A round's throws come oldest first, so they are turned round before they go in front,
        /// each with the multiplier as its last number. Nine new throws on thirty old ones make 39
        /// entries; readers must cut the list themselves. Before drops its own Before, or the
        /// record would grow by a whole history with each round.
        /// </summary>
        public Throws With(List<int[]> thrown, int times) =>
            new()
            {
                Dice = [.. thrown.AsEnumerable().Reverse().Select(dice => (int[])[.. dice, times]), .. Dice.Take(Shown)],
                NoTriple = thrown.Exists(IsTriple) ? 0 : Math.Min(Remembered - 1, NoTriple + 1),
                NoGold = times == Gold ? 0 : Math.Min(Remembered - 1, NoGold + 1),
                NoChain = thrown.Count > 1 ? 0 : Math.Min(Remembered - 1, NoChain + 1),
                Before = this with { Before = null },
            };
    }

    /// <summary>
    /// A missing order and one that Read turns down both end in a draw by chance.
    /// </summary>
    public override Drawn Draw(Turn turn, TablePlace place, Table table) =>
        turn.House.Of<TableTools>().Take(place) is { } order && Read(order) is var (throws, times)
            ? Make(throws, times)
            : Draw(turn.Chance("three dice"));

    /// <summary>
    /// Past comes first, so that even a table's first round has earlier throws beneath it and a
    /// Before to show.
    /// </summary>
    public override void Keep(Turn turn, TablePlace place, Drawn drawn) =>
        turn.Store.Save($"{place}", Past(turn, place).With(ThrowsOf(drawn), TimesOf(drawn)));

    public override object History(Turn turn, TablePlace place)
    {
        var past = Past(turn, place);
        // The round is already kept while its dice are shown. Without this step the history would
        // give the result away.
        if (TableRounds.Of(turn, place).Status == Sheet.DrawsIn)
            past = past.Before!;
        var dice = past.Dice.Take(Shown).ToArray();
        // In both lists 1 is Big or Even, 0 is Small or Odd, and 2 is neither. Side cuts the
        // multiplier off before it asks for awards, since it is no die.
        return new
        {
            dice,
            smallBig = dice.Select(static dice => Side(dice, Big, Small)),
            singleDouble = dice.Select(static dice => Side(dice, Even, Odd)),
            noBaoTsu = past.NoTriple,
            noJinSanGuo = past.NoGold,
            noFaFaFa = past.NoChain,
        };

        // Three alike are on neither side.
        static int Side(int[] dice, int one, int zero) =>
            AwardsOf(dice[..Dice]).ToArray() is var awards && awards.Contains(one) ? 1
            : awards.Contains(zero) ? 0
            : 2;
    }

    /// <summary>
    /// The showing takes as long as its multiplier, its throws and its different awards demand; an
    /// award that comes in two throws counts once. Result must be set by the time this phase is
    /// timed.
    /// </summary>
    public override int SecondsOf(TablePhase phase, Table table) =>
        phase.Status == Sheet.DrawsIn
            ? PersimolPace.SecondsOf(
                TimesOf(table.Result!),
                ThrowsOf(table.Result!).Count,
                ThrowsOf(table.Result!).SelectMany(AwardsOf).Distinct().Count()
            )
            : base.SecondsOf(phase, table);

    /// <summary>
    /// Prizes hold only wins, so the stake is worked out backwards: a win of 100 on a place that
    /// pays 200 hundredths gives 100 * 100 / 200 = 50. Places without a win stay 0, which also
    /// avoids dividing by a pay of zero.
    /// </summary>
    public override JsonObject Tell(Drawn drawn, TablePrizes prizes) =>
        PersimolRound.Tell(
            ThrowsOf(drawn),
            TimesOf(drawn),
            Array.ConvertAll(prizes.BySeat, prize =>
                prize.win_condition.Select((win, spot) => win > 0 ? win * 100 / drawn.Pays[spot] : 0).ToArray()
            )
        );

    /// <summary>The dice are shaken in front of the cloth.</summary>
    public override int Covered => 4;

    /// <summary>Most like the halves, some the faces, and few what is rare.</summary>
    public override int Favourite(Random chance) =>
        chance.Next(10) switch
        {
            < 5 => chance.Next(Big, Straight),
            < 8 => chance.Next(FirstFace, Sheet.Spots.Length),
            _ => chance.Next(Sheet.Spots.Length),
        };

    static Drawn Draw(Random chance)
    {
        // One multiplier holds for all throws of the round; it is not picked anew for each.
        var (times, count) = (Pick(chance, Kinds), Pick(chance, Lengths));
        return Make([.. Enumerable.Range(0, count).Select(_ => Throw(chance))], times);
    }

    static Drawn Make(int[][] throws, int times)
    {
        // Pays of all throws are added place by place: 200 in one throw and 200 in another make
        // 400. Aggregate fails on an empty list, so there must be at least one throw; Lengths and
        // Read both see to that.
        var pays = throws
            .Select(dice => PersimolRound.PaysOf(dice, times))
            .Aggregate(static (all, next) => [.. all.Zip(next, static (a, b) => a + b)]);
        return new Drawn(
            pays,
            [.. Enumerable.Range(0, pays.Length).Where(spot => pays[spot] > 0)],
            new JsonObject { ["multi"] = times, ["throws"] = new JsonArray([.. throws.Select(PersimolRound.ListOf)]) }
        );
    }

    /// <summary>
    /// The upper bound of Next is exclusive, so this gives one to six.
    /// </summary>
    static int[] Throw(Random chance) => [.. Enumerable.Range(0, Dice).Select(_ => chance.Next(1, 7))];

    static int Pick(Random chance, (int Value, double Share)[] shares)
    {
        // Each share is taken off until the rest falls below zero. With Kinds, 0.9 leaves 0.025
        // after the first share and goes negative at the second, which picks Red.
        var left = chance.NextDouble();
        foreach (var (value, share) in shares)
            if ((left -= share) < 0)
                return value;
        // Reached only if rounding leaves a rest after the last share.
        return shares[0].Value;
    }

    /// <summary>What a developer wants to see; null for what are no dice.</summary>
    static (int[][] Throws, int Times)? Read(JsonElement order)
    {
        // Only the first resultCount entries are read, so a missing count leaves no throws. An
        // entry that is no list becomes an empty throw, which the length check below turns down.
        int[][] throws =
        [
            .. ListIn(order, "diceResult")
                .Take(NumberOf(order, "resultCount"))
                .Select(static dice => dice.ValueKind == JsonValueKind.Array ? dice.EnumerateArray().Select(Number).ToArray() : []),
        ];
        // One bad throw spoils the whole order; nothing is repaired or left out.
        return
            throws.Length is > 0 and <= MostThrows
            && NumberOf(order, "diceMulti") is >= 1 and <= Gold and var times
            && Array.TrueForAll(throws, static dice => dice.Length == Dice && Array.TrueForAll(dice, static pips => pips is >= 1 and <= 6))
            ? (throws, times)
            : null;

        static IEnumerable<JsonElement> ListIn(JsonElement map, string key) =>
            map.TryGetProperty(key, out var list) && list.ValueKind == JsonValueKind.Array ? list.EnumerateArray() : [];

        static int NumberOf(JsonElement map, string key) => map.TryGetProperty(key, out var value) ? Number(value) : 0;

        // Zero stands for whatever is no whole number, such as 2.5 or a text. It lies outside
        // every range checked above, so it needs no test of its own.
        static int Number(JsonElement value) => value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : 0;
    }

    static bool IsTriple(int[] dice) => dice[0] == dice[1] && dice[1] == dice[2];

    static int TimesOf(Drawn drawn) => drawn.Facts["multi"]!.GetValue<int>();

    /// <summary>
    /// Builds a new list at each call, so callers may change it without touching the Drawn.
    /// </summary>
    static List<int[]> ThrowsOf(Drawn drawn) =>
        [.. drawn.Facts["throws"]!.AsArray().Select(static dice => dice!.AsArray().Select(static pip => pip!.GetValue<int>()).ToArray())];

    /// <summary>Others have played here before anybody looked.</summary>
    static Throws Past(Turn turn, TablePlace place)
    {
        var past = turn.Store.Load<Throws>($"{place}");
        // A record without dice means that nothing has been kept here yet.
        if (past.Dice.Count > 0)
            return past;
        var chance = turn.Chance("three dice");
        // Thirty rounds of a single throw go through With like real ones, so the counters run too:
        // NoChain ends at 30.
        for (var i = 0; i < Shown; i++)
            past = past.With([Throw(chance)], Pick(chance, Kinds));
        // Saved at once, or each look at the table would invent another past.
        turn.Store.Save($"{place}", past);
        return past;
    }
}
