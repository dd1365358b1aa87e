/*
 * Paints the pay table's first page and builds the fields in which its numbers appear. Build puts
 * a card on the page for each plain symbol of the sheet and one row for the line bets, and
 * connects the items' events to empty labels. The numbers come later, when the holder of the
 * returned items calls SetView on the symbols and SetBetView on the bets. Until then a card shows
 * its symbol and the counts 5, 4 and 3, but no payout.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>A symbol on the pay table's first page with what it pays for five, four and three; or the row of line bets.</summary>
public sealed class Selquin2PaytableItem : Component
{
    /// <summary>None for the line bets.</summary>
    public SlotModule_SymbolRank Rank { get; init; }

    /// <summary>In line bets.</summary>
    public readonly IntEvent _5Magnification = new(),
        _4Magnification = new(),
        _3Magnification = new();

    /// <summary>One for each bet of the hall.</summary>
    public StringEvent[] _LineBet { get; init; } = [];

    public void SetView(int xFive, int xFour, int xThree)
    {
        _5Magnification.Raise(xFive);
        _4Magnification.Raise(xFour);
        _3Magnification.Raise(xThree);
    }

    public void SetBetView(string[] betArray)
    {
        // Zip ends with the shorter side: with five fields and three texts the last two fields
        // keep what they showed, and surplus texts are dropped.
        foreach (var (shown, text) in _LineBet.Zip(betArray))
            shown.Raise(text);
    }
}

/// <summary>The page itself: ware and letters on a shelf, and below them what a line costs at each bet.</summary>
static class Selquin2Paytable
{
    const int InRow = 4;

    /// <summary>
    /// Counted in the first hall only; it fixes how many bet fields are built and how they are
    /// centred.
    /// </summary>
    static readonly int Bets = Selquin2Sheet.Sheet.BetsIn(Rooms.All[0]).Length;

    public static Sprite Page => Look.Get("Selquin2 pays", static () => new Sprite(960, 450, static canvas =>
            {
                canvas.FillDown(SKRect.Create(960, 450), 20, SKColors.White, Palette.Of(0xDCE8F6), Palette.Of(0xA8BEDC));
                canvas.Line(SKRect.Create(8, 8, 944, 434), 15, Selquin2Symbols.Cobalt, 4);
                canvas.FillDown(SKRect.Create(22, 340, 916, 88), 12, Selquin2Symbols.Cobalt, Selquin2Symbols.Deep);
            }));

    /// <summary>Fills the page of a pay table.</summary>
    public static (Selquin2PaytableItem[] Symbols, Selquin2PaytableItem Bets) Build(SceneObject page, SlotTheme theme)
    {
        SlotSymbol[] plain = [.. Selquin2Sheet.Sheet.Symbols.Where(static symbol => symbol.Kind == SymbolKind.Plain)];
        var ranks = RandEngineProxy.ServerSymbolRank(Selquin2Sheet.Sheet);
        var ink = Styles.Text.Sized(22).Colored(Selquin2Symbols.Deep);
        return ([.. plain.Select(Symbol)], LineBets());

        Selquin2PaytableItem Symbol(SlotSymbol symbol, int place)
        {
            // Whole-number division gives the row, the remainder the column. Place 5 is column 1
            // of row 1: x = (1 - 1.5) * 228 = -114, y = 132 - 152 = -20.
            var card = page.Child($"Pays {symbol.Letter}").At((place % InRow - 1.5f) * 228, 132 - place / InRow * 152, 220, 140);
            card.Child("Symbol").At(-52, 0, 116, 108).Draw(theme.Symbol(symbol.Letter));
            // Sheet numbers count from 1 and the ranks from 0, so symbol number 3 takes ranks[2].
            var item = card.Add(new Selquin2PaytableItem { Rank = ranks[Selquin2Sheet.Sheet.NumberOf(symbol.Letter) - 1] });
            // The order of the events matters, because the count is written as 5 - row: row 0 is
            // five of a kind at the top, row 2 is three at the bottom.
            foreach (var (row, told) in ((IntEvent[])[item._5Magnification, item._4Magnification, item._3Magnification]).Index())
            {
                card.Child("Count").At(22, 38 - row * 38, 30, 32).Write($"{5 - row}", ink.Colored(Selquin2Symbols.Ember));
                told.To(card.Child("Times").At(72, 38 - row * 38, 80, 32).Write("", ink), static (label, times) =>
                    label.Text = $"×{times}"
                );
            }

            return item;
        }

        Selquin2PaytableItem LineBets()
        {
            var row = page.Child("Line bets").At(0, -159, 916, 88);
            row.Child("Name").At(0, 24, 880, 30).Write("", Styles.Small.Sized(18).Colored(SKColors.White)).Speak("selquin2.lineBets");
            var item = row.Add(
                new Selquin2PaytableItem { _LineBet = [.. Enumerable.Range(0, Bets).Select(static _ => new StringEvent())] }
            );
            // Halving by 2f keeps the row centred for even counts too: four bets lie at -177, -59,
            // 59 and 177.
            foreach (var (place, told) in item._LineBet.Index())
                told.To(
                    row.Child("Bet").At((place - (Bets - 1) / 2f) * 118, -14, 110, 34).Write("", Styles.Golden.Sized(20)),
                    static (label, bet) => label.Text = bet
                );
            return item;
        }
    }
}
