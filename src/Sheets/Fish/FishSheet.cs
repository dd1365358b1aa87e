using System.Numerics;

namespace Zelk.Sheets;

/// <summary>A machine at which several players shoot fish together.</summary>
public sealed record FishGame(string Id, string Name) : Game(Id, Name)
{
    public override GameKind Kind => GameKind.Fish;
}

/// <summary>What both ends know of the fish machine. Places are in design units from the middle of the sea, y up.</summary>
public static class FishSheet
{
    /// <summary>Design units in one unit of the paths' own world.</summary>
    public const float Unit = 72;

    public const int Seats = 4,
        MostBullets = 15,
        CannonLevels = 4;

    /// <summary>Fish coins for a chip or a piece of gold.</summary>
    public const int CoinsPerChip = 1;

    public const float BulletSpeed = 10 * Unit;

    /// <summary>
    /// What comes back of all bets. Bullets bring the most of it; special weapons have shares of their own; the rest is
    /// gathered for a weapon, a treasure and a prize.
    /// </summary>
    public const double BulletReturn = 0.86,
        RebateShare = 0.01,
        TreasureShare = 0.005,
        PrizeShare = 0.005;

    public static readonly FishGame CoralBay = new("2001", "CoralBay")
    {
        Face = new("🐠", 0x49D3E6, 0x0C57A4),
        Line = GameLine.Socket,
        Machines = 9,
        Bets = [10, 20, 50, 100, 200, 500, 1000, 2000],
    };

    /// <summary>From this bet on, in the first room, a part of it is gathered for a weapon.</summary>
    public const int LeastRebateBet = 20;

    /// <summary>The weapon that is gathered for.</summary>
    public const string RebateWeapon = FishWeapons.WaterCannon;

    /// <summary>How many pearls open a chest.</summary>
    public const int PearlsForTreasure = 30;

    public const string Treasure = "treasure",
        PearlHunt = "fg_pearls",
        Pearls = "pearls";

    /// <summary>What a fish may lose when it is hit: one becomes gold again, the other what its finder shoots with.</summary>
    public const int Nugget = 1,
        Starfish = 2;

    public static readonly Vector2 Half = new(640, 360);

    /// <summary>Where each seat's cannon turns, and which way it looks: the upper two look down.</summary>
    public static readonly (Vector2 Place, int Turn)[] Forts =
    [
        (new(-290, -318), 0),
        (new(290, -318), 0),
        (new(290, 318), 180),
        (new(-290, 318), 180),
    ];

    public static int LevelOf(FishGame game, int bet) => Math.Max(0, Array.IndexOf(game.Bets, bet)) * CannonLevels / game.Bets.Length;
}
