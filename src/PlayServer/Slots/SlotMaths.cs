using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A win on a line, or of the whole window. Cells are counted row by row.</summary>
sealed record SlotWin(int Number, int Symbol, int[] Cells, int[] Symbols, long Amount);

/// <summary>Games that a window brings beside the free games of its sheet.</summary>
sealed record SlotFeature(int Id, int Times, int[] Cells);

/// <summary>How a spin has fallen.</summary>
/// <param name="Stops">The place of the window's top row on each strip.</param>
/// <param name="Window">The symbols' numbers, row by row.</param>
sealed record SlotOutcome(int[] Stops, int[] Window, int[] Above, int[] Below)
{
    public SlotWin[] Lines { get; init; } = [];

    public SlotWin? WholeWindow { get; init; }

    /// <summary>Set when there are enough scatters to bring something.</summary>
    public SlotWin? Scatters { get; init; }

    public int ScatterCount { get; init; }

    public int FreeGames { get; init; }

    public SlotFeature[] Features { get; init; } = [];

    /// <summary>All that this window pays counts so many times.</summary>
    public int Times { get; init; } = 1;

    /// <summary>What each cell does, or all of them. Without it the first window of a spin turns, and the others only change.</summary>
    public int[] Scheme { get; init; } = [];

    /// <summary>What only this title tells, and what that pays.</summary>
    public Dictionary<string, object> Sp { get; init; } = [];

    public long OwnWin { get; init; }

    public long Win => Lines.Sum(static line => line.Amount) + (WholeWindow?.Amount ?? 0) + (Scatters?.Amount ?? 0) + OwnWin;
}

/// <summary>Prices a spin from the title's sheet.</summary>
static class SlotMaths
{
    public static SlotOutcome Spin(SlotSheet sheet, Random chance, long bet, bool isFree)
    {
        var outcome = Fall(sheet, chance, isFree ? sheet.FreeStrips : sheet.Strips);
        var times = isFree ? sheet.FreeMultiplier : 1;
        return sheet.WholeWindowOnceIn > 0 && chance.Next(sheet.WholeWindowOnceIn) == 0 ? Fill(sheet, chance, outcome, bet * times) : Pay(sheet, outcome, bet, times);
    }

    /// <summary>What the lines and the scatters of a window bring.</summary>
    public static SlotOutcome Pay(SlotSheet sheet, SlotOutcome outcome, long bet, int times)
    {
        bet *= times;
        var scatter = Array.FindIndex(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Scatter) + 1;
        var cells = Enumerable.Range(0, outcome.Window.Length).Where(cell => outcome.Window[cell] == scatter).ToArray();
        var brings = sheet.ScatterPays[cells.Length] > 0 || sheet.FreeGames[cells.Length] > 0;
        return outcome with
        {
            Lines = [.. Enumerable.Range(0, sheet.Lines.Length).Select(line => Pay(sheet, outcome.Window, line, bet)).OfType<SlotWin>()],
            Scatters = brings ? new SlotWin(0, scatter, cells, [.. cells.Select(_ => scatter)], sheet.ScatterPays[cells.Length] * bet) : null,
            ScatterCount = cells.Length,
            Times = times,
            FreeGames = sheet.FreeGames[cells.Length],
        };
    }

    /// <summary>Where the reels come to rest, with nothing paid yet.</summary>
    public static SlotOutcome Fall(SlotSheet sheet, Random chance, string[] strips)
    {
        var (reels, rows) = (strips.Length, sheet.Rows);
        var stops = strips.Select(strip => chance.Next(strip.Length)).ToArray();
        int At(int reel, int row) => sheet.NumberOf(strips[reel][(stops[reel] + row + strips[reel].Length) % strips[reel].Length]);
        return new SlotOutcome(stops,
            [.. Enumerable.Range(0, rows * reels).Select(cell => At(cell % reels, cell / reels))],
            [.. Enumerable.Range(0, reels).Select(reel => At(reel, -1))],
            [.. Enumerable.Range(0, reels).Select(reel => At(reel, rows))]);
    }

    /// <summary>From the left, the same symbol or a wild one on each reel.</summary>
    static SlotWin? Pay(SlotSheet sheet, int[] window, int line, long bet)
    {
        var reels = sheet.Reels;
        Span<int> cells = stackalloc int[reels];
        for (var reel = 0; reel < reels; reel++) cells[reel] = (sheet.Lines[line][reel] - '0') * reels + reel;
        var symbol = window[cells[0]];
        var length = 1;
        for (; length < reels; length++)
        {
            var next = window[cells[length]];
            if (sheet[symbol].Kind == SymbolKind.Wild) symbol = next;
            else if (next != symbol && sheet[next].Kind != SymbolKind.Wild) break;
        }

        if (length < sheet.Fewest || sheet[symbol] is not { Kind: SymbolKind.Plain, Pays: var pays }) return null;
        int[] won = [.. cells[..length]];
        return new SlotWin(line, symbol, won, [.. won.Select(cell => window[cell])], pays[length - sheet.Fewest] * bet / sheet.Lines.Length);
    }

    /// <summary>A window, and what some of its cells become: the first one pays nothing, and tells which they are.</summary>
    public static SlotResult Change(SlotOutcome fallen, Dictionary<int, int> cells, int mark, Func<SlotOutcome, SlotOutcome> pay)
    {
        if (cells.Count == 0) return new SlotResult(pay(fallen));
        int[] window = [.. fallen.Window.Select((symbol, cell) => cells.GetValueOrDefault(cell, symbol))];
        return new SlotResult(fallen with { Scheme = [.. window.Select((_, cell) => SlotReply.Rolls | (cells.ContainsKey(cell) ? mark : 0))] }, pay(fallen with { Window = window }));
    }

    /// <summary>Equal symbols that touch each other's sides.</summary>
    public static IEnumerable<SlotWin> Groups(SlotSheet sheet, int[] window, long bet)
    {
        var seen = new bool[window.Length];
        var found = new List<int>(window.Length);
        for (var first = 0; first < window.Length; first++)
        {
            if (seen[first] || sheet[window[first]].Kind != SymbolKind.Plain) continue;
            found.Clear();
            Take(first);
            for (var i = 0; i < found.Count; i++)
            {
                var (cell, column) = (found[i], found[i] % sheet.Reels);
                if (column > 0) Take(cell - 1);
                if (column < sheet.Reels - 1) Take(cell + 1);
                if (cell >= sheet.Reels) Take(cell - sheet.Reels);
                if (cell + sheet.Reels < window.Length) Take(cell + sheet.Reels);
            }

            if (found.Count < sheet.Fewest) continue;
            int[] cells = [.. found.Order()];
            var pays = sheet[window[first]].Pays;
            yield return new SlotWin(-1, window[first], cells, [.. cells.Select(cell => window[cell])], pays[Math.Min(cells.Length - sheet.Fewest, pays.Length - 1)] * bet / 10);

            void Take(int cell)
            {
                if (seen[cell] || window[cell] != window[first]) return;
                seen[cell] = true;
                found.Add(cell);
            }
        }
    }

    /// <summary>One symbol takes the whole window.</summary>
    static SlotOutcome Fill(SlotSheet sheet, Random chance, SlotOutcome outcome, long bet)
    {
        var place = chance.Next(sheet.WholeWindowPays.Length);
        var symbol = Enumerable.Range(1, sheet.Symbols.Length).Where(number => sheet[number].Kind == SymbolKind.Plain).ElementAt(place);
        int[] cells = [.. Enumerable.Range(0, outcome.Window.Length)];
        int[] window = [.. cells.Select(_ => symbol)];
        return outcome with { Window = window, WholeWindow = new SlotWin(symbol, symbol, cells, window, sheet.WholeWindowPays[place] * bet) };
    }
}
