using SlotModule;
using Zelk.Sheets;

/// <summary>
/// Some servers tell a window and its sum, and leave it to the machine to say what has won. What its own sheet can't explain is paid in
/// one piece.
/// </summary>
static class WindowScript
{
    /// <summary>The reels stop on another window, which pays no more than the jackpot that lies on it, and then it changes.</summary>
    /// <param name="first">The symbols' numbers, reel by reel.</param>
    /// <param name="grown">The reels over which a wild symbol grows.</param>
    public static SCRIPT_DATA_ST[] After(SlotSheet sheet, int[] first, SCRIPT_DATA_ST paid, int[] grown, bool hasJackpot)
    {
        paid.scheme = [Scheme.Score];
        var all = Scheme.StartRoll | (hasJackpot ? Scheme.Score : 0);
        return
        [
            new()
            {
                scheme = [.. first.Select((_, cell) => all | (grown.Contains(cell / sheet.Rows) ? Scheme.Wild_Expand : 0))],
                symbol = first,
                scatter_count = ScattersOf(sheet, first),
                prize = new(),
            },
            paid,
        ];
    }

    /// <param name="window">The symbols' numbers, row by row.</param>
    /// <param name="win">All but a jackpot.</param>
    /// <param name="times">By what the lines are multiplied.</param>
    public static SCRIPT_DATA_ST Of(SlotSheet sheet, int[] window, double bet, double win, int times)
    {
        // What lies beside a symbol that the sheet doesn't have, nobody can count.
        var isKnown = !window.Contains(0);
        var part = bet * times / sheet.Parts;
        var wins =
            sheet.PayBy == PayBy.Ways
                ? LinePays.Ways(sheet, window).Select(static way => (Line: -1, Win: way))
                : Enumerable.Range(0, sheet.Lines.Length).Select(line => (Line: line, Win: LinePays.Of(sheet, window, line)));
        var lines = (isKnown ? wins : [])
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
        var whole = isKnown ? WholeOf(sheet, window, bet, win, lines.Sum(static line => line.win)) : default;
        if (lines.Sum(static line => line.win) + whole.win > win)
            lines = [];
        var left = win - whole.win - lines.Sum(static line => line.win);
        List<FEATURE_GAME_DATA_ST> features = [];
        foreach (var number in sheet.Scatters)
        {
            int[] cells = [.. Enumerable.Range(0, window.Length).Where(cell => window[cell] == number)];
            if (cells.Length == 0 || sheet[number].PayOf(cells.Length) + sheet[number].GamesOf(cells.Length) == 0)
                continue;
            var prize = sheet[number].PayOf(cells.Length) > 0 ? left : 0;
            features.Add(Feature(sheet[number].Feature, sheet[number].GamesOf(cells.Length), cells, prize));
            left -= prize;
        }

        if (left > 0)
            features.Add(Feature(SlotSheet.FreeGameFeature, 0, [], left));
        return new()
        {
            scheme = [Scheme.StartRoll | Scheme.Score],
            symbol = ReelTool.TransportationVal(window, sheet.Reels, sheet.Rows),
            scatter_count = ScattersOf(sheet, window),
            prize = new()
            {
                allPlate = whole,
                linePrize = lines,
                featureGame = [.. features],
            },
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

    /// <summary>How many there are of each kind. The reels are waited for by it.</summary>
    static int[] ScattersOf(SlotSheet sheet, int[] window) =>
        [.. sheet.Scatters.Select(scatter => window.Count(symbol => symbol == scatter))];

    /// <summary>A symbol that fills the window pays in place of its lines, and a family beside them. The sum tells whether it has done so.</summary>
    static ALL_PLATE_PRIZE_DATA_ST WholeOf(SlotSheet sheet, int[] window, double bet, double win, double byLines)
    {
        var (symbol, pays) = Zelk.Sheets.GiveSymbolPayTable.CheckAllOfAKindPrize(sheet, window);
        if (pays > 0 && pays * bet == win)
            return new() { plateidx = SlotFamily.KindOf(symbol), win = win };
        var family = Array.FindIndex(sheet.Families, family =>
            Array.TrueForAll(window, symbol => family.Letters.Contains(sheet[symbol].Letter))
        );
        return family >= 0 && sheet.Families[family].Pays * bet is var prize && prize + byLines == win
            ? new() { plateidx = SlotFamily.First + family, win = prize }
            : default;
    }
}
