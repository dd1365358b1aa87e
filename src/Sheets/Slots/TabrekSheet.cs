/*
 * Keeps the data of one slot title together with the thresholds of its storm. The sheet gives
 * symbols, pays and strips, and SlotSheet derives counts and numbers from them. The clouds' effect
 * is not in the sheet, which lets them pay nothing, so Storm has to be read beside it.
 */
namespace Zelk.Sheets;

/// <summary>The weather station: burning clouds call a dragon, and lightning multiplies lines.</summary>
public static class TabrekSheet
{
    /// <summary>So many burning clouds, gathered from spin to spin, let the storm rise by one; the last of them is its height.</summary>
    public static readonly int[] Storm = [6, 16, 30, 50];

    /// <summary>
    /// 'F' is a scatter without pays or games: PayOf and GamesOf give 0 for any count, and Fewest
    /// is 0, which leaves it to the title's rules. Scatters still lists it, as number 3 after 'S'.
    /// Each strip holds one 'F', in main and free games alike. FreeMultiplier is 1, so free games
    /// do not double wins as they would by default.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1061", "Tabrek")
    {
        Face = new("⛈️", 0x5C6A90, 0x1C2238),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Words = "tabrek.bolt" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20] },
            new('F', SymbolKind.Scatter) { Words = "tabrek.cloud" },
            new('H', SymbolKind.Plain, 38, 152, 761),
            new('C', SymbolKind.Plain, 23, 91, 380),
            new('B', SymbolKind.Plain, 17, 65, 243),
            new('U', SymbolKind.Plain, 14, 49, 190),
            new('A', SymbolKind.Plain, 8, 30, 99),
            new('K', SymbolKind.Plain, 8, 24, 80),
            new('Q', SymbolKind.Plain, 5, 17, 61),
            new('J', SymbolKind.Plain, 5, 14, 53),
        ],
        Strips =
        [
            "SJJQKACJKKBQUUAQBQHCABKJFCJKCJKHAHQBJQQABSUUAU",
            "HBBUQUJQBWKJAJBJKQHHJCUUJKSUAAKKCQABQKAFQWQJCCA",
            "ASABJAKAKUKUUBJQKJQJAWHCBSCJQUKBQWUJFBQCHJKAQHCQ",
            "JJABUAKBBJKAKKWJQBWQKAUUJFACJQKQUQCCHBSHCQJHUQA",
            "JQKSQUQJBHUABKJJHUFQBKJJCAAQASKHQUCKBBCACAJQKU",
        ],
        FreeStrips =
        [
            "QCJCJBQAUABQJKAUBJQQKQHBHUQKBJJCSKHAKAFJCUUKA",
            "KACQQAACKUABKKBQBAQUQJAJBJUBKJHCWJJSHUUWQCJQHFK",
            "ACHUAAJWJQUKWAQHHJABKQBBUBJSACCFCQKKJJQBUQKJKUQ",
            "WQUKBJBUUQAJKCQJBAAHCKJCHUQKJSAKBBKFQHWJCJQQAAU",
            "CKQJKQBJCKBUACHAQUUQQJBAHQKCUJAUJAKFKABSJQBHJ",
        ],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };
}
