namespace Zelk.Sheets;

/// <summary>A kind of fish: its name on the line, what it pays in bets, and the capsule that can be hit.</summary>
public sealed record FishKind(string Type, int Pays, float Length, float Height)
{
    public bool IsBoss { get; init; }

    /// <summary>What it pays stage by stage. A hit that it survives may make it grow.</summary>
    public int[] Grows { get; init; } = [];

    /// <summary>Caught, it sets something off: the name of a weapon, see <see cref="FishWeapons"/>.</summary>
    public string Trigger { get; init; } = "";

    /// <summary>Comes for pearl hunts only, and carries more than one.</summary>
    public bool IsHunted => Type == FishKinds.Hunted;

    /// <summary>What it brings during a hunt.</summary>
    public int Pearls => IsHunted ? 3 : 1;

    /// <summary>Swims about with something in its mouth.</summary>
    public bool Drops => Pays >= 10 && !IsBoss && Trigger.Length == 0;

    /// <summary>The size of its coins, from 0 to 3.</summary>
    public int Size =>
        Pays < 8 ? 0
        : Pays < 20 ? 1
        : Pays < 60 ? 2
        : 3;

    /// <summary>How large it is at a stage of its growth, beside its first size.</summary>
    public static float SizeAt(int stage) => 1 + 0.22f * Math.Max(0, stage);

    public int PaysAt(int stage) => stage < 0 || Grows.Length == 0 ? Pays : Grows[Math.Min(stage, Grows.Length - 1)];
}

public static class FishKinds
{
    public const string Hunted = "Event002_02";

    public static readonly FishKind[] All =
    [
        new("FISH_01", 2, 46, 24),
        new("FISH_02", 3, 52, 30),
        new("FISH_03", 4, 56, 34),
        new("FISH_04", 5, 60, 46),
        new("FISH_05", 7, 70, 50),
        new("FISH_06", 10, 74, 62) { Grows = [10, 15, 25, 40] },
        new("FISH_07", 8, 40, 84),
        new("FISH_08", 12, 74, 92),
        new("FISH_09", 15, 104, 96),
        new("FISH_10", 20, 122, 88),
        new("FISH_11", 25, 170, 96),
        new("FISH_12", 30, 180, 84),
        new("FISH_13", 50, 210, 100),
        new("FISH_14", 6, 118, 38) { Trigger = FishWeapons.Lightning },
        new("FISH_15", 6, 92, 66) { Trigger = FishWeapons.Mine },
        new("BOSS_001", 150, 420, 190) { IsBoss = true },
        new("BOSS_002", 160, 430, 170) { IsBoss = true },
        new("BOSS_004", 180, 400, 230) { IsBoss = true },
        new("BOSS_005", 200, 440, 180) { IsBoss = true },
        new("BOSS_006", 250, 450, 210) { IsBoss = true },
        new(Hunted, 2, 66, 48),
    ];

    public static FishKind? Find(string type) => Array.Find(All, kind => kind.Type == type);
}

/// <summary>A sea that the machine shows, and the only boss that lives there.</summary>
public sealed record FishSea(string Key, string Boss)
{
    public static readonly FishSea[] All =
    [
        new("ti001", "BOSS_001"),
        new("ti002", "BOSS_002"),
        new("ti003", "BOSS_004"),
        new("ti004", "BOSS_005"),
        new("ti005", "BOSS_006"),
    ];

    public static string BossOf(string key) => Array.Find(All, scene => scene.Key == key)?.Boss ?? "";

    public FishSea Next => All[(Array.IndexOf(All, this) + 1) % All.Length];
}
