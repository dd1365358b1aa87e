/*
 * Defines a slot title and the lamp ring of its bonus game. Sheet holds the main and free games,
 * and its scatter 'B' leads to the bonus feature. Ring brings its own letters and a small one-reel
 * sheet copied from Sheet, so Sheet must stay declared above it: static fields are set in the
 * order of the text, and Ring would otherwise copy from null.
 */
namespace Zelk.Sheets;

/// <summary>The telephone exchange: lit sockets lead to a ring of lamps.</summary>
public static class TelquisaSheet
{
    /// <summary>What a call may be worth in all when a lamp opens a line, in whole bets.</summary>
    public static readonly int[] Calls = [5, 5, 10, 10, 15, 25];

    /// <summary>
    /// The eight window prizes match the plain symbols by order, from 'D' to 'J'; a missing one
    /// would drop the last symbol from WholeWindowPays. A window of 'D' brings 150 + 600 = 750
    /// whole bets. 'B' is on no free strip, so free games cannot land it.
    /// </summary>
    public static readonly SlotSheet Sheet = new("1004", "Telquisa")
    {
        Face = new("☎️", 0xBCC47C, 0x3E4422),
        IsClassic = true,
        BonusScenes = 1,
        Symbols =
        [
            new('W', SymbolKind.Wild),
            new('B', SymbolKind.Scatter)
            {
                Games = [0, 0, 0, 3, 4, 6],
                Feature = SlotSheet.BonusGameFeature,
                Words = "telquisa.lamp",
            },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 10, 50) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 40, 150, 600),
            new('H', SymbolKind.Plain, 28, 100, 400),
            new('L', SymbolKind.Plain, 20, 75, 300),
            new('P', SymbolKind.Plain, 18, 60, 250),
            new('A', SymbolKind.Plain, 10, 38, 125),
            new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 75),
            new('J', SymbolKind.Plain, 6, 20, 60),
        ],
        Strips =
        [
            "JAPJJADJKLAKBPHSPLBDQQJKQPAHJHLSHLDQQKDKA",
            "LHKKJQKDBLDWPKAJJQAQPAHAJJHPPLDQWQQPASLK",
            "DLQASQHLPWHJPJKJDJKHQJKPAALBKABADKLWJQSPPQ",
            "LQKPDPAJQJJWLKHJJLALPKPJBDKAQQAHSKQHDWAQ",
            "JSDKQPLHSJLJPJABKAQAKJPLKKPQHQJDPALHQABD",
        ],
        FreeStrips =
        [
            "JJKKPADJPLPQLHPKSQLHQHQQSJDADAQHAKPLJJK",
            "JPDPWAWQAJLJSJDQQPHLKKHWHQAQJHAKJDDALPLKK",
            "QDWQPDJJSKWQAAJHQHASKKHLDJPAQWPKLPLKJQA",
            "LPKWJQAPDQHQWPPQLKHKQALAKDPJHJKDWAJLJSAJ",
            "LJLSPJKLAPAJSDJHPADPQKHJQAQKJAQKDHKHQP",
        ],
        WholeWindowOnceIn = 6100,
        WholeWindowPrizes = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.915,
    };

    /// <summary>
    /// Each letter of the ring needs its entry in the list behind it. The copy keeps all that it
    /// does not name, such as Id and Return, so changes there reach it too. Its empty prizes turn
    /// HasWholeWindows off, though WholeWindowOnceIn stays 6100. The strip has eight places, one of
    /// them 'E', the exit.
    /// </summary>
    public static readonly LampRing Ring = new(
        "1a2*1b2*13c1*2+1*121*a11",
        [
            new('1', SymbolKind.Plain, 1),
            new('2', SymbolKind.Plain, 2),
            new('3', SymbolKind.Plain, 3),
            new('a', SymbolKind.Plain, 2),
            new('b', SymbolKind.Plain, 4),
            new('c', SymbolKind.Plain, 10),
            new('*', SymbolKind.Lucky),
            new('+', SymbolKind.Scatter) { Games = [2] },
        ],
        Sheet with
        {
            Rows = 1,
            Strips = ["XUVXVUVE"],
            FreeStrips = ["XUVXVUVE"],
            Lines = [],
            WholeWindowPrizes = [],
            Symbols =
            [
                new('X', SymbolKind.Plain, 20) { Rank = "King" },
                new('V', SymbolKind.Plain, 10) { Rank = "Queen" },
                new('U', SymbolKind.Plain, 5) { Rank = "Jack" },
                new('E', SymbolKind.Exit),
            ],
        }
    );
}
