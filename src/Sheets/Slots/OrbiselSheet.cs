/*
 * Supplies one coin machine with two separate tables, coin worths and reels; neither initializer
 * refers to the other, so a change to one has to be weighed against the other by hand.
 */
namespace Zelk.Sheets;

/// <summary>The observatory: planets that are held in their course, and rarer, larger jackpots.</summary>
public static class OrbiselSheet
{
    /// <summary>
    /// In both lists a larger first number goes with a smaller second one: in ScoreList 1 stands
    /// with 5800, but 12 with only 150.
    /// </summary>
    public static readonly CoinSheet Coins = new()
    {
        ScoreList = [new(1, 5800), new(2, 2300), new(4, 900), new(6, 400), new(12, 150)],
        Jackpots = [new(0, 4), new(0, 4), new(80, 20), new(30, 40), new(15, 61)],
    };

    /// <summary>
    /// W stands only on the middle three strips of both sets. Each strip of the second set holds
    /// its C as one unbroken run of three.
    /// </summary>
    public static readonly SlotSheet Sheet = CoinSheet.Machine(
        "1015",
        "Orbisel",
        new("🪐", 0x2E2270, 0x120C30),
        "orbisel.planet",
        [
            "QKHJDQQCCCJPSPAHJKPKLHQKJAKSQADQLQCCAAJPJJL",
            "HWJKDKKJAQJLWQPADPAWQLQQHJPCCCDLKQJCLJSKHPA",
            "HLQWLDLSJPKCCCJJHAPQKCJLAHQPWKADJJWQPQAHKAKQS",
            "ADJKDLCPHKJKAAQSHLQJWPQKHLQQPCCQPJJWAADWJKL",
            "JLDKLJPHQKAPJAKJPHPAKKCCCQSCHQAQKAQQJLJQSJLDP",
        ],
        [
            "AJHAJPHKHQJAKPHPLQKJKCCCSPQALALDQDJKQJD",
            "PLWAKCCCDQDPHAQLJSAKHLQQWDJHJPKJPKQLDQWKH",
            "WQCCCHDPDKKSLWJKHQKPQAAPLKLAQPQLJHDHWJJHAJ",
            "DKQSKAHKLJLCCCHPLAWJQPAPDJLKWAQAPKWDHQHDJQ",
            "JLDAJACCCLKKLQJPHPKDQKHQSHJAJPAKPHQAQJDPKL",
        ]
    );
}
