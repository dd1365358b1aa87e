using SlotModule;
using Zelk.Sheets;

/// <summary>
/// Some servers tell a window and its sum, and leave it to the machine to say what has won. What its own sheet can't explain is paid in
/// one piece.
/// </summary>
static class WindowScript
{
    /// <summary>The reels stop on another window, which pays nothing, and then it changes.</summary>
    /// <param name="first">The symbols' numbers, reel by reel.</param>
    /// <param name="grown">The reels over which a wild symbol grows.</param>
    public static SCRIPT_DATA_ST[] After(int[] first, SCRIPT_DATA_ST paid, int[] grown, int rows)
    {
        paid.scheme = [Scheme.Score];
        return
        [
            new()
            {
                scheme = [.. first.Select((_, cell) => Scheme.StartRoll | (grown.Contains(cell / rows) ? Scheme.Wild_Expand : 0))],
                symbol = first,
                prize = new(),
            },
            paid,
        ];
    }

    /// <param name="window">The symbols' numbers, row by row.</param>
    /// <param name="win">All but a jackpot.</param>
    public static SCRIPT_DATA_ST Of(SlotSheet sheet, int[] window, double bet, double win, bool isFree)
    {
        var part = bet * (isFree ? sheet.FreeMultiplier : 1) / sheet.Parts;
        var lines = Enumerable
            .Range(0, sheet.Lines.Length)
            .Select(line => (Line: line, Win: LinePays.Of(sheet, window, line)))
            .Where(static line => line.Win.Pays > 0)
            .Select(line => new LINE_PRIZE_DATA_ST
            {
                number = line.Line,
                rank = line.Win.Symbol,
                pos = line.Win.Cells,
                linerank = [.. line.Win.Cells.Select(cell => window[cell])],
                win = Math.Floor(line.Win.Pays * part),
            })
            .ToArray();
        if (lines.Sum(static line => line.win) > win)
            lines = [];
        var left = win - lines.Sum(static line => line.win);
        List<FEATURE_GAME_DATA_ST> features = [];
        foreach (var number in sheet.Scatters)
        {
            int[] cells = [.. Enumerable.Range(0, window.Length).Where(cell => window[cell] == number)];
            if (cells.Length == 0 || sheet[number].PayOf(cells.Length) + sheet[number].GamesOf(cells.Length) == 0)
                continue;
            features.Add(Feature(sheet[number].Feature, sheet[number].GamesOf(cells.Length), cells, left));
            left = 0;
        }

        if (left > 0)
            features.Add(Feature(SlotSheet.FreeGameFeature, 0, [], left));
        return new()
        {
            scheme = [Scheme.StartRoll | Scheme.Score],
            symbol = ReelTool.TransportationVal(window, sheet.Reels, sheet.Rows),
            prize = new() { linePrize = lines, featureGame = [.. features] },
        };

        FEATURE_GAME_DATA_ST Feature(int id, int games, int[] cells, double amount) =>
            new()
            {
                featureIdx = id,
                times = games,
                pos = cells,
                rank = [.. cells.Select(cell => window[cell])],
                win = amount,
                sp = [],
            };
    }
}
