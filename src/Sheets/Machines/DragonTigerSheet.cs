namespace Zelk.Sheets;

/// <summary>One card for each side, from a shoe of eight decks: the higher one wins.</summary>
public static class DragonTigerSheet
{
    public const int Dragon = 0,
        Tiger = 1,
        Tie = 2;

    public const int Ranks = 13,
        Suits = 4,
        Decks = 8,
        Cards = Ranks * Suits * Decks;

    public static readonly BetMachineSheet Sheet = new("9305", "DragonTiger")
    {
        Face = new("🐯", 0xB8542A, 0x2A1018),
        Machines = 24,
        Jackpots = JackpotFamily.None,
        Bets = [100, 500, 1000, 5000, 10_000],
        BetVips = [0, 0, 0, 0, 0],
        Spots = [new("dragon", 200, 100_000), new("tiger", 200, 100_000), new("tie", 1200, 20_000)],
    };
}
