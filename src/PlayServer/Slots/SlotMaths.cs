using Zelk.Sheets;

namespace Zelk.PlayServer;

/// <summary>A win on a line, or of the whole window. Cells are counted row by row.</summary>
sealed record SlotWin(int Number, int Symbol, int[] Cells, int[] Symbols, long Amount);

/// <summary>What scatters bring, or anything else that leads to other games: so many of them, and an amount of its own.</summary>
sealed record SlotFeature(int Id, int Times, int[] Cells, long Amount = 0)
{
    /// <summary>Which of several games of that kind, where the title has them.</summary>
    public int Number { get; init; }

    /// <summary>What only this title tells of it.</summary>
    public Dictionary<string, object> Sp { get; init; } = [];
}

/// <summary>How a spin has fallen.</summary>
/// <param name="Stops">The place of the window's top row on each strip.</param>
/// <param name="Window">The symbols' numbers, row by row.</param>
sealed record SlotOutcome(int[] Stops, int[] Window, int[] Above, int[] Below)
{
    public SlotWin[] Lines { get; init; } = [];

    public SlotWin? WholeWindow { get; init; }

    public SlotFeature[] Features { get; init; } = [];

    /// <summary>In which mode each reel turned. Without it all are in their first.</summary>
    public int[] Modes { get; init; } = [];

    /// <summary>All that this window pays counts so many times.</summary>
    public int Times { get; init; } = 1;

    /// <summary>Of reels that are taller than what is seen of them: the first row that is.</summary>
    public int Top { get; init; }

    /// <summary>
    /// What each cell does, or all of them. Without it the first window of a spin turns, and the others only change.
    /// </summary>
    public int[] Scheme { get; init; } = [];

    /// <summary>The symbol that this window pays for, wherever it lies on a line; 0 where all pay from the left.</summary>
    public int Given { get; init; }

    /// <summary>
    /// The number of the title's own attachment on each cell, 0 where there is none; nothing where none lies there at
    /// all.
    /// </summary>
    public int[] Attached { get; init; } = [];

    /// <summary>What only this title tells, and what that pays.</summary>
    public Dictionary<string, object> Sp { get; init; } = [];

    public long OwnWin { get; init; }

    public long Win =>
        Lines.Sum(static line => line.Amount) + (WholeWindow?.Amount ?? 0) + Features.Sum(static feature => feature.Amount) + OwnWin;

    public int FreeGames => Features.Sum(static feature => feature.Id == SlotSheet.FreeGameFeature ? feature.Times : 0);

    /// <summary>The part of the window that is seen, and pays.</summary>
    public int[] Seen(SlotSheet sheet) => Window[(Top * sheet.Reels)..((Top + sheet.Seen) * sheet.Reels)];
}

/// <summary>The toolbox of all rules: how reels fall, and what their windows pay.</summary>
static class SlotMaths
{
    /// <summary>A spin as the sheet alone has it.</summary>
    public static SlotOutcome Spin(SlotSheet sheet, Random chance, long bet, bool isFree)
    {
        var outcome = Fall(sheet, chance, isFree);
        var times = isFree ? sheet.FreeMultiplier : 1;
        return sheet.HasWholeWindows && chance.Next(sheet.WholeWindowOnceIn) == 0
            ? Fill(sheet, chance, outcome, bet * times, DrawWhole(sheet, chance))
            : Pay(sheet, outcome, bet, times);
    }

    /// <summary>Where the reels come to rest, with nothing paid yet.</summary>
    /// <param name="modes">In which mode each of them turns; the first where nothing is said.</param>
    public static SlotOutcome Fall(SlotSheet sheet, Random chance, bool isFree, params int[] modes)
    {
        var (reels, rows) = (sheet.Reels, sheet.Rows);
        string[] strips = [.. Enumerable.Range(0, reels).Select(reel => sheet.StripOf(reel, isFree, modes.ElementAtOrDefault(reel)))];
        var stops = strips.Select(strip => chance.Next(strip.Length)).ToArray();
        int At(int reel, int row) => sheet.NumberOf(strips[reel][(stops[reel] + row + strips[reel].Length) % strips[reel].Length]);
        int[] window = [.. Enumerable.Range(0, rows * reels).Select(cell => At(cell % reels, cell / reels))];
        return new SlotOutcome(
            stops,
            (chance as OrderedChance)?.Lay(window) ?? window,
            [.. Enumerable.Range(0, reels).Select(reel => At(reel, -1))],
            [.. Enumerable.Range(0, reels).Select(reel => At(reel, rows))]
        )
        {
            Modes = modes,
        };
    }

    /// <summary>What a window brings by its sheet: equal symbols and scatters.</summary>
    public static SlotOutcome Pay(SlotSheet sheet, SlotOutcome outcome, long bet, int times)
    {
        var (first, seen, window) = (
            outcome.Top * sheet.Reels,
            sheet.Seen == sheet.Rows ? sheet : sheet with { Rows = sheet.Seen },
            outcome.Seen(sheet)
        );
        return PayWhole(
            sheet,
            outcome with
            {
                Lines = [.. Wins(seen, window, bet * times).Select(win => win with { Cells = Below(win.Cells) })],
                Features = [.. Scatters(seen, window, bet * times).Select(feature => feature with { Cells = Below(feature.Cells) })],
                WholeWindow = null,
                Times = times,
            },
            bet * times
        );

        int[] Below(int[] cells) => first == 0 ? cells : [.. cells.Select(cell => first + cell)];
    }

    public static IEnumerable<SlotWin> Wins(SlotSheet sheet, int[] window, long bet) =>
        sheet.PayBy switch
        {
            PayBy.Groups => Groups(sheet, window, bet),
            PayBy.Ways => Ways(sheet, window, bet),
            _ => Enumerable.Range(0, sheet.Lines.Length).Select(line => Line(sheet, window, line, bet)).OfType<SlotWin>(),
        };

    /// <summary>Each kind of scatter that lies there often enough to bring something.</summary>
    public static IEnumerable<SlotFeature> Scatters(SlotSheet sheet, int[] window, long bet)
    {
        foreach (var number in sheet.Scatters)
        {
            var (scatter, cells) = (sheet[number], CellsOf(window, number));
            var (pays, games) = (scatter.PayOf(cells.Length), scatter.GamesOf(cells.Length));
            if (pays > 0 || games > 0)
                yield return new SlotFeature(scatter.Feature, games, cells, pays * bet);
        }
    }

    public static int[] CellsOf(int[] window, int symbol) => [.. Enumerable.Range(0, window.Length).Where(cell => window[cell] == symbol)];

    static SlotWin? Line(SlotSheet sheet, int[] window, int line, long bet) =>
        LinePays.Of(sheet, window, line) is { Pays: > 0 } won
            ? Win(line, won.Symbol, window, won.Cells, won.Pays * bet / sheet.Parts)
            : null;

    /// <summary>A window that pays for one symbol alone, wherever it lies on a line.</summary>
    public static SlotOutcome PayGiven(SlotSheet sheet, SlotOutcome outcome, int symbol, long bet) =>
        PayWhole(
            sheet,
            outcome with
            {
                Given = symbol,
                Features = [],
                WholeWindow = null,
                Lines =
                [
                    .. GiveSymbolPayTable
                        .CheckLinePrizes(sheet, outcome.Window, symbol)
                        .Select(line => Win(line.Number, symbol, outcome.Window, line.Cells, line.Pays * bet / sheet.Parts)),
                ],
            },
            bet
        );

    /// <inheritdoc cref="LinePays.Ways"/>
    public static IEnumerable<SlotWin> Ways(SlotSheet sheet, int[] window, long bet) =>
        LinePays.Ways(sheet, window).Select(won => Win(-1, won.Symbol, window, won.Cells, won.Pays * bet / sheet.Parts));

    /// <summary>Equal symbols that touch each other's sides. A wild one belongs to every group that it touches.</summary>
    public static IEnumerable<SlotWin> Groups(SlotSheet sheet, int[] window, long bet)
    {
        var seen = new bool[window.Length];
        for (var first = 0; first < window.Length; first++)
        {
            if (seen[first] || sheet[window[first]].Kind != SymbolKind.Plain)
                continue;
            var found = new List<int> { first };
            for (var i = 0; i < found.Count; i++)
            {
                var (cell, column) = (found[i], found[i] % sheet.Reels);
                seen[cell] |= window[cell] == window[first];
                if (column > 0)
                    Take(cell - 1);
                if (column < sheet.Reels - 1)
                    Take(cell + 1);
                Take(cell - sheet.Reels);
                Take(cell + sheet.Reels);
            }

            if (sheet[window[first]].PayOf(found.Count - sheet.Fewest) is > 0 and var pays)
                yield return Win(-1, window[first], window, [.. found.Order()], pays * bet / sheet.Parts);

            void Take(int cell)
            {
                if (
                    cell >= 0
                    && cell < window.Length
                    && (window[cell] == window[first] || sheet[window[cell]].Kind == SymbolKind.Wild)
                    && !found.Contains(cell)
                )
                    found.Add(cell);
            }
        }
    }

    /// <summary>A window, and what some of its cells become: the first one pays nothing, and tells which they are.</summary>
    public static SlotResult Change(SlotOutcome fallen, Dictionary<int, int> cells, int mark, Func<SlotOutcome, SlotOutcome> pay)
    {
        if (cells.Count == 0)
            return new SlotResult(pay(fallen));
        int[] window = [.. fallen.Window.Select((symbol, cell) => cells.GetValueOrDefault(cell, symbol))];
        return new SlotResult(
            fallen with
            {
                Scheme = [.. window.Select((_, cell) => SlotReply.Rolls | (cells.ContainsKey(cell) ? mark : 0))],
            },
            pay(fallen with { Window = window })
        );
    }

    /// <summary>
    /// Plays a show that turns what the reels have stopped on into something else, and plays it anew where that would pay less, or
    /// bring fewer free games: the player has seen them lie there.
    /// </summary>
    public static SlotResult WithoutLoss(SlotSheet sheet, long bet, Func<SlotResult> play)
    {
        SlotResult result;
        do result = play();
        while (
            result.Scripts is [var first, var last]
            && Pay(sheet, first, bet, 1) is var lain
            && (lain.Win > last.Win || lain.FreeGames > last.FreeGames)
        );
        return result;
    }

    /// <summary>Wild symbols may grow over their reels, where no scatter lies there; then the window pays as it is afterwards.</summary>
    /// <param name="share">So often does each of them.</param>
    public static SlotResult GrowWilds(SlotSheet sheet, SlotOutcome paid, Random chance, double share, long bet)
    {
        if (paid.WholeWindow is not null || paid.Features.Length > 0)
            return new(paid);
        var wild = Array.FindIndex(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Wild) + 1;
        var cells = Enumerable
            .Range(0, sheet.Reels)
            .Select(reel => Column(sheet, reel))
            .Where(column =>
                column.Any(cell => paid.Window[cell] == wild)
                && !column.Any(cell => sheet[paid.Window[cell]].Kind == SymbolKind.Scatter)
                && chance.NextDouble() < share
            )
            .SelectMany(static column => column)
            .ToDictionary(static cell => cell, _ => wild);
        return cells.Count == 0
            ? new(paid)
            : Change(paid with { Lines = [] }, cells, SlotReply.WildGrows, changed => Pay(sheet, changed, bet, paid.Times));
    }

    /// <summary>
    /// Tells which cells have become something while the reels still turned: they stop on that, and it pays at once.
    /// </summary>
    /// <param name="turns">Off, in a window that only follows from another one.</param>
    public static SlotOutcome Mark(SlotOutcome paid, ICollection<int> cells, int mark, bool turns = true) =>
        cells.Count == 0
            ? paid
            : paid with
            {
                Scheme = [.. paid.Window.Select((_, cell) => (turns ? SlotReply.Rolls : 0) | (cells.Contains(cell) ? mark : 0))],
            };

    /// <summary>The same window with another symbol on some cells.</summary>
    public static SlotOutcome Put(SlotOutcome fallen, ICollection<int> cells, int symbol) =>
        fallen with
        {
            Window = [.. fallen.Window.Select((now, cell) => cells.Contains(cell) ? symbol : now)],
        };

    /// <summary>Some of the reels, drawn among those from the second on that show no scatter. There may be fewer.</summary>
    public static int[] DrawReels(SlotSheet sheet, SlotOutcome fallen, Random chance, int count)
    {
        int[] free =
        [
            .. Enumerable
                .Range(1, sheet.Reels - 1)
                .Where(reel => !Column(sheet, reel).Any(cell => sheet[fallen.Window[cell]].Kind == SymbolKind.Scatter)),
        ];
        chance.Shuffle(free);
        return [.. free.Take(count).Order()];
    }

    /// <summary>The cells of a reel.</summary>
    public static int[] Column(SlotSheet sheet, int reel) => [.. Enumerable.Range(0, sheet.Rows).Select(row => row * sheet.Reels + reel)];

    static SlotWin Win(int number, int symbol, int[] window, int[] cells, long amount) =>
        new(number, symbol, cells, [.. cells.Select(cell => window[cell])], amount);

    /// <summary>Who takes the whole window: the more a symbol brings, the more seldom it does. Families bring least.</summary>
    static int DrawWhole(SlotSheet sheet, Random chance)
    {
        int[] weights = [.. sheet.WholeWindowPays.Select(static pays => 100_000_000 / (pays * pays))];
        return chance.Weighted([.. weights, .. sheet.Families.Select(_ => weights.Max())]);
    }

    /// <summary>One symbol takes the whole window, or a family.</summary>
    /// <param name="place">Of the symbol among the plain ones, and behind them of the family.</param>
    public static SlotOutcome Fill(SlotSheet sheet, Random chance, SlotOutcome outcome, long bet, int place)
    {
        var count = sheet.WholeWindowPays.Length;
        var letters = place < count ? $"{Plain(sheet)[place].Letter}" : sheet.Families[place - count].Letters;
        int[] window =
        [
            .. outcome.Window.Select((_, cell) => sheet.NumberOf(letters[cell < letters.Length ? cell : chance.Next(letters.Length)])),
        ];
        return PayWhole(sheet, outcome with { Window = window, Lines = [.. Wins(sheet, window, bet)] }, bet);
    }

    /// <summary>However it has come: a window of one symbol pays in place of its lines, and one of a family beside them.</summary>
    static SlotOutcome PayWhole(SlotSheet sheet, SlotOutcome paid, long bet)
    {
        var window = paid.Window;
        if (!sheet.HasWholeWindows || sheet[window[0]].Kind != SymbolKind.Plain)
            return paid;
        if (Array.TrueForAll(window, symbol => symbol == window[0]))
            return GiveSymbolPayTable.CheckAllOfAKindPrize(sheet, window).Pays is > 0 and var pays
                ? paid with
                {
                    Lines = [],
                    WholeWindow = Whole(SlotFamily.KindOf(window[0]), pays),
                }
                : paid;
        var family = Array.FindIndex(sheet.Families, family =>
            Array.TrueForAll(window, symbol => family.Letters.Contains(sheet[symbol].Letter))
        );
        return family < 0 ? paid : paid with { WholeWindow = Whole(SlotFamily.First + family, sheet.Families[family].Pays) };

        SlotWin Whole(int kind, int pays) => new(kind, window[0], [.. Enumerable.Range(0, window.Length)], window, pays * bet);
    }

    static SlotSymbol[] Plain(SlotSheet sheet) => Array.FindAll(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Plain);
}
