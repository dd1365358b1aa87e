/*
 * Picks six horses for each race at a table, prices the bets on them, draws the finish and tells
 * clients about it. A RaceBook saved for each table place holds the runners and past results, and
 * the methods here share it. Entered puts new runners into it for the betting phase, Draw races
 * those same runners, and Entered adds the finish to the past in the celebration phase. That order
 * matters, since a finish only gives lane numbers and the book tells which horse stood in each.
 * Draw also leaves a JSON script, from which later methods read the result back.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Zelk.Sheets;
using static Zelk.Sheets.VantrossaSheet;

namespace Zelk.PlayServer;

/// <summary>A race of six horses. What they can decides the odds, and who is likely to win.</summary>
sealed class VantrossaRules : TableRules
{
    /// <summary>So much of all stakes comes back in the long run.</summary>
    public const double Return = 0.95;

    /// <summary>
    /// Remembered limits the stored past, and so the races behind each winning share. LastPlaces
    /// counts only races in which the horse itself ran, while Shown and OnBoard count races whoever
    /// ran. MostFriends comes on top of one more person for each horse.
    /// </summary>
    const int Remembered = 500,
        Shown = 20,
        OnBoard = 6,
        LastPlaces = 5,
        BestForm = 2,
        MostFriends = 2;

    /// <summary>One race in ten pays a multiple; by the tickets in each.</summary>
    static readonly (int Times, int Tickets)[] Multipliers = [(0, 900), (2, 60), (3, 25), (4, 10), (5, 5)];

    public override TableSheet Sheet => VantrossaSheet.Sheet;

    /// <summary>
    /// These tests see only the finished draw. Pays are in hundredths of a stake with the multiple
    /// included, so "outsider" means 60 stakes or more: an odd of 120 tenths reaches it in a race
    /// that pays five times.
    /// </summary>
    public override Dictionary<string, Func<Drawn, bool>> Moments { get; } =
        new()
        {
            ["multiplier"] = static drawn => ScriptOf(drawn)["bonus_mutli"]!.GetValue<int>() > 1,
            ["five times"] = static drawn => ScriptOf(drawn)["bonus_mutli"]!.GetValue<int>() == 5,
            ["outsider"] = static drawn => drawn.Pays.Max() >= 6000,
            ["late winner"] = static drawn => PlaceOfWinner(drawn) > 1,
            ["from the front"] = static drawn => PlaceOfWinner(drawn) == 1,
        };

    /// <summary>Who runs in the race that can be bet on, and how the last ones ended.</summary>
    public sealed record RaceBook : IKept
    {
        public static string KeptAs => "VantrossaRules.RaceBook";

        /// <summary>By lane: the horse, and its form today.</summary>
        public int[] Runners { get; init; } = [];

        /// <summary>
        /// Runs by the same lane index as Runners and must be as long; Called draws each value from
        /// -2 to 2.
        /// </summary>
        public int[] Forms { get; init; } = [];

        /// <summary>The newest first; each a letter for every horse, as they came in.</summary>
        public List<string> Past { get; init; } = [];

        public double[] Strengths() => [.. Runners.Select((horse, lane) => Racehorse.All[horse].StrengthAt(Forms[lane]))];
    }

    /// <summary>Races without a house around them, for developers: functions by their names, each from text to text.</summary>
    public static Dictionary<string, Func<string, string>> Engine()
    {
        // The functions below share this one book, and each call of Engine starts another. An
        // empty book has no strengths to race with, so runners are called at once.
        var book = Called(new(), Random.Shared);
        return new()
        {
            ["Rand_GetPrizeWeightTable"] = _ =>
            {
                // Asking for the odds also changes the runners. Results asked for afterwards use
                // these horses until the odds are asked for again.
                book = Called(book, Random.Shared);
                return Write(new JsonObject { ["gHorse_odd"] = ListOf(OddsOf(book.Strengths())) }, []);
            },
            ["Rand_GetMainGameResult"] = question =>
            {
                var bets = new Fields(JsonSerializer.Deserialize<JsonElement>(question)).List<int>("player_bet_condition");
                var (odds, finish, times) = (OddsOf(book.Strengths()), Run(book.Strengths(), Random.Shared), Multiplier(Random.Shared));
                var script = ScriptOf(odds, finish, times, Random.Shared);
                // Odds are tenths of a stake, hence the division, which drops fractions: 5 staked
                // at 49 gives 245 / 10 = 24. A spot missing from the question counts as a stake of
                // 0.
                long[] wins =
                [
                    .. new[] { finish[0] - 1, RankConvertBet(finish[0], finish[1]) }.Select(spot =>
                        (long)bets.ElementAtOrDefault(spot) * odds[spot] / 10
                    ),
                ];
                // Every seat gets the same prizes, since the question holds one set of bets. The
                // single wins are told without the multiple and only the total has it: 24 and 0 in
                // a race that pays three times give 72.
                script["player_prize"] = new JsonArray([
                    .. Enumerable
                        .Range(0, VantrossaSheet.Sheet.Seats)
                        .Select(_ => new JsonObject
                        {
                            ["player_one_win"] = wins[0],
                            ["player_two_win"] = wins[1],
                            ["player_total_win"] = wins.Sum() * Math.Max(1, times),
                        }),
                ]);
                return Write(script, [.. Enumerable.Repeat(bets.Sum(), VantrossaSheet.Sheet.Seats)]);
            },
        };

        static string Write(JsonObject script, int[] bets) =>
            new JsonObject
            {
                ["transmit"] = new JsonObject { ["script"] = script, ["player_total_bet"] = ListOf(bets) },
            }.ToJsonString();
    }

    public override Drawn Draw(Turn turn, TablePlace place, Table table)
    {
        // The book is read and its runners are left alone, so the race is run on the strengths
        // from which the paper's odds were worked out.
        var (chance, book) = (turn.Chance("horse race"), BookOf(turn, place));
        var odds = OddsOf(book.Strengths());
        var finish = Run(book.Strengths(), chance);
        // The order of hits is relied on elsewhere: first the winner's spot, which is also his
        // lane counted from 0, then the spot for the first two.
        var (times, hits) = (Multiplier(chance), new[] { finish[0] - 1, RankConvertBet(finish[0], finish[1]) });
        // Pays has an entry for every spot, 0 where it lost. Tenths times 10 make hundredths, and
        // a multiplier of 0 counts as 1 so that an ordinary race still pays: 49 gives 490, or 1470
        // when the race pays three times.
        return new Drawn(
            [.. odds.Select((odd, spot) => hits.Contains(spot) ? odd * 10 * Math.Max(1, times) : 0)],
            hits,
            new JsonObject { ["script"] = ScriptOf(odds, finish, times, chance) }
        );
    }

    /// <summary>
    /// Moments, Entered, SecondsOf and Tell read values back by these keys, so a key must change in
    /// all places at once. The multiplier is written raw, 0 included, and whoever calculates with
    /// it has to raise it to 1.
    /// </summary>
    static JsonObject ScriptOf(int[] odds, int[] finish, int times, Random chance) =>
        new()
        {
            ["gHorse_odd"] = ListOf(odds),
            ["gHorse_rank"] = ListOf(finish),
            ["gHorse_show_rank"] = new JsonArray([.. RaceStory.Tell(finish, chance).Select(ListOf)]),
            ["bonus_mutli"] = times,
        };

    /// <summary>A race stands in the paper once it has been seen.</summary>
    public override void Keep(Turn turn, TablePlace place, Drawn drawn) { }

    public override void Entered(Turn turn, TablePlace place, Table table)
    {
        var book = BookOf(turn, place);
        // New runners come only now, after the last finish has been written down with the old
        // ones.
        if (table.Status == Table.Bet)
            turn.Store.Save($"{place}", Called(book, turn.Chance("horse race")));
        if (table.Status != Table.Celebrate)
            return;
        // The script has lane numbers from 1, but the past needs the horses themselves: a 3
        // becomes Runners[2]. This works only while the book still holds the runners of that race.
        var finish = ScriptOf(table.Result!)["gHorse_rank"]!.AsArray().Select(horse => book.Runners[horse!.GetValue<int>() - 1]);
        // The new race goes in front and the oldest beyond 500 drops out.
        turn.Store.Save($"{place}", book with { Past = [Written(finish), .. book.Past.Take(Remembered - 1)] });
    }

    public override object History(Turn turn, TablePlace place) => Tell(turn, place);

    /// <summary>The racing paper: who runs, what is paid for him, and how he and the others have done.</summary>
    public override object Tell(Turn turn, TablePlace place)
    {
        var book = BookOf(turn, place);
        // Undoes Written: 'c' becomes horse 2. Each array is in finishing order, with the newest
        // race first.
        var races = book.Past.ConvertAll(static race => race.Select(static letter => letter - 'a').ToArray());
        // A horse that did not run has index -1 in a race, which becomes place 0 and is filtered
        // out of lastRanking before the last five are taken.
        var paper = new Dictionary<string, object>
        {
            ["gHorseOdd"] = OddsOf(book.Strengths()),
            ["horseList"] = book.Runners.Select(
                (horse, lane) =>
                    new
                    {
                        name = NameOf(turn, horse),
                        track = lane + 1,
                        rating = Racehorse.All[horse].RatingAt(book.Forms[lane]),
                        lastRanking = races.Select(race => Array.IndexOf(race, horse) + 1).Where(static at => at > 0).Take(LastPlaces),
                        star1 = Racehorse.All[horse].Speed,
                        star2 = Racehorse.All[horse].Stamina,
                        star3 = Racehorse.All[horse].Finish,
                        totalStar = Racehorse.All[horse].Stars,
                        wp = ShareOf(races, horse),
                    }
            ),
            ["last6History"] = new
            {
                horseRank = races.Take(OnBoard).Select(race => race.Select(static horse => new { track = LaneOf(horse) })),
            },
            ["horseRank"] = races
                .Take(Shown)
                .Select(race => race.Select(horse => new { track = LaneOf(horse), name = NameOf(turn, horse) })),
        };
        // Lists all horses that belong to a lane, not just today's runner, with the best winning
        // share first. Lane 1 covers the numbers from 0 up to OfLane - 1.
        for (var lane = 1; lane <= Horses; lane++)
            paper[$"last500Wp{lane}"] = Enumerable
                .Range((lane - 1) * Racehorse.OfLane, Racehorse.OfLane)
                .Select(horse => new { name = NameOf(turn, horse), wp = ShareOf(races, horse) })
                .OrderByDescending(static horse => horse.wp)
                .ToArray();
        return paper;
    }

    /// <summary>Here a prize is told as that for the winner, that for the first two, and both as often as the race pays.</summary>
    public override JsonObject Tell(Drawn drawn, TablePrizes prizes)
    {
        var result = base.Tell(drawn, prizes);
        // At least 1, because it is divided by below and ordinary races carry 0.
        var times = Math.Max(1, ScriptOf(drawn)["bonus_mutli"]!.GetValue<int>());
        // The prizes were paid from Pays, which already hold the multiple. Dividing takes it out
        // of the two single wins, while the total keeps it.
        result["script"]!["player_prize"] = new JsonArray([
            .. prizes.BySeat.Select(prize => new JsonObject
            {
                ["player_one_win"] = prize.win_condition[drawn.Hits[0]] / times,
                ["player_two_win"] = prize.win_condition[drawn.Hits[1]] / times,
                ["player_total_win"] = prize.total_win,
            }),
        ]);
        return result;
    }

    /// <summary>Who has staked most on each horse, and always whoever asks.</summary>
    public override void TellMore(Turn turn, Table table, List<Sitter> people, JsonObject result) =>
        result["playerTopBet"] = new JsonArray([
            .. Enumerable
                .Range(0, Horses)
                .SelectMany(spot =>
                    people
                        .Where(person => table.Stakes.GetValueOrDefault(person.Uid)?[spot] > 0)
                        .OrderByDescending(person => person.Uid == (turn as Call)?.Uid)
                        .ThenByDescending(person => table.Stakes[person.Uid][spot])
                        .Take(1 + MostFriends)
                        .Select(person => new JsonObject
                        {
                            ["uid"] = person.Uid,
                            ["color"] = TableCalls.ColorOf(person.Chair),
                            ["track"] = spot + 1,
                            ["avatar"] = Players.PictureOf(turn.House, Players.Find(turn, person.Uid)!.Avatar),
                        })
                ),
        ]);

    /// <summary>
    /// Three more seconds to show a multiple. The result is looked at only in the Show phase, so
    /// other phases may come without one.
    /// </summary>
    public override int SecondsOf(TablePhase phase, Table table) =>
        base.SecondsOf(phase, table) + (phase.Status == Table.Show && ScriptOf(table.Result!)["bonus_mutli"]!.GetValue<int>() > 1 ? 3 : 0);

    /// <summary>Most people bet on a single horse.</summary>
    public override int Favourite(Random chance) => chance.Next(3) > 0 ? chance.Next(Horses) : chance.Next(Sheet.Spots.Length);

    /// <summary>In tenths of a stake, for every place: the less likely, the more.</summary>
    public static int[] OddsOf(double[] strengths)
    {
        // The average multiple, with 0 counted as 1: 1160 / 1000 = 1.16. Dividing the odds by it
        // keeps the long-run return near Return although some races pay more.
        var (all, times) = (
            strengths.Sum(),
            Multipliers.Sum(static entry => Math.Max(1, entry.Times) * entry.Tickets)
                / (double)Multipliers.Sum(static entry => entry.Tickets)
        );
        // The index is the spot: first the six horses, then the pairs in the order of Pairs. With
        // six equal horses a winner has chance 1/6 and gets 49, a pair has 1/15 and gets 123.
        return
        [
            .. strengths
                .Select(own => own / all)
                .Concat(Pairs.Select(pair => Pair(strengths[pair.One - 1], strengths[pair.Other - 1])))
                .Select(chance => (int)Math.Round(10 * Return / times / chance)),
        ];

        // The chance that these two come in first and second, in either order. The second place is
        // shared out among the strengths that remain, just as Run draws it, so both must change
        // together.
        double Pair(double one, double other) => one / all * other / (all - one) + other / all * one / (all - other);
    }

    /// <summary>The horses' numbers as they come in.</summary>
    public static int[] Run(double[] strengths, Random chance)
    {
        var (left, finish) = (Enumerable.Range(0, Horses).ToList(), new List<int>());
        while (left.Count > 0)
        {
            // Drawn anew for each place from the strengths still running, so a stronger horse
            // tends to come in earlier.
            var ticket = chance.NextDouble() * left.Sum(lane => strengths[lane]);
            // The search itself uses up the ticket: with strengths 3 and 1, a ticket of 3.5 falls
            // to 0.5, then to -0.5, and picks the second. Rounding may leave nothing found, and
            // then the last one left is taken.
            var next = left.FindIndex(lane => (ticket -= strengths[lane]) < 0);
            finish.Add(left[next < 0 ? ^1 : next] + 1);
            left.Remove(finish[^1] - 1);
        }

        return [.. finish];
    }

    /// <summary>There have been races before anybody looked.</summary>
    static RaceBook BookOf(Turn turn, TablePlace place)
    {
        var book = turn.Store.Load<RaceBook>($"{place}");
        // A book without runners counts as not yet begun; one with runners is used as it stands.
        if (book.Runners.Length > 0)
            return book;
        var chance = turn.Chance("horse race");
        for (var race = 0; race < Remembered; race++)
        {
            // Comes before the race, as a new book has no runners. The copies made by Called share
            // one Past list, so the inserts below add up.
            book = Called(book, chance);
            book.Past.Insert(0, Written(Run(book.Strengths(), chance).Select(horse => book.Runners[horse - 1])));
        }

        // The last runners have already raced, so others are called for the race now open to bets.
        // Saving the book lets later readers find the same horses and odds.
        book = Called(book, chance);
        turn.Store.Save($"{place}", book);
        return book;
    }

    /// <summary>For every race other horses come to the start.</summary>
    static RaceBook Called(RaceBook book, Random chance) =>
        book with
        {
            Runners = [.. Enumerable.Range(0, Horses).Select(lane => lane * Racehorse.OfLane + chance.Next(Racehorse.OfLane))],
            Forms = [.. Enumerable.Range(0, Horses).Select(_ => chance.Next(-BestForm, BestForm + 1))],
        };

    static int Multiplier(Random chance)
    {
        // Tickets run from 0 to 999, and each entry takes its share off until one goes below zero:
        // 970 leaves 70, 10, then -15, which gives 3. The ticket is always less than the sum, so
        // an entry is found.
        var ticket = chance.Next(Multipliers.Sum(static entry => entry.Tickets));
        return Array.Find(Multipliers, entry => (ticket -= entry.Tickets) < 0).Times;
    }

    /// <summary>In how many of its races a horse has won, in hundredths.</summary>
    static double ShareOf(List<int[]> races, int horse)
    {
        var own = races.FindAll(race => race.Contains(horse));
        // A horse that has not run gets 0 instead of a division by zero. One win in three races
        // gives 33.3.
        return own.Count == 0 ? 0 : Math.Round(100.0 * own.Count(race => race[0] == horse) / own.Count, 1);
    }

    static int PlaceOfWinner(Drawn drawn) => ScriptOf(drawn)["gHorse_show_rank"]!.AsArray()[^1]![drawn.Hits[0]]!.GetValue<int>();

    /// <summary>
    /// Holds because Called takes each lane's runner from that lane's own block of OfLane numbers.
    /// </summary>
    static int LaneOf(int horse) => horse / Racehorse.OfLane + 1;

    static string NameOf(Turn turn, int horse) => turn is Call call ? call.Say($"horse.{horse}") : $"horse.{horse}";

    /// <summary>
    /// One character for each horse, in the order given. Tell subtracts the same 'a', so changing
    /// this would make stored races unreadable.
    /// </summary>
    static string Written(IEnumerable<int> horses) => string.Concat(horses.Select(static horse => (char)('a' + horse)));

    static JsonArray ListOf(int[] values) => [.. values.Select(static value => JsonValue.Create(value))];

    static JsonNode ScriptOf(Drawn drawn) => drawn.Facts["script"]!;
}
