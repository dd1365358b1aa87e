namespace Zelk.Sheets;

/// <summary>What a VIP level takes and brings.</summary>
public sealed record VipLevel(int Level, int Points)
{
    /// <summary>How long a seat may be held, which begins with the first level.</summary>
    public int HoldMinutes => Level > 0 ? 5 + 5 * Level : 0;

    /// <summary>Percent that a gift of chips costs.</summary>
    public int GiftFee => Math.Max(10 - Level, 2);

    /// <summary>Chips that may be given away in a day, and taken from others.</summary>
    public long GiftsOut => Level * 2_000_000L;

    public long GiftsIn => (Level + 1) * 5_000_000L;

    /// <summary>Gifts for pets in a day. As with gold, giving begins with the first level.</summary>
    public int PetGiftsOut => Level > 0 ? 3 + Level : 0;

    public int PetGiftsIn => 5 + 2 * Level;

    /// <summary>The best room that free-spin vouchers are for.</summary>
    public int VoucherRoom => Math.Min(Level / 2, Rooms.All.Length - 1);
}

public static class VipLevels
{
    public static readonly VipLevel[] All =
    [
        new(0, 0),
        new(1, 100),
        new(2, 500),
        new(3, 2_000),
        new(4, 8_000),
        new(5, 30_000),
        new(6, 100_000),
        new(7, 300_000),
        new(8, 1_000_000),
    ];

    public static VipLevel Of(int level) => All[Math.Clamp(level, 0, All.Length - 1)];
}
