namespace Zelk.Sheets;

/// <summary>One of the halls, also called rooms: the higher, the larger the bets.</summary>
/// <param name="Room">Its number.</param>
/// <param name="Bets">What can be bet on one spin, from low to high.</param>
/// <param name="Level">The player level that lets anyone in.</param>
/// <param name="Vip">The VIP level that lets a player in below that level.</param>
public sealed record Hall(int Room, int[] Bets, int Level, int Vip)
{
    /// <summary>The key of its name.</summary>
    public string NameKey => $"hall{Room}";
}

public static class Halls
{
    /// <summary>Where a new player begins.</summary>
    public const int First = 0;

    public static readonly Hall[] All =
    [
        new(0, [50, 100, 250, 500, 1000], 1, 0),
        new(1, [500, 1000, 2500, 5000, 10_000], 5, 1),
        new(2, [5000, 10_000, 25_000, 50_000, 100_000], 15, 2),
        new(3, [50_000, 100_000, 250_000, 500_000, 1_000_000], 30, 4),
    ];

    public static Hall? Find(int room) => Array.Find(All, hall => hall.Room == room);
}
