namespace Zelk.Sheets;

/// <summary>What a player reaches at a slot machine once and for all.</summary>
public static class Honors
{
    /// <summary>The kinds: a window full of one symbol, a win of so many bets, and scatters on all reels.</summary>
    public const int FullWindow = 0,
        Multiple = 1,
        Scatters = 2;

    /// <summary>Wild symbols are numbered first.</summary>
    const int Wilds = 3;

    /// <summary>Wins that count, in whole bets.</summary>
    public static readonly int[] Multiples = [10, 20, 25, 50, 100, 200, 250, 300, 500, 1000];

    /// <summary>The number of a window full of that symbol.</summary>
    public static int WindowOf(SlotSheet sheet, SlotSymbol symbol)
    {
        var place = sheet.Symbols.Where(other => other.Kind == symbol.Kind).Index().First(other => other.Item == symbol).Index + 1;
        return symbol.Kind == SymbolKind.Wild ? place : Wilds + place;
    }
}
