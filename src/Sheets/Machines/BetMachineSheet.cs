namespace Zelk.Sheets;

/// <summary>A machine at which chips are put on places, as at a table, but nobody else plays.</summary>
public sealed record BetMachineSheet(string Id, string Name) : MachineSheet(Id, Name)
{
    /// <summary>In the order of every list that has one entry for each place.</summary>
    public required BetSpot[] Spots { get; init; }

    /// <summary>So many places at the end are bets beside the game.</summary>
    public int SideBets { get; init; }

    /// <summary>A win can be staked once more, for twice as much or nothing.</summary>
    public bool HasDoubleGame { get; init; }

    /// <summary>The most that may lie on all places in the first room: what they take together, where nothing else is said.</summary>
    public long MostBet
    {
        get => field > 0 ? field : Spots.Sum(static spot => spot.Limit);
        init;
    }
}
