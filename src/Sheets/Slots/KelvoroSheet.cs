namespace Zelk.Sheets;

/// <summary>The fireworks barge: red bursts that stay, green ones that a fuse shoots at.</summary>
public static class KelvoroSheet
{
    /// <summary>Kinds of coins beyond the jackpots. They land in respins only.</summary>
    public const int EmeraldRoll = CoinSheet.Grand + 5,
        FireRoll = EmeraldRoll + 1;

    /// <summary>Of so many bursts that land, one is green; and of so many, one is the fuse.</summary>
    public const int EmeraldOnceIn = 5,
        FireOnceIn = 12;

    /// <summary>What the fuse pays by itself, in bets. Each green burst adds twice its own worth.</summary>
    public const int FireBets = 2;

    public static readonly CoinSheet Coins = new()
    {
        OnceIn = 21,
        Strip = "C..E.C..C.C..S.C..C.E..C.C..C.C..E.C..C.",
        ScoreList = [new(1, 6400), new(2, 2200), new(3, 800), new(5, 350), new(8, 130)],
        Jackpots = [new(0, 3), new(0, 4), new(50, 25), new(20, 45), new(10, 67)],
    };

    public static readonly SlotSheet Sheet = CoinSheet.Machine(
        "1016",
        "Kelvoro",
        new("🎆", 0x083C2A, 0x04180F),
        "kelvoro.red",
        [
            "PKHCCCALKJAQJPKQJQACCAPQDKHSLQJQJAJPKJDQLHS",
            "SAJAHJWQKLKDJAQPLHQDLJPQHWKJDQKCCCPLJKQACPW",
            "AQWSCQDHPKQWJKQALSJHKQKQHPJLALPAJAWDJHLPCCCKJ",
            "JKJKQCCAWALJPQKPWKDHQJHQLPSAPJQHCDKQLWAJLDA",
            "LAJACCCJQDLKJDSQLPCHQKAPSLPKJQKHAKPQAQPHJQJKJ",
        ],
        [
            "JKSLJQPAPJHQKQKADKQALHQHCCCKPJDQDHPALJA",
            "AKHJQKLWDLDQWQKQWAPJHJPCCCHQKLPASLDHJDPAJ",
            "PJLJWCCCPQLQJPAKSQPKAHJHKLAJHDWHALDKWHDQKQ",
            "PWQHKDQJAJALCCCQPHAPWALQPJKDLWDKLDJHKJSQAH",
            "HQKAJQPQJAHJKQDJDAPADKASLQCCCPLKPQKHKPLHJL",
        ],
        new SlotSymbol('E', SymbolKind.Jackpot) { Rank = "Jackpot2", Words = "kelvoro.green" }
    );
}
