namespace Zelk.Sheets;

/// <summary>The last tram on a rainy evening.</summary>
public static class CityTramSheet
{
    public static readonly SlotSheet Sheet = new("8005", "CityTram")
    {
        Face = new("🚋", 0x3A6AA8, 0x141C34),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild), new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 12, 20] },
            new('U', SymbolKind.Plain, 68, 242, 970), new('L', SymbolKind.Plain, 42, 163, 654),
            new('B', SymbolKind.Plain, 31, 116, 425), new('N', SymbolKind.Plain, 23, 88, 316),
            new('A', SymbolKind.Plain, 14, 54, 175), new('K', SymbolKind.Plain, 13, 42, 140),
            new('Q', SymbolKind.Plain, 9, 31, 107), new('J', SymbolKind.Plain, 8, 26, 91),
        ],
        Strips =
        [
            "LLQBKAAANNABJJJANQJLAQJJQUBNKBJJQBUQNSKLASNQKQKBKLU",
            "LQNQKQJKLAAKAQBWLKBJNJJKJANQANLBBJUQSNBNUSBAKKAUL",
            "LNKKAAULQAQWAQKBJNNUBBBSLJLSAJKJJJNUQNQWAKQAJKKQANJB",
            "QBNUASJKLKUAAQKJAJQQWAAKAJUJQNQBNNSJUKNLBKJQLLBWBB",
            "NSQNLBJNUBQQNQJQSKJJBLNJLKJKAUKNABBBAKUQALAAKKQJAA",
        ],
        FreeStrips =
        [
            "LKLQUAQQLJJULSKALAANBNKANNUAJNBQBJNKQNBJBUQKLQB",
            "JANLBBSKBANKAALQUJKKBJJWQUNNQNJLLWKNQUQBQLNLBAUAJ",
            "JUBKNJNJSKQKABALLKQUWJLBANABBWNJJBQLQAUBKNNQLUA",
            "AKNWNQUJKUNKLNBAWNJBKJJQBBKSQABBLNJLLABQLAALUQUNK",
            "NUAJNNABLJBQQKQBLUNUQKAQLSJKAJUBKLABAJLKKNBJJAQNQ",
        ],
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
