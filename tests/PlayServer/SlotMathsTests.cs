using Zelk.Sheets;

namespace Zelk.PlayServer.Tests;

public sealed class SlotMathsTests
{
    const long Bet = 1000;

    [Theory]
    [InlineData(Games.Dunmora)]
    [InlineData(Games.Ostrevy)]
    public void Over_many_spins_the_title_returns_what_its_sheet_says_and_every_win_adds_up(string gameId)
    {
        var sheet = SlotSheets.Find(gameId)!;
        var chance = new Random(5);
        const int spins = 100_000, checkedOnes = 10_000;
        long won = 0;
        for (var spin = 0; spin < spins; spin++)
        {
            var outcome = SlotMaths.Spin(sheet, chance, Bet, isFree: false);
            if (spin < checkedOnes) AssertAddsUp(sheet, outcome, times: 1);
            won += outcome.Win;
            for (var left = outcome.FreeGames; left > 0; left--)
            {
                var free = SlotMaths.Spin(sheet, chance, Bet, isFree: true);
                if (spin < checkedOnes) AssertAddsUp(sheet, free, sheet.FreeMultiplier);
                won += free.Win;
                left += free.FreeGames;
            }
        }

        Assert.InRange(won / (double)(spins * Bet), sheet.Return - 0.04, sheet.Return + 0.04);
    }

    /// <summary>Pays the window again, cell by cell, in another way than the server does.</summary>
    static void AssertAddsUp(SlotSheet sheet, SlotOutcome outcome, int times)
    {
        if (outcome.WholeWindow is not null)
        {
            Assert.Single(outcome.Window.Distinct());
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
            }) * Bet * times / sheet.Lines.Length;
        }

        var scatters = outcome.Window.Count(number => sheet[number].Letter == 'S');
        expected += sheet.ScatterPays[scatters] * Bet * times;
        Assert.Equal((expected, sheet.FreeGames[scatters]), (outcome.Win, outcome.FreeGames));
    }
}
