namespace Zelk.Sheets;

/// <summary>A place to bet on. A stake comes back that many hundredths, itself included, when the place wins.</summary>
/// <param name="Limit">The most that one player may have there, in the first room.</param>
public sealed record BetSpot(string Key, int Pays, long Limit);

/// <summary>One step of a round, under the name that travels on the wire.</summary>
public sealed record TablePhase(string Status, int Seconds);

/// <summary>A game at tables, as both ends know it. Amounts are those of the first room.</summary>
public sealed record TableSheet(string Id, string Name) : Game(Id, Name)
{
    public override GameKind Kind => GameKind.Table;

    public int Seats { get; init; } = 6;

    /// <summary>One doesn't sit at tables there: its places are called rooms.</summary>
    public bool HasRooms { get; init; }

    /// <summary>In the order of every list that has one entry for each place.</summary>
    public required BetSpot[] Spots { get; init; }

    public int[] Chips { get; init; } = [100, 500, 1000, 5000, 10_000];

    /// <summary>The most that one player may have on the whole table.</summary>
    public long MostBet { get; init; } = 200_000;

    /// <summary>A player must own so many times his stake, since he may lose that much.</summary>
    public int Cover { get; init; } = 1;

    /// <summary>From the first step of a round to the next. Bets are taken in the one called "bet".</summary>
    public required TablePhase[] Round { get; init; }

    /// <summary>
    /// The step with which the bets are closed and the round is drawn, and the one in which it is paid.
    /// </summary>
    public string DrawsIn { get; init; } = "show";

    public string PaysIn { get; init; } = "celebrate";

    /// <summary>The winner of a jackpot gives the others their parts himself.</summary>
    public bool WinnerShares { get; init; }

    /// <summary>
    /// What the game calls a chair. Tables with a line of their own count them from 1, as the house does.
    /// </summary>
    public int NumberOf(int chair) => Line == GameLine.Socket ? chair : chair - 1;

    /// <summary>The last table of each hall is for VIPs.</summary>
    public int VipAt(int number) => number == Machines ? 1 : 0;
}

public static class TableSheets
{
    public static readonly TableSheet[] All = [.. Games.All.OfType<TableSheet>()];

    public static TableSheet? Find(string gameId) => Array.Find(All, sheet => sheet.Id == gameId);
}
