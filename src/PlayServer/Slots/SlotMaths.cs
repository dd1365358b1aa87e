using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A win on a line, or of the whole window. Cells are counted row by row.</summary>
sealed record SlotWin(int Number, int Symbol, int[] Cells, int[] Symbols, long Amount);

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

    public long Win => Lines.Sum(static line => line.Amount) + (WholeWindow?.Amount ?? 0) + (Scatters?.Amount ?? 0);
}

/// <summary>Prices a spin from the title's sheet.</summary>
static class SlotMaths
{
    const int Shortest = 3;

    public static SlotOutcome Spin(SlotSheet sheet, Random chance, long bet, bool isFree)
    {
        var outcome = Fall(sheet, chance, isFree ? sheet.FreeStrips : sheet.Strips);
        var times = isFree ? sheet.FreeMultiplier : 1;
        if (chance.Next(sheet.WholeWindowOnceIn) == 0) return Fill(sheet, chance, outcome, bet * times);
        var scatter = Array.FindIndex(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Scatter) + 1;
        var cells = Enumerable.Range(0, outcome.Window.Length).Where(cell => outcome.Window[cell] == scatter).ToArray();
        var brings = sheet.ScatterPays[cells.Length] > 0 || sheet.FreeGames[cells.Length] > 0;
        return outcome with
        {
            Lines = [.. Enumerable.Range(0, sheet.Lines.Length).Select(line => Pay(sheet, outcome.Window, line, bet * times)).OfType<SlotWin>()],
            Scatters = brings ? new SlotWin(0, scatter, cells, [.. cells.Select(_ => scatter)], sheet.ScatterPays[cells.Length] * bet * times) : null,
            ScatterCount = cells.Length,
            FreeGames = sheet.FreeGames[cells.Length],
        };
    }

    static SlotOutcome Fall(SlotSheet sheet, Random chance, string[] strips)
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

        if (length < Shortest || sheet[symbol] is not { Kind: SymbolKind.Plain, Pays: var pays }) return null;
        int[] won = [.. cells[..length]];
        return new SlotWin(line, symbol, won, [.. won.Select(cell => window[cell])], pays[length - Shortest] * bet / sheet.Lines.Length);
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
