namespace Zelk.Sheets;

/// <summary>The dragons' cabinet: a lever, three stops, and a server that has decided before the first of them is pressed.</summary>
public static class SuvalricSheet
{
    /// <summary>What a game takes: three mai, or one in a regular bonus.</summary>
    public const int Full = 3,
        One = 1;

    /// <summary>The games of a bonus, and those that a big one may gain.</summary>
    public const int BigGames = 20,
        AddedGames = 5,
        RegularGames = 8;

    public const char Seven = '7',
        RedDragon = 'D',
        Bar = 'B',
        Jade = 'J',
        Spiral = 'R',
        Peach = 'P',
        Gourd = 'G',
        GreenDragon = 'E',
        Coin = 'C';

    /// <summary>What three of a kind pay: in a normal game, in a regular and in a big bonus. The spiral pays the next game.</summary>
    public static readonly Dictionary<char, (int Normal, int Regular, int Big)> Pays = new()
    {
        [Seven] = (15, 0, 0),
        [RedDragon] = (15, 0, 0),
        [Bar] = (15, 0, 0),
        [GreenDragon] = (12, 0, 0),
        [Jade] = (6, 15, 15),
        [Gourd] = (8, 12, 9),
        [Coin] = (3, 0, 0),
        [Peach] = (2, 0, 2),
        [Spiral] = (0, 0, 0),
    };

    static readonly string[] Reels = ["GRP7GRJGRBGRPDGRJGREC", "RGJRG7PRGBRGDPRGJRGEC", "GRJPGRBGR7GRPGRDJGREC"];

    public static readonly SlotSheet Sheet = new("1058", "Suvalric")
    {
        Face = new("🎰", 0x2C1A18, 0x8C1018),
        IsPaidInMai = true,
        Jackpots = JackpotFamily.None,
        Attachments = [],
        Bets = [Full, One],
        BetVips = [0, 0],
        Symbols =
        [
            Symbol(Seven, "King"),
            Symbol(RedDragon, "Queen"),
            Symbol(Bar, "Jack"),
            Symbol(Jade, "Ten"),
            Symbol(Spiral, "Nine"),
            Symbol(Peach, "Eight"),
            Symbol(Gourd, "Seven"),
            Symbol(GreenDragon, "Six"),
            Symbol(Coin, "Five"),
        ],
        Strips = Reels,
        FreeStrips = Reels,
        Lines = SlotSheet.FiveLines,
        WholeWindowOnceIn = 0,
        Return = 0.95,
    };

    static SlotSymbol Symbol(char letter, string rank) => new(letter, SymbolKind.Plain, Pays[letter].Normal) { Rank = rank };
}
