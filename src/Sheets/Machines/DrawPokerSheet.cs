namespace Zelk.Sheets;

/// <summary>Five cards from a pack with a joker. The player keeps what he likes, and the others are dealt anew.</summary>
public static class DrawPokerSheet
{
    public const int Ranks = 13,
        Suits = 4,
        Joker = Ranks * Suits,
        Cards = Joker + 1,
        Hand = 5;

    /// <summary>How many bets each hand brings, the best first: the last is a pair of kings or aces.</summary>
    public static readonly int[] Pays = [500, 150, 80, 50, 14, 6, 4, 3, 2, 1, 1];

    /// <summary>What a hand that wins brings on top: the dragon where all five cards are red, the tiger where they are black.</summary>
    public static readonly int[] Awards = [2, 1];

    /// <summary>So many seals on the last five cards win the machine's own jackpot, and one more that of the hall.</summary>
    public const int Seals = 4;

    public static readonly MachineSheet Sheet = new("9306", "DrawPoker")
    {
        Face = new("🃏", 0xB87A3C, 0x4A2412),
        Machines = 24,
        Bets = [100, 200, 500, 1000, 2000],
        BetVips = [0, 0, 0, 0, 0],
        Pools = [new(20_000, 0.005)],
    };
}
