/*
 * Plays every slot title for its return and pays its windows a second time by a slow reckoning
 * that shares little with SlotMaths. The long run hands the roll from game to game and gives each
 * script of the early spins to AssertAddsUp, which works out scatters and lines from the window
 * alone. Other tests fill whole windows on purpose, or use the sheet Small, whose pays can be
 * reckoned by hand. Random numbers are seeded, so a failure comes again in the same way.
 */
using System.Text.Json;
using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

/// <summary>Every title, played by its own rules as the server plays it.</summary>
public sealed class SlotMathsTests
{
    const long Bet = 1000;

    public static readonly TheoryData<string> Titles = [.. SlotSheets.All.Select(static sheet => sheet.Name)];

    [Theory, MemberData(nameof(Titles))]
    public void Over_many_spins_the_title_returns_what_its_sheet_says_and_every_win_adds_up(string name)
    {
        var sheet = Array.Find(SlotSheets.All, sheet => sheet.Name == name)!;
        var (rules, chance, roll) = (SlotRules.Of(sheet), new Random(5), new SlotRoll());
        const int spins = 100_000,
            most = 1_000_000,
            checkedOnes = 10_000;
        // After 100,000 main spins the run goes on until the return is this close to the sheet's,
        // or a million are reached. The return is worked out only from then on, so paid is no
        // longer zero when it divides.
        const double near = 0.04;
        long won = 0,
            paid = 0;
        // A few great wins more or less need many more spins before they even out.
        for (var spin = 0; spin < spins || (spin < most && Math.Abs(won / (double)paid - sheet.Return) > near); )
        {
            // Where the roll offers choices one is picked at random; -1 stands for no choice.
            var next = roll.Spin(Bet, chance, roll.Choices.Length > 0 ? chance.Next(roll.Choices.Length) : -1);
            // Free and bonus games add to what is won but not to what is paid, as the main spin
            // has paid for them.
            if (next.Game == SlotGame.Main)
            {
                spin++;
                paid += rules.PriceOf(next);
            }

            var result = rules.Play(next);
            roll = roll.After(next, result);
            won += result.Win;
            // The checks below are slow, so they stop at the 10,000th main spin, while the return
            // is measured over all.
            if (spin >= checkedOnes)
                continue;
            Assert.Equal(rules.PriceAgain(next, result), result.RoundWin + result.Scripts.Sum(static script => script.OwnWin));
            // What scatters bring may be told with a window in which other cells are still to change, and is not told again.
            var isTold = false;
            foreach (var (place, script) in result.Scripts.Index())
            {
                AssertAddsUp(sheet, script, isLast: place == result.Scripts.Length - 1, isTold);
                // Set once a script that has a scheme has told its features; later scripts of the
                // same game may then show scatters without features.
                isTold |= script.Scheme.Length > 0 && script.Features.Length > 0;
            }

            AssertTakesNothingAway(sheet, result);
            if (next.Game == SlotGame.Free) // as often as the pay table says
                Assert.All(result.Scripts, script =>
                    Assert.True(script is { Lines: [] } or { WholeWindow: not null } || script.Times >= sheet.FreeMultiplier)
                );
        }

        Assert.InRange(won / (double)paid, sheet.Return - near, sheet.Return + near);
    }

    [Fact]
    public void A_window_of_one_symbol_brings_its_prize_beside_what_its_lines_pay()
    {
        foreach (var sheet in SlotSheets.All)
        foreach (var (place, pays) in sheet.WholeWindowPays.Index())
        {
            // Fill is told which whole window to make, so the test need not wait for one to fall.
            var window = SlotMaths.Fill(sheet, new Random(1), SlotMaths.Fall(sheet, new Random(1), isFree: false), Bet, place).Window;
            var lines = SlotMaths.Wins(sheet, window, Bet).Sum(static win => win.Amount);
            // The prize is what the whole window pays beyond its lines. The last argument is a
            // tolerance: the two sides may differ by up to one bet.
            Assert.Equal(lines + sheet.WholeWindowPrizes[place] * Bet, (double)pays * Bet, Bet);
        }
    }

    [Fact]
    public void A_whole_window_is_one_however_it_has_come()
    {
        // Places past the end of WholeWindowPays stand for the families, whose windows mix several
        // symbols.
        foreach (var sheet in SlotSheets.All.Where(static sheet => sheet.HasWholeWindows))
            for (var place = 0; place < sheet.WholeWindowPays.Length + sheet.Families.Length; place++)
            {
                var full = SlotMaths.Fill(sheet, new Random(1), SlotMaths.Fall(sheet, new Random(1), isFree: false), Bet, place);
                // Pay gets the bare window and must find out by itself that it is whole.
                Assert.Equal(full.Win, SlotMaths.Pay(sheet, new([], full.Window, [], []), Bet, 1).Win);
                // One wild cell in the corner is enough to break it. Symbols are numbered from 1,
                // hence the + 1 on the index.
                int[] broken = [Array.FindIndex(sheet.Symbols, static symbol => symbol.Kind == SymbolKind.Wild) + 1, .. full.Window[1..]];
                Assert.Null(SlotMaths.Pay(sheet, full with { Window = broken }, Bet, 1).WholeWindow);
            }
    }

    /// <summary>What the reels have stopped on may become something else before it pays, but not something that pays less.</summary>
    static void AssertTakesNothingAway(SlotSheet sheet, SlotResult result)
    {
        // Asked only where a first script without lines is followed by another and the whole
        // window is in sight. What its window would have paid must not be more than the game's
        // win.
        if (result.Scripts is [{ Lines: [], WholeWindow: null } first, _, ..] && !sheet.IsPaidInMai && sheet.Seen == sheet.Rows)
            Assert.InRange(SlotMaths.Wins(sheet, first.Window, Bet).Sum(static win => win.Amount), 0, result.Win);
    }

    /// <summary>Pays the window again, cell by cell, in another way than the server does.</summary>
    static void AssertAddsUp(SlotSheet sheet, SlotOutcome outcome, bool isLast = true, bool isTold = false)
    {
        Assert.Equal(sheet.Cells, outcome.Window.Length);
        // Each line names its cells and their symbols; both must match the window.
        Assert.All(outcome.Lines, line =>
            Assert.All(line.Cells.Zip(line.Symbols), cell => Assert.Equal(cell.Second, outcome.Window[cell.First]))
        );
        if (sheet.IsPaidInMai)
            return; // each kind of game has its own pays
        // Where more rows turn than are seen, only the seen ones pay. The outcome is cut down to
        // them and checked anew; as Rows then equals Seen, the second call passes this branch by.
        if (sheet.Seen < sheet.Rows)
        {
            var (first, seen) = (outcome.Top * sheet.Reels, sheet with { Rows = sheet.Seen });
            // Cells are counted row by row, so those of the cut window are lower by the rows
            // above: with Top 1 and five reels cell 7 becomes cell 2.
            int[] Above(int[] cells) => [.. cells.Select(cell => cell - first)];
            AssertAddsUp(
                seen,
                outcome with
                {
                    Top = 0,
                    Window = outcome.Seen(sheet),
                    Lines = [.. outcome.Lines.Select(line => line with { Cells = Above(line.Cells) })],
                    Features = [.. outcome.Features.Select(feature => feature with { Cells = Above(feature.Cells) })],
                },
                isLast,
                isTold
            );
            return;
        }

        if (outcome.WholeWindow is { Symbol: > 0 } whole)
        {
            // Numbers below SlotFamily.First mean one symbol in all cells; from there on they
            // point to a family, whose letters may be mixed.
            if (whole.Number < SlotFamily.First)
                Assert.Single(outcome.Window.Distinct());
            else
                Assert.All(outcome.Window, cell =>
                    Assert.Contains(sheet[cell].Letter, sheet.Families[whole.Number - SlotFamily.First].Letters)
                );
            return;
        }

        // An earlier script whose win is no more than its features shows a window that is still to
        // change, so its lines aren't expected to be paid yet.
        var isChanging = !isLast && outcome.Scheme.Length > 0 && outcome.Win == outcome.Features.Sum(static feature => feature.Amount);
        var features = Array.FindAll(outcome.Features, feature =>
            feature.Cells is [var first, ..] && sheet[outcome.Window[first]] is { Kind: SymbolKind.Scatter, Fewest: > 0 }
        ); // what others bring, only the title's rules know
        // Checked also when there are no features, so that scatters which should have paid are
        // noticed, except where they have been told already or the window is still changing.
        if (features.Length > 0 || (!isTold && !isChanging))
        {
            var scatters = sheet
                .Symbols.Where(static symbol => symbol.Kind == SymbolKind.Scatter)
                .Select(symbol => (Symbol: symbol, Count: outcome.Window.Count(cell => sheet[cell] == symbol)))
                .ToArray();
            // The multiplier raises the money scatters pay, but not the number of games they
            // bring.
            Assert.Equal(
                scatters.Sum(static found => found.Symbol.PayOf(found.Count)) * Bet * outcome.Times,
                features.Sum(static feature => feature.Amount)
            );
            Assert.Equal(scatters.Sum(static found => found.Symbol.GamesOf(found.Count)), features.Sum(static feature => feature.Times));
        }

        if (isChanging)
            return;
        // A given symbol pays on every line by how many of the line's cells show it, with gaps
        // allowed and without help from wild ones.
        if (outcome.Given is > 0 and var given)
        {
            Assert.Equal(
                sheet.Lines.Sum(line =>
                    sheet[given]
                        .PayOf(line.Where((row, reel) => outcome.Window[(row - '0') * sheet.Reels + reel] == given).Count() - sheet.Fewest)
                    * Price()
                ),
                outcome.Lines.Sum(static line => line.Amount)
            );
            return;
        }

        // By lines, each line pays its best plain symbol for the unbroken run from the left, wild
        // ones included. By ways and by groups, the pays of all plain symbols are added. PayOf
        // counts from the fewest that pay, so with Fewest 3 a run of three asks for entry 0.
        var expected =
            sheet.Symbols.Index().Where(static symbol => symbol.Item.Kind == SymbolKind.Plain).ToArray() is var plain
            && sheet.PayBy == PayBy.Lines
                ? sheet.Lines.Sum(line =>
                    plain.Max(symbol =>
                        symbol.Item.PayOf(
                            line.Select((row, reel) => (row - '0') * sheet.Reels + reel)
                                .TakeWhile(cell => Is(symbol.Index + 1, cell))
                                .Count() - sheet.Fewest
                        )
                    ) * Price()
                )
                : plain.Sum(symbol =>
                    sheet.PayBy == PayBy.Ways
                        ? Ways(symbol.Index + 1, 0)
                        : Groups(symbol.Index + 1).Sum(size => symbol.Item.PayOf(size - sheet.Fewest)) * Price()
                );
        Assert.Equal(expected, outcome.Lines.Sum(static line => line.Amount));

        // What one point of the pay table is worth. It multiplies before it divides, so that whole
        // numbers lose as little as possible.
        long Price() => Bet * outcome.Times / sheet.Parts;

        bool Is(int symbol, int cell) => outcome.Window[cell] == symbol || sheet[outcome.Window[cell]].Kind == SymbolKind.Wild;

        // One way after the other.
        long Ways(int symbol, int reel)
        {
            // Follows each matching cell of a reel on to the next and pays at the first reel
            // without one, or past the last. One, two and two matching cells on three reels make 4
            // ways.
            var next =
                reel == sheet.Reels ? [] : Enumerable.Range(0, sheet.Rows).Where(row => Is(symbol, row * sheet.Reels + reel)).ToArray();
            return next.Length == 0 ? sheet[symbol].PayOf(reel - sheet.Fewest) * Price() : next.Sum(_ => Ways(symbol, reel + 1));
        }

        // Each cell takes over the lowest number of its neighbours, until all of a group have the same.
        int[] Groups(int symbol)
        {
            var cells = Enumerable
                .Range(0, sheet.Cells)
                .Where(cell => Is(symbol, cell))
                .ToDictionary(static cell => cell, static cell => cell);
            for (var changes = true; changes; )
            {
                changes = false;
                // Only values of keys already there are overwritten while the query runs; adding a
                // key here would break the enumeration.
                foreach (
                    var (one, other) in from one in cells.Keys
                    from other in cells.Keys
                    where Touch(one, other) && cells[other] < cells[one]
                    select (one, other)
                )
                    (cells[one], changes) = (cells[other], true);
            }

            // Wild cells join the groups of every symbol they touch, but a group of wild ones
            // alone counts for none.
            return
            [
                .. cells
                    .GroupBy(static cell => cell.Value)
                    .Where(group => group.Any(cell => outcome.Window[cell.Key] == symbol))
                    .Select(static group => group.Count()),
            ];
        }

        // Cells touch along a side, not at a corner. On three reels cells 2 and 3 follow each
        // other but lie in different rows, 1 + 2 = 3 steps apart.
        bool Touch(int one, int other) =>
            Math.Abs(one / sheet.Reels - other / sheet.Reels) + Math.Abs(one % sheet.Reels - other % sheet.Reels) == 1;
    }

    /// <summary>On windows of three rows of three; wild ones, two kinds of scatter and three ways to win.</summary>
    [Theory]
    [InlineData(PayBy.Lines, "WWW BBS AAB", 400 + 200, 0)] // Wild ones alone are the best symbol, W B B falls from the upper left.
    [InlineData(PayBy.Ways, "AWB BAA SBA", 4 * 200 + 2 * 100, 0)]
    [InlineData(PayBy.Groups, "AWB ASB ABB", 300 + 150, 0)] // The wild one belongs to both, and five are paid as four.
    [InlineData(PayBy.Lines, "SAS BTA ATT", 200, 3)]
    public void A_window_pays_by_lines_ways_or_groups_and_by_each_kind_of_scatter(PayBy payBy, string rows, long win, int rounds)
    {
        // At a bet of 100 a point is worth 20 by lines and 10 by ways or groups: three A, at 20
        // points, bring 400 or 200. In the last row two S pay twice the bet, and three T bring 3
        // rounds that aren't free games.
        var sheet = Small with { PayBy = payBy };
        var paid = SlotMaths.Pay(
            sheet,
            new([0, 0, 0], [.. rows.Replace(" ", "", StringComparison.Ordinal).Select(sheet.NumberOf)], [], []),
            100,
            1
        );
        Assert.Equal((win, 0, rounds), (paid.Win, paid.FreeGames, paid.Features.Sum(static feature => feature.Times)));
        // The same window is paid again at the larger Bet and checked by the slow reckoning, which
        // tests that reckoning too.
        AssertAddsUp(sheet, SlotMaths.Pay(sheet, paid, Bet, 1));
    }

    [Fact]
    public void Each_reel_turns_through_the_strip_of_its_mode()
    {
        var sheet = Small with
        {
            Modes =
            [
                ["AAAA", "AAAA", "AAAA"],
                ["BBBBB", "BBBBB", "BBBBB"],
            ],
        };
        // Modes count from 1, so 1, 2, 1 takes the strips of A, B and A. The reply must give each
        // reel the length of its own strip: 4, 5 and 4.
        var fallen = SlotMaths.Fall(sheet, new Random(1), isFree: true, 1, 2, 1);
        Assert.Equal("ABAABAABA", string.Concat(fallen.Window.Select(symbol => sheet[symbol].Letter)));
        var reply = JsonSerializer.SerializeToElement(SlotReply.Of(sheet, new(SlotGame.Free, 100, new Random(1)), new(fallen)).Reel);
        Assert.Equal(("[1,2,1]", "[4,5,4]"), (reply.Text("mode"), reply.Text("reel_length")));
    }

    /// <summary>
    /// Plain symbols have pays for three and for four, and larger groups get the pay of four. The
    /// lists of a scatter are read by the count itself: the third entry is for two of them, the
    /// fourth for three.
    /// </summary>
    static readonly SlotSheet Small = new("1", "Small")
    {
        Face = default,
        Return = 1,
        Lines = SlotSheet.FiveLines,
        Strips = ["ABWST", "ABWST", "ABWST"],
        FreeStrips = ["ABWST", "ABWST", "ABWST"],
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('S', SymbolKind.Scatter, 0, 0, 2) { Games = [0, 0, 0, 5] },
            new('T', SymbolKind.Scatter) { Games = [0, 0, 0, 3], Feature = SlotSheet.BonusGameFeature },
            new('A', SymbolKind.Plain, 20, 30),
            new('B', SymbolKind.Plain, 10, 15),
        ],
    };
}
