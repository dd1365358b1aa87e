/*
 * Draws a number for each roulette round, finds the places that cover it, and keeps a list of past
 * numbers for each table. Draw puts the number into the Facts of the Drawn, where NumberOf finds
 * it again for Keep and Moments. Keep and History share the stored list through Past, which makes
 * one up when there is none, so a table never shows an empty history.
 */
using System.Text.Json.Nodes;
using Zelk.Sheets;
using static Zelk.Sheets.RouletteSheet;

namespace Zelk.PlayServer;

/// <summary>One number out of thirty-seven.</summary>
sealed class RouletteRules : TableRules
{
    /// <summary>
    /// Up to 200 numbers are kept and counted, but only the newest 40 are listed one by one.
    /// Extremes limits the hot and the cold numbers alike.
    /// </summary>
    const int Remembered = 200,
        Shown = 40,
        Extremes = 4;

    public override TableSheet Sheet => RouletteSheet.Sheet;

    public override Dictionary<string, Func<Drawn, bool>> Moments { get; } =
        new()
        {
            ["zero"] = static drawn => NumberOf(drawn) == 0,
            ["red"] = static drawn => Red.Contains(NumberOf(drawn)),
            ["17"] = static drawn => NumberOf(drawn) == 17,
        };

    /// <summary>The newest first.</summary>
    sealed record Numbers : IKept
    {
        public static string KeptAs => "RouletteRules.Numbers";

        public List<int> Drawn { get; init; } = [];
    }

    public override Drawn Draw(Turn turn, TablePlace place, Table table)
    {
        var chance = turn.Chance("roulette");
        var number = chance.Next(RouletteSheet.Numbers);
        // Hits are indexes into Covers and are used for Sheet.Spots as well, so both must keep the
        // same order.
        int[] hits = [.. Enumerable.Range(0, Covers.Length).Where(spot => Covers[spot].Contains(number))];
        // A place that covers the number gets its full pay, and the others get 0.
        return new Drawn(
            [.. Sheet.Spots.Select((spot, i) => hits.Contains(i) ? spot.Pays : 0)],
            hits,
            new JsonObject
            {
                ["script"] = new JsonObject { ["result"] = number },
                ["showScript"] = chance.Next(Directions),
            }
        );
    }

    public override void Keep(Turn turn, TablePlace place, Drawn drawn)
    {
        var old = Past(turn, place);
        // The new number and at most 199 old ones keep the list within 200.
        turn.Store.Save($"{place}", new Numbers { Drawn = [NumberOf(drawn), .. old.Take(Remembered - 1)] });
    }

    public override object History(Turn turn, TablePlace place)
    {
        var drawn = Past(turn, place);
        int[] counts = [.. Enumerable.Range(0, RouletteSheet.Numbers).Select(number => drawn.Count(n => n == number))];
        // The sort keeps equal counts in order of number, and reading it backwards turns that
        // round: if 5 and 30 never came, 30 stands before 5 among the cold ones. Hot numbers must
        // have come at least once, so there can be fewer than four.
        var byCount = Enumerable.Range(0, RouletteSheet.Numbers).OrderByDescending(number => counts[number]).ToArray();
        return new
        {
            total = drawn.Count,
            lowHigh = Half(Low, High),
            singleDouble = Half(Odd, Even),
            redBlack = Half(RedHalf, BlackHalf),
            number = drawn.Take(Shown),
            numberCount = counts,
            hotNumber = byCount.Where(number => counts[number] > 0).Take(Extremes),
            coldNumber = drawn.Count == 0 ? [] : byCount.Reverse().Take(Extremes),
        };

        int[] Half(int one, int other) => [drawn.Count(Covers[one].Contains), drawn.Count(Covers[other].Contains)];
    }

    /// <summary>Here everybody hears his own prize.</summary>
    public override JsonObject Tell(Drawn drawn, TablePrizes prizes) => base.Tell(drawn, prizes with { All = prizes.Own });

    /// <summary>
    /// Two times in three the choice starts at Columns; places before it can come up only in the
    /// remaining third.
    /// </summary>
    public override int Favourite(Random chance) =>
        chance.Next(3) == 0 ? chance.Next(Sheet.Spots.Length) : chance.Next(Columns, Sheet.Spots.Length);

    /// <summary>Others have played here before anybody looked.</summary>
    static List<int> Past(Turn turn, TablePlace place)
    {
        var past = turn.Store.Load<Numbers>($"{place}");
        if (past.Drawn.Count > 0)
            return past.Drawn;
        var chance = turn.Chance("roulette");
        past = new Numbers { Drawn = [.. Enumerable.Range(0, Shown).Select(_ => chance.Next(RouletteSheet.Numbers))] };
        // The invented numbers are stored before they are returned, so that Keep and later calls
        // build on the same ones.
        turn.Store.Save($"{place}", past);
        return past.Drawn;
    }

    static int NumberOf(Drawn drawn) => drawn.Facts["script"]!["result"]!.GetValue<int>();
}
