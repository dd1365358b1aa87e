namespace Zelk.Sheets;

/// <summary>The observatory: planets that are held in their course, and rarer, larger jackpots.</summary>
public static class OrbiselSheet
{
    public static readonly CoinSheet Coins = new()
    {
        Prizes = [new(1, 5800), new(2, 2300), new(4, 900), new(6, 400), new(12, 150)],
        Jackpots = [new(0, 4), new(0, 10), new(80, 20), new(30, 40), new(15, 55)],
    };

    public static readonly SlotSheet Sheet = new("1015", "Orbisel")
    {
        Face = new("🪐", 0x2E2270, 0x120C30),
        Symbols =
        [
            new('W', SymbolKind.Wild), new('C', SymbolKind.Scatter) { Games = CoinSheet.Games, Feature = SlotSheet.BonusGameFeature, Rank = "Jackpot", Words = "orbisel.planet" },
            new('S', SymbolKind.Scatter, 0, 0, 0, 2, 8, 40) { Games = [0, 0, 0, 8, 12, 20] },
            new('D', SymbolKind.Plain, 50, 180, 750), new('H', SymbolKind.Plain, 30, 110, 400),
            new('L', SymbolKind.Plain, 22, 85, 320), new('P', SymbolKind.Plain, 18, 65, 240),
            new('A', SymbolKind.Plain, 11, 40, 130), new('K', SymbolKind.Plain, 10, 30, 100),
            new('Q', SymbolKind.Plain, 7, 25, 80), new('J', SymbolKind.Plain, 6, 20, 65),
        ],
        Strips =
        [
            "QKHJDQQCCCJPSPAHJKPKLHQKJAKSQADQLQCCAAJPJJL",
            "HWJKDKKJAQJLWQPADPAWQLQQHJPCCCDLKQJCLJSKHPA",
            "HLQWLDLSJPKCCCJJHAPQKCJLAHQPWKADJJWQPQAHKAKQS",
            "ADJKDLCPHKJKAAQSHLQJWPQKHLQQPCCQPJJWAADWJKL",
            "JLDKLJPHQKAPJAKJPHPAKKCCCQSCHQAQKAQQJLJQSJLDP",
        ],
        FreeStrips =
        [
            "AJHAJPHKHQJAKPHPLQKJKQQJSPQALALDQDJKQJD",
            "PLWAKAJJDQDPHAQLJSAKHLQQWDJHJPKJPKQLDQWKH",
            "WQAQJHDPDKKSLWJKHQKPQAAPLKLAQPQLJHDHWJJHAJ",
            "DKQSKAHKLJLJJQHPLAWJQPAPDJLKWAQAPKWDHQHDJQ",
            "JLDAJAQJQLKKLQJPHPKDQKHQSHJAJPAKPHQAQJDPKL",
        ],
        Attachments = [],
        Pools = CoinSheet.Pools,
        WholeWindowOnceIn = 4000,
        WholeWindowPays = [150, 90, 60, 45, 30, 20, 15, 10],
        Return = 0.95,
    };
}
