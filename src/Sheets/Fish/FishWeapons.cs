namespace Zelk.Sheets;

/// <summary>How a special weapon is won and used. The numbers are those of the line.</summary>
public enum FishAction
{
    /// <summary>Goes to the seat and waits there.</summary>
    Install = 1,

    /// <summary>Goes off where the fish was.</summary>
    GoOff = 2,

    /// <summary>No weapon: something that a fish loses while it swims on.</summary>
    Drop = 3,

    /// <summary>Takes other fish along.</summary>
    TakeAlong = 6,

    /// <summary>Ends in a draw.</summary>
    Draw = 7,

    /// <summary>No weapon: what lies beside the treasure in its chest.</summary>
    Beside = 8,

    /// <summary>No weapon: the jackpot that a boss has carried.</summary>
    Jackpot = 10,
}

/// <summary>A special weapon.</summary>
/// <param name="Name">What a tester wishes for.</param>
/// <param name="Number">Its place in the table of weapons.</param>
/// <param name="Shots">How often it can be fired, and how often each shot catches.</param>
/// <param name="Worth">What it brings on average, in bets.</param>
/// <param name="Share">What it gives back of all bets.</param>
public sealed record FishWeapon(
    string Spec,
    string Name,
    int Number,
    FishAction Action,
    int Shots,
    int CatchesPerShot,
    double Worth,
    double Share
)
{
    /// <summary>How often a paid shot wins it.</summary>
    public double Chance => Share / Worth;
}

public static class FishWeapons
{
    public const string FireCannon = "Spec_006_1",
        Bomb = "Spec_011_1",
        WaterCannon = "Spec_012_1",
        FreeBullets = "Spec_013_1",
        FireLance = "Spec_010_1",
        Mine = "Spec_011_3_1",
        Transformations = "Spec_014_1",
        Pixiu = "Spec_005_1",
        Lightning = "Spec_020_1";

    public const int FreeBulletCount = 10;

    public static readonly FishWeapon[] All =
    [
        new(FireCannon, "fire cannon", 0, FishAction.Install, 8, 1, 20, 0.012),
        new(Bomb, "bomb", 1, FishAction.Install, 1, 1, 25, 0.01),
        new(WaterCannon, "water cannon", 2, FishAction.Install, 6, 1, 25, 0.012),
        new(FreeBullets, "free bullets", 3, FishAction.Install, FreeBulletCount, 1, FreeBulletCount * FishSheet.BulletReturn, 0.02),
        new(FireLance, "fire lance", 4, FishAction.Install, 1, 10, 25, 0.01),
        new(Mine, "mine", 5, FishAction.GoOff, 1, 1, 15, 0),
        new(Transformations, "transformations", 6, FishAction.Draw, 1, 1, 40, 0.008),
        new(Pixiu, "cards", 7, FishAction.Draw, 1, 1, 30, 0.008),
        new(Lightning, "lightning", 8, FishAction.TakeAlong, 1, 1, 0, 0),
    ];

    public static FishWeapon? Find(string spec) => Array.Find(All, weapon => weapon.Spec == spec);
}
