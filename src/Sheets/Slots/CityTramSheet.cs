/*
 * Lays out a slot machine without a bonus game: symbols with their pays, one set of strips for the
 * main game and one for free games. Everything sits in one shared SlotSheet, which refers to
 * symbols by letter and takes its number of machines from Islands.
 */
namespace Zelk.Sheets;

/// <summary>The last tram on a rainy evening.</summary>
public static class CityTramSheet
{
    /// <summary>
    /// FreeMultiplier isn't set, so free games count by the default of SlotSheet, and a change
    /// there reaches this title. Three scatters bring 10 free games, four 12, five 20; each free
    /// strip has one S against two on each main strip.
    /// </summary>
    public static readonly SlotSheet Sheet = new("8005", "CityTram")
    {
        Face = new("🚋", 0x3A6AA8, 0x141C34),
        IsOnIslands = true,
        Machines = Islands.Count,
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "cityTram.tram" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 10, 12, 20] },
            new('U', SymbolKind.Plain, 61, 215, 863),
            new('L', SymbolKind.Plain, 37, 145, 582),
            new('B', SymbolKind.Plain, 28, 103, 378),
            new('N', SymbolKind.Plain, 20, 78, 281),
            new('A', SymbolKind.Plain, 12, 48, 156),
            new('K', SymbolKind.Plain, 12, 37, 125),
            new('Q', SymbolKind.Plain, 8, 28, 95),
            new('J', SymbolKind.Plain, 7, 23, 81),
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
