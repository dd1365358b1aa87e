/*
 * Plays the whole film game in one call and prices it again from what was told. Play makes a fixed
 * number of runs with Stop, which draws a frame and a small window, pays both in whole bets and
 * writes them down as text keys. PriceAgain reads those keys back and works out each win from the
 * sheet, without looking at the told prizes. Whoever changes how Stop pays or writes a key must
 * change PriceAgain with it.
 */
using System.Text.Json;
using Zelk.Sheets;
using static Zelk.Sheets.WenkiroSheet;

namespace Zelk.PlayServer;

/// <summary>
/// A light runs round a film, decided whole when the player chooses it: frames, small reels, and what an enlarger
/// lights.
/// </summary>
static class WenkiroFilm
{
    /// <param name="Rate">In whole bets.</param>
    sealed record Prize(long Rate, long Win);

    sealed record Frame(string CurLamp, string[] CurRoll, Prize[] LampPrize, Prize RollPrize, string[] CurLampWild);

    sealed record Run(long Win, Frame Result);

    public static SlotResult Play(SlotSpin spin)
    {
        Run[] runs = [.. Enumerable.Range(0, Runs).Select(_ => Stop(spin))];
        var win = runs.Sum(static run => run.Win);
        return new()
        {
            Round = new
            {
                gameNo = Lamps,
                times = runs.Length,
                bgWin = win,
                data = runs,
            },
            RoundWin = win,
            Record = new { clientScene = Lamps },
        };
    }

    /// <summary>Each frame by what it shows, and the middle by its equal pictures.</summary>
    public static long PriceAgain(SlotSpin spin, object game) =>
        JsonSerializer
            .SerializeToElement(game, Json.Options)
            .GetProperty("data")
            .Deserialize<Run[]>(Json.Options)!
            .Sum(run =>
            {
                var (told, small) = (run.Result, Film.Machine);
                var lamp = Film.Lamps[int.Parse(told.CurLamp, null)];
                // Counts the equal cells from the left; the first different one ends the count.
                var equal = told.CurRoll.TakeWhile(key => key == told.CurRoll[0]).Count();
                // Stop pays a wild frame only through the frames it lights, so its own pay has to
                // be 0 here. FirstOrDefault gives that for a frame without pays.
                return (
                        lamp.Pays.FirstOrDefault()
                        + small.Symbols[int.Parse(told.CurRoll[0], null)].PayOf(equal - small.Fewest)
                        + told.CurLampWild.Sum(key =>
                            Film.Lamps[int.Parse(key, null)] is var wild
                                ? wild.Pays[0] * told.CurRoll.Count(cell => small.Symbols[int.Parse(cell, null)].Letter == wild.Letter)
                                : 0
                        )
                    ) * spin.Bet;
            });

    static Run Stop(SlotSpin spin)
    {
        var (chance, small) = (spin.Chance, Film.Machine);
        // Each cell of the film is equally likely, so a picture that has more cells comes up more
        // often.
        var place = Film.PlaceOf(Film.Cells[chance.Next(Film.Cells.Length)]);
        var fallen = SlotMaths.Fall(small, chance, isFree: true);
        // Paid for a bet of 1, which gives whole bets; the real bet comes in at the end.
        var middle = SlotMaths.Wins(small, fallen.Window, 1).Sum(static win => win.Amount);
        var isWild = Film.Lamps[place].Kind == SymbolKind.Wild;
        // What it lights is always there: the pictures in the middle, in any order.
        int[] frames = isWild
            ? [.. Enumerable.Range(0, WildFrames).Select(_ => Film.PlaceOf(small[fallen.Window[chance.Next(small.Cells)]].Letter))]
            : [place];
        // A lit frame pays once for each cell that shows its picture: a pay of 5 with two such
        // cells gives 10 bets. Without the enlarger the one frame pays once.
        long[] times =
        [
            .. frames.Select(frame =>
                Film.Lamps[frame].Pays[0] * (isWild ? fallen.Window.Count(symbol => small[symbol].Letter == Film.Lamps[frame].Letter) : 1L)
            ),
        ];
        // Symbols count from 1 and the keys from 0, so that a key is an index into the symbols
        // when it is priced again.
        return new(
            (times.Sum() + middle) * spin.Bet,
            new(
                $"{place}",
                [.. fallen.Window.Select(static symbol => $"{symbol - 1}")],
                [.. times.Select(rate => new Prize(rate, rate * spin.Bet))],
                new(middle, middle * spin.Bet),
                isWild ? [.. frames.Select(static frame => $"{frame}")] : []
            )
        );
    }
}
