namespace Zelk.Sheets;

/// <summary>A few machines of different titles that stand together and fill jackpots of their own.</summary>
/// <param name="Sort">Its place among all islands, from 1.</param>
public sealed record Island(int Sort)
{
    const int Flags = 4;

    public string Id => $"island{Sort}";

    /// <summary>What kind of island it is: from that it has its name and its look.</summary>
    public int Series => (Sort - 1) % Islands.Series.Length + 1;

    /// <summary>The flag that it flies.</summary>
    public string Bundle => $"flag{(Sort - 1) % Flags + 1}";

    /// <summary>One machine of each title, in another order on every island. All have the island's number.</summary>
    public SlotSheet[] Seats =>
        field ??= [.. Islands.Titles.Skip(Sort % Islands.Titles.Length), .. Islands.Titles.Take(Sort % Islands.Titles.Length)];

    /// <summary>Where a title's machine stands, from 1.</summary>
    public int PlaceOf(string gameId) => Array.FindIndex(Seats, sheet => sheet.Id == gameId) + 1;
}

/// <summary>The lobby offers all islands as one game.</summary>
public sealed record IslandGame() : Game("8xxx", "Islands")
{
    public override GameKind Kind => GameKind.Island;
}

public static class Islands
{
    /// <summary>So many machines each title has in a room.</summary>
    public const int Count = 12;

    /// <summary>The kinds of islands, by the keys of their names.</summary>
    public static readonly string[] Series = ["island.cove", "island.rock", "island.peak"];

    public static readonly IslandGame Game = new() { Face = new("🏝️", 0xFF8E5E, 0x2A3A78), Machines = 0 };

    public static readonly Island[] All = [.. Enumerable.Range(1, Count).Select(static sort => new Island(sort))];

    public static SlotSheet[] Titles => field ??= Array.FindAll(SlotSheets.All, static sheet => sheet.Kind == GameKind.Island);

    /// <summary>The island on which a machine stands; null for all others.</summary>
    public static Island? Of(string gameId, int number) =>
        SlotSheets.Find(gameId) is { Kind: GameKind.Island } ? All.ElementAtOrDefault(number - 1) : null;
}
