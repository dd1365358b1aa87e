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
        const int spins = 100_000, checkedOnes = 10_000;
        long won = 0;
        for (var spin = 0; spin < spins;)
        {
            var next = new SlotSpin(roll.Next, Bet, chance) { Memory = roll.Memory };
            if (next.Game == SlotGame.Main) spin++;
            var result = rules.Play(next);
            roll = roll.After(next, result);
            won += result.Win;
            if (spin < checkedOnes) foreach (var script in result.Scripts) AssertAddsUp(sheet, script);
        }

        Assert.InRange(won / (double)(spins * Bet), sheet.Return - 0.04, sheet.Return + 0.04);
    }

    /// <summary>Pays the window again, cell by cell, in another way than the server does.</summary>
    static void AssertAddsUp(SlotSheet sheet, SlotOutcome outcome)
    {
        Assert.Equal(sheet.Cells, outcome.Window.Length);
        Assert.All(outcome.Lines, line => Assert.All(line.Cells.Zip(line.Symbols), cell => Assert.Equal(cell.Second, outcome.Window[cell.First])));
        if (outcome.WholeWindow is not null)
        {
            Assert.Single(outcome.Window.Distinct());
            return;
        }

        if (sheet.PayBy != PayBy.Lines) return;
        if (outcome.Scheme.Length > 0)
        {
            Assert.Equal(0, outcome.Win); // its cells are still to change
            return;
        }

        long expected = 0;
        for (var line = 0; line < sheet.Lines.Length; line++)
        {
            var letters = string.Concat(sheet.Lines[line].Select((row, reel) => sheet[outcome.Window[(row - '0') * sheet.Reels + reel]].Letter));
            expected += sheet.Symbols.Where(static s => s.Kind == SymbolKind.Plain).Max(symbol =>
            {
                var run = letters.TakeWhile(letter => letter == symbol.Letter || letter == 'W').Count();
                return run < 3 ? 0 : symbol.Pays[run - 3];
            }) * Bet * outcome.Times / sheet.Lines.Length;
        }

        Assert.Equal(expected, outcome.Lines.Sum(static line => line.Amount));
        var scatters = outcome.ScatterCount;
        Assert.Equal((sheet.ScatterPays[scatters] * Bet * outcome.Times, sheet.FreeGames[scatters]), (outcome.Scatters?.Amount ?? 0, outcome.FreeGames));
    }
}
