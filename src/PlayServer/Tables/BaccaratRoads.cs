/*
 * Turns the rounds of a shoe, oldest first, into the score roads that the game draws. Runs shrinks
 * the rounds to the lengths of winning streaks, the columns of the big road, and Derived compares
 * those columns to make the red and blue marks. Of joins both with the plain results and totals,
 * and through Next tries out a win for either side. Nothing is stored: each call works it all out
 * again from the list.
 */
using Spot = Zelk.Sheets.BaccaratSheet;

namespace Zelk.PlayServer;

/// <summary>The roads on which players look for the next winner. All lists begin with the newest.</summary>
static class BaccaratRoads
{
    /// <summary>
    /// Next uses 0 for no mark, so neither colour may be 0.
    /// </summary>
    const int Red = 1,
        Blue = 2;

    public static object Of(IReadOnlyList<BaccaratRound> rounds)
    {
        var wins = Runs(rounds);
        // daLu is a lazy query, so the rounds must not change before the answer has been written
        // out. Derived gives the oldest mark first, hence the reversals.
        return new
        {
            daLu = rounds
                .Reverse()
                .Select(static round => new
                {
                    win = round.Winner switch
                    {
                        Spot.Banker => "dealer",
                        Spot.Player => "player",
                        _ => "draw",
                    },
                    dealer = new
                    {
                        points = round.BankerPoint,
                        pair = round.BankerPair,
                        draw = round.Winner == Spot.Tie,
                    },
                    player = new
                    {
                        points = round.PlayerPoint,
                        pair = round.PlayerPair,
                        draw = round.Winner == Spot.Tie,
                    },
                }),
            daYanTzLu = Derived(wins, 1).Reverse(),
            shiauLu = Derived(wins, 2).Reverse(),
            shiauJiangLu = Derived(wins, 3).Reverse(),
            resultCount = new[]
            {
                Count(static round => round.Winner == Spot.Banker),
                Count(static round => round.Winner == Spot.Player),
                Count(static round => round.Winner == Spot.Tie),
                Count(static round => round.BankerPair),
                Count(static round => round.PlayerPair),
                rounds.Count,
            },
            juangWenLu = Next(rounds, Spot.Banker),
            jianWenLu = Next(rounds, Spot.Player),
        };

        int Count(Func<BaccaratRound, bool> what) => rounds.Count(what);
    }

    /// <summary>What each derived road would get if that side won next; 0 for nothing.</summary>
    static int[] Next(IReadOnlyList<BaccaratRound> rounds, int winner)
    {
        // One more win lengthens the last run by one or starts a run of 1, so a road gains at most
        // one mark, and that is its last.
        var (now, then) = (Runs(rounds), Runs([.. rounds, new BaccaratRound(winner, false, false, 0, 0)]));
        return
        [
            .. new[] { 1, 2, 3 }.Select(back =>
                Derived(then, back) is { Length: > 0 } marks && marks.Length > Derived(now, back).Length ? marks[^1] : 0
            ),
        ];
    }

    /// <summary>How often the same side won in a row; ties don't count.</summary>
    static List<int> Runs(IReadOnlyList<BaccaratRound> rounds)
    {
        // No side is -1, so the first win always opens a run and runs[^1] is never read from an
        // empty list.
        var (runs, last) = (new List<int>(), -1);
        foreach (var round in rounds.Where(static round => round.Winner != Spot.Tie))
        {
            if (round.Winner == last)
                runs[^1]++;
            else
                runs.Add(1);
            last = round.Winner;
        }

        return runs;
    }

    /// <summary>Red where the big road goes on as it did so many columns before.</summary>
    public static int[] Derived(IReadOnlyList<int> runs, int back)
    {
        var marks = new List<int>();
        // The first column with one to compare starts at its second row, because its top row would
        // need a column before the first.
        for (var column = back; column < runs.Count; column++)
        for (var row = column == back ? 1 : 0; row < runs[column]; row++)
        {
            // Below the top row a mark is blue only where the compared column is exactly row long.
            // Runs 2, 4 with back 1 give red, blue, red.
            var isRegular =
                row == 0 ? runs[column - 1] == runs[column - 1 - back] : runs[column - back] > row == runs[column - back] > row - 1;
            marks.Add(isRegular ? Red : Blue);
        }

        return [.. marks];
    }
}
