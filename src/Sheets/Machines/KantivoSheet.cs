namespace Zelk.Sheets;

/// <summary>A map of closed cells, with as many cells in a row as there are rows.</summary>
/// <param name="Bet">What it costs in the first room.</param>
public sealed record MineMap(int Type, int Bet, int Size, int Mines, int Bonuses)
{
    public int Cells => Size * Size;
}

public static class KantivoSheet
{
    /// <summary>What a bonus brings, in shares of the bet.</summary>
    public const double Bonus = 0.2;

    /// <summary>What comes back of all bets, whenever one stops; bonuses come on top.</summary>
    public const double Return = 0.92;

    public static readonly MachineSheet Sheet = new("9301", "Kantivo")
    {
        Face = new("💣", 0x7A3A50, 0x2A1020),
        Machines = 24,
        Jackpots = JackpotFamily.None,
        Bets = [100, 500, 1000, 5000],
        BetVips = [0, 0, 0, 0],
    };

    /// <summary>So many kinds of presents there are; a map hides one of them.</summary>
    public const int Presents = 5;

    public static readonly MineMap[] Maps = [new(0, 100, 4, 2, 1), new(1, 500, 5, 4, 2), new(2, 1000, 5, 7, 2), new(3, 5000, 6, 9, 3)];

    /// <summary>How many bets a map pays after so many cells without a mine: the fewer reach it, the more.</summary>
    public static double PaysAfter(MineMap map, int found)
    {
        var chance = 1.0;
        for (var i = 0; i < found; i++)
            chance *= (double)(map.Cells - map.Mines - i) / (map.Cells - i);
        return found == 0 ? 0 : Return / chance;
    }
}
