namespace Zelk.Sheets;

/// <summary>A fruit bar in neon: eight lines over three reels, and a fever that bells and cherries bring nearer.</summary>
public static class Lumo38Sheet
{
    /// <summary>The strips of the fever games are the reels' second mode.</summary>
    public const int Fever = 1;

    /// <summary>Where among the counters those of the bells and the cherries stand.</summary>
    public const int Bells = 2,
        Cherries = 4;

    /// <summary>So many of each bring a fever.</summary>
    public static readonly int[] ForFever = [0, 0, 20, 0, 50];

    /// <summary>Wins of the free games count so many times; which it is, chance says before the first of them.</summary>
    public static readonly int[] Multipliers = [2, 3, 5];

    /// <summary>What the player's own jackpots begin with, in the room's highest bets: for three kings, and for three cherries.</summary>
    public static readonly int[] GameJackpots = [50, 20];

    /// <summary>What three in a row may win: the jackpots of the kings, the cherries and the whole street.</summary>
    public const string King = "king",
        Cherry = "cherry",
        Street = "street";

    public static readonly SlotSheet Sheet = new("1074", "Lumo38")
    {
        Face = new("🍒", 0x500046, 0x1A0018),
        Symbols =
        [
            new('W', SymbolKind.Wild) { Rank = "King", Words = "lumo.king" },
            new('S', SymbolKind.Scatter) { Games = [0, 0, 0, 8], Words = "lumo.bell" },
            new('C', SymbolKind.Plain, 42) { Words = "lumo.cherry" },
            new('L', SymbolKind.Plain, 26),
            new('M', SymbolKind.Plain, 21),
            new('T', SymbolKind.Plain, 16),
            new('A', SymbolKind.Plain, 11),
            new('K', SymbolKind.Plain, 8),
            new('Q', SymbolKind.Plain, 6),
            new('J', SymbolKind.Plain, 5),
        ],
        Lines = ["111", "000", "222", "012", "210", "101", "121", "010"],
        Strips =
        [
            "JWMLMAQMAKJLTQAJCSCKTQSMTLAWTKSCJQKCJL",
            "QKLJQKTCJACWJTQJMWMKCTMJTASKLQAMQCALSL",
            "TMTMAKQLTJKJWQKJASQCLTJSCALJMQLCKMWSCA",
        ],
        FreeStrips =
        [
            "LAQMJCJKQMJTAKTSAWQTKCLWLJTKMTMCLAQLCM",
            "MQKJAKQTMCWMLSQAJLJWTACQTLTAMLCTKJKCML",
            "JLTKJMCTQCSAJTWMKMCKAQLQJMQLTWTALAMLCK",
        ],
        Modes =
        [
            ["TWJCMTCMLQWTLMLQCLTJCMAMTCKLKCASLAWKTM", "TLMTSMQCWCJLTKCMCTLALWTCKAMQMWCLTMALKJ", "QTSWCKTMWALTCQMLCTMCKJAMTWLCJLKCMLMLTA"],
        ],
        OwnPrizes = [King, Cherry, Street],
        Attachments = [],
        Pools = [new(2_000_000, 0.001) { Words = "lumo.street" }],
        FreeMultiplier = 1,
        WholeWindowOnceIn = 1400,
        WholeWindowPrizes = [300, 200, 150, 100, 60, 50, 40, 30],
        Return = 0.94,
    };

    /// <summary>The greater the multiplier, the more letters lie on the reels.</summary>
    static readonly Dictionary<int, string[]> Reels = new()
    {
        [3] =
        [
            "KCJQLQMLJMLMCWJTCKAQCQLKJTKMKTAJSATQWA",
            "KQJTMJLALQCKAMQCJTWJQMLALASCKTQTKMKJWC",
            "TCKTWMLJCJKJLQAMJACAQTMLKWJTCMKQSKLQAQ",
        ],
        [5] =
        [
            "CJQTAJKMQCTAJLMAJQAKJLJWTSQKQKAQLCKWTM",
            "ATQTAWKQJACACLKSQTKMKJQLJKJWMJQLJMQTAC",
            "QLQKJAKQMQSTJWJAKLJTKQTKAMJACAWLCJCMQT",
        ],
    };

    /// <summary>What the free games are played with.</summary>
    public static SlotSheet With(int multiplier) =>
        Reels.TryGetValue(multiplier, out var strips) ? Sheet with { FreeStrips = strips } : Sheet;
}
