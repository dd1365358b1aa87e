namespace Zelk.Sheets;

/// <summary>The fireworks barge: red bursts that stay, green ones that a fuse shoots at.</summary>
public static class KelvoroSheet
{
    /// <summary>Kinds of coins beyond the jackpots. They land in respins only.</summary>
    public const int Emerald = 7, Fire = 8;

    /// <summary>Of so many bursts that land, one is green; and of so many, one is the fuse.</summary>
    public const int EmeraldOnceIn = 5, FireOnceIn = 12;

    /// <summary>What the fuse pays by itself, in bets. Each green burst adds twice its own worth.</summary>
    public const int FireBets = 2;

    public static readonly CoinSheet Coins = new()
    {
        OnceIn = 22, Prizes = [new(1, 6400), new(2, 2200), new(3, 800), new(5, 350), new(8, 130)],
        Jackpots = [new(0, 3), new(0, 11), new(50, 25), new(20, 45), new(10, 60)],
    };

    public static readonly SlotSheet Sheet = new("1016", "Kelvoro")
    {
        Face = new("🎆", 0x083C2A, 0x04180F),
        Symbols =
        [
            new('W', SymbolKind.Wild), new('C', SymbolKind.Scatter) { Games = CoinSheet.Games, Feature = SlotSheet.BonusGameFeature, Rank = "Jackpot", Words = "kelvoro.red" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] }, new('E', SymbolKind.Jackpot) { Rank = "Jackpot2", Words = "kelvoro.green" },
            new('D', SymbolKind.Plain, 50, 180, 750), new('H', SymbolKind.Plain, 30, 110, 400),
            new('L', SymbolKind.Plain, 22, 85, 320), new('P', SymbolKind.Plain, 18, 65, 240),
            new('A', SymbolKind.Plain, 11, 40, 130), new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 80), new('J', SymbolKind.Plain, 6, 20, 65),
        ],
        Strips =
        [
            "PKHCCCALKJAQJPKQJQACCAPQDKHSLQJQJAJPKJDQLHS",
            "SAJAHJWQKLKDJAQPLHQDLJPQHWKJDQKCCCPLJKQACPW",
            "AQWSCQDHPKQWJKQALSJHKQKQHPJLALPAJAWDJHLPCCCKJ",
            "JKJKQCCAWALJPQKPWKDHQJHQLPSAPJQHCDKQLWAJLDA",
            "LAJACCCJQDLKJDSQLPCHQKAPSLPKJQKHAKPQAQPHJQJKJ",
        ],
        FreeStrips =
        [
            "JKSLJQPAPJHQKQKADKQALHQHJQJKPJDQDHPALJA",
            "AKHJQKLWDLDQWQKQWAPJHJPQJKHQKLPASLDHJDPAJ",
            "PJLJWJQAPQLQJPAKSQPKAHJHKLAJHDWHALDKWHDQKQ",
            "PWQHKDQJAJALJQKQPHAPWALQPJKDLWDKLDJHKJSQAH",
            "HQKAJQPQJAHJKQDJDAPADKASLQJQJPLKPQKHKPLHJL",
        ],
        Attachments = [],
        Pools = CoinSheet.Pools,
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
