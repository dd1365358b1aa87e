namespace Zelk.Sheets;

public static class IlvastoSheet
{
    /// <summary>How many stakes each fish brings, the common ones first.</summary>
    static readonly int[] Pays = [3, 4, 6, 8, 12, 20, 30, 60];

    public static readonly BetMachineSheet Sheet = new("9302", "Ilvasto")
    {
        Face = new("🐠", 0x2A9AC0, 0x0A3A5A),
        Machines = 24,
        Jackpots = JackpotFamily.None,
        Bets = [100, 500, 1000, 5000, 10_000],
        BetVips = [0, 0, 0, 0, 0],
        Spots = [.. Pays.Select(static (pays, fish) => new BetSpot($"fish{fish}", pays * 100, 20_000))],
    };

    /// <summary>Every fish returns the same share of what is bet on it: the more it brings, the rarer it is.</summary>
    public static readonly double Return = 1 / Pays.Sum(static pays => 1.0 / pays);

    public static double ChanceOf(int fish) => Return / Pays[fish];
}
